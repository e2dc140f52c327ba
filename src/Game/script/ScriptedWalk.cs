namespace Velmoria;

// One walk at a time that the script orders; the field step carries each order out.
public sealed partial class GameLib
{
    /// <summary>0 idle, 2 ready for the next command, 1 an order waits for the field step.</summary>
    public sbyte chr_mov_flg;

    /// <summary>Field character that walks.</summary>
    public sbyte chr_mov_num;

    /// <summary>Offset of the next command from the start of the list.</summary>
    public int chr_mov_idx;

    /// <summary>Order: step code, distance in pixels, speed in pixels a step.</summary>
    public sbyte chr_mov_cod;
    public short chr_mov_dis;
    public sbyte chr_mov_spd;

    /// <summary>Point to walk to, -1 for none.</summary>
    public short chr_mov_x = -1, chr_mov_y = -1;

    /// <summary>1 once the player's character got an order.</summary>
    public sbyte chr_mov_ply;
}

public sealed partial class gameSystem
{
    // TODO(build): reads the next command of a walk; true when it has ended
    public bool chr_mov_ctrl(GameLib app, int idx) => true;
}
