namespace Velmoria;

// Where a battle is seen: background by place, positions of both sides, cameras.
// Scene units; areas 0..3 belong to the party, 4..12 to the enemies (three rows of three).
public sealed partial class gameSystem
{
    /// <summary>Background of map 4 + i.</summary>
    public sbyte[] btl_btbg_tbl =
    [
        0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 7, 9, 9, 7, 7, 7, 7, 7, 3, 5, 15, 3, 5, 15, 3, 3, 5, 6, 6, 11, 8, 11, 11, 12, 11,
    ];
    /// <summary>Other backgrounds inside a map 4 + i: groups {background, scroll-stop areas..., -1}.</summary>
    public sbyte[][] btl_btbg_chg_tbl = [.. Enumerable.Range(4, 37).Select(map => map switch
    {
        25 => (sbyte[])[3, 0, 2, -1],
        32 => [3, 0, 6, 7, 9, -1],
        _ => [-1],
    })];

    /// <summary>Backgrounds that the tables above give to maps.</summary>
    const int CommonBackgrounds = 16;

    /// <summary>Stages of single maps: for each map the one that is shown in place of each common background, 0 none.</summary>
    public short[] btl_own_ground_tbl = SheetRectangles.Fill("btl_own_ground_tbl", new short[CommonBackgrounds * 41]);

    const int AreasOfMap = 16, TilesOfWorld = 590;

    /// <summary>Stages of single scroll areas, AreasOfMap for each map, and of the tiles of each world; 0 where the map's own stands.</summary>
    public short[] btl_area_ground_tbl = SheetRectangles.Fill("btl_area_ground_tbl", new short[AreasOfMap * 41]);
    public short[] btl_tile_ground_tbl = SheetRectangles.Fill("btl_tile_ground_tbl", new short[TilesOfWorld * 4]);

    /// <summary>Layouts of each background; one is drawn at random, so repeated entries weigh more.</summary>
    public sbyte[][] bt_map_kousei_dat_sub =
    [
        [0, 0, 0, 0, 1, 1, 1, 1, 1, 2], [3, 3, 4, 4, 5], [6, 6, 6, 7, 7, 8], [9, 9, 9, 9, 9, 10, 10, 10, 10, 11],
        [12, 12, 12, 12, 12, 13, 13, 13, 13, 14], [15, 16], [19], [21], [23], [25], [27, 28], [30], [32], [34, 35], [37], [38], [17, 18],
        [39, 40], [41, 42], [43, 44], [45, 46], [47, 48], [49, 50], [51, 52], [53, 54], [55, 56],
        [57, 58], [59, 60], [61, 62], [63, 64], [65, 66], [67, 68], [69, 70], [71, 72],
    ];
    /// <summary>Layouts of map 4 + i while its own background stands.</summary>
    public sbyte[][] bt_map_kousei_dat_sub2 = [.. Enumerable.Range(4, 37).Select(map => map switch
    {
        16 or 19 or 21 or 23 => (sbyte[])[21, 22],
        17 or 18 => [25, 26],
        20 or 22 or 33 or 34 => [19, 20],
        24 or 27 or 30 or 31 => [9, 9, 9, 9, 9, 10, 10, 10, 10, 11],
        25 or 28 or 32 => [15, 16],
        26 or 29 => [38],
        35 or 37 or 40 => [30],
        36 => [23, 24],
        38 => [30, 30, 30, 30, 30, 30, 30, 30, 30, 31],
        39 => [32, 32, 32, 32, 32, 32, 32, 32, 32, 33],
        _ => [0],
    })];

    /// <summary>
    /// Layouts: a count, then nine numbers per layer {steps (negative = in front of the actors), pattern, from x, y, to x, y,
    /// copies side by side, patterns, steps per pattern}. Every layout shows its backdrop three times side by side.
    /// </summary>
    public short[][] bt_map_kousei_dat = [.. Enumerable.Range(0, 73).Select(layout =>
        SheetRectangles.Whole($"bt_map_kousei_dat.{layout}", [1, 1, 1191, -100, 0, -100, 0, 3, 1, 0]))];

    // Rectangles {x, y, width, height} of each background's pictures, the first being pattern 1191.
    public short[] btbg00_ptn = Scenery(0, 26), btbg01_ptn = Scenery(1, 8), btbg02_ptn = Scenery(2, 7), btbg03_ptn = Scenery(3, 16);
    public short[] btbg04_ptn = Scenery(4, 21), btbg06_ptn = Scenery(6, 10), btbg07_ptn = Scenery(7, 10), btbg08_ptn = Scenery(8, 21);
    public short[] btbg09_ptn = Scenery(9, 21), btbg10_ptn = Scenery(10, 13), btbg11_ptn = Scenery(11, 8), btbg12_ptn = Scenery(12, 7);
    public short[] btbg13_ptn = Scenery(13, 18), btbg14_ptn = Scenery(14, 8), btbg15_ptn = Scenery(15, 12);

    /// <summary>The same for the backgrounds from 17 on.</summary>
    public short[][] btbg_later_ptn = [.. Enumerable.Range(17, 17).Select(background => Scenery(background, background == 22 ? 11 : 10))];

    static short[] Scenery(int background, int pictures)
    {
        var table = new short[pictures * 4];
        (table[2], table[3]) = (512, 640);
        return SheetRectangles.Fill($"btbg{background:D2}_ptn", table);
    }

    public short[] btbg05_ptn =
    [
        0, 0, 512, 640, 0, 640, 233, 206, 237, 640, 275, 190, 0, 853, 368, 84, 0, 939, 368, 85, 360, 970, 45, 54,
        400, 994, 30, 30, 372, 842, 139, 23, 372, 929, 139, 29, 411, 832, 57, 158, 470, 832, 42, 158,
    ];

    /// <summary>Tint {r, g, b, a} of the actors per background 0..16.</summary>
    public float[][] btl_chr_amb_light_col_tbl = [.. Enumerable.Range(0, 17).Select(background => background switch
    {
        2 or 4 or 5 or 6 or 8 or 11 or 14 => (float[])[0.9f, 0.9f, 0.9f, 1],
        9 or 10 => [0.8f, 0.8f, 0.8f, 1],
        _ => [1, 1, 1, 1],
    })];

    /// <summary>Camera presets {x, y, z, three angles, field of view}; all 39 are the same.</summary>
    public float[,] btl_cam_dat = CameraPresets();

    static float[,] CameraPresets()
    {
        float[] preset = [-5.2f, 0.4f, 12, 0, 180, 0, 20];
        var table = new float[39, 7];
        for (var row = 0; row < 39; row++)
            for (var i = 0; i < 7; i++) table[row, i] = preset[i];
        return table;
    }

    /// <summary>Positions {x, y, z, three angles} of party slots, by party size - 1.</summary>
    public float[][][] btl_chr_pos_dat_sub =
    [
        [[-7.55f, -0.18f, 0.45f, 0, 0, 0]],
        [[-7.5f, 0.08f, 0.3f, 0, 0, 0], [-7.65f, -0.68f, 0.6f, 0, 0, 0]],
        [[-7.4f, 0.68f, 0.15f, 0, 0, 0], [-7.55f, -0.18f, 0.45f, 0, 0, 0], [-7.7f, -0.83f, 0.75f, 0, 0, 0]],
        [[-7.35f, 0.58f, 0, 0, 0, 0], [-7.5f, -0.28f, 2.2f, 0, 0, 0], [-7.65f, -0.98f, 4.4f, 0, 0, 0], [-7.8f, -1.68f, 6.6f, 0, 0, 0]],
    ];

    /// <summary>
    /// Positions {x, y, z, three angles} of enemies: row = area - 4, plus 9, 18, 27, 36 for size classes 1, 4, 2, 8.
    /// </summary>
    public float[,] btl_mon_pos_dat =
    {
        { -5.2f, 0.4f, 1, 0, 0, 0 }, { -4.9f, -1.3f, 5, 0, 0, 0 }, { -4.9f, -1.3f, 0.7f, 0, 0, 0 },
        { -3.7f, 0.4f, 0.4f, 0, 0, 0 }, { -3.4f, -1.3f, 4.4f, 0, 0, 0 }, { -3.4f, -1.3f, 0.35f, 0, 0, 0 },
        { -2.2f, 0.4f, -0.2f, 0, 0, 0 }, { -1.9f, -1.3f, 3.8f, 0, 0, 0 }, { -1.9f, -1.3f, 0, 0, 0, 0 },

        { -5.2f, 0, 1, 0, 0, 0 }, { -5.1f, -1.5f, 5, 0, 0, 0 }, { -5.1f, -1.3f, 0.7f, 0, 0, 0 },
        { -3.55f, 0, 0.4f, 0, 0, 0 }, { -3.3f, -1.5f, 4.4f, 0, 0, 0 }, { -3.3f, -1.3f, 0.35f, 0, 0, 0 },
        { -1.9f, 0, -0.2f, 0, 0, 0 }, { -1.5f, -1.5f, 3.8f, 0, 0, 0 }, { -1.5f, -1.3f, 0, 0, 0, 0 },

        { -4.37f, 0, 1, 0, 0, 0 }, { -4.27f, -1.3f, 5, 0, 0, 0 }, { -4.27f, -1.3f, 0.7f, 0, 0, 0 },
        { -2.72f, 0, 0.4f, 0, 0, 0 }, { -2.12f, -1.3f, 4.4f, 0, 0, 0 }, { -2.12f, -1.3f, 0.35f, 0, 0, 0 },
        { -2.72f, 0, -0.2f, 0, 0, 0 }, { -2.12f, -1.3f, 3.8f, 0, 0, 0 }, { -2.12f, -1.3f, 0, 0, 0, 0 },

        { -3.5f, -1.3f, 1, 0, 0, 0 }, { -3.5f, -1.3f, 5, 0, 0, 0 }, { -3.5f, -1.3f, 0.7f, 0, 0, 0 },
        { -3.5f, -1.3f, 0.65f, 0, 0, 0 }, { -3.5f, -1.3f, 4.65f, 0, 0, 0 }, { -3.5f, -1.3f, 0.35f, 0, 0, 0 },
        { -3.5f, -1.3f, 0.3f, 0, 0, 0 }, { -3.5f, -1.3f, 4.3f, 0, 0, 0 }, { -3.5f, -1.3f, 0, 0, 0, 0 },

        { -6.1f, 0.4f, 1, 0, 0, 0 }, { -5.5f, -0.2f, 5, 0, 0, 0 }, { -4.9f, -1, 0.7f, 0, 0, 0 },
        { -4.4f, -1.7f, 0.65f, 0, 0, 0 }, { -3.4f, -1.5f, 4.65f, 0, 0, 0 }, { -3.4f, -1.3f, 0.35f, 0, 0, 0 },
        { -3.2f, 0.4f, 0.3f, 0, 0, 0 }, { -2.2f, 0.1f, 4.3f, 0, 0, 0 }, { -2.2f, 0.8f, 0, 0, 0, 0 },
    };

    /// <summary>
    /// Centre {x, y} of an actor in the flat layout: row = area, plus 9, 18 or 36 by a model's layout class.
    /// Larger classes stand where the small ones do.
    /// </summary>
    public short[][] btl_chr_cen_pos_tbl = FlatCentres();

    static short[][] FlatCentres()
    {
        short[][] areas =
        [
            [166, 50], [169, 76], [172, 102], [175, 128],
            [79, 47], [76, 75], [73, 103], [70, 131], [38, 47], [35, 75], [32, 103], [29, 131], [46, 89],
        ];
        var rows = new short[68][];
        for (var row = 0; row < 68; row++)
        {
            var from = row switch { < 13 => row, 13 => 12, < 22 => row - 10, _ => 4 + (row - 22) % 9 };
            rows[row] = [areas[from][0], areas[from][1]];
        }
        return rows;
    }

    /// <summary>Viewport positions {x, y} of actors without a model: party slots 0..3, then enemy areas 4..9.</summary>
    public float[] cpos_tbl =
    [
        0.8f, 0.3f, 0.6f, 0.3f, 0.4f, 0.3f, 0.2f, 0.3f, 0.25f, 0.25f, 0, 0, 0.75f, 0.25f, 0.25f, 0.55f, 0, 0, 0.75f, 0.55f,
    ];
    /// <summary>Order in which the enemy areas are drawn.</summary>
    public short[] pri_tbl = [4, 7, 10, 5, 8, 11];
    /// <summary>First battle pattern of characters 0..7.</summary>
    public short[] btl_ptn_start = [601, 614, 640, 627, 653, 664, 664, 664];
}
