/*
 * Allocates the zeroed buffers for record and file work in GameLib, and keeps sound, pause and
 * error state as plain fields in SHARED_DATA.
 */
namespace Velmoria;

// The system record and the buffers of record and file work.
public sealed partial class GameLib
{
    public sbyte[] sys_save = new sbyte[256];
    /// <summary>
    /// Shared scratch space: initRecordStore passes it to getRecord, so don't keep data here across
    /// that call.
    /// </summary>
    public sbyte[] any_buff = new sbyte[524288];
    public sbyte[] local_buff = new sbyte[1024];
    public string[] any_str = Rows.Texts(4);
    public sbyte[] resDat = new sbyte[1200];
    /// <summary>
    /// Indices taken from the sbyte buffers need masking, as -1 &amp; 0xFF gives 255.
    /// </summary>
    public long[] crc_table = new long[256];
}

public sealed partial class SHARED_DATA
{
    public float sound_main_vol;
    public int sound_init_flg;
    public int se_not_req;
    public int sound_all_stop_flg;
    public int _soundFlg;
    public int bgm_no;
    public int bgm_wait;
    public int enable_vol;
    public int not_chg_bgm;
    public int chg_bgm;
    public int scr_bgm_stop;
    public int scr_bgm_set_flg;
    public int pause_flg;
    public int err_code;
    public int spc_record_flg;
    public int sys_flag_old;
    public int dl_file_per;
    public int dl_file_mode;
}
