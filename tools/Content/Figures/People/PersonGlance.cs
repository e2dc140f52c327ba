using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Figures.People;

/// <summary>People side by side, for whoever describes them.</summary>
static class PersonGlance
{
    public static string Draw(Source source, string wanted, string file)
    {
        var problems = new Problems();
        var people = PersonLook.ReadAll(source, problems);
        var names = wanted.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        foreach (var name in names)
            if (!people.ContainsKey(name)) throw new ArgumentException($"nobody is called {name}");
        var pictures = new SKBitmap[names.Length];
        Parallel.For(0, names.Length, i => pictures[i] = Portraits.Glance(people[names[i]]));
        const int across = 6;
        using var all = Png.Blank(Math.Min(across, names.Length) * 255, (names.Length + across - 1) / across * 319);
        all.Erase(new SKColor(0x58, 0x70, 0x88));
        using (var canvas = new SKCanvas(all))
            for (var i = 0; i < pictures.Length; i++) canvas.DrawBitmap(pictures[i], i % across * 255, i / across * 319);
        foreach (var picture in pictures) picture.Dispose();
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, Png.Encode(all));
        return file + string.Concat(problems.Lines.Select(l => "\n" + l));
    }
}
