using SkiaSharp;

namespace Velmoria.Tests.Field.Map;

/// <summary>Places of one land lie close together; their names must be readable all the same.</summary>
public sealed class NamePlateTests
{
    [Fact]
    public void Names_on_the_world_map_never_lie_over_each_other()
    {
        using var game = new Game();
        for (var world = 0; world < 4; world++)
        {
            var names = new NamePlates();
            var places = Enumerable.Range(0, game.System.world_point_tbl.Length).Where(p => game.System.world_point_tbl[p] is [>= 0, >= 0, ..] row && row[4] == world).ToList();
            foreach (var p in places) names.Keep(game.System.world_point_tbl[p][0] + 75 - 9, game.System.world_point_tbl[p][1] + 119 - 9, 18, 18);
            var plates = places.Where(p => game.System.world_point_tbl[p][3] != 0).Select(p =>
            {
                var width = 10 * gameSystem.e_mini_map_str[p].Length + 12;
                var (x, y) = names.Place(game.System.world_point_tbl[p][0] + 75, game.System.world_point_tbl[p][1] + 119,
                    game.System.world_point_str_pos_tbl[p, 0], game.System.world_point_str_pos_tbl[p, 1], width, 26);
                return (Name: gameSystem.e_mini_map_str[p], Box: SKRectI.Create(x, y, width, 26));
            }).ToList();
            foreach (var (name, box) in plates)
                foreach (var (other, over) in plates)
                    Assert.True(name == other || !box.IntersectsWith(over), $"{name} lies over {other}");
        }
    }
}
