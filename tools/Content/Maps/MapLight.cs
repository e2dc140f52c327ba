using System.Numerics;
using SkiaSharp;

namespace Velmoria.Content.Maps;

/// <summary>
/// The light on a map's ground: one small picture that the game stretches over the base layer, below all that stands on it. It holds the
/// shadows of things and walls, shade along woods and in corners, warm paths and landmarks, and pools of light in rooms.
/// </summary>
public sealed class MapLight
{
    /// <summary>Texels of a cell: 12, on large maps 6, and twice as many where something is laid into the ground.</summary>
    public int Fine { get; private set; }

    /// <summary>Colours multiplied with their opacity.</summary>
    public SKBitmap Picture { get; private set; }

    /// <summary>Percent of light that people lose in each cell.</summary>
    public byte[,] OnPeople { get; }

    /// <summary>Cells that lamps, fires and lit doorways light when a story makes it night.</summary>
    public HashSet<(int X, int Y)> Lamps { get; } = [];

    const int LargestFine = 20000;

    readonly BuiltTileSet built;
    readonly MapCell[,] cells;
    readonly Dictionary<int, Vector3[]> grounds = [];
    readonly Dictionary<string, float[]> covers = [];

    public MapLight(BuiltTileSet built, MapSource map, MapCell[,] cells, Func<ThingSource, ThingShade> shadeOf)
    {
        (this.built, this.cells) = (built, cells);
        Fine = map.Width * map.Height <= LargestFine ? 12 : 6;
        Picture = Sheets.Png.Blank(map.Width * Fine, map.Height * Fine);
        OnPeople = new byte[map.Width, map.Height];
        var shades = new Dictionary<string, ThingShade>();
        foreach (var area in map.Areas)
        {
            var things = built.Things.Where(t => t.X >= area.X - 8 && t.Y >= area.Y - 2 && t.X < area.X + area.Width + 4 && t.Y < area.Y + area.Height + 8
                && map.Areas.First(a => a == area || t.X >= a.X && t.Y >= a.Y && t.X < a.X + a.Width && t.Y < a.Y + a.Height) == area).ToList();
            foreach (var name in things.Select(t => t.Thing).Distinct())
                if (name.Length > 0 && !shades.ContainsKey(name) && ThingShade.IsThrownBy(built.Made[name])) shades[name] = shadeOf(built.Set.Things[name]);
            Light(area, Sky.Of(area, built.Set), things, shades);
        }
        // Lines are seen beside people, and want to be twice as fine as light.
        if (Inlays.Lay(built, map, cells, 2 * Fine) is { } inlays) LieOver(inlays);
    }

    /// <summary>Light falls on what is laid into the ground, too.</summary>
    void LieOver(SKBitmap inlays)
    {
        using (var canvas = new SKCanvas(inlays))
        using (var light = SKImage.FromBitmap(Picture))
            canvas.DrawImage(light, SKRect.Create(inlays.Width, inlays.Height), new SKSamplingOptions(SKFilterMode.Linear));
        Picture.Dispose();
        (Picture, Fine) = (inlays, 2 * Fine);
    }

    void Light(Area area, Sky sky, List<Stood> things, Dictionary<string, ThingShade> shades)
    {
        var light = new AreaLight(this, area, sky, Shadows(area, things, shades), Pools(area, sky, things));
        Parallel.For(0, area.Height, row =>
        {
            for (var column = 0; column < area.Width; column++) light.Cell(column, row);
        });
        GoOn(area);
    }

    /// <summary>The game stretches the light softly: the last points would fade into the dark beyond the edge, and show there as a line.</summary>
    unsafe void GoOn(Area area)
    {
        int left = area.X * Fine, top = area.Y * Fine, right = left + area.Width * Fine, bottom = top + area.Height * Fine;
        void copy(int x, int y, int fromX, int fromY)
        {
            if (x < 0 || y < 0 || x >= Picture.Width || y >= Picture.Height || !cells[x / Fine, y / Fine].Empty) return;
            ((uint*)((byte*)Picture.GetPixels() + y * Picture.RowBytes))[x] = ((uint*)((byte*)Picture.GetPixels() + fromY * Picture.RowBytes))[fromX];
        }
        for (var y = top; y < bottom; y++)
        {
            copy(left - 1, y, left, y);
            copy(right, y, right - 1, y);
        }
        for (var x = left; x < right; x++)
        {
            copy(x, top - 1, x, top);
            copy(x, bottom, x, bottom - 1);
        }
    }

    /// <summary>All that decides how light the points of one area are.</summary>
    sealed class AreaLight
    {
        readonly MapLight owner;
        readonly Area area;
        readonly Sky sky;
        readonly byte[] shadows;
        readonly Vector4[] pools;
        readonly TileSetSource set;
        readonly bool open;
        readonly int own, fine;
        readonly SoftField walls, edges, feet;
        readonly SoftField? thrown, depths, voids, rooms;
        readonly Vector3 deep, beyond;

        public AreaLight(MapLight owner, Area area, Sky sky, byte[] shadows, Vector4[] pools)
        {
            (this.owner, this.area, this.sky, this.shadows, this.pools) = (owner, area, sky, shadows, pools);
            (set, open, fine) = (owner.built.Set, sky.OffPath > 0, owner.Fine);
            own = set.GroundNumber(area.Ground);
            int wide = area.Width, high = area.Height;
            walls = new SoftField(wide, high, (x, y) => IsWall(At(x, y)) ? 1 : 0, open ? 0.28f : 0.1f);
            edges = new SoftField(wide, high, (x, y) => !open && (x < 0 || y < 0 || x >= wide || y >= high) || IsWall(At(x, y)) || At(x, y).Wooded && !set.IsWorld ? 1 : 0, sky.Reach);
            feet = new SoftField(wide, high, (x, y) => !IsWall(At(x, y)) && At(x, y).Class == MapComposer.Solid && At(x, y).GroundClass != MapComposer.Solid ? 1 : 0, 0.35f);
            if (open && set.Walls.Count > 0 && !set.IsWorld) thrown = new SoftField(wide, high, null, 0.16f, BehindWall);
            beyond = set.GroundNumber("dark") is >= 0 and var dark ? set.Grounds[dark].Colors[0] : Vector3.Zero;
            // A hidden floor looks like the rock around it, where neither light nor the dark may give it away.
            var secret = Enumerable.Range(0, wide * high).Any(i => IsHidden(At(i % wide, i / wide)));
            if (!set.IsWorld && set.Walls.Values.Any(IsBare) && !secret) rooms = new SoftField(wide, high, (x, y) => IsWall(At(x, y)) && !AtCliff(x, y) ? 0 : 1, 2.6f);
            if (set.Grounds.Any(g => g.IsVoid)) voids = new SoftField(wide, high, null, 0.1f, OverNothing);
            if (set.Grounds.FirstOrDefault(g => g.Deep != null) is not { } sea) return;
            // Water grows deep without an edge, however its cells lie.
            depths = new SoftField(wide, high, (x, y) => set.Grounds[At(x, y).Own] == sea ? 1 : 0, 2.2f);
            deep = sea.Deep!.Value;
        }

        MapCell At(int x, int y) => owner.cells[area.X + Math.Clamp(x, 0, area.Width - 1), area.Y + Math.Clamp(y, 0, area.Height - 1)];

        static bool IsWall(MapCell cell) => cell.Empty || cell.Wall != null;

        bool IsHidden(MapCell cell) => !IsWall(cell) && set.Grounds[cell.Own].Hidden;

        /// <summary>Cliffs slant, so that the rock above them begins in their own cells: it sinks into the dark a cell further on.</summary>
        bool AtCliff(int x, int y)
        {
            for (var j = -1; j <= 1; j++)
                for (var i = -1; i <= 1; i++)
                    if (At(x + i, y + j) is { Front: not null, Wall.Paint: "cliff" }) return true;
            return false;
        }

        /// <summary>1 where a wall stands between the ground and the sun.</summary>
        float BehindWall(float x, float y)
        {
            for (var up = 0.25f; up <= ThingShade.Highest; up += 0.25f)
                if (At((int)MathF.Floor(x - ThingShade.Right * up), (int)MathF.Floor(y - ThingShade.Down * up)) is { Empty: false, Wall: { } wall } && wall.Height >= up) return 1;
            return 0;
        }

        /// <summary>1 where there is no ground, by the nearest corner of the cell.</summary>
        float OverNothing(float x, float y)
        {
            var (cell, right, low) = (At((int)MathF.Floor(x), (int)MathF.Floor(y)), x - MathF.Floor(x) >= 0.5f, y - MathF.Floor(y) >= 0.5f);
            return cell.Wall == null && set.IsVoid(low ? right ? cell.Ground.D : cell.Ground.C : right ? cell.Ground.B : cell.Ground.A) ? 1 : 0;
        }

        public void Cell(int column, int row)
        {
            var cell = At(column, row);
            if (IsHidden(cell)) return;
            // A cliff's rim reaches into the rock above it, which ends in the dark with the area.
            var isTop = cell.Front is not { } front || row == 0 && rooms != null && front.Row >= cell.Wall?.Height;
            // Nothing falls on the dark beyond a wall.
            if (cell.Empty || cell.Wall != null && isTop && (!open || set.Grounds[cell.Own].Paint == "plain"))
            {
                if (rooms != null && (cell.Wall == null || IsBare(cell.Wall))) Sink(column, row, cell.Wall is { Woods.Length: > 0 } ? 0.72f : 1);
                return;
            }
            var ground = owner.GroundOf(cell);
            var cover = owner.CoverOf(cell);
            if (!owner.IsBaked(cell) && cell.Under.Count + cell.Over.Count > 0) cover = OutsideBaked(column, row, cell, cover);
            var paths = open ? owner.PathOf(cell, own, ground) : none;
            var isDeep = depths != null && owner.IsWater(cell.Ground);
            var onPeople = 0f;
            for (var j = 0; j < fine; j++)
                for (var i = 0; i < fine; i++)
                {
                    float x = column + (i + 0.5f) / fine, y = row + (j + 0.5f) / fine;
                    int texel = j * 12 / fine * 12 + i * 12 / fine, point = (row * fine + j) * area.Width * fine + column * fine + i;
                    var met = Ground(x, y);
                    var (color, alpha) = Point(x, y, ground[texel], paths[texel], cover[texel], met * shadows[point] / 255f, met * pools[point], out var dim);
                    // People feel the shade at their feet.
                    if (j >= fine / 2) onPeople += dim;
                    var far = isDeep ? 0.5f * GroundNoise.Ease(Math.Clamp(depths!.At(x, y) * 1.5f - 0.5f, 0, 1)) : 0;
                    owner.Put((area.X + column) * fine + i, (area.Y + row) * fine + j, color * (1 - far) + deep * far, 1 - (1 - alpha) * (1 - far));
                }
            owner.OnPeople[area.X + column, area.Y + row] = (byte)(100 * onPeople / (fine * (fine - fine / 2)));
        }

        /// <summary>The tops of most walls are bare; around some rooms lie snow or stars, which one wants to see.</summary>
        bool IsBare(Wall wall) => set.Grounds[set.GroundNumber(wall.Top)].Paint is var paint && (paint == "plain" || !open && paint == "rock");

        /// <summary>The top of a wall sinks into the dark away from the rooms: else it lies between them as a slab of one colour.</summary>
        void Sink(int column, int row, float much)
        {
            for (var j = 0; j < fine; j++)
                for (var i = 0; i < fine; i++)
                {
                    float x = column + (i + 0.5f) / fine, y = row + (j + 0.5f) / fine;
                    // Where the area ends, the dark begins.
                    var within = Math.Clamp(MathF.Min(MathF.Min(x, area.Width - x), MathF.Min(y, area.Height - y)), 0, 1);
                    var dark = 1 - within * (1 - much * GroundNoise.Ease(Math.Clamp(1 - rooms!.At(x, y) * 2.2f, 0, 1)));
                    var (lit, glow) = set.Seams == null ? default : Gleam(column * fine + i, row * fine + j);
                    // What glows in the rock lights what is near, and leaves the rest to the dark.
                    dark *= 1 - glow;
                    owner.Put((area.X + column) * fine + i, (area.Y + row) * fine + j, beyond * dark * (1 - lit.W) + new Vector3(lit.X, lit.Y, lit.Z), 1 - (1 - dark) * (1 - lit.W));
                }
        }

        /// <summary>Light from a crystal, on rock that was broken rather than cut: each face shows how far it is turned towards it.</summary>
        (Vector4 Light, float Near) Gleam(int x, int y)
        {
            int wide = area.Width * fine, high = area.Height * fine;
            var pool = pools[y * wide + x];
            if (pool.W < 0.004f) return default;
            float at(int i, int j) => pools[Math.Clamp(y + j, 0, high - 1) * wide + Math.Clamp(x + i, 0, wide - 1)].W;
            var towards = new Vector2(at(3, 0) - at(-3, 0), at(0, 3) - at(0, -3));
            towards = towards.LengthSquared() < 0.000001f ? Vector2.Zero : Vector2.Normalize(towards);
            // Faces are as large as the stones of the walls.
            const float size = 0.62f;
            Vector2 here = new((x + 0.5f) / fine / size, (y + 0.5f) / fine / size * 1.25f), face = default;
            float nearest = 99, next = 99;
            int column = (int)MathF.Floor(here.X), row = (int)MathF.Floor(here.Y);
            for (var j = row - 1; j <= row + 1; j++)
                for (var i = column - 1; i <= column + 1; i++)
                {
                    var chance = GroundNoise.Mix((uint)(i + 50), (uint)(j + 50));
                    var off = Vector2.Distance(here, new Vector2(i + GroundNoise.Unit(chance), j + GroundNoise.Unit(GroundNoise.Mix(chance, 5))));
                    if (off < nearest)
                    {
                        (next, nearest) = (nearest, off);
                        var turn = GroundNoise.Unit(GroundNoise.Mix(chance, 9)) * MathF.Tau;
                        face = new Vector2(MathF.Cos(turn), MathF.Sin(turn));
                    }
                    else if (off < next) next = off;
                }
            var near = Math.Clamp(pool.W / sky.Pool, 0, 1);
            // In the middle all of it is bright; farther off only what looks at the crystal.
            var turned = float.Lerp(Math.Clamp(0.42f + 0.58f * Vector2.Dot(face, towards), 0, 1), 1, near * near * 0.6f);
            var crack = Math.Clamp((next - nearest) / 0.09f, 0, 1);
            var strength = MathF.Pow(near, 1.15f) * turned * (0.45f + 0.55f * crack) * 0.85f;
            var color = Vector3.Lerp(new Vector3(pool.X, pool.Y, pool.Z) / pool.W, Vector3.One, 0.5f * near * near * near);
            return (new Vector4(color * strength, strength), 0.8f * near);
        }

        /// <summary>How much of the light and the shadows that come here finds ground to fall upon.</summary>
        float Ground(float x, float y) => voids == null ? 1 : Math.Clamp(3 - 5 * voids.At(x, y), 0, 1);

        /// <summary>
        /// A thing may lie in the base tile of one cell and over that of the next. The light ends where it lies in the tile, but is drawn
        /// softly, so a shadow hidden under the thing's other part would show there as a thin line.
        /// </summary>
        float[] OutsideBaked(int column, int row, MapCell cell, float[] cover)
        {
            bool baked(int x, int y) => owner.IsBaked(At(column + x, row + y));
            bool left = baked(-1, 0), right = baked(1, 0), above = baked(0, -1), below = baked(0, 1);
            if (!left && !right && !above && !below) return cover;
            var hidden = owner.Hidden(cell, true);
            return [.. cover.Select((c, k) => left && k % 12 == 0 || right && k % 12 == 11 || above && k < 12 || below && k >= 132 ? MathF.Max(c, hidden[k]) : c)];
        }

        /// <summary>
        /// Wide patches where more or less sun comes through, -1 to 1: a plain of one tone has nothing to lead the eye to. Round worlds go on in them.
        /// </summary>
        float Tone(float x, float y)
        {
            float wide = area.RoundX > 0 ? area.RoundX : 512, high = area.RoundY > 0 ? area.RoundY : 512, u = x / wide, v = y / high;
            int across = (int)(wide / 6.2f), down = (int)(high / 4.4f);
            // Bent to and fro, no patch shows the net on which it lies.
            float bentX = u + 1.5f * (Patch(u, v, across, down, 3) - 0.5f) / across, bentY = v + 1.5f * (Patch(u, v, across, down, 4) - 0.5f) / down;
            var patches = 0.7f * Patch(bentX + 1, bentY + 1, across, down, 1) + 0.3f * Patch(bentX + 1, bentY + 1, across * 2, down * 2, 2);
            var sea = depths == null ? 0 : Math.Clamp(2 * depths.At(x, y), 0, 1);
            return (1 - sea) * Math.Clamp((patches - 0.5f) * 3.4f, -1, 1);
        }

        static float Patch(float u, float v, int across, int down, uint layer)
        {
            float x = u * across, y = v * down;
            int i = (int)MathF.Floor(x), j = (int)MathF.Floor(y);
            float s = GroundNoise.Ease(x - i), t = GroundNoise.Ease(y - j);
            float at(int a, int b) => GroundNoise.Unit(GroundNoise.Mix(GroundNoise.Mix((uint)(a % across), (uint)(b % down)), layer + 700));
            return float.Lerp(float.Lerp(at(i, j), at(i + 1, j), s), float.Lerp(at(i, j + 1), at(i + 1, j + 1), s), t);
        }

        /// <summary>Colour and opacity of a point: shade first, and light over it.</summary>
        /// <param name="path">how much of the point belongs to a path</param>
        /// <param name="cover">how much of it is hidden by what has its own light</param>
        /// <param name="pool">light that falls on it: colour times strength, and strength</param>
        /// <param name="dim">how much darker people are who stand there</param>
        (Vector3 Color, float Alpha) Point(float x, float y, Vector3 ground, float path, float cover, float shadow, Vector4 pool, out float dim)
        {
            // On top of a wall there is no wall beside one.
            var low = 1 - GroundNoise.Ease(Math.Clamp((walls.At(x, y) - 0.3f) / 0.4f, 0, 1));
            var sun = sky.Sun * MathF.Max(shadow, thrown == null ? 0 : thrown.At(x, y) * low);
            var edge = Math.Clamp(2 * edges.At(x, y), 0, 1) * low;
            edge *= edge * sky.Edge;
            dim = 1 - (1 - sun) * (1 - 0.5f * sky.Base) * (1 - 0.6f * edge);
            var foot = sky.Contact * Math.Clamp(feet.At(x - 0.2f, y - 0.08f) * 1.3f, 0, 1);
            // A lamp at the foot of a cliff doesn't light the land above it, as crystals do that stand there.
            if (sky.IsEvening && pool.X > pool.Z) pool *= 0.1f + 0.9f * low;
            // A pool of light drives the shade away, but what stands in it keeps most of its shadow.
            var gone = MathF.Min(0.85f, 1.6f * pool.W);
            // On white sand and stone a patch of shade would look like dirt.
            var tone = open ? Tone(x, y) * Math.Clamp(1.75f - 1.5f * Vector3.Dot(ground, new Vector3(0.3f, 0.59f, 0.11f)), 0.3f, 1) : 0;
            var shady = 1 - (1 - sky.Base) * (1 - edge) * (1 - foot) * (1 - sky.OffPath * (1 - path)) * (1 - sky.Patches * MathF.Max(0, -tone));
            var dark = (1 - (1 - sun * (1 - 0.3f * gone)) * (1 - shady * (1 - gone))) * (1 - cover);

            // White stone needs no more light; its joints would vanish.
            var bright = MathF.Min(1, 1.75f - 1.2f * Vector3.Dot(ground, new Vector3(0.3f, 0.59f, 0.11f)));
            float trodden = sky.Path * path, patch = 0.75f * sky.Patches * MathF.Max(0, tone), warm = 1 - (1 - trodden) * (1 - patch);
            var lit = (1 - (1 - warm * bright) * (1 - pool.W * (1 - 0.75f * sun / sky.Sun))) * (1 - cover);
            // The small number keeps points without any light from dividing by zero.
            warm += 0.0001f;
            // What the evening sky still lights has its own colour; warm light on blue meadows would be mud.
            var sunlit = sky.IsEvening ? Vector3.Lerp(ground * 1.5f, sky.WarmColor, (trodden + 0.0001f) / (trodden + patch + 0.0001f)) : sky.WarmColor;
            var light = (sunlit * warm + new Vector3(pool.X, pool.Y, pool.Z)) / (warm + pool.W);
            var shade = Vector3.Lerp(sky.ShadeColor, ground * 0.42f, open ? sky.Own : 0.75f);
            return (shade * dark * (1 - lit) + light * lit, 1 - (1 - dark) * (1 - lit));
        }
    }

    unsafe void Put(int x, int y, Vector3 color, float alpha)
    {
        var to = (byte*)Picture.GetPixels() + y * Picture.RowBytes + x * 4;
        color = Vector3.Clamp(color, Vector3.Zero, Vector3.One) * 255 + new Vector3(0.5f);
        (to[0], to[1], to[2], to[3]) = ((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)(alpha * 255 + 0.5f));
    }

    bool IsPath(int ground, int own) =>
        ground >= 0 && ground != own && built.Set.Grounds[ground] is { Class: 0, Paint: "earth" or "cobble" or "slabs" or "checker" or "parquet" or "boards" };

    /// <summary>Where a cell shows a path, 12 by 12. In a cell where grounds meet, the colours tell.</summary>
    float[] PathOf(MapCell cell, int own, Vector3[] colors)
    {
        var look = cell.Ground;
        int[] here = [look.A, look.B, look.C, look.D];
        if (!here.Any(g => IsPath(g, own))) return none;
        if (here.All(g => IsPath(g, own))) return all;
        Vector3 mean(int ground) => built.Set.Grounds[ground].Calm is { Length: > 2 } c ? (c[0] + c[1]) / 2 : built.Set.Grounds[ground].Calm[0];
        // As many as four grounds may meet here.
        Vector3[] paths = [.. here.Where(g => IsPath(g, own)).Distinct().Select(mean)], others = [.. here.Where(g => g >= 0 && !IsPath(g, own)).DefaultIfEmpty(own).Distinct().Select(mean)];
        return [.. colors.Select(color =>
        {
            float near = paths.Min(path => (color - path).Length()), far = others.Min(other => (color - other).Length());
            return Math.Clamp(0.5f + 1.5f * (far - near) / (far + near + 0.01f), 0, 1);
        })];
    }

    bool IsWater(GroundLook look) =>
        built.Set.Grounds[look.A].Paint == "water" && built.Set.Grounds[look.B].Paint == "water" && built.Set.Grounds[look.C].Paint == "water" && built.Set.Grounds[look.D].Paint == "water";

    byte[] Shadows(Area area, List<Stood> things, Dictionary<string, ThingShade> shades)
    {
        int width = area.Width * Fine, height = area.Height * Fine, step = ThingShade.Fine / Fine;
        var dark = new byte[width * height];
        foreach (var thing in things)
        {
            if (!shades.TryGetValue(thing.Thing, out var shade)) continue;
            var (anchorX, anchorY) = ThingPainter.Anchor(built.Made[thing.Thing]);
            int left = (thing.X - anchorX - area.X) * Fine, top = (thing.Y - anchorY - area.Y) * Fine;
            for (var y = Math.Max(0, -top); y < shade.Height / step && top + y < height; y++)
                for (var x = Math.Max(0, -left); x < shade.Width / step && left + x < width; x++)
                {
                    var value = shade.Dark[(y * shade.Width + x) * step];
                    ref var to = ref dark[(top + y) * width + left + x];
                    if (value > to) to = value;
                }
        }
        return dark;
    }

    /// <summary>Light around landmarks, and in rooms before all that gives light: colour times strength, and strength.</summary>
    Vector4[] Pools(Area area, Sky sky, List<Stood> things)
    {
        int width = area.Width * Fine, height = area.Height * Fine;
        var light = new Vector4[width * height];
        void pour(float x, float y, float radius, Vector3 color, float strength)
        {
            const float flat = 0.72f;
            // Amber thinned out over violet is brown: in the evening a lamp's light turns to embers on its way.
            var embers = sky.IsEvening && color.X > color.Z + 0.1f;
            Vector3 rim = embers ? color * new Vector3(1, 0.45f, 0.75f) : color, within = embers ? color * new Vector3(1, 0.9f, 0.6f) : color;
            int left = Math.Max(0, (int)((x - radius) * Fine)), right = Math.Min(width - 1, (int)((x + radius) * Fine));
            int top = Math.Max(0, (int)((y - radius * flat) * Fine)), bottom = Math.Min(height - 1, (int)((y + radius * flat) * Fine));
            for (var j = top; j <= bottom; j++)
                for (var i = left; i <= right; i++)
                {
                    float dx = ((i + 0.5f) / Fine - x) / radius, dy = ((j + 0.5f) / Fine - y) / radius / flat, near = 1 - dx * dx - dy * dy;
                    if (near <= 0) continue;
                    var more = strength * near * near * (embers ? 1 : 3 - 2 * near);
                    ref var to = ref light[j * width + i];
                    to = to * (1 - more) + new Vector4(Vector3.Lerp(rim, within, MathF.Min(1, 1.4f * near)), 1) * more;
                }
        }
        foreach (var thing in things)
        {
            float x = thing.X - area.X + 0.5f, y = thing.Y - area.Y + 0.7f;
            if (thing.Thing.Length == 0)
            {
                pour(x, y, 2.6f, sky.WarmColor, sky.Landmark);
                continue;
            }
            var made = built.Made[thing.Thing];
            foreach (var (px, pz, _, color) in made.Pools)
                if (Sky.Read(color) is { X: > 0.85f } warm && warm.X > warm.Z + 0.1f) Lamps.Add(((int)(thing.X + 0.5f + px), (int)(thing.Y + 0.5f + pz)));
            if (made.Pools.Length == 0 && Glow(made) != null) Lamps.Add((thing.X, thing.Y));
            if (thing.Shines) pour(x + made.ShiftX, y, made.Cells[0].Length / 2f + 2.4f, sky.WarmColor, sky.Landmark);
            if (sky.Pool == 0) continue;
            foreach (var (px, pz, radius, color) in made.Pools) pour(x + px, y + pz, radius * (sky.IsEvening ? 2.1f : 1.7f), Sky.Read(color), sky.Pool);
            if (made.Shaft is { } shaft) pour(x + shaft.X, y + shaft.Y, shaft.Wide + 1.2f, Sky.Read(shaft.Color), sky.Pool);
            else if (sky.OffPath == 0 && made.Pools.Length == 0 && Glow(made) is var (glow, size)) pour(x + made.ShiftX, y + 0.9f, 1.5f + size, glow, sky.Pool);
        }
        return light;
    }

    /// <summary>Warm light that a thing gives, and how large it is.</summary>
    static (Vector3 Color, float Size)? Glow(Thing thing)
    {
        var warm = thing.Figure.Clays.Where(c => c.Finish == Figures.Finish.Glow && c.Color.X > c.Color.Z + 0.12f && c.Color.X > 0.7f && c.Color.Y > 0.45f).ToList();
        if (warm.Count == 0) return null;
        return (Vector3.Lerp(warm[0].Color, Vector3.One, 0.25f), MathF.Min(1.6f, 0.5f * thing.Cells[0].Length));
    }

    /// <summary>The mean colours of a cell's ground, 12 by 12.</summary>
    Vector3[] GroundOf(MapCell cell)
    {
        var tile = built.Sheets.Tiles(cell).Base;
        lock (grounds)
            if (grounds.TryGetValue(tile, out var known)) return known;
        var colors = new Vector3[144];
        if (built.Sheets.BasePicture(tile) is { } picture)
        {
            var pixels = picture.GetPixelSpan();
            for (var k = 0; k < 144; k++)
                for (var p = 0; p < 25; p += 6)
                {
                    var from = (k / 12 * 5 + p / 5) * picture.RowBytes + (k % 12 * 5 + p % 5) * 4;
                    colors[k] += new Vector3(pixels[from], pixels[from + 1], pixels[from + 2]) / (255 * 5);
                }
        }
        lock (grounds) return grounds[tile] = colors;
    }

    /// <summary>How much of the base tile is the front of a wall, or a thing that found no tile of its own: these have their own light.</summary>
    float[] CoverOf(MapCell cell)
    {
        var baked = IsBaked(cell);
        if (cell.Front == null && !baked) return none;
        var name = $"{cell.Front}/{(baked ? string.Join('+', cell.Under) : "")}";
        lock (covers)
            if (covers.TryGetValue(name, out var known)) return known;
        var cover = new float[144];
        if (cell.Front is { } front)
        {
            var wall = built.Set.Walls[front.Wall];
            for (var k = 0; k < 144; k++) cover[k] = WallPaints.Covers(wall, built.Set.Grounds[built.Set.GroundNumber(wall.Top)], front, k % 12 * 5 + 2.5f, k / 12 * 5 + 2.5f);
        }
        if (baked)
        {
            var hidden = Hidden(cell, false);
            for (var k = 0; k < 144; k++) cover[k] = MathF.Max(cover[k], hidden[k]);
        }
        lock (covers) return covers[name] = cover;
    }

    bool IsBaked(MapCell cell) => built.Sheets.IsBaked(cell);

    /// <summary>How much of a cell's ground lies under what stands there, 12 by 12.</summary>
    float[] Hidden(MapCell cell, bool above)
    {
        using var stack = built.Sheets.Standing(cell, above);
        var pixels = stack.GetPixelSpan();
        var hidden = new float[144];
        for (var k = 0; k < 144; k++)
        {
            var sum = 0;
            for (var p = 0; p < 25; p++) sum += pixels[(k / 12 * 5 + p / 5) * stack.RowBytes + (k % 12 * 5 + p % 5) * 4 + 3];
            hidden[k] = sum / (25f * 255);
        }
        return hidden;
    }

    static readonly float[] none = new float[144], all = [.. Enumerable.Repeat(1f, 144)];
}
