using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Pictures;

/// <summary>What somebody remembers, and what a spring or a bottle has kept: evenings that nobody in the scene could walk into.</summary>
public sealed partial class EventPictures
{
    /// <summary>It snows leaves, and somebody small knows who is coldest.</summary>
    static void WhoIsColdest(Kit k, Source source)
    {
        k.Place("woods", 0.9f, 90);
        Wash(k, new SKColor(0xD8, 0xDC, 0xF4), SKBlendMode.Multiply);
        var chance = new Random(5);
        SKColor moss = new(0x5C, 0x9C, 0x48), deep = new(0x2C, 0x5C, 0x38);
        k.Brush.Fill(Brush.Oval(280, 336, 262, 78), Brush.Mix(moss, deep, 0.5f));
        k.Brush.Fill(Brush.Oval(280, 328, 244, 66), moss, Brush.Mix(moss, SKColors.White, 0.18f));
        for (var i = 0; i < 500; i++)
        {
            double turn = chance.NextDouble() * Math.Tau, far = Math.Sqrt(chance.NextDouble());
            float size = 3 + chance.Next(6);
            k.Brush.Fill(Brush.Oval(280 + (float)(Math.Cos(turn) * far) * 250, 330 + (float)(Math.Sin(turn) * far) * 68, size, size * 0.6f), Brush.Mix(moss, i % 3 == 0 ? SKColors.White : deep, 0.1f + chance.NextSingle() * 0.18f));
        }
        Stand(k, Somebody(source, "izayoi", Pose.Lie, Eyes.Closed, Mouth.Calm), 300, 350, 84, 0, 20);
        // Round his neck and over his arm; she still has the other end.
        using (var scarf = new SKPath())
        {
            scarf.MoveTo(312, 312);
            scarf.CubicTo(296, 262, 306, 224, 338, 230);
            scarf.CubicTo(384, 240, 400, 286, 470, 296);
            using var fringe = new SKPath();
            for (var i = 0; i < 5; i++)
            {
                fringe.MoveTo(302 + i * 6, 318);
                fringe.LineTo(305 + i * 6, 340 - i % 2 * 4);
            }
            k.Brush.Stroke(fringe, Brush.Ink, 6);
            k.Brush.Stroke(fringe, new SKColor(0xE0, 0x40, 0x3C), 3);
            Knitted(k, scarf, 31, new SKColor(0xE0, 0x40, 0x3C), new SKColor(0xA8, 0x20, 0x30));
        }
        Stand(k, Somebody(source, "nell", Pose.Offer with { HeadNod = 12 }, Eyes.Happy, Mouth.Small), 498, 360, 66, 52);
        foreach (var (x, y, turn) in ((float, float, float)[])[(60, 60, 40), (150, 110, -30), (236, 46, 80), (330, 92, 20), (404, 42, -60), (572, 70, 30), (606, 190, -20), (46, 214, 70), (92, 366, 110), (246, 392, 60), (420, 386, -70), (590, 346, 50)])
            GoldenLeaf(k, x, y, turn, 0.15f);
    }

    static void Knitted(Kit k, SKPath way, float thick, SKColor light, SKColor dark)
    {
        k.Brush.Stroke(way, Brush.Ink, thick + 5);
        k.Brush.Stroke(way, dark, thick);
        k.Canvas.Save();
        k.Canvas.Translate(-1.5f, -3);
        k.Brush.Stroke(way, light, thick * 0.74f);
        k.Canvas.Restore();
        using var measure = new SKPathMeasure(way);
        for (var at = 6f; at < measure.Length; at += 11)
        {
            if (!measure.GetPositionAndTangent(at, out var here, out var along)) continue;
            using var rib = new SKPath();
            rib.MoveTo(here.X - along.Y * thick * 0.4f, here.Y + along.X * thick * 0.4f);
            rib.LineTo(here.X + along.Y * thick * 0.4f, here.Y - along.X * thick * 0.4f);
            k.Brush.Stroke(rib, dark.WithAlpha(150), 2.4f);
        }
    }
}
