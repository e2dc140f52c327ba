using System.Collections.Concurrent;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;
using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>Somebody or something on a map: it stands in the way, carries over a hole, or begins a scene.</summary>
sealed record Somebody(Line Line, When? When, int[] Cells)
{
    /// <summary>Nobody gets past.</summary>
    public bool Blocks { get; init; }
    public bool Floats { get; init; }

    /// <summary>Its scene begins under the party's feet, not by talking to it.</summary>
    public bool IsStep { get; init; }
    public List<Deed> Scene { get; init; } = [];

    public string Spot => SpotOf(Line);

    /// <summary>How one tells that its scene was played.</summary>
    public Leg Leg { get; } = new(Line.Words switch
    {
        ["person", var name, ..] => $"a talk to {name}",
        ["step", ..] => $"a step onto {SpotOf(Line)}",
        _ => $"a look at {SpotOf(Line)}",
    }, Line);

    static string SpotOf(Line line) => line.Words[Array.IndexOf(line.Words, "at") + 1];
}

/// <summary>A way out of a cell to another place.</summary>
/// <param name="Entrance">which entrance of the other map it leads to, of several</param>
sealed record Door(Line? Line, string Name, When? When, int[] Cells, int Map, int To, int Entrance);

/// <summary>A map as the search sees it: its ground, and all of its script that moves the party or the story on.</summary>
sealed class Site
{
    public required MapSource Map { get; init; }
    public required Footing Footing { get; init; }
    public List<Somebody> People { get; private set; } = [];
    public List<Door> Doors { get; private init; } = [];

    public List<Stone> Stones { get; private init; } = [];
    public List<Plate> Plates { get; private init; } = [];

    /// <summary>Whether one can do more here than walk and talk: move stones, part, or fall.</summary>
    public bool IsTricky => Map.Number >= Travel.Worlds && (Stones.Count > 0 || AllDeeds.Any(deed => deed is Parting) || (Within ?? Enumerable.Range(0, Footing.Cells)).Any(IsBrink));

    bool IsBrink(int cell) => Footing.IsOpen(cell) && Enumerable.Range(0, 4).Any(way => Footing.Leads(cell, way) && Footing.IsHole(Footing.Beyond(cell, way)));

    /// <summary>The cells of a part of a map; null for all of it.</summary>
    public HashSet<int>? Within { get; private init; }

    /// <summary>The map with only those people, doors and things that are on some of its cells.</summary>
    public Site Part(HashSet<int> cells)
    {
        bool isHere(int cell) => cells.Contains(cell) || Enumerable.Range(0, 4).Any(way => cells.Contains(Footing.Beyond(cell, way)));
        return new Site
        {
            Map = Map, Footing = Footing, Within = cells, Taken = Taken, Entering = Entering, Events = Events, People = [.. People.Where(p => p.Cells.Any(isHere))],
            Doors = [.. Doors.Where(d => d.Cells.Any(isHere))], Stones = [.. Stones.Where(s => isHere(s.Cell)).Take(Closeup.MostStones)], Plates = [.. Plates.Where(p => p.Cells.Any(isHere))],
        };
    }

    /// <summary>What happens whenever the party comes in.</summary>
    public List<Deed> Entering { get; private set; } = [];

    /// <summary>Events of the story, each with its moment.</summary>
    public List<(int Number, When When, List<Deed> Scene)> Events { get; private set; } = [];

    /// <summary>Notes that an event has played, each with the time for which that matters.</summary>
    public List<(Fact Fact, When Time)> Played { get; } = [];

    /// <summary>Cells taken for ever.</summary>
    public HashSet<int> Taken { get; private init; } = [];

    /// <summary>Cells of a world from which one boards a ship, each with the water beside it, and those under which an airship stands.</summary>
    public (int Land, int Water)[] Shore { get; private set; } = [];
    public int[] Rings { get; private set; } = [];

    public ConcurrentDictionary<string, Layout> Layouts { get; } = new();

    public string Told(int cell) => $"{cell % Footing.Width},{cell / Footing.Width}";

    public int Cell(int x, int y) => y * Footing.Width + x;

    int[] Cells(Spot spot, int wide = 0, int high = 0) =>
        [.. from y in Enumerable.Range(spot.Y, Math.Max(high, spot.Height)) from x in Enumerable.Range(spot.X, Math.Max(wide, spot.Width)) select Cell(x, y)];

    /// <param name="furniture">the kinds of things that answer wherever no script says anything of them</param>
    public void Read(List<Line> script, SceneReader reader, Words words, List<string> furniture)
    {
        foreach (var (x, y) in Reach.Boxes(Map)) Taken.Add(Cell(x, y));
        if (Map.Number < Travel.Worlds)
        {
            Shore = [.. Footing.FindSea().SelectMany(water => Enumerable.Range(0, 4).Select(way => (Land: Footing.Beyond(water, way), water))).Where(s => s.Land >= 0 && Footing.IsOpen(s.Land)).DistinctBy(s => s.Land)];
            Rings = [.. MapScript.LandingPoints[Map.Number].Select(ring => Cell(ring.X, ring.Y))];
        }
        foreach (var warp in Map.Warps)
        {
            AddWay(warp.From, warp.To);
            if (warp.Back) AddWay(warp.To, warp.From);
        }
        var entering = new List<(When?, List<Deed>)>();
        foreach (var line in script)
            switch (line.Words)
            {
                case ["person" or "thing" or "step", ..]: ReadSomebody(line, reader); break;
                case ["plate", var flag, "at", var place]:
                    if (words.Find("flag", flag, out var held)) Plates.Add(new Plate(new Fact('F', held), Cells(reader.Spot(place, line))));
                    break;
                case ["door", var from, "to", var to, var spot, ..] when int.TryParse(to, out var target):
                    var opens = Array.IndexOf(line.Words, "opens") is > 0 and var o && int.TryParse(line.Words[o + 1], out var mark) ? mark : 0;
                    Doors.Add(new Door(line, from, reader.WhenOf(line), Cells(reader.Spot(from, line)), target, reader.Arrival(target, spot, line), opens > 0 && words.Point(target, 1) == opens - 1 ? 1 : 0));
                    break;
                case ["enter", ..]: entering.Add((reader.WhenOf(line), reader.Read(line.Children))); break;
                case ["event", var number]:
                    foreach (var e in StoryEvents.All.Where(e => e.Map == Map.Number && e.Event.ToString() == number))
                        Events.Add((e.Event, When.Is(new Fact('H', e.Counter), e.Value), reader.Read(line.Children)));
                    if (number == StoryEvents.Opening.ToString()) Opening = reader.Read(line.Children);
                    break;
            }
        // Whatever answers stands in the way like a person, also on open ground.
        Taken.UnionWith(furniture.SelectMany(Map.Unnamed).SelectMany(piece => Cells(piece)).Except(People.SelectMany(p => p.Cells)));
        if (entering.Count > 0) Entering = [new Fork(script[0], entering)];
    }

    /// <summary>The scene with which a new game begins.</summary>
    public List<Deed> Opening { get; private set; } = [];

    void AddWay(string from, string to)
    {
        if (Map.Spots.TryGetValue(from, out var leaves) && Map.Spots.TryGetValue(to, out var enters) && leaves.Facing >= 0)
            Doors.Add(new Door(null, from, null, Cells(leaves), Map.Number, MapChecks.Arrival(leaves, enters) is var (x, y) ? Cell(x, y) : 0, 0));
    }

    void ReadSomebody(Line line, SceneReader reader)
    {
        var w = line.Words.TakeWhile(word => word != "when").ToArray();
        if (Array.IndexOf(w, "at") is not (> 0 and var at) || at + 1 >= w.Length) return;
        var wide = Array.IndexOf(w, "wide") is > 0 and var wider && int.TryParse(w[wider + 1], out var n) ? n : 0;
        var cells = Cells(reader.Spot(w[at + 1], line), wide, w.Contains("counter") ? 2 : 0);
        var isStep = w[0] == "step";
        // What walks, is pushed or lifted makes way, and so does what breaks: there are new bombs whenever the party comes back.
        var blocks = !isStep && !w.Any(word => word is "walks" or "pushed" or "light" or "heavy" or "die" or "floats" or "hangs" or "bomb" or "breaks");
        var when = reader.WhenOf(line);
        if (Stone.Read(w, line, when, cells[0]) is { } stone) Stones.Add(stone);
        if (blocks && when == null) Taken.UnionWith(cells);
        People.Add(new Somebody(line, when, cells) { Blocks = blocks && when != null, Floats = w.Contains("floats"), IsStep = isStep, Scene = reader.Read(line.Children) });
    }

    /// <summary>Whether somebody can part the cells around him, if everybody else is there who comes and goes.</summary>
    public bool Parts(Somebody one)
    {
        const int far = 2;
        var own = one.Cells.ToHashSet();
        if (one.Floats) return true;
        if (!own.Any(Footing.IsOpen)) return false;
        var others = People.Where(p => p.Blocks && p != one).SelectMany(p => p.Cells).ToHashSet();
        bool free(int cell) => Footing.IsOpen(cell) && !own.Contains(cell) && !Taken.Contains(cell);
        return !Joined(cell => free(cell) && !others.Contains(cell)) || !Joined(free);

        bool Joined(Func<int, bool> free)
        {
            int left = own.Min(c => c % Footing.Width) - far, right = own.Max(c => c % Footing.Width) + far, top = own.Min(c => c / Footing.Width) - far, bottom = own.Max(c => c / Footing.Width) + far;
            bool near(int cell) => cell >= 0 && cell % Footing.Width >= left && cell % Footing.Width <= right && cell / Footing.Width >= top && cell / Footing.Width <= bottom && free(cell);
            IEnumerable<int> around(int cell) => Enumerable.Range(0, 4).Select(way => Footing.Beyond(cell, way)).Where(near);
            var sides = own.SelectMany(around).ToHashSet();
            if (sides.Count == 0) return true;
            var seen = new HashSet<int> { sides.First() };
            var open = new Stack<int>(seen);
            while (open.TryPop(out var cell))
                foreach (var next in around(cell))
                    if (seen.Add(next)) open.Push(next);
            return sides.IsSubsetOf(seen);
        }
    }

    /// <summary>Forgets what decides about nothing.</summary>
    public void Prune(IReadOnlySet<Fact> decisive)
    {
        // Fights count where something follows from them.
        List<Deed> pruned(List<Deed> scene) => Deeds.Pruned(scene, decisive) is var kept && Deeds.All(kept).Any(deed => deed is not (Fight or Fork or Choice or Closing)) ? kept : [];
        People = [.. People.Select(p => p with { Scene = pruned(p.Scene), Blocks = p.Blocks && Parts(p) }).Where(p => p.Blocks || p.Floats || p.Scene.Count > 0)];
        Entering = pruned(Entering);
        Events = [.. Events.Select(e => Once(e.Number, e.When, pruned(e.Scene))).Where(e => e.Scene.Count > 0)];
        Opening = pruned(Opening);
    }

    /// <summary>An event plays once. After most of them their moment is over; of the others the search notes down that they have played.</summary>
    (int, When, List<Deed> Scene) Once(int number, When when, List<Deed> scene)
    {
        if (scene.Count == 0 || scene.Any(deed => deed is Noting noting && when.Facts.Contains(noting.Fact))) return (number, when, scene);
        var played = new Fact('E', number);
        Played.Add((played, when));
        return (number, when.And(played, 0), [new Noting(scene[0].Line, played, 1), .. scene]);
    }

    IEnumerable<Deed> AllDeeds => Deeds.All(People.SelectMany(p => p.Scene).Concat(Entering).Concat(Opening).Concat(Events.SelectMany(e => e.Scene)));

    IEnumerable<When> Conditions => People.Select(p => p.When).Concat(Stones.Select(s => s.When)).Concat(Doors.Select(d => d.When)).Concat(Events.Select(e => e.When))
        .Concat(AllDeeds.OfType<Fork>().SelectMany(fork => fork.Ways.Select(w => w.When))).OfType<When>();

    /// <summary>What decides here about ways and scenes.</summary>
    public IEnumerable<Fact> Asked => Conditions.SelectMany(w => w.Facts).Concat(AllDeeds.OfType<Noting>().Where(n => n.Adds).Select(n => n.Fact));

    public IEnumerable<(Fact Fact, int Value)> Changes => AllDeeds.OfType<Noting>().Select(n => (n.Fact, n.Value));

    /// <summary>All facts that are asked for or changed here, with their values.</summary>
    public IEnumerable<(Fact Fact, int Value)> Values => Conditions.SelectMany(w => w.Values).Concat(Changes);
}
