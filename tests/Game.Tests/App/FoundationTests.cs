/*
 * Checks the ground the game stands on: random numbers, numbers spread over 16-bit words, flags,
 * integer arithmetic, the shape of the screen, and what happens when the window loses focus or is
 * minimised. The arithmetic tests call static functions on plain arrays and literals. The others
 * make a Game, usually bring it to the title, and then drive it step by step through its App,
 * System and Platform. Focus and pause changes go through the static GSYS.get, so a Game must
 * exist before they are sent.
 */
using System.Reflection;
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests;

public sealed class FoundationTests
{
    [Fact]
    public void Chance_starts_with_the_same_numbers_at_every_launch()
    {
        using var game = new Game();
        // These are the usual starting values of xorshift128. The expected numbers are its output
        // without the top bit: 3701687786 becomes 1554204138, while 458299110 is small enough to
        // stay as it is.
        game.System.set_seed(game.App, 0, 123456789, 362436069, 521288629, 88675123);
        Assert.Equal([1554204138, 458299110, 353388970, 1485635760, 516391518],
            Enumerable.Range(0, 5).Select(_ => game.System.srnd(game.App)));
        Assert.Equal(4, GSYS.srnd(0));
        Assert.Equal(29, Wk.rnd_num);
    }

    [Fact]
    public void Wide_numbers_lie_low_word_first()
    {
        var words = new short[8];
        // 70000 is 1 * 65536 + 4464, so the low word gets 4464 and the high word 1.
        sint_set(words, 0, 70000);
        Assert.Equal([4464, 1], words[..2]);
        sint_add(words, 0, -1);
        Assert.Equal(69999, sint_get(words, 0));
        sint_set(words, 0, 65536);
        // 65536 lies as 0 and 1. Taking 1 away borrows from the high word and leaves 65535, whose
        // low word reads as -1 in a short.
        sint_add(words, 0, -1);
        Assert.Equal([-1, 0], words[..2]);
        sint_set(words, 0, -1);
        Assert.Equal(-1, sint_get(words, 0));

        // Bit 47 is the top bit of the third word, which must not be taken for a sign when the
        // number is read back.
        slong_set(words, 0, (1L << 47) + 5);
        Assert.Equal((1L << 47) + 5, slong_get(words, 0));
        sint_set2(words, 0, 2, 4, 6, -3L);
        Assert.Equal(-3L, sint_get2(words, 0, 2, 4, 6));

        // What is added runs over into the next word, or borrows from it, however far apart they lie.
        Array.Clear(words);
        // Word 1 is the low half and word 5 the high half. 65535 + 1 empties the low one and
        // carries 1 into the other, and the comparison gives 1 because 65536 is greater than
        // 65535.
        sint_set2(words, 1, 5, 65535);
        sint_add2(words, 1, 5, 1);
        Assert.Equal((0, 1, 1), (words[1], words[5], sint_cmp2(words, 1, 5, 65535)));
        slong_set(words, 0, 1L << 32);
        slong_add(words, 0, -1);
        Assert.Equal([-1, -1, 0], words[..3]);
        // The words hold 2^32 - 1 before this, so adding 2^48 touches the fourth word alone. The
        // sum is one more than the number it is compared with.
        sint_add2(words, 0, 1, 2, 3, 1L << 48);
        Assert.Equal((1L, 1), (sint_cmp2(words, 0, 1, 2, 3, (1L << 48) + uint.MaxValue - 1), words[3]));
    }

    [Fact]
    public void Flags_outside_their_region_are_ignored()
    {
        var words = new short[2];
        // Flags in words count from 1: in a region of one word, 16 is the top bit, which makes the
        // short its smallest value, while 17 and 0 lie outside and change nothing.
        sint_bit_set(words, 0, 1, 16, 1);
        sint_bit_set(words, 0, 1, 17, 1);
        sint_bit_set(words, 0, 1, 0, 1);
        Assert.Equal([short.MinValue, 0], words);
        words[1] = 1;
        // The same flag 17 is found when the region is two words long, and reads as 0 when it is
        // one word long, although the bit is set in the array.
        Assert.Equal((1, 0), (sint_bit_get(words, 0, 2, 17), sint_bit_get(words, 0, 1, 17)));
        var bytes = new sbyte[2];
        // Flags in bytes count from 0, unlike those in words: 8 is the lowest bit of the second
        // byte, 7 the top bit of the first, and 16 is the first one outside.
        byte_bit_set(bytes, 0, 2, 8, 1);
        byte_bit_set(bytes, 0, 2, 7, 1);
        byte_bit_set(bytes, 0, 2, 16, 1);
        Assert.Equal([-128, 1], bytes);
        Assert.Equal(65535, bdat_get([-1, -1], 0, 2));
    }

    /// <summary>
    /// 46340 is the largest root an int can need: the square of 46341 no longer fits into one, so a
    /// search that squares its guesses in int would overflow here.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(1, 1), InlineData(4, 2), InlineData(8, 2), InlineData(9, 3), InlineData(int.MaxValue, 46340)]
    public void Square_roots_round_down(int value, int root) => Assert.Equal(root, get_sqrt(value));

    [Fact]
    public void Quotients_are_cut_and_nothing_is_divided_by_nothing()
    {
        // fixdiv has 16 bits of fraction: 3 / 2 is 1.5 * 65536 = 98304. -1 / 3 would be -21845.33
        // and is cut towards zero. A divisor of 0 gives 0 instead of an exception.
        Assert.Equal([0, -196608, 98304, -21845], [fixdiv(3, 0), fixdiv(3, -1), fixdiv(3, 2), fixdiv(-1, 3)]);
        // fix_div has 12 bits of fraction. 1,000,000 * 4096 is more than an int holds, so the
        // product has to be formed in a wider type to give 4,096,000.
        Assert.Equal([0, 4_096_000, -1365], [fix_div(3, 0), fix_div(1_000_000, 1000), fix_div(-1, 3)]);
        // Digits are counted without the sign, and 0 counts as having none.
        Assert.Equal([0, 1, 2, 10], [kazu_keta_getL(0), kazu_keta_getL(-9), kazu_keta_getL(10), kazu_keta_getL(int.MaxValue)]);
        Assert.Equal((5, 3), (get_distance(1, 1, 4, -3), sub_dis_get(1, 1, 4, -3)));
    }

    /// <summary>
    /// Half a turn comes out as +180 in both directions; one degree more turns the other way, so
    /// 181 becomes -179.
    /// </summary>
    [Theory]
    [InlineData(350, 10, 20), InlineData(10, 350, -20), InlineData(0, 180, 180), InlineData(180, 0, 180), InlineData(0, 181, -179)]
    public void Turns_take_the_shorter_way(int from, int to, int turn) => Assert.Equal(turn, deg_ofs_calc(from, to));

    /// <summary>
    /// The width is 640 times the shape of the window, held between 960 and 1136: 1440 by 900 gives
    /// 640 * 1.6 = 1024, while 1024 by 768 would give 853 and gets 960. The offset is half of what
    /// goes beyond 960, here (1024 - 960) / 2 = 32.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1136, 88, 80), InlineData(1440, 900, 1024, 32, 32), InlineData(1024, 768, 960, 0, 30), InlineData(2560, 1080, 1136, 88, 80)]
    public void The_logical_screen_follows_the_shape_of_the_window(int width, int height, int logical, int offset, int inset)
    {
        using var game = new Game(width, height);
        Assert.Equal((logical, offset, inset), (game.System.screen_width, game.System.screen_ofx, game.System.disp_size_ofs));
    }

    [Fact]
    public void A_request_to_skip_hides_one_step_more_inside_the_same_frame()
    {
        using var game = new Game();
        game.ToTitle();
        var before = game.App.sysTim;
        game.App.not_flip_cnt = 2;
        game.Step();
        // The step that ends the countdown is the first one to be shown.
        Assert.Equal(before + 4, game.App.sysTim);
        game.Step();
        Assert.Equal(before + 5, game.App.sysTim);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Time_in_the_background_is_no_play_time(bool minimised)
    {
        using var game = new Game();
        game.ToTitle();
        game.App.startGameTime = game.System.currentTimeMillis();
        game.Step(60);
        GSYS.get!.FocusChanged(false);
        if (minimised) GSYS.get.PauseChanged(true);
        // 600 seconds at 30 steps each. The 60 steps before and 90 after make 5 seconds, so the
        // range below fails as soon as the time in the background is counted.
        game.Step(30 * 600);
        if (minimised) GSYS.get.PauseChanged(false);
        GSYS.get.FocusChanged(true);
        game.Step(90);
        Assert.InRange(game.System.now_get_game_time(), 3000, 6000);
        // A saved time far too large shows the upper limit: 3,599,999 seconds are 999 hours, 59
        // minutes and 59 seconds.
        sint_set2(game.App.scr_hensu, SV_PLAY_TIME, SV_PLAY_TIME + 1, SV_PLAY_TIME + 2, SV_PLAY_TIME + 3, 1L << 50);
        Assert.Equal(3_599_999_000, game.System.now_get_game_time());
    }

    [Fact]
    public void A_game_behind_a_message_hears_that_its_window_was_minimised()
    {
        using var game = new Game();
        IGame message = new MessageScreen(game.Platform, "No font with Japanese letters") { Then = GSYS.get! };
        message.Boot();
        for (var i = 0; i < 25; i++) message.Frame();
        game.Platform.Input.Press(Button.A);
        message.Frame();
        // The pause is told to the message, which the caller still holds as its game; the flag
        // checked next belongs to the game behind it, so the message has to pass the call on.
        message.PauseChanged(true);
        Assert.Equal(1, GSYS.pause_render_flg);
    }

    /// <summary>A tiling desktop makes room for the window that takes the focus.</summary>
    [Fact]
    public void A_picture_that_stands_still_fits_a_window_of_another_size()
    {
        using var game = new Game();
        game.ToTitle();
        GSYS.get!.FocusChanged(false);
        game.Step();
        (game.Platform.Width, game.Platform.Height) = (800, 600);
        game.Step();
        // Taken while the focus is still away: the view must have followed the new size by now,
        // and the steps after the return must not change it again.
        var still = game.System.gcam_tbl[1]!.View;
        GSYS.get.FocusChanged(true);
        game.Step(10);
        Assert.Equal(game.System.gcam_tbl[1]!.View, still);
    }

    /// <summary>The first steps after the return run before the sound is back: what they ask for is heard then.</summary>
    [Theory]
    [InlineData(5), InlineData(-1)]
    public void Music_that_is_chosen_on_the_way_back_from_another_window_replaces_the_old_one(int chosen)
    {
        using var game = new Game();
        game.ToTitle();
        game.App.gamPha = GAMPHA_FIELD + 1000; // a phase that asks for no music
        game.System.bgm_req(game.App, 3);
        game.Step(10);
        Assert.Equal(3, SndDrv.play_snd_no[0]);
        Leave();
        game.Step(1);
        if (chosen >= 0) game.System.bgm_req(game.App, chosen);
        else game.System.bgm_stop(game.App);
        game.Step(30);
        Assert.Equal(chosen, SndDrv.play_snd_no[0]);

        // Left once more before the music has begun, it isn't forgotten.
        game.System.bgm_req(game.App, 4);
        game.Step(10);
        Leave();
        game.Step(9);
        Leave();
        game.Step(30);
        Assert.Equal(4, SndDrv.play_snd_no[0]);

        // Ends with the focus back but no step run since, so the caller decides how far the return
        // gets before the next thing happens.
        void Leave()
        {
            GSYS.get!.FocusChanged(false);
            game.Step(10);
            GSYS.get.FocusChanged(true);
        }
    }

    [Fact]
    public void A_window_that_goes_once_more_on_its_way_back_loses_nothing()
    {
        using var game = new Game();
        game.ToTitle();
        game.App.sys_save[SYS_KEPT_MODELS] = 4;
        Pause(true);
        game.Step(3);
        Assert.Null(GSYS.cobj_data_obj[3]);
        Pause(false);
        game.Step(2);
        // Only two steps into the return, and with no step between this pause and its end, so the
        // reloading is interrupted before the game has run a step in the new pause.
        Pause(true);
        Pause(false);
        game.Step(60);
        Assert.NotNull(GSYS.cobj_data_obj[3]);
        Assert.False(game.Platform.Stage.Rests);

        static void Pause(bool pause) => GSYS.get!.PauseChanged(pause);
    }

    /// <summary>One such field more, and thousands of methods would be compiled anew at every start.</summary>
    [Theory]
    [InlineData(typeof(gameSystem))]
    [InlineData(typeof(GameLib))]
    public void The_large_objects_can_be_compiled_ahead(Type type)
    {
        // Static and inherited fields are left out. A field fails if its type is a struct of
        // another assembly, which includes int?, since Nullable belongs to the runtime; the names
        // are collected so that a failure tells which field it was.
        var fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
        Assert.Empty(fields.Where(f => f.FieldType is { IsValueType: true, IsPrimitive: false, IsEnum: false } value && value.Assembly != type.Assembly).Select(f => f.Name));
    }
}
