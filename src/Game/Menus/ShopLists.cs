namespace Velmoria;

// The goods of a shop: what it sells, what the party can sell, or what coins are exchanged for.
public sealed partial class GameLib
{
    /// <summary>0 buy for gold, 1 sell, 4 exchange for coins.</summary>
    public int shop_mode;

    /// <summary>Selling: 0 held weapons, else other goods.</summary>
    public int shop_sell_type;
}

public sealed partial class gameSystem
{
    const int ShopBuy = 0, ShopSell = 1, ShopExchange = 4;

    // Lists as scripts ask for them.
    const int ListBuy = 1, ListSell = 2, ListExchange = 7;

    /// <summary>Exchange goods that are there before the game was cleared.</summary>
    const int FirstExchanges = 53;

    static bool sells_weapons(GameLib app) => app.shop_mode == ShopSell && app.shop_sell_type == 0;

    /// <summary>Builds the list of kind num (1 buy, 2 sell, 7 exchange) of a shop.</summary>
    public void shop_menu_make(GameLib app, int num, int shop_no)
    {
        app.mnuMax = 0;
        app.scr_hensu[SV_SHOP_KIND] = (short)num;
        switch (num)
        {
            case ListBuy:
                shop_open(app, ShopBuy, Say("shop.buy"));
                shop_buy_list(app, shop_no);
                break;
            case ListSell:
                shop_open(app, ShopSell, Say("shop.sell"));
                app.shop_sell_type = (sbyte)(app.scr_hensu[SV_SELL_WEAPONS] - 1);
                app.selGrp = 0;
                app.sftKeyChg2 = 30;
                shop_sell_list(app);
                break;
            case ListExchange:
                shop_open(app, ShopExchange, Say("shop.exchange"));
                var pairs = app.scr_hensu[SV_CLEAR] == 0 ? FirstExchanges : item_guild_shop_tbl.Length / 2;
                for (var k = 0; k < pairs; k++) shop_row_add(app, item_guild_shop_tbl[2 * k + 1], item_guild_shop_tbl[2 * k]);
                break;
        }
        app.shop_sel_flg = 0;
        app.menu_csr = app.menu_idx_start = 0;
        app.player_max = (sbyte)player_num_get(app);
        slide_init(app);
        Appears();
    }

    static void shop_open(GameLib app, int mode, string title)
    {
        app.shop_mode = mode;
        app.shop_all_price = 0;
        app.selSubMnu = app.selOdr = 0;
        app.menu_title = title;
        app.sftKeyChg2 = 0;
    }

    void shop_row_add(GameLib app, int item, int price)
    {
        int n = app.mnuMax++;
        app.menu_one_page_data[n] = ItemName(item);
        app.shop_item_list[n] = (short)item;
        app.shop_price_list[n] = price;
        app.shop_buy_num_list[n] = 0;
    }

    void shop_buy_list(GameLib app, int shop_no)
    {
        var kinds = app.scr_hensu[SV_SHOP_FILTER] switch { 1 => 0x07, 0 => 0xB0, _ => 0 };
        for (var item = 0; item < 300; item++)
            if ((item_shop_tbl[item] >> shop_no & 1) != 0 && (item_dat_tbl[item][ItemFlags] & kinds) != 0) shop_row_add(app, item, item_price_tbl[item]);
    }

    /// <summary>What the party can sell. A weapon is worth more by each of its effects.</summary>
    void shop_sell_list(GameLib app)
    {
        app.mnuMax = 0;
        if (app.shop_sell_type == 0)
        {
            var places = app.have_item_list;
            var count = 0;
            for (var place = 0; place < WeaponsMost; place++)
                if (app.scr_hensu[SV_HAVE_WEP_LIST + place] != -1) places[count++] = (short)place;
            wep_sort_list(app, places, 0, count);
            for (var i = 0; i < count; i++)
            {
                int item = bag_item(app, places[i]), price = sell_price(item);
                shop_row_add(app, item, price < 0 ? -1 : price + price * get_wep_slot_num(app, bag_record(app, places[i])) * 5 / 100);
            }
            return;
        }
        for (var item = 0; item < 344; item++)
            if (get_have_item_num(app, item, 1) != 0 && (item >= 300 || (item_dat_tbl[item][ItemFlags] & 1) == 0)) shop_row_add(app, item, sell_price(item));
    }

    int sell_price(int item) => item_price_tbl[item] < 0 ? -1 : item_price_tbl[item] / 2;
}
