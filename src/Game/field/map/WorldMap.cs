namespace Velmoria;

// The picture of a world with its places, for the map screen, the warp menu and the bestiary.
public sealed partial class GameLib
{
    /// <summary>Pixels of the world picture for one pixel of the world map.</summary>
    public float map_scale_f, map_scale_f2;
}

public sealed partial class gameSystem
{
    // TODO(build): the picture of a world with its places, for the map screen, the warp menu and the bestiary.
    public int get_now_world(GameLib app) { return 0; }

    // TODO(build): the picture of a world with its places, for the map screen, the warp menu and the bestiary.
    public short world_ride_pos_get(GameLib app, int mode, int pos_mode) { return 0; }

    // TODO(build): the picture of a world with its places, for the map screen, the warp menu and the bestiary.
    public void world_map_show_init(GameLib app) { }

    // TODO(build): the picture of a world with its places, for the map screen, the warp menu and the bestiary.
    public void world_map_show(GameLib app) { }
}
