namespace Velmoria;

// Numbers of the save variables (SV_, index into scr_hensu) and event flags (SF_, index into scr_flg).
// One list for the whole game, in the order of the numbers.
public sealed partial class gameSystem
{
    /// <summary>Play time in milliseconds, four words.</summary>
    public const int SV_PLAY_TIME = 280;

    /// <summary>Gold held, two words.</summary>
    public const int SV_GOLD = 308;
}
