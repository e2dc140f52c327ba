namespace Velmoria.Tests;

/// <summary>Rules on the first values of a new game, without a field: hero 0 alone, the others ready to join.</summary>
public abstract class NewGame : IDisposable
{
    protected readonly Game game = new();
    protected readonly gameSystem system;
    protected readonly GameLib app;

    /// <summary>The save variables.</summary>
    protected readonly short[] v;

    protected NewGame()
    {
        (system, app) = (game.System, game.App);
        v = app.scr_hensu;
        system.game_data_init(app);
    }

    public void Dispose() => game.Dispose();
}
