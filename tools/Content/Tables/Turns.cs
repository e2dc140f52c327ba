/*
 * Reads tables/turns.txt into three lists that share one numbering: looks, English lines and
 * Japanese lines. Other tables refer to a turn by its number, which ByName finds from the name.
 * Errors are noted on the row and reading goes on, so one run reports them for the whole sheet.
 */
using System.Globalization;
using Velmoria.Content.Building;
using Velmoria.Content.Scripts;

namespace Velmoria.Content.Tables;

/// <summary>What opponents of the story say when a fight turns, and how that looks. Line 0 is empty.</summary>
public sealed class Turns
{
    /// <summary>Cells of 11 and 12 points in a band of 960.</summary>
    const int EnglishCells = 86, JapaneseCells = 78;

    /// <summary>
    /// Entry 0 is filled in all three lists, so the first row of the sheet gets number 1 and the
    /// lists stay equally long.
    /// </summary>
    readonly List<short[]> looks = [[-1, 255, 255, 255]];
    readonly List<string> english = [""], japanese = [""];
    readonly Dictionary<string, int> byName = [];

    public Turns(Source source, Problems problems)
    {
        foreach (var row in new Sheet(source, problems, "tables/turns.txt").Rows)
        {
            // The count before the Add below is the number this row is about to get. With a
            // duplicate name the first row keeps it.
            if (!byName.TryAdd(row["name"], looks.Count)) row.Error($"two turns are called {row["name"]}");
            if (!int.TryParse(row["tint"], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var tint)) row.Error("tint: a colour such as FFC0A0");
            // Splits the tint into red, green and blue: FFC0A0 becomes 255, 192, 160. A tint that
            // can't be parsed counts as 0 here, so the row still takes its place.
            looks.Add([(short)row.Int("effect"), (short)(tint >> 16 & 255), (short)(tint >> 8 & 255), (short)(tint & 255)]);
            english.Add(Line(row, "en", EnglishCells));
            japanese.Add(Line(row, "ja", JapaneseCells));
        }
    }

    static string Line(Row row, string column, int room)
    {
        // Adds up the cells of the characters instead of counting letters. In English 86 cells
        // pass, while 87 or an empty line are noted.
        var width = row[column].Sum(TextFit.Cells);
        if (width == 0 || width > room) row.Error($"{column} has {width} cells, 1 to {room} fit");
        return row[column];
    }

    public IReadOnlyDictionary<string, int> ByName => byName;

    public void Write(TableFile file)
    {
        file.Add("btl_speech_look_tbl", looks.ToArray());
        file.Add("btl_speech_tbl", japanese.ToArray());
        file.Add("e_btl_speech_tbl", english.ToArray());
    }
}
