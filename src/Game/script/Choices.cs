namespace Velmoria;

// Questions: up to three answers, one a line, picked by keys or by a tap.
public sealed partial class GameLib
{
    /// <summary>Choice marks fed on this page, two an answer, and the lines that hold them.</summary>
    public int sel_cnt, rnd_line_sta = 10, rnd_line_end;

    /// <summary>Answer under the cursor.</summary>
    public short sel_idx;

    /// <summary>Answer of the cancel key, -1 for none.</summary>
    public int can_idx = -1;

    /// <summary>Marks laid out by the last drawing, and their copy for the next one.</summary>
    public short uin_cnt, uin_cnt_copy;

    /// <summary>Place of each answer: x, y of its first mark and of its second.</summary>
    public short[][] uin_posi = Rows.Of<short>(4, 4);

    /// <summary>Layout number of the answers.</summary>
    public short uin_cnt_max;

    /// <summary>Number of the set of answers, plus 1.</summary>
    public short uin_sindo;

    /// <summary>Row of the shuffle table in use, -1 when the lines stand in order.</summary>
    public int rnd_idx = -1;
    public string[] rnd_msg_tmp = Rows.Texts(4);

    /// <summary>Steps until a confirmed answer is taken.</summary>
    public short scr_msg_sel_wait;
}
