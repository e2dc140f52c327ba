/*
 * Checks the turn queue of a battle: how agility runs the counts down to zero, who begins, and
 * which states change the speed; beside that, ailment counters and the places of enemies. The
 * queue tests call Enter first, because it sets the numbers of actors that Begin and the queue
 * methods work with. Begin then writes equal starting counts and lets btl_que_tbl_set adjust and
 * sort them. Tests that need exact counts write them directly instead.
 */
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>Turns in their order: counts, ticks, first strikes, and what a turn costs.</summary>
public class QueueTests : IClassFixture<BuiltTables>
{
    readonly gameSystem game;
    readonly GameLib app = new();

    public QueueTests(BuiltTables built)
    {
        game = built.NewGame();
        game.screen_ofx = 0; // the gauge is as long as the view is wide
        Array.Fill(app.scr_hensu, (short)-1, SV_PARTY, 6);
        Array.Fill(app.req_dam_tbl[0], (short)-1);
    }

    /// <summary>
    /// The party takes the low indices and the enemies follow: Enter(3, 30, 20, 10, 25, 15) makes 0
    /// to 2 the party and 3 and 4 the enemies. There must be at least as many agilities as party
    /// members, or the number of enemies turns negative.
    /// </summary>
    void Enter(int party, params short[] agilities)
    {
        for (var i = 0; i < party; i++) app.scr_hensu[SV_PARTY + i] = (short)i;
        app.btl_ply_max = (short)party;
        app.btl_chr_max = (short)agilities.Length;
        app.btl_emy_max = (short)(agilities.Length - party);
        agilities.CopyTo(app.btl_chr_agl, 0);
        Array.Fill(app.btl_chr_hp, 100, 0, agilities.Length);
        for (var i = 0; i < agilities.Length; i++) app.btl_chr_scale[i, 0] = 1;
    }

    void Begin(int standard, int mode)
    {
        app.btl_act_stn_time = (short)standard;
        // Only the actors counted in btl_chr_max get a count. A standard of 17 gives 340, which is
        // also what a turn costs in the test below.
        Array.Fill(app.btl_act_que_time_cnt, 20 * standard, 0, app.btl_chr_max);
        game.btl_que_tbl_set(app, mode);
    }

    [Fact]
    public void Actors_take_turns_by_their_agility()
    {
        Enter(1, 19, 15);
        Begin(17, 0);
        var turns = new List<(int Tick, int Actor)>();
        for (var tick = 1; tick <= 92; tick++)
        {
            game.que_tbl_move_chk(app);
            while (app.act_chr_flg)
            {
                var actor = app.btl_act_que_tbl[0];
                turns.Add((tick, actor));
                app.btl_act_que_time_cnt[actor] += 340;
                app.act_chr_flg = false;
                game.que_tbl_reset(app);
                // Another actor may have reached zero on the same tick; the loop goes on only if
                // this check raises act_chr_flg again.
                if (app.btl_act_que_time_cnt[app.btl_act_que_tbl[0]] == 0) game.act_que_time_cnt_zero_chk(app);
            }
        }
        // At 15 a tick actor 1 needs 23 ticks for 340 and overshoots by 5. Its third turn comes at
        // 69, not at 68 as 1020 / 15 would give, so the overshoot is dropped each time.
        Assert.Equal([(18, 0), (23, 1), (36, 0), (46, 1), (54, 0), (69, 1), (72, 0), (90, 0), (92, 1)], turns);
    }

    [Fact]
    public void First_counts_bring_the_sides_closer_or_let_one_begin()
    {
        Enter(3, 30, 20, 10, 25, 15);
        Begin(50, 0);
        // From 1000 each, the quickest of either side comes to 950 and the second to 970, whatever
        // the other side's agility. Equal counts are sorted by index, hence 0 before 3 and 1
        // before 4.
        Assert.Equal([950, 970, 1000, 950, 970], app.btl_act_que_time_cnt[..5]);
        Assert.Equal([0, 3, 1, 4, 2], app.btl_act_que_tbl[..5]);

        Begin(50, 1);
        Assert.Equal([0, 24, 49], app.btl_act_que_time_cnt[..3]);
        Assert.Equal([0, 1, 2, 3, 4], app.btl_act_que_tbl[..5]);
        Assert.Equal((1, 0), (app.btl_chr_vector[3], app.btl_chr_vector[0]));

        Begin(50, 2);
        Assert.Equal([3, 4, 0, 1, 2], app.btl_act_que_tbl[..5]);
        Assert.Equal([0, 24], app.btl_act_que_time_cnt[3..5]);
        Assert.Equal((1, 1), (app.btl_chr_vector[0], app.btl_chr_pos[0]));
    }

    /// <summary>
    /// The plain speed is the sum 100 + 20 + 50 - 10 = 160. Bit 29 makes it 1.6 times as much, and
    /// with bit 27 as well it stays 256, so the two do not multiply.
    /// </summary>
    [Theory]
    [InlineData(0, 160)]
    [InlineData(1 << 27, 320)] // double speed
    [InlineData(1 << 29, 256)]
    [InlineData(1 << 27 | 1 << 29, 256)]
    [InlineData(1 << 24, 0)] // frozen
    public void States_change_the_speed(int flags, int tick)
    {
        Enter(1, 100, 1);
        app.btl_chr_agl2[0] = 20;
        (app.btl_chr_add_agl[0], app.btl_chr_add_agl2[0]) = (50, -10);
        app.btl_chr_flg[0] = flags;
        app.btl_act_que_time_cnt[0] = app.btl_act_que_time_cnt[1] = 1000;
        game.que_tbl_move_chk(app);
        Assert.Equal(1000 - tick, app.btl_act_que_time_cnt[0]);
    }

    [Fact]
    public void Partners_of_a_unison_wait_for_each_other()
    {
        Enter(2, 10, 10);
        Array.Fill(app.brave_target_idx, (short)-1);
        (app.btl_chr_flg2[0], app.btl_chr_flg2[1], app.brave_target_idx[0]) = (1 << 5, 1 << 4, 1);
        (app.btl_act_que_time_cnt[0], app.btl_act_que_time_cnt[1]) = (0, 5);
        Assert.False(game.act_que_time_cnt_zero_chk(app));
        // The one who is ready is put back from 0 to 1, so that it comes up again while its
        // partner still has 5 to go.
        Assert.Equal(1, app.btl_act_que_time_cnt[0]);
        (app.btl_act_que_time_cnt[0], app.btl_act_que_time_cnt[1]) = (0, 0);
        Assert.True(game.act_que_time_cnt_zero_chk(app));
        Assert.Equal(0, app.btl_act_que_tbl[0]);
    }

    [Fact]
    public void An_automatic_battle_never_waits_long_and_the_gauge_lags_six_steps()
    {
        Enter(1, 1, 1);
        app.btl_act_que_time_cnt[0] = app.btl_act_que_time_cnt[1] = 10_000;
        app.btl_auto_flg = true;
        game.que_tbl_move_chk(app);
        Assert.True(app.act_chr_flg);
        // A single call took 201 steps at agility 1 and then raised the flag, though this count is
        // far from zero.
        Assert.Equal(9_799, app.btl_act_que_time_cnt[0]);

        app.btl_auto_flg = false;
        (app.btl_act_que_tbl[0], app.keep_act_que_tbl[0, 0]) = (1, 0);
        (app.btl_act_que_tbl[1], app.keep_act_que_tbl[1, 0]) = (0, 0);
        for (var step = 1; step <= 6; step++) Assert.Equal(1, game.keep_act_tbl_chk(app, 1));
        Assert.Equal(0, game.keep_act_tbl_chk(app, 0));
    }

    [Fact]
    public void Scripts_move_actors_to_a_place()
    {
        Enter(2, 9, 8, 7, 6);
        new short[] { 0, 1, 2, 3 }.CopyTo(app.btl_act_que_tbl, 0);
        game.btl_que_chr_pos_set(app, 3, 0);
        Assert.Equal([3, 0, 1, 2], app.btl_act_que_tbl[..4]);
        // Place 11 lies beyond the four actors, so actor 0 goes to the end and the others close
        // up.
        game.btl_que_chr_pos_set(app, 0, 11);
        Assert.Equal([3, 1, 2, 0], app.btl_act_que_tbl[..4]);
    }

    [Fact]
    public void Enemies_of_the_story_shake_ailments_off()
    {
        Enter(1, 1, 1);
        void Expect(int idx, int counter, int start, int end)
        {
            game.stat_counter_set(app, idx, counter, 5, NeverEnds);
            Assert.Equal((start, end), (app.btl_stat_chk_start_cnt[idx][counter], app.btl_stat_chk_max_cnt[idx][counter]));
        }
        Expect(0, 1, 5, 99);
        Expect(1, 1, 2, 2);
        Expect(1, 7, 5, 99);
        app.btl_esc_flg = true;
        Expect(1, 1, 5, 99);
        // btl_esc_flg is still true here, so this bit outweighs it.
        app.btl_chr_flg2[1] = 1 << 22; // a titan
        Expect(1, 1, 3, 3);
    }

    [Fact]
    public void Places_fill_from_the_front_and_giants_take_them_all()
    {
        game.area_data_del(app, -1);
        game.area_emy_idx_set(app, 8, 4, SizeTall);
        Assert.Equal((4, 4, -1), (game.area_emy_idx_get(app, 8), game.area_emy_idx_get(app, 11), game.area_emy_idx_get(app, 4)));
        game.area_data_del(app, 4);
        foreach (var area in new[] { 4, 5, 7, 8, 10 }) game.area_emy_idx_set(app, area, 4, 0);
        Assert.Equal((0, 1), (game.area_free_chk(app, 1), game.area_free_chk(app, 0)));
        game.area_emy_idx_set(app, 4, 5, SizeGiant);
        Assert.Equal(0, game.area_free_chk(app, 0));
        // The giant was set over places that 4 held; with only 5 removed, a tall one fits again.
        game.area_data_del(app, 5);
        Assert.Equal(1, game.area_free_chk(app, SizeTall));
    }
}
