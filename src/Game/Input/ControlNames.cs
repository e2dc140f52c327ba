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

    string NameOf(ControlName name) => name switch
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

    void NameControl(GameLib app, ControlName name, int pattern, int x, int y, int size = 100)
    {
        const int gap = 10, letters = 22;
        if (app.gamPha != GAMPHA_FIELD || app.mnuFlg != 0) return;
        int width = get_ptn_width(app, pattern) * size / 100, height = get_ptn_height(app, pattern) * size / 100;
        int mouseX = (int)((hoverX - view_x) / view_scale - draw_ofx), mouseY = (int)((hoverY - view_y) / view_scale - draw_ofy);
        var pointed = mouseX >= x - Around && mouseX <= x + width + Around && mouseY >= y - Around && mouseY <= y + height + Around;
        ref var left = ref app.control_named[(int)name];
        if (left > 0) left--;
        else if (!pointed) return;
        set_font_type2(letters);
        var text = NameOf(name);
        int room = str_getWidth(text), top = y + (height - letters) / 2 - 4;
        var colour = shared_data.now_col;
        setColor(0);
        fillRect_half(x - gap - room - 2 * gap, top, room + 2 * gap, letters + 10, 70);
        __setColor(app, White);
        drawString_sub(app, text, x - 2 * gap - room, top + 4, Shadow);
        setColor(colour);
        set_font_type2(24);
    }
}
