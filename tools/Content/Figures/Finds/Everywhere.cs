using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What belongs to no one place.</summary>
    static Find[] Everywhere =>
    [
        new("hand-bell", _ => HandBell()), new("chalk-words", _ => null) { Paint = (canvas, _, place) => ChalkWords(canvas, place) },
        new("water-to-the-chest", _ => null) { Paint = (canvas, step, place) => WaterToTheChest(canvas, step, place) },
        new("white-picture", _ => null) { Paint = (canvas, _, place) => WhitePicture(canvas, place, false) },
        new("picture-of-a-horse", _ => null) { Paint = (canvas, _, place) => WhitePicture(canvas, place, true) },
        new("crooked-ice", _ => CrookedIce(), 72),
    ];

    /// <summary>It stands on a gravestone, and waits to be rung.</summary>
    static Figure HandBell()
    {
        var f = new Figure();
        f.At(new(0, 1.5f, 0));
        f.Drum(new(0, 0, 0), new(0, 0.2f, 0), 0.17f, 0.09f, 0.03f, "#F2C45A", Finish.Metal);
        f.Body().Stick(new(0, 0.2f, 0), new(0, 0.42f, 0), 0.04f, 0.05f, "#8C5C3C");
        return f.Back();
    }

    /// <summary>A crystal like others, but for somebody who has leant on it for a long time.</summary>
    static Figure CrookedIce()
    {
        var f = new Figure();
        foreach (var (x, z, high, lean, wide) in ((float, float, float, float, float)[])[(0.2f, 0, 1.15f, 30, 0.18f), (-0.08f, 0.05f, 0.5f, 50, 0.1f), (0.34f, 0.08f, 0.72f, 22, 0.13f)])
        {
            f.At(new(x, 0.08f, z), turnZ: lean);
            f.Body().Box(new(0, high * 0.4f, 0), new(wide, high * 0.4f, wide), 0.01f, "#60C0F0", Finish.Glass).Twist(45 + x * 90);
            f.Drum(new(0, high * 0.78f, 0), new(0, high, 0), wide * 1.1f, 0.015f, 0.004f, "#60C0F0", Finish.Glass);
            f.Back();
        }
        return f;
    }

    /// <summary>The water of a bath in front of whoever sits in it: one dimly sees the rest of him.</summary>
    static void WaterToTheChest(SKCanvas canvas, int step, SKRect place)
    {
        const float half = 44, surface = 48;
        using var line = new SKPath();
        line.MoveTo(place.MidX - half, place.Bottom - surface);
        line.QuadTo(place.MidX, place.Bottom - surface + 22, place.MidX + half, place.Bottom - surface);
        using var below = new SKPath(line);
        below.LineTo(place.MidX + half, place.Bottom);
        below.LineTo(place.MidX - half, place.Bottom);
        SKColor water = new(0x97, 0xCD, 0xC6);
        using var deeper = SKShader.CreateLinearGradient(new(0, place.Bottom - surface), new(0, place.Bottom), [water.WithAlpha(215), water.WithAlpha(110)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = deeper, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2) };
        canvas.DrawPath(below, paint);
        using var ring = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 3 + step, StrokeCap = SKStrokeCap.Round, IsAntialias = true, Color = new SKColor(0xD2, 0xEE, 0xF0, 200) };
        canvas.DrawPath(line, ring);
    }

    /// <summary>What somebody has painted who had forgotten it, on an easel; later a horse has come home to it.</summary>
    static void WhitePicture(SKCanvas canvas, SKRect place, bool horse)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0xFC, 0xFA, 0xF2) };
        canvas.DrawRect(new(place.MidX - 40, place.Bottom - 119, place.MidX + 40, place.Bottom - 61), paint);
        if (!horse) return;
        paint.Color = new SKColor(0x9C, 0x60, 0x38);
        canvas.Save();
        canvas.Translate(place.MidX, place.Bottom - 88);
        canvas.DrawOval(0, 0, 17, 9, paint);
        paint.StrokeCap = SKStrokeCap.Round;
        foreach (var (x1, y1, x2, y2, wide) in ((float, float, float, float, float)[])[(-12, 4, -13, 20, 4), (-6, 5, -5, 20, 4), (7, 5, 6, 20, 4), (12, 4, 14, 20, 4), (12, -4, 20, -17, 8), (20, -17, 28, -13, 7), (-16, -3, -23, 9, 4)])
        {
            paint.StrokeWidth = wide;
            canvas.DrawLine(x1, y1, x2, y2, paint);
        }
        canvas.Restore();
    }

    /// <summary>Two lines of red chalk on the floor, too worn to spell.</summary>
    static void ChalkWords(SKCanvas canvas, SKRect place)
    {
        using var chalk = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 5, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round, IsAntialias = true, Color = new SKColor(0xD8, 0x50, 0x4A, 220) };
        foreach (var (from, letters, y) in ((float, int, float)[])[(-44, 4, -52), (-48, 3, -24), (-10, 2, -24), (18, 3, -24)])
        {
            using var word = new SKPath();
            word.MoveTo(place.MidX + from, place.Bottom + y);
            for (var i = 0; i < letters; i++)
            {
                word.RCubicTo(12, -4, 9, i == 0 ? -26 : -20, 2, i == 0 ? -20 : -14);
                word.RCubicTo(-5, 6, 2, i == 0 ? 20 : 14, 8, i == 0 ? 20 : 14);
            }
            canvas.DrawPath(word, chalk);
        }
    }
}
