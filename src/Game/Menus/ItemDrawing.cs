/*
 * Draws the items screen from the state in app and changes none of its lists. menu_item_draw goes
 * from back to front: tabs and name, then the description band, the list, and last the map or the
 * discard window, which have to lie on top. selSys tells whether the tabs (0) or the list (1) have
 * the focus, and the MenuItemTarget, MenuWarp, MenuGiftTarget and MenuDiscard flags tell which
 * question is open. In battle the tabs, the screen name and the discard button are left out.
 */
namespace Velmoria;

// The look of the items screen.
public sealed partial class gameSystem
{
    public void menu_item_draw(GameLib app)
    {
        app.shadow_col = 0;
        if (app.battle_flg) draw_ptn_sub(app, 118, 448, 559, 100, 100, 0);
        else item_tabs_draw(app);
        if (app.item_dust_flg != 0 && !app.battle_flg) discard_button_draw(app);
        else if (!app.battle_flg) screen_name_draw(app, menu_name(EntryItems), 34);

        int page = item_page(app), n = app.have_item_list_max;
        list_tabs_draw(app, ItemTabsY, page);
        window_draw(app, 6, 96, 948, 74, WindowBand, 1, 100);
        if (!app.battle_flg && app.selSys == 0 && n > 0) into_list_draw(app, 302 + 95 * app.selGrp, 108, ArrowDown);
        drag_area_whole_screen();
        // Using up the last item can leave the list empty while use_item_num still names it; its
        // description then stays instead of the text for an empty list.
        if (n == 0 && app.use_item_num <= 0) text(app, Say("item.none"), 480, 105, White, CentredShadow);
        else if (app.selSys == 1 && app.menu_pos_spd_x == 0 || app.use_item_num > 0) item_description_draw(app);

        // True while a question is open over the list; an open discard counts only when
        // focus_shown is false.
        var asking = (app.mnuFlg & (MenuItemTarget | MenuWarp | MenuGiftTarget)) != 0 || (app.mnuFlg & MenuDiscard) != 0 && !focus_shown(app);
        var steady = asking ? 2 : app.selSys == 1 && app.item_dust_flg != 2 ? 0 : 1;
        var names = japan ? item_nam_tbl : e_item_nam_tbl;
        if (app.selGrp == GroupWeapons)
            item_list_draw2(app, 39, 215, 430, 102, 450, 111, app.have_item_list, names, app.itemIdxSta, page, n, 2, app.itemIdx, steady, RowWeapon, 0, RowKeys);
        else item_list_draw2(app, 86, 215, 383, 74, 404, 80, app.have_item_list, names, app.itemIdxSta, page, n, 2, app.itemIdx, steady, RowItem, 0, RowKeys);

        if (n > page && (app.mnuFlg & (MenuItemTarget | MenuDiscard | MenuGiftTarget)) == 0 && app.item_chg_flg == 0 && app.selSys == 1
            && app.item_dust_flg != 2) page_arrows_draw(app);
        if ((app.mnuFlg & MenuWarp) != 0)
        {
            world_map_show(app);
            if (app.efe_draw_flg != 0) efe_draw(app);
        }
        if ((app.mnuFlg & MenuDiscard) != 0) discard_draw(app);
    }

    void item_tabs_draw(GameLib app)
    {
        // During a question, a dialog or a slide, the tabs are drawn with key 0 instead of their
        // own.
        var keys = (app.mnuFlg & (MenuItemTarget | MenuWarp | MenuDiscard | MenuGiftTarget)) == 0 && app.dialogFlg == 0 && app.menu_pos_spd_x == 0;
        for (var tab = 0; tab < 5; tab++)
        {
            var lit = tab == app.selGrp && app.selSys == 0 && focus_shown(app);
            draw_menu_icon_button(app, item_tab_icon_tbl[tab], 268 + 95 * tab, 20, 100, keys ? KEY_DIR_0 + tab : 0, 100,
                lit ? glow_get() : 100, 0, 0, 0, 0);
            // The frame marks the current group even when the focus is in the list; the glow shows
            // only while the tabs have it.
            if (tab == app.selGrp) window_draw(app, 262 + 95 * tab, 14, 80, 80, WindowFrameOnly, SchemeFrameOnly, 100);
        }
    }

    void item_description_draw(GameLib app)
    {
        __setColor(app, Soft);
        if (app.item_dust_flg == 2)
        {
            drawString_sub(app, Say("item.discards-selected-weapons"), 480, 105, CentredShadow);
            return;
        }
        var listed = app.itemIdx < app.have_item_list_max;
        // While a target is asked for, the item in use counts and not the cursor, whose entry may
        // be another once the list has become shorter.
        int item = (app.mnuFlg & (MenuItemTarget | MenuGiftTarget)) != 0 || !listed ? app.use_item_num : app.have_item_list[app.itemIdx];
        if (item < 0) return;
        var lines = japan ? item_setumei_tbl : e_item_setumei_tbl;
        // Two lines for each item: item 339 has 678 and 679.
        drawString_sub(app, get_quest_setumei_chg(app, lines[2 * item]), 480, 105, CentredShadow);
        drawString_sub(app, get_quest_setumei_chg(app, lines[2 * item + 1]), 480, 137, CentredShadow);
    }
}
