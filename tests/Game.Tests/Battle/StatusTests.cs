/*
 * Checks how states are laid on fighters, wear off, change damage and are told to the player. Most
 * tests write the battle's fields directly, run one engine call such as kyoutuu_stat_set, dam_draw
 * or btl_main, and read back flags, counters, log lines or the words beside a body. A state is a
 * bit in btl_chr_stat, with counters in btl_stat_chk_start_cnt and btl_stat_chk_max_cnt that
 * decide when it may end. Words gather in game.state_words until dam_draw removes them or a test
 * clears them, so several tests empty the list between readings.
 */
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

public class StatusTests(BuiltTables built) : Arena(built)
{
    [Fact]
    public void Defence_falls_to_its_floor_then_misses()
    {
        // Two falls of 25 reach the floor of -50. The third can't go lower and reports kind 0
        // instead of 17.
        for (var i = 0; i < 3; i++) game.para_chg_dat_set(app, Foe, -25, 0, 6, 5, 8, 17, -50, 1);
        Assert.Equal(-50, app.btl_chr_add_def[Foe]);
        Assert.Equal([17, 17, 0], Rows.Select(row => row.Kind));
        Assert.Equal(1 << 6, app.btl_chr_stat[Foe]);
        app.btl_esc_flg = false;
        game.para_chg_dat_set(app, Hero, -25, 0, 6, 5, 8, 17, -50, 1);
        // With btl_esc_flg off, the 5 and 8 passed in are kept as 2 and 3, so the state is
        // shorter.
        Assert.Equal((2, 3), (app.btl_stat_chk_start_cnt[Hero][9], app.btl_stat_chk_max_cnt[Hero][9]));
        // The mask 0x44 covers bits 2 and 6. Bit 6 is the one set above, and the amount goes back
        // to 0 together with it.
        game.btl_statu_reset(app, Foe, 0x44);
        Assert.Equal((0, 0), (app.btl_chr_add_def[Foe], app.btl_chr_stat[Foe]));
    }

    /// <summary>Struck from behind, it shrinks and falls without a look round.</summary>
    [Fact]
    public void Whoever_has_turned_away_stays_so_in_every_size()
    {
        // GSYS is reached statically, so the model put here outlives the test unless the slot is
        // emptied at the end.
        var model = GSYS.cobj_data_obj[COBJ_EMY_TOP] = new("foe");
        for (var axis = 0; axis < 3; axis++) app.btl_chr_scale[Foe, axis] = 1;
        game.btl_que_tbl_set(app, 1);
        game.btl_chr_scale_req_set(app, Foe, 30, 1, 0);
        for (var step = 0; step < 2; step++) game.btl_chr_scale_req_chk(app);
        // Size 30 is a scale of 0.3, and the minus is what keeps the foe turned away. A resize
        // that wrote the bare size would turn it round.
        Assert.Equal(-0.3f, model.Scale.X);
        game.btl_death_set(app, Foe, 0);
        (app.btl_pha, app.moji_time) = (BTLPHA_TURN_END, 0);
        game.btl_main(app);
        // Only the sign is checked, for the fall may change the size.
        Assert.True(model.Scale.X < 0);
        GSYS.cobj_data_obj[COBJ_EMY_TOP] = null;
    }

    /// <summary>What magic makes of 100 points, while the mind is weak and when that has worn off or was cured.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Magic_hurts_more_only_while_the_mind_is_weak(bool cured)
    {
        // The last argument 1 asks for magic; the same 100 points are measured before and after
        // the state.
        int Hurt() => game.add_para_hosei_dam_get(app, Foe, Hero, 100, 1);
        game.para_chg_dat_set(app, Hero, -25, 0, 7, 5, 8, 18, -50, 1);
        // The fall of 25 adds a half, not a quarter.
        Assert.Equal(150, Hurt());
        // A cure ends the state at once; otherwise the counter is stepped until it returns
        // something other than 0, which means the state has worn off. Slot 11 and bit 7 in the
        // mask 0x88 belong to the state set above.
        if (cured) game.bad_stat_del(app, Hero);
        else while (game.stat_counter_reset(app, Hero, 11, 0x88, 0) == 0) { }
        Assert.Equal(100, Hurt());
    }

    [Theory]
    [InlineData(true, 60, 60)]
    [InlineData(false, 60, 10)]
    [InlineData(false, 8, 8)]
    [InlineData(false, 200, 200)]
    public void The_great_ones_resist(bool ordinary, int chance, int left)
    {
        app.btl_esc_flg = ordinary;
        // Without btl_esc_flg a chance of 60 is cut to 10, but 8 is already lower and stays, and
        // 200 passes uncut.
        Assert.Equal(left, game.btl_status_rnd_get(app, Foe, StatusPoison, chance));
        // Enemy 305 can't be poisoned at all: even the 200 that passed above becomes 0.
        app.btl_emy_no[0] = 305;
        Assert.Equal(0, game.btl_status_rnd_get(app, Foe, StatusPoison, chance));
    }

    [Fact]
    public void Idleness_and_rage_drive_each_other_out()
    {
        game.kyoutuu_stat_set(app, Hero, StatusRage, 0, 200, 0, 0);
        Assert.Equal(1 << StatusRage, app.btl_chr_stat[Hero]);
        game.kyoutuu_stat_set(app, Hero, StatusIdle, 0, 200, 0, 0);
        // It counts as a hit although neither state is left: idleness removes the rage and doesn't
        // take its place.
        Assert.True(app.attack_hit_flg);
        Assert.Equal(0, app.btl_chr_stat[Hero]);
    }

    [Fact]
    public void Only_of_a_friends_idleness_one_reads_what_ends_it()
    {
        app.sys_save[SYS_BATTLE_EFFECTS] = 1;
        game.kyoutuu_stat_set(app, Foe, StatusIdle, 0, 200, 0, 0);
        Assert.StartsWith("Idle:", app.btl_lingers);
        Assert.DoesNotContain("ends it", app.btl_lingers);
        // The same call with another target: the hero's line also tells what ends the state, the
        // foe's does not.
        game.kyoutuu_stat_set(app, Hero, StatusIdle, 0, 200, 0, 0);
        Assert.Contains("ends it", app.btl_lingers);
    }

    [Fact]
    public void States_wear_off_more_easily_from_turn_to_turn()
    {
        const int tries = 4000;
        // The index is the turn in which the state ended. With a maximum of 8 the last index is 8,
        // so a state that lasted longer would throw.
        var ended = new int[9];
        for (var i = 0; i < tries; i++)
        {
            // It may end from turn 5 on and must have ended by turn 8.
            game.stat_counter_set(app, Hero, 1, 5, 8);
            var turn = 1;
            while (game.stat_counter_reset(app, Hero, 1, 1 << StatusPoison, 0) == 0) turn++;
            ended[turn]++;
        }
        Assert.Equal(0, ended[..5].Sum());
        // About a quarter end in turn 5. Half of the remaining three quarters end in turn 6, which
        // is 0.375 of all tries and lies inside the next range.
        Assert.InRange(ended[5], tries * 0.22, tries * 0.28);
        Assert.InRange(ended[6], tries * 0.34, tries * 0.41);
        Assert.True(ended[8] > 0);
        game.stat_counter_set(app, Hero, 31, 99, 99);
        // Counts of 99 mean without end. The 200 calls go well past 99, so a counter that merely
        // ran up to it would be caught.
        for (var i = 0; i < 200; i++) Assert.Equal(0, game.stat_counter_reset(app, Hero, 31, 4, 2));
    }

    /// <summary>The word is for whoever chooses an order meanwhile: strike, guard, rely on a barrier, or expect help for the others.</summary>
    [Theory]
    [InlineData("Magic coming: guard!", 5)]
    [InlineData("Magic coming: guard!", 274)]
    [InlineData("Winding up: guard!", 243)]
    [InlineData("Wide open: hit it!", 294)]
    [InlineData("Up to something...", 292)]
    public void Who_prepares_a_skill_shows_it_until_his_turn_comes(string word, int skill)
    {
        var row = game.skill_data_tbl[skill];
        // The row is the table's own array, so the old charge has to be put back for whoever reads
        // this skill later.
        var charge = row[SkillCharge];
        row[SkillCharge] = 20;
        (app.btl_pha, app.btl_chr_flg[Foe], app.btl_chr_skill[Foe]) = (BTLPHA_ACT, 1 << 2, (short)skill);
        for (var step = 0; step < 200; step++) game.dam_draw(app);
        // After 200 draws there is still exactly one word: it neither fades nor is added again.
        Assert.Equal([word], game.state_words[Foe].Select(w => w.Text));
        (app.act_chr_flg, app.btl_act_que_tbl[0]) = (true, Foe);
        // The foe now heads the queue and acts, which takes the word away within three draws.
        for (var step = 0; step < 3; step++) game.dam_draw(app);
        row[SkillCharge] = charge;
        Assert.Empty(game.state_words[Foe]);
    }

    /// <summary>
    /// An enemy prepares something for the hero: he may guard if his turn comes first, who comes before him reads whom to look after,
    /// and whoever comes first may break it off.
    /// </summary>
    [Theory]
    [InlineData(238, Hero, "Winding up: guard!", true)]
    [InlineData(238, Priestess, "Aiming at Hero", true)]
    [InlineData(243, Foe, "Winding up...", true)]
    [InlineData(272, Priestess, "Casting at Hero", false)]
    [InlineData(294, Priestess, "Wide open: hit it!", false)]
    [InlineData(294, Foe, "Casting...", false)]
    public void Nobody_is_told_to_do_what_he_has_no_turn_for(short skill, int next, string word, bool blow)
    {
        // The words "at Hero" are built from this name.
        app.ply_name_tbl[0] = "Hero";
        (app.btl_pha, app.btl_chr_flg[Foe], app.btl_chr_skill[Foe], app.btl_chr_skill_tag[Foe]) = (BTLPHA_RUN, 1 << 2, skill, Hero);
        // The smallest count acts first: next has 1, the foe 500, the others 1000. If next is the
        // foe itself, nobody comes before it and the word holds no advice.
        for (var actor = 0; actor < 4; actor++) app.btl_act_que_time_cnt[actor] = actor == next ? 1 : actor == Foe ? 500 : 1000;
        Assert.Equal(word, game.WordBelow(app, Foe));
        Give(Foe, "shrunk"); // and can't strike so any more
        // Shrinking takes the word from blows (238, 243) but leaves it to magic (272, 294).
        Assert.Equal(blow ? null : word, game.WordBelow(app, Foe));
        Give(Foe, "sleep"); // and forgets what it prepared
        Assert.Null(game.WordBelow(app, Foe));
    }

    /// <summary>Nobody has to guess what his own party is up to, or to strike it.</summary>
    [Fact]
    public void Members_say_only_that_they_prepare_something()
    {
        // Whoever heads the queue is the one who uses the skill.
        app.btl_act_que_tbl[0] = Priestess;
        for (var skill = 1; skill < 300; skill++)
        {
            // Skills with a charge of 10 are left out; the others must show a word.
            if (game.skill_data_tbl[skill][SkillCharge] == 10) continue;
            foreach (var target in (int[])[Hero, Foe])
            {
                // The skill is handed over through the list; the 0 in the next call is its place
                // there.
                app.have_item_list[0] = (short)skill;
                game.btl_skill_use_dat_set(app, 0, target);
                Assert.True(game.state_words[Priestess].Single().Text is "Casting..." or "Winding up...", $"{skill}: {game.state_words[Priestess][0].Text}");
                // Without this, Single would find two words in the next round.
                game.state_words[Priestess].Clear();
            }
        }
    }

    [Fact]
    public void Unusual_enemies_are_called_so_while_somebody_chooses()
    {
        app.btl_esc_flg = true;
        app.btl_pha = BTLPHA_ENEMY_TARGET;
        // Bit 26 marks a leader and bit 27 metal; both go into one word, metal first.
        app.btl_chr_flg2[Foe] |= 1 << 26 | 1 << 27;
        game.dam_draw(app);
        Assert.Equal(["Metal, Leader"], game.state_words[Foe].Select(word => word.Text));
        app.btl_pha = BTLPHA_RUN;
        // Once the choosing is over, the word may take some draws to vanish.
        for (var step = 0; step < 40; step++) game.dam_draw(app);
        Assert.Empty(game.state_words[Foe]);
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(18, false)] // whose friends grow stronger when he falls
    public void Only_leaders_who_help_their_friends_are_to_be_felled(sbyte rule, bool told)
    {
        (app.btl_pha, app.leader_kouka) = (BTLPHA_ENEMY_TARGET, rule);
        app.btl_chr_flg2[Foe] |= 1 << 26;
        game.dam_draw(app);
        // The hint depends on leader_kouka: rule 5 brings it up, rule 18 doesn't, though both foes
        // are leaders.
        Assert.Equal(told, app.btl_hint_time > 0);
    }

    /// <summary>A sleeper, a healer or a caller would else be known only after it had hurt, or never.</summary>
    [Theory]
    [InlineData("Dozing: let it be", 323)]
    [InlineData("Heals others", 309)]
    [InlineData("Calls others", 292)]
    [InlineData("Grows each turn", 314)]
    [InlineData("Soon hits back", 327)]
    [InlineData("Soon reflects blows", 234)]
    [InlineData("Sends to sleep", 281)]
    [InlineData("Shrinks you", 297)]
    public void Enemies_that_want_an_answer_say_so_before_their_first_turn(string word, int skill)
    {
        const int watchful = 17; // uses its first skill in every turn
        (app.btl_pha, app.btl_emy_skill[0][0], app.btl_mst_thk[0]) = (BTLPHA_ENEMY_TARGET, (short)skill, watchful);
        game.dam_draw(app);
        Assert.Equal([word], game.state_words[Foe].Select(w => w.Text));
        // One lost point is enough to show that the foe was hurt. That ends the dozing word of
        // skill 323, while the others stay.
        app.btl_chr_hp[Foe]--;
        for (var step = 0; step < 40; step++) game.dam_draw(app);
        Assert.Equal(skill != 323, game.state_words[Foe].Count > 0);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void What_an_enemy_wants_is_read_below_it_if_the_bag_holds_it(int held)
    {
        // The same number names the wanted item and finds its count in the bag, counted from
        // SF_ITEM_CNT.
        const int healJelly = 1;
        (app.btl_pha, app.emy_req_use_item[0], app.scr_flg[SF_ITEM_CNT + healJelly]) = (BTLPHA_ENEMY_TARGET, healJelly, (sbyte)held);
        game.dam_draw(app);
        // held serves as the expected number of words too, which works because it is only 0 or 1.
        Assert.Equal(held, game.state_words[Foe].Count(word => word.Text == "Wants Heal Jelly"));
    }

    /// <summary>Who grows does so twice, though its strength wears off; hedgehogs bristle in their first turn only, and a matron heals three times.</summary>
    [Theory]
    [InlineData(314, 34, 1, true)]
    [InlineData(314, 34, 2, false)]
    [InlineData(234, 88, 0, true)]
    [InlineData(234, 88, 1, false)]
    [InlineData(309, 53, 1, true)]
    [InlineData(309, 53, 3, false)]
    public void Nobody_announces_what_it_will_not_do_again(short skill, short temper, short turns, bool announced)
    {
        (app.btl_emy_skill[0], app.btl_mst_thk[0]) = ([skill, -1, -1, -1, -1], temper);
        (app.btl_pha, app.btl_chr_turn[Foe]) = (BTLPHA_ENEMY_TARGET, turns);
        // The turn and all these counters get the same number, so a case holds whichever of them
        // the temper goes by.
        Array.Fill(app.btl_mon_ev_cnt[0], (sbyte)turns);
        game.dam_draw(app);
        Assert.Equal(announced, game.state_words[Foe].Count > 0);
        game.state_words[Foe].Clear();
    }

    /// <summary>Whatever it was that changed somebody, a word beside the body tells of it.</summary>
    [Fact]
    public void Changes_are_told_in_words()
    {
        // Draws once, then empties the list, so each call returns only what has changed since the
        // last.
        string[] Told(int idx)
        {
            game.dam_draw(app);
            string[] words = [.. game.state_words[idx].Select(word => word.Text)];
            game.state_words[idx].Clear();
            return words;
        }

        app.btl_pha = BTLPHA_START;
        app.btl_chr_stat[Hero] |= 1 << StatusVirus; // he brought it along
        // A state already there at the start is no change and gets no word.
        Assert.Empty(Told(Hero));
        app.btl_pha = BTLPHA_RUN;
        game.kyoutuu_stat_set(app, Hero, StatusPoison, 0, 200, 0, 0);
        game.kyoutuu_stat_set(app, Foe, 4, -25, 0, 0, 1);
        game.kyoutuu_stat_set(app, Foe, 5, -25, 0, 0, 1);
        Assert.Equal(["Poisoned"], Told(Hero));
        // Two falls before one draw are joined into one word.
        Assert.Equal(["SPD STR down"], Told(Foe));
        Assert.Empty(Told(Hero));
    }

    [Theory]
    [InlineData(Hero)]
    [InlineData(Foe)]
    public void What_the_virus_brings_is_said_before_what_comes_of_it(int actor)
    {
        app.scr_flg[114] = 1; // no lesson first
        game.btl_msg_log_set2(app, "Due to virus, Confusion resulted...", 30);
        app.btl_act_que_tbl[0] = (short)actor;
        app.btl_chr_stat[actor] |= 1 << StatusConfusion;
        app.tag_lock_idx[0] = -1;
        app.btl_pha = BTLPHA_ACT;
        game.btl_main(app);
        // The cause keeps the first line and the confusion goes to the second; in the other order
        // it would read as if it came from nowhere.
        Assert.StartsWith("Due to virus", app.btl_msg_log_tbl);
        Assert.EndsWith(" is confused...", app.btl_msg_log_tbl2);
    }

    [Fact]
    public void What_the_one_before_did_is_no_cause_of_sleep()
    {
        game.btl_msg_log_set2(app, "Scarecrow: Blizzard", 30);
        app.btl_act_que_tbl[0] = Hero;
        app.btl_chr_stat[Hero] |= 1 << StatusSleep;
        // A start count of 9 keeps the sleep from ending in this very turn.
        Array.Fill(app.btl_stat_chk_start_cnt[Hero], (sbyte)9);
        app.btl_pha = BTLPHA_TURN_START;
        game.btl_main(app);
        // Unlike the virus line, the old message is replaced, and the second line stays empty.
        Assert.EndsWith(" is asleep...", app.btl_msg_log_tbl);
        Assert.Empty(app.btl_msg_log_tbl2);
    }

    /// <summary>What the bag holds comes first, then a friend's spell; what nobody has can be bought.</summary>
    [Theory]
    [InlineData(1, 900, "Cure Matter")]
    [InlineData(0, 900, "Twilight Gift")]
    [InlineData(0, 0, "Cure Matter")] // her magic is spent
    [InlineData(0, 900, "Cure Matter", 7)] // the bout without magic
    public void Whoever_sleeps_through_a_turn_reads_what_would_wake_him(int held, int magic, string help, int bout = -1)
    {
        (app.scr_flg[SF_ARENA_BATTLE], app.scr_hensu[SV_ARENA_CUP], app.scr_hensu[SV_ARENA_LEVEL]) = ((sbyte)(bout < 0 ? 0 : 1), (short)(bout / 3), (short)(bout % 3));
        const int cureMatter = 21, twilightGift = 9;
        app.scr_flg[SF_ITEM_CNT + cureMatter] = (sbyte)held;
        // Each member has 15 entries of skill bits, hence the offset, and skill 9 is passed as 10.
        sint_bit_set(app.scr_hensu, SV_SKILL_BITS + 15 * Priestess, 15, twilightGift + 1, 1);
        app.scr_hensu[SV_CHR_ELEMS + 3 * Priestess] = 0;
        app.btl_chr_sp_write[Priestess] = magic;
        app.btl_act_que_tbl[0] = Hero;
        app.btl_chr_stat[Hero] |= 1 << StatusSleep;
        // As above, the sleeper must not wake before the help is written.
        Array.Fill(app.btl_stat_chk_start_cnt[Hero], (sbyte)9);
        app.btl_pha = BTLPHA_TURN_START;
        game.btl_main(app);
        // A held cure is named first. Without one, 900 magic lets the priestess offer Twilight
        // Gift. With 0 magic, or in bout 7 (cup 2, level 1), the spell is out and the cure is
        // named although the bag is empty.
        Assert.Contains(help, app.btl_lingers);
    }
}
