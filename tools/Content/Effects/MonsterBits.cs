/*
 * Draws small pictures for battle effects, nearly all as figures put together from balls, boxes,
 * sticks and bent locks. The table All ties a name and a size to the method that draws it. In a
 * figure x runs sideways and y upwards, and details of the front get a larger z than what they lie
 * on, or they would sink into it. A part that is turned stands between At and Back, and a missing
 * Back would carry its turn over to the parts after it.
 */
using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Figures;
using Velmoria.Content.Sheets;
using static Velmoria.Content.Effects.Bits;
using static Velmoria.Content.Effects.ClayBits;

namespace Velmoria.Content.Effects;

/// <summary>What monsters throw, drop and let grow, in its own colours.</summary>
static class MonsterBits
{
    const string white = "#FFF8F0", ink = "#4A3A58", red = "#D8504A", gold = "#F2C45A", bronze = "#9C6424", blue = "#5C8CD0";
    /// <summary>
    /// Handed to most of the bent locks; the tail side of the coin in Toss takes its negative.
    /// </summary>
    static readonly Vector3 front = new(0, 0, -9);

    /// <summary>
    /// Web and Toss draw with a brush and are entered directly; the others fill a figure, or come
    /// from Held, and go through Own. The width of the toss must stay six times its height, since
    /// Toss puts six square views in a row.
    /// </summary>
    public static readonly Bit[] All =
    [
        new("web", 384, 384, true, Web), Own("spider", 128, 256, Spider), Own("roots", 256, 192, Roots), Own("card-tower", 256, 256, CardTower, -34, 12),
        Own("suitcase", 192, 192, Suitcase, -22), Own("quilt", 192, 128, Quilt), Own("alarm", 192, 192, AlarmClock), Own("broom", 128, 192, Broom), Own("oil-can", 192, 128, OilCan), Own("slick", 256, 96, Slick, pitch: 30),
        Own("plate", 128, 128, Dish, -24), Own("cup", 128, 128, Held("tea"), pitch: 20), Own("card", 128, 128, Card), new("toss", 768, 128, true, Toss), Own("business-card", 128, 128, Held("name tag"), pitch: 0),
        Own("lips", 128, 128, Lips), Own("cheeky", 128, 128, Cheeky), Own("cake", 128, 128, LavaCake), Own("biscuit", 128, 128, Biscuit, -24), Own("bun", 128, 128, Held("bun")), Own("shears", 128, 128, Held("shears")),
    ];

    /// <summary>Thin, so that one sees who is in it.</summary>
    static void Web(Brush b)
    {
        // The angle is counted from the top, clockwise, and 'far' is a share of 184 around the
        // middle at 192. The 0.4 puts the first spoke at 16 degrees, so that none stands upright.
        const int spokes = 9;
        using var strands = new SKPath();
        static SKPoint At(float spoke, float far)
        {
            var (sin, cos) = MathF.SinCos((spoke + 0.4f) * MathF.Tau / spokes);
            return new(192 + 184 * far * sin, 192 - 184 * far * cos);
        }
        for (var i = 0; i < spokes; i++)
        {
            strands.MoveTo(192, 192);
            // Spokes end in turn at 184, about 173 and about 162, all beyond the outermost ring at
            // 0.82.
            strands.LineTo(At(i, 1 - 0.06f * (i % 3)));
            foreach (var far in (float[])[0.16f, 0.36f, 0.58f, 0.82f])
            {
                strands.MoveTo(At(i, far));
                // The middle point lies nearer the centre than both ends, so each thread sags
                // inwards. The last one runs to spoke 9, a full turn on from spoke 0, and closes
                // the ring.
                strands.QuadTo(At(i + 0.5f, far * 0.78f), At(i + 1, far));
            }
        }
        // The wider dark stroke has to come first; the white one on top leaves about 1.5 of it
        // showing on either side.
        b.Stroke(strands, Brush.Ink.WithAlpha(170), 6.5f);
        b.Stroke(strands, SKColors.White, 3.6f);
    }

    /// <summary>It hangs on its thread and is as surprised as everybody.</summary>
    static void Spider(Figure f)
    {
        const string fur = "#7C5CA0";
        f.Body().Stick(new(0, 0.4f, 0), new(0, 3.9f, 0), 0.03f, 0.03f, white, Finish.Silk);
        // Four pairs of legs. From the top pair to the lowest the knee drops from 0.9 to -0.36 but
        // the foot only from -0.1 to -0.82, so the upper legs are bent the most.
        for (var i = 0; i < 4; i++)
            foreach (var side in (int[])[-1, 1])
                f.Body().Lock(new(side * 0.4f, 0.1f - i * 0.1f, 0), new(side * 1.1f, 0.9f - i * 0.42f, 0), new(side * 1.06f, -0.1f - i * 0.24f, 0.1f), 0.075f, 0.05f, "#5C4078", front, 1, Finish.Cloth);
        f.Body().Ball(Vector3.Zero, new Vector3(0.62f, 0.56f, 0.5f), fur, Finish.Wool);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Ball(new(side * 0.22f, 0.08f, 0.42f), 0.19f, white);
            f.Body().Ball(new(side * 0.2f, 0.04f, 0.58f), 0.08f, ink);
        }
        f.Body().Ball(new(0, -0.24f, 0.46f), new Vector3(0.08f, 0.1f, 0.06f), ink);
    }

    /// <summary>From both sides in turn, like fingers that close.</summary>
    static void Roots(Figure f)
    {
        // Feet change sides and the tips reach past the middle: the first root starts at -1.2 and
        // ends at 0.24. Each next one is lower, lighter and further forward, so the tall ones stay
        // visible behind.
        foreach (var (foot, up, end, depth, color) in ((float, float, float, float, string)[])
            [(-1.2f, 1.5f, 0.24f, 0, "#80522E"), (1.16f, 1.14f, -0.3f, 0.15f, "#8C5C34"), (-0.84f, 0.76f, 0.4f, 0.4f, "#A4703F"), (0.7f, 0.36f, -0.5f, 0.55f, "#B07C48")])
        {
            var side = MathF.Sign(foot);
            f.Body(0.05f).Lock(new(foot, -0.1f, depth), new(foot + side * 0.34f, up * 1.2f, depth), new(end, up, depth + 0.1f), 0.2f, 0.03f, color, front, 1, Finish.Cloth);
            f.Stick(new(foot + side * 0.04f, up * 0.45f, depth), new(foot + side * 0.4f, up * 0.5f + 0.16f, depth), 0.08f, 0.02f, color);
            f.Body().Ball(new(foot, -0.08f, depth + 0.1f), new Vector3(0.34f, 0.14f, 0.2f), "#6C4A34").Rough(0.03f, 8);
        }
    }

    /// <summary>Three storeys, and somebody held his breath.</summary>
    static void CardTower(Figure f)
    {
        for (var floor = 0; floor < 3; floor++)
            for (var i = 0; i < 3 - floor; i++)
            {
                // Floor 0 has pairs at -1, 0 and 1, floor 1 at -0.5 and 0.5, floor 2 at 0, so each
                // pair stands over the gap below it.
                var middle = new Vector3(i - (2 - floor) / 2f, floor * 1.02f, 0);
                foreach (var side in (int[])[-1, 1])
                {
                    // The two cards of a pair turn 19 degrees in opposite ways. Half a card is 0.5
                    // long and shifts its end by about 0.16, which brings the pair within 0.04 of
                    // its middle line at one end.
                    f.At(middle + new Vector3(side * 0.2f, 0, 0), 0, 0, side * 19);
                    f.Body().Box(Vector3.Zero, new(0.025f, 0.5f, 0.42f), 0.02f, side < 0 ? blue : white);
                    f.Box(Vector3.Zero, new(1, 0.34f, 0.26f), 0, side < 0 ? "#A8C8F4" : red).Stain();
                    f.Back();
                }
                // A lying card bridges this pair and the one before, so the first has none: two on
                // floor 0, one on floor 1, none on top.
                if (i > 0) f.Body().Box(middle + new Vector3(-0.5f, 0.5f, 0), new(0.5f, 0.025f, 0.42f), 0.02f, white);
            }
    }

    /// <summary>The ace of diamonds.</summary>
    static void Card(Figure f)
    {
        f.Box(Vector3.Zero, new(0.68f, 1, 0.04f), 0.04f, white);
        // A square turned by 45 degrees makes the diamond. Its tips reach 1.41 times the size:
        // 0.14 for the small ones, which at 0.46 stay within the card's 0.68.
        foreach (var (x, y, size) in ((float, float, float)[])[(0, 0, 0.3f), (-0.46f, 0.74f, 0.1f), (0.46f, -0.74f, 0.1f)])
        {
            f.At(new(x, y, 0.04f), 0, 0, 45);
            f.Body().Box(Vector3.Zero, new(size, size, 0.03f), 0.02f, red);
            f.Back();
        }
    }

    /// <summary>A coin in six views, once round: heads has a face, tails a tail.</summary>
    static void Toss(Brush b)
    {
        // Steps of 60 degrees show heads first and tails at the fourth view; a seventh would equal
        // the first, so the row can repeat without a jump.
        for (var i = 0; i < 6; i++)
        {
            var f = new Figure();
            f.At(Vector3.Zero, i * 60);
            f.Drum(new(0, 0, -0.1f), new(0, 0, 0.1f), 1, 1, 0.05f, gold, Finish.Metal);
            // One loop for two pairs: 'side' picks the face of the coin for the rim, but left or
            // right for the eyes, which both sit on the front.
            foreach (var side in (int[])[-1, 1])
            {
                f.Body().Ring(new(0, 0, side * 0.1f), Vector3.UnitZ, 0.84f, 0.06f, bronze, Finish.Metal);
                f.Body().Ball(new(side * 0.3f, 0.24f, 0.1f), new Vector3(0.1f, 0.17f, 0.05f), bronze);
            }
            f.Body().Lock(new(-0.44f, -0.14f, 0.12f), new(0, -0.72f, 0.12f), new(0.44f, -0.14f, 0.12f), 0.08f, 0.08f, bronze, front, 1, Finish.Cloth);
            // From here on the parts lie at z -0.12, behind the coin, and come into sight as it
            // turns.
            f.Body(0.02f).Ring(new(0.04f, 0.08f, -0.12f), Vector3.UnitZ, 0.26f, 0.09f, bronze);
            f.Lock(new(0.6f, -0.34f, -0.12f), new(0.1f, -0.5f, -0.12f), new(-0.2f, 0, -0.12f), 0.11f, 0.09f, bronze, -front, 1, Finish.Cloth);
            f.Lock(new(0.04f, 0.34f, -0.12f), new(-0.4f, 0.4f, -0.12f), new(-0.56f, 0.14f, -0.12f), 0.09f, 0.04f, bronze, -front, 1, Finish.Cloth);
            f.Back();
            Show(new Brush(b.Canvas, b.Height, b.Height), f, new View());
            // The shifts add up, so each view is drawn into the next square.
            b.Canvas.Translate(b.Height, 0);
        }
    }

    /// <summary>Packed for three weeks, with labels of everywhere.</summary>
    static void Suitcase(Figure f)
    {
        const string leather = "#B8763F", strap = "#6C4028";
        f.Body().Lock(new(-0.3f, 0.66f, 0), new(0, 1.24f, 0), new(0.3f, 0.66f, 0), 0.08f, 0.08f, strap, front, 1, Finish.Leather);
        f.Body().Box(Vector3.Zero, new(1.05f, 0.7f, 0.36f), 0.12f, leather, Finish.Leather);
        foreach (var side in (int[])[-1, 1])
        {
            // Far higher and deeper than the case itself, so the strap's colour runs all the way
            // round it.
            f.Box(new(side * 0.62f, 0, 0), new(0.1f, 2, 2), 0, strap).Stain();
            f.Body().Box(new(side * 0.62f, 0.28f, 0.37f), new(0.13f, 0.12f, 0.04f), 0.03f, gold, Finish.Metal);
            foreach (var up in (int[])[-1, 1]) f.Body().Ball(new(side * 0.96f, up * 0.61f, 0.28f), 0.15f, gold, Finish.Metal);
        }
        f.Body().Ball(new(-0.14f, 0.22f, 0.36f), new Vector3(0.25f, 0.25f, 0.03f), blue);
        f.Body().Ball(new(-0.14f, 0.22f, 0.39f), new Vector3(0.1f, 0.1f, 0.02f), white);
        f.At(new(0.14f, -0.3f, 0.37f), 0, 0, 14);
        f.Body().Box(Vector3.Zero, new(0.3f, 0.17f, 0.02f), 0.02f, white);
        f.Body().Box(new(0, 0, 0.02f), new(0.2f, 0.05f, 0.02f), 0.01f, red);
        f.Back();
    }

    /// <summary>Of patches, and very soft.</summary>
    static void Quilt(Figure f)
    {
        string[] cloth = ["#F08CA0", "#FFDC80", "#88BCEC", "#FFF4E4", "#94D4A4"];
        f.Body(0.06f);
        // Patches are 0.48 wide but 0.46 apart, so they overlap a little. The square of x lets the
        // outer columns hang 0.2 lower and 0.16 further back.
        for (var x = -2; x <= 2; x++)
            for (var y = -1; y <= 1; y++)
                f.Box(new(x * 0.46f, y * 0.46f - 0.05f * x * x, -0.04f * x * x), new(0.24f, 0.24f, 0.14f), 0.12f, cloth[(x + 2 * y + 9) % 5], Finish.Wool);
    }

    /// <summary>With two bells and a hammer between them.</summary>
    static void AlarmClock(Figure f)
    {
        Clock(f);
        foreach (var side in (int[])[-1, 1])
        {
            f.At(new(side * 0.62f, 0.92f, 0), 0, 0, side * -34);
            f.Body().Ball(Vector3.Zero, new Vector3(0.4f, 0.34f, 0.4f), gold, Finish.Metal);
            // The box covers the ball from its middle downwards, which leaves a dome. It is placed
            // before Back, so the cut tilts with the bell.
            f.Box(new(0, -0.5f, 0), new(1, 0.5f, 1), 0, gold).Cut();
            f.Back();
            f.Body().Stick(new(side * 0.5f, -0.7f, 0), new(side * 0.74f, -1.1f, 0), 0.1f, 0.13f, red);
        }
        f.Body().Stick(new(0, 0.8f, 0), new(0, 1.24f, 0), 0.05f, 0.05f, ink, Finish.Metal);
        f.Body().Ball(new(0, 1.26f, 0), 0.13f, red, Finish.Metal);
    }

    /// <summary>Of iron, down to its bristles.</summary>
    static void Broom(Figure f)
    {
        const string iron = "#A4AEC8", dark = "#707A98";
        f.Body().Stick(new(0, 1.7f, 0), new(0, -0.1f, 0), 0.08f, 0.08f, dark, Finish.Metal);
        // The strands spread from 0.13 apart at the top to 0.24 at the tips. Testing for 0 keeps
        // the colours alternating left of the middle too, where the remainder is -1.
        for (var i = -3; i <= 3; i++) f.Body().Lock(new(i * 0.13f, -0.24f, 0), new(i * 0.2f, -0.6f, 0.05f), new(i * 0.24f, -1.04f, 0), 0.1f, 0.09f, i % 2 == 0 ? iron : "#C4CCE0", new(0, 0, 9), 0.7f, Finish.Metal);
        // Reaches from -0.33 to -0.07 and so hides both the lower end of the handle and the tops
        // of the strands.
        f.Body().Box(new(0, -0.2f, 0), new(0.5f, 0.13f, 0.18f), 0.06f, dark, Finish.Metal);
    }

    static void OilCan(Figure f)
    {
        const string tin = "#5CA890";
        // Partly inside the can, so that only the outer bow shows as a handle.
        f.Body().Ring(new(-0.78f, 0.06f, 0), Vector3.UnitZ, 0.34f, 0.07f, ink, Finish.Metal);
        f.Body().Drum(new(0, -0.6f, 0), new(0, 0.1f, 0), 0.72f, 0.66f, 0.08f, tin, Finish.Metal);
        f.Drum(new(0, 0.1f, 0), new(0.1f, 0.6f, 0), 0.62f, 0.16f, 0.06f, tin, Finish.Metal);
        f.Body().Stick(new(0.08f, 0.5f, 0), new(1.3f, 0.86f, 0), 0.12f, 0.05f, gold, Finish.Metal);
        foreach (var y in (float[])[-0.5f, 0.06f]) f.Body().Ring(new(0, y, 0), Vector3.UnitY, 0.7f, 0.06f, gold, Finish.Metal);
    }

    /// <summary>Of oil, with a little of the rainbow in it.</summary>
    static void Slick(Figure f)
    {
        const string oil = "#38304C";
        f.Body(0.16f);
        // Flat lumps in the plane of x and z, only 0.1 high; the pitch of 30 in the table is what
        // lets one look down on them.
        foreach (var (x, z, size) in ((float, float, float)[])[(0, 0, 0.8f), (0.8f, 0.16f, 0.5f), (-0.76f, -0.1f, 0.56f), (-0.3f, 0.4f, 0.46f), (0.5f, -0.36f, 0.44f), (1.36f, -0.06f, 0.2f), (-1.4f, 0.16f, 0.16f)])
            f.Ball(new(x, 0, z), new Vector3(size, 0.1f, size * 0.8f), oil, Finish.Glass);
        // The order makes the rings: each smaller stain covers the middle of the one before, and
        // the last returns to the colour of the oil.
        foreach (var (size, color) in ((float, string)[])[(0.66f, "#B05C98"), (0.5f, "#58A0A8"), (0.32f, oil)]) f.Ball(new(-0.2f, 0.1f, 0), new Vector3(size, 0.2f, size * 0.6f), color).Stain();
    }

    static void Lips(Figure f)
    {
        foreach (var side in (int[])[-1, 1])
        {
            // Each half starts in the middle at 0.24, bends up towards 0.66 and thins out to the
            // corner, so the two leave a dip between them. The lower halves end almost at the same
            // corners.
            f.Body(0.1f).Lock(new(0, 0.24f, 0), new(side * 0.4f, 0.66f, 0), new(side * 1, 0.06f, 0), 0.25f, 0.08f, "#F04C74", front, 1, Finish.Silk);
            f.Lock(new(0, -0.32f, 0), new(side * 0.6f, -0.42f, 0), new(side * 1, 0.02f, 0), 0.28f, 0.08f, "#F04C74", front, 1, Finish.Silk);
        }
        f.Body().Ball(new(0, -0.02f, -0.04f), new Vector3(0.5f, 0.12f, 0.1f), "#7C1C3C");
    }

    /// <summary>It pulls down an eyelid and puts out its tongue.</summary>
    static void Cheeky(Figure f)
    {
        f.Body().Ball(Vector3.Zero, new Vector3(1, 0.94f, 0.5f), "#FFCE54", Finish.Silk);
        f.Body().Ball(new(-0.36f, 0.26f, 0.42f), new Vector3(0.24f, 0.3f, 0.1f), white);
        f.Body().Ball(new(-0.32f, 0.3f, 0.52f), new Vector3(0.1f, 0.13f, 0.04f), ink);
        f.Body().Ball(new(-0.36f, 0, 0.46f), new Vector3(0.2f, 0.1f, 0.08f), "#F07878");
        // The middle point lies above the ends, which gives a closed eye; the mouth below uses the
        // same shape the other way up.
        f.Body().Lock(new(0.18f, 0.2f, 0.5f), new(0.4f, 0.44f, 0.5f), new(0.62f, 0.2f, 0.46f), 0.06f, 0.06f, ink, front, 1, Finish.Cloth);
        f.Body().Lock(new(-0.44f, -0.2f, 0.46f), new(0.04f, -0.42f, 0.5f), new(0.5f, -0.16f, 0.46f), 0.06f, 0.06f, ink, front, 1, Finish.Cloth);
        f.Body().Stick(new(0.1f, -0.34f, 0.48f), new(0.14f, -0.78f, 0.56f), 0.2f, 0.24f, "#F0607C", Finish.Silk);
        f.Body().Stick(new(0.1f, -0.36f, 0.7f), new(0.13f, -0.66f, 0.8f), 0.025f, 0.025f, "#C03C58");
    }

    /// <summary>Chocolate, and not yet cooled.</summary>
    static void LavaCake(Figure f)
    {
        f.Body().Drum(new(0, -0.66f, 0), new(0, -0.56f, 0), 1, 1.1f, 0.04f, white, Finish.Silk);
        f.Body().Drum(new(0, -0.56f, 0), new(0, 0.36f, 0), 0.82f, 0.62f, 0.12f, "#6C3C28");
        f.Body(0.08f).Ball(new(0, 0.4f, 0), new Vector3(0.5f, 0.14f, 0.5f), "#FF8C28", Finish.Glow);
        // The drips move outwards as they fall, since the cake is wider below, and stop at three
        // different heights.
        foreach (var (x, down) in ((float, float)[])[(-0.36f, 0), (0.06f, -0.3f), (0.42f, 0.1f)]) f.Stick(new(x, 0.38f, 0.44f), new(x * 1.14f, down, 0.76f), 0.12f, 0.14f, "#FF8C28", Finish.Glow);
    }

    /// <summary>It has been round the world, and is none the softer.</summary>
    static void Biscuit(Figure f)
    {
        f.Box(Vector3.Zero, new(0.9f, 0.7f, 0.14f), 0.12f, "#D8A460").Rough(0.02f, 6);
        // Four columns by remainder and three rows by whole division: x runs from -0.66 to 0.66, y
        // from -0.42 to 0.42. The balls sit just at the surface, so they cut shallow dents.
        for (var i = 0; i < 12; i++) f.Ball(new((i % 4 - 1.5f) * 0.44f, (i / 4 - 1) * 0.42f, 0.15f), 0.06f, "#8C5C30").Cut();
    }

    static void Dish(Figure f)
    {
        // The wide end faces forward, so one looks into the plate.
        f.Drum(new(0, 0, -0.16f), new(0, 0, 0), 0.6f, 1, 0.04f, white, Finish.Silk);
        f.Body().Ring(new(0, 0, 0.01f), Vector3.UnitZ, 0.9f, 0.05f, blue);
        f.Body().Ring(new(0, 0, 0.02f), Vector3.UnitZ, 0.56f, 0.025f, blue);
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            // Neighbouring petals are 0.2 apart and 0.24 wide, so they join into one flower; the
            // first points straight up.
            f.Body().Ball(new(0.17f * sin, 0.17f * cos, 0.03f), new Vector3(0.12f, 0.12f, 0.03f), blue);
        }
        f.Body().Ball(new(0, 0, 0.05f), new Vector3(0.09f, 0.09f, 0.04f), gold);
    }
}
