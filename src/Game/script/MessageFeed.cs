using System.Text;

namespace Velmoria;

// Feeds the bytes of a message into pages of three lines. Owns the state of the page that is shown.
public sealed partial class GameLib
{
    /// <summary>Position of the next byte to feed, -1 when no message is fed.</summary>
    public int scr_msg_idx = -1;

    /// <summary>Where the last message stopped; jumps search from there.</summary>
    public int scr_msg_idx_mem = -1;

    /// <summary>Line being fed, 3 when the page is full.</summary>
    public int scr_msg_line;

    /// <summary>Lines of the page with their codes, and the same lines as plain text.</summary>
    public string[] scr_msg = Rows.Texts(3);
    public StringBuilder[] a_msg = Rows.Made<StringBuilder>(3);

    /// <summary>Visible characters in each line.</summary>
    public int[] scr_msg_cnt = new int[3];

    /// <summary>Typing target and progress, 20 a character, and the progress of a step.</summary>
    public int scr_msg_cnt_max, scr_msg_put_cnt, scr_msg_cnt_add = 10;

    /// <summary>0 feeding, 1 waits for a key, 2 choice, 3 closing, 4 codes only, 5 facility runs, 6 conditions only.</summary>
    public int scr_msg_wait;

    /// <summary>1 from the end of a page until the next one has begun.</summary>
    public int old_scr_msg_wait;
    public int scr_msg_wait_cnt, scr_msg_spd;

    /// <summary>1 while the page has no visible character.</summary>
    public int msg_null_flg = 1;

    /// <summary>The page before, as it stays in view between two pages.</summary>
    public string[] bk_scr_msg = Rows.Texts(3);
    public string[] bk_a_msg = Rows.Texts(3);
    public sbyte bk_scr_msg_up_flg;
    public int bk_scr_msg_user_x = -1, bk_scr_msg_user_y = -1;

    /// <summary>Where the codes of a page run.</summary>
    public int scr_msg_x, scr_msg_y;

    /// <summary>Overlays that a message keeps on.</summary>
    public short msgFlg;

    /// <summary>0; 1 while a top message is fed; 2 once it is handed over.</summary>
    public sbyte top_msg_flg;

    /// <summary>The message closes without waiting for walking people; its next page goes on when they stand.</summary>
    public bool mov_next_chk, mov_next_flg;

    /// <summary>Portraits stay when the page closes.</summary>
    public bool bup_not_clr;

    /// <summary>Timed conversation: its mark, timer and step.</summary>
    public sbyte kaiwa_sel_flg;
    public int kaiwa_time;
    public short kaiwa_time_add;

    /// <summary>Codes of the page that have acted: how many in this pass, and which ones.</summary>
    public int mes_flg_cnt, mes_flg_bit, mes_hen_cnt, mes_hen_bit, mes_befe_cnt, mes_befe_bit, mes_fuki_cnt, mes_fuki_bit;
    public int mes_flg_hen_rnd_cnt, mes_flg_hen_rnd_bit, item_set_cnt, item_set_flg, item_clr_cnt, item_clr_flg;
    public int top_msg_set_cnt, top_msg_set_flg, tefe_set_cnt, tefe_set_flg;

    /// <summary>Codes that act once a page: 1 when done.</summary>
    public sbyte mes_vib_flg, mes_gold_flg, mes_medal_flg, mes_clear_save_flg;
    public sbyte scr_snd_req_flg, scr_bgm_req_flg, scr_voice_req_flg, scr_yad_flg, bup_all_clr_flg, encounter_init_flg;

    /// <summary>A warp asked for in a message waits.</summary>
    public int mes_worp_flg;

    /// <summary>Work of typing pages and the hiding of keys while they come up, in steps.</summary>
    public int scr_msg_draw_cnt, scr_msg_draw_cnt_old, scr_msg_draw_chk, scr_msg_record;
    public int scr_msg_draw_flg_cnt, scr_msg_draw_flg_cnt_max, not_scr_msg_draw_cnt;
    public int[] scr_msg_draw_flg = new int[4];
    public int key_zero_cnt_time, not_key_zero_cnt_time, spc_key_zero_cnt_time;
    public sbyte scr_tp_add_flg;
}

public sealed partial class gameSystem
{
    /// <summary>Steps in which keys do not skip a page that has just come up.</summary>
    public int msg_skip_wait;

    /// <summary>Above 0 while a page is drawn.</summary>
    public int msg_show_flg;

    // TODO(build): ends the page that is shown, and the message when it has ended
    public void next_msg_set(GameLib app, int snd_flg) { }

    // TODO(build): clears the page
    public void scr_msg_clr(GameLib app) { }

    // TODO(build): takes the text speed from the settings
    public void txt_spd_chg(GameLib app) { }
}
