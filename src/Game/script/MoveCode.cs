/*
 * Holds the state of scripted moves in parallel arrays rather than in one object per move. In the
 * stored arrays the first index picks the move, 0 to 15, and the second, where there is one, the
 * point on its path, 0 to 19, so one move is spread over the same index of many arrays. The wk_
 * arrays have no move index and describe the points of a single move. The method below answers -1
 * for now, so its result must be tested before it is used as a move index.
 */
namespace Velmoria;

// Moves that a text describes point by point: sixteen run at once, each of up to twenty points. The field step walks them.
public sealed partial class GameLib
{
    /// <summary>
    /// Nothing here empties a place when its move ends: entries keep their values until
    /// overwritten, so reusing a place means setting them again.
    /// </summary>
    public int[] MoveChr = new int[16];
    public int[] move_pos_idx = new int[16];
    public int[] move_pos_cnt = new int[16];
    public int[] move_lop_flg = new int[16];
    public int[] move_wait_time = new int[16];
    public int[] move_alpha_obj = new int[16];
    public int[] move_alpha_now = new int[16];
    public int[] move_alpha_spd = new int[16];
    public int[] move_blend_add_cnt_max = new int[16];
    public int[] move_blend_add_cnt_now = new int[16];
    public int[] move_blend_add_spd = new int[16];
    public short[] move_chr_spd_mem = new short[16];
    public sbyte[] move_blend_add_base = new sbyte[16];
    /// <summary>
    /// Indexed by move, point, then parameter: [3][5][6] is the last of the seven values for point
    /// 5 of move 3.
    /// </summary>
    public sbyte[][][] move_efe_para = Rows.Of<sbyte>(16, 20, 7);
    public sbyte[][][] move_snd_para = Rows.Of<sbyte>(16, 20, 2);
    /// <summary>
    /// The third index has length 1, so only 0 is valid: a point holds one pair, at
    /// [move][point][0][0] and [move][point][0][1].
    /// </summary>
    public short[][][][] move_fset_para = Rows.Of<short>(16, 20, 1, 2);
    public short[][][][] move_hset_para = Rows.Of<short>(16, 20, 1, 2);
    public short[][][][] move_cmd_para = Rows.Of<short>(16, 20, 1, 2);
    /// <summary>
    /// Has the shape of one move's part of move_efe_para. Copy the values across: assigning the
    /// rows themselves would share them, and the next write here would change the stored move.
    /// </summary>
    public sbyte[][] wk_move_efe_para = Rows.Of<sbyte>(20, 7);
    public sbyte[][] wk_move_snd_para = Rows.Of<sbyte>(20, 2);
    public short[][][] wk_move_fset_para = Rows.Of<short>(20, 1, 2);
    public short[][][] wk_move_hset_para = Rows.Of<short>(20, 1, 2);
    public short[][][] wk_move_cmd_para = Rows.Of<short>(20, 1, 2);
    public short[][] move_pos_x = Rows.Of<short>(16, 20);
    public short[][] move_pos_y = Rows.Of<short>(16, 20);
    public short[][] move_spd = Rows.Of<short>(16, 20);
    public short[][] move_wait = Rows.Of<short>(16, 20);
    public short[][] move_ptn_num = Rows.Of<short>(16, 20);
    public short[] wk_move_pos_x = new short[20];
    public short[] wk_move_pos_y = new short[20];
    public short[] wk_move_spd = new short[20];
    public short[] wk_move_wait = new short[20];
    public short[] wk_move_ptn_num = new short[20];
    /// <summary>
    /// An sbyte holds -128 to 127; an unchecked cast of 200 would store -56.
    /// </summary>
    public sbyte[][] move_muki = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_jmp = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_pyon_cnt = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_pyon_rot = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_pru_cnt = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_ang = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_ang_cnt = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_alpha = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_alpha_time = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_pyon_rot_frame = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_draw_ofx = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_draw_ofy = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_blend_add = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_blend_add_cnt = Rows.Of<sbyte>(16, 20);
    public sbyte[][] move_blend_add_time = Rows.Of<sbyte>(16, 20);
    public sbyte[] wk_move_muki = new sbyte[20];
    public sbyte[] wk_move_jmp = new sbyte[20];
    public sbyte[] wk_move_pyon_cnt = new sbyte[20];
    public sbyte[] wk_move_pyon_rot = new sbyte[20];
    public sbyte[] wk_move_pru_cnt = new sbyte[20];
    public sbyte[] wk_move_ang = new sbyte[20];
    public sbyte[] wk_move_ang_cnt = new sbyte[20];
    public sbyte[] wk_move_alpha = new sbyte[20];
    public sbyte[] wk_move_alpha_time = new sbyte[20];
    public sbyte[] wk_move_pyon_rot_frame = new sbyte[20];
    public sbyte[] wk_move_draw_ofx = new sbyte[20];
    public sbyte[] wk_move_draw_ofy = new sbyte[20];
    public sbyte[] wk_move_blend_add = new sbyte[20];
    public sbyte[] wk_move_blend_add_cnt = new sbyte[16];
    public sbyte[] wk_move_blend_add_time = new sbyte[16];
    public int[][] move_flg_set = Rows.Of<int>(16, 20);
    public int[][] move_flg_clr = Rows.Of<int>(16, 20);
    /// <summary>
    /// Wider than the short x and y: 40,000 fits here, but cast unchecked into move_pos_x it would
    /// become -25,536.
    /// </summary>
    public int[][] move_pos_z = Rows.Of<int>(16, 20);
    public int[][] move_zspd = Rows.Of<int>(16, 20);
    public int[] wk_move_flg_set = new int[20];
    public int[] wk_move_flg_clr = new int[20];
    public int[] wk_move_pos_z = new int[20];
    public int[] wk_move_zspd = new int[20];
}

public sealed partial class gameSystem
{
    // TODO(build): takes a free place for a character's move, -1 for none
    public int move_chr_make_idx_get(GameLib app, int num) => -1;
}
