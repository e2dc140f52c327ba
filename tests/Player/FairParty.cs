using System.Globalization;
using System.Text.RegularExpressions;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;
using Velmoria.Content.Tables;

namespace Velmoria.Player;

/// <summary>
/// A party that nobody has made strong: it fights two thirds of what it meets by its tactics, heals itself, sleeps and buys where a town
/// offers it, and practises one level after a defeat. It keeps a table of how it went.
/// </summary>
public sealed partial class FairParty(int seed, Traveller player, Func<Session> session, int difficulty)
{
    const int Defeated = 28, Tactics = 1013, Balanced = 1, LifeWatcher = 3, Ratona = 1, Battle = 34, GameOver = 39, Field = 13, Acting = 2, Fleeing = 12;
    const int Party = 269, Gold = 308, Level = 738, Magic = 410, Weapon = 514, Armour = 522, Held = 660;
    const int MaxHp = 8, MaxMp = 9, RevivePudding = 19, Consumables = 60, Hopeless = 10, Minute = 1800;

    /// <summary>Share of the random battles that is fought, in percent; the party runs from the others.</summary>
    const int Fought = 66;

    /// <summary>What heals and what gives magic back, the strongest first: item and amount.</summary>
    static readonly (int Item, int Amount)[] healing = [(3, 4600), (2, 2100), (1, 900), (0, 200)], magic = [(8, 900), (7, 500), (6, 250), (5, 100)];

    [GeneratedRegex(@"shop (\d+) equipment")]
    private static partial Regex SmithLine();
    [GeneratedRegex(@"use inn (\d+)")]
    private static partial Regex InnLine();
    [GeneratedRegex(@"^(\d+) \|.*\| boss \d+ party (\d+) \|")]
    private static partial Regex BossLine();

    /// <summary>Maps of wind, chutes and trams: whoever leaves the way there does not come back to it.</summary>
    static readonly int[] oneWay = [29, 33, 35, 39];

    /// <summary>0 easy, 1 normal, 2 hard, 3 expert.</summary>
    public int Difficulty => difficulty;
    public int Seed => seed;

    readonly Random chance = new(seed);
    readonly Dictionary<int, int> bosses = File.ReadLines(Path.Combine(Folders.Repository, "content/tables/monsters.txt"))
        .Select(line => BossLine().Match(line)).Where(m => m.Success).ToDictionary(m => Number(m.Groups[1].Value), m => Number(m.Groups[2].Value));
    readonly Source source = new(Folders.Repository);

    int place = -1, smith = -1, price = 10, wish, begun, met, enemy, defeats;
    bool fighting, flees, fallen, story;

    /// <summary>How it went so far, and the chapter that is being played.</summary>
    public Ledger Ledger { get; } = new();
    Ledger.Chapter chapter = new("");

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    int Read(string name) => player.Read(name);
    void Write(string name, int value) => session().Fields.Write(name, value.ToString(CultureInfo.InvariantCulture));
    int Ask(string rule, params int[] numbers) => session().Fields.Ask(rule, numbers);

    int Purse
    {
        get => (ushort)Read($"scr_hensu[{Gold}]") | Read($"scr_hensu[{Gold + 1}]") << 16;
        set => (_, _) = (Put(Gold, value & 0xFFFF), Put(Gold + 1, value >> 16));
    }

    int Put(int word, int value)
    {
        Write($"scr_hensu[{word}]", (short)value);
        return value;
    }

    IEnumerable<int> Members => Enumerable.Range(0, 4).Select(slot => Read($"scr_hensu[{Party + slot}]")).Where(who => who is >= 0 and < 8);
    double Average => Members.Average(who => Read($"scr_hensu[{Level + who}]") + 1.0);

    /// <summary>True while the party needs no help: it fights by its tactics, or runs.</summary>
    public bool Fights()
    {
        var phase = Read("gamPha");
        if (phase == GameOver && Read("q_active") == 1 && !fallen) Fall();
        if (phase != Battle)
        {
            between |= fighting && phase != GameOver;
            return false;
        }
        if (fighting && between && !fallen && Read("btl_emy_no[0]") != enemy) Finish(); // the next one follows at once
        between = false;
        if (!fighting) Meet();
        // A battle that begins again still looks lost for a moment.
        fallen &= Read("btl_pha") == Defeated;
        // The last master's fall takes the same road as a defeat.
        if (!fallen && Read("btl_pha") == Defeated && Enumerable.Range(0, Read("btl_ply_max")).All(hero => Read($"btl_chr_hp[{hero}]") <= 0)) beaten = true;
        Watch();
        // A boss that has beaten the party so often is given up, and counted with all its victories.
        if (defeats >= Hopeless && Read("btl_pha") == Acting)
            for (var foe = Read("btl_ply_max"); foe < life.Length; foe++) Write($"btl_chr_hp[{foe}]", Math.Min(1, Read($"btl_chr_hp[{foe}]")));
        if (flees && Read("btl_pha") == Acting && Read("btl_act_que_tbl[0]") < Read("btl_ply_max"))
        {
            Write("btl_pha", Fleeing);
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
        foreach (var who in Members) Put(Tactics + who, who == Ratona ? LifeWatcher : Balanced);
        fighting = true;
        enemy = Read("btl_emy_no[0]");
        story = Read("btl_esc_flg") == 0;
        flees = !story && (chance.Next(100) >= Fought || Dangerous(player.Here));
        if (!story && MadeFor(player.Here) is > 0 and var made && IsNew(Region(player.Here))) chapter.Ahead.Add(Average - made);
        for (var item = 0; item < Consumables; item++) bag[item] = Read($"scr_flg[{Held + item}]");
        (turn, life) = (-1, new int[12]);
    }

    readonly int[] bag = new int[Consumables];
    int[] life = new int[12];
    int turn = -1, actor = -1, skill;

    /// <summary>Keeps count of what each hero does, by what has changed since the last look.</summary>
    void Watch()
    {
        var heroes = Read("btl_ply_max");
        var (now, acting) = (Read("btl_all_trun"), Read("btl_act_que_tbl[0]"));
        if ((now, acting) != (turn, actor))
        {
            if (skill > 0 && actor >= 0 && actor < heroes) Skill(1, 0);
            (turn, actor, skill) = (now, acting, 0);
            if (acting >= 0 && acting < heroes) Hero(acting).Turns++;
            for (var item = 0; item < Consumables; item++)
            {
                var left = Read($"scr_flg[{Held + item}]");
                if (left < bag[item]) Used(item, bag[item] - left);
                bag[item] = left;
            }
        }
        if (Read("skillIdxSta") is > 0 and var chosen) skill = chosen;
        for (var i = 0; i < life.Length; i++)
        {
            var left = Math.Max(0, Read($"btl_chr_hp[{i}]"));
            if (left < life[i] && i < heroes && left == 0) Hero(i).Falls++;
            if (left < life[i] && i >= heroes && actor >= 0 && actor < heroes)
            {
                Hero(actor).Damage += life[i] - left;
                if (left == 0) Hero(actor).Knockouts++;
                if (skill > 0) Skill(0, life[i] - left);
            }
            life[i] = left;
        }
    }

    Ledger.Hero Hero(int slot) => Ledger.Of(session().Fields.Read($"ply_name_tbl[{Read($"scr_hensu[{Party + slot}]")}]"));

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
        Lose();
        foreach (var word in Enumerable.Range(386, 400).Concat(Enumerable.Range(1107, 40))) Write($"mem_hensu_btl[{word}]", Read($"scr_hensu[{word}]"));
        // Whoever was beaten by the wayside runs the next time.
        if (!story) flees = true;
    }

    /// <summary>Every battle, when VELMORIA_JOURNEY_DIARY names a file.</summary>
    public void Tell(string what)
    {
        if (Environment.GetEnvironmentVariable("VELMORIA_JOURNEY_DIARY") is not { Length: > 0 } diary) return;
        File.AppendAllText($"{diary}{seed}", string.Create(CultureInfo.InvariantCulture, $"{Steps / (double)Minute:0.0} min, level {Average:0.0}, {PlaceName(player.Map)} {player.Here}: {what}\n"));
    }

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
        foreach (var who in Members) Ask("SetLevel", who, 2, Read($"scr_hensu[{Level + who}]") + 2);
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
        TriesAgain = fighting && story && beaten;
        if (TriesAgain) Lose();
        else if (fighting)
        {
            if (flees) chapter.Fled++;
            else chapter.Won++;
            if (!flees && !story) chapter.Fights.Add((Steps - met) / 30.0);
            Tell($"{(flees ? "fled from" : "beat")} {Name(enemy)} made for {MadeFor(player.Here)} in {Read("btl_all_trun")} turns");
            if (story) Ledger.Bosses.Add((Name(enemy), Average, bosses.GetValueOrDefault(enemy), defeats));
            defeats = 0;
            Heal();
        }
        fighting = false;
    }

    /// <summary>How long the story stands still, and where.</summary>
    void Progress()
    {
        var now = string.Join(' ', ((int[])[20, 21, 22, 23, 24, 25, 27, 90]).Select(counter => Read($"scr_hensu[{counter}]")));
        var still = (Steps - moved) / (double)Minute;
        if (still > chapter.Still) (chapter.Still, chapter.StillAt) = (still, PlaceName(player.Map));
        if (now != step) (step, moved) = (now, Steps);
    }

    string step = "";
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

    void Heal()
    {
        Ask("hp_auto_heal");
        foreach (var who in Members)
        {
            if (Life(who) == 0 && Use(RevivePudding)) Live(who, Ask("chr_para_get", who, MaxHp) / 2);
            while (Life(who) > 0 && Life(who) * 10 < Ask("chr_para_get", who, MaxHp) * 7 && healing.FirstOrDefault(h => Has(h.Item)) is { Amount: > 0 } food && Use(food.Item)) Live(who, Life(who) + food.Amount);
            while (Read($"scr_hensu[{Magic + who}]") * 10 < Ask("chr_para_get", who, MaxMp) * 3 && magic.FirstOrDefault(m => Has(m.Item)) is { Amount: > 0 } drink && Use(drink.Item))
                Put(Magic + who, Math.Min(Read($"scr_hensu[{Magic + who}]") + drink.Amount, Ask("chr_para_get", who, MaxMp)));
        }
        // Out of everything: back to the last town, and here again.
        if (Members.Any(who => Life(who) * 10 < Ask("chr_para_get", who, MaxHp) * 4)) Town();
    }

    int Life(int who) => Ask("chr_para_get", who, 6);

    void Live(int who, int life)
    {
        life = Math.Min(life, Ask("chr_para_get", who, MaxHp));
        Put(394 + who, life & 0xFFFF);
        Put(1115 + who, life >> 16);
    }

    bool Has(int item) => Read($"scr_flg[{Held + item}]") > 0;

    bool Use(int item)
    {
        if (!Has(item)) return false;
        Write($"scr_flg[{Held + item}]", Read($"scr_flg[{Held + item}]") - 1);
        Used(item, 1);
        return true;
    }

    void Arrive()
    {
        place = player.Map;
        var script = string.Join('\n', Directory.GetFiles(Path.Combine(Folders.Repository, "content/scripts"), $"{place:000}-*.script").Select(File.ReadAllText));
        // The Guild sells the rest only when the story is over.
        if (place != 5 && SmithLine().Match(script) is { Success: true } shop) smith = Math.Max(smith, Number(shop.Groups[1].Value)); // who has been in a better town goes there
        else if (!InnLine().IsMatch(script)) return;
        if (InnLine().Match(script) is { Success: true } inn) price = Number(inn.Groups[1].Value);
        Town();
    }

    static string PlaceName(int map) => Path.GetFileNameWithoutExtension(Directory.GetFiles(Path.Combine(Folders.Repository, "content/maps"), $"{map:000}-*.map")[0])[4..];

    /// <summary>A bed, something for the way, and the cheapest better things first.</summary>
    void Town()
    {
        Purse = Math.Max(0, Purse - price);
        foreach (var who in Members)
        {
            Live(who, int.MaxValue);
            Put(Magic + who, Ask("chr_para_get", who, MaxMp));
        }
        if (smith < 0) return;
        bool sold(int item) => (Read($"item_shop_tbl[{item}]") >> smith & 1) != 0;
        void Stock(int item, int pieces)
        {
            var cost = Read($"item_price_tbl[{item}]");
            for (var had = Read($"scr_flg[{Held + item}]"); had < pieces && Purse >= cost * 4; had++)
            {
                Purse -= cost;
                Write($"scr_flg[{Held + item}]", had + 1);
            }
        }
        Stock(healing.First(h => sold(h.Item)).Item, 8);
        Stock(magic.First(m => sold(m.Item)).Item, 4);
        Stock(RevivePudding, 3);
        var offers = new List<(int Price, int Who, int Item)>();
        foreach (var who in Members.Where(who => who < 4))
        {
            offers.AddRange(Enumerable.Range(60 + 30 * who, 30).Where(sold).Select(item => (Read($"item_price_tbl[{item}]"), who, item)));
            offers.AddRange(Enumerable.Range(180, 60).Where(item => sold(item) && (Read($"item_dat_tbl[{item}][3]") >> who & 1) != 0).Select(item => (Read($"item_price_tbl[{item}]"), who, item)));
        }
        wish = 0;
        foreach (var (cost, who, item) in offers.Order())
        {
            var slot = item < 180 ? 0 : 1;
            var worn = Read($"scr_hensu[{(slot == 0 ? Weapon : Armour) + who}]");
            if (worn >= 60 && Worth(item) <= Worth(worn)) continue;
            if (Purse < cost)
            {
                wish = wish == 0 ? cost : wish;
                continue;
            }
            Purse += (worn >= 60 ? Math.Max(0, Read($"item_price_tbl[{worn}]")) / 2 : 0) - cost;
            Ask("item_soubi_sub", slot, -1, who, slot == 0 ? 0x1000 + item : item, 0, slot == 0 ? 2 : 1);
        }
    }

    /// <summary>Attack of a weapon, defence of an armour.</summary>
    int Worth(int item) => item < 180 ? Read($"wep_str_tbl[{item - 60}]") : Read($"amr_def_tbl[{item - 180}]");

    /// <summary>Party level for which the monsters of a cell were made; 0 where none live.</summary>
    int MadeFor((int X, int Y) cell)
    {
        if (Read("map_emy_flg") == 0 || Region(cell) is not (>= 0 and < 63 and var region)) return 0;
        if (regionLevels.TryGetValue(region, out var level)) return level;
        var groups = session().Fields.Numbers($"map_monster_group_tbl[{region}]").Distinct();
        return regionLevels[region] = (int)Math.Round(groups.SelectMany(g => dwellers.GetValueOrDefault(g, [])).Select(name => levels[name]).DefaultIfEmpty(0).Average());
    }

    readonly Dictionary<int, int> regionLevels = [];

    /// <summary>Monsters of each group of the wayside, and the party level for which each monster was made.</summary>
    readonly Dictionary<int, string[]> dwellers = Rows("groups").Where(row => row.Length > 4 && row[0].All(char.IsDigit)).ToDictionary(row => Number(row[0]), row => row[1..5].Where(name => name != "").ToArray());
    readonly Dictionary<string, int> levels = Rows("monsters").Where(row => row.Length > 8 && int.TryParse(row[6], out _)).GroupBy(row => row[1]).ToDictionary(row => row.Key, row => Balance.PartyLevel(Number(row.First()[6])));

    static IEnumerable<string[]> Rows(string table) =>
        File.ReadLines(Path.Combine(Folders.Repository, $"content/tables/{table}.txt")).Where(line => line.Length > 0 && line[0] != '#').Select(line => line.Split('|', StringSplitOptions.TrimEntries));

    bool IsNew(int region)
    {
        regions.TryAdd(region, chapter);
        return regions[region] == chapter;
    }

    int Region((int X, int Y) cell) => Read($"map_emy_data[{cell.X}][{cell.Y}]");

    /// <summary>The chapter in which each region was entered first: later it may be easy.</summary>
    readonly Dictionary<int, Ledger.Chapter> regions = [];

    /// <summary>Ground that one leaves for later.</summary>
    bool Dangerous((int X, int Y) cell) => MadeFor(cell) > Average + 6;

    /// <summary>Opens the chests that stand near the way, as everybody does.</summary>
    public void Explore()
    {
        if (oneWay.Contains(player.Map) || player.Busy) return;
        Stray();
        const int near = 50, closed = 56, alsoClosed = 58;
        for (var tries = 0; tries < 12; tries++)
        {
            var map = player.Map;
            var ways = player.Reach();
            var chests = Enumerable.Range(2, Math.Max(0, Read("eveChrCnt") - 2)).Where(slot => (Read($"gchr_flg[{slot}]") & 0x11) == 1 && Read($"gchr_image_num[{slot}]") is closed or alsoClosed)
                .Select(slot => (X: Read($"gchr_x[{slot}]") / 60, Y: Read($"gchr_y[{slot}]") / 60)).Where(c => !opened.Contains((map, c.X, c.Y)) && !Dangerous(c))
                .Select(c => (At: c, Far: ((int X, int Y)[])[(c.X, c.Y), (c.X + 1, c.Y), (c.X - 1, c.Y), (c.X, c.Y + 1), (c.X, c.Y - 1)]))
                .Select(c => (c.At, Far: c.Far.Min(w => ways.GetValueOrDefault(w, int.MaxValue)))).Where(c => c.Far < near).ToList();
            if (chests.Count == 0) return;
            var (x, y) = chests.MinBy(c => c.Far).At;
            opened.Add((map, x, y));
            try
            {
                player.Address((x, y));
                player.Read([]);
            }
            catch (PlayError)
            {
                // Not every chest can be reached from where one sees it.
            }
            if (player.Map != map) return;
        }
    }

    /// <summary>Nobody knows the shortest way: where monsters live, every other way leads past some other place first.</summary>
    void Stray()
    {
        const int astray = 30;
        if (Read("map_emy_flg") == 0 || Read("scr_flg[37]") != 0 || chance.Next(2) == 0) return;
        var map = player.Map;
        var doors = player.Doors();
        var ways = player.Reach().Where(w => w.Value is > 5 and <= astray && !doors.ContainsKey(w.Key) && !Dangerous(w.Key) && player.Opens(w.Key, 0, 0)).Select(w => w.Key).ToList();
        if (ways.Count == 0) return;
        try
        {
            player.Go(ways[chance.Next(ways.Count)], 0, "somewhere");
        }
        catch (PlayError) when (map == player.Map)
        {
            // Somebody in the way.
        }
    }

    readonly HashSet<(int Map, int X, int Y)> opened = [];

    /// <summary>Where a play file jumps to a place, this party walks some of the way that leads there over the world.</summary>
    public void Approach(int map)
    {
        const int far = 45;
        var name = PlaceName(map);
        for (var world = 0; world < 4 && map > 3; world++)
        {
            if (!MapPlaces.Of(source, world).TryGetValue(name, out var door)) continue;
            foreach (var (dx, dy) in ((int, int)[])[(0, 2), (0, -2), (2, 0), (-2, 0), (0, 3), (3, 0), (-3, 0)])
            {
                // Nobody stands in the sea.
                if (player.Map == world && !player.Ground()((door.X + dx, door.Y + dy))) continue;
                player.Appear(world, $"{door.X + dx},{door.Y + dy}");
                player.Read([]);
                var ways = player.Reach();
                if (ways.Count < 100) continue;
                var back = player.Here;
                var away = ways.Where(w => w.Value <= far && !Dangerous(w.Key)).DefaultIfEmpty(new(back, 0)).MaxBy(w => w.Value).Key;
                player.Go(away, 0, "a walk");
                if (player.Map == world) player.Go(back, 0, "a walk");
                return;
            }
        }
    }
}
