using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>
/// A picture that lies flat on the ground, so that everybody walks over it. It is drawn in cells around its middle.
/// Every public method of a static class that makes one from traits is a recipe by its own name.
/// </summary>
/// <param name="Wide">width in cells</param>
/// <param name="High">height in cells</param>
public sealed record Flat(float Wide, float High, Action<FlatBrush> Draw)
{
    /// <summary>How much the stones, blades and cracks of the ground show through it.</summary>
    public float Grain { get; init; }

    /// <summary>Whether it may lie around a tree or a bush, too: nobody digs a puddle there.</summary>
    public bool Loose { get; init; }

    /// <summary>Whether it lies where nobody walks, around the rooms, and not on their floors.</summary>
    public bool IsBeyond { get; init; }

    /// <summary>Radius of a round thing of stone, which needs a paving around it.</summary>
    public float Stone { get; init; }

    /// <summary>How many cells lie at least between two of its kind that lie about by chance.</summary>
    public float Apart { get; init; }

    /// <summary>How firmly its colours cover those of the ground.</summary>
    public float Firm { get; init; } = 1;

    /// <summary>Round things on the ground are seen aslant.</summary>
    public const float Slant = 0.76f;
}

/// <summary>Draws in cells, with chance that is the same in every build.</summary>
public sealed class FlatBrush(SKCanvas canvas, uint seed)
{
    uint chance = GroundNoise.Mix(seed, 0x51A7);

    public SKCanvas Canvas { get; } = canvas;

    public float Chance() => GroundNoise.Unit(chance = GroundNoise.Mix(chance, 0x9E37));

    public float Between(float least, float most) => least + (most - least) * Chance();

    public void Fill(SKPath path, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        Canvas.DrawPath(path, paint);
    }

    public void Line(SKPath path, SKColor color, float width)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        Canvas.DrawPath(path, paint);
    }

    public void Line(string path, SKColor color, float width)
    {
        using var line = SKPath.ParseSvgPathData(path);
        Line(line, color, width);
    }

    /// <summary>The soft shadow of something thick, so far beside it.</summary>
    public void Cast(SKPath path, float x, float y)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.07f);
        using var shadow = new SKPaint { Color = new SKColor(0x10, 0x14, 0x28, 0x90), MaskFilter = soft, IsAntialias = true };
        Canvas.Translate(x, y);
        Canvas.DrawPath(path, shadow);
        Canvas.Translate(-x, -y);
    }

    /// <summary>Stitches all over a piece of wool.</summary>
    public void Knit(float left, float top, float right, float bottom, SKColor thread, float row, float wide)
    {
        for (var y = top; y < bottom; y += row)
            for (var x = left; x < right; x += 0.15f)
            {
                using var stitch = new SKPath();
                stitch.MoveTo(x, y);
                stitch.LineTo(x + 0.07f, y + 0.09f);
                stitch.LineTo(x + 0.14f, y);
                Line(stitch, thread, wide);
            }
    }

    /// <summary>A soft spot, dense in its middle.</summary>
    public void Spot(float x, float y, float wide, float high, SKColor color, float firm = 0.3f)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        Canvas.Scale(wide, high);
        using var fade = SKShader.CreateRadialGradient(new SKPoint(0, 0), 1, [color, color, color.WithAlpha(0)], [0, firm, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = fade, IsAntialias = true };
        Canvas.DrawCircle(0, 0, 1, paint);
        Canvas.Restore();
    }

    /// <summary>A cut stone among others of its colour: no two are quite alike, and a joint runs around each.</summary>
    public void Stone(SKPath path, SKColor color)
    {
        var tone = Between(0.94f, 1.05f);
        Fill(path, Toned(color, tone));
        Line(path, new SKColor(0x30, 0x24, 0x38, 0x58), 0.03f);
    }

    public static SKColor Toned(SKColor color, float tone) =>
        new((byte)Math.Min(255, color.Red * tone), (byte)Math.Min(255, color.Green * tone), (byte)Math.Min(255, color.Blue * tone), color.Alpha);

    public static SKPath Shape(params ReadOnlySpan<(float X, float Y)> corners)
    {
        var path = new SKPath();
        path.MoveTo(corners[0].X, corners[0].Y);
        foreach (var (x, y) in corners[1..]) path.LineTo(x, y);
        path.Close();
        return path;
    }

    public static (float X, float Y) Round(float turn, float radius) => (MathF.Sin(turn * MathF.Tau) * radius, -MathF.Cos(turn * MathF.Tau) * radius);
}
