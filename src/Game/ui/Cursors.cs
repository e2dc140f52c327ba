namespace Velmoria;

// The two cursors that all screens share: a simple one (selNum of selMax) and one of a scrolling list
// (itemIdx with the first visible entry itemIdxSta). The open screen sets them and its return restores its parent's.
public sealed partial class GameLib
{
    /// <summary>The simple cursor, 0 to selMax - 1.</summary>
    public int selNum;

    /// <summary>Number of entries; 0 freezes the cursor.</summary>
    public int selMax;

    /// <summary>0 vertical, 1 horizontal, 2 grid, 3 vertical moved by either axis.</summary>
    public int selVec;

    /// <summary>Columns of a grid.</summary>
    public int selXlen;

    /// <summary>Grid only: 0 wraps over the whole grid, 1 within each row and column.</summary>
    public int selLoopMode;

    // The caller's cursor while the load or save screen is open.
    public int bk_selNum;
    public int bk_selMax;
    public int bk_selVec;
    public int bk_selXlen;
    public int bk_selLoopMode;

    /// <summary>The list cursor, an index into the whole list.</summary>
    public int itemIdx;

    /// <summary>Index of the first visible entry.</summary>
    public int itemIdxSta;

    /// <summary>How the list wraps: 0 scrolling, 1 rows and columns on themselves, 2 pages.</summary>
    public sbyte item_csr_mode;
}

public sealed partial class gameSystem
{
    public void sel_ctrl_init(GameLib app, int vec, int sel, int max) => sel_ctrl_sub_init(app, vec, sel, max, 1, 0);

    public void sel_ctrl_sub_init(GameLib app, int vec, int sel, int max, int x_len, int loop_mode)
    {
        app.selVec = vec;
        app.selMax = max;
        app.selXlen = x_len;
        app.selNum = sel < max ? sel : 0;
        app.selLoopMode = loop_mode;
    }

    /// <summary>Moves the simple cursor by the held direction keys and returns it.</summary>
    public int sel_ctrl(GameLib app)
    {
        // TODO(build): move selNum by the direction keys.
        return app.selNum;
    }

    /// <summary>Moves csr {cursor, first visible} in a list of max entries, retu columns by dsp_max rows.</summary>
    public void item_csr_move_sub(GameLib app, int[] csr, int dsp_max, int max, int retu)
    {
        // TODO(build): move the list cursor by the direction keys.
    }

    public void item_csr_ctrl(GameLib app, int dsp_max, int max, int retu)
    {
        // TODO(build): control of a scrolling list.
    }

    public void item_csr_ctrl3(GameLib app, int dsp_max, int max, int retu)
    {
        // TODO(build): control of a paged list, which starts a page slide at the page's edge.
    }
}
