/*
 * Paints eight outsized lost objects as ground decoration, from a scarf to an octopus under water.
 * Each public method turns Traits into a Flat, built from two extents and a callback that draws
 * around the origin with a FlatBrush. Inside the callback colours and sizes are read from the
 * traits, with a default beside each name, and the shapes are then painted from back to front.
 * Nothing is sorted later, so the order of the calls decides what hides what. Scales, turns and
 * moves of the canvas add up through a callback, so local ones are wrapped in Save and Restore or
 * undone by hand.
 */
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>Things that somebody very large has left behind. One of them fills a plain that would be empty.</summary>
static class LostThings
{
    /// <summary>
    /// The default passes through the same parser as a given value, so both must be hex colours.
    /// SKColor.Parse throws on other text, which means a misspelt colour stops the drawing instead
    /// of falling back to the default.
    /// </summary>
    static SKColor Color(Traits t, string name, string otherwise) => SKColor.Parse(t.Text(name, otherwise));

    /// <summary>
    /// The alpha of 0x70 is 112 of 255, about 44 percent, so the ground still shows through a
    /// shadow. Where two shadows overlap the spot becomes darker.
    /// </summary>
    static readonly SKColor shade = new(0x20, 0x28, 0x50, 0x70);

    /// <summary>
    /// Call this before the shape itself is painted, or the shadow lies on top of it. Stroke and
    /// fill together widen the shape by half of "wide" on every side, and the blur then softens
    /// that edge.
    /// </summary>
    static void Shadow(FlatBrush b, SKPath path, float wide, float down = 0.12f)
    {
        using var soft = new SKPaint { Color = shade, IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = wide, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.06f) };
        b.Canvas.Save();
        // The offset is in the caller's current units, so it is scaled, mirrored and turned along
        // with the canvas. Restore takes it back, and the caller goes on from where it was.
        b.Canvas.Translate(0.06f, down);
        b.Canvas.DrawPath(path, soft);
        b.Canvas.Restore();
    }

    /// <summary>Snow Uncle's scarf, as long as a village street.</summary>
    public static Flat Scarf(Traits t) => new(t.Size("length", 8) + 1, t.Size("high", 3) + 1.6f, b =>
    {
        SKColor[] colors = [Color(t, "one", "#D8382E"), Color(t, "two", "#FFF4E0")];
        // Length and high are also read outside the callback for the extents, so names and
        // defaults must agree in both places. The ends stay 0.4 inside half the length and the
        // extent adds another 0.5 at each side, which leaves room for the fringes.
        float length = t.Size("length", 8), high = t.Size("high", 3), half = t.Size("wide", 0.95f) / 2;
        using var way = new SKPath();
        way.MoveTo(-length / 2 + 0.4f, high * 0.3f);
        // The control points before and after the origin, (-0.12, -0.5) and (0.12, 0.5) times
        // length and high, are opposites. The two curves therefore meet there without a kink;
        // change one and the other must follow.
        way.CubicTo(-length * 0.3f, -high * 0.75f, -length * 0.12f, -high * 0.5f, 0, 0);
        way.CubicTo(length * 0.12f, high * 0.5f, length * 0.28f, high * 0.8f, length / 2 - 0.4f, -high * 0.3f);
        using (var pen = new SKPaint { Color = shade, IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = half * 2 + 0.1f, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.07f) })
        {
            // The move is undone by its exact opposite two lines down, as there is no Save here.
            // The two pairs of numbers have to stay equal, or the whole scarf shifts.
            b.Canvas.Translate(0.06f, 0.13f);
            b.Canvas.DrawPath(way, pen);
            b.Canvas.Translate(-0.06f, -0.13f);
        }
        using var measure = new SKPathMeasure(way);
        (SKPoint At, SKPoint Side) place(float far)
        {
            // The clamp is needed because the last row of knitting asks for a point past the end.
            // Side is the tangent turned by a quarter and has length one: heading right, (1, 0)
            // gives (0, 1), which is down on the canvas.
            measure.GetPositionAndTangent(Math.Clamp(far, 0, measure.Length), out var at, out var ahead);
            return (at, new(-ahead.Y, ahead.X));
        }
        // Fringes at both ends.
        foreach (var (end, ahead) in ((float, float)[])[(0, -1), (measure.Length, 1)])
            for (var i = -4; i <= 4; i++)
            {
                var (at, side) = place(end);
                // Dividing by 4.4 while i stops at 4 keeps the outermost threads at about 0.91 of
                // the half width, just inside the edge.
                float x = at.X + side.X * half * i / 4.4f, y = at.Y + side.Y * half * i / 4.4f;
                using var thread = new SKPath();
                thread.MoveTo(x, y);
                // (side.Y, -side.X) turns the side back into the direction of the path. Multiplied
                // by -1 at the start and 1 at the far end, it makes both fringes point away from
                // the scarf, 0.34 long with a little scatter.
                thread.LineTo(x + (side.Y * 0.34f + b.Between(-0.04f, 0.04f)) * ahead, y - side.X * 0.34f * ahead + b.Between(-0.04f, 0.04f));
                b.Line(thread, FlatBrush.Toned(colors[1], 0.94f), 0.06f);
            }
        const float row = 0.1f;
        for (var far = 0f; far < measure.Length; far += row)
        {
            var (from, a) = place(far);
            // Each row reaches 0.02 into the next one, which hides the hairline gaps that smoothed
            // edges would leave between neighbouring pieces.
            var (to, c) = place(far + row + 0.02f);
            // The colour changes every 0.62 along the path: far = 0.5 gives 0 and the first
            // colour, 0.7 gives 1 and the second, 1.3 gives 2 and the first again.
            var stripe = colors[(int)(far / 0.62f) % 2];
            using var knit = FlatBrush.Shape((from.X + a.X * half, from.Y + a.Y * half), (to.X + c.X * half, to.Y + c.Y * half), (to.X - c.X * half, to.Y - c.Y * half), (from.X - a.X * half, from.Y - a.Y * half));
            b.Fill(knit, FlatBrush.Toned(stripe, (int)(far / row) % 2 == 0 ? 1 : 0.93f));
            // Stitches.
            for (var i = -3; i <= 3; i++)
            {
                float x = from.X + a.X * half * i / 3.6f, y = from.Y + a.Y * half * i / 3.6f;
                using var stitch = new SKPath();
                stitch.MoveTo(x, y);
                // A stitch covers 0.7 of the step to the next point, about 0.084 of 0.12, so it
                // ends before the next row begins at 0.1. The 0.03 sideways makes it lean.
                stitch.LineTo(x + (to.X - from.X) * 0.7f + a.X * 0.03f, y + (to.Y - from.Y) * 0.7f + a.Y * 0.03f);
                b.Line(stitch, FlatBrush.Toned(stripe, 0.82f).WithAlpha(120), 0.025f);
            }
        }
        for (var side = -1; side <= 1; side += 2)
        {
            using var edge = new SKPath();
            for (var far = 0f; far <= measure.Length; far += 0.1f)
            {
                var (at, across) = place(far);
                // The counter starts at exactly 0, so only the first point opens the path and the
                // later ones extend it. The edges come after all rows because the rows would
                // otherwise cover their inner half.
                if (far == 0) edge.MoveTo(at.X + side * across.X * half, at.Y + side * across.Y * half);
                else edge.LineTo(at.X + side * across.X * half, at.Y + side * across.Y * half);
            }
            b.Line(edge, FlatBrush.Toned(colors[0], 0.5f).WithAlpha(170), 0.05f);
        }
    });

    /// <summary>One mitten, the size of a cottage. The other is looked for.</summary>
    public static Flat Mitten(Traits t) => new(4.6f, 4.6f, b =>
    {
        SKColor wool = Color(t, "color", "#D8382E"), light = Color(t, "light", "#FFF4E0");
        // Canvas calls act on the points in reverse order: the mitten is first sized, then turned,
        // then flattened and perhaps mirrored. So the flattening stays vertical whatever the turn,
        // and a mirrored mitten leans the other way. Any value of "turned" but zero mirrors.
        b.Canvas.Scale(t.Number("turned", 0) != 0 ? -1 : 1, 0.88f);
        b.Canvas.RotateDegrees(t.Number("turn", 24));
        b.Canvas.Scale(t.Size("size", 1));
        using var hand = SKPath.ParseSvgPathData("M-0.95,1.05 C-1.15,0.2 -1.2,-0.7 -0.95,-1.25 C-0.6,-2.0 0.6,-2.0 0.9,-1.2 C1.0,-0.9 1.0,-0.6 1.0,-0.35 C1.25,-0.85 1.75,-1.0 1.95,-0.65 C2.15,-0.25 1.6,0.35 0.95,1.05 Z");
        using var cuff = new SKPath();
        cuff.AddRoundRect(new SKRect(-1.12f, 1, 1.1f, 1.72f), 0.22f, 0.22f);
        // Both shadows go down before either part is painted, so the cuff casts none on the hand.
        Shadow(b, hand, 0.1f);
        Shadow(b, cuff, 0.1f);
        // The outline is drawn first and the fill then covers its inner half. Of a width of 0.1
        // only 0.05 remains visible, outside the shape; the other objects get their rims in the
        // same way.
        b.Line(hand, FlatBrush.Toned(wool, 0.5f), 0.1f);
        b.Fill(hand, wool);
        b.Canvas.Save();
        // Shading, knitting and star are cut off at the edge of the hand. The Restore after the
        // star ends the clip, without which the cuff would be cut away too.
        b.Canvas.ClipPath(hand, antialias: true);
        b.Spot(0.9f, 0.6f, 1.7f, 1.9f, FlatBrush.Toned(wool, 0.6f).WithAlpha(90), 0.1f);
        b.Knit(-1.2f, -2, 2.1f, 1.1f, FlatBrush.Toned(wool, 0.84f).WithAlpha(150), 0.15f, 0.025f);
        // A star of snow is knitted in.
        for (var i = 0; i < 6; i++)
        {
            b.Canvas.Save();
            b.Canvas.Translate(-0.08f, -0.42f);
            // The angle is counted from the unturned canvas, so each arm needs its own Save and
            // Restore. Without them the turns would add up to 0, 60, 180, 360 and so on, and arms
            // would fall on one another.
            b.Canvas.RotateDegrees(i * 60);
            using var arm = SKPath.ParseSvgPathData("M0,0 L0,-0.74 M0,-0.4 L-0.2,-0.6 M0,-0.4 L0.2,-0.6");
            b.Line(arm, light, 0.1f);
            b.Canvas.Restore();
        }
        b.Canvas.Restore();
        // The cuff begins at y = 1 and the hand ends at 1.05, so painting the cuff last hides the
        // lower edge of the hand.
        b.Line(cuff, FlatBrush.Toned(light, 0.56f), 0.09f);
        b.Fill(cuff, light);
        for (var x = -0.9f; x < 1; x += 0.2f)
        {
            using var rib = new SKPath();
            rib.MoveTo(x, 1.1f);
            rib.LineTo(x, 1.62f);
            b.Line(rib, FlatBrush.Toned(light, 0.84f), 0.06f);
        }
    });

    /// <summary>Reading glasses. Whoever wore them has read the whole library, and then forgot where he had put them.</summary>
    public static Flat Spectacles(Traits t) => new(6.6f, 3.8f, b =>
    {
        SKColor gold = Color(t, "color", "#F0B83C"), dark = FlatBrush.Toned(gold, 0.5f), light = FlatBrush.Toned(gold, 1.25f);
        b.Canvas.Scale(1, 0.86f);
        b.Canvas.RotateDegrees(t.Number("turn", -9));
        b.Canvas.Scale(t.Size("size", 1));
        // The sides lie folded open behind the glasses.
        using var frame = SKPath.ParseSvgPathData("M-0.42,0.25 C-0.25,-0.12 0.25,-0.12 0.42,0.25 M-2.55,0.05 C-2.9,-0.5 -2.6,-1.3 -1.7,-1.65 C-1.2,-1.8 -0.9,-1.6 -0.8,-1.35 M2.55,0.05 C2.9,-0.5 2.8,-1.2 2.1,-1.65 C1.7,-1.9 1.3,-1.75 1.2,-1.5");
        using var lenses = new SKPath();
        lenses.AddCircle(-1.45f, 0.35f, 1.05f);
        lenses.AddCircle(1.45f, 0.35f, 1.05f);
        // The same two paths are drawn four times, each time narrower or shifted. Gold at 0.2 over
        // dark at 0.3 leaves a dark rim of 0.05 on either side, and the thin light line, moved up
        // and left, makes the metal look round.
        foreach (var (pen, wide, x, y) in ((SKColor, float, float, float)[])[(shade, 0.3f, 0.08f, 0.16f), (dark, 0.3f, 0, 0), (gold, 0.2f, 0, 0), (light, 0.06f, -0.03f, -0.05f)])
        {
            b.Canvas.Save();
            b.Canvas.Translate(x, y);
            // The glass belongs to the dark pass, which is recognised by its colour: after the
            // shadow, so that it tints it, and before the frame's lines, which cover the edge of
            // the glass.
            if (pen == dark)
            {
                b.Fill(lenses, new SKColor(0xD8, 0xF0, 0xFF, 0x70));
                b.Canvas.Save();
                b.Canvas.ClipPath(lenses, antialias: true);
                foreach (var left in (float[])[-1.45f, 1.45f])
                    foreach (var (at, broad) in ((float, float)[])[(-0.45f, 0.3f), (0.02f, 0.12f)])
                    {
                        // A slanted strip, one unit further right at the top than at the bottom.
                        // It runs from y = -0.8 to 1.5 while the lens spans only -0.7 to 1.4, so
                        // the clip gives it its round ends.
                        using var glint = FlatBrush.Shape((left + at - 0.5f, 1.5f), (left + at + 0.5f, -0.8f), (left + at + 0.5f + broad, -0.8f), (left + at - 0.5f + broad, 1.5f));
                        b.Fill(glint, SKColors.White.WithAlpha(150));
                    }
                b.Canvas.Restore();
            }
            b.Line(frame, pen, wide);
            b.Line(lenses, pen, wide);
            b.Canvas.Restore();
        }
    });

    /// <summary>A cloth for two in the grass, with all that belongs on it.</summary>
    public static Flat Picnic(Traits t) => new(5, 3.8f, b =>
    {
        SKColor red = Color(t, "color", "#E0483E"), white = Color(t, "light", "#FFFBF0");
        b.Canvas.Scale(1, 0.84f);
        b.Canvas.RotateDegrees(t.Number("turn", -8));
        b.Canvas.Scale(t.Size("size", 1));
        using var cloth = SKPath.ParseSvgPathData("M-2.1,-1.6 C-0.7,-1.72 0.8,-1.5 2.1,-1.62 C2.2,-0.5 2.05,0.6 2.15,1.6 C0.8,1.7 -0.8,1.52 -2.15,1.62 C-2.05,0.5 -2.2,-0.6 -2.1,-1.6 Z");
        Shadow(b, cloth, 0.06f, 0.09f);
        b.Line(cloth, FlatBrush.Toned(red, 0.6f), 0.07f);
        b.Fill(cloth, white);
        b.Canvas.Save();
        b.Canvas.ClipPath(cloth, antialias: true);
        // Bars sit 0.8 apart and are 0.4 wide. Those beyond i = -2 and 2 begin at 2.2, outside the
        // cloth, and the clip drops them; they only matter if the cloth grows.
        for (var i = -5; i <= 5; i++)
        {
            using var stripes = new SKPath();
            stripes.AddRect(new SKRect(i * 0.8f - 0.2f, -2, i * 0.8f + 0.2f, 2));
            // One layer at alpha 140 covers about 55 percent. Where an upright and a level bar
            // cross, two layers cover about 80 percent, and that makes the darker squares of the
            // check.
            b.Fill(stripes, red.WithAlpha(140));
            // Without the reset the upright bar would be filled a second time together with the
            // level one and come out too dark.
            stripes.Reset();
            stripes.AddRect(new SKRect(-3, i * 0.8f - 0.2f, 3, i * 0.8f + 0.2f));
            b.Fill(stripes, red.WithAlpha(140));
        }
        b.Canvas.Restore();
        // Paints a round thing with its own small shadow, and a rim only if a colour for it is
        // given. Calls stack, so a plate has to come before its inner disc, and a cup before what
        // is in it.
        void disc(float x, float y, float r, SKColor color, SKColor? rim = null)
        {
            using var round = new SKPath();
            round.AddCircle(x + 0.03f, y + 0.08f, r);
            b.Fill(round, shade);
            round.Reset();
            round.AddCircle(x, y, r);
            b.Fill(round, color);
            if (rim is { } line) b.Line(round, line, 0.05f);
        }
        // Two plates, two cups, one cake; a piece is gone.
        foreach (var x in (float[])[-1.35f, 1.35f])
        {
            disc(x, 0.55f, 0.46f, white, new SKColor(0x5E, 0x8F, 0xC4));
            disc(x, 0.55f, 0.27f, FlatBrush.Toned(white, 0.95f));
            // The factor 0.72 brings the cups in from 1.35 to about 0.97, nearer to the middle
            // than the plates.
            disc(x * 0.72f, -0.55f, 0.22f, white, new SKColor(0x5E, 0x8F, 0xC4));
            disc(x * 0.72f, -0.55f, 0.14f, new SKColor(0xA8, 0x60, 0x30));
        }
        disc(0, 0.1f, 0.72f, white, new SKColor(0xC8, 0xA8, 0x78));
        using var cake = new SKPath();
        cake.MoveTo(0, 0.1f);
        // Angles run clockwise from the right. The arc starts at 80 degrees and sweeps 305, ending
        // at 385, which is 25, so a wedge of 55 degrees is missing at the lower right. Starting at
        // the centre and closing the path draws the two cut faces.
        cake.ArcTo(new SKRect(-0.58f, -0.48f, 0.58f, 0.68f), 80, 305, false);
        cake.Close();
        b.Line(cake, new SKColor(0xA8, 0x60, 0x40), 0.06f);
        b.Fill(cake, new SKColor(0xFF, 0xE0, 0xE8));
        for (var i = 0; i < 7; i++)
        {
            var (x, y) = FlatBrush.Round(0.52f + i * 0.122f + 0.04f, 0.4f);
            using var berry = new SKPath();
            // The 0.1 added to y moves the ring of berries onto the cake, whose centre lies at (0,
            // 0.1).
            berry.AddCircle(x, y + 0.1f, 0.09f);
            b.Fill(berry, red);
        }
    });

    /// <summary>Ipomea: the moon has lain down in the grass for a moment, in its nightcap.</summary>
    public static Flat Sleepingmoon(Traits t) => new(6, 5, b =>
    {
        SKColor gold = Color(t, "color", "#FFE9A0"), cap = Color(t, "cap", "#8A78E0"), dark = new(0x6A, 0x50, 0x70);
        // The glow is laid down before the canvas is scaled and turned, so it keeps its size when
        // "size" changes.
        b.Spot(0, 0.2f, 2.9f, 2.2f, gold.WithAlpha(120), 0.1f);
        b.Canvas.Scale(0.96f * t.Size("size", 1), 0.86f * t.Size("size", 1));
        b.Canvas.RotateDegrees(-16);
        using var whole = new SKPath();
        whole.AddCircle(0, 0, 1.9f);
        using var away = new SKPath();
        away.AddCircle(1.15f, -0.35f, 1.62f);
        // The crescent is a circle of 1.9 with a smaller one, shifted right and up, cut out of it.
        // The inner edge reaches about x = -0.47, and the nose starts at -0.52, so the two
        // overlap.
        using var moon = whole.Op(away, SKPathOp.Difference);
        // A nose that lies on its side, as people have one.
        using var nose = SKPath.ParseSvgPathData("M-0.52,-0.3 C-0.1,-0.3 0.05,0.12 -0.1,0.3 C-0.2,0.42 -0.4,0.4 -0.5,0.36 Z");
        // Joining nose and crescent into one path gives a single outline. Drawn separately, a seam
        // would run across the face.
        using var face = moon.Op(nose, SKPathOp.Union);
        Shadow(b, face, 0.08f);
        b.Line(face, FlatBrush.Toned(gold, 0.55f), 0.1f);
        b.Fill(face, gold);
        b.Canvas.Save();
        // Keeps the warm shade and the cheek on the face. The clip must end before the nightcap,
        // which reaches beyond the moon.
        b.Canvas.ClipPath(face, antialias: true);
        b.Spot(-1.7f, 1.1f, 1.5f, 1.5f, new SKColor(0xE8, 0xA0, 0x60, 0x80), 0.1f);
        b.Spot(-0.72f, 0.62f, 0.34f, 0.24f, new SKColor(0xF8, 0x90, 0x80, 0xB0), 0.2f);
        b.Canvas.Restore();
        foreach (var (line, wide) in ((string, float)[])[("M-1.12,-0.28 C-1.0,-0.06 -0.72,-0.06 -0.62,-0.26", 0.1f), ("M-0.66,0.98 C-0.5,1.08 -0.34,1.04 -0.22,0.92", 0.09f)])
        {
            using var mark = SKPath.ParseSvgPathData(line);
            b.Line(mark, dark, wide);
        }
        using var hat = SKPath.ParseSvgPathData("M-1.85,-0.72 C-1.6,-2.2 0.1,-2.5 1.5,-1.9 C2.2,-1.6 2.5,-1.0 2.45,-0.5 C1.9,-1.1 1.1,-1.2 0.42,-1.12 C-0.4,-1.3 -1.2,-1.1 -1.85,-0.72 Z");
        Shadow(b, hat, 0.04f, 0.08f);
        b.Line(hat, FlatBrush.Toned(cap, 0.5f), 0.09f);
        b.Fill(hat, cap);
        foreach (var (x, y) in ((float, float)[])[(-1, -1.45f), (-0.1f, -1.75f), (0.8f, -1.6f), (1.7f, -1.35f), (-0.4f, -1.3f)])
        {
            using var dot = new SKPath();
            dot.AddCircle(x, y, 0.11f);
            // The dots take the moon's colour, so a change of "color" also changes the cap.
            b.Fill(dot, gold);
        }
        using var tassel = new SKPath();
        tassel.AddCircle(2.46f, -0.36f, 0.27f);
        b.Line(tassel, FlatBrush.Toned(gold, 0.55f), 0.08f);
        b.Fill(tassel, SKColors.White);
        using var brim = SKPath.ParseSvgPathData("M-1.85,-0.7 C-1.2,-1.08 -0.3,-1.25 0.42,-1.1");
        // The brim comes last to cover the lower edge of the cap. White at 0.3 over a darker 0.4
        // leaves a rim of 0.05.
        b.Line(brim, FlatBrush.Toned(gold, 0.55f), 0.4f);
        b.Line(brim, SKColors.White, 0.3f);
    });

    /// <summary>A kite with a face that came down here, and its tail.</summary>
    public static Flat Kite(Traits t) => new(8, 4.6f, b =>
    {
        SKColor[] colors = [Color(t, "one", "#FFD050"), Color(t, "two", "#3FB0A8"), Color(t, "three", "#F05A48"), Color(t, "four", "#FFF6E0")];
        SKColor dark = new(0x50, 0x2C, 0x38);
        b.Canvas.Scale(t.Number("turned", 0) != 0 ? -1 : 1, 0.88f);
        using var tail = SKPath.ParseSvgPathData("M0.1,0.55 C-0.6,1.9 -1.5,1.9 -2.0,1.0 C-2.4,0.2 -3.0,0.3 -3.5,1.2");
        b.Canvas.Translate(0.04f, 0.1f);
        b.Line(tail, shade, 0.08f);
        b.Canvas.Translate(-0.04f, -0.1f);
        b.Line(tail, colors[3], 0.06f);
        using var measure = new SKPathMeasure(tail);
        for (var i = 0; i < 6; i++)
        {
            // The bows sit at 0.2 to 0.975 of the tail's length, since 0.2 + 5 * 0.155 = 0.975.
            // More bows need a smaller step, or the last ones pile up at the end.
            measure.GetPositionAndTangent(measure.Length * (0.2f + i * 0.155f), out var at, out var ahead);
            b.Canvas.Save();
            b.Canvas.Translate(at.X, at.Y);
            // The wings of a bow lie along its own x axis. The angle of the tail plus a quarter
            // turn sets them across the tail instead of along it.
            b.Canvas.RotateRadians(MathF.Atan2(ahead.Y, ahead.X) + MathF.PI / 2);
            using var bow = FlatBrush.Shape((0, 0), (-0.36f, -0.2f), (-0.36f, 0.2f), (0, 0), (0.36f, 0.2f), (0.36f, -0.2f));
            b.Line(bow, dark, 0.08f);
            // Only the first three colours take turns; the fourth is that of the tail, on which a
            // bow would hardly stand out.
            b.Fill(bow, colors[i % 3]);
            b.Canvas.Restore();
        }
        // From here on everything is drawn in the kite's own turned space. Its lowest corner (0,
        // 1.95) lands near (0.15, 1.0), less than half a unit from the start of the tail, so move
        // the two together.
        b.Canvas.Translate(1.5f, -0.4f);
        b.Canvas.RotateDegrees(44);
        (float X, float Y)[] corners = [(0, -1.75f), (1.3f, -0.3f), (0, 1.95f), (-1.3f, -0.3f)];
        using var sheet = FlatBrush.Shape(corners);
        Shadow(b, sheet, 0.06f, 0.16f);
        b.Line(sheet, dark, 0.13f);
        for (var i = 0; i < 4; i++)
        {
            // Each piece joins two neighbouring corners with the crossing of the sticks at (0,
            // -0.3). The remainder by 4 leads the last piece from corner 3 back to corner 0, and
            // with two colours in turn, opposite pieces match.
            using var part = FlatBrush.Shape(corners[i], corners[(i + 1) % 4], (0, -0.3f));
            b.Fill(part, colors[i % 2]);
        }
        using var sticks = SKPath.ParseSvgPathData("M0,-1.7 L0,1.9 M-1.25,-0.3 L1.25,-0.3");
        b.Line(sticks, colors[3], 0.06f);
        foreach (var side in (int[])[-1, 1])
        {
            using var eye = new SKPath();
            eye.AddCircle(side * 0.42f, -0.5f, 0.2f);
            b.Fill(eye, SKColors.White);
            eye.Reset();
            // The pupils sit 0.02 nearer to the middle and 0.04 lower than the whites, which gives
            // the kite its look.
            eye.AddCircle(side * 0.4f, -0.46f, 0.11f);
            b.Fill(eye, dark);
        }
        using var smile = SKPath.ParseSvgPathData("M-0.42,0.1 C-0.25,0.5 0.25,0.5 0.42,0.1 Z");
        b.Line(smile, dark, 0.08f);
        b.Fill(smile, colors[2]);
    });

    /// <summary>Physalis: matches with which a giant would light the lanterns. One still burns.</summary>
    public static Flat Matches(Traits t) => new(7, 5, b =>
    {
        SKColor red = Color(t, "color", "#E84A3C"), wood = Color(t, "wood", "#F4D8A0"), flame = Color(t, "flame", "#FFC040"), dark = new(0x3A, 0x22, 0x38), blue = Color(t, "box", "#3F7FC8");
        // Laid down before scaling, so it follows neither "size" nor the match. At size 1 the
        // burning head lies near (2.2, -0.86); if that match is moved, the glow has to be moved
        // too.
        b.Spot(1.9f, -0.9f, 1.6f, 1.5f, flame.WithAlpha(140), 0.05f);
        b.Canvas.Scale(t.Size("size", 1), 0.88f * t.Size("size", 1));
        // Draws one match about (x, y), with its head to the right when turn is 0. A negative turn
        // lifts the head, as y grows downwards.
        void match(float x, float y, float turn, bool burns)
        {
            b.Canvas.Save();
            b.Canvas.Translate(x, y);
            b.Canvas.RotateDegrees(turn);
            using var stick = new SKPath();
            stick.AddRoundRect(new SKRect(-1.5f, -0.1f, 1.3f, 0.1f), 0.04f, 0.04f);
            Shadow(b, stick, 0.04f, 0.1f);
            b.Line(stick, dark, 0.08f);
            b.Fill(stick, wood);
            using var head = new SKPath();
            head.AddOval(new SKRect(1.1f, -0.2f, 1.66f, 0.2f));
            b.Line(head, dark, 0.08f);
            b.Fill(head, red);
            if (burns)
            {
                // Largest first, so that the smaller, brighter flames stay visible on top.
                foreach (var (size, color) in ((float, SKColor)[])[(1, new(0xFF, 0x80, 0x30)), (0.7f, flame), (0.4f, new(0xFF, 0xFA, 0xD8))])
                {
                    using var fire = SKPath.ParseSvgPathData("M-0.1,0 C-0.05,-0.45 0.4,-0.5 1.15,0 C0.4,0.5 -0.05,0.45 -0.1,0 Z");
                    // Scaling has to come before the offset. The other way round the offset would
                    // shrink too, and the smallest flame would start near 0.5 on the stick instead
                    // of near 1.25 at the head.
                    fire.Transform(SKMatrix.CreateScale(size, size));
                    fire.Offset(1.25f, 0);
                    b.Fill(fire, color);
                }
            }
            b.Canvas.Restore();
        }
        match(-0.1f, 1.35f, 8, false);
        b.Canvas.Save();
        b.Canvas.Translate(-1.5f, -0.1f);
        b.Canvas.RotateDegrees(-14);
        // The tray runs from 0.6 to 1.55 and the box ends at 0.9. As the box is painted later, it
        // hides the inner end, and the tray looks pushed out by 0.65.
        using (var tray = FlatBrush.Shape((0.6f, -0.82f), (1.55f, -0.82f), (1.55f, 0.82f), (0.6f, 0.82f)))
        using (var box = FlatBrush.Shape((-1.4f, -0.95f), (0.9f, -0.95f), (0.9f, 0.95f), (-1.4f, 0.95f)))
        {
            Shadow(b, tray, 0.1f, 0.18f);
            Shadow(b, box, 0.1f, 0.18f);
            b.Line(tray, dark, 0.1f);
            b.Fill(tray, wood);
            for (var i = 0; i < 5; i++)
            {
                using var head = new SKPath();
                head.AddOval(new SKRect(1.0f, -0.74f + i * 0.3f, 1.42f, -0.5f + i * 0.3f));
                b.Fill(head, red);
            }
            b.Line(box, dark, 0.1f);
            b.Fill(box, blue);
            using var label = new SKPath();
            // The label is centred on x = -0.25, as are the husk and its veins; all three have to
            // move together.
            label.AddOval(new SKRect(-1.05f, -0.7f, 0.55f, 0.7f));
            b.Fill(label, wood);
            // Its sign is the town's fruit.
            using var husk = SKPath.ParseSvgPathData("M-0.25,-0.55 C0.4,-0.25 0.3,0.35 -0.25,0.55 C-0.8,0.35 -0.9,-0.25 -0.25,-0.55 Z");
            b.Fill(husk, new SKColor(0xF0, 0x80, 0x30));
            using var veins = SKPath.ParseSvgPathData("M-0.25,-0.5 L-0.25,0.5 M-0.25,-0.5 C-0.02,-0.2 -0.02,0.2 -0.25,0.5 M-0.25,-0.5 C-0.48,-0.2 -0.48,0.2 -0.25,0.5");
            b.Line(veins, flame, 0.04f);
        }
        b.Canvas.Restore();
        // The burning match comes last because it lies across the box.
        match(0.9f, -0.5f, -20, true);
    });

    /// <summary>Solmarea: somebody with eight arms looks up. Dark, for the depth lies over all colours there.</summary>
    public static Flat Octopus(Traits t) => new(7.4f, 5.6f, b =>
    {
        SKColor skin = Color(t, "color", "#10568A"), dark = FlatBrush.Toned(skin, 0.6f), light = Color(t, "light", "#A8E8F4");
        b.Spot(0, 0.2f, 3.4f, 2.5f, new SKColor(0x0E, 0x4A, 0x78, 0x70), 0.4f);
        b.Canvas.Scale(1, 0.88f);
        (string Path, int Suckers)[] arms =
        [
            ("M-0.7,0.2 C-1.8,-0.3 -2.6,-1.0 -3.1,-0.3 C-3.4,0.3 -2.7,0.6 -2.5,0.1", 7), ("M0.7,0.2 C1.8,-0.3 2.6,-1.0 3.1,-0.3 C3.4,0.3 2.7,0.6 2.5,0.1", 7),
            ("M-0.7,0.5 C-1.6,0.6 -2.1,1.3 -2.9,1.3 C-3.4,1.3 -3.3,0.8 -3.0,0.8", 7), ("M0.7,0.5 C1.6,0.6 2.1,1.3 2.9,1.3 C3.4,1.3 3.3,0.8 3.0,0.8", 7),
            ("M-0.5,0.7 C-1.2,1.2 -1.2,2.3 -2.0,2.4 C-2.6,2.4 -2.5,1.8 -2.1,1.9", 7), ("M0.5,0.7 C1.2,1.2 1.2,2.3 2.0,2.4 C2.6,2.4 2.5,1.8 2.1,1.9", 7),
            ("M-0.2,0.8 C-0.7,1.5 0.1,2.0 -0.4,2.6 C-0.7,2.8 -0.9,2.6 -0.8,2.4", 6), ("M0.25,0.8 C0.7,1.4 0.3,1.9 0.7,2.5 C1.0,2.7 1.2,2.5 1.1,2.3", 6),
        ];
        // All arms are drawn dark and slightly thicker first, then all in the skin colour. So the
        // outline remains only around the whole; done arm by arm, dark lines would cut through the
        // places where arms meet.
        foreach (var (pen, more) in ((SKColor, float)[])[(dark, 0.14f), (skin, 0)])
            foreach (var (path, _) in arms)
            {
                using var arm = SKPath.ParseSvgPathData(path);
                using var measure = new SKPathMeasure(arm);
                for (var i = 0; i < 40; i++)
                {
                    measure.GetPosition(measure.Length * i / 40, out var at);
                    using var ring = new SKPath();
                    // Forty overlapping circles make a tapering arm: the radius falls from 0.27 to
                    // 0.18 halfway and about 0.09 at the tip. The dark pass adds 0.07.
                    ring.AddCircle(at.X, at.Y, 0.27f - 0.18f * i / 40 + more / 2);
                    b.Fill(ring, pen);
                }
            }
        foreach (var (path, suckers) in arms)
        {
            using var arm = SKPath.ParseSvgPathData(path);
            using var measure = new SKPathMeasure(arm);
            // Starting at 2 leaves the root of the arm bare. With 7 suckers they sit between 0.21
            // and 0.84 of the length.
            for (var i = 2; i < suckers + 2; i++)
            {
                measure.GetPosition(measure.Length * i / (suckers + 2.5f), out var at);
                using var ring = new SKPath();
                // The radius shrinks from 0.084 by 0.008 each time and would fall below zero at i
                // = 13, so an arm can have 11 suckers at most.
                ring.AddCircle(at.X, at.Y, 0.1f - 0.008f * i);
                b.Fill(ring, light);
            }
        }
        // The head is painted after the arms to cover their roots.
        using var head = SKPath.ParseSvgPathData("M-0.85,0.5 C-0.9,0.0 -1.35,-0.5 -1.3,-1.3 C-1.2,-2.8 1.2,-2.8 1.3,-1.3 C1.35,-0.5 0.9,0.0 0.85,0.5 C0.5,1.05 -0.5,1.05 -0.85,0.5 Z");
        b.Line(head, dark, 0.14f);
        b.Fill(head, skin);
        b.Spot(-0.45f, -1.7f, 0.55f, 0.4f, light.WithAlpha(150), 0.1f);
        foreach (var side in (int[])[-1, 1])
        {
            using var eye = new SKPath();
            eye.AddCircle(side * 0.45f, -0.25f, 0.3f);
            b.Fill(eye, SKColors.White);
            eye.Reset();
            eye.AddCircle(side * 0.42f, -0.32f, 0.16f);
            b.Fill(eye, new SKColor(0x30, 0x20, 0x40));
        }
        using var smile = SKPath.ParseSvgPathData("M-0.2,0.28 C-0.1,0.42 0.1,0.42 0.2,0.28");
        b.Line(smile, dark, 0.08f);
        // Water lies over it.
        for (var i = 0; i < 9; i++)
        {
            // A wave runs 0.5 to the right of its start, so x stops at 2.4 and the waves reach
            // about as far on both sides.
            float x = b.Between(-2.8f, 2.4f), y = b.Between(-1.8f, 2.2f);
            using var wave = new SKPath();
            wave.MoveTo(x, y);
            wave.QuadTo(x + 0.25f, y - 0.12f, x + 0.5f, y);
            b.Line(wave, SKColors.White.WithAlpha(120), 0.05f);
        }
    }) { Firm = 0.82f };
}
