namespace Velmoria;

// Messages found by number, and jumps from one to another.
public sealed partial class GameLib
{
    /// <summary>Number of the message found last, -1 for none.</summary>
    public int scr_now_chk_msg = -1;

    /// <summary>Jump at the end of the page: 0 none, 1 forward in this block, 2 in the map's events, 3 to a position.</summary>
    public sbyte msg_jmp_flg;
    public int msg_jmp_lavel, msg_jmp_map, msg_jmp_x = -1, msg_jmp_y = -1, msg_jmp_muki = -1;

    /// <summary>Target that a condition chose, -1 for none, and the targets that it had.</summary>
    public int msg_if_jyoken = -1;
    public int msg_if_jmp_cnt;
    public int[] msg_if_jmp_map = new int[2];
    public int[] msg_if_jmp_lavel = new int[2];
    public int[] msg_if_jmp_x = new int[2];
    public int[] msg_if_jmp_y = new int[2];
    public int[] msg_if_jmp_muki = new int[2];
    public short[] msg_if_jmp_lavel_adr = new short[2];
}

public sealed partial class gameSystem
{
    // TODO(build): first position of a byte value before the next label, -1 for none
    public int chk_scr_dat(GameLib app, int start_idx, int chk_dat) => -1;

    // TODO(build): where the text of a numbered message begins, -1 when it is missing
    public int chk_scr_msg(GameLib app, int start, int chknum) => -1;

    // TODO(build): carries out a message jump
    public void msg_jmp_chk(GameLib app) { }

    // TODO(build): carries out a warp asked for in a message
    public void mes_worp_chk(GameLib app) { }
}
