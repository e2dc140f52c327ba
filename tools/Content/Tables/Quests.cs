/*
 * Reads quests.txt into Japanese and English names and text lines, indexed by quest number, for
 * Write to hand on. The constructor first fills all places with empty texts, so that numbers
 * without a row can still be written, then checks and stores row by row. A subquest's client is
 * looked up in Names and its reward in Items, so both must be built before.
 */
using System.Text.RegularExpressions;
using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>The quest log: three lines for a story quest; client, place, request and reward for a subquest.</summary>
public sealed partial class Quests
{
    public const int Count = 134, FirstSub = 120;
    readonly string[] japanese = new string[Count], english = new string[Count];
    readonly string[][] japaneseText = new string[Count][], englishText = new string[Count][];

    public Quests(Source source, Problems problems, Items items, Names names)
    {
        // The names must start as "", because a number counts as taken once its English name is
        // anything else.
        for (var quest = 0; quest < Count; quest++)
        {
            (japanese[quest], english[quest]) = ("", "");
            var lines = quest < FirstSub ? 3 : 8;
            (japaneseText[quest], englishText[quest]) = (Empty(lines), Empty(lines));
        }
        foreach (var row in new Sheet(source, problems, "tables/quests.txt").Rows)
        {
            var no = row.Int("no");
            // The journal has places for these among the subquests, but only three lines.
            if (no is < 0 or 76 or (>= 94 and <= 109) or (>= 113 and <= 119) or >= Count || english[no] != "")
            {
                row.Error($"quest {no} isn't free; subquests 130 to {Count - 1} are, unless they stand here");
                continue;
            }
            Texts.CheckName(row, 34, 16);
            (english[no], japanese[no]) = (row["en"], row["ja"]);
            // englishText[no] still holds the empty lines from above, so its length says how many
            // the quest may have: 3 below 120, 8 from there on.
            var (en, ja) = (Texts.Lines(row, "text en", englishText[no].Length, 64), Texts.Lines(row, "text ja", englishText[no].Length, 30));
            (englishText[no], japaneseText[no]) = (en, ja);
            if (no < FirstSub) continue;
            if (!names.Persons.Contains(en[0]) || !names.JapanesePersons.Contains(ja[0])) row.Error($"the client {en[0]} / {ja[0]} is nobody in persons.txt");
            if (Reward().Match(en[5]) is not { Success: true } reward || !items.ByName.Has(reward.Groups[1].Value))
                row.Error($"the reward \"{en[5]}\" is no item with its number, like Luck Ring x1");
        }
    }

    static string[] Empty(int lines) => [.. Enumerable.Repeat("", lines)];

    /// <summary>
    /// The first group takes all but the last " x" and its digits, so "Luck Ring x1" leaves "Luck
    /// Ring" to look up.
    /// </summary>
    [GeneratedRegex(@"^(.+) x\d+$")]
    private static partial Regex Reward();

    public void Write(TableFile file)
    {
        file.Add("quest_name_tbl", japanese);
        file.Add("e_quest_name_tbl", english);
        file.Add("quest_setumei_tbl", japaneseText);
        file.Add("e_quest_setumei_tbl", englishText);
    }
}
