namespace Velmoria;

// The two lines of the message log: what they say and for how long. A time of 0 or less stays until the log is cleared.
public sealed partial class gameSystem
{
    const int LineFades = 5;

    /// <summary>Writes line 1 in two pieces.</summary>
    public void btl_msg_log_set(GameLib app, string msg, string msg2, int time)
    {
        app.btl_msg_log_tbl = msg2.Length == 0 ? msg : msg + msg2;
        app.btl_skl_msg_flg = false;
        app.btl_msg_log_time = LineTime(time);
        app.moji_time = time + LineFades;
    }

    /// <summary>Writes line 2. Automatic battles have one line only.</summary>
    public void btl_msg_log_set2(GameLib app, string msg, int time)
    {
        if (app.btl_auto_flg)
        {
            btl_msg_log_clear(app);
            btl_msg_log_set(app, msg, "", time);
            return;
        }
        app.btl_msg_log_tbl2 = msg;
        app.btl_msg_log_time2 = LineTime(time);
        app.moji_time = time + LineFades;
    }

    static short LineTime(int time) => (short)(time > 0 ? time + LineFades : time);

    /// <summary>Says that a piece of equipment took effect; mode 0 in line 1.</summary>
    public void item_kouka_msg_set(GameLib app, int item_no, int mode)
    {
        var text = Say("battle.item-took-effect", ItemName(item_no));
        if (mode == 0) btl_msg_log_set(app, text, "", 28);
        else btl_msg_log_set2(app, text, 28);
    }

    /// <summary>The next turn takes the last one's line away; automatic battle, which hurries on, leaves it long enough to be read.</summary>
    void EndSaidLine(GameLib app)
    {
        const short readable = 22;
        var line = app.btl_msg_log_tbl;
        btl_msg_log_clear(app);
        if (app.btl_auto_flg && line != "") (app.btl_msg_log_tbl, app.btl_msg_log_time) = (line, readable);
    }

    public void btl_msg_log_clear(GameLib app)
    {
        app.btl_msg_log_tbl = app.btl_msg_log_tbl2 = "";
        app.btl_msg_log_time = app.btl_msg_log_time2 = 0;
        app.btl_skl_msg_flg = app.btl_code_msg_draw_flg = app.auto_moji_non_kasoku_flg = false;
    }
}
