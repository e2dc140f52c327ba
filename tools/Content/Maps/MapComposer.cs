using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>What one cell of a map shows and is. Stacks list pieces "thing:column:row" from back to front.</summary>
public sealed class MapCell
{
    public GroundLook Ground;
    public FrontLook? Front;
    public readonly List<string> Under = [], Over = [];
    public int GroundClass, Class, Level = 1, Encounters = 255;
    public bool Empty = true;

    /// <summary>Number of the ground that the plan names, and the wall or wood that stands on it.</summary>
    public int Own;
    public Wall? Wall;
    public bool Wooded;
}

/// <summary>A thing where it stands, by the cell of its key on the whole map.</summary>
public readonly record struct Stood(string Thing, int X, int Y, bool Shines);

/// <summary>Turns the drawn plans of a map into cells: grounds with their corners, wall fronts, and the pieces of things.</summary>
/// <param name="thrift">0 for all variety; each step more asks for fewer tiles, until the map fits its sheet</param>
public sealed class MapComposer(MapSource map, TileSetSource set, IReadOnlyDictionary<string, string[]> thingCells, Problems problems, int thrift = 0)
{
    public const int Solid = 22;

    /// <summary>Piece that darkens the ground below a wall.</summary>
    public const string WallShade = "wall shade:0:0";

    /// <summary>Clear piece that makes a cell solid, so that its ground needs no second tile.</summary>
    public const string Blocker = "blocker:0:0";

    readonly int width = map.Width, height = map.Height;
    public MapCell[,] Cells { get; } = Fresh(map.Width, map.Height);

    /// <summary>Things with light that falls on the ground.</summary>
    public IReadOnlySet<string> Lights { get; init; } = new HashSet<string>();

    /// <summary>All things and the cells that shine without one, thing "".</summary>
    public List<Stood> Things { get; } = [];

    static MapCell[,] Fresh(int width, int height)
    {
        var cells = new MapCell[width, height];
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++) cells[x, y] = new MapCell { Class = Solid };
        return cells;
    }

    public void Compose()
    {
        foreach (var area in map.Areas) new AreaComposer(this, area).Compose();
    }

    /// <summary>The ground of an area; rooms on the first floor of the set take all its floors in turn.</summary>
    internal string FloorOf(Area area)
    {
        if (set.Floors.Length == 0 || area.Ground != set.Floors[0]) return area.Ground;
        var alike = map.Areas.Where(a => a.Ground == area.Ground).ToList();
        return set.Floors[alike.IndexOf(area) % set.Floors.Length];
    }

    internal Key? Meaning(char c) => map.Keys.TryGetValue(c, out var key) || set.Keys.TryGetValue(c, out key) ? key : null;

    internal int? MonstersAt(int x, int y)
    {
        for (var i = map.Zones.Count - 1; i >= 0; i--)
        {
            var zone = map.Zones[i];
            if (x >= zone.Left && x <= zone.Right && y >= zone.Top && y <= zone.Bottom) return zone.Area;
        }
        return null;
    }

    /// <summary>Shades of a ground that the sheet has room for.</summary>
    internal int ShadesOf(Ground ground) => Math.Min(ground.Shades, 3 - Math.Min(thrift, 2));

    internal bool IsThriftiest => thrift > 2;
    internal TileSetSource Set => set;
    internal IReadOnlyDictionary<string, string[]> ThingCells => thingCells;
    internal void Problem(int line, string text) => problems.Add(map.File, line, text);
}
