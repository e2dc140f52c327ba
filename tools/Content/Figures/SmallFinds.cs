using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

/// <summary>What people leave behind in single scenes: bottles, crumbs, half a bun.</summary>
static class SmallFinds
{
    const string Green = "#3FB868", Paper = "#FFF4DC", Ink = "#5A4A68";

    /// <summary>VolcAway, for every worry.</summary>
    public static Figure Bottle(Figure? into = null)
    {
        var f = into ?? new Figure();
        Glass(f, Green, 0.58f);
        Label(f);
        foreach (var y in (float[])[0.31f, 0.38f]) f.Body().Box(new(0, y, 0.31f), new(0.11f, 0.018f, 0.01f), 0, Ink);
        return f;
    }

    /// <summary>Three of them on the left crate of a stall; facing right on the other one.</summary>
    public static Figure BottlesForSale()
    {
        var f = new Figure();
        foreach (var x in (float[])[-0.2f, 0.55f, 1.3f])
        {
            f.At(new(x, 1.7f, 0));
            Bottle(f);
            f.Back();
        }
        return f;
    }

    /// <summary>A bottle with a cork, so high up to its shoulders.</summary>
    static void Glass(Figure f, string color, float shoulders)
    {
        f.Body(0.12f).Drum(new(0, 0.04f, 0), new(0, shoulders, 0), 0.27f, 0.27f, 0.07f, color, Finish.Glass);
        f.Drum(new(0, shoulders + 0.04f, 0), new(0, shoulders + 0.44f, 0), 0.1f, 0.085f, 0.02f, color, Finish.Glass);
        f.Body().Ring(new(0, shoulders + 0.4f, 0), Vector3.UnitY, 0.09f, 0.035f, color, Finish.Glass);
        f.Body().Drum(new(0, shoulders + 0.44f, 0), new(0, shoulders + 0.58f, 0), 0.065f, 0.08f, 0.02f, "#C08A50");
    }

    static void Label(Figure f) => f.Body().Box(new(0, 0.34f, 0.25f), new(0.17f, 0.13f, 0.05f), 0.02f, Paper);

    /// <summary>Another one in a lake, with a bench for a label.</summary>
    public static void Afloat(SKCanvas canvas, int step, SKRect place)
    {
        var f = new Figure();
        f.At(Vector3.Zero, 0, 0, step % 2 == 0 ? 11 : 15);
        Glass(f, Green, 0.58f);
        Label(f);
        f.Body().Box(new(0, 0.36f, 0.31f), new(0.12f, 0.02f, 0.01f), 0, "#B05A2C");
        foreach (var x in (float[])[-0.08f, 0.08f]) f.Box(new(x, 0.32f, 0.31f), new(0.02f, 0.05f, 0.01f), 0, "#B05A2C");
        Float(canvas, f.Back(), 62, 4, step, place);
    }

    /// <summary>Something in the water, so many points deep, with rings around it.</summary>
    public static void Float(SKCanvas canvas, Figure f, float scale, int deep, int step, SKRect place)
    {
        const int water = 44;
        using var drawn = ClayRenderer.Render(f, FieldCells.View(scale, 0) with { FootY = FieldCells.Height - water + deep + step % 2 * 2 });
        canvas.Save();
        canvas.ClipRect(SKRect.Create(place.Left, place.Top, place.Width, place.Height - water));
        canvas.DrawBitmap(drawn, place.Left, place.Top);
        canvas.Restore();
        using var ring = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3, Color = SKColors.White.WithAlpha(210) };
        for (var i = 0; i < 2; i++)
        {
            canvas.DrawOval(place.MidX, place.Bottom - water, 25 + i * 15 + step % 2 * 3, 7 + i * 5, ring);
            ring.Color = SKColors.White.WithAlpha(110);
        }
    }

    /// <summary>A letter that the sea has brought back, and now and then a glint on the glass.</summary>
    public static void Letter(SKCanvas canvas, int step, SKRect place)
    {
        var f = new Figure();
        f.At(new(-0.78f, 0.26f, 0.1f), 0, 0, -76);
        Glass(f, "#4CB0C4", 0.72f);
        f.Body().Drum(new(0, 0.16f, 0.17f), new(0, 0.66f, 0.17f), 0.13f, 0.13f, 0.02f, Paper);
        f.Body().Ring(new(0, 0.41f, 0.17f), Vector3.UnitY, 0.135f, 0.025f, "#D8504A");
        f.Back();
        Lay(canvas, f, place, 62, 34, 34);
        if (step % 2 == 0) return;
        using var star = Sheets.Brush.Star(place.Left + 30, place.Bottom - 66, 4, 17, 4);
        using var light = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawPath(star, light);
    }

    /// <summary>Two planks nailed over each other, half in the sand.</summary>
    public static void Cross(SKCanvas canvas, SKRect place)
    {
        const string wood = "#A8784C", pale = "#C4966A";
        var f = new Figure();
        foreach (var side in (int[])[-1, 1])
        {
            f.At(new(0, side > 0 ? 0.17f : 0.06f, 0), 0, side * 45);
            f.Body().Box(Vector3.Zero, new(0.86f, 0.07f, 0.15f), 0.03f, side > 0 ? pale : wood).Rough(0.02f, 9);
            foreach (var z in (float[])[-0.05f, 0.06f]) f.Body().Box(new(0.1f * z, 0.075f, z), new(0.7f, 0.008f, 0.008f), 0, "#6C4A34");
            f.Back();
        }
        foreach (var x in (float[])[-0.06f, 0.06f]) f.Body().Ball(new(x, 0.26f, 0), 0.035f, "#4A4454", Finish.Metal);
        Lay(canvas, f, place, 62, 56, 48);
    }

    /// <summary>Crumbs in a straight line; it can also stop.</summary>
    public static void Crumbs(SKCanvas canvas, SKRect place, bool stop)
    {
        var f = new Figure();
        for (var i = 0; i < (stop ? 2 : 4); i++)
            for (var part = 0; part < 2; part++)
                f.Body().Ball(new(-0.75f + i * 0.5f + part * 0.11f, 0.06f, (i * 3 % 4 - 1.5f) * 0.04f + part * 0.09f), new Vector3(0.1f, 0.07f, 0.08f) * (1 - 0.35f * part), part == 0 ? "#F2C878" : "#FFE8B8").Rough(0.02f, 14);
        Lay(canvas, f, place, 60, 50, 34);
    }

    /// <summary>Half a bun, the soft side up.</summary>
    public static Figure HalfBun()
    {
        var f = new Figure();
        f.At(new(0, 0.82f, 0.2f), 20, 40);
        f.Body().Ball(Vector3.Zero, new Vector3(0.42f, 0.3f, 0.36f), "#D08A42");
        f.Box(new(-0.5f, 0, 0), new(0.44f, 0.5f, 0.5f), 0, "#FFF0CC").Cut();
        f.Body().Ball(new(-0.05f, -0.02f, 0), new Vector3(0.03f, 0.23f, 0.29f), "#FFF0CC");
        f.Back();
        return f;
    }

    /// <summary>The Moss Pillow in its bed; somebody who takes it holds up the same one.</summary>
    public static void Pillow(SKCanvas canvas, SKRect place)
    {
        var f = new Figure();
        f.At(new(0.14f, 0.26f, 0), 0, 90).At(Vector3.Zero, -90);
        HeldThings.Pillow(f);
        f.Back().Back();
        Lay(canvas, f, place, 46, 52, 30);
    }

    /// <summary>The shadow of a child with a doll on its arm, like those that lie before the doors of the Temple of Dusk.</summary>
    public static void SmallShadow(SKCanvas canvas, SKRect place)
    {
        const string shade = "#4E3A56";
        var f = new Figure();
        void Somebody(float x, float foot, float wide, float tall)
        {
            f.Body().Box(new(x, 0.01f, -foot - tall / 2), new(wide, 0.01f, tall / 2), 0.01f, shade);
            f.Body().Ball(new(x, 0.01f, -foot - tall - wide * 0.8f), new Vector3(wide * 1.25f, 0.012f, wide * 1.25f), shade);
        }
        Somebody(-0.16f, 0, 0.12f, 0.56f);
        f.Body().Stick(new(-0.1f, 0.01f, -0.42f), new(0.2f, 0.01f, -0.34f), 0.035f, 0.035f, shade);
        Somebody(0.22f, 0.24f, 0.06f, 0.2f);
        foreach (var side in (int[])[-1, 1])
        {
            f.Body().Ball(new(0.22f + side * 0.065f, 0.01f, -0.57f), 0.035f, shade);
            f.Body().Stick(new(0.22f, 0.01f, -0.38f), new(0.22f + side * 0.11f, 0.01f, -0.33f), 0.025f, 0.025f, shade);
        }
        using var drawn = ClayRenderer.Render(f, FieldCells.View(120, 0) with { Pitch = 90, FootY = FieldCells.Height - 2, Outline = 0, Ground = 0 });
        canvas.DrawBitmap(drawn, place.Left, place.Top);
    }

    /// <summary>What lies on the ground, seen from higher up than people are.</summary>
    public static void Lay(SKCanvas canvas, Figure f, SKRect place, float scale, float pitch, int up)
    {
        using var drawn = ClayRenderer.Render(f, FieldCells.View(scale, 0) with { Pitch = pitch, FootY = FieldCells.Height - up, Ground = 0.3f, Outline = 2.2f });
        canvas.DrawBitmap(drawn, place.Left, place.Top);
    }
}
