namespace Velmoria;

// Lists that follow the finger: state per drag area (0 to 2). The drum roll keeps its motion here too.
// Written by these two widgets only.
public sealed partial class gameSystem
{
    /// <summary>1 a vertical list, 0 a horizontal one.</summary>
    public int[] drag_btn_mode = new int[3];

    /// <summary>Size of a cell in pixels.</summary>
    public int[] drag_btn_width = new int[3];
    public int[] drag_btn_height = new int[3];

    /// <summary>Number of entries.</summary>
    public int[] drag_btn_list_all_num = new int[3];

    /// <summary>Entries per row.</summary>
    public int[] drag_btn_retu = new int[3];

    /// <summary>Visible rows.</summary>
    public int[] drag_btn_gyo = new int[3];

    /// <summary>First visible entry.</summary>
    public int[] drag_btn_idx = new int[3];

    /// <summary>A drum's selection row, counted from the first visible one.</summary>
    public int[] drag_btn_select_idx = new int[3];

    /// <summary>Entries by which the running motion shifts the first visible one.</summary>
    public int[] drag_btn_add_idx = new int[3];

    /// <summary>Pixel offset of the shown rows.</summary>
    public int[] drag_btn_add_posx = new int[3];
    public int[] drag_btn_add_posy = new int[3];

    /// <summary>Speed after a flick, in 1/65535 pixel per step.</summary>
    public int[] drag_btn_spdx = new int[3];
    public int[] drag_btn_spdy = new int[3];

    /// <summary>Pixels travelled since the flick.</summary>
    public int[] drag_btn_addx = new int[3];
    public int[] drag_btn_addy = new int[3];

    /// <summary>Pixels left until the rows are aligned, and the pixels moved per step on the way.</summary>
    public int[] drag_btn_hoseix = new int[3];
    public int[] drag_btn_hoseiy = new int[3];
    public int[] drag_btn_hosei_addx = new int[3];
    public int[] drag_btn_hosei_addy = new int[3];

    /// <summary>The gesture of this step.</summary>
    public int[] drag_btn_stat = new int[3];

    /// <summary>1 while a tapped neighbour rolls into a drum's selection row.</summary>
    public int[] drag_btn_select_roll_cnt = new int[3];

    public void drag_button_init(int drag_id, int mode, int width, int height, int list_all_num, int dsp_max, int retu, int idx)
    {
        // TODO(build): set up a list at rest.
    }

    /// <summary>One step of the list; returns the tapped cell, counted from the first visible entry, or -1.</summary>
    public int drag_button_ctrl(int drag_id, ref int list_start, ref int list_idx, bool flick_on)
    {
        // TODO(build): drag, coast and align.
        return -1;
    }

    /// <summary>1 while the list moves, with the offset added to x or y and the first shown entry in list_start.</summary>
    public int drag_button_draw_ctrl(int drag_id, ref int x, ref int y, ref int list_start)
    {
        // TODO(build): where to draw the rows.
        return 0;
    }

    /// <summary>Lets a screen that moved its cursor by keys scroll the resting list.</summary>
    public void drag_button_idx_chk(int drag_id, int list_start)
    {
        // TODO(build): take over the first visible entry.
    }

    /// <summary>Selection in a list screen: returns the new cursor; choosing it sets the confirm bit.</summary>
    public int item_list_ctrl(GameLib app, int now_sel, int sel_sta, int chk_key_str, int chk_key_max, int sel_mode)
    {
        // TODO(build): taps and shortcut keys on the list's cells.
        return app.itemIdx;
    }
}
