namespace Velmoria;

// The one or two views of the field, whom they follow and how far they may scroll.
public sealed partial class GameLib
{
    /// <summary>Map pixel shown in the top left corner of the current view; -9999 makes the next step jump.</summary>
    public int scr_x, scr_y;
    /// <summary>Where the current view wants to be.</summary>
    public int scr_now_x, scr_now_y;
    /// <summary>Scroll limits of the current view in map pixels, the maximum exclusive.</summary>
    public int scr_min_x, scr_min_y, scr_max_x, scr_max_y;
    /// <summary>Size of the current view in cells and in pixels, and its place on the screen.</summary>
    public int scr_put_size_x, scr_put_size_y, scr_put_dot_size_x, scr_put_dot_size_y, scr_ofs_x, scr_ofs_y;
    /// <summary>Coming steps in which the view jumps instead of sliding.</summary>
    public int next_sroll_init;
    /// <summary>Character slot that the view being drawn follows.</summary>
    public int v2_scr_chr;
    /// <summary>Screen size in cells, cell size in pixels.</summary>
    public int map_put_size_x, map_put_size_y, map_cel_line_x, map_cel_size = 60;
}

public sealed partial class gameSystem
{
    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void v2_scr_push(GameLib app, int idx) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void v2_scr_pop(GameLib app, int idx) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void gctrl_v2_scr_push(GameLib app, int idx) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void v2_scr_cnt_set(GameLib app, int cnt) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void v2_scr_data_set(GameLib app, int idx, int chr, int ofs_x, int ofs_y, int put_x, int put_y) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void gctrl_v2_scr_data_set(GameLib app, int idx, int chr, int ofs_x, int ofs_y, int put_x, int put_y, int put_dot_x, int put_dot_y) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void gctrl_v2_scr_stop_set(GameLib app, int idx, int min_x, int min_y, int max_x, int max_y) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void v2_scr_stop_set(GameLib app, int idx, int min_x, int min_y, int max_x, int max_y) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void gctrl_map_stop_set(GameLib app, int x, int y) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void map_stop_set(GameLib app, int x, int y) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void gctrl_scroll_base_pos_get(GameLib app, int xpos, int ypos) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void scroll_base_pos_get(GameLib app, int xpos, int ypos) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public void gctrl_char_view_change(GameLib app, int num) { }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public int v2_chr_view_chk(GameLib app, int chr) { return 0; }

    // TODO(build): the one or two views of the field, whom they follow and how far they may scroll.
    public int gctrl_v2_chr_view_idx_area_get(GameLib app, int chr) { return 0; }
}
