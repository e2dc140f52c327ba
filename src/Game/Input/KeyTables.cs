namespace Velmoria;

// The keys of the game: their numbers, the bit that each has in the key words, and what gamepad buttons mean.
// Nothing here changes during play.
public sealed partial class gameSystem
{
    // Key numbers. A screen registers a rectangle under one of them; a press sets the bits of key_idx_flg_tbl.
    public const int
        KEY_DIR_UP = 0, KEY_DIR_UP_R = 1, KEY_DIR_UP_L = 2,
        KEY_DIR_DOWN = 3, KEY_DIR_DOWN_R = 4, KEY_DIR_DOWN_L = 5,
        KEY_DIR_RIGHT = 6, KEY_DIR_LEFT = 7,
        KEY_DIR_SOFT1 = 8, KEY_DIR_SOFT2 = 9, KEY_DIR_SELECT = 10, KEY_DIR_CANCEL = 11,
        KEY_DIR_SC_UP = 12, KEY_DIR_SC_DN = 13,
        KEY_DIR_0 = 14, KEY_DIR_1 = 15, KEY_DIR_2 = 16, KEY_DIR_3 = 17, KEY_DIR_4 = 18, KEY_DIR_5 = 19,
        KEY_DIR_6 = 20, KEY_DIR_7 = 21, KEY_DIR_8 = 22, KEY_DIR_9 = 23, KEY_DIR_10 = 24, KEY_DIR_11 = 25,
        KEY_DIR_12 = 26, KEY_DIR_13 = 27, KEY_DIR_14 = 28, KEY_DIR_15 = 29, KEY_DIR_16 = 30, KEY_DIR_17 = 31,
        KEY_DIR_18 = 32, KEY_DIR_19 = 33, KEY_DIR_20 = 34, KEY_DIR_21 = 35, KEY_DIR_22 = 36, KEY_DIR_23 = 37,
        KEY_DIR_24 = 38, KEY_DIR_25 = 39, KEY_DIR_26 = 40, KEY_DIR_27 = 41, KEY_DIR_28 = 42, KEY_DIR_29 = 43,
        KEY_DIR_30 = 44, KEY_DIR_31 = 45,
        KEY_DIR_MENU = 46, KEY_DIR_ASTER = 47, KEY_DIR_SHARP = 48,
        KEY_DIR_MOVE = 49,
        KEY_DIR_ANA_ALL = 50, KEY_DIR_ANA_ALL2 = 51, KEY_DIR_ANA_ALL3 = 52, KEY_DIR_ANA_ALL4 = 53,
        KEY_SENSOR_INIT = 54, KEY_DIR_ALL = 55, KEY_DIR_MAX = 56;

    // The bits of the same keys in joy (held), joyTrg (pressed), joyCnt (pressed or repeated) and the other key words: the one set of names
    // by which everybody asks for a key, as in (app.joyTrg & _KEY_DIR_SELECT) != 0.
    public const long
        _KEY_DIR_UP = 0x1, _KEY_DIR_DOWN = 0x8, _KEY_DIR_RIGHT = 0x40, _KEY_DIR_LEFT = 0x80,
        _KEY_DIR_SOFT1 = 0x100, _KEY_DIR_SOFT2 = 0x200, _KEY_DIR_SELECT = 0x400, _KEY_DIR_CANCEL = 0x800,
        _KEY_DIR_SC_UP = 0x1000, _KEY_DIR_SC_DN = 0x2000,
        _KEY_DIR_0 = 1L << 14, _KEY_DIR_1 = 1L << 15, _KEY_DIR_2 = 1L << 16, _KEY_DIR_3 = 1L << 17,
        _KEY_DIR_4 = 1L << 18, _KEY_DIR_5 = 1L << 19, _KEY_DIR_6 = 1L << 20, _KEY_DIR_7 = 1L << 21,
        _KEY_DIR_8 = 1L << 22, _KEY_DIR_9 = 1L << 23, _KEY_DIR_10 = 1L << 24, _KEY_DIR_11 = 1L << 25,
        _KEY_DIR_12 = 1L << 26, _KEY_DIR_13 = 1L << 27, _KEY_DIR_14 = 1L << 28, _KEY_DIR_15 = 1L << 29,
        _KEY_DIR_16 = 1L << 30, _KEY_DIR_17 = 1L << 31, _KEY_DIR_18 = 1L << 32, _KEY_DIR_19 = 1L << 33,
        _KEY_DIR_20 = 1L << 34, _KEY_DIR_21 = 1L << 35, _KEY_DIR_22 = 1L << 36, _KEY_DIR_23 = 1L << 37,
        _KEY_DIR_24 = 1L << 38, _KEY_DIR_25 = 1L << 39, _KEY_DIR_26 = 1L << 40, _KEY_DIR_27 = 1L << 41,
        _KEY_DIR_28 = 1L << 42, _KEY_DIR_29 = 1L << 43, _KEY_DIR_30 = 1L << 44, _KEY_DIR_31 = 1L << 45,
        _KEY_DIR_MENU = 1L << 46, _KEY_DIR_ASTER = 1L << 47, _KEY_DIR_SHARP = 1L << 48, _KEY_DIR_MOVE = 1L << 49,
        _KEY_DIR_ANA_ALL = 1L << 50, _KEY_DIR_ANA_ALL2 = 1L << 51, _KEY_DIR_ANA_ALL3 = 1L << 52,
        _KEY_DIR_ANA_ALL4 = 1L << 53;

    /// <summary>Any of the four directions.</summary>
    public const long DEF_KEY_MOVE = 0xC9;

    /// <summary>Touch events that one half of the ring holds.</summary>
    public const int SYS_TOUCH_MAX = 150;

    /// <summary>Fingers that the game follows.</summary>
    public const int TOUCH_CTRL_MAX = 3;

    /// <summary>Rows of the key table.</summary>
    public const int KEY_ALL_WORK_IDX = 120;

    // States of a key, and the modes in which its procedure runs.
    public const int SYS_KEY_BUTTON_ON = 256, SYS_KEY_BUTTON_OFF = 512, SYS_KEY_BUTTON_MOVE = 768,
        SYS_KEY_BUTTON_MOVE_END = 1024, SYS_KEY_BUTTON_RELEASE = -1;

    // Procedures that a screen can attach to a key: none of its own, gauge values, the pad's direction.
    public const int KEY_ON_PROC_MENU = 1, KEY_ON_PROC = 2, KEY_ON_PROC_ANA = 3;
    public const int KEY_DRAW_PROC = 1, KEY_DRAW_PROC2 = 2;

    /// <summary>Width of the four straight sectors of the on-screen pad, in 1/4096 turns.</summary>
    public const int E_DIR_4DIR = 607;

    /// <summary>Width of its four diagonal sectors.</summary>
    public const int E_DIR_8DIR = 417;

    /// <summary>One in the fixed-point form of <see cref="fix_mul"/>.</summary>
    public const long BFIXED = 4096;

    /// <summary>The bits that each key number sets; a diagonal sets both of its directions.</summary>
    public static long[] key_idx_flg_tbl = MakeKeyBits();

    /// <summary>The bits of the 32 numbered buttons, KEY_DIR_0 up.</summary>
    public static long[] sc_key_tbl = Enumerable.Range(0, 32).Select(i => 1L << (KEY_DIR_0 + i)).ToArray();

    /// <summary>Names of the gamepad's inputs, in the numbering of Input_GetButton.</summary>
    public static string[] ama_key =
    [
        "_ButtonUp", "_ButtonDown", "_ButtonRight", "_ButtonLeft", "AButton", "BButton", "XButton", "YButton",
        "RBButton", "LBButton", "LTButton", "RTButton", "HomeButton",
    ];

    /// <summary>Marks an entry of the event table that names a byte of the system record, which holds the button.</summary>
    const short Assigned = 0x1000;

    /// <summary>
    /// Events that press or release a button: event code, 1 when it releases, button 0 to 11 or the byte that names it,
    /// 1 when the key must go up, source (0 letters of an arcade controller, 1 gamepad). A code of -1 ends the list.
    /// </summary>
    public static short[][] keypad_key_code_tbl = MakeButtonEvents();

    static long[] MakeKeyBits()
    {
        var bits = new long[59];
        for (var key = 0; key <= KEY_SENSOR_INIT; key++) bits[key] = 1L << key;
        bits[KEY_DIR_UP_R] = _KEY_DIR_UP | _KEY_DIR_RIGHT;
        bits[KEY_DIR_UP_L] = _KEY_DIR_UP | _KEY_DIR_LEFT;
        bits[KEY_DIR_DOWN_R] = _KEY_DIR_DOWN | _KEY_DIR_RIGHT;
        bits[KEY_DIR_DOWN_L] = _KEY_DIR_DOWN | _KEY_DIR_LEFT;
        return bits;
    }

    static short[][] MakeButtonEvents()
    {
        var rows = new List<short[]>();
        for (short code = 0; code < 12; code++) rows.Add([code, 0, code, 0, 0]);
        for (short code = 12; code < 24; code++) rows.Add([code, 1, (short)(code - 12), 0, 0]);
        for (short code = 24; code < 28; code++) rows.Add([code, 0, (short)(code - 24), 0, 1]);
        for (short code = 24; code < 28; code++) rows.Add([code, 1, (short)(code - 24), 1, 1]);
        foreach (var (code, assignment) in new (short, short)[] { (28, 102), (29, 105), (30, 104), (31, 103), (32, 108), (33, 106) })
        {
            rows.Add([code, 0, (short)(Assigned | assignment), 0, 1]);
            rows.Add([code, 1, (short)(Assigned | assignment), 1, 1]);
        }
        rows.Add([-1, 0, 0, 0, 0]);
        return [.. rows];
    }
}
