/*
 * Draws the open shop as shop_sel_flg demands, leaving basket and state alone. shop_draw paints
 * from back to front: money, buttons and list first, then a veil while something is asked, and
 * above it the description, the party and the panel for the number, the question or the notice.
 * Name, price and item come from the row at menu_csr, so the cursor must point into the rows that
 * shop_menu_make built. Buttons pass their key codes along with their places, so the drawing also
 * decides what can be pressed.
 */
namespace Velmoria;

// The look of the shop.
public sealed partial class gameSystem
{
    public void shop_draw(GameLib app)
    {
        app.shadow_col = 0;
        menu_backdrop_draw(app);
        var weapons = sells_weapons(app);
        // The panel that asks how many shows the money itself, and the goods in question lie over its place.
        if (app.shop_sel_flg is 0 or > 20 || weapons) shop_money_draw(app);
        if (weapons) shop_sell_buttons_draw(app);

        // menu_flick_jump_idx at 0 or above is the first row of the page being jumped to; the tabs
        // then show that page at once, without the slide's offset.
        int n = app.mnuMax, jump = app.menu_flick_jump_idx;
        var narrow = app.shop_mode == ShopSell && !weapons;
        // Pages are rounded up: 13 goods give (13 + 5) / 6 = 3, and an empty list gives 0.
        page_window_draw(app, 480, 184, narrow ? 21 : TabWidth, narrow ? 26 : TabStep, (n + ShopPage - 1) / ShopPage,
            (jump >= 0 ? jump : app.menu_idx_start) / ShopPage, jump >= 0 ? 0 : app.menu_pos_add_x, SlideDistance);
        if (n > 0) drag_area_whole_screen();
        // Weapons are handed over by their place in the bag, other goods by item number. Outside
        // state 0 the cursor is drawn in mode 2.
        item_list_draw2(app, 39, 221, 430, 102, 451, 111, weapons ? app.have_item_list : app.shop_item_list, app.menu_one_page_data, app.menu_idx_start,
            ShopPage, n, 2, app.menu_csr, app.shop_sel_flg != 0 ? 2 : 0, RowShop, 0, KEY_DIR_0);
        if (n > ShopPage && app.shop_sel_flg == 0) page_arrows_draw(app);

        // A question darkens all but what helps to answer it.
        if (asks_amount(app) || asks_really(app)) fillRectRGB(0, 0, 960, 640, Dim);
        window_draw(app, 6, 102, 948, 74, WindowBand, 1, 100);
        // -1 stands for no item, in an empty list or while the page slides. The tests of item
        // below keep it from being used as an index.
        var item = n > 0 && app.menu_pos_spd_x == 0 ? app.shop_item_list[app.menu_csr] : -1;
        if (n == 0) text(app, Say("shop.nothing-to-sell"), 480, 110, White, CentredShadow);
        if (item >= 0)
            for (var line = 0; line < 2; line++)
                text(app, get_quest_setumei_chg(app, (japan ? item_setumei_tbl : e_item_setumei_tbl)[2 * item + line]), 480, 110 + 30 * line, Soft, CentredShadow);

        ply_stat_one_draw_sub(app, 495 - 115 * app.player_max, 6, PanelShop);
        // The upper limit and the flags leave only certain goods to compare; the lower one must be
        // tested before the table is read.
        if (item is >= 0 and < FirstKeyItem && (item_dat_tbl[item][ItemFlags] & 0x107) != 0) shop_compare_draw(app, item);
        if (app.shop_sel_flg > 20) shop_done_draw(app);
        else if (asks_really(app)) shop_question_draw(app, weapons ? -1 : item);
        else if (asks_amount(app)) shop_amount_draw(app, item);
    }

    void shop_compare_draw(GameLib app, int item)
    {
        // Tests the highest item numbers first. A weapon for sale passes 150 plus its place in the
        // bag, so place 3 gives 153; one in a purchase passes 0.
        var slot = item >= FirstAccessory ? 2 : item >= FirstArmour ? 1 : sells_weapons(app) ? 150 + app.have_item_list[app.menu_csr] : 0;
        // The panels are 230 apart and centred as a group: two members start at 265 and 495, three
        // at 150, 380 and 610.
        for (var p = 0; p < app.player_max; p++)
            soubi_para_draw(app, app.scr_hensu[SV_PARTY + p], item, 495 - 115 * app.player_max + 230 * p, 6, slot);
    }

    static string shop_money_label(GameLib app) => app.shop_mode == ShopExchange ? Say("shop.coins") : Say("shop.gold");
    static string shop_unit(GameLib app) => app.shop_mode == ShopExchange ? Say("shop.coin-unit") : Say("shop.gold-unit");

    void shop_money_draw(GameLib app)
    {
        text(app, shop_money_label(app), 582, 577, Muted);
        text(app, shop_unit(app), 807, 577, Muted);
        __setColor(app, White);
        draw_kazu_str_sub(app, shop_money(app), 1, 786, 577, 1, Shadow, 16);
    }

    void shop_sell_buttons_draw(GameLib app)
    {
        for (var i = 0; i < 2; i++)
        {
            int x = 139 + 230 * i;
            var lit = app.selOdr == 1 && app.selGrp == i && focus_shown(app);
            // The sell button also counts as empty while the total is 0, matching
            // shop_sell_button, which asks nothing below 1.
            var empty = app.mnuMax == 0 || i == 1 && app.shop_all_price <= 0;
            // Only the list without a message gives the buttons their codes 24 and 25; otherwise 0
            // is passed, though they are still drawn.
            var open = app.shop_sel_flg == 0 && app.dialogFlg == 0 && !empty;
            draw_win_cur_area(app, x - 100, 555, 200, 70, lit && app.shop_sel_flg == 0 ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 0,
                empty ? 50 : 100, open ? 24 + i : 0);
            text(app, i == 0 ? Say("shop.select-all") : Say("shop.sell"), x, 577, empty ? Grey : lit ? Golden : White, CentredShadow | Strong);
        }
    }

    /// <summary>
    /// Comes last in shop_draw, so its veil covers the whole shop and only the notice stands out.
    /// </summary>
    void shop_done_draw(GameLib app)
    {
        fillRectRGB(0, 0, 960, 640, Dim);
        var line = app.shop_sel_flg switch
        {
            21 => Say("shop.made-the-purchase"),
            22 => Say("shop.made-the-sale"),
            _ => Say("shop.made-the-exchange"),
        };
        notice_draw(app, line, 860);
    }

    /// <summary>The price of the basket below its label.</summary>
    void shop_total_draw(GameLib app, int x, int y, string label)
    {
        const int lastDigit = 16;
        text(app, label, x, y, Golden, CentredShadow);
        // Centres number and unit together. If both are 100 wide and the unit 20, x = 480 gives
        // 480 + 50 - 16 - 20 = 494; the unit then starts at 515, 5 past the last digit.
        var right = x + str_getWidth($"{app.shop_all_price}{shop_unit(app)}") / 2 - lastDigit - str_getWidth(shop_unit(app));
        __setColor(app, White);
        draw_kazu_str_sub(app, app.shop_all_price, 1, right, y + 32, 1, Shadow, 16);
        text(app, shop_unit(app), right + 21, y + 32, Muted);
    }

    /// <summary>Item -1: the marked weapons.</summary>
    void shop_question_draw(GameLib app, int item)
    {
        menu_question_draw(app, app.shop_mode switch { ShopBuy => AskBuy, ShopSell => AskSell, _ => AskExchange }, 2, app.selAsk, KEY_DIR_0);
        shop_total_draw(app, 480, 259, app.shop_mode == ShopExchange ? Say("shop.coins-in-all") : Say("shop.total"));
        if (item >= 0) shop_item_box_draw(app, item);
    }

    void shop_amount_draw(GameLib app, int item)
    {
        // While no item is known there is nothing to ask about, and shop_item_box_draw would read
        // its tables at -1.
        if (item < 0) return;
        window_draw(app, 10, 176, 940, 350, WindowPattern, 5, 100);
        text(app, shop_money_label(app), 682, 494, Muted, CentredShadow);
        text(app, shop_unit(app), 896, 494, Muted);
        __setColor(app, White);
        draw_kazu_str_sub(app, shop_money(app), 1, 875, 494, 1, Shadow, 16);
        // Shown under the same test by which shop_amount_ctrl renews the total, so it isn't drawn
        // while it lags behind the wheel.
        if (drag_button_stat_chk(ShopDrum) == 0) shop_total_draw(app, 780, 294, Say("shop.total"));

        // The wording for one piece is used only if one is chosen and no more are possible.
        var several = app.shop_buy_num_list[app.menu_csr] > 1 || app.have_item_list_max > 1;
        var verb = app.shop_mode switch { ShopBuy => Say("shop.buy"), ShopSell => Say("shop.sell"), _ => Say("shop.exchange") };
        text(app, several ? Say("shop.how-many", verb) : Say("shop.one", verb), 480, 188, White, CentredShadow);
        dram_area_set(ShopDrum, 321, 235, 271, 185, 400, 362);
        dram_roll_item_draw(app, ShopDrum, 321, 235, ref app.itemIdxSta, 1, 4);

        Button(0, 73, 330, Say("shop.cancel"));
        Button(1, 680, 380, verb);
        shop_item_box_draw(app, item);

        // choice is the value selMnu takes, 0 for cancel and 1 for the deal, and it also picks the
        // key code.
        void Button(int choice, int x, int y, string label)
        {
            var lit = app.selMnu == choice && focus_shown(app);
            window_draw(app, x, y, 200, 70, lit ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 0, 100);
            sys_key_req(KEY_DIR_0 + choice, x, y, 200, 70, KEY_DRAW_PROC, KEY_ON_PROC);
            text(app, label, x + 100, y + 24, lit ? Golden : White, CentredShadow | Strong);
        }
    }

    /// <summary>The goods in question: their value, how many the party has, and the price of one.</summary>
    void shop_item_box_draw(GameLib app, int item)
    {
        var kind = item_dat_tbl[item][ItemFlags];
        bool weapon = (kind & 1) != 0, armour = (kind & 2) != 0;
        window_draw(app, 265, 528, 430, 102, WindowPattern, 0, 100);
        draw_ptn_sub(app, get_item_icon(item), 278, 559, 60, 60, 0);
        text(app, app.menu_one_page_data[app.menu_csr], 325, 551, White);
        // A weapon's label goes before an armour's if both bits are set; goods with neither show
        // no value.
        if (weapon || armour)
        {
            label(app, weapon ? Say("common.atk") : Say("common.def"), 535, 588, Shadow, 20);
            Number(get_soubi_dat(item), 637, 588);
        }
        Number(shop_owned(app, item), 505, 588);
        drawString_sub(app, Say("common.stock"), 349, 588, Shadow);
        // The price of a single piece from the row, not the basket's total, which shop_total_draw
        // shows.
        Number(app.shop_price_list[app.menu_csr], 637, 555);
        text(app, shop_unit(app), 658, 555, Muted);

        void Number(int number, int right, int y) => draw_kazu_str_sub(app, number, 1, right, y, 1, Shadow, 16);
    }
}
