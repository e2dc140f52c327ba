namespace Velmoria;

// The map in memory: cells, classes, heights, warps, scroll views, and what lies above the people.
public sealed partial class GameLib
{
    public sbyte[][] map_atr_cnt = Rows.Of<sbyte>(256, 256);
    public int[] v2_scr_now_x = new int[2];
    public int[] v2_scr_now_y = new int[2];
    public int[] v2_add_scr_x = new int[2];
    public int[] v2_add_scr_y = new int[2];
    public int[] v2_old_scr_x = new int[2];
    public int[] v2_old_scr_y = new int[2];
    public int[] v2_mini_scr_x = new int[2];
    public int[] v2_mini_scr_y = new int[2];
    public int[] v2_mini_scr_put_size_x = new int[2];
    public int[] v2_mini_scr_put_size_y = new int[2];
    public int[] v2_mini_scr_put_dot_size_x = new int[2];
    public int[] v2_mini_scr_put_dot_size_y = new int[2];
    public short[] map_top_obj_work = new short[400];
    public int[] top_draw_idx = new int[2];
    public int[] top_draw_x = new int[2];
    public int[] top_draw_y = new int[2];
    public int[] top_draw_alpha = new int[2];
    public int[] top_draw_rgb_alpha = new int[2];
    public int[] top_draw_kage = new int[2];
    public short[] top_draw_pat = new short[2];
    public short[] top_draw_mode = new short[2];
    public short[] top_draw_img_mode = new short[2];
    public sbyte[] trwWlk = new sbyte[2];
    public sbyte[] area_emy_idx_tbl = new sbyte[9];
    public int[] kakoi_num = new int[5];
    public sbyte[] brk_hit_atr = new sbyte[10];
    public sbyte[] brk_hit_cnt = new sbyte[10];
    public short[] brk_chr_x = new short[10];
    public short[] brk_chr_y = new short[10];
    public sbyte[] sikake_num = new sbyte[2];
    public short[] sikake_chk_y = new short[2];
    public sbyte[][] hako_nose_chr = Rows.Of<sbyte>(2, 9);
}
