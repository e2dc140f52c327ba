namespace Velmoria.Content.DeadEnds;

// What the first half of a party does with its hands: it pushes blocks, and lifts stones and the second half to throw them.
sealed partial class Closeup
{
    const int Bits = 14, OnHead = (1 << Bits) - 1, Gone = OnHead - 1, Burst = OnHead - 2;

    /// <summary>Stones of one place that are followed; further ones make way.</summary>
    public const int MostStones = 128 / Bits;

    static int CellOf(UInt128 stones, int stone) => (int)(stones >> stone * Bits) & OnHead;

    static UInt128 Lay(UInt128 stones, int stone, int cell) => stones & ~((UInt128)OnHead << stone * Bits) | (UInt128)cell << stone * Bits;

    /// <summary>Stones come and go with their conditions.</summary>
    UInt128 Present(UInt128 game, UInt128 stones)
    {
        for (var stone = 0; stone < site.Stones.Count; stone++)
        {
            if (site.Stones[stone].When is not { } when) continue;
            if (when.Holds(memory, game) == false) stones = Lay(stones, stone, Gone);
            else if (CellOf(stones, stone) == Gone) stones = Lay(stones, stone, site.Stones[stone].Cell);
        }
        return stones;
    }

    /// <summary>The stone that lies on a cell, -1 none.</summary>
    int StoneOn(UInt128 stones, int cell)
    {
        for (var stone = 0; stone < site.Stones.Count; stone++)
            if (CellOf(stones, stone) == cell) return stone;
        return -1;
    }

    bool Carries(Situation at) => at.Partner == Situation.Carried || StoneOn(at.Stones, OnHead) >= 0;

    void Handle(int number, Situation at, List<int> cells)
    {
        if (site.Stones.Count == 0 && at.Partner == Situation.Together) return;
        if (Carries(at))
        {
            var blasts = new HashSet<UInt128>();
            foreach (var cell in cells)
                for (var way = 0; way < 4; way++) Throw(number, at, cell, way, blasts);
            return;
        }
        var friends = at.Partner >= 0 ? Roam(at, at.Partner).ToHashSet() : [];
        foreach (var cell in cells)
            for (var way = 0; way < 4; way++)
            {
                var beside = Ground.Beyond(cell, way);
                if (friends.Contains(cell) || friends.Contains(beside)) Add(at with { Leader = cell, Partner = Situation.Carried }, number, new Leg("Ratona lifted"));
                if (beside < 0 || !Ground.Leads(cell, way) || StoneOn(at.Stones, beside) is not (>= 0 and var stone)) continue;
                if (site.Stones[stone].Flies > 0) Add(at with { Leader = cell, Stones = Lay(at.Stones, stone, OnHead) }, number, new Leg("a stone lifted", site.Stones[stone].Line));
                else if (site.Stones[stone].Flies == Stone.Pushed) Push(number, at, stone, beside, way);
            }
    }

    /// <summary>Leader and block move on by one cell. A block goes onto water as well, but over no steps.</summary>
    void Push(int number, Situation at, int stone, int cell, int way)
    {
        var to = Ground.Beyond(cell, way);
        if (to < 0 || Ground.IsStairs(to) || !Ground.Leads(cell, way) || StoneOn(at.Stones, to) >= 0 || !At(at.Game).Layout.IsFree(to) && !Ground.IsHole(to)) return;
        Rest(number, at with { Leader = cell, Stones = Lay(at.Stones, stone, to) }, to, cell, false, new Leg($"a stone pushed to {site.Told(to)}", site.Stones[stone].Line));
    }

    /// <param name="blasts">what bombs have left of the stones, thrown from elsewhere in this place</param>
    void Throw(int number, Situation at, int cell, int way, HashSet<UInt128> blasts)
    {
        var stone = StoneOn(at.Stones, OnHead);
        var (layout, to) = (At(at.Game).Layout, cell);
        for (var left = stone < 0 ? Stone.Friend : site.Stones[stone].Flies; left > 0; left--)
        {
            var next = Ground.Beyond(to, way);
            if (next < 0 || !Ground.Leads(to, way) || !layout.IsFree(next) && !Ground.IsHole(next) || StoneOn(at.Stones, next) >= 0) break;
            to = next;
        }
        var misses = IsEdge(at.Game, to);
        if (stone < 0)
        {
            // Nobody throws a friend into a hole: she comes down beside him.
            if (misses) to = cell;
            Rest(number, at with { Leader = cell, Partner = to }, to, to, true, new Leg($"Ratona thrown to {site.Told(to)}"));
        }
        else if (to == cell) return;
        else if (site.Stones[stone].Bursts)
        {
            var left = Blast(at.Stones, stone, to);
            if (blasts.Add(left)) Add(at with { Leader = cell, Stones = left }, number, new Leg($"a bomb thrown to {site.Told(to)}", site.Stones[stone].Line));
        }
        else
            Rest(number, at with { Leader = cell, Stones = Lay(at.Stones, stone, misses ? site.Stones[stone].Cell : to) }, misses ? -1 : to, cell, false, new Leg($"a stone thrown to {site.Told(to)}", site.Stones[stone].Line));
    }

    /// <summary>A blast breaks all that could be carried, as far as two cells away, and sets off other bombs.</summary>
    UInt128 Blast(UInt128 stones, int bomb, int cell)
    {
        stones = Lay(stones, bomb, Burst);
        for (var stone = 0; stone < site.Stones.Count; stone++)
        {
            var at = CellOf(stones, stone);
            if (at >= Burst || site.Stones[stone].Flies == Stone.Pushed || Math.Abs(at % Ground.Width - cell % Ground.Width) + Math.Abs(at / Ground.Width - cell / Ground.Width) > 2) continue;
            stones = site.Stones[stone].Bursts ? Blast(stones, stone, at) : Lay(stones, stone, Burst);
        }
        return stones;
    }

    /// <summary>Something has come to rest on a cell, and whatever lies there begins.</summary>
    void Rest(int number, Situation at, int on, int stands, bool second, Leg leg)
    {
        var under = At(at.Game).Layout.StepsOn(on);
        if (under.Count == 0) Add(at, number, leg);
        foreach (var step in under) Play(step, at, stands, second, number);
    }
}
