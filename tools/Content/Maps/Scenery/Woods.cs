/*
 * Builds two Things for the woods, a bed of moss and a folded umbrella, out of simple shapes. Each
 * method starts its own Figure, adds shapes in groups parted by Body, and hands the Figure to a
 * new Thing, so the two share nothing. Some colours come from the Traits, with a default where
 * none is given.
 */
using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What people leave in the woods.</summary>
static class Woods
{
    /// <summary>A bed of moss in which somebody tall has slept for a long time.</summary>
    public static Thing Hollow(Traits t)
    {
        var f = new Figure();
        string moss = t.Text("moss", "#9CCB62"), dark = t.Text("dent", "#4E7A3A");
        f.Ball(new(0, 0, 0.02f), new Vector3(0.82f, 0.03f, 0.34f), dark);
        f.Body();
        // Seventeen tufts stand about 21 degrees apart on an ellipse of 0.83 by 0.34, the rim of
        // the dent. As 17 is odd, the last tuft and the first both take "moss" and meet side by
        // side.
        for (var i = 0; i < 17; i++)
        {
            var a = i * MathF.Tau / 17;
            f.Ball(new(MathF.Cos(a) * 0.83f, 0.03f, 0.02f + MathF.Sin(a) * 0.34f), new Vector3(0.13f, 0.08f + i % 3 * 0.015f, 0.12f), i % 2 == 0 ? moss : t.Text("moss2", "#86B952"), Finish.Leaf);
        }
        // The text "none" leaves the pillow out; other text is taken as its colour.
        if (t.Text("pillow", "#C4E388") is var pillow and not "none") f.Body().Ball(new(-0.5f, 0.08f, 0), new Vector3(0.16f, 0.09f, 0.2f), pillow, Finish.Leaf);
        return new Thing(f, ["aa"], 26, 0, 50) { ShiftX = 0.5f };
    }

    /// <summary>An umbrella as tall as a door, folded and leaning, with its point in the ground.</summary>
    public static Thing Umbrella(Traits t)
    {
        var f = new Figure();
        string cloth = t.Text("cloth", "#C8473F"), fold = t.Text("fold", "#9C3434"), wood = "#8A5A35";
        Vector3 foot = new(-0.1f, 0, 0), neck = new(0.06f, 1.5f, -0.04f), top = new(0.1f, 1.86f, -0.05f);
        f.Drum(foot, new(-0.02f, 0.75f, -0.02f), 0.05f, 0.27f, 0.03f, cloth);
        f.Drum(new(-0.02f, 0.75f, -0.02f), neck, 0.27f, 0.08f, 0.03f, cloth);
        f.Body();
        // x runs -0.16, -0.06, 0.04, 0.14. Both sticks of a fold share the point at height 0.78,
        // so the fold stays unbroken where the cloth is widest.
        for (var i = 0; i < 4; i++)
        {
            var x = -0.16f + i * 0.1f;
            f.Stick(new(x * 0.4f - 0.08f, 0.15f, 0.08f), new(x, 0.78f, 0.24f), 0.012f, 0.02f, fold);
            f.Stick(new(x, 0.78f, 0.24f), new(0.05f + x * 0.3f, 1.42f, 0.05f), 0.02f, 0.012f, fold);
        }
        f.Body();
        f.Ring(new(0, 0.8f, -0.02f), Vector3.UnitY, 0.275f, 0.028f, "#F2D58A");
        f.Body();
        f.Stick(neck, top, 0.035f, 0.035f, wood);
        f.Stick(top, top + new Vector3(0.1f, 0.09f, 0), 0.035f, 0.035f, wood);
        f.Stick(top + new Vector3(0.1f, 0.09f, 0), top + new Vector3(0.21f, 0.03f, 0), 0.035f, 0.035f, wood);
        f.Stick(top + new Vector3(0.21f, 0.03f, 0), top + new Vector3(0.23f, -0.1f, 0), 0.035f, 0.03f, wood);
        return new Thing(f, ["o", "A"], 14, 0.34f, 32, 0.2f);
    }
}
