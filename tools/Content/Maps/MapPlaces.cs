using System.Collections.Concurrent;
using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>The named places of a map, for everybody who puts people, chests, doors and events there.</summary>
public static class MapPlaces
{
    static readonly ConcurrentDictionary<string, MapSource> known = new();
    static readonly ConcurrentDictionary<string, TileSetSource> sets = new();

    /// <summary>Spots of a map by name; empty when the map has no source yet. Mistakes in the source are reported by the map's own step.</summary>
    public static IReadOnlyDictionary<string, Spot> Of(Source source, int map) => Read(source, map)?.Spots ?? [];

    /// <summary>Where a thing without a name stands.</summary>
    public static IEnumerable<Spot> Unnamed(Source source, int map, string thing) => Read(source, map)?.Unnamed(thing) ?? [];

    /// <summary>Whether a cell is nothing but ground.</summary>
    public static bool IsBare(Source source, int map, int x, int y)
    {
        if (Read(source, map) is not { } plan || SetOf(source, map) is not { } set) return false;
        var cell = plan.At(x, y);
        return cell == '.' || (plan.Keys.GetValueOrDefault(cell) ?? set.Keys.GetValueOrDefault(cell))?.Parts.All(part => set.GroundNumber(part) >= 0) == true;
    }

    /// <summary>A place with all the ground that the thing on it takes up, as far as this is a rectangle.</summary>
    public static Spot Whole(Source source, int map, Spot spot)
    {
        if (Read(source, map) is not { } plan || !plan.Keys.TryGetValue(spot.Key, out var key) || SetOf(source, map) is not { } set) return spot;
        // One walks into the cell of a gate, and over the rug on which something stands.
        if (key.Parts.Select(set.Things.GetValueOrDefault).OfType<ThingSource>().Select(thing => ThingPainter.Make(thing.Recipe, thing.Traits).Cells)
            .FirstOrDefault(own => own.Any(row => row.Contains('A'))) is not { } cells) return spot;
        var (x, y) = ThingPainter.Anchor(cells);
        int left = x, right = x, top = y;
        while (left > 0 && IsSolid(cells[y][left - 1])) left--;
        while (right + 1 < cells[y].Length && IsSolid(cells[y][right + 1])) right++;
        while (top > 0 && cells[top - 1][left..(right + 1)].All(IsSolid)) top--;
        return spot with { X = spot.X - x + left, Y = spot.Y - y + top, Width = spot.Width + right - left, Height = spot.Height + y - top };
    }

    static bool IsSolid(char kind) => kind is '#' or 'A' or 'O';

    static TileSetSource? SetOf(Source source, int map) =>
        TileSetSource.FileOf(source, map) is { } file ? sets.GetOrAdd(source.FullPath(file), _ => TileSetSource.Read(source, file, new Problems())) : null;

    static MapSource? Read(Source source, int map) =>
        MapSource.FileOf(source, map) is { } file ? known.GetOrAdd(source.FullPath(file), _ => MapSource.Read(source, file, new Problems())) : null;
}
