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

    static bool Fits(int x, int y) =>
        x >= 0 && y >= 0 && x < 512 && y < 512 && RouteSearch.mapInfo[x, y] != 1 && RouteSearch.mapInfo[x + 1, y] != 1 &&
        RouteSearch.mapInfo[x, y + 1] != 1 && RouteSearch.mapInfo[x + 1, y + 1] != 1;

    /// <summary>The corners of a way from a start to a goal, null when there is none.</summary>
    public static Node? Find(int sx, int sy, int gx, int gy)
    {
        var (left, top) = (gx - Reach, gy - Reach);
        if (sx < left || sy < top || sx >= left + Side || sy >= top + Side) return null;
        int At(int x, int y) => x < left || y < top || x >= left + Side || y >= top + Side ? -1 : (y - top) * Side + x - left;

        Array.Clear(distance);
        var (first, last) = (0, 0);
        distance[At(gx, gy)] = 1;
        queue[last++] = At(gx, gy);
        while (first < last && distance[At(sx, sy)] == 0)
        {
            var at = queue[first++];
            var (x, y) = (at % Side + left, at / Side + top);
            foreach (var (dx, dy) in Ways)
            {
                var next = At(x + dx, y + dy);
                if (next < 0 || distance[next] != 0 || !Fits(x + dx, y + dy)) continue;
                distance[next] = (short)(distance[at] + 1);
                queue[last++] = next;
            }
        }
        if (distance[At(sx, sy)] == 0) return null;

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
