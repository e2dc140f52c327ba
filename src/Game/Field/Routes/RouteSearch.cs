using System.Runtime.InteropServices;

namespace Velmoria;

/// <summary>
/// Plans a route on the walk grid. A leg that is not a clear straight line gets a point near its middle, and both halves
/// are planned again. The leader needs a block of two by two half cells.
/// </summary>
public sealed class RouteSearch
{
    public const int SEARCH_LEVEL = 1, SEARCH_LEVEL_MAX = 60;

    /// <summary>The walk grid: 0 free, 1 blocked, 4 the end of a blind alley.</summary>
    public static byte[,] mapInfo = new byte[514, 514];

    /// <summary>
    /// Points that one planning may place. A count and not a clock, so that a run can be repeated; it keeps
    /// the planning of an unreachable place under two milliseconds.
    /// </summary>
    const int PointLimit = 150;
    int pointsLeft = PointLimit;

    /// <summary>1 when a search stopped at the depth limit.</summary>
    public int level_over_flg;

    /// <summary>Area in which blocks may start, its end not included.</summary>
    public Point2D st = new(0, 0), ed = new(0, 0);

    /// <summary>Where the walker is, where it goes and where it began.</summary>
    public Point2D now = new(0, 0), goal = new(0, 0), first = new(0, 0);

    /// <summary>A point behind an open area that the walker takes next, -1 none.</summary>
    public Point2D big_area_next = new(-1, -1);

    /// <summary>A map cell that this planning avoids, -1 none.</summary>
    public Point2D one_time_hit = new(-1, -1);

    /// <summary>The walker's last step on each axis.</summary>
    public int move_add_ofsx, move_add_ofsy;

    /// <summary>Distances count to the start (1) or to the goal.</summary>
    public int chk_near_dis_mode;
    public Point2D chk_big_area_w1 = new(0, 0), chk_big_area_w2 = new(0, 0);

    public RouteSearch(char[,] image, int szx, int szy, int map_set_flg) => RouteMapChg(image, szx, szy, map_set_flg);

    public void RouteMapChg(char[,] image, int szx, int szy, int map_set_flg)
    {
        level_over_flg = move_add_ofsx = move_add_ofsy = 0;
        Set(big_area_next, -1, -1);
        if (map_set_flg == 0) return;
        Array.Clear(mapInfo);
        for (var x = 0; x < szx; x++)
        {
            var from = MemoryMarshal.CreateReadOnlySpan(ref image[x, 0], szy);
            var to = MemoryMarshal.CreateSpan(ref mapInfo[x, 0], szy);
            for (var y = 0; y < to.Length; y++) to[y] = from[y] == ' ' ? (byte)0 : from[y] == '%' ? (byte)4 : (byte)1;
        }
    }

    public static void Set(Point2D point, int x, int y) => (point.x, point.y) = (x, y);

    /// <summary>Routes lead at most 25 half cells away from the walker.</summary>
    public void SetWindow(int x, int y)
    {
        var half = GSYS.route_chk_size_half;
        Set(st, Math.Max(x - half, 0), Math.Max(y - half, 0));
        Set(ed, Math.Min(x + half, 512), Math.Min(y + half, 512));
    }

    /// <summary>A new planning step begins.</summary>
    public void StartPlanning() => pointsLeft = PointLimit;

    bool Outside(int x, int y) => x < st.x || x >= ed.x || y < st.y || y >= ed.y || (x / 2 == one_time_hit.x && y / 2 == one_time_hit.y);

    static bool Walled(int x, int y) => mapInfo[x, y] == 1 || mapInfo[x + 1, y] == 1 || mapInfo[x, y + 1] == 1 || mapInfo[x + 1, y + 1] == 1;

    static bool Open(int x, int y) => (mapInfo[x, y] | mapInfo[x + 1, y] | mapInfo[x, y + 1] | mapInfo[x + 1, y + 1]) == 0;

    /// <summary>True when the leader fits; blind alleys count only close to the walker.</summary>
    public bool isStreet(int x, int y) =>
        !Outside(x, y) && !Walled(x, y) && (mapInfo[x, y] != 4 || Math.Abs(x - now.x) <= 2 || Math.Abs(y - now.y) <= 2);

    /// <summary>True when the leader fits and can go on from there.</summary>
    public bool isStreetNonTurn(int x, int y)
    {
        if (Outside(x, y) || Walled(x, y)) return false;
        if (x == goal.x && y == goal.y) return true;
        if (mapInfo[x, y] == 4 && Math.Abs(x - now.x) >= 3 && Math.Abs(y - now.y) >= 3) return true;
        return (x >= 3 && Open(x - 2, y) ? 1 : 0) + (x <= 507 && Open(x + 2, y) ? 1 : 0) + (y >= 2 && Open(x, y - 2) ? 1 : 0) + (y <= 507 && Open(x, y + 2) ? 1 : 0) >= 2;
    }

    public bool isStraight(Node? node) => isStraight(node, node?.next);

    public bool isStraight(Node? node, Node? nextNode) => node != null && nextNode != null && isStraight(node.x, node.y, nextNode.x, nextNode.y);

    public bool isStraight(int x1, int y1, int x2, int y2)
    {
        if (x1 != x2 && y1 != y2) return false;
        var (dx, dy) = (Math.Sign(x2 - x1), Math.Sign(y2 - y1));
        for (var (x, y) = (x1, y1); ; (x, y) = (x + dx, y + dy))
        {
            if (!isStreet(x, y)) return false;
            if (x == x2 && y == y2) return true;
        }
    }

    /// <summary>Plans the leg from a point to the one behind it.</summary>
    public void searchRoute(Node? node, int level)
    {
        if (node?.next is not { } next) return;
        if (!isStreet(next.x, next.y))
        {
            if (next.x == goal.x && next.y == goal.y) MoveAside(node, next);
            return;
        }
        if (isStraight(node)) return;
        if (level >= SEARCH_LEVEL_MAX)
        {
            level_over_flg = 1;
            return;
        }
        if (searchRelayNode(node) is not { } relay) return;
        node.insert(relay);
        if (isStraight(relay, next.next)) relay.removeNext();
        if (level < SEARCH_LEVEL) return;
        searchRoute(relay, level + 1);
        searchRoute(node, level + 2);
    }

    /// <summary>A goal inside an obstacle moves to its side, first the one that looks back to the walker.</summary>
    void MoveAside(Node node, Node goalNode)
    {
        var (dx, dy) = (node.x - goalNode.x, node.y - goalNode.y);
        var vertical = Math.Abs(dx) > Math.Abs(dy);
        var first = (vertical ? dy : dx) >= 0 ? 2 : -2;
        for (var i = 0; i < 2; i++, first = -first)
        {
            var (x, y) = vertical ? (goalNode.x, goalNode.y + first) : (goalNode.x + first, goalNode.y);
            if (!isStreet(x, y)) continue;
            (goalNode.x, goalNode.y) = (x, y);
            return;
        }
    }

    /// <summary>A point on the way from a node to the next one, null when there is none or planning took too long.</summary>
    public Node? searchRelayNode(Node node)
    {
        var end = node.next!;
        if (pointsLeft <= 0) return null;
        pointsLeft--;
        var (mx, my) = ((node.x + end.x) * 2 / 4, (node.y + end.y) * 2 / 4);
        if (node.x == end.x || node.y == end.y)
        {
            var (ax, ay) = node.x == end.x ? (1, 0) : (0, 1);
            return Beside(mx, my, ax, ay, 53) ?? new Node(mx, my);
        }
        if (isStraight(node.x, node.y, node.x, end.y) && isStraight(node.x, end.y, end.x, end.y)) return new Node(node.x, end.y);
        if (isStraight(node.x, node.y, end.x, node.y) && isStraight(end.x, node.y, end.x, end.y)) return new Node(end.x, node.y);
        var slope = (node.x < end.x ? 1 : -1) * (node.y < end.y ? 1 : -1);
        return Beside(mx, my, 1, -slope, 32);
    }

    /// <summary>The nearest good point on a line through the middle, first on its positive side.</summary>
    Node? Beside(int x, int y, int dx, int dy, int reach)
    {
        for (var k = 0; k <= reach; k++)
        {
            if (isStreetNonTurn(x + k * dx, y + k * dy)) return new Node(x + k * dx, y + k * dy);
            if (isStreetNonTurn(x - k * dx, y - k * dy)) return new Node(x - k * dx, y - k * dy);
        }
        return null;
    }

    /// <summary>How far a step leads from the goal (or start); turning back costs extra.</summary>
    public int chk_near_dis(int sx, int sy, int x, int y)
    {
        var to = chk_near_dis_mode == 1 ? first : goal;
        var (dx, dy) = (x - sx, y - sy);
        var score = Math.Abs(x - to.x) + Math.Abs(y - to.y) + (dx != 0 && sy == to.y ? 1 : 0) + (dy != 0 && sx == to.x ? 1 : 0);
        return chk_near_dis_mode == 1 ? score : score + Reversal(dx, move_add_ofsx) + Reversal(dy, move_add_ofsy);

        static int Reversal(int step, int last) => step > 0 && last < 0 ? 2 : step < 0 && last > 0 ? 20 : 0;
    }

    /// <summary>Steps along a wall until its side opens, 512 when the way ends first.</summary>
    public int chk_near_move_dis(int x, int y, int addx, int addy, int chkaddx, int chkaddy)
    {
        for (var i = 0; i <= 26; i++, x += addx, y += addy)
        {
            if (isStreet(x + chkaddx, y + chkaddy) && isStreet(x + 2 * chkaddx, y + 2 * chkaddy) && isStreet(x + 3 * chkaddx, y + 3 * chkaddy)) return i;
            if (!isStreet(x, y)) return 512;
        }
        return 26;
    }

    /// <summary>The nearest place with room around a point: 1 for a goal, 2 for a start, 0 when stuck.</summary>
    public Point2D chk_big_area(int x, int y, int mode)
    {
        chk_big_area_w1 = chk_big_area_sub(x, y, mode, 0);
        chk_big_area_w2 = chk_big_area_sub(x, y, mode, 1);
        var (near, far) = (chk_big_area_w1, chk_big_area_w2);
        if (near.x == x && near.y == y) return far;
        if (far.x == x && far.y == y) return near;
        return chk_near_dis(near.x, near.y, near.x, near.y) < chk_near_dis(far.x, far.y, far.x, far.y) ? near : far;
    }

    /// <summary>Follows a narrow way until its side opens; chk_mode 0 begins toward the nearer end, 1 toward the other.</summary>
    public Point2D chk_big_area_sub(int x, int y, int mode, int chk_mode)
    {
        chk_near_dis_mode = mode;
        var (left, right, up, down) = (isStreet(x - 1, y), isStreet(x + 1, y), isStreet(x, y - 1), isStreet(x, y + 1));
        var ways = (left ? 1 : 0) + (right ? 1 : 0) + (up ? 1 : 0) + (down ? 1 : 0);
        if (ways == 0 || (mode >= 1 && ways > 1)) return new Point2D(x, y);
        if (left && right) ChooseEnd(ref left, ref right, 1, 0);
        if (up && down) ChooseEnd(ref up, ref down, 0, 1);

        int h = left ? -1 : right ? 1 : 0, v = up ? -1 : down ? 1 : 0;
        if (h != 0 && v != 0)
        {
            var (across, along) = (chk_near_dis(x, y, x + h, y), chk_near_dis(x, y, x, y + v));
            var sideways = across < along || (across == along && (h < 0 ? goal.x < x : goal.x > x));
            (h, v) = sideways ? (h, 0) : (0, v);
        }
        return FollowWay(x, y, h, v, mode);

        void ChooseEnd(ref bool back, ref bool forward, int ax, int ay)
        {
            var near = chk_near_dis(x - ax, y - ay, x - ax, y - ay);
            var far = chk_near_dis(x + ax, y + ay, x + ax, y + ay);
            if (near == far)
            {
                var side = (ax != 0 ? goal.y > y : goal.x > x) ? 1 : -1;
                near = chk_near_move_dis(x - ax, y - ay, -ax, -ay, ay * side, ax * side);
                far = chk_near_move_dis(x + ax, y + ay, ax, ay, ay * side, ax * side);
            }
            back = chk_mode == 0 ? near < far : near > far;
            forward = !back;
        }
    }

    Point2D FollowWay(int x, int y, int h, int v, int mode)
    {
        var (t, o) = h != 0 ? (0, Math.Sign(goal.y - y)) : (Math.Sign(goal.x - x), 0);
        var (cx, cy) = (x, y);
        for (var k = 1; k <= 60; k++)
        {
            (cx, cy) = (x + k * h, y + k * v);
            if (!isStreet(cx, cy)) break;
            if (!isStreet(cx + t, cy + o)) continue;
            for (var depth = 1; mode != 1 && depth <= 2; depth++)
                if (cx + depth * t == goal.x && cy + depth * o == goal.y)
                {
                    Set(big_area_next, cx + 2 * depth * t, cy + 2 * depth * o);
                    return new Point2D(cx, cy);
                }
            if (!isStreet(cx + 2 * t, cy + 2 * o) || !isStreet(cx + 3 * t, cy + 3 * o)) continue;
            if (((h != 0 ? cx : cy) & 1) != 0 && isStreet(cx + h, cy + v)) (cx, cy) = (cx + h, cy + v);
            if (mode != 1) Set(big_area_next, cx + 2 * t, cy + 2 * o);
            break;
        }
        return new Point2D(cx, cy);
    }

    public void move_add_record(int ofsx, int ofsy)
    {
        if (ofsx != 0) move_add_ofsx = ofsx;
        if (ofsy != 0) move_add_ofsy = ofsy;
    }

    /// <summary>One point of a route, in half cells.</summary>
    public sealed class Node(int x, int y)
    {
        public int x = x, y = y;
        public Node? next;

        public Node(Point2D point) : this(point.x, point.y) { }

        public void insert(Node node)
        {
            node.next = next;
            next = node;
        }

        public void removeNext() => next = next?.next;
    }
}
