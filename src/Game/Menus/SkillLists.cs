/*
 * Draws the skill lists of four screens, told apart by m_mode. chr_skill_draw works out whether it
 * shows unisons, which part has the focus and where things lie, then draws tabs, description and
 * list from have_item_list, itemIdx and itemIdxSta, which must be filled before.
 * skill_description_draw reads an entry in one of two forms, a plain skill number or a packed
 * unison, and skl_setumei_chk puts the current numbers into the text of plain skills.
 */
using System.Text;

namespace Velmoria;

// The look of every list of skills: the tabs of the elements, the description, the list itself.
public sealed partial class gameSystem
{
    // Screens that share it (m_mode).
    const int SkillsField = 0, SkillsBattle = 1, SkillsStatus = 4, SkillsUnison = 14;

    const int SkillTabsY = 184;

    /// <summary>Battle commands that show a list; only that of magic has tabs.</summary>
    const int BattleAttackSkills = 1, BattleUnison = 2, BattleMagic = 4;

    public void chr_skill_draw(GameLib app, int m_mode)
    {
        // The status screen shows unisons at selSys 2 and battle at its unison command; the unison
        // screen does so at any time.
        var unisons = m_mode == SkillsUnison || m_mode == SkillsStatus && app.selSys == 2 || m_mode == SkillsBattle && app.selBtl == BattleUnison;
        // Unisons come 6 to a page instead of 8, and outside battle their band and list lie 20
        // higher.
        int page = unisons ? 6 : 8, up = unisons && m_mode != SkillsBattle ? 20 : 0, n = app.have_item_list_max;
        var kind = m_mode == SkillsUnison ? RowUnison : unisons ? RowUnisonUse : m_mode == SkillsStatus ? RowSkill
            : m_mode == SkillsField || app.selBtl == BattleMagic ? RowMagic : RowWeaponSkill;
        // Each screen keeps its focus in another field, so a new screen needs its own case here,
        // or it falls to selSys == 1.
        var focus = m_mode == SkillsStatus ? app.selPos == 1 : m_mode == SkillsUnison ? app.selOptSta == 0 : app.selSys == 1;
        app.shadow_col = 0;

        if (m_mode == SkillsField || m_mode == SkillsStatus && app.selSys == 0) element_tabs_draw(app, 20, m_mode == SkillsStatus ? app.selPos == 2 : app.selSys == 0);
        if (m_mode == SkillsBattle) battle_skill_tabs_draw(app);
        else if (m_mode == SkillsField) screen_name_draw(app, menu_name(EntrySkills), 34);
        else if (m_mode == SkillsUnison) screen_name_draw(app, menu_name(EntryUnison), 26);
        else if (m_mode == SkillsStatus) screen_name_draw(app, get_chr_name(app, shown_chr(app)), 34);
        if (!unisons) list_tabs_draw(app, SkillTabsY, page);
        // The band is taller for unisons, because a third line names the two spells they are made
        // of.
        window_draw(app, 6, 102 - up, 948, unisons ? 106 : 74, WindowBand, 1, 100);
        var onTabs = m_mode == SkillsField ? app.selSys == 0 : m_mode == SkillsStatus && app.selSys == 0 && app.selPos == 2;
        // Points at the middle of the chosen tab, 34 right of the x in element_tabs_draw: with
        // three elements and selGrp 1 the tab is at 449 and the arrow at 483.
        if (onTabs && n > 0) into_list_draw(app, 529 + 95 * app.selGrp - 47 * app.use_zoku_max, 114, ArrowDown);
        drag_area_whole_screen();
        if (m_mode == SkillsField && n == 0) text(app, Say("skill.none-outside-battles"), 480, 127, White, CentredShadow);
        // Read even when the list is empty, so itemIdx must be a valid index then too; the value
        // is used only if n > 0.
        var entry = app.have_item_list[app.itemIdx];
        if (n > 0 && app.menu_pos_spd_x == 0 && focus && !(m_mode == SkillsStatus && unisons && entry == 0)) skill_description_draw(app, entry, unisons, up);

        var locked = (app.mnuFlg & MenuSkillTarget) != 0;
        // Cursor mode 2 goes with the choice of a target, 0 with a focused list and 1 with one
        // that has lost the focus.
        var cursor = locked ? 2 : m_mode == SkillsUnison ? app.selOptSta != 0 ? 1 : 0 : focus ? 0 : 1;
        var names = japan ? skill_name_tbl : e_skill_name_tbl;
        if (unisons)
            item_list_draw2(app, 69, 221 - up, 400, 102, 404, 111, app.have_item_list, names, app.itemIdxSta, page, n, 2, app.itemIdx, cursor, kind,
                m_mode == SkillsBattle ? 1 : 0, RowKeys);
        else item_list_draw2(app, 86, 221, 383, 74, 404, 80, app.have_item_list, names, app.itemIdxSta, page, n, 2, app.itemIdx, cursor, kind,
            m_mode == SkillsBattle ? 1 : 0, RowKeys);
        if (n > page && (m_mode == SkillsUnison ? (app.selAsk | app.selEqu) != 0 : focus)) page_arrows_draw(app);

        // The map comes last, so it lies over the list it was opened from.
        if ((app.mnuFlg & MenuWarp) == 0) return;
        world_map_show(app);
        if (app.efe_draw_flg != 0) efe_draw(app);
    }

    void element_tabs_draw(GameLib app, int y, bool focus)
    {
        // The tabs get key codes only while no target, discard, map, message or slide is under
        // way, and in battle only if there is more than one element to choose from.
        var keys = (app.mnuFlg & (MenuItemTarget | MenuSkillTarget | MenuWarp | MenuDiscard)) == 0 && app.dialogFlg == 0 && app.menu_pos_spd_x == 0
            && (!app.battle_flg || app.use_zoku_max > 1);
        for (var i = 0; i < app.use_zoku_max; i++)
        {
            // Tabs are 95 apart around the middle: three elements start at 354, 449 and 544.
            var x = 495 + 95 * i - 47 * app.use_zoku_max;
            draw_menu_icon_button(app, job_icon_tbl[app.use_zoku_tbl[i]], x, y, 100, keys ? KEY_DIR_0 + i : 0, 100,
                i == app.selGrp && focus && focus_shown(app) ? glow_get() : 100, 0, 0, 0, 0);
            // The frame marks the chosen element even without the focus; only the glow depends on
            // that.
            if (i == app.selGrp) window_draw(app, x - 6, y - 6, 80, 80, WindowFrameOnly, SchemeFrameOnly, 100);
        }
    }

    void battle_skill_tabs_draw(GameLib app)
    {
        switch (app.selBtl)
        {
            // Attack skills and unisons have one picture in place of tabs, the first picked by the
            // character shown.
            case BattleAttackSkills: draw_ptn_sub(app, 152 + shown_chr(app), 448, 559, 100, 100, 0); break;
            case BattleUnison: draw_ptn_sub(app, 115, 448, 559, 100, 100, 0); break;
            case BattleMagic: element_tabs_draw(app, 559, app.selSys == 0); break;
        }
    }

    void skill_description_draw(GameLib app, int entry, bool unison, int up)
    {
        var lines = japan ? skill_setumei_tbl : e_skill_setumei_tbl;
        __setColor(app, Soft);
        if (!unison)
        {
            drawString_sub(app, skl_setumei_chk(app, lines[2 * entry], entry), 480, 111, CentredShadow);
            // The list of what somebody has learned also holds spells that are dim, and doesn't say why.
            var dim = !app.battle_flg && entry < FirstWeaponSkill && !can_cast(app, shown_chr(app), entry);
            // The reason takes the place of the second line, outside battle only.
            drawString_sub(app, dim ? Say("status.lacks-the-element", get_chr_name(app, shown_chr(app))) : skl_setumei_chk(app, lines[2 * entry + 1], entry), 480, 143, CentredShadow);
            return;
        }
        if (entry == 0)
        {
            drawString_sub(app, app.battle_flg ? Say("list.unused-is") : Say("unison.unused-is"), 480, 143 - up, CentredShadow);
            return;
        }
        // A unison packs the partner into the bits from 12 up and the skill plus one into the
        // lower 12, which leaves 0 for an empty place. 0x2005 means skill 4 with character 2.
        var skill = (entry & 0xFFF) - 1;
        drawString_sub(app, lines[2 * skill], 480, 111 - up, CentredShadow);
        drawString_sub(app, lines[2 * skill + 1], 480, 143 - up, CentredShadow);
        // Each character has six slots in a row, so character 2 at itemIdx 3 reads offset 15. The
        // high byte is the character's own spell, the low byte the partner's: 0x1234 gives 18 and
        // 52.
        int pair = app.scr_hensu[SV_UNISON_PAIR + 6 * shown_chr(app) + app.itemIdx];
        Half(pair >> 8 & 255, shown_chr(app), 280);
        drawString_sub(app, "＋", 480, 175 - up, CentredShadow);
        Half(pair & 255, entry >> 12, 680);

        void Half(int magic, int chr, int x)
        {
            var name = SkillName(magic);
            drawString_sub(app, name, x, 175 - up, CentredShadow);
            // The name is centred on x, so its width decides where the icon goes: 100 wide at 280
            // starts at 230, and the icon takes 180 to 212.
            var left = x - 50 - str_getWidth(name) / 2;
            draw_ptn_sub(app, 226, left, 171 - up, 32, 32, 0);
            // The check keeps a partner number above 3 from reading past the four characters; the
            // picture beneath is drawn regardless.
            if (chr is >= 0 and <= 3) draw_ptn_sub(app, stat_bup_start_tbl[chr], left, 171 - up, 32, 32, 0);
        }
    }

    /// <summary>
    /// A line of a skill's description in which numbers between equal marks (%n%, #n#, *n*) grow with the level of the skill's family.
    /// </summary>
    public string skl_setumei_chk(GameLib app, string str, int skl_no)
    {
        if (str.AsSpan().IndexOfAny("%#*") < 0) return str;
        var line = new StringBuilder();
        for (var at = 0; at < str.Length; at++)
        {
            // The place of the mark in this string, 0, 1 or 2, is the mode that bskill_pw_get
            // receives, so the order of the marks matters.
            var mode = "%#*".IndexOf(str[at]);
            var end = mode < 0 ? -1 : str.IndexOf(str[at], at + 1);
            if (mode < 0)
            {
                line.Append(str[at]);
                continue;
            }
            // A mark without its partner takes the rest of the line as its content.
            if (end < 0) end = str.Length;
            // In "Heals %30% HP" the power is 30 and the result replaces %30%. Content that isn't
            // a whole number is dropped along with its marks, so these signs can't stand in a
            // description as plain text.
            if (int.TryParse(str.AsSpan(at + 1, end - at - 1), out var power)) line.Append(get_str_large_num(app, bskill_pw_get(app, skl_no, power, mode), 1));
            // Goes to the closing mark, which the loop then steps over; otherwise it would open a
            // new number.
            at = end;
        }
        return line.ToString();
    }
}
