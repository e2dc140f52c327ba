using System.Diagnostics;
using System.Globalization;
using Velmoria.Content.Building;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>
/// Somebody who plays the story without having read it: goes where the map's mark says, speaks to everybody, looks at
/// everything, tries every door, and begins again whenever something has changed. Where this player stands still, a hint is missing.
/// </summary>
public sealed class Journey(int seed, TextWriter output)
{
    const int Strong = 200, LastQuest = 94, Minute = 1800, Patience = 40;

    /// <summary>The counters by which the story goes on.</summary>
    internal static readonly int[] Counters = [20, 21, 22, 23, 90, 25, 24, 27];

    /// <summary>Play file commands that bring the party to the beginning of a chapter; without them the journey begins at the title.</summary>
    public IReadOnlyList<string> Before { get; init; } = ["begin"];

    readonly Random chance = new(seed);

    /// <summary>How often each person, thing and door was tried since the story went on.</summary>
    readonly Dictionary<(int Map, int X, int Y), int> tried = [];

    /// <summary>Where each used door leads, and the place that the mark meant last: one looks round there before leaving it.</summary>
    readonly Dictionary<(int Map, int X, int Y), int> leads = [];
    int markedPlace = -1, mark;

    /// <summary>Where the story went on last.</summary>
    (int Map, (int X, int Y) At) turned;

    /// <summary>Plays for so many steps; false when the story stood still or something broke.</summary>
    public bool Play(int steps)
    {
        using var play = new PlayFile(output, false);
        var clock = Stopwatch.StartNew();
        var fault = "";
        try
        {
            foreach (var line in Before) play.Do(line);
            var player = play.Traveller;
            player.Bold = true;
            player.Answer = () => 1 + chance.Next(3);
            Settle(player);
            var (story, since) = (Story(player), play.Steps);
            while (play.Steps < steps)
            {
                var now = Story(player);
                if (now != story)
                {
                    output.WriteLine(Row(play, player, now, (play.Steps - since) / (double)Minute));
                    (story, since, turned) = (now, play.Steps, (player.Map, player.Here));
                    tried.Clear();
                }
                if (play.Steps - since > Patience * Minute && Ask(play, player)) continue;
                if (play.Steps - since > Patience * Minute) throw new PlayError($"nothing has happened for {Patience} minutes; the journal says: {Quest(player)}, the mark is {player.Saved(SV_WORLD_DEST)}, the party stands on map {player.Map} at {player.Here}");
                // This player looks for the way, not for a fight: strong enough for every battle of the story, and spared the others.
                player.Train(Strong);
                play.Do($"set scr_flg[{SF_ENC_OFF}] 1");
                if (!Try(play, player)) throw new PlayError($"nothing is left to do on map {player.Map} at {player.Here}, and no door leads away");
            }
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            fault = e is PlayError ? e.Message : e.ToString();
        }
        output.WriteLine($"Seed {seed}: {play.Steps / Minute} minutes of play in {clock.Elapsed.TotalSeconds:0} s. {fault}");
        return fault.Length == 0;
    }

    /// <summary>Some riddles are solved by reading, which this player can't. A friend then shows the next step of the story, from the chapters' own files.</summary>
    bool Ask(PlayFile play, Traveller player)
    {
        var before = Story(player);
        var lines = Chapters.SelectMany(File.ReadLines).Select(line => line.Split('#')[0].Trim()).Where(line => line != "").ToList();
        bool reached(string line, bool now) => line.Split(' ') is ["expect", var name, "==", var value] && Counters.Any(c => name == $"scr_hensu[{c}]") && (!now || player.Read(name) >= int.Parse(value, CultureInfo.InvariantCulture));
        var at = lines.FindLastIndex(line => reached(line, true));
        if (at < 0) return false;
        output.WriteLine($"            asks a friend: {Quest(player)}, the mark is {player.Saved(SV_WORLD_DEST)}, map {player.Map} at {player.Here}");
        player.Appear(turned.Map, $"{turned.At.X},{turned.At.Y}");
        Settle(player);
        foreach (var line in lines.Skip(at + 1))
        {
            if (reached(line, false)) break;
            if (line.Split(' ')[0] is "expect" or "set" or "level" or "begin" or "print") continue;
            try
            {
                play.Do(line);
            }
            catch (PlayError)
            {
                // The friend has not seen where this player stands.
            }
            if (Story(player) != before) return true;
        }
        return Story(player) != before;
    }

    /// <summary>The files that play the story from its beginning to its end.</summary>
    internal static IEnumerable<string> Chapters => Enumerable.Range(1, 6).Select(n => Path.Combine(Folders.Repository, "tests", "plays", $"chapter-{n}.play"));

    string Story(Traveller player) => string.Join(' ', Counters.Select(c => $"{c}:{player.Saved(c)}").Where(c => !c.EndsWith(":0", StringComparison.Ordinal)));

    static string Quest(Traveller player) =>
        string.Join(' ', Enumerable.Range(0, LastQuest).Where(q => player.Flag(SF_QUEST + q) == 1).Select(q => $"quest {q}")) is { Length: > 0 } open ? open : "no open quest";

    string Row(PlayFile play, Traveller player, string story, double minutes) => string.Create(CultureInfo.InvariantCulture,
        $"{play.Steps / Minute,4} min | {story,-24} | {minutes,5:0.0} min for this | map {player.Map,2} | {Quest(player)}");

    /// <summary>Reads, fights and answers.</summary>
    void Settle(Traveller player, int time = 4) => player.Read([.. Enumerable.Range(0, 8).Select(_ => time <= 3 ? time : 1 + chance.Next(3))]);

    /// <summary>Who asks something is tried with every answer before one goes on.</summary>
    readonly HashSet<(int Map, int X, int Y)> asking = [];

    /// <summary>What was tried least, and of that the nearest: persons and things before doors, and on a world map the marked door before others.</summary>
    bool Try(PlayFile play, Traveller player)
    {
        const int again = 70, onceMore = 30, door = 25, unmarked = 250, notEverywhere = 2;
        var map = player.Map;
        var reach = player.Reach();
        var doors = player.Doors();
        (int X, int Y) goal = default;
        var (key, best, facing, isDoor, isStep) = ((map, X: 0, Y: 0), int.MaxValue, 1, false, false);
        void weigh((int Map, int X, int Y) candidate, (int X, int Y) at, int steps, int more, int looks, bool leads, bool treads)
        {
            var price = steps + more + (leads ? onceMore : again) * Math.Max(0, tried.GetValueOrDefault(candidate) - (asking.Contains(candidate) ? 2 : 0));
            if (price < best) (goal, key, best, facing, isDoor, isStep) = (at, candidate, price, looks, leads, treads);
        }
        for (var slot = 2; slot < player.Read("eveChrCnt"); slot++)
        {
            if ((player.Read($"gchr_flg[{slot}]") & 0x11) != 1) continue;
            (int X, int Y) at = ((player.Read($"gchr_x[{slot}]") + 30) / 60, (player.Read($"gchr_y[{slot}]") + 30) / 60);
            if (doors.ContainsKey(at)) continue;
            var near = new[] { at, (at.X + 1, at.Y), (at.X - 1, at.Y), (at.X, at.Y + 1), (at.X, at.Y - 1), (at.X, at.Y + 2) }.Where(reach.ContainsKey).Select(c => reach[c]).DefaultIfEmpty(-1).Min();
            if (near >= 0) weigh((map, player.Read($"gchr_make_x[{slot}]") / 60, player.Read($"gchr_make_y[{slot}]") / 60), at, near, map <= 3 ? unmarked / notEverywhere : 0, 0, false, player.Read($"gchr_char_type[{slot}]") == 2);
        }
        var wanted = player.Saved(SV_WORLD_DEST) + 1;
        // Where the mark lies beyond the sea, a ship goes there.
        if (map <= 3 && wanted > 0 && doors.Where(d => player.Read($"worp_bit_num[{d.Value}]") == wanted).Select(d => d.Key).ToList() is { Count: > 0 } marked && !marked.Exists(reach.ContainsKey))
        {
            Tell(play, $"would sail to {marked[0]}");
            if (player.Sail(marked[0])) return true;
        }
        foreach (var (cell, number) in doors)
        {
            if (!reach.TryGetValue(cell, out var steps)) continue;
            var way = (map, player.Read($"worp_x[{number}]"), player.Read($"worp_y[{number}]"));
            var away = map <= 3 ? wanted > 0 && player.Read($"worp_bit_num[{number}]") != wanted : map == markedPlace && wanted == mark && leads.GetValueOrDefault(way, map) <= 3;
            weigh(way, cell, steps, door + (away ? unmarked : 0), player.Read($"worp_muki[{number}]") & 3, true, false);
        }
        if (best == int.MaxValue) return false;
        tried[key] = tried.GetValueOrDefault(key) + 1;
        Tell(play, $"{(isDoor ? "takes the door" : "looks at")} {key} at {goal}, time {tried[key]}, price {best}");
        try
        {
            if (isDoor) player.Go(goal, facing, "a door");
            else if (isStep) player.Go(goal, 3, "a spot");
            else player.Address(goal);
        }
        catch (PlayError e) when (!e.Message.Contains("never ends"))
        {
            // Somebody in the way, or a thing that only looks near; there is always another time.
        }
        player.LetGo();
        var answered = player.Answered;
        Settle(player, tried[key]);
        if (player.Answered > answered) asking.Add(key);
        if (isDoor)
        {
            leads[key] = player.Map;
            if (map <= 3 && player.Map > 3 && best < unmarked + door) (markedPlace, mark) = (player.Map, wanted);
        }
        return true;
    }

    /// <summary>Every act, when VELMORIA_JOURNEY_DIARY names a file.</summary>
    static void Tell(PlayFile play, string what)
    {
        if (Environment.GetEnvironmentVariable("VELMORIA_JOURNEY_DIARY") is { Length: > 0 } diary) File.AppendAllText(diary, $"{play.Steps}: {what}\n");
    }
}
