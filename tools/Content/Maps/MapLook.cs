/*
 * Renders one map to a PNG under look/maps, either whole with rulers and marked spots, or as a
 * window of cells around a chosen one. Plan looks up the map and its tile set and yields a single
 * step, whose action builds the tile set for this map alone and hands the result to Screen or
 * Paint. Both let MapPicture.Paint draw the land. Paint then adds rulers and spot frames, which
 * count on the canvas origin having been moved to the area's corner first.
 */
using System.Globalization;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Maps;

/// <summary>
/// A whole map as one picture for its author, with the names of its spots. The rulers count as an editor does: the numbers
/// at the left are lines of the map's file, those at the top are characters of the line. Worlds, whose plans are enlarged,
/// show cells, as "draw", "put" and "zone" want them.
/// </summary>
/// <param name="screen">cell in the middle of a picture as the game's screen shows it, instead of the whole map</param>
public sealed class MapLook(int number, (int X, int Y)? screen = null) : IWorkshop
{
    const int Margin = 34, Widest = 3000;

    /// <summary>
    /// The pattern matches only when a cell was given, so a null screen falls to the plain name.
    /// Map 7 around 12,30 writes to 007-12-30.png, and views of different cells don't overwrite
    /// each other.
    /// </summary>
    public string Name => screen is var (x, y) ? $"look at map {number:D3} around {x},{y}" : $"look at map {number:D3}";
    public string Output => screen is var (x, y) ? $"look/maps/{number:D3}-{x}-{y}.png" : $"look/maps/{number:D3}.png";

    /// <summary>
    /// Being an iterator, this does nothing until it is enumerated, and a missing map or tile set
    /// is reported only then, with no step yielded.
    /// </summary>
    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        var file = MapSource.FileOf(source, number);
        var tiles = TileSetSource.FileOf(source, number);
        if (file == null || tiles == null)
        {
            problems.Add(file ?? $"maps/{number:D3}-*.map", 0, file == null ? "there is no such map" : "no tile set names this map");
            yield break;
        }
        // The things are needed here only to name the steps to wait for. Problems met in this
        // reading are dropped; the build inside the step gets bench.Problems.
        var things = TileSetSource.Read(source, tiles, new Problems()).Things.Values;
        yield return new Step(Name, [.. TileSetSource.Parts(source, tiles), file], ["Maps"], bench =>
        {
            var built = BuiltTileSet.Build(bench.Source, tiles, [file], bench.Problems, (thing, phase) => bench.Read(MapWorkshop.NameOf(thing, phase), "work/thing.png"));
            if (built == null) return;
            Console.WriteLine($"Tile sheet: {built.Sheets.Usage}");
            // Just one file went into the build, so its map is at index 0.
            var (map, cells) = built.Maps[0];
            var light = MapWorkshop.LightOf(bench, built);
            var pictures = new GroundPictures(built, map, cells, bench.Problems);
            using var picture = screen is { } middle ? Screen(built, cells, light, pictures, middle) : Paint(built, map, cells, light, pictures);
            bench.Write(Output, Png.Encode(picture));
        })
        { After = [.. things.SelectMany(t => Enumerable.Range(0, Math.Max(1, t.Pins.Length)).Select(phase => MapWorkshop.NameOf(t, phase)))
            .Concat(things.Where(MapWorkshop.ThrowsShade).Select(MapWorkshop.ShadeOf))
            .Concat(things.Select(t => t.Bare).OfType<ThingSource>().Select(bare => MapWorkshop.NameOf(bare, 0))).Distinct()] };
    }

    /// <summary>19 x 11 cells at their own size, near a cell of the map's first area.</summary>
    static SKBitmap Screen(BuiltTileSet built, MapCell[,] cells, MapLight light, GroundPictures pictures, (int X, int Y) middle)
    {
        // Nine cells lie left of the middle and five above it, but the window is pushed back
        // inside the map: with 40 columns, X = 38 gives 29, clamped to 21. A map smaller than the
        // window starts at 0 and yields a smaller picture.
        int left = Math.Clamp(middle.X - 9, 0, Math.Max(0, cells.GetLength(0) - 19)), top = Math.Clamp(middle.Y - 5, 0, Math.Max(0, cells.GetLength(1) - 11));
        return MapPicture.Paint(built, cells, 60, new SKRectI(left, top, Math.Min(cells.GetLength(0), left + 19), Math.Min(cells.GetLength(1), top + 11)), light, pictures);
    }

    /// <summary>
    /// The caller must dispose the returned bitmap. The widest area sets the cell size for all: 200
    /// cells get 15 pixels each, while 400 would get 7 and are raised to 8, so the picture can
    /// exceed Widest.
    /// </summary>
    static SKBitmap Paint(BuiltTileSet built, MapSource map, MapCell[,] cells, MapLight light, GroundPictures pictures)
    {
        // Areas are put in rows here, each with its own rulers; on the map itself they may lie anywhere.
        var cell = Math.Clamp(Widest / map.Areas.Max(a => a.Width), 8, 30);
        var width = map.Areas.Max(a => a.Width) * cell + 2 * Margin;
        int left = 0, top = 0, deepest = 0;
        var corners = new List<(Area Area, int Left, int Top)>();
        foreach (var area in map.Areas)
        {
            // The right side is evaluated before anything is assigned, so the new row starts below
            // the deepest area of the row just ended.
            if (left + area.Width * cell + 2 * Margin > width) (left, top, deepest) = (0, top + deepest, 0);
            corners.Add((area, left, top));
            left += area.Width * cell + 2 * Margin;
            deepest = Math.Max(deepest, area.Height * cell + 2 * Margin);
        }
        var picture = Png.Blank(width, top + deepest);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(new SKColor(0x12, 0x10, 0x1C));
        foreach (var (area, x, y) in corners)
        {
            var part = new SKRectI(area.X, area.Y, area.X + area.Width, area.Y + area.Height);
            using var land = MapPicture.Paint(built, cells, cell, part, light, pictures);
            canvas.Save();
            canvas.Translate(x + Margin, y + Margin);
            canvas.DrawBitmap(land, 0, 0);
            Rulers(canvas, area, cell, built.Set.IsWorld);
            // A spot belongs to the area holding its top left cell; the right and bottom edges of
            // the area are exclusive.
            foreach (var spot in map.Spots.Values.Where(s => part.Contains(s.X, s.Y))) Mark(canvas, spot, area, cell);
            canvas.Restore();
        }
        return picture;
    }

    static void Rulers(SKCanvas canvas, Area area, int cell, bool isWorld)
    {
        int firstColumn = isWorld ? 0 : 1, firstRow = isWorld ? 0 : area.Line;
        int step = cell < 12 ? 10 : 5;
        using var line = new SKPaint { Color = new SKColor(255, 255, 255, 40) };
        for (var x = 0; x < area.Width; x++)
        {
            if ((x + firstColumn) % step != 0) continue;
            canvas.DrawRect(x * cell, -6, 1, area.Height * cell + 6, line);
            Write(canvas, (x + firstColumn).ToString(CultureInfo.InvariantCulture), x * cell + 2, -16, SKColors.White);
        }
        for (var y = 0; y < area.Height; y++)
        {
            if ((y + firstRow) % step != 0) continue;
            canvas.DrawRect(-6, y * cell, area.Width * cell + 6, 1, line);
            // Negative positions fall in the margin around the area, here 2 pixels from its outer
            // edge.
            Write(canvas, (y + firstRow).ToString(CultureInfo.InvariantCulture), 2 - Margin, y * cell + 2, SKColors.White);
        }
        Write(canvas, area.Name, 2, area.Height * cell + 8, new SKColor(0xFF, 0xD8, 0x70));
    }

    static void Mark(SKCanvas canvas, Spot spot, Area area, int cell)
    {
        // Spots are placed in cells of the whole map, so the area's corner is subtracted before
        // scaling.
        var box = SKRect.Create((spot.X - area.X) * cell, (spot.Y - area.Y) * cell, spot.Width * cell, spot.Height * cell);
        var colour = new SKColor(0xFF, 0xF0, 0x60);
        using var frame = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 1, Color = colour };
        canvas.DrawRect(box, frame);
        Write(canvas, spot.Name, box.Left + 2, box.Top + 3, colour);
    }

    /// <summary>The painted alphabet has no more than these.</summary>
    static string Spelled(string text) => string.Concat(text.ToUpperInvariant().Select(c => char.IsAsciiLetterOrDigit(c) || c is '.' or '-' ? c : ' '));

    /// <summary>Letters with a dark rim, readable on every ground.</summary>
    static void Write(SKCanvas canvas, string text, float x, float y, SKColor colour)
    {
        const float height = 10;
        using var path = Letters.Path(Spelled(text), height, 3.2f, out _);
        canvas.Save();
        canvas.Translate(x, y);
        using var pen = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 4, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
            IsAntialias = true, Color = new SKColor(0, 0, 0, 200) };
        // The wide dark stroke must come first, or it would cover the letters. The thinner one
        // leaves 1.25 pixels of rim on each side.
        canvas.DrawPath(path, pen);
        (pen.StrokeWidth, pen.Color) = (1.5f, colour);
        canvas.DrawPath(path, pen);
        canvas.Restore();
    }
}
