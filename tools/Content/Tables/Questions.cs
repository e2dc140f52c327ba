using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>
/// What each monster of the wayside wants of a player, from the remarks in groups.txt: under the heading of a place stands
/// "# asks: Button Mushroom = healer; Mountain Wolf = caller". Whoever asks does so wherever he is met.
/// </summary>
public sealed class Questions
{
    /// <summary>Headings with the same name before the comma are one place.</summary>
    sealed record Heading(string Place, int Line)
    {
        public readonly List<int> Groups = [];
        public readonly List<(string Monster, string Key, int Line)> Asks = [];
    }

    public static readonly string[] Keys =
        ["great", "thread", "caller", "healer", "hits back", "spines", "sleeper", "grower", "shell", "swarm", "thief", "mender", "clock"];

    const string File = "tables/groups.txt", Remark = "# asks:";

    /// <summary>Lairs and what events start need no question, and the first chapter teaches one at a time.</summary>
    static bool Asks(int group) => group is <= 97 or >= 106 and <= 124;
    const int Taught = 7, Different = 3;

    readonly List<Heading> headings = [];

    /// <summary>The key of each monster that asks.</summary>
    public Dictionary<string, string> Of { get; } = [];

    public Questions(Source source, Problems problems)
    {
        var lines = source.Lines(File);
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i].StartsWith(Remark, StringComparison.Ordinal))
            {
                if (headings.Count == 0) problems.Add(File, i + 1, "asks: stands under the heading of a place");
                else Read(lines[i][Remark.Length..], i + 1, problems);
            }
            else if (lines[i].StartsWith('#')) headings.Add(new(lines[i][1..].Split(',', ':')[0].Trim(), i + 1));
            else if (headings.Count > 0 && int.TryParse(lines[i].Split('|')[0], out var group)) headings[^1].Groups.Add(group);
        }
    }

    void Read(string remark, int line, Problems problems)
    {
        foreach (var part in remark.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (part.Split('=', StringSplitOptions.TrimEntries) is not [var monster, var key]) problems.Add(File, line, $"asks: write Moomie = thread, not \"{part}\"");
            else if (!Keys.Contains(key)) problems.Add(File, line, $"asks: \"{key}\" is none of {string.Join(", ", Keys)}");
            else if (Of.GetValueOrDefault(monster, key) is var other && other != key) problems.Add(File, line, $"asks: {monster} is {other} elsewhere");
            else
            {
                Of[monster] = key;
                headings[^1].Asks.Add((monster, key, line));
            }
        }
    }

    /// <summary>Every group asks something, and every place three things, so that no two fights in a row want the same.</summary>
    public void Check(Problems problems, Func<int, IEnumerable<string>> members)
    {
        foreach (var heading in headings)
        {
            var here = heading.Groups.SelectMany(members).ToHashSet();
            foreach (var (monster, _, line) in heading.Asks.Where(a => !here.Contains(a.Monster))) problems.Add(File, line, $"asks: {monster} is in no group of this place");
            foreach (var group in heading.Groups.Where(group => Asks(group) && !members(group).Any(Of.ContainsKey)))
                problems.Add(File, heading.Line, $"nobody in group {group} asks anything of the player: see \"asks\" in README.md");
        }
        foreach (var place in headings.Where(h => h.Groups.Any(g => g >= Taught && Asks(g))).GroupBy(h => h.Place))
        {
            var keys = place.SelectMany(h => h.Groups).SelectMany(members).Where(Of.ContainsKey).Select(m => Of[m]).Distinct().ToList();
            if (keys.Count < Different) problems.Add(File, place.First().Line, $"{place.Key} only asks {string.Join(", ", keys)}; {Different} different things keep a player awake");
        }
    }
}
