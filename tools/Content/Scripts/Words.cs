using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Figures.People;
using Velmoria.Content.Sound;

namespace Velmoria.Content.Scripts;

/// <summary>
/// Somebody who speaks or stands on a map. Portrait 0: none; look 0: never seen on a map. Manner: how a keeper asks what one
/// would like, a row of the game's sentences for keepers.
/// </summary>
public sealed record Person(string Name, int Speaker, int Portrait, int Look, int Manner);

/// <summary>How keepers speak, in the order of the game's sentences.</summary>
public enum Manner { Homely, Polite, Genteel, Cheerful, Gruff, Old, Friendly, Easy, Brisk, Sunny, Loud, Silent }

/// <summary>
/// What the names in scripts stand for: persons, flags, counters, music and the rest of content/scripts/words.txt and of
/// the files beside it, one a chapter, and all items and quests of the tables.
/// </summary>
public sealed class Words
{
    public const string File = "scripts/words.txt";
    static readonly string[] itemFiles = ["consumables", "weapons", "armour", "accessories", "key-items"];
    static readonly int[] categoryStarts = [0, 60, 180, 240, 300];

    readonly Dictionary<(string Kind, string Name), int> numbers = [];
    readonly Dictionary<string, int> items = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<int, string> japaneseItems = [];
    readonly Dictionary<string, int> quests = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, int> skills = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, int> speakers = new(StringComparer.OrdinalIgnoreCase);

    readonly Dictionary<string, int> portraits, walkers, largeOnes;
    readonly HashSet<int> posing;

    public Dictionary<string, Person> People { get; } = [];
    public Dictionary<string, (int Eyes, int Mouth, bool Blush)> Faces { get; } = [];

    /// <summary>Sources that decide what names mean.</summary>
    public static string[] Inputs(Source source) => [.. Files(source), "figures/portraits.txt", FieldWorkshop.WalkersFile, FieldForms.ListFile, .. FieldWorkshop.LargeFiles(source), .. Tables.Select(table => $"tables/{table}.txt")];

    static IEnumerable<string> Tables => [.. itemFiles, "quests", "magic", "weapon-skills", "persons", "locations"];

    /// <summary>The shared file first: it says which numbers the others may take.</summary>
    static IEnumerable<string> Files(Source source) => source.Find("scripts", "words*.txt").OrderBy(f => f != File);

    public Words(Source source, Problems problems)
    {
        foreach (var file in itemFiles) ReadTable(source, $"tables/{file}.txt", items, japaneseItems);
        ReadTable(source, "tables/quests.txt", quests);
        ReadTable(source, "tables/magic.txt", skills);
        ReadTable(source, "tables/weapon-skills.txt", skills);
        ReadTable(source, "tables/persons.txt", speakers);
        ReadPoints(source);
        portraits = PortraitWorkshop.Numbers(source);
        walkers = FieldWorkshop.Walkers(source);
        largeOnes = FieldWorkshop.LargeOnes(source);
        posing = [.. FieldForms.People(source).Keys];
        foreach (var file in Files(source))
        {
            var lines = source.Lines(file);
            for (var i = 0; i < lines.Length; i++)
            {
                var text = lines[i].Split('#')[0].Trim();
                if (text.Length > 0) ReadWord(text, text => problems.Add(file, i + 1, text), Path.GetFileNameWithoutExtension(file));
            }
        }
    }

    static void ReadTable(Source source, string file, Dictionary<string, int> names, Dictionary<int, string>? japanese = null)
    {
        if (!System.IO.File.Exists(source.FullPath(file))) return;
        string[]? columns = null;
        foreach (var line in source.Lines(file).Where(l => l.Length > 0 && l[0] != '#'))
        {
            var cells = line.Split('|', StringSplitOptions.TrimEntries);
            if (columns == null) columns = cells;
            else if (cells.Length >= 2 && int.TryParse(cells[Math.Max(0, Array.IndexOf(columns, "no"))], out var number))
            {
                names.TryAdd(cells[Math.Max(1, Array.IndexOf(columns, "en"))], number);
                japanese?.TryAdd(number, cells[Math.Max(1, Array.IndexOf(columns, "ja"))]);
            }
        }
    }

    /// <summary>Points of the world map that open when somebody enters a place.</summary>
    void ReadPoints(Source source)
    {
        const string file = "tables/locations.txt";
        if (!System.IO.File.Exists(source.FullPath(file))) return;
        foreach (var line in source.Lines(file))
        {
            var cells = line.Split('|', StringSplitOptions.TrimEntries);
            if (cells.Length < 4 || !int.TryParse(cells[0], out var map)) continue;
            points[map] = [.. cells[3].Split(',', StringSplitOptions.TrimEntries).Where(p => p.Length > 0).Select(p => int.Parse(p.Split(' ')[0]))];
        }
    }

    readonly Dictionary<int, int[]> points = [];

    /// <summary>Mark of a map on its world map, for a map with several entrances of the given one; -1 for none.</summary>
    public int Point(int map, int entrance) => points.TryGetValue(map, out var marks) && entrance >= 0 && entrance < marks.Length ? marks[entrance] : -1;

    /// <summary>Number by which a warp opens a place for later warps; 0 for none.</summary>
    public int WarpBit(int map) => Point(map, 0) + 1;

    /// <summary>Numbers that the words of each file may take.</summary>
    readonly Dictionary<(string File, string Kind), HashSet<int>> rooms = [];

    static IEnumerable<int> Range(string text)
    {
        var ends = text.Split('-');
        return int.TryParse(ends[0], out var from) && int.TryParse(ends[^1], out var to) && to >= from ? Enumerable.Range(from, to - from + 1) : [];
    }

    void ReadWord(string text, Action<string> report, string file)
    {
        var w = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (w[0])
        {
            case "person" when w.Length >= 2:
                var rest = string.Join(' ', w[2..]).Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
                int speaker = 999, portrait = -1, look = 0;
                var manner = Manner.Homely;
                var called = "";
                foreach (var part in rest)
                {
                    var value = part[(part.IndexOf(' ') + 1)..];
                    if (part.StartsWith("portrait ") && int.TryParse(value, out portrait)) continue;
                    if (part.StartsWith("look ") && FindLook(value, out look)) continue;
                    if (part.StartsWith("manner ") && Enum.TryParse(value, true, out manner)) continue;
                    if (part.StartsWith("called ")) called = value.ToLowerInvariant().Replace(' ', '-');
                    if (!part.StartsWith("called ") || !int.TryParse(value, out speaker) && !speakers.TryGetValue(value, out speaker))
                        report($"not understood: {part}");
                }
                if (speaker == 999 && w[1] != "narrator" && speakers.TryGetValue(w[1], out var same)) speaker = same;
                if (portrait < 0 && !portraits.TryGetValue(w[1], out portrait)) portraits.TryGetValue(called, out portrait);
                // Somebody with clothes of their own wears them, whatever townsperson stood in for them.
                if (look is 0 or >= 20 and <= 37 && (walkers.TryGetValue(w[1], out var own) || walkers.TryGetValue(called, out own))) look = own;
                var person = new Person(w[1], speaker, portrait, look, (int)manner);
                if (!People.TryAdd(w[1], person) && People[w[1]] != person) report($"{w[1]} is somebody else in another file");
                break;
            case "face" when w.Length >= 4 && int.TryParse(w[2], out var eyes) && int.TryParse(w[3], out var mouth):
                Faces[w[1]] = (eyes, mouth, w.Length > 4 && w[4] == "blushing");
                break;
            case "room" when w.Length > 3 && w[2] is "flag" or "counter":
                if (!rooms.TryGetValue((w[1], w[2]), out var room)) rooms[(w[1], w[2])] = room = [];
                room.UnionWith(w[3..].SelectMany(Range));
                break;
            case "flag" or "counter" or "tally" or "music" or "sound" or "balloon" or "effect" when w.Length == 3 && int.TryParse(w[2], out var number):
                if (w[0] == "counter" && Gifts.GoesRound($"%H({number},")) report($"{w[1]} is money: scenes give it by \"gold\" and \"coins\"");
                if (w[0] == "music" && !Sounds.IsMusic(number)) report($"{number} is no music");
                if (w[0] == "sound" && !Sounds.IsJingle(number) && !Sounds.IsEffect(number)) report($"{number} is neither a jingle nor an effect");
                if (!numbers.TryAdd((w[0], w[1]), number)) report($"{w[0]} {w[1]} stands here twice");
                if (w[0] is "flag" or "counter" && numbers.Count(n => n.Key.Kind == w[0] && n.Value == number) > 1)
                    report($"{w[0]} number {number} has two names");
                if (file != "words" && (w[0] is "flag" or "counter") && rooms.GetValueOrDefault((file, w[0]))?.Contains(number) != true)
                    report($"{w[0]} number {number} is not this file's; see the lines \"room {file}\" in words.txt");
                break;
            default:
                report($"not understood: {text}");
                break;
        }
    }

    /// <summary>A picture of the map by its number or name. Its form stands from bit 8 on; from bit 16 on, 1 more than usual, the facing of what has only one.</summary>
    public bool FindLook(string word, out int look) => int.TryParse(word, out look) || walkers.TryGetValue(word, out look) || largeOnes.TryGetValue(word, out look) || (look = DyedMoomies.Look(word) + Strollers.Look(word) + (HeldThings.Look(word) is > 0 and var held ? held : Finds.Look(word))) > 0;

    /// <summary>Whether somebody can sit, kneel and the like, or whoever leads the party.</summary>
    public bool Poses(int look) => look == 1 || posing.Contains(look);

    /// <summary>Whether a walking picture and a portrait show the same person.</summary>
    public bool Shows(int portrait, int look) => portraits.TryGetValue(look.ToString(System.Globalization.CultureInfo.InvariantCulture), out var same) && same == portrait;

    public bool Find(string kind, string name, out int number) => numbers.TryGetValue((kind, name), out number);

    /// <summary>The name that scripts use for a number.</summary>
    public string NameOf(string kind, int number) => numbers.FirstOrDefault(n => n.Key.Kind == kind && n.Value == number).Key.Name ?? number.ToString();

    /// <summary>Whether a flag or counter belongs to scripts alone, so that only they can set it.</summary>
    public bool IsFree(string kind, int number) => rooms.Any(r => r.Key.Kind == kind && r.Value.Contains(number));

    public IReadOnlyDictionary<string, int> Quests => quests;

    public bool FindSkill(string name, out int number) => skills.TryGetValue(name, out number);

    public bool FindQuest(string name, out int number) => int.TryParse(name, out number) ? quests.ContainsValue(number) : quests.TryGetValue(name, out number);

    /// <summary>Things of the story exist once.</summary>
    public bool IsUnique(string name) => items.TryGetValue(name, out var item) && item >= categoryStarts[4];

    public static int NumberOf(int category, int index) => categoryStarts[category] + index;

    /// <summary>What an item is called in Japanese.</summary>
    public string JapaneseItem(string name) => items.TryGetValue(name, out var item) ? japaneseItems[item] : name;

    /// <summary>An item by its English name, as category and place in it.</summary>
    public bool FindItem(string name, out int category, out int index)
    {
        category = index = 0;
        if (!items.TryGetValue(name, out var item)) return false;
        while (category < 4 && item >= categoryStarts[category + 1]) category++;
        index = item - categoryStarts[category];
        return true;
    }
}
