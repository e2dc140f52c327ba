/*
 * Fills pairs of Japanese and English arrays from the tables of locations, habitats and persons,
 * each indexed by the number in the row, and passes them to a table file. The constructor does all
 * the reading, and Write hands the finished arrays on. Locations must be read before habitats,
 * because a habitat may build its name from that of its place. Mistakes are noted and reading goes
 * on, so bad rows can leave null entries.
 */
using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>Names of places and persons.</summary>
public sealed class Names
{
    /// <summary>
    /// Numbers 0 to 110 must all have a row. With 120 rows the range is 0 to 119; with 100 it stays
    /// 0 to 110, so the missing ones are reported; beyond 139 rows it ends at 138, the last cell of
    /// the arrays.
    /// </summary>
    const int LastFixedPerson = 110;

    readonly string[] placeJa = new string[42], placeEn = new string[42], pointJa = new string[40], pointEn = new string[40];
    readonly string[][] whereJa = new string[42][], whereEn = new string[42][];
    readonly short[] pointPlace = new short[40];
    readonly int[][] comers = new int[52][];
    readonly string[] habitatJa = new string[52], habitatEn = new string[52], personJa = new string[139], personEn = new string[139];

    public Names(Source source, Problems problems)
    {
        Sheet open(string name) => new(source, problems, $"tables/{name}.txt");
        var locations = open("locations");
        foreach (var row in locations.Numbered(0, 41)) Location(row);
        // A name that is still null shows that no place claimed the point. If a location is
        // missing, Numbered gives no rows, and all forty points are reported too.
        for (var point = 0; point < 40; point++)
            if (pointEn[point] == null) locations.Error(0, $"no place has the world point {point}");
        foreach (var row in open("habitats").Numbered(0, 51)) Habitat(row);
        Array.Fill(personJa, "");
        Array.Fill(personEn, "");
        var persons = open("persons");
        // Whoever is new comes behind the others; the game has room for some.
        foreach (var row in persons.Numbered(0, Math.Clamp(persons.Rows.Count - 1, LastFixedPerson, personEn.Length - 1)))
        {
            var no = row.Int("no");
            Texts.CheckName(row, 23, 10);
            (personEn[no], personJa[no]) = (row["en"], row["ja"]);
            // A stored name has ten cells; every letter that is not Latin takes two.
            if (no < 4 && (row["ja"].Length > 5 || row["en"].Length > 10)) row.Error("a hero's name fits in ten cells: five kana or ten Latin letters");
        }
    }

    public IReadOnlyList<string> Persons => personEn;

    /// <summary>By habitat: the groups of monsters that come there by chance.</summary>
    public IReadOnlyList<int[]> Comers => comers;

    public IReadOnlyList<string> JapanesePersons => personJa;

    void Location(Row row)
    {
        var no = row.Int("no");
        Texts.CheckName(row, 21, 9);
        (placeEn[no], placeJa[no]) = (row["en"], row["ja"]);
        (whereEn[no], whereJa[no]) = (Texts.Lines(row, "where en", 2, 64), Texts.Lines(row, "where ja", 2, 30));
        // "7" gives point 7 the names of the place, "7+East+東" adds to them, as in "Place - East",
        // and "7=East=東" replaces them.
        foreach (var part in row["points"].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = part.Split(['+', '='], StringSplitOptions.TrimEntries);
            // The range test must come before pointEn[point], which has forty cells. A name
            // already there means that this place or an earlier one has taken the point.
            if (!int.TryParse(words[0], out var point) || point is < 0 or >= 40 || words.Length is not (1 or 3) || pointEn[point] != null)
            {
                row.Error($"points: \"{part}\" is no free world point, alone or with its English and Japanese ending");
                continue;
            }
            (pointEn[point], pointJa[point]) = words.Length == 1 ? (row["en"], row["ja"])
                : part.Contains('=') ? (words[1], words[2]) : ($"{row["en"]} - {words[1]}", row["ja"] + words[2]);
            pointPlace[point] = (short)no;
            Texts.CheckLength(row, "points", pointEn[point], 29);
        }
    }

    void Habitat(Row row)
    {
        var (no, place, form) = (row.Int("no"), row.Int("place"), row["form"]);
        // Stored before the place is tested, so a wrong place costs the habitat its names but not
        // its groups.
        comers[no] = row.Ints("groups");
        if (comers[no].Any(group => group is < 0 or >= Groups.Fixed)) row.Error($"groups: those of groups.txt are 0 to {Groups.Fixed - 1}");
        if (place is < 0 or > 40)
        {
            row.Error($"place: there is no location {place}");
            return;
        }
        // "fount 3" gives "Fount Area (Level 3)" and the place, with a wide ３ in Japanese. An
        // empty form splits into one empty word and keeps the place's names; an unknown one gives
        // null, which the test below reports.
        var (en, ja) = (placeEn[place], placeJa[place]);
        (habitatEn[no], habitatJa[no]) = form.Split(' ') switch
        {
            ["own"] => (row["en"], row["ja"]),
            ["near"] => ($"{en} Vicinity", ja + "近辺"),
            ["fount", var level] => ($"Fount Area (Level {level}) {en}", $"リヴリアめぐり（ＬＶ{Wide(level)}）{ja}"),
            [""] => (en, ja),
            _ => (null!, null!),
        };
        if (string.IsNullOrEmpty(habitatEn[no])) row.Error($"form: \"{form}\" is neither empty, near, fount nor own with its names");
    }

    /// <summary>Japanese texts write digits as wide as kana.</summary>
    public static string Wide(string text) => string.Concat(text.Select(c => char.IsAsciiDigit(c) ? (char)(c + ('０' - '0')) : c));

    public void Write(TableFile file)
    {
        file.Add("map_str", placeJa);
        file.Add("e_map_str", placeEn);
        file.Add("where_tbl", whereJa);
        file.Add("e_where_tbl", whereEn);
        file.Add("point_place_tbl", pointPlace);
        file.Add("mini_map_str", pointJa);
        file.Add("e_mini_map_str", pointEn);
        file.Add("seisoku_point_name", habitatJa);
        file.Add("e_seisoku_point_name", habitatEn);
        file.Add("chr_name_tbl", personJa);
        file.Add("e_chr_name_tbl", personEn);
    }
}
