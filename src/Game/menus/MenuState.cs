/*
 * Holds work arrays on GameLib and plain int state on SHARED_DATA, with no logic of its own.
 * Methods of gameSystem receive the GameLib as app and reach the arrays through it, so what one
 * screen leaves in them is still there for the next.
 */
namespace Velmoria;

// Lists and work of the party's bags, the shops and the menus.
public sealed partial class GameLib
{
    /// <summary>
    /// get_quest_setumei_chg indexes this by the digit after %P, so %P2 takes entry 2; entries 0 to
    /// 3 must stay present.
    /// </summary>
    public string[] ply_name_tbl = Rows.Texts(8);
    /// <summary>
    /// Only the first have_item_list_max entries count; loop to that, not to Length.
    /// </summary>
    public short[] have_item_list = new short[450];
    public short[] shop_item_list = new short[450];
    public short[] shop_buy_num_list = new short[450];
    public int[] shop_price_list = new int[450];
    public string[] menu_one_page_data = Rows.Texts(450);
    public int[] menu_move_time = new int[12];
    public short[] bh_item_list = new short[150];
    public short[] keep_wep_tbl = new short[6];
    public short[] keep_amr_tbl = new short[6];
    public short[] keep_ace_tbl = new short[6];
    public sbyte[] keep_chr_narabi = new sbyte[4];
    public sbyte[] sort_chr_tbl = new sbyte[4];
    public short[] input_name = new short[10];
    /// <summary>
    /// Jagged: a row of 121 can be handed on whole, unlike one of eat_keep_data.
    /// </summary>
    public short[][] sav_tmp_dat = Rows.Of<short>(3, 121);
    public string[][] sav_tmp_dat_name = Rows.Texts(3, 6);
    public short[] custom_idx_list = new short[5];
    public int[] custom_exp_list = new int[150];
    public short[] slot_param_mode = new short[4];
    public short[] slot_param_lv = new short[4];
    public short[] tbox_wep_param = new short[10];
    public short[] generate_data = new short[11];
    public short[] skill_gousei = new short[2];
    public int[] sel_window_enable_tbl = new int[5];
    public sbyte[] opt_sound_chg_flg = new sbyte[3];
    public int[,] eat_keep_data = new int[6, 2];
    public byte[] boost_num_tbl = new byte[20];
    public bool[] tenparasansa_flg = new bool[4];
}

public sealed partial class SHARED_DATA
{
    /// <summary>
    /// None of these fields has an initialiser, so each holds 0 until assigned.
    /// </summary>
    public int sys_window_flg;
    public int syswindow_key_on_wait;
    public int dialog_put_flg;
    public int menu_select_flg;
    public int main_menu_flg;
    public int menu_str_num;
    public int menu_spr_start_no;
    public int menu_one_select;
    public int _cur_sel_wait;
    public int _selNum;
    public int _cur_next;
    public int _cur;
    public int not_sel_cnt;
    public int menu_timer;
    public int menu_ply_idx;
    public int precious_menu_flg;
    public int result_menu_flg;
    public int gamIniFlg;
}
