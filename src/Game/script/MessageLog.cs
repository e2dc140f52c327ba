namespace Velmoria;

// The last 50 lines that were said, and the screen that shows them.
public sealed partial class GameLib
{
    /// <summary>Logged lines, oldest first; a name's mark is 1, a text's -1.</summary>
    public string[] scr_keep_msg = Rows.Texts(50);
    public short[] scr_keep_name_idx = new short[50];
    public short scr_keep_msg_idx;

    /// <summary>Name logged last.</summary>
    public string keep_scr_name = "";

    /// <summary>What was drawn of the page: the name and three lines; and what goes to the log.</summary>
    public string[] now_scr_msg = Rows.Texts(4);
    public string[] save_now_scr_msg = Rows.Texts(4);

    /// <summary>1 while the log is open.</summary>
    public byte rireki_disp_flg;
}

public sealed partial class gameSystem
{
    // TODO(build): adds the finished page to the log
    public void msg_rireki_set(GameLib app) { }

    // TODO(build): empties the log
    public void msg_rireki_init(GameLib app) { }

    // TODO(build): opens the log
    public void rireki_init(GameLib app) { }

    // TODO(build): draws the log and handles its input
    public void rireki_draw(GameLib app) { }
}
