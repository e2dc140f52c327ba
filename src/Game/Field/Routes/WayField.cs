namespace Velmoria;

/// <summary>
/// How far every place around the leader is from the goals of a walk. Places are half cells of 30 pixels; the leader needs
/// two by two of them. Walking to where the number is smaller leads there by a shortest way, and costs well under a millisecond.
/// </summary>
sealed class WayField
{
    /// <summary>Cells of the window around the leader; the picture shows at most 19 by 11.</summary>
    const int Cells = 61, Side = 2 * Cells;

    static readonly (int X, int Y)[] Toward = [(1, 0), (0, -1), (-1, 0), (0, 1)];

    readonly bool[] free = new bool[Side * Side];
    readonly sbyte[] height = new sbyte[Cells * Cells];
    readonly bool[] stairs = new bool[Cells * Cells];

    /// <summary>Where the belt of each cell runs, -1 none.</summary>
    readonly sbyte[] belts = new sbyte[Cells * Cells];

    /// <summary>Where the ground of a cell burns whoever walks onto it.</summary>
    readonly bool[] burns = new bool[Cells * Cells];
    /// <summary>Places on which a text would begin that has been read: ways lead round them, unless nothing else does.</summary>
    readonly bool[] read = new bool[Side * Side];
    readonly short[] distance = new short[Side * Side];
    readonly int[] queue = new int[Side * Side];
    int left, top, beltGoal = -1;
    bool climbs;

    /// <summary>What the way may lead over where nothing else leads to the goal: what has been read, then also ground that hurts.</summary>
    public int Dares;
    const int Reread = 1;
    public const int Burn = 2;

    int At(int x, int y) => x < left || y < top || x >= left + Side || y >= top + Side ? -1 : (y - top) * Side + x - left;

    public bool Shows(int x, int y) => At(x, y) >= 0;

    bool Free(int x, int y) => At(x, y) is >= 0 and var i && free[i];

    /// <summary>What was clicked, or the nearest place to it, lies on a belt.</summary>
    public bool EndsOnBelt => beltGoal >= 0 && belts[beltGoal] >= 0;

    /// <summary>Does the leader have room at a place?</summary>
    public bool Fits(int x, int y) => Free(x, y) && Free(x + 1, y) && Free(x, y + 1) && Free(x + 1, y + 1);

    /// <summary>1 at a goal, one more for each half cell, 0 where no way leads.</summary>
    public int DistanceFrom(int x, int y) => At(x, y) is >= 0 and var i ? distance[i] : 0;

    /// <summary>Looks at the ground, people and ways around a place. Only the way that was clicked is open, and the one underfoot.</summary>
    public void Look(gameSystem game, GameLib app, int x, int y, int openWay)
    {
        (left, top) = ((x - Cells) & ~1, (y - Cells) & ~1);
        climbs = app.scr_flg[gameSystem.SF_VEHICLE] == 0;
        Dares = 0;
        Array.Clear(free);
        Array.Clear(read);
        var beltsHere = game.BeltsHere(app);
        var burnsHere = game.DamageFloorsHere(app);
        for (var cy = 0; cy < Cells; cy++)
            for (var cx = 0; cx < Cells; cx++)
            {
                var quarters = game.WalkableQuarters(app, left / 2 + cx, top / 2 + cy, out height[cy * Cells + cx], out stairs[cy * Cells + cx]);
                burns[cy * Cells + cx] = game.DamageFloor(app, burnsHere, 60 * (left / 2 + cx), 60 * (top / 2 + cy)) >= 0;
                belts[cy * Cells + cx] = (sbyte)game.BeltWay(app, beltsHere, left / 2 + cx, top / 2 + cy);
                for (var q = 0; q < 4; q++) free[(2 * cy + (q >> 1)) * Side + 2 * cx + (q & 1)] = (quarters & 1 << q) != 0;
            }
        if (!climbs) return;
        for (var i = 1; i < app.eveChrCnt; i++)
            if (game.IsInTheWay(app, i)) CloseSomebody(game, app, i);
        // Who stands a little over the edge of a hole still gets away, and so does whom a belt has carried onto a stamp.
        for (var q = 0; q < 4; q++)
            if (At(x + (q & 1), y + (q >> 1)) is >= 0 and var underfoot) free[underfoot] = true;
        for (var i = 2; i < app.eveChrCnt; i++)
            if (app.gchr_read[i] && game.gchr_chk_life(app, i) && app.gchr_char_type[i] == ChrKind.StepOn) MarkRead(app, i);
        for (var w = 0; w < app.worp_chr_cnt; w++)
            if (w != openWay && app.worp_flg[w] != 0 && !gameSystem.WayMeets(app, w, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]))
                Close(app.worp_x[w], app.worp_y[w], app.worp_atr_size_x[w], app.worp_atr_size_y[w]);
    }

    void CloseSomebody(gameSystem game, GameLib app, int num)
    {
        if (app.gchr_move_type[num] == MoveKind.TurnsBack && game.gchr_chk_life(app, num))
        {
            // Not his whole cells: the leader may stand in the other half of one, and has to get round him.
            for (var x = app.gchr_x[num] / 30; x <= (app.gchr_x[num] + 59) / 30; x++)
                for (var y = app.gchr_y[num] / 30; y <= (app.gchr_y[num] + 59) / 30; y++)
                    if (At(x, y) is >= 0 and var i) free[i] = false;
            return;
        }
        // Whoever is larger than a cell is in the way on all of them.
        var (wide, high) = app.gchr_image_num[num] == 0 ? (60, 60) : (app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]);
        Close(app.gchr_x[num] / 60 * 60, app.gchr_y[num] / 60 * 60, app.gchr_x[num] % 60 + wide, app.gchr_y[num] % 60 + high);
    }

    void Close(int x, int y, int width, int tall)
    {
        for (var cx = x / 60; cx < (x + width + 59) / 60; cx++)
            for (var cy = y / 60; cy < (y + tall + 59) / 60; cy++)
                for (var q = 0; q < 4; q++)
                    if (At(2 * cx + (q & 1), 2 * cy + (q >> 1)) is >= 0 and var i) free[i] = false;
    }

    /// <summary>Whoever has the middle on it steps on it.</summary>
    void MarkRead(GameLib app, int num)
    {
        for (var x = app.gchr_x[num]; x <= app.gchr_x[num] + app.gchr_atr_size_x[num] - 60; x += 30)
            for (var y = app.gchr_y[num]; y <= app.gchr_y[num] + app.gchr_atr_size_y[num] - 60; y += 30)
                if (At(x / 30, y / 30) is >= 0 and var i) read[i] = true;
    }

    int CellOf(int x, int y) => (y - top) / 2 * Cells + (x - left) / 2;

    /// <summary>May the leader take half a cell from a place? Heights are only left and reached over stairs, with both feet.</summary>
    public bool CanGo(int x, int y, int way)
    {
        var (dx, dy) = Toward[way];
        if (!Fits(x + dx, y + dy)) return false;
        if (!climbs) return true;
        if (!BeltsLet(x, y, way)) return false;
        if (Dares < Reread && At(x + dx, y + dy) is >= 0 and var to && read[to]) return false;
        if (Dares < Burn && Burns(x + dx, y + dy) && !Burns(x, y)) return false;
        // The two leading corners, before and after.
        var (ax, ay) = (x + (dx > 0 ? 1 : 0), y + (dy > 0 ? 1 : 0));
        var (bx, by) = (ax + (dx == 0 ? 1 : 0), ay + (dy == 0 ? 1 : 0));
        if (At(ax, ay) < 0 || At(bx, by) < 0) return false;
        int a = CellOf(ax + dx, ay + dy), b = CellOf(bx + dx, by + dy);
        return Joined(CellOf(ax, ay), a) && Joined(CellOf(bx, by), b) && (height[a] == height[b] || stairs[a] || stairs[b]);
    }

    /// <summary>A belt carries off whoever has the middle on it: it is only followed, or stepped onto where it was clicked.</summary>
    bool BeltsLet(int x, int y, int way)
    {
        int from = At(x + 1, y + 1) < 0 ? -1 : CellOf(x + 1, y + 1), to = CellOf(x + Toward[way].X + 1, y + Toward[way].Y + 1);
        // From above and from the left the middle is on the clicked belt half a cell before the rest.
        if (from == beltGoal && to == beltGoal) return true;
        if (from >= 0 && belts[from] >= 0 && belts[from] != way) return false;
        return belts[to] < 0 || belts[to] == way || to == beltGoal && (belts[to] ^ 2) != way;
    }

    /// <summary>The feet burn, not the head: only the lower half of a place counts.</summary>
    bool Burns(int x, int y) => At(x, y + 1) >= 0 && At(x + 1, y + 1) >= 0 && (burns[CellOf(x, y + 1)] || burns[CellOf(x + 1, y + 1)]);

    bool Joined(int from, int to)
    {
        var rise = height[to] - height[from];
        return rise == 0 || rise == 1 && stairs[from] || rise == -1 && stairs[to];
    }

    /// <summary>Numbers all places by their way to the nearest goal, or by the way from there.</summary>
    public void Measure(ReadOnlySpan<(int X, int Y)> goals, bool fromThere = false)
    {
        Array.Clear(distance);
        beltGoal = !fromThere && At(goals[0].X + 1, goals[0].Y + 1) >= 0 ? CellOf(goals[0].X + 1, goals[0].Y + 1) : -1;
        var (first, last) = (0, 0);
        foreach (var (x, y) in goals)
        {
            if (At(x, y) is not (>= 0 and var i) || distance[i] != 0) continue;
            distance[i] = 1;
            read[i] = false; // who clicks it means it
            queue[last++] = i;
        }
        while (first < last)
        {
            var at = queue[first++];
            var (x, y) = (at % Side + left, at / Side + top);
            for (var way = 0; way < 4; way++)
            {
                // To a goal they are walked the other way round.
                var (dx, dy) = Toward[way];
                var (nx, ny) = fromThere ? (x + dx, y + dy) : (x - dx, y - dy);
                if (At(nx, ny) is not (>= 0 and var next) || distance[next] != 0 || !Fits(nx, ny)) continue;
                if (!(fromThere ? CanGo(x, y, way) : CanGo(nx, ny, way))) continue;
                distance[next] = (short)(distance[at] + 1);
                queue[last++] = next;
            }
        }
    }

    /// <summary>Of all places with a way to the goals, and none longer than that, the one next to (x, y).</summary>
    public (int X, int Y) NearestTo(int x, int y, int longest)
    {
        var (best, found) = (int.MaxValue, (x, y));
        for (var i = 0; i < distance.Length; i++)
        {
            if (distance[i] == 0 || distance[i] - 1 > longest) continue;
            var (px, py) = (i % Side + left, i / Side + top);
            var score = (Math.Abs(px - x) + Math.Abs(py - y)) * Side * Side + distance[i];
            if (score < best) (best, found) = (score, (px, py));
        }
        return found;
    }

    /// <summary>The way that leads nearer to a goal, straight on if that does; -1 none.</summary>
    public int Nearer(int x, int y, int straightOn)
    {
        var here = DistanceFrom(x, y);
        bool Leads(int way) => DistanceFrom(x + Toward[way].X, y + Toward[way].Y) == here - 1 && CanGo(x, y, way);
        if (here <= 1) return -1;
        if (straightOn >= 0 && Leads(straightOn)) return straightOn;
        for (var way = 0; way < 4; way++)
            if (Leads(way)) return way;
        return -1;
    }
}
