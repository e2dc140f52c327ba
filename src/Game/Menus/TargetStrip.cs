/*
 * Draws the panel in which the player picks who receives an item, a skill or a gift, and turns
 * taps on it into button numbers. target_strip_draw is the entry: it draws the party, then either
 * the notice that nothing is left or the matching question or gift panel, and last the box naming
 * what is used. item_use_mode steers most of it: in modes 5 and 6 use_item_num is a skill number,
 * otherwise an item number, and in modes 2 and 6 the use is for the whole party. The drawing also
 * registers the touch buttons, so what is drawn decides what can be tapped.
 */
namespace Velmoria;

// The look of the panel that asks who gets an item, a spell or a present: the party's strip, the question, and what is used.
public sealed partial class gameSystem
{
    void target_strip_draw(GameLib app)
    {
        // In these modes no single member is picked: every panel is lit, none can be tapped, and
        // the question has two answers instead of one for each member.
        var lone = app.item_use_mode is 2 or 6;
        for (var slot = 0; slot < app.player_max; slot++)
        {
            // Centres the strip on 480 with 200 for each panel: three members begin at 180, 380
            // and 580.
            var x = 480 - 100 * app.player_max + 200 * slot;
            draw_ptn_sub(app, 251, x, 544, 2223, 100, 0);
            ply_stat_one_draw(app, x, 544, slot, PanelTarget, lone || slot == app.selUse && focus_shown(app) ? 1 : 0);
            if (app.item_use_mode is 5 or 6 && slot == app.show_chr) portrait_frame_draw(app, x, StripTop);
            // The panels take taps only while a member can be picked, not during the notice, a
            // dialog or a running gift. target_button turns these numbers back into slots.
            if (!lone && app.use_item_wait_cnt == 0 && app.dialogFlg == 0 && !gift_runs(app)) sys_key_req(KEY_DIR_13 + slot, x, StripTop, 190, 90, KEY_DRAW_PROC, KEY_ON_PROC);
        }
        app.shadow_col = 0;
        // The notice replaces the question and the info box alike, so the method ends here.
        if (app.use_item_wait_cnt != 0)
        {
            target_exhausted_draw(app);
            return;
        }
        var gift = (app.mnuFlg & MenuGiftTarget) != 0;
        if (app.dialogFlg == 0)
        {
            dim_above(StripTop);
            // With max_use_flg at 2 the cursor is on the amount icons, so the question shows none.
            var cursor = app.max_use_flg == 2 ? -1 : app.selUse;
            if (lone)
            {
                // The mode is tested before the item table is read, because in mode 6 use_item_num
                // is a skill number and must not be used as an item's.
                var question = app.item_use_mode == 2 && item_dat_tbl[app.use_item_num][ItemUse] == 41 ? AskUse : AskParty;
                menu_question_draw(app, question, 2, cursor, KEY_DIR_0);
            }
            else if (!gift) menu_question_draw(app, AskMember, app.player_max, cursor, KEY_DIR_0);
            else if (app.genFlg == 0) menu_question_draw(app, AskGift, app.player_max, app.selUse, KEY_DIR_0);
            else gift_panel_draw(app);
            if (app.max_use_flg != 0 && app.item_use_mode is 1 or 2) amount_toggle_draw(app);
        }
        // A negative number means there is nothing to name, and it would not do as an index.
        if (app.use_item_num >= 0) target_info_draw(app);
    }

    /// <summary>The tapped button. A member's panel means the member here as on other screens: there one sees who needs it.</summary>
    int target_button(GameLib app)
    {
        // In modes 1 and 5 the panels' buttons 13 to 16 become slots 0 to 3, so 15 gives 2, the
        // same as the third answer of the question. In other modes the number is returned
        // unchanged.
        var button = get_sc_key_idx(app.joyTrg);
        return button is >= 13 and < 17 && app.item_use_mode is 1 or 5 ? button - 13 : button;
    }

    /// <summary>The last piece is gone, or the caster cannot pay again.</summary>
    void target_exhausted_draw(GameLib app)
    {
        dim_above(StripTop);
        window_draw(app, 8, 205, 944, 230, WindowPattern, 5, 100);
        set_font_type2(32);
        // The mode and the negative number are tested first, so ItemName is only asked about an
        // item that has a number.
        var line = app.item_use_mode is 5 or 6 || app.use_item_num < 0
            ? Say("target-strip.mp-insufficient")
            : Say("field-use.used-up", ItemName(app.use_item_num));
        text(app, line, 480, 307, White, CentredShadow);
        page_cursor(app, 860, 355, app.sysTim);
        // The whole screen becomes one button, so a tap anywhere answers the notice.
        key_whole_screen(KEY_DIR_1);
        // The font size outlasts this method, so it is set back for the texts that are drawn next.
        set_font_type2(24);
    }

    /// <summary>Two icons: as many pieces as help, or a single one.</summary>
    void amount_toggle_draw(GameLib app)
    {
        // The first icon stands for a single piece, the second for as many as help. The chosen one
        // has the frame and pulses under the cursor; the other one carries the button (20 or 21),
        // so a tap switches the amount.
        var many = app.max_use_mode != 0;
        var pulse = app.max_use_flg == 2 && focus_shown(app) ? glow_get() : 100;
        draw_menu_icon_button(app, 118, 733, 217, 100, many ? 20 : 0, 100, many ? 100 : pulse, 0, 0, 0, 0);
        draw_menu_icon_button(app, 150, 833, 217, 100, many ? 0 : 21, 100, many ? pulse : 100, 0, 0, 0, 0);
        var label = many ? Say("target-strip.maximum-use") : Say("target-strip.single-use");
        text(app, label, 733, 293, White);
        window_draw(app, many ? 827 : 727, 211, 80, 80, WindowFrameOnly, SchemeFrameOnly, 100);
    }

    /// <summary>The box that names what is being used.</summary>
    void target_info_draw(GameLib app)
    {
        int number = app.use_item_num;
        window_draw(app, 302, 437, 383, 74, WindowPattern, 0, 100);
        if (app.item_use_mode is 5 or 6)
        {
            draw_ptn_sub(app, get_skill_icon(number), 315, 454, 60, 60, 0);
            __setColor(app, Muted);
            label(app, Say("common.mp"), 577, 462, Shadow, 20);
            __setColor(app, White);
            // The cost shown is not the table's value as it stands but what ace_shouhi_sp_get
            // makes of it for the caster in show_chr.
            draw_kazu_str_sub(app, ace_shouhi_sp_get(app, app.show_chr, skill_data_tbl[number][SkillCost], number), 1, 650, 462, 1, Shadow, 16);
            drawString_sub(app, SkillName(number), 354, 462, Shadow | Strong);
            return;
        }
        draw_ptn_sub(app, get_item_icon(number), 315, 454, 60, 60, 0);
        __setColor(app, White);
        draw_kazu_str_sub(app, get_have_item_num(app, number, 1), 1, 652, 462, 1, Shadow, 17);
        drawString_sub(app, ItemName(number), 362, 462, Shadow | Strong);
    }

    /// <summary>
    /// Shows the receiver's face, the answer and the trust gauge. genFlg is the receiver's
    /// character number; target_strip_draw comes here only when it is not 0, which the index chr -
    /// 1 below depends on.
    /// </summary>
    void gift_panel_draw(GameLib app)
    {
        int chr = app.genFlg;
        window_draw(app, 8, 205, 944, 230, WindowPattern, 5, 100);
        // The face follows the sign of selOpt: 3 for a positive value, 1 for a negative one, 0 for
        // zero.
        menu_bup_draw_sub(app, 14, 211, chr, 5, app.selOpt >= 1 ? 3 : app.selOpt < 0 ? 1 : 0, 0, 0, -1);
        text(app, get_chr_name(app, chr), 281, 250, White);
        // Each character has a row of answers with two lines to an answer, so selOptSta 1 reads
        // entries 2 and 3.
        var answer = (japan ? pre_response_tbl : e_pre_response_tbl)[chr - 1];
        for (var line = 0; line < 2; line++)
            text(app, get_pname_chg(app, answer[2 * app.selOptSta + line]), 281, 284 + 34 * line, White);
        draw_ptn_sub(app, 260, 282, 356, 100, 100, 0);
        // The gauge shows the stored value plus genCnt, held within 0 to 100 because 100 is the
        // full bar: 95 and 10 show as 100.
        var trust = Math.Clamp(app.genCnt + app.scr_hensu[SV_GIFT_GAUGE + chr], 0, 100);
        stat_gage_draw(app, trust, 100, 326, 363, 4);
        draw_kazu_str_sub(app, trust, 1, 548, 362, 1, Shadow, 22);
        // Until the gift has settled there is neither a page cursor nor a button, so a tap cannot
        // skip the gauge.
        if (app.selEqu != GiftSettled) return;
        page_cursor(app, 860, 355, app.sysTim);
        key_whole_screen(KEY_DIR_1);
    }
}
