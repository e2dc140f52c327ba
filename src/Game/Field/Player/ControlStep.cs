namespace Velmoria;

// The controlled leader's step: finish what is running, look at the ground it arrived on, then read the keys.
public sealed partial class GameLib
{
    /// <summary>What the leader stood on when a script started: character and warp, -1 none. Its event stays quiet.</summary>
    public short now_hit_chr_num = -1;
    public short now_hit_worp_idx = -1;

    /// <summary>Last step-on character whose event was tried, -1 none.</summary>
    public int bk_talk_id = -1;

    /// <summary>The hint that the leader has walked over without being held up, -1 none.</summary>
    public int hint_passed = -1;

    /// <summary>1 a step was taken; +2 pushed or forced; +4 it arrived; 7 a scripted walk has ended.</summary>
    public int player_walk_end_flg;
    public int player_walk_end_flg_bk;

    /// <summary>Steps in which the ground ahead is not probed after meeting something to step on.</summary>
    public short scr_move_flg;

    /// <summary>1..3: a notice is due that nothing can be carried through here.</summary>
    public sbyte not_worp_dialog_flg;

    /// <summary>A script has just started: note what the leader already stands on.</summary>
    public bool ply_atr_now_eve_set_flg;
    public int ply_atr_now_eve = -1;

    /// <summary>Keeps the asked step size; 2 also while the partner follows.</summary>
    public int move_masu_flg;

    /// <summary>Speed and direction that the partner repeats, 0 none.</summary>
    public int chr_ind_spd;
    public sbyte chr_ind_muki;

    /// <summary>1 or 2: look for a damage floor at the end of this step.</summary>
    public sbyte dmg_yuka_chk;

    /// <summary>Arrivals since the last slippery floor.</summary>
    public int not_srip_cnt;

    /// <summary>Non-zero: the leader is held in place.</summary>
    public sbyte play_lock_cnt;
    public int last_sepa_cnt;

    /// <summary>Wind that the player makes: 0 none, and the direction + 1 of its last step to the side.</summary>
    public sbyte map_top_obj_wind, map_top_obj_wind_flg;

    /// <summary>Ask for a quick snapshot at the next free step.</summary>
    public int q_save_flg;

    /// <summary>Effect on the leader that keeps it from acting: number, steps left; -1 none.</summary>
    public int ply_efe_num = -1;
    public int ply_efe_cnt = -1;

    /// <summary>Event that pulls the leader to its middle, and who is pulled; -1 none.</summary>
    public int scr_eve_move_suikomi_eve = -1;
    public int scr_eve_move_suikomi_chr = -1;

    /// <summary>1 while an event that was just started keeps the next message back.</summary>
    public int msg_next_lock;
}

public sealed partial class gameSystem
{
    /// <summary>One step of the controlled leader. The result is not used.</summary>
    public int gctrl_player_main(GameLib app)
    {
        if (app.eat_keep_max != 0)
        {
            AnnounceNewest(app);
            return 0;
        }
        Upkeep(app);
        var leader = app.plyIdx;
        if (move_play_chk(app, leader)) return 0;
        if (app.move_aft_eve != -1 && app.move_chr_cnt == 1 && app.scr_msg_wait == Page.Closes) return 0;
        app.scr_flg[SF_SCREEN_FILL] = 0;
        if (app.ply_atr_now_eve_set_flg) NoteWhatIsUnderfoot(app);
        if (app.air_ship_addy != 0 || app.air_ship_obj_x != 0 || app.air_ship_obj_y != 0)
        {
            FlightStep(app);
            return 0;
        }
        if ((app.gchr_flg[leader] & (ChrFlag.Carried | ChrFlag.Sliding)) == 0 && app.heal_auto_pha == 0) ShowFieldKeys(app);
        if (gctrl_gchr_think(app, leader, 0) != 0 || app.gchr_hp[leader] < 1) BusyStep(app);
        else if (!ActingStep(app)) return 0;
        CheckDamageFloor(app);
        return 0;
    }

    /// <summary>Starts the event that tells that an item's effect has ended.</summary>
    void AnnounceNewest(GameLib app)
    {
        var (kind, idx) = (app.eat_keep_data[app.eat_keep_max - 1, 0], app.eat_keep_data[app.eat_keep_max - 1, 1]);
        app.scr_hensu[SV_ANNOUNCE_NONAME] = (short)(idx < 0 ? 1 : 0);
        if (idx < 0) app.code_put_work_str[0] = app.code_put_work_str[1] = "";
        else app.code_put_work_str[0] = (kind == 0 ? japan ? item_nam_tbl : e_item_nam_tbl : japan ? skill_name_tbl : e_skill_name_tbl)[idx];
        app.eve_chr_num = 0;
        PostEvent(app, EventEffectEnded);
        app.eat_keep_max--;
    }

    void Upkeep(GameLib app)
    {
        app.map_top_obj_wind = 0;
        app.dmg_yuka_chk = 0;
        if (app.now_mov_flg > 0) app.now_mov_flg--;
        if (app.first_suberi_flg > 0) app.first_suberi_flg--;
        if (player_old_mov > 0) player_old_mov--;
        if (app.landing_told > 0) app.landing_told--;
        EndSqueeze(app);
        app.chr_ind_spd = 0;
        app.move_masu_flg = PartnerFollows(app) ? 2 : 0;
        if (app.not_worp_dialog_flg > 3) app.not_worp_dialog_flg = 0;
        else if (app.not_worp_dialog_flg >= 1)
        {
            app.joy = app.joyTrg = 0;
            if (app.not_worp_dialog_flg == 1) StepBack(app);
            if (app.not_worp_dialog_flg++ == 3)
                dialog(app, Say("field.hands-must-be-free"));
        }
        app.map_rewrite_flg = 1;
        if (app.last_sepa_cnt > 0) app.last_sepa_cnt--;
        app.plyIdx = app.scr_hensu[SV_CTRL_LEADER] & 1;
    }

    /// <summary>A way only opens to who steps into it: whoever is refused waits before it, and comes through as soon as his hands are free.</summary>
    void StepBack(GameLib app)
    {
        app.walk.Stop();
        app.jidou_muki = -1;
        SetPosition(app, app.plyIdx, app.ply_old_x, app.ply_old_y);
        SetFinePosition(app, app.plyIdx);
        CarryOnHead(app, app.plyIdx);
    }

    void ShowFieldKeys(GameLib app)
    {
        app.sftKeyChg = 2;
        app.sftKeyChg2 = world_flg_ride_map_get(app, 0) != 0 ? 5 : 0;
    }

    /// <summary>What the leader already stands on when a script starts must not start once more.</summary>
    void NoteWhatIsUnderfoot(GameLib app)
    {
        app.ply_atr_now_eve_set_flg = false;
        var (leader, x, y) = (app.plyIdx, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        var under = gctrl_chr_idx_search_sub(app, leader, x, y, 4, 0);
        if (under >= 0 && under == app.worp_chr_idx)
        {
            app.now_hit_worp_idx = (short)app.worp_hit_idx;
            under = gctrl_chr_idx_search_sub(app, leader, x, y, 4, 1);
        }
        if (under < 0) return;
        app.now_hit_chr_num = (short)under;
        app.makParCnt = 0;
    }

    void BusyStep(GameLib app)
    {
        if (app.chr_ind_spd != 0 && app.ply_sub_num <= 1) gctrl_gchr_move(app, app.ply_sub_num, app.chr_ind_muki, app.chr_ind_spd, 0, app.chr_ind_spd);
        if (app.scr_flg[SF_VEHICLE] != 0) ship_btn_ctrl(app, UnderLeader(app));
    }

    /// <summary>The leader is free: look at what it stands on, then read the keys. False ends the step at once.</summary>
    bool ActingStep(GameLib app)
    {
        var leader = app.plyIdx;
        if (app.scr_hensu[SV_MAP_NO] <= 3) (app.scr_hensu[SV_WORLD_X], app.scr_hensu[SV_WORLD_Y]) = (app.gchr_x[leader], app.gchr_y[leader]);
        if (app.ply_efe_cnt < 0) app.gchr_flg[leader] &= ~(ChrFlag.Frozen | ChrFlag.FixedFacing);
        app.scr_flg[SF_LEADER_SLOT] = (sbyte)(leader + 1);
        app.ply_fal_flg = 0;
        var floor = mov_flo_dis_chk(app, leader, 0, 0);
        var onMovingFloor = app.flo_idx_max >= 1 && ply_status_chk(app, 2) && floor >= 1;
        if (onMovingFloor) app.sftKeyChg2 = 0;
        var overHole = map_fal_chk(app, leader);
        if (app.scr_flg[SF_SNAP_TO_GRID] != 0)
        {
            if (!overHole) SnapToGrid(app, leader, StepUnit);
            app.scr_flg[SF_ITEM_STATE] = 0;
        }
        app.worpWalkOld = app.worpWalk;

        var arrival = NothingStarted;
        if (app.pshChr == -1 && (app.player_walk_end_flg & 4) != 0)
        {
            if (app.worpWalk != 0) app.worpWalk = (sbyte)(touch_mov_cel_chk(app, leader, 0) != 0 && app.worpWalk >= 3 ? 1 : app.worpWalk - 1);
            app.player_walk_end_flg = 0;
            if (app.gchr_hp[leader] < 1) return false;
            arrival = Arrive(app);
        }
        else if (app.hint_passed >= 0 && !WalksOn(app)) arrival = StopOnHint(app);
        if ((app.scr_hensu[SV_PLY_STATE] & (LeaderState.Jumps | LeaderState.Falls)) == 0)
        {
            if (overHole && floor < 0)
            {
                (app.chr_eve_pos_x, app.chr_eve_pos_y) = (app.gchr_x[leader], app.gchr_y[leader]);
                ply_act_init(app, leader, LeaderAct.Fall);
            }
            else if (arrival == NothingStarted && app.map_effect_mode == 0) ReadKeys(app, onMovingFloor);
        }
        EndActingStep(app);
        return true;
    }

    const int NothingStarted = -1, FallBegan = -2;

    /// <summary>A step has ended: start the event of what lies there, or look at the ground and count the step.</summary>
    int Arrive(GameLib app)
    {
        var leader = app.plyIdx;
        app.hint_passed = -1;
        var found = StepOnCandidate(app);
        var started = FilterKnown(app, found) is >= 0 and var fresh ? StepOn(app, fresh) : GroundOnly(app);
        CountFirmStep(app);
        cobweb_timer_chk(app, app.gchr_x[leader] + app.gchr_atr_size_x[leader] / 2, app.gchr_y[leader] + app.gchr_atr_size_y[leader] / 2);
        return started;
    }

    int GroundOnly(GameLib app)
    {
        var falls = ArriveOnGround(app);
        if (app.ply_act_flg == -1) encounter_chk(app);
        return falls ? FallBegan : NothingStarted;
    }

    int StepOnCandidate(GameLib app)
    {
        var leader = app.plyIdx;
        var found = talk_chk(app, leader, app.gchr_x[leader], app.gchr_y[leader], app.gchr_move_muki[leader], 0);
        // What lies in a doorway comes before the door. Keys lead onto it first, and a click onto both at once.
        if (found == app.worp_chr_idx && UnderLeader(app) is >= 1 and var before && before != app.now_hit_chr_num && Scr_event_go_chk_sub(app, before, 1)) found = before;
        if (found < 1) return found;
        var flying = app.scr_flg[SF_VEHICLE] is 2 or 5;
        return flying != (app.gchr_char_type[found] == 11) || app.gchr_move_type[found] == MoveKind.NeverSteppedOn ? -1 : found;
    }

    /// <summary>Events of things to step on start once: the one under the leader is known until it has left it.</summary>
    static int FilterKnown(GameLib app, int found)
    {
        var warp = found >= 0 && found == app.worp_chr_idx;
        var sameWarp = warp && app.worp_hit_idx == app.now_hit_worp_idx;
        var fresh = sameWarp ? -1 : found;
        if (!warp && !(found >= 0 && found == app.now_hit_chr_num)) app.now_hit_worp_idx = -1;
        if (fresh != app.now_hit_chr_num)
        {
            if (!sameWarp) app.now_hit_chr_num = -1;
            if (fresh >= 0) return fresh;
        }
        app.bk_talk_id = -1;
        app.makParCnt = 0;
        return -1;
    }

    static bool WalksOn(GameLib app) => app.walk.IsOn || (app.joy & DEF_KEY_MOVE) != 0 || app.jidou_muki != -1;

    /// <summary>A hint that is known holds up nobody who walks on over it, but whoever stops there hears it again.</summary>
    int StopOnHint(GameLib app)
    {
        var hint = app.hint_passed;
        app.hint_passed = -1;
        return StepOnCandidate(app) == hint ? StepOn(app, hint) : NothingStarted;
    }

    int StepOn(GameLib app, int found)
    {
        var leader = app.plyIdx;
        // A bridge or raft holds back from its sides as firm ground does.
        if (app.gchr_move_type[found] != MoveKind.Floor) app.scr_move_flg = 4;
        if (found == app.bk_talk_id || swt_on_off_chr_chk(app, found, app.bk_talk_id) != 0) return GroundOnly(app);
        app.bk_talk_id = -1;
        if (app.gchr_spc[found] == SpecialKind.Hint && app.gchr_read[found] && WalksOn(app))
        {
            app.hint_passed = found;
            return GroundOnly(app);
        }
        if (PowerUp(app, found) >= 0)
        {
            TakePowerUp(app, found);
            return NothingStarted;
        }
        if (app.gchr_move_type[found] == MoveKind.Floor && app.gchr_image_num[found] != 8) return NothingStarted;
        if (map_floor_chk(app, leader, app.gchr_x[leader], app.gchr_y[leader], app.gchr_muki[leader], 2) != 0) return NothingStarted;
        app.scr_hensu[SV_BUMP_CHR] = (short)leader;
        if (app.gchr_move_type[found] == MoveKind.PostsEvent)
        {
            app.scr_hensu[SV_EVENT_CHR] = (short)found;
            PostEvent(app, EventSteppedOn);
            return app.bk_talk_id = found;
        }
        if (!Scr_event_go_chk_sub(app, found, 0)) return NothingStarted;
        app.gchr_read[found] = true;
        app.walk.KeepFor(app, found);
        app.bk_talk_id = found;
        app.msg_next_lock = 1;
        app.map_name_pha = 0;
        app.jidou_muki = -1;
        if (found != app.worp_chr_idx) (app.scr_eve_move_suikomi_eve, app.scr_eve_move_suikomi_chr) = (found, leader);
        return found;
    }

    /// <summary>Looks at who is in front, then lets a key command or the walking input have the step.</summary>
    void ReadKeys(GameLib app, bool onMovingFloor)
    {
        TakePresses(app);
        var leader = app.plyIdx;
        StandUp(app, leader);
        app.izayoi_is_told_of = false;
        EndTalk(app);
        var (x, y) = (app.gchr_x[leader], app.gchr_y[leader]);
        var front = talk_chk(app, leader, x, y, app.gchr_move_muki[leader], 1);
        if (front == -1 && app.ply_srp_cnt == 0 && app.gchr_muki[leader] != app.gchr_move_muki[leader])
            front = talk_chk(app, leader, x, y, app.gchr_muki[leader], 1);
        front = app.walk.Meant(this, app, front);
        // Who looks at the parked airship from its ring means to board it.
        if (front >= 0 && app.scr_hensu[SV_MAP_NO] <= 3 && app.gchr_image_num[front] == ParkedAirship) front = -1;
        if (app.scr_hensu[SV_MAP_NO] <= 3 || app.ship_btn_ctrl_typ != 0) ship_btn_ctrl(app, front == -1 ? UnderLeader(app) : front);
        if (app.gchr_think_cnt[leader] != 0 && (!tnk_act_chk(app, leader) || app.pshChr != -1)) return;

        if (app.move_lop_chr >= 0 && app.scr_msg_wait == Page.Closes && (app.joyTrg & _KEY_DIR_SELECT) != 0)
        {
            var touched = chr_touch_chk(app, leader, x, y);
            if (touched == app.move_lop_chr) move_lop_end_set(app, touched);
            app.genFlg = 0;
            return;
        }
        if (app.scr_msg_wait == 0 && app.play_lock_cnt == 0 && app.ply_efe_cnt < 0)
        {
            app.genFlg = 0;
            if (TellsOfFall(app) || KeyCommands(app, front, onMovingFloor) || (app.gchr_flg[leader] & ChrFlag.Carried) != 0) return;
            TakeSnapshot(app);
        }
        else if ((app.gchr_flg[leader] & (ChrFlag.Carried | ChrFlag.Sliding)) == 0 && app.play_lock_cnt == 0 && app.movKey == 0) TakeSnapshot(app);
        app.genFlg = 1;
        WalkingInput(app);
    }

    void TakeSnapshot(GameLib app)
    {
        if (app.q_save_flg == 0) return;
        q_save(app, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], app.gchr_muki[app.plyIdx]);
        app.q_save_flg = 0;
    }

    void EndActingStep(GameLib app)
    {
        app.magTrg = 0;
        if (app.scr_hensu[SV_FLOOR_OFF] == 0 && app.scr_msg_wait == 0 && Rests(app, app.plyIdx) && !Scr_lock_chk(app)) app.dmg_yuka_chk = 2;
        var partner = app.ply_sub_num;
        if (partner > 1) return;
        const int still = ChrFlag.Frozen | ChrFlag.FixedFacing;
        if ((app.scr_hensu[SV_PLY_STATE] & (LeaderState.Apart | LeaderState.CarriesPartner)) == 0)
        {
            app.gchr_flg[partner] &= ~still;
            if ((app.gchr_flg[1 - partner] & ChrFlag.Aligned) != 0)
            {
                app.gchr_flg[partner] |= still;
                app.gchr_muki[partner] = app.gchr_muki[1 - partner];
            }
        }
        if (app.ply_srp_cnt >= 1) app.gchr_flg[partner] |= still;
    }

    /// <summary>May a character act now?</summary>
    public bool tnk_act_chk(GameLib app, int num)
    {
        if ((app.gchr_flg[num] & ChrFlag.ActsAlive) != 0 && app.gchr_hp[num] == 0) return false;
        return (app.gchr_flg[num] & ChrFlag.AlwaysActs) != 0 || !Scr_lock_chk(app);
    }

    /// <summary>Facing from one point toward another; equal distances look sideways.</summary>
    public sbyte move_muki_get(GameLib app, int srcX, int srcY, int dstX, int dstY)
    {
        if (Math.Abs(dstY - srcY) > Math.Abs(dstX - srcX)) return (sbyte)(srcY < dstY ? 3 : 1);
        return (sbyte)(dstX < srcX ? 2 : 0);
    }

    /// <summary>Half the way between the middles of two characters, along the axes.</summary>
    public int chr_dis_get(GameLib app, int num1, int num2, int mod) =>
        (Math.Abs(app.gchr_object_x[num2] + app.gchr_atr_size_x[num2] / 2 - app.gchr_object_x[num1] - app.gchr_atr_size_x[num1] / 2) +
         Math.Abs(app.gchr_object_y[num2] + app.gchr_atr_size_y[num2] / 2 - app.gchr_object_y[num1] - app.gchr_atr_size_y[num1] / 2)) / 2;

    /// <summary>The character close to a point, -1 none.</summary>
    public int chr_touch_chk(GameLib app, int num, int x, int y)
    {
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
            if (i != num && (Math.Abs(app.gchr_x[i] - x) + Math.Abs(app.gchr_y[i] - y)) / 2 < app.gchr_atr_size_x[num] - 16 &&
                gchr_chk_life(app, i) && (app.gchr_flg[i] & ChrFlag.NotDrawn) == 0 && chk_scr_area(app, i, app.gchr_x[i], app.gchr_y[i], 0, 0)) return i;
        return -1;
    }

    /// <summary>Lets a looping move list end where its character is.</summary>
    public void move_lop_end_set(GameLib app, int num)
    {
        var list = move_chr_chk(app, num);
        if (list < 0) return;
        app.move_pos_idx[list] = app.move_pos_cnt[list];
        (app.gchr_object_x[num], app.gchr_object_y[num]) = (app.gchr_x[num], app.gchr_y[num]);
        app.move_lop_flg[list] = 0;
        app.move_lop_chr = -1;
        if (num <= 1) SetFinePosition(app, num);
    }
}
