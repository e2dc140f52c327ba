/*
 * Keeps the state of up to twelve battle actors in parallel arrays: one index, 0 to 11, stands for
 * the same actor across the per-actor arrays, from HP to colour and status counters. The turn
 * queue works the other way round: its slot is a place in the order and its value is an actor
 * index. Everything starts at zero or false, scales and alpha included, so a battle has to fill
 * the rows it uses before reading them.
 */
using System.Numerics;

namespace Velmoria;

// The twelve actors of a battle: party members first, then enemies.
public sealed partial class GameLib
{
    public int[] btl_chr_ptn = new int[12];
    public int[] btl_chr_hp = new int[12];
    public int[] btl_chr_hp_write = new int[12];
    public int[] btl_chr_hp_max = new int[12];
    public int[] btl_chr_sp = new int[12];
    public int[] btl_chr_sp_max = new int[12];
    public int[] btl_chr_sp_write = new int[12];
    public int[] btl_chr_bp_write = new int[12];
    public int[] btl_chr_flg = new int[12];
    public int[] btl_chr_flg2 = new int[12];
    public int[] btl_chr_flg3 = new int[12];
    public int[] btl_chr_stat = new int[12];
    public int[] btl_chr_drain_damage = new int[12];
    public int[] dam_keep_tbl = new int[12];
    public int[] disp_pri_tbl = new int[12];
    public int[] btl_act_que_time_cnt = new int[12];
    public int[] btl_que_chr_pos_ini = new int[12];
    public float[] btl_chr_pos_ofsz = new float[12];
    public float[] btl_chr_alpha_now = new float[12];
    public float[] kp_add_fuyuu_ofs_y = new float[12];
    public sbyte[] btl_chr_skill_tag = new sbyte[12];
    public sbyte[] btl_chr_lv = new sbyte[12];
    public sbyte[] btl_chr_vector = new sbyte[12];
    public sbyte[] btl_chr_ptn_chg_req = new sbyte[12];
    public sbyte[] btl_chr_rijene_per = new sbyte[12];
    public sbyte[] btl_chr_mrijene_per = new sbyte[12];
    public sbyte[] btl_chr_nor_atk_plus = new sbyte[12];
    public sbyte[] btl_ref_draw_time = new sbyte[12];
    public sbyte[] btl_req_wait_time = new sbyte[12];
    public sbyte[] renkei_atk_chr_idx = new sbyte[12];
    public sbyte[] skl_count = new sbyte[12];
    public sbyte[] stan_chk_flg = new sbyte[12];
    public bool[] nor_atk_hit_flg = new bool[12];
    public bool[] nor_atk_cri_flg = new bool[12];
    public bool[] renkei_atk_hit_flg = new bool[12];
    public bool[] renkei_atk_clr_flg = new bool[12];
    public bool[] action_two_flg = new bool[12];
    public bool[] buki_kouka_chk_flg = new bool[12];
    public bool[] btl_req_wait_time_chk = new bool[12];
    public Vector3[] btl_chr_obj_size = new Vector3[12];
    public float[,] btl_chr_col = new float[12, 3];
    public float[,] btl_chr_scale = new float[12, 3];
    public float[,] btl_chr_scale_kp = new float[12, 3];
    /// <summary>
    /// Row is the actor, column the counter, 0 to 32. This table and the two below share both
    /// indexes, so counter 5 of actor 2 is [2][5] in all three; a cell holds at most 127.
    /// </summary>
    public sbyte[][] btl_chr_stat_counter = Rows.Of<sbyte>(12, 33);
    public sbyte[][] btl_stat_chk_start_cnt = Rows.Of<sbyte>(12, 33);
    public sbyte[][] btl_stat_chk_max_cnt = Rows.Of<sbyte>(12, 33);
    /// <summary>
    /// Entry 0 is the acting actor, which is what btl_skl_act_cha_get returns. Zero is itself a
    /// valid actor index, so a newly allocated queue names actor 0, not nobody.
    /// </summary>
    public short[] btl_act_que_tbl = new short[12];
    public short[] btl_act_que_tbl_back = new short[12];
    public short[] btl_dram_draw_idx = new short[12];
    public short[] btl_up_damage = new short[12];
    public short[] btl_chr_ptn_chg = new short[12];
    public short[] btl_chr_brave_skl_pt = new short[12];
    public short[] over_kill_num = new short[12];
    public short[] brave_target_idx = new short[12];
    public short[] toki_btl_act_ring_ico = new short[12];
    public short[] toki_btl_skl_use_select = new short[12];
    public short[,] keep_act_que_tbl = new short[12, 2];
}
