/*
 * Uses, gives away and discards goods on the item screen by keys and touches, as a player would.
 * The tests fill the bag with Hold before they open the screen, and afterwards compare what is
 * left, by Held, with the effect on the party's values in v. Thus they show that a thing is taken
 * exactly when it has helped. app.use_item_num is the item in hand, with -1 for none, and
 * app.selGrp the tab of the list, which have to be right again once a panel or message is gone.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

public sealed class ItemScreenTests : MenuDesk
{
    const int HealGummy = 0, CureMatter = 21, FlightFeather = 31, StrSeed = 39, Novel = 49, HeavyRing = 261;

    [Fact]
    public void Using_the_most_takes_only_what_heals()
    {
        v[SV_CHR_HP] = 6;
        Hold(HealGummy, 5);
        Open(EntryItems);
        game.Press(Button.A);
        game.Step(5);
        // These three moves lead from the single item to the button that uses the most.
        game.Press(Button.Down);
        game.Press(Button.Right);
        game.Press(Button.Down);
        game.Press(Button.A);
        // One gummy brings 6 hit points to 106, after which nothing is left to heal, so four of
        // the five stay.
        Assert.Equal(106, system.chr_para_get(app, 0, 6));
        Assert.Equal(4, Held(HealGummy));
    }

    [Fact]
    public void The_wheel_turns_pages_up_to_the_first_and_the_last()
    {
        for (var item = HealGummy; item < HealGummy + 12; item++) Hold(item, 1);
        Open(EntryItems);
        // Twelve goods make two pages, beginning at 0 and 8. Turning beyond either end stays there
        // and does not wrap round.
        foreach (var (notches, first) in ((int, int)[])[(1, 0), (-1, 8), (-1, 8), (1, 0)])
        {
            game.Platform.Input.TurnWheel(notches);
            game.Step(30);
            Assert.Equal(first, app.itemIdxSta);
        }
    }

    /// <summary>Takes the first item and, after a look, gives it to the first member.</summary>
    void GiveFirst()
    {
        game.Press(Button.A);
        game.Step(30);
        Keys(Button.A);
    }

    [Fact]
    public void The_last_seed_closes_the_panel_and_touches_nothing_else()
    {
        Hold(StrSeed, 1);
        Hold(StrSeed + 1, 3);
        var strength = system.chr_para_get(app, 0, 2);
        Open(EntryItems);
        GiveFirst();
        Assert.True(system.chr_para_get(app, 0, 2) > strength);
        for (var i = 0; i < 3; i++)
        {
            game.Press(Button.A);
            game.Step(25);
            // Stopping here matters: with the panel closed, one more A would take up the next
            // seed, which has moved to the first place.
            if (app.use_item_num == -1) break;
        }
        Assert.Equal(0, Held(StrSeed));
        Assert.Equal(3, Held(StrSeed + 1));
    }

    [Theory]
    [InlineData(42, 0, "Already at max!")]
    [InlineData(42, HeavyRing, "The ＳＰＤ base parameter is at the maximum.")] // which takes a tenth of the speed
    [InlineData(45, 0, "All base parameters are at the maximum.")]
    [InlineData(46, 0, "HP, MP & base parameters are at the maximum.")]
    public void A_seed_that_can_raise_nothing_stays_in_the_bag(int seed, int ring, string told)
    {
        // Stat 0 has a cap of its own, the other five share StatCap.
        for (var stat = 0; stat <= 5; stat++) system.stat_add_set(app, 0, stat, stat == 0 ? HpCap : StatCap, 1);
        // The ring lowers the speed in effect but not its base, so the seed is still refused, with
        // words that name the base.
        if (ring != 0) system.item_soubi_sub(app, 2, ring, 0, -1, 1, 1);
        Hold(seed, 2);
        Open(EntryItems);
        GiveFirst();
        Assert.Equal((told, 2), (app.diaStr, Held(seed)));
    }

    [Fact]
    public void Seeds_for_everything_raise_what_still_can_be_raised()
    {
        int[] Stats() => [.. Enumerable.Range(0, 6).Select(stat => system.get_stat(app, 0, stat, 2))];
        // One stat starts at its cap, to show that it does not keep the seed from raising the
        // others.
        system.stat_add_set(app, 0, 3, StatCap, 1);
        var before = Stats();
        Hold(45, 1);
        Hold(46, 3);
        Open(EntryItems);
        GiveFirst();
        Keys(Button.A);
        // Seed 45 gives 5 to stats 2 to 5 and leaves 0 and 1 alone; the capped one stays where it
        // is.
        Assert.Equal([before[0], before[1], before[2] + 5, StatCap, before[4] + 5, before[5] + 5], Stats());
        Keys(Button.A, Button.Down, Button.Right, Button.Down, Button.A); // all three at once
        // Each seed 46 gives 10 to stats 0 and 1, so three make 30.
        Assert.Equal((before[0] + 30, before[1] + 30, 0), (Stats()[0], Stats()[1], Held(46)));
    }

    /// <summary>What fills the gauge of a fight is drunk beforehand as well, but not by the dead.</summary>
    [Fact]
    public void The_brave_gauge_is_filled_up_to_its_end()
    {
        const int chargeJelly = 15;
        (v[SV_PARTY + 1], v[SV_CHR_HP + 1]) = (1, 0);
        (v[SV_CHR_BP], v[SV_CHR_BP_MAX], v[SV_CHR_BP + 1], v[SV_CHR_BP_MAX + 1]) = (20, 100, 20, 100);
        Hold(chargeJelly, 4);
        Open(EntryItems);
        Keys(Button.A, Button.A);
        Assert.Equal((70, 3), (v[SV_CHR_BP], Held(chargeJelly)));
        Keys(Button.A);
        // One jelly gives 50: 20 becomes 70, and the next stops at 100 instead of 120 but is used
        // up all the same.
        Assert.Equal((100, 2), (v[SV_CHR_BP], Held(chargeJelly)));
        Keys(Button.A);
        Assert.Equal(("Already at max!", 2), (app.diaStr, Held(chargeJelly)));
        Keys(Button.A, Button.Right, Button.A);
        // The second member has 0 hit points, so his gauge stays at 20 and the jelly in the bag.
        Assert.Equal(("Cannot use!", 20, 2), (app.diaStr, v[SV_CHR_BP + 1], Held(chargeJelly)));
    }

    /// <summary>The touch that dismisses "used up" lies over the tabs of the list.</summary>
    [Fact]
    public void After_the_last_of_all_goods_the_list_stays_where_it_was()
    {
        v[SV_CHR_HP] = 6;
        Hold(HealGummy, 1);
        Open(EntryItems);
        game.Press(Button.A);
        game.Step(5);
        game.Press(Button.A);
        game.Step(25);
        Assert.Equal(0, Held(HealGummy));
        game.Tap(480, 300);
        game.Step(5);
        // Tab 0 is still chosen, so the touch was spent on the message alone.
        Assert.Equal((-1, 0), (app.use_item_num, app.selGrp));
    }

    [Fact]
    public void A_cure_is_kept_for_whoever_is_ill()
    {
        // 0x4200 is 0x4000 and 0x200 together. The cure clears only 0x200 and leaves the floating.
        const short poisonedAndFloating = 0x4200, floating = 0x4000;
        v[SV_PARTY + 1] = 1;
        v[SV_CHR_STATUS + 1] = poisonedAndFloating;
        Hold(CureMatter, 1);
        Open(EntryItems);
        Keys(Button.A, Button.A);
        // The first member is well, so the cure is refused and kept.
        Assert.NotEqual(0, app.dialogFlg);
        Assert.Equal((1, poisonedAndFloating), (Held(CureMatter), v[SV_CHR_STATUS + 1]));
        Keys(Button.A, Button.Right, Button.A);
        Assert.Equal((0, floating), (Held(CureMatter), v[SV_CHR_STATUS + 1]));
        Keys(Button.A);
        Assert.Equal((0, 0), (app.have_item_list_max, app.selGrp)); // the emptied list, not the weapons
    }

    /// <summary>Ratona reads novels, Lulumi finds no pictures in them; nobody gives himself, a guest or whoever trusts him completely a present.</summary>
    [Fact]
    public void A_present_moves_the_trust_of_whoever_gets_it()
    {
        (v[SV_PARTY + 1], v[SV_PARTY + 2], v[SV_PARTY + 3]) = (7, 1, 3);
        (v[SV_GIFT_GAUGE + 1], v[SV_GIFT_GAUGE + 3]) = (100, 3);
        // The gauges go by character, not by place in the party: character 1 stands third,
        // character 3 fourth.
        Hold(Novel, 2);
        Open(EntryItems);
        Keys(Button.A);
        // The first three in the row refuse for different reasons: the giver himself, a guest, and
        // character 1, whose gauge is full at 100. Right then leads on, at last to the fourth.
        for (var refused = 0; refused < 3; refused++)
        {
            Keys(Button.A);
            Assert.Equal((true, 2), (app.dialogFlg != 0, Held(Novel)));
            Keys(Button.A, Button.Right);
        }
        v[SV_GIFT_GAUGE + 1] = 40;
        Keys(Button.Left);
        Give();
        // A welcome present adds 5, from 40 to 45.
        Assert.Equal((45, 3, 1), (v[SV_GIFT_GAUGE + 1], v[SV_GIFT_GAUGE + 3], Held(Novel)));
        Keys(Button.Right);
        Give();
        // An unwelcome one takes trust away, but 3 does not fall below 0. With the last novel gone
        // the panel closes.
        Assert.Equal((45, 0, 0), (v[SV_GIFT_GAUGE + 1], v[SV_GIFT_GAUGE + 3], Held(Novel)));
        Assert.Equal(0, app.mnuFlg & MenuGiftTarget);

        void Give()
        {
            Keys(Button.A);
            game.Step(20); // the gauge counts
            Keys(Button.A);
        }
    }

    [Fact]
    public void Only_marked_weapons_are_discarded_and_only_after_a_yes()
    {
        int[] weapons = [61, 62, 63];
        foreach (var weapon in weapons) system.add_have_wep_item(app, weapon, 0, [0]);
        Open(EntryItems);
        Keys(Button.Right, Button.Down);
        // Read from the list, as its order need not be that of the numbers above. Down skips this
        // entry because two stand in a row.
        int kept = app.have_item_list[1];
        Keys(Button.A, Button.Down, Button.A, Button.Down); // the first, the third, and on to the button
        // The question begins on no, so the second A discards nothing.
        Keys(Button.A, Button.A);
        Assert.Equal(weapons, Left());
        Keys(Button.A, Button.Right, Button.A, Button.A);
        Assert.Equal([kept], Left());
        Assert.Equal((0, 1), (app.mnuFlg & MenuDiscard, app.have_item_list_max));
        // Back from an emptied list the arrows choose another.
        Keys(Button.A, Button.Down, Button.A, Button.Right, Button.A, Button.B, Button.Right);
        Assert.Equal((0, 2), (app.mnuFlg & MenuDiscard, app.selGrp));

        // Filtering the fixed array keeps the result in its order, whatever the list shows.
        int[] Left() => [.. weapons.Where(weapon => system.get_have_wep_num(app, weapon, 1) > 0)];
    }

    /// <summary>
    /// A page holds eight goods, two to a row. The second Right leaves the right column and turns
    /// the page, to the ninth item at index 8.
    /// </summary>
    [Fact]
    public void Nine_goods_fill_two_pages()
    {
        for (var item = 0; item < 9; item++) Hold(item, 1);
        Open(EntryItems);
        Assert.Equal(9, app.have_item_list_max);
        game.Press(Button.Right);
        game.Press(Button.Right);
        game.Step(12);
        Assert.Equal(8, app.itemIdxSta);
        Assert.Equal(8, app.itemIdx);
        Assert.Equal(0, app.menu_pos_add_x);
    }

    [Fact]
    public void A_warp_without_a_place_to_go_costs_nothing()
    {
        Hold(FlightFeather, 2);
        v[SV_MAP_NO] = 1;
        // No town has been visited, so the feather has nowhere to lead.
        Array.Clear(v, SV_WARP_BITS, 3);
        Open(EntryItems);
        game.Press(Button.A);
        Assert.NotEqual(0, app.dialogFlg);
        game.Press(Button.A);
        game.Step(5);
        Assert.Equal(0, app.dialogFlg);
        Assert.Equal(2, Held(FlightFeather));
        // What is forbidden is not kept in hand: the next empty list would describe it.
        v[SV_WARP_BAN] = 1;
        Keys(Button.A, Button.A);
        Assert.Equal((0, -1), (app.dialogFlg, app.use_item_num));
    }

    [Fact]
    public void Towns_are_offered_in_the_order_of_the_world()
    {
        v[SV_MAP_NO] = 3;
        Array.Clear(v, SV_WARP_BITS, 3);
        // The bits are counted from one: bit 10 is town 9, the only one offered on map 3.
        sint_bit_set(v, SV_WARP_BITS, 3, 10, 1);
        system.menu_item_warp_init(app, system.menu_item_draw);
        Assert.Equal((1, 9), (app.mnuMax, app.shop_item_list[0]));
        // The first list has to be taken down before another is opened.
        system.kill_menu();

        v[SV_MAP_NO] = 0;
        for (var town = 0; town < 18; town++) sint_bit_set(v, SV_WARP_BITS, 3, town + 1, 1);
        system.menu_item_warp_init(app, system.menu_item_draw);
        // All 18 towns are marked, yet map 0 offers only its own four, in this order.
        Assert.Equal([0, 1, 11, 12], app.shop_item_list[..app.mnuMax]);
    }
}
