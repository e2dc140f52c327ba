/*
 * Builds small scenery for a golden tree world, from a giant nest and an acorn house to moss and
 * ivy, out of simple solids. Each public method reads its options from the traits, fills a new
 * Figure shape by shape and returns it in a Thing together with rows of cell characters and
 * placing numbers. The methods do not call one another and share only the colour constants and
 * Chance. Scattered parts draw from Chance with fixed seeds or the "seed" trait, so no random
 * state is carried from one call to the next.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Who and what lives on the boughs of a tree as large as a world, and the moss that finds its way into old temples.</summary>
static class Boughs
{
    const string Bark = "#8A6340", Twig = "#B08A58", Gold = "#E8B440", Sun = "#F7DC84";

    /// <summary>
    /// Callers treat the result as a fraction from 0 to 1. Seeds lie 97 apart, so an index from 0
    /// to 96 never lands on a number belonging to the next seed; keep new indices below 97.
    /// </summary>
    static float Chance(int seed, int index) => GroundNoise.Unit(GroundNoise.Mix((uint)(seed * 97 + index), 53));

    /// <summary>A nest in which three people could sleep. Somebody has put a night lamp between the eggs.</summary>
    public static Thing Nest(Traits t)
    {
        var f = new Figure();
        f.Body(0.05f).Drum(new(0, 0, 0), new(0, 0.42f, 0), 0.95f, 1.3f, 0.08f, Bark).Rough(0.03f, 9);
        // Hollows the bowl: the wall reaches 0.42 and the cut starts at 0.3, which leaves a rim
        // 0.12 high. The straw comes afterwards in a Body of its own and fills the hollow up to
        // 0.34.
        f.Drum(new(0, 0.3f, 0), new(0, 0.8f, 0), 1.0f, 1.1f, 0.02f, Bark).Cut();
        f.Body().Drum(new(0, 0.14f, 0), new(0, 0.34f, 0), 1.05f, 1.05f, 0, "#E9D3A0").Rough(0.02f, 12);
        for (var i = 0; i < 34; i++)
        {
            // The 34 twigs run twice round the nest, about 0.37 radians apart. Each spans 0.5 to
            // 0.8 radians, so it crosses its neighbours, and its far end lies further out, which
            // makes the edge look woven.
            float a = i * MathF.Tau / 34 * 2 + Chance(4, i), b = a + 0.5f + 0.3f * Chance(5, i), r = 1.2f + 0.12f * Chance(6, i), y = 0.16f + 0.32f * Chance(7, i);
            f.Body().Stick(new(MathF.Cos(a) * r, y, MathF.Sin(a) * r), new(MathF.Cos(b) * (r + 0.14f), y + 0.12f * (Chance(8, i) - 0.3f), MathF.Sin(b) * (r + 0.1f)), 0.045f, 0.025f, i % 3 == 0 ? Sun : i % 3 == 1 ? Twig : "#7A5636");
        }
        foreach (var (x, z, turn, shell) in ((float, float, float, string)[])[(-0.5f, 0.05f, 12, "#BFE3E8"), (0.12f, -0.24f, -8, "#F6E8D0"), (0.56f, 0.16f, 16, "#E8C8D8")])
        {
            // The eggs stand at 0.34, the top of the straw, so raising the straw means raising
            // this too. Back must close each At, or the next egg would be placed from the tilted
            // frame of this one.
            f.At(new(x, 0.34f, z), 0, 0, turn);
            f.Body().Ball(new(0, 0.4f, 0), new Vector3(0.31f, 0.43f, 0.31f), shell);
            for (var i = 0; i < 5; i++) f.Ball(new(-0.18f + 0.09f * i, 0.26f + 0.34f * Chance(9, i), 0.27f), new Vector3(0.05f, 0.05f, 0.14f), Houses.Mixed(shell, "#8A6A78", 0.45f)).Stain();
            f.Back();
        }
        // The lamp's light is given a second time in Pools below; move or recolour both together.
        f.Body().Ball(new(-0.16f, 0.5f, 0.55f), new Vector3(0.11f, 0.13f, 0.11f), "#FFE6A0", Finish.Glow);
        return new Thing(f, ["OOO", "###", "#A#", "..."], 16, 1.3f, 34, 0.4f) { Pools = [(0, 0.3f, 1.6f, "#FFD070")] };
    }

    /// <summary>Another bough, further down, seen through a gap; turn=-1 grows to the other side.</summary>
    public static Thing Farbough(Traits t)
    {
        var f = new Figure();
        // A factor on x and not a mere flag: -1 mirrors the wood and the places of the leaves,
        // while 0.5 would squeeze them to half the width.
        float way = t.Size("turn", 1);
        f.Body(0.14f);
        f.Lock(new(-3.3f * way, 0.5f, 0), new(-0.6f * way, 2.0f, 0), new(2.9f * way, 1.2f, 0), 0.52f, 0.12f, Bark, new(0, -9, 0), 1, Finish.Cloth).Rough(0.04f, 5);
        f.Lock(new(-1.2f * way, 1.25f, 0), new(0.1f * way, 0.9f, 0), new(1.3f * way, 0.1f, 0), 0.24f, 0.07f, Bark, new(0, -9, 0), 1, Finish.Cloth);
        string[] gold = ["#C98E30", Gold, Sun, "#FFF0B4"];
        foreach (var (x, y, r) in ((float, float, float)[])[(0.3f, 2.0f, 0.55f), (1.3f, 1.9f, 0.62f), (2.2f, 1.6f, 0.66f), (2.9f, 1.3f, 0.5f), (1.4f, 0.3f, 0.46f), (0.7f, 0.55f, 0.34f), (-0.6f, 2.1f, 0.36f)])
            for (var i = 0; i < 26; i++)
            {
                // Turning 2.4 radians per leaf and growing with the square root of i spreads the
                // 26 leaves evenly over the disc, without spokes or a crowded centre.
                float a = i * 2.4f, far = MathF.Sqrt(i / 26f) * r;
                Vector3 at = new((x + MathF.Cos(a) * far) * way, y + MathF.Sin(a) * far * 0.8f, 0.2f + 0.4f * (r - far)), tip = at + new Vector3(MathF.Cos(a) * 0.2f, MathF.Sin(a) * 0.16f - 0.05f, 0.05f);
                // Colour follows height within the cluster, dark below and pale above. A leaf in
                // the centre gives 1.8, hence Gold; one 0.6 r above it gives 2.76, hence Sun. The
                // clamp keeps the index inside the four colours.
                f.Body().Lock(at, (at + tip) / 2 + new Vector3(0, 0.05f, 0.03f), tip, 0.11f, 0.01f, gold[Math.Clamp((int)((at.Y - y) / r * 1.6f + 1.8f), 0, 3)], at - new Vector3(0, 1, 0), 0.3f, Finish.Leaf).Leaf();
            }
        return new Thing(f, [".......", ".......", "...a..."], 6, 0, 8);
    }

    /// <summary>An acorn with a door. It fell a hundred years ago and nobody has asked for it back.</summary>
    public static Thing Acornhouse(Traits t)
    {
        var f = new Figure();
        f.Body(0.06f).Ball(new(0, 1.02f, 0), new Vector3(0.98f, 1.16f, 0.9f), "#C98A48");
        f.Ball(new(0, 0.02f, 0), new Vector3(0.6f, 0.2f, 0.55f), "#A87038");
        f.Body(0.04f).Ball(new(0, 1.72f, 0), new Vector3(1.16f, 0.62f, 1.08f), "#7E5A34").Rough(0.06f, 9);
        f.Stick(new(0, 2.2f, 0), new(0.16f, 2.72f, 0), 0.13f, 0.08f, "#7E5A34");
        f.Lock(new(0.14f, 2.62f, 0), new(0.6f, 3.0f, 0.05f), new(0.95f, 2.55f, 0.1f), 0.2f, 0.03f, Gold, new(0.4f, 0, 0), 0.3f, Finish.Leaf).Leaf();
        // The shell's surface lies at about z 0.82 here, so the frame sits half sunk in it. Its
        // front is at 0.94, the door's at 1.0 and the knob is centred on 1.01; keep that order, or
        // one part swallows the next.
        f.Body().Box(new(-0.12f, 0.56f, 0.82f), new(0.3f, 0.5f, 0.12f), 0.1f, "#5E4028");
        f.Body().Box(new(-0.12f, 0.54f, 0.9f), new(0.23f, 0.44f, 0.1f), 0.08f, "#7FA84E");
        f.Body().Ball(new(0.02f, 0.54f, 1.01f), 0.04f, "#F2C45A", Finish.Metal);
        f.Body().Ball(new(0.52f, 0.92f, 0.72f), new Vector3(0.19f, 0.19f, 0.1f), "#5E4028");
        f.Body().Ball(new(0.53f, 0.92f, 0.78f), new Vector3(0.14f, 0.14f, 0.08f), "#FFE28A", Finish.Glow);
        return new Thing(f, ["ooo", "ooo", "OOO", "#A#", "..."], 14, 1.0f, 24, 0.3f) { Facade = true, Pools = [(0.3f, 0.35f, 1.3f, "#FFC860")] };
    }

    /// <summary>A swing for two, hung between two young shoots; its left half is worn.</summary>
    public static Thing Twoswing(Traits t)
    {
        var f = new Figure();
        foreach (var s in (float[])[-1, 1])
        {
            f.Body(0.05f).Stick(new(s * 1.25f, 0, 0), new(s * 1.12f, 1.9f, 0), 0.14f, 0.1f, Bark).Rough(0.02f, 8);
            f.Stick(new(s * 1.12f, 1.9f, 0), new(0, 2.3f, 0), 0.1f, 0.08f, Bark);
            f.Body().Stick(new(s * 0.62f, 2.02f, 0), new(s * 0.66f, 0.5f, 0.05f), 0.03f, 0.03f, "#E9D3A0");
            for (var i = 0; i < 7; i++)
            {
                // Leaves step 0.14 outwards and 0.05 down, the same slope as the upper shoot, and
                // so keep about 0.07 above its middle line. Change the shoot's ends and these
                // steps together.
                Vector3 at = new(s * (0.35f + i * 0.14f), 2.24f - i * 0.05f, 0.03f * (i % 3));
                f.Body().Lock(at, at + new Vector3(s * 0.12f, 0.26f, 0.1f), at + new Vector3(s * 0.28f, i % 2 * 0.3f - 0.02f, 0.16f), 0.12f, 0.02f, i % 2 == 0 ? Gold : Sun, at - new Vector3(0, 1, 0), 0.4f, Finish.Leaf).Leaf();
            }
        }
        // Each half of the seat reaches from 0.01 to 0.71 on its side, so the ropes, which end at
        // 0.66 and height 0.5, run into the wood just below its top.
        f.Body().Box(new(-0.36f, 0.46f, 0.05f), new(0.35f, 0.05f, 0.2f), 0.03f, "#C49A66");
        f.Body().Box(new(0.36f, 0.46f, 0.05f), new(0.35f, 0.05f, 0.2f), 0.03f, "#F0D29C");
        f.Body(0.03f).Ball(new(0.36f, 0.58f, 0.05f), new Vector3(0.26f, 0.09f, 0.16f), "#C8606A");
        return new Thing(f, ["ooo", "ooo", "#A#"], 16, 1.25f, 24, 0.22f);
    }

    /// <summary>Golden leaves that somebody has swept together, with the rake still in them.</summary>
    public static Thing Leafheap(Traits t)
    {
        var f = new Figure();
        f.Ball(new(0.5f, 0, 0), new Vector3(0.8f, 0.4f, 0.42f), "#D09A34", Finish.Leaf).Rough(0.05f, 8);
        for (var i = 0; i < 40; i++)
        {
            // Places leaves on a dome: r = 0.6 gives a height of 0.32, and the rim lies on the
            // ground. Max keeps rounding from putting a negative number under the root, which
            // would give NaN.
            float a = Chance(1, i) * MathF.Tau, r = MathF.Sqrt(Chance(2, i)), high = 0.4f * MathF.Sqrt(MathF.Max(0, 1 - r * r));
            Vector3 at = new(0.5f + MathF.Cos(a) * r * 0.86f, high + 0.02f, MathF.Sin(a) * r * 0.46f), way = new(MathF.Cos(a * 3) * 0.2f, 0.05f, MathF.Sin(a * 3) * 0.12f);
            f.Body().Lock(at - way / 2, at + new Vector3(0, 0.07f, 0), at + way, 0.08f, 0.01f, ((string[])[Gold, Sun, "#E08A30", "#C97A2C"])[i % 4], at - new Vector3(0, 1, 0), 0.3f, Finish.Leaf).Leaf();
        }
        // The rake appears only when the trait is above 0; by default the heap has none.
        if (t.Number("rake", 0) > 0) f.Body().Stick(new(0.75f, 0.3f, 0.05f), new(1.15f, 1.35f, -0.1f), 0.035f, 0.035f, Bark);
        return new Thing(f, ["oo", "A#"], 30, 0.8f, 32, 0.24f);
    }

    /// <summary>Shelves of fungus that grow where a bough is damp; lit from below at dusk.</summary>
    public static Thing Brackets(Traits t)
    {
        var f = new Figure();
        f.Body(0.06f).Stick(new(0, 0, 0), new(0.06f, 0.9f, -0.05f), 0.26f, 0.16f, Bark).Rough(0.03f, 7);
        foreach (var (x, y, r) in ((float, float, float)[])[(-0.16f, 0.24f, 0.34f), (0.2f, 0.48f, 0.3f), (-0.08f, 0.74f, 0.24f)])
        {
            f.Body(0.02f).Ball(new(x, y, 0.14f), new Vector3(r, 0.07f, r * 0.8f), "#F2B46A");
            // The paler top is smaller and ends only 0.02 above the shelf, so the darker edge
            // stays visible around it.
            f.Ball(new(x, y + 0.03f, 0.1f), new Vector3(r * 0.66f, 0.06f, r * 0.5f), "#FCE0A8");
        }
        return new Thing(f, ["o", "A"], 16, 0.36f, 30, 0.22f);
    }

    /// <summary>Moss that creeps over paving, with a few drops that stay on it all day.</summary>
    public static Thing Moss(Traits t)
    {
        var f = new Figure();
        var seed = t.Number("seed", 1);
        string[] green = t.Text("color", "#8DB05C,#A3C26C,#7A9E52").Split(',');
        f.Body(0.12f);
        for (var i = 0; i < 14; i++)
        {
            // Angle, distance and size use index blocks starting at 0, 20 and 40, and the drops
            // below use 60 and 70. With more than 20 patches the blocks would overlap and the
            // values would repeat each other. Patches shrink towards the rim, from at most 0.33 to
            // 0.23.
            float a = Chance(seed, i) * MathF.Tau, r = MathF.Sqrt(Chance(seed, 20 + i)), size = 0.13f + 0.2f * Chance(seed, 40 + i) * (1 - 0.5f * r);
            f.Ball(new(0.5f + MathF.Cos(a) * r * 0.68f, 0, MathF.Sin(a) * r * 0.56f), new Vector3(size * 1.2f, 0.03f, size), green[i % green.Length], Finish.Leaf).Rough(0.02f, 14);
        }
        for (var i = 0; i < 5; i++) f.Body().Ball(new(0.5f + (Chance(seed, 60 + i) - 0.5f) * 0.9f, 0.05f, (Chance(seed, 70 + i) - 0.5f) * 0.6f), new Vector3(0.04f, 0.03f, 0.035f), "#E8FFFF", Finish.Glass);
        return new Thing(f, ["..", "a."], 48, 0, 56);
    }

    /// <summary>A fern that has found a crack. bent=1: somebody has snored at it for years, from the lower right.</summary>
    public static Thing Fern(Traits t)
    {
        var f = new Figure();
        var bent = t.Number("bent", 0);
        string leaf = t.Text("leaf", "#6FA04A"), young = t.Text("young", "#A6C95E");
        for (var i = 0; i < 11; i++)
        {
            var a = i * 2.4f;
            Vector3 way = new(MathF.Cos(a), 0, MathF.Sin(a) * 0.8f);
            var far = 0.32f + 0.16f * Chance(3, i);
            if (bent > 0)
            {
                // All its fronds lie over to one side, some higher than others.
                float up = 0.2f + 0.075f * i, over = 0.72f - 0.02f * i;
                // Bent fronds share a root at x 0.3 and end between -0.42 and -0.22. Later ones
                // rise higher and lean less, from 0.16 to 0.76 at the tip, so they fan out instead
                // of covering each other.
                f.Body().Lock(new(0.3f, 0.02f, 0), new(0.22f - over * 0.3f, up + 0.2f, way.Z * 0.2f), new(0.3f - over, up * 0.8f, way.Z * 0.4f), 0.085f, 0.01f, i % 3 == 0 ? young : leaf, new(0, -1, 0), 0.3f, Finish.Leaf).Leaf();
                continue;
            }
            // The middle point is high and near, the tip low and further out, so each frond arches
            // over.
            f.Body().Lock(new(0, 0.02f, 0), way * far * 0.6f + new Vector3(0, 0.72f, 0), way * far * 1.25f + new Vector3(0, 0.2f, 0), 0.1f, 0.01f, i % 3 == 0 ? young : leaf, new(0, -1, 0), 0.3f, Finish.Leaf).Leaf();
        }
        return new Thing(f, ["o", "A"], 18, 0.34f, 30, 0.2f);
    }

    /// <summary>Ivy that hangs down a wall; for a cell of the wall's upper row.</summary>
    public static Thing Ivy(Traits t)
    {
        var f = new Figure();
        var seed = t.Number("seed", 1);
        for (var i = 0; i < 5; i++)
        {
            float x = -0.33f + i * 0.16f, length = 0.4f + 1.2f * Chance(seed, i);
            f.Body().Stick(new(x, 1.0f, 0), new(x + 0.06f, 1.0f - length, 0.02f), 0.015f, 0.012f, "#5E7A3C");
            f.Body(0.02f);
            // One leaf for each full 0.1 of stem, set 0.1 apart: a stem of length 1 gets ten, the
            // last at 0.08, just above its end at 0. Adding i to the seed gives each strand its
            // own leaves.
            for (var k = 0; k < (int)(length * 10); k++)
            {
                var size = 0.06f + 0.05f * Chance(seed + i, k);
                f.Ball(new(x + 0.16f * (Chance(seed + i, 20 + k) - 0.5f), 0.98f - k * 0.1f, 0.04f), new Vector3(size, size * 0.8f, 0.03f), k % 3 == 0 ? "#A6C95E" : k % 3 == 1 ? "#6FA04A" : "#86B454", Finish.Leaf);
            }
        }
        return new Thing(f, ["A", "."], 4, 0, 0) { Facade = true };
    }
}
