/*
 * Draws the three pages on which a unison is registered, chosen by selGrp: the hero's slots, the
 * summary of the two chosen spells, and the spell lists. It reads the state that the control
 * methods keep, above all skill_gousei with the two chosen entries, selAsk and selOpt, and does
 * not move the cursor itself. Questions and notices are drawn last over a darkened page. Buttons
 * are registered while drawing, and are left out where a tap must have no effect.
 */
namespace Velmoria;

// The look of the unison screen.
public sealed partial class gameSystem
{
    public void menu_brave_draw(GameLib app)
    {
        app.shadow_col = 0;
        switch (app.selGrp)
        {
            case UnisonSlots:
                chr_skill_draw(app, SkillsUnison);
                if (app.selOpt != UnisonReplace) break;
                fillRectRGB(0, 0, 960, 640, Dim);
                // On this page selAsk is the marked answer of the question, not the side whose
                // spell is chosen.
                menu_question_draw(app, AskUnison, 2, app.selAsk, KEY_DIR_0);
                break;
            case UnisonSummary: unison_summary_draw(app); break;
            default: unison_spells_draw(app); break;
        }
    }

    void unison_description_draw(GameLib app, int skill)
    {
        for (var line = 0; line < 2; line++)
            text(app, skl_setumei_chk(app, (japan ? skill_setumei_tbl : e_skill_setumei_tbl)[2 * skill + line], skill), 480, 16 + 30 * line, Soft, CentredShadow);
    }

    void unison_summary_draw(GameLib app)
    {
        int own = app.skill_gousei[0], partner = app.skill_gousei[1];
        var names = japan ? skill_name_tbl : e_skill_name_tbl;
        // An entry of 0 means no spell is chosen. Without this test unison_result would look up
        // spell number -1 in the table of combinations.
        var both = own != 0 && partner != 0;
        window_draw(app, 6, 8, 948, 74, WindowBand, 1, 100);
        text(app, Say("unison.initiator") + get_chr_name(app, shown_chr(app)), 188, 179, White);
        text(app, Say("unison.collaborator") + (partner != 0 ? get_chr_name(app, spell_owner(partner)) : ""), 633, 179, White);
        Half(own, 66);
        Half(partner, 511);
        text(app, Say("unison.and"), 467, 279, White);
        text(app, Say("unison.creates"), 480, 350, Muted, CentredShadow);
        text(app, Say("unison.is-made"), 480, 520, White, CentredShadow);
        window_draw(app, 289, 400, 382, 100, WindowBand, 4, 100);
        if (both)
        {
            var skill = unison_result(app);
            unison_description_draw(app, skill);
            draw_ptn_sub(app, get_skill_icon(skill), 302, 417, 60, 60, 0);
            text(app, names[skill], 349, 425, Golden);
            Cost(skill, 569, 645, 425);
            string first = names[spell_number(own)], second = names[spell_number(partner)];
            // The line with both names gets a smaller font; the size is set back to 24 at once, as
            // the texts after it depend on it.
            set_font_type2(18);
            text(app, Say("unison.pair", first, second), 480, 466, Soft, CentredShadow);
            set_font_type2(24);
        }
        var lit = app.selAsk == SpellsChosen && focus_shown(app);
        // Button 2 is what menu_brave_ctrl takes as confirmation. It exists only while nothing
        // lies over the page, and the panel is half faded until both spells are chosen.
        draw_win_cur_area(app, 787, 427, 164, 64, lit ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 0, both ? 100 : 50, app.selOpt == 0 ? KEY_DIR_2 : 0);
        text(app, Say("common.confirm"), 869, 447, !both ? Grey : lit ? Golden : White, CentredShadow | Strong);
        if (app.selOpt != UnisonAdded) return;

        fillRectRGB(0, 0, 960, 640, Dim);
        notice_draw(app, Say("unison.added-to-unison-list"));

        // Draws one of the two spells. The frame stays when there is no entry yet, and the return
        // keeps spell number -1 away from the tables.
        void Half(int entry, int x)
        {
            window_draw(app, x, 251, 383, 76, WindowBand, 1, 100);
            if (entry == 0) return;
            var spell = spell_number(entry);
            draw_ptn_sub(app, get_skill_icon(spell), x + 13, 268, 60, 60, 0);
            text(app, names[spell], x + 52, 276, White, Shadow | Strong);
            Cost(spell, x + 275, x + 352, 276);
        }

        // The cost is worked out for the hero in show_chr, for the partner's spell and the result
        // as well as for the hero's own.
        void Cost(int skill, int x, int right, int y)
        {
            text(app, Say("common.mp"), x, y, Muted);
            __setColor(app, White);
            draw_kazu_str_sub(app, ace_shouhi_sp_get(app, app.show_chr, skill_data_tbl[skill][SkillCost], skill), 1, right, y, 1, Shadow, 16);
        }
    }

    /// <summary>
    /// Serves both spell lists: the hero's own has element tabs and 8 entries to a page, the
    /// partners' has no tabs and 10 entries.
    /// </summary>
    void unison_spells_draw(GameLib app)
    {
        var own = app.selAsk == SpellOwn;
        int page = own ? OwnPage : PartnerPage, n = app.have_item_list_max;
        window_draw(app, 236, 569, 488, 43, WindowBand, 1, 100);
        text(app, own ? Say("unison.select-an-initiator-skill") : Say("unison.select-a-collaborator-skill"),
            480, 578, Soft, CentredShadow);
        if (own) unison_tabs_draw(app);
        window_draw(app, 6, 8, 948, 74, WindowBand, 1, 100);
        // The description needs a marked entry, so it is left out for an empty list, during the
        // slide and while the cursor is on the tabs.
        if (n > 0 && app.menu_pos_spd_x == 0 && app.selEqu != 0) unison_description_draw(app, spell_number(app.have_item_list[app.itemIdx]));
        list_tabs_draw(app, UnisonTabsY, page);
        drag_area_whole_screen();
        item_list_draw2(app, 86, 141, 383, 74, 404, 80, app.have_item_list, japan ? skill_name_tbl : e_skill_name_tbl, app.itemIdxSta, page, n, 2, app.itemIdx,
            app.selEqu != 0 ? 0 : 1, own ? RowPartnerSkill : RowPartner, 0, RowKeys);
        if (n > page && app.selEqu != 0) page_arrows_draw(app);
    }

    void unison_tabs_draw(GameLib app)
    {
        for (var tab = 0; tab < app.use_zoku_max; tab++)
        {
            // Spreads the tabs evenly about the middle: three of them stand at 354, 449 and 544.
            var x = 495 + 95 * tab - 47 * app.use_zoku_max;
            // During the slide or a dialog the key is 0, so the tabs cannot be tapped. The pulse
            // shows only while the cursor is on the tabs.
            draw_menu_icon_button(app, job_icon_tbl[app.use_zoku_tbl[tab]], x, 479, 100, app.menu_pos_spd_x == 0 && app.dialogFlg == 0 ? KEY_DIR_0 + tab : 0, 100,
                tab == app.selUse && app.selEqu == 0 && focus_shown(app) ? glow_get() : 100, 0, 0, 0, 0);
            // The frame marks the open tab, also while the cursor is in the list.
            if (tab == app.selUse) window_draw(app, x - 6, 473, 80, 80, WindowFrameOnly, SchemeFrameOnly, 100);
        }
    }
}
