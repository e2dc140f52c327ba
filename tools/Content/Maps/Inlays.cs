using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>
/// What is woven into carpets and laid into floors: borders, corners and medallions, a frieze along the walls, and the figure of the place
/// where a floor has room for it. All of it follows from where the ground ends, lies below the light, and costs no tiles.
/// </summary>
sealed class Inlays
{
    readonly BuiltTileSet built;
    readonly MapSource map;
    readonly MapCell[,] cells;
    readonly SKCanvas canvas;

    Inlays(BuiltTileSet built, MapSource map, MapCell[,] cells, SKCanvas canvas) => (this.built, this.map, this.cells, this.canvas) = (built, map, cells, canvas);

    /// <summary>A picture of the whole map with nothing but its inlays; null where it has none.</summary>
    /// <param name="fine">texels of a cell</param>
    public static SKBitmap? Lay(BuiltTileSet built, MapSource map, MapCell[,] cells, int fine)
    {
        var set = built.Set;
        bool isInlaid(MapCell cell) => IsOpen(cell) && set.Grounds[cell.Own] is var ground && (IsCarpet(ground) || set.Inlays.ContainsKey(ground.Name));
        if (set.IsWorld || !cells.Cast<MapCell>().Any(isInlaid) && !map.Areas.Any(area => set.Dapples.ContainsKey(area.Ground))) return null;
        var picture = Sheets.Png.Blank(map.Width * fine, map.Height * fine);
        using var canvas = new SKCanvas(picture);
        canvas.Scale(fine);
        var inlays = new Inlays(built, map, cells, canvas);
        foreach (var area in map.Areas)
        {
            inlays.LayFloors(area);
            inlays.LayCarpets(area);
            if (set.Floors.Contains(area.Ground)) inlays.LayRug(area);
            StainedLight.Fall(canvas, built, cells, area);
            Dapples.Fall(picture, fine, set, cells, area);
        }
        inlays.Uncover();
        return picture;
    }

    static bool IsOpen(MapCell cell) => !cell.Empty && cell.Wall == null && cell.Front == null;

    static bool IsCarpet(Ground ground) => ground.Paint == "carpet" && ground.Colors[0] != ground.Colors[1];

    /// <summary>Things that found no tile of their own lie in the ground's, and so below what is laid on it.</summary>
    void Uncover()
    {
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstOut };
        for (var y = 0; y < map.Height; y++)
            for (var x = 0; x < map.Width; x++)
            {
                if (!built.Sheets.IsBaked(cells[x, y])) continue;
                using var standing = SKImage.FromBitmap(built.Sheets.Standing(cells[x, y], false));
                canvas.DrawImage(standing, SKRect.Create(x, y, 1, 1), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), cut);
            }
    }

    // Carpets.

    void LayCarpets(Area area)
    {
        var left = Plan(area, cell => IsOpen(cell) && IsCarpet(built.Set.Grounds[cell.Own]));
        while (First(left) is var (x, y))
        {
            var own = cells[x, y].Own;
            var whole = Connected(left, x, y, (i, j) => cells[i, j].Own == own);
            left.ExceptWith(whole);
            // Where a runner widens, another carpet begins: a border that fits both would fit neither.
            var wide = Opened(whole, 3);
            var rest = new HashSet<(int, int)>(whole.Except(wide));
            foreach (var parts in (HashSet<(int, int)>[])[wide, rest])
                while (First(parts) is var (px, py))
                {
                    var part = Connected(parts, px, py, (_, _) => true);
                    parts.ExceptWith(part);
                    Weave(part, built.Set.Grounds[own], parts == wide);
                }
        }
    }

    /// <summary>Who has a house but no carpet has a rug before the door. It is only seen: the floor below it stays what it is.</summary>
    void LayRug(Area area)
    {
        if (built.Set.GroundNumber("carpet") is not (>= 0 and var carpet) || Plan(area, cell => IsOpen(cell) && IsCarpet(built.Set.Grounds[cell.Own])).Count > 0) return;
        if (map.Warps.SelectMany(w => new[] { w.From, w.To }).Select(map.Spots.GetValueOrDefault).FirstOrDefault(s => s != null && area.Has(s.X, s.Y)) is not { } door) return;
        var floor = Plan(area, cell => IsOpen(cell) && built.Set.Floors.Contains(built.Set.Grounds[cell.Own].Name));
        floor.RemoveWhere(c => !IsClear(c.X, c.Y));
        var rugs = from high in Enumerable.Range(2, 2) from wide in Enumerable.Range(high + 1, 5) from left in Enumerable.Range(door.X + 1 - wide, wide)
            let rug = new SKRectI(left, door.Y - high, left + wide, door.Y)
            where Cells(rug).All(floor.Contains) && MathF.Abs(rug.MidX() - door.X - door.Width / 2f) <= 0.5f
            orderby high * wide descending, left
            select rug;
        if (rugs.FirstOrDefault() is not { IsEmpty: false } place) return;
        var part = Cells(place).ToHashSet();
        var ground = built.Set.Grounds[carpet];
        using var outline = Outline(part);
        using var cloth = new SKPaint { Color = Inks.Color(ground.Colors[0]) };
        canvas.DrawPath(outline, cloth);
        Weave(part, ground, place.Height > 2);
        canvas.Save();
        canvas.ClipPath(outline);
        Band(outline, 0, 0.07f, ground.Colors[2], 1);
        canvas.Restore();
    }

    void Weave(HashSet<(int X, int Y)> part, Ground ground, bool wide)
    {
        var inks = new Inks(ground.Colors[1], ground.Colors[2], ground.Colors[0], Vector3.Lerp(ground.Colors[1], ground.Colors[0], 0.45f));
        using var outline = Outline(part);
        canvas.Save();
        canvas.ClipPath(outline, SKClipOperation.Intersect, false);
        if (wide)
        {
            Band(outline, 0.15f, 0.2f, inks.Line, 0.85f);
            Band(outline, 0.26f, 0.66f, inks.Dark, 0.62f);
            Band(outline, 0.71f, 0.75f, inks.Line, 0.7f);
            Along(part, 0.46f, 0.66f, (at, corner) => InlayFigures.Lozenge(canvas, at, corner ? 0.15f : 0.1f, inks, 0.85f));
        }
        else
        {
            Band(outline, 0.15f, 0.2f, inks.Line, 0.7f);
            Chain(part, inks);
        }
        if (wide) Medallions(part, inks);
        canvas.Restore();
    }

    /// <summary>A runner has no room for medallions: along its middle lies a chain.</summary>
    void Chain(HashSet<(int X, int Y)> part, Inks inks)
    {
        var left = new HashSet<(int X, int Y)>(part);
        while (Largest(left) is { Width: > 0 } room)
        {
            foreach (var cell in Cells(room)) left.Remove(cell);
            var lies = room.Width > room.Height;
            int across = Math.Min(room.Width, room.Height), along = Math.Max(room.Width, room.Height), links = along * 2 / across;
            for (var i = 0; i < links; i++)
            {
                float way = (i + 0.5f) / links * along, size = i % 2 == 0 ? 0.2f : 0.11f;
                InlayFigures.Lozenge(canvas, lies ? new SKPoint(room.Left + way, room.MidY()) : new SKPoint(room.MidX(), room.Top + way), size, inks, 0.75f);
            }
        }
    }

    void Medallions(HashSet<(int X, int Y)> part, Inks inks)
    {
        var left = new HashSet<(int X, int Y)>(part);
        while (Largest(left) is { Width: >= 3, Height: >= 3 } room)
        {
            foreach (var cell in Cells(room)) left.Remove(cell);
            var lies = room.Width > room.Height;
            float across = Math.Min(room.Width, room.Height), along = Math.Max(room.Width, room.Height), radius = Math.Clamp(across / 2 - 0.95f, 0.5f, 3);
            const float end = 0.6f;
            var count = Math.Max(1, (int)MathF.Round((along - 2 * end) / (2.1f * radius + 1.9f)));
            for (var i = 0; i < count; i++)
            {
                var way = end + (i + 0.5f) / count * (along - 2 * end);
                var at = lies ? new SKPoint(room.Left + way, room.Top + across / 2) : new SKPoint(room.Left + across / 2, room.Top + way);
                InlayFigures.Medallion(canvas, at, radius, lies, built.Set.Figure, inks);
                if (i == 0) continue;
                var between = end + (float)i / count * (along - 2 * end);
                InlayFigures.Lozenge(canvas, lies ? new SKPoint(room.Left + between, room.Top + across / 2) : new SKPoint(room.Left + across / 2, room.Top + between), 0.2f, inks, 0.7f);
            }
        }
    }

    // Floors.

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
                if (floor.Count > 0) Pave(room, floor, built.Set.Grounds[own], figure, colors);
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
        if (halls.Count > 0)
        {
            using var walls = Outline(halls);
            Band(walls, 0.3f, 0.35f, inks.Dark, 0.8f);
            Band(walls, 0.35f, 0.75f, inks.Line, 0.45f);
            Band(walls, 0.75f, 0.8f, inks.Dark, 0.8f);
            Along(halls, 0.55f, 0.75f, (at, corner) => InlayFigures.Lozenge(canvas, at, corner ? 0.17f : 0.12f, inks with { Line = inks.Bright }, 0.9f));
        }
        var ways = new HashSet<(int X, int Y)>(room.Except(halls));
        if (ways.Count > 0)
        {
            using var kerb = Outline(ways);
            Band(kerb, 0.16f, 0.28f, inks.Line, 0.6f);
        }
        canvas.Restore();
        canvas.SaveLayer(worn);
        foreach (var (at, radius) in Places(halls, floor).Concat(Along(ways, floor))) InlayFigures.Rosette(canvas, at, radius, figure, inks);
        canvas.Restore();
        canvas.Restore();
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
    IEnumerable<(SKPoint At, float Radius)> Along(HashSet<(int X, int Y)> ways, HashSet<(int X, int Y)> floor)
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
        var things = cells[x, y].Under.Concat(cells[x, y].Over).Where(piece => piece != MapComposer.WallShade)
            .Select(piece => built.Made.GetValueOrDefault(piece.Split(':')[0])).Where(thing => thing?.Shaft == null).ToList();
        if (cells[x, y].Class != 0 || things.Any(thing => thing == null || ThingShade.IsThrownBy(thing))) return false;
        return !map.Spots.Values.Any(s => x >= s.X && y >= s.Y && x < s.X + s.Width && y < s.Y + s.Height && (s.Facing < 0 || things.Count > 0));
    }

    // Shapes made of cells.

    static HashSet<(int X, int Y)> Plan(Area area, Func<MapCell, bool> isPart, MapCell[,] cells) =>
        [.. Cells(new SKRectI(area.X, area.Y, area.X + area.Width, area.Y + area.Height)).Where(c => isPart(cells[c.X, c.Y]))];

    HashSet<(int X, int Y)> Plan(Area area, Func<MapCell, bool> isPart) => Plan(area, isPart, cells);

    static IEnumerable<(int X, int Y)> Cells(SKRectI room)
    {
        for (var y = room.Top; y < room.Bottom; y++)
            for (var x = room.Left; x < room.Right; x++) yield return (x, y);
    }

    static (int X, int Y)? First(HashSet<(int X, int Y)> cells) => cells.Count == 0 ? null : cells.MinBy(c => (c.Y, c.X));

    static HashSet<(int X, int Y)> Connected(HashSet<(int X, int Y)> within, int x, int y, Func<int, int, bool> belongs)
    {
        var found = new HashSet<(int X, int Y)> { (x, y) };
        var open = new Stack<(int X, int Y)>(found);
        while (open.TryPop(out var at))
            foreach (var next in ((int X, int Y)[])[(at.X + 1, at.Y), (at.X - 1, at.Y), (at.X, at.Y + 1), (at.X, at.Y - 1)])
                if (within.Contains(next) && belongs(next.X, next.Y) && found.Add(next)) open.Push(next);
        return found;
    }

    /// <summary>The cells that lie in some square of this size.</summary>
    static HashSet<(int X, int Y)> Opened(HashSet<(int X, int Y)> cells, int size) =>
        [.. cells.Select(c => new SKRectI(c.X, c.Y, c.X + size, c.Y + size)).Where(s => Cells(s).All(cells.Contains)).SelectMany(Cells)];

    /// <summary>The largest rectangle of cells; of equal ones the upper left.</summary>
    static SKRectI Largest(HashSet<(int X, int Y)> cells)
    {
        var best = SKRectI.Empty;
        foreach (var (x, y) in cells.OrderBy(c => (c.Y, c.X)))
        {
            var wide = int.MaxValue;
            for (var high = 1; cells.Contains((x, y + high - 1)); high++)
            {
                var run = 0;
                while (run < wide && cells.Contains((x + run, y + high - 1))) run++;
                wide = run;
                if (wide * high > best.Width * best.Height) best = new SKRectI(x, y, x + wide, y + high);
            }
        }
        return best;
    }

    static SKPath Outline(HashSet<(int X, int Y)> cells)
    {
        using var region = new SKRegion();
        foreach (var (x, y) in cells) region.Op(new SKRectI(x, y, x + 1, y + 1), SKRegionOperation.Union);
        return region.GetBoundaryPath();
    }

    /// <summary>A line that runs along the inside of an outline, between two distances from it.</summary>
    void Band(SKPath outline, float from, float to, Vector3 color, float alpha)
    {
        using var pen = new SKPaint { Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Miter, IsAntialias = true, StrokeWidth = 2 * to, Color = Inks.Color(color, alpha) };
        canvas.SaveLayer();
        canvas.DrawPath(outline, pen);
        (pen.StrokeWidth, pen.BlendMode, pen.Color) = (2 * from, SKBlendMode.Clear, SKColors.Black);
        canvas.DrawPath(outline, pen);
        canvas.Restore();
    }

    /// <summary>Two places a cell along the inside of an outline, and one where it turns.</summary>
    static void Along(HashSet<(int X, int Y)> part, float far, float wide, Action<SKPoint, bool> draw)
    {
        foreach (var (x, y) in part.OrderBy(c => (c.Y, c.X)))
        {
            bool beyond(int i, int j) => !part.Contains((x + i, y + j));
            foreach (var (dx, dy) in ((int, int)[])[(0, -1), (1, 0), (0, 1), (-1, 0)])
            {
                if (!beyond(dx, dy)) continue;
                foreach (var side in (float[])[-1, 1])
                {
                    var way = 0.5f + side * 0.25f;
                    // Near a corner the other side's line is already there.
                    if (0.25f < wide && (dx == 0 ? beyond((int)side, 0) : beyond(0, (int)side))) continue;
                    draw(new SKPoint(x + (dx == 0 ? way : dx > 0 ? 1 - far : far), y + (dy == 0 ? way : dy > 0 ? 1 - far : far)), false);
                }
            }
            foreach (var (dx, dy) in ((int, int)[])[(-1, -1), (1, -1), (-1, 1), (1, 1)])
            {
                var turns = beyond(dx, 0) && beyond(0, dy) || !beyond(dx, 0) && !beyond(0, dy) && beyond(dx, dy);
                if (turns) draw(new SKPoint(x + (dx > 0 ? 1 - far : far), y + (dy > 0 ? 1 - far : far)), true);
            }
        }
    }
}

/// <summary>Colours of an inlay: its lines, what lies dark below them, what is bright in it, and the colour of the place.</summary>
readonly record struct Inks(Vector3 Line, Vector3 Dark, Vector3 Bright, Vector3 Accent)
{
    public static SKColor Color(Vector3 color, float alpha = 1)
    {
        var c = Vector3.Clamp(color, Vector3.Zero, Vector3.One) * 255;
        return new SKColor((byte)c.X, (byte)c.Y, (byte)c.Z, (byte)(alpha * 255));
    }
}

static class Middles
{
    public static float MidX(this SKRectI room) => (room.Left + room.Right) / 2f;
    public static float MidY(this SKRectI room) => (room.Top + room.Bottom) / 2f;
}
