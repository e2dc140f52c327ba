namespace Velmoria;

// The six enemies, by their number after the party; four members; and what a battle gives.
public sealed partial class GameLib
{
    // --- The group that was rolled ---

    /// <summary>Monster in each slot of the group, -1 none; its different monsters; the area given to each enemy.</summary>
    public short[] now_monster_group_tbl = new short[6], mst_no_keep_tbl = new short[6], mon_set_area_tbl = new short[6];

    /// <summary>Records of the enemies (the Monster... names are their words), and that of a called monster.</summary>
    public int[][] monster_dat_tbl = Rows.Of<int>(6, 22);
    public int[] monster_dat_tbl_uni = new int[22];

    /// <summary>How often monsters were called in this battle.</summary>
    public short btl_toppa_klv;

    /// <summary>Variants of the first attempt, for a retry: titan, dwarf, leader, metal.</summary>
    public bool[] kp_big_emy_flg = new bool[6], kp_small_emy_flg = new bool[6], kp_leader_emy_flg = new bool[6], kp_kachin_emy_flg = new bool[6];

    // --- Enemies ---

    /// <summary>Monster, level and name of each enemy.</summary>
    public short[] btl_emy_no = new short[6], btl_emy_lv = new short[6];
    public string[] btl_mon_name = Rows.Texts(6);

    /// <summary>0 void, 1 light, 2 shadow, 3 special.</summary>
    public sbyte[] btl_mst_zoku = new sbyte[6];

    /// <summary>Routine, way of aiming, skills, and place in their cycle.</summary>
    public short[] btl_mst_thk = new short[6];
    public sbyte[] btl_mst_tag_thk = new sbyte[6], btl_mst_skl_tbl_no = new sbyte[6];
    public short[][] btl_emy_skill = Rows.Of<short>(6, 5);

    /// <summary>Event rules: how often each fired, and whether it may not fire again yet.</summary>
    public sbyte[][] btl_mon_ev_cnt = Rows.Of<sbyte>(6, 20);
    public bool[][] btl_mon_ev_chk = Rows.Of<bool>(6, 20);

    /// <summary>Turns since it fell; below 0 it has left.</summary>
    public sbyte[] btl_chr_death_turn = new sbyte[6];

    /// <summary>Actor at which it must aim, -1 none; item that it wishes for, -1 none.</summary>
    public sbyte[] tag_lock_idx = new sbyte[6];
    public short[] emy_req_use_item = new short[6];

    /// <summary>The three kinds of its loot were stolen.</summary>
    public bool[][] steal_end_chk = Rows.Of<bool>(6, 3);

    /// <summary>Crates and rocks: agility once awake, item, whether it is there; and the first attempt's for a retry.</summary>
    public short[] takara_spd = new short[6], takara_item_idx = new short[6], takara_item_idx_kp = new short[6];
    public bool[] takara_kara_flg = new bool[6], takara_kara_flg_kp = new bool[6];

    /// <summary>Steps for which its statuses show.</summary>
    public sbyte[] stat_icon_draw_time = new sbyte[6];

    /// <summary>Crates that have been opened.</summary>
    public bool[] kibako_open_chr_flg = new bool[6];

    /// <summary>Who stands in each of the nine areas of the enemies' grid (three rows, the front one first), -1 free.</summary>
    public sbyte[] area_emy_idx_tbl = new sbyte[9];

    /// <summary>Enemy image in each of the six picture slots, -1 free.</summary>
    public short[] mst_img_tbl = new short[6];

    /// <summary>Actors whose special attack is still to come, -1 free.</summary>
    public short[] tokkou_exec_idx = new short[6];

    /// <summary>1: its next skill is the fifth of its list.</summary>
    public sbyte[] skill_fore_use_flg = new sbyte[6];

    // --- Members ---

    /// <summary>Tactics: what each class of brain does, and corrections of the running choice.</summary>
    public sbyte[,] job_brain_tbl = new sbyte[8, 14];
    public sbyte[] auto_brain_hosei_chk = new sbyte[4], brain_action_time = new sbyte[4];

    /// <summary>A member's end of HP has been shown; steps since its picture changed back.</summary>
    public bool[] death_dam_req_flg = new bool[4];
    public short[] btl_chr_ptn_cancel_cnt = new short[4];

    // --- What the battle gives ---

    /// <summary>Levels (row 0), then ranks of three elements, still to rise by member, and the step of their banners.</summary>
    public sbyte[][] lvup_cnt = Rows.Of<sbyte>(4, 4), lvup_ani = Rows.Of<sbyte>(4, 4);

    /// <summary>Skills learned by each member, each plus 1, and how many of them have been shown.</summary>
    public short[][] btl_get_skill = Rows.Of<short>(4, 30);
    public sbyte[] get_skill_tbl_idx = new sbyte[4];

    /// <summary>Loot: item, level of the enemy, rarity, and a weapon's place in its bag; -1 for all that found no room.</summary>
    public short[] getItem = new short[14], getItemEmyLv = new short[14], getItemRareLv = new short[14], getWepSetIdx = new short[14];

    /// <summary>Stolen things and their messages.</summary>
    public short[] steal_item_no = new short[24], steal_wep_set_idx = new short[24];
    public string[] steal_msg = Rows.Texts(24);

    /// <summary>States to which cancelled menus return.</summary>
    public int[] ret_btl_pha = new int[5];

    /// <summary>Elements that a character can use; the two limit breaks on offer.</summary>
    public short[] use_zoku_tbl = new short[5], stan_skill_no = new short[2];

    // Without a use in the game; declared because tools read and write the state by name.
    public sbyte[] btl_emy_atk_tag = new sbyte[6], kabaware_chr_idx = new sbyte[4], eishou_efe_buf_keep = new sbyte[4];
    public bool[] dam_tenmetu_flg = new bool[6];
    public short[] btl_chr_senjyutu_set = new short[4], btl_chr_ofs_x = new short[4], btl_chr_ofs_y = new short[4], turn_command_set_chr = new short[4];
    public short[] get_mon_img_idx = new short[2];
}
