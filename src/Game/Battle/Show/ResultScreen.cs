/*
 * Draws the reward page after a won battle, afresh from the counters in GameLib on each call.
 * btl_draw_result leads: ground and bands first, then the sums, then a panel on each ribbon that
 * has landed, then the banners still in motion, and last the loot and the cursor, so that later
 * layers cover earlier ones. genCnt times the entrance, lvup_ani the banners and btlaniTime the
 * loot. The drawing leaves these counters alone and only reads them. Font and clip are shared
 * state that one method leaves to the next, so the order of the calls matters.
 */
namespace Velmoria;

// The rewards of a won battle, over its ground (ResultLook.cs): sums on top, a ribbon for each member, a hint below. Banners slide in as
// ResultNews.cs counts them.
public sealed partial class gameSystem
{
    /// <summary>
    /// A row is RibbonHeight (111) plus a gap of 4; the fourth one ends at 77 + 3 * 115 + 111 =
    /// 533, above the foot at 564. LevelNews and RankNews are the x at which banners come to rest.
    /// </summary>
    const int MemberHeight = 115, LevelNews = 226, RankNews = 336;

    public void btl_draw_result(GameLib app)
    {
        if (app.gamPha == GAMPHA_BTL_END_INI) shared_data.sys_window_flg &= ~0x20;
        else shared_data.sys_window_flg |= 0x20;
        key_whole_screen(KEY_DIR_0);
        DrawResultGround(app);
        DrawResultBands(app);
        // The word of victory is still turning into the head during these steps, so nothing may be
        // written on it yet.
        if (app.genCnt < BandSteps) return;
        DrawResultSums(app);
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if ((app.btl_chr_flg[idx] & HiddenActor) == 0 && DrawRibbon(app, idx, MemberHeight * idx)) DrawResultPanel(app, idx, MemberHeight * idx);
        // Cuts sliding banners at x 20 and 940 but leaves the full height open.
        setClip(20, -screen_ofy, 920, 640 + 2 * screen_ofy);
        // A second pass, after all ribbons and panels, so that no later row is painted over a
        // banner in motion.
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            if (!IsAlive(app, idx)) continue;
            // The slot found picks both the element's name and the counter of the slide; a
            // negative result means that no rank is rising now.
            if (RisingRank(app, idx) is >= 0 and var slot) RankBanner(app, idx, slot, RankNews, MemberHeight * idx, app.lvup_ani[slot][idx]);
            if (LearnedSkillSlides(app, idx)) SlideLearnedSkill(app, idx);
        }
        // The loot's band runs from edge to edge, so the whole screen must be open again before
        // it.
        setClip(-screen_ofx, -screen_ofy, screen_width, screen_height);
        if (LootOpens(app)) DrawLoot(app);
        if (ResultAwaitsPress(app)) page_cursor(app, screen_ofx + 894, screen_ofy + 600, app.sysTim); // the hint's first line can reach as far
    }

    void DrawResultSums(GameLib app)
    {
        set_font_type2(24);
        text(app, "ＲＥＳＵＬＴ", 25, 11, Golden);
        text(app, "ＥＸＰ", japan ? 197 : 290, 11, Muted);
        DrawHighestDamage(app, 932, screen_ofy + 539);
        // DrawLoot paints nothing at step 0, so the hint stays for that step too and the foot is
        // not left empty.
        if (!LootOpens(app) || app.btlaniTime == 0) DrawTip(app);
        text(app, Say("battle.sp"), 425, 10, Muted);
        text(app, Say("save.gold"), japan ? 558 : 640, 10, Muted);
        text(app, Say("battle.max-hit"), 796, 11, Muted);
        text(app, Say("battle.hit"), 868, 38, Muted);

        // Counted down to nothing, the sums come back: nobody shall think that he has won none.
        var (exp, expBonus, points, pointsBonus) = app.btl_get_exp + app.btl_get_skill_point == 0 ? app.won
            : new(app.btl_get_exp, app.btl_get_exp_bonus, app.btl_get_skill_point, app.btl_get_skill_point_bonus);
        set_font_type2(20);
        number(app, exp, 375, 12, White);
        number(app, points, 506, 12, White);
        number(app, app.btl_get_gold, 761, 12, White);
        number(app, app.skl_combo_draw_num_max, 848, 41, White);
        text(app, Say("battle.bonus-points"), 31, 41, Muted);
        number(app, expBonus, 375, 41, Golden);
        number(app, pointsBonus, 506, 41, Golden);
        number(app, app.btl_get_gold_bonus, 760, 41, Golden);
    }

    /// <summary>The number ends at right, its name stands before it.</summary>
    void DrawHighestDamage(GameLib app, int right, int y)
    {
        var digit = str_getWidth("0");
        var left = right - digit;
        // Takes one digit's width for each digit beyond the first: 1234 passes as 1234, 123 and
        // 12, so left ends four digits before right. The name is then set against that edge.
        for (var rest = app.btl_high_total_dam2; rest > 9; rest /= 10) left -= digit;
        __setColor(app, White);
        draw_kazu_str_sub(app, app.btl_high_total_dam2, 1, right - digit, y, 0, Shadow, digit);
        text(app, Say("battle.action-max-damage"), left - str_getWidth(Say("battle.action-max-damage")), y, Muted);
    }

    /// <summary>The spoils take its place.</summary>
    void DrawTip(GameLib app)
    {
        const int left = 4;
        // Each hint fills two neighbouring entries, its first and second line, hence the doubled
        // index.
        var hints = japan ? result_mame_chishiki : e_result_mame_chishiki;
        var title = Say("battle.tip");
        // Only measured, not drawn: it sets how far the second line is indented. Outside Japanese
        // it is the title itself, so both lines begin at the same x.
        var indent = japan ? "　　　　　" : title;
        text(app, title, left, screen_ofy + 573, Golden);
        text(app, hints[2 * app.mamechisiki_idx], left + str_getWidth(title), screen_ofy + 573, Soft);
        text(app, hints[2 * app.mamechisiki_idx + 1], left + str_getWidth(indent), screen_ofy + 605, Soft);
    }

    /// <summary>
    /// Two indices are at work: btl_chr_* arrays go by place in the battle (idx), the values in
    /// scr_hensu by character. Mixing them up shows another member's numbers.
    /// </summary>
    void DrawResultPanel(GameLib app, int idx, int down)
    {
        const int gaugePitch = 12; // five digits stand beside the name of their gauge
        var v = app.scr_hensu;
        var character = CharacterOf(app, idx);
        var alive = IsAlive(app, idx);
        set_font_type2(28);
        menu_bup_draw_sub(app, 28, 85 + down - HopOf(app, idx), character, 2, alive ? 3 : 2, alive ? 0 : 1, 0, -2);
        stat_gage_draw(app, app.btl_chr_hp[idx], app.btl_chr_hp_max[idx], 226, 156 + down, 0);
        stat_gage_draw(app, app.btl_chr_sp[idx], app.btl_chr_sp_max[idx], 348, 156 + down, 1);
        stat_gage_draw(app, v[SV_CHR_BP + character], v[SV_CHR_BP_MAX + character], 470, 156 + down, 3);
        DrawLastingAilments(app, app.btl_chr_stat[idx] & LastingStatuses, 143 + down);

        var next = Say("battle.next");
        set_font_type2(16);
        text(app, Say("battle.rank"), 782, 89 + down, Soft);
        text(app, next, 860, 89 + down, Soft);
        set_font_type2(20);
        text(app, next, japan ? 472 : 540, 104 + down, Soft);
        text(app, "Ｌｖ．", 366, 104 + down, Soft);
        // Levels are stored from 0, so a stored 9 is shown as 10.
        number(app, v[SV_CHR_LEVEL + character] + 1, 440, 104 + down, (app.btl_chr_flg[idx] & LevelRose) != 0 ? Golden : White);
        number(app, sint_get(v, SV_CHR_NEXT_EXP + 2 * character), 643, 104 + down, White);
        // Sets no font of its own: it relies on size 20 from above, as do the gauge numbers below.
        DrawElementRanks(app, idx, character, down);

        var (letters, numbers) = alive ? (Soft, White) : (Grey, Grey);
        __setColor(app, letters);
        foreach (var (name, x) in GaugeNames) label(app, name, x, 140 + down, Shadow, 14);
        // The division drops the remainder: with a maximum of 304 the limit is 60, so 59 warns and
        // 60 does not. Name and HP share this colour.
        var nameColour = !alive ? Grey : app.btl_chr_hp[idx] < app.btl_chr_hp_max[idx] / 5 ? Warning : White;
        text(app, get_chr_name(app, character), 281, 100 + down, nameColour, CentredShadow | Strong);
        number(app, app.btl_chr_hp[idx], 302, 140 + down, nameColour, gaugePitch);
        number(app, app.btl_chr_sp[idx], 424, 140 + down, numbers, gaugePitch);
        number(app, v[SV_CHR_BP + character], 546, 140 + down, numbers, gaugePitch);
        // Comes after the numbers because a banner changes the font. It draws what has come to
        // rest; the level banner in motion follows, and only until LevelRose is set, so further
        // levels do not slide it in again.
        DrawBanners(app, idx, down);
        if (LevelRises(app, idx) && (app.btl_chr_flg[idx] & LevelRose) == 0) LevelBanner(app, down, app.lvup_ani[0][idx]);
    }

    static readonly (string Name, int X)[] GaugeNames = [("ＨＰ", 227), ("ＭＰ", 349), ("ＢＰ", 471)];

    void DrawLastingAilments(GameLib app, int status, int y)
    {
        // Centres the row: icons are 40 wide and 26 apart, so one starts at 644 and two at 631 and
        // 657, both rows around 664.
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
        // Ranks count from 0 as well: 97 is shown as 98 with the points still to go, 98 as 99 with
        // dashes, as no next rank is looked up.
        const int lastRank = 98;
        var v = app.scr_hensu;
        for (var slot = 0; slot < 3; slot++)
        {
            int element = v[SV_CHR_ELEMS + 3 * character + slot];
            // An empty slot does not move down, so the filled ones close up: with the second of
            // three empty, the third takes the second row.
            if (element == -1) continue;
            // In the level part the first row counts levels, not ranks.
            var rising = (app.result_phase & ResultRanks) == 0 ? 0 : RanksToRise(app, idx, element);
            // These tables run by element with eight characters each, unlike SV_CHR_ELEMS, which
            // holds three slots per character: character 2 and element 3 give 2 + 24 = 26.
            var rank = v[SV_ELEM_LEVEL + character + 8 * element] + rising;
            number(app, rank + 1, 815, 110 + down, White);
            if (rank < lastRank) number(app, ply_next_skill_lv[rank] - v[SV_ELEM_POINTS + character + 8 * element], 893, 110 + down, White);
            else minus_draw_str(app, 899, 110 + down, 3, 1, Shadow, 16);
            draw_ptn_sub(app, FirstElementIcon + element, 741, 104 + down, 40, 40, 0);
            down += 26;
        }
    }

    string RankUpElement(GameLib app, int character, int slot)
    {
        int element = app.scr_hensu[SV_CHR_ELEMS + 3 * character + slot];
        var names = japan ? zoku_name_tbl : e_zoku_name_tbl;
        // As uint, -1 becomes a huge number, so one comparison turns away both an empty slot and
        // an index past the end.
        return (uint)element < (uint)names.Length ? names[element] : "";
    }

    /// <summary>Good news on a golden tag below the gauges, where they hide neither face nor number; they slide in within BannerSteps.</summary>
    void Banner(GameLib app, string subject, string message, int x, int down, int step = BannerSteps)
    {
        const int margin = 8, high = 21;
        // Must come before the widths are measured, or the tag would not fit its text.
        set_font_type2(japan ? 16 : 18);
        // Each step still missing puts the tag 8 further right; at BannerSteps it stands at x.
        x += 8 * (BannerSteps - step);
        int first = str_getWidth(subject), wide = first + str_getWidth(message);
        fillRectGradationRGB(x - margin, 167 + down, wide + 3 * margin, high, 0xD08A10, 0xB86A10, 95, 20, 1);
        text(app, subject, x, 168 + down, White);
        text(app, message, x + first, 168 + down, White);
    }

    void LevelBanner(GameLib app, int down, int step = BannerSteps) => Banner(app, "", Say("battle.level-up"), LevelNews, down, step);

    void RankBanner(GameLib app, int idx, int slot, int x, int down, int step = BannerSteps) =>
        Banner(app, RankUpElement(app, CharacterOf(app, idx), slot), Say("battle.rank-up"), x, down, step);

    void DrawBanners(GameLib app, int idx, int down)
    {
        var flags = app.btl_chr_flg[idx];
        if ((flags & LevelRose) != 0) LevelBanner(app, down);
        // The next one slides in where the last one stood.
        for (var slot = 0; slot < 3; slot++)
            if ((flags & RankRose << slot) != 0 && RisingRank(app, idx) < 0) RankBanner(app, idx, slot, RankNews, down);
        if ((flags & SkillShown) == 0) return;
        // While the current skill slides, SlideLearnedSkill draws it and the one before stays
        // here. For the first skill that gives -1, so nothing is drawn.
        var shown = app.lvup_ani[0][idx] >= BannerSteps ? app.get_skill_tbl_idx[idx] : app.get_skill_tbl_idx[idx] - 1;
        // The index can also have run past the last skill, hence the upper bound. Skills are
        // listed from 1, so 1 is taken off.
        if (shown >= 0 && shown < now_get_skill_max(app, idx)) DrawLearnedSkill(app, idx, app.btl_get_skill[idx][shown] - 1, 146 + down); // wholly over the ranks that rings lend
    }

    /// <summary>What each member has learned, as it was written last: a line is put together once.</summary>
    readonly (int Skill, string Line)[] learned_lines = new (int, string)[Battlers];

    void DrawLearnedSkill(GameLib app, int idx, int skill, int y)
    {
        const int left = 588;
        // The null test is needed for skill 0: a fresh entry already holds Skill 0, but no line.
        if (learned_lines[idx].Skill != skill || learned_lines[idx].Line == null) learned_lines[idx] = (skill, Say("battle.learned", SkillName(skill)));
        fillRectGradationRGB(left, y - 14, 940 - left, 50, BandLight, BandDark, 100, 100, 0);
        fillRectGradationRGB(left, y - 14, 940 - left, 2, BandEdge, BandEdge, 100, 100, 0);
        fillRectGradationRGB(left, y + 34, 940 - left, 2, BandEdge, BandEdge, 100, 100, 0);
        if (get_skill_icon2(skill) is >= 0 and var icon) draw_ptn_sub(app, icon, left + 8, y - 8, 55, 55, 0);
        set_font_type2(18);
        text(app, learned_lines[idx].Line, left + 50, y + 3, Golden);
    }

    void SlideLearnedSkill(GameLib app, int idx)
    {
        // The box sinks 6 a step from 98, so step 8 brings it to 146, where DrawBanners keeps it.
        // The list is read without a bounds test: call this only when LearnedSkillSlides is true.
        var y = 98 + MemberHeight * idx;
        setClip(20, y - 28, 960, 120);
        DrawLearnedSkill(app, idx, app.btl_get_skill[idx][app.get_skill_tbl_idx[idx]] - 1, y + 6 * app.lvup_ani[0][idx]);
        // Gives back the clip of the caller's loop, which the next member's banner needs.
        setClip(20, -screen_ofy, 920, 640 + 2 * screen_ofy);
    }

    /// <summary>The names of the loot, put together when its list is to open.</summary>
    readonly string[] loot_lines = new string[14];

    /// <summary>The spoils rise over the hint, in two columns: below the party's rows. They stand closer together where one has no room.</summary>
    void DrawLoot(GameLib app)
    {
        const int lineHeight = 28;
        int count = app.get_item_cnt, step = app.btlaniTime;
        if (step == 0) return;
        // Two items share a row, an odd one gets its own: 5 items make 3 rows and 3 * 28 + 20 =
        // 104. Two rows, the least, give just the 76 of the foot, so the band covers it.
        var height = Math.Max(Math.Max((count + 1) / 2, 2) * lineHeight + 20, FootHeight);
        var top = screen_ofy + FootTop + FootHeight - height * step / LootSteps;
        DrawResultBand(top, height * step / LootSteps, BandDark, BandLight, 100);
        // Names wait until the band is fully open, as they are placed from its final top.
        if (step != LootSteps) return;
        set_font_type2(20);
        var room = Math.Min(355, 290 + screen_ofx); // up to the next column, or to the arrow
        var close = false;
        // Measured in size 20, the wide layout's font. A single line that is too long moves the
        // whole list to the close layout, so the columns stay even.
        for (var i = 0; i < count; i++) close |= CodedWidth(app, loot_lines[i]) + BeforeSigns + SignStep * get_wep_slot_num(app, LootRecord(app, i)) > room;
        var (size, firstColumn, columnWidth, iconWidth) = close ? (18, 192, 364, 28) : (20, 210, 390, 30);
        set_font_type2(size + 4);
        text(app, Say("battle.battle-spoils"), 20, top + 12, Golden);
        set_font_type2(size);
        for (var i = 0; i < count; i++)
        {
            // Fills row by row: item 3 stands in the right column of the second row.
            int item = app.getItem[i], x = firstColumn + columnWidth * (i % 2), y = top + 14 + lineHeight * (i / 2);
            if (item < 0) continue;
            if (get_item_icon(item) is >= 0 and var icon) draw_ptn_sub(app, icon, x - iconWidth, y - 2, 40, 40, 0);
            __setColor(app, White);
            _code_drawString2(app, loot_lines[i], x, y, 0, 0, 0);
            // cur_msg_len belongs to the string drawn just before, so no other text may come
            // between.
            DrawEffectSigns(app, LootRecord(app, i), x + app.cur_msg_len + BeforeSigns, y);
        }
    }

    /// <summary>
    /// Used both for the test of the room and for drawing the signs, so that the two agree.
    /// </summary>
    const int BeforeSigns = 6, SignStep = 20;

    /// <summary>The record of a weapon that was won, -1 for all else.</summary>
    int LootRecord(GameLib app, int i) => IsWeapon(app.getItem[i]) && app.getWepSetIdx[i] >= 0 ? WeaponAt(app, app.getWepSetIdx[i]).Record : -1;

    /// <summary>The signs of a weapon's effects, as in the bag: from the colour of its name not everybody can tell how many it has.</summary>
    void DrawEffectSigns(GameLib app, int record, int x, int y)
    {
        // Stops at the first slot without an effect, so later slots are not shown. Types count
        // from 1, the icon table from 0.
        for (var slot = 0; slot < 4 && EffectType(app, record, slot) is var type && IsEffect(type); slot++)
            draw_ptn_sub(app, para_icon_tbl[type - 1], x + SignStep * slot, y, 30, 30, 0);
    }

    /// <summary>
    /// An empty slot gives an empty line, so it can still be measured. The test for -1 stands
    /// before the one for weapons, which keeps that index away from the lookup of a weapon's name.
    /// </summary>
    public string LootLine(GameLib app, int i)
    {
        int item = app.getItem[i];
        if (item < 0) return "";
        return app.getWepSetIdx[i] == -1 ? ItemName(item) + Say("battle.is-at-max-capacity")
            : IsWeapon(item) ? get_have_wep_name_code(app, app.getWepSetIdx[i], 0) : ItemName(item);
    }
}
