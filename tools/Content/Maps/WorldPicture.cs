using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>The picture of a world on the map screen: the land as on old paper, with its border cut away.</summary>
public static class WorldPicture
{
    /// <summary>Picture pixels for one cell; the game places its markers by these numbers.</summary>
    const float CellWidth = 60 * 0.057763532f, CellHeight = 60 * 0.054880951f;
    const int Border = 10;

    public static SKBitmap Paint(BuiltTileSet built, MapLight light, MapCell[,] cells)
    {
        const int fine = 8;
        var part = new SKRectI(Border, Border, cells.GetLength(0) - Border, cells.GetLength(1) - Border);
        int width = (int)MathF.Round(part.Width * CellWidth), height = (int)MathF.Round(part.Height * CellHeight);
        using var land = MapPicture.Paint(built, cells, fine, part, light);
        var picture = Sheets.Png.Blank(width, height);
        using var canvas = new SKCanvas(picture);
        using var image = SKImage.FromBitmap(land);
        canvas.DrawImage(image, new SKRect(0, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using (var warm = new SKPaint { Color = new SKColor(0xF2, 0xD9, 0xA8, 0x16) }) canvas.DrawRect(0, 0, width, height, warm);
        // The edges darken and curl like those of a map that has been carried about.
        for (var i = 0; i < 14; i++)
        {
            using var shade = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 2, Color = new SKColor(0x4A, 0x2E, 0x22, (byte)(120 - i * 8)) };
            canvas.DrawRect(i * 2 + 0.5f, i * 2 + 0.5f, width - i * 4 - 1, height - i * 4 - 1, shade);
        }
        return picture;
    }
}
