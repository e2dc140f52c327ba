using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

/// <summary>A letter that waits for the end of its layer: only then is its place in the glyph atlas known.</summary>
public sealed class FontStrReqPos
{
    /// <summary>Left, top, right and bottom in logical points.</summary>
    public float x, y, r, b;

    /// <summary>Where the pen stood: left end and baseline.</summary>
    public float pen_x, pen_y;

    /// <summary>How far the letter is moved from there, so that it stands close to the one before.</summary>
    public float moved;

    public Colour col;
    public int flg;
    public char str;

    /// <summary>Text size in points.</summary>
    public int size;

    public bool bold;

    /// <summary>The clip rectangle of the moment in which the text was drawn.</summary>
    public int cx, cy, cw, ch;

    /// <summary>0 main font, 1 the one for letters that it lacks.</summary>
    public int font_idx;
}

// Text in the current colour and size. x and y are the top left of the text. Letters keep their place among the other
// requests of the layer; their quads are written when the layer closes.
public sealed partial class gameSystem
{
    /// <summary>Texture slots of the two glyph atlases.</summary>
    const int GlyphSlot = 198;

    /// <summary>Main font and the one for letters that it lacks, as far as they are installed.</summary>
    public IReadOnlyList<Font> tex_font_res = [];

    /// <summary>1 when the fonts have their letters ready. Ours draw them when they are needed: stays 0.</summary>
    public short font_render_flg;

    /// <summary>Current text size in points.</summary>
    public int font_size = 20;

    /// <summary>Whether letters are drawn bold now; they are as wide as plain ones.</summary>
    bool font_bold;

    /// <summary>Part of a point by which letters stand further right, while a text is drawn piece by piece.</summary>
    float pen_rest;

    /// <summary>Waiting letters by the request that is kept for them.</summary>
    public Dictionary<int, FontStrReqPos> font_str_req_dict = [];

    /// <summary>The records behind font_str_req_dict, one for each request, used again and again.</summary>
    readonly FontStrReqPos?[] letter_records = new FontStrReqPos?[RequestLimit];

    public void tex_font_init()
    {
        font_str_req_dict.Clear();
        tex_font_res = [];
        fonts_are_found = false;
        tex_tbl[GlyphSlot] = tex_tbl[GlyphSlot + 1] = null;
        font_render_flg = 0;
    }

    /// <summary>The search for fonts takes a while, and the first pictures have no text: only the first letter waits for it.</summary>
    bool fonts_are_found;

    void find_fonts()
    {
        fonts_are_found = true;
        tex_font_res = Wk.platform.Stage.Fonts.Found;
        for (var i = 0; i < tex_font_res.Count; i++) tex_tbl[GlyphSlot + i] = tex_font_res[i].Atlas;
    }

    /// <summary>0 large, 1 small.</summary>
    public void set_font_type(int type)
    {
        if (type == 0) font_size = japan ? 20 : 18;
        else if (type == 1) font_size = japan ? 14 : 13;
    }

    /// <summary>Text size; English is set two points smaller.</summary>
    public void set_font_type2(int size) => font_size = japan ? size : size - 2;

    /// <summary>The first font that has the letter, or -1.</summary>
    int find_glyph(char c, out GlyphShape shape)
    {
        if (!fonts_are_found) find_fonts();
        for (var i = 0; i < tex_font_res.Count; i++)
            if (tex_font_res[i].TryGetShape(c, out shape)) return i;
        shape = default;
        return -1;
    }

    /// <summary>
    /// The letter as it is shown. Numbers and some labels are kept in full-width forms, which suit Japanese;
    /// English shows them as wide as the letters around them, save for the colon, which brings its own space.
    /// </summary>
    static char shown_letter(char c) => !japan && c is >= '！' and <= '～' and not '：' ? (char)(c - ('！' - '!')) : c;

    /// <summary>
    /// Letters of even fonts all fill half a cell, which looks like a listing of a program: English words are set as close as their letters
    /// allow. They never get wider by it. Digits and signs of numbers keep their cells, for they stand in columns.
    /// </summary>
    static GlyphShape set_close(char c, in GlyphShape shape)
    {
        const float apart = 0.115f * Font.MetricsSize, blank = 0.37f * Font.MetricsSize;
        if (japan || !char.IsAsciiLetter(c) && !" .,:;!?'\"()".Contains(c)) return shape;
        if (c == ' ') return shape with { Advance = Math.Min(blank, shape.Advance) };
        var advance = Math.Min(shape.Width + apart, shape.Advance);
        return shape with { X = (advance - shape.Width) / 2, Advance = advance };
    }

    /// <summary>Width of a text in points.</summary>
    public int str_getWidth(string? str) => text_width(str);

    int text_width(ReadOnlySpan<char> str) => (int)(exact_width(str) + 0.5f);

    float exact_width(ReadOnlySpan<char> str)
    {
        var width = 0f;
        foreach (var letter in str)
        {
            var c = shown_letter(letter);
            width += find_glyph(c, out var shape) >= 0 ? set_close(c, shape).Advance : Font.MetricsSize;
        }
        return width * font_size / Font.MetricsSize;
    }

    /// <summary>Queues the letters of a text in a colour.</summary>
    public void tex_font_req(ReadOnlySpan<char> str, float x, float y, Colour col)
    {
        float em = font_size, scale = em / Font.MetricsSize;
        x += pen_rest;
        foreach (var letter in str)
        {
            var c = shown_letter(letter);
            var font = find_glyph(c, out var shape);
            if (font < 0)
            {
                x += em;
                continue;
            }
            var close = set_close(c, shape);
            draw_dynamic_str_tex(c, font, close, (close.X - shape.X) * scale, x, y + 0.9f * em, scale, col);
            x += c == '\u3000' ? em : scale * close.Advance;
        }
    }

    void draw_dynamic_str_tex(char c, int font, in GlyphShape shape, float moved, float x, float y, float scale, in Colour col)
    {
        if (req_cnt >= RequestLimit) return;
        var glyph = letter_records[req_cnt] ??= new();
        glyph.pen_x = x;
        glyph.pen_y = y;
        glyph.moved = moved;
        glyph.x = x + shape.X * scale;
        glyph.y = y - shape.Y * scale;
        glyph.r = glyph.x + shape.Width * scale;
        glyph.b = glyph.y - shape.Height * scale;
        (glyph.col, glyph.flg, glyph.str, glyph.size, glyph.bold, glyph.font_idx) = (col, 0, c, font_size, font_bold, font);
        (glyph.cx, glyph.cy, glyph.cw, glyph.ch) = (clip_x, clip_y, clip_w, clip_h);
        font_str_req_dict[req_cnt++] = glyph;
    }

    /// <summary>Writes the quads of all waiting letters.</summary>
    public void dynamic_font_pos_recalc()
    {
        if (font_str_req_dict.Count == 0) return;
        // Letters are drawn for the size in which they appear, and set on whole pixels of the window.
        var pixels = view_scale * (cam_layer <= LayerLimit && gobj2d != null ? Math.Max(layer_zoom[cam_layer], 0.1f) : 1);
        foreach (var (index, glyph) in font_str_req_dict) write_glyph(index, glyph, pixels);
        font_str_req_dict.Clear();
    }

    void write_glyph(int index, FontStrReqPos glyph, float pixels)
    {
        req_tno[index] = GlyphSlot + glyph.font_idx;
        req_flg[index] = glyph.flg | Textured;
        req_vcnt[index] = 0;
        var font = tex_font_res[glyph.font_idx];
        if (!font.Draw(glyph.str, glyph.size * pixels, glyph.bold, out var picture)) return;

        var left = (MathF.Round((glyph.pen_x + glyph.moved + draw_ofx) * pixels) + picture.Left) / pixels - draw_ofx;
        var top = (MathF.Round((glyph.pen_y + draw_ofy) * pixels) + picture.Top) / pixels - draw_ofy;
        float right = left + picture.Width / pixels, bottom = top + picture.Height / pixels;
        // What the clip rectangle cuts off, in points.
        float cutLeft = Math.Max(glyph.cx - left, 0), cutTop = Math.Max(glyph.cy - top, 0);
        float cutRight = Math.Max(right - (glyph.cx + glyph.cw), 0), cutBottom = Math.Max(bottom - (glyph.cy + glyph.ch), 0);
        if (cutLeft + cutRight >= right - left || cutTop + cutBottom >= bottom - top) return;

        set_vert(req_vert[index], left + cutLeft, top + cutTop, right - cutRight, top + cutTop,
            right - cutRight, bottom - cutBottom, left + cutLeft, bottom - cutBottom);
        float width = font.Atlas.Width, height = font.Atlas.Height;
        float uvLeft = (picture.X + cutLeft * pixels) / width, uvRight = (picture.X + picture.Width - cutRight * pixels) / width;
        float uvTop = 1 - (picture.Y + cutTop * pixels) / height, uvBottom = 1 - (picture.Y + picture.Height - cutBottom * pixels) / height;
        var uv = req_uv[index];
        (uv[0], uv[1], uv[2], uv[3]) = (new(uvLeft, uvTop), new(uvRight, uvTop), new(uvRight, uvBottom), new(uvLeft, uvBottom));
        Array.Fill(req_col[index], glyph.col);
        req_vcnt[index] = 4;
    }

    /// <summary>Draws at most moji_max letters when write_flg is set; the x behind them.</summary>
    public int drawString_sub(string str, int x, int y, int write_flg, int moji_max)
    {
        var part = str.AsSpan(0, Math.Clamp(moji_max, 0, str.Length));
        if (write_flg != 0) tex_font_req(part, x, y, req_col2);
        return x + text_width(part);
    }

    /// <summary>Text without the 2D offset.</summary>
    public void drawString_wt(string? str, int x, int y) => tex_font_req(str, x, y, req_col2);

    public void _drawString(string? str, int x, int y) => drawString_wt(str, x + shared_data.sys_2d_ofs_x, y + shared_data.sys_2d_ofs_y);

    public void _drawStringWidth(string? str, int x, int y) => _drawString(str, x, y);

    public void drawString(string? str, int x, int y, int pri = 0, int buff_mode = 0) => _drawString(str, x, y);

    /// <summary>Text centred on x.</summary>
    public void drawStringCenter(string? str, int x, int y) => _drawString(str, x - str_getWidth(str) / 2, y);

    public int _drawStringWidthCenter(string? str, int x, int y)
    {
        drawStringCenter(str, x, y);
        return 0;
    }

    /// <summary>Text that ends at x.</summary>
    public void _drawStringRight(string? str, int x, int y) => _drawString(str, x - str_getWidth(str), y);

    /// <summary>Text, centred on x with bit 1 of flg.</summary>
    public void j_drawString(GameLib app, string? str, int x, int y, int flg)
    {
        if ((flg & 1) != 0) drawStringCenter(str, x, y);
        else _drawString(str, x, y);
    }

    /// <summary>Styled text. type: 1 centred on x; 2 bold, 4 outline in huti_col, 8 shadow in shadow_col (the first of these acts); 16 in bold letters.</summary>
    public void drawString_sub(GameLib app, string? str, int x, int y, int type)
    {
        y += app.fonty;
        if ((type & 1) != 0) x -= str_getWidth(str) / 2;
        styled(app, str, x, y, type, 0);
    }

    /// <summary>The same with one letter every ofx points.</summary>
    public void drawString_sub(GameLib app, string? str, int x, int y, int type, int ofx)
    {
        if (string.IsNullOrEmpty(str)) return;
        if ((type & 1) != 0) x -= ofx * str.Length / 2;
        styled(app, str, x, y + app.fonty, type, ofx);
    }

    public void drawString_sub_2(GameLib app, string? str, int x, int y, int type, int ofx) => drawString_sub(app, str, x, y, type, ofx);

    void styled(GameLib app, string? str, int x, int y, int type, int pitch)
    {
        font_bold = (type & Strong) != 0 || shared_data.now_col == Golden;
        decorated(app, str, x, y, type, pitch);
        font_bold = false;
    }

    void decorated(GameLib app, string? str, int x, int y, int type, int pitch)
    {
        if ((type & 2) != 0)
        {
            pitched(str, x, y, pitch);
            pitched(str, x + 1, y, pitch);
            return;
        }
        if ((type & 4) != 0)
        {
            req_col2 = Colour.Rgb(app.huti_col);
            pitched(str, x - 2, y, pitch);
            pitched(str, x, y - 2, pitch);
            pitched(str, x + 2, y, pitch);
            pitched(str, x, y + 2, pitch);
            req_col2 = Colour.Rgb(shared_data.now_col);
        }
        else if ((type & 8) != 0)
        {
            req_col2 = Colour.Rgb(app.shadow_col);
            pitched(str, x + 1, y + 1, pitch);
            req_col2 = Colour.Rgb(shared_data.now_col);
        }
        pitched(str, x, y, pitch);
    }

    void pitched(ReadOnlySpan<char> str, int x, int y, int pitch)
    {
        if (pitch == 0) tex_font_req(str, x, y, req_col2);
        else
            for (var i = 0; i < str.Length; i++) tex_font_req(str.Slice(i, 1), x + i * pitch, y, req_col2);
    }

    /// <summary>A number in full-width digits, at least zketa of them.</summary>
    public string get_str_large_num(GameLib app, int data, int zketa) =>
        (data < 0 ? japan ? "－" : "-" : "") + get_str_large_numL(app, Math.Abs((long)data), zketa);

    /// <summary>The same for large values that aren't negative.</summary>
    public string get_str_large_numL(GameLib app, long data, int zketa)
    {
        var digits = "";
        while (true)
        {
            digits = num_str_large[data % 10] + digits;
            if (data <= 9 && zketa < 2) return digits;
            data /= 10;
            zketa = Math.Max(zketa - 1, 0);
        }
    }
}
