namespace Velmoria;

// The bar that shows how far a long wait has come.
public sealed partial class GameLib
{
    /// <summary>Not 0 while the bar is shown, and its length.</summary>
    public int draw_gage_flg, draw_gage_len;
}

public sealed partial class gameSystem
{
    // TODO(build): draws the bar
    public void draw_gage(int len) { }
}
