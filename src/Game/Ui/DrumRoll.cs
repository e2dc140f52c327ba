namespace Velmoria;

// A wheel of entries with a fixed selection row in its middle, one per drag area. Its motion lies in the drag-list state.
public sealed partial class gameSystem
{
    /// <summary>Entries, their texts and their icon patterns, as the screen passed them.</summary>
    public short[]?[] dram_roll_list = new short[]?[3];
    public string[]?[] dram_roll_str_list = new string[]?[3];
    public short[]?[] dram_roll_icon_list = new short[]?[3];

    /// <summary>Size of the whole drum in pixels.</summary>
    public int[] dram_roll_width = new int[3];
    public int[] dram_roll_height = new int[3];

    /// <summary>1 when the only entry never rolls.</summary>
    public sbyte[] dram_roll_move_flg = new sbyte[3];

    /// <summary>Rows that a tapped entry still has to go once the present one is rolled in; above 0 upwards.</summary>
    readonly int[] rowsToRoll = new int[3];

    public void dram_roll_init(int drag_id, int mode, int dram_width, int dram_height, short[] dram_list, string[]? dram_str_list,
        short[]? dram_icon_list, int width, int height, int list_all_num, int dsp_max, int idx, int select_idx)
    {
        // A short list is repeated until the wheel is full. An empty one stays empty.
        var all = list_all_num;
        while (list_all_num > 0 && all <= dsp_max) all += list_all_num;
        dram_roll_list[drag_id] = repeat(dram_list, list_all_num, all);
        dram_roll_str_list[drag_id] = dram_str_list == null ? null : repeat(dram_str_list, list_all_num, all);
        dram_roll_icon_list[drag_id] = dram_icon_list == null ? null : repeat(dram_icon_list, list_all_num, all);
        dram_roll_width[drag_id] = dram_width;
        dram_roll_height[drag_id] = dram_height;
        dram_roll_move_flg[drag_id] = (sbyte)(list_all_num == 1 ? 1 : 0);
        drag_button_init(drag_id, mode, width, height, all, dsp_max, 1, idx < 0 ? idx + all : idx);
        drag_btn_select_idx[drag_id] = select_idx;
    }

    /// <summary>Fills the list up to a length by repeating its start; a list without room is copied.</summary>
    static T[] repeat<T>(T[] list, int count, int all)
    {
        if (list.Length < all) Array.Resize(ref list, all);
        for (var i = count; i < all; i++) list[i] = list[i - count];
        return list;
    }

    /// <summary>From the top of the drum to its first row: the middle row lies in the middle.</summary>
    int dram_first_row(int drag_id) =>
        dram_roll_height[drag_id] / 2 - drag_btn_height[drag_id] / 2 - drag_btn_height[drag_id] * (drag_btn_gyo[drag_id] / 2);

    /// <summary>Registers the drum's drag area for this step.</summary>
    public void dram_area_set(int drag_id, int x, int y, int x2, int y2, int wh2, int ht2)
    {
        int width = drag_btn_width[drag_id], height = drag_btn_height[drag_id];
        drag_area_set_sub(drag_id, x, y, dram_roll_width[drag_id], dram_roll_height[drag_id], x2, y2, wh2, ht2,
            (dram_roll_width[drag_id] - width) / 2, dram_first_row(drag_id), drag_btn_gyo[drag_id], 1, width, height, 0, height);
    }

    /// <summary>Runs the drum; returns the settled entry (0 while moving) and sets the confirm bit when one is chosen.</summary>
    public int dram_item_list_ctrl(GameLib app, int drag_id, long key)
    {
        var all = drag_btn_list_all_num[drag_id];
        if (all == 0) return 0;
        var start = drag_btn_idx[drag_id];
        // A drum that is not on screen yet still knows its entry.
        var entry = drag_set_flg[drag_id] == 0 ? (start + drag_btn_select_idx[drag_id]) % all : 0;
        var row = dram_button_ctrl(drag_id, ref start, ref entry, true, key);
        if (row == -1) return entry;
        app.joyTrg |= _KEY_DIR_SELECT;
        return (start + row) % all;
    }

    /// <summary>The same for a list whose entries lead on: Confirm takes the one that rolls in, and a double click doesn't take hold of it.</summary>
    int dram_choice_ctrl(GameLib app, int drag_id, long key)
    {
        var comes = drag_btn_select_roll_cnt[drag_id];
        var entry = dram_item_list_ctrl(app, drag_id, key);
        if (drag_btn_select_roll_cnt[drag_id] > comes) Appears();
        return (app.joyTrg & _KEY_DIR_SELECT) != 0 ? dram_stop(drag_id) : entry;
    }

    /// <summary>The step behind it; returns the chosen row or -1.</summary>
    public int dram_button_ctrl(int drag_id, ref int list_start, ref int list_idx, bool flick_on, long key)
    {
        if (drag_set_flg[drag_id] == 0 || drag_btn_list_all_num[drag_id] == 0) return -1;
        int all = drag_btn_list_all_num[drag_id], selected = drag_btn_select_idx[drag_id];
        var gesture = drag_ctrl(drag_id, out _, out var drag, out var cell, out _, out _, flick_on, 7);
        if (dram_roll_move_flg[drag_id] == 1)
        {
            // A single entry never rolls.
            if (gesture != 18 || cell != selected) gesture = 0;
            drag = 0;
            key = 0;
        }
        else if (gesture == 19) gesture = 0;
        drag_btn_stat[drag_id] = gesture;

        // Who presses again finds the row that rolls in at its place: no press is lost.
        if ((key & gameLibWork.joyNowTrg & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0 && drag_btn_select_roll_cnt[drag_id] == 0)
            drag_btn_hoseiy[drag_id] = drag_btn_hosei_addy[drag_id] = 0;
        var chosen = -1;
        var held = drag_start_x[drag_id] != -1;
        if (held && drag_btn_select_roll_cnt[drag_id] == 1) dram_stop(drag_id); // so does who clicks again
        int moved;
        if (drag_btn_spdy[drag_id] != 0) moved = held ? dram_catch(drag_id, drag_btn_addy[drag_id]) : dram_coast(drag_id);
        else if (drag_btn_hoseiy[drag_id] != 0) moved = held ? dram_catch(drag_id, drag_btn_hoseiy[drag_id]) : dram_align_step(drag_id);
        else if (drag_btn_select_roll_cnt[drag_id] == 1 && rowsToRoll[drag_id] != 0) moved = dram_release(drag_id, 0, rowsToRoll[drag_id], 0);
        else if (drag_btn_select_roll_cnt[drag_id] == 1 || gesture == 18 && cell == selected)
        {
            drag_btn_select_roll_cnt[drag_id] = 0;
            chosen = selected;
            moved = 0;
        }
        else if (flick_speed(gesture, true) is var speed and not 0)
        {
            drag_btn_spdy[drag_id] = speed * 65535;
            drag_btn_addy[drag_id] = moved = drag;
        }
        else if (gesture == 1) moved = drag;
        else moved = dram_release(drag_id, drag, gesture == 18 ? selected - cell : 0, key);

        dram_layout(drag_id, moved);
        list_start = drag_btn_idx[drag_id];
        if (drag_btn_add_posy[drag_id] == 0) list_idx = (drag_btn_idx[drag_id] + drag_btn_add_idx[drag_id] + selected + all) % all;
        return chosen;
    }

    void dram_turn(int drag_id, int rows)
    {
        var all = drag_btn_list_all_num[drag_id];
        drag_btn_idx[drag_id] = ((drag_btn_idx[drag_id] + rows) % all + all) % all;
    }

    /// <summary>Ends all motion at once and returns the entry that is meant: the one rolling in, however far it has to go, or the nearest to a drum that coasts or is dragged.</summary>
    int dram_stop(int drag_id)
    {
        int height = drag_btn_height[drag_id], all = drag_btn_list_all_num[drag_id];
        if (drag_btn_select_roll_cnt[drag_id] == 1) dram_turn(drag_id, -rowsToRoll[drag_id]);
        if (drag_btn_hoseiy[drag_id] == 0) dram_turn(drag_id, drag_btn_add_idx[drag_id] + (-drag_btn_add_posy[drag_id] > height / 2 ? 1 : 0));
        drag_button_rest(drag_id);
        return (drag_btn_idx[drag_id] + drag_btn_select_idx[drag_id]) % all;
    }

    /// <summary>A finger takes hold of the rolling drum; returns the offset from which the drag goes on.</summary>
    int dram_catch(int drag_id, int travelled)
    {
        var height = drag_btn_height[drag_id];
        dram_turn(drag_id, -(travelled / height));
        drag_btn_spdy[drag_id] = drag_btn_addy[drag_id] = drag_btn_hoseiy[drag_id] = drag_btn_hosei_addy[drag_id] = 0;
        drag_btn_select_roll_cnt[drag_id] = 0;
        drag_ctrl_start_pos_set(drag_id, 0, -(travelled % height));
        drag_btn_stat[drag_id] = drag_mode[drag_id];
        return travelled % height;
    }

    int dram_coast(int drag_id)
    {
        ref var speed = ref drag_btn_spdy[drag_id];
        ref var travelled = ref drag_btn_addy[drag_id];
        travelled += speed / 65535;
        speed = speed * 85 / 100;
        if (Math.Abs(speed) > CoastEnd) return travelled;
        var (moved, step) = (travelled, Math.Max(Math.Abs(speed) / 65535, 1));
        speed = travelled = 0;
        return dram_align(drag_id, moved, true, step);
    }

    int dram_align_step(int drag_id)
    {
        ref var rest = ref drag_btn_hoseiy[drag_id];
        ref var step = ref drag_btn_hosei_addy[drag_id];
        rest += step;
        if (Math.Abs(rest) >= drag_btn_height[drag_id] || Math.Abs(rest) < Math.Abs(step)) rest = step = 0;
        return rest;
    }

    /// <summary>At rest or just let go: a key rolls one row, a tapped entry (so many rows above, or below 0 below) comes row by row, a release snaps to the nearer one.</summary>
    int dram_release(int drag_id, int drag, int tapped, long key)
    {
        var forced = false;
        if (drag == 0 && (key & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            drag = (key & _KEY_DIR_UP) != 0 ? SnapStep : -SnapStep;
            forced = true;
        }
        else if (tapped != 0)
        {
            drag = Math.Sign(tapped) * SnapStep;
            rowsToRoll[drag_id] = tapped - Math.Sign(tapped);
            forced = true;
            drag_btn_stat[drag_id] = 0;
            drag_btn_select_roll_cnt[drag_id] = 1;
        }
        return drag == 0 ? 0 : dram_align(drag_id, drag, forced, SnapStep);
    }

    /// <summary>
    /// Ends a motion of so many pixels on a whole row: the next one in its direction when complete is set, else the nearer one.
    /// Returns the pixels that are left to go.
    /// </summary>
    int dram_align(int drag_id, int moved, bool complete, int step)
    {
        int height = drag_btn_height[drag_id], part = moved % height;
        dram_turn(drag_id, -(moved / height));
        if (part == 0) return 0;
        // Exactly half a row goes on downwards and back upwards.
        if (!complete) complete = part < 0 ? -part > height / 2 : height - part <= height / 2;
        var direction = Math.Sign(part);
        if (complete)
        {
            dram_turn(drag_id, -direction);
            part -= direction * height;
        }
        drag_btn_hoseiy[drag_id] = part;
        drag_btn_hosei_addy[drag_id] = part < 0 ? step : -step;
        return part;
    }

    /// <summary>Turns the pixels moved into rows passed and an offset of at most a row upwards.</summary>
    void dram_layout(int drag_id, int moved)
    {
        int height = drag_btn_height[drag_id], all = drag_btn_list_all_num[drag_id], half = drag_btn_gyo[drag_id] / 2;
        int passed = 0, offset = 0;
        if (moved < 0)
        {
            passed = -moved / height;
            offset = moved % height;
        }
        else if (moved > 0)
        {
            passed = -1 - moved / height;
            offset = moved % height - height;
        }
        if (drag_btn_spdy[drag_id] != 0)
        {
            // A flick ends at the latest at the list's last or first entry.
            int first = drag_btn_idx[drag_id], last = all - (drag_btn_gyo[drag_id] - half);
            var stop = first < last - 1 && first + passed >= last ? last : first + passed < -half ? all - half : -1;
            if (stop != -1)
            {
                drag_btn_idx[drag_id] = stop;
                drag_btn_spdy[drag_id] = drag_btn_addy[drag_id] = passed = offset = 0;
            }
        }
        drag_btn_add_idx[drag_id] = passed;
        drag_btn_add_posy[drag_id] = offset;
    }

    /// <summary>1 while the drum moves, with the offset added to y and the first shown position in list_start.</summary>
    public int dram_button_draw_ctrl(int drag_id, ref int x, ref int y, ref int list_start)
    {
        list_start = drag_btn_idx[drag_id];
        if (drag_set_flg[drag_id] == 0 || drag_btn_stat[drag_id] != 1 && drag_btn_add_posy[drag_id] == 0 && !drag_button_coasts(drag_id)) return 0;
        y += drag_btn_add_posy[drag_id];
        list_start += drag_btn_add_idx[drag_id];
        return 1;
    }

    /// <summary>Draws the drum; with stop_sel -2 the cursor is elsewhere, and no entry is lit.</summary>
    public void dram_roll_item_draw(GameLib app, int drag_id, int x, int y, ref int draw_idx_sta, int stop_sel, int draw_type)
    {
        int width = dram_roll_width[drag_id], height = dram_roll_height[drag_id], rowHeight = drag_btn_height[drag_id];
        int all = drag_btn_list_all_num[drag_id], selected = drag_btn_select_idx[drag_id];
        var single = dram_roll_move_flg[drag_id] == 1;
        int firstY = y + dram_first_row(drag_id), selectedY = firstY + selected * rowHeight, shownY = firstY;
        var moving = dram_button_draw_ctrl(drag_id, ref x, ref shownY, ref draw_idx_sta) == 1;

        set_font_type2(28);
        app.shadow_col = 0;
        var back = (app.sys_save[SYS_SOLID_MENUS] != 0 ? 0xFF : 0xBF) << 24 | win_col_tbl[4][0];
        if (single) fillRectRGB(x + 1, selectedY + 1, width - 2, rowHeight - 2, back);
        else fillRectRGB(x + 1, y + 1, width - 2, height - 2, back);

        setClipPush();
        setClip(x, y + 1, width, height - 2);
        for (var row = 0; all > 0 && row < drag_btn_gyo[drag_id] + (moving ? 1 : 0); row++)
        {
            if (single && row != selected) continue;
            var lit = row == selected && !moving && stop_sel != -2;
            dram_row_draw(app, drag_id, ((draw_idx_sta + row) % all + all) % all, x + width / 2, shownY + row * rowHeight + rowHeight / 2 - 13, draw_type, lit);
        }
        setClipPop();

        if (!single)
        {
            var shade = height * 30 / 100;
            fillRectGradationRGB(x + 2, y, width - 4, shade, 0x28170D, 0x28170D, 100, 0, 0);
            fillRectGradationRGB(x + 2, y + height - shade, width - 4, shade, 0x28170D, 0x28170D, 0, 100, 0);
            window_draw(app, x, y, width, height, WindowPattern, SchemeFrameOnly, 100);
        }
        else window_draw(app, x, selectedY, width, rowHeight, WindowPattern, SchemeFrameOnly, 100);

        set_font_type2(24);
        if (stop_sel == -2) return;
        draw_ptn_sub2(app, 318, x - 1, selectedY, stretch(width + 2, 5), 90, 0, 100, keypad_col_par_get_sub(2, app.sysTim), 0, 0, 0, 0, 0);
        draw_ptn_sub(app, 178, x - 12, selectedY, 100, 100, 0);
        draw_ptn_sub(app, 179, x + width - 13, selectedY, 100, 100, 0);
    }

    /// <summary>Draw types: 0 texts, 1 the title's entries, 4 numbers, 5 the monster guide.</summary>
    void dram_row_draw(GameLib app, int drag_id, int position, int x, int y, int draw_type, bool lit)
    {
        var entry = dram_roll_list[drag_id]![position];
        __setColor(app, lit ? Golden : White);
        switch (draw_type)
        {
            case 1:
                // No file holds a game to load.
                if (entry == 2 && app.ttlDsp == 0) __setColor(app, Grey);
                drawString_sub(app, (japan ? title_str_tbl : e_title_str_tbl)[entry], x, y, CentredShadow);
                break;
            case 4:
                draw_kazu_str_sub(app, entry, 1, x, y, 1, CentredShadow, 19);
                break;
            case 5 when entry == -1:
                drawString_sub(app, japan ? "？？？？？？？？？" : "???", x, y, CentredShadow);
                break;
            case 5 when entry < -1:
                drawString_sub(app, "【" + (japan ? zukan_kasira_str : e_zukan_kasira_str)[-2 - entry] + "】", x, y, CentredShadow);
                break;
            default:
                drawString_sub(app, dram_roll_str_list[drag_id]?[position] ?? "", x, y, CentredShadow);
                break;
        }
    }
}
