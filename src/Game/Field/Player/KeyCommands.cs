namespace Velmoria;

// Keys of the field other than walking: menu, save, healing, world map, the leaders' actions, talking, vehicles.
// At most one command is taken per step; without one the leader walks in the same step.
public sealed partial class GameLib
{
    /// <summary>Steps that the action key is held, and steps in which the leader keys stay silent.</summary>
    public int ply_up_cnt;
    public sbyte chg_not_cnt;

    /// <summary>Non-zero: leader 1 gets no second action key.</summary>
    public sbyte move_add_lock;

    /// <summary>1: the Menu key has asked for the system window.</summary>
    public int magSelFlg;
}

public sealed partial class gameSystem
{
    const long ActionKeys = _KEY_DIR_12 | _KEY_DIR_13;
    const long LeaderKeys = _KEY_DIR_8 | _KEY_DIR_9 | _KEY_DIR_10 | _KEY_DIR_15;

    /// <summary>Takes a command; front is the character ahead of the leader, -1 none. False: nothing, or walk on as well.</summary>
    bool KeyCommands(GameLib app, int front, bool onMovingFloor)
    {
        shared_data.sys_window_flg |= 0x10;
        PrepareActionKey(app);
        if (layer_zoom[1] != 1 && (app.joyTrg & ZoomResetKeys) != 0)
        {
            ResetZoom(app);
            app.joyTrg &= ~ZoomResetKeys;
        }
        if (app.heal_auto_pha != 0)
        {
            HealPrompt(app);
            return true;
        }
        if (app.movKey != 0) return false;
        if (ScreenCommand(app)) return true;
        // The face counts when it is let go, as every button over the map does.
        app.joyAddTrg = app.joyAddTrg & ~_KEY_DIR_15 | app.joyTrg & _KEY_DIR_15;
        if (SplitOrJoin(app)) return true;
        if ((app.joyTrg & _KEY_DIR_MENU) != 0)
        {
            sound(app, SoundCursor);
            app.magSelFlg = 1;
            app.map_name_pha = 0;
            app.sftKeyChg = 3;
            app.sftKeyChg2 = 0;
            shared_data.selNum = -1;
            shared_data.sys_window_flg &= ~0x10;
            shared_data.syswindow_key_on_wait = 1;
            return true;
        }
        return LeaderSwitch(app, onMovingFloor) || Confirm(app, front);
    }

    const long ZoomResetKeys = _KEY_DIR_SOFT1 | _KEY_DIR_SOFT2 | _KEY_DIR_1 | _KEY_DIR_2 | _KEY_DIR_3;

    void ResetZoom(GameLib app)
    {
        efe_set(app, 21, 3, 100, 0, 0);
        pinch_flg = 0;
    }

    static void AddKeys(GameLib app, long keys)
    {
        app.joy |= keys;
        app.joyTrg |= keys;
        app.joyAdd |= keys;
        app.joyAddTrg |= keys;
    }

    static void RemoveKeys(GameLib app, long keys)
    {
        app.joy &= ~keys;
        app.joyTrg &= ~keys;
        app.joyAdd &= ~keys;
        app.joyAddTrg &= ~keys;
    }

    /// <summary>A short press of the action key acts on release, a long one splits the party.</summary>
    void PrepareActionKey(GameLib app)
    {
        if (app.plyIdx == 1 && (app.joyTrg & ActionKeys) != 0 && app.move_add_lock == 0) app.joyTrg |= _KEY_DIR_17;
        var pressed = app.joyTrg;
        if (app.sys_save[SYS_DROP_KEY] != 0)
        {
            RemoveKeys(app, _KEY_DIR_12);
            if ((pressed & _KEY_DIR_13) != 0) AddKeys(app, _KEY_DIR_12);
            else if ((pressed & _KEY_DIR_14) != 0) AddKeys(app, _KEY_DIR_10);
        }
        else if (((app.joy | app.joyTrg | app.joyAdd | app.joyAddTrg) & _KEY_DIR_12) != 0)
        {
            RemoveKeys(app, ActionKeys);
            if (app.ply_up_cnt <= 19 && ++app.ply_up_cnt == 20 && app.scr_flg[SF_VEHICLE] == 0) AddKeys(app, _KEY_DIR_10);
        }
        else if (app.ply_up_cnt >= 1)
        {
            app.ply_up_cnt = 0;
            if (app.plyIdx == 0)
            {
                app.joy |= _KEY_DIR_12;
                app.joyTrg |= _KEY_DIR_12;
            }
        }

        int state = app.scr_hensu[SV_PLY_STATE];
        if (app.plyIdx == 0 && app.heal_auto_pha == 0 && (app.joyTrg & _KEY_DIR_SELECT) != 0 && (state & LeaderState.Carries) != 0) app.joyTrg = app.joyTrg & ~_KEY_DIR_SELECT | _KEY_DIR_12;
        if ((state & (LeaderState.StaysApart | LeaderState.Carries)) != 0 || app.ply_act_flg is LeaderAct.LiftPartner or LeaderAct.LiftObject
            || app.scr_flg[SF_NO_LEADER_SWITCH] != 0) app.chg_not_cnt = 4;
        else if (app.chg_not_cnt >= 1) app.chg_not_cnt--;
        else return;
        app.joyTrg &= ~LeaderKeys;
        app.joyAdd &= ~LeaderKeys;
        app.joyAddTrg &= ~LeaderKeys;
    }

    /// <summary>The prompt that heals the party: 1 asks; 2 healed, 3 nobody is hurt, 4 nobody can.</summary>
    void HealPrompt(GameLib app)
    {
        var asking = app.heal_auto_pha == 1;
        if (asking && (app.joyCnt & (_KEY_DIR_RIGHT | _KEY_DIR_LEFT)) != 0)
        {
            sound(app, SoundCursor);
            app.selAsk = 1 - app.selAsk;
            return;
        }
        var confirms = (app.joyTrg & (_KEY_DIR_SOFT1 | _KEY_DIR_SELECT | _KEY_DIR_4)) != 0;
        if (!confirms && !(asking && (app.joyTrg & _KEY_DIR_5) != 0)) return;
        sound(app, SoundConfirm);
        var heals = confirms && asking && (app.joyTrg & _KEY_DIR_SOFT1) == 0 && ((app.joyTrg & _KEY_DIR_4) != 0 || app.selAsk == 0);
        if (heals)
        {
            app.heal_auto_pha = hp_auto_heal(app) switch { HealNotNeeded => 3, HealNobodyCan => 4, _ => 2 };
            if (keeps_journey(app)) game_save(app, now_get_game_time(), QuickSlot);
            Appears();
            return;
        }
        app.heal_auto_pha = 0;
        ShowFieldKeys(app);
        Appears(byItself: true);
    }

    /// <summary>Menu, save, healing, pad change and world map; a key that is only held keeps the leader standing.</summary>
    bool ScreenCommand(GameLib app)
    {
        bool Held(long key) => ((app.joy | app.joyTrg) & key) != 0;
        bool Pressed(long key) => (app.joyTrg & key) != 0;
        if (Held(_KEY_DIR_SOFT1))
        {
            if (Pressed(_KEY_DIR_SOFT1)) OpenFieldMenu(app);
            return true;
        }
        if (Held(_KEY_DIR_2) && app.sys_save[SYS_SAVE_BUTTON] != 0)
        {
            if (Pressed(_KEY_DIR_2) && app.scr_flg[SF_NO_SAVE] == 0 && app.scr_hensu[SV_SAVE_LOCK] == 0 && app.btl_jump == 0) OpenSaveScreen(app);
            return true;
        }
        if (Held(_KEY_DIR_3) && app.sys_save[SYS_HEAL_BUTTON] != 0)
        {
            if (Pressed(_KEY_DIR_3)) OpenHealPrompt(app);
            return true;
        }
        if (Held(_KEY_DIR_21)) return true;
        if (!Held(_KEY_DIR_SOFT2) || app.sys_save[SYS_MAP_BUTTON] == 0) return false;
        if (Pressed(_KEY_DIR_SOFT2) && app.c_menu_return[1] == LabelMap)
        {
            SaveWalk(app);
            sound(app, SoundConfirm);
            StartFade(app, 14, 10);
            app.efe_end_next_pha = 40;
            app.bk_gamPha = app.gamPha;
            app.jidou_muki = -1;
        }
        return true;
    }

    void OpenHealPrompt(GameLib app)
    {
        SaveWalk(app);
        sound(app, SoundConfirm);
        // Nobody is asked for what can't be done.
        app.heal_auto_pha = WhyNotHeal(app, out _) switch { HealNotNeeded => 3, HealNobodyCan => 4, _ => 1 };
        question_open(app);
        app.walkGoesOn = app.joy & DEF_KEY_MOVE; // a hand that still walks answers nothing
        app.sftKeyChg = 3;
        app.sftKeyChg2 = 0;
        app.map_name_pha = 0;
    }

    /// <summary>What both screens that open from the field have in common.</summary>
    void LeaveForScreen(GameLib app, int menu)
    {
        sound(app, SoundConfirm);
        app.mnuFlg = menu;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.scr_hensu[SV_MENU_OPEN] = 1;
        app.scr_hensu[SV_QSAVE_X] = app.gchr_object_x[app.plyIdx];
        app.scr_hensu[SV_QSAVE_Y] = app.gchr_object_y[app.plyIdx];
        app.scr_hensu[SV_QSAVE_DIR] = app.gchr_muki[app.plyIdx];
        app.player_max = (sbyte)player_num_get(app);
        app.show_chr = 0;
        app.jidou_muki = -1;
        app.map_name_pha = 0;
        app.sub_cock_draw_cancel_flg = 0;
        shared_data.key_spr_not_draw = 1;
        cock_half_wait_init(app);
    }

    void OpenFieldMenu(GameLib app)
    {
        LeaveForScreen(app, 32);
        (app.selVec, app.selMax, app.selMnu, app.selNum, app.selXlen, app.selLoopMode) = (2, 12, 0, 0, 4, 1);
        app.cur_col = app.item_chg_flg = app.genCnt = 0;
        app.show_chr_sel = 0;
        app.menu_act_time = -5;
        ((int[])[screen_ofx + 224, 0, 1, 0, -1, 0, -1]).CopyTo(app.menu_move_time, 0);
        app.menu_title = "MENU";
        sp_chr_save(app, app.scr_hensu[SV_MAP_NO], app.scr_hensu[SV_PLACE_NO]);
        wep_work_err_chk(app);
    }

    void OpenSaveScreen(GameLib app)
    {
        LeaveForScreen(app, 48);
        app.selMnu = 12;
        app.selSys = app.itemIdx = app.itemIdxSta = app.selGrp = app.selEqu = app.selUse = app.selSubMnu = 0;
        app.item_use_mode = 0;
        app.selCurPos = app.selCurSubPos = -1;
        app.use_item_num = -1;
        app.use_item_chr = -1;
        app.menu_act_time = -1;
        app.scut_save_flg = 1;
        menu_save_init(app);
        app.sftKeyChg = 0;
    }

    bool SplitOrJoin(GameLib app)
    {
        int state = app.scr_hensu[SV_PLY_STATE];
        if ((state & LeaderState.Bound) != 0 || app.last_sepa_cnt != 0 || ((app.joyAdd | app.joyAddTrg) & _KEY_DIR_10) == 0 || !BothLeaders(app)) return false;
        if ((state & LeaderState.Apart) != 0)
        {
            if (chr_dis_get(app, app.plyIdx, app.ply_sub_num, 0) > 59) return true;
            app.scr_hensu[SV_PLY_STATE] &= ~LeaderState.Apart;
        }
        else
        {
            ply_act_init(app, app.plyIdx, LeaderAct.Split);
            app.gchr_muki[app.ply_sub_num] = 3;
        }
        app.last_sepa_cnt = 7;
        sound(app, SoundConfirm);
        return true;
    }

    /// <summary>True while heroes 0 and 1 lead the party and both stand on the map.</summary>
    static bool BothLeaders(GameLib app) =>
        app.ply_sub_num <= 1 && app.scr_hensu[SV_PARTY] is 0 or 1 && app.scr_hensu[SV_PARTY + 1] is 0 or 1;

    bool LeaderSwitch(GameLib app, bool onMovingFloor)
    {
        var pressed = app.joyAddTrg & LeaderKeys;
        // Pressed again too soon, the face counts a moment later.
        if (app.last_sepa_cnt != 0) app.next_key_trg |= pressed & _KEY_DIR_15;
        if (app.worpWalk != 0 || app.last_sepa_cnt != 0 || pressed is not (_KEY_DIR_8 or _KEY_DIR_9 or _KEY_DIR_15)) return false;
        int state = app.scr_hensu[SV_PLY_STATE];
        if ((state & LeaderState.StaysApart) != 0 || !BothLeaders(app) || app.scr_flg[SF_NO_LEADER_SWITCH] != 0) return true;
        if ((app.joyTrg & _KEY_DIR_10) != 0 && ((state & (LeaderState.Bound | LeaderState.CarriesPartner)) == LeaderState.CarriesPartner
            || (state & LeaderState.CarriesObject) != 0))
        {
            if (onMovingFloor) return true;
            app.last_sepa_cnt = 6;
            ply_act_init(app, app.ply_act_num, LeaderAct.PutDown);
        }
        else
        {
            if ((state & LeaderState.Bound) != 0 || pressed == (app.plyIdx == 1 ? _KEY_DIR_9 : _KEY_DIR_8)) return true;
            app.last_sepa_cnt = 6;
            ply_main_chg(app);
            if (app.continue_flg == 2) app.last_sepa_cnt = 20;
            else sp_chr_save(app, app.scr_hensu[SV_MAP_NO], app.scr_hensu[SV_PLACE_NO]);
        }
        sound(app, SoundConfirm);
        app.joy = app.joyTrg = app.joyAdd = app.joyAddTrg = 0;
        return true;
    }

    /// <summary>Confirm and the action key: talk, doors, vehicles, lifting and throwing. True when a talk, the way to a door or vehicle, or a zoom reset took the step.</summary>
    bool Confirm(GameLib app, int front)
    {
        var leader = app.plyIdx;
        var arrived = front >= 0 && app.walk.GoesTo(front) && (ClickedWalk.IsThrown(app, front) || app.gchr_x[leader] % 60 == 0 && app.gchr_y[leader] % 60 == 0);
        if ((app.joyTrg & (ActionKeys | _KEY_DIR_17)) == 0 && (app.joy & _KEY_DIR_SELECT) == 0 && !arrived && app.magTrg == 0) return false;
        if (layer_zoom[1] != 1)
        {
            ResetZoom(app);
            app.walk.Stop();
            return true;
        }
        var acts = (app.joyTrg & _KEY_DIR_12) != 0;
        var target = front != -1 && leader == 0 && CanLift(app, front) ? front : -1;
        if (!acts && ((app.joyNowTrg & _KEY_DIR_SELECT) != 0 || app.magTrg != 0 || (front >= 0 && app.walk.GoesTo(front))))
        {
            app.jidou_muki = -1;
            if (app.scr_flg[SF_VEHICLE] == 0)
            {
                var meant = front >= 0 && app.walk.GoesTo(front) ? front : MeantByKey(app);
                if (meant >= 0 && Talk(app, meant)) return true;
                if (meant >= 0) target = leader == 0 && CanLift(app, meant) ? meant : -1;
                else if (GoIn(app) || GoAboard(app) || OnlyOneBeside(app, furniture: true) is >= 0 and var thing && Talk(app, thing)) return true;
            }
            if ((front == -1 || app.scr_flg[SF_VEHICLE] != 0) && app.scr_hensu[SV_MAP_NO] <= 3) VehicleCommand(app);
            // Confirm also lifts what has nothing to say.
            acts = target >= 0 || front == -1 && PartnerIsNear(app);
        }
        if (!acts || leader == 1) return false;
        var num = app.ply_act_num > 0 ? app.ply_act_num : target >= 0 ? target : app.ply_sub_num;
        if (num >= GameLib.Nobody) return false;
        app.walk.Stop();
        Act(app, num);
        return false;
    }

    /// <summary>
    /// Begins the walk through an open door ahead, or through the way on which the leader stands. On the maps of the worlds a town is larger than the cell that
    /// leads into it: there its houses count as well, and those of one that is still shut. False when none is there.
    /// </summary>
    bool GoIn(GameLib app)
    {
        if (app.scr_flg[SF_VEHICLE] != 0 || PartnerIsNear(app) || (app.scr_hensu[SV_PLY_STATE] & LeaderState.Carries) != 0) return false;
        var facing = app.gchr_muki[app.plyIdx] & 3;
        var (x, y) = (app.gchr_x[app.plyIdx] + 30, app.gchr_y[app.plyIdx] + 30);
        var (somebody, way) = (-1, HalfEntered(app));
        var open = way >= 0;
        if (!open)
        {
            (x, y) = (x + 60 * Toward[facing].X, y + 60 * Toward[facing].Y);
            (somebody, way) = Clicked(app, x, y);
            open = app.scr_hensu[SV_MAP_NO] <= 3 ? UnderLeader(app) == -1 && (way >= 0 || somebody >= 0 && ChrKind.NonSolid(app.gchr_char_type[somebody]))
                : way >= 0 && facing == 1 && (app.worp_muki[way] & 3) == 1 && WayMeets(app, way, x - 30, y - 30);
        }
        if (!open) return false;
        sound(app, SoundConfirm);
        app.walk.Start(app, x, y, (somebody, way), Hand.Key);
        return true;
    }

    /// <summary>Begins the few steps to the landing point, the airship or the walking house ahead, or to the one point from which the airship is boarded.</summary>
    bool GoAboard(GameLib app)
    {
        if (app.scr_hensu[SV_MAP_NO] > 3 || app.scr_flg[SF_VEHICLE] != 0 || UnderLeader(app) is var under && under != -1 && app.gchr_image_num[under] != ParkedAirship) return false;
        for (var j = 1; j < app.eveChrCnt; j++)
        {
            if (app.gchr_image_num[j] is not (LandingPoint or ParkedAirship or WalkingHouse) || !CanBeMet(app, app.plyIdx, j)) continue;
            var (ahead, gap, aside) = SeenFrom(app, app.plyIdx, j, app.gchr_muki[app.plyIdx] & 3);
            if (j != under && !(ahead && gap <= 30 && aside < 30)) continue;
            sound(app, SoundConfirm);
            app.walk.Start(app, app.gchr_x[j], app.gchr_y[j], Ground, Hand.Key);
            return true;
        }
        return false;
    }

    void Act(GameLib app, int num)
    {
        var act = ply_act_chk(app, num);
        if (act < 1) return;
        ply_act_init(app, num, act);
        Appears(byItself: true); // the second half of a double click sends him nowhere, and a second press throws nothing that was just lifted
    }

    /// <summary>The leader throws what it carries.</summary>
    internal void ThrowLoad(GameLib app) => Act(app, app.ply_act_num);

    static bool CanLift(GameLib app, int num)
    {
        if (app.gchr_weight[num] % 10 < 1) return false;
        int kind = app.gchr_char_type[num];
        return kind is 3 or 8 or 10 || (kind == ChrKind.Monster && (app.gchr_flg[num] & ChrFlag.Aligned) == 0 && app.gchr_dmg[num] == -1);
    }

    /// <summary>Starts the event of the character in front; both turn to each other until it is over.</summary>
    bool Talk(GameLib app, int front)
    {
        SaveWalk(app); // of a scene nothing is kept before its end
        var leader = app.plyIdx;
        app.scr_hensu[SV_BUMP_CHR] = (short)leader;
        if (!Scr_event_go_chk_sub(app, front, 0)) return false;
        app.gchr_talk_id = app.speaks = front;
        app.hears = leader;
        var facing = talk_dir_chk(app, front, leader);
        app.gchr_talk_flg[front] = (sbyte)facing;
        var (x, y) = (app.gchr_x[leader], app.gchr_y[leader]);
        var (left, top) = (app.gchr_x[front], app.gchr_y[front]);
        // The counter before a keeper belongs to him, but it is he who is looked at.
        var depth = app.gchr_image_num[front] is > 0 and <= 37 ? 60 : app.gchr_atr_size_y[front];
        var (nearX, nearY) = (Math.Min(Math.Max(x, left), left + app.gchr_atr_size_x[front] - 60), Math.Min(Math.Max(y, top), top + depth - 60));
        // A bed is longer than the cell that speaks for it: who stands before its other end already looks at it.
        const int beside = 45;
        var (aheadX, aheadY) = Toward[app.gchr_muki[leader] & 3];
        if (app.gchr_image_num[front] != 0 || (nearX - x) * aheadX + (nearY - y) * aheadY < beside)
            app.gchr_muki[leader] = app.gchr_move_muki[leader] = (sbyte)(facing == -1 ? move_muki_get(app, x, y, nearX, nearY) : (facing + 2) & 3);
        app.map_name_pha = 0;
        return true;
    }
}
