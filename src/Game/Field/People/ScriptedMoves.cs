namespace Velmoria;

// Moves that the event script orders, and the life of the 16 scripted move lists.
public sealed partial class GameLib
{
    /// <summary>Move lists in use; 1 = a message lets all characters move.</summary>
    public int move_chr_cnt;
    public int move_act_flg;

    /// <summary>Character with a looping list, character whose event follows its list, character whose event is next; -1 none.</summary>
    public int move_lop_chr = -1;
    public int move_aft_eve = -1;
    public int npc_eve_req = -1;

    /// <summary>Top-left pixel of the cell probed last.</summary>
    public short hitX;
    public short hitY;
}

public sealed partial class gameSystem
{
    /// <summary>
    /// One ordered move of a character; walls and people do not stop it. Directions as for walking; +0x10 only turns,
    /// -1 repeats the last direction, -2 turns to it.
    /// </summary>
    public void gchr_move(GameLib app, int num, int code, int movesize, int flg, int speed, int chrSiz)
    {
        if (code < 0)
        {
            if (code == -2) movesize = speed = 0;
            code = app.gchr_old_move[num];
        }
        app.gchr_spd[num] = (short)speed;
        var turns = (code & 0x10) != 0;
        code &= 15;
        var (tx, ty) = ((int)app.gchr_x[num], (int)app.gchr_y[num]);
        if (!turns && code <= 7)
        {
            var (dx, dy) = Toward[code];
            (tx, ty) = (tx + dx * movesize, ty + dy * movesize);
        }
        if (code is >= 4 and <= 7) code = FacingOf[code];
        app.gchr_move_muki[num] = (sbyte)code;
        if ((app.gchr_flg[num] & ChrFlag.FixedFacing) == 0) app.gchr_muki[num] = (sbyte)(code & 3);
        if (speed == 0 || turns) return;

        if (num == app.plyIdx && app.scr_flg[SF_VEHICLE] != 0)
        {
            if ((app.gchr_flg[num] & ChrFlag.PassesWalls) == 0 && !VehicleMayEnter(app, num, tx, ty))
            {
                CountBlocked(app, num);
                app.movKey = 0;
                if (app.worpWalk == 0) return;
                app.worpWalk = 1;
                app.player_walk_end_flg |= 4;
                return;
            }
        }
        else if (hit_chk(app, tx, ty, 0, 0) == 256) return;

        if (num == app.plyIdx) app.player_walk_end_flg |= 2;
        app.gchr_old_move[num] = (sbyte)code;
        (app.gchr_object_x[num], app.gchr_object_y[num]) = ((short)tx, (short)ty);
        gchr_move_add(app, num);
        if (num == app.plyIdx && Rests(app, num) && mov_yuka_chk(app, num) == 0) encounter_chk(app);
    }

    bool VehicleMayEnter(GameLib app, int num, int x, int y)
    {
        if (app.scr_flg[SF_VEHICLE] != 1) return hit_chk2(app, x, y, 0, 0) != 60;
        var met = chr_idx_search(app, num, x, y, 0);
        return (met == -1 || (met < GameLib.FieldSlots && app.gchr_char_type[met] is 2 or 11 or 12)) && hit_chk2(app, x, y, 0, 0) is >= 47 and <= 50;
    }

    /// <summary>Cell of a point, moved toward a direction; its corner is kept in hitX, hitY.</summary>
    static (int X, int Y) ProbedCell(GameLib app, int x, int y, int muki, int chrDis)
    {
        var distance = ((muki - 1) & 2) != 0 ? chrDis / 60 : -(chrDis / 60);
        var (cx, cy) = (muki & 1) == 0 ? (x / 60 + distance, y / 60) : (x / 60, y / 60 + distance);
        // Division rounds toward zero, which would count the 59 pixels left of the map as its first column.
        if (x < 0 && cx == 0) cx = -1;
        if (y < 0 && cy == 0) cy = -1;
        (app.hitX, app.hitY) = ((short)(cx * 60), (short)(cy * 60));
        return (cx, cy);
    }

    /// <summary>256 when a cell lies left of or above the map, or a whole map beyond its other edges; else 0.</summary>
    public int hit_chk(GameLib app, int x, int y, int muki, int chrDis)
    {
        var (cx, cy) = ProbedCell(app, x, y, muki, chrDis);
        return cx < 0 || cy < 0 || cx >= 2 * app.map_size_x || cy >= 2 * app.map_size_y ? 256 : 0;
    }

    /// <summary>Low byte of a cell's terrain word, 255 outside the map.</summary>
    public int hit_chk2(GameLib app, int x, int y, int muki, int chrDis)
    {
        var (cx, cy) = ProbedCell(app, x, y, muki, chrDis);
        return cx >= 0 && cy >= 0 && cx < app.map_size_x && cy < app.map_size_y ? app.map_data[cx][cy] & 0xFF : 255;
    }

    /// <summary>The character whose box holds that of my at a place: -1 none, 256 a monster on a warp. mode 1 leaves warps out.</summary>
    public int chr_idx_search(GameLib app, int my, int x, int y, int mode)
    {
        var warp = mode == 0 ? worp_hit_chk(app, my, x, y, 0) : -1;
        if (warp >= 0 && app.gchr_char_type[my] == ChrKind.Monster) return 256;
        var (w, h) = (app.gchr_atr_size_x[my], app.gchr_atr_size_y[my]);
        for (var i = 0; i < app.eveChrCnt; i++)
        {
            var n = mode == 0 ? app.eveChrCnt - 1 - i : i;
            if (n == warp)
            {
                if (warp != app.ply_atr_now_eve) worp_hit_para_set(app);
                return warp;
            }
            if (n != my && app.gchr_object_x[n] <= x && x + w <= app.gchr_object_x[n] + app.gchr_atr_size_x[n] &&
                app.gchr_object_y[n] <= y && y + h <= app.gchr_object_y[n] + app.gchr_atr_size_y[n] &&
                gchr_chk_life(app, n) && (app.gchr_flg[n] & ChrFlag.NotDrawn) == 0) return n;
        }
        return -1;
    }

    /// <summary>Ends the move lists of a character; its own event follows when the list asked for it.</summary>
    public void move_chr_kill(GameLib app, int num)
    {
        app.move_chr_cnt = 0;
        for (var i = 0; i < 16; i++)
        {
            if (app.MoveChr[i] == num)
            {
                if (num < GameLib.FieldSlots)
                {
                    if (num == app.plyIdx) NeedNotWalkIn(app);
                    if (app.move_aft_eve == num)
                    {
                        app.npc_eve_req = num;
                        app.move_aft_eve = -1;
                    }
                    app.gchr_spd[num] = app.move_chr_spd_mem[i];
                    app.gchr_move_muki[num] = app.gchr_muki[num];
                }
                app.MoveChr[i] = -1;
                app.move_pos_cnt[i] = app.move_pos_idx[i] = app.move_alpha_spd[i] = app.move_blend_add_spd[i] = 0;
            }
            else if (app.MoveChr[i] != -1) app.move_chr_cnt++;
        }
        if (app.move_chr_cnt != 0) return;
        app.move_act_flg = 0;
        app.move_lop_chr = -1;
    }
}
