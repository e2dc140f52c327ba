namespace Velmoria;

// How characters grow, and what they start a new game with.
// Statistics are numbered 0 HP, 1 MP, 2 STR, 3 VIT, 4 INT, 5 SPD; levels count from 0 (the shown level is one higher).
public sealed partial class gameSystem
{
    /// <summary>Base statistics at level 0..98.</summary>
    public short[][] stat_tbl = BaseStatistics();

    static short[][] BaseStatistics()
    {
        var rows = new short[99][];
        int hp = 61, mp = 40;
        for (var level = 0; level < 99; level++)
        {
            if (level > 0)
            {
                hp += level switch { < 5 => 22, < 10 => 23, < 20 => 51, < 30 => 71, < 40 => 111, < 70 => 173, < 80 => 123, _ => 93 };
                mp += level switch
                {
                    < 4 => 6, < 10 => 8, 10 => 9, < 13 => 12, 13 => 7, 14 => 9, 15 => 13, 16 => 11, 17 => 8, < 20 => 9,
                    < 70 => 12, < 80 => 8, _ => 6,
                };
            }
            rows[level] = [(short)hp, (short)mp, (short)(15 + 4 * level), (short)(10 + 3 * level), (short)(15 + 4 * level), (short)(10 + 3 * level)];
        }
        return rows;
    }

    /// <summary>Growth rank 0..5 of each statistic per character.</summary>
    public int[][] chr_up_rank =
    [
        [1, 2, 0, 1, 1, 1], [2, 0, 2, 2, 0, 1], [1, 3, 0, 0, 3, 0], [2, 1, 1, 1, 1, 1],
        [0, 3, 0, 1, 3, 2], [0, 4, 0, 0, 3, 2], [3, 1, 1, 2, 0, 2], [3, 1, 1, 2, 0, 2], [0, 0, 0, 0, 0, 0],
    ];
    /// <summary>Percent of the base statistics that a rank receives.</summary>
    public int[] lvup_par_tbl = [100, 92, 81, 69, 61, 53];
    /// <summary>Added to each statistic at every level, per character.</summary>
    public int[][] chr_stat_hosei =
    [
        [10, 4, -2, 0, -5, 5], [10, 0, 5, 5, 0, 0], [0, 20, 10, -5, 10, 0], [-5, 10, -5, -5, 0, 8],
        [0, 0, 0, 0, 0, 0], [0, 0, 0, 0, 0, 0], [0, 0, 0, 0, 0, 0], [0, 0, 0, 0, 0, 0],
    ];

    /// <summary>Experience from level i to the next, for levels below 98.</summary>
    public int[] ply_next_lv =
    [
        5, 12, 24, 36, 49, 58, 69, 83, 98, 117, 139, 166, 197, 235, 279, 332, 395, 470, 560, 666, 793, 943, 1122, 1336, 1589,
        1875, 2213, 2611, 3081, 3636, 4290, 5063, 5974, 7049, 8318, 9815, 11582, 13667, 16127, 19030, 22455, 26497, 31267, 36582,
        42436, 48801, 55633, 62309, 69163, 76079, 83687, 92056, 101261, 111388, 122526, 133554, 144238, 152892, 159008, 162188,
        165432, 168741, 172115, 175558, 177313, 179086, 180877, 182686, 184513, 186358, 188222, 190104, 192005, 193925, 195864,
        197823, 199801, 201799, 203817, 205855, 207914, 209993, 212093, 214214, 216356, 218519, 220705, 222912, 225141, 227392,
        232742, 245000, 255000, 267000, 285000, 300000, 315000, 325000, 0,
    ];
    /// <summary>Experience per level from level 98 on, per band of 100 levels.</summary>
    public int[] ply_next_lv2 = [400000, 620000, 786000, 900000, 1160000, 1280000, 1400000, 1600000, 1750000];

    /// <summary>Element points from element level i to the next.</summary>
    public short[] ply_next_skill_lv = [6, 9, 18, 24, 30, 39, 48, 60, .. Enumerable.Range(0, 90).Select(i => (short)(66 + 3 * i)), 0];

    /// <summary>
    /// New game, per character: level, three elements, weapon (0x1000 + item asks for a fresh one), armour, accessory,
    /// then known skills; -1 none.
    /// </summary>
    public short[][] ini_ply_data =
    [
        [2, 2, -1, -1, 0x1000 + 60, 180, -1, 0, 10, 20, 30, -1, -1, -1],
        [2, 0, -1, -1, -1, 182, -1, 0, 10, 20, 60, -1, -1, -1],
        [5, 1, -1, -1, -1, 189, -1, 0, 10, 20, 90, -1, -1, -1],
        [9, 2, -1, -1, -1, 191, -1, 0, 10, 20, 120, -1, -1, -1],
        [2, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1],
        [2, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1],
        [2, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1],
        [2, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1],
    ];
    /// <summary>New game, per character: levels of light, shadow and void.</summary>
    public sbyte[][] ini_zoku_data =
    [
        [0, 0, 1, 0, 0], [1, 0, 0, 0, 0], [0, 5, 0, 0, 0], [0, 0, 9, 0, 0],
        [0, 0, 0, 0, 0], [0, 0, 0, 0, 0], [0, 0, 0, 0, 0], [0, 0, 0, 0, 0],
    ];
}
