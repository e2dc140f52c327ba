namespace Velmoria;

// Putting a character somewhere other than by walking, and forgetting all that belonged to the old place.
public sealed partial class GameLib
{
    /// <summary>Place and facing of the partner at the next placement of the leader, -1 unset.</summary>
    public int worpPosXSub = -1;
    public int worpPosYSub = -1;
    public short worpMukiSub = -1;

    /// <summary>1 or 2 until the first placement after a map was entered, 3 after a fall.</summary>
    public sbyte ply_ent_flg;

    /// <summary>Where the leader goes when the screen has closed: pixels, x -1 none.</summary>
    public short efe_wait_worp_x = -1;
    public short efe_wait_worp_y = -1;
    public sbyte efe_wait_worp_muki;
}

public sealed partial class gameSystem
{
    /// <summary>Moves the leader to a pixel position and a facing, once the screen is open.</summary>
    public void chara_worp(GameLib app, int chipx, int chipy, int muki)
    {
        // TODO(build): move the leader, or note the move until the wipe ends
    }

    /// <summary>Puts a slot at a pixel position and forgets what belonged to the old one.</summary>
    public void gctrl_chara_worp(GameLib app, int num, int chipx, int chipy, int muki)
    {
        // TODO(build): place the slot
    }

    /// <summary>The next map build creates the leader at the warp target.</summary>
    public void worp_char_make_set(GameLib app)
    {
        // TODO(build): ask for it and drop the clicked target
    }

    /// <summary>Sets where a place lies on the world map.</summary>
    public void set_map_pos(GameLib app, int worp_num)
    {
        // TODO(build): look it up
    }
}
