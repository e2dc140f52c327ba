namespace Velmoria.Bench;

/// <summary>Loads all tables in each step; the game does it once, at its start, and it should take less than 100 ms.</summary>
sealed class TableScene : IScene
{
    public string Name => "load-tables";

    public void Step(gameSystem game, int step) => game.load_master_tables(Wk.platform.ContentFolder);
}
