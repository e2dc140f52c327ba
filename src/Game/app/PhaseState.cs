namespace Velmoria;

// The game phase, its timers and the running screen transition. gamPha may be written by any screen.
public sealed partial class GameLib
{
    public int gamPha;

    /// <summary>1 asks for the whole field to be drawn again.</summary>
    public int gamMod;
    public int bk_gamPha;
    public int gamPhaMem;
    public int proPha;
    public int sysTim;
    public int curTim;
    public int curTim2;
    public int init_flg;
    public int _init_flg;
    public int paint_sub_flg;
    public long startGameTime;
    public long suspendTime;
    public short not_flip_cnt;
    public short not_flip_cnt_w;
    public int game_end_flg;
    public int end_idx;
    public int logo_idx;
    public int logo_cnt;
    public int fade_cnt;
    public int now_loading_type;
    public int efe_draw_time;
    public int efe_draw_st_time;
    public int efe_draw_flg;
    public int efe_draw_spd;
    public int efe_draw_next_bg;
    public int efe_draw_key_wait;
    public int efe_wait_pha;
    public short[] efe_draw_slide_x = new short[32];
    public short[] efe_draw_slide_spd = new short[32];
    public int errNum;
    public int datIni;
    public int get_res_mode;
    public int get_res_mode_idx;
    public int huti_col;
    public int shadow_col;
    public int fontHeight;
    public int fonty;
    public int scrn_width;
    public int scrn_height;
    public int trans_mode;
    public int nearest_mode;
    public int color_kye_mode;
    public int sync_time;
    public int cut_cancel_flg;
    public int intFlg;
    public int _intEve;
    public int draw_tex_scale;
    public int draw_req_alpha;
    public int item_chk_cnt;
    public int map_reload_flg;
    public int enco_chk_flg;
    public int keep_data_chk_start;
    public int gage_disp_flg;
    public int map_op_del_flg;
    public int shadow_use_flg;
    public int alt_flg;
    public int otoiawase_wait;
    public int news_flg;
}

public sealed partial class GameLib
{
    /// <summary>The system record was missing at the start; the notice of a first start is still to be shown.</summary>
    public bool gamIniFlg, gamIniFlg2;

    /// <summary>Set when a game was loaded during the step.</summary>
    public byte game_load_flg;

    /// <summary>Save file that a quick save belongs to, -1 none.</summary>
    public int game_q_save_data;

    /// <summary>1: the store page was offered.</summary>
    public int review_flg;

    /// <summary>1: the running reload keeps lasting conditions of the place.</summary>
    public int niku_reset_cancel_flg;
}
