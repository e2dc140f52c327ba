/*
 * Plain storage without methods: each array is allocated with its GameLib object at a fixed length
 * and starts as zeros or false. No entry is preset to -1, so a reader cannot take an untouched 0
 * to mean "none".
 */
namespace Velmoria;

// Work of effects that this world does not use: chasing monsters, spinning pick-ups, bombs, moving pictures.
// Battles use the opened crates; the rest is only reset. Kept because tools know the fields by name.
public sealed partial class GameLib
{
    /// <summary>
    /// These four share the length 180 with the balloon arrays such as gchr_fuk, so indices run
    /// from 0 to 179; resize them together.
    /// </summary>
    public short[] mst_mov_par1 = new short[180];
    public short[] mst_mov_par2 = new short[180];
    public sbyte[] mst_nxt_stp = new sbyte[180];
    public sbyte[] mst_mov_tim = new sbyte[180];
    /// <summary>
    /// One index, 0 to 7, fits all seven gchr_up_disp arrays.
    /// </summary>
    public short[] gchr_up_disp_img = new short[8];
    public short[] gchr_up_disp_pat = new short[8];
    public short[] gchr_up_disp_x = new short[8];
    public short[] gchr_up_disp_y = new short[8];
    public short[] gchr_up_disp_pri = new short[8];
    public short[] gchr_up_disp_alp = new short[8];
    public short[] gchr_up_disp_zom = new short[8];
    public sbyte[] mst_eve_thk = new sbyte[20];
    public int[] mst_eve_num = new int[20];
    public int[] mst_eve_pat = new int[20];
    public int[] lift_chr_num = new int[10];
    public int[] lift_chr_flg = new int[10];
    /// <summary>
    /// Rows are arrays of their own: copying only the outer array into bk_ply_pos_buf would share
    /// them, and later writes would show in both.
    /// </summary>
    public short[][] ply_pos_buf = Rows.Of<short>(12, 2);
    public short[][] bk_ply_pos_buf = Rows.Of<short>(12, 2);
    public short[] ply_sub_jmp_pos = new short[6];
    public sbyte[] itemDspTch = new sbyte[8];
    public short[] itemDspCnt = new short[8];
    public short[] itemDspEfe = new short[8];
    public short[] itemDspIdx = new short[8];
    public short[] itemDspSpdX = new short[8];
    public short[] itemDspSpdY = new short[8];
    /// <summary>
    /// Positions are int while the speeds are short, so adding a speed needs no cast.
    /// </summary>
    public int[] itemDspPosX = new int[8];
    public int[] itemDspPosY = new int[8];
    public int[] itemDspBseX = new int[8];
    public int[] itemDspBseY = new int[8];
    public bool[] kibako_open_chr_flg = new bool[6];
    public short[] mimic_idx_tbl = new short[8];
    public short[][] time_stop_data = Rows.Of<short>(8, 4);
    public short[] tag_cur_pos = new short[36];
    public long[] chr_ptn_lock = new long[2];
    public long[] suberi_key = new long[2];
    public short[] chr_ptn_lock_wait = new short[2];
    public short[] bom_act_mov_pos = new short[2];
    public short[] bom_act_mov_sub = new short[2];
}
