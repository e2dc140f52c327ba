namespace Velmoria;

// Everything that lies over the field or the battle is drawn here in one pass, as asked for by the bits of cptDrw.
// Any subject sets its own bit each step.
public sealed partial class GameLib
{
    /// <summary>The layers asked for in this step.</summary>
    public int cptDrw;

    /// <summary>Further bits that a layer reports as drawn during the pass.</summary>
    public int clrDrw;

    /// <summary>Steps until the mini-map shows.</summary>
    public sbyte mini_map_wait;

    // The fade of the screen tint: target in percent, current value and step times 4096, steps left.
    public int data_FlgHalfDrawAlphaObj;
    public int data_FlgHalfDrawAlphaWork;
    public int data_FlgHalfDrawAlphaAdd;
    public int data_FlgHalfDrawAlphaWait;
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
