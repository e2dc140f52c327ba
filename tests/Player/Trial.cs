using System.Globalization;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>
/// One fight after another against groups of monsters, by the tactics alone, or so that the party also gives the one order that answers
/// what a monster asks (content/tables/groups.txt). All other turns stay with the tactics: so the difference is what the answer is worth.
/// </summary>
public sealed class Trial(Session session, IReadOnlyDictionary<string, string> questions)
{
    /// <summary>Bits of an actor: it prepares something, can't be meant, hits back; a hit breaks off what it prepares, it reflects blows.</summary>
    const int PreparedActor = 1 << 2, FrozenActor = 1 << 24, CounterStances = 1 << 11 | 1 << 20, ChargingActor = 1 << 9, ReturnsStrikes = 1 << 16;

    /// <summary>Lists of skills, the last type that attacks, ranges that only reach the front, and the first that hits several.</summary>
    const int Spells = 1, WeaponSkills = 5, LastAttack = 8, OnlyFront = 4, Reached = 5, Lane = 7, Unprepared = 10;
    const int WishAttack = 0, WishSkill = 3, OfMonsters = 214, OfNoUse = 100;
    const int Healer = 1, Wishes = 14, LongSleep = 6, MostTurns = 200, MostSteps = 40_000;

    /// <summary>Turns of everybody, and the share of the party's life that was lost, even if it was healed; Asked: what those who were there ask.</summary>
    public readonly record struct Outcome(string Asked, bool Won, int Turns, double Lost);

    int heroes, end;
    readonly Dictionary<int, string> asks = [];

    int Read(string name) => session.Fields.Number(name);
    void Write(string name, int value) => session.Fields.Write(name, value.ToString(CultureInfo.InvariantCulture));
    int Ask(string rule, params int[] numbers) => session.Fields.Ask(rule, numbers);

    /// <summary>The same seed brings the same monsters.</summary>
    public Outcome Fight(int group, int seed, bool answers)
    {
        Ask("set_seed", 0, seed);
        Write($"scr_hensu[{SV_EVENT_ARG}]", group);
        Write("gamPha", GAMPHA_BTL_INI);
        Until(() => Read("gamPha") == GAMPHA_BTL && Read("btl_pha") == BTLPHA_WAIT);
        (heroes, end) = (Read("btl_ply_max"), Read("btl_chr_max"));
        asks.Clear();
        for (var foe = heroes; foe < end; foe++)
            if (questions.TryGetValue(session.Fields.Read($"e_monster_name_tbl[{Read($"btl_emy_no[{foe - heroes}]")}]"), out var key)) asks[foe] = key;
        var life = Life();
        var (all, lost) = (life.Sum(), 0);
        (seen, did) = ((0, 0), "");
        Diary?.Invoke($"group {group}, seed {seed}, {(answers ? "answered" : "alone")}: {string.Join(", ", Enumerable.Range(heroes, end - heroes).Select(foe => $"{foe} {session.Fields.Read($"e_monster_name_tbl[{Read($"btl_emy_no[{foe - heroes}]")}]")} {asks.GetValueOrDefault(foe)}"))}");
        Until(() =>
        {
            var left = Life();
            for (var i = 0; i < heroes; i++) lost += Math.Max(0, life[i] - left[i]);
            life = left;
            if (Read("btl_pha") is BTLPHA_VICTORY or BTLPHA_DEFEAT or BTLPHA_LEAVE or BTLPHA_RESULT_INI or BTLPHA_RESULT || Read("btl_all_trun") >= MostTurns) return true;
            var hero = Read("btl_act_que_tbl[0]");
            var chooses = answers && Read("btl_pha") == BTLPHA_ACT && hero < heroes && !Prepares(hero);
            // The orders open for a moment; what needs no answer is left to the tactics.
            var open = Read("btl_menu_flg") != 0;
            Write("btl_auto_flg_keep", chooses && !open ? 0 : 1);
            var ordered = chooses && open && Answer(hero);
            if (Diary != null) Watch(ordered);
            Write("btl_auto_flg_chg_chk_flg", 1);
            return false;
        });
        var won = Read("btl_pha") != BTLPHA_DEFEAT && Read("btl_all_trun") < MostTurns;
        return new(string.Join(", ", asks.Values.Distinct().Order()), won, Read("btl_all_trun"), lost / (double)all);
    }

    /// <summary>Is told each turn: who acts, with what, and everybody's life after it.</summary>
    public Action<string>? Diary { get; init; }

    (int Turn, int Actor) seen;
    string did = "";

    void Watch(bool ordered)
    {
        var now = (Read("btl_all_trun"), Read("btl_act_que_tbl[0]"));
        if (now != seen)
        {
            Diary!($"turn {seen.Turn}, {(seen.Actor < heroes ? "hero" : "foe")} {seen.Actor}:{did}, lives {string.Join(' ', Enumerable.Range(0, end).Select(i => Math.Max(0, Read($"btl_chr_hp[{i}]"))))}");
            (seen, did) = (now, "");
        }
        if (ordered) did += " answers";
        if (Read("skillIdxSta") is > 0 and var skill && session.Fields.Read($"e_skill_name_tbl[{skill}]") is var name && !did.EndsWith(name, StringComparison.Ordinal)) did += " " + name;
    }

    int[] Life() => [.. Enumerable.Range(0, heroes).Select(hero => Math.Max(0, Read($"btl_chr_hp[{hero}]")))];

    void Until(Func<bool> done)
    {
        for (var steps = 0; !done(); steps++)
        {
            if (steps > MostSteps) throw new PlayError($"the battle never ends, state {Read("btl_pha")}");
            session.Step(1);
        }
    }

    /// <summary>Gives the order that answers; false when nothing wants an answer now.</summary>
    bool Answer(int hero)
    {
        var living = Enumerable.Range(heroes, end - heroes).Where(foe => Read($"btl_chr_hp[{foe}]") > 0).ToList();
        if (living.Count(foe => Prepares(foe) && CanBeBroken(foe)) > 1 && !SomebodyIsSpared() && Cast(hero, WeaponSkills, living.Find(Prepares), range => range >= Lane)) return true;
        if (living.FindIndex(foe => Prepares(foe) && CanBeBroken(foe) && Reaches(foe)) is >= 0 and var clumsy) return Strike(hero, foe => foe == living[clumsy], How.AtOnce);
        if (living.FindIndex(foe => Prepares(foe) && CanBeBroken(foe)) is >= 0 and var behind && ReachFar(hero, living[behind])) return true;
        if (living.FindIndex(foe => Prepares(foe) && Asks(foe, "great") && ActsBefore(foe, hero)) is >= 0 and var mighty)
            return Reaches(living[mighty]) && FallsInTime(living[mighty]) ? Strike(hero, foe => foe == living[mighty], How.OnlyBlows) : Guard(hero);
        if (Read($"scr_hensu[{SV_PARTY + hero}]") == Healer && Enumerable.Range(0, heroes).Any(i => 10 * Read($"btl_chr_hp[{i}]") < 4 * Read($"btl_chr_hp_max[{i}]"))) return false;
        if (living.FindIndex(foe => Asks(foe, "healer", "caller", "grower", "mender", "thief", "clock")) is >= 0 and var first)
            return Reaches(living[first]) ? Strike(hero, foe => foe == living[first]) : ReachFar(hero, living[first]);

        var spared = living.Where(IsSpared).ToList();
        if (spared.Count > 0 && spared.Count < living.Count) return Strike(hero, foe => !spared.Contains(foe), How.OneByOne);
        if (spared.Count > 0) return !living.Exists(foe => Asks(foe, "sleeper")) && Cast(hero, Spells, living[0], _ => true) || Guard(hero);

        if (living.Exists(foe => Asks(foe, "shell")))
            return living.TrueForAll(foe => Asks(foe, "shell")) ? Cast(hero, Spells, living[0], _ => true) : Strike(hero, foe => !Asks(foe, "shell"));
        return living.Count > 2 && living.Exists(foe => Asks(foe, "swarm")) && Cast(hero, WeaponSkills, living[0], range => range >= Lane);
    }

    bool Asks(int foe, params string[] keys) => asks.TryGetValue(foe, out var key) && keys.Contains(key);
    bool Prepares(int actor) => (Read($"btl_chr_flg[{actor}]") & PreparedActor) != 0;
    bool CanBeBroken(int foe) => (Read($"btl_chr_flg2[{foe}]") & ChargingActor) != 0;

    /// <summary>Whether a plain blow reaches that far.</summary>
    bool Reaches(int foe) => Ask("btl_atk_chk", foe) != 0;

    bool SomebodyIsSpared() => Enumerable.Range(heroes, end - heroes).Any(foe => Read($"btl_chr_hp[{foe}]") > 0 && IsSpared(foe));

    /// <summary>Who sleeps unhurt and is soon gone, and whoever just now throws blows back.</summary>
    bool IsSpared(int foe) =>
        Asks(foe, "sleeper") && Read($"btl_chr_hp[{foe}]") >= Read($"btl_chr_hp_max[{foe}]") && Read($"btl_chr_turn[{foe}]") < LongSleep
        || (Read($"btl_chr_flg[{foe}]") & CounterStances) != 0 || (Read($"btl_chr_flg2[{foe}]") & ReturnsStrikes) != 0;

    /// <summary>Whether an enemy's time comes before the hero's next turn, as the bar shows it.</summary>
    bool ActsBefore(int foe, int hero)
    {
        const int turn = 20;
        return Read($"btl_act_que_time_cnt[{foe}]") / Math.Max(1, Ask("SpeedOf", foe)) < Read("btl_act_stn_time") * turn / Math.Max(1, Ask("SpeedOf", hero));
    }

    /// <summary>Whether plain blows of all who come before an enemy's turn are enough for it.</summary>
    bool FallsInTime(int foe)
    {
        int ticks(int actor) => Read($"btl_act_que_time_cnt[{actor}]") / Math.Max(1, Ask("SpeedOf", actor));
        return Enumerable.Range(0, heroes).Where(hero => Read($"btl_chr_hp[{hero}]") > 0 && !Prepares(hero) && ticks(hero) < ticks(foe))
            .Sum(hero => Read($"btl_chr_str[{hero}]") * Read($"btl_chr_str[{hero}]") / Math.Max(1, Read($"btl_chr_def[{foe}]"))) >= Read($"btl_chr_hp[{foe}]");
    }

    bool Guard(int hero)
    {
        Ask("Guard", hero);
        return true;
    }

    /// <summary>How somebody is struck: as the tactics like; before he acts, so without magic; none but him; or with plain blows.</summary>
    enum How { AsUsual, AtOnce, OneByOne, OnlyBlows }

    /// <summary>The tactics choose with what, but see nobody whom the hero doesn't mean.</summary>
    bool Strike(int hero, Func<int, bool> means, How how = How.AsUsual)
    {
        var who = Read($"scr_hensu[{SV_PARTY + hero}]");
        var before = new List<(string Name, int Value)>();
        void put(string name, int value)
        {
            before.Add((name, Read(name)));
            Write(name, value);
        }
        var hidden = Enumerable.Range(heroes, end - heroes).Where(foe => !means(foe)).Select(foe => (Name: $"btl_chr_flg[{foe}]", Flags: Read($"btl_chr_flg[{foe}]"))).ToList();
        hidden.ForEach(foe => Write(foe.Name, foe.Flags | FrozenActor));
        put($"scr_hensu[{SV_TACTICS + who}]", Read($"scr_hensu[{SV_TACTICS + who}]"));
        // Pairs of a weight and a wish; without any weight it is a plain blow.
        for (var i = 0; i < Wishes; i += 2)
            if (how == How.OnlyBlows || how == How.AtOnce && Read($"job_brain_tbl[{who}][{i + 1}]") is not (WishAttack or WishSkill)) put($"job_brain_tbl[{who}][{i}]", 0);
        if (how == How.OneByOne || SomebodyIsSpared())
            foreach (var skill in wide ??= [.. Enumerable.Range(1, OfMonsters - 1).Where(skill => Read($"skill_data_tbl[{skill}][{SkillRange}]") >= Lane && Read($"skill_data_tbl[{skill}][{SkillType}]") <= LastAttack)])
                put($"skill_data_tbl[{skill}][{SkillType}]", OfNoUse);
        Ask("auto_brain_set", hero);
        hidden.ForEach(foe => Write(foe.Name, foe.Flags));
        before.ForEach(field => Write(field.Name, field.Value));
        Write("non_pos_reset_flg", 0);
        return true;
    }

    /// <summary>The party's skills that hurt several at a time.</summary>
    int[]? wide;

    /// <summary>Whoever stands behind others is struck by a skill or a spell that needs no preparation; false without one.</summary>
    bool ReachFar(int hero, int foe) =>
        Array.Exists([WeaponSkills, Spells], list => Cast(hero, list, foe, range => range is not (OnlyFront or Reached) && (range < Lane || !SomebodyIsSpared()), unprepared: true));

    /// <summary>The strongest skill of a list that the hero can pay and that reaches as far as it has to; false without one.</summary>
    bool Cast(int hero, int list, int foe, Func<int, bool> suits, bool unprepared = false)
    {
        var who = Read($"scr_hensu[{SV_PARTY + hero}]");
        var points = Read($"btl_chr_{(list == Spells ? "sp" : "bp")}_write[{hero}]");
        Ask("use_zoku_set", who, 0);
        Ask("use_skill_list_set", -1, who, list);
        var found = Enumerable.Range(0, Read("have_item_list_max")).Select(place => (Place: place, Skill: Read($"have_item_list[{place}]")))
            .Where(s => Read($"skill_data_tbl[{s.Skill}][{SkillType}]") <= LastAttack && suits(Read($"skill_data_tbl[{s.Skill}][{SkillRange}]"))
                && (!unprepared || Read($"skill_data_tbl[{s.Skill}][{SkillCharge}]") <= Unprepared) && Ask("skill_use_chk", who, s.Skill, points, 1) == 0)
            .OrderByDescending(s => Ask("skl_pw_data_get", s.Skill, hero, 0)).ToList();
        if (found.Count == 0) return false;
        Ask("btl_target_reset");
        Write("Attack_Target", foe);
        Write("selUse", foe - heroes);
        Ask("btl_skill_use_dat_set", found[0].Place, foe);
        return true;
    }
}
