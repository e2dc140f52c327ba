using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Player;

/// <summary>
/// Two pictures of every map on one sheet: what one sees on coming in, and its landmark. The names stand in a list of their own, so that
/// somebody who has only heard of the places can be asked to name them; the order tells nothing.
/// </summary>
static class Faces
{
    /// <summary>Landmarks that no key of the map marks with "shines": a place, or a thing of the tile set.</summary>
    static readonly Dictionary<int, string> landmarks = new()
    {
        [0] = "yggdrasil", [1] = "frozenfall", [2] = "twinlights", [3] = "147,62", [9] = "25,25", [25] = "summit", [29] = "harp2", [31] = "stairs", [37] = "umbrella", [40] = "world",
    };

    /// <summary>Counters of the story by which a place looks as it does when one first comes to it.</summary>
    static readonly Dictionary<int, (int Variable, int Value)> stories = new() { [25] = (20, 18), [39] = (24, 62), [3] = (22, 90), [11] = (22, 82) };

    /// <summary>Sets the story to a time so late that nobody begins a scene on coming in.</summary>
    public static readonly string[] Late =
        [.. new (int, int)[] { (20, 165), (21, 136), (22, 225), (23, 136), (24, 80), (25, 90), (26, 90), (27, 90) }.Select(c => $"set scr_hensu[{c.Item1}] {c.Item2}")];

    const int Wide = 568, High = 320, Columns = 3, Gap = 14;

    public static bool Take(string folder, TextWriter output)
    {
        var source = new Source(Folders.Repository);
        var maps = MapSource.Files(source).AsParallel().Select(file => MapSource.Read(source, file, new Problems())).OrderBy(m => m.Number).ToList();
        Directory.CreateDirectory(folder);
        string Shot(MapSource map, string what) => Path.Combine(folder, $"{map.Number:D3}-{what}.png");
        List<string> play = ["lang en", $"size {2 * Wide} {2 * High}", "begin", "set scr_flg[18] 1", "set scr_hensu[270] 1", "level 99"];
        foreach (var map in maps)
        {
            play.AddRange(Late);
            if (stories.TryGetValue(map.Number, out var story)) play.Add($"set scr_hensu[{story.Variable}] {story.Value}");
            foreach (var (what, place) in ((string, string)[])[("entrance", Entrance(map)), ("landmark", Landmark(map))])
            {
                play.AddRange([$"at {map.Number} {place}", "read"]);
                // A landmark is in the middle, and nobody stands before it.
                if (what == "landmark") play.Add("set gchr_alpha[0] 0");
                play.AddRange(["step 20", $"shot {Shot(map, what)}"]);
            }
        }
        if (!PlayFile.Run("faces", [.. play], output, true)) return false;
        var order = maps.OrderBy(m => m.Number * 7919 % 101).ToList();
        using var sheet = new SKBitmap(Columns * (2 * Wide + 2 * Gap), (order.Count + Columns - 1) / Columns * (High + 40));
        using (var canvas = new SKCanvas(sheet))
        using (var font = new SKFont(SKTypeface.Default, 26))
        using (var ink = new SKPaint { Color = SKColors.White, IsAntialias = true })
        {
            canvas.Clear(new SKColor(0x18, 0x16, 0x24));
            for (var i = 0; i < order.Count; i++)
            {
                int x = i % Columns * (2 * Wide + 2 * Gap), y = i / Columns * (High + 40);
                canvas.DrawText($"{i + 1}", x + 4, y + 27, SKTextAlign.Left, font, ink);
                foreach (var (what, left) in ((string, int)[])[("entrance", x), ("landmark", x + Wide + 4)])
                {
                    using var picture = SKImage.FromEncodedData(Shot(order[i], what));
                    canvas.DrawImage(picture, SKRect.Create(left, y + 34, Wide, High), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                }
            }
        }
        using (var file = File.Create(Path.Combine(folder, "faces.jpg"))) sheet.Encode(file, SKEncodedImageFormat.Jpeg, 90);
        File.WriteAllLines(Path.Combine(folder, "names.txt"), order.Select((map, i) => $"{i + 1}  {map.Title}"));
        output.WriteLine(Path.Combine(folder, "faces.jpg"));
        return true;
    }

    /// <summary>The spot at which one first comes to a map.</summary>
    public static string Entrance(MapSource map) => map.Number == 3 ? "physalis" : map.Number == 39 ? "at-knee" : map.Number is > 3 and < 40 || !map.Spots.ContainsKey("start") ? "world" : "start";

    static string Landmark(MapSource map)
    {
        var wanted = landmarks.GetValueOrDefault(map.Number, "");
        if (map.Spots.ContainsKey(wanted) || wanted.Contains(',')) return wanted;
        foreach (var area in map.Areas)
            for (var y = 0; y < area.Height; y++)
                for (var x = 0; x < area.Width; x++)
                    if (map.Keys.TryGetValue(area.At(x, y), out var key) && (key.Shines || key.Parts.Contains(wanted)))
                        return $"{area.X + x},{area.Y + (map.Number > 3 ? Math.Max(0, y - 2) : y)}";
        return Entrance(map);
    }
}
