/*
 * Builds the furnishings of temples, ruins and caves, from pillars and altars to torches and
 * spikes, each as a clay figure with a grid of cells. ThingPainter finds the public methods here
 * by reflection, since they take one Traits and return a Thing, and offers them under their names
 * in lower case. So a new method name is a new recipe name, and one shared with another scenery
 * class would make the building of that dictionary fail. Each recipe reads its words, adds solids
 * around the origin and returns them with cells, lift and shadow. The fires share Flame, which is
 * private and therefore no recipe.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Old stone, light and water: temples, ruins and caves.</summary>
static class Temple
{
    const string Gold = "#F2C45A", Iron = "#565664";

    /// <summary>
    /// Pillar, Altar and Gate share this word and its default; Stalagmite reads the same word with
    /// a darker default of its own.
    /// </summary>
    static string StoneOf(Traits t) => t.Text("stone", "#CFC9BE");
    static string Dark(string color) => Houses.Mixed(color, "#3C3458", 0.35f);

    public static Thing Pillar(Traits t)
    {
        var f = new Figure();
        var stone = StoneOf(t);
        var broken = t.Number("broken", 0) > 0;
        // The flutes, the capital and the moss are all measured from this height, so a stump keeps
        // its proportions when it changes.
        var high = broken ? 0.85f : 2.0f;
        f.Box(new(0, 0.1f, 0), new(0.38f, 0.1f, 0.32f), 0.03f, Dark(stone));
        f.Body();
        f.Drum(new(0, 0.18f, 0), new(0, high, 0), 0.27f, 0.245f, 0.03f, stone).Rough(broken ? 0.035f : 0.006f, 8);
        // Five flutes on the front only. The square of i draws the outer ones back along the round
        // shaft: at the foot z is 0.30 in the middle and 0.204 at i = 2, where x is 0.19.
        for (var i = -2; i <= 2; i++) f.Stick(new(i * 0.095f, 0.26f, 0.30f - i * i * 0.024f), new(i * 0.09f, high - 0.08f, 0.275f - i * i * 0.022f), 0.022f, 0.022f, Dark(stone)).Cut();
        if (!broken)
        {
            f.Body();
            f.Drum(new(0, high, 0), new(0, high + 0.14f, 0), 0.26f, 0.36f, 0.03f, stone);
            f.Box(new(0, high + 0.2f, 0), new(0.4f, 0.07f, 0.33f), 0.02f, Dark(stone));
        }
        else
        {
            f.Body();
            f.Ball(new(0.3f, 0.1f, 0.22f), new Vector3(0.14f, 0.11f, 0.11f), stone).Rough(0.02f, 9);
        }
        // The word holds the colour itself, so a missing or empty one means no moss.
        if (t.Text("moss", "") is { Length: > 0 } moss)
        {
            f.Body(0.03f);
            // Odd strands hang 0.2 lower than even ones. On a stump of 0.85 they end at 0.43 and
            // 0.23, still above the ground.
            for (var i = 0; i < 4; i++) f.Stick(new(-0.2f + i * 0.13f, high - 0.06f, 0.2f), new(-0.24f + i * 0.14f, high - 0.42f - i % 2 * 0.2f, 0.27f), 0.04f, 0.025f, moss, Finish.Leaf);
        }
        // The cells are also the frame of the picture: a whole pillar needs a third row for its
        // capital, and a stump would leave that row empty.
        return new Thing(f, broken ? ["o", "A"] : ["o", "o", "A"], 16, 0.42f, 28, 0.2f) { Facade = true };
    }

    /// <summary>A torch in its bracket on a wall; the flame has phases.</summary>
    public static Thing Torch(Traits t)
    {
        var f = new Figure();
        f.Stick(new(0, 0.22f, 0), new(0, 0.48f, 0.14f), 0.045f, 0.06f, "#7A4E30");
        f.Body();
        f.Ring(new(0, 0.40f, 0.09f), new(0, 1, 0.5f), 0.07f, 0.022f, Iron, Finish.Metal);
        // The flame starts just above the tip of the stick, which ends at height 0.48 and as far
        // from the wall; move both together.
        Flame(f, new(0, 0.5f, 0.14f), 1, t.Number("phase", 0), t.Text("fire", "#FF9A3C"), t.Text("heart", "#FFE98A"));
        return new Thing(f, ["A"], 8, 0, 10);
    }

    /// <summary>
    /// Adds a flame to a figure that is already begun, with its foot at the given point and all
    /// measures multiplied by size. The phase picks one of four pairs of sway and height and wraps
    /// around, so 5 looks like 1; it must not be negative, as the remainder would then be no valid
    /// index.
    /// </summary>
    static void Flame(Figure f, Vector3 at, float size, int phase, string fire, string heart)
    {
        float[] sway = [0, 0.05f, -0.01f, -0.05f], high = [0.36f, 0.42f, 0.33f, 0.39f];
        f.Body(0.06f);
        f.Ball(at + new Vector3(0, 0.07f, 0) * size, new Vector3(0.11f, 0.11f, 0.1f) * size, fire, Finish.Glow);
        f.Stick(at + new Vector3(0, 0.08f, 0) * size, at + new Vector3(sway[phase % 4], high[phase % 4], 0) * size, 0.085f * size, 0.008f, fire, Finish.Glow);
        f.Body(0.03f);
        // The heart lies 0.09 further to the front, or the outer flame would hide it. It takes 40%
        // of the sway and 55% of the height, so both lean the same way in each phase.
        f.Stick(at + new Vector3(0, 0.05f, 0.09f) * size, at + new Vector3(sway[phase % 4] * 0.4f, high[phase % 4] * 0.55f, 0.09f) * size, 0.055f * size, 0.008f, heart, Finish.Glow);
    }

    public static Thing Brazier(Traits t)
    {
        var f = new Figure();
        // Each leg ends at 40% of its foot's distance from the middle, which brings the tops
        // together under the bowl: a foot at x = 0.2 has its top at 0.08, within the bowl's lower
        // radius of 0.13.
        foreach (var (x, z) in ((float, float)[])[(-0.2f, 0.14f), (0.2f, 0.14f), (0, -0.16f)]) f.Stick(new(x, 0, z), new(x * 0.4f, 0.36f, z * 0.4f), 0.032f, 0.03f, Iron, Finish.Metal);
        f.Body();
        f.Drum(new(0, 0.3f, 0), new(0, 0.46f, 0), 0.13f, 0.27f, 0.02f, Iron, Finish.Metal);
        // Starts below the rim at 0.46, so that the fire seems to come out of the bowl.
        Flame(f, new(0, 0.42f, 0), 1.15f, t.Number("phase", 0), t.Text("fire", "#FF9A3C"), t.Text("heart", "#FFE98A"));
        return new Thing(f, ["A"], 10, 0.3f, 30, 0.16f);
    }

    public static Thing Campfire(Traits t)
    {
        var f = new Figure();
        for (var i = 0; i < 8; i++)
        {
            // Eight stones, 45 degrees apart, on an oval that is flatter from front to back. The
            // even count lets the two greys alternate all the way round.
            var a = i * MathF.Tau / 8;
            f.Body();
            f.Ball(new(MathF.Cos(a) * 0.34f, 0.06f, MathF.Sin(a) * 0.3f), new Vector3(0.1f, 0.085f, 0.09f), i % 2 == 0 ? "#A8A3A0" : "#918C8A");
        }
        f.Body();
        f.Stick(new(-0.2f, 0.05f, 0.08f), new(0.2f, 0.1f, -0.05f), 0.055f, 0.055f, "#7A4E30");
        f.Stick(new(0.2f, 0.05f, 0.08f), new(-0.2f, 0.1f, -0.05f), 0.055f, 0.055f, "#7A4E30");
        // Only the phase can be chosen here; the colours are fixed, unlike those of the torch and
        // the brazier.
        Flame(f, new(0, 0.08f, 0), 1.35f, t.Number("phase", 0), "#FF9A3C", "#FFE98A");
        return new Thing(f, ["A"], 16, 0.44f, 36, 0.22f);
    }

    public static Thing Altar(Traits t)
    {
        var f = new Figure();
        var stone = StoneOf(t);
        f.Box(new(0, 0.09f, 0), new(1.25f, 0.09f, 0.5f), 0.03f, Dark(stone));
        f.Body();
        f.Box(new(0, 0.38f, -0.04f), new(0.98f, 0.24f, 0.34f), 0.03f, stone);
        f.Body();
        f.Box(new(0, 0.65f, -0.04f), new(1.08f, 0.055f, 0.4f), 0.025f, Houses.Mixed(stone, "#FFFFFF", 0.3f));
        f.Body();
        f.Box(new(0, 0.5f, 0.31f), new(0.3f, 0.22f, 0.02f), 0.01f, t.Text("cloth", "#5E8FD0"));
        // Lies on the slab, whose top is at 0.705, and reaches slightly over its front edge above
        // the hanging piece.
        f.Box(new(0, 0.715f, 0), new(0.3f, 0.012f, 0.38f), 0.01f, t.Text("cloth", "#5E8FD0"));
        f.Body();
        f.Drum(new(0, 0.72f, 0), new(0, 0.84f, 0), 0.07f, 0.13f, 0.02f, Gold, Finish.Metal);
        f.Body();
        // The lowest point is at 0.82, just under the rim of the golden cup at 0.84, so the gem
        // rests in it.
        f.Ball(new(0, 0.96f, 0), 0.14f, t.Text("gem", "#8FE3F7"), Finish.Glass);
        foreach (var x in (float[])[-0.8f, 0.8f])
        {
            f.Body();
            f.Drum(new(x, 0.70f, 0), new(x, 0.92f, 0), 0.045f, 0.045f, 0.01f, "#FFF6E0");
            f.Body();
            f.Stick(new(x, 0.95f, 0), new(x, 1.06f, 0), 0.035f, 0.006f, "#FFC65A", Finish.Glow);
        }
        return new Thing(f, ["ooo", "#A#"], 16, 1.3f, 34, 0.26f) { Facade = true };
    }

    public static Thing Crystal(Traits t)
    {
        var f = new Figure();
        string color = t.Text("color", "#7FD6F2"), light = Houses.Mixed(color, "#FFFFFF", 0.45f);
        // Each splinter has its foot at x and z, the sideways shift of its tip, its height and its
        // radius.
        foreach (var (x, z, lean, high, wide) in ((float, float, float, float, float)[])[(0, 0, 0.04f, 0.95f, 0.17f),
            (-0.2f, 0.08f, -0.2f, 0.58f, 0.12f), (0.2f, 0.1f, 0.22f, 0.5f, 0.11f), (0.07f, 0.2f, 0.06f, 0.32f, 0.09f)])
        {
            f.Body();
            var top = new Vector3(x + lean, high, z);
            var foot = new Vector3(x, 0, z);
            f.Drum(foot, Vector3.Lerp(foot, top, 0.72f), wide * 0.8f, wide, 0.01f, color, Finish.Glass);
            // The point begins at 71% of the way up while the shaft ends at 72%; the small overlap
            // leaves no gap between them.
            f.Drum(Vector3.Lerp(foot, top, 0.71f), top, wide, 0.01f, 0.005f, light, Finish.Glass);
        }
        return new Thing(f, ["o", "A"], 14, 0.4f, 28, 0.2f);
    }

    public static Thing Banner(Traits t)
    {
        var f = new Figure();
        var cloth = t.Text("cloth", "#5E8FD0");
        f.Stick(new(-0.32f, 1.62f, 0.05f), new(0.32f, 1.62f, 0.05f), 0.03f, 0.03f, Gold, Finish.Metal);
        f.Body();
        f.Box(new(0, 1.06f, 0.04f), new(0.26f, 0.54f, 0.015f), 0.01f, cloth);
        f.Body();
        f.Box(new(0, 0.56f, 0.05f), new(0.26f, 0.03f, 0.015f), 0.01f, Gold);
        f.Body();
        f.Ball(new(0, 1.1f, 0.06f), new Vector3(0.12f, 0.17f, 0.012f), "#FFF3DC");
        // The cloth's own colour, a little nearer to the viewer, turns the pale oval behind it
        // into a ring.
        f.Ball(new(0, 1.1f, 0.07f), new Vector3(0.05f, 0.09f, 0.012f), cloth);
        return new Thing(f, ["#", "A"], 0, 0, 0) { Facade = true };
    }

    public static Thing Gate(Traits t)
    {
        var f = new Figure();
        var stone = StoneOf(t);
        foreach (var s in (float[])[-1, 1])
        {
            f.Body();
            f.Box(new(s * 0.72f, 0.85f, 0), new(0.17f, 0.85f, 0.12f), 0.03f, stone);
        }
        f.Body();
        f.Box(new(0, 1.78f, 0), new(0.95f, 0.13f, 0.15f), 0.04f, Houses.Mixed(stone, "#FFFFFF", 0.25f));
        f.Body();
        f.Box(new(0, 0.83f, -0.03f), new(0.56f, 0.83f, 0.03f), 0.01f, t.Text("door", "#4A3F63"));
        f.Body();
        f.Box(new(0, 0.83f, 0.005f), new(0.012f, 0.8f, 0.01f), 0.002f, "#1E1626");
        foreach (var x in (float[])[-0.14f, 0.14f]) f.Ring(new(x, 0.8f, 0.03f), Vector3.UnitZ, 0.07f, 0.02f, Gold, Finish.Metal);
        f.Body();
        f.Ball(new(0, 1.78f, 0.16f), new Vector3(0.1f, 0.08f, 0.03f), t.Text("gem", "#8FE3F7"), Finish.Glow);
        // The key's cell is the left one of the lower two, so half a cell of shift brings the gate
        // to the middle of both. Both stay walkable whatever lies below, which lets people step
        // into the doorway.
        return new Thing(f, ["##", "bb"], 4, 0, 0) { ShiftX = 0.5f, Facade = true };
    }

    public static Thing Stalagmite(Traits t)
    {
        var f = new Figure { Join = 0.06f };
        var stone = t.Text("stone", "#9B8B86");
        f.Drum(new(-0.08f, 0, 0), new(-0.04f, 0.85f, 0), 0.22f, 0.03f, 0.03f, stone).Rough(0.02f, 9);
        f.Drum(new(0.18f, 0, 0.1f), new(0.22f, 0.42f, 0.1f), 0.14f, 0.02f, 0.02f, stone).Rough(0.02f, 9);
        return new Thing(f, ["o", "A"], 14, 0.4f, 30, 0.2f);
    }

    public static Thing Bones(Traits t)
    {
        var f = new Figure();
        f.Ball(new(-0.08f, 0.13f, 0), new Vector3(0.17f, 0.15f, 0.15f), "#F4EDDA");
        f.Box(new(-0.08f, 0.03f, 0.09f), new(0.1f, 0.05f, 0.05f), 0.02f, "#F4EDDA");
        f.Body();
        foreach (var x in (float[])[-0.14f, -0.02f]) f.Ball(new(x, 0.12f, 0.135f), new Vector3(0.035f, 0.04f, 0.02f), "#3A2A2E");
        f.Body(0.02f);
        f.Stick(new(0.1f, 0.04f, 0.16f), new(0.38f, 0.04f, -0.02f), 0.03f, 0.03f, "#E6DCC4");
        // Knobs at the two ends of the bone; they follow its end points by hand.
        foreach (var p in (Vector3[])[new(0.1f, 0.06f, 0.18f), new(0.38f, 0.06f, 0)]) f.Ball(p, 0.045f, "#E6DCC4");
        return new Thing(f, ["a"], 18, 0.34f, 36, 0.16f);
    }

    /// <summary>A standing wheel of old clockwork.</summary>
    public static Thing Gear(Traits t)
    {
        var f = new Figure();
        const string brass = "#C9964E";
        f.Box(new(0, 0.08f, 0), new(0.3f, 0.08f, 0.16f), 0.02f, "#7A6E62");
        f.Body(0.01f);
        // The wheel is built lying flat around its own middle, and this frame lifts and turns it
        // upright. Back must follow once the last tooth is in place.
        f.At(new(0, 0.56f, 0), 90);
        f.Drum(new(0, -0.06f, 0), new(0, 0.06f, 0), 0.36f, 0.36f, 0.02f, brass, Finish.Metal);
        // Longer than the wheel is thick, 0.2 against 0.06 to each side, so that the hole goes
        // right through.
        f.Drum(new(0, -0.2f, 0), new(0, 0.2f, 0), 0.12f, 0.12f, 0.01f, brass).Cut();
        // One tooth is missing.
        for (var i = 1; i < 10; i++)
        {
            // Ten places of 36 degrees, from -18 for i = 1 to 270 for i = 9; the gap is left at
            // 306.
            var a = (i - 1.5f) * MathF.Tau / 10;
            f.Ball(new(MathF.Cos(a) * 0.4f, 0, MathF.Sin(a) * 0.4f), new Vector3(0.075f, 0.055f, 0.075f), brass, Finish.Metal);
        }
        f.Back();
        return new Thing(f, ["o", "A"], 14, 0.36f, 24, 0.16f) { Facade = true };
    }

    /// <summary>Points that stand out of the floor and hurt.</summary>
    public static Thing Spikes(Traits t)
    {
        var f = new Figure();
        for (var i = 0; i < 9; i++)
        {
            // Three by three: the remainder gives the column and the whole division the row, so i
            // = 5 stands at x = 0.3 and z = 0.
            var p = new Vector3(-0.3f + i % 3 * 0.3f, 0, -0.44f + i / 3 * 0.44f);
            f.Body();
            f.Drum(p, p + new Vector3(0, 0.02f, 0), 0.1f, 0.1f, 0.01f, "#5A5668");
            f.Drum(p, p + new Vector3(0, 0.26f, 0), 0.055f, 0.005f, 0.003f, "#D8DEE8", Finish.Metal);
        }
        // The cell is walkable, since spikes that block the way could not be stepped on.
        return new Thing(f, ["a"], 28, 0, 44);
    }
}
