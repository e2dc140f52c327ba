namespace Velmoria;

// The sideways slide by which paged screens turn their pages. Every paged screen may start one.
public sealed partial class GameLib
{
    /// <summary>Horizontal offset of the page while it slides, in pixels; 0 at rest.</summary>
    public int menu_pos_add_x;

    /// <summary>0 at rest, -1 towards the following page, 1 towards the preceding one.</summary>
    public int menu_pos_spd_x;

    /// <summary>First entry of the page on which a jump lands, -1 none.</summary>
    public int menu_flick_jump_idx = -1;

    /// <summary>Cursor after the jump, -1 the page's first entry.</summary>
    public int menu_flick_jump_csr = -1;
}

public sealed partial class gameSystem
{
    /// <summary>The pointer that went down on a page tab, -1 none.</summary>
    public int page_window_touch_id = -1;

    /// <summary>The tab it went down on, -1 none.</summary>
    public int page_window_touch_idx = -1;

    /// <summary>The tabs that a screen has drawn since they were asked last: they are touched where they are seen.</summary>
    PageTabs shown_tabs;

    readonly record struct PageTabs(int X, int Y, int Width, int Step, int Count);

    const int SlideDistance = 960;

    /// <summary>Starts a slide to the neighbouring page or, with an entry, to the page that starts there.</summary>
    void slide_start(GameLib app, int direction, int page_start = -1, int csr = -1)
    {
        app.menu_pos_add_x = 0;
        app.menu_pos_spd_x = direction;
        app.menu_flick_jump_idx = page_start;
        app.menu_flick_jump_csr = csr;
    }

    /// <summary>At rest, with no press on a tab; every paged screen opens so.</summary>
    void slide_init(GameLib app)
    {
        slide_start(app, 0);
        page_window_touch_id = page_window_touch_idx = -1;
    }

    /// <summary>1 a slide runs, 2 flicked past the last page, 3 flicked before the first, 0 nothing.</summary>
    public int menu_flick_chk(GameLib app, int sel, int max)
    {
        if (app.menu_pos_spd_x != 0) return 1;
        var gesture = drag_ctrl(0, out _, out _, out _, out _, out _, true, 15);
        if (gesture is 0 or 19) app.menu_pos_add_x = 0;
        if (max <= 0) return 0;
        // A notch of the wheel turns a page, too, up to the first and the last.
        if (Wk.platform.Input.Wheel is not 0 and var notches && (notches > 0 ? sel > 0 : sel < max))
        {
            slide_start(app, notches > 0 ? 1 : -1);
            return 1;
        }
        switch (gesture)
        {
            case >= 10 and <= 13:
                if (sel == max) return 2;
                slide_start(app, -1);
                return 1;
            case >= 2 and <= 5:
                if (sel == 0) return 3;
                slide_start(app, 1);
                return 1;
            default:
                return 0;
        }
    }

    // Page tabs: width and spacing. Only those of the goods to sell are narrower.
    const int TabWidth = 28, TabStep = 36;

    /// <summary>
    /// Flicks and page tabs of a screen with n entries, page on each page, of which start is the first shown.
    /// A tab stands for one page or, with per_tab, for that many entries. True while a slide runs or has just begun.
    /// </summary>
    bool page_turn_ctrl(GameLib app, int start, int page, int n, int per_tab = 0)
    {
        var last = Math.Max(n - 1, 0) / page * page;
        var tabs = shown_tabs;
        shown_tabs = default;
        if (per_tab == 0) per_tab = page;
        switch (menu_flick_chk(app, start, last))
        {
            case 3: slide_start(app, 1, last); return true;
            case 2: slide_start(app, -1, 0); return true;
            case 1: return true;
        }
        var tab = page_window_touch_ctrl(app, tabs.X, tabs.Y, tabs.Width, tabs.Step, tabs.Count, start / per_tab) - 1;
        if (tab < 0 || tab * per_tab == start) return false;
        sound(app, SoundConfirm);
        slide_start(app, tab * per_tab > start ? -1 : 1, tab * per_tab);
        return true;
    }

    /// <summary>Advances the slide; 1 in the step in which it ends and sel has moved by add.</summary>
    public int menu_flick_ctrl(GameLib app, ref int sel, int add)
    {
        var direction = app.menu_pos_spd_x;
        if (direction == 0) return 0;
        var rest = direction * SlideDistance - app.menu_pos_add_x;
        var hurries = app.menu_pos_add_x != 0 && PressesOn(app);
        app.menu_pos_add_x += Math.Clamp(85 * rest / 100, -100, 100);
        if (rest * direction > 9 && !hurries) return 0;
        sel -= (short)(add * direction);
        app.menu_pos_add_x = app.menu_pos_spd_x = 0;
        return 1;
    }

    /// <summary>Who presses a key or clicks while a page slides means the next one: that is there at once, and hears the press in the next step.</summary>
    bool PressesOn(GameLib app)
    {
        if (first_touch_pos_x[0] != -1)
        {
            // It goes down anew, on what has come to lie below it.
            Wk.platform.Input.Pointers.BeginAgain();
            key_old_posi_work_init();
            return true;
        }
        var way = app.joyNowTrg & DEF_KEY_MOVE;
        if (way != (app.joy & DEF_KEY_MOVE)) way = 0; // a stick pushed askew, not a second press
        var pressed = way | app.joyTrg & (_KEY_DIR_SELECT | _KEY_DIR_SOFT1 | _KEY_DIR_SC_UP | _KEY_DIR_SC_DN);
        menuKeyTrg |= pressed;
        return pressed != 0;
    }

    /// <summary>Tab number + 1 when a press on a page tab is released on it, else 0.</summary>
    public int page_window_touch_ctrl(GameLib app, int x, int y, int width, int ofx, int max, int sel)
    {
        int left = page_window_left(x, width, ofx, max) + screen_ofx, top = y + screen_ofy;
        for (var pointer = 0; pointer < TOUCH_CTRL_MAX; pointer++)
        {
            if (touch_pos_x[pointer] == -1 || last_touch_pos_x[pointer] != -1) continue;
            if (page_window_touch_id != -1 && page_window_touch_id != pointer) continue;
            for (var tab = 0; tab < max; tab++)
            {
                if (!OnTab(tab, first_touch_pos_x[pointer], first_touch_pos_y[pointer])
                    && !(page_window_touch_id == pointer && OnTab(tab, touch_pos_x[pointer], touch_pos_y[pointer]))) continue;
                if (page_window_touch_id == -1) (page_window_touch_id, page_window_touch_idx) = (pointer, tab);
                else if (page_window_touch_idx != tab) page_window_touch_idx = -1;
                return 0;
            }
        }
        var (id, idx) = (page_window_touch_id, page_window_touch_idx);
        page_window_touch_id = page_window_touch_idx = -1;
        return idx != -1 && OnTab(idx, last_touch_pos_x[id], last_touch_pos_y[id]) ? idx + 1 : 0;

        bool OnTab(int tab, int px, int py) =>
            px > left + tab * ofx && px < left + tab * ofx + width && py > top && py < top + 28;
    }
}
