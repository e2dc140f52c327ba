using System.Numerics;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in villages and woods.</summary>
    static Find[] InVillages =>
    [
        new("bread-scales", _ => BreadScales()),
    ];

    /// <summary>On a counter, with a pan that is wide enough for a cat.</summary>
    static Figure BreadScales()
    {
        const string red = "#C8473F", brass = "#E0B050";
        var f = new Figure();
        f.At(new(0, 1.12f, 0));
        f.Body(0.03f).Box(new(0, 0.05f, 0), new(0.36f, 0.05f, 0.22f), 0.03f, red);
        f.Body().Stick(new(0, 0.3f, 0), new(0, 0.66f, 0), 0.07f, 0.07f, red);
        f.Body().Ball(new(0, 0.3f, 0.06f), new Vector3(0.29f, 0.27f, 0.16f), red);
        f.Body().Ball(new(0, 0.3f, 0.16f), new Vector3(0.21f, 0.2f, 0.1f), "#FFF6E0");
        f.Body().Stick(new(0, 0.27f, 0.27f), new(0.09f, 0.41f, 0.26f), 0.03f, 0.015f, "#3A2A34");
        f.Body().Drum(new(0, 0.66f, -0.04f), new(0, 0.72f, -0.04f), 0.34f, 0.5f, 0.02f, brass, Finish.Metal);
        return f.Back();
    }
}
