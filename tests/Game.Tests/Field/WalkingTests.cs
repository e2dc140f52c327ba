/*
 * Checks how the leader walks through small maps drawn as text, where each character is a cell of
 * 60 x 60 pixels. A test builds a FieldWorld, places the leader at a pixel position, feeds held
 * direction keys to Step and compares the position that comes back. That position is the top left
 * corner of a box one cell wide, so a wall that begins at x 540 stops the leader at 480.
 */
namespace Velmoria.Tests;

public sealed class WalkingTests
{
    const string Room = """
        ##########
        #........#
        #........#
        #........#
        #........#
        #........#
        #........#
        ##########
        """;

    [Fact]
    public void Straight_walking_takes_15_pixels_a_step_and_a_dash_30()
    {
        using var world = new FieldWorld(Room).Leader(60, 120, 0);
        // The steps run while Assert.Equal reads the lazy sequence, so reading it a second time
        // would walk on.
        Assert.Equal([(75, 120), (90, 120), (105, 120)], Enumerable.Range(0, 3).Select(_ => world.Step("r")));
        Assert.Equal((105, 120), world.Step());
        world.App.sys_save[9] = 1;
        Assert.Equal([(135, 120), (165, 120)], Enumerable.Range(0, 2).Select(_ => world.Step("r")));
    }

    [Fact]
    public void A_held_diagonal_flows_over_the_grid_points_at_three_quarters_of_the_speed()
    {
        using var world = new FieldWorld(Room).Leader(60, 300, 4);
        // Three quarters of 15 is 11.25 pixels on each axis, cut to whole pixels: x goes 71.25,
        // 82.5, 93.75, 105, so the fourth step meets the 15 pixel grid again.
        Assert.Equal([(71, 288), (82, 277), (93, 266), (105, 255), (116, 243)], Enumerable.Range(0, 5).Select(_ => world.Step("ur")));
    }

    [Fact]
    public void Letting_go_of_a_diagonal_ends_on_the_grid()
    {
        using var world = new FieldWorld(Room).Leader(60, 300, 4);
        world.Step("ur", 2);
        world.Step("", 6);
        // Two diagonal steps end at (82, 277), between grid points; the steps without keys must
        // carry the leader on to multiples of 15.
        Assert.Equal((0, 0), (world.At().X % 15, world.At().Y % 15));
    }

    [Fact]
    public void A_leader_that_stood_still_turns_first_and_one_in_motion_walks_on_at_once()
    {
        using var world = new FieldWorld(Room).Leader(120, 120, 0);
        // Without these idle steps the leader would not count as standing, and the first press
        // down might move it instead of only turning it.
        world.Step("", 3);
        Assert.Equal((120, 120), world.Step("d"));
        Assert.Equal(3, world.App.gchr_muki[0]);
        Assert.Equal((120, 135), world.Step("d"));
        Assert.Equal((135, 135), world.Step("r"));
    }

    [Fact]
    public void A_wall_stops_the_leader_and_a_dash_still_takes_the_last_half_step()
    {
        using var world = new FieldWorld(Room).Leader(465, 120, 0);
        Assert.Equal((480, 120), world.Step("r", 3));
        // From 465 a full dash of 30 would end at 495, inside the wall, so only 15 of it may be
        // taken.
        world.Leader(465, 180, 0).App.sys_save[9] = 1;
        Assert.Equal((480, 180), world.Step("r", 3));
    }

    /// <summary>
    /// The gap lies at y 120, so these starts are 15 or 30 pixels off it, above and below.
    /// </summary>
    [Theory]
    [InlineData(90)]
    [InlineData(105)]
    [InlineData(135)]
    [InlineData(150)]
    public void A_gap_one_cell_wide_is_met_from_up_to_half_a_cell_beside_it(int y)
    {
        using var world = new FieldWorld("""
            #######
            #.#...#
            #.....#
            #.#...#
            #######
            """).Leader(60, y, 0);
        world.Step("r", 12);
        Assert.Equal(120, world.At().Y);
        Assert.True(world.At().X > 120, $"stuck at {world.At()}");
    }

    [Fact]
    public void A_diagonal_slides_along_a_wall()
    {
        using var world = new FieldWorld(Room).Leader(120, 60, 4);
        world.Step("ur", 8);
        Assert.Equal(60, world.At().Y);
        // Eight steps of 11.25 pixels make 90, so 210 means that the blocked upward half costs no
        // sideways speed.
        Assert.True(world.At().X >= 210, $"only came to {world.At()}");
    }

    [Fact]
    public void People_block_and_thin_air_does_not()
    {
        using var world = new FieldWorld(Room).Leader(60, 120, 0);
        var person = world.Add(4, 2);
        Assert.Equal((180, 120), world.Step("r", 20));
        world.App.gchr_flg[person] |= ChrFlag.Hidden;
        // The person stands at cell 4, pixel 240; once hidden, four steps of 15 lead right onto
        // that place.
        Assert.Equal((240, 120), world.Step("r", 4));
    }

    [Theory]
    [InlineData("#T#", 75 + 1)] // solid above: the top edge goes up to half the cell
    [InlineData("#.#", 60)]
    [InlineData("#B#", 120)]
    public void Half_walls_leave_their_other_half(string middle, int highest)
    {
        using var world = new FieldWorld($"""
            ###
            {middle}
            #.#
            #.#
            ###
            """).Leader(60, 180, 1);
        world.Step("u", 20);
        // The range is 15 pixels long and so holds a single grid point: 90 for T, 60 for open
        // floor and 120 for B.
        Assert.InRange(world.At().Y, highest, highest + 14);
    }

    [Theory]
    [InlineData("112", true, ".../...")]
    [InlineData("122", false, ".......")]
    [InlineData("133", false, ".../...")]
    public void Heights_change_by_one_on_stairs_only(string steps, bool passes, string row)
    {
        // "112" becomes 1111222: the middle digit is the height of the fourth cell, which is where
        // a row with stairs has them.
        var heights = new string(steps[0], 3) + steps[1] + new string(steps[2], 3);
        using var world = new FieldWorld($"#########\n#{row}#\n#########", $"111111111\n1{heights}1\n111111111").Leader(60, 60, 0);
        world.Step("r", 60);
        Assert.Equal(passes, world.At().X == 420);
    }

    /// <summary>
    /// Both strings describe the same cells: the upper floor row has height 2, the rows below it
    /// height 1, and the only stairs are at pixel (120, 120).
    /// </summary>
    const string Cliff = "########\n#......#\n#./....#\n#......#\n########", Heights = "11111111\n12222221\n11111111\n11111111\n11111111";

    [Fact]
    public void The_cliff_beside_stairs_stays_a_cliff()
    {
        using var world = new FieldWorld(Cliff, Heights).Leader(120, 180, 1);
        // Halfway up, the way aside would leave one foot on the cliff and one below it.
        world.Step("u", 6);
        Assert.InRange(world.At().Y, 61, 119);
        world.Step("r", 20);
        Assert.Equal(120, world.At().X);
        world.Step("u", 20);
        Assert.Equal((120, 60), world.At());
    }

    [Fact]
    public void A_pushed_block_moves_a_whole_cell_with_the_leader_and_stops_before_the_next_one()
    {
        using var world = new FieldWorld(Room).Leader(60, 120, 0);
        var block = world.Add(2, 2, ChrKind.Block, 1, 75);
        world.Add(5, 2, ChrKind.Block, 1, 75);
        world.Step("r", 1);
        // No key is held here, so a push once begun has to finish its 60 pixels by itself.
        world.Step("", 8);
        Assert.Equal(((120, 120), (180, 120)), (world.At(), world.At(block)));
        world.Step("r", 20);
        Assert.Equal(((180, 120), (240, 120)), (world.At(), world.At(block)));
        Assert.Equal(240, world.App.scr_hensu[gameSystem.SV_SPC_X]);
    }
}
