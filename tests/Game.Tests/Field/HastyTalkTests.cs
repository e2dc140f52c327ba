/*
 * Plays the real game through its buttons to see what becomes of a key that is pressed or held
 * while somebody walks. The tests bring a game to a map, set the leader or the party, and then
 * count steps between pressing and letting go, since the outcome hangs on that timing. The results
 * are read from the engine's own state.
 */
using Velmoria.Engine;
using Velmoria.Player;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Field;

/// <summary>Somebody who does not stop before he speaks to people.</summary>
public sealed class HastyTalkTests
{
    /// <summary>The man in Klaver's field is spoken to with the arrow key held, in the step in which it is let go, and a little before the way ends.</summary>
    [Theory]
    [InlineData(14, false), InlineData(14, true), InlineData(5, false), InlineData(5, true), InlineData(6, true), InlineData(7, true)]
    public void Confirm_counts_while_one_walks(int steps, bool letsGo)
    {
        using var game = new Game();
        game.ToTitle();
        var app = game.App;
        game.System.game_data_init(app);
        (app.scr_hensu[SV_STORY_STEP], app.scr_flg[SF_ENC_OFF], app.scr_flg[SF_EVENT]) = (160, 1, 1);
        app.scr_hensu[SV_MAP_NO] = 4;
        app.gamPha = GAMPHA_MAP_CHANGE;
        game.Step(5);
        game.Until(() => app.gamPha == GAMPHA_FIELD && app.eveChrCnt > 3, 600);
        // At least ten presses are made, because the scene may not have begun at the first ones;
        // after that it goes on only while an event runs, up to a hundred.
        for (var i = 0; i < 100 && (i < 10 || app.scr_flg[SF_EVENT_RUN] != 0); i++) game.Press(Button.A); // through the scene on coming in
        game.Step(20);
        game.System.gctrl_chara_worp(app, 0, 29 * 60, 15 * 60, 0);
        game.Step(5);
        // An event left over from the way in would make the last check pass without anybody having
        // answered.
        Assert.Equal(0, app.scr_flg[SF_EVENT_RUN]);
        game.Platform.Input.Press(Button.Right);
        game.Step(steps);
        // No step lies between letting go of the arrow and pressing A, so the engine meets both in
        // the same step.
        if (letsGo) game.Platform.Input.Release(Button.Right);
        game.Platform.Input.Press(Button.A);
        game.Step(2);
        game.Platform.Input.Release(Button.A);
        game.Step(6);
        Assert.True(app.scr_flg[SF_EVENT_RUN] != 0, $"nobody answers at {app.gchr_x[0]}, {app.gchr_y[0]}");
    }

    [Fact]
    public void A_hand_that_still_walks_does_not_answer_whether_to_heal()
    {
        using var game = new Game();
        game.ToField(4);
        var app = game.App;
        (app.scr_hensu[SV_PARTY + 1], app.scr_hensu[SV_CHR_HP]) = (1, 5);
        game.Platform.Input.Press(Button.Left);
        game.Step(40);
        game.Press(Button.LeftShift);
        for (var i = 0; i < 20; i++)
        {
            // Left stays held all the while, and looking after every single step also catches a
            // cursor that moves and comes back.
            game.Step();
            Assert.Equal((1, 0), (app.heal_auto_pha, app.selAsk));
        }
    }

    [Fact]
    public void An_arrow_held_for_one_half_of_the_party_leaves_the_other_where_it_waits()
    {
        using var game = new Game();
        var app = game.App;
        game.ToField(34, () => (app.scr_hensu[SV_PARTY], app.scr_hensu[SV_PARTY + 1]) = (0, 1));
        game.System.gctrl_chara_worp(app, 0, 9 * 60, 55 * 60, 0);
        new Fields(typeof(gameSystem).Assembly).Ask("PartParty", 11, 55);
        game.Step(40);
        game.Platform.Input.Press(Button.Left);
        game.Step(5);
        game.Press(Button.LB);
        game.Step(10);
        Assert.Equal((1, 11 * 60), (app.plyIdx, app.gchr_x[1]));
        // The arrow was already down when the halves were changed, so it has to be let go and
        // pressed again before the second one obeys it.
        game.Platform.Input.Release(Button.Left);
        game.Step(2);
        game.Platform.Input.Press(Button.Left);
        game.Step(10);
        Assert.NotEqual(11 * 60, app.gchr_x[1]);
    }
}
