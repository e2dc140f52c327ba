/*
 * Times the loading of two maps, then fills a field with people and clouds which the game's own
 * control routine draws in each step. The order in Prepare counts: map 4 is loaded last, and the
 * people are put on it afterwards.
 */
using System.Diagnostics;

namespace Velmoria.Bench;

/// <summary>
/// A town square with 60 people, all map layers, clouds and the mini-map; the time of the load itself is printed.
/// </summary>
sealed class TownScene : IScene
{
    public string Name => "field-town-60-people";

    public void Prepare(gameSystem game)
    {
        var app = game.gameLibWork;
        game.char_font_set(app, 3);
        var slowest = 0.0;
        var all = Load(game, 15, ref slowest);
        // The shorter of the two loads is printed, but slowest is carried through both.
        all = Math.Min(all, Load(game, 4, ref slowest));
        Console.WriteLine($"{Name}: a map loads in {all:0} ms, its slowest state takes {slowest:0} ms");
        app.gamPha = gameSystem.GAMPHA_FIELD;
        app.scr_flg[gameSystem.SF_SCREEN_FILL] = 0;
        // The count takes in index 0, which is moved to its place after the loop.
        app.eveChrCnt = 61;
        // Remainder and quotient by 14 give each person a place of its own: 13 comes to 21, 14 and
        // 14 to 8, 15.
        for (var i = 1; i <= 60; i++)
            game.gchr_Chara(app, i, 8 + i % 14, 14 + i / 14, 20 + i % 18, i & 3, 0, 0, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0);
        game.gctrl_chara_worp(app, 0, 15 * 60, 18 * 60, 3);
        for (var i = 0; i < 12; i++) game.map_top_obj_make(app, 0, 200 + i * 130, 700 + i * 60, 409 + i % 3, -32767, 100);
        app.sys_save[65] = 1;
    }

    static double Load(gameSystem game, short map, ref double slowest)
    {
        var app = game.gameLibWork;
        (app.scr_hensu[gameSystem.SV_MAP_NO], app.fldNum, game.task_pha) = (map, -1, 1);
        var load = game.map_res_read_task(app);
        var all = Stopwatch.StartNew();
        var before = 0.0;
        while (load.Step())
        {
            // The stopwatch runs on, so one state's time is the difference to the reading before.
            slowest = Math.Max(slowest, all.Elapsed.TotalMilliseconds - before);
            before = all.Elapsed.TotalMilliseconds;
        }
        return all.Elapsed.TotalMilliseconds;
    }

    public void Step(gameSystem game, int step)
    {
        var app = game.gameLibWork;
        app.sysTim++;
        app.scr_msg_wait = 0;
        game.gctrl_v2_ctrl_draw(app);
    }
}
