namespace Velmoria.Content.Maps;

/// <summary>Where the party can get to on a map, from all its ways in, when some cells are taken by somebody.</summary>
/// <param name="classOf">terrain class of a cell</param>
public sealed class Reach(MapSource map, Func<int, int, int> classOf)
{
    readonly bool[,] seen = new bool[map.Width, map.Height];

    /// <summary>The grounds that carry whoever steps on them, in the order of <see cref="MapChecks.Steps"/>.</summary>
    static readonly string[] beltGrounds = ["goright", "goup", "goleft", "godown"];

    /// <summary>Where the belt of a cell runs. Nobody stays on one, or walks across it.</summary>
    readonly Dictionary<(int X, int Y), (int X, int Y)> belts =
        (from way in Enumerable.Range(0, 4) from row in map.Unnamed(beltGrounds[way]) from x in Enumerable.Range(row.X, row.Width) select ((x, row.Y), MapChecks.Steps[way])).ToDictionary();

    public static bool Walkable(int isClass) => isClass is 0 or 2 or >= 4 and <= 7 or 23;

    /// <summary>Treasure boxes stand in the way for ever, opened or not.</summary>
    public static IEnumerable<(int X, int Y)> Boxes(MapSource map) => map.Spots.Values.Where(s => s.Name.StartsWith("chest.", StringComparison.Ordinal)).Select(s => (s.X, s.Y));

    /// <summary>Spots at which the party can come onto the map.</summary>
    public static List<Spot> Entries(MapSource map) =>
        [.. map.Spots.Values.Where(s => s.Name == "start" || s.Name.StartsWith("world", StringComparison.Ordinal) || map.Arrivals.Contains(s.Name))];

    public bool IsFloor(int x, int y) => x >= 0 && y >= 0 && x < map.Width && y < map.Height && Walkable(classOf(x, y));

    public bool Seen(int x, int y) => x >= 0 && y >= 0 && x < map.Width && y < map.Height && seen[x, y];

    bool Stands(int x, int y) => Seen(x, y) && !belts.ContainsKey((x, y));

    /// <summary>Whether one can stand on a spot or beside it; a larger "far" looks across a counter.</summary>
    public bool Near(Spot spot, int far = 1)
    {
        for (var x = spot.X; x < spot.X + spot.Width; x++)
            for (var y = spot.Y; y < spot.Y + spot.Height; y++)
                if (Seen(x, y) || MapChecks.Steps.Any(s => Enumerable.Range(1, far).Any(d => Stands(x + s.X * d, y + s.Y * d)))) return true;
        return false;
    }

    public Reach From(IEnumerable<(int X, int Y)> taken)
    {
        var blocked = taken.ToHashSet();
        var open = new Queue<(int X, int Y)>();
        void Visit(int x, int y)
        {
            if (x < 0 || y < 0 || x >= map.Width || y >= map.Height || seen[x, y] || blocked.Contains((x, y))) return;
            // On a world map a ship carries the party further, elsewhere what lies over a hole with a name.
            var isClass = classOf(x, y);
            var crossed = isClass == 3 && (map.Number < 4 || map.Spots.Values.Any(s => x >= s.X && y >= s.Y && x < s.X + s.Width && y < s.Y + s.Height));
            if (!crossed && !Walkable(isClass)) return;
            seen[x, y] = true;
            open.Enqueue((x, y));
        }
        foreach (var start in Entries(map)) Visit(start.X, start.Y);
        var ways = map.Warps.Where(w => map.Spots.ContainsKey(w.From) && map.Spots.ContainsKey(w.To))
            .SelectMany(w => w.Back ? new[] { (map.Spots[w.From], map.Spots[w.To]), (map.Spots[w.To], map.Spots[w.From]) } : [(map.Spots[w.From], map.Spots[w.To])]).ToList();
        while (open.TryDequeue(out var at))
        {
            foreach (var (dx, dy) in belts.TryGetValue(at, out var carried) ? [carried] : MapChecks.Steps) Visit(at.X + dx, at.Y + dy);
            foreach (var (from, to) in ways)
                if (from.Facing >= 0 && at.X >= from.X && at.Y >= from.Y && at.X < from.X + from.Width && at.Y < from.Y + from.Height)
                {
                    var (x, y) = MapChecks.Arrival(from, to);
                    Visit(x, y);
                }
        }
        return this;
    }
}
