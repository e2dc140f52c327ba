/*
 * Checks small battle queries and the requests that count down in steps, against the battle set up
 * by Arena. The queries are asked once about fields each test has filled in. The requests for
 * sounds, clips and turns follow one path: a set call stores the request with its delay, and each
 * call of the matching check is one step. The tests therefore pin the exact step on which a
 * request ends, and one check more or less would fail them.
 */
using System.Numerics;
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>Questions about the state of a battle, and requests that come due after some steps.</summary>
public class StateTests(BuiltTables built) : Arena(built)
{
    [Fact]
    public void Who_stands_where_and_lives()
    {
        // The foes must be entered on their areas first, since the lookups below ask by side (0
        // party, 1 foes) and order.
        foreach (var idx in new[] { Foe, SecondFoe }) game.area_emy_idx_set(app, app.btl_chr_area[idx], idx, 1);
        Assert.Equal((Hero, Foe), (game.get_fast_chr_idx(app, 0, 0), game.get_fast_chr_idx(app, 1, 0)));
        Assert.Equal((Priestess, SecondFoe), (game.get_fast_chr_idx(app, 0, 1), game.get_fast_chr_idx(app, 1, 1)));
        Assert.Equal((Hero, -1), (game.area_chr_idx_get(app, 0), game.area_chr_idx_get(app, 3)));
        Give(Priestess, "fallen");
        Assert.Equal((0, 1, 1), (game.chr_death_get(app, 0), game.chr_death_get(app, 1), game.chr_death_get(app, 3)));
        app.keep_act_que_tbl[3, 0] = SecondFoe;
        // A miss gives 12 here, not -1.
        Assert.Equal((3, 12), (game.keep_act_tbl_idx_get(app, SecondFoe), game.keep_act_tbl_idx_get(app, 99)));
        Assert.Equal(Hero, game.btl_skl_act_cha_get(app));
        // Damage is held between 1 and 999,999.
        Assert.Equal((1L, 999_999L), (game.long_damage_counter_stop(app, -5), game.long_damage_counter_stop(app, long.MaxValue)));
    }

    [Theory]
    [InlineData(0, 300, 1)]
    [InlineData(0, 301, 2)]
    [InlineData(0, 9999, 10)]
    [InlineData(2, 301, 3)] // blows need less
    public void Powers_are_rated(short type, short power, int stars)
    {
        const int spare = 403;
        // Only type (index 2) and power (index 7) vary: 301 rates 2 stars as type 0 but 3 as type
        // 2.
        game.skill_data_tbl[spare] = [0, 0, type, 0, 10, 10, 1, power, 0, -1, -1, 1, 1, 1];
        Assert.Equal(stars, game.skl_star_num_get(app, spare, 0));
    }

    [Fact]
    public void A_mark_that_is_all_an_action_does_ends_it()
    {
        app.btl_pha = BTLPHA_RUN;
        app.req_dam_tbl[0][0] = -1;
        game.btl_chr_flg_set3(app, Foe, 1 << 5);
        Assert.Equal((1 << 5, true, BTLPHA_TURN_END), (app.btl_chr_flg3[Foe], app.attack_hit_flg, app.btl_pha));
    }

    [Fact]
    public void A_sound_waits_its_steps_and_gives_way_to_the_next()
    {
        game.snd_req_set(app, 5, 8);
        app.btl_auto_flg = true;
        game.snd_req_set(app, 7, 8);
        // With btl_auto_flg set, the wait of 8 is stored as 2, and sound 7 has replaced 5.
        Assert.Equal([7, 2], app.req_sound);
        for (var step = 0; step < 2; step++) game.snd_req_chk(app);
        Assert.Equal([7, 0], app.req_sound);
        // Zero still keeps the sound; the check after it clears the slot to -1.
        game.snd_req_chk(app);
        Assert.Equal(-1, app.req_sound[0]);
    }

    [Fact]
    public void Clips_end_when_their_time_has_come()
    {
        game.obj_ani_end_set2(app, 3, "walk", 2);
        game.obj_ani_end_set(app, 5, 1, 2);
        // A delay of 2 outlasts two checks and ends on the third.
        for (var step = 0; step < 3; step++)
        {
            Assert.Equal((3, 5), (app.obj_ani_end_req_dat[0, 0], app.chr_ani_end_req[0, 0]));
            game.obj_ani_end_set_chk(app);
            game.obj_ani_end_chk(app);
        }
        Assert.Equal((-1, -1), (app.obj_ani_end_req_dat[0, 0], app.chr_ani_end_req[0, 0]));
    }

    [Fact]
    public void A_turn_keeps_the_battle_waiting()
    {
        game.btl_chr_rotate_req_set(app, Foe, new Vector3(0, 90, 0), 3, 1);
        for (var step = 0; step < 5; step++)
        {
            // Lowered by hand, so that only the check can have raised it again.
            app.chr_move_flg = false;
            game.btl_chr_rotate_req_chk(app);
            Assert.True(app.chr_move_flg);
        }
        app.chr_move_flg = false;
        game.btl_chr_rotate_req_chk(app);
        Assert.False(app.chr_move_flg);
    }

    [Theory]
    [InlineData(40, 0, 1)]
    [InlineData(-20, 4, 4)]
    public void The_battle_scrolls_aside(int offset, int speed, int expected)
    {
        game.camera_ofs_set(offset, speed);
        // A speed of 0 is stored as 1.
        Assert.Equal((offset, expected), (game.shared_data.btl_scr_ofs_x_sub, game.shared_data.btl_scr_ofs_spd));
    }
}
