using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures.Things;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

/// <summary>Moomies whose wool has a colour, each on a small sheet like that of a person with clothes of his own.</summary>
public sealed class DyedMoomies : IWorkshop
{
    static readonly (string Name, int Look, string Wool)[] all =
        [("blue-moomie", 236, "#7CA8E4"), ("red-moomie", 237, "#EC7468"), ("gold-moomie", 238, "#F4C448")];

    /// <summary>The number of such a picture for maps and scripts, 0 for another name.</summary>
    public static int Look(string name) => all.FirstOrDefault(m => m.Name == name).Look;

    public IEnumerable<Step> Plan(Source source, Problems problems) => all.Select(m =>
        new Step("walker " + m.Name, [], ["Figures/Clay", "Figures/DyedMoomies.cs", "Figures/Things/Creatures.cs", "Sheets/Png.cs"], bench => Draw(bench, m.Look, m.Wool)));

    static void Draw(Bench bench, int look, string wool)
    {
        using var picture = Png.Blank(2 + 6 * 124, 160);
        using var canvas = new SKCanvas(picture);
        for (var i = 0; i < 6; i++)
        {
            var figure = Thing.Make("moomie", i % 2);
            Dye(figure, i % 2, wool);
            using var cell = ClayRenderer.Render(figure, new View { Width = 120, Height = 156, Scale = 46, Yaw = i / 2 * 90 - (i / 2 == 1 ? 26 : 0), Pitch = 16, FootX = 60, FootY = 146, Outline = 1.5f });
            canvas.DrawBitmap(cell, 2 + 124 * i, 2);
        }
        canvas.Flush();
        bench.Write($"textures/set1_{look + 100}.png", Png.Encode(picture));
    }

    /// <summary>A coat of coloured wool over the white one, which swings with it; the fringe stays white.</summary>
    static void Dye(Figure f, int step, string wool)
    {
        var lean = step % 2 == 0 ? -1 : 1;
        f.At(new(0, 0.04f * (lean + 1), 0), turnZ: lean * 2.5f);
        f.Body(0.16f);
        f.Ball(new(0, 1.05f, -0.07f), new Vector3(0.99f, 0.89f, 0.91f), wool, Finish.Leaf).Rough(0.05f, 7);
        for (var i = 0; i < 7; i++) f.Ball(new(MathF.Sin(i * 0.9f) * 0.74f, 0.72f + i % 3 * 0.36f, MathF.Cos(i * 0.9f) * -0.6f), 0.38f, wool, Finish.Leaf).Rough(0.05f, 7);
        f.Back();
    }
}
