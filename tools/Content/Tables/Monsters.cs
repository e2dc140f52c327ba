/*
 * Reads the monsters into arrays indexed by number and checks them against items, skills and
 * tempers. The constructor loads the models first, since Read needs them for the look; Read then
 * fills head, skill set and record of one monster, and checks across all rows follow. Homes left
 * empty stay open until FindHomes, which needs the finished groups, while Groups needs this
 * object: so build Monsters, then Groups, then call FindHomes, and Write last. Records go into a
 * data file of their own through RecordFile, the rest into the table file.
 */
using System.Buffers.Binary;
using Velmoria.Content.Building;
using Velmoria.Content.Figures.Monsters;

namespace Velmoria.Content.Tables;

/// <summary>The 368 monsters: their head rows, skill sets, names, the order of the monster guide and the record file.</summary>
public sealed class Monsters
{
    /// <summary>
    /// The last four, 364 to 367, are test monsters without a skill set, so sets must not be
    /// indexed with them.
    /// </summary>
    public const int Count = 368, Sets = 364, Fields = 16, Crate = 211, Rock = 225;

    static readonly Dictionary<string, int> elements = new() { ["void"] = 0, ["light"] = 1, ["shadow"] = 2, ["special"] = 3 };
    static readonly Dictionary<string, int> traits = new()
    {
        ["vast"] = 0x1, ["wise"] = 0x2, ["sage"] = 0x4, ["twice"] = 0x10, ["mirror"] = 0x20, ["instant"] = 0x80, ["object"] = 0x100,
        ["dragon"] = 0x400, ["rich"] = 0x800, ["floats"] = 0x1000, ["gone"] = 0x2000, ["appears"] = 0x4000,
    };

    /// <summary>The home of a monster whose row names none.</summary>
    const int Unsaid = -2;

    readonly Row[] rows = new Row[Count];
    readonly short[][] heads = new short[Count][];
    readonly short[][] sets = new short[Sets][];
    readonly int[][] records = new int[Count][];
    readonly string[] japanese = new string[Count], english = new string[Count], reading = new string[Count];
    readonly Dictionary<string, int> models = [];

    public Monsters(Source source, Problems problems, Items items, Skills skills, Behaviour behaviour)
    {
        foreach (var row in new Sheet(source, problems, "tables/models.txt").Numbered(0, 54)) models[row["name"]] = row.Int("no");
        // A sister has the number of her model plus 8192 for each step of Nth, which leaves room
        // for 256 times the colour, at most 3840. Sister 1 of model 3 in colour 2 is 3 + 8192 +
        // 512 = 8707. An Nth of 4 would no longer fit the short in the head row.
        foreach (var sister in Bestiary.Sisters) models[sister.Name] = sister.Of + 256 * 32 * sister.Nth;
        foreach (var row in new Sheet(source, problems, "tables/monsters.txt").Numbered(0, Count - 1)) Read(row, items, skills, behaviour);
        // A skill counts as used when it stands in some set or when a temper that some monster has
        // calls it.
        var used = sets.Where(set => set != null).SelectMany(set => set).Select(skill => (int)skill).Concat(tempers.SelectMany(behaviour.Calls)).ToHashSet();
        foreach (var (skill, line) in skills.OfEnemies.Where(skill => skills.NameOf(skill.No) != "" && !used.Contains(skill.No)))
            problems.Add("tables/enemy-skills.txt", line, $"no monster has {skills.NameOf(skill)}, and no temper calls it");
        // The guide looks at first letters, so it can be checked only when no row is missing or
        // without a name.
        if (rows.All(row => row != null && row["en"] != "")) new MonsterGuide(rows, english, reading).CheckHeadings();
    }

    /// <summary>The tempers that some monster has.</summary>
    readonly HashSet<int> tempers = [];

    public NamedThings ByName => byName ??= new("monster", english.Select((name, no) => (name, no)));
    NamedThings? byName;

    public string NameOf(int monster) => english[monster];
    public int SizeOf(int monster) => heads[monster][1];
    public int[] RecordOf(int monster) => records[monster];

    /// <summary>Sleeps until somebody hits it, and goes away if nobody does.</summary>
    public bool Dozes(int monster)
    {
        const int dozesOff = 323;
        // The range is tested first, so -1 for nobody and the test monsters give false and don't
        // reach sets.
        return monster is >= 0 and < Sets && sets[monster][0] == dozesOff;
    }

    /// <summary>
    /// Numbers 211 to 216 and 225 to 230, which Groups also keeps out of rolled groups.
    /// </summary>
    static bool IsLoot(int no) => no is >= Crate and < Crate + 6 or >= Rock and < Rock + 6;

    void Read(Row row, Items items, Skills skills, Behaviour behaviour)
    {
        var no = row.Int("no");
        Texts.CheckName(row, 21, 10);
        if (row["en"] == "") row.Error("a monster has a name");
        (english[no], japanese[no], reading[no]) = (row["en"], row["ja"], row["reading"] == "" ? row["ja"] : row["reading"]);

        var look = row["look"].Split(' ');
        // "Wolf 3 120" is colour 3 at 120 percent. A colour that can't be used falls back to 0, so
        // the row can still be read and its other mistakes show up.
        var colour = look.Length > 1 && int.TryParse(look[1], out var c) && c is >= 0 and < 16 ? c : 0;
        var scale = look.Length > 2 && short.TryParse(look[2], out var s) && s is >= 50 and <= 150 ? s : (short)100;
        if (look.Length is < 2 or > 3) row.Error("look: name the model and its colour 0 to 15, and its size in percent if it is not 100");
        var (size, level, leads, home) = (row.Int("size"), row.Int("level"), row.Int("leads"), row.Int("home", Unsaid));
        if (size is not (0 or 1 or 2 or 4 or 8)) row.Error($"size: {size} is none of 0, 1, 2, 4, 8");
        if (level is < 1 or > 999 || no < 30 && level != 999) row.Error("level: 1 to 999; 999 for the opponents 0 to 29");
        if (leads is < 0 or > 18) row.Error("leads: there are leader effects 0 to 18");
        if (home is < Unsaid or > 51) row.Error("home: there are habitats 0 to 51");
        rows[no] = row;
        // Look, size, scale, level, leader effect, home. SizeOf reads the second number and
        // FindHomes may replace the last.
        heads[no] = [(short)(row.Word("look", look[0], models) + 256 * colour), (short)size, scale, (short)level, (short)leads, (short)home];

        // Must come before the checks below, which read sets[no]; what it returns is the number of
        // skills that work in battle.
        var own = Skillset(row, no, skills);
        var temper = row.Word("mind", behaviour.ByName);
        tempers.Add(temper);
        CheckSkillsAreSeen(row, no, temper, skills, behaviour);
        if (behaviour.Needs(temper) > own) row.Error($"mind: {row["mind"]} needs {behaviour.Needs(temper)} skills that work in battle, there are {own}");

        var flags = row["traits"].Split(' ', StringSplitOptions.RemoveEmptyEntries).Sum(t => row.Word("traits", t, traits));
        var isObject = IsLoot(no) || no is >= 218 and <= 223;
        // Objects are 211 to 216, 218 to 223 and 225 to 230; the trait must be there for these and
        // missing for all others.
        if ((flags & 0x100) != 0 != isObject) row.Error("traits: crates, barrels and rocks are objects, nobody else is");
        // The number of the skill set counts from 1, so monster 40 has 41. A 0 means none: for
        // loot, for test monsters and for whoever has no skill that works in battle.
        records[no] = Record(row, no, flags, level, size, own > 0 && no < Sets && !IsLoot(no) ? no + 1 : 0, temper, Drops(row, items));
        if (no < Sets && !IsLoot(no)) GreatBlows.Check(row, records[no], Made(row, level).Party, sets[no].Where(skill => skill >= 0), skills);
    }

    /// <summary>The level of the party that meets the monster and, of opponents of the story, how often they have the usual life and whether they cast.</summary>
    static (int Times, int Party, bool Casts) Made(Row row, int level) =>
        row["build"].Split(' ') is ["boss", var often, "party", var made, .. ([] or ["caster"]) and var more] && int.TryParse(often, out var times) && int.TryParse(made, out var party)
            ? (times, party, more.Length > 0) : (0, Balance.PartyLevel(level), false);

    int Skillset(Row row, int no, Skills skills)
    {
        var names = row["skills"].Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        if (no >= Sets)
        {
            if (names.Length > 0) row.Error("skills: the test monsters have no skill set");
            return 0;
        }
        if (names.Length > 5) row.Error("skills: five at most");
        var set = names.Take(5).Select(name => (short)skills.ByName.Find(row, "skills", name, Skills.FirstOfMonsters)).ToArray();
        // Sets have five places whatever the row says: two skills are followed by three times
        // -120. Loot gets five zeros.
        sets[no] = IsLoot(no) ? new short[5] : [.. set, .. Enumerable.Repeat((short)-120, 5 - set.Length)];
        // Column 2 of a skill decides whether it works in battle: up to 11 it does. The fillers
        // are not in this count.
        return set.Count(skill => skills[skill][2] <= 11);
    }

    /// <summary>A skill in a place that the monster's temper never comes to is one that no player ever sees.</summary>
    void CheckSkillsAreSeen(Row row, int no, int temper, Skills skills, Behaviour behaviour)
    {
        if (no >= Sets || IsLoot(no)) return;
        var own = sets[no].Where(skill => skill >= 0 && skills[skill][2] <= 11).ToArray();
        // Places count from 1 among the working skills alone: if the first of three doesn't work
        // in battle, the second is place 1 for the temper.
        var seen = own.Where((skill, place) => behaviour.Uses(temper, place + 1, skill)).ToHashSet();
        // Skills that don't work in battle are not in seen either, so they are reported too.
        foreach (var skill in sets[no].Where(skill => skill >= 0 && !seen.Contains(skill)).Distinct())
            row.Error($"skills: nobody ever sees {skills.NameOf(skill)}, place {Array.IndexOf(sets[no], skill) + 1}: {row["mind"]} never comes to it; choose another temper, order or skill");
    }

    static int[] Drops(Row row, Items items)
    {
        var names = row["drops"].Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        if (names.Length is not (0 or 3)) row.Error("drops: the usual, the rare and the ultra-rare item, - for none");
        // Three times "-" is appended and three are taken, so there are three numbers even when
        // the cell is empty or too short.
        return [.. names.Concat(["-", "-", "-"]).Take(3).Select(name => name == "-" ? -1 : items.ByName.Find(row, "drops", name))];
    }

    int[] Record(Row row, int no, int flags, int level, int size, int set, int temper, int[] drops)
    {
        var element = row.Word("element", elements);
        // Things have a fixed record and ignore their drops and skill set. Just the speed follows
        // the level, 25 at level 50 and at least 10. It must have sixteen numbers like the one
        // below, as RecordFile reads that many.
        if (row["build"] == "thing") return [4, 1, 1, -1, 1, 1, Math.Max(10, level / 2), element, 0, 0, -1, -1, -1, temper, 0, flags];

        var (times, party, casts) = Made(row, level);
        var isBoss = times > 0;
        // What a caster does in between can't be announced: it mustn't hurt like his magic.
        var (blows, spells) = casts ? (104, 142) : (132, 112);
        // Opponents of the story teach a level, too; late ones come close together.
        var build = isBoss ? [100 * times, blows, 108, spells, 108, party < 70 ? 400 : 200] : Balance.Build(row["build"]);
        // An unknown build is reported and then treated as "plain", so the rest of the row can
        // still be worked out. The six numbers are percentages for life, attack, defence, magic,
        // speed and experience.
        if (build == null)
        {
            row.Error($"build: \"{row["build"]}\" is neither {string.Join(", ", Balance.Builds.Keys)}, one of them and \"meek\", thing, \"boss 12 party 24\" nor the same with \"caster\"");
            build = Balance.Builds["plain"];
        }
        var strength = Balance.For(party);
        var edge = isBoss || size is 2 or 4 ? 0 : Balance.Edge(party); // the largest are hard enough
        var late = Balance.Late(party, row["build"]);
        edge += late.Attack;
        var reward = isBoss ? 500 : build[5]; // a victory of the story pays a good part of the next smith
        // Opponents 0 to 29 keep their life and magic in hundreds.
        var unit = no < 30 ? 100 : 1;
        // Takes a percentage, rounds down and gives at least 1: 108 percent of 250 is 270. The
        // product is a long because a large value times its percentage may not fit an int.
        int of(int value, int percent) => Math.Max(1, (int)((long)value * percent / 100));
        // "boss 12" has 1200 percent, twelve times the usual might, before the late correction.
        // The division by unit comes after that and the lower limit last, so life never falls
        // below 17, or 1 in hundreds.
        var life = Math.Max(no < 30 ? 1 : 17, of(isBoss ? strength.Might : strength.Life, build[0] * late.Life / 100) / unit);
        // A party of level 24 gives 200 + 120 = 320, which is 3 for the opponents counted in
        // hundreds.
        var magic = Math.Max(no < 30 ? 3 : 200, (200 + 5 * party) / unit);
        return
        [
            life, magic, of(strength.Attack, build[1] + edge), of(strength.Defence, build[2]),
            // Nobody wears armour against magic, so it needs less to hurt as much.
            of(strength.Attack, 80 * (build[3] + edge) / 100), of(strength.Defence, 50 * build[3] / 100), of(strength.Speed, build[4] + late.Speed),
            element, of(strength.Experience, build[5]), of(strength.Gold, reward), .. drops, temper, set, flags,
        ];
    }

    /// <summary>The data file that the battle reads: how many numbers a monster has, then all of them.</summary>
    public byte[] RecordFile()
    {
        // Four bytes of head, of which the first two stay 0, then 4 bytes for each number. Field 3
        // of monster 10 stands at 4 + 4 * 163 = 656. All 368 records must have been read.
        var bytes = new byte[4 + 4 * Fields * Count];
        BinaryPrimitives.WriteUInt16LittleEndian(bytes.AsSpan(2), Fields);
        for (var monster = 0; monster < Count; monster++)
            for (var field = 0; field < Fields; field++)
                BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(4 + 4 * (Fields * monster + field)), records[monster][field]);
        return bytes;
    }

    /// <summary>Whoever is met by chance lives where a party meets it first; the others' rows say it.</summary>
    public void FindHomes(Names names, Groups groups)
    {
        // Sorted by group number, so the lowest group that has the monster decides, not the lowest
        // habitat: with group 12 in habitat 5 and group 30 in habitat 2, its home is 5.
        var homes = names.Comers.SelectMany((comers, home) => comers.Select(group => (group, home))).OrderBy(at => at.group)
            .SelectMany(at => groups[at.group][..4].Select(monster => (monster, at.home))).Where(met => met.monster >= 0)
            .DistinctBy(met => met.monster).ToDictionary(met => (int)met.monster, met => met.home);
        for (var no = 0; no < Count; no++)
        {
            var met = homes.TryGetValue(no, out var home);
            // Exactly one of the two must give the home: a group of the habitats or the row
            // itself. Both together are reported, and so is neither.
            if (met != (heads[no][5] == Unsaid))
                rows[no].Error(met ? "home: leave it empty, its groups live somewhere in habitats.txt" : "home: no group of habitats.txt has this monster; name the habitat, or - for none");
            if (met) heads[no][5] = (short)home;
        }
    }

    public void Write(TableFile file)
    {
        // FindHomes must have run by now, or monsters without a home in their row go out with -2.
        file.Add("monster_dat_tbl2", heads);
        file.Add("monster_skill_tbl", sets);
        file.Add("monster_name_tbl", japanese);
        file.Add("e_monster_name_tbl", english);
        new MonsterGuide(rows, english, reading).Write(file);
    }
}
