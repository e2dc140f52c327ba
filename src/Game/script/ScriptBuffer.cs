namespace Velmoria;

// The event script in memory: the common file and the map's file back to back, their labels, and the reading of
// operands. The loading step fills the buffer; afterwards only the storing opcodes write into it.
public sealed partial class GameLib
{
    /// <summary>Bytes of both script files, read as 0 to 255.</summary>
    public sbyte[] scr_data = new sbyte[129950];

    /// <summary>Position of each label in the buffer; 0 when nothing defines it.</summary>
    public int[] scr_label = new int[200];

    /// <summary>Position of the next opcode; -1 until the first label is found.</summary>
    public int scr_idx = -1;
}

public sealed partial class gameSystem
{
    // TODO(build): resets the script and message state of a map and finds the labels of the loaded bytes
    public void scr_init(GameLib app, int datIdx, int scr_size) { }

    // TODO(build): reads an operand as a byte (0), a word (1) or a position (2)
    public int get_scr_code(GameLib app, int idx, int mode) => 0;

    // TODO(build): stores 16 bits in the script's own bytes
    public void set_scr_work(GameLib app, int idx, int num) { }

    // TODO(build): the raw byte at a position, 0 to 255
    public int get_byte_code(GameLib app, int idx) => 0;
}
