namespace Velmoria;

// The tile set of the map: its sheets, and the terrain code of every tile that the movement rules compare.
public sealed partial class GameLib
{
    /// <summary>Tiles that the class file covers; first code of the stairs class.</summary>
    public short chgWlkCnt, atrWlkStiStart;
    /// <summary>Tiles among the half-cell walls, three-quarter walls and quarter blocks.</summary>
    public int atrCnt_hedge_hit, atrCnt_L_hit, atrCnt_blk_hit;
    /// <summary>Row of the tile-set table in use.</summary>
    public sbyte map_png_num;
    /// <summary>Side results of the last map_data_get: the cell was sea; its own code below an overlay.</summary>
    public int map_hit_umi, map_hit_base;
    /// <summary>Tiles in a row of a tile sheet.</summary>
    public int map_haba = 17;
}

public sealed partial class gameSystem
{
    // TODO(build): the tile set of the map: its sheets, and the terrain code of every tile that the movement rules compare.
    public void gctrl_map_png_set(GameLib app, int map_no, int pla_no) { }

    // TODO(build): the tile set of the map: its sheets, and the terrain code of every tile that the movement rules compare.
    public int map_data_get(GameLib app, int mx, int my) { return 0; }

    // TODO(build): the tile set of the map: its sheets, and the terrain code of every tile that the movement rules compare.
    public int map_hit_grp_chk(GameLib app, int hit) { return 0; }

    // TODO(build): the tile set of the map: its sheets, and the terrain code of every tile that the movement rules compare.
    public int gctrl_map_png_idx_get(GameLib app) { return 0; }

    // TODO(build): the tile set of the map: its sheets, and the terrain code of every tile that the movement rules compare.
    public int map_ptn_no_get(GameLib app, int x, int y, int layer) { return 0; }

    // TODO(build): the tile set of the map: its sheets, and the terrain code of every tile that the movement rules compare.
    public int map_num_get(GameLib app) { return 0; }

    // TODO(build): the tile set of the map: its sheets, and the terrain code of every tile that the movement rules compare.
    public int get_ride_num(GameLib app) { return 0; }
}
