/*
 * Drives the map side of the game system directly: each test writes the shared App fields that a
 * routine reads, calls the routine and compares the fields it leaves behind. Classes prepares the
 * terrain codes and OpenField an unobstructed map, so a test needs one of them before it asks for
 * cells or scrolls. World positions are pixels at 60 to a cell, while map sizes and tile arrays
 * count cells. The last test instead runs the real loading task over the built content on disk.
 */
namespace Velmoria.Tests.Field.Map;

/// <summary>Tile sets, map files, views, scrolling and the name banner, on a booted game.</summary>
public sealed class MapRuntimeTests : IDisposable
{
    readonly Game game = new(960, 640);
    gameSystem System => game.System;
    GameLib App => game.App;

    public void Dispose() => game.Dispose();

    /// <summary>Builds the terrain codes of a tile set from one class a tile.</summary>
    void Classes(params int[] classes)
    {
        // The class of tile i is read from byte 123 + i; the head before it stays zero.
        var file = new sbyte[123 + classes.Length];
        for (var i = 0; i < classes.Length; i++) file[123 + i] = (sbyte)classes[i];
        System.BuildTerrainCodes(App, file, file.Length);
    }

    [Fact]
    public void Classes_get_consecutive_codes_and_thresholds()
    {
        // The expected numbers are the position of the last tile of a class: class 20 holds tiles
        // 2 and 3 and gives 3, class 22 holds tile 4 and gives 4. Entry 1 is 2 because two tiles
        // of class 0 come first.
        Classes(0, 0, 20, 20, 22, 8, 9, 10, 11);
        Assert.Equal([2, 3, 4, 5, 6, 7, 8], new int[] { App.atrWlk[1], App.atrWlk[20], App.atrWlk[22], App.atrWlk[8], App.atrWlk[9], App.atrWlk[10], App.atrWlk[11] });
        // Codes 5 to 8 belong to classes 8 to 11 here and form the hit groups 0 to 3; code 4, a
        // wall, is in none.
        Assert.Equal((-1, 0, 3), (System.map_hit_grp_chk(App, 4), System.map_hit_grp_chk(App, 5), System.map_hit_grp_chk(App, 8)));

        Classes(0, 0, 21, 3, 3, 3, 22, 22, 8, 16);
        Assert.Equal([2, 2, 5, 7], new int[] { App.atrWlk[1], App.atrWlk[21], App.atrWlk[3], App.atrWlk[22] });

        Classes(23 + 34, 0);
        Assert.Equal((0x4000, 1, 0), (App.chgWlk[0], (int)App.atrWlk[23], (int)App.atrWlkStiStart));

        // An empty list must also wipe what the call before left, such as the 0x4000. Classes 20
        // and 21 then get 599, one more than the highest tile number a map may use.
        Classes();
        Assert.Equal((-1, 599, 599, 0), (App.chgWlk[0], (int)App.atrWlk[21], (int)App.atrWlk[20], (int)App.atrWlk[1]));
    }

    [Fact]
    public void An_overlay_tile_decides_over_ground_and_sea_but_not_over_walls()
    {
        Classes(0, 0, 21, 3, 3, 3, 22, 22);
        (App.map_size_x, App.map_size_y) = (3, 1);
        (App.map_data[0][0], App.map_data[1][0], App.map_data[2][0]) = (App.chgWlk[0], App.chgWlk[4], App.chgWlk[6]);
        // Each of the three cells gets the same overlay, so differing results can only come from
        // the ground below: plain, sea and wall.
        for (var x = 0; x < 3; x++) (App.map_ex_data[x][0], App.map_ex_data_hit[x][0]) = (7, 1);
        // The overlay's 1 replaces codes 0 and 4, but the wall keeps its own code 6.
        Assert.Equal((1, 1, 6), (System.map_data_get(App, 0, 0), System.map_data_get(App, 1, 0), System.map_data_get(App, 2, 0)));
        App.map_ex_data[1][0] = -1;
        Assert.Equal(4, System.map_data_get(App, 1, 0));
        // Left behind by the lookup just made on the sea cell, so no other lookup may come in
        // between.
        Assert.Equal(1, App.map_hit_umi);
        // Column 3 is one past the map's edge. It gets the first code that doesn't count as free,
        // so nobody can walk off the map.
        Assert.Equal(App.atrWlk[1], System.map_data_get(App, 3, 0));
    }

    [Fact]
    public void A_missing_or_cut_map_gives_an_empty_one_and_a_line_in_the_log()
    {
        (App.map_size_x, App.map_size_y, App.map_data_put[5][5], App.map_ex_data[5][5], App.scr_stop_cnt) = (30, 20, 77, 9, 3);
        // The fields set above are deliberately not empty, so that the zeros and empty marks
        // expected below can only come from the failed loads.
        for (var kind = 0; kind < 7; kind++) System.map_ptn_file_tbl[5][kind] = $"no_such_map_{kind}";
        System.gctrl_map_ptn_tbl_get(App, 5, 0);
        System.map_ex_ptn_tbl_get(App, 5, 0);
        System.gctrl_map_stop_get(App, 5, 0);
        System.gctrl_map_worp_get(App, 5, 0);
        // 0xFFFF marks a cell without ground and -1 one without an overlay, since 0 is a valid
        // tile number.
        Assert.Equal((0, 0xFFFF, -1, 0, 0), (App.map_size_x, App.map_data_put[5][5], App.map_ex_data[5][5], App.scr_stop_cnt, App.map_worp_cnt));
        Assert.Contains(game.Platform.Log.Lines, line => line.Contains("no_such_map_0"));
    }

    /// <summary>
    /// Opens the scroll limits to the whole map and sets a view of 960 by 640 pixels. No stop areas
    /// or walls are added; a test that needs them sets them afterwards.
    /// </summary>
    void OpenField(int columns, int rows)
    {
        (App.map_size_x, App.map_size_y) = ((short)columns, (short)rows);
        (App.scr_min_x, App.scr_min_y, App.scr_max_x, App.scr_max_y) = (0, 0, columns * 60, rows * 60);
        (App.scr_put_dot_size_x, App.scr_put_dot_size_y) = (960, 640);
    }

    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(29 * 60, 19 * 60, 930, 560)]
    [InlineData(900, 600, 450, 310)]
    public void The_view_centres_its_character_and_stays_on_the_map(int x, int y, int viewX, int viewY)
    {
        OpenField(30, 20);
        // The view is centred on the middle of the character's cell: 900 + 30 - 480 = 450 and 600
        // + 30 - 320 = 310. At the far corner the expected y is 1200 - 640 = 560, while x ends at
        // 930, which is 90 more than 1800 - 960.
        System.gctrl_scroll_map(App, x, y, 0, 0, 960, 640, 0);
        Assert.Equal((viewX, viewY), (App.scr_now_x, App.scr_now_y));
    }

    [Fact]
    public void A_narrow_area_stands_in_the_middle_of_the_screen()
    {
        OpenField(30, 20);
        (App.scr_min_x, App.scr_max_x) = (600, 1200);
        System.gctrl_scroll_map(App, 900, 600, 0, 0, 960, 640, 0);
        // The area is 600 wide on a screen of 960, which leaves 180 on either side.
        Assert.Equal(600 - 180, App.scr_now_x);
    }

    [Fact]
    public void On_a_round_world_the_player_comes_back_on_the_other_side()
    {
        OpenField(50, 50);
        (App.scr_loop_flg, App.plyIdx, App.gchr_x[0], App.gchr_y[0], App.sys_save[28]) = (1, 0, 599, 1500, 2);
        System.gctrl_scroll_map(App, 599, 1500, 0, 0, 960, 640, 0);
        // The map is 3000 wide and the jump is 1800, the width without 600 at either end. So 599
        // becomes 2399, and below 2401 becomes 601.
        Assert.Equal(2399, App.gchr_x[0]);
        App.gchr_x[0] = 2401;
        System.gctrl_scroll_map(App, 2401, 1500, 0, 0, 960, 640, 0);
        Assert.Equal(601, App.gchr_x[0]);
    }

    [Fact]
    public void The_shown_place_slides_after_the_wanted_one_and_jumps_when_far_behind()
    {
        OpenField(60, 60);
        (App.map_rewrite_flg, App.next_sroll_init, App.pshChr, App.worpWalk) = (1, 0, -1, 1);
        void draw() => System.gctrl_scr_map_write(App, 0, 0, 0);
        (App.scr_x, App.scr_now_x, App.scr_y, App.scr_now_y) = (100, 120, 0, 0);
        draw();
        // A step covers at most 15 pixels; the second draw has only 5 left and must not overshoot.
        Assert.Equal(115, App.scr_x);
        draw();
        Assert.Equal(120, App.scr_x);
        App.scr_now_x = 420;
        draw();
        // A gap of exactly 300 still slides.
        Assert.Equal(135, App.scr_x);
        App.scr_now_x = 436;
        draw();
        // The gap is now 436 - 135 = 301, one more than slides, so the view lands at once.
        Assert.Equal(436, App.scr_x);
    }

    [Fact]
    public void Snow_and_fireflies_stay_out_of_doors_and_leave_the_air_to_falling_leaves()
    {
        OpenField(60, 60);
        App.scr_stop_cnt = 2;
        ((short[])[0, 0, 600, 600]).CopyTo(App.scr_stop[0], 0);
        ((short[])[1200, 0, 1800, 600]).CopyTo(App.scr_stop[1], 0);
        // Clears the request counter first, so the result is the number of sprites that this one
        // call asked for.
        int drawn(short map, short x)
        {
            (App.scr_hensu[gameSystem.SV_MAP_NO], App.gchr_x[App.plyIdx], System.req_cnt) = (map, x, 0);
            System.air_draw(App);
            return System.req_cnt;
        }
        Assert.InRange(drawn(6, 300), 50, 500);
        Assert.Equal(0, drawn(6, 1500));
        Assert.Equal(0, drawn(4, 300));
        Assert.InRange(drawn(13, 300), 50, 500);
        // The same drawing has just run once, so first-use costs are paid and the next call must
        // allocate nothing.
        var before = GC.GetAllocatedBytesForCurrentThread();
        drawn(13, 300);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        (App.scr_flg[gameSystem.SF_LEAF_FALL], App.scr_flg[gameSystem.SF_UMBRELIA_VEIL], App.map_top_obj_on) = (1, 1, 1);
        Assert.Equal(0, drawn(13, 300));
    }

    [Fact]
    public void The_first_scroll_area_that_holds_a_point_counts_its_far_edge_excluded()
    {
        OpenField(60, 60);
        App.scr_stop_cnt = 2;
        ((short[])[600, 0, 1200, 600]).CopyTo(App.scr_stop[0], 0);
        ((short[])[600, 0, 1800, 600]).CopyTo(App.scr_stop[1], 0);
        System.gctrl_map_stop_set(App, 700, 0);
        // Both areas hold 700 and the first one in the list wins.
        Assert.Equal((0, 1200), (App.scr_stop_idx, App.scr_max_x));
        System.gctrl_map_stop_set(App, 1200, 0);
        Assert.Equal((1, 1800), (App.scr_stop_idx, App.scr_max_x));
        System.gctrl_map_stop_set(App, 0, 0);
        // No area holds 0, so the limits fall back to the whole map of 60 * 60 pixels. The index
        // is 0 here as well and doesn't tell this case from a hit on the first area.
        Assert.Equal((0, 3600), (App.scr_stop_idx, App.scr_max_x));
    }

    [Fact]
    public void A_view_moves_only_when_its_point_leaves_the_middle()
    {
        OpenField(60, 60);
        App.scr_now_x = 500;
        // The middle of the view is at 500 + 480. A point up to 30 pixels from it moves nothing;
        // at 31 the view follows by the one pixel in excess.
        System.gctrl_scroll_base_pos_get(App, 500 + 480 + 30, 0);
        Assert.Equal(500, App.scr_now_x);
        System.gctrl_scroll_base_pos_get(App, 500 + 480 + 31, 0);
        Assert.Equal(501, App.scr_now_x);
    }

    [Fact]
    public void The_name_of_a_place_opens_holds_and_closes_in_52_steps()
    {
        App.eveChrCnt = 1;
        App.map_name_idx = 0;
        System.map_name_chk(App, 4);
        int steps = 0, full = 0;
        while (App.map_name_pha != 0)
        {
            System.map_name_ctrl(App);
            // 480 is the middle of the screen, where the banner rests.
            if (App.map_name_x == 480) full++;
            Assert.True(++steps < 100);
        }
        // 24 steps at rest leave 28 for coming and going.
        Assert.Equal((52, 24), (steps, full));
        System.map_name_chk(App, 4);
        Assert.Equal(0, App.map_name_pha);
        // Asking for the same place again opens nothing; only a different place in between makes 4
        // new once more.
        System.map_name_chk(App, 2);
        System.map_name_chk(App, 4);
        Assert.Equal(1, App.map_name_pha);
    }

    [Fact]
    public void Clouds_come_every_600_steps_where_the_area_has_them()
    {
        (App.scr_hensu[gameSystem.SV_MAP_NO], App.scr_stop_cnt) = (4, 0);
        System.map_top_obj_init(App);
        for (var i = 0; i < 1200; i++) System.map_top_obj_draw(App);
        // A use of 0 marks a cloud that is under way, and 1200 steps bring two.
        Assert.Equal(2, App.map_top_obj_use.Count(use => use == 0));
        App.scr_hensu[gameSystem.SV_MAP_NO] = 25;
        System.map_top_obj_chk(App);
        Assert.Equal(0, App.map_top_obj_on);
    }

    /// <summary>Every built map loads through the real task, and its tiles lie on the sheets and in the class list.</summary>
    [Fact]
    public void All_built_maps_load()
    {
        var loaded = 0;
        for (short map = 0; map <= 40; map++)
        {
            // Numbers without a built file are passed over, which is why the count at the end is
            // needed.
            if (!File.Exists($"{Game.Content}data/{System.map_ptn_file_tbl[map][0]}.bin")) continue;
            (App.scr_hensu[gameSystem.SV_MAP_NO], App.scr_hensu[gameSystem.SV_PLACE_NO], App.fldNum) = (map, 0, -1);
            System.task_pha = 1;
            var task = System.map_res_read_task(App);
            var states = 0;
            while (task.Step()) Assert.True(++states < 20);
            // The task has to return to phase 0 and leave request 3 for the event side.
            Assert.Equal((0, 3), ((int)System.task_pha, (int)App.scr_hensu[gameSystem.SV_EVENT_REQ]));
            Assert.True(App.map_size_x > 0, $"map {map} is empty");
            var set = System.gctrl_map_png_idx_get(App);
            var free = 0;
            for (var x = 0; x < App.map_size_x; x++)
                for (var y = 0; y < App.map_size_y; y++)
                {
                    Assert.InRange(App.map_data_put[x][y], 0, 0xFFFF);
                    if (App.map_data_put[x][y] != 0xFFFF) Assert.InRange(App.map_data_put[x][y], 0, 598);
                    // Codes below entry 1 are walkable ground.
                    if (System.map_data_get(App, x, y) < App.atrWlk[1]) free++;
                }
            Assert.True(set >= 0 && free > 50, $"map {map} has {free} free cells");
            loaded++;
        }
        // Without this the test would pass with no content built at all.
        Assert.True(loaded >= 5, $"only {loaded} maps are built; run ./test, which builds the content first");
    }
}
