/*
 * Measures and picks apart sets of map cells without changing them, with rectangles that leave out
 * their right and bottom edges, as Cells walks them and Opened and Largest build them.
 */
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>Shapes made of cells: what they hold, and where they end.</summary>
static class CellShapes
{
    public static IEnumerable<(int X, int Y)> Cells(SKRectI room)
    {
        for (var y = room.Top; y < room.Bottom; y++)
            for (var x = room.Left; x < room.Right; x++) yield return (x, y);
    }

    /// <summary>
    /// Topmost first, then leftmost: (5, 1) comes before (0, 2). The empty set is caught
    /// beforehand, because MinBy would throw on it.
    /// </summary>
    public static (int X, int Y)? First(HashSet<(int X, int Y)> cells) => cells.Count == 0 ? null : cells.MinBy(c => (c.Y, c.X));

    public static HashSet<(int X, int Y)> Connected(HashSet<(int X, int Y)> within, int x, int y, Func<int, int, bool> belongs)
    {
        // The start is taken without a test, so it is in the result even if it does not belong.
        // Add fails for a cell already found, which keeps the walk from going round in circles.
        var found = new HashSet<(int X, int Y)> { (x, y) };
        var open = new Stack<(int X, int Y)>(found);
        while (open.TryPop(out var at))
            foreach (var next in ((int X, int Y)[])[(at.X + 1, at.Y), (at.X - 1, at.Y), (at.X, at.Y + 1), (at.X, at.Y - 1)])
                if (within.Contains(next) && belongs(next.X, next.Y) && found.Add(next)) open.Push(next);
        return found;
    }

    /// <summary>The cells that lie in some square of this size.</summary>
    public static HashSet<(int X, int Y)> Opened(HashSet<(int X, int Y)> cells, int size) =>
        [.. cells.Select(c => new SKRectI(c.X, c.Y, c.X + size, c.Y + size)).Where(s => Cells(s).All(cells.Contains)).SelectMany(Cells)];

    /// <summary>The largest rectangle of cells; of equal ones the upper left.</summary>
    public static SKRectI Largest(HashSet<(int X, int Y)> cells)
    {
        var best = SKRectI.Empty;
        foreach (var (x, y) in cells.OrderBy(c => (c.Y, c.X)))
        {
            var wide = int.MaxValue;
            for (var high = 1; cells.Contains((x, y + high - 1)); high++)
            {
                var run = 0;
                while (run < wide && cells.Contains((x + run, y + high - 1))) run++;
                // A row never counts as wider than those above it. With rows 4, 4 and 1 wide below
                // a corner the areas are 4, 8 and 3, so the first two rows win.
                wide = run;
                if (wide * high > best.Width * best.Height) best = new SKRectI(x, y, x + wide, y + high);
            }
        }
        return best;
    }

    public static SKPath Outline(HashSet<(int X, int Y)> cells)
    {
        using var region = new SKRegion();
        foreach (var (x, y) in cells) region.Op(new SKRectI(x, y, x + 1, y + 1), SKRegionOperation.Union);
        // Edges between neighbours vanish in the union, so only the border remains, in units of
        // cells. The caller owns the path.
        return region.GetBoundaryPath();
    }

    public static float MidX(this SKRectI room) => (room.Left + room.Right) / 2f;
    public static float MidY(this SKRectI room) => (room.Top + room.Bottom) / 2f;
}
