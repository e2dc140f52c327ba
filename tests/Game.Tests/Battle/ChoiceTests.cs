/*
 * Checks what fighters may do and what automatic battle picks for them: costs, ranges, targets and
 * the choices that tactics lead to. Tests of a skill already chosen call Prepare and then
 * btl_main, which pays for it and aims it. Tests of tactics set SV_TACTICS before btl_brain_set,
 * mostly through FightBy, and then let auto_brain_set decide many times over, by Commands or a
 * loop of their own, because chance has a part in the choice. They read the decision from
 * btl_com_dat, Attack_Target, skillIdxSta and btl_pha, and do not carry it out.
 */
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>What actors can do, at what cost and at whom.</summary>
public class ChoiceTests(BuiltTables built) : Arena(built)
{
    /// <summary>
    /// A bit of btl_chr_flg2; while it is set, any cost comes out as 0.
    /// </summary>
    const int Freely = 1 << 12;

    /// <summary>Puts a third enemy behind the first.</summary>
    int StandBehindFoe()
    {
        // The new enemy gets index 4. The areas are emptied and filled again for all three
        // enemies, since one of them has moved, and position 1 then puts the new one in the back
        // row.
        game.btl_chr_make(app, 1, 1000, 1000, 100, 100, 40, 0, 30, 0, 16, 16, 15, -1, 0, 0, 1, 7, 3, 0);
        app.btl_chr_area[SecondFoe] = 5;
        game.area_data_del(app, -1);
        for (var idx = 2; idx < 5; idx++) game.area_emy_idx_set(app, app.btl_chr_area[idx], idx, 1);
        game.btl_chr_pos_set(app);
        app.btl_chr_pos[4] = 1;
        app.btl_mst_max = 3;
        return 4;
    }

    /// <summary>
    /// Entries from tag_set_idx_max on do not count as targets, so they are cut off.
    /// </summary>
    int[] Targets => [.. app.btl_tag_set_tbl.Take(app.tag_set_idx_max).Select(idx => (int)idx)];

    int[] Hit(int idx, int range)
    {
        // The reset makes each call start without targets, so several ranges can be tried in one
        // test.
        game.btl_target_reset(app);
        game.skl_target_set(app, idx, range);
        return Targets;
    }

    /// <summary>
    /// The columns are the skill's cost, what is charged, and the items worn. The Prism Ring (243)
    /// raises a cost and the Thrift Ring (258) lowers it: together they make 7 of 10. With 258
    /// alone even a free skill costs 1, unless 199 is worn too.
    /// </summary>
    [Theory]
    [InlineData(10, 10)]
    [InlineData(10, 7, 243, 258)]
    [InlineData(0, 1, 258)]
    [InlineData(0, 0, 199, 258)]
    [InlineData(8, 2, 259)]
    public void Equipment_changes_what_spells_cost(int cost, int charged, params int[] worn)
    {
        app.battle_flg = true;
        // Item 258 goes to the second accessory slot, because Wear would put it over 243 in the
        // first.
        foreach (var item in worn)
            if (item == 258) app.scr_hensu[SV_EQ_ACC2 + Hero] = 258;
            else Wear(Hero, item);
        Assert.Equal(charged, game.ace_shouhi_sp_get(app, Hero, cost, 0));
    }

    [Fact]
    public void A_formation_saves_a_tenth_and_free_casting_everything()
    {
        // The tenth is rounded down: 15 saves 1 and costs 14, while 5 saves nothing.
        app.battle_flg = true;
        app.btl_jinkei_type = 2;
        Assert.Equal((14, 5), (game.ace_shouhi_sp_get(app, Hero, 15, 0), game.ace_shouhi_sp_get(app, Hero, 5, 0)));
        app.btl_chr_flg2[Hero] |= Freely;
        Assert.Equal(0, game.ace_shouhi_sp_get(app, Hero, 15, 0));
    }

    [Fact]
    public void Ranges_reach_lanes_rows_and_sides()
    {
        var back = StandBehindFoe();
        app.btl_com_dat = CommandMagic;
        app.skillIdxSta = 10;
        // Range 0 is the target alone, 7 its lane, 10 its row and 12 its whole side.
        Assert.Equal([Foe], Hit(Foe, 0));
        Assert.Equal([Foe, back], Hit(Foe, 7));
        Assert.Equal([Foe, SecondFoe], Hit(Foe, 10));
        Assert.Equal([Foe, SecondFoe, back], Hit(back, 12));
        Assert.Equal([Hero], Hit(Hero, 7));
        // At size 4 the second enemy belongs to the back row as well. Foe is appended by hand, so
        // the comparison also fails if the range had already reached him.
        app.btl_chr_size[SecondFoe] = 4;
        Assert.Equal([Foe, SecondFoe, back], Hit(back, 10).Append(Foe).Order());
        game.btl_death_set(app, Foe, 0);
        Assert.DoesNotContain(Foe, Hit(SecondFoe, 10));
    }

    [Fact]
    public void Enemies_shield_those_behind_them_until_they_fall()
    {
        // A result of 1 means that the hero's blow can reach the enemy, 0 that somebody in front
        // shields him. Either a weapon that strikes all or the fall of the one in front opens the
        // way.
        var back = StandBehindFoe();
        Assert.Equal((1, 0), (game.btl_atk_chk(app, Foe), game.btl_atk_chk(app, back)));
        Wear(Hero, 73); // Its attacks go to all enemies.
        Assert.Equal(1, game.btl_atk_chk(app, back));
        app.scr_hensu[SV_EQ_WEAPON] = -1;
        game.btl_death_set(app, Foe, 0);
        Assert.Equal(1, game.btl_atk_chk(app, back));
    }

    [Fact]
    public void The_gauge_gains_more_with_some_gear_and_stays_within_its_limits()
    {
        // With both items on, a gain of 100 ends at 400, but a loss of 100 takes no more than
        // that. The next gain would pass the maximum and stops at 900; the last loss stops at 0.
        app.scr_hensu[SV_CHR_BP_MAX] = 900;
        Wear(Hero, 100);
        Wear(Hero, 218);
        game.chr_bskill_gauge_add(app, 0, 100);
        Assert.Equal(400, app.scr_hensu[SV_CHR_BP]);
        game.chr_bskill_gauge_add(app, 0, -100);
        Assert.Equal(300, app.scr_hensu[SV_CHR_BP]);
        game.chr_bskill_gauge_add(app, 0, 400);
        Assert.Equal(900, app.scr_hensu[SV_CHR_BP]);
        game.chr_bskill_gauge_add(app, 0, -2000);
        Assert.Equal(0, app.scr_hensu[SV_CHR_BP]);
    }

    [Fact]
    public void A_prepared_spell_is_paid_and_hits_or_fails_and_costs_nothing()
    {
        // One step of btl_main pays and moves on to BTLPHA_RUN. Without MP it goes straight to the
        // aftermath instead, with a message and nothing taken.
        Prepare(Hero, 10, Foe);
        game.btl_main(app);
        Assert.Equal((BTLPHA_RUN, Foe), (app.btl_pha, app.Attack_Target));
        Assert.Equal(100 - game.skill_data_tbl[10][SkillCost], app.btl_chr_sp[Hero]);

        app.btl_chr_sp[Hero] = app.btl_chr_sp_write[Hero] = 0;
        Prepare(Hero, 10, Foe);
        game.btl_main(app);
        Assert.Equal((BTLPHA_AFTERMATH, 0), (app.btl_pha, app.btl_chr_sp[Hero]));
        Assert.Equal("Insufficient MP...", app.btl_msg_log_tbl);
    }

    /// <summary>
    /// Foe falls after the hero has aimed at him, so the spell needs another target. That is the
    /// second enemy, unless he dozes (skill 323) or has a mirror; then it is the third.
    /// </summary>
    [Theory]
    [InlineData(0, 0, SecondFoe)]
    [InlineData(323, 0, 4)] // dozes
    [InlineData(0, 1 << 13, 4)] // has a mirror
    public void A_spell_whose_target_has_fallen_wakes_nobody_and_does_not_come_back(short skill, int state, int target)
    {
        StandBehindFoe();
        app.btl_emy_skill[SecondFoe - Foe][0] = skill;
        app.btl_chr_flg[SecondFoe] |= state;
        Prepare(Hero, 10, Foe);
        game.btl_death_set(app, Foe, 0);
        game.btl_main(app);
        Assert.Equal((BTLPHA_RUN, target), (app.btl_pha, app.Attack_Target));
    }

    /// <summary>The Repeat Arkstone casts a spell once more, but not for nothing what could not be paid.</summary>
    [Theory]
    [InlineData(100, true)]
    [InlineData(0, false)]
    public void Only_what_was_cast_is_repeated(int magic, bool repeats)
    {
        // The stone works by chance, so 30 turns are tried and one repeat among them is enough. HP
        // and MP are renewed each time to give every turn the same start.
        const int repeatStone = 290;
        Wear(Hero, repeatStone);
        var repeated = false;
        for (var turn = 0; turn < 30; turn++)
        {
            app.btl_chr_sp[Hero] = app.btl_chr_sp_write[Hero] = magic;
            app.btl_chr_hp[Foe] = app.btl_chr_hp_write[Foe] = 1000;
            app.repeat_flg = false;
            Prepare(Hero, 10, Foe);
            game.btl_main(app);
            app.battle_efe_idx = -1;
            // A spell that was not paid for is already in the aftermath and has no effect to end;
            // EndAction takes over in both cases.
            if (app.btl_pha == BTLPHA_RUN) game.skill_effect_draw_end(app, Foe);
            EndAction();
            // Whether a spell is repeated is settled on the way out of BTLPHA_TURN_END, so the
            // flag is read after these steps.
            for (var step = 0; step < 10 && app.btl_pha == BTLPHA_TURN_END; step++)
            {
                (app.moji_time, app.battle_efe_idx) = (0, -1);
                game.btl_main(app);
            }
            repeated |= app.repeat_flg;
        }
        Assert.Equal(repeats, repeated);
    }

    void Prepare(int actor, int skill, int target)
    {
        // Puts the actor where the next btl_main carries out the skill: first in the queue, in the
        // acting phase, with bit 2 of the flags as the mark of a prepared skill and the target
        // beside it. Whether it can be paid for is not looked at here.
        app.btl_pha = BTLPHA_ACT;
        app.btlaniTime = 30;
        app.btl_auto_flg = app.btl_auto_flg_keep = true;
        app.btl_act_que_tbl[0] = (short)actor;
        app.btl_chr_flg[actor] |= 4;
        app.btl_chr_skill[actor] = (short)skill;
        app.btl_chr_skill_tag[actor] = (sbyte)target;
    }

    /// <summary>
    /// The numbers stand for what was done: 0 a blow, 2 a skill, 5 an item, 6 a turn that ended
    /// without any of them.
    /// </summary>
    [Theory]
    [InlineData(2, new[] { 0 })] // Pulverize
    [InlineData(4, new[] { 2, 5, 6 })] // Defender
    public void Tactics_keep_to_their_nature(int tactics, int[] allowed)
    {
        app.scr_hensu[SV_TACTICS] = (short)tactics;
        game.btl_brain_set(app);
        for (var turn = 0; turn < 200; turn++)
        {
            app.btl_chr_flg[Hero] = 0;
            app.btl_pha = BTLPHA_ACT;
            game.auto_brain_set(app, Hero);
            // The phase is asked first, because btl_com_dat may still hold the command of an
            // earlier turn.
            var done = app.btl_pha == BTLPHA_TURN_END ? 6 : app.btl_com_dat switch { CommandAttack => 0, CommandItem => 5, _ => 2 };
            Assert.Contains(done, allowed);
        }
    }

    /// <summary>
    /// Skill 30 is paid with power and skill 10 with magic. The result is 1 when the right one of
    /// the two is there, and 0 when just the other is.
    /// </summary>
    [Theory]
    [InlineData(30, 100, 0, 0)]
    [InlineData(30, 0, 100, 1)]
    [InlineData(10, 100, 0, 1)]
    [InlineData(10, 0, 100, 0)]
    public void Automatic_battle_wishes_for_what_it_can_pay(int skill, int magic, int power, int may)
    {
        (app.btl_chr_sp_write[Hero], app.btl_chr_bp_write[Hero]) = (magic, power);
        app.skillIdxSta = app.k_skl_idx = skill;
        Assert.Equal(may, game.koudou_ply_chk(app, 3, Foe, Hero));
    }

    /// <summary>
    /// The barrel is the number of an enemy, the two others are items. Both lie below 180, so Wear
    /// puts them into the weapon slot.
    /// </summary>
    const short barrel = 219, gardenShears = 73, crystalSaber = 74;

    /// <summary>Nobody has to wait until they have slept enough, nor does automatic battle wake them.</summary>
    [Theory]
    [InlineData(323, BTLPHA_VICTORY)]
    [InlineData(214, BTLPHA_WAIT)] // who is awake wants to be fought
    [InlineData(323, BTLPHA_WAIT, Foe)] // and so does one at whom somebody has aimed a spell
    [InlineData(323, BTLPHA_WAIT, -1, Foe)] // or a blow that missed
    public void A_fight_is_over_once_only_sleepers_and_luggage_are_left(short skill, int state, int aimedAt = -1, int missed = -1)
    {
        // Bit 2 says that the priestess has a skill prepared, and the tag says for whom. The next
        // line leaves behind either no command or the hero's blow at the one he missed.
        if (aimedAt >= 0) (app.btl_chr_flg[Priestess], app.btl_chr_skill_tag[Priestess]) = (4, (sbyte)aimedAt);
        (app.btl_com_dat, app.Attack_Target) = (missed < 0 ? CommandNone : CommandAttack, (short)missed);
        app.btl_emy_skill[0][0] = skill;
        app.btl_emy_no[1] = barrel;
        (app.monster_dat_tbl[1][MonsterFlags], app.btl_chr_agl[SecondFoe]) = (0x100, 0);
        game.act_tbl_copy(app);
        app.btl_chr_turn[Hero] = 1;
        // Victory is reached from a real decision of the hero. The other cases start at the turn's
        // end, since there he might do something else.
        if (state == BTLPHA_VICTORY) game.auto_brain_set(app, Hero); // it guards, which ends the turn
        else app.btl_pha = BTLPHA_TURN_END;
        for (var step = 0; step < 10 && app.btl_pha == BTLPHA_TURN_END; step++) game.btl_main(app);
        Assert.Equal(state, app.btl_pha);
    }

    /// <summary>
    /// Each tactic is tried with either enemy asleep, so the result can't come from a liking for
    /// the first or the second place.
    /// </summary>
    [Theory]
    [InlineData(Foe, 2, false)] // Pulverize: blows
    [InlineData(SecondFoe, 2, false)]
    [InlineData(Foe, 0, true)] // Onslaught: skills, too
    [InlineData(SecondFoe, 0, true)]
    public void Automatic_battle_lets_sleepers_lie_while_there_is_anybody_else(int sleeper, int tactics, bool knowsSkills)
    {
        const int dozesOff = 323;
        app.scr_hensu[SV_TACTICS] = (short)tactics;
        game.btl_brain_set(app);
        // Skills are kept as bits, 15 entries for each character, and counted from one: skill 30
        // is bit 31.
        for (var skill = 30; knowsSkills && skill < 40; skill++) sint_bit_set(app.scr_hensu, SV_SKILL_BITS, 15, skill + 1, 1);
        app.btl_emy_skill[sleeper - Foe][0] = dozesOff;
        for (var foe = Foe; foe <= SecondFoe; foe++) // side by side, in front
        {
            app.btl_chr_area[foe] = (short)(FirstEnemyArea + foe - Foe);
            game.area_emy_idx_set(app, app.btl_chr_area[foe], foe, 0);
            app.btl_chr_pos[foe] = 0;
        }
        var skills = 0;
        for (var turn = 0; turn < 40; turn++)
        {
            app.btl_chr_bp_write[Hero] = 100;
            app.btl_chr_flg[Hero] = 0;
            app.btl_pha = BTLPHA_ACT;
            game.auto_brain_set(app, Hero);
            Assert.NotEqual(sleeper, app.Attack_Target);
            if (app.btl_com_dat != CommandAttack) skills++;
        }
        // Without this the hero could pass by using blows alone, and the check of his skills'
        // targets would mean nothing.
        Assert.Equal(knowsSkills, skills > 0);
    }

    /// <summary>
    /// Friend is the tactic of the other members, or -1 if they have fallen.
    /// </summary>
    [Theory]
    [InlineData(gardenShears, 1, false)] // strikes them all: a friend strikes the other one
    [InlineData(gardenShears, 4, true)] // the friend only defends
    [InlineData(gardenShears, -1, true)] // the friend has fallen
    [InlineData(crystalSaber, 1, true)] // a lane, in which nobody sleeps
    public void Automatic_battle_spares_a_sleeper_only_while_somebody_else_strikes(int weapon, int friend, bool strikes)
    {
        const int dozesOff = 323;
        app.btl_esc_flg = true;
        Wear(Hero, weapon);
        // Tactics belong to the character and not to the place in the party, so the index goes
        // through SV_PARTY. The hero always follows tactic 2, also where the others have fallen.
        for (var member = 0; member < app.btl_ply_max; member++)
            if (friend < 0 && member != Hero) app.btl_chr_hp[member] = app.btl_chr_hp_write[member] = 0;
            else app.scr_hensu[SV_TACTICS + app.scr_hensu[SV_PARTY + member]] = (short)(member == Hero ? 2 : friend);
        game.btl_brain_set(app);
        app.btl_emy_skill[SecondFoe - Foe][0] = dozesOff;
        for (var foe = Foe; foe <= SecondFoe; foe++) // side by side, in front
        {
            app.btl_chr_area[foe] = (short)(FirstEnemyArea + foe - Foe);
            game.area_emy_idx_set(app, app.btl_chr_area[foe], foe, 0);
            app.btl_chr_pos[foe] = 0;
        }
        app.btl_chr_flg[Hero] = 0;
        app.btl_pha = BTLPHA_ACT;
        game.auto_brain_set(app, Hero);
        // A turn that has ended at once means that he spared the sleeper and did not strike.
        Assert.Equal(strikes, app.btl_pha != BTLPHA_TURN_END);
    }

    /// <summary>
    /// Here the enemies stand one behind the other, with the sleeper in front. Skill 30 passes him,
    /// while 42 is still aimed at him.
    /// </summary>
    [Theory]
    [InlineData(30, SecondFoe)] // one, wherever he stands
    [InlineData(42, Foe)] // the front row
    public void Skills_of_automatic_battle_pass_over_a_sleeper_if_they_reach_behind_him(int skill, int target)
    {
        const int dozesOff = 323;
        app.scr_hensu[SV_TACTICS] = 0;
        game.btl_brain_set(app);
        sint_bit_set(app.scr_hensu, SV_SKILL_BITS, 15, skill + 1, 1);
        app.btl_emy_skill[0][0] = dozesOff;
        for (var foe = Foe; foe <= SecondFoe; foe++) game.area_emy_idx_set(app, app.btl_chr_area[foe], foe, 0);
        game.btl_chr_pos_set(app);
        var aimed = new HashSet<int>();
        for (var turn = 0; turn < 40; turn++)
        {
            app.btl_chr_bp_write[Hero] = 100;
            app.btl_chr_flg[Hero] = 0;
            app.btl_pha = BTLPHA_ACT;
            game.auto_brain_set(app, Hero);
            if (app.btl_com_dat != CommandAttack) aimed.Add(app.Attack_Target);
            else Assert.Equal(Foe, app.Attack_Target); // nobody strikes past him
        }
        // The set has to hold exactly this one target, so the test also fails if no skill was used
        // in 40 turns.
        Assert.Equal([target], aimed);
    }

    [Fact]
    public void A_skill_that_paralyses_those_in_front_is_not_turned_to_the_one_behind_them()
    {
        const int levelGaze = 43;
        FightBy(0, levelGaze);
        for (var foe = Foe; foe <= SecondFoe; foe++) game.area_emy_idx_set(app, app.btl_chr_area[foe], foe, 0);
        game.btl_chr_pos_set(app);
        app.btl_chr_stat[Foe] |= 1 << StatusParalysis;
        // Commands renews magic but not power, so the power that skill 43 may need is given here.
        app.btl_chr_bp_write[Hero] = 100;
        Assert.All(Commands(0), _ => Assert.Equal(Foe, app.Attack_Target));
    }

    /// <summary>
    /// The second column tells which command must not appear: true forbids blows, false forbids
    /// magic. Both enemies get the same state, so there is no better target to turn to.
    /// </summary>
    [Theory]
    [InlineData(6, true, 0)] // no blow hurts
    [InlineData(6, true, 1)]
    [InlineData(6, true, 3)]
    [InlineData(7, false, 0)] // no magic does
    [InlineData(7, false, 1)]
    [InlineData(6, false, 1, 1 << 13)] // nor does a mirror
    [InlineData(6, false, 1, 1 << 14)] // or a barrier let it through
    [InlineData(6, false, 1, 0, 1 << 14)] // nor the ice one
    [InlineData(6, false, 1, 0, 1 << 15)] // nor armour against it
    public void Automatic_battle_uses_only_magic_that_hurts(sbyte leader, bool casts, int tactics, int state = 0, int state2 = 0)
    {
        const int glimmer = 1;
        FightBy(tactics, glimmer);
        app.leader_kouka = leader;
        app.btl_chr_flg[Foe] = app.btl_chr_flg[SecondFoe] = state;
        app.btl_chr_flg2[Foe] = app.btl_chr_flg2[SecondFoe] = state2;
        Assert.DoesNotContain(casts ? CommandAttack : CommandMagic, Commands(999));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(24, true)] // Hailstones: each of them may scratch it
    public void Nobody_casts_by_tactics_at_metal_what_hits_once(int spell, bool casts)
    {
        const int rainbowRing = 248;
        Wear(Hero, rainbowRing); // all elements
        FightBy(1, spell);
        // A defence of -1 marks metal. With 999 MP and all elements at hand, the number of hits is
        // what makes the difference between the two spells.
        app.btl_chr_def[Foe] = app.btl_chr_def[SecondFoe] = -1;
        Assert.Equal(casts, Commands(999).Contains(CommandMagic));
    }

    /// <summary>The first enemy, and then the second one, has a mirror (13), a barrier (14), or is confused (-1).</summary>
    [Theory]
    [InlineData(1, 14, 0, SecondFoe)] // Glimmer, for one
    [InlineData(1, 13, 0, SecondFoe)]
    [InlineData(8, 14, 0, Foe)] // High Noon, for all, reaches the other one
    [InlineData(8, 0, 13, -1)] // and comes back from him
    [InlineData(13, -1, 0, SecondFoe)] // Nightmare confuses who isn't confused yet
    [InlineData(13, -1, 13, -1)]
    public void Spells_by_tactics_go_where_they_get_through(int spell, int first, int second, int aim)
    {
        const int rainbowRing = 248;
        Wear(Hero, rainbowRing); // all elements
        FightBy(1, spell);
        app.leader_kouka = 6; // no blow hurts
        Have(Foe, first);
        Have(SecondFoe, second);
        // Commands runs turn by turn as it is read, so the tag seen here is the one of the turn
        // just decided.
        var aims = Commands(999).Where(command => command == CommandMagic).Select(_ => (int)app.btl_chr_skill_tag[Hero]).ToHashSet();
        // An aim of -1 expects the empty set: the spell is not cast in any of the 40 turns.
        Assert.Equal(aim < 0 ? [] : [aim], aims);

        void Have(int foe, int bit)
        {
            if (bit > 0) app.btl_chr_flg[foe] |= 1 << bit;
            else if (bit < 0) app.btl_chr_stat[foe] |= 1 << StatusConfusion;
        }
    }

    /// <summary>One of them has a mirror; so many others haven't.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void A_spell_for_all_is_cast_by_tactics_where_it_hurts_three_for_one_mirror(int open, bool casts)
    {
        const int highNoon = 8, rainbowRing = 248;
        Wear(Hero, rainbowRing); // all elements
        FightBy(1, highNoon);
        app.leader_kouka = 6; // no blow hurts
        // One open enemy is there from the start, so open - 1 are added: for 3 that is two more,
        // which makes four enemies with the mirrored one.
        for (var more = 1; more < open; more++) game.btl_chr_make(app, 1, 1000, 1000, 100, 100, 40, 0, 30, 0, 16, 16, 15, -1, 0, 0, 1, 2 + 3 * more, 3, 0);
        app.btl_chr_flg[Foe] |= 1 << 13;
        Assert.Equal(casts, Commands(999).Contains(CommandMagic));
    }

    /// <summary>The enemies stand side by side; each has spines, which return blows (16), armour against them (7), or neither.</summary>
    [Theory]
    [InlineData(2, 16, 0, CommandAttack, SecondFoe)]
    [InlineData(2, 7, 0, CommandAttack, SecondFoe)]
    [InlineData(2, 16, 16, CommandNone, Foe)] // waits
    [InlineData(2, 7, 7, CommandAttack, Foe)] // but armour is for good
    [InlineData(1, 16, 16, CommandMagic, Foe)]
    [InlineData(1, 7, 7, CommandMagic, Foe)]
    [InlineData(2, 0, 16, CommandNone, Foe, gardenShears)] // would strike both
    public void Blows_by_tactics_go_where_they_hurt(int tactics, int first, int second, int command, int aim, int weapon = -1)
    {
        // Knowing this spell gives tactic 1 a way out when both enemies are guarded; tactic 2 does
        // not take it and has to strike or wait.
        const int glimmer = 1;
        FightBy(tactics, glimmer);
        if (weapon >= 0) Wear(Hero, weapon);
        for (var foe = Foe; foe <= SecondFoe; foe++)
        {
            app.btl_chr_area[foe] = (short)(FirstEnemyArea + foe - Foe);
            game.area_emy_idx_set(app, app.btl_chr_area[foe], foe, 0);
            app.btl_chr_pos[foe] = 0;
            // Zero means no state and must not become bit 0, hence the pattern.
            app.btl_chr_flg2[foe] |= (foe == Foe ? first : second) is > 0 and var bit ? 1 << bit : 0;
        }
        // Where he waits, CommandNone is what Commands itself wrote before the turn, which shows
        // that no command was chosen.
        Assert.All(Commands(999), done => Assert.Equal((command, aim), (done, app.Attack_Target)));
    }

    /// <summary>The second one calls them, and has life for thousands of blows.</summary>
    [Theory]
    [InlineData(216, Foe)]
    [InlineData(0, SecondFoe)]
    public void In_the_endless_fight_the_called_are_struck_first(short battle, int struck)
    {
        FightBy(2);
        app.scr_hensu[SV_EVENT_ARG] = battle;
        for (var foe = Foe; foe <= SecondFoe; foe++)
        {
            // The places are swapped: the second enemy gets the first area. In battle 216 the
            // choice falls on the other one all the same.
            app.btl_chr_area[foe] = (short)(FirstEnemyArea + SecondFoe - foe);
            game.area_emy_idx_set(app, app.btl_chr_area[foe], foe, 0);
            app.btl_chr_pos[foe] = 0;
        }
        Assert.All(Commands(0), _ => Assert.Equal(struck, app.Attack_Target));
    }

    /// <summary>The hero follows these tactics, and knows these spells.</summary>
    void FightBy(int tactics, params int[] spells)
    {
        // The tactic has to stand in the saved variables before btl_brain_set is called. Spells
        // are added afterwards, as bits counted from one.
        app.scr_hensu[SV_TACTICS] = (short)tactics;
        game.btl_brain_set(app);
        app.scr_hensu[SV_ELEM_LEVEL] = 98;
        foreach (var spell in spells) sint_bit_set(app.scr_hensu, SV_SKILL_BITS, 15, spell + 1, 1);
    }

    /// <summary>Magic is what she likes best, then skills.</summary>
    [Theory]
    [InlineData(7, 999)] // no magic hurts
    [InlineData(-1, 0)] // nor can she pay for it
    public void The_reckless_use_skills_where_magic_is_in_vain(sbyte leader, int magic)
    {
        const int glimmer = 1, bonk = 60;
        app.scr_hensu[SV_TACTICS + Priestess] = 0;
        game.btl_brain_set(app);
        app.leader_kouka = leader;
        app.scr_hensu[SV_ELEM_LEVEL + Priestess] = 98;
        // The priestess is character 1, so her skills begin 15 entries after the hero's. She also
        // has to be first in the queue, as the one whose turn it is.
        foreach (var skill in (int[])[glimmer, bonk]) sint_bit_set(app.scr_hensu, SV_SKILL_BITS + 15, 15, skill + 1, 1);
        app.btl_act_que_tbl[0] = Priestess;
        var skills = 0;
        for (var turn = 0; turn < 40; turn++)
        {
            (app.btl_chr_sp_write[Priestess], app.btl_chr_bp_write[Priestess]) = (magic, 999);
            app.btl_chr_flg[Priestess] = 0;
            app.btl_com_dat = CommandNone;
            app.btl_pha = BTLPHA_ACT;
            game.auto_brain_set(app, Priestess);
            // CommandMagic stands for spells and for skills paid with power alike.
            if (app.btl_com_dat == CommandMagic) skills++;
        }
        // She chooses by chance, so a quarter of the turns is asked for and not all of them.
        Assert.True(skills >= 10, $"{skills} of 40 turns");
    }

    /// <summary>The last lap is the strongest skill with all magic left, and does nothing without any.</summary>
    [Theory]
    [InlineData(100, true)]
    [InlineData(0, false)]
    public void Who_has_no_magic_left_runs_no_last_lap_by_tactics(int magic, bool runs)
    {
        // Character 2 takes the first place of the party. Place and character differ here: HP, MP
        // and power go by place 0, tactics and skills by character 2.
        const int kazane = 2, hundredPaces = 102, lastLap = 108;
        (app.scr_hensu[SV_PARTY], app.scr_hensu[SV_TACTICS + kazane]) = (kazane, 0);
        game.btl_brain_set(app);
        foreach (var skill in (int[])[hundredPaces, lastLap]) sint_bit_set(app.scr_hensu, SV_SKILL_BITS + 15 * kazane, 15, skill + 1, 1);
        app.btl_chr_bp_write[Hero] = 999;
        // Single demands that one skill alone was chosen in all turns that used any; numbers of 0
        // and below are left out as no skill.
        Assert.Equal(runs ? lastLap : hundredPaces, Commands(magic).Select(_ => app.skillIdxSta).Where(skill => skill > 0).Distinct().Single());
    }

    /// <summary>What he does in 40 turns, each begun with so many MP.</summary>
    IEnumerable<int> Commands(int magic)
    {
        // Nothing runs until the result is read, and each turn is decided just before its command
        // is handed out. Callers can therefore read app for that turn, and First or Contains may
        // stop before all 40. Flags and command are cleared so that no turn sees the choice of the
        // one before.
        for (var turn = 0; turn < 40; turn++)
        {
            app.btl_chr_sp[Hero] = app.btl_chr_sp_write[Hero] = magic;
            app.btl_chr_flg[Hero] = 0;
            app.btl_com_dat = CommandNone;
            app.btl_pha = BTLPHA_ACT;
            game.auto_brain_set(app, Hero);
            yield return app.btl_com_dat;
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Nobody_spends_power_under_a_leader_whom_no_blow_hurts(int tactics)
    {
        const int deathSlash = 30;
        FightBy(tactics, deathSlash);
        app.leader_kouka = 6;
        // Power is plentiful and magic is 0, so skill 30 could be paid for; what keeps him from it
        // is the leader's effect.
        app.btl_chr_bp_write[Hero] = 999;
        Assert.DoesNotContain(CommandMagic, Commands(0));
    }

    [Fact]
    public void Whoever_watches_life_does_so_under_a_leader_whom_no_blow_hurts()
    {
        const int heal = 0, glimmer = 1;
        FightBy(3, heal, glimmer);
        app.leader_kouka = 6;
        app.btl_chr_hp[Priestess] = app.btl_chr_hp_write[Priestess] = 500;
        // Both spells have to turn up within the 40 turns: healing, since the priestess is at half
        // her HP, and the attack, since blows do nothing.
        Assert.Superset(new HashSet<int> { heal, glimmer }, Commands(999).Select(_ => app.skillIdxSta).ToHashSet());
    }

    [Fact]
    public void Automatic_battle_heals_whoever_is_near_death()
    {
        app.scr_hensu[SV_TACTICS] = 1;
        game.btl_brain_set(app);
        (app.scr_hensu[SV_ITEM_ORDER_CNT], app.scr_hensu[SV_ITEM_ORDER]) = (1, 0);
        for (var turn = 0; turn < 30; turn++)
        {
            // The stock and her wound are renewed in each turn, so the same choice is due all 30
            // times.
            app.scr_flg[SF_ITEM_CNT] = 9;
            app.btl_chr_hp[Priestess] = app.btl_chr_hp_write[Priestess] = 100;
            app.btl_chr_flg[Hero] = 0;
            app.btl_pha = BTLPHA_ACT;
            game.auto_brain_set(app, Hero);
            Assert.Equal((CommandItem, Priestess), (app.btl_com_dat, app.Attack_Target));
        }
    }

    /// <summary>Spells and items have the same numbers.</summary>
    [Fact]
    public void Automatic_battle_gives_nobody_an_item_that_nobody_has()
    {
        const int heal = 0;
        FightBy(1, heal);
        app.btl_chr_hp[Priestess] = app.btl_chr_hp_write[Priestess] = 100;
        // With 0 MP the spell can't be cast and no item is in stock, so a mix-up of the two
        // numbers would show as CommandItem.
        Assert.DoesNotContain(CommandItem, Commands(0));
    }

    [Fact]
    public void Nobody_drinks_for_magic_while_a_friend_is_near_death()
    {
        const int magicHoney = 7;
        app.scr_hensu[SV_TACTICS] = 1;
        game.btl_brain_set(app);
        (app.scr_hensu[SV_ITEM_ORDER_CNT], app.scr_hensu[SV_ITEM_ORDER]) = (1, magicHoney);
        // 10 of 100 MP give him a reason to drink, and 100 of 1000 HP give the priestess the
        // greater need.
        app.btl_chr_sp[Hero] = app.btl_chr_sp_write[Hero] = 10;
        var drinks = 0;
        for (var turn = 0; turn < 40; turn++)
        {
            app.scr_flg[SF_ITEM_CNT + magicHoney] = 9;
            app.btl_chr_hp[Priestess] = app.btl_chr_hp_write[Priestess] = 100;
            app.btl_chr_flg[Hero] = 0;
            app.btl_pha = BTLPHA_ACT;
            game.auto_brain_set(app, Hero);
            if (app.btl_com_dat == CommandItem) drinks++;
        }
        // Drinking is allowed now and then, up to 5 of 40 turns, but must not be the rule.
        Assert.InRange(drinks, 0, 5);
    }

    /// <summary>The barrier would keep the healer's magic off for turns.</summary>
    [Theory]
    [InlineData(100, false)]
    [InlineData(700, true)]
    public void Nobody_shuts_out_magic_by_tactics_while_a_friend_needs_healing(int hp, bool shields)
    {
        app.scr_hensu[SV_TACTICS] = 1;
        game.btl_brain_set(app);
        const int nullify = 23, rainbowRing = 248;
        app.scr_hensu[SV_EQ_ACC1] = rainbowRing; // all elements
        sint_bit_set(app.scr_hensu, SV_SKILL_BITS, 15, nullify + 1, 1);
        app.btl_chr_sp[Hero] = app.btl_chr_sp_write[Hero] = 999;
        // Strikes are counted as well, so that doing nothing at all does not pass for holding the
        // barrier back.
        int strikes = 0, barriers = 0;
        for (var turn = 0; turn < 40; turn++)
        {
            app.btl_chr_hp[Priestess] = app.btl_chr_hp_write[Priestess] = hp;
            app.btl_chr_flg[Hero] = 0;
            app.btl_pha = BTLPHA_ACT;
            game.auto_brain_set(app, Hero);
            // Indexes from Foe on are enemies.
            if (app.Attack_Target >= Foe) strikes++;
            if (app.skillIdxSta == nullify) barriers++;
        }
        Assert.True(strikes > 10, $"{strikes} of 40 turns against the enemy");
        Assert.Equal(shields, barriers > 0);
    }

    /// <summary>The barrier lasts for turns, and so would the healer's mistake.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1 << 13, false)] // a mirror
    [InlineData(1 << 14, false)] // a barrier
    public void Nobody_heals_a_friend_whom_magic_does_not_reach(int state, bool heals)
    {
        const int heal = 0;
        app.scr_hensu[SV_TACTICS] = 3;
        game.btl_brain_set(app);
        sint_bit_set(app.scr_hensu, SV_SKILL_BITS, 15, heal + 1, 1);
        app.btl_chr_sp[Hero] = app.btl_chr_sp_write[Hero] = 999;
        app.btl_chr_hp[Priestess] = app.btl_chr_hp_write[Priestess] = 100;
        // Her state is set once and stays, because the loop clears the hero's flags alone. At 100
        // of 1000 HP she needs healing in each case, so a refusal comes from the mirror or the
        // barrier.
        app.btl_chr_flg[Priestess] = state;
        var healed = 0;
        for (var turn = 0; turn < 40; turn++)
        {
            app.btl_chr_flg[Hero] = 0;
            app.btl_pha = BTLPHA_ACT;
            game.auto_brain_set(app, Hero);
            if (app.btl_com_dat == CommandMagic && app.Attack_Target == Priestess) healed++;
        }
        Assert.Equal(heals, healed > 0);
    }

    /// <summary>In a master's fight they begin with a support, if it is one.</summary>
    [Theory]
    [InlineData(1000, false)]
    [InlineData(990, false)]
    [InlineData(390, true)]
    public void Nobody_heals_a_healthy_party(int hp, bool heals)
    {
        const int twilightGift = 9;
        FightBy(1, twilightGift);
        // A fight without escape and a first turn are where supports are cast early. At 990 of
        // 1000 HP a scratch must not count as a need; 390 does.
        app.btl_esc_flg = false;
        app.btl_chr_turn[Hero] = 1;
        app.btl_chr_hp[Priestess] = app.btl_chr_hp_write[Priestess] = hp;
        Assert.Equal(heals, Commands(999).Contains(CommandMagic));
    }

    [Theory]
    [InlineData(500, false)]
    [InlineData(100, true)]
    public void Nobody_cheers_those_who_are_full_of_power(int power, bool cheers)
    {
        const int pepRally = 75;
        FightBy(1, pepRally);
        app.btl_esc_flg = false;
        app.btl_chr_turn[Hero] = 1;
        // Both have a maximum of 500 and the hero is full in both cases, so the priestess's power
        // decides.
        for (var member = Hero; member <= Priestess; member++) app.scr_hensu[SV_CHR_BP_MAX + member] = 500;
        (app.btl_chr_bp_write[Hero], app.btl_chr_bp_write[Priestess]) = (500, power);
        Assert.Equal(cheers, Commands(0).Contains(CommandMagic));
    }

    [Theory]
    [InlineData(-1, true)]
    [InlineData(207, false)] // in the Bathrobe nobody grows stronger
    public void Nobody_is_strengthened_by_tactics_in_vain(int robe, bool casts)
    {
        const int attackUp = 2;
        FightBy(3, attackUp);
        // Both members wear it, or the spell would still make sense for the other one. A robe of
        // -1 skips the loop.
        for (var member = Hero; member <= Priestess && robe >= 0; member++) Wear(member, robe);
        Assert.Equal(casts, Commands(999).Contains(CommandMagic));
    }

    [Fact]
    public void Whoever_cannot_pay_to_raise_a_friend_heals_who_stands()
    {
        const int heal = 0, reviveCure = 6;
        FightBy(3, heal, reviveCure);
        app.btl_chr_hp[Priestess] = app.btl_chr_hp_write[Priestess] = 0;
        app.btl_chr_hp[Hero] = app.btl_chr_hp_write[Hero] = 500;
        // 60 MP are too few to raise the priestess but enough to heal the hero, who is at 500 of
        // 1000 HP.
        Assert.Contains(CommandMagic, Commands(60));
    }

    [Theory]
    [InlineData(-1, true)]
    [InlineData(282, false)] // the Anti-Magic Arkstone stops it
    public void Nobody_casts_to_raise_a_friend_whom_magic_does_not_reach(int stone, bool rises)
    {
        // First the spell itself is tried on the fallen priestess, then automatic battle is asked
        // for the same case. Both have to agree: it is cast exactly where it would work.
        const int reviveCure = 6;
        if (stone >= 0) Wear(Priestess, stone);
        Give(Priestess, "fallen");
        Use("Revive Cure", Priestess);
        Assert.Equal(rises, app.btl_chr_hp[Priestess] > 0);

        app.btl_chr_hp[Priestess] = app.btl_chr_hp_write[Priestess] = 0;
        FightBy(3, reviveCure);
        Assert.Equal(rises, Commands(999).Contains(CommandMagic));
    }

    [Theory]
    [InlineData(243, 50, 0)] // the Prism Ring makes the greater spell too dear
    [InlineData(258, 30, 4)] // the Thrift Ring makes it cheap enough
    public void Automatic_healers_reckon_with_what_they_wear(int ring, int mp, int spell)
    {
        FightBy(3, 0, 4);
        Wear(Hero, ring);
        app.btl_chr_hp[Priestess] = app.btl_chr_hp_write[Priestess] = 100;
        // First runs a single turn, and the values after it are read from that turn, because a
        // tuple is evaluated from left to right.
        Assert.Equal((CommandMagic, Priestess, spell), (Commands(mp).First(), app.Attack_Target, app.btl_chr_skill[Hero]));
    }

    [Fact]
    public void A_crate_that_opens_is_no_target()
    {
        (app.kibako_open_flg, app.kibako_idx) = (true, 1);
        app.btl_com_dat = CommandMagic;
        // The crate's index 1 counts enemies only, so it means SecondFoe; he gives 0 and Foe still
        // gives 1.
        Assert.Equal((1, 0), (game.zen_tag_chk(app, Foe), game.zen_tag_chk(app, SecondFoe)));
    }

    [Fact]
    public void A_routine_takes_its_first_rule_that_holds_and_limits_count()
    {
        // The third turn uses the second skill, once only; even ones the first, others a plain attack.
        var kept = game.btl_mon_thk_tbl[0];
        game.btl_mon_thk_tbl[0] = [0, 2, 3, 2, 0, 0, 1, 2, 2, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, -1];
        app.btl_emy_skill[0] = [214, 215, -120, -120, -120];
        app.monster_dat_tbl[0][MonsterSkills] = 1;
        app.tag_lock_idx[0] = -1;
        var used = new List<int>();
        for (short turn = 1; turn <= 6; turn++)
        {
            app.btl_act_que_tbl[0] = Foe;
            // Without clearing the flags, the skill prepared in one turn would still be marked in
            // the next.
            app.btl_chr_flg[Foe] = 0;
            app.btl_chr_turn[Foe] = turn;
            app.btl_pha = BTLPHA_ACT;
            game.btl_main(app);
            used.Add((app.btl_chr_flg[Foe] & 4) != 0 ? app.btl_chr_skill[Foe] : 0);
        }
        // The row is put back before the check, so a failed one does not leave the changed routine
        // behind.
        game.btl_mon_thk_tbl[0] = kept;
        // A 0 is a plain attack, in turns 1 and 5. Turn 3 takes 215, and turns 2, 4 and 6 take
        // 214.
        Assert.Equal([0, 214, 215, 214, 0, 214], used);
    }

    [Theory]
    [InlineData(155, 1, false)]
    [InlineData(156, 0, false)]
    [InlineData(156, 1, true)]
    public void Nobody_gossips_about_unisons_before_there_are_any(short story, short unison, bool gossips)
    {
        // Gossip needs both: the story at 156 or later and a unison entry above 0. The first two
        // cases each lack one of them.
        const int gossip = 284;
        (app.scr_hensu[SV_STORY_STEP], app.scr_hensu[SV_UNISON + 6 * Priestess]) = (story, unison);
        app.btl_emy_skill[0] = [gossip, -120, -120, -120, -120];
        app.monster_dat_tbl[0][MonsterSkills] = 1;
        app.tag_lock_idx[0] = -1;
        app.btl_act_que_tbl[0] = Foe;
        app.btl_pha = BTLPHA_ACT;
        var kept = game.btl_mon_thk_tbl[0];
        game.btl_mon_thk_tbl[0] = [0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, -1]; // always its first skill
        game.btl_main(app);
        game.btl_mon_thk_tbl[0] = kept;
        var used = (app.btl_chr_flg[Foe] & 4) != 0;
        Assert.Equal(gossips, used);
    }

    [Fact]
    public void A_caller_needs_room()
    {
        // Looked up by its code 47 and a power of 0, so the test does not depend on the skill's
        // number.
        var call = game.skill_data_tbl.Select((row, skill) => (row, skill)).First(entry => entry.row[8] == 47 && entry.row[7] == 0).skill;
        Prepare(Foe, call, Foe);
        game.btl_main(app);
        Assert.Equal((5, 3, 3), (app.btl_chr_max, app.btl_emy_max, app.btl_mst_max));
        Assert.Contains("appeared", app.btl_msg_log_tbl);
        // At 4 there is no room left, so the second call must leave the number of fighters at 5.
        app.btl_mst_max = 4;
        Prepare(Foe, call, Foe);
        game.btl_main(app);
        Assert.Equal(5, app.btl_chr_max);
    }

    [Theory]
    [InlineData(291)] // another monster
    [InlineData(292)] // one of its kind
    public void Who_has_come_at_a_call_is_named_until_the_next_turn(int call)
    {
        Prepare(Foe, call, Foe);
        game.btl_main(app);
        // Time and effect are set to their ends, so the action closes at once. It goes straight to
        // the turn's end, and the message must outlast that.
        app.btlemyTime = 0;
        app.battle_efe_idx = -1;
        game.skill_effect_draw_end(app, Foe);
        Assert.Equal(BTLPHA_TURN_END, app.btl_pha);
        Assert.Contains("appeared", app.btl_msg_log_tbl);
    }

    [Theory]
    [InlineData("", "agility=25", "agility=25")]
    [InlineData("paralysis", "", "paralysis")]
    public void A_unison_that_fails_makes_nobody_faster(string partner, string leads, string follows)
    {
        const int leapfrog = 179;
        Prepare(Hero, leapfrog, Foe);
        Give(Priestess, partner);
        (app.btl_chr_sp[Hero], app.btl_chr_sp_write[Hero], app.btl_chr_sp[Priestess], app.btl_chr_sp_write[Priestess]) = (900, 900, 900, 900);
        (app.btl_chr_flg2[Hero], app.btl_chr_flg2[Priestess], app.brave_target_idx[Hero]) = (1 << 5, 1 << 4, Priestess);
        game.btl_main(app);
        for (var step = 0; step < 5 && app.btl_pha == BTLPHA_RUN; step++) game.skill_effect_draw_end(app, Foe);
        EndAction();
        // MP return to 100 because StateOf would otherwise report them, and the comparison is
        // about agility and ailments.
        for (var member = 0; member < 2; member++) (app.btl_chr_sp[member], app.btl_chr_sp_write[member]) = (100, 100);
        Assert.Equal((leads, follows), (StateOf(Hero), StateOf(Priestess)));
    }

    /// <summary>Whose place it takes had a wish, left for it, and had begun with the first of two skills.</summary>
    [Fact]
    public void Who_is_called_wishes_and_plans_for_itself()
    {
        const int gummy = 0, received = 1 << 14, twinBrother = 290;
        app.monster_dat_tbl[0][MonsterHp] = 100;
        (app.emy_req_use_item[1], app.skill_fore_use_flg[1], app.btl_chr_flg3[SecondFoe]) = (gummy, 1, received);
        app.btl_pha = BTLPHA_AFTERMATH;
        // The aftermath has to fell him first, so that his place is free for the one who is
        // called.
        EndAction();
        Assert.Equal(0, app.btl_chr_hp[SecondFoe]);
        Prepare(Foe, twinBrother, Foe);
        game.btl_main(app);
        Assert.True(app.btl_chr_hp[SecondFoe] > 0);
        // -1 is no wish and 0 no plan begun: the newcomer at the same index has taken over
        // neither.
        Assert.Equal((-1, 0), (app.emy_req_use_item[1], app.skill_fore_use_flg[1]));
    }
}
