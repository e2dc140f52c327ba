/*
 * Holds the lookup tables behind the look of field maps, and the helpers that build the longer
 * ones. Instance field initializers fill the tables when a gameSystem is constructed; they call
 * Veils, DriftStarts and CharacterPictures, which are static because an initializer cannot use
 * instance methods. No table reads another while being built, so the order of the fields is free.
 * The order of rows is not: a row's position is its key, which may be a tile set, a map, a map
 * minus 4 or a graphic number, so inserting a row shifts the meaning of those after it.
 */
namespace Velmoria;

// How field maps look: animated tiles, covering tiles, veils, drifting clouds, and the pictures of field characters.
public sealed partial class gameSystem
{
    /// <summary>
    /// Animated tiles by tile set and layer (0 base, 1 above the characters, 2 below them): {tile, steps, frames...}; {-1} none.
    /// </summary>
    public short[][][][] map_ani_ofs_tbl =
    [
        [
            [
                [48, 6, 85, 86, 87], [49, 6, 88, 89, 90], [50, 6, 91, 92, 93], [51, 6, 94, 95, 96], [52, 6, 97, 98, 99],
                [53, 6, 100, 102, 103], [54, 6, 104, 105, 106], [55, 6, 107, 108, 109], [57, 6, 68, 69, 70], [58, 6, 71, 72, 73],
                [59, 6, 74, 75, 76],
            ],
            [[-1]], [[-1]],
        ],
        [
            [[145, 6, 146, 147, 148], [164, 6, 146, 147, 148], [233, 6, 234, 235, 236]],
            [[170, 6, 171, 172, 171, 170, 170, 171, 172, 171, 170, 170, 170, 170], [153, 6, 154, 155], [154, 6, 155, 153], [155, 6, 153, 154]],
            [
                [153, 6, 154, 155], [154, 6, 155, 153], [155, 6, 153, 154], [4, 6, 5, 6, 5, 4, 4, 4, 4], [11, 6, 12, 13, 14],
                [18, 6, 18, 18, 18, 19, 20, 19, 18, 18], [69, 6, 70, 71, 70, 69, 69, 70, 71, 70, 69, 69, 69, 69],
            ],
        ],
        [
            [[-1]],
            [[170, 6, 171, 172, 171, 170, 170, 171, 172, 171, 170, 170, 170, 170]],
            [
                [153, 6, 154, 155], [154, 6, 155, 153], [155, 6, 153, 154], [4, 6, 5, 6, 5, 4, 4, 4, 4],
                [18, 6, 18, 18, 18, 19, 20, 19, 18, 18], [69, 6, 70, 71, 70, 69, 69, 70, 71, 70, 69, 69, 69, 69],
            ],
        ],
        [
            [[-1]],
            [[170, 6, 171, 172], [174, 6, 175, 176], [178, 6, 179, 180]],
            [
                [174, 6, 175, 176], [178, 6, 179, 180], [170, 6, 171, 172], [9, 6, 10, 11], [13, 6, 14, 15], [28, 6, 29, 30],
                [25, 6, 25, 25, 25, 25, 26, 27, 27, 27, 26, 26], [26, 6, 27, 27, 27, 26, 26, 25, 25, 25, 25, 25],
            ],
        ],
        [
            [[-1]],
            [
                [170, 6, 171, 172], [174, 6, 175, 176], [178, 6, 179, 180], [196, 8, 197, 198, 196, 196, 196, 196],
                [213, 8, 214, 215, 196, 196, 196, 196], [199, 6, 200, 201, 202, .. Repeat<short>(8, 199)],
                [216, 6, 217, 218, 219, .. Repeat<short>(8, 199)], [233, 6, 234, 235, 236, .. Repeat<short>(8, 199)],
            ],
            [
                [9, 6, 10, 11], [13, 6, 14, 15], [28, 6, 29, 30], [28, 6, 29, 30],
                [25, 6, 25, 25, 25, 25, 26, 27, 27, 27, 26, 26], [26, 6, 27, 27, 27, 26, 26, 25, 25, 25, 25, 25],
            ],
        ],
        [
            [.. Enumerable.Range(204, 19).Select(tile => (short[])[(short)tile, 6, (short)(tile + 19), (short)(tile + 38), (short)(tile + 57)])],
            [[-1]], [[-1]],
        ],
        [[[-1]], [[-1]], [[-1]]],
        [
            [
                [51, 10, 51, 51, 51, 51, 52, 53, 52], [125, 12, 122, 119, 122], [142, 12, 139, 136, 139], [159, 12, 156, 153, 156],
                [176, 12, 173, 170, 173], [193, 12, 190, 187, 190], [210, 12, 207, 204, 157],
            ],
            [
                [136, 10, 136, 136, 136, 137, 138, 137], [153, 10, 153, 153, 153, 154, 155, 154], [156, 10, 156, 156, 156, 156, 157, 158, 157],
                [173, 10, 173, 173, 173, 173, 174, 175, 174],
            ],
            [[37, 10, 37, 37, 37, 38, 39, 38]],
        ],
        [[[-1]], [[-1]], [[-1]]],
        [
            [[-1]],
            [
                [154, 8, 155, 156, 154, 154, 154, 154], [171, 8, 172, 173, 154, 154, 154, 154], [188, 8, 189, 190, 154, 154, 154, 154],
                [157, 6, 158, 159, 160, .. Repeat<short>(8, 194)], [174, 6, 175, 176, 177, .. Repeat<short>(8, 194)],
                [191, 6, 192, 193, 194, .. Repeat<short>(8, 194)],
                [158, 6, 159, 160, .. Repeat<short>(8, 194), 157], [175, 6, 176, 177, .. Repeat<short>(8, 194), 174],
                [192, 6, 193, 194, .. Repeat<short>(8, 194), 191],
                [159, 6, 160, .. Repeat<short>(8, 194), 157, 158], [176, 6, 177, .. Repeat<short>(8, 194), 174, 175],
                [193, 6, .. Repeat<short>(9, 194), 191, 192],
                [160, 6, .. Repeat<short>(8, 194), 157, 158, 159], [177, 6, .. Repeat<short>(8, 194), 174, 175, 176],
                [194, 6, .. Repeat<short>(8, 194), 191, 192, 193],
            ],
            [[-1]],
        ],
    ];

    /// <summary>First row of overlay tiles (17 a row) that covers the characters, by map.</summary>
    public sbyte[] map_kabuse_start_tbl =
    [
        6, 6, 6, 6, 6, 6, 6, 6, 6, 6, 6, 6, 6, 7, 7, 7, 7, 7, 7, 7, 9, 9, 9, 6, 6, 6, 6, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 8, 8, 8, 9,
    ];
    /// <summary>Tile outside a map, by map, where map_over_ptn_tbl names none.</summary>
    public short[] map_null_parts_idx_tbl = new short[41];
    /// <summary>Tile outside a map: pairs {stop area, tile}.</summary>
    public short[][] map_over_ptn_tbl = [.. Enumerable.Range(0, 43).Select(map => map switch
    {
        >= 4 and <= 9 or 11 or 12 => (short[])[0, 38],
        10 or 13 or 15 or 16 => [0, 52],
        _ => [-1],
    })];
    /// <summary>Hidden floors {tile, tile shown while revealed}, by tile set.</summary>
    public short[][] kakusi_yuka_tbl =
    [
        [-1, -1], [165, 163], [9, 27], [108, 109], [108, 184], [87, 90], [87, 90], [221, 222], [-1, -1], [-1, -1], [-1, -1], [-1, -1],
    ];
    /// <summary>Offsets of a quake, one per step.</summary>
    public sbyte[][] shake_pos_tbl = [[2, 1], [-1, -3], [0, 2], [1, -3], [0, 1], [1, -2]];

    /// <summary>Coloured veils {flag or -1, map, r, g, b, alpha %, 1 = additive, stop areas...}.</summary>
    public int[][] top_half_area_tbl = Veils();

    /// <summary>
    /// Builds rows of unequal length: seven fixed values, then the list of stop areas, which runs
    /// to the end of the row. A reader has to take the number of areas from the row's length minus
    /// 7.
    /// </summary>
    static int[][] Veils()
    {
        // Lists the areas from 0 up to and including lastArea, hence the + 1. A lastArea of 0
        // therefore still names one area, area 0, and 2 gives areas 0, 1 and 2.
        int[] row(int flag, int map, int r, int g, int b, int alpha, int blend, int lastArea) =>
            [flag, map, r, g, b, alpha, blend, .. Enumerable.Range(0, lastArea + 1)];
        // Fixes the flag at -1 and the colour at a blue, leaving strength and blending to the
        // caller. cold(17, 25, 1, 11) becomes {-1, 17, 0, 88, 156, 25, 1, 0..11}, 19 values in
        // all.
        int[] cold(int map, int alpha, int blend, int lastArea) => row(-1, map, 0, 88, 156, alpha, blend, lastArea);
        // Differs only in flag, map and areas; colour, 30 % alpha and non-additive blending are
        // shared, so a change here alters the veils of flags 96, 97 and 99 together.
        int[] gloom(int flag, int map, int lastArea) => row(flag, map, 119, 85, 102, 30, 0, lastArea);
        // Gives 35 rows: 8 cold, 4 for flag 76, then 7, 7 and 9 for flags 96, 97 and 99. Maps 8,
        // 9, 11, 13 and 19 each have two rows under different flags, so a map number alone does
        // not identify a row. Map 28 is the one whose areas run to 19.
        return
        [
            cold(17, 25, 1, 11), cold(6, 25, 1, 10), cold(7, 25, 0, 10), cold(1, 25, 0, 10), cold(18, 25, 0, 10),
            cold(26, 10, 0, 10), cold(29, 10, 0, 10), cold(10, 25, 0, 10),
            .. ((int[])[8, 9, 11, 13]).Select(map => row(76, map, 132, 60, 37, 25, 0, 0)),
            gloom(96, 2, 2), .. ((int[])[8, 9, 19, 27, 28, 12]).Select(map => gloom(96, map, map == 28 ? 19 : 10)),
            gloom(97, 3, 2), .. ((int[])[21, 11, 19, 30, 13, 33]).Select(map => gloom(97, map, 10)),
            gloom(99, 0, 2), .. ((int[])[4, 5, 16, 24, 25, 34, 31, 15]).Select(map => gloom(99, map, 10)),
        ];
    }

    // --- Clouds and mist drifting over a map ---

    /// <summary>Kind of drifting object and the stop areas where it runs, by map - 4.</summary>
    public short[][] top_obj_make_area_tbl = [.. Enumerable.Range(0, 44).Select(row => row switch
    {
        0 or 1 or 4 or 5 or >= 7 and <= 11 => (short[])[0, 0],
        2 or 3 or 6 or 12 => [0, -1],
        >= 13 and <= 19 or 27 or 29 => [2, -1],
        21 => [2, 1, 2, 3, 4, 5, 6, 7, 8],
        20 or >= 22 and <= 26 => [2, 0, 1, 2, 3, 4, 5, 6, 7, 8],
        28 => [2, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13],
        _ => [-1],
    })];
    /// <summary>Where they appear {x offset, pattern, x speed, y speed}, speeds in 1/65536; rows 0..7 clouds, 8..15 mist.</summary>
    public int[,] top_obj_make_tbl = DriftStarts();

    /// <summary>
    /// Both groups of eight rows share offsets and speeds, and differ in the pattern alone. Row 11,
    /// for example, is 11 % 8 = 3 within the mist group and becomes {400, 412, -32767, 32767}.
    /// </summary>
    static int[,] DriftStarts()
    {
        var table = new int[16, 4];
        for (var row = 0; row < 16; row++)
        {
            // Spreads each group evenly from 100 to 800; the remainder restarts the count at row
            // 8.
            table[row, 0] = 100 * (row % 8 + 1);
            table[row, 1] = row < 8 ? 409 : 412;
            // Just under half a unit in the negative x direction, the same for clouds and mist.
            table[row, 2] = -32767;
            // Rows 0, 3, 4 and 7 of a group move at about half a unit, the other four at about
            // one, so neighbours do not all keep level with each other.
            table[row, 3] = row % 8 is 0 or 3 or 4 or 7 ? 32767 : 65535;
        }
        return table;
    }

    /// <summary>Pulse of mist by variant: alpha, height %, width %, each {from, to, period in steps}.</summary>
    public int[,,] kumo2_ctrl_tbl =
    {
        { { 40, 15, 250 }, { 150, 200, 400 }, { 200, 250, 350 } }, { { 30, 20, 300 }, { 210, 250, 350 }, { 150, 180, 420 } },
        { { 20, 35, 330 }, { 160, 180, 510 }, { 120, 130, 320 } }, { { 45, 25, 410 }, { 180, 200, 420 }, { 200, 220, 340 } },
        { { 30, 40, 370 }, { 200, 170, 435 }, { 180, 190, 515 } }, { { 10, 40, 330 }, { 170, 210, 440 }, { 160, 190, 320 } },
        { { 20, 35, 350 }, { 180, 200, 750 }, { 120, 150, 400 } }, { { 5, 30, 750 }, { 175, 200, 315 }, { 220, 180, 650 } },
    };
    /// <summary>Tint of mist 0xRRGGBB, by map - 4.</summary>
    public int[] kumo2_col_tbl = [.. Enumerable.Range(4, 37).Select(map => map switch
    {
        <= 17 or 21 => 0xFFFFFF,
        18 or 20 => 0x417A9C,
        19 or 22 or 23 or 24 => 0x5B527E,
        25 or 26 or 33 => 0x588EDE,
        >= 27 and <= 30 => 0xFFCA8B,
        31 => 0xFF9CDD,
        32 => 0x2B4DE3,
        _ => 0x11FFE6,
    })];
    /// <summary>Rectangles {x, y, width, height} of clouds (towns, worlds), mist, and the cloud of the field's start.</summary>
    public short[] kumo00_ptn = [4, 63, 302, 225, 9, 353, 163, 128, 311, 69, 173, 185], kumo01_ptn = [2, 1, 301, 276, 305, 2, 176, 249, 16, 277, 169, 201];
    /// <summary>
    /// One rectangle each, so only indices 0 to 3 exist, where the two arrays above pack three
    /// rectangles into twelve values.
    /// </summary>
    public short[] kumo02_ptn = [0, 0, 512, 512], kumo03_ptn = [0, 0, 512, 512];

    /// <summary>
    /// Field characters by graphic number: {row of chr_ptn_tbl, or 0x8000 + one fixed pattern; image slot}.
    /// </summary>
    public short[][] chr_ptn_idx_tbl = CharacterPictures();

    /// <summary>
    /// A graphic number is nothing but the position at which its row was added, so the order of the
    /// add calls and of the values inside them is the numbering. New pictures can only go at the
    /// end without renumbering existing ones.
    /// </summary>
    static short[][] CharacterPictures()
    {
        var rows = new List<short[]>();
        // Appends one row per pattern, all with the same slot. Values from 0x8000 up do not fit a
        // positive short and wrap to negative ones, 0x80C0 to -32576, but the 16 bits stay intact;
        // a reader must mask them before using the pattern number.
        void add(int slot, params IEnumerable<int> patterns) => rows.AddRange(patterns.Select(p => (short[])[(short)p, (short)slot]));
        // Both ends are included: fix(0xC0, 0xC3) yields the four values 0x80C0 to 0x80C3.
        IEnumerable<int> fix(int first, int last) => Enumerable.Range(0x8000 + first, last - first + 1);

        // Graphics 0 to 19. Numbers 1 and 2 share row 53, and 3 to 15 take rows 54 to 66.
        add(0, [0, 53, 53, .. Enumerable.Range(54, 13), 28, 29, 30, 31]);
        // Graphics 20 to 51. The closing 14 and 15 give numbers 50 and 51 the same pictures as 34
        // and 35.
        add(12, [.. Enumerable.Range(0, 18), .. Enumerable.Range(44, 7), .. fix(0x81, 0x85), 14, 15]);
        // Graphics 52 to 55 return to slot 0, so a slot does not cover one unbroken range of
        // numbers.
        add(0, fix(0xC0, 0xC3));
        add(11, fix(0xC4, 0xC7));
        // Graphics 60 to 108, following 56 to 59 in the same slot. Fixed patterns and animated
        // rows alternate, and 0x80CD stands before 0x80CC, so sorting the list would swap
        // pictures.
        add(11,
        [
            0x80CB, 32, 0x80CD, 0x80CC, 0x80CE, 33, 0x80CF, 34, 0x80D0, 35, .. fix(0xD1, 0xD4), 51, 0x80D5, 0x80D6, 0x80E5,
            36, 37, 38, 39, .. fix(0xE2, 0xE4), .. fix(0xE6, 0xEF), 40, .. fix(0xF3, 0xFB), 43, 41, 42, 52,
        ]);
        // The table ends at 109 rows, so graphic 108 is the last valid index.
        return [.. rows];
    }
}
