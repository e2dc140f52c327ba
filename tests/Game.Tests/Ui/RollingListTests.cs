/*
 * Drives the drum and the drag list with a simulated finger and checks where they come to rest and
 * what they choose. ShowDrum and ShowList prepare a list and install a Screen that the desk runs
 * in each step: it moves the list, notes a choice when the select key appears, and sets the touch
 * areas. Tap, Drag and DragList then press, move and lift the pointer with steps between. The
 * steps after the lift are part of each gesture, because the lists go on rolling until they have
 * found their row.
 */
using Velmoria.Tests.Input;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Ui;

/// <summary>The two lists that follow the finger: the drum and the drag list.</summary>
public sealed class RollingListTests : IDisposable
{
    readonly InputDesk desk = new();
    /// <summary>
    /// Gathers an entry whenever the list reports the select key, so an empty list means that a
    /// gesture was not taken for a tap.
    /// </summary>
    readonly List<int> chosen = [];
    /// <summary>
    /// What the drum answered in the latest step.
    /// </summary>
    int entry;

    public void Dispose() => desk.Dispose();

    gameSystem Game => desk.Game;

    /// <summary>A drum at (330, 350) of which entry 0 is selected.</summary>
    void ShowDrum(int entries, long key = 0)
    {
        var list = new short[entries];
        for (var i = 0; i < entries; i++) list[i] = (short)i;
        Game.dram_roll_init(0, 1, 300, 262, list, null, null, 300, 60, entries, 5, -2, 2);
        desk.Screen = () =>
        {
            entry = Game.dram_item_list_ctrl(desk.App, 0, key);
            if ((desk.App.joyTrg & _KEY_DIR_SELECT) != 0) chosen.Add(entry);
            Game.dram_area_set(0, 330, 350, 330, 350, 300, 262);
        };
        desk.Step(8);
    }

    /// <summary>Row 0 is the selected one.</summary>
    static (int X, int Y) Row(int row) => (88 + 480, 350 + 131 + 60 * row);

    void Tap(int row)
    {
        desk.Devices.Pointers.Press(0, Row(row).X, Row(row).Y);
        desk.Step(2);
        desk.Devices.Pointers.Lift(0, Row(row).X, Row(row).Y);
        // Time enough for a row that was tapped to roll into the middle.
        desk.Step(20);
    }

    /// <summary>Drags slowly enough that it is no flick.</summary>
    void Drag(int dy)
    {
        var (x, y) = Row(0);
        desk.Devices.Pointers.Press(0, x, y);
        desk.Step(10);
        desk.Devices.Pointers.Move(0, x, y + dy);
        desk.Step(2);
        desk.Devices.Pointers.Lift(0, x, y + dy);
        desk.Step(12);
    }

    /// <summary>
    /// The entries are repeated as a whole until there are at least six, one more than the five
    /// shown: 1 becomes 6, 2 becomes 6 and 5 becomes 10. Seven are enough as they are.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 6)]
    [InlineData(2, 6)]
    [InlineData(5, 10)]
    [InlineData(7, 7)]
    public void A_short_drum_is_repeated_until_it_is_full(int entries, int rows)
    {
        ShowDrum(entries);
        Assert.Equal(rows, Game.drag_btn_list_all_num[0]);
        Assert.Equal(0, entry);
        var first = 0;
        // Drawing must not throw, not even for the empty drum.
        Game.dram_roll_item_draw(desk.App, 0, 330, 350, ref first, 0, 4);
    }

    [Fact]
    public void A_held_key_rolls_one_entry_every_six_steps()
    {
        ShowDrum(8, _KEY_DIR_DOWN);
        var settled = new List<int>();
        // ShowDrum has already run eight steps with the key held, so the drum is set up anew to
        // count from step 1.
        Game.dram_roll_init(0, 1, 300, 262, new short[8], null, null, 300, 60, 8, 5, -2, 2);
        for (var step = 1; step <= 18; step++)
        {
            desk.Step();
            // Step and entry are put into one number: 61 is entry 1 in step 6. In the steps
            // between, while the drum rolls, the answer is 0 and nothing is added.
            if (entry != 0) settled.Add(step * 10 + entry);
        }
        Assert.Equal([61, 122, 183], settled);
    }

    /// <summary>
    /// Eight entries go round, so the row above the selected one holds 7. One tap both rolls a row
    /// in and chooses it.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(-1, 7)]
    [InlineData(2, 2)] // half visible at the drum's edge
    [InlineData(-2, 6)]
    public void A_tap_takes_the_selected_row_or_rolls_another_in(int row, int expected)
    {
        ShowDrum(8);
        Tap(row);
        Assert.Equal([expected], chosen);
    }

    /// <summary>
    /// Half a row is 30. Exactly half settles on the earlier entry: 30 downwards gives 7, 30
    /// upwards stays at 0. At -130 two rows have passed and the remaining 10 roll back.
    /// </summary>
    [Theory]
    [InlineData(31, 7)]
    [InlineData(30, 7)]
    [InlineData(29, 0)]
    [InlineData(-30, 0)]
    [InlineData(-31, 1)]
    [InlineData(-60, 1)]
    [InlineData(-130, 2)]
    public void A_released_drum_settles_on_the_nearer_row(int dy, int expected)
    {
        ShowDrum(8);
        Drag(dy);
        Assert.Equal(expected, entry);
        Assert.Empty(chosen);
    }

    [Fact]
    public void A_flick_coasts_and_ends_on_a_row_at_the_latest_at_the_last_entry()
    {
        ShowDrum(8);
        var (x, y) = Row(1);
        desk.Devices.Pointers.Press(0, x, y);
        desk.Step(2);
        desk.Devices.Pointers.Move(0, x, y - 110);
        desk.Step();
        desk.Devices.Pointers.Lift(0, x, y - 110);
        var seen = new HashSet<int>();
        for (var i = 0; i < 60; i++)
        {
            desk.Step();
            // Notes whether the drum was between two rows in any step, which shows that it rolled
            // and didn't jump.
            seen.Add(Game.drag_btn_add_posy[0] == 0 ? 0 : 1);
        }
        Assert.Contains(1, seen);
        Assert.Equal(0, Game.drag_btn_add_posy[0]);
        // The finger moved 110, less than two rows, so entry 3 or more shows that the drum
        // coasted.
        Assert.InRange(entry, 3, 7);
        Assert.Empty(chosen);
    }

    [Fact]
    public void A_single_entry_never_rolls()
    {
        // The key is held all through the test, so neither key, finger nor a tap on a neighbouring
        // row may roll the drum.
        ShowDrum(1, _KEY_DIR_DOWN);
        Drag(-100);
        Assert.Equal(0, Game.drag_btn_add_posy[0]);
        Tap(1);
        Assert.Empty(chosen);
        Tap(0);
        Assert.Single(chosen);
    }

    /// <summary>A list of rows of 100 pixels at the screen's top, five shown.</summary>
    void ShowList(int entries)
    {
        Game.drag_button_init(0, 1, 524, 100, entries, 5, 1, 0);
        desk.Screen = () =>
        {
            // Cleared first, so that a choice counts only in the step in which the list itself
            // sets the select key.
            desk.App.joyTrg = 0;
            // The list gets the cursor of the step before and gives back the new one, which may
            // have moved to stay among the rows shown.
            desk.App.itemIdx = Game.item_list_ctrl(desk.App, desk.App.itemIdx, desk.App.itemIdxSta, 0, 0, 0);
            if ((desk.App.joyTrg & _KEY_DIR_SELECT) != 0) chosen.Add(desk.App.itemIdx);
            Game.drag_area_set_sub(0, 200, 50, 600, 500, 0, 0, 960, 640, 0, 0, 5, 1, 600, 100, 0, 100);
        };
        desk.Step(8);
    }

    /// <summary>
    /// The steps in held decide the gesture: after ten the move is a slow drag, after one a flick.
    /// </summary>
    void DragList(int dy, int held)
    {
        desk.Devices.Pointers.Press(0, 88 + 400, 320);
        desk.Step(held);
        desk.Devices.Pointers.Move(0, 88 + 400, 320 + dy);
        desk.Step(2);
        desk.Devices.Pointers.Lift(0, 88 + 400, 320 + dy);
        desk.Step(60);
    }

    /// <summary>
    /// A row begun is completed in the direction of the drag: 40 gives one row, 140 gives two. The
    /// last top is the entries less the five shown, so 6 entries stop at 1, and 4 don't scroll.
    /// </summary>
    [Theory]
    [InlineData(12, -40, 1)]
    [InlineData(12, -100, 1)]
    [InlineData(12, -140, 2)]
    [InlineData(6, -220, 1)]
    [InlineData(4, -140, 0)]
    public void A_released_list_completes_its_row(int entries, int dy, int first)
    {
        ShowList(entries);
        DragList(dy, 10);
        Assert.Equal(first, Game.drag_btn_idx[0]);
        Assert.Equal(0, Game.drag_btn_add_posy[0]);
        // The cursor stays on the screen.
        Assert.Equal(first, desk.App.itemIdx);
        // Dragging back further than the list had moved ends at its first row.
        DragList(300, 10);
        Assert.Equal(0, Game.drag_btn_idx[0]);
    }

    [Fact]
    public void A_flicked_list_coasts_to_its_end_and_not_beyond()
    {
        ShowList(12);
        DragList(-150, 1);
        // A slow drag of 150 would end at row 2, so 3 or more shows that the list coasted; 12 - 5
        // = 7 is the last top.
        Assert.InRange(Game.drag_btn_idx[0], 3, 7);
        DragList(-150, 1);
        DragList(-150, 1);
        Assert.Equal(7, Game.drag_btn_idx[0]);
    }

    /// <summary>The list coasts after a flick, and moves its rows into place at the end: held in either, it stays under the finger.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(14)]
    public void A_list_that_still_moves_can_be_caught_and_dragged_on(int steps)
    {
        ShowList(12);
        var (x, y) = (88 + 400, 420);
        desk.Devices.Pointers.Press(0, x, y);
        desk.Step();
        desk.Devices.Pointers.Move(0, x, y - 130);
        desk.Step();
        desk.Devices.Pointers.Lift(0, x, y - 130);
        desk.Step(1 + steps);
        var at = Shown();
        // The list has to be caught between two rows, or holding it still would prove nothing.
        Assert.NotEqual(0, at % 100);
        desk.Devices.Pointers.Press(0, x, 300);
        desk.Step(10);
        Assert.Equal(at, Shown());
        desk.Devices.Pointers.Move(0, x, 270);
        desk.Step(2);
        // The finger moved 30 up from where it caught the list, and the list follows by exactly
        // that.
        Assert.Equal(at + 30, Shown());
        desk.Devices.Pointers.Lift(0, x, 270);
        desk.Step(30);
        // The begun row is completed upwards: caught at 250, the list is dragged to 280 and ends
        // at 300.
        Assert.Equal(((at + 30) / 100 + 1) * 100, Shown());
        Assert.Empty(chosen);

        // How far the list has scrolled in pixels: whole rows of 100, less the offset, which is
        // negative while the rows are shifted up.
        int Shown() => 100 * (Game.drag_btn_idx[0] + Game.drag_btn_add_idx[0]) - Game.drag_btn_add_posy[0];
    }

    [Fact]
    public void A_tap_moves_the_cursor_and_a_second_one_confirms()
    {
        ShowList(12);
        for (var tap = 1; tap <= 2; tap++)
        {
            // The rows begin at 50, so a touch at 300 falls into row 2, from 250 to 350.
            desk.Devices.Pointers.Press(0, 88 + 400, 300);
            desk.Step(2);
            desk.Devices.Pointers.Lift(0, 88 + 400, 300);
            desk.Step(4);
            Assert.Equal(2, desk.App.itemIdx);
            // The first tap finds the cursor on another row and just moves it; the second finds it
            // there and chooses.
            Assert.Equal(tap - 1, chosen.Count);
        }
    }
}
