/*
 * Lays out the name plates of each world map for every pairing of story pin and player position,
 * and collects the clashes. For each pairing the place dots and the two marks are reserved first,
 * then the names are added, and only after Arrange are the plates read. Clashes go into one sorted
 * set for all pairings, so a failure lists each distinct clash once instead of stopping at the
 * first.
 */
using SkiaSharp;

namespace Velmoria.Tests.Field.Map;

/// <summary>Places of one land lie close together; their names must be readable all the same.</summary>
public sealed class NamePlateTests
{
    /// <summary>Wherever the pin of the story and the player stand: he is at a place, or on his way at its door.</summary>
    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 20)]
    public void Names_on_the_world_map_lie_neither_over_each_other_nor_below_the_pin(bool japanese, int letter)
    {
        using var game = new Game(japanese: japanese);
        var hidden = new SortedSet<string>();
        for (var world = 0; world < 4; world++)
        {
            // Rows with a negative coordinate have no spot on a map; entry 4 is the world they
            // belong to.
            var places = Enumerable.Range(0, game.System.world_point_tbl.Length).Where(p => game.System.world_point_tbl[p] is [>= 0, >= 0, ..] row && row[4] == world).ToList();
            // Shifts the table's position by 75 and 119 and makes a square around it. With a half
            // of 0 its Left and Top are the point itself, as used for the names below.
            SKRectI around(int p, int half) => SKRectI.Create(game.System.world_point_tbl[p][0] + 75 - half, game.System.world_point_tbl[p][1] + 119 - half, 2 * half, 2 * half);
            foreach (var pin in places)
                foreach (var player in places)
                {
                    var marks = new[] { around(pin, 20), around(player, 15) };
                    var names = new NamePlates();
                    foreach (var box in places.Select(p => around(p, 9)).Concat(marks)) names.Keep(box.Left, box.Top, box.Width, box.Height);
                    // A 0 in entry 3 means the place shows no name, though its dot is still kept
                    // free.
                    foreach (var p in places.Where(p => game.System.world_point_tbl[p][3] != 0))
                    {
                        var name = (japanese ? gameSystem.mini_map_str : gameSystem.e_mini_map_str)[p];
                        // The width is reckoned from the letter count: five Latin letters take 5 *
                        // 10 + 12 = 62.
                        names.Add(name, around(p, 0).Left, around(p, 0).Top, game.System.world_point_str_pos_tbl[p, 0], game.System.world_point_str_pos_tbl[p, 1], letter * name.Length + 12, 26);
                    }
                    names.Arrange();
                    var plates = new List<(string Name, SKRectI Box)>();
                    foreach (var (name, x, y, width, height) in names.Plates)
                    {
                        var box = SKRectI.Create(x, y, width, height);
                        // Compares with the earlier plates only, so a pair is tested once. Boxes
                        // that merely touch don't intersect.
                        hidden.UnionWith(plates.Where(other => other.Box.IntersectsWith(box)).Select(other => $"{name} lies over {other.Name}"));
                        if (marks.Any(mark => mark.IntersectsWith(box))) hidden.Add($"{name} lies below a mark");
                        plates.Add((name, box));
                    }
                }
        }
        Assert.Equal([], hidden);
    }
}
