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

    /// <summary>1 a slide runs, 2 flicked past the last page, 3 flicked before the first, 0 nothing.</summary>
    public int menu_flick_chk(GameLib app, int sel, int max)
    {
        // TODO(build): start a slide on a flick.
        return 0;
    }

    /// <summary>Advances the slide; 1 in the step in which it ends and sel has moved by add.</summary>
    public int menu_flick_ctrl(GameLib app, ref int sel, int add)
    {
        // TODO(build): advance the slide.
        return 0;
    }

    /// <summary>Tab number + 1 when a press on a page tab is released on it, else 0.</summary>
    public int page_window_touch_ctrl(GameLib app, int x, int y, int width, int ofx, int max, int sel)
    {
        // TODO(build): follow a press on the page tabs.
        return 0;
    }
}
