using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures.Monsters;

namespace Velmoria.Content.Figures;

/// <summary>The ancient whale as seen from a world map, on a small sheet like that of a person with clothes of his own.</summary>
public sealed class FieldWhale : IWorkshop
{
    const string Name = "ancient-whale";
    const int Picture = 239;

    /// <summary>The number of its picture for maps and scripts, 0 for another name.</summary>
    public static int Look(string name) => name == Name ? Picture : 0;

    public IEnumerable<Step> Plan(Source source, Problems problems) =>
        [new("walker " + Name, [], [.. Bestiary.Code, "Figures/FieldCells.cs", "Figures/FieldWhale.cs", "Sheets/Png.cs"], bench =>
        {
            using var whale = ClayRenderer.Render(Bestiary.Figure(LaterOnes.AncientWhale), FieldCells.View(46, 0) with { FootY = FieldCells.Height - 24 });
            // It breathes: every other step lies a little lower in the water.
            FieldCells.Write(bench, Picture, (canvas, step, place) => canvas.DrawBitmap(whale, SKRect.Create(place.Left, place.Top + step % 2 * 3, place.Width, place.Height - step % 2 * 3)));
        })];
}
