using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What is made of evening willow, which can be bent by hand.</summary>
static class Willow
{
    const string Rod = "#D9A45E", Dark = "#A8703C";

    /// <summary>A bench whose back and arms are bent rods.</summary>
    public static Thing Willowbench(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.28f, 0.05f), new(0.66f, 0.035f, 0.17f), 0.02f, Rod);
        foreach (var x in (float[])[-0.6f, 0.6f]) f.Body().Box(new(x, 0.14f, 0.05f), new(0.045f, 0.15f, 0.15f), 0.02f, Dark);
        Bent(f, 0.28f);
        return new Thing(f, ["A#"], 14, 0.8f, 32, 0.2f) { ShiftX = 0.5f };
    }

    /// <summary>The rods alone, around a seat that is so high: two arches behind it, and an arm that curls forward at each end.</summary>
    public static void Bent(Figure f, float seat)
    {
        Arch(f, 0.68f, 0.42f, 0.04f, seat, Rod);
        Arch(f, 0.4f, 0.27f, 0.032f, seat, Dark);
        foreach (var side in (int[])[-1, 1])
            f.Body().Lock(new(side * 0.68f, seat + 0.14f, -0.16f), new(side * 0.82f, seat + 0.34f, 0.1f), new(side * 0.68f, seat, 0.24f), 0.04f, 0.04f, Rod, new(0, 0, 9));
    }

    static void Arch(Figure f, float half, float high, float thick, float seat, string color)
    {
        const int pieces = 10;
        Vector3 At(int i) => new(-half * MathF.Cos(i * MathF.PI / pieces), seat + high * MathF.Sin(i * MathF.PI / pieces), -0.16f);
        f.Body();
        for (var i = 0; i < pieces; i++) f.Stick(At(i), At(i + 1), thick, thick, color);
    }
}
