using System.Numerics;
using Velmoria.Content.Figures;

namespace Velmoria.Content.Maps;

/// <summary>What weighs people.</summary>
static class Weights
{
    const string brass = "#E0B050", iron = "#5A5070", ink = "#3A2A34";

    /// <summary>Scales with a dial on a post. Its key is the plate on which one steps; the post stands to the left of it.</summary>
    public static Thing Scales(Traits t)
    {
        string body = t.Text("body", "#C8473F"), plate = "#B8C0CC";
        var f = new Figure();
        // The plate, on its low base, with a rubber mat.
        f.Box(new(0, 0.05f, 0), new(0.44f, 0.05f, 0.4f), 0.03f, iron);
        f.Body().Box(new(0, 0.12f, 0), new(0.46f, 0.03f, 0.42f), 0.03f, plate, Finish.Metal);
        f.Body().Box(new(0, 0.15f, 0), new(0.36f, 0.015f, 0.3f), 0.02f, ink);
        f.Body().Stick(new(-0.44f, 0.08f, 0), new(-0.86f, 0.08f, 0), 0.06f, 0.06f, iron);
        // Post and dial. The needle rests on nothing.
        f.At(new(-0.94f, 0, 0));
        f.Body(0.04f).Drum(Vector3.Zero, new(0, 0.14f, 0), 0.25f, 0.2f, 0.04f, body);
        f.Drum(new(0, 0.1f, 0), new(0, 0.86f, 0), 0.12f, 0.09f, 0.02f, body);
        f.Body().Ring(new(0, 0.84f, 0), Vector3.UnitY, 0.1f, 0.035f, brass, Finish.Metal);
        Dial(f, body, 0);
        f.Back();
        return new Thing(f, ["O_", "#b"], 12, 0, 32);
    }

    /// <summary>Its needle has turned that far.</summary>
    public static void Dial(Figure f, string body, float turned)
    {
        f.Body().Ball(new(0, 1.16f, 0), new Vector3(0.38f, 0.38f, 0.13f), body);
        f.Body().Ball(new(0, 1.16f, 0.06f), new Vector3(0.31f, 0.31f, 0.12f), "#FFF6E0");
        f.Body().Ring(new(0, 1.16f, 0.1f), Vector3.UnitZ, 0.33f, 0.035f, brass, Finish.Metal);
        for (var i = 0; i < 9; i++)
        {
            var a = (i - 4) * 0.56f;
            Vector3 way = new(MathF.Sin(a), MathF.Cos(a), 0), middle = new(0, 1.16f, 0.17f);
            f.Body().Stick(middle + way * 0.21f, middle + way * 0.26f, 0.014f, 0.014f, ink);
        }
        var (sin, cos) = MathF.SinCos(-2.415f + turned);
        f.Body().Stick(new(0, 1.16f, 0.2f), new(0.241f * sin, 1.16f + 0.241f * cos, 0.2f), 0.02f, 0.01f, "#D83838");
        f.Body().Ball(new(0, 1.16f, 0.2f), 0.035f, brass, Finish.Metal);
    }
}
