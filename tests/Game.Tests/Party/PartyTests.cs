/*
 * Plays the rules on experience, bags, gold, weapons, elements, healing and smithing directly
 * against the state of a new game. The tests call methods of gameSystem with the shared app object
 * and read the results back from v, the array of save variables, or from the work fields of app. A
 * worn weapon has its own entry outside the bag, and the bag's entries refer to numbered weapon
 * records, so many tests follow one weapon through all three. The steps within a test build on
 * each other, and their order matters.
 */
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Party;

/// <summary>Rules of the party on a new game: hero 0 alone, the others ready to join.</summary>
public sealed class PartyTests : NewGame
{
    /// <summary>
    /// item_chk takes its amount from app.item_chk_cnt and not as an argument, so the field has to
    /// be set right before the call. As the tests below use it, flg 1 puts items in and 0 takes
    /// them out, while 3 and 2 ask about the same two.
    /// </summary>
    int Chk(int item, int flg, int count)
    {
        app.item_chk_cnt = count;
        return system.item_chk(app, item, flg);
    }

    /// <summary>
    /// Fills the six party places in order and puts -1 into the rest: Join(0, 1, 2) gives 0, 1, 2,
    /// -1, -1, -1.
    /// </summary>
    void Join(params int[] party)
    {
        for (var i = 0; i < 6; i++) v[SV_PARTY + i] = (short)(i < party.Length ? party[i] : -1);
    }

    /// <summary>
    /// The first number is the hero. The next eight follow the order of the modes 8, 9, 2, 3, 4, 5,
    /// 0, 1, and the last is his SV_CHR_BP_MAX. For hero 0, mode 8 gives 106 and mode 2 gives 21.
    /// </summary>
    [Theory]
    [InlineData(0, 106, 46, 21, 14, 16, 19, 41, 34, 20)]
    [InlineData(1, 95, 52, 23, 17, 24, 14, 23, 35, 20)]
    [InlineData(2, 158, 71, 45, 20, 34, 26, 45, 76, 40)]
    [InlineData(3, 208, 107, 41, 29, 46, 37, 41, 94, 60)]
    public void Heroes_begin_with_their_statistics(int chr, params int[] expected) =>
        Assert.Equal(expected, new[] { 8, 9, 2, 3, 4, 5, 0, 1 }.Select(mode => system.chr_para_get(app, chr, mode)).Append(v[SV_CHR_BP_MAX + chr]));

    [Fact]
    public void Experience_waits_as_pending_levels_and_carries_over()
    {
        // The result is the number of levels gained, which exp_dat_set doesn't apply: the caller
        // raises SV_CHR_LEVEL and then lets lvup_dat_set add the gains. Hero 0 goes from 106, 46
        // and 21 to 126, 50 and 25 in the modes 8, 9 and 2.
        Assert.Equal(1, system.exp_dat_set(app, 0, 30));
        Assert.Equal((2, 30, 30), (v[SV_CHR_LEVEL], sint_get(v, SV_CHR_NEXT_EXP), sint_get(v, SV_CHR_TOTAL_EXP)));
        v[SV_CHR_LEVEL]++;
        system.lvup_dat_set(app, 0, 1);
        Assert.Equal([126, 50, 25], new[] { 8, 9, 2 }.Select(m => system.chr_para_get(app, 0, m)));
        Assert.Equal(30, v[SV_CHR_BP]);

        // Near the last level a huge gain ends quietly; the fallen gain nothing.
        app.lvup_cnt[0][0] = 0;
        // From 997 even 900,000,000 points give a single level, and SV_CHR_NEXT_EXP ends at 0 with
        // nothing carried on. The pending count had to be cleared first, since the level from
        // above was applied by hand.
        v[SV_CHR_LEVEL] = 997;
        Assert.Equal(1, system.exp_dat_set(app, 0, 900_000_000));
        Assert.Equal(0, sint_get(v, SV_CHR_NEXT_EXP));
        // Hit points are kept in two halves, low and high, which sint_set2 writes together; with 0
        // in both the hero has fallen.
        sint_set2(v, SV_CHR_HP, SV_CHR_HP_HIGH, 0);
        Assert.Equal(0, system.exp_dat_set(app, 0, 100));
    }

    [Fact]
    public void Lasting_bonuses_never_push_a_statistic_past_its_limit()
    {
        // The limit of 9999 holds for the sum, not for the base. The other shares come to 15 here,
        // so the base is cut to 9999 - 15 = 9984, which is even below the 9990 it had.
        v[SV_STR_BASE] = 9990;
        system.stat_add_set(app, 0, 2, 15, 1);
        Assert.Equal((9984, 9999), (v[SV_STR_BASE], system.chr_para_get(app, 0, 2)));
    }

    [Fact]
    public void Bags_hold_up_to_99_and_forget_what_is_used_up()
    {
        // SF_ITEM_STATE tells more than the result: 1 after a plain gain, 2 where the amount
        // doesn't fit, 0 when the bag no longer has the item. So 97 + 5 still returns 1, but with
        // state 2, and the count stops at 99.
        Assert.Equal(1, Chk(5, 1, 97));
        Assert.Equal((1, 1), (system.have_item_list_chk(app, 5), app.scr_flg[SF_ITEM_STATE]));
        Assert.Equal((1, 2), (Chk(5, 3, 5), app.scr_flg[SF_ITEM_STATE]));
        Assert.Equal((1, 2), (Chk(5, 1, 5), app.scr_flg[SF_ITEM_STATE]));
        Assert.Equal(99, system.get_have_item_num(app, 5));
        // Asking for 100 out of 99 is refused, yet really taking 120 empties the entry instead of
        // going below zero, and the item leaves the list.
        Assert.Equal((0, 2), (Chk(5, 2, 100), app.scr_flg[SF_ITEM_STATE]));
        Assert.Equal((0, 0), (Chk(5, 0, 120), app.scr_flg[SF_ITEM_STATE]));
        Assert.Equal(0, system.have_item_list_chk(app, 5));

        Chk(301, 1, 1);
        Assert.Equal(0x401, v[SV_GOT_ITEM]);
        // With item number 0, item_chk takes the item from SV_GIVE_ITEM, here 12, and sets that
        // variable back to 0.
        v[SV_GIVE_ITEM] = 12;
        Chk(0, 1, 2);
        Assert.Equal((2, 0), (system.get_have_item_num(app, 12), v[SV_GIVE_ITEM]));
    }

    [Fact]
    public void Gold_stays_in_its_range_and_spending_is_counted()
    {
        // Only what was really paid counts as spent: the purse had 300, so a price of 500 leaves 0
        // and adds 300. Income stops at 99,999,999 and leaves the count of spending alone.
        system.hen_gold_add(app, -500);
        Assert.Equal((0, 300), (sint_get(v, SV_GOLD), sint_get(v, SV_CNT_GOLD_SPENT)));
        system.hen_gold_add(app, int.MaxValue);
        Assert.Equal((99_999_999, 300), (sint_get(v, SV_GOLD), sint_get(v, SV_CNT_GOLD_SPENT)));
    }

    [Fact]
    public void The_weapon_bag_has_room_for_100_and_more_with_stock_orbs()
    {
        // The worn weapon counts, too: 98 new ones make 99. Of the next three only one fits, which
        // state 2 reports. Six of item 339 raise the limit to 150.
        Chk(75, 1, 98);
        Assert.Equal((99, 0x10F), (system.get_have_wep_num(app), v[SV_GOT_ITEM]));
        Chk(61, 1, 3);
        Assert.Equal((100, 2), (system.get_have_wep_num(app), app.scr_flg[SF_ITEM_STATE]));
        Chk(339, 1, 6);
        Chk(61, 1, 99);
        Assert.Equal(150, system.get_have_wep_num(app));
    }

    [Fact]
    public void Whoever_joins_brings_a_weapon_that_stays_however_full_the_bag_is()
    {
        // 99 and the worn weapon of hero 0 fill the bag to 100. What hero 1 brings must still go
        // into it when taken off, which makes 101; an ordinary find gets no place after that.
        Chk(61, 1, 99);
        const int own = 0x1000 | 92;
        system.item_soubi_sub(app, 0, -1, 1, own, 0, 0);
        system.item_soubi_sub(app, 0, NoItem, 1, -1, 0, 0);
        Assert.Equal((101, 1), (system.get_have_wep_num(app), system.get_have_wep_num(app, 92, 1)));
        Chk(61, 1, 1);
        Assert.Equal(101, system.get_have_wep_num(app));

        // Older games gave no record to such a weapon: it waits for room.
        (v[SV_EQ_WEAPON + 1], v[SV_EQ_WEAPON_REC + 1]) = (95, 0);
        system.item_soubi_sub(app, 0, NoItem, 1, -1, 0, 0);
        Assert.Equal((0, -1), (system.get_have_wep_num(app, 95, 1), v[SV_GIFTS + 95]));
    }

    [Fact]
    public void Weapons_keep_their_records_through_bag_and_hand()
    {
        // Kinds and values alternate: kind 1 has 5, kind 3 has 40, kind 24 has 10. The modes 1 to
        // 3 of get_wep_param read the values in that order, while get_wep_param_chk searches by
        // kind and returns -1 for one that the weapon lacks, such as 9.
        short[] param = [1, 5, 3, 40, 24, 10, 0, 0, 0, 0];
        param.CopyTo(app.tbox_wep_param, 0);
        Chk(61, 1, 1);
        // An entry of the bag keeps the number of its record above the low byte.
        var record = (v[SV_HAVE_WEP_LIST] >> 8) & 0xFF;
        Assert.Equal([0, 5, 40, 10, 0, 0], new[] { 0, 1, 2, 3, 4, 5 }.Select(m => system.get_wep_param(app, record, m)));
        Assert.Equal((2, 40, -1), (system.get_wep_slot_num(app, record), system.get_wep_param_chk(app, record, 3), system.get_wep_param_chk(app, record, 9)));

        var first = v[SV_EQ_WEAPON_REC];
        // The item to wear carries its record in the upper 16 bits, which tells equal weapons
        // apart. The weapon worn before takes over the bag entry with its own record, so the total
        // stays 2.
        system.item_soubi_sub(app, 0, 61 | (record << 16), 0, -1, 0, 0);
        Assert.Equal((2, record, (first << 8) | 0), (system.get_have_wep_num(app), v[SV_EQ_WEAPON_REC], v[SV_HAVE_WEP_LIST]));
        system.item_soubi_sub(app, 0, NoItem, 0, -1, 0, 0);
        Assert.Equal((2, 2), (system.get_have_wep_num(app), system.get_have_wep_list_top(app)));

        // Without its bag entry nothing refers to the first record any more. The check releases
        // it, so that it reads -1, and keeps the record of the other weapon.
        v[SV_HAVE_WEP_LIST] = -1;
        system.wep_work_err_chk(app);
        Assert.Equal((-1, 0), (system.get_wep_param(app, first, 0), system.get_wep_param(app, record, 0)));
    }

    [Fact]
    public void Element_accessories_open_and_close_element_slots()
    {
        // Putting on 243 takes it out of the bag, opens the elements 0 and 1 beside the hero's own
        // 2, and caps both at 50. Taking it off must undo all of this.
        Chk(243, 1, 1);
        system.item_soubi_sub(app, 2, 243, 0, -1, 0, 0);
        Assert.Equal([2, 0, 1], v[SV_CHR_ELEMS..(SV_CHR_ELEMS + 3)]);
        Assert.Equal((50, 50, 0), (v[SV_ELEM_CAP], v[SV_ELEM_CAP2], system.get_have_item_num(app, 243, 1)));
        Assert.Equal(0, system.ring_soubi_ok_chk(app, 0, 1, 240));
        Assert.Equal(1, system.ring_soubi_ok_chk(app, 0, 1, 250));
        system.item_soubi_sub(app, 2, NoItem, 0, -1, 0, 0);
        Assert.Equal([2, -1, -1], v[SV_CHR_ELEMS..(SV_CHR_ELEMS + 3)]);
        Assert.Equal(1, system.get_have_item_num(app, 243, 1));

        // Of two rings for one element the better one counts, on whichever hand.
        const int highNoon = 8, light = 1, ring = 240, betterRing = 244;
        // Skill bits count from one, 15 to a variable, so skill 8 has bit 9. Both orders of the
        // rings are tried, because a rule that lets the last ring win would pass one of them.
        sint_bit_set(v, SV_SKILL_BITS, 15, highNoon + 1, 1);
        v[SV_ELEM_LEVEL] = 98;
        foreach (var (first, second) in new[] { (ring, betterRing), (betterRing, ring) })
        {
            system.item_soubi_sub(app, 2, first, 0, -1, 0, 1);
            system.item_soubi_sub(app, 3, second, 0, -1, 0, 1);
            system.use_skill_list_set(app, light, 0, 1);
            Assert.Contains((short)highNoon, app.have_item_list[..app.have_item_list_max]);
        }
    }

    [Fact]
    public void Looking_at_bare_statistics_leaves_everything_worn()
    {
        // The copy covers all save variables, so gear that get_stat took off and didn't put back
        // exactly would show.
        var before = (short[])v.Clone();
        Assert.True(system.get_stat(app, 0, 2, 2) <= system.get_stat(app, 0, 2, 0));
        Assert.Equal(before, v);
    }

    [Fact]
    public void Practice_replaces_a_weapon_skill_by_its_next_tier()
    {
        // Gives each of the three tiers its own binary digit: 1, 2 or 4 means that one tier alone
        // is known, and any other sum would betray an old tier left behind.
        int Known() => Enumerable.Range(0, 3).Sum(t => sint_bit_get(v, SV_SKILL_BITS, 15, 31 + t) << t);
        v[SV_BSKILL_LV] = 18;
        v[SV_BSKILL_EXP] = 4;
        system.bskill_exp_add(app, 0, 30);
        Assert.Equal((19, 0, 2), (v[SV_BSKILL_LV], v[SV_BSKILL_EXP], Known()));
        v[SV_BSKILL_LV] = 48;
        v[SV_BSKILL_EXP] = 4;
        system.bskill_exp_add(app, 0, 31);
        Assert.Equal(4, Known());
        // Further levels keep the highest tier alone.
        v[SV_BSKILL_EXP] = 4;
        system.bskill_exp_add(app, 0, 32);
        Assert.Equal((50, 4), (v[SV_BSKILL_LV], Known()));
    }

    [Fact]
    public void Element_points_become_levels_up_to_the_cap()
    {
        // Only one level is left above 97, so the surplus of the 340 points is dropped, not saved
        // up. Under a cap of 50, level 48 likewise gains one and loses the rest.
        v[SV_ELEM_LEVEL + 16] = 97;
        v[SV_ELEM_POINTS + 16] = 340;
        Assert.Equal((1, 0), (system.magic_lv_up_chk(app, 0, 2, 0, 0), v[SV_ELEM_POINTS + 16]));
        v[SV_ELEM_CAP] = 50;
        v[SV_ELEM_LEVEL] = 48;
        v[SV_ELEM_POINTS] = 200;
        Assert.Equal((1, 0), (system.magic_lv_up_chk(app, 0, 0, 0, 1), v[SV_ELEM_POINTS]));
        // Who wears the ring of his own element learns it sooner, not further.
        const int voidRing = 246;
        system.item_soubi_sub(app, 2, voidRing, 0, -1, 1, 1);
        v[SV_ELEM_LEVEL + 16] = 95;
        for (var fight = 0; fight < 3; fight++) system.skl_point_dat_set(app, 0, 999);
        // Levels gained in a fight wait in lvup_cnt, so they are added to the saved level of 95;
        // three fights with 999 points each must not lead past 98.
        Assert.Equal(98, v[SV_ELEM_LEVEL + 16] + app.lvup_cnt[0][0] + app.lvup_cnt[1][0]);
    }

    [Fact]
    public void Quick_healing_spends_nothing_on_the_fallen()
    {
        Join(0, 1, 2);
        Assert.Equal(HealNotNeeded, system.hp_auto_heal(app));
        // Hero 0 has fallen while the others are unhurt, so there is still nothing to heal. Only
        // the wound of hero 2 below makes hero 1 spend magic points; once he has none, nobody can
        // heal.
        sint_set2(v, SV_CHR_HP, SV_CHR_HP_HIGH, 0);
        Assert.Equal(HealNotNeeded, system.hp_auto_heal(app));
        sint_set2(v, SV_CHR_HP + 2, SV_CHR_HP_HIGH + 2, 1);
        int before = v[SV_CHR_MP + 1];
        Assert.Contains(system.hp_auto_heal(app), new[] { HealedAll, HealOutOfMp });
        Assert.True(v[SV_CHR_MP + 1] < before);
        Assert.Equal(0, system.chr_para_get(app, 0, ParaHp));
        Assert.True(system.chr_para_get(app, 2, ParaHp) > 1);
        v[SV_CHR_MP + 1] = 0;
        sint_set2(v, SV_CHR_HP + 2, SV_CHR_HP_HIGH + 2, 1);
        Assert.Equal(HealNobodyCan, system.hp_auto_heal(app));
    }

    [Fact]
    public void A_transfer_fills_gaps_and_never_overwrites_an_effect()
    {
        // After the plus level come four pairs of effect and value. The target has gaps in its
        // second and fourth pair, which take 12 and 13; its own 23 and 5 stay, and the material's
        // 24 and 23 find no place.
        short[] target = [0, 23, 10, 0, 0, 5, 20, 0, 0], material = [0, 12, 40, 24, 20, 13, 35, 23, 50];
        system.add_have_wep_item(app, 61, 0, target);
        system.add_have_wep_item(app, 62, 0, material);
        app.show_chr = 0;
        system.wep_list_set(app, 0);
        // The lists hold places of the bag: 0 is the target, 1 the material. Both lists must be
        // filled before a place is looked up, the second only up to mnuMax.
        app.itemIdx = Array.IndexOf(app.have_item_list, (short)0);
        system.wep_list_set2(app, 0, 0, 0);
        app.menu_csr = Array.IndexOf(app.shop_item_list, (short)1, 0, app.mnuMax);
        Assert.Equal(0, system.ChooseTransfer(app));
        system.custom_end(app, 1);
        var record = (v[SV_HAVE_WEP_LIST] >> 8) & 0xFF;
        Assert.Equal([23, 12, 5, 13], Enumerable.Range(10, 4).Select(m => system.get_wep_param(app, record, m)));
        Assert.Equal(2, system.get_have_wep_num(app));
    }

    [Fact]
    public void Synthesis_turns_other_weapons_into_plus_levels()
    {
        // One plain weapon and three at plus 60 serve as material. Switching one off and on again
        // must restore the exact sums, or custom_end would credit levels that no weapon paid for.
        // In the end only the worn weapon is left, with all the levels.
        for (var i = 0; i < 4; i++) system.add_have_wep_item(app, 61, 0, [(short)(i == 0 ? 0 : 60)]);
        system.wep_list_set(app, 0);
        app.itemIdx = 0; // the worn weapon
        system.PrepareSynthesis(app);
        for (var i = 0; i < app.mnuMax; i++) system.ToggleMaterial(app, i);
        var (all, levels) = (app.custom_add_exp, app.custom_add_lv);
        system.ToggleMaterial(app, 0);
        Assert.True(app.custom_add_exp < all);
        system.ToggleMaterial(app, 0);
        Assert.Equal((all, levels), (app.custom_add_exp, app.custom_add_lv));
        Assert.True(levels > 0);
        system.custom_end(app, 0);
        Assert.Equal((levels, 1), (system.get_wep_param(app, v[SV_EQ_WEAPON_REC], WeaponPlus), system.get_have_wep_num(app)));
    }
}
