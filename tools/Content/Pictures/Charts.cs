using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Pictures;

/// <summary>The boards on which battles explain themselves. The game writes on them in its own language.</summary>
static class Charts
{
    public const int Width = 1024, Height = 512;

    /// <summary>A dark board in a golden frame, with rays in the colour of its subject.</summary>
    public static void Board(SKCanvas canvas, string colour)
    {
        var brush = new Brush(canvas, Width, Height);
        var tint = Brush.Hex(colour);
        using var frame = Brush.Box(42, 8, 940, 496, 26);
        using var inside = Brush.Box(52, 18, 920, 476, 18);
        brush.Solid(frame, Brush.Gold, 3);
        brush.Stroke(inside, Brush.DeepGold, 4);
        brush.Fill(inside, Brush.Mix(Brush.Night, tint, 0.28f), Brush.Night);

        canvas.Save();
        canvas.ClipPath(inside, SKClipOperation.Intersect, true);
        for (var ray = 0; ray < 24; ray += 2)
        {
            float from = MathF.Tau * ray / 24, to = MathF.Tau * (ray + 0.9f) / 24;
            using var beam = Brush.Shape(512, -60, 512 + 1200 * MathF.Cos(from), -60 + 1200 * MathF.Sin(from), 512 + 1200 * MathF.Cos(to), -60 + 1200 * MathF.Sin(to));
            brush.Fill(beam, tint.WithAlpha(16));
        }
        brush.Glow(512, 40, 460, 150, tint.WithAlpha(90));
        canvas.Restore();

        using var line = Brush.Box(112, 88, 800, 3, 1.5f);
        brush.Fill(line, Brush.Gold);
        foreach (var x in (ReadOnlySpan<float>)[112, 912])
        {
            using var star = Brush.Star(x, 89.5f, 4, 11, 4);
            brush.Solid(star, Brush.Gold, 1.5f);
        }
    }
}
