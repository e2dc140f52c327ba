/*
 * Builds trees, bushes, flowers, mushrooms, reeds and field crops for the maps. The public methods
 * take colours, and sometimes a size or a switch, from Traits, put shapes into a new Figure from
 * about y = 0 upwards, and return it in a Thing with its cells. Clump draws the leafy balls of
 * several crowns, and Cells chooses the cells for the two trees that can be spoken to. Scatter is
 * worked out from loop indices and constants, not drawn by chance, so nothing is carried over from
 * one call to the next.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Trees, bushes and what else grows.</summary>
static class Plants
{
    public static Thing Tree(Traits t)
    {
        var f = new Figure();
        string leaf = t.Text("leaf", "#58AE4B"), leaf2 = t.Text("leaf2", "#6FC057"), bark = t.Text("bark", "#7A5238");
        var s = t.Size("size", 1);
        // Two that stand side by side needn't have grown alike.
        var side = t.Number("turned", 0) > 0 ? -1 : 1;
        // A turned tree is more than a mirror image: besides the swapped sides, one side clump
        // rises by 0.12 and the other drops by 0.1.
        float tall = side < 0 ? 0.12f : 0, low = side < 0 ? -0.1f : 0;
        f.Join = 0.12f;
        f.Stick(new(0, 0, 0), new(0.02f, 0.75f * s, 0), 0.155f * s, 0.12f * s, bark);
        // Only the reach of the roots grows with the size. Their thickness and their start at the
        // trunk stay as they are.
        f.Stick(new(-0.05f, 0.04f, 0.05f), new(-0.22f * s, 0, 0.08f), 0.07f, 0.03f, bark);
        f.Stick(new(0.05f, 0.04f, 0.05f), new(0.21f * s, 0, 0.10f), 0.07f, 0.03f, bark);
        f.Body(0.16f);
        // Places and radii are given for size 1, and Clump multiplies them. The trunk's height is
        // multiplied in the same way, so crown and trunk don't part when the size changes.
        Clump(f, new(0, 1.32f, 0), 0.56f, leaf, s);
        Clump(f, new(-0.42f * side, 1.12f + tall, 0.10f), 0.38f, leaf, s);
        Clump(f, new(0.42f * side, 1.14f + low, 0.08f), 0.38f, leaf, s);
        Clump(f, new(0.02f, 1.02f, 0.36f), 0.36f, leaf, s);
        Clump(f, new(-0.18f * side, 1.66f + tall / 2, 0.02f), 0.36f, leaf2, s);
        Clump(f, new(0.24f * side, 1.58f + low, 0.08f), 0.30f, leaf2, s);
        // No fruit is hung for an empty text. Otherwise the five places grow with the crown, while
        // each fruit keeps its radius of 0.065. They aren't mirrored for a turned tree.
        if (t.Text("fruit", "") is { Length: > 0 } fruit)
        {
            f.Body();
            foreach (var p in (Vector3[])[new(-0.42f, 1.22f, 0.46f), new(0.30f, 1.36f, 0.52f), new(0.02f, 1.05f, 0.71f), new(0.52f, 1.02f, 0.38f), new(-0.2f, 1.62f, 0.36f)])
                f.Ball(p * s, 0.065f, fruit);
        }
        // Fruit does two things: it is drawn, and it makes the tree one that can be asked.
        return new Thing(f, Cells(speaks: t.Text("fruit", "").Length > 0), 16, 0.62f, 32, 0.24f) { ShiftX = 0.5f };
    }

    /// <summary>A tree that has something to say is asked by a click on its crown, behind which nobody walks then.</summary>
    static string[] Cells(bool speaks) => speaks ? ["oo", "OO", "A#"] : ["oo", "oo", "A#"];

    /// <summary>
    /// One ball of leaves, slightly flattened. The scale goes for place, radii and roughness alike:
    /// height 1.32 and radius 0.56 at scale 1.5 give a centre at 1.98 and a half height of 0.77.
    /// </summary>
    static void Clump(Figure f, Vector3 at, float radius, string color, float scale) =>
        f.Ball(at * scale, new Vector3(radius, radius * 0.92f, radius) * scale, color, Finish.Leaf).Rough(0.04f * scale, 6.5f);

    public static Thing Pine(Traits t)
    {
        var f = new Figure();
        string leaf = t.Text("leaf", "#3F8F5A"), leaf2 = t.Text("leaf2", "#55A468"), bark = t.Text("bark", "#6B4634");
        var s = t.Size("size", 1);
        f.Stick(new(0, 0, 0), new(0, 0.6f, 0), 0.12f, 0.1f, bark);
        for (var i = 0; i < 4; i++)
        {
            f.Body(0.05f);
            // The lowest ring stays at 0.42 for any size, because the trunk isn't scaled and has
            // to reach into it. Only the steps above it grow. A ring is 0.66 high and a step 0.42,
            // so each covers the foot of the next.
            var y = 0.42f + i * 0.42f * s;
            // The radii shrink from 0.62 to 0.245 over the four rings. With a fifth ring the
            // radius would be 0.12, and with a sixth it would fall below zero.
            var r = (0.62f - i * 0.125f) * s;
            f.Drum(new(0, y, 0), new(0, y + 0.66f * s, 0), r, 0.05f, 0.05f, i % 2 == 0 ? leaf : leaf2, Finish.Leaf).Rough(0.045f, 10);
            if (t.Text("snow", "") is { Length: > 0 } snow) 
            {
                // Snow lies in cushions on each ring of boughs.
                f.Body(0.04f);
                for (var k = 0; k < 6; k++)
                {
                    // The term with i turns the cushions of each ring, so that they don't lie in
                    // columns one above the other.
                    var a = k * MathF.Tau / 6 + i * 0.7f;
                    // At size 1 the lowest cone is about 0.4 wide at this height, and the cushions
                    // sit 0.38 from the middle: half in the boughs and half on them.
                    f.Ball(new(MathF.Cos(a) * r * 0.62f, y + 0.26f, MathF.Sin(a) * r * 0.62f), new Vector3(r * 0.32f, 0.11f, r * 0.3f), snow, Finish.Leaf).Rough(0.02f, 11);
                }
            }
        }
        return new Thing(f, ["oo", "oo", "A#"], 16, 0.5f, 32, 0.22f) { ShiftX = 0.5f };
    }

    public static Thing Bush(Traits t)
    {
        var f = new Figure();
        string leaf = t.Text("leaf", "#5DB350"), berry = t.Text("berry", "");
        f.Join = 0.12f;
        f.Ball(new(-0.17f, 0.2f, 0), new Vector3(0.25f, 0.24f, 0.2f), leaf, Finish.Leaf).Rough(0.03f, 12);
        f.Ball(new(0.18f, 0.19f, 0.02f), new Vector3(0.24f, 0.22f, 0.2f), leaf, Finish.Leaf).Rough(0.03f, 12);
        f.Ball(new(0.01f, 0.32f, -0.05f), new Vector3(0.25f, 0.24f, 0.2f), t.Text("leaf2", "#74C25C"), Finish.Leaf).Rough(0.03f, 12);
        // Without a berry colour the bush stays plain. The berries all have a positive z, which
        // puts them on the near side, where they show.
        if (berry.Length > 0)
        {
            f.Body();
            foreach (var p in (Vector3[])[new(-0.2f, 0.3f, 0.2f), new(0.16f, 0.26f, 0.22f), new(0.02f, 0.44f, 0.17f), new(-0.05f, 0.14f, 0.22f), new(0.3f, 0.14f, 0.16f)])
                f.Ball(p, 0.045f, berry);
        }
        return new Thing(f, ["A"], 13, 0.42f, 32, 0.2f);
    }

    /// <summary>A little patch of flowers that one walks through.</summary>
    public static Thing Flowers(Traits t)
    {
        var f = new Figure();
        // The first colour stands here twice, so it comes up more often: of the five flowers,
        // numbers 1 and 4 get petal2 and the others petal.
        string[] colors = [t.Text("petal", "#F27E9C"), t.Text("petal2", "#FFE27A"), t.Text("petal", "#F27E9C")];
        Vector3[] places = [new(-0.28f, 0, 0.32f), new(0.02f, 0, 0.44f), new(0.27f, 0, 0.24f), new(-0.12f, 0, -0.12f), new(0.2f, 0, -0.3f)];
        for (var i = 0; i < places.Length; i++)
        {
            var p = places[i];
            f.Body(0.01f);
            f.Stick(p, p + new Vector3(0.01f, 0.13f, 0), 0.014f, 0.012f, "#4C9440");
            f.Stick(p, p + new Vector3(0.07f, 0.07f, 0.02f), 0.018f, 0.006f, "#5FAE4C");
            f.Stick(p, p + new Vector3(-0.07f, 0.08f, 0.02f), 0.018f, 0.006f, "#5FAE4C");
            f.Body(0.01f);
            for (var k = 0; k < 5; k++)
            {
                var a = k * MathF.Tau / 5;
                f.Ball(p + new Vector3(MathF.Cos(a) * 0.05f, 0.16f, MathF.Sin(a) * 0.05f), new Vector3(0.036f, 0.022f, 0.036f), colors[i % 3]);
            }
            // The test for 1 picks the flowers in petal2, which is second in the list above. If
            // that list changes its order or length, this has to follow.
            f.Ball(p + new Vector3(0, 0.18f, 0), 0.028f, i % 3 == 1 ? "#E88C3A" : "#FFF3B0");
        }
        return new Thing(f, ["a"], 22, 0, 48);
    }

    public static Thing Stump(Traits t)
    {
        var f = new Figure { Join = 0.05f };
        f.Drum(new(0, 0, 0), new(0, 0.26f, 0), 0.25f, 0.21f, 0.03f, "#7A5238").Rough(0.015f, 14);
        f.Stick(new(-0.12f, 0.05f, 0.1f), new(-0.32f, 0, 0.18f), 0.07f, 0.03f, "#7A5238");
        f.Stick(new(0.12f, 0.05f, 0.1f), new(0.31f, 0, 0.14f), 0.07f, 0.03f, "#7A5238");
        f.Body();
        // The cut face is narrower than the stump's top, 0.185 against 0.21, which leaves a rim of
        // bark. It ends 0.015 higher, so that it isn't hidden in the wood.
        f.Drum(new(0, 0.25f, 0), new(0, 0.275f, 0), 0.185f, 0.185f, 0.01f, "#E2C08D");
        f.Ring(new(0, 0.276f, 0), Vector3.UnitY, 0.11f, 0.008f, "#B98C5B");
        return new Thing(f, ["A"], 14, 0.38f, 32, 0.2f);
    }

    public static Thing Mushrooms(Traits t)
    {
        var f = new Figure();
        // The second value scales the mushroom about its own foot. The places on the ground aren't
        // scaled, so one can be made larger without moving it.
        foreach (var (p, s) in ((Vector3, float)[])[(new(-0.12f, 0, 0), 1.15f), (new(0.17f, 0, 0.1f), 0.8f), (new(0.05f, 0, 0.26f), 0.6f)])
        {
            f.Body(0.02f);
            f.Stick(p, p + new Vector3(0, 0.2f * s, 0), 0.05f * s, 0.045f * s, "#F4E6CE");
            f.Body();
            f.Ball(p + new Vector3(0, 0.23f * s, 0), new Vector3(0.16f, 0.1f, 0.16f) * s, t.Text("cap", "#D8483E"));
            // The dots' centres lie just inside the cap's surface, so that only their tops stand
            // out. Cap and dots are multiplied by the same s, and this therefore fits all three
            // sizes.
            foreach (var d in (Vector3[])[new(-0.06f, 0.30f, 0.08f), new(0.05f, 0.31f, 0.06f), new(0.01f, 0.25f, 0.14f)]) f.Ball(p + d * s, 0.026f * s, "#FFF4E0");
        }
        return new Thing(f, ["a"], 16, 0.3f, 32, 0.2f);
    }

    public static Thing Reeds(Traits t)
    {
        var f = new Figure { Join = 0.02f };
        for (var i = 0; i < 9; i++)
        {
            // The second number keeps the three series apart: 3 for x, 4 for z and 5 for height.
            // With the same number for two of them, place and height would go hand in hand. If
            // Unit runs from 0 to 1, x stays within 0.33 of the middle.
            var x = (GroundNoise.Unit(GroundNoise.Mix((uint)i, 3)) - 0.5f) * 0.66f;
            var z = (GroundNoise.Unit(GroundNoise.Mix((uint)i, 4)) - 0.5f) * 0.4f;
            var h = 0.34f + GroundNoise.Unit(GroundNoise.Mix((uint)i, 5)) * 0.3f;
            // The remainder gives leans of -0.08, 0 and 0.08 in turn, so neighbours in the count
            // part from each other.
            f.Stick(new(x, 0, z), new(x + (i % 3 - 1) * 0.08f, h, z), 0.026f, 0.01f, i % 2 == 0 ? t.Text("leaf", "#5E9E4A") : "#79B55A", Finish.Leaf);
            if (i % 3 == 0) f.Stick(new(x, h, z), new(x, h + 0.12f, z), 0.038f, 0.034f, "#8A5A38");
        }
        return new Thing(f, ["a"], 14);
    }

    /// <summary>A bed of earth with two rows of vegetables.</summary>
    public static Thing Crops(Traits t)
    {
        var f = new Figure();
        foreach (var z in (float[])[-0.36f, 0.36f])
        {
            f.Body();
            // The ridge lies mostly above ground: its axis is at -0.03 and its radius 0.14, so the
            // earth ends at 0.11. The vegetables are centred at 0.14 and so sit a little way in
            // it.
            f.Stick(new(-0.52f, -0.03f, z), new(0.52f, -0.03f, z), 0.14f, 0.14f, "#9A6B45").Rough(0.015f, 14);
            for (var i = 0; i < 2; i++)
            {
                var p = new Vector3(-0.25f + i * 0.5f, 0.14f, z);
                f.Body(0.02f);
                // Any kind other than "cabbage", a misspelt one too, gives the orange roots with
                // upright leaves.
                if (t.Text("kind", "cabbage") == "cabbage")
                {
                    f.Ball(p, 0.12f, "#A5D46A", Finish.Leaf);
                    for (var k = 0; k < 5; k++)
                    {
                        var a = k * MathF.Tau / 5;
                        f.Ball(p + new Vector3(MathF.Cos(a) * 0.11f, -0.03f, MathF.Sin(a) * 0.11f), new Vector3(0.1f, 0.05f, 0.1f), "#6DB44C", Finish.Leaf);
                    }
                }
                else
                {
                    // The four leaves open like a fan: k - 1.5 runs from -1.5 to 1.5, so the tips
                    // lie at -0.135, -0.045, 0.045 and 0.135, and the outer two are 0.05 lower
                    // than the inner two.
                    for (var k = 0; k < 4; k++) f.Stick(p, p + new Vector3((k - 1.5f) * 0.09f, 0.26f - MathF.Abs(k - 1.5f) * 0.05f, 0), 0.03f, 0.012f, "#5FA84A", Finish.Leaf);
                    f.Ball(p - new Vector3(0, 0.03f, 0), new Vector3(0.07f, 0.06f, 0.07f), "#F2913E");
                }
            }
        }
        return new Thing(f, ["A"], 27, 0, 46) { Joins = (1, 0) };
    }

    public static Thing Hay(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.62f, 0), 0.46f, 0.34f, 0.16f, "#EBC566").Rough(0.03f, 13);
        f.Body();
        // The band has to be wider than the hay at its height. The stack measures about 0.40
        // there, and the band 0.42.
        f.Ring(new(0, 0.3f, 0), Vector3.UnitY, 0.42f, 0.025f, "#B98748");
        return new Thing(f, ["A"], 15, 0.5f, 34, 0.24f);
    }

    public static Thing Palm(Traits t)
    {
        var f = new Figure { Join = 0.03f };
        // The top of the trunk so far. The loop moves it up piece by piece, and leaves and nuts
        // are hung from where it ends, so a change to the trunk carries the crown along.
        Vector3 at = new(0, 0, 0);
        for (var i = 0; i < 6; i++)
        {
            // Each piece leans a little more than the last, which bends the trunk. After six of
            // them the top is at x = 0.48 and y = 1.5.
            var next = at + new Vector3(0.05f + i * 0.012f, 0.25f, 0);
            // Each piece is wider at its top than at its foot, and the next starts narrower again:
            // 0.12 meets 0.099 at the first joint. These ledges make the rings of the bark.
            f.Drum(at, next, 0.105f - i * 0.006f, 0.12f - i * 0.006f, 0.02f, i % 2 == 0 ? "#B08355" : "#9C7148");
            at = next;
        }
        for (var i = 0; i < 8; i++)
        {
            var a = i * MathF.Tau / 8 + 0.3f;
            var way = new Vector3(MathF.Cos(a), 0, MathF.Sin(a));
            f.Body(0.02f);
            // A leaf first rises by 0.3 and then drops to 0.16 below the crown, 0.92 away from it.
            f.Lock(at, at + way * 0.5f + new Vector3(0, 0.3f, 0), at + way * 0.92f - new Vector3(0, 0.16f, 0), 0.13f, 0.02f,
                i % 2 == 0 ? "#5FB458" : "#4AA04C", at - new Vector3(0, 1, 0), 0.35f, Finish.Leaf);
        }
        f.Body();
        f.Ball(at + new Vector3(-0.08f, -0.06f, 0.12f), 0.085f, "#8A5A38");
        f.Ball(at + new Vector3(0.1f, -0.07f, 0.1f), 0.085f, "#8A5A38");
        return new Thing(f, ["oo", "oo", "A#"], 16, 0.4f, 32, 0.2f) { ShiftX = 0.08f };
    }

    /// <summary>A maple: a wide crown of three warm tones, and leaves on the ground.</summary>
    public static Thing Maple(Traits t)
    {
        var f = new Figure { Join = 0.1f };
        string leaf = t.Text("leaf", "#D9602E"), leaf2 = t.Text("leaf2", "#F29A3E"), bark = t.Text("bark", "#5E4038");
        f.Stick(new(0, 0, 0), new(0.03f, 0.7f, 0), 0.13f, 0.1f, bark);
        f.Stick(new(0.02f, 0.5f, 0), new(-0.3f, 0.95f, 0.05f), 0.07f, 0.05f, bark);
        f.Stick(new(0.02f, 0.5f, 0), new(0.32f, 0.92f, 0.05f), 0.07f, 0.05f, bark);
        (Vector3 At, float Size, string Color)[] clumps =
        [
            (new(0, 1.3f, -0.1f), 0.5f, leaf), (new(-0.5f, 1.1f, 0.05f), 0.32f, leaf), (new(0.5f, 1.14f, 0.05f), 0.33f, leaf), (new(0.02f, 1.02f, 0.34f), 0.32f, leaf),
            (new(-0.3f, 1.44f, 0.16f), 0.28f, leaf2), (new(0.26f, 1.5f, 0.14f), 0.3f, leaf2), (new(0, 1.74f, 0), 0.3f, leaf2), (new(-0.04f, 1.28f, 0.42f), 0.2f, leaf2),
        ];
        foreach (var (at, size, color) in clumps)
        {
            f.Body(0.05f);
            for (var i = 0; i < 5; i++)
            {
                // The size also serves as an angle, so clumps of different size are turned
                // differently and their five balls don't line up.
                var a = i * MathF.Tau / 5 + size * 9;
                // All offsets are multiplied by the size, so a clump keeps its shape: for 0.5 the
                // balls stray up to 0.21 sideways and are 0.33 wide in radius, which makes them
                // overlap in the middle.
                f.Ball(at + new Vector3(MathF.Cos(a) * 0.42f, MathF.Sin(a) * 0.3f, 0.1f) * size, new Vector3(size * 0.66f, size * 0.6f, size * 0.62f), color, Finish.Leaf).Rough(0.03f, 13);
            }
        }
        // One that hugs has two arms, held open, with fingers.
        if (t.Number("arms", 0) > 0)
            foreach (var side in (int[])[-1, 1])
            {
                f.Body(0.05f).Lock(new(side * 0.04f, 0.4f, 0.04f), new(side * 0.52f, 0.3f, 0.3f), new(side * 0.86f, 0.62f, 0.52f), 0.1f, 0.065f, bark, new(0, 0, -9), 1);
                // The square lowers both outer fingers by the same 0.05. On the right hand the
                // tips lie at x = 0.74, 0.84 and 0.94, and all three start where the arm ends.
                foreach (var finger in (int[])[-1, 0, 1]) f.Stick(new(side * 0.86f, 0.62f, 0.52f), new(side * (0.84f + finger * 0.1f), 0.82f - finger * finger * 0.05f, 0.56f), 0.045f, 0.035f, bark);
            }
        for (var i = 0; i < 6; i++)
        {
            f.Body();
            // Fallen leaves, almost flat on the ground. The constants 61 and 62 give x and z a
            // series each, and z only gets a positive offset, so the leaves lie before the trunk.
            f.Ball(new((GroundNoise.Unit(GroundNoise.Mix((uint)i, 61)) - 0.5f) * 1.3f, 0.01f,
                0.1f + GroundNoise.Unit(GroundNoise.Mix((uint)i, 62)) * 0.4f), new Vector3(0.05f, 0.012f, 0.035f), i % 2 == 0 ? leaf : leaf2);
        }
        // Only the exact word "speaks" counts here; any other text leaves an ordinary tree.
        return new Thing(f, Cells(speaks: t.Text("crown", "") == "speaks"), 18, 0.6f, 32, 0.22f) { ShiftX = 0.5f };
    }

    /// <summary>A tree whose fruits are lanterns; they light the ground below it.</summary>
    public static Thing LanternTree(Traits t)
    {
        var f = new Figure { Join = 0.12f };
        string leaf = t.Text("leaf", "#4C7A5E"), leaf2 = t.Text("leaf2", "#5F8F6A"), bark = t.Text("bark", "#4A3444"), lantern = t.Text("lantern", "#FF9E3A");
        f.Stick(new(0, 0, 0), new(0.02f, 0.75f, 0), 0.16f, 0.11f, bark);
        f.Stick(new(-0.05f, 0.04f, 0.05f), new(-0.24f, 0, 0.08f), 0.07f, 0.03f, bark);
        f.Stick(new(0.05f, 0.04f, 0.05f), new(0.23f, 0, 0.10f), 0.07f, 0.03f, bark);
        f.Body(0.14f);
        Clump(f, new(0, 1.38f, 0), 0.5f, leaf, 1);
        Clump(f, new(-0.46f, 1.22f, 0.06f), 0.34f, leaf, 1);
        Clump(f, new(0.46f, 1.24f, 0.06f), 0.34f, leaf, 1);
        Clump(f, new(-0.16f, 1.66f, 0.02f), 0.34f, leaf2, 1);
        Clump(f, new(0.24f, 1.62f, 0.06f), 0.28f, leaf2, 1);
        foreach (var (x, y, z) in ((float, float, float)[])[(-0.6f, 0.92f, 0.26f), (-0.32f, 0.84f, 0.42f), (0.02f, 0.94f, 0.5f),
            (0.34f, 0.82f, 0.42f), (0.62f, 0.94f, 0.24f), (-0.2f, 1.3f, 0.52f), (0.28f, 1.3f, 0.48f)])
        {
            f.Body();
            // The string begins inside the lantern, whose top is at y + 0.105, and goes up towards
            // the leaves.
            f.Stick(new(x, y + 0.1f, z), new(x, y + 0.24f, z), 0.012f, 0.012f, bark);
            f.Body(0.02f);
            f.Ball(new(x, y, z), new Vector3(0.085f, 0.105f, 0.085f), lantern, Finish.Glow);
            // A paler core, pushed forwards: it reaches z + 0.1 and the lantern only z + 0.085, so
            // it breaks through on the near side and looks like the flame.
            f.Ball(new(x, y - 0.01f, z + 0.05f), new Vector3(0.045f, 0.06f, 0.05f), "#FFE7A0", Finish.Glow);
            f.Ball(new(x, y + 0.095f, z), new Vector3(0.05f, 0.025f, 0.05f), "#7A4A2E");
        }
        // The pool of light takes the same colour as the lanterns, so the trait changes both
        // together.
        return new Thing(f, ["oo", "oo", "A#", ".."], 18, 0.5f, 32, 0.2f) { ShiftX = 0.5f, Pools = [(0, 0.1f, 1.0f, lantern)] };
    }

    /// <summary>A mangrove on stilts; it stands in water as well as on mud.</summary>
    public static Thing Mangrove(Traits t)
    {
        var f = new Figure { Join = 0.05f };
        string leaf = t.Text("leaf", "#3F9A5A"), leaf2 = t.Text("leaf2", "#63B86A"), bark = t.Text("bark", "#6E4A40");
        // The trunk begins at 0.5, clear of the ground. The stilts start at 0.56, inside it, and
        // carry it.
        f.Stick(new(0, 0.5f, 0), new(0.04f, 0.95f, 0), 0.12f, 0.1f, bark);
        for (var i = 0; i < 8; i++)
        {
            var a = i * MathF.Tau / 8 + 0.3f;
            float r = 0.44f + i % 3 * 0.08f;
            // The knee stands at 0.7 of the foot's distance in both directions (0.42 is 0.7 *
            // 0.6), so seen from above a stilt runs straight, and only its slope changes at the
            // knee. For i = 0 the foot is at x = 0.42 and the knee at 0.29.
            Vector3 foot = new(MathF.Cos(a) * r, 0, MathF.Sin(a) * r * 0.6f), knee = new(MathF.Cos(a) * r * 0.7f, 0.36f, MathF.Sin(a) * r * 0.42f);
            f.Stick(new(0, 0.56f, 0), knee, 0.06f, 0.045f, bark);
            f.Stick(knee, foot, 0.045f, 0.03f, i % 2 == 0 ? bark : Houses.Mixed(bark, "#2A1820", 0.2f));
        }
        f.Body(0.12f);
        Clump(f, new(0, 1.28f, 0), 0.44f, leaf, 1);
        Clump(f, new(-0.5f, 1.2f, 0.04f), 0.3f, leaf, 1);
        Clump(f, new(0.5f, 1.18f, 0.04f), 0.32f, leaf, 1);
        f.Body(0.12f);
        Clump(f, new(-0.22f, 1.5f, 0.06f), 0.3f, leaf2, 1);
        Clump(f, new(0.26f, 1.46f, 0.08f), 0.28f, leaf2, 1);
        return new Thing(f, ["oo", "oo", "A#"], 16, 0.55f, 32, 0.24f) { ShiftX = 0.5f };
    }

    /// <summary>A willow, whose twigs hang to the ground; silver when it is frozen.</summary>
    public static Thing Willow(Traits t)
    {
        var f = new Figure { Join = 0.1f };
        string leaf = t.Text("leaf", "#8FB86A"), leaf2 = t.Text("leaf2", "#AFCF84"), bark = t.Text("bark", "#6E5A48");
        f.Stick(new(0, 0, 0), new(-0.04f, 0.5f, 0), 0.17f, 0.13f, bark);
        // The second piece starts at the end of the first, with the same radius of 0.13, so the
        // trunk bends without a step.
        f.Stick(new(-0.04f, 0.5f, 0), new(0.05f, 1.1f, 0), 0.13f, 0.1f, bark);
        f.Body(0.14f);
        Clump(f, new(0, 1.42f, -0.05f), 0.5f, leaf, 1);
        Clump(f, new(-0.36f, 1.34f, 0), 0.34f, leaf, 1);
        Clump(f, new(0.38f, 1.36f, 0), 0.34f, leaf, 1);
        for (var i = 0; i < 22; i++)
        {
            var a = i * MathF.Tau / 22;
            Vector3 way = new(MathF.Cos(a), 0, MathF.Sin(a) * 0.8f);
            f.Body(0.01f);
            // A twig starts within the crown, swings out to 0.84 and comes back to 0.72, so that
            // it hangs like a curtain. The remainder ends the twigs at 0.34, 0.46 or 0.58, which
            // keeps the hem uneven.
            f.Lock(way * 0.3f + new Vector3(0, 1.62f, 0), way * 0.84f + new Vector3(0, 1.5f, 0),
                way * 0.72f + new Vector3(0, 0.34f + i % 3 * 0.12f, 0), 0.1f, 0.025f, i % 2 == 0 ? leaf : leaf2, new(0, 1, 0), 0.5f, Finish.Leaf);
        }
        return new Thing(f, ["oo", "oo", "A#"], 16, 0.6f, 32, 0.24f) { ShiftX = 0.5f };
    }
}
