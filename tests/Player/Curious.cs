using System.Diagnostics;
using System.Globalization;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>
/// Somebody who tries odd things on the way: turns a wheel, goes where that leads, leaves the game there, turns the wheel back, slips off an edge. Then the
/// story must go on as if nothing had happened, and a dungeon let the party out again. Where it does not, the party is shut in.
/// </summary>
public sealed partial class Curious(int seed, TextWriter output)
{
    const int Strong = 200, Minute = 1800;

    /// <summary>How long the way on may take, in minutes of game time.</summary>
    const int Patience = 25;

    /// <summary>Who has tried each thing of a dungeon so often gives up.</summary>
    const int Stubborn = 6;

    /// <summary>A folder with a saved game from which the story has to go on.</summary>
    public string? Saved { get; init; }

    /// <summary>A dungeon to be left again; the story is over but for what is done here.</summary>
    public int Dungeon { get; init; }

    /// <summary>A folder with other maps, as a play file's "world" takes it.</summary>
    public string? World { get; init; }

    /// <summary>How often it plays about in a dungeon.</summary>
    public int Rounds { get; init; } = 3;

    /// <summary>Dungeons with ground that comes and goes.</summary>
    public static readonly int[] Dungeons = [22, 33, 34, 35];

    readonly Random chance = new(seed);

    /// <summary>The play since its last saved game, as lines of a play file.</summary>
    readonly List<string> lines = [];

    /// <summary>Looks for the way on, and knows where the story stood when this play began.</summary>
    Seeker seeker = null!;

    PlayFile play = null!;
    Traveller player = null!;

    string Name => $"{(Saved == null ? $"{Path.GetFileName(World) ?? "map"}-{Dungeon}" : Path.GetFileName(Saved.TrimEnd('/')))}-{seed}";

    /// <summary>Where a finding stays: the saved game and the play that leads from it to the lock.</summary>
    public string Folder => Path.Combine(Path.GetTempPath(), $"velmoria-curious-{Name}");

    /// <summary>Plays from each saved game and in each dungeon, or in all of them when none is named; false when anybody was shut in.</summary>
    public static bool PlayAll(IEnumerable<int> seeds, IReadOnlyList<string> folders, IReadOnlyList<int> maps, TextWriter output)
    {
        var games = folders.SelectMany(folder => Directory.GetDirectories(folder) is { Length: > 0 } many ? many : [folder]).Order(StringComparer.Ordinal).ToList();
        if (games.Count == 0 && maps.Count == 0) maps = Dungeons;
        var loud = TextWriter.Synchronized(output);
        var found = seeds.SelectMany(seed => games.Select(game => new Curious(seed, loud) { Saved = game }).Concat(maps.Select(map => new Curious(seed, loud) { Dungeon = map })))
            .AsParallel().WithDegreeOfParallelism(Math.Max(2, Environment.ProcessorCount / 4)).Count(curious => !curious.Play());
        output.WriteLine($"{found} found something.");
        return found == 0;
    }

    /// <summary>Plays; false when the party was shut in, or something broke. That is told, with a play file that leads there.</summary>
    public bool Play()
    {
        var clock = Stopwatch.StartNew();
        var (verdict, found, way) = ("", false, lines);
        using (play = Open(output))
        {
            try
            {
                for (var round = 0; round < (Saved == null ? Rounds : 1); round++)
                {
                    if (Saved == null) door = DoorOf(round);
                    if (round == 0) Begin();
                    else Enter();
                    Explore(chance.Next(4) == 0 ? 0 : chance.Next(30));
                    KeepGame();
                    PlayAbout(50 + chance.Next(100));
                    var at = $"map {player.Map} {player.Here}";
                    way = [.. lines];
                    if (GoesOn(out var why)) continue;
                    var reach = player.Reach();
                    var stands = $"{why} on map {player.Map} {player.Here} with {reach.Count} cells and {player.Doors().Keys.Count(reach.ContainsKey)} doors around, coming from {at}";
                    (verdict, found) = Judge();
                    verdict += $": {stands}; ";
                    break;
                }
            }
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                (verdict, found) = ($"{(e is PlayError ? e.Message : e.ToString())} on map {player.Map} {player.Here}; ", true);
            }
        }
        output.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Name}: {verdict}{acts} acts, {clock.Elapsed.TotalSeconds:0} s"));
        output.Flush();
        if (found)
        {
            Directory.CreateDirectory(Folder);
            File.WriteAllLines(Path.Combine(Folder, "way.play"), way);
            output.WriteLine($"The way there: {Path.Combine(Folder, "way.play")}\n  {string.Join("\n  ", way.TakeLast(12))}");
        }
        else if (Directory.Exists(Folder)) Directory.Delete(Folder, true);
        return !found;
    }

    PlayFile Open(TextWriter output)
    {
        var opened = new PlayFile(output, false);
        if (World != null) opened.Do($"world {World}");
        player = opened.Traveller;
        player.Bold = true;
        return opened;
    }

    void Begin()
    {
        if (Saved != null)
        {
            play.Do($"saves {Path.GetFullPath(Saved)}");
            Continue();
        }
        else
        {
            foreach (var line in (string[])["begin", "read", "set scr_hensu[270] 1", "set scr_hensu[271] 2", "set scr_hensu[272] 3", .. Faces.Late]) play.Do(line);
            Enter();
        }
        seeker = new Seeker(play, chance) { Tell = Tell };
        seeker.Settle();
        seeker.Turn();
    }

    /// <summary>Comes into the dungeon by the door of this round.</summary>
    void Enter()
    {
        Prepare();
        foreach (var line in (string[])[$"at {Dungeon} {door}", "read"]) play.Do(line);
    }

    /// <summary>The way in from the world, or a door further in: each in its turn.</summary>
    string DoorOf(int round)
    {
        var map = player.Plan(Dungeon);
        string[] doors = [Faces.Entrance(map), .. map.Warps.Select(w => w.To)];
        return doors[(seed + round) % doors.Length];
    }

    string door = "";

    void Continue()
    {
        foreach (var line in (string[])["until gamPha == 7 300", "step 5", "press confirm", "press confirm", "until gamPha == 13 900", "step 20"]) Do(line);
    }

    /// <summary>Strong enough for every battle, and spared those on the way.</summary>
    void Prepare()
    {
        player.Train(Strong);
        play.Do($"set scr_flg[{SF_ENC_OFF}] 1");
        if (Saved == null) play.Do($"set scr_hensu[{SV_WORLD_DEST}] -1");
    }

    /// <summary>Some of the way on: what is odd further in wants to be tried, too.</summary>
    void Explore(int tries)
    {
        for (; tries > 0 && player.Read("gamPha") != GAMPHA_SAVE_RUN; tries--)
        {
            Prepare();
            if (!seeker.Try()) return;
            if (Saved == null && player.Map != Dungeon) Enter();
        }
    }

    /// <summary>The play file of a finding begins here.</summary>
    void KeepGame()
    {
        before += play.Steps;
        play.Do("restart");
        if (Directory.Exists(Folder)) Directory.Delete(Folder, true);
        play.CopyData(Path.Combine(Folder, "saves"));
        lines.Clear();
        if (World != null) lines.Add($"world {World}");
        lines.Add($"saves {Path.Combine(Folder, "saves")}");
        Continue();
        foreach (var line in (string[])["with boldness", $"level {Strong}", $"set scr_flg[{SF_ENC_OFF}] 1"]) Do(line);
        player.Answer = () => 1; // as in a play file
    }

    /// <summary>The story has been told, or its last page is shown.</summary>
    bool IsOver => player.Read("gamPha") == GAMPHA_SAVE_RUN || Saved != null && Journey.Over(player);

    void Tell(string what) => Journey.Tell(Time, what);

    /// <summary>Steps of the whole play; a restart begins to count anew.</summary>
    int Time => before + play.Steps;
    int before;

    /// <summary>Does the story go on from here, or a way lead out of the dungeon?</summary>
    bool GoesOn(out string why)
    {
        var (story, since) = (Journey.Progress(player), Time);
        why = "time is over";
        seeker.Forget();
        player.Answer = () => 1 + chance.Next(3);
        try
        {
            seeker.Settle();
            while (Time - since < Patience * Minute)
            {
                if (Saved == null ? player.Map != Dungeon || player.SeesWayOut : IsOver || Journey.Progress(player) != story) return true;
                Prepare();
                if (seeker.Try() && (Saved != null || seeker.Tries < Stubborn)) continue;
                why = "nothing new is left to do";
                break;
            }
        }
        catch (PlayError e)
        {
            why = e.Message;
        }
        return false;
    }

    /// <summary>What helps whoever stands still? Only a party that would have got on without the odd things is shut in.</summary>
    (string Verdict, bool Found) Judge()
    {
        var turn = Journey.Progress(player);
        if (!new Curious(seed, TextWriter.Null) { Saved = Saved, Dungeon = Dungeon, World = World, door = door }.GoesOnFrom(turn)) return ("nor does it go on without odd things", false);
        before += play.Steps;
        play.Do("restart");
        play.CopyData(Path.Combine(Folder, "shut-in"));
        Continue();
        if (GoesOn(out _)) return ("a new start helps", false);
        UseFeather(ExitFeather);
        return GoesOn(out _) ? ("SHUT IN without an Exit Feather", true) : ("SHUT IN", true);
    }

    /// <summary>Does somebody who does nothing odd come past the turn of the story at which the party stands? The odd things may have led there.</summary>
    bool GoesOnFrom(string turn)
    {
        using (play = Open(TextWriter.Null))
        {
            Begin();
            const int farthest = 5; // turns that odd things may have told
            for (var (reached, turns) = (false, 0); !reached && turns < farthest; turns++)
            {
                reached = Saved == null || IsOver || Journey.Progress(player) == turn;
                if (!GoesOn(out _)) return false;
            }
            return true;
        }
    }
}
