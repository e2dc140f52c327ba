/*
 * Draws the settings screen from the cursor, page and slide state that the option controls keep,
 * and requests the touch keys those controls read. The page is drawn row by row, with a
 * neighbouring or jumped-to page beside it during a slide. Keys for the rows are requested only
 * while the page rests and no question is open, so drawing also decides what can be touched.
 */
namespace Velmoria;

// The look of the settings.
public sealed partial class gameSystem
{
    public void menu_option_draw(GameLib app)
    {
        var jump = app.menu_flick_jump_idx;
        var offset = app.menu_pos_add_x;
        app.shadow_col = 0;
        page_window_draw(app, 480, OptionTabsY, TabWidth, TabStep, option_last_page / OptionRows + 1, (jump >= 0 ? jump : app.selOptSta) / OptionRows,
            jump >= 0 ? 0 : offset, SlideDistance);
        window_draw(app, 6, 8, 948, 104, WindowBand, 1, 100);
        if (offset == 0) option_description_draw(app);
        // Music that was silenced starts again as soon as it may be heard.
        bgm_req(app, app.bk_bgm);
        drag_area_whole_screen();

        option_page_draw(app, app.selOptSta, offset);
        if (offset != 0)
        {
            // A positive offset brings in the page before, from the left; a negative one the page
            // after, from the right. At offset 100 on the page starting at 4, rows 0 to 3 are
            // drawn at 100 - SlideDistance.
            var incoming = jump >= 0 ? jump : app.selOptSta + (offset >= 1 ? -OptionRows : OptionRows);
            if (incoming >= 0 && incoming < option_count) option_page_draw(app, incoming, offset + (offset >= 1 ? -SlideDistance : SlideDistance));
        }
        page_arrows_draw(app);

        text(app, app.selEqu != 0 ? "Build:" + Binding.build_str_get() : ver_str, 40, 610, White);
        sys_key_req(KEY_DIR_11, 30, 595, app.selEqu != 0 ? 306 : 150, 46, KEY_DRAW_PROC, KEY_ON_PROC);
        if (app.selSubMnu == 0) return;
        fillRectRGB(0, 0, 960, 640, Dim);
        menu_question_draw(app, AskVolumes, 2, 1 - app.selAsk, KEY_DIR_1, 1);
    }

    void option_description_draw(GameLib app)
    {
        // A battle locks this row too, but then the usual description stays.
        if (app.title_jump != 0 && app.selOpt == OptionDifficulty)
        {
            text(app, Say("option.cannot-change-from-title"), 480, 16, White, CentredShadow);
            return;
        }
        for (var line = 0; line < 3; line++)
            text(app, (japan ? opt_setumei_tbl : e_opt_setumei_tbl)[opt_dat_idx[app.selOpt] * 3 + line], 480, 16 + 30 * line, Soft, CentredShadow);
    }

    void option_page_draw(GameLib app, int start, int offset)
    {
        for (var j = 0; j < option_rows(start); j++) option_row_draw(app, start + j, j, offset, 171 + 102 * j);
    }

    void option_row_draw(GameLib app, int position, int j, int x, int y)
    {
        var row = opt_dat_idx[position];
        bool lit = position == app.selOpt, volume = position <= 2, asking = app.selSubMnu != 0, locked = difficulty_locked(app, position);
        if (app.menu_pos_add_x == 0 && !asking)
        {
            // An unlit row can be touched over its whole width, which selects it; the lit one
            // answers only on its gauge or value box.
            var (left, width) = lit ? volume ? (GaugeLeft, 604) : (443, 420) : (0, 960);
            sys_key_req(volume ? GaugeKey + position : KEY_DIR_2 + j, left, volume ? y + 14 : y, width, volume ? 42 : 70, KEY_DRAW_PROC, KEY_ON_PROC);
        }
        if (lit)
        {
            var pulse = asking ? 100 : keypad_col_par_get();
            fillRectRGB(x + 4, y, 948, 70, Dim | pulse * 128 / 100 << 16 | pulse * 128 / 100 << 8 | pulse * 255 / 100);
        }
        text(app, (japan ? opt_idx_str : e_opt_idx_str)[row], x + 105, y + 26, locked ? Grey : White);
        if (volume)
        {
            vol_gage_draw(app, app.sys_save[sys_sav_tbl[row]], 100, x + 359, y + 14, 504);
            return;
        }
        window_draw(app, x + 443, y, 420, 70, lit && !asking ? WindowPattern | WindowPulse : WindowPattern, lit && !asking ? 4 : 0, locked ? 50 : 100);
        var values = (japan ? opt_dat_str : e_opt_dat_str)[row];
        // A row without a saved byte shows its first text, and a saved value outside the list is
        // clamped to it.
        var value = sys_sav_tbl[row] < 0 ? 0 : Math.Clamp((int)app.sys_save[sys_sav_tbl[row]], 0, values.Length - 1);
        text(app, locked ? "－－－" : values[value], x + 653, y + 23, locked ? Grey : lit ? Golden : White, CentredShadow | Strong);
    }

    /// <summary>A volume gauge: a bar that is cut, not stretched, and a knob.</summary>
    public void vol_gage_draw(GameLib app, int num, int num_max, int x, int y, int wid)
    {
        __setColor(app, White);
        fillRect(x + 1, y + 1, wid, 42);
        __setColor(app, 0);
        fillRect(x + 3, y + 3, wid - 4, 38);
        if (num_max < 1) return;
        // Fixed point with 16 fraction bits: for wid 504, num 50 of 100, 502 * 65536 / 100 * 50 is
        // 16449500, so width 250. Rounding down would leave a full gauge at 501, hence the
        // separate case for num_max; a nonzero value under one pixel still shows 2.
        var full = (wid - 2) * 65536L / num_max * num;
        var width = num == num_max ? wid - 2 : num >= 1 && full < 65536 ? 2 : (int)(full / 65536);
        if (num != 0) draw_ptn_sub2(app, 96, x + 1, y + 1, 100, 100, 0, 100, 100, 0, 0, width - get_ptn_width(app, 96), 0, 0);
        draw_ptn_sub(app, 210, x + width - 34, y - 11, 100, 100, 0);
    }
}
