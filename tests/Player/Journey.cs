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
    const int Strong = 200, LastQuest = 94, Minute = 1800, Patience = 20;

    /// <summary>The counters by which the story goes on.</summary>
    internal static readonly int[] Counters = [20, 21, 22, 23, 90, 25, 24, 27];

    /// <summary>Play file commands that bring the party to the beginning of a chapter; without them the journey begins at the title.</summary>
    public IReadOnlyList<string> Before { get; init; } = ["begin"];

    /// <summary>Difficulty for a party that has to become strong by itself; none for one that nothing harms.</summary>
    public int? Difficulty { get; init; }

    /// <summary>How each chapter went, when the party had to fight.</summary>
    public Ledger? Ledger { get; private set; }

    /// <summary>The chapters, each with the counter that ends it and the value it then has.</summary>
    static readonly (string Name, int Counter, int Value)[] parts =
        [("chapter-1", 20, 90), ("chapter-2", 21, 10), ("chapter-3", 22, 65), ("chapter-4", 23, 12), ("chapter-5", 23, 136), ("true end", 25, 70), ("chapter-6", 27, 82)];

    readonly Random chance = new(seed);

    int friends;

    /// <summary>Where the story went on last.</summary>
    (int Map, (int X, int Y) At) turned;

    /// <summary>Plays for so many steps; false when the story stood still or something broke.</summary>
    /// <param name="timed">slow steps are a fault, too; not for tests, which run on any machine</param>
    public bool Play(int steps, bool timed = true)
    {
        var soak = new Soak { Timed = timed };
        using var play = new PlayFile(output, false) { Soak = soak };
        var clock = Stopwatch.StartNew();
        var (fault, part) = ("", "");
        try
        {
            foreach (var line in Before) play.Do(line);
            var player = play.Traveller;
            player.Bold = true;
            if (Difficulty is { } difficulty)
            {
                play.Do($"set scr_flg[{SF_DIFFICULTY}] {difficulty}");
                var fair = play.WithFairParty(seed, difficulty);
                Ledger = fair.Ledger;
                fair.Turn(Part(player));
            }
            var seeker = new Seeker(play, chance) { AsksFriend = seeker => Ask(play, seeker), Tell = what => Tell(Time(play), what) };
            seeker.Settle();
            var (story, since) = (Progress(player), Time(play));
            turned = (player.Map, player.Here);
            part = Part(player);
            var patience = player.Fair == null ? Patience : 3 * Patience; // fights take their time
            while (Time(play) < steps && !Over(player))
            {
                if (player.Read("gamPha") == GAMPHA_SAVE_RUN) Continue(play);
                var now = Progress(player);
                if (now != story)
                {
                    output.WriteLine(Row(play, player, Story(player), (Time(play) - since) / (double)Minute));
                    Keep(play, player);
                    (story, since, turned) = (now, Time(play), (player.Map, player.Here));
                    if (part != Part(player))
                    {
                        soak.Close(part);
                        part = Part(player);
                        player.Fair?.Turn(part);
                    }
                    seeker.Turn();
                }
                if (Time(play) - since > patience * Minute && Ask(play, seeker)) continue;
                if (Time(play) - since > patience * Minute) throw new PlayError($"nothing has happened for {patience} minutes; the journal says: {Quest(player)}, the mark is {player.Saved(SV_WORLD_DEST)}, the party stands on map {player.Map} at {player.Here}");
                if (player.Fair == null)
                {
                    // Who looks only for the way is strong enough for every battle of the story, and spared the others.
                    player.Train(Strong);
                    play.Do($"set scr_flg[{SF_ENC_OFF}] 1");
                }
                if (!seeker.Try()) throw new PlayError($"nothing is left to do on map {player.Map} at {player.Here}, and no door leads away");
            }
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            fault = e is PlayError ? e.Message : e.ToString();
        }
        play.Traveller.Fair?.Turn("");
        soak.Close(part);
        fault = soak.Fault + fault;
        output.WriteLine($"Seed {seed}: {Time(play) / Minute} minutes of play in {clock.Elapsed.TotalSeconds:0} s; asked a friend {friends} times, gave up {play.Traveller.GivenUp} battles. {fault}");
        soak.Print(output);
        return fault.Length == 0;
    }

    /// <summary>Saves the cleared game and goes on from there, as the last page proposes.</summary>
    void Continue(PlayFile play)
    {
        output.WriteLine($"            an ending, after {Time(play) / Minute} minutes");
        before = Time(play);
        foreach (var line in (string[])["step 20", "press confirm", "step 10", "press confirm", "step 20", "restart", "until gamPha == 7 300", "step 5", "press confirm", "step 20", "press confirm", "read"]) play.Do(line);
    }

    /// <summary>A saved game from each turn of the story, in a folder of its own, when VELMORIA_JOURNEY_SAVES names one: others can go on from there.</summary>
    void Keep(PlayFile play, Traveller player)
    {
        if (Environment.GetEnvironmentVariable("VELMORIA_JOURNEY_SAVES") is not { Length: > 0 } folder || player.Busy) return;
        const int automatic = 3;
        play.Do($"rule game_save {Time(play) * 1000 / 30} {automatic}");
        play.CopyData(Path.Combine(folder, $"{seed}-{Part(player).Replace(' ', '-')}-{Time(play) / Minute:0000}"));
    }

    /// <summary>Steps of the whole journey; a restart begins to count anew.</summary>
    int Time(PlayFile play) => before + play.Steps;
    int before;

    /// <summary>Some riddles are solved by reading, which this player can't. A friend then shows the next step of the story, from the chapters' own files.</summary>
    bool Ask(PlayFile play, Seeker seeker)
    {
        var player = play.Traveller;
        var before = Progress(player);
        var lines = Chapters.SelectMany(File.ReadLines).Select(line => line.Split('#')[0].Trim()).Where(line => line != "").ToList();
        bool reached(string line, bool now) => line.Split(' ') is ["expect", var name, "==", var value] && Counters.Any(c => name == $"scr_hensu[{c}]") && (!now || player.Read(name) >= int.Parse(value, CultureInfo.InvariantCulture));
        var at = lines.FindLastIndex(line => reached(line, true));
        if (at < 0) return false;
        friends++;
        output.WriteLine($"            asks a friend: {Quest(player)}, the mark is {player.Saved(SV_WORLD_DEST)}, map {player.Map} at {player.Here}");
        var (home, stood) = (player.Map, player.Here);
        player.Appear(turned.Map, $"{turned.At.X},{turned.At.Y}");
        seeker.Settle();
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
            if (Progress(player) != before) break;
        }
        // The friend came to the player, not the other way round: whoever had a ship still has it.
        if (player.Map == turned.Map) player.Appear(home, $"{stood.X},{stood.Y}");
        return Progress(player) != before;
    }

    /// <summary>The files that play the story from its beginning to its end.</summary>
    internal static IEnumerable<string> Chapters => Enumerable.Range(1, 6).Select(n => Path.Combine(Folders.Repository, "tests", "plays", $"chapter-{n}.play"));

    /// <summary>Everything has been told.</summary>
    internal static bool Over(Traveller player) => player.Saved(parts[^1].Counter) >= parts[^1].Value;

    static string Part(Traveller player) => parts.FirstOrDefault(p => player.Saved(p.Counter) < p.Value, parts[^1]).Name;

    /// <summary>How far the story has come: its counters, and what the journal has ticked off.</summary>
    internal static string Progress(Traveller player) => Story(player) + Quest(player);

    static string Story(Traveller player) => string.Join(' ', Counters.Select(c => $"{c}:{player.Saved(c)}").Where(c => !c.EndsWith(":0", StringComparison.Ordinal)));

    static string Quest(Traveller player) =>
        string.Join(' ', Enumerable.Range(0, LastQuest).Where(q => player.Flag(SF_QUEST + q) == 1).Select(q => $"quest {q}")) is { Length: > 0 } open ? open : "no open quest";

    string Row(PlayFile play, Traveller player, string story, double minutes) => string.Create(CultureInfo.InvariantCulture,
        $"{Time(play) / Minute,4} min | {story,-24} | {minutes,5:0.0} min for this | map {player.Map,2} | {Quest(player)}");

    /// <summary>Every act, when VELMORIA_JOURNEY_DIARY names a file.</summary>
    internal static void Tell(int time, string what)
    {
        if (Environment.GetEnvironmentVariable("VELMORIA_JOURNEY_DIARY") is { Length: > 0 } diary) File.AppendAllText(diary, $"{time}: {what}\n");
    }
}
