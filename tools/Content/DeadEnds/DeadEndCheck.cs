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
            problems.Add(file, line, $"the story can't go on from {site.Map.Title}, cell {end.Cell % site.Footing.Width},{end.Cell / site.Footing.Width}, at {Told(search, end)}. "
                + $"{(end.Barred.Count > 0 ? $"In the way: {string.Join(", ", end.Barred.Select(bar => bar.What))}" : "No way leads back")}. The party came there so: {string.Join("; ", Legs(end.Trail))}");
        }
    }

    /// <summary>The latest counter of the story that has begun to run.</summary>
    string Told(Search search, DeadEnd end)
    {
        var counter = world.Story.Last(c => search.Memory.Recall(end.Game, c) > 0);
        return $"{words.NameOf("counter", counter.Number)} = {search.Memory.Recall(end.Game, counter)}";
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
