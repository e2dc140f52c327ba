/*
 * Builds the landmarks of the world maps, and some large scenery beside them, as Things made of
 * simple shapes. A public method starts its own Figure, adds shapes from back to front or bottom
 * to top as it needs, and wraps the Figure in a Thing with rows of key cells; Hut, Tower,
 * Lighthouse and BareBoughs draw into the Figure they are handed, while Wide and Temple do the
 * wrapping for signs. The class keeps nothing but constant colours, so its methods can be called
 * in any order. Within a method the order counts: Body parts one group of shapes from the next,
 * and an At is closed by a Back.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Each place on the world maps as one would draw it on a postcard: by its landmark. The key's cell is the way in.</summary>
static class WorldPlaces
{
    const string Gold = "#F2C45A", Wood = "#8A5A38", Dark = "#4A3340";

    /// <summary>
    /// Walls, roof, eave, window and door grow with "size", but x and z do not, so a hut can be
    /// resized without moving from its spot. The walls' centre lies at their half height, which
    /// sets them on the ground at y 0. Some thin measures, such as the 0.008 of window and door,
    /// stay the same at every size.
    /// </summary>
    static void Hut(Figure f, float x, float z, float size, string roof, string walls = "#F6E8CC", bool snow = false)
    {
        f.Body();
        f.Box(new(x, 0.19f * size, z), new(0.28f * size, 0.19f * size, 0.22f * size), 0.015f, walls);
        f.Body();
        // Snow whitens the roof alone. The eave strip added next keeps the roof's colour, so a
        // town can still be told by it in winter.
        f.Wedge(new(x, 0.35f * size, z), 0.38f * size, 0.36f * size, 0.3f * size, 0.02f, snow ? "#F6FAFF" : roof);
        f.Body();
        f.Box(new(x, 0.35f * size, z + 0.3f * size), new(0.38f * size, 0.03f, 0.012f), 0.005f, roof);
        // Window and door lie at 0.225 of the size, just before the wall's face at 0.22; at the
        // same depth they would sink into it.
        f.Box(new(x - 0.1f * size, 0.2f * size, z + 0.225f * size), new(0.06f * size, 0.07f * size, 0.008f), 0.005f, "#FFE07A", Finish.Glow);
        f.Box(new(x + 0.1f * size, 0.13f * size, z + 0.225f * size), new(0.06f * size, 0.13f * size, 0.008f), 0.005f, "#7A4E30");
    }

    /// <summary>
    /// "high" is the height of the wall without its roof, which adds 2.6 times "wide". A tower of
    /// 1.5 and 0.24 thus ends at about 2.12, and its eaves reach 0.35 from the middle.
    /// </summary>
    static void Tower(Figure f, float x, float z, float high, float wide, string stone, string roof)
    {
        f.Body();
        f.Drum(new(x, 0, z), new(x, high, z), wide, wide * 0.92f, 0.01f, stone);
        f.Body();
        // The roof starts 0.02 below the wall's top, so that no gap shows between them.
        f.Drum(new(x, high - 0.02f, z), new(x, high + wide * 2.6f, z), wide * 1.45f, 0.01f, 0.01f, roof);
    }

    /// <summary>
    /// "up" counts the rows of "ooo" above the two fixed ones: 1 gives three rows in all, 2 gives
    /// four. Landmarks that rise to nearly 2, such as the lighthouses, ask for 2.
    /// </summary>
    static Thing Wide(Figure f, float shadow = 1.35f, int up = 1) => new(f, [.. Enumerable.Repeat("ooo", up), "ooo", "#a#"], 22, shadow, 34, 0.3f) { Facade = true };

    public static Thing KlaverSign(Traits t)
    {
        var f = new Figure();
        Hut(f, -0.95f, -0.1f, 1.05f, "#DE5F45");
        Hut(f, 0.92f, 0.02f, 1.05f, "#DE5F45");
        Hut(f, 0.42f, -0.62f, 1.0f, "#E8754E");
        f.Body();
        f.Ball(new(-0.28f, 0, -0.6f), new Vector3(0.62f, 0.26f, 0.4f), "#5FAE4C");
        f.Body();
        f.Drum(new(-0.28f, 0.1f, -0.6f), new(-0.28f, 1.05f, -0.6f), 0.26f, 0.18f, 0.01f, "#F6E8CC");
        f.Body();
        f.Drum(new(-0.28f, 1.02f, -0.6f), new(-0.28f, 1.36f, -0.6f), 0.24f, 0.02f, 0.01f, "#DE5F45");
        // The sails stand at 20, 110, 200 and 290 degrees around a hub just before the mill's
        // wall. Back ends each turn, so the next angle counts from the upright figure and not from
        // the sail before.
        for (var i = 0; i < 4; i++)
        {
            f.At(new(-0.28f, 0.98f, -0.34f), 0, 0, 20 + i * 90);
            f.Body();
            // The cloth is shifted 0.05 to one side of its spar, and turns with it, so all four
            // sails trail the same way round. It ends at 0.56, as the spar does.
            f.Box(new(0.05f, 0.32f, 0), new(0.075f, 0.24f, 0.012f), 0.01f, "#FFF8E6");
            f.Stick(new(0, 0, 0), new(0, 0.56f, 0), 0.02f, 0.015f, Wood);
            f.Back();
        }
        return Wide(f);
    }

    public static Thing GuildSign(Traits t)
    {
        var f = new Figure();
        Hut(f, 0.16f, -0.3f, 1.9f, "#4F86C6");
        // Lost umbrellas as tall as a house.
        foreach (var (x, c, lean) in ((float, string, float)[])[(-0.98f, "#E3657F", 8f), (-0.72f, "#F2C45A", -5f), (-0.5f, "#5FA36A", 3f), (1.17f, "#A678C8", -4f)])
        {
            // The origin is moved to the umbrella's foot before it leans, so the point stays on
            // its spot and the handle swings out. "lean" is in degrees, and its sign picks the
            // side.
            f.At(new(x, 0, 0.02f), 0, 0, lean);
            f.Body();
            f.Drum(new(0, 0.08f, 0), new(0, 0.66f, 0), 0.03f, 0.12f, 0.01f, c);
            f.Drum(new(0, 0.66f, 0), new(0, 0.86f, 0), 0.12f, 0.03f, 0.01f, c);
            f.Stick(new(0, 0.86f, 0), new(0, 1.06f, 0), 0.022f, 0.022f, Wood);
            f.Stick(new(0, 1.06f, 0), new(0.09f, 1.04f, 0), 0.022f, 0.022f, Wood);
            f.Back();
        }
        return Wide(f);
    }

    public static Thing LaurusSign(Traits t)
    {
        var f = new Figure();
        const string stone = "#E6C3A0", roof = "#C8684A";
        Tower(f, 0, -0.75f, 1.5f, 0.24f, stone, "#4E8A56");
        // Nine books, 0.8 radians apart, make 6.4 from first to last, a little more than one turn.
        // They climb from 0.45 to 1.41 and so stay under the tower's roof at 1.5; their radius of
        // 0.28 keeps them outside its wall of 0.24.
        for (var i = 0; i < 9; i++)
        {
            // A spiral of books climbs the library.
            var a = i * 0.8f;
            f.Body();
            f.Box(new(MathF.Sin(a) * 0.28f, 0.45f + i * 0.12f, -0.75f + MathF.Cos(a) * 0.28f), new(0.08f, 0.025f, 0.06f), 0.01f, i % 3 == 0 ? "#C8504A" : i % 3 == 1 ? "#4E7FC0" : Gold);
        }
        Hut(f, -0.6f, -0.5f, 0.95f, roof);
        Hut(f, 0.62f, -0.5f, 0.95f, roof);
        f.Body();
        f.Box(new(0, 0.2f, 0.08f), new(1.25f, 0.2f, 0.08f), 0.01f, stone);
        // The battlements run from -1.16 to 1.16 in steps of 0.29. Their lower edge at 0.38 is
        // sunk a little into the wall, whose top is at 0.4.
        for (var i = 0; i < 9; i++) f.Box(new(-1.16f + i * 0.29f, 0.44f, 0.08f), new(0.08f, 0.06f, 0.08f), 0.01f, stone);
        f.Body();
        // The gate is a flat ball centred on the wall's front at z 0.16. Its lower end lies under
        // the ground, which leaves an arch to be seen.
        f.Ball(new(0, 0.14f, 0.16f), new Vector3(0.17f, 0.24f, 0.02f), Dark);
        // The corner towers stand at the wall's ends, 1.25 from the middle, and cover them.
        foreach (var x in (float[])[-1.24f, 1.24f]) Tower(f, x, 0.08f, 0.6f, 0.15f, stone, roof);
        return Wide(f, 1.4f);
    }

    static Thing Temple(Figure f) => new(f, ["ooo", "ooo", "#a#"], 20, 1.1f, 32, 0.28f) { Facade = true };

    /// <summary>Steps, columns and a roof, with the temple's own sign above: leaf, ice, wave, sun, star or shell.</summary>
    public static Thing TempleSign(Traits t)
    {
        var f = new Figure();
        string stone = t.Text("stone", "#EFE8D8"), roof = t.Text("roof", "#5E8FD0"), gem = t.Text("gem", "#7FD6F2");
        // Each step is 0.2 narrower at either end and its front draws back by 0.14: 0.38, 0.24,
        // 0.10. Centre and depth shrink together by 0.07, so the backs stay in line at -0.58. The
        // topmost ends at 0.26, where the columns begin; change the rise and the columns must move
        // too.
        for (var i = 0; i < 3; i++)
        {
            f.Body();
            f.Box(new(0, 0.05f + i * 0.08f, -0.1f - i * 0.07f), new(1.3f - i * 0.2f, 0.05f, 0.48f - i * 0.07f), 0.01f, i % 2 == 0 ? stone : Houses.Mixed(stone, "#6A5A8A", 0.2f));
        }
        f.Body();
        f.Box(new(0, 0.56f, -0.34f), new(0.66f, 0.32f, 0.14f), 0.01f, Houses.Mixed(stone, "#5A5088", 0.45f));
        f.Box(new(0, 0.46f, -0.19f), new(0.13f, 0.24f, 0.02f), 0.01f, "#FFE9A0", Finish.Glow);
        // The columns stand at -0.63, -0.21, 0.21 and 0.63. An even number leaves the middle open,
        // and the inner two just clear the lit door, which is 0.13 wide to either side.
        for (var i = 0; i < 4; i++)
        {
            f.Body();
            f.Drum(new(-0.63f + i * 0.42f, 0.26f, 0.02f), new(-0.63f + i * 0.42f, 0.86f, 0.02f), 0.08f, 0.065f, 0.01f, stone);
        }
        f.Body();
        f.Box(new(0, 0.91f, -0.14f), new(0.82f, 0.06f, 0.3f), 0.01f, stone);
        f.Body();
        f.Wedge(new(0, 0.96f, -0.14f), 0.86f, 0.3f, 0.32f, 0.01f, roof);
        f.Body(0.02f);
        // The sign's centre, above the roof's ridge at about 1.26. The cases below place their
        // shapes from this point, so moving it moves whichever sign is chosen.
        Vector3 at = new(0, 1.52f, -0.1f);
        // "leaf" has no case of its own but falls to the default, and so does a word that is not
        // known here: a misspelt sign shows a leaf and raises no error.
        switch (t.Text("of", "leaf"))
        {
            case "ice":
                for (var i = 0; i < 6; i++)
                {
                    // Six arms, 60 degrees apart. The twig grows on one side of its arm, and as it
                    // turns with the arm, the crystal looks the same after each sixth of a turn.
                    f.At(at, 0, 0, i * 60);
                    f.Stick(new(0, 0, 0), new(0, 0.3f, 0), 0.045f, 0.025f, gem, Finish.Glass);
                    f.Stick(new(0, 0.17f, 0), new(0.1f, 0.25f, 0), 0.025f, 0.015f, gem, Finish.Glass);
                    f.Back();
                }
                break;
            case "wave":
                f.Ring(at, Vector3.UnitZ, 0.2f, 0.07f, gem, Finish.Glass);
                f.Ball(at + new Vector3(-0.02f, -0.24f, 0), new Vector3(0.42f, 0.09f, 0.06f), gem, Finish.Glass);
                break;
            case "sun":
                f.Ball(at, new Vector3(0.17f, 0.17f, 0.06f), gem, Finish.Glow);
                // Eight rays, 45 degrees apart, start at 0.2 while the disc ends at 0.17, so a
                // thin gap parts them. "gem" colours the disc; the rays stay gold.
                for (var i = 0; i < 8; i++)
                {
                    f.At(at, 0, 0, i * 45);
                    f.Stick(new(0, 0.2f, 0), new(0, 0.34f, 0), 0.035f, 0.01f, Gold, Finish.Metal);
                    f.Back();
                }
                break;
            case "star":
                // Five tapering sticks, 72 degrees apart, with the first pointing straight up.
                // Their thick ends of 0.1 overlap in the middle and fill the star's body.
                for (var i = 0; i < 5; i++)
                {
                    f.At(at, 0, 0, i * 72);
                    f.Stick(new(0, 0, 0), new(0, 0.33f, 0), 0.1f, 0.01f, gem, Finish.Glow);
                    f.Back();
                }
                break;
            case "shell":
                // Seven ribs fan out from -72 to 72 degrees around a point 0.18 below the sign's
                // centre. Starting at -3 keeps the upright rib in the middle; -2, 0 and 2 take the
                // gem's colour, and the others are mixed with white.
                for (var i = -3; i <= 3; i++)
                {
                    f.At(at - new Vector3(0, 0.18f, 0), 0, 0, i * 24);
                    f.Stick(new(0, 0.04f, 0), new(0, 0.4f, 0), 0.03f, 0.065f, i % 2 == 0 ? gem : Houses.Mixed(gem, "#FFFFFF", 0.5f));
                    f.Back();
                }
                break;
            default:
                f.Lock(at - new Vector3(0.26f, 0.2f, 0), at + new Vector3(0, 0.36f, 0), at + new Vector3(0.38f, 0.16f, 0), 0.17f, 0.02f, gem, at - new Vector3(0, 0, 1), 0.4f, Finish.Leaf).Leaf();
                break;
        }
        return Temple(f);
    }

    public static Thing GalanthSign(Traits t)
    {
        var f = new Figure();
        Hut(f, -0.95f, 0, 1.05f, "#B8483E", snow: true);
        Hut(f, 0.95f, 0, 1.05f, "#B8483E", snow: true);
        // The soup kitchen: a kettle for giants.
        f.Body(0.04f);
        f.Ball(new(0, 0.42f, -0.55f), new Vector3(0.52f, 0.44f, 0.42f), "#5A5A6E", Finish.Metal);
        f.Body();
        f.Ring(new(0, 0.72f, -0.55f), Vector3.UnitY, 0.43f, 0.06f, "#6E6E84", Finish.Metal);
        f.Body();
        // The soup's disc, 0.4 wide, lies within the rim's ring of 0.43 and at the same height, so
        // the kettle looks full.
        f.Drum(new(0, 0.7f, -0.55f), new(0, 0.75f, -0.55f), 0.4f, 0.4f, 0.01f, "#F2B85A");
        f.Stick(new(0.16f, 0.7f, -0.5f), new(0.46f, 1.26f, -0.56f), 0.045f, 0.04f, Wood);
        f.Body();
        f.Ball(new(0, 0.24f, -0.14f), new Vector3(0.12f, 0.2f, 0.03f), "#FFD06A", Finish.Glow);
        f.Body(0.08f);
        // Four puffs of steam swing between x -0.12 and 0 while they rise from 1.0 to 1.54 and
        // shrink from 0.13 to 0.085.
        for (var i = 0; i < 4; i++) f.Ball(new(-0.12f + i % 2 * 0.12f, 1.0f + i * 0.18f, -0.6f), 0.13f - i * 0.015f, "#FFFFFF");
        return Wide(f);
    }

    public static Thing AnthemisSign(Traits t)
    {
        var f = new Figure();
        Hut(f, -0.98f, 0.02f, 1.0f, "#8A7A5A", snow: true);
        Hut(f, 0.98f, 0.02f, 1.0f, "#8A7A5A", snow: true);
        f.Body();
        f.Drum(new(0, 0, -0.55f), new(0, 0.5f, -0.55f), 0.56f, 0.54f, 0.02f, "#F4ECD8");
        // Thirteen petals around the house, each led through three points: from near the middle at
        // 0.72, up to 0.86, and down to a tip at 0.54, still above the wall's top of 0.5. The
        // reach in z is a little shorter than in x.
        for (var i = 0; i < 13; i++)
        {
            var a = i * MathF.Tau / 13;
            f.Body();
            f.Lock(new(MathF.Cos(a) * 0.1f, 0.72f, -0.55f + MathF.Sin(a) * 0.1f), new(MathF.Cos(a) * 0.45f, 0.86f, -0.55f + MathF.Sin(a) * 0.42f),
                new(MathF.Cos(a) * 0.74f, 0.54f, -0.55f + MathF.Sin(a) * 0.66f), 0.13f, 0.05f, "#FFFFFF", new(0, 0, -0.55f), 0.4f, Finish.Cloth);
        }
        f.Body();
        // The flower's heart has a radius of 0.25 and so covers the petals' roots, which start 0.1
        // from the middle.
        f.Ball(new(0, 0.74f, -0.55f), new Vector3(0.25f, 0.22f, 0.25f), "#F2C83E").Rough(0.015f, 22);
        f.Body();
        f.Ball(new(0, 0.2f, 0), new Vector3(0.12f, 0.18f, 0.03f), Dark);
        return Wide(f);
    }

    public static Thing SalixSign(Traits t)
    {
        var f = new Figure { Join = 0.1f };
        f.Stick(new(0, 0, -0.5f), new(0.05f, 0.8f, -0.5f), 0.16f, 0.12f, "#7A7080");
        f.Body(0.1f);
        f.Ball(new(0, 1.25f, -0.55f), new Vector3(0.62f, 0.36f, 0.44f), "#B8D0D4", Finish.Leaf);
        // Eighteen strands, 20 degrees apart, start inside the crown, swing out to 1.1 and hang
        // back in to 0.95. Their ends take the heights 0.3, 0.43 and 0.56 in turn, so the curtain
        // has no straight hem.
        for (var i = 0; i < 18; i++)
        {
            var a = i * MathF.Tau / 18;
            Vector3 way = new(MathF.Cos(a), 0, MathF.Sin(a) * 0.7f);
            f.Body(0.01f);
            f.Lock(way * 0.35f + new Vector3(0, 1.4f, -0.5f), way * 1.1f + new Vector3(0, 1.3f, -0.5f),
                way * 0.95f + new Vector3(0, 0.3f + i % 3 * 0.13f, -0.5f), 0.09f, 0.025f, i % 2 == 0 ? "#C8DCE0" : "#9FBCC4", new(0, 0.8f, -0.5f),
                0.5f, Finish.Leaf);
        }
        // Houses that hang in the tree, given by x and height. They sit at z 0.05, before the
        // trunk at -0.5, and the window lies a hair before the wall's face at 0.14.
        foreach (var (x, y) in ((float, float)[])[(-0.42f, 0.62f), (0.4f, 0.56f), (0.02f, 0.86f)])
        {
            f.Body();
            f.Box(new(x, y, 0.05f), new(0.12f, 0.11f, 0.09f), 0.03f, "#8A6A5A");
            f.Box(new(x, y, 0.145f), new(0.06f, 0.06f, 0.01f), 0.01f, "#FFE07A", Finish.Glow);
            f.Drum(new(x, y + 0.1f, 0.05f), new(x, y + 0.26f, 0.05f), 0.17f, 0.02f, 0.01f, "#F6FAFF");
        }
        return Wide(f, 1.1f);
    }

    /// <summary>A sunflower of stone: the arena.</summary>
    public static Thing HelianthSign(Traits t)
    {
        var f = new Figure();
        for (var i = 0; i < 16; i++)
        {
            var a = i * MathF.Tau / 16;
            f.Body();
            f.Lock(new(MathF.Cos(a) * 0.5f, 0.5f, -0.5f + MathF.Sin(a) * 0.36f), new(MathF.Cos(a) * 0.9f, 0.78f, -0.5f + MathF.Sin(a) * 0.62f),
                new(MathF.Cos(a) * 1.16f, 0.62f, -0.5f + MathF.Sin(a) * 0.8f), 0.15f, 0.03f, i % 2 == 0 ? "#F7C93E" : "#F2B02E", new(0, 0, -0.5f),
                0.4f, Finish.Cloth);
        }
        f.Body();
        f.Drum(new(0, 0, -0.5f), new(0, 0.62f, -0.5f), 0.68f, 0.66f, 0.03f, "#FBF3DC").Squash(1, 1, 0.78f);
        // The inner drum is cut out of the outer one and leaves a ring of seats. No Body may come
        // between the two, as the cut belongs to the group of the wall it hollows. It goes up to
        // 1.0, well past the wall's top of 0.62, so that the bowl is open above.
        f.Drum(new(0, 0.3f, -0.5f), new(0, 1.0f, -0.5f), 0.46f, 0.5f, 0.01f, "#D9A85A").Cut().Squash(1, 1, 0.72f);
        f.Body();
        // The sand reaches from 0.28 to 0.34 and covers the floor of the cut at 0.3. It is 0.01
        // wider than the cut, which closes the seam, and shares its squash of 0.72; change one and
        // the other must follow.
        f.Drum(new(0, 0.28f, -0.5f), new(0, 0.34f, -0.5f), 0.47f, 0.47f, 0.01f, "#E8C98A").Squash(1, 1, 0.72f);
        // Five gates follow the round wall: i * i draws them back from z 0.04 in the middle to
        // 0.01 and then -0.08 at the sides. The middle one is dark, as the way in.
        for (var i = -2; i <= 2; i++)
        {
            f.Body();
            f.Ball(new(i * 0.24f, 0.24f, 0.04f - i * i * 0.03f), new Vector3(0.07f, 0.15f, 0.03f), i == 0 ? Dark : "#3F6FC0");
        }
        Tower(f, -1.15f, 0.05f, 0.45f, 0.13f, "#FFFDF4", "#3F6FC0");
        Tower(f, 1.15f, 0.05f, 0.45f, 0.13f, "#FFFDF4", "#3F6FC0");
        return Wide(f, 1.35f);
    }

    /// <summary>
    /// Draws a lighthouse 1.96 high with its foot at x and z, leaning by degrees about that foot.
    /// At and Back enclose all of it, so the caller's own place is left as it was.
    /// </summary>
    static void Lighthouse(Figure f, float x, float z, float lean, string stripe)
    {
        f.At(new(x, 0, z), 0, 0, lean);
        for (var i = 0; i < 5; i++)
        {
            f.Body();
            // Each ring starts with the radius at which the one below ended: 0.22 to 0.20, then
            // 0.20 to 0.18, up to 0.12. The wall thus tapers without a ledge, and the stripe's
            // colour falls on the second and fourth rings.
            f.Drum(new(0, i * 0.3f, 0), new(0, (i + 1) * 0.3f, 0), 0.22f - i * 0.02f, 0.2f - i * 0.02f, 0.005f, i % 2 == 0 ? "#FFFDF6" : stripe);
        }
        f.Body();
        f.Drum(new(0, 1.5f, 0), new(0, 1.55f, 0), 0.19f, 0.19f, 0.01f, Dark);
        f.Body();
        f.Drum(new(0, 1.55f, 0), new(0, 1.76f, 0), 0.1f, 0.1f, 0.01f, "#A8C4D4", Finish.Glass); // whether its lamp burns is told in the town, and changes
        f.Body();
        f.Drum(new(0, 1.76f, 0), new(0, 1.96f, 0), 0.16f, 0.01f, 0.01f, stripe);
        f.Back();
    }

    public static Thing GeminiSign(Traits t)
    {
        var f = new Figure();
        // The left half wears one colour and the right half the other, with places and leans
        // mirrored. A change to one side needs its twin on the other.
        Lighthouse(f, -0.72f, -0.55f, -9, "#F28A78");
        Lighthouse(f, 0.72f, -0.55f, 9, "#3FA8A0");
        Hut(f, -1.02f, 0.08f, 0.85f, "#F28A78", "#FFFFFF");
        Hut(f, -0.46f, 0.02f, 0.8f, "#F28A78", "#FFFFFF");
        Hut(f, 0.46f, 0.02f, 0.8f, "#3FA8A0", "#FFFFFF");
        Hut(f, 1.02f, 0.08f, 0.85f, "#3FA8A0", "#FFFFFF");
        return Wide(f, 1.4f, 2);
    }

    /// <summary>Two lighthouses on one rock.</summary>
    public static Thing TwinLights(Traits t)
    {
        var f = new Figure { Join = 0.08f };
        // The rock is five balls from x -0.68 to 0.68, centred just under the ground so that low
        // humps show. Every second one is taller and nearer, which keeps the row from looking laid
        // by hand.
        for (var i = 0; i < 5; i++) f.Ball(new(-0.68f + i * 0.34f, -0.04f, -0.12f + i % 2 * 0.12f), new Vector3(0.24f, 0.13f + i % 2 * 0.03f, 0.2f), "#B8A898").Rough(0.04f, 6);
        Lighthouse(f, -0.5f, -0.15f, 0, "#E86A5A");
        Lighthouse(f, 0.52f, -0.15f, 0, "#5A7A9A");
        return new Thing(f, ["ooo", "ooo", "#A#"], 22, 1.2f, 30, 0.28f) { Facade = true };
    }

    public static Thing LiliumSign(Traits t)
    {
        var f = new Figure();
        for (var i = 0; i < 9; i++)
        {
            // The half step spreads nine petals evenly over a half circle: 10, 30, up to 170
            // degrees. The fifth stands straight up with its tip at 1.34, while the outermost tips
            // end near 0.75.
            var a = MathF.PI * (i + 0.5f) / 9;
            f.Body();
            f.Lock(new(MathF.Cos(a) * 0.2f, 0.1f, -0.4f), new(MathF.Cos(a) * 0.85f, 0.75f, -0.55f - MathF.Sin(a) * 0.2f),
                new(MathF.Cos(a) * 1.22f, 0.62f + MathF.Sin(a) * 0.72f, -0.5f), 0.24f, 0.02f, i % 2 == 0 ? "#FFFBF0" : "#EFE6F4", new(0, 0.4f, -2),
                0.35f, Finish.Cloth);
        }
        // The distance from the middle sets height and depth: 1.0, 0.8 and 0.6 high, and each pair
        // 0.07 nearer than the last, so the low towers stand before the tall one. The middle roof
        // alone is gold.
        for (var i = -2; i <= 2; i++) Tower(f, i * 0.24f, -0.2f + MathF.Abs(i) * 0.07f, 1.0f - MathF.Abs(i) * 0.2f, 0.085f, "#FFFDF6", i == 0 ? Gold : "#4A4658");
        f.Body();
        f.Box(new(0, 0.12f, 0.02f), new(0.68f, 0.14f, 0.14f), 0.02f, "#FFFDF6");
        f.Ball(new(0, 0.1f, 0.17f), new Vector3(0.11f, 0.15f, 0.015f), Dark);
        return Wide(f, 1.2f);
    }

    public static Thing PhysalisSign(Traits t)
    {
        var f = new Figure();
        string[] walls = ["#E0A57E", "#9FBE9A", "#D8C08A", "#C98F8A"];
        // The third number picks the wall's colour and, by being odd or even, the roof's. It must
        // stay from 0 to 3, or reading "walls" fails.
        foreach (var (x, z, i) in ((float, float, int)[])[(-1.08f, 0, 0), (-0.6f, -0.1f, 1), (0.6f, -0.1f, 2), (1.08f, 0, 3)])
        {
            f.Body();
            f.Box(new(x, 0.36f, z), new(0.22f, 0.36f, 0.18f), 0.01f, walls[i]);
            f.Body();
            f.Wedge(new(x, 0.7f, z), 0.26f, 0.32f, 0.22f, 0.01f, i % 2 == 0 ? "#7A5A9A" : "#5A4A8A");
            for (var k = 0; k < 4; k++)
            {
                f.Body();
                // k % 2 gives the column and k / 2, divided as whole numbers, the row. The window
                // for k = 3 is thus right of the middle and at 0.26 + 0.26 = 0.52.
                f.Box(new(x - 0.09f + k % 2 * 0.18f, 0.26f + k / 2 * 0.26f, z + 0.185f), new(0.05f, 0.07f, 0.008f), 0.005f, "#FFD873", Finish.Glow);
            }
        }
        f.Body();
        f.Box(new(0, 0.5f, -0.3f), new(0.22f, 0.5f, 0.2f), 0.01f, "#E8D6D0");
        f.Ball(new(0, 0.78f, -0.09f), new Vector3(0.14f, 0.14f, 0.02f), "#FFF0B0", Finish.Glow);
        // The husk of a lantern fruit is its roof.
        f.Body(0.02f);
        f.Ball(new(0, 1.22f, -0.3f), new Vector3(0.32f, 0.32f, 0.3f), "#F28A3C");
        f.Stick(new(0, 1.42f, -0.3f), new(0, 1.72f, -0.3f), 0.13f, 0.01f, "#F28A3C");
        f.Body();
        // Five glowing veins start side by side at the husk's hem, bulge forward and meet in one
        // point at 1.66, near its tip.
        for (var i = -2; i <= 2; i++) f.Lock(new(i * 0.1f, 0.96f, -0.06f), new(i * 0.17f, 1.22f, 0.03f), new(0, 1.66f, -0.28f), 0.018f, 0.012f, "#FFC66A", new(0, 1.2f, -1), 1, Finish.Glow);
        return Wide(f, 1.4f);
    }

    public static Thing IpomeaSign(Traits t)
    {
        var f = new Figure();
        // "s" scales a house but not its place. The roof's tip is moved 0.05 to the right whatever
        // the size, so each hat sits a little askew.
        foreach (var (x, z, s) in ((float, float, float)[])[(-0.92f, 0.02f, 1), (0.94f, 0.02f, 1.05f), (0.36f, -0.5f, 0.9f)])
        {
            f.Body();
            f.Drum(new(x, 0, z), new(x, 0.34f * s, z), 0.27f * s, 0.25f * s, 0.02f, "#D8D2E8");
            f.Body();
            f.Drum(new(x, 0.28f * s, z), new(x + 0.05f, 0.8f * s, z), 0.4f * s, 0.03f, 0.04f, "#5C6BB0");
            f.Body();
            f.Ball(new(x, 0.15f, z + 0.26f * s), new Vector3(0.08f, 0.13f, 0.02f), "#A8C8FF", Finish.Glow);
        }
        f.Body(0.02f);
        Vector3 from = new(-0.25f, 0, -0.4f);
        // The vine is a chain: a piece starts at "from", and "from" then takes its end, without
        // which the pieces would all spring from the root. Twelve rises of 0.145 bring it to 1.74,
        // and the sine sways it by up to 0.2 to either side.
        for (var i = 0; i < 12; i++)
        {
            Vector3 to = new(-0.25f + MathF.Sin(i * 0.85f) * 0.2f, (i + 1) * 0.145f, -0.4f);
            f.Stick(from, to, 0.06f, 0.055f, "#4E8F5C");
            f.Ball(to + new Vector3(i % 2 == 0 ? 0.14f : -0.14f, 0, 0.04f), new Vector3(0.12f, 0.08f, 0.05f), "#6FB06A", Finish.Leaf);
            from = to;
        }
        foreach (var (x, y) in ((float, float)[])[(-0.5f, 0.72f), (0.02f, 1.1f), (-0.42f, 1.5f), (-0.1f, 1.78f)])
        {
            f.Body();
            // A trumpet that opens toward the viewer, from 0.04 at the back to 0.18 in front, with
            // the light set in its mouth. The highest stands at 1.78, hence the further key row
            // asked for below.
            f.Drum(new(x, y, -0.25f), new(x, y + 0.02f, -0.1f), 0.04f, 0.18f, 0.01f, "#FFFFFF");
            f.Ball(new(x, y + 0.02f, -0.09f), new Vector3(0.06f, 0.06f, 0.02f), "#FFF0A0", Finish.Glow);
        }
        return Wide(f, 1.35f, 2);
    }

    /// <summary>The tree that holds the worlds: its crown is seen from towns away.</summary>
    public static Thing GreatTree(Traits t)
    {
        var f = new Figure { Join = 0.3f };
        const string bark = "#8A6244";
        f.Drum(new(0, 0, 0), new(0, 3.2f, -0.2f), 0.95f, 0.62f, 0.1f, bark).Rough(0.07f, 4);
        // Nine roots, 40 degrees apart, end at y -0.03, so their thin tips vanish in the ground.
        for (var i = 0; i < 9; i++)
        {
            var a = i * MathF.Tau / 9 + 0.2f;
            f.Stick(new(MathF.Cos(a) * 0.5f, 0.7f, MathF.Sin(a) * 0.3f), new(MathF.Cos(a) * 1.75f, -0.03f, MathF.Sin(a) * 0.62f), 0.34f, 0.07f, i % 2 == 0 ? bark : "#7A5238");
        }
        foreach (var (x, y) in ((float, float)[])[(-2.2f, 4.1f), (2.2f, 4.2f), (-1.1f, 4.7f), (1.2f, 4.8f)]) f.Stick(new(0, 2.7f, -0.2f), new(x, y, -0.2f), 0.36f, 0.16f, bark);
        // Any "bare" other than 0 strips the tree: BareBoughs takes the place of the leaf balls,
        // whose loop then does not run at all. Trunk, roots, lights and door stay.
        var isBare = t.Number("bare", 0) != 0;
        if (isBare) BareBoughs(f, bark);
        string[] green = ["#4FA04A", "#62B755", "#7CC85C", "#A6DC6E"];
        for (var i = 0; i < 46 && !isBare; i++)
        {
            // The noise is fed with i and a salt, so each ball gets three separate values for
            // size, height and depth. Another salt or another count would reshape the crown.
            float u = GroundNoise.Unit(GroundNoise.Mix((uint)i, 301)), v = GroundNoise.Unit(GroundNoise.Mix((uint)i, 302)), w = GroundNoise.Unit(GroundNoise.Mix((uint)i, 303));
            // The golden angle, about 137.5 degrees, with the square root below spreads the balls
            // evenly over a disc. r runs from about 0.10 to 0.99; without the root they would
            // crowd in the middle.
            var a = i * 2.39996f;
            var r = MathF.Sqrt((i + 0.5f) / 46);
            var y = 4.5f + MathF.Sin(a) * r * 1.35f + 0.25f * (v - 0.5f);
            // A new group begins at every fifth ball, ten in all, so the crown falls into clumps.
            if (i % 5 == 0) f.Body(0.22f);
            var size = 0.62f + 0.32f * u - r * 0.14f;
            // Balls near the middle come forward by up to 0.9, which rounds the crown. The shade
            // grows lighter with height: y 4.5 and w 0.5 give 1.95 + 0.4 = 2.35, cut to 2. The
            // clamp is needed, since the lowest and highest balls can fall outside the four
            // greens.
            f.Ball(new(MathF.Cos(a) * r * 3.35f, y, -0.3f + (1 - r) * 0.9f + w * 0.3f), new Vector3(size, size * 0.8f, size * 0.8f),
                green[Math.Clamp((int)((y - 3.2f) * 1.5f + w * 0.8f), 0, 3)], Finish.Leaf).Rough(0.06f, 5);
        }
        f.Body();
        for (var i = 0; i < 40; i++)
        {
            // Candidates fall in a box of 3.1 by 1.2 to either side, and the ellipse tested next
            // has nearly the same half axes. A light at 3 and 1 gives 0.94 + 0.69, more than 1,
            // and is dropped, so fewer than 40 may remain.
            var (x, y) = ((GroundNoise.Unit(GroundNoise.Mix((uint)i, 311)) - 0.5f) * 6.2f, (GroundNoise.Unit(GroundNoise.Mix((uint)i, 312)) - 0.5f) * 2.4f);
            // The corners lie outside the crown.
            if (x * x / 9.6f + y * y / 1.44f < 1) f.Ball(new(x, 4.5f + y, 1.15f), 0.055f, "#FFF3B0", Finish.Glow);
        }
        // A door with a lamp behind it.
        foreach (var (size, z, color, finish) in ((float, float, string, Finish)[])[(0.3f, 0.9f, "#5A3C2C", Finish.Skin), (0.19f, 0.98f, "#FFD27A", Finish.Glow)])
        {
            // The dark pass comes first as the frame, and the glowing one, narrower and 0.08
            // nearer, leaves a border of 0.11 around the light. The ball at the box's top edge
            // rounds the door.
            f.Body(0.02f).Box(new(0, 0.3f, z), new(size, 0.3f, 0.04f), 0.03f, color, finish);
            f.Ball(new(0, 0.6f, z), new Vector3(size, size * 1.1f, 0.05f), color, finish);
        }
        return new Thing(f, ["_ooooooo_", "ooooooooo", "ooooooooo", "ooooooooo", "_ooooooo_", "___ooo___", "__#####__", "__##a##__"], 26, 2.1f, 18, 0.4f);
    }

    /// <summary>What is left of its crown while the leaves fall: boughs with their twigs, and here and there a golden leaf that still holds on.</summary>
    static void BareBoughs(Figure f, string bark)
    {
        string[] gold = ["#E9C458", "#F6DC84", "#D9A640", "#C8B24E"];
        for (var bough = 0; bough < 9; bough++)
        {
            // Gives a value that belongs to this bough and the salt. The twigs use 330 to 334,
            // clear of 321 and 322, so a twig's rise is not tied to its bough's shape.
            float chance(int salt) => GroundNoise.Unit(GroundNoise.Mix((uint)bough, (uint)salt));
            // "side" runs from -1 to 1 over the nine boughs, and the 4f keeps the fractions. As it
            // is squared for the tip's height, the middle boughs reach highest, about 5.35, and
            // the outer ones bend down to about 4.25, before noise.
            var (side, z) = ((bough - 4) / 4f, -0.35f + chance(321) * 0.5f);
            Vector3 from = new(side * 1.2f, 3.5f + 0.5f * (1 - MathF.Abs(side)), -0.2f), tip = new(side * 2.9f, 5.35f - 1.1f * side * side + 0.3f * chance(322), z);
            f.Body(0.05f);
            f.Stick(new(0, 2.9f, -0.2f), from, 0.26f, 0.16f, bark);
            f.Stick(from, tip, 0.15f, 0.04f, bough % 2 == 0 ? bark : "#7A5238");
            for (var twig = 0; twig < 5; twig++)
            {
                // Twigs sprout at 0.3, 0.45, 0.6, 0.75 and 0.9 of the way along the bough, on
                // alternate sides.
                var at = Vector3.Lerp(from, tip, 0.3f + 0.15f * twig);
                var end = at + new Vector3((twig % 2 == 0 ? 0.42f : -0.34f) + side * 0.2f, 0.3f + 0.16f * chance(330 + twig), 0.1f);
                f.Stick(at, end, 0.06f, 0.025f, "#7A5238");
                // One twig in three keeps its leaves: bough 0 has them on twigs 0 and 3, bough 1
                // on twig 2 alone.
                if ((bough + twig) % 3 != 0) continue;
                for (var leaf = 0; leaf < 5; leaf++)
                {
                    var a = leaf * 2.4f + bough;
                    f.Body();
                    f.Ball(end + new Vector3(MathF.Cos(a) * 0.13f, MathF.Sin(a) * 0.09f - 0.03f, 0.02f * leaf), new Vector3(0.095f, 0.05f, 0.05f), gold[(bough + leaf) % gold.Length], Finish.Leaf);
                }
                // The leaves opened groups of their own, so a fresh one is begun for the wood of
                // the next twig.
                f.Body(0.05f);
            }
        }
    }

    /// <summary>A river that fell from three mountains and stayed in the air.</summary>
    public static Thing FrozenFall(Traits t)
    {
        var f = new Figure { Join = 0.06f };
        const string rock = "#7F8CA8";
        for (var i = 0; i < 9; i++)
        {
            var x = -2.0f + i * 0.5f;
            // The three middle pillars are held at 3.0, just under the water's start at 3.05; by
            // the formula they would rise to 3.38 and 3.5 and stand above it. Beside them the
            // heights fall outward: 2.86, 2.74, 2.22.
            var high = i is > 2 and < 6 ? 3.0f : 3.5f - MathF.Abs(i - 4) * 0.32f + i % 2 * 0.2f;
            f.Body(0.05f);
            f.Drum(new(x, 0, -0.5f), new(x * 0.96f, high, -0.6f), 0.48f, 0.3f, 0.05f, i % 2 == 0 ? rock : "#93A0BA").Rough(0.06f, 3);
            f.Ball(new(x * 0.96f, high + 0.02f, -0.6f), new Vector3(0.42f, 0.16f, 0.4f), "#F6FAFF").Rough(0.03f, 6);
        }
        string[] ice = ["#BFE8F7", "#9AD6F0", "#E4F7FF", "#7FC4E8"];
        for (var i = 0; i < 17; i++)
        {
            var x = -0.8f + i * 0.1f;
            f.Body(0.02f);
            // The fall widens as it drops: the outer strands lie at 0.68 above, 0.8 at the bend
            // and 1.0 below. The lower piece starts 0.02 above the upper one's end, so no gap
            // opens there.
            f.Stick(new(x * 0.85f, 3.05f, -0.22f), new(x, 1.6f, 0.02f), 0.1f, 0.09f, ice[i % 4], Finish.Glass);
            // i * 7 % 5 runs 0, 2, 4, 1, 3, which ends the strands at 0.2, 0.44, 0.68, 0.32 and
            // 0.56 in turn and leaves a ragged edge.
            f.Stick(new(x, 1.62f, 0.02f), new(x * 1.25f, 0.2f + i * 7 % 5 * 0.12f, 0.2f), 0.11f, 0.03f, ice[(i + 1) % 4], Finish.Glass);
        }
        f.Body(0.08f);
        for (var i = 0; i < 9; i++) f.Ball(new(-1.3f + i * 0.32f, 0.04f, 0.3f + i % 2 * 0.12f), new Vector3(0.26f, 0.12f + i % 3 * 0.05f, 0.16f), i % 2 == 0 ? "#E4F7FF" : "#F6FAFF");
        return new Thing(f, ["ooooo", "ooooo", "ooooo", "#####", "##A##"], 30, 2.2f, 26, 0.3f) { Facade = true };
    }

    /// <summary>A tall lamp for a long road; a light can be hung before a dark one.</summary>
    public static Thing RoadLantern(Traits t)
    {
        var f = new Figure();
        // Lit unless "lit" is 0. The choice must reach the colours, the finishes, the upper key
        // cell and the pool of light alike, or a dark lamp would still shine on the road.
        var lit = t.Number("lit", 1) != 0;
        f.Drum(new(0, 0, 0), new(0, 0.1f, 0), 0.12f, 0.07f, 0.02f, "#4A3A58");
        f.Stick(new(0, 0.08f, 0), new(0, 0.82f, 0), 0.035f, 0.028f, "#4A3A58", Finish.Metal);
        f.Body();
        f.Ball(new(0, 0.98f, 0), new Vector3(0.16f, 0.2f, 0.16f), lit ? "#FFA03E" : "#5E4E70", lit ? Finish.Glow : Finish.Glass);
        // The inner flame is smaller but set forward, to z 0.18, so it shows before the outer
        // ball, which ends at 0.16.
        f.Ball(new(0, 0.95f, 0.1f), new Vector3(0.08f, 0.12f, 0.08f), lit ? "#FFE9A8" : "#75648A", lit ? Finish.Glow : Finish.Glass);
        f.Body();
        f.Drum(new(0, 1.14f, 0), new(0, 1.24f, 0), 0.11f, 0.02f, 0.01f, "#4A3A58");
        return new Thing(f, [lit ? "_o_" : "_._", ".A.", "..."], 22, 0.2f, 30, 0.12f) { Pools = lit ? [(0, 0.05f, 1.2f, "#FFB04A")] : [] };
    }

    /// <summary>A wheel that sticks out of the ground, and gears that nobody has oiled.</summary>
    public static Thing WheelSign(Traits t)
    {
        var f = new Figure();
        const string brass = "#C99A4E";
        // The ring's centre is at 0.55 and its radius 0.72, so its lowest part is under the
        // ground. Its axis leans 0.1 in x for 1 in z, close to the 6 degrees by which the teeth
        // are turned below; change both together.
        f.Ring(new(0.1f, 0.55f, -0.3f), new(0.1f, 0, 1), 0.72f, 0.12f, brass, Finish.Metal);
        for (var i = 0; i < 12; i++)
        {
            f.At(new(0.1f, 0.55f, -0.3f), 0, 6, i * 30);
            f.Box(new(0, 0.86f, 0), new(0.08f, 0.09f, 0.09f), 0.01f, brass, Finish.Metal);
            // Every third tooth has a spoke, which makes four, at right angles.
            if (i % 3 == 0) f.Stick(new(0, 0, 0), new(0, 0.7f, 0), 0.05f, 0.05f, "#8A6A3E", Finish.Metal);
            f.Back();
        }
        f.Body();
        f.Box(new(0, 0.22f, 0.05f), new(1.25f, 0.24f, 0.14f), 0.02f, "#7A6A62").Rough(0.02f, 8);
        f.Body();
        f.Ball(new(0, 0.18f, 0.2f), new Vector3(0.17f, 0.24f, 0.03f), "#241A26");
        return new Thing(f, ["ooo", "ooo", "#a#"], 20, 1.1f, 30, 0.26f) { Facade = true };
    }

    /// <summary>Statues without faces around broken steps.</summary>
    public static Thing RuinSign(Traits t)
    {
        var f = new Figure();
        const string stone = "#B9B79C", moss = "#7FA05A";
        f.Box(new(0, 0.07f, -0.1f), new(1.28f, 0.07f, 0.42f), 0.02f, stone).Rough(0.02f, 7);
        foreach (var (x, h) in ((float, float)[])[(-1.1f, 0.9f), (-0.62f, 0.55f), (0.62f, 0.8f), (1.1f, 0.4f)])
        {
            f.Body();
            f.Drum(new(x, 0.1f, -0.1f), new(x, h, -0.1f), 0.11f, 0.1f, 0.02f, stone).Rough(0.02f, 9);
            // Statues above 0.7 keep their heads, here those of 0.9 and 0.8; the shorter ones are
            // stumps.
            if (h > 0.7f) f.Ball(new(x, h + 0.13f, -0.1f), new Vector3(0.12f, 0.15f, 0.12f), stone);
            f.Ball(new(x, h, -0.1f), new Vector3(0.13f, 0.05f, 0.13f), moss).Stain();
        }
        f.Body();
        f.Box(new(0, 0.48f, -0.3f), new(0.34f, 0.46f, 0.12f), 0.03f, stone).Rough(0.02f, 6);
        f.Body();
        f.Ball(new(0, 0.34f, -0.17f), new Vector3(0.19f, 0.32f, 0.04f), "#1E1A22");
        return new Thing(f, ["ooo", "#a#"], 20, 1.1f, 32, 0.26f) { Facade = true };
    }
}
