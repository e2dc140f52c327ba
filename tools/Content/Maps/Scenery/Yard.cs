/*
 * Builds the props of villages and roads, from fences and lamps to a windmill. Each public method
 * draws a new Figure around the origin, with the front towards larger z, and returns it in a Thing
 * with its footprint and, for some, Joins, Pools, ShiftX or Facade. Traits choose colours and
 * variants by name, and a missing one takes the default given beside it. Stall is the one builder
 * split up: it passes its figure to Fish, Bucket and Wreath, which add their shapes to it. The
 * constants are the sole thing the builders share, so they can be called in any order.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What stands about in villages and along roads.</summary>
static class Yard
{
    const string Wood = "#A06B40", DarkWood = "#7A4E30", Stone = "#B4ABA0", DarkStone = "#8E867E", Iron = "#565664", Gold = "#F2C45A";

    /// <summary>One cell of fence that joins its neighbours; along=side runs up and down, and corner=nw, ne, sw or se turns from one to the other.</summary>
    public static Thing Fence(Traits t)
    {
        // "along" is looked at first, so a fence with along=side ignores any "corner". The darker
        // rail colour is mixed from the post colour, so one "wood" trait changes both.
        var f = new Figure();
        string wood = t.Text("wood", "#C79A66"), dark = Houses.Mixed(wood, "#5A3044", 0.25f);
        if (t.Text("along", "") == "side")
        {
            for (var i = 0; i < 2; i++)
            {
                f.Body();
                f.Box(new(0, 0.26f, -0.28f - i * 0.94f), new(0.055f, 0.27f, 0.05f), 0.03f, wood);
            }
            f.Body();
            // The rails reach from z = -2.0 to 0.8, well past the two posts at -0.28 and -1.22, so
            // that pieces placed one below another run together.
            foreach (var y in (float[])[0.18f, 0.38f]) f.Box(new(0, y, -0.6f), new(0.03f, 0.035f, 1.4f), 0.015f, dark);
            return new Thing(f, ["A"], 2) { Joins = (0, 1) };
        }
        // The pattern matches a text of exactly two characters, first n or s and then w or e.
        // Anything else, the empty default included, falls through to the straight piece.
        if (t.Text("corner", "") is [var end, var side])
        {
            // The rails run away from the named corner. "nw" gives right = 1 and down = 1, so they
            // cover x from 0 to 0.8 and z from 0 to 1.4; "se" turns both signs. Letters other than
            // 'w' and 'n' count as -1.
            float right = side == 'w' ? 1 : -1, down = end == 'n' ? 1 : -1;
            foreach (var y in (float[])[0.18f, 0.38f])
            {
                f.Box(new(right * 0.4f, y, 0), new(0.4f, 0.04f, 0.025f), 0.015f, dark);
                f.Box(new(0, y, down * 0.7f), new(0.03f, 0.035f, 0.7f), 0.015f, dark);
            }
            foreach (var x in (float[])[0, right * 0.25f])
            {
                f.Body();
                f.Box(new(x, 0.27f, 0.03f), new(0.06f, 0.28f, 0.04f), 0.035f, wood);
            }
            // Joins names the directions in which the rails go on: (1, 1) here for both, (0, 1)
            // for the piece that runs up and down, (1, 0) for the straight one. Change it together
            // with the rails.
            return new Thing(f, ["A"], 16) { Joins = (1, 1) };
        }
        // At 0.56 to either side the rails are a little longer than half a cell, so neighbours
        // overlap. Posts at -0.25 and 0.25 keep an even step of 0.5 from cell to cell.
        foreach (var y in (float[])[0.18f, 0.38f]) f.Box(new(0, y, 0), new(0.56f, 0.04f, 0.025f), 0.015f, dark);
        foreach (var x in (float[])[-0.25f, 0.25f])
        {
            f.Body();
            f.Box(new(x, 0.27f, 0.03f), new(0.06f, 0.28f, 0.04f), 0.035f, wood);
        }
        return new Thing(f, ["A"], 16) { Joins = (1, 0) };
    }

    public static Thing Well(Traits t)
    {
        var (f, roof) = (new Figure(), t.Text("roof", "#DE5F45"));
        f.Drum(new(0, 0, 0), new(0, 0.42f, 0), 0.52f, 0.50f, 0.05f, Stone).Rough(0.02f, 9);
        // The hole goes from 0.2 up to 0.6, past the rim at 0.42, so the well is open above. The
        // water added next has a radius of 0.38 against the hole's 0.37, which hides its edge in
        // the stone.
        f.Drum(new(0, 0.2f, 0), new(0, 0.6f, 0), 0.37f, 0.37f, 0.01f, DarkStone).Cut();
        f.Body();
        f.Drum(new(0, 0.2f, 0), new(0, 0.26f, 0), 0.38f, 0.38f, 0.01f, "#4C9CC8", Finish.Glass);
        foreach (var x in (float[])[-0.47f, 0.47f])
        {
            f.Body();
            f.Box(new(x, 0.8f, 0), new(0.05f, 0.55f, 0.05f), 0.02f, DarkWood);
        }
        f.Body();
        f.Stick(new(-0.5f, 0.98f, 0), new(0.5f, 0.98f, 0), 0.045f, 0.045f, Wood);
        f.Body();
        f.Drum(new(0.05f, 0.66f, 0), new(0.05f, 0.86f, 0), 0.09f, 0.12f, 0.02f, Wood);
        f.Body();
        // The quarter turn lays the ridge along x, from post to post, the way the planks below
        // run.
        f.At(new(0, 0, 0), 0, 90);
        f.Wedge(new(0, 1.3f, 0), 0.42f, 0.36f, 0.66f, 0.02f, roof);
        f.Back();
        // Its planks lie on each other.
        for (var i = 0; i < 4; i++)
        {
            // Dividing by 3.6 spaces the four planks down the front slope and stops short of its
            // edge: down is 0, 0.28, 0.56 and 0.83, so the last lies at y = 1.38 and z = 0.35. Odd
            // planks are darker, which keeps them apart to the eye.
            var down = i / 3.6f;
            f.Body();
            f.Stick(new(-0.68f, 1.68f - 0.36f * down, 0.42f * down), new(0.68f, 1.68f - 0.36f * down, 0.42f * down), 0.075f, 0.075f, i % 2 == 0 ? roof : Houses.Mixed(roof, "#3A1410", 0.15f));
        }
        // The figure is drawn around x = 0 but covers two cells, so it is shifted by half a cell
        // to stand in the middle of them.
        return new Thing(f, ["oo", "A#"], 22, 0.6f, 32, 0.3f) { ShiftX = 0.5f };
    }

    public static Thing Lamp(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.12f, 0), 0.13f, 0.09f, 0.02f, Iron, Finish.Metal);
        f.Stick(new(0, 0.1f, 0), new(0, 1.18f, 0), 0.04f, 0.034f, Iron, Finish.Metal);
        f.Body();
        f.Drum(new(0, 1.2f, 0), new(0, 1.46f, 0), 0.10f, 0.14f, 0.02f, t.Text("light", "#FFE58A"), Finish.Glow);
        f.Body();
        f.Drum(new(0, 1.46f, 0), new(0, 1.62f, 0), 0.19f, 0.02f, 0.01f, Iron, Finish.Metal);
        // The ring covers the small gap between the top of the post at 1.18 and the foot of the
        // light at 1.2.
        f.Ring(new(0, 1.2f, 0), Vector3.UnitY, 0.11f, 0.02f, Iron, Finish.Metal);
        // "pool" lights the ground around it.
        return t.Text("pool", "") is { Length: > 0 } pool
            ? new Thing(f, ["_o_", ".A.", "..."], 18, 0.24f, 32, 0.14f) { Pools = [(0, 0.1f, 1.25f, pool)] }
            : new Thing(f, ["o", "A"], 16, 0.24f, 32, 0.14f);
    }

    public static Thing Sign(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.3f, 0), new(0.045f, 0.32f, 0.04f), 0.02f, DarkWood);
        f.Body();
        f.Box(new(0.02f, 0.56f, 0.05f), new(0.32f, 0.19f, 0.03f), 0.05f, "#C58B4E");
        f.Body();
        // The strokes stand for writing. They lie at z = 0.085, just proud of the board's face at
        // 0.08; further back they would vanish in it.
        foreach (var y in (float[])[0.62f, 0.54f, 0.47f]) f.Box(new(0.02f, y, 0.085f), new(0.21f, 0.012f, 0.006f), 0.004f, "#6B4228");
        return new Thing(f, ["A"], 14, 0.24f, 28, 0.14f);
    }

    public static Thing Barrel(Traits t)
    {
        var f = new Figure();
        // Two drums make the belly, widening from 0.2 to 0.25 at half height and narrowing again
        // above.
        f.Drum(new(0, 0, 0), new(0, 0.3f, 0), 0.2f, 0.25f, 0.02f, Wood);
        f.Drum(new(0, 0.3f, 0), new(0, 0.6f, 0), 0.25f, 0.2f, 0.02f, Wood);
        f.Body();
        // At y = 0.1 the staves have a radius of about 0.217 (0.2 + 0.05 / 3), and at 0.5 the
        // same, so hoops of 0.222 sit just on the outside. Move a hoop and its radius must follow
        // the belly.
        foreach (var (y, r) in ((float, float)[])[(0.1f, 0.222f), (0.5f, 0.222f)]) f.Ring(new(0, y, 0), Vector3.UnitY, r, 0.022f, Iron, Finish.Metal);
        f.Body();
        f.Drum(new(0, 0.585f, 0), new(0, 0.605f, 0), 0.17f, 0.17f, 0.005f, "#C89058");
        return new Thing(f, ["A"], 12, 0.32f, 32, 0.2f);
    }

    public static Thing Crate(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.27f, 0), new(0.29f, 0.27f, 0.24f), 0.02f, "#C89058");
        f.Body();
        foreach (var x in (float[])[-0.26f, 0.26f]) f.Box(new(x, 0.27f, 0.24f), new(0.04f, 0.28f, 0.02f), 0.01f, Wood);
        // The cross boards lie 0.005 in front of the uprights and the diagonal another 0.005 in
        // front of them, so that no two faces share a plane.
        foreach (var y in (float[])[0.04f, 0.50f]) f.Box(new(0, y, 0.245f), new(0.30f, 0.04f, 0.02f), 0.01f, Wood);
        f.Stick(new(-0.22f, 0.08f, 0.25f), new(0.22f, 0.46f, 0.25f), 0.03f, 0.03f, Wood);
        f.Body();
        foreach (var x in (float[])[-0.1f, 0.1f]) f.Box(new(x, 0.545f, 0), new(0.006f, 0.004f, 0.23f), 0.002f, DarkWood);
        return new Thing(f, ["A"], 12, 0.38f, 32, 0.2f);
    }

    public static Thing Rock(Traits t)
    {
        var f = new Figure { Join = 0.06f };
        string stone = t.Text("stone", "#A8A3A0"), moss = t.Text("moss", "");
        f.Ball(new(-0.06f, 0.16f, 0), new Vector3(0.31f, 0.27f, 0.24f), stone).Rough(0.03f, 7);
        f.Ball(new(0.2f, 0.1f, 0.08f), new Vector3(0.18f, 0.15f, 0.16f), stone).Rough(0.02f, 9);
        // Moss is a stain over the larger stone and is left out unless a colour is given.
        if (moss.Length > 0) f.Ball(new(-0.1f, 0.40f, -0.02f), new Vector3(0.28f, 0.12f, 0.2f), moss).Stain();
        return new Thing(f, ["A"], 13, 0.4f, 32, 0.2f);
    }

    public static Thing Fountain(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.34f, 0), 1.24f, 1.2f, 0.05f, t.Text("stone", "#D4CCC0")).Rough(0.01f, 8);
        // As in the well, the basin is hollowed before the water goes in, and the water at 1.06 is
        // wider than the hole at 1.04 so that no gap shows around it.
        f.Drum(new(0, 0.14f, 0), new(0, 0.6f, 0), 1.04f, 1.04f, 0.01f, Stone).Cut();
        f.Body();
        f.Drum(new(0, 0.1f, 0), new(0, 0.24f, 0), 1.06f, 1.06f, 0.01f, "#57B2E0", Finish.Glass);
        // Wishes: a coin, and a button.
        f.Body().Drum(new(-0.25f, 0.24f, 0.68f), new(-0.25f, 0.25f, 0.68f), 0.07f, 0.07f, 0, "#F6D468");
        f.Body().Drum(new(0.24f, 0.24f, 0.7f), new(0.24f, 0.25f, 0.7f), 0.06f, 0.06f, 0, "#E8788A");
        f.Body(0.04f);
        f.Drum(new(0, 0.1f, 0), new(0, 0.75f, 0), 0.17f, 0.11f, 0.03f, Stone);
        f.Drum(new(0, 0.70f, 0), new(0, 0.86f, 0), 0.16f, 0.5f, 0.03f, "#D4CCC0");
        f.Body();
        f.Drum(new(0, 0.84f, 0), new(0, 0.875f, 0), 0.44f, 0.44f, 0.005f, "#7CCBEE", Finish.Glass);
        f.Body(0.04f);
        f.Stick(new(0, 0.86f, 0), new(0, 1.22f, 0), 0.08f, 0.06f, Stone);
        f.Ball(new(0, 1.3f, 0), 0.13f, Gold, Finish.Metal);
        f.Body(0.03f);
        // Seven jets fall from the upper bowl, 51.4 degrees apart, with 0.5 radians added to turn
        // the whole ring. Each has two parts that meet at (0.56, 0.62) with the same thickness of
        // 0.028, so the bend has no step; the lower part ends at 0.26, just above the water at
        // 0.24.
        for (var i = 0; i < 7; i++)
        {
            var a = i * MathF.Tau / 7 + 0.5f;
            Vector3 at(float r, float y) => new(MathF.Cos(a) * r, y, MathF.Sin(a) * r);
            f.Stick(at(0.47f, 0.86f), at(0.56f, 0.62f), 0.035f, 0.028f, "#C9EEFF", Finish.Glow);
            f.Stick(at(0.56f, 0.62f), at(0.6f, 0.26f), 0.028f, 0.04f, "#E4F7FF", Finish.Glow);
        }
        return new Thing(f, ["ooo", "###", "#A#"], 47, 1.34f, 34, 0.72f);
    }

    /// <summary>Two counters below one awning; whoever sells stands between them.</summary>
    public static Thing Stall(Traits t)
    {
        var f = new Figure();
        string cloth = t.Text("cloth", "#E3657F");
        foreach (var x in (float[])[-1.2f, 1.2f])
        {
            f.Body();
            f.Stick(new(x, 0, 0.26f), new(x, 1.62f, 0.26f), 0.045f, 0.04f, DarkWood);
            f.Stick(new(x, 0, -0.5f), new(x, 1.9f, -0.5f), 0.045f, 0.04f, DarkWood);
        }
        // Eight strips of awning, 0.34 wide and 0.34 apart, close without gaps from x = -1.36 to
        // 1.36. Cloth and cream alternate, and the ball at the front edge is the hanging flap in
        // the strip's own colour. It is placed before Back(), so it tilts with the strip.
        for (var i = 0; i < 8; i++)
        {
            f.Body();
            f.At(new(-1.19f + i * 0.34f, 1.73f, -0.12f), 24);
            f.Box(new(0, 0, 0), new(0.17f, 0.03f, 0.52f), 0.02f, i % 2 == 0 ? cloth : "#FFF3DC");
            f.Ball(new(0, -0.03f, 0.50f), new Vector3(0.165f, 0.13f, 0.04f), i % 2 == 0 ? cloth : "#FFF3DC");
            f.Back();
        }
        // "goods" is a list of colours parted by commas. Split() gives back at least one entry, so
        // the remainders by goods.Length below never divide by zero, and a short list simply
        // repeats.
        string[] goods = t.Text("goods", "#E0483E,#F2A03E,#8CC152").Split(',');
        foreach (var side in (int[])[-1, 1])
        {
            var x = side * 0.82f;
            f.Body();
            f.Box(new(x, 0.3f, 0), new(0.37f, 0.3f, 0.3f), 0.03f, "#C58B4E");
            f.Body();
            f.Box(new(x, 0.62f, 0), new(0.42f, 0.035f, 0.36f), 0.02f, DarkWood);
            f.Body();
            f.Box(new(x, 0.7f, 0.05f), new(0.34f, 0.06f, 0.24f), 0.02f, Wood);
            // "with" picks what lies on the counters: wreaths, fish, or loose round goods for any
            // other value. Both special cases end in continue, which skips the loose goods but
            // still serves the second counter.
            if (t.Text("with", "") == "wreaths")
            {
                foreach (var place in (int[])[-1, 1]) Wreath(f, new(x + place * 0.17f, 0.94f, 0.06f), goods);
                continue;
            }
            if (t.Text("with", "") == "fish")
            {
                // The left counter gets four fish in two columns and two rows. The right one keeps
                // i = 0 and 2, its left column, because the bucket stands in the other. The colour
                // index i + i / 2 runs 0, 1, 3, 4, so two colours give 0, 1, 1, 0, a chequered
                // pattern.
                for (var i = 0; i < 4; i++)
                    if (side < 0 || i % 2 == 0) Fish(f, new(x - 0.16f + i % 2 * 0.33f, 0.8f, -0.06f + i / 2 * 0.2f), goods[(i + i / 2) % goods.Length]);
                if (side > 0) Bucket(f, new(x + 0.17f, 0.76f, 0.06f), goods[0]);
                continue;
            }
            // Two kinds lie on each side, three in all.
            for (var i = 0; i < 8; i++)
            {
                f.Body();
                // In each row of four, the first two and the last two differ: colours 0, 0, 1, 1
                // on the left counter and 1, 1, 2, 2 on the right. i / 4 is a whole-number
                // division and gives the row, 0 or 1.
                f.Ball(new(x - 0.24f + i % 4 * 0.16f, 0.79f, -0.04f + i / 4 * 0.17f), 0.09f, goods[(i % 4 < 2 ? side < 0 ? 0 : 1 : side < 0 ? 1 : 2) % goods.Length]);
            }
        }
        return new Thing(f, ["ooo", "###", "#A#"], 14, 1.3f, 32, 0.22f) { Facade = true };
    }

    /// <summary>It lies with its head to the left.</summary>
    static void Fish(Figure f, Vector3 middle, string scales)
    {
        // middle is the centre of the body alone; the two tail fins reach 0.19 to the right of it,
        // so a fish needs more room on that side.
        f.Body(0.02f).Ball(middle, new Vector3(0.13f, 0.07f, 0.06f), scales, Finish.Silk);
        foreach (var end in (int[])[-1, 1]) f.Stick(middle + new Vector3(0.11f, 0, 0), middle + new Vector3(0.19f, end * 0.06f, 0), 0.02f, 0.03f, scales, Finish.Silk);
        f.Body().Ball(middle + new Vector3(-0.08f, 0.025f, 0.05f), 0.02f, "#2A1C28");
    }

    /// <summary>Somebody looks out of it.</summary>
    static void Bucket(Figure f, Vector3 foot, string scales)
    {
        // foot is the underside of the bucket. The fish inside reaches 0.39 above it, nearly twice
        // the rim's 0.2, and so its eyes at 0.31 are clear of the metal.
        f.Body().Drum(foot, foot + new Vector3(0, 0.2f, 0), 0.11f, 0.15f, 0.01f, "#8A94A8", Finish.Metal);
        f.Body().Ball(foot + new Vector3(0, 0.26f, 0), new Vector3(0.09f, 0.13f, 0.09f), scales, Finish.Silk);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Ball(foot + new Vector3(side * 0.055f, 0.31f, 0.07f), 0.035f, "#FFFFFF");
            f.Body().Ball(foot + new Vector3(side * 0.055f, 0.31f, 0.1f), 0.018f, "#2A1C28");
        }
    }

    static void Wreath(Figure f, Vector3 middle, string[] leaves)
    {
        const int count = 10;
        for (var i = 0; i < count; i++)
        {
            // Sine goes to x and cosine to y, so leaf 0 is at the top and the rest follow in steps
            // of 36 degrees towards the right. Colours repeat around the ring; with three of them,
            // leaves 9 and 0 meet in the same one. The berry hangs at the bottom.
            var a = i * MathF.Tau / count;
            f.Body().Ball(middle + new Vector3(MathF.Sin(a) * 0.135f, MathF.Cos(a) * 0.135f, 0), new Vector3(0.055f, 0.055f, 0.04f), leaves[i % leaves.Length], Finish.Leaf);
        }
        f.Body().Ball(middle + new Vector3(0, -0.14f, 0.05f), 0.04f, "#E0483E");
    }

    public static Thing Woodpile(Traits t)
    {
        var f = new Figure();
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 4 - row; i++)
            {
                // Rows hold four, three and two logs, each centred on x = 0: the lowest at -0.3,
                // -0.1, 0.1 and 0.3, the next at -0.2, 0 and 0.2. The 2f matters, since
                // whole-number division would lose the half step. Rows rise by 0.17, less than a
                // log's thickness of 0.19, so the logs settle into each other.
                var x = (i - (3 - row) / 2f) * 0.2f;
                f.Body();
                f.Stick(new(x, 0.1f + row * 0.17f, -0.22f), new(x, 0.1f + row * 0.17f, 0.18f), 0.095f, 0.095f, DarkWood);
                f.Body();
                f.Ball(new(x, 0.1f + row * 0.17f, 0.26f), new Vector3(0.075f, 0.075f, 0.03f), "#E2C08D");
            }
        return new Thing(f, ["A"], 13, 0.42f, 32, 0.2f);
    }

    public static Thing Bench(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.28f, 0.05f), new(0.72f, 0.035f, 0.17f), 0.02f, "#C58B4E");
        f.Box(new(0, 0.52f, -0.14f), new(0.72f, 0.09f, 0.03f), 0.02f, "#C58B4E");
        foreach (var x in (float[])[-0.6f, 0.6f])
        {
            f.Body();
            f.Box(new(x, 0.14f, 0.05f), new(0.05f, 0.15f, 0.15f), 0.02f, DarkWood);
            f.Box(new(x, 0.38f, -0.14f), new(0.045f, 0.22f, 0.03f), 0.02f, DarkWood);
        }
        // Drawn around x = 0 for two cells, hence the shift by half a cell, as with the well.
        return new Thing(f, ["A#"], 14, 0.8f, 32, 0.2f) { ShiftX = 0.5f };
    }

    /// <summary>Planks over water or a gap, one cell wide; one walks on it.</summary>
    public static Thing Bridge(Traits t)
    {
        var f = new Figure();
        var side = t.Text("along", "") == "side";
        for (var i = 0; i < 4; i++)
        {
            f.Body();
            // Plank centres fall at -0.375, -0.125, 0.125 and 0.375, and each plank is 0.236 wide,
            // leaving thin gaps. The even count lets the two colours go on alternating into the
            // next cell, and the length of 0.53 to either side overlaps a neighbour.
            var d = -0.375f + i * 0.25f;
            if (side) f.Box(new(0, 0, -d), new(0.53f, 0.03f, 0.118f), 0.02f, i % 2 == 0 ? "#C58B4E" : "#B57C44");
            else f.Box(new(d, 0, 0), new(0.118f, 0.03f, 0.53f), 0.02f, i % 2 == 0 ? "#C58B4E" : "#B57C44");
        }
        return new Thing(f, ["b"], 30, 0, 88);
    }

    public static Thing Statue(Traits t)
    {
        var f = new Figure();
        string stone = t.Text("stone", "#C9C4BC");
        f.Box(new(0, 0.16f, 0), new(0.38f, 0.16f, 0.3f), 0.03f, DarkStone);
        f.Body();
        f.Box(new(0, 0.36f, 0), new(0.3f, 0.07f, 0.24f), 0.03f, stone);
        // The body, arms and head share one group with a wide join, so they read as one carved
        // block. Nose, eyes and gem get groups of their own and stay distinct.
        f.Body(0.08f);
        f.Drum(new(0, 0.42f, 0), new(0, 1.0f, 0), 0.25f, 0.13f, 0.05f, stone);
        f.Ball(new(0, 1.02f, 0), new Vector3(0.19f, 0.13f, 0.13f), stone);
        f.Stick(new(-0.16f, 1.02f, 0), new(-0.12f, 0.76f, 0.18f), 0.06f, 0.05f, stone);
        f.Stick(new(0.16f, 1.02f, 0), new(0.12f, 0.76f, 0.18f), 0.06f, 0.05f, stone);
        f.Ball(new(0, 1.28f, 0.01f), 0.15f, stone);
        f.Ball(new(0, 1.33f, -0.04f), new Vector3(0.17f, 0.14f, 0.15f), stone);
        // Its nose is polished.
        f.Body().Ball(new(0, 1.32f, 0.17f), 0.035f, "#FFF8E0", Finish.Silk);
        foreach (var side in (int[])[-1, 1]) f.Body().Ball(new(side * 0.07f, 1.38f, 0.14f), new Vector3(0.022f, 0.03f, 0.015f), "#5A5466");
        f.Body();
        // The gem lies just in front of where the two arms end, so the figure seems to hold it.
        // Move the arms and it must move too.
        f.Ball(new(0, 0.74f, 0.24f), 0.08f, t.Text("gem", "#7FD6F2"), Finish.Glass);
        return new Thing(f, ["o", "A"], 16, 0.44f, 30, 0.2f);
    }

    /// <summary>A windmill with four sails; its door is the key's cell.</summary>
    public static Thing Windmill(Traits t)
    {
        var f = new Figure();
        // The tower stands back at z = -0.8 with a radius of 1.28, which brings its front to 0.48
        // at the ground. The door frame and door are set around that depth, near the origin.
        f.Drum(new(0, 0, -0.8f), new(0, 2.7f, -0.8f), 1.28f, 0.86f, 0.03f, "#F1E4CB").Rough(0.008f, 9);
        f.Body();
        f.Drum(new(0, 0, -0.8f), new(0, 0.28f, -0.8f), 1.34f, 1.3f, 0.03f, Stone).Rough(0.012f, 12);
        f.Body();
        f.Drum(new(0, 2.62f, -0.8f), new(0, 3.5f, -0.8f), 1.06f, 0.1f, 0.06f, t.Text("roof", "#DE5F45"));
        f.Body();
        f.Box(new(0, 0.62f, 0.42f), new(0.4f, 0.64f, 0.12f), 0.05f, DarkWood);
        f.Body();
        f.Box(new(0, 0.59f, 0.53f), new(0.32f, 0.57f, 0.04f), 0.03f, Wood);
        f.Body();
        f.Ball(new(0.2f, 0.58f, 0.59f), 0.04f, Gold, Finish.Metal);
        f.Body();
        f.Ring(new(-0.62f, 1.42f, 0.10f), new(0, 0.1f, 1), 0.17f, 0.04f, DarkWood);
        f.Ball(new(-0.62f, 1.42f, 0.08f), new Vector3(0.16f, 0.16f, 0.04f), "#7CC3E8", Finish.Glass);
        // The wall leans inwards and its front is at about z = 0.11 at this height. The axle
        // starts at -0.1, inside the wall, and carries the sails out to 0.4, clear of the tower.
        var hub = new Vector3(0, 2.36f, 0.40f);
        f.Body();
        f.Stick(hub - new Vector3(0, 0, 0.5f), hub + new Vector3(0, 0, 0.08f), 0.12f, 0.1f, DarkWood);
        for (var i = 0; i < 4; i++)
        {
            // Each sail is drawn upright around zero and turned about the hub by 24, 114, 204 or
            // 294 degrees, so they do not stand as a plain cross. The canvas lies to one side of
            // its arm, and Back() closes the turn before the next sail.
            f.At(hub, 0, 0, 24 + i * 90);
            f.Body();
            f.Stick(new(0, 0, 0), new(0, 1.5f, 0), 0.05f, 0.035f, DarkWood);
            f.Body();
            f.Box(new(0.2f, 0.92f, 0.01f), new(0.18f, 0.54f, 0.02f), 0.02f, "#FFF8E6");
            f.Body();
            for (var k = 0; k < 4; k++) f.Box(new(0.2f, 0.5f + k * 0.28f, 0.04f), new(0.2f, 0.018f, 0.012f), 0.005f, Wood);
            f.Back();
        }
        return new Thing(f, ["ooooo", "ooooo", "ooooo", "_OOO_", "_#a#_"], 32, 1.4f, 30, 0.24f) { Facade = true };
    }

    public static Thing Scarecrow(Traits t)
    {
        var f = new Figure();
        f.Stick(new(0, 0, 0), new(0, 0.9f, 0), 0.035f, 0.035f, DarkWood);
        f.Stick(new(-0.38f, 0.62f, 0), new(0.38f, 0.62f, 0), 0.03f, 0.03f, DarkWood);
        f.Body(0.04f);
        f.Drum(new(0, 0.3f, 0), new(0, 0.68f, 0), 0.17f, 0.13f, 0.03f, "#4E7FC0");
        f.Stick(new(-0.28f, 0.62f, 0), new(0.28f, 0.62f, 0), 0.075f, 0.075f, "#4E7FC0");
        f.Body();
        f.Ball(new(0, 0.86f, 0), 0.14f, "#F0D9A8");
        f.Body();
        f.Drum(new(0, 0.93f, 0), new(0, 0.96f, 0), 0.24f, 0.23f, 0.01f, "#D9A94E");
        // The crown begins at 0.95, inside the brim that ends at 0.96, so the hat holds together.
        f.Drum(new(0, 0.95f, 0), new(0, 1.12f, 0), 0.13f, 0.08f, 0.03f, "#D9A94E");
        f.Body();
        foreach (var x in (float[])[-0.05f, 0.05f]) f.Ball(new(x, 0.87f, 0.125f), 0.02f, "#3A2A2E");
        return new Thing(f, ["o", "A"], 16, 0.24f, 28, 0.14f);
    }

    /// <summary>A post with lantern fruits in three directions; one that "waits=1" is taller, and a light can be hung before it.</summary>
    public static Thing LanternPost(Traits t)
    {
        var f = new Figure();
        string light = t.Text("light", "#FF9E3A"), post = t.Text("post", "#3A2E48");
        f.Drum(new(0, 0, 0), new(0, 0.14f, 0), 0.14f, 0.09f, 0.02f, post, Finish.Metal);
        var waits = t.Number("waits", 0) == 1;
        // Everything above the foot is measured from arms, so a waiting post is 0.3 taller with
        // its lanterns in the same arrangement. A value of "waits" other than 1 gives the low
        // post.
        var arms = waits ? 1.5f : 1.2f;
        f.Stick(new(0, 0.1f, 0), new(0, arms + 0.1f, 0), 0.045f, 0.035f, post, Finish.Metal);
        f.Stick(new(-0.34f, arms, 0), new(0.34f, arms, 0), 0.028f, 0.028f, post, Finish.Metal);
        // The side lanterns hang 0.18 below the arms, which puts the top of their caps level with
        // them; the third rests on the post, whose top is at arms + 0.1.
        foreach (var (x, y) in ((float, float)[])[(-0.34f, arms - 0.18f), (0.34f, arms - 0.18f), (0, arms + 0.24f)])
        {
            f.Body();
            f.Ball(new(x, y, 0.02f), new Vector3(0.115f, 0.15f, 0.115f), light, Finish.Glow);
            f.Ball(new(x, y - 0.02f, 0.09f), new Vector3(0.06f, 0.085f, 0.06f), "#FFE9A8", Finish.Glow);
            f.Body();
            f.Drum(new(x, y + 0.13f, 0.02f), new(x, y + 0.18f, 0.02f), 0.07f, 0.02f, 0.01f, "#7A4A2E");
        }
        // Unlike Lamp, this post gives off a pool of light without being asked; "pool" just
        // changes its colour.
        return new Thing(f, ["_o_", ".A.", "..."], 18, 0.24f, 32, 0.14f) { Pools = [(0, 0.1f, 1.3f, t.Text("pool", "#FFB04A"))] };
    }
}
