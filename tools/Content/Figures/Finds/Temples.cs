using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Figures;

static partial class Finds
{
    /// <summary>What one finds in the temples of dusk and stars, and in the ice.</summary>
    static Find[] InTemples =>
    [
        new("short-shadow", _ => null) { Paint = (canvas, _, place) => ShortShadow(canvas, place) },
        new("dial-knitting", _ => null) { Paint = (canvas, _, place) => SmallFinds.Lay(canvas, DialKnitting(), place, 62, 46, 40) },
    ];

    /// <summary>It falls to the right of somebody tall who stands in the shade, and would suit a child.</summary>
    static void ShortShadow(SKCanvas canvas, SKRect place)
    {
        const string shade = "#4E3A56";
        var f = new Figure();
        f.Body().Box(new(-0.42f, 0.01f, -0.22f), new(0.25f, 0.01f, 0.13f), 0.01f, shade);
        f.Body().Ball(new(-0.06f, 0.01f, -0.22f), new Vector3(0.18f, 0.012f, 0.17f), shade);
        using var drawn = ClayRenderer.Render(f, FieldCells.View(70, 0) with { Pitch = 90, FootY = FieldCells.Height - 2, Outline = 0, Ground = 0 });
        canvas.DrawBitmap(drawn, place.Left, place.Top);
    }

    /// <summary>A scarf that has been begun, on its two needles, and the wool beside it.</summary>
    static Figure DialKnitting()
    {
        var f = new Figure();
        for (var row = 0; row < 5; row++)
            f.Body().Stick(new(-0.42f + row * 0.02f, 0.06f, 0.3f - row * 0.15f), new(0.1f + row * 0.02f, 0.06f, 0.3f - row * 0.15f), 0.085f, 0.085f, row % 2 == 0 ? "#F08A4A" : "#8A5AA8", Finish.Wool);
        foreach (var lean in (int[])[-1, 1])
        {
            f.Body().Stick(new(-0.12f - lean * 0.46f, 0.14f, -0.34f), new(-0.12f + lean * 0.42f, 0.34f, -0.46f), 0.032f, 0.026f, "#F6E2B4");
            f.Body().Ball(new(-0.12f - lean * 0.48f, 0.13f, -0.34f), 0.06f, "#D8483C");
        }
        f.Body().Ball(new(0.5f, 0.2f, 0.08f), 0.21f, "#F08A4A", Finish.Wool);
        for (var turn = 0; turn < 3; turn++) f.Body().Ring(new(0.5f, 0.2f, 0.08f), Vector3.Normalize(new(turn - 1, 1.2f, 0.6f - turn * 0.4f)), 0.2f, 0.025f, "#D86C34", Finish.Wool);
        f.Body().Lock(new(0.36f, 0.04f, 0.2f), new(0.2f, 0.03f, 0.36f), new(0.08f, 0.05f, 0.3f), 0.03f, 0.03f, "#F08A4A", new(0, 9, 0), 1, Finish.Wool);
        return f;
    }
}
