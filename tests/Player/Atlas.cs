using static Velmoria.gameSystem;

namespace Velmoria.Player;

/// <summary>What somebody remembers who has walked there: the ground that hangs together, the people and things on it, and where its doors lead.</summary>
sealed partial class Atlas(Traveller player)
{
    const int Cell = 60, LastWorld = 3, Between = 40, Vehicle = 11;

    /// <summary>Ground on which one can walk without a door.</summary>
    public sealed class Place(int map, (int X, int Y) anchor, int since)
    {
        public int Map => map;

        /// <summary>How often the story had gone on when it was found.</summary>
        public int Since => since;
        public (int X, int Y) Anchor => anchor;
        public bool IsWorld => map <= LastWorld;

        public bool HasShip { get; set; }

        /// <summary>The airship comes here when it is called.</summary>
        public bool HasRing { get; set; }

        /// <summary>The cells that hang together, with the steps from where one came.</summary>
        public Dictionary<(int X, int Y), int> Ground = [];

        /// <summary>People, things and spots by where they belong, with where they stand now.</summary>
        public Dictionary<(int Map, int X, int Y), ((int X, int Y) At, bool IsSpot)> Things = [];
        public Dictionary<(int Map, int X, int Y), Door> Doors = [];

        /// <summary>People, things and spots that have taken the party elsewhere, and what was answered.</summary>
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

    /// <summary>Who sent the party to where it is now: perhaps something is wanted from there.</summary>
    (int Map, int X, int Y)? sender;
    readonly HashSet<(int Map, int X, int Y)> senders = [];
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
        sender = null;
        senders.Clear();
        turns++;
        turned = Here();
    }

    /// <summary>Everything may be tried again; the ways and the place where the story went on last are still known.</summary>
    public void Forget()
    {
        tried.Clear();
        gone.Clear();
        changes = 0;
        (sender, asked, taken) = (null, null, null);
        senders.Clear();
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
        var (came, sent) = (taken, false);
        taken = null;
        if (asked is var (from, whom, answer))
        {
            if (here != from)
            {
                Try(Name(here), false);
                (sender, sent) = (whom, senders.Add(whom));
                from.Rides[whom] = (here, player.Here, answer);
            }
            else if (from.Rides.TryGetValue(whom, out var ride) && ride.Answer == answer) from.Rides.Remove(whom);
        }
        asked = null;

        var doors = player.Doors();
        (here.Ground, here.HasRing) = (reach, here.IsWorld && player.HasRing(reach));
        foreach (var place in places.Where(p => p.IsWorld)) place.HasShip = player.HasShipAt(place.Map, place.Ground);
        here.Things = [];
        for (var slot = 2; slot < player.Read("eveChrCnt"); slot++)
        {
            if ((player.Read($"gchr_flg[{slot}]") & 0x11) != 1 || player.Read($"gchr_image_num[{slot}]") is >= ChrImage.Chest and <= ChrImage.LastTouchable || player.Read($"gchr_char_type[{slot}]") == Vehicle
                || player.Read($"gchr_spc[{slot}]") == SpecialKind.Hanging) continue; // below it stands what one can touch
            var at = player.CellOf(slot);
            if (doors.ContainsKey(at) || !Around(at).Any(reach.ContainsKey)) continue;
            here.Things[(map, player.Read($"gchr_make_x[{slot}]") / Cell, player.Read($"gchr_make_y[{slot}]") / Cell)] = (at, player.Read($"gchr_char_type[{slot}]") == 2);
        }
        if (sent) LookAround(here);
        here.Doors = [];
        foreach (var (cell, number) in doors)
        {
            var key = (map, player.Read($"worp_x[{number}]"), player.Read($"worp_y[{number}]"));
            var mark = player.Read($"worp_bit_num[{number}]");
            if (mark > 0) (seen.TryGetValue(mark, out var others) ? others : seen[mark] = []).Add(key);
            if (!reach.ContainsKey(cell) || here.Doors.ContainsKey(key)) continue;
            here.Doors[key] = doorways.TryGetValue(key, out var known) && known.At == cell ? known : doorways[key] = new Door(cell, player.Read($"worp_muki[{number}]") & 3, mark);
        }
        // A door leads back to where one came from.
        if (came?.To == here && places.Find(p => p.Doors.ContainsValue(came)) is { } behind && behind != here)
            foreach (var door in here.Doors.Values.Where(d => d.To == null && Math.Abs(d.At.X - player.Here.X) + Math.Abs(d.At.Y - player.Here.Y) <= 3))
                (door.To, door.Landing) = (behind, came.At);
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

    /// <summary>Something looks different now: whoever sent the party here wants to hear of it first.</summary>
    public void Mended((int Map, int X, int Y) by)
    {
        if (sender is { } whom && whom != by && whom.Map == by.Map) tried[whom] = -1;
        sender = null;
    }

    /// <summary>What lies nearest is worth another look: one was sent here, or it is in the way.</summary>
    public void LookAround(Place here)
    {
        if (here.Things.Where(t => !t.Value.IsSpot && !here.Rides.ContainsKey(t.Key)).Select(t => t.Key).ToList() is { Count: > 0 } things)
            tried.Remove(things.MinBy(key => Math.Abs(here.Things[key].At.X - player.Here.X) + Math.Abs(here.Things[key].At.Y - player.Here.Y)));
    }

    /// <summary>Somebody was given an answer: the next look tells whether that led anywhere.</summary>
    public void Ask((int Map, int X, int Y) whom, int answer)
    {
        if (places.Find(p => p.Things.ContainsKey(whom)) is { } place) asked = (place, whom, answer);
    }

    /// <summary>The party goes through a door: the next look tells where it leads.</summary>
    public void Take((int Map, int X, int Y) key) => taken = places.SelectMany(p => p.Doors).Where(d => d.Key == key).Select(d => d.Value).LastOrDefault();
}
