using Velmoria.Content.Building;
using Velmoria.Content.Tables;

namespace Velmoria.Content.Effects;

/// <summary>Finds skills that one only sees: each wants a sound of its own, for that of the caster is the same for all.</summary>
public sealed class SilentSkills : IWorkshop
{
    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        // Without tables or effects, as in a small test, there is nothing to compare.
        if (source.Find("effects", "*.effects") is { Length: > 0 } files && source.Find("tables", "magic.txt").Length > 0)
            yield return new Step("sounds of skills", [.. source.Find("tables", "*.txt"), .. files], ["Tables", "Effects"], bench => Check(bench, files)) { After = ["effects"] };
    }

    static void Check(Bench bench, string[] files)
    {
        var skills = new Skills(bench.Source, bench.Problems);
        if (bench.Problems.Count > 0) return;
        for (var skill = 0; skill < Skills.Count; skill++)
        {
            var looks = skills.LooksOf(skill);
            if (looks.Length == 0 || looks.Any(look => IsHeard(bench, look))) continue;
            var (file, line) = Find(bench.Source, files, looks[0]);
            bench.Problems.Add("content/" + file, line, $"{skills.NameOf(skill)} (skill {skill}) makes no sound: it shows effect {string.Join(" and ", looks)}");
        }
    }

    static bool IsHeard(Bench bench, int effect) =>
        System.Text.Encoding.UTF8.GetString(bench.Read("effects", $"effects/ef{effect:D3}.effect")).Split('\n').Any(line => line.StartsWith("sound ", StringComparison.Ordinal));

    static (string File, int Line) Find(Source source, string[] files, int effect)
    {
        foreach (var file in files)
            if (Array.FindIndex(source.Lines(file), line => line.Split(' ') is ["effect", var no, ..] && no == $"{effect}") is >= 0 and var at) return (file, at + 1);
        return (files[0], 0);
    }
}
