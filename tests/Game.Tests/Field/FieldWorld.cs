namespace Velmoria.Tests;

/// <summary>
/// A map drawn in text with a leader and whoever a test adds, without map files or event scripts. Each letter is a cell:
/// "." ground, "#" wall, "x" wall of the one blocked tile, "o" pit, "~" sea, "/" stairs, "_" ice ground, "=" low ledge;
/// "T B L R" half walls (the letter's side is solid), "1 2 3 4" quarter walls, "5 6 7 8" three-quarter walls.
/// A second grid of digits gives heights.
/// </summary>
sealed class FieldWorld : IDisposable
{
    const string Letters = ".#xo/_=TBLR12345678~";
    static readonly int[] Classes = [0, 22, 1, 3, 23, 5, 20, 8, 9, 10, 11, 16, 17, 18, 19, 12, 13, 14, 15, 3];

    readonly Game game = new();

    public FieldWorld(string map, string? heights = null, int mapNumber = 24, string without = "")
    {
        var rows = map.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var levels = heights?.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        App.plyIdx = 0;
        S.gctrl_gchr_init(App);
        S.gchr_init(App);
        App.eveChrCnt = 1;
        App.scr_hensu[gameSystem.SV_MAP_NO] = (short)mapNumber;
        (App.map_size_x, App.map_size_y) = ((short)rows.Max(r => r.Length), (short)rows.Length);

        // One tile for each letter; tile 40 is the unused one that every set has in class 21.
        var classes = new sbyte[123 + 600];
        Array.Fill(classes, (sbyte)60);
        for (var tile = 0; tile < Letters.Length; tile++)
            if (!without.Contains(Letters[tile])) classes[123 + tile] = (sbyte)Classes[tile];
        classes[123 + 40] = 21;
        classes.AsSpan(123 + 50, 100).Clear(); // real sets have many kinds of ground
        S.BuildTerrainCodes(App, classes, classes.Length);
        for (var y = 0; y < App.map_size_y; y++)
            for (var x = 0; x < App.map_size_x; x++)
            {
                var tile = Letters.IndexOf(x < rows[y].Length ? rows[y][x] : '.');
                App.map_data_put[x][y] = tile;
                App.map_data[x][y] = App.chgWlk[tile];
                App.map_ex_data[x][y] = -1;
                App.map_emy_data[x][y] = -1;
                App.map_dat_height[x][y] = (sbyte)(levels == null ? 1 : levels[y][x] - '0');
            }
        App.map_emy_flg = App.efe_draw_flg = App.efe_wait_pha = 0;
        (App.scr_x, App.scr_y) = (0, 0);
        (App.v2_scr_max_x[0], App.v2_scr_max_y[0]) = (App.map_size_x * 60, App.map_size_y * 60);
        (App.v2_scr_put_dot_size_x[0], App.v2_scr_put_dot_size_y[0]) = (App.map_size_x * 60, App.map_size_y * 60);
        (App.scr_max_x, App.scr_max_y) = (App.map_size_x * 60, App.map_size_y * 60);
        App.scr_hensu.AsSpan(gameSystem.SV_PARTY, 6).Fill(-1);
        App.scr_hensu[gameSystem.SV_PARTY] = 0;
        App.sys_save[28] = 2;
        S.layer_zoom[1] = 1;
        foreach (var pointer in (int[][])[S.touch_pos_x, S.touch_pos_y, S.last_touch_pos_x, S.last_touch_pos_y, S.flick_start_x]) Array.Fill(pointer, -1);
    }

    public gameSystem S => game.System;
    public GameLib App => game.App;

    /// <summary>Puts a character on a cell; the leader is slot 0.</summary>
    public int Add(int x, int y, int kind = 0, int move = 1, int image = 20, int width = 1, int height = 1, int facing = 3, int slot = -1)
    {
        if (slot < 0) slot = App.eveChrCnt;
        App.eveChrCnt = Math.Max(App.eveChrCnt, slot + 1);
        S.gchr_Chara(App, slot, x, y, image, facing, kind, move, 1, width, height, 0, 0, 0, 0, 0, 0, 0);
        return slot;
    }

    /// <summary>The leader, ready to walk at a pixel position and facing where it will walk.</summary>
    public FieldWorld Leader(int x, int y, int facing = 3)
    {
        Add(1, 1, 0, 0, 1, slot: 0, facing: facing & 3);
        S.gctrl_chara_worp(App, 0, x, y, facing & 3);
        App.gchr_move_muki[0] = (sbyte)facing;
        (App.scr_x, App.scr_y, App.worpWalk, App.worpWalkOld) = (0, 0, 0, 0);
        return this;
    }

    public (int X, int Y) At(int slot = 0) => (App.gchr_x[slot], App.gchr_y[slot]);

    /// <summary>One field step with direction keys held (letters u d l r) and c for confirm.</summary>
    public (int X, int Y) Step(string keys = "", int count = 1)
    {
        long held = 0;
        foreach (var key in keys) held |= key switch { 'u' => 0x1, 'd' => 0x8, 'r' => 0x40, 'l' => 0x80, 'c' => 0x400, _ => 0L };
        for (; count > 0; count--)
        {
            App.joyTrg = App.joyNowTrg = held & ~App.joy;
            App.joy = held;
            App.sysTim++;
            (App.scr_x, App.scr_y) = (0, 0);
            S.run_scr(App);
        }
        return At();
    }

    public void Dispose() => game.Dispose();
}
