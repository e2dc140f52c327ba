using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What grows where it is always cold and nobody treads on it.</summary>
static class Frost
{
    const string Ice = "#CFEBFA", Deep = "#8FBFE2", White = "#FFFFFF", Heart = "#E8485C";

    /// <summary>A column that has grown: a twisted stem with petals for a capital.</summary>
    public static Thing Icecolumn(Traits t)
    {
        var f = new Figure();
        string ice = t.Text("ice", Ice), deep = t.Text("deep", Deep);
        f.Drum(new(0, 0, 0), new(0, 0.16f, 0), 0.42f, 0.34f, 0.05f, White);
        for (var i = 0; i < 5; i++)
        {
            var a = i * MathF.Tau / 5;
            Vector3 at(float y, float turn) => new(MathF.Sin(a + turn) * 0.13f, y, MathF.Cos(a + turn) * 0.13f);
            f.Body(0.03f);
            for (var k = 0; k < 4; k++) f.Stick(at(0.1f + k * 0.42f, k * 0.7f), at(0.52f + k * 0.42f, (k + 1) * 0.7f), 0.12f, 0.115f, i % 2 == 0 ? ice : deep);
        }
        for (var i = 0; i < 8; i++)
        {
            var a = i * MathF.Tau / 8;
            Vector3 way = new(MathF.Sin(a), 0, MathF.Cos(a));
            f.Body().Lock(new Vector3(0, 1.62f, 0) + way * 0.1f, new Vector3(0, 1.82f, 0) + way * 0.34f, new Vector3(0, 2.12f, 0) + way * 0.5f, 0.15f,
                0.03f, i % 2 == 0 ? White : ice, new(0, 3, 0), 0.3f, Finish.Cloth).Leaf();
        }
        f.Body().Ball(new(0, 1.84f, 0), 0.13f, t.Text("heart", ice));
        return new Thing(f, ["o", "O", "A"], 14, 0.4f, 28, 0.2f);
    }

    /// <summary>Roses of frost with a warm heart.</summary>
    public static Thing Frostrose(Traits t)
    {
        var f = new Figure();
        var chance = new Random(t.Number("seed", 1));
        (float X, float Z, float Size)[] all = [(-0.2f, 0.04f, 0.24f), (0.2f, -0.08f, 0.2f), (0.1f, 0.2f, 0.15f)];
        foreach (var (x, z, size) in all)
        {
            var turn = 6 * (float)chance.NextDouble();
            for (var ring = 0; ring < 2; ring++)
                for (var i = 0; i < 6 - ring; i++)
                {
                    var a = turn + (i + ring * 0.5f) * MathF.Tau / (6 - ring);
                    Vector3 way = new(MathF.Cos(a), 0, MathF.Sin(a)), foot = new(x, 0.05f, z);
                    f.Body().Lock(foot, foot + way * size * (0.8f - ring * 0.3f) + new Vector3(0, size * (0.35f + ring * 0.5f), 0),
                        foot + way * size * (1.25f - ring * 0.5f) + new Vector3(0, size * (0.5f + ring * 0.7f), 0), size * 0.36f, 0.01f,
                        ring == 0 ? Deep : i % 2 == 0 ? White : Ice, new(x, 2, z), 0.25f, Finish.Cloth).Leaf();
                }
            f.Body().Ball(new(x, size * 0.62f + 0.05f, z), size * 0.24f, Heart, Finish.Glow);
        }
        return new Thing(f, ["A"], 20, 0.36f, 40, 0.24f);
    }

    /// <summary>
    /// A tall pointed window grown over with ice; the sky behind it moves in green and violet. For a wall of two rows: its key is the
    /// lower one. "frost=0" and four colours of "sky" make it one for warmer places.
    /// </summary>
    public static Thing Frostwindow(Traits t)
    {
        var f = new Figure();
        string frame = t.Text("frame", "#FFFFFF"), light = t.Text("light", "#C4F2E8");
        f.Box(new(0, 0.72f, 0), new(0.36f, 0.62f, 0.05f), 0.03f, frame);
        f.Ball(new(0, 1.32f, 0), new Vector3(0.36f, 0.42f, 0.05f), frame);
        var sky = t.Text("sky", "#6A7FD0,#7CB8E0,#8EE8CC,#A8B4F0").Split(',');
        for (var i = 0; i < 4; i++) f.Body().Box(new(-0.21f + i * 0.14f, 0.74f, 0.05f), new(0.062f, 0.54f, 0.03f), 0.01f, sky[i], Finish.Glow);
        for (var i = 0; i < 2; i++) f.Body().Ball(new(-0.13f + i * 0.26f, 1.4f, 0.05f), new Vector3(0.11f, 0.17f, 0.03f), sky[2 - i], Finish.Glow);
        // Ferns of ice from both lower corners.
        foreach (var s in t.Number("frost", 1) == 0 ? (float[])[] : [-1, 1])
            for (var i = 0; i < 4; i++)
                f.Body().Lock(new(s * 0.3f, 0.16f, 0.09f), new(s * (0.24f - i * 0.05f), 0.3f + i * 0.06f, 0.1f),
                    new(s * (0.22f - i * 0.1f), 0.66f - i * 0.12f, 0.09f), 0.045f, 0.008f, White, new(0, 0.5f, -9), 0.5f, Finish.Cloth);
        return new Thing(f, ["#_", "A_", "..", ".."], 4, 0, 0) { Facade = true, Shaft = new(0, -0.6f, 0.7f, 1.7f, 0.7f, light) };
    }

    /// <summary>Icicles along the upper edge of a wall.</summary>
    public static Thing Icicles(Traits t)
    {
        var f = new Figure();
        var chance = new Random(t.Number("seed", 4));
        f.Stick(new(-0.5f, 0.92f, 0.02f), new(0.5f, 0.92f, 0.02f), 0.08f, 0.08f, White);
        for (var i = 0; i < 7; i++)
        {
            float x = -0.44f + i * 0.147f, high = 0.22f + 0.42f * (float)chance.NextDouble();
            f.Body().Stick(new(x, 0.9f, 0.05f), new(x, 0.9f - high, 0.05f), 0.055f, 0.008f, i % 2 == 0 ? Ice : White);
        }
        return new Thing(f, ["A"], 4, 0, 0) { Facade = true, Joins = (1, 0) };
    }
}
