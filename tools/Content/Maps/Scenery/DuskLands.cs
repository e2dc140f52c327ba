/*
 * Builds the large and small scenery of Umbrelia, from a sundial and a clock tower to a flat stone
 * and a shadow on the ground. Each method takes Traits, fills a new Figure with shapes and returns
 * it in a Thing with its rows of cells. A call of Body sets what follows apart from what came
 * before, so the order of calls matters: shapes that should grow into each other follow without
 * one, and a Cut stands in the body that it hollows. Nothing is kept between calls; LostShadow
 * leaves the drawing of its people to Grounds.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What stands about in Umbrelia: shadows, clocks, wheels, lanterns, and flowers that open in the evening.</summary>
static class DuskLands
{
    const string Copper = "#C9764A", Brass = "#C9A45A", Dark = "#4A3A54", Gold = "#F2C45A", Stone = "#C8B2BE", Lit = "#FFD27A";

    /// <summary>A sundial as wide as a room: a slanted hand over a ring of stones.</summary>
    public static Thing Sundial(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, -1.4f), new(0, 0.16f, -1.4f), 2.4f, 2.3f, 0.05f, Stone);
        f.Body();
        f.Ring(new(0, 0.18f, -1.4f), Vector3.UnitY, 1.95f, 0.07f, Copper, Finish.Metal);
        for (var i = 0; i < 12; i++)
        {
            // Twelve stones, 30 degrees apart, use the copper ring's own radius of 1.95 and its
            // centre at z -1.4, so they must move with it. Every third one, at 0, 90, 180 and 270
            // degrees, is gold.
            var a = i * MathF.Tau / 12;
            f.Body();
            f.Box(new(MathF.Cos(a) * 1.95f, 0.2f, -1.4f + MathF.Sin(a) * 1.95f), new(0.1f, 0.07f, 0.1f), 0.04f, i % 3 == 0 ? Gold : Dark, Finish.Metal);
        }
        f.Body(0.02f);
        f.Drum(new(0, 0.16f, -1.4f), new(0, 0.5f, -1.4f), 0.5f, 0.34f, 0.05f, Stone);
        f.Body();
        f.Stick(new(0, 0.4f, -1.3f), new(0.5f, 3.3f, -0.9f), 0.26f, 0.05f, Copper, Finish.Metal);
        f.Ball(new(0.5f, 3.35f, -0.9f), 0.13f, Gold, Finish.Metal);
        return new Thing(f, ["_ooo_", "_ooo_", "#####", "#####", "##A##", "....."], 0, 2.3f, 36, 0.7f);
    }

    /// <summary>A clock tower that wears a paper lantern for a hat.</summary>
    public static Thing HuskClock(Traits t)
    {
        var f = new Figure();
        string husk = t.Text("husk", "#F0823C"), stone = t.Text("stone", "#D8C4C8");
        f.Box(new(0, 0.9f, -1.0f), new(1.75f, 0.9f, 1.0f), 0.06f, "#B89CA8");
        f.Body();
        f.Box(new(0, 1.84f, -1.0f), new(1.9f, 0.09f, 1.12f), 0.04f, stone);
        f.Body();
        f.Box(new(0, 3.4f, -1.1f), new(1.15f, 1.6f, 0.8f), 0.06f, stone);
        f.Body();
        f.Box(new(0, 5.05f, -1.1f), new(1.32f, 0.1f, 0.95f), 0.04f, "#B89CA8");
        // the husk: eight ribs round a glowing fruit
        f.Body(0.05f);
        f.Ball(new(0, 6.0f, -1.1f), new Vector3(1.12f, 1.05f, 0.95f), Lit, Finish.Glow);
        for (var i = 0; i < 8; i++)
        {
            var a = i * MathF.Tau / 8 + 0.2f;
            f.Body(0.04f);
            // side points outwards from the axis. Both sticks of a rib use side * 1.2 at height
            // 6.0 and the thickness 0.27 there, so they meet without a step; change one and the
            // other has to follow.
            Vector3 side = new(MathF.Cos(a), 0, MathF.Sin(a));
            f.Stick(new Vector3(0, 5.1f, -1.1f) + side * 0.5f, new Vector3(0, 6.0f, -1.1f) + side * 1.2f, 0.2f, 0.27f, husk);
            f.Stick(new Vector3(0, 6.0f, -1.1f) + side * 1.2f, new Vector3(0, 7.25f, -1.1f), 0.27f, 0.06f, Houses.Mixed(husk, "#FFE0A0", i % 2 * 0.2f));
        }
        f.Body();
        f.Stick(new(0, 7.2f, -1.1f), new(0.12f, 7.6f, -1.1f), 0.07f, 0.05f, "#7A5A3A");
        // face, hands, gears at the sides
        f.Body();
        f.Drum(new(0, 3.75f, -0.34f), new(0, 3.75f, -0.22f), 0.82f, 0.82f, 0.03f, Gold, Finish.Metal);
        f.Body();
        // The face lies in layers, each nearer to the front: the gold rim reaches z -0.22, the
        // glowing disc -0.16, and the hour marks lie at -0.13. A layer pushed back would vanish in
        // the one behind it.
        f.Drum(new(0, 3.75f, -0.24f), new(0, 3.75f, -0.16f), 0.7f, 0.7f, 0.02f, "#FFF2CC", Finish.Glow);
        f.Body();
        // Its hands are a picture of the field: they move with the story.
        for (var hour = 0; hour < 12; hour++)
        {
            // Sine for x and cosine for y make hour 0 point straight up and hour 3 towards +x. The
            // marks at 0, 3, 6 and 9 start further in, at 0.48 instead of 0.54, and are thicker;
            // each ends at 0.62, inside the disc of 0.7.
            Vector3 way = new(MathF.Sin(hour * MathF.Tau / 12), MathF.Cos(hour * MathF.Tau / 12), 0), middle = new(0, 3.75f, -0.13f);
            var quarter = hour % 3 == 0;
            f.Body().Stick(middle + way * (quarter ? 0.48f : 0.54f), middle + way * 0.62f, quarter ? 0.05f : 0.032f, quarter ? 0.05f : 0.032f, Dark);
        }
        foreach (var x in (float[])[-1.3f, 1.3f])
        {
            f.Body();
            f.Ring(new(x, 2.55f, -0.5f), Vector3.UnitZ, 0.42f, 0.1f, Brass, Finish.Metal);
            for (var i = 0; i < 8; i++) f.Ball(new(x + MathF.Cos(i * 0.785f) * 0.53f, 2.55f + MathF.Sin(i * 0.785f) * 0.53f, -0.5f), 0.09f, Brass, Finish.Metal);
        }
        f.Body();
        // The door stands open, and somebody is always up.
        f.Box(new(0, 0.66f, 0.0f), new(0.46f, 0.68f, 0.05f), 0.16f, "#6A3A4E");
        f.Body().Box(new(0, 0.6f, 0.05f), new(0.33f, 0.56f, 0.04f), 0.14f, Lit, Finish.Glow);
        f.Body().Box(new(-0.52f, 0.58f, 0.2f), new(0.05f, 0.55f, 0.2f), 0.03f, "#8E4A5A");
        foreach (var x in (float[])[-1.05f, 1.05f])
        {
            f.Body();
            f.Box(new(x, 0.98f, 0.0f), new(0.24f, 0.3f, 0.05f), 0.04f, Lit, Finish.Glow);
        }
        return new Thing(f, ["ooooo", "ooooo", "ooooo", "oO#Oo", "oO#Oo", "OO#OO", "#####", "##a##"], 10, 1.8f, 28, 0.3f)
        {
            Facade = true, Pools = [(0, 0.9f, 2.4f, "#FFB050"), (0, 0.1f, 0.9f, "#FFE0A0")],
        };
    }

    /// <summary>A wheel larger than a house, half sunk into the ground.</summary>
    public static Thing GreatWheel(Traits t)
    {
        var f = new Figure();
        var metal = t.Text("color", "#B98F52");
        const float y = 1.2f, z = -0.8f;
        f.Ring(new(0, y, z), Vector3.UnitZ, 3.0f, 0.3f, metal, Finish.Metal);
        // Boxes are given by centre and half size, so this one reaches from y -5 to 0 and cuts
        // away what the rim has below the ground. It has to come before the next Body, while the
        // rim is still the open one.
        f.Box(new(0, -2.5f, z), new(4, 2.5f, 1), 0, metal).Cut();
        f.Body();
        f.Ring(new(0, y, z), Vector3.UnitZ, 1.0f, 0.22f, metal, Finish.Metal);
        for (var i = 0; i < 16; i++)
        {
            var a = i * MathF.Tau / 16 + 0.1f;
            var (c, s) = (MathF.Cos(a), MathF.Sin(a));
            // Teeth whose outer part would lie under the ground are left out, and their spokes
            // with them. For i = 9 the sine is about -0.47, so 1.2 - 1.61 = -0.41 and it is
            // skipped; 9 to 14 go, while ten teeth and five spokes stay.
            if (y + s * 3.4f < -0.2f) continue;
            f.Body();
            f.Stick(new(c * 3.1f, y + s * 3.1f, z), new(c * 3.5f, y + s * 3.5f, z), 0.26f, 0.2f, i % 2 == 0 ? metal : "#6FA08E", Finish.Metal);
            if (i % 2 == 0) f.Stick(new(c * 1.1f, y + s * 1.1f, z), new(c * 2.9f, y + s * 2.9f, z), 0.13f, 0.13f, "#8E6A40", Finish.Metal);
        }
        f.Body();
        f.Ball(new(0, y, z + 0.2f), 0.5f, Gold, Finish.Metal);
        f.Body();
        f.Box(new(0, 0.08f, z), new(4.1f, 0.22f, 0.7f), 0.1f, "#5E5048").Rough(0.04f, 5);
        return new Thing(f, ["ooooooooo", "ooooooooo", "ooooooooo", "OOOOOOOOO", "#########", "####A####"], 14, 3.4f, 26, 0.4f);
    }

    /// <summary>Wheels of the great clockwork, seen from above in the dark beside the floors.</summary>
    public static Thing Cogs(Traits t)
    {
        var f = new Figure();
        var size = t.Number("size", 3);
        string metal = t.Text("color", "#8A6A3C"), rim = t.Text("rim", "#6FA08E");
        // The teeth reach 0.25 further out than r, and the wheel still stays 0.09 inside its
        // square of cells: size 3 gives r = 1.16 and 1.41 against 1.5.
        float r = size / 2f - 0.34f;
        // This is whole-number division: sizes 2 and 3 have 12 teeth, 4 and 5 have 16.
        var teeth = 8 + 4 * (size / 2);
        f.Ring(Vector3.Zero, Vector3.UnitY, r - 0.1f, 0.17f, metal, Finish.Metal);
        for (var i = 0; i < teeth; i++)
        {
            // The tooth's width goes with r / teeth, so teeth and gaps keep their proportion at
            // any size. At turns the place where shapes are set and Back undoes it, so the two
            // have to stay in pairs.
            f.At(Vector3.Zero, turnY: i * 360f / teeth).Box(new(0, 0, r + 0.12f), new(0.34f * r / teeth * 4, 0.08f, 0.13f), 0.03f, metal, Finish.Metal);
            f.Back();
        }
        for (var i = 0; i < 5; i++)
        {
            f.At(Vector3.Zero, turnY: i * 72 + 12).Body().Box(new(0, -0.02f, r / 2), new(0.1f, 0.06f, r / 2), 0.03f, metal, Finish.Metal);
            f.Back();
        }
        f.Body().Drum(new(0, -0.05f, 0), new(0, 0.16f, 0), 0.3f + 0.06f * size, 0.24f + 0.05f * size, 0.03f, rim, Finish.Metal);
        f.Body().Ball(new(0, 0.2f, 0), new Vector3(0.1f), "#E8C070", Finish.Metal);
        var row = new string('.', size);
        var cells = Enumerable.Repeat(row, size).ToArray();
        // Only the middle cell is marked: size 3 gives "...", ".a.", "...". An even size has no
        // true middle, so 4 takes index 2 both ways. Size 0 has no row to write to and throws.
        cells[size / 2] = row[..(size / 2)] + 'a' + row[(size / 2 + 1)..];
        return new Thing(f, cells, 30, 0, 88);
    }

    /// <summary>A signpost with arms and a lantern, to be seen from every path.</summary>
    public static Thing Waypost(Traits t)
    {
        var f = new Figure();
        f.Stick(new(0, 0, 0), new(0.05f, 3.1f, 0), 0.11f, 0.08f, "#7E5638");
        foreach (var (y, way, color) in ((float, float, string)[])[(2.1f, 1, "#C98F5A"), (1.75f, -1, "#B87E4E"), (1.4f, 1, "#A87044")])
        {
            f.Body();
            // way mirrors the board, 1 to the right and -1 to the left. The stick that tapers from
            // 0.13 to 0.02 starts at 0.9, inside the board's end at 0.92, and so sharpens it into
            // an arrow.
            f.Box(new(way * 0.42f, y, 0.08f), new(0.5f, 0.13f, 0.04f), 0.04f, color);
            f.Stick(new(way * 0.9f, y, 0.08f), new(way * 1.08f, y, 0.08f), 0.13f, 0.02f, color);
        }
        f.Body();
        f.Stick(new(0, 3.0f, 0), new(0.55f, 3.15f, 0), 0.05f, 0.04f, Dark);
        f.Body();
        f.Ball(new(0.55f, 2.75f, 0), new Vector3(0.24f, 0.3f, 0.24f), Lit, Finish.Glow);
        f.Body();
        f.Drum(new(0.55f, 3.0f, 0), new(0.55f, 3.12f, 0), 0.22f, 0.06f, 0.02f, Copper, Finish.Metal);
        return new Thing(f, ["ooo", "ooo", "ooo", "_A_"], 12, 0.4f, 26, 0.2f) { Pools = [(0.4f, 0.4f, 2.2f, "#FFB050")] };
    }

    /// <summary>A vine as high as a house, whose flowers open towards the evening.</summary>
    public static Thing Moonvine(Traits t)
    {
        // Two stems as thick as trunks wind round each other; leaves hide them, and each flower is as wide as a door.
        var f = new Figure { Join = 0.1f };
        string stem = t.Text("stem", "#4E7A6A"), bloom = t.Text("bloom", "#F4F0FF");
        // turns counts steps, not full rounds: 17 steps of 0.62 radians make about 1.7 rounds, and
        // 17 * 0.46 brings the stems to a height of 7.82.
        const int turns = 17;
        // Gives a point on a stem, a spiral that narrows from 0.95 to 0.44 on its way up. The two
        // phases lie half a round apart, which keeps the stems on opposite sides.
        Vector3 Along(int i, float phase) => new(MathF.Cos(i * 0.62f + phase) * (0.95f - i * 0.03f), i * 0.46f, -0.7f + MathF.Sin(i * 0.62f + phase) * 0.4f);
        foreach (var phase in (float[])[0, MathF.PI])
        {
            f.Body(0.1f);
            for (var i = 1; i <= turns; i++) f.Stick(Along(i - 1, phase), Along(i, phase), 0.34f - i * 0.013f, 0.33f - i * 0.013f, stem).Rough(0.02f, 6);
        }
        foreach (var side in (int[])[-1, 1])
        {
            f.Body(0.1f).Stick(new(side * 0.9f, 0.3f, -0.5f), new(side * 1.9f, -0.05f, 0), 0.26f, 0.08f, stem);
            f.Lock(new(side * 0.4f, 6.6f, -0.6f), new(side * 1.9f, 8.0f, -0.5f), new(side * 1.9f, 6.2f, -0.4f), 0.16f, 0.03f, stem, new(0, 6, -0.6f), 1, Finish.Cloth);
        }
        string[] leaves = ["#3F7A66", "#5E9A7C", "#74B692", "#8CCBA6"];
        for (var i = 0; i < 46; i++)
        {
            // Steps of 2.4 radians keep leaves that follow each other from lying in one line,
            // while y climbs from 0.6 to 7.575. The absolute sine below puts them all on the front
            // side, between z -0.5 and 0.
            float a = i * 2.4f, y = 0.6f + i * 0.155f;
            Vector3 at = new(MathF.Cos(a) * (1.2f - y * 0.04f), y, -0.5f + MathF.Abs(MathF.Sin(a)) * 0.5f), tip = at + new Vector3(MathF.Cos(a) * 0.75f, -0.3f, 0.28f);
            f.Body().Lock(at, at + new Vector3(MathF.Cos(a) * 0.4f, 0.3f, 0.2f), tip, 0.3f, 0.03f, leaves[i % 4], at - new Vector3(0, 1, 0), 0.3f, Finish.Leaf).Leaf();
        }
        for (var i = 0; i < 11; i++)
        {
            // i * 37 % 10 is worked out from left to right and gives 0, 7, 4, 1, 8, 5, 2, 9, 6, 3,
            // 0: a scatter that is the same at each call. Flower 1 thus sits at x 0.35 + 0.595 =
            // 0.945. Even flowers go left, odd ones right.
            Vector3 at = new((i % 2 == 0 ? -1 : 1) * (0.35f + i * 37 % 10 * 0.085f), 0.95f + i * 0.64f, 0.35f);
            f.Body(0.04f);
            for (var petal = 0; petal < 5; petal++)
            {
                var a = petal * MathF.Tau / 5 + 0.3f * i;
                f.Ball(at + new Vector3(MathF.Cos(a) * 0.27f, MathF.Sin(a) * 0.27f, 0), new Vector3(0.25f, 0.25f, 0.07f), bloom, Finish.Glow);
            }
            f.Body().Ball(at + new Vector3(0, 0, 0.1f), new Vector3(0.12f, 0.12f, 0.06f), "#FFE28A", Finish.Glow);
        }
        return new Thing(f, ["ooooo", "ooooo", "ooooo", "ooooo", "ooooo", "ooooo", "oOOOo", "o###o", ".#A#.", "....."], 12, 1.9f, 28, 0.3f) { Facade = true, Pools = [(0, -0.1f, 2.3f, "#B8B0FF")] };
    }

    /// <summary>A flat stone to stand on; lit=1 once somebody has.</summary>
    public static Thing Mark(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.03f, 0), 0.42f, 0.42f, 0.01f, t.Text("color", "#8A6E80"));
        f.Body();
        f.Ring(new(0, 0.04f, 0), Vector3.UnitY, 0.3f, 0.03f, t.Text("ring", Gold), Finish.Metal);
        return new Thing(f, ["a"], 30, 0, 80);
    }

    /// <summary>The shadow of somebody who isn't there. of: tall, small, two, doll.</summary>
    public static Thing LostShadow(Traits t)
    {
        var f = new Figure();
        const string shade = Figures.Things.Grounds.Shade;
        void Person(float x, float size, float wide = 1, int held = 0) => Figures.Things.Grounds.Shadow(f, x, size, wide, held);
        switch (t.Text("of", "tall"))
        {
            case "small": Person(0, 0.7f); break;
            case "two":
                Person(-0.24f, 1.5f, 0.6f, 1);
                Person(0.26f, 0.8f, 0.6f, -1);
                // hand in hand
                f.Body().Stick(new(-0.13f, 0.01f, -1.2f), new(0.02f, 0.01f, -0.52f), 0.05f, 0.045f, shade);
                f.Body().Stick(new(0.17f, 0.01f, -0.7f), new(0.02f, 0.01f, -0.52f), 0.05f, 0.045f, shade);
                break;
            // Any word but small and two ends here, so an unknown one gives the tall shadow and no
            // error.
            default: Person(0, 1.7f); break;
        }
        return new Thing(f, [".", ".", "a"], 20, 0, 70);
    }

    /// <summary>An airship that has flown, for a while: a tilted hull, a torn balloon, and a hub that misses its propeller.</summary>
    public static Thing Wreck(Traits t)
    {
        var f = new Figure();
        string cloth = t.Text("cloth", "#E8C06A"), hull = t.Text("hull", "#A8683E");
        f.Ball(new(0.1f, 0.5f, -0.5f), new Vector3(1.45f, 0.55f, 0.55f), hull);
        for (var i = -2; i <= 2; i++)
        {
            f.Body();
            // The hoops follow the narrowing hull: 0.56 in the middle, then 0.47, and 0.38 at the
            // outermost, where the hull's own radius is about 0.4.
            f.Ring(new(0.1f + i * 0.5f, 0.5f, -0.5f), Vector3.UnitX, 0.56f - MathF.Abs(i) * 0.09f, 0.045f, Brass, Finish.Metal);
        }
        foreach (var (y, size) in ((float, float)[])[(0.62f, 0.09f), (0.39f, 0.11f)]) f.Body().Ring(new(-0.15f, y, 0.06f), Vector3.UnitZ, size, 0.035f, "#FFF6DC");
        f.Body(0.05f);
        f.Ball(new(-0.35f, 1.5f, -0.9f), new Vector3(1.15f, 0.5f, 0.55f), cloth);
        f.Ball(new(0.6f, 1.25f, -0.85f), new Vector3(0.7f, 0.32f, 0.5f), Houses.Mixed(cloth, "#FFFFFF", 0.3f));
        f.Body();
        f.Box(new(-0.5f, 1.62f, -0.4f), new(0.2f, 0.2f, 0.04f), 0.04f, "#C8604A");
        foreach (var x in (float[])[-0.9f, 0.9f])
        {
            f.Body();
            f.Stick(new(x, 0.8f, -0.4f), new(x * 0.8f, 1.4f, -0.7f), 0.03f, 0.03f, "#5E4636");
        }
        f.Body();
        f.Ball(new(1.62f, 0.6f, -0.3f), 0.14f, Gold, Finish.Metal);
        return new Thing(f, ["oooo", "OOOO", "#A##"], 12, 1.3f, 28, 0.4f);
    }
}
