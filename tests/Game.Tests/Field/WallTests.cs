/*
 * Checks that no mix of full, half, quarter and corner walls lets the leader in or traps it. One
 * test sends the leader on a long pseudo-random walk and compares its box after each step with the
 * pixels that Solid lists for the cells beneath it. The other asks mov_hit_chk directly about
 * single places around one corner, without taking a step.
 */
namespace Velmoria.Tests;

public sealed class WallTests
{
    /// <summary>Every kind of wall, alone and in rows and corners.</summary>
    const string Walls = """
        ####################
        #..................#
        #..T..B..L..R......#
        #..................#
        #..1..2..3..4......#
        #..................#
        #..5..6..7..8......#
        #..................#
        #..TTT...BBB...L.R.#
        #..............L.R.#
        #..#...52222...L.R.#
        #....#....1........#
        #..#...3.....#######
        #......34..........#
        ####################
        """;

    /// <summary>Pixels of a cell that no walker may cover, by letter: left, top, right, bottom.</summary>
    static (int, int, int, int)[] Solid(char wall) => wall switch
    {
        '#' => [(0, 0, 59, 59)],
        'T' => [(0, 0, 59, 15)], 'B' => [(0, 30, 59, 59)], 'L' => [(0, 0, 15, 59)], 'R' => [(30, 0, 59, 59)],
        '1' => [(0, 0, 15, 15)], '2' => [(30, 0, 59, 15)], '3' => [(0, 30, 15, 59)], '4' => [(30, 30, 59, 59)],
        '5' => [(0, 0, 59, 15), (0, 0, 15, 59)], '6' => [(0, 0, 59, 15), (30, 0, 59, 59)],
        '7' => [(0, 30, 59, 59), (0, 0, 15, 59)], '8' => [(0, 30, 59, 59), (30, 0, 59, 59)],
        _ => [],
    };

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "")]
    [InlineData(false, "TBLR")]
    [InlineData(false, "TBLR678")]
    public void A_long_walk_never_leads_into_a_wall_and_never_gets_stuck(bool dash, string without)
    {
        // Removed kinds turn into floor in the map that is walked and, through rows, in the map
        // that is checked; the two must stay the same.
        var walls = string.Concat(Walls.Select(c => without.Contains(c) ? '.' : c));
        using var world = new FieldWorld(walls, without: without).Leader(60, 60, 0);
        world.App.sys_save[9] = (sbyte)(dash ? 1 : 0);
        // Trimming drops a carriage return that the raw string may carry, so that rows[cy][cx] is
        // exactly one cell.
        var rows = walls.Split('\n', StringSplitOptions.TrimEntries);
        string[] directions = ["u", "d", "l", "r", "ul", "ur", "dl", "dr"];
        var seen = new HashSet<(int, int)>();
        // A fixed start makes each run walk the same way, so a failing leg can be repeated.
        var chance = 12345u;
        for (var leg = 0; leg < 3000; leg++)
        {
            chance = chance * 1664525 + 1013904223;
            // The top three bits give 0 to 7, one for each direction; four lower bits make a leg 1
            // to 16 steps long.
            var keys = directions[chance >> 29];
            for (var i = 0; i < 1 + (chance >> 20 & 15); i++)
            {
                var (x, y) = world.Step(keys);
                seen.Add((x / 60, y / 60));
                // A diagonal may cut a corner on its way from one grid point to the next, a dash more than a walk.
                var cut = (x, y) == (world.App.gchr_object_x[0], world.App.gchr_object_y[0]) ? 0 : dash ? 25 : 15;
                // A box on a cell border covers one column, any other two: x 75 reaches to 134, so
                // columns 1 and 2. Between grid points only its core is tested, 30 pixels wide for
                // a walk and 10 for a dash.
                for (var cx = x / 60; cx <= (x + 59) / 60; cx++)
                    for (var cy = y / 60; cy <= (y + 59) / 60; cy++)
                        foreach (var (left, top, right, bottom) in Solid(rows[cy][cx]))
                            Assert.False(x + cut <= cx * 60 + right && x + 59 - cut >= cx * 60 + left && y + cut <= cy * 60 + bottom && y + 59 - cut >= cy * 60 + top,
                                $"leg {leg}, going {keys}: the box at {x},{y} covers the {rows[cy][cx]} wall at {cx},{cy}");
            }
        }
        Assert.True(seen.Count > 150, $"saw only {seen.Count} cells");
    }

    /// <summary>The free quarter of a wall's cell is free too where the map has no other kind of partial wall.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("TBLR")]
    [InlineData("TBLR678")]
    public void One_steps_into_the_free_quarter_of_a_corner(string without)
    {
        using var world = new FieldWorld("#####\n#...#\n#.5.#\n#...#\n#####", without: without).Leader(150, 180, 1);
        bool Free(int x, int y) => world.S.mov_hit_chk(world.App, 0, x, y, 1, 1) < world.App.atrWlk[1];
        // The corner cell begins at (120, 120) and is solid in its upper and left 16 pixels. (150,
        // 165) clears both, (120, 165) covers the left strip and (150, 135) touches the last row
        // of the upper one.
        Assert.Equal((true, false, false), (Free(150, 165), Free(120, 165), Free(150, 135)));
    }
}
