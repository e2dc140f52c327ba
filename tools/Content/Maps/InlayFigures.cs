/*
 * Draws the ornaments of floors and carpets as vector shapes on a canvas that the caller owns.
 * Medallion and Rosette move and scale the canvas so that their radius becomes one unit, draw a
 * frame, shrink the canvas a little and call the drawing method that the table holds for the
 * figure's name. Those methods build on a few helpers: Petal makes a path that points up, Facet
 * shades its halves, Around repeats a drawing in a circle, and Fill and Pen make the paints. Later
 * shapes cover earlier ones, so the order of drawing matters throughout. Lozenge stands apart and
 * works in the caller's own units.
 */
using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>The figures that lie in floors and carpets, each in a circle around the canvas's origin.</summary>
static class InlayFigures
{
    /// <summary>
    /// Draws at about one unit around the origin, with y growing downwards, so that up is negative.
    /// Place and size come from the canvas, and colours only from the inks.
    /// </summary>
    delegate void Figure(SKCanvas canvas, Inks inks);

    /// <summary>
    /// A new figure needs an entry here to be found. Names are matched exactly, with their case.
    /// </summary>
    static readonly Dictionary<string, Figure> figures = new()
    {
        ["rose"] = Rose, ["clover"] = Clover, ["daisy"] = Daisy, ["leaf"] = Leaf, ["snow"] = Snow, ["iceflower"] = IceFlower, ["shell"] = Shell, ["starfish"] = Starfish, ["sun"] = Sun,
        ["stars"] = Stars, ["whale"] = Whale, ["gear"] = Gear, ["wreath"] = Wreath, ["quill"] = Quill, ["button"] = Button, ["compass"] = Compass,
    };

    /// <summary>
    /// To be asked before a name is used: Medallion and Rosette look it up directly, and an unknown
    /// one throws.
    /// </summary>
    public static bool Knows(string name) => figures.ContainsKey(name);

    /// <summary>
    /// The size is the distance from the middle to each corner, so 0.2 gives a lozenge 0.4 wide. It
    /// is filled with Line alone; who wants another colour passes inks with another Line.
    /// </summary>
    public static void Lozenge(SKCanvas canvas, SKPoint at, float size, Inks inks, float alpha)
    {
        using var path = new SKPath();
        path.AddPoly([new(at.X, at.Y - size), new(at.X + size, at.Y), new(at.X, at.Y + size), new(at.X - size, at.Y)]);
        using var paint = Fill(inks.Line, alpha);
        canvas.DrawPath(path, paint);
    }

    /// <summary>In a carpet: a pointed shape that lies along it, and the figure in its heart.</summary>
    public static void Medallion(SKCanvas canvas, SKPoint at, float radius, bool lies, string figure, Inks inks)
    {
        canvas.Save();
        canvas.Translate(at);
        // From here on lengths are shares of the radius, and the widths of pens are scaled too.
        canvas.Scale(radius);
        if (lies) canvas.RotateDegrees(90);
        using var shape = new SKPath();
        // Half the width and half the length: at a radius of 2 the shape is 4 wide and 5.2 long.
        const float wide = 1, high = 1.3f;
        // Runs from the upper tip down the right side and back up the left. The left mirrors the
        // right, so a point changed on one side has to change on the other.
        shape.MoveTo(0, -high);
        shape.CubicTo(0.16f, -0.98f, 0.5f, -0.98f, 0.72f, -0.72f);
        shape.CubicTo(0.9f, -0.5f, 0.86f, -0.2f, wide, 0);
        shape.CubicTo(0.86f, 0.2f, 0.9f, 0.5f, 0.72f, 0.72f);
        shape.CubicTo(0.5f, 0.98f, 0.16f, 0.98f, 0, high);
        shape.CubicTo(-0.16f, 0.98f, -0.5f, 0.98f, -0.72f, 0.72f);
        shape.CubicTo(-0.9f, 0.5f, -0.86f, 0.2f, -wide, 0);
        shape.CubicTo(-0.86f, -0.2f, -0.9f, -0.5f, -0.72f, -0.72f);
        shape.CubicTo(-0.5f, -0.98f, -0.16f, -0.98f, 0, -high);
        shape.Close();
        using (var dark = Fill(inks.Dark, 0.7f)) canvas.DrawPath(shape, dark);
        // Dividing by the radius undoes the scaling: at 2 the pen is 0.0275 and comes out as 0.055
        // on the map. Below 0.6 the lines get thinner with the shape, about 0.05 at 0.55.
        var line = 0.055f / MathF.Max(radius, 0.6f);
        using (var pen = Pen(inks.Line, line * 1.2f, 0.85f)) canvas.DrawPath(shape, pen);
        // A small medallion has no room for a second line within the first: a carpet 3 cells
        // across has a radius of 0.55 and goes without, one of 4 has 1.05 and gets it.
        if (radius > 0.9f)
        {
            canvas.Save();
            canvas.Scale(0.88f);
            using var thin = Pen(inks.Line, line * 0.7f, 0.5f);
            canvas.DrawPath(shape, thin);
            canvas.Restore();
        }
        // Only the frame is turned along the carpet; the figure in it stays upright.
        if (lies) canvas.RotateDegrees(-90);
        canvas.Scale(0.7f);
        figures[figure](canvas, inks);
        canvas.Restore();
    }

    /// <summary>In a floor: two rings of stones around the figure. In ice it has grown by itself, and has none.</summary>
    public static void Rosette(SKCanvas canvas, SKPoint at, float radius, string figure, Inks inks, bool ringed)
    {
        canvas.Save();
        canvas.Translate(at);
        canvas.Scale(radius);
        if (ringed) Rings(canvas, radius, inks);
        // Within the rings a figure of radius 1 ends at 0.76, short of the inner edge at 0.82.
        // This must follow Rings, which would shrink as well.
        canvas.Scale(ringed ? 0.76f : 1);
        figures[figure](canvas, inks);
        canvas.Restore();
    }

    /// <summary>
    /// Expects the canvas to be scaled already; the radius serves only to count the stones.
    /// </summary>
    static void Rings(SKCanvas canvas, float radius, Inks inks)
    {
        using (var field = Fill(inks.Bright, 0.55f)) canvas.DrawCircle(0, 0, 1, field);
        // Covers 0.83 to 0.97, and the two dark edges below close it on both sides.
        using (var ring = Pen(inks.Line, 0.14f, 0.5f)) canvas.DrawCircle(0, 0, 0.9f, ring);
        using (var edge = Pen(inks.Dark, 0.035f, 0.9f))
        {
            canvas.DrawCircle(0, 0, 0.98f, edge);
            canvas.DrawCircle(0, 0, 0.82f, edge);
        }
        // Their number grows with the radius, so that they lie about 0.35 apart on the map at any
        // size: 18 for a radius of 1.1, 52 for 3.2. It is even by the doubling.
        var stones = (int)MathF.Round(radius * 8) * 2;
        using (var stone = Fill(inks.Bright, 0.9f))
            for (var i = 0; i < stones; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / stones);
                canvas.DrawCircle(0.9f * cos, 0.9f * sin, 0.03f, stone);
            }
    }

    /// <summary>
    /// Makes a new paint with each call, which the caller has to dispose of; so does Pen.
    /// </summary>
    static SKPaint Fill(Vector3 color, float alpha = 1) => new() { IsAntialias = true, Color = Inks.Color(color, alpha) };

    /// <summary>
    /// The width is in units of the canvas as it is scaled at the time of drawing. Round caps let a
    /// line reach half its width beyond its ends.
    /// </summary>
    static SKPaint Pen(Vector3 color, float width, float alpha = 1) => new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round, Color = Inks.Color(color, alpha),
    };

    /// <summary>
    /// Calls draw once for each of count equal steps, turned clockwise from start in degrees: 4
    /// from 45 gives 45, 135, 225 and 315. What is drawn should point up from the origin. Each turn
    /// starts from the saved canvas, so turns don't add up.
    /// </summary>
    static void Around(SKCanvas canvas, int count, float start, Action draw)
    {
        for (var i = 0; i < count; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(start + i * 360f / count);
            draw();
            canvas.Restore();
        }
    }

    /// <summary>A pointed petal that grows upwards.</summary>
    static SKPath Petal(float from, float to, float wide, float belly = 0.5f)
    {
        var path = new SKPath();
        // From and to are distances above the origin, and a negative from starts below it. Belly
        // is the share of the length that steers where the petal is widest: from 0.2 to 0.95 with
        // 0.6 puts the middle at 0.65.
        var middle = from + (to - from) * belly;
        path.MoveTo(0, -from);
        // Wide is where the control points lie, and the curve reaches three quarters of it: 0.34
        // gives a half width of 0.255.
        path.CubicTo(wide, -from - (middle - from) * 0.5f, wide, -middle - (to - middle) * 0.4f, 0, -to);
        path.CubicTo(-wide, -middle - (to - middle) * 0.4f, -wide, -from - (middle - from) * 0.5f, 0, -from);
        path.Close();
        return path;
    }

    /// <summary>A shape of which one half is lit, as cut stones are laid.</summary>
    static void Facet(SKCanvas canvas, SKPath path, Vector3 light, Vector3 dark, float alpha = 1)
    {
        using var left = Fill(light, alpha);
        using var right = Fill(dark, alpha);
        canvas.DrawPath(path, left);
        canvas.Save();
        // Clips to the right of the path's own axis, so under Around the dark side turns with each
        // petal. The rectangle reaches 2 units, enough for shapes of about one unit. The dark half
        // lies over the light one, and both show if alpha is below 1.
        canvas.ClipRect(new SKRect(0, -2, 2, 2), SKClipOperation.Intersect, true);
        canvas.DrawPath(path, right);
        canvas.Restore();
    }

    static void Rose(SKCanvas canvas, Inks inks)
    {
        using SKPath outer = Petal(0.2f, 0.95f, 0.34f, 0.6f), inner = Petal(0.1f, 0.6f, 0.24f, 0.6f);
        using SKPaint accent = Fill(inks.Accent), line = Fill(inks.Line);
        Around(canvas, 8, 0, () => canvas.DrawPath(outer, accent));
        // Half a step of 45 degrees, which puts the inner petals between the outer ones.
        Around(canvas, 8, 22.5f, () => canvas.DrawPath(inner, line));
        using var heart = Fill(inks.Dark);
        // Covers the roots of the inner petals, which begin at 0.1.
        canvas.DrawCircle(0, 0, 0.17f, heart);
    }

    static void Clover(SKCanvas canvas, Inks inks)
    {
        // A heart that stands on its point near the origin, with its notch at 0.76. Its left half
        // mirrors the right.
        using var leaf = new SKPath();
        leaf.MoveTo(0, -0.04f);
        leaf.CubicTo(0.3f, -0.3f, 0.62f, -0.5f, 0.42f, -0.84f);
        leaf.CubicTo(0.3f, -1, 0.08f, -0.98f, 0, -0.76f);
        leaf.CubicTo(-0.08f, -0.98f, -0.3f, -1, -0.42f, -0.84f);
        leaf.CubicTo(-0.62f, -0.5f, -0.3f, -0.3f, 0, -0.04f);
        leaf.Close();
        using var rib = Pen(inks.Dark, 0.04f, 0.7f);
        Around(canvas, 4, 45, () =>
        {
            Facet(canvas, leaf, inks.Line, Vector3.Lerp(inks.Line, inks.Accent, 0.5f));
            // Drawn after the leaf, along the seam between its two halves.
            canvas.DrawLine(0, -0.1f, 0, -0.6f, rib);
        });
    }

    static void Daisy(SKCanvas canvas, Inks inks)
    {
        using var petal = Petal(0.2f, 1, 0.15f, 0.7f);
        using SKPaint white = Fill(Vector3.Lerp(inks.Line, Vector3.One, 0.45f)), heart = Fill(inks.Line), rim = Pen(inks.Dark, 0.05f, 0.7f);
        Around(canvas, 14, 0, () => canvas.DrawPath(petal, white));
        // Lies over the petals, whose roots begin at 0.2.
        canvas.DrawCircle(0, 0, 0.3f, heart);
        canvas.DrawCircle(0, 0, 0.3f, rim);
    }

    static void Leaf(SKCanvas canvas, Inks inks)
    {
        using SKPath large = Petal(0.22f, 1, 0.3f, 0.45f), small = Petal(0.3f, 0.72f, 0.14f, 0.5f), drop = Petal(-0.17f, 0.24f, 0.2f, 0.3f);
        using SKPaint rib = Pen(inks.Bright, 0.03f, 0.9f), accent = Fill(inks.Accent);
        // Comes first, so that the large leaves cover the small ones where they meet.
        Around(canvas, 8, 22.5f, () => canvas.DrawPath(small, accent));
        Around(canvas, 8, 0, () =>
        {
            Facet(canvas, large, Vector3.Lerp(inks.Line, inks.Bright, 0.25f), inks.Line);
            canvas.DrawLine(0, -0.28f, 0, -0.88f, rib);
            for (var i = 0; i < 3; i++)
            {
                // Three pairs of veins, at 0.42, 0.57 and 0.72 from the centre, each running
                // outwards and towards the tip.
                var y = -0.42f - i * 0.15f;
                canvas.DrawLine(0, y, 0.09f, y - 0.09f, rib);
                canvas.DrawLine(0, y, -0.09f, y - 0.09f, rib);
            }
        });
        // Drawn once and not around: the drop begins 0.17 below the centre and ends 0.24 above it,
        // and so hides where the leaves meet.
        canvas.DrawPath(drop, accent);
    }

    static void Snow(SKCanvas canvas, Inks inks)
    {
        using SKPaint arm = Pen(inks.Line, 0.09f), twig = Pen(inks.Line, 0.06f), accent = Fill(inks.Accent);
        using SKPath plate = Petal(0.12f, 0.42f, 0.2f, 0.6f);
        Around(canvas, 6, 30, () => canvas.DrawPath(plate, accent));
        Around(canvas, 6, 0, () =>
        {
            canvas.DrawLine(0, 0, 0, -0.95f, arm);
            // Where a pair of twigs leaves the arm, and how far it reaches to each side. They get
            // shorter outwards, and the last ends at about 0.89, before the tip of the arm at
            // 0.95.
            foreach (var (y, far) in ((float, float)[])[(0.42f, 0.24f), (0.64f, 0.2f), (0.82f, 0.12f)])
            {
                // A rise of 0.62 for each unit sideways sets the twigs at nearly 60 degrees to the
                // arm, the angle between the arms themselves.
                canvas.DrawLine(0, -y, far, -y - far * 0.62f, twig);
                canvas.DrawLine(0, -y, -far, -y - far * 0.62f, twig);
            }
        });
    }

    static void IceFlower(SKCanvas canvas, Inks inks)
    {
        using SKPath petal = Petal(0.12f, 1, 0.4f, 0.62f), between = Petal(0.4f, 0.86f, 0.13f, 0.5f);
        using SKPaint rib = Pen(inks.Line, 0.035f, 0.9f), accent = Fill(inks.Accent);
        Around(canvas, 6, 30, () => canvas.DrawPath(between, accent));
        Around(canvas, 6, 0, () =>
        {
            Facet(canvas, petal, Vector3.Lerp(inks.Line, inks.Bright, 0.75f), Vector3.Lerp(inks.Line, inks.Bright, 0.4f));
            // The outline and the rib come after both halves, or the facets would cover them.
            canvas.DrawPath(petal, rib);
            canvas.DrawLine(0, -0.2f, 0, -0.8f, rib);
        });
        canvas.DrawCircle(0, 0, 0.13f, accent);
    }

    /// <summary>A shell that is wound, with its chambers.</summary>
    static void Shell(SKCanvas canvas, Inks inks)
    {
        // The spiral winds 2.6 times and gets 2.35 times as wide with each turn.
        const float turns = 2.6f, grows = 2.35f;
        static SKPoint at(float turn, float part)
        {
            // Reaches 0.98 at the end of the spiral, and about 0.42 one turn before.
            var outer = 0.98f * MathF.Pow(grows, turn - turns);
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau + 0.4f);
            // Part 1 is the outer wall. Part 0 is the outer wall of one turn earlier, so the
            // windings lie against each other without a gap.
            var far = outer * float.Lerp(1 / grows, 1, part);
            return new SKPoint(cos * far, sin * far);
        }
        const int chambers = 11;
        // From the outermost chamber, number 27, inwards to 0, so that inner ones lie over their
        // neighbours. There are 11 to a turn, and the rest of 0.6 at the end is left out.
        for (var i = (int)(turns * chambers) - 1; i >= 0; i--)
        {
            using var chamber = new SKPath();
            var edge = new List<SKPoint>();
            for (var k = 0; k <= 6; k++) edge.Add(at((i + k / 6f) / chambers, 1));
            // Goes back along the inner wall, so that the outline doesn't cross itself. The
            // quarter of a chamber added here slants the walls between chambers.
            for (var k = 6; k >= 0; k--) edge.Add(at((i + k / 6f + 0.25f) / chambers, 0));
            chamber.AddPoly([.. edge]);
            using SKPaint fill = Fill(i % 2 == 0 ? inks.Accent : Vector3.Lerp(inks.Accent, inks.Bright, 0.6f)), line = Pen(inks.Line, 0.035f);
            canvas.DrawPath(chamber, fill);
            canvas.DrawPath(chamber, line);
        }
    }

    static void Starfish(SKCanvas canvas, Inks inks)
    {
        using var arm = Petal(-0.1f, 1, 0.36f, 0.3f);
        using SKPaint line = Pen(inks.Line, 0.05f), dot = Fill(inks.Bright);
        // All outlines come before all arms: the arms then cover the lines where they meet in the
        // middle, and only the outer edge of the star keeps one.
        Around(canvas, 5, 0, () => canvas.DrawPath(arm, line));
        Around(canvas, 5, 0, () => Facet(canvas, arm, Vector3.Lerp(inks.Accent, inks.Bright, 0.2f), inks.Accent));
        Around(canvas, 5, 0, () =>
        {
            // From 0.18 to 0.78 along the arm, shrinking from 0.045 to 0.025.
            for (var i = 0; i < 5; i++) canvas.DrawCircle(0, -0.18f - i * 0.15f, 0.045f - i * 0.005f, dot);
        });
        using var pearl = Fill(Vector3.Lerp(inks.Bright, Vector3.One, 0.4f));
        // 36 is half the step of 72 degrees, so the pearls lie between the arms.
        Around(canvas, 5, 36, () => canvas.DrawCircle(0, -0.72f, 0.09f, pearl));
    }

    static void Sun(SKCanvas canvas, Inks inks)
    {
        using SKPath large = Petal(0.2f, 1, 0.2f, 0.25f), small = Petal(0.2f, 0.78f, 0.15f, 0.25f);
        // The small rays go below the large ones. With a belly of 0.25 both are broad near the
        // disc, which covers their roots.
        Around(canvas, 8, 22.5f, () => Facet(canvas, small, inks.Line, Vector3.Lerp(inks.Line, inks.Dark, 0.5f)));
        Around(canvas, 8, 0, () => Facet(canvas, large, Vector3.Lerp(inks.Accent, inks.Bright, 0.4f), inks.Accent));
        using SKPaint disc = Fill(Vector3.Lerp(inks.Accent, inks.Bright, 0.5f)), rim = Pen(inks.Line, 0.05f);
        canvas.DrawCircle(0, 0, 0.3f, disc);
        canvas.DrawCircle(0, 0, 0.3f, rim);
    }

    static void Stars(SKCanvas canvas, Inks inks)
    {
        using SKPath large = Petal(0, 0.98f, 0.2f, 0.12f), small = Petal(0, 0.56f, 0.15f, 0.15f);
        using SKPaint dot = Fill(inks.Accent), line = Pen(inks.Accent, 0.025f, 0.7f);
        // Two separate chains of stars: the first three points at the lower left, the other four
        // at the upper right.
        SKPoint[] sign = [new(-0.72f, 0.34f), new(-0.42f, 0.5f), new(-0.3f, 0.74f), new(0.3f, -0.7f), new(0.52f, -0.46f), new(0.74f, -0.36f), new(0.62f, -0.1f)];
        Around(canvas, 4, 45, () => Facet(canvas, small, inks.Line, Vector3.Lerp(inks.Line, inks.Dark, 0.5f)));
        Around(canvas, 4, 0, () => Facet(canvas, large, Vector3.Lerp(inks.Accent, inks.Bright, 0.3f), Vector3.Lerp(inks.Accent, inks.Dark, 0.35f)));
        for (var i = 0; i < sign.Length; i++)
        {
            // Points 0 and 3 begin a chain, so no line leads to them; for 0 there would be no
            // point before it either.
            if (i is not (0 or 3)) canvas.DrawLine(sign[i - 1], sign[i], line);
            canvas.DrawCircle(sign[i], 0.05f, dot);
        }
    }

    static void Whale(SKCanvas canvas, Inks inks)
    {
        using var body = new SKPath();
        // One closed line that ends where it begins, with the tail raised at the left. It is not
        // symmetric, so each curve has to start where the last one ended.
        body.MoveTo(0.72f, -0.2f);
        body.CubicTo(0.98f, 0.3f, 0.5f, 0.66f, 0, 0.62f);
        body.CubicTo(-0.45f, 0.6f, -0.7f, 0.25f, -0.62f, -0.28f);
        body.CubicTo(-0.84f, -0.32f, -0.98f, -0.5f, -0.94f, -0.72f);
        body.CubicTo(-0.76f, -0.7f, -0.6f, -0.62f, -0.52f, -0.5f);
        body.CubicTo(-0.46f, -0.66f, -0.3f, -0.8f, -0.1f, -0.8f);
        body.CubicTo(-0.1f, -0.54f, -0.26f, -0.36f, -0.44f, -0.28f);
        body.CubicTo(-0.36f, 0.04f, -0.1f, 0.1f, 0.1f, -0.08f);
        body.CubicTo(0.28f, -0.26f, 0.55f, -0.42f, 0.72f, -0.2f);
        body.Close();
        using SKPaint fill = Fill(inks.Line), eye = Fill(inks.Bright), groove = Pen(inks.Dark, 0.03f, 0.8f);
        canvas.DrawPath(body, fill);
        canvas.DrawCircle(0.52f, 0.06f, 0.055f, eye);
        for (var i = 0; i < 4; i++)
        {
            using var line = new SKPath();
            // Each groove lies lower than the last and further left, from a start at 0.66, 0.3 for
            // the first to 0.51, 0.48 for the fourth.
            line.MoveTo(0.66f - i * 0.05f, 0.3f + i * 0.06f);
            line.QuadTo(0.4f, 0.42f + i * 0.04f, 0.1f - i * 0.06f, 0.34f + i * 0.06f);
            canvas.DrawPath(line, groove);
        }
        using var pearl = Fill(inks.Accent);
        // The square of i bends the row into an arc: the heights are 0.52, 0.575, 0.56 and 0.475
        // above the centre, while the pearls shrink from 0.07 to 0.04.
        for (var i = 0; i < 4; i++) canvas.DrawCircle(0.3f + i * 0.12f, -0.52f - i * 0.09f + i * i * 0.035f, 0.07f - i * 0.01f, pearl);
    }

    static void Gear(SKCanvas canvas, Inks inks)
    {
        static void wheel(SKCanvas canvas, int teeth, Vector3 color, Vector3 dark)
        {
            using SKPaint tooth = Fill(color), rim = Pen(color, 0.2f), line = Pen(dark, 0.03f, 0.8f), spoke = Pen(color, 0.11f);
            // The teeth reach inwards to 0.75, under the rim, which covers 0.62 to 0.82, so no gap
            // shows between them.
            Around(canvas, teeth, 0, () => canvas.DrawRect(SKRect.Create(-0.085f, -1, 0.17f, 0.25f), tooth));
            canvas.DrawCircle(0, 0, 0.72f, rim);
            Around(canvas, 6, 0, () => canvas.DrawLine(0, 0, 0, -0.66f, spoke));
            canvas.DrawCircle(0, 0, 0.62f, line);
            using var hub = Fill(color);
            // Hides where the six spokes cross.
            canvas.DrawCircle(0, 0, 0.24f, hub);
        }
        wheel(canvas, 16, inks.Line, inks.Dark);
        using SKPaint heart = Fill(inks.Accent), hole = Fill(inks.Dark);
        canvas.DrawCircle(0, 0, 0.17f, heart);
        canvas.DrawCircle(0, 0, 0.06f, hole);
    }

    static void Wreath(SKCanvas canvas, Inks inks)
    {
        using var leaf = Petal(0, 0.36f, 0.12f, 0.5f);
        for (var i = 0; i < 22; i++)
        {
            // Steps of about 16.4 degrees, clockwise from the top. Only the first leaf falls in
            // the opening, which leaves 21.
            var angle = i * 360f / 22;
            // Open above, bound below.
            if (angle is < 12 or > 348) continue;
            canvas.Save();
            canvas.RotateDegrees(angle);
            canvas.Translate(0, -0.74f);
            // Both branches grow from the bottom up to the opening, so the turn has the opposite
            // sign on the right and left. Leaves stand 34 degrees off the ring by turns: even ones
            // inwards, odd ones outwards.
            canvas.RotateDegrees((angle < 180 ? -1 : 1) * (90 + (i % 2 == 0 ? 34 : -34)));
            Facet(canvas, leaf, Vector3.Lerp(inks.Line, inks.Bright, 0.2f), inks.Line);
            canvas.Restore();
        }
        using SKPath star = Petal(0, 0.42f, 0.13f, 0.2f);
        Around(canvas, 8, 0, () => Facet(canvas, star, Vector3.Lerp(inks.Accent, inks.Bright, 0.3f), inks.Accent));
    }

    static void Quill(SKCanvas canvas, Inks inks)
    {
        using SKPaint ink = Fill(inks.Line), line = Pen(inks.Bright, 0.04f), shaft = Pen(inks.Line, 0.06f);
        canvas.Save();
        // Leans the feather to the right, for all that is drawn until the canvas is restored.
        canvas.RotateDegrees(38);
        using var feather = Petal(-0.25f, 1, 0.3f, 0.5f);
        Facet(canvas, feather, inks.Accent, Vector3.Lerp(inks.Accent, inks.Line, 0.35f));
        canvas.DrawLine(0, 0.85f, 0, -0.7f, shaft);
        // Barbs on the right half only, where the facet is darker.
        for (var i = 0; i < 4; i++) canvas.DrawLine(0.02f, -0.1f - i * 0.2f, 0.2f, -0.26f - i * 0.2f, line);
        canvas.Restore();
        // Drawn upright again. The lower end of the shaft comes to about -0.52, 0.67 after the
        // turn, which is within this blot.
        canvas.DrawOval(-0.5f, 0.68f, 0.26f, 0.14f, ink);
        canvas.DrawCircle(-0.12f, 0.78f, 0.05f, ink);
        canvas.DrawCircle(-0.8f, 0.56f, 0.06f, ink);
    }

    static void Button(SKCanvas canvas, Inks inks)
    {
        using SKPaint disc = Fill(inks.Accent), rim = Pen(inks.Line, 0.1f), hole = Fill(inks.Dark), thread = Pen(inks.Line, 0.07f);
        canvas.DrawCircle(0, 0, 0.86f, disc);
        canvas.DrawCircle(0, 0, 0.9f, rim);
        canvas.DrawCircle(0, 0, 0.62f, rim);
        // At 0.3 on the diagonals the holes lie at 0.21 to each side, just where the threads below
        // end.
        Around(canvas, 4, 45, () => canvas.DrawCircle(0, -0.3f, 0.11f, hole));
        canvas.DrawLine(-0.21f, -0.21f, 0.21f, 0.21f, thread);
        canvas.DrawLine(0.21f, -0.21f, -0.21f, 0.21f, thread);
    }

    static void Compass(SKCanvas canvas, Inks inks)
    {
        using SKPath large = Petal(0, 1, 0.22f, 0.1f), small = Petal(0, 0.6f, 0.17f, 0.12f);
        using var ring = Pen(inks.Line, 0.06f, 0.8f);
        // Goes below the points: the small ones end at 0.6, on the ring, and the large ones cross
        // it.
        canvas.DrawCircle(0, 0, 0.62f, ring);
        Around(canvas, 4, 45, () => Facet(canvas, small, inks.Line, Vector3.Lerp(inks.Line, inks.Dark, 0.5f)));
        Around(canvas, 4, 0, () => Facet(canvas, large, Vector3.Lerp(inks.Accent, inks.Bright, 0.4f), inks.Accent));
    }
}
