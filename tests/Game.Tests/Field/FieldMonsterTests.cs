/*
 * Tries how monsters and other walkers are stopped by webs, pits, walls and each other, and what a
 * push or a knock against a wall does to them. Walk calls the engine's move routine for one
 * character, so no other part of a field step runs meanwhile; only the test with the pushing
 * leader takes whole steps. Directions are 0 right, 1 up, 2 left and 3 down, and a cell is 60
 * pixels wide.
 */
namespace Velmoria.Tests;

/// <summary>No map lets monsters roam; their rules are tried here.</summary>
public sealed class FieldMonsterTests
{
    /// <summary>
    /// Callers ask for more steps than the way needs, so the X that comes back is where the walker
    /// was stopped, not where its steps ran out.
    /// </summary>
    static int Walk(FieldWorld world, int num, int direction, int steps)
    {
        for (var i = 0; i < steps; i++) world.S.gctrl_gchr_move(world.App, num, direction, 15, 0, 15);
        return world.At(num).X;
    }

    [Theory]
    [InlineData(ChrKind.Monster, 3, 3, 1, 120, 3)] // a web that shows stops it
    [InlineData(ChrKind.Monster, -1, 4, 1, 120, 4)] // a hidden one, too, and shows from then on
    [InlineData(ChrKind.Monster, -1, -1, 1, 300, -1)] // there was never one
    [InlineData(ChrKind.Monster, 3, 3, 2, 300, 3)] // this one gives way
    [InlineData(ChrKind.Person, -1, 4, 1, 300, -1)]
    public void Webs_stop_monsters(int kind, int shown, int kept, int state, int reached, int after)
    {
        using var world = new FieldWorld("#######\n#.....#\n#.....#\n#######").Leader(60, 120);
        var walker = world.Add(1, 1, kind);
        COBWEB_TCB cell = new() { act = (sbyte)state, ptn = (sbyte)shown, ptn_mem = (sbyte)kept };
        // The web covers 180 to 239, so a walker 60 wide halts at 120, while 300 is the last free
        // cell. Pixel and cell fields name the same place and have to agree.
        world.S.cobweb_ctrl_work[world.S.cobweb_ctrl_cnt++] = new() { tcb = [cell], posX = 180, posY = 60, sizX = 60, sizY = 60, mapX = 3, mapY = 1, cntX = 1, cntY = 1 };
        // The tuple is built from left to right, so ptn is read only after the walk has had its
        // effect on it.
        Assert.Equal((reached, after), (Walk(world, walker, 0, 30), cell.ptn));
    }

    [Theory]
    [InlineData(MoveKind.Standing, 120)]
    [InlineData(MoveKind.Big, 300)]
    public void Pits_stop_all_but_the_big_ones(int move, int reached)
    {
        using var world = new FieldWorld("#######\n#..o..#\n#.....#\n#######").Leader(60, 120);
        Assert.Equal(reached, Walk(world, world.Add(1, 1, ChrKind.Monster, move), 0, 30));
    }

    [Fact]
    public void A_big_one_meets_others_a_cell_earlier_and_a_pair_passes_through_each_other()
    {
        using var world = new FieldWorld("########\n#......#\n#......#\n#......#\n########").Leader(60, 180);
        var (s, app) = (world.S, world.App);
        var big = world.Add(1, 1, ChrKind.Monster, MoveKind.Big, width: 2, height: 2);
        var other = world.Add(4, 1);
        app.gchr_move_muki[big] = 0;
        // Moving sideways, the lower corner is looked for one cell higher.
        Assert.Equal(other, s.chr_hit_chk_sub(app, big, 245, 125, 0, 0, -1));
        // The point lies in cell 4, 2, one row below the other character, so the same question
        // asked for the leader finds nobody.
        Assert.Equal(-1, s.chr_hit_chk_sub(app, 0, 245, 125, 0, 0, -1));
        Assert.Equal((65, 0), (s.bos_correc_pos(app, big, 1, 125), s.bos_correc_pos(app, big, 0, 245)));

        var walker = world.Add(1, 3, ChrKind.Monster);
        var stone = world.Add(3, 3);
        Assert.Equal(120, Walk(world, walker, 0, 30));
        // The flag goes together with the partner's slot in gchr_bur_chr; the second walk then
        // starts at 120 and runs through the stone to the last cell, 360.
        app.gchr_flg[walker] |= ChrFlag.NoHitPair;
        app.gchr_bur_chr[walker] = (sbyte)stone;
        Assert.Equal(360, Walk(world, walker, 0, 30));
    }

    /// <summary>The party only turns to a monster that is free; one that already hangs against a wall is pushed round.</summary>
    [Fact]
    public void The_leader_pushes_a_stuck_monster_aside()
    {
        using var world = new FieldWorld("######\n#....#\n######").Leader(60, 60, 0);
        var app = world.App;
        var monster = world.Add(2, 1, ChrKind.Monster, facing: 0);
        Assert.Equal(1, world.S.chr_wid_range_chk(app, 0, monster, 0, 8));
        Assert.Equal(0, world.S.chr_wid_range_chk(app, 0, monster, 2, 8));
        app.gchr_stp_cnt[monster] = 3;
        app.gchr_height[monster][0] = 2; // elsewhere in height: nobody to fight
        world.Step("r", 4);
        Assert.Equal((60, 0, ChrFlag.Carried), (world.At().X, app.gchr_stp_cnt[monster], app.gchr_flg[monster] & ChrFlag.Carried));
        // Up or down, both across the push, will do, so the test does not depend on the side that
        // is chosen.
        Assert.Contains(app.gchr_muki[monster], new sbyte[] { 1, 3 });
    }

    [Fact]
    public void A_monster_that_was_knocked_against_a_wall_is_dazed()
    {
        using var world = new FieldWorld("######\n#....#\n######").Leader(60, 60);
        var app = world.App;
        var monster = world.Add(3, 1, ChrKind.Monster);
        app.gchr_flg[monster] |= ChrFlag.KnockedBack | ChrFlag.Frozen;
        app.mst_mov_typ[monster] = 1;
        // Four steps bring it from 180 to the wall at 240; the others press against the wall,
        // which is what dazes it.
        Assert.Equal(240, Walk(world, monster, 0, 10));
        Assert.Equal((16, 0, 0), (app.gchr_out_cnt[monster], app.mst_mov_typ[monster], app.gchr_flg[monster] & (ChrFlag.KnockedBack | ChrFlag.Frozen)));
    }
}
