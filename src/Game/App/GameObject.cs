namespace Velmoria;

// The one object that holds the game: its rules, its tables and its work arrays.
// Each subject declares its own part of it in the file that is named after the subject.
public sealed partial class gameSystem
{
    /// <summary>The game's state; passed as app to nearly every operation.</summary>
    public GameLib gameLibWork = new();

    /// <summary>State shared between screens.</summary>
    public SHARED_DATA shared_data = new();

    public static GameWork gameWork = new();

    /// <summary>True while the Japanese texts are shown.</summary>
    public static bool japan = true;
}
