namespace Velmoria;

// Gauges, icons, scroll bars and placeholder signs.
public sealed partial class gameSystem
{
    // Per gauge: frame and bar. There is no gauge 2.
    static readonly int[,] gauge_tbl = { { 217, 218 }, { 219, 220 }, { -1, -1 }, { 222, 221 }, { 264, 265 } };

    // Per class: icon, first number, end.
    static readonly int[,] item_icon_tbl =
    {
        { 98, 0, 60 }, { 152, 60, 90 }, { 153, 90, 120 }, { 154, 120, 150 }, { 155, 150, 180 },
        { 120, 180, 240 }, { 122, 240, 271 }, { 123, 271, 300 }, { 121, 300, 344 },
    };
    static readonly int[,] skill_icon_tbl = { { 147, 0, 10 }, { 148, 10, 20 }, { 149, 20, 30 }, { 152, 30, 154 }, { 151, 154, 214 } };

    /// <summary>A gauge of num out of num_max; col 0 HP, 1 MP, 3 the third gauge, 4 a percentage.</summary>
    public void stat_gage_draw(GameLib app, long num, long num_max, int x, int y, int col)
    {
        int frame = gauge_tbl[col, 0], bar = gauge_tbl[col, 1];
        if (frame < 0) return;
        draw_ptn_sub(app, frame, x, y, 100, 100, 0);
        if (num_max <= 0) return;
        if (col == 4)
        {
            // This bar is cut, not stretched: its picture has steps.
            var full = get_ptn_width(app, bar);
            var cut = full * 65536L / num_max * num;
            var width = num >= 1 && cut <= 65535 ? 2 : num == num_max ? full : (int)(cut / 65536);
            if (num != 0 && width > 0) draw_ptn_sub2(app, bar, x, y, 100, 100, 0, 100, 100, 0, 0, width - full, 0, 0);
            return;
        }
        var percent = num * 100 / num_max;
        // Who lives never looks dead.
        if (num >= 1 && percent < 2) percent = 2;
        if (percent > 0) draw_ptn_sub(app, bar, x + 3, y, (int)percent, 100, 0);
    }

    /// <summary>Icon pattern of an item, -1 for an unknown number.</summary>
    public int get_item_icon(int item_no) => icon_of(item_icon_tbl, item_no);

    /// <summary>Icon pattern of a skill in a list, -1 for an unknown number. Battles tell the families of weapon skills apart.</summary>
    public int get_skill_icon(int skill_no) => icon_of(skill_icon_tbl, skill_no);

    static int icon_of(int[,] table, int number)
    {
        for (var row = 0; row < table.GetLength(0); row++)
            if (number >= table[row, 1] && number < table[row, 2]) return table[row, 0];
        return -1;
    }

    /// <summary>An icon that is also virtual key key_req (0: none); above 100 % brightness it glows.</summary>
    public void draw_menu_icon_button(GameLib app, int ptn, int x, int y, int scale, int key_req, int alpha, int rgb_alpha,
        int ofx, int ofy, int ofw, int ofh)
    {
        draw_ptn_sub2(app, ptn, x, y, scale, scale, 0, alpha, rgb_alpha, 0, 0, 0, 0, 0);
        if (key_req != 0)
            sys_key_req(key_req, x + ofx, y + ofy, ofw + scale * get_ptn_width(app, ptn) / 100, ofh + scale * get_ptn_height(app, ptn) / 100,
                KEY_DRAW_PROC, KEY_ON_PROC);
    }

    /// <summary>The scroll bar of a text base_ht pixels high of which disp_ht are shown, scrolled by now_pos.</summary>
    public void draw_item_bar_analog(GameLib app, int x, int y, int all_ht, int base_ht, int disp_ht, int now_pos)
    {
        const int opaque = unchecked((int)0xFF000000);
        fillRectRGB(x, y, 14, all_ht, opaque | 0xE8DAAB);
        fillRectRGB(x + 2, y + 2, 10, all_ht - 4, opaque);
        if (disp_ht >= base_ht)
        {
            fillRectRGB(x + 4, y + 4, 6, all_ht - 8, opaque | Red);
            return;
        }
        (scroll_bar_top, scroll_bar_way) = (y, all_ht - BarKnob);
        var pos = (int)((long)now_pos * scroll_bar_way / (base_ht - disp_ht));
        fillRectRGB(x + 4, y + 4, 6, pos + 26, opaque | Red);
        draw_ptn_sub(app, 210, x - 24, y + pos, 89, 90, 0);
        sys_key_req(KEY_DIR_ANA_ALL3, x - 17, y - 45, 63, all_ht + 90, KEY_DRAW_PROC, KEY_ON_PROC);
    }

    /// <summary>Height of the knob; and where the bar that was drawn last begins, and how far its knob can go.</summary>
    const int BarKnob = 63;
    int scroll_bar_top, scroll_bar_way;

    /// <summary>The position, 0 to end, that brings the knob under the finger on the bar. Both ends are reached a point early.</summary>
    int scroll_bar_held(GameLib app, int end)
    {
        var way = scroll_bar_way - 2;
        return (int)((long)end * get_analog_item_bar_cur_pos(app, scroll_bar_top + BarKnob / 2 + 1, way, 0, 2) / way);
    }

    /// <summary>num minus signs from x leftwards, ofs pixels apart, where a number is not to be shown; mode 1 full-width.</summary>
    public void minus_draw_str(GameLib app, int x, int y, int num, int mode, int type, int ofs)
    {
        var sign = mode == 1 ? "－" : "-";
        if (mode == 1 && !japan)
        {
            // Where digits would stand.
            ofs = str_getWidth(sign);
            x += ofs / 2;
        }
        for (var i = 0; i < num; i++) drawString_sub(app, sign, x - i * ofs, y, type);
    }
}
