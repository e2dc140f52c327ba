/*
 * Starts a whole game and plays it through the title into the first town, so that derived tests
 * can work the menus with real buttons. The constructor does this for each test, and Dispose ends
 * the game. Menu, Open and Keys press buttons and then step the game, since a press shows its
 * effect only as steps run.
 */
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Menus;

/// <summary>A new game, standing in its first town.</summary>
public abstract class MenuDesk : IDisposable
{
    protected readonly Game game = new();
    protected readonly gameSystem system;
    protected readonly GameLib app;
    protected readonly short[] v;

    protected MenuDesk()
    {
        (system, app) = (game.System, game.App);
        // The same array as the game's own, so a write to v is seen by the game at once.
        v = app.scr_hensu;
        game.ToTitle();
        game.Step(150);
        // The logo, New Game, the difficulty.
        for (var i = 0; i < 4 && app.gamPha is GAMPHA_TITLE or GAMPHA_NEW_GAME; i++)
        {
            game.Press(Button.A);
            for (var step = 0; step < 30 && app.gamPha is GAMPHA_TITLE or GAMPHA_NEW_GAME; step++) game.Step();
        }
        // Without the opening scene.
        app.scr_flg[SF_EVENT] = 1;
        game.Until(() => app.gamPha == GAMPHA_FIELD && app.eveChrCnt > 0, 600);
        game.Step(60);
    }

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Menu()
    {
        game.Press(Button.Menu);
        game.Step(6);
        Assert.NotEqual(0, app.mnuFlg);
    }

    /// <summary>Opens an entry of the field menu with the keys.</summary>
    protected void Open(int entry)
    {
        Menu();
        // Entries lie in rows of four: first right to the column, then down to the row. Entry 6 is
        // column 2, row 1. The limits turn a cursor that never arrives into a failure instead of
        // an endless loop.
        for (var i = 0; app.selMnu % 4 != entry % 4; i++)
        {
            Assert.True(i < 4);
            game.Press(Button.Right);
        }
        for (var i = 0; app.selMnu != entry; i++)
        {
            Assert.True(i < 4);
            game.Press(Button.Down);
        }
        game.Press(Button.A);
        game.Step(6);
    }

    /// <summary>One after the other, with time for each screen to settle.</summary>
    protected void Keys(params Button[] buttons)
    {
        foreach (var button in buttons)
        {
            game.Press(button);
            game.Step(12);
        }
    }

    protected int Held(int item) => system.get_have_item_num(app, item, 1);

    protected void Hold(int item, int pieces)
    {
        // item_chk takes the number of pieces from this field, so it has to be set first.
        app.item_chk_cnt = pieces;
        system.item_chk(app, item, 1);
    }
}
