using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

public sealed class ShopTests : MenuDesk
{
    int Gold => sint_get(v, SV_GOLD);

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

    /// <summary>Takes the amount, says yes, and dismisses the message.</summary>
    void Agree()
    {
        Confirm(1);
        game.Press(Button.Right);
        Confirm(2);
    }

    [Fact]
    public void Three_gummies_are_what_300_gold_pays()
    {
        Shop(1);
        Assert.Equal((0, 80), (app.shop_item_list[0], app.shop_price_list[0]));
        Confirm(1);
        Assert.Equal([1, 2, 3], app.have_item_list[..3]);
        game.Press(Button.Up);
        game.Step(20);
        Agree();
        Assert.Equal(60, Gold);
        Assert.Equal(3, system.get_have_item_num(app, 0, 1));

        Shop(2);
        Confirm(1);
        Agree();
        Assert.Equal(100, Gold);
        Assert.Equal(2, system.get_have_item_num(app, 0, 1));
    }

    [Fact]
    public void Effects_raise_what_a_weapon_sells_for()
    {
        var item = 60;
        system.item_price_tbl[item] = 1000;
        system.add_have_wep_item(app, item, 0, [0, 1, 10, 2, 10, 3, 10]);
        Shop(2, 1);
        Assert.Equal(575, app.shop_price_list[0]);
    }
}
