namespace Velmoria;

// The four world maps: their markers, warps, vehicles, and where an escape from a dungeon leads.
// A world point is 0..41; 0..17 are also the warp destinations. Cells are 60 pixels.
public sealed partial class gameSystem
{
    /// <summary>Picture of each world in the sheets "set".</summary>
    public int[] world_map_img_tbl = [11, 15, 16, 17];

    /// <summary>Points {x, y on the picture, marker 0 town / 1 other, name shown, world or -1}.</summary>
    public int[][] world_point_tbl =
    [
        [414, 224, 0, 1, 0], [292, 263, 0, 1, 0], [436, 264, 0, 1, 1], [447, 57, 0, 1, 1], [226, 222, 0, 1, 2], [562, 122, 0, 1, 2],
        [141, 231, 0, 1, 1], [409, 144, 0, 1, 3], [500, 300, 0, 1, 2], [400, 254, 0, 1, 3], [641, 408, 0, 1, -1], [416, 161, 0, 1, 0],
        [326, 158, 1, 1, 0], [669, 395, 1, 1, 1], [-1, -1, 1, 0, 1], [329, 238, 1, 1, 2], [245, 320, 1, 1, 2], [584, 142, 1, 1, 3],
        [474, 196, 1, 1, 3], [-1, -1, 1, 0, 2], [422, 290, 1, 1, 0], [252, 188, 1, 1, 0], [519, 256, 1, 1, 1], [453, 161, 1, 1, 1],
        [362, 174, 1, 1, 2], [598, 241, 1, 1, 2], [595, 278, 1, 1, 2], [522, 386, 1, 1, 1], [332, 373, 1, 1, 1], [222, 182, 1, 1, 3],
        [583, 296, 1, 1, 0], [517, 173, 1, 1, 0], [229, 270, 1, 1, 3], [352, 290, 1, 1, 0], [-1, -1, -1, -1, -1], [308, 73, 1, 1, 1],
        [-1, -1, -1, 0, -1], [-1, -1, -1, 0, -1],
        [357, 181, -1, 0, 3], // the war city: only the story's mark shows there
        [-1, -1, -1, 0, -1], [-1, -1, -1, 0, -1], [-1, -1, -1, 0, -1],
    ];

    /// <summary>Offset of a point's name: on the world map, in the warp menu.</summary>
    public short[,] world_point_str_pos_tbl =
    {
        { 20, 8, 0, 14 }, { -20, -36, 0, 14 }, { 0, 12, 0, 14 }, { 0, 12, 0, 14 }, { -30, -36, 0, 14 }, { 0, -36, 0, 14 }, { 0, 12, 0, 14 },
        { 0, -36, 0, 14 }, { 0, 12, 0, 14 }, { 0, -36, 0, 14 }, { 0, -36, 0, 0 }, { 20, 12, 0, 14 }, { 0, -36, 0, -36 }, { 0, -36, 0, 14 },
        { 0, -36, 0, 0 }, { 30, -36, 0, -36 }, { 0, -36, 0, 0 }, { 0, -36, 0, 14 },
        { 0, -36, 0, 14 }, { 0, -36, 0, 0 }, { 40, 8, 0, 0 }, { 0, 8, 0, 0 }, { 0, -36, 0, 0 }, { 0, -36, 0, 0 }, { 0, -36, 0, 0 },
        { 30, -32, 0, 0 }, { -30, -30, 0, 0 }, { 0, 12, 0, 0 }, { 0, -36, 0, 0 }, { 0, -36, 0, 0 }, { 0, -36, 0, 0 }, { 0, -38, 0, 0 },
        { 0, -36, 0, 0 }, { -50, 8, 0, 0 }, { 0, -36, 0, 0 }, { -20, -36, 0, 0 }, { 0, -36, 0, 0 }, { 0, -36, 0, 0 }, { 0, -36, 0, 0 },
        { 0, -36, 0, 0 }, { 0, -36, 0, 0 }, { 0, -36, 0, 0 },
    };

    /// <summary>Warp destinations of each world, in menu order.</summary>
    public int[][] mini_map_town_point = [[0, 1, 11, 12], [2, 3, 6, 13], [4, 5, 8, 15], [7, 9, 17]];
    /// <summary>Points that open a destination; -1 none.</summary>
    public short[][] map_bit_tbl = [.. Enumerable.Range(0, 18).Select(d => (short[])[(short)(d is 14 or 16 ? -1 : d), -1])];

    // Landing cells {x, y} by destination: party, ship, airship, third vehicle. (10, 10) where a vehicle finds no place.
    public short[][] map_jump_pos_tbl =
    [
        [129, 77], [95, 89], [135, 89], [138, 26], [76, 77], [172, 46], [50, 79], [128, 51], [154, 100], [127, 84], [167, 128], [130, 58],
        [104, 56], [202, 128], [29, 72], [104, 81], [69, 84], [177, 52],
    ];
    /// <summary>On the open sea, and at most a few steps further from the party than the nearest shore.</summary>
    public short[][] ship_jump_pos_tbl =
    [
        [123, 74], [97, 89], [10, 10], [10, 10], [78, 78], [178, 45], [10, 10], [131, 53], [151, 103], [139, 87], [167, 124], [131, 55],
        [104, 59], [101, 81], [10, 10], [101, 81], [81, 108], [169, 56],
    ];
    /// <summary>In sight of the party, one cell below a landing point that the builder lays there.</summary>
    public short[][] air_ship_jump_pos_tbl =
    [
        [132, 75], [91, 91], [132, 90], [140, 28], [73, 78], [167, 46], [48, 81], [125, 50], [154, 103], [129, 82], [190, 117], [130, 61],
        [102, 57], [199, 129], [29, 73], [107, 78], [69, 85], [179, 54],
    ];
    public short[][] rikka_jump_pos_tbl =
    [
        [127, 76], [92, 88], [10, 10], [10, 10], [74, 76], [170, 45], [195, 80], [126, 53], [152, 99], [128, 85], [190, 116], [132, 57],
        [106, 55], [10, 10], [10, 10], [103, 80], [69, 84], [177, 51],
    ];

    /// <summary>World-map cell of place 4 + i; -1 hides the party's marker.</summary>
    public short[][] map_pos_tbl =
    [
        [129, 76], [93, 87], [135, 88], [138, 25], [75, 75], [171, 44], [50, 78], [127, 52], [153, 98], [125, 85], [0, 0], [129, 56],
        [104, 54], [202, 127], [138, 25], [104, 79], [80, 104], [178, 50], [146, 65], [153, 98], [130, 96], [82, 64], [154, 73], [114, 61],
        [182, 88], [126, 127], [73, 62], [177, 96], [157, 60], [75, 89], [111, 97], [-1, -1], [98, 29],
        [-1, -1], [-1, -1], [-1, -1], [-1, -1], [-1, -1],
    ];

    /// <summary>Flags by world: vehicles usable, ship is there, third vehicle is there; -1 none.</summary>
    public short[,] world_ride_map_flg_idx_tbl = { { 88, 98, 108, 138 }, { 210, -1, 211, 212 }, { 213, -1, 214, 215 } };
    /// <summary>Where parked vehicles are stored by world: variables of ship x, y, third vehicle x, y; then the flags of their states.</summary>
    public short[,] world_ride_pos_idx_tbl =
    {
        { 35, -1, 37, 44 }, { 36, -1, 38, 45 }, { 46, -1, 49, 51 }, { 47, -1, 50, 52 }, { 1431, -1, 1432, 1433 }, { 1434, -1, 1435, 1436 },
    };

    // --- Escapes ---

    /// <summary>Exit of each location {map, x, y, place whose name it takes or -1}; -1 no escape; {9999, first, count} picks from the extra exits.</summary>
    public short[][] map_escape_tbl = [.. Enumerable.Range(0, 41).Select(location => location switch
    {
        16 => (short[])[16, 14, 51, -1], 17 => [17, 18, 50, -1], 19 => [19, 14, 50, -1], 21 => [21, 9, 51, -1], 24 => [24, 5, 12, -1],
        25 => [25, 12, 21, -1], 26 => [9999, 0, 2, -1], 27 => [27, 8, 95, -1], 28 => [9999, 2, 2, -1], 29 => [9999, 4, 2, -1],
        30 => [30, 14, 38, -1], 31 => [31, 15, 39, -1], 32 => [32, 13, 14, -1], 33 => [33, 10, 21, -1], 34 => [34, 16, 5, -1],
        36 => [36, 11, 26, -1], 38 => [38, 11, 17, -1], 39 => [39, 17, 29, -1],
        _ => [-1, -1, -1, -1],
    })];
    /// <summary>World point through which the party came, for each extra exit.</summary>
    public sbyte[] map_escape_ex_idx_tbl = [22, 23, 25, 26, 27, 28];
    public short[][] map_escape_ex_tbl = [[26, 66, 91, -1], [26, 7, 4, -1], [28, 138, 36, -1], [28, 173, 156, -1], [29, 70, 4, -1], [29, 5, 4, -1]];
}
