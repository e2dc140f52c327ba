using System.Numerics;

namespace Velmoria;

// The rows of the actors (see Actors.cs): twelve entries each, the party first, then the enemies.
public sealed partial class GameLib
{
    /// <summary>HP and MP: now, at most, and as the gauges show them until the action ends.</summary>
    public int[] btl_chr_hp = new int[12], btl_chr_hp_max = new int[12], btl_chr_hp_write = new int[12];
    public int[] btl_chr_sp = new int[12], btl_chr_sp_max = new int[12], btl_chr_sp_write = new int[12];

    /// <summary>A member's battle power (BP).</summary>
    public int[] btl_chr_bp_write = new int[12];

    /// <summary>Statuses by bit (Status... names them), and three words of states.</summary>
    public int[] btl_chr_stat = new int[12], btl_chr_flg = new int[12], btl_chr_flg2 = new int[12], btl_chr_flg3 = new int[12];

    /// <summary>Turns that each of 33 states has lasted, the turn from which it may end, and the one at which it does.</summary>
    public sbyte[][] btl_chr_stat_counter = Rows.Of<sbyte>(12, 33), btl_stat_chk_start_cnt = Rows.Of<sbyte>(12, 33), btl_stat_chk_max_cnt = Rows.Of<sbyte>(12, 33);

    /// <summary>A member's level; 0 for enemies.</summary>
    public sbyte[] btl_chr_lv = new sbyte[12];

    /// <summary>Target of the prepared skill; partner of a unison, -1 none.</summary>
    public sbyte[] btl_chr_skill_tag = new sbyte[12];
    public short[] brave_target_idx = new short[12];

    // --- Time queue ---

    /// <summary>Who acts next, first to last, and the copy that revivals look at.</summary>
    public short[] btl_act_que_tbl = new short[12], btl_act_que_tbl_back = new short[12];

    /// <summary>Time left to each actor's turn; at 0 it acts.</summary>
    public int[] btl_act_que_time_cnt = new int[12];

    /// <summary>The queue as the gauge shows it: the actor, and the steps for which it has been out of date.</summary>
    public short[,] keep_act_que_tbl = new short[12, 2];

    /// <summary>Actor that an event script wants at each place, -1 none.</summary>
    public int[] btl_que_chr_pos_ini = new int[12];

    /// <summary>The second half of a double action comes next.</summary>
    public bool[] action_two_flg = new bool[12];

    // --- Work of one action ---

    /// <summary>Damage waiting for the actor, and strikes past its end.</summary>
    public int[] dam_keep_tbl = new int[12];
    public short[] over_kill_num = new short[12];

    /// <summary>HP that a drain takes from the actor.</summary>
    public int[] btl_chr_drain_damage = new int[12];

    /// <summary>Percent by which the actor's damage is raised.</summary>
    public short[] btl_up_damage = new short[12];

    /// <summary>Steps after which the actor reacts, and whether they were given out.</summary>
    public sbyte[] btl_req_wait_time = new sbyte[12];
    public bool[] btl_req_wait_time_chk = new bool[12];

    /// <summary>The normal attack hits; it is critical; effects of the weapon were tried.</summary>
    public bool[] nor_atk_hit_flg = new bool[12], nor_atk_cri_flg = new bool[12], buki_kouka_chk_flg = new bool[12];

    /// <summary>Joint attacks: whom the member joins against, whether it hits, whether it is done.</summary>
    public sbyte[] renkei_atk_chr_idx = new sbyte[12];
    public bool[] renkei_atk_hit_flg = new bool[12], renkei_atk_clr_flg = new bool[12];

    /// <summary>Marks of the stun check, and a count that enemy routines ask for.</summary>
    public sbyte[] stan_chk_flg = new sbyte[12], skl_count = new sbyte[12];

    /// <summary>The two spells of the prepared unison, one in each byte.</summary>
    public short[] btl_chr_brave_skl_pt = new short[12];

    // --- Looks ---

    /// <summary>By party slot: place of the model (x, y, z) and its turn about each axis.</summary>
    public float[,] btl_chr_pos_dat = new float[6, 6];

    /// <summary>Pattern number; the one to change to, -1 none, and how far the change is.</summary>
    public int[] btl_chr_ptn = new int[12];
    public short[] btl_chr_ptn_chg = new short[12];
    public sbyte[] btl_chr_ptn_chg_req = new sbyte[12];

    /// <summary>1: the model has its back to the other side.</summary>
    public sbyte[] btl_chr_vector = new sbyte[12];

    /// <summary>Tint (red, green, blue), scale by axis, and the scale to return to.</summary>
    public float[,] btl_chr_col = new float[12, 3], btl_chr_scale = new float[12, 3], btl_chr_scale_kp = new float[12, 3];

    /// <summary>Opacity last applied, offset in depth, and extra height of the floating.</summary>
    public float[] btl_chr_alpha_now = new float[12], btl_chr_pos_ofsz = new float[12], kp_add_fuyuu_ofs_y = new float[12];

    /// <summary>Steps for which the mark of a reflection shows.</summary>
    public sbyte[] btl_ref_draw_time = new sbyte[12];

    /// <summary>Drawing order and sizes of models.</summary>
    public int[] disp_pri_tbl = new int[12];
    public Vector3[] btl_chr_obj_size = new Vector3[12];

    // --- Prepared for rules that this game doesn't use ---

    /// <summary>Percent of HP and MP that come back each turn, and a bonus on normal attacks.</summary>
    public sbyte[] btl_chr_rijene_per = new sbyte[12], btl_chr_mrijene_per = new sbyte[12], btl_chr_nor_atk_plus = new sbyte[12];

    /// <summary>Marks of tutorial battles: icons of the command ring, and the skill to choose (-1 none).</summary>
    public short[] toki_btl_act_ring_ico = new short[12], toki_btl_skl_use_select = new short[12];
    public short[] btl_dram_draw_idx = new short[12], btl_wep_trans = new short[30];
}
