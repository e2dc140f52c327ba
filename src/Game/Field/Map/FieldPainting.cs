namespace Velmoria;

// The order in which a step of the field is drawn: views, mini-map, tint, then windows and overlays.
public sealed partial class gameSystem
{
    /// <summary>Draws one step of the field.</summary>
    public void paint_scr(GameLib app)
    {
        if (app.eveChrCnt == 0)
        {
            __setColor(app, app.scr_flg[SF_WHITE_START] == 2 ? 0xFFFFFF : 0);
            _fillRect(0, 0, 960, 640);
            return;
        }
        gctrl_v2_ctrl_draw(app);
        if (msg_game_ctrl(app) == 0) cock_disp(app);
        else if (app.mnuFlg == 0)
        {
            DrawFieldEffects();
            cock_disp(app);
        }
        else
        {
            cock_disp(app);
            DrawFieldEffects();
        }
    }

    void DrawFieldEffects()
    {
        shared_data.draw_3d_flg = 0;
        efe_control();
        draw_req_effect(0, 0);
        draw_req_effect(0, 0);
        shared_data.draw_counter = 0;
    }

    /// <summary>Draws all views and what lies over the whole map; ends on a fresh layer.</summary>
    public void gctrl_v2_ctrl_draw(GameLib app)
    {
        app.top_draw_cnt = 0;
        var lastView = app.scr_hensu[SV_SPLIT_VIEW] & 1;
        for (var view = 0; view <= lastView; view++) DrawView(app, view);
        DrawMiniMaps(app, lastView);
        if (lastView == 1)
        {
            __setColor(app, 0xFFFFFF);
            _fillRect(app.v2_scr_ofs_x[1] - screen_ofx - 1, app.v2_scr_ofs_y[1] - screen_ofy, 2, app.v2_scr_put_dot_size_y[1]);
        }
        req_flush(1);
        g2d_req_init(layer_zoom[cam_layer]);
        top_half_draw(app);
    }

    void DrawView(GameLib app, int view)
    {
        app.v2_scr_chr = app.scr_hensu[SV_VIEW_CHR + view];
        v2_scr_push(app, view);
        var unclipped = FieldIsZoomed;
        if (unclipped) clip_enable_flg = false;
        FindWantedView(app, view);
        if (app.scr_flg[SF_SCREEN_FILL] != 0)
        {
            __setColor(app, 0);
            _fillRect(0, 0, 1, 1);
        }
        else DrawMapAndPeople(app, app.v2_scr_ofs_x[view], app.v2_scr_ofs_y[view]);
        if (unclipped) clip_enable_flg = true;
        v2_scr_pop(app, view);
    }

    void DrawMapAndPeople(GameLib app, int x, int y)
    {
        gctrl_scr_map_write(app, x, y, PassBase);
        gctrl_scr_map_write(app, x, y, PassUnder);
        cobweb_draw(app);
        char_disp(app);
        gctrl_scr_map_write(app, x, y, PassOver);
        gctrl_scr_map_write(app, x, y, PassUpper);
        DrawCovered(app);
        char_disp_sub(app);
        DrawSparks(app);
        if (app.walk.Marker(out var markX, out var markY))
            draw_ptn_sub2(app, 180, markX - app.scr_x - screen_ofx, markY - app.scr_y - screen_ofy + 32,
                100, 100, 0, 100 - mark_alpha_tbl[app.sysTim / 4 % 10], 100, 0, 0, 0, 0, 0);
        fukidasi_draw(app);
        NamePlaces(app);
        map_top_obj_chk(app);
        falling_leaves_draw(app);
        air_draw(app);
        map_top_obj_draw(app);
        top_draw_chr_disp(app);
    }

    void DrawMiniMaps(GameLib app, int lastView)
    {
        smallMap.Place = default;
        smallMap.Marks.Clear();
        if (app.gamPha == GAMPHA_WORLD_MAP) return;
        var vehicleEvent = app.scr_hensu[SV_EVENT_CODE] is EventBoardShip or EventLeaveShip or EventBoardGlider or EventGliderLanded;
        var scene = (Scr_lock_chk(app) || app.scr_msg_wait != 0) && !vehicleEvent;
        smallMap.BackFor = scene ? 0 : smallMap.BackFor + 1;
        if (scene || app.gamPha == GAMPHA_FIELD && (app.mnuFlg != 0 || app.scr_flg[SF_TINT] != 0)) return;
        if (lastView == 0)
        {
            mini_map_draw(app);
            return;
        }
        for (var view = lastView; view >= 0; view--)
        {
            app.v2_scr_chr = app.scr_hensu[SV_VIEW_CHR + view];
            v2_scr_push(app, view);
            if (app.v2_scr_chr == app.plyIdx) mini_map_draw(app);
            v2_scr_pop(app, view);
        }
    }

    /// <summary>Draws everything above the field: windows, menus, transition, controls, names, logs.</summary>
    public void cock_disp(GameLib app)
    {
        app.map_rewrite_flg = 0;
        var wanted = app.cptDrw;
        app.cptDrw = 0;
        // Layers may ask for others while they are drawn.
        var drawn = cock_wrt(app, wanted);
        app.cptDrw |= wanted & ~drawn;
        var blank = app.scr_flg[SF_SCREEN_FILL];
        if (blank is 1 or 3 or 5 or 6)
        {
            __setColor(app, blank is 1 or 5 ? 0 : 0xFFFFFF);
            _fillRect(0, 0, 960, blank is 1 or 3 ? 640 : screen_ofy + 480);
            // A page wants to be read, also where its scene has not opened the picture.
            if (blank is 1 or 3 && app.scr_msg_cnt_max > 0) app.scr_flg[SF_SCREEN_FILL] = 0;
        }
        if (app.efe_draw_flg != 0 && (app.efe_draw_flg & 0x80) == 0) efe_draw(app);
        if (app.gamPha != GAMPHA_BTL && app.rireki_disp_flg == 0) cock_waku_draw(app, 0);
        if (!PictureTurnsBlack(app))
        {
            DrawPowerUpTime(app);
            DrawJournalNews(app);
        }
        map_name_ctrl(app);
        if (app.top_msg_tbl_cnt > 0) top_msg_draw(app);
        if (app.rireki_disp_flg != 0) rireki_draw(app);
    }

    /// <summary>Starts a circle wipe around the player: 1 closing and waited for, 3 opening, 4 closing.</summary>
    public void efe_wait_set(GameLib app, int pha)
    {
        if (pha is not (1 or 3 or 4)) return;
        // On a new map nothing has been drawn yet that could tell where its picture will begin.
        var view = Math.Max(v2_chr_view_chk(app, app.plyIdx), 0);
        v2_scr_push(app, view);
        FindWantedView(app, view);
        v2_scr_pop(app, view);
        var (who, x, y) = (app.scr_hensu[SV_VIEW_CHR + view], app.v2_scr_ofs_x[view] - app.scr_now_x - screen_ofx, app.v2_scr_ofs_y[view] - app.scr_now_y - screen_ofy);
        efe_set(app, pha == 3 ? 11 : 12, 4, app.gchr_x[who] + x + 30, app.gchr_y[who] + y + 30, 0);
        if (pha != 4) app.efe_wait_pha = pha;
        // Nobody has seen yet where a door leads: a hand that stays on it still means the door. In a scene clicks read on, and arrows on the screen stay where they are.
        if (pha != 3 || app.sys_save[SYS_CONTROL] > 1 || !HandRests() || Scr_lock_chk(app)) return;
        Appears(unseen: Unseen + app.efe_draw_time);
        Wk.platform.Input.Pointers.Cancel(); // so does a press that is held on
    }

    /// <summary>Finds where the current view wants to be to follow its character.</summary>
    void FindWantedView(GameLib app, int view)
    {
        var (who, views) = (app.scr_hensu[SV_VIEW_CHR + view], 1 + (app.scr_hensu[SV_SPLIT_VIEW] & 1));
        gctrl_scroll_map(app, app.gchr_x[who], app.gchr_y[who], 0, 0, screen_width / views, screen_height, 0);
    }
}
