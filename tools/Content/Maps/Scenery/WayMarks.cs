using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What shows the way to those who come later.</summary>
static class WayMarks
{
    /// <summary>A pale stone that a child has drawn an arrow on: "toward" in degrees, 0 to the right, 90 up.</summary>
    public static Thing Arrowstone(Traits t)
    {
        var f = new Figure { Join = 0.05f };
        f.Ball(new(0, 0.4f, 0), new Vector3(0.47f, 0.46f, 0.2f), t.Text("stone", "#E4DAE2")).Rough(0.02f, 7);
        f.Ball(new(0.36f, 0.1f, 0.1f), new Vector3(0.16f, 0.12f, 0.14f), "#C8B8C8").Rough(0.02f, 9);
        var (sin, cos) = MathF.SinCos(t.Number("toward", 0) * MathF.PI / 180);
        Vector3 Drawn(float along, float across) => new(along * cos - across * sin, 0.42f + along * sin + across * cos, 0.24f);
        f.Body();
        foreach (var end in (Vector3[])[Drawn(-0.28f, 0), Drawn(0.06f, 0.19f), Drawn(0.06f, -0.19f)]) f.Stick(end, Drawn(0.28f, 0), 0.05f, 0.05f, t.Text("chalk", "#2E50B8"));
        return new Thing(f, ["o", "A"], 12, 0.44f, 30, 0.2f);
    }
}
