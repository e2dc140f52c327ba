/*
 * Checks drags, taps, the mouse wheel and double taps on a scrolling list. The constructor sets up
 * a screen that registers the list and calls drag_ctrl in every step, keeping its positive
 * answers, the last movement and the last tapped cell in fields. The tests move a pointer and then
 * read those fields.
 */
using Velmoria.Engine;

namespace Velmoria.Tests.Input;

public sealed class DragTests : IDisposable
{
    readonly InputDesk desk = new();
    readonly List<int> answers = [];
    (int X, int Y) way;
    int cell;

    public DragTests()
    {
        // 300 x 240 points at (100, 100), with two columns of cells of 150 x 60.
        desk.Screen = () =>
        {
            desk.Game.drag_area_set_sub(0, 100, 100, 300, 240, 0, 0, 960, 640, 0, 0, 8, 2, 150, 60, 150, 60);
            var answer = desk.Game.drag_ctrl(0, out var x, out var y, out var tapped, out _, out _, true, 7);
            if (answer > 0) answers.Add(answer);
            if (answer > 0 || x != 0 || y != 0) way = (x, y);
            if (tapped >= 0) cell = tapped;
        };
        desk.Step(6);
    }

    public void Dispose() => desk.Dispose();

    /// <summary>
    /// The pointer starts at (250, 200) of the picture; 88 is the margin left of it, half of 1136 -
    /// 960.
    /// </summary>
    void Drag(int dx, int dy)
    {
        desk.Devices.Pointers.Press(0, 88 + 250, 200);
        desk.Step(2);
        desk.Devices.Pointers.Move(0, 88 + 250 + dx, 200 + dy);
        desk.Step();
        desk.Devices.Pointers.Lift(0, 88 + 250 + dx, 200 + dy);
        desk.Step(2);
    }

    [Theory]
    [InlineData(25, 0, 2)]
    [InlineData(75, 0, 4)]
    [InlineData(120, 0, 5)]
    [InlineData(-120, 0, 13)]
    [InlineData(0, -40, 7)]
    [InlineData(0, 101, 17)]
    [InlineData(50, 50, 3)]
    [InlineData(20, 20, 1)]
    public void Flicks_have_a_direction_and_a_strength(int dx, int dy, int last)
    {
        Drag(dx, dy);
        // Only the last answer counts, as a drag may give others on its way; to the right, 25, 75
        // and 120 pixels end in 2, 4 and 5.
        Assert.Equal(last, answers[^1]);
        Assert.Equal((dx, dy), way);
    }

    [Fact]
    public void A_tap_names_its_cell_and_a_small_slip_is_still_a_tap()
    {
        Drag(5, 0);
        Assert.Equal([18], answers);
        // The tap lies 150 right of and 100 below the list's corner: column 1, row 1, and with two
        // columns 1 * 2 + 1 = 3.
        Assert.Equal(3, cell);
    }

    [Fact]
    public void The_wheel_scrolls_the_list_under_the_mouse_by_whole_rows()
    {
        desk.Devices.Pointers.Hover(88 + 250, 200);
        desk.Devices.TurnWheel(-2);
        desk.Step(8);
        // Two notches move two rows of 60 pixels.
        Assert.Equal((0, -120), way);
        answers.Clear();
        desk.Devices.Pointers.Hover(1000, 600);
        desk.Devices.TurnWheel(-2);
        desk.Step(8);
        Assert.Empty(answers);
    }

    [Fact]
    public void Two_quick_taps_are_a_double_tap()
    {
        desk.Game.double_touch_init(true);
        Assert.Equal([6], TapAt(0, 6));
        Assert.Empty(TapAt(0, 11));
    }

    /// <summary>
    /// Presses in the given steps, lifts one step later and returns the steps in which a double tap
    /// was seen. It runs 20 steps, so the last tap of one call is too old to pair with the first of
    /// the next.
    /// </summary>
    int[] TapAt(params int[] steps)
    {
        var found = new List<int>();
        for (var step = 0; step < 20; step++)
        {
            if (steps.Contains(step)) desk.Devices.Pointers.Press(0, 600, 600);
            if (steps.Contains(step - 1)) desk.Devices.Pointers.Lift(0, 600, 600);
            desk.Step();
            if (desk.Game.double_touch_chk(-1)) found.Add(step);
        }
        return [.. found];
    }
}
