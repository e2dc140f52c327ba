namespace Velmoria;

// Rectangles that send the leader elsewhere. The map's event script owns most of them, the map's warp layer the rest.
public sealed partial class GameLib
{
    /// <summary>Warp records in use, script warps first.</summary>
    public int worp_chr_cnt;

    /// <summary>0 inactive, 1 from the script, 8 from the map layer.</summary>
    public sbyte[] worp_flg = new sbyte[120];

    /// <summary>Picture (0 none), facing 0..3 or 4..7 for one that stops a clicked walk, ground height 0..15.</summary>
    public sbyte[] worp_image_num = new sbyte[120];
    public sbyte[] worp_muki = new sbyte[120];
    public sbyte[] worp_height = new sbyte[120];

    /// <summary>Area, pixels.</summary>
    public short[] worp_x = new short[120];
    public short[] worp_y = new short[120];
    public int[] worp_atr_size_x = new int[120];
    public int[] worp_atr_size_y = new int[120];

    /// <summary>Size of the target area, pixels.</summary>
    public int[] worp_target_atr_size_x = new int[120];
    public int[] worp_target_atr_size_y = new int[120];
    public int[] worp_x_ofs = new int[120];
    public int[] worp_y_ofs = new int[120];

    /// <summary>Target x, y, facing and map code; 3 of them in use on the same map, 4 for another.</summary>
    public int[][] worp_para = Rows.Of<int>(120, 4);
    public sbyte[] worp_para_cnt = new sbyte[120];

    /// <summary>Place name + 1 shown on arrival, and the warp place that becomes known; 0 none.</summary>
    public sbyte[] worp_map_name = new sbyte[120];
    public sbyte[] worp_bit_num = new sbyte[120];

    /// <summary>Slot of the invisible character that carries a warp's event, -1 none.</summary>
    public int worp_chr_idx = -1;

    /// <summary>Warp met last, and whether the last search met one.</summary>
    public int worp_hit_idx;
    public int worp_ret;

    /// <summary>Place name and warp place of the last warp to another map, -1 none.</summary>
    public sbyte worp_name_bk = -1;
    public sbyte worp_bit_bk = -1;

    /// <summary>1: the leader began its step inside a warp that stops clicked walks.</summary>
    public int now_worp_hit;
}

public sealed partial class gameSystem
{
    /// <summary>Builds the warps from the map's layer and from the table entries that hold now.</summary>
    public void worp_make_ctrl(GameLib app)
    {
        // TODO(build): build the warp records
    }

    /// <summary>Hides the warp character.</summary>
    public void worp_chr_clr(GameLib app)
    {
        if (app.worp_chr_idx is >= 1 and <= 179) app.gchr_flg[app.worp_chr_idx] |= ChrFlag.Hidden;
    }
}
