/*
 * Checks the cursor that buttons, arrows and the stick move over the keys of a screen. Each test
 * gives the InputDesk a made-up screen, whose keys are registered anew in every step, then presses
 * devices and runs steps. Results are read from App: selNum is the number of the key under the
 * cursor, joy holds the keys that are down, joyTrg those triggered in this step and joyCnt those
 * that count, repeats included.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Input;

public sealed class CursorTests : IDisposable
{
    readonly InputDesk desk = new();

    public void Dispose() => desk.Dispose();

    GameLib App => desk.App;

    /// <summary>
    /// Keys 0 and 1 share a row and key 2 lies below key 0. A tag other than 0 adds a fourth key,
    /// number 9, that carries it. The two steps make the keys known before a test presses anything.
    /// </summary>
    void ShowThreeKeys(int tag = 0)
    {
        desk.Screen = () =>
        {
            desk.Key(KEY_DIR_0, 100, 200, 64, 64, 0);
            desk.Key(KEY_DIR_1, 300, 200, 64, 64, 1);
            desk.Key(KEY_DIR_2, 100, 300, 64, 64, 2);
            if (tag != 0) desk.Key(KEY_DIR_SC_DN, 800, 500, 64, 64, 9, tag);
        };
        desk.Step(2);
    }

    /// <summary>
    /// Three steps are shorter than the 8 after which a held arrow repeats, so one tap moves the
    /// cursor once.
    /// </summary>
    void Tap(Button button)
    {
        desk.Devices.Press(button);
        desk.Step(3);
        desk.Devices.Release(button);
        desk.Step(3);
    }

    [Fact]
    public void Arrows_walk_over_the_keys_in_reading_order()
    {
        ShowThreeKeys();
        Tap(Button.Right);
        Assert.Equal(1, App.selNum);
        Tap(Button.Right);
        // Right at the end of a row returns to the start of the same row and does not go on to key
        // 2.
        Assert.Equal(0, App.selNum);
        Tap(Button.Right);
        Tap(Button.Down);
        Assert.Equal(2, App.selNum);
        Tap(Button.Down);
        // Down from the last row wraps to the first.
        Assert.Equal(0, App.selNum);
    }

    [Fact]
    public void A_held_arrow_repeats()
    {
        // Nine keys leave room for the four expected moves, so the cursor does not wrap and each
        // move shows as a new number.
        desk.Screen = () =>
        {
            for (var i = 0; i < 9; i++) desk.Key(KEY_DIR_0 + i, 10 + 100 * i, 200, 64, 64, i);
        };
        desk.Step(2);
        desk.Devices.Press(Button.Right);
        var moves = new List<int>();
        for (var (step, at) = (0, 0); step < 20; step++)
        {
            desk.Step();
            if (App.selNum == at) continue;
            at = App.selNum;
            moves.Add(step);
        }
        // Counted from the first move, so that a delay between press and move does not matter: the
        // first repeat comes after 8 steps, later ones every 4.
        Assert.Equal([0, 8, 12, 16], moves.Select(step => step - moves[0]));
    }

    [Fact]
    public void Confirm_presses_the_key_under_the_cursor_also_after_a_touch()
    {
        ShowThreeKeys();
        Tap(Button.Right);
        desk.Devices.Press(Button.A);
        // The button stays down for all 40 steps and may still trigger only once.
        Assert.Single(desk.StepsWith(() => App.joyTrg, _KEY_DIR_1, 40));
        desk.Devices.Release(Button.A);
        desk.Step(3);
        Assert.Equal(0, App.joy);
        Assert.Equal(1, App.sys_save[31]);

        // A touch puts the cursor to sleep; the next confirm wakes it and works at once.
        desk.Devices.Pointers.Press(0, 1100, 20);
        desk.Step();
        desk.Devices.Pointers.Lift(0, 1100, 20);
        desk.Step(4);
        // sys_save[31] is 1 while the cursor is awake and 0 after the touch, which hit no key; the
        // cursor's place on key 1 is kept.
        Assert.Equal(0, App.sys_save[31]);
        desk.Devices.Press(Button.A);
        Assert.Single(desk.StepsWith(() => App.joyTrg, _KEY_DIR_1, 6));
    }

    /// <summary>The tags 7 to 10 stand for up, right, down and left.</summary>
    [Fact]
    public void A_screen_can_bind_a_direction_to_a_key()
    {
        ShowThreeKeys(tag: 9);
        desk.Devices.Press(Button.Down);
        Assert.Single(desk.StepsWith(() => App.joyTrg, _KEY_DIR_SC_DN, 4));
        desk.Devices.Release(Button.Down);
        desk.Step(3);
        Assert.Equal(0, App.joy & _KEY_DIR_SC_DN);
        // No key on this screen has the tag for right, so this arrow must leave the bound key
        // alone.
        desk.Devices.Press(Button.Right);
        Assert.Empty(desk.StepsWith(() => App.joyTrg, _KEY_DIR_SC_DN, 4));
    }

    [Fact]
    public void The_end_of_a_row_turns_the_page_where_a_screen_has_pages()
    {
        ShowThreeKeys(tag: 13);
        Tap(Button.Right);
        desk.Devices.Press(Button.Right);
        // Without the tag 13 this second press would wrap to key 0; with it the press comes
        // through as the direction itself.
        Assert.Single(desk.StepsWith(() => App.joyTrg, _KEY_DIR_RIGHT, 6));
    }

    [Fact]
    public void Nothing_stays_held_when_the_focus_is_lost()
    {
        ShowThreeKeys();
        desk.Devices.Press(Button.Left);
        desk.Devices.Press(Button.A);
        // This point lies on key 0, so a button, an arrow and a finger are all down when the focus
        // goes.
        desk.Devices.Pointers.Press(0, 238, 230);
        desk.Step(4);
        Assert.NotEqual(0, App.joy);
        desk.Devices.ReleaseAll();
        desk.Step(4);
        Assert.Equal(0, App.joy);
        Assert.DoesNotContain(true, desk.Game.keypad_button_selected);
    }

    [Fact]
    public void Every_key_of_the_keyboard_releases_what_it_pressed()
    {
        ShowThreeKeys();
        foreach (var button in Enum.GetValues<Button>())
        {
            desk.Devices.Press(button);
            desk.Step(2);
            desk.Devices.Release(button);
            desk.Step(4);
            // The button is part of both tuples only so that a failure names it.
            Assert.Equal((button, 0L), (button, App.joy));
            Assert.DoesNotContain(true, desk.Game.keypad_button_selected);
        }
    }

    /// <summary>Each button goes down before the one before it is let go, as thumbs do it, or both in the same step.</summary>
    [Theory]
    [InlineData(Button.Right, Button.Down, 1)]
    [InlineData(Button.Right, Button.Down, 0)]
    [InlineData(Button.Down, Button.A, 1)]
    [InlineData(Button.Down, Button.A, 0)]
    [InlineData(Button.X, Button.A, 1)]
    [InlineData(Button.X, Button.A, 0)]
    [InlineData(Button.A, Button.Right, 1)]
    [InlineData(Button.A, Button.X, 1)]
    [InlineData(Button.A, Button.Menu, 0)]
    public void A_press_counts_while_another_button_is_still_held(Button first, Button second, int apart)
    {
        var keys = new Dictionary<Button, long>
        {
            [Button.Right] = _KEY_DIR_RIGHT, [Button.Down] = _KEY_DIR_DOWN, [Button.A] = _KEY_DIR_SELECT, [Button.X] = _KEY_DIR_SOFT2, [Button.Menu] = _KEY_DIR_SOFT1,
        };
        // SOFT1 has to be let through here, since the case with the menu button expects its bit.
        desk.Game.shared_data.menuKeyChk = _KEY_DIR_SOFT1;
        desk.Screen = () => desk.Game.keypad_joy_act_req(105, 0);
        desk.Step(2);
        long seen = 0;
        void Step(int count)
        {
            for (var i = 0; i < count; i++)
            {
                desk.Step();
                // Bits are gathered over all steps, so the test asks whether both presses were
                // triggered, not when or how often.
                seen |= App.joyTrg;
            }
        }
        desk.Devices.Press(first);
        // With apart at 0 no step runs here, and both buttons go down in the same step.
        Step(apart);
        desk.Devices.Press(second);
        Step(2);
        desk.Devices.Release(first);
        Step(2);
        desk.Devices.Release(second);
        Step(4);
        Assert.Equal(keys[first] | keys[second], seen);
        Assert.Equal(0, App.joy);
    }

    [Fact]
    public void A_direction_held_through_confirm_does_not_count_again()
    {
        ShowThreeKeys();
        desk.Devices.Press(Button.Down);
        desk.Step(2);
        desk.Devices.Press(Button.A);
        desk.Step(2);
        var chosen = App.selNum;
        // Down has now been held for 9 steps, past the 8 after which it would repeat and wrap from
        // key 2 to key 0.
        desk.Step(5);
        desk.Devices.Release(Button.Down);
        desk.Step(2);
        Assert.Equal((2, 2), (chosen, App.selNum));
    }

    /// <summary>Who walks on while opening a menu has not moved its cursor yet.</summary>
    [Theory]
    [InlineData(Button.A)]
    [InlineData(Button.Menu)]
    public void A_direction_held_while_another_button_is_pressed_does_not_repeat(Button other)
    {
        desk.Game.shared_data.menuKeyChk = _KEY_DIR_SOFT1;
        ShowThreeKeys();
        desk.Devices.Press(Button.Down);
        desk.Step(3);
        var chosen = App.selNum;
        desk.Devices.Press(other);
        desk.Step(3);
        desk.Devices.Release(other);
        long counted = 0;
        // Twenty steps are well past the repeat delay, so a repeat that was only put off would
        // show in joyCnt.
        for (var i = 0; i < 20; i++)
        {
            desk.Step();
            counted |= App.joyCnt;
        }
        Assert.Equal((chosen, 0L), (App.selNum, counted));
        desk.Devices.Release(Button.Down);
        desk.Step(3);
        // Only a fresh press may move the cursor again, which also shows that the arrow was not
        // blocked for good.
        desk.Devices.Press(Button.Down);
        desk.Step(2);
        Assert.NotEqual(chosen, App.selNum);
    }

    /// <summary>
    /// A tilt of 0.09 is too small to count, and positive y is up. (0.96, 0.25) lies about 15
    /// degrees above right, nearer to right than to the diagonal at 45, so it gives right alone.
    /// </summary>
    [Theory]
    [InlineData(0.09, 0, 0)]
    [InlineData(0, 1, _KEY_DIR_UP)]
    [InlineData(0, -1, _KEY_DIR_DOWN)]
    [InlineData(-1, 0, _KEY_DIR_LEFT)]
    [InlineData(0.96, 0.25, _KEY_DIR_RIGHT)]
    [InlineData(0.7, 0.7, _KEY_DIR_UP | _KEY_DIR_RIGHT)]
    [InlineData(-0.7, 0.7, _KEY_DIR_UP | _KEY_DIR_LEFT)]
    [InlineData(-0.7, -0.7, _KEY_DIR_DOWN | _KEY_DIR_LEFT)]
    [InlineData(0.7, -0.7, _KEY_DIR_DOWN | _KEY_DIR_RIGHT)]
    public void The_stick_has_eight_directions(double x, double y, long keys)
    {
        (desk.Devices.StickX, desk.Devices.StickY) = ((float)x, (float)y);
        desk.Step(4);
        Assert.Equal(keys, App.joy & DEF_KEY_MOVE);
    }
}
