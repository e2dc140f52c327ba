/*
 * Reads an area's plan into grids of grounds, walls and groves, and writes the outcome to the
 * owner's cells and list of things. Compose is the way in: ReadCell decides what each character
 * gives, later passes turn the grids into looks and add entries to the things list, and Stand
 * spreads each entry over the cells it covers. Grids and lists only fill up, so an instance serves
 * for one run. The grids count from the area's own corner, and At adds its offset.
 */
namespace Velmoria.Content.Maps;

/// <summary>Turns the plan of one area into cells: reads what each character means, then lays grounds, fronts, plants and things in this order.</summary>
sealed partial class AreaComposer(MapComposer owner, Area area)
{
    readonly TileSetSource set = owner.Set;
    /// <summary>
    /// Index into the tile set's grounds, or -1 where the cell is empty.
    /// </summary>
    readonly int[,] grounds = new int[area.Width, area.Height];
    /// <summary>
    /// Corner's results plus 2, so that 0 means not yet worked out and 1 means no ground (-1).
    /// </summary>
    readonly int[,] corners = new int[area.Width + 1, area.Height + 1];
    readonly Wall?[,] walls = new Wall?[area.Width, area.Height];
    readonly FrontLook?[,] fronts = new FrontLook?[area.Width, area.Height];
    /// <summary>
    /// Cells whose thing hangs on a wall. The cliff's foot stays straight there, no woods or seams
    /// grow there, and such things are left out of the check for bodies in the same place.
    /// </summary>
    readonly HashSet<(int, int)> onWalls = [];

    /// <summary>What stands in a cell with its body.</summary>
    readonly Dictionary<(int X, int Y), string> bodies = [];
    /// <summary>
    /// Names of groves and of ranges alike. PlantHeights adds to them and GrowSeams clears some, so
    /// both run before PlantGroves.
    /// </summary>
    readonly string?[,] groves = new string?[area.Width, area.Height];
    readonly List<(string Thing, int X, int Y)> things = [];
    readonly HashSet<(int, int)> shining = [], gates = [];

    readonly string floor = owner.FloorOf(area);
    static readonly Key plain = new([], null, -1, 1, -1, 0);

    MapCell At(int x, int y) => owner.Cells[area.X + x, area.Y + y];
    bool Inside(int x, int y) => x >= 0 && y >= 0 && x < area.Width && y < area.Height;

    public void Compose()
    {
        // Goes from left to right, because a spot without a ground takes that of the cell read
        // just before it.
        for (var y = 0; y < area.Height; y++)
            for (var x = 0; x < area.Width; x++) ReadCell(x, y);
        // Needs the whole plan, as a front is found by looking down the column; LayGround in turn
        // reads the fronts of neighbouring cells.
        for (var y = 0; y < area.Height; y++)
            for (var x = 0; x < area.Width; x++) fronts[x, y] = CliffFront(x, y);
        // Sets each cell's class afresh, so it must come before the groves, ranges and things that
        // make cells solid.
        for (var y = 0; y < area.Height; y++)
            for (var x = 0; x < area.Width; x++)
                if (grounds[x, y] >= 0) LayGround(x, y);
        FindThinRock();
        FindLumps();
        PlantHeights();
        if (set.Seams is var (seams, often)) GrowSeams(seams, often);
        PlantGroves();
        foreach (var range in set.Ranges) RaiseRange(range.Key, range.Value.Things, range.Value.Stray);
        // Nearer things cover those behind them.
        foreach (var (thing, x, y) in things.OrderBy(t => t.Y).ThenBy(t => t.X)) Stand(thing, x, y);
        foreach (var (x, y) in shining.Where(s => !things.Any(t => (t.X, t.Y) == s))) owner.Things.Add(new Stood("", area.X + x, area.Y + y, true));
        // Comes last, because a shaft looks for room among the classes and pictures that Stand has
        // left in the cells.
        foreach (var (thing, every, on) in set.Shafts)
            if (on.Contains(area.Ground) && !area.Nightfall) LetLightIn(thing, every);
    }

    /// <summary>Shafts of light at some distance from each other, where nothing stands in their way.</summary>
    void LetLightIn(string thing, int every)
    {
        if (!owner.ThingCells.TryGetValue(thing, out var cells)) return;
        // The drawing must hold an 'a': without one the row index is -1 and the lookup throws.
        int anchorY = Array.FindIndex(cells, row => row.Contains('a')), anchorX = cells[anchorY].IndexOf('a', StringComparison.Ordinal);
        bool isClear(int x, int y)
        {
            for (var row = 0; row < cells.Length; row++)
                for (var column = 0; column < cells[row].Length; column++)
                {
                    int cx = x + column - anchorX, cy = y + row - anchorY;
                    var kind = cells[row][column];
                    if (kind == '_') continue;
                    // The front of a wall may lie in the light, but its top may not.
                    if (!Inside(cx, cy) || grounds[cx, cy] < 0 || walls[cx, cy] is { } wall && FrontRow(cx, cy, wall) < 0) return false;
                    // Only 'a' and '.' need free, open floor; something overhead rules out a cell
                    // of any kind.
                    if (kind is 'a' or '.' && (At(cx, cy).Class == MapComposer.Solid || At(cx, cy).Under.Count > 0 || set.Voids(At(cx, cy).Ground) > 0) || At(cx, cy).Over.Count > 0) return false;
                }
            return true;
        }
        var open = Enumerable.Range(0, area.Width * area.Height).Select(i => (X: i % area.Width, Y: i / area.Width)).Where(c => grounds[c.X, c.Y] >= 0 && At(c.X, c.Y).Class != MapComposer.Solid).ToList();
        var lit = new List<(int X, int Y)>();
        foreach (var (x, y) in open.OrderBy(c => Chance(c.X, c.Y, 40)))
        {
            // With 250 open cells and one shaft for every 100 this stops at two; a small room
            // still may have one.
            if (lit.Count >= Math.Max(1, open.Count / every)) break;
            // Six columns or five rows apart is enough: a shaft at (10, 10) rules out (15, 14) but
            // not (16, 10).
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
        if (set.IsWorld && key is { Spot: not null, Facing: 1 }) gates.Add((x, y));
        grounds[x, y] = set.GroundNumber(floor);
        if (grounds[x, y] < 0) owner.Problem(area.Line - 1, $"no ground {area.Ground} in tile set {set.Name}");
        // Later parts win: a wall brings the ground of its top, and a ground named after it
        // replaces that but keeps the wall. A thing counts as hanging only if the wall is named
        // before it.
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
        // The key's own number goes first, then the monsters at this place, then the area's; 255
        // stands in when the area's is negative.
        cell.Encounters = key.Encounters >= 0 ? key.Encounters : owner.MonstersAt(area.X + x, area.Y + y) ?? (area.Encounters < 0 ? 255 : area.Encounters);
    }

    void Stand(string thing, int x, int y)
    {
        if (!owner.ThingCells.TryGetValue(thing, out var cells)) return;
        owner.Things.Add(new Stood(thing, area.X + x, area.Y + y, shining.Contains((x, y))));
        var (anchorX, anchorY) = ThingPainter.Anchor(cells);
        for (var row = 0; row < cells.Length; row++)
            for (var column = 0; column < cells[row].Length; column++)
            {
                // The anchor falls on (x, y): with the anchor in column 1, row 2, a thing at (5,
                // 7) has its first cell at (4, 5).
                int cx = x + column - anchorX, cy = y + row - anchorY;
                var kind = cells[row][column];
                // A thing may stand partly or wholly beyond the edge, as some trees of a grove do;
                // just the cells within the area are filled.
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
                    // The first body keeps the cell, so later ones are compared with it.
                    if (!onWalls.Contains((x, y))) bodies.TryAdd((cx, cy), thing);
                }
                // On a world nobody walks through a town's gate, or a cave, to what lies behind it.
                if (kind is 'O' or '#' or 'A' || kind == 'o' && (cx, cy) == (x, y - 1) && gates.Contains((x, y))) cell.Class = MapComposer.Solid;
                else if (kind is 'b') cell.Class = cell.GroundClass = 0;
                else if (kind is 'a' && cell.Class != MapComposer.Solid) cell.Class = 0;
            }
    }

    /// <summary>
    /// The remainder of a negative number is negative, hence the second step: with a round of 64,
    /// -1 becomes 63. Areas that are not round repeat their edge cell.
    /// </summary>
    int WrapX(int x) => area.RoundX == 0 ? Math.Clamp(x, 0, area.Width - 1) : (x % area.RoundX + area.RoundX) % area.RoundX;
    int WrapY(int y) => area.RoundY == 0 ? Math.Clamp(y, 0, area.Height - 1) : (y % area.RoundY + area.RoundY) % area.RoundY;

    /// <summary>
    /// Only for cells inside the area that have a ground; -1 would throw.
    /// </summary>
    Ground GroundAt(int x, int y) => set.Grounds[grounds[x, y]];
    static bool IsHard(Ground ground) => ground.Reach >= 1;

    /// <summary>
    /// Outside and empty cells count as rock, so cliffs go on past the edge. True therefore doesn't
    /// promise an entry in walls.
    /// </summary>
    bool IsWall(int x, int y) => !Inside(x, y) || grounds[x, y] < 0 || walls[x, y] != null;

    /// <summary>
    /// Depends on place and salt alone, so choices with the same salt agree in a cell. Negative
    /// coordinates are not folded into a round world, so callers wrap them first.
    /// </summary>
    float Chance(int x, int y, int salt) =>
        GroundNoise.Unit(GroundNoise.Mix(GroundNoise.Mix((uint)(area.X + (area.RoundX > 0 ? x % area.RoundX : x)),
        (uint)(area.Y + (area.RoundY > 0 ? y % area.RoundY : y))), (uint)salt));
}
