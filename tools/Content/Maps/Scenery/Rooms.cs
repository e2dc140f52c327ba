/*
 * Builds furniture and fittings for rooms, one static method for each piece. A method reads its
 * options from Traits, draws primitives into a new Figure and returns a Thing with its cell rows
 * and placement numbers; Table also hands its figure to Plate and Teapot, which draw onto it. One
 * unit of x is one cell, so pieces two cells wide are drawn around their middle and moved by a
 * ShiftX of 0.5. Pieces for a wall set Facade. Nothing is shared between calls, and the variation
 * in books and notes comes from GroundNoise.Mix with fixed inputs, so it repeats exactly.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Furniture. Things against a wall reach up over it.</summary>
static class Rooms
{
    const string Oak = "#B97F4C", DarkOak = "#7F5233", Pale = "#D8A873", Iron = "#565664", Gold = "#F2C45A";

    /// <summary>
    /// The width trait counts cells and must be at least 1, since the cell row below cannot be
    /// built for less. Most of what lies on the table is placed as a share of half, so it moves
    /// with the width.
    /// </summary>
    public static Thing Table(Traits t)
    {
        var width = t.Number("width", 2);
        // Leaves 0.14 free at either end: width 2 gives 0.86, and the legs then stand at x = -0.76
        // and 0.76.
        var half = width / 2f - 0.14f;
        var f = new Figure();
        f.Box(new(0, 0.42f, 0), new(half, 0.045f, 0.42f), 0.03f, Oak);
        foreach (var x in (float[])[-half + 0.1f, half - 0.1f])
        {
            f.Body();
            f.Box(new(x, 0.2f, 0.3f), new(0.05f, 0.21f, 0.05f), 0.02f, DarkOak);
        }
        if (t.Text("cloth", "") is { Length: > 0 } cloth)
        {
            f.Body();
            // The cloth ends at 0.487, just over the table top at 0.465. The second box is the
            // part that hangs down in front.
            f.Box(new(0, 0.475f, 0), new(half * 0.55f, 0.012f, 0.425f), 0.01f, cloth);
            f.Box(new(0, 0.40f, 0.43f), new(half * 0.55f, 0.08f, 0.012f), 0.01f, cloth);
        }
        // A value that matches no case leaves the table bare.
        switch (t.Text("with", "meal"))
        {
            case "meal":
                Plate(f, new(-half * 0.5f, 0.48f, 0.1f), "#E8945A");
                Plate(f, new(half * 0.5f, 0.48f, 0.05f), "#8CC152");
                f.Body(0.02f);
                f.Drum(new(0.03f, 0.48f, -0.1f), new(0.03f, 0.66f, -0.1f), 0.06f, 0.05f, 0.01f, "#F2F0EA");
                break;
            // For one, and beside the plate what he has written down.
            case "list":
                Plate(f, new(-half * 0.3f, 0.48f, 0.08f), "#E8945A");
                f.Body();
                f.Box(new(half * 0.42f, 0.49f, 0.05f), new(0.16f, 0.012f, 0.24f), 0.005f, "#FFFDF0");
                // The strokes are centred at 0.503 while the paper ends at 0.502, so about half of
                // each stands out and can be seen.
                for (var line = 0; line < 3; line++) f.Box(new(half * 0.42f - 0.02f, 0.503f, line * 0.12f - 0.08f), new(0.1f, 0.005f, 0.02f), 0.002f, "#6A5A78");
                break;
            case "books":
                // Books are 0.05 thick and the heights go up by 0.05, so each lies flat on the one
                // before. Their x is fixed and does not follow half: the stack reaches out to
                // -0.53, which fits the 0.86 of width 2.
                foreach (var (x, y, c) in ((float, float, string)[])[(-0.35f, 0.5f, "#C8504A"), (-0.33f, 0.55f, "#4E7FC0"), (-0.36f, 0.6f, "#5BA36B")])
                {
                    f.Body();
                    f.Box(new(x, y, 0), new(0.17f, 0.025f, 0.12f), 0.01f, c);
                }
                f.Body();
                f.Box(new(0.25f, 0.49f, 0.06f), new(0.2f, 0.012f, 0.14f), 0.005f, "#FFF6E0");
                f.Body();
                f.Box(new(0.25f, 0.502f, 0.06f), new(0.006f, 0.005f, 0.14f), 0.002f, "#B8A890");
                break;
            case "map":
                f.Body();
                f.Box(new(0, 0.48f, 0.02f), new(half * 0.7f, 0.01f, 0.3f), 0.005f, "#EBD9AE");
                f.Body();
                f.Ball(new(-0.2f, 0.49f, 0.03f), new Vector3(0.24f, 0.008f, 0.12f), "#9CB877");
                f.Ball(new(0.22f, 0.49f, -0.08f), new Vector3(0.18f, 0.008f, 0.1f), "#9CB877");
                f.Body();
                f.Stick(new(0.1f, 0.49f, 0.1f), new(0.12f, 0.62f, 0.1f), 0.012f, 0.03f, "#D8483E");
                // The teapot trait counts only together with the map.
                if (t.Number("teapot", 0) > 0) Teapot(f, new(half * 0.62f, 0.49f, 0.14f));
                break;
        }
        // Widths 1 to 4 give A, A#, #A# and #A##. With an even width the middle of the table falls
        // between two cells, half a cell to the right of A, which is what ShiftX makes up for.
        var cells = width == 1 ? "A" : width == 2 ? "A#" : "#A" + new string('#', width - 2);
        return new Thing(f, [cells], 18, half + 0.1f, 36, 0.3f) { ShiftX = width % 2 == 0 ? 0.5f : 0 };
    }

    /// <summary>It stands on whatever one wants to read.</summary>
    static void Teapot(Figure f, Vector3 at)
    {
        const string glaze = "#4E7FC0", light = "#F2F0EA";
        // From here on positions are relative to the spot on the table. Back() at the end must
        // match this, or whatever the caller draws next would be moved too.
        f.At(at);
        f.Body(0.04f).Ball(new(0, 0.14f, 0), new Vector3(0.19f, 0.16f, 0.17f), glaze, Finish.Silk);
        f.Stick(new(0.14f, 0.1f, 0.03f), new(0.31f, 0.25f, 0.03f), 0.05f, 0.03f, glaze, Finish.Silk);
        // The ring reaches in to x = -0.115, well inside the belly, so only the outer part shows
        // as a handle.
        f.Body().Ring(new(-0.2f, 0.15f, 0.02f), Vector3.UnitZ, 0.085f, 0.025f, glaze, Finish.Silk);
        f.Body().Ball(new(0, 0.28f, 0), new Vector3(0.11f, 0.035f, 0.1f), light, Finish.Silk);
        f.Body().Ball(new(0, 0.33f, 0), 0.035f, "#D8483E");
        f.Back();
    }

    /// <summary>
    /// Starts a body of its own, so the plate does not join what was drawn before. It leaves the
    /// body of the food open, so a caller begins a new one before drawing on.
    /// </summary>
    static void Plate(Figure f, Vector3 at, string food)
    {
        f.Body();
        f.Drum(at, at + new Vector3(0, 0.02f, 0), 0.12f, 0.14f, 0.01f, "#FBF6EA");
        f.Body(0.02f);
        // The food starts 0.01 below the foot of the plate and rises to 0.08, so it seems to lie
        // in it and not to float.
        f.Ball(at + new Vector3(0, 0.035f, 0), new Vector3(0.085f, 0.045f, 0.085f), food);
    }

    public static Thing Stool(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0.25f, 0), new(0, 0.33f, 0), 0.2f, 0.2f, 0.03f, t.Text("seat", Pale));
        f.Body();
        // The legs lean inwards to 0.8 of their spread and end at 0.26, a little inside the seat
        // that begins at 0.25.
        foreach (var (x, z) in ((float, float)[])[(-0.12f, 0.1f), (0.12f, 0.1f), (0, -0.12f)]) f.Stick(new(x, 0, z), new(x * 0.8f, 0.26f, z * 0.8f), 0.032f, 0.03f, DarkOak);
        // Who sits facing the side has his feet in the middle of the cell: the stool stands behind them.
        return new Thing(f, ["a"], 17, 0.25f, 34, 0.15f) { ShiftX = t.Text("facing", "") switch { "right" => -0.18f, "left" => 0.18f, _ => 0 } };
    }

    /// <summary>
    /// The origin lies near the foot end: the bed runs back from z = 0.38 to -1.64, along the three
    /// cells of its column. Each part has its own body, so that bedding and wood keep clear edges.
    /// </summary>
    public static Thing Bed(Traits t)
    {
        var f = new Figure();
        var cover = t.Text("cover", "#5E8FD0");
        f.Box(new(0, 0.2f, -0.62f), new(0.42f, 0.14f, 0.95f), 0.03f, DarkOak);
        f.Body();
        f.Box(new(0, 0.38f, -0.62f), new(0.39f, 0.08f, 0.91f), 0.06f, "#FBF6EA");
        f.Body();
        f.Ball(new(0, 0.50f, -1.28f), new Vector3(0.28f, 0.1f, 0.17f), "#FFFFFF");
        f.Body();
        // Wider than the mattress, 0.41 against 0.39, so the cover also hides its sides.
        f.Box(new(0, 0.42f, -0.36f), new(0.41f, 0.09f, 0.66f), 0.07f, cover);
        f.Body();
        // The turned-down sheet lies across the back edge of the cover at z = -1.02 and hides
        // where it ends.
        f.Box(new(0, 0.515f, -0.98f), new(0.40f, 0.02f, 0.09f), 0.015f, "#F4E9D2");
        f.Body();
        f.Box(new(0, 0.42f, -1.6f), new(0.45f, 0.42f, 0.04f), 0.06f, Oak);
        f.Body();
        f.Box(new(0, 0.25f, 0.34f), new(0.45f, 0.25f, 0.04f), 0.05f, Oak);
        return new Thing(f, ["o", "#", "A"], 20, 0, 46);
    }

    /// <summary>A case against the wall: books, jars, or weapons.</summary>
    public static Thing Shelf(Traits t)
    {
        var f = new Figure();
        var with = t.Text("with", "books");
        f.Box(new(0, 0.72f, -0.1f), new(0.46f, 0.72f, 0.17f), 0.02f, DarkOak);
        // The cut begins at z = -0.04 and leaves the back of the case standing, with side walls
        // 0.07 thick. It must come before Body(), while the case is still the current body.
        f.Box(new(0, 0.74f, 0.08f), new(0.39f, 0.62f, 0.12f), 0.01f, "#54331F").Cut();
        f.Body();
        foreach (var y in (float[])[0.12f, 0.54f, 0.96f, 1.42f]) f.Box(new(0, y, -0.02f), new(0.45f, 0.028f, 0.16f), 0.01f, Oak);
        string[] colors = ["#C8504A", "#4E7FC0", "#5BA36B", "#E2A84A", "#8E63B5", "#D98A6A"];
        for (var shelf = 0; shelf < 3; shelf++)
            for (var i = 0; i < 6; i++)
            {
                // The factor 9 is larger than the six places on a shelf, so no two places give Mix
                // the same number.
                var pick = GroundNoise.Mix((uint)(shelf * 9 + i), 3);
                var x = -0.33f + i * 0.13f;
                // Gives 0.15, 0.57 and 0.99, each 0.002 above the top of its board. A change to
                // the board heights has to be made here as well.
                var y = 0.15f + shelf * 0.42f;
                f.Body(0.01f);
                if (with == "books")
                {
                    // Half the height of a book, from 0.12 to 0.168. The tallest on the lowest
                    // shelf ends at 0.486, under the next board at 0.512. Height uses pick % 5 and
                    // colour pick / 7 % 6, so the two vary separately.
                    var h = 0.12f + pick % 5 * 0.012f;
                    f.Box(new(x, y + h, 0.04f), new(0.05f, h, 0.08f), 0.012f, colors[pick / 7 % 6]);
                }
                else if (i % 2 == 0)
                {
                    f.Drum(new(x + 0.05f, y, 0.05f), new(x + 0.05f, y + 0.17f, 0.05f), 0.085f, 0.075f, 0.02f, colors[pick / 7 % 6], Finish.Glass);
                    f.Drum(new(x + 0.05f, y + 0.17f, 0.05f), new(x + 0.05f, y + 0.22f, 0.05f), 0.05f, 0.05f, 0.01f, Pale);
                    f.Body().Box(new(x + 0.05f, y + 0.08f, 0.135f), new(0.05f, 0.035f, 0.01f), 0.005f, "#FFF8E4");
                }
            }
        return new Thing(f, ["o", "A"], 22, 0, 22) { Facade = true };
    }

    /// <summary>One cell of a shop counter that joins its neighbours.</summary>
    public static Thing Counter(Traits t)
    {
        var f = new Figure();
        // Half-widths of 0.56 and 0.58 go beyond the half cell of 0.5, so counters side by side
        // overlap and show no seam.
        f.Box(new(0, 0.3f, 0), new(0.56f, 0.3f, 0.26f), 0.01f, Oak);
        f.Body();
        f.Box(new(0, 0.62f, 0), new(0.58f, 0.045f, 0.33f), 0.01f, Pale);
        f.Body();
        f.Box(new(0, 0.3f, 0.27f), new(0.36f, 0.2f, 0.015f), 0.02f, DarkOak);
        if (t.Text("with", "") == "till")
        {
            f.Body();
            f.Box(new(0, 0.76f, 0), new(0.2f, 0.1f, 0.15f), 0.04f, Gold, Finish.Metal);
            f.Body();
            f.Ball(new(0.3f, 0.70f, 0.1f), new Vector3(0.06f, 0.05f, 0.06f), Gold, Finish.Metal);
        }
        if (t.Text("with", "") == "bread")
            foreach (var (x, z, c) in ((float, float, string)[])[(-0.2f, -0.1f, "#C8803C"), (0.24f, -0.08f, "#D8944C"), (0.02f, 0.12f, "#E0A458")])
            {
                f.Body();
                f.Ball(new(x, 0.74f, z), new Vector3(0.2f, 0.11f, 0.11f), c);
                // Each cut slants 0.04 to the left, so the three together run from -0.12 to 0.12
                // and sit evenly on the loaf.
                foreach (var cut in (float[])[-0.08f, 0.02f, 0.12f]) f.Stick(new(x + cut, 0.835f, z - 0.05f), new(x + cut - 0.04f, 0.82f, z + 0.07f), 0.015f, 0.015f, "#F8DCA4");
            }
        return new Thing(f, ["A"], 10, 0, 32) { Joins = (1, 0) };
    }

    /// <summary>
    /// The phase picks one picture of the fire and must not be negative, as it goes into an array
    /// index. With a glow colour the same four cells get a wider frame of marks, two more rows in
    /// front and a pool of light there; without one, the hearth takes just its own cells.
    /// </summary>
    public static Thing Hearth(Traits t)
    {
        var f = new Figure();
        var phase = t.Number("phase", 0);
        f.Box(new(0, 0.75f, -0.15f), new(0.86f, 0.75f, 0.24f), 0.03f, "#B9A79A").Rough(0.012f, 12);
        // Hollows the fireplace from the front but stops at z = -0.2, so stone remains behind the
        // flames.
        f.Box(new(0, 0.40f, 0.05f), new(0.46f, 0.42f, 0.25f), 0.08f, "#3A2A2E").Cut();
        f.Body();
        f.Box(new(0, 1.0f, 0.06f), new(0.95f, 0.06f, 0.14f), 0.02f, DarkOak);
        f.Body();
        // The wall ends above the second cell, and so does the flue.
        f.Box(new(0, 1.4f, -0.2f), new(0.52f, 0.36f, 0.17f), 0.03f, "#A9978A").Rough(0.012f, 12);
        f.Body(0.05f);
        f.Stick(new(-0.25f, 0.08f, 0), new(0.25f, 0.1f, 0.05f), 0.06f, 0.06f, "#5A3A28");
        f.Body(0.07f);
        // The phase passes these heights on from flame to flame and tips the points by 0.025 to
        // one side or the other. Phase 1 gives 0.46, 0.34, 0.38 and leans right. Heights repeat
        // after three phases and the lean after two, so the whole picture repeats after six.
        float[] heights = [0.38f, 0.46f, 0.34f];
        for (var i = 0; i < 3; i++)
            f.Stick(new((i - 1) * 0.14f, 0.12f, 0.03f), new((i - 1) * 0.12f + (phase % 2 - 0.5f) * 0.05f, heights[(i + phase) % 3], 0.03f), 0.1f, 0.015f, "#FFA63E", Finish.Glow);
        f.Body(0.04f);
        f.Stick(new(0, 0.12f, 0.1f), new(0.01f, 0.26f, 0.1f), 0.08f, 0.02f, "#FFE98A", Finish.Glow);
        // In the evening the fire lights the floor before it.
        return t.Text("glow", "") is { Length: > 0 } glow
            ? new Thing(f, ["_##_", ".A#.", "....", "...."], 22, 0, 20) { ShiftX = 0.5f, Facade = true, Pools = [(0, 0.95f, 1.9f, glow)] }
            : new Thing(f, ["##", "A#"], 22, 0, 20) { ShiftX = 0.5f, Facade = true };
    }

    public static Thing Pot(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.24f, 0), 0.14f, 0.2f, 0.03f, t.Text("pot", "#C96F4A"));
        f.Ring(new(0, 0.24f, 0), Vector3.UnitY, 0.185f, 0.03f, t.Text("pot", "#C96F4A"));
        f.Body(0.03f);
        for (var i = 0; i < 9; i++)
        {
            // Leaves stand 40 degrees apart, and each odd one is turned a further radian, which
            // breaks up the even star.
            var a = i * MathF.Tau / 9 + i % 2;
            var out_ = 0.16f + i % 3 * 0.06f;
            // The farther a leaf reaches, the lower it ends: 0.16 out at 0.62 high, 0.22 at 0.52,
            // 0.28 at 0.42.
            f.Stick(new(0, 0.24f, 0), new(MathF.Cos(a) * out_, 0.62f - i % 3 * 0.1f, MathF.Sin(a) * out_), 0.02f, 0.055f, i % 2 == 0 ? "#4E9A50" : "#69B45A", Finish.Leaf);
        }
        return new Thing(f, ["A"], 14, 0.26f, 30, 0.14f);
    }

    public static Thing Jar(Traits t)
    {
        // Belly and neck are drawn before the first Body(), so their join is set on the figure
        // itself.
        var f = new Figure { Join = 0.05f };
        var clay = t.Text("clay", "#C98A5C");
        f.Ball(new(0, 0.22f, 0), new Vector3(0.22f, 0.22f, 0.22f), clay);
        f.Drum(new(0, 0.36f, 0), new(0, 0.48f, 0), 0.12f, 0.13f, 0.02f, clay);
        f.Body();
        f.Ring(new(0, 0.48f, 0), Vector3.UnitY, 0.125f, 0.025f, "#A86B42");
        f.Ring(new(0, 0.24f, 0), Vector3.UnitY, 0.213f, 0.02f, "#F2E2C0");
        f.Body();
        // Nothing is cut out here: a thin dark disc inside the rim passes for the opening.
        f.Drum(new(0, 0.475f, 0), new(0, 0.482f, 0), 0.1f, 0.1f, 0.002f, "#3A2A2E");
        return new Thing(f, ["A"], 14, 0.28f, 34, 0.16f);
    }

    /// <summary>A mat one walks over, as on thresholds.</summary>
    public static Thing Mat(Traits t)
    {
        var f = new Figure();
        var color = t.Text("color", "#C8504A");
        // Three flat layers, each smaller and a little higher than the last, with tops at 0.015,
        // 0.022 and 0.03. What stays visible of the lower two makes the border and the pale
        // stripe.
        f.Box(new(0, 0, 0), new(0.42f, 0.015f, 0.34f), 0.01f, color);
        f.Body();
        f.Box(new(0, 0.012f, 0), new(0.34f, 0.01f, 0.26f), 0.005f, Houses.Mixed(color, "#FFF3DC", 0.35f));
        f.Body();
        f.Box(new(0, 0.02f, 0), new(0.29f, 0.01f, 0.21f), 0.005f, color);
        return new Thing(f, ["a"], 30, 0, 82);
    }

    /// <summary>A window on a wall front, with daylight.</summary>
    public static Thing Window(Traits t)
    {
        // The layers come forward step by step, frame, pane, bars, curtains, so that none is
        // buried. The light trait adds the shaft and the rows below the window; the colour of the
        // pane is a trait of its own.
        var f = new Figure();
        f.Box(new(0, 0.5f, 0), new(0.36f, 0.36f, 0.04f), 0.04f, DarkOak);
        f.Body();
        f.Box(new(0, 0.5f, 0.03f), new(0.29f, 0.29f, 0.03f), 0.01f, t.Text("sky", "#A8E0F7"), Finish.Glow);
        f.Body();
        f.Box(new(0, 0.5f, 0.06f), new(0.018f, 0.29f, 0.01f), 0.004f, DarkOak);
        f.Box(new(0, 0.5f, 0.06f), new(0.29f, 0.018f, 0.01f), 0.004f, DarkOak);
        f.Body(0.03f);
        foreach (var s in (float[])[-1, 1])
            for (var i = 0; i < 3; i++) f.Stick(new(s * (0.36f - i * 0.07f), 0.84f, 0.09f), new(s * (0.39f - i * 0.04f), 0.2f, 0.09f), 0.045f, 0.05f, t.Text("curtain", "#E3657F"));
        f.Body();
        f.Stick(new(-0.46f, 0.86f, 0.1f), new(0.46f, 0.86f, 0.1f), 0.028f, 0.028f, Gold, Finish.Metal);
        // Daylight reaches the floor below, beyond the lower row of the wall.
        return t.Text("light", "") is { Length: > 0 } light
            ? new Thing(f, ["A_", "..", "..", ".."], 4, 0, 0) { Facade = true, Shaft = new(0, -0.4f, 0.55f, 2.35f, 0.9f, light, true) }
            : new Thing(f, ["A"], 4, 0, 0) { Facade = true };
    }

    /// <summary>Weapons on a rack.</summary>
    public static Thing Arms(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.2f, -0.05f), new(0.8f, 0.2f, 0.12f), 0.03f, DarkOak);
        f.Box(new(0, 0.95f, -0.1f), new(0.8f, 0.05f, 0.05f), 0.02f, DarkOak);
        for (var i = 0; i < 5; i++)
        {
            var x = -0.6f + i * 0.3f;
            f.Body(0.01f);
            // Even places hold metal blades with a guard, odd ones staffs with a glass ball. The
            // lower ends stand inside the base, which reaches up to 0.4, and the tops lean back to
            // the wall.
            f.Stick(new(x, 0.3f, 0.06f), new(x, 1.18f, -0.03f), 0.03f, 0.02f, i % 2 == 0 ? "#E4EAF2" : Pale, i % 2 == 0 ? Finish.Metal : Finish.Cloth);
            if (i % 2 == 0) f.Box(new(x, 0.52f, 0.05f), new(0.11f, 0.025f, 0.03f), 0.01f, Gold, Finish.Metal);
            else f.Ball(new(x, 1.2f, -0.03f), 0.07f, i == 1 ? "#7FD6F2" : "#E3657F", Finish.Glass);
        }
        // A note says whose they are.
        f.Body().Box(new(0.45f, 0.17f, 0.075f), new(0.13f, 0.1f, 0.01f), 0.005f, "#FFFDF4");
        foreach (var y in (float[])[0.2f, 0.15f]) f.Body().Box(new(0.45f, y, 0.088f), new(0.08f, 0.012f, 0.004f), 0, "#8A7A8C");
        return new Thing(f, ["oo", "A#"], 22, 0, 22) { ShiftX = 0.5f, Facade = true };
    }

    public static Thing Board(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.5f, 0), new(0.85f, 0.40f, 0.04f), 0.04f, DarkOak);
        f.Body();
        f.Box(new(0, 0.5f, 0.035f), new(0.77f, 0.32f, 0.02f), 0.01f, "#D9B27C");
        for (var i = 0; i < 7; i++)
        {
            // There is no seed trait, so every board shows the same notes.
            var pick = GroundNoise.Mix((uint)i, 17);
            f.Body();
            // Notes are 0.22 wide but only 0.2 apart, so they go up and down in turn. The last
            // value runs from -8 to 8; the 8f keeps the subtraction in floating point, so it can
            // go below zero even if pick is unsigned. Back() ends the shift before the next note.
            f.At(new(-0.6f + i * 0.2f, 0.5f + (i % 2 == 0 ? 0.12f : -0.12f), 0.06f), 0, 0, pick % 17 - 8f);
            f.Box(new(0, 0, 0), new(0.11f, 0.1f + pick % 3 * 0.02f, 0.008f), 0.005f, i % 3 == 0 ? "#FFE9A8" : "#FFFDF4");
            f.Ball(new(0, 0.08f, 0.015f), 0.02f, "#D8483E");
            f.Back();
        }
        return new Thing(f, ["A#"], 4, 0, 0) { ShiftX = 0.5f, Facade = true };
    }

    /// <summary>
    /// Any value of go other than up gives the way down.
    /// </summary>
    public static Thing Stairs(Traits t)
    {
        var f = new Figure();
        if (t.Text("go", "up") == "up")
        {
            for (var i = 0; i < 6; i++)
            {
                f.Body();
                // Each step is a block from the floor to 0.16 * (i + 1), so the sixth ends at
                // 0.96. Blocks are 0.2 deep and 0.19 apart, and the small overlap closes the
                // joints.
                f.Box(new(0, 0.08f * (i + 1), -0.1f - i * 0.19f), new(0.46f, 0.08f * (i + 1), 0.1f), 0.012f, i % 2 == 0 ? Oak : Pale);
            }
            return new Thing(f, ["#", "a"], 6, 0, 40);
        }
        // Steps that sink into a dark opening, seen from above.
        f.Box(new(0, 0, 0), new(0.47f, 0.02f, 0.47f), 0.01f, DarkOak);
        for (var i = 0; i < 5; i++)
        {
            f.Body();
            // All five steps lie at the same height. The depth is painted: the dark share grows
            // from 0 to 0.84 towards the back.
            f.Box(new(0, 0.03f, 0.33f - i * 0.165f), new(0.41f, 0.012f, 0.075f), 0.01f, Houses.Mixed(Pale, "#1E1626", i * 0.21f));
        }
        return new Thing(f, ["a"], 30, 0, 84);
    }
}
