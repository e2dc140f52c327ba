using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>Finds what would trap or lose a player: doors into walls, places nobody can reach, missing ways back.</summary>
public sealed class MapChecks(MapSource map, TileSetSource set, MapCell[,] cells, Problems problems)
{
    /// <summary>Steps of a facing: right, up, left, down.</summary>
    public static readonly (int X, int Y)[] Steps = [(1, 0), (0, -1), (-1, 0), (0, 1)];

    /// <summary>Treasure boxes that the records expect, by map number; the gallery may have any.</summary>
    public static readonly int[] Chests =
    [
        0, 29, 0, 0, 3, 6, 4, 5, 5, 6, 7, 3, 5, 6, 0, 12, 3, 4, 6, 5, 8, 5, 4, 5, 6, 8, 10, 19, 32, 11, 3, 0, 24, 27, 19, -1, 26, 0, 27, 26, 0,
    ];

    /// <summary>Cells where the escape item puts the party, by map number.</summary>
    public static readonly Dictionary<int, (int X, int Y)[]> Escapes = new()
    {
        [16] = [(14, 51)], [17] = [(18, 50)], [19] = [(14, 50)], [21] = [(9, 51)], [24] = [(5, 12)], [25] = [(12, 21)], [26] = [(66, 91), (7, 4)],
        [27] = [(8, 95)], [28] = [(138, 36), (173, 156)], [29] = [(70, 4), (5, 4)], [30] = [(14, 38)], [31] = [(15, 39)], [32] = [(13, 14)],
        [33] = [(10, 21)], [34] = [(16, 5)], [36] = [(11, 26)], [38] = [(11, 17)], [39] = [(17, 29)],
    };

    bool Free(int x, int y) => x >= 0 && y >= 0 && x < cells.GetLength(0) && y < cells.GetLength(1) && Reach.Walkable(cells[x, y].Class);

    public void Run()
    {
        foreach (var warp in map.Warps) CheckWarp(warp);
        CheckReach();
        // Whoever has nothing but ground in his cell must have room there; over a hole a raft floats.
        foreach (var spot in map.Spots.Values)
            if (map.Keys.TryGetValue(spot.Key, out var key) && !key.Within && key.Parts.All(p => set.GroundNumber(p) >= 0) && !Free(spot.X, spot.Y) && cells[spot.X, spot.Y].Class != 3)
                problems.Add(map.File, 0, $"{spot.Name} at {spot.X},{spot.Y} stands inside something");
        foreach (var (x, y) in Escapes.GetValueOrDefault(map.Number, []))
            if (!Free(x, y)) problems.Add(map.File, 0, $"the escape item leads to {x},{y}, which is not free");
        var chests = map.Spots.Keys.Count(name => name.StartsWith("chest.", StringComparison.Ordinal));
        if (map.Number < Chests.Length && Chests[map.Number] >= 0 && chests != Chests[map.Number]) problems.Add(map.File, 0, $"{chests} chests, the records expect {Chests[map.Number]}");
        if (map.Areas.Count > 50) problems.Add(map.File, 0, "more than 50 areas");
        if (map.Warps.Sum(w => w.Back ? 2 : 1) > 102) problems.Add(map.File, 0, "more than 102 warps");
    }

    void CheckWarp(Warp warp)
    {
        foreach (var name in (string[])[warp.From, warp.To])
            if (!map.Spots.ContainsKey(name)) problems.Add(map.File, warp.Line, $"no spot {name}");
        if (!map.Spots.TryGetValue(warp.From, out var from) || !map.Spots.TryGetValue(warp.To, out var to)) return;
        CheckArrival(warp, from, to);
        if (warp.Back) CheckArrival(warp, to, from);
    }

    void CheckArrival(Warp warp, Spot from, Spot to)
    {
        if (from.Facing < 0)
        {
            problems.Add(map.File, warp.Line, $"spot {from.Name} needs a direction, it is a way out");
            return;
        }
        if (!Free(from.X, from.Y)) problems.Add(map.File, warp.Line, $"spot {from.Name} cannot be entered");
        if (LooksShut(from)) problems.Add(map.File, warp.Line, $"{from.Name} at {from.X},{from.Y} leads into a bare wall, where nobody looks for a way; it wants {(from.Facing == 1 ? "a passage" : "a niche or a path")}");
        var (x, y) = Arrival(from, to);
        if (!Free(x, y)) problems.Add(map.File, warp.Line, $"who goes through {from.Name} arrives in a wall at {to.Name}");
    }

    /// <summary>Whether a way ends at a wall with nothing on it but light, or at the side of a room where the wall just goes on.</summary>
    bool LooksShut(Spot way)
    {
        bool IsBare(int x, int y) => cells[x, y].Under.Concat(cells[x, y].Over).All(piece => piece == MapComposer.WallShade || set.Shafts.Any(s => piece.StartsWith(s.Thing + ":", StringComparison.Ordinal)));
        bool IsWall(int x, int y) => x >= 0 && y >= 0 && x < cells.GetLength(0) && y < cells.GetLength(1) && cells[x, y].Wall != null;
        if (way.Facing == 1) return Enumerable.Range(way.X, way.Width).All(x => IsWall(x, way.Y - 1) && IsBare(x, way.Y) && IsBare(x, way.Y - 1));
        int right = way.X + way.Width, foot = way.Y + way.Height;
        var (before, after, beyond) = way.Facing == 3 ? ((way.X - 1, way.Y), (right, way.Y), (way.X, foot)) : ((way.X, way.Y - 1), (way.X, foot), (way.Facing == 0 ? right : way.X - 1, way.Y));
        return IsWall(beyond.Item1, beyond.Item2) && Free(before.Item1, before.Item2) && Free(after.Item1, after.Item2) && IsBare(way.X, way.Y)
            && cells[way.X, way.Y].Own == set.GroundNumber(map.Areas.First(a => a.Has(way.X, way.Y)).Ground);
    }

    /// <summary>The cell on which somebody arrives who leaves through one spot towards another.</summary>
    public static (int X, int Y) Arrival(Spot from, Spot to)
    {
        var step = Steps[from.Facing];
        return (to.X + (step.X > 0 ? to.Width : step.X < 0 ? -1 : to.Width / 2), to.Y + (step.Y > 0 ? to.Height : step.Y < 0 ? -1 : to.Height / 2));
    }

    void CheckReach()
    {
        var starts = Reach.Entries(map);
        foreach (var name in map.Arrivals.Where(name => !map.Spots.ContainsKey(name))) problems.Add(map.File, 0, $"no spot {name}");
        foreach (var spot in starts.Where(s => s.Facing >= 0 && s.Name != "start"))
        {
            var back = Steps[(spot.Facing + 2) & 3];
            var (x, y) = (spot.X + (back.X > 0 ? spot.Width : back.X < 0 ? -1 : spot.Width / 2), spot.Y + (back.Y > 0 ? spot.Height : back.Y < 0 ? -1 : spot.Height / 2));
            if (!Free(x, y)) problems.Add(map.File, 0, $"who comes in at {spot.Name} stands in a wall at {x},{y}: turn the spot round");
        }
        if (starts.Count == 0)
        {
            problems.Add(map.File, 0, "has no spot start or world: nobody can enter");
            return;
        }
        var reach = new Reach(map, (x, y) => cells[x, y].Class).From(Reach.Boxes(map));
        // What lies inside a thing on purpose may be only to look at; whoever has lines there is looked for with the scripts.
        foreach (var spot in map.Spots.Values)
            if (!reach.Near(spot) && !(map.Keys.TryGetValue(spot.Key, out var key) && key.Within)) problems.Add(map.File, 0, $"nobody can reach {spot.Name} at {spot.X},{spot.Y}");
    }
}
