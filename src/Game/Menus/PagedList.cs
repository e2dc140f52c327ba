namespace Velmoria;

// The control that most lists share: two columns, pages that slide, rows that are keys.
public sealed partial class gameSystem
{
    enum ListAnswer
    {
        None,

        /// <summary>The entry under the cursor was confirmed.</summary>
        Chosen,

        /// <summary>A tap moved the cursor.</summary>
        Tapped,

        /// <summary>A key asked for more above or below the page.</summary>
        Above, Below,
    }

    /// <summary>One step of the shared list; its rows are the numbered buttons from firstButton on.</summary>
    ListAnswer paged_list_ctrl(GameLib app, int lines, int firstButton)
    {
        int page = lines * 2, n = app.have_item_list_max;
        var answer = page_turn_ctrl(app, app.itemIdxSta, page, n) ? ListAnswer.None : paged_list_keys(app, lines, firstButton);
        page_slide_end(app, page, n);
        return answer;
    }

    ListAnswer paged_list_keys(GameLib app, int lines, int firstButton)
    {
        int page = lines * 2, n = app.have_item_list_max;
        var row = tapped_or_pointed(tapped_button(app), firstButton + app.itemIdx - app.itemIdxSta, firstButton, page) - firstButton;
        if (row >= 0 && row < page && app.itemIdxSta + row < n)
        {
            if (app.itemIdxSta + row == app.itemIdx) return ListAnswer.Chosen;
            app.itemIdx = app.itemIdxSta + row;
            sound(app, SoundCursor);
            return ListAnswer.Tapped;
        }
        if ((app.joyTrg & _KEY_DIR_SELECT) != 0) return n > 0 ? ListAnswer.Chosen : ListAnswer.None;
        var old = app.itemIdx;
        item_csr_ctrl3(app, lines, n, 2);
        if (app.itemIdx != old || app.menu_pos_spd_x != 0) return ListAnswer.None;
        return (app.joyCnt & _KEY_DIR_UP) != 0 ? ListAnswer.Above : (app.joyCnt & _KEY_DIR_DOWN) != 0 ? ListAnswer.Below : ListAnswer.None;
    }

    /// <summary>While the keys are on another part of the screen: does the mouse come to the rows of the list, or a click turn its pages?</summary>
    bool list_takes_over(GameLib app, int page, int firstButton) =>
        pointedButton >= firstButton && pointedButton < firstButton + Math.Min(page, app.have_item_list_max - app.itemIdxSta)
        || app.menu_pos_spd_x != 0 || page_turn_ctrl(app, app.itemIdxSta, page, app.have_item_list_max);

    /// <summary>Lowest filled row of the shown page in a column.</summary>
    static int list_bottom(GameLib app, int page, int column) => page_bottom(app.itemIdxSta, page, app.have_item_list_max, column);

    static int page_bottom(int first, int page, int n, int column)
    {
        var last = Math.Min(first + page, n) - 1;
        return Math.Max(last % 2 >= column ? last - last % 2 + column : last - 2 + column, first);
    }

    /// <summary>From the page's edge to its other end, in the same column.</summary>
    void list_wrap(GameLib app, int page, ListAnswer answer)
    {
        var old = app.itemIdx;
        app.itemIdx = answer == ListAnswer.Above ? list_bottom(app, page, old % 2) : app.itemIdxSta + old % 2;
        if (app.itemIdx != old) sound(app, SoundCursor);
    }
}
