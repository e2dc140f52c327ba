using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>Finds shafts of light, through a window or leaves, that end in a bright pool where no ground is.</summary>
static class FallingLight
{
    public static void Check(MapSource map, MapCell[,] cells, TileSetSource set, IReadOnlyDictionary<string, Thing> made, IEnumerable<Stood> things, Problems problems)
    {
        foreach (var stood in things)
        {
            if (!made.TryGetValue(stood.Thing, out var thing) || thing.Shaft is not { } shaft) continue;
            int x = (int)MathF.Floor(stood.X + 0.5f + thing.ShiftX + shaft.X), y = (int)MathF.Floor(stood.Y + 1 - thing.Lift / GroundNoise.Size + shaft.Y);
            if (map.Areas.Any(a => a.Has(x, y)) && cells[x, y] is { Empty: false, Wall: null } cell && set.Voids(cell.Ground) > 0)
                problems.Add(map.File, 0, $"the light of {stood.Thing} at {stood.X},{stood.Y} falls on nothing: move it to where there is ground");
        }
    }
}
