namespace Velmoria;

// The system record and the buffers of record and file work.
public sealed partial class GameLib
{
    /// <summary>The settings, one byte each. Record 0 holds them; OptionTables says which option is which.</summary>
    public sbyte[] sys_save = new sbyte[256];

    /// <summary>Shared buffer for whole files; valid until the next reader.</summary>
    public sbyte[] any_buff = new sbyte[524288];

    // Without a reader in this game.
    public sbyte[] local_buff = new sbyte[1024], resDat = new sbyte[1200];
    public string[] any_str = Rows.Texts(4);
    public long[] crc_table = new long[256];
}

public sealed partial class SHARED_DATA
{
    /// <summary>Music that the game asked for last, -1 after a stop.</summary>
    public int bgm_no;

    /// <summary>Volume of the music, 0 to 1.</summary>
    public float sound_main_vol;

    /// <summary>1 from the title on.</summary>
    public int enable_vol;

    // Without a reader in this game.
    public int sound_init_flg, se_not_req, sound_all_stop_flg, _soundFlg, bgm_wait, not_chg_bgm, chg_bgm, scr_bgm_stop,
        scr_bgm_set_flg, pause_flg, err_code, spc_record_flg, sys_flag_old, dl_file_per, dl_file_mode;
}
