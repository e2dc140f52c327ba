/*
 * Builds four pieces of swamp scenery: pads with a flower, an arch of roots, a fallen trunk and a
 * bird. Each method fills a new Figure with shapes in fixed measures and hands it to a Thing,
 * together with rows of cells and some numbers. Traits change only a few colours here, and the
 * bird reads none. The methods share nothing but two bark colours, so they can be called in any
 * order.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What lives between the stilts of a mangrove wood.</summary>
static class Mangroves
{
    const string Root = "#5E4448", Bark = "#7A5A50";

    /// <summary>Lily pads with one open flower; for a cell of water.</summary>
    public static Thing Lilypads(Traits t)
    {
        var f = new Figure();
        foreach (var (x, z, r) in ((float, float, float)[])[(-0.2f, -0.12f, 0.25f), (0.24f, 0.02f, 0.2f), (0.02f, 0.2f, 0.15f)])
        {
            f.Body().Drum(new(x, 0, z), new(x, 0.04f, z), r, r, 0.015f, x < 0 ? "#6FC07A" : "#8FD08A");
            // The notch is measured by r, so it keeps its proportion on every pad: for r = 0.25 it
            // sits 0.175 from the middle. It starts at y = -0.1, below the pad, so that the
            // underside is cut as well.
            f.Wedge(new(x, -0.1f, z + r * 0.7f), r * 0.3f, 0.4f, r * 0.6f, 0, "#6FC07A").Cut();
        }
        var petal = t.Text("petal", "#F7B8D0");
        for (var i = 0; i < 7; i++)
        {
            // Petals stand 360 / 7, about 51, degrees apart around (-0.2, -0.12), the middle of
            // the first pad. That place is written out again here and for the ball below, so a pad
            // that moves must take both along.
            var a = i * MathF.Tau / 7;
            f.Body().Stick(new(-0.2f, 0.06f, -0.12f), new(-0.2f + MathF.Cos(a) * 0.15f, 0.17f, -0.12f + MathF.Sin(a) * 0.13f), 0.05f, 0.025f, petal);
        }
        f.Body().Ball(new(-0.2f, 0.13f, -0.12f), 0.055f, "#FFE07C");
        return new Thing(f, ["A"], 14, 0, 40);
    }

    /// <summary>Roots that have got up and left their tree, as a gate to nowhere.</summary>
    public static Thing Rootarch(Traits t)
    {
        var f = new Figure { Join = 0.12f };
        // Both thick roots end in the same point, (0, 1.7, -0.15), and that closes the arch.
        foreach (var (x, z, top, r) in ((float, float, float, float)[])[(-1.25f, 0, 1.7f, 0.2f), (1.2f, 0.05f, 1.7f, 0.22f)])
            f.Lock(new(x, 0, z), new(x * 0.95f, 1.5f, z - 0.1f), new(0, top, -0.15f), r, 0.15f, Root, new(0, 0, 9), 1);
        f.Lock(new(-0.85f, 0, 0.28f), new(-0.9f, 1.1f, 0.1f), new(0.2f, 1.62f, -0.1f), 0.11f, 0.08f, Bark, new(0, 0, 9), 1);
        f.Lock(new(0.8f, 0, 0.3f), new(0.9f, 1.2f, 0.1f), new(-0.3f, 1.66f, -0.1f), 0.12f, 0.08f, Bark, new(0, 0, 9), 1);
        foreach (var (x, y, r) in ((float, float, float)[])[(-0.5f, 1.72f, 0.32f), (0.1f, 1.86f, 0.38f), (0.6f, 1.7f, 0.28f)])
            f.Body(0.05f).Ball(new(x, y, -0.12f), new Vector3(r, r * 0.5f, r * 0.7f), t.Text("leaf", "#6FB36A"), Finish.Leaf).Rough(0.06f, 6);
        foreach (var (x, low) in ((float, float)[])[(-0.45f, 1.0f), (-0.1f, 0.85f), (0.35f, 1.1f)])
            f.Body().Stick(new(x, 1.6f, 0.05f), new(x + 0.03f, low, 0.08f), 0.035f, 0.02f, "#8FC878", Finish.Leaf);
        return new Thing(f, ["ooo", "ooo", "#A#"], 26, 1.3f, 28, 0.3f);
    }

    /// <summary>A trunk that fell over and didn't mind; things grow on it.</summary>
    public static Thing Mossylog(Traits t)
    {
        var f = new Figure();
        f.Stick(new(-0.68f, 0.24f, 0.05f), new(0.68f, 0.28f, -0.1f), 0.27f, 0.24f, Bark).Rough(0.03f, 8);
        f.Body().Ball(new(-0.74f, 0.24f, 0.06f), new Vector3(0.2f, 0.22f, 0.2f), "#E0C090");
        // The moss is sunk into the trunk. At x = 0.1 the bark's top lies near y = 0.52 and the
        // moss reaches 0.57, so only a thin cushion shows.
        f.Body(0.04f).Ball(new(0.1f, 0.44f, -0.04f), new Vector3(0.6f, 0.13f, 0.2f), "#7FB86A", Finish.Leaf).Rough(0.05f, 8);
        foreach (var (x, y, s) in ((float, float, float)[])[(-0.45f, 0.46f, 1), (-0.24f, 0.5f, 0.7f), (0.5f, 0.48f, 0.9f)])
        {
            f.Body().Stick(new(x, y, 0.05f), new(x, y + 0.16f * s, 0.06f), 0.04f * s, 0.03f * s, "#F4E6CE");
            f.Body().Ball(new(x, y + 0.18f * s, 0.06f), new Vector3(0.13f, 0.08f, 0.13f) * s, t.Text("cap", "#F2A05A"));
        }
        return new Thing(f, ["oo", "A#"], 20, 0.9f, 30, 0.26f) { ShiftX = 0.5f };
    }

    /// <summary>A heron on one leg. It has been thinking.</summary>
    public static Thing Heron(Traits t)
    {
        var f = new Figure();
        const string grey = "#E8EEF6", dark = "#6C88B0";
        f.Stick(new(0, 0, 0), new(0.02f, 0.62f, 0), 0.025f, 0.03f, "#E8A04A");
        // The underside lies at y = 0.58 and the leg ends at 0.62, so the two overlap without a
        // gap.
        f.Body(0.06f).Ball(new(0.02f, 0.78f, 0), new Vector3(0.3f, 0.2f, 0.17f), grey);
        f.Stick(new(0.2f, 0.78f, 0), new(0.46f, 0.62f, 0), 0.13f, 0.03f, dark);
        f.Lock(new(-0.18f, 0.86f, 0), new(-0.46f, 1.12f, 0), new(-0.22f, 1.36f, 0), 0.1f, 0.06f, grey, new(0, 0, 9), 1, Finish.Cloth);
        f.Ball(new(-0.24f, 1.4f, 0), new Vector3(0.12f, 0.1f, 0.09f), grey);
        f.Body().Stick(new(-0.33f, 1.39f, 0), new(-0.62f, 1.33f, 0.02f), 0.04f, 0.01f, "#F2B04A");
        f.Body().Stick(new(-0.16f, 1.47f, 0), new(0.14f, 1.4f, 0), 0.035f, 0.01f, "#3C4C78");
        f.Body().Ball(new(-0.27f, 1.42f, 0.09f), 0.022f, "#20202C", Finish.Glass);
        return new Thing(f, ["o", "A"], 14, 0.26f, 26, 0.16f);
    }
}
