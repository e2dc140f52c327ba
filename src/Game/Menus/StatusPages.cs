/*
 * Draws one page of a member's data, shifted sideways by x. While pages slide, the status screen
 * draws two of them in one pass with different shifts, so each position has to include x.
 * status_page_draw sets the colour and picks the method for the page; the numbers come from
 * scr_hensu and chr_para_get, the texts from tables indexed by character.
 */
namespace Velmoria;

// The three pages of the status screen.
public sealed partial class gameSystem
{
    static readonly int[] profile_col_tbl = [Golden, 0xFFB0C8, 0x9CECF0];

    /// <summary>
    /// A page number outside 0 to 2 draws nothing, which covers the -1 that menu_stat_draw computes
    /// to the left of the first page.
    /// </summary>
    void status_page_draw(GameLib app, int chr, int page, int x)
    {
        __setColor(app, White);
        switch (page)
        {
            case 0: status_values_draw(app, chr, x); break;
            case 1: status_profile_draw(app, chr, x); break;
            case 2: status_break_draw(app, chr, x); break;
        }
    }

    void status_values_draw(GameLib app, int chr, int x)
    {
        var v = app.scr_hensu;
        // What belongs together lies between two lines.
        fillRectGradationRGB(x + 470, 62, 310, 476, DeepNavy, DeepNavy, 45, 45, 0);
        // Each line lies 4 above the text of the row it is named for: row 5 has its line at 297
        // and its text at 301.
        foreach (var row in (ReadOnlySpan<int>)[0, 2, 5, 9]) fillRectGradationRGB(x + 482, 97 + 40 * row, 286, 1, 0xD0A050, 0xD0A050, 70, 70, 0);
        set_font_type2(30);
        elements_draw(app, chr, x + 488, x + 547, 74, 56, 51, 22);
        int hp = chr_para_get(app, chr, 6), maxHp = chr_para_get(app, chr, 8), armour = v[SV_EQ_ARMOUR + chr];
        Row(0, "Ｌｖ", v[SV_CHR_LEVEL + chr] + 1);
        Row(1, "ＥＸＰ", sint_get(v, SV_CHR_TOTAL_EXP + 2 * chr));
        // The division drops the fraction: of 99 points a fifth is 19, so 18 is shown as a warning
        // and 19 in white.
        Row(2, "ＨＰ", hp, hp < maxHp / 5 ? Warning : White);
        Row(3, "ＭＰ", v[SV_CHR_MP + chr]);
        Row(4, "ＢＰ", v[SV_CHR_BP + chr]);
        for (var i = 0; i < 4; i++) Row(5 + i, stat_label_tbl[i], chr_para_get(app, chr, 2 + i));
        Row(9, "ＡＴＫ", get_equ_wep_atk(app, chr, 0));
        Row(10, "ＤＥＦ", v[SV_VIT_BASE + chr] + v[SV_CHR_BONUS + 24 + chr] + v[SV_CHR_BONUS2_VIT + chr] + get_soubi_dat(armour));
        // The gauges lie 25 below the text of rows 2, 3 and 4 (181 + 25 = 206) and have to move
        // with them.
        stat_gage_draw(app, hp, maxHp, x + 677, 206, 0);
        stat_gage_draw(app, v[SV_CHR_MP + chr], chr_para_get(app, chr, 9), x + 677, 246, 1);
        stat_gage_draw(app, v[SV_CHR_BP + chr], v[SV_CHR_BP_MAX + chr], x + 677, 286, 3);

        void Row(int row, string name, int value, int colour = White)
        {
            text(app, name, x + 488, 101 + 40 * row, Muted);
            number(app, value, x + 746, 101 + 40 * row, colour, 22);
        }
    }

    void status_profile_draw(GameLib app, int chr, int x)
    {
        var data = japan ? personal_data : e_personal_data;
        set_font_type2(japan ? 30 : 28);
        var down = japan ? 0 : 1;
        if (chr >= 1)
        {
            // Taken by reference, so the limit is written back to the game's data: a stored 130
            // becomes 100 as soon as the page is drawn.
            ref var trust = ref app.scr_hensu[SV_GIFT_GAUGE + chr];
            trust = Math.Min(trust, (short)100);
            text(app, Say("status.trust-level"), x + 488, 66 + down, White);
            draw_ptn_sub(app, 260, x + 532, 106, 100, 100, 0);
            stat_gage_draw(app, trust, 100, x + 576, 113, 4);
            draw_kazu_str_sub(app, trust, 1, x + 798, 112, 1, Shadow, 22);
        }
        text(app, Say("status.height"), x + 538, 161 + down, White);
        text(app, data[chr, 3] + "ｃｍ", x + 657, 161 + down, White);
        text(app, Say("status.weight"), x + 538, 201 + down, White);
        text(app, data[chr, 4], x + 657, 201 + down, White);
        for (var j = 0; j < 3; j++)
        {
            text(app, (japan ? personal_data_idx : e_personal_data_idx)[j], x + 488, 283 + 88 * j + down, profile_col_tbl[j]);
            text(app, data[chr, j], x + 488, 327 + 88 * j + down, White);
        }
    }

    void status_break_draw(GameLib app, int chr, int x)
    {
        set_font_type2(24);
        var (centre, left) = japan ? (672, 493) : (640, 453);
        text(app, Say("status.limit-break-skills"), x + centre, 147, White, CentredShadow);
        text(app, SkillName(FirstHeroSkill + chr), x + centre, 215, White, CentredShadow);
        // The table is flat with five lines per character, so character 2 reads entries 10 to 14.
        // Guests do not get here from the status screen, as status_pages grants them the first
        // page alone.
        for (var line = 0; line < 5; line++) text(app, (japan ? trust_skl_str : e_trust_skl_str)[chr * 5 + line], x + left, 249 + 34 * line, White);
    }
}
