/*
 * Checks how cursors, paged lists, page tabs and the stack of menus answer to keys and touches.
 * Each test works on an InputDesk of its own, which holds the game and its state. The key tests
 * set the key fields through Press and call the game's cursor methods directly, without running a
 * step. The touch test instead installs a Screen and lets the desk run steps between the movements
 * of the pointer. A turned page takes several calls of menu_flick_ctrl, which Slide makes the way
 * a screen would.
 */
using Velmoria.Tests.Input;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Ui;

public sealed class ListCursorTests : IDisposable
{
    const long Up = _KEY_DIR_UP, Down = _KEY_DIR_DOWN, Left = _KEY_DIR_LEFT, Right = _KEY_DIR_RIGHT;
    readonly InputDesk desk = new();

    public void Dispose() => desk.Dispose();

    /// <summary>
    /// Sets all three key fields alike, as in the step in which a key goes down. The key stays set
    /// until something changes it.
    /// </summary>
    GameLib Press(long key)
    {
        desk.App.joyTrg = desk.App.joyNowTrg = desk.App.joyCnt = key;
        return desk.App;
    }

    /// <summary>
    /// Layout 0 is a column, 1 a row and 2 a grid. With loop 1 a grid wraps within the row or
    /// column and skips gaps: of 10 entries in 4 columns, Up from 2 would reach 10, which doesn't
    /// exist, and lands on 6. With loop 0 it leaves for the first or last entry: Down from 6 of 8
    /// gives 0, Up from 1 gives 7.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 4, 1, 0, Up, 3)]
    [InlineData(0, 3, 4, 1, 0, Down, 0)]
    [InlineData(0, 1, 4, 1, 0, Right, 1)]
    [InlineData(1, 0, 4, 1, 0, Left, 3)]
    [InlineData(3, 1, 4, 1, 0, Right, 0)]
    [InlineData(2, 3, 12, 4, 1, Right, 0)]
    [InlineData(2, 8, 12, 4, 1, Down, 0)]
    [InlineData(2, 1, 12, 4, 1, Up, 9)]
    [InlineData(2, 1, 10, 4, 1, Up, 9)]
    [InlineData(2, 2, 10, 4, 1, Up, 6)]
    [InlineData(2, 8, 10, 4, 1, Left, 9)]
    [InlineData(2, 9, 10, 4, 1, Right, 8)]
    [InlineData(2, 6, 8, 4, 0, Down, 0)]
    [InlineData(2, 1, 8, 4, 0, Up, 7)]
    public void The_simple_cursor_moves_by_its_layout(int layout, int from, int max, int columns, int loop, long key, int to)
    {
        desk.Game.sel_ctrl_sub_init(desk.App, layout, from, max, columns, loop);
        Assert.Equal(to, desk.Game.sel_ctrl(Press(key)));
    }

    /// <summary>
    /// A sideways page in mode 0 moves the top by the rows shown, keeps it in range and puts the
    /// cursor there: 12 + 5 is cut to 15, the last top of 20 entries. In mode 2 a page holds 6
    /// entries and the row is kept: from 5, the right end of the third row, Right leads to 10, the
    /// left end of that row on the next page.
    /// </summary>
    [Theory]
    // One column of 20, five shown: it scrolls, wraps, and turns pages sideways.
    [InlineData(0, 4, 0, 5, 20, 1, Down, 5, 1)]
    [InlineData(0, 19, 15, 5, 20, 1, Down, 0, 0)]
    [InlineData(0, 0, 0, 5, 20, 1, Up, 19, 15)]
    [InlineData(0, 4, 3, 5, 20, 1, Left, 0, 0)]
    [InlineData(0, 14, 12, 5, 20, 1, Right, 15, 15)]
    [InlineData(0, 2, 0, 5, 4, 1, Right, 2, 0)]
    // A grid whose rows and columns wrap on themselves, with a ragged last row.
    [InlineData(1, 1, 0, 3, 5, 2, Up, 3, 0)]
    [InlineData(1, 4, 0, 3, 5, 2, Right, 4, 0)]
    [InlineData(1, 4, 0, 3, 5, 2, Down, 0, 0)]
    // Pages of two columns and three rows.
    [InlineData(2, 5, 0, 3, 14, 2, Right, 10, 6)]
    [InlineData(2, 13, 12, 3, 14, 2, Right, 0, 0)]
    [InlineData(2, 0, 0, 3, 14, 2, Left, 13, 12)]
    [InlineData(2, 6, 6, 3, 14, 2, Up, 6, 6)]
    [InlineData(2, 4, 0, 3, 5, 2, Right, 4, 0)]
    public void TheListCursorScrollsOrTurnsPages(int mode, int cursor, int top, int rows, int max, int columns, long key, int cursorAfter, int topAfter)
    {
        // The method writes the new cursor and top back into this array.
        int[] at = [cursor, top];
        desk.App.item_csr_mode = (sbyte)mode;
        desk.Game.item_csr_move_sub(Press(key), at, rows, max, columns);
        Assert.Equal([cursorAfter, topAfter], at);
    }

    /// <summary>Slides as a paged screen runs them, and returns the steps that the slide took.</summary>
    int Slide(int page, int n)
    {
        for (var step = 1; step < 50; step++)
        {
            var old = desk.App.itemIdxSta;
            // 0 means that the slide is still under way.
            if (desk.Game.menu_flick_ctrl(desk.App, ref desk.App.itemIdxSta, page) == 0) continue;
            // Without a jump the cursor moves as far as the top did. A jump, as from the last page
            // to the first, brings both values with it.
            if (desk.App.menu_flick_jump_idx < 0) desk.App.itemIdx += desk.App.itemIdxSta - old;
            else (desk.App.itemIdxSta, desk.App.itemIdx) = (desk.App.menu_flick_jump_idx, desk.App.menu_flick_jump_csr);
            // The last page may be short, so the cursor is held to the last entry.
            desk.App.itemIdx = Math.Min(desk.App.itemIdx, n - 1);
            return step;
        }
        return -1;
    }

    [Theory]
    [InlineData(5, 0, Right, 10, 6)]
    [InlineData(10, 6, Left, 5, 0)]
    [InlineData(0, 0, Left, 13, 12)]
    [InlineData(13, 12, Right, 0, 0)]
    public void Past_the_edge_a_paged_list_slides_and_lands_in_the_same_row(int cursor, int top, long key, int cursorAfter, int topAfter)
    {
        (desk.App.itemIdx, desk.App.itemIdxSta) = (cursor, top);
        desk.Game.item_csr_ctrl3(Press(key), 3, 14, 2);
        // The key only starts the slide; the top changes when the slide ends.
        Assert.Equal(top, desk.App.itemIdxSta);
        // The eleventh call ends it, after the ten offsets that the test of the slowing slide
        // lists.
        Assert.Equal(11, Slide(6, 14));
        Assert.Equal((cursorAfter, topAfter), (desk.App.itemIdx, desk.App.itemIdxSta));
    }

    /// <summary>Who holds the key a little too long on the way to the other column stays on the page.</summary>
    [Theory]
    [InlineData(6, 6, Left), InlineData(7, 6, Right)]
    public void A_key_that_is_held_turns_no_page(int cursor, int top, long key)
    {
        (desk.App.itemIdx, desk.App.itemIdxSta) = (cursor, top);
        // The other two fields keep the key, which makes it one that is held and not newly
        // pressed. Both cursors stand at the edge where a new press would turn the page.
        Press(key).joyNowTrg = 0;
        desk.Game.item_csr_ctrl3(desk.App, 3, 14, 2);
        Assert.Equal((cursor, top, 0), (desk.App.itemIdx, desk.App.itemIdxSta, desk.App.menu_pos_spd_x));
    }

    [Fact]
    public void A_slide_slows_down_towards_its_end()
    {
        var offsets = new List<int>();
        desk.App.menu_pos_spd_x = 1;
        for (var page = 8; offsets.Count < 10;)
        {
            Assert.Equal(0, desk.Game.menu_flick_ctrl(desk.App, ref page, 8));
            offsets.Add(desk.App.menu_pos_add_x);
        }
        // Nine equal steps of 100 and then one of 51.
        Assert.Equal([100, 200, 300, 400, 500, 600, 700, 800, 900, 951], offsets);
    }

    [Fact]
    public void A_page_tab_counts_when_it_is_pressed_and_released()
    {
        var answers = new List<int>();
        // The method answers with the tab's number counted from 1, or 0 when none was chosen, and
        // runs once in each step.
        desk.Screen = () =>
        {
            if (desk.Game.page_window_touch_ctrl(desk.App, 480, 178, 28, 36, 3, 0) is var tab and > 0) answers.Add(tab);
        };
        // Three tabs of 28, 36 apart: the last one lies at 502 to 530.
        Touch(516, 516);
        Assert.Equal([3], answers);
        // Pressed on the third tab but released beside it, so no second answer comes.
        Touch(516, 700);
        Assert.Equal([3], answers);

        void Touch(int from, int to)
        {
            // The pointer's x lies 88 to the right of the screen's. Steps follow each change so
            // that press, move and lift are seen one after the other.
            desk.Devices.Pointers.Press(0, 88 + from, 190);
            desk.Step(2);
            desk.Devices.Pointers.Move(0, 88 + to, 190);
            desk.Step();
            desk.Devices.Pointers.Lift(0, 88 + to, 190);
            desk.Step(3);
        }
    }

    [Fact]
    public void The_stack_holds_ten_screens_and_closes_them_from_the_top()
    {
        var game = desk.Game;
        var closed = new List<int>();
        for (var i = 0; i < 11; i++)
        {
            // Each screen needs its own copies, since its closing action runs after the loop, when
            // i has already moved on.
            var level = i;
            // This screen doesn't call kill_menu the first time, so closing them all has to ask
            // the same screen again instead of going on to the next.
            var stubborn = i == 4;
            game.add_menu(_ => { }, _ => { }, _ =>
            {
                // A screen may close a question of its own first.
                if (stubborn) stubborn = false;
                else
                {
                    closed.Add(level);
                    game.kill_menu();
                }
            });
        }
        // The eleventh screen isn't taken, so 10 is missing from the closed ones below.
        Assert.Equal(10, game.delegate_idx);
        desk.App.mnuFlg = 0x30;
        game.kill_menu_ret_all(desk.App);
        Assert.Equal([9, 8, 7, 6, 5, 4, 3, 2, 1, 0], closed);
        // The bit 0x10 is cleared and 0x20 stays.
        Assert.Equal(0x20, desk.App.mnuFlg);
        // Closing with an empty stack must not take the index below 0.
        game.kill_menu();
        Assert.Equal(0, game.delegate_idx);
    }
}
