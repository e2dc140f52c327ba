/*
 * Turns the rows of five tables into fourteen numbers for each skill, with names, descriptions and
 * chains of effects beside them. Magic, Family and OfMonsters each take their own range of skills;
 * Fill, Kinds and Look turn words into numbers, and Describe composes the two lines of text. The
 * order in the constructor matters: looks come first because Look searches them, the party's
 * skills come before the monsters' that may copy them, and ScoreChains follows when all wishes for
 * a chain are known. Write hands the finished arrays on.
 */
using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>The 404 skills: their numbers from words, their texts from the same row, so that both always agree.</summary>
public sealed class Skills
{
    /// <summary>
    /// Skills below Described have a description; those from FirstOfMonsters on have none. A look
    /// below FirstChain is a single effect, while 510 to 658 mean the entry in chains at that
    /// number minus 510.
    /// </summary>
    public const int Count = 404, Described = 214, FirstOfMonsters = 214, FirstChain = 510, Chains = 149;
    const int AllAilments = 101, AilmentSets = 5;

    /// <summary>
    /// Other code tests these numbers directly: 0 and 1 get the hint about elements in Magic, 1 and
    /// 2 need hits in Kinds, 9 decides there where rage and shrink go, and 10 and 11 choose the
    /// last effect of a chain.
    /// </summary>
    static readonly Dictionary<string, int> actions = new()
    {
        ["attack"] = 0, ["volley"] = 1, ["blows"] = 2, ["blow"] = 4, ["weaken"] = 9, ["heal"] = 10, ["support"] = 11,
    };
    static readonly Dictionary<string, int> elements = new() { [""] = 0, ["light"] = 1, ["shadow"] = 2, ["void"] = 4 };

    // Whom light and shadow hurt more; void hurts everybody alike.
    static readonly Dictionary<int, (string English, string Japanese)> opposites = new() { [1] = ("Shadow", "闇"), [2] = ("Light", "光") };

    // Target word: code, and how the description begins.
    static readonly Dictionary<string, (int Code, string English, string Japanese)> targets = new()
    {
        ["one"] = (0, "Single: ", "単体に対し、"),
        ["enemy"] = (0, "Single Enemy: ", "敵単体に対し、"),
        ["self"] = (2, "Self: ", "自分に対し、"),
        ["front"] = (5, "VS: ", "先頭列単体に対し、"),
        ["row"] = (7, "Row: ", "横列に対し、"),
        ["column"] = (10, "Column: ", "縦列に対し、"),
        ["all"] = (12, "All: ", "全体に対し、"),
        ["enemies"] = (12, "All Enemies: ", "敵全体に対し、"),
        ["random"] = (13, "All Enemies: ", "敵全体に対し、"),
        ["allies"] = (12, "All Allies: ", "味方全体に対し、"),
        ["others"] = (12, "All Allies Except Self: ", "自分以外の味方全体に対し、"),
        ["everyone"] = (14, "All Allies/All Enemies: ", "敵味方全体に対し、"),
    };

    /// <summary>What a skill does besides its damage. The numbers are those of the battle rules.</summary>
    static readonly Dictionary<string, int> kinds = new()
    {
        ["agility+"] = 0, ["strength+"] = 1, ["defence+"] = 2, ["mind+"] = 3, ["agility-"] = 4, ["strength-"] = 5, ["defence-"] = 6, ["mind-"] = 7,
        ["idle"] = 8, ["poison"] = 9, ["paralysis"] = 10, ["sleep"] = 11, ["fatigue"] = 12, ["virus"] = 13, ["confusion"] = 15, ["rage"] = 16,
        ["cure"] = 19, ["revive"] = 22, ["swoon"] = 23, ["drain"] = 24, ["shrink"] = 26, ["all+"] = 27, ["reflect"] = 31, ["barrier"] = 32,
        ["percent"] = 38, ["call-once"] = 45, ["call"] = 47, ["heal-percent"] = 59, ["last-stand"] = 60, ["steal"] = 74, ["delay"] = 78,
        ["counter"] = 83, ["haste"] = 84, ["countdown"] = 99, ["random-ailment"] = 100, ["all-ailments"] = AllAilments, ["hits"] = 120, ["hits-floating"] = 124, ["misses-floating"] = 140,
        ["full-recovery"] = 125, ["by-mp"] = 132, ["user-swoons"] = 137, ["lucky"] = 143, ["brave"] = 151, ["strip"] = 159, ["speed"] = 161,
        ["cure-all"] = 202, ["partners-agility+"] = 215, ["agility-after"] = 217, ["heal-share"] = 221, ["wish"] = 228, ["grow"] = 241,
        ["announce"] = 243, ["encounter-off"] = 250,
        ["cure-some"] = 20, ["heal-or-harm"] = 21, ["strip-surely"] = 41, ["blow-away"] = 42, ["virus-idle"] = 43, ["knock-out"] = 56, ["all-"] = 80,
        ["mind-agility-"] = 96, ["strength-agility+"] = 98, ["countdown-again"] = 103, ["fatigue-poison-rage"] = 107, ["to-one"] = 116, ["floats"] = 133,
        ["returns-magic"] = 139, ["acts-again"] = 141, ["breakable"] = 146, ["ward"] = 150, ["opens-barrels"] = 175, ["spreads"] = 187,
        ["hp-or-mp-to-one"] = 195, ["idle-poison"] = 208, ["confusion-fatigue"] = 212, ["confusion-fatigue-idle"] = 218, ["returns-blows"] = 227,
        ["own-size"] = 242, ["no-unison"] = 254,
    };
    // Kinds that the rules read as second kind only, with their chance in the second number.
    static readonly int[] secondOnly = [8, 125, 133, 137, 215, 217, 250];
    // Kinds whose chance is the second number wherever they stand.
    static readonly int[] chanceSecond = [107, 141];

    /// <summary>
    /// The index is the place within a run of ten: magic 17 has place 7, so it costs 130 and has
    /// level 55.
    /// </summary>
    static readonly int[] magicCost = [8, 16, 20, 30, 42, 60, 100, 130, 200, 300], magicLevel = [1, 6, 12, 20, 30, 40, 55, 70, 85, 99];
    static readonly int[] unisonCost = [12, 24, 30, 45, 63, 90, 150, 195, 300, 450], familyLevel = [1, 6, 12, 20, 30, 40, 60, 75, 95, 128];
    static readonly int[][] familyCost =
    [
        [13, 30, 25, 51, 63, 84, 99, 114, 125, 200], [13, 30, 41, 51, 63, 84, 99, 114, 125, 200],
        [15, 35, 46, 57, 69, 91, 106, 124, 150, 220], [13, 30, 41, 51, 63, 154, 99, 114, 125, 200],
    ];
    // Light, shadow and void bits of the six kinds of unison, by the stronger element of the pair.
    static readonly short[] unisonElement = [1, 2, 1, 2, 2, 4];

    // Effects that the multi-hit display asks for by number.
    static readonly Dictionary<int, int> fixedChain = new() { [52] = 623, [53] = 624, [102] = 543, [103] = 617, [104] = 618, [132] = 540, [133] = 569, [134] = 570 };

    /// <summary>
    /// The places are: 0 cost, 1 element, 2 action, 3 target, 4 charge, 5 recovery, 6 level, 7
    /// power, 8 and 9 the two kinds, 10 the look, 11 to 13 the numbers that go with the kinds. Fill
    /// starts 8 to 12 at -1, which means that nothing is set.
    /// </summary>
    readonly short[][] data = new short[Count][];
    readonly string[] japanese = new string[Count], english = new string[Count];
    /// <summary>
    /// Two lines for each skill: those of skill 20 stand at 40 and 41.
    /// </summary>
    readonly string[] japaneseText = new string[2 * Described], englishText = new string[2 * Described];
    readonly int[][] chains = new int[Chains][];
    readonly Dictionary<string, int> looks = [];
    /// <summary>
    /// Skills with two looks wait here until ScoreChains knows which numbers chains.txt leaves
    /// free.
    /// </summary>
    readonly List<(Row Row, int Skill, int Tier, int[] Looks)> chainWishes = [];

    public Skills(Source source, Problems problems)
    {
        Sheet open(string name) => new(source, problems, $"tables/{name}.txt");
        foreach (var row in open("looks").Rows)
            if (!looks.TryAdd(row["name"], row.Int("no"))) row.Error($"two looks are called {row["name"]}");
        var magic = open("magic");
        foreach (var row in magic.Rows) Magic(row);
        var weapon = open("weapon-skills").Numbered(30, 149);
        // Numbered gives all 120 rows or none, so each slice is a whole family, and a gap in the
        // table means that no family is read.
        for (var i = 0; i + 2 < weapon.Length; i += 3) Family(weapon[i..(i + 3)]);
        foreach (var row in open("enemy-skills").Numbered(FirstOfMonsters, Count - 1)) OfMonsters(row, row.Int("no"));
        for (var skill = 0; skill < Count; skill++)
            if (data[skill] == null) magic.Error(0, $"skill {skill} is missing");
        ScoreChains(open("chains"));
        // Replaces all the numbers that the row of skill 51 gave, while its names and texts stay.
        // It must follow ScoreChains, which could still write another look to place 10.
        data[51] = [114, 0, 2, 0, 10, 15, 75, 90, 120, -1, 518, 8, -1, 4];
    }

    /// <summary>What monsters can have: their own skills, and magic that has no twin among them.</summary>
    public NamedThings ByName => byName ??= new("monsters' skill", Enumerable.Range(FirstOfMonsters, Count - FirstOfMonsters)
        .Concat(Enumerable.Range(0, 30).Where(s => Array.IndexOf(english, english[s], FirstOfMonsters) < 0)).Select(s => (english[s], s)));
    /// <summary>
    /// Built when ByName is first read, then kept. A magic below 30 is left out if a monsters'
    /// skill has the same English name, because NamedThings finds no number for a name that several
    /// share.
    /// </summary>
    NamedThings? byName;

    /// <summary>
    /// Gives the stored array itself, so whoever writes to it changes the table.
    /// </summary>
    public short[] this[int skill] => data[skill];

    public string NameOf(int skill) => english[skill];

    /// <summary>The effects that a skill shows, one or a chain of them; empty when there is nothing to see.</summary>
    public int[] LooksOf(int skill)
    {
        // A chain holds pairs of effect and delay and a closing -1, so [-5, 0, 9, 20, -1] gives 5
        // and 9. As the sign is dropped here, "no look" has to be tested on the stored number, not
        // on this one.
        var look = Math.Abs(data[skill][10]);
        if (data[skill][10] == -1) return [];
        return look < FirstChain ? [look] : [.. chains[look - FirstChain].SkipLast(1).Where((_, i) => i % 2 == 0).Select(Math.Abs)];
    }

    /// <summary>The skills of monsters, each with its line.</summary>
    public List<(int No, int Line)> OfEnemies { get; } = [];

    void Name(Row row, int skill) => (english[skill], japanese[skill]) = (row["en"], row["ja"]);

    void Magic(Row row)
    {
        var skill = row.Int("no");
        // Skills 30 to 149 come from weapon-skills and those from 214 on from enemy-skills. Data
        // that is already there means that the number had a row before.
        if (skill is not ((>= 0 and < 30) or (>= 150 and < 214)) || data[skill] != null)
        {
            row.Error($"{skill} is no free number of a magic, limit break or unison");
            return;
        }
        Texts.CheckName(row, 25, 9);
        Name(row, skill);
        // Unison 175 lies 21 behind 154, so it has place 1 and costs 24, and belongs to the third
        // kind, with element 1. For 150 to 153 the place is negative, but their branch does not
        // use it.
        var place = skill < 30 ? skill % 10 : (skill - 154) % 10;
        // The shift gives 1 for skills 0 to 9, 2 for 10 to 19 and 4 for 20 to 29, the same bits as
        // in elements.
        if (skill < 30) Fill(row, skill, magicCost[place], magicLevel[place], (short)(1 << skill / 10));
        else if (skill < 154) Fill(row, skill, 0, 1024, 0);
        else Fill(row, skill, unisonCost[place], 0, unisonElement[(skill - 154) / 10]);
        var (en, ja) = (row.Lines("text en", 2), row.Lines("text ja", 2));
        var target = Target(row);
        // Fill has already stored the code of the target, so this exception and the next change
        // only how the description begins.
        if (skill == 27) target = (0, "Battle/Single: ", "戦闘で使用すると、単体に対し、");
        if (skill >= 154 && row["does"].Contains(" others ")) target = (12, "All except unison participants: ", "ユニゾン参加者以外の味方全体に対し、");
        // What an element is good for is read where a magic is chosen.
        if (data[skill][2] is 0 or 1 && opposites.TryGetValue(data[skill][1], out var weak))
            (en[1], ja[1]) = (Join($"Effective against {weak.English}.", " ", en[1]), weak.Japanese + "属性の相手に効果的。" + ja[1]);
        Describe(row, skill, [target.English + en[0], en[1]], [target.Japanese + ja[0], ja[1]]);
        if (skill is < 30 or >= 150 && (string.Concat(en) + string.Concat(ja)).IndexOfAny(['%', '#', '*']) >= 0) row.Error("%, # and * stand for numbers in weapon skills only; write ％");
    }

    void Family(Row[] tiers)
    {
        var first = tiers[0].Int("no");
        var (type, place) = ((first - 30) / 30, (first - 30) / 3 % 10);
        Texts.CheckName(tiers[0], 25, 9);
        var target = Target(tiers[0]);
        var (en, ja) = (tiers[0].Lines("text en", 2), tiers[0].Lines("text ja", 2));
        for (var tier = 0; tier < 3; tier++)
        {
            var row = tiers[tier];
            // An empty cell takes what the tier before has, which may itself be inherited, so the
            // tiers must go upwards and this must come before Name and Fill read the row. Texts
            // are not inherited: that of a higher tier is added to the first tier's.
            foreach (var column in (string[])["en", "ja", "does", "kinds", "p", "fx"])
                if (tier > 0 && row[column] == "") row[column] = tiers[tier - 1][column];
            Name(row, first + tier);
            Fill(row, first + tier, familyCost[type][place], tier == 0 ? familyLevel[place] : 1024, 0);
            // If the second Japanese line has a % mark, the first number so marked must be the
            // power of the first tier: 180 needs %180%. The power is read from data, so Fill must
            // have run.
            if (tier == 0 && ja[1].IndexOf('%') is >= 0 and var at && !ja[1][at..].StartsWith($"%{data[first][7]}%", StringComparison.Ordinal))
                row.Error($"text ja: the strength is {data[first][7]}: {ja[1]}");
            var extra = tier == 0 ? ("", "") : (row["text en"], row["text ja"] == "" ? "" : "追加効果：" + row["text ja"]);
            // Describe changes the arrays it gets, so each tier passes new ones and leaves en and
            // ja as they are for the next.
            Describe(row, first + tier,
                [target.English + en[0], Join(en[1], en[1].EndsWith('%') ? ". " : " ", extra.Item1)],
                [target.Japanese + ja[0], Join(ja[1], "　", extra.Item2)]);
        }
    }

    /// <summary>What monsters do. "as 5" is a trick that they have from the party: all but its price and its look.</summary>
    void OfMonsters(Row row, int skill)
    {
        OfEnemies.Add((skill, row.Line));
        const short cost = 10;
        Texts.CheckName(row, 33, 18);
        Name(row, skill);
        if (row["does"].Split(' ') is not ["as", var number, .. var times])
        {
            Fill(row, skill, cost, 0, (short)row.Word("element", elements));
            return;
        }
        if (!int.TryParse(number, out var twin) || twin is < 0 or >= FirstOfMonsters || row["element"] + row["kinds"] + row["p"] != "")
        {
            row.Error("does: \"as\" names a skill of the party by its number, and leaves element, kinds and p to it");
            data[skill] = new short[14];
            return;
        }
        // Takes over all of the twin but its cost, its level, which becomes 0, and its look, which
        // comes from this row's fx. Words after the number replace the twin's times: "as 5 c20"
        // changes the charge and keeps the recovery.
        data[skill] = [cost, .. data[twin][1..6], 0, .. data[twin][7..10], -1, .. data[twin][11..]];
        (data[skill][4], data[skill][5]) = Times(row, times, data[skill][4], data[skill][5]);
        Look(row, skill, data[skill]);
    }

    static string Join(string text, string between, string more) => text == "" ? more : more == "" ? text : text.TrimEnd() + between + more;

    (int Code, string English, string Japanese) Target(Row row)
    {
        var word = row["does"].Split(' ') is [_, var target, ..] ? target : "";
        if (targets.TryGetValue(word, out var found)) return found;
        row.Error($"does: \"{word}\" is none of the targets {string.Join(", ", targets.Keys)}");
        return targets["one"];
    }

    /// <summary>
    /// Hints go in front of the second line, the one on recovery last and so foremost: with c15 and
    /// r15 the line begins "Takes time to recover. Takes time to prepare." The usual time of 10
    /// gives no hint.
    /// </summary>
    void Describe(Row row, int skill, string[] en, string[] ja)
    {
        // Whoever chooses a slow skill wants to know that he may be struck before his blow falls.
        if (data[skill][4] > 10)
            (en[1], ja[1]) = (Join("Takes time to prepare.", " ", en[1]), Join("発動は少し後。", "", ja[1]));
        // And who pays with his next turn, that it comes late.
        if (data[skill][5] > 10)
            (en[1], ja[1]) = (Join("Takes time to recover.", " ", en[1]), Join("次の番が遅れる。", "", ja[1]));
        for (var line = 0; line < 2; line++)
        {
            // A line may not end with a number's mark: the reader looks one letter further.
            if (en[line] != "" && en[line][^1] is '%' or '#' or '*') en[line] += " ";
            if (ja[line] != "" && ja[line][^1] is '%' or '#' or '*') ja[line] += " ";
            // Measured after the target, the hints and the closing blank are added, so a text can
            // be too long here although its cell looks short enough.
            Texts.CheckLength(row, "text en", en[line], 77);
            Texts.CheckLength(row, "text ja", ja[line], 37);
            CheckNumbers(row, en[line]);
            CheckNumbers(row, ja[line]);
            (englishText[2 * skill + line], japaneseText[2 * skill + line]) = (en[line], ja[line]);
        }
    }

    static void CheckNumbers(Row row, string line)
    {
        for (var at = line.IndexOfAny(['%', '#', '*']); at >= 0;)
        {
            var end = line.IndexOf(line[at], at + 1);
            // The marks of %75% are 3 apart; a distance of 2 to 5 allows one to four digits.
            if (end < 0 || end - at is < 2 or > 5 || !line[(at + 1)..end].All(char.IsAsciiDigit))
            {
                row.Error($"a number stands between two equal marks, like %75%: {line}");
                return;
            }
            // The search goes on behind the closing mark, which would otherwise open a new number.
            // A mark found right there means two numbers without a gap, like %75%%80%.
            at = line.IndexOfAny(['%', '#', '*'], end + 1);
            if (at == end + 1) row.Error($"two numbers touch: {line}");
        }
    }

    /// <summary>Turns the words of a row into its fourteen numbers.</summary>
    void Fill(Row row, int skill, int cost, int level, short element)
    {
        var words = row["does"].Split(' ');
        if (words is ["weaken", _]) words = [.. words, "0"]; // it has no strength of its own
        if (words.Length < 3 || !int.TryParse(words[2], out var power))
        {
            row.Error("does: say the action, the target and the power, like \"attack one 180\"");
            // The zeros let the steps that read data[skill] afterwards go on, and keep the skill
            // from being reported as missing as well.
            data[skill] = new short[14];
            return;
        }
        var action = row.Word("does", words[0], actions);
        var (charge, recovery) = Times(row, words[3..], 10, 10);
        // This is the same array as in data, so whatever Kinds, the cell p and Look write to
        // numbers is stored with the skill.
        var numbers = data[skill] =
        [
            (short)cost, element, (short)action, (short)Target(row).Code, charge, recovery, (short)level, (short)power, -1, -1, -1, -1, -1, 0,
        ];
        Kinds(row, numbers);
        var raw = row["p"].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Read after Kinds, so a number here replaces one given there. A "." leaves its place
        // alone: ". 30" sets only place 12. Words after the third are not read.
        for (var i = 0; i < raw.Length && i < 3; i++)
            if (raw[i] != "." && short.TryParse(raw[i], out var value)) numbers[11 + i] = value;
            else if (raw[i] != ".") row.Error($"p: \"{raw[i]}\" is no number");
        // The set stands in place 11 if all-ailments is the first kind and in 12 if it is the
        // second. If no number was given it is still -1 and is reported, so this must come after
        // both kinds and p are read.
        var set = numbers[8] == AllAilments ? numbers[11] : numbers[9] == AllAilments ? numbers[12] : 0;
        if (set is < 0 or >= AilmentSets) row.Error($"kinds: all-ailments names one of the sets 0 to {AilmentSets - 1}, not {set}; its chance stands in p");
        Look(row, skill, numbers);
    }

    /// <summary>How long a skill is prepared, and what its turn costs afterwards.</summary>
    static (short Charge, short Recovery) Times(Row row, string[] words, short charge, short recovery)
    {
        // Times that no word names keep the values passed in: 10 from Fill, the twin's from
        // OfMonsters.
        foreach (var word in words)
            if (word is ['c', ..] && short.TryParse(word.AsSpan(1), out var c)) charge = c;
            else if (word is ['r', ..] && short.TryParse(word.AsSpan(1), out var r)) recovery = r;
            else row.Error($"does: \"{word}\" is neither a charge time (c15) nor a recovery time (r15)");
        return (charge, recovery);
    }

    static void Kinds(Row row, short[] numbers)
    {
        var parts = row["kinds"].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length > 2) row.Error("kinds: a skill has at most two");
        var hits = parts.Any(p => p.StartsWith("hits ", StringComparison.Ordinal));
        if (!hits && (numbers[2] is 1 or 2 || numbers[3] == 13)) row.Error("a skill of several hits needs \"hits 3\" or \"hits 3-5\"");
        if (hits && numbers[2] is not (1 or 2) && numbers[3] != 13) row.Error("only volley, blows and the target random strike several times");
        foreach (var part in parts.Take(2))
        {
            var words = part.Split(' ');
            var kind = row.Word("kinds", words[0], kinds);
            if (kind == 120)
            {
                // "hits 3-5" stores 3 in place 11 and 2 in place 13. With "hits 3" both ends are
                // the same word, which gives 3 and 0.
                var ends = words.ElementAtOrDefault(1)?.Split('-') ?? [];
                if (ends.Length is 0 or > 2 || !short.TryParse(ends[0], out var least) || !short.TryParse(ends[^1], out var most) || most < least)
                {
                    row.Error("kinds: write \"hits 3\" or \"hits 3-5\"");
                    continue;
                }
                (numbers[11], numbers[13]) = (least, (short)(most - least));
                if (row["no"] == "24") numbers[13] = 99; // the Panda Doll's volley shares the rule "three to five"
                numbers[numbers[8] < 0 ? 8 : 9] = 120;
                continue;
            }
            short value = -1;
            if (words.Length > 1 && !short.TryParse(words[1], out value)) row.Error($"kinds: \"{words[1]}\" is no number");
            // Sleep and delay come first with several hits, everything else second; alone, most kinds come first.
            var second = hits ? kind is not (11 or 78) : secondOnly.Contains(kind) || kind == 16 && numbers[2] != 9 || kind == 26 && numbers[2] != 9 || numbers[8] >= 0;
            // Makes the order of the words indifferent: in "hits 3, sleep" hits has taken place 8
            // and moves to 9, so that the result is the same as for "sleep, hits 3".
            if (!second && hits && numbers[8] >= 0) (numbers[9], numbers[8]) = (numbers[8], -1);
            ref var slot = ref numbers[second ? 9 : 8];
            // "idle, floats" fails here, as both belong in place 9.
            if (slot >= 0) row.Error("kinds: these two do not go together");
            slot = (short)kind;
            if (value < 0) continue;
            // The second number is the chance of what the rules try last; two first kinds share the first number.
            var inSecond = hits || secondOnly.Contains(kind) || chanceSecond.Contains(kind) || second && kind is 16 or 26 && numbers[2] != 9;
            ref var number = ref numbers[inSecond ? 12 : 11];
            // "poison 30, sleep 30" passes because both write 30 to place 11; "poison 30, sleep
            // 40" does not.
            if (number >= 0 && number != value) row.Error($"kinds: both share one number, {number} or {value}");
            number = value;
        }
    }

    void Look(Row row, int skill, short[] numbers)
    {
        var names = row["fx"].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var found = names.Select(name => row.Word("fx", name.TrimEnd('!'), looks)).ToArray();
        // A "!" stores a single look as a negative number; with two looks it is dropped. Without
        // any look place 10 keeps its -1.
        if (found.Length == 1) numbers[10] = (short)(names[0].EndsWith('!') ? -found[0] : found[0]);
        else if (found.Length == 2) chainWishes.Add((row, skill, skill is >= 30 and < 150 ? (skill - 30) % 3 : 0, found));
        else if (found.Length > 2) row.Error("fx: two looks at most; longer scores stand in chains.txt");
    }

    /// <summary>Gives every skill of two looks its own chain; higher tiers of a family sparkle more, unless it has a score of its own.</summary>
    void ScoreChains(Sheet sheet)
    {
        const int heal = 10, support = 11;
        var scores = new Dictionary<int, int[]>();
        foreach (var row in sheet.Rows)
        {
            var (no, skill, chain) = (row.Int("no"), row.Int("skill"), row.Ints("chain"));
            if (no is < FirstChain or >= FirstChain + Chains || chains[no - FirstChain] != null || chain.Length % 2 != 0)
            {
                row.Error("a chain has a free number from 510 to 658 and pairs of effect and delay");
                continue;
            }
            chains[no - FirstChain] = [.. chain, -1];
            // A "-" in the skill column gives -1: the chain is kept but belongs to no skill.
            if (skill >= 0 && data[skill] != null) data[skill][10] = (short)no;
            scores[skill] = chains[no - FirstChain];
            chainWishes.RemoveAll(w => w.Skill == skill);
        }
        // Numbers in fixedChain are held back for their skills, so that no other wish can take
        // them.
        var free = new Queue<int>(Enumerable.Range(FirstChain, Chains).Where(no => chains[no - FirstChain] == null && !fixedChain.ContainsValue(no)));
        foreach (var (row, skill, tier, pair) in chainWishes)
        {
            // Skills without a fixed number take the lowest free one in the order in which they
            // were read, so a new skill with two looks can shift the chains of those behind it.
            if (!fixedChain.TryGetValue(skill, out var no) && !free.TryDequeue(out no))
            {
                row.Error("fx: no chain is left, use one look");
                continue;
            }
            data[skill][10] = (short)no;
            // skill - tier is the first skill of the family. If that has a score in chains.txt,
            // the higher tiers share it, and their own two looks are not used.
            if (scores.TryGetValue(skill - tier, out var score))
            {
                chains[no - FirstChain] = score;
                continue;
            }
            // Looks 5 and 9 give [-5, 0, 9, 20, -1]. The second tier adds sparkle with 28, the
            // third also bless or stars, negative, with 36. These names must stand in looks.txt,
            // because the dictionary throws when one is missing.
            int[] chain = [-pair[0], 0, pair[1], 20];
            if (tier > 0) chain = [.. chain, looks["sparkle"], 28];
            if (tier > 1) chain = [.. chain, -looks[data[skill][2] is heal or support ? "bless" : "stars"], 36];
            chains[no - FirstChain] = [.. chain, -1];
        }
        // A free number left over would be a null entry in the table that Write hands on, so
        // scores and wishes together must use them all up.
        if (free.Count > 0) sheet.Error(0, $"{free.Count} chains have no skill, the first is {free.Peek()}");
    }

    public void Write(TableFile file)
    {
        file.Add("skill_data_tbl", data);
        file.Add("skill_name_tbl", japanese);
        file.Add("e_skill_name_tbl", english);
        file.Add("skill_setumei_tbl", japaneseText);
        file.Add("e_skill_setumei_tbl", englishText);
        file.Add("anime_link_tbl", chains);
    }
}
