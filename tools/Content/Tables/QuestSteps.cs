using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>
/// What the journal says of a quest once it has come further: from the moment when a counter of the story has a value, a flag
/// is set, or a hunt has brought enough. The last line of a quest that holds is shown.
/// </summary>
public sealed class QuestSteps
{
    public const string File = "tables/quest-steps.txt";

    readonly List<short[]> steps = [];
    readonly List<string[]> english = [], japanese = [];

    public QuestSteps(Source source, Problems problems)
    {
        var quests = new Sheet(source, new Problems(), "tables/quests.txt").Rows.ToDictionary(row => row["en"], row => row.Int("no"));
        var words = source.Find("scripts", "words*.txt").SelectMany(source.Lines).Select(line => line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Where(w => w is ["flag" or "counter" or "tally", _, _]).ToLookup(w => w[1], w => (Kind: w[0], Number: short.Parse(w[2])));
        foreach (var row in new Sheet(source, problems, File).Rows)
        {
            if (!quests.TryGetValue(row["quest"], out var quest)) row.Error($"no quest is called {row["quest"]}");
            var from = row["from"].Split(' ');
            var word = words[from[0]].FirstOrDefault();
            short least = 1;
            if (word.Number == 0 || from.Length != (word.Kind == "flag" ? 1 : 2) || word.Kind != "flag" && !short.TryParse(from[1], out least))
                row.Error("from: a flag, or a counter or tally with its least value, such as \"story 17\"");
            // A tally lies among the flags.
            steps.Add([(short)quest, (short)(word.Kind == "counter" ? 0 : 1), word.Number, least]);
            english.Add(Texts.Lines(row, "text en", 3, 64));
            japanese.Add(Texts.Lines(row, "text ja", 3, 30));
        }
    }

    public void Write(TableFile file)
    {
        file.Add("quest_step_tbl", steps.ToArray());
        file.Add("quest_step_text_tbl", japanese.ToArray());
        file.Add("e_quest_step_text_tbl", english.ToArray());
    }
}
