/*
 * Builds two pieces of scenery: a door in an arch of roots, and six scattered leaves. Each method
 * reads its colours from the traits, with a default for each, adds shapes to a fresh Figure and
 * returns that in a new Thing together with its cell rows. The methods share no state and do not
 * call each other.
 */
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What grows between the worlds.</summary>
static class Roots
{
    /// <summary>A root that has grown round a door; light stands in the gap.</summary>
    public static Thing RootGate(Traits t)
    {
        var f = new Figure();
        string bark = t.Text("bark", "#8A6A94"), leaf = t.Text("leaf", "#F0C858"), door = t.Text("door", "#4C78C8");
        (float X, float Y)[] arch = [(-1.62f, 0), (-1.02f, 0.62f), (-0.9f, 1.5f), (-0.42f, 2.16f), (0.42f, 2.26f), (0.96f, 1.6f), (0.94f, 0.66f), (1.58f, 0)];
        // Seven sticks join the eight points, and the root thins as it goes. One stick ends at
        // 0.24 and the next starts at 0.238, so the joints show no step.
        for (var i = 0; i + 1 < arch.Length; i++) f.Stick(new(arch[i].X, arch[i].Y, 0), new(arch[i + 1].X, arch[i + 1].Y, 0), 0.25f - 0.012f * i, 0.24f - 0.012f * i, bark).Rough(0.03f, 6);
        f.Stick(new(-0.42f, 2.16f, -0.1f), new(-1.2f, 2.85f, -0.2f), 0.18f, 0.06f, bark).Rough(0.02f, 6);
        f.Stick(new(0.42f, 2.2f, -0.1f), new(1.2f, 2.9f, -0.2f), 0.17f, 0.05f, bark).Rough(0.02f, 6);
        foreach (var (x, y, size) in ((float, float, float)[])[(-1.25f, 2.9f, 1.1f), (-0.8f, 2.62f, 0.85f), (1.22f, 2.96f, 1.1f), (0.8f, 2.66f, 0.85f), (0, 2.5f, 1)])
            f.Body().Ball(new(x, y, -0.1f), new System.Numerics.Vector3(0.27f * size, 0.19f * size, 0.2f), leaf, Finish.Leaf).Rough(0.05f, 6);
        // Door and light share their left edge at x = -0.64, but the light reaches 0.72 and the
        // door only 0.36. That leaves the bright gap on the right.
        f.Body().Box(new(0.04f, 0.94f, -0.14f), new(0.68f, 0.94f, 0.04f), 0.04f, t.Text("light", "#FFF0B0"), Finish.Glow);
        f.Body().Box(new(-0.14f, 0.92f, 0), new(0.5f, 0.9f, 0.05f), 0.03f, door);
        foreach (var y in (float[])[0.52f, 1.34f]) f.Box(new(-0.14f, y, 0.05f), new(0.32f, 0.29f, 0.03f), 0.02f, Houses.Mixed(door, "#20183C", 0.25f));
        f.Body().Ball(new(0.25f, 0.9f, 0.09f), new System.Numerics.Vector3(0.065f), "#F2C45A", Finish.Metal);
        return new Thing(f, ["oooo", "oooo", "o##o", "#bb#", "...."], 6, 0, 6) { ShiftX = 0.5f, Facade = true, Pools = [(0, 0.15f, 1.2f, t.Text("light", "#FFF0B0"))] };
    }

    /// <summary>Leaves that have come down, and what is written on each of them.</summary>
    public static Thing FallenLeaves(Traits t)
    {
        var f = new Figure();
        string[] colors = [t.Text("leaf", "#F0B840"), "#E89A3C", "#F6D070"];
        (float X, float Z, float Turned)[] places = [(-0.26f, 0.3f, 20), (0.1f, 0.42f, 110), (0.3f, 0.14f, -40), (-0.1f, -0.06f, 70), (0.18f, -0.3f, 10), (-0.3f, -0.3f, -70)];
        for (var i = 0; i < places.Length; i++)
        {
            // Each leaf is built round the origin, then placed and turned here; Back ends that
            // before the next one.
            f.At(new(places[i].X, 0.02f, places[i].Z), turnY: places[i].Turned);
            f.Body().Lock(new(-0.11f, 0, 0), new(0, 0.03f, 0.01f), new(0.14f, 0, 0), 0.1f, 0.02f, colors[i % 3], new(0, 9, 0), 0.2f, Finish.Leaf).Leaf();
            f.Body().Stick(new(-0.17f, 0.02f, 0), new(0.07f, 0.06f, 0), 0.012f, 0.008f, "#FFF0C0");
            f.Back();
        }
        return new Thing(f, ["a"], 22, 0, 48);
    }
}
