using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Finds things whose picture is larger than their cells: there it ends in a straight line, as if cut with scissors.</summary>
sealed class CutOff(MapSource map, MapCell[,] cells, IReadOnlyDictionary<string, Thing> made, Func<string, SKBitmap> piece, Problems problems)
{
    /// <summary>Pixels by which a shape must go on behind the edge, and how long the straight line must be, before anybody sees it.</summary>
    const int Beyond = 3, Long = 4;
    const int Size = GroundNoise.Size;

    static readonly string[] sides = ["right", "top", "left", "foot"];

    readonly Dictionary<string, Photograph> shapes = [];
    readonly Dictionary<(string Piece, int Side), int[]> crossings = [];

    public void Check(IEnumerable<Stood> things)
    {
        var found = new HashSet<(string, int)>();
        foreach (var stood in things.Where(s => made.TryGetValue(s.Thing, out var thing) && thing.Figure.Shapes.Count > 0))
        {
            var thing = made[stood.Thing];
            var (anchorX, anchorY) = ThingPainter.Anchor(thing);
            for (var row = 0; row < thing.Cells.Length; row++)
                for (var column = 0; column < thing.Cells[row].Length; column++)
                    for (var side = 0; side < sides.Length; side++)
                        if (IsCut(stood, column, row, stood.X + column - anchorX, stood.Y + row - anchorY, side) && found.Add((stood.Thing, side)))
                            problems.Add(map.File, 0, $"{stood.Thing} at {stood.X},{stood.Y} is cut off straight at its {sides[side]}: give it more cells, or make it smaller");
        }
    }

    /// <summary>Does a thing's picture end with a side of one of its cells, in plain view?</summary>
    bool IsCut(Stood stood, int column, int row, int x, int y, int side)
    {
        var (dx, dy) = MapChecks.Steps[side];
        string own = $"{stood.Thing}:{column}:{row}", next = $"{stood.Thing}:{column + dx}:{row + dy}";
        // The view ends with the area, and whatever is drawn there may end with it.
        if (map.Areas.FirstOrDefault(a => a.Has(x, y)) is not { } area || !area.Has(x + dx, y + dy)) return false;
        MapCell here = cells[x, y], there = cells[x + dx, y + dy];
        if (Has(there, next) || !Has(here, own)) return false;
        var thing = made[stood.Thing];
        if (thing.Joins.X * dx + thing.Joins.Y * dy != 0) return false;
        // What belongs to a wall begins and ends with it: a flue, ivy, the mouth of a cave.
        if (dy != 0 && IsOnWall(stood) && here.Front != null && there.Front == null) return false;
        var crossing = Crossing(thing, own, column, row, side);
        if (crossing.Length < Long) return false;
        var before = here.Under.Concat(here.Over).SkipWhile(name => name != own).Skip(1).Select(piece).ToList();
        var beside = there.Under.Concat(there.Over).Select(piece).ToList();
        int run = 0, last = -2;
        foreach (var i in crossing)
        {
            var (px, py) = Pixel(side, i);
            if (Covers(before, thing, px, py) || Covers(beside, thing, (px + dx + Size) % Size, (py + dy + Size) % Size)) continue;
            run = i == last + 1 ? run + 1 : 1;
            last = i;
            if (run >= Long) return true;
        }
        return false;
    }

    static bool Has(MapCell cell, string name) => cell.Under.Contains(name) || cell.Over.Contains(name);

    bool IsOnWall(Stood stood) => stood.X >= 0 && stood.Y >= 0 && stood.X < cells.GetLength(0) && stood.Y < cells.GetLength(1) && cells[stood.X, stood.Y].Wall != null;

    static bool Covers(List<SKBitmap> pictures, Thing thing, int x, int y) => pictures.Exists(p => IsThere(p, thing, x, y));

    /// <summary>Shadows and light on the ground are no part of a thing's shape.</summary>
    static bool IsThere(SKBitmap picture, Thing thing, int x, int y) => picture.GetPixel(x, y).Alpha > 200 * thing.Clear;

    static (int X, int Y) Pixel(int side, int i) => side switch { 0 => (Size - 1, i), 1 => (i, 0), 2 => (0, i), _ => (i, Size - 1) };

    /// <summary>Where along the side of a cell the thing goes on behind it.</summary>
    int[] Crossing(Thing thing, string name, int column, int row, int side)
    {
        if (crossings.TryGetValue((name, side), out var known)) return known;
        var picture = piece(name);
        var (dx, dy) = MapChecks.Steps[side];
        return crossings[(name, side)] = [.. Enumerable.Range(0, Size).Where(i =>
        {
            var (x, y) = Pixel(side, i);
            return IsThere(picture, thing, x, y) && Shape(thing, name.Split(':')[0]).Shows(column * Size + x + (dx + 1) * Beyond, row * Size + y + (dy + 1) * Beyond);
        })];
    }

    /// <summary>The thing with a little room around the cells in which it is painted.</summary>
    Photograph Shape(Thing thing, string name)
    {
        if (shapes.TryGetValue(name, out var known)) return known;
        var view = ThingPainter.ViewOf(thing);
        return shapes[name] = new Photograph(thing.Figure, view with
        {
            Width = view.Width + 2 * Beyond, Height = view.Height + 2 * Beyond, FootX = view.FootX + Beyond, FootY = view.FootY + Beyond, Samples = 1, Outline = 0,
        }, shapeOnly: true);
    }
}
