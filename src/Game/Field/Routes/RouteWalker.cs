using Node = Velmoria.RouteSearch.Node;

namespace Velmoria;

/// <summary>
/// Follows a planned route for the leader: hands out one point after the other, plans the rest anew from where the
/// leader is, and gives up when it goes in circles. Points are half cells, (-1, -1) none.
/// </summary>
public sealed class People
{
    readonly RouteSearch rs;

    /// <summary>Plannings since the goal was set; the 11th gives up.</summary>
    public int retryMax;

    /// <summary>0 on its way, 1 the last point was handed out, 2 over.</summary>
    public int finish_flg;

    /// <summary>The route, beginning with the point that the leader goes to.</summary>
    Node node;

    /// <summary>A place on the way from which the final goal is planned anew.</summary>
    readonly Point2D one_time_goal = new(-1, -1);
    public readonly Point2D final_goal;

    /// <summary>Where the leader was at the last update, and the point that it got.</summary>
    readonly Point2D pos, object_pos = new(-1, -1);

    /// <summary>Where the leader last stood away from its way; that cell is avoided once.</summary>
    readonly Point2D next_pos_old = new(-1, -1);

    /// <summary>Second half of a move round a corner.</summary>
    readonly Point2D next_return = new(-1, -1);
    readonly Point2D goal = new(-1, -1);

    /// <summary>The last points handed out, to notice circles.</summary>
    readonly Point2D[] set_point_buff = new Point2D[40];
    int set_point_idx;

    int old_update_cnt;
    public int old_update_x, old_update_y;

    /// <summary>The way through winding passages, when the planned legs do not reach the goal.</summary>
    Node? detour;

    public People(RouteSearch rs, int sx, int sy, int ex, int ey, int chrid)
    {
        this.rs = rs;
        for (var i = 0; i < set_point_buff.Length; i++) set_point_buff[i] = new Point2D(0, 0);
        pos = new Point2D(sx, sy);
        final_goal = new Point2D(ex, ey);
        node = new Node(sx, sy);
        RouteSearch.Set(rs.now, sx, sy);
        rs.move_add_ofsx = rs.move_add_ofsy = 0;
        rs.StartPlanning();

        var (gx, gy) = PrepareGoal(sx, sy, ex, ey);
        setGoal(gx, gy);
        var room = rs.chk_big_area(sx, sy, 2);
        var start = node;
        if (room.x != sx || room.y != sy)
        {
            start = new Node(room);
            node.insert(start);
            (old_update_x, old_update_y) = (room.x, room.y);
        }
        rs.searchRoute(start, 1);
        if (!ReachesGoal()) detour = Detour.Find(sx, sy, ex, ey);
    }

    /// <summary>True when all planned legs are clear, the last one from an interim goal to the real one included.</summary>
    bool ReachesGoal()
    {
        var at = node;
        for (; at.next != null; at = at.next)
            if (!rs.isStraight(at)) return false;
        return at.x == final_goal.x && at.y == final_goal.y || rs.isStraight(at.x, at.y, final_goal.x, final_goal.y);
    }

    /// <summary>Follows the detour corner by corner; it ends when the leader is held up.</summary>
    Point2D FollowDetour(int x, int y)
    {
        if (x == old_update_x && y == old_update_y)
        {
            if (++old_update_cnt >= 5) return Finish(x, y);
        }
        else Remember(x, y);
        while (detour is { next: not null } && (detour.x == x && detour.y == y || rs.isStraight(x, y, detour.next.x, detour.next.y))) detour = detour.next;
        if (detour!.x == x && detour.y == y) return Finish(x, y);
        return new Point2D(detour.x, detour.y);
    }

    /// <summary>A goal in a narrow place is reached by way of the free ground before it.</summary>
    (int X, int Y) PrepareGoal(int sx, int sy, int ex, int ey)
    {
        if (sx == ex || sy == ey)
        {
            var (dx, dy) = (Math.Sign(ex - sx), Math.Sign(ey - sy));
            var length = Math.Abs(ex - sx) + Math.Abs(ey - sy);
            if (length <= 1 || rs.isStraight(sx + dx, sy + dy, ex - dx, ey - dy)) return (ex, ey);
            if (rs.isStreet(ex - dx, ey - dy)) return Interim(ex - dx, ey - dy);
            if (length > 2 && rs.isStreet(ex - 2 * dx, ey - 2 * dy) && rs.isStraight(sx + dx, sy + dy, ex - 2 * dx, ey - 2 * dy)) return Interim(ex - 2 * dx, ey - 2 * dy);
        }
        if (rs.isStraight(sx, sy, ex, ey)) return (ex, ey);
        var room = rs.chk_big_area(ex, ey, 1);
        if (room.x != ex || room.y != ey) RouteSearch.Set(one_time_goal, room.x, room.y);
        return (room.x, room.y);

        (int, int) Interim(int x, int y)
        {
            RouteSearch.Set(one_time_goal, ex, ey);
            return (x, y);
        }
    }

    public void setGoal(int ex, int ey)
    {
        RouteSearch.Set(goal, ex, ey);
        node = new Node(pos) { next = new Node(goal) };
        retryMax = 0;
    }

    /// <summary>The next point for a leader at (x, y); the same point when there is none.</summary>
    public Point2D update(int x, int y)
    {
        rs.level_over_flg = 0;
        RouteSearch.Set(rs.now, pos.x, pos.y);
        rs.SetWindow(x, y);
        if (detour != null) return HandOut(FollowDetour(x, y));
        if (next_return.x != -1)
        {
            var corner = new Point2D(next_return.x, next_return.y);
            RouteSearch.Set(next_return, -1, -1);
            return HandOut(corner);
        }
        var next = update_sub(x, y);
        if (next.x != x || next.y != y)
        {
            RouteSearch.Set(next_pos_old, x, y);
            if (next.x != x && next.y != y && rs.level_over_flg == 0 && finish_flg == 0)
            {
                // Two straight lines in place of a diagonal.
                Point2D? corner = null;
                if (rs.isStraight(x, y, next.x, y) && rs.isStraight(next.x, y, next.x, next.y)) corner = new Point2D(next.x, y);
                else if (rs.isStraight(x, y, x, next.y) && rs.isStraight(x, next.y, next.x, next.y)) corner = new Point2D(x, next.y);
                if (corner != null)
                {
                    RouteSearch.Set(next_return, next.x, next.y);
                    return HandOut(corner);
                }
            }
        }
        if (rs.level_over_flg == 0) return HandOut(next);
        finish_flg = 1;
        return HandOut(new Point2D(final_goal.x, final_goal.y));
    }

    Point2D HandOut(Point2D point)
    {
        RouteSearch.Set(object_pos, point.x, point.y);
        return point;
    }

    void Remember(int x, int y)
    {
        old_update_cnt = 0;
        (old_update_x, old_update_y) = (x, y);
    }

    /// <summary>The route becomes a point and, behind it, the goal.</summary>
    void StartFrom(int x, int y) => node = new Node(x, y) { next = new Node(goal) };

    Point2D Finish(int x, int y)
    {
        finish_flg = 1;
        return new Point2D(x, y);
    }

    Point2D update_sub(int x, int y)
    {
        rs.StartPlanning();
        RouteSearch.Set(rs.one_time_hit, next_pos_old.x < 0 ? -1 : next_pos_old.x / 2, next_pos_old.y < 0 ? -1 : next_pos_old.y / 2);
        if (final_goal.x == -1 || (x == final_goal.x && y == final_goal.y)) return Finish(x, y);
        if (one_time_goal.x != -1 && x == one_time_goal.x && y == one_time_goal.y)
        {
            RouteSearch.Set(pos, x, y);
            setGoal(final_goal.x, final_goal.y);
            rs.searchRoute(node, 1);
            return new Point2D(final_goal.x, final_goal.y);
        }
        if (x == old_update_x && y == old_update_y)
        {
            if (++old_update_cnt >= 5 && Escape(x, y) is { } way) return way;
        }
        else old_update_cnt = 0;
        (old_update_x, old_update_y) = (x, y);
        RouteSearch.Set(pos, x, y);
        return node.x != x || node.y != y ? new Point2D(node.x, node.y) : Advance(x, y);
    }

    /// <summary>Stuck: leave for the nearest open place, unless that leads far away from the goal.</summary>
    Point2D? Escape(int x, int y)
    {
        var room = rs.chk_big_area(x, y, 0);
        RouteSearch.Set(pos, room.x, room.y);
        if (room.x == x && room.y == y) return null;
        if (Math.Abs(room.x - goal.x) > Math.Abs(x - goal.x) + 10 || Math.Abs(room.y - goal.y) > Math.Abs(y - goal.y) + 10)
        {
            node = new Node(x, y);
            return Finish(x, y);
        }
        StartFrom(room.x, room.y);
        rs.searchRoute(node, 1);
        if (node.next is { } back && back.x == x && back.y == y)
        {
            node = new Node(x, y);
            Remember(x, y);
            return Finish(x, y);
        }
        Remember(room.x, room.y);
        return room;
    }

    /// <summary>The leader has reached the first point of the route.</summary>
    Point2D Advance(int x, int y)
    {
        if (rs.big_area_next.x != -1)
        {
            var (bx, by) = (rs.big_area_next.x, rs.big_area_next.y);
            RouteSearch.Set(rs.big_area_next, -1, -1);
            Remember(bx, by);
            StartFrom(bx, by);
            return CheckCircle();
        }
        if (node.next == null || finish_flg != 0)
        {
            var end = new Point2D(final_goal.x, final_goal.y);
            Remember(end.x, end.y);
            node = new Node(end) { next = new Node(end) };
            final_goal.x = -1;
            return end;
        }
        if (!rs.isStraight(node))
        {
            if (++retryMax >= 11)
            {
                var room = rs.chk_big_area(x, y, 0);
                RouteSearch.Set(pos, room.x, room.y);
                if (room.x == x && room.y == y) return Finish(x, y);
                Remember(room.x, room.y);
                StartFrom(room.x, room.y);
                return CheckCircle();
            }
            StartFrom(x, y);
            rs.searchRoute(node, 1);
        }
        if (node.next == null) return Finish(x, y);
        node = node.next;
        return CheckCircle();
    }

    /// <summary>A point that was handed out before means a circle: the walk ends at the last point.</summary>
    Point2D CheckCircle()
    {
        var point = new Point2D(node.x, node.y);
        if (node.x != rs.first.x && node.y != rs.first.y)
            for (var i = 0; i < set_point_idx; i++)
                if (set_point_buff[i].x == node.x && set_point_buff[i].y == node.y) return Finish(set_point_buff[set_point_idx - 1].x, set_point_buff[set_point_idx - 1].y);
        if (set_point_idx > 0 && set_point_buff[set_point_idx - 1] is var last && last.x == node.x && last.y == node.y) return point;
        RouteSearch.Set(set_point_buff[set_point_idx], node.x, node.y);
        set_point_idx = (set_point_idx + 1) % set_point_buff.Length;
        return point;
    }

    public void move_add_record(int sx, int sy, int dx, int dy)
    {
        if (dx != sx || dy != sy) rs.move_add_record(dx - sx, dy - sy);
    }

    /// <summary>Notes where the leader was when it got a new target.</summary>
    public void old_stop_set(int x, int y)
    {
        if ((x == object_pos.x && y == object_pos.y) || (x >= object_pos.x - 2 && y >= object_pos.y - 2)) return;
        RouteSearch.Set(next_pos_old, x, y);
    }
}
