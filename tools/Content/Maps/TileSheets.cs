/*
 * Shares out the tile numbers that the cells of a set's maps need and makes the base and overlay
 * sheets from them. Number must run first: it serves overlays before the cells' base tiles,
 * because FreeBase gives out only numbers whose terrain class is still open or equal to the one
 * wanted. Base pictures are merely ordered at that time; PaintBase paints them in parallel, and
 * BaseSheet and BasePicture have them only afterwards. Tiles finds a cell's numbers again by the
 * same text keys, and ClassFile writes out the shared classes.
 */
using SkiaSharp;
using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>
/// Gives every picture that the maps of a set need a tile number, and paints the sheets. Base tiles and overlay tiles
/// share one list of terrain classes (overlay tile n stands at 289 + n), so their numbers are chosen together.
/// </summary>
public sealed class TileSheets(TileSetSource set, Func<string, SKBitmap> pieces, Func<string, bool> isSolid, Problems problems)
{
    public const int Columns = 17, FirstOverlay = 289, ClassTiles = 600, LastOverlay = 254, None = 255, EmptyTile = 0xFFFF;
    const int Cell = GroundNoise.Size, FirstDummy = 590;

    /// <summary>Classes that the movement rules want to find in every set; no picture uses these tiles.</summary>
    static readonly int[] dummies = [20, 21, 22, 12, 13, 14, 15], worldDummies = [21, 22, 12, 13, 14, 15];

    /// <summary>
    /// Terrain class by tile number, -1 while none is set. Overlay tile 11 and base tile 300 share
    /// one entry, since 289 + 11 = 300.
    /// </summary>
    readonly int[] classes = [.. Enumerable.Repeat(-1, ClassTiles)];
    /// <summary>
    /// Numbers by text key: under by stack and class, over by stack alone, ground by look, front,
    /// baked stack and class. Several methods build or split these keys, so their form must change
    /// everywhere at once.
    /// </summary>
    readonly Dictionary<string, int> under = [], over = [], ground = [];
    readonly SortedDictionary<int, SKBitmap> basePictures = [], overlayPictures = [];
    readonly List<(int Number, Func<GroundMemory, SKBitmap> Paint)> orders = [];
    readonly GroundPainter painter = new(set.Grounds);

    public void Number(IReadOnlyList<MapCell[,]> maps)
    {
        var own = set.IsWorld ? worldDummies : dummies;
        for (var i = 0; i < own.Length; i++) classes[FirstDummy + i] = own[i];
        classes[ClassTiles - 1] = MapComposer.Solid;
        var all = maps.SelectMany(m => m.Cast<MapCell>()).Where(c => !c.Empty).ToList();
        // The order counts: pins take their numbers before free ones are given out, and base tiles
        // come last, because IsBaked and FreeBase depend on what the overlays got.
        PinThings();
        NumberUnder(all);
        NumberOver(all);
        // Pinned grounds are entered before the cells ask, so that a cell of the same look and
        // class finds the pinned number.
        foreach (var (number, (name, phase, variant)) in set.FixedBase) PinGround(number, name, phase, variant);
        foreach (var cell in all) BaseTile(cell);
    }

    void PinThings()
    {
        foreach (var thing in set.Things.Values.Where(t => t.Pins.Length > 0))
            for (var phase = 0; phase < thing.Pins.Length; phase++)
            {
                var name = phase == 0 ? $"{thing.Name}:0:0" : $"{thing.Name}@{phase}:0:0";
                var number = thing.Pins[phase];
                var isClass = isSolid(thing.Name) ? MapComposer.Solid : 0;
                // A cell can find only the first phase; later ones just hold their number and
                // picture. The key for under carries the class, so the same thing in a cell of
                // another class misses the pin and is numbered like any other stack.
                if (phase == 0)
                {
                    under[$"{name}/{isClass}"] = over[name] = number;
                    classes[FirstOverlay + number] = isClass;
                }
                overlayPictures[number] = pieces(name);
            }
    }

    /// <summary>
    /// OverlaySheet splits this text at '+' and cuts it at '/', so the name of a piece may hold
    /// neither.
    /// </summary>
    static string Stack(List<string> list) => string.Join('+', list);

    /// <summary>Stacks under people become overlay tiles; those that find no number are painted into the base layer.</summary>
    void NumberUnder(List<MapCell> cells)
    {
        // A tile number has one class, so the same stack with another class forms a group of its
        // own. A stack seen on three grounds takes one overlay tile here, but could take three
        // base tiles if baked.
        var stacks = cells.Where(c => c.Under.Count > 0).GroupBy(c => $"{Stack(c.Under)}/{c.Class}")
            .Select(g => (g.Key, First: g.First(), Grounds: g.Select(c => (c.Ground, c.Front)).Distinct().Count(), Count: g.Count()))
            // What hides its ground, or stands on one ground only, costs no more in the base layer: it comes last.
            .OrderBy(s => s.Grounds == 1 || Cover(s.First) > 0.6f).ThenByDescending(s => s.Grounds).ThenByDescending(s => s.Count).ThenBy(s => s.Key, StringComparer.Ordinal);
        foreach (var stack in stacks)
        {
            if (under.ContainsKey(stack.Key)) continue;
            var number = FreeOverlay(0, set.Cover);
            if (number < 0) continue;
            under[stack.Key] = number;
            // From now on FreeBase gives the base tile of this number only to a cell of the same
            // class.
            classes[FirstOverlay + number] = stack.First.Class;
            overlayPictures[number] = Compose(null, stack.First.Under);
        }
    }

    void NumberOver(List<MapCell> cells)
    {
        // The most frequent stacks come first, so that the rare ones go without if numbers run
        // out; Tiles then returns None for those.
        foreach (var stack in cells.Where(c => c.Over.Count > 0).GroupBy(c => Stack(c.Over)).OrderByDescending(g => g.Count()).ThenBy(g => g.Key, StringComparer.Ordinal))
        {
            if (over.ContainsKey(stack.Key)) continue;
            var picture = Compose(null, stack.First().Over);
            if (IsClear(picture))
            {
                // Nothing can be seen of this stack, so it spends no number, and Tiles returns no
                // upper tile for it.
                over[stack.Key] = None;
                continue;
            }
            // The upper bound is left out by FreeOverlay, so 254 is the last number tried; 255
            // means no tile. Numbers below Cover are touched only when these are gone.
            var number = FreeOverlay(set.Cover, LastOverlay + 1);
            if (number < 0) number = FreeOverlay(0, set.Cover);
            if (number < 0)
            {
                problems.Add(set.File, 0, $"more than {LastOverlay + 1} overlay tiles; {stack.Key} found no place");
                return;
            }
            over[stack.Key] = number;
            overlayPictures[number] = picture;
        }
    }

    /// <summary>
    /// A number counts as taken once overlayPictures holds it, so a caller must store its picture
    /// before asking again. Returns -1 when none is left.
    /// </summary>
    int FreeOverlay(int from, int to)
    {
        for (var n = from; n < to; n++)
            if (!overlayPictures.ContainsKey(n) && !set.AvoidOverlay.Contains(n)) return n;
        return -1;
    }

    void PinGround(int number, string name, int phase, int variant)
    {
        var g = set.GroundNumber(name);
        if (g < 0)
        {
            problems.Add(set.File, 0, $"base {number}: no ground {name}");
            return;
        }
        var look = new GroundLook(g, g, g, g, 0, 0, 0, 0, variant, phase);
        classes[number] = set.Grounds[g].Class;
        // This must equal the key that BaseTile builds without a front or baked things, whose
        // empty text leaves two slashes side by side.
        if (phase == 0) ground[$"{look with { Phase = 0 }}//{classes[number]}"] = number;
        orders.Add((number, grounds => grounds.Get($"{look}", () => painter.Paint(look))));
    }

    /// <summary>
    /// Kept by stack, because sorting and BaseTile ask repeatedly and each answer means composing a
    /// picture.
    /// </summary>
    readonly Dictionary<string, float> covers = [];

    /// <summary>How much of its ground a stack hides, 0 to 1.</summary>
    float Cover(MapCell cell)
    {
        var name = Stack(cell.Under);
        if (covers.TryGetValue(name, out var known)) return known;
        using var picture = Compose(null, cell.Under);
        var bytes = picture.GetPixelSpan();
        var hidden = 0;
        // Alpha is the fourth byte of a pixel, and only full opacity hides the ground. When all
        // pixels are opaque the share is exactly 1, which BaseTile tests for.
        for (var i = 3; i < bytes.Length; i += 4)
            if (bytes[i] == 255) hidden++;
        return covers[name] = hidden / (float)(Cell * Cell);
    }

    static string UnderKey(MapCell cell) => $"{Stack(cell.Under)}/{cell.Class}";

    /// <summary>Do the things of a cell lie in its base tile, because they found no tile of their own?</summary>
    public bool IsBaked(MapCell cell) => cell.Under.Count > 0 && !under.ContainsKey(UnderKey(cell));

    /// <summary>What stands in a cell below the people's heads, or above them too, without the ground; the caller disposes it.</summary>
    public SKBitmap Standing(MapCell cell, bool above) => Compose(null, above ? [.. cell.Under, .. cell.Over] : cell.Under);

    /// <summary>
    /// Cells are first reduced to what can be seen of them, so that many share a key. A new key
    /// takes a number and leaves an order to paint it; if Tiles meets a cell that Number never saw,
    /// only a later PaintBase would paint it.
    /// </summary>
    int BaseTile(MapCell cell)
    {
        var baked = IsBaked(cell);
        var look = cell.Ground;
        if (look.IsPure && set.Grounds[look.A].Shades < 2 && look.Edges == 0) look = look with { ColorA = 0, ColorB = 0, ColorC = 0, ColorD = 0 };
        // Things with an overlay tile carry their class there, so the base tile keeps that of the
        // ground. Baked things have only the base tile to carry it.
        var isClass = cell.Under.Count > 0 && !baked ? cell.GroundClass : cell.Class;
        var front = cell.Front;
        if (front != null) look = BehindFront(look, front);
        // Opaque things hide ground and front alike, so one tile for each class serves the stack
        // on whatever ground.
        if (baked && Cover(cell) == 1) (look, front) = (default, null);
        else if (baked && Cover(cell) > 0.6f && front == null) look = BehindFront(look, null);
        var key = $"{look}/{front}{(baked ? Stack(cell.Under) : "")}/{isClass}";
        if (ground.TryGetValue(key, out var number)) return number;
        // Some rules ask for the number of a ground's own tiles; where grounds meet, any number will do.
        var own = set.Grounds[cell.Ground.A];
        number = cell.Ground.IsPure ? FreeBase(isClass, own.From, own.To) : -1;
        if (number < 0) number = FreeBase(isClass, set.IsWorld ? 60 : 1, FirstDummy - 1);
        if (number < 0)
        {
            // Running out is reported once; each further new key gets tile 1 and the work goes on.
            if (!overflow) problems.Add(set.File, 0, $"more than 590 base tiles: {Usage}");
            overflow = true;
            number = 1;
        }
        ground[key] = number;
        spent.Add(baked ? "thing" : look.IsPure ? "ground" : "border");
        if (baked) costly.Add(cell.Under[^1].Split(':')[0]);
        classes[number] = isClass;
        var stack = baked ? cell.Under.ToList() : [];
        // The ground is asked for by look and front alone, so tiles that differ only in class or
        // baked things share that key.
        orders.Add((number, grounds => Compose(grounds.Get($"{look}{front}", () => PaintGround(look, front)), stack)));
        return number;
    }

    /// <summary>Little of the ground shows behind a front, so plain ground does, and far fewer tiles are needed.</summary>
    GroundLook BehindFront(GroundLook look, FrontLook? front)
    {
        static GroundLook plain(int ground) => new(ground, ground, ground, ground, 0, 0, 0, 0);
        if (front is not { } f) return look.C != look.D ? look with { ColorA = 0, ColorB = 0, ColorC = 0, ColorD = 0, Variant = 0 } : plain(look.C);
        var wall = set.Walls[f.Wall];
        // No ground shows here, so all looks fall together into one.
        if (WallPaints.FillsCell(wall)) return default;
        // With a wall of height 2, rows -1 and 2 keep their ground. Without a corner, row 0 takes
        // the ground at its foot and row 1 that of the wall's top.
        if (f.Row < 0 || f.Row == wall.Height) return look;
        if (f.HasCorner) return look with { ColorA = 0, ColorB = 0, ColorC = 0, ColorD = 0, Variant = 0 };
        // Below a slanting foot the ground goes on from the cell underneath, where two may meet.
        if (f.Row == 0 && look.C != look.D) return new(look.C, look.D, look.C, look.D, 0, 0, 0, 0);
        return plain(f.Row == 0 ? look.C : set.GroundNumber(wall.Top));
    }

    SKBitmap PaintGround(GroundLook look, FrontLook? front)
    {
        if (front is not { } f) return painter.Paint(look);
        var wall = set.Walls[f.Wall];
        // The wall's top must name a known ground, since -1 can't index the list;
        // TileSetSource.Read reports sets where it doesn't.
        var picture = WallPaints.Front(wall, set.Grounds[set.GroundNumber(wall.Top)], f);
        if (WallPaints.FillsCell(wall)) return picture;
        var below = painter.Paint(look);
        using var canvas = new SKCanvas(below);
        canvas.DrawBitmap(picture, 0, 0);
        picture.Dispose();
        return below;
    }

    /// <summary>
    /// Unlike in FreeOverlay, the last number counts too, but never one from 590 on, where the
    /// dummies stand. Returns -1 when nothing fits.
    /// </summary>
    int FreeBase(int isClass, int from, int to)
    {
        for (var n = from; n <= to && n < FirstDummy; n++)
            if (!numbered.Contains(n) && !set.AvoidBase.Contains(n) && !set.FixedBase.ContainsKey(n) && (classes[n] < 0 || classes[n] == isClass))
            {
                numbered.Add(n);
                return n;
            }
        return -1;
    }

    /// <summary>
    /// Numbers that FreeBase has given out. The classes alone can't tell, as an overlay may have
    /// set an entry whose base tile is still free.
    /// </summary>
    readonly HashSet<int> numbered = [];

    /// <summary>
    /// Draws the stack from first to last, so later names lie on top. A given bottom is painted on
    /// and returned itself; without one the picture is new.
    /// </summary>
    SKBitmap Compose(SKBitmap? bottom, List<string> stack, Func<string, SKBitmap>? otherPieces = null)
    {
        var picture = bottom ?? Sheets.Png.Blank(Cell, Cell);
        using var canvas = new SKCanvas(picture);
        foreach (var name in stack) canvas.DrawBitmap((otherPieces ?? pieces)(name), 0, 0);
        return picture;
    }

    static bool IsClear(SKBitmap picture)
    {
        var bytes = picture.GetPixelSpan();
        // Alpha up to 6 of 255 counts as nothing to see.
        for (var i = 3; i < bytes.Length; i += 4)
            if (bytes[i] > 6) return false;
        return true;
    }

    /// <summary>Tile numbers of a cell in the three layers.</summary>
    public (int Base, int Overlay, int Upper) Tiles(MapCell cell)
    {
        if (cell.Empty) return (EmptyTile, None, None);
        // A baked stack has no entry and yields None, as its picture is already in the base tile.
        var overlay = cell.Under.Count > 0 && under.TryGetValue(UnderKey(cell), out var u) ? u : None;
        var upper = cell.Over.Count > 0 && over.TryGetValue(Stack(cell.Over), out var o) ? o : None;
        return (BaseTile(cell), overlay, upper);
    }

    /// <summary>The terrain class list behind its 123 filler bytes; tiles that nobody uses are solid.</summary>
    public byte[] ClassFile()
    {
        // 723 bytes in all; the class of overlay tile 5 stands at 123 + 289 + 5 = 417.
        var file = new byte[123 + ClassTiles];
        for (var t = 0; t < ClassTiles; t++) file[123 + t] = (byte)(classes[t] < 0 ? MapComposer.Solid : classes[t]);
        return file;
    }

    /// <summary>What the tiles are spent on.</summary>
    public string Usage => $"{ground.Count} of 590 base tiles ({spent.Count(s => s == "ground")} one ground, {spent.Count(s => s == "border")} borders, "
        + $"{spent.Count(s => s == "thing")} with things), {overlayPictures.Count} of 255 overlay tiles; most for "
        + string.Join(", ", costly.GroupBy(t => t).OrderByDescending(g => g.Count()).ThenBy(g => g.Key, StringComparer.Ordinal).Take(8).Select(g => $"{g.Key} {g.Count()}"));

    /// <summary>
    /// One entry for each new base tile, and the topmost thing of each baked one; only Usage reads
    /// them.
    /// </summary>
    readonly List<string> spent = [], costly = [];
    bool overflow;

    public void PaintBase(GroundMemory grounds)
    {
        // The tasks write to an array, because a SortedDictionary can't take writes from several
        // threads. It is filled afterwards in the order of the orders, so of two with the same
        // number the later stays.
        var painted = new SKBitmap[orders.Count];
        Parallel.For(0, orders.Count, i => painted[i] = orders[i].Paint(grounds));
        for (var i = 0; i < painted.Length; i++) basePictures[orders[i].Number] = painted[i];
    }

    public SKBitmap BaseSheet() => Sheet(basePictures);
    public SKBitmap OverlaySheet() => Sheet(overlayPictures);
    /// <summary>The same tiles with things that look otherwise.</summary>
    public SKBitmap OverlaySheet(Func<string, SKBitmap> otherPieces)
    {
        // A copy, so that the pictures of the usual sheet stay as they are.
        var pictures = new SortedDictionary<int, SKBitmap>(overlayPictures);
        // Pinned numbers keep their usual picture, and None has none to replace. The class behind
        // the slash is cut off to get the names back.
        foreach (var (stack, number) in under.Concat(over).Where(s => s.Value != None && !set.Things.Values.Any(t => t.Pins.Contains(s.Value))))
            pictures[number] = Compose(null, [.. stack.Split('/')[0].Split('+')], otherPieces);
        return Sheet(pictures);
    }

    public SKBitmap? BasePicture(int tile) => basePictures.GetValueOrDefault(tile);
    public SKBitmap? OverlayPicture(int tile) => overlayPictures.GetValueOrDefault(tile);

    static SKBitmap Sheet(SortedDictionary<int, SKBitmap> pictures)
    {
        // The highest number sets the height, and unused numbers stay blank: tile 40 lies in
        // column 6 of row 2, so it needs three rows.
        var rows = pictures.Count == 0 ? 1 : pictures.Keys.Max() / Columns + 1;
        var sheet = Sheets.Png.Blank(Columns * Cell, rows * Cell);
        using var canvas = new SKCanvas(sheet);
        foreach (var (tile, picture) in pictures) canvas.DrawBitmap(picture, tile % Columns * Cell, tile / Columns * Cell);
        return sheet;
    }
}
