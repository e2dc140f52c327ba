/*
 * Builds landmark figures out of simple solids such as drums, sticks, balls and boxes. Each public
 * method takes Traits, fills a new Figure call by call, and returns it in a Thing together with
 * rows of cell letters and a few numbers. At moves and turns the frame for the shapes after it,
 * and Back must close it before anything is drawn in the old frame again. The methods share only
 * constant colours and the cloths array, which they read but do not change, so their order of use
 * does not matter.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>The landmarks of Velmoria itself: lost umbrellas, a tower of books, a leaf of stone, an oak that bends down.</summary>
static class GreenLands
{
    const string Wood = "#A06B40", DarkWood = "#6E4630", Moss = "#7FA65A", Cream = "#E8E0CE", Gold = "#F2C45A";

    static readonly string[] cloths = ["#E3574B", "#F2B04A", "#4E86C8", "#7FB35A", "#B070C0", "#F28CA8", "#3FA9A0"];

    /// <summary>A rack for umbrellas as large as a house, filled by a hundred years of forgetting.</summary>
    public static Thing UmbrellaRack(Traits t)
    {
        var f = new Figure();
        f.Drum(new(0, 0, -0.7f), new(0, 0.9f, -0.7f), 1.2f, 1.32f, 0.06f, Wood);
        foreach (var y in (float[])[0.2f, 0.72f])
        {
            f.Body();
            f.Ring(new(0, y, -0.7f), Vector3.UnitY, 1.26f, 0.07f, Gold, Finish.Metal);
        }
        f.Body();
        f.Drum(new(0, 0.86f, -0.7f), new(0, 0.95f, -0.7f), 1.1f, 1.1f, 0.01f, "#4A3028");
        for (var i = 0; i < 9; i++)
        {
            // 2.4 radians is about 137.5 degrees, so each umbrella stands well away from the one
            // before and the nine do not fall into rows.
            var a = i * 2.4f;
            // Lean, length and cloth repeat after 3, 4 and 7 umbrellas, so no two are alike: 0 and
            // 7 share a cloth, but lean by 0.35 and 0.55 and measure 1.7 and 2.72.
            var lean = 0.35f + i % 3 * 0.2f;
            // way has length 1, so foot + way * length is exactly the end of the cloth; handle,
            // ring and label are measured on from that point.
            Vector3 foot = new(MathF.Cos(a) * 0.5f, 0.8f, -0.7f + MathF.Sin(a) * 0.45f), way = Vector3.Normalize(new(MathF.Cos(a) * lean, 2.2f, MathF.Sin(a) * lean * 0.5f));
            var length = 1.7f + i % 4 * 0.34f;
            f.Body(0.02f);
            f.Stick(foot, foot + way * length, 0.2f, 0.1f, cloths[i % cloths.Length]);
            f.Body();
            f.Stick(foot + way * length, foot + way * (length + 0.35f), 0.045f, 0.045f, DarkWood);
            f.Ring(foot + way * (length + 0.45f), Vector3.UnitZ, 0.12f, 0.04f, DarkWood);
            // Each has a label, tied below the handle.
            var tie = foot + way * (length - 0.02f) + new Vector3(0, 0, 0.12f);
            f.Body().Stick(tie, tie + new Vector3(0.1f, -0.14f, 0.05f), 0.018f, 0.018f, DarkWood);
            f.Body();
            f.At(tie + new Vector3(0.13f, -0.32f, 0.08f), 0, 0, 12 - i % 3 * 10);
            f.Box(Vector3.Zero, new(0.12f, 0.18f, 0.02f), 0.02f, "#FFF4DC");
            f.Back();
        }
        // one of them has opened
        f.Body(0.04f);
        Vector3 top = new(1.25f, 3.15f, -0.3f);
        f.Stick(new(0.45f, 0.9f, -0.4f), top, 0.05f, 0.05f, DarkWood);
        for (var i = 0; i < 8; i++)
        {
            var a = i * MathF.Tau / 8;
            f.Ball(top + new Vector3(MathF.Cos(a) * 0.5f, -0.12f, MathF.Sin(a) * 0.42f), new Vector3(0.36f, 0.2f, 0.32f), i % 2 == 0 ? "#D8434E" : "#F6EEDC");
        }
        f.Ball(top + new Vector3(0, 0.04f, 0), new Vector3(0.42f, 0.22f, 0.36f), "#D8434E");
        return new Thing(f, ["oooo", "oooo", "OOOO", "###.", "#A#."], 12, 1.5f, 30, 0.34f);
    }

    /// <summary>A library whose outer stair is made of books.</summary>
    public static Thing BookTower(Traits t)
    {
        var f = new Figure();
        string stone = t.Text("stone", "#E3B58E"), roof = t.Text("roof", "#5E8A52");
        f.Drum(new(0, 0, -1.2f), new(0, 5.2f, -1.2f), 1.35f, 1.12f, 0.04f, stone);
        f.Body();
        f.Drum(new(0, 5.1f, -1.2f), new(0, 5.35f, -1.2f), 1.42f, 1.42f, 0.05f, "#C98F66");
        f.Body();
        f.Drum(new(0, 5.3f, -1.2f), new(0, 7.2f, -1.2f), 1.5f, 0.06f, 0.03f, roof);
        f.Ball(new(0, 7.3f, -1.2f), 0.14f, Gold, Finish.Metal);
        // The angle falls by 0.42 a step while the height rises by 0.16, which winds a spiral from
        // 1.0 up to 5.0, just under the ledge at 5.1.
        for (var i = 0; i < 26; i++)
        {
            var a = 4.4f - i * 0.42f;
            var (c, s) = (MathF.Cos(a), MathF.Sin(a));
            var y = 1.0f + i * 0.16f;
            // Books on the far side are left out, but i still counts them, so the stair comes
            // round again higher up: books 3 to 11 show, 12 to 17 do not, and 18 to 25 show.
            if (s < -0.25f) continue;
            f.Body();
            // The turn is in degrees, and its minus sign keeps each book's x axis pointing
            // straight out from the tower.
            f.At(new(c * 1.42f, y, -1.2f + s * 1.42f), 0, -a * 180 / MathF.PI);
            f.Box(Vector3.Zero, new(0.27f, 0.085f, 0.36f), 0.02f, cloths[i * 5 % cloths.Length]);
            f.Box(new(0.06f, 0, 0), new(0.23f, 0.055f, 0.37f), 0.01f, "#FBF4E0");
            f.Back();
        }
        foreach (var (y, x) in ((float, float)[])[(3.2f, 0.1f), (4.4f, -0.2f)])
        {
            f.Body();
            f.Box(new(x, y, -0.02f), new(0.2f, 0.3f, 0.08f), 0.14f, "#4E6C86", Finish.Glass);
        }
        f.Body(0.01f);
        f.Box(new(0, 0.62f, 0.1f), new(0.42f, 0.62f, 0.08f), 0.16f, DarkWood);
        f.Body();
        f.Box(new(0, 0.56f, 0.17f), new(0.32f, 0.54f, 0.04f), 0.12f, "#A5533A");
        return new Thing(f, ["oooo_", "oooo_", "oooo_", "oooo_", "oooo_", "OOOO_", "####_", "##a#_"], 10, 1.6f, 28, 0.3f) { Facade = true, ShiftX = -0.5f };
    }

    /// <summary>An oak that has bent down over a sleeper for so long that it has stayed so.</summary>
    public static Thing BentOak(Traits t)
    {
        var f = new Figure { Join = 0.1f };
        const string bark = "#7A5A40";
        Vector3[] trunk = [new(-1.6f, 0, -0.8f), new(-1.7f, 1.3f, -0.8f), new(-1.1f, 2.6f, -0.8f), new(0.3f, 3.1f, -0.7f), new(1.6f, 2.7f, -0.6f)];
        // Four sticks join five points. Each starts as thick as the last one ended, 0.42 to 0.35,
        // then 0.35 to 0.28, so both radii must keep the same step.
        for (var i = 0; i + 1 < trunk.Length; i++) f.Stick(trunk[i], trunk[i + 1], 0.42f - i * 0.07f, 0.35f - i * 0.07f, bark).Rough(0.03f, 6);
        foreach (var x in (float[])[-2.2f, -1.1f]) f.Stick(new(-1.6f, 0.35f, -0.8f), new(x, 0, -0.4f), 0.2f, 0.08f, bark);
        f.Body(0.1f);
        (float, float, float)[] crown = [(-1.7f, 3.3f, 0.8f), (-0.7f, 3.9f, 1.0f), (0.6f, 3.9f, 1.05f), (1.7f, 3.3f, 0.9f), (2.2f, 2.6f, 0.6f)];
        foreach (var (x, y, r) in crown) f.Ball(new(x, y, -0.75f), new Vector3(r, r * 0.7f, r * 0.7f), x > 1 ? "#6FAE55" : "#55964A", Finish.Leaf).Rough(0.12f, 5);
        return new Thing(f, ["oooooo", "oooooo", "oooooo", "o#oooo", ".A____"], 12, 0.8f, 30, 0.3f) { ShiftX = 1.5f };
    }

    /// <summary>Where clover was: bare stalks, and here and there half a leaf.</summary>
    public static Thing EatenClover(Traits t)
    {
        var f = new Figure();
        // The fixed seed gives the same patch each time. A stalk takes two draws, x and then z, so
        // one more draw in the loop would move the stalks after it.
        var chance = new Random(5);
        for (var i = 0; i < 15; i++)
        {
            // Five columns by three rows; the jitter of up to 0.08 is less than the column gap of
            // 0.15, so stalks cannot swap places.
            float x = -0.34f + 0.15f * (i % 5) + 0.08f * (float)chance.NextDouble(), z = -0.24f + 0.22f * (i / 5) + 0.06f * (float)chance.NextDouble();
            f.Body().Stick(new(x, 0, z), new(x + 0.02f, 0.1f + 0.05f * (i % 3), z), 0.018f, 0.014f, "#6E9A48");
            if (i % 4 == 1) f.Ball(new(x + 0.05f, 0.12f, z), new Vector3(0.055f, 0.025f, 0.05f), "#5CA84C", Finish.Leaf);
        }
        return new Thing(f, ["a"], 26, 0, 62);
    }

    /// <summary>A handful of clovers with four leaves each, and a blossom.</summary>
    public static Thing FourClover(Traits t)
    {
        var f = new Figure();
        (float X, float Z, float Turn, float Size)[] plants = [(-0.26f, -0.3f, 10, 1), (0.2f, -0.2f, 40, 0.85f), (-0.16f, 0.1f, 65, 0.9f), (0.27f, 0.2f, 20, 1.05f)];
        foreach (var (x, z, turn, size) in plants)
        {
            f.At(new(x, 0.1f, z), turnY: turn);
            for (var i = 0; i < 4; i++)
            {
                // Each leaf is a heart: two halves and a pale mark.
                float a = i * 1.571f;
                // side is way turned by a quarter in the ground plane, so the two halves of the
                // heart lie 0.035 to either side of the leaf's middle line.
                Vector3 way = new(MathF.Sin(a), 0, MathF.Cos(a)), side = new(way.Z, 0, -way.X);
                f.Body(0.02f);
                f.Ball(way * 0.1f * size + side * 0.035f, new Vector3(0.062f, 0.03f, 0.062f), "#3F9A46", Finish.Leaf);
                f.Ball(way * 0.1f * size - side * 0.035f, new Vector3(0.062f, 0.03f, 0.062f), "#3F9A46", Finish.Leaf);
                f.Ball(way * 0.085f, new Vector3(0.035f, 0.08f, 0.035f), "#A4DE84", Finish.Leaf).Stain();
            }
            f.Back();
        }
        f.Body().Stick(new(0.02f, 0, 0), new(0.02f, 0.2f, 0), 0.014f, 0.014f, "#3F8A3E");
        f.Body().Ball(new(0.02f, 0.23f, 0), new Vector3(0.06f), "#FFF4F8").Rough(0.02f, 14);
        return new Thing(f, ["a"], 26, 0, 62);
    }
}
