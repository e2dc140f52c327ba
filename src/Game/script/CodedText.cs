using System.Text;

namespace Velmoria;

// Draws texts with inline codes, and runs the codes.
public sealed partial class GameLib
{
    /// <summary>Number reader: next position, character that ended the number, digits behind the point, and their scale.</summary>
    public int str_num_idx;
    public char str_end_cod;
    public int str_num_dec, str_num_car = 10;

    /// <summary>Width of the line being drawn, in points, for codes that centre.</summary>
    public short cur_msg_len;
    public short cur_center_flg;

    /// <summary>Row of the log that the text being drawn belongs to; 9999 for none.</summary>
    public short scr_keep_msg_idx2;
    public int[] scr_keep_msg_line = new int[4];
}

public sealed partial class gameSystem
{
    // TODO(build): draws a text with codes; 0xFFFF draw and run, 0xFFFE run only, 0xFFFD draw only, else typed characters
    public int _code_drawString(GameLib app, string menustr, int start, int len, int x, int y, int put_flg, int put_cnt) => 0;

    // TODO(build): draws a source text whose codes still have their closing mark
    public int _code_drawString2(GameLib app, string base_str, int x, int y, int col_num, int cen_flg, int bold_num) => 0;

    // TODO(build): splits a source text into its visible characters and the text to draw
    public void del_com_str(GameLib app, StringBuilder ret_msg, StringBuilder ret_msg2, string msg) { }

    // TODO(build): reads one number of a list
    public int str_num_get(GameLib app, string str, int idx, string end) => 0;
}
