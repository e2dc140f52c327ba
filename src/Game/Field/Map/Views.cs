namespace Velmoria;

// The one or two views of the field, whom they follow and how far they may scroll.
// Scrolling and drawing work on the current view (scr_...); v2_scr_push loads it from a record, v2_scr_pop stores it back.
public sealed partial class GameLib
{
    /// <summary>Per view: the map pixel in its top left corner, as drawn last.</summary>
    public int[] v2_scr_x = new int[2], v2_scr_y = new int[2];
    /// <summary>Per view: scroll limits in map pixels, the maximum exclusive.</summary>
    public int[] v2_scr_min_x = new int[2], v2_scr_min_y = new int[2], v2_scr_max_x = new int[2], v2_scr_max_y = new int[2];
    /// <summary>Per view: size in cells and in pixels, and place on the screen.</summary>
    public int[] v2_scr_put_size_x = new int[2], v2_scr_put_size_y = new int[2];
    public int[] v2_scr_put_dot_size_x = new int[2], v2_scr_put_dot_size_y = new int[2];
    public int[] v2_scr_ofs_x = new int[2], v2_scr_ofs_y = new int[2];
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
    public void v2_scr_push(GameLib app, int idx)
    {
        PushFrame(app, idx);
        app.scr_x = app.v2_scr_x[idx];
        app.scr_y = app.v2_scr_y[idx];
    }

    void PushFrame(GameLib app, int idx)
    {
        app.scr_min_x = app.v2_scr_min_x[idx];
        app.scr_min_y = app.v2_scr_min_y[idx];
        app.scr_max_x = app.v2_scr_max_x[idx];
        app.scr_max_y = app.v2_scr_max_y[idx];
        app.scr_put_size_x = app.v2_scr_put_size_x[idx];
        app.scr_put_size_y = app.v2_scr_put_size_y[idx];
        app.scr_put_dot_size_x = app.v2_scr_put_dot_size_x[idx];
        app.scr_put_dot_size_y = app.v2_scr_put_dot_size_y[idx];
        app.scr_ofs_x = app.v2_scr_ofs_x[idx];
        app.scr_ofs_y = app.v2_scr_ofs_y[idx];
    }

    public void v2_scr_pop(GameLib app, int idx)
    {
        app.v2_scr_x[idx] = app.scr_x;
        app.v2_scr_y[idx] = app.scr_y;
        v2_scr_stop_set(app, idx, app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y);
        SetFrame(app, idx, app.scr_ofs_x, app.scr_ofs_y, app.scr_put_size_x, app.scr_put_size_y, app.scr_put_dot_size_x, app.scr_put_dot_size_y);
    }

    static void SetFrame(GameLib app, int idx, int x, int y, int columns, int rows, int width, int height)
    {
        app.v2_scr_ofs_x[idx] = x;
        app.v2_scr_ofs_y[idx] = y;
        app.v2_scr_put_size_x[idx] = columns;
        app.v2_scr_put_size_y[idx] = rows;
        app.v2_scr_put_dot_size_x[idx] = width;
        app.v2_scr_put_dot_size_y[idx] = height;
    }

    /// <summary>The form for a fresh map: the view wants its stored place and shows it with the next step.</summary>
    public void gctrl_v2_scr_push(GameLib app, int idx)
    {
        PushFrame(app, idx);
        app.scr_now_x = app.v2_scr_x[idx];
        app.scr_now_y = app.v2_scr_y[idx];
        app.scr_x = app.scr_y = 0;
    }

    public void v2_scr_cnt_set(GameLib app, int cnt) => app.scr_hensu[SV_SPLIT_VIEW] = (short)(cnt & 1);

    public void v2_scr_data_set(GameLib app, int idx, int chr, int ofs_x, int ofs_y, int put_x, int put_y)
    {
        app.scr_hensu[SV_VIEW_CHR + idx] = (short)chr;
        PlaceAt(app, idx, chr);
        SetFrame(app, idx, ofs_x, ofs_y, put_x, put_y, put_x * 60, put_y * 60);
    }

    public void gctrl_v2_scr_data_set(GameLib app, int idx, int chr, int ofs_x, int ofs_y, int put_x, int put_y, int put_dot_x, int put_dot_y)
    {
        if ((app.scr_hensu[SV_PLY_STATE] & LeaderState.KeepsViews) == 0)
        {
            app.scr_hensu[SV_VIEW_CHR + idx] = (short)chr;
            SetFrame(app, idx, ofs_x, ofs_y, put_x, put_y, put_dot_x, put_dot_y);
        }
        PlaceAt(app, idx, chr);
    }

    static void PlaceAt(GameLib app, int idx, int chr)
    {
        app.v2_scr_x[idx] = app.gchr_x[chr];
        app.v2_scr_y[idx] = app.gchr_y[chr];
    }

    public void gctrl_v2_scr_stop_set(GameLib app, int idx, int min_x, int min_y, int max_x, int max_y) =>
        v2_scr_stop_set(app, idx, min_x, min_y, max_x, max_y);

    public void v2_scr_stop_set(GameLib app, int idx, int min_x, int min_y, int max_x, int max_y)
    {
        app.v2_scr_min_x[idx] = min_x;
        app.v2_scr_min_y[idx] = min_y;
        app.v2_scr_max_x[idx] = max_x;
        app.v2_scr_max_y[idx] = max_y;
    }

    /// <summary>The first scroll area that holds a point in pixels, -1 when none does.</summary>
    static int FindStopArea(GameLib app, int x, int y)
    {
        short px = (short)x, py = (short)y;
        for (var i = 0; i < app.scr_stop_cnt; i++)
        {
            var area = app.scr_stop[i];
            if (px >= area[0] && py >= area[1] && px < area[2] && py < area[3]) return i;
        }
        return -1;
    }

    public void gctrl_map_stop_set(GameLib app, int x, int y)
    {
        map_stop_set(app, x, y);
        app.scr_stop_idx = Math.Max(0, FindStopArea(app, x, y));
    }

    public void map_stop_set(GameLib app, int x, int y)
    {
        var found = FindStopArea(app, x, y);
        app.scr_min_x = found < 0 ? 0 : app.scr_stop[found][0];
        app.scr_min_y = found < 0 ? 0 : app.scr_stop[found][1];
        app.scr_max_x = found < 0 ? app.map_size_x * 60 : app.scr_stop[found][2];
        app.scr_max_y = found < 0 ? app.map_size_y * 60 : app.scr_stop[found][3];
    }

    public void gctrl_scroll_base_pos_get(GameLib app, int xpos, int ypos)
    {
        app.scr_now_x = Recentre(app, app.scr_now_x, xpos, app.scr_put_dot_size_x, app.scr_min_x, app.scr_max_x, false);
        app.scr_now_y = Recentre(app, app.scr_now_y, ypos, app.scr_put_dot_size_y, app.scr_min_y, app.scr_max_y, false);
    }

    public void scroll_base_pos_get(GameLib app, int xpos, int ypos)
    {
        app.scr_x = Recentre(app, app.scr_x, xpos, app.scr_put_dot_size_x, app.scr_min_x, app.scr_max_x, true);
        app.scr_y = Recentre(app, app.scr_y, ypos, app.scr_put_dot_size_y, app.scr_min_y, app.scr_max_y, true);
    }

    /// <summary>Moves a view so that a point lies within half a cell of its centre.</summary>
    static int Recentre(GameLib app, int from, int point, int size, int min, int max, bool limitBoth)
    {
        var half = app.map_cel_size / 2;
        var distance = point - from - size / 2;
        if (distance > half) return Math.Min(from + distance - half, max - size);
        if (distance >= -half) return from;
        var to = Math.Max(from + distance + half, min);
        return limitBoth ? Math.Min(to, max - size) : to;
    }

    /// <summary>After a character was put somewhere new, the view that follows it goes there at once.</summary>
    public void gctrl_char_view_change(GameLib app, int num)
    {
        int x = app.gchr_x[num], y = app.gchr_y[num];
        gctrl_map_stop_set(app, x, y);
        var view = 0;
        if (app.scr_hensu[SV_SPLIT_VIEW] == 0) app.scr_hensu[SV_VIEW_CHR] = (short)num;
        else view = v2_chr_view_chk(app, num);
        if (view >= 0)
        {
            gctrl_scroll_base_pos_get(app, x, y);
            app.v2_scr_x[view] = app.scr_now_x;
            app.v2_scr_y[view] = app.scr_now_y;
            gctrl_v2_scr_stop_set(app, view, app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y);
        }
        app.next_sroll_init += 5;
    }

    /// <summary>The view that follows a character, -1 when none does.</summary>
    public int v2_chr_view_chk(GameLib app, int chr)
    {
        if (app.scr_hensu[SV_VIEW_CHR] == chr) return 0;
        return app.scr_hensu[SV_SPLIT_VIEW] == 1 && app.scr_hensu[SV_VIEW_CHR + 1] == chr ? 1 : -1;
    }

    /// <summary>The first view in which a character can be seen, -1 when none.</summary>
    public int gctrl_v2_chr_view_idx_area_get(GameLib app, int chr)
    {
        int x = app.gchr_x[chr], y = app.gchr_y[chr];
        for (var view = 0; view <= (app.scr_hensu[SV_SPLIT_VIEW] & 1); view++)
            if (x < app.v2_scr_x[view] + app.v2_scr_put_dot_size_x[view] && x + app.gchr_atr_size_x[chr] > app.v2_scr_x[view] - 60
                && y < app.v2_scr_y[view] + app.v2_scr_put_dot_size_y[view] && y + app.gchr_atr_size_y[chr] > app.v2_scr_y[view] - 60)
                return view;
        return -1;
    }
}
