/*
 * Paints one step of a screen transition. efe_draw turns the remaining and total step counts into
 * the elapsed count and hands over to the drawer for the kind held in efe_draw_flg. The drawers
 * work out their shapes afresh from these counts, and nothing here moves the counter on. The
 * parameters in app change meaning with the kind: efe_draw_next_bg is a colour index, an RGB
 * colour, a height or a zoom step.
 */
namespace Velmoria;

// What each screen transition looks like at a given step.
public sealed partial class gameSystem
{
    /// <summary>Widths of the stepped tip of a band, line by line.</summary>
    static readonly int[] band_tip = [8, 16, 24, 32, 24, 16, 8];

    /// <summary>First line of each part of the tip on a band of 20 lines, and the end.</summary>
    static readonly int[] band_tip_y = [0, 2, 5, 8, 12, 15, 18, 20];

    public void efe_draw(GameLib app)
    {
        int x = -screen_ofx, y = -screen_ofy, w = screen_width, h = screen_height;
        var left = app.efe_draw_time;
        var total = app.efe_draw_st_time;
        var elapsed = total - left;
        // Only the low seven bits select the kind; a number without a case draws nothing.
        var kind = app.efe_draw_flg & 0x7F;
        // The blinds, bands, bars, border and iris set no colour themselves and rely on this
        // black.
        setColor(0);
        switch (kind)
        {
            case 1 or 10: DrawFlashes(app, x, y, w, h, left); break;
            case 2 or 3: DrawBlinds(app, x, y, w, h, elapsed, kind == 2); break;
            case 4: DrawBandsLeaving(app, x, w, elapsed); break;
            case 5: DrawBandsComing(app, x, elapsed); break;
            case 6: DrawClosingBars(x, w, elapsed); break;
            case 8 or 9: DrawBorder(app, x, w, total, kind == 8 ? left : elapsed); break;
            // Kind 11 counts down and so opens, 12 closes; the added 1 gives the first step of
            // closing a border already.
            case 11 or 12: DrawIris(app, x, y, w, h, (kind == 11 ? left : elapsed) + 1); break;
            case >= 13 and <= 18: DrawFade(app, kind, x, y, w, h, left, elapsed, total); break;
            case 19 or 20: DrawTwoSidedBands(app, x, w, kind == 19 ? elapsed : elapsed + 1, kind == 19); break;
            // Paints nothing: the zoom of layer 1 is start plus growth per step, both in 1/65,536.
            case 21: layer_zoom[1] = app.efe_para_fix[0] / 65536f + app.efe_draw_next_bg / 65536f * elapsed; break;
            case 22: DrawShatter(x, y, w, h, elapsed); break;
        }
    }

    /// <summary>
    /// With a speed of 3 the colour shows for 4 of every 12 steps; with 0 or less only while left
    /// is below 4, which also avoids a modulo by zero.
    /// </summary>
    void DrawFlashes(GameLib app, int x, int y, int w, int h, int left)
    {
        var phase = app.efe_draw_spd > 0 ? left / 2 % (2 * app.efe_draw_spd) : left / 2;
        if (phase <= 1)
        {
            setColor(col_tbl[Math.Clamp(app.efe_draw_next_bg, 0, col_tbl.Length - 1)]);
            _fillRect(x, y, w, h);
        }
        app.map_rewrite_flg = 1;
    }

    void DrawBlinds(GameLib app, int x, int y, int w, int h, int elapsed, bool opening)
    {
        var slat = w / 12;
        // With slats of 80 and a speed of 4, opening goes from 78 to 38 after 10 steps, and
        // closing from 2 to the full 80 after 20.
        var width = opening ? Math.Max(0, slat - app.efe_draw_spd * elapsed - 2) : Math.Min(app.efe_draw_spd * elapsed + 2, slat);
        var height = opening && app.efe_draw_next_bg != 0 ? app.efe_draw_next_bg : h;
        // Twelve slats side by side cover the whole width, whatever the window's shape.
        for (var i = 0; i < 12; i++)
        {
            var from = i * w / 12;
            // Slats differ by a point when the width is no multiple of 12: 1136 gives 94 or 95. A
            // closed slat takes its own full width, so no gaps stay.
            var full = (i + 1) * w / 12 - from;
            var wide = width >= slat ? full : width;
            _fillRect(opening ? x + from + full - wide : x + from, y, wide, height);
        }
        app.map_rewrite_flg = 1;
    }

    void DrawBandsLeaving(GameLib app, int x, int w, int elapsed)
    {
        for (var i = 0; i < 32; i++)
        {
            // Speeds are in 1/32 point a step: 320 moves the edge 10 points. The tip reaches up to
            // 32 points left of it.
            var edge = app.efe_draw_slide_x[i] + app.efe_draw_slide_spd[i] * elapsed / 32;
            _fillRect(x + edge, 20 * i, Math.Max(0, w - edge), 20);
            for (var k = 0; k < band_tip.Length; k++)
                _fillRect(x + edge - band_tip[k], 20 * i + band_tip_y[k], band_tip[k], band_tip_y[k + 1] - band_tip_y[k]);
        }
    }

    void DrawBandsComing(GameLib app, int x, int elapsed)
    {
        for (var i = 0; i < 32; i++)
        {
            var start = x + app.efe_draw_slide_x[i];
            // The left end stays in place while the band grows to the right, from 8 points at step
            // 0.
            var length = app.efe_draw_slide_spd[i] * elapsed / 32 + 8;
            _fillRect(start, 20 * i, length, 20);
            for (var k = 0; k < band_tip.Length; k++)
                _fillRect(start + length, 20 * i + band_tip_y[k], band_tip[k], band_tip_y[k + 1] - band_tip_y[k]);
        }
    }

    void DrawClosingBars(int x, int w, int elapsed)
    {
        var c = elapsed + 1;
        var drop = c < 16 ? 1 - c : -14;
        for (var i = 0; i < Math.Min(c, (screen_height + 39) / 40); i++)
        {
            var height = Math.Min(2 * (c - i - 1) + 1, 20);
            _fillRect(x, 20 * i + drop - screen_ofy + 14, w, height);
            _fillRect(x, screen_ofy - 20 * i + drop + 634, w, height);
        }
    }

    void DrawBorder(GameLib app, int x, int w, int total, int steps)
    {
        // Grows to about 120 points in 1/65,536 precision: 10 of 30 steps give 40. The total must
        // not be 0.
        var thick = (120 * 65536 / total * steps) >> 16;
        _fillRect(x, 0, w, thick);
        _fillRect(x, 640 - thick, w, thick);
        _fillRect(x, thick, thick, 640 - 2 * thick);
        _fillRect(x + w - thick, thick, thick, 640 - 2 * thick);
        app.map_rewrite_flg = 1;
    }

    void DrawIris(GameLib app, int x, int y, int w, int h, int steps)
    {
        // Each edge has its own speed in 1/4,096 point a step, in the order top, bottom, left,
        // right; 8192 gives 20 points after 10 steps.
        int Part(int side) => steps * app.efe_para_fix[side] / 4096;
        _fillRect(x, y, w, Part(0));
        _fillRect(x, y + h - Part(1), w, Part(1));
        _fillRect(x, y, Part(2), h);
        _fillRect(x + w - Part(3), y, Part(3), h);
    }

    /// <summary>Fades (13 to 16) and single pulses (17, 18); 15, 16 and 18 add light.</summary>
    void DrawFade(GameLib app, int kind, int x, int y, int w, int h, int left, int elapsed, int total)
    {
        // The division comes first: 20 steps change alpha by 12 each, 240 at most. Pulses run
        // through half a turn, so they rise and fall once. The total must not be 0.
        var alpha = kind switch
        {
            13 or 15 => 255 / total * left,
            14 or 16 => Math.Min(255, 255 / total * elapsed),
            _ => (int)((long)app.efe_draw_spd * sin_get(elapsed * 180 / total) / 65536),
        };
        var height = kind < 17 && app.efe_draw_next_bg != 0 ? app.efe_draw_next_bg : h;
        var rgb = kind switch { 13 or 14 => 0, 17 => app.efe_draw_next_bg & 0xFFFFFF, _ => 0xFFFFFF };
        shared_data.alpha_mode = kind is 15 or 16 or 18 ? 1 : 2;
        fillRectRGB(x, y, w, height, (Math.Clamp(alpha, 0, 255) << 24) | rgb);
        // Back to 0, or later drawing would keep the blending of the fade.
        shared_data.alpha_mode = 0;
    }

    /// <summary>Even rows are held by the left edge, odd rows by the right one; ends are cut in three steps.</summary>
    void DrawTwoSidedBands(GameLib app, int x, int w, int steps, bool opening)
    {
        const int travel = 1440;
        for (var i = 0; i < 32; i++)
        {
            // Here the speed is in whole points a step, not in 1/32 as for the other bands.
            var way = app.efe_draw_slide_spd[i] * steps;
            var length = (opening ? travel - way : way) + app.efe_draw_slide_x[i];
            for (var strip = 0; strip < 3; strip++)
            {
                var from = 20 * i + strip * 7;
                var high = strip == 2 ? 6 : 7;
                // The outer strips are 16 points shorter: a length of 100 gives 84, 100, 84. A row
                // is closed only from a length of w + 16.
                var wide = Math.Clamp(length - (strip == 1 ? 0 : 16), 0, w);
                _fillRect((i & 1) == 0 ? x : x + w - wide, from, wide, high);
            }
        }
    }

    void DrawShatter(int x, int y, int w, int h, int elapsed)
    {
        // One short flash, then the picture holds for a moment, and breaks.
        if (elapsed < 2) FillScreen(0xFFFFFF);
        else if (elapsed is >= 6 and < 22)
        {
            // Eight frames of two steps each, two to a row in the sheet: step 13 gives frame 3,
            // cut at 256, 128.
            var frame = elapsed / 2 - 3;
            SprReqSubF(shared_data.all_img[39], x, y, frame % 2 * 256, frame / 2 * 128, 256, 128, 0, 0,
                (w + 2) / 256f, (h + 2) / 128f, 0, 0, 0, 100, 100);
        }
        else if (elapsed >= 22) FillScreen(0);
    }
}
