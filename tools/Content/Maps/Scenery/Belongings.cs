/*
 * Builds pieces of furniture out of simple shapes, one public method per piece, each wrapping a
 * new Figure in a Thing with rows of cells and some numbers. Colours and variants come from the
 * Traits by key, with a fallback written at the call. Nothing is shared between calls but
 * constants. Shapes go into the current body until Body begins the next, Cut, Rough and Stain
 * apply to the shape they are chained to, and At holds until Back. Heights count up from the floor
 * at y = 0, a larger z is nearer to the viewer, and boxes and balls are given by centre and half
 * sizes.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Furniture that tells who lives in a room: one such thing says more than three more shelves.</summary>
static class Belongings
{
    /// <summary>
    /// Apart from Oak, which Wardrobe uses as a fallback, these go straight into the shapes, so no
    /// trait can change them. A new value recolours several pieces at once.
    /// </summary>
    const string Oak = "#A97348", Dark = "#6E4630", Pale = "#E2C08D", Gold = "#F2C45A", Iron = "#5A5A6A", White = "#FBF6EA";

    /// <summary>
    /// Puts four legs at the corners (±x, ±z), standing on the floor. Give a height slightly above
    /// the underside of the top, so that no gap shows: the workbench top begins at 0.45 and its
    /// legs go up to 0.48.
    /// </summary>
    static void Legs(Figure f, float x, float z, float high, string wood = Dark, float thick = 0.04f)
    {
        foreach (var (sx, sz) in ((float, float)[])[(-1, -1), (1, -1), (-1, 1), (1, 1)])
        {
            // Each leg gets a body of its own, and the last one is still current on return. A
            // caller that goes on adding shapes has to call Body first, or they join that leg.
            f.Body();
            // Half the height serves both as centre and as half size, so a leg of 0.45 runs from 0
            // to exactly 0.45.
            f.Box(new(sx * x, high / 2, sz * z), new(thick, high / 2, thick), 0.01f, wood);
        }
    }

    /// <summary>With keys=behind, whoever plays it looks towards us across its back.</summary>
    public static Thing Piano(Traits t)
    {
        var f = new Figure();
        var wood = t.Text("wood", "#4A3040");
        // Only the exact word "behind" gives the view from the back, which returns early; any
        // other value falls through to the side with the keys.
        if (t.Text("keys", "before") == "behind")
        {
            f.Box(new(0, 0.55f, 0.05f), new(0.82f, 0.55f, 0.17f), 0.03f, wood);
            f.Body();
            // The case ends at z = 0.22, so this panel and the ribs at 0.25 stand out towards the
            // viewer, where they can be seen.
            f.Box(new(0, 0.55f, 0.22f), new(0.72f, 0.42f, 0.015f), 0.01f, "#A8785C");
            foreach (var x in (float[])[-0.48f, -0.16f, 0.16f, 0.48f])
            {
                f.Body();
                f.Box(new(x, 0.55f, 0.25f), new(0.045f, 0.42f, 0.025f), 0.01f, "#6C4A4C");
            }
            f.Body();
            // The top of this lid is 1.12 + 0.03 = 1.15. The sheets (1.32 - 0.17) and the
            // metronome start at the same height, so all three have to move together.
            f.Box(new(0, 1.12f, 0.05f), new(0.86f, 0.03f, 0.2f), 0.02f, wood);
            // Notes and a metronome, by which one knows it from this side, too.
            foreach (var x in (float[])[0.16f, 0.46f])
            {
                f.Body();
                f.Box(new(x, 1.32f, 0.05f), new(0.14f, 0.17f, 0.012f), 0.005f, White);
                // The lines share the body of their sheet and reach through its front, from z =
                // 0.05 to 0.09 where the paper ends at 0.062. They sit at heights 1.23, 1.32 and
                // 1.41.
                for (var line = 0; line < 3; line++) f.Box(new(x, 1.23f + line * 0.09f, 0.07f), new(0.1f, 0.012f, 0.02f), 0, "#4A4054").Stain();
            }
            f.Body();
            f.Stick(new(0.73f, 1.15f, 0.05f), new(0.73f, 1.42f, 0.05f), 0.1f, 0.045f, "#C88A4C");
            f.Body();
            f.Stick(new(0.73f, 1.2f, 0.16f), new(0.8f, 1.46f, 0.12f), 0.014f, 0.014f, "#F2D88C");
            // The figure is built around x = 0, but its row "A#" is two cells wide with the A on
            // the left; half a cell of shift puts it in the middle. Pieces of one cell have no
            // shift, so a change of the rows may need a change here.
            return new Thing(f, ["oo", "A#"], 16, 0.85f, 32, 0.22f) { ShiftX = 0.5f, Facade = true };
        }
        f.Box(new(0, 0.55f, -0.2f), new(0.82f, 0.55f, 0.17f), 0.03f, wood);
        f.Body();
        f.Box(new(0, 0.5f, 0.08f), new(0.82f, 0.06f, 0.2f), 0.02f, wood);
        f.Body();
        f.Box(new(0, 0.565f, 0.13f), new(0.74f, 0.012f, 0.12f), 0.005f, White);
        // The black keys. Leaving out remainders 2 and 6 of seven skips i = 2, 6 and 9, which
        // gives groups of two, three, two and three as on a real keyboard. They run from x = -0.66
        // to 0.66, inside the white strip that ends at ±0.74.
        for (var i = 0; i < 13; i++)
        {
            f.Body();
            if (i % 7 is not (2 or 6)) f.Box(new(-0.66f + i * 0.11f, 0.585f, 0.09f), new(0.024f, 0.012f, 0.07f), 0.004f, "#2A2030");
        }
        f.Body();
        f.Box(new(0, 0.82f, 0.0f), new(0.2f, 0.13f, 0.012f), 0.005f, White);
        // The shelf's underside is at 0.44, so legs of 0.45 just enter it. They take the wood of
        // the case instead of the usual dark one.
        Legs(f, 0.74f, 0.2f, 0.45f, wood);
        return new Thing(f, ["oo", "A#"], 16, 0.85f, 32, 0.22f) { ShiftX = 0.5f, Facade = true };
    }

    /// <summary>
    /// Wheel, treadle board and distaff are fixed; the traits "wool" and "wool2" colour only the
    /// ball on the distaff and the one on the floor.
    /// </summary>
    public static Thing SpinningWheel(Traits t)
    {
        var f = new Figure();
        f.Ring(new(-0.08f, 0.56f, 0), Vector3.UnitZ, 0.33f, 0.04f, Oak);
        // Each bar runs right through the hub, so four of them, turned by 0, 45, 90 and 135
        // degrees, make eight spokes. The At point has to equal the centre of the ring above, or
        // the spokes sit askew in the rim.
        for (var i = 0; i < 4; i++)
        {
            f.At(new(-0.08f, 0.56f, 0), 0, 0, i * 45);
            f.Stick(new(-0.32f, 0, 0), new(0.32f, 0, 0), 0.016f, 0.016f, Pale);
            // Without this the next turn, and then the board and the feet, would be placed
            // relative to the hub.
            f.Back();
        }
        f.Body();
        f.Box(new(0.02f, 0.2f, 0), new(0.42f, 0.035f, 0.09f), 0.02f, Dark);
        foreach (var x in (float[])[-0.32f, 0.36f]) f.Stick(new(x, 0, 0.06f), new(x * 0.9f, 0.2f, 0), 0.03f, 0.03f, Dark);
        f.Stick(new(0.34f, 0.2f, 0), new(0.34f, 0.74f, 0), 0.025f, 0.025f, Dark);
        f.Body();
        f.Ball(new(0.34f, 0.8f, 0), new Vector3(0.12f, 0.15f, 0.12f), t.Text("wool", "#F2A8B8")).Rough(0.02f, 14);
        f.Body();
        f.Ball(new(0.26f, 0.09f, 0.2f), 0.1f, t.Text("wool2", "#8CC4E0")).Rough(0.012f, 20);
        return new Thing(f, ["o", "A"], 14, 0.42f, 26, 0.18f);
    }

    /// <summary>
    /// The two front legs lean together, from x = ±0.26 on the floor to ±0.078 at the top, and a
    /// third one props them from behind.
    /// </summary>
    public static Thing Easel(Traits t)
    {
        var f = new Figure();
        foreach (var x in (float[])[-0.26f, 0.26f]) f.Stick(new(x, 0, 0.12f), new(x * 0.3f, 1.3f, -0.08f), 0.028f, 0.024f, Oak);
        f.Stick(new(0, 0, -0.3f), new(0, 1.2f, -0.08f), 0.026f, 0.024f, Dark);
        f.Body();
        f.Box(new(0, 0.78f, 0.08f), new(0.34f, 0.28f, 0.02f), 0.01f, White);
        f.Body();
        // The canvas ends at z = 0.10, and the painted shapes are centred at 0.105 so that they
        // show as a thin layer on it. The sun's lower edge, 0.83, stays just above the land's
        // upper edge, 0.82.
        f.Box(new(0, 0.68f, 0.105f), new(0.3f, 0.14f, 0.006f), 0.005f, t.Text("land", "#7DB86A"));
        f.Ball(new(0.12f, 0.9f, 0.105f), new Vector3(0.07f, 0.07f, 0.01f), t.Text("sun", "#F2A03E"));
        f.Ball(new(-0.1f, 0.8f, 0.105f), new Vector3(0.12f, 0.09f, 0.01f), t.Text("hill", "#6A8FC8"));
        return new Thing(f, ["o", "A"], 14, 0.36f, 24, 0.16f);
    }

    public static Thing Telescope(Traits t)
    {
        var f = new Figure();
        for (var i = 0; i < 3; i++)
        {
            // A third of a turn apart, and turned by 0.5 radians so that two feet come forward (z
            // about 0.12) and one goes straight back (-0.24).
            var a = i * MathF.Tau / 3 + 0.5f;
            f.Stick(new(0, 0.62f, 0), new(MathF.Cos(a) * 0.3f, 0, MathF.Sin(a) * 0.24f), 0.03f, 0.025f, Dark);
        }
        f.Body();
        f.Drum(new(-0.26f, 0.5f, 0.06f), new(0.14f, 0.94f, -0.04f), 0.06f, 0.085f, 0.01f, Gold, Finish.Metal);
        f.Body();
        // This wider tube begins at x = 0.1, short of the end of the narrow one at 0.14, so that
        // the two overlap and no gap opens between them.
        f.Drum(new(0.1f, 0.9f, -0.03f), new(0.34f, 1.16f, -0.1f), 0.11f, 0.13f, 0.01f, t.Text("tube", "#4E6FB8"));
        f.Body();
        // The axis (0.24, 0.26, -0.07) is the end of the tube minus its start. If either end
        // moves, it has to be worked out again, or the ring no longer sits square on the opening.
        f.Ring(new(0.34f, 1.16f, -0.1f), new(0.24f, 0.26f, -0.07f), 0.12f, 0.025f, Gold, Finish.Metal);
        return new Thing(f, ["o", "A"], 14, 0.36f, 24, 0.16f);
    }

    /// <summary>
    /// Sand, fish and weed are not inside the water block but on its front, so that they are seen
    /// clearly.
    /// </summary>
    public static Thing Aquarium(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.2f, 0), new(0.4f, 0.2f, 0.2f), 0.02f, Oak);
        f.Body();
        f.Box(new(0, 0.64f, 0), new(0.38f, 0.24f, 0.18f), 0.03f, "#6CC4E2", Finish.Glass);
        f.Body();
        f.Box(new(0, 0.45f, 0.17f), new(0.36f, 0.05f, 0.02f), 0.02f, "#E8D29C");
        foreach (var (x, y, c) in ((float, float, string)[])[(-0.16f, 0.7f, "#F2803E"), (0.14f, 0.62f, "#F2C45A"), (0.02f, 0.8f, "#E3657F")])
        {
            // The glass ends at z = 0.18 and the fish lie between 0.19 and 0.21. The tail sits
            // 0.07 to the left and overlaps the body by 0.015, so all three swim to the right.
            f.Body(0.01f);
            f.Ball(new(x, y, 0.2f), new Vector3(0.06f, 0.035f, 0.01f), c);
            f.Ball(new(x - 0.07f, y, 0.2f), new Vector3(0.025f, 0.035f, 0.01f), c);
        }
        f.Body();
        f.Stick(new(0.26f, 0.46f, 0.19f), new(0.3f, 0.74f, 0.19f), 0.02f, 0.01f, "#4E9A50");
        return new Thing(f, ["o", "A"], 16, 0.42f, 28, 0.16f) { Facade = true };
    }

    /// <summary>
    /// The rockers are two whole rings around the x axis. Their lowest point is 0.34 - 0.3 - 0.028
    /// = 0.012, just above the floor; a larger ring must also be set higher.
    /// </summary>
    public static Thing Cradle(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.26f, 0), new(0.4f, 0.14f, 0.2f), 0.06f, Oak);
        f.Body();
        f.Ball(new(0.02f, 0.4f, 0), new Vector3(0.32f, 0.1f, 0.16f), t.Text("cover", "#F7C4D0"));
        f.Ball(new(-0.26f, 0.44f, 0), new Vector3(0.09f, 0.08f, 0.1f), White);
        f.Body();
        f.Ball(new(-0.36f, 0.5f, 0), new Vector3(0.1f, 0.22f, 0.2f), Pale);
        foreach (var x in (float[])[-0.3f, 0.3f])
        {
            f.Body();
            f.Ring(new(x, 0.34f, 0), Vector3.UnitX, 0.3f, 0.028f, Dark);
        }
        return new Thing(f, ["A"], 14, 0.44f, 34, 0.2f);
    }

    public static Thing RockingChair(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.36f, 0), new(0.25f, 0.03f, 0.22f), 0.02f, Oak);
        f.Body();
        // The back is built upright around its own middle and then tilted by 12 degrees as a
        // whole. Slats and top rail have to come before Back so that they lean together.
        f.At(new(0, 0.7f, -0.24f), -12);
        foreach (var x in (float[])[-0.2f, -0.07f, 0.07f, 0.2f]) f.Stick(new(x, -0.34f, 0), new(x, 0.3f, 0), 0.024f, 0.024f, Oak);
        f.Box(new(0, 0.32f, 0), new(0.25f, 0.06f, 0.025f), 0.02f, Dark);
        f.Back();
        f.Body();
        f.Ball(new(0, 0.42f, 0), new Vector3(0.22f, 0.06f, 0.19f), t.Text("cushion", "#C8504A"));
        foreach (var x in (float[])[-0.24f, 0.24f])
        {
            // Both legs and the runner of one side share a body. The runner is two straight pieces
            // that drop from 0.1 at the ends to 0.03 in the middle, which leaves 0.004 between its
            // underside and the floor.
            f.Body(0.02f);
            f.Stick(new(x, 0.36f, 0.16f), new(x, 0.08f, 0.2f), 0.025f, 0.025f, Dark);
            f.Stick(new(x, 0.36f, -0.18f), new(x, 0.08f, -0.2f), 0.025f, 0.025f, Dark);
            f.Stick(new(x, 0.1f, 0.36f), new(x, 0.03f, 0), 0.026f, 0.026f, Dark);
            f.Stick(new(x, 0.03f, 0), new(x, 0.1f, -0.36f), 0.026f, 0.026f, Dark);
        }
        return new Thing(f, ["o", "A"], 16, 0.36f, 32, 0.2f);
    }

    /// <summary>A cook's stove with a pot that steams.</summary>
    public static Thing Stove(Traits t)
    {
        var f = new Figure();
        var clay = t.Text("tiles", "#6FA8B8");
        f.Box(new(0, 0.36f, -0.05f), new(0.44f, 0.36f, 0.26f), 0.03f, clay);
        f.Body();
        f.Box(new(0, 0.74f, -0.05f), new(0.47f, 0.03f, 0.29f), 0.01f, Iron, Finish.Metal);
        f.Body();
        f.Box(new(0, 0.3f, 0.21f), new(0.2f, 0.14f, 0.015f), 0.03f, "#2E2430");
        // Reaches z = 0.232 where the door ends at 0.225; set any deeper, the glow would vanish in
        // the door.
        f.Box(new(0, 0.27f, 0.222f), new(0.15f, 0.06f, 0.01f), 0.02f, "#FFA03E", Finish.Glow);
        f.Body();
        f.Drum(new(-0.14f, 0.78f, 0), new(-0.14f, 0.98f, 0), 0.17f, 0.18f, 0.03f, "#C8604A", Finish.Metal);
        f.Body();
        // The pot is a solid drum up to 0.98, so the soup is a disc that rises 0.005 above it. Its
        // radius of 0.155 leaves a rim of the pot, 0.18 wide at the top, to be seen.
        f.Drum(new(-0.14f, 0.96f, 0), new(-0.14f, 0.985f, 0), 0.155f, 0.155f, 0.005f, t.Text("soup", "#F2B85A"));
        f.Body();
        f.Drum(new(0.26f, 0.76f, -0.12f), new(0.26f, 1.74f, -0.2f), 0.08f, 0.08f, 0.01f, Iron, Finish.Metal);
        return new Thing(f, ["o", "A"], 16, 0, 26) { Facade = true };
    }

    /// <summary>
    /// The tub is carved from one ball: a box takes off its top, a smaller ball hollows it out, and
    /// only then do water, foam and duck follow in bodies of their own.
    /// </summary>
    public static Thing Bathtub(Traits t)
    {
        var f = new Figure();
        f.Ball(new(0, 0.24f, 0), new Vector3(0.86f, 0.34f, 0.36f), White);
        // The box starts at 0.62 - 0.26 = 0.36, and that is the height of the rim. The water's
        // surface at 0.31 has to stay below it.
        f.Box(new(0, 0.62f, 0), new(1.2f, 0.26f, 0.8f), 0.01f, White).Cut();
        f.Ball(new(0, 0.32f, 0), new Vector3(0.72f, 0.26f, 0.27f), White).Cut();
        f.Body();
        f.Ball(new(0, 0.26f, 0), new Vector3(0.72f, 0.05f, 0.28f), "#7CCBE6", Finish.Glass);
        for (var i = 0; i < 9; i++)
        {
            f.Body(0.02f);
            // The foam goes along x from -0.5 to 0.3, while i % 3 - 1 spreads it over three rows
            // at z = -0.1, 0 and 0.1. Radii alternate between 0.08 and 0.10.
            f.Ball(new(-0.5f + i * 0.1f, 0.33f, (i % 3 - 1) * 0.1f), 0.08f + i % 2 * 0.02f, "#FFFFFF");
        }
        f.Body();
        f.Ball(new(0.44f, 0.38f, 0.04f), new Vector3(0.08f, 0.06f, 0.06f), "#F2C83E");
        f.Ball(new(0.5f, 0.45f, 0.04f), 0.045f, "#F2C83E");
        return new Thing(f, ["A#"], 22, 0.9f, 36, 0.26f) { ShiftX = 0.5f };
    }

    /// <summary>A bench with half a machine on it.</summary>
    public static Thing Workbench(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.5f, 0), new(0.88f, 0.05f, 0.3f), 0.01f, Oak);
        Legs(f, 0.78f, 0.22f, 0.48f);
        f.Body();
        f.Ring(new(-0.46f, 0.72f, 0), Vector3.UnitZ, 0.14f, 0.04f, Gold, Finish.Metal);
        // Eight teeth, 45 degrees apart. The ring's outer edge is at 0.14 + 0.04 = 0.18, so balls
        // of 0.035 on a radius of 0.19 stick halfway into it. The lowest tooth reaches 0.495,
        // below the bench top at 0.55, which makes the wheel look set into the bench.
        for (var i = 0; i < 8; i++)
        {
            var a = i * MathF.Tau / 8;
            f.Ball(new(-0.46f + MathF.Cos(a) * 0.19f, 0.72f + MathF.Sin(a) * 0.19f, 0), 0.035f, Gold, Finish.Metal);
        }
        f.Body();
        f.Box(new(0.02f, 0.64f, -0.06f), new(0.17f, 0.1f, 0.12f), 0.02f, "#7A9AB0", Finish.Metal);
        f.Stick(new(0.02f, 0.72f, -0.06f), new(0.1f, 0.94f, -0.06f), 0.02f, 0.02f, Iron, Finish.Metal);
        f.Body();
        f.Ball(new(0.11f, 0.96f, -0.06f), 0.045f, "#E0483E");
        f.Stick(new(0.4f, 0.57f, 0.1f), new(0.62f, 0.57f, 0.02f), 0.022f, 0.022f, Oak);
        f.Box(new(0.66f, 0.58f, 0), new(0.05f, 0.035f, 0.09f), 0.01f, Iron, Finish.Metal);
        f.Body();
        f.Ring(new(0.3f, 0.57f, 0.16f), Vector3.UnitY, 0.06f, 0.018f, Gold, Finish.Metal);
        return new Thing(f, ["oo", "A#"], 16, 0.9f, 32, 0.22f) { ShiftX = 0.5f };
    }

    /// <summary>
    /// The animal starts at 0.30 and the box ends at 0.32, so it sits a little way in. Only the
    /// colour of the box is a trait.
    /// </summary>
    public static Thing Toys(Traits t)
    {
        var f = new Figure();
        f.Box(new(-0.14f, 0.16f, -0.04f), new(0.24f, 0.16f, 0.17f), 0.03f, t.Text("box", "#5FA8D6"));
        f.Body(0.02f);
        f.Ball(new(-0.2f, 0.42f, -0.04f), new Vector3(0.11f, 0.12f, 0.09f), "#C98A5C");
        f.Ball(new(-0.27f, 0.52f, -0.04f), 0.04f, "#C98A5C");
        f.Ball(new(-0.13f, 0.52f, -0.04f), 0.04f, "#C98A5C");
        f.Body();
        f.Ball(new(0.28f, 0.1f, 0.1f), 0.1f, "#E3657F");
        f.Body();
        // The first two blocks stand side by side and touch at x = 0.07; the third begins at
        // 0.115, exactly where they end, and rests on both.
        foreach (var (x, y, c) in ((float, float, string)[])[(0.02f, 0.06f, "#F2C45A"), (0.12f, 0.06f, "#6DB852"), (0.06f, 0.17f, "#E0483E")])
            f.Box(new(x, y, 0.26f), new(0.05f, 0.055f, 0.05f), 0.01f, c);
        return new Thing(f, ["A"], 16, 0.4f, 32, 0.2f);
    }

    /// <summary>
    /// The foot meets the tilted ring, whose lowest point lies near 0.35, and the ring, not the
    /// foot, seems to carry the ball.
    /// </summary>
    public static Thing Globe(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.08f, 0), 0.2f, 0.15f, 0.02f, Dark);
        f.Stick(new(0, 0.05f, 0), new(0, 0.36f, 0), 0.035f, 0.03f, Dark);
        f.Body();
        f.Ball(new(0, 0.66f, 0), 0.27f, t.Text("sea", "#5FA8D6"));
        // Both lands belong to the body of the sea ball, so they have to be added before the next
        // Body call.
        f.Ball(new(-0.14f, 0.74f, 0.16f), new Vector3(0.16f, 0.12f, 0.14f), "#8CC15E").Stain();
        f.Ball(new(0.14f, 0.58f, 0.2f), new Vector3(0.1f, 0.14f, 0.1f), "#D9B86A").Stain();
        f.Body();
        f.Ring(new(0, 0.66f, 0), new(0.3f, 0.2f, 1), 0.32f, 0.022f, Gold, Finish.Metal);
        return new Thing(f, ["o", "A"], 16, 0.28f, 28, 0.16f);
    }

    /// <summary>Glasses, a burner and something that should not be green.</summary>
    public static Thing Alchemy(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.44f, 0), new(0.86f, 0.04f, 0.32f), 0.02f, Dark);
        Legs(f, 0.76f, 0.24f, 0.42f, "#543628");
        // One colour for each of the four flasks; a longer loop needs more entries here or it runs
        // past the end. Only the first can be set by a trait.
        string[] juice = [t.Text("juice", "#8CE05A"), "#E3657F", "#6CC4F2", "#F2B84E"];
        for (var i = 0; i < 4; i++)
        {
            var x = -0.62f + i * 0.4f;
            f.Body(0.03f);
            // With i % 2 * 0.12 - 0.06 the flasks stand in turn at z = -0.06 and 0.06. Their
            // lowest point, 0.6 - 0.12, is the table top at 0.48.
            f.Ball(new(x, 0.6f, i % 2 * 0.12f - 0.06f), 0.12f, juice[i], Finish.Glass);
            f.Stick(new(x, 0.66f, i % 2 * 0.12f - 0.06f), new(x, 0.84f, i % 2 * 0.12f - 0.06f), 0.04f, 0.045f, "#DCEEF4", Finish.Glass);
        }
        f.Body(0.01f);
        // The pipe climbs from the neck of the first flask (x = -0.62, z = -0.06) and comes down
        // at that of the second (-0.22, 0.06). These points are written out, so they have to
        // follow if the flasks move.
        f.Stick(new(-0.62f, 0.86f, -0.06f), new(-0.4f, 0.98f, 0), 0.018f, 0.018f, Gold, Finish.Metal);
        f.Stick(new(-0.4f, 0.98f, 0), new(-0.22f, 0.86f, 0.06f), 0.018f, 0.018f, Gold, Finish.Metal);
        f.Body();
        f.Ball(new(-0.62f, 0.98f, -0.06f), 0.05f, "#E8F8E0");
        return new Thing(f, ["oo", "A#"], 16, 0.88f, 32, 0.22f) { ShiftX = 0.5f };
    }

    /// <summary>
    /// The trait "wood" also decides the colour of the doors, which is mixed from it, so one value
    /// keeps case and doors matched.
    /// </summary>
    public static Thing Wardrobe(Traits t)
    {
        var f = new Figure();
        var wood = t.Text("wood", Oak);
        f.Box(new(0, 0.82f, -0.1f), new(0.62f, 0.78f, 0.2f), 0.03f, wood);
        f.Body();
        f.Box(new(0, 1.62f, -0.1f), new(0.68f, 0.06f, 0.25f), 0.03f, Dark);
        foreach (var x in (float[])[-0.3f, 0.3f])
        {
            f.Body();
            f.Box(new(x, 0.84f, 0.11f), new(0.26f, 0.66f, 0.015f), 0.02f, Houses.Mixed(wood, "#FFE8C0", 0.25f));
            // A quarter of the door's x puts the knobs at ±0.075, close to the gap in the middle
            // where the doors meet.
            f.Ball(new(x * 0.25f, 0.84f, 0.14f), 0.035f, Gold, Finish.Metal);
        }
        f.Body();
        f.Box(new(0.12f, 0.3f, 0.14f), new(0.07f, 0.22f, 0.012f), 0.01f, t.Text("scarf", "#E3657F"));
        return new Thing(f, ["oo", "A#"], 18, 0, 24) { ShiftX = 0.5f, Facade = true };
    }

    /// <summary>
    /// The glass is smaller than the golden ball by 0.06 at the sides and 0.07 above and below,
    /// which leaves the frame. It is also pushed forward to z = 0.06, past the gold at 0.04, or it
    /// would be hidden.
    /// </summary>
    public static Thing Mirror(Traits t)
    {
        var f = new Figure();
        f.Ball(new(0, 0.78f, 0), new Vector3(0.32f, 0.56f, 0.04f), Gold, Finish.Metal);
        f.Body();
        f.Ball(new(0, 0.78f, 0.03f), new Vector3(0.26f, 0.49f, 0.03f), "#BFE4F2", Finish.Glass);
        f.Body();
        f.Stick(new(-0.2f, 0, 0.06f), new(-0.16f, 0.4f, 0), 0.03f, 0.03f, Dark);
        f.Stick(new(0.2f, 0, 0.06f), new(0.16f, 0.4f, 0), 0.03f, 0.03f, Dark);
        return new Thing(f, ["o", "A"], 14, 0.3f, 22, 0.14f) { Facade = true };
    }

    /// <summary>
    /// Face, hands and pendulum are stacked towards the viewer: the face ends at z = 0.14 and the
    /// hands lie at 0.15. The hands are fixed points, not driven by any time.
    /// </summary>
    public static Thing Clock(Traits t)
    {
        var f = new Figure();
        var wood = t.Text("wood", "#7A4A34");
        f.Box(new(0, 0.72f, -0.06f), new(0.24f, 0.72f, 0.15f), 0.03f, wood);
        f.Body();
        f.Box(new(0, 1.5f, -0.06f), new(0.3f, 0.26f, 0.18f), 0.05f, wood);
        f.Body();
        f.Ball(new(0, 1.5f, 0.12f), new Vector3(0.2f, 0.2f, 0.02f), "#FFF3D0");
        f.Body();
        // Five to six, everywhere: that is a story of its own.
        f.Stick(new(0, 1.5f, 0.15f), new(-0.075f, 1.63f, 0.15f), 0.014f, 0.01f, "#2E2430");
        // The long hand above goes 0.075 left and 0.13 up, which is 30 degrees before twelve,
        // minute 55. This short one points 3 degrees to the right of straight down, so it has
        // nearly reached the six. Change one and the other has to agree.
        f.Stick(new(0, 1.5f, 0.15f), new(0.005f, 1.4f, 0.15f), 0.014f, 0.01f, "#2E2430");
        f.Body();
        f.Box(new(0, 0.72f, 0.09f), new(0.15f, 0.42f, 0.012f), 0.02f, "#3A2630");
        f.Stick(new(0, 1.08f, 0.11f), new(0.05f, 0.62f, 0.11f), 0.012f, 0.012f, Gold, Finish.Metal);
        f.Ball(new(0.05f, 0.58f, 0.11f), new Vector3(0.08f, 0.08f, 0.02f), Gold, Finish.Metal);
        return new Thing(f, ["o", "O", "A"], 16, 0, 22) { Facade = true };
    }

    /// <summary>
    /// The key "bird" is read twice, for body and head; both fallbacks have to stay the same, or a
    /// bird without the trait gets two colours.
    /// </summary>
    public static Thing Birdcage(Traits t)
    {
        var f = new Figure();
        f.Stick(new(0, 0, 0), new(0, 0.6f, 0), 0.035f, 0.03f, Dark);
        f.Drum(new(0, 0, 0), new(0, 0.05f, 0), 0.19f, 0.16f, 0.01f, Dark);
        f.Body();
        f.Drum(new(0, 0.6f, 0), new(0, 0.65f, 0), 0.24f, 0.24f, 0.01f, Gold, Finish.Metal);
        // Nine bars, 40 degrees apart, on a radius of 0.22, inside the plate's 0.24. Each starts
        // at 0.64, within the plate, goes straight up to 1.0 and then bends to the common tip at
        // 1.2.
        for (var i = 0; i < 9; i++)
        {
            var a = i * MathF.Tau / 9;
            Vector3 way = new(MathF.Cos(a) * 0.22f, 0, MathF.Sin(a) * 0.22f);
            f.Stick(way + new Vector3(0, 0.64f, 0), way + new Vector3(0, 1.0f, 0), 0.012f, 0.012f, Gold, Finish.Metal);
            f.Stick(way + new Vector3(0, 1.0f, 0), new(0, 1.2f, 0), 0.012f, 0.012f, Gold, Finish.Metal);
        }
        f.Body(0.02f);
        f.Ball(new(0, 0.8f, 0), new Vector3(0.1f, 0.09f, 0.08f), t.Text("bird", "#F2D23E"));
        f.Ball(new(0.06f, 0.9f, 0.02f), 0.06f, t.Text("bird", "#F2D23E"));
        f.Ball(new(0.13f, 0.89f, 0.03f), new Vector3(0.03f, 0.015f, 0.015f), "#E8703A");
        return new Thing(f, ["o", "A"], 14, 0.26f, 26, 0.14f);
    }

    public static Thing FishingGear(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.34f, 0), 0.19f, 0.22f, 0.02f, Oak);
        f.Body();
        // The rods start close together inside the barrel and fan out: their tips are at x =
        // -0.14, 0.1 and 0.34, at heights 1.34, 1.20 and 1.06.
        for (var i = 0; i < 3; i++) f.Stick(new((i - 1) * 0.08f, 0.2f, 0), new((i - 1) * 0.24f + 0.1f, 1.34f - i * 0.14f, -0.06f), 0.02f, 0.01f, i == 1 ? "#C8504A" : Pale);
        f.Body();
        f.Ball(new(0.26f, 0.08f, 0.12f), new Vector3(0.14f, 0.07f, 0.08f), "#7FA8C8", Finish.Metal);
        f.Ball(new(0.4f, 0.09f, 0.12f), new Vector3(0.04f, 0.07f, 0.03f), "#7FA8C8", Finish.Metal);
        return new Thing(f, ["o", "A"], 14, 0.36f, 28, 0.18f);
    }

    public static Thing CatBasket(Traits t)
    {
        var f = new Figure();
        f.Ring(new(0, 0.1f, 0), Vector3.UnitY, 0.29f, 0.09f, "#9A6238").Rough(0.015f, 20);
        f.Body();
        f.Ball(new(0, 0.08f, 0), new Vector3(0.27f, 0.05f, 0.27f), t.Text("cushion", "#7FA8D6"));
        // Body, head, ears and tail stay in this one body with its larger value, and take their
        // colour from a single reading of "cat", so the animal looks like one piece.
        f.Body(0.04f);
        var fur = t.Text("cat", "#F5EBDC");
        f.Ball(new(0.03f, 0.18f, 0), new Vector3(0.2f, 0.11f, 0.16f), fur);
        f.Ball(new(-0.14f, 0.2f, 0.08f), 0.095f, fur);
        f.Ball(new(-0.2f, 0.29f, 0.06f), 0.03f, fur);
        f.Ball(new(-0.09f, 0.3f, 0.06f), 0.03f, fur);
        f.Stick(new(0.2f, 0.14f, 0.08f), new(0, 0.12f, 0.2f), 0.035f, 0.03f, fur);
        return new Thing(f, ["A"], 18, 0.36f, 36, 0.2f);
    }

    public static Thing Anvil(Traits t)
    {
        var f = new Figure { Join = 0.03f };
        f.Drum(new(0, 0, 0), new(0, 0.28f, 0), 0.23f, 0.21f, 0.02f, "#7A5238");
        f.Body(0.03f);
        f.Box(new(0, 0.38f, 0), new(0.11f, 0.1f, 0.09f), 0.02f, Iron, Finish.Metal);
        // The top of this block is 0.58, and the glowing iron begins at 0.586. If the block grows,
        // the iron has to rise with it.
        f.Box(new(0.04f, 0.52f, 0), new(0.24f, 0.06f, 0.12f), 0.02f, Iron, Finish.Metal);
        f.Drum(new(-0.18f, 0.53f, 0), new(-0.42f, 0.56f, 0), 0.08f, 0.02f, 0.01f, Iron, Finish.Metal);
        f.Body();
        f.Box(new(0.1f, 0.6f, 0), new(0.16f, 0.014f, 0.03f), 0.005f, "#FF9A3E", Finish.Glow);
        return new Thing(f, ["A"], 14, 0.36f, 30, 0.2f);
    }

    public static Thing Harp(Traits t)
    {
        var f = new Figure { Join = 0.03f };
        f.Stick(new(-0.3f, 0.06f, 0), new(0.26f, 0.2f, 0), 0.06f, 0.05f, Gold, Finish.Metal);
        f.Stick(new(-0.3f, 0.06f, 0), new(-0.32f, 1.2f, 0), 0.045f, 0.04f, Gold, Finish.Metal);
        // The curved neck starts at the top of the pillar and ends where the next stick begins, at
        // (0.28, 0.94). Those points are repeated by hand, so the frame opens if only one of them
        // is changed.
        f.Lock(new(-0.32f, 1.2f, 0), new(0.02f, 1.38f, 0), new(0.28f, 0.94f, 0), 0.05f, 0.04f, Gold, new(0, 0, 0), 1, Finish.Metal);
        f.Stick(new(0.28f, 0.94f, 0), new(0.26f, 0.2f, 0), 0.05f, 0.06f, Gold, Finish.Metal);
        f.Body();
        // The feet of the strings rise by 0.02 each, along with the slanting base. The tops fall
        // with the square of i, 1.2, 1.192, 1.168 and so on to 1.0, to follow the bend of the
        // neck.
        for (var i = 0; i < 6; i++) f.Stick(new(-0.22f + i * 0.08f, 0.12f + i * 0.02f, 0), new(-0.22f + i * 0.08f, 1.2f - i * i * 0.008f, 0), 0.008f, 0.008f, White);
        return new Thing(f, ["o", "A"], 14, 0.36f, 24, 0.16f);
    }

    /// <summary>A stand with more umbrellas than anybody needs.</summary>
    public static Thing UmbrellaStand(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.4f, 0), 0.19f, 0.21f, 0.02f, t.Text("stand", "#6F8FB0"));
        // Hollows the top of the stand from 0.3 up, which leaves an opening 0.1 deep. It has to
        // come before the loop, whose bodies it should not touch.
        f.Drum(new(0, 0.3f, 0), new(0, 0.5f, 0), 0.17f, 0.18f, 0.01f, "#2E2A40").Cut();
        string[] cloth = ["#C8473F", "#4E7FC0", "#F2B84E", "#5FA36A"];
        for (var i = 0; i < 4; i++)
        {
            // Gives x = -0.135, -0.045, 0.045 and 0.135. Scaled by 0.6 at the foot, 1.5 at the end
            // of the cloth and 1.8 at the handle, it makes the umbrellas lean outwards more the
            // farther they stand from the middle.
            float x = (i - 1.5f) * 0.09f, z = i % 2 * 0.1f - 0.05f;
            f.Body(0.01f);
            f.Drum(new(x * 0.6f, 0.2f, z), new(x * 1.5f, 0.78f + i % 3 * 0.06f, z), 0.03f, 0.055f, 0.01f, cloth[i]);
            f.Stick(new(x * 1.5f, 0.78f, z), new(x * 1.8f, 1.0f + i % 3 * 0.05f, z), 0.018f, 0.018f, Dark);
            f.Stick(new(x * 1.8f, 1.0f + i % 3 * 0.05f, z), new(x * 1.8f + 0.07f, 0.98f + i % 3 * 0.05f, z), 0.018f, 0.018f, Dark);
        }
        return new Thing(f, ["o", "A"], 14, 0.28f, 28, 0.16f);
    }

    public static Thing Oven(Traits t)
    {
        var f = new Figure();
        f.Ball(new(0, 0.4f, -0.2f), new Vector3(0.86f, 0.86f, 0.5f), t.Text("clay", "#D9A278")).Rough(0.015f, 8);
        // The dome reaches down to 0.4 - 0.86 = -0.46. This box, wider than the dome on all sides,
        // takes away what lies below 0.02, and so has to stay in the dome's body, before the next
        // Body call.
        f.Box(new(0, -0.4f, 0), new(2, 0.42f, 2), 0.01f, "#000000").Cut();
        f.Body();
        f.Box(new(0, 0.22f, -0.1f), new(0.9f, 0.22f, 0.42f), 0.03f, "#B08A78").Rough(0.01f, 12);
        f.Body();
        f.Ball(new(0, 0.56f, 0.26f), new Vector3(0.34f, 0.26f, 0.07f), "#2E1E24");
        // Ends at z = 0.34, just before the dark mouth at 0.33, so that the fire shows with a dark
        // edge around it.
        f.Ball(new(0, 0.5f, 0.31f), new Vector3(0.25f, 0.15f, 0.03f), "#FF9E3E", Finish.Glow);
        foreach (var x in (float[])[-0.62f, 0.62f])
        {
            f.Body();
            f.Ball(new(x, 0.5f, 0.24f), new Vector3(0.15f, 0.09f, 0.1f), "#D98F4A");
        }
        f.Body();
        f.Drum(new(0.4f, 1.0f, -0.3f), new(0.4f, 1.6f, -0.3f), 0.13f, 0.12f, 0.01f, "#B08A78");
        return new Thing(f, ["oo", "##", "A#"], 14, 0, 26) { ShiftX = 0.5f, Facade = true };
    }

    public static Thing Sacks(Traits t)
    {
        var f = new Figure { Join = 0.03f };
        // The third number scales heights and sizes alike, so smaller sacks stay on the floor:
        // each begins at (0.2 - 0.22) * s, a touch below it. The smallest comes last and stands in
        // front.
        foreach (var (x, z, s) in ((float, float, float)[])[(-0.18f, 0, 1), (0.2f, 0.04f, 0.86f), (0, 0.2f, 0.66f)])
        {
            f.Body(0.05f);
            f.Ball(new(x, 0.2f * s, z), new Vector3(0.2f, 0.22f, 0.17f) * s, t.Text("cloth", "#DCC49A"));
            f.Ball(new(x, 0.42f * s, z), new Vector3(0.09f, 0.08f, 0.08f) * s, t.Text("cloth", "#DCC49A"));
            // A new body keeps the cord from being joined to the cloth. It sits at 0.37 * s,
            // between belly and neck.
            f.Body();
            f.Ring(new(x, 0.37f * s, z), Vector3.UnitY, 0.08f * s, 0.02f, "#8A5A38");
        }
        return new Thing(f, ["A"], 14, 0.42f, 32, 0.2f);
    }

    /// <summary>A round rug; one walks on it.</summary>
    public static Thing Rug(Traits t)
    {
        var f = new Figure();
        string color = t.Text("color", "#C8604A"), other = t.Text("color2", "#F2DDB0");
        for (var i = 0; i < 5; i++)
        {
            f.Body();
            // Discs of radius 1.24, 0.99, 0.74, 0.49 and 0.24, each 0.006 higher than the one
            // before so that its colour shows. Edge and centre both get "color". A sixth disc
            // would have a radius of -0.01.
            f.Drum(new(0, i * 0.006f, 0), new(0, 0.01f + i * 0.006f, 0), 1.24f - i * 0.25f, 1.24f - i * 0.25f, 0.003f, i % 2 == 0 ? color : other);
        }
        // The small "a" is also what the crack in the ground has, the other thing one walks over;
        // the rest of the furniture here has a capital one.
        return new Thing(f, ["...", ".a."], 60, 0, 50);
    }

    /// <summary>A picture on a wall's front: land, sea or a face.</summary>
    public static Thing Painting(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.52f, 0), new(0.34f, 0.28f, 0.03f), 0.02f, Gold, Finish.Metal);
        f.Body();
        f.Box(new(0, 0.52f, 0.025f), new(0.28f, 0.22f, 0.015f), 0.005f, t.Text("sky", "#BFE0F0"));
        f.Body();
        // Anything but "sea" and "face", a misspelt word included, paints land. The shapes lie
        // around z = 0.04, where the sky's front ends, and the later ones mostly a little further
        // forward.
        switch (t.Text("of", "land"))
        {
            case "sea":
                f.Box(new(0, 0.4f, 0.04f), new(0.28f, 0.1f, 0.005f), 0.002f, "#3F8FB8");
                f.Body();
                f.Wedge(new(0.03f, 0.48f, 0.045f), 0.09f, 0.2f, 0.004f, 0.001f, White);
                break;
            case "face":
                f.Ball(new(0, 0.5f, 0.04f), new Vector3(0.11f, 0.14f, 0.01f), "#F2C8A0");
                f.Ball(new(0, 0.6f, 0.045f), new Vector3(0.13f, 0.08f, 0.01f), t.Text("hair", "#8A5A38"));
                f.Ball(new(0, 0.33f, 0.04f), new Vector3(0.17f, 0.06f, 0.01f), t.Text("dress", "#8E63B5"));
                break;
            default:
                f.Ball(new(-0.08f, 0.36f, 0.035f), new Vector3(0.2f, 0.12f, 0.01f), "#7DB86A");
                f.Ball(new(0.14f, 0.34f, 0.04f), new Vector3(0.14f, 0.1f, 0.01f), "#5E9A58");
                f.Ball(new(0.12f, 0.62f, 0.04f), new Vector3(0.05f, 0.05f, 0.01f), "#F2B84E");
                break;
        }
        return new Thing(f, ["A"], 4, 0, 0) { Facade = true };
    }

    /// <summary>Herbs, fish or pans that hang in a row before a wall.</summary>
    public static Thing Hanging(Traits t)
    {
        var f = new Figure();
        f.Stick(new(-0.42f, 0.82f, 0.06f), new(0.42f, 0.82f, 0.06f), 0.025f, 0.025f, Dark);
        for (var i = 0; i < 4; i++)
        {
            var x = -0.3f + i * 0.2f;
            f.Body(0.02f);
            f.Stick(new(x, 0.8f, 0.08f), new(x, 0.66f, 0.08f), 0.01f, 0.01f, Pale);
            // The string ends at 0.66, and each kind has to hang from there: the fish reach up to
            // 0.64, the handles of the pans and the stalks of the herbs to 0.66. An unknown word
            // gives herbs.
            switch (t.Text("of", "herbs"))
            {
                case "fish":
                    f.Ball(new(x, 0.5f, 0.08f), new Vector3(0.05f, 0.14f, 0.03f), i % 2 == 0 ? "#8FA8C0" : "#C8A08A", Finish.Metal);
                    f.Ball(new(x, 0.34f, 0.08f), new Vector3(0.05f, 0.03f, 0.015f), "#8FA8C0", Finish.Metal);
                    break;
                case "pans":
                    f.Ball(new(x, 0.46f, 0.08f), new Vector3(0.085f, 0.085f + i % 2 * 0.02f, 0.025f), i % 2 == 0 ? "#D98A5A" : Iron, Finish.Metal);
                    f.Stick(new(x, 0.54f, 0.08f), new(x, 0.66f, 0.08f), 0.015f, 0.015f, Iron, Finish.Metal);
                    break;
                default:
                    // Three stalks from one point, spread to 0.05 left and right at the bottom,
                    // make a bunch; green and violet bunches take turns.
                    for (var k = -1; k <= 1; k++) f.Stick(new(x, 0.66f, 0.08f), new(x + k * 0.05f, 0.42f, 0.09f), 0.02f, 0.035f, i % 2 == 0 ? "#7FA85A" : "#B08AC8", Finish.Leaf);
                    break;
            }
        }
        return new Thing(f, ["A"], 4, 0, 0) { Facade = true };
    }

    public static Thing Trophy(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.46f, 0), 0.2f, 0.18f, 0.02f, t.Text("stone", "#D8D0C4"));
        f.Body(0.03f);
        f.Stick(new(0, 0.48f, 0), new(0, 0.62f, 0), 0.04f, 0.04f, Gold, Finish.Metal);
        f.Drum(new(0, 0.62f, 0), new(0, 0.88f, 0), 0.07f, 0.16f, 0.02f, Gold, Finish.Metal);
        // The rings are whole, but their inner part lies within the cup, which is about 0.125 wide
        // at this height, so only the outer part is seen as a handle.
        foreach (var s in (float[])[-1, 1]) f.Ring(new(s * 0.16f, 0.78f, 0), Vector3.UnitZ, 0.07f, 0.02f, Gold, Finish.Metal);
        return new Thing(f, ["o", "A"], 14, 0.26f, 28, 0.16f);
    }

    /// <summary>Paper that waits: letters, bills, and what should have been answered last year.</summary>
    public static Thing Papers(Traits t)
    {
        var f = new Figure();
        for (var k = 0; k < 3; k++)
            for (var i = 0; i < (k == 1 ? 9 : 5); i++)
            {
                // The key k * 20 + i differs for each bundle as long as a pile has no more than
                // 20. Angle and colour both come from this one number; dividing by 31 first keeps
                // the colour from simply following the angle.
                var pick = GroundNoise.Mix((uint)(k * 20 + i), 71);
                f.Body();
                // A remainder of 0 turns the bundle by -11 degrees and one of 22 by 11, so the
                // piles look untidy but do not fall apart.
                f.At(new((k - 1) * 0.28f, 0.03f + i * 0.055f, k == 1 ? -0.06f : 0.1f), 0, pick % 23 - 11f);
                // Remainders 2 and 3 both end in White, which therefore has two of the four cases.
                f.Box(new(0, 0, 0), new(0.13f, 0.025f, 0.1f), 0.005f, (pick / 31 % 4) switch { 0 => "#F4E3B8", 1 => "#E8F0F4", _ => White });
                f.Back();
            }
        return new Thing(f, ["A"], 16, 0.42f, 32, 0.2f);
    }
}
