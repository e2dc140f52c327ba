namespace Velmoria;

// Which options exist, in which order they are shown, and which byte of the system record holds each.
public sealed partial class gameSystem
{
    /// <summary>The option on each row of the options screen.</summary>
    public sbyte[] opt_dat_idx = [0, 1, 2, 3, 15, 13, 14, 11, 4, 5, 16, 8, 21, 20, 6, 25, 12, 26, 19];

    /// <summary>Byte of the system record that holds the option; -1 for one that only does something.</summary>
    // Bare numbers belong to options that change nothing.
    public short[] sys_sav_tbl =
    [
        SYS_MUSIC, SYS_EFFECTS, SYS_VOICES, -1, SYS_CONTROL, -1, SYS_HEAL_BUTTON, 30, SYS_VIBRATION, -1, 41, SYS_DIFFICULTY, SYS_KEPT_MODELS,
        SYS_BATTLE_EFFECTS, SYS_BATTLE_SHORTCUT, SYS_TAP_EFFECTS, SYS_AUTO_MOVE, 67, 53, SYS_ENCOUNTERS, SYS_SAVE_BUTTON, SYS_MAP_BUTTON, 61,
        SYS_SOLID_MENUS, 64, SYS_MINI_MAP, 66, 72,
    ];

    /// <summary>Number of values of each option.</summary>
    public sbyte[] opt_idx_cnt =
        [101, 101, 101, 1, 4, 1, 2, 2, 2, 1, 2, 4, 5, 2, 2, 2, 2, 2, 2, 3, 2, 2, 2, 2, 2, 3, 2, 2];

    // The three rows of the controller screen: 0 a choice or 1 a button, number of cells, byte of the system record.
    public sbyte[] keypad_opt_typ_tbl = [0, 1, 1];
    public sbyte[] keypad_opt_idx_cnt = [2, 1, 1];
    public sbyte[] keypad_opt_syssave_idx = [SYS_CONTROLLER, SYS_BUTTONS, SYS_BUTTONS + 1, 0];
}
