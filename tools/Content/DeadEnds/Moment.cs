using Velmoria.Content.Scripts;

namespace Velmoria.Content.DeadEnds;

/// <summary>Something that the party does, for telling it.</summary>
/// <param name="Line">where a script says so; null for feathers, vehicles and what a map's own plan joins</param>
sealed record Leg(string Text, Line? Line = null)
{
    public bool IsFeather { get; init; }
}

/// <summary>Somebody in the way, or a shut door, and the cells behind.</summary>
readonly record struct Bar(Line Line, string What, int Map, List<int> Beyond);

/// <summary>What one act of the party changes: the game, the map and the cell on which it stands.</summary>
/// <param name="Written">the bits of the game that it writes, as <paramref name="Values"/></param>
/// <param name="Enters">the party comes onto the map: its story may go on there</param>
/// <param name="Anew">through a door: all behind it is as it was at first</param>
/// <param name="Fight">the fight that has to be won for it</param>
readonly record struct Act(UInt128 Written, UInt128 Values, int Map, int Cell, bool Enters, ulong Known, Leg Leg, bool Anew = false, Line? Fight = null);

/// <summary>
/// A map at one moment of the story. It is the same for all games that agree in what its script asks for, so its acts are worked out once.
/// </summary>
sealed class Moment
{
    readonly Site site;
    readonly Memory memory;
    readonly ScenePlayer player;
    readonly UInt128 game;
    readonly Dictionary<int, List<Act>> acts = [], arrivals = [];

    public Layout Layout { get; }

    public Moment(Site site, Memory memory, ScenePlayer player, UInt128 game)
    {
        (this.site, this.memory, this.player, this.game) = (site, memory, player, game);
        var people = site.People.Select(p => (Who: p, Holds: p.When == null ? true : p.When.Holds(memory, game))).ToList();
        var doors = site.Doors.Select(d => (Door: d, Holds: d.When == null ? true : d.When.Holds(memory, game))).ToList();
        var key = string.Concat(people.Select(p => p.Holds).Concat(doors.Select(d => d.Holds)).Select(holds => holds switch { true => '+', false => '-', null => '?' }));
        Layout = site.Layouts.GetOrAdd(key, _ => new Layout(site,
            [.. people.Where(p => p.Holds != false).Select(p => (p.Who, p.Holds == true))], [.. doors.Where(d => d.Holds != false).Select(d => (d.Door, d.Holds == true))]));
    }

    int Map => site.Map.Number;

    /// <summary>All that the party can do from a place of this map, without feathers and vehicles.</summary>
    public List<Act> Acts(int place)
    {
        if (acts.TryGetValue(place, out var known)) return known;
        var found = new Dictionary<(UInt128, UInt128, int, int, bool), Act>();
        foreach (var contact in Layout.Contacts(place))
            foreach (var act in Try(contact)) found.TryAdd((act.Written, act.Values, act.Map, act.Enters ? act.Cell : Layout.PlaceOf(act.Cell), act.Fight != null), act);
        return acts[place] = [.. found.Values];
    }

    IEnumerable<Act> Try(Contact contact)
    {
        if (contact.Door is { } door)
        {
            var away = door.Map != Map;
            var leg = new Leg($"through {door.Name}", door.Line);
            return [new Act(away ? memory.Mask(Travel.Entrance) : 0, away ? memory.Note(0, Travel.Entrance, door.Entrance) : 0, door.Map, door.To, away, 0, leg, Anew: true)];
        }
        if (contact.Who is not { } who) return [new Act(0, 0, Map, contact.Into, false, 0, new Leg("on, where no way leads back"))];
        var stands = who.IsStep ? contact.Into : contact.From;
        return After(player.Play(who.Scene, new Outcome(game, 0, stands)), who.Leg)
            .Where(act => who.IsStep || act.Enters || act.Cell != stands || (act.Written & (act.Values ^ game)) != 0);
    }

    IEnumerable<Act> After(List<Outcome> outcomes, Leg leg) => outcomes.Select(o =>
    {
        // Who is sent to another map has not come in by any of its entrances.
        var (written, values) = o.Map >= 0 ? (o.Written | memory.Mask(Travel.Entrance), o.Game & ~memory.Mask(Travel.Entrance)) : (o.Written, o.Game);
        return new Act(written, values & written, o.Map >= 0 ? o.Map : Map, o.Cell, o.Map >= 0, o.Known, leg, Fight: o.Fight);
    });

    /// <summary>What happens when the party comes onto the map at a cell: the event whose time has come, then what the script says of entering.</summary>
    public List<Act> Arrivals(int cell)
    {
        if (arrivals.TryGetValue(cell, out var known)) return known;
        var before = new Outcome(game, 0, cell);
        List<Outcome> outcomes = [before];
        var leg = new Leg("");
        foreach (var (number, when, scene) in site.Events)
            if (when.Holds(memory, game) == true)
            {
                outcomes = player.Play(scene, before);
                leg = new Leg($"event {number} plays", scene.Count > 0 ? scene[0].Line : null);
                break;
            }
        return arrivals[cell] = [.. After([.. outcomes.SelectMany(o => o.Map >= 0 ? [o] : player.Play(site.Entering, o with { Over = false })).Distinct()], leg)];
    }

    /// <summary>
    /// What changes when the game is left and continued where somebody stands: the script's words on coming in are played once more.
    /// Most of them see to it that they aren't, so they must be known to hold.
    /// </summary>
    public IEnumerable<Act> Continue(int cell)
    {
        if (site.Entering is not [Fork fork] || !fork.Ways.SelectMany(way => way.When?.Facts ?? []).All(memory.Knows)) return [];
        return After(player.Play(site.Entering, new Outcome(game, 0, cell)), continued).Where(act => act.Enters || act.Cell != cell || (act.Written & (act.Values ^ game)) != 0);
    }

    static readonly Leg continued = new("the game left and continued") { IsFeather = true };

    /// <summary>Who stands beside a place now and goes at another time, and which doors there are shut now.</summary>
    public IEnumerable<Bar> Bars(int place)
    {
        var cells = Layout.CellsOf(place).ToHashSet();
        List<int> around(int[] own) => [.. own.SelectMany(cell => Enumerable.Range(0, 4).Select(way => site.Footing.Beyond(cell, way))).Where(cell => cell >= 0 && !own.Contains(cell))];
        foreach (var who in site.People)
            if (who.Blocks && who.When!.Holds(memory, game) == true && around(who.Cells) is var sides && sides.Exists(cells.Contains))
                yield return new Bar(who.Line, $"{string.Join(' ', who.Line.Words.TakeWhile(w => w != "at"))} at {who.Spot}", Map, sides);
        foreach (var door in site.Doors)
            if (door.Line != null && door.When?.Holds(memory, game) == false && !door.Cells.Any(Layout.HasDoor) && around(door.Cells).Exists(cells.Contains)) yield return new Bar(door.Line, $"door {door.Name}", door.Map, [door.To]);
    }
}
