namespace Velmoria;

// Rafts and bridges: characters to stand on. The leader may walk on the cells that they cover.
public sealed partial class GameLib
{
    /// <summary>Up to 16 floors: slot (-1 free), first cell and size in cells.</summary>
    public short[] kotei_flo_num = new short[16];
    public short[] kotei_flo_x = new short[16];
    public short[] kotei_flo_y = new short[16];
    public short[] kotei_flo_sx = new short[16];
    public short[] kotei_flo_sy = new short[16];
    public short kotei_flo_cnt;
}

public sealed partial class gameSystem
{
    /// <summary>Forgets the floor of a character that leaves the map.</summary>
    public void kotei_flo_free(GameLib app, int num)
    {
        // TODO(build): free its place
    }
}
