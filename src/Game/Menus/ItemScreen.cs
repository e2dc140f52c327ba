/*
 * Keeps the focus and the shown list in step. selSys is 0 while the tabs have the focus and 1
 * while the rows have it; itemIdx is the cursor in the whole list, itemIdxSta the first entry of
 * the page shown. menu_item_init opens a tab and registers the callbacks, after which
 * menu_item_ctrl turns taps and keys into a tab change, a cursor move or a choice. Outside battle,
 * item_group_open has to run before the list is read, as it rebuilds the list and resets both
 * indexes. A choice marks a weapon, starts a battle target phase, or sets a flag in mnuFlg that
 * halts the list.
 */
namespace Velmoria;

// The party's bags: five tabs of items, the field use of consumables, and the discarding of marked weapons.
// The battle fills the list itself and runs the same control and drawing for its item menu.
public sealed partial class GameLib
{
    /// <summary>0 another tab than weapons; 1 weapons, cursor in the list; 2 weapons, cursor on the discard button.</summary>
    public int item_dust_flg;
}

public sealed partial class gameSystem
{
    /// <summary>
    /// Indexed by tab. The last two are not in ascending order, so the icon can't be computed as
    /// 118 + tab.
    /// </summary>
    static readonly int[] item_tab_icon_tbl = [118, 119, 120, 122, 121];

    /// <summary>
    /// DiscardButton is a key number, while taps are counted from KEY_DIR_0; subtract KEY_DIR_0
    /// before comparing the two.
    /// </summary>
    const int DiscardButton = 27, ItemTabsY = 178;

    /// <summary>
    /// Entries on a page. The rows stand in two columns, so this is three lines of weapons or four
    /// of anything else, and it has to stay even.
    /// </summary>
    static int item_page(GameLib app) => app.selGrp == GroupWeapons ? 6 : 8;

    public void menu_item_init(GameLib app)
    {
        app.sftKeyChg2 = 0;
        app.sftKeyChg = 3;
        app.show_item_sel = 0;
        app.player_max = (sbyte)player_num_get(app);
        app.genCnt = 0;
        app.genFlg = 0;
        item_group_open(app, GroupGoods);
        slide_init(app);
        add_menu(menu_item_ctrl, menu_item_draw, menu_item_ret);
    }

    /// <summary>Shows a tab; the cursor goes into the list when there is something in it.</summary>
    void item_group_open(GameLib app, int group)
    {
        app.selGrp = group;
        app.itemIdx = app.itemIdxSta = 0;
        item_list_make(app, item_grp_tbl[group]);
        sel_ctrl_init(app, 1, group, 5);
        // Read only after item_list_make, which settles the count. An empty tab leaves the focus
        // on the tabs, so the row handler is not entered without rows.
        app.selSys = app.have_item_list_max > 0 ? 1 : 0;
        app.item_dust_flg = group == GroupWeapons ? 1 : 0;
    }

    /// <summary>Puts the cursor back on the tabs.</summary>
    void item_tabs_focus(GameLib app)
    {
        app.selSys = 0;
        sel_ctrl_init(app, 1, app.selGrp, 5);
    }

    public void menu_item_ctrl(GameLib app)
    {
        if ((app.mnuFlg & MenuDiscard) != 0)
        {
            discard_ctrl(app);
            return;
        }
        // A window that asks for a target, or a pending item_chg_flg, has the input now; the list
        // stands still until it is gone.
        if ((app.mnuFlg & (MenuItemTarget | MenuGiftTarget)) != 0 || app.item_chg_flg != 0) return;
        // -1 means no tap. Held keys and a sliding page suppress taps, since a row in motion is
        // not where its button was.
        var tapped = (app.joy & KeysHeld) == 0 && app.menu_pos_spd_x == 0 ? get_sc_key_idx(app.joyTrg) : -1;
        // The second argument is the button of the cursor row: with itemIdx 10 on the page from 8,
        // it is 5 + 10 - 8 = 7.
        if (app.menu_pos_spd_x == 0) tapped = tapped_or_pointed(tapped, RowsBelowIcons + app.itemIdx - app.itemIdxSta, RowsBelowIcons, item_page(app));
        // Buttons 0 to 4 are the tabs. The battle's item menu does not switch tabs, so there they
        // fall through and match no row.
        if (!app.battle_flg && tapped is >= 0 and < RowsBelowIcons)
        {
            item_tab_tapped(app, tapped);
            return;
        }
        var confirmed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        // Button to entry: on the page from 8, button 7 gives 8 + 7 - 5 = 10. The next line drops
        // buttons of empty rows on a last page that is not full.
        var entry = tapped >= RowsBelowIcons && tapped < RowsBelowIcons + item_page(app) ? app.itemIdxSta + tapped - RowsBelowIcons : -1;
        if (entry >= app.have_item_list_max) entry = -1;
        if (entry >= 0) app.selSys = 1;
        if (app.selSys == 0 && list_takes_over(app, item_page(app), RowsBelowIcons)) app.selSys = 1;
        if (app.selSys == 0) item_tabs_ctrl(app, tapped == DiscardButton - KEY_DIR_0);
        else item_rows_ctrl(app, confirmed, entry, tapped == DiscardButton - KEY_DIR_0);
    }

    /// <summary>
    /// Another tab is opened afresh from its first entry; the tab that is open already only passes
    /// the focus to its rows, and only if it has some.
    /// </summary>
    void item_tab_tapped(GameLib app, int tab)
    {
        if (tab != app.selGrp)
        {
            sound(app, SoundCursor);
            item_group_open(app, tab);
        }
        else if (app.selSys == 0 && app.have_item_list_max > 0)
        {
            sound(app, SoundConfirm);
            app.selSys = 1;
        }
    }

    void item_tabs_ctrl(GameLib app, bool discardTapped)
    {
        var tab = sel_ctrl(app);
        if (tab != app.selGrp)
        {
            item_group_open(app, tab);
            // item_group_open moves the focus into a filled list. It is taken back here so that
            // the keys can go on from tab to tab.
            app.selSys = 0;
            return;
        }
        if (app.have_item_list_max < 1) return;
        // Up enters the list from below by way of list_bottom, down or confirm at the first entry
        // of the page shown.
        if (discardTapped) discard_open(app);
        else if ((app.joyCnt & _KEY_DIR_UP) != 0) EnterAt(list_bottom(app, item_page(app), 0));
        else if ((app.joyCnt & _KEY_DIR_DOWN) != 0 || (app.joyTrg & _KEY_DIR_SELECT) != 0) EnterAt(app.itemIdxSta);

        void EnterAt(int entry)
        {
            sound(app, SoundCursor);
            app.itemIdx = entry;
            app.selSys = 1;
        }
    }

    void item_rows_ctrl(GameLib app, bool confirmed, int tappedEntry, bool discardTapped)
    {
        int page = item_page(app), n = app.have_item_list_max;
        if (!page_turn_ctrl(app, app.itemIdxSta, page, n))
        {
            // A tapped row takes the focus off the discard button first; otherwise a confirm in
            // the same frame would open the discarding instead.
            if (tappedEntry >= 0 && app.item_dust_flg == 2) app.item_dust_flg = 1;
            // The first tap on a row only moves the cursor there; a tap on the row under the
            // cursor chooses it.
            if (tappedEntry >= 0 && tappedEntry != app.itemIdx)
            {
                app.itemIdx = tappedEntry;
                sound(app, SoundCursor);
            }
            else if (discardTapped || confirmed && app.item_dust_flg == 2) discard_open(app);
            else if (confirmed || tappedEntry >= 0) item_chosen(app);
            else item_cursor_ctrl(app, page, n);
        }
        // Runs even when page_turn_ctrl took the input, because this call is what carries a
        // started slide forward.
        page_slide_end(app, page, n);
    }

    /// <summary>Advances the slide of a paged list and takes the cursor along when it ends.</summary>
    void page_slide_end(GameLib app, int page, int n)
    {
        // Kept beforehand, since menu_flick_ctrl changes itemIdxSta through the ref.
        var old = app.itemIdxSta;
        if (menu_flick_ctrl(app, ref app.itemIdxSta, page) != 0)
        {
            // Without a jump the cursor keeps its place on the page: when the start goes from 0 to
            // 8, entry 3 becomes 11. If the list has only 10 entries, the clamp below brings it to
            // 9.
            if (app.menu_flick_jump_idx < 0) app.itemIdx += app.itemIdxSta - old;
            else
            {
                app.itemIdxSta = app.menu_flick_jump_idx;
                app.itemIdx = app.menu_flick_jump_csr < 0 ? app.itemIdxSta : app.menu_flick_jump_csr;
                // Both go back to -1, the value for no jump, or the next ordinary slide would jump
                // again.
                app.menu_flick_jump_idx = app.menu_flick_jump_csr = -1;
            }
        }
        // Max comes last so that an empty list yields 0 and not -1.
        app.itemIdx = Math.Max(Math.Min(app.itemIdx, n - 1), 0);
    }

    void item_cursor_ctrl(GameLib app, int page, int n)
    {
        var old = app.itemIdx;
        // On the discard button the list cursor must not move, so the keys go straight to the part
        // below. Elsewhere that part sees only presses that neither moved the cursor nor began a
        // slide.
        if (app.item_dust_flg != 2)
        {
            item_csr_ctrl3(app, page / 2, n, 2);
            if (app.itemIdx != old || app.menu_pos_spd_x != 0) return;
        }
        bool up = (app.joyCnt & _KEY_DIR_UP) != 0, down = (app.joyCnt & _KEY_DIR_DOWN) != 0;
        if (app.battle_flg)
        {
            // In battle the cursor wraps within the page and keeps its column, as there are no
            // tabs to leave for. Up to two entries make a single line, with nowhere to wrap to.
            if (!up && !down || n <= 2) return;
            var column = app.itemIdx % 2;
            app.itemIdx = down ? app.itemIdxSta + column : list_bottom(app, page, column);
            if (app.itemIdx != old) sound(app, SoundCursor);
            return;
        }
        // Left and right count only on the discard button, where they lead to the tabs; in the
        // list they have been offered to item_csr_ctrl3 already.
        var sideways = app.item_dust_flg == 2 && (app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0;
        if (!up && !down && !sideways) return;
        sound(app, SoundCursor);
        switch (app.item_dust_flg)
        {
            // Above and below the list of weapons lies the discard button, around other lists lie the tabs.
            case 1: app.item_dust_flg = 2; break;
            case 2 when sideways:
                app.item_dust_flg = 1;
                item_tabs_focus(app);
                break;
            case 2:
                app.item_dust_flg = 1;
                app.itemIdx = up ? list_bottom(app, page, 0) : app.itemIdxSta;
                break;
            default: item_tabs_focus(app); break;
        }
    }

    void item_chosen(GameLib app)
    {
        // Also catches the empty list, where itemIdx is 0 and the count is 0 too.
        if (app.itemIdx >= app.have_item_list_max) return;
        int item = app.have_item_list[app.itemIdx];
        if (app.selGrp == GroupWeapons)
        {
            sound(app, SoundConfirm);
            if ((item_dat_tbl[item][ItemFlags] & CannotDiscard) != 0)
                menu_dialog(app, Say("item.cannot-discard"));
            else app.shop_price_list[app.itemIdx] ^= 1;
        }
        else if (app.selGrp != GroupGoods) return;
        else if (app.battle_flg) item_use_in_battle(app, item);
        else item_use_open(app, item);
    }

    void item_use_in_battle(GameLib app, int item)
    {
        app.joy_wait = 3;
        // The same test greys the row in list_row_greyed, so a greyed item does not react. Keep
        // both on this one method.
        if (!battle_item_useful(app, item)) return;
        app.tag_set_flg = false;
        // Called while btl_pha still holds the phase of the item menu; the target phase is set
        // only afterwards.
        PushState(app);
        app.btl_pha = BTLPHA_ALLY_TARGET;
        app.btl_com_dat = CommandItem;
        app.not_flip_cnt = 1;
        // Use 29 aims at enemies and brings its skill and range from the effect table; every other
        // use keeps the ally phase set above.
        if (item_dat_tbl[item][ItemUse] == 29)
        {
            app.btl_pha = BTLPHA_ENEMY_TARGET;
            app.area_check = 0;
            app.skillIdxSta = item_effect_no_tbl[item][ItemSkill];
            fast_tag_set_sub(app, 1, 0, item_effect_no_tbl[item][ItemRange]);
        }
        else
        {
            fast_tag_set_sub(app, 0, 0, item_effect_no_tbl[item][ItemRange]);
            btl_alpha_pos_reset(app);
        }
        sound(app, SoundConfirm);
    }

    /// <summary>Opens what the use of an item needs: a member, a yes, or a place to go.</summary>
    void item_use_open(GameLib app, int item)
    {
        app.joy_wait = 3;
        if (get_have_item_num(app, item, 1) < 1 || (item_dat_tbl[item][ItemFlags] & UsableInField) == 0) return;
        sound(app, SoundConfirm);
        app.sftKeyChg2 = 0;
        app.max_use_flg = 0;
        var use = item_dat_tbl[item][ItemUse];
        int place = app.scr_hensu[SV_MAP_NAME_IDX];
        switch (use)
        {
            // The guarded cases have to stand before the plain 40 and 43. They return from the
            // method, so a refusal shows its dialog without setting a flag in mnuFlg.
            case 40 when map_escape_tbl[place][0] < 0 || app.scr_hensu[SV_ESCAPE_BAN] != 0:
                menu_dialog(app, Say("common.could-not-use"), Say("item.knows-no-way-out"));
                return;
            case 43 when app.scr_hensu[SV_WARP_BAN] != 0 || app.scr_hensu[SV_MAP_NO] > 3:
                menu_dialog(app, Say("common.could-not-use"), app.scr_hensu[SV_MAP_NO] > 3 ? Say("item.flies-outside") : "");
                return;
            case 43:
                app.mnuFlg |= MenuWarp;
                app.item_use_mode = 1;
                menu_item_warp_init(app, menu_item_draw);
                break;
            case 40 or 6 or 7 or 8 or 18 or 19 or 38 or 41 or 62:
                app.item_use_mode = 2;
                // Two answers here instead of one per member, marked by item_use_mode 2.
                sel_ctrl_init(app, 1, app.selUse = 0, 2);
                app.mnuFlg |= MenuItemTarget;
                if (use <= 19) app.max_use_flg = 1;
                break;
            default:
                app.item_use_mode = 1;
                app.selUse = 0;
                sel_ctrl_init(app, 1, 0, app.player_max);
                app.mnuFlg |= use == 70 ? MenuGiftTarget : MenuItemTarget;
                // "and" binds tighter than "or": the uses are those below 20, 31 to 37, 66 to 69,
                // and 71. So 35 sets the flag and 25 does not.
                if (use is < 20 or >= 31 and <= 37 or >= 66 and <= 69 or 71) app.max_use_flg = 1;
                break;
        }
        app.genFlg = 0;
        app.use_item_wait_cnt = 0;
        app.last_cur_col = app.cur_col;
        app.use_item_num = (short)item;
        app.max_use_mode = 0;
        Appears(byItself: IsSeed(use));
    }

    /// <summary>
    /// Goes back one step: an open discard window is closed and the screen stays; otherwise the
    /// cursor returns to the menu grid and the screen's callbacks end.
    /// </summary>
    public void menu_item_ret(GameLib app)
    {
        if ((app.mnuFlg & MenuDiscard) != 0)
        {
            discard_close(app);
            return;
        }
        app.selSys = 0;
        menu_grid_cursor(app);
        app.sftKeyChg2 = 0;
        GSYS.res_unload_req_flg = 1;
        kill_menu();
    }
}
