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

    /// <summary>Of one that has rolled over: a form of its own.</summary>
    const string rolled = "rolled-";

    /// <summary>The number of such a picture for maps and scripts, 0 for another name.</summary>
    public static int Look(string name) =>
        name.StartsWith(rolled, StringComparison.Ordinal) ? Look(name[rolled.Length..]) is > 0 and var look ? look | 1 << 8 : 0 : all.FirstOrDefault(m => m.Name == name).Look;

    public IEnumerable<Step> Plan(Source source, Problems problems) => all.Select(m =>
        new Step("walker " + m.Name, [], ["Figures/Clay", "Figures/FieldCells.cs", "Figures/DyedMoomies.cs", "Figures/Things/Creatures.cs", "Sheets/Png.cs"], bench => Draw(bench, m.Look, m.Wool)));

    static void Draw(Bench bench, int look, string wool) => FieldCells.Write(bench, look, (canvas, step, place) =>
    {
        var figure = Thing.Make("moomie", step % 2);
        Dye(figure, step % 2, wool);
        var view = FieldCells.View(46, step / 2 * 90 - (step / 2 == 1 ? 26 : 0));
        if (step >= FieldCells.Steps) view = FieldCells.View(46, 0) with { Roll = 116, FootX = 103, FootY = 84 };
        using var cell = ClayRenderer.Render(figure, view);
        canvas.DrawBitmap(cell, place.Left, place.Top);
    }, 1);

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
