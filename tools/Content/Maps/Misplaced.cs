using SkiaSharp;
using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>Finds what stands or hangs where nothing can: houses on walls and in rivers, pictures above a wall or behind a hearth, and water that nobody sees. Worlds are too small to tell.</summary>
sealed class Misplaced(MapSource map, TileSetSource set, MapCell[,] cells, IReadOnlyDictionary<string, Thing> made, Func<string, SKBitmap> piece, Problems problems)
{
    /// <summary>How much of what hangs on a wall may lie behind what hangs there, too.</summary>
    const float Most = 0.15f;

    public void Check(IEnumerable<Stood> things)
    {
        if (set.IsWorld) return;
        CheckNarrowGround();
        var all = things.Where(t => t.Thing.Length > 0 && At(t.X, t.Y) != null).ToLookup(Hangs);
        var hung = all[true].SelectMany(Cells).Select(c => (c.Cell, c.Piece)).ToHashSet();
        foreach (var thing in all[true])
        {
            if (Body(thing).Any(c => IsTop(c.Cell))) Report(thing, "hangs above its wall");
            if (Hidden(thing, hung) is { Share: > Most } hidden) Report(thing, $"hangs behind {hidden.By}");
        }
        foreach (var thing in all[false].Where(t => At(t.X, t.Y)! is { Wall: null } foot && !IsWater(foot)))
            if (Body(thing).Any(c => IsTop(c.Cell))) Report(thing, "stands on a wall");
            else if (Body(thing).Any(c => IsWater(c.Cell))) Report(thing, "stands in the water");
    }

    /// <summary>Ground that blocks, and the top of rock, show only where four of their cells meet: a strip of one cell is an invisible wall.</summary>
    void CheckNarrowGround()
    {
        foreach (var area in map.Areas)
            for (var y = area.Y; y < area.Y + area.Height; y++)
                for (var x = area.X; x < area.X + area.Width; x++)
                    if (At(x, y) is { Front: null } cell && set.Grounds[cell.Own] is { Reach: < 1 } ground && (cell.Wall != null || ground.Class != 0)
                        && cell.Ground.A != cell.Own && cell.Ground.B != cell.Own && cell.Ground.C != cell.Own && cell.Ground.D != cell.Own)
                        problems.Add(map.File, area.Line + y - area.Y, $"{cell.Wall?.Name ?? ground.Name} at {x},{y} is too narrow to be seen, but not to be in the way");
    }

    bool Hangs(Stood thing) => At(thing.X, thing.Y)?.Wall is { } wall && WallPaints.FillsCell(wall) && made[thing.Thing].Facade;

    MapCell? At(int x, int y) => x >= 0 && y >= 0 && x < cells.GetLength(0) && y < cells.GetLength(1) && !cells[x, y].Empty ? cells[x, y] : null;

    static bool IsTop(MapCell cell) => cell.Wall != null && cell.Front == null;
    bool IsWater(MapCell cell) => cell.Wall == null && set.Grounds[cell.Own] is { Paint: "water", Class: not 0 };

    /// <summary>The cells of a thing, with the kind of each.</summary>
    IEnumerable<(MapCell Cell, char Kind, string Piece)> Cells(Stood thing)
    {
        var rows = made[thing.Thing].Cells;
        var (left, top) = ThingPainter.Anchor(made[thing.Thing]);
        for (var row = 0; row < rows.Length; row++)
            for (var column = 0; column < rows[row].Length; column++)
                if (At(thing.X + column - left, thing.Y + row - top) is { } cell) yield return (cell, rows[row][column], $"{thing.Thing}:{column}:{row}");
    }

    IEnumerable<(MapCell Cell, char Kind, string Piece)> Body(Stood thing) => Cells(thing).Where(c => c.Kind is '#' or 'A');

    /// <summary>How much of a thing is hidden by what else hangs on its wall, and by what.</summary>
    (float Share, string By) Hidden(Stood thing, HashSet<(MapCell, string)> hung)
    {
        int all = 0, hidden = 0;
        var by = "";
        foreach (var (cell, kind, name) in Cells(thing))
        {
            if (cell.Wall == null || kind is '.' or '_') continue;
            var stack = cell.Under.Concat(cell.Over).ToList();
            var before = stack.Skip(stack.IndexOf(name) + 1).Where(p => hung.Contains((cell, p))).ToList();
            var own = piece(name);
            for (var y = 1; y < own.Height; y += 3)
                for (var x = 1; x < own.Width; x += 3)
                {
                    if (own.GetPixel(x, y).Alpha < 128) continue;
                    all++;
                    if (before.FirstOrDefault(p => piece(p).GetPixel(x, y).Alpha > 128) is not { } other) continue;
                    hidden++;
                    by = other.Split(':')[0];
                }
        }
        return (all == 0 ? 0 : (float)hidden / all, by);
    }

    void Report(Stood thing, string what)
    {
        var area = map.Areas.First(a => a.Has(thing.X, thing.Y));
        problems.Add(map.File, area.Line + thing.Y - area.Y, $"{thing.Thing} at {thing.X},{thing.Y} {what}");
    }
}
