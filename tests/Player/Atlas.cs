using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>
/// What somebody remembers who has walked there: the ground that hangs together, the people and things on it, and where its doors lead.
/// From that come the next thing worth a try and the way back to it.
/// </summary>
sealed class Atlas(Traveller player)
{
    const int Cell = 60, DoorWalk = 25, LastWorld = 3, Between = 40, Chest = 56, LastChest = 61, Vehicle = 11;

    /// <summary>Ground on which one can walk without a door.</summary>
    public sealed class Place(int map, (int X, int Y) anchor)
    {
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
    }

    /// <summary>A way to another place, and where it led the last time.</summary>
    public sealed record Door((int X, int Y) At, int Facing, int Mark)
    {
        public Place? To { get; set; }
        public (int X, int Y) Landing { get; set; }
    }

    public enum Act { Look, Step, Enter, Sail }

    /// <summary>Something to do here, and what it was chosen for.</summary>
    public sealed record Choice(Act Act, (int Map, int X, int Y) Key, (int X, int Y) At, int Facing, (int Map, int X, int Y) Aim, int Price);

    readonly List<Place> places = [];

    /// <summary>How often each person, thing, door and place was tried since the story went on.</summary>
    readonly Dictionary<(int Map, int X, int Y), int> tried = [];

    /// <summary>Who asks something is tried with every answer before one goes on.</summary>
    readonly HashSet<(int Map, int X, int Y)> asking = [];

    /// <summary>Marked doors that were seen, reachable or not.</summary>
    readonly Dictionary<int, HashSet<(int Map, int X, int Y)>> seen = [];

    Door? taken;
    Place? turned;

    /// <summary>The place on the world map to which the story points, 0 none.</summary>
    int Wanted => player.Saved(SV_WORLD_DEST) + 1;

    /// <summary>The story went on: everything may be new.</summary>
    public void Turn()
    {
        tried.Clear();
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
        if (here == null) places.Add(here = new(map, player.Here));
        if (taken != null)
        {
            (taken.To, taken.Landing) = (here, player.Here);
            Try(Name(here), false);
        }
        taken = null;

        var doors = player.Doors();
        (here.Ground, here.HasVehicle) = (reach, here.IsWorld && (player.HasShip || player.HasRing(reach)));
        here.Things = [];
        for (var slot = 2; slot < player.Read("eveChrCnt"); slot++)
        {
            if ((player.Read($"gchr_flg[{slot}]") & 0x11) != 1 || player.Read($"gchr_image_num[{slot}]") is >= Chest and <= LastChest || player.Read($"gchr_char_type[{slot}]") == Vehicle) continue;
            (int X, int Y) at = ((player.Read($"gchr_x[{slot}]") + Cell / 2) / Cell, (player.Read($"gchr_y[{slot}]") + Cell / 2) / Cell);
            if (doors.ContainsKey(at) || !Around(at).Any(reach.ContainsKey)) continue;
            here.Things[(map, player.Read($"gchr_make_x[{slot}]") / Cell, player.Read($"gchr_make_y[{slot}]") / Cell)] = (at, player.Read($"gchr_char_type[{slot}]") == 2);
        }
        var before = here.Doors;
        here.Doors = [];
        foreach (var (cell, number) in doors)
        {
            var key = (map, player.Read($"worp_x[{number}]"), player.Read($"worp_y[{number}]"));
            var mark = player.Read($"worp_bit_num[{number}]");
            if (mark > 0) (seen.TryGetValue(mark, out var known) ? known : seen[mark] = []).Add(key);
            if (!reach.ContainsKey(cell) || here.Doors.ContainsKey(key)) continue;
            var door = new Door(cell, player.Read($"worp_muki[{number}]") & 3, mark);
            if (before.TryGetValue(key, out var old)) (door.To, door.Landing) = (old.To, old.Landing);
            here.Doors[key] = door;
        }
        return here;
    }

    static (int X, int Y)[] Around((int X, int Y) at) => [at, (at.X + 1, at.Y), (at.X - 1, at.Y), (at.X, at.Y + 1), (at.X, at.Y - 1), (at.X, at.Y + 2)];

    /// <summary>The party goes through a door: the next look tells where it leads.</summary>
    public void Take((int Map, int X, int Y) key) => taken = places.SelectMany(p => p.Doors).Where(d => d.Key == key).Select(d => d.Value).LastOrDefault();

    /// <summary>Everything behind the marked door, as far as no world lies between.</summary>
    HashSet<Place> Focus()
    {
        var wanted = Wanted;
        var found = places.SelectMany(p => p.Doors.Values).Where(d => d.Mark == wanted && d.To is { IsWorld: false }).Select(d => d.To!).ToHashSet();
        if (found.Count == 0 && turned != null) found.Add(turned);
        var queue = new Queue<Place>(found.Where(p => p.Map != Between));
        while (queue.TryDequeue(out var place))
            foreach (var next in place.Doors.Values.Select(d => d.To))
                if (next is { IsWorld: false } && found.Add(next) && next.Map != Between) queue.Enqueue(next);
        return found;
    }

    /// <summary>Every place to which known doors lead from here.</summary>
    static HashSet<Place> Within(Place here)
    {
        var found = new HashSet<Place> { here };
        var queue = new Queue<Place>(found);
        while (queue.TryDequeue(out var place))
            foreach (var next in place.Doors.Values.Select(d => d.To))
                if (next != null && found.Add(next)) queue.Enqueue(next);
        return found;
    }

    /// <summary>What is worth a try, weighed by the way there, by how often it was tried, and by what the map's mark says.</summary>
    public Choice? Choose()
    {
        const int again = 70, elsewhere = 250, nearby = 120, near = 12;
        var here = Here();
        var mark = Marked(Wanted);
        var (focus, wanted) = (Focus(), Wanted);
        var marks = seen.GetValueOrDefault(wanted) ?? [];
        // While no way to the mark is known, a new door of its world is worth more than anybody's talk.
        var lost = wanted > 0 && !Within(here).Any(p => p.Doors.Values.Any(d => d.Mark == wanted) || Covers(p, mark));
        Choice? best = null;

        bool abroad(Place place) => lost && mark.World >= 0 && WorldOf(place) != mark.World;
        int zone(Place place) => focus.Contains(place) ? 0 : place == turned ? nearby : abroad(place) ? 2 * elsewhere : place.IsWorld ? elsewhere / 2 : elsewhere;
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
            int walk((int X, int Y) to) => cost + Math.Abs(to.X - at.X) + Math.Abs(to.Y - at.Y);
            if (place != here) weigh(Act.Enter, Name(place), at, 0, cost + zone(place), way);
            foreach (var (key, thing) in place.Things) weigh(thing.IsSpot ? Act.Step : Act.Look, key, thing.At, 3, walk(thing.At) + (Far(place, thing.At, mark) < near ? 0 : zone(place)), way);
            foreach (var (key, door) in place.Doors)
            {
                var enter = way ?? new Choice(Act.Enter, key, door.At, door.Facing, key, 0);
                if (door.To != null && door.To != place) queue.Enqueue((door.To, door.Landing, enter), walk(door.At) + DoorWalk);
                else weigh(Act.Enter, key, door.At, door.Facing, walk(door.At) + DoorWalk + (door.Mark == wanted && wanted > 0 ? 0 : (lost && !abroad(place) ? nearby / 2 : zone(place)) + (lost && place.IsWorld ? Math.Min(Far(place, door.At, mark), elsewhere) : 0)), way);
            }
            // One goes to see what there is at the mark.
            if (Covers(place, mark)) weigh(Act.Step, (place.Map, -3, wanted), place.Ground.Keys.MinBy(c => Far(place, c, mark)), 3, cost + Far(place, at, mark), way);
            // Where the mark lies beyond the sea, a ship goes there.
            if (lost && place.HasVehicle && marks.Where(m => m.Map == place.Map).ToList() is [var beyond, ..])
                weigh(Act.Sail, (place.Map, -2, -2), (beyond.X / Cell, beyond.Y / Cell), 0, cost + DoorWalk, way);
        }
        return best;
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
