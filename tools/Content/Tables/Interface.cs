using Velmoria.Content.Building;
using Velmoria.Content.Scripts;

namespace Velmoria.Content.Tables;

/// <summary>The words of the screens: a key, the room on the screen, and both languages.</summary>
public sealed class Interface
{
    /// <summary>Points of a half-width cell: English is set two points smaller.</summary>
    const int JapaneseCell = 12, EnglishCell = 11;

    readonly List<string> keys = [], english = [], japanese = [];

    public Interface(Source source, Problems problems)
    {
        foreach (var row in new Sheet(source, problems, "tables/interface.txt").Rows)
        {
            if (keys.Contains(row["key"])) row.Error($"{row["key"]} stands twice");
            keys.Add(row["key"]);
            english.Add(Read(row, "en", EnglishCell));
            japanese.Add(Read(row, "ja", JapaneseCell));
        }
    }

    static string Read(Row row, string column, int cell)
    {
        var text = row[column];
        if (text.StartsWith('_')) text = " " + text[1..];
        if (text.EndsWith('_')) text = text[..^1] + " ";
        var width = cell * text.Sum(TextFit.Cells);
        if (text == "") row.Error($"{column} says nothing");
        if (width > row.Int("room")) row.Error($"{column} is {width} points wide, {row.Int("room")} fit: {text}");
        return text;
    }

    public void Write(TableFile file)
    {
        file.Add("interface_key", keys.ToArray());
        file.Add("interface_str", japanese.ToArray());
        file.Add("e_interface_str", english.ToArray());
    }
}
