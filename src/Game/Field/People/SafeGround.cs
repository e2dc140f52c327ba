namespace Velmoria;

// Where somebody stands who goes on from a saved game: the map may have been drawn anew since, or the record be damaged.
public sealed partial class gameSystem
{
    /// <summary>Cells that must hang together, so that nobody wakes up in a gap between trees.</summary>
    const int RoomToWalk = 12;

    /// <summary>The place itself, or the nearest one from which the party can walk when it lies in a wall or outside the map.</summary>
    (short X, short Y) SafeGround(GameLib app, short x, short y)
    {
        int cx = (x + 30) / 60, cy = (y + 30) / 60;
        if (app.scr_flg[SF_VEHICLE] != 0 || !IsSolid(app, cx, cy)) return (x, y);
        for (var radius = 1; radius < Math.Max(app.map_size_x, app.map_size_y) + Math.Max(cx, cy); radius++)
            for (var i = -radius; i <= radius; i++)
                foreach (var (mx, my) in ((int, int)[])[(cx + i, cy - radius), (cx + i, cy + radius), (cx - radius, cy + i), (cx + radius, cy + i)])
                {
                    if (IsSolid(app, mx, my) || !HasRoom(app, mx, my)) continue;
                    Wk.platform.Log.Write($"Nobody can stand at {cx},{cy} of map {app.scr_hensu[SV_MAP_NO]}: the party goes on at {mx},{my}");
                    return ((short)(mx * 60), (short)(my * 60));
                }
        return (x, y);
    }

    /// <summary>Ground that never carries anybody. Holes, ice and partial walls are none: floors and stairs lead over them.</summary>
    bool IsSolid(GameLib app, int mx, int my)
    {
        if (mx < 0 || my < 0 || mx >= app.map_size_x || my >= app.map_size_y) return true;
        var code = map_data_get(app, mx, my);
        return code >= app.atrWlk[1] && code <= app.atrWlk[22] || code > app.atrWlk[..24].Max();
    }

    bool HasRoom(GameLib app, int mx, int my)
    {
        var seen = new HashSet<(int X, int Y)> { (mx, my) };
        var open = new Queue<(int X, int Y)>(seen);
        while (seen.Count < RoomToWalk && open.TryDequeue(out var at))
            foreach (var next in ((int, int)[])[(at.X + 1, at.Y), (at.X - 1, at.Y), (at.X, at.Y + 1), (at.X, at.Y - 1)])
                if (!IsSolid(app, next.Item1, next.Item2) && map_data_get(app, next.Item1, next.Item2) < app.atrWlk[1] && seen.Add(next)) open.Enqueue(next);
        return seen.Count >= RoomToWalk;
    }
}
