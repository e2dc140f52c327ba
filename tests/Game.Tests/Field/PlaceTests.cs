/*
 * Checks what the field rules answer on small text maps: at warps, next to people, on a raft,
 * along a shore and in vehicles. A test builds a FieldWorld, writes the state it needs straight
 * into App, and then either asks S for an answer or moves the world on with Step and reads
 * positions and event variables. A cell measures 60 pixels, so column 4 begins at x = 240. Facing
 * 0 is right and 2 is left.
 */
namespace Velmoria.Tests;

public sealed class PlaceTests
{
    const string Room = """
        ##########
        #........#
        #........#
        #........#
        #........#
        ##########
        """;

    /// <summary>
    /// The warp fills one cell at column 4, row 2, and the leader starts in column 1 of the same
    /// row. The caller owns the world and has to dispose of it.
    /// </summary>
    static FieldWorld WithWarp(int facing, int parameters = 4)
    {
        var world = new FieldWorld(Room).Leader(60, 120, 0);
        var app = world.App;
        world.Add(0, 1, ChrKind.Marker, 0);
        app.worp_chr_cnt = 1;
        (app.worp_flg[0], app.worp_x[0], app.worp_y[0], app.worp_atr_size_x[0], app.worp_atr_size_y[0]) = (1, 240, 120, 60, 60);
        (app.worp_muki[0], app.worp_para_cnt[0]) = ((sbyte)facing, (sbyte)parameters);
        (app.worp_para[0][0], app.worp_para[0][1], app.worp_para[0][2], app.worp_para[0][3]) = (600, 660, 3, 24);
        return world;
    }

    [Fact]
    public void A_warp_is_met_when_the_leader_stands_well_inside()
    {
        using var world = WithWarp(0);
        var (s, app) = (world.S, world.App);
        // Moves both stored positions of the leader along with the argument, so that they agree
        // whichever of them the check reads.
        int Met(int x)
        {
            (app.gchr_x[0], app.gchr_object_x[0]) = ((short)x, (short)x);
            return s.talk_chk(app, 0, x, 120, 0, 0);
        }
        // At 225 the leader covers 225 to 285, which is 45 of the warp's 60 pixels, and that is
        // still too little. At 240 he fills it.
        Assert.Equal(-1, Met(225));
        Assert.Equal(app.worp_chr_idx, Met(240));
        Assert.Equal((4, 600, 660, 3, 24), (app.makParCnt, app.makParDat[0], app.makParDat[1], app.makParDat[2], app.makParDat[3]));
        // Nothing can be carried to another map.
        app.scr_hensu[gameSystem.SV_PLY_STATE] = 8;
        // The spot is the one that was met above, so the changed state alone explains the -1.
        Assert.Equal(-1, Met(240));
        Assert.Equal(1, app.not_worp_dialog_flg);
    }

    [Fact]
    public void A_map_without_a_warp_character_says_so_in_the_log()
    {
        using var world = WithWarp(0);
        // The warp stays and the leader is put right on it, so it is the missing character that
        // turns the answer into -1.
        world.App.worp_chr_idx = -1;
        (world.App.gchr_x[0], world.App.gchr_object_x[0]) = (240, 240);
        Assert.Equal(-1, world.S.talk_chk(world.App, 0, 240, 120, 0, 0));
        Assert.Contains(Wk.platform.Log.Lines, l => l.Contains("no warp character"));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(0)]
    public void People_turn_to_the_leader(int side)
    {
        using var world = new FieldWorld(Room).Leader(180, 120);
        // The leader is in column 3. Somebody in column 4 has him on the left and must turn to 2,
        // somebody in column 2 must turn to 0.
        var person = world.Add(side == 2 ? 4 : 2, 2);
        Assert.Equal(side, world.S.talk_dir_chk(world.App, person, 0));
        // A cat has one front, but all of them when it sits.
        world.App.gchr_image_num[person] = 38;
        Assert.Equal(-1, world.S.talk_dir_chk(world.App, person, 0));
        world.App.gchr_form[person] = 1;
        Assert.Equal(side, world.S.talk_dir_chk(world.App, person, 0));
        const int dozes = 7;
        world.App.gchr_form[person] = dozes;
        Assert.Equal(-1, world.S.talk_dir_chk(world.App, person, 0));
        // Form 1 gave a side before, so going back to it leaves the flag as the cause of the last
        // -1.
        world.App.gchr_form[person] = 1;
        world.App.gchr_flg[person] |= ChrFlag.FixedFacing;
        Assert.Equal(-1, world.S.talk_dir_chk(world.App, person, 0));
    }

    [Fact]
    public void The_leader_finds_whom_it_faces()
    {
        using var world = new FieldWorld(Room).Leader(120, 120, 0);
        var person = world.Add(3, 2);
        var app = world.App;
        app.gchr_spd[0] = 15;
        Assert.Equal(person, world.S.talk_chk(app, 0, 120, 120, 0, 1));
        Assert.Equal(-1, world.S.talk_chk(app, 0, 120, 120, 2, 1));
        // Asked from 90, the leader would reach to 150, which is 30 pixels short of the person at
        // 180.
        Assert.Equal(-1, world.S.talk_chk(app, 0, 90, 120, 0, 1));
    }

    [Fact]
    public void A_raft_carries_the_leader_over_a_pit()
    {
        using var world = new FieldWorld("#######\n#.ooo.#\n#######").Leader(60, 60, 0);
        var raft = world.Add(2, 1, 2, MoveKind.Floor, 87, 3);
        // The floor is registered in cells, not pixels: from column 2 it is three wide and so
        // bridges the whole pit.
        Assert.Equal((1, 2, 1, 3, 1), (world.App.kotei_flo_cnt, world.App.kotei_flo_x[0], world.App.kotei_flo_y[0], world.App.kotei_flo_sx[0], world.App.kotei_flo_sy[0]));
        Assert.Equal((300, 60), world.Step("r", 30));
        Assert.Equal(-1, world.App.ply_act_flg);
        world.S.kotei_flo_free(world.App, raft);
        Assert.Equal(0, world.App.kotei_flo_cnt);
    }

    /// <summary>
    /// Water fills columns 4 to 7 of rows 3 and 4, so a vessel one cell large has x from 240 to 420
    /// and y from 180 to 240.
    /// </summary>
    const string Coast = """
        ............
        ............
        ............
        ....~~~~....
        ....~~~~....
        ............
        """;

    FieldWorld Sea() => new FieldWorld(Coast, mapNumber: 0, without: "#xo_=TBLR12345678/").Leader(240, 180, 0);

    [Fact]
    public void The_ship_keeps_to_the_water_and_lands_beside_it()
    {
        using var world = Sea();
        var app = world.App;
        app.scr_flg[gameSystem.SF_VEHICLE] = 1;
        Assert.Equal((420, 180), world.Step("r", 30));
        Assert.Equal(1, app.ship_btn_ctrl_typ);
        world.Step("c");
        Assert.Equal((27, 1, 420, 420), (app.scr_hensu[gameSystem.SV_EVENT_CODE], app.scr_hensu[gameSystem.SV_EVENT_REQ], app.scr_hensu[gameSystem.SV_SHIP_X], app.scr_hensu[35]));
    }

    [Theory]
    [InlineData(180, 0)]
    [InlineData(195, 0)] // not even half on somebody's feet
    [InlineData(240, 1)]
    public void Nobody_lands_on_those_who_stand_at_the_shore(int y, int lands)
    {
        using var world = Sea();
        // The second call of Leader replaces the start given by Sea. The person at (480, 180) is
        // right beside the last water cell: a landing from y 195 would overlap it by 45 pixels,
        // one from 240 not at all.
        world.Leader(240, y, 0).Add(8, 3);
        world.App.scr_flg[gameSystem.SF_VEHICLE] = 1;
        Assert.Equal((420, y), world.Step("r", 30));
        Assert.Equal(lands, world.S.ship_oriru_chk(world.App)); // but beside them one does
    }

    [Fact]
    public void On_foot_the_sea_stops_the_leader_until_he_goes_round_it()
    {
        using var world = Sea();
        world.Leader(120, 180, 0);
        Assert.Equal((180, 180), world.Step("r", 10));
        var (x, y) = world.Step("r", 30);
        // Water begins at x 240 and y 180, so this is a place in the rows above it, past its left
        // edge.
        Assert.True(x > 240 && y <= 120, $"{x}, {y}");
    }

    [Fact]
    public void An_airship_glides_to_its_landing_point_and_comes_down()
    {
        using var world = Sea();
        var app = world.App;
        for (var i = 1; i <= 3; i++) world.Add(9, 5, image: 20);
        var point = world.Add(5, 1, 11, 1, 104, 2);
        (app.scr_flg[gameSystem.SF_VEHICLE], app.air_ship_ofy) = (2, 18);
        world.Leader(300, 60, 0);
        world.Step("c");
        // The landing point is two cells wide, from 300 to 420, and 330 puts the leader's 60
        // pixels in its middle.
        Assert.Equal((330, 120, -4), (app.air_ship_obj_x, app.air_ship_obj_y, app.air_ship_addy));
        var heights = Enumerable.Range(0, 8).Select(_ => { world.Step(); return (int)app.air_ship_ofy; }).ToArray();
        // The height waits at 18 during the glide, then falls by 4 a step. The last step ends at
        // 0, although 2 - 4 would go below it.
        Assert.Equal([18, 18, 18, 14, 10, 6, 2, 0], heights);
        Assert.Equal(((330, 120), 29), (world.At(), app.scr_hensu[gameSystem.SV_EVENT_CODE]));
        Assert.Equal((330, 120), world.At(2));
        Assert.True(point > 0);
    }

    [Fact]
    public void The_third_vehicle_is_boarded_crosses_the_sea_and_lands_on_open_ground_only()
    {
        using var world = Sea();
        var app = world.App;
        for (var i = 1; i <= 2; i++) world.Add(9, 5, image: 20);
        (app.scr_hensu[46], app.scr_hensu[47]) = (120, 180);
        // Two others are added first so that the vehicle gets slot 3, the one that is hidden by
        // hand further down.
        Assert.Equal(3, world.Add(2, 3, 11, image: 36));
        app.scr_flg[213] = 1;
        world.Leader(120, 180, 0);
        world.Step("c");
        Assert.Equal((39, 4), (app.scr_hensu[gameSystem.SV_EVENT_CODE], app.air_ship_addy));

        // What the event script does, then the rise.
        (app.scr_hensu[gameSystem.SV_EVENT_CODE], app.scr_hensu[gameSystem.SV_EVENT_REQ], app.scr_flg[gameSystem.SF_VEHICLE]) = (0, 0, 5);
        world.Step("", 5);
        // Five rises of 4 would make 20, but the height stops at 18 and the rise goes back to 0.
        Assert.Equal((18, 0), (app.air_ship_ofy, app.air_ship_addy));
        app.gchr_flg[3] |= ChrFlag.Hidden;
        // Column 5 is above the water, where c must not start the descent. The limit of 20 ends
        // the loop even if the flight gets stuck.
        for (var i = 0; i < 20 && world.At().X < 300; i++) world.Step("r");
        world.Step("", 3);
        world.Step("c");
        Assert.Equal((0, 0), (app.ship_btn_ctrl_typ, app.air_ship_addy));
        // It is told where it can come down; then the flight goes on.
        Assert.NotEqual(0, app.scr_hensu[gameSystem.SV_EVENT_CODE]);
        (app.scr_hensu[gameSystem.SV_EVENT_CODE], app.scr_hensu[gameSystem.SV_EVENT_REQ]) = (0, 0);
        for (var i = 0; i < 60 && world.At().X < 540; i++) world.Step("r");
        world.Step("", 3);
        world.Step("c");
        world.Step("", 12);
        // Variable 46 held the x of the boarding place and now holds that of the landing.
        Assert.Equal((40, 0, world.At().X), (app.scr_hensu[gameSystem.SV_EVENT_CODE], app.air_ship_ofy, app.scr_hensu[46]));
    }

    [Fact]
    public void A_leader_put_elsewhere_takes_the_limits_of_its_area()
    {
        using var world = new FieldWorld(string.Concat(Enumerable.Repeat(new string('.', 20) + "\n", 20))).Leader(120, 120);
        var (s, app) = (world.S, world.App);
        app.scr_stop_cnt = 2;
        app.scr_stop[0] = [0, 0, 1200, 540];
        app.scr_stop[1] = [0, 600, 1200, 1200];
        s.gctrl_chara_worp(app, 0, 300, 900, 3);
        Assert.Equal((600, 1200), (app.v2_scr_min_y[0], app.v2_scr_max_y[0]));
        // Going back to the first area shows that the limits are replaced, not just widened.
        s.gctrl_chara_worp(app, 0, 300, 120, 3);
        Assert.Equal((0, 540), (app.v2_scr_min_y[0], app.v2_scr_max_y[0]));
    }
}
