/*
 * Runs an open shop step by step, as a state machine on shop_sel_flg. select_shop_item hands each
 * step to the method for the current state: the list, the wheel for the number, the question, or
 * the notice that the deal is done. The basket is shop_buy_num_list with shop_all_price as its
 * total, and the two must change together until shop_deal settles and clears them. Held weapons
 * take a shorter path: they are marked in the list, and the question follows without asking for a
 * number. shop_menu_make must have set the mode and filled the rows first.
 */
namespace Velmoria;

// One step of an open shop: choosing goods, how many, and whether really; then goods and money change hands.
public sealed partial class GameLib
{
    /// <summary>0 the list; 1, 2, 4 how many to buy, sell, exchange; the same + 10 really?; + 20 done.</summary>
    public int shop_sel_flg;

    /// <summary>Price of the basket.</summary>
    public int shop_all_price;
}

public sealed partial class gameSystem
{
    /// <summary>
    /// Six goods make a page, in two columns of three; ShopDrum is the index of the wheel that sets
    /// the number.
    /// </summary>
    const int ShopPage = 6, ShopDrum = 2;

    /// <summary>
    /// Covers the states 1, 2 and 4. Adding 10 gives 11, 12 and 14 for asks_really, so the way
    /// between number and question is plus or minus 10.
    /// </summary>
    static bool asks_amount(GameLib app) => app.shop_sel_flg is >= 1 and <= 10;
    static bool asks_really(GameLib app) => app.shop_sel_flg is >= 11 and <= 20;

    /// <summary>One step of the open shop.</summary>
    public void select_shop_item(GameLib app, int mode)
    {
        app.cptDrw |= LayerShop;
        // While a message is open the shop takes no input, so basket and state stay as they were.
        if (app.dialogFlg != 0) return;
        var button = tapped_button(app);
        var confirmed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        var before = app.shop_sel_flg;
        // Going back waits until the page has stopped sliding.
        if ((app.joyTrg & _KEY_DIR_SOFT1) != 0 && app.menu_pos_spd_x == 0) shop_back(app);
        else if (app.shop_sel_flg == 0) shop_list_ctrl(app, button, confirmed);
        else if (asks_amount(app)) shop_amount_ctrl(app, button, confirmed);
        else if (asks_really(app)) shop_really_ctrl(app);
        else if (confirmed || button == 0)
        {
            app.sftKeyChg = 3;
            sound(app, SoundConfirm);
            app.shop_sel_flg = 0;
        }
        if (app.shop_sel_flg != before) Appears(unseen: app.shop_sel_flg > 20 ? Unnoticed : Unseen); // the deal is done as he wished
    }

    /// <summary>
    /// Goes one stage back: from the list out of the shop, from the number to the list with an
    /// emptied basket, from the question to the number (12 becomes 2). Weapons have no number
    /// stage, so their question returns to the list and the marks stay.
    /// </summary>
    void shop_back(GameLib app)
    {
        sound(app, SoundConfirm);
        if (app.shop_sel_flg == 0)
        {
            shop_leave(app);
            return;
        }
        app.not_flip_cnt = 1;
        if (asks_amount(app)) shop_basket_empty(app);
        else if (asks_really(app) && !sells_weapons(app)) app.shop_sel_flg -= 10;
        else
        {
            app.shop_sel_flg = 0;
            if (!focus_shown(app)) app.selOdr = 0;
        }
    }

    /// <summary>
    /// Clearing the row under the cursor is enough, because outside the weapon list only that row
    /// gets pieces.
    /// </summary>
    static void shop_basket_empty(GameLib app)
    {
        app.shop_sel_flg = 0;
        app.shop_buy_num_list[app.menu_csr] = 0;
        app.shop_all_price = 0;
    }

    /// <summary>A facility ends here; a shop that a script opened is closed by that script.</summary>
    void shop_leave(GameLib app)
    {
        if (app.scr_hensu[SV_FACILITY_PHASE] == FacilityRuns)
        {
            app.scr_hensu[SV_SHOP_KIND] = 0;
            app.scr_hensu[SV_FACILITY_PHASE] = FacilityEnded;
            app.not_flip_cnt = 1;
        }
        else
        {
            app.scr_hensu[SV_EVENT_REQ] = 1;
            app.scr_hensu[SV_EVENT_CODE] = (short)(app.shop_mode == ShopExchange ? EventExchangeLeft : EventShopLeft);
            // A sale leaves 1 here and a purchase 0; an exchange leaves the flag as it was.
            if (app.shop_mode != ShopExchange) app.scr_flg[SF_SHOP_LAST_SELL] = (sbyte)(app.shop_mode == ShopSell ? 1 : 0);
            app.not_flip_cnt = 3;
        }
        app.map_rewrite_flg = 1;
        app.cptDrw &= ~LayerShop;
    }

    void shop_list_ctrl(GameLib app, int button, bool confirmed)
    {
        var onButtons = false;
        // 10 and 11 are the two buttons below the weapon list; less 10 they give selGrp, 0 to mark
        // everything and 1 to sell.
        if (app.menu_pos_spd_x == 0 && sells_weapons(app) && button is 10 or 11)
        {
            app.selGrp = button - 10;
            onButtons = true;
        }
        if (!page_turn_ctrl(app, app.menu_idx_start, ShopPage, app.mnuMax))
        {
            button = tapped_or_pointed(button, app.menu_csr - app.menu_idx_start, 0, ShopPage);
            // The place on the page becomes a row of the whole list: on a page starting at 6,
            // place 2 is row 8. Places past the end of a half-filled page are refused by row <
            // mnuMax.
            var row = app.menu_idx_start + button;
            if (button is >= 0 and < ShopPage && row < app.mnuMax)
            {
                app.selOdr = 0;
                // The first tap moves the cursor, a second on the same row confirms, so the
                // comparison must come before menu_csr is set.
                confirmed = row == app.menu_csr;
                app.menu_csr = row;
                if (!confirmed) sound(app, SoundCursor);
            }
            // Without a confirmation the step belongs to the cursor. Otherwise an empty list ends
            // the method, as there is nothing to choose, and the buttons go before the row if they
            // were tapped or hold the cursor.
            if (!confirmed && !onButtons) shop_cursor_ctrl(app);
            else if (app.mnuMax == 0) return;
            else if (onButtons || app.selOdr != 0) shop_sell_button(app);
            else shop_row_chosen(app);
        }
        app.sftKeyChg = 3;
        shop_cursor_lend(app);
        page_slide_end(app, ShopPage, app.mnuMax);
        shop_cursor_return(app);
    }

    // The shop keeps its cursor apart from the drum's; the list widgets work on the shared one.
    static void shop_cursor_lend(GameLib app) => (app.itemIdx, app.itemIdxSta) = (app.menu_csr, app.menu_idx_start);
    static void shop_cursor_return(GameLib app) => (app.menu_csr, app.menu_idx_start) = (app.itemIdx, app.itemIdxSta);

    static int shop_bottom(GameLib app, int column) => page_bottom(app.menu_idx_start, ShopPage, app.mnuMax, column);

    /// <summary>
    /// selOdr tells where the cursor is: 0 on the rows, 1 on the buttons below the weapon list.
    /// </summary>
    void shop_cursor_ctrl(GameLib app)
    {
        bool up = (app.joyCnt & _KEY_DIR_UP) != 0, down = (app.joyCnt & _KEY_DIR_DOWN) != 0;
        if ((app.joyTrg & (_KEY_DIR_SC_UP | _KEY_DIR_SC_DN)) != 0) app.selOdr = 0; // they turn the pages of the list
        if (app.selOdr != 0)
        {
            var button = (app.joyCnt & _KEY_DIR_LEFT) != 0 ? 0 : (app.joyCnt & _KEY_DIR_RIGHT) != 0 ? 1 : app.selGrp;
            if (button == app.selGrp && !up && !down) return;
            app.selGrp = button;
            sound(app, SoundCursor);
            if (!up && !down) return;
            app.selOdr = 0;
            // Up from the buttons enters the page at the bottom of its left column, down goes
            // round to its first row.
            app.menu_csr = up ? shop_bottom(app, 0) : app.menu_idx_start;
            return;
        }
        var old = app.menu_csr;
        shop_cursor_lend(app);
        item_csr_ctrl3(app, ShopPage / 2, app.mnuMax, 2);
        shop_cursor_return(app);
        // Only a press of up or down that moved nothing gets past here, so the cursor stood at an
        // edge.
        if (app.menu_csr != old || app.menu_pos_spd_x != 0 || app.mnuMax == 0 || !up && !down) return;
        // For weapons the edge leads to the buttons. Other lists wrap within the column: on a full
        // page starting at 6, down from row 11 gives 6 + 11 % 2 = 7.
        if (sells_weapons(app))
        {
            app.selOdr = 1;
            app.selGrp = 0;
        }
        else app.menu_csr = up ? shop_bottom(app, old % 2) : app.menu_idx_start + old % 2;
        if (app.menu_csr != old || app.selOdr != 0) sound(app, SoundCursor);
    }

    /// <summary>Marks all weapons, or asks whether the marked ones are sold.</summary>
    void shop_sell_button(GameLib app)
    {
        if (app.selGrp == 0)
        {
            sound(app, SoundConfirm);
            for (var i = 0; i < app.mnuMax; i++)
            {
                // Rows that can't be sold are passed over, and so are marked ones, whose price is
                // in the total already. With prices 100, -1 and 50 and the first one marked, the
                // total goes from 100 to 150.
                if (app.shop_price_list[i] < 0 || app.shop_buy_num_list[i] != 0) continue;
                app.shop_buy_num_list[i] = 1;
                app.shop_all_price += app.shop_price_list[i];
            }
        }
        else if (app.shop_all_price >= 1)
        {
            sound(app, SoundConfirm);
            if (!shop_purse_holds(app)) return;
            (app.shop_sel_flg, app.selAsk) = (12, 0);
            shop_two_choices(app, 1);
        }
    }

    /// <summary>Whether the purse has room for all that the sale brings. If not, nothing is sold, and the player is told.</summary>
    bool shop_purse_holds(GameLib app)
    {
        if (app.shop_all_price <= RoomFor(app, GoldGift)) return true;
        app.dialogFlg = 3;
        dialog(app, Say("shop.purse-is-full"));
        return false;
    }

    /// <summary>
    /// selMnu and the selection widget must agree on the choice, so both are set together.
    /// </summary>
    void shop_two_choices(GameLib app, int choice)
    {
        app.selMnu = choice;
        sel_ctrl_init(app, 1, choice, 2);
    }

    /// <summary>
    /// Marks or unmarks a weapon at once; other goods open the wheel if shop_most allows at least
    /// one piece. If it gives 0, nothing happens, not even a sound.
    /// </summary>
    void shop_row_chosen(GameLib app)
    {
        var row = app.menu_csr;
        int item = app.shop_item_list[row], price = app.shop_price_list[row];
        if (app.shop_mode == ShopSell && price < 0)
        {
            sound(app, SoundConfirm);
            app.dialogFlg = 3;
            dialog(app, Say("shop.cannot-sell"));
        }
        else if (sells_weapons(app))
        {
            sound(app, SoundConfirm);
            // The mark flips between 0 and 1 and the total follows: at a price of 120, 300 becomes
            // 420, and 300 again at the next press.
            app.shop_buy_num_list[row] ^= 1;
            app.shop_all_price += app.shop_buy_num_list[row] != 0 ? price : -price;
        }
        else if (shop_most(app, item, price) is var most and > 0) shop_amount_open(app, most);
    }

    /// <summary>Most pieces that can be paid and carried, or sold.</summary>
    int shop_most(GameLib app, int item, int price)
    {
        if (app.shop_mode == ShopSell) return get_have_item_num(app, item, 1);
        var room = RoomFor(app, item);
        // With 1000 gold, a price of 300 and room for 99, this gives min(99, 3) = 3. A price of 0
        // or less skips the division, and a negative room comes out as 0.
        return Math.Max(price > 0 ? Math.Min(room, shop_money(app) / price) : room, 0);
    }

    static int shop_money(GameLib app) => app.shop_mode == ShopExchange ? app.scr_hensu[SV_COINS] : sint_get(app.scr_hensu, SV_GOLD);

    void shop_amount_open(GameLib app, int most)
    {
        sound(app, SoundConfirm);
        app.shop_sel_flg = app.shop_mode switch { ShopBuy => 1, ShopSell => 2, _ => 4 };
        app.shop_buy_num_list[app.menu_csr] = 1;
        app.shop_all_price = app.shop_price_list[app.menu_csr];
        shop_two_choices(app, 1);
        // The wheel's values overwrite have_item_list: a most of 5 gives 5, 4, 3, 2, 1, with one
        // piece at index most - 1. The weapon list keeps places in the bag in that array, so it
        // must not come this way.
        app.have_item_list_max = (short)most;
        // More lies above, as everywhere; down from one is all.
        for (var i = 0; i < most; i++) app.have_item_list[i] = (short)(most - i);
        app.itemIdx = most - 1;
        dram_roll_init(ShopDrum, 1, 300, 262, app.have_item_list, null, null, 300, 60, most, 5, most - 3, 2);
    }

    void shop_amount_ctrl(GameLib app, int button, bool confirmed)
    {
        var row = app.menu_csr;
        if (button is 0 or 1)
        {
            // A tap on the choice that isn't selected only moves there, unless touch_mode is set,
            // when one tap is enough.
            confirmed = button == app.selMnu || touch_mode != 0;
            shop_two_choices(app, button);
            if (!confirmed) sound(app, SoundCursor);
        }
        var comes = drag_btn_select_roll_cnt[ShopDrum] == 1;
        // The wheel gets the keys only while choice 1 is selected; on cancel it gets none.
        var position = dram_item_list_ctrl(app, ShopDrum, app.selMnu == 1 ? app.joyCnt : 0);
        if (!confirmed && (app.joyTrg & _KEY_DIR_SELECT) != 0)
        {
            // A click on the number in the middle means it, one beside it only turns the wheel that far.
            confirmed = !comes;
            shop_two_choices(app, 1);
        }
        if (confirmed) position = dram_stop(ShopDrum);
        // Number and total change together, and only under this test. At a price of 300, position
        // 2 of 5, 4, 3, 2, 1 means 3 pieces and 900.
        if (drag_button_stat_chk(ShopDrum) == 0)
        {
            app.itemIdx = position;
            app.shop_buy_num_list[row] = app.have_item_list[position];
            app.shop_all_price = app.shop_price_list[row] * app.shop_buy_num_list[row];
        }
        if (confirmed)
        {
            sound(app, SoundConfirm);
            // Only a sale has to ask about the purse, since shop_most has held the others to what
            // can be paid. If the purse is too full, the state stays on the number and fewer can
            // be chosen.
            if (app.selMnu == 0) shop_basket_empty(app);
            else if (app.shop_mode != ShopSell || shop_purse_holds(app)) (app.shop_sel_flg, app.selAsk) = (app.shop_sel_flg + 10, 0);
        }
        else if ((app.joyTrg & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0)
        {
            var choice = (app.joyTrg & _KEY_DIR_LEFT) != 0 ? 0 : 1;
            if (choice != app.selMnu) sound(app, SoundCursor);
            shop_two_choices(app, choice);
        }
    }

    void shop_really_ctrl(GameLib app)
    {
        if (!answer_ctrl(app)) return;
        sound(app, SoundConfirm);
        if (app.selAsk == 1)
        {
            // The deal comes before the save, so that the save holds its result.
            shop_deal(app);
            shop_deal_keep(app);
        }
        else app.shop_sel_flg = sells_weapons(app) ? 0 : app.shop_sel_flg - 10;
    }

    /// <summary>Goods and money change hands.</summary>
    void shop_deal(GameLib app)
    {
        var weapons = sells_weapons(app);
        for (var row = 0; row < app.mnuMax; row++)
        {
            int pieces = app.shop_buy_num_list[row];
            if (pieces < 1) continue;
            // For weapons, have_item_list runs beside the shop's rows and holds each one's place
            // in the bag, so it must not be rebuilt before this loop ends.
            if (weapons) del_have_wep_item_list(app, app.have_item_list[row], 0);
            else
            {
                // The number reaches item_chk through this field, so it is set before the call.
                app.item_chk_cnt = pieces;
                item_chk(app, app.shop_item_list[row], app.shop_mode == ShopSell ? 0 : 1);
            }
            app.shop_buy_num_list[row] = 0;
        }
        if (app.shop_mode == ShopExchange)
        {
            app.scr_hensu[SV_COINS] -= (short)app.shop_all_price;
            sint_set(app.scr_hensu, SV_CNT_COINS_SPENT, Math.Min(sint_get(app.scr_hensu, SV_CNT_COINS_SPENT) + app.shop_all_price, MostCounted));
        }
        else hen_gold_add(app, app.shop_mode == ShopSell ? app.shop_all_price : -app.shop_all_price);
        app.shop_all_price = 0;
        app.shop_sel_flg = app.shop_mode switch { ShopBuy => 21, ShopSell => 22, _ => 24 };
        if (app.shop_mode != ShopSell) return;

        // Comes after the last row is dealt with and before shop_sell_list reads the bag again.
        if (weapons) del_have_wep_item_list(app, -1, 1);
        have_item_list_reset(app);
        shop_sell_list(app);
        app.selOdr = 0;
        int n = app.mnuMax;
        // A page that now reaches past the end gives way to the last one: from 12 with 11 rows
        // left, 12 + 6 > 11 leads to 10 / 6 * 6 = 6.
        if (n <= ShopPage) app.menu_idx_start = 0;
        else if (app.menu_idx_start + ShopPage > n) app.menu_idx_start = (n - 1) / ShopPage * ShopPage;
        app.menu_csr = Math.Clamp(app.menu_csr, 0, Math.Max(n - 1, 0));
    }

    /// <summary>What has changed hands is kept at once. Who continues from there stands before the keeper, and no shop is open.</summary>
    void shop_deal_keep(GameLib app)
    {
        if (app.scr_hensu[SV_SAVE_LOCK] != 0) return;
        // A reference to the slot itself, so the 0 is in place during game_save and the kind goes
        // back to the same slot afterwards, for the shop is still open.
        ref var open = ref app.scr_hensu[SV_SHOP_KIND];
        var kind = open;
        open = 0;
        game_save(app, now_get_game_time(), QuickSlot);
        open = kind;
    }
}
