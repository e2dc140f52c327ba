using Node = Velmoria.RouteSearch.Node;

namespace Velmoria;

/// <summary>
/// The shortest way through winding passages, where splitting a line into halves finds none. It floods the walk grid from
/// the goal, at most 60 half cells around it, which takes well under a millisecond.
/// </summary>
static class Detour
{
    const int Reach = 60, Side = 2 * Reach + 1;

    static readonly short[] distance = new short[Side * Side];
    static readonly int[] queue = new int[Side * Side];
    static readonly (int X, int Y)[] Ways = [(1, 0), (0, -1), (-1, 0), (0, 1)];

    static int left, top;

    static int At(int x, int y) => x < left || y < top || x >= left + Side || y >= top + Side ? -1 : (y - top) * Side + x - left;

    /// <summary>Numbers all half cells around a place by their distance, 1 for the place itself; stops at (tx, ty).</summary>
    static void Flood(int fromX, int fromY, int tx, int ty)
    {
        (left, top) = (fromX - Reach, fromY - Reach);
        Array.Clear(distance);
        var (first, last, target) = (0, 0, At(tx, ty));
        distance[At(fromX, fromY)] = 1;
        queue[last++] = At(fromX, fromY);
        while (first < last && (target < 0 || distance[target] == 0))
        {
            var at = queue[first++];
            var (x, y) = (at % Side + left, at / Side + top);
            foreach (var (dx, dy) in Ways)
            {
                var next = At(x + dx, y + dy);
                if (next < 0 || distance[next] != 0 || !GSYS.Fits(x + dx, y + dy)) continue;
                distance[next] = (short)(distance[at] + 1);
                queue[last++] = next;
            }
        }
    }

    /// <summary>The nearest of some places, null when none can be reached.</summary>
    public static (int X, int Y)? Nearest(int sx, int sy, List<(int X, int Y)> places)
    {
        Flood(sx, sy, -1, -1);
        (int X, int Y)? best = null;
        foreach (var (x, y) in places)
            if (At(x, y) is >= 0 and var i && distance[i] > 0 && (best is not var (bx, by) || distance[i] < distance[At(bx, by)])) best = (x, y);
        return best;
    }

    /// <summary>The corners of a way from a start to a goal, null when there is none.</summary>
    public static Node? Find(int sx, int sy, int gx, int gy)
    {
        Flood(gx, gy, sx, sy);
        if (At(sx, sy) < 0 || distance[At(sx, sy)] == 0) return null;

        // Back down the flood, straight on as long as that leads nearer.
        var route = new Node(sx, sy);
        var (end, way) = (route, -1);
        for (var (x, y) = (sx, sy); x != gx || y != gy;)
        {
            var here = distance[At(x, y)];
            bool Nearer(int w) => At(x + Ways[w].X, y + Ways[w].Y) is >= 0 and var next && distance[next] == here - 1;
            if (way < 0 || !Nearer(way))
            {
                if (way >= 0) end = end.next = new Node(x, y);
                way = 0;
                while (!Nearer(way)) way++;
            }
            (x, y) = (x + Ways[way].X, y + Ways[way].Y);
        }
        end.next = new Node(gx, gy);
        return route;
    }
}
