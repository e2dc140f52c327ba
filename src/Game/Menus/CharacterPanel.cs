namespace Velmoria;

// The panel of one party member: portrait, gauges with their numbers, ailments. Menus, the save screens and the battle
// display share it, each with a mode of its own.
public sealed partial class GameLib
{
    /// <summary>The save file's party slot whose panel is being drawn.</summary>
    public short save_item_chr_idx;
}

public sealed partial class gameSystem
{
    // Modes of the panel. 2 and 8 draw nothing, every other number looks like the menu strip.
    const int PanelBattle = 1, PanelTarget = 6, PanelShop = 7, PanelSaveFile = 10, PanelBattleNumbers = 12;

    /// <summary>A screen about one member opens on the first, with the members' panels to choose from.</summary>
    static void open_on_members(GameLib app)
    {
        app.sftKeyChg = 3;
        app.sftKeyChg2 = 0;
        app.show_chr_sel = 1;
        app.show_chr = 0;
    }

    readonly record struct PanelValues(int Hp, int HpMax, int Mp, int MpMax, int Bp, int BpMax, int Status, int Trust)
    {
        public int HpColour => Hp < 1 ? Grey : Hp < HpMax / 5 ? Warning : White;
        public int OtherColour => Hp < 1 ? Grey : White;
    }

    /// <summary>Draws the panel of a party slot (for a save file: of a character); an empty slot draws nothing.</summary>
    public void ply_stat_one_draw(GameLib app, int x, int y, int party_idx, int mode, int act_flg)
    {
        if (mode is 2 or 8) return;
        int chr = mode == PanelSaveFile ? party_idx : app.scr_hensu[SV_PARTY + party_idx];
        if (chr < 0) return;
        var values = panel_values(app, party_idx, chr, mode);
        app.shadow_col = 0;
        switch (mode)
        {
            case PanelShop:
                draw_ptn_sub(app, 226, x, y, 100, 100, 0);
                menu_bup_draw_sub(app, x, y, chr, 7, 0, 0, 0, -2);
                panel_ailments(app, x, y, values.Status, 38, 25);
                break;
            case PanelBattle or PanelBattleNumbers:
                battle_panel_draw(app, x, y, party_idx, chr, mode, act_flg, values);
                break;
            case PanelTarget when uses_stat_item(app):
                draw_ptn_sub(app, 324, x, y, 100, 100, 0);
                menu_bup_draw_sub(app, x, y, chr, 0, 0, 0, 0, -1);
                panel_stats(app, x, y, chr);
                panel_ailments(app, x, y, values.Status, 33, 22);
                break;
            default:
                draw_ptn_sub(app, 324, x, y, 100, 100, 0);
                menu_bup_draw_sub(app, x, y, chr, 0, 0, act_flg != 0 && mode != PanelTarget ? 2 : 0, 0, values.Trust);
                panel_gauges(app, x + 93, y, values);
                panel_numbers(app, x + 91, x + 169, y, values);
                panel_ailments(app, x, y, values.Status, 33, 22);
                break;
        }
    }

    PanelValues panel_values(GameLib app, int party_idx, int chr, int mode)
    {
        var saved = app.scr_hensu;
        if (mode == PanelSaveFile)
        {
            var file = app.sav_tmp_dat[app.menu_csr];
            int j = app.save_item_chr_idx;
            return new(sint_get2(file, 24 + j, 89 + j), sint_get2(file, 48 + j, 97 + j), file[32 + j], file[56 + j],
                file[105 + j], file[113 + j], file[40 + j], file[65 + j]);
        }
        if (app.battle_flg || mode is PanelBattle or PanelBattleNumbers or PanelShop && app.gamPha == GAMPHA_BTL)
            return new(app.btl_chr_hp_write[party_idx], app.btl_chr_hp_max[party_idx], app.btl_chr_sp_write[party_idx],
                app.btl_chr_sp_max[party_idx], app.btl_chr_bp_write[party_idx], saved[SV_CHR_BP_MAX + chr], app.btl_chr_stat[party_idx], -1);
        return new(chr_para_get(app, chr, 6), chr_para_get(app, chr, 8), saved[SV_CHR_MP + chr], chr_para_get(app, chr, 9),
            saved[SV_CHR_BP + chr], saved[SV_CHR_BP_MAX + chr], (ushort)saved[SV_CHR_STATUS + chr], -1);
    }

    void panel_gauges(GameLib app, int x, int y, PanelValues values)
    {
        stat_gage_draw(app, values.Hp, values.HpMax, x, y + 16, 0);
        stat_gage_draw(app, values.Mp, values.MpMax, x, y + 47, 1);
        stat_gage_draw(app, values.Bp, values.BpMax, x, y + 78, 3);
    }

    /// <summary>HP, MP and BP with their labels at x and their last digits at right.</summary>
    void panel_numbers(GameLib app, int x, int right, int y, PanelValues values)
    {
        panel_number(app, "ＨＰ", values.Hp, values.HpColour, x, right, y + 1);
        panel_number(app, "ＭＰ", values.Mp, values.OtherColour, x, right, y + 32);
        panel_number(app, "ＢＰ", values.Bp, values.OtherColour, x, right, y + 63);
        set_font_type2(24);
    }

    void panel_number(GameLib app, string name, int value, int colour, int x, int right, int y)
    {
        set_font_type2(16);
        __setColor(app, Muted);
        label(app, name, x, y + 3, Shadow, 11);
        font_size = japan ? 20 : 19; // as large as the gauge below leaves room
        number(app, value, right, y, colour, 12);
    }

    /// <summary>True while a seed that raises STR, VIT, INT or SPD looks for its target.</summary>
    bool uses_stat_item(GameLib app) =>
        (app.mnuFlg & MenuItemTarget) != 0 && app.use_item_num >= 0 && item_dat_tbl[app.use_item_num][2] is >= 33 and <= 37;

    static readonly string[] stat_label_tbl = ["ＳＴＲ", "ＶＩＴ", "ＩＮＴ", "ＳＰＤ"];

    void panel_stats(GameLib app, int x, int y, int chr)
    {
        set_font_type2(20);
        for (var i = 0; i < 4; i++)
        {
            __setColor(app, Muted);
            label(app, stat_label_tbl[i], x + 91, y + 2 + 20 * i, Shadow, 14);
            __setColor(app, White);
            draw_kazu_str_sub(app, chr_para_get(app, chr, 2 + i), 1, x + 169, y + 2 + 20 * i, 1, Shadow, 12);
        }
        set_font_type2(24);
    }

    /// <summary>Draws the icons of all ailments in rows of four.</summary>
    void panel_ailments(GameLib app, int x, int y, int status, int scale, int step)
    {
        var n = 0;
        for (var i = 0; i < stat_darw_list.Length; i++)
            if ((status & stat_darw_list[i]) != 0) panel_icon(app, stat_darw_icon_tbl[i], x, y, n++, scale, step);
    }

    void panel_icon(GameLib app, int icon, int x, int y, int n, int scale, int step) =>
        draw_ptn_sub(app, icon, x - 1 + n % 4 * step, y - 1 + n / 4 * step, scale, scale, 0);
}
