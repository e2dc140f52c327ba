/*
 * Builds a walled map in gameLibWork, fills it with characters and then plays a field step by
 * calling the game's own methods in a fixed order. Prepare must run first, since Step relies on
 * the tiles, sizes and characters it leaves there. Step turns the step number into held keys, so a
 * run repeats itself exactly. RouteScene keeps the same map and swaps the keys for a touch before
 * it hands over to the base Step.
 */
namespace Velmoria.Bench;

/// <summary>A crowded map: 180 characters, 170 of them walking to and fro, and a leader that never rests.</summary>
class FieldScene : IScene
{
    const int Width = 60, Height = 40;

    public virtual string Name => "field-180-people";

    public void Prepare(gameSystem game)
    {
        var app = game.gameLibWork;
        game.gctrl_gchr_init(app);
        game.gchr_init(app);
        app.scr_hensu[gameSystem.SV_MAP_NO] = 24;
        (app.map_size_x, app.map_size_y) = (Width, Height);

        // Tile 0 is ground, 1 a wall, 2 the pit that gives the set its codes.
        var classes = new sbyte[123 + 600];
        Array.Fill(classes, (sbyte)60);
        (classes[123], classes[124], classes[125], classes[126]) = (0, 22, 21, 1);
        game.BuildTerrainCodes(app, classes, classes.Length);
        for (var x = 0; x < Width; x++)
            for (var y = 0; y < Height; y++)
            {
                var tile = x is 0 or Width - 1 || y is 0 or Height - 1 ? 1 : 0;
                (app.map_data_put[x][y], app.map_data[x][y], app.map_ex_data[x][y], app.map_dat_height[x][y]) = (tile, app.chgWlk[tile], -1, 1);
            }
        (app.v2_scr_max_x[0], app.v2_scr_max_y[0]) = (Width * 60, Height * 60);
        (app.v2_scr_put_dot_size_x[0], app.v2_scr_put_dot_size_y[0]) = (Width * 60, Height * 60);
        (app.scr_max_x, app.scr_max_y, app.scr_put_dot_size_x, app.scr_put_dot_size_y) = (Width * 60, Height * 60, 1136, 640);
        game.char_font_set(app, 2);
        (app.scr_data[1000], app.scr_hensu[gameSystem.SV_MAKE_EVE_POS]) = (unchecked((sbyte)254), 1000); // an event table that ends at once
        app.eveChrCnt = 180;
        // Eight columns, rows two tiles apart: i = 10 gives x = 2 + 70 % 56 = 16 and y = 2 + 70 /
        // 56 * 2 = 4. Rows wrap after 18, so number 144 shares the tile of number 0; x ends at 51
        // and y at 36, inside the walls.
        for (var i = 0; i < 180; i++)
            game.gchr_Chara(app, i, 2 + i * 7 % (Width - 4), 2 + i * 7 / (Width - 4) * 2 % (Height - 4), i == 0 ? 1 : 20 + i % 18, i & 3,
                0, i is 0 ? 0 : i < 10 ? 1 : MoveKind.TurnsBack, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0);
        app.sys_save[28] = 2;
        app.next_key_trg = 0;
        app.efe_draw_flg = 0;
        app.worpWalk = app.worpWalkOld = 0;
    }

    public virtual void Step(gameSystem game, int step)
    {
        var app = game.gameLibWork;
        // Each value is held for 40 steps: step 50 gives 50 / 40 % 4 = 1, so 0x48.
        app.joy = app.sys_save[28] == 0 ? 0 : (step / 40 % 4) switch { 0 => 0x40, 1 => 0x48, 2 => 0x80, _ => 0x81 };
        app.joyTrg = 0;
        app.sysTim++;
        (app.scr_x, app.scr_y) = (400, 400);
        game.run_scr(app);
        game.char_disp(app);
        game.char_disp_sub(app);
        game.fukidasi_draw(app);
        game.top_draw_chr_disp(app);
    }
}

/// <summary>The dearest search for a way, again and again: clicks on the wall.</summary>
sealed class RouteScene : FieldScene
{
    public override string Name => "field-no-way";

    /// <summary>
    /// Zero in sys_save[28] makes the base step send no keys. Both values must be set before
    /// base.Step, which runs the game.
    /// </summary>
    public override void Step(gameSystem game, int step)
    {
        game.gameLibWork.sys_save[28] = 0;
        (game.touch_pos_x[0], game.touch_pos_y[0], game.flick_start_x[0]) = (30 + step % 2 * 600, -370, -1); // the picture begins at 400
        base.Step(game, step);
    }
}
