using System.Globalization;
using SkiaSharp;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.Things;

namespace Velmoria.Content.Sheets;

/// <summary>Icons that are modelled like everything else in the world and photographed small.</summary>
static class ClayPaints
{
    public static void Register(Dictionary<string, Action<Brush, Entry>> paints)
    {
        // icon NAME [turn]: the thing alone, as large as fits.
        paints["icon"] = (b, e) => Icon(b, "icon-" + e.Word(0), e.Words.Length > 1 ? float.Parse(e.Word(1), CultureInfo.InvariantCulture) : 16);
        // button NAME COLOUR: the same on a round plate that asks to be pressed.
        paints["button"] = (b, e) =>
        {
            var r = Math.Min(b.Width, b.Height) / 2f - 3;
            using var disc = Brush.Oval(b.Width / 2f, b.Height / 2f, r, r);
            var color = Brush.Hex(e.Word(1));
            b.Fill(disc, Brush.Mix(color, SKColors.White, 0.2f), Brush.Mix(color, Brush.Night, 0.45f));
            b.Stroke(disc, Brush.Ink, 5);
            b.Stroke(disc, Brush.Gold, 2.4f);
            Icon(b, "icon-" + e.Word(0), 16, 0.7f);
        };
        // badge NAME COLOUR: on a plate with rounded ends.
        paints["element"] = (b, e) =>
        {
            using var plate = Brush.Box(4, 6, b.Width - 8, b.Height - 12, b.Height / 2f - 6);
            b.Solid(plate, Brush.Hex(e.Word(1)), 2.5f);
            Icon(b, "icon-" + e.Word(0), 10, 0.86f);
        };
    }

    static void Icon(Brush b, string name, float turn, float size = 1)
    {
        if (!Thing.Exists(name)) throw new KeyNotFoundException($"nothing is called {name}");
        var room = Math.Min(b.Width, b.Height) * size;
        using var picture = ClayRenderer.Render(Thing.Make(name), new View
        {
            Width = b.Width, Height = b.Height, Scale = room * 0.455f, Yaw = -turn, Pitch = 10, Samples = 3, Outline = Math.Max(1.1f, room / 40),
        });
        b.Canvas.DrawBitmap(picture, 0, 0);
    }
}
