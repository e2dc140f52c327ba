using Velmoria.Content.Maps;

namespace Velmoria.Content.DeadEnds;

/// <summary>Everybody on a map at one moment.</summary>
/// <param name="Leader">the cell of the party, or of its first half: the lowest of those among which it can walk about</param>
/// <param name="Partner">that of the second half, or one of the next two</param>
/// <param name="Return">where a fall leads back to</param>
/// <param name="Stones">the cell of each stone</param>
readonly record struct Situation(UInt128 Game, int Leader, int Partner, int Return, UInt128 Stones)
{
    public const int Together = -1, Carried = -2;
}

/// <summary>
/// One part of a map, followed to the cell: two halves of a party, plates that are held, stones that lie elsewhere, falls, and games that
/// are left and continued. The search through the story leaves these out, since whoever comes through a door finds all behind it as it
/// was at first. So it is enough that there is always a door to go through.
/// </summary>
sealed partial class Closeup
{
    /// <param name="Origin">how the party came in: the game of the search through the story, and the cell</param>
    readonly record struct Stay(Situation At, int From, Leg? Leg, (UInt128 Game, int Cell) Origin);

    /// <summary>What the game itself keeps, like the flags of plates.</summary>
    readonly Fact apart, shoulders;

    readonly Site site;
    readonly Memory memory = new(), story;
    readonly ScenePlayer player;
    readonly UInt128 stonesAtFirst;
    readonly HashSet<int> alone;
    readonly Dictionary<UInt128, Moment> moments = [];
    readonly List<Stay> stays = [];
    readonly Dictionary<Situation, int> numbers = [];
    readonly List<(int From, int To)> ways = [];
    readonly HashSet<int> ends = [];
    readonly HashSet<(UInt128, int)> entered = [];
    readonly int[] marked;
    int mark, explored;
    (UInt128 Game, int Cell) origin;

    /// <summary>A fault to look for: whoever continues a game comes back there when he falls, not where the party had come in.</summary>
    public bool ContinuingMovesReturn { get; init; }

    /// <summary>How many situations there are.</summary>
    public int Count => stays.Count;

    /// <summary>Where the party goes on: behind doors to other parts of the map, and here, once it has been outside.</summary>
    public Queue<(UInt128 Game, int Cell)> Left { get; } = [];

    public bool Holds(int cell) => site.Within!.Contains(cell);

    Footing Ground => site.Footing;

    /// <param name="site">a part of a map</param>
    /// <param name="story">what the search through the story remembers</param>
    public Closeup(World world, Site site, Memory story)
    {
        (this.site, this.story, apart, shoulders) = (site, story, world.Apart, world.Shoulders);
        var here = Decisive.Facts([site], new HashSet<Fact>());
        foreach (var fact in site.Asked.Where(fact => world.Most.ContainsKey(fact) && here.Contains(fact)).Append(Travel.Entrance)) memory.Add(fact, world.Most.GetValueOrDefault(fact, 1));
        foreach (var fact in site.Plates.Select(p => p.Held).Append(apart)) memory.Add(fact, 1);
        memory.Add(shoulders, Carrying);
        player = new ScenePlayer(memory, site);
        marked = new int[Ground.Cells];
        alone = [.. site.People.Where(p => p.IsStep || p.When != null && (p.Blocks || p.Floats)).SelectMany(p => p.Cells), .. site.Doors.SelectMany(d => d.Cells), .. site.Plates.SelectMany(p => p.Cells)];
        for (var stone = 0; stone < site.Stones.Count; stone++) stonesAtFirst = Lay(stonesAtFirst, stone, site.Stones[stone].Cell);
    }

    /// <summary>The party comes in, in a game of the search through the story.</summary>
    public void Enter(UInt128 game, int cell)
    {
        var here = Told(game, story, 0, memory);
        if (!entered.Add((here, cell))) return;
        origin = (game, cell);
        Arrive(here, cell, -1, new Leg("in"));
    }

    /// <summary>Notes down in one memory what another one knows of a game.</summary>
    static UInt128 Told(UInt128 from, Memory knows, UInt128 to, Memory learns) =>
        knows.Facts.Where(learns.Knows).Aggregate(to, (game, fact) => learns.Note(game, fact, knows.Recall(from, fact)!.Value));

    /// <summary>Follows all that can be done from where the party has come in; after <paramref name="most"/> situations the rest is taken to be well.</summary>
    public void Explore(int most)
    {
        for (; explored < stays.Count && stays.Count < most; explored++) Leave(explored);
        ends.UnionWith(Enumerable.Range(explored, stays.Count - explored));
    }

    Moment At(UInt128 game) => moments.TryGetValue(game, out var moment) ? moment : moments[game] = new Moment(site, memory, player, game);

    // ---- situations ----

    /// <summary>Onto the map, together: everything lies where it did at first.</summary>
    void Arrive(UInt128 game, int cell, int from, Leg leg)
    {
        game = Weigh(game, new Situation(game, cell, Situation.Together, cell, stonesAtFirst));
        foreach (var act in At(game).Arrivals(cell))
            if (act.Enters) ends.Add(from);
            else Add(new Situation(game & ~act.Written | act.Values, act.Cell, Situation.Together, cell, stonesAtFirst), from, leg);
    }

    const int Carrying = 4;

    /// <summary>Sets what the game itself keeps: whether there are two halves, one on the other's shoulders, and which plates are held.</summary>
    UInt128 Weigh(UInt128 game, Situation at)
    {
        game = memory.Note(game, apart, at.Partner == Situation.Together ? 0 : 1);
        game = memory.Note(game, shoulders, at.Partner == Situation.Carried ? Carrying : 0);
        foreach (var plate in site.Plates)
            game = memory.Note(game, plate.Held, plate.Cells.Any(cell => cell == at.Leader || cell == at.Partner || StoneOn(at.Stones, cell) >= 0) ? 1 : 0);
        return game;
    }

    void Add(Situation at, int from, Leg leg, bool isWay = true)
    {
        at = at with { Stones = Present(at.Game, at.Stones) };
        at = at with { Game = Weigh(at.Game, at) };
        if (IsShut(at.Game, at.Leader) || at.Partner >= 0 && IsShut(at.Game, at.Partner))
        {
            // Whoever stood in a gate comes out on one side or the other.
            var first = IsShut(at.Game, at.Leader);
            foreach (var side in Sides(first ? at.Leader : at.Partner).Where(At(at.Game).Layout.IsFree)) Add(first ? at with { Leader = side } : at with { Partner = side }, from, leg, isWay);
            return;
        }
        // The ground under somebody's feet has gone.
        if (IsEdge(at.Game, at.Leader) || at.Partner >= 0 && IsEdge(at.Game, at.Partner))
        {
            if (!IsEdge(at.Game, at.Return)) Arrive(at.Game, at.Return, from, leg);
            else if (from >= 0) AddSettled(at, from, leg, isWay);
            return;
        }
        AddSettled(at with { Leader = Roam(at, at.Leader).Min(), Partner = at.Partner < 0 ? at.Partner : Roam(at, at.Partner).Min() }, from, leg, isWay);
    }

    void AddSettled(Situation at, int from, Leg leg, bool isWay)
    {
        if (!numbers.TryGetValue(at, out var number))
        {
            numbers[at] = number = stays.Count;
            stays.Add(new Stay(at, from, leg, from < 0 ? origin : stays[from].Origin));
        }
        if (isWay && from >= 0 && from != number) ways.Add((from, number));
    }

    /// <summary>A hole over which nothing floats.</summary>
    bool IsEdge(UInt128 game, int cell) => Ground.IsHole(cell) && !At(game).Layout.IsFree(cell);

    /// <summary>Somebody or something has appeared on a cell.</summary>
    bool IsShut(UInt128 game, int cell) => !Ground.IsHole(cell) && !At(game).Layout.IsFree(cell);

    IEnumerable<int> Sides(int cell) => Enumerable.Range(0, 4).Select(way => Ground.Beyond(cell, way)).Where(side => side >= 0);

    /// <summary>The cells among which one can walk about before anything happens.</summary>
    List<int> Roam(Situation at, int start)
    {
        var cells = new List<int> { start };
        if (alone.Contains(start)) return cells;
        var layout = At(at.Game).Layout;
        marked[start] = ++mark;
        for (var i = 0; i < cells.Count; i++)
            for (var way = 0; way < 4; way++)
                if (Ground.Beyond(cells[i], way) is >= 0 and var next && marked[next] != mark && Ground.Leads(cells[i], way) && Ground.Leads(next, (way + 2) & 3)
                    && !alone.Contains(next) && layout.IsFree(next) && StoneOn(at.Stones, next) < 0)
                {
                    marked[next] = mark;
                    cells.Add(next);
                }
        return cells;
    }

    // ---- what one can do ----

    void Leave(int number)
    {
        var at = stays[number].At;
        Walk(number, at, at.Leader, false);
        if (at.Partner >= 0) Walk(number, at, at.Partner, true);
        Continue(number, at);
        if (MapChecks.Escapes.TryGetValue(site.Map.Number, out var escapes) && escapes[Math.Min(escapes.Length - 1, memory.Recall(at.Game, Travel.Entrance) ?? 0)] is var (x, y)
            && site.Within!.Contains(site.Cell(x, y)))
            Add(at with { Leader = site.Cell(x, y), Partner = Situation.Together }, number, new Leg("an Exit Feather") { IsFeather = true }, isWay: false);
    }

    void Walk(int number, Situation at, int from, bool second)
    {
        var layout = At(at.Game).Layout;
        var cells = Roam(at, from);
        var room = cells.ToHashSet();
        var falls = false;
        Situation moved(int cell) => second ? at with { Partner = cell } : at with { Leader = cell };
        foreach (var cell in cells)
        {
            foreach (var contact in layout.Around(cell))
            {
                if (contact.Who is not { IsStep: false } && StoneOn(at.Stones, contact.Into) >= 0) continue;
                if (contact.Door is { } door)
                {
                    ends.Add(number);
                    var game = Told(at.Game, memory, stays[number].Origin.Game, story);
                    if (door.Map == site.Map.Number) Left.Enqueue((game, door.To));
                    Left.Enqueue((game, stays[number].Origin.Cell));
                }
                else if (contact.Who is { } who)
                {
                    if (who.IsStep || !Carries(at)) Play(who, at, who.IsStep ? contact.Into : cell, second, number);
                }
                else if (!room.Contains(contact.Into)) Add(moved(contact.Into), number, new Leg(""));
            }
            for (var way = 0; way < 4 && !falls; way++) falls = Ground.Beyond(cell, way) is >= 0 and var beside && Ground.Leads(cell, way) && IsEdge(at.Game, beside);
        }
        if (falls) Fall(at, number);
        if (!second) Handle(number, at, cells);
    }

    void Fall(Situation at, int number)
    {
        var leg = new Leg("a fall");
        if (IsEdge(at.Game, at.Return)) return; // and again, for ever
        Arrive(at.Game, at.Return, number, leg);
    }

    void Play(Somebody who, Situation at, int stands, bool second, int number)
    {
        foreach (var outcome in player.Play(who.Scene, new Outcome(at.Game, 0, stands)))
        {
            if (outcome.Map >= 0 || !site.Within!.Contains(outcome.Cell))
            {
                ends.Add(number);
                continue;
            }
            var next = outcome.Half switch
            {
                Outcome.Stays => second ? at with { Partner = outcome.Cell } : at with { Leader = outcome.Cell },
                Outcome.Meets => at with { Leader = outcome.Cell, Partner = Situation.Together },
                var half => at.Partner == Situation.Together ? at with { Leader = outcome.Cell, Partner = half } : at,
            };
            Add(next with { Game = outcome.Game }, number, who.Leg);
        }
    }

    /// <summary>The game is left, started again and continued: the party comes in once more, but stands where it stood.</summary>
    void Continue(int number, Situation at)
    {
        var leg = new Leg($"the game left and continued at {site.Told(at.Leader)}");
        if (ContinuingMovesReturn) Add(at with { Return = at.Leader }, number, leg);
        foreach (var act in At(at.Game).Continue(at.Leader))
            if (!act.Enters) Add(at with { Game = at.Game & ~act.Written | act.Values, Leader = act.Cell }, number, leg);
    }

    // ---- places without a way out ----

    /// <summary>The first situation from which nobody gets out any more, and how the party came there.</summary>
    public (Situation At, List<Leg> Trail)? FindDeadEnd()
    {
        var back = ways.ToLookup(way => way.To, way => way.From);
        var well = new bool[stays.Count];
        var open = new Stack<int>(ends.Where(end => end >= 0));
        while (open.TryPop(out var number))
        {
            if (well[number]) continue;
            well[number] = true;
            foreach (var before in back[number]) open.Push(before);
        }
        var first = Array.IndexOf(well, false);
        if (first < 0) return null;
        var trail = new List<Leg>();
        for (var number = first; number >= 0; number = stays[number].From)
            if (stays[number].Leg is { Text.Length: > 0 } leg) trail.Insert(0, leg);
        return (stays[first].At, trail);
    }
}
