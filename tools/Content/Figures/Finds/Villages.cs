using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in villages and woods.</summary>
    static Find[] InVillages =>
    [
        new("bread-scales", _ => BreadScales()), new("wool-tuft", _ => WoolTuft()), new("moss-twig", _ => MossTwig()),
        new("footprint", _ => null) { Paint = (canvas, _, place) => Footprint(canvas, place) },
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

    /// <summary>In a bush, where somebody large and woolly went through.</summary>
    static Figure WoolTuft()
    {
        var f = new Figure();
        f.At(new(0.1f, 0.62f, 0.4f));
        f.Body(0.06f).Ball(Vector3.Zero, new Vector3(0.24f, 0.17f, 0.14f), "#FBF3E6", Finish.Wool).Rough(0.04f, 8);
        foreach (var (x, y, size) in ((float, float, float)[])[(-0.2f, -0.04f, 0.13f), (0.2f, 0.03f, 0.14f), (0.03f, 0.13f, 0.13f)]) f.Ball(new(x, y, 0.02f), size, "#FBF3E6", Finish.Wool).Rough(0.04f, 8);
        return f.Back();
    }

    /// <summary>Green, and upright in moss, beside whoever stands before it.</summary>
    static Figure MossTwig()
    {
        var f = new Figure();
        f.At(new(-0.4f, 0.3f, 0));
        f.Stick(new(0, 0, 0), new(0.06f, 0.62f, 0), 0.04f, 0.025f, "#8C5C3C");
        foreach (var (y, side) in ((float, int)[])[(0.3f, 1), (0.44f, -1), (0.6f, 1)])
            f.Body().Lock(new(0.04f, y, 0), new(0.04f + side * 0.14f, y + 0.13f, 0.03f), new(0.04f + side * 0.3f, y + 0.1f, 0), 0.08f, 0.02f, "#8CDC5C", new(0, 0, 9), 0.3f, Finish.Leaf).Leaf();
        return f.Back();
    }

    /// <summary>In the earth, long, narrow and not very deep: somebody has gone to the right.</summary>
    static void Footprint(SKCanvas canvas, SKRect place)
    {
        using var fill = new SKPaint { IsAntialias = true };
        canvas.Save();
        canvas.Translate(place.MidX, place.Bottom - 26);
        foreach (var (y, color) in ((float, SKColor)[])[(2.5f, new(0xE6, 0xCC, 0xA0, 190)), (0, new(0x8E, 0x6A, 0x48, 170))])
        {
            fill.Color = color;
            canvas.DrawOval(8, y, 17, 7, fill);
            canvas.DrawOval(-19, y, 9, 5.5f, fill);
        }
        canvas.Restore();
    }
}
