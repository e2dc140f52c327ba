/*
 * Builds the figures of a seaside, from a biscuit on the ground to a lighthouse and an arena.
 * Options come from Traits, each with a default; a maker turns them into shapes in a new Figure
 * and returns it in a Thing with rows of cell letters, equally long within one map. Shapes between
 * At and Back share a moved or tilted frame. InRow gives Bottles and CorkRow the same places, and
 * Bell calls Beard for its weed; the other makers work alone and share only constant colours.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What stands on Solmarea's coasts: lighthouses, bells, bottles, and a tree that has swallowed a boat.</summary>
static class Harbour
{
    const string Wood = "#A06B40", DarkWood = "#7A4E30", Bronze = "#C99A4E", Patina = "#5FA89A", Copper = "#C9764A", Gold = "#F2C45A", White = "#FBF6EC";

    /// <summary>A striped tower, lit or dark, that leans towards the one across the water.</summary>
    public static Thing Lighthouse(Traits t)
    {
        var f = new Figure();
        string stripe = t.Text("stripe", "#E3657F"), light = t.Text("light", "");
        f.Drum(new(0, 0, -0.7f), new(0, 0.35f, -0.7f), 1.3f, 1.24f, 0.05f, "#A79C8E").Rough(0.02f, 8);
        // Everything up to Back leans with the tower; the plinth before it and the door after it
        // stay upright.
        f.At(new(0, 0.3f, -0.7f), 0, 0, t.Size("lean", 0));
        for (var i = 0; i < 6; i++)
        {
            // Each band starts as wide as the one below ended, from 1.0 at the foot to 0.55 at the
            // top. It is 0.79 high on a step of 0.78, so neighbours overlap by 0.01 and no gap
            // shows.
            float low = 1.0f - i * 0.075f, high = low - 0.075f;
            f.Body();
            f.Drum(new(0, i * 0.78f, 0), new(0, i * 0.78f + 0.79f, 0), low, high, 0.01f, i % 2 == 0 ? White : stripe);
        }
        foreach (var y in (float[])[2.0f, 3.5f])
        {
            f.Body();
            f.Box(new(0, y, 0.78f - y * 0.075f), new(0.15f, 0.22f, 0.08f), 0.06f, "#4E6C86", Finish.Glass);
        }
        f.Body();
        f.Drum(new(0, 4.68f, 0), new(0, 4.82f, 0), 0.86f, 0.86f, 0.03f, DarkWood);
        f.Ring(new(0, 5.08f, 0), Vector3.UnitY, 0.82f, 0.03f, "#565664", Finish.Metal);
        f.Body();
        if (light.Length > 0) f.Drum(new(0, 4.82f, 0), new(0, 5.5f, 0), 0.44f, 0.44f, 0.05f, light, Finish.Glow);
        else f.Drum(new(0, 4.82f, 0), new(0, 5.5f, 0), 0.44f, 0.44f, 0.05f, "#4E5C70", Finish.Glass);
        for (var i = 0; i < 5; i++)
        {
            f.Body();
            var a = i * MathF.Tau / 5 + 0.3f;
            f.Stick(new(MathF.Cos(a) * 0.47f, 4.82f, MathF.Sin(a) * 0.47f), new(MathF.Cos(a) * 0.47f, 5.5f, MathF.Sin(a) * 0.47f), 0.035f, 0.035f, DarkWood);
        }
        f.Body();
        f.Drum(new(0, 5.48f, 0), new(0, 6.05f, 0), 0.68f, 0.06f, 0.03f, stripe);
        f.Ball(new(0, 6.12f, 0), 0.1f, Gold, Finish.Metal);
        f.Back();
        f.Body(0.01f);
        f.Box(new(0, 0.66f, 0.36f), new(0.36f, 0.62f, 0.06f), 0.12f, DarkWood);
        f.Body();
        f.Box(new(0, 0.60f, 0.41f), new(0.28f, 0.54f, 0.04f), 0.1f, "#A5673A");
        return new Thing(f, ["ooo", "ooo", "ooo", "ooo", "OOO", "OOO", "###", "#a#"], 20, 1.35f, 30, 0.3f) { Facade = true };
    }

    /// <summary>A bell in its frame, which has room for one of size=1; low=1 stands on the ground, half in the sand, weed=1 has been under water.</summary>
    public static Thing Bell(Traits t)
    {
        var f = new Figure();
        string metal = t.Text("color", Bronze);
        if (t.Number("low", 0) == 0)
        {
            // A bell of size 1 just fits: the posts' inner faces are at 0.42 - 0.05 = 0.37, which
            // is also the rim's radius.
            foreach (var x in (float[])[-0.42f, 0.42f])
            {
                f.Body();
                f.Box(new(x, 0.62f, 0), new(0.05f, 0.62f, 0.06f), 0.02f, DarkWood);
            }
            f.Body();
            f.Box(new(0, 1.26f, 0), new(0.52f, 0.06f, 0.08f), 0.02f, Wood);
        }
        var size = t.Size("size", 1);
        // A smaller hanging bell is lifted so that its ring stays at the beam: lift + 0.72 * size
        // is 1.14 for size 1 (0.42 + 0.72) and for size 0.5 (0.78 + 0.36). A low bell starts at 0.
        var lift = t.Number("low", 0) == 0 ? 0.42f + 0.72f * (1 - size) : 0.0f;
        f.Body(0.03f * size);
        f.Drum(new(0, lift, 0), new(0, lift + 0.2f * size, 0), 0.37f * size, 0.28f * size, 0.02f, metal, Finish.Metal);
        f.Drum(new(0, lift + 0.18f * size, 0), new(0, lift + 0.56f * size, 0), 0.27f * size, 0.2f * size, 0.05f * size, metal, Finish.Metal);
        f.Ball(new(0, lift + 0.58f * size, 0), new Vector3(0.2f, 0.1f, 0.2f) * size, metal, Finish.Metal);
        f.Body();
        f.Ring(new(0, lift + 0.22f * size, 0), Vector3.UnitY, 0.285f * size, 0.02f, Patina, Finish.Metal);
        f.Ring(new(0, lift + 0.72f * size, 0), Vector3.UnitZ, 0.07f, 0.025f, metal, Finish.Metal);
        if (t.Number("weed", 0) > 0) Beard(f, lift);
        return new Thing(f, ["o", "A"], 13, 0.4f, 28, 0.2f);
    }

    /// <summary>Weed from the belly of a bell down to its rim, the longest in the middle.</summary>
    static void Beard(Figure f, float lift)
    {
        for (var i = -3; i <= 3; i++)
        {
            var turn = i * 0.2f;
            // Gives a point that lies far from the bell's axis and y above its rim, in this
            // strand's direction; the strands spread about 34 degrees to either side of the front.
            Vector3 Out(float far, float y) => new(MathF.Sin(turn) * far, lift + y, MathF.Cos(turn) * far);
            // The lower ends rise from 0.04 in the middle to 0.19 at the sides. For negative odd i
            // the remainder is -1, so the colour test compares with 0 and not with 1.
            f.Body().Stick(Out(0.3f, 0.3f), Out(0.42f, 0.04f + MathF.Abs(i) * 0.05f), 0.05f, 0.025f, i % 2 == 0 ? "#4E8C5C" : "#7DB86E", Finish.Leaf);
        }
    }

    /// <summary>A bronze wheel on a post, for the tide.</summary>
    public static Thing Valve(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.5f, 0), 0.17f, 0.12f, 0.03f, Patina, Finish.Metal);
        f.Body();
        f.Ring(new(0, 0.78f, 0.1f), Vector3.UnitZ, 0.33f, 0.055f, Bronze, Finish.Metal);
        for (var i = 0; i < 3; i++)
        {
            // Each stick runs right through the hub, so three of them, 60 degrees apart, make six
            // spokes. Their ends at 0.32 sink into the rim at 0.33.
            var a = i * MathF.PI / 3 + 0.3f;
            Vector3 out1 = new(MathF.Cos(a) * 0.32f, 0.78f + MathF.Sin(a) * 0.32f, 0.1f), out2 = new(-MathF.Cos(a) * 0.32f, 0.78f - MathF.Sin(a) * 0.32f, 0.1f);
            f.Stick(out1, out2, 0.03f, 0.03f, Bronze, Finish.Metal);
        }
        f.Ball(new(0, 0.78f, 0.14f), 0.08f, Gold, Finish.Metal);
        return new Thing(f, ["o", "A"], 13, 0.34f, 26, 0.18f);
    }

    /// <summary>A biscuit on the ground; bite=1 when somebody has tried it.</summary>
    public static Thing Biscuit(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0.02f, 0), new(0, 0.09f, 0), 0.36f, 0.34f, 0.03f, "#DDA35E").Rough(0.012f, 14);
        // The bites take balls of radius 0.17 out of the edge. The nearest chip, at (0.13, 0.06),
        // lies about 0.17 from the bite at (0.3, 0.05), so a larger bite would leave that chip
        // over the gap.
        if (t.Number("bite", 0) > 0)
            foreach (var (x, z) in ((float, float)[])[(0.22f, -0.12f), (0.3f, 0.05f), (0.08f, -0.24f)]) f.Ball(new(x, 0.06f, z), 0.17f, "#F2D09A").Cut();
        f.Body();
        foreach (var (x, z) in ((float, float)[])[(-0.12f, 0.05f), (0.02f, 0.13f), (-0.03f, -0.08f), (0.13f, 0.06f), (-0.14f, -0.08f)])
            f.Ball(new(x, 0.1f, z), new Vector3(0.035f, 0.02f, 0.035f), "#6B3E2A");
        return new Thing(f, ["b"], 24, 0.26f, 48, 0.16f);
    }

    /// <summary>A mangrove mother, grown round a rowing boat.</summary>
    public static Thing BoatTree(Traits t)
    {
        var f = new Figure { Join = 0.12f };
        const string bark = "#8A6A4C";
        f.Stick(new(0, 1.0f, -0.6f), new(0.1f, 3.2f, -0.7f), 0.62f, 0.42f, bark).Rough(0.04f, 6);
        f.Stick(new(0, 2.6f, -0.7f), new(-1.5f, 3.9f, -0.8f), 0.34f, 0.16f, bark);
        f.Stick(new(0.1f, 2.8f, -0.7f), new(1.6f, 3.9f, -0.8f), 0.34f, 0.16f, bark);
        // Each root is two sticks that meet in a knee, both 0.13 thick there. For x = 2.0 it goes
        // from 0.24 at the trunk over 1.44 to 2.0 on the ground. The trunk itself ends at a height
        // of 1.0, so the roots carry it.
        foreach (var (x, z) in ((float, float)[])[(-2.0f, 0.1f), (-1.3f, 0.45f), (-0.5f, 0.6f), (0.5f, 0.6f), (1.3f, 0.45f), (2.0f, 0.1f)])
        {
            f.Stick(new(x * 0.12f, 1.5f, -0.55f), new(x * 0.72f, 0.95f, z * 0.5f), 0.2f, 0.13f, bark);
            f.Stick(new(x * 0.72f, 0.95f, z * 0.5f), new(x, 0, z), 0.13f, 0.08f, bark);
        }
        // the boat hangs in the roots, bow to the east
        f.Body(0.03f);
        f.At(new(0.25f, 1.45f, 0.35f), 0, 0, 14);
        f.Ball(new(0, 0, 0), new Vector3(1.35f, 0.34f, 0.42f), "#D9534A");
        f.Stick(new(1.1f, 0.05f, 0), new(1.55f, 0.3f, 0), 0.14f, 0.04f, "#D9534A");
        // The box is longer and wider than the hull and takes away what lies above 0.14, which
        // opens the boat. Deck and oar reach into that space, so they are added only after the
        // cut.
        f.Box(new(0, 0.34f, 0), new(1.7f, 0.2f, 0.6f), 0.01f, "#D9534A").Cut();
        f.Body();
        f.Box(new(0, 0.13f, 0), new(1.24f, 0.04f, 0.38f), 0.03f, "#F3E4C6");
        f.Body();
        f.Stick(new(-0.9f, 0.2f, 0.2f), new(0.5f, 0.75f, 0.55f), 0.035f, 0.03f, Wood);
        f.Ball(new(0.6f, 0.79f, 0.57f), new Vector3(0.17f, 0.09f, 0.03f), Wood);
        f.Back();
        f.Body(0.1f);
        foreach (var (x, y, r) in ((float, float, float)[])[(-1.7f, 4.1f, 0.95f), (-0.6f, 4.6f, 1.1f), (0.7f, 4.65f, 1.1f), (1.8f, 4.1f, 0.95f), (0, 3.9f, 0.9f)])
            f.Ball(new(x, y, -0.85f), new Vector3(r, r * 0.72f, r * 0.7f), x > 0.5f ? "#4FA97C" : "#3F9870", Finish.Leaf).Rough(0.12f, 5);
        return new Thing(f, ["ooooooo", "ooooooo", "ooooooo", "_OOOOO_", "_#####_", "_##A##_"], 24, 2.3f, 30, 0.5f);
    }

    /// <summary>Bottles in a row, each with somebody's something inside; open=1: with their corks apart, since a scene pulls them.</summary>
    public static Thing Bottles(Traits t)
    {
        var f = new Figure();
        // The number of colours sets the number of bottles. Split keeps spaces and empty pieces,
        // so the list must be written with bare commas.
        string[] glass = t.Text("glass", "#5AC0A8,#F2A05A,#B58CF0,#7FC6F2").Split(',');
        for (var i = 0; i < glass.Length; i++)
        {
            f.Body(0.03f);
            var (x, z) = InRow(i, glass.Length);
            f.Drum(new(x, 0, z), new(x, 0.34f, z), 0.105f, 0.1f, 0.03f, glass[i], Finish.Glass);
            f.Stick(new(x, 0.32f, z), new(x, 0.52f, z), 0.06f, 0.04f, glass[i], Finish.Glass);
        }
        if (t.Number("open", 0) == 0) CorkRow(f, glass.Length);
        return new Thing(f, ["A"], 13, 0.42f, BottlePitch, 0.18f);
    }

    /// <summary>
    /// Bottles passes this to its Thing. It is public, like CorkRow, so code that puts the corks in
    /// a figure of their own can pass the same value.
    /// </summary>
    public const float BottlePitch = 30;

    /// <summary>
    /// Centres the row on x = 0 and sets every second bottle 0.16 further forward. Four stand at
    /// -0.36, -0.12, 0.12 and 0.36; dividing by 2f keeps the half in 3 / 2 = 1.5.
    /// </summary>
    static (float X, float Z) InRow(int bottle, int count) => ((bottle - (count - 1) / 2f) * 0.24f, bottle % 2 * 0.16f - 0.08f);

    /// <summary>What shuts a row of so many bottles.</summary>
    public static void CorkRow(Figure f, int count)
    {
        // count must be the number of bottles in the row, since it shifts the whole row: cork 0 of
        // 4 stands at x = -0.36, but cork 0 of 3 at -0.24.
        for (var i = 0; i < count; i++)
        {
            var (x, z) = InRow(i, count);
            f.Body();
            f.Stick(new(x, 0.53f, z), new(x, 0.6f, z), 0.042f, 0.045f, "#C89058");
        }
    }

    /// <summary>A bottle as tall as a door, with a light inside that colours the floor.</summary>
    public static Thing BigBottle(Traits t)
    {
        var f = new Figure { Join = 0.12f };
        string glass = t.Text("glass", "#5AC0A8"), label = t.Text("label", "#F4E8C8");
        f.Drum(new(0, 0.02f, 0), new(0, 0.95f, 0), 0.4f, 0.38f, 0.08f, glass, Finish.Glass);
        f.Stick(new(0, 1.0f, 0), new(0, 1.5f, 0), 0.2f, 0.13f, glass, Finish.Glass);
        f.Body().Ring(new(0, 1.52f, 0), Vector3.UnitY, 0.13f, 0.045f, glass, Finish.Glass);
        f.Body().Drum(new(0, 1.5f, 0), new(0, 1.72f, 0), 0.11f, 0.13f, 0.02f, "#C89058");
        f.Body().Box(new(0, 0.5f, 0.33f), new(0.2f, 0.17f, 0.09f), 0.02f, label);
        f.Box(new(0, 0.54f, 0.44f), new(0.12f, 0.02f, 0.05f), 0, "#8A6A5A").Stain();
        f.Box(new(0, 0.46f, 0.44f), new(0.09f, 0.02f, 0.05f), 0, "#8A6A5A").Stain();
        return new Thing(f, ["_o_", "_o_", ".A.", "..."], 16, 0.4f, 28, 0.2f) { Pools = [(0, 0.15f, 1.25f, glass)] };
    }

    /// <summary>An opened shell on its edge; pearl=1: with a pearl inside, a throne for somebody.</summary>
    public static Thing Shell(Traits t)
    {
        var f = new Figure();
        float size = t.Size("size", 1);
        string color = t.Text("color", "#F7B8C8"), dark = Houses.Mixed(color, "#8E4E78", 0.3f);
        for (var i = -3; i <= 3; i++)
        {
            f.Body(0.02f);
            // The seven ribs fan out from one foot, up to about 62 degrees to each side, and
            // thicken from 0.05 to 0.13 to fill the widening gaps.
            var a = i * 0.36f;
            f.Stick(new(0, 0.12f * size, -0.05f), new(MathF.Sin(a) * 0.43f * size, (0.12f + MathF.Cos(a) * 0.62f) * size, -0.12f * size), 0.05f * size, 0.13f * size, i % 2 == 0 ? color : dark);
        }
        f.Body(0.03f);
        f.Ball(new(0, 0.08f * size, 0.08f * size), new Vector3(0.49f, 0.1f, 0.3f) * size, dark);
        f.Ball(new(0, 0.13f * size, 0.1f * size), new Vector3(0.42f, 0.07f, 0.22f) * size, "#FFF1EC");
        if (t.Number("pearl", 0) > 0)
        {
            f.Body();
            f.Ball(new(0, 0.32f * size, 0.1f * size), 0.19f * size, "#FBF6FF", Finish.Glass);
        }
        // Above 1.3 the shell takes three cells by two instead of one by two; 1.3 itself still
        // counts as small.
        return size > 1.3f ? new Thing(f, ["ooo", "#A#"], 14, 0.9f, 28, 0.3f) : new Thing(f, ["o", "A"], 13, 0.46f, 28, 0.18f);
    }

    /// <summary>One willow frozen in mid-sway, with houses hung in it like lanterns. The key's cell is the door in its trunk.</summary>
    public static Thing GreatWillow(Traits t)
    {
        var f = new Figure { Join = 0.2f };
        const string bark = "#8A8478", light = "#FFD98A";
        string[] leaves = ["#7FA596", "#98BAAC", "#B7D2C8", "#DCEBE8", "#F6FBFB"];
        f.Drum(new(0, 0, -0.9f), new(0.3f, 2.6f, -0.9f), 1.05f, 0.6f, 0.1f, bark).Rough(0.05f, 5);
        foreach (var (x, y) in ((float, float)[])[(1.9f, 4.9f), (-1.7f, 4.7f), (0.2f, 5.3f)]) f.Stick(new(0.3f, 2.5f, -0.9f), new(x, y, -0.9f), 0.55f, 0.26f, bark);
        f.Stick(new(-0.6f, 0.4f, -0.3f), new(-1.6f, 0, 0), 0.4f, 0.1f, bark);
        f.Stick(new(0.6f, 0.4f, -0.3f), new(1.6f, 0, 0), 0.4f, 0.1f, bark);
        f.Body().Box(new(0, 0.66f, 0.12f), new(0.42f, 0.66f, 0.1f), 0.24f, "#5E4636");
        f.Body().Box(new(0, 0.6f, 0.2f), new(0.31f, 0.55f, 0.05f), 0.2f, "#B9713E");
        f.Body().Box(new(0, 0.86f, 0.25f), new(0.13f, 0.15f, 0.03f), 0.08f, light, Finish.Glow);
        f.Body(0.2f);
        foreach (var (x, y, r) in ((float, float, float)[])[(-2.2f, 4.9f, 1.2f), (-0.8f, 5.7f, 1.25f), (0.9f, 5.8f, 1.3f), (2.4f, 5.0f, 1.2f), (0, 5.0f, 1.5f)])
            f.Ball(new(x, y, -1.0f), new Vector3(r, r * 0.62f, r * 0.7f), leaves[3], Finish.Leaf).Rough(0.1f, 5);
        // Curtains of leaves fall from the crown, parted before the door. The wind that swung them has stopped, and they with it.
        for (var i = 0; i < 30; i++)
        {
            // The strands run from x = -3.3 to about 3.3. side is 0 in the middle and about 1 at
            // the edges, so the tops follow the round crown, from 5.7 down to 4.4.
            float x = -3.3f + i * 0.228f, side = MathF.Abs(x) / 3.3f, top = 5.7f - side * side * 1.3f;
            // Strands between x = -0.75 and 1.15 end above 2.5 and leave the door free. For the
            // rest, i * 7 % 5 runs through 0, 2, 4, 1, 3, so their ends lie unevenly between 0.7
            // and 1.74.
            var low = MathF.Abs(x - 0.2f) < 0.95f ? 3.1f - 0.5f * MathF.Abs(x) : 0.7f + i * 7 % 5 * 0.26f;
            var z = -0.25f + i % 3 * 0.16f;
            f.Body(0.04f);
            for (var k = 0; k < 19; k++)
            {
                var along = k / 18f;
                var y = top + (low - top) * along;
                // The first part grows with the square of along, so a strand is held at the top
                // and pushed 0.75 aside at its tip. The sine adds a ripple, shifted by i so that
                // neighbours differ.
                var sway = 0.75f * along * along + 0.12f * MathF.Sin(k * 0.9f + i);
                var size = 0.18f * (1.15f - 0.62f * along);
                // The colour index falls from crown to tip: with i % 3 = 1 it goes from (int)3.4 =
                // 3 down to 1, so the tips are darker. The upper limit 4 is the last index of
                // leaves and must change with that array.
                f.Ball(new(x + sway, y, z), new Vector3(size, size * 1.75f, size * 0.7f), leaves[Math.Clamp((int)((1 - along) * 2.4f + i % 3), 0, 4)], Finish.Leaf);
            }
        }
        foreach (var (x, y) in ((float, float)[])[(-2.3f, 3.0f), (-1.1f, 3.9f), (1.9f, 3.7f), (3.0f, 2.5f)])
        {
            // The cord ends at y + 0.6, inside the roof that reaches y + 0.76, so no gap shows
            // between them.
            f.Body().Stick(new(x, y + 1.3f, 0.4f), new(x, y + 0.6f, 0.4f), 0.03f, 0.03f, "#5E4636");
            f.Body(0.03f).Drum(new(x, y - 0.3f, 0.4f), new(x, y + 0.25f, 0.4f), 0.36f, 0.4f, 0.06f, "#C9A27A");
            f.Body().Drum(new(x, y + 0.22f, 0.4f), new(x, y + 0.76f, 0.4f), 0.58f, 0.04f, 0.02f, "#B8695A");
            f.Body().Box(new(x, y + 0.0f, 0.8f), new(0.14f, 0.17f, 0.05f), 0.05f, light, Finish.Glow);
        }
        return new Thing(f, ["ooooooooo", "ooooooooo", "ooooooooo", "ooooooooo", "ooooooooo", "oooOOOooo", "ooo###ooo", "ooo#a#ooo"], 12, 2.8f, 30, 0.5f) { Facade = true };
    }

    /// <summary>Volcan's press: a kettle, pipes and a screw, fed by the tide.</summary>
    public static Thing Press(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, -1.75f), new(0, 0.4f, -1.75f), 1.7f, 1.6f, 0.05f, "#6E6674", Finish.Metal);
        f.Body(0.05f);
        f.Drum(new(0, 0.4f, -1.75f), new(0, 2.0f, -1.75f), 1.35f, 1.25f, 0.1f, Copper, Finish.Metal);
        f.Ball(new(0, 2.05f, -1.75f), new Vector3(1.2f, 0.6f, 1.1f), Copper, Finish.Metal);
        foreach (var y in (float[])[0.7f, 1.75f])
        {
            f.Body();
            f.Ring(new(0, y, -1.75f), Vector3.UnitY, 1.33f, 0.06f, "#8E4E36", Finish.Metal);
        }
        f.Body();
        f.Drum(new(0, 2.5f, -1.75f), new(0, 3.9f, -1.75f), 0.16f, 0.16f, 0.02f, "#C9CED6", Finish.Metal);
        f.Box(new(0, 3.9f, -1.75f), new(1.1f, 0.09f, 0.09f), 0.04f, DarkWood);
        foreach (var x in (float[])[-1.1f, 1.1f]) f.Ball(new(x, 3.9f, -1.75f), 0.19f, Gold, Finish.Metal);
        // x is only a sign here, which makes the two pipes mirror images. Both sticks of a pipe
        // use the same elbow, 2.2 out and 1.9 high, and must be moved together.
        foreach (var x in (float[])[-1f, 1f])
        {
            f.Body(0.04f);
            f.Stick(new(x * 1.1f, 1.4f, -1.45f), new(x * 2.2f, 1.9f, -1.45f), 0.15f, 0.15f, Bronze, Finish.Metal);
            f.Stick(new(x * 2.2f, 1.9f, -1.45f), new(x * 2.3f, 0, -1.25f), 0.15f, 0.15f, Bronze, Finish.Metal);
        }
        f.Body();
        f.Ball(new(0, 1.25f, -0.47f), new Vector3(0.5f, 0.5f, 0.08f), "#4E3A44");
        f.Body();
        f.Ball(new(0, 1.25f, -0.43f), new Vector3(0.4f, 0.4f, 0.07f), "#B8F2C4", Finish.Glow);
        return new Thing(f, ["ooooo", "ooooo", "ooooo", "OOOOO", "#####", "#####", "##A##"], 13, 2.3f, 30, 0.4f) { Facade = true };
    }

    /// <summary>The arena: a sunflower of stone whose petals are awnings. The key's cell is the gate.</summary>
    public static Thing Arena(Traits t)
    {
        var f = new Figure();
        const string stone = "#F3E3BE", dark = "#D9BE8C";
        f.Drum(new(0, 0, -5.1f), new(0, 2.3f, -5.1f), 5.1f, 4.9f, 0.08f, stone);
        // The cut goes on to 3.5, well past the rim at 2.3, so the bowl is open at the top. It
        // leaves a floor 1.2 thick and a wall about 1 wide.
        f.Drum(new(0, 1.2f, -5.1f), new(0, 3.5f, -5.1f), 3.9f, 4.1f, 0.02f, dark).Cut();
        f.Body();
        f.Drum(new(0, 1.2f, -5.1f), new(0, 1.5f, -5.1f), 3.95f, 3.95f, 0.01f, "#F3E3BE");
        f.Body();
        f.Drum(new(0, 1.2f, -5.1f), new(0, 1.56f, -5.1f), 2.75f, 2.75f, 0.01f, "#EBC987");
        string[] crowd = ["#E3657F", "#5A8FF2", "#8FD468", "#FFFFFF", "#B58CF0", "#F28A3C"];
        for (var i = 0; i < 44; i++)
        {
            var a = i * MathF.Tau / 44;
            var r = i % 2 == 0 ? 3.55f : 3.1f;
            f.Body();
            // 5 shares no factor with the six colours, so i * 5 % 6 reaches them all: 0, 5, 4, 3,
            // 2, 1. With five colours it would give 0 each time.
            f.Ball(new(MathF.Cos(a) * r, 1.68f, -5.1f + MathF.Sin(a) * r), new Vector3(0.13f, 0.2f, 0.13f), crowd[i * 5 % crowd.Length]);
        }
        for (var i = 0; i < 16; i++)
        {
            // The half step puts the front, at 90 degrees, between two petals at 78.75 and 101.25
            // degrees, so that none hangs right over the gate.
            var a = (i + 0.5f) * MathF.Tau / 16;
            f.Body();
            f.At(new(MathF.Cos(a) * 4.6f, 2.5f, -5.1f + MathF.Sin(a) * 4.6f), 0, -a * 180 / MathF.PI);
            f.Ball(new(0.35f, 0.12f, 0), new Vector3(1.1f, 0.16f, 0.78f), i % 2 == 0 ? "#F7C53B" : "#F2A92E");
            f.Back();
        }
        for (var i = -4; i <= 4; i++)
        {
            if (i == 0) continue;
            f.Body();
            // Sets the arch on a circle of radius 5.0 round the arena's middle: x = 3.92 gives z
            // of about -2.0. Max keeps the root from becoming NaN should x pass 5.
            float x = i * 0.98f, z = -5.1f + MathF.Sqrt(MathF.Max(0, 5.0f * 5.0f - x * x));
            f.Box(new(x, 0.95f, z), new(0.27f, 0.6f, 0.1f), 0.2f, "#3E62B0");
        }
        f.Body();
        f.Box(new(0, 0.9f, -0.14f), new(0.8f, 0.95f, 0.2f), 0.1f, White);
        f.Body();
        f.Box(new(0, 0.68f, 0.0f), new(0.5f, 0.7f, 0.1f), 0.3f, "#5A3A4A");
        // Each row has 13 letters. The last is written out, with the key's a in seventh place, the
        // middle, so a change of width must keep it as long as the others.
        return new Thing(f, [new('o', 13), new('o', 13), new('O', 13), new('#', 13), new('#', 13), new('#', 13), new('#', 13), new('#', 13), "oo####a####oo"], 12, 5.2f, 36, 1.2f);
    }
}
