/*
 * Carries the game from one map to the next, steps the field, and lays the world map over it, with
 * gamPha telling which of these is on. BeginMapChange frees the old pictures and asks for a
 * loading task; WaitForMap holds until that task is through and hands over to the field, which
 * RunField drives. OpenWorldMap and LeaveWorldMap enclose the steps of RunWorldMap, and the key
 * settings made by the first are undone by the last.
 */
namespace Velmoria;

// Map changes, the running field, and the world-map view over it.
public sealed partial class gameSystem
{
    void BeginMapChange(GameLib app)
    {
        ctl_img_free(app);
        btl_chr_img_init(app);
        btl_voi_all_release();
        map_chr_img_free(app);
        foreach (var slot in (ReadOnlySpan<int>)[50, 51, 57, 11, 49, LightSheet, PictureSheet]) image_delete(app, slot);
        if (app.continue_flg != 0 && app.scr_flg[SF_NEW_GAME_PLUS] == 0)
        {
            app.worpWalk = 0;
            app.efe_wait_pha = 2;
        }
        app.sftKeyChg = 0;
        app.get_res_mode = 2;
        app.get_res_mode_idx = 0;
        app.gamPha = GAMPHA_MAP_LOADING;
        app.bk_sftKeyChg = app.bk_sftKeyChg2 = -1;
        app.niku_reset_cancel_flg = 0;
        app.sub_cock_draw_cancel_flg = 0;
        app.game_load_flg = 0;
        shared_data.key_spr_not_draw = 0;
        layer_zoom[1] = 1f;
        // Set after the releases above, since only what nothing refers to any more is dropped;
        // GSYS.Run clears it once this step is done.
        GSYS.res_unload_req_flg = 1;
        key_buf_clear();
        FillScreen(app.scr_flg[SF_WHITE_START] == 2 ? 0xFFFFFF : 0);
        task_make_flg = 1;
    }

    void WaitForMap(GameLib app)
    {
        layer_zoom[1] = 1f;
        DrawMapLoading(app, app.sysTim);
        // Both are tested because task_pha is set only when GSYS.Run starts the task, after the
        // step; until then task_make_flg alone shows that a load is due.
        if (task_pha == 0 && task_make_flg == 0)
        {
            ForgetPresses(app);
            app.gamPha = GAMPHA_FIELD;
            app.scr_flg[SF_SAFE_STEPS] = 16;
            app.scr_flg[SF_SCROLL_FREE] = 0;
            app.now_loading_type = 0;
            cel_move_cnt = 4;
            nuru_chk_tbl = nuru_chk_tbl_base;
            map_bgm_req_set(app);
            wep_work_err_chk(app);
        }
        // Assigned, not added: this also drops 0x20, which RegisterCommonKeys leaves set and
        // SystemWindowOpen takes for an open window.
        shared_data.sys_window_flg = 16;
    }

    void RunField(GameLib app)
    {
        // Cleared before the scripts run, so that CountIdleSteps sees movement of this step only.
        app.player_move_flg = 0;
        shared_data.sys_window_flg |= 16;
        if (app.rireki_disp_flg != 0) ShowLogOverField(app);
        else
        {
            if (!FieldIsHeld(app) && app.sys_save[SYS_GAMEPAD] == 0) app.key_pad_chg_draw = 1;
            run_scr(app);
            if (app.game_load_flg != 0)
            {
                app.game_load_flg = 0;
                return;
            }
        }
        paint_scr(app);
        game_end_chk();
        CountIdleSteps(app);
        if (!Hurries(app)) return;
        FillScreen(0); // in the light it would flicker
        // Hides every step whose sysTim is no multiple of 8: at 23 the 2 makes not_flip_cnt_ctrl
        // hide the step, at 24 the 0 lets it be shown.
        app.not_flip_cnt_w = (short)(app.sysTim % 8 == 0 ? 0 : 2);
    }

    bool FieldIsHeld(GameLib app) => SomethingElseRuns(app) || TransitionRuns(app);

    /// <summary>A scene, a talk, a menu, a shop or the question whether to heal.</summary>
    bool SomethingElseRuns(GameLib app) =>
        Scr_lock_chk(app) || app.scr_msg_wait != 0 || app.mnuFlg != 0 || app.scr_hensu[SV_SHOP_KIND] != 0 || app.heal_auto_pha != 0;

    static void ShowLogOverField(GameLib app)
    {
        app.cptDrw |= (ushort)app.msgFlg;
        // The mask ignores bit 0x80, so 0x82 counts as 2 and covers the field, too.
        var covered = (app.efe_draw_flg & 0x7F) is >= 1 and <= 3;
        if (!app.mov_next_flg && (covered || Wk.game_system!.shared_data.effect_req_cnt > app.tefe_lock_cnt)) app.cptDrw &= ~(LayerMessageWindow | LayerPortraits);
        MakeWayForLog(app);
    }

    /// <summary>The on-screen controls fade while the player stands still.</summary>
    void CountIdleSteps(GameLib app)
    {
        var directed = shared_data.key_deg != -1 || keypad_move_key_on();
        if (directed || app.walk.IsOn) app.cock_half_wait = 0;
        else if (app.player_move_flg == 0 && app.cock_half_wait < 40) app.cock_half_wait++;
    }

    void OpenWorldMap(GameLib app)
    {
        app.gamPha = GAMPHA_WORLD_MAP;
        app.sftKeyChg = 3;
        app.map_name_pha = 0;
        app.sftKeyChg2 = 0;
        app.player_max = (sbyte)player_num_get(app);
        app.show_chr = 0;
        app.selCurPos = 0;
        world_map_show_init(app);
        // Keeps RegisterCommonKeys from offering the action button and the pad until LeaveWorldMap
        // sets it back to 0.
        shared_data.key_spr_not_draw = 1;
        app.selEqu = 0;
        app.genCnt = app.selOpt = app.selMnu = 0;
    }

    void RunWorldMap(GameLib app)
    {
        for (var i = 0; i < app.gchr_flg.Length; i++)
            if (app.gchr_flg[i] != 0 && (app.gchr_flg[i] & (ChrFlag.Hidden | ChrFlag.NotDrawn)) == 0) gchr_cnt_ctrl(app, i);
        paint_scr(app);
        world_map_show(app);
        cock_waku_draw(app, 0);
        if (TransitionRuns(app))
        {
            // A fade-out that ends here starts the fade-in of the next phase by itself.
            var opened = (app.efe_draw_flg & 0x7F) == 13;
            // True once the fade is over; opened is read before this call because the call may
            // already have put the next fade into efe_draw_flg.
            var ended = disp_efe_ctrl(app);
            if (app.efe_end_next_pha == -1) LeaveWorldMap(app);
            if (!ended) efe_draw(app);
            else if (opened) app.efe_draw_flg = 0;
        }
        else if ((app.joyTrg & _KEY_DIR_SOFT1) != 0 || Wk.platform.Input.WentDown(Engine.Button.X)) // the key that opened it
        {
            sound(app, SoundConfirm);
            StartFade(app, 14, 10);
            // gamPha stays as it is here: the fade carries the phase to return to, and
            // LeaveWorldMap runs when this field reads -1.
            app.efe_end_next_pha = app.bk_gamPha;
        }
    }

    void LeaveWorldMap(GameLib app)
    {
        image_delete(app, 1);
        shared_data.key_spr_not_draw = 0;
        app.selEqu = app.genCnt = app.selOpt = app.selMnu = app.selSys = app.selGrp = 0;
        app.sftKeyChg = 2;
        app.sftKeyChg2 = 5;
        Appears();
        ComeBackToField(app);
    }
}
