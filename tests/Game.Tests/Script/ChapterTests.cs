/*
 * Plays a real game through its App state: flags and counters are written directly, then the game
 * is stepped until it has acted on them. Begin has to come first, since it brings a new game to
 * the field. Enter moves the party to a map, and Settle keeps pressing buttons until a scene is
 * over or the test fails. The two talk tests ask Scr_event_go_chk_sub to start the scene of a slot
 * and hand what has started to Settle, while the skipping test makes its own transfer.
 */
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Script;

/// <summary>
/// Everybody on the maps of the first chapter is spoken to at every stage of the story: whatever is answered,
/// the talk comes to an end and the player is free again.
/// </summary>
public sealed class ChapterTests
{
    /// <summary>The counter "all-here" of the scripts.</summary>
    const int OthersSeen = 237;

    /// <summary>
    /// Asks for the transfer by filling in its fields; worpMap takes the map number times four, so
    /// map 40 becomes 160. What Until waits for may still hold on the map being left, so four steps
    /// come first. Arriving can start a scene, hence Settle at the end.
    /// </summary>
    static void Enter(Game game, int map)
    {
        var app = game.App;
        app.worpMap = map * 4;
        app.worpPosX = app.worpPosY = 480;
        app.worpFlg = 2;
        app.scr_hensu[SV_TRANSFER_REQ] = 6;
        game.Step(4);
        game.Until(() => app.gamPha == GAMPHA_FIELD && app.eveChrCnt > 0, 300);
        Settle(game, 0, "entering");
    }

    /// <summary>Confirms everything until the player is free; answers with the given row.</summary>
    static void Settle(Game game, int answer, string what)
    {
        var app = game.App;
        // The limit turns a talk that runs in circles into a failure. In the field, A is pressed
        // in every sixth round. In facility phase 3 without a shop, rounds 0 to 4 of each twelve
        // press B, round 6 presses A and the others only step.
        for (var i = 0; i < 8000; i++)
        {
            // A scene counts as running while any of these is set. The idle value of scr_msg_idx
            // is -1, so 0 is busy as well.
            var busy = app.scr_flg[SF_EVENT_RUN] != 0 || app.scr_hensu[SV_EVENT_CODE] != 0 || app.scr_msg_wait != 0 || app.scr_msg_idx != -1
                || app.scr_hensu[SV_EVENT_REQ] != 0;
            // An open shop is no part of busy, but the player isn't free in it either: the loop
            // goes on and leaves it with B.
            if (!busy && app.scr_hensu[SV_SHOP_KIND] == 0)
            {
                if (app.scr_hensu[OthersSeen] != 0) Assert.Fail($"{what}: whoever stepped out from behind the leader stays there");
                return;
            }
            // There is no continue at the end of this branch, so the phase that the step leads to
            // is judged by the checks below in the same round.
            if (app.gamPha is GAMPHA_BTL_INI or GAMPHA_BTL_RETRY_INI or GAMPHA_BTL_INI_MAP or GAMPHA_BTL_INI_MAP2)
            {
                // Battles have tests of their own: here they are won at once.
                app.gamPha = GAMPHA_BTL_RETURN;
                app.genCnt = app.efe_draw_flg = 0;
                app.scr_hensu[SV_FACILITY_PHASE] = 1;
                game.Step();
            }
            // A scene may lead to another map. Without the continue, the next check would take the
            // change of map for leaving the field.
            if (app.gamPha is GAMPHA_MAP_CHANGE or GAMPHA_MAP_LOADING)
            {
                game.Step();
                continue;
            }
            if (app.gamPha != GAMPHA_FIELD) Assert.Fail($"{what}: the field was left for phase {app.gamPha}");
            // Half of uin_cnt_copy is taken as the number of rows, and a higher answer falls back
            // to the last one: with a count of 4, answer 1 stays 1, with a count of 2 it becomes
            // 0.
            if (app.scr_msg_wait == 2 && app.uin_cnt_copy > 0) app.sel_idx = (short)Math.Min(answer, app.uin_cnt_copy / 2 - 1);
            // Lists and forms are left, now and then with a yes to the question whether one wants to.
            if (app.scr_hensu[SV_SHOP_KIND] != 0 || app.scr_hensu[SV_FACILITY_PHASE] == 3 && i % 12 < 5) Press(game, Engine.Button.B);
            else if (i % 6 == 0) Press(game, Engine.Button.A);
            else game.Step();
        }
        Assert.Fail($"{what}: never ends; page \"{string.Join('/', app.a_msg.Select(l => l.ToString()))}\", wait {app.scr_msg_wait}");
    }

    /// <summary>
    /// The step in between lets the game see the button held, and the last one lets it see the
    /// button up, so that the next call counts as a new press.
    /// </summary>
    static void Press(Game game, Engine.Button button)
    {
        game.Platform.Input.Press(button);
        game.Step();
        game.Platform.Input.Release(button);
        game.Step();
    }

    /// <summary>Starts a new game and skips its opening scene.</summary>
    static void Begin(Game game)
    {
        for (var i = 0; game.App.gamPha != GAMPHA_TITLE; i++)
        {
            Assert.True(i < 100, "the title does not come");
            game.Step(12);
            if (game.App.gamPha == GAMPHA_NOTICE) Press(game, Engine.Button.A);
        }
        game.System.game_data_init(game.App);
        var app = game.App;
        app.sys_save[6] = 2;
        // SF_EVENT is the first of a row of flags, one for each event number, so this is the flag
        // of event 0. It is set after game_data_init has prepared the new game.
        app.scr_flg[SF_EVENT] = 1;
        app.gamPha = GAMPHA_MAP_CHANGE;
        game.Until(() => app.gamPha == GAMPHA_FIELD && app.eveChrCnt > 0, 600);
        Settle(game, 0, "the start");
    }

    /// <summary>
    /// The transfer is written out here because Enter would end in Settle, which would play through
    /// the very scene that is to be skipped. Story step 90 on map 40 starts it, and after skipping
    /// the step must be 92.
    /// </summary>
    [Fact]
    public void A_skipped_scene_keeps_its_outcome()
    {
        List<string> music = [];
        using var game = new Game(heard: (what, clip) => music.AddRange(what == "music" ? [clip] : []));
        Begin(game);
        var app = game.App;
        app.scr_hensu[SV_STORY_STEP] = 90;
        app.worpMap = 40 * 4;
        (app.worpPosX, app.worpPosY) = (450, 690);
        app.worpFlg = 2;
        app.scr_hensu[SV_TRANSFER_REQ] = 6;
        game.Step(4);
        game.Until(() => app.gamPha == GAMPHA_FIELD && app.scr_msg_wait != 0, 300);
        // Tunes heard up to here belong to the arrival and are thrown away; what the list holds
        // later was started while skipping.
        game.Step(10);
        music.Clear();
        for (var twice = 0; twice < 2; twice++) Press(game, Engine.Button.B);
        game.Until(() => app.scr_flg[SF_EVENT_RUN] == 0, 400);

        Assert.Empty(music); // its own tune would only be a snatch
        Assert.Equal(92, app.scr_hensu[SV_STORY_STEP]);
        Assert.Equal(0, app.scr_flg[SF_MSG_SKIP]);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(4)]
    [InlineData(24)]
    [InlineData(15)]
    [InlineData(16)]
    [InlineData(17)]
    [InlineData(25)]
    [InlineData(40)]
    [InlineData(35)]
    public void Every_talk_ends_at_every_stage_of_the_story(int map)
    {
        using var game = new Game();
        Begin(game);
        var app = game.App;
        foreach (var story in new[] { 1, 3, 5, 8, 10, 12, 15, 17, 20, 22, 24, 26, 28, 30, 32, 34 })
        {
            Enter(game, map);
            // The count is read anew for each slot, since a talk can change who is on the map.
            for (var slot = 2; slot < app.eveChrCnt; slot++)
                for (var answer = 0; answer < 2; answer++)
                {
                    // Enter ran with the step of the round before, so the first slot sets the new
                    // one. Later this undoes what a talk has done to the story, so that each
                    // answer is tried at the same stage.
                    if (app.scr_hensu[SV_STORY_STEP] != story)
                    {
                        // Who has gone by then has nothing to say.
                        app.scr_hensu[SV_STORY_STEP] = (short)story;
                        app.chrMakChk = true;
                        game.System.mes_chr_make_chk(app);
                    }
                    // Bit 0 must be set and bit 4 clear: 0x01 and 0x03 pass, 0x11 doesn't. The
                    // flags are tested first because the call after them doesn't only ask, it also
                    // starts the scene.
                    if ((app.gchr_flg[slot] & 0x11) != 1 || !game.System.Scr_event_go_chk_sub(app, slot, 0)) continue;
                    if (app.scr_hensu[SV_EVENT_CODE] == 1)
                    {
                        // The three are cleared together, as each of them alone would make Settle
                        // think that a scene is still running.
                        app.scr_hensu[SV_EVENT_REQ] = app.scr_hensu[SV_EVENT_CODE] = app.scr_flg[SF_EVENT_RUN] = 0;
                        continue;
                    }
                    Settle(game, answer, $"map {map}, slot {slot}, story {story}, answer {answer}");
                }
        }
    }

    /// <summary>Umbrelia's scenes lead from map to map: whoever is led away comes back and speaks to the next one.</summary>
    [Theory]
    [InlineData(11, 74, 80, 100)]
    [InlineData(13, 118, 120, 140)]
    [InlineData(22, 136, 140)]
    [InlineData(30, 112, 118)]
    [InlineData(33, 103, 110)]
    public void Every_talk_in_Umbrelia_ends(int map, params int[] stages)
    {
        // An index into scr_hensu, like SV_STORY_STEP; the stages are the values stored there.
        const int umbreliaStory = 22;
        using var game = new Game();
        Begin(game);
        var app = game.App;
        app.scr_hensu[SV_STORY_STEP] = 165;
        foreach (var stage in stages)
        {
            // Stands before Enter, so that the map is entered at the stage under test.
            app.scr_hensu[umbreliaStory] = (short)stage;
            Enter(game, map);
            for (var slot = 2; slot < app.eveChrCnt; slot++)
                for (var answer = 0; answer < 2; answer++)
                {
                    // A talk may have ended on another map or moved the stage on. Either way the
                    // map is entered again, with the stage put back first.
                    if (app.scr_hensu[SV_MAP_NO] != map || app.scr_hensu[umbreliaStory] != stage)
                    {
                        app.scr_hensu[umbreliaStory] = (short)stage;
                        Enter(game, map);
                    }
                    // Enter may just have changed the number of characters after the loop had
                    // checked it, so the slot is compared once more before it is used.
                    if (slot >= app.eveChrCnt || (app.gchr_flg[slot] & 0x11) != 1 || !game.System.Scr_event_go_chk_sub(app, slot, 0)) continue;
                    if (app.scr_hensu[SV_EVENT_CODE] == 1)
                    {
                        app.scr_hensu[SV_EVENT_REQ] = app.scr_hensu[SV_EVENT_CODE] = app.scr_flg[SF_EVENT_RUN] = 0;
                        continue;
                    }
                    Settle(game, answer, $"map {map}, slot {slot}, stage {stage}, answer {answer}");
                }
        }
    }
}
