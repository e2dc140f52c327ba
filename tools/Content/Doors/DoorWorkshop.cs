using System.Text;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Content.Doors;

/// <summary>Tells the game where a door is drawn, so that one hears it: in the houses of towns and in gates, not in caves, arches and stairs.</summary>
public sealed class DoorWorkshop : IWorkshop
{
    const int Worlds = 4;

    /// <summary>Things that one walks into without opening anything.</summary>
    static readonly string[] open = ["mouth", "passage", "oldarch", "stonearch", "emptyframe", "stairs", "treestair", "arena"];

    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        var maps = MapSource.Files(source).Where(map => int.TryParse(Path.GetFileName(map)[..3], out var number) && number >= Worlds).ToArray();
        var sets = maps.Select(map => TileSetSource.FileOf(source, Number(map))).OfType<string>().SelectMany(set => TileSetSource.Parts(source, set)).Distinct();
        yield return new Step("doors", [.. maps, .. sets], ["Doors"], bench => bench.Write("sounds/doors.txt", Encoding.UTF8.GetBytes(string.Concat(maps.SelectMany(map => Of(bench.Source, map))))));
    }

    static int Number(string map) => int.Parse(Path.GetFileName(map)[..3]);

    /// <summary>A line for each: the map and the cell. The maps' own steps report their mistakes.</summary>
    static IEnumerable<string> Of(Source source, string file)
    {
        if (TileSetSource.FileOf(source, Number(file)) is not { } tiles) return [];
        var set = TileSetSource.Read(source, tiles, new Problems());
        var map = MapSource.Read(source, file, new Problems());
        bool IsDoor(string part) => set.Things.TryGetValue(part, out var thing) && !open.Contains(thing.Recipe) && LeadsIn(ThingPainter.Make(thing.Recipe, thing.Traits).Cells);
        return map.Spots.Values.Where(spot => map.Keys.TryGetValue(spot.Key, out var key) && key.Parts.Any(IsDoor))
            .Select(spot => $"{map.Number} {spot.X} {spot.Y}\n");
    }

    /// <summary>A wall in which the thing's own cell can be entered.</summary>
    static bool LeadsIn(string[] cells) => cells.Any(row => row.Contains('#')) && cells.Any(row => row.AsSpan().ContainsAny('a', 'b'));
}
