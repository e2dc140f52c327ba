/*
 * Builds the little pictures of things that lie or hang among the roots, and lists them in
 * AmongRoots, where a name is paired with the code that makes its picture. Some entries make and
 * return a Figure, those wrapped in Laid fill a Figure handed to them, and those wrapped in
 * Painted draw on a canvas within a given rectangle. The builders put a figure together from
 * simple solids: At opens a placement in which the next shapes are set, and a Back closes it
 * again, so the two have to stay paired. Where a picture moves, the step is read only as even or
 * odd, which gives two poses. NameTag is the part shared by most of the lost things, and it is set
 * in whatever placement its caller has open.
 */
using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds among the roots, where lost things go.</summary>
    static Find[] AmongRoots =>
    [
        new("lost-glove", LostGlove, 46), Laid("lost-key", LostKey, 60, 40, 44),
        Laid("glove-box", f => OpenBox(f, "glove"), 94, 34, 30), Laid("lock-box", f => OpenBox(f, "lock"), 94, 34, 30), Laid("doll-box", f => OpenBox(f, "cushion"), 94, 34, 30),
        new("last-label", _ => LastLabel(), 60), new("collected-labels", _ => CollectedLabels(), 60), new("torn-labels", TornLabels, 62),
        Laid("laid-katana", LaidKatana, 60, 50, 40),
        Painted("drifting-glove", (canvas, step, place) => Float(canvas, DriftingGlove(step), 58, 2, step, place)),
        Painted("far-desk", (canvas, step, place) => FarDesk(canvas, step, place, true)), new("tide-note", _ => Note(0.7f)), new("snow-flurry", SnowFlurry, 60), new("gun-nest", GunNest, 74),
        new("tram-bell", _ => TramBell(), 60), Laid("root-fence", RootFence, 60, 16, 18),
        new("new-leaves", NewLeaves, 70, 24) { HasSides = true },
        new("peg-with-shawl", _ => Peg("#A9A4BC"), 70), new("bare-peg", _ => Peg(null), 70), new("peg-with-scarf", _ => Peg("#D8483C"), 70),
        // From the hand of somebody to that of his neighbour.
        new("sash", _ => Sash()),
        new("supper-bowl", _ => SupperBowl(false), 68), new("covered-bowl", _ => SupperBowl(true), 68),
        Painted("far-door", (canvas, step, place) => FarDesk(canvas, step, place, false)),
    ];

    /// <summary>
    /// The peg with the shawl has the same grey as GreyRibbon, but written out in AmongRoots, so a
    /// change here leaves the shawl as it is.
    /// </summary>
    const string Cream = "#FFF4DC", GreyRibbon = "#A9A4BC", LostWood = "#A86C3C";

    /// <summary>Everything down there has one, tied on with a bow.</summary>
    static void NameTag(Figure f, Vector3 at, float size, float turned = 0)
    {
        // The place is counted in the caller's open placement, and the offsets and extents below
        // are multiplied by size, so a tag keeps its proportions at any size. Only the last angle
        // can be chosen; a caller who wants another tilt opens a placement of its own first, as
        // LostKey and LastLabel do.
        f.At(at, 0, 0, turned);
        f.Body().Box(Vector3.Zero, new Vector3(0.2f, 0.13f, 0.025f) * size, 0.02f * size, Cream);
        // Two strokes stand for writing. The first is at height 0.03 with an extent of 0.14, the
        // second at -0.04 with 0.11 and a little to the left, so the lower line is the shorter
        // one.
        for (var i = 0; i < 2; i++) f.Body().Box(new Vector3(-0.02f * i, 0.03f - i * 0.07f, 0.03f) * size, new Vector3(0.14f - i * 0.03f, 0.016f, 0.01f) * size, 0, "#7A6C84");
        foreach (var side in (int[])[-1, 1]) f.Body().Ball(new Vector3(side * 0.09f, 0.18f, 0.03f) * size, new Vector3(0.09f, 0.06f, 0.04f) * size, GreyRibbon, Finish.Silk);
        // The knot lies at depth 0.05 and the loops at 0.03, so it shows in front of where they
        // meet.
        f.Body().Ball(new Vector3(0, 0.17f, 0.05f) * size, 0.04f * size, "#7C7894", Finish.Silk);
        f.Back();
    }

    /// <summary>A left one. It waves, carefully.</summary>
    static Figure LostGlove(int step)
    {
        var f = new Figure();
        // Even steps lean the hand by 16 and odd ones by -12, and the change between them is the
        // wave. The tag is added after Back, so it hangs still while the hand moves.
        f.At(new(0, 0.12f, 0), 0, 0, step % 2 == 0 ? 16 : -12);
        Mitten(f);
        f.Back();
        NameTag(f, new(0.36f, 0.2f, 0.3f), 1.1f, -8);
        return f;
    }

    /// <summary>A red glove for a left hand, with all its fingers up.</summary>
    static void Mitten(Figure f)
    {
        const string red = "#D8403C";
        f.Body(0.05f).Ball(new(0, 0.5f, 0), new Vector3(0.3f, 0.3f, 0.17f), red, Finish.Wool);
        // Fingers spread and follow the curve of a hand. The roots are 0.13 apart and the tips
        // 0.18, and the height drops with the distance from the middle, 1.5: the outer two (k = 0
        // and 3) end at 1.04 - 0.09 = 0.95, the inner two at 1.01.
        for (var k = 0; k < 4; k++) f.Stick(new(-0.2f + k * 0.13f, 0.66f, 0), new(-0.27f + k * 0.18f, 1.04f - MathF.Abs(k - 1.5f) * 0.06f, 0), 0.09f, 0.075f, red, Finish.Wool);
        // The thumb is on the side of positive x. The gloves of OpenBox and DriftingGlove have
        // theirs on the negative side, and that alone tells a left hand from a right one.
        f.Stick(new(0.2f, 0.46f, 0), new(0.5f, 0.72f, 0), 0.095f, 0.08f, red, Finish.Wool);
        f.Body(0.02f).Box(new(0, 0.17f, 0), new(0.25f, 0.1f, 0.16f), 0.06f, "#FBF6EA", Finish.Wool);
    }

    /// <summary>Brass, with a ribbon: for the gate of a garden.</summary>
    static void LostKey(Figure f)
    {
        const string brass = "#E8B040";
        f.At(new(-0.1f, 0.08f, 0), 0, 20);
        // The key lies flat: the ring has its axis upright, the shaft runs along x, and the two
        // teeth point along z instead of down.
        f.Body().Ring(new(-0.5f, 0, 0), Vector3.UnitY, 0.2f, 0.07f, brass, Finish.Metal);
        f.Body().Stick(new(-0.28f, 0, 0), new(0.5f, 0, 0), 0.06f, 0.06f, brass, Finish.Metal);
        foreach (var x in (float[])[0.3f, 0.46f]) f.Stick(new(x, 0, 0), new(x, 0, 0.2f), 0.05f, 0.05f, brass, Finish.Metal);
        f.Body().Lock(new(-0.62f, 0.06f, 0.16f), new(-0.8f, 0.06f, 0.36f), new(-0.66f, 0.04f, 0.6f), 0.07f, 0.05f, "#D8486C", new(0, 9, 0), 0.3f, Finish.Silk);
        f.Body().Lock(new(-0.56f, 0.06f, 0.18f), new(-0.5f, 0.06f, 0.4f), new(-0.3f, 0.04f, 0.56f), 0.07f, 0.05f, "#D8486C", new(0, 9, 0), 0.3f, Finish.Silk);
        f.Back();
        // The key's own placement is closed by now, so the tag isn't turned with it. This one
        // supplies the tilt that NameTag has no parameter for, which is why the tag itself goes to
        // zero.
        f.At(new(0.34f, 0.06f, 0.5f), -64, -10);
        NameTag(f, Vector3.Zero, 1.3f);
        f.Back();
    }

    /// <summary>One unit is a cell, as for the closed one. It wants the other one of what is in it.</summary>
    static void OpenBox(Figure f, string of)
    {
        f.Body().Box(new(0, 0.34f, 0), new(0.38f, 0.34f, 0.38f), 0.02f, "#C08C54");
        // Cut works on the box just before it, so no Body may come between them. The hollow
        // reaches from 0.5 - 0.32 = 0.18 up to 0.82, beyond the top of the box at 0.68: that
        // leaves a bottom and opens the box above.
        f.Box(new(0, 0.5f, 0), new(0.31f, 0.32f, 0.31f), 0.01f, "#5C3420").Cut();
        // The slats begin a body of their own after the hollow is cut. Front and back get one slat
        // low and one high, the sides only the high one.
        f.Body();
        foreach (var side in (int[])[-1, 1])
        {
            foreach (var y in (float[])[0.07f, 0.64f]) f.Box(new(0, y, side * 0.37f), new(0.41f, 0.055f, 0.04f), 0.015f, LostWood);
            f.Box(new(side * 0.37f, 0.64f, 0), new(0.04f, 0.055f, 0.4f), 0.015f, LostWood);
        }
        // Only "glove" and "lock" are looked for. Whatever else is passed, "cushion" among it,
        // ends in the default branch and gets the cushion, so a new content needs a case of its
        // own here.
        switch (of)
        {
            case "glove":
                f.At(new(0, 0.3f, -0.06f), -34, 0, -6);
                f.Body(0.03f).Ball(new(0, 0.3f, 0), new Vector3(0.16f, 0.16f, 0.09f), "#D8403C", Finish.Wool);
                for (var k = 0; k < 4; k++) f.Stick(new(-0.1f + k * 0.066f, 0.4f, 0), new(-0.14f + k * 0.09f, 0.6f, 0), 0.048f, 0.04f, "#D8403C", Finish.Wool);
                // The thumb points to negative x, the mirror of the one in Mitten, so this glove
                // is the missing half of the pair.
                f.Stick(new(-0.1f, 0.28f, 0), new(-0.26f, 0.42f, 0), 0.05f, 0.044f, "#D8403C", Finish.Wool);
                f.Back();
                break;
            case "lock":
                f.Body().Ring(new(0, 0.82f, 0), Vector3.UnitZ, 0.13f, 0.04f, "#C9CCD8", Finish.Metal);
                f.Body().Box(new(0, 0.64f, 0.02f), new(0.21f, 0.17f, 0.1f), 0.05f, "#E8B040", Finish.Metal);
                f.Body().Ball(new(0, 0.68f, 0.13f), new Vector3(0.045f, 0.045f, 0.02f), "#3A2A30");
                f.Box(new(0, 0.61f, 0.13f), new(0.02f, 0.06f, 0.015f), 0, "#3A2A30");
                break;
            default:
                f.Body().Ball(new(0, 0.36f, 0), new Vector3(0.3f, 0.16f, 0.3f), "#E58CA8", Finish.Silk);
                f.Body().Ball(new(0, 0.51f, 0.03f), new Vector3(0.04f, 0.02f, 0.04f), "#F2C45A");
                break;
        }
        // It stands outside the switch, so a box has its tag whatever is in it. Depth 0.41 is
        // where the front slats end (0.37 + 0.04), which keeps the tag from sinking into the wood.
        NameTag(f, new(0, 0.33f, 0.41f), 0.95f);
    }

    /// <summary>On a desk. The ink is wet.</summary>
    static Figure LastLabel()
    {
        var f = new Figure();
        f.At(new(-0.3f, 1.02f, 0.2f), -50);
        NameTag(f, Vector3.Zero, 1.7f, 5);
        // Back returns the figure, so closing the placement and handing over the result are one
        // step.
        return f.Back();
    }

    /// <summary>On a desk, and taller than its lamp.</summary>
    static Figure CollectedLabels()
    {
        var f = new Figure();
        for (var i = 0; i < 15; i++)
        {
            // The remainders make the pile untidy, yet the same on every run. Sideways, i * 7 % 5
            // - 2 goes -2, 0, 2, -1, 1 and begins again, which is at most 0.04 either way; the
            // turn, i * 31 % 17 - 8, stays between -8 and 8 and doesn't repeat within 15 labels.
            f.At(new(0.15f + 0.02f * (i * 7 % 5 - 2), 0.86f + i * 0.08f, 0), 0, i * 31 % 17 - 8);
            f.Body().Box(Vector3.Zero, new(0.3f, 0.034f, 0.2f), 0.01f, i % 2 == 0 ? Cream : "#EBDDC4");
            f.Back();
        }
        // The height belongs to the number of labels: the last one (i = 14) lies at 0.86 + 1.12 =
        // 1.98, and the tag stands just above it. With more or fewer labels this has to move by
        // 0.08 for each.
        NameTag(f, new(0.15f, 2.14f, 0.06f), 0.9f, 6);
        return f;
    }

    /// <summary>They tumble through the air.</summary>
    static Figure TornLabels(int step)
    {
        var f = new Figure();
        // Each entry is a place and an angle. On odd steps a label is 0.1 higher and its angle
        // changes sign: the first goes from height 1.6 at 34 to 1.7 at -34, and so they seem to
        // tumble.
        foreach (var (x, y, turned) in ((float, float, float)[])[(-0.55f, 1.6f, 34), (0.4f, 1.95f, -28), (0, 0.95f, 62), (0.6f, 0.5f, 12)])
            NameTag(f, new(x, y + (step % 2 == 0 ? 0 : 0.1f), 0), 1.4f, step % 2 == 0 ? turned : -turned);
        return f;
    }

    /// <summary>Put down on the floor, on purpose.</summary>
    static void LaidKatana(Figure f)
    {
        f.At(new(0, 0.06f, 0), 0, 14);
        // Blade, guard and hilt follow each other along x and meet between -0.2 and -0.28, so
        // whoever moves one end there has to move its neighbour too.
        f.Body().Lock(new(-0.2f, 0, 0), new(0.3f, 0, -0.05f), new(0.84f, 0, 0.05f), 0.07f, 0.02f, "#DDE6F4", new(0, 9, 0), 0.4f, Finish.Metal);
        f.Body().Drum(new(-0.25f, 0, 0), new(-0.2f, 0, 0), 0.12f, 0.12f, 0.01f, "#F2C45A", Finish.Metal);
        f.Body().Stick(new(-0.28f, 0, 0), new(-0.7f, 0, 0.03f), 0.06f, 0.06f, "#8C2C3C", Finish.Leather);
        f.Back();
    }

    /// <summary>Half under water, on its way to somebody who writes labels.</summary>
    static Figure DriftingGlove(int step)
    {
        const string yellow = "#F2C45A";
        var f = new Figure();
        // Both angles have the same sign, so it rocks on one side rather than waving like
        // LostGlove. Palm and fingers are those of Mitten, 0.2 lower and without a cuff, and the
        // thumb is on the other side.
        f.At(new(0, -0.1f, 0), 0, 0, step % 2 == 0 ? 24 : 32);
        f.Body(0.05f).Ball(new(0, 0.3f, 0), new Vector3(0.3f, 0.3f, 0.17f), yellow, Finish.Wool);
        for (var k = 0; k < 4; k++) f.Stick(new(-0.2f + k * 0.13f, 0.46f, 0), new(-0.27f + k * 0.18f, 0.84f - MathF.Abs(k - 1.5f) * 0.06f, 0), 0.09f, 0.075f, yellow, Finish.Wool);
        f.Stick(new(-0.2f, 0.26f, 0), new(-0.5f, 0.5f, 0), 0.095f, 0.08f, yellow, Finish.Wool);
        return f.Back();
    }

    /// <summary>The door of her hall, so far out that one takes its light for a star, and in it somebody in grey.</summary>
    static void FarDesk(SKCanvas canvas, int step, SKRect place, bool somebody)
    {
        const string hair = "#C4BED8", dress = "#5A5470", wood = "#9A7688";
        using var light = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF, 0xE0, 0xA0, 46) };
        // The ovals shrink from 54 to 39 to 24 across and lie on top of each other, so the faint
        // light adds up towards the middle: one layer covers about 18 percent, three about 45. Odd
        // steps widen them by 2, a small flicker. They are painted before Lay, so the figure
        // stands in front of them.
        for (var i = 0; i < 3; i++) canvas.DrawOval(place.MidX, place.Bottom - 34, 54 - i * 15 + step % 2 * 2, 17 - i * 5, light);
        var f = new Figure();
        // A rock in the water, and on it a round doorway full of light.
        f.Body(0.12f).Ball(new(0, -0.06f, -0.25f), new Vector3(1.12f, 0.2f, 0.7f), "#6E5C92").Rough(0.03f, 5);
        f.Body().Box(new(0, 0.6f, -0.72f), new(0.78f, 0.6f, 0.03f), 0.02f, "#F2C88C", Finish.Glow);
        f.Body().Ball(new(0, 1.16f, -0.72f), new Vector3(0.78f, 0.56f, 0.03f), "#F2C88C", Finish.Glow);
        for (var i = 0; i < 14; i++)
        {
            // The fourteen stones go up the right side, over the arch and down the left. Stones 0
            // to 2 are at heights 0.2, 0.56 and 0.92, stones 11 to 13 come down by the same
            // heights, and the eight between share half a circle: i = 3 gives angle 0 at the right
            // end, i = 10 gives pi at the left. The angle is worked out for the pillars too, but
            // not used there.
            var round = (i - 3) / 7f * MathF.PI;
            Vector3 at = i < 3 ? new(0.88f, 0.2f + i * 0.36f, -0.6f) : i > 10 ? new(-0.88f, 0.2f + (13 - i) * 0.36f, -0.6f) : new(MathF.Cos(round) * 0.88f, 1.16f + MathF.Sin(round) * 0.66f, -0.6f);
            f.Body().Ball(at, new Vector3(0.21f, 0.2f, 0.2f), i % 2 == 0 ? "#8C78B2" : "#7C68A4");
        }
        // Without somebody, the same picture serves as the far door: doorway, desk and lamp stay
        // as they are.
        if (somebody)
        {
            f.Body(0.05f).Drum(new(0, 0.3f, -0.3f), new(0, 0.86f, -0.3f), 0.24f, 0.15f, 0.05f, dress, Finish.Cloth);
            f.Body(0.04f).Ball(new(0, 1.1f, -0.3f), new Vector3(0.25f, 0.26f, 0.22f), hair);
            foreach (var side in (int[])[-1, 1]) f.Stick(new(side * 0.2f, 1.06f, -0.26f), new(side * 0.24f, 0.66f, -0.2f), 0.08f, 0.05f, hair);
            // The face gets no eyes, and the hair that follows comes down to 1.06 at the same
            // depth, so only the lower part of the face is to be seen.
            f.Body().Ball(new(0, 1.0f, -0.13f), new Vector3(0.17f, 0.15f, 0.12f), "#F6E4DA");
            // She doesn't look up.
            f.Body().Ball(new(0, 1.16f, -0.13f), new Vector3(0.21f, 0.1f, 0.12f), hair);
        }
        f.Body().Box(new(0, 0.56f, 0.1f), new(0.66f, 0.05f, 0.26f), 0.02f, wood);
        foreach (var side in (int[])[-1, 1]) f.Body().Box(new(side * 0.48f, 0.28f, 0.1f), new(0.15f, 0.26f, 0.22f), 0.02f, "#7A5A6E");
        f.Body().Box(new(-0.1f, 0.63f, 0.16f), new(0.12f, 0.02f, 0.08f), 0.01f, Cream);
        f.Body().Stick(new(0.46f, 0.6f, 0), new(0.46f, 0.94f, 0), 0.025f, 0.02f, "#F2C45A", Finish.Metal);
        f.Body().Drum(new(0.46f, 0.88f, 0), new(0.46f, 1.06f, 0), 0.17f, 0.07f, 0.02f, "#FFE9A8", Finish.Glow);
        Lay(canvas, f, place, 52, 20, 34);
    }

    /// <summary>A cell full of roots that stand as close as a fence. They are quite dry.</summary>
    static void RootFence(Figure f)
    {
        string[] bark = ["#8A6340", "#7A5434", "#9A7450"];
        for (var i = 0; i < 6; i++)
        {
            var x = -0.83f + i * 0.335f;
            // Bend, lean and height each repeat after a different number of roots, so six of them
            // don't look like copies. The tops, by i * 5 % 4, are at 1.42, 1.52, 1.62, 1.72, 1.42
            // and 1.52.
            f.Body(0.06f).Lock(new(x, 0, 0), new(x + (i % 2 == 0 ? 0.09f : -0.08f), 0.7f, 0), new(x + (i % 3 - 1) * 0.08f, 1.42f + i * 5 % 4 * 0.1f, 0), 0.15f, 0.06f, bark[i % 3], new(0, 0, 9), 0.9f, Finish.Leaf).Rough(0.02f, 7);
        }
        f.Body().Stick(new(-0.92f, 0.56f, 0.1f), new(0.92f, 0.66f, 0.1f), 0.07f, 0.06f, bark[1]);
    }

    /// <summary>It comes out of a door.</summary>
    static Figure SnowFlurry(int step)
    {
        var f = new Figure();
        for (var i = 0; i < 11; i++)
        {
            // A flake's way through its short fall, from 0 up to but not including 1. Odd steps
            // add a half and wrap round: for i = 3 it is 0.11, then 0.61.
            var drift = (i * 0.37f + step % 2 * 0.5f) % 1;
            // Since 5 and 7 share no factor with 11, each of the eleven flakes has a column and a
            // row to itself. The drift moves it by less than one column or row. Another number of
            // flakes needs both remainders changed with it.
            f.Body().Ball(new(-0.7f + i * 5 % 11 * 0.14f + drift * 0.1f, 0.2f + i * 7 % 11 * 0.16f - drift * 0.14f, 0.2f), 0.065f + i % 3 * 0.02f, "#FFFFFF", Finish.Glow);
        }
        return f;
    }

    /// <summary>On a gun that nobody fires any more. She has eggs.</summary>
    static Figure GunNest(int step)
    {
        var f = new Figure();
        f.Body(0.03f).Drum(new(0, 0.3f, 0), new(0, 0.56f, 0), 0.4f, 0.56f, 0.08f, "#A87C48").Rough(0.05f, 12);
        // It is cut from the drum just before it, and reaches above the rim at 0.56, so the nest
        // is open with its floor at 0.5.
        f.Drum(new(0, 0.5f, 0), new(0, 0.7f, 0), 0.4f, 0.44f, 0.04f, "#6E4E2E").Cut();
        for (var i = 0; i < 7; i++) f.Body().Stick(new(-0.5f + i * 0.16f, 0.4f + i % 3 * 0.05f, 0.46f), new(-0.34f + i * 0.16f, 0.5f - i % 2 * 0.1f, 0.48f), 0.03f, 0.02f, i % 2 == 0 ? "#C89C60" : "#7C5834");
        foreach (var x in (float[])[-0.34f, 0.36f]) f.Body().Ball(new(x, 0.6f, 0.16f), new Vector3(0.12f, 0.15f, 0.12f), "#D8ECF4");
        // Only head, beak and eye take this lift, so the bird raises its head while it stays on
        // the eggs. Left out of one of them, that part would come away from the others.
        var up = step % 2 * 0.03f;
        f.Body(0.06f).Ball(new(0.02f, 0.78f, 0), new Vector3(0.3f, 0.24f, 0.24f), "#5C8CC8");
        f.Ball(new(-0.2f, 1.06f + up, 0.04f), 0.18f, "#5C8CC8");
        f.Body().Ball(new(0.06f, 0.74f, 0.16f), new Vector3(0.2f, 0.14f, 0.1f), "#F6E8D0");
        f.Body().Stick(new(-0.34f, 1.04f + up, 0.08f), new(-0.5f, 1.0f + up, 0.1f), 0.05f, 0.015f, "#F2A03C");
        f.Body().Ball(new(-0.24f, 1.1f + up, 0.2f), 0.034f, "#2A2030");
        f.Body().Lock(new(0.26f, 0.8f, 0), new(0.46f, 0.92f, 0), new(0.6f, 1.1f, 0), 0.1f, 0.04f, "#4A74B0", new(0, 0, 9), 0.4f, Finish.Cloth);
        return f;
    }

    /// <summary>In F sharp.</summary>
    static Figure TramBell()
    {
        const string brass = "#F2BC4C", soot = "#4A4050";
        var f = new Figure();
        foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(side * 0.62f, 0.06f, 0), new(side * 0.5f, 1.3f, 0), 0.08f, 0.06f, soot, Finish.Metal);
        f.Body().Stick(new(-0.56f, 1.3f, 0), new(0.56f, 1.3f, 0), 0.07f, 0.07f, soot, Finish.Metal);
        f.Body(0.05f).Drum(new(0, 0.5f, 0), new(0, 0.95f, 0), 0.4f, 0.27f, 0.05f, brass, Finish.Metal);
        f.Ball(new(0, 0.98f, 0), new Vector3(0.27f, 0.2f, 0.27f), brass, Finish.Metal);
        f.Body().Ring(new(0, 0.5f, 0), Vector3.UnitY, 0.41f, 0.05f, brass, Finish.Metal);
        f.Body().Ball(new(0, 0.4f, 0.08f), 0.1f, soot, Finish.Metal);
        return f;
    }

    /// <summary>A twig with new leaves that has come up through the old ones.</summary>
    public static Figure NewLeaves(int step)
    {
        string[] green = ["#58C84A", "#86E060", "#3FAE46"];
        var f = new Figure();
        var sway = step % 2 * 0.03f;
        (float X, float Y, float Turn, float Long)[] leaves = [(0, 0.5f, 0, 0.52f), (-0.16f, 0.32f, 58, 0.5f), (0.18f, 0.36f, -54, 0.5f), (-0.1f, 0.12f, 82, 0.42f), (0.12f, 0.14f, -80, 0.44f)];
        // Only the tip takes the sway, and the leaves take it at their stalks; the foot of the
        // twig stays where it is.
        f.Lock(new(0, 0, 0), new(0.05f, 0.3f, 0), new(sway, 0.6f, 0), 0.05f, 0.03f, "#6E8C3C", new(0, 0, 9));
        for (var i = 0; i < leaves.Length; i++)
        {
            var (x, y, turn, length) = leaves[i];
            // Each leaf is built upright from zero and then turned about its stalk. The depth
            // grows by 0.02 from leaf to leaf, so those later in the list lie in front of the
            // earlier ones where they cross.
            f.At(new(x + sway, y, 0.06f + i * 0.02f), 0, 0, turn);
            f.Body().Lock(Vector3.Zero, new(0.03f, length * 0.5f, 0.1f), new(0, length, 0), 0.17f, 0.02f, green[i % 3], new(0, 0, -9), 0.25f, Finish.Leaf).Leaf();
            f.Body().Stick(new(0.01f, 0.04f, 0.06f), new(0.01f, length * 0.72f, 0.1f), 0.016f, 0.01f, "#D8F8A8");
            f.Back();
        }
        return f;
    }

    /// <summary>A peg in the bark: with a shawl, bare, and with a scarf.</summary>
    public static Figure Peg(string? cloth)
    {
        var f = new Figure();
        f.Stick(new(0, 1.2f, 0), new(0, 1.28f, 0.26f), 0.06f, 0.05f, "#E0AC6A");
        f.Ball(new(0, 1.29f, 0.28f), 0.085f, "#F0C88A");
        // Null means a bare peg, and the figure is finished here.
        if (cloth == null) return f;
        f.Body(0.05f);
        for (var i = -1; i <= 1; i++) f.Lock(new(i * 0.05f, 1.24f, 0.2f), new(i * 0.2f, 0.9f, 0.3f), new(i * 0.24f, 0.3f + i * i * 0.1f, 0.22f), 0.1f, 0.15f, cloth, new(0, 0, -9), 0.6f, Finish.Wool);
        // The fringe follows the hem: by i * i * 0.02 the middle thread begins at 0.3 and the
        // outer ones at 0.38, and each is 0.12 long. Its colour is the same for any cloth.
        for (var i = -2; i <= 2; i++) f.Body().Stick(new(i * 0.14f, 0.3f + i * i * 0.02f, 0.24f), new(i * 0.15f, 0.18f + i * i * 0.02f, 0.24f), 0.035f, 0.025f, "#E4E0F0", Finish.Wool);
        return f;
    }

    /// <summary>It ties two people together.</summary>
    public static Figure Sash()
    {
        var f = new Figure();
        f.Body().Lock(new(-0.72f, 0.92f, 0), new(0, 0.46f, 0.1f), new(0.72f, 0.86f, 0), 0.09f, 0.09f, "#F8EEF0", new(0, 0, 9), 0.5f, Finish.Cloth);
        f.Body().Ball(new(-0.7f, 0.92f, 0.06f), 0.13f, "#F8EEF0");
        foreach (var x in (float[])[-0.82f, -0.58f]) f.Body().Stick(new(-0.7f, 0.88f, 0.08f), new(x, 0.62f, 0.08f), 0.05f, 0.07f, "#F8EEF0");
        return f;
    }

    /// <summary>For somebody who sits beside it.</summary>
    public static Figure SupperBowl(bool lid)
    {
        const string clay = "#6E9CC8";
        var f = new Figure();
        f.Body().Drum(new(0, 0.06f, 0), new(0, 0.34f, 0), 0.2f, 0.36f, 0.04f, clay, Finish.Silk);
        f.Body().Ball(new(0, 0.36f, 0), new Vector3(0.3f, 0.03f, 0.3f), "#F0B050");
        // The lid is put over the full bowl, so both kinds share what comes before. At 0.4 across
        // it reaches past the rim of 0.36 and hides the food.
        if (!lid) return f;
        f.Body().Ball(new(0, 0.38f, 0), new Vector3(0.4f, 0.16f, 0.4f), "#F4E4C8", Finish.Silk);
        f.Body().Ball(new(0, 0.58f, 0), 0.08f, clay, Finish.Silk);
        return f;
    }
}
