using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Effects;

/// <summary>The small white pictures of which all effects are made; the effects give them their colours.</summary>
static class Bits
{
    public const int SheetWidth = 1024, Edge = 4;

    /// <summary>A picture on the sheet. Solid ones cover what lies below them, the others add their light.</summary>
    public sealed record Bit(string Name, int Width, int Height, bool Solid, Action<Brush> Paint)
    {
        public SKRectI At { get; set; }
    }

    static readonly SKColor white = SKColors.White;

    public static readonly Bit[] All = Place(
    [
        new("ring", 256, 256, false, Ring), new("arc", 256, 256, false, Arc), new("circle", 256, 256, false, Circle), new("rays", 256, 256, false, Rays),
        new("crack", 256, 256, false, Crack), new("bolt", 128, 256, false, b => Bolt(b, 5)), new("bolt2", 128, 256, false, b => Bolt(b, 12)),
        new("beam", 64, 256, false, Beam), new("drip", 64, 256, true, Drip), new("moomie", 256, 256, true, Moomie), new("mountain", 256, 200, true, Mountain),
        new("dome", 256, 128, false, Dome), new("scratch", 256, 128, false, Scratch), new("cut", 256, 64, false, Cut), new("flow", 256, 64, false, Flow),
        new("glow", 128, 128, false, b => b.Glow(64, 64, 62, 62, white, 0.04f)), new("glint", 128, 128, false, Glint), new("star", 128, 128, true, Star),
        new("puff", 128, 128, true, Puff), new("flame", 128, 128, false, Flame), new("hex", 128, 128, false, Hex), new("gear", 128, 128, true, Gear),
        new("clock", 128, 128, true, Clock), new("waves", 128, 128, false, Waves), new("curl", 128, 128, false, Curl), new("wing", 128, 128, true, Wing),
        new("page", 128, 128, true, b => b.Solid(Brush.Box(14, 8, 100, 112, 4), white, 2)), new("shield", 128, 128, false, Shield), new("crystal", 64, 128, false, Crystal),
        new("anchor", 128, 128, true, Anchor), new("tag", 128, 128, true, Tag),
        new("feather", 64, 128, true, Feather), new("spark", 128, 32, false, b => b.Glow(64, 16, 62, 7, white, 0.15f)), new("jaw", 128, 64, true, Jaw),
        new("drop", 64, 64, false, Drop), new("leaf", 64, 64, true, Leaf), new("petal", 64, 64, true, Petal), new("bubble", 64, 64, false, Bubble),
        new("note", 64, 64, true, Note), new("zed", 64, 64, true, b => b.Solid(Brush.Shape(12, 10, 52, 10, 52, 20, 28, 44, 52, 44, 52, 54, 12, 54, 12, 44, 36, 20, 12, 20), white, 3)),
        new("query", 64, 64, true, Query), new("arrow", 64, 64, true, b => b.Solid(Brush.Shape(32, 5, 56, 32, 42, 32, 42, 57, 22, 57, 22, 32, 8, 32), white, 3)),
        new("heart", 64, 64, true, Heart), new("stone", 64, 64, true, b => b.Solid(Brush.Shape(10, 36, 18, 14, 38, 8, 55, 22, 54, 44, 36, 56, 16, 52), white, 3)),
        new("bag", 64, 64, true, Bag), new("eye", 64, 64, false, Eye), new("fist", 64, 64, true, Fist), new("paw", 64, 64, true, Paw), new("flake", 64, 64, false, Flake),
        new("bat", 64, 64, true, Bat), new("bird", 64, 64, true, Bird), new("virus", 64, 64, true, Virus), new("lamp", 64, 64, true, Lamp), new("nut", 64, 64, true, Nut),
        new("plus", 64, 64, true, b => b.Solid(Brush.Shape(24, 8, 40, 8, 40, 24, 56, 24, 56, 40, 40, 40, 40, 56, 24, 56, 24, 40, 8, 40, 8, 24, 24, 24), white, 3)),
    ]);

    public static int SheetHeight => (All.Max(b => b.At.Bottom) + Edge + 3) / 4 * 4;

    static Bit[] Place(Bit[] bits)
    {
        int x = Edge, y = Edge, row = 0;
        foreach (var bit in bits)
        {
            if (x + bit.Width + Edge > SheetWidth) (x, y, row) = (Edge, y + row + 2 * Edge, 0);
            bit.At = SKRectI.Create(x, y, bit.Width, bit.Height);
            x += bit.Width + 2 * Edge;
            row = Math.Max(row, bit.Height);
        }
        return bits;
    }

    public static byte[] Paint()
    {
        using var sheet = Png.Blank(SheetWidth, SheetHeight);
        using var canvas = new SKCanvas(sheet);
        foreach (var bit in All)
        {
            canvas.Save();
            canvas.ClipRect(bit.At);
            canvas.Translate(bit.At.Left, bit.At.Top);
            bit.Paint(new Brush(canvas, bit.Width, bit.Height));
            canvas.Restore();
        }
        canvas.Flush();
        return Png.Encode(sheet);
    }

    /// <summary>A line of light: a soft halo round a bright core.</summary>
    static void Light(Brush b, SKPath path, float weight)
    {
        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, weight * 1.2f))
        using (var halo = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = weight * 2.2f, Color = white.WithAlpha(150), MaskFilter = blur,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        })
            b.Canvas.DrawPath(path, halo);
        b.Stroke(path, white, weight);
    }

    static void Soft(Brush b, SKPath path, float blurred, byte alpha)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blurred);
        using var paint = new SKPaint { IsAntialias = true, Color = white.WithAlpha(alpha), MaskFilter = blur };
        b.Canvas.DrawPath(path, paint);
    }

    static SKPath Curve(params float[] p)
    {
        var path = new SKPath();
        path.MoveTo(p[0], p[1]);
        for (var i = 2; i + 3 < p.Length; i += 4) path.QuadTo(p[i], p[i + 1], p[i + 2], p[i + 3]);
        return path;
    }

    static void Ring(Brush b)
    {
        using var shader = SKShader.CreateRadialGradient(new(128, 128), 124,
            [white.WithAlpha(0), white.WithAlpha(0), white.WithAlpha(70), white, white.WithAlpha(60), white.WithAlpha(0)], [0, 0.55f, 0.8f, 0.9f, 0.95f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        b.Canvas.DrawCircle(128, 128, 124, paint);
    }

    /// <summary>The trace of a blade: a crescent that is sharp outside and fades inward and towards its ends.</summary>
    static void Arc(Brush b)
    {
        using var crescent = Brush.Oval(128, 128, 118, 118);
        using var inside = Brush.Oval(128, 166, 122, 112);
        crescent.Op(inside, SKPathOp.Difference, crescent);
        Soft(b, crescent, 5, 120);
        using var shader = SKShader.CreateRadialGradient(new(128, 128), 118, [white.WithAlpha(0), white.WithAlpha(110), white], [0.62f, 0.88f, 0.98f], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        b.Canvas.DrawPath(crescent, paint);
    }

    static void Circle(Brush b)
    {
        foreach (var (radius, weight) in ((float, float)[])[(118, 3), (108, 1.5f), (72, 2), (40, 1.5f)]) Light(b, Brush.Oval(128, 128, radius, radius), weight);
        Light(b, Brush.Star(128, 128, 3, 107, 53.5f), 1.6f);
        Light(b, Brush.Star(128, 128, 3, 107, 53.5f, 90), 1.6f);
        for (var i = 0; i < 12; i++)
        {
            var angle = i * MathF.PI / 6 + 0.26f;
            b.Glow(128 + 90 * MathF.Cos(angle), 128 + 90 * MathF.Sin(angle), 6, 6, white, 0.4f);
        }
    }

    static void Rays(Brush b)
    {
        for (var i = 0; i < 14; i++)
        {
            var angle = i * 360f / 14;
            b.Canvas.Save();
            b.Canvas.RotateDegrees(angle + i % 3 * 5, 128, 128);
            b.Glow(128 + 62, 128, 60 - i % 3 * 12, 5 + i % 2 * 4, white.WithAlpha(190), 0.05f);
            b.Canvas.Restore();
        }
        b.Glow(128, 128, 60, 60, white, 0.1f);
    }

    static void Crack(Brush b)
    {
        var random = new Random(4);
        for (var ray = 0; ray < 11; ray++)
        {
            var angle = ray * MathF.Tau / 11 + random.NextSingle() * 0.3f;
            using var path = new SKPath();
            path.MoveTo(128, 128);
            for (var step = 1; step <= 5; step++)
            {
                angle += (random.NextSingle() - 0.5f) * 0.5f;
                path.LineTo(128 + MathF.Cos(angle) * step * 23, 128 + MathF.Sin(angle) * step * 23);
            }
            Light(b, path, ray % 2 == 0 ? 2.4f : 1.4f);
        }
        Light(b, Brush.Star(128, 128, 9, 52, 44), 1.4f);
        Light(b, Brush.Star(128, 128, 8, 88, 76), 1.2f);
    }

    static void Bolt(Brush b, int seed)
    {
        var random = new Random(seed);
        using var path = new SKPath();
        float x = 64;
        path.MoveTo(x, 6);
        for (var y = 30; y <= 246; y += 24)
        {
            x = 64 + (random.NextSingle() - 0.5f) * 62 * (y > 220 ? 0.2f : 1);
            path.LineTo(x, y);
            if (y is > 60 and < 180 && random.Next(2) == 0)
            {
                using var branch = new SKPath();
                branch.MoveTo(x, y);
                var side = random.Next(2) * 2 - 1;
                branch.LineTo(Math.Clamp(x + side * 18, 8, 120), y + 18);
                branch.LineTo(Math.Clamp(x + side * 26, 8, 120), y + 40);
                Light(b, branch, 1.6f);
            }
        }
        Light(b, path, 4.5f);
    }

    static void Beam(Brush b)
    {
        using var across = SKShader.CreateLinearGradient(new(0, 0), new(64, 0),
            [white.WithAlpha(0), white.WithAlpha(90), white, white.WithAlpha(90), white.WithAlpha(0)], [0, 0.3f, 0.5f, 0.7f, 1],
            SKShaderTileMode.Clamp);
        using var along = SKShader.CreateLinearGradient(new(0, 0), new(0, 256), [white.WithAlpha(0), white, white, white.WithAlpha(0)], [0, 0.25f, 0.93f, 1], SKShaderTileMode.Clamp);
        using var both = SKShader.CreateCompose(across, along, SKBlendMode.DstIn);
        using var paint = new SKPaint { Shader = both };
        b.Canvas.DrawRect(0, 0, 64, 256, paint);
    }

    static void Drip(Brush b)
    {
        using var path = Curve(8, 10, 32, 2, 56, 10, 58, 40, 50, 60, 44, 110, 44, 200, 44, 240, 32, 242, 20, 240, 22, 200, 20, 90, 14, 60, 6, 40, 8, 10);
        b.Solid(path, white, 3);
    }

    /// <summary>A round, woolly creature with short horns and a sleepy face.</summary>
    static void Moomie(Brush b)
    {
        b.Solid(Brush.Oval(82, 222, 22, 16), Brush.Hex("#C8B0A0"), 3);
        b.Solid(Brush.Oval(174, 222, 22, 16), Brush.Hex("#C8B0A0"), 3);
        using var wool = new SKPath();
        wool.AddCircle(128, 134, 84);
        for (var i = 0; i < 14; i++)
        {
            using var lock1 = Brush.Oval(128 + 84 * MathF.Cos(i * MathF.Tau / 14), 134 + 80 * MathF.Sin(i * MathF.Tau / 14), 24, 24);
            wool.Op(lock1, SKPathOp.Union, wool);
        }
        b.Solid(wool, Brush.Hex("#FFF6E8"), 4);
        b.Solid(Curve(66, 60, 44, 20, 30, 46, 40, 70, 76, 74), Brush.Hex("#E0B070"), 3);
        b.Solid(Curve(190, 60, 212, 20, 226, 46, 216, 70, 180, 74), Brush.Hex("#E0B070"), 3);
        b.Solid(Brush.Oval(128, 136, 52, 42), Brush.Hex("#FFDCC0"), 3);
        b.Stroke(Curve(96, 128, 104, 136, 112, 128), Brush.Ink, 4);
        b.Stroke(Curve(144, 128, 152, 136, 160, 128), Brush.Ink, 4);
        b.Stroke(Curve(118, 152, 123, 160, 128, 152, 133, 160, 138, 152), Brush.Ink, 3.5f);
        b.Glow(94, 148, 12, 8, new SKColor(255, 120, 120, 150));
        b.Glow(162, 148, 12, 8, new SKColor(255, 120, 120, 150));
    }

    static void Mountain(Brush b)
    {
        b.Solid(Brush.Shape(8, 194, 70, 84, 100, 112, 142, 10, 190, 90, 206, 76, 248, 194), Brush.Hex("#9FB0C8"), 4);
        b.Fill(Brush.Shape(142, 14, 118, 72, 134, 62, 146, 78, 158, 60, 174, 68), white);
    }

    static void Dome(Brush b)
    {
        using var shader = SKShader.CreateRadialGradient(new(128, 126), 122,
            [white.WithAlpha(50), white.WithAlpha(70), white.WithAlpha(150), white, white.WithAlpha(0)], [0, 0.6f, 0.88f, 0.96f, 1],
            SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        b.Canvas.DrawCircle(128, 126, 122, paint);
    }

    static void Scratch(Brush b)
    {
        for (var i = 0; i < 3; i++)
        {
            float y = 28 + i * 34, x = 10 + i * 10;
            using var claw = Curve(x, y, 120, y - 20, 236, y + 12, 120, y - 4, x, y);
            Soft(b, claw, 6, 140);
            b.Fill(claw, white);
        }
    }

    static void Cut(Brush b)
    {
        using var line = Curve(3, 32, 128, 24, 253, 32, 128, 40, 3, 32);
        Soft(b, line, 5, 170);
        b.Fill(line, white);
    }

    static void Flow(Brush b)
    {
        for (var i = 0; i < 5; i++)
            Light(b, Curve(10 + i * 9, 12 + i * 10, 80, 4 + i * 10, 130, 14 + i * 9, 190, 22 + i * 8, 244 - i * 12, 10 + i * 10), i % 2 == 0 ? 2 : 1.2f);
    }

    static void Glint(Brush b)
    {
        b.Glow(64, 64, 60, 5, white, 0.1f);
        b.Glow(64, 64, 5, 60, white, 0.1f);
        b.Glow(64, 64, 26, 26, white, 0.08f);
    }

    static void Star(Brush b)
    {
        using var path = Brush.Star(64, 68, 5, 56, 27);
        b.Solid(path, white, 4);
    }

    static void Puff(Brush b)
    {
        foreach (var (x, y, radius, alpha) in ((float, float, float, int)[])[(64, 66, 46, 200), (40, 56, 28, 150), (86, 52, 30, 150), (44, 84, 28, 130), (84, 84, 28, 130), (62, 38, 26, 160)])
            b.Glow(x, y, radius, radius, white.WithAlpha((byte)alpha), 0.35f);
    }

    static void Flame(Brush b)
    {
        using var outer = Curve(64, 4, 66, 34, 92, 54, 112, 78, 96, 106, 84, 124, 64, 124, 42, 124, 30, 104, 18, 76, 42, 52, 58, 34, 64, 4);
        Soft(b, outer, 7, 170);
        using var inner = Curve(64, 46, 66, 66, 78, 78, 88, 96, 76, 110, 64, 120, 52, 110, 40, 94, 52, 76, 62, 64, 64, 46);
        Soft(b, inner, 4, 255);
    }

    static void Hex(Brush b)
    {
        using var pane = Brush.Shape(64, 6, 114, 35, 114, 93, 64, 122, 14, 93, 14, 35);
        b.Fill(pane, white.WithAlpha(110), white.WithAlpha(25));
        Light(b, pane, 2.5f);
    }

    static void Gear(Brush b)
    {
        using var path = Brush.Oval(64, 64, 42, 42);
        for (var i = 0; i < 8; i++)
        {
            using var tooth = Brush.Box(55, 6, 18, 26, 3);
            tooth.Transform(SKMatrix.CreateRotationDegrees(i * 45, 64, 64));
            path.Op(tooth, SKPathOp.Union, path);
        }
        using var hole = Brush.Oval(64, 64, 16, 16);
        path.Op(hole, SKPathOp.Difference, path);
        b.Solid(path, white, 3);
    }

    static void Clock(Brush b)
    {
        b.Solid(Brush.Oval(64, 64, 54, 54), white, 4);
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 6);
            b.Fill(Brush.Oval(64 + 44 * cos, 64 + 44 * sin, 3, 3), Brush.Ink);
        }
        b.Stroke(Curve(64, 64, 64, 40, 64, 28), Brush.Ink, 6);
        b.Fill(Brush.Oval(64, 64, 6, 6), Brush.Ink);
    }

    static void Waves(Brush b)
    {
        for (var i = 0; i < 3; i++)
        {
            using var path = new SKPath();
            path.AddArc(new SKRect(-40 - i * 30 + 30, 40 - i * 18, 44 + i * 32, 88 + i * 18), -60, 120);
            Light(b, path, 4 - i);
        }
    }

    static void Curl(Brush b)
    {
        using var path = new SKPath();
        for (var i = 0; i <= 60; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.155f);
            var radius = 4 + i * 0.85f;
            if (i == 0) path.MoveTo(64 + radius * cos, 64 + radius * sin);
            else path.LineTo(64 + radius * cos, 64 + radius * sin);
        }
        Light(b, path, 4);
    }

    static void Wing(Brush b)
    {
        for (var i = 4; i >= 0; i--) b.Solid(Curve(18, 96, 30 + i * 6, 100 - i * 14, 74 + i * 10, 112 - i * 22, 60, 70 - i * 10, 18, 96), white, 2.5f);
    }

    static void Shield(Brush b)
    {
        using var path = Curve(64, 8, 84, 22, 112, 22, 114, 92, 64, 122, 14, 92, 16, 22, 44, 22, 64, 8);
        b.Fill(path, white.WithAlpha(170), white.WithAlpha(40));
        Light(b, path, 3.5f);
        Light(b, Curve(64, 26, 64, 60, 64, 104), 2);
    }

    static void Crystal(Brush b)
    {
        b.Fill(Brush.Shape(32, 4, 54, 40, 46, 124, 18, 124, 10, 40), white.WithAlpha(150), white.WithAlpha(90));
        b.Fill(Brush.Shape(32, 4, 32, 124, 18, 124, 10, 40), white.WithAlpha(120));
        Light(b, Brush.Shape(32, 5, 53, 40, 45, 122, 19, 122, 11, 40), 1.6f);
        Light(b, Curve(32, 5, 30, 60, 32, 122), 1);
    }

    static void Feather(Brush b)
    {
        b.Solid(Curve(32, 122, 4, 70, 30, 6, 62, 60, 32, 122), white, 2.5f);
        b.Stroke(Curve(32, 124, 34, 70, 31, 16), Brush.Ink.WithAlpha(120), 2);
    }

    /// <summary>A row of upper teeth; turned over it is the lower one.</summary>
    static void Jaw(Brush b)
    {
        using var path = new SKPath();
        path.MoveTo(6, 8);
        path.QuadTo(64, -2, 122, 8);
        for (var i = 5; i >= 0; i--)
        {
            path.LineTo(6 + i * 19.3f + 9.6f, i is 0 or 5 ? 58 : 46);
            path.LineTo(6 + i * 19.3f, 16);
        }
        path.Close();
        b.Solid(path, white, 3);
    }

    static void Drop(Brush b)
    {
        using var path = Curve(32, 4, 54, 32, 50, 44, 44, 60, 32, 60, 20, 60, 14, 44, 10, 32, 32, 4);
        b.Fill(path, white.WithAlpha(130), white.WithAlpha(220));
        Light(b, path, 2);
        b.Fill(Brush.Oval(25, 42, 4, 7), white);
    }

    static void Leaf(Brush b)
    {
        b.Solid(Curve(6, 52, 8, 14, 58, 8, 56, 52, 6, 52), white, 3);
        b.Stroke(Curve(6, 54, 28, 40, 48, 18), Brush.Ink.WithAlpha(130), 2.5f);
    }

    static void Petal(Brush b) => b.Solid(Curve(32, 58, 4, 36, 16, 10, 26, 4, 32, 14, 38, 4, 48, 10, 60, 36, 32, 58), white, 2);

    static void Bubble(Brush b)
    {
        b.Fill(Brush.Oval(32, 32, 25, 25), white.WithAlpha(70), white.WithAlpha(20));
        Light(b, Brush.Oval(32, 32, 25, 25), 2.2f);
        b.Fill(Brush.Oval(23, 22, 6, 4), white);
    }

    static void Note(Brush b)
    {
        using var path = Brush.Oval(22, 48, 13, 10);
        using var stem = Brush.Shape(30, 46, 30, 6, 54, 14, 54, 26, 36, 20, 36, 46);
        path.Op(stem, SKPathOp.Union, path);
        b.Solid(path, white, 3);
    }

    static void Query(Brush b)
    {
        using var hook = Curve(18, 22, 18, 8, 32, 8, 48, 8, 46, 22, 44, 30, 32, 34, 32, 38, 32, 42);
        b.Stroke(hook, Brush.Ink, 15);
        b.Fill(Brush.Oval(32, 55, 8, 8), Brush.Ink);
        b.Stroke(hook, white, 9);
        b.Fill(Brush.Oval(32, 55, 5, 5), white);
    }

    static void Heart(Brush b) => b.Solid(Curve(32, 58, 2, 34, 8, 16, 20, 0, 32, 18, 44, 0, 56, 16, 62, 34, 32, 58), white, 3);

    static void Bag(Brush b)
    {
        b.Solid(Curve(24, 20, 0, 56, 16, 58, 32, 62, 48, 58, 64, 56, 40, 20, 32, 24, 24, 20), white, 3);
        b.Solid(Curve(24, 18, 14, 4, 24, 8, 32, 4, 40, 8, 50, 4, 40, 18, 32, 22, 24, 18), white, 2.5f);
    }

    static void Eye(Brush b)
    {
        using var lid = Curve(3, 32, 32, 2, 61, 32, 32, 62, 3, 32);
        b.Fill(lid, white.WithAlpha(110));
        Light(b, lid, 2);
        b.Fill(Brush.Oval(32, 32, 5, 14), white);
    }

    static void Fist(Brush b)
    {
        b.Solid(Brush.Box(10, 20, 44, 34, 12), white, 3);
        for (var i = 0; i < 4; i++) b.Solid(Brush.Box(9 + i * 11.5f, 10, 12, 24, 6), white, 2);
    }

    static void Paw(Brush b)
    {
        b.Solid(Brush.Oval(32, 42, 16, 13), white, 2.5f);
        foreach (var (x, y) in ((float, float)[])[(12, 26), (25, 14), (40, 14), (53, 26)]) b.Solid(Brush.Oval(x, y, 6, 8), white, 2.5f);
    }

    static void Flake(Brush b)
    {
        for (var i = 0; i < 6; i++)
        {
            b.Canvas.Save();
            b.Canvas.RotateDegrees(i * 60, 32, 32);
            Light(b, Curve(32, 32, 32, 16, 32, 5), 2);
            Light(b, Curve(25, 9, 30, 13, 32, 16, 34, 13, 39, 9), 1.4f);
            b.Canvas.Restore();
        }
    }

    static void Bat(Brush b) => b.Solid(Curve(32, 26, 26, 14, 24, 22, 12, 8, 3, 22, 12, 26, 14, 40, 22, 34, 32, 52, 42, 34, 50, 40, 52, 26, 61, 22, 52, 8, 40, 22, 38, 14, 32, 26), white, 2);

    static void Bird(Brush b)
    {
        b.Solid(Brush.Oval(30, 36, 19, 16), white, 3);
        b.Solid(Brush.Shape(47, 32, 61, 37, 47, 42), Brush.Hex("#FFC060"), 2);
        b.Solid(Curve(12, 30, 22, 22, 32, 38, 20, 46, 12, 30), white, 2);
        b.Fill(Brush.Oval(40, 31, 3, 3.5f), Brush.Ink);
    }

    static void Virus(Brush b)
    {
        b.Solid(Brush.Star(32, 32, 9, 29, 17), white, 2.5f);
        b.Fill(Brush.Oval(25, 29, 3, 4), Brush.Ink);
        b.Fill(Brush.Oval(39, 29, 3, 4), Brush.Ink);
        b.Stroke(Curve(25, 40, 32, 35, 39, 40), Brush.Ink, 2.5f);
    }

    static void Lamp(Brush b)
    {
        b.Solid(Brush.Oval(32, 25, 19, 20), white, 3);
        b.Solid(Brush.Box(23, 43, 18, 15, 4), Brush.Hex("#A0A8B8"), 2.5f);
        b.Stroke(Curve(26, 26, 29, 34, 32, 26, 35, 34, 38, 26), Brush.Ink.WithAlpha(150), 2);
    }

    static void Anchor(Brush b)
    {
        b.Solid(Curve(8, 76, 20, 104, 44, 116, 64, 118, 84, 116, 108, 104, 120, 76, 102, 84, 92, 96, 80, 100, 64, 102, 48, 100, 36, 96, 26, 84, 8, 76), white, 4);
        b.Solid(Brush.Box(57, 28, 14, 82, 4), white, 4);
        b.Solid(Brush.Box(36, 42, 56, 13, 5), white, 4);
        b.Solid(Brush.Oval(64, 20, 15, 15), white, 4);
        b.Solid(Brush.Oval(64, 20, 6, 6), Brush.Ink, 0);
    }

    /// <summary>A luggage label with something written on it.</summary>
    static void Tag(Brush b)
    {
        b.Solid(Brush.Shape(30, 34, 64, 10, 98, 34, 98, 118, 30, 118), white, 4);
        b.Solid(Brush.Oval(64, 30, 6, 6), Brush.Ink, 0);
        for (var line = 0; line < 4; line++) b.Solid(Brush.Box(42, 52 + 15 * line, line == 3 ? 26 : 44, 5, 2), Brush.Ink.WithAlpha(170), 0);
    }

    static void Nut(Brush b)
    {
        b.Solid(Curve(14, 24, 12, 50, 32, 60, 52, 50, 50, 24, 32, 20, 14, 24), Brush.Hex("#FFE0B0"), 3);
        b.Solid(Curve(10, 26, 10, 6, 32, 6, 54, 6, 54, 26, 32, 20, 10, 26), Brush.Hex("#B08860"), 3);
    }
}
