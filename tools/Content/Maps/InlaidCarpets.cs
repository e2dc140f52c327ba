/*
 * Draws carpets onto the map's canvas and, in an area with a door but no carpet, a small rug.
 * LayCarpets cuts each connected stretch of one carpet ground into wide and narrow parts and hands
 * them one by one to Weave. Weave clips to the outline of the part, draws its border, then calls
 * Medallions for a wide part or Chain for a narrow one. LayRug chooses a rectangle by the door,
 * fills it with cloth and uses the same Weave. Nothing here changes the cells, the map or its
 * grounds.
 */
using System.Numerics;
using SkiaSharp;
using static Velmoria.Content.Maps.CellShapes;

namespace Velmoria.Content.Maps;

// Carpets: a border with its corners, and medallions that bear the figure of the place.
sealed partial class Inlays
{
    void LayCarpets(Area area)
    {
        var left = Plan(area, cell => IsOpen(cell) && IsCarpet(built.Set.Grounds[cell.Own]));
        while (First(left) is var (x, y))
        {
            var own = cells[x, y].Own;
            // Touching carpets of different grounds stay apart, since only cells with the same Own
            // are joined.
            var whole = Connected(left, x, y, (i, j) => cells[i, j].Own == own);
            left.ExceptWith(whole);
            // Where a runner widens, another carpet begins: a border that fits both would fit neither.
            var wide = Opened(whole, 3);
            // Must be taken before the loop below, which empties wide as it goes.
            var rest = new HashSet<(int, int)>(whole.Except(wide));
            foreach (var parts in (HashSet<(int, int)>[])[wide, rest])
                while (First(parts) is var (px, py))
                {
                    var part = Connected(parts, px, py, (_, _) => true);
                    parts.ExceptWith(part);
                    // Compares the references of the sets, so it holds for wide even when its last
                    // cell has been taken out.
                    Weave(part, built.Set.Grounds[own], parts == wide);
                }
        }
    }

    /// <summary>Who has a house but no carpet has a rug before the door. It is only seen: the floor below it stays what it is.</summary>
    void LayRug(Area area)
    {
        if (built.Set.GroundNumber("carpet") is not (>= 0 and var carpet) || Plan(area, cell => IsOpen(cell) && IsCarpet(built.Set.Grounds[cell.Own])).Count > 0) return;
        // The first end of a warp, From before To, whose spot lies in this area; without one there
        // is no rug.
        if (map.Warps.SelectMany(w => new[] { w.From, w.To }).Select(map.Spots.GetValueOrDefault).FirstOrDefault(s => s != null && area.Has(s.X, s.Y)) is not { } door) return;
        var floor = Plan(area, cell => IsOpen(cell) && built.Set.Floors.Contains(built.Set.Grounds[cell.Own].Name));
        floor.RemoveWhere(c => !IsClear(c.X, c.Y));
        // Tries rugs 2 or 3 cells high and 1 to 5 cells wider than high, in the rows that end just
        // above door.Y. Each covers the door's first column and is centred on the door to within
        // half a cell. The largest comes first, and of equals the leftmost.
        var rugs = from high in Enumerable.Range(2, 2) from wide in Enumerable.Range(high + 1, 5) from left in Enumerable.Range(door.X + 1 - wide, wide)
            let rug = new SKRectI(left, door.Y - high, left + wide, door.Y)
            where Cells(rug).All(floor.Contains) && MathF.Abs(rug.MidX() - door.X - door.Width / 2f) <= 0.5f
            orderby high * wide descending, left
            select rug;
        // With no fitting rug FirstOrDefault yields an empty rectangle, not null.
        if (rugs.FirstOrDefault() is not { IsEmpty: false } place) return;
        var part = Cells(place).ToHashSet();
        var ground = built.Set.Grounds[carpet];
        using var outline = Outline(part);
        using var cloth = new SKPaint { Color = Inks.Color(ground.Colors[0]) };
        // Weave draws only the pattern, so the cloth has to lie below it first.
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
            // 0.46 is the middle of the dark band from 0.26 to 0.66.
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
            // A runner 2 wide and 7 long gets 7 links, one per cell; one 1 wide gets two per cell.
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
            // A room 3 across gives a radius of 0.55, which stays clear of the border's last line
            // at 0.75.
            float across = Math.Min(room.Width, room.Height), along = Math.Max(room.Width, room.Height), radius = Math.Clamp(across / 2 - 0.95f, 0.5f, 3);
            const float end = 0.6f;
            // A room of 3 by 8 has 6.8 / 3.055, so 2 medallions, at 2.3 and 5.7 along it, with a
            // lozenge at 4.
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
}
