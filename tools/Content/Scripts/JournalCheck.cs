/*
 * Reports goal lines whose target map the main quests' journal texts don't name at that point of
 * the story. Run first sends each script line through Walk, which works out the earliest known
 * story moment for it and its children and fills two shared lists, quest openings and marks. Only
 * then does it compare, because a quest may be opened in another map's script than the one that
 * moves the mark. For each mark it takes the quests opened last before it, picks their texts for
 * that moment and looks for the place in both languages.
 */
using System.Text.RegularExpressions;
using Velmoria.Content.Building;
using Velmoria.Content.Tables;

namespace Velmoria.Content.Scripts;

/// <summary>
/// Whoever follows the journal must get there: when a scene moves the mark on the map, the journal names the place to which
/// it now points. So no quest keeps its text between two places.
/// </summary>
public sealed partial class JournalCheck(Source source, Words words, Problems problems)
{
    /// <summary>
    /// A counter's position in this array is the Counter of a Moment, so the order of the array
    /// decides which moment counts as later.
    /// </summary>
    static readonly string[] counters = StoryCheck.StoryCounters;

    /// <summary>A moment of the story: a counter, and its value.</summary>
    readonly record struct Moment(int Counter, int Value) : IComparable<Moment>
    {
        /// <summary>
        /// The counter weighs more than the value: (1, 0) comes after (0, 99).
        /// </summary>
        public int CompareTo(Moment other) => (Counter, Value).CompareTo((other.Counter, other.Value));
    }

    readonly List<(Moment At, int Quest)> opened = [];
    readonly List<(Moment At, int Map, Line Line)> marks = [];

    public void Run(IReadOnlyDictionary<int, List<Line>> scripts)
    {
        foreach (var (map, lines) in scripts)
            foreach (var line in lines)
            {
                // An event listed in StoryEvents starts at the moment given there; other lines
                // start at -1, which sorts before each known counter.
                var start = line.Words is ["event", var number] && StoryEvents.All.FirstOrDefault(e => e.Map == map && e.Event.ToString() == number) is { Counter: > 0 } e
                    ? new Moment(Array.IndexOf(counters, words.NameOf("counter", e.Counter)), e.Value) : new Moment(-1, 0);
                // Each top-level line is its own block, so what one sets doesn't move the moment
                // of its neighbours.
                Walk([line], start);
            }
        var texts = new Sheet(source, new Problems(), "tables/quests.txt").Rows.Where(r => r.Int("no") < Quests.FirstSub)
            .Select(r => (Quest: r.Int("no"), From: new Moment(-1, 0), Flag: false, En: r["text en"], Ja: r["text ja"])).ToList();
        foreach (var row in new Sheet(source, new Problems(), QuestSteps.File).Rows)
        {
            var from = row["from"].Split(' ');
            if (!words.FindQuest(row["quest"], out var quest)) continue;
            // A "from" of a counter and a number becomes a moment; a single word, or an unknown
            // counter, marks the text as bound to a flag instead.
            var at = from.Length == 2 && int.TryParse(from[1], out var value) ? new Moment(Array.IndexOf(counters, from[0]), value) : default;
            texts.Add((quest, at, from.Length == 1 || at.Counter < 0, row["text en"], row["text ja"]));
        }
        var places = new Sheet(source, new Problems(), "tables/locations.txt").Rows.ToDictionary(r => r.Int("no"), r => (En: r["en"], Ja: r["ja"], Where: r["where en"] != "" && r["where ja"] != ""));
        foreach (var (at, map, line) in marks.Where(m => m.At.Counter >= 0))
        {
            // With openings at (0, 2) and (0, 5), a mark at (0, 7) takes (0, 5). With none so far
            // the default matches no opening, and the name check is skipped.
            var last = opened.Where(o => o.At.CompareTo(at) <= 0).Select(o => o.At).DefaultIfEmpty().Max();
            var shown = opened.Where(o => o.At == last).Select(o => o.Quest).Distinct().SelectMany(quest =>
            {
                var all = texts.Where(t => t.Quest == quest).ToList();
                // Flag texts all count, as their time is unknown. Of the others the last row that
                // has begun wins, so row order matters; the row from quests.txt, at -1, keeps Last
                // from finding nothing.
                return all.Where(t => t.Flag).Append(all.Last(t => !t.Flag && t.From.CompareTo(at) <= 0));
            }).ToList();
            var (en, ja, told) = places[map];
            if (!told) problems.Add(line.File, line.Number, $"the mark moves to {en}, but tables/locations.txt doesn't tell where that is");
            if (shown.Count > 0 && !shown.Any(t => Named(en).Any(t.En.Contains) && Named(ja).Any(t.Ja.Contains)))
                problems.Add(line.File, line.Number, $"the mark moves to {en}, but the journal doesn't name it: {string.Join(" / ", shown.Select(t => t.En))}; see {QuestSteps.File}");
        }
    }

    /// <summary>The words by which a place is known: Klaver for Klaver Village, 朝露 for 朝露の神殿, ドラベクス for 反乱都市ドラベクス.</summary>
    static IEnumerable<string> Named(string place) =>
        place.Split(' ', '-', '　', 'の').Append(Katakana().Match(place).Value)
            .Where(w => w is not ("" or "Temple" or "of" or "Village" or "Town" or "City" or "Branch" or "Where" or "Things" or "神殿" or "世界"));

    /// <summary>
    /// Finds a name inside Japanese text that has no separator to split at; shorter runs don't
    /// count.
    /// </summary>
    [GeneratedRegex("[ァ-ヶー]{3,}")]
    private static partial Regex Katakana();

    void Walk(List<Line> block, Moment at)
    {
        // What a scene sets holds for all that it says and opens, in whatever order it stands there.
        foreach (var w in block.Select(l => l.Words))
            if (w is ["set", var name, "=", var to] && Array.IndexOf(counters, name) is >= 0 and var counter && int.TryParse(to, out var value))
                at = Max(at, new Moment(counter, value));
        foreach (var line in block)
        {
            var w = line.Words;
            if (w is ["goal", var place] && int.TryParse(place, out var map)) marks.Add((at, map, line));
            if (w is ["quest", .., "open"] && words.FindQuest(string.Join(' ', w[1..^1]), out var quest) && quest < Quests.FirstSub) opened.Add((at, quest));
            var here = at;
            // A condition with "or" doesn't guarantee its counter value, so it leaves the moment
            // as it was. Otherwise "=" and ">=" raise it for the children only.
            if (w[0] is "if" or "else" or "enter" or "person" or "thing" or "step" && !w.Contains("or"))
                for (var i = 1; i + 2 < w.Length; i++)
                    if (Array.IndexOf(counters, w[i]) is >= 0 and var asked && w[i + 1] is "=" or ">=" && int.TryParse(w[i + 2], out var from)) here = Max(here, new Moment(asked, from));
            Walk(line.Children, here);
        }
    }

    static Moment Max(Moment a, Moment b) => a.CompareTo(b) >= 0 ? a : b;
}
