/*
 * Checks the scripts and maps of the story against each other and against the game's tables. Run
 * fills the scripts and maps first, since the checks after it read these two, and Print comes last
 * because it writes out what the checks have gathered. A mistake goes to the shared problems with
 * its file and line; something merely absent goes through Gap into a sorted collection that
 * becomes the returned text. Some checks see each map's script alone, others a flat list of the
 * lines of all map scripts and shared macros, at every depth.
 */
using System.Text;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Content.Scripts;

/// <summary>
/// Looks at all scripts and maps together. What would trap the player or never play is a problem; what the story has not
/// got yet is a gap, and stands in artifacts/look/gaps.txt.
/// </summary>
public sealed class StoryCheck(Source source, Words words, Problems problems)
{
    /// <summary>Maps on which the monsters of an area live; the others may live anywhere.</summary>
    static readonly Dictionary<int, int[]> areasOfMaps = new()
    {
        [0] = [0, 1, 2, 15, 49], [1] = [3, 4, 5, 6, 16], [2] = [7, 8, 9, 10, 17, 50], [3] = [11, 12, 13, 14, 18, 51, 52], [24] = [19], [25] = [20], [26] = [21, 22],
        [27] = [26, 27], [28] = [28, 29], [29] = [23, 24], [31] = [32, 33], [32] = [34, 35], [33] = [30, 31], [34] = [36, 37], [36] = [38], [38] = [39, 40],
        [39] = [41, 42, 43, 44], [35] = [45, 46, 47, 53, 54, 55, 56, 57, 58, 59, 60],
    };

    /// <summary>
    /// Keyed by world, with the areas met at sea. They stand in areasOfMaps too, so without a
    /// "ship" line for that world they show up as monsters that no place has, unless a map uses
    /// them itself.
    /// </summary>
    static readonly Dictionary<int, int[]> seasOfWorlds = new() { [0] = [49], [2] = [50], [3] = [51, 52] };

    /// <summary>Maps without monsters: towns, temples and the quiet places.</summary>
    static bool HasMonsters(int map) => map is < 4 or >= 24 and <= 29 or >= 31 and <= 36 or 38 or 39;

    /// <summary>
    /// Top-level lines by map number; nested lines hang below them as children, so a check that
    /// needs those must go through Every.
    /// </summary>
    readonly Dictionary<int, List<Line>> scripts = [];
    readonly Dictionary<int, MapSource> maps = [];
    /// <summary>
    /// Kinds come out in ordinal order, but the texts within a kind in the order of finding. That
    /// is why several checks sort their maps before they report.
    /// </summary>
    readonly SortedDictionary<string, List<string>> gaps = new(StringComparer.Ordinal);

    void Gap(string kind, string text)
    {
        if (!gaps.TryGetValue(kind, out var list)) gaps[kind] = list = [];
        // The same text counts once, so a flag asked for twice on one line is one gap.
        if (!list.Contains(text)) list.Add(text);
    }

    /// <summary>
    /// Gives "007 Title", or just "007" for a number that has no map file.
    /// </summary>
    string Name(int map) => $"{map:D3} {(maps.TryGetValue(map, out var source) ? source.Title : "")}".TrimEnd();

    /// <summary>
    /// Puts each line before its children, at any depth.
    /// </summary>
    static IEnumerable<Line> Every(IEnumerable<Line> lines) => lines.SelectMany(line => Every(line.Children).Prepend(line));

    /// <summary>Finds all mistakes, and writes down the gaps.</summary>
    public string Run()
    {
        var common = new List<Line>();
        foreach (var file in source.Find("scripts", "*.script"))
        {
            var lines = ScriptFile.Read(source, file, problems);
            // The first line decides: "map 12" makes the file the script of map 12. Everything
            // else, an empty file or an unreadable number included, goes to the common lines.
            if (lines.Count > 0 && lines[0].Words is ["map", var number, ..] && int.TryParse(number, out var map))
            {
                // The first file of a map wins. The lines of a second one are reported here and go
                // nowhere else, so no later check sees them.
                if (!scripts.TryAdd(map, lines)) problems.Add(file, lines[0].Number, $"map {map} has a script already");
            }
            else common.AddRange(lines);
        }
        // What is wrong in a map, its own step reports.
        foreach (var map in MapSource.Files(source).AsParallel().Select(file => MapSource.Read(source, file, new Problems())).ToList()) maps.TryAdd(map.Number, map);
        // Of the common lines only macros come in, with all that stands in them.
        var all = Every(scripts.Values.SelectMany(s => s).Concat(common.Where(l => l.Words[0] == "macro"))).ToList();
        Events(all);
        // Macros are left out as starting points because what they do to a counter depends on
        // where they are used; Counters steps into them at each "use". The lookup holds the map's
        // own macros and the common ones.
        foreach (var (map, lines) in scripts)
            foreach (var line in lines.Where(l => l.Words[0] != "macro"))
                Counters(line, map, [], false, lines.Concat(common).Where(l => l.Words is ["macro", _, ..]).ToLookup(l => l.Words[1]));
        WhatStays(all);
        Ways();
        Chests();
        People(common);
        Monsters(all);
        foreach (var item in ItemSources.Missing(source, all)) Gap("Items that nobody can get", item);
        Flags(all);
        Quests(all);
        Rules(all);
        new JournalCheck(source, words, problems).Run(scripts);
        return Print();
    }

    /// <summary>Rules of the field that a player can only meet where somebody has given them a place.</summary>
    void Rules(List<Line> all)
    {
        // Skips the first three words, so a thing that is merely named "light" doesn't count as
        // one that is light.
        foreach (var word in (string[])["pushed", "floats", "light", "heavy", "die", "bomb"])
            if (!all.Any(l => l.Words[0] == "thing" && l.Words.Skip(3).Contains(word))) Gap("rules without a place", $"things that are \"{word}\"");
        // Compares beginnings, so whatever follows on the line doesn't matter. Inside this loop
        // "words" is the text looked for, not the name lists of the class.
        foreach (var words in (string[])["party apart", "use bout", "name-entry", "coins", "ending"])
            if (!all.Any(l => l.Text.StartsWith(words, StringComparison.Ordinal))) Gap("rules without a place", words);
        // Taken from the keys of the maps, without a look at whether a plan uses them.
        var grounds = maps.Values.SelectMany(m => m.Keys.Values).SelectMany(k => k.Parts).ToHashSet();
        foreach (var ground in (string[])["goright", "spikes", "embers", "secret", "glaze", "hole", "steps", "ledge"])
            if (!grounds.Contains(ground)) Gap("rules without a place", $"ground {ground}");
    }

    string Print()
    {
        var text = new StringBuilder($"{gaps.Values.Sum(g => g.Count)} gaps in the story\n");
        foreach (var (kind, list) in gaps) text.Append($"\n{kind} ({list.Count})\n").AppendJoin("", list.Select(gap => $"    {gap}\n"));
        return text.ToString();
    }

    /// <summary>Set by the game itself, when the first ending was seen.</summary>
    internal const int ClearedCounter = 90;

    /// <summary>
    /// Compares both ways: each event in a script must be one the game plays on that map, and each
    /// event of the table should have a scene.
    /// </summary>
    void Events(List<Line> all)
    {
        var written = new HashSet<(int, int)>();
        foreach (var (map, lines) in scripts)
            foreach (var line in lines.Where(l => l.Words[0] == "event"))
            {
                // An unreadable number becomes -1, which the table doesn't have, so it is reported
                // below as an event that never plays.
                var number = line.Words.Length == 2 && int.TryParse(line.Words[1], out var n) ? n : -1;
                if (!written.Add((number, map))) problems.Add(line.File, line.Number, $"event {number} stands here twice");
                // The repeated event and the opening are not in the table and need cases of their
                // own: 13 on the maps of Repeating, 0 on map 5 alone.
                var known = number == StoryEvents.Repeated ? StoryEvents.Repeating.Contains(map)
                    : number == StoryEvents.Opening ? map == StoryEvents.OpeningMap : StoryEvents.All.Any(e => e.Event == number && e.Map == map);
                if (!known)
                    problems.Add(line.File, line.Number,
                        $"event {number} never plays on map {map}: it has {string.Join(", ", StoryEvents.All.Where(e => e.Map == map).Select(e => e.Event).DefaultIfEmpty(-1))}");
            }
        // Pairs of counter name and value, compared as text: "set story = 3" gives ("story", "3").
        // Only a plain "=" with four words counts.
        var set = all.Select(l => l.Words).Where(w => w is ["set", _, "=", _]).Select(w => (w[1], w[3])).ToHashSet();
        // The table holds event 32 twice, on maps 2 and 28. A scene on either is enough, and the
        // other is then no gap.
        foreach (var e in StoryEvents.All)
            if (written.Contains((e.Event, e.Map)))
            {
                // The counter must be set to exactly this value somewhere, as a higher one would
                // pass the event by. The cleared counter is exempt because no script needs to set
                // it.
                if (e.Counter != ClearedCounter && !set.Contains((words.NameOf("counter", e.Counter), e.Value.ToString())))
                    Gap("Scenes whose time never comes", $"{words.NameOf("counter", e.Counter)} = {e.Value}: event {e.Event} on {Name(e.Map)}");
            }
            // A number is done once: what has played on one map can't play on another.
            else if (!written.Any(w => w.Item1 == e.Event))
                Gap("Story events without a scene (an \"enter\" may take their place)",
                    $"{words.NameOf("counter", e.Counter)} = {e.Value}: event {e.Event} on {Name(e.Map)}");
    }

    /// <summary>The counters of the story in the order in which it runs.</summary>
    internal static readonly string[] StoryCounters = ["story", "story-3", "story-4", "story-5", "cleared", "story-end", "story-6", "story-after"];

    /// <summary>Leads an ending from place to place, and is 0 before and after.</summary>
    internal const string EndingCounter = "let-go";

    /// <summary>
    /// The story never goes back: no scene sets a counter below the value at which it plays, and none that was left undone can
    /// still play once the story has gone past it.
    /// </summary>
    void Counters(Line line, int map, Dictionary<string, int> least, bool ends, ILookup<string, Line> macros)
    {
        // "least" holds the lowest value each counter can have here, as the conditions around the
        // line prove it; "ends" says that one of them stops holding once the story has moved on.
        var w = line.Words;
        // EndingCounter is not among these, so a scene may set it back to 0.
        if (w is ["set", var counter, "=", var to] && StoryCounters.Contains(counter) && int.TryParse(to, out var value))
        {
            // Where the counter is known to be at least 20, setting it to 10 is reported, while 20
            // again passes.
            if (least.TryGetValue(counter, out var now) && value < now) problems.Add(line.File, line.Number, $"takes {counter} back from {now} to {value}");
            if (!ends)
                problems.Add(line.File, line.Number, $"takes {counter} back to {value} if the scene is met late; let it ask for \"{counter} < {value}\"");
        }
        // The lines of a macro are judged as if they stood here, under the conditions of this
        // place. An unknown name gives no lines.
        if (w is ["use", var macro, ..])
            foreach (var child in macros[macro].SelectMany(m => m.Children)) Counters(child, map, least, ends, macros);
        // A copy, so that what this line proves holds for its children only and not for the lines
        // beside it.
        var here = new Dictionary<string, int>(least);
        // An event plays once, at exactly its value.
        ends |= w[0] == "event";
        // Asks for a counter above 0 because a search without a hit returns a tuple of zeros, not
        // null.
        if (w is ["event", var number] && StoryEvents.All.FirstOrDefault(e => e.Map == map && e.Event.ToString() == number) is { Counter: > 0 } e) here[words.NameOf("counter", e.Counter)] = e.Value;
        if ((w[0] is "if" or "else" or "enter" or "person" or "thing" or "step") && !w.Contains("or"))
            for (var i = 1; i + 2 < w.Length; i++)
            {
                // Reads three words at a time: counter, sign, number. Lines with "or" never get
                // here, since neither side of it is certain.
                if (!StoryCounters.Append(EndingCounter).Contains(w[i]) || !int.TryParse(w[i + 2], out var from)) continue;
                // An inner condition can only raise the bound: ">= 3" inside ">= 5" leaves 5.
                if (w[i + 1] is "=" or ">=") here[w[i]] = Math.Max(from, here.GetValueOrDefault(w[i]));
                // Only these signs shut a scene off later; ">=" stays true for ever.
                ends |= w[i + 1] is "=" or "<" or "<=";
            }
        foreach (var child in line.Children) Counters(child, map, here, ends, macros);
    }

    /// <summary>What a scene takes away and no scene gives back holds for ever.</summary>
    void WhatStays(List<Line> all)
    {
        // Compares the whole text of a line. One such line anywhere is enough; whether the player
        // comes to it in time is not examined.
        bool Anywhere(string text) => all.Any(l => l.Text == text);
        foreach (var line in all)
        {
            if (line.Words is ["forbid", var rule] && rule != "saving" && !Anywhere($"allow {rule}")) problems.Add(line.File, line.Number, $"no scene ever says \"allow {rule}\"");
            if (line.Words[0] == "party" && line.Text != "party back" && !line.Text.Contains(':') && !Anywhere("party back")) problems.Add(line.File, line.Number, "no scene ever says \"party back\"");
            if (line.Text == "set frozen-picture" && !Anywhere("clear frozen-picture")) problems.Add(line.File, line.Number, "no scene ever clears frozen-picture");
        }
    }

    void Ways()
    {
        var into = new HashSet<int>();
        foreach (var (map, lines) in scripts)
        {
            // Takes a door or warp only where its target is a number. One that leads to the same
            // map is dropped, as it is no way out.
            var targets = Every(lines).Select(l => l.Words).Select(w => w switch
            {
                ["door", _, "to", var to, ..] when int.TryParse(to, out var m) => m,
                ["warp", var to, _] when int.TryParse(to, out var m) => m,
                _ => -1,
            }).Where(m => m >= 0 && m != map).ToList();
            into.UnionWith(targets);
            if (targets.Count == 0) Gap("Maps that nobody can leave", Name(map));
        }
        foreach (var map in maps.Keys.Order())
        {
            // A map without a script has no doors of its own, hence the trap. The opening map
            // needs no way in, because the game begins there.
            if (!scripts.ContainsKey(map)) Gap("Maps without a script", Name(map) + (into.Contains(map) ? ", though a door leads there: who goes in is trapped" : ""));
            else if (!into.Contains(map) && map != StoryEvents.OpeningMap) Gap("Maps that nobody can enter", Name(map));
        }
    }

    void Chests()
    {
        foreach (var (map, lines) in scripts.OrderBy(s => s.Key))
        {
            if (!maps.TryGetValue(map, out var there)) continue;
            // Compares numbers, not names: five chest spots and three "chest" lines give "2 of 5".
            int boxes = there.Spots.Keys.Count(s => s.StartsWith("chest.", StringComparison.Ordinal)), filled = lines.Count(l => l.Words[0] == "chest");
            if (filled < boxes) Gap("Chests with nothing in them", $"{Name(map)}: {boxes - filled} of {boxes}");
        }
    }

    void People(List<Line> common)
    {
        foreach (var (map, lines) in scripts.OrderBy(s => s.Key))
        {
            // Leaves out top-level persons with all their children, then gathers the first two
            // words of each other line, where a name may stand as the one who speaks or the one
            // acted on.
            var actors = Every(lines.Concat(common).Where(l => l.Words[0] is not "person")).SelectMany(l => l.Words.Take(2)).ToHashSet();
            foreach (var line in lines.Where(l => l.Words[0] == "person" && l.Children.Count == 0 && !l.Words.Contains("hangs")))
            {
                // Whoever has an "as" is looked up by the name behind it, otherwise by the second
                // word.
                var at = Array.IndexOf(line.Words, "as");
                if (!actors.Contains(at > 0 ? line.Words[at + 1] : line.Words[1])) Gap("People without a word to say", $"{line.File}:{line.Number}: {line.Words[1]}");
            }
        }
    }

    void Monsters(List<Line> all)
    {
        // A ship meets those of the sea wherever it sails.
        var used = seasOfWorlds.Where(sea => all.Any(l => l.Words is ["ship", var world, _] && world == sea.Key.ToString())).SelectMany(sea => sea.Value).ToHashSet();
        foreach (var (map, there) in maps)
        {
            // An area can come from a region, a key of the plan or a zone; values below 0 and from
            // 255 up are dropped.
            var areas = there.Areas.Select(a => a.Encounters).Concat(there.Keys.Values.Select(k => k.Encounters)).Concat(there.Zones.Select(z => z.Area)).Where(a => a is >= 0 and < 255).Distinct();
            foreach (var area in areas)
            {
                // Counted even if it is wrong here, so that one mistake isn't reported again as an
                // unused area.
                used.Add(area);
                // An area in no list, such as 25, gives a pair whose Value is null and so has no
                // home to complain about. Maps 0 to 3 and 35 may borrow from any other.
                var home = areasOfMaps.FirstOrDefault(a => a.Value.Contains(area));
                if (area > 62 || !HasMonsters(map)) problems.Add(there.File, 0, area > 62 ? $"there is no monster area {area}" : "this map can't have monsters");
                else if (home.Value != null && home.Key != map && map is > 3 and not 35) problems.Add(there.File, 0, $"monster area {area} belongs to {Name(home.Key)}");
            }
        }
        foreach (var (map, areas) in areasOfMaps.OrderBy(a => a.Key))
            foreach (var area in areas.Where(a => !used.Contains(a))) Gap("Monsters that no place has", $"area {area} of {Name(map)}");

        var fought = all.Select(l => l.Words).Where(w => w is ["battle", _, ..]).Select(w => w[1]).ToHashSet();
        // Who comes there: where an area rolls them, in a scene, or in the arena and behind it.
        var met = source.Lines("tables/habitats.txt").Select(line => line.Split('|')).Where(cells => cells.Length > 5).SelectMany(cells => cells[5].Split(' '))
            .Concat(fought).Concat(Enumerable.Range(200, 17).Select(bout => $"{bout}")).ToHashSet();
        // One long text of all groups that can be met. Monsters are searched in it with the bars
        // around them, so that a short name isn't found inside a longer one.
        var groups = string.Concat(source.Lines("tables/groups.txt").Concat(source.Lines("tables/formations.txt")).Where(line => met.Contains(line.Split(' ')[0])).Select(line => line + "|"));
        foreach (var line in source.Lines("tables/monsters.txt"))
        {
            var cells = line.Split('|', StringSplitOptions.TrimEntries);
            // The battle itself adds crates and boulders, 211 to 230, and the Slime that answers calls; the last four only serve tests.
            if (int.TryParse(cells[0], out var number) && number is (< 211 and not 30) or (> 230 and < 364) && cells.Length > 2
                && !groups.Contains($"| {cells[1]} |", StringComparison.Ordinal) && !groups.Contains($"| #{number} |", StringComparison.Ordinal))
                Gap("Monsters that nobody meets", $"{number} {cells[1]}");
        }
        foreach (var line in source.Lines("tables/formations.txt"))
        {
            // Groups from 200 up are left out, as they need no "battle" line. The number is
            // compared as text with what those lines say.
            var cells = line.Split('|', StringSplitOptions.TrimEntries);
            if (int.TryParse(cells[0], out var group) && group < 200 && !fought.Contains(cells[0]))
                Gap("Battles that no scene begins", $"{group} {string.Join(", ", cells[1..].Where(c => c.Length > 0).Distinct())}");
        }
    }

    void Flags(List<Line> all)
    {
        // Clearing, adding or "plate" counts as well as setting, so only a flag that none of them
        // touches is reported.
        var set = all.Select(l => l.Words).Where(w => w.Length > 1 && w[0] is "set" or "clear" or "add" or "plate").Select(w => w.ElementAtOrDefault(1)).ToHashSet();
        foreach (var line in all)
        {
            // Finds where the condition begins: 3 and 8 are the lengths of "if " and "else if ".
            // Without " when " the search gives -1, and -1 + 6 = 5 marks a line without a
            // condition; a real hit gives 6 or more.
            var at = line.Text.StartsWith("if ", StringComparison.Ordinal) ? 3 : line.Text.StartsWith("else if ", StringComparison.Ordinal) ? 8
                : line.Text.IndexOf(" when ", StringComparison.Ordinal) + 6;
            if (at == 5 || line.Text.Contains(": ", StringComparison.Ordinal)) continue;
            // Tries every word of the condition; signs, numbers and joining words drop out because
            // they are no flag names.
            foreach (var word in line.Text[at..].Split(' '))
                if (words.Find("flag", word, out var flag) && words.IsFree("flag", flag) && !set.Contains(word)) Gap("Flags that are asked for and never set", $"{word} ({line.File}:{line.Number})");
        }
    }

    void Quests(List<Line> all)
    {
        // A title may have several words, so the last word is the state and all between is the
        // title: "quest lost ring done" gives ("lost ring", "done").
        var said = all.Select(l => l.Words).Where(w => w is ["quest", _, .., "open" or "done" or "again"]).Select(w => (Title: string.Join(' ', w[1..^1]), State: w[^1])).ToHashSet();
        foreach (var (title, number) in words.Quests.OrderBy(q => q.Value))
        {
            // Scripts may name a quest by title or by number.
            bool Says(string state) => said.Contains((title, state)) || said.Contains((number.ToString(), state));
            // The order gives each quest one gap at most. "again" alone neither opens nor ends it.
            if (!Says("open") && !Says("done")) Gap("Quests that nobody opens", $"{number} {title}");
            else if (!Says("done")) Gap("Quests that nobody ends", $"{number} {title}");
            else if (!Says("open")) Gap("Quests that end without a beginning", $"{number} {title}");
        }
    }
}
