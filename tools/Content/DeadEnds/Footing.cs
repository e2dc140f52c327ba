using Velmoria.Content.Maps;

namespace Velmoria.Content.DeadEnds;

/// <summary>
/// How one gets from cell to cell of a map when nobody is in the way: over open ground, up and down stairs, with a belt, and
/// down from a height, where no way leads back. Cells are numbered row by row.
/// </summary>
public sealed class Footing
{
    const int Ledge = 20, Stairs = 23, Hole = 3, HiddenHole = 21;

    readonly BuiltGround built;

    /// <summary>Where each cell leads by itself, one bit for each way.</summary>
    readonly byte[] leads;

    public int Width => built.Width;
    public int Cells => leads.Length;

    /// <summary>Moves without a way back: jumps from a height, and steps onto and along belts.</summary>
    public List<(int From, int To)> OneWays { get; } = [];

    public Footing(BuiltGround built)
    {
        this.built = built;
        leads = new byte[built.Width * built.Height];
        for (var cell = 0; cell < Cells; cell++)
            for (var way = 0; way < 4; way++)
            {
                var next = Beyond(cell, way);
                if (next < 0 || BeltOf(cell) is >= 0 and var belt && belt != way) continue;
                if (Joined(cell, next)) leads[cell] |= (byte)(1 << way);
                else if (IsOpen(cell) && LandingOf(cell, way) is >= 0 and var landing) OneWays.Add((cell, landing));
            }
        for (var cell = 0; cell < Cells; cell++)
            for (var way = 0; way < 4; way++)
                if (IsOpen(cell) && Leads(cell, way) && Beyond(cell, way) is var next && IsOpen(next) && !Leads(next, (way + 2) & 3)) OneWays.Add((cell, next));
    }

    /// <summary>The cell on one side of another, in the order of <see cref="MapChecks.Steps"/>; -1 outside the map.</summary>
    public int Beyond(int cell, int way) => way switch
    {
        0 => cell % Width == Width - 1 ? -1 : cell + 1,
        1 => cell - Width,
        2 => cell % Width == 0 ? -1 : cell - 1,
        _ => cell + Width < leads.Length ? cell + Width : -1,
    } is >= 0 and var next ? next : -1;

    /// <summary>The cells of the largest water, on which ships sail.</summary>
    public HashSet<int> FindSea()
    {
        var (largest, seen) = (new HashSet<int>(), new HashSet<int>());
        for (var start = 0; start < Cells; start++)
        {
            if (!IsHole(start) || seen.Contains(start)) continue;
            var water = new HashSet<int> { start };
            var open = new Stack<int>(water);
            while (open.TryPop(out var cell))
                for (var way = 0; way < 4; way++)
                    if (Beyond(cell, way) is >= 0 and var next && IsHole(next) && water.Add(next)) open.Push(next);
            seen.UnionWith(water);
            if (water.Count > largest.Count) largest = water;
        }
        return largest;
    }

    int ClassOf(int cell) => built.ClassAt(cell % Width, cell / Width);
    int BeltOf(int cell) => built.BeltAt(cell % Width, cell / Width);
    int LevelOf(int cell) => built.LevelAt(cell % Width, cell / Width);

    /// <summary>The cells between the same walls, whoever stands there and whatever floats over its holes.</summary>
    public HashSet<int> PartOf(int start)
    {
        var part = new HashSet<int> { start };
        var open = new Stack<int>(part);
        while (open.TryPop(out var cell))
            for (var way = 0; way < 4; way++)
                if (Beyond(cell, way) is >= 0 and var next && (IsOpen(next) || IsHole(next) || ClassOf(next) == Ledge) && part.Add(next)) open.Push(next);
        return part;
    }

    /// <summary>Whether one can meet monsters there, and learn from them.</summary>
    public bool IsWild(int cell) => built.IsWild(cell % Width, cell / Width);

    public bool IsStairs(int cell) => ClassOf(cell) == Stairs;

    public bool IsOpen(int cell) => Reach.Walkable(ClassOf(cell));

    /// <summary>Nobody walks here unless something floats on it.</summary>
    public bool IsHole(int cell) => ClassOf(cell) is Hole or HiddenHole;

    /// <summary>Whether heights and belts let one go from a cell to its neighbour; both must be open besides.</summary>
    public bool Leads(int cell, int way) => (leads[cell] & 1 << way) != 0;

    /// <summary>Heights are left and reached over stairs.</summary>
    bool Joined(int from, int to) => (LevelOf(to) - LevelOf(from)) switch
    {
        0 => true,
        1 => ClassOf(from) == Stairs,
        -1 => ClassOf(to) == Stairs,
        _ => false,
    };

    /// <summary>Where a jump from a height ends: on the ground below, or beyond the ledge that borders the height; -1 for none.</summary>
    int LandingOf(int cell, int way)
    {
        var next = Beyond(cell, way);
        if (IsOpen(next)) return LevelOf(next) < LevelOf(cell) ? next : -1;
        if (way % 2 == 0 || ClassOf(next) != Ledge || LevelOf(next) <= LevelOf(cell)) return -1;
        return Beyond(next, way) is >= 0 and var beyond && IsOpen(beyond) && LevelOf(beyond) < LevelOf(cell) ? beyond : -1;
    }
}
