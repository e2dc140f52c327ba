namespace Velmoria;

// Key words of the step and the two soft keys. Written by the input step only.
public sealed partial class GameLib
{
    public long[] _joyCnterOld = new long[6];
    public string[] soft_label = Rows.Texts(2);
    public sbyte[] menu_return = new sbyte[2];
    public sbyte[] menu_end = new sbyte[2];
    public sbyte[] c_menu_return = new sbyte[2];
    public long joy;
    public long joyTrg;
    public long joyCnt;
    public long joyOld;
    public long joyNowTrg;
    public long joyOffTrg;
    public long joyKeyOld;
    public long joyAdd;
    public long joyAddTrg;
    public long joy_mem;
    public long joyCntPad;
    public long joyCntPadCnt;
    public long key_stat;
    public int joy_wait;

    /// <summary>Not 0: keys smaller than 64 pixels are widened, so that a finger finds them.</summary>
    public sbyte sys_key_req_hosei_flg = 1;
    public int sftKeyChg;
    public int sftKeyNum;
    public int sftKeyChg2;
    public int sftKeyNum2;
}

public sealed partial class SHARED_DATA
{
    public int[] analog_gage_x_w = new int[4];
    public int[] analog_gage_y_w = new int[4];
    public KeyOfs[] key_disp_ofs = Rows.Made<KeyOfs>(11);
    public long menuKeyChk;
    public long analog_key_dir_flg;
    public long analog_key_dir_flg_old;
    public int analog_gage_y;
    public int analog_key_dir_idx_old;
    public int key_deg;
    public int key_off_stop_cnt;
    public int sys_key_req_wait;
    public int touch_sensor_flg;
    public int system_key_wait;
    public int chr_key_icon_flg;
    public int key_spr_not_draw;
}
