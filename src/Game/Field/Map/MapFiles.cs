namespace Velmoria;

// The seven files of a map, read into memory: tiles, scroll areas, warps, encounters, heights.
// Two-dimensional arrays are indexed [x][y] in cells. Only this file writes them, but for the marks of taken cells.
public sealed partial class GameLib
{
    /// <summary>Width and height of the map in cells; 0 while no map could be read.</summary>
    public short map_size_x, map_size_y;
    /// <summary>Terrain code of the base tile, with flag 0x4000 on variants.</summary>
    public int[][] map_data = Rows.Of<int>(256, 256);
    /// <summary>Characters that marked a cell as taken in this step.</summary>
    public sbyte[][] map_atr_cnt = Rows.Of<sbyte>(256, 256);
    /// <summary>Tile number of the base layer; 0xFFFF is empty.</summary>
    public int[][] map_data_put = Rows.Of<int>(256, 256);
    /// <summary>Tiles of the overlay and the upper layer; -1 is none, other values are unsigned bytes.</summary>
    public sbyte[][] map_ex_data = Rows.Of<sbyte>(256, 256);
    public sbyte[][] map_ex2_data = Rows.Of<sbyte>(256, 256);
    /// <summary>Terrain code of the overlay tile.</summary>
    public short[][] map_ex_data_hit = Rows.Of<short>(256, 256);
    /// <summary>Encounter area of a cell; negative on safe cells.</summary>
    public sbyte[][] map_emy_data = Rows.Of<sbyte>(256, 256);
    /// <summary>Height level of a cell, 1 to 15; 14 is no floor.</summary>
    public sbyte[][] map_dat_height = Rows.Of<sbyte>(256, 256);
    /// <summary>1 when the map has an encounter layer.</summary>
    public int map_emy_flg;
    /// <summary>Scroll areas {min x, min y, max x, max y} in pixels, the maximum exclusive.</summary>
    public short[][] scr_stop = Rows.Of<short>(50, 4);
    /// <summary>Scroll areas in use, and the one chosen last (-1 right after reading).</summary>
    public sbyte scr_stop_cnt;
    public int scr_stop_idx, map_stop_no;
    /// <summary>Warps inside the map: {x, y, facing, width, height, level, target x, target y, -, target width, target height}.</summary>
    public sbyte[][] map_worp = Rows.Of<sbyte>(102, 11);
    /// <summary>Warps in use; the flag is set once their characters are made.</summary>
    public int map_worp_cnt, map_worp_make_flg;
    /// <summary>The one data file kept as read, and its length.</summary>
    public sbyte[]? file_cash_buff;
    public int[] file_cash_buff_size = new int[1];
}

public sealed partial class gameSystem
{
    /// <summary>Kinds of map data: columns of map_ptn_file_tbl.</summary>
    public const int MAP_DAT_BASE = 0, MAP_DAT_EX = 1, MAP_DAT_EX2 = 2, MAP_DAT_STOP = 3, MAP_DAT_WORP = 4, MAP_DAT_EMY = 5, MAP_DAT_HEIGHT = 6;

    const int MapCells = 256, StopAreas = 50, MapWarps = 102;

    public int map_idx_get(GameLib app, int map_no, int pla_no) => (byte)map_dat_tbl[map_no] + pla_no;

    public int gctrl_map_idx_get(GameLib app, int map_no, int pla_no)
    {
        var row = pla_no;
        for (var i = 0; i < map_no && i < map_pla_cnt_tbl.Length; i++) row += map_pla_cnt_tbl[i];
        return row;
    }

    public int map_file_tbl_idx_get(GameLib app, int map_no, int pla_no)
    {
        foreach (var change in map_file_chg_tbl)
        {
            if (change[0] == -1) break;
            if (change[0] == ((map_no << 2) | pla_no)) return change[1];
        }
        return map_no;
    }

    /// <summary>Bytes read to the start of data; 1 when the map has no such file, -1 when it is missing.</summary>
    public int map_data_read(GameLib app, int type, int idx, sbyte[] data)
    {
        var name = map_ptn_file_tbl[idx][type];
        return name.Length == 0 ? 1 : file_read(name, data, 0, app.any_buff.Length);
    }

    /// <summary>
    /// Reads one layer into the shared buffer and checks that it holds every cell its header announces.
    /// A missing or damaged file is logged and counts as 0 x 0 cells.
    /// </summary>
    (int Width, int Height) ReadLayer(GameLib app, int type, int row, bool shortHeader, int bitsPerCell)
    {
        var length = map_data_read(app, type, row, app.any_buff);
        var data = app.any_buff;
        if (length >= 4)
        {
            int width = (byte)data[0], height = (byte)data[type == MAP_DAT_HEIGHT ? 1 : 2];
            if (!shortHeader)
            {
                width |= data[1] << 8;
                height |= data[3] << 8;
            }
            var head = type == MAP_DAT_HEIGHT ? 2 : 4;
            if (width is > 0 and <= MapCells && height is > 0 and <= MapCells && length >= head + (width * height * bitsPerCell + 7) / 8)
                return (width, height);
        }
        Wk.platform.Log.Write($"Map: {map_ptn_file_tbl[row][type]} is missing or damaged");
        return (0, 0);
    }

    public void gctrl_map_ptn_tbl_get(GameLib app, int map_no, int pla_no)
    {
        var (width, height) = ReadLayer(app, MAP_DAT_BASE, gctrl_map_idx_get(app, map_no, pla_no), true, 16);
        app.map_size_x = (short)width;
        app.map_size_y = (short)height;
        if (width == 0)
        {
            foreach (var column in app.map_data_put) Array.Fill(column, 0xFFFF);
            foreach (var column in app.map_data) Array.Fill(column, app.chgWlk[599]);
        }
        var at = 4;
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++, at += 2)
            {
                var tile = (byte)app.any_buff[at] | (byte)app.any_buff[at + 1] << 8;
                app.map_data_put[x][y] = tile;
                app.map_data[x][y] = app.chgWlk[Math.Min(tile, 599)];
            }
    }

    public void map_ex_ptn_tbl_get(GameLib app, int map_num, int pla_num)
    {
        var row = map_idx_get(app, map_num, pla_num);
        ReadBytes(app, MAP_DAT_EX, row, app.map_ex_data, -1);
        for (var x = 0; x < MapCells; x++)
            for (var y = 0; y < MapCells; y++)
            {
                var tile = (byte)app.map_ex_data[x][y];
                app.map_ex_data_hit[x][y] = app.chgWlk[tile == 255 ? 255 : tile + 289];
            }
        ReadBytes(app, MAP_DAT_EX2, row, app.map_ex2_data, -1);
    }

    public void map_emy_tbl_get(GameLib app, int map_num, int pla_num)
    {
        var row = map_idx_get(app, map_num, pla_num);
        app.map_emy_flg = map_ptn_file_tbl[row][MAP_DAT_EMY].Length == 0 ? 0 : 1;
        if (app.map_emy_flg != 0) ReadBytes(app, MAP_DAT_EMY, row, app.map_emy_data, -1);
    }

    /// <summary>Copies a layer of one byte a cell. Without its file the whole layer becomes <paramref name="none"/>.</summary>
    void ReadBytes(GameLib app, int type, int row, sbyte[][] cells, sbyte none)
    {
        var (width, height) = ReadLayer(app, type, row, false, 8);
        if (width == 0)
            foreach (var column in cells) Array.Fill(column, none);
        var at = 4;
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++) cells[x][y] = app.any_buff[at++];
    }

    public void gctrl_map_stop_get(GameLib app, int map_no, int pla_no)
    {
        app.map_stop_no = pla_no;
        app.scr_stop_cnt = 0;
        app.scr_stop_idx = -1;
        var data = app.any_buff;
        var row = gctrl_map_idx_get(app, map_no, pla_no);
        if (map_ptn_file_tbl[row][MAP_DAT_STOP].Length == 0) return;
        var length = map_data_read(app, MAP_DAT_STOP, row, data);
        if (length < 1 || (byte)data[0] is 0 or > StopAreas || length < 1 + 8 * data[0]) return;
        app.scr_stop_cnt = data[0];
        for (var i = 0; i < data[0]; i++)
            for (var k = 0; k < 4; k++)
            {
                var at = 1 + 8 * i + 2 * k;
                app.scr_stop[i][k] = (short)(((byte)data[at] | (byte)data[at + 1] << 8) * 60);
            }
    }

    public void gctrl_map_worp_get(GameLib app, int map_no, int pla_no)
    {
        app.map_worp_cnt = app.map_worp_make_flg = 0;
        var data = app.any_buff;
        var row = gctrl_map_idx_get(app, map_no, pla_no);
        if (map_ptn_file_tbl[row][MAP_DAT_WORP].Length == 0) return;
        var length = map_data_read(app, MAP_DAT_WORP, row, data);
        if (length < 1 || (byte)data[0] is 0 or > MapWarps || length < 1 + 11 * data[0]) return;
        app.map_worp_cnt = data[0];
        for (var i = 0; i < data[0]; i++)
            for (var j = 0; j < 11; j++)
                if (worp_data_get_tbl[j] >= 0) app.map_worp[i][worp_data_get_tbl[j]] = data[1 + 11 * i + j];
    }

    public void gctrl_map_height_get(GameLib app, int map_no, int pla_no)
    {
        var (width, height) = ReadLayer(app, MAP_DAT_HEIGHT, gctrl_map_idx_get(app, map_no, pla_no), true, 4);
        if (width == 0)
            foreach (var column in app.map_dat_height) Array.Fill(column, (sbyte)1);
        for (int y = 0, n = 0; y < height; y++)
            for (var x = 0; x < width; x++, n++)
            {
                var pair = app.any_buff[2 + n / 2];
                var level = n % 2 == 0 ? pair >> 4 & 15 : pair & 15;
                app.map_dat_height[x][y] = (sbyte)(level == 0 ? 14 : level);
            }
    }

    public int file_cash_set(string fname)
    {
        var app = gameLibWork;
        var length = file_read(fname, app.any_buff, 0, app.any_buff.Length);
        if (length <= 0) return -1;
        app.file_cash_buff = app.any_buff;
        app.file_cash_buff_size[0] = length;
        return 0;
    }

    public int file_cash_size_get(int fidx) => gameLibWork.file_cash_buff_size[fidx];
}
