/*
 * Builds menu windows, buttons and page tabs from filled rectangles and small patterns zoomed to
 * the wanted size. The bits of mode choose the look, and window_level turns the dimming, blinking
 * and pulsing bits into a brightness for window_draw and window_draw3. Their interiors and frames
 * mostly go through window_piece, which drops pieces without extent. draw_win_cur_area and
 * draw_ptn_key_sub draw through window_draw and then register the same rectangle as a virtual key.
 * page_window_draw leaves the place of its tabs in shown_tabs, where page_turn_ctrl picks it up to
 * test touches.
 */
namespace Velmoria;

// Framed boxes, labelled buttons and page tabs. Everything here only fills the draw list of the step.
public sealed partial class gameSystem
{
    /// <summary>A colour scheme that draws the frame and leaves the interior open.</summary>
    const int SchemeFrameOnly = 11;

    /// <summary>Zoom in percent that draws a pattern of the given size over a length; a fraction of 0.1 or more rounds up.</summary>
    public static int stretch(int length, int size) => (length * 65535 / size * 100 + 58982) / 65535;

    /// <summary>
    /// The first look that matches wins, in the order of the branches, so a mode with both
    /// WindowBand and WindowPattern draws a band. A mode without any look draws nothing.
    /// </summary>
    public void window_draw(GameLib app, int x, int y, int wh, int ht, int mode, int col_num, int rgb_alpha)
    {
        var level = window_level(app, mode);
        // Only the interior follows the level; frames get rgb_alpha itself. With rgb_alpha 100 and
        // WindowDimmed the interior has 30 percent and the frame stays at 100.
        var inner = rgb_alpha * level / 100;
        if ((mode & (WindowGradient | WindowBlock)) != 0)
        {
            // WindowBlock wins over WindowGradient when both are set. The gradient reads
            // win_col_tbl directly, so col_num must be a row there; SchemeFrameOnly is tested only
            // in window_interior.
            if ((mode & WindowBlock) == 0)
                fillRectGradationRGB(x + 2, y + 2, wh - 4, ht - 4, darken(win_col_tbl[col_num][0], inner), darken(win_col_tbl[col_num][1], inner), 75, 75, 0);
            else window_interior(app, x, y, wh, ht, col_num, inner);
            window_frame(app, x, y, wh, ht, 227, 239, 240, 241, rgb_alpha);
        }
        else if ((mode & WindowBand) != 0)
        {
            // A band takes the second pair of colours of its scheme and ignores rgb_alpha and the
            // level. Its lines are zoomed from a length of 948: a width of 474 gives 50 percent.
            fillRectGradationRGB(x, y, wh, ht, win_col_tbl[col_num][2], win_col_tbl[col_num][3], 75, 75, 0);
            var line = col_num == 1 ? 256 : 257;
            draw_ptn_sub(app, line, x, y, stretch(wh, 948), 100, 0);
            draw_ptn_sub(app, line, x, y + ht - 4, stretch(wh, 948), 100, 0);
        }
        else if ((mode & WindowPattern) != 0)
        {
            window_interior(app, x, y, wh, ht, col_num, inner);
            window_frame(app, x, y, wh, ht, 227, 229, 235, 233, rgb_alpha);
        }
        else if ((mode & WindowButton) != 0)
        {
            window_interior(app, x, y, wh, ht, col_num, inner);
            // Differs from WindowPattern only in the top left corner, 236 instead of 227.
            window_frame(app, x, y, wh, ht, 236, 229, 235, 233, rgb_alpha);
        }
        else if ((mode & WindowDark) != 0)
        {
            // Colours and brightness are fixed here: col_num, rgb_alpha and the level have no
            // effect.
            fillRectGradationRGB(x + 3, y + 3, wh - 6, ht - 6, 0x2A1670, 0, 90, 90, 0);
            window_frame(app, x, y, wh, ht, 236, 229, 235, 233, 100);
        }
        else if ((mode & WindowFrameOnly) != 0) window_large_frame(app, x, y, wh, ht);
        else if ((mode & (WindowBox | 0x200)) == WindowBox)
        {
            // Bit 0x200 suppresses the box altogether. darken fills only the lower 24 bits, which
            // leaves the top byte free for the opacity in Lit.
            var lit = (mode & (WindowPulse | WindowBlink)) != 0;
            // Its yellow words are read on pale ground, too.
            fillRectRGB(x, y, wh, ht, lit ? Lit | darken(0x5D7CFF, level) : Dim);
        }
    }

    /// <summary>
    /// Dimming beats blinking, and blinking beats pulsing, so a disabled button holds still even
    /// when it is chosen. A blink changes every two steps: sysTim 0 and 1 give 50, 2 and 3 give
    /// 100.
    /// </summary>
    int window_level(GameLib app, int mode)
    {
        if ((mode & WindowDimmed) != 0) return 30;
        if ((mode & WindowBlink) != 0) return 50 + 50 * (app.sysTim / 2 % 2);
        return (mode & WindowPulse) != 0 ? keypad_col_par_get() : 100;
    }

    /// <summary>
    /// Scales each channel by itself and rounds down: 0x5D7CFF at 50 percent becomes 0x2E3E7F. The
    /// mask wraps a channel that exceeds 255 instead of capping it, so bright colours need a
    /// percent of at most 100.
    /// </summary>
    static int darken(int rgb, int percent) =>
        ((rgb >> 16 & 255) * percent / 100 & 255) << 16 | ((rgb >> 8 & 255) * percent / 100 & 255) << 8 | (rgb & 255) * percent / 100 & 255;

    void window_interior(GameLib app, int x, int y, int wh, int ht, int col_num, int brightness)
    {
        if (col_num == SchemeFrameOnly) return;
        // The interior of scheme 6 is a picture of its own size.
        var ptn = win_col_ptn_tbl[col_num];
        var (pw, ph) = col_num == 6 ? (get_ptn_width(app, ptn), get_ptn_height(app, ptn)) : (10, 62);
        // The size test keeps stretch from dividing by zero. The interior keeps 4 pixels from each
        // side, under the frame; at a width of 108 the 10 pixel pattern is zoomed to 1000 percent.
        if (pw > 0 && ph > 0) window_piece(app, ptn, x + 4, y + 4, stretch(wh - 8, pw), stretch(ht - 8, ph), brightness);
    }

    /// <summary>
    /// The edges start 4 pixels in and run on beneath the corners, which are drawn last to cover
    /// their ends. For a width of 944 the 22 pixel edge is zoomed to 4255 percent.
    /// </summary>
    void window_frame(GameLib app, int x, int y, int wh, int ht, int topLeft, int topRight, int bottomRight, int bottomLeft, int brightness)
    {
        const int size = 22;
        int across = stretch(wh - 8, size), down = stretch(ht - 8, size), right = x + wh - size, bottom = y + ht - size;
        window_piece(app, 228, x + 4, y, across, 100, brightness);
        window_piece(app, 234, x + 4, bottom, across, 100, brightness);
        window_piece(app, 230, x, y + 4, 100, down, brightness);
        window_piece(app, 232, right, y + 4, 100, down, brightness);
        window_piece(app, topLeft, x, y, 100, 100, brightness);
        window_piece(app, topRight, right, y, 100, 100, brightness);
        window_piece(app, bottomRight, right, bottom, 100, 100, brightness);
        window_piece(app, bottomLeft, x, bottom, 100, 100, brightness);
    }

    void window_large_frame(GameLib app, int x, int y, int wh, int ht)
    {
        const int size = 35;
        // The edges are 4 pixel patterns that fill what lies between 31 pixels at either end, so
        // the 35 pixel corners overlap them by 4. At a width of 62 or less across is below 1 and
        // only the corners and any side edges remain.
        int across = stretch(wh - 62, 4), down = stretch(ht - 62, 4), right = x + wh - size, bottom = y + ht - size;
        if (across >= 1)
        {
            window_piece(app, 339, x + 31, y, across, 100, 100);
            window_piece(app, 341, x + 31, bottom, across, 100, 100);
        }
        if (down >= 1)
        {
            window_piece(app, 340, x, y + 31, 100, down, 100);
            window_piece(app, 342, right, y + 31, 100, down, 100);
        }
        window_piece(app, 335, x, y, 100, 100, 100);
        window_piece(app, 336, right, y, 100, 100, 100);
        window_piece(app, 338, right, bottom, 100, 100, 100);
        window_piece(app, 337, x, bottom, 100, 100, 100);
    }

    /// <summary>
    /// Brightness changes the colours only; opacity stays at 100. Windows too small for an edge or
    /// interior yield a zoom of 0 or less, which is skipped here, so callers need not test for it.
    /// </summary>
    void window_piece(GameLib app, int ptn, int x, int y, int zoomx, int zoomy, int brightness)
    {
        if (zoomx > 0 && zoomy > 0) draw_ptn_sub2(app, ptn, x, y, zoomx, zoomy, 0, 100, brightness, 0, 0, 0, 0, 0);
    }

    /// <summary>The second style: 0x20 and 0x40 choose its colour, 0x800 leaves out the interior, 0x1000 the frame.</summary>
    public void window_draw3(GameLib app, int x, int y, int wh, int ht, int mode)
    {
        // At least one of 0x20, 0x40, 0x800 and 0x1000 must be set, else nothing is drawn.
        if ((mode & 0x1860) == 0) return;
        // Unlike in window_draw, this level reaches the frame as well as the interior.
        var level = window_level(app, mode);
        if ((mode & 0x800) == 0)
        {
            // The bright interior belongs to 0x40, or to a window that has no frame (0x1000) and
            // pulses (0x4000).
            var bright = (mode & 0x40) != 0 || (mode & 0x5000) == 0x5000;
            window_piece(app, bright ? 396 : 405, x + 5, y + 5, Zoom((wh - 10) / 52f), Zoom((ht - 10) / 52f), level);
        }
        if ((mode & 0x1000) != 0) return;
        // Shifts the eight frame patterns from 397 to 404 down to 388 to 395, the set for 0x40.
        var k = (mode & 0x40) != 0 ? 9 : 0;
        int across = Zoom((wh - 56) * 0.25f), down = Zoom((ht - 56) * 0.25f), right = x + wh - 28, bottom = y + ht - 28;
        window_piece(app, 398 - k, x + 28, y, across, 100, level);
        window_piece(app, 403 - k, x + 28, bottom, across, 100, level);
        window_piece(app, 400 - k, x, y + 28, 100, down, level);
        window_piece(app, 401 - k, right, y + 28, 100, down, level);
        window_piece(app, 397 - k, x, y, 100, 100, level);
        window_piece(app, 399 - k, right, y, 100, 100, level);
        window_piece(app, 402 - k, x, bottom, 100, 100, level);
        window_piece(app, 404 - k, right, bottom, 100, 100, level);

        // Rounds as stretch does: a width of 70 gives 60 / 52, or 115.38 percent, and becomes 116.
        static int Zoom(float times) => (int)((times + 0.009) * 100);
    }

    /// <summary>A window that is also virtual key key_req (0: none), exactly as large as it looks.</summary>
    public void draw_win_cur_area(GameLib app, int x, int y, int wh, int ht, int mode, int col, int rgb_alpha, long key_req)
    {
        window_draw(app, x, y, wh, ht, mode, col, rgb_alpha);
        if (key_req == 0) return;
        // The flag is 0 for this one registration and 1 afterwards, whatever it was before.
        app.sys_key_req_hosei_flg = 0;
        sys_key_req((int)key_req, x, y, wh, ht, KEY_DRAW_PROC, KEY_ON_PROC);
        app.sys_key_req_hosei_flg = 1;
    }

    /// <summary>A labelled button and virtual key; highlighted when idx is csr, disabled when sel is not 0.</summary>
    public void draw_ptn_key_sub(GameLib app, string str, int x, int y, int w, int h, int key, int idx, int csr, int sel)
    {
        // Without keys or gamepad in use no button is highlighted, even if idx equals csr.
        var lit = idx == csr && focus_shown(app);
        var mode = lit ? WindowGradient | WindowPulse : WindowGradient;
        app.shadow_col = 0;
        window_draw(app, x, y, w, h, sel != 0 ? mode | WindowDimmed : mode, lit ? 3 : 4, 100);
        // Golden letters alone don't tell everybody which one is chosen.
        if (lit) window_draw(app, x - 3, y - 3, w + 6, h + 6, WindowFrameOnly, SchemeFrameOnly, 100);
        __setColor(app, sel != 0 ? 0xB4B4B4 : lit ? Golden : White);
        set_font_type2(32);
        label(app, str, x + w / 2, y + (h - 28) / 2, CentredShadow | Strong, 26);
        set_font_type2(24);
        sys_key_req_num_tag(idx, 1);
        // A disabled button registers its key like any other; sel changes only its looks.
        sys_key_req(key, x, y, w, h, KEY_DRAW_PROC, KEY_ON_PROC);
    }

    /// <summary>The open one among a screen's pages.</summary>
    const int TabGreen = 0x7ED87A;

    /// <summary>A centred row of max page tabs with the current one marked; add is the offset of a slide that runs dist pixels.</summary>
    public void page_window_draw(GameLib app, int x, int y, int width, int ofx, int max, int sel, int add, int dist)
    {
        // page_turn_ctrl takes this record and clears it, so until tabs are drawn again its count
        // is 0 and no tab can be hit.
        shown_tabs = new(x, y, width, ofx, max);
        var pw = get_ptn_width(app, 238);
        var left = page_window_left(x, width, ofx, max);
        // During a slide the mark travels between tabs, against the sign of add. With ofx 36, dist
        // 960 and add -480 it stands 17 pixels right of tab sel. dist must not be 0 then.
        if (add != 0)
            fillRectRGB(left + ofx * sel - ofx * 65535 / dist * add / 65535 + 6, y + 6, width - 12, 16, unchecked((int)0xFF000000) | TabGreen);
        for (var i = 0; i < max; i++)
        {
            if (add == 0 && i == sel)
                fillRectRGB(left + ofx * i + 6, y + 6, width - 12, 16, unchecked((int)0xFF000000) | darken(TabGreen, keypad_col_par_get()));
            // Drawn after the mark, so that the tab's pattern lies over it.
            if (pw > 0) draw_ptn_sub(app, 238, left + ofx * i, y, width * 100 / pw, 100, 0);
        }
    }

    /// <summary>
    /// Drawing and touch test share this, so they must agree on x, width, ofx and max. Three tabs
    /// of 28 at a step of 36 around 480 begin at 430, 466 and 502.
    /// </summary>
    static int page_window_left(int x, int width, int ofx, int max) => x - width / 2 - (max - 1) * (ofx / 2);
}
