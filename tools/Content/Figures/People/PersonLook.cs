/*
 * Parses the descriptions of people into one object each, which maps a feature's name to the words
 * behind it. ReadAll goes through the files and hands Read the people gathered so far, so that a
 * like line can copy from an earlier file as well as from above in the same one. Mistakes go to
 * Problems with their file, and reading carries on. Callers then ask through Has, Word, Color and
 * Number; the last three fall back on a default.
 */
using System.Globalization;
using Velmoria.Content.Building;

namespace Velmoria.Content.Figures.People;

/// <summary>
/// What makes a person this person, read from content/figures/*.people: a line "person NAME" and below it
/// one line for each feature, "feature value value ...".
/// </summary>
public sealed class PersonLook
{
    /// <summary>The code that decides how a whole person looks; portraits have more of their own.</summary>
    public static readonly string[] Code = [.. ((string[])["Body", "Clothes", "FacePainter", "Hair", "Hands", "Heads", "Person", "PersonLook"]).Select(file => $"Figures/People/{file}.cs")];

    readonly Dictionary<string, string[]> features = [];
    readonly Dictionary<string, int> lines = [];

    public string Name { get; private init; } = "";
    public string File { get; private init; } = "";

    /// <summary>Everything that decides how this person looks, to notice changes.</summary>
    public string Recipe => Name + ";" + string.Join(";", features.Select(f => f.Key + " " + string.Join(" ", f.Value)));

    public bool Has(string feature) => features.ContainsKey(feature);

    /// <summary>
    /// Index 0 is the first word after the feature's name. Color counts only words that begin with
    /// #, this counts them all: in "holds cup #C89858", Word 0 is cup and Color 0 is #C89858.
    /// </summary>
    public string Word(string feature, int index = 0, string otherwise = "") =>
        features.TryGetValue(feature, out var words) && index < words.Length ? words[index] : otherwise;

    /// <summary>A colour word, "#RRGGBB".</summary>
    public string Color(string feature, string otherwise, int index = 0) =>
        features.TryGetValue(feature, out var words) && words.Where(w => w[0] == '#').ElementAtOrDefault(index) is { } color ? color : otherwise;

    /// <summary>
    /// A missing or unreadable word gives the default. The invariant culture keeps 0.5 readable
    /// where the system writes a decimal comma.
    /// </summary>
    public float Number(string feature, float otherwise, int index = 0) =>
        float.TryParse(Word(feature, index), CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    /// <summary>Everybody of all files by name.</summary>
    public static Dictionary<string, PersonLook> ReadAll(Source source, Problems problems)
    {
        var all = new Dictionary<string, PersonLook>();
        // The order of the files matters: like sees only people of files read before, and the
        // first of two with one name is kept.
        foreach (var file in source.Find("figures", "*.people"))
            foreach (var person in Read(source, file, problems, all))
                if (!all.TryAdd(person.Name, person)) problems.Add(file, 0, $"two persons are called {person.Name}");
        return all;
    }

    public static List<PersonLook> Read(Source source, string file, Problems problems, IReadOnlyDictionary<string, PersonLook>? before = null)
    {
        var people = new List<PersonLook>();
        var number = 0;
        foreach (var raw in source.Lines(file))
        {
            number++;
            // A comment needs a space after its #, which lets colours such as #C89858 stand in a
            // line.
            var comment = raw.IndexOf("# ", StringComparison.Ordinal);
            var words = (comment < 0 ? raw : raw[..comment]).Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            if (words[0] == "person" && words.Length == 2) people.Add(new PersonLook { Name = words[1], File = file });
            else if (words[0] == "like" && words.Length == 2 && people.Count > 0)
            {
                // Takes over everything from somebody described before; later lines change it.
                if ((people.Find(p => p.Name == words[1]) ?? before?.GetValueOrDefault(words[1])) is { } model)
                    foreach (var (feature, values) in model.features) people[^1].features[feature] = values;
                else problems.Add(file, number, $"nobody above is called {words[1]}");
            }
            else if (words[0] == "without" && people.Count > 0)
                foreach (var feature in words[1..]) people[^1].features.Remove(feature);
            else if (people.Count == 0) problems.Add(file, number, "the first line must be: person NAME");
            else if (!known.Contains(words[0])) problems.Add(file, number, $"a person has no feature {words[0]}");
            else
            {
                // A repeated feature replaces all its former words, also those taken over by like.
                // The model keeps its own, since the array is exchanged and not altered.
                people[^1].features[words[0]] = words[1..];
                people[^1].lines[words[0]] = number;
            }
        }
        return people;
    }

    /// <summary>
    /// Feature lines are checked against these names, so a new feature must be added here before a
    /// .people file can use it.
    /// </summary>
    static readonly HashSet<string> known =
    [
        "build", "skin", "hair", "bangs", "back", "eyes", "brows", "mouth", "beard", "top", "sleeves", "legs", "skirt", "boots",
        "belt", "collar", "scarf", "cape", "hat", "glasses", "apron", "weapon", "ears", "ornament", "gloves", "trim", "capelet", "bow", "pauldron", "lady", "posture",
        "age", "head", "nose", "holds", "cloth", "wisps", "moss",
    ];
}
