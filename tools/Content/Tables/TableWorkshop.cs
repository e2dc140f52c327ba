using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>Builds content/tables into the arrays that rule the game. All in one step, since the rows name each other.</summary>
public sealed class TableWorkshop : IWorkshop
{
    public IEnumerable<Step> Plan(Source source, Problems problems) =>
        [new Step("tables", source.Find("tables", "*.txt"), ["Tables"], Build)];

    static void Build(Bench bench)
    {
        var (source, problems) = (bench.Source, bench.Problems);
        var file = new TableFile();
        var items = new Items(source, problems);
        var skills = new Skills(source, problems);
        var names = new Names(source, problems);
        var quests = new Quests(source, problems, items, names);
        if (problems.Count > 0) return;
        items.Write(file);
        skills.Write(file);
        names.Write(file);
        quests.Write(file);
        bench.Write("tables/world.tables", file.ToBytes());
    }
}
