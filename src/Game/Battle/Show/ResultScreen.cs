namespace Velmoria;

// The rewards of a won battle, over the whole screen: sums on top, a panel for each member, a hint below. Banners slide in as
// ResultNews.cs counts them.
public sealed partial class gameSystem
{
    const int BonusYellow = 0xFFF000, GaugeYellow = 0xFFDE00, MemberHeight = 115, LevelNews = 226, RankNews = 336;

    public void btl_draw_result(GameLib app)
    {
        if (app.gamPha == GAMPHA_BTL_END_INI) shared_data.sys_window_flg &= ~0x20;
        else shared_data.sys_window_flg |= 0x20;
        key_whole_screen(KEY_DIR_0);
        // Nothing of the battle shows through.
        fillRectGradationRGB(-screen_ofx, -screen_ofy, screen_width, screen_height, 0x3A2A20, 0x17100C, 100, 100, 0);
        DrawResultSums(app);
        setClip(20, -screen_ofy, 920, 640 + 2 * screen_ofy);
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if ((app.btl_chr_flg[idx] & HiddenActor) == 0) DrawResultPanel(app, idx, MemberHeight * idx);
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            if (!IsAlive(app, idx)) continue;
            if (RisingRank(app, idx) is >= 0 and var slot)
                Banner(app, RankUpText(app, CharacterOf(app, idx), slot), RankNews, MemberHeight * idx, app.lvup_ani[slot][idx]);
            if (LearnedSkillSlides(app, idx)) SlideLearnedSkill(app, idx);
        }
        if (LootOpens(app)) DrawLoot(app);
        setClip(-screen_ofx, -screen_ofy, screen_width, screen_height);
    }

    void DrawResultSums(GameLib app)
    {
        window_draw(app, 0, 0, 960, 73, WindowGradient, 3, 100);
        window_draw(app, 0, screen_ofy + 564, 960, 76, WindowBand, 1, 100);

        set_font_type2(24);
        text(app, "ＲＥＳＵＬＴ", 25, 11, White);
        text(app, "ＥＸＰ", japan ? 197 : 290, 11, White);
        _drawStringRight(Say("battle.action-max-damage") + app.btl_high_total_dam2, 932, screen_ofy + 539);
        if (!LootOpens(app) || app.btlaniTime == 0) DrawTip(app);
        text(app, Say("battle.sp"), 425, 10, White);
        text(app, Say("save.gold"), japan ? 558 : 640, 10, White);
        text(app, Say("battle.max-hit"), 796, 11, White);
        text(app, Say("battle.hit"), 868, 38, White);

        set_font_type2(20);
        ResultNumber(app, app.btl_get_exp, 375, 12, White);
        ResultNumber(app, app.btl_get_skill_point, 506, 12, White);
        ResultNumber(app, app.btl_get_gold, 761, 12, White);
        ResultNumber(app, app.skl_combo_draw_num_max, 848, 41, White);
        text(app, Say("battle.bonus-points"), 31, 41, BonusYellow);
        ResultNumber(app, app.btl_get_exp_bonus, 375, 41, BonusYellow);
        ResultNumber(app, app.btl_get_skill_point_bonus, 506, 41, BonusYellow);
        ResultNumber(app, app.btl_get_gold_bonus, 760, 41, BonusYellow);
    }

    /// <summary>The spoils take its place.</summary>
    void DrawTip(GameLib app)
    {
        var hints = japan ? result_mame_chishiki : e_result_mame_chishiki;
        text(app, Say("battle.tip") + hints[2 * app.mamechisiki_idx], 4, screen_ofy + 573, White);
        text(app, (japan ? "　　　　　" : "    ") + hints[2 * app.mamechisiki_idx + 1], 4, screen_ofy + 605, White);
    }

    void ResultNumber(GameLib app, long number, int right, int y, int colour)
    {
        __setColor(app, colour);
        draw_kazu_str_sub(app, number, 1, right, y, 1, Shadow, 16);
    }

    void DrawResultPanel(GameLib app, int idx, int down)
    {
        var v = app.scr_hensu;
        var character = CharacterOf(app, idx);
        var alive = IsAlive(app, idx);
        window_draw(app, 20, 77 + down, 920, 113, WindowButton, 3, 100);
        set_font_type2(28);
        menu_bup_draw_sub(app, 28, 85 + down, character, 2, alive ? 3 : 2, alive ? 0 : 1, 0, -2);
        stat_gage_draw(app, app.btl_chr_hp[idx], app.btl_chr_hp_max[idx], 226, 156 + down, 0);
        stat_gage_draw(app, app.btl_chr_sp[idx], app.btl_chr_sp_max[idx], 348, 156 + down, 1);
        stat_gage_draw(app, v[SV_CHR_BP + character], v[SV_CHR_BP_MAX + character], 470, 156 + down, 3);
        DrawLastingAilments(app, app.btl_chr_stat[idx] & LastingStatuses, 143 + down);

        var next = Say("battle.next");
        set_font_type2(16);
        text(app, Say("battle.rank"), 782, 89 + down, White);
        text(app, next, 860, 89 + down, White);
        set_font_type2(20);
        text(app, next, japan ? 472 : 540, 104 + down, White);
        text(app, "Ｌｖ．", 366, 104 + down, White);
        ResultNumber(app, v[SV_CHR_LEVEL + character] + 1, 440, 104 + down, White);
        ResultNumber(app, sint_get(v, SV_CHR_NEXT_EXP + 2 * character), 643, 104 + down, White);
        DrawElementRanks(app, idx, character, down);

        var (letters, numbers) = alive ? (GaugeYellow, White) : (Grey, Grey);
        __setColor(app, letters);
        foreach (var (name, x) in GaugeNames) label(app, name, x, 140 + down, Shadow, 14);
        var nameColour = !alive ? Grey : app.btl_chr_hp[idx] < app.btl_chr_hp_max[idx] / 5 ? Red : White;
        text(app, get_chr_name(app, character), 281, 100 + down, nameColour, CentredShadow);
        ResultNumber(app, app.btl_chr_hp[idx], 302, 140 + down, nameColour);
        ResultNumber(app, app.btl_chr_sp[idx], 424, 140 + down, numbers);
        ResultNumber(app, v[SV_CHR_BP + character], 546, 140 + down, numbers);
        DrawBanners(app, idx, character, down);
        if (LevelRises(app, idx) && (app.btl_chr_flg[idx] & LevelRose) == 0) Banner(app, LevelUpText, LevelNews, down, app.lvup_ani[0][idx]);
    }

    static readonly (string Name, int X)[] GaugeNames = [("ＨＰ", 227), ("ＭＰ", 349), ("ＢＰ", 471)];

    void DrawLastingAilments(GameLib app, int status, int y)
    {
        var x = 657 - 13 * st_icon_draw_num_get(app, status, 1);
        for (var i = 0; i < stat_darw_list.Length; i++)
        {
            if ((status & stat_darw_list[i]) == 0) continue;
            draw_ptn_sub(app, stat_darw_icon_tbl[i], x, y, 40, 40, 0);
            x += 26;
        }
    }

    void DrawElementRanks(GameLib app, int idx, int character, int down)
    {
        const int lastRank = 98, firstElementIcon = 147;
        var v = app.scr_hensu;
        for (var slot = 0; slot < 3; slot++)
        {
            int element = v[SV_CHR_ELEMS + 3 * character + slot];
            if (element == -1) continue;
            // In the level part the first row counts levels, not ranks.
            var rising = slot == 0 && (app.result_phase & ResultRanks) == 0 ? 0 : app.lvup_cnt[slot][idx];
            var rank = v[SV_ELEM_LEVEL + character + 8 * element] + rising;
            ResultNumber(app, rank + 1, 815, 110 + down, White);
            if (rank < lastRank) ResultNumber(app, ply_next_skill_lv[rank] - v[SV_ELEM_POINTS + character + 8 * element], 893, 110 + down, White);
            else minus_draw_str(app, 899, 110 + down, 3, 1, Shadow, 16);
            draw_ptn_sub(app, firstElementIcon + element, 741, 104 + down, 40, 40, 0);
            down += 26;
        }
    }

    string LevelUpText => Say("battle.level-up");

    string RankUpText(GameLib app, int character, int slot)
    {
        int element = app.scr_hensu[SV_CHR_ELEMS + 3 * character + slot];
        var names = japan ? zoku_name_tbl : e_zoku_name_tbl;
        return ((uint)element < (uint)names.Length ? names[element] : "") + Say("battle.rank-up");
    }

    /// <summary>Good news below the gauges, where they hide neither face nor number; they slide in within BannerSteps.</summary>
    void Banner(GameLib app, string message, int x, int down, int step = BannerSteps)
    {
        set_font_type2(japan ? 16 : 18);
        text(app, message, x + 8 * (BannerSteps - step), 168 + down, Yellow);
    }

    void DrawBanners(GameLib app, int idx, int character, int down)
    {
        var flags = app.btl_chr_flg[idx];
        if ((flags & LevelRose) != 0) Banner(app, LevelUpText, LevelNews, down);
        // One that slides in again says so itself; two elements stand side by side.
        const int besides = 126;
        var (rising, shownRanks) = (IsAlive(app, idx) ? RisingRank(app, idx) : -1, 0);
        for (var slot = 0; slot < 3; slot++)
            if ((flags & RankRose << slot) != 0 && slot != rising) Banner(app, RankUpText(app, character, slot), RankNews + besides * shownRanks++, down);
        if ((flags & SkillShown) == 0) return;
        set_font_type2(24);
        var shown = app.lvup_ani[0][idx] >= BannerSteps ? app.get_skill_tbl_idx[idx] : app.get_skill_tbl_idx[idx] - 1;
        if (shown >= 0 && shown < now_get_skill_max(app, idx)) DrawLearnedSkill(app, app.btl_get_skill[idx][shown] - 1, 153 + down);
    }

    void DrawLearnedSkill(GameLib app, int skill, int y)
    {
        var name = SkillName(skill);
        const int left = 588;
        window_draw(app, left, y - 14, 940 - left, 50, WindowGradient, 4, 100);
        if (get_skill_icon2(skill) is >= 0 and var icon) draw_ptn_sub(app, icon, left + 8, y - 8, 55, 55, 0);
        set_font_type2(18);
        text(app, Say("battle.learned", name), left + 50, y + 3, Yellow);
    }

    void SlideLearnedSkill(GameLib app, int idx)
    {
        set_font_type2(24);
        var y = 105 + MemberHeight * idx;
        setClip(20, y - 28, 960, 120);
        DrawLearnedSkill(app, app.btl_get_skill[idx][app.get_skill_tbl_idx[idx]] - 1, y + 6 * app.lvup_ani[0][idx]);
        setClip(20, -screen_ofy, 920, 640 + 2 * screen_ofy);
    }

    /// <summary>The spoils rise over the hint, in two columns: below the party's rows.</summary>
    void DrawLoot(GameLib app)
    {
        const int left = 20, width = 920, firstColumn = 210, columnWidth = 362, lineHeight = 28;
        int count = app.get_item_cnt, step = app.btlaniTime, foot = 638 + screen_ofy;
        if (step == 0) return;
        var height = Math.Max((count + 1) / 2, 2) * lineHeight + 20;
        // Opaque: the hint would shine through.
        fillRectGradationRGB(left, foot - height * step / LootSteps, width, height * step / LootSteps, 0x4A3426, 0x2E2018, 100, 100, 0);
        window_draw(app, left, foot - height * step / LootSteps, width, height * step / LootSteps, WindowPattern, 1, 100);
        if (step != LootSteps) return;
        set_font_type2(24);
        text(app, Say("battle.battle-spoils"), left + 18, foot - height + 12, Yellow);
        set_font_type2(20);
        for (var i = 0; i < count; i++) DrawLootLine(app, i, firstColumn + columnWidth * (i % 2), foot - height + 14 + lineHeight * (i / 2));
    }

    void DrawLootLine(GameLib app, int i, int x, int y)
    {
        int item = app.getItem[i];
        if (item < 0) return;
        __setColor(app, White);
        var name = ItemName(item);
        if (IsWeapon(item)) name = app.getWepSetIdx[i] == -1 ? name + Say("battle.is-at-max-capacity") : get_have_wep_name_code(app, app.getWepSetIdx[i], 0);
        _code_drawString2(app, name, x, y, 0, 0, 0);
    }
}
