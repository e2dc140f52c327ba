/*
 * Checks how fingers, held keys, Escape and the direction pad become key bits. Each test describes
 * a screen for the InputDesk, moves pointers and reads the key words of App after single steps.
 * Keys are placed in the 960 x 640 picture but pointers in the 1136 x 640 screen, so a pointer's x
 * is 88 more than the place it touches in the picture.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Input;

public sealed class KeyTests : IDisposable
{
    readonly InputDesk desk = new();

    public void Dispose() => desk.Dispose();

    GameLib App => desk.App;

    void ShowButton()
    {
        desk.Screen = () => desk.Key(KEY_DIR_0, 100, 100, 100, 100);
        desk.Step();
    }

    [Fact]
    public void A_button_acts_when_the_finger_is_lifted_over_it()
    {
        ShowButton();
        desk.Devices.Pointers.Press(0, 88 + 150, 150);
        desk.Step();
        // joyNowTrg marks the step in which the finger lands, joy lasts as long as the key is
        // held, and joyTrg comes only with the lift.
        Assert.Equal(_KEY_DIR_0, App.joyNowTrg);
        Assert.Equal(_KEY_DIR_0, App.joy);
        Assert.Equal(0, App.joyTrg);
        Assert.Empty(desk.StepsWith(() => App.joyNowTrg | App.joyTrg, _KEY_DIR_0, 4));
        Assert.Equal(_KEY_DIR_0, App.joy);
        desk.Devices.Pointers.Lift(0, 88 + 150, 150);
        desk.Step();
        Assert.Equal(_KEY_DIR_0, App.joyTrg);
        desk.Step();
        Assert.Equal(0, App.joy | App.joyTrg);
    }

    [Fact]
    public void Lifting_elsewhere_triggers_nothing_and_holds_nothing()
    {
        ShowButton();
        desk.Devices.Pointers.Press(0, 238, 150);
        desk.Step();
        desk.Devices.Pointers.Move(0, 600, 500);
        desk.Step();
        desk.Devices.Pointers.Lift(0, 600, 500);
        // The mask -1 has all bits set, so a trigger of any key would fail this.
        Assert.Empty(desk.StepsWith(() => App.joyTrg, -1, 5));
        Assert.Equal(0, App.joy);
    }

    [Fact]
    public void A_click_shorter_than_a_step_still_acts()
    {
        ShowButton();
        desk.Devices.Pointers.Press(0, 238, 150);
        desk.Devices.Pointers.Lift(0, 238, 150);
        // Press and lift are spread over two steps: the first sees the finger land, the second
        // sees it leave and triggers.
        Assert.Equal([1], desk.StepsWith(() => App.joyTrg, _KEY_DIR_0, 5));
    }

    /// <summary>Devices that don't number their fingers reliably have them told apart by where they were last.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_second_finger_leaves_the_first_alone_when_it_is_lifted(sbyte byPlace)
    {
        App.sys_save[SYS_NEAREST_FINGER] = byPlace;
        desk.Screen = () =>
        {
            desk.Key(KEY_DIR_0, 100, 100, 100, 100);
            desk.Key(KEY_DIR_1, 500, 100, 100, 100);
        };
        desk.Step();
        desk.Devices.Pointers.Press(0, 238, 150);
        desk.Step();
        desk.Devices.Pointers.Press(1, 638, 150);
        desk.Step();
        Assert.Equal(_KEY_DIR_0 | _KEY_DIR_1, App.joy);
        desk.Devices.Pointers.Lift(0, 238, 150);
        desk.Step();
        desk.Devices.Pointers.Lift(1, 638, 150);
        desk.Step(3);
        Assert.Equal(0, App.joy);
        // A finger matched to the wrong key would leave an entry behind, even with joy already
        // empty.
        Assert.Equal(0, sys_key_old_cnt);
    }

    [Fact]
    public void Keys_are_widened_to_a_fingertip_and_overlaps_go_to_the_lower_number()
    {
        desk.Screen = () =>
        {
            desk.Key(KEY_DIR_5, 100, 100, 40, 20);
            desk.Key(KEY_DIR_6, 80, 60, 300, 300);
        };
        desk.Step();
        // The 40 x 20 key grows to 64 x 64 around its middle (120, 110), so its corner moves to
        // (88, 78), plus the margin of 88.
        Assert.Equal([88 + 88, 78, 64, 64], Enumerable.Range(0, 4).Select(i => (int)sys_button_key[KEY_DIR_5, i]));
        Assert.Equal(KEY_DIR_5, desk.Game.touch_posi_key_chk(88 + 88 + 64, 78 + 64));
        // The edge at 64 still belongs to the small key; one pixel further only the large one is
        // left.
        Assert.Equal(KEY_DIR_6, desk.Game.touch_posi_key_chk(88 + 88 + 65, 78 + 64));
        desk.Screen = () => { };
        desk.Step();
        // Keys last for one step: a screen that registers none leaves nothing to touch.
        Assert.Equal(-1, desk.Game.touch_posi_key_chk(200, 90));
    }

    [Fact]
    public void Held_keys_repeat_sooner_than_confirm()
    {
        desk.Screen = () => desk.Key(KEY_DIR_3, 100, 100, 100, 100);
        desk.Step();
        desk.Devices.Pointers.Press(0, 238, 150);
        Assert.Equal([0, 8, 12, 16], desk.StepsWith(() => App.joyCnt, _KEY_DIR_3, 18));
        desk.Devices.Pointers.Lift(0, 238, 150);
        desk.Screen = () => desk.Key(KEY_DIR_SELECT, 100, 100, 100, 100);
        desk.Step(3);
        desk.Devices.Pointers.Press(0, 238, 150);
        // Confirm waits 33 steps and then repeats every 3, other keys wait 8 and repeat every 4.
        Assert.Equal([0, 33, 36, 39], desk.StepsWith(() => App.joyCnt, _KEY_DIR_SELECT, 41));
    }

    [Fact]
    public void Blanked_steps_see_no_keys()
    {
        ShowButton();
        desk.Devices.Pointers.Press(0, 238, 150);
        desk.Step();
        App.joy_wait = 3;
        // The finger never leaves the key, so after two blank steps it counts as held again
        // without a new press.
        Assert.Equal([2, 3], desk.StepsWith(() => App.joy, -1, 4));
    }

    [Theory]
    [InlineData(true, "戻る", _KEY_DIR_SOFT1)]
    [InlineData(false, "Return", _KEY_DIR_SOFT1)]
    [InlineData(false, "Leave", _KEY_DIR_SOFT1)]
    public void Escape_goes_back_where_there_is_something_to_go_back_to(bool japanese, string label, long key)
    {
        // A second desk is needed because the language is set when a desk is made. It also
        // replaces the shared Wk.platform, from which Devices is read, so from here on only this
        // desk may be used.
        using var other = new InputDesk(japanese);
        other.Game.back_enable_flg = 1;
        other.Game._setSoftLabel(other.App, 0, label);
        other.Step();
        other.Devices.Press(Button.Escape);
        other.Step();
        Assert.Equal(key, other.App.joyTrg);
        Assert.Equal(0, other.App.game_end_flg);

        other.Game._setSoftLabel(other.App, 0, "");
        other.App.gamPha = GAMPHA_TITLE;
        other.Devices.Release(Button.Escape);
        // Escape must be seen released for a step, or the next press would not be a new one.
        other.Step();
        other.Devices.Press(Button.Escape);
        other.Step();
        Assert.Equal(1, other.App.game_end_flg);
    }

    /// <summary>
    /// A full turn is 4096 and y grows downwards, so a quarter turn, 1024, points down. The 511,
    /// 2049 and 3073 lie one beside the even eighths and pin the function's rounding.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 0)]
    [InlineData(10, 10, 511)]
    [InlineData(0, 10, 1024)]
    [InlineData(-10, 0, 2049)]
    [InlineData(0, -10, 3073)]
    public void Angles_grow_clockwise(int x, int y, int angle) => Assert.Equal(angle, desk.Game.search_deg4096(0, 0, x, y));

    [Fact]
    public void The_pad_follows_the_finger_and_lets_go()
    {
        desk.Screen = () => desk.Game.sys_key_req(KEY_DIR_MOVE, 0, 300, 316, 316, 1, KEY_ON_PROC_ANA);
        desk.Step();
        // The middle of the pad lies at (246, 458).
        desk.Devices.Pointers.Press(0, 246 + 100, 458);
        desk.Step();
        Assert.Equal(_KEY_DIR_RIGHT, App.joy & DEF_KEY_MOVE);
        desk.Devices.Pointers.Move(0, 246 - 80, 458 + 80);
        desk.Step();
        Assert.Equal(_KEY_DIR_LEFT | _KEY_DIR_DOWN, App.joy & DEF_KEY_MOVE);
        // The finger is still down but off the pad, and that alone has to end the direction.
        desk.Devices.Pointers.Move(0, 900, 100);
        desk.Step(3);
        Assert.Equal(0, App.joy);
    }

    /// <summary>
    /// In both cases the fingers move apart, from 100 to 280 and 300 pixels in the second. In the
    /// first the moving finger stays within the pad, which ends at x 404, so it steers and does not
    /// pinch.
    /// </summary>
    [Theory]
    [InlineData(246 + 100, 0)] // holds the pad
    [InlineData(900, 3)]
    public void Two_fingers_beside_the_pad_pinch(int x, int pinch)
    {
        desk.Screen = () => desk.Game.sys_key_req(KEY_DIR_MOVE, 0, 300, 316, 316, 1, KEY_ON_PROC_ANA);
        desk.Step();
        desk.Devices.Pointers.Press(0, x, 458);
        desk.Devices.Pointers.Press(1, 1000, 458);
        desk.Step();
        foreach (var moved in (int[])[180, 200])
        {
            desk.Devices.Pointers.Move(0, x - moved, 458);
            desk.Step();
        }
        Assert.Equal(pinch, desk.Game.pinch_flg);
    }

    /// <summary>A thumb on the pad, or on the map, stays there while another presses a button, wanders off it and comes back.</summary>
    [Theory]
    [InlineData(246 + 100, _KEY_DIR_RIGHT)]
    [InlineData(600, 0)]
    public void Fingers_leave_each_other_alone(int x, long direction)
    {
        desk.Screen = () =>
        {
            desk.Game.sys_key_req(KEY_DIR_MOVE, 0, 300, 316, 316, 1, KEY_ON_PROC_ANA);
            desk.Key(KEY_DIR_0, 700, 450, 100, 100);
            desk.Key(KEY_DIR_1, 700, 100, 100, 100);
        };
        desk.Step();
        var pointers = desk.Devices.Pointers;
        pointers.Press(0, x, 458);
        desk.Step();
        pointers.Press(1, 838, 500);
        desk.Step();
        pointers.Press(2, 838, 150);
        desk.Step();
        // The thumb moves 18 pixels up and back while both buttons are held; neither its direction
        // nor the buttons may change.
        foreach (var y in (int[])[458, 440, 458])
        {
            pointers.Move(0, x, y);
            desk.Step();
            Assert.Equal((y, direction, _KEY_DIR_0 | _KEY_DIR_1), (y, App.joy & DEF_KEY_MOVE, App.joy & (_KEY_DIR_0 | _KEY_DIR_1)));
        }
        pointers.Lift(2, 838, 150);
        desk.Step();
        Assert.Equal(_KEY_DIR_1, App.joyTrg);
        // Finger 1 leaves its button, crosses free screen and returns; at 500 it is still right of
        // the pad and must not take over the direction.
        foreach (var aside in (int[])[700, 500, 700, 838])
        {
            pointers.Move(1, aside, 500);
            desk.Step();
            Assert.Equal((aside, direction), (aside, App.joy & DEF_KEY_MOVE));
        }
        // Only checked for a thumb on the pad, since two fingers on free screen may pinch.
        if (direction != 0) Assert.Equal(0, desk.Game.pinch_flg);
        pointers.Lift(1, 838, 500);
        desk.Step();
        // Finger 1 is pressed anew while the thumb rests, then outlasts it; its button must still
        // trigger on the lift.
        pointers.Press(1, 838, 500);
        desk.Step();
        pointers.Lift(0, x, 458);
        desk.Step();
        pointers.Lift(1, 838, 500);
        desk.Step();
        Assert.Equal(_KEY_DIR_0, App.joyTrg);
        desk.Step();
        Assert.Equal(0, App.joy);
    }
}
