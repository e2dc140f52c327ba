/*
 * Runs single phases of a battle between one party member, fighter 0, and one enemy, fighter 1,
 * and checks what each phase leaves in the shared GameLib state. The constructor sets that battle
 * up anew for every test, on tables which the class builds once through BuiltTables. A test then
 * changes flags, HP or the queue in app and calls Step, which runs the battle once from a given
 * phase. The phase found afterwards shows where the battle goes next.
 */
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>What a turn begins with and what it costs.</summary>
public class TurnTests : IClassFixture<BuiltTables>
{
    const int Enemy = 1;
    readonly gameSystem game;
    readonly GameLib app = new();

    public TurnTests(BuiltTables built)
    {
        game = built.NewGame();
        // Leaves only the first place of the party filled and marks the equipment entries with -1.
        // This has to stand before btl_init, which sets up the battle.
        Array.Fill(app.scr_hensu, (short)-1, SV_PARTY + 1, 5);
        foreach (var slots in new[] { SV_EQ_WEAPON, SV_EQ_ARMOUR, SV_EQ_ACC1, SV_EQ_ACC2 }) Array.Fill(app.scr_hensu, (short)-1, slots, 8);
        game.btl_init(app);
        (app.btl_ply_max, app.btl_emy_max, app.btl_chr_max, app.btl_mst_max, app.btl_act_stn_time) = (1, 1, 2, 1, 50);
        for (var idx = 0; idx < 2; idx++)
        {
            app.btl_chr_hp[idx] = app.btl_chr_hp_max[idx] = app.btl_chr_hp_write[idx] = 106;
            app.btl_chr_agl[idx] = 10;
            app.btl_act_que_tbl[idx] = (short)idx;
        }
        app.btl_chr_area[Enemy] = 4;
    }

    void Step(int state)
    {
        game.act_tbl_copy(app);
        app.btl_pha = state;
        game.btl_main(app);
    }

    [Theory]
    [InlineData(true, 21)]
    [InlineData(false, 5)]
    public void Poison_takes_a_part_of_all_HP(bool open, int taken)
    {
        app.btl_esc_flg = open;
        app.btl_chr_stat[0] = 1 << StatusPoison;
        game.stat_counter_set(app, 0, 1, 5, 8);
        Step(BTLPHA_TURN_START);
        // The first pass only requests the damage, as a negative number, and HP stay at 106. The
        // second pass finds them lowered to 85 or 101 and goes on to the action. 21 is a fifth of
        // 106 and 5 a twentieth, both cut to whole numbers.
        Assert.Equal((0, -taken), (app.req_dam_tbl[0][0], app.req_dam_tbl_num[0]));
        Assert.Equal(106, app.btl_chr_hp[0]);
        Step(BTLPHA_TURN_START);
        Assert.Equal((106 - taken, BTLPHA_ACT), (app.btl_chr_hp[0], app.btl_pha));
    }

    [Fact]
    public void The_last_HP_is_never_poisoned()
    {
        app.btl_chr_stat[0] = 1 << StatusPoison;
        app.btl_chr_hp[0] = app.btl_chr_hp_write[0] = 1;
        game.stat_counter_set(app, 0, 1, 5, 8);
        Step(BTLPHA_TURN_START);
        // With 1 HP left there is no request, so the entry holds -1 and a single pass already
        // reaches the action.
        Assert.Equal((1, BTLPHA_ACT, -1), (app.btl_chr_hp[0], app.btl_pha, app.req_dam_tbl[0][0]));
    }

    [Fact]
    public void Who_sleeps_loses_the_turn()
    {
        app.btl_chr_stat[0] = 1 << StatusSleep | 1 << StatusParalysis;
        game.stat_counter_set(app, 0, 2, 5, 8);
        game.stat_counter_set(app, 0, 4, 5, 8);
        Step(BTLPHA_TURN_START);
        Assert.Equal((BTLPHA_TURN_END, true), (app.btl_pha, app.mahi_sleep_flg));
        Assert.EndsWith(japan ? "は眠っている…" : " is asleep...", app.btl_msg_log_tbl);
    }

    [Fact]
    public void Who_was_turned_away_turns_round_once_and_then_acts()
    {
        const int announced = 317;
        app.btl_act_que_tbl[0] = Enemy;
        app.btl_chr_flg[Enemy] = 1 << 2;
        app.btl_chr_skill[Enemy] = announced;
        app.btl_chr_vector[Enemy] = 1;
        Step(BTLPHA_TURN_START);
        Assert.True(app.chr_hanten_reset_flg);
        game.btl_data_ini(app);
        Assert.False(app.chr_hanten_reset_flg);
        Step(BTLPHA_TURN_START); // it announces its skill ...
        app.moji_time = 0;
        Step(BTLPHA_TURN_END);
        Assert.Equal(0, app.btl_chr_flg[Enemy] & 1 << 2); // ... and has done so
    }

    [Fact]
    public void An_event_fires_once_and_forces_its_skill()
    {
        const int skill = 403;
        var kept = game.btl_mon_thk_tbl[0];
        // Behind the first entry stands one rule of six numbers: at 50 percent HP, action 107
        // forces the skill. Of 106 HP that is 53, so the rule is silent at full HP and fires at
        // 53.
        game.btl_mon_thk_tbl[0] = [0, 9, 50, 107, 0, skill, 1, 0, 0, 0, 0, 0, 0, -1];
        app.btl_act_que_tbl[0] = Enemy;
        Step(BTLPHA_EVENT_RULES);
        Assert.Equal(BTLPHA_TURN_START, app.btl_pha);
        Assert.Equal(0, app.btl_chr_skill[Enemy]);
        app.btl_chr_hp[Enemy] = 53;
        Step(BTLPHA_EVENT_RULES);
        Assert.Equal(skill, app.btl_chr_skill[Enemy]);
        (app.btl_chr_flg[Enemy], app.btl_chr_skill[Enemy]) = (0, 0);
        // HP are still 53, but flag and skill were cleared: only a rule that fired again could set
        // the skill.
        Step(BTLPHA_EVENT_RULES);
        game.btl_mon_thk_tbl[0] = kept;
        Assert.Equal(0, app.btl_chr_skill[Enemy]);
    }

    [Fact]
    public void What_enemies_do_while_a_spell_is_prepared_is_not_added_to_it()
    {
        app.btl_chr_flg[0] = 1 << 2;
        (app.keep_act_chr_idx, app.btl_total_dam2) = (Enemy, 1151);
        game.btl_data_ini(app);
        Assert.Equal((0, 0), (app.btl_total_dam2, app.btl_high_total_dam2));
        app.btl_total_dam2 = 1518;
        app.btl_act_que_tbl[0] = Enemy;
        // With the enemy at the head of the queue, the running 1518 moves to the high total.
        // Before, with the preparing hero at the head, both became 0, so the enemy's 1151 was
        // dropped.
        game.btl_data_ini(app);
        Assert.Equal((0, 1518), (app.btl_total_dam2, app.btl_high_total_dam2));
    }

    [Fact]
    public void A_turn_costs_time_and_a_charged_skill_its_cast()
    {
        Step(BTLPHA_TURN_END);
        Assert.Equal((BTLPHA_WAIT, 1000, Enemy), (app.btl_pha, app.btl_act_que_time_cnt[0], app.btl_act_que_tbl[0]));

        const int slowSkill = 45; // charges for 25 - 10 tenths of a turn
        (app.btl_act_que_tbl[0], app.btl_act_que_tbl[1], app.btl_act_que_time_cnt[0]) = (0, Enemy, 0);
        app.btl_chr_flg[0] = 1 << 2;
        app.skillIdxSta = slowSkill;
        Step(BTLPHA_TURN_END);
        // Skill 45 holds 25, so this is (25 - 10) * 100 = 1500, against 1000 for the plain turn
        // above.
        Assert.Equal((game.skill_data_tbl[slowSkill][SkillCharge] - 10) * 100, app.btl_act_que_time_cnt[0]);
    }

    /// <summary>Whoever led the unison has fallen by it; the next in the queue prepares one, too.</summary>
    [Fact]
    public void A_unison_that_fells_its_leader_ends_no_other()
    {
        const int prepared = 1 << 2, leads = 1 << 5, fell = 0x10;
        (app.brave_skill_flg, app.other_flg) = (true, fell);
        (app.btl_chr_flg[0], app.btl_chr_flg2[0], app.brave_target_idx[0]) = (prepared, leads, 0);
        // Fighter 0 heads the queue with a leader's mark and a target of its own. Of these three
        // values only brave_skill_flg may be cleared.
        Step(BTLPHA_TURN_END);
        Assert.Equal((false, leads, 0), (app.brave_skill_flg, app.btl_chr_flg2[0], app.brave_target_idx[0]));
    }
}
