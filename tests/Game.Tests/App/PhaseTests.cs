/*
 * Follows the game from phase to phase: first start, new game, leaving, and the transitions that
 * cover and open the screen. Some tests play by taps and keys from the title on. Others set the
 * phase or a transition directly and call the drawing and the countdown themselves, so that single
 * steps can be counted. Transitions go by number: efe_set starts one, disp_efe_ctrl advances it
 * and tells when it is over, and efe_draw draws it.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests;

public sealed class PhaseTests
{
    [Fact]
    public void A_first_start_shows_the_notice_and_later_ones_don_t()
    {
        using var game = new Game();
        game.Until(() => game.App.gamPha == GAMPHA_NOTICE, 60);
        game.Tap(480, 320);
        Assert.Equal((GAMPHA_NOTICE, 0), (game.App.gamPha, game.App.genCnt)); // not before three seconds
        game.ToTitle();
        var record = File.ReadAllBytes(game.Folder + "/savedata0");
        // The first byte of the record is 1 once the notice has been passed. The second game gets
        // this record before it starts, and its list of phases must have no notice in it.
        Assert.Equal(1, record[0]);

        using var later = new Game(prepare: folder => File.WriteAllBytes(folder + "/savedata0", record));
        var phases = new List<int>();
        // The condition also keeps the record: it notes the phase whenever it differs from the
        // last one noted, so a phase that lasts many steps appears once.
        later.Until(() =>
        {
            if (phases.Count == 0 || phases[^1] != later.App.gamPha) phases.Add(later.App.gamPha);
            return later.App.gamPha == GAMPHA_TITLE;
        }, 68);
        Assert.Equal([GAMPHA_BOOT, GAMPHA_FONT_LOAD, GAMPHA_LOGO_INIT, GAMPHA_LOGO, GAMPHA_TITLE_SETUP, GAMPHA_TITLE], phases);
    }

    [Fact]
    public void A_new_game_leads_from_the_difficulty_to_the_first_map()
    {
        using var game = new Game();
        game.ToTitle();
        game.App.logo_cnt = -1;
        game.Step(45);
        game.Tap(480, 484);
        game.Step(3);
        game.Tap(372, 441); // Hard
        // Hard is 2 and stands both in the script flags and in the system record. The game begins
        // on map 5 with member 0 alone; -1 marks the empty second place.
        Assert.Equal((2, 2, 5, 0, -1), (game.App.scr_flg[SF_DIFFICULTY], game.App.sys_save[25], game.App.scr_hensu[SV_MAP_NO], game.App.scr_hensu[SV_PARTY], game.App.scr_hensu[SV_PARTY + 1]));
        game.Until(() => game.App.gamPha == GAMPHA_FIELD, 300);
    }

    [Fact]
    public void The_back_key_asks_before_it_leaves()
    {
        using var game = new Game();
        game.ToTitle();
        game.App.logo_cnt = -1;
        game.Step(10);
        game.Press(Button.Escape);
        game.Step(3);
        // The question is open and nothing has been decided yet. No must bring the flag back to 0
        // and stay in the title, and only Yes asks the platform to quit.
        Assert.Equal((3, 1), (game.App.game_end_flg, game.App.end_idx));
        game.Tap(290, 360); // No
        game.Step(2);
        Assert.Equal((0, GAMPHA_TITLE, false), (game.App.game_end_flg, game.App.gamPha, game.Platform.QuitRequested));
        game.Press(Button.Escape);
        game.Step(3);
        game.Tap(670, 360); // Yes
        Assert.True(game.Platform.QuitRequested);
    }

    /// <summary>
    /// The second number is what the transition leaves in SF_SCREEN_FILL: 0 for an open screen, 1
    /// or 3 for a covered one. 7 is the value the test puts there beforehand, so those kinds don't
    /// touch it.
    /// </summary>
    [Theory]
    [InlineData(3, 1), InlineData(5, 1), InlineData(6, 1), InlineData(9, 1), InlineData(12, 1), InlineData(14, 1), InlineData(16, 3), InlineData(20, 1), InlineData(22, 1)]
    [InlineData(2, 0), InlineData(4, 0), InlineData(8, 0), InlineData(11, 0), InlineData(13, 0), InlineData(15, 0), InlineData(19, 0)]
    [InlineData(1, 7), InlineData(17, 7), InlineData(18, 7), InlineData(21, 7)]
    public void Transitions_last_twice_their_time_and_leave_the_screen_covered_or_open(int kind, int covered)
    {
        using var game = new Game();
        var (system, app) = (game.System, game.App);
        foreach (var time in new[] { 10, 0 })
        {
            app.scr_flg[SF_SCREEN_FILL] = 7;
            system.efe_set(app, kind, time, 100, 0, 0);
            // A time of 10 takes 20 steps, and a time of 0 still takes one, as the end is only
            // reported after a first drawing. The limit of 99 keeps a transition that never ends
            // from hanging the test.
            var steps = 0;
            do system.efe_draw(app);
            while (++steps < 99 && !system.disp_efe_ctrl(app));
            Assert.Equal(Math.Max(2 * time, 1), steps);
            Assert.Equal(covered, app.scr_flg[SF_SCREEN_FILL]);
        }
    }

    [Fact]
    public void A_fade_out_can_lead_to_another_phase_and_fades_in_there()
    {
        using var game = new Game();
        var (system, app) = (game.System, game.App);
        system.efe_set(app, 14, 10, 0, 0, 0);
        app.efe_end_next_pha = GAMPHA_WORLD_MAP;
        while (!system.disp_efe_ctrl(app)) { }
        // Kind 14 covers the screen and 13 opens it. At the end of 14 the phase changes, the
        // stored next phase is used up and goes back to -1, and 13 starts by itself.
        Assert.Equal((GAMPHA_WORLD_MAP, -1, 13, 10), (app.gamPha, app.efe_end_next_pha, app.efe_draw_flg, app.efe_draw_time));
    }

    [Fact]
    public void The_field_fades_in_when_the_world_map_closes()
    {
        using var game = new Game();
        game.ToTitle();
        var app = game.App;
        app.gamPha = GAMPHA_WORLD_MAP_INIT;
        // The phase is entered directly, so the test has to say itself where closing the map leads
        // back to.
        app.bk_gamPha = GAMPHA_TITLE;
        game.Step(10);
        game.Press(Button.Escape);
        game.Until(() => app.gamPha == GAMPHA_TITLE, 20);
        Assert.Equal(13, app.efe_draw_flg);
    }

    [Fact]
    public void The_way_into_a_battle_covers_the_side_areas_too()
    {
        using var game = new Game(width: 1136);
        var (system, app) = (game.System, game.App);
        system.efe_set(app, 22, 20, 0, 0, 0);
        foreach (var elapsed in new[] { 0, 10, 30 })
        {
            // The time counts down from its start, so this places the transition at a chosen
            // moment without running the steps before it.
            app.efe_draw_time = app.efe_draw_st_time - elapsed;
            var first = system.req_cnt;
            system.efe_draw(app);
            if (elapsed == 10 && system.req_cnt == first) continue; // the sheet is not loaded
            // The count before drawing is the index of the first request made by efe_draw. That
            // one shape has to reach from 0 to 1136, the full width with both side areas.
            var corners = system.req_vert[first];
            Assert.True(corners.Min(c => c.X) <= 0 && corners.Max(c => c.X) >= 1136, $"open at the sides after {elapsed} steps");
        }
    }
}
