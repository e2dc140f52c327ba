/*
 * Turns the sources of a tile set and its maps into numbered, painted sheets, or gives null when
 * that adds a problem. The public Build repeats the private one with rising thrift until an
 * attempt succeeds. An attempt reads the set, makes its things, composes and checks the maps, then
 * runs the checks that need pictures, shares like pieces, and only then numbers and paints. The
 * cells are changed in place on the way, so the order of these steps matters.
 */
using SkiaSharp;
using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>A tile set with its maps composed, checked, numbered and painted.</summary>
public sealed record BuiltTileSet(TileSetSource Set, TileSheets Sheets, List<(MapSource Map, MapCell[,] Cells)> Maps)
{
    /// <summary>Things of the set as their recipes make them.</summary>
    public required IReadOnlyDictionary<string, Thing> Made { get; init; }

    /// <summary>All that stands on the first map.</summary>
    public required List<Stood> Things { get; init; }

    /// <summary>Which thing one sees where, by quarters of cells of the first map.</summary>
    public required (int X, int Y)[,] Seen { get; init; }

    /// <summary>The overlay sheet while the leaves fall; null where that changes nothing.</summary>
    public SKBitmap? Bare { get; private init; }

    /// <summary>Null when the sources have mistakes. Pictures of things come from the caller, which keeps them.</summary>
    public static BuiltTileSet? Build(Source source, string file, string[] maps, Problems problems, Func<ThingSource, int, byte[]> thingPicture, string? memory = null)
    {
        // A map that asks for more tiles than its sheet holds gets less variety of ground, rather than a refusal.
        for (var thrift = 0; thrift < 3; thrift++)
            if (Build(source, file, maps, new Problems(), thingPicture, thrift, memory) is { } built) return built;
        // Only this last attempt writes to the caller's problems. Those before it, with thrift 0
        // to 2, fill lists that are thrown away, so a mistake that no thrift cures is told once
        // and not four times.
        return Build(source, file, maps, problems, thingPicture, 3, memory);
    }

    static BuiltTileSet? Build(Source source, string file, string[] maps, Problems problems, Func<ThingSource, int, byte[]> thingPicture, int thrift, string? memory)
    {
        // The caller's list may hold problems already, so success means that the count has not
        // grown since here.
        var before = problems.Count;
        var set = TileSetSource.Read(source, file, problems);
        if (problems.Count > before) return null;
        var made = set.Things.Values.ToDictionary(t => t.Name, t => ThingPainter.Make(t.Recipe, t.Traits));
        var thingCells = made.ToDictionary(t => t.Key, t => t.Value.Cells);
        var things = new List<Stood>();
        var composed = new List<(MapSource, MapCell[,])>();
        foreach (var mapFile in maps)
        {
            var map = MapSource.Read(source, mapFile, problems);
            // Once there is a problem, the maps that follow are still read, so that mistakes in
            // reading them are told too, but they are no longer composed.
            if (problems.Count > before) continue;
            var composer = new MapComposer(map, set, thingCells, problems, thrift) { Lights = made.Where(t => t.Value.Shaft != null || t.Value.Pools.Length > 0).Select(t => t.Key).ToHashSet() };
            composer.Compose();
            new MapChecks(map, set, composer.Cells, problems).Run();
            if (composed.Count == 0) things = composer.Things;
            composed.Add((map, composer.Cells));
        }
        if (problems.Count > before) return null;

        var pictures = new Dictionary<string, SKBitmap>();
        var pieces = new Dictionary<string, SKBitmap>();
        // Gives the picture for a name in a cell's stack and keeps it for the next call. For
        // "oak@2:1:0" the caller is asked for the picture of "oak" with number 2, and column 1,
        // row 0 is cut from it. Without an "@" the number is 0.
        SKBitmap piece(string name)
        {
            if (pieces.TryGetValue(name, out var known)) return known;
            if (name == MapComposer.Blocker) return pieces[name] = Velmoria.Content.Sheets.Png.Blank(GroundNoise.Size, GroundNoise.Size);
            if (name == MapComposer.WallShade) return pieces[name] = GroundPainter.WallShade();
            var thing = name.Split(':')[0];
            if (!pictures.TryGetValue(thing, out var whole))
            {
                var words = thing.Split('@');
                pictures[thing] = whole = SKBitmap.Decode(thingPicture(set.Things[words[0]], words.Length > 1 ? int.Parse(words[1]) : 0));
            }
            return pieces[name] = Cut(whole, name);
        }
        var bare = new Dictionary<string, SKBitmap>();
        SKBitmap barePiece(string name)
        {
            if (!set.Things.TryGetValue(name.Split(':')[0], out var thing) || thing.Bare is not { } shed) return piece(name);
            if (!bare.TryGetValue(thing.Name, out var whole)) bare[thing.Name] = whole = SKBitmap.Decode(thingPicture(shed, 0));
            return Cut(whole, name);
        }
        var (first, laid) = composed[0];
        // The checks and Seen come before ShareLikePieces: CutOff, for one, looks for a thing by
        // the names of its own pieces, and after the sharing a cell may hold the name of another
        // thing's piece instead.
        new CutOff(first, laid, made, piece, problems).Check(things);
        new Misplaced(first, set, laid, made, piece, problems).Check(things);
        FallingLight.Check(first, laid, set, made, things, problems);
        foreach (var (map, cells) in composed) HiddenSpots.Check(map, cells, made.Where(t => t.Value.Shaft != null).Select(t => t.Key).ToHashSet(), piece, problems);
        var seen = new Seen(thingCells, piece).In(laid);
        ShareLikePieces([.. composed.SelectMany(c => c.Item2.Cast<MapCell>())], piece);
        var sheets = new TileSheets(set, piece, name => thingCells[name].Any(row => row.Contains('A')), problems);
        sheets.Number([.. composed.Select(c => c.Item2)]);
        if (problems.Count > before) return null;
        var grounds = new GroundMemory(memory);
        sheets.PaintBase(grounds);
        grounds.Save();
        var sheds = things.Any(t => set.Things.GetValueOrDefault(t.Thing)?.Bare != null);
        return new BuiltTileSet(set, sheets, composed) { Made = made, Things = things, Seen = seen, Bare = sheds ? sheets.OverlaySheet(barePiece) : null };
    }

    /// <summary>The piece "thing:column:row" of a thing's picture.</summary>
    static SKBitmap Cut(SKBitmap whole, string name)
    {
        const int size = GroundNoise.Size;
        var parts = name.Split(':');
        var cut = Velmoria.Content.Sheets.Png.Blank(size, size);
        using var canvas = new SKCanvas(cut);
        canvas.DrawBitmap(whole, -int.Parse(parts[1]) * size, -int.Parse(parts[2]) * size);
        return cut;
    }

    /// <summary>
    /// Pieces that look alike get one name, and clear ones go: the middle of a long roof is one tile, however many
    /// houses have it.
    /// </summary>
    static void ShareLikePieces(List<MapCell> cells, Func<string, SKBitmap> piece)
    {
        var names = new Dictionary<string, string?>();
        var kinds = new Dictionary<long, List<(string Name, byte[] Pixels)>>();
        string? share(string name)
        {
            if (names.TryGetValue(name, out var known)) return known;
            var pixels = piece(name).Bytes;
            // Pieces are compared only with those of much the same colour.
            long sum = 0, alpha = 0;
            for (var i = 0; i < pixels.Length; i += 4) (sum, alpha) = (sum + pixels[i] + 2 * pixels[i + 1] + 3 * pixels[i + 2], alpha + pixels[i + 3]);
            // Alpha is summed over the whole piece: 2500 is not quite ten opaque pixels, and a
            // piece with less counts as clear.
            if (alpha < 2500) return names[name] = null;
            var kind = sum / 40000;
            // The neighbouring kinds are searched too, since a small difference may cross a
            // border: a sum of 79999 is of kind 1, one of 80000 of kind 2. A piece that finds its
            // like takes that name and is not listed itself.
            for (var near = kind - 1; near <= kind + 1; near++)
                if (kinds.TryGetValue(near, out var list))
                    foreach (var (other, look) in list)
                        if (Alike(pixels, look)) return names[name] = other;
            if (!kinds.TryGetValue(kind, out var own)) kinds[kind] = own = [];
            own.Add((name, pixels));
            return names[name] = name;
        }
        foreach (var cell in cells)
            foreach (var stack in (List<string>[])[cell.Under, cell.Over])
            {
                // The list must be finished before the stack is cleared, because Select reads the
                // stack only when asked. Clear pieces are null and drop out at OfType; the others
                // keep their order.
                var shared = stack.Select(share).OfType<string>().ToList();
                stack.Clear();
                stack.AddRange(shared);
            }
        // A cell that is solid though its ground is not may have lost its lower pieces as clear,
        // and then gets the blocker. This follows the sharing, which would judge the blocker like
        // any other piece.
        foreach (var cell in cells)
            if (!cell.Empty && cell.Under.Count == 0 && cell.Class == MapComposer.Solid && cell.GroundClass != MapComposer.Solid) cell.Under.Add(MapComposer.Blocker);
    }

    /// <summary>
    /// Counts single colour values, not pixels: up to 60 may differ by more than 14. A pixel that
    /// differs in all four counts four times, so 15 such pixels pass and 16 do not. Both arrays
    /// must have the same length.
    /// </summary>
    static bool Alike(byte[] a, byte[] b)
    {
        var different = 0;
        for (var i = 0; i < a.Length; i++)
            if (Math.Abs(a[i] - b[i]) > 14 && ++different > 60) return false;
        return true;
    }
}
