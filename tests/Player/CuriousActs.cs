using Velmoria.Content.Maps;
using static Velmoria.gameSystem;

namespace Velmoria.Player;

// What somebody does who plays about. One thing leads to another: a wheel to where it opens a way, that place to a break, and a break back to the wheel.
public sealed partial class Curious
{
    enum Whim { Use, Visit, Slip, Leave, Door, Change, Stroll, Feather }

    /// <summary>After each whim, how much one feels like each of them next.</summary>
    static readonly Dictionary<Whim, int[]> moods = new()
    {
        //                Use Visit Slip Leave Door Change Stroll Feather
        [Whim.Use] =     [20,   40,  35,    1,   1,     6,     3,      1],
        [Whim.Visit] =   [50,   10,  20,    3,   1,     8,     4,      1],
        [Whim.Slip] =    [45,   30,  15,    2,   1,     6,     4,      1],
        [Whim.Leave] =   [50,   15,  25,    0,   2,     6,     4,      1],
        [Whim.Door] =    [50,   25,  10,    2,   2,     6,     4,      1],
        [Whim.Change] =  [50,   40,  10,    1,   1,     0,     4,      0],
        [Whim.Stroll] =  [50,   25,  20,    2,   1,     6,     0,      1],
        [Whim.Feather] = [45,   25,  10,    5,   5,     5,     5,      0],
    };

    static readonly string[] directions = ["right", "up", "left", "down"];

    /// <summary>Ground that could be reached at the first look around each place. What lies beyond was opened since.</summary>
    readonly HashSet<(int Map, int X, int Y)> atFirst = [];

    /// <summary>What was opened and has been walked to.</summary>
    readonly HashSet<(int Map, int X, int Y)> visited = [];

    /// <summary>Things that have changed something, and how often each was used.</summary>
    readonly HashSet<(int Map, int X, int Y)> levers = [];
    readonly Dictionary<(int Map, int X, int Y), int> used = [];

    int acts;

    void PlayAbout(int times)
    {
        const int lastWorld = 3;
        var (map, room, whim) = (Saved == null ? Dungeon : player.Map, Room, Whim.Door);
        for (; times > 0 && player.Read("gamPha") != GAMPHA_SAVE_RUN; times--)
        {
            acts++;
            if (player.Busy)
            {
                Do($"read {Answers()}");
                continue;
            }
            // A world is wide, and most of what can be turned, opened or fallen into lies in its places.
            if (Saved != null && player.Map <= lastWorld && chance.Next(4) != 0)
            {
                TakeDoor(at => Far(at) + chance.Next(40));
                continue;
            }
            if (map <= lastWorld) (map, room) = (player.Map, Room);
            if (player.Map != map && chance.Next(8) != 0 || Room != room && chance.Next(3) == 0) GoBack();
            else Follow(whim = chance.Next(4) != 0 && SeesNews ? Whim.Visit : Next(whim));
            // Who sees no door any more soon wants to know whether there is one.
            if (!player.Busy && chance.Next(5) == 0 && !SeesDoor) break;
        }
        if (player.Busy) Do("read");
    }

    /// <summary>Maps of several rooms are left for one of the others, too.</summary>
    string? Room
    {
        get
        {
            if (!rooms.TryGetValue(player.Map, out var areas)) rooms[player.Map] = areas = player.Plan(player.Map).Areas;
            return areas.Find(area => area.Has(player.Here.X, player.Here.Y))?.Name;
        }
    }

    readonly Dictionary<int, List<Area>> rooms = [];

    bool SeesDoor => player.Reach() is var reach && player.Doors().Keys.Any(reach.ContainsKey);

    Whim Next(Whim last)
    {
        var mood = moods[last];
        var roll = chance.Next(mood.Sum());
        var next = 0;
        while (roll >= mood[next]) roll -= mood[next++];
        return (Whim)next;
    }

    void Follow(Whim whim)
    {
        switch (whim)
        {
            case Whim.Use: Use(); break;
            case Whim.Visit: Visit(); break;
            case Whim.Slip: Slip(); break;
            case Whim.Leave: Leave(); break;
            case Whim.Door: TakeDoor(_ => chance.Next()); break;
            case Whim.Change: Do("press change"); Do("step 12"); break;
            case Whim.Stroll: Stroll(); break;
            default:
                UseFeather(chance.Next(4) == 0 ? FlightFeather : ExitFeather);
                if (chance.Next(3) != 0) GoBack();
                break;
        }
    }

    void Do(string line)
    {
        lines.Add(line);
        Tell(line);
        play.Do(line);
    }

    /// <summary>The first answer is mostly the one that does something.</summary>
    string Answers() => string.Join(' ', Enumerable.Range(0, 3).Select(_ => Math.Max(1, chance.Next(-1, 4))));

    T Any<T>(IReadOnlyList<T> choice) => choice[chance.Next(choice.Count)];

    int Far((int X, int Y) at) => Math.Abs(at.X - player.Here.X) + Math.Abs(at.Y - player.Here.Y);

    /// <summary>Speaks, turns, pushes, steps on: what has changed something before is worth it again, else what lies near and was left alone.</summary>
    void Use()
    {
        const int few = 4;
        var things = player.Things();
        if (things.Count == 0) return;
        var map = player.Map;
        // What lies on the ground may be a plate that one half holds for the other.
        if (player.Flag(SF_APART) != 0 && chance.Next(2) == 0 && things.FindAll(t => t.Kind == ChrKind.StepOn) is { Count: > 0 } plates) things = plates;
        var known = things.Where(t => levers.Contains((map, t.At.X, t.At.Y))).ToList();
        var ((x, y), kind) = known.Count > 0 && chance.Next(2) == 0 ? Any(known)
            : Any([.. things.OrderBy(t => used.GetValueOrDefault((map, t.At.X, t.At.Y))).ThenBy(t => Far(t.At)).Take(few)]);
        used[(map, x, y)] = used.GetValueOrDefault((map, x, y)) + 1;
        var before = Signs();
        if (kind == ChrKind.StepOn)
        {
            Do($"try go {x},{y}");
            if (player.Flag(SF_APART) != 0 && !player.Busy && chance.Next(4) != 0) Follow(Whim.Change);
        }
        else Do($"try talk {x},{y} {Answers()}");
        if (kind == ChrKind.Block) Do($"hold {directions[player.Read($"gchr_muki[{player.Read("plyIdx")}]") & 3]} {20 + chance.Next(40)}");
        if (player.Map == map && Signs() != before) levers.Add((map, x, y));
    }

    /// <summary>What a lever may change: where one can go, and what the locks of the maps count.</summary>
    string Signs() => $"{player.Reach().Count} {Seeker.State(play)} {string.Concat(Enumerable.Range(150, 80).Select(player.Flag))}";

    /// <summary>Where one could not go at first.</summary>
    List<(int X, int Y)> Opened(List<(int X, int Y)> reach)
    {
        if (!reach.Exists(c => atFirst.Contains((player.Map, c.X, c.Y)))) atFirst.UnionWith(reach.Select(c => (player.Map, c.X, c.Y)));
        return reach.FindAll(c => !atFirst.Contains((player.Map, c.X, c.Y)));
    }

    List<(int X, int Y)> Ground() => player.Doors() is var doors ? [.. player.Reach().Keys.Where(c => !doors.ContainsKey(c))] : [];

    /// <summary>A way has opened that nobody has gone yet.</summary>
    bool SeesNews => !player.Busy && Opened(Ground()).Exists(c => !visited.Contains((player.Map, c.X, c.Y)));

    /// <summary>Goes where one could not go at first, often to leave the game there; or else anywhere.</summary>
    void Visit()
    {
        var reach = Ground();
        if (reach.Count == 0) return;
        var opened = Opened(reach);
        visited.UnionWith(opened.Select(c => (player.Map, c.X, c.Y)));
        var beyond = opened.Count > 0 && chance.Next(5) != 0;
        var (x, y) = Any(beyond ? opened : reach);
        Do($"try go {x},{y}");
        if (beyond && chance.Next(2) == 0) Leave();
    }

    /// <summary>Off an edge, onto a raft, along a floor that moves; now and then the game is left in the middle of it.</summary>
    void Slip()
    {
        var edges = player.Edges();
        if (edges.Count == 0)
        {
            Use();
            return;
        }
        var ((x, y), way) = Any(edges);
        Do($"try go {x},{y}");
        if (player.Busy || player.Here != (x, y)) return;
        Do($"hold {way} 8");
        Do("step 5"); // whoever runs up to an edge stops there until he presses again
        Do($"hold {way} {25 + chance.Next(35)}");
        if (chance.Next(8) == 0) Leave();
        else Do("step 40");
    }

    /// <summary>Leaves the game, wherever that is, and continues.</summary>
    void Leave()
    {
        Do($"step {1 + chance.Next(20)}");
        before += play.Steps;
        Do("restart");
        Continue();
    }

    void GoBack()
    {
        if (Saved != null) TakeDoor(Far);
        else foreach (var line in (string[])[$"at {Dungeon} {door}", "read"]) Do(line);
    }

    /// <summary>Goes through the first door in an order.</summary>
    void TakeDoor(Func<(int X, int Y), int> order)
    {
        var reach = player.Reach();
        if (player.Doors().Keys.Where(reach.ContainsKey).OrderBy(order).ToList() is [var (x, y), ..]) Do($"try go {x},{y}");
        else Stroll();
    }

    void Stroll()
    {
        for (var i = chance.Next(1, 5); i > 0 && !player.Busy; i--) Do($"hold {Any(directions)} {2 + chance.Next(50)}");
        if (chance.Next(3) == 0) Do("press confirm");
        Do("step 12");
    }

    const int ExitFeather = 30, FlightFeather = 31;

    /// <summary>One from the menu; that of a flight leads to one of the first places of the list.</summary>
    void UseFeather(int which)
    {
        foreach (var line in (string[])[$"rule item_chk {which} 1", "press menu", "step 20", "tap 778 190", "step 20", "press confirm", "step 20"]) Do(line);
        var place = Enumerable.Range(0, player.Read("have_item_list_max")).FirstOrDefault(i => player.Read($"have_item_list[{i}]") == which);
        const int page = 8;
        foreach (var line in (string[])[$"set itemIdxSta {place / page * page}", $"set itemIdx {place}", "step 2", "press confirm", "step 20"]) Do(line);
        if (which == FlightFeather)
        {
            for (var i = chance.Next(6); i > 0; i--) Do("press down");
            Do("press confirm");
            Do("step 20");
        }
        // The question begins on yes.
        foreach (var line in (string[])["press confirm", "step 150"]) Do(line);
        for (var i = 0; i < 8 && player.Read("mnuFlg") != 0; i++)
        {
            Do("press back");
            Do("step 12");
        }
    }
}
