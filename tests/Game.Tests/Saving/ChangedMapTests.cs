using static Velmoria.gameSystem;

namespace Velmoria.Tests.Saving;

/// <summary>A game goes on whose map has been drawn anew since it was saved.</summary>
public sealed class ChangedMapTests
{
    const int Slot = 3;

    static readonly byte[] settings = [1, .. new byte[255]];

    /// <summary>Left a yard without a gate, in the middle a wall, right the street with somebody in it.</summary>
    const string Yard = """
        ############
        #..#.......#
        #..#.......#
        #..#.......#
        #..#.......#
        ############
        """;

    [Theory]
    [InlineData(1, 2, 4, 2)] // a yard that nobody can leave
    [InlineData(3, 3, 4, 3)] // a wall
    [InlineData(6, 3, 6, 3)] // the street
    [InlineData(11, 5, 10, 4)]
    public void The_party_stands_on_the_nearest_ground_that_leads_on(int x, int y, int soundX, int soundY)
    {
        using var world = new FieldWorld(Yard);
        world.Leader(60 * x, 60 * y);
        world.Add(9, 1);
        world.S.StandOnSoundGround(world.App);
        Assert.Equal((60 * x, 60 * y), world.At()); // no game was loaded
        world.App.con_mst_flg = 1;
        world.S.StandOnSoundGround(world.App);
        Assert.Equal((60 * soundX, 60 * soundY), world.At());
    }

    [Fact]
    public void A_stone_in_a_wall_lies_where_it_did_at_first()
    {
        using var world = new FieldWorld(Yard);
        world.Leader(360, 180);
        world.Add(9, 1);
        int lost = world.Add(7, 3, ChrKind.Block), moved = world.Add(8, 3, ChrKind.Block);
        foreach (var (stone, x) in ((int, short)[])[(lost, 180), (moved, 540)])
        {
            world.App.gchr_x[stone] = world.App.gchr_object_x[stone] = x;
            world.S.sp_chr_hensu_set(world.App, stone);
        }
        world.App.con_mst_flg = 1;
        world.S.StandOnSoundGround(world.App);
        Assert.Equal(((420, 180), (540, 180)), (world.At(lost), world.At(moved)));
        Assert.Equal(420, world.App.scr_hensu[SV_SPC_X + world.S.sp_chr_idx_get(world.App, lost)]);
    }

    /// <summary>On the map of a world: the party in the sea, the ship on a road, the airship among houses or in the sea.</summary>
    [Fact]
    public void Ships_float_where_one_can_board_them()
    {
        var land = (X: 129, Y: 77);
        var sea = (X: 124, Y: 73);
        using var game = Load(v =>
        {
            (v[SV_MAP_NO], v[SV_QSAVE_X], v[SV_QSAVE_Y]) = (0, (short)(60 * sea.X), (short)(60 * sea.Y));
            (v[35], v[36]) = ((short)(60 * land.X), (short)(60 * land.Y));
            (v[SV_AIRSHIP_X], v[SV_AIRSHIP_Y]) = (v[SV_QSAVE_X], v[SV_QSAVE_Y]);
        }, SF_SHIP_PARKED, SF_AIRSHIP_PARKED, 210);
        var (system, app) = (game.System, game.App);
        bool isSea(int x, int y) => !system.nul_floor_chk(app, x, y);
        Assert.False(isSea(app.gchr_x[0], app.gchr_y[0]));
        int x = app.gchr_x[1], y = app.gchr_y[1];
        Assert.True(isSea(x, y), $"the ship lies at {x},{y}");
        Assert.Contains(((int, int)[])[(60, 0), (-60, 0), (0, 60), (0, -60)], way => !isSea(x + way.Item1, y + way.Item2));
        Assert.InRange(Math.Abs(x / 60 - land.X) + Math.Abs(y / 60 - land.Y), 1, 12);
        Assert.Equal((x, y), (app.scr_hensu[35], app.scr_hensu[36]));
        // One cell below one of its landing points.
        Assert.Contains(Enumerable.Range(0, app.eveChrCnt), i => app.gchr_image_num[i] == 104 && (app.gchr_x[i], app.gchr_y[i] + 60) == (app.gchr_x[2], app.gchr_y[2]));
    }

    static Game Load(Action<short[]> change, params int[] flags)
    {
        var game = new Game(prepare: folder => File.WriteAllBytes(folder + "/savedata0", settings));
        game.Until(() => game.App.gamPha == GAMPHA_TITLE, 400);
        game.System.game_data_init(game.App);
        game.App.scr_flg[SF_EVENT] = 1;
        foreach (var flag in flags) game.App.scr_flg[flag] = 1;
        game.App.clr_save_flg = 1; // the place is written here, not taken from the map
        change(game.App.scr_hensu);
        Assert.Equal(10000, game.System.game_save(game.App, 0, Slot));
        Assert.True(game.System.game_load(game.App, Slot));
        game.Until(() => game.App.gamPha == GAMPHA_FIELD, 300);
        game.Step(30);
        return game;
    }
}
