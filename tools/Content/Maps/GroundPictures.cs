using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;
using SkiaSharp;
using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>A flat picture that a map names, by the middle of the cell of a spot, or of a thing, and so many cells beside it.</summary>
public sealed record Laid(string Recipe, string Spot, float X, float Y, string[] Traits, int Line);

/// <summary>Flat pictures that lie about by themselves.</summary>
/// <param name="On">grounds, or things below which it lies</param>
/// <param name="Every">one for so many cells, or things</param>
public sealed record Strewn(string Recipe, string[] On, int Every, string[] Traits, bool Falls);

/// <summary>
/// Flat pictures on the ground of a map, cut into cells: a layer of its own between the ground's tiles and the light, which takes none of
/// their numbers. Cells that look alike share one place on its sheet.
/// </summary>
public sealed class GroundPictures
{
    /// <summary>Cells in a row of the sheet, which the game knows too, and how many rows a texture can have.</summary>
    const int Columns = 34, Rows = 60;
    const int Cell = GroundNoise.Size;

    static readonly Dictionary<string, Func<Traits, Flat>> recipes = typeof(GroundPictures).Assembly.GetTypes()
        .Where(type => type.Namespace == typeof(GroundPictures).Namespace && type.IsAbstract && type.IsSealed)
        .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
        .Where(method => method.ReturnType == typeof(Flat) && method.GetParameters() is [{ ParameterType: var given }] && given == typeof(Traits))
        .ToDictionary(method => method.Name.ToLowerInvariant(), method => method.CreateDelegate<Func<Traits, Flat>>());

    /// <summary>Those that take the shape of the ground on which they lie.</summary>
    static readonly Dictionary<string, Func<Traits, Patch, Flat>> spreads = typeof(Spreads).GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
        .ToDictionary(method => method.Name.ToLowerInvariant(), method => method.CreateDelegate<Func<Traits, Patch, Flat>>());

    public static bool Knows(string recipe) => recipes.ContainsKey(recipe);

    public static bool Spreads(string recipe) => spreads.ContainsKey(recipe);

    readonly BuiltTileSet built;
    readonly MapSource map;
    readonly MapCell[,] cells;
    readonly Dictionary<(int X, int Y), SKBitmap> painted = [];
    readonly Dictionary<string, SKBitmap> known = [];
    readonly List<SKBitmap> sheet = [];

    /// <summary>What the map itself names, and how far from it nothing of its kind lies by chance: beside its double a sign says nothing.</summary>
    readonly List<(string Recipe, int X, int Y)> signs = [];
    const int Screen = 12;

    /// <summary>For each cell its number on the sheet, -1 for none.</summary>
    public int[,] Numbers { get; }

    public GroundPictures(BuiltTileSet built, MapSource map, MapCell[,] cells, Problems problems)
    {
        (this.built, this.map, this.cells) = (built, map, cells);
        Numbers = new int[map.Width, map.Height];
        foreach (var (recipe, on, traits) in built.Set.Spread)
            foreach (var area in map.Areas) Spread(spreads[recipe], built.Set.GroundNumber(on), traits, area);
        // What grows and falls lies over what people have laid.
        foreach (var laid in map.Laid)
            if (map.PlaceOf(laid) is { } spot)
            {
                LayDown(laid, spot.X + 0.5f + laid.X, spot.Y + 0.5f + laid.Y);
                signs.Add((laid.Recipe, (int)(spot.X + laid.X), (int)(spot.Y + laid.Y)));
            }
            else problems.Add(map.File, laid.Line, $"no spot and no thing is called {laid.Spot}");
        foreach (var (on, traits) in built.Set.Walked)
            foreach (var spot in map.Spots.Values) WalkTo(spot, built.Set.GroundNumber(on), traits);
        // Small ones find room between large ones.
        foreach (var (strewn, i) in built.Set.Strewn.Select((s, i) => (s, i)).OrderByDescending(s => recipes[s.s.Recipe](new Traits(s.s.Traits)) is var flat ? flat.Wide * flat.High : 0))
            foreach (var area in map.Areas.Where(a => Sky.Of(a, built.Set).OffPath > 0))
                if (strewn.Falls) LetFall(strewn, area, i);
                else Strew(strewn, area, i);
        Number(problems);
    }

    void Spread(Func<Traits, Patch, Flat> recipe, int ground, string[] traits, Area area)
    {
        bool isOpen(int x, int y) => area.Has(x, y) && cells[x, y] is { Empty: false, Wall: null, Front: null };
        var left = CellShapes.Cells(new SKRectI(area.X, area.Y, area.X + area.Width, area.Y + area.Height)).Where(c => isOpen(c.X, c.Y) && cells[c.X, c.Y].Own == ground).ToHashSet();
        while (CellShapes.First(left) is var (x, y))
        {
            var part = CellShapes.Connected(left, x, y, (_, _) => true);
            left.ExceptWith(part);
            var patch = new Patch(part, area, (column, row) => isOpen(column, row) && built.Set.Grounds[cells[column, row].Own].Carries);
            var flat = recipe(new Traits(traits), patch);
            using var picture = Paint(flat, (uint)(x * 256 + y));
            Lay(picture, flat, patch.MidX, patch.MidY, area);
        }
    }

    /// <summary>
    /// Stone fits into one paving. Where it would lie across the edge of a way, or on bare earth, people have paved a round place for it, in the
    /// stone of that way: else the edge runs on below it, and it looks like a sticker.
    /// </summary>
    void LayDown(Laid laid, float x, float y)
    {
        var flat = recipes[laid.Recipe](new Traits(laid.Traits));
        var isOutside = Sky.Of(map.Areas.First(a => a.Has((int)x, (int)y)), built.Set).OffPath > 0;
        if (isOutside && flat.Stone > 0 && Grounds(x, y, flat.Stone) is var grounds && (grounds.Count > 1 && grounds.Exists(IsWay) || flat.Grain > 0 && !IsPaved(grounds[0])))
        {
            var place = Places.Round(flat.Stone, Tone(grounds.FirstOrDefault(IsPaved) ?? grounds.FirstOrDefault(IsWay)), flat.Grain == 0);
            using var paved = Paint(place, (uint)(x * 7 + y));
            Lay(paved, place, x, y);
            flat = flat with { Grain = 0, Firm = 1 };
        }
        using var picture = Paint(flat, 0);
        Lay(picture, flat, x, y);
    }

    static bool IsWay(Ground ground) => IsPaved(ground) || ground.Paint == "earth";

    static bool IsPaved(Ground ground) => ground.Paint is "cobble" or "slabs";

    static SKColor Tone(Ground? ground)
    {
        if (ground == null) return new SKColor(0xD8, 0xD0, 0xC4);
        var color = (ground.Colors[0] + ground.Colors[1]) / 2 * 255;
        return new((byte)color.X, (byte)color.Y, (byte)color.Z);
    }

    /// <summary>The grounds below a round thing, the widest first.</summary>
    List<Ground> Grounds(float x, float y, float radius) =>
        [.. from i in Enumerable.Range((int)(x - radius), (int)(2 * radius) + 2)
            from j in Enumerable.Range((int)(y - radius), (int)(2 * radius) + 2)
            let away = new Vector2(i + 0.5f - x, (j + 0.5f - y) / Flat.Slant)
            let at = Once(i, j)
            where away.Length() < radius + 0.4f && at.X >= 0 && at.Y >= 0 && at.X < map.Width && at.Y < map.Height && cells[at.X, at.Y] is { Empty: false, Wall: null }
            group at by cells[at.X, at.Y].Own into same
            orderby same.Count() descending, same.Key
            select built.Set.Grounds[same.Key]];

    /// <summary>Whoever has his place off the roads has come there from the nearest one, day after day: over stones that he has laid, or one sees his steps.</summary>
    void WalkTo(Spot spot, int ground, string[] traits)
    {
        const int farthest = 9;
        bool isFree(int x, int y) => map.Areas[0].Has(x, y) && cells[x, y] is { Empty: false, Wall: null, Front: null, Class: 0 };
        if (spot.Facing < 0 || spot.Width * spot.Height > 1 || !isFree(spot.X, spot.Y) || cells[spot.X, spot.Y] is var here && (here.Own != ground || here.Under.Count > 0)) return;
        var from = new Dictionary<(int X, int Y), (int X, int Y)> { [(spot.X, spot.Y)] = (spot.X, spot.Y) };
        var next = new Queue<((int X, int Y) Cell, int Far)>([((spot.X, spot.Y), 0)]);
        while (next.TryDequeue(out var step))
        {
            var (x, y) = step.Cell;
            if (cells[x, y].Own != ground && IsWay(built.Set.Grounds[cells[x, y].Own]))
            {
                var way = new List<(int X, int Y)> { (x, y) };
                while (way[^1] != (spot.X, spot.Y)) way.Add(from[way[^1]]);
                if (way.Count > 2) Tread(way, traits);
                return;
            }
            if (step.Far == farthest) continue;
            foreach (var (i, j) in ((int, int)[])[(0, 1), (0, -1), (1, 0), (-1, 0), (1, 1), (-1, 1), (1, -1), (-1, -1)])
                if (isFree(x + i, y + j) && isFree(x + i, y) && isFree(x, y + j) && from.TryAdd((x + i, y + j), (x, y))) next.Enqueue(((x + i, y + j), step.Far + 1));
        }
    }

    void Tread(List<(int X, int Y)> way, string[] traits)
    {
        int left = way.Min(c => c.X) - 1, top = way.Min(c => c.Y) - 1, right = way.Max(c => c.X) + 2, bottom = way.Max(c => c.Y) + 2;
        float x = (left + right) / 2f, y = (top + bottom) / 2f;
        var flat = Traces.Walked(new Traits(traits), right - left, bottom - top, [.. way.Select(c => (c.X + 0.5f - x, c.Y + 0.7f - y))]);
        using var picture = Paint(flat, (uint)(way[0].X * 256 + way[0].Y));
        Lay(picture, flat, x, y);
    }

    /// <summary>Few kinds of each, always in whole cells, take little of the sheet however often they lie there.</summary>
    const int Kinds = 5;

    static float Chance(int x, int y, int salt) => GroundNoise.Unit(GroundNoise.Mix(GroundNoise.Mix((uint)x, (uint)y), (uint)salt + 600));

    bool IsOpen(Area area, int x, int y) => area.Has(x, y) && cells[x, y] is { Empty: false, Wall: null, Front: null, GroundClass: 0 };

    /// <summary>Over the open ground, at some distance from each other, where hardly anything stands and no other ground begins.</summary>
    void Strew(Strewn strewn, Area area, int salt)
    {
        var flat = recipes[strewn.Recipe](new Traits(strewn.Traits));
        int wide = (int)MathF.Ceiling(flat.Wide), high = (int)MathF.Ceiling(flat.High), turn = area.RoundX > 0 ? area.RoundX : area.Width, fall = area.RoundY > 0 ? area.RoundY : area.Height;
        // Nobody has his place in a puddle.
        var places = map.Spots.Values.Where(s => s.Width * s.Height == 1).Select(s => (s.X, s.Y)).ToHashSet();
        int[] grounds = [.. strewn.On.Select(built.Set.GroundNumber)];
        bool suits(int x, int y) => area.Has(x, y) && cells[x, y] is { Empty: false, Wall: null, Front: null, Ground: { IsPure: true } look } cell && grounds.Contains(look.A) && cell.Own == look.A
            && !painted.ContainsKey(Once(x, y)) && !places.Contains((x, y));
        bool stands(int x, int y) => cells[x, y].Under.Exists(piece => piece != MapComposer.WallShade);
        var open = (from x in Enumerable.Range(area.X, turn) from y in Enumerable.Range(area.Y, fall) where suits(x, y) && !stands(x, y) select (X: x, Y: y)).ToList();
        var far = MathF.Max(MathF.Sqrt(strewn.Every) * 0.75f, flat.Apart);
        var lying = new List<(int X, int Y)>();
        foreach (var (x, y) in open.OrderBy(c => Chance(c.X, c.Y, salt)))
        {
            if (lying.Count * strewn.Every >= open.Count) break;
            if (signs.Any(s => s.Recipe == strewn.Recipe && Math.Abs(s.X - x) < Screen && Math.Abs(s.Y - y) < Screen) || lying.Any(l => (l.X - x) * (l.X - x) + (l.Y - y) * (l.Y - y) < far * far)) continue;
            // Of what grows around a tree most has to be seen.
            var fits = true;
            var hidden = 0;
            for (var j = 0; j < high && fits; j++)
                for (var i = 0; i < wide && fits; i++) fits = suits(x - wide / 2 + i, y - high / 2 + j) && (!stands(x - wide / 2 + i, y - high / 2 + j) || flat.Loose && ++hidden * 4 <= wide * high);
            if (!fits) continue;
            lying.Add((x, y));
            Lay(strewn.Recipe, strewn.Traits, (uint)(Chance(x, y, salt + 50) * Kinds), x + wide % 2 / 2f, y + high % 2 / 2f);
        }
    }

    /// <summary>Below things that have open ground before them; the wind has carried it a little to the side.</summary>
    void LetFall(Strewn strewn, Area area, int salt)
    {
        foreach (var stood in built.Things)
            if (strewn.On.Contains(stood.Thing) && area.Has(stood.X, stood.Y) && Chance(stood.X, stood.Y, salt) * strewn.Every < 1
                && (IsOpen(area, stood.X, stood.Y + 1) && cells[stood.X, stood.Y + 1].Class == 0 || IsOpen(area, stood.X + 1, stood.Y) && cells[stood.X + 1, stood.Y].Class == 0))
                Lay(strewn.Recipe, strewn.Traits, (uint)(Chance(stood.X, stood.Y, salt + 50) * Kinds), stood.X + 0.5f, stood.Y + 1);
    }

    /// <summary>Paints a picture around a point of the map.</summary>
    void Lay(string recipe, string[] traits, uint kind, float x, float y)
    {
        var flat = recipes[recipe](new Traits(traits));
        var name = $"{recipe} {string.Join(' ', traits)} {kind}";
        if (!known.TryGetValue(name, out var whole)) known[name] = whole = Paint(flat, kind);
        Lay(whole, flat, x, y);
    }

    void Lay(SKBitmap whole, Flat flat, float x, float y, Area? within = null)
    {
        int left = (int)MathF.Round(x * Cell - whole.Width / 2f), top = (int)MathF.Round(y * Cell - whole.Height / 2f);
        var area = within ?? map.Areas.First(a => a.Has((int)x, (int)y));
        var floats = IsWater(cells[(int)x, (int)y]);
        for (var row = (int)MathF.Floor(top / (float)Cell); row * Cell < top + whole.Height; row++)
            for (var column = (int)MathF.Floor(left / (float)Cell); column * Cell < left + whole.Width; column++)
            {
                var at = Once(column, row);
                if (area.Has(at.X, at.Y) && Bears(cells[at.X, at.Y], flat, within != null, floats)) LayInCell(whole, flat, at, left - column * Cell, top - row * Cell);
            }
    }

    bool IsWater(MapCell cell) => !cell.Empty && built.Set.Grounds[cell.Own].Paint == "water";

    bool Bears(MapCell cell, Flat flat, bool isItsOwn, bool floats)
    {
        // A whale swims wherever its sea goes, but fields end at the shore.
        if (cell.Empty || cell.Front != null || cell.Wall != null != flat.IsBeyond || !floats && IsWater(cell)) return false;
        // What is let into stone ends where a pool or a carpet begins, and on a floor that moves lies nothing but its frame.
        var ground = built.Set.Grounds[cell.Own];
        return flat.IsBeyond || !ground.Hidden && (flat.Grain == 0 && flat.Stone == 0 || ground.Paint is not ("water" or "carpet")) && (isItsOwn || !ground.Moves);
    }

    /// <summary>The cells on which a map has laid pictures of its own.</summary>
    public static HashSet<(int X, int Y)> LaidOn(MapSource map)
    {
        var cells = new HashSet<(int X, int Y)>();
        foreach (var laid in map.Laid)
            if (map.PlaceOf(laid) is { } spot && recipes[laid.Recipe](new Traits(laid.Traits)) is var flat)
                cells.UnionWith(CellShapes.Cells(SKRectI.Round(SKRect.Create(spot.X + 0.5f + laid.X - flat.Wide / 2, spot.Y + 0.5f + laid.Y - flat.High / 2, flat.Wide, flat.High))));
        return cells;
    }

    public static SKBitmap Paint(string recipe, string[] traits) => Paint(recipes[recipe](new Traits(traits)), (uint)new Traits(traits).Number("kind", 0));

    static SKBitmap Paint(Flat flat, uint kind)
    {
        var picture = Sheets.Png.Blank((int)MathF.Ceiling(flat.Wide * Cell), (int)MathF.Ceiling(flat.High * Cell));
        using var canvas = new SKCanvas(picture);
        canvas.Translate(picture.Width / 2f, picture.Height / 2f);
        canvas.Scale(Cell);
        flat.Draw(new FlatBrush(canvas, kind));
        return picture;
    }

    void LayInCell(SKBitmap whole, Flat flat, (int X, int Y) at, int left, int top)
    {
        using var part = Sheets.Png.Blank(Cell, Cell);
        using (var canvas = new SKCanvas(part))
        {
            using var veil = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * flat.Firm)) };
            canvas.DrawBitmap(whole, left, top, veil);
            if (built.Sheets.IsBaked(cells[at.X, at.Y]))
            {
                // What stands in the ground's own tile lies below this layer, and has to stay in sight.
                using var standing = built.Sheets.Standing(cells[at.X, at.Y], false);
                using var away = new SKPaint { BlendMode = SKBlendMode.DstOut };
                canvas.DrawBitmap(standing, 0, 0, away);
            }
        }
        if (flat.Grain > 0 && built.Sheets.BasePicture(built.Sheets.Tiles(cells[at.X, at.Y]).Base) is { } ground) Roughen(part, ground, flat.Grain);
        if (part.Bytes.AsSpan().IndexOfAnyExcept((byte)0) < 0) return;
        if (!painted.TryGetValue(at, out var cell)) painted[at] = cell = Sheets.Png.Blank(Cell, Cell);
        using var on = new SKCanvas(cell);
        on.DrawBitmap(part, 0, 0);
    }

    /// <summary>Darker and lighter where the ground below is: so joints run through an inlay, and it has worn with the stones around it.</summary>
    static void Roughen(SKBitmap part, SKBitmap ground, float grain)
    {
        static float light(ReadOnlySpan<byte> p) => 0.3f * p[0] + 0.59f * p[1] + 0.11f * p[2];
        var below = ground.GetPixelSpan();
        var pixels = MemoryMarshal.CreateSpan(ref MemoryMarshal.GetReference(part.GetPixelSpan()), part.ByteCount);
        var mean = 0f;
        for (var i = 0; i < below.Length; i += 4) mean += light(below[i..]);
        mean /= below.Length / 4;
        for (var i = 0; i < pixels.Length; i += 4)
        {
            if (pixels[i + 3] == 0) continue;
            var tone = 1 + grain * Math.Clamp(light(below[i..]) / mean - 1, -0.5f, 0.25f);
            for (var c = 0; c < 3; c++) pixels[i + c] = (byte)Math.Min(pixels[i + 3], pixels[i + c] * tone);
        }
    }

    /// <summary>Round worlds show their first cells again beyond their last ones: a picture across the seam goes on there.</summary>
    (int X, int Y) Once(int x, int y) => map.Areas[0] is { RoundX: > 0 } round ? ((x + round.RoundX) % round.RoundX, (y + round.RoundY) % round.RoundY) : (x, y);

    void Number(Problems problems)
    {
        var numbers = new Dictionary<string, int>();
        for (var y = 0; y < map.Height; y++)
            for (var x = 0; x < map.Width; x++)
            {
                Numbers[x, y] = -1;
                if (!painted.TryGetValue(Once(x, y), out var cell)) continue;
                var look = Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(cell.GetPixelSpan()));
                if (!numbers.TryGetValue(look, out var number))
                {
                    numbers[look] = number = sheet.Count;
                    sheet.Add(cell);
                }
                Numbers[x, y] = number;
            }
        if (sheet.Count > Columns * Rows) problems.Add(map.File, 0, $"pictures on the ground take {sheet.Count} cells, and their sheet has room for {Columns * Rows}");
    }

    public SKBitmap? Picture(int x, int y) => Numbers[x, y] < 0 ? null : sheet[Numbers[x, y]];

    public SKBitmap Sheet()
    {
        var all = Sheets.Png.Blank(Math.Max(1, Math.Min(sheet.Count, Columns)) * Cell, Math.Max(1, (sheet.Count + Columns - 1) / Columns) * Cell);
        using var canvas = new SKCanvas(all);
        for (var i = 0; i < sheet.Count; i++) canvas.DrawBitmap(sheet[i], i % Columns * Cell, i / Columns * Cell);
        return all;
    }
}
