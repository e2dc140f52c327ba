namespace Velmoria;

// Turns held keys, a clicked target, the walk-in and Auto Move into one step a logic step.
public sealed partial class GameLib
{
    /// <summary>Direction keys and direction of the last decoding, -1 none.</summary>
    public int mov_joy_old;
    public int mov_vec;

    /// <summary>Automatic walking direction, -1 none.</summary>
    public sbyte jidou_muki = -1;

    /// <summary>1: the leader keeps sliding where it faces.</summary>
    public sbyte movKey;

    /// <summary>Direction of the last walking step.</summary>
    public sbyte move_add_muki;
}

public sealed partial class gameSystem
{
    /// <summary>Walking steps per cell: one step is a quarter of a cell, 15 pixels.</summary>
    public static short cel_move_cnt = 4;

    /// <summary>Above 0: the leader walks in the same step in which it turns.</summary>
    public int player_old_mov;

    /// <summary>Direction keys pressed since the last autosave, and steps to wait before it.</summary>
    public long game_q_save_flg;
    public long game_q_save_wait;
}

public sealed partial class GameLib
{
    /// <summary>1 when the player moved in this step.</summary>
    public int player_move_flg;

    /// <summary>Facing after the running warp.</summary>
    public int worpMuki2;
}

public sealed partial class gameSystem
{
    /// <summary>Slides around corners that hold in this place.</summary>
    public short[][][] nuru_chk_tbl = [];
}
