/*
 * Draws the chosen cells in three passes: base tiles, then overlays, then upper tiles. Ground
 * pictures and after them the light are laid on at the end of the first pass only, so both cover
 * the bare ground while overlays and upper tiles come out on top, untouched by the light. The
 * caller owns the bitmap that comes back.
 */
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>A picture of a whole map at any size a cell: for the mini-map, the world screen, and for looking at a map while drawing it.</summary>
public static class MapPicture
{
    public static SKBitmap Paint(BuiltTileSet built, MapCell[,] cells, float cellSize, SKRectI? part = null, MapLight? light = null, GroundPictures? pictures = null)
    {
        var area = part ?? new SKRectI(0, 0, cells.GetLength(0), cells.GetLength(1));
        var picture = Sheets.Png.Blank((int)MathF.Round(area.Width * cellSize), (int)MathF.Round(area.Height * cellSize));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(new SKColor(0x12, 0x10, 0x1C));
        // Holds one image for each distinct bitmap, so a tile repeated over many cells is
        // converted once; all of them are disposed after the last pass.
        var small = new Dictionary<SKBitmap, SKImage>();
        var sampling = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        for (var pass = 0; pass < 3; pass++)
        {
            for (var y = area.Top; y < area.Bottom; y++)
                for (var x = area.Left; x < area.Right; x++)
                {
                    var tiles = built.Sheets.Tiles(cells[x, y]);
                    var bitmap = pass == 0 ? built.Sheets.BasePicture(tiles.Base) : built.Sheets.OverlayPicture(pass == 1 ? tiles.Overlay : tiles.Upper);
                    if (bitmap == null) continue;
                    if (!small.TryGetValue(bitmap, out var image)) small[bitmap] = image = SKImage.FromBitmap(bitmap);
                    // Places count from the corner of the part: with a part starting at column 10
                    // and 6 pixels a cell, column 12 begins at pixel 12.
                    float left = (x - area.Left) * cellSize, top = (y - area.Top) * cellSize;
                    canvas.DrawImage(image, new SKRect(left, top, left + cellSize, top + cellSize), sampling);
                }
            if (pass > 0) continue;
            for (var y = area.Top; y < area.Bottom && pictures != null; y++)
                for (var x = area.Left; x < area.Right; x++)
                    if (pictures.Picture(x, y) is { } flat)
                    {
                        if (!small.TryGetValue(flat, out var image)) small[flat] = image = SKImage.FromBitmap(flat);
                        canvas.DrawImage(image, SKRect.Create((x - area.Left) * cellSize, (y - area.Top) * cellSize, cellSize, cellSize), sampling);
                    }
            if (light == null) continue;
            using var lay = SKImage.FromBitmap(light.Picture);
            // The light has its own scale of Fine pixels a cell, so the part is cut out in that
            // scale and stretched over the whole picture.
            canvas.DrawImage(lay, new SKRect(area.Left * light.Fine, area.Top * light.Fine, area.Right * light.Fine, area.Bottom * light.Fine),
                new SKRect(0, 0, picture.Width, picture.Height), sampling);
        }
        foreach (var image in small.Values) image.Dispose();
        return picture;
    }
}
