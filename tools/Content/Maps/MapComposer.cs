using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>What one cell of a map shows and is. Stacks list pieces "thing:column:row" from back to front.</summary>
public sealed class MapCell
{
    public GroundLook Ground;
    public FrontLook? Front;
    public readonly List<string> Under = [], Over = [];
    public int GroundClass, Class, Level = 1, Encounters = 255;
    public bool Empty = true;

    /// <summary>Number of the ground that the plan names, and the wall or wood that stands on it.</summary>
    public int Own;
    public Wall? Wall;
    public bool Wooded;
}

/// <summary>A thing where it stands, by the cell of its key on the whole map.</summary>
public readonly record struct Stood(string Thing, int X, int Y, bool Shines);

/// <summary>Turns the drawn plans of a map into cells: grounds with their corners, wall fronts, and the pieces of things.</summary>
/// <param name="thrift">0 for all variety; each step more asks for fewer tiles, until the map fits its sheet</param>
public sealed class MapComposer(MapSource map, TileSetSource set, IReadOnlyDictionary<string, string[]> thingCells, Problems problems, int thrift = 0)
{
    public const int Solid = 22;

    /// <summary>Piece that darkens the ground below a wall.</summary>
    public const string WallShade = "wall shade:0:0";

    /// <summary>Clear piece that makes a cell solid, so that its ground needs no second tile.</summary>
    public const string Blocker = "blocker:0:0";

    readonly int width = map.Width, height = map.Height;
    public MapCell[,] Cells { get; } = Fresh(map.Width, map.Height);

    /// <summary>Things with light that falls on the ground.</summary>
    public IReadOnlySet<string> Lights { get; init; } = new HashSet<string>();

    /// <summary>All things and the cells that shine without one, thing "".</summary>
    public List<Stood> Things { get; } = [];

    static MapCell[,] Fresh(int width, int height)
    {
        var cells = new MapCell[width, height];
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++) cells[x, y] = new MapCell { Class = Solid };
        return cells;
    }

    public void Compose()
    {
        foreach (var area in map.Areas) new AreaComposer(this, area).Compose();
    }

    /// <summary>The ground of an area; rooms on the first floor of the set take all its floors in turn.</summary>
    string FloorOf(Area area)
    {
        if (set.Floors.Length == 0 || area.Ground != set.Floors[0]) return area.Ground;
        var alike = map.Areas.Where(a => a.Ground == area.Ground).ToList();
        return set.Floors[alike.IndexOf(area) % set.Floors.Length];
    }

    Key? Meaning(char c) => map.Keys.TryGetValue(c, out var key) || set.Keys.TryGetValue(c, out key) ? key : null;

    sealed class AreaComposer(MapComposer owner, Area area)
    {
        readonly TileSetSource set = owner.Set;
        readonly int[,] grounds = new int[area.Width, area.Height];
        readonly int[,] corners = new int[area.Width + 1, area.Height + 1];
        readonly Wall?[,] walls = new Wall?[area.Width, area.Height];
        readonly FrontLook?[,] fronts = new FrontLook?[area.Width, area.Height];
        readonly HashSet<(int, int)> onWalls = [];
        /// <summary>What stands in a cell with its body.</summary>
        readonly Dictionary<(int X, int Y), string> bodies = [];
        readonly string?[,] groves = new string?[area.Width, area.Height];
        readonly List<(string Thing, int X, int Y)> things = [];
        readonly HashSet<(int, int)> shining = [];

        readonly string floor = owner.FloorOf(area);

        static readonly Key plain = new([], null, -1, 1, -1, 0);

        MapCell At(int x, int y) => owner.Cells[area.X + x, area.Y + y];
        bool Inside(int x, int y) => x >= 0 && y >= 0 && x < area.Width && y < area.Height;

        public void Compose()
        {
            for (var y = 0; y < area.Height; y++)
                for (var x = 0; x < area.Width; x++) ReadCell(x, y);
            for (var y = 0; y < area.Height; y++)
                for (var x = 0; x < area.Width; x++) fronts[x, y] = CliffFront(x, y);
            for (var y = 0; y < area.Height; y++)
                for (var x = 0; x < area.Width; x++)
                    if (grounds[x, y] >= 0) LayGround(x, y);
            FindThinRock();
            FindLumps();
            PlantHeights();
            PlantGroves();
            foreach (var range in set.Ranges) RaiseRange(range.Key, range.Value.Things, range.Value.Stray);
            // Nearer things cover those behind them.
            foreach (var (thing, x, y) in things.OrderBy(t => t.Y).ThenBy(t => t.X)) Stand(thing, x, y);
            foreach (var (x, y) in shining.Where(s => !things.Any(t => (t.X, t.Y) == s))) owner.Things.Add(new Stood("", area.X + x, area.Y + y, true));
            foreach (var (thing, every, on) in set.Shafts)
                if (on.Contains(area.Ground) && !area.Nightfall) LetLightIn(thing, every);
        }

        /// <summary>Shafts of light at some distance from each other, where nothing stands in their way.</summary>
        void LetLightIn(string thing, int every)
        {
            if (!owner.ThingCells.TryGetValue(thing, out var cells)) return;
            int anchorY = Array.FindIndex(cells, row => row.Contains('a')), anchorX = cells[anchorY].IndexOf('a', StringComparison.Ordinal);
            bool isClear(int x, int y)
            {
                for (var row = 0; row < cells.Length; row++)
                    for (var column = 0; column < cells[row].Length; column++)
                    {
                        int cx = x + column - anchorX, cy = y + row - anchorY;
                        var kind = cells[row][column];
                        if (kind == '_') continue;
                        if (!Inside(cx, cy) || grounds[cx, cy] < 0 || walls[cx, cy] is { } wall && FrontRow(cx, cy, wall) < 0) return false;
                        if (kind is 'a' or '.' && (At(cx, cy).Class == Solid || At(cx, cy).Under.Count > 0 || set.Voids(At(cx, cy).Ground) > 0) || At(cx, cy).Over.Count > 0) return false;
                    }
                return true;
            }
            var open = Enumerable.Range(0, area.Width * area.Height).Select(i => (X: i % area.Width, Y: i / area.Width)).Where(c => grounds[c.X, c.Y] >= 0 && At(c.X, c.Y).Class != Solid).ToList();
            var lit = new List<(int X, int Y)>();
            foreach (var (x, y) in open.OrderBy(c => Chance(c.X, c.Y, 40)))
            {
                if (lit.Count >= Math.Max(1, open.Count / every)) break;
                if (lit.Any(l => Math.Abs(l.X - x) < 6 && Math.Abs(l.Y - y) < 5) || !isClear(x, y)) continue;
                lit.Add((x, y));
                Stand(thing, x, y);
            }
        }

        void ReadCell(int x, int y)
        {
            grounds[x, y] = -1;
            var c = area.At(x, y);
            if (c == ' ') return;
            var key = c == '.' ? plain : owner.Meaning(c);
            if (key == null)
            {
                owner.Problem(area.Line + y, $"'{c}' has no meaning");
                return;
            }
            var cell = At(x, y);
            if (key.Shines) shining.Add((x, y));
            grounds[x, y] = set.GroundNumber(floor);
            if (grounds[x, y] < 0) owner.Problem(area.Line - 1, $"no ground {area.Ground} in tile set {set.Name}");
            foreach (var part in key.Parts)
                if (set.GroundNumber(part) is >= 0 and var ground) grounds[x, y] = ground;
                else if (set.Walls.TryGetValue(part, out var wall))
                {
                    walls[x, y] = wall;
                    grounds[x, y] = set.GroundNumber(wall.Top);
                }
                else if (set.Groves.ContainsKey(part) || set.Ranges.ContainsKey(part)) groves[x, y] = part;
                else if (set.Things.ContainsKey(part))
                {
                    things.Add((part, x, y));
                    if (walls[x, y] != null) onWalls.Add((x, y));
                }
                else owner.Problem(key.Line, $"tile set {set.Name} has no {part}");
            // A place to stand on, without a ground of its own, lies on the ground beside it.
            if (key.Spot != null && key.Parts.Length == 0 && x > 0 && grounds[x - 1, y] is >= 0 and var beside
                && walls[x - 1, y] == null && set.Grounds[beside].Class == 0) grounds[x, y] = beside;
            cell.Level = key.Level;
            cell.Encounters = key.Encounters >= 0 ? key.Encounters : owner.MonstersAt(area.X + x, area.Y + y) ?? (area.Encounters < 0 ? 255 : area.Encounters);
        }

        /// <summary>
        /// Fills groves: plants two cells wide stand like bricks, and where none has room the grove's smaller plant fills the
        /// gap; plants one cell wide stand in every cell. Beyond the edges the grove goes on, so that nothing ends in a line.
        /// </summary>
        void PlantGroves()
        {
            string? grove(int x, int y) => area.RoundX == 0 && !Inside(x, y) ? null : groves[WrapX(x), WrapY(y)];
            var margin = area.RoundX > 0 ? 3 : 0;
            for (var y = 0; y < area.Height + margin; y++)
                for (var x = -margin; x < area.Width + margin; x++)
                {
                    if (grove(x, y) is not { } name || !set.Groves.ContainsKey(name)) continue;
                    var (trees, gap, open) = set.Groves[name];
                    // A second kind of tree stands among the first now and then.
                    var tree = set.IsWorld ? trees[(int)(Chance(WrapX(x), WrapY(y), 11) * trees.Length)] : trees[Chance(WrapX(x), WrapY(y), 8) < 0.2f ? ^1 : 0];
                    if (!open && Inside(x, y)) At(x, y).Class = Solid;
                    if (tree == "-" || (owner.ThingCells.TryGetValue(tree, out var cells) && cells[0].Length == 1))
                    {
                        // Small woods grow thin towards their edges, and a few trees stand outside.
                        int wx = WrapX(x), wy = WrapY(y);
                        var inside = (grove(x - 1, y) == name ? 1 : 0) + (grove(x + 1, y) == name ? 1 : 0) + (grove(x, y - 1) == name ? 1 : 0) + (grove(x, y + 1) == name ? 1 : 0);
                        if (!set.IsWorld) things.Add((tree, x, y));
                        else if (!open || Chance(wx, wy, 10) < (inside == 4 ? 0.97f : inside == 3 ? 0.72f : 0.5f))
                            things.Add((trees[(int)(Chance(wx, wy, 11) * trees.Length)], x, y)); // "-" leaves a clearing
                        continue;
                    }
                    var even = (WrapX(x) + WrapY(y)) % 2 == 0;
                    var atEdge = area.RoundX == 0 && x == area.Width - 1;
                    if (even && (grove(x + 1, y) == name || atEdge)) things.Add((tree, x, y));
                    else if (!even && x == 0 && area.RoundX == 0) things.Add((tree, -1, y));
                    else if (even || grove(x - 1, y) != name) things.Add((gap, x, y));
                }
        }

        /// <summary>
        /// Fills a key with mountains: the widest where there is room, lower ones towards the edges, hills and boulders outside.
        /// A round world repeats them beyond its edges.
        /// </summary>
        void RaiseRange(string name, string[] mountains, string stray)
        {
            bool free(int x, int y, bool[,] taken) => Inside(WrapX(x), WrapY(y)) && groves[WrapX(x), WrapY(y)] == name && !taken[WrapX(x), WrapY(y)];
            var taken = new bool[area.Width, area.Height];
            int wide = area.RoundX > 0 ? area.RoundX : area.Width, high = area.RoundY > 0 ? area.RoundY : area.Height;
            void put(string thing, int x, int y)
            {
                for (var dy = area.RoundY > 0 ? -1 : 0; dy <= (area.RoundY > 0 ? 1 : 0); dy++)
                    for (var dx = area.RoundX > 0 ? -1 : 0; dx <= (area.RoundX > 0 ? 1 : 0); dx++)
                        if (x + dx * wide > -8 && x + dx * wide < area.Width + 8 && y + dy * high > -1 && y + dy * high < area.Height + 8) things.Add((thing, x + dx * wide, y + dy * high));
            }
            for (var y = 0; y < high; y++)
                for (var x = 0; x < wide; x++)
                {
                    if (groves[x, y] != name) continue;
                    At(x, y).Class = Solid;
                    if (taken[x, y]) continue;
                    foreach (var mountain in mountains)
                    {
                        if (!owner.ThingCells.TryGetValue(mountain, out var cells)) continue;
                        int width = cells[0].Length, deep = cells.Count(row => row.Contains('#') || row.Contains('A')), anchor = cells[^1].IndexOf('A', StringComparison.Ordinal);
                        if (width > 1 && Chance(x, y, 20 + width + deep * 7) < 0.3f) continue;
                        var fits = true;
                        for (var j = 0; j < deep && fits; j++)
                            for (var i = 0; i < width && fits; i++) fits = free(x + i, y + j, taken);
                        if (!fits) continue;
                        for (var j = 0; j < deep; j++)
                            for (var i = 0; i < width; i++) taken[WrapX(x + i), WrapY(y + j)] = true;
                        put(mountain, x + anchor, y + deep - 1);
                        break;
                    }
                }
            if (stray.Length == 0) return;
            var strays = stray.Split(',');
            for (var y = 0; y < high; y++)
                for (var x = 0; x < wide; x++)
                {
                    if (groves[x, y] != null || grounds[x, y] < 0 || grounds[x, y] != set.GroundNumber(area.Ground) || Chance(x, y, 30) > 0.3f || things.Any(t => t.X == x && t.Y == y)) continue;
                    var near = false;
                    for (var j = -2; j <= 2 && !near; j++)
                        for (var i = -2; i <= 2 && !near; i++) near = Inside(WrapX(x + i), WrapY(y + j)) && groves[WrapX(x + i), WrapY(y + j)] == name;
                    if (near) put(strays[(int)(Chance(x, y, 31) * strays.Length)], x, y);
                }
        }

        int WrapX(int x) => area.RoundX == 0 ? Math.Clamp(x, 0, area.Width - 1) : (x % area.RoundX + area.RoundX) % area.RoundX;
        int WrapY(int y) => area.RoundY == 0 ? Math.Clamp(y, 0, area.Height - 1) : (y % area.RoundY + area.RoundY) % area.RoundY;

        Ground GroundAt(int x, int y) => set.Grounds[grounds[x, y]];
        static bool IsHard(Ground ground) => ground.Reach >= 1;

        void LayGround(int x, int y)
        {
            var cell = At(x, y);
            var ground = GroundAt(x, y);
            cell.Empty = false;
            (cell.Own, cell.Wall, cell.Wooded) = (grounds[x, y], walls[x, y], groves[x, y] is { } grove && set.Groves.ContainsKey(grove));
            cell.GroundClass = cell.Class = ground.Class;
            if (walls[x, y] is { } wall)
            {
                cell.GroundClass = cell.Class = Solid;
                if (WallPaints.FillsCell(wall) && FrontRow(x, y, wall) is >= 0 and var row) cell.Front = new FrontLook(wall.Name, row, 0, 0, 0);
            }
            cell.Front ??= fronts[x, y];
            cell.Ground = IsHard(ground) ? HardLook(x, y) : SoftLook(x, y);
            // Where the next front begins right beside the upper edge of this one, no ground shows between them.
            if (walls[x, y] is { } rock && Inside(x, y + 1) && fronts[x, y + 1]?.Row == rock.Height - 1 && !IsHard(ground))
            {
                if (IsWall(x - 1, y) && !IsWall(x - 1, y + 1)) cell.Ground = cell.Ground with { C = grounds[x, y] };
                if (IsWall(x + 1, y) && !IsWall(x + 1, y + 1)) cell.Ground = cell.Ground with { D = grounds[x, y] };
            }
            // Too narrow to be seen, it stops nobody.
            if (walls[x, y] == null && ground.Class == Solid && !IsHard(ground) && !Shows(cell.Ground, grounds[x, y])) cell.GroundClass = cell.Class = 0;
            if (walls[x, y] != null || !Inside(x, y - 1) || walls[x, y - 1] == null || cell.Front != null || IsNotch(x, y)) return;
            // One shade over all soft grounds saves painting each of them twice.
            if (IsHard(ground)) cell.Ground = cell.Ground with { Shaded = true };
            else cell.Under.Add(WallShade);
        }

        static bool Shows(GroundLook look, int ground) => look.A == ground || look.B == ground || look.C == ground || look.D == ground;

        /// <summary>
        /// The part of a cliff that a cell shows. Where the cliff's foot steps up or down by a cell it slants, and so the front
        /// also covers a part of the ground below it (row -1) and of its top.
        /// </summary>
        FrontLook? CliffFront(int x, int y)
        {
            if (grounds[x, y] < 0) return null;
            var row = -1;
            while (row < 8 && IsWall(x, y + row + 1)) row++;
            if (row == 8 || !Inside(x, y + row) || walls[x, y + row] is not { } wall || WallPaints.FillsCell(wall) || row > wall.Height) return null;
            int foot = y + row + 1, left = Side(x, foot, -1), right = Side(x, foot, 1);
            if (IsNotch(x, foot)) return null;
            if (row == -1 && left is 0 or FrontLook.Nook && right is 0 or FrontLook.Nook) return null;
            if (row == wall.Height && left is not (-1 or FrontLook.Corner) && right is not (-1 or FrontLook.Corner)) return null;
            return new FrontLook(wall.Name, row, left, right, (area.X + x) % 4);
        }

        /// <summary>A single step in the side of a height: a front of one cell would stand there like a cut-off block.</summary>
        bool IsNotch(int x, int foot)
        {
            if (!HasFoot(x, foot, out var canSlant) || !canSlant || IsWall(x - 1, foot) == IsWall(x + 1, foot)) return false;
            for (var d = -1; d <= 1; d++)
                if (HasFoot(x - 1, foot + d, out _) || HasFoot(x + 1, foot + d, out _)) return false;
            return true;
        }

        /// <summary>Is there the foot of a natural wall above a cell, in a column where it can slant?</summary>
        bool HasFoot(int x, int y, out bool canSlant)
        {
            canSlant = false;
            if (!Inside(x, y) || !Inside(x, y - 1) || IsWall(x, y) || walls[x, y - 1] is not { } wall || WallPaints.FillsCell(wall)) return false;
            canSlant = !owner.IsThriftiest && !IsHard(GroundAt(x, y));
            for (var row = 1; row <= wall.Height; row++) canSlant &= !onWalls.Contains((x, y - row));
            return true;
        }

        /// <summary>Where a natural wall is lower than its own front, that would be cut off straight.</summary>
        void FindThinRock()
        {
            for (var y = 0; y < area.Height; y++)
                for (var x = 0; x < area.Width; x++)
                {
                    if (!HasFoot(x, y, out _) || IsNotch(x, y) || walls[x, y - 1] is not { } wall) continue;
                    var deep = 0;
                    while (deep < wall.Height && IsWall(x, y - 1 - deep)) deep++;
                    if (deep < wall.Height) owner.Problem(area.Line + y - 1, $"{wall.Name} needs {wall.Height} rows at character {x + 1} of the line: fill the row above, or open this one");
                }
        }

        /// <summary>A way that ends between rocks shows the front behind it as a lump that stands on the height, and nobody takes that for a way out.</summary>
        void FindLumps()
        {
            for (var y = 1; y < area.Height; y++)
                for (var x = 1; x < area.Width; x++)
                {
                    if (!HasFoot(x, y, out _) || !IsWall(x - 1, y)) continue;
                    var wide = 1;
                    while (HasFoot(x + wide, y, out _)) wide++;
                    if (wide < 3 && IsWall(x + wide, y)) owner.Problem(area.Line + y, $"the way that ends at character {x + 1} of the line is too narrow for the rock behind it: make it three wide, or fill it up to a mouth");
                }
        }

        /// <summary>How a cliff's foot goes on beside a column: half a cell lower (1) or higher (-1), level, or round a corner.</summary>
        int Side(int x, int foot, int step)
        {
            // At the edge of the area it goes on out of sight.
            if (HasFoot(x + step, foot, out _) || !Inside(x + step, foot)) return 0;
            HasFoot(x, foot, out var canSlant);
            foreach (var d in (int[])[-1, 1])
                if (HasFoot(x + step, foot + d, out var too)) return canSlant && too ? d : d < 0 ? FrontLook.Corner : FrontLook.Nook;
            return IsWall(x + step, foot - 1) ? IsWall(x + step, foot) ? FrontLook.Nook : 0 : FrontLook.Corner;
        }

        bool Around(int x, int y, int height)
        {
            for (var j = -1; j <= height + 1; j++)
                for (var i = -1; i <= 1; i++)
                    if (!IsWall(x + i, y + j)) return false;
            return true;
        }

        /// <summary>Woods on the heights, away from the edges, so that no crown hides a way behind them.</summary>
        void PlantHeights()
        {
            for (var y = 0; y < area.Height; y++)
                for (var x = 0; x < area.Width; x++)
                {
                    if (walls[x, y] is not { Woods: { Length: > 0 } woods } wall || onWalls.Contains((x, y))) continue;
                    var far = true;
                    for (var j = -3; j <= wall.Height + 1 && far; j++)
                        for (var i = -1; i <= 2 && far; i++) far = IsWall(x + i, y + j);
                    if (far) groves[x, y] = woods;
                    else if (Chance(x, y, 9) < 0.14f && Around(x, y, wall.Height)) things.Add((set.Groves[woods].Gap, x, y));
                }
        }

        bool IsWall(int x, int y) => !Inside(x, y) || grounds[x, y] < 0 || walls[x, y] != null;

        /// <summary>Row of the wall's front that a cell shows, 0 lowest; -1 for its top.</summary>
        int FrontRow(int x, int y, Wall wall)
        {
            for (var row = 0; row < wall.Height; row++)
            {
                if (!Inside(x, y + row + 1)) return -1;
                if (!IsWall(x, y + row + 1)) return row;
            }
            return -1;
        }

        GroundLook HardLook(int x, int y)
        {
            var own = grounds[x, y];
            bool same(int i, int j) => !Inside(i, j) || grounds[i, j] == own && (walls[i, j] == null || FrontRow(i, j, walls[i, j]!) < 0);
            // Without an edge to draw, all sides are alike.
            var edges = GroundAt(x, y).Wobble == 0 ? 0 : (same(x, y - 1) ? 0 : 1) | (same(x + 1, y) ? 0 : 2) | (same(x, y + 1) ? 0 : 4) | (same(x - 1, y) ? 0 : 8);
            if (GroundAt(x, y).Wobble > 0 && (edges & 3) == 0 && !same(x + 1, y - 1)) edges |= 16;
            if (GroundAt(x, y).Wobble > 0 && (edges & 6) == 0 && !same(x + 1, y + 1)) edges |= 32;
            if (GroundAt(x, y).Wobble > 0 && (edges & 12) == 0 && !same(x - 1, y + 1)) edges |= 64;
            if (GroundAt(x, y).Wobble > 0 && (edges & 9) == 0 && !same(x - 1, y - 1)) edges |= 128;
            return new GroundLook(own, own, own, own, 0, 0, 0, 0,
                (int)(Chance(x, y, 1) * (edges == 0 ? set.Variants.GetValueOrDefault(GroundAt(x, y).Name, GroundAt(x, y).Shades)
                : GroundAt(x, y).Shades)), 0, edges);
        }

        GroundLook SoftLook(int x, int y)
        {
            var look = new GroundLook(Corner(x, y), Corner(x + 1, y), Corner(x, y + 1), Corner(x + 1, y + 1),
                Color(x, y), Color(x + 1, y), Color(x, y + 1), Color(x + 1, y + 1));
            // Water that was let into a paved floor has a kerb.
            if (GroundAt(x, y).Paint == "water")
            {
                bool paved(int i, int j) => Inside(i, j) && grounds[i, j] >= 0 && walls[i, j] == null && IsHard(GroundAt(i, j));
                look = look with { Edges = (paved(x, y - 1) ? 1 : 0) | (paved(x + 1, y) ? 2 : 0) | (paved(x, y + 1) ? 4 : 0) | (paved(x - 1, y) ? 8 : 0) };
            }
            if (!look.IsPure) return look;
            if (set.Variants.TryGetValue(set.Grounds[look.A].Name, out var variants)) return look with { Variant = (int)(Chance(x, y, 6) * variants) };
            // Alike at their edges, different inside: a wide plain of one shade still shows no pattern.
            return look is { ColorA: 0, ColorB: 0, ColorC: 0, ColorD: 0 } && fronts[x, y] == null && set.Grounds[look.A].Paint != "plain" ? look with { Variant = (int)(Chance(x, y, 6) * 4) } : look;
        }

        /// <summary>
        /// The ground at a corner: the highest one that holds enough of the four cells around it. Grounds that block
        /// want all four, so that nobody seems to stand in the water or the sky; roads are content with three and so turn smoothly.
        /// </summary>
        int Corner(int x, int y)
        {
            if (area.RoundX > 0) (x, y) = (WrapX(x), WrapY(y));
            if (corners[x, y] is > 0 and var known) return known - 2;
            Span<int> around = stackalloc int[4];
            var count = 0;
            for (var j = y - 1; j <= y; j++)
                for (var i = x - 1; i <= x; i++)
                {
                    var here = grounds[WrapX(i), WrapY(j)];
                    if (here >= 0 && !IsHard(set.Grounds[here])) around[count++] = here;
                }
            var lowest = int.MaxValue;
            for (var k = 0; k < count; k++)
                if (set.Grounds[around[k]].Carries) lowest = Math.Min(lowest, set.Grounds[around[k]].Rank);
            var best = -1;
            for (var k = 0; k < count; k++)
            {
                var ground = set.Grounds[around[k]];
                var holds = 0;
                for (var m = 0; m < count; m++)
                    if (set.Grounds[around[m]] is var other && other.Rank >= ground.Rank && (ground.Carries || !other.Carries)) holds++;
                if (holds < (ground.Class == 0 ? Math.Min(3, count) : count) && !(ground.Carries && ground.Rank == lowest)) continue;
                if (best < 0 || (ground.Rank, around[k]).CompareTo((set.Grounds[best].Rank, best)) > 0) best = around[k];
            }
            corners[x, y] = best + 2;
            return best;
        }

        /// <summary>The corner's colour. Where grounds meet, fewer colours keep the number of tiles within the sheet.</summary>
        int Color(int x, int y)
        {
            var own = Corner(x, y);
            if (owner.ShadesOf(set.Grounds[own]) < 2) return 0;
            var meets = false;
            for (var j = y - 1; j <= y + 1 && !meets; j++)
                for (var i = x - 1; i <= x + 1 && !meets; i++)
                    meets = (area.RoundX > 0 || (i >= 0 && j >= 0 && i <= area.Width && j <= area.Height)) && Corner(i, j) is >= 0 and var near && near != own;
            // A pattern of four cells is enough beside a border, and needs far fewer tiles than chance would.
            if (meets && set.IsWorld) return 0; // worlds have many kinds of borders
            for (var j = y - 1; j <= y; j++)
                for (var i = x - 1; i <= x; i++)
                    if (Inside(i, j) && fronts[i, j] is { } front && front.Row >= 0 && front.Row < set.Walls[front.Wall].Height) return 0;
            if (meets) return (area.X + (area.RoundX > 0 ? x % area.RoundX : x) + area.Y + (area.RoundY > 0 ? y % area.RoundY : y)) / 2 % 2 * 2;
            return owner.ShadesOf(set.Grounds[own]) == 2 ? (int)(Chance(x, y, 2) * 2) * 2 : (int)(Chance(x, y, 2) * 3);
        }

        float Chance(int x, int y, int salt) =>
            GroundNoise.Unit(GroundNoise.Mix(GroundNoise.Mix((uint)(area.X + (area.RoundX > 0 ? x % area.RoundX : x)),
            (uint)(area.Y + (area.RoundY > 0 ? y % area.RoundY : y))), (uint)salt));

        void Stand(string thing, int x, int y)
        {
            if (!owner.ThingCells.TryGetValue(thing, out var cells)) return;
            owner.Things.Add(new Stood(thing, area.X + x, area.Y + y, shining.Contains((x, y))));
            var (anchorX, anchorY) = ThingPainter.Anchor(cells);
            for (var row = 0; row < cells.Length; row++)
                for (var column = 0; column < cells[row].Length; column++)
                {
                    int cx = x + column - anchorX, cy = y + row - anchorY;
                    var kind = cells[row][column];
                    if (kind == '_' || !Inside(cx, cy) || grounds[cx, cy] < 0) continue;
                    var cell = At(cx, cy);
                    // Light that falls through a window ends with the room, and that of a lamp with the ground.
                    if (kind == '.' && owner.Lights.Contains(thing) && (walls[cx, cy] is { } wall && WallPaints.FillsCell(wall) && FrontRow(cx, cy, wall) < 0
                        || walls[cx, cy] == null && set.Voids(cell.Ground) == 4)) continue;
                    (kind is 'o' or 'O' ? cell.Over : cell.Under).Add($"{thing}:{column}:{row}");
                    if (kind is '#' or 'A')
                    {
                        // One would cut the other's picture into pieces. What hangs on a wall has room behind it, and trees may crowd.
                        if (!onWalls.Contains((x, y)) && bodies.TryGetValue((cx, cy), out var other) && (other != thing || cells.Length == 1)) owner.Problem(area.Line + cy, $"{thing} and {other} stand in the same place, at character {cx + 1} of the line");
                        if (!onWalls.Contains((x, y))) bodies.TryAdd((cx, cy), thing);
                    }
                    if (kind is 'O' or '#' or 'A') cell.Class = Solid;
                    else if (kind is 'b') cell.Class = cell.GroundClass = 0;
                    else if (kind is 'a' && cell.Class != Solid) cell.Class = 0;
                }
        }
    }

    int? MonstersAt(int x, int y)
    {
        for (var i = map.Zones.Count - 1; i >= 0; i--)
        {
            var zone = map.Zones[i];
            if (x >= zone.Left && x <= zone.Right && y >= zone.Top && y <= zone.Bottom) return zone.Area;
        }
        return null;
    }

    /// <summary>Shades of a ground that the sheet has room for.</summary>
    int ShadesOf(Ground ground) => Math.Min(ground.Shades, 3 - Math.Min(thrift, 2));

    bool IsThriftiest => thrift > 2;
    TileSetSource Set => set;
    IReadOnlyDictionary<string, string[]> ThingCells => thingCells;
    void Problem(int line, string text) => problems.Add(map.File, line, text);
}
