/*
 * Builds the shapes and cell plans of a group of scenery pieces, from a hollow leaf to a palace.
 * Each builder starts its own Figure, adds balls, boxes, sticks and the like to it body by body,
 * and returns it in a Thing with rows of cell marks, so nothing is carried from one call to the
 * next. Hill and Lostpeak share more than that: both work out where the front of a mound lies,
 * move there with At, let Piece draw one small object in one of the Bright colours, and return
 * with Back. Their variety comes from a running number n.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What stands round the tree and below it: leaves to ride on, a knot, hills of lost things and one tidy desk; and the palace of a queen who knows all stories.</summary>
static class Lost
{
    /// <summary>
    /// Several things share these, so a new Gold changes some of the keys, the desk, the palace and
    /// the throne at once. Bright holds the same gold as its own text and would not follow.
    /// </summary>
    const string Gold = "#F2C45A", Bark = "#8A6340", Ivory = "#FBF6EA";

    /// <summary>A leaf as large as a boat, its rim turned up. withered=1: nibbled at, its tip curled.</summary>
    public static Thing Leafboat(Traits t)
    {
        var f = new Figure();
        string leaf = t.Text("leaf", "#7FB84E"), vein = t.Text("vein", "#D9F0A0");
        f.Ball(new(0, 0.16f, 0), new Vector3(0.82f, 0.14f, 0.42f), leaf, Finish.Leaf);
        // The leaf reaches from y 0.02 to 0.30, and this ball hollows it from 0.14 upwards. It is
        // 0.1 shorter at either end, and what remains there is the rim.
        f.Ball(new(0, 0.27f, 0.02f), new Vector3(0.72f, 0.13f, 0.34f), leaf, Finish.Leaf).Cut();
        if (t.Number("withered", 0) == 1)
        {
            // Four of the bites have their centre outside the leaf and so eat in from the rim; the
            // last, small one lies wholly inside and makes a hole. With a height of 0.4 either way
            // they go through the full thickness.
            foreach (var (x, z, bite) in ((float, float, float)[])[(0.42f, 0.42f, 0.2f), (-0.16f, 0.5f, 0.2f), (-0.5f, -0.4f, 0.22f), (0.3f, -0.46f, 0.2f), (-0.42f, 0.14f, 0.1f)])
                f.Ball(new(x, 0.16f, z), new Vector3(bite, 0.4f, bite), leaf, Finish.Leaf).Cut();
            f.Body(0.05f);
            Vector3[] tip = [new(0.66f, 0.16f, 0), new(0.9f, 0.26f, 0), new(0.98f, 0.42f, 0), new(0.88f, 0.56f, 0), new(0.76f, 0.5f, 0)];
            // Each stick begins as thick as the one before it ended: 0.11 to 0.09, then 0.09 to
            // 0.07, down to 0.03. Both numbers must shrink by the same step, or the curl gets
            // ledges.
            for (var i = 1; i < tip.Length; i++) f.Stick(tip[i - 1], tip[i], 0.13f - 0.02f * i, 0.11f - 0.02f * i, leaf, Finish.Leaf);
        }
        f.Body();
        f.Stick(new(-0.78f, 0.2f, 0), new(0.72f, 0.13f, 0), 0.035f, 0.02f, vein);
        // Five pairs of side veins start on the middle one and lean 0.14 towards positive x, away
        // from the stalk, while their ends rise 0.04 with the hollow.
        for (var i = -2; i <= 2; i++)
            foreach (var s in (float[])[-1, 1]) f.Stick(new(i * 0.25f, 0.13f, 0), new(i * 0.25f + 0.14f, 0.17f, 0.24f * s), 0.018f, 0.01f, vein);
        f.Body();
        f.Stick(new(-0.76f, 0.19f, 0), new(-1.05f, 0.42f, 0), 0.045f, 0.035f, Bark);
        return new Thing(f, ["ooo", "oAo"], 14, 0.8f, 40, 0.3f);
    }

    /// <summary>Everything that was put off until tomorrow, grown together.</summary>
    public static Thing Knot(Traits t)
    {
        var f = new Figure { Join = 0.16f };
        f.Ball(new(0, 1.3f, -0.5f), new Vector3(1.7f, 1.35f, 0.8f), Bark).Rough(0.06f, 5);
        f.Ball(new(-0.9f, 0.7f, -0.1f), new Vector3(0.8f, 0.7f, 0.5f), "#7A5636").Rough(0.05f, 6);
        f.Ball(new(0.95f, 0.8f, -0.1f), new Vector3(0.8f, 0.8f, 0.5f), "#966E48").Rough(0.05f, 6);
        // Five rings with radii from 0.2 to 1.0 lie round one point like coils. Each is set 0.02
        // further back than the last, because the ball behind them falls away from its foremost
        // point at z 0.3.
        for (var i = 0; i < 5; i++)
        {
            f.Body();
            f.Ring(new(0.05f, 1.35f, 0.2f - i * 0.02f), Vector3.UnitZ, 0.2f + i * 0.2f, 0.05f, i % 2 == 0 ? "#5E422C" : "#B98E5C");
        }
        // What sticks out of it: unanswered letters, half a jumper, a bill.
        foreach (var (x, y, turn, color) in ((float, float, float, string)[])[(-1.1f, 1.2f, 20, "#FFF8E6"), (1.15f, 1.35f, -15, "#FFF8E6"),
            (-0.5f, 2.2f, 8, "#F7D9D0"), (0.7f, 2.15f, -24, "#D9ECF7"), (-1.2f, 0.5f, -12, "#FFF0B0"), (1.2f, 0.45f, 18, "#FFF8E6")])
        {
            f.Body();
            f.At(new(x, y, 0.35f), 0, 0, turn);
            f.Box(Vector3.Zero, new(0.2f, 0.14f, 0.02f), 0.01f, color);
            f.Box(new(0, 0.02f, 0.02f), new(0.12f, 0.012f, 0.01f), 0, "#8A7A9A");
            // At and Back go in pairs: the sheet and its line of writing are placed from the
            // letter's own middle, and the next letter must start from the figure's axes again.
            f.Back();
        }
        // Only one sleeve is done, and the needle is still in it.
        f.At(new(0.02f, 0.72f, 0.42f), 0, 0, -8);
        f.Body(0.05f).Box(Vector3.Zero, new(0.34f, 0.3f, 0.05f), 0.06f, "#D8483C", Finish.Wool);
        // The sleeve opens no body of its own, so it belongs to the knitted front, while the
        // stripes and the needle are kept apart from it.
        f.Stick(new(-0.3f, 0.2f, 0), new(-0.72f, -0.14f, 0.02f), 0.14f, 0.12f, "#D8483C", Finish.Wool);
        foreach (var y in (float[])[-0.14f, 0.08f]) f.Body().Box(new(0, y, 0.06f), new(0.33f, 0.035f, 0.01f), 0.01f, "#FFF0D0", Finish.Wool);
        f.Body().Stick(new(-0.1f, 0.34f, 0.08f), new(0.62f, 0.3f, 0.08f), 0.025f, 0.025f, "#E0E4F0", Finish.Metal);
        f.Back();
        return new Thing(f, ["ooooo", "o###o", "o#A#o"], 12, 1.6f, 28, 0.4f) { Facade = true };
    }

    /// <summary>A hill of things of which somebody still has the other one. of: gloves, keys, teddies, letters.</summary>
    public static Thing Hill(Traits t)
    {
        var f = new Figure { Join = 0.05f };
        var of = t.Text("of", "gloves");
        f.Ball(new(0, 0.76f, -0.7f), new Vector3(2.15f, 0.84f, 0.9f), "#6A5E8A").Rough(0.05f, 3);
        // The big ball curves inwards below its middle; this flat, wider one fills out the foot,
        // and the lowest row of pieces rests against it.
        f.Ball(new(0, 0.16f, -0.62f), new Vector3(2.25f, 0.24f, 0.95f), "#6A5E8A").Rough(0.05f, 3);
        var n = 0;
        for (var row = 0; row < 5; row++)
            for (var i = 0; i < 9 - row * 2 + row / 4; i++, n++)
            {
                // The first part centres the row, half a cell from piece to piece, and the second
                // shifts each by -0.1 to 0.08 so that they do not line up.
                var x = (i - (8 - row * 2) / 2f) * 0.5f + (n * 37 % 10 - 5) * 0.02f;
                var y = 0.38f + row * 0.31f;
                var (u, v) = (x / 2.15f, (y - 0.76f) / 0.84f);
                // Solves the big ball's equation for its front, with slightly different numbers so
                // that pieces sit near the surface. Row 0, at y 0.38, leaves out v because the
                // foot fills the hill there. In the top row y is 1.62 and v about 1.02, so the
                // rest is negative; the outer Max makes it 0 and z becomes -0.6, where the root
                // alone would give NaN.
                var z = -0.6f + 0.92f * MathF.Sqrt(MathF.Max(y < 0.5f ? 1 - u * u : 0, 1 - u * u - v * v));
                // Steps of 5 through eight colours meet all of them before one returns, so
                // neighbours in a row differ. Of the kinds in Piece, only the gloves use this
                // colour.
                var color = Bright[(n * 5 + row) % Bright.Length];
                f.Body(0.04f);
                f.At(new(x, y, z), 0, 0, n * 47 % 90 - 45);
                Piece(f, of, n, color);
                f.Back();
            }
        return new Thing(f, ["ooooo", "OOOOO", "#####", "##A##"], 10, 2.2f, 30, 0.4f);
    }

    /// <summary>
    /// A mountain of things that somebody has lost one of, two floors higher than whoever looks for his. Each kind has an outline of its
    /// own: gloves a hand that waves, keys a key, teddies a bear that has sat down, letters a slope that slides.
    /// </summary>
    public static Thing Lostpeak(Traits t)
    {
        var f = new Figure { Join = 0.3f };
        // A word that is not listed ends up as gloves in the outline, in the colour of the mass
        // and in Piece alike. A new kind needs a case in all three, or it gets parts of two kinds.
        var of = t.Text("of", "gloves");
        (float X, float Y, float Wide, float High)[] shape = of switch
        {
            "keys" => [(0, 0.5f, 3.3f, 1.1f), (0, 2.2f, 0.95f, 2.2f), (0, 4.0f, 0.85f, 1.6f), (1.3f, 2.5f, 0.9f, 0.5f), (1.2f, 1.5f, 1.1f, 0.5f),
                (-1.25f, 6.2f, 0.7f, 1.1f), (1.25f, 6.2f, 0.7f, 1.1f), (0, 5.1f, 1.25f, 0.62f), (0, 7.3f, 1.25f, 0.62f)],
            "teddies" => [(0, 1.9f, 2.5f, 2.2f), (-2.1f, 0.7f, 1.1f, 0.95f), (2.1f, 0.7f, 1.1f, 0.95f), (0, 5.2f, 1.75f, 1.55f), (-1.5f, 6.6f, 0.72f, 0.72f), (1.5f, 6.6f, 0.72f, 0.72f),
                (-2.5f, 2.9f, 0.75f, 1.1f), (2.5f, 2.9f, 0.75f, 1.1f)],
            "letters" => [(0.3f, 0.7f, 3.5f, 1.2f), (1.0f, 2.2f, 2.4f, 1.7f), (1.7f, 4.0f, 1.6f, 1.6f), (1.6f, 5.7f, 1.2f, 1.3f), (0.6f, 6.8f, 1.1f, 0.7f), (-0.5f, 6.6f, 0.7f, 0.5f)],
            _ => [(0, 0.6f, 3.3f, 1.2f), (0, 2.5f, 2.0f, 1.9f), (-1.7f, 4.9f, 0.5f, 1.4f), (-0.58f, 5.6f, 0.54f, 1.7f), (0.58f, 5.5f, 0.54f, 1.7f), (1.65f, 4.7f, 0.48f, 1.3f), (2.5f, 2.8f, 0.95f, 0.62f), (3.0f, 3.4f, 0.45f, 0.7f)],
        };
        var mass = of switch { "keys" => "#8A6A34", "teddies" => "#8A5E40", "letters" => "#9A8CA8", _ => "#7A4A78" };
        // Depth follows the width but stops at 1.1, so broad parts do not bulge forward. The
        // search for the front further down repeats this depth and the -1.2, and must change with
        // them.
        foreach (var (x, y, wide, high) in shape) f.Ball(new(x, y, -1.2f), new Vector3(wide, high, MathF.Min(wide, 1.1f)), mass).Rough(0.05f, 4);
        // The top of this box lies at y 0, so it takes away whatever the lowest balls push below
        // the ground.
        f.Box(new(0, -2, -1.2f), new(6, 2, 3), 0, mass).Cut();
        var n = 0;
        for (var y = 0.2f; y < 8.2f; y += 0.36f)
            for (var x = -3.9f + n % 2 * 0.2f; x < 4; x += 0.43f)
            {
                // Counted before any spot is skipped, so a spot has the same number, and the same
                // shift and turn, whatever the outline is.
                n++;
                // The -9 means that no ball has been met yet. A real front lies between -1.2 and
                // -0.1, so the test against -8 below cannot mistake one for the other.
                float px = x + 0.2f * (Giants.Chance(n, 1) - 0.5f), py = y + 0.2f * (Giants.Chance(n, 2) - 0.5f), front = -9;
                foreach (var (bx, by, wide, high) in shape)
                {
                    float u = (px - bx) / wide, v = (py - by) / high, rest = 1 - u * u - v * v;
                    // Where balls overlap, the foremost wins, or pieces would be buried. In the
                    // middle of the teddy's belly rest is 1 and front is -1.2 + 1.1 = -0.1; at its
                    // edge rest nears 0, and the limit of 0.02 keeps pieces from hanging on the
                    // very outline.
                    if (rest > 0.02f) front = MathF.Max(front, -1.2f + MathF.Min(wide, 1.1f) * MathF.Sqrt(rest));
                }
                if (front < -8) continue;
                f.Body(0.02f);
                f.At(new(px, py, front + 0.04f), 0, 0, Giants.Chance(n, 3) * 90 - 45);
                // Even a chance of exactly 1 gives index 7, the last of the eight colours. The
                // factor has to change with the length of Bright.
                Piece(f, of, n, Bright[(int)(Giants.Chance(n, 4) * 7.99f)]);
                f.Back();
            }
        return new Thing(f, [.. Enumerable.Repeat("ooooooooo", 6), "oOOOOOOOo", "_#######_", "_###A###_"], 12, 3.2f, 18, 0.4f) { Facade = true };
    }

    /// <summary>Each lost thing keeps its own colour.</summary>
    public static readonly string[] Bright = ["#E3657F", "#5FA8D6", "#F2C45A", "#7FB84E", "#F7F0E0", "#B58CF0", "#F2955A", "#4E8F8A"];

    /// <summary>One of many, a third of a cell large, at the place that the figure has been given.</summary>
    public static void Piece(Figure f, string of, int n, string color)
    {
        // The caller opens a body and calls At beforehand, and calls Back afterwards. The first
        // shapes of each kind go into that open body; without a new one they would belong to
        // whatever was drawn last.
        switch (of)
        {
            case "keys":
                // Ring, shaft and bit repeat the same choice by n, so a change to one must be made
                // in all three, or a key is of two metals.
                f.Ring(new(0, 0.14f, 0), Vector3.UnitZ, 0.12f, 0.045f, n % 3 == 0 ? "#C9CCD8" : n % 3 == 1 ? Gold : "#B98050", Finish.Metal);
                f.Stick(new(0, 0.03f, 0), new(0, -0.24f, 0), 0.045f, 0.04f, n % 3 == 0 ? "#C9CCD8" : n % 3 == 1 ? Gold : "#B98050", Finish.Metal);
                f.Box(new(0.08f, -0.2f, 0), new(0.07f, 0.035f, 0.03f), 0.01f, n % 3 == 0 ? "#C9CCD8" : n % 3 == 1 ? Gold : "#B98050", Finish.Metal);
                break;
            case "teddies":
                var fur = n % 3 == 0 ? "#C98F5A" : n % 3 == 1 ? "#E8CFA8" : "#9A6A4A";
                f.Ball(new(0, -0.06f, 0), new Vector3(0.19f, 0.2f, 0.15f), fur);
                f.Ball(new(0, 0.2f, 0.03f), new Vector3(0.16f, 0.15f, 0.13f), fur);
                foreach (var s in (float[])[-1, 1]) f.Ball(new(0.12f * s, 0.33f, 0), 0.06f, fur);
                // Eyes and muzzle get a body apart from the fur, as do the seal of a letter and
                // the cuff of a glove.
                f.Body();
                foreach (var s in (float[])[-1, 1]) f.Ball(new(0.06f * s, 0.22f, 0.15f), 0.022f, "#2A2030");
                f.Ball(new(0, 0.16f, 0.15f), new Vector3(0.05f, 0.035f, 0.03f), "#FFF3DC");
                break;
            case "letters":
                f.Box(Vector3.Zero, new(0.24f, 0.16f, 0.03f), 0.015f, n % 3 == 0 ? "#FFF8E6" : n % 3 == 1 ? "#F7E0D4" : "#DCE8F4");
                f.Body();
                f.Ball(new(0, 0, 0.035f), 0.045f, "#C8505A");
                break;
            default:
                f.Ball(new(0, 0, 0), new Vector3(0.16f, 0.17f, 0.1f), color);
                // Three fingers spread from 0.09 apart at the root to 0.12 at the tips. The thumb
                // below goes to one side only, which makes it a hand.
                for (var k = 0; k < 3; k++) f.Stick(new(-0.09f + k * 0.09f, 0.08f, 0), new(-0.12f + k * 0.12f, 0.3f, 0), 0.05f, 0.042f, color);
                f.Stick(new(0.12f, 0, 0), new(0.25f, 0.12f, 0), 0.05f, 0.045f, color);
                f.Body();
                f.Box(new(0, -0.17f, 0), new(0.14f, 0.05f, 0.1f), 0.03f, Ivory);
                break;
        }
        // One piece in four goes on to get a label: numbers 1, 5, 9 and so on, which makes seven
        // of the 26 on a hill.
        if (n % 4 != 1) return;
        // Its name, tied on with a bow.
        f.Body().Box(new(0.02f, -0.14f, 0.13f), new(0.14f, 0.085f, 0.02f), 0.01f, "#FFF8E6");
        f.Body().Box(new(0.02f, -0.14f, 0.155f), new(0.09f, 0.014f, 0.008f), 0, "#7A6C84");
        foreach (var s in (float[])[-1, 1]) f.Body().Ball(new(0.02f + s * 0.06f, -0.03f, 0.14f), new Vector3(0.06f, 0.04f, 0.03f), "#7C7894");
    }

    /// <summary>The one tidy place in all of it: a desk, a lamp, and labels in neat piles, the smallest of which is empty. empty=1: nobody writes here.</summary>
    public static Thing Tidydesk(Traits t)
    {
        var f = new Figure();
        const string wood = "#7A5A6E";
        f.Box(new(0, 0.66f, -0.1f), new(1.35f, 0.06f, 0.42f), 0.02f, "#9A7688");
        foreach (var x in (float[])[-0.95f, 0.95f])
        {
            f.Body();
            f.Box(new(x, 0.32f, -0.1f), new(0.34f, 0.3f, 0.36f), 0.03f, wood);
            for (var i = 0; i < 3; i++)
            {
                f.Body();
                f.Box(new(x, 0.14f + i * 0.18f, 0.27f), new(0.28f, 0.07f, 0.02f), 0.01f, "#B592A4");
                f.Ball(new(x, 0.14f + i * 0.18f, 0.3f), 0.025f, Gold, Finish.Metal);
            }
        }
        // Any number but 0 leaves out the piles and the tray. The lamp and the cup stay in either
        // case.
        if (t.Number("empty", 0) == 0)
        {
            // Labels lie 0.05 apart and are 0.044 thick, so a thin gap shows between them. The
            // term i * 7 % 5 - 2 runs through -2, 0, 2, -1, 1 and shifts each by at most 0.024,
            // neat but not ruled.
            foreach (var (x, labels) in ((float, int)[])[(-0.9f, 8), (-0.5f, 4)])
                for (var i = 0; i < labels; i++) f.Body().Box(new(x + 0.012f * (i * 7 % 5 - 2), 0.75f + i * 0.05f, 0), new(0.14f, 0.022f, 0.15f), 0.006f, i % 2 == 0 ? "#FFF8E6" : "#E4D6C4");
            // The third place is for what somebody has asked after.
            f.Body().Box(new(0.1f, 0.75f, 0), new(0.18f, 0.03f, 0.19f), 0.01f, "#5E4254");
            // Hollows the upper half of the tray, from y 0.75 up, and leaves a rim 0.04 wide.
            f.Box(new(0.1f, 0.78f, 0), new(0.14f, 0.03f, 0.15f), 0.005f, "#B8AEB8").Cut();
        }
        f.Body();
        f.Stick(new(0.95f, 0.72f, -0.2f), new(0.95f, 1.2f, -0.2f), 0.03f, 0.025f, Gold, Finish.Metal);
        f.Body();
        f.Drum(new(0.95f, 1.12f, -0.2f), new(0.95f, 1.34f, -0.2f), 0.24f, 0.1f, 0.02f, "#FFE9A8", Finish.Glow);
        f.Body();
        f.Drum(new(0.5f, 0.72f, 0.05f), new(0.5f, 0.86f, 0.05f), 0.06f, 0.08f, 0.01f, Ivory);
        return new Thing(f, ["ooo", "#A#"], 12, 1.35f, 34, 0.3f) { Facade = true, Pools = [(0.6f, 0.6f, 2.6f, "#FFE0A0")] };
    }

    /// <summary>The palace of Lilium: a white flower that has opened, with five towers for stamens.</summary>
    public static Thing Lilypalace(Traits t)
    {
        var f = new Figure { Join = 0.03f };
        string black = "#4A4258", petal = t.Text("petal", "#FFFDF8"), blush = "#F0B8D0", marble = "#E4DCD0";
        // Three steps, each smaller than the one below and sunk 0.02 into it, so that no gap opens
        // between them.
        for (var i = 0; i < 3; i++) f.Body().Box(new(0, 0.08f + i * 0.14f, -1.2f), new(5.0f - i * 0.2f, 0.08f, 1.5f - i * 0.14f), 0.03f, i == 1 ? "#C9BEB4" : marble);
        f.Body().Box(new(0, 1.15f, -1.2f), new(4.1f, 0.85f, 1.0f), 0.08f, marble);
        f.Body().Box(new(0, 2.02f, -1.2f), new(4.35f, 0.09f, 1.2f), 0.03f, Gold, Finish.Metal);
        // Six petals fall open behind and beside the hall; each has a blush along its middle and a bright edge.
        foreach (var (x, tipX, tipY, wide, z) in ((float, float, float, float, float)[])[(0.9f, 2.6f, 7.0f, 1.0f, -2.6f), (1.9f, 4.9f, 5.7f, 0.95f, -2.2f), (2.6f, 5.4f, 3.0f, 0.72f, -1.4f)])
            foreach (var s in (float[])[-1, 1])
            {
                // The bend is a little over halfway out but already about as high as the tip, so a
                // petal climbs first and then falls outwards. For the lowest pair it is even
                // higher, 3.06 against 3.0.
                Vector3 root = new(x * s * 0.7f, 1.6f, z), tip = new(tipX * s, tipY, z + 0.5f), bend = new(tipX * s * 0.55f, tipY * 0.92f + 0.3f, z);
                f.Body(0.02f).Lock(root, bend, tip, wide, 0.03f, petal, new(0, 3, 9), 0.18f, Finish.Cloth).Leaf();
                // Follows the petal's curve 0.2 in front of it, with about a third of its width,
                // and ends 82 hundredths of the way from bend to tip, so the petal's own colour
                // stays visible all round.
                f.Body(0.02f).Lock(root + new Vector3(0, 0, 0.2f), bend + new Vector3(0, -0.04f, 0.2f), Vector3.Lerp(bend, tip, 0.82f) + new Vector3(0, -0.1f, 0.2f), wide * 0.34f, 0.02f, blush, new(0, 3, 9), 0.3f, Finish.Cloth).Leaf();
            }
        // Five stamens are its towers, with a lit window below each golden tip.
        for (var i = -2; i <= 2; i++)
        {
            // The middle tower is 5.9 high, its neighbours 5.2 and the outer ones 4.5. Feet stand
            // 0.9 apart and tops 1.25, so they fan out; the window's 1.1 lies between the two to
            // stay on the leaning shaft.
            float high = 5.9f - MathF.Abs(i) * 0.7f, x = i * 1.25f;
            f.Body().Drum(new(i * 0.9f, 1.9f, -1.3f), new(x, high, -1.3f), 0.32f, 0.2f, 0.03f, i % 2 == 0 ? "#DDE8C0" : "#CBDCA8");
            f.Body().Ball(new(x, high + 0.2f, -1.3f), new Vector3(0.5f, 0.3f, 0.4f), Gold, Finish.Metal);
            f.Body().Ball(new(x, high + 0.44f, -1.3f), new Vector3(0.24f, 0.22f, 0.2f), "#FFE49A", Finish.Glow);
            f.Body().Box(new(i * 1.1f, high - 0.9f, -1.04f), new(0.09f, 0.2f, 0.08f), 0.05f, "#FFE49A", Finish.Glow);
        }
        f.Body().Box(new(0, 1.1f, -0.16f), new(0.66f, 0.78f, 0.06f), 0.24f, Gold, Finish.Metal);
        // Lower and smaller than the gold behind it, so that gold shows at the sides and above but
        // hardly at the threshold.
        f.Body().Box(new(0, 1.03f, -0.1f), new(0.5f, 0.7f, 0.05f), 0.2f, black);
        foreach (var x in (float[])[-3.3f, -2.3f, -1.3f, 1.3f, 2.3f, 3.3f])
        {
            f.Body().Box(new(x, 1.2f, -0.18f), new(0.25f, 0.46f, 0.04f), 0.16f, "#8FB8E8");
            // Reaches from just inside the top step, at 0.44, to just inside the golden cornice,
            // which begins at 1.93.
            f.Body().Drum(new(x + 0.5f, 0.42f, -0.08f), new(x + 0.5f, 1.95f, -0.08f), 0.12f, 0.1f, 0.02f, black);
        }
        // Eleven cells reach 5.5 to either side, just past the outermost petal tips at 5.4.
        return new Thing(f, ["ooooooooooo", "ooooooooooo", "ooooooooooo", "ooooooooooo", "ooooooooooo", "ooooooooooo", "OOOOOOOOOOO", "###########", "#####a#####"], 12, 4.9f, 28, 0.4f) { Facade = true };
    }

    /// <summary>A lily to sit in, with its back to whoever comes from behind. It is drawn below people.</summary>
    public static Thing Lilythrone(Traits t)
    {
        var f = new Figure { Join = 0.03f };
        foreach (var (x, high, lean, color) in ((float, float, float, string)[])[(0, 1.9f, 0, "#FFFFFF"), (-0.45f, 1.65f, -0.35f, Ivory),
            (0.45f, 1.65f, 0.35f, Ivory), (-0.75f, 1.05f, -0.5f, "#F3E4EC"), (0.75f, 1.05f, 0.5f, "#F3E4EC")])
        {
            f.Body();
            // Each petal is two sticks that meet at six tenths of its height with the same point
            // and thickness, 0.36. The lower one widens up to there and the upper one narrows to a
            // tip, so both must change together.
            f.Stick(new(x, 0.3f, -0.3f), new(x + lean * 0.6f, high * 0.6f, -0.34f), 0.26f, 0.36f, color);
            f.Stick(new(x + lean * 0.6f, high * 0.6f, -0.34f), new(x + lean, high, -0.36f), 0.36f, 0.04f, color);
        }
        f.Body();
        f.Box(new(0, 0.25f, 0), new(0.62f, 0.24f, 0.34f), 0.12f, "#4A4258");
        f.Body();
        f.Box(new(0, 0.52f, 0.02f), new(0.52f, 0.07f, 0.3f), 0.07f, Gold);
        return new Thing(f, ["...", "###", "#a#"], 8, 1.0f, 30, 0.25f) { Facade = true };
    }
}
