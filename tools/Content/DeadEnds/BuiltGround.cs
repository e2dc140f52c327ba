using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Content.DeadEnds;

/// <summary>The ground of a map as its built files tell the game: a terrain class, a height and perhaps a belt for each cell.</summary>
public sealed class BuiltGround
{
    const int ClassesBegin = 123;

    readonly byte[] classes, heights;
    readonly byte[]? monsters;
    readonly sbyte[] belts;

    public int Width { get; }
    public int Height { get; }

    /// <param name="content">the folder into which the content was built</param>
    public BuiltGround(Source source, string content, int map)
    {
        byte[] read(string layer) => File.ReadAllBytes(Path.Combine(content, "data", MapFileWriter.Stems[map] + layer));
        byte[] tiles = read("_mp.bin"), overlays = read("_1_mp.bin"), classOf = read("_cel_mp.bin"), levels = read("(HIGH)_1_mp.bin");
        (Width, Height) = (tiles[0] | tiles[1] << 8, tiles[2] | tiles[3] << 8);
        (classes, heights, belts) = (new byte[Width * Height], new byte[Width * Height], new sbyte[Width * Height]);
        var ways = BeltTiles(TileSetSource.Read(source, TileSetSource.FileOf(source, map)!, new Problems()));
        for (var cell = 0; cell < classes.Length; cell++)
        {
            int tile = tiles[4 + 2 * cell] | tiles[5 + 2 * cell] << 8, over = overlays[4 + cell];
            classes[cell] = ClassOf(tile);
            // What stands on open ground or in the sea decides in its place.
            if (over != TileSheets.None && (classes[cell] == 3 || Reach.Walkable(classes[cell]))) classes[cell] = ClassOf(TileSheets.FirstOverlay + over);
            heights[cell] = (byte)(levels[2 + cell / 2] >> (cell % 2 == 0 ? 4 : 0) & 15);
            belts[cell] = (sbyte)(ways.TryGetValue(tile, out var way) || ways.TryGetValue(~over, out way) ? way : -1);
        }
        if (MapFileWriter.HasEncounters(map)) monsters = read("(MON)_ms_mp.bin");
        byte ClassOf(int tile) => ClassesBegin + tile < classOf.Length ? classOf[ClassesBegin + tile] : (byte)MapComposer.Solid;
    }

    /// <summary>The tiles that carry whoever steps on them, grounds and, as complements, gusts. The game knows them by their fixed numbers.</summary>
    static Dictionary<int, int> BeltTiles(TileSetSource set)
    {
        string[] ways = ["right", "up", "left", "down"];
        return set.FixedBase.Select(tile => (tile.Key, Way: Array.IndexOf(ways, tile.Value.Ground.Replace("go", "", StringComparison.Ordinal))))
            .Concat(set.Things.Values.Where(thing => thing.Recipe == "gust")
                .SelectMany(gust => gust.Pins.Select(pin => (~pin, Way: Array.FindIndex(ways, way => gust.Traits.Contains($"way={way}"))))))
            .Where(tile => tile.Way >= 0).ToDictionary();
    }

    public int ClassAt(int x, int y) => classes[y * Width + x];
    public int LevelAt(int x, int y) => heights[y * Width + x];

    /// <summary>Whether monsters come by chance.</summary>
    public bool IsWild(int x, int y) => monsters?[4 + y * Width + x] is < 255;

    /// <summary>Where the belt of a cell runs, in the order of <see cref="MapChecks.Steps"/>; -1 for none.</summary>
    public int BeltAt(int x, int y) => belts[y * Width + x];
}
