/*
 * Draws the equipment screen, the list of pieces for a slot and the questions over both.
 * menu_soubi_draw paints slots, strongest buttons and portraits, and menu_soubi_sub_draw paints
 * the list; each then adds the values from soubi_param_draw and, last of all so that it lies on
 * top, an open question. Drawing also hands out the key numbers of the touch areas, so these must
 * match the taps that the control methods test. What is lit or shown follows from selEqu (the
 * box), selOptSta (1 for boxes, 0 for portraits), mnuFlg and selAsk.
 */
namespace Velmoria;

// The look of the equipment screen.
public sealed partial class gameSystem
{
    public void menu_soubi_draw(GameLib app)
    {
        var chr = shown_chr(app);
        // While the question is open, the slots and the strongest buttons pass 0 as their key and
        // stop pulsing.
        var asking = (app.mnuFlg & MenuEquipmentQuestion) != 0;
        app.shadow_col = 0;
        window_draw(app, 6, 8, 948, 74, WindowBand, 1, 100);
        window_draw(app, 6, 88, 948, 110, WindowBand, 4, 100);
        // The row stays centred whatever the size of the party: 4 members stand at x 200, 356, 512
        // and 668, a single one at 434. Keys from 24 on are the taps from 10 on in
        // menu_soubi_ctrl.
        for (var i = 0; i < app.player_max; i++) portrait_draw(app, i, 512 - 78 * app.player_max + 156 * i, 535, 24 + i);
        equipment_slot_draw(app, chr, 0, 57, 247, 400, 155, asking);
        for (var slot = 1; slot < 4; slot++) equipment_slot_draw(app, chr, slot, 500, 122 + 107 * slot, 430, 76, asking);
        for (var i = 0; i < 2; i++)
        {
            var lit = app.selEqu == StrongestMember + i && app.selOptSta == 1;
            int x = 58 + 209 * i;
            // Keys 18 and 19 are the taps 4 and 5, the values of StrongestMember and
            // StrongestParty.
            draw_win_cur_area(app, x, 424, 190, 82, lit && !asking ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 2 - i, 100, asking ? 0 : 18 + i);
            text(app, i == 0 ? get_chr_name(app, chr) : Say("equipment.party"), x + 95, 437, lit ? Golden : White, CentredShadow | Strong);
            drawString_sub(app, Say("equipment.strongest"), x + 95, 473, CentredShadow);
        }
        if (app.selEqu < StrongestMember && app.selOptSta == 1)
        {
            int item = app.scr_hensu[worn_word_tbl[app.selEqu] + chr];
            if (item >= FirstWeapon) two_lines_draw(app, item, 16);
            else text(app, Say("equipment.nothing-equipped"), 480, 16, Soft, CentredShadow);
        }
        else if (app.selOptSta == 1) text(app, Say("equipment.wears-the-strongest"), 480, 16, Soft, CentredShadow);
        else text(app, get_chr_name(app, chr), 480, 16, Golden, CentredShadow);
        soubi_param_draw(app, 6, 88, chr);
        if (asking) strongest_draw(app);
        else if (app.player_max > 1) page_arrows_draw(app);
    }

    /// <summary>The two lines that describe an item, in the band at the top.</summary>
    void two_lines_draw(GameLib app, int item, int y)
    {
        // The table holds two lines for each item, so item 200 has the entries 400 and 401.
        for (var line = 0; line < 2; line++)
            text(app, get_quest_setumei_chg(app, (japan ? item_setumei_tbl : e_item_setumei_tbl)[2 * item + line]), 480, y + 30 * line, Soft, CentredShadow);
    }

    /// <summary>A member's portrait as a key; the member shown is framed.</summary>
    void portrait_draw(GameLib app, int slot, int x, int y, int key)
    {
        // Both numbers are places in the party; the character number is looked up through SV_PARTY
        // for the picture.
        var shown = slot == app.show_chr;
        draw_ptn_sub(app, 324, x, y, 100, 100, 0);
        menu_bup_draw_sub(app, x, y, app.scr_hensu[SV_PARTY + slot], 0, 0, shown && app.selOptSta == 0 && focus_shown(app) ? 2 : 0, 0, -1);
        sys_key_req(key, x, y, 90, 90, KEY_DRAW_PROC, KEY_ON_PROC);
        if (shown) portrait_frame_draw(app, x, y);
    }

    /// <summary>The golden frame of a chosen portrait; its round corners lie outside the picture.</summary>
    void portrait_frame_draw(GameLib app, int x, int y) => window_draw(app, x - 3, y - 3, 96, 96, WindowFrameOnly, SchemeFrameOnly, 100);

    void equipment_slot_draw(GameLib app, int chr, int slot, int x, int y, int width, int height, bool asking)
    {
        var lit = app.selEqu == slot && app.selOptSta == 1;
        draw_win_cur_area(app, x, y, width, height, lit && !asking ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 0, 100, asking ? 0 : KEY_DIR_0 + slot);
        __setColor(app, lit ? Golden : White);
        int item = app.scr_hensu[worn_word_tbl[slot] + chr];
        // Whatever lies below FirstWeapon, such as the -1 of a bare slot, is drawn as empty.
        if (item < FirstWeapon) drawString_sub(app, Say("equipment.empty"), x + 60, y + (slot == SlotWeapon ? 26 : 25), Shadow);
        else
        {
            draw_ptn_sub(app, get_item_icon(item), x + 13, y + 17, 60, 60, 0);
            if (slot == SlotWeapon) worn_weapon_draw(app, chr, item, x, y);
            else
            {
                drawString_sub(app, ItemName(item), x + 60, y + (slot == 1 ? 10 : 25), Shadow | Strong);
                if (slot == 1)
                {
                    text(app, Say("common.def"), x + 260, y + 45, Muted);
                    // The label before it is drawn in Muted, so the colour of the box is set again
                    // for the number.
                    __setColor(app, lit ? Golden : White);
                    draw_kazu_str_sub(app, get_soubi_dat(item), 1, x + 356, y + 45, 1, Shadow, 16);
                }
            }
        }
        text(app, SayLines("equipment.slots")[slot], x + 6, y - 24, Muted);
    }

    void worn_weapon_draw(GameLib app, int chr, int item, int x, int y)
    {
        wep_name_draw(app, 150 + chr, x + 60, y + 26, 0, Shadow);
        wep_option_draw(app, x + 40, y + 60, app.scr_hensu[SV_EQ_WEAPON_REC + chr], 0);
        // Kept once the name and options are drawn, because the ATK label comes in between and the
        // number has to return to this colour.
        var colour = shared_data.now_col;
        text(app, Say("common.atk"), x + 97, y + 125, Muted);
        __setColor(app, colour);
        draw_kazu_str_sub(app, get_soubi_dat(item), 1, x + 212, y + 125, 1, Shadow, 16);
        // The pattern both names the bonus and tests it: 5 is drawn with its sign, while 0 or less
        // ends the method here.
        if (get_equ_wep_atk(app, chr, 2) is not (var plus and > 0)) return;
        sign_number(app, "＋", x + 232, plus, x + 292, y + 125);
    }

    void strongest_draw(GameLib app)
    {
        fillRectRGB(0, 0, 960, 640, Dim);
        app.clrDrw |= MenuEquipmentQuestion;
        if (app.selAsk < StrongestWorn)
        {
            // selEqu 4 gives AskStrongest itself and 5 the question after it. selOdr is the lit
            // answer, and the answers' keys from 21 on are the taps 7 and 8 in strongest_ctrl.
            menu_question_draw(app, AskStrongest + app.selEqu - StrongestMember, 2, app.selOdr, 21);
            return;
        }
        // KEY_DIR_9 is the tap 9 with which strongest_ctrl closes the message.
        notice_draw(app, app.selAsk == NothingStronger ? Say("equipment.nothing-stronger") : app.selEqu == StrongestMember
            ? Say("equipment.equipped-strongest-equipment")
            : Say("equipment.the-partys-strongest-equipment"), key: KEY_DIR_9);
    }

    public void menu_soubi_sub_draw(GameLib app)
    {
        int n = app.have_item_list_max;
        app.shadow_col = 0;
        window_draw(app, 6, 8, 948, 74, WindowBand, 1, 100);
        window_draw(app, 6, 88, 948, 110, WindowBand, 4, 100);
        list_tabs_draw(app, EquipmentTabsY, EquipmentPage);
        drag_area_whole_screen();
        item_list_draw2(app, 69, 211, 400, 76, 421, 82, app.have_item_list, japan ? item_nam_tbl : e_item_nam_tbl, app.itemIdxSta, EquipmentPage, n, 2,
            app.itemIdx, 0, RowEquipment, 0, KEY_DIR_0);
        if (n > EquipmentPage) page_arrows_draw(app);
        if (n == 0) text(app, Say("equipment.none-to-wear"), 480, 16, Soft, CentredShadow);
        else if (app.menu_pos_spd_x == 0)
        {
            // Read only while the list isn't sliding. For a weapon the entry is a place in the
            // bag, which bag_item turns into the item; in the other slots it is the item itself.
            int entry = app.have_item_list[app.itemIdx];
            if (entry == RowNone) text(app, Say("equipment.removes-current-equipment"), 480, 16, Soft, CentredShadow);
            else two_lines_draw(app, app.selEqu == SlotWeapon ? bag_item(app, entry) : entry, 16);
        }
        // Puts the piece under the cursor on and takes it off again to find the differences, so
        // show_equ_sel, selEqu and itemIdx have to fit the list shown.
        soubi_param_draw(app, 6, 88, shown_chr(app));
        if ((app.mnuFlg & MenuEquipmentQuestion) == 0) return;
        fillRectRGB(0, 0, 960, 640, Dim);
        app.clrDrw |= MenuEquipmentQuestion;
        // Names the piece that is worn now, since the row under the cursor holds only RowNone.
        sel_window_draw_sub(app, 8, 205, [Say("equipment.take-off", ItemName(app.scr_hensu[worn_word_tbl[app.selEqu] + shown_chr(app)]))], SayLines("equipment.take-off-answers"),
            null, 2, app.selAsk, KEY_DIR_0, 0);
    }

    /// <summary>Page tabs of the shared list.</summary>
    void list_tabs_draw(GameLib app, int y, int page)
    {
        var jump = app.menu_flick_jump_idx;
        // Pages are rounded up and at least 1: 17 entries at 8 a page give 24 / 8 = 3, while an
        // empty list gives 7 / 8 = 0 and so 1. A jump under way shows its target page at once,
        // without the slide's offset.
        page_window_draw(app, 480, y, TabWidth, TabStep, Math.Max((app.have_item_list_max + page - 1) / page, 1), (jump >= 0 ? jump : app.itemIdxSta) / page,
            jump >= 0 ? 0 : app.menu_pos_add_x, SlideDistance);
    }
}
