using Velmoria.Engine;

namespace Velmoria;

// What the buttons over the field are called: said beside each while the mouse is on it, and for a while when it first comes in a new game.
// Who plays by keys or gamepad has no mouse at hand to find that out: below each stands what to press.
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

    /// <summary>The key or the gamepad's button that does the same, or nothing.</summary>
    static string KeyOf(ControlName name)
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
        return key != "" && Wk.platform.Input.ByPad ? MarkOf(button) : key;
    }

    static string NameOf(GameLib app, ControlName name) => name switch
    {
        ControlName.Save => Say("field-controls.save"),
        ControlName.Map => Say("field-controls.map"),
        ControlName.Heal => Say("field-controls.heal"),
        ControlName.Menu => Say("field-controls.menu"),
        ControlName.Change => Say("field-controls.change"),
        ControlName.Pad when app.sys_save[SYS_CONTROL] > 1 => Say("field-controls.clicks"),
        _ => Say("field-controls.pad"),
    };

    /// <summary>A new player is told the name of each button when it comes.</summary>
    static void NameControlsOnce(GameLib app) => Array.Fill(app.control_named, (short)300);

    /// <summary>While the arrows are on the screen, no click on the ground leads anywhere: then their button says how to change that.</summary>
    static void NameWayBackToClicks(GameLib app) => app.control_named[(int)ControlName.Pad] = 120;

    void NameControl(GameLib app, ControlName name, int pattern, int x, int y, int alpha, int size = 100)
    {
        const int gap = 20, letters = 22;
        if (app.gamPha != GAMPHA_FIELD || app.mnuFlg != 0) return;
        int width = get_ptn_width(app, pattern) * size / 100, height = get_ptn_height(app, pattern) * size / 100;
        if (PlaysByKeys(app)) DrawKey(KeyOf(name), x + width / 2, y + height, alpha);
        ref var left = ref app.control_named[(int)name];
        if (left > 0) left--;
        else if (!IsPointed(x, y, width, height)) return;
        set_font_type2(letters);
        var text = NameOf(app, name);
        DrawOnPlate(app, text, x - gap - str_getWidth(text) / 2 - PlateMargin, y + (height - letters) / 2 - 4, letters);
    }

    /// <summary>A key, written as beside the arrows of menus, and as pale as the button above it.</summary>
    void DrawKey(string key, int middle, int y, int alpha)
    {
        var seen = alpha / 100f;
        set_font_type2(20);
        var x = middle - str_getWidth(key) / 2;
        foreach (var (dx, dy) in (ReadOnlySpan<(int, int)>)[(-2, 0), (0, -2), (2, 0), (0, 2)]) tex_font_req(key, x + dx, y + dy, Colour.Rgb(0, seen * seen));
        tex_font_req(key, x, y, Colour.Rgb(White, seen));
        set_font_type2(24);
    }

    /// <summary>Is the mouse on a control over the map?</summary>
    bool IsPointed(int x, int y, int width, int height)
    {
        int mouseX = (int)((hoverX - view_x) / view_scale - draw_ofx), mouseY = (int)((hoverY - view_y) / view_scale - draw_ofy);
        return mouseX >= x && mouseX <= x + width && mouseY >= y && mouseY <= y + height;
    }
}
