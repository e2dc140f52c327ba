namespace Velmoria;

// The saved game: flags and variables, addressed by number, and their copies. See SaveNames for the numbers.
public sealed partial class GameLib
{
    public sbyte[] scr_flg = new sbyte[2000];
    public sbyte[] mem_flg = new sbyte[2000];
    public sbyte[] mem_flg_q = new sbyte[2000];
    public sbyte[] mem_flg_btl = new sbyte[2000];
    public short[] scr_hensu = new short[4000];
    public short[] mem_hensu = new short[4000];
    public short[] mem_hensu_q = new short[4000];
    public short[] mem_hensu_btl = new short[4000];
    public short[] tmp_hensu = new short[363];
}
