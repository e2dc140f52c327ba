namespace Velmoria;

// Which files, tile set and music belong to a map. Maps 0..3 are worlds, 4..15 towns, 16..23 shrines, 24..40 dungeons.
public sealed partial class gameSystem
{
    /// <summary>First map-file row of each map.</summary>
    public sbyte[] map_dat_tbl = [.. Enumerable.Range(0, 46).Select(i => (sbyte)i)];
    /// <summary>Places of each map.</summary>
    public sbyte[] map_pla_cnt_tbl = Repeat<sbyte>(41, 1);
    /// <summary>Redirections {map x 4 + place, row}, closed by -1; this game has none.</summary>
    public short[][] map_file_chg_tbl = [[-1]];
    /// <summary>Column that receives each byte of a warp record.</summary>
    public short[] worp_data_get_tbl = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

    static readonly string[] mapStems =
    [
        "w_map", "w_map01", "w_map02", "w_map03", "m_map00", "m_map01", "m2_map00", "m2_map01", "m_map02", "m_map03", "m2_map02",
        "m_map04", "m_map05", "m_map06", "m_map07", "m_map08", "s_map00", "s2_map00", "s2_map01", "s_map01", "s_map02", "s_map03",
        "s_map04", "s_map05", "d_map00", "d_map01", "d2_map00", "d_map02", "d_map03", "d2_map01", "d_map04", "d_map05", "d_map06",
        "j_map00", "j_map01", "j_map02", "j2_map00", "l_map00", "l_map01", "l2_map00", "k_map00",
    ];

    /// <summary>File of each layer: base, overlay, upper, scroll stops, warps, encounters, heights; "" none.</summary>
    public string[][] map_ptn_file_tbl = [.. mapStems.Select((stem, row) => (string[])
    [
        stem + "_mp", stem + "_1_mp", stem + "_2_mp", stem + "(HIGH)_st_mp",
        row < 4 ? "" : stem + "(HIGH)_wp_mp",
        row is < 4 or >= 24 and <= 29 or >= 31 and <= 36 or 38 or 39 ? stem + "(MON)_ms_mp" : "",
        stem + "(HIGH)_1_mp",
    ])];

    /// <summary>
    /// Tile set of each map: class file, tile sheet, upper sheet and, from map 4 on, the mini-map. The set decides which
    /// numbers are animated or do something; the pictures come from the map's own sheets.
    /// </summary>
    public string[][] map_atr_file_table = [.. mapStems.Select((stem, row) =>
    {
        var set = row switch
        {
            1 => "w2", < 4 => "w", 6 or 7 or 10 => "m2", < 16 => "m", 17 or 18 or 36 => "j2", < 24 or 33 or 34 or 35 => "j",
            26 or 29 => "d2", < 33 => "d", 37 or 38 => "l", 39 => "l2", _ => "k",
        };
        var classes = row == 39 ? "l" : set;
        string[] files = [classes + "_map_cel_mp", set + "_map_png", set + "_map_k_png"];
        return row < 4 ? files : [.. files, stem + "_mini"];
    })];

    /// <summary>The map's own class file, tile sheet and upper sheet.</summary>
    static (string Classes, string Sheet, string Upper) OwnTiles(int row) => (mapStems[row] + "_cel_mp", mapStems[row] + "_png", mapStems[row] + "_k_png");

    /// <summary>Tile sheets of each tile-set number.</summary>
    public string[][] map_png_name_tbl =
    [
        ["w_map_png"], ["m_map_png"], ["m2_map_png"], ["j_map_png"], ["j2_map_png"], ["d_map_png"], ["d2_map_png"],
        ["l_map_png", "l2_map_png"], ["k_map_png"], ["w2_map_png"],
    ];

    /// <summary>Music of map 4 + i.</summary>
    public short[] map_bgm_tbl =
    [
        5, 5, 5, 5, 5, 5, 5, 5, 5, 5, 8, 5, 1, 1, 1, 1, 1, 1, 1, 1, 6, 6, 6, 6, 6, 6, 6, 0, 6, 6, 6, 6, 6, 7, 7, 7, 1,
    ];
}
