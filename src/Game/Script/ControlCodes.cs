/*
 * Carries out the backslash codes of a message and turns them into page states, timers and answer
 * settings. FeedControlCode acts on one code and then moves scr_msg_idx past it, except for E and
 * G, which settle the index in their own way. Page ends go through EndPage, which picks the wait
 * state from what the page held or, while top_msg_flg is set, hands the line over to the top
 * messages. In that handover the text must be stored before the line is cut down to its codes.
 */
namespace Velmoria;

// The codes behind a backslash: ends of pages and messages, questions, facilities, top messages.
public sealed partial class gameSystem
{
    /// <summary>Acts on the control code at scr_msg_idx; before is old_scr_msg_wait as it stood.</summary>
    void FeedControlCode(GameLib app, ref PageMarks marks, int before)
    {
        var p = app.scr_msg_idx;
        var code = get_byte_code(app, p + 1);
        var digit = get_byte_code(app, p + 2) - '0';
        // Counts the bytes from the backslash on; codes with digits raise it, so that the digits
        // are not fed as text.
        var length = 2;
        switch (code)
        {
            case 'B':
                app.bup_not_clr = true;
                EndPage(app, ref marks);
                break;
            case 'N':
                app.mov_next_chk = true;
                EndPage(app, ref marks);
                break;
            case 'K':
                EndPage(app, ref marks);
                break;
            case 'E':
                app.scr_msg_idx_mem = p + 1;
                app.scr_msg_idx = -1;
                // When before is 1 and the page held more than codes, scr_msg_wait is left as it
                // stands.
                if (marks.Empty && marks.CodeSeen) app.scr_msg_wait = Page.OnlyCodes;
                else if (before != 1) app.scr_msg_wait = Page.WaitsForKey;
                return;
            case 'W':
                app.scr_msg_wait_cnt = 30;
                app.scr_msg_wait = Page.WaitsForKey;
                break;
            case 'G':
                // msg_game_set expects the index on the G and leaves it behind the settings, or at
                // -1 when an E follows, so the advance at the end must not overwrite it.
                app.scr_msg_idx = p + 1;
                msg_game_set(app);
                app.scr_msg_wait = Page.FacilityRuns;
                return;
            case 'T':
                length = 5;
                app.kaiwa_sel_flg = 1;
                app.kaiwa_time = 0;
                // Three digits make the number, and the division drops the last one: 057 gives 5.
                var number = digit * 100 + (get_byte_code(app, p + 3) - '0') * 10 + get_byte_code(app, p + 4) - '0';
                app.kaiwa_time_add = (short)((sbyte)number / 10);
                break;
            case 'P':
                PutIntoLine(app, marks, "%@", 0);
                app.sel_cnt++;
                // Widens the span so that it reaches from the first to the last line marked by a
                // P.
                app.rnd_line_sta = Math.Min(app.rnd_line_sta, app.scr_msg_line);
                app.rnd_line_end = Math.Max(app.rnd_line_end, app.scr_msg_line);
                break;
            case 'S':
                length = 3;
                app.sel_idx = (short)digit;
                if (digit is >= 0 and < 4) app.uin_posi[digit][2] = 0;
                break;
            case 'C':
                length = 3;
                app.can_idx = digit;
                break;
            case 'M':
                length = 3;
                app.uin_cnt_max = (short)digit;
                break;
            case 'R':
                ShuffleAnswers(app);
                break;
            case 'U':
                // The digit is optional: U3 gives 4, while U0 and a bare U give 1, which differs
                // from the 0 that RunBytecode resets the field to.
                var named = digit is >= 0 and <= 9;
                if (named) length = 3;
                app.uin_sindo = (short)(named ? digit + 1 : 1);
                app.not_flip_cnt = (short)(app.shop_sel_wait != 0 ? app.shop_sel_wait : 1);
                app.scr_msg_wait = Page.Asks;
                Appears(byItself: true);
                break;
            default:
                length = 1; // the next byte is text
                if (code is >= '0' and <= '9') marks.Header = true;
                break;
        }
        app.scr_msg_idx = p + length;
    }

    /// <summary>
    /// With a top message pending, the page end sets no wait state here. Otherwise only a page that
    /// is empty but had codes avoids waiting for a key.
    /// </summary>
    void EndPage(GameLib app, ref PageMarks marks)
    {
        if (app.top_msg_flg != 0) HandOverTopMessage(app, ref marks);
        else if (!marks.Empty || !marks.CodeSeen) app.scr_msg_wait = Page.WaitsForKey;
        else app.scr_msg_wait = marks.OnlyConditions ? Page.OnlyConditions : Page.OnlyCodes;
    }

    /// <summary>Keeps the text of the line as a top message; only its codes stay in the page.</summary>
    void HandOverTopMessage(GameLib app, ref PageMarks marks)
    {
        var line = Math.Min(app.scr_msg_line, 2);
        del_msg_com(app, app.scr_msg[line]);
        var codes = new System.Text.StringBuilder();
        del_msg_str(app, codes, app.scr_msg[line]);
        app.scr_msg[line] = codes.ToString();
        // The codes move to the end of the line above, so they survive when this line is emptied.
        if (line > 0)
        {
            app.scr_msg[line - 1] += app.scr_msg[line];
            app.scr_msg[line] = "";
            app.scr_msg_line = 0;
        }
        app.top_msg_flg = 2;
        marks.Top = 0;
    }

    /// <summary>Stores the text behind the code of a top message in the first free place.</summary>
    public void del_msg_com(GameLib app, string msg)
    {
        var code = msg.IndexOf("T(", StringComparison.Ordinal);
        var end = code < 0 ? -1 : msg.IndexOf(')', code);
        var place = get_top_msg_idx2(app);
        // From "%T(3)Hello" this stores "Hello". Without a closing bracket or a free place,
        // nothing is stored.
        if (end >= 0 && place >= 0) app.top_msg[place] = msg[(end + 1)..];
    }

    /// <summary>Keeps only the codes of a text, each up to its closing bracket.</summary>
    public void del_msg_str(GameLib app, System.Text.StringBuilder ret_msg, string msg)
    {
        for (var start = msg.IndexOf('%'); start >= 0;)
        {
            var end = msg.IndexOf(')', start);
            // An unclosed code keeps the rest of the text; the next search then starts at the
            // text's length, which IndexOf accepts and answers with -1, ending the loop.
            if (end < 0) end = msg.Length - 1;
            ret_msg.Append(msg, start, end + 1 - start);
            start = msg.IndexOf('%', end + 1);
        }
    }

    /// <summary>First free text of the top messages, -1 for none.</summary>
    public int get_top_msg_idx2(GameLib app) => Array.FindIndex(app.top_msg, t => t.Length == 0);
}
