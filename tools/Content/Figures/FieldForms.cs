using System.Numerics;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

/// <summary>What people do in scenes besides standing and walking: six pictures for each, two facing down, left and up, behind their steps.</summary>
static class FieldForms
{
    public const string ListFile = "figures/forms.txt";

    /// <summary>Number of the sheet with the forms of picture 0, for people who walk on a sheet with others.</summary>
    public const int FirstSheet = 400;

    static readonly (string Name, Pose Pose)[] all =
    [
        ("sits", Pose.Sit), ("kneels", Pose.Kneel), ("lies", Pose.Lie), ("raises", Pose.Raise), ("offers", Pose.Offer), ("bows", Pose.Bow),
        ("dozes", Pose.Doze),
    ];

    public static string[] Names => [.. all.Select(f => f.Name)];

    /// <summary>Number of a form, 0 for "stands", -1 for another word.</summary>
    public static int Number(string word) => word == "stands" ? 0 : Array.FindIndex(all, f => f.Name == word) is >= 0 and var i ? i + 1 : -1;

    /// <summary>Who has them, by the number of his picture. Mistakes are told to whoever passes people.</summary>
    public static Dictionary<int, string> People(Source source, Dictionary<string, PersonLook>? people = null, Dictionary<string, int>? walkers = null, Problems? problems = null)
    {
        var who = new Dictionary<int, string>();
        if (!File.Exists(source.FullPath(ListFile))) return who;
        var row = 0;
        foreach (var line in source.Lines(ListFile))
        {
            row++;
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            if (words.Length != 2 || !int.TryParse(words[0], out var number) || people?.ContainsKey(words[1]) == false && !BeastForms.Exists(words[1])
                || number >= FieldWorkshop.FirstWalker && walkers != null && walkers.GetValueOrDefault(words[1]) != number)
                problems?.Add(ListFile, row, "expected: the number of a picture, and the person whom it shows");
            else if (!who.TryAdd(number, words[1])) problems?.Add(ListFile, row, "this picture stands here twice");
        }
        return who;
    }

    /// <summary>All forms of somebody, a row for each.</summary>
    public static SKBitmap Render(PersonLook look, Problems problems)
    {
        var sheet = Png.Blank(FieldCells.Steps * FieldCells.Width, all.Length * FieldCells.Height);
        using var canvas = new SKCanvas(sheet);
        Parallel.For(0, all.Length, form =>
        {
            // Whoever touches the ground with more than his feet first gets room below them; only then is he drawn smaller.
            const int lifts = 4, tries = 16;
            var room = all[form].Pose.On == Rest.Feet ? 0 : lifts;
            for (var i = 0; ; i++)
            {
                var cells = Cells(look, all[form].Pose, 1 - 0.03f * Math.Max(0, i - room), room == 0 ? 0 : 7 + 3 * Math.Min(i, room));
                var cut = cells.Any(cell => Frame.Cut(cell, cell.Info.Rect).Any());
                if (!cut || i == tries)
                {
                    if (cut) problems.Add(look.File, 0, $"{look.Name} {all[form].Name} and is cut off at the edges of the picture");
                    lock (canvas)
                        for (var step = 0; step < cells.Length; step++) canvas.DrawBitmap(cells[step], step * FieldCells.Width, form * FieldCells.Height);
                }
                foreach (var cell in cells) cell.Dispose();
                if (!cut || i == tries) return;
            }
        });
        canvas.Flush();
        return sheet;
    }

    static Vector2 Swap(Vector2 sides) => new(sides.Y, sides.X);

    static SKBitmap[] Cells(PersonLook look, Pose pose, float size, float lift)
    {
        int[] yaws = [0, 64, 180]; // down, left, up
        return [.. Enumerable.Range(0, FieldCells.Steps).Select(step =>
        {
            var lies = pose.On == Rest.Side;
            // A head is as wide as an arm is long: a hand that is held up or out has to come out from behind it.
            var body = Body.Field(look);
            if (pose == Pose.Raise || pose == Pose.Offer) body = body with { Arm = body.Arm * (pose == Pose.Raise ? 1.85f : 1.6f) };
            // From the side, the hand that is nearer would cover the face.
            var seen = pose != Pose.Raise || step / 2 != 1 ? pose
                : pose with { Arm = Swap(pose.Arm), Elbow = Swap(pose.Elbow), Inward = Swap(pose.Inward), Out = Swap(pose.Out) };
            // Sleepy people nod off as soon as they sit.
            var asleep = lies || pose == Pose.Doze || pose.On == Rest.Seat && look.Word("eyes") == "sleepy";
            var figure = Person.Make(look, body, step % 2 == 0 ? seen : seen with { Rise = 0.035f }, asleep ? Eyes.Closed : Eyes.Calm, facePixels: 62);
            // Whoever lies shows his face or his back.
            var view = FieldCells.View(33 * size, lies ? step / 2 == 2 ? 180 : 0 : yaws[step / 2]);
            return ClayRenderer.Render(figure, view with { FootY = view.FootY - lift });
        })];
    }
}
