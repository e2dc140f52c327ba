namespace Velmoria;

// Chests stay open and pushed objects stay where they are: what is kept of a map in the saved game.
public sealed partial class GameLib
{
    /// <summary>Slot of the first chest of the map, -1 none; chests stand in consecutive slots.</summary>
    public int tboxIdx = -1;

    /// <summary>Chests by place name: rows {name, count}; and the name under which each chest was counted.</summary>
    public sbyte[][] map_item_max_keep_tbl = Rows.Of<sbyte>(4, 2);
    public sbyte[] tbox_map_idx_tbl = new sbyte[32];

    /// <summary>Row of the bonus table for boss battles.</summary>
    public short bosWarItemGetNum;
}

public sealed partial class gameSystem
{
    /// <summary>Number of the first chest of a place of the map.</summary>
    public int get_map_item_num(GameLib app, int map, int pla) =>
        0; // TODO(build): add up the places before it

    /// <summary>Number of chests of a place.</summary>
    public int get_map_item_cnt(GameLib app, int map, int pla) =>
        0; // TODO(build): read the chest table

    /// <summary>The opened chests of a map, one bit each.</summary>
    public int tbx_bit_data_get(GameLib app, int mapNum) =>
        0; // TODO(build): read the saved bits

    /// <summary>Shows a chest as open; it then refuses events.</summary>
    public void tbx_open_set(GameLib app, int num)
    {
        // TODO(build): change the picture
    }

    /// <summary>Chests counted under a place name on this map.</summary>
    public int map_item_max_get(GameLib app, int sav_pla_no) =>
        0; // TODO(build): look the name up

    /// <summary>Stores the floors and special objects of the current place in the saved game.</summary>
    public void sp_chr_save(GameLib app, int map, int pla)
    {
        // TODO(build): store them
    }

    /// <summary>1 when one of them stands elsewhere than saved.</summary>
    public int sp_chr_save_chk(GameLib app) =>
        0; // TODO(build): compare them
}
