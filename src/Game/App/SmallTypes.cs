namespace Velmoria;

/// <summary>A point on the map or the screen.</summary>
public sealed class Point2D(int x, int y)
{
    /// <summary>In cells or points, as the owner says.</summary>
    public int x = x, y = y;
}

/// <summary>How far the player has moved an on-screen control from its usual place.</summary>
public sealed class KeyOfs
{
    /// <summary>To the right and down, in points.</summary>
    public short ofsX, ofsY;
}

/// <summary>A waiting request to play an animation clip on a 3D object.</summary>
public sealed class ObjAniReq
{
    /// <summary>Object slot, -1 for a free request; how the clip starts; steps to wait.</summary>
    public int obj_idx, mode, wait;

    /// <summary>Time in which the clip replaces the one before, in seconds.</summary>
    public float fade_time;

    /// <summary>Name of the clip.</summary>
    public string ani_name = "";
}

/// <summary>Work of the logic step.</summary>
public sealed class GameWork
{
    /// <summary>The first steps of the program: 0, 1, 3, then 4 for good.</summary>
    public int gameMode;

    // Without a use in the game; declared because tools read and write the state by name.
    public long analog_key_dir_flg, analog_key_dir_flg_old;
    public int analog_key_dir_idx, analog_key_dir_idx_old, key_deg, key_dis;
    public int analog_gage_x, analog_gage_y, analog_gage_x_w, analog_gage_y_w;
    public string msg = "";
    public long key_buff, key, key_trg, key_cnter, key_cnt, up_key;
}
