/*
 * Renders the people of a comma-separated list in parallel and pastes them into one grid, written
 * as a PNG at the given path. Looks and portrait numbers come from the content files, and an
 * unknown name stops the run before anything is drawn. The returned text is the path, followed by
 * a line for each problem met while reading.
 */
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures.People;

/// <summary>People side by side as they stand above a message, for whoever describes them.</summary>
static class PersonGlance
{
    /// <param name="wanted">names, each perhaps with a face: ratona or ratona:3/5, eyes and mouth as in content/scripts/words.txt</param>
    public static string Draw(Source source, string wanted, string file)
    {
        var problems = new Problems();
        var people = PersonLook.ReadAll(source, problems);
        var numbers = PortraitWorkshop.Numbers(source);
        var names = wanted.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(n => n.Split(':', '/')).ToArray();
        foreach (var name in names)
            if (!people.ContainsKey(name[0])) throw new ArgumentException($"nobody is called {name[0]}");
        var pictures = new SKBitmap[names.Length];
        // A few are shown as large as in the game.
        var size = names.Length > 12 ? 0.5f : 1;
        Parallel.For(0, names.Length, i =>
        {
            var number = numbers.GetValueOrDefault(names[i][0], PortraitWorkshop.FirstGuest);
            // ratona:3/5 was split into ratona, 3 and 5, so Part(1) is 3 and Part(2) is 5. A
            // missing or unreadable number counts as 0.
            int Part(int index) => names[i].Length > index && int.TryParse(names[i][index], out var part) ? part : 0;
            // Places count from 0, so portrait 9 asks for place 8. Guests and people without a
            // number pass -1 and get a place by their build.
            pictures[i] = Portraits.Glance(people[names[i][0]], number < PortraitWorkshop.FirstGuest ? number - 1 : -1, (Eyes)Part(1), (Mouth)Part(2), size);
        });
        var across = size < 1 ? 6 : names.Length > 9 ? 4 : 3;
        int wide = (int)(510 * size), high = (int)(470 * size);
        using var all = Png.Blank(Math.Min(across, names.Length) * wide, (names.Length + across - 1) / across * high);
        all.Erase(new SKColor(0x58, 0x70, 0x88));
        // A picture of 620 in a cell of 510 starts 55 further left, so that its middle stays in
        // the middle of the cell.
        using (var canvas = new SKCanvas(all))
            for (var i = 0; i < pictures.Length; i++) canvas.DrawBitmap(pictures[i], i % across * wide - (pictures[i].Width - wide) / 2, i / across * high);
        foreach (var picture in pictures) picture.Dispose();
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, Png.Encode(all));
        return file + string.Concat(problems.Lines.Select(l => "\n" + l));
    }
}
