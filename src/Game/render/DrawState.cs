/*
 * Keeps the tables and scratch values that drawing works from: pattern, texture and effect arrays
 * in GameLib, image numbers, fonts, colours and offsets in SHARED_DATA. Only allocation happens
 * here, so the numeric arrays hold zeros until they are filled, and an index must fit the length
 * of the array it is used on.
 */
namespace Velmoria;

// Pattern rectangles and the scratch values of drawing.
public sealed partial class GameLib
{
    /// <summary>
    /// Four shorts for each entry of all_idx (1346 × 4 = 5384), so the two lengths have to change
    /// together.
    /// </summary>
    public short[] all_ptn = new short[5384];
    public short[] all_idx = new short[1346];
    public sbyte[] img_type_tbl = new sbyte[58];
    public bool[] texture_load_flg = new bool[200];
    public short[] image_ptn = new short[109];
    /// <summary>
    /// Has 300 rows against 200 entries in texture_load_flg, so an index valid here, such as 250,
    /// is out of range there.
    /// </summary>
    public short[][] tex_size = Rows.Of<short>(300, 2);
    public int[][] draw_2d_req_efe_tbl = Rows.Of<int>(10, 4);
    public int[] efe_pos = new int[3];
    public int[] e_pos = new int[2];

    /// <summary>Set while sheets are loaded whose pattern rows end with a centre.</summary>
    public int cut_cen_data_flg;

    /// <summary>The party position whose battle model is loaded next.</summary>
    public int ply_fbx_load_idx;
}

public sealed partial class SHARED_DATA
{
    public int[] all_img = new int[256];
    public int[] sys_tex_font = new int[12];
    public short[] efe_tex_center = new short[436];
    public short[,] menu_spr_ptn = new short[4, 4];
    public int now_col;
    public int old_color_r;
    public int old_color_g;
    public int old_color_b;
    public int old_color_a;
    public int sys_2d_ofs_x;
    public int sys_2d_ofs_y;
    public int fill_tex_no;
    public int map_write_texture;
    public int alpha_mode;
    public int StringEdgeFlg;
    public int texture_spr_zoom;
    public int system_nor_font;
    public int system_small_font;
    public int system_font;
    public int draw_string_add_x;
    public int code_string_add_x_w;
    public int spr_req_cnt;
    public int frate_high;
    public int sys_spc_col_flg;
    public int sprite_hanten_flg;
    public int draw_counter;
    public int offwidth;
    public int offheight;
}
