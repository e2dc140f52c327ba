using System.Numerics;
using Velmoria.Content.Figures.Things;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds by the sea, on it and below it.</summary>
    static Find[] BySea =>
    [
        new("bench-of-two", _ => BenchOfTwo(), 67), new("wet-sandal", _ => WetSandal()),
    ];

    /// <summary>A bench of bent willow in which a doll sits up very straight, on the right.</summary>
    static Figure BenchOfTwo()
    {
        const string skin = "#FBDCCB", hair = "#F08CA8";
        var f = Maps.Willow.Willowbench(new([])).Figure;
        f.Body(0.03f).Ball(new(0.36f, 0.44f, 0.06f), new Vector3(0.11f, 0.14f, 0.1f), "#7C5CC0");
        foreach (var x in (float[])[0.29f, 0.43f]) f.Stick(new(x, 0.36f, 0.14f), new(x, 0.32f, 0.3f), 0.045f, 0.045f, skin);
        f.Body().Ball(new(0.36f, 0.7f, 0.08f), 0.15f, skin, Finish.Skin);
        f.Ball(new(0.36f, 0.745f, 0.01f), 0.165f, hair, Finish.Hair);
        foreach (var side in (int[])[-1, 1])
            f.Lock(new(0.36f + side * 0.13f, 0.8f, 0.04f), new(0.36f + side * 0.34f, 0.82f, 0.06f), new(0.36f + side * 0.28f, 0.53f, 0.1f), 0.06f, 0.02f, hair, new(0.36f, 0.7f, 0));
        Creatures.Eyes(f, new(0.36f, 0.69f, 0.225f), 0.06f, 0.022f);
        return f;
    }

    /// <summary>The left one, in the puddle that came with it.</summary>
    static Figure WetSandal()
    {
        const string sole = "#C88C50", strap = "#E2605C";
        var f = new Figure();
        f.Body().Ball(new(0.05f, 0, 0.02f), new Vector3(0.52f, 0.012f, 0.34f), "#8FD4DC", Finish.Glass);
        f.At(new(0, 0.05f, 0), turnY: 62);
        f.Body(0.08f).Ball(new(0, 0, 0.16f), new Vector3(0.17f, 0.05f, 0.2f), sole, Finish.Leather);
        f.Ball(new(0, 0, -0.18f), new Vector3(0.14f, 0.05f, 0.16f), sole, Finish.Leather);
        foreach (var side in (int[])[-1, 1]) f.Body().Lock(new(side * 0.17f, 0.03f, 0.04f), new(side * 0.12f, 0.18f, 0.12f), new(0, 0.06f, 0.28f), 0.045f, 0.04f, strap, new(0, 0, 9));
        return f.Back();
    }
}
