namespace Velmoria;

// Everything that lies over the field or the battle is drawn here in one pass, as asked for by the bits of cptDrw.
// Any subject sets its own bit each step.
public sealed partial class GameLib
{
    /// <summary>The layers asked for in this step.</summary>
    public int cptDrw;
}

public sealed partial class gameSystem
{
    /// <summary>Draws the layers whose bits are set in flg and returns the bits drawn.</summary>
    public int cock_wrt(GameLib app, int flg)
    {
        // TODO(build): draw the layers in their fixed order.
        return 0;
    }
}
