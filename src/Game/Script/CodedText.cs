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
    const int DrawAndRun = 0xFFFF, RunOnly = 0xFFFE, DrawOnly = 0xFFFD;

    /// <summary>One walk over a text: where it reads, how it draws, and the characters that wait to be drawn.</summary>
    sealed class TextPass
    {
        public string Text = "";
        public int At, Mode, LineX, Y, Colour, Style, Visible, Result;
        public bool Centred, Flush, Stopped;
        public char[] Run = new char[600];
        public int RunLength;

        public readonly int[] Numbers = new int[16];
        public int NumberCount;

        public bool Runs => Mode is RunOnly or DrawAndRun;
        public bool Draws => Mode != RunOnly;

        /// <summary>A typewriter count or a drawing without codes.</summary>
        public bool Types => Mode <= DrawOnly;

        public char Char(int offset) => At + offset < Text.Length ? Text[At + offset] : '\0';

        public int Digit(int offset = 2) => Char(offset) is >= '0' and <= '9' and var c ? c - '0' : 0;

        public int Fixed(int offset, int count)
        {
            var value = 0;
            for (var i = 0; i < count; i++) value = value * 10 + Digit(offset + i);
            return value;
        }

        /// <summary>What the letters so far leave over beyond whole points: those that follow stand so much further right.</summary>
        public float Rest { get; private set; }

        /// <summary>The pen, on whole points. Wherever it is set down anew, nothing is left over.</summary>
        public int X
        {
            get;
            set
            {
                field = value;
                Rest = 0;
            }
        }

        public void Move(float way)
        {
            way += Rest;
            var whole = (int)MathF.Floor(way + 0.5f);
            X += whole;
            Rest = way - whole;
        }

        public void Append(string text)
        {
            foreach (var c in text) Append(c);
        }

        public void Append(char c)
        {
            if (RunLength < Run.Length) Run[RunLength++] = c;
        }
    }

    readonly Stack<TextPass> idlePasses = new();

    /// <summary>
    /// Draws a text with codes and runs them. put_cnt: 0xFFFF draw and run, 0xFFFE run only, 0xFFFD draw only,
    /// smaller: as many visible characters. put_flg: centring (low byte), colour (bits 8 to 11), style (12 to 14), flush (15).
    /// Returns 1 after a code that waits, -1 at the end of the text, else 0.
    /// </summary>
    public int _code_drawString(GameLib app, string menustr, int start, int len, int x, int y, int put_flg, int put_cnt)
    {
        if (len == 0) len = 512;
        if (start >= menustr.Length) return -1;
        if (len < 1) return 0;
        var t = idlePasses.Count > 0 ? idlePasses.Pop() : new TextPass();
        t.Text = menustr;
        t.At = start;
        t.Mode = put_cnt;
        t.LineX = t.X = x;
        t.Y = y;
        t.Colour = put_flg >> 8 & 15;
        t.Style = put_flg >> 12 & 7;
        t.Centred = (put_flg & 0xFF) != 0;
        t.Flush = (put_flg & 0x8000) != 0;
        t.Visible = t.Result = t.RunLength = 0;
        t.Stopped = false;
        if (t.Flush && t.Centred) t.X -= str_getWidth(menustr) >> 1;

        for (var read = 0; read < len && t.At < menustr.Length && !t.Stopped; read++)
        {
            var c = menustr[t.At];
            if (c == '%') t.At = Math.Max(RunTextCode(app, t), t.At + 1);
            else
            {
                t.At++;
                if (c == '\n') EndTextLine(app, t);
                else
                {
                    t.Append(c);
                    t.Visible++;
                }
            }
            if (!t.Centred && (t.Flush || t.Types)) FlushRun(app, t);
        }
        if (!t.Stopped && t.Draws) DrawRun(app, t, t.Centred);
        var result = t.Result != 0 ? 1 : !t.Stopped && t.At >= menustr.Length ? -1 : 0;
        idlePasses.Push(t);
        return result;
    }

    void EndTextLine(GameLib app, TextPass t)
    {
        if (t.Draws) DrawRun(app, t, t.Centred);
        t.X = t.LineX;
        t.Y += app.fontHeight;
        t.RunLength = 0;
    }

    /// <summary>Draws what waits, unless the typewriter has not come so far.</summary>
    void FlushRun(GameLib app, TextPass t)
    {
        if (t.Mode == RunOnly || t.RunLength == 0)
        {
            t.Centred = false;
            return;
        }
        var typed = t.Mode < DrawOnly;
        if (typed && t.Visible > t.Mode)
        {
            t.RunLength = 0;
            t.Stopped = true;
            return;
        }
        DrawRun(app, t, false);
        t.Centred = false;
        if (typed && t.Visible == t.Mode) t.Stopped = true;
    }

    /// <summary>Draws the waiting characters at the pen; the pen moves past them unless they are centred.</summary>
    void DrawRun(GameLib app, TextPass t, bool centred)
    {
        if (t.RunLength == 0) return;
        var run = TextOf(t.Run.AsSpan(0, t.RunLength));
        pen_rest = t.Rest;
        code_string_draw(app, run, t.X, t.Y, t.Colour, centred ? 1 : 0, t.Style);
        pen_rest = 0;
        if (!centred) t.Move(exact_width(run));
        t.RunLength = 0;
    }

    readonly Dictionary<string, string> knownTexts = [];

    /// <summary>The string of some characters. PERF: pieces of texts are drawn in every step; each is made once.</summary>
    string TextOf(ReadOnlySpan<char> characters)
    {
        if (characters.Length == 1) return TextOf(characters[0]);
        if (knownTexts.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(characters, out var known)) return known;
        if (knownTexts.Count > 4000) knownTexts.Clear();
        var text = characters.ToString();
        knownTexts[text] = text;
        return text;
    }

    /// <summary>Draws one run in its colour and style, and keeps it for the log.</summary>
    public void code_string_draw(GameLib app, string str, int x, int y, int col, int cen, int bold)
    {
        if (app.scr_msg_wait == Page.OnlyCodes) return;
        KeepForLog(app, str);
        if (col == 0 && app.scr_voice_req_flg != 0) col = 15;
        var colour = bold is 2 or 5 ? Golden : app.scr_msg_wait == Page.Asks && col == 0 ? 0xFFFFFF : col_tbl[col];
        setColor_2(colour);
        int centre = cen != 0 ? 1 : 0, outline = app.huti_col;
        switch (bold)
        {
            case 0 when centre != 0: drawStringCenter(str, x, y); break;
            case 0: drawString(str, x, y); break;
            case 2:
                app.shadow_col = 0;
                app.huti_col = 0xFF6704;
                drawString_sub(app, str, x, y, 8 + centre);
                app.huti_col = outline; // the orders of the next battle aren't orange
                break;
            case 3 or 4 or 5 or 6:
                app.huti_col = 0;
                drawString_sub(app, str, x, y, 4 + centre);
                break;
            default: drawString_sub(app, str, x, y, 2 + centre); break;
        }
    }

    static void KeepForLog(GameLib app, string text)
    {
        int row = app.scr_keep_msg_idx2;
        // Row 0 is the speaker's name; what battles draw while no page stands belongs to no row.
        if (row == 0 || app.scr_msg_wait == Page.Asks || app.scr_msg_shop_msg_flg != 0 || (uint)row >= (uint)app.now_scr_msg.Length) return;
        if (app.scr_keep_msg_line[row] >= app.now_scr_msg[row].Length) app.now_scr_msg[row] += text;
        app.scr_keep_msg_line[row] += text.Length;
    }

    readonly StringBuilder visibleText = new(), drawnText = new();

    /// <summary>Draws a source text, whose codes still have their closing mark.</summary>
    public int _code_drawString2(GameLib app, string base_str, int x, int y, int col_num, int cen_flg, int bold_num)
    {
        int colour = shared_data.now_col, outline = app.huti_col;
        app.cur_msg_len = (short)CodedWidth(app, base_str);
        var result = _code_drawString(app, TextOf(drawnText), 0, 0xFFFF, x, y,
            cen_flg & 1 | Math.Min(col_num, 9) << 8 | bold_num << 12, DrawAndRun);
        setColor_2(colour);
        app.huti_col = outline;
        return result;
    }

    /// <summary>Width of what is seen of a source text. The text to draw is in drawnText afterwards.</summary>
    int CodedWidth(GameLib app, string text)
    {
        visibleText.Clear();
        drawnText.Clear();
        del_com_str(app, visibleText, drawnText, text);
        return str_getWidth(TextOf(visibleText));
    }

    string TextOf(StringBuilder text)
    {
        Span<char> characters = stackalloc char[Math.Min(text.Length, 1024)];
        text.CopyTo(0, characters, characters.Length);
        return TextOf(characters);
    }

    /// <summary>Splits a source text into its visible characters and the text to draw, without closing marks.</summary>
    public void del_com_str(GameLib app, StringBuilder ret_msg, StringBuilder ret_msg2, string msg)
    {
        var inCode = false;
        foreach (var c in msg)
        {
            if (c == '%' && inCode)
            {
                inCode = false;
                continue;
            }
            if (c == '%') inCode = true;
            if (!inCode) ret_msg.Append(c);
            ret_msg2.Append(c);
        }
    }

    /// <summary>Reads one number that ends at a character of end. See the number reader's fields for what else it finds.</summary>
    public int str_num_get(GameLib app, string str, int idx, string end)
    {
        app.str_end_cod = '\0';
        app.str_num_dec = 0;
        app.str_num_car = 10;
        if (idx < str.Length && str[idx] == '+') idx++;
        var hex = idx < str.Length && str[idx] == '\'';
        if (hex) app.str_num_car = 16;
        int from = idx, whole = 0;
        var pointSeen = false;
        for (var i = hex ? idx + 1 : idx; i < str.Length; i++)
        {
            var c = str[i];
            if (c == '.' && !pointSeen)
            {
                whole = NumberOf(str.AsSpan(from, i - from), hex);
                from = i + 1;
                pointSeen = true;
                continue;
            }
            if (!end.Contains(c)) continue;
            app.str_num_idx = i + 1;
            app.str_end_cod = c;
            if (!pointSeen) return NumberOf(str.AsSpan(from, i - from), hex);
            app.str_num_dec = NumberOf(str.AsSpan(from, i - from), hex);
            var radix = app.str_num_car;
            for (var digits = i - from; digits > 1; digits--) app.str_num_car *= radix;
            return whole;
        }
        return 0;
    }

    static int NumberOf(ReadOnlySpan<char> text, bool hex)
    {
        if (!hex && !text.StartsWith("0x")) return int.TryParse(text, out var number) ? number : 0;
        var value = 0;
        foreach (var c in text) value = value * 16 + HexDigit(c);
        return value;
    }

    static int HexDigit(char c) => char.IsAsciiHexDigit(c) ? (c <= '9' ? c - '0' : (c | 32) - 'a' + 10) : 0;

    /// <summary>Pixels of the fraction that the number reader found: part of a 60-pixel cell.</summary>
    static int FractionOfCell(GameLib app) => app.str_num_dec * 60 / app.str_num_car;

    /// <summary>Reads the list behind a code into the pass: its numbers, and where the text goes on. False without a list.</summary>
    bool ReadList(GameLib app, TextPass t, int offset, out int next)
    {
        t.NumberCount = 0;
        Array.Clear(t.Numbers);
        next = t.At + 3;
        if (t.Char(offset) != '(') return false;
        app.str_num_idx = t.At + offset + 1;
        do
        {
            var number = str_num_get(app, t.Text, app.str_num_idx, ",)");
            if (app.str_end_cod == '\0')
            {
                next = t.Text.Length; // the list never closes
                return true;
            }
            if (t.NumberCount < t.Numbers.Length) t.Numbers[t.NumberCount++] = number;
        } while (app.str_end_cod != ')');
        next = app.str_num_idx;
        return true;
    }

    /// <summary>True the first time that the next code of a family is met on this page.</summary>
    static bool ActsNow(ref int counter, ref int done)
    {
        var bit = 1 << (counter & 31);
        if ((done & bit) != 0) return false;
        done |= bit;
        counter++;
        return true;
    }
}
