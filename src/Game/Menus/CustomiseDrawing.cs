/*
 * Draws the customise screen, where a weapon is upgraded with others or has effects transferred or
 * deleted. menu_custom_draw picks the page from app.selEqu: first the way and the member, then the
 * base weapon, then the materials. On the two weapon pages app.selSys says whether the list is in
 * use or a question or message lies over it, and app.selGrp tells upgrade from transfer. The
 * drawing only reads the choice and the computed gains from app, so these must be set before the
 * call. Some fields change their meaning with the step, above all slot_param_lv and
 * shop_all_price.
 */
namespace Velmoria;

// The look of the customise screen.
public sealed partial class gameSystem
{
    public void menu_custom_draw(GameLib app)
    {
        app.shadow_col = 0;
        if (app.selEqu == CustomMember)
        {
            custom_member_draw(app);
            return;
        }
        drag_area_whole_screen();
        // The question about a transfer has the weapon and the line below to itself.
        if (app.selSys != CustomAskTransfer) custom_base_draw(app);
        custom_list_draw(app);
        if (app.selSys != CustomAskTransfer) custom_bottom_draw(app);
        // Everything after this lies over the list, so the list and its surroundings must be drawn
        // before the dimming.
        if (app.selSys == CustomList) return;

        // Starting at the negative offsets makes the dimming cover the margins around the 960 wide
        // picture too.
        fillRectRGB(-screen_ofx, -screen_ofy, screen_width, screen_height, Dim);
        switch (app.selSys)
        {
            case CustomAskUpgrade:
                menu_question_draw(app, AskUpgrade, 2, app.selAsk, KEY_DIR_0);
                text(app, Say("customise.material-weapon-s-will"), 480, 267, Red, CentredShadow);
                break;
            case CustomAskTransfer: custom_transfer_ask(app); break;
            default: custom_message_draw(app); break;
        }
    }

    void custom_base_draw(GameLib app)
    {
        var upgrade = app.selGrp == CustomUpgrade;
        window_draw(app, 6, 8, 948, 41, WindowBand, 1, 100);
        text(app, Say("customise.base-weapon"), 55, 16, White);
        // The transfer's band is narrower because custom_bottom_draw puts the filter button to its
        // right, at x 750.
        window_draw(app, 6, 61, upgrade ? 948 : 747, 86, WindowBand, 4, 100);
        // Until the materials are being chosen there is no settled base weapon to name, so the
        // bands stay empty.
        if (app.selEqu != CustomMaterials) return;
        wep_name_draw(app, CustomTarget(app), 480, 16, 0, CentredShadow);
        if (upgrade) custom_upgrade_draw(app);
        else wep_option_draw(app, 6, 61, WeaponAt(app, CustomTarget(app)).Record, 2);
    }

    void custom_member_draw(GameLib app)
    {
        screen_name_draw(app, menu_name(EntryCustomise), 34);
        for (var way = 0; way < 2; way++)
        {
            var x = 135 + 380 * way;
            var lit = way == app.selGrp && app.selOptSta == 0 && focus_shown(app);
            window_draw(app, x, 100, 310, 70, lit ? WindowButton | WindowPulse : WindowButton, lit ? 4 : 0, 100);
            text(app, way == CustomUpgrade ? Say("customise.upgrade") : Say("customise.transfer-effect"), x + 155, 124, lit ? Golden : White, CentredShadow | Strong);
            // This frame depends on selGrp alone, so the chosen way stays marked while the focus
            // is on the members below.
            if (way == app.selGrp) window_draw(app, x - 6, 94, 322, 82, WindowFrameOnly, SchemeFrameOnly, 100);
            sys_key_req(KEY_DIR_0 + way, x, 100, 310, 70, KEY_DRAW_PROC, KEY_ON_PROC);
        }
        // The question's number is AskUpgradeWhose plus the way, so the one for transfers must
        // follow directly. Its keys begin at KEY_DIR_2 because the two ways hold the first two. A
        // cursor of -1 marks no member while the way is still being chosen.
        menu_question_draw(app, AskUpgradeWhose + app.selGrp, app.player_max, app.selOptSta == 1 ? app.show_chr : -1, KEY_DIR_2);
    }

    /// <summary>What the weapon becomes with the marked materials.</summary>
    void custom_upgrade_draw(GameLib app)
    {
        var target = CustomTarget(app);
        var (item, record) = WeaponAt(app, target);
        int plus = app.custom_base_lv, more = app.custom_add_lv;
        draw_ptn_sub(app, get_item_icon(item), 27, 66, 60, 60, 0);
        draw_ptn_sub(app, 348, 22, 118, 100, 100, 0);
        if (plus > 0) Plus(plus, 71, 135, White);
        // A weapon without a plus leaves the first place free, and the gain moves into it. With +3
        // and a gain of 2, the 3 stands at the left in white and the 2 beside it in cyan.
        if (more > 0) Plus(more, plus > 0 ? 155 : 75, plus > 0 ? 215 : 135, Cyan);

        __setColor(app, White);
        // At the highest plus there is no next level to reach, so dashes stand in for both
        // experience numbers.
        if (plus + more >= PlusMost)
        {
            drawString_sub(app, "／", 157, 113, Shadow);
            minus_draw_str(app, 137, 113, 3, 1, Shadow, 16);
            minus_draw_str(app, 209, 113, 3, 1, Shadow, 16);
        }
        else
        {
            // The experience is what remains at the new level: 30 held, 120 added and 100
            // subtracted show 50. The number after the slash therefore comes from the attack at
            // the raised level, not the present one.
            draw_kazu_str_sub(app, app.custom_base_exp + app.custom_add_exp - app.custom_sub_exp, 1, 137, 113, 1, Shadow, 16);
            sign_number(app, "／", 157, WeaponNextLevel(get_have_wep_atk(app, target, 3, more)), 209, 113);
        }
        wep_option_draw(app, 257, 61, record, 1);

        void Plus(int value, int x, int right, int colour)
        {
            __setColor(app, colour);
            sign_number(app, "＋", x, value, right, 76);
        }
    }

    void custom_list_draw(GameLib app)
    {
        var materials = app.selEqu == CustomMaterials;
        // The materials have their own count, page start and cursor, which the swap brings into
        // the shared fields. They must be copied to locals before the second swap, and both swaps
        // must stay paired, or the base weapon's list would lose its place.
        if (materials) custom_lists_swap(app);
        var n = app.have_item_list_max;
        list_tabs_draw(app, CustomTabsY, CustomPage);
        var (first, cursor) = (app.itemIdxSta, app.itemIdx);
        if (materials) custom_lists_swap(app);
        item_list_draw2(app, 39, 211, 430, 102, 451, 111, materials ? app.shop_item_list : app.have_item_list, japan ? item_nam_tbl : e_item_nam_tbl,
            first, CustomPage, n, 2, cursor, 0, !materials ? RowBase : app.selGrp == CustomUpgrade ? RowMaterial : RowResult, 0, KEY_DIR_0);
        if (n > CustomPage && app.selSys == CustomList) page_arrows_draw(app);
    }

    void custom_bottom_draw(GameLib app)
    {
        if (app.selEqu == CustomBase)
        {
            Line(236, 488, 1, Say("customise.select-a-base-weapon"));
            return;
        }
        if (app.selGrp == CustomUpgrade)
        {
            Line(186, 588, 4, Say("customise.select-material-weapon-s")); // from the button on: the English words need it
            // Button draws the plate and returns the colour for its text. Confirm stays grey until
            // shop_all_price is above 0, even with the focus on it.
            var colour = Button(39, 555, 140, 70);
            text(app, Say("common.confirm"), 109, 577, app.shop_all_price > 0 ? colour : Grey, CentredShadow);
        }
        else
        {
            Line(236, 488, 4, Say("customise.select-the-weapons-to"));
            var colour = Button(750, 61, 208, 86);
            // Filter 0 lists all transferable weapons; any other number is one above its effect's
            // index, so filter 3 shows name 2.
            var filter = custom_filter(app);
            text(app, filter == 0 ? Say("customise.transferable") : (japan ? add_para_name : e_add_para_name)[filter - 1], 854, 77, colour, CentredShadow);
            text(app, filter == 0 ? Say("customise.all-weapons") : Say("customise.contained-weapons"), 854, 109, colour, CentredShadow);
        }

        void Line(int x, int width, int scheme, string str)
        {
            window_draw(app, x, 569, width, 43, WindowBand, scheme, 100);
            text(app, str, 480, 578, Soft, CentredShadow);
        }

        int Button(int x, int y, int width, int height)
        {
            var lit = app.selOpt == 1 && focus_shown(app);
            var free = app.selSys == CustomList;
            // Under a question or message the button passes 0 as its key, so only the list state
            // offers it for pressing.
            draw_win_cur_area(app, x, y, width, height, lit && free ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 0, 100, free ? KEY_DIR_0 + CustomButton : 0);
            return lit ? Golden : White;
        }
    }

    /// <summary>Shows the weapon above the question and, below it, which effects come or go.</summary>
    void custom_transfer_ask(GameLib app)
    {
        // The chosen row may be DeletionEntry, which is no weapon. It must not reach WeaponAt; the
        // effects to show then come from the base weapon itself.
        int target = CustomTarget(app), material = app.shop_item_list[app.menu_csr];
        var deletes = material == DeletionEntry;
        var record = WeaponAt(app, target).Record;
        window_draw(app, 6, 8, 948, 41, WindowBand, 1, 100);
        text(app, Say("customise.base-weapon-label"), 55, 16, White);
        wep_name_draw(app, target, 480, 16, 0, CentredShadow);
        window_draw(app, 106, 61, 747, 86, WindowBand, 4, 100);
        wep_option_draw(app, 106, 61, record, 2);

        menu_question_draw(app, deletes ? AskDelete : AskTransfer, 2, app.selAsk, KEY_DIR_0);
        text(app, deletes
            ? Say("customise.deleted-effects-will-be")
            : Say("customise.material-weapons-will-disappear"), 480, 267, Red, CentredShadow);
        window_draw(app, 236, 569, 488, 43, WindowBand, 1, 100);
        text(app, deletes ? Say("customise.effects-to-be-deleted") : Say("customise.effects-to-be-added"), 480, 578, White, CentredShadow);

        var from = deletes ? record : WeaponAt(app, material).Record;
        // Here slot_param_lv lists slot indices and ends at the first negative one or after four.
        // The count is tested first, so a full list is not read past its end.
        int count = 0;
        while (count < 4 && app.slot_param_lv[count] >= 0) count++;
        for (var j = 0; j < count; j++)
        {
            // The boxes are 160 apart and centred on 480: three of them start at 241, 401 and 561.
            int x = 481 + 160 * j - 80 * count, slot = app.slot_param_lv[j];
            window_draw(app, x, 479, 158, 86, WindowBand, 4, 100);
            // The label counts on from shop_all_price and not from the slot read: with 1 there,
            // the first box is slot 2.
            text(app, Say("common.slot") + get_str_large_num(app, app.shop_all_price + j + 1, 1), x + 79, 494, White, CentredShadow);
            // Effect types start at 1 and the icon table at 0, so a listed slot must hold an
            // effect.
            draw_ptn_sub(app, para_icon_tbl[EffectType(app, from, slot) - 1], x + 24, 521, 60, 60, 0);
            draw_kazu_str_sub(app, EffectLevel(app, from, slot), 1, x + 97, 532, 1, Shadow, 16);
            drawString_sub(app, "％", x + 117, 532, Shadow);
        }
    }

    void custom_message_draw(GameLib app)
    {
        // The group is tested first, so the material row is looked up only for a transfer.
        var deletes = app.selGrp == CustomTransfer && app.shop_item_list[app.menu_csr] == DeletionEntry;
        notice_draw(app, app.selSys switch
        {
            CustomNoSlot => Say("customise.no-empty-slots"),
            CustomNothingToDelete => Say("customise.no-slots-to-delete"),
            _ when app.selGrp == CustomUpgrade => Say("customise.synthesized"),
            _ when deletes => Say("customise.deleted"),
            _ => Say("customise.transferred"),
        });
        if (app.selSys == CustomDone && app.selGrp == CustomUpgrade) custom_change_draw(app);
    }

    /// <summary>The weapon before and after: attack, experience while no level is gained, and the effects that grow.</summary>
    void custom_change_draw(GameLib app)
    {
        int target = CustomTarget(app), more = app.custom_add_lv;
        // The old values are read from the weapon and the new ones are worked out from the gains,
        // so the record must still be unchanged while this message shows.
        int before = get_have_wep_atk(app, target, 3), after = get_have_wep_atk(app, target, 3, more);
        wep_name_draw(app, target, 480, 230, 0, CentredShadow);
        if (more > 0) text(app, Say("customise.attack") + Change(before, after), 480, 345, Cyan, CentredShadow);
        else text(app, Say("customise.experience") + Change(app.custom_base_exp, app.custom_base_exp + app.custom_add_exp)
            + Say("customise.needed") + get_str_large_num(app, WeaponNextLevel(before), 1), 480, 345, White, CentredShadow);

        var record = WeaponAt(app, target).Record;
        // In this step slot_param_lv holds the gain of each slot, not slot indices. An effect
        // already at its cap is left out even if it has a gain.
        bool Grows(int slot) => app.slot_param_lv[slot] >= 1 && EffectLevel(app, record, slot) < EffectCap(EffectType(app, record, slot));
        // Each growing effect takes 200, so two of them start at 280 and 480. x moves on only for
        // those drawn, which leaves no gaps.
        var x = 480 - 100 * Enumerable.Range(0, 4).Count(Grows);
        for (var slot = 0; slot < 4; slot++)
        {
            if (!Grows(slot)) continue;
            int type = EffectType(app, record, slot), level = EffectLevel(app, record, slot);
            draw_ptn_sub(app, para_icon_tbl[type - 1], x + 10, 377, 60, 60, 0);
            // The new level stops at the cap: 18 with a gain of 5 and a cap of 20 shows 18
            // becoming 20.
            text(app, Change(level, Math.Min(EffectCap(type), level + app.slot_param_lv[slot])) + "％", x + 50, 388, Cyan);
            x += 200;
        }

        string Change(int from, int to) => get_str_large_num(app, from, 1) + Say("customise.becomes") + get_str_large_num(app, to, 1);
    }
}
