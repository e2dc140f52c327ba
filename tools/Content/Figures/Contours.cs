using System.Globalization;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

/// <summary>
/// What the game lays over Izayoi while he fades: his outline, as dark as ever, with a rim of light around it. One sees through him, and
/// still finds him at once, on snow as in a cave. The sheets are laid out like those of his steps and of his forms.
/// </summary>
public sealed class Contours : IWorkshop
{
    const string who = "izayoi", steps = "set_002 " + who, forms = "forms " + who;

    /// <summary>Numbers that forms of pictures 0 and 1 would have, if anybody had these pictures.</summary>
    const int stepSheet = FieldForms.FirstSheet, formSheet = stepSheet + 1;

    static readonly string[] code = ["Figures/Contours.cs", "Figures/FieldCells.cs", "Sheets/Png.cs"];
    static readonly SKColor light = new(0xFF, 0xE6, 0xA8);

    /// <summary>How far the light reaches and how wide the line is, in pixels; the game shows two of them as one point.</summary>
    const int reach = 9;
    const float line = 2.8f, within = 0.3f;

    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        yield return new Step("contour of steps", [], code, bench =>
        {
            using var strip = SKBitmap.Decode(bench.Read(steps, "work/cells.png"));
            using var sheet = Png.Blank((int)FieldCells.At(strip.Width / FieldCells.Width).Left, FieldCells.HeightOf(1));
            using var canvas = new SKCanvas(sheet);
            for (var i = 0; i < strip.Width / FieldCells.Width; i++)
                Draw(canvas, strip, SKRectI.Create(i * FieldCells.Width, 0, FieldCells.Width, FieldCells.Height), FieldCells.At(i));
            canvas.Flush();
            bench.Write($"textures/set1_{stepSheet}.png", Png.Encode(sheet));
        }) { After = [steps] };
        var number = FieldForms.People(source).First(f => f.Value == who).Key;
        yield return new Step("contour of forms", [], code, bench =>
        {
            using var posed = SKBitmap.Decode(bench.Read(forms, string.Create(CultureInfo.InvariantCulture, $"textures/set1_{FieldForms.FirstSheet + number}.png")));
            FieldCells.WriteSheet(bench, formSheet, (canvas, _, place) => Draw(canvas, posed, SKRectI.Round(place), place), FieldForms.Names.Length);
        }) { After = [forms], Recipe = number.ToString(CultureInfo.InvariantCulture) };
    }

    static void Draw(SKCanvas canvas, SKBitmap from, SKRectI cell, SKRect place)
    {
        using var contour = Of(from, cell);
        canvas.DrawBitmap(contour, place);
    }

    /// <summary>The outline of the figure in one cell, and the light around it, which ends before the edge of the cell does.</summary>
    static SKBitmap Of(SKBitmap sheet, SKRectI cell)
    {
        int width = cell.Width, height = cell.Height;
        var solid = new bool[width, height];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++) solid[x, y] = sheet.GetPixel(cell.Left + x, cell.Top + y).Alpha >= 128;
        var contour = Png.Blank(width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var far = Nearest(solid, x, y);
                var own = sheet.GetPixel(cell.Left + x, cell.Top + y);
                if (solid[x, y])
                {
                    contour.SetPixel(x, y, own.WithAlpha((byte)(own.Alpha * Math.Clamp(line - far + 0.5f, within, 1))));
                    continue;
                }
                var room = Math.Clamp(Math.Min(Math.Min(x, width - 1 - x), Math.Min(y, height - 1 - y)) / 4f, 0, 1);
                var glow = MathF.Pow(Math.Clamp(1 - (far - 1) / (reach - 1), 0, 1), 1.3f) * room;
                contour.SetPixel(x, y, light.WithAlpha((byte)(175 * glow)));
            }
        return contour;
    }

    /// <summary>Pixels to the nearest point on the other side of the outline.</summary>
    static float Nearest(bool[,] solid, int x, int y)
    {
        var nearest = reach * reach;
        for (var j = Math.Max(0, y - reach); j <= Math.Min(solid.GetLength(1) - 1, y + reach); j++)
            for (var i = Math.Max(0, x - reach); i <= Math.Min(solid.GetLength(0) - 1, x + reach); i++)
                if (solid[i, j] != solid[x, y]) nearest = Math.Min(nearest, (i - x) * (i - x) + (j - y) * (j - y));
        return MathF.Sqrt(nearest);
    }
}
