namespace Velmoria;

// The clouds behind the title.
public sealed partial class GameLib
{
    public int[] title_bg_x = new int[10];
    public int[] title_bg_y = new int[10];
    public int[] title_bg_spd = new int[10];
    public sbyte[] title_bg_use = new sbyte[10];
}
