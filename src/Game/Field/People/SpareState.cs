namespace Velmoria;

// Work of things that this world does not have. No rule reads it; it is declared because tools know the state by name.
// Arrays of two are by controlled character or by view; places are in points of the map, times in steps.
public sealed partial class GameLib
{
    /// <summary>Chasing monsters, by character: two parameters, the next step of the chase, and steps left in this one.</summary>
    public short[] mst_mov_par1 = new short[FieldSlots], mst_mov_par2 = new short[FieldSlots];
    public sbyte[] mst_nxt_stp = new sbyte[FieldSlots], mst_mov_tim = new sbyte[FieldSlots];

    /// <summary>Pictures over the characters: image, pattern, place, order, opacity and size in percent.</summary>
    public short[] gchr_up_disp_img = new short[8], gchr_up_disp_pat = new short[8], gchr_up_disp_x = new short[8], gchr_up_disp_y = new short[8],
        gchr_up_disp_pri = new short[8], gchr_up_disp_alp = new short[8], gchr_up_disp_zom = new short[8];

    /// <summary>Events of monsters: routine, number and pattern.</summary>
    public sbyte[] mst_eve_thk = new sbyte[20];
    public int[] mst_eve_num = new int[20], mst_eve_pat = new int[20];

    /// <summary>Lifts: the character that rides, and its state.</summary>
    public int[] lift_chr_num = new int[10], lift_chr_flg = new int[10];

    /// <summary>Last places (x, y) of the player, their copy, and rests of a jump.</summary>
    public short[][] ply_pos_buf = Rows.Of<short>(12, 2), bk_ply_pos_buf = Rows.Of<short>(12, 2);
    public short[] ply_sub_jmp_pos = new short[6];

    /// <summary>Items that pop up on the map: touched, time, effect, item, speed, place, and place where they began.</summary>
    public sbyte[] itemDspTch = new sbyte[8];
    public short[] itemDspCnt = new short[8], itemDspEfe = new short[8], itemDspIdx = new short[8], itemDspSpdX = new short[8], itemDspSpdY = new short[8];
    public int[] itemDspPosX = new int[8], itemDspPosY = new int[8], itemDspBseX = new int[8], itemDspBseY = new int[8];

    /// <summary>Chests that are monsters, -1 none; a new map clears them.</summary>
    public short[] mimic_idx_tbl = new short[8];

    /// <summary>Things that stand still while time is stopped, and places of a target cursor.</summary>
    public short[][] time_stop_data = Rows.Of<short>(8, 4);
    public short[] tag_cur_pos = new short[36];

    /// <summary>A pattern that is held, for how long, and the key that began a slide.</summary>
    public long[] chr_ptn_lock = new long[2], suberi_key = new long[2];
    public short[] chr_ptn_lock_wait = new short[2];

    /// <summary>Movement of a bomb, and its rest.</summary>
    public short[] bom_act_mov_pos = new short[2], bom_act_mov_sub = new short[2];

    /// <summary>Another way of scrolling, by view: place now, still to go, and before.</summary>
    public int[] v2_scr_now_x = new int[2], v2_scr_now_y = new int[2], v2_add_scr_x = new int[2], v2_add_scr_y = new int[2],
        v2_old_scr_x = new int[2], v2_old_scr_y = new int[2];

    /// <summary>A small map for each view: its place, and its size in cells and in points.</summary>
    public int[] v2_mini_scr_x = new int[2], v2_mini_scr_y = new int[2], v2_mini_scr_put_size_x = new int[2], v2_mini_scr_put_size_y = new int[2],
        v2_mini_scr_put_dot_size_x = new int[2], v2_mini_scr_put_dot_size_y = new int[2];

    /// <summary>Work of things that drift over the map, and walking over changed ground.</summary>
    public short[] map_top_obj_work = new short[400];
    public sbyte[] trwWlk = new sbyte[2];

    /// <summary>Enclosures, switches and the line at which they work, and characters that ride on boxes.</summary>
    public int[] kakoi_num = new int[5];
    public sbyte[] sikake_num = new sbyte[2];
    public short[] sikake_chk_y = new short[2];
    public sbyte[][] hako_nose_chr = Rows.Of<sbyte>(2, 9);
}
