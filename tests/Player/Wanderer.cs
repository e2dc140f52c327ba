using System.Globalization;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>
/// Somebody who presses and taps anything, for as long as asked. Every act is a line of a play file, so whatever goes wrong
/// can be played again. Finds crashes, a player nobody listens to, events that never end, and a heap that grows.
/// </summary>
public sealed class Wanderer(int seed, int map, TextWriter output)
{
    // A minute without any effect; and how long an event, a battle or another screen may last for someone who tries everything.
    const int DeafSteps = 1800, EventSteps = 9000, PhaseSteps = 18000, HeapSteps = 9000;
    const long HeapGrowth = 6 << 20;

    /// <summary>In place of a map: the start of a new game.</summary>
    public const int NewGame = -1;

    /// <summary>A folder with saved games, to be continued in place of a start on a map.</summary>
    public string? Saved { get; init; }

    /// <summary>Who takes the last place in the party; null for nobody. The story lets only one of them walk along, and not far.</summary>
    public int? Guest { get; init; }

    /// <summary>Alex, Mireille and Elda.</summary>
    public static readonly int[] Guests = [4, 5, 7];

    static readonly string[] directions = ["up", "down", "left", "right"];

    /// <summary>What changes when the game has heard somebody.</summary>
    static readonly string[] effects =
    [
        "gchr_x[0]", "gchr_y[0]", "mnuFlg", "selMnu", "selNum", "selSys", "selOpt", "selOdr", "menu_csr", "itemIdx", "shop_sel_flg", "dialogFlg", "scr_msg_idx", "scr_msg_put_cnt", "sel_idx",
        "rireki_disp_flg", "btl_pha",
    ];

    /// <summary>Where the party comes in on each map of the first chapter, in points of the map.</summary>
    public static readonly IReadOnlyDictionary<int, (int X, int Y)> Chapter = new Dictionary<int, (int, int)>
    {
        [0] = (5580, 5340), [4] = (855, 1860), [5] = (1020, 570), [15] = (1275, 2280), [24] = (1560, 720),
    };

    readonly Random chance = new(seed);
    readonly List<string> lines = [];
    readonly HashSet<string> lately = [];
    readonly SortedSet<int> maps = [], phases = [];
    readonly List<long> heap = [];
    string aim = "down";
    int deafSince, eventSince, phaseSince, phase, total, restarts, battles, menus;

    /// <summary>Two for the saved game of a folder, or of each folder in it: one with the party as it is, one with a guest.</summary>
    public static IEnumerable<Wanderer> From(string saves, int seed, TextWriter output)
    {
        var games = Directory.GetDirectories(saves) is { Length: > 0 } many ? many : [saves];
        foreach (var game in games.Order(StringComparer.Ordinal))
        {
            yield return new(seed, NewGame, output) { Saved = game };
            yield return new(seed, NewGame, output) { Saved = game, Guest = Guests[seed % Guests.Length] };
            seed++;
        }
    }

    /// <summary>Plays; false when something was found, which is then told, with the whole way there in a play file.</summary>
    public bool Play(int steps)
    {
        using var play = new PlayFile(output, false);
        string? fault = null;
        try
        {
            if (chance.Next(2) == 0) Do(play, "lang ja");
            if (Saved == null) Begin(play);
            else Continue(play, Saved);
            if (Guest is { } guest) Invite(play, guest);
            while (fault == null && total < steps)
            {
                Act(play);
                fault = Judge(play);
            }
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            fault = e.ToString();
        }
        var name = (Saved != null ? Path.GetFileName(Saved) : map == NewGame ? "a new game" : $"map {map}") + (Guest == null ? "" : $" with guest {Guest}");
        output.WriteLine($"Seed {seed} from {name}: {total} steps, maps {string.Join(' ', maps)}, phases {string.Join(' ', phases)}, "
            + $"{menus} menus, {battles} battles, {restarts} restarts, heap {string.Join(' ', heap.Select(h => h >> 10))} KB");
        if (fault == null) return true;
        var file = Path.Combine(Path.GetTempPath(), $"velmoria-wander-{seed}-{name.Replace(' ', '-')}.play");
        File.WriteAllLines(file, lines);
        output.WriteLine($"{fault}\nThe way there: {file}\n  {string.Join("\n  ", lines.TakeLast(12))}");
        return false;
    }

    void Begin(PlayFile play)
    {
        foreach (var line in (string[])["until gamPha == 79 300", "step 95", "press confirm", "press confirm", "until gamPha == 7 300",
            "step 5", "press confirm", "press confirm", "until gamPha == 57 20", "step 31", "press confirm", "until gamPha == 13 600"]) Do(play, line);
        if (map == NewGame) return;
        if (!Chapter.TryGetValue(map, out var place))
        {
            foreach (var line in (string[])["read", "set scr_hensu[270] 1", "set scr_hensu[271] 2", "set scr_hensu[272] 3", "level 60", .. Faces.Late, $"at {map} {Faces.Entrance(play.Traveller.Plan(map))}"]) Do(play, line);
            return;
        }
        var (x, y) = place;
        // As by a door, with the opening told and the story anywhere.
        foreach (var line in (string[])["set scr_flg[230] 1", "set scr_flg[36] 0", $"set scr_hensu[20] {chance.Next(18)}", $"set worpMap {map * 4}",
            $"set worpPosX {x}", $"set worpPosY {y}", "set worpFlg 2", "set scr_hensu[6] 6", "step 4", "until gamPha == 13 900"]) Do(play, line);
    }

    void Continue(PlayFile play, string saved)
    {
        foreach (var line in (string[])[$"saves {Path.GetFullPath(saved)}", "until gamPha == 7 300", "step 5", "press confirm", "press confirm", "until gamPha == 13 600", "step 20"]) Do(play, line);
    }

    /// <summary>As strong as the leader, with all spells of one element.</summary>
    void Invite(PlayFile play, int guest)
    {
        var party = Enumerable.Range(0, 4).Select(slot => Read(play, $"scr_hensu[{SV_PARTY + slot}]")).Where(who => who >= 0).ToList();
        if (party.Contains(guest)) return;
        var (element, level) = (chance.Next(3), Read(play, $"scr_hensu[{SV_CHR_LEVEL + party[0]}]") + 1);
        foreach (var line in (string[])[$"set scr_hensu[{SV_PARTY + Math.Min(party.Count, 3)}] {guest}", $"rule SetLevel {guest} 2 {level}", $"rule hp_add {guest} 99999", $"rule mp_add {guest} 9999",
            $"set scr_hensu[{SV_CHR_ELEMS + 3 * guest}] {element}", $"set scr_hensu[{SV_ELEM_LEVEL + guest + 8 * element}] 98", $"rule magic_master_chk {Math.Min(party.Count, 3)} {element}"]) Do(play, line);
    }

    /// <summary>Rummages in one of the menu's entries; left to chance, most visits end on its first page.</summary>
    void Visit(PlayFile play)
    {
        Do(play, "press menu");
        Do(play, "step 6");
        if (Read(play, "mnuFlg") == 0) return;
        menus++;
        for (var right = chance.Next(4); right > 0; right--) Do(play, "press right");
        for (var down = chance.Next(3); down > 0; down--) Do(play, "press down");
        Do(play, "press confirm");
        for (var acts = chance.Next(60); acts > 0 && Read(play, "mnuFlg") != 0; acts--)
        {
            Do(play, chance.Next(100) switch
            {
                < 25 => "press confirm",
                < 60 => $"press {directions[chance.Next(4)]}",
                < 75 => Tap(play, 0, 960, 520, 640), // where the members stand
                < 90 => Tap(play),
                _ => "press back",
            });
            Do(play, $"step {1 + chance.Next(8)}");
        }
        for (var backs = 0; backs < 8 && Read(play, "mnuFlg") != 0; backs++)
        {
            Do(play, "press back");
            Do(play, "step 6");
        }
    }

    /// <summary>Many games are saved in towns, where nobody comes by himself.</summary>
    void Fight(PlayFile play)
    {
        const int groups = 150;
        Do(play, "step 20");
        if (play.Traveller.Busy || Read(play, "efe_draw_flg") != 0) return;
        Do(play, $"set scr_hensu[{SV_EVENT_ARG}] {chance.Next(groups)}");
        Do(play, $"set gamPha {GAMPHA_BTL_INI}");
        Do(play, "step 1");
    }

    void Do(PlayFile play, string line)
    {
        lines.Add(line);
        var before = play.Steps;
        if (line == "restart") restarts++;
        try
        {
            play.Do(line);
        }
        catch (PlayError) when (play.HasEnded)
        {
            // Leaving is allowed: the next step starts it again, with the same saved games.
            before = 0;
            restarts++;
            lines.Add("restart");
            play.Do("restart");
        }
        total += Math.Max(1, play.Steps - before);
    }

    int Read(PlayFile play, string name) => (int)double.Parse(play.Read(name), CultureInfo.InvariantCulture);

    void Act(PlayFile play)
    {
        var roll = chance.Next(1000);
        var free = phase == GAMPHA_FIELD && Read(play, "mnuFlg") == 0 && Read(play, $"scr_flg[{SF_EVENT_RUN}]") == 0 && Read(play, $"scr_hensu[{SV_SHOP_KIND}]") == 0;
        // Somebody without any aim never gets round a corner.
        if (chance.Next(12) == 0) aim = directions[chance.Next(4)];
        var direction = free && chance.Next(2) == 0 ? aim : directions[chance.Next(4)];
        if (roll < 1) Do(play, "restart");
        else if (free && roll < 80) Visit(play);
        else if (free && roll < 100 && Saved != null) Fight(play);
        else if (phase == GAMPHA_BTL && roll < 200) Do(play, Tap(play, 590, 1048, 300, 640)); // where the orders stand
        else if (free)
            Do(play, roll switch
            {
                < 560 => $"hold {direction} {2 + chance.Next(50)}",
                < 740 => Tap(play),
                < 900 => "press confirm",
                < 930 => "press menu",
                < 940 => "press map",
                < 970 => "press back",
                < 980 => "press log",
                _ => Drag(),
            });
        else
            Do(play, roll switch
            {
                < 480 => "press confirm",
                < 680 => $"press {direction}",
                < 820 => Tap(play),
                < 840 => Drag(),
                < 850 => "press menu",
                < 860 => "press log",
                _ => "press back",
            });
        if (chance.Next(3) != 0) Do(play, $"step {1 + chance.Next(20)}");
    }

    /// <summary>With a finger or with the mouse, which comes there first.</summary>
    string Tap(PlayFile play, int left = -88, int right = 1048, int top = 0, int bottom = 640)
    {
        var place = $"{chance.Next(left, right)} {chance.Next(top, bottom)}";
        if (chance.Next(2) == 0) Do(play, "point " + place);
        return "tap " + place;
    }

    string Drag() => $"drag {chance.Next(960)} {chance.Next(640)} {chance.Next(960)} {chance.Next(640)} {1 + chance.Next(12)}";

    string Effect(PlayFile play) => $"{Read(play, "gamPha")} {string.Join(' ', effects.Select(play.Read))}";

    /// <summary>Some screens hardly answer to wild taps; but whoever wants to get away from them can.</summary>
    bool GetsAway(PlayFile play)
    {
        var before = Effect(play);
        foreach (var key in (string[])["back", "back", "back", "confirm", "back", "back", "up", "down", "left", "right"])
        {
            Do(play, $"press {key}");
            Do(play, "step 12");
            if (Effect(play) == before) continue;
            deafSince = total;
            return true;
        }
        return false;
    }

    /// <summary>What is wrong, if anything.</summary>
    string? Judge(PlayFile play)
    {
        if (play.Log.FirstOrDefault(line => line.Contains("is damaged", StringComparison.Ordinal) || line.StartsWith(NobodyCanGoOn, StringComparison.Ordinal)) is { } damage) return damage;
        var now = Read(play, "gamPha");
        if (now != phase)
        {
            if (now == GAMPHA_BTL) battles++;
            (phase, phaseSince) = (now, total);
            phases.Add(now);
        }
        if (phase == GAMPHA_FIELD) maps.Add(Read(play, $"scr_hensu[{SV_MAP_NO}]"));
        else if (total - phaseSince > PhaseSteps) return $"Phase {phase} never ends";
        if (Read(play, $"scr_flg[{SF_EVENT_RUN}]") == 0 || phase != GAMPHA_FIELD) eventSince = total;
        else if (total - eventSince > EventSteps) return "An event never ends";

        if (lately.Add(Effect(play)) && lately.Count > 3)
        {
            lately.Clear();
            deafSince = total;
        }
        else if (total - deafSince > DeafSteps && !GetsAway(play))
            return $"Nothing has any effect: {string.Join(", ", effects.Select(e => $"{e} {play.Read(e)}"))}";

        if (total / HeapSteps <= heap.Count) return null;
        heap.Add(GC.GetTotalMemory(true));
        // Sheets and texts are kept once they were seen, so the first quarter may grow.
        var half = heap.Count / 2;
        return heap.Count >= 8 && heap.Skip(half).Min() - heap.Take(half).Max() > HeapGrowth ? "The heap grows" : null;
    }
}
