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
        if (app.selMax == 0) return app.selNum;
        int old = app.selNum, max = app.selMax, columns = Math.Max(app.selXlen, 1);
        bool up = Held(_KEY_DIR_UP), down = Held(_KEY_DIR_DOWN), left = Held(_KEY_DIR_LEFT), right = Held(_KEY_DIR_RIGHT);
        int previous = old > 0 ? old - 1 : max - 1, next = old + 1 < max ? old + 1 : 0;
        app.selNum = app.selVec switch
        {
            0 => up ? previous : down ? next : old,
            1 => left ? previous : right ? next : old,
            3 => up || right ? previous : down || left ? next : old,
            _ when app.selLoopMode == 0 =>
                left ? previous : right ? next
                : down ? old + columns < max ? old + columns : 0
                : up ? old - columns >= 0 ? old - columns : max - 1
                : old,
            _ =>
                left ? old % columns > 0 ? old - 1 : Math.Min(old + columns, max) - 1
                : right ? old % columns < columns - 1 && old + 1 < max ? old + 1 : old - old % columns
                : down ? old + columns < max ? old + columns : old % columns
                : up ? old - columns >= 0 ? old - columns : last_of_column(old, columns, max)
                : old,
        };
        if (app.selNum != old) sound(app, SoundCursor);
        return app.selNum;

        bool Held(long key) => (app.joyCnt & key) != 0;
    }

    /// <summary>At the end of a page, a long text or a gauge a held key stops; pressed anew, it goes on, or to the other end.</summary>
    static bool GoesRound(GameLib app) => (app.joyNowTrg & DEF_KEY_MOVE) != 0;

    static int last_of_column(int entry, int columns, int max) => entry + (max - 1 - entry) / columns * columns;

    /// <summary>Moves csr {cursor, first visible} in a list of max entries, retu columns by dsp_max rows.</summary>
    public void item_csr_move_sub(GameLib app, int[] csr, int dsp_max, int max, int retu)
    {
        var old = csr[0];
        csr_move(app, csr, dsp_max, max, retu);
        if (csr[0] != old) sound(app, SoundCursor);
    }

    static void csr_move(GameLib app, int[] csr, int dsp_max, int max, int retu)
    {
        if (max <= 0) return;
        // A single column turns whole pages sideways, and those do not repeat.
        var sideways = retu == 1 ? app.joyTrg : app.joyCnt;
        if ((app.joyCnt & _KEY_DIR_UP) != 0) csr_up(csr, app.item_csr_mode, dsp_max, max, retu);
        else if ((app.joyCnt & _KEY_DIR_DOWN) != 0) csr_down(csr, app.item_csr_mode, dsp_max, max, retu);
        else if ((sideways & _KEY_DIR_LEFT) != 0)
        {
            if (retu == 1) csr_page(csr, Math.Max(csr[1] - dsp_max, 0), dsp_max, max);
            else csr_left(csr, app.item_csr_mode, dsp_max * retu, max, retu);
        }
        else if ((sideways & _KEY_DIR_RIGHT) != 0)
        {
            if (retu == 1) csr_page(csr, csr[1] + 2 * dsp_max > max ? max - dsp_max : csr[1] + dsp_max, dsp_max, max);
            else csr_right(csr, app.item_csr_mode, dsp_max * retu, max, retu);
        }
    }

    /// <summary>Entries rounded up to whole rows.</summary>
    static int whole_rows(int max, int columns) => (max + columns - 1) / columns * columns;

    static void csr_up(int[] csr, int mode, int rows, int max, int columns)
    {
        int to = csr[0] - columns, visible = rows * columns, whole = whole_rows(max, columns);
        if (to >= csr[1]) csr[0] = to;
        else if (mode != 2)
        {
            csr[1] -= columns;
            if (csr[1] >= 0)
            {
                csr[0] = to;
                return;
            }
            csr[1] = visible < max ? whole - visible : 0;
            csr[0] = max - 1;
            if (mode == 0) return;
            csr[0] = to + whole;
            if (csr[0] >= max) csr[0] -= columns;
        }
    }

    static void csr_down(int[] csr, int mode, int rows, int max, int columns)
    {
        int to = csr[0] + columns, visible = rows * columns;
        if (to < csr[1] + visible)
        {
            if (to < max) csr[0] = to;
            else if (mode != 2) Wrap();
        }
        else if (mode != 2)
        {
            csr[1] += columns;
            if (visible < max && to < max && csr[1] <= whole_rows(max, columns) - visible) csr[0] = to;
            else Wrap();
        }

        void Wrap()
        {
            csr[1] = 0;
            csr[0] = mode == 0 ? 0 : to % columns;
        }
    }

    static void csr_page(int[] csr, int top, int rows, int max)
    {
        if (max <= rows || top == csr[1]) return;
        csr[0] = csr[1] = top;
    }

    static void csr_left(int[] csr, int mode, int visible, int max, int columns)
    {
        int at = csr[0], rowStart = at - at % columns;
        if (mode == 0)
        {
            csr[0] = at - 1;
            if (csr[0] >= csr[1]) return;
            csr[1] -= columns;
            if (csr[1] >= 0) return;
            csr[1] = Math.Max(whole_rows(max, columns) - visible, 0);
            csr[0] = max - 1;
        }
        else if (at > rowStart) csr[0] = at - 1;
        else if (mode == 1 || visible >= max) csr[0] = Math.Min(at + columns, max) - 1;
        else if (csr[1] >= visible)
        {
            csr[1] -= visible;
            csr[0] = at + columns - 1 - visible;
        }
        else
        {
            csr[1] = (max - 1) / visible * visible;
            csr[0] = Math.Min(csr[1] + at + columns, max) - 1;
        }
    }

    static void csr_right(int[] csr, int mode, int visible, int max, int columns)
    {
        int at = csr[0], next = at + 1, rowStart = at - at % columns;
        if (mode == 0)
        {
            csr[0] = next;
            if (next >= csr[1] + visible) csr[1] += columns;
            if (next < max && csr[1] <= Math.Max(whole_rows(max, columns) - visible, 0)) return;
            csr[0] = csr[1] = 0;
        }
        else if (next < rowStart + columns && next < max) csr[0] = next;
        else if (mode == 1 || visible >= max) csr[0] = rowStart;
        else if (csr[1] + visible < max)
        {
            csr[1] += visible;
            // The same row of the next page, or its last one.
            csr[0] = rowStart + visible < max ? rowStart + visible : (max - 1) / columns * columns;
        }
        else
        {
            csr[1] = 0;
            csr[0] = rowStart % visible;
        }
    }

    readonly int[] listCursor = new int[2];

    public void item_csr_ctrl(GameLib app, int dsp_max, int max, int retu)
    {
        app.item_csr_mode = (sbyte)(retu == 1 ? 0 : 1);
        (listCursor[0], listCursor[1]) = (app.itemIdx, app.itemIdxSta);
        item_csr_move_sub(app, listCursor, dsp_max, max, retu);
        (app.itemIdx, app.itemIdxSta) = (listCursor[0], listCursor[1]);
    }

    /// <summary>Control of a paged list: at the page's edge it only starts a slide, which turns the page when it ends.</summary>
    public void item_csr_ctrl3(GameLib app, int dsp_max, int max, int retu)
    {
        app.item_csr_mode = (sbyte)(retu == 1 ? 0 : 2);
        (listCursor[0], listCursor[1]) = (app.itemIdx, app.itemIdxSta);
        csr_move(app, listCursor, dsp_max, max, retu);
        // Whoever holds a key a little too long on the way to the page's edge stays on the page.
        if (listCursor[1] != app.itemIdxSta && (app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0 && !GoesRound(app)) return;
        if (listCursor[0] != app.itemIdx) sound(app, SoundCursor);

        int visible = retu * dsp_max, page = app.itemIdxSta / visible, lastPage = Math.Max(max - 1, 0) / visible, lastStart = lastPage * visible;
        if (listCursor[1] == app.itemIdxSta)
        {
            if (lastPage > 0 && (app.joyTrg & _KEY_DIR_SC_UP) != 0)
            {
                if (page > 0) slide_start(app, 1);
                else slide_start(app, app.itemIdx < lastStart ? 1 : -1, lastStart);
            }
            else if (lastPage > 0 && (app.joyTrg & _KEY_DIR_SC_DN) != 0)
            {
                if (page < lastPage) slide_start(app, -1);
                else slide_start(app, -1, 0);
            }
            else app.itemIdx = listCursor[0];
        }
        // The cursor is set back by one before the slide, which then carries it over a whole page.
        else if ((app.joyCnt & _KEY_DIR_LEFT) != 0)
        {
            if (page > 0)
            {
                slide_start(app, 1);
                app.itemIdx++;
            }
            else slide_start(app, lastStart <= app.itemIdx ? -1 : 1, lastStart, lastStart + app.itemIdx + 1);
        }
        else if ((app.joyCnt & _KEY_DIR_RIGHT) != 0)
        {
            if (page < lastPage)
            {
                slide_start(app, -1);
                app.itemIdx--;
            }
            else slide_start(app, -1, 0, app.itemIdx % visible - 1);
        }
        else (app.itemIdx, app.itemIdxSta) = (listCursor[0], listCursor[1]);
    }
}
