/*
 * Draws a person's face into a new square bitmap, from a look, a mood for the eyes and one for the
 * mouth. Paint puts the origin in the middle of the square, with y growing downwards, and then
 * works from back to front: Years, cheeks, nose, Eye and Brow for each side, and MouthOf last.
 * They draw through one Pens object, which holds the canvas and the two switches, small and talks,
 * that choose how much detail appears. Eye and Brow know only one side of the face; Paint mirrors
 * the canvas to get the other.
 */
using SkiaSharp;

namespace Velmoria.Content.Figures.People;

/// <summary>What eyes and brows do; also the order of the face overlays on a portrait sheet.</summary>
public enum Eyes { Calm, Firm, Hurt, Happy, Surprised, Angry, Sad, Closed, Sly, Worried, Gentle, Crying, Sparkling, Blank, Wink, Dizzy }

/// <summary>What the mouth does; also the order of the mouth overlays on a portrait sheet.</summary>
public enum Mouth { Calm, Firm, Gritted, Happy, Small, Laugh, Frown, Wavy, Flat, Cat, Pout, Shout, Tongue, Round, Smirk, Sigh }

/// <summary>Paints a face as a flat picture that the head wears. One unit is the head's radius; the middle lies between the eyes.</summary>
public static class FacePainter
{
    /// <summary>Width and height of the painted square in units.</summary>
    public const float Size = 2.2f;

    /// <summary>
    /// Distance of each eye's centre from the middle of the face, in units. Eye and Brow add to it
    /// to go outwards and subtract to go towards the nose; the mirrored canvas makes that hold on
    /// both sides.
    /// </summary>
    const float eyeX = 0.385f;
    static readonly SKColor lash = new(0x2A, 0x1A, 0x26);

    /// <summary>
    /// The caller receives the bitmap and has to dispose of it; only the canvas is released here.
    /// Both mouthY and glance are in units: a larger mouthY puts the mouth lower, and a positive
    /// glance moves both irises to the viewer's right. With talks set, the face gets calmer lids
    /// and, if it is large enough, livelier detail.
    /// </summary>
    public static SKBitmap Paint(PersonLook look, Eyes eyes, Mouth mouth, bool blush, float pixelsPerUnit, float mouthY, float glance = 0, float eyeSize = 1, bool talks = false)
    {
        // Rounded up so that the whole square fits: 50.5 pixels per unit give 111.1, hence 112
        // pixels.
        var size = (int)MathF.Ceiling(Size * pixelsPerUnit);
        var picture = Sheets.Png.Blank(size, size);
        using var canvas = new SKCanvas(picture);
        canvas.Translate(size / 2f, size / 2f);
        canvas.Scale(pixelsPerUnit, pixelsPerUnit);
        // Below 120 pixels per unit, a picture of about 264 pixels, fine detail is left out and
        // strokes are thickened.
        var small = pixelsPerUnit < 120;
        var p = new Pens(canvas, small, talks);

        // The lines of age come first so that cheeks, eyes and mouth are painted over them.
        Years(p, look);
        // A blush wins over the lively tint, so a blushing face has the same cheek strength
        // whether it talks or not.
        var cheek = new SKColor(0xF4, 0x64, 0x58, (byte)(blush ? 200 : p.Lively ? 125 : 95));
        foreach (var side in new[] { -1, 1 })
        {
            p.Glow(side * (blush ? 0.52f : 0.55f), 0.36f, blush ? 0.2f : 0.19f, blush ? 0.12f : 0.11f, cheek);
            // Three short strokes on each cheek. Their slant of 0.02 is not multiplied by side, so
            // they lean the same way on both cheeks instead of mirroring.
            if (blush && !small)
                for (var i = -1; i <= 1; i++) p.Line(new SKColor(0xD8, 0x48, 0x50, 190), 0.018f, side * 0.52f + i * 0.07f + 0.02f, 0.32f, side * 0.52f + i * 0.07f - 0.02f, 0.4f);
        }
        if (!small && !look.Has("nose"))
        {
            p.Curve(new SKColor(0xB8, 0x64, 0x54, 210), 0.02f, -0.03f, 0.265f, 0, 0.29f, 0.035f, 0.262f);
            p.Oval(-0.012f, 0.205f, 0.014f, 0.026f, SKColors.White.WithAlpha(120));
        }
        foreach (var side in new[] { -1, 1 })
        {
            // Runs one painter in a mirrored and scaled frame. Save and Restore must enclose it,
            // or the mirroring would carry over into the next side and the mouth.
            void Sized(float size, Action paint)
            {
                canvas.Save();
                canvas.Scale(side, 1); // each eye is painted as the one at the viewer's right
                if (size != 1)
                {
                    // Read from the last call to the first: move the eye's centre to the origin,
                    // scale it, and put it back at 96% of its distance, 0.3696 instead of 0.385. A
                    // resized eye thus sits slightly nearer the nose; at size 1 this step is
                    // skipped and it stays at 0.385.
                    canvas.Translate(eyeX * 0.96f, 0);
                    canvas.Scale(size, size);
                    canvas.Translate(-eyeX, 0);
                }
                paint();
                canvas.Restore();
            }
            // The brow follows the eye so that it lies on top where the two meet. Its own size is
            // scaled about y = 0, so a factor below 1 also brings it down towards the eye.
            Sized(eyeSize, () => Eye(p, look, eyes, side, glance));
            // Raised brows must not leave the place of the face.
            Sized(p.Lively ? 0.95f : eyeSize, () => Brow(p, look, eyes, side));
        }
        canvas.Save();
        // MouthOf paints around its own origin, so place and size are set here; its measures come
        // out at 88% in width and 92% in height.
        canvas.Translate(0, mouthY);
        canvas.Scale(0.88f, 0.92f);
        MouthOf(p, look, mouth);
        canvas.Restore();
        canvas.Flush();
        return picture;
    }

    /// <summary>
    /// Drawing tools in face units, bound to one canvas that they use but do not dispose of.
    /// Paints, shaders and the paths made here live for a single call.
    /// </summary>
    sealed class Pens(SKCanvas canvas, bool small, bool talks)
    {
        public SKCanvas Canvas => canvas;
        public bool Small => small;

        /// <summary>The face is large: even when calm it is awake.</summary>
        public bool Lively => talks && !small;

        /// <summary>Calm lids touch the iris above and below: whoever shows all of it stares.</summary>
        public bool Talks => talks;

        /// <summary>
        /// Takes x and y in turn and joins the points. At least one pair is needed, since the first
        /// is read unchecked; an odd value at the end is ignored.
        /// </summary>
        public void Line(SKColor color, float weight, params float[] points)
        {
            using var path = new SKPath();
            path.MoveTo(points[0], points[1]);
            for (var i = 2; i + 1 < points.Length; i += 2) path.LineTo(points[i], points[i + 1]);
            Stroke(path, color, weight);
        }

        public void Curve(SKColor color, float weight, float x0, float y0, float cx, float cy, float x1, float y1)
        {
            using var path = new SKPath();
            path.MoveTo(x0, y0);
            path.QuadTo(cx, cy, x1, y1);
            Stroke(path, color, weight);
        }

        /// <summary>
        /// Strokes are widened by 1.35 on small faces, where a fine line would fade away. Line,
        /// Curve and Lid all end here, so the rule holds for them too.
        /// </summary>
        public void Stroke(SKPath path, SKColor color, float weight)
        {
            using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, Color = color,
                StrokeWidth = small ? weight * 1.35f : weight, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
            canvas.DrawPath(path, paint);
        }

        public void Fill(SKPath path, SKColor top, SKColor bottom)
        {
            // The gradient spans the path's bounds, which in Skia include the control points of
            // curves. A strongly bent curve therefore does not quite reach the end colours at its
            // visible edge.
            var b = path.Bounds;
            using var shader = SKShader.CreateLinearGradient(new(0, b.Top), new(0, b.Bottom), [top, bottom], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, Shader = shader };
            canvas.DrawPath(path, paint);
        }

        public void Oval(float x, float y, float rx, float ry, SKColor color)
        {
            using var paint = new SKPaint { IsAntialias = true, Color = color };
            canvas.DrawOval(x, y, rx, ry, paint);
        }

        /// <summary>A closed lid: an arc that is thin at its ends.</summary>
        public void Lid(float x0, float y0, float bend, float x1, float y1, float weight)
        {
            using var path = new SKPath();
            float middle = (x0 + x1) / 2 + 0.02f, swell = bend < 0 ? -weight : weight;
            path.MoveTo(x0, y0);
            path.QuadTo(middle, bend * 1.3f + swell * 0.7f, x1, y1);
            path.QuadTo(middle, bend * 1.3f - swell * 0.7f, x0, y0);
            path.Close();
            Fill(path, lash, lash);
            // Without this outline the pointed ends would thin out to nothing.
            Stroke(path, lash, 0.022f);
        }

        /// <summary>
        /// Draws a unit circle in a stretched frame, which turns the round gradient into an
        /// ellipse. The colour's own alpha is the strength at the centre; it falls to 70% halfway
        /// and to zero at the rim, so there is no visible edge.
        /// </summary>
        public void Glow(float x, float y, float rx, float ry, SKColor color)
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.Scale(rx, ry);
            using var shader = SKShader.CreateRadialGradient(new(0, 0), 1, [color, color.WithAlpha((byte)(color.Alpha * 0.7)), color.WithAlpha(0)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, Shader = shader };
            canvas.DrawCircle(0, 0, 1, paint);
            canvas.Restore();
        }
    }

    static readonly SKColor crease = new(0xA8, 0x5C, 0x50, 150);

    /// <summary>
    /// Paints the eye on the viewer's right; side says which one it will become after mirroring.
    /// Closed, blank and dizzy eyes are finished early and return, and the remaining moods share
    /// one open eye shaped by open and tilt.
    /// </summary>
    static void Eye(Pens p, PersonLook look, Eyes mood, int side, float glance)
    {
        var shape = look.Word("eyes");
        var iris = SKColor.Parse(look.Color("eyes", "#5A4030"));
        var old = Age(look) > 1;
        float width = shape switch { "narrow" => 0.205f, "small" => 0.165f, "wide" => 0.245f, _ => 0.228f };
        float height = shape switch { "narrow" => 0.235f, "small" => 0.2f, "wide" => 0.335f, _ => 0.295f };
        if (old) (width, height) = (width * 0.86f, height * 0.76f);
        // A wink closes only the eye at the viewer's right and gives it the same upward arc as
        // Happy; the other one goes on as a fully open eye.
        var closed = mood is Eyes.Closed or Eyes.Happy or Eyes.Hurt || (mood == Eyes.Wink && side > 0);
        if (closed)
        {
            // Eyes squeezed shut: an angle whose tip points to the nose.
            if (mood == Eyes.Hurt) p.Line(lash, 0.058f, eyeX + width, -0.14f, eyeX - width * 0.8f, 0.02f, eyeX + width, 0.15f);
            else if (mood == Eyes.Closed)
            {
                p.Lid(eyeX - width, 0.04f, 0.2f, eyeX + width * 1.04f, 0.0f, 0.075f);
                for (var i = 0; i < 3; i++)
                    if (!p.Small) p.Line(lash, 0.024f, eyeX + width * (0.25f + i * 0.3f), 0.125f - i * i * 0.022f, eyeX + width * (0.36f + i * 0.38f), 0.2f - i * 0.035f);
            }
            else p.Lid(eyeX - width * 1.04f, 0.1f, -0.22f, eyeX + width * 1.06f, 0.1f, 0.085f);
            return;
        }
        if (mood == Eyes.Blank)
        {
            if (p.Talks)
            {
                // Nothing but beads, as if thinking had stopped: bare white would frighten.
                p.Oval(eyeX, 0.02f, 0.085f, 0.125f, lash);
                // The mirror would put one glint on the right, so its offset changes sign with
                // side and both end up at the viewer's left.
                p.Oval(eyeX + (side > 0 ? -0.028f : 0.028f), -0.035f, 0.028f, 0.036f, SKColors.White);
                return;
            }
            p.Oval(eyeX, 0, 0.19f, 0.22f, SKColors.White);
            using var round = new SKPath();
            round.AddOval(new SKRect(eyeX - 0.19f, -0.22f, eyeX + 0.19f, 0.22f));
            p.Stroke(round, lash, 0.035f);
            p.Oval(eyeX, 0, 0.035f, 0.035f, lash);
            return;
        }
        if (mood == Eyes.Dizzy)
        {
            using var spiral = new SKPath();
            spiral.MoveTo(eyeX, 0);
            // The radius grows with each of the 40 steps up to 0.2 across and 0.216 down, while
            // the angle reaches 16.8 radians, a little over two and a half turns.
            for (var i = 1; i <= 40; i++) spiral.LineTo(eyeX + 0.005f * i * MathF.Cos(i * 0.42f), 0.0054f * i * MathF.Sin(i * 0.42f));
            p.Stroke(spiral, lash, 0.03f);
            return;
        }

        // How far the lid is raised: 1 is the full height of the shape and more than 1 is
        // wide-eyed. A sleepy shape lowers every mood in proportion.
        float open = mood switch { Eyes.Surprised => p.Talks ? 1.06f : 1.14f, Eyes.Sparkling => p.Talks ? 1.04f : 1.14f, Eyes.Sly => 0.6f, Eyes.Angry => 0.74f, Eyes.Firm => 0.86f, Eyes.Gentle => 0.8f, Eyes.Sad => 0.78f, Eyes.Worried => 0.9f, Eyes.Calm when p.Talks => 0.86f, _ => 1 };
        if (shape == "sleepy") open *= 0.74f;
        // The lid is lowered from above; the outer corner drops for gentle eyes and rises for sharp ones.
        float tilt = shape switch { "sharp" or "narrow" => -0.05f, "gentle" => 0.03f, _ => -0.012f };
        // Mood adds to shape. A sharp eye that is angry gets -0.05 - 0.09 = -0.14, which lowers
        // the inner corner by that much and raises the outer one equally.
        tilt += mood switch { Eyes.Angry => -0.09f, Eyes.Firm => -0.05f, Eyes.Sad or Eyes.Crying => 0.085f, Eyes.Worried => 0.05f, _ => 0 };
        // Since y grows downwards, top is negative for a raised lid. Open 1 gives -height, and 0.5
        // would bring the lid to the middle; an angry eye of height 0.295 gets -0.295 * 0.48,
        // about -0.14.
        float top = -height * (2 * open - 1), bottom = height * (mood == Eyes.Angry ? 0.86f : p.Talks && mood is not (Eyes.Surprised or Eyes.Sparkling) ? 0.88f : 1);
        float innerY = top * 0.3f - tilt, outerY = top * 0.42f + tilt;
        using var white = new SKPath();
        white.MoveTo(eyeX - width, innerY);
        white.CubicTo(eyeX - width * 0.8f, top * 1.12f - tilt, eyeX + width * 0.7f, top * 1.2f + tilt, eyeX + width * 1.04f, outerY);
        white.CubicTo(eyeX + width * 1.0f, bottom * 0.8f, eyeX + width * 0.55f, bottom, eyeX + width * 0.05f, bottom);
        white.CubicTo(eyeX - width * 0.6f, bottom, eyeX - width * 0.92f, bottom * 0.7f, eyeX - width, innerY);
        white.Close();
        p.Fill(white, new SKColor(0xC8, 0xC2, 0xDC), SKColors.White);
        p.Canvas.Save();
        // From here to the matching Restore everything stays inside the white, so iris, shadow and
        // glints can be drawn too large and the lids cut them off.
        p.Canvas.ClipPath(white, SKClipOperation.Intersect, true);
        // A surprised iris shrinks so that white shows around it; line widths and other detail do
        // not follow this factor.
        var small = mood is Eyes.Surprised ? p.Talks ? 0.87f : 0.66f : 1;
        // The glance is multiplied by side to undo the mirroring, so both eyes look the same way
        // rather than crossing. Surprised eyes follow it only by 0.4.
        float irisX = eyeX - 0.008f + glance * side * (mood == Eyes.Surprised ? 0.4f : 1), irisY = 0.012f, rx = width * 0.76f * small, ry = height * 0.96f * small;
        var ink = new SKColor(0x1C, 0x10, 0x2C);
        var vivid = Vivid(iris);
        using (var disc = new SKPath())
        {
            disc.AddOval(new SKRect(irisX - rx, irisY - ry, irisX + rx, irisY + ry));
            if (p.Small) p.Fill(disc, Sheets.Brush.Mix(iris, ink, 0.7f), Sheets.Brush.Mix(vivid, SKColors.White, 0.3f));
            else
            {
                // Lit from below: dark under the lid, full colour in the middle, a bright crescent at the foot.
                p.Fill(disc, Sheets.Brush.Mix(iris, ink, 0.74f), vivid);
                // A second clip, nested in the first, keeps the rays and the glow within the iris.
                // It is lifted before the rim is stroked, or half the rim's width would be cut
                // away.
                p.Canvas.Save();
                p.Canvas.ClipPath(disc, SKClipOperation.Intersect, true);
                for (var i = -4; i <= 4; i++)
                {
                    // The angle is counted from straight down, so the nine rays fan out to about
                    // 62 degrees on either side and leave the shaded upper half free.
                    float a = i * 0.27f, sin = MathF.Sin(a), cos = MathF.Cos(a);
                    p.Line(Sheets.Brush.Mix(vivid, SKColors.White, i % 2 == 0 ? 0.5f : 0.2f).WithAlpha(150), 0.013f, irisX + sin * rx * 0.55f, irisY + cos * ry * 0.5f, irisX + sin * rx * 0.94f, irisY + cos * ry * 0.92f);
                }
                p.Glow(irisX, irisY + ry * 0.74f, rx * 0.86f, ry * 0.42f, Sheets.Brush.Mix(vivid, new SKColor(0xFF, 0xFF, 0xE8), 0.68f).WithAlpha(235));
                p.Canvas.Restore();
                p.Stroke(disc, Sheets.Brush.Mix(iris, ink, 0.7f), 0.024f);
            }
        }
        p.Oval(irisX, irisY - ry * 0.06f, rx * 0.42f, ry * 0.46f, ink);
        // The shadow that the upper lid casts on the eye. It comes after iris and pupil to darken
        // them, and before the glints, which must stay bright.
        p.Glow(irisX, top * 0.92f, width * 1.5f, height * 0.42f, new SKColor(0x30, 0x18, 0x38, 170));
        // Highlights stay at the upper left of both eyes.
        var glint = side > 0 ? -1 : 1;
        p.Oval(irisX + glint * rx * 0.36f, irisY - ry * 0.4f, width * (p.Small ? 0.3f : p.Lively ? 0.31f : 0.25f), height * (p.Small || p.Lively ? 0.27f : 0.22f), SKColors.White);
        if (!p.Small || mood == Eyes.Sparkling) p.Oval(irisX - glint * rx * 0.42f, irisY + ry * 0.4f, width * (p.Lively ? 0.16f : 0.12f), height * (p.Lively ? 0.13f : 0.1f), SKColors.White.WithAlpha(235));
        if (mood is Eyes.Sparkling or Eyes.Crying) p.Oval(irisX + glint * rx * 0.1f, irisY + ry * 0.5f, width * 0.4f, height * 0.17f, SKColors.White.WithAlpha(200));
        p.Canvas.Restore();

        // The upper lid: a thread at the inner corner, broad towards the outer one, where it ends in a wing.
        if (p.Small)
        {
            // Follows the upper edge of the white with the same control points. Change both
            // together, or a gap opens between lid and eye.
            using var upper = new SKPath();
            upper.MoveTo(eyeX - width * 1.02f, innerY);
            upper.CubicTo(eyeX - width * 0.8f, top * 1.12f - tilt, eyeX + width * 0.7f, top * 1.2f + tilt, eyeX + width * 1.08f, outerY);
            p.Stroke(upper, lash, 0.058f);
            if (look.Word("eyes", 2) == "lashes") p.Line(lash, 0.034f, eyeX + width * 1.02f, top * 0.5f + tilt, eyeX + width * 1.42f, top * 0.78f + tilt);
        }
        else
        {
            var lashes = look.Word("eyes", 2) == "lashes";
            // The large lid is a filled shape: out along its upper edge to the tip of the wing,
            // then back along the lower edge, which overlaps the white so that no skin shows
            // between them.
            using var lid = new SKPath();
            lid.MoveTo(eyeX - width * 1.06f, innerY + 0.03f);
            lid.CubicTo(eyeX - width * 0.84f, top * 1.2f - 0.02f - tilt, eyeX + width * 0.62f, top * 1.34f - 0.045f + tilt, eyeX + width * 1.14f, outerY - 0.03f);
            lid.LineTo(eyeX + width * (lashes ? 1.46f : 1.24f), outerY - (lashes ? 0.085f : 0.01f));
            lid.QuadTo(eyeX + width * 1.24f, outerY + 0.03f, eyeX + width * 1.04f, outerY + 0.075f);
            lid.CubicTo(eyeX + width * 0.74f, top * 1.08f + tilt, eyeX - width * 0.7f, top * 1.0f - tilt, eyeX - width * 1.06f, innerY + 0.03f);
            lid.Close();
            p.Fill(lid, lash, new SKColor(0x4A, 0x24, 0x34));
            if (lashes) p.Line(lash, 0.026f, eyeX + width * 0.98f, outerY - 0.06f, eyeX + width * 1.3f, outerY - 0.17f);
            // The fold above the lid, and a hint of the lower one.
            p.Curve(crease, 0.02f, eyeX - width * 0.6f, top * 1.06f - 0.075f - tilt, eyeX + width * 0.3f, top * 1.24f - 0.085f, eyeX + width * 0.98f, outerY - 0.12f);
            p.Curve(lash.WithAlpha(150), 0.018f, eyeX - width * 0.2f, bottom * 1.05f, eyeX + width * 0.45f, bottom * 1.08f, eyeX + width * 0.92f, bottom * 0.62f);
        }
        if (mood == Eyes.Crying)
        {
            // Drawn after the clip is lifted, because the tear hangs below the edge of the eye.
            p.Oval(eyeX + width * 0.4f, bottom + 0.035f, 0.055f, 0.085f, new SKColor(0x90, 0xD4, 0xFF, 235));
            p.Oval(eyeX + width * 0.34f, bottom + 0.015f, 0.018f, 0.03f, SKColors.White);
        }
    }

    /// <summary>The colour as it would glow: fuller, and never dull.</summary>
    static SKColor Vivid(SKColor color)
    {
        color.ToHsv(out var hue, out var full, out var bright);
        // Saturation and brightness run from 0 to 100 here. The default iris #5A4030 has a
        // brightness of about 35, which becomes 41 and is lifted to 74. Hue is kept, and a pure
        // grey stays grey.
        return SKColor.FromHsv(hue, Math.Min(100, full * 1.3f), Math.Max(74, Math.Min(100, bright * 1.15f)));
    }

    /// <summary>0 young, 1 grown up, 2 old.</summary>
    static int Age(PersonLook look) => look.Word("age", 0, look.Word("build") == "old" ? "old" : "") switch { "old" => 2, "grown" => 1, _ => 0 };

    /// <summary>
    /// Paints the brow on the viewer's right from three points: the inner end, a control point for
    /// the arch, and the outer end. Small, bushy and ordinary brows then use the same points in
    /// different ways.
    /// </summary>
    static void Brow(Pens p, PersonLook look, Eyes mood, int side)
    {
        // Fair brows are hardly seen on fair skin.
        var own = SKColor.Parse(look.Color("brows", look.Color("hair", "#403028")));
        // Light colours are darkened more. The default #403028 adds up to 152 and takes 0.38,
        // while #E0C080 adds up to 544 and takes 0.52; bushy brows take 0.24 whatever their
        // colour.
        var color = Sheets.Brush.Mix(own, new SKColor(0x40, 0x20, 0x28), look.Word("brows") == "bushy" ? 0.24f : own.Red + own.Green + own.Blue > 420 ? 0.52f : 0.38f);
        var weight = look.Word("brows") switch { "thick" => 0.078f, "thin" => 0.034f, "bushy" => 0.11f, _ => p.Lively ? 0.06f : 0.052f };
        var y = look.Word("eyes") is "wide" ? -0.5f : -0.44f;
        // Offsets from the resting height, positive being lower. An angry brow at y = -0.44 starts
        // at -0.23 by the nose and ends at -0.44, which makes the frown. The lively arm must stay
        // ahead of the last one and serves only moods not named above it, such as Calm or Gentle.
        var (inner, outer, arch) = mood switch
        {
            Eyes.Firm => (0.07f, -0.03f, -0.03f),
            Eyes.Angry => (0.19f, -0.05f, 0.0f),
            Eyes.Hurt => (0.1f, -0.01f, -0.02f),
            Eyes.Sad or Eyes.Crying => (-0.08f, 0.1f, -0.02f),
            Eyes.Worried => (-0.08f, 0.06f, -0.03f),
            Eyes.Surprised or Eyes.Blank or Eyes.Sparkling => (-0.07f, -0.05f, -0.09f),
            Eyes.Happy => (-0.04f, 0.02f, -0.11f),
            Eyes.Sly => side > 0 ? (-0.06f, -0.07f, -0.08f) : (0.07f, 0, -0.01f),
            // One a little higher than the other.
            _ when p.Lively => side > 0 ? (-0.035f, -0.01f, -0.1f) : (-0.01f, 0, -0.075f),
            _ => (0, 0, -0.05f),
        };
        float x0 = eyeX - 0.2f, y0 = y + 0.02f + inner, cx = eyeX + 0.02f, cy = y + arch, x1 = eyeX + 0.25f, y1 = y + 0.05f + outer;
        if (p.Small)
        {
            p.Curve(color, weight, x0, y0, cx, cy, x1, y1);
            return;
        }
        if (look.Word("brows") == "bushy")
        {
            // Highly raised brows are brought down a little, because the hairs reach well above
            // the curve.
            if (arch < -0.06f) (y0, cy, y1) = (y0 + 0.05f, cy + 0.05f, y1 + 0.05f);
            // Single hairs that stand up at the inner end and lie down at the outer one.
            for (var i = 0; i < 13; i++)
            {
                // The point at t on the same quadratic curve that small brows draw as a line, with
                // t going from 0 at the nose to 1 at the outer end.
                float t = i / 12f, u = 1 - t, x = u * u * x0 + 2 * u * t * cx + t * t * x1, at = u * u * y0 + 2 * u * t * cy + t * t * y1;
                // The tip rises above the curve by weight times 0.62 at the nose and 0.12 at the
                // far end. The remainders of i vary length, lean and shade in a fixed pattern, so
                // the same look gives the same brow each time.
                p.Line(i % 3 == 1 ? Sheets.Brush.Mix(color, SKColors.White, 0.25f) : color, 0.038f, x - 0.012f, at + weight * 0.45f, x + 0.05f + 0.02f * (i % 2), at - weight * (0.62f - 0.5f * t) - i % 3 * 0.012f);
            }
            return;
        }
        using var path = new SKPath();
        // The two edges lie almost a full weight apart at the nose and meet in one point at the
        // outer end, which gives the taper.
        path.MoveTo(x0, y0 - weight * 0.35f);
        path.QuadTo(cx, cy - weight * 0.75f, x1, y1);
        path.QuadTo(cx, cy + weight * 0.45f, x0 + 0.012f, y0 + weight * 0.62f);
        path.Close();
        p.Fill(path, color, color);
        p.Stroke(path, color, 0.014f);
        // The upright furrow between the brows. It stands close to the middle and mirroring makes
        // it a pair; small and bushy brows return before it.
        if (mood == Eyes.Angry) p.Line(crease, 0.024f, 0.05f, y + 0.08f, 0.075f, y + 0.2f);
    }

    /// <summary>What the years have drawn.</summary>
    static void Years(Pens p, PersonLook look)
    {
        var age = Age(look);
        // Nothing is drawn on small faces or for the young.
        if (p.Small || age == 0) return;
        foreach (var side in new[] { -1, 1 })
        {
            // From the nose past the mouth, and below the eyes.
            p.Curve(crease.WithAlpha((byte)(60 * age)), 0.018f, side * 0.22f, 0.34f, side * 0.3f, 0.4f, side * 0.32f, 0.5f);
            p.Curve(crease.WithAlpha((byte)(60 * age)), 0.017f, side * 0.3f, 0.33f - 0.04f * age, side * 0.42f, 0.37f - 0.04f * age, side * 0.54f, 0.31f - 0.04f * age);
            if (age < 2) continue;
            // Three lines at the outer corner of the eye that spread as they go out: they start
            // 0.03 apart and end 0.085 apart.
            for (var i = -1; i <= 1; i++) p.Line(crease, 0.018f, side * 0.7f, 0.02f + i * 0.03f, side * (0.8f - Math.Abs(i) * 0.01f), 0.03f + i * 0.085f);
        }
        if (age < 2) return;
        p.Curve(crease, 0.019f, -0.3f, -0.64f, 0, -0.7f, 0.28f, -0.65f);
        p.Curve(crease, 0.017f, -0.2f, -0.73f, 0.02f, -0.78f, 0.2f, -0.74f);
    }

    static void MouthOf(Pens p, PersonLook look, Mouth mouth)
    {
        var line = new SKColor(0x7A, 0x30, 0x34);
        var lips = look.Word("mouth") == "lips";
        const float w = 0.042f;
        // An open mouth with its corners at y = 0. The lower edge reaches about 94% of height,
        // since a curve only approaches its control points; Happy with 0.15 opens about 0.14. With
        // upper set, the top edge bows up and large faces show teeth, otherwise it sags slightly.
        void Open(float width, float height, bool upper)
        {
            using var path = new SKPath();
            path.MoveTo(-width, 0);
            path.QuadTo(0, upper ? -height * 0.25f : height * 0.15f, width, 0);
            path.CubicTo(width * 0.85f, height * 1.25f, -width * 0.85f, height * 1.25f, -width, 0);
            path.Close();
            p.Fill(path, new SKColor(0x80, 0x28, 0x34), new SKColor(0xA8, 0x3C, 0x44));
            p.Canvas.Save();
            // Tongue and teeth are ovals larger than what should be seen; the clip trims them to
            // the mouth, and the outline afterwards covers the cut.
            p.Canvas.ClipPath(path, SKClipOperation.Intersect, true);
            p.Oval(0, height * 0.98f, width * 0.62f, height * 0.38f, new SKColor(0xF0, 0x84, 0x80));
            if (upper && !p.Small) p.Oval(0, -height * 0.05f, width * 0.85f, height * 0.19f, SKColors.White);
            p.Canvas.Restore();
            p.Stroke(path, line, w * 0.7f);
        }
        // Closed lips: fuller in the middle, with corners that go up, and light on the lower one.
        void Lips(float width, float bend)
        {
            p.Glow(0, bend * 0.6f + 0.05f, width * 0.62f, 0.036f, new SKColor(0xE8, 0x60, 0x64, 150));
            using var path = new SKPath();
            // The corners rise by as much as the control points sink: a bend of 0.1 puts them at
            // -0.042 and 0.042. The way back runs 0.045 lower, which makes the line swell in the
            // middle and close at the corners.
            path.MoveTo(-width, -bend * 0.42f);
            path.CubicTo(-width * 0.5f, bend * 0.42f, width * 0.5f, bend * 0.42f, width, -bend * 0.42f);
            path.CubicTo(width * 0.5f, bend * 0.42f + 0.045f, -width * 0.5f, bend * 0.42f + 0.045f, -width, -bend * 0.42f);
            path.Close();
            p.Fill(path, line, line);
            p.Stroke(path, line, 0.022f);
        }
        switch (mouth)
        {
            // The look's own mouth counts only while the mood is Calm. The guarded cases must come
            // before the plain one, which takes any other word, "lips" included.
            case Mouth.Calm when look.Word("mouth") == "smile":
                if (p.Lively) Lips(0.15f, 0.1f);
                else p.Curve(line, w, -0.12f, -0.02f, 0, 0.08f, 0.12f, -0.02f);
                break;
            case Mouth.Calm when look.Word("mouth") == "stern":
                p.Curve(line, w, -0.1f, 0.02f, 0, -0.02f, 0.1f, 0.02f);
                break;
            case Mouth.Calm when look.Word("mouth") == "cat":
            case Mouth.Cat:
                p.Curve(line, w, -0.14f, -0.02f, -0.07f, 0.08f, 0, 0);
                p.Curve(line, w, 0, 0, 0.07f, 0.08f, 0.14f, -0.02f);
                break;
            case Mouth.Calm:
                if (p.Lively) Lips(0.125f, 0.07f);
                else p.Curve(line, w, -0.09f, 0, 0, 0.04f, 0.09f, 0);
                break;
            case Mouth.Firm: Open(0.1f, 0.09f, false); break;
            case Mouth.Gritted:
                using (var box = new SKPath())
                {
                    box.AddRoundRect(new SKRect(-0.14f, -0.04f, 0.14f, 0.08f), 0.05f, 0.05f);
                    p.Fill(box, SKColors.White, new SKColor(0xE0, 0xDC, 0xEC));
                    p.Stroke(box, line, w * 0.8f);
                    p.Line(line, w * 0.4f, -0.12f, 0.02f, 0.12f, 0.02f);
                }
                break;
            case Mouth.Happy: Open(0.16f, 0.15f, true); break;
            case Mouth.Small: p.Curve(line, w, -0.05f, 0, 0, 0.03f, 0.05f, 0); break;
            case Mouth.Laugh: Open(0.2f, 0.2f, true); break;
            case Mouth.Frown: p.Curve(line, w, -0.11f, 0.05f, 0, -0.05f, 0.11f, 0.05f); break;
            case Mouth.Wavy:
                p.Curve(line, w, -0.14f, 0.02f, -0.09f, -0.05f, -0.04f, 0.01f);
                p.Curve(line, w, -0.04f, 0.01f, 0.01f, 0.07f, 0.05f, 0.01f);
                p.Curve(line, w, 0.05f, 0.01f, 0.1f, -0.05f, 0.14f, 0.02f);
                break;
            case Mouth.Flat: p.Line(line, w, -0.11f, 0.01f, 0.11f, 0.01f); break;
            case Mouth.Pout:
                p.Curve(line, w, -0.07f, 0.04f, 0, -0.07f, 0.07f, 0.04f);
                break;
            case Mouth.Shout: Open(0.17f, 0.24f, true); break;
            case Mouth.Tongue:
                p.Curve(line, w, -0.13f, -0.02f, 0, 0.08f, 0.13f, -0.02f);
                p.Oval(0.05f, 0.06f, 0.05f, 0.055f, new SKColor(0xF0, 0x78, 0x80));
                break;
            case Mouth.Round:
                // A talking face opens wider; position and both radii grow together, so the inner
                // oval keeps its place within the outer one.
                var round = p.Talks ? 1.25f : 1;
                p.Oval(0, 0.03f * round, 0.065f * round, 0.08f * round, line);
                p.Oval(0, 0.05f * round, 0.04f * round, 0.05f * round, new SKColor(0xC0, 0x50, 0x54));
                break;
            case Mouth.Smirk: p.Curve(line, w, -0.1f, 0.03f, 0.06f, 0.06f, 0.13f, -0.04f); break;
            case Mouth.Sigh: Open(0.07f, 0.06f, false); break;
        }
        // The "or" belongs to the pattern, so lips is required for Calm and Small alike. The hint
        // of a lower lip is added below whatever the switch has drawn.
        if (lips && mouth is Mouth.Calm or Mouth.Small) p.Curve(new SKColor(0xD0, 0x58, 0x60, 160), 0.03f, -0.05f, 0.07f, 0, 0.09f, 0.05f, 0.07f);
    }
}
