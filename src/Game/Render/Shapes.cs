using Velmoria.Engine;

namespace Velmoria;

// Flat shapes in the current colour or a given one. Colours are 0xRRGGBB, alphas percent unless a call says otherwise.
public sealed partial class gameSystem
{
    /// <summary>Percentages through which a highlight breathes in ten steps.</summary>
    static readonly int[] pulse = [100, 87, 75, 62, 50, 50, 62, 75, 87, 100];

    /// <summary>Sets the current colour, opaque.</summary>
    public void __setColor(GameLib app, int col)
    {
        req_col2 = Colour.Rgb(col);
        shared_data.now_col = col;
    }

    public void __setColor(int col) => __setColor(gameLibWork, col);
    public void setColor(int rgb) => __setColor(gameLibWork, rgb);
    public void setColor_2(int rgb) => __setColor(gameLibWork, rgb);
    public void setColor_2(GameLib app, int rgb) => __setColor(app, rgb);

    /// <summary>How bright a highlight is in this step, in percent.</summary>
    public int keypad_col_par_get() => keypad_col_par_get_sub(1, gameLibWork.sysTim);

    public int keypad_col_par_get_sub(int wait, int time) => pulse[wait == 0 ? 0 : Math.Abs(time / wait % pulse.Length)];

    /// <summary>The same for a chosen picture: it shines, for a darker one looks switched off.</summary>
    public int glow_get() => 100 + 3 * (100 - keypad_col_par_get()) / 4 + 12;

    /// <summary>Rectangle in the current colour. 0, 0, 960, 640 covers the whole screen with its side areas.</summary>
    public void _fillRect(int x, int y, int sx, int sy)
    {
        widen(ref x, ref y, ref sx, ref sy);
        fillRect(x + shared_data.sys_2d_ofs_x, y + shared_data.sys_2d_ofs_y, sx, sy, 0, req_col2, req_col2, req_col2, req_col2);
    }

    void widen(ref int x, ref int y, ref int sx, ref int sy)
    {
        if ((x, y, sx, sy) != (0, 0, 960, 640)) return;
        if (screen_ofx != 0) (x, sx) = (-screen_ofx, screen_width);
        if (screen_ofy != 0) (y, sy) = (-screen_ofy, screen_height);
    }

    /// <summary>Rectangle in the current colour, without the 2D offset.</summary>
    public void fillRect(int x, int y, int w, int h, int flg = 0) => fillRect(x, y, w, h, flg, req_col2, req_col2, req_col2, req_col2);

    /// <summary>Rectangle in 0xAARRGGBB. 0, 0, 960, 640 covers the whole screen with its side areas.</summary>
    public void fillRectRGB(int sx, int sy, int szx, int szy, int col, int pri = 0, int buff_mode = 0)
    {
        widen(ref sx, ref sy, ref szx, ref szy);
        var colour = Colour.Rgb(col, ((col >> 24) & 255) / 255f);
        var flags = shared_data.alpha_mode == 1 ? Adding : 0;
        fillRect(sx + shared_data.sys_2d_ofs_x, sy + shared_data.sys_2d_ofs_y, szx, szy, flags, colour, colour, colour, colour);
    }

    /// <summary>Rectangle with an alpha of 0 to 255, without the 2D offset.</summary>
    public void fillRect_halfRGB(int x, int y, int w, int h, int rgb, int alpha, int blend)
    {
        var colour = Colour.Rgb(rgb, alpha / 255f);
        fillRect(x, y, w, h, blend == Def.SPR_BLEND_ADD ? Adding : 0, colour, colour, colour, colour);
    }

    /// <summary>Rectangle in the current colour at alpha percent, without the 2D offset.</summary>
    public void fillRect_half(int x, int y, int w, int h, int alpha)
    {
        var colour = req_col2 with { a = alpha / 100f };
        fillRect(x, y, w, h, 0, colour, colour, colour, colour);
    }

    /// <summary>Gradient from rgb0 to rgb1: down with vec 0, else to the right.</summary>
    public void fillRectGradationRGB(int sx, int sy, int szx, int szy, int rgb0, int rgb1, int alpha0, int alpha1, int vec) =>
        fill_gradation(sx + shared_data.sys_2d_ofs_x, sy + shared_data.sys_2d_ofs_y, szx, szy, rgb0, rgb1, alpha0, alpha1,
            shared_data.alpha_mode == 1 ? Def.SPR_BLEND_ADD : Def.SPR_BLEND_NORMAL, vec);

    /// <summary>The same without the 2D offset.</summary>
    public void fill_gradation(int x, int y, int w, int h, int rgb0, int rgb1, int alpha0, int alpha1, int blend, int vec)
    {
        Colour from = Colour.Rgb(rgb0, alpha0 / 100f), to = Colour.Rgb(rgb1, alpha1 / 100f);
        var flags = blend == Def.SPR_BLEND_ADD ? Adding : 0;
        if (vec == 0) fillRect(x, y, w, h, flags, from, from, to, to);
        else fillRect(x, y, w, h, flags, from, to, to, from);
    }

    /// <summary>Thin line in the current colour, without the 2D offset.</summary>
    public void drawLine(int x0, int y0, int x1, int y1) => drawLine(x0, y0, x1, y1, req_col2, 1, 0);

    /// <summary>Outline of an ellipse in steps of 18 degrees; 0 is to the right, clockwise.</summary>
    public void drawCirclePoly(int rx, int ry, int cen_x, int cen_y, int z, int color, int fast_angle, int angle_max, int flg = 0)
    {
        req_col2 = Colour.Rgb(color);
        for (var from = fast_angle; from <= angle_max; from += 18)
        {
            var to = from + 18;
            drawLine(cen_x + on_circle(rx, cos_get(from % 360)), cen_y + on_circle(ry, sin_get(from % 360)),
                cen_x + on_circle(rx, cos_get(to % 360)), cen_y + on_circle(ry, sin_get(to % 360)));
        }
    }

    static int on_circle(int radius, int sine) => (int)((long)radius * sine / 65536);

    /// <summary>Filled sector from col to col2; 0 degrees is up, clockwise. flg as for fillTrianglePoly.</summary>
    public void fillCirclePoly2(int rx, int ry, int cen_x, int cen_y, int z, int col, int col2, float fast_angle, float angle_max, int flg)
    {
        const int parts = 20;
        var step = (angle_max - fast_angle) / parts;
        if (!(step > 0)) return;
        angle_max -= 90;
        var part = 0;
        for (var angle = fast_angle - 90; angle <= angle_max; angle += step)
        {
            int from = (int)angle, to = (int)Math.Min(angle_max, angle + step);
            var colour = (between(col, col2, 16, part) << 16) | (between(col, col2, 8, part) << 8) | between(col, col2, 0, part);
            fillTrianglePoly(cen_x + on_circle(rx, cos_get(from)), cen_y + on_circle(ry, sin_get(from)),
                cen_x + on_circle(rx, cos_get(to)), cen_y + on_circle(ry, sin_get(to)), cen_x, cen_y, z, colour, flg);
            part++;
        }

        static int between(int a, int b, int shift, int part)
        {
            int from = (a >> shift) & 255, to = (b >> shift) & 255;
            return Math.Clamp(from + part * (to - from) / parts, 0, 255);
        }
    }

    readonly int[] triangle_point = new int[6], triangle_col = new int[1];

    /// <summary>Flat triangle. flg: 1 half transparent, 2 adding light, else opaque.</summary>
    public void fillTrianglePoly(int x1, int y1, int x2, int y2, int x3, int y3, int z, int color, int flg)
    {
        var p = triangle_point;
        (p[0], p[1], p[2], p[3], p[4], p[5]) = (x1, y1, x2, y2, x3, y3);
        triangle_col[0] = color;
        drawTriangle_col(p, 3, 0, triangle_col, 1, flg);
    }

    public void drawTriangle_col(int[] point, int point_cnt, int deg, int[] col, int col_cnt, int blend_mode)
    {
        var colour = Colour.Rgb(col[0], blend_mode == Def.SPR_BLEND_HALF ? 0.5f : 1);
        fillTriangle(point[0], point[1], point[2], point[3], point[4], point[5],
            blend_mode == Def.SPR_BLEND_ADD ? Adding : 0, colour, colour, colour);
    }

    /// <summary>Sine of whole degrees from -360 to 719; 65,536 = 1.</summary>
    public int sin_get(int ang)
    {
        if (ang < 0) ang += 360;
        else if (ang >= 360) ang -= 360;
        var sign = ang <= 180 ? 1 : -1;
        if (ang > 180) ang -= 180;
        return sign * sin90_tbl[ang > 90 ? 180 - ang : ang];
    }

    public int cos_get(int ang) => sin_get(ang > 90 ? 450 - ang : 90 - ang);
}
