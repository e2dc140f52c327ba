/*
 * Draws marks on the ground, each method giving a Flat whose callback paints around the middle of
 * the picture. Ruts and prints share Along, which settles size, rise and upright position, and
 * Way, which gives the points of the swinging line. Steps sets footprints along any path and
 * serves both Prints and Walked; the latter lays stepping stones when no kind of print is asked
 * for. The other methods stand alone and build their shapes from fixed points, sines and chance.
 */
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>What people, animals, wheels and wind have left on the ground.</summary>
static class Traces
{
    static SKColor Color(Traits t, string name, string otherwise) => SKColor.Parse(t.Text(name, otherwise));

    /// <summary>A way that swings along a length, from left to right: its point and direction at 0 to 1.</summary>
    static (float X, float Y, float Turn) Way(float along, float length, float swing, float rise, float begin)
    {
        // x runs from minus to plus half the length: at 0.25 of a length of 6 it is -1.5. The
        // phase moves on by 5.2 over the whole way, somewhat less than one full wave.
        float x = (along - 0.5f) * length, phase = begin + along * 5.2f;
        // The change of y divided by that of x, both taken over along, so the angle follows the
        // swing as well as the rise.
        var slope = (rise + swing * 5.2f * MathF.Cos(phase)) / length;
        return (x, (along - 0.5f) * rise + swing * MathF.Sin(phase), MathF.Atan(slope));
    }

    static Flat Along(Traits t, float length, float high, Action<FlatBrush, float, float, float> draw)
    {
        var upright = t.Number("upright", 0) != 0;
        var l = t.Size("length", length);
        var rise = t.Size("rise", 0.6f);
        // The ends of the way lie half the rise above and below the middle, so the picture grows
        // by all of it: 1.6 with a rise of 0.6 becomes 2.2.
        high += MathF.Abs(rise);
        return new(upright ? high : l, upright ? l : high, b =>
        {
            // The callers draw from left to right in either case. For an upright picture width and
            // height are swapped above and the canvas is turned here; the two must go together, or
            // the way would run out of the picture.
            if (upright) b.Canvas.RotateDegrees(90);
            draw(b, l, rise, b.Chance() * 6);
        });
    }

    /// <summary>Two lines that a cart has pressed into a soft way.</summary>
    public static Flat Ruts(Traits t) => Along(t, 7, 1.6f, (b, length, rise, begin) =>
    {
        SKColor dark = Color(t, "color", "#8A6238"), light = Color(t, "light", "#FFF0D0");
        var apart = t.Size("apart", 0.8f);
        for (var side = -1; side <= 1; side += 2)
            for (var i = 0; i < 60; i++)
            {
                // The sine lets the ruts fade in from nothing at the beginning, reach full
                // strength in the middle and fade out again. The gaps are chosen by i / 4, so each
                // is at least four pieces long, and by the side, so the two wheels leave the
                // ground separately.
                float at = i / 60f, fade = MathF.Sin(at * MathF.PI);
                // Wheels leave the ground now and then.
                if (GroundNoise.Unit(GroundNoise.Mix((uint)(i / 4), (uint)(side + 9))) < 0.12f) continue;
                var (x, y, _) = Way(at, length - 0.4f, 0.16f, rise, begin);
                // The end of this piece is the beginning of the next, so the line has no breaks
                // although each piece has its own alpha.
                var (u, v, _) = Way(at + 1 / 60f, length - 0.4f, 0.16f, rise, begin);
                using var line = new SKPath();
                line.MoveTo(x, y + side * apart / 2);
                line.LineTo(u, v + side * apart / 2);
                b.Line(line, dark.WithAlpha((byte)(92 * fade)), 0.12f);
                // The light line lies just below the dark one, as the lit edge of the groove.
                line.Offset(0, 0.07f);
                b.Line(line, light.WithAlpha((byte)(70 * fade)), 0.035f);
            }
    });

    /// <summary>Footprints, one after the other: of=boots, paws, birds or hooves.</summary>
    public static Flat Prints(Traits t) => Along(t, 6, 1.2f, (b, length, rise, begin) =>
    {
        // Prints need a path that can be measured, so the curve is laid out as 30 straight pieces.
        using var way = new SKPath();
        for (var i = 0; i <= 30; i++)
        {
            var (x, y, _) = Way(i / 30f, length - 0.5f, 0.22f, rise, begin);
            if (i == 0) way.MoveTo(x, y);
            else way.LineTo(x, y);
        }
        Steps(b, t, way);
    });

    static void Steps(FlatBrush b, Traits t, SKPath way)
    {
        var of = t.Text("of", "boots");
        SKColor dark = Color(t, "color", "#5E7CB4"), light = Color(t, "light", "#FFFFFF");
        var step = of == "birds" ? 0.24f : of == "boots" ? 0.42f : 0.34f;
        using var measure = new SKPathMeasure(way);
        // Only whole steps count: a way of 5.5 with boots gives 5.5 / 0.42 = 13 prints, and one
        // shorter than a step gives none.
        var count = (int)(measure.Length / step);
        for (var i = 0; i < count; i++)
        {
            // The half step puts each print in the middle of its stretch, so the first doesn't sit
            // on the very beginning.
            measure.GetPositionAndTangent((i + 0.5f) * step, out var at, out var ahead);
            var turn = MathF.Atan2(ahead.Y, ahead.X);
            b.Canvas.Save();
            b.Canvas.Translate(at.X, at.Y);
            b.Canvas.RotateRadians(turn);
            // Even and odd prints go to opposite sides of the way, 0.12 from it, or 0.05 for
            // birds. This must come after the turn, so that sideways is meant as seen by the
            // walker.
            b.Canvas.Translate(0, (i % 2 - 0.5f) * (of == "birds" ? 0.1f : 0.24f));
            b.Canvas.Scale(1.3f);
            // The first and last prints are fainter: the outermost has 1/3 of the alpha, so 50 of
            // 150, the next 2/3, and from the third on it is full.
            var alpha = (byte)(150 * Math.Clamp(MathF.Min(i + 1, count - i) / 3f, 0.3f, 1));
            using var foot = new SKPath();
            if (of == "birds")
                for (var toe = -1; toe <= 1; toe++)
                {
                    foot.MoveTo(-0.03f, 0);
                    foot.LineTo(0.06f, toe * 0.05f);
                }
            else if (of == "hooves")
            {
                foot.AddOval(new SKRect(-0.06f, -0.05f, 0.05f, -0.01f));
                foot.AddOval(new SKRect(-0.06f, 0.01f, 0.05f, 0.05f));
            }
            else if (of == "paws")
            {
                foot.AddOval(new SKRect(-0.06f, -0.04f, 0.02f, 0.04f));
                for (var toe = -1; toe <= 1; toe++) foot.AddCircle(0.055f - 0.012f * toe * toe, toe * 0.04f, 0.018f);
            }
            else
            {
                // Any other word than those above ends up here as well: a sole in front and a heel
                // behind, pointing along positive x as all the prints do.
                foot.AddOval(new SKRect(-0.02f, -0.055f, 0.13f, 0.055f));
                foot.AddOval(new SKRect(-0.12f, -0.042f, -0.04f, 0.042f));
            }
            if (of == "birds") b.Line(foot, dark.WithAlpha(alpha), 0.022f);
            else
            {
                // The lower rim of each print catches the light, whichever way it points.
                b.Canvas.Save();
                // The turn is undone only for the shift and then set again, so the light print
                // moves down along the way's own y axis and not sideways to the foot. The dark
                // print then covers all but its rim.
                b.Canvas.RotateRadians(-turn);
                b.Canvas.Translate(0, 0.025f);
                b.Canvas.RotateRadians(turn);
                b.Fill(foot, light.WithAlpha((byte)(alpha / 2)));
                b.Canvas.Restore();
                b.Fill(foot, dark.WithAlpha(alpha));
            }
            b.Canvas.Restore();
        }
    }

    /// <summary>The way on which somebody walks every day: prints with of=, else stones. Points are cells around the middle.</summary>
    internal static Flat Walked(Traits t, float wide, float high, IReadOnlyList<(float X, float Y)> points) => new(wide, high, b =>
    {
        using var way = new SKPath();
        // Needs at least one point. With (0, 0), (2, 0), (2, 2) the way bends around (2, 0) to the
        // middle (2, 1) and then runs straight to the end. Two points give a straight line.
        way.MoveTo(points[0].X, points[0].Y);
        // Through the middles between cells, bent by the cells themselves: feet cut corners.
        for (var i = 1; i < points.Count - 1; i++)
            way.QuadTo(points[i].X, points[i].Y, (points[i].X + points[i + 1].X) / 2, (points[i].Y + points[i + 1].Y) / 2);
        way.LineTo(points[^1].X, points[^1].Y);
        if (t.Text("of", "").Length > 0)
        {
            Steps(b, t, way);
            return;
        }
        // On grass somebody has laid stones from step to step: worn earth looked like dirt on the picture.
        var stone = Color(t, "color", "#C8A870");
        using var measure = new SKPathMeasure(way);
        // The stones lie at uneven distances and change sides each time. The way has to be longer
        // than 0.55 for the first one to be laid.
        for (var (at, side) = (0.35f, 1); at < measure.Length - 0.2f; at += b.Between(0.48f, 0.58f), side = -side)
        {
            measure.GetPosition(at, out var p);
            // The shift follows the axes of the picture and not the direction of the way: right
            // and down for one stone, left and up for the next.
            float x = p.X + side * b.Between(0.02f, 0.1f), y = p.Y + side * b.Between(0, 0.05f), half = b.Between(0.17f, 0.22f), high = half * 0.66f;
            b.Spot(x + 0.02f, y + 0.05f, half * 1.25f, high * 1.3f, new SKColor(0x20, 0x30, 0x28, 0x70), 0.3f);
            using SKPath edge = new(), top = new();
            edge.AddOval(new SKRect(x - half, y - high + 0.035f, x + half, y + high + 0.035f));
            top.AddOval(new SKRect(x - half, y - high, x + half, y + high));
            b.Fill(edge, FlatBrush.Toned(stone, 0.55f));
            b.Fill(top, FlatBrush.Toned(stone, b.Between(0.94f, 1.08f)));
        }
    });

    /// <summary>Waves that wind has drawn in sand or snow: each with a lit and a shaded side.</summary>
    public static Flat Ripples(Traits t) => new(5, 3, b =>
    {
        SKColor dark = Color(t, "dark", "#B08C54"), light = Color(t, "light", "#FFF6DC");
        for (var i = 0; i < 9; i++)
        {
            var y = -1.2f + i * 0.29f;
            // The rows together fill an oval: the first, at y = -1.2, has sqrt(1 - 1.44 / 1.7) =
            // 0.39 of the full half width of 2.2, before chance shortens it.
            var half = 2.2f * MathF.Sqrt(Math.Max(0, 1 - y * y / 1.7f)) * b.Between(0.6f, 1);
            var shift = b.Between(-0.3f, 0.3f);
            for (var k = 0; k < 24; k++)
            {
                // Each row is cut into 24 pieces so that its alpha can fall towards the ends, from
                // nearly 1 in the middle to 1 - (23 / 24)² = 0.08 in the last piece.
                float from = -half + k * half / 12, to = from + half / 12, fade = 1 - MathF.Pow(MathF.Abs((from + to) / 2 / half), 2);
                using var line = new SKPath();
                // The wave is taken from the place before the shift, and its phase moves by only
                // 0.5 per row, so neighbouring rows run almost alongside each other.
                line.MoveTo(from + shift, y + 0.09f * MathF.Sin(from * 1.9f + i * 0.5f));
                line.LineTo(to + shift, y + 0.09f * MathF.Sin(to * 1.9f + i * 0.5f));
                b.Line(line, dark.WithAlpha((byte)(66 * fade)), 0.07f);
                line.Offset(0, -0.065f);
                b.Line(line, light.WithAlpha((byte)(110 * fade)), 0.045f);
            }
        }
    });

    /// <summary>What children have drawn with chalk: boxes to hop through, a sun, a house, a cat.</summary>
    public static Flat Chalk(Traits t) => new(4.4f, 2.6f, b =>
    {
        SKColor white = new(0xFF, 0xFF, 0xFF, 0xC8), pink = new(0xFF, 0xA8, 0xB8, 0xD0), blue = new(0x9C, 0xD4, 0xFF, 0xD0), yellow = new(0xFF, 0xE4, 0x80, 0xD8);
        // The first point is exact and the others are shaken a little, so a box whose last point
        // repeats its first doesn't close quite neatly, as if drawn by hand.
        void draw(SKColor color, params ReadOnlySpan<(float X, float Y)> points)
        {
            using var line = new SKPath();
            line.MoveTo(points[0].X, points[0].Y);
            for (var i = 1; i < points.Length; i++) line.LineTo(points[i].X + b.Between(-0.015f, 0.015f), points[i].Y + b.Between(-0.015f, 0.015f));
            b.Line(line, color, 0.05f);
        }
        void round(SKColor color, float x, float y, float r)
        {
            using var line = new SKPath();
            line.AddOval(new SKRect(x - r, y - r * 0.9f, x + r, y + r * 0.9f));
            b.Line(line, color, 0.05f);
        }
        // Boxes to hop through, 0.42 apart: even numbers give a single one in the middle, odd ones
        // two above each other, around the same middle line.
        for (var i = 0; i < 5; i++)
            if (i % 2 == 0) draw(i == 4 ? pink : white, (-2 + i * 0.42f, 0.3f), (-1.58f + i * 0.42f, 0.3f), (-1.58f + i * 0.42f, 0.72f), (-2 + i * 0.42f, 0.72f), (-2 + i * 0.42f, 0.3f));
            else
                for (var k = 0; k < 2; k++)
                    draw(k == 0 ? blue : white, (-2 + i * 0.42f, 0.1f + k * 0.42f), (-1.58f + i * 0.42f, 0.1f + k * 0.42f), (-1.58f + i * 0.42f, 0.5f + k * 0.42f), (-2 + i * 0.42f, 0.5f + k * 0.42f), (-2 + i * 0.42f, 0.1f + k * 0.42f));
        round(yellow, -0.7f, -0.7f, 0.2f);
        for (var i = 0; i < 8; i++)
        {
            // Eight rays around the sun. They start at 0.28 from its middle, which leaves a gap to
            // its circle of 0.2.
            var (x, y) = FlatBrush.Round(i / 8f, 1);
            draw(yellow, (-0.7f + x * 0.28f, -0.7f + y * 0.28f), (-0.7f + x * 0.42f, -0.7f + y * 0.4f));
        }
        draw(white, (0.7f, 0.1f), (0.7f, -0.5f), (1.4f, -0.5f), (1.4f, 0.1f), (0.7f, 0.1f));
        draw(pink, (0.6f, -0.5f), (1.05f, -0.95f), (1.5f, -0.5f));
        draw(blue, (0.95f, 0.1f), (0.95f, -0.2f), (1.15f, -0.2f), (1.15f, 0.1f));
        // The cat: a round head, two ears that stand on it and a tail at the lower right.
        round(white, 1.5f, 0.72f, 0.2f);
        draw(white, (1.33f, 0.62f), (1.33f, 0.4f), (1.45f, 0.53f));
        draw(white, (1.67f, 0.62f), (1.67f, 0.4f), (1.55f, 0.53f));
        draw(white, (1.7f, 0.85f), (1.95f, 0.8f), (2.0f, 0.6f));
    });

    /// <summary>Curves that skates have cut into the ice.</summary>
    public static Flat Skates(Traits t) => new(5, 3.2f, b =>
    {
        var white = Color(t, "color", "#FFFFFF");
        using var eight = new SKPath();
        for (var i = 0; i <= 80; i++)
        {
            var at = i / 80f * MathF.Tau;
            // The height swings twice while the width swings once, which makes a lying eight that
            // crosses itself in the middle.
            float x = 1.5f * MathF.Sin(at), y = 0.85f * MathF.Sin(2 * at);
            if (i == 0) eight.MoveTo(x, y);
            else eight.LineTo(x, y);
        }
        b.Line(eight, white.WithAlpha(200), 0.045f);
        // The second round is the same path, turned and stretched a little, so the two tracks part
        // and meet. The canvas stays like this for the arcs below.
        b.Canvas.RotateDegrees(5);
        b.Canvas.Scale(0.94f, 1.1f);
        b.Line(eight, white.WithAlpha(130), 0.035f);
        for (var i = 0; i < 3; i++)
        {
            using var arc = new SKPath();
            float x = b.Between(-1.6f, 1), y = b.Between(-1, 0.6f);
            arc.MoveTo(x, y);
            arc.QuadTo(x + 0.6f, y + b.Between(-0.5f, 0.7f), x + b.Between(0.9f, 1.5f), y + 0.3f);
            b.Line(arc, white.WithAlpha(120), 0.03f);
        }
    });

    /// <summary>Somebody lay in the snow and waved.</summary>
    public static Flat Snowangel(Traits t) => new(2, 2, b =>
    {
        SKColor dark = Color(t, "color", "#7E9CD0"), light = Color(t, "light", "#FFFFFF");
        using var angel = new SKPath();
        angel.AddCircle(0, -0.52f, 0.17f);
        angel.AddOval(new SKRect(-0.17f, -0.38f, 0.17f, 0.4f));
        // Wing and skirt are given for one side and mirrored by the sign of side.
        for (var side = -1; side <= 1; side += 2)
        {
            using var wing = FlatBrush.Shape((0, -0.28f), (side * 0.72f, -0.46f), (side * 0.8f, -0.1f), (side * 0.6f, 0.14f), (0, 0.06f));
            angel.AddPath(wing);
            using var skirt = FlatBrush.Shape((0, 0.1f), (side * 0.5f, 0.68f), (side * 0.2f, 0.8f), (0, 0.74f));
            angel.AddPath(skirt);
        }
        // Head, body, wings and skirts overlap. They are joined to one shape first, so that the
        // light line runs around the figure and not along the parts inside it.
        using var whole = angel.Simplify();
        // The fill that follows covers the inner half of this line, which leaves a light rim of
        // 0.06 around the hollow.
        b.Line(whole, light.WithAlpha(200), 0.12f);
        b.Fill(whole, dark.WithAlpha(150));
        b.Canvas.Translate(0.03f, 0.05f);
        b.Canvas.ClipPath(whole, antialias: true);
        b.Fill(whole, FlatBrush.Toned(dark, 1.25f).WithAlpha(140));
    });
}
