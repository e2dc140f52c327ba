/*
 * Compares finished tables with rows and names whose exact content is pinned here, and reports
 * each difference as a problem at the line of the text file it came from. Check walks both lists
 * and hands wanted and found content, as text, to its local Expect. Only on a mismatch does Expect
 * ask LineOf for the place. The tables must be filled before Check runs, since it reads them by
 * name and row number and changes nothing in them.
 */
using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>
/// Rows on whose numbers rules of the game rely, one or more of each kind. Whoever moves a row, or changes what a word of a
/// table stands for, learns here which rule would break.
/// </summary>
public static class FixedRows
{
    /// <summary>
    /// Values holds the whole row, since a longer or shorter one differs too. File only says where
    /// to report: "groups" and "formations" both lead into monster_group_tbl. Behaviour rows hold
    /// the aim, six numbers for each rule and a closing -1, so row 82 is what "left 1: 1, always:
    /// 0" comes to. Row 0 there equals what Behaviour writes for a free number.
    /// </summary>
    static readonly (string File, string Table, int Row, int[] Values)[] rows =
    [
        ("consumables", "item_dat_tbl", 0, [144, -1, 1]), ("consumables", "item_effect_no_tbl", 0, [4, 0, 1, 200]),
        ("consumables", "item_effect_no_tbl", 29, [3, 0, 1 << 23, 0, 0]), ("consumables", "item_effect_no_tbl", 30, [-1]),
        ("accessories", "item_dat_tbl", 243, [4, 2, 50, 63]),
        ("magic", "skill_data_tbl", 0, [8, 1, 10, 0, 10, 10, 1, 300, -1, -1, -4, 480, -1, 0]),
        ("weapon-skills", "skill_data_tbl", 51, [114, 0, 2, 0, 10, 15, 75, 90, 120, -1, 518, 8, -1, 4]),
        ("monsters", "monster_dat_tbl2", 0, [35, 0, 100, 999, 0, 35]), ("monsters", "monster_dat_tbl2", 7, [2560, 0, 150, 999, 0, 30]),
        ("monsters", "monster_dat_tbl2", 30, [0, 0, 100, 8, 1, 1]), ("monsters", "monster_dat_tbl2", 200, [1553, 4, 100, 32, 11, 49]),
        ("monsters", "monster_dat_tbl2", 202, [18, 2, 100, 16, 4, 21]), ("monsters", "monster_dat_tbl2", 211, [19, 0, 100, 17, 13, -1]),
        ("monsters", "monster_dat_tbl2", 225, [21, 0, 100, 17, 18, -1]), ("monsters", "monster_dat_tbl2", 367, [18, 2, 100, 1, 4, -1]),
        ("monsters", "monster_skill_tbl", 0, [338, 385, 340, 339, 386]), ("monsters", "monster_skill_tbl", 3, [380, 381, 244, 244, 382]),
        ("monsters", "monster_skill_tbl", 363, [329, 329, 329, 329, 329]),
        ("behaviour", "btl_mon_thk_tbl", 0, [0, 0, 0, 0, 0, 0, 0, -1]),
        ("behaviour", "btl_mon_thk_tbl", 7, [0, 11, 1, 46, 0, 0, 0, 2, 5, 46, 0, 0, 0, 2, 3, 32, 0, 0, 0, 0, 0, 16, 0, 0, 0, -1]),
        ("behaviour", "btl_mon_thk_tbl", 20, [0, 2, 3, 2, 0, 0, 0, 2, 2, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, -1]),
        ("behaviour", "btl_mon_thk_tbl", 45,
        [
            0, 11, 1, 107, 0, 403, 1, 12, 4, 107, 0, 328, 100, 9, 75, 5, 0, 0, 1, 9, 50, 107, 0, 403, 1, 9, 25, 5, 0, 0, 1, 2, 14, 4, 0, 0, 0,
            2, 10, 3, 0, 0, 0, 2, 3, 2, 0, 0, 0, 2, 2, 1, 0, 0, 0, 4, 2, 18, 0, 0, 0, 4, 1, 21, 0, 0, 0, 0, 0, 0, 0, 0, 0, -1,
        ]),
        ("behaviour", "btl_mon_thk_tbl", 60,
        [
            0, 17, 3, 107, 0, 261, 1, 17, 2, 107, 0, 261, 1, 17, 1, 112, 0, 0, 1, 9, 75, 5, 0, 0, 0, 9, 50, 3, 0, 0, 0, 9, 25, 5, 0, 0, 0,
            2, 5, 4, 0, 0, 0, 2, 3, 2, 0, 0, 0, 2, 2, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, -1,
        ]),
        ("behaviour", "btl_mon_thk_tbl", 82, [0, 4, 1, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, -1]),
        ("groups", "monster_group_tbl", 0, [40, 40, 138, -1, 1, 2, 138, 1]), ("groups", "monster_group_tbl", 1, [138, 325, 161, 41, 1, 2, 41, 1]),
        ("groups", "monster_group_tbl", 9, [127, 168, 257, 74, 2, 5, 74, 1]), ("groups", "monster_group_tbl", 11, [202, -1, -1, -1, 1, 1, -1, -1]),
        ("groups", "monster_group_tbl", 145, [364, 365, -1, -1, 3, 6, -1, -1]), ("groups", "monster_group_tbl", 146, [366, 366, 364, 365, 3, 6, 366, 2]),
        ("groups", "monster_group_tbl", 149, [30, -1, -1, -1, 1, 2, -1, -1]),
        ("formations", "monster_group_tbl", 150, [-1, -1, -1, 355, -1, -1]), ("formations", "monster_group_tbl", 155, [103, -1, 103, -1, -1, 112]),
        ("formations", "monster_group_tbl", 207, [221, 221, 221, 221, 221, 81]), ("formations", "monster_group_tbl", 212, [97, 97, 97, 117, 117, 117]),
        ("formations", "monster_group_tbl", 213, [270, 270, 171, 171, 279, 279]), ("formations", "monster_group_tbl", 218, [30]),
    ];

    /// <summary>
    /// For tables whose entries are single strings; a row of numbers belongs in the list above.
    /// Text must match character for character, upper and lower case and marks such as %P1
    /// included.
    /// </summary>
    static readonly (string File, string Table, int Row, string Text)[] names =
    [
        ("locations", "e_map_str", 5, "Guild - Yaupon Branch"), ("persons", "chr_name_tbl", 40, "巫女%P1"), ("persons", "chr_name_tbl", 79, "過去の%P0"),
        ("persons", "chr_name_tbl", 58, "？？？"), ("quests", "e_quest_name_tbl", 0, "Intruder in the Woods"), ("quests", "e_quest_name_tbl", 1, "Searching for the Intruder"),
        ("monsters", "e_monster_name_tbl", 238, "Blaster Shrimp"), ("monsters", "e_monster_name_tbl", 286, "Lantern Moth"),
    ];

    public static void Check(Source source, Problems problems, TableFile tables)
    {
        void Expect(string file, int row, string wanted, string found)
        {
            // Row serves both as index into the table and as the number looked for in the text
            // file. Numbers appear as they are stored, so 1 << 23 reads 8388608 in the message.
            if (wanted != found) problems.Add($"tables/{file}.txt", LineOf(source, file, row), $"number {row} is fixed: the game expects {wanted}, here it comes to {found}");
        }
        // Joining the elements as objects lets a row of shorts, as Behaviour makes them, match the
        // ints pinned here.
        foreach (var (file, table, row, values) in rows) Expect(file, row, string.Join(' ', values), string.Join(' ', ((Array)tables[table].GetValue(row)!).Cast<object>()));
        foreach (var (file, table, row, text) in names) Expect(file, row, text, (string)tables[table].GetValue(row)!);
    }

    /// <summary>
    /// Counts lines from 1. The text before the first '|' must be exactly the number, so "07" is
    /// not found for 7. Where no line has it, FindIndex gives -1 and the result is 0.
    /// </summary>
    static int LineOf(Source source, string file, int row) =>
        Array.FindIndex(source.Lines($"tables/{file}.txt"), line => line.Split('|')[0].Trim() == row.ToString()) + 1;
}
