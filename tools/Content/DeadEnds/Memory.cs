using System.Collections.Immutable;

namespace Velmoria.Content.DeadEnds;

/// <summary>Something that a saved game remembers: a flag (F) or a counter (H), by its number, or what the search itself notes down (S).</summary>
public readonly record struct Fact(char Kind, int Number);

/// <summary>
/// Packs what a game remembers into one number, so that millions of moments of the story can be told apart. Only chosen facts
/// take room; of all others only the values are known that they can have had by now.
/// </summary>
sealed class Memory
{
    readonly Dictionary<Fact, (int At, int Bits)> places = [];
    int used;

    /// <summary>The values that facts without room have had by now. One that is missing here is up to the game, and can be anything.</summary>
    public ImmutableDictionary<Fact, ImmutableHashSet<int>> Others { get; set; } = [];

    /// <summary>Called when a scene gives a fact without room a value that it has not had before.</summary>
    public Action<Fact, int> Learn { get; init; } = (_, _) => { };

    /// <param name="most">the highest value that the fact takes</param>
    public void Add(Fact fact, int most)
    {
        if (places.ContainsKey(fact)) return;
        var bits = 32 - int.LeadingZeroCount(Math.Max(most, 1));
        places[fact] = (used, bits);
        used += bits;
        if (used > 128) throw new InvalidOperationException("more is remembered than 128 bits hold");
    }

    public IEnumerable<Fact> Facts => places.Keys;

    public bool Knows(Fact fact) => places.ContainsKey(fact);

    public int? Recall(UInt128 game, Fact fact) => places.TryGetValue(fact, out var place) ? (int)(game >> place.At & Room(place.Bits)) : null;

    /// <summary>The bits of a fact, all set; 0 for one that takes no room.</summary>
    public UInt128 Mask(Fact fact) => places.TryGetValue(fact, out var place) ? Room(place.Bits) << place.At : 0;

    public UInt128 Mask(IEnumerable<Fact> facts) => facts.Aggregate(UInt128.Zero, (mask, fact) => mask | Mask(fact));

    /// <summary>Whether a test holds for a fact; null when that depends on what is not known.</summary>
    public bool? Holds(UInt128 game, Fact fact, Func<int, bool> test)
    {
        if (Recall(game, fact) is { } value) return test(value);
        if (!Others.TryGetValue(fact, out var values)) return null;
        var well = values.Count(test);
        return well == values.Count ? true : well == 0 ? false : null;
    }

    public UInt128 Note(UInt128 game, Fact fact, int value)
    {
        if (!places.TryGetValue(fact, out var place))
        {
            if (Others.TryGetValue(fact, out var values) && !values.Contains(value)) Learn(fact, value);
            return game;
        }
        var most = (int)Room(place.Bits);
        return game & ~Mask(fact) | (UInt128)Math.Clamp(value, 0, most) << place.At;
    }

    public UInt128 Raise(UInt128 game, Fact fact, int by)
    {
        if (Recall(game, fact) is { } value) return Note(game, fact, value + by);
        foreach (var other in Others.GetValueOrDefault(fact, [])) Note(game, fact, other + by);
        return game;
    }

    static UInt128 Room(int bits) => (UInt128.One << bits) - 1;
}
