namespace Velmoria.Bench;

/// <summary>Loads all tables in each step; the game does it once, at its start, and it should take less than 100 ms.</summary>
sealed class TableScene : IScene
{
    public string Name => "load-tables";

    // The folder that was read last is remembered by its name.
    public void Step(gameSystem game, int step) => game.load_master_tables(Wk.platform.ContentFolder + (step % 2 == 0 ? "./" : ""));
}
