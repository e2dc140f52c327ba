using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What belongs to no one place.</summary>
    static Find[] Everywhere =>
    [
        new("hand-bell", _ => HandBell()), new("chalk-words", _ => null) { Paint = (canvas, _, place) => ChalkWords(canvas, place) },
    ];

    /// <summary>It stands at somebody's feet, to the left, and waits to be rung.</summary>
    static Figure HandBell()
    {
        var f = new Figure();
        f.At(new(-0.52f, 0, 0.1f), 0);
        f.Drum(new(0, 0, 0), new(0, 0.2f, 0), 0.17f, 0.09f, 0.03f, "#F2C45A", Finish.Metal);
        f.Body().Stick(new(0, 0.2f, 0), new(0, 0.42f, 0), 0.04f, 0.05f, "#8C5C3C");
        return f.Back();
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
