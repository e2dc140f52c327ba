/*
 * Plans a step for each sheet file and a closing step that joins their tables of rectangles. Make
 * reads and packs a manifest, paints its entries in parallel on bitmaps of their own, copies them
 * onto the shared sheet, and writes the texture, a numbered contact sheet and work/rectangles.txt.
 * Gather then reads that last file from every step it was given, including steps planned by other
 * workshops, so it has to run after them all.
 */
using System.Globalization;
using System.Text;
using SkiaSharp;
using Velmoria.Content.Building;

namespace Velmoria.Content.Sheets;

/// <summary>Packs the pictures of content/sheets/*.sheet, and writes where they lie for the game.</summary>
public sealed class SheetWorkshop : IWorkshop
{
    /// <summary>
    /// Make builds this table anew for each sheet, before its parallel loop starts; from then on
    /// the table is only read.
    /// </summary>
    static Dictionary<string, Action<Brush, Entry>> Paints(Source source)
    {
        var all = new Dictionary<string, Action<Brush, Entry>>();
        WindowPaints.Register(all);
        MarkPaints.Register(all);
        ClayPaints.Register(all, source);
        return all;
    }

    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        var files = source.Find("sheets", "*.sheet");
        foreach (var file in files)
            yield return new Step("sheet " + Path.GetFileNameWithoutExtension(file), [file, .. source.Find("figures", "*.people")],
                ["Sheets", .. Figures.Monsters.Bestiary.Code], bench => Make(bench, file));
        // Portraits and things write their rectangles too; the names are those of their steps.
        string[] names =
        [
            .. files.Select(f => "sheet " + Path.GetFileNameWithoutExtension(f)), "sheet set1_019",
            .. Figures.People.PortraitWorkshop.StepNames(source), .. Stages.StageWorkshop.StepNames(source),
        ];
        // The same names serve as After, which holds the step back, and as the keys Gather reads
        // by, so a renamed step must change in both uses.
        yield return new Step("sheet rectangles", [], ["Sheets/SheetWorkshop.cs"], bench => Gather(bench, names)) { After = names };
    }

    static void Make(Bench bench, string file)
    {
        var manifest = Manifest.Read(bench.Source, file, bench.Problems);
        manifest.Pack(bench.Problems);
        var paints = Paints(bench.Source);
        using var sheet = Png.Blank(manifest.Width, manifest.Height);
        using var canvas = new SKCanvas(sheet);
        // Entries with a negative X are not painted.
        Parallel.ForEach(manifest.Entries.Where(e => e.X >= 0), entry =>
        {
            if (!paints.TryGetValue(entry.Picture, out var paint))
            {
                bench.Problems.Add(file, entry.Line, $"no picture is called {entry.Picture}");
                return;
            }
            using var picture = Png.Blank(entry.Width, entry.Height);
            using (var alone = new SKCanvas(picture))
            {
                // These three kinds of exception become a problem at the entry's line, and
                // whatever was painted before the throw still goes onto the sheet. Other
                // exceptions end the step.
                try
                {
                    paint(new Brush(alone, entry.Width, entry.Height), entry);
                }
                catch (Exception e) when (e is ArgumentException or KeyNotFoundException or FormatException)
                {
                    bench.Problems.Add(file, entry.Line, e.Message);
                }
                alone.Flush();
            }
            // A canvas must not be drawn on by two threads at once. The slow painting is done
            // outside the lock, which covers just the copy.
            lock (canvas) canvas.DrawBitmap(picture, entry.X, entry.Y);
        });
        canvas.Flush();
        bench.Write($"textures/{manifest.Name}.png", Png.Encode(sheet));
        bench.Write($"look/{manifest.Name}.png", ContactSheet(manifest, sheet));
        var table = new StringBuilder();
        // Patterns are counted from the manifest's First and multiplied by 4: with First 100,
        // pattern 103 writes 12.
        foreach (var e in manifest.Entries)
            table.Append(CultureInfo.InvariantCulture, $"{manifest.Table} {(e.Pattern - manifest.First) * 4} {e.X} {e.Y} {e.Width} {e.Height}\n");
        bench.Write("work/rectangles.txt", Encoding.UTF8.GetBytes(table.ToString()));
    }

    /// <summary>All pictures with their numbers, for people who want to see what there is.</summary>
    static byte[] ContactSheet(Manifest manifest, SKBitmap sheet)
    {
        const int wide = 1400;
        int x = 4, y = 4, row = 0;
        // Places are collected before anything is drawn, because the bitmap's height is known only
        // after the last row.
        var places = new List<(Entry Entry, int X, int Y)>();
        foreach (var entry in manifest.Entries.Where(e => e.X >= 0).OrderBy(e => e.Pattern))
        {
            // A cell is at least 38 wide, so that the number under a narrow picture has room.
            var cell = Math.Max(entry.Width, 30) + 8;
            if (x + cell > wide)
            {
                x = 4;
                y += row + 22;
                row = 0;
            }
            places.Add((entry, x, y));
            x += cell;
            row = Math.Max(row, entry.Height);
        }
        using var look = Png.Blank(wide, y + row + 22);
        look.Erase(new SKColor(0x78, 0x88, 0x80));
        using var canvas = new SKCanvas(look);
        foreach (var (entry, left, top) in places)
        {
            canvas.DrawBitmap(sheet, new SKRect(entry.X, entry.Y, entry.X + entry.Width, entry.Y + entry.Height), new SKRect(left, top, left + entry.Width, top + entry.Height));
            Letters.Draw(canvas, entry.Pattern.ToString(CultureInfo.InvariantCulture),
                new SKRect(left, top + entry.Height + 2, left + 28, top + entry.Height + 15), 1.6f, SKColors.White, SKColors.White, SKColors.Black);
        }
        canvas.Flush();
        return Png.Encode(look);
    }

    static void Gather(Bench bench, string[] steps)
    {
        using var all = new MemoryStream();
        // Tables are joined byte for byte in the order of the names, so each must end with a line
        // break.
        foreach (var step in steps) all.Write(bench.Read(step, "work/rectangles.txt"));
        bench.Write("tables/sheets.txt", all.ToArray());
    }
}
