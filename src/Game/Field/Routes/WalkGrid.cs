namespace Velmoria;

// The grid on which routes are planned: two by two half cells of 30 pixels for each cell of the map.
// ' ' free, '#' blocked, '&' somebody stood there, '%' free but the end of a blind alley.
public partial class GSYS
{
    /// <summary>Half cells by column and row.</summary>
    public static char[,] root_map = new char[514, 514];

    /// <summary>Which quarters each kind of partial wall blocks: top-left, top-right, bottom-left, bottom-right.</summary>
    public static char[,] char_map_hit_tbl =
    {
        { '#', '#', ' ', ' ' }, { ' ', ' ', '#', '#' }, { '#', ' ', '#', ' ' }, { ' ', '#', ' ', '#' },
        { '#', '#', '#', ' ' }, { '#', '#', ' ', '#' }, { '#', ' ', '#', '#' }, { ' ', '#', '#', '#' },
        { '#', ' ', ' ', ' ' }, { ' ', '#', ' ', ' ' }, { ' ', ' ', '#', ' ' }, { ' ', ' ', ' ', '#' },
    };

    /// <summary>Map and vehicle for which the grid was built, -1 = build it anew.</summary>
    public static int route_map_num = -1;
    public static int map_ride_mode_old = -1;

    /// <summary>1: planners take over the grid.</summary>
    public static int root_map_set_flg;

    /// <summary>Half cells that a route may lead away from its start.</summary>
    public static int route_chk_size_half = 25;

    const int GridSize = 514;

    static char GridAt(int x, int y) => x >= 0 && y >= 0 && x < GridSize && y < GridSize ? root_map[x, y] : '#';

    static bool Free(int x, int y, bool alleys) => GridAt(x, y) is var c && (c == ' ' || (alleys && c == '%'));

    /// <summary>True when the leader has room on a half cell and the three beside and below it.</summary>
    public static bool Fits(int x, int y) => Free(x, y, true) && Free(x + 1, y, true) && Free(x, y + 1, true) && Free(x + 1, y + 1, true);

    static bool FreeBlock(int x, int y) => Free(x, y, false) && Free(x + 1, y, false) && Free(x, y + 1, false) && Free(x + 1, y + 1, false);

    /// <summary>
    /// Starts a walk from a place to a clicked one, both in pixels. (-1, -1) nothing started, positive a route or a straight
    /// walk, negative coordinates a straight walk toward a place that no route reaches.
    /// </summary>
    public static Point2D next_map_posi_get(int px, int py, int ox, int oy, int chrid)
    {
        if ((px == ox && py == oy) || route_key_wait > 0) return new Point2D(-1, -1);
        var game = Wk.game_system!;
        var app = game.gameLibWork;
        map_goal_hit_place = next_goal_pos_init = 0;
        var (gx, gy) = (ox / 30, oy / 30);
        map_ride_mode_old = app.scr_flg[gameSystem.SF_VEHICLE];
        // Anew for each click, because people walk about.
        BuildGrid(game, app, ox, oy);
        SetPoint(goal_pos, gx, gy);

        if (gx < 0 || gy < 0 || ox < 0 || oy < 0 || map_ride_mode_old != 0)
        {
            if (ox < 0) gx += 2 * app.map_size_x;
            if (oy < 0) gy += 2 * app.map_size_y;
            route_ctrl_init(0);
            SetPoint(goal_pos, gx, gy);
            return new Point2D(30 * gx, 30 * gy);
        }

        goal_is_somebody = false;
        if (chrid is >= 0 and < 1000 && BesidePerson(app, chrid, px / 30, py / 30) is var (bx, by))
        {
            goal_is_somebody = true;
            if (bx == px / 30 && by == py / 30) route_ctrl_init(0);
            else StartRoute(px / 30, py / 30, bx, by, chrid);
            return new Point2D(30 * gx, 30 * gy);
        }
        var (ex, ey) = chrid == -1 ? NearestFree(gx, gy) : (gx, gy);
        // Whoever was clicked blocks its own cell, so only the rest of it must be free.
        if ((chrid == -1 && !Free(ex, ey, true)) || !Free(ex + 1, ey, true) || !Free(ex, ey + 1, true) || !Free(ex + 1, ey + 1, true))
        {
            map_goal_hit_place = 1;
            return new Point2D(-30 * gx, -30 * gy);
        }
        StartRoute(px / 30, py / 30, ex, ey, chrid);
        return new Point2D(30 * gx, 30 * gy);
    }

    /// <summary>
    /// The nearest place beside somebody, null when none can be reached; the walk then ends with a step toward them.
    /// The box of a shopkeeper includes the counter, so that the place lies before it.
    /// </summary>
    static (int X, int Y)? BesidePerson(GameLib app, int num, int sx, int sy)
    {
        var (left, top) = ((app.gchr_x[num] + 30) / 60 * 2, (app.gchr_y[num] + 30) / 60 * 2);
        var (right, bottom) = (left + app.gchr_atr_size_x[num] / 60 * 2 - 2, top + app.gchr_atr_size_y[num] / 60 * 2 - 2);
        var places = new List<(int X, int Y)>();
        for (var x = left; x <= right; x += 2) places.AddRange([(x, bottom + 2), (x, top - 2)]);
        for (var y = top; y <= bottom; y += 2) places.AddRange([(right + 2, y), (left - 2, y)]);
        if (Detour.Nearest(sx, sy, places) is not var (bx, by)) return null;
        SetPoint(goal_pos, Math.Clamp(bx, left, Math.Max(left, right)), Math.Clamp(by, top, Math.Max(top, bottom)));
        return (bx, by);
    }

    /// <summary>A click on a wall means the free ground right beside it.</summary>
    static (int X, int Y) NearestFree(int x, int y)
    {
        if (FreeBlock(x, y)) return (x, y);
        foreach (var (dx, dy) in (ReadOnlySpan<(int, int)>)[(1, 0), (2, 0), (-1, 0), (-2, 0), (0, -1), (0, -2), (0, 1), (0, 2)])
            if (FreeBlock(x + dx, y + dy)) return (x + dx, y + dy);
        return (x, y);
    }

    static void StartRoute(int sx, int sy, int ex, int ey, int chrid)
    {
        route_ctrl = null;
        people = null;
        var planner = new RouteSearch(root_map, 512, 512, root_map_set_flg);
        SetPoint(planner.goal, ex, ey);
        SetPoint(planner.first, sx, sy);
        planner.SetWindow(sx, sy);
        people = new People(planner, sx, sy, ex, ey, chrid) { old_update_x = -1, old_update_y = -1 };
        SetPoint(people.final_goal, ex, ey);
        route_ctrl = planner;
    }

    static void BuildGrid(gameSystem game, GameLib app, int ox, int oy)
    {
        System.Runtime.InteropServices.MemoryMarshal.CreateSpan(ref root_map[0, 0], root_map.Length).Fill('#');
        root_map_set_flg = 1;
        route_map_num = app.scr_hensu[gameSystem.SV_MAP_NO];
        var (columns, rows) = (Math.Min((int)app.map_size_x, 256), Math.Min((int)app.map_size_y, 256));
        for (var x = 0; x < columns; x++)
            for (var y = 0; y < rows; y++) FillCell(game, app, x, y);
        MarkPeople(game, app, columns, rows);
        CloseOtherWays(app, ox, oy);
        for (var x = 0; x < columns; x++)
            for (var y = 0; y < rows; y++)
            {
                if (root_map[2 * x, 2 * y] != ' ') continue;
                var ways = (Free(2 * x - 2, 2 * y, false) ? 1 : 0) + (Free(2 * x, 2 * y - 2, false) ? 1 : 0) +
                           (Free(2 * x + 2, 2 * y, false) ? 1 : 0) + (Free(2 * x, 2 * y + 2, false) ? 1 : 0);
                if (ways == 1) root_map[2 * x, 2 * y] = '%';
            }
    }

    static void FillCell(gameSystem game, GameLib app, int x, int y)
    {
        var riding = map_ride_mode_old != 0;
        if ((app.map_dat_height[x][y] & 0xF) == 14) SetCell(x, y, riding ? ' ' : '#');
        else if (game.map_hit_get(app, 0, x, y) < app.atrWlk[1]) SetCell(x, y, ' ');
        else
        {
            var wall = game.map_hit_grp_chk(app, game.map_data_get(app, x, y));
            if (wall < 0) SetCell(x, y, riding ? ' ' : '#');
            else
                for (var q = 0; q < 4; q++) root_map[2 * x + (q & 1), 2 * y + (q >> 1)] = char_map_hit_tbl[wall, q];
        }
    }

    static void SetCell(int x, int y, char c) => root_map[2 * x, 2 * y] = root_map[2 * x + 1, 2 * y] = root_map[2 * x, 2 * y + 1] = root_map[2 * x + 1, 2 * y + 1] = c;

    /// <summary>Marks the walkable cells on which somebody stands. PERF: once per character, not once per cell.</summary>
    static void MarkPeople(gameSystem game, GameLib app, int columns, int rows)
    {
        if (map_ride_mode_old != 0) return;
        for (var i = 1; i < app.eveChrCnt; i++)
        {
            var (left, top) = (app.gchr_x[i], app.gchr_y[i]);
            for (var x = Math.Max(left / 60, 0); x <= (left + 59) / 60 && x < columns; x++)
                for (var y = Math.Max(top / 60, 0); y <= (top + 59) / 60 && y < rows; y++)
                    if (game.map_hit_get(app, 0, x, y) < app.atrWlk[1] && (app.map_dat_height[x][y] & 0xF) != 14 && game.chr_hit_chk3(app, 0, 60 * x, 60 * y) != -1)
                        SetCell(x, y, '&');
        }
    }

    /// <summary>
    /// A walk leads round the ways to other places: only the one that was clicked is taken. A click on the wall beside a
    /// door means the door, and whoever stands in one can leave it.
    /// </summary>
    static void CloseOtherWays(GameLib app, int ox, int oy)
    {
        if (map_ride_mode_old != 0) return;
        var near = ox >= 0 && oy >= 0 && GridAt(ox / 30, oy / 30) == '#' ? 60 : 0;
        for (var w = 0; w < app.worp_chr_cnt; w++)
        {
            if (app.worp_flg[w] == 0) continue;
            int left = app.worp_x[w], top = app.worp_y[w], right = left + app.worp_atr_size_x[w], bottom = top + app.worp_atr_size_y[w];
            if (WayMeets(app, w, ox, oy, near) || WayMeets(app, w, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], 0)) continue;
            for (var x = Math.Max(left, 0) / 60; x < (right + 59) / 60 && x < 256; x++)
                for (var y = Math.Max(top, 0) / 60; y < (bottom + 59) / 60 && y < 256; y++) SetCell(x, y, '#');
        }
    }

    /// <summary>Does a way to another place lie under the cell at a point, or within a margin around it?</summary>
    internal static bool WayMeets(GameLib app, int way, int x, int y, int margin) =>
        x + 60 + margin > app.worp_x[way] && x - margin < app.worp_x[way] + app.worp_atr_size_x[way] &&
        y + 60 + margin > app.worp_y[way] && y - margin < app.worp_y[way] + app.worp_atr_size_y[way];

    /// <summary>1 when the leader may go one half cell on, 0 when a wall stops it.</summary>
    public static int easy_map_chk(int x, int y, int addx, int addy)
    {
        if (x < 0 || y < 0 || map_ride_mode_old != 0) return 1;
        var (hx, hy) = (x / 30 + addx, y / 30 + addy);
        if (GridAt(hx, hy) != '#' && GridAt(hx + 1, hy) != '#' && GridAt(hx, hy + 1) != '#' && GridAt(hx + 1, hy + 1) != '#') return 1;
        var game = Wk.game_system!;
        var direction = addy >= 1 ? 3 : addy < 0 ? 1 : addx < 0 ? 2 : 0;
        return game.ply_jump_chk_sub(game.gameLibWork, x, addy >= 1 ? y + 1 : y, direction, 1) == -1 ? 0 : 1;
    }
}
