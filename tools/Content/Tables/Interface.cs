using System.Text.RegularExpressions;
using Velmoria.Content.Building;
using Velmoria.Content.Scripts;

namespace Velmoria.Content.Tables;

/// <summary>
/// The words of the screens: a key, the room on the screen, and both languages. {0:item} stands for a value that the game fills in,
/// as wide as the widest item; what is no kind of name, such as {0:999}, is itself the widest value.
/// </summary>
public sealed partial class Interface
{
    /// <summary>Points of a half-width cell: English is set two points smaller.</summary>
    const int JapaneseCell = 12, EnglishCell = 11;

    readonly List<string> keys = [], english = [], japanese = [];

    /// <summary>Cells of the longest name of a kind, as the other tables allow it.</summary>
    static readonly Dictionary<string, int> longest = new()
    {
        ["item"] = 20, ["magic"] = 25, ["skill"] = 36, ["monster"] = 21, ["person"] = 10, ["place"] = 29, ["stat"] = 8, ["number"] = 14,
    };

    [GeneratedRegex(@"\{(\d):([^}]+)\}")]
    private static partial Regex Place();

    public Interface(Source source, Problems problems)
    {
        foreach (var row in new Sheet(source, problems, "tables/interface.txt").Rows)
        {
            if (keys.Contains(row["key"])) row.Error($"{row["key"]} stands twice");
            keys.Add(row["key"]);
            english.Add(Read(row, "en", EnglishCell));
            japanese.Add(Read(row, "ja", JapaneseCell));
            if (!Places(english[^1]).SequenceEqual(Places(japanese[^1]))) row.Error("the two languages show different values");
        }
    }

    static IEnumerable<string> Places(string text) => Filled().Matches(text).Select(place => place.Value).Distinct().Order(StringComparer.Ordinal);

    [GeneratedRegex(@"\{[^}]*\}?")]
    private static partial Regex Filled();

    static string Read(Row row, string column, int cell)
    {
        var text = row[column];
        if (text == "") row.Error($"{column} says nothing; write - if that is meant");
        if (text == "-") return "";
        if (text.StartsWith('_')) text = " " + text[1..];
        if (text.EndsWith('_')) text = text[..^1] + " ";
        text = text.Replace(" // ", "\n");
        var width = cell * Place().Replace(text, place => new string('x', Widest(place.Groups[2].Value))).Split('\n').Max(line => line.Sum(TextFit.Cells));
        if (width > row.Int("room")) row.Error($"{column} is {width} points wide, {row.Int("room")} fit: {text}");
        text = Place().Replace(text, "{$1}");
        if (Filled().Matches(text).Any(place => place.Value is not ("{0}" or "{1}" or "{2}"))) row.Error($"{column}: a value stands there as {{0:item}}: {text}");
        return text;
    }

    static int Widest(string value) => longest.TryGetValue(value, out var cells) ? cells : value.Sum(TextFit.Cells);

    public void Write(TableFile file)
    {
        file.Add("interface_key", keys.ToArray());
        file.Add("interface_str", japanese.ToArray());
        file.Add("e_interface_str", english.ToArray());
    }
}
