/*
 * Plans one step that reads the sheets and word lists, checks them against each other and writes
 * the finished tables. Build first constructs the readers, which note their errors in the shared
 * Problems, and stops early if there are any. Then it links monsters, groups and names, lets the
 * readers with tables add them to one TableFile, and writes that out with two further files made
 * from the monsters.
 */
using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>Builds content/tables into the arrays that rule the game. All in one step, since the rows name each other.</summary>
public sealed class TableWorkshop : IWorkshop
{
    public IEnumerable<Step> Plan(Source source, Problems problems) =>
        [new Step("tables", [.. source.Find("tables", "*.txt"), .. source.Find("scripts", "words*.txt")], ["Tables", "Figures/Monsters/Bestiary.cs", "Figures/Monsters/Sisters.cs"], Build)];

    static void Build(Bench bench)
    {
        var (source, problems) = (bench.Source, bench.Problems);
        var file = new TableFile();
        var items = new Items(source, problems);
        var skills = new Skills(source, problems);
        var names = new Names(source, problems);
        // The order of construction follows the arguments: quests need items and names, behaviour
        // needs skills and turns, and monsters need items, skills and behaviour.
        var quests = new Quests(source, problems, items, names);
        var questSteps = new QuestSteps(source, problems);
        var help = new HelpPages(source, problems);
        var words = new Interface(source, problems);
        var turns = new Turns(source, problems);
        var behaviour = new Behaviour(source, problems, skills, turns);
        var monsters = new Monsters(source, problems, items, skills, behaviour);
        if (problems.Count > 0) return; // the groups look into the monsters' rows
        var groups = new Groups(source, problems, monsters);
        if (problems.Count > 0) return;
        // Gives the check the monster names of a group: its first four entries, without the
        // negative ones, which name no monster.
        new Questions(source, problems).Check(problems, group => groups[group][..4].Where(m => m >= 0).Select(m => monsters.NameOf(m)));
        // Takes the finished groups, so it can't move up to where the monsters are built.
        monsters.FindHomes(names, groups);
        items.Write(file);
        skills.Write(file);
        names.Write(file);
        quests.Write(file);
        questSteps.Write(file);
        turns.Write(file);
        behaviour.Write(file);
        monsters.Write(file);
        groups.Write(file);
        help.Write(file);
        words.Write(file);
        // Gets the file after the last table has been added and before it is turned into bytes.
        FixedRows.Check(source, problems, file);
        bench.Write("data/set1_022.bin", monsters.RecordFile());
        bench.Write("tables/areas.txt", System.Text.Encoding.UTF8.GetBytes(AreaSheet.Print(monsters, groups)));
        bench.Write("tables/world.tables", file.ToBytes());
    }
}
