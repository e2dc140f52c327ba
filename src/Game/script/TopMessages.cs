namespace Velmoria;

// Short lines anywhere on the screen that fade in and out while the game goes on.
public sealed partial class GameLib
{
    public string[] top_msg = Rows.Texts(30);

    /// <summary>Rows of x (9999 free), y, text, colour, marks (1 centred, 2 no outline), delay, steps left, steps in all.</summary>
    public short[][] top_msg_tbl = Rows.Of<short>(30, 8);
    public sbyte top_msg_tbl_cnt;
    public int top_msg_id;
}

public sealed partial class gameSystem
{
    // TODO(build): draws and times all top messages
    public void top_msg_draw(GameLib app) { }

    // TODO(build): a text with the names of the party
    public string get_pname_chg(GameLib app, string name) => name;
}
