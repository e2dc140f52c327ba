namespace Velmoria;

// Small tables of the field: hops, the tap marker, hit sparks, power-ups, floors, and how characters probe their way.
// Directions: 0 right, 1 up, 2 left, 3 down, 4 up-right, 5 up-left, 6 down-left, 7 down-right.
public sealed partial class gameSystem
{
    /// <summary>Hop classes {start speed, gravity}, in 1/4096 pixel a step.</summary>
    public int[][] pyon_spd_tbl = [[36864, 16384], [73728, 32768], [112640, 51200], [149504, 67584], [260096, 114688]];
    /// <summary>Transparency of the tap marker, one entry per four steps.</summary>
    public int[] mark_alpha_tbl = [0, 10, 20, 30, 40, 50, 40, 30, 20, 10];
    /// <summary>Pattern of each kind of hit spark; kind 1 flickers with the pattern after it.</summary>
    public short[] dam_ptn_tbl = [173, 174, 176, 177, 183];
    public short[][] dam_cen_tbl = [[60, 54], [64, 63], [52, 52], [50, 49], [102, 94], [80, 119]];

    /// <summary>
    /// Power-ups {0..6 percent while active, 7 and 8 percent of the two gauges at once, 9 steps, 10 icon, 11 picture, 12 name}.
    /// </summary>
    public short[][] bos_war_item_stat_tbl =
    [
        [50, 0, 0, 0, 0, 0, 0, 0, 0, 900, 136, 136, 0],
        [0, 50, 0, -10, -10, -10, -10, 0, 0, 900, 137, 137, 1],
        [0, 0, 1, 0, 0, 0, 0, 0, 0, 900, 139, 139, 2],
        [0, 0, 0, 0, 0, 0, 0, -25, 0, 0, 0, 140, -1],
        [0, 0, 0, 0, 0, 0, 0, 0, -20, 0, 0, 141, -1],
    ];
    public string[] bos_war_item_name_tbl = ["ATK-UP", "DEF-UP", "SPEED-UP"];

    // --- Floors, by tile set ---

    /// <summary>Conveyors {first of four tiles, last, layer}: right, up, left, down.</summary>
    public short[][] MyukaTbl =
    [
        [-1, -1, 0], [-1, -1, 0], [-1, -1, 0], [1, 4, 0], [1, 4, 0], [94, 97, 2], [94, 97, 2], [223, 226, 0], [-1, -1, 0], [43, 46, 0],
        [-1, -1, 0], [-1, -1, 0],
    ];
    /// <summary>Ice {tile, layer}; no set has any.</summary>
    public sbyte[][] KyukaTbl = [.. Enumerable.Range(0, 12).Select(_ => (sbyte[])[-1, 0])];
    /// <summary>Damage floors {first, last, layer}.</summary>
    public short[,] map_dmg_ptn_tbl =
    {
        { -1, -1, 0 }, { -1, -1, 0 }, { -1, -1, 0 }, { 27, 27, 2 }, { 27, 27, 2 }, { 80, 80, 0 }, { 80, 80, 0 }, { 186, 186, 0 },
        { -1, -1, 0 }, { -1, -1, 0 },
    };
    /// <summary>Moving floors whose positions are saved, by map and place; this game has none.</summary>
    public sbyte[][] map_flo_max_tbl = [.. Enumerable.Range(0, 41).Select(_ => (sbyte[])[0, -1])];
    public short[][] flo_thk_tbl = [[-1, 0, 0, 0, 0, 0, 0, 0]];
    /// <summary>Areas where a fall leads elsewhere, and where; without any, a fall leads back.</summary>
    public int[][] fall_area_tbl = [[-1, 0, 0, 0, 0, 0]];
    public int[][] fall_worp_tbl = [[0]];

    /// <summary>Next face of a die by its picture - 93; row 0 and 1 are its two kinds.</summary>
    public sbyte[][] saikoro_ptn_chg_tbl = [[95, -1, 93], [94, 95, 93]];
    /// <summary>Blasts, lists of {dx, dy, time, degrees, speed} closed by -1.</summary>
    public short[][][] mag_bom_tbl =
    [
        [[0, 0, 12, 270, 0], [60, 0, 6, 0, 0], [-60, 0, 6, 180, 0], [0, 60, 6, 270, 0], [0, -60, 6, 90, 0], [-1, 0, 0, 0, 0]],
        [[-1, 0, 0, 0, 0]], [[-1, 0, 0, 0, 0]], [[-1, 0, 0, 0, 0]],
    ];

    // --- Probing. Corners of a box: 0 top left, 1 top right, 2 bottom left, 3 bottom right ---

    /// <summary>Corners probed when moving in a direction.</summary>
    public sbyte[][] move_point_tbl = [[1, 3], [0, 1], [2, 0], [3, 2], [1, 0, 3], [0, 2, 1], [2, 3, 0], [3, 1, 2]];
    /// <summary>All corners, the leading ones first.</summary>
    public sbyte[][] move_point_tbl2 = [[1, 3, 0, 2], [0, 1, 2, 3], [2, 0, 3, 1], [3, 2, 1, 0]];
    /// <summary>Second probe of a jump.</summary>
    public short[][] jmp_chk_hosei_tbl = [[0, 59], [59, 0], [0, 59], [59, 0]];
    /// <summary>Side that two corners share: 0 right, 1 top, 2 left, 3 bottom; 127 none.</summary>
    public short[][] chr_ver_chk_tbl = [[127, 1, 2, 127], [1, 127, 127, 0], [2, 127, 127, 3], [127, 0, 3, 127]];

    /// <summary>
    /// How a walker slides past corners: {dx, dy, direction}; {-1, -2} the plain move, {-1, 0} the other way round, {-1, -1} the end.
    /// </summary>
    public short[][][] nuru_chk_tbl_base = CornerSlides();

    static short[][][] CornerSlides()
    {
        short[][] upAndDown() => [[0, 15, 3], [0, 30, 3], [-1, 0, 0], [0, -15, 1], [0, -30, 1], [-1, -1, 0]];
        short[][] sideways() => [[15, 0, 0], [30, 0, 0], [-1, 0, 0], [-15, 0, 2], [-30, 0, 2], [-1, -1, 0]];
        short[] plain() => [-1, -2, 0];
        short[][] diagonal(short dx, short dy, short direction) =>
        [
            [dx, dy, direction], plain(), [dx, 0, (short)(dx > 0 ? 0 : 2)], [-1, 0, 0], [0, dy, (short)(dy < 0 ? 1 : 3)], [-1, -1, 0],
        ];
        return
        [
            [[15, 0, 0], plain(), .. upAndDown()], [[0, -15, 1], plain(), .. sideways()],
            [[-15, 0, 2], plain(), .. upAndDown()], [[0, 15, 3], plain(), .. sideways()],
            diagonal(15, -15, 4), diagonal(-15, -15, 5), diagonal(-15, 15, 6), diagonal(15, 15, 7),
        ];
    }

    /// <summary>Unit steps {dx, dy} in 1/65536, by direction.</summary>
    public int[][] vect_spd_tbl =
    [
        [65536, 0], [0, -65536], [-65536, 0], [0, 65536], [49152, -49152], [-49152, -49152], [-49152, 49152], [49152, 49152],
    ];
    /// <summary>Rise of the player's hop per step, for hops of up to 4, 5, 6 and 7 steps.</summary>
    public int[][] ply_act_ach_tbl =
    [
        [-6, -4, -2, 4, 6], [-6, -2, 4, 6, 8, 12], [-5, -3, -2, 2, 6, 10, 14], [-6, -4, -2, 0, 3, 6, 10, 14],
    ];
    /// <summary>Cells a lifted character is thrown, by its weight class.</summary>
    public sbyte[] ply_act_kyori_tbl = [0, 4, 3, 2, 0, 0, 0, 0, 0, 0];
}
