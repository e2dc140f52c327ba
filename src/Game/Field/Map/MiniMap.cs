namespace Velmoria;

// The small map in the corner: a cut of a picture with 6 pixels a cell, with doors, people to meet and the player on it.
public sealed partial class GameLib
{
    /// <summary>Cells that a mini-map of this map is made for.</summary>
    public int mini_map_put_size_x, mini_map_put_size_y;
}

public sealed partial class gameSystem
{
    /// <summary>Image slot of its picture; the option that shows the whole area (0 nothing, else a window around the view); and the kind of people whom it marks.</summary>
    const int MiniMapSheet = 57, WholeArea = 2, MarkedPerson = 12;

    /// <summary>Pixels of a cell on it; its frame; and the most room that it takes.</summary>
    const int MiniCell = 6, Frame = 2, MostWide = 320, MostHigh = 210;

    readonly SmallMap smallMap = new();

    /// <summary>What a click on the small map means, as it was drawn last.</summary>
    sealed class SmallMap
    {
        /// <summary>Where it hides the ground, in the points of touches.</summary>
        public PixelArea Place;

        /// <summary>Steps since a talk or a scene, which hide it, has ended.</summary>
        public int BackFor;

        /// <summary>The corner of its cut, and its zoom.</summary>
        public int CutX, CutY;
        public float Zoom;

        /// <summary>Its marks, each with the point of the map that it means.</summary>
        public readonly List<(int X, int Y, int MapX, int MapY)> Marks = [];

        /// <summary>The point of the map that it showed where the button went down. None for a press on the ground: that may be dragged below it.</summary>
        public (int X, int Y)? Pressed;
    }

    /// <summary>The point of the map that the small one shows at one of the picture; none where the ground itself is seen.</summary>
    (int X, int Y)? OnSmallMap(GameLib app, int x, int y)
    {
        var (place, zoom) = (smallMap.Place, smallMap.Zoom);
        var hides = x >= place.X && y >= place.Y && x < place.X + place.Width && y < place.Y + place.Height;
        // A mark means its whole house; but where the ground shines through, only the mark itself hides that.
        ((int, int)? meant, var nearest) = (null, hides ? 12 : 5);
        foreach (var mark in smallMap.Marks)
            if (Math.Max(Math.Abs(mark.X - x), Math.Abs(mark.Y - y)) is var far && far <= nearest) (meant, nearest) = ((mark.MapX, mark.MapY), far);
        int Ground(int from, int cut) => (int)((from - Frame) / zoom + cut) * app.map_cel_size / MiniCell;
        return meant ?? (hides ? (Ground(x - place.X, smallMap.CutX), Ground(y - place.Y, smallMap.CutY)) : null);
    }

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
        int width = MiniCell * Math.Min(columns, app.scr_max_x / cell - sx_base / cell), height = MiniCell * Math.Min(rows, app.scr_max_y / cell - sy_base / cell);
        // The whole of a large area is drawn smaller, so that it leaves the view free.
        var zoom = MathF.Min(1, MathF.Min(MostWide / (float)width, MostHigh / (float)height));
        int x = map_px + MiniCell * ofx + Frame, y = map_py + MiniCell * ofy + Frame;
        int shownWidth = (int)(width * zoom), shownHeight = (int)(height * zoom);
        // Whoever comes near it sees what it covers, and can click there.
        int leaderX = app.gchr_x[app.v2_scr_chr] - app.scr_x - screen_ofx, leaderY = app.gchr_y[app.v2_scr_chr] - app.scr_y - screen_ofy;
        const int near = 150;
        var isNear = leaderX < x + shownWidth + near && leaderY < y + shownHeight + near;
        var alpha = isNear ? 35 : 88;
        fillRectRGB(x - Frame, y - Frame, shownWidth + 2 * Frame, shownHeight + 2 * Frame, alpha * 255 / 100 << 24 | 0x241A38, 0, 0);
        // The golden rim of the buttons on the other side. Above and at the left the screen ends.
        Edge(0, 2, 0xE8B850);
        Edge(2, 1, 0x241A38);
        SprReqSubF(sheet, x, y, cutX, cutY, width, height, 0, 0, zoom, zoom, 0, 0, 0, alpha, 100);
        mini_map_parts_set(app, cutX, cutY, width, height, map_px, map_py, x, y, zoom);
        var place = new PixelArea(x - Frame + screen_ofx, y - Frame + screen_ofy, shownWidth + 2 * Frame, shownHeight + 2 * Frame);
        (smallMap.Place, smallMap.CutX, smallMap.CutY, smallMap.Zoom) = (isNear ? default : place, cutX, cutY, zoom);
        int hereX = OnMiniMap(app, app.gchr_x[app.v2_scr_chr] - sx_base) + MiniCell / 2, hereY = OnMiniMap(app, app.gchr_y[app.v2_scr_chr] - sy_base) + MiniCell / 2;
        if (hereX >= 0 && hereY >= 0 && hereX < width && hereY < height) Here(app, x + (int)(zoom * hereX), y + (int)(zoom * hereY));

        void Edge(int outside, int wide, int colour)
        {
            int left = x - Frame, top = y - Frame, right = x + shownWidth + Frame + outside, bottom = y + shownHeight + Frame + outside;
            fillRectRGB(right, top, wide, bottom - top, alpha * 255 / 100 << 24 | colour, 0, 0);
            fillRectRGB(left, bottom, right + wide - left, wide, alpha * 255 / 100 << 24 | colour, 0, 0);
        }
    }

    static int OnMiniMap(GameLib app, int pixel) => pixel / app.map_cel_size * MiniCell + pixel % app.map_cel_size * MiniCell / app.map_cel_size;

    /// <summary>A mark that is seen on every ground.</summary>
    void Dot(GameLib app, int x, int y, int rim, int colour)
    {
        __setColor(app, rim);
        _fillRect(x - 4, y - 4, 8, 8);
        __setColor(app, colour);
        _fillRect(x - 2, y - 2, 5, 5);
    }

    /// <summary>The leader, on a rim that stands on its tip: red and green are the same to some, and he would look like a door.</summary>
    void Here(GameLib app, int x, int y)
    {
        Tilted(9, 0x241A38);
        Tilted(7, 0xFFFFFF);
        Dot(app, x, y, 0xFFFFFF, 0xF02828);

        void Tilted(int reach, int colour)
        {
            fillTrianglePoly(x - reach, y, x, y - reach, x + reach, y, 0, colour, 0);
            fillTrianglePoly(x + reach, y, x, y + reach, x - reach, y, 0, colour, 0);
        }
    }

    /// <summary>Marks the doors and the people to meet that lie inside a cut of the mini-map picture.</summary>
    public void mini_map_parts_set(GameLib app, int sx, int sy, int size_x, int size_y, int map_px, int map_py, int ofx, int ofy, float zoom = 1)
    {
        var cut = new PixelArea(sx, sy, size_x, size_y);
        for (var i = 0; i < app.worp_chr_cnt; i++)
            if (app.worp_flg[i] != 0) Mark(app, cut, new PixelArea(app.worp_x[i], app.worp_y[i], app.worp_atr_size_x[i], app.worp_atr_size_y[i]), ofx, ofy, zoom);
        for (var i = 0; i < app.eveChrCnt; i++)
            if (app.gchr_flg[i] != 0 && app.gchr_char_type[i] == MarkedPerson)
                Mark(app, cut, new PixelArea(app.gchr_x[i], app.gchr_y[i], app.gchr_atr_size_x[i], app.gchr_atr_size_y[i]), ofx, ofy, zoom);
    }

    internal readonly record struct PixelArea(int X, int Y, int Width, int Height)
    {
        public PixelArea Reach(int left, int up, int right, int down) => new(X - left, Y - up, Width + left + right, Height + up + down);
    }

    void Mark(GameLib app, PixelArea cut, PixelArea onMap, int x, int y, float zoom)
    {
        var cell = app.map_cel_size;
        int left = Math.Max(onMap.X / cell * MiniCell, cut.X), top = Math.Max(onMap.Y / cell * MiniCell, cut.Y);
        int right = Math.Min((onMap.X + onMap.Width) / cell * MiniCell, cut.X + cut.Width), bottom = Math.Min((onMap.Y + onMap.Height) / cell * MiniCell, cut.Y + cut.Height);
        if (left >= right || top >= bottom) return;
        var (dotX, dotY) = (x + (int)(zoom * ((left + right) / 2 - cut.X)), y + (int)(zoom * ((top + bottom) / 2 - cut.Y)));
        Dot(app, dotX, dotY, 0x24301C, 0x5CF06A);
        smallMap.Marks.Add((dotX + screen_ofx, dotY + screen_ofy, onMap.X + onMap.Width / 2, onMap.Y + onMap.Height / 2));
    }
}

public sealed partial class gameSystem
{
    /// <summary>Corner in which the mini-map stands, 255 none yet.</summary>
    public int mini_map_pos;
}
