namespace Velmoria;

// Walking to a clicked place: the click becomes a target, the target a route, the route direction keys.
public sealed partial class GameLib
{
    /// <summary>Point to which the leader walks now, pixels, -1 none.</summary>
    public short ply_next_pos_x = -1;
    public short ply_next_pos_y = -1;

    /// <summary>The clicked cell, pixels, -1 none; its marker is drawn there.</summary>
    public short ply_next_pos_disp_x = -1;
    public short ply_next_pos_disp_y = -1;

    /// <summary>What was clicked: -1 ground, a slot, 1000 + warp, 9999 a place that cannot be entered.</summary>
    public short ply_next_talk_id = -1;

    /// <summary>Direction keys that this step's walk gives.</summary>
    public long ply_next_pos_key;

    /// <summary>Steps in which no new route starts, and in which clicks are refused.</summary>
    public short ply_next_pos_set_wait;
    public short ply_next_pos_wait;
}

public sealed partial class gameSystem
{
    /// <summary>Target clicked while the field was zoomed, pixels, -1 none.</summary>
    public int zoom_tx = -1;
    public int zoom_ty = -1;

    /// <summary>Forgets the clicked target.</summary>
    public void ply_next_pos_init(GameLib app)
    {
        // TODO(build): drop target and route
    }

    /// <summary>Aims again after a looping world map has moved the leader to its other side.</summary>
    public void route_search_loop(GameLib app, int flg, int norisiro)
    {
        // TODO(build): shift the target and search again
    }
}

public partial class GSYS
{
    /// <summary>Drops the route: 0 only the route, 1 everything, 3 only asks whether there is one.</summary>
    public static int route_ctrl_init(int mode) =>
        0; // TODO(build): drop the route

    /// <summary>Lets the wait before the next route run down; once per field step.</summary>
    public static void route_ctrl_exec()
    {
        // TODO(build): count the wait down
    }
}
