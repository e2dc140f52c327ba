using System.Text;

namespace Velmoria;

// Feeds the bytes of a message into pages of three lines. Owns the state of the page that is shown.
public sealed partial class GameLib
{
    /// <summary>Position of the next byte to feed, -1 when no message is fed.</summary>
    public int scr_msg_idx = -1;

    /// <summary>Where the last message stopped; jumps search from there.</summary>
    public int scr_msg_idx_mem = -1;

    /// <summary>Line being fed, 3 when the page is full.</summary>
    public int scr_msg_line;

    /// <summary>Lines of the page with their codes, and the same lines as plain text.</summary>
    public string[] scr_msg = Rows.Texts(3);
    public StringBuilder[] a_msg = Rows.Made<StringBuilder>(3);

    /// <summary>Visible characters in each line.</summary>
    public int[] scr_msg_cnt = new int[3];

    /// <summary>Typing target and progress, 20 a character, and the progress of a step.</summary>
    public int scr_msg_cnt_max, scr_msg_put_cnt, scr_msg_cnt_add = 10;

    /// <summary>What the page waits for, one of <see cref="Page"/>.</summary>
    public int scr_msg_wait;

    /// <summary>1 from the end of a page until the next one has begun.</summary>
    public int old_scr_msg_wait;
    public int scr_msg_wait_cnt, scr_msg_spd;

    /// <summary>1 while the page has no visible character.</summary>
    public int msg_null_flg = 1;

    /// <summary>The page before, as it stays in view between two pages.</summary>
    public string[] bk_scr_msg = Rows.Texts(3);
    public string[] bk_a_msg = Rows.Texts(3);
    public sbyte bk_scr_msg_up_flg;
    public int bk_scr_msg_user_x = -1, bk_scr_msg_user_y = -1;

    /// <summary>Where the codes of a page run.</summary>
    public int scr_msg_x, scr_msg_y;

    /// <summary>Overlays that a message keeps on.</summary>
    public short msgFlg;

    /// <summary>0; 1 while a top message is fed; 2 once it is handed over.</summary>
    public sbyte top_msg_flg;

    /// <summary>The message closes without waiting for walking people; its next page goes on when they stand.</summary>
    public bool mov_next_chk, mov_next_flg;

    /// <summary>Portraits stay when the page closes.</summary>
    public bool bup_not_clr;

    /// <summary>Timed conversation: its mark, timer and step.</summary>
    public sbyte kaiwa_sel_flg;
    public int kaiwa_time;
    public short kaiwa_time_add;

    /// <summary>Codes of the page that have acted: how many in this pass, and which ones.</summary>
    public int mes_flg_cnt, mes_flg_bit, mes_hen_cnt, mes_hen_bit, mes_befe_cnt, mes_befe_bit, mes_fuki_cnt, mes_fuki_bit;
    public int mes_flg_hen_rnd_cnt, mes_flg_hen_rnd_bit, item_set_cnt, item_set_flg, item_clr_cnt, item_clr_flg;
    public int top_msg_set_cnt, top_msg_set_flg, tefe_set_cnt, tefe_set_flg;

    /// <summary>Codes that act once a page: 1 when done.</summary>
    public sbyte mes_vib_flg, mes_gold_flg, mes_medal_flg, mes_clear_save_flg;
    public sbyte scr_snd_req_flg, scr_bgm_req_flg, scr_voice_req_flg, scr_yad_flg, bup_all_clr_flg, encounter_init_flg;

    /// <summary>A warp asked for in a message waits.</summary>
    public int mes_worp_flg;

    /// <summary>Work of typing pages and the hiding of keys while they come up, in steps.</summary>
    public int scr_msg_draw_cnt, scr_msg_draw_cnt_old, scr_msg_draw_chk, scr_msg_record;
    public int scr_msg_draw_flg_cnt, scr_msg_draw_flg_cnt_max, not_scr_msg_draw_cnt;
    public int[] scr_msg_draw_flg = new int[4];
    public int key_zero_cnt_time, not_key_zero_cnt_time, spc_key_zero_cnt_time;
    public sbyte scr_tp_add_flg;
}

/// <summary>Values of <see cref="GameLib.scr_msg_wait"/>.</summary>
public static class Page
{
    public const int IsFed = 0, WaitsForKey = 1, Asks = 2, Closes = 3, OnlyCodes = 4, FacilityRuns = 5, OnlyConditions = 6;
}

public sealed partial class gameSystem
{
    const int TypingOfCharacter = 20;

    /// <summary>Steps in which keys do not skip a page that has just come up.</summary>
    public int msg_skip_wait;

    /// <summary>Above 0 while a page is drawn.</summary>
    public int msg_show_flg;

    /// <summary>What the feeder remembers of a page while it feeds, within one step.</summary>
    struct PageMarks()
    {
        public bool Fed, CodeSeen, Empty = true, OnlyConditions = true, Header;

        /// <summary>0; 1 inside a top message's text; 2 when a finished top message ends the page.</summary>
        public int Top;
    }

    /// <summary>The message half of a script step: feeds the page, then lets it type, wait or close.</summary>
    void MessageStep(GameLib app)
    {
        PageMarks marks;
        do
        {
            if (WaitsForName(app))
            {
                StepScreenEffect(app);
                return;
            }
            marks = new PageMarks();
            FeedPage(app, ref marks);
            if (app.scr_msg_wait != Page.OnlyConditions) break;
            scr_msg_code_set(app);
            next_msg_set(app, 0);
        } while (app.scr_msg_idx != -1);
        StepPage(app, marks.Fed);
    }

    /// <summary>Nothing is told before the name of the place has gone. But many a place has nothing to tell, and holds nobody up.</summary>
    bool WaitsForName(GameLib app) =>
        app.map_name_pha != 0 && app.scr_flg[SF_MAP_NAME_DELAY] == 0 && app.scr_flg[SF_TELLS_FOUND] == 0 && app.scr_msg_wait != Page.Closes && !OnlyAsks(app);

    /// <summary>Does the next page only ask whether there is anything to tell, or end without a word?</summary>
    bool OnlyAsks(GameLib app)
    {
        if (app.scr_msg_wait != 0) return false;
        var p = app.scr_msg_idx;
        while (get_byte_code(app, p) == '%')
        {
            if (get_byte_code(app, p + 1) is not ('j' or 'C' or 'H')) return false; // H: a number, such as that by which chance decides
            do p++;
            while (get_byte_code(app, p) is not ('%' or 0 or 0xFF));
            p++;
        }
        return get_byte_code(app, p) == Backslash && get_byte_code(app, p + 1) is 'K' or 'E';
    }

    void StepScreenEffect(GameLib app)
    {
        if (app.efe_draw_flg == 0) return;
        if ((app.efe_draw_flg & 0x80) != 0) app.efe_draw_flg = 0;
        else disp_efe_ctrl(app);
    }

    void FeedPage(GameLib app, ref PageMarks marks)
    {
        while (app.scr_msg_idx != -1)
        {
            var p = app.scr_msg_idx;
            var b = get_byte_code(app, p);
            var ends = b == 0xFF && get_byte_code(app, p + 1) >= 0xFC || p >= app.scr_data.Length;
            if (ends && app.scr_msg_wait != Page.Asks)
            {
                // Waits that have an end of their own (a facility, closing moves) stay as they are.
                if (app.scr_msg_wait == 0 && app.old_scr_msg_wait != 1) app.scr_msg_wait = Page.WaitsForKey;
                app.scr_msg_idx_mem = p;
                app.scr_msg_idx = -1;
                return;
            }
            if (app.scr_msg_wait != 0) return;
            marks.Fed = true;
            if (b == 0)
            {
                EndLine(app, ref marks);
                continue;
            }
            if (app.scr_msg_line >= 3 && b != Backslash)
            {
                app.scr_msg_wait = Page.WaitsForKey; // a fourth line belongs to the next page
                return;
            }
            var before = app.old_scr_msg_wait;
            app.old_scr_msg_wait = 0;
            if (b == Backslash) FeedControlCode(app, ref marks, before);
            else if (b == '%') FeedTextCode(app, ref marks);
            else FeedCharacter(app, ref marks, b);
        }
    }

    static void EndLine(GameLib app, ref PageMarks marks)
    {
        app.scr_msg_idx++;
        if (app.old_scr_msg_wait == 1) { }
        else if (app.scr_msg_line >= 3) app.scr_msg_wait = Page.WaitsForKey;
        else if (marks.Header)
        {
            // The line was the header of a numbered message that the text ran into: it disappears.
            app.scr_msg[app.scr_msg_line] = "";
            app.a_msg[app.scr_msg_line].Clear();
            if (app.scr_msg_line == 0)
            {
                marks.CodeSeen = marks.Fed = false;
                marks.Empty = marks.OnlyConditions = true;
            }
        }
        else app.scr_msg_line++;
        marks.Header = false;
    }

    void FeedCharacter(GameLib app, ref PageMarks marks, int b)
    {
        var p = app.scr_msg_idx;
        var length = IsLead(b) ? 2 : 1;
        var text = CharacterAt(app, p);
        app.a_msg[app.scr_msg_line].Append(text);
        app.msg_null_flg = 0;
        marks.Empty = false;
        if (length == 1 && EndsWithTopMessage(app, ref marks, p)) return;
        PutIntoLine(app, marks, text, 1);
        app.scr_msg_idx = p + length;
    }

    /// <summary>The character at a position, without a new string for each.</summary>
    string CharacterAt(GameLib app, int position)
    {
        int code = get_byte_code(app, position);
        if (IsLead(code)) code = code << 8 | get_byte_code(app, position + 1);
        return uni.TryGetValue(code, out var character) ? TextOf(character) : "";
    }

    readonly string?[] characterTexts = new string?[65536];
    string TextOf(char character) => characterTexts[character] ??= character.ToString();

    /// <summary>A finished top message is shown on a page of its own: the text behind it is fed again afterwards.</summary>
    static bool EndsWithTopMessage(GameLib app, ref PageMarks marks, int position)
    {
        if (marks.Top != 0 || app.top_msg_flg == 0) return false;
        app.top_msg_flg = 0;
        app.scr_msg_idx = position;
        app.scr_msg_wait = Page.OnlyCodes;
        app.old_scr_msg_wait = 0;
        marks.Top = 2;
        return true;
    }

    static void PutIntoLine(GameLib app, in PageMarks marks, string text, int visible)
    {
        if (marks.Top == 2 || app.top_msg_flg == 2 || app.scr_msg_line >= 3) return;
        app.scr_msg[app.scr_msg_line] += text;
        app.scr_msg_cnt[app.scr_msg_line] += visible;
        app.scr_msg_cnt_max += TypingOfCharacter * visible;
    }

    void FeedTextCode(GameLib app, ref PageMarks marks)
    {
        var start = app.scr_msg_idx;
        var letter = get_byte_code(app, start + 1);
        if (letter != 'j') marks.OnlyConditions = false;
        var code = new System.Text.StringBuilder("%");
        var p = start + 1;
        int b;
        while ((b = get_byte_code(app, p)) is not ('%' or 0 or 0xFF) && p < app.scr_data.Length)
        {
            code.Append(CharacterAt(app, p));
            p += IsLead(b) ? 2 : 1;
        }
        if (b == '%') p++;
        marks.CodeSeen = true;
        if (letter == 'T')
        {
            app.top_msg_flg = 1;
            marks.Top = 1;
        }
        else if (EndsWithTopMessage(app, ref marks, start)) return;
        app.scr_msg_idx = p;
        var (text, line, visible) = letter switch
        {
            'n' => ExpandName(app, code.ToString()),
            'b' => ExpandPrepared(app, code.ToString()),
            _ => ("", code.ToString(), 0),
        };
        app.a_msg[app.scr_msg_line].Append(text);
        PutIntoLine(app, marks, line, visible);
    }

    /// <summary>A name of the party, a number of the battle, or an arena group.</summary>
    (string Text, string Line, int Visible) ExpandName(GameLib app, string code)
    {
        if (code.Length < 4) return ("", "", 0);
        var which = code[2] - '0';
        var length = code[3] == 'A' ? 10 : code[3] - '0';
        var text = which switch
        {
            >= 0 and <= 7 => app.ply_name_tbl[which],
            8 when app.scr_flg[SF_TELL_CHALLENGE_BEST] != 0 => slong_get(app.scr_hensu, SV_CNT_GAZILLION_DMG).ToString(),
            8 when app.scr_flg[SF_TELL_CHALLENGE] != 0 => app.btl_total_dam.ToString(),
            8 when app.scr_flg[SF_TELL_ENDLESS_BEST] != 0 => (app.scr_hensu[SV_ENDLESS_BEST] + 1).ToString(),
            8 when app.scr_flg[SF_TELL_ENDLESS] != 0 => (app.btl_toppa_klv + 1).ToString(),
            9 => ArenaGroup(app),
            _ => code,
        };
        if (which is >= 0 and <= 7 && text.Length > length) text = text[..Math.Max(length, 0)];
        return (text, text, text.Length);
    }

    string ArenaGroup(GameLib app)
    {
        var names = japan ? tougijyou_emy_grp_name : e_tougijyou_emy_grp_name;
        var index = app.scr_hensu[SV_ARENA_CUP] * 12 + app.scr_hensu[SV_ARENA_LEVEL] * 4 + app.scr_hensu[SV_ARENA_GROUP];
        return (uint)index < (uint)names.Length ? names[index] : "";
    }

    /// <summary>
    /// A prepared name: its text is drawn from its place with icon and colour, all at once. So it counts as one letter: else the page would stand
    /// there complete, and a press would only complete it.
    /// </summary>
    static (string Text, string Line, int Visible) ExpandPrepared(GameLib app, string code)
    {
        ref var prepared = ref app.code_put_work_str[code.Length > 2 && char.IsAsciiDigit(code[2]) ? code[2] - '0' : 0];
        if (prepared.Length >= 3 && prepared.Contains("%C", StringComparison.Ordinal))
        {
            var end = prepared.IndexOf("%C", 3, StringComparison.Ordinal);
            prepared = end < 0 ? prepared[3..] : prepared[3..end];
        }
        return (prepared, "%w2", 1);
    }

    /// <summary>Clears the page and keeps it as the one before.</summary>
    public void scr_msg_clr(GameLib app)
    {
        msg_skip_wait = 5;
        msg_show_flg = 0;
        app.scr_msg_draw_cnt = app.scr_msg_draw_cnt_old = app.scr_msg_draw_chk = app.scr_msg_record = 0;
        app.scr_msg_draw_flg_cnt = app.scr_msg_draw_flg_cnt_max = 0;
        Array.Fill(app.now_scr_msg, "");
        Array.Fill(app.save_now_scr_msg, "");
        Array.Clear(app.scr_keep_msg_line);
        Array.Clear(app.scr_msg_draw_flg);
        app.bk_scr_msg_up_flg = app.scr_msg_up_flg;
        app.bk_scr_msg_user_x = app.scr_msg_user_x;
        app.bk_scr_msg_user_y = app.scr_msg_user_y;
        for (var line = 0; line < 3; line++)
        {
            app.bk_scr_msg[line] = app.scr_msg[line];
            app.bk_a_msg[line] = app.a_msg[line].ToString();
            app.scr_msg[line] = "";
            app.scr_msg_cnt[line] = 0;
            app.a_msg[line].Clear();
        }
        fukidasi_ctrl(app, 254);
        app.scr_msg_cnt_max = app.scr_msg_put_cnt = 0;
        app.rnd_idx = app.can_idx = -1;
        app.kaiwa_sel_flg = 0;
        app.sel_cnt = app.rnd_line_end = 0;
        app.rnd_line_sta = 10;
        app.uin_cnt = app.uin_cnt_max = app.sel_idx = 0;
        app.scr_msg_wait = app.scr_msg_line = 0;
        var style = app.scr_hensu[SV_MSG_STYLE] == 1;
        app.scr_msg_x = style ? 76 : 64;
        app.scr_msg_y = style ? 191 : 186;
        app.msgFlg = (short)(style ? MenuScreen | MenuMain | LayerMessage : LayerMessageWindow | LayerPortraits | LayerMessage);
        app.uin_posi[0][2] = 0;
        app.cur_center_flg = app.cur_msg_len = 0;
        app.msg_null_flg = 1;
        app.scr_msg_up_flg = 0;
        app.sync_time = 90;
        app.scr_yad_flg = app.scr_tp_add_flg = app.bup_all_clr_flg = 0;
        app.scr_font_size = app.scr_msg_user_x = -1;
        app.scr_work32 = 0;
        app.scr_msg_sel_wait = 0;
        app.tbox_wep_param[0] = 0;
    }

    /// <summary>Clears everything about messages, for a new map.</summary>
    void ClearMessageState(GameLib app)
    {
        scr_msg_clr(app);
        app.scr_idx = app.scr_msg_idx = app.scr_msg_idx_mem = -1;
        app.scr_msg_wait_cnt = app.old_scr_msg_wait = app.scr_msg_spd = 0;
        app.uin_sindo = app.uin_cnt_copy = 0;
        app.mes_clear_save_flg = 0;
        ClearDoneMarks(app);
        app.mes_flg_cnt = app.mes_hen_cnt = app.mes_befe_cnt = app.mes_fuki_cnt = 0;
        app.item_set_cnt = app.item_clr_cnt = app.top_msg_set_cnt = app.tefe_set_cnt = 0;
        app.mes_vib_flg = app.mes_gold_flg = app.mes_medal_flg = 0;
        app.scr_snd_req_flg = app.scr_bgm_req_flg = app.scr_voice_req_flg = 0;
        app.mes_worp_flg = 0;
        app.msg_null_flg = 1;
        Array.Fill(app.tefe_lock_tbl, (short)-1);
        app.tefe_lock_cnt = 0;
    }

    /// <summary>Lets the codes of the next page act again.</summary>
    static void ClearDoneMarks(GameLib app)
    {
        app.mes_fuki_bit = app.mes_befe_bit = app.mes_hen_bit = app.mes_flg_bit = 0;
        app.mes_flg_hen_rnd_cnt = app.mes_flg_hen_rnd_bit = 0;
        app.item_set_flg = app.item_clr_flg = app.top_msg_set_flg = app.tefe_set_flg = 0;
    }

    /// <summary>Takes the text speed from the settings; at 2 a page shows at once.</summary>
    public void txt_spd_chg(GameLib app)
    {
        if (app.sys_save[SYS_TEXT_SPEED] == 0) app.scr_msg_cnt_add = 5;
        else if (app.sys_save[SYS_TEXT_SPEED] == 1) app.scr_msg_cnt_add = 10;
    }
}
