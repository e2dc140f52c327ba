/*
 * Plans one step for each picture of finds and one for what is held up, and each step fills its
 * sheet cell by cell through FieldCells.Write. From the number of a cell, Write works out which
 * find belongs there and at which moment. Draw then renders its figure of clay, or lets it paint
 * itself where Make gives none. The places come from Finds.Sheets, so a new order of the finds
 * moves their pictures here too.
 */
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

/// <summary>Draws the sheets of the finds, and that of what somebody holds up.</summary>
public sealed class FindsWorkshop : IWorkshop
{
    static readonly string[] code =
    [
        "Figures/Clay", "Figures/FieldCells.cs", "Figures/Finds", "Maps/Scenery/Weights.cs", "Maps/Scenery/DuskRooms.cs", "Maps/Scenery/Harbour.cs", "Maps/Scenery/Willow.cs", "Figures/HeldThings.cs",
        "Figures/Knitwear.cs", "Figures/Things", "Figures/Frame.cs", "Sheets/Png.cs",
    ];

    public IEnumerable<Step> Plan(Source source, Problems problems) =>
        Finds.Sheets.Select(sheet => new Step($"finds of picture {sheet.Picture}", [], code, bench => Write(bench, sheet.Picture, sheet.Finds)))
            .Append(new Step("held things", [], code, bench => FieldCells.Write(bench, HeldThings.Picture, (canvas, cell, place) =>
            {
                // Form 0 stays empty, so form 1 shows thing 0.
                if (cell >= FieldCells.Steps) Draw(bench, new("what is held", step => HeldThings.Make(cell / FieldCells.Steps - 1, step), 46), canvas, cell % FieldCells.Steps, place);
            }, HeldThings.Forms)));

    static void Write(Bench bench, int picture, (int Form, int Side, Finds.Find Find)[] finds) => FieldCells.Write(bench, picture, (canvas, cell, place) =>
    {
        // With six steps to a form, cell 15 is form 2, step 3: the second moment of side 1, or the
        // fourth of a find that has the form to itself.
        var (form, step) = (cell / FieldCells.Steps, cell % FieldCells.Steps);
        foreach (var one in finds.Where(f => f.Form == form))
            if (one.Find.NeedsForm) Draw(bench, one.Find, canvas, step, place);
            else if (one.Side == step / 2) Draw(bench, one.Find, canvas, step % 2, place);
    }, finds.Select(f => f.Form).DefaultIfEmpty().Max());

    static void Draw(Bench bench, Finds.Find find, SKCanvas canvas, int step, SKRect place)
    {
        if (find.Make(step) is not { } figure)
        {
            // Whatever goes beyond its place would be seen beside its neighbours.
            canvas.Save();
            canvas.ClipRect(place);
            find.Paint!(canvas, step, place);
            canvas.Restore();
            return;
        }
        int[] yaws = [0, 64, 180]; // down, left, up
        var view = FieldCells.View(find.Scale, find.TurnsRound ? yaws[step / 2] : 0);
        // What is seen from the front gets no pitch. What stands on the ground moves up by Deep,
        // which makes room for what lies before its middle.
        using var cell = ClayRenderer.Render(figure, find.FootY > 0 ? view with { FootY = find.FootY, Pitch = 0 } : view with { FootY = view.FootY - find.Deep });
        foreach (var side in Frame.Cut(cell, cell.Info.Rect)) bench.Problems.Add("Figures/Finds", 0, $"{find.Name} is cut off at its {side}: show it smaller");
        canvas.DrawBitmap(cell, place.Left, place.Top);
    }
}
