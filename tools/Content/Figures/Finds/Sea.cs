using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Figures.Things;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds by the sea, on it and below it.</summary>
    static Find[] BySea =>
    [
        new("bench-of-two", _ => BenchOfTwo(), 67), Laid("wet-sandal", WetSandal, 52, 56, 46),
        // Deep down in a pool, and not one's own.
        new("evening-below", _ => null) { Paint = EveningBelow },
        // They sing, or believe so.
        new("little-fish", _ => null) { Paint = (canvas, step, place) => SmallFinds.Float(canvas, LittleFish(step % 2 == 0), 92, 0, step, place) }, new("choir-kettle", ChoirKettle, 56),
        new("mop", _ => Mop(), 56), new("crab-on-keys", CrabOnKeys, 56, 12),
        // As tall as the ghosts with whom they travel.
        new("cross-hands", _ => Hands(4, 0, false), 210) { FootY = 84 },
        // A piece of floor that is there only while a lantern shines on it.
        new("lit-floor", _ => null) { Paint = (canvas, _, place) => LitFloor(canvas, place) }, new("no-floor", _ => null) { Paint = (canvas, _, place) => NoFloor(canvas, place) },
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

    /// <summary>A lamp and the bench of two, as one sees them through much water.</summary>
    static void EveningBelow(SKCanvas canvas, int step, SKRect place)
    {
        const float middle = 82;
        using var glow = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xB0, 0x60, 170), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 11) };
        canvas.DrawOval(place.MidX, place.Top + middle, 44, 34, glow);
        var f = BenchOfTwo();
        f.Body().Stick(new(1.15f, 0, -0.1f), new(1.15f, 1.5f, -0.1f), 0.06f, 0.05f, "#5A4A68");
        f.Body().Ball(new(1.15f, 1.6f, -0.1f), 0.19f, "#FFE8A0", Finish.Glow);
        using var drawn = ClayRenderer.Render(f, FieldCells.View(36, 0) with { FootX = 50, FootY = middle + 22, Ground = 0 });
        using var dim = new SKPaint { Color = SKColors.White.WithAlpha((byte)(step % 2 == 0 ? 150 : 130)) };
        canvas.DrawBitmap(drawn, place.Left, place.Top, dim);
    }

    /// <summary>The left one. It drips.</summary>
    static void WetSandal(Figure f)
    {
        const string sole = "#D09858", strap = "#E2504C";
        f.At(new(0, 0.05f, 0), turnY: 50);
        f.Body(0.12f).Ball(new(0, 0, 0.22f), new Vector3(0.23f, 0.05f, 0.26f), sole, Finish.Leather);
        f.Ball(new(0, 0, -0.2f), new Vector3(0.18f, 0.05f, 0.28f), sole, Finish.Leather);
        // Two straps that meet between the toes.
        foreach (var side in (int[])[-1, 1]) f.Body().Stick(new(0, 0.07f, 0.34f), new(side * 0.21f, 0.08f, 0.02f), 0.035f, 0.04f, strap, Finish.Leather);
        f.Back();
        foreach (var (x, z) in ((float, float)[])[(-0.5f, 0.2f), (0.42f, -0.3f), (0.5f, 0.22f)]) f.Body().Ball(new(x, 0.02f, z), new Vector3(0.08f, 0.02f, 0.06f), "#58B4F8", Finish.Silk);
    }

    /// <summary>Three of them look out of the water, and two open their mouths.</summary>
    static Figure LittleFish(bool sings)
    {
        var f = new Figure();
        foreach (var (x, color, open) in ((float, string, bool)[])[(-0.42f, "#F6A23C", sings), (0.02f, "#F27A8C", !sings), (0.44f, "#F8D04C", sings)])
        {
            f.At(new(x, 0.2f, 0), turnZ: x * -30);
            f.Body(0.06f).Ball(Vector3.Zero, new Vector3(0.16f, 0.3f, 0.15f), color, Finish.Silk);
            foreach (var side in (int[])[-1, 1]) f.Lock(new(side * 0.12f, 0, 0), new(side * 0.24f, 0.02f, 0), new(side * 0.27f, -0.08f, 0), 0.06f, 0.02f, color, new(0, 0, 9));
            f.Body().Ball(new(0, 0.2f, 0.1f), open ? new Vector3(0.075f, 0.085f, 0.06f) : new Vector3(0.07f, 0.018f, 0.05f), "#6A2438");
            foreach (var side in (int[])[-1, 1]) f.Body().Ball(new(side * 0.085f, 0.08f, 0.13f), 0.035f, "#2A2438");
            f.Back();
        }
        return f;
    }

    /// <summary>A kettle that whistles, its lid a little higher at each second moment.</summary>
    static Figure ChoirKettle(int step)
    {
        const string copper = "#D88A4C", brass = "#F2C45A";
        var f = new Figure();
        f.Body(0.06f).Ball(new(0, 0.3f, 0), new Vector3(0.42f, 0.32f, 0.38f), copper, Finish.Metal);
        f.Stick(new(0.3f, 0.26f, 0.04f), new(0.62f, 0.58f, 0.04f), 0.09f, 0.05f, copper, Finish.Metal);
        var lid = 0.6f + step % 2 * 0.06f;
        f.Body().Ball(new(0, lid, 0), new Vector3(0.22f, 0.06f, 0.2f), brass, Finish.Metal);
        f.Body().Ball(new(0, lid + 0.09f, 0), 0.06f, brass, Finish.Metal);
        f.Body().Ring(new(0, 0.62f, 0), Vector3.UnitZ, 0.36f, 0.035f, "#5A3A34");
        for (var i = 0; i < 2; i++) f.Body().Ball(new(0.7f + i * 0.1f, 0.74f + i * 0.16f + step % 2 * 0.04f, 0.04f), 0.08f + i * 0.03f, "#FFFFFF", Finish.Glow);
        return f;
    }

    /// <summary>In its bucket.</summary>
    static Figure Mop()
    {
        var f = new Figure();
        f.Body().Drum(new(0, 0, 0), new(0, 0.42f, 0), 0.26f, 0.34f, 0.02f, "#6E9CC8", Finish.Metal);
        f.Drum(new(0, 0.3f, 0), new(0, 0.5f, 0), 0.28f, 0.3f, 0.01f, "#4A6A94").Cut();
        f.Body().Stick(new(-0.04f, 0.2f, 0), new(0.24f, 1.5f, -0.1f), 0.04f, 0.04f, "#B8804C");
        for (var i = -2; i <= 2; i++) f.Body().Stick(new(i * 0.05f, 0.46f, 0.1f), new(i * 0.11f, 0.28f - MathF.Abs(i) * 0.02f, 0.36f), 0.05f, 0.045f, i % 2 == 0 ? "#FFF6E4" : "#E6DCCB", Finish.Wool);
        return f;
    }

    /// <summary>It plays the beached piano, one claw after the other.</summary>
    static Figure CrabOnKeys(int step)
    {
        const string shell = "#F07048", claw = "#F8946C";
        var f = new Figure();
        f.At(new(0.1f, 0.86f, 0.5f));
        f.Body().Ball(Vector3.Zero, new Vector3(0.24f, 0.16f, 0.16f), shell, Finish.Silk);
        foreach (var side in (int[])[-1, 1])
        {
            var down = (side > 0) == (step % 2 == 0) ? -0.1f : 0.08f;
            f.Body(0.03f).Stick(new(side * 0.2f, 0, 0.04f), new(side * 0.36f, down + 0.04f, 0.1f), 0.05f, 0.05f, claw);
            f.Ball(new(side * 0.4f, down, 0.12f), 0.1f, claw);
            f.Body().Stick(new(side * 0.09f, 0.1f, 0.06f), new(side * 0.1f, 0.24f, 0.08f), 0.025f, 0.025f, shell);
            f.Body().Ball(new(side * 0.1f, 0.26f, 0.09f), 0.055f, "#FFFFFF");
            f.Body().Ball(new(side * 0.1f, 0.26f, 0.14f), 0.028f, "#2A2438");
        }
        return f.Back();
    }

    /// <summary>A pool of light, as large as its cell.</summary>
    static void LitFloor(SKCanvas canvas, SKRect place)
    {
        using var light = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xD8, 0x7C, 140), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7) };
        canvas.DrawRoundRect(SKRect.Create(place.Left + 10, place.Bottom - 110, 100, 100), 38, 38, light);
    }

    /// <summary>The dark in its place, and the edge of the floor behind it.</summary>
    static void NoFloor(SKCanvas canvas, SKRect place)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new(0x4E, 0x7C, 0x78) };
        canvas.DrawRect(SKRect.Create(place.Left, place.Bottom - 120, place.Width, 120), paint);
        paint.Color = new(0x08, 0x1A, 0x22);
        canvas.DrawRect(SKRect.Create(place.Left + 4, place.Bottom - 100, place.Width - 8, 98), paint);
    }
}
