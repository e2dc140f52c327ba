/*
 * Draws the floors of battles with SkiaSharp from discs, lines and curves, each floor picked by
 * name from a table. Exists tells whether a name is known; Lay puts the perspective on the canvas,
 * calls the drawing with the colours and a Random made from the seed, and then restores the
 * canvas. The drawings work in flat coordinates in which y grows towards the viewer, and they
 * paint from the bottom up, so later shapes hide the ends of earlier ones. Small helpers turn
 * angles into points and build the outlines, petals and cracks that recur. No state is kept
 * between calls, but within a drawing the order of the draws from chance decides the picture.
 * Serpent stands apart: it is called directly, without Lay, and fills a tile that repeats.
 */
using SkiaSharp;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Stages;

/// <summary>
/// The one large thing on which a battle is fought: a stump, a frozen pond, a mosaic. It is drawn as seen from above, in a circle of
/// radius 500 around 0, 0 whose lower edge is next to the viewer, and laid on the ground in perspective.
/// </summary>
static class Floors
{
    /// <summary>
    /// Changing this alone tears the drawings apart, as many of them mix it with plain numbers of
    /// the same scale, such as the 420 of the compass or the whole outline of the leaf.
    /// </summary>
    const float R = 500;

    /// <summary>What is so many times as tall looks as if it stood.</summary>
    const float Upright = 2.2f;

    /// <summary>
    /// One signature for every entry, so a drawing takes the Random even if it draws nothing from
    /// it. The drawings index the colours without a check, and how many they need differs: the seal
    /// reads two, the rosette four. Too short an array fails in the middle of the drawing.
    /// </summary>
    static readonly Dictionary<string, Action<Brush, SKColor[], Random>> kinds = new()
    {
        ["plaza"] = Plaza, ["wreath"] = Wreath, ["bones"] = Bones, ["stump"] = Stump, ["compass"] = Compass, ["clock"] = Clock, ["rosette"] = Rosette,
        ["pond"] = Pond, ["flake"] = Flake, ["umbrella"] = Umbrella, ["gear"] = Gear, ["leaf"] = Leaf, ["spiral"] = Spiral, ["carpet"] = Carpet,
        ["pad"] = Pad, ["octopus"] = Octopus, ["frame"] = Frame, ["seal"] = Seal, ["puddle"] = Puddle, ["shell"] = Shell, ["chart"] = Chart,
        ["starfish"] = Starfish, ["turtle"] = Turtle, ["foot"] = Foot,
    };

    /// <summary>
    /// Meant to be asked before Lay, whose lookup throws on an unknown name. Names are compared
    /// exactly, upper and lower case included.
    /// </summary>
    public static bool Exists(string kind) => kinds.ContainsKey(kind);

    /// <summary>Lays it where both sides meet, at x of the backdrop.</summary>
    public static void Lay(Brush b, string kind, SKColor[] colors, float x, int seed)
    {
        // A look from high above, as the actors hardly grow towards the viewer.
        const float vanishing = -300, far = 1900, high = 940, middle = 600, wide = 1.13f, deep = 0.92f;
        // A point u, v gets the divisor w = 1 + v / far and lands at x + u / w, vanishing + high /
        // w. The x in both the skew and the shift keeps the middle line upright at x, and a
        // growing v climbs towards the horizon at y = -300 without reaching it. With the two steps
        // below, the near edge of the circle (v = 140) comes to y = 575, its centre (v = 600) to
        // 414 and its far edge (v = 1060) to 303.
        var lay = new SKMatrix(1, x / far, x, 0, vanishing / far, vanishing + high, 0, 1 / far, 1);
        b.Canvas.Save();
        b.Canvas.Concat(lay);
        // The call made last acts first on a point: it is scaled around the centre of the floor,
        // then moved 600 away from the viewer, then put in perspective.
        b.Canvas.Translate(0, middle);
        // The minus turns y around: in the matrix a larger v lies farther away, while in the
        // drawings a larger y lies nearer to the viewer. Without it the floors would be mirrored
        // and their thickness would show at the back.
        b.Canvas.Scale(wide, -deep);
        // A new Random for each call, so the same seed scatters the same stones, flowers and
        // cracks. An additional draw from chance in a drawing changes whatever is drawn from it
        // afterwards.
        kinds[kind](b, colors, new Random(seed));
        // Also takes back what a drawing leaves on the canvas: Bones, Turtle and Foot shift and
        // scale it without a Save of their own and rely on this.
        b.Canvas.Restore();
    }

    /// <summary>
    /// Light and Deep derive the tints of a floor from its few given colours, so that highlights
    /// and shadows follow when the colours change. Deep goes towards Brush.Night instead of black.
    /// </summary>
    static SKColor Light(SKColor color, float much) => Brush.Mix(color, SKColors.White, much);
    static SKColor Deep(SKColor color, float much) => Brush.Mix(color, Brush.Night, much);
    static SKPath Disk(float radius) => Brush.Oval(0, 0, radius, radius);

    /// <summary>
    /// Angles are counted in whole turns, from 0 at the right and, as y points to the viewer,
    /// clockwise in the picture: 0.25 is next to the viewer, 0.5 left, 0.75 at the back. Values
    /// below 0 or above 1 simply go round again, which Pad and Starfish make use of.
    /// </summary>
    static SKPoint At(float turns, float radius)
    {
        var (sin, cos) = MathF.SinCos(turns * MathF.Tau);
        return new(radius * cos, radius * sin);
    }

    /// <summary>A round outline that waves a little.</summary>
    static SKPath Round(float radius, float wave, float phase, int bumps = 5)
    {
        // The outline closes without a step because both waves go round a whole number of times,
        // bumps and bumps * 2 + 1; that is why bumps is an int. Their shares, 0.6 and 0.4, add up
        // to 1, so the radius stays within radius * (1 - wave) and radius * (1 + wave): 485 to 515
        // for the bark of the stump.
        var path = new SKPath();
        for (var i = 0; i <= 180; i++)
        {
            var turn = i / 180f;
            var p = At(turn, radius * (1 + wave * (MathF.Sin(turn * MathF.Tau * bumps + phase) * 0.6f + MathF.Sin(turn * MathF.Tau * (bumps * 2 + 1) + phase * 3) * 0.4f)));
            if (i == 0) path.MoveTo(p);
            else path.LineTo(p);
        }
        path.Close();
        return path;
    }

    /// <summary>
    /// A pointed petal along one direction, from one radius to another. The half width is in turns
    /// and places the control points, at 62 % of the length, so the petal is broadest beyond its
    /// middle. A quadratic curve goes only half of the way towards its control point, so the petal
    /// becomes about half as wide as the two points are apart. With from = 0 it starts at the
    /// centre, as the flowers on the pad and the frame do.
    /// </summary>
    static SKPath Petal(float turn, float from, float to, float half)
    {
        var path = new SKPath();
        SKPoint a = At(turn, from), tip = At(turn, to), left = At(turn - half, from + (to - from) * 0.62f), right = At(turn + half, from + (to - from) * 0.62f);
        path.MoveTo(a);
        path.QuadTo(left, tip);
        path.QuadTo(right, a);
        path.Close();
        return path;
    }

    /// <summary>
    /// Takes x and y in turn, so the count must be even and at least two; an odd count runs past
    /// the end of the array. The path stays open, as it is meant for strokes.
    /// </summary>
    static SKPath Line(params float[] points)
    {
        var path = new SKPath();
        path.MoveTo(points[0], points[1]);
        for (var i = 2; i < points.Length; i += 2) path.LineTo(points[i], points[i + 1]);
        return path;
    }

    /// <summary>Its thickness, seen at the edge next to the viewer.</summary>
    static void Edge(Brush b, SKPath path, SKColor color, float thick)
    {
        // Must be called before the face of the thing is filled: both copies are whole shapes
        // moved towards the viewer, and only the strip that the face leaves uncovered looks like a
        // side.
        b.Canvas.Save();
        // The shadow lies 14 further out than the side, so going back by 14 below leaves a shift
        // of just thick. For the stump, with 64, the shadow is at 78 and the bark at 64.
        b.Canvas.Translate(0, thick + 14);
        b.Fill(path, Brush.Night.WithAlpha(70));
        b.Canvas.Translate(0, -14);
        b.Fill(path, color, Deep(color, 0.3f));
        b.Canvas.Restore();
    }

    /// <summary>The dancing floor of a village: rings of cobbles around a sun of paler ones.</summary>
    static void Plaza(Brush b, SKColor[] c, Random chance)
    {
        b.Fill(Disk(R + 14), Deep(c[1], 0.35f));
        for (var ring = 0; ring < 11; ring++)
        {
            // Eleven rings, from 478 down to 58. They are 42 apart and a stone is 36 deep, which
            // leaves a joint of 6.
            float r = R - 22 - ring * 42;
            // One stone for each 62 of the circumference, against a length of 54: 48 stones in the
            // outermost ring. At r = 58 only 5 would fit by this sum, so the minimum of 6 takes
            // over.
            var count = Math.Max(6, (int)(r * MathF.Tau / 62));
            for (var i = 0; i < count; i++)
            {
                // Odd rings are turned by half a stone, so that joints do not run on from ring to
                // ring. The bracketing counts: ring % 2 is taken first, then halved.
                var turn = (i + ring % 2 * 0.5f) / count;
                var p = At(turn, r);
                // Eight rays grow narrower outwards.
                var ray = MathF.Abs(turn * 8 - MathF.Round(turn * 8)) < 0.36f - r * 0.00062f;
                // The outermost ring has a colour of its own, the two innermost (r of 100 and 58)
                // form the sun, and the rays run through the rings between 142 and 394. The limit
                // for a ray is in eighths of a turn and falls from 0.27 to 0.12 on that way, so
                // the rays narrow as an angle. The && binds before the ||, so the sun needs no
                // ray.
                var tone = ring == 0 ? c[2] : r < 130 || r < 400 && ray ? c[3] : c[0];
                tone = Brush.Mix(tone, c[1], 0.32f * (float)chance.NextDouble());
                b.Canvas.Save();
                b.Canvas.Translate(p.X, p.Y);
                // From here x points outwards and y along the ring, so 36 is the depth of a stone
                // and 54 its length. The paler top is 3 and 5 smaller than the stone below it,
                // which leaves a dark rim on two sides.
                b.Canvas.RotateRadians(turn * MathF.Tau);
                b.Fill(Brush.Box(-18, -27, 36, 54, 11), Deep(tone, 0.22f));
                b.Fill(Brush.Box(-18, -27, 33, 49, 11), tone);
                b.Canvas.Restore();
            }
        }
    }

    /// <summary>A mown circle with a wreath of flowers around it.</summary>
    static void Wreath(Brush b, SKColor[] c, Random chance)
    {
        b.Fill(Round(R + 30, 0.02f, 1), Deep(c[0], 0.25f).WithAlpha(150));
        b.Canvas.Save();
        // The mown stripes are plain boxes over the whole square; this clip makes them round. It
        // is lifted again before the flowers, which lie between 444 and 540 and would be cut off
        // at 450.
        b.Canvas.ClipPath(Disk(R - 50), SKClipOperation.Intersect, true);
        // One wider than their distance of 125, so that no seam shows between two stripes.
        for (var i = 0; i < 8; i++) b.Fill(Brush.Box(-R + i * 125, -R, 126, 2 * R), i % 2 == 0 ? c[0] : Light(c[0], 0.2f));
        b.Canvas.Restore();
        // Those next to the viewer come last.
        var places = Enumerable.Range(0, 620).Select(_ => At((float)chance.NextDouble(), R - 56 + 96 * (float)chance.NextDouble())).OrderBy(p => p.Y).ToList();
        foreach (var p in places)
        {
            // Atan2 gives -0.5 to 0.5 of a turn; adding 1 and taking the remainder brings it to 0
            // to 1, as a negative value would lead to a negative index below.
            var turn = (MathF.Atan2(p.Y, p.X) / MathF.Tau + 1) % 1;
            var size = 10 + 9 * (float)chance.NextDouble();
            // Colours follow each other around.
            var petals = c[1 + (int)(turn * 12 + chance.NextDouble() * 0.7) % (c.Length - 1)];
            b.Canvas.Save();
            b.Canvas.Translate(p.X, p.Y);
            // The perspective presses a circle at the near edge down to about 0.38 of its width;
            // stretched by 2.2 it appears at about 0.83, so the flower seems to face the viewer.
            // At the far edge it comes to about 0.57.
            b.Canvas.Scale(1, Upright);
            b.Fill(Brush.Oval(2, 7, size * 1.1f, size * 0.9f), Deep(c[0], 0.5f));
            for (var petal = 0; petal < 5; petal++)
            {
                var q = At(petal / 5f + turn, size * 0.62f);
                b.Fill(Brush.Oval(q.X, q.Y, size * 0.55f, size * 0.55f), petals);
            }
            b.Fill(Brush.Oval(0, 0, size * 0.36f, size * 0.36f), new SKColor(0xFF, 0xD0, 0x50));
            b.Canvas.Restore();
        }
    }

    /// <summary>What has swum here when this was a sea.</summary>
    static void Bones(Brush b, SKColor[] c, Random chance)
    {
        b.Canvas.Translate(12, 0);
        // The skeleton is drawn wider than the circle, from -520 at the snout to 486 at the fins.
        // Scaled and shifted it reaches from about -472 to 464.
        b.Canvas.Scale(0.93f, 1);
        b.Fill(Brush.Oval(0, 0, R * 1.02f, R * 0.86f), Brush.Mix(c[1], c[0], 0.2f).WithAlpha(110));
        // Draws a bone in three strokes along the same path: a shadow moved aside, the bone itself
        // and a narrower light on its upper side. The shift for the light is taken back by its
        // opposite at the end, so the two must be changed together, or each bone would push the
        // next ones away.
        void Bone(SKPath path, float thick)
        {
            b.Canvas.Save();
            b.Canvas.Translate(7, 13);
            b.Stroke(path, c[1], thick + 3);
            b.Canvas.Restore();
            b.Stroke(path, Brush.Mix(c[0], c[1], 0.25f), thick);
            b.Canvas.Translate(-2, -thick * 0.16f);
            b.Stroke(path, Light(c[0], 0.25f), thick * 0.5f);
            b.Canvas.Translate(2, thick * 0.16f);
        }
        using (var spine = new SKPath())
        {
            spine.MoveTo(-240, 0);
            spine.CubicTo(-80, -46, 160, 40, 360, 0);
            Bone(spine, 26);
        }
        for (var i = 0; i < 11; i++)
        {
            // Half a sine wave, entered late and left early, gives the chest its shape: the ribs
            // reach 128 at the first, 270 in the middle and 106 at the last.
            float x = -190 + i * 46, tall = 270 * MathF.Sin((i + 2.2f) / 14 * MathF.PI);
            foreach (var side in (float[])[-1, 1])
            {
                using var rib = new SKPath();
                rib.MoveTo(x, side * 8);
                rib.QuadTo(x + 14, side * tall * 0.7f, x + 70, side * tall);
                Bone(rib, 17);
            }
        }
        foreach (var side in (float[])[-1, 1])
            for (var i = 0; i < 3; i++)
            {
                using var fin = Line(360, 0, 486 - i * 30, side * (230 - i * 74));
                Bone(fin, 17);
            }
        // The skull: tall, as one sees it flat, with teeth.
        using var skull = new SKPath();
        // One outline for both jaws. It runs along the upper teeth from front to back, through the
        // corner of the mouth at -310, 20, and then along the lower teeth from back to front;
        // hence the second loop counts down. In the same direction the outline would cross itself.
        // The skull is filled after the bones and covers the front end of the spine.
        skull.MoveTo(-200, -190);
        skull.CubicTo(-330, -290, -450, -220, -520, -60);
        for (var tooth = 0; tooth < 4; tooth++)
        {
            skull.LineTo(-494 + tooth * 42, 44 - tooth * 6);
            skull.LineTo(-480 + tooth * 42, -30 + tooth * 6);
        }
        skull.LineTo(-310, 20);
        for (var tooth = 3; tooth >= 0; tooth--)
        {
            skull.LineTo(-470 + tooth * 42, 90 + tooth * -8);
            skull.LineTo(-486 + tooth * 42, 150 - tooth * 8);
        }
        skull.CubicTo(-430, 260, -300, 270, -200, 190);
        skull.QuadTo(-150, 0, -200, -190);
        skull.Close();
        b.Canvas.Save();
        b.Canvas.Translate(8, 20);
        b.Fill(skull, c[1]);
        b.Canvas.Restore();
        b.Fill(skull, Light(c[0], 0.25f), Brush.Mix(c[0], c[1], 0.2f));
        b.Fill(Brush.Oval(-330, -110, 46, 62), c[1], Deep(c[1], 0.3f));
    }

    /// <summary>One bend of a backbone that goes on and on; so wide, its picture begins again. The lower half goes on where the upper one ends.</summary>
    public static void Serpent(Brush b, SKColor[] c, bool above)
    {
        const int others = 8, below = 30;
        // Only for the lower half: leaves out a strip 8 wide at the right edge, from 30 downwards,
        // so that nothing is painted there. The clip stands outside the Save below and therefore
        // still holds when the method returns.
        if (!above) b.Canvas.ClipRect(new SKRect(b.Width - others, below, b.Width, b.Height), SKClipOperation.Difference);
        const int ribs = 11;
        // The middle line lies on the lower edge of the upper half and on the upper edge of the
        // lower one. Each picture thus shows one side of the same bend, and the two fit when they
        // are put below each other.
        float wide = b.Width, middle = above ? b.Height : 0;
        // Gives the point at a share of the width along the backbone and at a distance aside of
        // it; a negative one leads away from the viewer. The height repeats with each whole turn,
        // so what leaves at the right comes in at the left. The square term bends both rows of
        // ribs the same way, by 12.5 at a distance of 56.
        SKPoint On(float turn, float aside)
        {
            // Ribs stand across the bend, shorter away from the viewer.
            float slope = 0.62f * MathF.Cos(turn * MathF.Tau), y = 27 * MathF.Sin(turn * MathF.Tau);
            return new(turn * wide - slope * aside + 0.004f * aside * aside, middle + y + aside * (aside < 0 ? 0.84f : 1));
        }
        // First the shadows of the whole backbone, then the bones. In a single pass the shadow of
        // a rib would fall on the bone drawn before it.
        for (var pass = 0; pass < 2; pass++)
        {
            b.Canvas.Save();
            if (pass == 0) b.Canvas.Translate(3, 7);
            // Starts three ribs before the picture and ends three after it. Eleven ribs make up a
            // width, so rib i + 11 is rib i one width further on, and whatever leans over an edge
            // is there on the other side as well.
            for (var i = -3; i <= ribs + 3; i++)
            {
                // None runs through the edge, where another picture of the sheet begins.
                var turn = i / (float)ribs - 0.016f;
                foreach (var side in (float[])[-1, 1])
                {
                    using var rib = new SKPath();
                    rib.MoveTo(On(turn, 0));
                    rib.QuadTo(On(turn - 0.012f, side * 34), On(turn + 0.03f, side * 56));
                    b.Stroke(rib, pass == 0 ? c[1].WithAlpha(150) : Brush.Mix(c[0], c[1], 0.22f), 7);
                    if (pass == 1) b.Stroke(rib, Light(c[0], 0.2f), 3);
                }
                var joint = On(turn, 0);
                b.Fill(Brush.Oval(joint.X, joint.Y, 19, 13), pass == 0 ? c[1].WithAlpha(150) : c[0], pass == 0 ? c[1].WithAlpha(150) : Brush.Mix(c[0], c[1], 0.4f));
                if (pass == 1) b.Fill(Brush.Oval(joint.X - 2, joint.Y - 4, 11, 5), Light(c[0], 0.4f));
            }
            b.Canvas.Restore();
        }
    }

    /// <summary>So old a tree that one can dance on what is left of it.</summary>
    static void Stump(Brush b, SKColor[] c, Random chance)
    {
        using var bark = Round(R, 0.03f, 2, 9);
        Edge(b, bark, c[2], 64);
        b.Fill(bark, Light(c[2], 0.1f));
        for (var ring = 0; ring < 15; ring++)
        {
            // Runs from 474 to about 41. The power of 0.9 makes the rings a little wider towards
            // the heart: 28 between the first two, 36 between the last two. Each ring is filled
            // over the one before, so the order must go inwards.
            var r = (R - 26) * MathF.Pow(1 - ring / 15f, 0.9f);
            b.Canvas.Save();
            // Moves the heart of the tree off the centre, by up to 42 to the right and away from
            // the viewer.
            b.Canvas.Translate(ring * 3, -ring * 3);
            // The wave shrinks with the radius, so the outer rings follow the uneven bark and the
            // inner ones become nearly round. The phase moves on only slightly, as neighbouring
            // rings would otherwise run into each other.
            using var year = Round(r, 0.03f * r / R + 0.006f, 2 + ring * 0.15f, 5);
            b.Fill(year, ring % 2 == 0 ? c[0] : Brush.Mix(c[0], c[1], 0.34f + 0.3f * (float)chance.NextDouble()));
            b.Stroke(year, c[1].WithAlpha(170), 5);
            b.Canvas.Restore();
        }
        foreach (var turn in (float[])[0.07f, 0.31f, 0.56f, 0.83f])
        {
            // A crack is a thin wedge: 0.024 of a turn wide at the rim, with its tip at a chance
            // depth between 130 and 280 from the centre.
            SKPoint left = At(turn - 0.012f, R - 24), tip = At(turn + 0.01f, 130 + 150 * (float)chance.NextDouble()), right = At(turn + 0.012f, R - 24);
            using var crack = Brush.Shape(left.X, left.Y, tip.X, tip.Y, right.X, right.Y);
            b.Fill(crack, Brush.Mix(c[1], c[2], 0.5f));
        }
    }

    /// <summary>
    /// A wind rose, slightly transparent at its base so that the ground shows through. The two
    /// layers of points are drawn shorter one first, as the long points have to lie on top.
    /// </summary>
    static void Compass(Brush b, SKColor[] c, Random chance)
    {
        b.Fill(Disk(R), c[0].WithAlpha(215));
        b.Stroke(Disk(R - 12), c[2].WithAlpha(230), 18);
        b.Stroke(Disk(R - 70), c[2].WithAlpha(200), 7);
        for (var i = 0; i < 32; i++)
        {
            SKPoint from = At(i / 32f, R - 66), to = At(i / 32f, R - (i % 2 == 0 ? 26 : 44));
            using var mark = Line(from.X, from.Y, to.X, to.Y);
            b.Stroke(mark, c[2].WithAlpha(220), 7);
        }
        for (var layer = 0; layer < 2; layer++)
            for (var i = 0; i < 4; i++)
            {
                // The lower layer stands on the diagonals, an eighth of a turn from the upper one.
                // That eighth is also the distance of the side corners at radius 92, so
                // neighbouring points of a layer meet there without a gap.
                var turn = i / 4f + (layer == 0 ? 0.125f : 0);
                SKPoint tip = At(turn, layer == 0 ? 300 : 420), left = At(turn - 0.125f, 92), right = At(turn + 0.125f, 92);
                // Each point is split along its middle into a dark and a light half, which makes
                // the flat star look folded.
                using var dark = Brush.Shape(0, 0, left.X, left.Y, tip.X, tip.Y);
                using var light = Brush.Shape(0, 0, right.X, right.Y, tip.X, tip.Y);
                b.Fill(dark, layer == 0 ? c[2] : c[1]);
                b.Fill(light, layer == 0 ? Light(c[0], 0.3f) : Light(c[1], 0.45f));
            }
        b.Fill(Disk(44), c[2]);
        b.Fill(Disk(30), Brush.Gold);
    }

    /// <summary>A dial in the floor whose hands have stopped.</summary>
    static void Clock(Brush b, SKColor[] c, Random chance)
    {
        b.Fill(Disk(R), c[1]);
        b.Fill(Disk(R - 22), c[0]);
        b.Fill(Disk(R - 130), Light(c[0], 0.2f));
        b.Stroke(Disk(R - 130), c[1], 12);
        for (var i = 0; i < 12; i++)
        {
            SKPoint from = At(i / 12f, R - 112), to = At(i / 12f, R - 44);
            using var mark = Line(from.X, from.Y, to.X, to.Y);
            // Three of the twelve marks lie between one quarter and the next; the quarters are
            // those divisible by 3 and get the other colour and nearly twice the width. Mark 0 is
            // at the right, so the top of the dial is mark 9.
            b.Stroke(mark, i % 3 == 0 ? c[2] : c[1], i % 3 == 0 ? 40 : 22);
        }
        for (var i = 0; i < 8; i++) b.Fill(Petal(i / 8f, 60, 320, 0.05f), i % 2 == 0 ? Brush.Mix(c[0], c[1], 0.4f) : Brush.Mix(c[0], c[2], 0.5f));
        // Turns start at the right and not at the top of the dial: the long hand at 0.87 is 0.12
        // of a turn past the top, about where seven minutes would be.
        foreach (var (turn, length, thick) in ((float, float, float)[])[(0.56f, 250, 30), (0.87f, 350, 20)])
        {
            var tip = At(turn, length);
            using var hand = Line(0, 0, tip.X, tip.Y);
            b.Stroke(hand, Deep(c[1], 0.45f), thick);
        }
        b.Fill(Disk(40), Deep(c[1], 0.45f));
        Cracks(b, Deep(c[1], 0.4f).WithAlpha(150), 4, chance, 7);
    }

    /// <summary>
    /// Lets cracks run inwards from radius 480 in random steps, with short branches. Used by Clock
    /// and Pond, which call it after what is to look cracked. A count of zero draws nothing.
    /// </summary>
    static void Cracks(Brush b, SKColor color, int count, Random chance, float thick)
    {
        for (var i = 0; i < count; i++)
        {
            // Divides the circle into as many sectors as there are cracks and starts each in the
            // first 70 % of its own, so that no two begin at the same place.
            float turn = (i + 0.7f * (float)chance.NextDouble()) / count, r = R - 20;
            var p = At(turn, r);
            using var crack = new SKPath();
            crack.MoveTo(p);
            for (var step = 0; step < 6; step++)
            {
                // Takes off 40 to 73 each time. After six steps the radius is between 240 and 42,
                // so a crack ends before the centre and cannot come out on the other side. More
                // steps would need shorter ones.
                r -= 40 + chance.Next(34);
                turn += 0.05f * (float)(chance.NextDouble() - 0.5);
                p = At(turn, r);
                crack.LineTo(p);
                if (step % 2 == 0)
                {
                    // Next(2) * 2 - 1 is either -1 or 1 and chooses the side. Branches leave at
                    // steps 0, 2 and 4; even the innermost ends no closer than 69 to the centre.
                    var aside = At(turn + (chance.Next(2) * 2 - 1) * 0.05f, r - 46);
                    using var branch = Line(p.X, p.Y, aside.X, aside.Y);
                    b.Stroke(branch, color, thick * 0.6f);
                }
            }
            b.Stroke(crack, color, thick);
        }
    }

    /// <summary>A flower laid of stone: petals, their backs, the heart, and the ground of the ring.</summary>
    static void Rosette(Brush b, SKColor[] c, Random chance)
    {
        const int petals = 14;
        var joint = Deep(c[3], 0.3f);
        b.Fill(Disk(R + 6), joint);
        b.Fill(Disk(R - 4), c[2]);
        b.Fill(Disk(R - 34), c[3]);
        // The longer petals come first and the shorter row on top, turned by half a petal so that
        // its tips lie above the gaps. The heart is filled afterwards and covers the inner ends,
        // which start at 90.
        for (var row = 0; row < 2; row++)
            for (var i = 0; i < petals; i++)
            {
                using var petal = Petal((i + row * 0.5f) / petals, 90, row == 0 ? 455 : 390, 0.068f);
                b.Fill(petal, row == 0 ? c[1] : c[0]);
                b.Stroke(petal, joint.WithAlpha(190), 6);
                var (from, to) = (At((i + row * 0.5f) / petals, 190), At((i + row * 0.5f) / petals, row == 0 ? 430 : 330));
                using var rib = Line(from.X, from.Y, to.X, to.Y);
                b.Stroke(rib, Brush.Mix(row == 0 ? c[1] : c[0], joint, 0.3f), 5);
            }
        b.Fill(Disk(158), joint);
        b.Fill(Disk(150), c[2]);
        // Seeds lie as in a sunflower.
        for (var i = 4; i < 120; i++)
        {
            // 0.381966 of a turn is the golden angle, with which no seed lies straight behind
            // another. The square root gives each seed the same area, so the density stays even.
            // The last one, 119, is at about 142, and with its own radius of 9 it just fills the
            // heart of 150.
            var p = At(i * 0.381966f, 13 * MathF.Sqrt(i));
            b.Fill(Brush.Oval(p.X, p.Y, 9, 9), i % 2 == 0 ? Light(c[2], 0.3f) : Deep(c[2], 0.3f));
        }
    }

    /// <summary>Ice that one can see through; somebody large lives below it.</summary>
    static void Pond(Brush b, SKColor[] c, Random chance)
    {
        // Bank and ice have the same wave, phase and number of bumps, so that the shores run
        // alongside each other. Change them together.
        using var bank = Round(R + 22, 0.05f, 1.4f, 4);
        using var ice = Round(R, 0.05f, 1.4f, 4);
        b.Canvas.Save();
        b.Canvas.Translate(0, -10);
        b.Fill(bank, Brush.Mix(c[1], c[0], 0.35f));
        b.Canvas.Restore();
        b.Fill(ice, Deep(c[1], 0.12f), c[0]);
        b.Canvas.Save();
        // Keeps the fish, the gleams and the cracks within the shore. Their order is that of their
        // depth: the fish below the ice, the light on it, then the cracks. The outline follows
        // only after the Restore, as the clip would cut off its outer half.
        b.Canvas.ClipPath(ice, SKClipOperation.Intersect, true);
        Fish(b, c[2], c[3]);
        // What the sky leaves on it.
        for (var i = 0; i < 5; i++)
        {
            float x = -520 + i * 240;
            using var gleam = Brush.Shape(x, -R, x + 70 + i % 2 * 50, -R, x - 210 + i % 2 * 50, R, x - 280, R);
            b.Fill(gleam, SKColors.White.WithAlpha(52));
        }
        Cracks(b, SKColors.White.WithAlpha(200), 5, chance, 6);
        b.Canvas.Restore();
        b.Stroke(ice, SKColors.White.WithAlpha(200), 9);
    }

    /// <summary>
    /// The fish below the ice, seen from its side with the head to the left. Tail and fins are
    /// filled before the body, which covers their roots; eye, gill and mouth come last. It has no
    /// clip of its own.
    /// </summary>
    static void Fish(Brush b, SKColor back, SKColor belly)
    {
        using var tail = new SKPath();
        tail.MoveTo(210, 0);
        tail.QuadTo(330, -60, 440, -190);
        tail.QuadTo(400, 0, 440, 170);
        tail.QuadTo(330, 70, 210, 0);
        tail.Close();
        b.Fill(tail, back);
        foreach (var side in (float[])[-1, 1])
        {
            using var fin = new SKPath();
            fin.MoveTo(-110, side * 110);
            fin.QuadTo(-10, side * 290, 130, side * 280);
            fin.QuadTo(70, side * 170, 70, side * 100);
            fin.Close();
            b.Fill(fin, back);
        }
        using var body = new SKPath();
        body.MoveTo(-400, 10);
        body.CubicTo(-300, -210, 60, -190, 280, -16);
        body.CubicTo(80, 190, -290, 210, -400, 10);
        body.Close();
        b.Fill(body, back, belly);
        // Integer division makes the outer rows shorter: Abs(row - 2) / 2 is 1 for rows 0 and 4
        // and 0 for the others, so they have 3, 4, 4, 4 and 3 scales. Odd rows are shifted by 34,
        // nearly half of the distance of 76.
        for (var row = 0; row < 5; row++)
            for (var i = 0; i < 4 - Math.Abs(row - 2) / 2; i++)
            {
                using var scale = new SKPath();
                // Half a circle from its bottom over the left to its top, so the scales bulge
                // towards the head.
                scale.AddArc(SKRect.Create(-130 + i * 76 + row % 2 * 34, -96 + row * 40, 60, 60), 90, 180);
                b.Stroke(scale, belly.WithAlpha(190), 8);
            }
        b.Fill(Brush.Oval(-276, -44, 40, 54), SKColors.White);
        b.Fill(Brush.Oval(-284, -40, 22, 32), Brush.Night);
        using var gill = new SKPath();
        gill.AddArc(SKRect.Create(-270, -90, 90, 190), -70, 140);
        b.Stroke(gill, belly, 12);
        using var mouth = new SKPath();
        mouth.MoveTo(-398, 20);
        mouth.QuadTo(-350, 60, -300, 52);
        b.Stroke(mouth, Deep(back, 0.35f), 10);
    }

    /// <summary>
    /// A snow crystal of six equal arms. An arm is drawn once along x and the canvas is turned by
    /// 60 degrees for the next, so a change to the arm shows six times. The centre disc comes last
    /// and hides where the arms meet.
    /// </summary>
    static void Flake(Brush b, SKColor[] c, Random chance)
    {
        b.Fill(Disk(R), c[1]);
        b.Fill(Disk(R - 20), c[0]);
        b.Stroke(Disk(R - 44), c[1], 7);
        for (var i = 0; i < 6; i++)
        {
            b.Canvas.Save();
            b.Canvas.RotateDegrees(i * 60);
            using (var heart = Petal(0, 40, 200, 0.075f)) b.Fill(heart, c[2].WithAlpha(150));
            using (var arm = Line(0, 0, 425, 0)) b.Stroke(arm, c[2], 28);
            foreach (var (at, length) in ((float, float)[])[(170, 90), (260, 128), (345, 74)])
                foreach (var side in (float[])[-1, 1])
                {
                    // 0.55 and 0.84 are the two sides of a triangle whose long side is nearly 1,
                    // so length is the real length of the twig, and it leaves the arm at about 57
                    // degrees.
                    using var twig = Line(at, 0, at + length * 0.55f, side * length * 0.84f);
                    b.Stroke(twig, c[2], 20);
                }
            b.Fill(Brush.Oval(440, 0, 18, 18), c[2]);
            b.Canvas.Restore();
        }
        b.Fill(Disk(46), c[3]);
    }

    /// <summary>An open umbrella lies on the heath, as large as a tent.</summary>
    static void Umbrella(Brush b, SKColor[] c, Random chance)
    {
        const int parts = 10;
        using var rim = new SKPath();
        rim.MoveTo(At(0, R));
        // The rim hangs inwards between the stays: halfway between two of them it is about 448
        // from the centre, against 500 at their ends.
        for (var i = 1; i <= parts; i++) rim.QuadTo(At((i - 0.5f) / parts, R * 0.84f), At(i / (float)parts, R));
        rim.Close();
        Edge(b, rim, Deep(c[1], 0.4f), 26);
        b.Canvas.Save();
        b.Canvas.ClipPath(rim, SKClipOperation.Intersect, true);
        for (var i = 0; i < parts; i++)
        {
            // The panels reach to 550, beyond the rim, and are cut to the scalloped edge by the
            // clip. Two colours alternate, so the number of parts must be even, or two panels of
            // the same colour would meet.
            SKPoint from = At(i / (float)parts, R * 1.1f), to = At((i + 1) / (float)parts, R * 1.1f), half = At((i + 0.5f) / parts, R * 1.1f);
            var cloth = c[i % 2];
            using var panel = Brush.Shape(0, 0, from.X, from.Y, half.X, half.Y, to.X, to.Y);
            b.Fill(panel, cloth);
            using var fold = Brush.Shape(0, 0, half.X, half.Y, to.X, to.Y);
            b.Fill(fold, Deep(cloth, 0.16f));
            using var stay = Line(0, 0, from.X, from.Y);
            b.Stroke(stay, c[2], 7);
        }
        b.Stroke(Disk(R * 0.62f), c[2].WithAlpha(120), 16);
        b.Canvas.Restore();
        b.Stroke(rim, c[2], 10);
        for (var i = 0; i < parts; i++)
        {
            // The lamps sit on the ends of the stays at 504 and reach beyond the rim, so they are
            // drawn after the clip is gone.
            var p = At(i / (float)parts, R + 4);
            b.Glow(p.X, p.Y, 50, 50, new SKColor(0xFF, 0xD0, 0x80, 150));
            b.Fill(Brush.Oval(p.X, p.Y, 14, 14), new SKColor(0xFF, 0xE8, 0xA8));
        }
        b.Fill(Disk(34), c[2]);
    }

    /// <summary>A cog as wide as the hall, fire below its spokes.</summary>
    static void Gear(Brush b, SKColor[] c, Random chance)
    {
        const int teeth = 18;
        using var wheel = new SKPath();
        for (var i = 0; i < teeth; i++)
            foreach (var (part, r) in ((float, float)[])[(0, R - 62), (0.16f, R), (0.5f, R), (0.66f, R - 62)])
                if (i == 0 && part == 0) wheel.MoveTo(At(0, r));
                else wheel.LineTo(At((i + part) / teeth, r));
        wheel.Close();
        b.Glow(0, 0, R * 1.15f, R * 1.15f, c[2].WithAlpha(110), 0.6f);
        Edge(b, wheel, Deep(c[1], 0.3f), 26);
        b.Fill(wheel, c[0], Brush.Mix(c[0], c[1], 0.5f));
        b.Stroke(wheel, Light(c[0], 0.3f), 6);
        for (var i = 0; i < 6; i++)
        {
            using var gap = new SKPath();
            // A window between two spokes. Its outer side is made of eight short lines from 0.06
            // to 0.94 of a sixth, as one straight line would cut off the arc. It narrows to 0.1 to
            // 0.9 at the inner side, so that the spoke left standing is about equally wide, 44
            // outside and 36 inside.
            gap.MoveTo(At((i + 0.1f) / 6, 170));
            gap.LineTo(At((i + 0.06f) / 6, 350));
            for (var k = 1; k <= 8; k++) gap.LineTo(At((i + 0.06f + 0.88f * k / 8) / 6, 350));
            gap.LineTo(At((i + 0.9f) / 6, 170));
            gap.Close();
            b.Fill(gap, Brush.Mix(c[2], c[1], 0.3f), c[2]);
            b.Stroke(gap, Deep(c[1], 0.3f), 12);
        }
        for (var i = 0; i < 12; i++)
        {
            var p = At((i + 0.5f) / 12, 398);
            b.Fill(Brush.Oval(p.X, p.Y, 13, 13), c[1]);
        }
        b.Fill(Disk(112), c[1]);
        b.Fill(Disk(92), Light(c[0], 0.12f));
        b.Fill(Disk(34), Deep(c[1], 0.3f));
    }

    /// <summary>One leaf of the greatest tree.</summary>
    static void Leaf(Brush b, SKColor[] c, Random chance)
    {
        using var leaf = new SKPath();
        leaf.MoveTo(-520, 60);
        leaf.CubicTo(-420, -330, 60, -520, 540, -120);
        leaf.CubicTo(420, 330, -180, 520, -520, 60);
        leaf.Close();
        // The stalk is drawn before the leaf, which covers the end where it begins.
        using (var stalk = new SKPath())
        {
            stalk.MoveTo(-500, 60);
            stalk.QuadTo(-600, 110, -650, 210);
            b.Stroke(stalk, c[1], 22);
        }
        Edge(b, leaf, c[1], 24);
        b.Fill(leaf, c[0], Brush.Mix(c[0], c[1], 0.35f));
        b.Canvas.Save();
        b.Canvas.ClipPath(leaf, SKClipOperation.Intersect, true);
        // The shaded half follows the same curve as the midrib further down and then goes far
        // below the leaf, where the clip cuts it. If the midrib is changed, this curve must be
        // changed with it.
        using var half = new SKPath();
        half.MoveTo(-520, 60);
        half.QuadTo(0, 30, 540, -120);
        half.LineTo(540, 600);
        half.LineTo(-520, 600);
        half.Close();
        b.Fill(half, c[1].WithAlpha(76));
        for (var i = 0; i < 8; i++)
        {
            // The roots of the veins follow the midrib roughly: 108 to the right and 17 away from
            // the viewer each time. The midrib is stroked after them and lies over the roots.
            float x = -390 + i * 108, y = 52 - i * 17;
            foreach (var side in (float[])[-1, 1])
            {
                using var vein = new SKPath();
                vein.MoveTo(x, y);
                vein.QuadTo(x + 70, y + side * 110, x + 190, y + side * 300);
                b.Stroke(vein, Light(c[0], 0.42f), 9);
            }
        }
        using (var spine = new SKPath())
        {
            spine.MoveTo(-520, 60);
            spine.QuadTo(0, 30, 540, -120);
            b.Stroke(spine, Light(c[0], 0.5f), 20);
        }
        b.Canvas.Restore();
        b.Stroke(leaf, Light(c[0], 0.3f), 7);
    }

    /// <summary>A shell from the first sea, grown into the rock, with light in its chambers.</summary>
    static void Spiral(Brush b, SKColor[] c, Random chance)
    {
        b.Glow(0, 0, R * 1.2f, R * 1.2f, c[2].WithAlpha(100), 0.5f);
        // A point on the spiral after t turns, at a share of the full radius there. One turn
        // inwards leaves about 0.52 of the radius: 500 at t = 3.6, 259 at 2.6.
        SKPoint Along(float t, float part) => At(t, (R * MathF.Pow(0.5f, (3.6f - t) * 0.95f)) * part);
        const float end = 3.6f;
        using var shell = new SKPath();
        // Only the outermost turn is needed for the outline, from 2.6 to 3.6; the closing line
        // joins both ends, which lie in the same direction. The equality below holds for the first
        // point alone, as t starts with exactly this value and then grows.
        for (var t = end - 1; t <= end; t += 0.01f)
            if (t == end - 1) shell.MoveTo(Along(t, 1));
            else shell.LineTo(Along(t, 1));
        shell.Close();
        Edge(b, shell, Deep(c[1], 0.3f), 18);
        b.Fill(shell, c[0]);
        const float step = 0.052f;
        // 62 chambers from the mouth inwards, down to t = 0.428. Each reaches from 0.985 to 0.56
        // of the radius and so ends just outside the next turn, which begins at about 0.52. It
        // takes up 0.84 of its step at the outer side; the rest remains as a wall.
        for (var t = end; t > 0.4f; t -= step)
        {
            using var chamber = new SKPath();
            chamber.MoveTo(Along(t, 0.985f));
            chamber.LineTo(Along(t - step * 0.42f, 0.985f));
            chamber.LineTo(Along(t - step * 0.84f, 0.985f));
            chamber.LineTo(Along(t - step * 0.62f, 0.56f));
            chamber.LineTo(Along(t + step * 0.16f, 0.56f));
            chamber.Close();
            // Recovers a whole number from t for the change of colours. The first quotient is 69.2
            // and each step takes off 1, so it stays well away from a half and small errors of the
            // sum do not change the rounding.
            var k = (int)MathF.Round(t / step);
            b.Fill(chamber, k % 3 == 0 ? c[2] : k % 3 == 1 ? Brush.Mix(c[0], c[1], 0.5f) : Brush.Mix(c[0], c[2], 0.4f));
        }
        using var line = new SKPath();
        line.MoveTo(Along(0.3f, 1));
        for (var t = 0.32f; t <= end; t += 0.01f) line.LineTo(Along(t, 1));
        b.Stroke(line, Light(c[2], 0.4f), 11);
    }

    /// <summary>
    /// A round carpet with a border, diamonds and an umbrella in the middle. The fringe is laid
    /// first, from 480 to 526, so that the carpet covers its inner ends.
    /// </summary>
    static void Carpet(Brush b, SKColor[] c, Random chance)
    {
        for (var i = 0; i < 90; i++)
        {
            SKPoint from = At(i / 90f, R - 20), to = At(i / 90f, R + 26);
            using var fringe = Line(from.X, from.Y, to.X, to.Y);
            b.Stroke(fringe, Light(c[2], 0.2f), 9);
        }
        using var all = Disk(R);
        Edge(b, all, Deep(c[1], 0.4f), 8);
        b.Fill(all, c[1]);
        b.Fill(Disk(R - 34), c[2]);
        b.Fill(Disk(R - 48), c[0]);
        b.Stroke(Disk(R - 128), c[2], 8);
        for (var i = 0; i < 24; i++)
        {
            var p = At(i / 24f, R - 88);
            // 24 diamonds are 15 degrees apart, and the same 15 is passed for their own rotation,
            // so each is turned along with its place.
            using var diamond = Brush.Star(p.X, p.Y, 4, 30, 15, i * 15);
            b.Fill(diamond, i % 2 == 0 ? c[2] : c[3]);
        }
        // The Guild's umbrella, seen from above.
        for (var i = 0; i < 8; i++)
        {
            SKPoint from = At(i / 8f, 330), to = At((i + 1) / 8f, 330), sag = At((i + 0.5f) / 8, 268);
            using var panel = new SKPath();
            panel.MoveTo(0, 0);
            panel.LineTo(from);
            panel.QuadTo(sag, to);
            panel.Close();
            b.Fill(panel, i % 2 == 0 ? c[3] : Light(c[2], 0.35f));
            b.Stroke(panel, Deep(c[1], 0.2f), 7);
        }
        b.Fill(Disk(26), c[1]);
    }

    /// <summary>A lily pad that carries a party, and the water around it.</summary>
    static void Pad(Brush b, SKColor[] c, Random chance)
    {
        using (var water = Round(R + 60, 0.05f, 2, 4)) b.Fill(water, Deep(c[2], 0.12f), c[2]);
        // Ripples at 474, 500 and 526, fainter outwards with an alpha of 150, 110 and 70. A fifth
        // ring would make the value negative before the cast to byte.
        for (var i = 0; i < 3; i++) b.Stroke(Disk(R - 26 + i * 26), Light(c[2], 0.4f).WithAlpha((byte)(150 - i * 40)), 6);
        using var pad = new SKPath();
        pad.MoveTo(0, 30);
        // Goes round 0.94 of a turn, from 0.3 to 1.24, which is 0.24 again. The missing 0.06 and
        // the point at 0, 30 make the notch, which faces the viewer almost exactly. The veins
        // below use the same two numbers and must change with them.
        for (var i = 0; i <= 100; i++) pad.LineTo(At(0.3f + 0.94f * i / 100, R - 60));
        pad.Close();
        Edge(b, pad, c[1], 22);
        b.Fill(pad, c[0], Brush.Mix(c[0], c[1], 0.35f));
        for (var i = 0; i <= 16; i++)
        {
            SKPoint p = At(0.3f + 0.94f * i / 16, R - 84), fork = At(0.3f + 0.94f * i / 16, 250), left = At(0.3f + 0.94f * (i + 0.32f) / 16, R - 84);
            using var vein = Line(0, 30, fork.X, fork.Y, p.X, p.Y);
            b.Stroke(vein, Light(c[0], 0.35f), 10);
            // The last main vein runs along the notch, so there is no next section for its side
            // branch to grow into.
            if (i == 16) continue;
            using var branch = Line(fork.X, fork.Y, left.X, left.Y);
            b.Stroke(branch, Light(c[0], 0.3f), 6);
        }
        b.Stroke(pad, Light(c[0], 0.45f), 12);
        foreach (var (turn, size) in ((float, float)[])[(0.52f, 62), (0.96f, 48)])
        {
            var p = At(turn, R + 4);
            for (var row = 0; row < 2; row++)
                for (var i = 0; i < 9; i++)
                {
                    b.Canvas.Save();
                    b.Canvas.Translate(p.X, p.Y);
                    // Less upright than the flowers of the wreath, 1.76 instead of 2.2, as these
                    // lie open on the water.
                    b.Canvas.Scale(1, Upright * 0.8f);
                    using var petal = Petal((i + row * 0.5f) / 9, 0, size * (row == 0 ? 1.3f : 0.9f), 0.08f);
                    b.Fill(petal, row == 0 ? c[3] : Light(c[3], 0.5f));
                    b.Canvas.Restore();
                }
            b.Fill(Brush.Oval(p.X, p.Y, size * 0.26f, size * 0.26f), Brush.Gold);
        }
    }

    /// <summary>Whoever mends nets here has painted the planks.</summary>
    static void Octopus(Brush b, SKColor[] c, Random chance)
    {
        for (var i = 0; i < 8; i++)
        {
            // The arms 0 to 3 go to the left and 4 to 7 mirror them to the right. With k they go
            // from the one nearest to the viewer to the one farthest away, whose last point lies
            // at y = -230 instead of 220.
            float side = i < 4 ? -1 : 1, k = i % 4;
            using var arm = new SKPath();
            arm.MoveTo(side * (40 + k * 14), 30);
            arm.CubicTo(side * (150 + k * 60), 210 - k * 90, side * (190 + k * 84), 420 - k * 200, side * (330 + k * 42), 330 - k * 170);
            arm.QuadTo(side * (420 + k * 26), 270 - k * 170, side * (360 + k * 28), 220 - k * 150);
            // A wide stroke with a narrower one over it leaves an outline of 8 on both sides. It
            // is done for each arm in turn, so a later arm lies visibly over an earlier one.
            b.Stroke(arm, c[1], 66);
            b.Stroke(arm, c[0], 50);
            // Dashes of 1 with round ends of width 17 become dots, one in each 41 along the arm.
            // The paint is made here because the strokes elsewhere pass only a colour and a
            // thickness.
            using var suckers = new SKPaint
            {
                IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 17, Color = c[2], StrokeCap = SKStrokeCap.Round, PathEffect = SKPathEffect.CreateDash([1, 40], 0),
            };
            b.Canvas.DrawPath(arm, suckers);
        }
        using var head = new SKPath();
        head.MoveTo(-110, 90);
        head.CubicTo(-270, -60, -210, -400, 0, -400);
        head.CubicTo(210, -400, 270, -60, 110, 90);
        head.QuadTo(0, 150, -110, 90);
        head.Close();
        // Stroked before it is filled, so the head covers the inner half and 9 of the 18 remain as
        // the outline. It also hides the roots of the arms.
        b.Stroke(head, c[1], 18);
        b.Fill(head, Light(c[0], 0.12f), c[0]);
        foreach (var side in (float[])[-1, 1])
        {
            b.Fill(Brush.Oval(side * 74, -40, 46, 54), c[2]);
            b.Fill(Brush.Oval(side * 66, -30, 22, 28), Brush.Night);
        }
        using var smile = new SKPath();
        smile.AddArc(SKRect.Create(-46, 0, 92, 70), 20, 140);
        b.Stroke(smile, c[1], 12);
    }

    /// <summary>A frame whose picture has been forgotten; the sky looks out of it.</summary>
    static void Frame(Brush b, SKColor[] c, Random chance)
    {
        using var outer = Brush.Box(-520, -430, 1040, 860, 26);
        Edge(b, outer, Deep(c[1], 0.3f), 30);
        b.Fill(outer, Light(c[0], 0.2f), c[0]);
        b.Fill(Brush.Box(-486, -396, 972, 792, 18), c[1]);
        b.Fill(Brush.Box(-470, -380, 940, 760, 14), Light(c[0], 0.1f), c[0]);
        foreach (var x in (float[])[-460, 460])
            foreach (var y in (float[])[-370, 370])
                for (var i = 0; i < 8; i++)
                {
                    b.Canvas.Save();
                    b.Canvas.Translate(x, y);
                    using var petal = Petal(i / 8f, 0, 84, 0.09f);
                    b.Fill(petal, Light(c[0], 0.45f));
                    b.Stroke(petal, c[1], 5);
                    b.Canvas.Restore();
                }
        b.Fill(Brush.Box(-404, -314, 808, 628, 6), Deep(c[1], 0.3f));
        using var inside = Brush.Box(-392, -300, 784, 602, 4);
        b.Fill(inside, c[2], c[3]);
        b.Canvas.Save();
        // Clouds may pass the edge of the picture; the clip cuts them at the frame. Each consists
        // of four ovals with an alpha of 150, so they are denser where these overlap.
        b.Canvas.ClipPath(inside, SKClipOperation.Intersect, true);
        foreach (var (x, y, size) in ((float, float, float)[])[(-210, 90, 1), (170, -60, 1.3f), (290, 220, 0.8f), (-90, -230, 0.7f)])
            foreach (var (dx, dy, r) in ((float, float, float)[])[(-90, 14, 44), (-34, -16, 62), (40, -6, 56), (96, 18, 38)])
                b.Fill(Brush.Oval(x + dx * size, y + dy * size, r * size * 1.2f, r * size), SKColors.White.WithAlpha(150));
        b.Canvas.Restore();
    }

    /// <summary>Somebody has stamped the floor, to be sure.</summary>
    static void Seal(Brush b, SKColor[] c, Random chance)
    {
        var ink = c[0].WithAlpha(205);
        b.Stroke(Disk(R - 16), ink, 30);
        b.Stroke(Disk(R - 62), ink, 9);
        b.Stroke(Disk(R - 190), ink, 12);
        for (var i = 0; i < 20; i++)
        {
            var p = At(i / 20f, R - 126);
            using var star = Brush.Star(p.X, p.Y, 5, 40, 17, i * 18 - 90);
            b.Fill(star, ink);
        }
        // A hook, as wide as the office is thorough.
        using var hook = Line(-170, 10, -50, 130, 190, -150);
        b.Stroke(hook, ink, 62);
        // Ink never takes everywhere.
        for (var i = 0; i < 90; i++)
        {
            // The square root spreads the spots evenly over the area. With the plain random number
            // they would crowd in the middle, as a quarter of the area lies within half of the
            // radius.
            var p = At((float)chance.NextDouble(), R * MathF.Sqrt((float)chance.NextDouble()));
            b.Fill(Brush.Oval(p.X, p.Y, 4 + chance.Next(14), 3 + chance.Next(7)), c[1].WithAlpha(190));
        }
    }

    /// <summary>What ran out of the bottles: one colour in the other.</summary>
    static void Puddle(Brush b, SKColor[] c, Random chance)
    {
        b.Glow(0, 0, R * 1.25f, R * 1.25f, c[0].WithAlpha(90), 0.6f);
        for (var ring = 0; ring < c.Length * 2; ring++)
        {
            // Two rings for each colour, each filled over the larger one before it. With three
            // colours the divisor is 7, and the radius goes from 500 down to 143. The phase moves
            // on with each ring, so the bulges turn slowly on the way inwards.
            using var spill = Round(R * (1 - ring / (c.Length * 2f + 1)), 0.1f, 1 + ring * 0.33f, 4);
            // Even rings have a pure colour, odd ones the mixture with the next. The remainder
            // leads the last colour back to the first, so the index stays in range; a single
            // colour is mixed with itself.
            b.Fill(spill, ring % 2 == 0 ? c[ring / 2] : Brush.Mix(c[ring / 2], c[(ring / 2 + 1) % c.Length], 0.5f));
            if (ring == 0) b.Stroke(spill, Light(c[0], 0.5f), 12);
        }
        for (var i = 0; i < 26; i++)
        {
            var p = At((float)chance.NextDouble(), 440 * MathF.Sqrt((float)chance.NextDouble()));
            float r = 9 + chance.Next(24);
            b.Fill(Brush.Oval(p.X, p.Y, r, r), SKColors.White.WithAlpha(60));
            b.Stroke(Brush.Oval(p.X, p.Y, r, r), SKColors.White.WithAlpha(170), 5);
            b.Fill(Brush.Oval(p.X - r * 0.3f, p.Y - r * 0.4f, r * 0.24f, r * 0.24f), SKColors.White);
        }
    }

    /// <summary>
    /// A scallop whose hinge is near the viewer and whose fan opens away from it. The origin is
    /// moved to the hinge, so the edge of the fan is a row of arcs around it, from 0.52 to 0.98 of
    /// a turn, with 0.75 pointing straight away.
    /// </summary>
    static void Shell(Brush b, SKColor[] c, Random chance)
    {
        const int ribs = 11;
        b.Canvas.Save();
        b.Canvas.Translate(0, 330);
        using var fan = new SKPath();
        fan.MoveTo(-90, 20);
        for (var i = 0; i < ribs; i++) fan.QuadTo(At(0.52f + 0.46f * (i + 0.5f) / ribs, 860), At(0.52f + 0.46f * (i + 1) / ribs, 770));
        fan.LineTo(90, 20);
        fan.Close();
        using (var hinge = Brush.Shape(-190, 90, -120, -60, 120, -60, 190, 90)) { Edge(b, hinge, c[2], 16); b.Fill(hinge, c[1]); }
        // Comes after the hinge, which keeps its full width. It presses the fan, with a radius of
        // 770 and more, into the circle, and also changes the strokes made before the Restore.
        b.Canvas.Scale(0.66f, 0.92f);
        Edge(b, fan, c[2], 22);
        b.Canvas.ClipPath(fan, SKClipOperation.Intersect, true);
        for (var i = 0; i < ribs; i++)
        {
            // The sectors are spread a little wider than the fan, 0.47 against 0.46 of a turn, and
            // reach to 900, so that no bare strip is left along its edges. The clip above cuts
            // them to shape.
            SKPoint from = At(0.515f + 0.47f * i / ribs, 900), half = At(0.515f + 0.47f * (i + 0.5f) / ribs, 900), to = At(0.515f + 0.47f * (i + 1) / ribs, 900);
            using var rib = Brush.Shape(0, 30, from.X, from.Y, half.X, half.Y, to.X, to.Y);
            b.Fill(rib, i % 2 == 0 ? c[0] : Light(c[0], 0.3f));
            using var shade = Brush.Shape(0, 30, half.X, half.Y, to.X, to.Y);
            b.Fill(shade, c[1].WithAlpha(110));
        }
        foreach (var r in (float[])[300, 480, 650]) b.Stroke(Brush.Oval(0, 30, r, r), c[1].WithAlpha(130), 14);
        // Still within the clip, so only the inner half of this stroke is seen.
        b.Stroke(fan, Light(c[0], 0.6f), 16);
        b.Canvas.Restore();
    }

    /// <summary>The sky as those who watched it have drawn it on the floor.</summary>
    static void Chart(Brush b, SKColor[] c, Random chance)
    {
        b.Fill(Disk(R), c[1]);
        b.Fill(Disk(R - 16), Deep(c[0], 0.15f), c[0]);
        foreach (var (r, thick) in ((float, float)[])[(R - 8, 14), (R - 70, 6), (330, 6), (190, 6)]) b.Stroke(Disk(r), c[1], thick);
        for (var i = 0; i < 36; i++)
        {
            SKPoint from = At(i / 36f, R - 66), to = At(i / 36f, R - (i % 3 == 0 ? 16 : 44));
            using var mark = Line(from.X, from.Y, to.X, to.Y);
            b.Stroke(mark, c[1], 6);
        }
        for (var i = 0; i < 12; i++)
        {
            var p = At((float)chance.NextDouble(), 400 * MathF.Sqrt((float)chance.NextDouble()));
            b.Fill(Brush.Oval(p.X, p.Y, 6, 6), c[2].WithAlpha(170));
        }
        // A hare, a ladle and a crown: lines from star to star.
        foreach (var figure in (float[][])[
            [-330, -120, -270, -210, -230, -110, -150, -90, -60, -150, -10, -60, -90, 10, -190, 10, -250, -50, -230, -110],
            [60, -290, 150, -240, 230, -200, 300, -230, 370, -130, 300, -70, 220, -110, 230, -200],
            [-120, 260, -150, 140, -70, 200, 0, 110, 70, 200, 150, 140, 120, 260, -120, 260]])
        {
            // The figures are lists of x and y in turn and must have an even count, as Line and
            // the loop below both read them in pairs. A line closes a loop by naming an earlier
            // star again: the ladle ends at 230, -200, its third star. That star is then painted
            // twice and glows more strongly.
            using var line = Line(figure);
            b.Stroke(line, c[2].WithAlpha(170), 7);
            for (var i = 0; i < figure.Length; i += 2)
            {
                b.Glow(figure[i], figure[i + 1], 40, 40, c[2].WithAlpha(150));
                using var star = Brush.Star(figure[i], figure[i + 1], 4, 25, 9);
                b.Fill(star, Light(c[2], 0.5f));
            }
        }
    }

    /// <summary>
    /// Five arms in one closed outline, with rows of spots that narrow along with the arms. The
    /// first arm points away from the viewer, turned by 0.03, and the others follow at a fifth of a
    /// turn.
    /// </summary>
    static void Starfish(Brush b, SKColor[] c, Random chance)
    {
        using var star = new SKPath();
        for (var i = 0; i < 5; i++)
        {
            var turn = -0.25f + i / 5f + 0.03f;
            // The outline goes around a blunt tip, as the real tip is only a control point, then
            // down to the dip halfway to the next arm and up again. Its last point, at turn + 0.2
            // - 0.018, is the left corner of the next arm, so the arms join without a gap.
            SKPoint tip = At(turn, R), left = At(turn - 0.018f, R - 12), right = At(turn + 0.018f, R - 12), dip = At(turn + 0.1f, 205);
            if (i == 0) star.MoveTo(left);
            else star.LineTo(left);
            star.QuadTo(tip, right);
            star.QuadTo(At(turn + 0.06f, 250), dip);
            star.QuadTo(At(turn + 0.14f, 250), At(turn + 0.2f - 0.018f, R - 12));
        }
        star.Close();
        Edge(b, star, c[1], 36);
        b.Fill(star, Light(c[0], 0.15f), c[0]);
        b.Stroke(star, Light(c[0], 0.3f), 9);
        for (var i = 0; i < 5; i++)
            for (var k = 0; k < 12; k++)
                foreach (var side in k % 2 == 0 ? (float[])[0] : [-1, 1])
                {
                    var p = At(-0.22f + i / 5f + side * (0.05f - k * 0.0032f), 20 + k * 38);
                    float r = 19 - k;
                    b.Fill(Brush.Oval(p.X, p.Y + 5, r, r), c[1]);
                    b.Fill(Brush.Oval(p.X, p.Y, r, r), c[2]);
                }
    }

    /// <summary>Laid of shells by whoever was here before.</summary>
    static void Turtle(Brush b, SKColor[] c, Random chance)
    {
        b.Canvas.Translate(40, 0);
        // With the head the turtle reaches from -560 to 480, which this and the shift bring to
        // about -453 to 462.
        b.Canvas.Scale(0.88f, 1);
        foreach (var (x, y, turn, wide, high) in ((float, float, float, float, float)[])[(-290, -270, 40, 210, 84), (-290, 270, -40, 210, 84), (270, -240, -36, 150, 66), (270, 240, 36, 150, 66), (-440, 0, 0, 120, 92), (400, 0, 0, 80, 26)])
        {
            b.Canvas.Save();
            b.Canvas.Translate(x, y);
            b.Canvas.RotateDegrees(turn);
            using var limb = Brush.Oval(0, 0, wide, high);
            Edge(b, limb, c[2], 10);
            b.Fill(limb, c[1]);
            b.Stroke(limb, Light(c[1], 0.4f), 8);
            b.Canvas.Restore();
        }
        foreach (var y in (float[])[-36, 36]) b.Fill(Brush.Oval(-490, y, 13, 13), Brush.Night);
        using var shell = Brush.Oval(0, 0, 370, 330);
        Edge(b, shell, c[2], 26);
        b.Fill(shell, Brush.Mix(c[0], c[2], 0.6f));
        b.Canvas.Save();
        b.Canvas.ClipPath(shell, SKClipOperation.Intersect, true);
        for (var row = -2; row <= 2; row++)
            for (var i = -3; i <= 3; i++)
            {
                // row & 1 is 1 for -1 as well, while row % 2 would be -1 and move that row the
                // other way. Plates are 163 wide at a distance of 176; 152 is about 0.866 of that,
                // so the gaps between hexagons are alike in all directions. Plates beyond the
                // shell are cut by the clip.
                float x = (i + (row & 1) * 0.5f) * 176, y = row * 152;
                using var plate = new SKPath();
                for (var k = 0; k < 6; k++)
                {
                    var p = At((k + 0.5f) / 6, 94);
                    if (k == 0) plate.MoveTo(x + p.X, y + p.Y);
                    else plate.LineTo(x + p.X, y + p.Y);
                }
                plate.Close();
                b.Fill(plate, Light(c[0], 0.15f), c[0]);
            }
        b.Canvas.Restore();
        b.Stroke(shell, Light(c[0], 0.35f), 14);
    }

    /// <summary>Somebody large has gone barefoot over the mountains.</summary>
    static void Foot(Brush b, SKColor[] c, Random chance)
    {
        b.Canvas.Translate(20, 0);
        b.Canvas.Scale(0.86f, 1);
        // Makes a shape look pressed in rather than raised, so it takes the place of Edge here. It
        // reads the colours of the floor and leaves the canvas as it was.
        void Print(SKPath part)
        {
            // The edge next to the viewer catches the light, the other one throws a shadow inwards.
            b.Canvas.Save();
            b.Canvas.Translate(0, 22);
            b.Fill(part, c[0]);
            b.Canvas.Restore();
            b.Fill(part, Deep(c[1], 0.28f), c[1]);
            b.Canvas.Save();
            // The clip is set before the shift, so it stays at the print while the paler floor of
            // it moves 44 towards the viewer. What is left uncovered at the far side is the
            // shadow.
            b.Canvas.ClipPath(part, SKClipOperation.Intersect, true);
            b.Canvas.Translate(0, 44);
            b.Fill(part, Brush.Mix(c[1], c[0], 0.3f));
            b.Canvas.Restore();
        }
        using var sole = new SKPath();
        sole.MoveTo(-300, -230);
        sole.CubicTo(-150, -330, 0, -200, 190, -190);
        sole.CubicTo(460, -200, 560, -60, 520, 60);
        sole.CubicTo(480, 210, 250, 200, 150, 120);
        sole.CubicTo(40, 60, -60, 130, -140, 240);
        sole.CubicTo(-240, 350, -350, 230, -340, 60);
        sole.CubicTo(-345, -60, -380, -150, -300, -230);
        sole.Close();
        Print(sole);
        // From the big toe to the smallest. Each gets a print of its own, so its rim and shadow
        // are drawn separately from those of the sole.
        foreach (var (x, y, wide, high) in ((float, float, float, float)[])[(-452, 190, 92, 112), (-474, 20, 66, 74), (-460, -108, 58, 62), (-424, -220, 52, 54), (-366, -316, 46, 46)])
        {
            using var toe = Brush.Oval(x, y, wide, high);
            Print(toe);
        }
    }
}
