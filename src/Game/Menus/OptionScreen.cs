namespace Velmoria;

// The player's settings, four rows a page. Each row changes one byte of the system record, at once and for good.
public sealed partial class gameSystem
{
    const int OptionRows = 4, OptionTabsY = 127;

    // Rows of the list that do more than turn through their values.
    const int OptionResetVolume = 3, OptionDifficulty = 7, OptionControls = 8, OptionPadPosition = 9, OptionVibration = 11;

    /// <summary>Gauge keys of the three volume rows, and where a gauge begins to be touched.</summary>
    const int GaugeKey = KEY_DIR_ANA_ALL2, GaugeLeft = 309;

    int option_count => opt_dat_idx.Length;
    int option_last_page => (option_count - 1) / OptionRows * OptionRows;
    int option_rows(int start) => Math.Min(OptionRows, option_count - start);

    static bool difficulty_locked(GameLib app, int position) => position == OptionDifficulty && (app.title_jump != 0 || app.btl_jump != 0);

    void system_record_write(GameLib app) => setRecord(app, 0, app.sys_save, 256);

    public void menu_option_init(GameLib app)
    {
        sel_ctrl_init(app, 0, 0, 18);
        app.selOpt = app.selOptSta = 0;
        app.sftKeyChg2 = 0;
        app.sftKeyChg = 3;
        app.selSubMnu = 0;
        app.selGrp = 4;
        app.genCnt = app.selEqu = 0;
        Array.Clear(app.opt_sound_chg_flg);
        app.bk_bgm = shared_data.bgm_no;
        if (app.title_jump != 0) app.gamPha = GAMPHA_OPTION_RUN;
        else
        {
            add_menu(menu_option_ctrl, menu_option_draw, menu_option_ret);
            app.sub_cock_draw_cancel_flg = 1;
        }
        slide_init(app);
    }

    public void menu_option_ctrl(GameLib app)
    {
        if (app.menu_act_time == 0 && app.title_menu_end_flg == 0 && (app.selGrp != 0 || app.title_jump != 0))
        {
            if (app.vib_cnt != 0)
            {
                // The pulse holds the screen still.
                app.sysTim--;
                app.curTim = app.sysTim % 3;
            }
            else option_input(app);
        }
        if (app.title_jump != 0 && app.menu_act_time == 0) option_title_ctrl(app);
    }

    void option_input(GameLib app)
    {
        var onGauge = app.selOpt <= 2 && (app.joy & key_idx_flg_tbl[GaugeKey + app.selOpt]) != 0;
        if (onGauge || !page_turn_ctrl(app, app.selOptSta, OptionRows, option_count))
        {
            if (app.selSubMnu != 0) option_question_ctrl(app);
            else option_list_ctrl(app);
        }
        // Who turns on quickly doesn't mean the volume with which the first page begins.
        if (app.menu_flick_jump_idx == 0 || app.selOptSta == OptionRows * app.menu_pos_spd_x) app.joyNowTrg &= ~(_KEY_DIR_LEFT | _KEY_DIR_RIGHT);
        if (menu_flick_ctrl(app, ref app.selOptSta, OptionRows) == 0) return;
        if (app.menu_flick_jump_idx >= 0) app.selOptSta = app.menu_flick_jump_idx;
        app.menu_flick_jump_idx = -1;
        app.selOpt = app.selOptSta;
        app.genCnt = 0;
    }

    /// <summary>"Reset the volumes?": 0 does it.</summary>
    void option_question_ctrl(GameLib app)
    {
        if (!answer_ctrl(app)) return;
        sound(app, SoundConfirm);
        app.selSubMnu = 0;
        if (app.selAsk != 0) return;
        for (var row = 0; row < 3; row++)
        {
            app.sys_save[sys_sav_tbl[row]] = (sbyte)(row == 2 ? 75 : 50);
            snd_vol_chg_idx(app, row, app.sys_save[sys_sav_tbl[row]]);
        }
        system_record_write(app);
    }

    void option_list_ctrl(GameLib app)
    {
        var (chosen, moved) = (false, false);
        if ((app.joyCnt & KeysHeld) == 0)
        {
            var tapped = -1;
            for (var row = 0; row < 3; row++)
                if ((app.joyTrg & key_idx_flg_tbl[GaugeKey + row]) != 0 || pointedKey == GaugeKey + row) tapped = row;
            var button = tapped_or_pointed(get_sc_key_idx(app.joyTrg), app.selOpt - app.selOptSta + 2, 2, OptionRows) - 2;
            if (tapped == -1 && button is >= 0 and < OptionRows) tapped = app.selOptSta + button;
            if (tapped != -1 && tapped < option_count)
            {
                chosen = tapped == app.selOpt && tapped > 2;
                moved = tapped != app.selOpt;
                app.selOpt = tapped;
                if (moved) sound(app, SoundCursor);
            }
        }
        var volume = app.selOpt <= 2;
        bool left = (app.joyCnt & _KEY_DIR_LEFT) != 0, right = (app.joyCnt & _KEY_DIR_RIGHT) != 0;
        if ((app.joyTrg & _KEY_DIR_11) != 0)
        {
            sound(app, SoundConfirm);
            app.selEqu ^= 1;
        }
        else if ((app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            opt_csr_ctrl(app, OptionRows, option_rows(app.selOptSta));
            app.genCnt = 0;
        }
        else if ((left || right) && volume) volume_key(app, left);
        else if (left || (app.joyTrg & _KEY_DIR_SC_UP) != 0)
        {
            sound(app, SoundCursor);
            option_turn(app, 1, app.selOptSta == 0 ? option_last_page : -1);
        }
        else if (right || (app.joyTrg & _KEY_DIR_SC_DN) != 0)
        {
            sound(app, SoundCursor);
            option_turn(app, -1, app.selOptSta >= option_last_page ? 0 : -1);
        }
        else if (volume)
        {
            if (app.genCnt != 0 && (app.joy & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) == 0)
            {
                app.genCnt = 0;
                system_record_write(app);
            }
            if (!moved) volume_touch(app);
        }
        else if (chosen || (app.joyTrg & _KEY_DIR_SELECT) != 0) option_change(app, app.selOpt);
    }

    /// <summary>The key that turns a page does nothing more until it is let go: the next page may begin with a volume.</summary>
    void option_turn(GameLib app, int direction, int page_start)
    {
        slide_start(app, direction, page_start);
        app.walkGoesOn = app.joy & DEF_KEY_MOVE;
    }

    /// <summary>Moves the cursor within the shown page.</summary>
    public void opt_csr_ctrl(GameLib app, int dsp_max, int max)
    {
        (listCursor[0], listCursor[1]) = (app.selOpt - app.selOptSta, 0);
        app.item_csr_mode = 0;
        item_csr_move_sub(app, listCursor, dsp_max, max, 1);
        app.selOpt = app.selOptSta + listCursor[0];
        app.selOptSta += listCursor[1];
    }

    /// <summary>A held key changes the volume faster and faster, up to the end.</summary>
    void volume_key(GameLib app, bool down)
    {
        var row = opt_dat_idx[app.selOpt];
        ref var volume = ref app.sys_save[sys_sav_tbl[row]];
        app.genCnt = Math.Min(app.genCnt + 1, 20);
        if (volume != (down ? 0 : 100)) volume = (sbyte)Math.Clamp(volume + (down ? -app.genCnt : app.genCnt), 0, 100);
        else if (GoesRound(app)) volume = (sbyte)(100 - volume);
        snd_vol_chg_idx(app, row, volume);
    }

    /// <summary>The volume follows the finger; when it lifts, a sample tells how loud that is.</summary>
    void volume_touch(GameLib app)
    {
        var row = opt_dat_idx[app.selOpt];
        ref var volume = ref app.sys_save[sys_sav_tbl[row]];
        // A press on its name only chooses the row.
        if ((app.joy & key_idx_flg_tbl[GaugeKey + row]) != 0 && sys_button_set_move[GaugeKey + row, 0, 0] >= GaugeLeft + screen_ofx)
        {
            var p = get_analog_item_bar_cur_pos(app, 359, 504, 1, 1 + row);
            var now = (sbyte)(p * 65535 / 504 * 100 / 65535);
            if (now == volume) return;
            volume = now;
            snd_vol_chg_idx(app, row, now);
            app.opt_sound_chg_flg[row] = 1;
        }
        else if (app.opt_sound_chg_flg[row] != 0)
        {
            app.opt_sound_chg_flg[row] = 0;
            if (row == 1) sound(app, SoundCursor);
            if (row == 2) voice_req_trans("voi", 1);
            system_record_write(app);
        }
    }

    /// <summary>Turns a row to its next value, or opens what lies behind it.</summary>
    void option_change(GameLib app, int position)
    {
        if (difficulty_locked(app, position)) return;
        sound(app, SoundConfirm);
        switch (position)
        {
            case OptionResetVolume:
                app.selSubMnu = 1;
                question_open(app);
                return;
            case OptionPadPosition when app.sys_save[SYS_GAMEPAD] != 0 && HoldsPad(app):
                // Whoever holds a gamepad has no pad on the screen to place, but buttons with roles.
                buttonScreenCaller = app.gamPha;
                app.gamPha = GAMPHA_PAD_CONFIG_INIT;
                return;
            case OptionPadPosition:
                menu_setting_init(app);
                return;
        }
        var row = opt_dat_idx[position];
        ref var value = ref app.sys_save[sys_sav_tbl[row]];
        value = (sbyte)(value < opt_idx_cnt[row] - 1 ? value + 1 : 0);
        if (position == OptionVibration && value != 0) vib_time_set(app, 1);
        if (position == OptionControls)
        {
            if (value == 3) pad_keep_inside(app);
            if (value >= 2) app.sys_save[SYS_LAST_PAD] = (sbyte)(value - 2);
            else app.sys_save[SYS_LAST_TAP] = value;
        }
        system_record_write(app);
    }

    /// <summary>A screen called from the title goes back there one step after the back key.</summary>
    void option_title_ctrl(GameLib app)
    {
        if (app.title_menu_end_flg != 0)
        {
            option_settle(app);
            title_screen_end(app);
            title_list_cursor(app);
        }
        else if ((app.joyTrg & _KEY_DIR_SOFT1) != 0)
        {
            sound(app, SoundConfirm);
            if (app.selSubMnu != 0)
            {
                app.selSubMnu = 0;
                return;
            }
            app.title_menu_end_flg = 1;
            app.sftKeyChg = 0;
        }
    }

    /// <summary>Gives the title's list its cursor and soft keys back.</summary>
    void title_list_cursor(GameLib app)
    {
        app.sftKeyChg = 3;
        app.sftKeyChg2 = 7;
        sel_ctrl_sub_init(app, 1, app.selSys, 5, 1, 1);
    }

    /// <summary>Makes the rest of the game follow the settings.</summary>
    void option_settle(GameLib app)
    {
        system_record_write(app);
        txt_spd_chg(app);
        app.scr_flg[SF_DIFFICULTY] = app.sys_save[SYS_DIFFICULTY];
    }

    public void menu_option_ret(GameLib app)
    {
        if (app.selSubMnu != 0)
        {
            app.selSubMnu = 0;
            return;
        }
        option_settle(app);
        app.chrMakChk = true;
        app.selGrp = app.selOpt = app.genCnt = app.selEqu = 0;
        system_menu_return(app);
    }
}
