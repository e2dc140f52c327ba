/*
 * Checks the walks that a click starts: which way they take, whom they reach and when they end.
 * Many tests go through Click, which presses once, steps the world until the leader rests and
 * returns his position. It also leaves the person met, the positions passed and the length of the
 * walk in static fields; the next Click clears them, so they have to be read before it. Tests that
 * interfere during a walk set touch_pos themselves for a single step and then put it back to -1.
 * The last test taps in a whole Game instead of a FieldWorld.
 */
namespace Velmoria.Tests;

public sealed class RouteTests
{
    /// <summary>Whom the last click led to, -1 nobody; a talk begins there.</summary>
    static int met;

    /// <summary>Where the leader was on the way.</summary>
    static readonly HashSet<(int X, int Y)> passed = [];

    /// <summary>Steps for which the last walk was on.</summary>
    static int steps;

    /// <summary>Clicks the middle of a cell, or of somebody, and steps until the leader has stood still for a second.</summary>
    static (int X, int Y) Click(FieldWorld world, int x, int y, int above = 0, int whom = -1, int behind = 0)
    {
        var (s, app) = (world.S, world.App);
        // With 0 here a click searches for a route; the test without a search sets 1.
        app.sys_save[28] = 0;
        met = -1;
        passed.Clear();
        steps = 0;
        // Strollers move on during these steps, so the place to press is worked out only
        // afterwards. For a person it comes from the position at that moment, and x and y are
        // ignored.
        world.Step("", 20);
        (s.touch_pos_x[0], s.touch_pos_y[0]) = whom < 0 ? (x * 60 + 30, y * 60 + 30 + above) : (app.gchr_x[whom] + 30 - behind, app.gchr_y[whom] + 30);
        s.flick_start_x[0] = -1;
        // Thirty steps in a row without movement end the loop, also when no walk ever began. The
        // limit of 2000 makes a walk that never ends fail an assertion instead of hanging the
        // test.
        for (int i = 0, still = 0; i < 2000 && still < 30; i++)
        {
            var before = world.At();
            // Only the first step sees the press, because the touch position is put back to -1
            // right after it.
            passed.Add(world.Step());
            if (app.walk.IsOn) steps++;
            (s.touch_pos_x[0], s.touch_pos_y[0]) = (-1, -1);
            // Slot 0 is the leader and -1 nobody, so only a higher number counts, and only if the
            // walk is headed for exactly that one. Somebody he merely faces in passing is not met.
            if (s.talk_chk(app, 0, app.gchr_x[0], app.gchr_y[0], app.gchr_muki[0], 1) is > 0 and var front && app.walk.GoesTo(front)) met = front;
            still = world.At() == before ? still + 1 : 0;
        }
        return world.At();
    }

    /// <summary>
    /// The floor spans columns 1 to 12 and rows 1 to 7. The pillar takes columns 5 to 7 of rows 3
    /// to 5, which is x 300 to 479 and y 180 to 359.
    /// </summary>
    const string Hall = """
        ##############
        #............#
        #............#
        #....###.....#
        #....###.....#
        #....###.....#
        #............#
        #............#
        ##############
        """;

    [Theory]
    [InlineData(10, 4)]
    [InlineData(12, 1)]
    [InlineData(1, 7)]
    [InlineData(8, 4)]
    [InlineData(4, 2)]
    public void A_click_leads_round_a_pillar_onto_the_cell(int x, int y)
    {
        // The leader starts level with the pillar, so the straight line to (10, 4) and to (8, 4)
        // runs through it.
        using var world = new FieldWorld(Hall).Leader(180, 240, 0);
        Assert.Equal((x * 60, y * 60), Click(world, x, y));
        Assert.False(world.App.walk.IsOn);
    }

    [Fact]
    public void A_click_leads_to_a_flickering_light()
    {
        using var world = new FieldWorld(Hall).Leader(180, 60, 0);
        // Torch, lamp post, candlestick and brazier: their steps are marks of brightness, not pictures.
        foreach (var image in (int[])[65, 67, 69, 74])
        {
            // Each light takes the same slot and cell as the one before it, so the images are
            // compared under equal conditions.
            var light = world.Add(10, 2, image: image, slot: 2);
            (world.App.gchr_ptn_cnt[light], world.App.image_ptn[image]) = (12, world.S.chr_ptn_idx_tbl[image][0]);
            Click(world, 10, 2);
            Assert.Equal(light, met);
            // Back to the start, so that the next light has to be walked up to again.
            Click(world, 3, 1);
        }
    }

    [Fact]
    public void A_click_leads_round_a_door_that_was_not_meant()
    {
        // The door comes to lie at column 6 of row 1, right between the start in column 3 and the
        // goal in column 10.
        using var world = new FieldWorld(Hall).Leader(180, 60, 0);
        var app = world.App;
        (app.worp_chr_cnt, app.worp_flg[0], app.worp_x[0], app.worp_y[0]) = (1, 1, 360, 60);
        app.worp_atr_size_x[0] = app.worp_atr_size_y[0] = 60;
        Assert.Equal((600, 60), Click(world, 10, 1));
        Assert.DoesNotContain((360, 60), passed);
        // The same door is now the goal, which shows that it was avoided by choice and not because
        // it is blocked.
        Click(world, 6, 1);
        Assert.Contains((360, 60), passed);
    }

    /// <summary>
    /// The ways are one cell wide and form a loop: from the start in the lower left, (10, 3) is 25
    /// cells away by the right side and 27 by the left.
    /// </summary>
    const string Maze = """
        ################
        #....#.....#...#
        #.##.#.###.#.#.#
        #.#..#.#.#...#.#
        #.#.##.#.#####.#
        #.#....#.......#
        #.######.#####.#
        #........#.....#
        ################
        """;

    [Theory]
    [InlineData(4, 1)]
    [InlineData(6, 5)]
    [InlineData(14, 7)]
    [InlineData(10, 3)]
    public void A_click_leads_through_narrow_ways(int x, int y)
    {
        using var world = new FieldWorld(Maze).Leader(60, 420, 0);
        Assert.Equal((x * 60, y * 60), Click(world, x, y));
    }

    [Fact]
    public void A_click_on_a_person_walks_up_to_it()
    {
        using var world = new FieldWorld(Hall).Leader(180, 240, 0);
        var person = world.Add(10, 6);
        var (x, y) = Click(world, 10, 6);
        // A sum of 60 means directly beside the person; a diagonal neighbour would give 120.
        Assert.Equal(60, Math.Abs(x - 600) + Math.Abs(y - 360));
        Assert.False(world.App.walk.IsOn);
        Assert.True(person > 0);
    }

    [Fact]
    public void A_click_on_an_unreachable_island_leads_straight_to_its_wall_and_the_walk_ends()
    {
        // A closed ring from (30, 20) to (36, 26) makes the island, and single pillars stand where
        // 7x + 13y is divisible by 11. On row 23 that is column 28, since 196 + 299 = 495 = 45 *
        // 11.
        var map = string.Join("\n", Enumerable.Range(0, 60).Select(y => string.Concat(Enumerable.Range(0, 80).Select(x =>
            x is 0 or 79 || y is 0 or 59 || (x is >= 30 and <= 36 && y is >= 20 and <= 26 && (x is 30 or 36 || y is 20 or 26)) || (x * 7 + y * 13) % 11 == 0 ? '#' : '.'))));
        using var world = new FieldWorld(map).Leader(1500, 1380, 0);
        Assert.Equal((29 * 60, 23 * 60), Click(world, 33, 23));
        Assert.False(world.App.walk.IsOn);
        // From column 25 to 29 are four cells, and the pillar in column 28 adds two for the way
        // round. The lower limit makes sure that there was a walk at all.
        Assert.InRange(steps, 1, 6 * gameSystem.cel_move_cnt); // four cells, and round one pillar
    }

    [Fact]
    public void Without_a_search_a_click_into_a_wall_has_no_marker_and_ends_after_six_steps_against_it()
    {
        using var world = new FieldWorld(Hall).Leader(180, 240, 0);
        var (s, app) = (world.S, world.App);
        // No search: the walk heads straight for the press at (390, 270), which is the middle of
        // cell (6, 4) inside the pillar.
        app.sys_save[28] = 1;
        (s.touch_pos_x[0], s.touch_pos_y[0]) = (390, 270);
        world.Step();
        (s.touch_pos_x[0], s.touch_pos_y[0]) = (-1, -1);
        Assert.True(app.walk.IsOn);
        Assert.False(app.walk.Marker(out _, out _));
        // Leads up to column 4, the last one before the pillar, so that the count below holds only
        // the steps spent against the wall. The assertion inside keeps the loop from running
        // forever.
        for (var i = 0; world.At().X < 240; i++, world.Step()) Assert.True(i < 20);
        var against = 0;
        for (; app.walk.IsOn && against < 30; against++) world.Step();
        Assert.Equal((240, 240), world.At());
        Assert.InRange(against, 6, 7);
    }

    [Fact]
    public void A_click_on_an_enlarged_picture_counts_once_that_has_its_own_size_again()
    {
        using var world = new FieldWorld(Hall).Leader(180, 240, 0);
        var (s, app) = (world.S, world.App);
        app.sys_save[28] = 0;
        s.layer_zoom[1] = 2;
        // The press is meant for (630, 390), the middle of cell (10, 6). At double size a point
        // appears twice as far from the middle of the screen: with both offsets at 0, that would
        // be (480 + 2 * 150, 320 + 2 * 70) = (780, 460).
        var middle = (X: 480 + s.screen_ofx, Y: 320 + s.screen_ofy);
        (s.touch_pos_x[0], s.touch_pos_y[0]) = (middle.X + 2 * (630 - middle.X), middle.Y + 2 * (390 - middle.Y));
        world.Step();
        (s.touch_pos_x[0], s.touch_pos_y[0]) = (-1, -1);
        // The walk has not moved him yet; the picture first has to return to size 1, which the
        // next 100 steps leave time for.
        Assert.Equal((180, 240), world.At());
        world.Step("", 100);
        Assert.Equal(1, s.layer_zoom[1]);
        Assert.Equal((600, 360), world.At());
    }

    [Fact]
    public void A_held_key_takes_over()
    {
        using var world = new FieldWorld(Hall).Leader(180, 240, 0);
        var (s, app) = (world.S, world.App);
        app.sys_save[28] = 0;
        world.Step("", 10);
        (s.touch_pos_x[0], s.touch_pos_y[0], s.flick_start_x[0]) = (690, 90, -1);
        world.Step();
        (s.touch_pos_x[0], s.touch_pos_y[0]) = (-1, -1);
        world.Step("", 4);
        // The walk is still on after four steps without a key, so the end found below comes from
        // the key.
        Assert.True(app.walk.IsOn);
        world.Step("l", 3);
        Assert.False(app.walk.IsOn);
    }

    [Theory]
    [InlineData(12, 4, 0)]
    [InlineData(12, 4, -45)]
    [InlineData(12, 4, 42)] // the shadow
    [InlineData(4, 4, 0)]
    [InlineData(9, 4, 0)]
    public void A_click_on_somebody_leads_up_to_them(int x, int y, int above)
    {
        // The offsets leave the person's own cell: in row 4, -45 presses at y 225 in row 3 and 42
        // at y 312 in row 5. In the case of (4, 4) the leader already stands beside the person and
        // must still meet it.
        using var world = new FieldWorld(Hall).Leader(180, 240, 0);
        var person = world.Add(x, y, slot: 2);
        var (leaderX, leaderY) = Click(world, x, y, above);
        Assert.Equal(60, Math.Abs(leaderX - x * 60) + Math.Abs(leaderY - y * 60));
        Assert.Equal(person, met);
    }

    [Theory]
    [InlineData(12, 3)]
    [InlineData(9, 6)]
    public void A_clicked_plate_is_stepped_on_from_every_side(int x, int y)
    {
        using var world = new FieldWorld(Hall).Leader(60 * x, 60 * y, 0);
        world.Add(12, 6, ChrKind.StepOn, image: ChrImage.LastTouchable - 1);
        // The goal is the plate's own cell, not one beside it as with a person. The leader comes
        // once from above and once from the left.
        Assert.Equal((720, 360), Click(world, 12, 6));
        Assert.False(world.App.walk.IsOn);
    }

    [Fact]
    public void A_click_leads_round_whoever_is_larger_than_a_cell()
    {
        using var world = new FieldWorld(Hall).Leader(720, 420, 0);
        // Takes columns 9 and 10 of rows 6 and 7, so the bottom row is closed between start and
        // goal.
        world.Add(9, 6, width: 2, height: 2, slot: 2);
        Assert.Equal((480, 420), Click(world, 8, 7));
        // Closes rows 2 to 5 of the same columns as well. Only row 1 is left to get across.
        world.Add(9, 2, width: 2, height: 4, slot: 3);
        Assert.Equal((720, 240), Click(world, 12, 4));
    }

    /// <summary>A head hides the lower half of what stands behind it.</summary>
    [Theory]
    [InlineData(-5, 2)]
    [InlineData(10, 3)]
    [InlineData(55, 3)]
    public void Of_two_pictures_a_click_means_the_one_in_front(int above, int meant)
    {
        using var world = new FieldWorld(Hall).Leader(180, 240, 0);
        // The slots are the expected answers: 2 stands behind in row 4, 3 in front in row 5. The
        // switch comes between y 265 and y 280, while both presses are still in the cell of the
        // one behind.
        world.Add(10, 4, image: 0, slot: 2);
        world.Add(10, 5, slot: 3);
        Click(world, 10, 4, above);
        Assert.Equal(meant, met);
    }

    [Fact]
    public void A_click_on_the_ground_below_somebody_means_the_ground()
    {
        using var world = new FieldWorld(Hall).Leader(180, 240, 0);
        world.Add(12, 4, slot: 2);
        // The leader ends right under the person, yet nobody is met, because the walk was headed
        // for the cell.
        Assert.Equal((720, 300), Click(world, 12, 5));
        Assert.Equal(-1, met);
    }

    [Fact]
    public void A_click_on_the_ground_beside_a_chest_does_not_mean_the_chest()
    {
        using var world = new FieldWorld(Hall).Leader(180, 240, 0);
        world.Add(12, 4, image: 56);
        Assert.Equal((660, 180), Click(world, 11, 3));
    }

    [Theory]
    [InlineData(12, 2, false)] // open ground
    [InlineData(12, 2, true)]  // a crown that hangs over it
    [InlineData(7, 3, true)]   // the upper part of what stands there
    public void A_click_on_a_picture_means_what_stands_below(int x, int y, bool painted)
    {
        using var world = new FieldWorld(Hall).Leader(180, 240, 0);
        var thing = world.Add(x, y + 2, image: 0);
        // Each cell has four quarters, and a press on its middle falls into the lower right one,
        // hence the + 1 twice. With 14 columns, cell (12, 2) gives 5 * 28 + 25 = 165, so the
        // thing's column and row go to entries 334 and 335.
        var quarter = (2 * y + 1) * 2 * world.App.map_size_x + 2 * x + 1;
        if (painted) (world.App.map_things[4 + 2 * quarter], world.App.map_things[5 + 2 * quarter]) = ((sbyte)x, (sbyte)(y + 2));
        Click(world, x, y);
        Assert.Equal(painted ? thing : -1, met);
    }

    [Fact]
    public void A_click_leads_to_a_height_over_its_stairs()
    {
        // The second text gives each cell its height. The goal is three cells straight above the
        // leader but on height 2, so he has to go left to the stairs at column 2, row 3, and come
        // back.
        using var world = new FieldWorld("########\n#......#\n#....../\n#./....#\n#......#\n########", "22222222\n22222222\n22222222\n11111111\n11111111\n11111111").Leader(360, 240, 0);
        Assert.Equal((360, 60), Click(world, 6, 1));
        Assert.Contains((120, 180), passed);
    }

    [Fact]
    public void A_click_on_a_wall_leads_beside_it()
    {
        using var world = new FieldWorld(Hall).Leader(180, 240, 0);
        Assert.Equal((600, 60), Click(world, 10, 0));
    }

    [Fact]
    public void A_click_follows_whoever_walks_on()
    {
        using var world = new FieldWorld(Hall).Leader(60, 420, 0);
        var (s, app) = (world.S, world.App);
        var person = world.Add(12, 7);
        app.sys_save[28] = 0;
        world.Step("", 20);
        (s.touch_pos_x[0], s.touch_pos_y[0], s.flick_start_x[0]) = (750, 450, -1);
        world.Step();
        (s.touch_pos_x[0], s.touch_pos_y[0]) = (-1, -1);
        world.Step("", 10);
        // The person is put six rows higher while the leader is on his way, so reaching the new
        // place proves that the goal moved along.
        s.gctrl_chara_worp(app, person, 720, 60, 3);
        world.Step("", 80);
        Assert.Equal(60, Math.Abs(world.At().X - 720) + Math.Abs(world.At().Y - 60));
    }

    /// <summary>Whenever the click comes: he walks in steps much smaller than a cell.</summary>
    [Theory]
    [InlineData(0), InlineData(2)]
    public void A_click_on_somebody_who_strolls_leads_right_up_to_him(int facing)
    {
        // Seven starting moments catch the stroller at different places between two cells.
        for (var late = 0; late < 20; late += 3)
        {
            using var world = new FieldWorld(Hall).Leader(180, 420, 0);
            var person = world.Add(8, 7, move: MoveKind.TurnsBack, facing: facing);
            world.Step("", late);
            Click(world, 0, 0, whom: person);
            Assert.Equal(person, met);
        }
    }

    /// <summary>Who walks on while the hand comes down is still the one who was meant.</summary>
    [Fact]
    public void A_click_right_behind_somebody_who_strolls_leads_to_him()
    {
        using var world = new FieldWorld(Hall).Leader(60, 420, 0);
        var person = world.Add(5, 7, move: MoveKind.TurnsBack, facing: 0, slot: 2);
        world.Step("", 20);
        // He walks to the right, so 45 pixels back from his middle is 15 behind his left edge, on
        // ground he has just left.
        Click(world, 0, 0, behind: 45, whom: person);
        Assert.Equal(person, met);
    }

    /// <summary>What has been read on a plate isn't read again in passing, only where it was clicked or nothing else leads on.</summary>
    [Theory]
    [InlineData(Hall, 10, false), InlineData(Hall, 6, true), InlineData("############\n#..........#\n############", 10, true)]
    public void A_click_leads_round_what_speaks_when_stepped_on(string hall, int to, bool stepsOn)
    {
        // The plate lies in the leader's row. In the hall there is room to go round it; in the
        // single corridor there is none, so there it has to be stepped on.
        using var world = new FieldWorld(hall).Leader(120, 60, 0);
        var plate = world.Add(6, 1, ChrKind.StepOn, slot: 2);
        world.App.gchr_read[plate] = true;
        Assert.Equal((60 * to, 60), Click(world, to, 1));
        Assert.Equal(stepsOn, passed.Contains((360, 60)));
    }

    [Fact]
    public void Who_strolls_waits_beside_a_party_that_stands_and_lets_it_pass()
    {
        using var world = new FieldWorld(Hall).Leader(420, 360, 0);
        var person = world.Add(1, 7, move: MoveKind.TurnsBack, facing: 0);
        world.Step("", 200);
        var there = world.At(person);
        Assert.InRange(there.X, 300, 540);
        world.Step("", 100);
        // Another 100 steps without any change tell waiting from a short halt.
        Assert.Equal(there, world.At(person));
        world.Step("up", 60);
        Assert.NotEqual(there, world.At(person));
    }

    [Fact]
    public void Who_strolls_past_a_door_does_not_stop_inside_whoever_comes_out()
    {
        // Both start in the same cell, as when a party comes out of a door. He may stop only once
        // he is a full cell further, at 480.
        using var world = new FieldWorld(Hall).Leader(420, 420, 0);
        var person = world.Add(7, 7, move: MoveKind.TurnsBack, facing: 0);
        world.Step("", 100);
        Assert.Equal((480, 420), world.At(person));
    }

    [Fact]
    public void Whoever_comes_the_other_way_does_not_end_a_walk()
    {
        for (var late = 0; late < 40; late += 3)
        {
            using var world = new FieldWorld(Hall).Leader(180, 420, 0);
            // Starts in the leader's own row and faces him, so the two must get past each other
            // before column 10.
            world.Add(8, 7, move: MoveKind.TurnsBack, facing: 2);
            world.Step("", late);
            Assert.Equal((600, 420), Click(world, 10, 7));
        }
    }

    [Fact]
    public void A_click_on_a_shopkeeper_leads_before_the_counter()
    {
        using var world = new FieldWorld(Hall).Leader(660, 180, 0);
        world.Add(12, 1, height: 2);
        // The shopkeeper's height of 2 covers rows 1 and 2, so the nearest free cell below is row
        // 3, at y 180.
        Assert.Equal((720, 180), Click(world, 12, 1));
        Assert.Equal(1, met);
    }

    /// <summary>In Dravex: from above, from below, from the left and from the right.</summary>
    [Theory]
    [InlineData(20, 41, 0, 1), InlineData(20, 43, 0, -1), InlineData(71, 40, 1, 0), InlineData(73, 40, -1, 0)]
    public void A_clicked_belt_is_stepped_on_from_where_one_stands(int x, int y, int dx, int dy)
    {
        using var game = new Game();
        var app = game.App;
        game.ToField(39);
        game.System.gctrl_chara_worp(app, 0, 60 * x, 60 * y, 3);
        app.worpWalk = 0;
        game.Step(20);
        // The offset leads from the leader's cell to the belt: (20, 42) is tried from above and
        // below, (72, 40) from the left and right.
        game.TapMap(60 * (x + dx) + 30, 60 * (y + dy) + 30);
        game.Until(() => (app.gchr_flg[0] & ChrFlag.Carried) != 0, 10);
    }
}
