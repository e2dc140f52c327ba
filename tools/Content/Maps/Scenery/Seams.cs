using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What grows in the rock between caves, where nobody walks, and lights it.</summary>
static class Seams
{
    static float Chance(int seed, int index) => GroundNoise.Unit(GroundNoise.Mix((uint)(seed * 131 + index), 59));

    /// <summary>Crystals that have burst the rock open, two cells wide.</summary>
    public static Thing Geode(Traits t)
    {
        var f = new Figure();
        var seed = t.Number("seed", 1);
        string color = t.Text("color", "#6FC8F2"), light = Houses.Mixed(color, "#FFFFFF", 0.5f), deep = Houses.Mixed(color, "#2A2A70", 0.25f), stone = t.Text("stone", "#54607A");
        for (var i = 0; i < 9; i++)
        {
            float a = i * MathF.Tau / 9 + Chance(seed, i), r = 0.6f + 0.18f * Chance(seed, 20 + i);
            f.Body(0.03f).Ball(new(MathF.Cos(a) * r, 0.02f, MathF.Sin(a) * r * 0.55f), new Vector3(0.17f, 0.1f, 0.13f) * (0.8f + 0.5f * Chance(seed, 40 + i)), stone).Rough(0.02f, 8);
        }
        for (var i = 0; i < 8; i++)
        {
            // The tallest in the middle; the others lean away from it.
            float a = i * 2.4f + Chance(seed, 60 + i), r = i == 0 ? 0 : 0.16f + 0.055f * i, high = (i == 0 ? 1.25f : 0.95f - 0.075f * i) * (0.85f + 0.3f * Chance(seed, 80 + i)), wide = 0.17f - 0.011f * i;
            Vector3 foot = new(MathF.Cos(a) * r, 0, MathF.Sin(a) * r * 0.5f), top = new(foot.X * 1.75f, high, foot.Z * 1.3f), neck = Vector3.Lerp(foot, top, 0.74f);
            f.Body();
            f.Drum(foot, neck, wide * 0.8f, wide, 0.01f, i % 3 == 2 ? deep : color, Finish.Glass);
            f.Drum(neck, top, wide, 0.01f, 0.005f, light, Finish.Glass);
        }
        return new Thing(f, ["..", "..", "a."], 30, 0, 30) { ShiftX = 0.5f, Pools = [(0.5f, -0.3f, 2, t.Text("light", color))] };
    }
}
