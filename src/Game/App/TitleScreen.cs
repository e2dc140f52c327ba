namespace Velmoria;

// The title: sky, clouds, the logo that sweeps in, and the list of what to do.
public sealed partial class GameLib
{
    /// <summary>Steps of the title, 0 to 29,999; a cloud comes every 1,000.</summary>
    public int title_bg_cnt2;

    /// <summary>Entry of the title's list that was chosen last: its screen leads back to it; -1 none.</summary>
    public int title_chosen = -1;

    /// <summary>1 while the controls of a battle show on a screen that the title called.</summary>
    public sbyte btl_jump;

    /// <summary>Ten clouds: in use, x and speed in 1/65,535 pixels, y in pixels.</summary>
    public sbyte[] title_bg_use = new sbyte[10];
    public int[] title_bg_x = new int[10], title_bg_y = new int[10], title_bg_spd = new int[10];
}

public sealed partial class gameSystem
{
    const int CloudUnit = 65535;

    /// <summary>Entries of the title list.</summary>
    const int TitleNewGame = 0, TitleContinue = 1, TitleLoad = 2, TitleOptions = 3, TitleHelp = 4;

    /// <summary>The focus on the buttons at the top edge, right and left.</summary>
    const int TitleContact = 6, TitleAgreement = 7;

    /// <summary>A whole picture stretched over a rectangle that may reach into the side areas.</summary>
    void DrawStretched(int texture, int x, int y, int width, int height)
    {
        if (texture == -1 || tex_getWidth(texture) == 0) return;
        clip_enable_flg = false;
        SprReqSubF(texture, x, y, -1, 0, 0, 0, 0, 0, (float)width / tex_getWidth(texture), (float)height / tex_getHeight(texture), 0, 0, 0, 100, 100);
        clip_enable_flg = true;
    }

    /// <summary>One colour over the whole screen, its side areas too.</summary>
    void FillScreen(int rgb)
    {
        setColor(rgb);
        fillRect(-screen_ofx, -screen_ofy, screen_width, screen_height);
    }

    /// <summary>A black sheet over the picture, from 0 open to 5 closed.</summary>
    void DrawVeil(int steps)
    {
        if (steps > 0) fillRectRGB(0, 0, 960, 640, Math.Min(steps * 255 / 5, 255) << 24);
    }

    public void init_start_draw()
    {
        FillScreen(0);
        DrawStretched(shared_data.sys_tex_font[11], -88, -64, 1136, 768);
    }

    /// <summary>The splash is not needed any more.</summary>
    public void init_start_end()
    {
        deleteTexture2(shared_data.sys_tex_font[11]);
        shared_data.sys_tex_font[11] = -1;
        GSYS.res_unload_req_flg = 1;
    }

    /// <summary>Places the first clouds without disturbing the chance of the rules.</summary>
    public void draw_title_init(GameLib app)
    {
        app.title_bg_cnt2 = 0;
        Array.Clear(app.title_bg_use);
        var (x, y, z, w) = (app.srnd_x[0], app.srnd_y[0], app.srnd_z[0], app.srnd_w[0]);
        for (var skip = Wk.platform.Clock.Wall.Millisecond % 100; skip > 0; skip--) srnd(app);
        for (var i = 0; i < 3; i++) PlaceCloud(app, i, 30 * i + 200 * (srnd(app) % 4 + 1));
        set_seed(app, 0, x, y, z, w);
    }

    void PlaceCloud(GameLib app, int i, int x)
    {
        app.title_bg_use[i] = 1;
        app.title_bg_x[i] = x * CloudUnit;
        app.title_bg_y[i] = title_bg_y_tbl[srnd(app) % 4];
        app.title_bg_spd[i] = title_bg_spd_tbl[srnd(app) % 3];
    }

    public void draw_title(GameLib app)
    {
        DrawStretched(shared_data.all_img[2], -88, -40, 1136, 720);
        DrawClouds(app);
        // The hill and the four on it stand before the clouds.
        DrawStretched(shared_data.all_img[10], -88, -40, 1136, 720);
        DrawLogo(app);
        var line = shared_data.all_img[3];
        // The difficulties explain themselves on a band over this line.
        if (line != -1 && app.gamPha != GAMPHA_NEW_GAME) SprReqSub(line, 480 - tex_getWidth(line) / 2, 610 + screen_ofy, -1, 0, 0, 0, 0, 0, 100, 100, 0, 0, 0, 100, 100);
    }

    void DrawClouds(GameLib app)
    {
        if (app.title_bg_cnt2 % 1000 == 0 && Array.IndexOf(app.title_bg_use, (sbyte)0) is >= 0 and var free)
            PlaceCloud(app, free, screen_width);
        if (++app.title_bg_cnt2 >= 30000) app.title_bg_cnt2 = 0;
        var (left, top, width, height) = PatternCut(app, 413);
        for (var i = 0; i < app.title_bg_use.Length; i++)
        {
            if (app.title_bg_use[i] == 0) continue;
            SprReqSubRGB(shared_data.all_img[9], app.title_bg_x[i] / CloudUnit, app.title_bg_y[i], left, top, width, height, 0, 0, 1f, 1f, 0, 0, 0, 100, 0xFFFFFF);
            app.title_bg_x[i] -= app.title_bg_spd[i];
            if (app.title_bg_x[i] / CloudUnit < -(screen_ofx + width)) app.title_bg_use[i] = 0;
        }
    }

    static (int X, int Y, int Width, int Height) PatternCut(GameLib app, int ptn)
    {
        var at = ptn * 4;
        return (app.all_ptn[at], app.all_ptn[at + 1], app.all_ptn[at + 2], app.all_ptn[at + 3]);
    }

    /// <summary>The logo comes from the left in strips of 10 pixels; each fades in over 50 steps.</summary>
    void DrawLogo(GameLib app)
    {
        var (left, top, width, height) = PatternCut(app, 408);
        var logo = shared_data.all_img[1];
        int x = 480 - width / 2, y = 10 - screen_ofy;
        void Strip(int from, int wide, int alpha) =>
            SprReqSub(logo, x + from, y, left + from, top, wide, height, 0, 0, 100, 100, 0, 0, 0, alpha, 100);

        if (app.logo_cnt != -1) app.logo_cnt++;
        if (logo == -1 || width == 0)
        {
            app.logo_cnt = -1;
            return;
        }
        if (app.logo_cnt == -1)
        {
            Strip(0, width, 100);
            return;
        }
        var solid = 0;
        for (var i = 0; i < app.logo_cnt && 10 * i < width; i++)
        {
            var alpha = 2 * (app.logo_cnt - i);
            if (alpha > 100) solid = Math.Min(10 * (i + 1), width);
            else Strip(10 * i, Math.Min(10, width - 10 * i), alpha);
        }
        if (solid > 0) Strip(0, solid, 100);
        if (solid == width) app.logo_cnt = -1;
    }

    /// <summary>The panel behind a screen that the title called.</summary>
    public void title_menu_back(GameLib app)
    {
        if (app.menu_act_time != 0 || app.title_menu_end_flg == 0)
        {
            // The large letters of the title would shine through the text.
            fillRectRGB(-screen_ofx, -screen_ofy, screen_width, screen_height, unchecked((int)0xB0000000));
            menu_backdrop_draw(app);
        }
    }

    /// <summary>Every way back to the title goes through here: stops sound and play time, frees the field.</summary>
    void SetUpTitle(GameLib app)
    {
        if (app.map_op_del_flg != 0)
        {
            image_ptn_set_name_png(app, "set1", 39, null, -1, 25, 120);
            menu_bup_img_reset(app);
            for (var i = 0; i <= 10; i++) image_set_tbl(i);
            app.map_op_del_flg = 0;
        }
        shared_data.sys_window_flg = 4;
        app.joy_wait = 6;
        app.joyTrg = 0;
        app.selOpt = app.selOptSta = 0;
        snd_stop(app, 0);
        snd_stop(app, 1);
        voi_stop(app);
        ctl_img_free(app);
        btl_chr_img_init(app);
        map_chr_img_free(app);
        btl_voi_all_release();
        app.fldNum = app.plaNum = -1;
        app.clr_save_flg = 0;
        app.startGameTime = app.suspendTime = 0;
        if (keypad_btn_data_init_chk()) keypad_btn_data_init();
        keypad_joy_data_work_set();
        app.keep_data_chk_start = 0;

        image_ptn_set_name_png(app, "set", 1, title_new_ptn, 408, 0, 120);
        image_ptn_set_name_png(app, "set", 2, null, -1, 3, 120);
        image_ptn_set_name_png(app, "set", 9, kumo03_ptn, 413, 7, 120);
        image_ptn_set_name_png(app, "set", 3, null, -1, 10, 120);
        image_ptn_set_name_png(app, "set", 10, null, -1, 19, 120);
        draw_title_init(app);
        app.logo_cnt = 0;
        app.title_chosen = -1;
        app.fade_cnt = 5;
        Array.Fill(layer_zoom, 1f, 1, 6);
        app.bk_layer_zoom = 0;
        app.game_load_flg = 0;
        app.review_flg = 0;
        menu_ret_cancel_flg = 0;
        chr_draw_scale_half_flg = 0;
        back_enable_flg = 1;
        cock_half_wait_init(app);
        app.soft_key_ret_hide = 0;
        app.zukan_jump_flg = 0;
        app.now_loading_type = 0;
        app.menu_pos_add_x = app.menu_pos_spd_x = 0;
        menu_work_init();
        GSYS.CreateAds();
        app.gamPha = GAMPHA_TITLE_INIT;
    }

    /// <summary>Looks which saved games exist and makes the list for them.</summary>
    void InitTitleList(GameLib app)
    {
        app.ttlDsp = 0;
        app.worpWalk = 0;
        app.mini_map_wait = 0;
        mini_map_pos = 255;
        save_item_make(app);
        app.selNum = TitleNewGame;
        for (var file = 0; file < 3; file++)
        {
            if (app.sav_tmp_dat[file][FileHoldsGame] != 0) (app.ttlDsp, app.selNum) = (1, TitleLoad);
            // The list says what is wrong with it.
            if (app.sav_tmp_dat[file][FileDamaged] != 0) app.ttlDsp = 1;
        }
        app.selVec = 0;
        app.selMax = 5;
        app.selXlen = 1;
        app.selLoopMode = 0;
        var canContinue = quick_save_chk() != 0;
        if (canContinue) app.selNum = TitleContinue;

        shared_data.selNum = -1;
        app.efe_wait_worp_x = -1;
        app.genFlg = 0;
        app.genCnt = 0;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.taiken_save_flg = 0;
        app.efe_wait_pha = 0;
        app.bk_gamPha = GAMPHA_TITLE_INIT;
        app.bk_bgm = 1;
        app.gamPha = GAMPHA_TITLE;
        app.keep_data_chk_start = 0;
        shared_data.sys_window_flg = 16;
        shared_data.key_spr_not_draw = 1;
        app.menu_act_time = 0;
        app.worpMuki2 = 3;
        // What a left game had in hand must not reach the next one.
        app.local_map_jmp = 0;
        app.chr_make_pos_typ = 0;
        app.review_flg = 0;
        app.mnuFlg = 0;
        app.efe_end_next_pha = 0;

        ReadOnlySpan<short> entries = canContinue
            ? [TitleNewGame, TitleContinue, TitleLoad, TitleOptions, TitleHelp]
            : [TitleNewGame, TitleLoad, TitleOptions, TitleHelp];
        entries.CopyTo(app.have_item_list);
        app.have_item_list_max = (short)entries.Length;
        app.itemIdx = app.itemIdxSta = 0;
        var first = canContinue ? app.selNum : app.ttlDsp;
        if (entries.IndexOf((short)app.title_chosen) is >= 0 and var chosen) (first, app.selNum) = (chosen, app.title_chosen);
        dram_roll_init(0, 1, 300, 262, app.have_item_list, null, null, 300, 60, entries.Length, 5, first - 2, 2);
    }

    void RunTitle(GameLib app)
    {
        shared_data.enable_vol = 1;
        app.title_jump = app.btl_jump = 0;
        PlayOutsideMusic(app, 1);
        setColor(0x0C0037);
        draw_title(app);
        setColor(Golden);
        app.huti_col = 0;
        var ready = app.logo_cnt == -1;
        if (!ready)
        {
            sys_key_req(KEY_DIR_SELECT, -screen_ofx, -screen_ofy, screen_width, screen_height, 1, 2);
            if ((app.joyTrg & _KEY_DIR_SELECT) != 0) app.logo_cnt = -1;
        }
        else
        {
            if (drag_set_flg[0] == 0) Appears(); // the list
            // A touch has no focus to lead back from the buttons at the top.
            if (app.selNum > 5 && (app.sys_save[SYS_GAMEPAD] == 0 || IsClick())) app.selNum = app.have_item_list[app.itemIdx];
            app.itemIdx = dram_choice_ctrl(app, 0, app.selNum <= 5 ? app.joyCnt : 0);
            dram_area_set(0, 330, 353, 280, 303, 400, 362);
            dram_roll_item_draw(app, 0, 330, 353, ref app.itemIdxSta, app.selNum <= 5 ? 0 : -2, 1);
        }
        if (app.fade_cnt == 0) news_window_ctrl();
        if (otoiawase_wait > 0)
        {
            otoiawase_wait--;
            app.joyTrg = 0;
        }
        else DrawTopButtons(app);
        if (app.menu_act_time == 0 && ready && app.selNum <= 5 && (app.joyTrg & _KEY_DIR_SELECT) != 0 && app.fade_cnt == 0)
        {
            ChooseOnTitle(app);
            if (app.gamPha != GAMPHA_TITLE) return;
        }
        if (app.fade_cnt > 0)
        {
            DrawVeil(app.fade_cnt);
            app.fade_cnt--;
        }
        else if (app.gamPha == GAMPHA_TITLE) MoveTitleFocus(app);
        if (app.menu_act_time != 0) title_menu_back(app);
    }

    void DrawTopButtons(GameLib app)
    {
        set_font_type2(18);
        TopButton(app, screen_ofx + 721, 220, 24, TitleContact, Say("title.help-contact"));
        TopButton(app, 19 - screen_ofx, 240, 26, TitleAgreement, Say("title.agreement-consent"));
        if ((app.joyTrg & key_idx_flg_tbl[26]) != 0) GSYS.eulaView();
        set_font_type2(24);
    }

    void TopButton(GameLib app, int x, int width, int key, int place, string label)
    {
        var chosen = app.selNum == place && app.sys_save[SYS_GAMEPAD] != 0;
        var y = 2 - screen_ofy;
        window_draw(app, x, y, width, 40, chosen ? 0x4008 : 8, chosen ? 4 : 0, 100);
        setColor(chosen ? Golden : White);
        drawString_sub(app, label, x + width / 2, y + (40 - 18) / 2, 9);
        sys_key_req(key, x, y, width, 40, 1, 2);
    }

    void ChooseOnTitle(GameLib app)
    {
        var entry = app.have_item_list[app.itemIdx];
        if (entry == TitleLoad && app.ttlDsp == 0) return;
        // Whoever turns back from a new game most likely means the old one: the next press must not begin anew.
        app.title_chosen = entry == TitleNewGame ? -1 : entry;
        news_window_release();
        _setSoftLabel(app, 0, "");
        _setSoftLabel(app, 1, "");
        app.joy_wait = 2;
        sound(app, SoundConfirm);
        app.continue_flg = 0;
        app.worpFlg = 0;
        app.efe_draw_flg = 0;
        switch (entry)
        {
            case TitleNewGame:
                app.gamPha = GAMPHA_NEW_GAME;
                app.sftKeyChg = 3;
                shared_data.selNum = -1;
                app.selVec = 1;
                app.selNum = 1;
                app.selMax = 2;
                app.selXlen = 1;
                app.selLoopMode = 0;
                break;
            case TitleContinue:
                ContinueGame(app);
                break;
            case TitleLoad:
                OpenFromTitle(app, GAMPHA_LOAD, 1);
                break;
            case TitleOptions:
                app.sftKeyChg = 0;
                app.selOpt = app.selOptSta = 0;
                OpenFromTitle(app, GAMPHA_OPTION, 4);
                break;
            case TitleHelp:
                app.help_idx = 0;
                app.sftKeyChg = 0;
                OpenFromTitle(app, GAMPHA_HELP, 3);
                break;
        }
    }

    void OpenFromTitle(GameLib app, int phase, int group)
    {
        Appears();
        app.gamPha = phase;
        app.selMnu = 10;
        app.title_jump = 1;
        app.selGrp = app.selSys = group;
    }

    void ContinueGame(GameLib app)
    {
        if (!game_load(app, 3))
        {
            // The record can't be read: the title stays as it is and says so.
            app.diaStr = Say("common.the-saved-game-could");
            dialog(app, app.diaStr);
            return;
        }
        bgm_stop(app);
        snd_stop(app, 0);
        FreeTitleImages(app);
        app.not_flip_cnt = 2;
    }

    void FreeTitleImages(GameLib app)
    {
        foreach (var slot in (ReadOnlySpan<int>)[1, 2, 9, 3, 10]) image_delete(app, slot);
    }

    /// <summary>Left and right move between the list and the buttons at the top edge.</summary>
    void MoveTitleFocus(GameLib app)
    {
        var onList = app.selNum <= 5;
        if (onList && (app.joyTrg & (_KEY_DIR_RIGHT | _KEY_DIR_LEFT)) != 0)
        {
            sound(app, SoundCursor);
            app.selNum = (app.joyTrg & _KEY_DIR_RIGHT) != 0 ? TitleContact : TitleAgreement;
        }
        else if (!onList && (app.joyTrg & (_KEY_DIR_UP | _KEY_DIR_DOWN | (app.selNum == TitleContact ? _KEY_DIR_LEFT : _KEY_DIR_RIGHT))) != 0)
        {
            sound(app, SoundCursor);
            app.selNum = app.have_item_list[app.itemIdx];
        }
        else if (app.selNum == TitleAgreement && (app.joyTrg & _KEY_DIR_SELECT) != 0)
        {
            sound(app, SoundConfirm);
            GSYS.eulaView();
        }
        else if ((app.joyTrg & _KEY_DIR_10) != 0 || (!onList && (app.joyTrg & _KEY_DIR_SELECT) != 0))
        {
            sound(app, SoundConfirm);
            app.gamPha = GAMPHA_SUPPORT_NEWS;
        }
    }

    void OpenSupport(GameLib app, bool closeNews)
    {
        if (closeNews) news_window_release();
        app.gamPha = GAMPHA_TITLE;
        otoiawase_wait = 8;
        otoiawase_req();
        RunTitle(app);
    }
}
