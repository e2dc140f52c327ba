/*
 * Buys and sells through the real shop screens with keys, taps and clicks, and checks gold, goods
 * and the stage reached. app.shop_sel_flg tells the stage: 0 is the list, 1 to 4 the choice of an
 * amount, 10 more the question, 20 more the answer. Shop opens a list, and Confirm and Keys move
 * on from there. Many checks depend on how many steps pass between two presses, so the step counts
 * are part of what is tested.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

public sealed class ShopTests : MenuDesk
{
    int Gold => sint_get(v, SV_GOLD);

    /// <summary>
    /// List 1 buys and list 2 sells; for selling, sellKind 1 means weapons and 2 goods. The
    /// variables must be set before shop_menu_make builds the list from them.
    /// </summary>
    void Shop(int list, int sellKind = 2)
    {
        v[SV_SHOP_FILTER] = 0;
        v[SV_SELL_WEAPONS] = (short)sellKind;
        system.shop_menu_make(app, list, 0);
        game.Step(5);
    }

    void Confirm(int times)
    {
        for (var i = 0; i < times; i++)
        {
            game.Press(Button.A);
            game.Step(10);
        }
    }

    [Fact]
    public void Three_gummies_are_what_300_gold_pays()
    {
        Shop(1);
        Assert.Equal((0, 80), (app.shop_item_list[0], app.shop_price_list[0]));
        Confirm(1);
        // 300 gold pays for 3 pieces at 80, and the wheel holds them from the most down to 1. So
        // up leads from 1 to 2, and down from 1 wraps to 3.
        Assert.Equal([3, 2, 1], app.have_item_list[..3]);
        Roll(Button.Up, 2);
        Roll(Button.Down, 1);
        Roll(Button.Down, 3);
        // Whoever only goes on pressing says no, and is back at the number.
        Confirm(2);
        Assert.Equal((300, 1), (Gold, app.shop_sel_flg));
        // Right moves from no to yes. Three pieces cost 240, which leaves 60.
        Keys(Button.A, Button.Right, Button.A);
        game.Step(300); // the answer stays until it is read
        Assert.Equal((60, 21), (Gold, app.shop_sel_flg));
        Confirm(1);
        Assert.Equal(3, system.get_have_item_num(app, 0, 1));

        Shop(2);
        Confirm(3);
        Assert.Equal((60, 2), (Gold, app.shop_sel_flg));
        Keys(Button.A, Button.Right, Button.A);
        // A piece sells for half its price: 60 + 40 = 100.
        Assert.Equal(100, Gold);
        Assert.Equal(2, system.get_have_item_num(app, 0, 1));

        void Roll(Button key, int pieces)
        {
            game.Press(key);
            game.Step(20);
            Assert.Equal(pieces, app.shop_buy_num_list[0]);
        }
    }

    /// <summary>The drum rolls 6 steps for a row. A key pressed meanwhile means the number that comes, not the first one.</summary>
    [Theory]
    [InlineData(1, 2), InlineData(4, 2), InlineData(10, 3)]
    public void A_press_takes_the_number_that_rolls_in(int steps, int pieces)
    {
        Shop(1);
        Confirm(1);
        game.Platform.Input.Press(Button.Up);
        // The key is held for this long. After 1 or 4 steps the first row is still rolling, so 2
        // comes; after 10 the second row has begun, so 3 does.
        game.Step(steps);
        game.Platform.Input.Release(Button.Up);
        game.Press(Button.A);
        Assert.Equal((11, pieces, 80 * pieces), (app.shop_sel_flg, app.shop_buy_num_list[0], app.shop_all_price));
        Keys(Button.B);
        Assert.Equal(pieces, app.shop_buy_num_list[0]);
    }

    [Fact]
    public void A_click_on_the_page_arrow_closes_the_message_that_lies_over_it()
    {
        const int rightArrow = 945, middle = 268;
        Shop(1);
        // A page shows 6 rows, so at least 7 are needed for the arrow to lead anywhere.
        Assert.InRange(app.mnuMax, 7, 60);
        app.dialogFlg = 3;
        system.dialog(app, "!");
        game.Step(2);
        game.Tap(rightArrow, middle);
        game.Step(20);
        // The first tap may only close the message; the page must still begin at row 0.
        Assert.Equal((0, 0), (app.dialogFlg, app.menu_idx_start));
        game.Tap(rightArrow, middle);
        game.Step(40);
        Assert.Equal(6, app.menu_idx_start);
    }

    /// <summary>Two rows take 12 steps. Whoever presses on before means the number that was clicked, not one that passes by.</summary>
    [Theory]
    [InlineData(0), InlineData(4), InlineData(9)]
    public void A_press_takes_the_number_that_was_clicked(int steps)
    {
        const int wheel = 472, twoAbove = 256;
        Shop(1);
        Confirm(1);
        game.Step(20);
        game.Tap(wheel, twoAbove);
        game.Step(steps);
        game.Press(Button.A);
        // Two rows above 1 is 3, at 80 each 240. The waits of 0, 4 and 9 steps all end before the
        // wheel has stopped.
        Assert.Equal((11, 3, 240), (app.shop_sel_flg, app.shop_buy_num_list[0], app.shop_all_price));
    }

    [Fact]
    public void A_click_on_a_number_turns_the_wheel_and_a_second_one_takes_it()
    {
        const int wheel = 472, above = 307, middle = 366;
        Shop(1);
        Confirm(1);
        game.Step(20);
        game.Tap(wheel, above);
        game.Step(20);
        Assert.Equal((1, 2), (app.shop_sel_flg, app.shop_buy_num_list[0]));
        // A tap on the middle row takes the number there, as A would, and leads to the question.
        game.Tap(wheel, middle);
        game.Step(20);
        Assert.Equal((11, 2), (app.shop_sel_flg, app.shop_buy_num_list[0]));
    }

    /// <summary>The button appears over the fourth row. A mouse points first, so that its first click opens the row; a finger's does once the row has the cursor.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(1, false)]
    [InlineData(2, true)]
    [InlineData(7, true)]
    public void No_second_click_of_a_double_click_moves_money(int list, bool mouse)
    {
        const int x = 760, y = 390;
        sint_set(v, SV_GOLD, 9000);
        v[SV_COINS] = 900;
        // Gives the selling list enough rows for the fourth one to exist.
        for (var item = 0; item < 6; item++) Hold(item, 1);
        Shop(list);
        // Hover wants the window's side margin added; Tap is given the position without it.
        if (mouse) game.Platform.Input.Pointers.Hover(x + system.screen_ofx, y);
        else game.Tap(x, y);
        game.Step(20);
        game.Tap(x, y);
        var amount = app.shop_sel_flg;
        Assert.InRange(amount, 1, 4);
        game.Step(9);
        // Nine steps later and slightly off, as the second click of a double click lands. It must
        // not count as a choice, whereas the same tap 20 steps on does.
        game.Tap(x + 2, y - 1);
        game.Step(20);
        Assert.Equal((amount, 9000, 900), (app.shop_sel_flg, Gold, v[SV_COINS]));
        game.Tap(x, y);
        Assert.Equal(10 + amount, app.shop_sel_flg);
        // The question's yes lies there, too.
        game.Tap(x, y);
        game.Step(20);
        Assert.Equal((10 + amount, 9000, 900), (app.shop_sel_flg, Gold, v[SV_COINS]));
        game.Tap(x, y);
        Assert.Equal(20 + amount, app.shop_sel_flg);
    }

    [Theory]
    [InlineData(2)] // goods, by number
    [InlineData(1)] // weapons, all that are marked
    public void Nothing_is_sold_for_gold_that_the_purse_cannot_hold(int kind)
    {
        const int nearlyFull = GoldMost - 300, lodestone = 34, worth = 2500, sword = 60;
        // Half the price is paid, so twice the worth makes the sword bring 2500, far more than the
        // 300 that still fit.
        system.item_price_tbl[sword] = 2 * worth;
        Hold(lodestone, 1);
        if (kind == 1) system.add_have_wep_item(app, sword, 0, new short[9]);
        sint_set(v, SV_GOLD, nearlyFull);
        Shop(2, kind);
        var held = Held();
        // The second round shows that a refusal leaves the shop ready for another try with the
        // same outcome.
        for (var again = 0; again < 2; again++)
        {
            Sell();
            Assert.Equal((3, nearlyFull), (app.dialogFlg, Gold));
            Keys(Button.A);
            // Dividing by 10 gives 0 before the question and 1 during it, so this says that no
            // question was asked.
            Assert.Equal((0, 0), (app.dialogFlg, app.shop_sel_flg / 10));
            Assert.Equal(held, Held());
        }
        // Exactly enough room: the sale fills the purse to GoldMost and has to be allowed.
        sint_set(v, SV_GOLD, GoldMost - worth);
        Sell();
        Keys(Button.Right, Button.A);
        Assert.Equal((GoldMost, held - 1), (Gold, Held()));

        int Held() => kind == 1 ? system.get_have_wep_num(app) : system.get_have_item_num(app, lodestone);

        void Sell()
        {
            if (kind == 1)
            {
                // After a refusal the mark is still there, and another A would take it off. The
                // cursor is then set on the button that sells.
                if (app.shop_buy_num_list[0] == 0) Keys(Button.A);
                (app.selOdr, app.selGrp) = (1, 1);
            }
            else if (app.shop_sel_flg == 0) Keys(Button.A);
            Keys(Button.A);
        }
    }

    [Fact]
    public void Effects_raise_what_a_weapon_sells_for()
    {
        var item = 60;
        system.item_price_tbl[item] = 1000;
        system.add_have_wep_item(app, item, 0, [0, 1, 10, 2, 10, 3, 10]);
        Shop(2, 1);
        // Half of 1000 is 500; the three effects add the other 75.
        Assert.Equal(575, app.shop_price_list[0]);
    }
}
