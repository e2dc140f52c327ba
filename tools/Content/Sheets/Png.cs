using SkiaSharp;

namespace Velmoria.Content.Sheets;

/// <summary>Bitmaps as the builder passes them around: RGBA, premultiplied.</summary>
public static class Png
{
    public static SKBitmap Blank(int width, int height)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        return bitmap;
    }

    /// <summary>
    /// Writes a PNG whose clear pixels carry the colour of their neighbours, so that no dark rim shows where a
    /// picture is scaled with straight alpha.
    /// </summary>
    public static unsafe byte[] Encode(SKBitmap bitmap)
    {
        int width = bitmap.Width, height = bitmap.Height;
        using var straight = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var from = (byte*)bitmap.GetPixels();
        var to = (byte*)straight.GetPixels();
        int fromRow = bitmap.RowBytes, toRow = straight.RowBytes;
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var a = from[y * fromRow + x * 4 + 3];
                for (var c = 0; c < 3; c++)
                    to[y * toRow + x * 4 + c] = a == 0 ? (byte)0 : (byte)Math.Min(255, (from[y * fromRow + x * 4 + c] * 255 + a / 2) / a);
                to[y * toRow + x * 4 + 3] = a;
            }
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var pixel = to + y * toRow + x * 4;
                if (pixel[3] != 0) continue;
                int r = 0, g = 0, b = 0, count = 0;
                for (var dy = -1; dy <= 1; dy++)
                    for (var dx = -1; dx <= 1; dx++)
                    {
                        int nx = x + dx, ny = y + dy;
                        if (nx < 0 || ny < 0 || nx >= width || ny >= height) continue;
                        var near = to + ny * toRow + nx * 4;
                        if (near[3] == 0) continue;
                        r += near[0];
                        g += near[1];
                        b += near[2];
                        count++;
                    }
                if (count == 0) continue;
                pixel[0] = (byte)(r / count);
                pixel[1] = (byte)(g / count);
                pixel[2] = (byte)(b / count);
            }
        using var pixmap = straight.PeekPixels()!;
        GC.KeepAlive(bitmap); // its pixels are read above by address, which does not keep it from being collected
        using var data = pixmap.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 4));
        return data!.ToArray();
    }
}
