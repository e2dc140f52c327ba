namespace Velmoria;

// The small map in the corner: a cut of a picture with 3 pixels a cell, with doors, people to meet and the player on it.
public sealed partial class GameLib
{
    /// <summary>Cells that a mini-map of this map is made for.</summary>
    public int mini_map_put_size_x, mini_map_put_size_y;
}

public sealed partial class gameSystem
{
    /// <summary>Byte of the system record: 0 no mini-map, 2 the whole area, else a window around the view.</summary>
    const int MiniMapSheet = 57, WholeArea = 2, MarkedPerson = 12;

    public void mini_map_draw(GameLib app)
    {
        var option = app.sys_save[SYS_MINI_MAP];
        if (option == 0 || app.efe_draw_flg != 0) return;
        int x = app.scr_min_x, y = app.scr_min_y;
        if (option != WholeArea)
        {
            int halfX = (screen_width + 59) / 60 / 2, halfY = (screen_height + 59) / 60 / 2;
            x = WindowStart(app.scr_x - 60 * halfX, 240 * halfX, app.scr_min_x, app.scr_max_x);
            y = WindowStart(app.scr_y - 60 * halfY, 240 * halfY, app.scr_min_y, app.scr_max_y);
        }
        mini_map_write(app, 0, x, y, 0, 0, -screen_ofx, -screen_ofy, 0, 0);
    }

    static int WindowStart(int wished, int size, int min, int max)
    {
        if (wished < min) return min;
        if (wished <= max - size) return wished;
        return max - size < Math.Max(min, 0) ? min : max - size;
    }

    public void mini_map_write(GameLib app, int mode, int sx_base, int sy_base, int sizex, int sizey, int map_px, int map_py, int ofx, int ofy)
    {
        var sheet = shared_data.all_img[MiniMapSheet];
        if (app.map_size_x == 0 || sheet == -1) return;
        var cell = app.map_cel_size;
        var whole = app.sys_save[SYS_MINI_MAP] == WholeArea;
        int columns = whole ? (app.scr_max_x - app.scr_min_x) / 60 : 4 * ((screen_width + 59) / 60 / 2);
        int rows = whole ? (app.scr_max_y - app.scr_min_y) / 60 : 4 * ((screen_height + 59) / 60 / 2);
        int cutX = OnMiniMap(app, sx_base), cutY = OnMiniMap(app, sy_base);
        int width = 3 * Math.Min(columns, app.scr_max_x / cell - sx_base / cell), height = 3 * Math.Min(rows, app.scr_max_y / cell - sy_base / cell);
        int x = map_px + 3 * ofx, y = map_py + 3 * ofy;
        SprReqSub(sheet, x, y, cutX, cutY, width, height, 0, 0, 100, 100, 0, 0, 0, 65, 100);
        mini_map_parts_set(app, cutX, cutY, width, height, map_px, map_py, x, y);
        __setColor(app, 0xFF0000);
        _fillRect(x + OnMiniMap(app, app.gchr_x[app.v2_scr_chr] - sx_base), y + OnMiniMap(app, app.gchr_y[app.v2_scr_chr] - sy_base), 3, 3);
    }

    static int OnMiniMap(GameLib app, int pixel) => pixel / app.map_cel_size * 3 + pixel % app.map_cel_size / 20;

    /// <summary>Draws the green marks that lie inside a cut of the mini-map picture.</summary>
    public void mini_map_parts_set(GameLib app, int sx, int sy, int size_x, int size_y, int map_px, int map_py, int ofx, int ofy)
    {
        __setColor(app, 0x00FF00);
        var cut = new PixelArea(sx, sy, size_x, size_y);
        for (var i = 0; i < app.worp_chr_cnt; i++)
            if (app.worp_flg[i] != 0) Mark(app, cut, new PixelArea(app.worp_x[i], app.worp_y[i], app.worp_atr_size_x[i], app.worp_atr_size_y[i]), ofx, ofy);
        for (var i = 0; i < app.eveChrCnt; i++)
            if (app.gchr_flg[i] != 0 && app.gchr_char_type[i] == MarkedPerson)
                Mark(app, cut, new PixelArea(app.gchr_x[i], app.gchr_y[i], app.gchr_atr_size_x[i], app.gchr_atr_size_y[i]), ofx, ofy);
    }

    readonly record struct PixelArea(int X, int Y, int Width, int Height);

    void Mark(GameLib app, PixelArea cut, PixelArea onMap, int x, int y)
    {
        var cell = app.map_cel_size;
        int left = Math.Max(onMap.X / cell * 3, cut.X), top = Math.Max(onMap.Y / cell * 3, cut.Y);
        int right = Math.Min(onMap.X / cell * 3 + onMap.Width / cell * 3, cut.X + cut.Width);
        int bottom = Math.Min(onMap.Y / cell * 3 + onMap.Height / cell * 3, cut.Y + cut.Height);
        if (left < right && top < bottom) _fillRect(x + left - cut.X, y + top - cut.Y, right - left, bottom - top);
    }
}

public sealed partial class gameSystem
{
    /// <summary>Corner in which the mini-map stands, 255 none yet.</summary>
    public int mini_map_pos;
}
