namespace Velmoria;

// Turns held keys, a clicked target, the walk-in and Auto Move into one step a logic step.
public sealed partial class GameLib
{
    /// <summary>Direction keys and direction of the last decoding, -1 none.</summary>
    public int mov_joy_old;
    public int mov_vec;

    /// <summary>Automatic walking direction, -1 none.</summary>
    public sbyte jidou_muki = -1;

    /// <summary>1: the leader keeps sliding where it faces.</summary>
    public sbyte movKey;

    /// <summary>The direction keys that have led into a place, or the other half of the party: until they are let go they lead neither past it nor out again.</summary>
    public long led_in;

    /// <summary>Direction of the last walking step.</summary>
    public sbyte move_add_muki;
}

public sealed partial class gameSystem
{
    /// <summary>Walking steps per cell: one step is a quarter of a cell, 15 pixels.</summary>
    public static short cel_move_cnt = 4;

    /// <summary>Above 0: the leader walks in the same step in which it turns.</summary>
    public int player_old_mov;

    /// <summary>Direction keys pressed since the last autosave, and steps to wait before it.</summary>
    public long game_q_save_flg;
    public long game_q_save_wait;

    void WalkingInput(GameLib app)
    {
        var leader = app.plyIdx;
        app.gchr_think_cnt[leader] = 0;
        var speed = WalkingSpeed(app);
        app.ply_srp_cnt = 0;
        var direction = WantedDirection(app, speed);
        if (cobweb_ctrl_cnt > 0 && cobweb_speed_down_chk(app, app.gchr_x[leader], app.gchr_y[leader]) == 0) speed /= speed % 2 == 0 ? 2 : 3;
        var step = StepUnit;
        if (direction >= 0)
        {
            if (app.scr_flg[SF_ONE_STEP] != 0) app.movKey = 1;
            app.ply_srp_flg = 0;
            if (app.scr_hensu[SV_EVENT_CODE] == EventHoldsLeader || app.ply_ent_flg != 0) direction = -1;
            else if (direction != app.gchr_move_muki[leader]) direction = TurnFirst(app, direction);
            // The few steps out of a gate are not the player's.
            if (app.sys_save[SYS_AUTO_MOVE] != 0 && !app.walk.IsOn && app.worpWalk == 0) app.jidou_muki = (sbyte)direction;
        }
        else
        {
            if ((ranUp || ply_status_chk(app, 0)) && app.movKey == 0) (ranUp, app.ply_hit_mv_cnt) = (false, 0);
            if (app.movKey == 1)
            {
                app.gchr_flg[leader] |= ChrFlag.Frozen | ChrFlag.FixedFacing;
                direction = app.gchr_muki[leader];
                step = speed = mov_srp_chk(app, leader, StepUnit, 1);
            }
            app.gchr_stp_cnt[leader] = 0;
            app.ply_jmp_cnt = 0;
        }
        app.scr_hensu[SV_LEADER_DIR] = app.gchr_muki[leader];
        if (direction >= 0) WalkStep(app, direction, step, speed);
        else if (game_q_save_flg < 1 || app.scr_hensu[SV_SAVE_LOCK] != 0) LetGiftsIn(app);
    }

    int WalkingSpeed(GameLib app)
    {
        int vehicle = app.scr_flg[SF_VEHICLE];
        if (vehicle != 0) return vehicle == 1 ? StepUnit : 2 * StepUnit;
        var dash = !PartnerFollows(app) && app.worpWalk == 0 && app.pshChr == -1 && speed_max_chk(app) && !Scr_lock_chk(app);
        return dash ? 2 * StepUnit : StepUnit;
    }

    /// <summary>The direction key that leads back from where somebody faces.</summary>
    static readonly long[] keyBack = [_KEY_DIR_LEFT, _KEY_DIR_DOWN, _KEY_DIR_RIGHT, _KEY_DIR_UP];

    int WantedDirection(GameLib app, int speed)
    {
        if (app.worpWalk != 0)
        {
            app.joy_wait = Math.Max(app.joy_wait, 3);
            app.led_in &= keyBack[app.gchr_muki[app.plyIdx] & 3];
            return app.gchr_muki[app.plyIdx];
        }
        var direction = -1;
        if (app.play_lock_cnt == 0 && app.movKey == 0 && pinch_flg == 0 && (app.joy & (_KEY_DIR_SELECT | _KEY_DIR_0 | _KEY_DIR_1 | _KEY_DIR_15)) == 0)
            direction = DecodeDirection(app, speed);
        return direction == -1 && app.sys_save[SYS_AUTO_MOVE] != 0 ? app.jidou_muki : direction;
    }

    /// <summary>A leader that has stood still turns before it walks; one in motion or on its way to a click does both at once.</summary>
    int TurnFirst(GameLib app, int direction)
    {
        var leader = app.plyIdx;
        app.gchr_move_muki[leader] = app.ply_fmov_muki[leader] = (sbyte)direction;
        app.gchr_muki[leader] = FacingOf[direction];
        app.gchr_stp_cnt[leader] = 0; // who pushes elsewhere begins anew
        if (player_old_mov != 0 || app.walk.IsOn) return direction;
        app.movKey = 0;
        return -1;
    }

    void WalkStep(GameLib app, int direction, int step, int speed)
    {
        var leader = app.plyIdx;
        app.player_walk_end_flg = 1;
        if (app.ply_hit_mv_cnt == 0) ranUp = player_old_mov > 0;
        ply_pos_correct(app, leader, speed);
        var (x0, y0) = (app.gchr_x[leader], app.gchr_y[leader]);
        app.move_add_muki = (sbyte)direction;
        gctrl_gchr_move(app, leader, direction, step, 0, speed);
        var stands = app.gchr_x[leader] == x0 && app.gchr_y[leader] == y0;
        if (stands) spc_key_set(app, 0, 0, 4);
        else if (app.gchr_x[leader] != x0) app.map_top_obj_wind_flg = (sbyte)(direction + 1);
        if ((stands && app.gchr_stp_cnt[leader] >= Pushing || MissesWay(app)) && !app.walk.IsOn && (app.joy & DEF_KEY_MOVE) != 0 && GoIn(app)) app.led_in = app.joy & DEF_KEY_MOVE;

        if (app.scr_move_flg != 0) app.ply_hit_mv_cnt = 0;
        else if (app.pshChr == -1 && app.ply_act_flg == -1) ProbeGroundAhead(app, direction, x0, y0);
        if (PartnerFollows(app) && app.ply_sub_num <= 1) gctrl_gchr_move(app, app.ply_sub_num, direction, step, 0, speed);
    }

    /// <summary>Puts a character onto the grid of its speed.</summary>
    public void ply_pos_correct(GameLib app, int num, int spd)
    {
        var unit = Math.Min(spd, StepUnit);
        if (unit <= 0 || (app.gchr_x[num] % unit == 0 && app.gchr_y[num] % unit == 0)) return;
        SnapToGrid(app, num, unit);
    }

    /// <summary>Direction of the keys, -1 none. A key held on keeps its direction, a second one makes a diagonal.</summary>
    int DecodeDirection(GameLib app, int speed)
    {
        app.itemIdx = app.itemIdxSta = 0;
        app.player_walk_end_flg_bk = 0;
        chk_ply_spc_ctrl(app);
        shared_data.sys_window_flg |= 0x10;
        app.led_in &= app.joy;
        app.joy &= ~app.led_in;
        var pressed = (int)(app.joy & ~app.mov_joy_old & DEF_KEY_MOVE);
        var clicks = app.sys_save[SYS_CONTROL] <= 1;
        if (pressed != 0) app.walk.TurnAway();
        TakeClick(app);
        if (clicks || app.walk.IsOn)
        {
            pressed = (int)FollowWalk(app, pressed, speed);
            if (app.walk.IsOn) app.jidou_muki = -1;
        }
        else if (touch_pos_x[0] != -1 && app.joy == 0) NameWayBackToClicks(app);

        int direction;
        if (layer_zoom[1] != 1 && (pressed != 0 || zoom_tx != -1))
        {
            app.joy = 0;
            ResetZoom(app);
            direction = key_vect_get(app.joy);
        }
        else if (pressed == 0 && (app.joy & DEF_KEY_MOVE) != 0 && (app.joy & DEF_KEY_MOVE) == (app.mov_joy_old & DEF_KEY_MOVE))
            direction = app.mov_vec == -1 ? key_vect_get(app.joy) : app.mov_vec;
        else direction = FreshDirection(app, pressed);
        app.mov_joy_old = (int)app.joy;
        app.mov_vec = direction;
        // Who asks for the title in mid-walk won't stand still any more.
        if (app.game_end_flg != 0) SaveWalk(app);
        return direction;
    }

    int FreshDirection(GameLib app, int pressed)
    {
        var both = (app.mov_joy_old & app.joy | (uint)pressed) & DEF_KEY_MOVE;
        bool All(long keys) => (both & keys) == keys;
        bool Now(long key) => (pressed & key) != 0;
        var direction =
            All(_KEY_DIR_UP | _KEY_DIR_LEFT) ? 5 : All(_KEY_DIR_DOWN | _KEY_DIR_LEFT) ? 6 :
            All(_KEY_DIR_UP | _KEY_DIR_RIGHT) ? 4 : All(_KEY_DIR_DOWN | _KEY_DIR_RIGHT) ? 7 :
            Now(_KEY_DIR_LEFT) ? 2 : Now(_KEY_DIR_RIGHT) ? 0 : Now(_KEY_DIR_UP) ? 1 : Now(_KEY_DIR_DOWN) ? 3 : -1;
        if (direction >= 0)
        {
            game_q_save_flg++;
            game_q_save_wait = 1;
            return direction;
        }
        SaveOnStop(app);
        return key_vect_get(app.joy);
    }

    /// <summary>The game is saved once after each walk, on the second step of standing still.</summary>
    void SaveOnStop(GameLib app)
    {
        if (game_q_save_wait >= 1)
        {
            game_q_save_wait--;
            return;
        }
        // With Auto Move the key is up long before the walk is over: saved at each turn, and where it ends.
        if ((app.joy & DEF_KEY_MOVE) == 0 && (app.jidou_muki == -1 || game_q_save_flg > 1)) SaveWalk(app);
    }

    void SaveWalk(GameLib app)
    {
        // Who has fallen still lies in the hole, and who steps ashore is still aboard.
        if (game_q_save_flg < 1 || app.scr_hensu[SV_SAVE_LOCK] != 0 || app.scr_hensu[SV_TRANSFER_REQ] != 0 || app.scr_hensu[SV_EVENT_CODE] != 0) return;
        game_q_save_flg = app.jidou_muki == -1 ? 0 : 1;
        app.mov_joy_old = 0; // whoever holds the key on walks anew
        game_save(app, now_get_game_time(), QuickSlot);
    }
}
