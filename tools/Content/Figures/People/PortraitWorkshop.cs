using Velmoria.Content.Building;

namespace Velmoria.Content.Figures.People;

/// <summary>Plans the portraits that content/figures/portraits.txt names: portrait number, person.</summary>
public sealed class PortraitWorkshop : IWorkshop
{
    const string file = "figures/portraits.txt";
    static readonly string[] code = ["Figures/Clay", "Figures/People", "Sheets/Png.cs"];

    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        if (!File.Exists(source.FullPath(file))) yield break;
        var people = PersonLook.ReadAll(source, problems);
        var row = 0;
        foreach (var line in source.Lines(file))
        {
            row++;
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            if (words.Length < 2 || !int.TryParse(words[0], out var number) || number is < 1 or > 10 || !people.TryGetValue(words[1], out var look))
            {
                problems.Add(file, row, "expected: a number from 1 to 10 and a person");
                continue;
            }
            yield return new Step("portrait " + look.Name, [], code, bench => Portraits.Large(bench, look, number - 1)) { Recipe = number + look.Recipe };
            if (number <= 4) yield return new Step("small portrait " + look.Name, [], code, bench => Portraits.Small(bench, look, number - 1)) { Recipe = number + look.Recipe };
        }
    }

    /// <summary>The steps that write rectangle tables.</summary>
    public static IEnumerable<string> StepNames(Source source) => new PortraitWorkshop().Plan(source, new Problems()).Select(s => s.Name);
}
