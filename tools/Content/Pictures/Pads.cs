/*
 * Draws the round pad and the round button of the touch controls, each on a square canvas with
 * fixed measures. Both entry points make a brush for their canvas, lay down the same rimmed disc
 * through Disc, and then paint what differs on top of it, so the disc has to come first.
 */
using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Pictures;

/// <summary>The round pad and button that some control modes lay over the picture.</summary>
static class Pads
{
    static readonly SKColor calm = new(0xE8, 0xEE, 0xFF, 150), lit = new(0xFF, 0xD8, 0x60, 235);

    static void Disc(Brush b, float x, float y, float radius, byte strength)
    {
        using var disc = Brush.Oval(x, y, radius, radius);
        b.Fill(disc, new SKColor(0x3C, 0x48, 0x7C, strength), new SKColor(0x18, 0x1C, 0x38, strength));
        b.Stroke(disc, Brush.Ink.WithAlpha(200), 6);
        b.Stroke(disc, Brush.Gold.WithAlpha(220), 2.8f);
    }

    public static void Button(SKCanvas canvas, bool pressed)
    {
        var b = new Brush(canvas, 114, 114);
        // Radius 51 plus half of the 6 wide ink line reaches 54 from the middle at 57, which
        // leaves a margin of 3.
        Disc(b, 57, 57, 51, (byte)(pressed ? 220 : 140));
        using var inner = Brush.Oval(57, 57, 34, 34);
        b.Fill(inner, pressed ? lit : calm.WithAlpha(70), pressed ? new SKColor(0xF0, 0x90, 0x30, 235) : calm.WithAlpha(30));
        b.Stroke(inner, pressed ? SKColors.White.WithAlpha(220) : calm, 2.5f);
    }

    /// <summary>The pad, with its arrows at the given angles lit.</summary>
    public static void Cross(SKCanvas canvas, params int[] lights)
    {
        var b = new Brush(canvas, 256, 256);
        Disc(b, 128, 128, 120, 130);
        if (lights.Length > 0)
        {
            // Lit angles are summed as unit vectors with y pointing down: 0 and 270 give (1, -1),
            // so the glow lies at (190, 66), between the two arrows.
            var way = lights.Aggregate(SKPoint.Empty, (sum, a) => new SKPoint(sum.X + MathF.Cos(a * MathF.PI / 180), sum.Y + MathF.Sin(a * MathF.PI / 180)));
            b.Glow(128 + way.X * 62, 128 + way.Y * 62, 60, 60, lit.WithAlpha(150));
        }
        for (var angle = 0; angle < 360; angle += 90)
        {
            canvas.Save();
            canvas.RotateDegrees(angle, 128, 128);
            using var arrow = Brush.Shape(236, 128, 198, 100, 204, 128, 198, 156);
            b.Stroke(arrow, Brush.Ink.WithAlpha(180), 6);
            // Angles run clockwise from the right, and only 0, 90, 180 and 270 can match an arrow.
            b.Fill(arrow, lights.Contains(angle) ? lit : calm);
            canvas.Restore();
        }
        using var middle = Brush.Oval(128, 128, 30, 30);
        b.Fill(middle, calm.WithAlpha(60), calm.WithAlpha(25));
        b.Stroke(middle, calm, 2.5f);
    }
}
