using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>The tempers of monsters, 90 at most, from "when: what" to the rows that the battle rules walk.</summary>
public sealed class Behaviour
{
    public const int Count = 90, Lists = 48;
    const int Say = 102, UseSkill = 107, ActTwice = 112;
    static readonly Dictionary<string, int> whens = new()
    {
        ["always"] = 0, ["hurt"] = 1, ["every"] = 2, ["left"] = 4, ["kin"] = 5, ["hp"] = 9, ["turn"] = 11, ["fallen"] = 12, ["mirrors"] = 13, ["alone"] = 17,
    };

    /// <summary>How a temper chooses whom it strikes, for the whole battle: ever more often not just anybody.</summary>
    static readonly string[] aims = ["anyhow", "", "carefully", "cruelly"];

    /// <summary>Which of a monster's five skills each action list chooses from.</summary>
    static readonly string[] choices =
    [
        "", "1", "2", "3", "4", "5", "1", "1", "1", "1", "1", "1", "1", "12", "12", "12", "12", "12", "12", "12", "12", "12", "12", "12", "12", "12",
        "3", "4", "5", "34", "13", "23", "23", "34", "45", "145", "123", "345", "12345", "1234", "1", "12", "12", "345", "15", "14", "35", "145",
    ];

    /// <summary>Tempers that stay as they are (FixedRows).</summary>
    static readonly int[] fixedOnes = [45, 60];

    readonly short[][] rows = new short[Count][];
    readonly int[] skills = new int[Count];
    readonly HashSet<int>[] places = new HashSet<int>[Count], called = new HashSet<int>[Count];
    readonly Dictionary<string, int> byName = [];

    public Behaviour(Source source, Problems problems, Skills allSkills, Turns turns)
    {
        foreach (var row in new Sheet(source, problems, "tables/behaviour.txt").Numbered(0, Count - 1, someFree: true))
        {
            var no = row.Int("no");
            if (!byName.TryAdd(row["name"], no)) row.Error($"two tempers are called {row["name"]}");
            var written = row["rules"].Split(',', StringSplitOptions.TrimEntries);
            var aim = written[0].Split(' ') is ["aims", var way] ? Array.IndexOf(aims, way) : 0;
            if (aim < 0) row.Error($"rules: one aims {string.Join(", ", aims.Where(a => a.Length > 0))}");
            var rules = (written[0].StartsWith("aims ", StringComparison.Ordinal) ? written[1..] : written).Select(rule => Rule(row, no, rule, allSkills, turns)).ToArray();
            if (rules.Length > 20) row.Error("a temper has at most 20 rules");
            if (rules.Length == 0 || rules[^1][0] != 0) row.Error("the last rule says what it does always");
            if (!fixedOnes.Contains(no)) CheckWarnings(row, rules, allSkills);
            rows[no] = [(short)Math.Max(aim, 0), .. rules.SelectMany(r => r), -1];
            (places[no], called[no]) = Reached(rules);
        }
    }

    /// <summary>"use" skips the time for which a skill is prepared: what has one wants another sign that it comes.</summary>
    static void CheckWarnings(Row row, short[][] rules, Skills skills)
    {
        const int action = 2, lastAttack = 8, charge = 4, atOnce = 10, kind = 8, announce = 243;
        foreach (var (i, rule) in rules.Index())
            if (rule[2] == UseSkill && skills[rule[4]] is { } skill && skill[action] <= lastAttack && skill[charge] > atOnce
                && !(i > 0 && rules[i - 1][2] == UseSkill && skills[rules[i - 1][4]]?[kind] == announce))
                row.Error($"rules: \"use {rule[4]}\" strikes without a warning; put \"use 317\" before it, or name the skill's place among the monster's own");
    }

    public IReadOnlyDictionary<string, int> ByName => byName;

    /// <summary>Skills that a monster of this temper needs.</summary>
    public int Needs(int temper) => skills[temper];

    /// <summary>Whether a monster of this temper ever chooses the skill in one of its five places, counted from 1, or calls it by its number.</summary>
    public bool Uses(int temper, int place, int skill) => places[temper].Contains(place) || called[temper].Contains(skill);

    /// <summary>Skills that a temper calls by their number.</summary>
    public IEnumerable<int> Calls(int temper) => called[temper];

    /// <summary>
    /// What the rules come to in any turn, at any life and with any company. Rules before may leave nothing over: behind
    /// "hp 75: 5" no "hp 50: 3" is ever read.
    /// </summary>
    static (HashSet<int> Places, HashSet<int> Called) Reached(short[][] rules)
    {
        const int turns = 60, field = 6;
        HashSet<int> places = [], called = [];
        var forcedFirst = rules.OrderBy(rule => rule[2] != UseSkill).ToArray();
        foreach (var life in rules.Where(rule => rule[0] == whens["hp"]).Select(rule => (int)rule[1]).Append(100))
            for (var turn = 1; turn <= turns; turn++)
                for (var alive = 1; alive <= field; alive++)
                    foreach (var rule in forcedFirst.Where(rule => Holds(rule, turn, life, alive)))
                    {
                        if (rule[2] == UseSkill) called.Add(rule[4]);
                        else if (rule[2] < Lists) places.UnionWith(choices[rule[2]].Select(place => place - '0'));
                        else continue;
                        // What happens only so often, or only to the ailing, leaves other turns to the rules behind it.
                        var always = rule[0] == whens["turn"] || rule[2] < Lists && rule[5] == 0;
                        if (always && rule[3] == 0) break;
                    }
        return (places, called);
    }

    /// <summary>Whether a rule may hold then; all of those alive are taken for its own kind.</summary>
    static bool Holds(short[] rule, int turn, int life, int alive) => rule[0] switch
    {
        2 => rule[1] != 0 && turn % rule[1] == 0,
        4 => alive <= rule[1],
        5 => alive >= rule[1],
        9 => life <= rule[1],
        11 => turn == rule[1],
        _ => true,
    };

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
        if (what[0] == "say" && what.Length == 2 && condition == 1) return [1, n, Say, 0, (short)row.Word("rules", what[1], turns.ByName), 1];
        if (condition == 1) row.Error("rules: \"hurt\" only goes with say; somebody else may be about to act");
        if (what[0] == "twice") return [(short)condition, n, ActTwice, 0, 0, limit];
        if (what[0] == "use" && what.Length > 1 && short.TryParse(what[1], out var skill) && skill is >= 214 and < Skills.Count)
        {
            if (condition is 0 or 4 or 5) row.Error($"rules: \"{when[0]}\" cannot call a skill at once");
            if (allSkills[skill] is { } data && data[2] > 11) row.Error($"rules: skill {skill} cannot be used in battle");
            return [(short)condition, n, UseSkill, 0, skill, limit];
        }
        if (!short.TryParse(what[0], out var list) || list is < 0 or >= Lists)
        {
            row.Error($"rules: \"{what[0]}\" is no action list 0 to 47, \"use\" with an enemy skill, or \"twice\"");
            return [0, 0, 0, 0, 0, 0];
        }
        if (ownEvent) row.Error($"rules: \"{when[0]}\" only goes with use and twice");
        skills[no] = Math.Max(skills[no], choices[list].Select(place => place - '0').Append(0).Max());
        return [(short)condition, n, list, (short)(Array.IndexOf(what, "weak") > 0 ? 1 : 0), 0, limit];
    }

    /// <summary>The game wants a row for free numbers, too: one that only attacks.</summary>
    public void Write(TableFile file) => file.Add("btl_mon_thk_tbl", rows.Select(row => row ?? [0, 0, 0, 0, 0, 0, 0, -1]).ToArray());
}
