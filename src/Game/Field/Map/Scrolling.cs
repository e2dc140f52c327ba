namespace Velmoria;

// How a view follows its character, slides after it, or obeys a scripted camera.
public sealed partial class GameLib
{
    /// <summary>Pixels by which the current view slides in this step.</summary>
    public int add_scr_x, add_scr_y;

    /// <summary>Top left map pixel of the held camera, the point it moves to, and its speed in pixels a step.</summary>
    public int view_x, view_y, view_object_x, view_object_y, view_spd;
    /// <summary>1 on the world maps that go round.</summary>
    public int scr_loop_flg;
    /// <summary>1 from the scroll step until the overlays are drawn: the layers may be drawn.</summary>
    public int map_rewrite_flg;
}

public sealed partial class gameSystem
{
    /// <summary>Width in pixels of the border on a looping world in which the player is taken to the other side.</summary>
    const int LoopMargin = 600;
    /// <summary>Numbers under which a scripted camera stands in the move slots: its points are views, or places to centre on.</summary>
    const int CameraByView = 200, CameraByPlace = 201;

    /// <summary>Width in pixels that the buttons over the field take at its right edge.</summary>
    const int ButtonColumn = 90;

    /// <summary>Height in pixels that the words of a page take at its lower edge.</summary>
    const int WordsHeight = 160;

    /// <summary>Finds where the current view wants to be.</summary>
    public void gctrl_scroll_map(GameLib app, int xpos, int ypos, int sofsx, int sofsy, int ssizex, int ssizey, int mode)
    {
        var free = app.scr_flg[SF_SCROLL_FREE] != 0;
        // The buttons at the right edge of the window would cover what stands at the edge of a map.
        var buttons = app.scr_loop_flg == 0 && app.scr_hensu[SV_SPLIT_VIEW] == 0 ? ButtonColumn : 0;
        int farX = app.scr_max_x - app.scr_put_dot_size_x + buttons, farY = app.scr_max_y - app.scr_put_dot_size_y;
        if (mode == 0 && app.scr_flg[SF_VIEW_HOLD] != 0)
        {
            app.scr_now_x = HeldPosition(app.view_x, app.scr_now_x, app.scr_min_x, farX, free);
            app.scr_now_y = HeldPosition(app.view_y, app.scr_now_y, app.scr_min_y, farY + (hasTalked ? WordsHeight : 0), free);
        }
        else
        {
            app.scr_now_x = xpos + 30 - app.scr_put_dot_size_x / 2;
            app.scr_now_y = ypos + 30 - app.scr_put_dot_size_y / 2;
            if (app.scr_loop_flg != 0) GoRoundTheWorld(app);
            else if (!free)
            {
                app.scr_now_x = app.scr_now_x < app.scr_min_x ? app.scr_min_x : Math.Min(app.scr_now_x, farX);
                app.scr_now_y = app.scr_now_y < app.scr_min_y ? app.scr_min_y : Math.Min(app.scr_now_y, farY);
            }
        }
        int width = app.scr_max_x - app.scr_min_x, height = app.scr_max_y - app.scr_min_y;
        if (width <= ssizex) app.scr_now_x = app.scr_min_x + (width - ssizex) / 2 + Math.Min(buttons, Math.Max(buttons - (ssizex - width) / 2, 0));
        if (height <= ssizey) app.scr_now_y = app.scr_min_y + (height - ssizey) / 2;
        if (hasTalked && app.scr_flg[SF_VIEW_HOLD] == 0) app.scr_now_y += BelowWords(app, ypos, app.scr_now_y + ssizey - WordsHeight);
        app.map_rewrite_flg = 1;
    }

    /// <summary>
    /// How far the ground has to rise so that nobody speaks under the words at the lower edge of a map. Whose head looks out above them is seen well enough.
    /// </summary>
    static int BelowWords(GameLib app, int y, int words)
    {
        const int head = 20, feet = 50;
        if (app.v2_scr_chr == app.plyIdx && app.gchr_talk_id != -1) y = Math.Max(y, app.gchr_y[app.gchr_talk_id]);
        return y + head > words && y + feet < app.scr_max_y ? y + feet - words : 0;
    }

    /// <summary>The ground has risen: between two pages the empty window stays and covers what lies below the map.</summary>
    bool GroundEnds(GameLib app) => app.gamPha == GAMPHA_FIELD && app.efe_draw_flg == 0 && app.scr_flg[SF_SCREEN_FILL] == 0 && app.scr_flg[SF_SCROLL_FREE] == 0
        && app.scr_max_y - app.scr_y < Math.Min(screen_height, (app.scr_max_y - app.scr_min_y + screen_height) / 2);

    static int HeldPosition(int held, int now, int min, int far, bool free)
    {
        if (free || held == now) return held;
        return held > now ? Math.Min(held, far) : Math.Max(held, min);
    }

    void GoRoundTheWorld(GameLib app)
    {
        var player = app.plyIdx;
        int x = app.gchr_x[player], y = app.gchr_y[player], dx = 0, dy = 0;
        var (roundX, roundY) = WayRound(app);
        if (x < app.scr_min_x + LoopMargin) dx = roundX;
        else if (x > app.scr_max_x - LoopMargin) dx = -roundX;
        if (y < app.scr_min_y + LoopMargin) dy = roundY;
        else if (y > app.scr_max_y - LoopMargin) dy = -roundY;
        if ((dx, dy) != (0, 0))
        {
            map_top_obj_ofs_add(app, dx, dy);
            // The step goes on beyond the edge: whoever gets off a ship there would stop in the water.
            var (goalX, goalY) = (app.gchr_object_x[player] + dx, app.gchr_object_y[player] + dy);
            gctrl_chara_worp(app, player, x + dx, y + dy, app.gchr_muki[player]);
            (app.gchr_object_x[player], app.gchr_object_y[player]) = ((short)goalX, (short)goalY);
            (app.ply_old_x, app.ply_old_y) = ((short)(app.ply_old_x + dx), (short)(app.ply_old_y + dy));
            if (app.chr_mov_flg != 0 && app.chr_mov_x != -1) (app.chr_mov_x, app.chr_mov_y) = ((short)(app.chr_mov_x + dx), (short)(app.chr_mov_y + dy));
            app.walk.Shift(dx, dy);
            if (zoom_tx != -1) (zoom_tx, zoom_ty) = (zoom_tx + dx, zoom_ty + dy);
        }
        BringRidesRound(app);
    }

    /// <summary>How far one goes round a looping world before one is back.</summary>
    static (int X, int Y) WayRound(GameLib app) => (app.scr_max_x - app.scr_min_x - 2 * LoopMargin, app.scr_max_y - app.scr_min_y - 2 * LoopMargin);

    /// <summary>What is parked where a world begins anew stands on the side on which the leader is: from the other one nobody would see or reach it.</summary>
    void BringRidesRound(GameLib app)
    {
        if (app.scr_loop_flg == 0) return;
        var (roundX, roundY) = WayRound(app);
        foreach (var ride in (ReadOnlySpan<int>)[Ship, House])
        {
            if (!gchr_chk_life(app, ride)) continue;
            var (x, y) = (Near(app.gchr_x[ride], app.gchr_x[app.plyIdx], roundX), Near(app.gchr_y[ride], app.gchr_y[app.plyIdx], roundY));
            if (x != app.gchr_x[ride] || y != app.gchr_y[ride]) SetPosition(app, ride, x, y);
        }

        static int Near(int at, int leader, int round) =>
            at < 2 * LoopMargin && leader - at > round / 2 ? at + round : at >= round && at - leader > round / 2 ? at - round : at;
    }

    /// <summary>Moves the shown position of the current view towards the wanted one.</summary>
    void CatchUp(GameLib app)
    {
        int dx = app.scr_now_x - app.scr_x, dy = app.scr_now_y - app.scr_y;
        if (app.next_sroll_init != 0 || app.scr_x == -9999 || Math.Abs(dx) > 300 || Math.Abs(dy) > 300)
        {
            if (app.next_sroll_init > 0) app.next_sroll_init--;
            app.scr_x = app.scr_now_x;
            app.scr_y = app.scr_now_y;
            return;
        }
        var speed = CatchUpSpeed(app);
        app.scr_x += Math.Clamp(dx, -speed, speed);
        app.scr_y += Math.Clamp(dy, -speed, speed);
    }

    int CatchUpSpeed(GameLib app)
    {
        if (app.scr_flg[SF_VIEW_HOLD] != 0) return 600;
        var walking = 60 / cel_move_cnt;
        var fast = app.worpWalk == 0 && !Scr_lock_chk(app) && app.pshChr == -1
            && (speed_max_chk(app) || app.scr_flg[SF_VEHICLE] != 0 || (app.gchr_flg[app.plyIdx] & ChrFlag.Carried) != 0);
        return fast ? 2 * walking : walking;
    }

    /// <summary>One step of a scripted camera along its points.</summary>
    public void view_scrl_ctrl(GameLib app)
    {
        if (app.scr_msg_wait != Page.Closes && !app.mov_next_flg) return;
        var camera = CameraByPlace;
        var slot = move_chr_chk(app, camera);
        if (slot < 0) slot = move_chr_chk(app, camera = CameraByView);
        if (slot < 0) return;
        if (!AtCameraPoint(app))
        {
            app.view_x += Math.Clamp((int)(short)(app.view_object_x - app.view_x), -app.view_spd, app.view_spd);
            app.view_y += Math.Clamp((int)(short)(app.view_object_y - app.view_y), -app.view_spd, app.view_spd);
        }
        else if (app.move_wait_time[slot] >= 1) app.move_wait_time[slot] = app.scr_flg[SF_MSG_SKIP] == 2 ? 0 : app.move_wait_time[slot] - 1;
        else if (app.move_pos_idx[slot] < app.move_pos_cnt[slot]) TakeCameraPoint(app, camera, slot);
        else if (app.move_lop_flg[slot] != 0) app.move_pos_idx[slot] = 0;
        else move_chr_kill(app, camera);
    }

    static bool AtCameraPoint(GameLib app) => app.view_x == app.view_object_x && app.view_y == app.view_object_y;

    void TakeCameraPoint(GameLib app, int camera, int slot)
    {
        var point = app.move_pos_idx[slot];
        int x = app.move_pos_x[slot][point], y = app.move_pos_y[slot][point];
        app.view_object_x = camera == CameraByPlace ? scroll_base_x_get(app, x, 60) : x;
        app.view_object_y = camera == CameraByPlace ? scroll_base_y_get(app, y, 60) : y;
        if (app.move_jmp[slot][point] != 0)
        {
            app.view_x = app.view_object_x;
            app.view_y = app.view_object_y;
        }
        app.view_spd = app.move_spd[slot][point];
        app.move_wait_time[slot] = app.move_wait[slot][point];
        app.move_pos_idx[slot] = (short)(point + 1);
        var last = app.move_pos_idx[slot] >= app.move_pos_cnt[slot];
        if (last && app.move_lop_flg[slot] == 0 && app.move_wait_time[slot] == 0 && AtCameraPoint(app)) move_chr_kill(app, camera);
    }

    public int scroll_base_x_get(GameLib app, int xpos, int siz) =>
        CentredView(app, xpos, siz, app.scr_put_dot_size_x, app.scr_min_x, app.scr_max_x);

    public int scroll_base_y_get(GameLib app, int ypos, int siz) =>
        CentredView(app, ypos, siz, app.scr_put_dot_size_y, app.scr_min_y, app.scr_max_y);

    static int CentredView(GameLib app, int position, int size, int view, int min, int max)
    {
        var centred = position - (view - size) / 2;
        if (app.scr_flg[SF_SCROLL_FREE] != 0) return centred;
        return centred > max - view ? max - view : Math.Max(centred, min);
    }
}
