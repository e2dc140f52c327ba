/*
 * Checks that input which piles up between two steps is handed out in order and in whole pieces.
 * The tests put presses and clicks into an InputQueue without running a step; Steps then calls
 * TellStep before each desk step and collects the triggered keys. The constructor moves the cursor
 * to key 1, where the tests begin.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Input;

/// <summary>All that a hand has done while a slow picture was drawn, and the steps after it.</summary>
public sealed class InputQueueTests : IDisposable
{
    readonly InputDesk desk = new();
    readonly InputQueue queue;

    public InputQueueTests()
    {
        queue = new(desk.Devices);
        desk.Screen = () =>
        {
            for (var i = 0; i < 3; i++) desk.Key(KEY_DIR_0 + i, 100 + 200 * i, 200, 64, 64, i);
        };
        desk.Step(2);
        Press(Button.Right);
        Steps();
    }

    public void Dispose() => desk.Dispose();

    void Press(Button button)
    {
        queue.Press(button);
        queue.Release(button);
    }

    void Click(int x)
    {
        queue.Point(0, PointerPhase.Began, x, 230);
        queue.Point(0, PointerPhase.Ended, x, 230);
    }

    /// <summary>The keys that were triggered, in their order.</summary>
    string Steps()
    {
        var keys = "";
        for (var i = 0; i < 16; i++)
        {
            queue.TellStep();
            desk.Step();
            for (var key = 0; key < 3; key++)
                if ((desk.App.joyTrg & BitsOf(key)) != 0) keys += key;
        }
        // Each trigger adds its digit, so "00" means that key 0 was triggered twice.
        return keys;

        static long BitsOf(int key) => _KEY_DIR_0 << key;
    }

    [Fact]
    public void No_press_overtakes_another()
    {
        Press(Button.A);
        Press(Button.Right);
        // Confirm came first and must hit key 1; had the arrow overtaken it, the result would be
        // "2".
        Assert.Equal("1", Steps());
        Assert.Equal(2, desk.App.selNum);
    }

    [Fact]
    public void Both_halves_of_a_double_click_arrive()
    {
        Click(88 + 130);
        Click(88 + 130);
        Assert.Equal("00", Steps());
    }

    [Fact]
    public void Of_clicks_that_nothing_answers_whole_ones_count()
    {
        foreach (var x in (int[])[100, 200, 300, 400]) Click(x);
        var lifted = new List<float>();
        for (var i = 0; i < 16; i++)
        {
            queue.TellStep();
            // Only the devices advance, so no screen takes the clicks; in 16 steps just the first
            // two come to their end.
            desk.Devices.Advance();
            if (desk.Devices.Pointers.Count > 0 && desk.Devices.Pointers[0] is { Phase: PointerPhase.Ended, X: var x }) lifted.Add(x);
        }
        Assert.Equal([100, 200], lifted);
    }

    [Fact]
    public void A_short_push_of_the_stick_is_seen_once()
    {
        desk.Devices.MoveStick(1, 0);
        desk.Devices.MoveStick(0, 0);
        Steps();
        // One move leads from key 1 to key 2; a second would have wrapped to key 0.
        Assert.Equal(2, desk.App.selNum);
        Assert.Equal(0, desk.App.joy);
    }
}
