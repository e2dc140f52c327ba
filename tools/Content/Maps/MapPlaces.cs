using System.Collections.Concurrent;
using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>The named places of a map, for everybody who puts people, chests, doors and events there.</summary>
public static class MapPlaces
{
    static readonly ConcurrentDictionary<string, IReadOnlyDictionary<string, Spot>> known = new();

    /// <summary>Spots of a map by name; empty when the map has no source yet. Mistakes in the source are reported by the map's own step.</summary>
    public static IReadOnlyDictionary<string, Spot> Of(Source source, int map)
    {
        var file = MapSource.FileOf(source, map);
        return file == null ? new Dictionary<string, Spot>() : known.GetOrAdd(source.FullPath(file), _ => MapSource.Read(source, file, new Problems()).Spots);
    }
}
