namespace Velmoria;

// Walking to a clicked place: the click becomes a target, the target a route, the route direction keys.
// Control type 0 follows a route, 1 walks straight, 2 and above never come here.
public sealed partial class GameLib
{
    /// <summary>Point to which the leader walks now, pixels, -1 none.</summary>
    public short ply_next_pos_x = -1;
    public short ply_next_pos_y = -1;

    /// <summary>The clicked cell, pixels, -1 none; its marker is drawn there.</summary>
    public short ply_next_pos_disp_x = -1;
    public short ply_next_pos_disp_y = -1;

    /// <summary>What was clicked: -1 ground, a slot, 1000 + warp, 9999 a place that cannot be entered.</summary>
    public short ply_next_talk_id = -1;

    /// <summary>Direction keys that this step's walk gives.</summary>
    public long ply_next_pos_key;

    /// <summary>Half-cell corner onto which the leader walks first, pixels, -1 none.</summary>
    public short ply_next_hosei_x = -1;
    public short ply_next_hosei_y = -1;

    /// <summary>Axis that is walked first: 1 vertical, others horizontal; and steps in a row without moving.</summary>
    public short ply_next_key_dir = -1;
    public short ply_next_key_dir_cnt;

    /// <summary>Where the leader stood at the last step of the route, pixels.</summary>
    public short ply_next_pos_old_x = -1;
    public short ply_next_pos_old_y = -1;

    /// <summary>Steps in which no new route starts, and in which clicks are refused.</summary>
    public short ply_next_pos_set_wait;
    public short ply_next_pos_wait;
}

public sealed partial class gameSystem
{
    /// <summary>Target clicked while the field was zoomed, pixels, -1 none.</summary>
    public int zoom_tx = -1;
    public int zoom_ty = -1;

    const int CannotEnter = 9999;

    /// <summary>Takes clicks and turns the way to the target into keys. mjoy holds the keys newly pressed by the player.</summary>
    public void touch_pos_chg_key(GameLib app, ref int mjoy, int spd)
    {
        if (app.sys_save[SYS_CONTROL] == 1)
        {
            touch_pos_chg_key2(app, ref mjoy, spd);
            return;
        }
        app.ply_next_pos_key = 0;
        EndFlick();
        var leader = app.plyIdx;
        var (px, py) = (app.gchr_x[leader], app.gchr_y[leader]);
        if (TakeTarget(app, out var target)) WalkTo(app, px, py, target.x, target.y);

        var hasPoint = app.ply_next_pos_x != -1 && app.ply_next_pos_y != -1;
        if (hasPoint ? px == app.ply_next_pos_x && py == app.ply_next_pos_y : px % 30 == 0 && py % 30 == 0)
        {
            var next = GSYS.next_map_posi_ctrl(px, py);
            bool Here() => next.x == px / 30 * 30 && next.y == py / 30 * 30;
            // The last point of a route comes twice; behind it may lie the step toward somebody.
            if (Here()) next = GSYS.next_map_posi_ctrl(px, py);
            if (next.x == -1) ply_next_pos_set(app, -1, next.y, -3);
            else if (!Here()) ply_next_pos_set(app, next.x, next.y, -2);
        }

        if (mjoy != 0 || app.ply_next_pos_wait != 0)
        {
            if (app.ply_next_pos_x != -1 || app.ply_next_pos_y != -1)
            {
                ply_next_pos_init(app);
                GSYS.route_ctrl_init(1);
            }
        }
        else mjoy = (int)ply_next_pos_key_get(app);
        if (app.ply_next_pos_x == -1 && app.ply_next_pos_y == -1) ForgetMarker(app);
        else app.ply_next_pos_key = mjoy;
    }

    static void ForgetMarker(GameLib app) => app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = app.ply_next_talk_id = -1;

    /// <summary>A finished flick counts as a click at its last point.</summary>
    void EndFlick()
    {
        if (flick_end_flg != 0 && touch_pos_x[0] == -1 && last_touch_pos_x[0] != -1) (touch_pos_x[0], touch_pos_y[0]) = (last_touch_pos_x[0], last_touch_pos_y[0]);
    }

    /// <summary>The clicked cell in pixels; a click on a zoomed field is kept until the zoom is back.</summary>
    bool TakeTarget(GameLib app, out Point2D target)
    {
        target = NoTarget;
        var zoom = layer_zoom[1];
        var clicked = touch_pos_x[0] != -1 && flick_start_x[0] == -1;
        if (clicked) zoom_tx = zoom_ty = -1;
        else if (zoom != 1 || zoom_tx == -1) return false;
        else
        {
            target = new Point2D(zoom_tx, zoom_ty);
            zoom_tx = zoom_ty = -1;
            app.ply_next_pos_set_wait = 0;
            GSYS.route_key_wait = 0;
            return true;
        }
        // Touches count from the left edge of the picture, side areas included; the zoom keeps its middle.
        var (middleX, middleY) = (480 + screen_ofx, 320 + screen_ofy);
        var (fx, fy) = ((int)((touch_pos_x[0] - middleX) / zoom + middleX), (int)((touch_pos_y[0] - middleY) / zoom + middleY));
        var (x, y) = (CellOrigin(app.scr_x + fx), CellOrigin(app.scr_y + fy));
        // People are taller than their cell: a click on a head means the one who stands below.
        if (app.scr_y + fy >= y + 30 && SomebodyAt(app, x, y) < 0 && SomebodyAt(app, x, y + 60) >= 0) y += 60;
        // So are the caves and towers of a world map.
        else if (app.scr_hensu[SV_MAP_NO] <= 3 && app.scr_y + fy >= y + 30 && !IsWayOut(app, x, y) && IsWayOut(app, x, y + 60)) y += 60;
        target = new Point2D(x, y);
        if (zoom != 1) (zoom_tx, zoom_ty) = (target.x, target.y);
        return true;
    }

    /// <summary>Does a way to another place begin in the cell at a point?</summary>
    static bool IsWayOut(GameLib app, int x, int y)
    {
        for (var w = 0; w < app.worp_chr_cnt; w++)
            if (app.worp_flg[w] != 0 && GSYS.WayMeets(app, w, x, y, 0)) return true;
        return false;
    }

    int SomebodyAt(GameLib app, int x, int y) => chr_hit_chk_sub(app, app.plyIdx, x, y, 0, 0, -1);

    /// <summary>First pixel of the cell at a point; also left of and above the map, where looping worlds go on.</summary>
    static int CellOrigin(int v) => (int)Math.Floor(v / 60.0) * 60;

    static readonly Point2D NoTarget = new(-1, -1);

    void WalkTo(GameLib app, int px, int py, int ox, int oy)
    {
        var kind = ClickedKind(app, ox / 60, oy / 60, true);
        GSYS.next_map_old_set(px, py);
        if (app.ply_next_pos_set_wait <= 0)
        {
            var start = GSYS.next_map_posi_get(px, py, ox, oy, kind);
            if (start.x == -1 || start.y == -1 || app.ply_next_pos_wait != 0)
            {
                last_touch_pos_x[0] = last_touch_pos_y[0] = -1;
                touch_pos_x[0] = touch_pos_y[0] = -1;
            }
            else
            {
                ply_next_pos_set(app, Math.Abs(start.x), Math.Abs(start.y), kind);
                if (start.x < 0) app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = -1;
                var next = GSYS.next_map_posi_ctrl(px, py);
                if (next.x != -1) ply_next_pos_set(app, next.x, next.y, -2);
                app.ply_next_pos_set_wait = 8;
                app.ply_next_pos_wait = 0;
            }
        }
        if (app.ply_next_pos_wait == 0) return;
        GSYS.route_ctrl_init(0);
        touch_pos_x[0] = touch_pos_y[0] = -1;
    }

    /// <summary>What a click on a cell means.</summary>
    int ClickedKind(GameLib app, int mx, int my, bool routed)
    {
        var leader = app.plyIdx;
        var open = map_hit_get(app, leader, mx, my) < app.atrWlk[1];
        if (app.scr_flg[SF_VEHICLE] != 0) return open ? -1 : CannotEnter;
        var slot = routed ? chr_box_hit_chk(app, leader, 60 * mx, 60 * my) : -1;
        if (slot < 0) slot = SomebodyAt(app, 60 * mx, 60 * my);
        if (slot == 1 && app.scr_hensu[SV_MAP_NO] <= 3) return routed || open ? -1 : CannotEnter;
        if (slot >= 0) return slot;
        if (!open) return routed ? -1 : CannotEnter;
        return gctrl_worp_idx_search(app, leader, 60 * mx, 60 * my) is >= 0 and var warp ? 1000 + warp : -1;
    }

    /// <summary>The same for walking straight to the clicked cell.</summary>
    public void touch_pos_chg_key2(GameLib app, ref int mjoy, int spd)
    {
        app.ply_next_pos_key = 0;
        EndFlick();
        if (touch_pos_x[0] != -1 && flick_start_x[0] == -1)
        {
            var (mx, my) = (CellOrigin(app.scr_x + touch_pos_x[0]) / 60, CellOrigin(app.scr_y + touch_pos_y[0]) / 60);
            if (app.ply_next_pos_wait != 0) touch_pos_x[0] = touch_pos_y[0] = -1;
            else ply_next_pos_set(app, 60 * mx, 60 * my, ClickedKind(app, mx, my, false));
        }
        if (mjoy != 0)
        {
            if (app.ply_next_pos_x != -1 || app.ply_next_pos_y != -1) ply_next_pos_init(app);
            ForgetMarker(app);
            return;
        }
        var leader = app.plyIdx;
        var keys = KeyToward(ref app.ply_next_pos_x, app.gchr_x[leader], DEF_KEY_LEFT, DEF_KEY_RIGHT) |
                   KeyToward(ref app.ply_next_pos_y, app.gchr_y[leader], DEF_KEY_UP, DEF_KEY_DOWN);
        if (keys != 0) mjoy = (int)keys;
        if (app.ply_next_pos_x == -1 && app.ply_next_pos_y == -1) ForgetMarker(app);
        else app.ply_next_pos_key = keys;

        long KeyToward(ref short goal, int from, long back, long forward)
        {
            if (goal < 0) return 0;
            if (goal - from <= -spd) return back;
            if (goal - from >= spd) return forward;
            goal = -1;
            return 0;
        }
    }

    /// <summary>Sets the point to walk to; talk_id -2 is a point on the way, -3 the end of the walk.</summary>
    public void ply_next_pos_set(GameLib app, int x, int y, int talk_id)
    {
        var (px, py) = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        if (app.sys_save[SYS_CONTROL] == 1)
        {
            app.ply_next_pos_x = app.ply_next_pos_disp_x = (short)x;
            app.ply_next_pos_y = app.ply_next_pos_disp_y = (short)y;
            app.ply_next_talk_id = (short)talk_id;
            return;
        }
        if (talk_id == -3)
        {
            app.ply_next_pos_x = app.ply_next_pos_y = app.ply_next_pos_old_x = app.ply_next_pos_old_y = -1;
            app.ply_next_hosei_x = app.ply_next_hosei_y = app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = app.ply_next_key_dir = -1;
            last_touch_pos_x[0] = last_touch_pos_y[0] = -1;
            GSYS.route_ctrl_init(0);
            return;
        }
        if (app.ply_next_pos_x == -1)
        {
            (app.ply_next_hosei_x, app.ply_next_hosei_y) = ((short)((px + 15) / 30 * 30), (short)((py + 15) / 30 * 30));
            app.ply_next_key_dir = (short)(Math.Abs(x - app.ply_next_hosei_x) <= Math.Abs(y - app.ply_next_hosei_y) ? 1 : 0);
            app.ply_next_key_dir_cnt = 0;
        }
        if ((short)x == app.ply_next_pos_x && (short)y == app.ply_next_pos_y)
        {
            if (app.ply_next_pos_disp_x == -1) return;
            var next = GSYS.next_map_posi_ctrl(px, py);
            if (next.x != -1) (app.ply_next_pos_x, app.ply_next_pos_y) = ((short)next.x, (short)next.y);
            return;
        }
        (app.ply_next_pos_x, app.ply_next_pos_y) = ((short)x, (short)y);
        if (talk_id == -2) return;
        (app.ply_next_pos_disp_x, app.ply_next_pos_disp_y, app.ply_next_talk_id) = ((short)x, (short)y, (short)talk_id);
    }

    /// <summary>Forgets the clicked target.</summary>
    public void ply_next_pos_init(GameLib app)
    {
        app.ply_next_pos_x = app.ply_next_pos_y = -1;
        ForgetMarker(app);
        app.ply_next_pos_key = 0;
        if (app.sys_save[SYS_CONTROL] == 1)
        {
            app.ply_next_move_not_cnt = 0;
            return;
        }
        app.ply_next_key_dir = app.ply_next_pos_old_x = app.ply_next_pos_old_y = app.ply_next_hosei_x = app.ply_next_hosei_y = -1;
        GSYS.route_ctrl_init(0);
    }

    /// <summary>The one direction key that leads on along the route, 0 none.</summary>
    public long ply_next_pos_key_get(GameLib app)
    {
        if (app.sys_save[SYS_CONTROL] == 1) return ply_next_pos_key_get2(app);
        var leader = app.plyIdx;
        int px = app.gchr_x[leader], py = app.gchr_y[leader], speed = Math.Max((int)app.gchr_spd[leader], 1);
        if (app.ply_next_hosei_x != -1 && app.ply_next_hosei_y != -1)
        {
            // First onto the half cells on which routes lie.
            var (offX, offY) = (app.ply_next_hosei_x - px, app.ply_next_hosei_y - py);
            var key = offX != 0 ? KeyFor(offX, speed, DEF_KEY_LEFT, DEF_KEY_RIGHT) : KeyFor(offY, speed, DEF_KEY_UP, DEF_KEY_DOWN);
            if (key != 0) return key;
            if (offX == 0 && offY == 0) app.ply_next_hosei_x = app.ply_next_hosei_y = -1;
        }
        if (app.ply_next_pos_x == -1 || app.ply_next_pos_y == -1) return 0;
        var (dx, dy) = (app.ply_next_pos_x - px, app.ply_next_pos_y - py);
        if ((dx != 0 || dy != 0) && px == app.ply_next_pos_old_x && py == app.ply_next_pos_old_y)
        {
            app.ply_next_key_dir = (short)(1 - (app.ply_next_key_dir & 1));
            if (++app.ply_next_key_dir_cnt >= 5)
            {
                ply_next_pos_init(app);
                return 0;
            }
        }
        else app.ply_next_key_dir_cnt = 0;
        (app.ply_next_pos_old_x, app.ply_next_pos_old_y) = ((short)px, (short)py);

        var (keyX, keyY) = (KeyFor(dx, speed, DEF_KEY_LEFT, DEF_KEY_RIGHT), KeyFor(dy, speed, DEF_KEY_UP, DEF_KEY_DOWN));
        if (px % 30 == 0 && py % 30 == 0)
        {
            if (keyX != 0 && GSYS.easy_map_chk(px, py, Math.Sign(dx), 0) == 0) keyX = 0;
            if (keyY != 0 && GSYS.easy_map_chk(px, py, 0, Math.Sign(dy)) == 0) keyY = 0;
        }
        if (keyX == 0 && keyY == 0)
        {
            ply_next_pos_init(app);
            return 0;
        }
        return app.ply_next_key_dir == 1 ? keyY != 0 ? keyY : keyX : keyX != 0 ? keyX : keyY;
    }

    static long KeyFor(int way, int speed, long back, long forward) => way <= -speed ? back : way >= speed ? forward : 0;

    /// <summary>The keys straight toward the point, both axes at once.</summary>
    public long ply_next_pos_key_get2(GameLib app)
    {
        var leader = app.plyIdx;
        int speed = Math.Max((int)app.gchr_spd[leader], 1);
        return (app.ply_next_pos_x < 0 ? 0 : KeyFor(app.ply_next_pos_x - app.gchr_x[leader], speed, DEF_KEY_LEFT, DEF_KEY_RIGHT)) |
               (app.ply_next_pos_y < 0 ? 0 : KeyFor(app.ply_next_pos_y - app.gchr_y[leader], speed, DEF_KEY_UP, DEF_KEY_DOWN));
    }

    /// <summary>Aims again after a looping world map has moved the leader to its other side.</summary>
    public void route_search_loop(GameLib app, int flg, int norisiro)
    {
        if (app.sys_save[SYS_CONTROL] == 1 || app.ply_next_pos_x == -1) return;
        var (wide, high) = (app.scr_max_x - 2 * norisiro, app.scr_max_y - 2 * norisiro);
        var dx = (short)((flg & 1) != 0 ? wide : (flg & 4) != 0 ? -wide : 0);
        var dy = (short)((flg & 2) != 0 ? high : (flg & 8) != 0 ? -high : 0);
        app.ply_next_pos_x += dx;
        app.ply_next_pos_y += dy;
        if (app.ply_next_pos_old_x != -1) (app.ply_next_pos_old_x, app.ply_next_pos_old_y) = ((short)(app.ply_next_pos_old_x + dx), (short)(app.ply_next_pos_old_y + dy));
        if (app.ply_next_hosei_x != -1) (app.ply_next_hosei_x, app.ply_next_hosei_y) = ((short)(app.ply_next_hosei_x + dx), (short)(app.ply_next_hosei_y + dy));
        // A straight walk shows no marker: it simply goes on to its shifted point.
        if (app.ply_next_pos_disp_x == -1) return;
        app.ply_next_pos_disp_x += dx;
        app.ply_next_pos_disp_y += dy;

        var (px, py) = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        var start = GSYS.next_map_posi_get(px, py, app.ply_next_pos_disp_x, app.ply_next_pos_disp_y, app.ply_next_talk_id);
        if (start.x == -1 && start.y == -1) return;
        if (start.x < 0)
        {
            app.ply_next_pos_x = app.ply_next_pos_y = -1;
            ply_next_pos_set(app, -start.x, -start.y, -2);
            app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = -1;
            return;
        }
        var next = GSYS.next_map_posi_ctrl(px, py);
        (app.ply_next_pos_x, app.ply_next_pos_y) = ((short)next.x, (short)next.y);
    }
}

public partial class GSYS
{
    /// <summary>Planner and walker of the current route.</summary>
    public static RouteSearch? route_ctrl;
    public static People? people;

    /// <summary>The clicked half cell (30 pixels), -1 none, and the point handed out last.</summary>
    public static Point2D goal_pos = new(-1, -1);
    public static Point2D next_pos = new(-1, -1);

    /// <summary>1 once the clicked half cell itself was handed out: the next request ends the walk.</summary>
    public static int next_goal_pos_init;

    /// <summary>The route ends beside somebody; the last step then leads toward them.</summary>
    static bool goal_is_somebody;

    /// <summary>1 while the leader walks straight toward a cell that no route reaches.</summary>
    public static int map_goal_hit_place;

    /// <summary>Steps in which no new route starts.</summary>
    public static int route_key_wait;

    /// <summary>Drops the route: 0 only the route, 1 everything, 3 only asks whether there is one.</summary>
    public static int route_ctrl_init(int mode)
    {
        if (mode == 3) return route_ctrl != null ? 1 : 0;
        route_ctrl = null;
        people = null;
        map_goal_hit_place = 0;
        if (mode == 0) return 0;
        route_map_num = -1;
        SetPoint(goal_pos, -1, -1);
        root_map_set_flg = 1;
        next_goal_pos_init = 0;
        route_key_wait = 8;
        return 0;
    }

    static void SetPoint(Point2D point, int x, int y) => (point.x, point.y) = (x, y);

    /// <summary>Lets the wait before the next route run down; once per field step.</summary>
    public static void route_ctrl_exec()
    {
        if (route_key_wait > 0) route_key_wait--;
    }

    /// <summary>The next point of the walk in pixels, (-1, -1) when it is over.</summary>
    public static Point2D next_map_posi_ctrl(int xw, int yw)
    {
        var (sx, sy) = (xw / 30, yw / 30);
        if (next_goal_pos_init != 0) SetPoint(goal_pos, -1, -1);
        var hasGoal = goal_pos.x != -1;
        if (next_goal_pos_init == 0 && hasGoal && Math.Abs(goal_pos.x - sx) + Math.Abs(goal_pos.y - sy) <= 2 && GridAt(goal_pos.x, goal_pos.y) == '&')
        {
            next_goal_pos_init = 1;
            return HandOut(goal_pos.x, goal_pos.y);
        }
        if (next_goal_pos_init != 0) return HandOut(-1, -1);
        if (route_ctrl == null || people == null)
        {
            if (!hasGoal) return HandOut(-1, -1);
            next_goal_pos_init = 1;
            return HandOut(goal_pos.x, goal_pos.y);
        }
        if (map_ride_mode_old != 0 || map_goal_hit_place != 0)
        {
            if (hasGoal) return HandOut(goal_pos.x, goal_pos.y);
            route_ctrl_init(0);
            return HandOut(-1, -1);
        }
        if (people.finish_flg == 2)
        {
            var (endX, endY) = people.final_goal.x == -1 ? (sx, sy) : (people.final_goal.x, people.final_goal.y);
            people = null;
            route_ctrl = null;
            if (!goal_is_somebody) return HandOut(endX, endY);
            next_goal_pos_init = 1;
            return HandOut(goal_pos.x, goal_pos.y);
        }
        var next = people.update(sx, sy);
        people.move_add_record(sx, sy, next.x, next.y);
        if (people.finish_flg != 0) people.finish_flg = 2;
        return HandOut(next.x, next.y);
    }

    static Point2D HandOut(int x, int y)
    {
        SetPoint(next_pos, x == -1 ? -1 : 30 * x, x == -1 ? -1 : 30 * y);
        return next_pos;
    }

    public static void next_map_old_set(int x, int y)
    {
        if (x % 30 == 0 && y % 30 == 0 && route_ctrl != null) people?.old_stop_set(x / 30, y / 30);
    }
}
