namespace Velmoria;

// What the player has done so far: steps, victories, best blows. Shown by the record screen, saved with the game.
public sealed partial class gameSystem
{
    /// <summary>Adds to play-record counter idx, or keeps the best value, as the counter demands.</summary>
    public void Update_Counter(GameLib app, int idx, int data)
    {
        // TODO(build): counters
    }

    /// <summary>Sets the trophies that counter idx has earned; -1 looks at all.</summary>
    public void trophy_data_chk(GameLib app, int idx)
    {
        // TODO(build): trophies
    }
}
