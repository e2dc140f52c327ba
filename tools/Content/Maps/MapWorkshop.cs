/*
 * Plans the steps that paint things and their shades, and one step for each map that has a tile
 * set. A map's step finds the finished things by step name, so the names made here serve both as
 * the order of work and as the address for reading. Build then puts the tile set together for that
 * single map and writes its sheets, layers, light and small picture.
 */
using System.Text;
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Sheets;

namespace Velmoria.Content.Maps;

/// <summary>Plans one step for every thing that stands on maps, and one for every map with a tile sheet of its own.</summary>
public sealed class MapWorkshop : IWorkshop
{
    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        // Steps by name over all maps: a thing used on several maps is planned once.
        var things = new Dictionary<string, Step>();
        var sets = new Dictionary<string, TileSetSource>();
        var maps = new List<Step>();
        foreach (var map in MapSource.Files(source))
        {
            // The map number is the first three characters of the file name; a map without a
            // number or a tile set is reported and gets no step.
            if (!int.TryParse(Path.GetFileName(map)[..3], out var number) || TileSetSource.FileOf(source, number) is not { } file)
            {
                problems.Add(map, 0, "no tile set is made for this map; see content/tiles/README.md");
                continue;
            }
            if (!sets.TryGetValue(file, out var set)) sets[file] = set = TileSetSource.Read(source, file, problems);
            var after = new List<Step>();
            foreach (var thing in set.Things.Values)
            {
                // A thing without pins still needs its phase 0; one with three pins gets phases 0,
                // 1 and 2.
                for (var phase = 0; phase < Math.Max(1, thing.Pins.Length); phase++) after.Add(ThingStep(thing, phase));
                if (ThrowsShade(thing)) after.Add(ShadeStep(thing));
                if (thing.Bare is { } bare) after.Add(ThingStep(bare, 0));
            }
            // Only new names are handed out, but the full list stays in use below, since the map
            // has to wait for shared things too.
            foreach (var step in after)
                if (things.TryAdd(step.Name, step)) yield return step;
            maps.Add(new Step(map, [.. TileSetSource.Parts(source, file), map], ["Maps"],
                bench => Build(bench, file, map)) { After = [.. after.Select(step => step.Name).Distinct()], Remembers = TileSetSource.Parts(source, file) });
        }
        // Maps come after all the things, and their steps exist only once the loop above has run
        // to its end.
        foreach (var map in maps) yield return map;
    }

    /// <summary>
    /// Phase 0 leaves no mark in the name: a recipe "oak" with the trait "old" gives "thing oak
    /// old", and in phase 2 "thing oak old phase=2". Writer and reader both come through here, so a
    /// change keeps them in agreement.
    /// </summary>
    internal static string NameOf(ThingSource thing, int phase) => string.Join(' ', (string[])["thing", thing.Recipe, .. thing.Traits, .. phase > 0 ? [$"phase={phase}"] : Array.Empty<string>()]);

    static Step ThingStep(ThingSource thing, int phase) => new(NameOf(thing, phase), [], ThingPainter.CodeOf(thing.Recipe), bench =>
    {
        // The painter is told the phase even when it is 0, where the name leaves it out.
        using var picture = ThingPainter.Paint(ThingPainter.Make(thing.Recipe, [.. thing.Traits, $"phase={phase}"]));
        bench.Write("work/thing.png", picture.Encode(SKEncodedImageFormat.Png, 100).ToArray());
    });

    /// <summary>
    /// Built on phase 0, so all phases of a thing share one shade.
    /// </summary>
    internal static string ShadeOf(ThingSource thing) => $"shade of {NameOf(thing, 0)}";

    internal static bool ThrowsShade(ThingSource thing) => ThingShade.IsThrownBy(ThingPainter.Make(thing.Recipe, thing.Traits));

    static Step ShadeStep(ThingSource thing) => new(ShadeOf(thing), [], [.. ThingPainter.CodeOf(thing.Recipe), "Maps/ThingShade.cs"],
        bench => bench.Write("work/shade", ThingShade.Paint(ThingPainter.Make(thing.Recipe, thing.Traits))));

    /// <summary>
    /// Reads shades that earlier steps wrote, so it works only in a step that comes after them.
    /// </summary>
    internal static MapLight LightOf(Bench bench, BuiltTileSet built) =>
        new(built, built.Maps[0].Map, built.Maps[0].Cells, thing => ThingShade.Read(bench.Read(ShadeOf(thing), "work/shade")));

    /// <summary>Terrain classes of a built map, for whoever asks where one can walk.</summary>
    public const string Classes = "work/classes.bin";

    /// <summary>Which ground the tiles of a world show most of: a line for each, its number and the ground's name.</summary>
    public const string Grounds = "work/grounds.txt";

    /// <summary>Sheet number of each world's picture.</summary>
    static readonly int[] worldPictures = [11, 15, 16, 17];

    static void Build(Bench bench, string file, string mapFile)
    {
        // Only one map is passed in, which is why Maps[0] is the right one below. Without a result
        // nothing is written.
        var built = BuiltTileSet.Build(bench.Source, file, [mapFile], bench.Problems, (thing, phase) => bench.Read(NameOf(thing, phase), "work/thing.png"), bench.Memory);
        if (built == null) return;
        var (map, cells) = built.Maps[0];
        var stem = MapFileWriter.Stems[map.Number];
        // A set without a light colour gets its own sheet back, not a copy.
        SKBitmap Lit(SKBitmap sheet) => built.Set.Light is { } colour ? InLight(sheet, colour) : sheet;
        bench.Write($"textures/{stem}_png.png", Png.Encode(Lit(built.Sheets.BaseSheet())));
        bench.Write($"textures/{stem}_k_png.png", Png.Encode(Lit(built.Sheets.OverlaySheet())));
        if (built.Bare is { } bare) bench.Write($"textures/{stem}_bare_k_png.png", Png.Encode(Lit(bare)));
        bench.Write($"data/{stem}_cel_mp.bin", built.Sheets.ClassFile());
        MapFileWriter.Write(bench, map, cells, built.Sheets);
        // Two by two entries for each cell, two bytes each, with X in the low byte and Y above it:
        // X 3 and Y 2 give 3 + 512 = 515.
        bench.Write($"data/{stem}_th_mp.bin", MapFileWriter.Layer(2 * map.Width, 2 * map.Height, 2, (x, y) => built.Seen[x, y].X | built.Seen[x, y].Y << 8));
        bench.Write(Classes, MapFileWriter.Layer(map.Width, map.Height, 1, (x, y) => cells[x, y].Class));
        var pictures = new GroundPictures(built, map, cells, bench.Problems);
        bench.Write($"textures/{stem}_ground.png", Png.Encode(Lit(pictures.Sheet())));
        bench.Write($"data/{stem}_gr_mp.bin", MapFileWriter.Layer(map.Width, map.Height, 2, (x, y) => pictures.Numbers[x, y]));
        var light = LightOf(bench, built);
        bench.Write($"textures/{stem}_light.png", Png.Encode(light.Picture));
        // The top bit marks a lamp and the rest is the light on people, so 5 beside a lamp becomes
        // 133. That value has to stay below 128 for the two to be told apart.
        bench.Write($"data/{stem}_sh_mp.bin", MapFileWriter.Layer(map.Width, map.Height, 1, (x, y) => light.OnPeople[x, y] | (light.Lamps.Contains((x, y)) ? 128 : 0)));
        // Maps 0 to 3 are worlds and take their sheet number from the table, map 2 writing
        // set_016.png; any other map gets a small picture of 6 pixels a cell.
        if (map.Number < worldPictures.Length)
        {
            bench.Write($"textures/set_{worldPictures[map.Number]:D3}.png", Png.Encode(WorldPicture.Paint(built, light, cells)));
            // The first cell found with a base tile speaks for that tile. Lines are sorted as
            // text, so tile 10 stands before tile 2.
            var grounds = cells.Cast<MapCell>().Where(cell => !cell.Empty).DistinctBy(cell => built.Sheets.Tiles(cell).Base).Select(cell => $"{built.Sheets.Tiles(cell).Base} {built.Set.Grounds[Most(cell.Ground)].Name}\n");
            bench.Write(Grounds, Encoding.UTF8.GetBytes(string.Concat(grounds.Order(StringComparer.Ordinal))));
        }
        else bench.Write($"textures/{stem}_mini.png", Png.Encode(Lit(MapPicture.Paint(built, cells, 6, null, light))));
    }

    /// <summary>
    /// On a tie the ground met first wins: corners 7, 2, 2, 7 give 7.
    /// </summary>
    static int Most(GroundLook look) => new[] { look.A, look.B, look.C, look.D }.GroupBy(ground => ground).MaxBy(corners => corners.Count())!.Key;

    /// <summary>The same picture with its colours turned towards a light.</summary>
    static SKBitmap InLight(SKBitmap picture, SKColor light)
    {
        // Each colour mixes a weighted sum of all three, scaled by the light, with a fixed share
        // of itself. Where the light has none of a colour, a quarter of red or green, or a fifth
        // of blue, still remains. Alpha passes unchanged.
        float r = light.Red / 255f, g = light.Green / 255f, b = light.Blue / 255f;
        using var filter = SKColorFilter.CreateColorMatrix(
        [
            0.45f * r + 0.25f, 0.45f * r, 0.25f * r, 0, 0,
            0.25f * g, 0.45f * g + 0.25f, 0.25f * g, 0, 0,
            0.2f * b, 0.35f * b, 0.3f * b + 0.2f, 0, 0,
            0, 0, 0, 1, 0,
        ]);
        var lit = Png.Blank(picture.Width, picture.Height);
        using var canvas = new SKCanvas(lit);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.DrawBitmap(picture, 0, 0, paint);
        return lit;
    }
}
