/*
 * Leads from the first step to the title, one small piece of work a call. RunBoot walks through
 * gamMod, reads or resets the settings, and hands over by gamPha to the notice or straight to the
 * fonts; the logo follows, behind which the party's models are loaded. The black veil is driven by
 * fade_cnt, except in the notice, which derives it from genCnt. RunTitleScreen serves the screens
 * opened from the title and needs the phase with which it was called.
 */
namespace Velmoria;

// From the first step to the title: settings, the notice of a first start, fonts, and the logo.
public sealed partial class GameLib
{
    /// <summary>Start-up logo that is shown.</summary>
    public int logo_idx;

    /// <summary>Steps left of the start-up logo; on the title, steps since its logo began to appear, -1 when it is complete.</summary>
    public int logo_cnt;

    /// <summary>Black sheet over the start and the title: 0 open to 5 closed; -1 before the first step.</summary>
    public int fade_cnt;
}

public sealed partial class gameSystem
{
    /// <summary>Engine time when the notice opened, in seconds.</summary>
    public double time_f;

    /// <summary>
    /// The modes run 0, 20, 3, then 1 if the start must still be marked, and 2, which leaves by
    /// gamPha. Each call does one of them, so the record store is set up a call before ReadSettings
    /// uses it.
    /// </summary>
    void RunBoot(GameLib app)
    {
        _setSoftLabel(app, 0, "");
        _setSoftLabel(app, 1, "");
        init_start_draw();
        setColor(0xFFFFFF);
        switch (app.gamMod)
        {
            case 0:
                shared_data.sys_window_flg = 2;
                app.gamMod = 20;
                break;
            case 20:
                _initRecordStore(app);
                app.gamMod = 3;
                break;
            case 3:
                ReadSettings(app);
                app.gage_disp_flg = 1;
                break;
            case 1:
                // The mark is written to record 0 at once, so that the next launch finds a record
                // and can go from mode 3 straight to 2.
                if (app.sys_save[SYS_STARTED] != 1)
                {
                    app.sys_save[SYS_STARTED] = 1;
                    setRecord(app, 0, app.sys_save, 256);
                }
                app.gamMod = 2;
                break;
            case 2:
                app.gage_disp_flg = 0;
                app.get_res_mode = 1;
                app.get_res_mode_idx = 0;
                // Starting at -1 instead of 0 gives RunFontLoad one call with an open veil before
                // it loads the font.
                app.fade_cnt = -1;
                app.gamPha = app.gamIniFlg2 ? GAMPHA_NOTICE_INIT : GAMPHA_FONT_LOAD;
                shared_data.key_spr_not_draw = 1;
                if (keypad_btn_data_init_chk()) keypad_btn_data_init();
                keypad_joy_data_work_set();
                shared_data.selNum = -1;
                break;
        }
    }

    /// <summary>
    /// Record 0 is first read into any_buff as a trial, so an empty or missing one doesn't
    /// overwrite sys_save. A set gamIniFlg forces the reset below even if the record is good, and
    /// is cleared there.
    /// </summary>
    void ReadSettings(GameLib app)
    {
        var read = getRecord(app, 0, app.any_buff, 256);
        if (!app.gamIniFlg && read > 0 && app.any_buff[0] != 0)
        {
            getRecord(app, 0, app.sys_save, 256);
            snd_vol_chg(app);
            // Two 16-bit numbers, low byte first; bdat_get doesn't extend the sign, so the bytes
            // FF FF arrive as 65535.
            key_pos_chg(bdat_get(app.sys_save, 200, 2), bdat_get(app.sys_save, 202, 2));
            app.gamMod = app.sys_save[SYS_STARTED] == 0 ? 1 : 2;
            return;
        }
        app.gamIniFlg = false;
        Array.Clear(app.scr_flg);
        Array.Clear(app.scr_hensu);
        Array.Clear(app.tmp_hensu);
        app.gamMod = 1;
        snd_vol_chg(app);
    }

    void OpenNotice(GameLib app)
    {
        _setSoftLabel(app, 0, "");
        time_f = Wk.platform.Clock.Seconds;
        app.genCnt = 0;
        app.gamIniFlg2 = false;
        app.gamPha = GAMPHA_NOTICE;
    }

    void RunNotice(GameLib app)
    {
        fillRectGradationRGB(54, 164, 852, 162, 0xFF0000, 0, 100, 100, 0);
        fillRectGradationRGB(54, 326, 852, 162, 0, 0xFF0000, 100, 100, 0);
        window_draw(app, 50, 160, 860, 332, 8, 5, 100);
        var lines = japan ? shokai_msg_str : e_shokai_msg_str;
        setColor(Golden);
        drawString_sub(app, lines[0], 480, 186, 9);
        for (var k = 1; k < lines.Length; k++)
        {
            setColor(k < 10 ? 0xFFFFFF : 0xFFD88A);
            drawString_sub(app, lines[k], 480, 190 + 36 * (k - 1), 9);
        }
        // Measured by the clock, not in steps: for three seconds the notice is drawn but no key is
        // taken.
        if (Wk.platform.Clock.Seconds - time_f < 3.0) return;
        if (app.genCnt == 0)
        {
            sys_key_req(KEY_DIR_0, -screen_ofx, -screen_ofy, screen_width, screen_height, 1, 2);
            draw_ptn_sub(app, 281, 850, 400 + app.sysTim / 4 % 5, 100, 100, 0);
            // From 5 the veil goes through 0, 1, 2, 3 and 4 in five calls, this one included, and
            // the last of them changes the phase.
            if ((app.joyTrg & (_KEY_DIR_SELECT | _KEY_DIR_0)) != 0) app.genCnt = 5;
        }
        if (app.genCnt <= 0) return;
        DrawVeil(5 - app.genCnt);
        if (--app.genCnt == 0) app.gamPha = GAMPHA_FONT_LOAD;
    }

    /// <summary>
    /// From -1 the first call raises the count to 0, the second loads the font and makes it 1, and
    /// the sixth reaches 5 and leaves without drawing.
    /// </summary>
    void RunFontLoad(GameLib app)
    {
        if (app.fade_cnt == 0) char_font_set(app, 128);
        if (++app.fade_cnt >= 5)
        {
            app.gamPha = GAMPHA_LOGO_INIT;
            return;
        }
        init_start_draw();
        DrawVeil(app.fade_cnt);
    }

    void InitLogo(GameLib app)
    {
        app.game_q_save_data = -1;
        _setSoftLabel(app, 0, "");
        app.logo_idx = app.fade_cnt = 0;
        ver_str = "Ver:" + Binding.ver_str_get();
        init_start_end();
    }

    void LoadLogo(GameLib app)
    {
        image_ptn_set_name_png(app, "set", 1, null, -1, 1, 120);
        app.fade_cnt = 5;
        app.logo_cnt = logo_cnt_tim[app.logo_idx];
        app.gamPha = GAMPHA_LOGO;
    }

    void RunLogo(GameLib app)
    {
        FillScreen(0xFFFFFF);
        DrawStretched(shared_data.all_img[1], -88, 0, 1136, 640);
        DrawVeil(app.fade_cnt);
        // Reached only after the veil was drawn closed, so the change isn't seen. The index rises
        // after the lookup and then points to the entry of a following logo.
        if (app.logo_cnt == 0)
        {
            app.gamPha = logo_pha_chg[app.logo_idx++];
            if (app.gamPha == GAMPHA_TITLE_SETUP) FillScreen(0);
            app.genCnt = 0;
            return;
        }
        // The count equals its full length only on the first call, as it falls below; the models
        // are thus loaded once for a logo.
        if (app.logo_cnt == logo_cnt_tim[app.logo_idx]) LoadPartyModels(app);
        sys_key_req(KEY_DIR_0, -screen_ofx, -screen_ofy, screen_width, screen_height, 1, 2);
        // An open veil means that at least 5 steps are left, so a key can shorten the logo but not
        // lengthen it.
        if (app.fade_cnt == 0 && (app.joyTrg & (_KEY_DIR_SELECT | _KEY_DIR_0)) != 0) app.logo_cnt = 5;
        app.logo_cnt--;
        // The counts 4 to 0 close the veil from 0 to 5; before that it opens by one a call.
        if (app.logo_cnt <= 4) app.fade_cnt++;
        else if (app.fade_cnt > 0) app.fade_cnt--;
    }

    /// <summary>The logo is long enough to load the party's battle models behind it.</summary>
    void LoadPartyModels(GameLib app)
    {
        app.def_chr_obj_num = app.sys_save[SYS_KEPT_MODELS];
        for (var i = 0; i < app.sys_save[SYS_KEPT_MODELS]; i++)
        {
            GSYS.fbx_data_read(i, "cha/cha0" + i);
            // No shadow if shadow_use_flg is set or the model didn't load, as there is nothing to
            // tie it to.
            if (app.shadow_use_flg != 0 || GSYS.cobj_data_obj[i] == null) continue;
            // Shadows lie 36 places above their models: model 2 has its shadow in 38.
            GSYS.fbx_data_read(i + 36, "cha/S");
            GSYS.obj_parent_set(i, i + 36, "shadow");
        }
    }

    /// <summary>A screen that the title called, over the title's picture.</summary>
    void RunTitleScreen(GameLib app, int phase)
    {
        if (phase == GAMPHA_SAVE_RUN) FillScreen(0);
        else draw_title(app);
        // Taken before the control runs, which may switch the submenu; the drawing below asks
        // sub_menu_flg anew and shows the one then open.
        var settings = app.sub_menu_flg == 1;
        switch (phase)
        {
            case GAMPHA_HELP_RUN: menu_help_ctrl(app); break;
            case GAMPHA_OPTION_RUN when settings: menu_setting_ctrl(app); break;
            case GAMPHA_OPTION_RUN: menu_option_ctrl(app); break;
            case GAMPHA_LOAD_RUN: menu_load_ctrl(app); break;
            case GAMPHA_SAVE_RUN: menu_save_ctrl(app); break;
        }
        // Skipped when the control has already chosen another phase.
        if (app.gamPha == phase) title_menu_back(app);
        // Nothing is drawn once the menu has ended and its time is 0. The choice goes by the phase
        // passed in, so a screen that was left in this call can still be drawn.
        if (app.menu_act_time != 0 || app.title_menu_end_flg == 0)
            switch (phase)
            {
                case GAMPHA_HELP_RUN: menu_help_draw(app); break;
                case GAMPHA_OPTION_RUN when app.sub_menu_flg == 1: menu_setting_draw(app); break;
                case GAMPHA_OPTION_RUN: menu_option_draw(app); break;
                case GAMPHA_LOAD_RUN: menu_load_draw(app); break;
                case GAMPHA_SAVE_RUN: menu_save_draw(app); break;
            }
        if (app.title_jump != 0 || (phase == GAMPHA_SAVE_RUN && (app.clr_save_flg != 0 || app.taiken_save_flg != 0))) cock_waku_draw(app, 0);
    }
}
