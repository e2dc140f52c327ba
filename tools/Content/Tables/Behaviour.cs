using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>The 90 tempers of monsters, from "when: what" to the rows that the battle rules walk.</summary>
public sealed class Behaviour
{
    public const int Count = 90, Lists = 48;
    static readonly Dictionary<string, int> whens = new()
    {
        ["always"] = 0, ["hurt"] = 1, ["every"] = 2, ["left"] = 4, ["kin"] = 5, ["hp"] = 9, ["turn"] = 11, ["fallen"] = 12, ["mirrors"] = 13, ["alone"] = 17,
    };

    /// <summary>How a temper chooses whom it strikes, for the whole battle: ever more often not just anybody.</summary>
    static readonly string[] aims = ["anyhow", "", "carefully", "cruelly"];
    // How many skills each action list needs. List 1 needs one skill, list 5 five.
    static readonly int[] needs =
    [
        0, 1, 2, 3, 4, 5, 1, 1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2, 3, 4, 5, 4, 3, 3, 3, 4, 5, 5, 3, 5, 5, 4, 1, 2, 2, 5, 5, 4, 5, 5,
    ];

    readonly short[][] rows = new short[Count][];
    readonly int[] skills = new int[Count];
    readonly Dictionary<string, int> byName = [];

    public Behaviour(Source source, Problems problems, Skills allSkills, Turns turns)
    {
        foreach (var row in new Sheet(source, problems, "tables/behaviour.txt").Numbered(0, Count - 1))
        {
            var no = row.Int("no");
            if (!byName.TryAdd(row["name"], no)) row.Error($"two tempers are called {row["name"]}");
            var written = row["rules"].Split(',', StringSplitOptions.TrimEntries);
            var aim = written[0].Split(' ') is ["aims", var way] ? Array.IndexOf(aims, way) : 0;
            if (aim < 0) row.Error($"rules: one aims {string.Join(", ", aims.Where(a => a.Length > 0))}");
            var rules = (written[0].StartsWith("aims ", StringComparison.Ordinal) ? written[1..] : written).Select(rule => Rule(row, no, rule, allSkills, turns)).ToArray();
            if (rules.Length > 20) row.Error("a temper has at most 20 rules");
            if (rules.Length == 0 || rules[^1][0] != 0) row.Error("the last rule says what it does always");
            rows[no] = [(short)Math.Max(aim, 0), .. rules.SelectMany(r => r), -1];
        }
    }

    public IReadOnlyDictionary<string, int> ByName => byName;

    /// <summary>Skills that a monster of this temper needs.</summary>
    public int Needs(int temper) => skills[temper];

    short[] Rule(Row row, int no, string rule, Skills allSkills, Turns turns)
    {
        var halves = rule.Split(':', StringSplitOptions.TrimEntries);
        var when = halves[0].Split(' ');
        var what = halves.Length == 2 ? halves[1].Split(' ') : [];
        if (what.Length == 0 || !whens.TryGetValue(when[0], out var condition) || !short.TryParse(when.ElementAtOrDefault(1) ?? "0", out var n))
        {
            row.Error($"rules: \"{rule}\" is not like \"every 3: 2\"");
            return [0, 0, 0, 0, 0, 0];
        }
        var limit = what[^1] is ['x', ..] && short.TryParse(what[^1].AsSpan(1), out var times) ? times : (short)0;
        var ownEvent = condition is 12 or 13 or 17;
        if (what[0] == "say" && what.Length == 2 && condition == 1) return [1, n, 102, 0, (short)row.Word("rules", what[1], turns.ByName), 1];
        if (condition == 1) row.Error("rules: \"hurt\" only goes with say; somebody else may be about to act");
        if (what[0] == "twice") return [(short)condition, n, 112, 0, 0, limit];
        if (what[0] == "use" && what.Length > 1 && short.TryParse(what[1], out var skill) && skill is >= 214 and < Skills.Count)
        {
            if (condition is 0 or 4 or 5) row.Error($"rules: \"{when[0]}\" cannot call a skill at once");
            if (allSkills[skill] is { } data && data[2] > 11) row.Error($"rules: skill {skill} cannot be used in battle");
            return [(short)condition, n, 107, 0, skill, limit];
        }
        if (!short.TryParse(what[0], out var list) || list is < 0 or >= Lists)
        {
            row.Error($"rules: \"{what[0]}\" is no action list 0 to 47, \"use\" with an enemy skill, or \"twice\"");
            return [0, 0, 0, 0, 0, 0];
        }
        if (ownEvent) row.Error($"rules: \"{when[0]}\" only goes with use and twice");
        skills[no] = Math.Max(skills[no], needs[list]);
        return [(short)condition, n, list, (short)(Array.IndexOf(what, "weak") > 0 ? 1 : 0), 0, limit];
    }

    public void Write(TableFile file) => file.Add("btl_mon_thk_tbl", rows);
}
