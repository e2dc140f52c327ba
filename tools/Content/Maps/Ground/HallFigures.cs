/*
 * Paints single large objects for hall floors, each as a Flat whose lambda reads its colours and
 * draws when it is given a brush. The usual path is to build an outline, draw a wide dark line,
 * fill over it so that only the outer half of the line remains, then clip to the outline for the
 * details inside. Save and Restore bound such clips and turns, while a scale or rotation at the
 * start holds for the whole figure. Fork and knife share Cutlery, the leaf hands its dew to Drop,
 * and jumper and mitten share the colour of their stitches. The fields are fixed data, so nothing
 * passes from one figure to another.
 */
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>One large odd thing for the floor of a hall, that could lie in no other place.</summary>
static class HallFigures
{
    /// <summary>
    /// In this class the call stands inside the lambdas, so a text that is no colour throws when
    /// the figure is drawn and not when it is made.
    /// </summary>
    static SKColor Color(Traits t, string name, string otherwise) => SKColor.Parse(t.Text(name, otherwise));

    /// <summary>
    /// The place in the list is the digit itself, so the order has to stay. All are drawn around
    /// 0,0 at about the same height, which lets one scale fit them. Most are open lines, meant to
    /// be stroked and not filled.
    /// </summary>
    static readonly string[] digits =
    [
        "M0,-0.95 C-0.65,-0.95 -0.65,0.95 0,0.95 C0.65,0.95 0.65,-0.95 0,-0.95 Z",
        "M-0.45,-0.5 L0.05,-0.95 L0.05,0.95 M-0.42,0.95 L0.5,0.95",
        "M-0.5,-0.5 C-0.5,-1.1 0.55,-1.15 0.5,-0.45 C0.45,0.05 -0.4,0.4 -0.55,0.95 L0.58,0.95",
        "M-0.5,-0.7 C-0.3,-1.1 0.5,-1.1 0.45,-0.5 C0.42,-0.15 0.1,-0.05 -0.1,-0.05 C0.2,-0.05 0.58,0.08 0.55,0.5 C0.5,1.1 -0.4,1.1 -0.55,0.65",
        "M0.2,0.95 L0.2,-0.95 L-0.6,0.4 L0.6,0.4",
        "M0.45,-0.95 L-0.4,-0.95 L-0.45,-0.15 C-0.1,-0.45 0.55,-0.35 0.52,0.35 C0.5,1.1 -0.4,1.1 -0.55,0.65",
        "M0.4,-0.85 C-0.1,-1.05 -0.55,-0.5 -0.52,0.35 C-0.5,1.15 0.55,1.15 0.52,0.4 C0.5,-0.2 -0.4,-0.2 -0.5,0.3",
        "M-0.55,-0.9 L0.55,-0.9 C0.2,-0.3 -0.05,0.3 -0.1,0.95",
        "M0,-0.05 C-0.55,-0.15 -0.5,-0.95 0,-0.95 C0.5,-0.95 0.55,-0.15 0,-0.05 C-0.65,0.1 -0.6,0.95 0,0.95 C0.6,0.95 0.65,0.1 0,-0.05 Z",
        "M-0.4,0.85 C0.1,1.05 0.55,0.5 0.52,-0.35 C0.5,-1.15 -0.55,-1.15 -0.52,-0.4 C-0.5,0.2 0.4,0.2 0.5,-0.3",
    ];

    /// <summary>Ancillary: the number of a floor, stamped on it with a stamp as large as a room, by somebody who didn't hold it straight.</summary>
    public static Flat Numberstamp(Traits t)
    {
        var r = t.Size("radius", 3.4f);
        return new(2 * r + 1.6f, 2 * r * Flat.Slant + 0.6f, b =>
        {
            SKColor ink = Color(t, "ink", "#4450A8");
            // The flattening comes before the turn, so the stamp is turned as a true circle and
            // only then laid on the floor.
            b.Canvas.Scale(1, Flat.Slant);
            b.Canvas.RotateDegrees(t.Size("turn", -9));
            // The ink goes on a layer of its own. The dots that wear it away below would otherwise
            // also eat into whatever was on the canvas before.
            b.Canvas.SaveLayer();
            void ring(float radius, float wide)
            {
                using var circle = new SKPath();
                circle.AddCircle(0, 0, radius);
                b.Line(circle, ink, wide);
            }
            // Rings at 0.86 r and 0.66 r leave room for the letters, which stand midway at 0.76 r.
            ring(r * 0.95f, r * 0.07f);
            ring(r * 0.86f, r * 0.02f);
            ring(r * 0.66f, r * 0.025f);
            // Between the rings stands what nobody ever reads.
            for (var i = 0; i < 30; i++)
            {
                // Every tenth place stays empty, so the 30 places hold three groups of nine
                // letters.
                if (i % 10 == 9) continue;
                b.Canvas.Save();
                b.Canvas.RotateDegrees(i * 12);
                b.Canvas.Translate(0, -r * 0.76f);
                // The factor 5.99 gives an index from 0 to 5 even if the chance came out as 1.
                using var letter = SKPath.ParseSvgPathData(((string[])["M-0.4,0.5 L0,-0.5 L0.4,0.5 M-0.2,0.1 L0.2,0.1", "M-0.3,0.5 L-0.3,-0.5 L0.3,0.5 L0.3,-0.5", "M0.3,-0.4 C-0.5,-0.7 -0.5,0.7 0.3,0.4", "M-0.3,-0.5 L-0.3,0.5 L0.3,0.5", "M0,-0.5 L0,0.5", "M0.3,-0.5 L-0.3,-0.5 L-0.3,0.5 L0.3,0.5 M-0.3,0 L0.2,0"])[(int)(b.Chance() * 5.99f)]);
                // The letter is scaled as a path and not through the canvas, so its line keeps an
                // even width although it is stretched more in height.
                letter.Transform(SKMatrix.CreateScale(r * 0.1f, r * 0.13f));
                b.Line(letter, ink, r * 0.024f);
                b.Canvas.Restore();
            }
            // The remainder picks the last figure of the number, so floor 23 gets a 3.
            using (var digit = SKPath.ParseSvgPathData(digits[t.Number("of", 1) % 10]))
            {
                // At this scale the digit reaches about 0.44 r up and down, and 0.52 r with its
                // thick line, which keeps it inside the ring at 0.66 r.
                digit.Transform(SKMatrix.CreateScale(r * 0.46f, r * 0.46f));
                b.Line(digit, ink, r * 0.17f);
            }
            // The cushion had dried a little.
            using var dry = new SKPaint { BlendMode = SKBlendMode.DstOut, IsAntialias = true };
            // The number of dots grows with the area, so a stamp of any size looks equally worn. A
            // radius of 3.4 gives about 532. DstOut takes ink away by the alpha of the dot; its
            // black doesn't show.
            for (var i = 0; i < r * r * 46; i++)
            {
                // The root spreads the dots evenly over the disc; a plain chance would crowd them
                // in the middle. The factor 1.05 carries them past the outer ring.
                var (x, y) = FlatBrush.Round(b.Chance(), r * MathF.Sqrt(b.Chance()) * 1.05f);
                // The two sines form slow waves across the floor. Where they exceed 0.2 the dots
                // are stronger and may be larger, so the wear comes in patches instead of an even
                // grain.
                var patch = MathF.Sin(x * 1.3f + 2) * MathF.Sin(y * 1.6f + x * 0.4f);
                dry.Color = SKColors.Black.WithAlpha((byte)(patch > 0.2f ? 190 : 70));
                b.Canvas.DrawCircle(x, y, b.Between(0.012f, patch > 0.2f ? 0.055f : 0.03f), dry);
            }
            // Only now does the worn ink come down on the canvas as a whole.
            b.Canvas.Restore();
        }) { Firm = 0.82f };
    }

    /// <summary>Somebody has signed for the whole floor, and his quill has made a blot.</summary>
    public static Flat Signature(Traits t) => new(7.4f, 1.9f, b =>
    {
        SKColor ink = Color(t, "ink", "#2E3A8C");
        b.Canvas.RotateDegrees(-3);
        using var line = SKPath.ParseSvgPathData(
            "M-3.2,0.45 C-2.6,-0.1 -2.3,-0.85 -2.6,-0.8 C-3.0,-0.7 -2.9,0.6 -2.4,0.5 C-2.0,0.4 -2.0,-0.1 -1.75,-0.1 C-1.5,-0.1 -1.8,0.45 -1.5,0.45 C-1.2,0.45 -1.1,-0.1 -0.9,-0.1 C-0.65,-0.1 -0.95,0.45 -0.65,0.45 "
            + "C-0.2,0.45 0.3,-0.8 0.05,-0.8 C-0.25,-0.8 -0.3,0.45 0.05,0.45 C0.4,0.45 0.4,-0.1 0.7,-0.1 C1.0,-0.1 0.9,0.45 0.65,0.42 C0.4,0.4 0.6,-0.1 0.95,0.05 C1.2,0.15 1.1,0.45 1.4,0.42 C1.9,0.35 2.3,-0.6 2.0,-0.72 C1.7,-0.8 1.6,0.5 2.1,0.45 C2.6,0.4 2.9,0 3.2,-0.2");
        // One measure follows one contour, so the name has to be written without lifting the pen;
        // a second M in the text would not be traced.
        using var measure = new SKPathMeasure(line);
        // A quill writes thick when it is drawn down.
        using var pen = new SKPaint { Color = ink, IsAntialias = true };
        // The dots are 0.02 apart and at least 0.07 across, so they run together into a line.
        for (var at = 0f; at < measure.Length; at += 0.02f)
        {
            measure.GetPositionAndTangent(at, out var p, out var way);
            // The tangent has length 1 and y points down. A stroke straight down gives a radius of
            // 0.08, while one that goes sideways or up stays at 0.035.
            b.Canvas.DrawCircle(p, 0.035f + 0.045f * MathF.Max(0, way.Y), pen);
        }
        using var under = SKPath.ParseSvgPathData("M-2.9,0.78 C-1,0.62 1.4,0.66 2.7,0.55 C2.0,0.72 0.6,0.76 -0.4,0.82");
        b.Line(under, ink, 0.05f);
        // The blot is one large dot and two small ones around the right end of the line under the
        // name.
        foreach (var (x, y, r) in ((float, float, float)[])[(2.75f, 0.52f, 0.15f), (3.05f, 0.72f, 0.05f), (2.95f, 0.36f, 0.035f)]) b.Canvas.DrawCircle(x, y, r, pen);
    }) { Firm = 0.85f };

    /// <summary>
    /// The heads of fork and knife are drawn so as to overlap its upper end at y = -1.4, which lets
    /// them merge with it. Its round end leaves room for the wheel at y = 3.5.
    /// </summary>
    const string Handle = "M-0.14,-1.4 L-0.12,0.6 C-0.13,2.0 -0.4,2.5 -0.4,3.5 C-0.4,4.25 0.4,4.25 0.4,3.5 C0.4,2.5 0.13,2.0 0.12,0.6 L0.14,-1.4 Z";

    /// <summary>
    /// The parts are given for a length of 8.6, and the whole drawing is scaled from there.
    /// </summary>
    static Flat Cutlery(Traits t, string[] parts, string shine) => new(1.9f, t.Size("length", 8.6f), b =>
    {
        SKColor steel = Color(t, "metal", "#D8C8B8"), dark = Color(t, "dark", "#2E2630"), brass = Color(t, "trim", "#E8A848");
        var scale = t.Size("length", 8.6f) / 8.6f;
        b.Canvas.Scale(scale);
        using var whole = new SKPath();
        foreach (var part in parts)
        {
            using var piece = SKPath.ParseSvgPathData(part);
            // The first part is taken over as it is, and each further one is united with it.
            // Simply adding the paths would leave outlines across the place where handle and head
            // overlap.
            if (whole.IsEmpty) whole.AddPath(piece);
            else whole.Op(piece, SKPathOp.Union, whole);
        }
        // Three layers make the border. The brass reaches 0.1 beyond the shape, the dark line
        // covers the inner half of that, and the steel hides what falls within.
        b.Line(whole, brass, 0.2f);
        b.Line(whole, dark, 0.1f);
        b.Fill(whole, steel);
        b.Canvas.Save();
        // The clip keeps the shape as it stands here, though the path itself is moved about below.
        b.Canvas.ClipPath(whole, antialias: true);
        // One side lies in the light.
        whole.Offset(0.12f, 0.05f);
        using (var lit = new SKPath(whole))
        {
            // The lit copy now lies 0.3 to the left of the moved shape. What it has beyond that
            // shape, cut by the clip, is a bright strip about 0.12 wide along the left side.
            lit.Offset(-0.3f, -0.08f);
            using var rim = lit.Op(whole, SKPathOp.Difference);
            b.Fill(rim, FlatBrush.Toned(steel, 1.2f));
        }
        // The shape has been at 0.12 to the right, so this step takes it to 0.18 left of where it
        // began.
        whole.Offset(-0.3f, -0.1f);
        using (var all = new SKPath())
        {
            // The box has to be larger than the whole shape. Less the moved shape, and within the
            // clip, it leaves a dark strip along the right side.
            all.AddRect(new SKRect(-2, -5, 2, 5));
            using var shade = all.Op(whole, SKPathOp.Difference);
            b.Fill(shade, FlatBrush.Toned(steel, 0.76f));
        }
        using (var gleam = SKPath.ParseSvgPathData(shine)) b.Line(gleam, new SKColor(0xFF, 0xFF, 0xFF, 0xB0), 0.05f);
        b.Canvas.Restore();
        // Eight dots stand around the wheel drawn below, so that together they look like a cog.
        // They come after Restore and are free of the clip.
        for (var i = 0; i < 8; i++)
        {
            var (x, y) = FlatBrush.Round(i / 8f, 0.2f);
            using var tooth = new SKPath();
            tooth.AddCircle(x, 3.5f + y, 0.05f);
            b.Fill(tooth, brass);
        }
        using var wheel = new SKPath();
        wheel.AddCircle(0, 3.5f, 0.15f);
        b.Line(wheel, brass, 0.07f);
    }) { Grain = 0.5f };

    /// <summary>Dravex: the floor is laid for the one in whose knee this kitchen is.</summary>
    public static Flat Greatfork(Traits t) => Cutlery(t,
        [Handle, "M-0.72,-4.1 C-0.72,-4.25 -0.52,-4.25 -0.52,-4.1 L-0.5,-2.7 L-0.3,-2.7 L-0.29,-4.1 C-0.29,-4.25 -0.1,-4.25 -0.1,-4.1 L-0.1,-2.7 L0.1,-2.7 L0.1,-4.1 C0.1,-4.25 0.29,-4.25 0.29,-4.1 L0.3,-2.7 L0.5,-2.7 L0.52,-4.1 C0.52,-4.25 0.72,-4.25 0.72,-4.1 L0.7,-2.5 C0.7,-1.8 0.3,-1.6 0.14,-1.2 L-0.14,-1.2 C-0.3,-1.6 -0.7,-1.8 -0.7,-2.5 Z"],
        "M-0.05,-1.6 L-0.03,0.8 C-0.05,1.8 -0.2,2.4 -0.24,3.0");

    /// <summary>
    /// The blade reaches down to y = -0.1 and the handle up to -1.4, so they overlap widely and
    /// unite into one outline.
    /// </summary>
    public static Flat Greatknife(Traits t) => Cutlery(t,
        [Handle, "M-0.34,-0.1 L-0.36,-3.0 C-0.36,-3.9 0.0,-4.25 0.4,-4.2 C0.56,-2.8 0.5,-1.0 0.3,-0.1 Z"],
        "M-0.2,-0.5 L-0.22,-3.0 C-0.2,-3.5 -0.05,-3.8 0.1,-3.95");

    /// <summary>Dusk: the sun, on its way to bed. The runner of its hall is its nose.</summary>
    public static Flat Sleepysun(Traits t)
    {
        var r = t.Size("radius", 5.4f);
        return new(2 * r + 0.4f, 2 * r * Flat.Slant + 0.4f, b =>
        {
            SKColor copper = Color(t, "color", "#F0A25C"), light = Color(t, "light", "#FFD494"), dark = Color(t, "dark", "#8E4A5E"), rose = Color(t, "rose", "#E8737A");
            // One unit is now the radius, line widths included, so the numbers below fit a sun of
            // any size.
            b.Canvas.Scale(r, r * Flat.Slant);
            for (var i = 0; i < 28; i++)
            {
                b.Canvas.Save();
                // The half step leaves a gap instead of a ray straight above the face, with the
                // first ray at about 6.4 degrees.
                b.Canvas.RotateDegrees((i + 0.5f) * 360 / 28);
                var far = i % 2 == 0 ? 0.98f : 0.85f;
                // A ray is made of two halves along its middle, the left one lighter than the
                // right, so that it seems to have a ridge.
                foreach (var side in (int[])[-1, 1])
                {
                    using var ray = new SKPath();
                    // The ray starts at 0.6, just within the face's radius of 0.62, so the face
                    // drawn later covers its root.
                    ray.MoveTo(0, -0.6f);
                    ray.LineTo(side * 0.075f, -0.62f);
                    // Long rays are flames, short ones straight.
                    if (i % 2 == 0) ray.CubicTo(side * 0.09f, -0.78f, side * 0.01f + 0.03f, -0.82f, 0.02f, -far);
                    else ray.LineTo(0, -far);
                    ray.Close();
                    // The left half is light on long rays and copper on short ones. The right half
                    // is copper or rose, both darkened a little.
                    b.Fill(ray, side < 0 ? i % 2 == 0 ? light : copper : FlatBrush.Toned(i % 2 == 0 ? copper : rose, 0.9f));
                    b.Line(ray, dark.WithAlpha(0xB0), 0.007f);
                }
                b.Canvas.Restore();
            }
            using (var face = new SKPath())
            {
                face.AddCircle(0, 0, 0.62f);
                // The line is drawn before the fill, so the face covers its inner half and a thin
                // rim is left.
                b.Line(face, dark, 0.035f);
                b.Fill(face, light);
                face.Reset();
                face.AddCircle(0, 0, 0.56f);
                b.Line(face, copper, 0.022f);
            }
            foreach (var side in (int[])[-1, 1])
            {
                b.Canvas.Save();
                // Cheek, lid, lashes and brow are written for the right side only and mirrored for
                // the left.
                b.Canvas.Scale(side, 1);
                using var cheek = new SKPath();
                cheek.AddOval(new SKRect(0.27f, 0.1f, 0.47f, 0.24f));
                b.Fill(cheek, rose.WithAlpha(0xB0));
                using var lid = SKPath.ParseSvgPathData("M0.13,-0.07 C0.2,0.05 0.36,0.05 0.43,-0.07");
                b.Line(lid, dark, 0.034f);
                using var lashes = SKPath.ParseSvgPathData("M0.17,0.0 L0.13,0.055 M0.245,0.03 L0.23,0.09 M0.325,0.028 L0.345,0.088 M0.395,-0.01 L0.44,0.04");
                b.Line(lashes, dark, 0.02f);
                using var brow = SKPath.ParseSvgPathData("M0.13,-0.24 C0.22,-0.33 0.36,-0.33 0.44,-0.22");
                b.Line(brow, copper, 0.03f);
                b.Canvas.Restore();
            }
            using var mouth = SKPath.ParseSvgPathData("M-0.27,0.27 C-0.16,0.43 0.16,0.43 0.27,0.27");
            b.Line(mouth, dark, 0.03f);
        }) { Grain = 0.9f, Firm = t.Size("firm", 0.85f) };
    }

    /// <summary>Stargazer: the chapel stands in the sky, so that one looks down on the moon. It has pulled its cap over one ear.</summary>
    public static Flat Cappedmoon(Traits t)
    {
        var r = t.Size("radius", 3);
        // The height takes no slant here, because this moon is seen as a round disc and not lying
        // on the floor. The 2.6 leaves just enough room for the glow of 1.29 r.
        return new(2.6f * r, 2.6f * r, b =>
        {
            SKColor light = Color(t, "color", "#FFF0BC"), shade = Color(t, "shade", "#D8B878"), dark = Color(t, "dark", "#5A4668"), cap = Color(t, "cap", "#7C8CE8");
            // The glow comes before the scale and so has to carry r itself; all that follows is in
            // units of the radius.
            b.Spot(0, 0, 1.29f * r, 1.29f * r, light.WithAlpha(0x48), 0.45f);
            b.Canvas.Scale(r);
            b.Canvas.RotateDegrees(-14);
            using var disc = new SKPath();
            disc.AddCircle(0, 0, 0.92f);
            using var night = new SKPath();
            // This circle bites into the disc from the right and passes its edge there, so a
            // crescent remains that is thickest on the left, about 0.7.
            night.AddCircle(0.5f, -0.14f, 0.74f);
            using var moon = disc.Op(night, SKPathOp.Difference);
            // The glow has also covered the dark part of the disc. Clear makes those pixels
            // transparent again, and has to do so before the moon and its cap are drawn, as it
            // would wipe them out too.
            using (var away = disc.Op(night, SKPathOp.Intersect))
            using (var clear = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true }) b.Canvas.DrawPath(away, clear);
            b.Line(moon, dark, 0.045f);
            b.Fill(moon, light);
            b.Canvas.Save();
            // Shade and craters may reach over the edge of the crescent, and the clip cuts them
            // off.
            b.Canvas.ClipPath(moon, antialias: true);
            b.Spot(-0.75f, 0.55f, 0.75f, 0.6f, shade.WithAlpha(0xB0), 0.1f);
            foreach (var (x, y, size) in ((float, float, float)[])[(-0.7f, 0.28f, 0.08f), (-0.32f, 0.74f, 0.1f), (0.12f, 0.78f, 0.05f), (-0.78f, 0.02f, 0.045f), (-0.55f, 0.55f, 0.05f)])
            {
                using var crater = new SKPath();
                crater.AddCircle(x, y, size);
                b.Fill(crater, FlatBrush.Toned(shade, 0.94f));
                // A lighter disc, moved a little right and down, covers the first one and leaves a
                // dark rim at the upper left, so the crater looks sunken.
                crater.Offset(0.015f, 0.02f);
                b.Fill(crater, FlatBrush.Toned(shade, 1.08f));
            }
            b.Canvas.Restore();
            using (var eye = SKPath.ParseSvgPathData("M-0.54,-0.1 C-0.49,-0.02 -0.39,-0.02 -0.34,-0.1 M-0.52,-0.05 L-0.56,0.0 M-0.44,-0.035 L-0.45,0.03")) b.Line(eye, dark, 0.035f);
            using (var mouth = SKPath.ParseSvgPathData("M-0.3,0.27 C-0.26,0.34 -0.18,0.36 -0.11,0.33")) b.Line(mouth, dark, 0.032f);
            b.Spot(-0.42f, 0.16f, 0.13f, 0.09f, new SKColor(0xF0, 0x90, 0x90, 0xA0), 0.2f);
            using var wool = SKPath.ParseSvgPathData("M-0.86,-0.32 C-0.85,-0.85 -0.3,-1.15 0.2,-0.98 C0.6,-0.85 0.85,-0.5 0.9,-0.1 C0.65,-0.42 0.35,-0.58 0.05,-0.5 C-0.2,-0.46 -0.5,-0.4 -0.86,-0.32 Z");
            b.Line(wool, dark, 0.05f);
            b.Fill(wool, cap);
            b.Canvas.Save();
            // The stripes begin above the cap and are cut to its shape.
            b.Canvas.ClipPath(wool, antialias: true);
            foreach (var path in (string[])["M-0.5,-1.2 C-0.25,-0.9 -0.2,-0.6 -0.25,-0.3", "M0.0,-1.2 C0.2,-0.95 0.2,-0.7 0.15,-0.4", "M0.45,-1.1 C0.55,-0.8 0.5,-0.6 0.45,-0.4", "M0.8,-0.8 C0.8,-0.5 0.75,-0.4 0.7,-0.2"])
            {
                using var stripe = SKPath.ParseSvgPathData(path);
                b.Line(stripe, FlatBrush.Toned(light, 0.98f), 0.1f);
            }
            b.Canvas.Restore();
            using (var brim = SKPath.ParseSvgPathData("M-0.88,-0.3 C-0.5,-0.42 -0.2,-0.46 0.06,-0.52"))
            {
                // Both lines follow the same path, so 0.025 of dark stays visible on either side
                // of the white. This waits for Restore, because the brim lies partly outside the
                // cap.
                b.Line(brim, dark, 0.2f);
                b.Line(brim, SKColors.White, 0.15f);
            }
            using var tassel = new SKPath();
            tassel.AddCircle(0.92f, -0.03f, 0.11f);
            b.Line(tassel, dark, 0.05f);
            b.Fill(tassel, SKColors.White);
        }) { IsBeyond = true };
    }

    /// <summary>Dew: a leaf that has blown in, from the tree under which the temple would be a pebble, with the night's dew still on it.</summary>
    public static Flat Dewleaf(Traits t) => new(8.2f, 4.6f, b =>
    {
        SKColor leaf = Color(t, "leaf", "#6FB36A"), light = Color(t, "light", "#B4DC8A"), dark = Color(t, "dark", "#2F6A4C"), dew = Color(t, "dew", "#DDF8FF");
        // This scale mirrors all that follows, including the veins, the drops and the side on
        // which the shadows fall.
        b.Canvas.Scale(t.Number("turned", 0) != 0 ? -1 : 1, 1);
        b.Canvas.RotateDegrees(-9);
        // The rib starts at x = -3.95, well outside the blade at -3.3, and that part becomes the
        // stalk.
        const string blade = "M-3.3,0.5 C-2.9,-0.9 -1.3,-1.75 0.4,-1.7 C1.9,-1.65 2.9,-1.0 3.85,-0.55 C3.2,0.5 2.0,1.55 0.3,1.7 C-1.3,1.8 -2.7,1.3 -3.3,0.5 Z", rib = "M-3.95,0.95 C-3.3,0.45 -1.5,0.25 0.2,0.0 C1.6,-0.2 2.8,-0.4 3.7,-0.53";
        using var whole = SKPath.ParseSvgPathData(blade);
        using var stalk = SKPath.ParseSvgPathData(rib);
        using (var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.09f))
        using (var shadow = new SKPaint { Color = new SKColor(0x28, 0x38, 0x30, 0x88), MaskFilter = soft, IsAntialias = true })
        {
            // The canvas is moved for the shadow and moved back by the same amount, so the leaf
            // itself stays in place.
            b.Canvas.Translate(0.05f, 0.17f);
            b.Canvas.DrawPath(whole, shadow);
            b.Canvas.Translate(-0.05f, -0.17f);
        }
        // The dark stalk lies under the blade and shows only where it juts out. The light line
        // drawn on it later runs through to the tip.
        b.Line(stalk, dark, 0.22f);
        b.Line(whole, dark, 0.1f);
        b.Fill(whole, leaf);
        b.Canvas.Save();
        b.Canvas.ClipPath(whole, antialias: true);
        // The lower border of this shape follows the rib and the rest lies far above the leaf.
        // With the clip only the upper half of the blade turns lighter.
        using (var upper = SKPath.ParseSvgPathData("M-4,0.95 C-3.3,0.45 -1.5,0.25 0.2,0.0 C1.6,-0.2 2.8,-0.4 4,-0.55 L4,-3 L-4,-3 Z")) b.Fill(upper, FlatBrush.Toned(leaf, 1.13f));
        using var measure = new SKPathMeasure(stalk);
        for (var i = 0; i < 9; i++)
        {
            // Nine points lie between 0.16 and about 0.86 of the rib's length, which leaves the
            // stalk and the tip without veins.
            measure.GetPosition((0.16f + i * 0.088f) * measure.Length, out var at);
            foreach (var side in (int[])[-1, 1])
            {
                using var vein = new SKPath();
                vein.MoveTo(at);
                // A pair of veins leans towards the tip, one up and one down. They are drawn
                // longer than needed and end at the clip.
                vein.QuadTo(at.X + 0.45f, at.Y + side * 0.75f, at.X + 1.25f, at.Y + side * 1.5f);
                b.Line(vein, dark.WithAlpha(0x48), 0.1f);
                b.Line(vein, light, 0.045f);
            }
        }
        b.Canvas.Restore();
        b.Line(stalk, light, 0.11f);
        // The drops come after Restore, so that their shadows and edges aren't cut at the rim of
        // the leaf.
        foreach (var (x, y, r) in ((float, float, float)[])[(-0.85f, 0.72f, 0.5f), (1.15f, -0.72f, 0.62f), (-1.6f, -0.45f, 0.3f), (2.35f, 0.3f, 0.26f), (0.55f, 0.95f, 0.2f), (-0.2f, -1.05f, 0.17f), (-2.5f, 0.45f, 0.15f), (2.95f, -0.6f, 0.14f)])
            Drop(b, x, y, r, dew, dark);
    });

    /// <summary>Light enters a drop at its upper left, and lies within it at the lower right.</summary>
    static void Drop(FlatBrush b, float x, float y, float r, SKColor dew, SKColor dark)
    {
        // The shadow is larger than the drop and moved to the lower right, away from the light.
        b.Spot(x + r * 0.16f, y + r * 0.26f, r * 1.22f, r * 1.05f, dark.WithAlpha(0xB0), 0.6f);
        using var drop = new SKPath();
        drop.AddOval(new SKRect(x - r, y - r * 0.9f, x + r, y + r * 0.9f));
        // The gradient runs from a darker upper left to the dew colour at the lower right. Its
        // first two colours are partly transparent, so leaf and veins show through the drop.
        using var shade = SKShader.CreateLinearGradient(new SKPoint(x - r * 0.6f, y - r * 0.7f), new SKPoint(x + r * 0.6f, y + r * 0.8f),
            [new SKColor(0x4C, 0xA8, 0xA8, 0xD8), new SKColor(0x8C, 0xDC, 0xD8, 0xC8), dew], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade, IsAntialias = true };
        b.Canvas.DrawPath(drop, paint);
        b.Line(drop, dark.WithAlpha(0xA0), 0.03f);
        using var gleam = new SKPath();
        // The white gleam stays inside the drop at its upper left. For r = 0.5 it runs from 0.31
        // to 0.06 left of the middle.
        gleam.AddOval(new SKRect(x - r * 0.62f, y - r * 0.62f, x - r * 0.12f, y - r * 0.26f));
        b.Fill(gleam, SKColors.White);
    }

    /// <summary>Clockwork: a watch that somebody must have lost. It is right twice a day.</summary>
    public static Flat Lostwatch(Traits t) => new(9.4f, 6.2f, b =>
    {
        SKColor brass = Color(t, "metal", "#F0C060"), face = Color(t, "face", "#FFF6DE"), dark = Color(t, "dark", "#4A3428"), red = Color(t, "hand", "#C8503C");
        // Its chain
        using (var chain = SKPath.ParseSvgPathData("M2.1,-1.9 C2.9,-2.7 3.7,-2.3 3.5,-1.4 C3.3,-0.5 4.3,-0.3 4.2,0.6 C4.1,1.5 3.1,1.4 3.5,2.4"))
        using (var measure = new SKPathMeasure(chain))
            for (var at = 0f; at < measure.Length; at += 0.26f)
            {
                // Links lie 0.26 apart and are 0.34 long, so each overlaps the next. The tangent
                // turns them along the chain. All this comes before the case, which therefore
                // hides the chain where the two meet.
                measure.GetPositionAndTangent(at, out var p, out var way);
                b.Canvas.Save();
                b.Canvas.Translate(p.X, p.Y);
                b.Canvas.RotateRadians(MathF.Atan2(way.Y, way.X));
                using var link = new SKPath();
                link.AddOval(new SKRect(-0.17f, -0.09f, 0.17f, 0.09f));
                b.Line(link, dark, 0.12f);
                b.Line(link, brass, 0.07f);
                b.Canvas.Restore();
            }
        // The middle of the watch becomes 0,0 for all that follows, and no Restore undoes it.
        b.Canvas.Translate(-0.7f, 0.1f);
        b.Canvas.Scale(1, Flat.Slant);
        // The shadow is drawn before the watch is turned, so it falls to the lower right whatever
        // that angle is.
        b.Spot(0.15f, 0.4f, 3.9f, 3.8f, new SKColor(0x30, 0x20, 0x18, 0xA0), 0.84f);
        b.Canvas.RotateDegrees(28);
        void disc(float x, float y, float r, SKColor color)
        {
            using var path = new SKPath();
            path.AddCircle(x, y, r);
            b.Fill(path, color);
        }
        using (var bow = new SKPath())
        {
            // Bow and crown come before the case, which covers their lower ends.
            bow.AddCircle(0, -3.75f, 0.42f);
            b.Line(bow, dark, 0.26f);
            b.Line(bow, brass, 0.17f);
        }
        using (var crown = new SKPath())
        {
            crown.AddRoundRect(new SKRect(-0.3f, -3.6f, 0.3f, -3.1f), 0.1f, 0.1f);
            b.Line(crown, dark, 0.1f);
            b.Fill(crown, FlatBrush.Toned(brass, 0.86f));
        }
        // The discs go from large to small, and what stays visible of each is a ring. The third is
        // moved by 0.06 and 0.08, so its darker band is wider at the lower right, as if the rim
        // were sloping inwards.
        disc(0, 0, 3.3f, dark);
        disc(0, 0, 3.22f, brass);
        disc(0.06f, 0.08f, 3.0f, FlatBrush.Toned(brass, 0.72f));
        disc(0, 0, 2.86f, dark);
        disc(0, 0, 2.81f, face);
        // XII comes first because the loop starts at the top of the dial and goes round to the
        // right.
        string[] numbers = ["XII", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X", "XI"];
        for (var i = 0; i < 60; i++)
        {
            b.Canvas.Save();
            // One minute is 6 degrees. At i = 15 the canvas has turned by 90 degrees and the
            // number is 15 / 5, the III.
            b.Canvas.RotateDegrees(i * 6);
            using var tick = new SKPath();
            tick.MoveTo(0, -2.68f);
            tick.LineTo(0, i % 5 == 0 ? -2.5f : -2.6f);
            b.Line(tick, dark, i % 5 == 0 ? 0.07f : 0.035f);
            if (i % 5 == 0)
            {
                var number = numbers[i / 5];
                // A number starts half its width left of the middle. VIII is 0.34 + 3 * 0.15 =
                // 0.79 wide and so begins at -0.395. The widths have to match those by which x
                // moves on below.
                var x = -number.Sum(c => c == 'I' ? 0.15f : 0.34f) / 2;
                foreach (var c in number)
                {
                    using var letter = SKPath.ParseSvgPathData(c switch { 'I' => "M0.07,-2.3 L0.07,-1.82", 'V' => "M0.03,-2.3 L0.16,-1.82 L0.29,-2.3", _ => "M0.04,-2.3 L0.28,-1.82 M0.28,-2.3 L0.04,-1.82" });
                    letter.Offset(x, 0);
                    b.Line(letter, dark, 0.075f);
                    x += c == 'I' ? 0.15f : 0.34f;
                }
            }
            b.Canvas.Restore();
        }
        // Each entry is an angle from XII, a length, and half the greatest width. The first hand
        // points almost at X, the longer one a little past I.
        foreach (var (turn, length, wide) in ((float, float, float)[])[(-62, 1.3f, 0.2f), (48, 2.0f, 0.15f)])
        {
            b.Canvas.Save();
            b.Canvas.RotateDegrees(turn);
            using var hand = FlatBrush.Shape((-0.05f, 0.4f), (-0.05f, 0), (-wide, -length * 0.62f), (0, -length), (wide, -length * 0.62f), (0.05f, 0), (0.05f, 0.4f));
            b.Fill(hand, dark);
            b.Canvas.Restore();
        }
        using (var second = SKPath.ParseSvgPathData("M-0.25,0.5 L1.0,-2.0")) b.Line(second, red, 0.05f);
        // This disc covers the place where the three hands cross.
        disc(0, 0, 0.16f, brass);
        // The glass has a crack, and its gleam.
        using (var gleam = SKPath.ParseSvgPathData("M-2.2,-0.9 C-1.9,-1.6 -1.3,-2.1 -0.7,-2.3")) b.Line(gleam, new SKColor(0xFF, 0xFF, 0xFF, 0xD0), 0.16f);
        using (var crack = SKPath.ParseSvgPathData("M2.75,0.4 L2.1,0.6 L1.8,1.1 L1.2,1.2 M2.1,0.6 L1.5,0.35 M1.8,1.1 L1.9,1.7")) b.Line(crack, dark.WithAlpha(0x80), 0.03f);
    });

    /// <summary>The stitches of his wool.</summary>
    static readonly SKColor thread = new(0x40, 0x30, 0x50, 0x38);

    /// <summary>Velle: the jumper that Snow Uncle's mother knitted for him to grow into. The cave was the only floor on which it could dry.</summary>
    public static Flat Greatjumper(Traits t) => new(9.6f * t.Size("size", 1), 5.2f * t.Size("size", 1), b =>
    {
        // The scale matches the size given to the Flat, so all numbers below hold for a jumper of
        // size 1.
        b.Canvas.Scale(t.Size("size", 1));
        SKColor wool = Color(t, "wool", "#F4EBDC"), second = Color(t, "second", "#5E9A82"), third = Color(t, "third", "#8E5E9C"), dark = Color(t, "dark", "#4A3E58");
        b.Canvas.Translate(0, -0.05f);
        using var whole = SKPath.ParseSvgPathData(
            "M-0.95,-2.05 C-0.5,-1.7 0.5,-1.7 0.95,-2.05 C1.5,-2.0 1.9,-1.85 2.2,-1.6 C3.2,-1.0 3.9,-0.4 4.55,0.35 C4.4,0.75 4.05,1.05 3.65,1.2 C3.1,0.7 2.6,0.35 2.05,0.1 C2.1,0.9 2.15,1.6 2.05,2.25 C0.8,2.45 -0.9,2.4 -2.05,2.2 C-2.1,1.5 -2.1,0.8 -2.0,0.1 C-2.6,0.5 -3.0,0.95 -3.4,1.5 C-3.85,1.4 -4.2,1.15 -4.4,0.8 C-3.9,-0.2 -3.1,-1.0 -2.2,-1.6 C-1.9,-1.85 -1.5,-2.0 -0.95,-2.05 Z");
        // Cast comes before outline and fill, so that what it leaves lies under the wool.
        b.Cast(whole, 0.1f, 0.16f);
        b.Line(whole, dark, 0.12f);
        b.Fill(whole, wool);
        b.Canvas.Save();
        // The stripes are drawn longer than the garment is wide, and the clip ends them at its
        // edge.
        b.Canvas.ClipPath(whole, antialias: true);
        // Stripes run across the body, and around the sleeves.
        b.Line("M-2.3,1.98 C-1,2.15 1,2.15 2.3,2.0", second, 0.42f);
        b.Line("M-2.3,1.5 C-1,1.66 1,1.66 2.3,1.52", third, 0.14f);
        // Two bowed lines form the yoke: the wide band hangs from the shoulders and the thin one
        // follows below it.
        b.Line("M-1.9,-1.95 C-1.4,-0.95 1.4,-0.95 1.9,-1.95", second, 0.5f);
        b.Line("M-2.05,-1.5 C-1.4,-0.4 1.4,-0.4 2.05,-1.5", third, 0.14f);
        // The sleeves slant, so their bands are short lines set across them, one pair on each
        // side.
        b.Line("M-4.6,0.55 L-3.2,1.65", second, 0.5f);
        b.Line("M-4.1,-0.05 L-2.9,0.95", third, 0.14f);
        b.Line("M4.75,0.1 L3.5,1.35", second, 0.5f);
        b.Line("M4.05,-0.5 L3.1,0.65", third, 0.14f);
        // A Moomie among flakes, as well as wool allows.
        foreach (var (x, y) in ((float, float)[])[(-1.45f, 0.3f), (1.45f, 0.3f), (-1.5f, 1.05f), (1.5f, 1.05f)])
            for (var i = 0; i < 3; i++)
            {
                // Three lines through the middle, 60 degrees apart, give a flake with six rays.
                var (dx, dy) = FlatBrush.Round(i / 6f, 0.17f);
                // The invariant form keeps a point in the decimals, which the path text needs.
                b.Line(FormattableString.Invariant($"M{x - dx},{y - dy} L{x + dx},{y + dy}"), third, 0.06f);
            }
        using (var fleece = new SKPath())
        {
            for (var i = 0; i < 9; i++)
            {
                var (x, y) = FlatBrush.Round(i / 9f, 0.42f);
                // Nine overlapping circles form a curly rim, and the oval added below fills the
                // space between them. All lie in one path and are filled at once.
                fleece.AddCircle(x * 1.25f, 0.62f + y, 0.24f);
            }
            fleece.AddOval(new SKRect(-0.6f, 0.2f, 0.6f, 1.05f));
            b.Fill(fleece, second);
            using var face = new SKPath();
            face.AddOval(new SKRect(-0.3f, 0.4f, 0.3f, 0.95f));
            b.Fill(face, wool);
            foreach (var side in (float[])[-0.12f, 0.12f])
            {
                using var eye = new SKPath();
                eye.AddCircle(side, 0.62f, 0.045f);
                b.Fill(eye, dark);
            }
            b.Line("M-0.08,0.76 C-0.03,0.82 0.03,0.82 0.08,0.76", dark, 0.04f);
        }
        // The stitches lie over stripes and figures alike, so that these look knitted in. The box
        // covers the whole garment, and the clip trims it.
        b.Knit(-4.6f, -2.2f, 4.6f, 2.5f, thread, 0.13f, 0.024f);
        // Folds at the shoulders, and a shade at the lower side
        b.Line("M-2.0,0.15 C-1.9,-0.4 -1.95,-0.9 -2.2,-1.3", dark.WithAlpha(0x70), 0.06f);
        b.Line("M2.05,0.15 C1.95,-0.4 1.98,-0.9 2.2,-1.3", dark.WithAlpha(0x70), 0.06f);
        b.Line("M-2.05,2.3 C-0.9,2.5 0.8,2.52 2.05,2.32", dark.WithAlpha(0x60), 0.14f);
        b.Canvas.Restore();
        // The lower edge of this shape is the neckline of the jumper. Filled with a dark tone it
        // looks like the inside of the collar, and it needs the clip gone because it lies outside
        // the outline.
        using var neck = SKPath.ParseSvgPathData("M-0.95,-2.05 C-0.5,-1.7 0.5,-1.7 0.95,-2.05 C0.5,-2.25 -0.5,-2.25 -0.95,-2.05 Z");
        b.Fill(neck, FlatBrush.Toned(second, 0.6f));
        b.Line(neck, dark, 0.07f);
        b.Line("M-0.95,-1.98 C-0.5,-1.6 0.5,-1.6 0.95,-1.98", FlatBrush.Toned(second, 1.15f), 0.13f);
    });

    /// <summary>One of its mittens; the other one is lost.</summary>
    public static Flat Greatmitten(Traits t) => new(5.4f * t.Size("size", 1), 3 * t.Size("size", 1), b =>
    {
        b.Canvas.Scale(t.Size("size", 1));
        SKColor wool = Color(t, "wool", "#F4EBDC"), second = Color(t, "second", "#5E9A82"), third = Color(t, "third", "#8E5E9C"), dark = Color(t, "dark", "#4A3E58");
        // The mitten is drawn almost upside down. That is why Cast gets negative distances: after
        // the turn they point to the lower right, as they do for the jumper.
        b.Canvas.RotateDegrees(176);
        using var whole = SKPath.ParseSvgPathData(
            "M-2.35,-0.62 L-1.2,-0.62 C-0.95,-0.62 -0.75,-0.7 -0.6,-0.95 C-0.35,-1.4 0.35,-1.5 0.45,-1.15 C0.5,-0.95 0.25,-0.8 0.35,-0.68 C1.5,-0.78 2.45,-0.5 2.45,0.2 C2.45,0.95 1.4,1.15 0.2,1.1 C-0.5,1.07 -0.9,0.85 -1.2,0.82 L-2.35,0.85 Z");
        b.Cast(whole, -0.08f, -0.14f);
        b.Line(whole, dark, 0.12f);
        b.Fill(whole, wool);
        b.Canvas.Save();
        b.Canvas.ClipPath(whole, antialias: true);
        // Five bands, each 0.24 wide and 0.24 apart, lie edge to edge. Their changing tone makes
        // the ribs of the cuff.
        for (var i = 0; i < 5; i++) b.Line(FormattableString.Invariant($"M{-2.3f + i * 0.24f},-1 L{-2.3f + i * 0.24f},1"), i % 2 == 0 ? second : FlatBrush.Toned(second, 1.16f), 0.24f);
        b.Line("M-0.85,-1.3 L-0.85,1.3", third, 0.12f);
        b.Line("M1.95,-1 C2.1,-0.3 2.1,0.6 1.9,1.3", second, 0.4f);
        for (var i = 0; i < 3; i++)
        {
            var (dx, dy) = FlatBrush.Round(i / 6f, 0.38f);
            b.Line(FormattableString.Invariant($"M{0.65f - dx},{0.22f - dy} L{0.65f + dx},{0.22f + dy}"), third, 0.1f);
        }
        // The stitches begin at x = -1.1, just past the last band of the cuff, which ends at
        // -1.22.
        b.Knit(-1.1f, -1.5f, 2.5f, 1.4f, thread, 0.13f, 0.024f);
        b.Canvas.Restore();
    });

    /// <summary>Frostbloom: a flower as wide as its pool, that opened below the ice and has waited there since.</summary>
    public static Flat Frozenbloom(Traits t) => new(t.Size("wide", 6), t.Size("wide", 6) * 0.7f, b =>
    {
        // Half the width less a small margin: a width of 6 gives a radius of 2.85.
        var r = t.Size("wide", 6) / 2 - 0.15f;
        SKColor petal = Color(t, "petal", "#FFFFFF"), deep = Color(t, "deep", "#4E7FD0"), heart = Color(t, "heart", "#E8506E"), gold = Color(t, "gold", "#FFD884");
        b.Canvas.Scale(1, 0.68f);
        b.Spot(0, 0.1f, r * 1.05f, r * 1.05f, FlatBrush.Toned(deep, 0.7f).WithAlpha(150), 0.55f);
        // The rows go from the outermost inwards, with 8, 7 and 6 petals, so shorter ones lie upon
        // longer ones.
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 8 - row; i++)
            {
                // Each row is moved on by half a place against the one before, and its petals
                // reach r, 0.76 r and 0.52 r before chance alters them a little.
                float turn = (i + row * 0.5f) / (8 - row), length = r * (1 - row * 0.24f) * b.Between(0.93f, 1.02f), half = r * (0.27f - row * 0.04f);
                b.Canvas.Save();
                b.Canvas.RotateDegrees(turn * 360 + 8);
                using var leaf = new SKPath();
                leaf.MoveTo(0, 0);
                // One curve leads out to the tip and the next comes back mirrored, so the petal is
                // even on both sides and widest beyond its middle.
                leaf.CubicTo(half * 1.2f, -length * 0.25f, half * 1.5f, -length * 0.72f, 0, -length);
                leaf.CubicTo(-half * 1.5f, -length * 0.72f, -half * 1.2f, -length * 0.25f, 0, 0);
                // The colours run from the heart at the root to the petal's own colour at 0.85 of
                // its length. The shader is made for each petal because the lengths differ, and it
                // turns with the canvas.
                using var shade = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(0, -length), [heart, Mixed(deep, petal, 0.45f), petal], [0, 0.32f, 0.85f], SKShaderTileMode.Clamp);
                using var paint = new SKPaint { Shader = shade, IsAntialias = true };
                // The outline comes first, and the painted petal hides its inner half.
                b.Line(leaf, FlatBrush.Toned(deep, 0.85f), 0.07f);
                b.Canvas.DrawPath(leaf, paint);
                using var vein = new SKPath();
                vein.MoveTo(0, -length * 0.2f);
                vein.LineTo(0, -length * 0.86f);
                b.Line(vein, deep.WithAlpha(130), 0.04f);
                b.Canvas.Restore();
            }
        // The stamens wait until all rows are done, or the inner petals would cover them.
        for (var i = 0; i < 12; i++)
        {
            var (x, y) = FlatBrush.Round(i / 12f, r * 0.17f);
            using var stamen = new SKPath();
            stamen.MoveTo(0, 0);
            stamen.LineTo(x, y);
            b.Line(stamen, gold, 0.035f);
            using var tip = new SKPath();
            tip.AddCircle(x, y, 0.07f);
            b.Fill(tip, gold);
        }
        // The ice above it has gleams of its own.
        for (var i = 0; i < 7; i++)
        {
            var (x, y) = FlatBrush.Round(b.Chance(), r * b.Between(0.2f, 0.8f));
            using var gleam = new SKPath();
            gleam.MoveTo(x, y);
            // All gleams lean the same way, whatever their place, as reflections of one light
            // would.
            gleam.LineTo(x + 0.35f, y - 0.55f);
            b.Line(gleam, new SKColor(0xFF, 0xFF, 0xFF, 0xA0), 0.05f);
        }
    }) { Firm = t.Size("firm", 0.92f) };

    /// <summary>
    /// Each channel goes from a at 0 to b at 1, and the cast drops the fraction. Red 78 and 255 at
    /// 0.45 give 157.65 and so 157. Alpha comes from a alone.
    /// </summary>
    static SKColor Mixed(SKColor a, SKColor b, float much) =>
        new((byte)float.Lerp(a.Red, b.Red, much), (byte)float.Lerp(a.Green, b.Green, much), (byte)float.Lerp(a.Blue, b.Blue, much), a.Alpha);
}
