namespace Velmoria.Content.Maps;

// Woods, hedges and mountains, which fill what the plan only marks.
sealed partial class AreaComposer
{
    /// <summary>
    /// Fills groves: plants two cells wide stand like bricks, and where none has room the grove's smaller plant fills the
    /// gap; plants one cell wide stand in every cell. Beyond the edges the grove goes on, so that nothing ends in a line.
    /// </summary>
    void PlantGroves()
    {
        string? grove(int x, int y) => area.RoundX == 0 && !Inside(x, y) ? null : groves[WrapX(x), WrapY(y)];
        var margin = area.RoundX > 0 ? 3 : 0;
        for (var y = 0; y < area.Height + margin; y++)
            for (var x = -margin; x < area.Width + margin; x++)
            {
                if (grove(x, y) is not { } name || !set.Groves.ContainsKey(name)) continue;
                var (trees, gap, open, edge) = set.Groves[name];
                // The last kind of tree stands among the others now and then; these keep together in small groups.
                var group = (int)(Chance((x + y % 3) / 4, (y + x % 2) / 3, 12) * Math.Max(1, trees.Length - 1));
                var tree = set.IsWorld ? trees[(int)(Chance(WrapX(x), WrapY(y), 11) * trees.Length)] : trees[Chance(WrapX(x), WrapY(y), 8) < 0.2f ? ^1 : group];
                if (!open && Inside(x, y)) At(x, y).Class = MapComposer.Solid;
                if (tree == "-" || (owner.ThingCells.TryGetValue(tree, out var cells) && cells[0].Length == 1))
                {
                    // Small woods grow thin towards their edges, and a few trees stand outside; fields of flowers have kinds of their own there.
                    int wx = WrapX(x), wy = WrapY(y);
                    var inside = (grove(x - 1, y) == name ? 1 : 0) + (grove(x + 1, y) == name ? 1 : 0) + (grove(x, y - 1) == name ? 1 : 0) + (grove(x, y + 1) == name ? 1 : 0);
                    var kinds = inside < 4 && edge.Length > 0 ? edge : trees;
                    if (!set.IsWorld) things.Add((tree, x, y));
                    else if (!open || Chance(wx, wy, 10) < (inside == 4 ? 0.97f : inside == 3 ? 0.72f : 0.5f))
                        things.Add((kinds[(int)(Chance(wx, wy, 11) * kinds.Length)], x, y)); // "-" leaves a clearing
                    continue;
                }
                var even = (WrapX(x) + WrapY(y)) % 2 == 0;
                var atEdge = area.RoundX == 0 && x == area.Width - 1;
                if (even && (grove(x + 1, y) == name || atEdge)) things.Add((tree, x, y));
                else if (!even && x == 0 && area.RoundX == 0) things.Add((tree, -1, y));
                else if (even || grove(x - 1, y) != name) things.Add((gap, x, y));
            }
    }

    /// <summary>Woods on the heights, away from the edges, so that no crown hides a way behind them.</summary>
    void PlantHeights()
    {
        for (var y = 0; y < area.Height; y++)
            for (var x = 0; x < area.Width; x++)
            {
                if (walls[x, y] is not { Woods: { Length: > 0 } woods } wall || onWalls.Contains((x, y))) continue;
                var far = true;
                for (var j = -3; j <= wall.Height + 1 && far; j++)
                    for (var i = -1; i <= 2 && far; i++) far = IsWall(x + i, y + j);
                if (far) groves[x, y] = woods;
                else if (Chance(x, y, 9) < 0.14f && Around(x, y, wall.Height)) things.Add((set.Groves[woods].Gap, x, y));
            }
    }

    bool Around(int x, int y, int height)
    {
        for (var j = -1; j <= height + 1; j++)
            for (var i = -1; i <= 1; i++)
                if (!IsWall(x + i, y + j)) return false;
        return true;
    }

    /// <summary>
    /// Fills a key with mountains: the widest where there is room, lower ones towards the edges, hills and boulders outside.
    /// A round world repeats them beyond its edges.
    /// </summary>
    void RaiseRange(string name, string[] mountains, string stray)
    {
        bool free(int x, int y, bool[,] taken) => Inside(WrapX(x), WrapY(y)) && groves[WrapX(x), WrapY(y)] == name && !taken[WrapX(x), WrapY(y)];
        var taken = new bool[area.Width, area.Height];
        int wide = area.RoundX > 0 ? area.RoundX : area.Width, high = area.RoundY > 0 ? area.RoundY : area.Height;
        void put(string thing, int x, int y)
        {
            for (var dy = area.RoundY > 0 ? -1 : 0; dy <= (area.RoundY > 0 ? 1 : 0); dy++)
                for (var dx = area.RoundX > 0 ? -1 : 0; dx <= (area.RoundX > 0 ? 1 : 0); dx++)
                    if (x + dx * wide > -8 && x + dx * wide < area.Width + 8 && y + dy * high > -1 && y + dy * high < area.Height + 8) things.Add((thing, x + dx * wide, y + dy * high));
        }
        for (var y = 0; y < high; y++)
            for (var x = 0; x < wide; x++)
            {
                if (groves[x, y] != name) continue;
                At(x, y).Class = MapComposer.Solid;
                if (taken[x, y]) continue;
                foreach (var mountain in mountains)
                {
                    if (!owner.ThingCells.TryGetValue(mountain, out var cells)) continue;
                    int width = cells[0].Length, deep = cells.Count(row => row.Contains('#') || row.Contains('A')), anchor = cells[^1].IndexOf('A', StringComparison.Ordinal);
                    if (width > 1 && Chance(x, y, 20 + width + deep * 7) < 0.3f) continue;
                    var fits = true;
                    for (var j = 0; j < deep && fits; j++)
                        for (var i = 0; i < width && fits; i++) fits = free(x + i, y + j, taken);
                    if (!fits) continue;
                    for (var j = 0; j < deep; j++)
                        for (var i = 0; i < width; i++) taken[WrapX(x + i), WrapY(y + j)] = true;
                    put(mountain, x + anchor, y + deep - 1);
                    break;
                }
            }
        if (stray.Length == 0) return;
        var strays = stray.Split(',');
        for (var y = 0; y < high; y++)
            for (var x = 0; x < wide; x++)
            {
                if (groves[x, y] != null || grounds[x, y] < 0 || grounds[x, y] != set.GroundNumber(area.Ground) || Chance(x, y, 30) > 0.3f || things.Any(t => t.X == x && t.Y == y)) continue;
                var near = false;
                for (var j = -2; j <= 2 && !near; j++)
                    for (var i = -2; i <= 2 && !near; i++) near = Inside(WrapX(x + i), WrapY(y + j)) && groves[WrapX(x + i), WrapY(y + j)] == name;
                if (near) put(strays[(int)(Chance(x, y, 31) * strays.Length)], x, y);
            }
    }
}
