namespace Velmoria;

// One search for what lies in front of or under a character: people, step-on squares, warps, ground.
public sealed partial class GameLib
{
    /// <summary>Point to which a character over a hole falls, pixels; the second kept for each leader.</summary>
    public short chr_eve_pos_x;
    public short chr_eve_pos_y;
    public short[] chr_eve_pos_fall_x = new short[2];
    public short[] chr_eve_pos_fall_y = new short[2];
}

public sealed partial class gameSystem
{
    /// <summary>Mode 0 under (256 without warps), 1 in front, 3 ground under, 99 ground at a point. A slot, a terrain code or -1.</summary>
    public int talk_chk(GameLib app, int num, int x, int y, int vec, int mode) =>
        -1; // TODO(build): search in front of or under the character
}
