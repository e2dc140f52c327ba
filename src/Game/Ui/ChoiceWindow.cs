namespace Velmoria;

// The window that asks a question with up to five buttons. It keeps no state: the calling screen owns the cursor.
public sealed partial class gameSystem
{
    /// <summary>Labels that stand for the portrait of a party member; with the last one the main character is greyed.</summary>
    const string PortraitLabel = "%P", PortraitGreyed = "%P0", PortraitsForGift = "%P2";

    /// <summary>Button i is virtual key key_start + i, or - i when key_add is set; -1 registers none.</summary>
    public void sel_window_draw_sub(GameLib app, int x, int y, string[] str_tbl, string[] btn_str_tbl, int[]? btn_enable_tbl,
        int sel_max, int sel, int key_start, int key_add)
    {
        var portraits = btn_str_tbl[0] is PortraitLabel or PortraitsForGift;
        window_draw(app, x, y, 944, 230, WindowPattern, 5, 100);
        app.shadow_col = 0;
        for (var i = 0; i < str_tbl.Length; i++) text(app, str_tbl[i], 480, y + 22 + 32 * i, i == 0 ? White : Soft, i == 0 ? CentredShadow | Strong : CentredShadow);

        // There is a layout for one to four members and for one to five texts.
        sel_max = Math.Min(sel_max, portraits ? Math.Min(player_num_get(app), 4) : 5);
        var row = portraits ? sel_max + 4 : sel_max - 1;
        for (var i = 0; i < sel_max; i++)
        {
            int left = x + sel_btn_pos_tbl[row, 0] + i * sel_btn_pos_tbl[row, 2], width = sel_btn_pos_tbl[row, 1];
            var label = !portraits ? btn_str_tbl[i]
                : btn_str_tbl[0] == PortraitsForGift && app.scr_hensu[SV_PARTY + i] == 0 || IsKeptFrom(app, app.scr_hensu[SV_PARTY + i]) ? PortraitGreyed : PortraitLabel;
            var enabled = btn_enable_tbl == null || btn_enable_tbl[i] == 0;
            var lit = i == sel && focus_shown(app);
            answerUnlit |= i == sel && !lit && key_start != -1;
            if (label.Contains(PortraitLabel)) portrait_button(app, left, y + 124, i, enabled && label != PortraitGreyed, lit);
            else
            {
                window_draw(app, left, y + 123, width, 70, lit ? WindowButton | WindowPulse : WindowButton, lit ? 4 : 0, enabled ? 100 : 50);
                text(app, label, left + width / 2, y + 147, !enabled ? Grey : lit ? Golden : White, CentredShadow | Strong);
            }
            if (key_start != -1 && enabled)
                sys_key_req(key_add != 0 ? key_start - i : key_start + i, left, y + 123, width, portraits ? 90 : 70, KEY_DRAW_PROC, KEY_ON_PROC);
        }
    }

    void portrait_button(GameLib app, int x, int y, int member, bool enabled, bool lit)
    {
        draw_ptn_sub2(app, 226, x, y, 100, 100, 0, 100, lit ? glow_get() : enabled ? 100 : 50, 0, 0, 0, 0, 0);
        menu_bup_draw_sub(app, x, y, app.scr_hensu[SV_PARTY + member], 7, 0, (enabled ? 0 : 1) + (lit ? 2 : 0), 0, -1);
        if (lit) window_draw(app, x - 3, y - 3, get_ptn_width(app, 226) + 6, get_ptn_height(app, 226) + 6, WindowFrameOnly, SchemeFrameOnly, 100);
    }
}
