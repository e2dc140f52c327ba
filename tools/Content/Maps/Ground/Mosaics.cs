/*
 * Builds round mosaics and a straight band of stones for the ground, each as a Flat that carries
 * its size and a callback that paints it. The public methods take Traits, read colours and sizes
 * from them with fallbacks, and nearly all go through Inlay, which sets up the slanted canvas and
 * hands over the brush and the radius r. Painting goes from the back to the front, so the order of
 * calls decides what stays visible. Shapes are laid around the origin with lengths as fractions of
 * r, and angles are mostly given in turns from 0 to 1. No state is kept between calls.
 */
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>Signs of towns, laid in stone where their ways meet.</summary>
static class Mosaics
{
    /// <summary>
    /// The trait wins over the fallback, and whichever is taken must be a colour SKColor can read,
    /// since Parse throws on anything else.
    /// </summary>
    static SKColor Color(Traits t, string name, string otherwise) => SKColor.Parse(t.Text(name, otherwise));

    /// <summary>Mosaics are seen aslant, as all that is round on the ground.</summary>
    static Flat Inlay(Traits t, float radius, Action<FlatBrush, float> draw)
    {
        // The radius passed in is only the default; a "radius" trait replaces it, and the painter
        // gets the value that was settled here, so its fractions of r grow with it.
        var r = t.Size("radius", radius);
        // The extra 0.2 leaves a margin of 0.1 on either side of the circle: a radius of 2.4 gives
        // a width of 5. The height is the same sum pressed by the slant.
        return new Flat(2 * r + 0.2f, (2 * r + 0.2f) * Flat.Slant, b =>
        {
            // Scaling only the height lets the painters work with true circles and still fill the
            // flattened area asked for above. It has to come before draw, or the stones would run
            // over the top and bottom.
            b.Canvas.Scale(1, Flat.Slant);
            draw(b, r);
        }) { Grain = 0.9f, Firm = t.Size("firm", 0.94f), Stone = r };
    }

    /// <summary>Stones side by side around the middle, in colours that take turns.</summary>
    static void Ring(FlatBrush b, float inner, float outer, int count, params ReadOnlySpan<SKColor> colors)
    {
        // Stone i starts at i / count and takes the colour i % colors.Length, so the count should
        // be a multiple of the number of colours if the pattern is to close at the top: 36 stones
        // in three colours repeat twelve times. At least one colour is needed, as the remainder
        // would otherwise divide by zero.
        for (var i = 0; i < count; i++) Wedge(b, inner, outer, i / (float)count, 1f / count, colors[i % colors.Length]);
    }

    /// <summary>One stone of a ring; turns begin at the top and go clockwise.</summary>
    static void Wedge(FlatBrush b, float inner, float outer, float turn, float wide, SKColor color)
    {
        // Both turn and wide are parts of a full circle: turn 0.25 and wide 0.25 cover the quarter
        // from the right side down to the foot.
        using var stone = new SKPath();
        // Skia counts its degrees from the right, so 90 is taken off to make turn 0 point up.
        stone.ArcTo(new SKRect(-outer, -outer, outer, outer), turn * 360 - 90, wide * 360, true);
        // The inner arc starts at the far end and sweeps backwards, so the outline runs round the
        // stone without crossing itself. Passing false joins the two arcs by a straight edge
        // instead of starting a new contour.
        if (inner > 0) stone.ArcTo(new SKRect(-inner, -inner, inner, inner), (turn + wide) * 360 - 90, -wide * 360, false);
        else stone.LineTo(0, 0);
        stone.Close();
        b.Stone(stone, color);
    }

    /// <summary>
    /// Lays a full circle around the middle. It covers what was painted there before, so it serves
    /// as a ground when called early and as a centre when called last.
    /// </summary>
    static void Disc(FlatBrush b, float radius, SKColor color)
    {
        using var disc = new SKPath();
        disc.AddCircle(0, 0, radius);
        b.Stone(disc, color);
    }

    /// <summary>A leaf or petal from the middle outwards, cut along its length: one half lies in the light.</summary>
    /// <param name="belly">where it is widest, 0 to 1</param>
    static void Petal(FlatBrush b, float turn, float from, float to, float half, SKColor color, float belly = 0.55f, float dark = 0.84f)
    {
        // After the turn the petal can be drawn as if it pointed straight up, with outwards being
        // negative y. The Restore at the end keeps this turn from adding to that of the next
        // petal.
        b.Canvas.Save();
        b.Canvas.RotateDegrees(turn * 360);
        for (var side = -1; side <= 1; side += 2)
        {
            using var leaf = new SKPath();
            // Multiplying by side mirrors the outline, so both halves share the straight edge down
            // the middle.
            float length = to - from, wide = half * side;
            leaf.MoveTo(0, -from);
            // A cubic does not reach its control points, which is why they stand out at 1.1 and
            // 1.5 times the half width: the edge itself swells to about 0.98 of half. A belly
            // above about 0.74 would put the second control point beyond the tip.
            leaf.CubicTo(wide * 1.1f, -from - length * belly * 0.35f, wide * 1.5f, -from - length * belly * 1.35f, 0, -to);
            leaf.Close();
            // The sun stands at the upper left.
            var (x, y) = FlatBrush.Round(turn + side * 0.25f, 1);
            b.Stone(leaf, FlatBrush.Toned(color, x * 0.6f + y * 0.8f < 0 ? 1.04f : dark));
        }
        b.Canvas.Restore();
    }

    /// <summary>Helianth: a sunflower in a ring of cobalt.</summary>
    public static Flat Sunflower(Traits t) => Inlay(t, 2.4f, (b, r) =>
    {
        SKColor gold = Color(t, "petal", "#F0B63C"), blue = Color(t, "ring", "#5478B4"), white = Color(t, "stone", "#FFF6E0"), seed = Color(t, "seed", "#8A5A36");
        Ring(b, r * 0.91f, r, 36, white, white, blue);
        Disc(b, r * 0.91f, blue);
        // The back row is darker, set off by half a step and longer, 0.88 against 0.8, so its tips
        // show between the petals of the front row laid over it.
        for (var i = 0; i < 16; i++) Petal(b, (i + 0.5f) / 16, r * 0.3f, r * 0.88f, r * 0.11f, FlatBrush.Toned(gold, 0.84f));
        for (var i = 0; i < 16; i++) Petal(b, i / 16f, r * 0.3f, r * 0.8f, r * 0.11f, gold);
        // The seeds come after the petals because they reach out to 0.38 r and so cover the
        // petals' feet, which begin at 0.3 r.
        Ring(b, r * 0.27f, r * 0.38f, 24, seed, FlatBrush.Toned(seed, 0.86f));
        Ring(b, r * 0.14f, r * 0.27f, 16, FlatBrush.Toned(seed, 1.25f), FlatBrush.Toned(seed, 1.1f));
        Disc(b, r * 0.14f, FlatBrush.Toned(seed, 0.8f));
    });

    /// <summary>Klaver: a clover of four leaves, each with its pale mark.</summary>
    public static Flat Clover(Traits t) => Inlay(t, 2.2f, (b, r) =>
    {
        SKColor leaf = Color(t, "leaf", "#7DB062"), stone = Color(t, "stone", "#EADFC8"), rim = Color(t, "ring", "#C98A5E");
        Ring(b, r * 0.9f, r, 40, rim, FlatBrush.Toned(rim, 1.12f));
        Disc(b, r * 0.9f, stone);
        for (var i = 0; i < 4; i++)
        {
            b.Canvas.Save();
            // Starting at 45 degrees puts the leaves on the diagonals. The heart below is drawn
            // pointing up, its right lobe first and then the same numbers mirrored for the left.
            b.Canvas.RotateDegrees(45 + i * 90);
            using var heart = new SKPath();
            heart.MoveTo(0, -r * 0.08f);
            heart.CubicTo(r * 0.14f, -r * 0.2f, r * 0.5f, -r * 0.42f, r * 0.38f, -r * 0.68f);
            heart.CubicTo(r * 0.3f, -r * 0.86f, r * 0.08f, -r * 0.84f, 0, -r * 0.66f);
            heart.CubicTo(-r * 0.08f, -r * 0.84f, -r * 0.3f, -r * 0.86f, -r * 0.38f, -r * 0.68f);
            heart.CubicTo(-r * 0.5f, -r * 0.42f, -r * 0.14f, -r * 0.2f, 0, -r * 0.08f);
            heart.Close();
            // The tone follows the light from the upper left: leaf 3 stands at 315 degrees and is
            // brightened, leaf 1 stands opposite at 135 degrees and is darkened, the other two
            // keep their colour.
            b.Stone(heart, FlatBrush.Toned(leaf, i is 3 ? 1.06f : i is 1 ? 0.92f : 1));
            using var pale = new SKPath();
            pale.MoveTo(-r * 0.27f, -r * 0.52f);
            pale.QuadTo(-r * 0.1f, -r * 0.62f, 0, -r * 0.46f);
            pale.QuadTo(r * 0.1f, -r * 0.62f, r * 0.27f, -r * 0.52f);
            b.Line(pale, FlatBrush.Toned(leaf, 1.3f), r * 0.05f);
            b.Canvas.Restore();
        }
    });

    /// <summary>Anthemis: a camomile flower with white petals.</summary>
    public static Flat Camomile(Traits t) => Inlay(t, 2.3f, (b, r) =>
    {
        SKColor petal = Color(t, "petal", "#FFFDF4"), eye = Color(t, "eye", "#F2C444"), stone = Color(t, "stone", "#8FB0C8"), rim = Color(t, "ring", "#D8C4A0");
        Ring(b, r * 0.88f, r, 36, rim, FlatBrush.Toned(rim, 0.92f));
        Disc(b, r * 0.88f, stone);
        for (var i = 0; i < 13; i++)
        {
            b.Canvas.Save();
            // Thirteen petals leave about 27.7 degrees for each. At its broadest a petal takes
            // about 12.4 degrees to either side, so a thin line of the ground stays visible
            // between neighbours.
            b.Canvas.RotateDegrees(i * 360f / 13);
            using var one = new SKPath();
            one.MoveTo(-r * 0.05f, -r * 0.2f);
            one.LineTo(-r * 0.15f, -r * 0.68f);
            one.QuadTo(-r * 0.13f, -r * 0.83f, -r * 0.04f, -r * 0.8f);
            // The control point lies nearer the middle than the two ends, which gives the tip its
            // shallow notch.
            one.QuadTo(0, -r * 0.77f, r * 0.04f, -r * 0.8f);
            one.QuadTo(r * 0.13f, -r * 0.83f, r * 0.15f, -r * 0.68f);
            one.LineTo(r * 0.05f, -r * 0.2f);
            one.Close();
            b.Stone(one, petal);
            b.Canvas.Restore();
        }
        // The eye reaches to 0.3 r and hides the petals' feet at 0.2 r, so it must be laid after
        // them.
        Ring(b, r * 0.13f, r * 0.3f, 14, eye, FlatBrush.Toned(eye, 0.93f));
        Disc(b, r * 0.13f, FlatBrush.Toned(eye, 0.86f));
    });

    /// <summary>The guild: an umbrella as a swallow sees it.</summary>
    public static Flat Canopy(Traits t) => Inlay(t, 2.1f, (b, r) =>
    {
        SKColor blue = Color(t, "cloth", "#5E8FC4"), cream = Color(t, "stripe", "#FBF0D8"), stone = Color(t, "stone", "#D9BC8C");
        Ring(b, r * 0.9f, r, 32, FlatBrush.Toned(stone, 0.86f), FlatBrush.Toned(stone, 0.93f));
        Disc(b, r * 0.9f, stone);
        for (var i = 0; i < 10; i++)
        {
            var (x, y) = FlatBrush.Round(i / 10f, r * 0.82f);
            var (u, v) = FlatBrush.Round((i + 1) / 10f, r * 0.82f);
            // The hem's control point lies at 0.66 r while the corners lie at 0.82 r, so the cloth
            // curves inwards between the ribs, to about 0.72 r at its middle.
            var (mx, my) = FlatBrush.Round((i + 0.5f) / 10, r * 0.66f);
            using var cloth = new SKPath();
            cloth.MoveTo(0, 0);
            cloth.LineTo(x, y);
            cloth.QuadTo(mx, my, u, v);
            cloth.Close();
            var (lx, ly) = FlatBrush.Round((i + 0.5f) / 10, 1);
            // The bracket measures how far the panel faces away from the light, from -1 to 1, so
            // tones run from 1.05 at the upper left to 0.87 at the lower right. Ten panels, an
            // even number, let blue and cream alternate all the way round.
            b.Stone(cloth, FlatBrush.Toned(i % 2 == 0 ? blue : cream, 0.96f - 0.09f * (0.6f * lx + 0.8f * ly)));
        }
        Disc(b, r * 0.07f, Color(t, "tip", "#C9A24E"));
    });

    /// <summary>Gemini: a rose of the winds, half coral and half teal.</summary>
    public static Flat Twinrose(Traits t) => Inlay(t, 2.4f, (b, r) =>
    {
        SKColor left = Color(t, "left", "#E88A74"), right = Color(t, "right", "#5BB0AC"), stone = Color(t, "stone", "#F6ECD8"), gold = Color(t, "star", "#E8C068");
        // Turns go clockwise from the top, so stones 0 to 15 lie on the right half and 16 to 31 on
        // the left. Only the even ones take the colour of their half; the odd ones stay plain.
        for (var i = 0; i < 32; i++) Wedge(b, r * 0.86f, r, i / 32f, 1 / 32f, i % 2 == 0 ? i < 16 ? right : left : stone);
        Disc(b, r * 0.86f, stone);
        Ring(b, r * 0.56f, r * 0.62f, 24, FlatBrush.Toned(stone, 0.86f));
        // The gold star goes on the diagonals and is laid first, so the four large points cover
        // its inner parts.
        for (var i = 0; i < 4; i++) Petal(b, (i + 0.5f) / 4, 0, r * 0.6f, r * 0.11f, gold, 0.25f);
        for (var i = 0; i < 4; i++)
        {
            b.Canvas.Save();
            b.Canvas.RotateDegrees(i * 90);
            for (var side = -1; side <= 1; side += 2)
            {
                using var point = FlatBrush.Shape((0, 0), (side * r * 0.14f, -r * 0.15f), (0, -r * 0.84f));
                // Sides are meant before the rotation, so they have to be translated: point 3
                // looks left and is wholly left, point 1 wholly right. Point 0 is left on its
                // negative side, but point 2 is turned upside down and is left on its positive
                // side.
                var isLeft = i == 3 || i == 0 && side < 0 || i == 2 && side > 0;
                // The lit half is the negative side for points 0 and 1 and the positive side for 2
                // and 3. After rotation that is the left half of the upright points and the upper
                // half of the level ones.
                b.Stone(point, FlatBrush.Toned(isLeft ? left : right, side < 0 == i is 0 or 1 ? 1.05f : 0.86f));
            }
            b.Canvas.Restore();
        }
        Disc(b, r * 0.09f, stone);
    });

    /// <summary>Galanth and Salix: a crystal of snow.</summary>
    public static Flat Snowstar(Traits t) => Inlay(t, 2.3f, (b, r) =>
    {
        SKColor ice = Color(t, "ice", "#FFFFFF"), stone = Color(t, "stone", "#86A0D0"), rim = Color(t, "ring", "#F0B878");
        Ring(b, r * 0.9f, r, 36, rim, FlatBrush.Toned(rim, 0.9f));
        Disc(b, r * 0.9f, stone);
        for (var i = 0; i < 6; i++)
        {
            b.Canvas.Save();
            b.Canvas.RotateDegrees(i * 60);
            for (var side = -1; side <= 1; side += 2)
                foreach (var (at, length) in ((float, float)[])[(0.3f, 0.16f), (0.5f, 0.22f)])
                {
                    using var arm = FlatBrush.Shape((0, -r * at), (side * r * length, -r * (at + length * 0.75f)), (side * r * (length - 0.02f), -r * (at + length * 0.75f + 0.08f)), (0, -r * (at + 0.1f)));
                    b.Stone(arm, FlatBrush.Toned(ice, 0.97f));
                }
            b.Canvas.Restore();
        }
        // The arms come after the branches and cover the places where these begin.
        for (var i = 0; i < 6; i++) Petal(b, i / 6f, 0, r * 0.84f, r * 0.06f, ice, 0.4f, 0.9f);
        // With an inner radius of 0 the stones are slices that meet in the middle, so no disc is
        // needed to close it.
        Ring(b, 0, r * 0.16f, 6, ice, FlatBrush.Toned(ice, 0.93f));
    });

    /// <summary>Physalis: the husk of a lantern fruit, with its light within.</summary>
    public static Flat Husk(Traits t) => Inlay(t, 2.4f, (b, r) =>
    {
        SKColor husk = Color(t, "husk", "#F08A3C"), light = Color(t, "light", "#FFD070"), stone = Color(t, "stone", "#5E4664"), rim = Color(t, "ring", "#C9A0A8");
        Ring(b, r * 0.9f, r, 40, rim, FlatBrush.Toned(rim, 0.86f));
        Disc(b, r * 0.9f, stone);
        // These darker, narrower petals sit half a step off and show only in the gaps between the
        // broad ones that follow.
        for (var i = 0; i < 5; i++) Petal(b, (i + 0.5f) / 5, r * 0.2f, r * 0.74f, r * 0.1f, FlatBrush.Toned(husk, 0.66f));
        for (var i = 0; i < 5; i++)
        {
            Petal(b, i / 5f, r * 0.16f, r * 0.86f, r * 0.24f, husk, 0.42f, 0.88f);
            // Petal has already put the canvas back, so the vein needs its own turn; 72 degrees is
            // the same fifth of a circle as i / 5f. It is drawn after its petal so that it lies on
            // top.
            b.Canvas.Save();
            b.Canvas.RotateDegrees(i * 72);
            using var vein = new SKPath();
            vein.MoveTo(0, -r * 0.2f);
            vein.LineTo(0, -r * 0.78f);
            b.Line(vein, light, r * 0.022f);
            b.Canvas.Restore();
        }
        Ring(b, r * 0.12f, r * 0.22f, 10, light, FlatBrush.Toned(light, 0.9f));
        Disc(b, r * 0.12f, FlatBrush.Toned(light, 1.15f));
    });

    /// <summary>Lilium: a lily in ivory, black and gold marble.</summary>
    public static Flat Lily(Traits t) => Inlay(t, 2.6f, (b, r) =>
    {
        SKColor ivory = Color(t, "petal", "#FFFBF0"), black = Color(t, "stone", "#4C4658"), gold = Color(t, "gold", "#D8B060"), rose = Color(t, "heart", "#E0A0A8");
        Ring(b, r * 0.93f, r, 48, gold, FlatBrush.Toned(gold, 1.1f));
        Disc(b, r * 0.93f, black);
        Ring(b, r * 0.84f, r * 0.87f, 24, gold);
        // The darker row is set off by half a step and laid first, so the front row overlaps it.
        // Both end at 0.82 r, just inside the gold line that starts at 0.84 r.
        for (var i = 0; i < 6; i++) Petal(b, (i + 0.5f) / 6, r * 0.05f, r * 0.82f, r * 0.17f, FlatBrush.Toned(ivory, 0.84f), 0.62f, 0.9f);
        for (var i = 0; i < 6; i++) Petal(b, i / 6f, r * 0.05f, r * 0.82f, r * 0.18f, ivory, 0.62f, 0.9f);
        for (var i = 0; i < 6; i++) Petal(b, i / 6f, r * 0.05f, r * 0.44f, r * 0.05f, rose, 0.5f, 0.92f);
        for (var i = 0; i < 6; i++)
        {
            // The half step puts the stamens between the front petals, over the middle of the back
            // ones.
            var (x, y) = FlatBrush.Round((i + 0.5f) / 6, r * 0.27f);
            using var stamen = new SKPath();
            stamen.MoveTo(0, 0);
            stamen.LineTo(x, y);
            b.Line(stamen, gold, r * 0.02f);
            // Without the reset the stamen's line would still be part of the path when its round
            // end is laid as a stone.
            stamen.Reset();
            stamen.AddCircle(x, y, r * 0.04f);
            b.Stone(stamen, gold);
        }
    });

    /// <summary>Ipomea: a moonflower, whose five folds make a star, among the phases of the moon.</summary>
    public static Flat Moonflower(Traits t) => Inlay(t, 2.3f, (b, r) =>
    {
        SKColor white = Color(t, "petal", "#F2F0FF"), night = Color(t, "stone", "#4A4E94"), star = Color(t, "star", "#B8B4EC"), moon = Color(t, "moon", "#FFF0B8");
        Ring(b, r * 0.95f, r, 40, star, FlatBrush.Toned(star, 0.86f));
        Disc(b, r * 0.95f, night);
        for (var i = 0; i < 8; i++)
        {
            var (x, y) = FlatBrush.Round(i / 8f, r * 0.82f);
            using var phase = new SKPath();
            phase.AddCircle(x, y, r * 0.08f);
            if (i > 0)
            {
                using var shade = new SKPath();
                // The shade is pushed left for moons 1 to 3 and right for 5 to 7, so the crescents
                // on the two sides of the ring mirror each other.
                shade.AddCircle(x + (i < 4 ? -1 : 1) * r * 0.16f * (1 - MathF.Abs(i - 4) / 4f), y, r * 0.08f);
                if (i == 4) continue;
                using var crescent = phase.Op(shade, SKPathOp.Difference);
                b.Fill(crescent, moon);
            }
            else b.Fill(phase, moon);
        }
        using var flower = new SKPath();
        for (var i = 0; i <= 60; i++)
        {
            // The cosine runs through five waves in one round, so the edge swings between 0.575 r
            // and 0.665 r with its crests at every fifth of a turn, the first at the top. The
            // star's petals below use the same fifths and end at 0.64 r, just inside the crests.
            // Sixty short lines make the curve look smooth.
            var (x, y) = FlatBrush.Round(i / 60f, r * (0.62f + 0.045f * MathF.Cos(i / 60f * 5 * MathF.Tau)));
            if (i == 0) flower.MoveTo(x, y);
            else flower.LineTo(x, y);
        }
        flower.Close();
        b.Stone(flower, white);
        for (var i = 0; i < 5; i++) Petal(b, i / 5f, r * 0.06f, r * 0.64f, r * 0.07f, star, 0.4f, 0.9f);
        Disc(b, r * 0.09f, moon);
    });

    /// <summary>First Garden: a maze for two, with moss in its gaps; its ways meet in the middle.</summary>
    public static Flat Maze(Traits t) => Inlay(t, 2.5f, (b, r) =>
    {
        SKColor stone = Color(t, "stone", "#FFF4D2"), dark = Color(t, "line", "#B8A468"), moss = Color(t, "moss", "#98A858");
        Disc(b, r, stone);
        const int ways = 5;
        for (var i = 0; i < ways; i++)
        {
            // Walls are 0.07 r thick and follow each other every 0.165 r, which leaves a way of
            // 0.095 r between them. Openings lie in turn at the foot and at the top, so a walker
            // must go half round to pass on. The gap, measured in turns to either side, widens
            // inwards because the same part of a smaller ring is shorter.
            float outer = r * (1 - i * 0.165f), inner = outer - r * 0.07f, gap = 0.055f + 0.02f * i, open = i % 2 == 0 ? 0.5f : 0;
            const int count = 22;
            for (var k = 0; k < count; k++)
            {
                var turn = k / (float)count;
                // Gives the distance in turns from the stone's middle to the opening, the short
                // way round. Adding 1.5 keeps the remainder positive and half a turn ahead, which
                // the last 0.5 takes off again. In the outermost wall stone 10 has its middle at
                // 0.477 and lies 0.023 from the opening at 0.5, less than 0.055, so it is left
                // out; stone 9 lies 0.068 away and stays.
                var off = MathF.Abs((turn + 0.5f / count - open + 1.5f) % 1 - 0.5f);
                if (off < gap) continue;
                Wedge(b, inner, outer, turn, 1f / count, b.Chance() < 0.3f ? moss : dark);
            }
        }
        for (var i = 0; i < 2; i++)
        {
            using var seat = new SKPath();
            // The seats lie 0.15 r apart with a radius of 0.065 r, so they stand side by side
            // without touching, well inside the innermost wall at 0.27 r.
            seat.AddCircle((i - 0.5f) * r * 0.15f, 0, r * 0.065f);
            b.Stone(seat, i == 0 ? Color(t, "his", "#D88A5C") : Color(t, "hers", "#7E9CC0"));
        }
    });

    /// <summary>Laurus: a wreath of laurel around an open book.</summary>
    public static Flat Wreath(Traits t) => Inlay(t, 2.5f, (b, r) =>
    {
        SKColor leaf = Color(t, "leaf", "#789C52"), clay = Color(t, "stone", "#D0805C"), light = Color(t, "light", "#F8E8D0"), berry = Color(t, "berry", "#B8483C");
        Ring(b, r * 0.94f, r, 40, clay, FlatBrush.Toned(clay, 1.1f));
        Disc(b, r * 0.94f, light);
        for (var side = -1; side <= 1; side += 2)
        {
            // Cover and page are drawn as halves mirrored at the spine. The page is smaller than
            // the cover laid under it, so a rim of clay remains along the outside.
            using var cover = FlatBrush.Shape((0, -r * 0.24f), (side * r * 0.42f, -r * 0.3f), (side * r * 0.42f, r * 0.26f), (0, r * 0.34f));
            b.Stone(cover, clay);
            using var page = FlatBrush.Shape((0, -r * 0.2f), (side * r * 0.37f, -r * 0.27f), (side * r * 0.37f, r * 0.2f), (0, r * 0.28f));
            b.Stone(page, FlatBrush.Toned(new SKColor(0xFF, 0xFC, 0xF2), side < 0 ? 1 : 0.92f));
            for (var i = 0; i < 4; i++)
            {
                using var line = new SKPath();
                line.MoveTo(side * r * 0.06f, r * (-0.1f + i * 0.09f));
                // The lines rise by 0.05 r towards the outer edge, much as the top of the page
                // does.
                line.LineTo(side * r * 0.31f, r * (-0.15f + i * 0.09f));
                b.Line(line, new SKColor(0x8A, 0x70, 0x60, 0xA0), r * 0.018f);
            }
        }
        for (var i = 0; i < 18; i++)
        {
            // Both branches rise from the foot of the wreath.
            var up = i < 9 ? 1 : -1;
            // Nine places per branch start 0.03 of a turn beside the foot and go up by 0.051 each:
            // one branch runs from 0.53 to 0.938, the other from 0.47 to 0.062. That leaves the
            // wreath open at the top for about an eighth of a turn.
            var turn = 0.5f + up * (0.03f + i % 9 * 0.051f);
            var (x, y) = FlatBrush.Round(turn, r * 0.72f);
            for (var side = -1; side <= 1; side += 2)
            {
                b.Canvas.Save();
                b.Canvas.Translate(x, y);
                // A quarter turn from the outward direction lays the leaves along the branch
                // towards its tip, and 34 degrees to each side spreads the pair. The canvas is
                // moved first, so that they turn about their place on the branch and not about the
                // middle of the mosaic.
                b.Canvas.RotateDegrees(turn * 360 + (up > 0 ? 90 : -90) + side * 34);
                Petal(b, 0, 0, r * 0.26f, r * 0.065f, leaf, 0.5f, 0.88f);
                b.Canvas.Restore();
            }
            // Places 1, 4 and 7 of each branch bear a berry. As nine is a multiple of three, the
            // second branch gets them at the same heights.
            if (i % 3 != 1) continue;
            using var fruit = new SKPath();
            fruit.AddCircle(x, y, r * 0.035f);
            b.Fill(fruit, berry);
        }
    });

    /// <summary>Laurus: the days of the week around their fountain. The third stone is missing.</summary>
    public static Flat Calendar(Traits t) => Inlay(t, 3.6f, (b, r) =>
    {
        SKColor clay = Color(t, "stone", "#C97A58"), light = Color(t, "light", "#F8E8D0"), leaf = Color(t, "leaf", "#789C52");
        Ring(b, r * 0.95f, r, 56, light, FlatBrush.Toned(light, 0.9f));
        for (var i = 0; i < 7; i++)
        {
            if (i == 2) continue;
            // Taking half a step off centres the stone on i / 7, so day 0 stands at the top. The
            // 0.006 at either end leaves an open joint of 0.012 of a turn between neighbours.
            Wedge(b, r * 0.58f, r * 0.93f, (i - 0.5f) / 7 + 0.006f, 1 / 7f - 0.012f, i % 2 == 0 ? clay : FlatBrush.Toned(clay, 1.14f));
            // The sign goes to the middle of its stone: 0.755 is halfway between 0.58 and 0.93.
            // The canvas is only moved and not turned, so the signs stand upright all round.
            var (x, y) = FlatBrush.Round(i / 7f, r * 0.755f);
            b.Canvas.Save();
            b.Canvas.Translate(x, y);
            using var sign = new SKPath();
            var s = r * 0.1f;
            if (i is 0) sign.AddCircle(0, 0, s * 0.7f);
            else if (i is 1)
            {
                using var whole = new SKPath();
                whole.AddCircle(0, 0, s);
                using var away = new SKPath();
                away.AddCircle(s * 0.55f, -s * 0.2f, s * 0.85f);
                // Cutting a smaller circle, shifted to the upper right, out of the whole one
                // leaves a crescent at the lower left.
                using var crescent = whole.Op(away, SKPathOp.Difference);
                sign.AddPath(crescent);
            }
            else if (i is 3 or 5)
                for (var k = 0; k < 10; k++)
                {
                    // Ten points that alternate between a far and a near radius make a star with
                    // five tips, the first pointing up.
                    var (u, v) = FlatBrush.Round(k / 10f, k % 2 == 0 ? s * 1.2f : s * 0.5f);
                    if (k == 0) sign.MoveTo(u, v);
                    else sign.LineTo(u, v);
                }
            else if (i is 4)
            {
                sign.MoveTo(0, -s * 1.3f);
                sign.CubicTo(s * 1.2f, s * 0.1f, s * 0.8f, s, 0, s);
                sign.CubicTo(-s * 0.8f, s, -s * 1.2f, s * 0.1f, 0, -s * 1.3f);
            }
            else
            {
                sign.MoveTo(0, s);
                sign.CubicTo(-s * 2.2f, -s * 0.4f, -s * 0.9f, -s * 1.7f, 0, -s * 0.5f);
                sign.CubicTo(s * 0.9f, -s * 1.7f, s * 2.2f, -s * 0.4f, 0, s);
            }
            sign.Close();
            b.Fill(sign, i == 5 ? FlatBrush.Toned(leaf, 1.25f) : light);
            // The sun's rays are separate lines around its disc: they start at s while the disc
            // ends at 0.7 s, which leaves a gap between them.
            if (i == 0)
                for (var k = 0; k < 8; k++)
                {
                    using var ray = new SKPath();
                    var (u, v) = FlatBrush.Round(k / 8f, s);
                    ray.MoveTo(u, v);
                    ray.LineTo(u * 1.45f, v * 1.45f);
                    b.Line(ray, light, s * 0.22f);
                }
            b.Canvas.Restore();
        }
        // Nothing is laid inside 0.5 r, so the middle stays free.
        Ring(b, r * 0.5f, r * 0.56f, 40, light, FlatBrush.Toned(light, 0.9f));
    });

    /// <summary>Rays around a fountain, in two colours of the town.</summary>
    public static Flat Rays(Traits t) => Inlay(t, 3, (b, r) =>
    {
        SKColor one = Color(t, "one", "#F2C444"), other = Color(t, "two", "#FFFDF4"), rim = Color(t, "ring", "#D8C4A0");
        Ring(b, r * 0.92f, r, 48, rim, FlatBrush.Toned(rim, 0.9f));
        // An even count lets the two colours and the two ray lengths alternate all round. With
        // zero the loop does not run, so the divisions by count are not reached.
        var count = t.Number("count", 16);
        for (var i = 0; i < count; i++)
            for (var side = -1; side <= 1; side += 2)
            {
                var (tipX, tipY) = FlatBrush.Round(i / (float)count, r * (i % 2 == 0 ? 0.9f : 0.72f));
                // The foot lies half a step to the side, so neighbouring rays share it: ray 0 on
                // its right and ray 1 on its left both use 0.5 / count. The base therefore closes
                // into a ring without gaps.
                var (footX, footY) = FlatBrush.Round((i + side * 0.5f) / count, r * 0.46f);
                var (midX, midY) = FlatBrush.Round(i / (float)count, r * 0.42f);
                using var ray = FlatBrush.Shape((midX, midY), (footX, footY), (tipX, tipY));
                b.Stone(ray, FlatBrush.Toned(i % 2 == 0 ? one : other, side < 0 ? 1.03f : 0.88f));
            }
    });

    /// <summary>Galanth: a bowl of soup for whoever comes in from the cold.</summary>
    public static Flat Soupsign(Traits t) => Inlay(t, 1.9f, (b, r) =>
    {
        SKColor warm = Color(t, "ring", "#F0A050"), night = Color(t, "stone", "#5874B4"), bowl = Color(t, "bowl", "#FFF6E4"), soup = Color(t, "soup", "#F08A3C"), steam = Color(t, "steam", "#FFFFFF");
        Ring(b, r * 0.9f, r, 32, warm, FlatBrush.Toned(warm, 1.12f));
        Disc(b, r * 0.9f, night);
        for (var i = -1; i <= 1; i++)
        {
            using var curl = new SKPath();
            var x = i * r * 0.24f;
            curl.MoveTo(x, -r * 0.2f);
            // The control points pull first right and then left, which bends the steam into an S.
            // The middle curl rises higher than the other two.
            curl.CubicTo(x + r * 0.16f, -r * 0.34f, x - r * 0.16f, -r * 0.5f, x + r * 0.04f, -r * (i == 0 ? 0.74f : 0.62f));
            b.Line(curl, steam, r * 0.07f);
        }
        using var spoon = new SKPath();
        // The spoon's lower end lies where the soup will be laid, so the later stones hide it and
        // the spoon seems to stand in the bowl.
        spoon.MoveTo(r * 0.3f, r * 0.02f);
        spoon.LineTo(r * 0.66f, -r * 0.36f);
        b.Line(spoon, warm, r * 0.08f);
        using var body = new SKPath();
        body.MoveTo(-r * 0.62f, r * 0.04f);
        body.CubicTo(-r * 0.56f, r * 0.5f, -r * 0.3f, r * 0.62f, 0, r * 0.62f);
        body.CubicTo(r * 0.3f, r * 0.62f, r * 0.56f, r * 0.5f, r * 0.62f, r * 0.04f);
        body.Close();
        b.Stone(body, bowl);
        using var top = new SKPath();
        // The oval's widest line is at 0.04 r and spans 0.62 r to both sides, just like the upper
        // edge of the bowl, so the two meet at the corners.
        top.AddOval(new SKRect(-r * 0.62f, -r * 0.1f, r * 0.62f, r * 0.18f));
        b.Stone(top, soup);
        for (var i = 0; i < 3; i++)
        {
            using var heart = new SKPath();
            heart.AddCircle(-r * 0.24f + i * r * 0.24f, r * 0.36f, r * 0.055f);
            b.Fill(heart, i == 1 ? soup : night);
        }
    });

    /// <summary>A band of cut stones that leads along a way or across a square.</summary>
    public static Flat Band(Traits t)
    {
        var upright = t.Number("upright", 0) != 0;
        float length = t.Size("length", 6), wide = t.Size("wide", 1);
        // The band sets its own size with no slant and a margin of 0.1 across its width. An
        // upright band swaps the two measures, and the canvas is turned below to match, so the
        // stones are always laid along x.
        return new(upright ? wide + 0.1f : length, upright ? length : wide + 0.1f, b =>
        {
            SKColor one = Color(t, "one", "#4C4658"), other = Color(t, "two", "#D8B060"), light = Color(t, "light", "#FFFBF0");
            if (upright) b.Canvas.RotateDegrees(90);
            // Picks the number of pieces that comes nearest to squares, then stretches them to
            // fill the length exactly: a length of 6 and a width of 1.6 give 3.75, so 4 pieces of
            // 1.5. The lower limit of 1 keeps a band much shorter than its width from having no
            // pieces and dividing by zero.
            var count = Math.Max(1, (int)MathF.Round(length / wide));
            var step = length / count;
            for (var i = 0; i < count; i++)
            {
                float x = -length / 2 + i * step, half = wide / 2;
                for (var side = -1; side <= 1; side += 2)
                {
                    // The rims take the outer fifth of each half, and the ground fills the 0.8
                    // between them, so these stones meet without overlapping. The diamond stays
                    // inside the ground at 0.68.
                    using var rim = FlatBrush.Shape((x, side * half), (x + step, side * half), (x + step, side * half * 0.8f), (x, side * half * 0.8f));
                    b.Stone(rim, other);
                }
                using var ground = FlatBrush.Shape((x, -half * 0.8f), (x + step, -half * 0.8f), (x + step, half * 0.8f), (x, half * 0.8f));
                b.Stone(ground, light);
                using var diamond = FlatBrush.Shape((x + step * 0.08f, 0), (x + step / 2, -half * 0.68f), (x + step * 0.92f, 0), (x + step / 2, half * 0.68f));
                b.Stone(diamond, one);
            }
        }) { Grain = 0.9f, Firm = 0.86f };
    }

    /// <summary>Physalis: the hours around the clock tower.</summary>
    public static Flat Dial(Traits t) => Inlay(t, 4.2f, (b, r) =>
    {
        SKColor one = Color(t, "one", "#FFE0A0"), dark = Color(t, "two", "#7A4A50");
        // One light stone in every five makes twelve among the sixty, one for each hour.
        Ring(b, r * 0.955f, r, 60, dark, dark, dark, dark, one);
        for (var i = 0; i < 12; i++)
        {
            // The hours at the top, right, foot and left get a long petal; the other eight get a
            // narrow bar, shifted back by half its width of 0.012 so that it is centred on its
            // hour.
            if (i % 3 == 0) Petal(b, i / 12f, r * 0.68f, r * 0.93f, r * 0.045f, one, 0.5f);
            else Wedge(b, r * 0.8f, r * 0.92f, i / 12f - 0.006f, 0.012f, dark);
        }
    });

    /// <summary>Salix: a willow in silver, with houses hung in it.</summary>
    public static Flat Willowsign(Traits t) => Inlay(t, 2, (b, r) =>
    {
        SKColor leaf = Color(t, "leaf", "#E8F4F0"), stone = Color(t, "stone", "#7FA0A4"), wood = Color(t, "wood", "#5E5A58"), house = Color(t, "house", "#E0785C");
        Ring(b, r * 0.9f, r, 36, FlatBrush.Toned(stone, 1.32f), FlatBrush.Toned(stone, 1.2f));
        Disc(b, r * 0.9f, stone);
        using var trunk = FlatBrush.Shape((-r * 0.12f, r * 0.66f), (-r * 0.05f, r * 0.2f), (-r * 0.12f, -r * 0.3f), (r * 0.12f, -r * 0.3f), (r * 0.06f, r * 0.2f), (r * 0.14f, r * 0.66f));
        b.Stone(trunk, wood);
        for (var row = 0; row < 2; row++)
            for (var i = -4; i <= 4; i++)
            {
                // The bends sink with the square of i, from 0.62 r in the middle to 0.172 r at the
                // sides, which rounds the crown. The ends get shorter outwards, and odd boughs
                // lose another 0.1 r so the lower edge looks uneven. Comparing the remainder with
                // 0 also works for negative i, where it is -1.
                float x = i * r * 0.165f, top = -r * (0.62f - 0.028f * i * i), low = r * (row == 0 ? 0.42f : 0.2f) - MathF.Abs(i) * r * 0.05f - (i % 2 == 0 ? 0 : r * 0.1f);
                using var bough = new SKPath();
                bough.MoveTo(x * 0.2f, -r * 0.42f);
                bough.CubicTo(x * 0.6f, top, x, top, x * 1.05f, -r * 0.1f);
                bough.LineTo(x * 1.02f, low);
                // The back row is darker, thicker and hangs lower, so it shows behind the front
                // one. Its middle bough is left out, as it would run down over the trunk.
                if (i != 0 || row == 1) b.Line(bough, FlatBrush.Toned(leaf, row == 0 ? 0.86f : 1), r * (row == 0 ? 0.075f : 0.05f));
            }
        foreach (var (x, y) in ((float, float)[])[(-0.5f, 0.3f), (0.34f, 0.42f), (0.6f, 0.1f)])
        {
            // Five corners make a small house with a pointed roof, its walls drawing in towards
            // the floor. The houses come last so that they hang in front of the boughs.
            using var lantern = FlatBrush.Shape((r * (x - 0.09f), r * y), (r * x, r * (y - 0.13f)), (r * (x + 0.09f), r * y), (r * (x + 0.06f), r * (y + 0.12f)), (r * (x - 0.06f), r * (y + 0.12f)));
            b.Stone(lantern, house);
        }
    });
}
