namespace Velmoria;

// The seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
public sealed partial class GameLib
{
    /// <summary>Width and height of the map in cells; 0 while no map could be read.</summary>
    public short map_size_x, map_size_y;
    /// <summary>1 when the map has an encounter layer.</summary>
    public int map_emy_flg;
    /// <summary>Scroll areas in use in scr_stop, and the one chosen last (-1 right after reading).</summary>
    public sbyte scr_stop_cnt;
    public int scr_stop_idx, map_stop_no;
    /// <summary>Warps in use in map_worp; the flag is set once their characters are made.</summary>
    public int map_worp_cnt, map_worp_make_flg;
    /// <summary>The one data file kept as read, and its length.</summary>
    public sbyte[]? file_cash_buff;
    public int[] file_cash_buff_size = new int[1];
}

public sealed partial class gameSystem
{
    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public int map_idx_get(GameLib app, int map_no, int pla_no) { return 0; }

    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public int gctrl_map_idx_get(GameLib app, int map_no, int pla_no) { return 0; }

    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public int map_file_tbl_idx_get(GameLib app, int map_no, int pla_no) { return 0; }

    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public int map_data_read(GameLib app, int type, int idx, sbyte[] data) { return 0; }

    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public void gctrl_map_ptn_tbl_get(GameLib app, int map_no, int pla_no) { }

    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public void map_ex_ptn_tbl_get(GameLib app, int map_num, int pla_num) { }

    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public void map_emy_tbl_get(GameLib app, int map_num, int pla_num) { }

    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public void gctrl_map_stop_get(GameLib app, int map_no, int pla_no) { }

    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public void gctrl_map_worp_get(GameLib app, int map_no, int pla_no) { }

    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public void gctrl_map_height_get(GameLib app, int map_no, int pla_no) { }

    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public int file_cash_set(string fname) { return 0; }

    // TODO(build): the seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
    public int file_cash_size_get(int fidx) { return 0; }
}
