namespace Velmoria;

// Speech balloons over the characters' heads.
public sealed partial class GameLib
{
    /// <summary>Kind of balloon, -1 none; its lifetime in steps or the event that ends it; pop-in counter 12..0.</summary>
    public sbyte[] gchr_fuk = new sbyte[180];
    public sbyte[] gchr_fuk_mode = new sbyte[180];
    public sbyte[] gchr_fuk_move_cnt = new sbyte[180];
}

public sealed partial class gameSystem
{
    /// <summary>100 = one step older; -1 = remove all; 254, 253 = remove those of a message.</summary>
    public void fukidasi_ctrl(GameLib app, int mode)
    {
        // TODO(build): age or remove the balloons
    }

    /// <summary>Draws the balloons of the current view.</summary>
    public void fukidasi_draw(GameLib app)
    {
        // TODO(build): draw the balloons
    }
}
