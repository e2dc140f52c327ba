namespace Velmoria;

// The lists of skills and items over a battle, the party's row of panels, and small questions about icons.
public sealed partial class gameSystem
{
    /// <summary>Icons of skills: picture, first skill, and the one after the last.</summary>
    static readonly int[,] skillIcons =
    {
        { 147, 0, 10 }, { 148, 10, 20 }, { 149, 20, 30 }, { 152, 30, 60 }, { 153, 60, 90 }, { 154, 90, 120 }, { 155, 120, 150 },
        { 152, 150, 151 }, { 153, 151, 152 }, { 154, 152, 153 }, { 155, 153, 154 }, { 151, 154, 214 },
    };

    /// <summary>Number of a status word's icons: mode 0 those of changed parameters, else those of ailments.</summary>
    public int st_icon_draw_num_get(GameLib app, int stat, int mode)
    {
        var icons = 0;
        if (mode != 0)
        {
            foreach (var bit in stat_darw_list)
                if ((stat & bit) != 0) icons++;
        }
        else
            for (var parameter = 0; parameter < 4; parameter++)
                if ((stat & 0x11 << parameter) != 0) icons++;
        return icons;
    }

    /// <summary>Icon of a skill, -1 for those of monsters.</summary>
    public int get_skill_icon2(int skill_no) => icon_of(skillIcons, skill_no);

    /// <summary>Draws the party's panels: mode 1 in battle, 7 in a shop, others one below the other.</summary>
    public void ply_stat_one_draw_sub(GameLib app, int xx, int yy, int mode)
    {
        if (mode == PanelBattle)
        {
            DrawBattlePanels(app, xx, yy, PanelBattle);
            DrawBattlePanels(app, xx, yy, PanelBattleNumbers);
        }
        else
            for (var slot = 0; slot < 4; slot++)
            {
                if (app.scr_hensu[SV_PARTY + slot] < 0) continue;
                if (mode == 2) ply_stat_one_draw(app, 0, 0, slot, mode, 0);
                else if (mode == PanelShop) ply_stat_one_draw(app, xx + 230 * slot, yy, slot, mode, 0);
                else ply_stat_one_draw(app, xx, yy + 144 * slot, slot, mode, mode != 8 && slot == app.selCurPos ? 1 : 0);
            }
        if (app.ply_stat_draw_flg > 0 && app.not_flip_cnt == 0) app.ply_stat_draw_flg--;
    }

    /// <summary>The acting member is lit, or whoever a command is aimed at.</summary>
    void DrawBattlePanels(GameLib app, int x, int y, int layer)
    {
        const int apart = 210;
        var steady = shared_data.btl_scr_ofs_x == shared_data.btl_scr_ofs_x_sub;
        for (var slot = 0; slot < 4; slot++)
        {
            if (app.scr_hensu[SV_PARTY + slot] < 0) continue;
            var lit = app.btl_pha == BTLPHA_ALLY_TARGET ? target_set_chk(app, slot) != 0 : steady && app.act_chr_flg && app.btl_act_que_tbl[0] == slot;
            ply_stat_one_draw(app, x + apart * slot, y, slot, layer, lit ? 1 : 0);
            // There one sees who needs it.
            if (layer == PanelBattle && app.btl_pha == BTLPHA_ALLY_TARGET && TapsAim(app) && MayBeMeant(app, slot))
                sys_key_req(MemberPanelKey + slot, x + apart * slot, y, 200, 95, KEY_DRAW_PROC, KEY_ON_PROC);
        }
    }

    /// <summary>Draws the list that a battle command opened, or the two limit breaks on offer.</summary>
    public void btl_skill_item_menu(GameLib app)
    {
        const int items = 1, limitBreaks = 4;
        switch (app.item_show_mode)
        {
            case items: menu_item_draw(app); break;
            case limitBreaks: DrawLimitBreaks(app); break;
            default: menu_stat_skill_draw(app); break;
        }
    }

    void DrawLimitBreaks(GameLib app)
    {
        const int ring = 317, ownScheme = 4;
        var own = app.stan_skill_no[0] > 149;
        window_draw(app, 6, 102, 948, 74, WindowBand, 1, 100);
        window_draw(app, 6, 464, 948, 74, WindowBand, 1, 100);
        app.shadow_col = 0;
        DrawLimitBreak(app, 0, 554, 176, 111, own ? ownScheme : 0, own ? Golden : White);
        DrawLimitBreak(app, 1, 6, 410, 473, 0, White);
        var half = get_ptn_width(app, ring) / 2;
        btl_burst_button_draw(app, 480 - half, 366 - half);
    }

    void DrawLimitBreak(GameLib app, int choice, int x, int y, int textY, int scheme, int colour)
    {
        const int firstKey = 15;
        int skill = app.stan_skill_no[choice];
        if (skill < 0) return;
        window_draw(app, x, y, 400, 54, choice == app.stan_skill_idx ? WindowPattern | WindowPulse : WindowPattern, scheme, 100);
        draw_ptn_sub2(app, get_skill_icon2(skill), x + 13, y + 6, 60, 60, 0, 100, 100, 0, 0, 0, 0, 0);
        __setColor(app, colour);
        drawString_sub(app, SkillName(skill), x + 60, y + 14, Shadow);
        var lines = japan ? skill_setumei_tbl : e_skill_setumei_tbl;
        for (var line = 0; line < 2; line++) drawString_sub(app, skl_setumei_chk(app, lines[2 * skill + line], skill), 480, textY + 32 * line, CentredShadow);
        sys_key_req(firstKey + choice, x, y, 400, 54, KEY_DRAW_PROC, KEY_ON_PROC);
    }
}
