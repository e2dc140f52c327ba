using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>Ways on through a wall. Light falls through all of them, so that nobody takes one for a hole.</summary>
static class Openings
{
    /// <summary>The mouth of a cave, or an arch of stone: one walks into it.</summary>
    public static Thing Mouth(Traits t) => Arch(t, 1, ["#", "b"]);

    /// <summary>The same in the wall behind a place that leads on: one never reaches it. width=3 is as broad as three cells.</summary>
    public static Thing Passage(Traits t) => Arch(t, t.Number("width", 1), t.Number("width", 1) switch { 1 => ["#", "A"], 2 => ["##", "A#"], _ => ["###", "#A#"] });

    /// <summary>A plain arch in a wall, no higher than the stones that fill it until the wall remembers.</summary>
    public static Thing OldArch(Traits t)
    {
        var f = new Figure();
        f.Box(new(0, 0.4f, 0), new(0.36f, 0.44f, 0.02f), 0, "#D0CCA6");
        f.Ball(new(0, 0.82f, 0), new Vector3(0.36f, 0.36f, 0.02f), "#D0CCA6");
        Inside(f, 0, 0.28f, 0.82f, 0.28f, t.Text("light", "#FFDC98"), 0.03f);
        return new Thing(f, ["#", "b"], 0, 0, 0) { Facade = true };
    }

    static Thing Arch(Traits t, int width, string[] cells)
    {
        var f = new Figure { Join = 0.05f };
        string stone = t.Text("stone", "#A5968A"), light = t.Text("light", "#FFDC98");
        float half = 0.39f + 0.45f * (width - 1), spring = 0.72f + 0.06f * (width - 1), rise = 0.52f, middle = width == 2 ? 0.5f : 0;
        var stones = 8 * width;
        for (var i = 0; i <= stones; i++)
        {
            var a = MathF.PI * i / stones;
            f.Ball(new(middle + MathF.Cos(a) * half, spring + MathF.Sin(a) * rise, 0), new Vector3(0.11f, 0.12f, 0.1f), stone).Rough(0.02f, 9);
        }
        foreach (var side in (int[])[-1, 1])
            for (var i = 0; i < 4; i++) f.Ball(new(middle + side * half, 0.1f + i * 0.2f, 0), new Vector3(0.11f, 0.14f, 0.1f), stone).Rough(0.02f, 9);
        Inside(f, middle, half - 0.04f, spring, rise - 0.09f, light, -0.06f);
        return new Thing(f, cells, 0, 0, 0) { Facade = true, Pools = [(middle, 0.85f, 0.7f + 0.25f * width, light)] };
    }

    /// <summary>A vault that grows lighter towards its other end.</summary>
    /// <param name="spring">height at which it begins to bend, and <paramref name="rise"/> that of its bend</param>
    static void Inside(Figure f, float middle, float half, float spring, float rise, string light, float z)
    {
        const int steps = 10;
        var glow = Houses.Mixed(light, "#A8583C", 0.55f);
        for (var i = 0; i < steps; i++)
        {
            float small = 1 - 0.07f * i, near = i / (steps - 1f), front = z + 0.002f * i;
            var color = near < 0.5f ? Houses.Mixed("#32213C", glow, near * 1.6f) : Houses.Mixed(glow, light, near * 2 - 1);
            f.Body().Box(new(middle, spring * small / 2, front), new(half * small, spring * small / 2, 0.002f), 0, color, Finish.Glow);
            f.Ball(new(middle, spring * small, front), new Vector3(half * small, rise * small, 0.002f), color, Finish.Glow);
        }
    }
}
