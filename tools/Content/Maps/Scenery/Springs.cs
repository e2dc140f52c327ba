using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Stone and shell around holy water.</summary>
static class Springs
{
    const string Cream = "#EFE3C8", Shade = "#CFC4AC", Moss = "#7E9E58";

    /// <summary>A leaf of stone as large as a boat; water drips from its tip.</summary>
    public static Thing StoneLeaf(Traits t)
    {
        var f = new Figure();
        f.Drum(new(-0.5f, 0, -0.9f), new(-0.5f, 0.35f, -0.9f), 0.85f, 0.66f, 0.08f, Shade).Rough(0.02f, 6);
        // The stem swings outwards and back before it becomes the middle rib.
        f.Body(0.05f).Lock(new(-0.5f, 0.3f, -0.9f), new(-2.5f, 0.9f, -0.9f), new(-1.45f, 2.2f, -0.7f), 0.2f, 0.13f, Shade, new(0, 0, -0.9f), 1, Finish.Cloth);
        f.At(new(-1.45f, 2.2f, -0.7f), 38, 0, -14);
        f.Body(0.05f);
        // Half the width along the rib; each lobe ends in a point of its own, which notches the edge.
        float[] half = [0.62f, 0.98f, 1.06f, 0.9f, 0.62f, 0.34f];
        f.Lock(new(-0.05f, 0, 0), new(1.5f, 0.12f, 0), new(3.5f, 0, 0), 0.62f, 0.02f, Cream, new(1.6f, -9, 0), 0.14f, Finish.Cloth).Leaf();
        for (var i = 0; i < half.Length; i++)
            foreach (var side in (float[])[-1, 1])
            {
                var x = 0.2f + i * 0.5f;
                f.Lock(new(x - 0.1f, 0, 0), new(x + 0.18f, 0.08f, side * half[i] * 0.6f), new(x + 0.55f, -0.02f, side * half[i]), 0.3f, 0.03f, Cream, new(x, -9, 0), 0.22f, Finish.Cloth).Leaf();
            }
        f.Lock(new(2.5f, 0, 0), new(3.0f, 0.05f, 0), new(3.65f, 0, 0), 0.42f, 0.02f, Cream, new(2.6f, -9, 0), 0.22f, Finish.Cloth).Leaf();
        f.Body(0.02f).Stick(new(-0.1f, 0.1f, 0), new(1.6f, 0.15f, 0), 0.075f, 0.055f, Moss);
        f.Stick(new(1.6f, 0.15f, 0), new(3.2f, -0.06f, 0), 0.055f, 0.02f, Moss);
        for (var i = 0; i < half.Length - 1; i++)
            foreach (var side in (float[])[-1, 1])
            {
                var x = 0.2f + i * 0.5f;
                f.Body().Stick(new(x, 0.12f, 0), new(x + 0.42f, 0.08f, side * half[i] * 0.78f), 0.035f, 0.015f, Moss);
            }
        f.Back();
        foreach (var (y, r) in ((float, float)[])[(0.95f, 0.11f), (0.5f, 0.09f)]) f.Body().Ball(new(1.95f, y, -0.6f), new Vector3(r, r * 1.6f, r), "#8FE0F2", Finish.Glow);
        return new Thing(f, ["ooooo", "ooooo", "OOOOO", "#####", "##A##"], 12, 1.3f, 34, 0.4f);
    }

    /// <summary>An arch that stands by itself: whatever door hangs in it has no wall, but a place.</summary>
    public static Thing StoneArch(Traits t)
    {
        var f = new Figure { Join = 0.02f };
        string stone = t.Text("stone", Cream), dark = Houses.Mixed(stone, "#6E6450", 0.3f);
        foreach (var side in (float[])[-1, 1])
        {
            f.Body(0.02f).Box(new(side * 0.82f, 0.1f, 0), new(0.34f, 0.1f, 0.26f), 0.03f, dark);
            for (var i = 0; i < 3; i++) f.Body().Box(new(side * 0.8f, 0.4f + i * 0.4f, 0), new(0.25f - i % 2 * 0.02f, 0.19f, 0.2f), 0.04f, i % 2 == 0 ? stone : Houses.Mixed(stone, dark, 0.4f));
        }
        for (var i = 0; i < 7; i++)
        {
            var a = MathF.PI * (i + 0.5f) / 7;
            f.Body().At(new(MathF.Cos(a) * 0.8f, 1.42f + MathF.Sin(a) * 0.62f, 0), 0, 0, a * 180 / MathF.PI - 90);
            f.Box(Vector3.Zero, new(0.17f, i == 3 ? 0.27f : 0.22f, 0.2f), 0.04f, i % 2 == 0 ? stone : Houses.Mixed(stone, dark, 0.4f));
            f.Back();
        }
        f.Body(0.04f);
        for (var i = 0; i < 7; i++) f.Ball(new(-0.95f + 0.11f * (i % 3), 2.0f - i * 0.17f, 0.2f), new Vector3(0.13f, 0.09f, 0.06f), i % 2 == 0 ? Moss : "#A3C26C", Finish.Leaf);
        return new Thing(f, ["ooo", "ooo", "#a#"], 14, 0, 20) { Facade = true };
    }

    /// <summary>A shell as high as a house stands open; in it is a seat for somebody who has not come back yet.</summary>
    public static Thing ShellThrone(Traits t)
    {
        var f = new Figure();
        string color = t.Text("color", "#F58A88"), light = Houses.Mixed(color, "#FFFFFF", 0.45f), dark = Houses.Mixed(color, "#7A3A78", 0.35f);
        // The upper half stands upright behind the seat: ribs like a fan.
        for (var i = -5; i <= 5; i++)
        {
            var a = i * 0.27f;
            Vector3 foot = new(MathF.Sin(a) * 0.3f, 0.5f, -0.55f), rim = new(MathF.Sin(a) * 1.95f, 0.55f + MathF.Cos(a) * 2.35f, -0.8f);
            f.Body(0.03f).Stick(foot, rim, 0.13f, 0.34f, i % 2 == 0 ? color : light);
        }
        // The lower half lies before it, lined with mother-of-pearl.
        f.Body(0.05f).Ball(new(0, 0.2f, -0.1f), new Vector3(1.85f, 0.32f, 0.8f), dark);
        f.Body(0.03f).Ball(new(0, 0.34f, -0.08f), new Vector3(1.62f, 0.26f, 0.66f), "#FFF1EC");
        f.Body(0.05f).Box(new(0, 0.8f, -0.2f), new(0.6f, 0.2f, 0.34f), 0.12f, "#8E6AC0");
        f.Body(0.05f).Box(new(0, 1.35f, -0.5f), new(0.56f, 0.56f, 0.12f), 0.16f, "#A584D4");
        foreach (var side in (float[])[-1, 1])
        {
            f.Body(0.03f).Stick(new(side * 0.72f, 0.6f, 0.1f), new(side * 0.72f, 1.12f, 0.08f), 0.1f, 0.1f, "#FFE9DC");
            f.Body().Ball(new(side * 0.72f, 1.24f, 0.1f), 0.17f, "#FBF6FF", Finish.Glass);
        }
        f.Body().Ball(new(0, 2.02f, -0.42f), 0.16f, "#FBF6FF", Finish.Glow);
        return new Thing(f, ["_ooo_", "ooooo", "ooooo", "#####", "##A##"], 16, 1.9f, 24, 0.3f) { Facade = true };
    }
}
