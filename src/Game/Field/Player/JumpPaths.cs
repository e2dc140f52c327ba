namespace Velmoria;

// Where a jump or a throw comes down. Only reads the map and the characters.
public sealed partial class GameLib
{
    /// <summary>Where the last throw comes down, pixels.</summary>
    public short[] throw_chk_pos = new short[2];

    /// <summary>Last lower cell that each side of a thrown box entered.</summary>
    public int[] oldMapX = new int[2];
    public int[] oldMapY = new int[2];
}

public sealed partial class gameSystem
{
    /// <summary>
    /// May the leader, its box at (x, y), jump on in a direction? 1 over a raised tile, 2 down a ledge; -1 nothing to jump,
    /// -2 too high, -3 somebody is in the way. mode 0 also stores where it comes down.
    /// </summary>
    public int ply_jump_chk_sub(GameLib app, int x, int y, int vec, int mode)
    {
        var leader = app.plyIdx;
        var (dx, dy) = Toward[vec];
        var (result, raised, lower, cells) = (-1, 0, 0, 1);
        for (var i = 0; i < 2; i++)
        {
            int corner = move_point_tbl[vec][i];
            var (px, py) = Corner(app, leader, corner, x, y);
            if (px < 0 || py < 0 || map_over_chk(app, leader, px / 60, py / 60)) break;
            var code = CellCode(app, px / 60, py / 60);
            if (app.atrWlk[Terrain.LastLedge] == 599 || code > app.atrWlk[Terrain.LastLedge] || ((vec & 1) == 0 && code >= app.atrWlk[Terrain.Blocked])) return -2;
            int own = app.gchr_height[leader][corner], ahead = CellHeight(app, px / 60, py / 60);
            if (own > ahead)
            {
                if (lower == 1) result = 2;
                lower++;
            }
            else if (own < ahead)
            {
                if ((vec & 1) == 0 || code < app.atrWlk[Terrain.Blocked]) return -1;
                var over = LandingBeyond(app, leader, vec, i, own);
                if (over <= 0) return over == 0 ? -1 : -2;
                raised++;
                (px, py) = (px + dx * 60 * (over - 1), py + dy * 60 * (over - 1));
                result = raised == 2 ? 1 : 0;
                cells = raised == 2 ? over : 1;
            }
            for (var m = 0; m < 4; m++)
                if (chr_hit_chk_sub(app, leader, px + dx * m * StepUnit, py + dy * m * StepUnit, 0, 0, -1) >= 0) return -3;
        }
        if (result == 2)
        {
            var corners = move_point_tbl[vec];
            if (app.gchr_height[leader][corners[0]] != app.gchr_height[leader][corners[1]]) return -1;
        }
        if (mode == 1 || result < 1) return result;
        var at = ActorIndex(leader);
        app.ply_act_mov_pos[at] = (short)(app.gchr_object_x[leader] + 60 * cells * dx);
        app.ply_act_mov_pos[at + 1] = (short)(app.gchr_object_y[leader] + 60 * cells * dy);
        return result;
    }

    /// <summary>Cells to free, lower ground behind a raised tile: 1 or 2; 0 when it is not lower, -1 when there is none.</summary>
    int LandingBeyond(GameLib app, int leader, int vec, int probe, int own)
    {
        var (dx, dy) = Toward[vec];
        var offset = probe == 1 ? jmp_chk_hosei_tbl[vec] : [0, 0];
        for (var cells = 1; cells <= 2; cells++)
        {
            var (qx, qy) = (app.gchr_object_x[leader] + offset[0] + 60 * cells * dx, app.gchr_object_y[leader] + offset[1] + 60 * cells * dy);
            if (qx < 0 || qy < 0 || map_over_chk(app, leader, qx / 60, qy / 60)) return -1;
            var code = CellCode(app, qx / 60, qy / 60);
            if (code < app.atrWlk[Terrain.Blocked]) return CellHeight(app, qx / 60, qy / 60) <= own - 1 ? cells : 0;
            if (code > app.atrWlk[Terrain.LastLedge]) return -1;
        }
        return -1;
    }

    /// <summary>1 when a carried character can be thrown that many cells; its target is then stored.</summary>
    public int chr_throw_chk(GameLib app, int num, int masu, int ofsy)
    {
        var result = chr_throw_chk_sub(app, num, masu, ofsy, app.plyIdx);
        if (result == 1) app.throw_chk_pos.CopyTo(app.ply_act_mov_pos, ActorIndex(num));
        return result;
    }

    /// <summary>Walks a thrown box forward in steps of 15 pixels and keeps the last place where it could come down.</summary>
    public int chr_throw_chk_sub(GameLib app, int num, int masu, int ofsy, int oya)
    {
        if (masu == 0 && num <= 1)
        {
            (app.throw_chk_pos[0], app.throw_chk_pos[1]) = (app.gchr_x[oya], app.gchr_y[oya]);
            return 1;
        }
        static int ToHalfCell(int v) => (v + 15) / 30 * 30;
        var start = (X: ToHalfCell(app.gchr_object_x[oya]), Y: ToHalfCell(app.gchr_object_y[oya] + ofsy));
        var facing = app.gchr_muki[oya] & 3;
        var (dx, dy) = Toward[facing];
        var flight = new ThrowState { Count = masu == 0 ? 2 : 6 * masu + 2 };
        var (last, at) = (start, start);
        for (; flight.Step < flight.Count; flight.Step++)
        {
            var way = Math.Min(StepUnit * (flight.Step + flight.Extra), 60 * masu);
            at = (start.X + way * dx, start.Y + way * dy);
            (flight.Verdict, flight.Status0, flight.Status1) = (0, 0, 0);
            for (var k = 0; k < 2; k++)
                if (!ProbeThrow(app, num, oya, facing, k, at, last, ref flight)) return -1;
            var stop = JudgeThrow(app, num, facing, at, ref last, ref flight);
            if (stop == -4) return -4;
            if (stop == 1) at = last;
            if (flight.Status0 == 99 || flight.Status1 == 99)
            {
                flight.Step--;
                flight.Count--;
                flight.Extra++;
            }
            else if (flight.Height == 888) flight.Count = 7;
        }
        if (StepUnit * flight.Count < 60 || at == (app.gchr_object_x[oya], app.gchr_object_y[oya])) return -5;
        // A stone may miss; nobody throws a friend into a hole.
        if (num <= 1 && !nul_floor_chk(app, at.X + 30, at.Y + 45)) return -5;
        (app.throw_chk_pos[0], app.throw_chk_pos[1]) = ((short)at.X, (short)at.Y);
        return 1;
    }

    /// <summary>Work of one search for the end of a throw.</summary>
    struct ThrowState
    {
        public int Step, Count, Extra;

        /// <summary>0 goes on, below 0 stops here.</summary>
        public int Verdict;

        /// <summary>Both leading corners: 0 free, below 0 blocked, 99 a rise to fly over, 888 one step up, 999 lower ground.</summary>
        public int Status0, Status1;

        /// <summary>Height met last: 888 after one step up.</summary>
        public int Height;

        /// <summary>Steps over lower ground, and its last height by corner.</summary>
        public int Below, Lower0, Lower1;
    }

    bool ProbeThrow(GameLib app, int num, int oya, int facing, int k, (int X, int Y) at, (int X, int Y) last, ref ThrowState flight)
    {
        int corner = move_point_tbl[facing][k];
        ref var status = ref k == 0 ? ref flight.Status0 : ref flight.Status1;
        var (px, py) = Corner(app, num, corner, at.X, at.Y);
        var (mx, my) = (px / 60, py / 60);
        if (px < 0 || py < 0 || map_over_chk(app, num, mx, my))
        {
            if (flight.Extra == 0) return false;
            (flight.Verdict, flight.Count) = (-1, flight.Step);
            return true;
        }
        var code = CellCode(app, mx, my);
        if (code > app.atrWlk[Terrain.LastLedge] && !IsVoid(app, code))
        {
            var partial = code > app.atrWlk[Terrain.LastWall] && code <= app.atrWlk[Terrain.LastQuarterWall] &&
                          !MeetsPartialWall(app, num, corner, code, Corner(app, num, corner, last.X, last.Y), at.X, at.Y, presentOnly: false);
            if (!partial) (status, flight.Verdict, flight.Count) = (-2, -1, flight.Step);
        }
        if (flight.Step >= 1)
        {
            var met = chr_hit_chk_sub(app, num, px, py, 1, 1, -1);
            if (met >= 0 && (num <= 1 || (met != oya && met != app.ply_sub_num && app.gchr_char_type[met] != ChrKind.Monster)))
                (flight.Verdict, flight.Count) = (-2, flight.Step);
        }
        if (flight.Height == 888 || status < 0 || flight.Verdict < 0) return true;

        var height = CellHeight(app, mx, my);
        var rise = height - app.gchr_height[oya][corner];
        if (rise < 0)
        {
            if (mx != app.oldMapX[k] || my != app.oldMapY[k])
            {
                ref var lower = ref k == 0 ? ref flight.Lower0 : ref flight.Lower1;
                if (lower != height && flight.Count - flight.Step <= 5) (flight.Verdict, flight.Count) = (-5, flight.Step);
                (app.oldMapX[k], app.oldMapY[k], lower, flight.Below) = (mx, my, height, 0);
            }
            (status, flight.Height) = (999, rise);
        }
        else if (rise > 0)
        {
            var low = code >= app.atrWlk[Terrain.Blocked] && code <= app.atrWlk[Terrain.LastLedge];
            if (low && (facing & 1) == 1 && flight.Count - flight.Step >= 6) status = 99;
            else if (low) (flight.Verdict, flight.Count) = (-3, flight.Step);
            else if (flight.Step >= 2 || rise != 1) (flight.Verdict, flight.Count) = (-4, flight.Step);
            if (rise == 1 && status != 99) status = 888;
            flight.Height = rise;
        }
        return true;
    }

    /// <summary>Moves the last good place on: 0 goes on, 1 the throw ends at the last good place, -4 it cannot come down.</summary>
    int JudgeThrow(GameLib app, int num, int facing, (int X, int Y) at, ref (int X, int Y) last, ref ThrowState flight)
    {
        var first = Corner(app, num, move_point_tbl[facing][0], at.X, at.Y);
        var second = Corner(app, num, move_point_tbl[facing][1], at.X, at.Y);
        bool Stairs((int X, int Y) p) => CellCode(app, p.X / 60, p.Y / 60) < app.atrWlk[Terrain.StairsEnd];
        var anyStairs = flight.Verdict >= 0 && (Stairs(first) || Stairs(second));
        if (flight.Verdict >= 0 && (flight.Status0 == 888 || flight.Status1 == 888)) flight.Height = 888;
        if (flight.Verdict >= 0 && (flight.Status0 == 999 || flight.Status1 == 999)) flight.Below++;
        var uneven = CellHeight(app, first.X / 60, first.Y / 60) != CellHeight(app, second.X / 60, second.Y / 60);
        if (uneven && (flight.Count - flight.Step < 6 || (Stairs(first) && Stairs(second))))
        {
            if (flight.Height == 888) return -4;
            if (anyStairs) return 0;
            flight.Count = Math.Min(flight.Count, flight.Step);
            return 1;
        }
        if (flight.Verdict < 0) return flight.Height == 888 ? -4 : 1;
        if (!uneven && flight.Status0 != 99 && flight.Status1 != 99 && flight.Below is < 1 or > 5) last = at;
        return 0;
    }
}
