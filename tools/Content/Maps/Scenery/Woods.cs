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
        for (var i = 0; i < 17; i++)
        {
            var a = i * MathF.Tau / 17;
            f.Ball(new(MathF.Cos(a) * 0.83f, 0.03f, 0.02f + MathF.Sin(a) * 0.34f), new Vector3(0.13f, 0.08f + i % 3 * 0.015f, 0.12f), i % 2 == 0 ? moss : "#86B952", Finish.Leaf);
        }
        f.Body();
        f.Ball(new(-0.5f, 0.08f, 0), new Vector3(0.16f, 0.09f, 0.2f), "#C4E388", Finish.Leaf);
        return new Thing(f, ["aa"], 26, 0, 50) { ShiftX = 0.5f };
    }
}
