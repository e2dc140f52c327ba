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

    public void dram_roll_init(int drag_id, int mode, int dram_width, int dram_height, short[] dram_list, string[]? dram_str_list,
        short[]? dram_icon_list, int width, int height, int list_all_num, int dsp_max, int idx, int select_idx)
    {
        // TODO(build): set up a drum; a short list is repeated until the wheel is full.
    }

    /// <summary>Registers the drum's drag area for this step.</summary>
    public void dram_area_set(int drag_id, int x, int y, int x2, int y2, int wh2, int ht2)
    {
        // TODO(build): register the drag area with one tap cell per row.
    }

    /// <summary>Runs the drum; returns the settled entry (0 while moving) and sets the confirm bit when one is chosen.</summary>
    public int dram_item_list_ctrl(GameLib app, int drag_id, long key)
    {
        // TODO(build): one step of the drum.
        return 0;
    }

    /// <summary>The step behind it; returns the chosen row or -1.</summary>
    public int dram_button_ctrl(int drag_id, ref int list_start, ref int list_idx, bool flick_on, long key)
    {
        // TODO(build): drag, coast, align and roll by keys.
        return -1;
    }

    /// <summary>1 while the drum moves, with the offset added to y and the first shown position in list_start.</summary>
    public int dram_button_draw_ctrl(int drag_id, ref int x, ref int y, ref int list_start)
    {
        // TODO(build): where to draw the rows.
        return 0;
    }

    public void dram_roll_item_draw(GameLib app, int drag_id, int x, int y, ref int draw_idx_sta, int stop_sel, int draw_type)
    {
        // TODO(build): draw the drum.
    }
}
