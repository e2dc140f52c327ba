namespace Velmoria;

// Three areas in which a finger drags, flicks or taps a cell. Like keys they are registered anew in every step.
public sealed partial class gameSystem
{
    // What the owner of the area registered: the start area, the area in which a drag may go on, and a grid of tap cells.
    public int[] drag_set_flg = new int[3];
    public int[] drag_area_x = new int[3], drag_area_y = new int[3], drag_area_wh = new int[3], drag_area_ht = new int[3];
    public int[] drag_area_x2 = new int[3], drag_area_y2 = new int[3], drag_area_wh2 = new int[3], drag_area_ht2 = new int[3];
    public int[] drag_key_area_max = new int[3], drag_key_area_xlen = new int[3];
    public int[] drag_key_area_ofx = new int[3], drag_key_area_ofy = new int[3];
    public int[] drag_key_area_width = new int[3], drag_key_area_height = new int[3];
    public int[] drag_key_area_addx = new int[3], drag_key_area_addy = new int[3];

    /// <summary>1 while the area has been neither registered nor asked in this step.</summary>
    public int[] drag_reset_flg = new int[3];

    /// <summary>The finger that drags in the area, -1 for none.</summary>
    public int[] drag_idx = new int[3];

    /// <summary>Where the drag began (-1 for none) and where the finger is.</summary>
    public int[] drag_start_x = new int[3], drag_start_y = new int[3], drag_end_x = new int[3], drag_end_y = new int[3];

    /// <summary>0 touching, 1 dragging.</summary>
    public int[] drag_mode = new int[3];

    /// <summary>Steps since the touch began, at most 100.</summary>
    public int[] drag_time = new int[3];

    /// <summary>Steps in which the area still answers nothing.</summary>
    public int[] drag_wait = new int[3];

    /// <summary>Distance that does not count as a flick, because the start was moved.</summary>
    public int[] drag_sub_dist_x = new int[3], drag_sub_dist_y = new int[3];

    /// <summary>Registers drag area drag_id (0 to 2) for this step.</summary>
    public void drag_area_set_sub(int drag_id, int x, int y, int wh, int ht, int x2, int y2, int wh2, int ht2,
        int key_area_ofx, int key_area_ofy, int key_area_max, int key_area_xlen, int key_area_width, int key_area_height,
        int key_area_addx, int key_area_addy)
    {
        // TODO(build): register the area
    }

    /// <summary>
    /// What the finger does in the area: 0 nothing, 1 drags, 2 to 17 flicked (right, up, left, down, each in four strengths),
    /// 18 tapped cell key_on_area, 19 stopped by a direction key.
    /// </summary>
    public int drag_ctrl(int drag_id, out int move_add_pos_x, out int move_add_pos_y, out int key_on_area,
        out int move_ofs_x, out int move_ofs_y, bool flick_on, int flick_time)
    {
        // TODO(build): follow the finger
        move_add_pos_x = move_add_pos_y = 0;
        key_on_area = move_ofs_x = move_ofs_y = -1;
        return 0;
    }

    /// <summary>Lets a running drag start anew at the finger plus this offset.</summary>
    public void drag_ctrl_start_pos_set(int drag_id, int ofx, int ofy)
    {
        // TODO(build): move the start of the drag
    }

    /// <summary>1 while the list in the area is held or still moves.</summary>
    public int drag_button_stat_chk(int drag_id)
    {
        // TODO(build): look at the list's state, speed and snap
        return 0;
    }

    public void drag_area_init()
    {
        // TODO(build): no areas at the start of the game
    }

    /// <summary>Opens the step: areas that are not registered again will be dropped.</summary>
    public void drag_area_reset()
    {
        // TODO(build): mark the areas
    }

    public void drag_area_clr()
    {
        // TODO(build): drop the marked areas
    }

    /// <summary>Position of the finger on scroll bar ana_key_idx, 0 to dist; along x when mode is set, else along y.</summary>
    public int get_analog_item_bar_cur_pos(GameLib app, int start, int dist, int mode, int ana_key_idx)
    {
        // TODO(build): read the gauge key
        return 0;
    }
}
