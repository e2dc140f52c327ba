namespace Velmoria;

// One logic step: input, sound, the picture of the current phase, and the keys that belong to no screen.
// The order is part of the game: every screen sees the input of its own step.
public sealed partial class GameLib
{
    /// <summary>Asks for this many further steps that are not shown, and counts them.</summary>
    public short not_flip_cnt, not_flip_cnt_w;
}

public sealed partial class gameSystem
{
    /// <summary>Not 0: the next step runs without being shown.</summary>
    public int not_render_flg;

    /// <summary>Task to start after this step: 1 loads a new map, 2 the same map again, 3 and 4 ask a server.</summary>
    public sbyte task_make_flg;

    /// <summary>Whether a slide-out gamepad is there, and since when; desktops have none.</summary>
    public int extpad_flg, extpad_chk_cnt;

    public void game_exec()
    {
        if (not_render_flg == 0)
        {
            onTouchEvent();
            FollowHover();
            double_touch_ctrl();
        }
        SndDrv.snd_drv_ctrl();
        sys_touch_ctrl();
        key_ctrl();
        check_dim_key_get();
        dim_key_move_ctrl();
        sys_key_req(-2, 0, 0, 0, 0, 0, 0);
        drag_area_reset();
        paint();
        draw_touch_sparkles();
        vib_ctrl();
        voice_play_chk();
        jingle_play_chk();
        KeepScreenChoice(gameLibWork);
        StartOrKeepKeys();
        if (shared_data.key_off_stop_cnt < 1) sys_key_req(-3, 0, 0, 0, 0, 0, 0);
        else shared_data.key_off_stop_cnt--;
        sys_key_ctrl_end();
        drag_area_clr();
    }

    /// <summary>The first steps after the start, then the keys of every further step.</summary>
    void StartOrKeepKeys()
    {
        var shared = shared_data;
        switch (gameWork.gameMode)
        {
            case 0:
                shared.sys_window_flg = 32;
                shared.syswindow_key_on_wait = 0;
                model_name = Binding.model_name_get();
                extpad_flg = Binding.extpad_chk();
                extpad_chk_cnt = 0;
                gameWork.gameMode = 1;
                shared.key_deg = -1;
                break;
            case 1 or 2:
                gameWork.gameMode = 3;
                shared.key_deg = -1;
                break;
            case 3:
                gameLibWork.not_flip_cnt = 2;
                gameWork.gameMode = 4;
                shared.key_deg = -1;
                break;
            case 4:
                RegisterCommonKeys();
                break;
        }
    }

    /// <summary>The action button and the direction pad, unless a window covers the field.</summary>
    void RegisterCommonKeys()
    {
        var shared = shared_data;
        var padShown = false;
        extpad_ctrl();
        shared.menuKeyChk = MenuKeyMeans(gameLibWork);
        if (shared.key_spr_not_draw == 0)
        {
            if ((shared.sys_window_flg & 0x221) != 0) shared.syswindow_key_on_wait = 0;
            if (SystemWindowOpen())
            {
                if ((shared.sys_window_flg & 1) != 0)
                    sys_key_req(KEY_DIR_SELECT, -screen_ofx, -screen_ofy, screen_width, screen_height, 2, 2);
            }
            else padShown = RegisterPad();
        }
        shared.sys_window_flg &= ~0x391;
        if (shared.syswindow_key_on_wait > 0) shared.syswindow_key_on_wait--;
        if (!padShown) shared.key_deg = -1;
    }

    /// <summary>The menu key opens the menu and closes it, and every other screen with a way back; in a talk it does nothing.</summary>
    static long MenuKeyMeans(GameLib app) =>
        app.c_menu_return[0] is LabelMenu or LabelReturn or LabelLeave or LabelClearReturn && app.scr_msg_wait != Page.Asks || RidesOn(app) ? _KEY_DIR_SOFT1 : 0;

    /// <summary>On a belt no buttons are shown, and the menu opens behind it.</summary>
    static bool RidesOn(GameLib app) => app.gamPha == GAMPHA_FIELD && app.c_menu_return[0] == 0 && (app.gchr_flg[app.plyIdx] & ChrFlag.Carried) != 0;

    bool SystemWindowOpen()
    {
        var shared = shared_data;
        var windows = shared.sys_window_flg;
        if (gameLibWork.heal_auto_pha != 0) return true;
        if (shared.syswindow_key_on_wait > 0) return false;
        var overField = shared.precious_menu_flg != 0 || shared.result_menu_flg != 0 || (windows & 0x10) == 0;
        return (windows & 0x101) != 0 || (windows & 0x20) != 0 || (overField && (windows & 0x2F) != 0);
    }

    bool RegisterPad()
    {
        var shared = shared_data;
        var app = gameLibWork;
        if (select_btn_typ_get(app) != 0) RegisterSelectButton(app);
        var control = app.sys_save[SYS_CONTROL];
        if (control < 2 || app.sys_save[SYS_GAMEPAD] != 0) return false;
        if ((shared.sys_window_flg & 0x10) != 0 && shared.syswindow_key_on_wait <= 12) shared.syswindow_key_on_wait = 13;
        if ((app.joy & DEF_KEY_MOVE) == 0) shared.key_deg = -1;
        int width = image_file_size[4], height = image_file_size[5];
        if (control == 3) (width, height) = (width * 120 / 100, height * 120 / 100);
        tag_typ_flg |= 0x40;
        sys_key_req_num = 0;
        sys_key_req_tag = 6;
        var moved = shared.key_disp_ofs[0];
        sys_key_req(KEY_DIR_MOVE, moved.ofsX - disp_size_ofs + 14, moved.ofsY + screen_ofy + 310, width + 60, height + 60, 1, 3);
        return true;
    }

    /// <summary>A finger may miss the button by a little; beside it the mouse means the ground, where clicks lead there.</summary>
    void RegisterSelectButton(GameLib app)
    {
        const int miss = 20;
        int x = disp_size_ofs + 746, y = screen_ofy + 468, width = image_file_size[0], height = image_file_size[1];
        var rim = app.sys_save[SYS_CONTROL] <= 1 && IsPointed(x - miss, y - miss, width + 2 * miss, height + 2 * miss) && !IsPointed(x, y, width, height) ? 0 : miss;
        sys_key_req(KEY_DIR_SELECT, x - rim, y - rim, width + 2 * rim, height + 2 * rim, 1, 2);
    }

    /// <summary>A request of N hides the step that made it and the next N; the one after them is shown.</summary>
    public void not_flip_cnt_ctrl()
    {
        var app = gameLibWork;
        not_render_flg = 0;
        if (app.not_flip_cnt > 0)
        {
            app.not_flip_cnt_w = (short)(app.not_flip_cnt + 1);
            app.not_flip_cnt = 0;
        }
        if (app.not_flip_cnt_w <= 0) return;
        app.not_flip_cnt_w--;
        not_render_flg = 1;
    }
}
