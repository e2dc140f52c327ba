namespace Velmoria;

// Which event of a map is due, and how many treasures it holds.
public sealed partial class gameSystem
{
    /// <summary>
    /// Events of each map, first match wins: {event, condition word, value...}, closed by {-1}.
    /// A condition word is a test (0x400 variable equals value, 0x2000 flag set, ...) plus the variable's or flag's number.
    /// </summary>
    public short[][][] eve_field_map_tbl = MapEventLists();

    static short[][][] MapEventLists()
    {
        short[] when(int chapter, int value, int e) => [(short)e, (short)(0x400 | chapter), (short)value];
        // Event 13 waits for flag 83, on every map that has it.
        short[] meeting() => [13, 0x2000 | 83];
        var maps = new Dictionary<int, short[][]>
        {
            [0] = [when(27, 10, 84), when(25, 70, 72), when(25, 15, 67), when(23, 30, 40), meeting()],
            [1] = [when(22, 18, 17), meeting()],
            [2] = [when(25, 5, 62), when(22, 172, 32), when(22, 170, 30), when(22, 155, 29), meeting(), when(21, 75, 11), when(21, 70, 9)],
            [3] = [when(22, 225, 36), when(22, 190, 34), when(22, 132, 26), when(22, 100, 24), when(22, 70, 23), meeting()],
            [4] = [when(27, 5, 79), meeting(), when(20, 3, 14)],
            [5] = [when(25, 50, 70), when(25, 10, 66), when(23, 12, 37), when(22, 195, 35), meeting(), [0]],
            [6] = [when(20, 110, 3)],
            [7] = [meeting(), when(20, 135, 4)],
            [8] = [meeting()],
            [9] = [when(22, 170, 31), when(22, 62, 20), when(21, 70, 10)],
            [10] = [when(22, 20, 18)],
            [11] = [when(27, 70, 87)],
            [12] = [when(27, 5, 81)],
            [13] = [when(27, 50, 88), when(23, 15, 38)],
            [14] = [when(27, 20, 85), when(25, 20, 68), when(23, 85, 48), when(23, 77, 46), when(23, 72, 44), when(23, 55, 41)],
            [15] = [when(23, 110, 53)],
            [16] = [when(23, 25, 39)],
            [17] = [when(24, 20, 75), when(22, 64, 21), when(22, 60, 19), when(22, 15, 16), when(21, 135, 15), when(20, 100, 2)],
            [18] = [when(27, 5, 82), when(25, 5, 64), when(23, 122, 55)],
            [19] = [when(24, 30, 76), when(22, 140, 28), when(21, 130, 12), when(21, 10, 7)],
            [21] = [when(24, 40, 77), when(22, 185, 33), when(22, 65, 22)],
            [22] = [when(25, 5, 65), when(23, 122, 56), when(22, 135, 27)],
            [23] = [when(25, 5, 63), when(23, 122, 54)],
            [24] = [when(27, 80, 89), when(27, 60, 86)],
            [27] = [when(21, 20, 8)],
            [28] = [meeting(), when(22, 175, 32), when(22, 125, 25)],
            [29] = [when(20, 160, 5)],
            [30] = [when(27, 5, 83)],
            [31] =
            [
                when(24, 5, 73), when(25, 60, 71), when(25, 50, 69), when(23, 130, 60), when(23, 125, 57), when(23, 95, 49),
                when(23, 82, 47), when(23, 75, 45),
            ],
            [32] = [when(27, 5, 80)],
            [34] = [when(23, 65, 42)],
            [37] = [when(23, 100, 51), when(23, 70, 43)],
            [38] = [when(90, 1, 74), when(23, 135, 61), when(23, 127, 59), when(23, 105, 52), when(23, 100, 50)],
            [39] = [when(24, 60, 78)],
            [40] = [when(23, 127, 58), when(20, 165, 6), when(20, 90, 1)],
        };
        return [.. Enumerable.Range(0, 41).Select(map => (short[][])[.. maps.GetValueOrDefault(map, []), [-1]])];
    }

    /// <summary>Map events whose done flag may never be set.</summary>
    public short[] flg_eve_sys_set_cancel_tbl = [13, -1];

    /// <summary>Treasures of each map, by place; 369 in all.</summary>
    public sbyte[][] map_item_max_tbl = [.. ((sbyte[])
        [0, 29, 0, 0, 3, 6, 4, 5, 5, 6, 7, 3, 5, 6, 0, 12, 3, 4, 6, 5, 8, 5, 4, 5, 6, 8, 10, 19, 32, 11, 3, 0, 24, 27, 19, 0, 26, 0, 27, 26, 0])
        .Select(count => (sbyte[])[count, 0])];

    /// <summary>Orders in which shuffled choices are shown.</summary>
    public int[][] rnd_sel_tbl = [[0, 1, 2, 3], [1, 0, 2, 3], [0, 2, 1, 3], [1, 2, 0, 3], [2, 0, 1, 3], [2, 1, 0, 3], [1, 2, 0, 3], [2, 0, 1, 3]];

    /// <summary>Fixed bytes of an entry, and mode of the walker, for the tables of characters, events and messages.</summary>
    public int[] tbl_make_base = [16, 2, 4], tbl_make_makFlg = [1, 2, 0];
}
