namespace Velmoria;

// Where monsters wait: encounter areas 0..62 name their groups and level.
public sealed partial class gameSystem
{
    /// <summary>Steps between encounters {base, bound of the second meter}, by map; worlds have their own rule.</summary>
    public sbyte[][] encount_hosuu_tbl = [.. Enumerable.Range(0, 41).Select(map => map switch
    {
        <= 14 => (sbyte[])[30, 15],
        15 or 16 => [35, 15], 17 or 18 => [40, 20], 19 => [40, 25], <= 23 => [45, 25], 24 or 25 or 40 => [30, 20],
        26 or 28 or 36 => [35, 25], 27 or 32 or 33 or 34 or 37 => [40, 30], 29 => [25, 15], 35 => [30, 15], _ => [45, 35],
    })];

    /// <summary>Groups of each area; repeated entries weigh more.</summary>
    public short[][] map_monster_group_tbl =
    [
        [0], [2], [6], [12, 13], [14, 15], [16, 17], [22, 23], [33, 34], [35, 36], [42, 43], [44, 45], [46, 47], [53, 54], [55, 56], [62, 63],
        [90, 91], [92, 93], [94, 95], [96, 97], [1], [3, 4, 5], [7, 7, 7, 7, 8], [9, 10, 10, 10, 10, 10, 10, 11], [18, 19], [20, 20, 20, 20, 21],
        [0], [24, 24, 24, 24, 25], [26, 26, 26, 26, 27, 27, 27, 27, 28], [29, 29, 29, 29, 30], [31, 32], [37, 37, 37, 37, 38],
        [39, 39, 39, 39, 40, 40, 40, 40, 41], [48, 49, 52], [50, 50, 50, 50, 51, 51, 51, 51, 52], [57, 57, 57, 58],
        [59, 59, 59, 59, 60, 60, 60, 60, 61], [64, 64, 64, 65], [66, 66, 66, 67], [68, 69], [70, 70, 70, 70, 71, 71, 71, 71, 73, 74],
        [72, 72, 72, 72, 73, 73, 73, 74], [75, 76], [77, 78], [79, 80], [81, 82], [83, 84], [85, 85, 85, 85, 86, 86, 86, 86, 88, 89],
        [87, 87, 87, 87, 88, 88, 88, 89], [0], [110, 111], [112, 113], [114, 115], [116, 117, 118], [98, 99], [100, 101],
        [102], [103], [104], [105], [119, 120, 121], [122, 123, 124], [106, 107], [108, 109],
    ];
    /// <summary>Level of each area; at 999 its monsters are never weaker than the party.</summary>
    public short[] map_monster_lv_tbl =
    [
        7, 10, 13, 19, 21, 23, 29, 39, 41, 47, 49, 51, 57, 59, 65, 200, 400, 600, 800, 9, 12, 16, 17, 26, 27, 999, 32, 33, 36, 37, 44, 45, 54,
        55, 62, 63, 68, 69, 75, 78, 80, 90, 98, 101, 105, 999, 999, 999, 999, 70, 35, 63, 700, 999, 999, 999, 999, 999, 999, 500, 200, 999, 999,
    ];
    /// <summary>World tiles that cost more of the meter {first, last, extra}; none do.</summary>
    public short[,] world_ptn_enc_tbl = new short[0, 0];
    /// <summary>Sprites of monsters seen on maps, triples {picture, pattern, palette} closed by -1; no map has any.</summary>
    public short[][] map_mon_png_tbl = [.. Enumerable.Range(0, 45).Select(_ => (short[])[-1])];
}
