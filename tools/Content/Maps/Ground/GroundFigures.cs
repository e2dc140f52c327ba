/*
 * Paints large pictures for open ground out of a set of traits. Each public method returns a Flat
 * made of a width, a height and a lambda, and the colours are read and the shapes drawn only when
 * that lambda runs with a brush. Coordinates lie around a middle at 0,0, with y growing downwards.
 * Pictures of stones hand SVG path text to Stones, which walks along it, while the hare goes
 * through Cut. Many lambdas first scale or turn the canvas, and later shapes cover earlier ones,
 * so the order of the calls is part of the picture. The class holds no state; irregular sizes and
 * places come from the brush.
 */
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>Large signs on open land: cut into turf, laid of stones and leaves, drawn in sand, or passing below the waves.</summary>
static class GroundFigures
{
    /// <summary>
    /// The trait's text and the fallback go through the same parse, which throws on text that is no
    /// colour, so a fallback has to be valid hex as well.
    /// </summary>
    static SKColor Color(Traits t, string name, string otherwise) => SKColor.Parse(t.Text(name, otherwise));

    /// <summary>A figure of few strokes, "M0,0 C..." in cells, whose lower edges lie in the shade of the turf around them.</summary>
    static void Cut(FlatBrush b, SKColor color, SKColor edge, params ReadOnlySpan<(string Path, float Wide)> strokes)
    {
        // All strokes are drawn in the edge colour before the first is drawn in the real one. Done
        // stroke by stroke, the edge of a later stroke would cut across an earlier one where they
        // meet. A stroke 0.3 wide gets an edge line of 0.39, lowered by 0.015, so 0.06 shows below
        // it and 0.03 above.
        foreach (var (pen, more, down) in ((SKColor, float, float)[])[(edge, 0.09f, 0.015f), (color, 0, 0)])
            foreach (var (path, wide) in strokes)
            {
                // The path is parsed anew in each pass, so the offset of the edge pass doesn't
                // carry over into the colour pass.
                using var line = SKPath.ParseSvgPathData(path);
                line.Offset(0, down);
                // A width of zero marks a closed shape that is filled. Its outline is drawn too,
                // 0.11 wide for the edge and 0.02 for the colour, so that it keeps a rim like the
                // open strokes.
                if (wide == 0)
                {
                    b.Line(line, pen, more + 0.02f);
                    b.Fill(line, pen);
                }
                else b.Line(line, pen, wide + more);
            }
    }

    /// <summary>Velmoria: a hare of chalk, as long as a village, that leaps over the hill.</summary>
    public static Flat Chalkhare(Traits t) => new(7.6f, 4, b =>
    {
        // A negative x scale mirrors the hare, eye included. The shade still falls downwards,
        // because y keeps its sign.
        b.Canvas.Scale(t.Number("turned", 0) != 0 ? -1 : 1, 0.86f);
        // Strokes later in the list lie over earlier ones within a pass. The head is the only one
        // with width 0, and so the only one that is filled.
        Cut(b, Color(t, "color", "#FBF6E6"), Color(t, "edge", "#5E9A48"),
            // Back and hind leg in one line, belly, forelegs, head and ears.
            ("M-3.3,1.5 C-2.9,1.55 -2.5,1.2 -2.3,0.7 C-2.1,0.0 -1.5,-0.65 -0.5,-0.72 C0.5,-0.78 1.2,-0.5 1.75,-0.85", 0.3f),
            ("M-2.2,0.75 C-1.5,1.0 -1.2,0.75 -1.0,0.45 C-0.4,0.1 0.5,0.2 1.2,-0.1", 0.2f),
            ("M-1.5,0.7 C-1.9,1.1 -2.1,1.5 -2.6,1.75", 0.17f),
            ("M1.0,-0.1 C1.6,0.2 2.2,0.35 3.0,0.75", 0.2f),
            ("M0.7,0.0 C1.1,0.5 1.7,0.85 2.3,1.2", 0.16f),
            ("M1.5,-0.75 C1.75,-1.25 2.45,-1.25 2.85,-0.85 C3.0,-0.65 2.6,-0.45 2.1,-0.45 C1.8,-0.45 1.55,-0.55 1.5,-0.75 Z", 0),
            ("M1.85,-1.1 C1.4,-1.5 0.8,-1.65 0.3,-1.6", 0.17f),
            ("M2.05,-1.15 C1.75,-1.65 1.25,-1.9 0.75,-1.9", 0.15f),
            ("M-2.3,0.2 C-2.6,0.1 -2.75,-0.1 -2.7,-0.3", 0.24f));
        // The eye has to follow Cut, since the colour pass fills the head and would cover it.
        using var eye = new SKPath();
        eye.AddCircle(2.35f, -0.85f, 0.085f);
        b.Fill(eye, Color(t, "edge", "#5E9A48"));
    }) { Grain = 0.4f };

    /// <summary>Umbrelia: a moth of amber stones, at which lanterns are lit.</summary>
    public static Flat Ambermoth(Traits t) => new(6.6f, 4.2f, b =>
    {
        SKColor amber = Color(t, "color", "#FFB858"), light = Color(t, "light", "#FFE6A0"), edge = Color(t, "edge", "#6E4030");
        // The glow is drawn before the canvas is flattened, so its radii of 3.2 and 2 hold as
        // written.
        b.Spot(0, 0, 3.2f, 2, amber.WithAlpha(80), 0.2f);
        b.Canvas.Scale(1, 0.84f);
        // The outlines describe the right half only, and a scale of -1 mirrors them for the left.
        // Stones takes new chances on each side, so the halves agree in outline but not stone by
        // stone.
        for (var side = -1; side <= 1; side += 2)
        {
            // Without this pair of Save and Restore the scale of -1 would last into the second
            // pass, and both wings would lie on the left.
            b.Canvas.Save();
            b.Canvas.Scale(side, 1);
            // Each entry holds the outline, the distance between stones and their size: two wings,
            // a ring upon each, and a feeler.
            foreach (var (outline, step, size) in ((string, float, float)[])[
                ("M0.15,-0.3 C0.8,-1.9 2.2,-2.3 3.0,-1.9 C3.2,-1.1 2.5,-0.1 0.2,0.1", 0.26f, 0.125f),
                ("M0.2,0.2 C1.4,0.1 2.3,0.5 2.2,1.2 C2.0,2.0 0.9,1.9 0.15,0.5", 0.26f, 0.115f),
                ("M2.35,-1.45 C2.35,-1.1 1.75,-1.1 1.75,-1.45 C1.75,-1.8 2.35,-1.8 2.35,-1.45", 0.23f, 0.1f),
                ("M1.6,1.0 C1.6,1.25 1.2,1.25 1.2,1.0 C1.2,0.75 1.6,0.75 1.6,1.0", 0.23f, 0.09f),
                ("M0.08,-0.75 C0.2,-1.3 0.5,-1.6 0.95,-1.85", 0.22f, 0.075f)])
                Stones(b, outline, step, size, amber, light, edge);
            b.Canvas.Restore();
        }
        // The body comes last to cover the roots of the wings, with the two colours swapped so
        // that light stones prevail. Its line is 1.7 long, so steps of 0.24 lay eight stones.
        Stones(b, "M0,-0.7 L0,1.0", 0.24f, 0.16f, light, amber, edge);
    });

    /// <summary>Stones that lie one after the other along a line, each with its shadow.</summary>
    static void Stones(FlatBrush b, string outline, float step, float size, SKColor one, SKColor other, SKColor edge)
    {
        using var line = SKPath.ParseSvgPathData(outline);
        // The measure stays on the first contour, so an outline has to be one unbroken line;
        // stones after a second M would not be laid.
        using var measure = new SKPathMeasure(line);
        for (var at = 0f; at <= measure.Length; at += step)
        {
            measure.GetPosition(at, out var p);
            // Each stone varies by a fifth in size and by 0.03 in place. A size near half the step
            // lets neighbours almost touch.
            float r = size * b.Between(0.8f, 1.2f), x = p.X + b.Between(-0.03f, 0.03f), y = p.Y + b.Between(-0.03f, 0.03f);
            using var stone = new SKPath();
            // The shadow is an oval of its own, pushed right and down. For r = 0.1 the stone ends
            // 0.085 below its middle and the shadow 0.15 below, so 0.065 of it shows.
            stone.AddOval(new SKRect(x - r + 0.03f, y - r * 0.7f + 0.06f, x + r + 0.05f, y + r * 0.9f + 0.06f));
            b.Fill(stone, edge.WithAlpha(150));
            // The same path serves shadow, stone and gleam. Without the reset the earlier ovals
            // would be filled again in the next colour.
            stone.Reset();
            stone.AddOval(new SKRect(x - r, y - r * 0.85f, x + r, y + r * 0.85f));
            // About a third of the stones take the second colour, and each gets a slightly
            // different tone.
            b.Fill(stone, FlatBrush.Toned(b.Chance() < 0.35f ? other : one, b.Between(0.9f, 1.06f)));
            stone.Reset();
            stone.AddOval(new SKRect(x - r * 0.6f, y - r * 0.6f, x + r * 0.1f, y - r * 0.1f));
            b.Fill(stone, SKColors.White.WithAlpha(90));
        }
    }

    /// <summary>A flower or sun of stones, by the number of its petals.</summary>
    public static Flat Stoneflower(Traits t)
    {
        // The radius is read outside the lambda because the size of the Flat depends on it; the
        // lambda then uses the same value.
        var r = t.Size("radius", 2.2f);
        // A margin of 0.3 stays free on each side, so a radius of 2.2 gives a width of 5. The
        // height takes the same slant as the canvas below, which keeps the flattened circle
        // inside.
        return new(2 * r + 0.6f, (2 * r + 0.6f) * Flat.Slant, b =>
        {
            SKColor one = Color(t, "color", "#F2B83C"), other = Color(t, "light", "#FFE9A0"), edge = Color(t, "edge", "#6A5440"), heart = Color(t, "heart", "#C8703C");
            // From here on the figure is worked out as a true circle, and the canvas flattens it.
            b.Canvas.Scale(1, Flat.Slant);
            b.Spot(0, 0, r * 1.05f, r * 1.05f, one.WithAlpha(44), 0.2f);
            var petals = t.Number("petals", 5);
            // The first round lays the petals, the second a plain circle at 0.26 of the radius.
            for (var ring = 0; ring < 2; ring++)
            {
                var path = new System.Text.StringBuilder();
                // Step 240 falls on the same point as step 0, which closes the outline without a
                // Z.
                for (var i = 0; i <= 240; i++)
                {
                    var turn = i / 240f;
                    // The absolute cosine peaks once for each petal in a full turn. With five
                    // petals, turn 0 is a tip at 0.98 r and turn 0.1 a notch at 0.42 r. The power
                    // of 0.7 lifts the values between, which makes petals broad and notches
                    // narrow.
                    var (x, y) = FlatBrush.Round(turn, r * (ring == 0 ? 0.42f + 0.56f * MathF.Pow(MathF.Abs(MathF.Cos(turn * MathF.PI * petals)), 0.7f) : 0.26f));
                    // Path text needs a point in its decimals, and a culture that writes a comma
                    // there would break the pairs of numbers.
                    path.Append(System.Globalization.CultureInfo.InvariantCulture, $"{(i == 0 ? 'M' : 'L')}{x},{y} ");
                }
                Stones(b, path.ToString(), 0.23f, 0.1f, ring == 0 ? one : heart, ring == 0 ? other : FlatBrush.Toned(heart, 1.2f), edge);
            }
            Stones(b, "M0,0 L0,0.01", 1, r * 0.1f, heart, other, edge);
        }) { Stone = r };
    }

    /// <summary>Two fish that follow each other, one of coral and one of teal.</summary>
    public static Flat Twinfish(Traits t) => new(5.4f, 4.2f, b =>
    {
        SKColor[] colors = [Color(t, "left", "#F0806A"), Color(t, "right", "#2FA3A0")];
        b.Canvas.Scale(1, 0.84f);
        for (var i = 0; i < 2; i++)
        {
            b.Canvas.Save();
            // The second fish is the first one turned by half a circle, so one outline serves both
            // and they swim in opposite directions.
            b.Canvas.RotateDegrees(i * 180 - 14);
            // This move follows the rotation and so runs along the turned axis: it carries the
            // first fish up and the second down.
            b.Canvas.Translate(0, -1);
            Stones(b, "M-2,0.2 C-1.5,-0.8 0.1,-1.1 1.1,-0.2 L1.9,-0.8 L2.1,0.6 L1.1,0.1 C0.2,1.0 -1.4,1.0 -2,0.2", 0.24f, 0.11f, colors[i], FlatBrush.Toned(colors[i], 1.3f), Color(t, "edge", "#4E6A3A"));
            // The eye is one stone. Both of its colours are white, so chance alters only its tone.
            Stones(b, "M-1.3,0 L-1.3,0.01", 1, 0.13f, SKColors.White, SKColors.White, Color(t, "edge", "#4E6A3A"));
            b.Canvas.Restore();
        }
    });

    /// <summary>A fan of stones, such as a shell has ribs.</summary>
    public static Flat Stoneshell(Traits t) => new(4.8f, 3.8f, b =>
    {
        SKColor one = Color(t, "color", "#F28A78"), other = Color(t, "light", "#FFF0E4"), edge = Color(t, "edge", "#5E6A3A");
        b.Canvas.Scale(1, 0.86f);
        b.Spot(0, -0.1f, 2.2f, 2, one.WithAlpha(60), 0.2f);
        Stones(b, "M-0.35,1.6 C-2.6,0.5 -2.6,-1.4 -1.6,-1.6 C-1.3,-2.0 -0.7,-2.0 -0.5,-1.8 C-0.2,-2.1 0.2,-2.1 0.5,-1.8 C0.7,-2.0 1.3,-2.0 1.6,-1.6 C2.6,-1.4 2.6,0.5 0.35,1.6 Z", 0.25f, 0.12f, one, FlatBrush.Toned(one, 1.15f), edge);
        // The ribs lie over the rim: one in the middle and two pairs that mirror each other by the
        // sign of x.
        foreach (var rib in (string[])["M0,1.3 L0,-1.6", "M-0.15,1.3 C-0.5,0.4 -0.8,-0.6 -1.0,-1.4", "M0.15,1.3 C0.5,0.4 0.8,-0.6 1.0,-1.4", "M-0.3,1.3 C-1.0,0.7 -1.6,0 -1.85,-0.7", "M0.3,1.3 C1.0,0.7 1.6,0 1.85,-0.7"]) Stones(b, rib, 0.25f, 0.085f, other, SKColors.White, edge);
    });

    /// <summary>Stargazer: a sign of the sky, told in lights and lines.</summary>
    public static Flat Constellation(Traits t) => new(6, 3.8f, b =>
    {
        SKColor star = Color(t, "color", "#FFF0B0"), line = Color(t, "line", "#BFC8FF");
        (float X, float Y)[] stars = [(-2.4f, 0.9f), (-1.5f, -0.1f), (-0.5f, -0.5f), (0.4f, 0.2f), (1.4f, -0.9f), (2.3f, -1.1f), (0.7f, 1.2f), (-0.4f, 1.3f), (1.9f, 0.3f)];
        // The numbers are places in the list of stars, and eight lines join all nine. A new star
        // belongs at the end of that list, or these pairs would point to the wrong ones.
        foreach (var (from, to) in ((int, int)[])[(0, 1), (1, 2), (2, 3), (3, 4), (4, 5), (3, 6), (6, 7), (4, 8)])
        {
            using var way = new SKPath();
            way.MoveTo(stars[from].X, stars[from].Y);
            way.LineTo(stars[to].X, stars[to].Y);
            b.Line(way, line.WithAlpha(150), 0.05f);
        }
        // The stars come after the lines so that they cover the ends.
        foreach (var (x, y) in stars)
        {
            var r = b.Between(0.15f, 0.26f);
            b.Spot(x, y, r * 3, r * 2.4f, star.WithAlpha(90), 0.05f);
            using var light = new SKPath();
            for (var i = 0; i < 8; i++)
            {
                // Eight points alternate between the full radius and 0.36 of it, which makes a
                // star of four rays. For r = 0.2 the inner points lie at 0.072.
                var (u, v) = FlatBrush.Round(i / 8f, i % 2 == 0 ? r : r * 0.36f);
                if (i == 0) light.MoveTo(x + u, y + v);
                else light.LineTo(x + u, y + v);
            }
            light.Close();
            b.Fill(light, star);
        }
    });

    /// <summary>Velle: threads of wool that somebody has lost on his way home.</summary>
    public static Flat Yarn(Traits t) => new(7, 3.6f, b =>
    {
        SKColor[] colors = [Color(t, "one", "#E0483E"), Color(t, "two", "#F4B83A"), Color(t, "three", "#4E8AD0")];
        for (var i = 0; i < 3; i++)
        {
            // The balls end up at (-2.6, 0.9), (-1.85, -0.05) and (-1.1, -1). The threads start
            // close together on the right in the reverse order of height, and so they cross on
            // their way.
            float endX = -2.6f + i * 0.75f, endY = 0.9f - i * 0.95f;
            using var thread = new SKPath();
            thread.MoveTo(3.3f, -0.3f + i * 0.25f);
            thread.CubicTo(2, -1.5f + i * 1.2f, 1.4f, 1.6f - i * 0.8f, 0.4f, 0.3f - i * 0.2f);
            thread.CubicTo(-0.4f, -0.8f + i * 0.2f, -0.8f, 0.9f - i * 0.4f, endX, endY + 0.15f);
            // The path is moved for its shadow and moved back below, so the wool lies where it was
            // laid out.
            thread.Offset(0.02f, 0.05f);
            b.Line(thread, new SKColor(0x30, 0x38, 0x60, 0x60), 0.08f);
            thread.Offset(-0.02f, -0.05f);
            b.Line(thread, colors[i], 0.07f);
            b.Spot(endX + 0.08f, endY + 0.2f, 0.42f, 0.24f, new SKColor(0x30, 0x38, 0x60, 0x90), 0.4f);
            using var ball = new SKPath();
            ball.AddCircle(endX, endY, 0.29f);
            b.Fill(ball, FlatBrush.Toned(colors[i], 0.82f));
            b.Canvas.Save();
            // The windings reach past the ball, whose radius is 0.29, and the clip trims them.
            // Restore lifts the clip again before the next thread.
            b.Canvas.ClipPath(ball, antialias: true);
            for (var k = -3; k <= 3; k++)
            {
                using var wound = new SKPath();
                wound.AddOval(new SKRect(endX - 0.34f, endY + k * 0.1f - 0.14f, endX + 0.3f, endY + k * 0.1f + 0.1f));
                // Windings above the middle are lighter, which makes the ball look round.
                b.Line(wound, FlatBrush.Toned(colors[i], k < 0 ? 1.2f : 1), 0.034f);
            }
            b.Canvas.Restore();
        }
    });

    /// <summary>A crescent of pale stones.</summary>
    public static Flat Stonemoon(Traits t) => new(4.6f, 4, b =>
    {
        SKColor one = Color(t, "color", "#E8E4FF"), other = Color(t, "light", "#FFFFFF"), edge = Color(t, "edge", "#4A3A5E");
        b.Canvas.Scale(1, 0.84f);
        b.Spot(-0.3f, 0, 2.1f, 2.1f, other.WithAlpha(60), 0.1f);
        // The line runs down the outer bow and back along the inner one to its start, so one
        // contour gives both sides of the crescent.
        Stones(b, "M0.9,-1.8 C-1.2,-2.3 -2.4,-0.9 -2.0,0.6 C-1.6,2.1 0.2,2.5 1.4,1.5 C0.1,1.6 -0.9,0.8 -0.9,-0.3 C-0.9,-1.1 -0.2,-1.7 0.9,-1.8", 0.25f, 0.11f, one, other, edge);
        foreach (var star in (string[])["M1.2,-0.5 L1.2,-0.49", "M0.5,0.3 L0.5,0.31", "M1.8,0.4 L1.8,0.41"]) Stones(b, star, 1, 0.14f, Color(t, "star", "#FFE08A"), other, edge);
    });

    /// <summary>A line of stones that winds to its middle.</summary>
    public static Flat Stonespiral(Traits t)
    {
        var r = t.Size("radius", 2);
        return new(2 * r + 0.6f, (2 * r + 0.6f) * Flat.Slant, b =>
        {
            SKColor one = Color(t, "color", "#D8CDBA"), other = Color(t, "light", "#F4ECDC"), edge = Color(t, "edge", "#6A5440");
            b.Canvas.Scale(1, Flat.Slant);
            var turns = t.Size("turns", 2.6f);
            var path = new System.Text.StringBuilder();
            for (var i = 0; i <= 90; i++)
            {
                // The radius shrinks evenly from r to 0.12 r while the angle moves on by the given
                // number of turns. With r = 2 the line ends 0.24 from the middle.
                var (x, y) = FlatBrush.Round(0.5f + i / 90f * turns, r * (1 - 0.88f * i / 90));
                path.Append(System.Globalization.CultureInfo.InvariantCulture, $"{(i == 0 ? 'M' : 'L')}{x},{y} ");
            }
            // The glow is optional: a colour is parsed only when the trait has some text, and it
            // has to lie under the stones.
            if (t.Text("glow", "") is { Length: > 0 } glow) b.Spot(0, 0, r * 1.1f, r * 1.1f, SKColor.Parse(glow).WithAlpha(70), 0.1f);
            Stones(b, path.ToString(), 0.27f, 0.105f, one, other, edge);
            Stones(b, "M0,0 L0,0.01", 1, 0.17f, Color(t, "heart", "#F0C060"), other, edge);
        }) { Stone = r };
    }

    /// <summary>A whirl in which the wind has turned the leaves, until it went on.</summary>
    public static Flat Leafwhirl(Traits t)
    {
        var r = t.Size("radius", 2.3f);
        return new(2 * r + 1, (2 * r + 1) * Flat.Slant, b =>
        {
            SKColor[] colors = [Color(t, "leaf", "#D8482E"), Color(t, "leaf2", "#F08A3C"), Color(t, "leaf3", "#F8C050")];
            b.Canvas.Scale(1, Flat.Slant);
            b.Spot(0, 0, r, r, FlatBrush.Toned(colors[0], 0.4f).WithAlpha((byte)t.Number("depth", 50)), 0.1f);
            // Three arms start a third of a turn apart, and each winds on through 0.62 of a turn
            // on its way out.
            for (var arm = 0; arm < 3; arm++)
                for (var i = 0; i < 74; i++)
                {
                    // The scatter grows with the distance, from 0.12 to either side at the middle
                    // to nearly 0.42 at the rim. The Flat's margin of 0.5 leaves room for that.
                    float along = i / 74f, off = b.Between(-0.3f, 0.3f) * (0.4f + along);
                    var (x, y) = FlatBrush.Round(arm / 3f + along * 0.62f, r * (0.08f + 0.92f * along) + off);
                    // Leaves shrink from 1.1 to about 0.8 of their drawn size towards the rim. The
                    // index relies on Chance staying below 1.
                    Drifts.Leaf(b, x, y, b.Between(0.11f, 0.17f) * (1.1f - 0.3f * along), FlatBrush.Toned(colors[(int)(b.Chance() * 3)], b.Between(0.9f, 1.08f)));
                }
        });
    }

    /// <summary>Ramah: a picture of coloured sand, at whose rim the wind already takes its part.</summary>
    public static Flat Sandpicture(Traits t)
    {
        var r = t.Size("radius", 1.9f);
        return new(2 * r + 1, (2 * r + 1) * Flat.Slant, b =>
        {
            SKColor[] colors = [Color(t, "one", "#C8442E"), Color(t, "two", "#3F8FB0"), Color(t, "three", "#F2B83C"), Color(t, "four", "#4E9A6A"), Color(t, "five", "#FFF8EA")];
            b.Canvas.Scale(1, Flat.Slant);
            using var disc = new SKPath();
            disc.AddCircle(0, 0, r);
            b.Fill(disc, colors[4]);
            // Distance and size are given as parts of the radius, and turned as part of the gap
            // between two grains.
            void ring(float at, float size, int count, SKColor color, float turned, bool pointed)
            {
                for (var i = 0; i < count; i++)
                {
                    b.Canvas.Save();
                    // With 12 grains and turned at 0.5 the first stands at 15 degrees, midway
                    // between two grains of an unturned ring.
                    b.Canvas.RotateDegrees((i + turned) * 360f / count);
                    // The move follows the rotation, so it always leads outwards from the middle.
                    b.Canvas.Translate(0, -r * at);
                    using var grain = new SKPath();
                    var s = r * size;
                    if (pointed)
                    {
                        grain.MoveTo(0, -s);
                        grain.QuadTo(s * 0.8f, 0, 0, s);
                        grain.QuadTo(-s * 0.8f, 0, 0, -s);
                    }
                    else grain.AddCircle(0, 0, s * 0.6f);
                    b.Fill(grain, color);
                    b.Canvas.Restore();
                }
            }
            // The discs go from large to small, each covering the middle of the one before, so
            // only bands stay visible. 0.97 followed by 0.84 leaves a band 0.13 r wide.
            foreach (var (radius, color) in ((float, SKColor)[])[(0.97f, colors[1]), (0.84f, colors[4]), (0.6f, colors[2]), (0.55f, colors[4]), (0.3f, colors[0]), (0.25f, colors[2])])
            {
                using var round = new SKPath();
                round.AddCircle(0, 0, r * radius);
                b.Fill(round, color);
            }
            // These rings sit in the bands just made; 0.905 is midway between 0.97 and 0.84.
            ring(0.905f, 0.05f, 28, colors[2], 0, false);
            ring(0.71f, 0.12f, 12, colors[0], 0, true);
            ring(0.71f, 0.1f, 12, colors[3], 0.5f, true);
            ring(0.42f, 0.12f, 8, colors[1], 0, true);
            ring(0.42f, 0.08f, 8, colors[0], 0.5f, true);
            ring(0.12f, 0.12f, 6, colors[4], 0, true);
            // Grains that have begun to travel.
            for (var i = 0; i < 70; i++)
            {
                // Grains leave only within about a quarter of the rim. The product of two chances
                // is mostly small, so they crowd near the edge and few come far.
                var (x, y) = FlatBrush.Round(b.Between(0.1f, 0.34f), r + 0.7f * b.Chance() * b.Chance());
                using var grain = new SKPath();
                grain.AddCircle(x, y, b.Between(0.02f, 0.045f));
                b.Fill(grain, colors[(int)(b.Chance() * 5)].WithAlpha(200));
            }
        }) { Grain = 0.5f, Stone = r };
    }

    /// <summary>Solmarea: somebody large passes below the waves.</summary>
    public static Flat Whale(Traits t) => new(7, 3.6f, b =>
    {
        SKColor dark = Color(t, "color", "#0E5A86"), foam = Color(t, "foam", "#F4FFFF");
        b.Canvas.RotateDegrees(-9);
        using var whale = SKPath.ParseSvgPathData("M2.7,0.1 C2.6,-0.6 1.6,-0.85 0.5,-0.7 C-0.7,-0.55 -1.5,-0.2 -2.2,-0.12 C-2.6,-0.4 -2.9,-0.85 -3.2,-0.9 C-3.15,-0.5 -2.95,-0.2 -2.8,0.05 C-3.0,0.3 -3.2,0.7 -3.15,0.95 C-2.8,0.9 -2.5,0.5 -2.2,0.2 C-1.5,0.35 -0.7,0.75 0.5,0.85 C1.6,0.9 2.6,0.75 2.7,0.1 Z M0.9,0.7 C0.7,1.2 0.2,1.5 -0.2,1.5 C-0.1,1.2 0.1,0.9 0.3,0.7 Z M0.9,-0.6 C0.7,-1.1 0.2,-1.4 -0.2,-1.4 C-0.1,-1.1 0.1,-0.8 0.3,-0.6 Z");
        // The body is drawn straight on the canvas because it needs a paint of its own: the blur
        // softens its outline as water would.
        using (var soft = new SKPaint { Color = dark.WithAlpha(130), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.07f) }) b.Canvas.DrawPath(whale, soft);
        using var back = SKPath.ParseSvgPathData("M2.3,0.05 C1.4,-0.3 0.2,-0.2 -1.6,0.05 C0.0,0.25 1.4,0.35 2.3,0.05 Z");
        b.Fill(back, FlatBrush.Toned(dark, 0.7f).WithAlpha(80));
        for (var i = 0; i < 3; i++)
        {
            using var wave = new SKPath();
            // Each arc is larger than the last by 0.3 at either side and also fainter, with alpha
            // going from 190 to 145 to 100.
            wave.AddArc(new SKRect(1.2f - i * 0.3f, -0.42f - i * 0.2f, 2.1f + i * 0.3f, 0.28f + i * 0.2f), 200 + i * 12, 130 - i * 10);
            b.Line(wave, foam.WithAlpha((byte)(190 - i * 45)), 0.06f);
        }
    });

    /// <summary>Flowers of frost, as on a window.</summary>
    public static Flat Frostfern(Traits t)
    {
        var r = t.Size("radius", 2.4f);
        return new(2 * r + 0.4f, (2 * r + 0.4f) * Flat.Slant, b =>
        {
            SKColor ice = Color(t, "color", "#FFFFFF"), deep = Color(t, "deep", "#7EA6DC");
            b.Canvas.Scale(1, Flat.Slant);
            b.Spot(0, 0, r, r, deep.WithAlpha((byte)t.Number("depth", 80)), 0.35f);
            for (var arm = 0; arm < 6; arm++)
            {
                b.Canvas.Save();
                b.Canvas.RotateDegrees(arm * 60 + b.Between(-6, 6));
                // The bend grows with the square of the distance, so an arm leaves the middle
                // straight and curves towards its tip.
                var bend = b.Between(-0.16f, 0.16f) * r;
                (float X, float Y) at(float along) => (bend * along * along * 1.4f, -r * 0.95f * along);
                using var stem = new SKPath();
                stem.MoveTo(0, 0);
                for (var i = 1; i <= 16; i++) stem.LineTo(at(i / 16f).X, at(i / 16f).Y);
                b.Line(stem, ice.WithAlpha(230), r * 0.034f);
                // Root and tip stay free of twigs.
                for (var i = 2; i < 15; i++)
                    for (var side = -1; side <= 1; side += 2)
                    {
                        var (x, y) = at(i / 16f);
                        // The sine makes twigs longest halfway along the arm, about 0.34 r, and
                        // only some 0.13 r at the first pair.
                        var length = r * 0.34f * MathF.Sin(i / 16f * MathF.PI) * b.Between(0.8f, 1.1f);
                        using var twig = new SKPath();
                        twig.MoveTo(x, y);
                        twig.QuadTo(x + side * length * 0.7f, y - length * 0.3f, x + side * length, y - length * 0.95f);
                        b.Line(twig, ice.WithAlpha(200), r * 0.02f);
                    }
                b.Canvas.Restore();
            }
        });
    }

    /// <summary>Fields as one sees them from a hill: strips in the colours of what grows there, with hedges between them.</summary>
    public static Flat Farmland(Traits t) => new(8.4f, 3.8f, b =>
    {
        SKColor[] colors = [Color(t, "one", "#E8D06A"), Color(t, "two", "#A8CC5A"), Color(t, "three", "#C89A60"), Color(t, "four", "#6FB050"), Color(t, "five", "#F0E08C")];
        SKColor hedge = Color(t, "hedge", "#3F7A3A");
        // The fields are worked out as upright boxes, and the skew turns all of them into slanting
        // strips.
        b.Canvas.Skew(-0.28f, 0.05f);
        var x = -2.5f;
        for (var column = 0; x < 2.2f; column++)
        {
            var wide = b.Between(0.9f, 1.5f);
            float y = -1.5f + b.Between(0, 0.4f), low = 1.1f + b.Between(0, 0.4f);
            // A field begins only where more than 0.5 is left, so none becomes a sliver. With low
            // at 1.3 and y at 0.9 the column ends.
            while (y < low - 0.5f)
            {
                var high = MathF.Min(b.Between(0.7f, 1.3f), low - y);
                var color = colors[(int)(b.Chance() * 5)];
                using var field = new SKPath();
                // The 0.06 taken off at the right and below leaves a gap for the hedge.
                field.AddRoundRect(new SKRect(x, y, x + wide - 0.06f, y + high - 0.06f), 0.14f, 0.14f);
                // The hedge is drawn before the field, whose fill hides the inner half of the
                // line.
                b.Line(field, hedge.WithAlpha(200), 0.1f);
                b.Fill(field, color);
                b.Canvas.Save();
                b.Canvas.ClipPath(field, antialias: true);
                var upright = b.Chance() < 0.5f;
                // Twelve rows are enough for the largest field: 11 steps of 0.14 reach 1.54
                // across, and 11 of 0.13 reach 1.43 down. The clip drops the rest.
                for (var i = 0; i < 12; i++)
                {
                    using var row = new SKPath();
                    if (upright) { row.MoveTo(x + i * 0.14f, y); row.LineTo(x + i * 0.14f, y + high); }
                    else { row.MoveTo(x, y + i * 0.13f); row.LineTo(x + wide, y + i * 0.13f); }
                    b.Line(row, FlatBrush.Toned(color, 0.84f), 0.045f);
                }
                b.Canvas.Restore();
                y += high;
            }
            x += wide;
        }
    });
}
