using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>Battles fought by hand, with the keys, and what comes of each order.</summary>
public sealed class OrderTests : IDisposable
{
    const int Izayoi = 0, Ratona = 1, Foe = 2, Life = 5000;

    /// <summary>The keys that lead from the attack button to the others.</summary>
    static readonly Button[] attack = [], magic = [Button.Up], item = [Button.Up, Button.Left], guard = [Button.Up, Button.Right],
        unison = [Button.Right], again = [Button.Left, Button.Down];

    readonly Game game = FightTests.OnTheField(2, 20);
    GameLib App => game.App;

    public void Dispose() => game.Dispose();

    /// <summary>Three squid, one behind the other, who can take a lot and do next to no harm.</summary>
    void Begin()
    {
        const int squid = 200;
        (App.scr_hensu[SV_FACILITY_PHASE], App.scr_hensu[SV_FACILITY_KIND]) = (1, 0);
        FightTests.Begin(game, squid);
        App.btl_auto_flg_keep = App.btl_auto_flg = false;
        for (var idx = 0; idx < App.btl_chr_max; idx++) App.btl_chr_hp_max[idx] = App.btl_chr_hp[idx] = App.btl_chr_hp_write[idx] = Life;
        for (var idx = Foe; idx < App.btl_chr_max; idx++) (App.btl_mst_thk[idx - Foe], App.btl_chr_str[idx]) = (0, 1);
    }

    bool Chooses => App.btl_pha == BTLPHA_ACT && App.btl_menu_flg && App.btl_act_que_tbl[0] < Foe;

    void Keys(params Button[] keys)
    {
        foreach (var key in keys)
        {
            game.Press(key);
            game.Step(10);
        }
    }

    /// <summary>Runs until somebody has to choose again, or the battle is over.</summary>
    void Wait() => game.Until(() =>
    {
        if (App.btl_pha == BTLPHA_CHART) Keys(Button.A);
        return Chooses || !App.battle_flg;
    }, 3000);

    /// <summary>The other one guards until it is this member's turn.</summary>
    void TurnOf(int member)
    {
        for (Wait(); App.btl_act_que_tbl[0] != member; Wait()) Order(guard);
    }

    /// <summary>Takes an order; a list that it opens is ready afterwards.</summary>
    void Order(Button[] way)
    {
        game.Step(10);
        Keys(way);
        var turn = App.btl_all_trun;
        for (var press = 0; press < 2 && Chooses && App.btl_all_trun == turn; press++) Keys(Button.A);
        while (App.btl_pha == BTLPHA_CHART) Keys(Button.A); // the first press comes before it could be read
    }

    /// <summary>Aims at a member and confirms.</summary>
    void For(int member)
    {
        Assert.Equal(BTLPHA_ALLY_TARGET, App.btl_pha);
        if (App.selUse != member) Keys(Button.Down);
        Keys(Button.A);
    }

    /// <summary>Confirms, and tells what each actor has gained or lost when the action and all that answers it have ended.</summary>
    int[] Outcome(Action confirm)
    {
        var before = App.btl_chr_hp[..App.btl_chr_max];
        confirm();
        game.Until(() => App.btl_pha == BTLPHA_AFTERMATH, 1000);
        game.Until(() => App.btl_pha == BTLPHA_TURN_END, 1000);
        return [.. before.Select((hp, idx) => App.btl_chr_hp[idx] - hp)];
    }

    void Hurt(int idx, int left) => App.btl_chr_hp[idx] = App.btl_chr_hp_write[idx] = left;

    [Fact]
    public void An_item_goes_to_the_ally_and_is_repeated_while_there_is_one()
    {
        const int gummy = 0;
        Array.Clear(App.scr_flg, SF_ITEM_CNT, 60);
        game.System.item_chk(App, gummy, 1);
        game.System.item_chk(App, gummy, 1);
        Begin();
        Hurt(Izayoi, 1000);
        Hurt(Ratona, 1000);

        TurnOf(Izayoi);
        Order(item);
        Keys(Button.A);
        Assert.Equal([0, 200, 0, 0, 0], Outcome(() => For(Ratona)));
        Assert.Equal(1, App.scr_flg[SF_ITEM_CNT + gummy]);

        TurnOf(Izayoi);
        game.System.btl_death_set(App, Foe + 1, 0);
        game.System.btl_death_set(App, Foe + 2, 0);
        Order(again);
        Keys(Button.RB); // to the last enemy, who gets nothing before a word
        Assert.Equal(BTLPHA_ENEMY_TARGET, App.btl_pha);
        Keys(Button.RB);
        Assert.Equal([200, 0, 0, 0, 0], Outcome(() => For(Izayoi)));
        Assert.Equal(0, App.scr_flg[SF_ITEM_CNT + gummy]);

        TurnOf(Izayoi);
        Order(again);
        Assert.Equal(BTLPHA_ITEM_MENU, App.btl_pha);
    }

    [Fact]
    public void A_spell_is_cast_and_repeated_as_long_as_it_can_be_paid()
    {
        const int heal = 0;
        Begin();
        int cost = game.System.skill_data_tbl[heal][SkillCost];
        App.btl_chr_sp[Ratona] = App.btl_chr_sp_write[Ratona] = 3 * cost - 1;
        Hurt(Izayoi, 1000);
        var healed = 3 * App.btl_chr_mnd[Ratona];

        TurnOf(Ratona);
        Order(magic);
        Keys(Button.A);
        Assert.Equal([healed, 0, 0, 0, 0], Outcome(() => For(Izayoi)));

        TurnOf(Ratona);
        Order(again);
        Assert.Equal([healed, 0, 0, 0, 0], Outcome(() => For(Izayoi)));
        Assert.Equal((cost - 1, cost - 1), (App.btl_chr_sp[Ratona], App.scr_hensu[SV_CHR_MP + Ratona]));

        // One point is missing: the list opens instead, and refuses it, too.
        TurnOf(Ratona);
        Order(again);
        Assert.Equal((BTLPHA_SKILL_MENU, heal), (App.btl_pha, App.have_item_list[App.itemIdx]));
        Keys(Button.A);
        Assert.Equal(BTLPHA_SKILL_MENU, App.btl_pha);
    }

    /// <summary>Both are as quick and due with the same tick: the line lies at his face, not before somebody who acts sooner.</summary>
    [Fact]
    public void A_line_on_the_bar_of_turns_says_when_a_spell_will_be_cast()
    {
        const int sunbeam = 5;
        Begin();
        TurnOf(Ratona);
        Order(magic);
        Keys(Button.A);
        App.skillIdxSta = sunbeam;
        App.btl_chr_agl[Izayoi] = App.btl_chr_agl[Ratona];
        App.btl_act_que_time_cnt[Izayoi] = (game.System.skill_data_tbl[sunbeam][SkillCharge] - 10) * 2 * App.btl_act_stn_time;
        Assert.True(LineLiesAtAFace());
    }

    /// <summary>At another one's, not at that of who chooses.</summary>
    bool LineLiesAtAFace()
    {
        const int ownFaceEnds = 50;
        App.sysTim = 0; // it blinks
        var first = game.System.req_cnt;
        game.System.que_tbl_move_draw(App);
        var drawn = game.System.req_vert[first..game.System.req_cnt];
        var line = drawn[^1][0].X;
        return line > ownFaceEnds && drawn[..^1].Any(face => face[0].X == line + 5);
    }

    [Fact]
    public void A_unison_is_paid_by_both_and_ends_with_its_battle()
    {
        const int nought = 20, heal = 0, soapBubble = 174, learnt = 156;
        App.scr_hensu[SV_STORY_STEP] = learnt;
        App.scr_hensu[SV_UNISON + 6 * Izayoi] = Ratona << 12 | soapBubble + 1;
        App.scr_hensu[SV_UNISON_PAIR + 6 * Izayoi] = nought << 8 | heal;
        Begin();
        int cost = game.System.skill_data_tbl[soapBubble][SkillCost];
        var paid = App.btl_chr_sp[..Foe].Select(points => points - cost).ToArray();

        TurnOf(Izayoi);
        Order(unison);
        Keys(Button.A, Button.B);
        Assert.Equal(-1, App.brave_target_idx[Izayoi]); // nobody is asked any more
        Keys(Button.A);
        Assert.Equal(BTLPHA_ENEMY_TARGET, App.btl_pha);
        App.btl_act_que_time_cnt[Ratona] = 10 * App.btl_chr_agl[Ratona];
        Assert.True(LineLiesAtAFace()); // he waits for her
        var outcome = Outcome(() => Keys(Button.A));
        Assert.Equal([0, 0, -1, 0, 0], outcome.Select(Math.Sign));
        Assert.Equal(paid, App.btl_chr_sp[..Foe]);

        // It needs a rest.
        TurnOf(Izayoi);
        Order(unison);
        Assert.Equal(BTLPHA_ACT, App.btl_pha);

        App.scr_hensu[SV_UNISON_WAIT + Izayoi] = 0;
        const int doubleKnit = 157, rainbowRing = 248;
        App.scr_hensu[SV_EQ_ACC1 + Izayoi] = rainbowRing;
        App.scr_hensu[SV_UNISON + 6 * Izayoi] = Ratona << 12 | doubleKnit + 1;
        Order([]);
        Keys(Button.A);
        Assert.Equal(BTLPHA_SKILL_MENU, App.btl_pha); // it is for the others, and there are none
        Keys(Button.B);
        App.scr_hensu[SV_UNISON + 6 * Izayoi] = Ratona << 12 | soapBubble + 1;

        Hurt(Foe, 1);
        game.System.btl_death_set(App, Foe + 1, 0);
        game.System.btl_death_set(App, Foe + 2, 0);
        Order([]);
        Keys(Button.A, Button.A);
        game.Until(() => App.btl_pha == BTLPHA_VICTORY, 1000);
        Assert.Equal(soapBubble, App.skillIdxSta);
        Begin();
        Assert.False(App.brave_skill_flg);
    }

    /// <summary>The flee button lies beyond the two ends of the lowest row, and nobody comes there on the way to another.</summary>
    [Theory]
    [InlineData(true, 3, 8, 7, 8, 3, 1)]
    [InlineData(false, 3, 5, 1, 5, 3, 1)]
    public void The_flee_button_lies_apart(bool mayFlee, params int[] orders)
    {
        Begin();
        TurnOf(Izayoi);
        App.btl_esc_flg = mayFlee;
        Keys(Button.Left);
        foreach (var (key, order) in new[] { Button.Down, Button.Down, Button.Down, Button.Up, Button.Up, Button.Up }.Zip(orders))
        {
            Keys(key);
            Assert.Equal(order, App.btl_com_pha == 1 ? 8 : App.selBtlBk);
        }
    }

    /// <summary>Who has lost life after one blow at the first squid: the hero, and the three of them.</summary>
    [Theory]
    [InlineData(0, false, false, "-x--")]
    [InlineData(1 << StatusRage, false, false, "xx--")]
    [InlineData(1 << StatusRage | 1 << StatusParalysis, false, false, "-x--")]
    [InlineData(1 << StatusRage, true, false, "-x--")] // the fallen don't answer
    [InlineData(0, false, true, "-x--")] // nobody has fallen
    [InlineData(0, true, true, "-xxx")] // two fall, and the third stands
    public void The_enraged_strike_back_and_a_pursuer_goes_on_while_they_fall(int status, bool weak, bool pursues, string hurt)
    {
        const int pursuitStone = 278;
        if (pursues) App.scr_hensu[SV_EQ_ACC1 + Izayoi] = pursuitStone;
        Begin();
        TurnOf(Izayoi);
        App.btl_tut_flg = 1; // no blow misses
        App.btl_chr_stat[Foe] = status;
        if (weak)
        {
            Hurt(Foe, 1);
            Hurt(Foe + 1, 1);
        }
        Order(attack);
        var outcome = Outcome(() => game.Press(Button.A));
        Assert.Equal(hurt, string.Concat(outcome.Where((_, idx) => idx != Ratona).Select(change => change < 0 ? 'x' : '-')));
    }

    /// <summary>A critical blow that friends have joined fells the first; the strike at the next one is an ordinary one.</summary>
    [Fact]
    public void A_pursuit_is_not_critical_because_the_blow_before_was()
    {
        const int pursuitStone = 278;
        App.scr_hensu[SV_EQ_ACC1 + Izayoi] = pursuitStone;
        Begin();
        TurnOf(Izayoi);
        App.btl_tut_flg = 1; // no blow misses
        Hurt(Foe, 1);
        Order(attack);
        game.Press(Button.A);
        game.Until(() => App.btl_pha == BTLPHA_RUN, 100);
        App.renkei_atk_clr_flg[Izayoi] = true;
        game.Until(() => App.btl_chr_hp[Foe + 1] < Life || App.btl_chr_hp[Foe + 2] < Life, 1000);
        Assert.False(App.renkei_atk_clr_flg[Izayoi]);
    }

    /// <summary>The second strike of two hits who has fallen; the coat doubles what that gives, once.</summary>
    [Fact]
    public void Overkill_fills_the_gauge_that_shows_and_the_one_that_stays_alike()
    {
        const int estoc = 75, herosCoat = 218;
        (App.scr_hensu[SV_EQ_WEAPON + Izayoi], App.scr_hensu[SV_EQ_ARMOUR + Izayoi]) = (estoc, herosCoat);
        Begin();
        TurnOf(Izayoi);
        App.btl_tut_flg = 1; // no blow misses
        Hurt(Foe, 1);
        Order(attack);
        App.btl_chr_bp_write[Izayoi] = App.scr_hensu[SV_CHR_BP + Izayoi] = 0;
        Outcome(() => game.Press(Button.A));
        var doubled = App.scr_hensu[SV_CHR_BP_MAX + Izayoi] / 20 * 2;
        Assert.Equal((doubled, doubled), (App.btl_chr_bp_write[Izayoi], App.scr_hensu[SV_CHR_BP + Izayoi]));
    }

    /// <summary>A weapon that reaches everybody doesn't silence those who stand behind the first.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void The_enraged_answer_a_blow_at_all_of_them(int enraged)
    {
        const int gardenShears = 73;
        App.scr_hensu[SV_EQ_WEAPON + Izayoi] = gardenShears;
        Begin();
        TurnOf(Izayoi);
        App.btl_tut_flg = 1; // no blow misses
        App.btl_chr_stat[Foe + enraged] = 1 << StatusRage;
        Order(attack);
        Assert.Equal([-1, 0, -1, -1, -1], Outcome(() => game.Press(Button.A)).Select(Math.Sign));
    }

    /// <summary>Whom a member hurts who strikes back at the first squid; the second lies behind him, the third beside.</summary>
    [Theory]
    [InlineData(0, "x--")]
    [InlineData(73, "xxx")] // everybody
    [InlineData(74, "xx-")] // a lane
    [InlineData(77, "x-x")] // a row
    public void A_counter_attack_reaches_as_far_as_the_weapon(int weapon, string hurt)
    {
        if (weapon != 0) App.scr_hensu[SV_EQ_WEAPON + Izayoi] = (short)weapon;
        StrikeBack();
        game.Until(() => App.btl_pha == BTLPHA_TURN_END, 1000);
        Assert.Equal(hurt, string.Concat(App.btl_chr_hp[Foe..(Foe + 3)].Select(hp => hp < Life ? 'x' : '-')));
    }

    /// <summary>The first squid attacks Izayoi, who is about to answer.</summary>
    void StrikeBack()
    {
        const int counterStone = 277;
        App.scr_hensu[SV_EQ_ACC1 + Izayoi] = counterStone;
        Begin();
        App.btl_tut_flg = 1; // no blow misses
        (App.btl_chr_area[Foe], App.btl_chr_area[Foe + 1], App.btl_chr_area[Foe + 2]) = (4, 7, 5);
        (App.btl_chr_pos[Foe], App.btl_chr_pos[Foe + 1], App.btl_chr_pos[Foe + 2]) = (0, 1, 0);
        App.tag_lock_idx[0] = Izayoi;
        game.Until(() =>
        {
            (App.btl_act_que_time_cnt[Foe + 1], App.btl_act_que_time_cnt[Foe + 2]) = (100_000, 100_000);
            if (App.btl_pha == BTLPHA_CHART) Keys(Button.A);
            if (Chooses) Order(guard);
            return App.btl_counter_use_idx == Izayoi;
        }, 3000);
    }

    /// <summary>One sees who strikes back before one reads what it does, and not long before.</summary>
    [Theory]
    [InlineData(Izayoi)]
    [InlineData(Foe)]
    public void The_number_of_a_counter_attack_comes_with_its_blow(int answers)
    {
        const int skilledStance = 1 << 20;
        if (answers == Izayoi) StrikeBack();
        else
        {
            Begin();
            TurnOf(Izayoi);
            App.btl_tut_flg = 1; // no blow misses
            App.btl_chr_flg[Foe] |= skilledStance;
            Order(attack);
            game.Press(Button.A);
            game.Until(() => App.btl_counter_use_idx == Foe, 1000);
        }
        var (struck, steps) = (answers == Izayoi ? Foe : Izayoi, 0);
        int blow = efe_buff_data_mk_wait[App.battle_efe_idx], life = App.btl_chr_hp_write[struck];
        game.Until(() => ++steps > 0 && App.btl_chr_hp_write[struck] < life, 100);
        Assert.InRange(steps - blow, 3, 10);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void In_automatic_battle_too_a_blow_is_seen_before_its_number(bool party)
    {
        Begin();
        TurnOf(Izayoi);
        Order(guard);
        App.btl_tut_flg = 1; // no blow misses
        App.btl_auto_flg_keep = true;
        game.Until(() =>
        {
            Array.Clear(App.btl_chr_sp_write);
            Array.Clear(App.btl_chr_bp_write);
            return App.btl_auto_flg && App.btl_pha is BTLPHA_RUN or BTLPHA_AFTERMATH && App.btl_com_dat == CommandAttack && App.btl_act_que_tbl[0] < Foe == party;
        }, 3000);
        int Life() => (party ? App.btl_chr_hp_write[Foe..] : App.btl_chr_hp_write[..Foe]).Sum();
        var (blow, life, steps) = (efe_buff_data_mk_wait[App.battle_efe_idx], Life(), 0);
        game.Until(() => ++steps > 0 && Life() < life, 100);
        Assert.InRange(steps - blow, 2, 10);
    }

    [Fact]
    public void Who_has_fallen_is_gone_before_the_attacker_fells_the_next()
    {
        const int pursuitStone = 278, dying = 1 << 5;
        App.scr_hensu[SV_EQ_ACC1 + Izayoi] = pursuitStone;
        Begin();
        TurnOf(Izayoi);
        App.btl_tut_flg = 1; // no blow misses
        for (var foe = Foe; foe < App.btl_chr_max; foe++) Hurt(foe, 1);
        Order(attack);
        game.Press(Button.A);
        game.Until(() => App.btl_chr_hp[Foe..App.btl_chr_max].Count(hp => hp <= 0) == 2, 1000);
        Assert.Single(App.btl_chr_flg[Foe..App.btl_chr_max], flags => (flags & dying) != 0);
    }

    /// <summary>Somebody beside the attacker swoons at once; the attacker has had his turn all the same.</summary>
    [Fact]
    public void A_counter_attack_gives_nobody_another_turn()
    {
        const int crystalSaber = 74, record = 1, swoon = 22;
        App.scr_hensu[SV_EQ_WEAPON + Izayoi] = crystalSaber;
        App.scr_hensu[SV_EQ_WEAPON_REC + Izayoi] = record;
        game.System.set_wep_param(App, record, WeaponEffectType, swoon);
        game.System.set_wep_param(App, record, WeaponEffectLevel, 100);
        StrikeBack();
        App.btl_esc_flg = true;
        App.btl_chr_def[Foe] = -1; // too hard to swoon
        game.Until(() => App.btl_pha == BTLPHA_WAIT, 1000);
        Assert.Equal((true, false), (App.btl_chr_hp[Foe] > 0, App.btl_chr_hp[Foe + 1] > 0));
        Assert.True(App.btl_act_que_time_cnt[Foe] > 0);
    }

    [Fact]
    public void A_counter_stone_answers_once_even_to_the_enraged()
    {
        const int counterStone = 277;
        App.scr_hensu[SV_EQ_ACC1 + Izayoi] = App.scr_hensu[SV_EQ_ACC1 + Ratona] = counterStone;
        Begin();
        App.btl_tut_flg = 1; // no blow misses
        Array.Fill(App.btl_chr_stat, 1 << StatusRage, Foe, 3);
        game.Until(() =>
        {
            if (App.btl_pha == BTLPHA_CHART) Keys(Button.A);
            if (Chooses) Order(guard);
            return App.btl_counter_use_idx >= 0;
        }, 3000);
        int foe = App.btl_act_que_tbl[0], victim = App.btl_counter_use_idx;
        game.Until(() => App.btl_pha == BTLPHA_TURN_END, 1000);
        Assert.Equal([victim, foe], Enumerable.Range(0, App.btl_chr_max).Where(idx => App.btl_chr_hp[idx] < Life));
        Assert.Equal(Life - 1, App.btl_chr_hp[victim]);
    }
}
