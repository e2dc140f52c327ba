namespace Velmoria;

// The tile set of the map: its sheets, and the terrain code of every tile that the movement rules compare.
// Codes of one terrain class follow each other, so "passable" or "sea" is a range test on one small number.
public sealed partial class GameLib
{
    /// <summary>Terrain code of each tile, with flag 0x4000 on variants; -1 beyond the class file. Overlay tiles start at 289.</summary>
    public short[] chgWlk = new short[600];
    /// <summary>Last terrain code of each class (for stairs one past it), and the number of its tiles.</summary>
    public short[] atrWlk = new short[600];
    public short[] atrWlkCnt = new short[600];
    /// <summary>Tiles that the class file covers; first code of the stairs class.</summary>
    public short chgWlkCnt, atrWlkStiStart;
    /// <summary>Tiles among the half-cell walls, three-quarter walls and quarter blocks.</summary>
    public int atrCnt_hedge_hit, atrCnt_L_hit, atrCnt_blk_hit;
    /// <summary>Row of the tile-set table in use.</summary>
    public sbyte map_png_num;
    /// <summary>Side results of the last map_data_get: the cell was sea; its own code below an overlay.</summary>
    public int map_hit_umi, map_hit_base;
    /// <summary>Tiles in a row of a tile sheet.</summary>
    public int map_haba = 17;
}

/// <summary>
/// Classes of terrain by which <see cref="GameLib.atrWlk"/> tells the last code of each. Codes grow from floors over pits (on the worlds:
/// the sea) and special floors to walls; nobody walks on a code from Blocked on. 8 to 19 are walls that fill only a part of their cell.
/// </summary>
static class Terrain
{
    public const int LastFloor = 0, Blocked = 1, LastPit = 3, LastSlippery = 5, LastQuiet = 7, LastHalfWall = 11, LastCornerGap = 15,
        LastQuarterWall = 19, LastLedge = 20, FirstPit = 21, LastWall = 22, StairsEnd = 23;
}

public sealed partial class gameSystem
{
    const int Tiles = 600, ClassFileHead = 123, VariantClass = 34, VariantFlag = 0x4000, NoOverlay = -1;

    /// <summary>The order in which the classes get their codes.</summary>
    static readonly int[] classOrder = [23, 0, 2, 21, 3, 4, 5, 6, 7, 1, 20, 22, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19];

    /// <summary>The upper sheet of the first world while the leaves fall from its tree.</summary>
    static readonly string bareTree = mapStems[0] + "_bare_k_png";

    public void gctrl_map_png_set(GameLib app, int map_no, int pla_no)
    {
        game_q_save_wait = 3;
        app.scr_loop_flg = map_no is 0 or 2 or 3 ? 1 : 0;
        app.mini_map_wait = 0;
        app.kumo_stop = 0;
        var row = map_file_tbl_idx_get(app, map_no, pla_no);
        app.map_png_num = (sbyte)row;
        Iimage_free(50);
        var files = map_atr_file_table[row];
        var (classes, sheet, upper) = OwnTiles(row);
        var known = file_cash_set(classes) == 0 ? file_cash_size_get(0) : 0;
        if (known == 0) Wk.platform.Log.Write($"Map: {classes} is missing");
        BuildTerrainCodes(app, app.any_buff, known);
        Iimage_free(51);
        image_set_png(app, map_no == 0 && app.scr_flg[SF_LEAF_FALL] != 0 ? bareTree : upper, 51);
        image_set_png(app, sheet, 50);
        Iimage_free(57);
        if (files.Length > 3) image_set_png(app, files[3], 57);
        LoadLight(app, row);
        LoadGroundPictures(app, row);
        app.map_haba = 17;
    }

    /// <summary>Numbers the tiles class by class and finds the thresholds that the movement rules compare with.</summary>
    public void BuildTerrainCodes(GameLib app, sbyte[] classes, int length)
    {
        Span<bool> numbered = stackalloc bool[Tiles];
        numbered.Clear();
        app.chgWlkCnt = 0;
        for (var t = 0; t < Tiles; t++)
        {
            app.atrWlk[t] = app.atrWlkCnt[t] = 0;
            app.chgWlk[t] = -1;
            if (t >= length - ClassFileHead) continue;
            app.chgWlk[t] = (byte)classes[ClassFileHead + t];
            app.chgWlkCnt = (short)(t + 1);
        }
        short code = 0;
        foreach (var c in classOrder)
        {
            var first = code;
            for (var t = 0; t < Tiles; t++)
            {
                if (numbered[t] || (app.chgWlk[t] != c && app.chgWlk[t] != c + VariantClass)) continue;
                // Without a blocked tile of its own, the walk limit is the first low ledge.
                if (c == Terrain.LastLedge && code >= 1 && app.atrWlk[Terrain.Blocked] == 0) app.atrWlk[Terrain.Blocked] = code;
                app.chgWlk[t] = (short)(app.chgWlk[t] == c ? code : code | VariantFlag);
                numbered[t] = true;
                code++;
            }
            var count = code - first;
            app.atrWlkCnt[c] = (short)count;
            if (count > 0)
            {
                app.atrWlk[c] = (short)(c == Terrain.StairsEnd ? code : code - 1);
                if (c == Terrain.StairsEnd) app.atrWlkStiStart = first;
            }
            else if (c == Terrain.LastWall) app.atrWlk[Terrain.LastWall] = code;
        }
        FillAbsentClasses(app.atrWlk);
        app.atrCnt_hedge_hit = CountTiles(app, 8);
        app.atrCnt_L_hit = CountTiles(app, 12);
        app.atrCnt_blk_hit = CountTiles(app, 16);
    }

    static void FillAbsentClasses(short[] last)
    {
        if (last[21] == 0) last[21] = (short)(last[3] - 1);
        if (last[21] <= 0) last[21] = last[7] != 0 ? last[7] : (short)(Tiles - 1);
        if (last[20] == 0) last[20] = last[7] != 0 ? last[7] : last[21];
        if (last[1] == 0) last[1] = last[20] == Tiles - 1 ? last[0] : last[20];
        if (last[2] == 0) last[2] = last[1];
        if (last[12] > last[15])
        {
            var largest = Math.Max(Math.Max(last[12], last[13]), Math.Max(last[14], last[15]));
            for (var c = 12; c <= 15; c++)
                if (last[c] == 0) last[c] = largest;
        }
        for (var c = 8; c <= 19; c++)
            if (last[c] == 0) last[c] = (short)(c == 8 ? last[22] + 1 : last[c - 1]);
    }

    static int CountTiles(GameLib app, int from) =>
        app.atrWlkCnt[from] + app.atrWlkCnt[from + 1] + app.atrWlkCnt[from + 2] + app.atrWlkCnt[from + 3];

    /// <summary>Terrain code of a cell for movement; an overlay tile replaces walkable ground and sea.</summary>
    public int map_data_get(GameLib app, int mx, int my)
    {
        if (mx < 0 || my < 0 || mx >= app.map_size_x || my >= app.map_size_y) return app.atrWlk[Terrain.Blocked];
        var code = app.map_data[mx][my] & 0xFFF;
        var sea = app.atrWlkCnt[3] >= 1 && code > app.atrWlk[Terrain.Blocked] && code <= app.atrWlk[Terrain.LastPit];
        app.map_hit_base = code;
        app.map_hit_umi = sea ? 1 : 0;
        return (code < app.atrWlk[Terrain.Blocked] || sea) && app.map_ex_data[mx][my] != NoOverlay ? app.map_ex_data_hit[mx][my] & 0xFFF : code;
    }

    /// <summary>Shape of a wall, 0 to 11, or -1 when the code is none.</summary>
    public int map_hit_grp_chk(GameLib app, int hit)
    {
        if (hit <= app.atrWlk[Terrain.LastWall]) return -1;
        for (var k = 0; k < 12; k++)
            if (hit <= app.atrWlk[8 + k] && app.atrWlkCnt[8 + k] > 0) return k;
        return -1;
    }

    public int gctrl_map_png_idx_get(GameLib app)
    {
        var sheet = map_atr_file_table[app.scr_hensu[SV_MAP_NO]][1];
        for (var i = 0; i < map_png_name_tbl.Length; i++)
            foreach (var name in map_png_name_tbl[i])
                if (name == sheet) return i;
        return -1;
    }

    /// <summary>Tile shown at a point in pixels, animation included.</summary>
    public int map_ptn_no_get(GameLib app, int x, int y, int layer)
    {
        int cx = x / 60, cy = y / 60, tile = 0;
        if (cx >= app.scr_min_x / 60 && cx < app.scr_max_x / 60 && cy >= app.scr_min_y / 60 && cy < app.scr_max_y / 60)
            tile = layer == 0 ? app.map_data_put[cx][cy] & 0xFFFF : app.map_ex_data[cx][cy] == NoOverlay ? -1 : (byte)app.map_ex_data[cx][cy];
        var set = gctrl_map_png_idx_get(app);
        return set < 0 ? tile : AnimatedTile(map_ani_ofs_tbl[set][layer], tile, app.sysTim);
    }

    /// <summary>The frame that an animated tile shows now; other tiles show themselves.</summary>
    static int AnimatedTile(short[][] animations, int tile, int step)
    {
        foreach (var entry in animations)
        {
            if (entry[0] != tile || entry.Length < 3) continue;
            var phase = step / entry[1] % (entry.Length - 1);
            if (phase > 0) return entry[phase + 1];
        }
        return tile;
    }

    public int map_num_get(GameLib app) => app.scr_hensu[SV_MAP_NO];

    public int get_ride_num(GameLib app) => app.scr_flg[SF_VEHICLE];
}
