namespace Velmoria;

// Clouds above the people, and the colour that a story lays over an area.
public sealed partial class GameLib
{
    /// <summary>1 while clouds show where the player stands; 0 sliding clouds, 2 pulsing banks; steps since the map began.</summary>
    public sbyte map_top_obj_on;
    public short map_top_obj_type, map_top_obj_make_time;
}

public sealed partial class gameSystem
{
    // TODO(build): clouds above the people, and the colour that a story lays over an area.
    public int map_stop_area_chk(GameLib app, int x, int y) { return 0; }

    // TODO(build): clouds above the people, and the colour that a story lays over an area.
    public void map_top_obj_init(GameLib app) { }

    // TODO(build): clouds above the people, and the colour that a story lays over an area.
    public void map_top_obj_chk(GameLib app) { }

    // TODO(build): clouds above the people, and the colour that a story lays over an area.
    public int map_top_obj_make(GameLib app, int type, int x, int y, int ptn, int spdx, int spdy) { return 0; }

    // TODO(build): clouds above the people, and the colour that a story lays over an area.
    public void map_top_obj_draw(GameLib app) { }

    // TODO(build): clouds above the people, and the colour that a story lays over an area.
    public void map_top_obj_ofs_add(GameLib app, int ofx, int ofy) { }

    // TODO(build): clouds above the people, and the colour that a story lays over an area.
    public void top_half_draw(GameLib app) { }
}
