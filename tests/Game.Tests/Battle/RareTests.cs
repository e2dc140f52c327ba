/*
 * Plays rare skills, items, weapon effects and turn beginnings through the battle code and
 * compares the state of the actors afterwards. Most tests prepare an actor with Give, Wear or
 * Enchant, act through Use, Strike or BeginTurn, and read the result with StateOf, which names
 * only what differs from a healthy actor, so that an empty text means full HP and MP and no
 * ailment. Effects without a skill of their own are written by Skill into one spare row of the
 * skill table, which the next call overwrites. Chance is either fixed with NextRoll just before
 * the step that uses it, or met by repeating a blow until both outcomes are likely to have been
 * seen.
 */
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>What few items, weapons and monsters do, and effects that writers may give a skill though none has them yet.</summary>
public class RareTests(BuiltTables built) : Arena(built)
{
    const int Spare = 403;

    /// <summary>Writes a skill in the place of a spare one. Types: 0 magic, 9 weakening, 11 support.</summary>
    string Skill(int type, int effect, int power = 100, int effect2 = -1, int value1 = 0, int value2 = 0, int value3 = 0)
    {
        // The columns matter to tests that edit a row directly: 2 is the type, 7 the power, 8 and
        // 9 the two effects, 11 to 13 the values. The returned text, "#403", stands where Use
        // otherwise takes a skill's name.
        game.skill_data_tbl[Spare] = [0, 0, (short)type, 0, 10, 10, 1, (short)power, (short)effect, (short)effect2, -1, (short)value1, (short)value2, (short)value3];
        return "#" + Spare;
    }

    /// <summary>
    /// The same number goes into value1 and value2. The third row shows a trade: HP is halved from
    /// 400 to 200, while MP and ailments are restored and four abilities rise by 25. In the last
    /// row poison stays, because value 4 lifts only the lowered agility and then adds value3 to
    /// defence.
    /// </summary>
    [Theory]
    [InlineData(20, 0, 2, 0, "virus sleep poison", "poison")] // cures the two gravest
    [InlineData(20, 0, 3, 0, "confusion shrunk idle fatigue", "fatigue")]
    [InlineData(27, 25, 0, 99, "hp=400 mp=10 poison shrunk", "hp=200 agility=25 strength=25 defence=25 mind=25")]
    [InlineData(202, 1, 0, 0, "poison strength=-25 countdown", "countdown")]
    [InlineData(202, 0, 1, 0, "hp=10 poison countdown", "")]
    [InlineData(202, 1, 2, 0, "hp=10 shrunk", "")]
    [InlineData(202, 1, 4, 25, "poison agility=-25", "poison defence=25")]
    public void Supports_that_cure(int effect, int power, int value, int value3, string before, string after)
    {
        Give(Priestess, before);
        Use(Skill(11, effect, power, value1: value, value2: value, value3: value3), Priestess);
        Assert.Equal(after, StateOf(Priestess));
    }

    /// <summary>
    /// Effect 116 goes by its power: 1 leaves one HP and one MP, 3 fills HP and leaves one MP.
    /// Effect 195 goes by the roll: 49 strikes HP and 50 strikes MP.
    /// </summary>
    [Theory]
    [InlineData(116, 1, 0, "", "hp=1 mp=1")]
    [InlineData(116, 3, 0, "hp=400", "mp=1")]
    [InlineData(195, 0, 49, "", "hp=1")]
    [InlineData(195, 0, 50, "", "mp=1")]
    public void Weakenings_that_leave_one(int effect, int power, int roll, string before, string after)
    {
        Give(Foe, before);
        Use(Skill(9, effect, power), Foe, roll);
        Assert.Equal((after, ""), (StateOf(Foe), StateOf(SecondFoe)));
        app.btl_esc_flg = false; // the great ones are proof against it
        // The second foe was untouched by the first use, so an empty state here means that the
        // skill did nothing to it.
        Use(Skill(9, effect, power), SecondFoe, roll);
        Assert.Equal("", StateOf(SecondFoe));
    }

    [Fact]
    public void What_a_skill_does_to_its_user()
    {
        app.scr_hensu[SV_CHR_BP_MAX] = app.scr_hensu[SV_CHR_BP_MAX + 1] = 100;
        Use(Skill(11, 249, effect2: -1, value2: 30, value3: 99), Priestess);
        // The skill is aimed at the priestess, yet the hero gains the same 30, which is value2.
        Assert.Equal((30, 30), (app.btl_chr_bp_write[Hero], app.btl_chr_bp_write[Priestess]));
        Use(Skill(9, 242), Foe);
        Assert.True(app.inferno_flg); // grows once in a battle
        Use(Skill(9, 242, effect2: 183), Foe);
        Assert.Equal("hp=1", StateOf(Hero));
    }

    /// <summary>
    /// A value3 of 98 or 99 names the ward outright, and the roll does not matter. With 0 the roll
    /// decides: 49 gives bit 7 and 50 gives bit 15.
    /// </summary>
    [Theory]
    [InlineData(98, 0, 1 << 15)] // against magic
    [InlineData(99, 99, 1 << 7)]
    [InlineData(0, 50, 1 << 15)]
    [InlineData(0, 49, 1 << 7)]
    public void A_ward_against_one_of_two(int value3, int roll, int ward)
    {
        Use(Skill(11, 150, value3: value3), Priestess, roll);
        Assert.Equal(ward, app.btl_chr_flg2[Priestess] & (1 << 7 | 1 << 15));
    }

    /// <summary>Some skills strike as often as the digits of the user's HP say.</summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(1, 30)]
    [InlineData(4, 5)]
    [InlineData(6, 9)]
    [InlineData(8, 20)]
    [InlineData(9, 4)]
    public void Hits_by_digits(int rule, int hits)
    {
        // Only value1, the rule, changes between the rows; value3 stays 2. The number of hits is
        // asked for directly with 1234 as the HP, so no blow is played.
        Skill(2, 172, value1: rule, value3: 2);
        Assert.Equal(hits, game.skl_atk_num_get(app, Spare, 1234, 0, 0));
    }

    [Theory]
    [InlineData("Everything at Once", "idle poison paralysis sleep fatigue virus confusion")]
    public void Some_bring_all_ailments(string skill, string after)
    {
        const int antibacterialCoat = 214;
        Use(skill, Foe);
        Assert.Equal(after, StateOf(Foe));
        Wear(Priestess, antibacterialCoat);
        Use(skill, Priestess);
        // The coat keeps off the virus alone. The replaced text begins with a space, so the
        // expected list must not have virus as its first word.
        Assert.Equal(after.Replace(" virus", ""), StateOf(Priestess));
    }

    [Fact]
    public void An_enemy_takes_a_fancy_to_something()
    {
        app.emy_req_use_item[0] = -1;
        Use("Give me some!", Foe);
        // emy_req_use_item holds a position in choudai_get_item_tbl, not an item. Had the skill
        // left it at -1, the lookup itself would throw and fail the test.
        Assert.NotEqual(-1, game.choudai_get_item_tbl[app.emy_req_use_item[0]]);
    }

    /// <summary>
    /// Some items do different things to different states: Wing Goods turns floating on or off, and
    /// Indignator brings rage to a calm target but only ends idleness in an idle one.
    /// </summary>
    [Theory]
    [InlineData("Wing Goods", "", "floats")]
    [InlineData("Wing Goods", "floats", "")]
    [InlineData("Maid's Brew", "hp=10 mp=10 poison shrunk", "")]
    [InlineData("Maid's Brew", "fallen mp=10", "")]
    [InlineData("Maid's Tincture", "hp=10", "")]
    [InlineData("Revive Pudding", "fallen mp=10", "hp=500 mp=10")]
    [InlineData("Cure Matter", "poison virus sleep", "virus")]
    [InlineData("Virus Remedy", "poison virus", "poison")]
    [InlineData("Growth Mushroom", "shrunk", "")]
    [InlineData("Indignator", "", "rage")]
    [InlineData("Indignator", "idle", "")]
    [InlineData("Idlator", "", "idle")]
    [InlineData("Snack", "hp=10 mp=10", "strength=25 defence=25")]
    public void Items_of_all_kinds(string item, string before, string after)
    {
        // The name must match the table exactly, since IndexOf gives -1 for an unknown one and
        // that would then be used as an item number.
        var number = (short)Array.IndexOf(e_item_nam_tbl, item);
        Give(Priestess, before);
        app.have_item_list[0] = number;
        app.scr_flg[SF_ITEM_CNT + number] = 2;
        game.btl_item_use_dat_set(app, 0, 1, Priestess);
        // An item may need more than one draw to finish. Time and the running effect are reset
        // before each, so that no animation holds it up, and three passes are the limit should the
        // phase never change.
        for (var step = 0; step < 3 && app.btl_pha == BTLPHA_RUN; step++)
        {
            app.btlaniTime = 0;
            app.battle_efe_idx = -1;
            NextRoll(0);
            game.btl_efe_draw(app, Priestess);
        }
        EndAction();
        // Two were in the bag and one must be left, however many draws the item took.
        Assert.Equal((after, 1), (StateOf(Priestess), app.scr_flg[SF_ITEM_CNT + number]));
    }

    [Fact]
    public void Some_items_give_power_for_limit_breaks()
    {
        const int chargePudding = 16;
        // A maximum of 500 leaves room for the whole 200 that the item gives.
        app.scr_hensu[SV_CHR_BP_MAX + 1] = 500;
        app.have_item_list[0] = chargePudding;
        game.btl_item_use_dat_set(app, 0, 1, Priestess);
        game.btl_efe_draw(app, Priestess);
        EndAction();
        Assert.Equal(200, app.btl_chr_bp_write[Priestess]);
    }

    [Fact]
    public void An_item_may_strike_like_a_skill()
    {
        const int pickaxe = 29, performs = 4;
        Skill(2, 0, value1: 3);
        var kept = game.item_effect_no_tbl[pickaxe];
        // The row is copied before it is changed, so the kept array stays as it was and can be put
        // back. That may happen before the results are read, as the blows are already laid out in
        // Rows by then: three of them, from value1.
        game.item_effect_no_tbl[pickaxe] = [.. kept];
        game.item_effect_no_tbl[pickaxe][performs] = Spare;
        app.have_item_list[0] = pickaxe;
        game.btl_item_use_dat_set(app, 0, 0, Foe);
        game.item_effect_no_tbl[pickaxe] = kept;
        Assert.Equal([(Foe, -1), (Foe, -1), (Foe, -1)], Rows.Select(row => (row.Target, row.Amount)));
    }

    /// <summary>Some call a friend of another kind; in the endless fight it may be anybody.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(216)]
    public void A_caller_may_bring_a_friend(int battle)
    {
        app.scr_hensu[SV_EVENT_ARG] = (short)battle;
        // The foe becomes the first of a listed pair, so that in an ordinary battle the one who
        // comes must be the second of that pair. In battle 216 only the number of enemies is
        // checked, which grows from two to three.
        app.btl_emy_no[0] = (short)game.y_mon_idx_tbl[0][0];
        Skill(11, 47, 2);
        (app.btl_act_que_tbl[0], app.btl_chr_flg[Foe], app.btl_chr_skill[Foe], app.btl_chr_skill_tag[Foe]) = (Foe, 4, Spare, Foe);
        (app.btl_pha, app.btlaniTime, app.btl_auto_flg, app.btl_auto_flg_keep) = (BTLPHA_ACT, 30, true, true);
        game.btl_main(app);
        Assert.Equal(3, app.btl_mst_max);
        if (battle == 0) Assert.Equal(game.y_mon_idx_tbl[0][1], app.btl_emy_no[2]);
    }

    [Fact]
    public void Nobody_dozes_in_the_endless_fight_which_nobody_leaves()
    {
        const int dozesOff = 323;
        app.scr_hensu[SV_EVENT_ARG] = 216;
        // The choice is random, so it is repeated 500 times to make a wrong one likely to show.
        // ChooseCalled gives a row of monster_skill_tbl, whose first column is compared.
        for (var call = 0; call < 500; call++) Assert.NotEqual(dozesOff, game.monster_skill_tbl[game.ChooseCalled(app, 0)][0]);
    }

    /// <summary>A normal attack of the hero connects.</summary>
    void Strike()
    {
        (app.btl_com_dat, app.btl_effect, app.btl_pha, app.nor_atk_num, app.battle_efe_idx) = (CommandAttack, 13, BTLPHA_RUN, 1, -1);
        // The hit is set by hand, not rolled, so a test that uses Strike depends only on damage
        // and on what the weapon adds. Whoever is to join in must have been chosen by renkei_set
        // before.
        app.nor_atk_hit_flg[Foe] = true;
        game.btl_efe_draw(app, Foe);
        EndAction();
    }

    /// <summary>A member's weapon gets the effects of its record; the levels are so high that they always work.</summary>
    void Enchant(int member, params int[] effects)
    {
        // Records start at 1 for the hero, so the priestess has record 2; a test that changes a
        // level afterwards must use the same member + 1.
        var record = member + 1;
        app.scr_hensu[SV_EQ_WEAPON_REC + member] = (short)record;
        for (var slot = 0; slot < effects.Length; slot++)
        {
            // Types and levels lie in two parallel runs of parameters, and the same slot in both
            // belongs together.
            game.set_wep_param(app, record, WeaponEffectType + slot, effects[slot]);
            game.set_wep_param(app, record, WeaponEffectLevel + slot, 100);
        }
    }

    [Fact]
    public void Friends_with_their_stone_join_an_attack()
    {
        const int followStone = 291;
        Wear(Priestess, followStone);
        // The stone works on rolls below 50: 50 brings nobody and 49 brings one friend. The roll
        // is set anew before each call because it is used up.
        NextRoll(50);
        Assert.Equal(0, game.renkei_set(app, Foe));
        NextRoll(49);
        Assert.Equal(1, game.renkei_set(app, Foe));
        app.renkei_atk_hit_flg[Priestess] = true;
        Strike();
        Assert.Equal(2, app.skl_combo_num);
        Assert.InRange(app.btl_chr_hp[Foe], 840, 930); // a blow and half a blow
    }

    [Fact]
    public void A_critical_blow_of_the_Mapel_Bringer_is_as_strong_in_company()
    {
        const int mapelBringer = 76, followStone = 291, critical = 0x100;
        Wear(Hero, mapelBringer);
        Wear(Priestess, followStone);
        NextRoll(49);
        // The critical flag must stand before renkei_set and Strike. The blow then takes 250 to
        // 400 HP, against 70 to 160 for the ordinary joint attack in the test before.
        app.other_flg = critical;
        game.renkei_set(app, Foe);
        Strike();
        Assert.InRange(app.btl_chr_hp[Foe], 600, 750);
    }

    [Theory]
    [InlineData(168, 30, 7)] // the Snow Doll rolls the three tens twice
    [InlineData(60, 30, 1)]
    public void Snow_sticks(int weapon, int damage, int hits)
    {
        // With this stone the blow does exactly 30 damage, so the HP can be compared exactly. The
        // seven hits are the blow and two rolls of three; they raise the count, while the damage
        // stays 30.
        const int thirtyStone = 286;
        Wear(Hero, weapon);
        Wear(Hero, thirtyStone);
        Strike();
        Assert.Equal((1000 - damage, hits), (app.btl_chr_hp[Foe], app.skl_combo_num));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // and steals with the same blow
    public void A_weapon_adds_its_magic_once_and_what_that_brings(bool thief)
    {
        const int paralyses = 13, steals = 23;
        if (thief) Enchant(Hero, steals);
        (app.fa_tuika_dam_flg, app.extra_strike_target, app.skillIdxSta) = (true, Foe, paralyses);
        var row = game.skill_data_tbl[paralyses];
        // A copy of the row is changed, and the old one goes back after the blow. Columns 8 and 11
        // are what Skill calls effect and value1.
        game.skill_data_tbl[paralyses] = [.. row];
        (game.skill_data_tbl[paralyses][8], game.skill_data_tbl[paralyses][11]) = (StatusParalysis, 200);
        Strike();
        game.skill_data_tbl[paralyses] = row;
        // Two is the blow and one addition; stealing with the same blow must not make the magic
        // count again.
        Assert.Equal(2, app.skl_combo_num);
        Assert.Contains("paralysis", StateOf(Foe));
    }

    /// <summary>A blow at all of them may add the magic of the weapon: it hurts whom it is seen to strike, and whom the blow misses sees none.</summary>
    [Fact]
    public void Magic_of_a_weapon_finds_its_target()
    {
        const int infernoKatana = 144, inferno = 25, broadsideStone = 292, blowsEvaded = 10;
        Wear(Hero, infernoKatana);
        Wear(Hero, broadsideStone);
        app.sys_save[SYS_BATTLE_EFFECTS] = 1;
        var struck = new HashSet<int>();
        for (var i = 0; i < 60; i++)
        {
            app.leader_kouka = blowsEvaded;
            // With so much HP neither foe falls during the 60 rounds, so both remain possible
            // targets throughout.
            foreach (var foe in new[] { Foe, SecondFoe }) (app.btl_chr_hp[foe], app.btl_chr_hp_write[foe]) = (100_000, 100_000);
            // Effects of the round before must be gone, or they would be counted among those seen
            // in this one.
            game.efe_all_reset(app);
            game.btl_data_ini(app);
            game.btl_attack_dat_set(app);
            game.nor_atk_tag_set(app, Hero, Foe);
            // The mode of an effect holds its target plus one, so one is taken off; slots with
            // another effect become -1 and are dropped. This is read before the draws, and the
            // damage rows must then name the same foes in the same order.
            var seen = game.shared_data.efe_buff_data_efe_no.Select((effect, slot) => effect == inferno ? efe_buff_data_mode[slot] - 1 : -1).Where(foe => foe >= 0).ToArray();
            (app.btlaniTime, app.battle_efe_idx) = (0, -1);
            foreach (var foe in new[] { Foe, SecondFoe }) game.btl_efe_draw(app, foe);
            Assert.Equal(seen, Rows.Where(row => row.Kind == 22).Select(row => row.Target));
            struck.UnionWith(seen);
            EndAction();
        }
        Assert.Equal(2, struck.Count);
    }

    [Fact]
    public void A_weapon_shrinks_and_steals()
    {
        const int shrinks = 19, steals = 23, magicGummy = 5;
        (app.monster_dat_tbl[0][16], app.monster_dat_tbl[0][17], app.monster_dat_tbl[0][18]) = (magicGummy, magicGummy, magicGummy);
        Enchant(Hero, shrinks, steals);
        // Both effects are left to chance, so blows are repeated until each has been seen. The
        // count must still be 1 at the end, since this foe can be robbed only once while
        // steal_end_chk is not cleared.
        for (var i = 0; i < 40 && (app.scr_flg[SF_ITEM_CNT + magicGummy] == 0 || !StateOf(Foe).Contains("shrunk")); i++)
        {
            (app.btl_chr_hp[Foe], app.btl_chr_hp_write[Foe]) = (1000, 1000);
            Strike();
        }
        Assert.Contains("shrunk", StateOf(Foe));
        Assert.Equal(1, app.scr_flg[SF_ITEM_CNT + magicGummy]);
    }

    /// <summary>The next in the queue would break everybody.</summary>
    [Fact]
    public void Nobody_goes_on_for_who_swoons_of_its_own_skill()
    {
        const int stuns = 21, userSwoons = 137;
        // At level 100 the effect always works, so a false bcombo_ply_flg comes from the hero's
        // fall and not from an unlucky roll.
        Enchant(Priestess, stuns);
        Use(Skill(0, -1, effect2: userSwoons), Foe);
        Assert.Equal(("fallen", false), (StateOf(Hero), app.bcombo_ply_flg));
    }

    [Fact]
    public void A_weapon_says_that_it_stole_only_when_it_did()
    {
        const int steals = 23;
        (app.monster_dat_tbl[0][16], app.monster_dat_tbl[0][17], app.monster_dat_tbl[0][18]) = (0, 5, -1);
        Enchant(Hero, steals);
        var stolen = 0;
        for (var i = 0; i < 40; i++)
        {
            (app.btl_chr_hp[Foe], app.btl_chr_hp_write[Foe], app.steal_end_chk[0][1]) = (1000, 1000, false);
            game.btl_data_ini(app);
            game.btl_msg_log_clear(app);
            Strike();
            var took = app.steal_msg[0].StartsWith("Stole ");
            Assert.Equal(took ? "Stole!" : "", app.btl_msg_log_tbl2);
            if (took) stolen++;
        }
        // Both outcomes must have occurred, otherwise the comparison in the loop would have tested
        // only one of them.
        Assert.InRange(stolen, 1, 39);
    }

    [Fact]
    public void The_Filthy_Teddy_is_named_only_when_it_infects()
    {
        const int filthyTeddy = 172;
        Wear(Hero, filthyTeddy);
        var infected = 0;
        for (var i = 0; i < 40; i++)
        {
            (app.btl_chr_hp[Foe], app.btl_chr_hp_write[Foe], app.btl_chr_stat[Foe]) = (1000, 1000, 0);
            game.btl_msg_log_clear(app);
            Strike();
            var virus = StateOf(Foe).Contains("virus");
            Assert.Equal(virus ? "Filthy Teddy!" : "", app.btl_msg_log_tbl2);
            if (virus) infected++;
        }
        Assert.InRange(infected, 1, 39);
    }

    [Fact]
    public void Who_takes_everything_reads_a_list()
    {
        const int steals = 74, everything = 4;
        (app.monster_dat_tbl[0][16], app.monster_dat_tbl[0][17], app.monster_dat_tbl[0][18]) = (0, 5, 5);
        Skill(0, steals, value2: everything, value3: 100);
        app.skillIdxSta = Spare;
        game.skill_steal_set(app, Foe, 0);
        Assert.Equal((3, 1, 2), (app.steal_msg_idx, app.scr_flg[SF_ITEM_CNT], app.scr_flg[SF_ITEM_CNT + 5]));
        for (app.moji_time = 0; app.btl_msg_log_tbl == "";)
        {
            // The phase is set again on each pass because btl_main may move on from it before the
            // message appears.
            app.btl_pha = BTLPHA_TURN_END;
            game.btl_main(app);
        }
        Assert.Contains(e_item_nam_tbl[0], app.btl_msg_log_tbl);
        Assert.Contains(e_item_nam_tbl[5] + "! x2", app.btl_msg_log_tbl + app.btl_msg_log_tbl2);
    }

    /// <summary>The priestess' turn begins; what it does to her is seen and applied.</summary>
    void BeginTurn(int roll)
    {
        app.btl_act_que_tbl[0] = Priestess;
        game.btl_data_ini(app);
        app.btl_pha = BTLPHA_TURN_START;
        // The roll is set after btl_data_ini and just before the phase runs, so that the turn's
        // own check is the one to use it.
        NextRoll(roll);
        for (var step = 0; step < 4 && app.btl_pha == BTLPHA_TURN_START; step++)
        {
            (app.draw_dam_num_chk, app.battle_efe_idx) = (false, -1);
            game.btl_main(app);
        }
        app.battle_efe_idx = -1;
        // Damage or healing is applied only by EndAction, and only when the beginning of the turn
        // has led to an aftermath.
        if (app.btl_pha == BTLPHA_AFTERMATH) EndAction();
    }

    /// <summary>
    /// The two worn things fell their wearer by chance: number 281 does so at a roll of 9 but no
    /// longer at 10, and 283 still does at 29. A 0 in the first column means that nothing is put
    /// on.
    /// </summary>
    [Theory]
    [InlineData(85, 0, "poison shrunk virus", "")] // Gram cures
    [InlineData(0, 0, "poison", "hp=800 poison")]
    [InlineData(281, 9, "", "fallen")]
    [InlineData(281, 10, "", "")]
    [InlineData(283, 29, "", "fallen")]
    [InlineData(0, 0, "countdown", "fallen")]
    public void Turns_begin_with(int worn, int roll, string before, string after)
    {
        if (worn != 0) Wear(Priestess, worn);
        Give(Priestess, before);
        game.stat_counter_set(app, Priestess, 1, NeverEnds, NeverEnds); // poison
        // A count of 1 runs out in this very turn, which is why the countdown row ends with a
        // fallen priestess.
        game.stat_counter_set(app, Priestess, 16, 1, 1); // the countdown
        BeginTurn(roll);
        Assert.Equal(after, StateOf(Priestess));
    }

    [Fact]
    public void A_weapon_heals_whoever_begins_a_turn()
    {
        const int healsHp = 7;
        Enchant(Priestess, healsHp);
        // Enchant has just written level 100 into the first slot; level 10 replaces it, and with
        // that the turn brings 100 HP, from 400 to 500.
        game.set_wep_param(app, Priestess + 1, WeaponEffectLevel, 10);
        Give(Priestess, "hp=400");
        BeginTurn(0);
        Assert.Equal("hp=500", StateOf(Priestess));
    }

    [Fact]
    public void The_virus_brings_another_ailment_or_finds_another_host()
    {
        for (var turn = 0; turn < 40 && StateOf(Hero) == ""; turn++)
        {
            (app.btl_chr_stat[Priestess], app.btl_chr_flg[Priestess]) = (1 << StatusVirus, 0);
            game.stat_counter_set(app, Priestess, 32, NeverEnds, NeverEnds);
            // Even turns roll 0, which must add an ailment to the virus. Odd turns roll 50, which
            // may pass it to the hero; since that is not certain, up to 40 turns are tried.
            BeginTurn(turn % 2 * 50);
            if (turn % 2 == 0) Assert.NotEqual("virus", StateOf(Priestess));
        }
        Assert.Equal("virus", StateOf(Hero));
    }

    [Fact]
    public void The_virus_is_named_before_what_came_of_it()
    {
        Give(Priestess, "virus paralysis");
        game.stat_counter_set(app, Priestess, 32, NeverEnds, NeverEnds);
        game.stat_counter_set(app, Priestess, 2, NeverEnds, NeverEnds); // paralysis
        // A roll of 0 makes the virus act, as in the test before, so both causes have something to
        // say in the same turn.
        BeginTurn(0);
        Assert.StartsWith("Due to virus", app.btl_msg_log_tbl);
        Assert.EndsWith("cannot move due to paralysis.", app.btl_msg_log_tbl2);
    }

    [Fact]
    public void Some_rise_again_with_everything()
    {
        const int risesFully = 1 << 7;
        Give(Priestess, "fallen mp=10");
        app.btl_chr_flg3[Priestess] |= risesFully;
        // Rising takes several passes of btl_main, and the phase and the message time are reset
        // before each so that none is spent waiting.
        for (var step = 0; step < 4; step++)
        {
            (app.btl_pha, app.battle_efe_idx, app.moji_time) = (BTLPHA_TURN_END, -1, 0);
            game.btl_main(app);
        }
        Assert.Equal("", StateOf(Priestess));
    }

    [Fact]
    public void A_blow_may_send_its_target_off_the_field()
    {
        const int blowsAway = 42, knocksOut = 56;
        Skill(0, blowsAway, effect2: knocksOut);
        (app.btl_pha, app.btlaniTime, app.btl_auto_flg, app.btl_auto_flg_keep) = (BTLPHA_ACT, 0, true, true);
        app.btl_chr_flg[Hero] |= 1 << 2;
        (app.skillIdxSta, app.btl_chr_skill[Hero], app.Attack_Target) = (Spare, Spare, Foe);
        NextRoll(0); // spent when the command is carried out
        // No single roll is known to send the target away, so the state of the random generator is
        // moved on by one until jyogai_flg is raised. Phase, time and target are restored for
        // every try because btl_main changes the battle as it runs.
        for (app.srnd_w[0]++; !app.jyogai_flg; app.srnd_w[0]++)
        {
            (app.btl_pha, app.btlaniTime, app.btl_chr_skill_tag[Hero]) = (BTLPHA_ACT, 0, Foe);
            game.btl_main(app);
        }
        app.battle_efe_idx = -1;
        game.skill_effect_draw_end(app, Foe);
        // The foe is gone with 0 HP and one enemy remains of two, but no experience is credited
        // for it.
        Assert.Equal((0, 1, 0), (app.btl_chr_hp[Foe], app.btl_mst_max, app.btl_get_exp));
    }
}
