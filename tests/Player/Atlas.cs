using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>
/// What somebody remembers who has walked there: the ground that hangs together, the people and things on it, and where its doors lead.
/// From that come the next thing worth a try and the way back to it.
/// </summary>
sealed class Atlas(Traveller player)
{
    const int Cell = 60, DoorWalk = 6, LastWorld = 3, Between = 40, Chest = 56, LastChest = 61, Vehicle = 11, Stride = 4;

    /// <summary>Ground on which one can walk without a door.</summary>
    public sealed class Place(int map, (int X, int Y) anchor, int since)
    {
        /// <summary>How often the story had gone on when it was found.</summary>
        public int Since => since;

        public int Map => map;
        public (int X, int Y) Anchor => anchor;
        public bool IsWorld => map <= LastWorld;
        
        /// <summary>A ship is moored here, or the airship comes when it is called.</summary>
        public bool HasVehicle { get; set; }

        /// <summary>The cells that hang together, with the steps from where one came.</summary>
        public Dictionary<(int X, int Y), int> Ground = [];

        /// <summary>People, things and spots by where they belong, with where they stand now.</summary>
        public Dictionary<(int Map, int X, int Y), ((int X, int Y) At, bool IsSpot)> Things = [];
        public Dictionary<(int Map, int X, int Y), Door> Doors = [];

        /// <summary>People and things that have taken the party elsewhere, and what was answered them.</summary>
        public Dictionary<(int Map, int X, int Y), (Place To, (int X, int Y) Landing, int Answer)> Rides = [];
    }

    /// <summary>A way to another place, and where it led the last time.</summary>
    public sealed record Door((int X, int Y) At, int Facing, int Mark)
    {
        public Place? To { get; set; }
        public (int X, int Y) Landing { get; set; }

        /// <summary>The last time it led somewhere else than before.</summary>
        public bool Strange { get; set; }
    }

    public enum Act { Look, Step, Enter, Sail }

    /// <summary>Something to do here, and what it was chosen for.</summary>
    public sealed record Choice(Act Act, (int Map, int X, int Y) Key, (int X, int Y) At, int Facing, (int Map, int X, int Y) Aim, int Price)
    {
        /// <summary>Everything at the marked place was tried several times: whoever leaves it now has not understood something.</summary>
        public bool GivesUp { get; init; }

        /// <summary>No way to the mark is known.</summary>
        public bool Lost { get; init; }

        /// <summary>The answer that led on before, 0 none.</summary>
        public int Answer { get; init; }
    }

    readonly List<Place> places = [];

    /// <summary>How often each person, thing, door and place was tried since the story went on.</summary>
    readonly Dictionary<(int Map, int X, int Y), int> tried = [];

    /// <summary>Who asks something is tried with every answer before one goes on.</summary>
    readonly HashSet<(int Map, int X, int Y)> asking = [];

    /// <summary>Marked doors that were seen, reachable or not.</summary>
    readonly Dictionary<int, HashSet<(int Map, int X, int Y)>> seen = [];

    /// <summary>Every door ever seen: one that was closed for a while still leads where it led.</summary>
    readonly Dictionary<(int Map, int X, int Y), Door> doorways = [];

    Door? taken;
    (Place From, (int Map, int X, int Y) Whom, int Answer)? asked;
    Place? turned;
    int turns, changes;

    /// <summary>How often each way was taken for the sake of something behind it.</summary>
    readonly Dictionary<((int, int, int) Way, (int, int, int) Aim), int> gone = [];

    /// <summary>The place on the world map to which the story points, 0 none.</summary>
    int Wanted => player.Saved(SV_WORLD_DEST) + 1;

    /// <summary>The story went on: everything may be new.</summary>
    public void Turn()
    {
        tried.Clear();
        gone.Clear();
        changes = 0;
        turns++;
        turned = Here();
    }

    public int Try((int Map, int X, int Y) key, bool asks)
    {
        if (asks) asking.Add(key);
        return tried[key] = tried.GetValueOrDefault(key) + 1;
    }

    public int Tried((int Map, int X, int Y) key) => tried.GetValueOrDefault(key);

    static (int Map, int X, int Y) Name(Place place) => (place.Map, -1 - place.Anchor.X, -1 - place.Anchor.Y);

    /// <summary>Looks around, and learns where the door just taken has led.</summary>
    public Place Here()
    {
        var map = player.Map;
        var reach = player.Reach();
        var here = places.Find(p => p.Map == map && reach.ContainsKey(p.Anchor));
        if (here == null) places.Add(here = new(map, player.Here, turns));
        if (taken != null)
        {
            // A scene may have led on from there once.
            taken.Strange = taken.To != null && taken.To != here && !taken.Strange;
            if (!taken.Strange) (taken.To, taken.Landing) = (here, player.Here);
            Try(Name(here), false);
        }
        taken = null;
        if (asked is var (from, whom, answer))
        {
            if (here != from) Try(Name(here), false);
            if (here != from) from.Rides[whom] = (here, player.Here, answer);
            else if (from.Rides.TryGetValue(whom, out var ride) && ride.Answer == answer) from.Rides.Remove(whom);
        }
        asked = null;

        var doors = player.Doors();
        (here.Ground, here.HasVehicle) = (reach, here.IsWorld && (player.HasShipAt(reach) || player.HasRing(reach)));
        here.Things = [];
        for (var slot = 2; slot < player.Read("eveChrCnt"); slot++)
        {
            if ((player.Read($"gchr_flg[{slot}]") & 0x11) != 1 || player.Read($"gchr_image_num[{slot}]") is >= Chest and <= LastChest || player.Read($"gchr_char_type[{slot}]") == Vehicle) continue;
            (int X, int Y) at = ((player.Read($"gchr_x[{slot}]") + Cell / 2) / Cell, (player.Read($"gchr_y[{slot}]") + Cell / 2) / Cell);
            if (doors.ContainsKey(at) || !Around(at).Any(reach.ContainsKey)) continue;
            here.Things[(map, player.Read($"gchr_make_x[{slot}]") / Cell, player.Read($"gchr_make_y[{slot}]") / Cell)] = (at, player.Read($"gchr_char_type[{slot}]") == 2);
        }
        here.Doors = [];
        foreach (var (cell, number) in doors)
        {
            var key = (map, player.Read($"worp_x[{number}]"), player.Read($"worp_y[{number}]"));
            var mark = player.Read($"worp_bit_num[{number}]");
            if (mark > 0) (seen.TryGetValue(mark, out var others) ? others : seen[mark] = []).Add(key);
            if (!reach.ContainsKey(cell) || here.Doors.ContainsKey(key)) continue;
            here.Doors[key] = doorways.TryGetValue(key, out var known) && known.At == cell ? known : doorways[key] = new Door(cell, player.Read($"worp_muki[{number}]") & 3, mark);
        }
        return here;
    }

    static (int X, int Y)[] Around((int X, int Y) at) => [at, (at.X + 1, at.Y), (at.X - 1, at.Y), (at.X, at.Y + 1), (at.X, at.Y - 1), (at.X, at.Y + 2)];

    /// <summary>Something was moved, taken or opened here: what did nothing before may do something now.</summary>
    public void Changed((int Map, int X, int Y) by)
    {
        const int enough = 8;
        if (changes++ >= enough) return;
        foreach (var key in tried.Keys.Where(k => k.Map == by.Map && k != by && places.Exists(p => p.Things.ContainsKey(k))).ToList()) tried.Remove(key);
    }

    /// <summary>Somebody was given an answer: the next look tells whether that led anywhere.</summary>
    public void Ask((int Map, int X, int Y) whom, int answer)
    {
        if (places.Find(p => p.Things.ContainsKey(whom)) is { } place) asked = (place, whom, answer);
    }

    /// <summary>The party goes through a door: the next look tells where it leads.</summary>
    public void Take((int Map, int X, int Y) key) => taken = places.SelectMany(p => p.Doors).Where(d => d.Key == key).Select(d => d.Value).LastOrDefault();

    /// <summary>These places and everything behind them, as far as no world lies between.</summary>
    static HashSet<Place> Behind(IEnumerable<Place> start)
    {
        var found = start.ToHashSet();
        var queue = new Queue<Place>(found.Where(p => p.Map != Between));
        while (queue.TryDequeue(out var place))
            foreach (var next in place.Doors.Values.Select(d => d.To).Concat(place.Rides.Values.Select(r => r.To)))
                if (next is { IsWorld: false } && found.Add(next) && next.Map != Between) queue.Enqueue(next);
        return found;
    }

    /// <summary>The places beyond the sea that one knows, when a ship or the airship can take one there.</summary>
    IEnumerable<Place> Overseas(Place place) => place.HasVehicle ? places.Where(p => p.Map == place.Map && p != place) : [];

    /// <summary>Every place to which known ways lead from here.</summary>
    HashSet<Place> Within(Place here)
    {
        var found = new HashSet<Place> { here };
        var queue = new Queue<Place>(found);
        while (queue.TryDequeue(out var place))
            foreach (var next in place.Doors.Values.Select(d => d.To).Concat(place.Rides.Values.Select(r => r.To)).Concat(Overseas(place)))
                if (next != null && found.Add(next)) queue.Enqueue(next);
        return found;
    }

    /// <summary>What is worth a try, weighed by the way there, by how often it was tried, and by what the map's mark says.</summary>
    public Choice? Choose()
    {
        const int again = 70, elsewhere = 250, nearby = 120, near = 12, voyage = 20, lately = 6;
        var here = Here();
        var mark = Marked(Wanted);
        var wanted = Wanted;
        var around = Behind(turned is { IsWorld: false } ? [turned] : []);
        var start = places.SelectMany(p => p.Doors.Values).Where(d => d.Mark == wanted && d.To is { IsWorld: false }).Select(d => d.To!).ToList();
        var (focus, marked) = (Behind(start), start.FirstOrDefault()?.Map ?? turned?.Map ?? -1);
        var marks = seen.GetValueOrDefault(wanted) ?? [];
        // While no way to the mark is known, a new door of its world is worth more than anybody's talk.
        var lost = wanted > 0 && !focus.Contains(here) && !Within(here).Any(p => p.Doors.Values.Any(d => d.Mark == wanted) || Covers(p, mark));
        if (focus.Count == 0) focus = around;
        Choice? best = null;

        bool abroad(Place place) => lost && mark.World >= 0 && WorldOf(place) != mark.World;
        int zone(Place place) => lost ? around.Contains(place) ? nearby / 2 : (abroad(place) ? 2 : 1) * elsewhere : focus.Contains(place) ? place.Map == marked || turns - place.Since <= lately ? 0 : nearby / 2 : place == turned ? nearby : place.IsWorld ? elsewhere / 2 : elsewhere;
        int door(Place place) => lost ? (abroad(place) && !around.Contains(place) ? 2 : 1) * nearby / 2 : focus.Contains(place) ? 0 : zone(place);
        void weigh(Act act, (int Map, int X, int Y) key, (int X, int Y) at, int facing, int price, Choice? way)
        {
            price += again * Math.Max(0, Tried(key) - (asking.Contains(key) ? 2 : 0));
            if (best == null || price < best.Price) best = way == null ? new(act, key, at, facing, key, price) : way with { Aim = key, Price = price };
        }

        var far = new Dictionary<Place, int>();
        var queue = new PriorityQueue<(Place Place, (int X, int Y) At, Choice? Way), int>([((here, player.Here, null), 0)]);
        while (queue.TryDequeue(out var step, out var cost))
        {
            var (place, at, way) = step;
            if (!far.TryAdd(place, cost)) continue;
            int walk((int X, int Y) to) => cost + (Math.Abs(to.X - at.X) + Math.Abs(to.Y - at.Y)) / Stride;
            if (place != here) weigh(Act.Enter, Name(place), at, 0, cost + (abroad(place) ? 2 * elsewhere : door(place)), way);
            foreach (var (key, thing) in place.Things) weigh(thing.IsSpot ? Act.Step : Act.Look, key, thing.At, 3, walk(thing.At) + (Far(place, thing.At, mark) < near ? 0 : zone(place)), way);
            foreach (var (key, exit) in place.Doors)
            {
                var enter = way ?? new Choice(Act.Enter, key, exit.At, exit.Facing, key, 0);
                if (exit.To != null && exit.To != place) queue.Enqueue((exit.To, exit.Landing, enter), walk(exit.At) + DoorWalk);
                else weigh(Act.Enter, key, exit.At, exit.Facing, walk(exit.At) + DoorWalk + (exit.Mark == wanted && wanted > 0 ? 0 : door(place) + (lost && place.IsWorld ? Math.Min(Far(place, exit.At, mark), elsewhere) : 0)), way);
            }
            foreach (var (key, ride) in place.Rides)
                if (place.Things.TryGetValue(key, out var thing)) queue.Enqueue((ride.To, ride.Landing, way ?? new Choice(Act.Look, key, thing.At, 3, key, 0) { Answer = ride.Answer }), walk(thing.At) + DoorWalk);
            foreach (var other in Overseas(place))
            {
                var key = (place.Map, -2 - other.Anchor.X, other.Anchor.Y);
                queue.Enqueue((other, other.Anchor, way ?? new Choice(Act.Sail, key, other.Anchor, 0, key, 0)), cost + voyage + again * Tried(key));
            }
            // One goes to see what there is at the mark.
            if (Covers(place, mark)) weigh(Act.Step, (place.Map, -3, wanted), place.Ground.Keys.MinBy(c => Far(place, c, mark)), 3, cost + Far(place, at, mark) / Stride, way);
            // Where the mark lies beyond the sea, a ship goes there.
            if (lost && place.HasVehicle && marks.Where(m => m.Map == place.Map).ToList() is [var beyond, ..])
                weigh(Act.Sail, (place.Map, -2, -2), (beyond.X / Cell, beyond.Y / Cell), 0, cost + DoorWalk, way);
        }
        // Who goes the same way for the same thing again and again does not get there.
        const int often = 3;
        if (best != null && best.Key != best.Aim && (gone[(best.Key, best.Aim)] = gone.GetValueOrDefault((best.Key, best.Aim)) + 1) > often) Try(best.Aim, false);
        return best == null ? null : best with { Lost = lost, GivesUp = !lost && wanted > 0 && best.Price >= elsewhere - 10 };
    }

    /// <summary>Where the mark lies on the map of its world.</summary>
    (int World, int X, int Y) Marked(int wanted)
    {
        // As the world map draws it: so many pixels for each of the map's, and the border left out.
        const double acrossMap = 0.0578, downMap = 0.0549, border = 570;
        if (wanted <= 0 || player.Read($"world_point_tbl[{wanted - 1}][0]") < 0) return (-1, 0, 0);
        int part(int i) => player.Read($"world_point_tbl[{wanted - 1}][{i}]");
        return (part(4), (int)(part(0) / acrossMap + border) / Cell, (int)(part(1) / downMap + border) / Cell);
    }

    static bool Covers(Place place, (int World, int X, int Y) mark) => place.Map == mark.World && place.Ground.Keys.Any(c => Far(place, c, mark) < 4);

    /// <summary>The world in which a place lies, as far as anybody knows.</summary>
    static int WorldOf(Place place)
    {
        var seen = new HashSet<Place> { place };
        var queue = new Queue<Place>(seen);
        while (queue.TryDequeue(out var at))
        {
            if (at.IsWorld) return at.Map;
            if (at.Map == Between) continue;
            foreach (var next in at.Doors.Values.Select(d => d.To))
                if (next != null && seen.Add(next)) queue.Enqueue(next);
        }
        return -1;
    }

    static int Far(Place place, (int X, int Y) at, (int World, int X, int Y) mark) => place.Map == mark.World ? Math.Abs(at.X - mark.X) + Math.Abs(at.Y - mark.Y) : int.MaxValue;
}
