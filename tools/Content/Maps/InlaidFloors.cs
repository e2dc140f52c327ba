using System.Numerics;
using SkiaSharp;
using static Velmoria.Content.Maps.CellShapes;

namespace Velmoria.Content.Maps;

// Floors: a frieze along the walls, and figures where there is room for them.
sealed partial class Inlays
{
    void LayFloors(Area area)
    {
        // In a cave only what is paved counts; in a paved hall also the snow that lies there.
        var isCave = built.Set.Grounds[built.Set.GroundNumber(area.Ground)].Reach < 1 && !built.Set.Inlays.ContainsKey(area.Ground);
        var left = Plan(area, cell => IsOpen(cell) && built.Set.Grounds[cell.Own] is { Hidden: false, IsVoid: false } ground && (!isCave || ground.Reach >= 1));
        while (First(left) is var (x, y))
        {
            var room = Connected(left, x, y, (_, _) => true);
            left.ExceptWith(room);
            foreach (var (name, (figure, colors)) in built.Set.Inlays)
            {
                var own = built.Set.GroundNumber(name);
                var floor = new HashSet<(int X, int Y)>(room.Where(c => cells[c.X, c.Y] is var cell && cell.Own == own && cell.Ground.IsPure && cell.Ground.A == own));
                // Pools of ice and the like have a frieze of their own, which ends where they do.
                if (name != area.Ground && !built.Set.Inlays.ContainsKey(area.Ground))
                    while (First(floor) is var (px, py))
                    {
                        var pool = Connected(floor, px, py, (_, _) => true);
                        floor.ExceptWith(pool);
                        Pave(pool, pool, built.Set.Grounds[own], figure, colors);
                    }
                else if (floor.Count > 0) Pave(room, floor, built.Set.Grounds[own], figure, colors);
            }
        }
    }

    void Pave(HashSet<(int X, int Y)> room, HashSet<(int X, int Y)> floor, Ground ground, string figure, Vector3[] colors)
    {
        var inks = new Inks(colors[0], Vector3.Lerp(ground.Colors[2], colors[0], 0.3f), Vector3.Lerp(ground.Colors[0], Vector3.One, 0.35f), colors[^1]);
        using var stones = Outline(floor);
        canvas.Save();
        canvas.ClipPath(stones, SKClipOperation.Intersect, false);
        // The stones' own joints and grain show through what is laid into them.
        using var worn = new SKPaint { Color = SKColors.White.WithAlpha(150) };
        canvas.SaveLayer(worn);
        var halls = Opened(room, 4);
        var isCut = ground.Reach >= 1 || ground.Paint == "slabs";
        if (halls.Count > 0 && isCut)
        {
            using var walls = Outline(halls);
            Band(walls, 0.3f, 0.35f, inks.Dark, 0.8f);
            Band(walls, 0.35f, 0.75f, inks.Line, 0.45f);
            Band(walls, 0.75f, 0.8f, inks.Dark, 0.8f);
            Along(halls, 0.55f, 0.75f, (at, corner) => InlayFigures.Lozenge(canvas, at, corner ? 0.17f : 0.12f, inks with { Line = inks.Bright }, 0.9f));
        }
        var ways = new HashSet<(int X, int Y)>(room.Except(halls));
        if (ways.Count > 0 && isCut)
        {
            // Only along its walls: it leads on at both ends.
            using var sides = Outline(ways);
            using var kerb = Outline([.. room, .. ways.SelectMany(Beyond)]);
            canvas.Save();
            canvas.ClipPath(sides, SKClipOperation.Intersect, false);
            Band(kerb, 0.16f, 0.28f, inks.Line, 0.6f);
            canvas.Restore();
        }
        canvas.Restore();
        canvas.SaveLayer(worn);
        foreach (var (at, radius) in Places(halls, floor).Concat(OnWays(ways, floor))) InlayFigures.Rosette(canvas, at, radius, figure, inks, isCut);
        canvas.Restore();
        canvas.Restore();
    }

    /// <summary>The cells beside one that lie outside its area, where a way goes on.</summary>
    IEnumerable<(int X, int Y)> Beyond((int X, int Y) cell)
    {
        var area = map.Areas.First(a => a.Has(cell.X, cell.Y));
        (int X, int Y)[] around = [(cell.X, cell.Y - 1), (cell.X + 1, cell.Y), (cell.X, cell.Y + 1), (cell.X - 1, cell.Y)];
        return around.Where(c => !area.Has(c.X, c.Y));
    }

    /// <summary>Where a floor has room for a figure: in the middle of its hall, or one at each side.</summary>
    List<(SKPoint At, float Radius)> Places(HashSet<(int X, int Y)> hall, HashSet<(int X, int Y)> floor)
    {
        var places = new List<(SKPoint, float)>();
        if (hall.Count == 0) return places;
        var clear = new HashSet<(int X, int Y)>(floor.Where(c => hall.Contains(c) && IsClear(c.X, c.Y)));
        var taken = new HashSet<(int X, int Y)>();
        float twiceAxis = hall.Min(c => c.X) + hall.Max(c => c.X) + 1;
        // At its rim something may stand.
        bool isClear(SKRectI square) => Cells(square).All(c => clear.Contains(c) || floor.Contains(c) && !taken.Contains(c)
            && new Vector2(c.X + 0.5f - square.MidX(), c.Y + 0.5f - square.MidY()).Length() > square.Width / 2f - 0.35f);
        void place(SKRectI square)
        {
            places.Add((new SKPoint(square.MidX(), square.MidY()), square.Width / 2f - 0.3f));
            foreach (var cell in Cells(SKRectI.Inflate(square, 2, 2)))
            {
                clear.Remove(cell);
                taken.Add(cell);
            }
        }
        foreach (var (alone, smallest) in ((bool, int)[])[(false, 4), (true, 5)])
            for (var size = 7; size >= smallest; size--)
            {
                SKRectI squareAt((int X, int Y) corner) => new(corner.X, corner.Y, corner.X + size, corner.Y + size);
                var corners = clear.Where(c => isClear(squareAt(c))).ToHashSet();
                var middles = new List<SKRectI>();
                while (First(corners) is var (x, y))
                {
                    // Of all places in a free part of the floor, its middle.
                    var near = Connected(corners, x, y, (_, _) => true);
                    corners.ExceptWith(near);
                    double midX = near.Average(c => c.X), midY = near.Average(c => c.Y);
                    middles.Add(squareAt(near.MinBy(c => (Math.Abs(c.X - midX) + Math.Abs(c.Y - midY), c.Y, c.X))));
                }
                foreach (var square in middles.OrderBy(s => MathF.Abs(2 * s.MidX() - twiceAxis)).ThenBy(s => s.Top))
                {
                    if (!isClear(square) || alone && places.Count > 0) continue;
                    var other = square with { Left = (int)twiceAxis - square.Right, Right = (int)twiceAxis - square.Left };
                    if (other == square || alone) place(square);
                    else if (isClear(other) && Math.Abs(other.Left - square.Left) > size)
                    {
                        place(square);
                        place(other);
                    }
                }
            }
        return places;
    }

    /// <summary>Along the middle of a way as wide as a figure.</summary>
    IEnumerable<(SKPoint At, float Radius)> OnWays(HashSet<(int X, int Y)> ways, HashSet<(int X, int Y)> floor)
    {
        const int wide = 3, apart = 5;
        var left = new HashSet<(int X, int Y)>(ways.Where(floor.Contains));
        while (Largest(left) is { Width: >= wide, Height: >= wide } way)
        {
            foreach (var cell in Cells(way)) left.Remove(cell);
            var lies = way.Width > way.Height;
            int along = Math.Max(way.Width, way.Height), count = along / apart;
            for (var i = 0; i < count; i++)
            {
                var far = (i + 0.5f) / count * along;
                var at = lies ? new SKPoint(way.Left + far, way.MidY()) : new SKPoint(way.MidX(), way.Top + far);
                if (Cells(new SKRectI((int)(at.X - 0.9f), (int)(at.Y - 0.9f), (int)(at.X + 0.9f) + 1, (int)(at.Y + 0.9f) + 1)).All(c => IsClear(c.X, c.Y))) yield return (at, 1.1f);
            }
        }
    }

    /// <summary>Moss may grow over a figure, and people may stand on it; what somebody has to find on the ground has it for itself.</summary>
    bool IsClear(int x, int y)
    {
        if (laid.Contains((x, y))) return false;
        var things = cells[x, y].Under.Concat(cells[x, y].Over).Where(piece => piece != MapComposer.WallShade)
            .Select(piece => built.Made.GetValueOrDefault(piece.Split(':')[0])).Where(thing => thing?.Shaft == null).ToList();
        if (cells[x, y].Class != 0 || things.Any(thing => thing == null || ThingShade.IsThrownBy(thing) || !thing.Figure.Clays.Any(clay => clay.Finish == Figures.Finish.Leaf))) return false;
        return !map.Spots.Values.Any(s => x >= s.X && y >= s.Y && x < s.X + s.Width && y < s.Y + s.Height && (s.Facing < 0 || things.Count > 0));
    }
}
