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

    /// <summary>Points that the wheel still has to scroll, as if a finger dragged them; and the way so far.</summary>
    readonly int[] wheelLeft = new int[3], wheelDone = new int[3];

    const int WheelNotch = 60, WheelStep = 20;

    /// <summary>Registers drag area drag_id (0 to 2) for this step.</summary>
    public void drag_area_set_sub(int drag_id, int x, int y, int wh, int ht, int x2, int y2, int wh2, int ht2,
        int key_area_ofx, int key_area_ofy, int key_area_max, int key_area_xlen, int key_area_width, int key_area_height,
        int key_area_addx, int key_area_addy)
    {
        drag_set_flg[drag_id] = 1;
        drag_reset_flg[drag_id] = 0;
        (drag_area_x[drag_id], drag_area_y[drag_id], drag_area_wh[drag_id], drag_area_ht[drag_id]) = (x + screen_ofx, y + screen_ofy, wh, ht);
        (drag_area_x2[drag_id], drag_area_y2[drag_id], drag_area_wh2[drag_id], drag_area_ht2[drag_id]) = (x2 + screen_ofx, y2 + screen_ofy, wh2, ht2);
        (drag_key_area_ofx[drag_id], drag_key_area_ofy[drag_id]) = (key_area_ofx, key_area_ofy);
        (drag_key_area_max[drag_id], drag_key_area_xlen[drag_id]) = (key_area_max, key_area_xlen);
        (drag_key_area_width[drag_id], drag_key_area_height[drag_id]) = (key_area_width, key_area_height);
        (drag_key_area_addx[drag_id], drag_key_area_addy[drag_id]) = (key_area_addx, key_area_addy);
    }

    /// <summary>
    /// What the finger does in the area: 0 nothing, 1 drags, 2 to 17 flicked (right, up, left, down, each in four strengths),
    /// 18 tapped cell key_on_area, 19 stopped by a direction key.
    /// </summary>
    public int drag_ctrl(int drag_id, out int move_add_pos_x, out int move_add_pos_y, out int key_on_area,
        out int move_ofs_x, out int move_ofs_y, bool flick_on, int flick_time)
    {
        move_add_pos_x = move_add_pos_y = 0;
        key_on_area = move_ofs_x = move_ofs_y = -1;
        if (InterstitialShows || drag_set_flg[drag_id] == 0) return 0;
        if (drag_wait[drag_id] > 0)
        {
            drag_wait[drag_id]--;
            return 0;
        }
        drag_reset_flg[drag_id] = 0;
        if ((gameLibWork.joy & DEF_KEY_MOVE) != 0)
        {
            EndDrag(drag_id);
            return 19;
        }
        var slot = FingerInArea(drag_id);
        if (slot >= 0) FollowDrag(drag_id, slot);
        else if (!ScrollByWheel(drag_id))
            return FinishDrag(drag_id, ref move_add_pos_x, ref move_add_pos_y, ref key_on_area, ref move_ofs_x, ref move_ofs_y,
                flick_on && drag_time[drag_id] < flick_time);
        (move_ofs_x, move_ofs_y) = OffsetInArea(drag_id);
        if (drag_mode[drag_id] == 1) (move_add_pos_x, move_add_pos_y) = DragVector(drag_id);
        return drag_mode[drag_id];
    }

    /// <summary>The finger that began in the area, or that is already followed and has not left the area around it; -1 for none.</summary>
    int FingerInArea(int id)
    {
        for (var slot = 0; slot < TOUCH_CTRL_MAX; slot++)
        {
            if (touch_pos_x[slot] == -1 || last_touch_pos_x[slot] != -1) continue;
            var followed = drag_idx[id] == slot;
            if (!followed && drag_idx[id] != -1) continue;
            if (first_touch_pos_x[slot] != -1
                && Within(first_touch_pos_x[slot], first_touch_pos_y[slot], drag_area_x[id], drag_area_y[id], drag_area_wh[id], drag_area_ht[id])) return slot;
            if (followed && Within(touch_pos_x[slot], touch_pos_y[slot], drag_area_x2[id], drag_area_y2[id], drag_area_wh2[id], drag_area_ht2[id])) return slot;
        }
        return -1;
    }

    static bool Within(int x, int y, int left, int top, int width, int height) =>
        x > left && x < left + width && y > top && y < top + height;

    void FollowDrag(int id, int slot)
    {
        drag_idx[id] = slot;
        wheelLeft[id] = wheelDone[id] = 0;
        if (drag_time[id] < 100) drag_time[id]++;
        (drag_end_x[id], drag_end_y[id]) = (touch_pos_x[slot], touch_pos_y[slot]);
        if (drag_start_x[id] == -1) (drag_start_x[id], drag_start_y[id]) = (drag_end_x[id], drag_end_y[id]);
        else if (drag_mode[id] == 0 && LengthOf(DragVector(id)) > 5) drag_mode[id] = 1;
    }

    /// <summary>The wheel over an area drags it up or down by one notch in a few steps.</summary>
    bool ScrollByWheel(int id)
    {
        var input = Wk.platform.Input;
        if (drag_idx[id] != -1) return false;
        if (input.Wheel != 0)
        {
            int x = (int)((input.Pointers.HoverX - view_x) / view_scale), y = (int)((input.Pointers.HoverY - view_y) / view_scale);
            if (Within(x, y, drag_area_x[id], drag_area_y[id], drag_area_wh[id], drag_area_ht[id]))
            {
                if (drag_start_x[id] == -1)
                {
                    (drag_start_x[id], drag_start_y[id]) = (x, y);
                    wheelDone[id] = 0;
                }
                wheelLeft[id] = Math.Clamp(wheelLeft[id] + (int)(input.Wheel * WheelNotch), -10 * WheelNotch, 10 * WheelNotch);
            }
        }
        if (wheelLeft[id] == 0) return false;
        var step = Math.Clamp(wheelLeft[id], -WheelStep, WheelStep);
        wheelLeft[id] -= step;
        wheelDone[id] += step;
        drag_mode[id] = 1;
        // Too slow for a flick: the list stops where the wheel stops.
        drag_time[id] = 100;
        (drag_end_x[id], drag_end_y[id]) = (drag_start_x[id], drag_start_y[id] + wheelDone[id]);
        return true;
    }

    (int X, int Y) DragVector(int id) => (drag_end_x[id] - drag_start_x[id], drag_end_y[id] - drag_start_y[id]);

    (int X, int Y) OffsetInArea(int id) => (drag_end_x[id] - drag_area_x[id], drag_end_y[id] - drag_area_y[id]);

    static int LengthOf((int X, int Y) way) => (int)Math.Sqrt((double)way.X * way.X + (double)way.Y * way.Y);

    int FinishDrag(int id, ref int move_x, ref int move_y, ref int cell, ref int ofs_x, ref int ofs_y, bool flick)
    {
        var answer = 0;
        if (drag_start_x[id] != -1 && drag_mode[id] == 0)
        {
            (ofs_x, ofs_y) = OffsetInArea(id);
            cell = CellAt(id, drag_end_x[id], drag_end_y[id]);
            if (cell != -1) answer = 18;
        }
        else if (drag_mode[id] == 1)
        {
            (move_x, move_y) = DragVector(id);
            if (flick) answer = FlickOf(id);
            else (ofs_x, ofs_y) = OffsetInArea(id);
        }
        EndDrag(id);
        return answer;
    }

    int CellAt(int id, int x, int y)
    {
        for (var cell = 0; cell < drag_key_area_max[id]; cell++)
        {
            var columns = drag_key_area_xlen[id];
            var (column, row) = columns == 0 ? (cell, 0) : (cell % columns, cell / columns);
            if (Within(x, y, drag_area_x[id] + drag_key_area_ofx[id] + drag_key_area_addx[id] * column,
                drag_area_y[id] + drag_key_area_ofy[id] + drag_key_area_addy[id] * row,
                drag_key_area_width[id], drag_key_area_height[id])) return cell;
        }
        return -1;
    }

    /// <summary>Direction and strength of a flick, 0 when the finger hardly moved or was not lifted.</summary>
    int FlickOf(int id)
    {
        var slot = drag_idx[id];
        if (slot < 0 || last_touch_pos_x[slot] == -1) return 0;
        int x = last_touch_pos_x[slot], y = last_touch_pos_y[slot];
        var dx = Math.Abs(drag_start_x[id] - x) - drag_sub_dist_x[id];
        var dy = Math.Abs(drag_start_y[id] - y) - drag_sub_dist_y[id];
        if (dx <= 20 && dy <= 20) return 0;
        var direction = dx < dy ? (y > drag_start_y[id] ? 14 : 6) : x > drag_start_x[id] ? 2 : 10;
        return direction + Math.Max(dx, dy) switch { > 100 => 3, > 70 => 2, > 30 => 1, _ => 0 };
    }

    void EndDrag(int id)
    {
        drag_start_x[id] = drag_start_y[id] = drag_idx[id] = -1;
        drag_mode[id] = drag_time[id] = drag_sub_dist_x[id] = drag_sub_dist_y[id] = wheelLeft[id] = wheelDone[id] = 0;
    }

    /// <summary>Lets a running drag start anew at the finger plus this offset.</summary>
    public void drag_ctrl_start_pos_set(int drag_id, int ofx, int ofy)
    {
        var slot = drag_idx[drag_id];
        if (drag_start_x[drag_id] == -1) return;
        // The wheel drags without a finger, from wherever it has come to.
        var (x, y) = slot < 0 ? (drag_end_x[drag_id], drag_end_y[drag_id]) : (touch_pos_x[slot], touch_pos_y[slot]);
        if (slot >= 0 && (x == -1 || last_touch_pos_x[slot] != -1)) return;
        if (slot >= 0 && !Within(x, y, drag_area_x[drag_id], drag_area_y[drag_id], drag_area_wh[drag_id], drag_area_ht[drag_id])) return;
        (drag_start_x[drag_id], drag_start_y[drag_id]) = (x + ofx, y + ofy);
        wheelDone[drag_id] = -ofy;
        drag_sub_dist_x[drag_id] = drag_sub_dist_y[drag_id] = 0;
        if (LengthOf((ofx, ofy)) < 5) return;
        drag_mode[drag_id] = 1;
        (drag_sub_dist_x[drag_id], drag_sub_dist_y[drag_id]) = (Math.Abs(ofx), Math.Abs(ofy));
    }

    /// <summary>1 while the list in the area is held or still moves.</summary>
    public int drag_button_stat_chk(int drag_id)
    {
        if (drag_set_flg[drag_id] == 0) return 0;
        var moving = drag_btn_stat[drag_id] is not (0 or 18)
            || (drag_btn_spdx[drag_id] | drag_btn_spdy[drag_id] | drag_btn_hoseix[drag_id] | drag_btn_hoseiy[drag_id]) != 0;
        return moving ? 1 : 0;
    }

    public void drag_area_init()
    {
        for (var id = 0; id < 3; id++) DropArea(id);
    }

    /// <summary>Opens the step: areas that are not registered again will be dropped.</summary>
    public void drag_area_reset() => Array.Fill(drag_reset_flg, 1);

    public void drag_area_clr()
    {
        for (var id = 0; id < 3; id++)
            if (drag_set_flg[id] != 0 && drag_reset_flg[id] != 0) DropArea(id);
    }

    void DropArea(int id)
    {
        EndDrag(id);
        drag_end_x[id] = drag_end_y[id] = -1;
        drag_set_flg[id] = drag_key_area_max[id] = 0;
        drag_wait[id] = 5;
    }

    /// <summary>Position of the finger on scroll bar ana_key_idx, 0 to dist; along x when mode is set, else along y.</summary>
    public int get_analog_item_bar_cur_pos(GameLib app, int start, int dist, int mode, int ana_key_idx)
    {
        var at = mode != 0 ? shared_data.analog_gage_x_w[ana_key_idx] - screen_ofx : shared_data.analog_gage_y_w[ana_key_idx] - screen_ofy;
        return Math.Max(Math.Min(at - start, dist), 0);
    }
}
