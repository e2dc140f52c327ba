using System.Diagnostics;
using Velmoria.Engine;

namespace Velmoria.Bench;

/// <summary>
/// Travels through all maps at the pace of the real game. For each it tells how long the slowest picture took on the way, and
/// how long a step takes there; while nothing but the game runs, the first should stay below 50 ms and the second below 3 ms.
/// </summary>
static class Maps
{
    const int Count = 41, Field = 13, StepsThere = 200;

    public static int Measure(Platform platform)
    {
        using var host = new WindowHost(platform, new GSYS(platform), "maps", platform.Width, platform.Height);
        var spent = new Stopwatch();
        double Next()
        {
            // Pictures and sounds are read beside the game: they need the time that they have in the real one.
            while (spent.IsRunning && spent.Elapsed.TotalSeconds < 1.0 / HeadlessHost.Rate) Thread.Sleep(1);
            spent.Restart();
            host.Step();
            return spent.Elapsed.TotalMilliseconds;
        }

        for (var step = 0; step == 0 || Wk.game_system!.gameLibWork.gamPha != Field; step++)
        {
            if (step > 0) Keys.ConfirmUntil(Wk.game_system!, step, Field);
            host.Step(step % 20 == 0);
        }
        for (var i = 0; i < 60; i++) Next();
        var app = Wk.game_system!.gameLibWork;
        Console.WriteLine($"{"map",3} {"slowest picture",16} {"its logic",10} {"in step",8} {"a step there: median",22} {"99 %",6} ms");
        for (var map = 0; map < Count; map++)
        {
            app.scr_flg[gameSystem.SF_EVENT] = app.scr_flg[gameSystem.SF_ENC_OFF] = 1;
            (app.worpMap, app.worpPosX, app.worpPosY, app.worpFlg) = (map * 4, 900, 900, 2);
            app.scr_hensu[gameSystem.SV_TRANSFER_REQ] = 6;
            double slowest = 0, logic = 0;
            int at = 0, there = 0;
            for (var step = 0; there < 40 && step < 600; step++)
            {
                if (Next() is var took && took > slowest) (slowest, logic, at) = (took, host.LogicTime.TotalMilliseconds, step);
                if (app.gamPha == Field && app.scr_hensu[gameSystem.SV_MAP_NO] == map) there++;
            }
            var steps = new double[StepsThere];
            for (var i = 0; i < StepsThere; i++)
            {
                if (i % 40 == 0) platform.Input.Press(i % 80 == 0 ? Button.Left : Button.Right);
                if (i % 40 == 39) platform.Input.Release(i % 80 == 39 ? Button.Left : Button.Right);
                host.Step(i % 20 == 0);
                steps[i] = host.LogicTime.TotalMilliseconds;
            }
            Array.Sort(steps);
            Console.WriteLine($"{map,3} {slowest,16:0} {logic,10:0} {at,8} {steps[StepsThere / 2],22:0.00} {steps[StepsThere * 99 / 100],6:0.00}");
        }
        return 0;
    }
}
