namespace Velmoria.Player;

// What is worth a try next, and the way there. Everything has a price: the steps to it, how often it was tried, and how little the map's mark speaks for it.
sealed partial class Atlas
{
    /// <summary>Cells walked for a point of the price, and the price of a door and of a voyage.</summary>
    const int Stride = 4, DoorWalk = 6, Voyage = 20;

    /// <summary>Price of trying something again, of people far from where the story points, and of those where it went on last.</summary>
    public const int Again = 70;
    const int Elsewhere = 250, Nearby = 120;

    /// <summary>What lies so close to the mark is meant by it.</summary>
    const int Close = 12, Beside = 5;

    /// <summary>Who goes the same way for the same thing more often than this does not get there.</summary>
    const int Often = 3;

    /// <summary>A place found within so many turns of the story is part of what it leads through now.</summary>
    const int Lately = 6;

    /// <summary>The cheapest thing to try, or the one that is named; its first step, when it lies behind a door.</summary>
    public Choice? Choose((int Map, int X, int Y)? only = null)
    {
        var here = Here();
        var (wanted, mark) = (Wanted, Marked(Wanted));
        var around = Behind(turned is { IsWorld: false } ? [turned] : []);
        var start = places.SelectMany(p => p.Doors.Values.Where(d => (d.Mark == wanted || Far(p, d.At, mark) < Beside) && d.To is { IsWorld: false })).OrderBy(d => d.Mark == wanted ? 0 : 1).Select(d => d.To!).ToList();
        var (focus, marked) = (Behind(start), start.FirstOrDefault()?.Map ?? turned?.Map ?? -1);
        var lost = wanted > 0 && !focus.Contains(here) && !Spread([here], p => Exits(p).Concat(Overseas(p))).Any(p => p.Doors.Values.Any(d => d.Mark == wanted) || Covers(p, mark));
        if (focus.Count == 0) focus = around;
        Choice? best = null;

        bool abroad(Place place) => lost && mark.World >= 0 && WorldOf(place) != mark.World;

        // What people and things of a place cost.
        int talk(Place place)
        {
            if (lost) return around.Contains(place) ? Nearby / 2 : abroad(place) ? 2 * Elsewhere : Elsewhere;
            if (focus.Contains(place)) return place.Map == marked || turns - place.Since <= Lately ? 0 : Nearby / 2;
            return place == turned ? Nearby : place.IsWorld ? Elsewhere / 2 : Elsewhere;
        }

        // While no way to the mark is known, a new door of its world is worth more than anybody's talk.
        int news(Place place) => lost ? abroad(place) && !around.Contains(place) ? Nearby : Nearby / 2 : focus.Contains(place) ? 0 : talk(place);

        void weigh(Act act, (int Map, int X, int Y) key, (int X, int Y) at, int facing, int price, Choice? way)
        {
            if (only != null && key != only) return;
            price += Again * Math.Max(0, Tried(key) - (asking.Contains(key) ? 2 : 0));
            if (best == null || price < best.Price) best = way == null ? new(act, key, at, facing, key, price) : way with { Aim = key, Price = price };
        }

        var visited = new HashSet<Place>();
        var queue = new PriorityQueue<(Place Place, (int X, int Y) At, Choice? Way), int>([((here, player.Here, null), 0)]);
        while (queue.TryDequeue(out var step, out var cost))
        {
            var (place, at, way) = step;
            if (!visited.Add(place)) continue;
            int walk((int X, int Y) to) => cost + (Math.Abs(to.X - at.X) + Math.Abs(to.Y - at.Y)) / Stride;

            if (place != here) weigh(Act.Enter, Name(place), at, 0, cost + (abroad(place) ? 2 * Elsewhere : news(place)), way);
            foreach (var (key, thing) in place.Things) weigh(thing.IsSpot ? Act.Step : Act.Look, key, thing.At, 3, walk(thing.At) + (Far(place, thing.At, mark) < Close ? 0 : talk(place)), way);
            foreach (var (key, door) in place.Doors)
            {
                if (door.To != null && door.To != place)
                {
                    queue.Enqueue((door.To, door.Landing, way ?? new Choice(Act.Enter, key, door.At, door.Facing, key, 0)), walk(door.At) + DoorWalk);
                    continue;
                }
                var aside = lost && place.IsWorld ? Math.Min(Far(place, door.At, mark), Elsewhere) : 0;
                weigh(Act.Enter, key, door.At, door.Facing, walk(door.At) + DoorWalk + (wanted > 0 && door.Mark == wanted || Far(place, door.At, mark) < Beside ? 0 : news(place) + aside), way);
            }
            foreach (var (key, ride) in place.Rides)
                if (place.Things.TryGetValue(key, out var thing)) queue.Enqueue((ride.To, ride.Landing, way ?? new Choice(thing.IsSpot ? Act.Step : Act.Look, key, thing.At, 3, key, 0) { Answer = ride.Answer }), walk(thing.At) + DoorWalk);
            foreach (var other in Overseas(place))
            {
                var key = (place.Map, -2 - other.Anchor.X, other.Anchor.Y);
                queue.Enqueue((other, other.Anchor, way ?? new Choice(Act.Sail, key, other.Anchor, 0, key, 0)), cost + Voyage + Again * Tried(key));
            }

            // One goes to see what there is at the mark, also beyond the sea.
            if (Covers(place, mark)) weigh(Act.Step, (place.Map, -3, wanted), place.Ground.Keys.MinBy(c => Far(place, c, mark)), 3, cost + Far(place, at, mark) / Stride, way);
            if (lost && (place.HasShip || place.HasRing) && seen.GetValueOrDefault(wanted)?.Where(m => m.Map == place.Map).ToList() is [var beyond, ..])
                weigh(Act.Sail, (place.Map, -2, -2), (beyond.X / Cell, beyond.Y / Cell), 0, cost + DoorWalk, way);
        }
        if (best == null) return null;
        if (best.Key != best.Aim && (gone[(best.Key, best.Aim)] = gone.GetValueOrDefault((best.Key, best.Aim)) + 1) > Often) Try(best.Aim, false);
        return best with { Lost = lost, GivesUp = only == null && !lost && wanted > 0 && best.Price >= Elsewhere - 10 };
    }

    /// <summary>What can be done with the people and things around one of them.</summary>
    public List<((int Map, int X, int Y) Whom, int Answer)> Deeds((int Map, int X, int Y) around) =>
        places.Find(p => p.Things.ContainsKey(around)) is not { } place ? []
            : [.. place.Things.Where(t => !t.Value.IsSpot).SelectMany(t => Enumerable.Range(1, asking.Contains(t.Key) ? 2 : 1).Select(answer => (t.Key, answer)))];

    /// <summary>These places and all to which others lead, the nearest first.</summary>
    static HashSet<Place> Spread(IEnumerable<Place> start, Func<Place, IEnumerable<Place>> next)
    {
        var found = start.ToHashSet();
        var queue = new Queue<Place>(found);
        while (queue.TryDequeue(out var place))
            foreach (var other in next(place))
                if (found.Add(other)) queue.Enqueue(other);
        return found;
    }

    static IEnumerable<Place> Exits(Place place) => place.Doors.Values.Select(d => d.To).OfType<Place>().Concat(place.Rides.Values.Select(r => r.To));

    /// <summary>The places beyond the sea that one knows, when a ship or the airship can take one there.</summary>
    IEnumerable<Place> Overseas(Place place) => places.Where(p => p.Map == place.Map && p != place && (place.HasShip || place.HasRing && p.HasRing));

    /// <summary>These places and everything behind them, as far as no world lies between.</summary>
    static HashSet<Place> Behind(IEnumerable<Place> start) => Spread(start, p => p.Map == Between ? [] : Exits(p).Where(q => !q.IsWorld));

    /// <summary>The world in which a place lies, as far as anybody knows; else -1.</summary>
    static int WorldOf(Place place) => Spread([place], p => p.IsWorld || p.Map == Between ? [] : Exits(p)).FirstOrDefault(p => p.IsWorld)?.Map ?? -1;

    /// <summary>Where the mark lies on the map of its world.</summary>
    (int World, int X, int Y) Marked(int wanted)
    {
        // As the world map draws it: so many pixels for each of the map's, and the border left out.
        const double acrossMap = 0.0578, downMap = 0.0549, border = 570;
        int part(int i) => player.Read($"world_point_tbl[{wanted - 1}][{i}]");
        return wanted <= 0 || part(0) < 0 ? (-1, 0, 0) : (part(4), (int)(part(0) / acrossMap + border) / Cell, (int)(part(1) / downMap + border) / Cell);
    }

    static bool Covers(Place place, (int World, int X, int Y) mark) => place.Map == mark.World && place.Ground.Keys.Any(c => Far(place, c, mark) < 4);

    static int Far(Place place, (int X, int Y) at, (int World, int X, int Y) mark) => place.Map == mark.World ? Math.Abs(at.X - mark.X) + Math.Abs(at.Y - mark.Y) : int.MaxValue;
}
