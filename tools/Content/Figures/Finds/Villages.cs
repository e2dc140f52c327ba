using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in villages and woods.</summary>
    static Find[] InVillages =>
    [
        new("bread-scales", _ => BreadScales()), new("wool-tuft", _ => WoolTuft()), new("moss-twig", _ => MossTwig()),
        new("ivy-hatch", _ => null) { Paint = (canvas, _, place) => IvyHatch(canvas, place) },
        new("ducks", _ => null) { Paint = (canvas, step, place) => SmallFinds.Float(canvas, Ducks(), 58, 6, step, place) },
        new("cat-bowl", _ => CatBowl(false)), new("full-cat-bowl", _ => CatBowl(true)),
        new("paw-prints", _ => null) { Paint = (canvas, _, place) => PawPrints(canvas, place) },
        new("footprint", _ => null) { Paint = (canvas, _, place) => Footprint(canvas, place) },
        new("millstone", _ => Millstone(), 56, 8),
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

    /// <summary>Three of them, close together.</summary>
    static Figure Ducks()
    {
        var f = new Figure();
        foreach (var (x, z, body, head) in ((float, float, string, string)[])[(-0.42f, 0.1f, "#C8A070", "#8C6444"), (0.36f, -0.1f, "#B8B4BC", "#3E8C5C"), (0.02f, 0.34f, "#C8A070", "#8C6444")])
        {
            f.At(new(x, 0.1f, z));
            f.Body(0.04f).Ball(new(0, 0.12f, 0), new Vector3(0.28f, 0.17f, 0.18f), body);
            f.Ball(new(0.24f, 0.2f, 0), new Vector3(0.1f, 0.07f, 0.08f), body);
            f.Body().Ball(new(-0.2f, 0.42f, 0), 0.14f, head);
            f.Body().Stick(new(-0.31f, 0.4f, 0), new(-0.44f, 0.38f, 0), 0.05f, 0.04f, "#F0A03C");
            f.Body().Ball(new(-0.24f, 0.46f, 0.12f), 0.032f, "#2A2438");
            f.Back();
        }
        return f;
    }

    static Figure CatBowl(bool full)
    {
        var f = new Figure();
        f.Body().Drum(Vector3.Zero, new(0, 0.16f, 0), 0.34f, 0.27f, 0.03f, "#5C8CD0", Finish.Silk);
        f.Body().Ball(new(0, 0.165f, 0), new Vector3(0.22f, 0.02f, 0.22f), full ? "#C88A5C" : "#3E62A0");
        if (!full) return f;
        f.Body().Ball(new(-0.04f, 0.25f, 0.02f), new Vector3(0.2f, 0.08f, 0.1f), "#F0A05C", Finish.Silk);
        f.Body().Ball(new(0.2f, 0.28f, 0.02f), new Vector3(0.07f, 0.1f, 0.05f), "#E08A48", Finish.Silk);
        return f;
    }

    /// <summary>On a road, in a straight line to the left.</summary>
    static void PawPrints(SKCanvas canvas, SKRect place)
    {
        using var fill = new SKPaint { IsAntialias = true, Color = new SKColor(0x84, 0x62, 0x4A, 230) };
        for (var i = 0; i < 3; i++)
        {
            var (x, y) = (place.MidX - 34 + i * 40, place.Bottom - 38 + i % 2 * 17);
            canvas.DrawOval(x, y, 8, 8, fill);
            foreach (var (dx, dy) in ((float, float)[])[(-9, -9), (-14, 0), (-9, 9)]) canvas.DrawCircle(x + dx, y + dy, 4, fill);
        }
    }

    /// <summary>A trapdoor as large as a cell. Nobody has opened it for a long time.</summary>
    static void IvyHatch(SKCanvas canvas, SKRect place)
    {
        using var fill = new SKPaint { IsAntialias = true };
        void box(float x, float y, float w, float h, uint color)
        {
            fill.Color = new SKColor(color);
            canvas.DrawRoundRect(SKRect.Create(x, y, w, h), 4, 4, fill);
        }
        canvas.Save();
        canvas.Translate(place.MidX, place.Bottom - 56);
        canvas.Scale(1.34f);
        box(-43, -43, 86, 86, 0xFF3A2634);
        box(-39, -39, 78, 78, 0xFF6B4632);
        for (var i = 0; i < 4; i++) box(-37 + i * 19, -37, 17, 74, i % 2 == 0 ? 0xFFA8744A : 0xFF9A6842);
        box(-37, -26, 74, 8, 0xFF7A5238);
        box(-37, 18, 74, 8, 0xFF7A5238);
        // Ivy from two corners, each leaf dark below and light above.
        for (var i = 0; i < 30; i++)
        {
            var (along, off) = (i % 15 / 14f, MathF.Sin(i * 2.4f) * 11);
            var (x, y) = i < 15 ? (-38 + along * 74, -32 + along * along * 50 + off) : (34 - along * 60 + off * 0.5f, 34 - along * 18 + off * 0.5f);
            var size = 7 + i * 5 % 4;
            foreach (var (down, grow, color) in ((float, float, uint)[])[(2, 1.5f, 0xFF2E5A34), (0, 0, i % 3 == 0 ? 0xFF7CC058u : 0xFF529A48u)])
            {
                fill.Color = new SKColor(color);
                canvas.DrawOval(x, y + down, size + grow, size * 0.8f + grow, fill);
            }
        }
        canvas.Restore();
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

    /// <summary>A pair of them, on a tub for the flour, and the shaft that comes down from the sails.</summary>
    static Figure Millstone()
    {
        const string stone = "#B8B0A8", oak = "#9A6A42", iron = "#5C5868";
        var f = new Figure();
        f.Drum(new(0, 0, 0), new(0, 0.4f, 0), 0.74f, 0.78f, 0.05f, oak);
        f.Body().Ring(new(0, 0.22f, 0), Vector3.UnitY, 0.78f, 0.045f, iron, Finish.Metal);
        foreach (var (y, size) in ((float, float)[])[(0.42f, 0.7f), (0.68f, 0.64f)]) f.Body().Drum(new(0, y, 0), new(0, y + 0.22f, 0), size, size, 0.05f, stone).Rough(0.012f, 9);
        f.Body().Drum(new(0, 0.9f, 0), new(0, 1.0f, 0), 0.2f, 0.16f, 0.03f, iron, Finish.Metal);
        f.Body().Stick(new(0, 0.95f, 0), new(0, 2.1f, 0), 0.085f, 0.085f, oak);
        f.Body().Ball(new(0.3f, 0.42f, 0.68f), new Vector3(0.2f, 0.06f, 0.12f), "#FFF8EA");
        return f;
    }
}
