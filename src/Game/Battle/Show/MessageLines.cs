namespace Velmoria;

// The two lines of the message log: what they say and for how long. One with a time below 0 stays until the log is cleared.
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
        ReadOut(app, app.btl_msg_log_tbl);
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

    /// <summary>What automatic battle, which hurries on, still shows: the rules may have cleared a line long before it could be read.</summary>
    readonly List<(string Text, bool Skill, int Age)> lines_read = [];

    /// <summary>Shows a line in automatic battle; no turn waits for it.</summary>
    void ReadOut(GameLib app, string line)
    {
        if (!app.btl_auto_flg || line.Length == 0) return;
        if (lines_read.Count > 0 && lines_read[^1].Text == line) lines_read.RemoveAt(lines_read.Count - 1);
        lines_read.Add((line, false, 0));
    }

    /// <summary>A line stays as long as the log holds it, and never less than it takes to read. Only a third one may hurry the first away.</summary>
    void KeepLines(GameLib app)
    {
        const int readable = 22, hurried = 16, room = 2, mostRoom = 3;
        var held = app.btl_msg_log_time != 0 ? app.btl_msg_log_tbl : "";
        if (held != "" && !lines_read.Exists(line => line.Text == held)) ReadOut(app, held);
        for (var i = lines_read.Count - 1; i >= 0; i--)
        {
            var (text, skill, age) = lines_read[i];
            lines_read[i] = (text, skill || text == held && app.btl_skl_msg_flg, age + 1);
            if (age >= readable && text != held) lines_read.RemoveAt(i);
        }
        while (lines_read.Count > mostRoom || lines_read.Count > room && lines_read[0].Age > hurried) lines_read.RemoveAt(0);
    }

    int LinesShown(GameLib app) =>
        app.btl_auto_flg ? lines_read.Count : (app.btl_msg_log_time != 0 ? 1 : 0) + (app.btl_msg_log_time2 != 0 ? 1 : 0);

    public void btl_msg_log_clear(GameLib app)
    {
        app.btl_msg_log_tbl = app.btl_msg_log_tbl2 = "";
        app.btl_msg_log_time = app.btl_msg_log_time2 = 0;
        app.btl_skl_msg_flg = app.btl_code_msg_draw_flg = app.auto_moji_non_kasoku_flg = false;
    }
}
