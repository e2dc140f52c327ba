namespace Velmoria;

// Draws the tile layers of the current view.
public sealed partial class GameLib
{
    /// <summary>Pixels by which the map layer, and all that stands on it, is moved on the screen.</summary>
    public short map_write_ofx, map_write_ofy, map_stop_err_ofx;

    /// <summary>Map whose cover threshold and empty tile apply.</summary>
    public int null_parts_map_num;
}

public sealed partial class gameSystem
{
    // TODO(build): draws the tile layers of the current view.
    public void gctrl_scr_map_write(GameLib app, int xpos, int ypos, int put_mode) { }

    // TODO(build): draws the tile layers of the current view.
    public void gctrl_map_write(GameLib app, int mode, int wx, int wy, int sx, int sy, int sizex, int sizey, int put_mode) { }

    // TODO(build): draws the tile layers of the current view.
    public void drawImageMap(GameLib app, int idx, int x, int y, int ofsx, int ofsy, int szx, int szy) { }

    // TODO(build): draws the tile layers of the current view.
    public void drawImageMapUP(GameLib app, int idx, int x, int y, int ofsx, int ofsy, int szx, int szy) { }
}
