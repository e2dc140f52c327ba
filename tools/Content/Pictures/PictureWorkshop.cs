/*
 * Holds a table from picture name to size and drawing routine, and turns each entry into one build
 * step. Plan only describes the work: nothing is drawn until a step's action runs, which makes a
 * blank bitmap, hands its canvas and the bench's source to the routine, and writes the encoded
 * result to two places. A new picture needs an entry in the table, and its name in people as well
 * if its routine draws figures from the people files.
 */
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Pictures;

/// <summary>Whole pictures that are no pattern sheets: title, sky, clouds, splash, touch pads, the shattering of a screen.</summary>
public sealed class PictureWorkshop : IWorkshop
{
    /// <summary>
    /// These paths go to each step as its code; a picture listed in people gets Figures/People on
    /// top of them.
    /// </summary>
    static readonly string[] code = ["Pictures", "Figures/Clay", "Figures/Things", "Sheets/Png.cs", "Sheets/Letters.cs", "Sheets/Brush.cs"];

    /// <summary>Pictures on which people of the story stand.</summary>
    static readonly string[] people = ["set_019", "set1_027", "set1_027_later"];

    /// <summary>
    /// Entries are set by index, so a repeated name would silently replace the earlier one instead
    /// of failing. Routines that need no source drop it with an underscore, and set_018 draws
    /// nothing, so it stays as Png.Blank made it.
    /// </summary>
    static readonly Dictionary<string, (int Width, int Height, Action<SKCanvas, Source> Draw)> pictures = new()
    {
        ["set_000"] = (900, 350, (c, _) => Title.Logo(c, true)),
        ["eset_000"] = (900, 350, (c, _) => Title.Logo(c, false)),
        ["set_001"] = (1136, 640, (c, _) => Title.Card(c, true)),
        ["eset_001"] = (1136, 640, (c, _) => Title.Card(c, false)),
        ["set_003"] = (1136, 720, Title.Sky),
        ["set_019"] = (1136, 720, Title.Front),
        ["set_010"] = (940, 24, (c, _) => Title.Line(c, true)),
        ["eset_010"] = (940, 24, (c, _) => Title.Line(c, false)),
        ["default_1"] = (1136, 768, (c, _) => Title.Splash(c)),
        ["set1_027"] = (1136, 1200, (c, s) => Title.Ending(c, s, true)),
        ["set1_027_later"] = (1136, 1200, (c, s) => Title.Ending(c, s, false)),
        ["set_018"] = (135, 67, (_, _) => { }),
        ["set_007"] = (512, 512, (c, _) => Air.Cloud(c)),
        ["set1_023"] = (512, 512, (c, _) => Air.Shadows(c)),
        ["set1_024"] = (512, 512, (c, _) => Air.Clouds(c)),
        ["set1_025"] = (512, 512, (c, _) => Air.Shatter(c)),
        ["set1_026"] = (512, 512, (c, _) => Air.Mist(c)),
        ["set1_070"] = (Charts.Width, Charts.Height, (c, _) => Charts.Board(c, "#5078E0")),
        ["set1_071"] = (Charts.Width, Charts.Height, (c, _) => Charts.Board(c, "#E07838")),
        ["set1_072"] = (Charts.Width, Charts.Height, (c, _) => Charts.Board(c, "#A058E0")),
        ["set1_073"] = (Charts.Width, Charts.Height, (c, _) => Charts.Board(c, "#A88048")),
        ["set1_074"] = (Charts.Width, Charts.Height, (c, _) => Charts.Board(c, "#48A868")),
        ["sousa_button"] = (114, 114, (c, _) => Pads.Button(c, false)),
        ["sousa_button_push"] = (114, 114, (c, _) => Pads.Button(c, true)),
        ["sousa_key"] = (256, 256, (c, _) => Pads.Cross(c)),
        ["key_right"] = (256, 256, (c, _) => Pads.Cross(c, 0)),
        ["key_up"] = (256, 256, (c, _) => Pads.Cross(c, 270)),
        ["key_left"] = (256, 256, (c, _) => Pads.Cross(c, 180)),
        ["key_down"] = (256, 256, (c, _) => Pads.Cross(c, 90)),
        ["key_right_up"] = (256, 256, (c, _) => Pads.Cross(c, 0, 270)),
        ["key_left_up"] = (256, 256, (c, _) => Pads.Cross(c, 180, 270)),
        ["key_left_down"] = (256, 256, (c, _) => Pads.Cross(c, 180, 90)),
        ["key_right_down"] = (256, 256, (c, _) => Pads.Cross(c, 0, 90)),
    };

    /// <summary>
    /// Select is lazy, so the steps are made anew each time the result is enumerated. Pictures
    /// outside people name no input files.
    /// </summary>
    public IEnumerable<Step> Plan(Source source, Problems problems) => pictures.Select(p =>
        new Step("picture " + p.Key, people.Contains(p.Key) ? source.Find("figures", "*.people") : [], people.Contains(p.Key) ? [.. code, "Figures/People"] : code, bench =>
        {
            using var bitmap = Png.Blank(p.Value.Width, p.Value.Height);
            using var canvas = new SKCanvas(bitmap);
            p.Value.Draw(canvas, bench.Source);
            // Pending drawing has to reach the bitmap before its pixels are encoded.
            canvas.Flush();
            var png = Png.Encode(bitmap);
            bench.Write($"textures/{p.Key}.png", png);
            bench.Write($"look/{p.Key}.png", png);
        }));
}
