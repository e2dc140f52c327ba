using SkiaSharp;

namespace Velmoria.Content.Figures.People;

/// <summary>What eyes and brows do; also the order of the face overlays on a portrait sheet.</summary>
public enum Eyes { Calm, Firm, Hurt, Happy, Surprised, Angry, Sad, Closed, Sly, Worried, Gentle, Crying, Sparkling, Blank, Wink, Dizzy,

    /// <summary>Firm brows over calm lids, for an overlay that ends above the eyes.</summary>
    Resolved }

/// <summary>What the mouth does; also the order of the mouth overlays on a portrait sheet.</summary>
public enum Mouth { Calm, Firm, Gritted, Happy, Small, Laugh, Frown, Wavy, Flat, Cat, Pout, Shout, Tongue, Round, Smirk, Sigh }

/// <summary>Paints a face as a flat picture that the head wears. One unit is the head's radius; the middle lies between the eyes.</summary>
public static class FacePainter
{
    /// <summary>Width and height of the painted square in units.</summary>
    public const float Size = 2.2f;

    const float eyeX = 0.36f;
    static readonly SKColor lash = new(0x2A, 0x1A, 0x26);

    public static SKBitmap Paint(PersonLook look, Eyes eyes, Mouth mouth, bool blush, float pixelsPerUnit, float mouthY)
    {
         var size = (int)MathF.Ceiling(Size * pixelsPerUnit);
        var picture = Sheets.Png.Blank(size, size);
        using var canvas = new SKCanvas(picture);
        canvas.Translate(size / 2f, size / 2f);
        canvas.Scale(pixelsPerUnit, pixelsPerUnit);
        var small = pixelsPerUnit < 120;
        var p = new Pens(canvas, small);

        var cheek = new SKColor(0xF0, 0x60, 0x58, (byte)(blush ? 190 : 85));
        foreach (var side in new[] { -1, 1 })
        {
            p.Glow(side * 0.52f, 0.3f, blush ? 0.24f : 0.17f, blush ? 0.13f : 0.1f, cheek);
            if (blush && !small)
                for (var i = -1; i <= 1; i++) p.Line(new SKColor(0xD8, 0x48, 0x50, 190), 0.018f, side * 0.52f + i * 0.075f + 0.02f, 0.26f, side * 0.52f + i * 0.075f - 0.02f, 0.34f);
        }
        if (!small) p.Line(new SKColor(0xB8, 0x6C, 0x5C, 200), 0.022f, -0.012f, 0.24f, 0.016f, 0.26f);
        foreach (var side in new[] { -1, 1 })
        {
            canvas.Save();
            canvas.Scale(side, 1); // each eye is painted as the one at the viewer's right
            Eye(p, look, eyes, side); 
            Brow(p, look, eyes, side);
            canvas.Restore();
        }
        canvas.Save();
        canvas.Translate(0, mouthY);
        canvas.Scale(0.88f, 0.92f);
        MouthOf(p, look, mouth);
        canvas.Restore();
        canvas.Flush();
        return picture;
    }

    sealed class Pens(SKCanvas canvas, bool small)
    {
        public SKCanvas Canvas => canvas;
        public bool Small => small;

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

        public void Stroke(SKPath path, SKColor color, float weight)
        {
            using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, Color = color,
                StrokeWidth = small ? weight * 1.35f : weight, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
            canvas.DrawPath(path, paint);
        }

        public void Fill(SKPath path, SKColor top, SKColor bottom)
        {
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

    static void Eye(Pens p, PersonLook look, Eyes mood, int side)
    {
        var shape = look.Word("eyes");
        var iris = SKColor.Parse(look.Color("eyes", "#5A4030"));
        float width = shape switch { "narrow" => 0.18f, "small" => 0.13f, "wide" => 0.215f, _ => 0.195f };
        float height = shape switch { "narrow" => 0.2f, "small" => 0.16f, "wide" => 0.29f, _ => 0.25f };
        if (p.Small) height *= 1.06f;
        var closed = mood is Eyes.Closed or Eyes.Happy or Eyes.Hurt || (mood == Eyes.Wink && side > 0);
        if (closed)
        {
            if (mood == Eyes.Hurt) p.Line(lash, 0.055f, eyeX + width, -0.12f, eyeX - width * 0.8f, 0.02f, eyeX + width, 0.13f);
            else if (mood == Eyes.Closed) p.Curve(lash, 0.05f, eyeX - width, 0.02f, eyeX, 0.17f, eyeX + width, 0.01f);
            else p.Curve(lash, 0.058f, eyeX - width, 0.08f, eyeX, -0.2f, eyeX + width, 0.08f);
            return;
        }
        if (mood == Eyes.Blank)
        {
            p.Oval(eyeX, 0, 0.17f, 0.19f, SKColors.White);
            using var round = new SKPath();
            round.AddOval(new SKRect(eyeX - 0.17f, -0.19f, eyeX + 0.17f, 0.19f));
            p.Stroke(round, lash, 0.035f);
            p.Oval(eyeX, 0, 0.035f, 0.035f, lash);
            return;
        }
        if (mood == Eyes.Dizzy)
        {
            using var spiral = new SKPath();
            spiral.MoveTo(eyeX, 0);
            for (var i = 1; i <= 40; i++) spiral.LineTo(eyeX + 0.0044f * i * MathF.Cos(i * 0.42f), 0.0048f * i * MathF.Sin(i * 0.42f));
            p.Stroke(spiral, lash, 0.03f);
            return;
        }

        float open = mood switch { Eyes.Surprised => 1.12f, Eyes.Sly => 0.62f, Eyes.Angry => 0.84f, Eyes.Firm => 0.9f, Eyes.Gentle => 0.84f, Eyes.Sad or Eyes.Worried => 0.92f, _ => 1 };
        // The lid is lowered from above; the outer corner drops for gentle eyes and rises for sharp ones.
        float tilt = shape switch { "sharp" or "narrow" => -0.045f, "gentle" => 0.03f, _ => -0.01f };
        tilt += mood switch { Eyes.Angry or Eyes.Firm => -0.05f, Eyes.Sad or Eyes.Worried or Eyes.Crying => 0.05f, _ => 0 };
        float top = -height * (2 * open - 1), bottom = height;
        using var white = new SKPath();
        white.MoveTo(eyeX - width, top * 0.35f - tilt);
        white.CubicTo(eyeX - width * 0.85f, top * 1.12f - tilt, eyeX + width * 0.7f, top * 1.16f + tilt, eyeX + width * 1.04f, top * 0.4f + tilt);
        white.CubicTo(eyeX + width * 1.02f, bottom * 0.75f, eyeX + width * 0.55f, bottom, eyeX, bottom);
        white.CubicTo(eyeX - width * 0.6f, bottom, eyeX - width * 0.95f, bottom * 0.7f, eyeX - width, top * 0.35f - tilt);
        white.Close();
        p.Fill(white, new SKColor(0xD8, 0xD4, 0xE4), SKColors.White);
        p.Canvas.Save();
        p.Canvas.ClipPath(white, SKClipOperation.Intersect, true);
        var small = mood is Eyes.Surprised ? 0.72f : 1;
        float irisX = eyeX - 0.012f, irisY = 0.015f, rx = width * 0.74f * small, ry = height * 0.93f * small;
        using (var disc = new SKPath())
        {
            disc.AddOval(new SKRect(irisX - rx, irisY - ry, irisX + rx, irisY + ry));
            p.Fill(disc, Sheets.Brush.Mix(iris, new SKColor(0x18, 0x10, 0x28), 0.72f), Sheets.Brush.Mix(iris, SKColors.White, 0.28f));
            if (!p.Small)
            {
                p.Stroke(disc, Sheets.Brush.Mix(iris, new SKColor(0x18, 0x10, 0x28), 0.7f), 0.022f);
                p.Glow(irisX, irisY + ry * 0.55f, rx * 0.75f, ry * 0.4f, Sheets.Brush.Mix(iris, SKColors.White, 0.55f).WithAlpha(200));
            }
        }
        p.Oval(irisX, irisY - ry * 0.08f, rx * 0.46f, ry * 0.5f, new SKColor(0x1C, 0x12, 0x24));
        p.Glow(irisX, top * 0.9f, width * 1.4f, height * 0.45f, new SKColor(0x30, 0x18, 0x38, 130));
        p.Canvas.Restore();
        // Highlights stay at the upper left of both eyes.
        var glint = side > 0 ? -1 : 1;
        p.Oval(irisX + glint * rx * 0.36f, irisY - ry * 0.42f, width * (p.Small ? 0.3f : 0.24f), height * (p.Small ? 0.27f : 0.21f), SKColors.White);
        if (!p.Small || mood == Eyes.Sparkling) p.Oval(irisX - glint * rx * 0.4f, irisY + ry * 0.46f, width * 0.12f, height * 0.11f, SKColors.White.WithAlpha(230));
        if (mood is Eyes.Sparkling or Eyes.Crying) p.Oval(irisX + glint * rx * 0.1f, irisY + ry * 0.5f, width * 0.36f, height * 0.16f, SKColors.White.WithAlpha(190));

        // The upper lash: thick, with a small wing at the outer corner.
        using var upper = new SKPath();
        upper.MoveTo(eyeX - width * 1.02f, top * 0.35f - tilt);
        upper.CubicTo(eyeX - width * 0.85f, top * 1.12f - tilt, eyeX + width * 0.7f, top * 1.16f + tilt, eyeX + width * 1.08f, top * 0.4f + tilt);
        p.Stroke(upper, lash, 0.058f);
        if (look.Word("eyes", 2) == "lashes") p.Line(lash, 0.034f, eyeX + width * 1.02f, top * 0.5f + tilt, eyeX + width * 1.42f, top * 0.78f + tilt);
        if (!p.Small) p.Curve(lash.WithAlpha(120), 0.018f, eyeX - width * 0.45f, bottom * 1.02f, eyeX, bottom * 1.09f, eyeX + width * 0.6f, bottom * 0.96f);
        if (mood == Eyes.Crying) p.Oval(eyeX + width * 0.5f, bottom + 0.09f, 0.045f, 0.075f, new SKColor(0xA8, 0xE0, 0xFF, 235));
    }

    static void Brow(Pens p, PersonLook look, Eyes mood, int side)
    {
        var color = Sheets.Brush.Mix(SKColor.Parse(look.Color("brows", look.Color("hair", "#403028"))), new SKColor(0x20, 0x10, 0x20), 0.35f);
        var weight = look.Word("brows") switch { "thick" => 0.07f, "thin" => 0.028f, "bushy" => 0.095f, _ => 0.042f };
        var y = look.Word("eyes") is "wide" ? -0.41f : -0.36f;
        var (inner, outer, arch) = mood switch
        {
            Eyes.Firm or Eyes.Resolved => (0.06f, -0.03f, -0.03f),
            Eyes.Angry => (0.12f, -0.06f, -0.02f),
            Eyes.Hurt => (0.1f, -0.01f, -0.02f),
            Eyes.Sad or Eyes.Worried or Eyes.Crying => (-0.07f, 0.06f, -0.03f),
            Eyes.Surprised or Eyes.Blank or Eyes.Sparkling => (-0.08f, -0.06f, -0.09f),
            Eyes.Happy => (-0.03f, 0.02f, -0.1f),
            Eyes.Sly => side > 0 ? (-0.07f, -0.08f, -0.07f) : (0.05f, 0, -0.01f),
            _ => (0, 0, -0.05f),
        };
        p.Curve(color, weight, eyeX - 0.17f, y + 0.02f + inner, eyeX, y + arch, eyeX + 0.2f, y + 0.04f + outer);
    }

    static void MouthOf(Pens p, PersonLook look, Mouth mouth)
    {
        var line = new SKColor(0x7A, 0x30, 0x34);
        var lips = look.Word("mouth") == "lips";
        const float w = 0.042f;
        void Open(float width, float height, bool upper)
        {
            using var path = new SKPath();
            path.MoveTo(-width, 0);
            path.QuadTo(0, upper ? -height * 0.25f : height * 0.15f, width, 0);
            path.CubicTo(width * 0.85f, height * 1.25f, -width * 0.85f, height * 1.25f, -width, 0);
            path.Close();
            p.Fill(path, new SKColor(0x80, 0x28, 0x34), new SKColor(0xA8, 0x3C, 0x44));
            p.Canvas.Save();
            p.Canvas.ClipPath(path, SKClipOperation.Intersect, true);
            p.Oval(0, height * 0.98f, width * 0.62f, height * 0.38f, new SKColor(0xF0, 0x84, 0x80));
            if (upper && !p.Small) p.Oval(0, -height * 0.05f, width * 0.85f, height * 0.19f, SKColors.White);
            p.Canvas.Restore();
            p.Stroke(path, line, w * 0.7f);
        }
        switch (mouth)
        {
            case Mouth.Calm when look.Word("mouth") == "smile":
                p.Curve(line, w, -0.12f, -0.02f, 0, 0.08f, 0.12f, -0.02f);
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
                p.Curve(line, w, -0.09f, 0, 0, 0.04f, 0.09f, 0);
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
                p.Oval(0, 0.03f, 0.065f, 0.08f, line);
                p.Oval(0, 0.05f, 0.04f, 0.05f, new SKColor(0xC0, 0x50, 0x54));
                break;
            case Mouth.Smirk: p.Curve(line, w, -0.1f, 0.03f, 0.06f, 0.06f, 0.13f, -0.04f); break;
            case Mouth.Sigh: Open(0.07f, 0.06f, false); break;
        }
        if (lips && mouth is Mouth.Calm or Mouth.Small) p.Curve(new SKColor(0xD0, 0x58, 0x60, 160), 0.03f, -0.05f, 0.07f, 0, 0.09f, 0.05f, 0.07f);
    }
}
