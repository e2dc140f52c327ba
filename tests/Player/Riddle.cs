using Deed = ((int Map, int X, int Y) Whom, int Answer);

namespace Velmoria.Player;

/// <summary>
/// Somebody who works out a lock of several things, such as shells that want to be rung in order: remembers what each did in which
/// state of the lock, and tries what is new by the shortest way.
/// </summary>
sealed class Riddle
{
    const int Enough = 150;

    readonly Dictionary<(string State, Deed Deed), string> known = [];
    int tries;

    /// <summary>The thing that moved something last, if any did.</summary>
    public (int Map, int X, int Y)? Moved { get; private set; }

    public void See(string before, Deed deed, string after)
    {
        known[(before, deed)] = after;
        if (after != before) Moved = deed.Whom;
    }

    /// <summary>What to do next; nothing when all has been tried, or too much.</summary>
    public Deed? Next(string state, IReadOnlyCollection<Deed> deeds)
    {
        if (tries++ >= Enough) return null;
        var found = new HashSet<string> { state };
        var queue = new Queue<(string State, Deed? First)>([(state, null)]);
        while (queue.TryDequeue(out var step))
            foreach (var deed in deeds)
            {
                var first = step.First ?? deed;
                if (!known.TryGetValue((step.State, deed), out var next)) return first;
                if (found.Add(next)) queue.Enqueue((next, first));
            }
        return null;
    }
}
