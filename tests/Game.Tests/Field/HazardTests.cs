/*
 * Tries the ground that does something to the leader: pits, webs, damage floors, conveyors,
 * ledges, ice and bridges. Each test draws a small map with FieldWorld, holds keys for a number of
 * field steps and reads the place and state that come out. ply_act_flg is -1 while the leader
 * merely stands or walks, so the pit tests take any other value for a fall. On free ground he
 * covers 15 pixels a step, a cell of 60 in four.
 */
namespace Velmoria.Tests;

public sealed class HazardTests
{
    /// <summary>
    /// The pit takes columns 3 and 4 and rows 2 and 3, which is 180 to 299 across and 120 to 239
    /// down.
    /// </summary>
    const string Pit = """
        ########
        #......#
        #..oo..#
        #..oo..#
        #......#
        ########
        """;

    /// <summary>Up to the edge, where he stops while the key is held, and lets it go.</summary>
    static void PushAnew(FieldWorld world, string key)
    {
        // A hundred steps are more than any of these maps needs to reach the edge, and the first
        // push must not make him fall. The empty step at the end lets the key go, so that what
        // follows counts as a new push.
        world.Step(key, 100);
        Assert.Equal(-1, world.App.ply_act_flg);
        world.Step("");
    }

    [Fact]
    public void Who_goes_on_after_one_press_falls_into_a_pit_and_does_not_stay_at_its_edge()
    {
        using var world = new FieldWorld(Pit).Leader(60, 120, 0);
        // With this flag one press leads on without a key being held, so the loop below sends no
        // keys at all and he must still fall.
        world.App.scr_flg[gameSystem.SF_ONE_STEP] = 1;
        world.Step("r");
        for (var i = 0; i < 100 && world.App.ply_act_flg == -1; i++) world.Step("");
        Assert.NotEqual(-1, world.App.ply_act_flg);
    }

    [Fact]
    public void A_pit_holds_back_who_has_run_up_to_it_until_he_pushes_anew_for_half_a_second_and_then_brings_him_back_to_the_entry()
    {
        using var world = new FieldWorld(Pit).Leader(60, 120, 0);
        var app = world.App;
        (app.scr_hensu[gameSystem.SV_LEADER_X], app.scr_hensu[gameSystem.SV_LEADER_Y]) = (60, 240);
        // The first push takes him to the edge and holds him there. After one step without a key
        // the second push must last 12 steps without a fall, and no more than 20 further steps may
        // pass before the transfer is asked for.
        world.Step("r", 40);
        world.Step("");
        world.Step("r", 12);
        Assert.Equal(-1, app.ply_act_flg);
        // From 60 in steps of 15 the places near the edge are 150 and 165, and the limit lets only
        // the first pass.
        Assert.True(world.At().X < 160, $"walked over the edge to {world.At()}");
        for (var i = 0; i < 20 && app.scr_hensu[gameSystem.SV_TRANSFER_REQ] == 0; i++) world.Step("r");
        // The place he is brought back to is the one written to SV_LEADER_X and SV_LEADER_Y above,
        // not the one he started from.
        Assert.Equal((6, 60, 240), (app.scr_hensu[gameSystem.SV_TRANSFER_REQ], app.worpPosX, app.worpPosY));
    }

    [Theory]
    [InlineData("r", 120, 210)]
    [InlineData("l", 360, 210)]
    [InlineData("u", 270, 330)]
    [InlineData("u", 210, 330)]
    [InlineData("d", 270, 120)]
    [InlineData("d", 210, 120)]
    public void Whoever_pushes_against_a_hole_half_beside_him_falls(string key, int x, int y)
    {
        // The hole is the cell from 240 to 299 both ways, and each start is shifted by half a
        // cell. At y 210, for example, the leader covers 210 to 269, so only his lower 30 pixels
        // face the hole. The position of the key in "ruld" is the number of its direction.
        using var world = new FieldWorld("""
            #########
            #.......#
            #.......#
            #.......#
            #...o...#
            #.......#
            #.......#
            #########
            """).Leader(x, y, "ruld".IndexOf(key, StringComparison.Ordinal));
        PushAnew(world, key);
        for (var i = 0; i < 70 && world.App.ply_act_flg == -1; i++) world.Step(key);
        Assert.NotEqual(-1, world.App.ply_act_flg);
    }

    /// <summary>He comes off a bridge, half of him still on it, and turns right: the way above is free, or would carry him off.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("ice", false)]
    [InlineData("belt", false)]
    public void Who_comes_off_a_bridge_steps_up_to_plain_ground_only(string above, bool stepsUp)
    {
        // The bridge is column 4. At y 150 he covers 150 to 209, half in the row above the pits
        // and half in the first pit row, so pushing right meets a free cell and a pit at once.
        using var world = new FieldWorld($"""
            #########
            #.......#
            #....{(above == "ice" ? "___" : "...")}#
            #ooo.ooo#
            #ooo.ooo#
            #.......#
            #########
            """).Leader(240, 150, 0);
        if (above == "belt") world.App.map_ex_data[5][2] = 96; // runs against him
        PushAnew(world, "r");
        for (var i = 0; i < 70 && world.App.ply_act_flg == -1; i++) world.Step("r");
        // Plain ground lifts him by 30 pixels to y 120, where he runs on to the last cell at 420.
        // With ice or a belt in that row he is not moved up, and the renewed push ends in the pit.
        Assert.Equal(stepsUp, world.App.ply_act_flg == -1);
        if (stepsUp) Assert.Equal((420, 120), world.At());
    }

    [Fact]
    public void Who_goes_on_pushing_against_a_wall_never_slips_into_the_pit_beside_it()
    {
        // At y 165 he covers 165 to 224, which is 15 pixels beside the pit and 45 beside the wall.
        // The wall decides, so he neither falls nor moves, unlike one who is half beside a hole.
        using var world = new FieldWorld("""
            ########
            #......#
            #...oo.#
            #...#..#
            #......#
            ########
            """).Leader(180, 165, 0);
        Assert.Equal((180, 165), world.Step("r", 40));
    }

    /// <summary>No map has a web, so one is spun here, over the upper half of the pit.</summary>
    [Fact]
    public void A_sticky_web_carries_the_leader_over_a_pit_slowly_and_lets_go_at_its_end()
    {
        using var world = new FieldWorld(Pit).Leader(60, 120, 0);
        COBWEB_TCB[] cells = [new() { act = 1, ptn = 3 }, new() { act = 1, ptn = 3 }];
        world.S.cobweb_ctrl_work[world.S.cobweb_ctrl_cnt++] =
            new() { tcb = cells, typ = 2, ptntyp = 1, posX = 180, posY = 120, sizX = 120, sizY = 60, mapX = 3, mapY = 2, cntX = 2, cntY = 1 };
        // Walks right until X has reached the given place and returns how far one more step
        // carries him. The old X is read before that step, since operands are evaluated from left
        // to right.
        int pace(int from)
        {
            for (var i = 0; i < 100 && world.At().X < from; i++) world.Step("r");
            return -world.At().X + world.Step("r").X;
        }
        var free = pace(90);
        Assert.Equal(15, free);
        Assert.Equal(5, pace(180));
        // So far only the first cell has carried him, so the second one's timer has not started.
        Assert.Equal((1, 0), (cells[0].timer, cells[1].timer));
        // At 285 his middle is at 315, past the web's end at 300, and the full pace is back.
        Assert.Equal(free, pace(285));
        Assert.Equal((-1, null), (world.App.ply_act_flg, world.S.cobweb_mag_lock));

        // A torn web holds nobody.
        cells[1].ptn = -1;
        // He stands to the right of the pit now, so going left he comes first to the second cell,
        // the torn one.
        PushAnew(world, "l");
        for (var i = 0; i < 90 && world.App.ply_act_flg == -1; i++) world.Step("l");
        Assert.NotEqual(-1, world.App.ply_act_flg);
    }

    [Fact]
    public void Walking_past_a_pit_is_safe()
    {
        // In row 1 he covers 60 to 119 and the pit begins at 120, so he touches its edge without
        // lying over it.
        using var world = new FieldWorld(Pit).Leader(60, 60, 0);
        Assert.Equal((360, 60), world.Step("r", 40));
        Assert.Equal(-1, world.App.ply_act_flg);
    }

    [Theory]
    [InlineData("ur", 360, 150)]
    [InlineData("ul", 60, 150)]
    [InlineData("dr", 360, 60)]
    public void Who_walks_at_a_slant_goes_on_along_a_pit_and_stays_in_the_corner_at_its_end(string keys, int x, int y)
    {
        // The pit fills row 2 from wall to wall. From below he gets up to y 150, where his middle
        // is on the pit's lower edge at 180; from above he stays at 60 and does not overlap it at
        // all. Only the sideways part of the slant carries on, until the wall ends it.
        using var world = new FieldWorld("""
            ########
            #......#
            #oooooo#
            #......#
            #......#
            ########
            """).Leader(180, y == 60 ? 60 : 240, 0);
        Assert.Equal((x, y), world.Step(keys, 100));
        Assert.Equal(-1, world.App.ply_act_flg);
    }

    [Fact]
    public void Who_passes_the_corner_of_a_pit_at_a_slant_may_let_go_at_any_step()
    {
        // Falls are gathered and not asserted at once, so a failure lists every way that went
        // wrong.
        var falls = new List<string>();
        foreach (var (keys, dx, dy) in (ReadOnlySpan<(string, int, int)>)[("ur", 1, -1), ("ul", -1, -1), ("dl", -1, 1), ("dr", 1, 1)])
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(150, 135), (210, 135), (150, 195), (210, 195)]) // his feet on one of the corners
                for (var steps = 2; steps < 5; steps++)
                {
                    // The start lies two steps before the corner, so two steps end on it and three
                    // or four lead past it. For each slant one of the four corners would put the
                    // start at 180, 165, over the hole itself, and is left out, which leaves 36
                    // walks.
                    if ((x - 30 * dx, y - 30 * dy) == (180, 165)) continue; // from within the pit
                    using var world = new FieldWorld("""
                        #######
                        #.....#
                        #.....#
                        #..o..#
                        #.....#
                        #.....#
                        #######
                        """).Leader(x - 30 * dx, y - 30 * dy, 0);
                    world.Step(keys, steps);
                    // The steps without a key give time for a fall to begin after he has let go.
                    world.Step("", 8);
                    if (world.App.ply_act_flg != -1) falls.Add($"{keys} to {x},{y} in {steps} steps");
                }
        Assert.Empty(falls);
    }

    [Theory]
    [InlineData(20, 5, 2)] // 15 % of 20
    [InlineData(6, 5, 4)] // below one point it still costs one
    [InlineData(100, 1, 1)] // and never the last one
    public void Floor_damage_takes_a_share_and_leaves_one_point(int full, int before, int after)
    {
        using var world = new FieldWorld(Pit).Leader(60, 60);
        var s = world.App.scr_hensu;
        // These numbers lie in two places of scr_hensu each, so they are written and read in
        // pairs. The two pairs set to 0 must add nothing, which the check of chr_para_get against
        // the full value makes sure of.
        gameSystem.sint_set2(s, gameSystem.SV_CHR_HP, gameSystem.SV_CHR_HP_HIGH, before);
        gameSystem.sint_set2(s, 402, 1123, full);
        gameSystem.sint_set2(s, 546, 1131, 0);
        gameSystem.sint_set2(s, 722, 1139, 0);
        Assert.Equal(full, world.S.chr_para_get(world.App, 0, 8));
        // The share is taken from the full value, not from what is left: 15 % of 20 is 3, and 5
        // becomes 2. Of 6 it would be 0.9, which counts as 1.
        Assert.Equal(1, world.S.party_dmg(world.App, -1, 15));
        Assert.Equal(after, gameSystem.sint_get2(s, gameSystem.SV_CHR_HP, gameSystem.SV_CHR_HP_HIGH));
        // With this status bit set the same call reports 0 instead of 1.
        s[gameSystem.SV_CHR_STATUS] = 0x4000;
        Assert.Equal(0, world.S.party_dmg(world.App, -1, 15));
    }

    [Fact]
    public void A_damage_floor_hurts_once_for_each_tile_entered()
    {
        using var world = new FieldWorld("########\n#......#\n########").Leader(60, 60, 0);
        var app = world.App;
        gameSystem.sint_set2(app.scr_hensu, gameSystem.SV_CHR_HP, gameSystem.SV_CHR_HP_HIGH, 1000);
        gameSystem.sint_set2(app.scr_hensu, 402, 1123, 1000);
        app.map_data_put[3][1] = app.map_data_put[4][1] = 80;
        int Hp() => gameSystem.sint_get2(app.scr_hensu, gameSystem.SV_CHR_HP, gameSystem.SV_CHR_HP_HIGH);
        while (world.Step("r").X < 180) { }
        // Thirty steps of standing must cost nothing more. Each tile takes 15 % of 1000, so 850
        // are left after the first and 700 after the second.
        world.Step("", 30);
        Assert.Equal(850, Hp());
        while (world.Step("r").X < 240) { }
        world.Step("", 30);
        Assert.Equal(700, Hp());
    }

    [Fact]
    public void A_conveyor_carries_one_cell_in_two_steps_round_its_corners_and_sets_down_behind_its_end()
    {
        using var world = new FieldWorld("""
            ########
            #......#
            #......#
            #......#
            ########
            """).Leader(60, 60, 0);
        var app = world.App;
        world.S.mov_yuka_chk_init(app);
        // Overlay tiles 94 to 97 carry right, up, left and down.
        app.map_ex_data[2][1] = app.map_ex_data[3][1] = 94;
        // Two tiles lead right and two down, so the belt ends at cell 4, 2 and sets him down on
        // the plain cell below it, at 240, 180. Four cells at two steps each fit into the twelve
        // steps taken below.
        app.map_ex_data[4][1] = app.map_ex_data[4][2] = 97;
        for (var i = 0; i < 8; i++) world.Step("r");
        Assert.True(world.At().X > 120);
        // ToList makes the steps happen here; without it they would be put off until the places
        // are read, and repeated at each reading.
        var places = Enumerable.Range(0, 12).Select(_ => world.Step()).ToList();
        Assert.Equal((240, 180), places[^1]);
        Assert.Equal(0, app.gchr_flg[0] & (ChrFlag.Carried | ChrFlag.Frozen));
        Assert.Equal((240, 180), world.Step("", 5));
    }

    [Fact]
    public void A_low_ledge_is_jumped_down_after_three_pushes()
    {
        using var world = new FieldWorld("""
            #####
            #...#
            #...#
            #===#
            #...#
            #...#
            #####
            """, """
            11111
            12221
            12221
            13331
            11111
            11111
            11111
            """).Leader(120, 120, 3);
        // Three steps of pushing come first and the fourth finds him jumping. He then lands
        // without a key in row 4, beyond the ledge in row 3.
        world.Step("d", 4);
        Assert.Equal(LeaderActStraight, world.App.ply_act_flg);
        world.Step("", 60);
        Assert.Equal((120, 240), world.At());
        Assert.Equal(-1, world.App.ply_act_flg);
    }

    [Fact]
    public void Slippery_ground_slows_the_leader_down_and_lets_it_go()
    {
        using var world = new FieldWorld("""
            ##########
            #..____..#
            #..____..#
            ##########
            """).Leader(60, 60, 0);
        // Counts the steps before the one that reaches the goal. The 420 pixels would give 27 at
        // full pace, so at least 32 shows that the ice slows him; the limit of 200 ends a walk
        // that never arrives and fails the range.
        int Cross(string key, int goal)
        {
            var steps = 0;
            while (world.Step(key).X != goal && steps < 200) steps++;
            return steps;
        }
        Assert.InRange(Cross("r", 480), 32, 80);
        // Ten steps without a key let a slide run out before he turns back.
        world.Step("", 10);
        Assert.InRange(Cross("l", 60), 32, 80);
        world.Step("", 10);
        Assert.Equal((60, 60), world.At());
    }

    [Fact]
    public void A_bridge_over_a_hole_is_walked_like_any_floor_even_where_the_map_has_ice()
    {
        // Without a blocked tile of its own the set numbers its ice right before the walls.
        using var world = new FieldWorld("###\n#.#\n#o#\n#o#\n#o#\n#_#\n###", without: "x").Leader(60, 60);
        // The bridge is one cell wide and three high and lies over all three holes. Twelve steps
        // at full pace make 180 pixels, from 60 to 240, so any slowing down as on ice would show.
        world.Add(1, 2, ChrKind.StepOn, MoveKind.Floor, 87, 1, 3);
        Assert.Equal((60, 240), world.Step("d", 12));
    }

    [Fact]
    public void What_the_leader_carries_stays_on_its_head_while_it_walks()
    {
        using var world = new FieldWorld("########\n#......#\n########").Leader(60, 60, 0);
        var app = world.App;
        // The slot of the thing carried and the state 8 belong together; with both set, it follows
        // him from cell 5 to his own X, 52 pixels above his Y.
        app.ply_act_num = world.Add(5, 1, ChrKind.Block);
        app.scr_hensu[gameSystem.SV_PLY_STATE] = 8;
        world.Step("r", 4);
        Assert.Equal((120, 68 - 60), world.At(app.ply_act_num));
    }

    /// <summary>
    /// The value of ply_act_flg while he jumps down from a ledge.
    /// </summary>
    const int LeaderActStraight = 6;
}
