using Velmoria.Engine;

namespace Velmoria.Bench;

/// <summary>
/// Something to measure, or to look at in a picture. Every class that implements it is found by itself and needs
/// a constructor without arguments.
/// </summary>
public interface IScene
{
    /// <summary>Short, in small letters; names the row of the table and the picture.</summary>
    string Name { get; }

    /// <summary>Called once, after the game's start and before the first step.</summary>
    void Prepare(gameSystem game) { }

    /// <summary>True when the game itself runs; Step is then called before each of its frames, to press keys.</summary>
    bool WholeGame => false;

    /// <summary>One step between the opening and the closing of the first layer.</summary>
    void Step(gameSystem game, int step);
}

/// <summary>Runs a scene in place of the game's own step.</summary>
sealed class SceneGame(Platform platform, IScene scene) : IGame
{
    gameSystem game = null!;
    int step;

    readonly GSYS shell = new(platform);

    public void Boot()
    {
        shell.Boot();
        game = Wk.game_system!;
        scene.Prepare(game);
    }

    public void Frame()
    {
        if (scene.WholeGame)
        {
            scene.Step(game, step++);
            shell.Frame();
            return;
        }
        GSYS.deleteSceneObject(0, -1);
        game.req_init();
        game.g2d_req_init(game.layer_zoom[game.cam_layer]);
        scene.Step(game, step++);
        game.req_flush(1);
        game.req_end();
    }

    public void FocusChanged(bool focused) { }
}
