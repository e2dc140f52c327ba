using System.Diagnostics;
using System.Globalization;

namespace Velmoria.Player;

/// <summary>
/// Somebody who plays the story without having read it: goes where the map's mark says, speaks to everybody, looks at
/// everything, tries every door, and begins again whenever something has changed. Where this player stands still, a hint is missing.
/// </summary>
public sealed class Journey(int seed, TextWriter output)
{
    const int Strong = 200, FirstQuest = 400, LastQuest = 94, Minute = 1800;

    /// <summary>The counters by which the story goes on.</summary>
    static readonly int[] counters = [20, 21, 22, 23, 90, 25, 24, 27];

    /// <summary>Play file commands that bring the party to the beginning of a chapter; without them the journey begins at the title.</summary>
    public IReadOnlyList<string> Before { get; init; } = ["begin"];

    readonly Random chance = new(seed);
    readonly HashSet<(int Map, int X, int Y, int Visit)> tried = [];
    readonly Dictionary<int, int> visits = [];
    readonly Dictionary<(int Map, int X, int Y), int> doorsUsed = [];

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
            Settle(player);
            var (story, since) = (Story(player), play.Steps);
            while (play.Steps < steps)
            {
                var now = Story(player);
                if (now != story)
                {
                    output.WriteLine(Row(play, player, now, (play.Steps - since) / (double)Minute));
                    (story, since) = (now, play.Steps);
                    tried.Clear();
                    doorsUsed.Clear();
                    visits.Clear();
                }
                if (play.Steps - since > 45 * Minute) throw new PlayError($"nothing has happened for three quarters of an hour; the journal says: {Quest(player)}, the mark is {player.Read("scr_hensu[258]")}, the party stands on map {player.Map} at {player.Here}");
                // This player looks for the way, not for a fight: strong enough for every battle of the story, and spared the others.
                player.Train(Strong);
                play.Do("set scr_flg[18] 1");
                // On a world map the mark shows the way; in places one looks round first.
                var marked = player.Map <= 3 && player.Read("scr_hensu[258]") >= 0 && Leave(play, player);
                if (!marked && !Look(play, player) && !Leave(play, player)) throw new PlayError($"nothing is left to do on map {player.Map} at {player.Here}, and no door leads away");
            }
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            fault = e is PlayError ? e.Message : e.ToString();
        }
        output.WriteLine($"Seed {seed}: {play.Steps / Minute} minutes of play in {clock.Elapsed.TotalSeconds:0} s. {fault}");
        return fault.Length == 0;
    }

    string Story(Traveller player) => string.Join(' ', counters.Select(c => $"{c}:{player.Read($"scr_hensu[{c}]")}").Where(c => !c.EndsWith(":0", StringComparison.Ordinal)));

    static string Quest(Traveller player) =>
        string.Join(' ', Enumerable.Range(0, LastQuest).Where(q => player.Read($"scr_flg[{FirstQuest + q}]") == 1).Select(q => $"quest {q}")) is { Length: > 0 } open ? open : "no open quest";

    string Row(PlayFile play, Traveller player, string story, double minutes) => string.Create(CultureInfo.InvariantCulture,
        $"{play.Steps / Minute,4} min | {story,-24} | {minutes,5:0.0} min for this | map {player.Map,2} | {Quest(player)}");

    /// <summary>Reads, fights and answers.</summary>
    void Settle(Traveller player) => player.Read([.. Enumerable.Range(0, 8).Select(_ => 1 + chance.Next(3))]);

    /// <summary>Whoever and whatever stands about and was not tried since the story went on, the nearest first.</summary>
    bool Look(PlayFile play, Traveller player)
    {
        var map = player.Map;
        var reach = player.Reach();
        var doors = player.Doors();
        (int X, int Y)? best = null;
        (int Map, int X, int Y, int Visit) current = default;
        var (distance, step) = (int.MaxValue, false);
        for (var slot = 2; slot < player.Read("eveChrCnt"); slot++)
        {
            if ((player.Read($"gchr_flg[{slot}]") & 0x11) != 1) continue;
            // On every later visit everything is worth another try, with other answers.
            var home = (map, player.Read($"gchr_make_x[{slot}]") / 60, player.Read($"gchr_make_y[{slot}]") / 60, visits.GetValueOrDefault(map));
            if (tried.Contains(home)) continue;
            (int X, int Y) at = ((player.Read($"gchr_x[{slot}]") + 30) / 60, (player.Read($"gchr_y[{slot}]") + 30) / 60);
            if (doors.ContainsKey(at)) continue;
            var near = new[] { at, (at.X + 1, at.Y), (at.X - 1, at.Y), (at.X, at.Y + 1), (at.X, at.Y - 1), (at.X, at.Y + 2) }.Where(reach.ContainsKey).Select(c => reach[c]).DefaultIfEmpty(int.MaxValue).Min();
            if (near >= distance) continue;
            (best, distance, step) = (at, near, player.Read($"gchr_char_type[{slot}]") == 2);
            current = home;
        }
        if (best is not { } goal) return false;
        tried.Add(current);
        Tell(play, $"looks at {current} standing at {goal}, {distance} steps away");
        try
        {
            if (step) player.Go(goal, 3, "a spot");
            else player.Address(goal);
        }
        catch (PlayError e) when (!e.Message.Contains("never ends"))
        {
            // Somebody in the way, or a thing that only looks near.
        }
        Settle(player);
        return true;
    }

    /// <summary>The door that leads to the mark, else the one that was used least.</summary>
    bool Leave(PlayFile play, Traveller player)
    {
        var map = player.Map;
        var reach = player.Reach();
        var wanted = player.Read("scr_hensu[258]") + 1;
        ((int X, int Y) At, int Facing, int Price)? best = null;
        var door = (map, X: 0, Y: 0);
        foreach (var (cell, number) in player.Doors())
        {
            if (!reach.TryGetValue(cell, out var steps)) continue;
            var candidate = (map, X: player.Read($"worp_x[{number}]"), Y: player.Read($"worp_y[{number}]"));
            var price = doorsUsed.GetValueOrDefault(candidate) * 1000 + steps - (map <= 3 && wanted > 0 && player.Read($"worp_bit_num[{number}]") == wanted ? 900 : 0);
            if (best == null || price < best.Value.Price) (best, door) = ((cell, player.Read($"worp_muki[{number}]") & 3, price), candidate);
        }
        if (best is not { } way) return false;
        Tell(play, $"takes the door {door} at {way.At}");
        doorsUsed[door] = doorsUsed.GetValueOrDefault(door) + 1;
        try
        {
            player.Go(way.At, way.Facing, "a door");
        }
        catch (PlayError e) when (!e.Message.Contains("never ends"))
        {
            // Somebody stands in the door; there is always another time.
        }
        Settle(player);
        if (player.Map != map) visits[player.Map] = visits.GetValueOrDefault(player.Map) + 1;
        return true;
    }

    /// <summary>Every act, when VELMORIA_JOURNEY_DIARY names a file.</summary>
    static void Tell(PlayFile play, string what)
    {
        if (Environment.GetEnvironmentVariable("VELMORIA_JOURNEY_DIARY") is { Length: > 0 } diary) File.AppendAllText(diary, $"{play.Steps}: {what}\n");
    }
}
