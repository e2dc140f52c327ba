namespace Velmoria;

// One search for what lies in front of or under a character: people, step-on squares, warps, ground. It probes the
// corners of the box and keeps what lies nearest to the character's middle.
public sealed partial class GameLib
{
    /// <summary>Point to which a character over a hole falls, pixels; the second kept for each leader.</summary>
    public short chr_eve_pos_x;
    public short chr_eve_pos_y;
    public short[] chr_eve_pos_fall_x = new short[2];
    public short[] chr_eve_pos_fall_y = new short[2];
}

public sealed partial class gameSystem
{
    /// <summary>Mode 0 under (256 without warps), 1 in front, 3 ground under, 99 ground at a point. A slot, a terrain code or -1.</summary>
    public int talk_chk(GameLib app, int num, int x, int y, int vec, int mode)
    {
        var found = talk_chk_sub(app, num, x, y, vec, mode, -1, -1);
        if (num <= 1 && mode != 99 && found > 0)
            (app.chr_eve_pos_fall_x[num], app.chr_eve_pos_fall_y[num]) = (app.chr_eve_pos_x, app.chr_eve_pos_y);
        return found;
    }

    /// <summary>The search itself; not_chk is a slot to ignore, dist the farthest distance allowed (-1: from the sizes).</summary>
    public int talk_chk_sub(GameLib app, int num, int x, int y, int vec, int mode, int not_chk, int dist)
    {
        var kind = mode & ~0x100;
        if (kind > 2) return FindGround(app, num, x, y, mode, dist);
        var allCorners = (app.gchr_flg[num] & ChrFlag.OnFloor) != 0;
        if (allCorners) vec = app.gchr_muki[num] & 3;
        var corners = allCorners ? move_point_tbl2[vec] : move_point_tbl[vec];
        if (kind == 1)
        {
            var (dx, dy) = Toward[vec];
            (x, y) = (x + dx * app.gchr_spd[num], y + dy * app.gchr_spd[num]);
        }

        var (best, reached, viaWarp) = (-1, dist, false);
        // Stepping onto something diagonally looks at the leading corner and one neighbour only.
        var count = allCorners || kind != 0 ? corners.Length : 2;
        for (var i = 0; i < count; i++)
        {
            var (px, py) = Corner(app, num, corners[i], x, y);
            if (!NearMap(app, px, py)) continue;
            var found = kind == 1 ? chr_hit_chk_sub(app, num, px, py, 0, 0, not_chk) : FindUnder(app, num, px, py, mode);
            if (found < (kind == 1 ? 1 : 0)) continue;
            var warp = kind != 1 && app.worp_ret != -1 && found == app.worp_chr_idx;
            var (w, h) = (app.gchr_atr_size_x[found], app.gchr_atr_size_y[found]);
            if (reached == -1) reached = (w / 2 + app.gchr_atr_size_x[num] / 2 + h / 2 + app.gchr_atr_size_y[num] / 2) / 2;
            var distance = Distance(app, num, app.gchr_object_x[found], app.gchr_object_y[found], w, h);
            if (distance < reached) (best, reached, viaWarp) = (found, distance, warp);
        }
        return best == -1 ? -1 : AcceptCharacter(app, num, best, reached, viaWarp);
    }

    /// <summary>True for a point on the map or at most 59 pixels left of or above it.</summary>
    static bool NearMap(GameLib app, int px, int py) =>
        px >= -59 && py >= -59 && px / 60 < app.map_size_x && py / 60 < app.map_size_y;

    static int Distance(GameLib app, int num, int boxX, int boxY, int w, int h) =>
        (Math.Abs(boxX + w / 2 - (app.gchr_x[num] + app.gchr_atr_size_x[num] / 2)) +
         Math.Abs(boxY + h / 2 - (app.gchr_y[num] + app.gchr_atr_size_y[num] / 2))) / 2;

    int FindUnder(GameLib app, int num, int px, int py, int mode)
    {
        app.worp_ret = -1;
        var found = gctrl_chr_idx_search_sub(app, num, px, py, mode | 0x80, 0);
        return IsFieldCharacter(found) && ChrKind.NonSolid(app.gchr_char_type[found]) &&
               chk_scr_area(app, found, app.gchr_x[found], app.gchr_y[found], 0, 0) ? found : -1;
    }

    int AcceptCharacter(GameLib app, int num, int found, int distance, bool viaWarp)
    {
        int kind = app.gchr_char_type[found];
        var (w, h) = (app.gchr_atr_size_x[found], app.gchr_atr_size_y[found]);
        if (ChrKind.NonSolid(kind))
        {
            if (app.gchr_move_type[found] == MoveKind.Floor && num == app.plyIdx) app.gchr_flg[num] |= ChrFlag.OnFloor;
            else if (viaWarp)
            {
                var (cx, cy) = (app.gchr_x[num] + app.gchr_atr_size_x[num] / 2, app.gchr_y[num] + app.gchr_atr_size_y[num] / 2);
                if (Math.Abs(cx - w / 2 - app.gchr_x[found]) > w / 2 || Math.Abs(cy - h / 2 - app.gchr_y[found]) > h / 2) return -1;
            }
            return found;
        }
        if (kind == ChrKind.Monster) return found;
        var near = distance <= w + StepUnit / 2 || distance <= h + StepUnit / 2;
        return near || app.gchr_weight[found] % 10 != 0 ? found : -1;
    }

    /// <summary>Hole, slippery or quiet ground under all four corners; mode 3 also finds the point of the fall.</summary>
    int FindGround(GameLib app, int num, int x, int y, int mode, int dist)
    {
        var vec = app.gchr_muki[num] & 3;
        var corners = move_point_tbl2[vec];
        var onFloor = mov_flo_dis_chk(app, num, 0, 0) != -1;
        var (w, h) = (app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]);
        var (feetX, feetY) = mode == 99 ? (x + w / 2, y + h / 2 + h / 4) : (app.gchr_x[num] + w / 2, app.gchr_y[num] + h / 2 + h / 4);

        Span<(int Code, int X, int Y)> candidates = stackalloc (int, int, int)[4];
        candidates.Fill((-1, 0, 0));
        var (holes, holeCount, slides, firstHole, secondHole) = (0, 0, 0, -1, -1);
        for (var i = 0; i < 4; i++)
        {
            var (px, py) = Corner(app, num, corners[i], x, y);
            if (!NearMap(app, px, py)) continue;
            var (mx, my) = (px / 60, py / 60);
            var code = map_hit_get(app, num, mx, my);
            if (code < 1 || code < app.atrWlk[Terrain.FirstPit] || (app.atrWlk[Terrain.LastQuiet] != 0 && code > app.atrWlk[Terrain.LastQuiet])) continue;
            var (offX, offY) = (Math.Abs(feetX - (mx * 60 + 30)), Math.Abs(feetY - (my * 60 + 30)));
            if (code <= app.atrWlk[Terrain.LastPit])
            {
                if (slides > 0 && i == 1) candidates[0].Code = -1;
                if (onFloor) break;
                if (holes == 0 && (offX > 30 || offY > 30)) continue;
                candidates[i] = (code, mx, my);
                if (holes++ == 0) firstHole = corners[i];
                else if (holes == 2) secondHole = corners[i];
                holeCount += num == app.plyIdx && i >= 1 && holeCount == 0 ? 2 : 1;
            }
            else if (code <= app.atrWlk[Terrain.LastSlippery])
            {
                if (slides == 0 && i != 0) continue;
                candidates[i] = (code, mx, my);
                slides++;
            }
            else if (code <= app.atrWlk[Terrain.LastQuiet] && offX <= 16 && offY <= 16)
            {
                candidates[i] = (code, mx, my);
                break;
            }
        }

        var (best, reached) = ((Code: -1, X: 0, Y: 0), dist);
        foreach (var candidate in candidates)
        {
            if (candidate.Code == -1) continue;
            if (reached == -1) reached = (30 + w / 2 + 30 + h / 2) / 2;
            var distance = Distance(app, num, candidate.X * 60, candidate.Y * 60, 60, 60);
            if (distance < reached) (best, reached) = (candidate, distance);
        }
        if (best.Code == -1) return -1;
        if (mode == 3) (app.chr_eve_pos_x, app.chr_eve_pos_y) = ((short)(best.X * 60), (short)(best.Y * 60));
        if (best.Code <= app.atrWlk[Terrain.LastPit])
        {
            if (cobweb_pos_chk(app, best.X * 60, best.Y * 60) != -1) return -1;
            if (mode == 3 && (holeCount >= 4 || (holeCount >= 2 && secondHole >= 0)))
                FallWhereItStands(app, num, holeCount >= 4 ? 127 : chr_ver_chk_tbl[firstHole][secondHole]);
            return best.Code;
        }
        return best.Code <= app.atrWlk[Terrain.LastSlippery] && slides < ((vec & 1) == 0 ? 4 : 2) ? -1 : best.Code;
    }

    /// <summary>The fall point is the character's own place, moved onto the cells of the side that hangs over the hole.</summary>
    static void FallWhereItStands(GameLib app, int num, int side)
    {
        var (x, y) = ((int)app.gchr_x[num], (int)app.gchr_y[num]);
        var (right, bottom) = Corner(app, num, 3, x, y);
        if (side == 0) x = right / 60 * 60;
        else if (side == 1) y = y / 60 * 60;
        else if (side == 2) x = x / 60 * 60;
        else if (side == 3) y = bottom / 60 * 60;
        (app.chr_eve_pos_x, app.chr_eve_pos_y) = ((short)x, (short)y);
    }

    /// <summary>Animals have one front, unless they sit, lie or look up at somebody. Whoever sleeps on his feet sees nobody.</summary>
    static bool Turns(GameLib app, int num) =>
        (app.gchr_flg[num] & ChrFlag.FixedFacing) == 0 && app.gchr_form[num] != SleepsStanding && (app.gchr_image_num[num] <= 37 || app.gchr_form[num] != 0);

    static bool HasFront(GameLib app, int num) => app.gchr_atr_size_x[num] == 60 && app.gchr_atr_size_y[num] == 60;

    /// <summary>The facing to which a character turns when the leader talks to it, -1 none.</summary>
    public int talk_dir_chk(GameLib app, int chr_id, int ply_id)
    {
        if (!Turns(app, chr_id)) return -1;
        // A table has no front: the leader turns to it, wherever he stands.
        if (!HasFront(app, chr_id)) return app.gchr_image_num[chr_id] == 0 ? -1 : app.gchr_muki[chr_id];
        var (dx, dy) = (app.gchr_x[chr_id] - app.gchr_x[ply_id], app.gchr_y[chr_id] - app.gchr_y[ply_id]);
        if (Math.Abs(dx) > Math.Abs(dy)) return dx > 0 ? 2 : 0;
        return dy > 0 ? 1 : dy < 0 ? 3 : -1;
    }
}
