namespace Velmoria;

// The window that asks a question with up to five buttons. It keeps no state: the calling screen owns the cursor.
public sealed partial class gameSystem
{
    public void sel_window_draw_sub(GameLib app, int x, int y, string[] str_tbl, string[] btn_str_tbl, int[]? btn_enable_tbl,
        int sel_max, int sel, int key_start, int key_add)
    {
        // TODO(build): question lines and buttons; button i is virtual key key_start + i, or - i when key_add is set.
    }
}
