using System.Collections.Concurrent;
using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>The named places of a map, for everybody who puts people, chests, doors and events there.</summary>
public static class MapPlaces
{
    static readonly ConcurrentDictionary<string, MapSource> known = new();

    /// <summary>Spots of a map by name; empty when the map has no source yet. Mistakes in the source are reported by the map's own step.</summary>
    public static IReadOnlyDictionary<string, Spot> Of(Source source, int map) => Read(source, map)?.Spots ?? [];

    /// <summary>Where a thing without a name stands.</summary>
    public static IEnumerable<Spot> Unnamed(Source source, int map, string thing) => Read(source, map)?.Unnamed(thing) ?? [];

    /// <summary>Whether a cell is nothing but the ground of its area.</summary>
    public static bool IsBare(Source source, int map, int x, int y) =>
        Read(source, map)?.IsBare(x, y) == true;

    static MapSource? Read(Source source, int map) =>
        MapSource.FileOf(source, map) is { } file ? known.GetOrAdd(source.FullPath(file), _ => MapSource.Read(source, file, new Problems())) : null;
}
