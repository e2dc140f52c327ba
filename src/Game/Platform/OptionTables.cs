namespace Velmoria;

// Which options exist, in which order they are shown, and which byte of the system record holds each.
public sealed partial class gameSystem
{
    /// <summary>The option on each row of the options screen.</summary>
    public sbyte[] opt_dat_idx = [0, 1, 2, 3, 15, 13, 14, 11, 4, 5, 16, 8, 21, 20, 6, 25, 12, 26, 19];

    /// <summary>Byte of the system record that holds the option; -1 for one that only does something.</summary>
    public short[] sys_sav_tbl =
        [2, 26, 27, -1, 28, -1, 29, 30, 3, -1, 41, 25, 43, 22, 45, 46, 51, 67, 53, 54, 55, 56, 61, 63, 64, 65, 66, 72];

    /// <summary>Number of values of each option.</summary>
    public sbyte[] opt_idx_cnt =
        [101, 101, 101, 1, 4, 1, 2, 2, 2, 1, 2, 4, 5, 2, 2, 2, 2, 2, 2, 3, 2, 2, 2, 2, 2, 3, 2, 2];

    // The three rows of the controller screen: 0 a choice or 1 a button, number of cells, byte of the system record.
    public sbyte[] keypad_opt_typ_tbl = [0, 1, 1];
    public sbyte[] keypad_opt_idx_cnt = [2, 1, 1];
    public sbyte[] keypad_opt_syssave_idx = [101, 102, 103, 0];
}
