/*
 * Turns the portrait list into build steps and draws one picture for checking the results. Plan
 * gives each valid line a step for its large sheet and numbers 1 to 4 a small sheet too, then ends
 * with the table of short guests and the picture of the numbered portraits. LookAt reads back what
 * the large portrait steps wrote, so they must have run first. Numbers reads the same list by
 * itself and covers all names on a line; a name listed twice keeps its first number.
 */
using System.Text;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures.People;

/// <summary>Plans the portraits that content/figures/portraits.txt names: portrait number, person, and perhaps what others are called who look the same.</summary>
public sealed class PortraitWorkshop : IWorkshop
{
    const string file = "figures/portraits.txt";
    static readonly string[] code = ["Figures/Clay", "Figures/People", "Sheets/Png.cs"];

    /// <summary>From this number on, portraits share the layout of number 9 and have no table of their own.</summary>
    public const int FirstGuest = 40;

    /// <summary>Portrait numbers by person, as scripts want them.</summary>
    public static Dictionary<string, int> Numbers(Source source) => !File.Exists(source.FullPath(file)) ? [] : source.Lines(file)
        .Select(l => l.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries))
        .Where(w => w.Length > 1 && int.TryParse(w[0], out _)).SelectMany(w => w[1..].Select(name => (Name: name, Number: int.Parse(w[0], System.Globalization.CultureInfo.InvariantCulture))))
        .GroupBy(w => w.Name).ToDictionary(g => g.Key, g => g.First().Number);

    /// <summary>
    /// Runs only as it is enumerated: problems turn up step by step, and a caller must go through
    /// to the end to get them all.
    /// </summary>
    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        if (!File.Exists(source.FullPath(file))) yield break;
        var people = PersonLook.ReadAll(source, problems);
        var row = 0;
        var names = new List<string>();
        // Guests whose faces lie lower than those of the others.
        var small = "small_guest_tbl 0" + string.Concat(Numbers(source).Where(n => n.Value >= FirstGuest && people.TryGetValue(n.Key, out var one) && Portraits.IsShort(one)).Select(n => $" {n.Value}")) + "\n";
        foreach (var line in source.Lines(file))
        {
            row++;
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            if (words.Length < 2 || !int.TryParse(words[0], out var number) || number is not (>= 1 and <= 10 or >= FirstGuest and <= 99) || !people.TryGetValue(words[1], out var look))
            {
                problems.Add(file, row, "expected: a number from 1 to 10 or 40 to 99, and a person");
                continue;
            }
            if (number >= FirstGuest)
            {
                // Guest 40 writes sheet 100. With -1 as the place the build decides the layout,
                // and as the two numbers differ, Large writes no tables; that is why guests are
                // left out of names.
                yield return new Step("guest portrait " + look.Name, [], code, bench => Portraits.Large(bench, look, -1, number + 60)) { Recipe = number + look.Recipe };
                continue;
            }
            names.Add("portrait " + look.Name);
            // Two equal numbers make Large also write its sheet, number and rectangles under
            // work/, which LookAt needs. Both count from 0, so portrait 1 is 0 there.
            yield return new Step("portrait " + look.Name, [], code, bench => Portraits.Large(bench, look, number - 1, number - 1)) { Recipe = number + look.Recipe };
            if (number <= 4) yield return new Step("small portrait " + look.Name, [], code, bench => Portraits.Small(bench, look, number - 1)) { Recipe = number + look.Recipe };
        }
        yield return new Step("portraits of the small", [], code, bench => bench.Write("work/rectangles.txt", Encoding.UTF8.GetBytes(small))) { Recipe = small };
        // LookAt reads the files of the steps in names, hence After.
        yield return new Step("look at all portraits", [], ["Figures/People/PortraitWorkshop.cs"], bench => LookAt(bench, names)) { After = [.. names] };
    }

    /// <summary>All portraits side by side, each with a face and a mouth laid on as the game does it.</summary>
    static void LookAt(Bench bench, List<string> steps)
    {
        using var look = Png.Blank(5 * 400, 2 * 640);
        look.Erase(new SKColor(0x58, 0x70, 0x88));
        using var canvas = new SKCanvas(look);
        for (var i = 0; i < steps.Count; i++)
        {
            int x = i % 5 * 400, y = i / 5 * 640;
            // A table line is a label, an offset and four numbers. Skipping the first two leaves
            // left, top, width and height, and the line's position is the pattern's number.
            var tables = Encoding.UTF8.GetString(bench.Read(steps[i], "work/rectangles.txt")).Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .Select(l => l.Split(' ')[2..].Select(int.Parse).ToArray()).ToArray();
            using var sheet = SKBitmap.Decode(bench.Read(steps[i], $"work/sheet.png"));
            void Draw(int pattern, int dx, int dy)
            {
                var r = tables[pattern];
                // A picture is at least 510 wide and a cell 400, so 40 are taken off the left of
                // body, face and mouth alike, and the clip cuts the right.
                canvas.DrawBitmap(sheet, SKRect.Create(r[0], r[1], r[2], r[3]), SKRect.Create(x + dx - 40, y + dy, r[2], r[3]));
            }
            canvas.Save();
            canvas.ClipRect(SKRect.Create(x, y, 400, 640));
            Draw(0, 0, 0);
            var (face, mouth) = Portraits.PlacesOf(int.Parse(bench.Read(steps[i], "work/number.txt")));
            // Every second portrait keeps its calm face. Index 3 gets face pattern 4 and mouth
            // pattern 19, as faces begin at 1 and mouths at 16.
            if (i % 2 == 1)
            {
                Draw(1 + i, face.X, face.Y);
                Draw(16 + i, mouth.X, mouth.Y);
            }
            canvas.Restore();
        }
        canvas.Flush();
        bench.Write("look/portraits.png", Png.Encode(look));
    }

    /// <summary>The steps that write rectangle tables.</summary>
    public static IEnumerable<string> StepNames(Source source) =>
        new PortraitWorkshop().Plan(source, new Problems()).Select(s => s.Name).Where(n => !n.StartsWith("look", StringComparison.Ordinal)
        && !n.StartsWith("guest", StringComparison.Ordinal));
}
