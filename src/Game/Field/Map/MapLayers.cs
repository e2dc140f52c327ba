namespace Velmoria;

// Draws the tile layers of the current view: base, overlay below and above the people, upper layer.
public sealed partial class GameLib
{
    /// <summary>Pixels by which the map layer, and all that stands on it, is moved on the screen.</summary>
    public short map_write_ofx, map_write_ofy, map_stop_err_ofx;

    /// <summary>Map whose cover threshold and empty tile apply.</summary>
    public int null_parts_map_num;
}

public sealed partial class gameSystem
{
    /// <summary>The passes over a view (put_mode).</summary>
    const int PassBase = 0, PassOver = 1, PassUnder = 2, PassUpper = 3;
    const int EmptyTile = 0xFFFF, BaseSheet = 50, OverlaySheet = 51, Shake = 7;

    bool FieldIsZoomed => layer_zoom[1] != 1 || zoom_normal_flg != 0;

    /// <summary>Draws one pass of the current view; the base pass moves the view first.</summary>
    public void gctrl_scr_map_write(GameLib app, int xpos, int ypos, int put_mode)
    {
        if (app.map_size_x == 0 || (app.map_rewrite_flg == 0 && (app.cptDrw & LayerMap) == 0)) return;
        if (put_mode == PassBase) CatchUp(app);
        int dx = 0, dy = 0;
        if (app.efe_draw_flg == Shake && app.efe_draw_time >= 2)
        {
            var offset = shake_pos_tbl[(app.efe_draw_st_time - app.efe_draw_time) % 6];
            (dx, dy) = (offset[0], offset[1]);
            if (put_mode == PassBase)
            {
                shared_data.fill_tex_no = -1;
                __setColor(app, 0);
                _fillRect(-screen_ofx, -screen_ofy, screen_width, screen_height);
            }
        }
        gctrl_map_write(app, 0, xpos, ypos, app.scr_x + dx, app.scr_y + dy, app.scr_put_size_x, app.scr_put_size_y, put_mode);
    }

    public void gctrl_map_write(GameLib app, int mode, int wx, int wy, int sx, int sy, int sizex, int sizey, int put_mode)
    {
        __setColor(app, 0);
        wx -= screen_ofx;
        wy -= screen_ofy;
        int right = wx + sizex * 60, bottom = wy + sizey * 60;
        int i0 = FloorCell(sx), j0 = FloorCell(sy), ox = sx - i0 * 60, oy = sy - j0 * 60;
        if (FieldIsZoomed)
        {
            int moreX = (sizex + 1) / 2, moreY = (sizey + 1) / 2;
            i0 -= moreX;
            j0 -= moreY;
            wx -= moreX * 60;
            wy -= moreY * 60;
            right += moreX * 60;
            bottom += moreY * 60;
        }
        var look = LookOfPass(app, put_mode);
        pofs = 0.5f;
        var edge = look.GoesOn > 0 ? Math.Min(right, wx + 60 * (look.MaxX - i0) - ox) : right;
        void Column(int i, int x, int cut, int width, bool mirrored)
        {
            for (int j = j0, y = wy, h = 60 - oy; y < bottom; j++, y += h, h = 60)
            {
                var tile = TileOfPass(app, put_mode, look, i, j);
                if (tile < 0) continue;
                int cutY = j == j0 ? oy : 0, height = Math.Min(h, bottom - y);
                if (put_mode == PassBase) drawImageMap(app, tile, x, y, cut, cutY, width, height, mirrored);
                else drawImageMapUP(app, tile, x, y, cut, cutY, width, height, mirrored);
            }
        }
        for (int i = i0, x = wx, w = 60 - ox; x < edge; i++, x += w, w = 60) Column(i, x, i == i0 ? ox : 0, Math.Min(w, edge - x), false);
        var beyond = edge;
        for (var strip = 0; beyond < right && beyond < edge + BeyondEdge; strip++, beyond += look.GoesOn)
        {
            var width = Math.Min(look.GoesOn, right - beyond);
            Column(look.MaxX - 1, beyond, 60 - (IsMirrored(strip) ? width : look.GoesOn), width, IsMirrored(strip));
        }
        for (var i = look.MaxX + BeyondEdge / 60; beyond < right; i++, beyond += 60) Column(i, beyond, 0, Math.Min(60, right - beyond), false);
        if (put_mode == PassBase)
            for (int i = i0, x = wx, w = 60 - ox; x < edge; i++, x += w, w = 60)
                for (int j = j0, y = wy, h = 60 - oy; y < bottom; j++, y += h, h = 60)
                    if (i >= look.MinX && i < look.MaxX && j >= look.MinY && j < look.MaxY)
                        DrawGroundPicture(app, i, j, x, y, i == i0 ? ox : 0, j == j0 ? oy : 0, Math.Min(w, edge - x), Math.Min(h, bottom - y));
        pofs = 0;
        if (put_mode != PassBase) return;
        DrawLight(app, wx, wy, 60 * i0 + ox, 60 * j0 + oy, right - wx, bottom - wy, GoesOnBeyondEdge(app, PassOver));
        DrawLitLanterns(app, wx, wy, 60 * i0 + ox, 60 * j0 + oy, right - wx, bottom - wy);
    }

    static int FloorCell(int pixel) => pixel >= 0 ? pixel / 60 : (pixel - 59) / 60;

    /// <summary>What is the same for all cells of a pass.</summary>
    /// <param name="Animations">the animated tiles, null while nothing moves</param>
    /// <param name="Outside">tile beyond the scroll limits</param>
    /// <param name="GoesOn">width in pixels of the strips in which the map goes on beyond its right edge, 0 where it ends</param>
    /// <param name="Hidden">tile that shows as Revealed while hidden floors can be seen, -1 when none</param>
    readonly record struct PassLook(short[][]? Animations, int Outside, int Empty, int Hidden, int Revealed, int Cover, int MinX, int MinY, int MaxX,
        int MaxY, int GoesOn);

    PassLook LookOfPass(GameLib app, int put_mode)
    {
        var set = gctrl_map_png_idx_get(app);
        short[][]? animations = null;
        if (set >= 0 && app.scr_flg[SF_MAP_ANIM_STOP] == 0)
        {
            animations = map_ani_ofs_tbl[set][Math.Min(put_mode, 2)];
            if (animations.Length == 0 || animations[0][0] == -1) animations = null;
        }
        var empty = (byte)map_null_parts_idx_tbl[app.null_parts_map_num];
        int outside = empty, hidden = -1, revealed = -1;
        if (put_mode == PassBase)
        {
            var area = map_stop_area_chk(app, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
            var fill = map_over_ptn_tbl[app.scr_hensu[SV_MAP_NO]];
            for (var k = 0; k + 1 < fill.Length; k += 2)
                if (fill[k] == area)
                {
                    outside = fill[k + 1];
                    break;
                }
            if (set >= 0 && app.scr_hensu[SV_REVEAL_STEPS] >= 1 && kakusi_yuka_tbl[set].Length > 1)
                (hidden, revealed) = (kakusi_yuka_tbl[set][0], kakusi_yuka_tbl[set][1]);
        }
        return new PassLook(animations, outside, empty, hidden, revealed, map_kabuse_start_tbl[app.null_parts_map_num] * 17,
            app.scr_min_x / 60, app.scr_min_y / 60, app.scr_max_x / 60, app.scr_max_y / 60, GoesOnBeyondEdge(app, put_mode));
    }

    /// <summary>Pixels that are drawn beyond the right edge of an area, behind the buttons of the window.</summary>
    const int BeyondEdge = 120;

    /// <summary>Each strip mirrors the one before, so that ground, trees and rock join without a seam.</summary>
    static bool IsMirrored(int strip) => strip % 2 == 0;

    /// <summary>
    /// Beyond the edge the last column comes again: of the ground its outer half, as the inner one may hold the rim of a wall, of all else the
    /// whole where trees stand in it. Worlds go round, and what is narrower than the picture has darkness on both sides.
    /// </summary>
    int GoesOnBeyondEdge(GameLib app, int put_mode)
    {
        int last = app.scr_max_x / 60 - 1, bottom = Math.Min(app.scr_max_y / 60, MapCells);
        if (app.scr_loop_flg != 0 || app.scr_max_x - app.scr_min_x < screen_width || last >= MapCells) return 0;
        if (put_mode == PassBase) return 30;
        for (var j = app.scr_min_y / 60; j < bottom; j++)
            if (app.map_ex_data[last][j] != NoOverlay || app.map_ex2_data[last][j] != NoOverlay) return 60;
        return 30;
    }

    /// <summary>The tile that a pass shows in a cell, -1 for none.</summary>
    static int TileOfPass(GameLib app, int put_mode, in PassLook look, int i, int j)
    {
        int tile;
        if (i < look.MinX || i >= look.MaxX || j < look.MinY || j >= look.MaxY)
        {
            if (put_mode != PassBase) return -1;
            tile = look.Outside;
        }
        else if (i is < 0 or >= MapCells || j is < 0 or >= MapCells) return put_mode == PassBase ? look.Empty : -1;
        else if (put_mode == PassBase)
        {
            tile = app.map_data_put[i][j] & 0xFFFF;
            if (tile == look.Hidden) tile = look.Revealed;
            if (tile == EmptyTile) tile = look.Empty;
        }
        else
        {
            var cell = put_mode == PassUpper ? app.map_ex2_data[i][j] : app.map_ex_data[i][j];
            if (cell == NoOverlay) return -1;
            tile = (byte)cell;
        }
        if (look.Animations != null) tile = AnimatedTile(look.Animations, tile, app.sysTim);
        return put_mode switch
        {
            PassOver when tile < look.Cover => -1,
            PassUnder when tile >= look.Cover => -1,
            _ => tile,
        };
    }

    public void drawImageMap(GameLib app, int idx, int x, int y, int ofsx, int ofsy, int szx, int szy, bool mirrored = false)
    {
        if (!TileIsVisible(app, idx, x, y, szx, szy)) return;
        var sheet = shared_data.all_img[BaseSheet];
        if (sheet == -1) return;
        shared_data.map_write_texture = sheet & 0x7FFF;
        drawAtPointMapBuff_Write(shared_data.map_write_texture, x, y, idx % 17 * 60 + ofsx, idx / 17 * 60 + ofsy, szx, szy, 1, mirrored);
    }

    public void drawImageMapUP(GameLib app, int idx, int x, int y, int ofsx, int ofsy, int szx, int szy, bool mirrored = false)
    {
        if (!TileIsVisible(app, idx, x, y, szx, szy)) return;
        shared_data.sprite_hanten_flg = mirrored ? 1 : 0;
        SprReq(shared_data.all_img[OverlaySheet], x, y, idx % 17 * 60 + ofsx, idx / 17 * 60 + ofsy, szx, szy, 0, 0, 100, 100, 0, 0, 0);
        shared_data.sprite_hanten_flg = 0;
    }

    bool TileIsVisible(GameLib app, int idx, int x, int y, int szx, int szy)
    {
        int left = -screen_ofx, top = -screen_ofy, bottom = app.scr_put_dot_size_y;
        if (FieldIsZoomed)
        {
            left -= screen_width / 2;
            top -= screen_height / 2;
            bottom += screen_height / 2;
        }
        return idx >= 0 && y < bottom && y + szy >= top && x + szx >= left;
    }
}
