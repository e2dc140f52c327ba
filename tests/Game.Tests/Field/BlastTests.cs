/*
 * Plays bombs, sparks and power-ups on small drawn maps and checks the state they leave behind. A
 * FieldWorld is built from text, things are put in by gchr_Chara under the next slot number of
 * eveChrCnt, and Step then runs the world with the given keys for a number of steps. The results
 * are read by slot from the arrays of App. Lifting, throwing and blasts take many steps, so the
 * tests must let the world run between a key and what they expect of it.
 */
namespace Velmoria.Tests;

public sealed class BlastTests
{
    [Fact]
    public void A_thrown_bomb_breaks_what_can_be_carried_and_spares_people()
    {
        using var world = new FieldWorld("############\n#..........#\n#..........#\n#..........#\n############").Leader(60, 120, 0);
        var (s, app) = (world.S, world.App);
        // Places a thing by cell and returns its slot; raising eveChrCnt is what reserves the
        // slot. A cell is 60 pixels wide, so column 2 is x 120, right beside the leader at x 60.
        int Thing(int x, int y, int kind, int move, int weight)
        {
            var slot = app.eveChrCnt++;
            s.gchr_Chara(app, slot, x, y, 63, 3, kind, move, 1, 1, 1, 0, 0, 0, weight, 0, 0, 0);
            return slot;
        }
        var partner = world.Add(9, 3); // slot 1 may be a leader
        var bomb = Thing(2, 2, ChrKind.Special, SpecialKind.Bomb, 2);
        var near = Thing(5, 1, ChrKind.Liftable, 1, 1);
        // This second bomb stands two columns from the thing behind it and four from the far one,
        // so the blast has to take the former and leave the latter.
        var other = Thing(6, 3, ChrKind.Special, SpecialKind.Bomb, 2);
        var behind = Thing(8, 3, ChrKind.Liftable, 1, 1);
        var far = Thing(10, 1, ChrKind.Liftable, 1, 1);
        var person = world.Add(5, 3);
        bool Stands(int slot) => s.gchr_chk_life(app, slot);
        world.Step("c");
        // Lifting needs time: only after these idle steps does ply_act_num hold the bomb's slot,
        // and only then can the next press throw it.
        world.Step("", 40);
        Assert.Equal(bomb, app.ply_act_num);
        world.Step("c");
        // Ends with the very step in which the bomb goes, because the effect flag is read right
        // after it. The limit of 40 keeps a bomb that never bursts from hanging the test.
        for (var i = 0; i < 40 && Stands(bomb); i++) world.Step();
        Assert.Equal(7, app.efe_draw_flg);
        world.Step("", 20);
        Assert.Equal((false, false, false, false, true, true, true),
            (Stands(bomb), Stands(near), Stands(other), Stands(behind), Stands(far), Stands(person), Stands(partner)));
        world.Step("", 20);
        Assert.All(app.brk_hit_cnt, left => Assert.Equal(0, left));
        Assert.All(app.tama_flg, left => Assert.Equal(0, left));
    }

    [Fact]
    public void A_nailed_crate_is_not_lifted_but_gives_way_to_a_bomb()
    {
        const int breaksOnly = 10;
        using var world = new FieldWorld("##########\n#........#\n#........#\n#........#\n##########").Leader(60, 120, 0);
        var (s, app) = (world.S, world.App);
        // Puts things in row 2, the leader's own row, so that column 2 is the cell he faces when
        // he presses the key.
        int Thing(int x, int kind, int move, int weight)
        {
            var slot = app.eveChrCnt++;
            s.gchr_Chara(app, slot, x, 2, 62, 3, kind, move, 1, 1, 1, 0, 0, 0, weight, 0, 0, 0);
            return slot;
        }
        world.Add(8, 3); // slot 1 may be a leader
        var crate = Thing(2, ChrKind.Person, 1, breaksOnly);
        world.Step("c");
        world.Step("", 40);
        Assert.Equal(-1, app.ply_act_num);
        Assert.Equal(0, app.scr_hensu[gameSystem.SV_SPC_CNT]); // it never moves, so that no saved game keeps its place

        (app.gchr_x[crate], app.gchr_object_x[crate]) = (360, 360);
        // The crate was just moved to x 360, which is column 6, so column 2 is free for the bomb.
        var bomb = Thing(2, ChrKind.Special, SpecialKind.Bomb, 2);
        world.Step("c");
        world.Step("", 40);
        Assert.Equal(bomb, app.ply_act_num);
        world.Step("c");
        // Runs a fixed time instead of waiting for the bomb to vanish, since its slot is filled
        // again: in the end it is back at 120, column 2.
        for (var i = 0; i < 60; i++) world.Step();
        Assert.False(s.gchr_chk_life(app, crate));
        Assert.Equal(120, app.gchr_x[bomb]); // the next one stands where this one did
    }

    [Fact]
    public void Sparks_wait_while_a_scene_or_a_menu_has_the_field()
    {
        using var world = new FieldWorld("####\n#..#\n####").Leader(60, 60);
        var app = world.App;
        app.brk_hit_cnt[0] = 8;
        // The flags set by one call stay set for the next. So the count goes from 8 to 6 in two
        // free steps, stays at 6 during the scene, and falls to 5 once sparks may go on although
        // the scene still runs.
        int Left(int steps, Action change)
        {
            change();
            world.Step("", steps);
            return app.brk_hit_cnt[0];
        }
        Assert.Equal(6, Left(2, () => { }));
        Assert.Equal(6, Left(2, () => app.scr_flg[gameSystem.SF_EVENT_RUN] = 1));
        Assert.Equal(5, Left(1, () => app.scr_flg[gameSystem.SF_SPARKS_GO_ON] = 1));
    }

    [Theory]
    [InlineData(0, 0, 900, 30)] // strength
    [InlineData(2, 2, 900, 30)] // speed
    [InlineData(3, -1, 0, 30)] // health only ever gives
    [InlineData(4, -1, 0, 10)] // 20 percent of 100 points less
    public void What_lies_on_the_ground_works_once(int which, int holds, int time, int points)
    {
        using var world = new FieldWorld("######\n#....#\n######").Leader(60, 60, 0);
        var (s, app) = (world.S, world.App);
        (app.bosWarItemGetNum, app.bosWarItemGetTim, app.bosWarItemGetTimMax) = (1, 500, 900);
        app.scr_hensu[gameSystem.SV_CHR_MP_BASE] = 100;
        app.scr_hensu[gameSystem.SV_CHR_MP] = 30;
        var full = s.chr_para_get(app, 0, gameSystem.ParaMaxMp);
        var slot = app.eveChrCnt++;
        s.gchr_Chara(app, slot, 2, 1, 0, 3, ChrKind.Special, SpecialKind.FirstPowerUp + which, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0);
        // Walks right from column 1 onto the item in column 2, and stops when it is used up or
        // after 10 steps.
        for (var i = 0; i < 10 && s.gchr_chk_life(app, slot); i++) world.Step("r");
        Assert.False(s.gchr_chk_life(app, slot));
        Assert.Equal((holds, time), (app.bosWarItemGetNum, app.bosWarItemGetTimMax));
        // A 10 in the row only marks the item that costs points; the expected value comes from the
        // real maximum. With a maximum of 100 it is 30 - 100 / 5 = 10.
        Assert.Equal(points == 10 ? 30 - full / 5 : points, app.scr_hensu[gameSystem.SV_CHR_MP]);
        Assert.Equal(which == 2, s.speed_max_chk(app));
        if (time == 0) return;
        // The clock goes from 3 to 1 in two steps, stays at 1 for the five steps of the scene,
        // then reaches 0 and stops there, which also clears the held power-up to -1.
        app.bosWarItemGetTim = 3;
        world.Step("", 2);
        app.scr_flg[gameSystem.SF_EVENT_RUN] = 1; // a scene stops the clock
        world.Step("", 5);
        Assert.Equal((holds, 1), (app.bosWarItemGetNum, app.bosWarItemGetTim));
        app.scr_flg[gameSystem.SF_EVENT_RUN] = 0;
        world.Step("", 2);
        Assert.Equal((-1, 0), (app.bosWarItemGetNum, app.bosWarItemGetTim));
        Assert.False(s.speed_max_chk(app));
    }
}
