namespace Velmoria;

// What remains of the field's shared work: characters drawn above all others, and arrays that tools know by name
// though no rule of this game needs them. Cells, views and clouds are declared beside their rules in map/.
public sealed partial class GameLib
{
    /// <summary>Things counted in a cell.</summary>
    public sbyte[][] map_atr_cnt = Rows.Of<sbyte>(256, 256);
    /// <summary>Per view: places and sizes of an earlier way of scrolling and of a mini-map for each view.</summary>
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
    /// <summary>Up to two characters drawn above everything: slot, place, opacity, brightness, shadow, pattern and how.</summary>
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
    /// <summary>Field monsters of the areas around the player.</summary>
    public sbyte[] area_emy_idx_tbl = new sbyte[9];
    /// <summary>Enclosures, things that break, switches, and boxes that carry others.</summary>
    public int[] kakoi_num = new int[5];
    public sbyte[] brk_hit_atr = new sbyte[10];
    public sbyte[] brk_hit_cnt = new sbyte[10];
    public short[] brk_chr_x = new short[10];
    public short[] brk_chr_y = new short[10];
    public sbyte[] sikake_num = new sbyte[2];
    public short[] sikake_chk_y = new short[2];
    public sbyte[][] hako_nose_chr = Rows.Of<sbyte>(2, 9);
}
