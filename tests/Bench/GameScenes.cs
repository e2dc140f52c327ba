using Velmoria.Engine;

namespace Velmoria.Bench;

/// <summary>The title with its drifting clouds and the list of choices.</summary>
sealed class TitleScene : IScene
{
    public string Name => "game-title";
    public bool WholeGame => true;

    public void Step(gameSystem game, int step) => Keys.ConfirmUntil(game, step, phase: 7);
}

/// <summary>The first map, with the player standing in it.</summary>
sealed class FirstMapScene : IScene
{
    public string Name => "game-field";
    public bool WholeGame => true;

    public void Step(gameSystem game, int step) => Keys.ConfirmUntil(game, step, phase: 13);
}

/// <summary>A walk to and fro on a map of the first chapter.</summary>
abstract class WalkScene(string name, int map, int x, int y) : IScene
{
    bool there;

    public string Name => name;
    public bool WholeGame => true;

    public void Step(gameSystem game, int step)
    {
        var (app, input) = (game.gameLibWork, Wk.platform.Input);
        if (!there)
        {
            Keys.ConfirmUntil(game, step, phase: 13);
            if (app.gamPha != 13) return;
            there = true;
            app.scr_flg[gameSystem.SF_EVENT] = app.scr_flg[gameSystem.SF_ENC_OFF] = 1;
            (app.worpMap, app.worpPosX, app.worpPosY, app.worpFlg) = (map * 4, x, y, 2);
            app.scr_hensu[gameSystem.SV_TRANSFER_REQ] = 6;
        }
        else if (step % 80 == 0)
        {
            input.Release(Button.Left);
            input.Press(Button.Right);
        }
        else if (step % 80 == 40)
        {
            input.Release(Button.Right);
            input.Press(Button.Left);
        }
    }
}

sealed class WorldScene() : WalkScene("walk-world", 0, 5580, 5340);
sealed class VillageScene() : WalkScene("walk-village", 4, 855, 1860);
sealed class WoodsScene() : WalkScene("walk-woods", 24, 1560, 720);

/// <summary>One battle after another in the woods, fought by the party's tactics.</summary>
sealed class BattleScene : IScene
{
    const int Group = 1;

    public string Name => "game-battle";
    public bool WholeGame => true;

    public void Step(gameSystem game, int step)
    {
        var app = game.gameLibWork;
        if (app.gamPha == gameSystem.GAMPHA_FIELD)
        {
            (app.scr_flg[gameSystem.SF_EVENT], app.scr_hensu[gameSystem.SV_EVENT_ARG]) = (1, Group);
            app.gamPha = gameSystem.GAMPHA_BTL_INI;
        }
        var fights = app.gamPha == gameSystem.GAMPHA_BTL && app.btl_pha != gameSystem.BTLPHA_CHART && !app.btl_result_flg;
        if (fights) app.btl_auto_flg_keep = true;
        Keys.ConfirmUntil(game, step, fights ? app.gamPha : -1);
    }
}

static class Keys
{
    /// <summary>Confirms again and again until the game has come to a phase.</summary>
    public static void ConfirmUntil(gameSystem game, int step, int phase)
    {
        var input = Wk.platform.Input;
        if (game.gameLibWork.gamPha != phase && step % 20 == 0) input.Press(Button.A);
        else input.Release(Button.A);
    }
}
