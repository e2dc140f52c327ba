namespace Velmoria;

// The bar that shows how far a long wait has come.
public sealed partial class GameLib
{
    /// <summary>Not 0 while the bar is shown, and how far it is filled, in percent.</summary>
    public int draw_gage_flg, draw_gage_len;
}

public sealed partial class gameSystem
{
    /// <summary>Draws the bar below the text of the wait.</summary>
    public void draw_gage(int len)
    {
        const int x = 280, y = 400, width = 400, height = 18, edge = 3;
        setColor(0xE8C878);
        _fillRect(x - edge, y - edge, width + 2 * edge, height + 2 * edge);
        setColor(0x14182C);
        _fillRect(x, y, width, height);
        setColor(0x6CC4FF);
        _fillRect(x, y, width * Math.Clamp(len, 0, 100) / 100, height);
        setColor(0xC8ECFF);
        _fillRect(x, y, width * Math.Clamp(len, 0, 100) / 100, height / 3);
    }
}
