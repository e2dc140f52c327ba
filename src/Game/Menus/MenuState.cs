namespace Velmoria;

// Lists that the screens share: each fills them when it opens and reads them until it closes.
public sealed partial class GameLib
{
    /// <summary>Rows of the open list: items, skills, places in the weapon bag or entries of a menu.</summary>
    public short[] have_item_list = new short[450];

    /// <summary>Rows of a screen's second list: goods of a shop, materials of an enhancement, towns.</summary>
    public short[] shop_item_list = new short[450];

    /// <summary>For each row of the second list: pieces to buy or sell, or 1 for a chosen material.</summary>
    public short[] shop_buy_num_list = new short[450];

    /// <summary>For each row of the second list: its price, or what a material adds to the levels of the four effects, a byte each.</summary>
    public int[] shop_price_list = new int[450];

    /// <summary>Texts of a list: names of files, towns or monsters.</summary>
    public string[] menu_one_page_data = Rows.Texts(450);

    /// <summary>How the field menu slides in, in points: the way, then place and direction of its left, right and lower part.</summary>
    public int[] menu_move_time = new int[12];

    /// <summary>Rows of have_item_list among which the tactics choose.</summary>
    public short[] bh_item_list = new short[150];

    /// <summary>Characters in the party's slots when the battle began.</summary>
    public sbyte[] keep_chr_narabi = new sbyte[4];

    /// <summary>Members in the order in which the tactics help them.</summary>
    public sbyte[] sort_chr_tbl = new sbyte[4];

    /// <summary>Summaries of the three save files as the load screen shows them, and the names of their members.</summary>
    public short[][] sav_tmp_dat = Rows.Of<short>(3, 121);
    public string[][] sav_tmp_dat_name = Rows.Texts(3, 6);

    /// <summary>The two spells of a unison being put together: 4096 x character + spell + 1, 0 not chosen.</summary>
    public short[] skill_gousei = new short[2];

    /// <summary>1 while a volume is being changed, by volume; the sound to judge it by follows.</summary>
    public sbyte[] opt_sound_chg_flg = new sbyte[3];

    // Without a use in the game; declared because tools read and write the state by name.
    public short[] custom_idx_list = new short[5], generate_data = new short[11];
    public int[] sel_window_enable_tbl = new int[5];
    public byte[] boost_num_tbl = new byte[20];
    public bool[] tenparasansa_flg = new bool[4];
}

public sealed partial class SHARED_DATA
{
    /// <summary>
    /// What covers the field: 1 a message, 2 the start, 4 the way to the title, 16 the field or the title itself, 32 a menu or a
    /// loading picture, 256 an event. It decides which controls are there; 1, 16 and 256 are set anew in every step.
    /// </summary>
    public int sys_window_flg;

    /// <summary>Steps for which the on-screen pad stays after something has covered the field.</summary>
    public int syswindow_key_on_wait;

    /// <summary>1 when the cursor moved by a key.</summary>
    public int menu_select_flg;

    /// <summary>Not 0 while a window over the field shows valuables or a result.</summary>
    public int precious_menu_flg, result_menu_flg;

    // Without a use in the game; declared because tools read and write the state by name.
    public int dialog_put_flg, main_menu_flg, menu_str_num, menu_spr_start_no, menu_one_select, _cur_sel_wait, _cur_next, _cur;
    public int not_sel_cnt, menu_timer, menu_ply_idx, gamIniFlg;
}
