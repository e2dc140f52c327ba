namespace Velmoria.Content.DeadEnds;

/// <summary>Something that the party can do from where it is: walk on, talk to somebody, step onto a plate, go through a door.</summary>
/// <param name="From">the cell on which it stands then</param>
/// <param name="Into">the cell that it enters, or whose neighbour it talks to</param>
readonly record struct Contact(int From, int Into, Somebody? Who, Door? Door);

/// <summary>
/// A map while certain people stand there and certain doors are open. Cells between which one can walk both ways are one room;
/// plates and doors lie between rooms, since something happens on them.
/// </summary>
sealed class Layout
{
    const int Closed = -1, Open = -2;

    readonly Footing ground;
    readonly int[] rooms;
    readonly Dictionary<int, List<Somebody>> people = [];
    readonly Dictionary<int, List<Door>> doors = [];
    readonly HashSet<int> plates = [], floating, taken;
    readonly Dictionary<int, List<Contact>> contacts = [];
    readonly Contact[]?[] around;

    /// <param name="present">whoever is there for certain, and whoever may be there: he only counts where he helps</param>
    public Layout(Site site, IEnumerable<(Somebody Who, bool Certain)> present, IEnumerable<(Door Door, bool Certain)> open)
    {
        ground = site.Footing;
        floating = [.. present.Where(p => p.Who.Floats).SelectMany(p => p.Who.Cells)];
        taken = [.. site.Taken];
        foreach (var (who, certain) in present)
        {
            if (who.Blocks && certain) taken.UnionWith(who.Cells);
            if (who.Scene.Count == 0) continue;
            foreach (var cell in who.Cells)
            {
                if (!people.TryGetValue(cell, out var here)) people[cell] = here = [];
                here.Add(who);
                if (who.IsStep && certain) plates.Add(cell);
            }
        }
        taken.ExceptWith(floating);
        foreach (var (door, _) in open)
            foreach (var cell in door.Cells)
            {
                if (!doors.TryGetValue(cell, out var here)) doors[cell] = here = [];
                here.Add(door);
            }
        around = new Contact[]?[ground.Cells];
        rooms = new int[ground.Cells];
        for (var cell = 0; cell < rooms.Length; cell++) rooms[cell] = IsFree(cell) && !plates.Contains(cell) && !doors.ContainsKey(cell) ? Open : Closed;
        if (ground.OneWays.Count == 0) Flood();
        else new StrongRooms(ground, rooms).Number();
        FindContacts();
        for (var cell = 0; cell < rooms.Length; cell++)
            if (rooms[cell] >= 0 && ground.IsWild(cell)) Wild.Add(rooms[cell]);
        foreach (var (land, water) in site.Shore)
            if (rooms[land] >= 0) Shores.TryAdd(rooms[land], (land, water));
        foreach (var ring in site.Rings) Rings.TryAdd(PlaceOf(ring), (ring, 0));
    }

    /// <summary>Whether somebody can stand on a cell.</summary>
    public bool IsFree(int cell) => (ground.IsOpen(cell) || floating.Contains(cell)) && !taken.Contains(cell);

    /// <summary>A room, or a single cell between rooms as its complement.</summary>
    public int PlaceOf(int cell) => rooms[cell] >= 0 ? rooms[cell] : ~cell;

    public bool HasDoor(int cell) => doors.ContainsKey(cell);

    void Flood()
    {
        var (count, queue) = (0, new Queue<int>());
        for (var start = 0; start < rooms.Length; start++)
        {
            if (rooms[start] != Open) continue;
            rooms[start] = count;
            queue.Enqueue(start);
            while (queue.TryDequeue(out var cell))
                for (var way = 0; way < 4; way++)
                    if (ground.Leads(cell, way) && ground.Beyond(cell, way) is var next && rooms[next] == Open)
                    {
                        rooms[next] = count;
                        queue.Enqueue(next);
                    }
            count++;
        }
    }

    void FindContacts()
    {
        var edges = new HashSet<int>(ground.OneWays.Select(w => w.From));
        foreach (var cell in people.Keys.Concat(doors.Keys))
            for (var way = 0; way < 4; way++)
                if (ground.Beyond(cell, way) is >= 0 and var beside) edges.Add(beside);
        // A thing that one can walk over is looked at from its own cell, too.
        foreach (var cell in edges.Concat(people.Keys).Distinct().Order())
            if (rooms[cell] >= 0) Collect(cell, rooms[cell]);
    }

    void Collect(int cell, int place)
    {
        if (!contacts.TryGetValue(place, out var found)) contacts[place] = found = [];
        found.AddRange(Around(cell).Where(c => c.Who != null || c.Door != null || PlaceOf(c.Into) != place));
    }

    /// <summary>All that can be done from a place without leaving it first.</summary>
    public IReadOnlyList<Contact> Contacts(int place)
    {
        lock (contacts)
        {
            if (place < 0 && !contacts.ContainsKey(place)) Collect(~place, place);
            return contacts.GetValueOrDefault(place, []);
        }
    }

    /// <summary>What happens to whoever, or whatever, comes down on a cell.</summary>
    public List<Somebody> StepsOn(int cell) => [.. people.GetValueOrDefault(cell, []).Where(who => who.IsStep)];

    /// <summary>All that can be done from one cell.</summary>
    public Contact[] Around(int cell) => around[cell] ??= [.. Look(cell)];

    IEnumerable<Contact> Look(int cell)
    {
        for (var way = 0; way < 4; way++)
        {
            var next = ground.Beyond(cell, way);
            if (next < 0) continue;
            var here = people.GetValueOrDefault(next, []);
            foreach (var who in here.Where(w => !w.IsStep)) yield return new Contact(cell, next, who, null);
            if (!ground.Leads(cell, way) || !IsFree(next)) continue;
            foreach (var who in here.Where(w => w.IsStep)) yield return new Contact(cell, next, who, null);
            foreach (var door in doors.GetValueOrDefault(next, [])) yield return new Contact(cell, next, null, door);
            if (!doors.ContainsKey(next) && !plates.Contains(next)) yield return new Contact(cell, next, null, null);
        }
        foreach (var (from, to) in ground.OneWays)
            if (from == cell && IsFree(to) && !plates.Contains(to) && !doors.ContainsKey(to)) yield return new Contact(cell, to, null, null);
    }

    /// <summary>The rooms in which a party can grow stronger.</summary>
    public HashSet<int> Wild { get; } = [];

    /// <summary>The rooms of a world at which a ship can land, each with a cell there and the water beside it.</summary>
    public SortedList<int, (int Land, int Water)> Shores { get; } = [];

    /// <summary>The places of a world at which an airship can land, each with its cell and no water.</summary>
    public SortedList<int, (int Land, int Water)> Rings { get; } = [];

    /// <summary>Whether one steps from a place onto what lies on a cell.</summary>
    public bool Touches(int place, int cell) => Enumerable.Range(0, 4).Select(way => ground.Beyond(cell, way)).Any(beside => beside >= 0 && rooms[beside] >= 0 && rooms[beside] == place);

    /// <summary>Cells of a room.</summary>
    public IEnumerable<int> CellsOf(int place) => place < 0 ? [~place] : Enumerable.Range(0, rooms.Length).Where(cell => rooms[cell] == place);
}
