namespace Velmoria;

// The one list record that every screen of items, weapons or skills fills and draws, two columns of framed rows.
// Each builder discards what was there.
public sealed partial class GameLib
{
    /// <summary>Valid entries of have_item_list.</summary>
    public short have_item_list_max;
}

public sealed partial class gameSystem
{
    /// <summary>Fills the list with a group: 0 consumables, 1 weapons, 2 armour, 3 accessories, 4 key items.</summary>
    public void item_list_make(GameLib app, int item_grp)
    {
        // TODO(build): fill the list record.
    }

    /// <summary>Refills the list after a use and keeps the cursor inside it.</summary>
    public void item_reset(GameLib app, int dsp, int retu, int mode)
    {
        // TODO(build): refill and mend the cursor.
    }

    /// <summary>Orders bag positions by kind, filled effect slots and plus level.</summary>
    public void wep_sort_list(GameLib app, short[] list, int start_idx, int sort_max)
    {
        // TODO(build): order the weapons.
    }

    public void item_list_draw2(GameLib app, int sx, int sy, int wh, int ht, int xwh, int yht, short[] list, string[] draw_str_tbl,
        int draw_idx_sta, int draw_dip_max, int list_max, int x_line, int now_sel, int stop_sel, int draw_type, int option, int sys_key_st)
    {
        // TODO(build): draw one page of the list.
    }
}
