using System.Globalization;
using System.Text.RegularExpressions;
using Velmoria.Content.Building;
using Velmoria.Content.Tables;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>
/// A party that nobody has made strong: it fights two thirds of what it meets by its tactics, heals itself, sleeps and buys where a town
/// offers it, and practises one level after a defeat. It keeps a table of how it went.
/// </summary>
public sealed partial class FairParty(int seed, Traveller player, Func<Session> session, int difficulty)
{
    const int Balanced = 1, LifeWatcher = 3, Ratona = 1, Consumables = 60, Items = 344, EnemySkills = 214, Hopeless = 10, Minute = 1800;

    /// <summary>Share of the random battles that is fought, in percent; the party runs from the others.</summary>
    const int Fought = 66;

    [GeneratedRegex(@"^(\d+) \|.*\| boss \d+ party (\d+)")]
    private static partial Regex BossLine();

    /// <summary>0 easy, 1 normal, 2 hard, 3 expert.</summary>
    public int Difficulty => difficulty;
    public int Seed => seed;

    readonly Random chance = new(seed);
    readonly Dictionary<int, int> bosses = File.ReadLines(Path.Combine(Folders.Repository, "content/tables/monsters.txt"))
        .Select(line => BossLine().Match(line)).Where(m => m.Success).ToDictionary(m => Number(m.Groups[1].Value), m => Number(m.Groups[2].Value));

    int place = -1, begun, met, enemy, defeats, longest;
    bool fighting, flees, fallen, story;

    /// <summary>How it went so far, and the chapter that is being played.</summary>
    public Ledger Ledger { get; } = new();
    Ledger.Chapter chapter = new("");

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    int Read(string name) => player.Read(name);
    int Saved(int variable) => player.Saved(variable);
    int Flag(int number) => player.Flag(number);
    void Write(string name, int value) => session().Fields.Write(name, value.ToString(CultureInfo.InvariantCulture));
    int Ask(string rule, params int[] numbers) => session().Fields.Ask(rule, numbers);

    int Purse
    {
        get => (ushort)Saved(SV_GOLD) | Saved(SV_GOLD + 1) << 16;
        set => (_, _) = (Put(SV_GOLD, value & 0xFFFF), Put(SV_GOLD + 1, value >> 16));
    }

    int Put(int word, int value)
    {
        Write($"scr_hensu[{word}]", (short)value);
        return value;
    }

    IEnumerable<int> Members => Enumerable.Range(0, 4).Select(slot => Saved(SV_PARTY + slot)).Where(who => who is >= 0 and < 8);
    double Average => Members.Average(who => Saved(SV_CHR_LEVEL + who) + 1.0);

    /// <summary>True while the party needs no help: it fights by its tactics, or runs.</summary>
    public bool Fights()
    {
        var phase = Read("gamPha");
        if (phase == GAMPHA_GAMEOVER && Read("q_active") == 1 && !fallen) Fall();
        if (phase != GAMPHA_BTL)
        {
            between |= fighting && phase != GAMPHA_GAMEOVER;
            return false;
        }
        if (fighting && between && !fallen && Read("btl_emy_no[0]") != enemy) Finish(); // the next one follows at once
        between = false;
        if (!fighting) Meet();
        session().Looks = HoldWords;
        // A battle that begins again still looks lost for a moment.
        fallen &= Read("btl_pha") == BTLPHA_DEFEAT;
        // The last master's fall takes the same road as a defeat.
        if (!fallen && Read("btl_pha") == BTLPHA_DEFEAT && Enumerable.Range(0, Read("btl_ply_max")).All(hero => Read($"btl_chr_hp[{hero}]") <= 0)) beaten = true;
        Watch();
        // A boss that has beaten the party so often is given up, and counted with all its victories.
        if (defeats >= Hopeless && Read("btl_pha") == BTLPHA_ACT)
            for (var foe = Read("btl_ply_max"); foe < life.Length; foe++) Write($"btl_chr_hp[{foe}]", Math.Min(1, Read($"btl_chr_hp[{foe}]")));
        if (Orders && Order()) return true;
        // Hard fights teach to run in time.
        if (difficulty >= 2 && !story) flees |= Enumerable.Range(0, Read("btl_ply_max")).All(hero => 3 * Read($"btl_chr_hp_write[{hero}]") < Read($"btl_chr_hp_max[{hero}]"));
        if (flees && Read("btl_pha") == BTLPHA_ACT && Read("btl_act_que_tbl[0]") < Read("btl_ply_max"))
        {
            Write("btl_pha", BTLPHA_FLEE);
            return true;
        }
        return Read("btl_auto_flg") != 0 && Read("btl_pha") is < 16 or >= 29;
    }

    /// <summary>The story went on although the party was beaten: what was tried wants to be tried again.</summary>
    public bool TriesAgain { get; private set; }
    bool beaten;

    void Meet()
    {
        beaten = false;
        met = Steps;
        told = Told;
        foreach (var who in Members) Put(SV_TACTICS + who, who == Ratona ? LifeWatcher : Balanced);
        fighting = true;
        enemy = Read("btl_emy_no[0]");
        story = Read("btl_esc_flg") == 0;
        flees = !story && (chance.Next(100) >= Fought || Dangerous(player.Here));
        if (!story && MadeFor(player.Here) is > 0 and var made && IsNew(Region(player.Here))) chapter.Ahead.Add(Average - made);
        for (var item = 0; item < Consumables; item++) bag[item] = Flag(SF_ITEM_CNT + item);
        (turn, life, fight) = (-1, new int[12], default);
        if (!story) Tell($"meets group {Saved(SV_EVENT_ARG)}: {string.Join(", ", Enumerable.Range(0, 6).Select(place => Read($"btl_emy_no[{place}]")).Where(monster => monster >= 0).Select(Name))}");
    }

    readonly int[] bag = new int[Consumables];
    int[] life = new int[12];
    int turn = -1, actor = -1, skill;

    /// <summary>Life of the whole party as the fight began and before its last blow, turns of the party and of the enemies, and how many of those were skills.</summary>
    (int Life, int Left, int Own, int Foes, int Skills) fight;

    /// <summary>Whose turn was counted last: the next in the row waits a while before his own.</summary>
    int counted;

    /// <summary>Keeps count of what each hero does, by what has changed since the last look.</summary>
    void Watch()
    {
        var heroes = Read("btl_ply_max");
        var (now, acting) = (Read("btl_all_trun"), Read("btl_act_que_tbl[0]"));
        // Whoever's turn has just ended has done this.
        for (var i = 0; i < life.Length; i++)
        {
            var left = Math.Max(0, Read($"btl_chr_hp[{i}]"));
            if (left < life[i] && i < heroes && left == 0) Hero(i).Falls++;
            if (left < life[i] && i < heroes && story && actor >= heroes)
                Ledger.Blows.Add((Name(enemy), skill > 0 ? session().Fields.Read($"e_skill_name_tbl[{skill}]") : "a blow", now, 100 * (life[i] - left) / Math.Max(1, Read($"btl_chr_hp_max[{i}]"))));
            if (left < life[i] && i >= heroes && actor >= 0 && actor < heroes)
            {
                Hero(actor).Damage += life[i] - left;
                if (left == 0) Hero(actor).Knockouts++;
                if (skill > 0) Skill(0, life[i] - left);
            }
            life[i] = left;
        }
        if ((now, acting) != (turn, actor))
        {
            if (skill > 0 && actor >= 0 && actor < heroes) Skill(1, 0);
            if (actor >= 0) Tell($"turn {turn}, {(actor < heroes ? "hero" : "foe")} {actor}: {(skill > 0 ? session().Fields.Read($"e_skill_name_tbl[{skill}]") : "-")}, lives {string.Join(' ', life)}, magic {string.Join(' ', Enumerable.Range(0, heroes).Select(i => Read($"btl_chr_sp_write[{i}]")))}");
            if (skill > 0 && actor >= heroes && actor == counted) fight.Skills++;
            if (now > turn && turn >= 0)
            {
                counted = acting;
                if (acting < heroes) fight.Own++;
                else fight.Foes++;
            }
            (turn, actor, skill) = (now, acting, 0);
            if (story && Read("btl_emy_no[0]") == enemy) longest = Math.Max(longest, turn); // a play may go on into the next battle unnoticed
            if (!story && turn > chapter.Longest.Turns) chapter.Longest = (turn, Name(enemy));
            if (acting >= 0 && acting < heroes) Hero(acting).Turns++;
            for (var item = 0; item < Consumables; item++)
            {
                var left = Flag(SF_ITEM_CNT + item);
                if (left < bag[item]) Used(item, bag[item] - left);
                bag[item] = left;
            }
        }
        if (Read("skillIdxSta") is > 0 and var chosen && (chosen < EnemySkills || actor >= heroes)) skill = chosen;
        if (fight.Life == 0) fight.Life = life[..heroes].Sum();
        if (life[heroes..].Any(left => left > 0)) fight.Left = life[..heroes].Sum(); // a new level heals
    }

    /// <summary>What a victory on the way has cost, unless it was over monsters of a place long left behind.</summary>
    void Cost()
    {
        const int behind = 8;
        if (MadeFor(player.Here) >= Average - behind && fight.Life > 0)
            Ledger.Fights.Add(((int)Average, fight.Own, fight.Foes, fight.Skills, Math.Max(0, fight.Life - fight.Left) / (double)fight.Life));
    }

    Ledger.Hero Hero(int slot) => Ledger.Of(session().Fields.Read($"ply_name_tbl[{Saved(SV_PARTY + slot)}]"));

    void Skill(int uses, int damage)
    {
        var name = session().Fields.Read($"e_skill_name_tbl[{skill}]");
        var (before, dealt) = Ledger.Skills.GetValueOrDefault(name);
        Ledger.Skills[name] = (before + uses, dealt + damage);
    }

    void Used(int item, int pieces)
    {
        chapter.Items += pieces;
        Ledger.Count(Ledger.Items, session().Fields.Read($"e_item_nam_tbl[{item}]"), pieces);
    }

    /// <summary>The game puts the party back as it was before the same battle begins again; who was beaten by the story practises first.</summary>
    void Fall()
    {
        fallen = true;
        beaten = false;
        // The purse, the bag, and everything about the heroes: first as it was before the battle, then as practice leaves it.
        foreach (var word in kept) Put(word, Read($"mem_hensu_btl[{word}]"));
        for (var item = 0; item < Items; item++) Write($"scr_flg[{SF_ITEM_CNT + item}]", Read($"mem_flg_btl[{SF_ITEM_CNT + item}]"));
        Lose();
        foreach (var word in kept) Write($"mem_hensu_btl[{word}]", Saved(word));
        for (var item = 0; item < Items; item++) Write($"mem_flg_btl[{SF_ITEM_CNT + item}]", Flag(SF_ITEM_CNT + item));
        // Whoever was beaten by the wayside runs the next time.
        if (!story) flees = true;
    }

    static readonly int[] kept =
    [
        .. Enumerable.Range(SV_GOLD, 2), .. Enumerable.Range(SV_CHR_HP - 8, 761), .. Enumerable.Range(SV_ITEM_ORDER_CNT, 451),
        .. Enumerable.Range(SV_EQ_WEAPON_REC, 4), .. Enumerable.Range(SV_HAVE_WEP_LIST, WeaponsMost), .. Enumerable.Range(SV_WEP_WORK, 1200),
    ];

    /// <summary>Every battle, when VELMORIA_JOURNEY_DIARY names a file.</summary>
    public void Tell(string what)
    {
        if (Environment.GetEnvironmentVariable("VELMORIA_JOURNEY_DIARY") is not { Length: > 0 } diary) return;
        File.AppendAllText($"{diary}{seed}", string.Create(CultureInfo.InvariantCulture, $"{Steps / (double)Minute:0.0} min, level {Average:0.0}, {Purse} gold, {PlaceName(player.Map)} {player.Here}: {what}\n"));
    }

    /// <summary>Practice teaches a level, pays as much as the fights that teach one, and leads past a town.</summary>
    void Lose()
    {
        Tell($"lost against {Name(enemy)}");
        if (story) chapter.LostToBosses++;
        else
        {
            chapter.LostToOthers++;
            Ledger.Count(Ledger.Killers, $"{Name(enemy)} at {Average:0}");
        }
        defeats++;
        foreach (var who in Members) Ask("SetLevel", who, 2, Saved(SV_CHR_LEVEL + who) + 2);
        const int monstersForALevel = 5;
        Purse += monstersForALevel * Balance.For((int)Average).Gold;
        Town();
    }

    string Name(int monster) => session().Fields.Read($"e_monster_name_tbl[{monster}]");

    /// <summary>The party can walk again: counts the battle, heals, and looks around where it has arrived.</summary>
    public void Rest()
    {
        Finish();
        if (player.Map != place) Arrive();
        Progress();
    }

    bool between;

    /// <summary>A battle is over.</summary>
    public void Finish()
    {
        // Some battles may be lost: the story goes on, and nobody needs practice.
        var goesOn = fighting && story && beaten && Told != told;
        TriesAgain = fighting && story && beaten && !goesOn;
        if (TriesAgain) Lose();
        else if (goesOn)
        {
            Tell($"lost against {Name(enemy)}, and the story went on");
            longest = 0;
            Heal();
        }
        else if (fighting)
        {
            if (flees) chapter.Fled++;
            else chapter.Won++;
            if (!flees && !story)
            {
                chapter.Fights.Add((Steps - met) / 30.0);
                Cost();
            }
            Tell($"{(flees ? "fled from" : "beat")} {Name(enemy)} made for {MadeFor(player.Here)} in {turn} turns");
            if (story) Ledger.Bosses.Add((Name(enemy), Average, bosses.GetValueOrDefault(enemy), defeats, turn, longest));
            defeats = longest = 0;
            Heal();
        }
        fighting = false;
    }

    /// <summary>How long the story stands still, and where.</summary>
    void Progress()
    {
        var now = Told;
        var still = (Steps - moved) / (double)Minute;
        if (still > chapter.Still) (chapter.Still, chapter.StillAt) = (still, PlaceName(player.Map));
        if (now != step) (step, moved) = (now, Steps);
    }

    /// <summary>How far the story has been told.</summary>
    string Told => string.Join(' ', Journey.Counters.Select(Saved));

    string step = "", told = "";
    int moved, before, last;

    /// <summary>Steps since the new game, over every restart.</summary>
    int Steps
    {
        get
        {
            var now = session().Steps;
            if (now < last) before += last;
            return before + (last = now);
        }
    }

    /// <summary>A chapter begins; the one before is counted whole.</summary>
    public void Turn(string name)
    {
        if (chapter.Name != "") Close();
        begun = moved = Steps;
        chapter = new(name);
        if (name != "") Ledger.Chapters.Add(chapter);
    }

    void Close() => (chapter.Minutes, chapter.Level, chapter.Gold, chapter.Wish) = ((Steps - begun) / (double)Minute, Average, Purse, wish);

    /// <summary>A line of the chapter's file could not be played.</summary>
    public void Break() => chapter.Broken++;

    static string PlaceName(int map) => Path.GetFileNameWithoutExtension(Directory.GetFiles(Path.Combine(Folders.Repository, "content/maps"), $"{map:000}-*.map")[0])[4..];
}
