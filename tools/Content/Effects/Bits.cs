/*
 * Lays all effect pictures out on one sheet and paints them into it as a PNG. All gathers the
 * pictures of clay and monsters and the lights drawn here, and Place gives each its rectangle in
 * At when the class is first used. Paint then goes through All and calls each picture's own Paint
 * with a Brush in the picture's own coordinates, clipped to that rectangle. SheetHeight reads the
 * same rectangles, so layout and painting agree as long as At isn't changed afterwards. The lights
 * are mostly built from Curve, Light and Soft, which the other methods share.
 */
using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Effects;

/// <summary>The small pictures of which all effects are made: light, which is drawn here in white and gets its colours from the effects, and things of clay.</summary>
static class Bits
{
    /// <summary>
    /// Edge is kept free on each side of a picture, so neighbours in a row lie 8 pixels apart and
    /// the outermost ones 4 from the border.
    /// </summary>
    public const int SheetWidth = 1024, Edge = 4;

    /// <summary>A picture on the sheet. Solid ones cover what lies below them, the others add their light.</summary>
    public sealed record Bit(string Name, int Width, int Height, bool Solid, Action<Brush> Paint)
    {
        /// <summary>
        /// In pixels of the sheet, and empty until Place has run. If Kinds is more than one, it
        /// spans all of them together.
        /// </summary>
        public SKRectI At { get; set; }

        /// <summary>So many stand side by side, and an effect shows one of them.</summary>
        public int Kinds { get; init; } = 1;
    }

    static readonly SKColor white = SKColors.White;

    /// <summary>
    /// The order here counts only among pictures of equal height, which Place leaves in the order
    /// of this list. A new picture can therefore move others to different places, and At has to be
    /// read again. Width and Height are also the space in which the painting method works, so its
    /// fixed coordinates must change along with them.
    /// </summary>
    public static readonly Bit[] All = Place(
    [
        .. ClayBits.All, .. MonsterBits.All,
        new("ring", 256, 256, false, Ring), new("arc", 256, 256, false, Arc), new("circle", 256, 256, false, Circle), new("rays", 256, 256, false, Rays),
        new("crack", 256, 256, false, Crack), new("bolt", 128, 256, false, b => Bolt(b, 5)), new("bolt2", 128, 256, false, b => Bolt(b, 12)),
        new("beam", 64, 256, false, Beam), new("dome", 256, 160, false, Dome), new("scratch", 256, 128, false, Scratch), new("cut", 256, 64, false, Cut), new("flow", 256, 64, false, Flow),
        new("glow", 128, 128, false, b => b.Glow(64, 64, 62, 62, white, 0.04f)), new("glint", 128, 128, false, Glint),
        new("disc", 128, 128, true, b => b.Glow(64, 64, 62, 62, white, 0.9f)), new("puff", 128, 128, true, Puff), new("flame", 128, 128, false, Flame), new("hex", 128, 128, false, Hex),
        new("waves", 128, 128, false, Waves), new("curl", 128, 128, false, Curl), new("shield", 128, 128, false, Shield), new("crystal", 64, 128, false, Crystal),
        new("spark", 128, 32, false, b => b.Glow(64, 16, 62, 7, white, 0.15f)), new("drop", 64, 64, false, Drop), new("bubble", 64, 64, false, Bubble), new("eye", 64, 64, false, Eye),
        new("flake", 64, 64, false, Flake), new("veil", 64, 64, true, Veil),
    ]);

    /// <summary>
    /// Rounded up to a multiple of 4 after adding the lower edge: a lowest bottom of 1001 gives
    /// 1008 / 4 * 4 = 1008, one of 1000 gives 1007 / 4 * 4 = 1004.
    /// </summary>
    public static int SheetHeight => (All.Max(b => b.At.Bottom) + Edge + 3) / 4 * 4;

    /// <summary>In rows, the highest first; each where there is room beside others.</summary>
    static Bit[] Place(Bit[] bits)
    {
        // For each row, X is where its next picture begins and Y is its top; foot is the top of
        // the row that would be opened next.
        var rows = new List<SKPointI>();
        var foot = Edge;
        foreach (var bit in bits.OrderByDescending(b => b.Height))
        {
            // The first row with room wins, even an early one. Three pictures 256 wide begin at 4,
            // 268 and 532; a fourth would need 796 + 256 + 4 = 1056 and goes elsewhere, but one of
            // 192 still fits there with 992.
            var row = rows.FindIndex(r => r.X + bit.Width + Edge <= SheetWidth);
            if (row < 0)
            {
                row = rows.Count;
                rows.Add(new(Edge, foot));
                // The first picture of a row sets its height. That is enough only because the
                // pictures come sorted by height, so whatever joins the row later is no higher.
                foot += bit.Height + 2 * Edge;
            }
            bit.At = SKRectI.Create(rows[row].X, rows[row].Y, bit.Width, bit.Height);
            rows[row] += new SKSizeI(bit.Width + 2 * Edge, 0);
        }
        // The same array and the same objects come back, so the pictures in ClayBits.All have
        // their places too once this has run.
        return bits;
    }

    public static byte[] Paint()
    {
        using var sheet = Png.Blank(SheetWidth, SheetHeight);
        using var canvas = new SKCanvas(sheet);
        foreach (var bit in All)
        {
            canvas.Save();
            // The clip is given in coordinates of the sheet and so must come before the move. It
            // keeps halos and blurs from running into the neighbours.
            canvas.ClipRect(bit.At);
            canvas.Translate(bit.At.Left, bit.At.Top);
            bit.Paint(new Brush(canvas, bit.Width, bit.Height));
            // Takes back clip and move, and also whatever the picture itself did to the canvas,
            // such as the steps to the right in ClayBits.Kinds.
            canvas.Restore();
        }
        canvas.Flush();
        return Png.Encode(sheet);
    }

    /// <summary>A line of light: a soft halo round a bright core.</summary>
    static void Light(Brush b, SKPath path, float weight)
    {
        // The halo is drawn first so that the core lies on top of it. All its measures follow from
        // weight: at 2.5 the stroke is 5.5 wide and blurred by 3. The path stays the caller's, who
        // may fill it before or use it again.
        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, weight * 1.2f))
        using (var halo = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = weight * 2.2f, Color = white.WithAlpha(150), MaskFilter = blur,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        })
            b.Canvas.DrawPath(path, halo);
        b.Stroke(path, white, weight);
    }

    /// <summary>
    /// Fills the path with a blurred edge and no core. Where a sharp shape is wanted, as in Scratch
    /// and Cut, the caller fills the same path once more on top.
    /// </summary>
    static void Soft(Brush b, SKPath path, float blurred, byte alpha)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blurred);
        using var paint = new SKPaint { IsAntialias = true, Color = white.WithAlpha(alpha), MaskFilter = blur };
        b.Canvas.DrawPath(path, paint);
    }

    /// <summary>
    /// Two numbers for the start, then four for each bend: the point that pulls and the point where
    /// it ends. A bend passes only halfway towards the pull. In Cut the line goes from 32 to 32
    /// with pulls at 24 and 40, so it reaches 28 and 36 and is 8 thick in the middle. A remainder
    /// of fewer than four numbers is dropped.
    /// </summary>
    static SKPath Curve(params float[] p)
    {
        var path = new SKPath();
        path.MoveTo(p[0], p[1]);
        for (var i = 2; i + 3 < p.Length; i += 4) path.QuadTo(p[i], p[i + 1], p[i + 2], p[i + 3]);
        return path;
    }

    static void Ring(Brush b)
    {
        // Brightest at 0.9 of 124, about 112 pixels from the middle. It is down to nothing at the
        // rim, so the drawn circle shows no hard edge.
        using var shader = SKShader.CreateRadialGradient(new(128, 128), 124,
            [white.WithAlpha(0), white.WithAlpha(0), white.WithAlpha(70), white, white.WithAlpha(60), white.WithAlpha(0)], [0, 0.55f, 0.8f, 0.9f, 0.95f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        b.Canvas.DrawCircle(128, 128, 124, paint);
    }

    /// <summary>The trace of a blade: a crescent that is sharp outside and fades inward and towards its ends.</summary>
    static void Arc(Brush b)
    {
        using var crescent = Brush.Oval(128, 128, 118, 118);
        // This oval lies 38 lower and is a little wider, so taking it away leaves only the upper
        // part: 44 thick at the top, where the edges are at 10 and 54, and running out to points
        // just below the middle.
        using var inside = Brush.Oval(128, 166, 122, 112);
        crescent.Op(inside, SKPathOp.Difference, crescent);
        Soft(b, crescent, 5, 120);
        // The inner edge at the top is 74 from the middle, which is 0.63 of the radius. The light
        // thus begins at nearly nothing there and is full only close to the outer edge.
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
            // Twelve dots, 30 degrees apart, turned by half a step (0.26 is about 15 degrees). At
            // a radius of 90 and 6 wide to each side they stay between the rings of 72 and 108.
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
            // Length, width and an extra turn of 0, 5 or 10 degrees change with different periods,
            // so that the rays don't look evenly spaced. The longest reach from 130 to 250, the
            // shortest from 154 to 226, and the glow at the end fills the middle.
            b.Canvas.RotateDegrees(angle + i % 3 * 5, 128, 128);
            b.Glow(128 + 62, 128, 60 - i % 3 * 12, 5 + i % 2 * 4, white.WithAlpha(190), 0.05f);
            b.Canvas.Restore();
        }
        b.Glow(128, 128, 60, 60, white, 0.1f);
    }

    static void Crack(Brush b)
    {
        // A fixed seed, so that each build paints the same cracks. Adding, leaving out or
        // reordering a call to random changes all that follows.
        var random = new Random(4);
        for (var ray = 0; ray < 11; ray++)
        {
            var angle = ray * MathF.Tau / 11 + random.NextSingle() * 0.3f;
            using var path = new SKPath();
            path.MoveTo(128, 128);
            for (var step = 1; step <= 5; step++)
            {
                angle += (random.NextSingle() - 0.5f) * 0.5f;
                // The distance is measured from the middle and not from the last point, so a crack
                // wanders sideways but still gets outward. Five steps of 23 end at 115, inside the
                // 128 that there are.
                path.LineTo(128 + MathF.Cos(angle) * step * 23, 128 + MathF.Sin(angle) * step * 23);
            }
            Light(b, path, ray % 2 == 0 ? 2.4f : 1.4f);
        }
        Light(b, Brush.Star(128, 128, 9, 52, 44), 1.4f);
        Light(b, Brush.Star(128, 128, 8, 88, 76), 1.2f);
    }

    static void Bolt(Brush b, int seed)
    {
        // The seed alone makes the difference between the two bolts, and it gives the same bolt
        // each time.
        var random = new Random(seed);
        using var path = new SKPath();
        float x = 64;
        path.MoveTo(x, 6);
        for (var y = 30; y <= 246; y += 24)
        {
            // Up to 31 to either side, but only about 6 in the last two points, at 222 and 246, so
            // that the bolt strikes near the middle of the lower edge.
            x = 64 + (random.NextSingle() - 0.5f) * 62 * (y > 220 ? 0.2f : 1);
            path.LineTo(x, y);
            // Only the points from 78 to 174 can branch, each with an even chance. The height is
            // tested first, so random isn't asked at the others; swapping the two conditions would
            // change the picture.
            if (y is > 60 and < 180 && random.Next(2) == 0)
            {
                using var branch = new SKPath();
                branch.MoveTo(x, y);
                var side = random.Next(2) * 2 - 1;
                // The clamp keeps branches off the sides: from x = 95 to the right the second
                // point would be at 121 and is held at 120.
                branch.LineTo(Math.Clamp(x + side * 18, 8, 120), y + 18);
                branch.LineTo(Math.Clamp(x + side * 26, 8, 120), y + 40);
                Light(b, branch, 1.6f);
            }
        }
        // Drawn after the branches, so that the main stroke covers the places where they begin.
        Light(b, path, 4.5f);
    }

    static void Beam(Brush b)
    {
        using var across = SKShader.CreateLinearGradient(new(0, 0), new(64, 0),
            [white.WithAlpha(0), white.WithAlpha(90), white, white.WithAlpha(90), white.WithAlpha(0)], [0, 0.3f, 0.5f, 0.7f, 1],
            SKShaderTileMode.Clamp);
        using var along = SKShader.CreateLinearGradient(new(0, 0), new(0, 256), [white.WithAlpha(0), white, white, white.WithAlpha(0)], [0, 0.3f, 0.82f, 1], SKShaderTileMode.Clamp);
        // Keeps the light of across only as far as along is opaque. The beam so fades in over the
        // upper 77 pixels and out over the lowest 46.
        using var both = SKShader.CreateCompose(across, along, SKBlendMode.DstIn);
        using var paint = new SKPaint { Shader = both };
        b.Canvas.DrawRect(0, 0, 64, 256, paint);
    }

    /// <summary>Seen a little from above, so that it stands on a round edge.</summary>
    static void Dome(Brush b)
    {
        using var path = new SKPath();
        path.ArcTo(new(10, 8, 246, 244), 180, 180, true);
        // The first arc runs from left over the top to the right. This one goes back along the
        // front of a flat oval round the same middle, 24 pixels deep, and so ends where the first
        // began.
        path.ArcTo(new(10, 102, 246, 150), 0, 180, false);
        path.Close();
        using var shader = SKShader.CreateRadialGradient(new(128, 126), 118, [white.WithAlpha(30), white.WithAlpha(50), white.WithAlpha(130), white.WithAlpha(220)], [0, 0.6f, 0.88f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        b.Canvas.DrawPath(path, paint);
        Light(b, path, 2.5f);
    }

    static void Scratch(Brush b)
    {
        for (var i = 0; i < 3; i++)
        {
            float y = 28 + i * 34, x = 10 + i * 10;
            // Out along the upper edge and back along the lower. In the middle these are at y - 7
            // and y + 1, and they meet in a point at both ends.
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

    /// <summary>Streaks that come out of nothing and end in it.</summary>
    static void Flow(Brush b)
    {
        for (var i = 0; i < 5; i++)
            Light(b, Curve(10 + i * 9, 12 + i * 10, 80, 4 + i * 10, 130, 14 + i * 9, 190, 22 + i * 8, 244 - i * 12, 10 + i * 10), i % 2 == 0 ? 2.6f : 1.4f);
        using var ends = SKShader.CreateLinearGradient(new(0, 0), new(256, 0), [white.WithAlpha(0), white, white, white.WithAlpha(0)], [0.04f, 0.4f, 0.6f, 0.96f], SKShaderTileMode.Clamp);
        // DstIn multiplies what is already there by the alpha of this gradient, so it must come
        // after all the streaks. Only from about 102 to 154 do they keep their full light.
        using var paint = new SKPaint { Shader = ends, BlendMode = SKBlendMode.DstIn };
        b.Canvas.DrawRect(0, 0, 256, 64, paint);
    }

    static void Glint(Brush b)
    {
        b.Glow(64, 64, 60, 5, white, 0.1f);
        b.Glow(64, 64, 5, 60, white, 0.1f);
        b.Glow(64, 64, 26, 26, white, 0.08f);
    }

    static void Puff(Brush b)
    {
        foreach (var (x, y, radius, alpha) in ((float, float, float, int)[])[(64, 66, 46, 200), (40, 56, 28, 150), (86, 52, 30, 150), (44, 84, 28, 130), (84, 84, 28, 130), (62, 38, 26, 160)])
            b.Glow(x, y, radius, radius, white.WithAlpha((byte)alpha), 0.35f);
    }

    static void Flame(Brush b)
    {
        // Both outlines end at the point where they began, since Curve doesn't close a path. The
        // inner one is drawn over the outer with full alpha and less blur, as the hot heart.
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

    static void Waves(Brush b)
    {
        for (var i = 0; i < 3; i++)
        {
            using var path = new SKPath();
            // The three ovals have nearly the same middle, at x 17 to 19, and only their right
            // sides are drawn, 60 degrees up and down. They cross the middle line at 44, 76 and
            // 108.
            path.AddArc(new SKRect(-40 - i * 30 + 30, 40 - i * 18, 44 + i * 32, 88 + i * 18), -60, 120);
            Light(b, path, 4 - i);
        }
    }

    static void Curl(Brush b)
    {
        using var path = new SKPath();
        for (var i = 0; i <= 60; i++)
        {
            // Over 60 steps the angle grows to 9.3, about one and a half turns, and the radius
            // from 4 to 55, so the end stays inside the picture.
            var (sin, cos) = MathF.SinCos(i * 0.155f);
            var radius = 4 + i * 0.85f;
            if (i == 0) path.MoveTo(64 + radius * cos, 64 + radius * sin);
            else path.LineTo(64 + radius * cos, 64 + radius * sin);
        }
        Light(b, path, 4);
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
        // The left half is filled a second time and so becomes the brighter of two faces.
        b.Fill(Brush.Shape(32, 4, 32, 124, 18, 124, 10, 40), white.WithAlpha(120));
        Light(b, Brush.Shape(32, 5, 53, 40, 45, 122, 19, 122, 11, 40), 1.6f);
        Light(b, Curve(32, 5, 30, 60, 32, 122), 1);
    }

    static void Drop(Brush b)
    {
        using var path = Curve(32, 4, 54, 32, 50, 44, 44, 60, 32, 60, 20, 60, 14, 44, 10, 32, 32, 4);
        b.Fill(path, white.WithAlpha(130), white.WithAlpha(220));
        Light(b, path, 2);
        b.Fill(Brush.Oval(25, 42, 4, 7), white);
    }

    static void Bubble(Brush b)
    {
        b.Fill(Brush.Oval(32, 32, 25, 25), white.WithAlpha(70), white.WithAlpha(20));
        Light(b, Brush.Oval(32, 32, 25, 25), 2.2f);
        b.Fill(Brush.Oval(23, 22, 6, 4), white);
    }

    static void Eye(Brush b)
    {
        // The pulls at 2 and 62 open the lid from 17 to 47, which just holds the pupil from 18 to
        // 46.
        using var lid = Curve(3, 32, 32, 2, 61, 32, 32, 62, 3, 32);
        b.Fill(lid, white.WithAlpha(110));
        Light(b, lid, 2);
        b.Fill(Brush.Oval(32, 32, 5, 14), white);
    }

    static void Flake(Brush b)
    {
        for (var i = 0; i < 6; i++)
        {
            b.Canvas.Save();
            // One arm is drawn upwards and turned about the middle. Without Save and Restore the
            // turns would add up.
            b.Canvas.RotateDegrees(i * 60, 32, 32);
            Light(b, Curve(32, 32, 32, 16, 32, 5), 2);
            Light(b, Curve(25, 9, 30, 13, 32, 16, 34, 13, 39, 9), 1.4f);
            b.Canvas.Restore();
        }
    }

    /// <summary>A colour over the whole picture, or over a part with a soft edge.</summary>
    static void Veil(Brush b) => Soft(b, Brush.Box(4, 4, 56, 56), 1.5f, 255);
}
