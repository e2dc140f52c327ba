namespace Velmoria;

// Putting a character somewhere other than by walking, and forgetting all that belonged to the old place.
public sealed partial class GameLib
{
    /// <summary>Place and facing of the partner at the next placement of the leader, -1 unset.</summary>
    public int worpPosXSub = -1;
    public int worpPosYSub = -1;
    public short worpMukiSub = -1;

    /// <summary>1 or 2 until the first placement after a map was entered, 3 after a fall.</summary>
    public sbyte ply_ent_flg;

    /// <summary>Where the leader goes when the screen has closed: pixels, x -1 none.</summary>
    public short efe_wait_worp_x = -1;
    public short efe_wait_worp_y = -1;
    public sbyte efe_wait_worp_muki;

    /// <summary>1 after a character was placed.</summary>
    public sbyte now_chr_worp_flg;

    /// <summary>Character that the camera holds, -1 none.</summary>
    public int view_char = -1;
}

public sealed partial class gameSystem
{
    /// <summary>Moves the leader to a pixel position and a facing; while the screen closes, once that is done.</summary>
    public void chara_worp(GameLib app, int chipx, int chipy, int muki)
    {
        if (app.scr_hensu[SV_SAVE_LOCK] == 0) app.q_save_flg = 1;
        if (app.efe_wait_pha == 1)
        {
            (app.efe_wait_worp_x, app.efe_wait_worp_y, app.efe_wait_worp_muki) = ((short)chipx, (short)chipy, (sbyte)muki);
            return;
        }
        gctrl_chara_worp(app, app.plyIdx, chipx, chipy, muki);
        app.scr_flg[SF_SAFE_STEPS] = 16;
    }

    /// <summary>Puts a slot at a pixel position and forgets what belonged to the old one.</summary>
    public void gctrl_chara_worp(GameLib app, int num, int chipx, int chipy, int muki)
    {
        var controlled = num == app.plyIdx;
        if (controlled)
        {
            fukidasi_ctrl(app, -1);
            app.first_suberi_flg = 0;
            spc_key_init(app);
        }
        if (num <= 1) app.old_speed = -1;
        app.scr_hensu[SV_PLY_STATE] &= ~LeaderState.Falls;
        app.next_sroll_init = 2;
        app.scr_x = app.scr_y = -9999;
        app.add_scr_x = app.add_scr_y = 0;

        var (x, y, facing) = ((short)chipx, (short)chipy, muki & 3);
        (app.gchr_x[num], app.gchr_y[num]) = (x, y);
        if (num <= 1)
        {
            SetFinePosition(app, num);
            (x, y, facing) = LeaderPlace(app, num, x, y, facing);
        }
        app.gchr_x[num] = app.gchr_object_x[num] = x;
        app.gchr_y[num] = app.gchr_object_y[num] = y;
        app.gchr_muki[num] = app.gchr_move_muki[num] = (sbyte)facing;
        chr_height_set(app, num);

        if (num == app.scr_hensu[SV_CTRL_LEADER]) ForgetOldPlace(app, num);
        if (num == 0) CarryAlong(app, x, y, facing);
        if (app.draw_fall_line != 0) EndSinking(app, num);
        app.now_chr_worp_flg = 1;
        if (controlled) map_top_obj_chk(app);
    }

    /// <summary>Leaders remember where they entered a map; a return to a map puts them back there.</summary>
    static (short X, short Y, int Facing) LeaderPlace(GameLib app, int num, short x, short y, int facing)
    {
        int state = app.scr_hensu[SV_PLY_STATE];
        var controlled = num == app.plyIdx;
        var firstEntry = controlled && app.ply_ent_flg is 1 or 2;
        if ((state & LeaderState.KeepsViews) != 0)
        {
            if ((state & LeaderState.Apart) == 0 || num != app.ply_sub_num)
                (x, y, facing) = (app.scr_hensu[SV_LEADER_X + num], app.scr_hensu[SV_LEADER_Y + num], app.scr_hensu[SV_LEADER_DIRS] >> 8 * num & 3);
        }
        else if (app.ply_ent_flg >= 2 || firstEntry)
        {
            SaveEntry(app, num, x, y, facing);
            var partner = 1 - num;
            if (controlled && (state & LeaderState.Apart) == 0)
            {
                var apart = app.worpPosXSub != -1 && app.worpPosYSub != -1;
                var partnerFacing = app.worpMukiSub != -1 ? app.worpMukiSub & 3 : facing;
                SaveEntry(app, partner, apart ? (short)app.worpPosXSub : x, apart ? (short)app.worpPosYSub : y, partnerFacing);
                // Outside the split party, slot 1 is one of the map's own people and keeps its facing.
                if (app.ply_sub_num <= 1) app.gchr_muki[partner] = app.gchr_move_muki[partner] = (sbyte)partnerFacing;
                app.worpPosXSub = app.worpPosYSub = -1;
                app.worpMukiSub = -1;
            }
        }
        if (firstEntry && (state & (LeaderState.KeepsViews | LeaderState.Follows)) == 0) app.worpWalk = app.worpWalkOld = 4;
        if (controlled) app.ply_ent_flg = 0;
        return (x, y, facing);
    }

    static void SaveEntry(GameLib app, int num, short x, short y, int facing)
    {
        app.scr_hensu[SV_LEADER_X + num] = x;
        app.scr_hensu[SV_LEADER_Y + num] = y;
        app.scr_hensu[SV_LEADER_DIRS] = (short)(app.scr_hensu[SV_LEADER_DIRS] & ~(0xFF << 8 * num) | facing << 8 * num);
    }

    /// <summary>Makes a view follow a leader: with two views the one that followed the other leader.</summary>
    static void FollowWithView(GameLib app, int leader)
    {
        var views = app.scr_hensu.AsSpan(SV_VIEW_CHR, app.scr_hensu[SV_SPLIT_VIEW] == 0 ? 1 : 2);
        if (views.Contains((short)leader)) return;
        views[Math.Max(views.IndexOf((short)(1 - leader)), 0)] = (short)leader;
    }

    /// <summary>The views jump to the leader, and monsters go home.</summary>
    void ForgetOldPlace(GameLib app, int num)
    {
        FollowWithView(app, num);
        (app.scr_now_x, app.scr_now_y) = (app.gchr_x[num], app.gchr_y[num]);
        gctrl_char_view_change(app, num);
        app.player_walk_end_flg = app.player_walk_end_flg_bk;
        app.player_walk_end_flg_bk = 0;
        app.map_rewrite_flg = 1;
        app.view_char = -1;
        app.scr_flg[SF_VIEW_HOLD] = app.scr_flg[SF_SNAP_TO_GRID] = 0;
        app.cptDrw |= LayerParty;
        if (app.scr_flg[SF_NO_SAVE] != 0) return;
        for (var i = 2; i < app.eveChrCnt; i++)
        {
            if (app.gchr_char_type[i] != ChrKind.Monster || (app.gchr_flg[i] & ChrFlag.InUse) == 0) continue;
            app.gchr_x[i] = app.gchr_object_x[i] = app.gchr_make_x[i];
            app.gchr_y[i] = app.gchr_object_y[i] = app.gchr_make_y[i];
            chr_height_set(app, i);
        }
    }

    /// <summary>What leader 0 carries comes along on its head.</summary>
    void CarryAlong(GameLib app, short x, short y, int facing)
    {
        if (app.plyIdx == 0)
        {
            app.ply_efe_num = app.ply_efe_cnt = -1;
            app.gchr_flg[0] &= ~0x80000;
        }
        if (app.old_ply_act_num != -1)
        {
            app.ply_act_num = app.old_ply_act_num;
            app.scr_hensu[SV_PLY_STATE] |= LeaderState.CarriesObject;
            app.old_ply_act_num = -1;
        }
        if ((app.scr_hensu[SV_PLY_STATE] & LeaderState.Carries) == 0) return;
        var load = app.ply_act_num;
        if (load < 1)
        {
            app.scr_hensu[SV_PLY_STATE] &= ~LeaderState.Loaded;
            return;
        }
        app.gchr_x[load] = app.gchr_object_x[load] = x;
        app.gchr_y[load] = app.gchr_object_y[load] = (short)(y - app.gchr_atr_size_y[load] + 9);
        app.gchr_muki[load] = app.gchr_move_muki[load] = (sbyte)(load == 1 ? facing : 3);
        if (load > 1) return;
        SetFinePosition(app, load);
        app.ply_fmov_muki[load] = app.gchr_muki[load];
    }

    static void EndSinking(GameLib app, int num)
    {
        app.draw_fall_line = 0;
        app.draw_chr_zoom = 100;
        app.chr_eve_fal_siz = -1;
        if (num > 1) return;
        app.draw_fall_line_fall[num] = 0;
        app.draw_chr_zoom_fall[num] = 100;
    }

    /// <summary>The next map build creates the leader at the warp target.</summary>
    public void worp_char_make_set(GameLib app)
    {
        app.chr_make_pos_typ = 1;
    }

    /// <summary>The place has a name from now on: that of its map. Towns are remembered.</summary>
    static void EnterPlace(GameLib app, int place)
    {
        app.scr_hensu[SV_MAP_NAME_IDX] = (short)place;
        if (place is >= 4 and <= 15) app.scr_hensu[SV_TOWN_NAME_IDX] = (short)place;
    }

    /// <summary>Sets where a place lies on the world map.</summary>
    public void set_map_pos(GameLib app, int worp_num)
    {
        if (worp_num < 4 || worp_num - 4 >= map_pos_tbl.Length) return;
        app.scr_hensu[SV_WORLD_X] = (short)(map_pos_tbl[worp_num - 4][0] * 60);
        app.scr_hensu[SV_WORLD_Y] = (short)(map_pos_tbl[worp_num - 4][1] * 60);
    }
}
