/*
 * Wraps the Skia canvas of one picture together with its size, and offers the shared ways to paint
 * on it. The instance methods draw straight onto Canvas, so later calls cover earlier ones; Solid
 * is built from Stroke and Fill. The static helpers mix colours or build paths without drawing.
 * Whoever asks for a path owns it and has to dispose it, while paints and shaders live only for
 * the call that makes them.
 */
using SkiaSharp;

namespace Velmoria.Content.Sheets;

/// <summary>A canvas of one picture with the few strokes that the painters share.</summary>
public sealed class Brush(SKCanvas canvas, int width, int height)
{
    public static readonly SKColor Ink = new(0x24, 0x1A, 0x30);
    public static readonly SKColor Gold = new(0xF2, 0xC4, 0x5A);
    public static readonly SKColor DeepGold = new(0xA8, 0x6A, 0x2C);
    public static readonly SKColor Cream = new(0xFF, 0xF6, 0xDC);
    public static readonly SKColor Night = new(0x14, 0x18, 0x2C);

    public SKCanvas Canvas { get; } = canvas;
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>
    /// Goes from a at t = 0 to b at t = 1, alpha included, and cuts fractions off: 36 towards 255
    /// at 0.25 is 90.75, stored as 90. Nothing clamps t, so keep it within 0 and 1.
    /// </summary>
    public static SKColor Mix(SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
        (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));

    public static SKColor Hex(string word) => SKColor.Parse(word);

    public void Fill(SKPath path, SKColor top, SKColor bottom)
    {
        // The gradient spans the path's own bounds, not the picture, so a small shape still shows
        // both colours.
        var bounds = path.Bounds;
        using var shader = SKShader.CreateLinearGradient(new(0, bounds.Top), new(0, bounds.Bottom), [top, bottom], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.DrawPath(path, paint);
    }

    public void Fill(SKPath path, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        Canvas.DrawPath(path, paint);
    }

    public void Stroke(SKPath path, SKColor color, float weight)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = weight, Color = color,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        };
        Canvas.DrawPath(path, paint);
    }

    /// <summary>A soft spot that fades to nothing at its rim.</summary>
    public void Glow(float x, float y, float radiusX, float radiusY, SKColor color, float core = 0)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        // Squashing the canvas turns the circle and its shader into an ellipse together: radii 40
        // and 10 give a scale of 0.25. That is why radiusX must not be 0. Up to the fraction core
        // of the radius the colour stays full.
        Canvas.Scale(1, radiusY / radiusX);
        using var shader = SKShader.CreateRadialGradient(new(0, 0), radiusX, [color, color, color.WithAlpha(0)], [0, core, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        Canvas.DrawCircle(0, 0, radiusX, paint);
        Canvas.Restore();
    }

    /// <summary>A small solid thing: dark rim, two-tone fill, a light edge at the upper left.</summary>
    public void Solid(SKPath path, SKColor color, float rim = 2.5f)
    {
        // The line lies half inside the path, and the fill then covers that half. A rim of 2.5 is
        // thus stroked 5 wide and shows 2.5 outside the path, room that callers must leave.
        Stroke(path, Ink, rim * 2);
        Fill(path, Mix(color, SKColors.White, 0.25f), Mix(color, new SKColor(0x40, 0x20, 0x60), 0.3f));
        Canvas.Save();
        // Clip before shifting: the clip stays on the shape while the outline moves right and
        // down. At the upper left the light line then falls inside, at the lower right it is cut
        // away.
        Canvas.ClipPath(path, SKClipOperation.Intersect, true);
        Canvas.Translate(rim * 0.5f, rim * 0.6f);
        Stroke(path, SKColors.White.WithAlpha(110), rim * 0.6f);
        Canvas.Restore();
    }

    public static SKPath Box(float x, float y, float width, float height, float radius = 0)
    {
        var path = new SKPath();
        path.AddRoundRect(new SKRect(x, y, x + width, y + height), radius, radius);
        return path;
    }

    public static SKPath Oval(float x, float y, float radiusX, float radiusY)
    {
        var path = new SKPath();
        path.AddOval(new SKRect(x - radiusX, y - radiusY, x + radiusX, y + radiusY));
        return path;
    }

    /// <summary>
    /// Takes x and y in turn, so the count must be even and at least 2.
    /// </summary>
    public static SKPath Shape(params float[] points)
    {
        var path = new SKPath();
        path.MoveTo(points[0], points[1]);
        for (var i = 2; i < points.Length; i += 2) path.LineTo(points[i], points[i + 1]);
        path.Close();
        return path;
    }

    public static SKPath Star(float x, float y, int rays, float outer, float inner, float turn = -90)
    {
        var path = new SKPath();
        for (var i = 0; i < rays * 2; i++)
        {
            // Corners alternate between outer and inner, 180 / rays degrees apart. Five rays give
            // ten corners 36 degrees apart; as y grows downwards, a turn of -90 puts the first tip
            // straight up.
            var angle = (turn + i * 180f / rays) * MathF.PI / 180;
            var radius = i % 2 == 0 ? outer : inner;
            var point = new SKPoint(x + radius * MathF.Cos(angle), y + radius * MathF.Sin(angle));
            if (i == 0) path.MoveTo(point);
            else path.LineTo(point);
        }
        path.Close();
        return path;
    }
}
