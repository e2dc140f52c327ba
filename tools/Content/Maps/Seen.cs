using System.Globalization;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>
/// Tells the game which thing one sees where: a house stands on the cell of its door, and whoever clicks its roof means that. Where nobody can walk, the
/// whole cell belongs to what bars the way.
/// </summary>
sealed class Seen(IReadOnlyDictionary<string, string[]> thingCells, Func<string, SKBitmap> piece)
{
    /// <summary>So many points to each side of a quarter of a cell are looked at, and so many of all have to show a thing.</summary>
    const int Points = 10, Least = 20;
    const int Quarter = GroundNoise.Size / 2, Apart = Quarter / Points;

    readonly Dictionary<(string Stack, int Right, int Down), (int X, int Y)?> known = [];

    /// <summary>For each quarter of a cell, column and row, where the thing stands that fills most of it; 0,0 without one.</summary>
    public (int X, int Y)[,] In(MapCell[,] cells)
    {
        var seen = new (int, int)[2 * cells.GetLength(0), 2 * cells.GetLength(1)];
        for (var x = 0; x < seen.GetLength(0); x++)
            for (var y = 0; y < seen.GetLength(1); y++)
                if (ToKey(cells[x / 2, y / 2], x % 2, y % 2) is var (dx, dy) && x / 2 + dx >= 0 && y / 2 + dy >= 0) seen[x, y] = (x / 2 + dx, y / 2 + dy);
        return seen;
    }

    /// <summary>From a cell to that of the thing which fills most of one of its quarters.</summary>
    (int X, int Y)? ToKey(MapCell cell, int right, int down)
    {
        var stack = cell.Under.Concat(cell.Over).Where(name => name != MapComposer.WallShade).ToList();
        var key = (string.Join(' ', stack), right, down);
        if (known.TryGetValue(key, out var found)) return found;
        var (pictures, parts) = (stack.ConvertAll(name => piece(name)), stack.ConvertAll(Part));
        var most = Enumerable.Range(0, Points * Points)
            .Select(i => pictures.FindLastIndex(p => p.GetPixel(right * Quarter + i % Points * Apart, down * Quarter + i / Points * Apart).Alpha > 128))
            .Where(front => front >= 0).GroupBy(front => parts[front].ToKey).MaxBy(thing => thing.Count());
        return known[key] = most?.Count() >= Least ? most.Key : parts.Where(part => part.Kind is '#' or 'A').Select(part => ((int, int)?)part.ToKey).FirstOrDefault();
    }

    /// <summary>What a piece "thing:column:row" is in the cells of its thing, and how far the key's cell lies from there.</summary>
    (char Kind, (int X, int Y) ToKey) Part(string name)
    {
        var words = name.Split(':');
        var (cells, column, row) = (thingCells[words[0]], int.Parse(words[1], CultureInfo.InvariantCulture), int.Parse(words[2], CultureInfo.InvariantCulture));
        var (x, y) = ThingPainter.Anchor(cells);
        return (cells[row][column], (x - column, y - row));
    }
}
