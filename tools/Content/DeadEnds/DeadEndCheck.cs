using Velmoria.Content.Building;
using Velmoria.Content.Maps;
using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>
/// Looks for places from which the story can't go on, at each of its steps, and tells them as mistakes of the scripts. It asks
/// once for each map whose own riddles decide about ways, following these closely.
/// </summary>
public sealed class DeadEndCheck(Source source, string content)
{
    readonly World world = new(source, content);
    readonly Words words = new(source, new Problems());

    /// <summary>Steps of the story that were looked at.</summary>
    public int Steps { get; private set; }

    /// <summary>A fault of the game to look for: see <see cref="Closeup.ContinuingMovesReturn"/>.</summary>
    public bool ContinuingMovesReturn { get; init; }

    /// <summary>Situations on single maps that were looked at.</summary>
    public int Situations { get; private set; }

    public void Run(Problems problems)
    {
        var scout = new Search(world, new HashSet<Fact>());
        scout.Run();
        Steps = scout.Steps;
        var searches = world.Riddles.AsParallel().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(facts =>
        {
            var search = new Search(world, facts);
            search.Run();
            return search;
        }).ToList();
        // The same bar is one mistake, however often it is met: the first time tells most.
        foreach (var ends in searches.Prepend(scout).SelectMany(search => search.Found.Select(end => (Search: search, End: end)))
            .GroupBy(e => e.End.Barred.Count > 0 ? (e.End.Barred[0].Line, -1) : (null, e.End.Map)))
        {
            var (search, end) = ends.MinBy(e => (e.Search.Progress(e.End.Game), Legs(e.End.Trail).Count()));
            var site = world.Sites[end.Map];
            var (file, line) = end.Barred.Count > 0 ? (end.Barred[0].Line.File, end.Barred[0].Line.Number) : (site.Map.File, 0);
            problems.Add(file, line, $"the story can't go on from {site.Map.Title}, cell {end.Cell % site.Footing.Width},{end.Cell / site.Footing.Width}, at {Told(search, end.Game)}. "
                + $"{(end.Barred.Count > 0 ? $"In the way: {string.Join(", ", end.Barred.Select(bar => bar.What))}" : "No way leads back")}. The party came there so: {string.Join("; ", Legs(end.Trail))}");
        }
        foreach (var (search, trap) in searches.Prepend(scout).SelectMany(search => search.Traps.Select(trap => (search, trap))).GroupBy(t => (t.trap.Fight, t.trap.Map)).Select(same => same.First()))
            problems.Add(trap.Fight.File, trap.Fight.Number, $"who loses this fight can't grow stronger: at {Told(search, trap.Game)} all ways from {world.Sites[trap.Map].Map.Title}, cell {world.Sites[trap.Map].Told(trap.Cell)}, lead into it");
        LookClosely([scout, .. searches], problems);
    }

    /// <summary>Looks again at the maps where one can do more than walk and talk.</summary>
    void LookClosely(IEnumerable<Search> searches, Problems problems)
    {
        var maps = searches.SelectMany(search => search.Arrivals.Keys.Select(map => (Search: search, Site: world.Sites[map]))).DistinctBy(m => m.Site);
        foreach (var (site, parts) in maps.AsParallel().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(m => (m.Site, LookAround(m.Search, m.Site))).ToList())
        {
            Situations += parts.Sum(part => part.Count);
            if (parts.Select(part => part.FindDeadEnd()).OfType<(Situation, List<Leg>)>().OrderBy(end => end.Item2.Count).FirstOrDefault() is not ((_, var cell, var partner, _, _), { } trail)) continue;
            var halves = partner >= 0 ? $", with the other half at {site.Told(partner)}" : "";
            var line = trail.LastOrDefault(leg => leg.Line != null)?.Line;
            problems.Add(line?.File ?? site.Map.File, line?.Number ?? 0, $"nobody gets out of {site.Map.Title} from cell {site.Told(cell)}{halves}. The party came there so: {string.Join("; ", trail.Select(leg => leg.Text))}");
        }
    }

    /// <summary>All parts of a map, beginning with those into which the story leads. What is done in one of them can open the way into another.</summary>
    List<Closeup> LookAround(Search search, Site site)
    {
        const int most = 500_000;
        var parts = new List<Closeup>();
        var arrivals = new Queue<(UInt128 Game, int Cell)>(search.Arrivals[site.Map.Number]);
        while (arrivals.Count > 0)
        {
            while (arrivals.TryDequeue(out var arrival))
            {
                var part = parts.Find(part => part.Holds(arrival.Cell));
                if (part == null) parts.Add(part = new Closeup(world, site.Part(site.Footing.PartOf(arrival.Cell)), search.Memory) { ContinuingMovesReturn = ContinuingMovesReturn });
                part.Enter(arrival.Game, arrival.Cell);
            }
            foreach (var part in parts)
            {
                part.Explore(most);
                while (part.Left.TryDequeue(out var left)) arrivals.Enqueue(left);
            }
        }
        return parts;
    }

    /// <summary>The latest counter of the story that has begun to run.</summary>
    string Told(Search search, UInt128 game)
    {
        var counter = world.Story.Last(c => search.Memory.Recall(game, c) > 0);
        return $"{words.NameOf("counter", counter.Number)} = {search.Memory.Recall(game, counter)}";
    }

    /// <summary>The acts that changed something, with the feathers right before them, and the last ones before the dead end.</summary>
    static IEnumerable<string> Legs(Trail? trail)
    {
        const int last = 4, most = 12;
        var (legs, tells) = (new List<string>(), false);
        for (var n = 0; trail != null && legs.Count < most; trail = trail.Before, n++)
        {
            if (n < last || trail.Changes || tells && trail.Leg.IsFeather) legs.Add($"{trail.Leg.Text}{(trail.Leg.Line is { } line ? $" ({Path.GetFileName(line.File)}:{line.Number})" : "")}");
            tells = trail.Changes;
        }
        return Enumerable.Reverse(legs);
    }
}
