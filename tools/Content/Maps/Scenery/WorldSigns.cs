/*
 * Builds the small models that mark places on the world map: settlements, ways into rock and wood,
 * and one huge tree. Each public method starts its own Figure, adds shapes to it and hands it to a
 * Thing, together with a footprint written as rows of text. Hut is the shared piece: it draws into
 * the figure of Village or City and returns nothing. The order of calls matters, since Body()
 * parts one group of shapes from the next, and a Join is set before the shapes it is meant for. No
 * state is kept between calls.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Places and heights as they look from the world map: small, clear, and a little too large for their land.</summary>
static class WorldSigns
{
    /// <summary>
    /// Adds one house to the caller's figure, with its foot at (x, z) and its front towards larger
    /// z. Nearly all measures are multiples of size, so the proportions hold: at size 1.1 the walls
    /// end at 0.44 and the roof begins at 0.396, slightly inside them.
    /// </summary>
    static void Hut(Figure f, float x, float z, float size, string roof, string walls = "#F3E4C6")
    {
        f.Body();
        f.Box(new(x, 0.2f * size, z), new(0.3f * size, 0.2f * size, 0.24f * size), 0.015f, walls);
        f.Body();
        // The wedge is given around zero and At() carries it to the house. Back() has to follow
        // before the door and window, because those add x and z themselves and would otherwise be
        // moved twice.
        f.At(new(x, 0, z), 0, 0);
        f.Wedge(new(0, 0.36f * size, 0), 0.42f * size, 0.42f * size, 0.34f * size, 0.02f, roof);
        f.Back();
        f.Body();
        f.Box(new(x, 0.13f * size, z + 0.245f * size), new(0.075f * size, 0.13f * size, 0.01f), 0.005f, "#7A4E30");
        // This window sits in the gable: 0.48 * size is above the wall top at 0.4 * size, and
        // 0.345 * size is just in front of the roof's 0.34 * size.
        f.Box(new(x, 0.48f * size, z + 0.345f * size), new(0.055f * size, 0.055f * size, 0.008f), 0.005f, "#FFE58A", Finish.Glow);
    }

    public static Thing Village(Traits t)
    {
        var f = new Figure();
        string roof = t.Text("roof", "#DE5F45"), roof2 = t.Text("roof2", "#4F86C6"), walls = t.Text("walls", "#F3E4C6");
        // The houses stand in an arc. The largest is furthest back at z = -0.78, and the outer two
        // come forward to 0.12 and 0.16, so the middle of the front stays open.
        Hut(f, -0.62f, -0.42f, 1.1f, roof2, walls);
        Hut(f, 0.68f, -0.35f, 1.15f, roof, walls);
        Hut(f, 0.02f, -0.78f, 1.25f, roof, walls);
        Hut(f, -0.98f, 0.12f, 0.95f, roof, walls);
        Hut(f, 1.02f, 0.16f, 0.95f, roof2, walls);
        return new Thing(f, ["ooo", "#a#"], 22, 1.35f, 34, 0.34f) { Facade = true };
    }

    /// <summary>A walled city with a keep.</summary>
    public static Thing City(Traits t)
    {
        var f = new Figure();
        // The defaults are the reverse of Village's: here "roof" falls back to blue and "roof2" to
        // red. The stone colour also serves as the walls of both huts.
        string roof = t.Text("roof", "#4F86C6"), stone = t.Text("stone", "#E4DCCC");
        Hut(f, -0.55f, -0.62f, 1.0f, t.Text("roof2", "#DE5F45"), stone);
        Hut(f, 0.55f, -0.62f, 1.0f, t.Text("roof2", "#DE5F45"), stone);
        f.Body();
        f.Box(new(0, 0.62f, -0.7f), new(0.3f, 0.62f, 0.25f), 0.02f, stone);
        foreach (var x in (float[])[-0.36f, 0.36f])
        {
            f.Body();
            f.Drum(new(x, 0, -0.66f), new(x, 1.35f, -0.66f), 0.15f, 0.14f, 0.01f, stone);
            f.Body();
            // The cone begins at 1.33 although the tower ends at 1.35; the overlap keeps a gap
            // from showing. The keep's roof and the gate towers below are seated the same way.
            f.Drum(new(x, 1.33f, -0.66f), new(x, 1.85f, -0.66f), 0.22f, 0.01f, 0.01f, roof);
        }
        f.Body();
        f.Wedge(new(0, 1.22f, -0.7f), 0.32f, 0.34f, 0.3f, 0.02f, roof);
        f.Body();
        f.Box(new(0, 0.24f, 0.1f), new(1.28f, 0.24f, 0.09f), 0.015f, stone);
        // Nine battlements run from x = -1.2 to 1.2 in steps of 0.3, within the wall's 1.28 to
        // either side. They begin at 0.45, below the wall top at 0.48, so they rise out of it.
        for (var i = 0; i < 9; i++) f.Box(new(-1.2f + i * 0.3f, 0.52f, 0.1f), new(0.08f, 0.07f, 0.09f), 0.01f, stone);
        f.Body();
        f.Box(new(0, 0.17f, 0.2f), new(0.16f, 0.19f, 0.012f), 0.01f, "#5E3B26");
        foreach (var x in (float[])[-1.25f, 1.25f])
        {
            f.Body();
            f.Drum(new(x, 0, 0.1f), new(x, 0.72f, 0.1f), 0.17f, 0.16f, 0.01f, stone);
            f.Body();
            f.Drum(new(x, 0.7f, 0.1f), new(x, 1.08f, 0.1f), 0.23f, 0.01f, 0.01f, roof);
        }
        return new Thing(f, ["ooo", "ooo", "#a#"], 16, 1.4f, 32, 0.3f) { Facade = true };
    }

    public static Thing Cave(Traits t)
    {
        var f = new Figure { Join = 0.1f };
        var stone = t.Text("stone", "#A3958C");
        // Five boulders share one group under the wide Join of 0.1, which is lowered to 0.02
        // before the mouth is cut, so the opening gets the smaller value.
        f.Ball(new(0, 0.25f, -0.15f), new Vector3(0.95f, 0.75f, 0.5f), stone).Rough(0.05f, 5);
        f.Ball(new(-0.62f, 0.1f, 0.05f), new Vector3(0.36f, 0.36f, 0.3f), stone).Rough(0.04f, 6);
        f.Ball(new(0.62f, 0.12f, 0.05f), new Vector3(0.36f, 0.4f, 0.3f), stone).Rough(0.04f, 6);
        f.Ball(new(-1.06f, 0.08f, 0.02f), new Vector3(0.27f, 0.24f, 0.22f), stone).Rough(0.04f, 7);
        f.Ball(new(1.08f, 0.1f, -0.04f), new Vector3(0.25f, 0.28f, 0.22f), stone).Rough(0.04f, 8);
        f.Join = 0.02f;
        f.Ball(new(0, 0.12f, 0.32f), new Vector3(0.3f, 0.44f, 0.32f), "#1E1626").Cut();
        // A covering such as moss or snow is optional; a missing or empty "top" leaves bare stone.
        // Its middle at 1.0 is the very top of the large boulder (0.25 + 0.75).
        if (t.Text("top", "") is { Length: > 0 } top) f.Ball(new(0, 1.0f, -0.15f), new Vector3(1.1f, 0.42f, 0.7f), top).Stain();
        return new Thing(f, ["ooo", "#a#"], 32, 1.05f, 30, 0.26f);
    }

    /// <summary>The way into a mangrove wood: trees on stilts over dark water.</summary>
    public static Thing StiltWood(Traits t)
    {
        var f = new Figure { Join = 0.05f };
        string leaf = t.Text("leaf", "#3E9A62"), light = t.Text("leaf2", "#5CB874"), root = t.Text("bark", "#6A4A48");
        foreach (var (x, z, r) in ((float, float, float)[])[(-0.3f, 0.1f, 0.5f), (0.36f, 0.05f, 0.46f), (0, 0.2f, 0.4f), (-0.86f, 0.1f, 0.38f), (0.88f, 0.08f, 0.36f)]) f.Drum(new(x, 0, z), new(x, 0.03f, z), r, r, 0.02f, "#3C9484");
        f.Body().Ball(new(0, 0.2f, -0.1f), new Vector3(0.34f, 0.5f, 0.14f), "#123A38");
        // For the four roots of each tree, the spread at the ground and the bend at 0.34 are
        // fixed, and just the meeting point scales: 0.52 * 0.92 gives 0.48 for the first tree.
        // Changing a size therefore alters the height of a tree but not the width of its stand.
        foreach (var (x, z, size) in ((float, float, float)[])[(-0.24f, -0.4f, 0.92f), (0.28f, -0.38f, 0.88f), (-0.54f, 0, 0.82f), (0.55f, 0.02f, 0.86f),
            (-0.98f, 0.1f, 0.62f), (1.0f, 0.06f, 0.58f)])
        {
            // Roots stand apart, and the trunk begins where they meet.
            foreach (var (dx, dz) in ((float, float)[])[(-0.24f, 0.1f), (0.22f, 0.12f), (-0.06f, 0.22f), (0.1f, -0.1f)])
                f.Body().Lock(new(x + dx, 0, z + dz), new(x + dx * 0.8f, 0.34f, z + dz * 0.6f), new(x, 0.52f * size, z), 0.05f, 0.06f, root, new(0, 0, 9), 1);
            f.Body(0.06f);
            // Two low balls and a higher one make the crown. The third has dy = 0.16, which passes
            // the 0.1 test and takes the lighter leaf colour.
            foreach (var (dx, dy, r) in ((float, float, float)[])[(-0.2f, 0, 0.28f), (0.2f, 0.02f, 0.28f), (0, 0.16f, 0.32f)])
                f.Ball(new(x + dx * size, 0.7f * size + dy * size, z), new Vector3(r, r * 0.72f, r) * size, dy > 0.1f ? light : leaf, Finish.Leaf).Rough(0.05f, 7);
        }
        return new Thing(f, ["ooo", "#a#"], 32, 1.05f, 30, 0.26f);
    }

    /// <summary>The edge of a wood, with a dark way in between the trees.</summary>
    public static Thing Grove(Traits t)
    {
        var f = new Figure();
        string leaf = t.Text("leaf", "#3F8F46"), light = t.Text("leaf2", "#5CAE52"), bark = t.Text("bark", "#6A4A38");
        f.Ball(new(0, 0.1f, -0.05f), new Vector3(0.34f, 0.5f, 0.16f), "#1F3A2C");
        (float X, float Z, float Size)[] trees = [(-0.3f, -0.42f, 1.3f), (0.32f, -0.4f, 1.2f), (0, -0.3f, 1.45f), (-0.56f, -0.1f, 1.1f),
            (0.55f, -0.08f, 1.12f), (-0.5f, 0.28f, 0.9f), (0.54f, 0.3f, 0.85f),
            (-1.02f, 0.02f, 0.84f), (1.04f, 0.06f, 0.78f)];
        // The trees leave the middle free in front of z = -0.3, where the dark ball added first
        // shows as the way in. Keep new trees out of that gap.
        foreach (var (x, z, s) in trees)
        {
            f.Body();
            f.Stick(new(x, 0, z), new(x, 0.3f * s, z), 0.06f, 0.05f, bark);
            f.Body(0.07f);
            f.Ball(new(x, 0.56f * s, z), new Vector3(0.31f, 0.29f, 0.26f) * s, leaf, Finish.Leaf).Rough(0.025f, 11);
            f.Ball(new(x - 0.07f, 0.71f * s, z), new Vector3(0.2f, 0.18f, 0.18f) * s, light, Finish.Leaf).Rough(0.02f, 11);
        }
        return new Thing(f, ["ooo", "#a#"], 32, 1.05f, 30, 0.26f);
    }

    /// <summary>The tree that holds the worlds.</summary>
    public static Thing WorldTree(Traits t)
    {
        var f = new Figure { Join = 0.25f };
        const string bark = "#8A6244";
        f.Drum(new(0, 0, 0), new(0, 1.9f, 0), 0.52f, 0.34f, 0.1f, bark).Rough(0.05f, 6);
        foreach (var (x, z) in ((float, float)[])[(-1.0f, 0.1f), (1.0f, 0.12f), (-0.55f, 0.42f), (0.6f, 0.42f)]) f.Stick(new(x * 0.3f, 0.35f, z * 0.4f), new(x, 0, z), 0.22f, 0.05f, bark);
        f.Stick(new(0, 1.6f, 0), new(-0.9f, 2.3f, 0), 0.2f, 0.1f, bark);
        f.Stick(new(0, 1.6f, 0), new(0.9f, 2.3f, 0), 0.2f, 0.1f, bark);
        f.Body(0.3f);
        foreach (var (x, y, z, r) in ((float, float, float, float)[])[(0, 2.9f, 0, 0.95f), (-1.05f, 2.5f, 0.1f, 0.72f), (1.05f, 2.5f, 0.1f, 0.72f),
            (-0.55f, 3.2f, 0, 0.72f), (0.6f, 3.25f, 0, 0.7f), (0, 2.45f, 0.55f, 0.66f), (-1.6f, 2.25f, 0, 0.45f), (1.6f, 2.25f, 0, 0.45f)])
            f.Ball(new(x, y, z), new Vector3(r, r * 0.85f, r), y > 3 ? "#8FD468" : "#62B755", Finish.Leaf).Rough(0.06f, 6);
        f.Body();
        // Fourteen lights go from x = -1.6 to 1.65, and their heights come from noise fed with i
        // and the constant 5, which scatters them without a regular line.
        for (var i = 0; i < 14; i++) f.Ball(new(-1.6f + i * 0.25f, 2.3f + GroundNoise.Unit(GroundNoise.Mix((uint)i, 5)) * 1.2f, 0.9f), 0.05f, "#FFF3B0", Finish.Glow);
        f.Body();
        f.Ball(new(0, 0.28f, 0.44f), new Vector3(0.17f, 0.3f, 0.06f), "#FFE9A0", Finish.Glow);
        return new Thing(f, ["ooooo", "ooooo", "ooooo", "_###_", "_#a#_"], 18, 1.5f, 22, 0.3f);
    }
}
