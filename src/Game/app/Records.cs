namespace Velmoria;

/// <summary>A point on the map or the screen.</summary>
public sealed class Point2D(int x, int y)
{
    public int x = x, y = y;
}

/// <summary>How far the player has moved an on-screen control from its usual place.</summary>
public sealed class KeyOfs
{
    public short ofsX, ofsY;
}

/// <summary>A waiting request to play an animation clip on a 3D object.</summary>
public sealed class ObjAniReq
{
    public int obj_idx, mode, wait;
    public float fade_time;
    public string ani_name = "";
}

/// <summary>Key and analog-pad work of the logic step.</summary>
public sealed class GameWork
{
    public long analog_key_dir_flg, analog_key_dir_flg_old;
    public int analog_key_dir_idx, analog_key_dir_idx_old, key_deg, key_dis;
    public int analog_gage_x, analog_gage_y, analog_gage_x_w, analog_gage_y_w;
    public string msg = "";
    public long key_buff, key, key_trg, key_cnter, key_cnt, up_key;
    public int gameMode;
}
