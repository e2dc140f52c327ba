using Velmoria.Engine;

namespace Velmoria;

// What the buttons over the field are called: said beside each while the mouse is on it, and for a while when it first comes in a new game.
public sealed partial class GameLib
{
    /// <summary>Steps for which each button still says its name, as ControlName numbers them.</summary>
    public short[] control_named = new short[6];
}

public sealed partial class gameSystem
{
    enum ControlName { Save, Map, Heal, Menu, Change, Pad }

    /// <summary>Does a keyboard or a gamepad play? What to press stands beside what it does; who plays by mouse isn't told of it.</summary>
    static bool PlaysByKeys(GameLib app) => app.sys_save[SYS_GAMEPAD] != 0 && !Wk.platform.Input.ByController;

    static string NameWithKey(GameLib app, ControlName name)
    {
        var (key, button) = name switch
        {
            ControlName.Save => ("E", Button.RB),
            ControlName.Map => ("C", Button.X),
            ControlName.Heal => ("Shift", Button.LeftShift),
            ControlName.Menu => ("M", Button.Menu),
            ControlName.Change => ("Q", Button.LB),
            _ => ("", default),
        };
        if (name == ControlName.Pad && app.sys_save[SYS_CONTROL] > 1) return Say("field-controls.clicks");
        if (key == "" || !PlaysByKeys(app)) return NameOf(name);
        return Say("field-controls.with-key", NameOf(name), Wk.platform.Input.ByPad ? MarkOf(button) : key);
    }

    static string NameOf(ControlName name) => name switch
    {
        ControlName.Save => Say("field-controls.save"),
        ControlName.Map => Say("field-controls.map"),
        ControlName.Heal => Say("field-controls.heal"),
        ControlName.Menu => Say("field-controls.menu"),
        ControlName.Change => Say("field-controls.change"),
        _ => Say("field-controls.pad"),
    };

    /// <summary>A new player is told the name of each button when it comes.</summary>
    static void NameControlsOnce(GameLib app) => Array.Fill(app.control_named, (short)300);

    /// <summary>While the arrows are on the screen, no click on the ground leads anywhere: then their button says how to change that.</summary>
    static void NameWayBackToClicks(GameLib app) => app.control_named[(int)ControlName.Pad] = 120;

    void NameControl(GameLib app, ControlName name, int pattern, int x, int y, int size = 100)
    {
        const int gap = 20, letters = 22;
        if (app.gamPha != GAMPHA_FIELD || app.mnuFlg != 0) return;
        int width = get_ptn_width(app, pattern) * size / 100, height = get_ptn_height(app, pattern) * size / 100;
        ref var left = ref app.control_named[(int)name];
        if (left > 0) left--;
        else if (!IsPointed(x, y, width, height)) return;
        set_font_type2(letters);
        var text = NameWithKey(app, name);
        DrawOnPlate(app, text, x - gap - str_getWidth(text) / 2 - PlateMargin, y + (height - letters) / 2 - 4, letters);
    }

    /// <summary>Is the mouse on a control over the map?</summary>
    bool IsPointed(int x, int y, int width, int height)
    {
        int mouseX = (int)((hoverX - view_x) / view_scale - draw_ofx), mouseY = (int)((hoverY - view_y) / view_scale - draw_ofy);
        return mouseX >= x && mouseX <= x + width && mouseY >= y && mouseY <= y + height;
    }
}
