/*
 * Allocates the tables that script, message and dialog code share through one GameLib object.
 * Their sizes are the limits: an index past the end throws, so a larger count needs a larger array
 * here.
 */
using System.Text;

namespace Velmoria;

// The loaded event script, its labels, and the messages on screen.
public sealed partial class GameLib
{
    /// <summary>
    /// A signed byte turns 128 to 255 negative, so a reader has to mask it: 240 is stored as -16,
    /// and -16 &amp; 255 gives 240 again.
    /// </summary>
    public sbyte[] scr_data = new sbyte[129950];
    public int[] scr_label = new int[200];
    public string[] now_scr_msg = Rows.Texts(4);
    public string[] save_now_scr_msg = Rows.Texts(4);
    public string[] rnd_msg_tmp = Rows.Texts(4);
    public string[] scr_keep_msg = Rows.Texts(50);
    public short[] scr_keep_name_idx = new short[50];
    public int[] scr_keep_msg_line = new int[4];
    public int[] scr_msg_draw_flg = new int[4];
    public int[] scr_btl_wait_dat = new int[4];
    public int[] scr_btl_wait_label = new int[4];
    public string[] scr_msg = Rows.Texts(3);
    public string[] bk_scr_msg = Rows.Texts(3);
    public string[] bk_a_msg = Rows.Texts(3);
    public int[] scr_msg_cnt = new int[3];
    public int[] msg_num = new int[10];
    public int[] code_put_work = new int[10];
    /// <summary>
    /// Slot 0 or 1 must be filled across this whole group, since the parts of one target share an
    /// index.
    /// </summary>
    public int[] msg_if_jmp_map = new int[2];
    public int[] msg_if_jmp_lavel = new int[2];
    public int[] msg_if_jmp_x = new int[2];
    public int[] msg_if_jmp_y = new int[2];
    public int[] msg_if_jmp_muki = new int[2];
    public short[] msg_if_jmp_lavel_adr = new short[2];
    public string[] code_put_work_str = Rows.Texts(10);
    public string[] top_msg = Rows.Texts(30);
    /// <summary>
    /// Row i belongs to the text top_msg[i].
    /// </summary>
    public short[][] top_msg_tbl = Rows.Of<short>(30, 8);
    public short[][] uin_posi = Rows.Of<short>(4, 4);
    public short[] scr_btl_wait = new short[4];
    public short[] scr_btl_wait_chr = new short[4];
    public string[] dia_sub_str = Rows.Texts(5);
    public string diaStr = "";
    public string diaSubStr = "";
    public string menu_title = "";
    public StringBuilder[] a_msg = Rows.Made<StringBuilder>(3);
}
