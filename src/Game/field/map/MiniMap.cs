namespace Velmoria;

// The small map in the corner.
public sealed partial class gameSystem
{
    // TODO(build): the small map in the corner.
    public void mini_map_draw(GameLib app) { }

    // TODO(build): the small map in the corner.
    public void mini_map_write(GameLib app, int mode, int sx_base, int sy_base, int sizex, int sizey, int map_px, int map_py, int ofx, int ofy) { }

    // TODO(build): the small map in the corner.
    public void mini_map_parts_set(GameLib app, int sx, int sy, int size_x, int size_y, int map_px, int map_py, int ofx, int ofy) { }
}

public sealed partial class gameSystem
{
    /// <summary>Corner in which the mini-map stands, 255 none yet.</summary>
    public int mini_map_pos;
}
