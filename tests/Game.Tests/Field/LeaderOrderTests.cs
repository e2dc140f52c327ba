/*
 * Tries orders that scripts give to the leader, such as walks, hops and turns, and the rarer
 * things he does with stones, plates, doors, vehicles and the camera. Most tests write engine
 * fields by name through Set, take whole steps with FieldWorld or call one engine routine
 * directly, and compare the fields afterwards. Ordered prepares a list with a single order, which
 * a test then changes as it needs.
 */
using Velmoria.Player;
using static Velmoria.gameSystem;

namespace Velmoria.Tests;

/// <summary>What the party's leader does by order, and on ground and beside things that no chapter has in this way.</summary>
public sealed class LeaderOrderTests
{
    const string Room = """
        ##########
        #........#
        #........#
        #........#
        #........#
        ##########
        """;

    readonly Fields fields = new(typeof(gameSystem).Assembly);

    /// <summary>
    /// Takes pairs such as "a=1 b=2" in their order, so a name given twice keeps its last value. A
    /// value can hold neither a space nor an equals sign.
    /// </summary>
    void Set(string pairs)
    {
        foreach (var pair in pairs.Split(' ', StringSplitOptions.RemoveEmptyEntries)) fields.Write(pair.Split('=')[0], pair.Split('=')[1]);
    }

    /// <summary>
    /// Builds the same text again from the present values and compares it as a whole, so a failure
    /// shows all the fields at once. The names must be parted by single spaces.
    /// </summary>
    void Expect(string pairs) => Assert.Equal(pairs, string.Join(' ', pairs.Split(' ').Select(p => p.Split('=')[0]).Select(name => $"{name}={fields.Read(name)}")));

    /// <summary>The leader stands at 120, 120 and has a list of one order, which outlives its page.</summary>
    FieldWorld Ordered(string order)
    {
        var world = new FieldWorld(Room).Leader(120, 120, 3);
        var app = world.App;
        // -1 marks a place in the list without a character, and the engine puts it back when an
        // order is done, which the cases below look for.
        app.MoveChr.AsSpan().Fill(-1);
        // By itself this order keeps the leader where he stands, facing down at 15 pixels a step.
        // The test's own pairs come last and so replace these.
        Set("MoveChr[0]=0 move_chr_cnt=1 move_pos_cnt[0]=1 move_pos_idx[0]=0 move_lop_flg[0]=0 move_wait_time[0]=0 move_chr_spd_mem[0]=15 " +
            "move_pos_x[0][0]=120 move_pos_y[0][0]=120 move_spd[0][0]=15 move_muki[0][0]=3 " + order);
        return world;
    }

    /// <summary>
    /// A walk to 240 takes 8 steps of 15, so 12 are enough. ply_fmov_x holds the place times 65536,
    /// and 240 * 65536 is 15728640.
    /// </summary>
    [Theory]
    [InlineData("move_pos_x[0][0]=240 move_muki[0][0]=127", 12, "gchr_x[0]=240 gchr_muki[0]=0 MoveChr[0]=-1")] // walks, and looks where it goes
    [InlineData("move_pos_x[0][0]=240 move_jmp[0][0]=2", 3, "gchr_x[0]=240 ply_fmov_x[0]=15728640 MoveChr[0]=-1")] // is there at once
    [InlineData("move_pos_x[0][0]=240 move_jmp[0][0]=1 scr_hensu[299]=24 mapNum=96", 1, "worpPosX=240 worpPosY=120 worpMap=96 local_map_jmp=2 scr_hensu[6]=6")]
    [InlineData("move_pyon_cnt[0][0]=2", 3, "gchr_old_z[0]=2 gchr_make_z[0]=576 gchr_object_z[0]=64")] // two hops, each drawn back by 256 a step
    [InlineData("move_pyon_cnt[0][0]=2", 20, "gchr_old_z[0]=0 gchr_z[0]=0 MoveChr[0]=-1")]
    [InlineData("move_pyon_rot[0][0]=12", 2, "gchr_rot_add[0]=12 gchr_rot_muki[0]=3 gchr_muki[0]=3")] // clockwise, each third step
    [InlineData("move_pyon_rot[0][0]=12", 4, "gchr_muki[0]=2")]
    [InlineData("move_pyon_rot[0][0]=3", 2, "gchr_rot_add[0]=30 gchr_muki[0]=0")] // the other way round, each step
    [InlineData("move_pru_cnt[0][0]=2", 1, "gchr_add_pru_cnt[0]=2 gchr_add_pru[0]=3")]
    [InlineData("move_pru_cnt[0][0]=2", 6, "gchr_add_pru_cnt[0]=0 gchr_add_pru[0]=0")]
    [InlineData("move_wait_time[0]=5 move_pos_x[0][0]=240", 4, "gchr_x[0]=120 gchr_object_x[0]=120")]
    [InlineData("move_pos_idx[0]=1 move_lop_flg[0]=1 move_muki[0][0]=1", 2, "gchr_muki[0]=1 MoveChr[0]=0")] // a loop begins anew
    public void The_leader_carries_out_an_order(string order, int steps, string after)
    {
        using var world = Ordered(order);
        world.Step("", steps);
        Expect(after);
    }

    [Theory]
    [InlineData("......", 105, -1, 0)]
    [InlineData(".o....", 105, 11, 0)] // into a hole behind it
    [InlineData("___...", 105, -1, 8)] // onto ice
    public void A_leader_that_was_set_down_steps_back(string ground, int x, int act, int slide)
    {
        using var world = new FieldWorld($"########\n#......#\n#{ground}#\n#......#\n########").Leader(120, 120, 0);
        var app = world.App;
        app.gchr_flg[0] |= ChrFlag.Carried;
        // One thought is enough: he faces right and is put back by a single step of 15, from 120
        // to 105. The call returns 1, and the mark of being carried is gone afterwards.
        Assert.Equal(1, world.S.gctrl_gchr_think(app, 0, 0));
        Assert.Equal((x, act, slide, 0), (world.At().X, app.ply_act_flg, app.ply_srp_cnt, app.gchr_flg[0] & ChrFlag.Carried));
    }

    [Fact]
    public void Out_of_sight_a_leader_thinks_only_by_order()
    {
        // The map is 3600 pixels wide. FieldWorld makes the view as large as the map, so it is
        // narrowed to 960 below, which leaves the leader at 3000 out of sight.
        using var world = new FieldWorld(string.Concat(Enumerable.Repeat(new string('.', 60) + "\n", 3))).Leader(3000, 60, 0);
        var app = world.App;
        (app.v2_scr_x[0], app.v2_scr_put_dot_size_x[0]) = (0, 960);
        app.gchr_out_cnt[0] = 4;
        Assert.Equal(0, world.S.gctrl_gchr_think(app, 0, 0)); // a leader always acts,
        app.gchr_flg[0] &= ~ChrFlag.AlwaysActs; // but for those whom a scene has released
        // Now he is passed over: the call returns 1, his daze is cleared, and he is hidden with a
        // count of 120.
        Assert.Equal(1, world.S.gctrl_gchr_think(app, 0, 0));
        Assert.Equal((0, 120, ChrFlag.Hidden), (app.gchr_out_cnt[0], app.gchr_think_cnt[0], app.gchr_flg[0] & ChrFlag.Hidden));
        app.gchr_flg[0] &= ~ChrFlag.Hidden;
        (app.MoveChr[0], app.move_chr_cnt, app.move_pos_cnt[0], app.move_wait_time[0]) = (0, 1, 1, 9);
        // An order in the list makes him act again even out of sight. The call comes first in the
        // tuple, so the waiting time read after it has already gone from 9 to 8.
        Assert.Equal((0, 8), (world.S.gctrl_gchr_think(app, 0, 0), app.move_wait_time[0]));
    }

    [Theory]
    [InlineData(MoveKind.PostsEvent, 58, 1)]
    [InlineData(MoveKind.NeverSteppedOn, 0, 0)]
    public void Some_things_to_step_on_post_their_event_themselves(int move, int code, int request)
    {
        using var world = new FieldWorld(Room).Leader(60, 60, 0);
        var app = world.App;
        var plate = world.Add(3, 1, ChrKind.StepOn);
        app.gchr_move_type[plate] = (sbyte)move;
        // The plate lies at 180, and 16 steps would carry him to 300, so the case without an event
        // has walked right over it.
        for (var i = 0; i < 16 && app.scr_hensu[SV_EVENT_REQ] == 0; i++) world.Step("r");
        // Where no event is expected there is no character to compare, so both sides are set to 0.
        Assert.Equal((code, request, code == 0 ? 0 : plate), (app.scr_hensu[SV_EVENT_CODE], app.scr_hensu[SV_EVENT_REQ], code == 0 ? 0 : app.scr_hensu[SV_EVENT_CHR]));
    }

    [Fact]
    public void Confirm_ends_a_walk_without_end_beside_its_walker()
    {
        using var world = new FieldWorld(Room).Leader(120, 120, 0);
        var app = world.App;
        var walker = world.Add(3, 2);
        app.MoveChr.AsSpan().Fill(-1);
        // The walker waits in a loop of four places, right beside the leader, who faces it.
        // Confirm must end the loop and leave the walker at 180.
        Set($"MoveChr[0]={walker} move_chr_cnt=1 move_pos_cnt[0]=4 move_pos_idx[0]=1 move_lop_flg[0]=1 move_lop_chr={walker} move_wait_time[0]=90 move_act_flg=1");
        app.scr_msg_wait = 3;
        world.Step("c");
        Expect($"move_lop_flg[0]=0 move_lop_chr=-1 gchr_object_x[{walker}]=180");
        Assert.Equal(-1, world.S.chr_touch_chk(app, 0, 400, 120));
    }

    [Fact]
    public void What_an_item_did_is_announced_when_it_wears_off()
    {
        using var world = new FieldWorld(Room).Leader(120, 120);
        var (s, app) = (world.S, world.App);
        s.set_eat_data(app, 0, 33);
        s.set_eat_data(app, 1, -1);
        world.Step();
        Assert.Equal((38, 1, 1, ""), (app.scr_hensu[SV_EVENT_CODE], app.scr_hensu[SV_EVENT_REQ], app.scr_hensu[SV_ANNOUNCE_NONAME], app.code_put_work_str[0]));
        // The request is taken back by hand here, since no event script runs in this world; the
        // next step then gives the item's name.
        app.scr_hensu[SV_EVENT_CODE] = app.scr_hensu[SV_EVENT_REQ] = 0;
        world.Step();
        Assert.Equal((0, e_item_nam_tbl[33], 0), (app.scr_hensu[SV_ANNOUNCE_NONAME], app.code_put_work_str[0], app.eat_keep_max));
    }

    [Fact]
    public void A_stone_is_put_down_at_the_leaders_feet()
    {
        using var world = new FieldWorld(Room).Leader(120, 180, 0);
        var (s, app) = (world.S, world.App);
        world.Add(7, 1);
        // This slot is filled directly because Add has no way to pass the 1 among the last
        // arguments.
        var stone = app.eveChrCnt++;
        s.gchr_Chara(app, stone, 3, 3, 82, 3, 3, 1, 1, 1, 1, 0, 0, 0, 1, 0, 0, 0);
        world.Step("c");
        // Lifting takes some steps. Only when it is over is the state 8, and putting down starts
        // from there.
        world.Step("", 30);
        Assert.Equal((stone, 8), (app.ply_act_num, app.scr_hensu[SV_PLY_STATE]));
        // Action 9 puts the stone down; at its end the slot, the action and the state are all
        // cleared, and the stone lies in the leader's row.
        s.ply_act_init(app, stone, 9);
        world.Step("", 30);
        Assert.Equal((-1, -1, 0, 180), (app.ply_act_flg, app.ply_act_num, app.scr_hensu[SV_PLY_STATE], world.At(stone).Y));
        Assert.Equal((1, 0), (s.chr_succes_chk(app, stone, 0, 0), s.chr_succes_chk(app, stone, 1, 0)));
    }

    [Fact]
    public void With_one_step_a_press_leads_on_until_something_is_in_the_way()
    {
        using var world = new FieldWorld("##########\n#........#\n##########").Leader(60, 60, 0);
        var app = world.App;
        app.scr_flg[SF_ONE_STEP] = 1;
        // The first value is read after one step with the key, the second after 60 steps without
        // it, by when he has reached the last cell at 480.
        Assert.Equal((75, 480), (world.Step("r").X, world.Step("", 60).X));

        app.scr_flg[SF_ONE_STEP] = 0;
        app.movKey = 0;
        app.scr_flg[SF_SNAP_TO_GRID] = 1;
        // 127 is 7 pixels past the cell at 120. All three fields hold the same place, the last one
        // times 65536: 127 * 65536 is 8323072.
        Set("gchr_x[0]=127 gchr_object_x[0]=127 ply_fmov_x[0]=8323072");
        Assert.Equal(120, world.Step("", 2).X);
    }

    [Theory]
    [InlineData('T', 'B')]
    [InlineData('B', 'T')]
    [InlineData('L', 'R')]
    [InlineData('R', 'L')]
    [InlineData('1', '8')]
    [InlineData('2', '7')]
    [InlineData('3', '6')]
    [InlineData('4', '5')]
    [InlineData('5', '4')]
    [InlineData('6', '3')]
    [InlineData('7', '2')]
    [InlineData('8', '1')]
    public void A_coast_blocks_the_ship_where_it_carries_a_walker(char coast, char blocks)
    {
        // Only the codes of two cells are needed, so there is neither a leader nor a step. Half
        // walls turn into the opposite half, and quarter walls into three-quarter walls, whose
        // digits add up to nine.
        using var world = new FieldWorld($"{coast}{blocks}");
        var app = world.App;
        Assert.Equal(app.map_data[1][0] & 0xFFF, world.S.map_toti_hanten(app, app.map_data[0][0] & 0xFFF));
    }

    [Fact]
    public void One_who_runs_to_and_fro_starts_again_from_the_far_end()
    {
        using var world = new FieldWorld(Room).Leader(60, 60);
        var runner = world.Add(5, 3, 0, MoveKind.RunsBack);
        // He runs right from 300 and reaches the wall after 12 steps, so the loop ends as soon as
        // he is set back to the left end of his row.
        for (var i = 0; i < 40 && world.At(runner).X >= 300; i++) world.S.gctrl_gchr_move(world.App, runner, 0, 15, 0, 15);
        Assert.Equal((60, 180), world.At(runner));
    }

    /// <summary>A gamepad's action key lifts when it is let go; an option gives that to the next key, which acts at once.</summary>
    [Theory]
    [InlineData(1L << 26, 0, 0)]
    [InlineData(1L << 27, 1, 1)]
    [InlineData(1L << 26, 1, 0)]
    public void The_action_key_lifts(long key, sbyte option, int atOnce)
    {
        using var world = new FieldWorld(Room).Leader(120, 180, 0);
        var (s, app) = (world.S, world.App);
        world.Add(7, 1);
        var stone = app.eveChrCnt++;
        s.gchr_Chara(app, stone, 3, 3, 82, 3, 3, 1, 1, 1, 1, 0, 0, 0, 1, 0, 0, 0);
        app.sys_save[13] = option;
        app.chg_not_cnt = 0;
        // FieldWorld.Step knows only its few letters, so other keys are put in here. joyTrg must
        // be worked out before joy is replaced, as it holds the keys that were not down before.
        void Hold(long keys)
        {
            app.joyTrg = keys & ~app.joy;
            app.joy = keys;
            s.run_scr(app);
        }
        Hold(key);
        // With the option the next key lifts on being pressed. Without it the stone is taken only
        // after the key has been let go.
        Assert.Equal(atOnce == 1 ? stone : -1, app.ply_act_num);
        Hold(0);
        Hold(0);
        // With the option on, the first key must not lift at all, neither when pressed nor when
        // let go.
        Assert.Equal(option == 1 && atOnce == 0 ? -1 : stone, app.ply_act_num);
    }

    [Fact]
    public void A_slide_counts_down_its_steps()
    {
        using var world = new FieldWorld(Room).Leader(60, 60);
        var (s, app) = (world.S, world.App);
        s.spc_key_set(app, 0x40, 3, 0);
        // A slide of three steps gives its key twice, then -2 on the last one and -1 when nothing
        // is left.
        Assert.Equal([0x40, 0x40, -2, -1], Enumerable.Range(0, 4).Select(_ => s.spc_key_chk(app)));
    }

    [Fact]
    public void A_scripted_walk_ends_in_a_door_and_knows_where_it_leads()
    {
        using var world = new FieldWorld(Room).Leader(60, 60);
        var (s, app) = (world.S, world.App);
        var door = world.Add(0, 1, ChrKind.Marker, 0);
        app.worp_chr_cnt = 1;
        // The way lies at 240, 120 although its marker stands in cell 0, 1, so the search can only
        // find it through this table.
        Set("worp_flg[0]=1 worp_x[0]=240 worp_y[0]=120 worp_atr_size_x[0]=60 worp_atr_size_y[0]=60 worp_para_cnt[0]=2 worp_para[0][0]=600 worp_para[0][1]=24 worp_bit_num[0]=3 worp_map_name[0]=0");
        Assert.Equal((-1, door), (s.chr_idx_search(app, 0, 180, 120, 0), s.chr_idx_search(app, 0, 240, 120, 0)));
        // The search also copies the way's values for the change of map. Bits are counted from
        // one, so number 3 sets the value 4.
        Expect($"makParCnt=2 makParDat[0]=600 makParDat[1]=24 scr_hensu[{SV_LAST_WARP_BIT}]=3 scr_hensu[{SV_WARP_BITS}]=4");
        var monster = world.Add(1, 3, ChrKind.Monster);
        Assert.Equal(256, s.chr_idx_search(app, monster, 240, 120, 0)); // monsters don't use doors
    }

    /// <summary>On the world map a scripted ship keeps to shallow water, the third vehicle off the highest peaks.</summary>
    [Theory]
    [InlineData(1, 48, 120)]
    [InlineData(1, 46, 60)]
    [InlineData(5, 46, 120)]
    [InlineData(5, 60, 60)]
    public void A_scripted_vehicle_keeps_to_its_ground(sbyte vehicle, int ground, int reached)
    {
        using var world = new FieldWorld(Room).Leader(60, 60, 0);
        var (s, app) = (world.S, world.App);
        app.scr_flg[SF_VEHICLE] = vehicle;
        app.map_data[2][1] = ground;
        // Ground 46 stops vehicle 1 and carries vehicle 5, so the same cell has to be judged by
        // what he rides. Whoever is stopped stays at 60.
        s.gchr_move(app, 0, 0, 60, 2, 60, 1);
        Assert.Equal(reached, world.At().X);
    }

    [Fact]
    public void Who_falls_twice_returns_to_where_he_came_in_last()
    {
        using var world = new FieldWorld(Room).Leader(60, 60);
        var (s, app) = (world.S, world.App);
        // The mark makes the next placing count as an entry. That placing stores the spot and
        // clears the mark, so the second one leaves 300 as it was.
        app.ply_ent_flg = 3;
        s.gctrl_chara_worp(app, 0, 300, 180, 1);
        Assert.Equal((300, 180, 1, 0), (app.scr_hensu[SV_LEADER_X], app.scr_hensu[SV_LEADER_Y], app.scr_hensu[SV_LEADER_DIRS] & 3, app.ply_ent_flg));
        s.gctrl_chara_worp(app, 0, 120, 120, 1);
        Assert.Equal(300, app.scr_hensu[SV_LEADER_X]);
    }

    [Theory]
    [InlineData(1000, 0, 550)]
    [InlineData(100, 0, 0)]
    [InlineData(2900, 0, 2040)]
    [InlineData(100, 1, -350)] // a scene may look beyond the map
    public void A_camera_that_is_sent_to_a_place_has_it_in_its_middle(int place, sbyte free, int view)
    {
        using var world = new FieldWorld(Room);
        Set($"scr_put_dot_size_x=960 scr_min_x=0 scr_max_x=3000 scr_flg[{SF_SCROLL_FREE}]={free}");
        // The middle of a cell is 30 pixels in and half the view is 480, so 1000 gives 1000 + 30 -
        // 480 = 550. At the ends the view is held between 0 and 3000 - 960 = 2040, unless
        // scrolling is free.
        Assert.Equal(view, world.S.scroll_base_x_get(world.App, place, 60));
    }

    /// <summary>The walk to the airship, which waits two cells wide beside the leader.</summary>
    [Theory]
    [InlineData(28, 150, 180)]
    [InlineData(39, 150, 120)] // into the third vehicle, not below it
    public void A_scripted_walk_leads_to_what_is_boarded(short code, int x, int y)
    {
        using var world = new FieldWorld(Room).Leader(120, 120, 0);
        var (s, app) = (world.S, world.App);
        // Two others fill slots 1 and 2, so that what is boarded gets slot 3.
        for (var i = 1; i < 3; i++) world.Add(7, 4);
        world.Add(2, 2, 11, width: 2);
        (app.scr_data[0], app.scr_data[1], app.scr_hensu[SV_EVENT_CODE]) = (unchecked((sbyte)0x86), unchecked((sbyte)0x80), code);
        // It covers 120 to 239, so a walker 60 wide is in its middle at 150. Code 28 stops in the
        // row below it, at 180, and code 39 in its own row, at 120.
        Assert.False(s.chr_mov_ctrl(app, 0));
        Expect($"chr_mov_flg=1 chr_mov_x={x} chr_mov_y={y} chr_mov_dis=60 chr_mov_ply=1");
    }
}
