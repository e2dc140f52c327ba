using System.Collections.Immutable;
using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>How the party came somewhere: its last act, and those before it.</summary>
/// <param name="Changes">whether the act changed something that the search follows closely</param>
sealed record Trail(Leg Leg, bool Changes, Trail? Before);

/// <summary>Where a step of the story begins.</summary>
readonly record struct Beginning(UInt128 Game, int Map, int Cell, Trail? Trail);

/// <summary>
/// Plays the whole story in every order, one step of it after another, and finds where it can't go on. Some facts are
/// followed closely; of all others only their values are known, and whatever they decide about goes well: so what is found is a
/// dead end whatever else has happened. Feathers lead into dead ends, but not out of them: one can have used up the last.
/// </summary>
sealed class Search
{
    /// <summary>A map with what its script asks for, and the moments that have been worked out.</summary>
    sealed record Stage(Site Site, ScenePlayer Player, UInt128 Asked, Fact[] Others, Dictionary<UInt128, Moment> Moments);

    readonly Dictionary<int, Stage> stages = [];
    readonly List<(Fact Played, When Time)> played;
    readonly Dictionary<UInt128, List<Beginning>> beginnings = [];
    readonly PriorityQueue<UInt128, int> steps = new();

    /// <summary>No search has gone before: this one finds out which values facts can have by when.</summary>
    readonly bool scouts;

    public World World { get; }
    public Memory Memory { get; }

    /// <summary>The bits of the counters of the story, and of what is followed closely besides.</summary>
    public UInt128 Story { get; }
    public UInt128 Closely { get; }

    /// <summary>Places with a mark on the world map, one bit for each map.</summary>
    public ulong Known { get; set; }

    /// <summary>A fact has had a new value during this step, which must begin anew.</summary>
    public bool Learned { get; private set; }
    public List<DeadEnd> Found { get; } = [];
    public List<Trap> Traps { get; } = [];
    public int Steps { get; private set; }

    /// <summary>For each map that is looked at closely here: the games in which the party comes onto it, each with the cell.</summary>
    public Dictionary<int, HashSet<(UInt128 Game, int Cell)>> Arrivals { get; } = [];

    /// <summary>Whether all that decides about a map is followed.</summary>
    bool Follows(Site site) => site.Asked.All(fact => Memory.Knows(fact) || !World.Most.ContainsKey(fact));

    public void Arrive(UInt128 game, int map, int cell)
    {
        if (Arrivals.TryGetValue(map, out var here)) here.Add((game & (stages[map].Asked | Memory.Mask(Travel.Entrance)), cell));
    }

    public Search(World world, IReadOnlySet<Fact> closely)
    {
        (World, scouts) = (world, world.ByThen.Count == 0);
        Memory = new Memory { Learn = Learn };
        foreach (var fact in world.Always.Concat(closely)) Memory.Add(fact, world.Most.GetValueOrDefault(fact, 1));
        (Story, Closely) = (Memory.Mask(world.Story), Memory.Mask(closely));
        played = [.. world.Sites.Values.SelectMany(s => s.Played)];
        foreach (var (map, site) in world.Sites)
        {
            var asked = site.Asked.ToHashSet();
            if (site.IsTricky && Follows(site)) Arrivals[map] = [];
            stages[map] = new Stage(site, new ScenePlayer(Memory, site), Memory.Mask(asked), [.. asked.Where(fact => !Memory.Knows(fact))], []);
        }
        if (scouts) Memory.Others = world.Most.Keys.Where(fact => !Memory.Knows(fact)).ToImmutableDictionary(fact => fact, _ => ImmutableHashSet.Create(0));
    }

    void Learn(Fact fact, int value)
    {
        if (!scouts || value > World.Most[fact]) return;
        Memory.Others = Memory.Others.SetItem(fact, Memory.Others[fact].Add(value));
        Learned = true;
    }

    /// <summary>A map as it is in a game.</summary>
    public Moment At(UInt128 game, int map)
    {
        var stage = stages[map];
        game &= stage.Asked;
        if (!stage.Moments.TryGetValue(game, out var moment)) stage.Moments[game] = moment = new Moment(stage.Site, Memory, stage.Player, game);
        return moment;
    }

    /// <summary>How far the story has come; it never goes back.</summary>
    public int Progress(UInt128 game) => World.Story.SkipLast(1).Sum(counter => Memory.Recall(game, counter) ?? 0);

    public void Run()
    {
        var site = World.Sites[StoryEvents.OpeningMap];
        var start = site.Map.Spots["start"];
        foreach (var opened in stages[StoryEvents.OpeningMap].Player.Play(site.Opening, new Outcome(0, 0, site.Cell(start.X, start.Y)))) Begin(new Beginning(opened.Game, StoryEvents.OpeningMap, opened.Cell, null));
        while (steps.TryDequeue(out var step, out _))
        {
            if (!beginnings.Remove(step, out var here)) continue;
            if (!scouts && World.ByThen.TryGetValue(step, out var others)) Turn(others);
            do
            {
                Learned = false;
                new StoryStep(this, step).Explore(here);
                if (Learned) foreach (var stage in stages.Values) stage.Moments.Clear();
            }
            while (Learned);
            if (scouts) World.ByThen[step] = Memory.Others;
            Steps++;
        }
    }

    /// <summary>Maps are looked at anew when what they ask for can have another value now.</summary>
    void Turn(ImmutableDictionary<Fact, ImmutableHashSet<int>> others)
    {
        foreach (var stage in stages.Values)
            if (stage.Others.Any(fact => Memory.Others.GetValueOrDefault(fact) != others.GetValueOrDefault(fact))) stage.Moments.Clear();
        Memory.Others = others;
    }

    public void Begin(Beginning beginning)
    {
        var game = beginning.Game;
        // That an event has played no longer matters once its moment is over.
        foreach (var (fact, time) in played)
            if (time.Holds(Memory, game) == false) game = Memory.Note(game, fact, 0);
        var step = game & Story;
        if (!beginnings.TryGetValue(step, out var here))
        {
            beginnings[step] = here = [];
            steps.Enqueue(step, Progress(step));
        }
        here.Add(beginning with { Game = game });
    }
}
