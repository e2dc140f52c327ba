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
    const short FreeRow = 9999;

    void ClearTopMessages(GameLib app)
    {
        foreach (var row in app.top_msg_tbl) row[0] = FreeRow;
        Array.Fill(app.top_msg, "");
        app.top_msg_tbl_cnt = app.top_msg_flg = 0;
        app.top_msg_id = 0;
    }

    /// <summary>Draws and times all top messages for one step.</summary>
    public void top_msg_draw(GameLib app)
    {
        HoldKeysForOverlay(app);
        for (var i = 0; i < app.top_msg_tbl.Length; i++)
        {
            var row = app.top_msg_tbl[i];
            if (row[0] == FreeRow) continue;
            if (Hurries(app)) row[5] = row[6] = 0; // the log keeps it
            if (row[5] >= 1)
            {
                if (app.rireki_disp_flg == 0) row[5]--;
                continue;
            }
            if (row[6] >= 1)
            {
                DrawTopMessage(app, row);
                if (app.rireki_disp_flg == 0) row[6]--;
            }
            if (row[6] == 0) EndTopMessage(app, i);
        }
    }

    void DrawTopMessage(GameLib app, short[] row)
    {
        int left = row[6], shown = row[7] - left;
        // It comes and goes in two steps: a third of its colour, two thirds, all of it.
        var (percent, band) = left < 4 || shown is >= -2 and <= 2 ? (33, 0x1F) : left < 7 || shown is >= 3 and <= 5 ? (66, 0x3F) : (100, 0x60);
        if (app.scr_flg[SF_TOP_MSG_BAND] == 1)
            fillRectRGB(-screen_ofx, row[1] - 4, screen_ofx == 0 ? 960 : screen_width, 44, band << 24, 0, 0);
        var colour = top_msg_col_tbl[Math.Clamp((int)row[3], 0, top_msg_col_tbl.Length - 1)];
        setColor_2((colour >> 16 & 255) * percent / 100 << 16 | (colour >> 8 & 255) * percent / 100 << 8 | (colour & 255) * percent / 100);
        set_font_type2(32);
        app.huti_col = 0;
        drawString_sub(app, get_pname_chg(app, app.top_msg[row[2]]), row[0], row[1], ((row[4] & 2) != 0 ? 0 : 4) + (row[4] & 1));
        set_font_type2(24);
    }

    void EndTopMessage(GameLib app, int i)
    {
        app.keep_scr_name = "";
        Array.Fill(app.save_now_scr_msg, "");
        app.save_now_scr_msg[1] = get_pname_chg(app, app.top_msg[i]);
        // Whoever speaks meanwhile doesn't say it.
        var nobody = app.nobody_speaks;
        app.nobody_speaks = true;
        msg_rireki_set(app);
        app.nobody_speaks = nobody;
        app.not_key_zero_cnt_time = 300;
        app.key_zero_cnt_time = 0;
        app.top_msg_tbl[i][0] = FreeRow;
        app.top_msg[i] = "";
        app.top_msg_tbl_cnt--;
    }

    /// <summary>A text with the names of the party in place of their codes: %I0 by party place, %P0 by character.</summary>
    public string get_pname_chg(GameLib app, string name)
    {
        if (!name.Contains('%')) return name;
        var text = new System.Text.StringBuilder();
        for (var i = 0; i < name.Length; i++)
        {
            var code = name[i] == '%' && i + 1 < name.Length ? name[i + 1] : '\0';
            if (code is not ('I' or 'P') || i + 2 >= name.Length)
            {
                text.Append(name[i]);
                continue;
            }
            var digit = name[i + 2] - '0';
            if (code == 'I') text.Append(digit >= 0 && digit < app.player_max ? app.ply_name_tbl[app.scr_hensu[SV_PARTY + digit]] : "%");
            else text.Append(digit is >= 0 and <= 3 ? app.ply_name_tbl[digit] : "%");
            i += 2;
        }
        return text.ToString();
    }
}
