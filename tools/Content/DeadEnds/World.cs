using System.Collections.Immutable;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;
using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>All maps with what in their scripts moves the party or the story.</summary>
sealed class World
{
    public Dictionary<int, Site> Sites { get; } = [];

    /// <summary>The counters of the story, in the order in which it runs, and the one that leads through its endings.</summary>
    public Fact[] Story { get; }

    public static readonly Fact Cleared = new('H', StoryCheck.ClearedCounter);

    /// <summary>The map on which a cleared game begins, with an event.</summary>
    public static readonly int AfterCredits = StoryEvents.All.First(e => e.Counter == StoryCheck.ClearedCounter).Map;

    readonly Dictionary<Fact, int> last;

    /// <summary>Whether a step is the last one: no scene sets any counter of the story higher.</summary>
    public bool IsOver(Memory memory, UInt128 step) => last.All(counter => memory.Recall(step, counter.Key) >= counter.Value);

    /// <summary>The highest value that each decisive fact takes or is compared with.</summary>
    public Dictionary<Fact, int> Most { get; } = [];

    /// <summary>What the search always knows: the story, vehicles, and which of the events that don't move the story have played.</summary>
    public HashSet<Fact> Always { get; }

    /// <summary>The flag of a party in two halves, and the counter that tells when one carries the other.</summary>
    public Fact Apart { get; }
    public Fact Shoulders { get; }

    public World(Source source, string content)
    {
        var words = new Words(source, new Problems());
        if (words.Find("flag", "party-apart", out var apart)) Apart = new Fact('F', apart);
        if (words.Find("counter", "shoulders", out var shoulders)) Shoulders = new Fact('H', shoulders);
        Story = [.. StoryCheck.StoryCounters.Append(StoryCheck.EndingCounter).Select(name => words.Find("counter", name, out var number) ? new Fact('H', number) : default)];
        var scripts = source.Find("scripts", "*.script").Select(file => ScriptFile.Read(source, file, new Problems())).ToList();
        var macros = scripts.Where(s => s[0].Words[0] != "map").SelectMany(s => s).Where(l => l.Words is ["macro", _, ..]).ToDictionary(l => l.Words[1]);
        foreach (var site in MapSource.Files(source).AsParallel().Select(file =>
        {
            var map = MapSource.Read(source, file, new Problems());
            return new Site { Map = map, Footing = new Footing(new BuiltGround(source, content, map.Number)) };
        })) Sites[site.Map.Number] = site;
        var furniture = Furniture.Names(source).ToList();
        scripts.Where(s => s[0].Words is ["map", _, ..]).AsParallel().ForAll(script =>
        {
            var map = int.Parse(script[0].Words[1]);
            var known = new Dictionary<string, Line>(macros);
            foreach (var macro in script.Where(l => l.Words is ["macro", _, ..])) known[macro.Words[1]] = macro;
            Sites[map].Read(script, new SceneReader(source, map, words, known, Sites), words, furniture);
        });
        var (story, travel) = (Story.ToHashSet(), Enumerable.Range(0, Travel.Worlds).Select(Travel.Ship).Append(Travel.Airship).Append(Travel.Entrance).ToList());
        var moorings = Enumerable.Range(0, Travel.Worlds).Select(Travel.Mooring).ToList();
        var decisive = Decisive.Facts(Sites.Values, story);
        decisive.UnionWith(travel.Concat(moorings));
        Sites.Values.AsParallel().ForAll(site => site.Prune(decisive));
        // What no script ever changes, the game itself does, and nobody knows when.
        var changed = Sites.Values.SelectMany(s => s.Changes).Select(c => c.Fact).ToHashSet();
        foreach (var (fact, value) in Sites.Values.SelectMany(s => s.Values))
            if (changed.Contains(fact)) Most[fact] = Math.Max(value, Most.GetValueOrDefault(fact, 1));
        foreach (var mooring in moorings.Where(changed.Contains)) Most[mooring] = Sites[mooring.Number].Footing.Cells;
        last = Sites.Values.SelectMany(s => s.Changes).Where(c => Story.SkipLast(1).Contains(c.Fact)).GroupBy(c => c.Fact).ToDictionary(c => c.Key, c => c.Max(change => change.Value));
        Always = [.. story, .. travel, .. Most.Keys.Where(f => f.Kind == 'E')];
    }

    /// <summary>What facts can have been by each step of the story, as the first search found out.</summary>
    public Dictionary<UInt128, ImmutableDictionary<Fact, ImmutableHashSet<int>>> ByThen { get; } = [];

    /// <summary>For each map with riddles, the facts that decide about its ways, and each ship; what another one decides about as well is asked there.</summary>
    public List<HashSet<Fact>> Riddles
    {
        get
        {
            var all = Sites.Values.Select(s => s.Asked.Where(f => Most.ContainsKey(f) && !Always.Contains(f)).ToHashSet())
                .Concat(Most.Keys.Where(f => f.Kind == 'M').Select(f => new HashSet<Fact> { f })).Where(facts => facts.Count > 0).OrderByDescending(facts => facts.Count).ToList();
            return [.. all.Where((facts, i) => !all.Take(i).Any(larger => larger.IsSupersetOf(facts)))];
        }
    }
}
