using System.Text.RegularExpressions;
using Velmoria.Content.Building;
using Velmoria.Content.Tables;

namespace Velmoria.Content.Scripts;

/// <summary>Finds items that nobody can get: no shop that a scene opens has them, no monster drops them, nobody gives them, and no chest holds them.</summary>
public static partial class ItemSources
{
    /// <summary>What the game's own tables give for Battle Coins, and hide in crates and boulders. Crates hold every weapon, too.</summary>
    public static readonly int[] Others =
    [
        1, 2, 3, 4, 6, 7, 8, 9, 10, 12, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 32, 33, 34, 35, 36, 39, 40, 41, 42, 43, 44, 46,
        48, 49, 50, 51, 53, 77, 78, 107, 108, 137, 138, 167, 168, 222, 223, 224, 225, 226, 233, 234, 235, 236, 243, 244, 245, 246, 247, 249, 250, 251, 252,
        253, 254, 255, 256, 258, 259, 260, 261, 263, 266, 272, 273, 275, 276, 277, 278, 279, 280, 282, 284, 286, 290, 291, 292, 297, 298, 299, 303, 319,
        323, 324, 325, 326,
    ];

    public static IEnumerable<string> Missing(Source source, IReadOnlyList<Line> scripts)
    {
        const int firstWeapon = 60, firstArmour = 180;
        var problems = new Problems(); // the tables report their own
        var items = new Items(source, problems);
        var opened = scripts.Where(l => l.Words is ["shop", _, "items" or "equipment"]).Select(l => (Shop: int.Parse(l.Words[1]), Gear: l.Words[2] == "equipment")).ToHashSet();
        var named = scripts.Select(l => Gift().Match(l.Text)).Where(gift => gift.Success).Select(gift => gift.Groups[1].Value)
            .Concat(new Sheet(source, problems, "tables/monsters.txt").Rows.SelectMany(row => row["drops"].Split(';', StringSplitOptions.TrimEntries))).ToHashSet();
        foreach (var (no, name, shops) in items.Sold)
        {
            if (name is null or "" || name.StartsWith("Unused", StringComparison.Ordinal) || no is >= firstWeapon and < firstArmour) continue;
            if (Others.Contains(no) || named.Contains(name) || items.Left.Contains((short)no)) continue;
            if (!opened.Any(shop => shop.Gear == no >= firstWeapon && (shops >> shop.Shop & 1) != 0)) yield return $"{no} {name}";
        }
    }

    [GeneratedRegex(@"^(?:give|chest \d+:) (.+?)(?: \d+)?$")]
    private static partial Regex Gift();
}
