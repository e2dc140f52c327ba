namespace Velmoria;

// May a character's box stand at, or move to, a place of the map? Terrain codes are numbered class by class;
// atrWlk[c] is the last code of class c, so a code from atrWlk[Terrain.Blocked] up blocks unless a rule here frees it.
public sealed partial class GameLib
{
    /// <summary>1: the leader ran into a field monster.</summary>
    public int ply_hit_mst;
}

public sealed partial class gameSystem
{
    /// <summary>Marks the answer of a probe: a character is in the way.</summary>
    const int CharacterBlock = 0x2000;

    static bool Blocked(GameLib app, int probe) => (probe & CharacterBlock) != 0 || probe >= app.atrWlk[Terrain.Blocked];

    /// <summary>The cell's own terrain code, without vehicles and floors; a wall outside the map.</summary>
    static int CellCode(GameLib app, int mx, int my) =>
        mx >= 0 && my >= 0 && mx < app.map_size_x && my < app.map_size_y ? app.map_data[mx][my] & 0xFFF : app.atrWlk[Terrain.Blocked];

    /// <summary>Corner 0 top-left, 1 top-right, 2 bottom-left, 3 bottom-right of a character's box at a place.</summary>
    static (int X, int Y) Corner(GameLib app, int num, int corner, int x, int y) =>
        ((corner & 1) == 0 ? x : x + app.gchr_atr_size_x[num] - 1, (corner & 2) == 0 ? y : y + app.gchr_atr_size_y[num] - 1);

    /// <summary>The code that stands for free ground: plain ground, not the holes and ice numbered between it and the walls.</summary>
    public int move_ok_hit_get(GameLib app) => Math.Clamp(app.atrWlk[Terrain.Blocked] - 1, 0, app.atrWlk[Terrain.LastFloor]);

    static bool IsStairs(GameLib app, int code) => code >= app.atrWlkStiStart && code < app.atrWlk[Terrain.StairsEnd];

    static bool IsVoid(GameLib app, int code) => code >= app.atrWlk[Terrain.FirstPit] && code <= app.atrWlk[Terrain.LastPit];

    /// <summary>Where a map has no pits, its floor comes right before the slippery ground.</summary>
    static bool IsSlippery(GameLib app, int code) =>
        code > Math.Max(app.atrWlk[Terrain.LastFloor], app.atrWlk[Terrain.LastPit]) && code <= app.atrWlk[Terrain.LastSlippery];

    /// <summary>True for stairs, also when something lies over them.</summary>
    public bool toti_kaidan_chk(GameLib app, int hit) =>
        IsStairs(app, hit) || (app.map_hit_base != hit && IsStairs(app, app.map_hit_base));

    /// <summary>Terrain code of a cell as this character meets it: only the leader has floors and vehicles.</summary>
    public int map_hit_get(GameLib app, int num, int mx, int my)
    {
        var hit = map_data_get(app, mx, my);
        if (num != app.plyIdx) return hit;
        var free = move_ok_hit_get(app);
        if (kotei_flo_chk(app, mx, my) == 1) hit = free;
        int vehicle = app.scr_flg[SF_VEHICLE];
        if (vehicle == 0 || app.ship_chk_cancel != 0) return hit;
        if (vehicle == 2) return free;
        if (vehicle == 5) return IsVoid(app, hit) || (hit >= app.atrWlk[16] && hit <= app.atrWlk[Terrain.LastQuarterWall]) ? free : hit;
        // The ship: water carries it, land stops it, and a coast drawn over the sea blocks its other half.
        if (IsVoid(app, hit)) return free;
        var sea = app.map_hit_umi == 1;
        if (sea && hit > app.atrWlk[Terrain.LastPit] && hit <= app.atrWlk[Terrain.LastQuarterWall]) return map_toti_hanten(app, hit);
        return hit > app.atrWlk[Terrain.Blocked] && sea ? hit : app.atrWlk[Terrain.Blocked];
    }

    /// <summary>What a partial wall over the sea leaves free on foot blocks the ship, and the other way round.</summary>
    public int map_toti_hanten(GameLib app, int hit)
    {
        if (hit <= app.atrWlk[Terrain.LastWall] && app.atrWlkCnt[22] >= 1) return move_ok_hit_get(app);
        return WallClass(app, hit, 8, 19) switch
        {
            8 => app.atrWlk[9], 9 => app.atrWlk[8], 10 => app.atrWlk[11], 11 => app.atrWlk[10],
            12 => app.atrWlk[19], 13 => app.atrWlk[18], 14 => app.atrWlk[17], 15 => app.atrWlk[16],
            16 => app.atrWlk[15], 17 => app.atrWlk[14], 18 => app.atrWlk[13], 19 => app.atrWlk[12],
            _ => hit,
        };
    }

    /// <summary>The first wall class of a family that covers the code, -1 none.</summary>
    static int WallClass(GameLib app, int code, int first, int last)
    {
        for (var c = first; c <= last; c++)
            if (code <= app.atrWlk[c] && app.atrWlkCnt[c] >= 1) return c;
        return -1;
    }

    /// <summary>1 when a floor character covers the cell.</summary>
    public int kotei_flo_chk(GameLib app, int mx, int my)
    {
        var left = (int)app.kotei_flo_cnt;
        for (var i = 0; i < 16 && left > 0; i++)
        {
            if (app.kotei_flo_num[i] == -1) continue;
            left--;
            if (mx >= app.kotei_flo_x[i] && mx < app.kotei_flo_x[i] + app.kotei_flo_sx[i] &&
                my >= app.kotei_flo_y[i] && my < app.kotei_flo_y[i] + app.kotei_flo_sy[i]) return 1;
        }
        return 0;
    }

    /// <summary>True when a cell lies outside the part of the map that shows the character.</summary>
    public bool map_over_chk(GameLib app, int num, int x, int y)
    {
        var view = gctrl_v2_chr_view_idx_area_get(app, num);
        if (view < 0) return x < 0 || y < 0 || x >= app.map_size_x || y >= app.map_size_y;
        return x < app.v2_scr_min_x[view] / 60 || x >= app.v2_scr_max_x[view] / 60 ||
               y < app.v2_scr_min_y[view] / 60 || y >= app.v2_scr_max_y[view] / 60;
    }

    // --- Partial walls. Bands are 16 pixels wide at the top and left and 31 at the bottom and right: the wider ones
    // keep a walker's feet clear of a wall below it, and they are part of how walking feels.

    static bool InTopHalf(int corner, int from, int to, int edge) =>
        (from <= edge + StepUnit && to >= edge) || (corner >= 2 && from - (edge + StepUnit) <= 60);

    static bool InBottomHalf(int corner, int from, int to, int edge) =>
        (from <= edge + 60 && to >= edge + 60 - 2 * StepUnit) || (corner < 2 && from >= edge - 2 * StepUnit);

    // A left wall is a top wall seen sideways: its "far" corners are the right ones.
    static bool InLeftHalf(int corner, int from, int to, int edge) => InTopHalf((corner & 1) * 2, from, to, edge);

    static bool InRightHalf(int corner, int from, int to, int edge) => InBottomHalf((corner & 1) * 2, from, to, edge);

    /// <summary>A wall over half a cell against a corner on its way; the code when it blocks, else -1.</summary>
    public int hedge_hit_chk(GameLib app, int toti, int point, int souX, int souY, int disX, int disY, int mapX, int mapY)
    {
        var (minX, maxX, minY, maxY) = (Math.Min(souX, disX), Math.Max(souX, disX), Math.Min(souY, disY), Math.Max(souY, disY));
        var blocked = WallClass(app, toti, 8, 11) switch
        {
            8 => InTopHalf(point, minY, maxY, mapY * 60),
            9 => InBottomHalf(point, minY, maxY, mapY * 60),
            10 => InLeftHalf(point, minX, maxX, mapX * 60),
            11 => InRightHalf(point, minX, maxX, mapX * 60),
            _ => true,
        };
        return blocked ? toti : -1;
    }

    /// <summary>A wall over three quarters of a cell: a half above or below, and a half beside.</summary>
    public int L_hit_chk(GameLib app, int toti, int point, int souX, int souY, int disX, int disY, int mapX, int mapY)
    {
        var (minX, maxX, minY, maxY) = (Math.Min(souX, disX), Math.Max(souX, disX), Math.Min(souY, disY), Math.Max(souY, disY));
        var kind = WallClass(app, toti, 12, 15);
        if (kind < 0) return toti;
        var blocked = kind <= 13 ? InTopHalf(point, minY, maxY, mapY * 60) : InBottomHalf(point, minY, maxY, mapY * 60);
        blocked |= kind is 12 or 14 ? InLeftHalf(point, minX, maxX, mapX * 60) : InRightHalf(point, minX, maxX, mapX * 60);
        return blocked ? toti : -1;
    }

    /// <summary>A wall over a quarter of a cell against the whole box.</summary>
    public int blk_hit_chk(GameLib app, int toti, int point, int x, int y, int sizX, int sizY, int mapX, int mapY)
    {
        var kind = WallClass(app, toti, 16, 19);
        if (kind < 0) return toti;
        var (left, right) = kind is 16 or 18 ? (mapX * 60, mapX * 60 + StepUnit) : (mapX * 60 + 60 - 2 * StepUnit, mapX * 60 + 60);
        var (top, bottom) = kind is 16 or 17 ? (mapY * 60, mapY * 60 + StepUnit) : (mapY * 60 + 60 - 2 * StepUnit, mapY * 60 + 60);
        return x <= right && x + sizX >= left && y <= bottom && y + sizY >= top ? toti : -1;
    }

    /// <summary>
    /// Probes the leading corners of a box that moves to a new place: a terrain code, with <see cref="CharacterBlock"/>
    /// when somebody is in the way. A free move with mod 0 also takes over the heights under the corners, which is what
    /// carries a character up and down stairs, so it must not be used for mere previews.
    /// </summary>
    public int mov_hit_chk(GameLib app, int num, int x, int y, int vec, int mod)
    {
        if (app.gchr_move_type[num] == MoveKind.Floor) return 0;
        var corners = move_point_tbl[vec];
        Span<int> ground = stackalloc int[3], heights = stackalloc int[3];
        var code = 0;
        for (var i = 0; i < corners.Length; i++)
        {
            int corner = corners[i];
            var to = Corner(app, num, corner, x, y);
            if (to.X < 0 || to.Y < 0 || map_over_chk(app, num, to.X / 60, to.Y / 60)) return app.atrWlk[Terrain.Blocked];
            code = ProbeGround(app, num, corner, x, y, out ground[i], out heights[i], out var under);
            if (app.gchr_char_type[num] == ChrKind.Block && (code < app.atrWlk[Terrain.StairsEnd] || under < app.atrWlk[Terrain.StairsEnd]))
                return code | CharacterBlock;
            if (code > app.atrWlk[Terrain.LastWall] && !MeetsPartialWall(app, num, corner, code,
                Corner(app, num, corner, app.gchr_object_x[num], app.gchr_object_y[num]), x, y, presentOnly: true)) code = 0;
            if (code >= app.atrWlk[Terrain.Blocked]) return vec < 4 && i == 0 ? ProbeSecondCorner(app, num, corners[1], code, x, y) : code;

            if (app.gchr_char_type[num] == ChrKind.Monster && app.gchr_move_type[num] != MoveKind.Big && app.atrWlk[Terrain.LastPit] >= 1 && IsVoid(app, code))
                return app.atrWlk[Terrain.Blocked];
            if (app.gchr_char_type[num] == ChrKind.Monster && MonsterMeetsWeb(app, to.X, to.Y)) return app.atrWlk[Terrain.Blocked];
            var other = chr_hit_chk_sub(app, num, to.X, to.Y, 2, 0, -1);
            if (other >= 0)
            {
                if (num == app.plyIdx && app.gchr_char_type[other] == ChrKind.Monster) app.ply_hit_mst = 1;
                return code | CharacterBlock;
            }
            if (gctrl_ex_worp_hit_chk(app, num, to.X, to.Y) == 0) return code | CharacterBlock;
        }

        for (var j = 1; j < corners.Length; j++)
            if (ground[0] >= app.atrWlk[Terrain.StairsEnd] && ground[j] >= app.atrWlk[Terrain.StairsEnd] && heights[0] != heights[j])
                return app.atrWlk[Terrain.Blocked];
        if (mod == 0)
            for (var i = 0; i < corners.Length; i++) app.gchr_height[num][corners[i]] = (sbyte)heights[i];
        return code;
    }

    /// <summary>Terrain and height under one corner; a step of one is only free on stairs.</summary>
    int ProbeGround(GameLib app, int num, int corner, int x, int y, out int ground, out int height, out int under)
    {
        var (px, py) = Corner(app, num, corner, x, y);
        var code = ground = map_hit_get(app, num, px / 60, py / 60);
        under = app.map_hit_base;
        height = app.gchr_height[num][corner];
        if (app.gchr_move_type[num] == MoveKind.TurnsBack) return code;

        var there = CellHeight(app, px / 60, py / 60);
        var difference = height - there;
        if (difference < 0)
        {
            // Climbing: the stairs are those that the corner still stands on.
            var (qx, qy) = Corner(app, num, corner, app.gchr_object_x[num], app.gchr_object_y[num]);
            ground = map_hit_get(app, num, qx / 60, qy / 60);
            under = app.map_hit_base;
            difference = -difference;
        }
        if (difference == 1 && toti_kaidan_chk(app, ground)) height = there;
        else if (difference != 0) code = under = app.atrWlk[Terrain.Blocked];
        return code;
    }

    /// <summary>
    /// True when a partial wall stops a corner on its way from a point to its place at (x, y). Kinds of walls that a tile set lacks
    /// have the last code of another kind, so a step asks for the present ones only.
    /// </summary>
    bool MeetsPartialWall(GameLib app, int num, int corner, int code, (int X, int Y) from, int x, int y, bool presentOnly)
    {
        var (px, py) = Corner(app, num, corner, x, y);
        var (mx, my) = (px / 60, py / 60);
        if (code <= app.atrWlk[Terrain.LastHalfWall] && (app.atrCnt_hedge_hit > 0 || !presentOnly)) return hedge_hit_chk(app, code, corner, from.X, from.Y, px, py, mx, my) != -1;
        if (code <= app.atrWlk[Terrain.LastCornerGap] && (app.atrCnt_L_hit > 0 || !presentOnly)) return L_hit_chk(app, code, corner, from.X, from.Y, px, py, mx, my) != -1;
        if (code > app.atrWlk[Terrain.LastQuarterWall] || (app.atrCnt_blk_hit == 0 && presentOnly)) return true;
        return blk_hit_chk(app, code, corner, x, y, app.gchr_atr_size_x[num] - 1, app.gchr_atr_size_y[num] - 1, mx, my) != -1;
    }

    /// <summary>A person whose first corner met a wall may still touch somebody with the other one.</summary>
    int ProbeSecondCorner(GameLib app, int num, int corner, int code, int x, int y)
    {
        if (app.gchr_char_type[num] != ChrKind.Person) return code;
        var (px, py) = Corner(app, num, corner, x, y);
        if (chr_hit_chk_sub(app, num, px, py, 0, 0, -1) >= 1)
        {
            app.ply_hit_mst = 1;
            return CharacterBlock;
        }
        return gctrl_ex_worp_hit_chk(app, num, px, py) == 0 ? code | CharacterBlock : code;
    }

    /// <summary>1 when a character's box fits at a place with all four corners; nothing is changed.</summary>
    public int land_hit_chk(GameLib app, int num, int x, int y)
    {
        var highStairs = false;
        foreach (int corner in move_point_tbl2[app.gchr_muki[num] & 3])
        {
            var (px, py) = Corner(app, num, corner, x, y);
            var (mx, my) = (px / 60, py / 60);
            if (px < 0 || py < 0 || map_over_chk(app, num, mx, my)) return 0;
            var from = Corner(app, num, corner, app.gchr_x[num], app.gchr_y[num]);
            var fromCode = map_hit_get(app, num, from.X / 60, from.Y / 60);
            var code = map_hit_get(app, num, mx, my);
            var height = CellHeight(app, mx, my);
            if (fromCode >= app.atrWlk[Terrain.StairsEnd] && code >= app.atrWlk[Terrain.StairsEnd] && height != app.gchr_height[num][corner]) return 0;
            if (height == 15 && toti_kaidan_chk(app, code)) highStairs = true;
            else if (code > app.atrWlk[Terrain.LastWall] && !MeetsPartialWall(app, num, corner, code, from, x, y, presentOnly: false)) code = 0;
            if (code >= app.atrWlk[Terrain.Blocked]) return 0;
        }
        return highStairs ? 0 : 1;
    }
}
