using Velmoria.Content.Maps;
using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>Where the story can't go on.</summary>
/// <param name="Barred">who or what bars the ways to places from which it could</param>
sealed record DeadEnd(UInt128 Game, int Map, int Cell, Trail? Trail, List<Bar> Barred);

/// <summary>Where a party is shut in that isn't strong enough: all ways lead into a fight.</summary>
sealed record Trap(UInt128 Game, int Map, int Cell, Line Fight);

/// <summary>One step of the story: all that the party can do until it goes on.</summary>
sealed class StoryStep(Search search, UInt128 step)
{
    /// <summary>The party in a place of a map, and how it came there first.</summary>
    readonly record struct Stay(UInt128 Game, int Map, int Place, int Cell, int From, Leg? Leg, Trail? Trail);

    readonly List<Stay> stays = [];
    readonly Dictionary<(UInt128 Game, int Map, int Place), int> numbers = [];

    /// <summary>Ways from stay to stay that are always open, without a feather, and the fight on each.</summary>
    readonly List<(int From, int To, Line? Fight)> ways = [];

    /// <summary>Stays from which the story goes on at once, and those from which it does so without a fight.</summary>
    readonly HashSet<int> ends = [], calmEnds = [];

    /// <summary>Fights behind which the story goes on.</summary>
    readonly List<(int From, Line Fight)> fights = [];
    readonly HashSet<(UInt128, int, int)> begun = [];

    /// <summary>For each game and world a stay from which a Flight Feather can be used.</summary>
    readonly Dictionary<(UInt128 Game, int World), int> flyers = [];

    World World => search.World;

    public void Explore(List<Beginning> beginnings)
    {
        foreach (var beginning in beginnings) Add(beginning.Game, beginning.Map, beginning.Cell, -1, null, beginning.Trail);
        var next = 0;
        for (var flown = 0UL; ;)
        {
            for (; next < stays.Count; next++) Leave(next);
            if (flown == search.Known) break;
            flown = search.Known;
            foreach (var ((game, world), from) in flyers.ToList())
                foreach (var (place, party, ship) in Travel.Flights[world].Where(f => (flown & 1UL << f.Place) != 0))
                    Add(Moored(game, world, World.Sites[world].Cell(ship.X, ship.Y)), world, World.Sites[world].Cell(party.X, party.Y), from, new Leg($"a Flight Feather to {World.Sites[place].Map.Title}") { IsFeather = true });
        }
        if (search.Learned) return;
        FindDeadEnds();
        FindTraps();
    }

    int Add(UInt128 game, int map, int cell, int from, Leg? leg, Trail? trail = null)
    {
        var place = search.At(game, map).Layout.PlaceOf(cell);
        if (numbers.TryGetValue((game, map, place), out var number)) return number;
        numbers[(game, map, place)] = number = stays.Count;
        stays.Add(new Stay(game, map, place, cell, from, leg, trail));
        search.Known |= 1UL << map;
        if (map < Travel.Worlds) flyers.TryAdd((game, map), number);
        return number;
    }

    void Leave(int number)
    {
        var (game, map, place) = (stays[number].Game, stays[number].Map, stays[number].Place);
        foreach (var act in search.At(game, map).Acts(place)) Do(act, game, number, act.Leg);
        // A game that is left and continued plays what happens on coming in, wherever the party stands.
        foreach (var act in search.At(game, map).Continue(stays[number].Cell)) Do(act, game, number, act.Leg, isWay: false);
        if (map < Travel.Worlds) Ride(number, game, map, place);
        if (!MapChecks.Escapes.TryGetValue(map, out var escapes)) return;
        var (x, y) = escapes[Math.Min(escapes.Length - 1, search.Memory.Recall(game, Travel.Entrance) ?? 0)];
        Add(game, map, World.Sites[map].Cell(x, y), number, new Leg("an Exit Feather") { IsFeather = true });
    }

    bool HasShip(UInt128 game, int world) => search.Memory.Recall(game, Travel.Ship(world)) > 0;

    /// <summary>The game in which the ship of a world, if there is one, lies on a cell of water.</summary>
    UInt128 Moored(UInt128 game, int world, int water) => HasShip(game, world) ? search.Memory.Note(game, Travel.Mooring(world), water) : game;

    /// <summary>Boards a ship where it lies, or the airship, which is at every landing point.</summary>
    void Ride(int number, UInt128 game, int map, int place)
    {
        var layout = search.At(game, map).Layout;
        if (HasShip(game, map) && search.Memory.Recall(game, Travel.Mooring(map)) is { } mooring)
        {
            if (layout.Touches(place, mooring)) land("by ship", layout.Shores.Values);
        }
        else if (HasShip(game, map) && layout.Shores.ContainsKey(place)) land("by ship", ByOne(layout.Shores, place));
        if (search.Memory.Recall(game, Travel.Airship) > 0 && layout.Rings.ContainsKey(place)) land("by airship", ByOne(layout.Rings, place));

        void land(string vehicle, IEnumerable<(int Land, int Water)> landings)
        {
            var leg = new Leg(vehicle);
            foreach (var (land, water) in landings) ways.Add((number, Add(water > 0 ? Moored(game, map, water) : game, map, land, number, leg), null));
        }
    }

    /// <summary>All landings lead to the first one, and it leads to all: that saves a way from each to each.</summary>
    static IEnumerable<(int Land, int Water)> ByOne(SortedList<int, (int Land, int Water)> landings, int place) => landings.Keys[0] == place ? landings.Values : [landings.Values[0]];

    /// <param name="sent">how often the party has been sent on without a pause: scenes that send it in circles are followed no further</param>
    /// <param name="isWay">it leads out of a dead end as well as into one</param>
    /// <param name="fight">what had to be won so far</param>
    void Do(Act act, UInt128 game, int from, Leg leg, int sent = 0, bool isWay = true, Line? fight = null)
    {
        const int most = 20;
        game = game & ~act.Written | act.Values;
        fight ??= act.Fight;
        search.Known |= act.Known;
        if (act.Enters || act.Anew) search.Arrive(game, act.Map, act.Cell);
        if (act.Enters && sent < most)
        {
            search.Known |= 1UL << act.Map;
            foreach (var arrival in search.At(game, act.Map).Arrivals(act.Cell)) Do(arrival, game, from, leg, sent + 1, isWay, fight);
        }
        else if ((game & search.Story) == step)
        {
            var to = Add(game, act.Map, act.Cell, from, leg);
            if (isWay) ways.Add((from, to, fight));
        }
        else if (search.Progress(game) >= search.Progress(step))
        {
            if (isWay) ends.Add(from);
            if (isWay && fight == null) calmEnds.Add(from);
            else if (isWay) fights.Add((from, fight!));
            if (begun.Add((game, act.Map, search.At(game, act.Map).Layout.PlaceOf(act.Cell)))) search.Begin(new Beginning(game, act.Map, act.Cell, TrailTo(from, game, leg)));
        }
    }

    Trail TrailTo(int from, UInt128 game, Leg leg) => new(leg, ((game ^ stays[from].Game) & search.Closely) != 0, TrailOf(from));

    Trail? TrailOf(int number) => stays[number] is { Leg: { } leg } stay ? TrailTo(stay.From, stay.Game, leg) : stays[number].Trail;

    void FindDeadEnds()
    {
        if (World.IsOver(search.Memory, step)) return;
        var well = Spread(ends, back: true);
        for (var number = 0; number < stays.Count; number++)
        {
            var stay = stays[number];
            // Only where the party gets into it; what lies behind is the same dead end.
            if (!well[number] && (stay.From < 0 || well[stay.From])) search.Found.Add(new DeadEnd(stay.Game, stay.Map, stay.Cell, TrailOf(number), Bars(Stays(Spread([number], back: false)), Stays(well))));
        }
    }

    /// <summary>Whoever loses a fight starts again from the last save. From there, too, he must get to where one can grow stronger.</summary>
    void FindTraps()
    {
        var calm = Spread(calmEnds.Concat(Enumerable.Range(0, stays.Count).Where(n => search.At(stays[n].Game, stays[n].Map).Layout.Wild.Contains(stays[n].Place))), back: true, calmly: true);
        for (var number = 0; number < stays.Count; number++)
        {
            var stay = stays[number];
            if (calm[number] || stay.From >= 0 && !calm[stay.From]) continue;
            var near = Spread([number], back: false, calmly: true);
            if (fights.Concat(ways.Where(w => w.Fight != null).Select(w => (w.From, Fight: w.Fight!))).FirstOrDefault(f => near[f.From]).Fight is { } fight)
                search.Traps.Add(new Trap(stay.Game, stay.Map, stay.Cell, fight));
        }
    }

    List<Stay> Stays(bool[] chosen) => [.. stays.Where((_, number) => chosen[number])];

    /// <summary>Marks all stays to which ways lead from some, or that lead there.</summary>
    /// <param name="calmly">only by ways without a fight</param>
    bool[] Spread(IEnumerable<int> from, bool back, bool calmly = false)
    {
        // Of each stay its latest way, and of each way the one before it.
        var (latest, earlier) = (new int[stays.Count], new int[ways.Count]);
        for (var way = 0; way < ways.Count; way++)
        {
            if (calmly && ways[way].Fight != null) continue;
            ref var last = ref latest[back ? ways[way].To : ways[way].From];
            (earlier[way], last) = (last, way + 1);
        }
        var marked = new bool[stays.Count];
        var open = new Stack<int>(from);
        while (open.TryPop(out var number))
        {
            if (marked[number]) continue;
            marked[number] = true;
            for (var way = latest[number]; way > 0; way = earlier[way - 1]) open.Push(back ? ways[way - 1].From : ways[way - 1].To);
        }
        return marked;
    }

    /// <summary>Whoever stands between places and one from which the story goes on, and doors there that are shut: in this game, or else in one that went otherwise.</summary>
    List<Bar> Bars(List<Stay> around, List<Stay> well)
    {
        bool isIn(Stay stay, int cell) => search.At(stay.Game, stay.Map).Layout.PlaceOf(cell) == stay.Place;
        bool isHere(UInt128 game, int map, int cell) => around.Exists(stay => stay.Game == game && stay.Map == map && isIn(stay, cell));
        var bars = around.SelectMany(stay => search.At(stay.Game, stay.Map).Bars(stay.Place).Select(bar => (stay.Game, Bar: bar with { Beyond = [.. bar.Beyond.Where(cell => !isHere(stay.Game, bar.Map, cell))] })))
            .DistinctBy(b => b.Bar.Line).ToList();
        var others = well.ToLookup(stay => stay.Map);
        var here = bars.Where(b => others[b.Bar.Map].Any(stay => stay.Game == b.Game && b.Bar.Beyond.Exists(cell => isIn(stay, cell)))).ToList();
        return [.. (here.Count > 0 ? here : bars.Where(b => others[b.Bar.Map].Any(stay => b.Bar.Beyond.Exists(cell => isIn(stay, cell))))).Select(b => b.Bar)];
    }
}
