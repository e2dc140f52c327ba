namespace Velmoria.Content.DeadEnds;

/// <summary>Numbers rooms where belts and ledges lead one way only: two cells share a room if each can be reached from the other.</summary>
/// <param name="rooms">-2 for every cell that is to get a number</param>
sealed class StrongRooms(Footing ground, int[] rooms)
{
    const int Open = -2;

    readonly ILookup<int, int> jumps = ground.OneWays.ToLookup(w => w.From, w => w.To);
    readonly int[] reached = new int[rooms.Length], lowest = new int[rooms.Length];

    /// <summary>Walks depth first, without recursion: a room is complete when its first cell has seen all of its ways.</summary>
    public void Number()
    {
        var (time, count) = (0, 0);
        var waiting = new Stack<int>();
        var path = new Stack<(int Cell, IEnumerator<int> Next)>();
        void enter(int cell)
        {
            reached[cell] = lowest[cell] = ++time;
            waiting.Push(cell);
            path.Push((cell, Next(cell).GetEnumerator()));
        }
        for (var start = 0; start < rooms.Length; start++)
        {
            if (rooms[start] != Open || reached[start] > 0) continue;
            enter(start);
            while (path.TryPeek(out var at))
                if (at.Next.MoveNext())
                {
                    var next = at.Next.Current;
                    if (reached[next] == 0) enter(next);
                    else if (rooms[next] == Open) lowest[at.Cell] = Math.Min(lowest[at.Cell], reached[next]);
                }
                else
                {
                    path.Pop();
                    if (path.TryPeek(out var before)) lowest[before.Cell] = Math.Min(lowest[before.Cell], lowest[at.Cell]);
                    if (lowest[at.Cell] != reached[at.Cell]) continue;
                    int cell;
                    do rooms[cell = waiting.Pop()] = count; while (cell != at.Cell);
                    count++;
                }
        }
    }

    IEnumerable<int> Next(int cell)
    {
        for (var way = 0; way < 4; way++)
            if (ground.Leads(cell, way) && ground.Beyond(cell, way) is var next && rooms[next] != -1) yield return next;
        foreach (var landing in jumps[cell])
            if (rooms[landing] != -1) yield return landing;
    }
}
