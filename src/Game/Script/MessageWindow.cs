namespace Velmoria;

// Draws the running message: band, lines, answers, name plate.
public sealed partial class GameLib
{
    /// <summary>Text origin that the page chose, x -1 for the usual one.</summary>
    public int scr_msg_user_x = -1, scr_msg_user_y;

    /// <summary>1 raises the text.</summary>
    public sbyte scr_msg_up_flg;

    /// <summary>Place of the window; shop page; inn page (1 with the keeper's question); band without a page.</summary>
    public sbyte scr_msg_disp_up_flg, scr_msg_shop_msg_flg, yad_plate_flg, scr_msg_win_put_flg;

    /// <summary>Speech balloon: 1 hides its tail; place of the tail.</summary>
    public sbyte scr_msg_fuki_cancel_flg;
    public int scr_msg_fuki_pos_x;

    /// <summary>Speaker of the name plate; code 999 hides it.</summary>
    public short name_win_idx, name_win_cod = 999;
}

public sealed partial class gameSystem
{
    const int TextX = 25, PageFont = 29, AnswerPitch = 80;

    /// <summary>Draws the band at the bottom of the screen, between its two lines.</summary>
    public void msg_window_draw(GameLib app, int x, int y, int mode)
    {
        fillRectGradationRGB(x, y, screen_width, 160, 0x385A46, 0x1E332A, 70, 70, 0);
        var zoom = (screen_width * 65535 / 948 * 100 + 58982) / 65535;
        draw_ptn_sub(app, 256, x, y, zoom, 100, 0);
        draw_ptn_sub(app, 256, x, y + 156, zoom, 100, 0);
    }

    /// <summary>Runs the codes of the page for this step. Each one acts once a page.</summary>
    public void scr_msg_code_set(GameLib app)
    {
        app.mes_flg_cnt = app.mes_hen_cnt = app.mes_befe_cnt = app.mes_fuki_cnt = app.mes_flg_hen_rnd_cnt = 0;
        app.item_set_cnt = app.item_clr_cnt = app.top_msg_set_cnt = app.tefe_set_cnt = 0;
        for (var i = 0; i <= Math.Min(app.scr_msg_line, 2); i++)
        {
            if (app.scr_msg[i].Length == 0) continue;
            app.cur_msg_len = (short)str_getWidth(TextOf(app.a_msg[i]));
            _code_drawString(app, app.scr_msg[i], 0, 0, app.scr_msg_x, app.scr_msg_y + i * app.fontHeight, 0, RunOnly);
        }
    }

    /// <summary>Draws the page for one step: the answers of a question, else the lines as far as they are typed.</summary>
    public void scr_msg_draw(GameLib app)
    {
        msg_show_flg = 4;
        app.scr_msg_draw_cnt++;
        Array.Clear(app.scr_keep_msg_line);
        if (app.scr_msg_draw_chk >= 100)
        {
            Array.Fill(app.now_scr_msg, "");
            Array.Fill(app.save_now_scr_msg, "");
        }
        set_font_type2(PageFont);
        old_font_size = PageFont;

        // Between two pages the old one stays in view, at its own place.
        var gap = app.scr_msg_shop_msg_flg == 0 && app.yad_plate_flg is 0 or 2
            && app.scr_msg_wait == 0 && app.old_scr_msg_wait == 1 && app.scr_msg_idx != -1;
        var raised = gap ? app.bk_scr_msg_up_flg : app.scr_msg_up_flg;
        int userX = gap ? app.bk_scr_msg_user_x : app.scr_msg_user_x, userY = gap ? app.bk_scr_msg_user_y : app.scr_msg_user_y;
        var labelY = screen_ofy + 480 + (raised == 0 ? 24 : app.uin_cnt_max == 2 ? 14 : 4);
        var choice = app.scr_msg_wait == Page.Asks;
        int x = TextX, y = labelY;
        if (choice) y = app.uin_cnt_copy is 4 or 5 ? 195 : 180;
        else if (userX >= 0) (x, y) = (userX, userY + screen_ofy + 480);

        app.scr_keep_msg_idx2 = 9999;
        if (choice) DrawQuestion(app, y, labelY);
        else if (app.scr_msg_wait != Page.FacilityRuns)
        {
            shared_data.sys_window_flg |= 1;
            if (gap) DrawPageBefore(app, x, y);
        }
        DrawLines(app, x, y, labelY, choice);
        app.scr_keep_msg_idx2 = 9999;
        DrawPageEndMark(app);
        mes_chr_make_chk(app);
        HandPageToLog(app);
        set_font_type2(24);
    }

    int LinePitch => 44 + (japan ? old_font_size : old_font_size - 2) - 32;

    void DrawPageBefore(GameLib app, int x, int y)
    {
        var pitch = LinePitch; // what is drawn may change the size of letters
        for (var i = 0; i < 3; i++)
        {
            if (app.bk_scr_msg[i].Length == 0) continue;
            app.cur_msg_len = (short)str_getWidth(app.bk_a_msg[i]);
            _code_drawString(app, app.bk_scr_msg[i], 0, 0, x, y + i * pitch, 0, DrawOnly);
        }
    }

    /// <summary>One button for each answer, the question in the band, and the purse in shops and inns.</summary>
    void DrawQuestion(GameLib app, int y, int labelY)
    {
        if (app.uin_posi[app.sel_idx][2] == 0)
        {
            // The answers are laid out by the first drawing; until then a tap anywhere is "go on".
            shared_data.sys_window_flg |= 1;
            return;
        }
        var shop = app.scr_msg_shop_msg_flg != 0;
        if (shop && app.scr_hensu[SV_SHOP_FILTER] != 2)
        {
            window_draw(app, 624, -3, japan ? 344 : 250, 46, 1, 1, 100);
            DrawPurse(app, app.scr_hensu[SV_SHOP_FILTER] == 3, 9);
        }
        if (!shop && app.yad_plate_flg == 0)
            fillRectGradationRGB(-screen_ofx, -screen_ofy, screen_width, 480 + 2 * screen_ofy, 0x00007F, 0, 30, 30, 0);
        if (app.yad_plate_flg != 0)
        {
            // In a talk the upper edge belongs to the hint that tells how to skip it.
            window_draw(app, 624, screen_ofy + 432, 250, 52, 1, 1, 100);
            DrawPurse(app, false, screen_ofy + 446);
        }

        for (var i = 0; i < app.uin_cnt_copy / 2; i++)
        {
            var mode = i != app.sel_idx ? 0x40 : app.scr_msg_sel_wait >= 1 ? 0x100040 : 0x4040;
            window_draw(app, -screen_ofx, y - 10 + AnswerPitch * i, screen_width, 54, mode, 11, 100);
            if (app.rireki_disp_flg == 0)
                sys_key_req(KEY_DIR_0 + i, -screen_ofx, y - 14 + AnswerPitch * i, screen_width, 62, 1, 2);
        }
        if (app.kaiwa_sel_flg != 0)
        {
            // It shrinks away from the name plate, which would cover the last seconds.
            var left = Math.Max(screen_width * (TimeToAnswer - app.kaiwa_time) / TimeToAnswer, 0);
            fillRectRGB(screen_width - screen_ofx - left, screen_ofy + 474, left, 6, unchecked((int)0xFFFFBA00), 0, 0);
        }
        if (!shop && app.yad_plate_flg is 0 or 2) DrawPageBefore(app, TextX, labelY);
        shared_data.sys_window_flg |= 0x20;
    }

    void DrawPurse(GameLib app, bool coins, int y)
    {
        set_font_type2(24);
        app.shadow_col = 0;
        var (label, unit) = coins ? (Say("shop.coins"), Say("shop.coin-unit")) : (Say("shop.gold"), Say("arena.gold-unit"));
        setColor_2(Muted);
        drawString_sub(app, label, 639, y, 8);
        if (app.yad_plate_flg == 0) drawString_sub(app, unit, coins ? 865 : 863, y, 8); // the inn's plate ends with the number
        setColor_2(0xFFFFFF);
        draw_kazu_str_sub(app, coins ? app.scr_hensu[SV_COINS] : sint_get(app.scr_hensu, SV_GOLD), 1, 842, y, 1, 8, 16);
        set_font_type2(PageFont);
    }

    void DrawLines(GameLib app, int x, int y, int labelY, bool choice)
    {
        app.scr_keep_msg_idx2 = 1;
        var allWhole = true;
        var before = 0;
        for (var i = 0; i <= Math.Min(app.scr_msg_line, 2); i++)
        {
            if (i == 0 && (app.scr_msg_shop_msg_flg != 0 || app.yad_plate_flg == 1 || app.scr_hensu[SV_FACILITY_KIND] == 5))
                _code_drawString(app, KeepersQuestion(app), 0, 0, x, labelY, 0, DrawAndRun);
            var typed = app.scr_msg_put_cnt / TypingOfCharacter - before;
            if (i == 0 || typed > 0)
            {
                app.cur_msg_len = (short)str_getWidth(TextOf(app.a_msg[i]));
                var count = Math.Min(typed, app.scr_msg_cnt[i]);
                _code_drawString(app, app.scr_msg[i], 0, 0, x, y, 0, count);
                allWhole &= count >= app.scr_msg_cnt[i];
                app.scr_keep_msg_idx2++;
            }
            before += app.scr_msg_cnt[i];
            y += choice ? AnswerPitch : LinePitch;
            if (app.scr_msg_put_cnt >= app.scr_msg_cnt_max && app.scr_msg_draw_chk >= 5 && (app.scr_msg_draw_chk <= 899 || allWhole))
                app.scr_msg_draw_chk = 4;
        }
    }

    static string KeepersQuestion(GameLib app)
    {
        var rows = japan ? shop_sel_msg_tbl : e_shop_sel_msg_tbl;
        var column = app.yad_plate_flg != 0 ? 0 : app.scr_hensu[SV_SHOP_FILTER] switch { 0 => 1, 1 => 2, _ => 3 };
        return rows[Math.Clamp((int)app.scr_hensu[SV_SHOPKEEPER], 0, rows.Length - 1)][column];
    }

    void DrawPageEndMark(GameLib app)
    {
        var held = app.efe_draw_flg != 0 && !((app.efe_draw_flg & 0x80) != 0 && (app.msg_null_flg == 0 || app.efe_draw_key_wait == 2));
        if (app.scr_msg_wait != Page.WaitsForKey || app.scr_hensu[SV_MSG_STYLE] != 0 || held || app.mov_next_flg || app.scr_msg_put_cnt != app.scr_msg_cnt_max) return;
        draw_ptn_sub(app, 281, screen_ofx + 894, screen_ofy + 572 + app.sysTim / 4 % 5, 100, 100, 0);
    }

    /// <summary>A page goes to the log a few steps after it is wholly typed.</summary>
    void HandPageToLog(GameLib app)
    {
        if (app.scr_msg_draw_chk <= 0 || --app.scr_msg_draw_chk != 0) return;
        Array.Copy(app.now_scr_msg, app.save_now_scr_msg, 4);
        msg_rireki_set(app);
        Array.Fill(app.now_scr_msg, "");
        Array.Fill(app.save_now_scr_msg, "");
        app.scr_msg_draw_flg_cnt = app.scr_msg_draw_flg_cnt_max = 0;
    }

    /// <summary>Draws the speaker's name on its plate above the band.</summary>
    public void scr_name_draw(GameLib app)
    {
        app.nobody_speaks = app.name_win_cod == NoName;
        if (app.nobody_speaks || (app.efe_draw_flg & 0x7F) is >= 1 and <= 3 && !app.mov_next_flg
            || EffectsPending(app) && app.gamPha != 56) return;
        window_draw(app, -screen_ofx, screen_ofy + 432, 366, 52, 1, 1, 100);
        set_font_type2(japan ? 32 : 28);
        app.huti_col = 0;
        setColor_2(chr_name_col[Math.Clamp((int)app.name_win_idx, 0, chr_name_col.Length - 1)]);
        var name = get_chr_name(app, app.name_win_idx);
        drawString_sub(app, name, 20 - screen_ofx, screen_ofy + (japan ? 440 : 442), Outline | Strong);
        app.now_scr_msg[0] = name == app.keep_scr_name ? "" : name;
        set_font_type2(24);
    }
}
