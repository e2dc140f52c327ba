using System.Numerics;
using SkiaSharp;
using static Velmoria.Content.Maps.CellShapes;

namespace Velmoria.Content.Maps;

/// <summary>
/// What is woven into carpets and laid into floors: borders, corners and medallions, a frieze along the walls, and the figure of the place
/// where a floor has room for it. All of it follows from where the ground ends, lies below the light, and costs no tiles.
/// </summary>
sealed partial class Inlays
{
    readonly BuiltTileSet built;
    readonly MapSource map;
    readonly MapCell[,] cells;
    readonly SKCanvas canvas;

    /// <summary>Where the map has a picture of its own, no figure lies over it.</summary>
    readonly HashSet<(int X, int Y)> laid;

    Inlays(BuiltTileSet built, MapSource map, MapCell[,] cells, SKCanvas canvas) =>
        (this.built, this.map, this.cells, this.canvas, laid) = (built, map, cells, canvas, GroundPictures.LaidOn(map));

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

    /// <summary>The cells of an area that belong to something.</summary>
    HashSet<(int X, int Y)> Plan(Area area, Func<MapCell, bool> isPart) =>
        [.. Cells(new SKRectI(area.X, area.Y, area.X + area.Width, area.Y + area.Height)).Where(c => isPart(cells[c.X, c.Y]))];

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
