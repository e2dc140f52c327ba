/*
 * Steps a small walled room and checks how people, chests and blocks in it behave. FieldWorld
 * builds the room from text, Add returns the slot of a new person, and that slot indexes the
 * parallel gchr arrays in App. Scripted moves are written into list 0 by Move, adjusted by the
 * test where needed, and taken up by the following Step. Cells are 60 pixels wide, and heights are
 * stored as pixels times 4096.
 */
namespace Velmoria.Tests;

public sealed class PeopleTests
{
    /// <summary>
    /// The free cells are columns 1 to 8 and rows 1 to 4, so people can stand from 60 to 480 across
    /// and from 60 to 240 down.
    /// </summary>
    const string Room = """
        ##########
        #........#
        #........#
        #........#
        #........#
        ##########
        """;

    /// <summary>Gives a person one scripted move and returns its list.</summary>
    static int Move(FieldWorld world, int num, int x, int y, int speed = 12, int facing = 3)
    {
        var app = world.App;
        app.MoveChr[0] = num;
        (app.move_chr_cnt, app.move_pos_cnt[0], app.move_pos_idx[0], app.move_lop_flg[0], app.move_wait_time[0]) = (1, 1, 0, 0, 0);
        app.move_chr_spd_mem[0] = 8;
        (app.move_pos_x[0][0], app.move_pos_y[0][0], app.move_spd[0][0], app.move_muki[0][0]) = ((short)x, (short)y, (short)speed, (sbyte)facing);
        // -1 leaves opacity and blending alone; a test that wants a fade overwrites it before the
        // first step.
        app.move_alpha[0][0] = app.move_blend_add[0][0] = -1;
        app.move_snd_para[0][0][0] = 99;
        app.move_fset_para[0][0][0][0] = app.move_hset_para[0][0][0][0] = -1;
        return 0;
    }

    /// <summary>
    /// Reads after each step, so the first value already includes one step.
    /// </summary>
    static int[] Watch(FieldWorld world, int steps, Func<GameLib, int> value) =>
        [.. Enumerable.Range(0, steps).Select(_ => { world.Step(); return value(world.App); })];

    [Fact]
    public void A_hop_code_gives_its_heights_and_its_number_of_hops()
    {
        using var world = new FieldWorld(Room).Leader(60, 60);
        var person = world.Add(3, 3);
        Move(world, person, 180, 180);
        world.App.move_pyon_cnt[0][0] = 23;
        // Takes up the move; the heights are watched from the step after it.
        world.Step();
        // Code 23 gives three hops of four steps each, and the person then stays on the ground.
        Assert.Equal([15, 17, 7, 0, 15, 17, 7, 0, 15, 17, 7, 0, 0], Watch(world, 13, a => a.gchr_z[person] / 4096));
    }

    [Fact]
    public void A_fade_takes_equal_steps_and_a_height_without_speed_is_taken_at_once()
    {
        using var world = new FieldWorld(Room).Leader(60, 60);
        var person = world.Add(3, 3);
        Move(world, person, 180, 180);
        (world.App.move_alpha[0][0], world.App.move_alpha_time[0][0]) = (0, 10);
        // No speed is given for the height, so it must be reached at once and leave no movement
        // behind.
        world.App.move_pos_z[0][0] = 20 * 4096;
        world.Step();
        // From 100 to 0 in 10 steps makes 10 a step.
        Assert.Equal([90, 80, 70, 60, 50, 40, 30, 20, 10, 0], Watch(world, 10, a => a.gchr_alpha[person]));
        Assert.Equal((20 * 4096, 0), (world.App.gchr_z[person], world.App.gchr_add_z[person]));
        world.Step("", 2);
        // -1 shows that the finished list has let go of its person.
        Assert.Equal(-1, world.App.MoveChr[0]);
    }

    [Fact]
    public void Whoever_leads_walks_in_front_again_when_a_scene_that_told_of_Izayoi_is_over()
    {
        using var world = new FieldWorld(Room).Leader(60, 60);
        world.App.izayoi_is_told_of = true;
        world.Step();
        Assert.False(world.App.izayoi_is_told_of);
        // On another map before anybody sees it: nobody may change in the light.
        world.App.izayoi_is_told_of = true;
        world.S.gctrl_gchr_init(world.App);
        Assert.False(world.App.izayoi_is_told_of);
    }

    [Theory]
    [InlineData(240, 180, 0)]
    [InlineData(120, 180, 2)]
    [InlineData(180, 120, 1)]
    [InlineData(240, 120, 1)] // exactly between two facings: up
    [InlineData(180, 240, 3)]
    public void A_scripted_walk_looks_where_it_goes(int x, int y, int facing)
    {
        using var world = new FieldWorld(Room).Leader(60, 60);
        var person = world.Add(3, 3);
        // A facing of 127 asks for the direction of the walk instead of a fixed one: 0 is right, 1
        // up, 2 left and 3 down.
        Move(world, person, x, y, 12, 127);
        world.Step();
        Assert.Equal(facing, world.App.gchr_muki[person]);
        // At 12 a step, five steps cover the 60 pixels to the goal, on the diagonal along both
        // axes at once.
        world.Step("", 5);
        Assert.Equal((x, y), world.At(person));
    }

    [Fact]
    public void Straight_walkers_turn_stop_or_vanish_at_walls()
    {
        // The leader waits in row 4, out of the way of the three walkers in rows 1 to 3.
        using var world = new FieldWorld(Room).Leader(60, 240);
        int turns = world.Add(1, 1, 0, MoveKind.TurnsBack, facing: 0), vanishes = world.Add(1, 2, 0, MoveKind.Vanishes, facing: 0), stops = world.Add(1, 3, 0, MoveKind.Stops, facing: 0);
        var far = 0;
        for (var i = 0; i < 200; i++)
        {
            world.Step();
            far = Math.Max(far, world.At(turns).X);
        }
        // The wall begins at 540, so a walker one cell wide gets no further than 480.
        Assert.Equal(480, far);
        Assert.True(world.At(turns).X < 480);
        Assert.False(world.S.gchr_chk_life(world.App, vanishes));
        Assert.Equal((480, 180), world.At(stops));
    }

    [Theory]
    [InlineData(0, 100, false)]
    [InlineData(1, 0, false)]
    [InlineData(100, 100, false)]
    [InlineData(150, 50, true)]
    [InlineData(201, 100, false)]
    public void The_opacity_byte_also_switches_the_shadow_off(int code, int alpha, bool bare)
    {
        using var world = new FieldWorld(Room).Leader(60, 60);
        world.App.eveChrCnt = 2;
        world.S.gchr_Chara(world.App, 1, 2, 2, 20, 3, 0, 1, 1, 1, 1, 100, 228, 0, 0, code, 0, 0);
        // 0 and 201 both give full opacity. 150 is read as 150 - 100 = 50 with the shadow off,
        // whereas 100 and 1 keep the shadow.
        Assert.Equal((alpha, bare), (world.App.gchr_alpha[1], (world.App.gchr_flg[1] & ChrFlag.NoShadow) != 0));
        // The 100 moves x from 2 * 60 to 220. The 228 leaves y at 120 and becomes a drawing offset
        // of 100 - 228 = -128.
        Assert.Equal((220, 120, 0, -128), (world.App.gchr_x[1], world.App.gchr_y[1], world.App.gchr_ofs_x[1], world.App.gchr_ofs_y[1]));
    }

    [Fact]
    public void A_leader_enters_on_the_grid_or_one_cell_back_for_its_walk_in()
    {
        using var world = new FieldWorld(Room);
        (world.App.worpFlg, world.App.worpPosX, world.App.worpPosY, world.App.worpMuki) = (1, 97, 94, 0);
        world.Add(5, 3, 0, 0, 1, slot: 0);
        // 97 and 94 both snap to 90 on a grid of 30 pixels.
        Assert.Equal((90, 90), world.At());
        world.App.worpWalk = 7;
        // Frees the slot so that the leader can be put in again.
        world.App.gchr_flg[0] = 0;
        world.Add(5, 3, 0, 0, 1, slot: 0, facing: 0);
        // Cell 5 begins at 300; facing right, the leader starts 60 to the left and walks in from
        // there.
        Assert.Equal((240, 180), world.At());
    }

    [Fact]
    public void A_balloon_pops_in_bobs_and_ends_with_its_time_or_its_message()
    {
        using var world = new FieldWorld(Room).Leader(60, 60);
        var (s, app) = (world.S, world.App);
        (app.gchr_fuk[3], app.gchr_fuk_mode[3], app.gchr_fuk_move_cnt[3]) = (1, 5, 12);
        (app.gchr_fuk[4], app.gchr_fuk_mode[4], app.gchr_fuk_move_cnt[4]) = (2, -2, 12);
        for (var i = 0; i < 5; i++) s.fukidasi_ctrl(app, 100);
        // Each call takes one off the move counter, 12 to 7, and the balloon with mode 5 lasts
        // through five calls.
        Assert.Equal((1, 7), (app.gchr_fuk[3], app.gchr_fuk_move_cnt[3]));
        s.fukidasi_ctrl(app, 100);
        // The sixth call ends the timed balloon, while the one with mode -2 stays until the call
        // with 254.
        Assert.Equal((-1, 2), (app.gchr_fuk[3], app.gchr_fuk[4]));
        s.fukidasi_ctrl(app, 254);
        Assert.Equal(-1, app.gchr_fuk[4]);
        (app.gchr_eve[3], app.scr_hensu[gameSystem.SV_EVENT_BALLOON + 7]) = (7, 2);
        Assert.Equal(2, s.check_up_ptn(app, 3));
    }

    [Fact]
    public void Chests_stay_open_and_pushed_things_stay_where_they_are()
    {
        using var world = new FieldWorld(Room, mapNumber: 5).Leader(60, 60);
        var (s, app) = (world.S, world.App);
        // Has to be set before the chests are added, because their image is chosen then. Bit 1
        // belongs to the second chest, which therefore appears as 59, one above its closed image
        // 58.
        app.scr_hensu[gameSystem.SV_TBOX_BITS + 10] = 0b10;
        int first = world.Add(2, 2, image: 56), second = world.Add(3, 2, image: 58), stone = world.Add(5, 2, ChrKind.Block, image: 75);
        Assert.Equal((56, 59), (app.gchr_image_num[first], app.gchr_image_num[second]));
        Assert.False(s.Scr_event_go_chk_sub(app, second, 1));
        Assert.Equal(2, s.tbx_bit_data_get(app, 5));
        Assert.Equal(2, s.map_item_max_get(app, app.scr_hensu[gameSystem.SV_MAP_NAME_IDX]));

        // Pushes the stone one cell to the right of where it was added; the check reports 1 until
        // that place is saved.
        app.gchr_x[stone] = 360;
        Assert.Equal(1, s.sp_chr_save_chk(app));
        s.sp_chr_save(app, 5, 0);
        Assert.Equal(0, s.sp_chr_save_chk(app));
        app.gchr_flg[stone] = 0;
        // Added at its old cell 5 again, the stone must take the saved place at 360 instead of
        // 300.
        world.Add(5, 2, ChrKind.Block, image: 75, slot: stone);
        Assert.Equal((360, 120), world.At(stone));
    }
}
