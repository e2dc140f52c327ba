namespace Velmoria;

// Pattern rectangles, image slots and the values that change how the next things are drawn.
// A pattern is a numbered cut of a sheet; an image slot holds a sheet.
public sealed partial class GameLib
{
    /// <summary>Cut of each pattern in its sheet: x, y, width, height in pixels, four numbers a pattern.</summary>
    public short[] all_ptn = new short[5384];

    /// <summary>Image slot that holds each pattern's sheet.</summary>
    public short[] all_idx = new short[1346];

    /// <summary>By image slot: 1 when it holds a sheet with patterns.</summary>
    public sbyte[] img_type_tbl = new sbyte[512];

    /// <summary>Pattern set of the field characters, by their image number; 1 is the leader.</summary>
    public short[] image_ptn = new short[109];

    /// <summary>Work of battle effects drawn in 2D, -1 free.</summary>
    public int[][] draw_2d_req_efe_tbl = Rows.Of<int>(10, 4);

    /// <summary>Origin of the next battle effect: x, y, z.</summary>
    public int[] efe_pos = new int[3];

    /// <summary>Set while sheets are loaded whose pattern rows end with a centre.</summary>
    public int cut_cen_data_flg;

    /// <summary>The party position whose battle model is loaded next.</summary>
    public int ply_fbx_load_idx;

    /// <summary>Colours (0xRRGGBB) of the outline and of the shadow of texts.</summary>
    public int huti_col, shadow_col;

    /// <summary>Distance of the lines of a message, and what moves some texts down, in points.</summary>
    public int fontHeight, fonty;

    /// <summary>How patterns are turned: quarter turns clockwise, or mirrored.</summary>
    public int trans_mode;

    /// <summary>Opacity in percent of patterns that are drawn with it.</summary>
    public int draw_req_alpha;

    // Without a use in the game; declared because tools read and write the state by name.
    public int nearest_mode, color_kye_mode, draw_tex_scale;
    public bool[] texture_load_flg = new bool[200];
    public short[][] tex_size = Rows.Of<short>(300, 2);
    public int[] e_pos = new int[2];
}

public sealed partial class SHARED_DATA
{
    /// <summary>Texture in each image slot, -1 free.</summary>
    public int[] all_img = new int[512];

    /// <summary>Textures of the system, -1 none; 11 is the splash of the start.</summary>
    public int[] sys_tex_font = new int[12];

    /// <summary>Centres of patterns that have one, in pixels.</summary>
    public short[] efe_tex_center = new short[436];

    /// <summary>Entry of them that the next loaded sheet fills.</summary>
    public int cut_cen_idx;

    /// <summary>Set to 0 before a view is drawn in 2D.</summary>
    public int draw_3d_flg;

    /// <summary>Drawing colour, 0xRRGGBB.</summary>
    public int now_col;

    /// <summary>Moves everything drawn in 2D, in points.</summary>
    public int sys_2d_ofs_x, sys_2d_ofs_y;

    /// <summary>Moves the tiles of the map, in points.</summary>
    public int offwidth, offheight;

    /// <summary>Texture of the tiles drawn last.</summary>
    public int map_write_texture;

    /// <summary>How rectangles mix with what is behind them: 1 adds light, else by their opacity.</summary>
    public int alpha_mode;

    /// <summary>1: the next sprite is mirrored.</summary>
    public int sprite_hanten_flg;

    // Without a use in the game; declared because tools read and write the state by name.
    public short[,] menu_spr_ptn = new short[4, 4];
    public int old_color_r, old_color_g, old_color_b, old_color_a, fill_tex_no, StringEdgeFlg, texture_spr_zoom;
    public int system_nor_font, system_small_font, system_font, draw_string_add_x, code_string_add_x_w;
    public int spr_req_cnt, frate_high, sys_spc_col_flg, draw_counter;
}
