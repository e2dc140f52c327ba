/*
 * Checks what btl_death_set does when somebody falls: it pays experience, points and items, opens
 * crates and shortens the queue of turns. Revival, learning and theft are tested beside it. Arena
 * supplies the small battle of Hero, Priestess, Foe and SecondFoe, whose fields are set before a
 * call and read after it. Arrays for enemies count Foe as 0 and SecondFoe as 1, while arrays for
 * fighters use the constants themselves.
 */
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

public class RewardTests(BuiltTables built) : Arena(built)
{
    /// <summary>
    /// Returns the row itself, so what a test writes here is what the game reads for Foe. Entry 14
    /// is experience, 16 to 18 are items and 21 holds flags.
    /// </summary>
    int[] Record => app.monster_dat_tbl[0];

    /// <summary>
    /// The three marks and the difficulty together multiply by 360, so 10 becomes 3,600. Foe leaves
    /// the queue and the others keep their order.
    /// </summary>
    [Fact]
    public void Variants_and_difficulty_multiply_experience()
    {
        Record[14] = 10;
        app.scr_flg[SF_DIFFICULTY] = 3;
        app.btl_chr_flg2[Foe] = 1 << 22 | 1 << 26 | 1 << 27;
        game.btl_death_set(app, Foe, 0);
        Assert.Equal(3600, app.btl_get_exp);
        Assert.Equal((1, 1), (app.btl_chr_death, app.btl_mst_max));
        Assert.Equal([Hero, Priestess, SecondFoe], app.btl_act_que_tbl[..3].Select(idx => (int)idx));
    }

    /// <summary>
    /// Between an agility of 69 and 70 the points go from 1 to 3. The first two rows differ only in
    /// btl_esc_flg and agree, so that flag doesn't change the points here.
    /// </summary>
    [Theory]
    [InlineData(true, 150, 2, 22)]
    [InlineData(false, 150, 2, 22)]
    [InlineData(true, 69, 1, 1)]
    [InlineData(true, 70, 1, 3)]
    public void Quick_and_large_enemies_teach_more(bool ordinary, int agility, int size, int points)
    {
        app.btl_esc_flg = ordinary;
        app.btl_chr_agl_keep[Foe] = (short)agility;
        app.btl_chr_size[Foe] = (short)size;
        game.btl_death_set(app, Foe, 0);
        Assert.Equal(points, app.btl_get_skill_point);
    }

    [Fact]
    public void Great_enemies_leave_their_rare_item_and_overkill_pays_a_little()
    {
        app.btl_esc_flg = false;
        (Record[14], Record[16], Record[17]) = (7, 1, 2);
        app.over_kill_num[Foe] = 3;
        game.btl_death_set(app, Foe, 0);
        Assert.Equal((1, 2, 1), (app.get_item_cnt, app.getItem[0], app.getItemRareLv[0]));
        Assert.Equal((1, 2), (app.btl_get_exp_bonus, app.btl_get_skill_point_bonus));
    }

    /// <summary>With the Snatching Saber something drops for certain here, if its bearer has felled the enemy.</summary>
    [Theory]
    [InlineData(Hero, Foe, 0, 20)]
    [InlineData(Foe, Priestess, 8, 20)] // strikes back
    [InlineData(Foe, Hero, 0, 18)] // is only the next in the queue
    public void Who_snatches_gets_more_of_those_he_fells(short actor, short next, int marks, int drops)
    {
        const int snatchingSaber = 78;
        Wear(Hero, snatchingSaber);
        (Record[16], Record[17], Record[18]) = (1, 2, 3);
        var left = 0;
        NextRoll(0);
        // Queue and counts are put back in each round because btl_death_set changes them. Mark 8
        // stands for striking back, where btl_counter_use_idx names the one who fells and not the
        // head of the queue. The rolls are set only once, before the loop, and the 18 of the last
        // row depends on those that follow.
        for (var i = 0; i < 20; i++)
        {
            (app.btl_act_que_tbl[0], app.btl_act_que_tbl[1], app.btl_chr_death) = (actor, next, 0);
            (app.get_item_cnt, app.rare_percentage_up, app.other_flg, app.btl_counter_use_idx) = (0, 70, marks, Hero);
            game.btl_death_set(app, Foe, 0);
            left += app.get_item_cnt;
        }
        Assert.Equal(drops, left);
    }

    [Fact]
    public void The_fallen_learn_nothing()
    {
        // Both start alike, so only the death can set them apart. The missing experience is an int
        // spread over two shorts, hence 2 * member.
        foreach (var member in new[] { Hero, Priestess })
        {
            sint_set2(app.scr_hensu, SV_CHR_HP + member, SV_CHR_HP_HIGH + member, 1000);
            sint_set(app.scr_hensu, SV_CHR_NEXT_EXP + 2 * member, 100);
        }
        game.btl_death_set(app, Priestess, 0);
        int Missing(int member)
        {
            game.exp_dat_set(app, member, 30);
            return sint_get(app.scr_hensu, SV_CHR_NEXT_EXP + 2 * member);
        }
        Assert.Equal((70, 100), (Missing(Hero), Missing(Priestess)));
    }

    /// <summary>The last boss takes all others along, and nobody hurries it.</summary>
    [Fact]
    public void A_great_enemy_fades_slowly_whoever_falls_with_it()
    {
        app.btl_chr_img_no[Foe] = 36;
        game.btl_death_set(app, Foe, 0);
        Assert.Equal((0, 42), (app.btl_chr_hp[SecondFoe], app.btldeathTime));
    }

    [Fact]
    public void Crates_open_instead_of_dying()
    {
        // Flag 0x100 and number 211 make Foe a crate. Its first death only opens it and leaves one
        // point of life, without counting it as dead; the second is final.
        Record[21] = 0x100;
        app.btl_emy_no[0] = 211;
        game.btl_death_set(app, Foe, 0);
        Assert.True(app.kibako_open_flg);
        Assert.Equal((1, 0), (app.btl_chr_hp[Foe], app.btl_chr_death));
        game.btl_death_set(app, Foe, 0);
        Assert.Equal((0, 1), (app.btl_chr_hp[Foe], app.btl_chr_death));
    }

    [Fact]
    public void What_a_crate_holds_is_taken_before_the_turn_ends()
    {
        const int gummy = 1;
        Record[21] = 0x100;
        (app.btl_emy_no[0], app.takara_item_idx[0], app.takara_kara_flg[0]) = (211, gummy, true);
        (app.btl_emy_no[1], app.btl_mon_name[1], app.kibako_open_chr_flg[1]) = (218, "Lid Popper", true);
        game.btl_death_set(app, Foe, 0);
        // Phase and text time are set back in each round, so btl_main comes to the end of the turn
        // without waiting for a message. A count of 1 shows that the content was taken just once.
        for (var step = 0; step < 20 && app.kibako_open_flg; step++)
        {
            (app.btl_pha, app.moji_time) = (BTLPHA_TURN_END, 0);
            game.btl_main(app);
        }
        Assert.Equal((false, 1), (app.kibako_open_flg, app.scr_flg[SF_ITEM_CNT + gummy]));
        Assert.Equal("Lid Popper", game.emy_name_get(app, SecondFoe)); // its neighbour woke long ago
    }

    [Fact]
    public void A_weapon_from_a_crate_waits_for_room_in_the_bag()
    {
        const int weapon = 84;
        app.item_chk_cnt = 99;
        game.item_chk(app, 61, 1);
        (app.takara_item_idx[0], app.takara_kara_flg[0]) = (weapon, true);
        game.get_takara_set(app, Foe, 1);
        Assert.NotEqual(0, app.scr_hensu[SV_GIFTS + weapon]);
    }

    [Fact]
    public void The_revived_stand_at_the_end_of_the_queue()
    {
        app.btl_chr_hp_max[SecondFoe] = 40_000_000;
        app.btl_chr_hp_max[Hero] = 30_000;
        (app.btl_chr_scale_kp[SecondFoe, 0], app.btl_chr_scale[SecondFoe, 0]) = (1.5f, 0.45f); // shrunk
        game.btl_death_set(app, SecondFoe, 0);
        game.btl_death_set(app, Hero, 0);
        // Half of 40,000,000 is 20,000,000. SecondFoe returns behind those still waiting and at
        // its kept width of 1.5, not the shrunk 0.45.
        game.revival_set(app, SecondFoe, 50);
        Assert.Equal([Priestess, Foe, SecondFoe], app.btl_act_que_tbl[..3].Select(idx => (int)idx));
        Assert.Equal((20_000_000, 340, 2), (app.btl_chr_hp[SecondFoe], app.btl_act_que_time_cnt[SecondFoe], app.btl_mst_max));
        Assert.Equal(1.5f, app.btl_chr_scale[SecondFoe, 0]);
        app.btl_chr_hp_max[Hero] = 30_000;
        // With a share of 0 the game uses its own, here 12,000 of 30,000. The save must receive
        // the same number as the battle.
        game.revival_set(app, Hero, 0);
        Assert.Equal((12_000, 12_000, 0), (app.btl_chr_hp[Hero], sint_get2(app.scr_hensu, SV_CHR_HP, SV_CHR_HP_HIGH), app.btl_ply_death));
    }

    [Fact]
    public void Thieves_take_each_thing_once()
    {
        (Record[16], Record[17], Record[18]) = (0, 1, 2);
        app.skillIdxSta = 153;
        game.skill_steal_set(app, Foe, 0);
        // Item 0 is a real item, so a zero in the list is loot too. One call takes all three, and
        // the second puts its message behind theirs, at index 3.
        Assert.Equal([0, 1, 2], app.steal_item_no[..3].Select(item => (int)item));
        Assert.Equal((1, 1, 1), (app.scr_flg[SF_ITEM_CNT], app.scr_flg[SF_ITEM_CNT + 1], app.scr_flg[SF_ITEM_CNT + 2]));
        game.skill_steal_set(app, Foe, 0);
        Assert.EndsWith("has no items to steal...", app.steal_msg[3]);
    }
}
