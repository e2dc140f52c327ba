namespace Velmoria;

// The screens that save and load one of three files, from the field menu, the title and after clearing the game.
// Three pages slide sideways, one file each; a chosen file is confirmed before anything is read or written.
public sealed partial class GameLib
{
    /// <summary>21 load list, 22 load question, 25 save list, 26 save question, 27 saved, 28 could not save.</summary>
    public short sys_menu_pha;

    /// <summary>File page shown, 0 to 2; in a shop and at the weapons' materials the row under the cursor.</summary>
    public int menu_csr;

    /// <summary>The settled page; with a cursor in menu_csr the first row shown.</summary>
    public int menu_idx_start;

    /// <summary>The file chosen, -1 none.</summary>
    public int menu_sel;

    /// <summary>1 while the game that was just cleared is saved.</summary>
    public sbyte clr_save_flg;

    /// <summary>The file that is asked about would end a journey that only Continue leads to.</summary>
    public bool load_ends_journey;
}

public sealed partial class gameSystem
{
    const int LoadList = 21, LoadQuestion = 22, SaveList = 25, SaveQuestion = 26, SaveDone = 27, SaveFailed = 28;
    const int SaveFiles = 3;

    const int SaveTabsY = 83;

    public void menu_load_init(GameLib app)
    {
        save_screen_init(app, 1, LoadList);
        if (app.title_jump != 0)
        {
            app.sftKeyChg2 = 0;
            app.gamPha = GAMPHA_LOAD_RUN;
            menu_bup_img_set(app);
        }
        else add_menu(menu_load_ctrl, menu_load_draw, menu_load_ret);
    }

    public void menu_save_init(GameLib app)
    {
        save_screen_init(app, 0, SaveList);
        if (IsOtherJourney(app, app.menu_csr) && Array.FindIndex(app.sav_tmp_dat, file => file[FileHoldsGame] == 0 && file[FileDamaged] == 0) is >= 0 and var free)
            app.menu_csr = app.menu_idx_start = (short)free;
        app.genCnt = 0;
        if (app.title_jump != 0)
        {
            app.sftKeyChg2 = 0;
            app.gamPha = GAMPHA_SAVE_RUN;
        }
        else add_menu(menu_save_ctrl, menu_save_draw, menu_save_ret);
        if (app.clr_save_flg == 0) return;
        app.sftKeyChg = 9;
        app.sftKeyChg2 = 0;
    }

    /// <summary>A journey that has no file yet shouldn't take anybody's by pressing on; nor should another take that of somebody who has played longer.</summary>
    bool IsOtherJourney(GameLib app, int file)
    {
        var (page, own) = (app.sav_tmp_dat[file], app.scr_hensu[SV_OWN_FILE]);
        return page[FileHoldsGame] != 0 && own != file + 1 && (own == 0 || SecondsPlayed(page) > now_get_game_time() / 1000);
    }

    static long SecondsPlayed(short[] page) => 3600L * page[FileHours] + 60 * (page[FileMinutes] >> 8) + (page[FileMinutes] & 255);

    /// <summary>Whatever is loaded takes the place behind Continue at once. Has that journey gone on for more than a minute since it was saved in a file?</summary>
    bool OnlyContinueKeepsIt(GameLib app)
    {
        if (quick_save_chk() == 0 || !ReadSlot(RecordOf(QuickSlot))) return false;
        var file = slotWords[SV_OWN_FILE] - 1;
        return file is < 0 or >= SaveFiles || app.sav_tmp_dat[file][FileHoldsGame] == 0
            || 3600L * slotWords[SV_PLAY_HOURS] + slotWords[SV_PLAY_SECS] > SecondsPlayed(app.sav_tmp_dat[file]) + 60;
    }

    void save_screen_init(GameLib app, int loading, short state)
    {
        (app.bk_selNum, app.bk_selVec, app.bk_selMax) = (app.selNum, app.selVec, app.selMax);
        (app.bk_selXlen, app.bk_selLoopMode) = (app.selXlen, app.selLoopMode);
        app.selSys = loading;
        app.menu_csr = app.menu_idx_start = app.sys_save[SYS_LAST_FILE] is >= 0 and < SaveFiles ? app.sys_save[SYS_LAST_FILE] : 0;
        app.menu_sel = -1;
        save_item_make(app);
        app.genFlg = 0;
        app.sftKeyChg = 3;
        app.selGrp = 1;
        app.selEqu = SaveFiles;
        slide_init(app);
        app.sys_menu_pha = state;
        if (app.title_jump == 0) app.sub_cock_draw_cancel_flg = 1; // the party seen here is that of the file, if it has one
    }

    public void menu_load_ctrl(GameLib app)
    {
        if (app.menu_act_time != 0) return;
        if (app.title_menu_end_flg != 0)
        {
            title_screen_end(app);
            return;
        }
        if (app.sys_menu_pha == LoadQuestion)
        {
            if (save_question_ctrl(app, LoadList) == 0) load_file(app, app.menu_sel);
            return;
        }
        if (app.title_jump != 0 && (app.joyTrg & _KEY_DIR_SOFT1) != 0)
        {
            sound(app, SoundConfirm);
            app.title_menu_end_flg = 1;
            app.sftKeyChg = 0;
            return;
        }
        if (!save_list_ctrl(app) || app.sav_tmp_dat[app.menu_sel][0] == 0) return;
        app.load_ends_journey = app.title_jump != 0 && OnlyContinueKeepsIt(app);
        save_question_open(app);
        app.sys_menu_pha = LoadQuestion;
    }

    public void menu_save_ctrl(GameLib app)
    {
        if (app.menu_act_time != 0 || app.title_menu_end_flg != 0) return;
        switch (app.sys_menu_pha)
        {
            case SaveQuestion:
                var time = now_get_game_time();
                var answer = save_question_ctrl(app, SaveList);
                if (answer == -1) return;
                app.joy_wait = 3;
                if (app.clr_save_flg != 0) app.sftKeyChg = 9;
                if (answer == 0) save_file(app, app.menu_sel, time);
                break;
            case SaveDone or SaveFailed:
                if ((app.joyTrg & (_KEY_DIR_0 | _KEY_DIR_SELECT | _KEY_DIR_SOFT1)) == 0) return;
                sound(app, SoundConfirm);
                Appears(); // the page below
                app.genCnt = 0;
                app.sys_menu_pha = SaveList;
                app.joy_wait = 3;
                app.sftKeyChg2 = 0;
                app.sftKeyChg = app.clr_save_flg != 0 ? 9 : 3;
                menu_ret_cancel_flg = 0;
                break;
            case SaveList when app.genCnt != 0:
                leave_cleared_game_ctrl(app);
                break;
            case SaveList when app.title_jump != 0 && (app.joyTrg & _KEY_DIR_SOFT1) != 0:
                sound(app, SoundConfirm);
                app.genCnt = 1;
                app.genFlg = 1;
                Appears();
                app.sftKeyChg = 3;
                app.sftKeyChg2 = 0;
                break;
            case SaveList when save_list_ctrl(app):
                save_question_open(app);
                app.sftKeyChg = 3;
                app.joy_wait = 3;
                app.sys_menu_pha = SaveQuestion;
                break;
        }
    }

    /// <summary>Turns pages; true in the step in which the shown file is chosen.</summary>
    bool save_list_ctrl(GameLib app)
    {
        page_turn_ctrl(app, app.menu_csr, 1, app.selEqu);
        app.menu_sel = menu_proc(app, app.selEqu, 0, 0, 0, 0, -1);
        if (menu_flick_ctrl(app, ref app.menu_csr, 1) != 0)
        {
            if (app.menu_flick_jump_idx >= 0) app.menu_csr = app.menu_flick_jump_idx;
            app.menu_idx_start = app.menu_csr;
            app.menu_flick_jump_idx = -1;
        }
        return app.menu_sel != -1 && (app.joyTrg & (_KEY_DIR_SOFT1 | _KEY_DIR_SOFT2)) == 0;
    }

    /// <summary>The choice of a page by keys, arrows and the page's button; returns the chosen page or -1.</summary>
    public int menu_proc(GameLib app, int max, int x, int y, int sizex, int sizey, int bcol)
    {
        if (bcol != -1)
        {
            __setColor(app, bcol);
            _fillRect(x, y, sizex, sizey);
        }
        if (max < 1 || app.dialogFlg != 0 || app.menu_pos_spd_x != 0) return -1;
        var button = get_sc_key_idx(app.joyTrg) - 4;
        if ((app.joy & KeysHeld) == 0 && button is >= 0 and <= 3)
        {
            if (app.menu_idx_start + button == app.menu_csr)
            {
                sound(app, SoundConfirm);
                return app.menu_csr;
            }
            app.menu_csr = app.menu_idx_start + button;
            sound(app, SoundCursor);
        }
        if ((app.joyTrg & _KEY_DIR_SELECT) != 0)
        {
            sound(app, SoundConfirm);
            return app.menu_csr;
        }
        if ((app.joyTrg & _KEY_DIR_SC_UP) != 0 || (app.joyCnt & _KEY_DIR_LEFT) != 0)
            slide_start(app, 1, app.menu_csr == 0 ? SaveFiles - 1 : -1);
        else if ((app.joyTrg & _KEY_DIR_SC_DN) != 0 || (app.joyCnt & _KEY_DIR_RIGHT) != 0)
            slide_start(app, -1, app.menu_csr == SaveFiles - 1 ? 0 : -1);
        return -1;
    }

    void save_question_open(GameLib app)
    {
        question_open(app, (app.selSys == 0 ? IsOtherJourney(app, app.menu_sel) : app.load_ends_journey) ? 1 : 0);
        sel_ctrl_init(app, 1, app.selAsk, 2);
        app.sftKeyChg2 = 0;
    }

    /// <summary>The question before a file is read or written: 0 do it, 1 not, -1 not answered yet.</summary>
    int save_question_ctrl(GameLib app, short list)
    {
        var tapped = get_sc_key_idx(app.joyTrg) - 4;
        var taken = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if (tapped is 0 or 1)
        {
            taken = tapped == app.selAsk || touch_mode != 0;
            sel_ctrl_init(app, 1, app.selAsk = tapped, 2);
            if (!taken) sound(app, SoundCursor);
        }
        else if (!taken) app.selAsk = sel_ctrl(app);
        if ((app.joyTrg & _KEY_DIR_SOFT1) != 0) (taken, app.selAsk) = (true, 1);
        if (!taken) return -1;
        sound(app, SoundConfirm);
        Appears(); // whether it was saved
        app.sys_menu_pha = list;
        app.sftKeyChg2 = 0;
        return app.selAsk;
    }

    void load_file(GameLib app, int file)
    {
        if (!game_load(app, file))
        {
            // The list stays open, and shows what has become of the file.
            save_item_make(app);
            app.diaSubStr = "";
            dialog(app, Say("common.the-saved-game-could"));
            return;
        }
        snd_stop(app, 0);
        FreeTitleImages(app);
        app.not_flip_cnt = 1;
        while (delegate_idx > 0) kill_menu();
    }

    void save_file(GameLib app, int file, long time)
    {
        var own = app.scr_hensu[SV_OWN_FILE];
        var written = game_save(app, time, file);
        if (written < 1) app.scr_hensu[SV_OWN_FILE] = own; // what lies there is still another journey
        game_save(app, time, QuickSlot);
        files_look(app);
        app.sys_menu_pha = written >= 1 ? (short)SaveDone : (short)SaveFailed;
        menu_ret_cancel_flg = 1;
        if (GSYS.SaveRequestShowAds()) setRecord(app, 0, app.sys_save, 256);
    }

    /// <summary>"Return to title?" after the cleared game was offered for saving.</summary>
    void leave_cleared_game_ctrl(GameLib app)
    {
        var tapped = get_sc_key_idx(app.joyTrg) - 4;
        var back = (app.joyTrg & _KEY_DIR_SOFT1) != 0;
        var taken = back || (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if ((app.joy & KeysHeld) == 0 && tapped is 0 or 1)
        {
            taken = tapped == app.genFlg || touch_mode != 0;
            app.genFlg = (sbyte)tapped;
            if (!taken) sound(app, SoundCursor);
        }
        else if (!taken && (app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0)
        {
            app.genFlg ^= 1;
            sound(app, SoundCursor);
        }
        if (!taken) return;
        sound(app, SoundConfirm);
        if (app.genFlg == 0 && !back)
        {
            app.gamPha = GAMPHA_TITLE_SETUP;
            GSYS.TitleRequestShowAds();
            return;
        }
        app.genCnt = 0;
        app.sftKeyChg = 9;
        app.sftKeyChg2 = 0;
    }

    /// <summary>Ends a screen that was opened from the title.</summary>
    void title_screen_end(GameLib app)
    {
        app.gamPha = app.bk_gamPha;
        bgm_req(app, app.bk_bgm);
        app.map_rewrite_flg = 1;
        app.title_jump = 0;
        app.title_menu_end_flg = 0;
        slide_init(app); // a page that still slid would hold the next screen without pages for good
    }

    public void menu_load_ret(GameLib app)
    {
        if (app.sys_menu_pha == LoadQuestion) app.sys_menu_pha = LoadList;
        else if (app.sys_menu_pha == LoadList)
        {
            app.title_jump = 0;
            system_menu_return(app);
        }
    }

    public void menu_save_ret(GameLib app)
    {
        if (app.sys_menu_pha == SaveList)
        {
            adnet1_show_interstitial_flg = adnet2_show_interstitial_flg = show_interstitial_end_flg = 0;
            system_menu_return(app);
            return;
        }
        // A running message gives way when the whole menu closes.
        app.sys_menu_pha = SaveList;
        app.sftKeyChg2 = 0;
        menu_ret_cancel_flg = 0;
    }

    /// <summary>Closes a screen that lies on the system menu and gives that menu its cursor back.</summary>
    void system_menu_return(GameLib app)
    {
        sel_ctrl_sub_init(app, 2, app.selSys, 5, 2, 1);
        app.selMnu = EntrySystem;
        app.sub_cock_draw_cancel_flg = 0;
        kill_menu();
    }

    public void menu_load_draw(GameLib app)
    {
        save_pages_draw(app);
        if (app.sys_menu_pha != LoadQuestion) return;
        var number = get_str_large_num(app, app.menu_sel + 1, 1);
        save_question_draw(app, AskLoad, Say("save.ask-load", number),
            app.title_jump == 0 ? Say("save.warning-the-current-game") : app.load_ends_journey ? Say("save.warning-the-journey") : "");
    }

    public void menu_save_draw(GameLib app)
    {
        save_pages_draw(app);
        var number = get_str_large_num(app, app.menu_sel + 1, 1);
        switch (app.sys_menu_pha)
        {
            case SaveQuestion:
                var full = app.sav_tmp_dat[app.menu_sel][0] != 0;
                save_question_draw(app, AskSave, full ? Say("save.ask-overwrite", number) : Say("save.ask-save", number),
                    app.sav_tmp_dat[app.menu_sel][FileDamaged] == 0 ? "" : Say("save.the-damaged-file-is"));
                break;
            case SaveDone:
                save_message_draw(app, 307, Say("save.saved", number), "");
                break;
            case SaveFailed:
                save_message_draw(app, 294, Say("save.cannot-save", number),
                    Say("common.please-check-available-space"));
                break;
            case SaveList when app.genCnt != 0:
                fillRectRGB(0, 0, 960, 640, Dim);
                save_lines[0] = Say("common.return-to-title");
                save_lines[1] = "";
                sel_window_draw_sub(app, 8, 205, save_lines, japan ? ask_str : e_ask_str, null, 2, 1 - app.genFlg, KEY_DIR_5, 1);
                break;
        }
    }

    readonly string[] save_lines = new string[2];

    void save_question_draw(GameLib app, int answers, string line, string line2)
    {
        fillRectRGB(0, 0, 960, 640, Dim);
        (save_lines[0], save_lines[1]) = (line, line2);
        sel_window_draw_sub(app, 8, 205, save_lines, menu_answers(answers), null, 2, 1 - app.selAsk, KEY_DIR_5, 1);
    }

    void save_message_draw(GameLib app, int y, string line, string line2)
    {
        fillRectRGB(0, 0, 960, 640, Dim);
        window_draw(app, 8, 205, 944, 230, WindowPattern, 5, 100);
        app.shadow_col = 0;
        text(app, line, 480, y, White, CentredShadow);
        text(app, line2, 480, 320, White, CentredShadow);
        page_cursor(app, 902, 355, app.sysTim);
        key_whole_screen(KEY_DIR_0);
    }

    /// <summary>The three pages, their tabs and the arrows beside them.</summary>
    void save_pages_draw(GameLib app)
    {
        screen_name_draw(app, menu_name(SystemButtons + (app.selSys == 1 ? SystemLoad : SystemSave)), 18);
        window_draw(app, 6, 66, 948, 456, WindowBand, 1, 100);
        var jump = app.menu_flick_jump_idx;
        page_window_draw(app, 480, SaveTabsY, TabWidth, TabStep, app.selEqu, jump >= 0 ? jump : app.menu_csr, jump >= 0 ? 0 : app.menu_pos_add_x,
            SlideDistance);
        drag_area_whole_screen();
        var offset = app.menu_pos_add_x;
        setClipPush();
        if (offset != 0) setClip(0, 0, 960, 640);
        save_item_draw(app, app.menu_csr, 480 + offset, 66, app.menu_csr);
        if (offset != 0)
        {
            var incoming = jump >= 0 ? jump : offset >= 1 ? app.menu_csr - 1 : app.menu_csr + 1;
            if (incoming is >= 0 and < SaveFiles) save_item_draw(app, incoming, 480 + offset + (offset >= 1 ? -SlideDistance : SlideDistance), 66, incoming);
        }
        setClipPop();
        page_arrows_draw(app, app.sys_menu_pha is LoadList or SaveList);
    }

    /// <summary>The arrows that turn pages; they swing a little. Beneath a message a click closes that, wherever it falls.</summary>
    void page_arrows_draw(GameLib app, bool answer = true)
    {
        // Beside the rows, not over them; a wide window has room for their full size.
        var swing = app.sysTim / 4 % 4;
        var (zoom, left) = screen_ofx >= 30 ? (100, -14) : (70, 4);
        var right = 960 - left - 46 * zoom / 100;
        draw_ptn_sub2(app, 328, left - swing, 250, zoom, zoom, 0, 70, 100, 0, 0, 0, 0, 0);
        draw_ptn_sub2(app, 329, right + swing, 250, zoom, zoom, 0, 70, 100, 0, 0, 0, 0, 0);
        if (screen_ofx >= 30 && focus_shown(app) && !Wk.platform.Input.ByController)
        {
            // The keys that do the same from any row.
            var (back, on) = ShoulderKeys;
            set_font_type2(20);
            text(app, back, left + 6, 322, White, Centred | Outline);
            text(app, on, 960 - left - 6, 322, White, Centred | Outline);
            set_font_type2(24);
        }
        if (!answer || app.dialogFlg != 0) return;
        // Not a point wider: the rows of a narrow window begin right beside them, and the buttons of the status screen below.
        app.sys_key_req_hosei_flg = 0;
        sys_key_req(KEY_DIR_SC_UP, left - 10, 236, 44, 64, KEY_DRAW_PROC, KEY_ON_PROC);
        sys_key_req(KEY_DIR_SC_DN, Math.Max(926 - left, 930), 236, 44, 64, KEY_DRAW_PROC, KEY_ON_PROC); // beside the boxes of what is worn
        app.sys_key_req_hosei_flg = 1;
    }

    /// <summary>Flicks anywhere turn pages.</summary>
    void drag_area_whole_screen() =>
        drag_area_set_sub(0, -screen_ofx, -screen_ofy, screen_width, screen_height, -screen_ofx, -screen_ofy, screen_width, screen_height,
            0, 0, 0, 0, 0, 0, 0, 0);
}
