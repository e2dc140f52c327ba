namespace Velmoria;

// Key words of the step and the two soft keys. Screens read the words, and may blank them through joy_wait;
// sftKeyChg and sftKeyChg2 are how a screen asks for its soft keys.
public sealed partial class GameLib
{
    /// <summary>Keys held in this step, one bit each (see KeyTables).</summary>
    public long joy;

    /// <summary>What this step acts on: a touched key when the finger is lifted over it, a button when it goes down.</summary>
    public long joyTrg;

    /// <summary>Keys that went down, and held keys again at each repeat: for moving cursors.</summary>
    public long joyCnt;

    /// <summary>Keys that went down in this step.</summary>
    public long joyNowTrg;

    /// <summary>joy of the step before.</summary>
    public long joyOld;

    /// <summary>Keys that were lifted with the finger still on them.</summary>
    public long joyOffTrg;

    /// <summary>Keys held in this step or the one before, and which of them are new.</summary>
    public long joyAdd, joyAddTrg;

    /// <summary>The held keys for which the repeat counts.</summary>
    public long joy_mem;

    /// <summary>Steps for which the screens see no keys: N blanks the next N - 1.</summary>
    public int joy_wait;

    /// <summary>Labels of the two soft keys, and their numbers in the table of labels.</summary>
    public string[] soft_label = Rows.Texts(2);
    public sbyte[] c_menu_return = new sbyte[2];

    /// <summary>1 where the soft key goes back, and where it ends something: the back key then presses it.</summary>
    public sbyte[] menu_return = new sbyte[2], menu_end = new sbyte[2];

    /// <summary>Label number wanted for soft key 1 and 2 (-1 no change), and the ones that are shown.</summary>
    public int sftKeyChg, sftKeyChg2, sftKeyNum, sftKeyNum2;

    /// <summary>Not 0: keys smaller than 64 points are widened, so that a finger finds them.</summary>
    public sbyte sys_key_req_hosei_flg = 1;

    // Set to 0 with the others and otherwise unused.
    public long joyCntPad, joyCntPadCnt, joyKeyOld, key_stat;
    public long[] _joyCnterOld = new long[6];
}

public sealed partial class SHARED_DATA
{
    /// <summary>Latest point of the finger on each of the four scroll bars.</summary>
    public int[] analog_gage_x_w = new int[4], analog_gage_y_w = new int[4];

    /// <summary>How far the player has moved the on-screen controls; 0 is the pad.</summary>
    public KeyOfs[] key_disp_ofs = Rows.Made<KeyOfs>(11);

    /// <summary>Key bits that the menu key raises; 0 while it does nothing.</summary>
    public long menuKeyChk;

    /// <summary>Direction bits of the on-screen pad.</summary>
    public long analog_key_dir_flg;

    /// <summary>Angle of the finger on the pad, 0 to 4095 clockwise from the right; -1 without one.</summary>
    public int key_deg;

    /// <summary>Steps at whose end keys stay registered although no screen asks for them.</summary>
    public int key_off_stop_cnt;

    /// <summary>Steps for which touches are ignored.</summary>
    public int sys_key_req_wait;

    /// <summary>1 hides the controls over the map.</summary>
    public int key_spr_not_draw;

    // Without a reader in this game.
    public long analog_key_dir_flg_old;
    public int analog_gage_y, analog_key_dir_idx_old, touch_sensor_flg, system_key_wait, chr_key_icon_flg;
}
