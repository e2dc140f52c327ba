/*
 * Plays the moves named in the arguments in one battle and reports what was seen, heard and
 * logged. The options decide on the platform and on one host, which Ring then drives through a
 * callback. For each step of a move Ring calls back here, where hits are noted, flashes measured
 * and pictures cut out and scaled. Refused moves, too many flashes and new log lines count as
 * failures, and these decide the exit code.
 */
using System.Globalization;
using SkiaSharp;
using Velmoria;
using Velmoria.Content.Building;
using Velmoria.Engine;
using Velmoria.Filming;
using Velmoria.Player;

// Films moves of a battle. See content/effects/README.md.
var options = args.Where(a => a.StartsWith("--", StringComparison.Ordinal)).Select(a => a[2..].Split('=')).ToDictionary(o => o[0], o => o.ElementAtOrDefault(1) ?? "");
// An option that is given needs a whole number: "--wide" alone holds an empty text, which
// int.Parse refuses.
int Number(string name, int otherwise) => options.TryGetValue(name, out var text) ? int.Parse(text, CultureInfo.InvariantCulture) : otherwise;
var moves = args.Where(a => !a.StartsWith("--", StringComparison.Ordinal)).SelectMany(Range).ToArray();
// Null without "--to", and then no pictures are kept.
var strip = options.GetValueOrDefault("to");

var folder = Directory.CreateTempSubdirectory("velmoria-film-").FullName;
var clock = new Clock();
// What one hears of the present move, each sound with its second.
var heard = new List<(double Time, string Name)>();
// "--flashes" counts them instead of taking pictures.
var counts = options.ContainsKey("flashes");
// For counting flashes the size is the meter's own, and "--width" has no effect.
var (width, height) = counts ? (LightMeter.Width, LightMeter.Height) : (Number("width", 1136), 640);
var platform = new Platform
{
    Clock = clock, OpeningSound = Task.FromResult<SoundOutput>(new SilentOutput(clock, (what, name) => heard.Add((clock.Seconds, what is "sound" or "voice" ? name : $"{what} {name}".Trim())))),
    PrivateFolder = folder + "/", ContentFolder = Folders.BuiltContent + "/", Width = width, Height = height,
    Japanese = options.ContainsKey("ja"), Log = new Log(Path.Combine(folder, "log.txt")),
};
var game = new GSYS(platform);
// Just one of the two hosts exists: pictures and flashes need a window, times and sounds alone do
// without.
using var window = strip == null && !counts ? null : new WindowHost(platform, game, "Film", width, height);
var headless = window == null ? new HeadlessHost(platform, game) : null;
var failures = 0;
try
{
    // Whichever host exists makes the step. The constructor already plays the game up to the start
    // of the battle, so this line takes many steps.
    var ring = new Ring(() => { headless?.Step(); window?.Step(false); }, Number("group", 14), Number("members", 4), Number("level", 60), Number("map", 24));
    var (first, last) = (Number("from", 0), Number("until", int.MaxValue));
    var (every, wide) = (Number("every", 5), Number("wide", 284));
    // "--part=200,150,800,400" films only a part of the picture.
    var edges = options.TryGetValue("part", out var given) ? given.Split(',').Select(int.Parse).ToArray() : [0, 0, width, height];
    // The last two numbers are a size and not a corner: 200,150,800,400 reaches to 1000 across and
    // 550 down.
    var part = SKRect.Create(edges[0], edges[1], edges[2], edges[3]);
    var rows = new List<List<SKImage>>();
    foreach (var move in moves)
    {
        var (light, flashes) = (new LightMeter(), 0f);
        // The log grows over all moves; its length is kept here so that only the lines added from
        // now on are charged to this move.
        var (pictures, said, steps, shown, begun, hits) = (new List<SKImage>(), platform.Log.Lines.Count, 0, 0, 0.0, 0);
        try
        {
            ring.Play(move, step =>
            {
                // Ring may step for a while before it reports step 0; what was heard until then
                // belongs to no move and is dropped.
                if (step == 0)
                {
                    heard.Clear();
                    begun = clock.Seconds;
                }
                steps = step;
                // A rise since the last step is one hit, however large it is; hits also follows
                // the number down, so that the next rise is noticed.
                if (ring.App.dam_draw_num > hits) heard.Add((clock.Seconds, "HIT"));
                hits = ring.App.dam_draw_num;
                // Keeps the first step that shows numbers; 0 stands for none yet.
                if (shown == 0 && ring.App.draw_dam_num_chk) shown = step;
                // The meter has to see each reported step, so this comes before the line that
                // passes over steps without a picture.
                if (counts) flashes = Math.Max(flashes, light.Look(window!.Picture()));
                // With 5 for every, the steps 0, 5, 10 and so on are kept, as far as they lie from
                // first to last, both included.
                if (strip == null || window == null || step % every != 0 || step < first || step > last) return;
                var size = new SKImageInfo(platform.Width, platform.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
                using var full = SKImage.FromPixelCopy(size, window.Picture());
                // The height follows the shape of the part: 800 by 400 at a width of 284 becomes
                // 142 high.
                using var surface = SKSurface.Create(new SKImageInfo(wide, (int)(wide * part.Height / part.Width)));
                surface.Canvas.DrawImage(full, part, surface.Canvas.DeviceClipBounds, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                pictures.Add(surface.Snapshot());
            });
        }
        catch (InvalidOperationException problem)
        {
            // The next move is still tried, and the pictures taken up to here stay in the strip.
            failures++;
            Console.WriteLine($"{move}: {problem.Message}");
        }
        if (flashes > LightMeter.Harmless)
        {
            failures++;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{move}: {flashes:0.0} flashes within a second"));
        }
        foreach (var line in platform.Log.Lines.Skip(said))
        {
            failures++;
            Console.WriteLine($"{move}: {line}");
        }
        // A second has 30 steps, so 45 steps are 1.5 s. Only whole fights have an outcome to add.
        if (options.ContainsKey("times"))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{move}: {steps / 30f:0.0} s, numbers after {shown / 30f:0.0} s{(move is "fight" or "auto" ? ring.Outcome : "")}"));
        if (options.ContainsKey("sounds"))
            Console.WriteLine($"{move}: {string.Join(", ", heard.Select(s => string.Create(CultureInfo.InvariantCulture, $"{s.Name} {s.Time - begun:0.00}")))}");
        if (pictures.Count > 0) rows.Add(pictures);
    }
    if (strip != null && rows.Count > 0) Save(strip, rows, Number("columns", 8));
}
finally
{
    Directory.Delete(folder, true);
}
return failures == 0 ? 0 : 1;

// "30-149" are many moves.
static IEnumerable<string> Range(string word) =>
    word.Split('-') is [var first, var last] && int.TryParse(first, out var from) && int.TryParse(last, out var to)
        ? Enumerable.Range(from, to - from + 1).Select(n => n.ToString(CultureInfo.InvariantCulture)) : [word];

// Puts the pictures side by side and begins a new line after so many columns and with each move:
// 20 pictures in 8 columns fill lines of 8, 8 and 4. The first picture gives the size of all
// cells, with 2 pixels more as a gap, so rows must not be empty.
static void Save(string file, List<List<SKImage>> rows, int columns)
{
    var (width, height) = (rows[0][0].Width + 2, rows[0][0].Height + 2);
    var lines = rows.SelectMany(row => row.Chunk(columns)).ToArray();
    using var surface = SKSurface.Create(new SKImageInfo(width * columns, height * lines.Length));
    for (var y = 0; y < lines.Length; y++)
        for (var x = 0; x < lines[y].Length; x++) surface.Canvas.DrawImage(lines[y][x], x * width, y * height);
    using var image = surface.Snapshot();
    using var png = image.Encode(SKEncodedImageFormat.Png, 100);
    using var stream = File.Create(file);
    png.SaveTo(stream);
}
