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

    /// <summary>Below this speed a coasting list looks for its row: about 5 pixels a step.</summary>
    const int CoastEnd = 0x4FFFA;

    /// <summary>Pixels a step by which a released list aligns its rows.</summary>
    const int SnapStep = 10;

    public void drag_button_init(int drag_id, int mode, int width, int height, int list_all_num, int dsp_max, int retu, int idx)
    {
        drag_btn_mode[drag_id] = mode;
        drag_btn_width[drag_id] = width;
        drag_btn_height[drag_id] = height;
        drag_btn_list_all_num[drag_id] = list_all_num;
        drag_btn_gyo[drag_id] = dsp_max;
        drag_btn_retu[drag_id] = retu;
        drag_btn_idx[drag_id] = idx;
        drag_button_rest(drag_id);
    }

    /// <summary>Stops all motion at once.</summary>
    void drag_button_rest(int drag_id)
    {
        drag_btn_stat[drag_id] = drag_btn_add_idx[drag_id] = drag_btn_select_roll_cnt[drag_id] = 0;
        drag_btn_add_posx[drag_id] = drag_btn_add_posy[drag_id] = 0;
        drag_btn_spdx[drag_id] = drag_btn_spdy[drag_id] = 0;
        drag_btn_addx[drag_id] = drag_btn_addy[drag_id] = 0;
        drag_btn_hoseix[drag_id] = drag_btn_hoseiy[drag_id] = 0;
        drag_btn_hosei_addx[drag_id] = drag_btn_hosei_addy[drag_id] = 0;
    }

    /// <summary>One step of the list; returns the tapped cell, counted from the first visible entry, or -1.</summary>
    public int drag_button_ctrl(int drag_id, ref int list_start, ref int list_idx, bool flick_on)
    {
        if (drag_set_flg[drag_id] == 0) return -1;
        drag_btn_stat[drag_id] = 0;
        var gesture = drag_ctrl(drag_id, out var ax, out var ay, out var cell, out _, out _, flick_on, 7);
        var upright = drag_btn_mode[drag_id] == 1;
        var axis = new ListAxis(this, drag_id, upright, upright ? ay : ax);
        if (gesture == 19 && axis.Snap == 0) return -1;
        if (axis.Visible >= axis.Count) return gesture == 18 && drag_btn_idx[drag_id] + cell < axis.Count ? cell : -1;
        if (gesture == 19) gesture = 0;
        drag_btn_stat[drag_id] = gesture;

        var tapped = axis.Step(gesture, drag_start_x[drag_id] != -1);
        if (tapped && drag_btn_idx[drag_id] + cell >= axis.Count) tapped = false;

        list_start = drag_btn_idx[drag_id];
        if (axis.Offset == 0)
        {
            // The cursor stays on the screen, in its column.
            int first = drag_btn_idx[drag_id] + axis.Shift, columns = drag_btn_retu[drag_id];
            if (list_idx < first) list_idx = first + list_idx % columns;
            else if (list_idx >= first + axis.Visible) list_idx -= columns * ((list_idx - first - axis.Visible) / columns + 1);
        }
        drag_btn_add_idx[drag_id] = axis.Shift;
        drag_btn_add_posx[drag_id] = upright ? 0 : axis.Offset;
        drag_btn_add_posy[drag_id] = upright ? axis.Offset : 0;
        return tapped ? cell : -1;
    }

    /// <summary>1 while the list moves, with the offset added to x or y and the first shown entry in list_start.</summary>
    public int drag_button_draw_ctrl(int drag_id, ref int x, ref int y, ref int list_start)
    {
        if (drag_set_flg[drag_id] == 0 || drag_btn_stat[drag_id] != 1 && !drag_button_coasts(drag_id)) return 0;
        if (drag_btn_mode[drag_id] == 1) y += drag_btn_add_posy[drag_id];
        else x += drag_btn_add_posx[drag_id];
        list_start = drag_btn_idx[drag_id] + drag_btn_add_idx[drag_id];
        return 1;
    }

    bool drag_button_coasts(int drag_id) =>
        (drag_btn_spdx[drag_id] | drag_btn_spdy[drag_id] | drag_btn_hoseix[drag_id] | drag_btn_hoseiy[drag_id]) != 0;

    /// <summary>Lets a screen that moved its cursor by keys scroll the resting list.</summary>
    public void drag_button_idx_chk(int drag_id, int list_start)
    {
        if (drag_set_flg[drag_id] != 0 && drag_btn_stat[drag_id] == 0 && !drag_button_coasts(drag_id)) drag_btn_idx[drag_id] = list_start;
    }

    /// <summary>Selection in a list screen: returns the new cursor; choosing it sets the confirm bit.</summary>
    public int item_list_ctrl(GameLib app, int now_sel, int sel_sta, int chk_key_str, int chk_key_max, int sel_mode)
    {
        var cell = drag_button_ctrl(0, ref app.itemIdxSta, ref app.itemIdx, true);
        if (cell != -1) return Chosen(cell + sel_sta, sel_mode != 0 || cell + sel_sta == now_sel);
        cell = PointedCell(0);
        if (cell != -1 && cell + sel_sta != now_sel && cell + sel_sta < drag_btn_list_all_num[0]) return Chosen(cell + sel_sta, false);
        if ((app.joyCnt & KeysHeld) == 0)
            for (var i = 0; i < chk_key_max; i++)
                if ((app.joyTrg & key_def_tbl[chk_key_str + i]) != 0)
                {
                    var entry = sel_sta + get_sc_key_idx(app.joyTrg) - chk_key_str;
                    return Chosen(entry, entry == app.itemIdx);
                }
        return app.itemIdx;

        int Chosen(int entry, bool confirmed)
        {
            if (confirmed) app.joyTrg |= _KEY_DIR_SELECT;
            else sound(app, SoundCursor);
            return entry;
        }
    }

    /// <summary>One step of a list along the axis on which it scrolls.</summary>
    ref struct ListAxis
    {
        readonly gameSystem game;
        readonly int id, size, unit, lastFirst, end, drag;
        readonly bool upright;
        readonly ref int spd, travelled, snapStep;

        /// <summary>Pixels left until the rows are aligned.</summary>
        public readonly ref int Snap;

        public readonly int Count, Visible;

        /// <summary>What to show: entries before the first visible one, and pixels.</summary>
        public int Shift, Offset;

        public ListAxis(gameSystem game, int id, bool upright, int drag)
        {
            this.game = game;
            this.id = id;
            this.upright = upright;
            this.drag = drag;
            size = upright ? game.drag_btn_height[id] : game.drag_btn_width[id];
            unit = upright ? game.drag_btn_retu[id] : 1;
            Count = game.drag_btn_list_all_num[id];
            Visible = game.drag_btn_retu[id] * game.drag_btn_gyo[id];
            lastFirst = Count - Visible;
            end = whole_rows(Count, unit) - Visible;
            spd = ref upright ? ref game.drag_btn_spdy[id] : ref game.drag_btn_spdx[id];
            travelled = ref upright ? ref game.drag_btn_addy[id] : ref game.drag_btn_addx[id];
            Snap = ref upright ? ref game.drag_btn_hoseiy[id] : ref game.drag_btn_hoseix[id];
            snapStep = ref upright ? ref game.drag_btn_hosei_addy[id] : ref game.drag_btn_hosei_addx[id];
        }

        ref int First => ref game.drag_btn_idx[id];

        /// <summary>Moves the list; true when the gesture is a tap on the resting list.</summary>
        public bool Step(int gesture, bool held)
        {
            if (spd != 0)
            {
                if (held)
                {
                    var t = travelled;
                    spd = travelled = 0;
                    Catch(t);
                }
                else Coast();
            }
            else if (Snap != 0)
            {
                if (held)
                {
                    var t = Snap;
                    Snap = snapStep = 0;
                    Catch(t);
                    return false;
                }
                Snap += snapStep;
                if (Math.Abs(Snap) >= size || Math.Abs(Snap) < Math.Abs(snapStep)) Snap = snapStep = 0;
                Apply(Snap);
            }
            else if (gesture == 18) return true;
            else if (flick_speed(gesture, upright) is var speed and not 0)
            {
                Apply(drag);
                spd = speed * 65535;
                travelled = drag;
            }
            else if (gesture == 1) Apply(drag);
            // A flick across the list is a release like any other.
            else if (drag != 0) Align(drag, SnapStep);
            return false;
        }

        void Coast()
        {
            travelled += spd / 65535;
            spd = spd * 85 / 100;
            if (Math.Abs(spd) > CoastEnd)
            {
                Apply(travelled);
                return;
            }
            var (moved, step) = (travelled, Math.Max(Math.Abs(spd) / 65535, 1));
            spd = travelled = 0;
            Align(moved, step);
        }

        /// <summary>Ends a motion of so many pixels on the next whole row in its direction.</summary>
        void Align(int moved, int step)
        {
            int rows = Math.Abs(moved) / size, part = moved % size;
            if (moved < 0 && First < lastFirst)
            {
                First += rows * unit;
                if (First > lastFirst) First = end;
                else if (part != 0)
                {
                    First += unit;
                    snapStep = -step;
                    Snap = part + size;
                }
            }
            else if (moved > 0 && First > 0)
            {
                First -= rows * unit + (part != 0 ? unit : 0);
                if (First < 0) First = 0;
                else if (part != 0)
                {
                    snapStep = step;
                    Snap = part - size;
                }
            }
            Apply(Snap);
        }

        /// <summary>A finger takes hold of the moving list: dragging goes on from where the list is shown.</summary>
        void Catch(int t)
        {
            First += -(t / size) * unit;
            var rest = t % size;
            game.drag_ctrl_start_pos_set(id, upright ? 0 : -rest, upright ? -rest : 0);
            game.drag_btn_stat[id] = game.drag_mode[id];
            Apply(rest);
        }

        void Apply(int moved)
        {
            if (moved < 0)
            {
                Shift = -moved / size * unit;
                Offset = moved % size;
                if (First + Shift >= end) Stop(end);
            }
            else if (moved > 0)
            {
                Shift = -unit - moved / size * unit;
                Offset = moved % size - size;
                if (First + Shift < 0) Stop(0);
            }
        }

        void Stop(int first)
        {
            First = first;
            Shift = Offset = 0;
            spd = travelled = Snap = snapStep = 0;
            // Under the finger the list stays at its end and follows at once when the finger turns back.
            if (game.drag_btn_stat[id] == 1) game.drag_ctrl_start_pos_set(id, 0, 0);
        }
    }

    /// <summary>Pixels a step that a flick gives to a list scrolling in its direction, 0 for every other gesture.</summary>
    static int flick_speed(int gesture, bool upright) => upright switch
    {
        true when gesture is >= 6 and <= 9 => -20 - 10 * (gesture - 6),
        true when gesture is >= 14 and <= 17 => 20 + 10 * (gesture - 14),
        false when gesture is >= 10 and <= 13 => -20 - 10 * (gesture - 10),
        false when gesture is >= 2 and <= 5 => 20 + 10 * (gesture - 2),
        _ => 0,
    };
}
