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
