namespace Velmoria;

// The name of a place, shown between two bars on arrival.
public sealed partial class GameLib
{
    /// <summary>Place name shown last; 0 idle, 1 opening, 2 holding, 3 closing; steps left.</summary>
    public int map_name_idx;
    public sbyte map_name_pha, map_name_cnt;
    /// <summary>Present and full length of the bars, and the height of the upper one, in pixels.</summary>
    public short map_name_x, map_name_pos_x, map_name_pos_x2, map_name_y;
    /// <summary>Opacity of the bars in percent; colour of the letters; their brightness and spread, 0 to 15.</summary>
    public sbyte map_name_alpha;
    public int map_disp_col;
    public short map_disp_col_time;
    /// <summary>1 keeps the next map change from showing a name.</summary>
    public sbyte map_name_cancel;
}

public sealed partial class gameSystem
{
    // TODO(build): the name of a place, shown between two bars on arrival.
    public void map_name_chk(GameLib app, int idx) { }

    // TODO(build): the name of a place, shown between two bars on arrival.
    public void map_name_ctrl(GameLib app) { }

    // TODO(build): the name of a place, shown between two bars on arrival.
    public void map_name_draw(GameLib app, int idx, int x, int x2, int y) { }
}
