/*
 * Turns lists of people, figures and things into build steps that render them and pack them into
 * numbered cells of pictures. Plan reads the lists. For a *.cells file each good row gets a step
 * of its own that leaves a strip in work/cells.png, and Assemble, which has to run after them,
 * lays the strips on one sheet. Walkers and posed forms need no strip on disk: their steps hand
 * the drawing straight to FieldCells. An *.objects file is drawn by a single step, Objects, in the
 * places that PlaceOf fixes. A row with a mistake is told to Problems with its file and number,
 * and the other rows go on without it.
 */
using System.Globalization;
using System.Text;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Figures.Things;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures;

/// <summary>Sheets of walking people (*.cells), a small one for each person of walkers.txt, and those of things on the ground (*.objects).</summary>
public sealed class FieldWorkshop : IWorkshop
{
    /// <summary>
    /// Sixteen columns and 192 cells make twelve rows at most. ReadLines refuses what reaches
    /// beyond them, and Assemble finds the column and row of a cell by dividing by the columns.
    /// </summary>
    const int columns = 16, mostCells = 192;
    static readonly string[] common = ["Figures/Clay", "Figures/FieldCells.cs", "Figures/FieldWorkshop.cs", "Figures/Frame.cs", "Sheets/Png.cs"];
    static readonly string[] peopleCode = [.. common, .. PersonLook.Code], thingCode = [.. common, "Figures/Knitwear.cs", "Figures/Things"];
    /// <summary>
    /// Steps picks one by i % 6 / 2, two cells to each direction, so the order here is the order of
    /// the cells on every strip of six or twelve.
    /// </summary>
    static readonly int[] yaws = [0, 64, 180]; // down, left, up

    /// <summary>
    /// One good row of a *.cells file. Number is its row in the file, kept for messages only; First
    /// is the cell of the sheet where its strip begins, and Kind decides through Count how many
    /// cells follow.
    /// </summary>
    sealed record Line(string File, int Number, int First, string Kind, string Name, float Scale);

    /// <summary>
    /// As an iterator this runs only while somebody goes through its result, so mistakes in the
    /// lists are told then. What goes wrong in the drawing is told later, through the bench of the
    /// step.
    /// </summary>
    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        var people = PersonLook.ReadAll(source, problems);
        foreach (var file in source.Find("sheets", "*.cells"))
        {
            var sheet = Path.GetFileNameWithoutExtension(file);
            var lines = ReadLines(source, file, people, problems);
            // The name made of sheet and person ties three places together: the step here, the
            // After list of the sheet, and the Read in Assemble. Change it in all of them or the
            // strip isn't found.
            foreach (var line in lines)
                yield return new Step($"{sheet} {line.Name}", [], line.Kind == "large" ? [.. common, .. LargeFigures.Code] : people.ContainsKey(line.Name) ? peopleCode : thingCode,
                    bench => { if (line.Kind == "large") Quarters(bench, line, people); else Cells(bench, line, people.GetValueOrDefault(line.Name)); })
                {
                    // The step names no file as its input, so whatever the row says about the
                    // picture stands in the recipe. The first cell is left out, because the strip
                    // looks the same wherever Assemble lays it.
                    Recipe = $"{line.Kind} {line.Scale} {people.GetValueOrDefault(line.Name)?.Recipe}",
                };
            yield return new Step("sheet " + sheet, [file], ["Figures/FieldCells.cs", "Figures/FieldWorkshop.cs", "Sheets/Png.cs"], bench => Assemble(bench, sheet, lines))
            {
                After = [.. lines.Select(l => $"{sheet} {l.Name}")],
            };
        }
        var walkers = Walkers(source, people, problems);
        var forms = FieldForms.People(source, people, walkers, problems);
        foreach (var (name, number) in walkers)
            yield return new Step("walker " + name, [], [.. peopleCode, "Figures/FieldForms.cs"], bench =>
            {
                // A walker has no row in a *.cells file, so one is made up: kind "walker" gives
                // six cells, and 33 is the same size that ReadLines takes when a row names none.
                using var cells = Steps(new Line(WalkersFile, 0, 0, "walker", name, 33), people[name], bench.Problems);
                using var posed = forms.ContainsKey(number) ? FieldForms.Render(people[name], bench.Problems) : null;
                // The first FieldCells.Steps steps come from the walking strip, later ones from
                // the posed picture, a row for each further round: step Steps + 1 is column 1 of
                // row 0, step 2 * Steps is column 0 of row 1. While walking the row works out as
                // -1, which OnStrip lifts to 0. Without posed forms the count is 0, so that the
                // null bitmap isn't asked for.
                FieldCells.Write(bench, number, (canvas, step, place) => canvas.DrawBitmap(step < FieldCells.Steps ? cells : posed, OnStrip(step % FieldCells.Steps, step / FieldCells.Steps - 1), place),
                    posed == null ? 0 : FieldForms.Names.Length);
            }) { Recipe = number + people[name].Recipe + forms.ContainsKey(number) };
        // Numbers below FirstWalker have no walking sheet from the loop above, so they get a sheet
        // of forms alone. The name may be that of a person or of a beast, and the lookup in people
        // decides who renders it.
        foreach (var (number, name) in forms.Where(f => f.Key < FirstWalker))
            yield return new Step("forms " + name, [], [.. peopleCode, "Figures/FieldForms.cs", .. people.ContainsKey(name) ? [] : BeastForms.Code], bench =>
            {
                using var posed = people.TryGetValue(name, out var look) ? FieldForms.Render(look, bench.Problems) : BeastForms.Render(name, bench.Problems);
                FieldCells.WriteSheet(bench, FieldForms.FirstSheet + number, (canvas, step, place) =>
                {
                    // The walking steps are left empty here, but the forms keep the same step
                    // numbers as on a walker's sheet, so the same sum finds them.
                    if (step >= FieldCells.Steps) canvas.DrawBitmap(posed, OnStrip(step % FieldCells.Steps, step / FieldCells.Steps - 1), place);
                }, FieldForms.Names.Length);
            }) { Recipe = number + people.GetValueOrDefault(name)?.Recipe };
        foreach (var file in source.Find("sheets", "*.objects"))
            yield return new Step("sheet " + Path.GetFileNameWithoutExtension(file), [file], thingCode, bench => Objects(bench, file));
    }

    public const string WalkersFile = "figures/walkers.txt";
    /// <summary>
    /// Parts the forms of walkers, drawn together with their steps, from the forms of all others.
    /// Walkers spells out its ranges, and the message about them, in numbers of its own; a new
    /// lower end has to be changed there too.
    /// </summary>
    public const int FirstWalker = 110;

    /// <summary>Who walks about in clothes of his own, and the number of his picture. Mistakes are told to whoever passes problems.</summary>
    public static Dictionary<string, int> Walkers(Source source, Dictionary<string, PersonLook>? people = null, Problems? problems = null)
    {
        var all = new Dictionary<string, int>();
        if (!File.Exists(source.FullPath(WalkersFile))) return all;
        var row = 0;
        foreach (var line in source.Lines(WalkersFile))
        {
            // Counted before empty rows and remarks are passed over, so that a message names the
            // row as an editor shows it, beginning with 1.
            row++;
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            // Without people the last test gives null, which isn't equal to false, so names go
            // unchecked for a caller who only wants the numbers.
            if (words.Length != 2 || !int.TryParse(words[0], out var number) || number is not (>= 110 and <= 127 or >= 135 and <= 239)
                || people?.ContainsKey(words[1]) == false)
                problems?.Add(WalkersFile, row, "expected: a number from 110 to 127 or 135 to 239, and a person of the *.people files");
            else if (all.ContainsValue(number) || !all.TryAdd(words[1], number)) problems?.Add(WalkersFile, row, "this number or person stands here twice");
        }
        return all;
    }

    /// <summary>Sheets of large figures that came later: further forms of pictures 128 and 129.</summary>
    public static IEnumerable<string> LargeFiles(Source source) => source.Find("sheets", "set1_52?.cells");

    /// <summary>These figures by name, in the order of their sheets.</summary>
    public static Dictionary<string, int> LargeOnes(Source source) => LargeFiles(source)
        .SelectMany(file => ReadLines(source, file, [], new Problems()).Select(l => (l.Name, Look: int.Parse(Path.GetFileNameWithoutExtension(file)[^3..]) - 400 | l.First / Count(l.Kind) + 1 << 8)))
        .ToDictionary(one => one.Name, one => one.Look);

    /// <summary>
    /// Gives back only the rows that can be drawn. LargeOnes calls this with no people and throws
    /// the problems away, so rows of party and walker drop out there, while large ones are looked
    /// up elsewhere and stay.
    /// </summary>
    static List<Line> ReadLines(Source source, string file, Dictionary<string, PersonLook> people, Problems problems)
    {
        var lines = new List<Line>();
        var number = 0;
        foreach (var raw in source.Lines(file))
        {
            number++;
            var words = raw.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            if (words.Length < 3 || !int.TryParse(words[0], out var first) || words[1] is not ("party" or "walker" or "thing" or "figure" or "still" or "large"))
            {
                problems.Add(file, number, "expected: FIRST-CELL party|walker|thing|figure|still|large NAME [SIZE]");
                continue;
            }
            var exists = words[1] switch
            {
                "party" or "walker" => people.ContainsKey(words[2]),
                "large" => LargeFigures.Exists(words[2]),
                _ => Knitwear.Exists(words[2]),
            };
            // The end counts, not the beginning: a party of twelve at cell 180 fills 180 to 191
            // and just fits, one at 181 is refused.
            if (!exists) problems.Add(file, number, $"nobody and nothing is called {words[2]}");
            else if (first + Count(words[1]) > mostCells) problems.Add(file, number, $"the game shows {mostCells} cells of a sheet, and {words[2]} stands behind them: begin another one");
            else lines.Add(new Line(file, number, first, words[1], words[2], words.Length > 3 ? float.Parse(words[3], CultureInfo.InvariantCulture) : 33));
        }
        return lines;
    }

    /// <summary>
    /// How many cells a row fills from its first one. LargeOnes divides by it as well, to number
    /// the forms on a sheet: a large one at cell 12 of set1_528 is form 12 / 12 + 1 = 2, and its
    /// look is 128 | 2 &lt;&lt; 8 = 640. Another count for "large" would change these numbers.
    /// </summary>
    static int Count(string kind) => kind switch { "party" or "large" => 12, "figure" => 3, "still" => 1, _ => 6 };

    /// <summary>Pictures side by side, without room between them.</summary>
    static SKRect OnStrip(int cell, int row = 0) => SKRect.Create(cell * FieldCells.Width, Math.Max(row, 0) * FieldCells.Height, FieldCells.Width, FieldCells.Height);

    /// <summary>The pictures of one person or thing, side by side.</summary>
    static void Cells(Bench bench, Line line, PersonLook? look)
    {
        using var strip = Steps(line, look, bench.Problems);
        bench.Write("work/cells.png", Png.Encode(strip));
    }

    /// <summary>Who wears a wide hat or long plaits is drawn a little smaller, so that his cells hold all of him.</summary>
    static SKBitmap Steps(Line line, PersonLook? look, Problems problems)
    {
        const float least = 0.8f;
        // Tries 1, 0.97, 0.94 and so on, and draws the whole strip anew each time. The eighth try,
        // at about 0.79, is the first below the least size: it is kept even if something is cut
        // off, and the problem is told.
        for (var size = 1f; ; size -= 0.03f)
        {
            var strip = Steps(line with { Scale = line.Scale * size }, look);
            // Each cell is tested by itself, since a hat that runs over the edge would otherwise
            // lie in the neighbour's cell unnoticed. One bad cell makes all of them smaller, so
            // that the figure keeps its size from step to step.
            if (!Enumerable.Range(0, Count(line.Kind)).Any(i => Frame.Cut(strip, SKRectI.Truncate(OnStrip(i))).Any()))
                return strip;
            if (size < least)
            {
                problems.Add(line.File, line.Number, $"{line.Name} is cut off at the edges of its cells: show it smaller");
                return strip;
            }
            // Only tries that failed are disposed of here. The strip that is returned belongs to
            // the caller, who has to dispose of it.
            strip.Dispose();
        }
    }

    static SKBitmap Steps(Line line, PersonLook? look)
    {
        var count = Count(line.Kind);
        var strip = Png.Blank(count * FieldCells.Width, FieldCells.Height);
        using var canvas = new SKCanvas(strip);
        Parallel.For(0, count, i =>
        {
            // Figures and still things have fewer than six cells and face down in each. Otherwise
            // cell 9 gives 9 % 6 / 2 = 1, which is left; the second six of a party go through the
            // same directions again, standing instead of stepping.
            var yaw = count < 6 ? 0 : yaws[i % 6 / 2];
            Figure figure;
            // Without a look the name is that of a knitted thing. Its step runs through three for
            // the short kinds and through two where each direction has a pair of cells.
            if (look == null) figure = Knitwear.Make(line.Name, i % (count < 6 ? 3 : 2));
            else
            {
                // People of the towns keep stepping while they stand, so their steps are small.
                var pose = line.Kind == "walker" ? i % 2 == 0 ? Pose.MarchLeft : Pose.MarchRight
                    : i < 6 ? i % 2 == 0 ? Pose.StepLeft : Pose.StepRight
                    : i % 2 == 0 ? Pose.Stand : Pose.Breathe;
                figure = Person.Make(look, Body.Field(look), pose, facePixels: 62);
            }
            var view = FieldCells.View(line.Scale, yaw);
            // What is as deep as a well reaches far down before its middle.
            using var cell = ClayRenderer.Render(figure, line.Kind == "still" ? view with { FootY = view.FootY - 6 } : view);
            // The cells are rendered side by side on several threads, but a canvas can take only
            // one at a time. The order in which they arrive doesn't matter, as each has its own
            // place on the strip.
            lock (canvas) canvas.DrawBitmap(cell, i * FieldCells.Width, 0);
        });
        canvas.Flush();
        return strip;
    }

    /// <summary>A large figure in quarters, three steps of each: upper left, upper right, lower left, lower right.</summary>
    static void Quarters(Bench bench, Line line, Dictionary<string, PersonLook> people)
    {
        using var strip = Png.Blank(12 * FieldCells.Width, FieldCells.Height);
        using var canvas = new SKCanvas(strip);
        var steps = LargeFigures.Render(line.Name, people);
        // The same side may be cut in several steps and is told once. Sides that Joins names for
        // this figure are allowed to touch the edge.
        foreach (var side in steps.SelectMany(step => Frame.Cut(step, step.Info.Rect)).Distinct().Except(LargeFigures.Joins(line.Name)))
            bench.Problems.Add(line.File, line.Number, $"{line.Name} is cut off at its {side}: show it smaller");
        // Each step is a picture two cells wide and two high. Cell 7 shows step 7 % 3 = 1, column
        // 7 / 3 % 2 = 0 and row 7 / 6 = 1: the lower left quarter.
        for (var i = 0; i < 12; i++)
            canvas.DrawBitmap(steps[i % 3], SKRect.Create(i / 3 % 2 * FieldCells.Width, i / 6 * FieldCells.Height, FieldCells.Width, FieldCells.Height), OnStrip(i));
        foreach (var step in steps) step.Dispose();
        canvas.Flush();
        bench.Write("work/cells.png", Png.Encode(strip));
    }

    static void Assemble(Bench bench, string sheet, List<Line> lines)
    {
        // One more than the highest cell in use, whatever the order of the rows. It is rounded up
        // to whole rows below: 17 cells need (17 + 15) / 16 = 2.
        var last = lines.Max(l => l.First + Count(l.Kind));
        var height = FieldCells.HeightOf((last + columns - 1) / columns);
        // The height goes up to the next multiple of four, so 130 would become 132.
        using var picture = Png.Blank(2048, (height + 3) / 4 * 4);
        using var canvas = new SKCanvas(picture);
        foreach (var line in lines)
        {
            using var strip = SKBitmap.Decode(bench.Read($"{sheet} {line.Name}", "work/cells.png"));
            for (var i = 0; i < Count(line.Kind); i++)
            {
                var cell = line.First + i;
                canvas.DrawBitmap(strip, OnStrip(i), FieldCells.At(cell % columns, cell / columns));
            }
        }
        canvas.Flush();
        bench.Write($"textures/{sheet}.png", Png.Encode(picture));
        // A copy on a green ground with the number of each cell, for looking at. The texture has
        // been written before, and the numbers never get onto it.
        using var look = Png.Blank(picture.Width, picture.Height);
        look.Erase(new SKColor(0x78, 0xA8, 0x60));
        using var view = new SKCanvas(look);
        view.DrawBitmap(picture, 0, 0);
        for (var cell = 0; cell < last; cell++)
        {
            var at = FieldCells.At(cell % columns, cell / columns);
            Letters.Draw(view, cell.ToString(CultureInfo.InvariantCulture), SKRect.Create(at.Left, at.Top, 28, 13), 1.5f,
                SKColors.White, SKColors.White, SKColors.Black);
        }
        view.Flush();
        bench.Write($"look/{sheet}.png", Png.Encode(look));
    }

    /// <summary>Where a thing lies on its sheet and how it hangs in its cell. The same for both sheets.</summary>
    static (SKRectI At, int AnchorX, int AnchorY) PlaceOf(int pattern)
    {
        // The position in these lists is the place on the sheet. Pattern 221 stands ninth, at
        // index 8, so it lies in column 0 of row 1, at 2, 64. A number put in the middle would
        // move all those behind it; a new one belongs at the end.
        int[] squares = [196, 197, 198, 199, 204, 205, 215, .. Enumerable.Range(220, 20), 251];
        int[] tall = [200, 201, 202, 203, .. Enumerable.Range(206, 9), 217, 218, 219, .. Enumerable.Range(243, 8), 252, 253, 254, 276, 277, 278];
        int[] airship = [265, 266, 267, 268, 269, 270, 273, 274, 275];
        var i = Array.IndexOf(squares, pattern);
        if (i >= 0) return (SKRectI.Create(2 + 62 * (i % 8), 2 + 62 * (i / 8), 60, 60), 0, 0);
        i = Array.IndexOf(tall, pattern);
        if (i >= 0) return (SKRectI.Create(513 + 62 * (i % 8), 2 + 82 * (i / 8), 60, 80), 0, 20);
        if (pattern is >= 240 and <= 242) return (SKRectI.Create(1 + 101 * (pattern - 240), 515, 99, 99), 15, 15);
        i = Array.IndexOf(airship, pattern);
        if (i >= 0) return (SKRectI.Create(2 + 64 * i, 592, 62, 71), 2, 11);
        if (pattern is >= 259 and <= 264) return (SKRectI.Create(2 + 64 * (pattern - 259), 665, 62, 71), 2, 11);
        // A width of 0 means that the pattern has no place. Objects refuses rows by it, and gives
        // such a pattern no number in the look.
        return default;
    }

    static void Objects(Bench bench, string file)
    {
        var sheet = Path.GetFileNameWithoutExtension(file);
        using var picture = Png.Blank(1024, 1024);
        using var canvas = new SKCanvas(picture);
        var table = new StringBuilder();
        var lines = bench.Source.Lines(file);
        Parallel.For(0, lines.Length, row =>
        {
            var words = lines[row].Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) return;
            // Stands outside the condition below because that may stop before it has read the
            // step, while the drawing needs it afterwards.
            var step = 0;
            var at = words.Length >= 3 && int.TryParse(words[0], out var pattern) && int.TryParse(words[2], out step) ? PlaceOf(pattern).At : default;
            if (at.Width == 0 || !Thing.Exists(words[1]))
            {
                bench.Problems.Add(file, row + 1, "expected: PATTERN THING STEP [left|down|up]");
                return;
            }
            var seen = ObjectView(words, at);
            using var drawn = ClayRenderer.Render(Thing.Make(words[1], step), seen);
            // What one looks down upon is a piece of floor, and fills its cell.
            if (seen.Pitch < 90 && Frame.Cut(drawn, drawn.Info.Rect).FirstOrDefault() is { } side) bench.Problems.Add(file, row + 1, $"{words[1]} is cut off at its {side}: show it smaller");
            // Light and steam have to be on the canvas before their thing, so that they shine from
            // behind it. The lock also keeps the rows, which are drawn in parallel, from using the
            // canvas at once.
            lock (canvas)
            {
                if (words[1] == "lanternlights") new Brush(canvas, 1024, 1024).Glow(at.MidX, at.MidY + 4, 30, 38, new SKColor(0xFF, 0xB0, 0x4A, 0x40), 0.1f);
                if (words[1] == "roadlight") new Brush(canvas, 1024, 1024).Glow(at.MidX, at.Bottom - 16, 26, 16, new SKColor(0xFF, 0xB0, 0x4A, 0xA0), 0.1f);
                if (words[1] == "steam") Steam(new Brush(canvas, 1024, 1024), at, 1 + step);
                canvas.DrawBitmap(drawn, at.Left, at.Top);
            }
        });
        canvas.Flush();
        bench.Write($"textures/{sheet}.png", Png.Encode(picture));
        // Lower than the texture, yet it holds every place: the last row of PlaceOf ends at 665 +
        // 71 = 736.
        using var look = Png.Blank(1024, 760);
        look.Erase(new SKColor(0x78, 0xA8, 0x60));
        using var view = new SKCanvas(look);
        view.DrawBitmap(picture, 0, 0);
        for (var pattern = 196; pattern < 279; pattern++)
        {
            var (at, anchorX, anchorY) = PlaceOf(pattern);
            // Every pattern gets its line, whether or not a row of the file draws it, so the table
            // depends on PlaceOf alone. Pattern 196 gives "chr_ptn 1176 2 2 60 60 0 0"; one
            // without a place, such as 216, gives zeros after its number.
            table.Append(CultureInfo.InvariantCulture, $"chr_ptn {pattern * 6} {at.Left} {at.Top} {at.Width} {at.Height} {anchorX} {anchorY}\n");
            if (at.Width > 0 && lines.Any(l => l.StartsWith(pattern.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal)))
                Letters.Draw(view, pattern.ToString(CultureInfo.InvariantCulture), SKRect.Create(at.Left, at.Top, 26, 11), 1.3f, SKColors.White, SKColors.White, SKColors.Black);
        }
        view.Flush();
        bench.Write($"look/{sheet}.png", Png.Encode(look));
        bench.Write("work/rectangles.txt", Encoding.UTF8.GetBytes(table.ToString()));
    }

    /// <summary>Puffs that grow as they rise, over the light of whatever is humming below.</summary>
    static void Steam(Brush b, SKRectI at, int loud)
    {
        // The light grows with the loudness, which is the step plus one: step 0 gives an alpha of
        // 100, step 3 gives 220. Steps have to stay at 3 or below for the sum to fit into a byte.
        b.Glow(at.MidX, at.Bottom - 14, 28, 14, new SKColor(0xFF, 0xD0, 0x50, (byte)(60 + 40 * loud)), 0.1f);
        for (var i = 0; i < 9; i++)
            b.Glow(at.MidX + 5 * MathF.Sin(i * 1.9f), at.Bottom - 10 - i * 6, 10 + i, 9 + i * 0.8f, SKColors.White.WithAlpha(105), 0.15f);
    }

    /// <summary>
    /// Looks at the last word of the row. Where no direction is given that is the step, which falls
    /// to the same slight turn as "down".
    /// </summary>
    static float Turned(string[] words) => words[^1] switch { "left" => 76, "up" => 180, _ => 12 };

    static View ObjectView(string[] words, SKRectI at)
    {
        // The common view, from which the cases below change only what differs. FootY counts from
        // the top of the cell, so a value beyond its height puts the foot underneath it. A pitch
        // of 90 looks straight down, and for that Objects leaves out the test for cut edges.
        var view = new View { Width = at.Width, Height = at.Height, Scale = 52, Pitch = 28, FootX = at.Width / 2f, FootY = at.Height - 13, Outline = 1.3f, Ground = 0.28f };
        return words[1] switch
        {
            "planks" or "raft" or "carpet" or "slab" or "gearbridge" => view with { Scale = 60, Pitch = 90, FootY = 30, Outline = 0, Ground = 0 },
            // They hang on a post whose foot stands in the cell below.
            "lanternlights" => view with { Scale = 60, Pitch = 32, FootY = at.Height + 42, Ground = 0 },
            "roadlight" => view with { Scale = 60, Pitch = 30, FootY = at.Height + 38, Ground = 0 },
            "shadow" => view with { Scale = 60, Pitch = 90, FootY = at.Height, Outline = 0, Ground = 0 },
            // Gold on grass is one yellow on another to some: only its rim tells them where an airship can land.
            "landing" => view with { Scale = 60, Pitch = 52, FootY = 30, Ground = 0 },
            "circle" => view with { Scale = 60, Pitch = 52, FootY = 30, Outline = 0, Ground = 0 },
            "flame" => view with { Ground = 0, Outline = 0.9f, FootY = at.Height - 18 },
            "bird" => view with { Ground = 0, Outline = 0.9f, Scale = 40 },
            "sparkle" or "steam" or "light" => view with { Ground = 0, Outline = 0.9f },
            "ship" => view with { Scale = 30, FootY = at.Height - 12, Ground = 0, Yaw = Turned(words) },
            // Its rudder reaches further back than its nose forward.
            "airship" => view with { Scale = 29, FootY = at.Height - 8, FootX = at.Width / 2f - (words[^1] == "left" ? 4 : 0), Ground = 0, Yaw = Turned(words) },
            "chest" or "golden-chest" => view with { Scale = 44, FootY = at.Height - 10 },
            "dice" when at.Width > 90 => view with { Scale = 62, FootY = 74 },
            "stump" => view with { FootY = at.Height - 16 },
            "leaf" => view with { Pitch = 0, Ground = 0, FootY = at.Height / 2f },
            "plasterface" => view with { Pitch = 6, Ground = 0.2f },
            "door" => view with { Scale = 45, Pitch = 12, Ground = 0, FootY = at.Height - 9 },
            _ => view,
        };
    }
}
