namespace Velmoria;

// Digits, button rows, menu icons, system textures and loading steps. Read-only, except for the download queue.
public sealed partial class gameSystem
{
    /// <summary>Pattern of digit 0 by digit style.</summary>
    public int[] ptn_top_tbl = [0, 16, 48, 32, 0, 64];

    /// <summary>Per size class: zoom in percent, step between digits in points.</summary>
    public int[,] num_size_tbl = { { 46, 14 }, { 42, 12 }, { 51, 16 }, { 33, 10 }, { 100, 28 } };

    /// <summary>Pattern of digit 0 by battle digit style.</summary>
    public int[] ptn_top_tbl2 = [0, 16, 32, 48, 64, 80];

    /// <summary>Per battle size class: zoom in percent, step between digits in points.</summary>
    public int[,] num_size_tbl2 = { { 133, 32 }, { 80, 20 } };

    /// <summary>Full-width digits, used in both languages.</summary>
    public string[] num_str_large = ["０", "１", "２", "３", "４", "５", "６", "７", "８", "９"];

    /// <summary>Button rows of choices (1 to 5 texts, then 1 to 4 party members): first x, width, step.</summary>
    public short[,] sel_btn_pos_tbl =
    {
        { 127, 310, 380 }, { 127, 310, 380 }, { 65, 220, 255 }, { 45, 170, 200 }, { 35, 150, 160 },
        { 430, 100, 188 }, { 336, 100, 188 }, { 242, 100, 188 }, { 148, 100, 188 },
    };

    /// <summary>Icon pattern of each menu button; button 9 has none.</summary>
    public short[] fld_menu_idx_tbl = [101, 108, 98, 99, 107, 105, 102, 110, 114, 0, 104, 115, 111, 112, 113, 103, 109];

    /// <summary>Icons before the three element numbers of a character.</summary>
    public int[] job_icon_tbl = [147, 148, 149];

    /// <summary>Key bits of the numbered on-screen buttons, in the order in which they win.</summary>
    public long[] key_def_tbl = [.. Enumerable.Range(14, 18).Select(bit => 1L << bit)];

    /// <summary>Names of the system textures; the last one is completed by a number.</summary>
    public string[] texture_tbl = make_texture_tbl();
    public string[] e_texture_tbl = make_texture_tbl();

    /// <summary>Width and height of system textures 0 to 6.</summary>
    public int[] image_file_size = [114, 114, 114, 114, 256, 256, 256, 256, 256, 256, 256, 256, 256, 256];

    /// <summary>Sine of 0 to 90 degrees in 16.16.</summary>
    public int[] sin90_tbl = [.. Enumerable.Range(0, 91).Select(d => (int)Math.Floor(Math.Sin(d * Math.PI / 180) * 65536))];

    /// <summary>Step codes of the two loading sequences.</summary>
    public sbyte[][] get_res_mode_tbl = [[1, 2, 3, 7, 9, 4], [1, 8, 4]];

    /// <summary>Data files inside each bundle: none.</summary>
    public string[][] data_in_bundle_tbl = [];

    public string[] download_file_ext_tbl = ["bin"];

    /// <summary>Bundle indexes that wait for the download task.</summary>
    public short[] data_download_tbl = new short[4];

    static string[] make_texture_tbl() =>
    [
        "sousa_button", "sousa_button_push", "sousa_key", "key_right", "key_up", "key_left", "key_down",
        "key_right_up", "key_left_up", "key_left_down", "key_right_down", "default_",
    ];
}
