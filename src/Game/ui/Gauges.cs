namespace Velmoria;

// Gauges, icons, scroll bars and placeholder signs. They keep no state.
public sealed partial class gameSystem
{
    /// <summary>A gauge of num out of num_max; col 0 HP, 1 MP, 3 the third gauge, 4 a percentage.</summary>
    public void stat_gage_draw(GameLib app, long num, long num_max, int x, int y, int col)
    {
        // TODO(build): frame and bar.
    }

    /// <summary>Icon pattern of an item, -1 for an unknown number.</summary>
    public int get_item_icon(int item_no)
    {
        // TODO(build): look the class of the item up.
        return -1;
    }

    /// <summary>Icon pattern of a skill, -1 for an unknown number.</summary>
    public int get_skill_icon(int skill_no)
    {
        // TODO(build): look the class of the skill up.
        return -1;
    }

    public void draw_menu_icon_button(GameLib app, int ptn, int x, int y, int scale, int key_req, int alpha, int rgb_alpha,
        int ofx, int ofy, int ofw, int ofh)
    {
        // TODO(build): an icon that is also virtual key key_req; above 100 % brightness it glows.
    }

    public void draw_item_bar_analog(GameLib app, int x, int y, int all_ht, int base_ht, int disp_ht, int now_pos)
    {
        // TODO(build): the scroll bar of a long text.
    }

    /// <summary>num minus signs from x leftwards, ofs pixels apart, where a number is not to be shown.</summary>
    public void minus_draw_str(GameLib app, int x, int y, int num, int mode, int type, int ofs)
    {
        // TODO(build): the signs.
    }
}
