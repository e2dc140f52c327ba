using System.Globalization;
using System.Text;

namespace Velmoria.Content.Tables;

/// <summary>
/// One page on all encounter areas: who lives there, how many plain blows each takes, what its blow costs a hero, and what it pays.
/// Read downwards it should be a rising curve; a jump shows a monster in the wrong place.
/// </summary>
public static class AreaSheet
{
    // Areas in the order in which a party meets them, with the level the game gives them.
    static readonly (string Name, int Level, int[] Groups)[] areas =
    [
        ("Around Klaver", 7, [0]), ("Folia Woods", 9, [1]), ("Velmoria, west", 10, [2]), ("Granum Mountain", 12, [3, 4, 5]), ("Velmoria, north", 13, [6]),
        ("Velle Cave", 16, [7, 8]), ("Velle Cave, depths", 17, [9, 10, 11]), ("Niveria, Galanth", 19, [12, 13]), ("Niveria, Velle", 21, [14, 15]),
        ("Niveria, Salix", 23, [16, 17]), ("Kanar Passage", 26, [18, 19]), ("Kanar Passage, west", 27, [20, 21]), ("Niveria, north", 29, [22, 23]),
        ("Mangrove Maze", 32, [24, 25]), ("Mangrove Maze, depths", 33, [26, 27, 28]), ("Sea of Solmarea", 35, [112, 113]),
        ("Murmur Grotto", 36, [29, 30]), ("Murmur Grotto, depths", 37, [31, 32]), ("Solmarea, Tides", 39, [33, 34]), ("Solmarea, Helianth", 41, [35, 36]),
        ("Clockwork Ruins", 44, [37, 38]), ("Clockwork Ruins, depths", 45, [39, 40, 41]), ("Solmarea, Gemini", 47, [42, 43]), ("Solmarea, Lilium", 49, [44, 45]),
        ("Lantern Road", 51, [46, 47]), ("Yggdrasil, below", 54, [48, 49, 52]), ("Yggdrasil, above", 55, [50, 51, 52]), ("Gloaming Hills", 57, [53, 54]),
        ("Umbrelia, Ipomea", 59, [55, 56]), ("Mount Ramah", 62, [57, 58]), ("Mount Ramah, summit", 63, [59, 60, 61]), ("Sea of Umbrelia", 63, [114, 115]),
        ("Umbrelia, coast", 65, [62, 63]), ("Forgotten Ruins", 50, [64, 65]), ("Forgotten Ruins, depths", 51, [66, 67]), ("Sea of Velmoria", 70, [110, 111]),
        ("Glacier Labyrinth", 65, [68, 69]), ("Where Lost Things Go", 62, [70, 71, 73, 74]), ("The same, depths", 64, [72, 73, 74]),
        ("Rebellion Dravex", 66, [75, 76]), ("Dravex, works", 68, [77, 78]), ("Dravex, guns", 70, [79, 80]), ("Dravex, bridge", 72, [81, 82]),
        ("Ancillary Dungeon", 74, [83, 84]), ("The same, bottom", 84, [87, 88, 89]), ("Corner of Velmoria", 200, [90, 91]),
        ("Corner of Niveria", 400, [92, 93]), ("Corner of Solmarea", 600, [94, 95]), ("Corner of Umbrelia", 800, [96, 97]),
    ];

    // Attack, life and defence of a hero with the gear of that level.
    static readonly int[][] heroes =
    [
        [3, 41, 106, 34], [7, 57, 189, 46], [12, 97, 346, 82], [17, 137, 581, 117], [23, 181, 918, 155], [29, 225, 1309, 193], [36, 273, 1988, 234],
        [45, 329, 3192, 281], [55, 389, 4783, 331], [65, 449, 6375, 381], [80, 589, 8302, 476], [98, 661, 9842, 530], [200, 1150, 15000, 900],
        [400, 1900, 25000, 1500], [600, 2600, 35000, 2050], [800, 3300, 45000, 2600],
    ];

    public static string Print(Monsters monsters, Groups groups)
    {
        var page = new StringBuilder("area                     party  monster                life   blows  hurts  exp    gold\n");
        foreach (var (name, level, rows) in areas)
        {
            var party = Balance.PartyLevel(level);
            var hero = Hero(party);
            var first = true;
            foreach (var monster in rows.SelectMany(g => groups[g][..4]).Where(m => m >= 0).Distinct())
            {
                var record = monsters.RecordOf(monster);
                var blow = Math.Max(1, hero.Attack * hero.Attack / record[3]);
                page.Append(CultureInfo.InvariantCulture,
                    $"{(first ? name : ""),-24} {(first ? party : ""),5}  {monsters.NameOf(monster),-21} {record[0],6} {(record[0] + blow - 1) / blow,6} {(int)Hurts(record[2], party),5}% {record[8],6} {record[9],6}\n");
                first = false;
            }
        }
        return page.ToString();
    }

    /// <summary>Percent of a hero's life that a plain blow of this strength takes.</summary>
    public static double Hurts(int attack, int party)
    {
        var hero = Hero(party);
        return 100.0 * attack * attack / hero.Defence / hero.Life;
    }

    /// <summary>A hero with the gear of that level.</summary>
    static (int Attack, int Life, int Defence) Hero(int level)
    {
        var i = Math.Max(1, Array.FindIndex(heroes, h => h[0] >= level));
        var (low, high) = (heroes[i - 1], heroes[i]);
        int at(int column) => low[column] + (high[column] - low[column]) * (level - low[0]) / (high[0] - low[0]);
        return (at(1), at(2), at(3));
    }
}
