using SkiaSharp;
using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>Finds people and treasure behind what stands before them: the crown of a tree, the head of a lamp.</summary>
static class HiddenSpots
{
    /// <summary>
    /// Where somebody's body and a box of treasure are within their cells, and how much of them may be hidden. Treasure may be a find,
    /// but what one sees of it must be a box.
    /// </summary>
    static readonly SKRectI body = new(14, 4, 46, 56), box = new(9, 20, 51, 56);
    const float Most = 0.3f, MostOfChest = 0.4f;

    /// <param name="piece">picture of a part of a thing, as the stacks of the cells name it</param>
    public static void Check(MapSource map, MapCell[,] cells, IReadOnlySet<string> clear, Func<string, SKBitmap> piece, Problems problems)
    {
        foreach (var spot in map.Spots.Values)
        {
            if (map.Keys.TryGetValue(spot.Key, out var key) && key.Within) continue;
            var before = cells[spot.X, spot.Y].Over.Where(name => !clear.Contains(name.Split(':')[0])).ToList();
            if (before.Count == 0) continue;
            var (what, most) = spot.Name.StartsWith("chest.", StringComparison.Ordinal) ? (box, MostOfChest) : (body, Most);
            var pictures = before.ConvertAll(name => piece(name));
            var hidden = 0;
            for (var y = what.Top; y < what.Bottom; y++)
                for (var x = what.Left; x < what.Right; x++)
                    if (pictures.Exists(p => p.GetPixel(x, y).Alpha > 128)) hidden++;
            var share = (float)hidden / (what.Width * what.Height);
            if (share > most)
                problems.Add(map.File, 0, $"{spot.Name} at {spot.X},{spot.Y} is hidden behind {before[^1].Split(':')[0]}: move one of them, or write \"within\" if it is meant");
        }
    }
}
