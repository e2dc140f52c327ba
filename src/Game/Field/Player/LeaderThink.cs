/*
 * Advances a leader by one step per call and reports how busy he is. gctrl_gchr_think first asks
 * ThinksNow, then lets a running action go ahead of walking, and WalkLeader ends the call as long
 * as LeaderIsWalking holds. Otherwise the arrival part follows: a step back, or the next entry of
 * a scripted move list. LeaderMoveStep writes target, speed, facing and effect counters into the
 * shared arrays of app; WalkLeader uses them up in later calls, and the next entry is read only
 * when nothing of them is left.
 */
namespace Velmoria;

// First part of the leader's step: finish the running action, step or scripted move, and say whether it is free.
public sealed partial class GameLib
{
    /// <summary>Sliding after a step back: running, and steps of it.</summary>
    public sbyte ply_srp_flg;
    public int ply_srp_cnt;

    /// <summary>-1: the leader's own warp within the map leads nowhere else.</summary>
    public int local_map_jmp;
}

public sealed partial class gameSystem
{
    /// <summary>0 the leader stands and is free, 255 moving, 2 arrived, 1 busy with something else.</summary>
    public int gctrl_gchr_think(GameLib app, int num, int flg)
    {
        // Index of the leader's scripted move list, -1 without one; it decides below between
        // LeaderMoveStep and the idle countdown.
        var list = move_chr_chk(app, num);
        if (!ThinksNow(app, num, list))
        {
            // The turning further down is not reached in this branch, so a running out count is
            // closed at once: hidden, and zeroed so that the next call does not set the 120 again.
            if (app.gchr_out_cnt[num] > 0)
            {
                app.gchr_flg[num] |= ChrFlag.Hidden;
                app.gchr_think_cnt[num] = 120;
                app.gchr_out_cnt[num] = 0;
            }
            return 1;
        }
        (app.gchr_bef_x[num], app.gchr_bef_y[num]) = (app.gchr_x[num], app.gchr_y[num]);

        var result = 0;
        // While an action runs, LeaderIsWalking is not asked. After ply_act_go the code falls
        // through to the arrival part, so a step back or a list entry can follow in the same call.
        if (app.ply_act_flg >= 1)
        {
            var own = num == app.ply_act_num;
            if (!own && app.ply_act_num >= 0 && (app.scr_hensu[SV_PLY_STATE] & (LeaderState.BothFall | LeaderState.Jumps)) == 0)
            {
                // What the leader lifts, throws or lets fall moves in the leader's own step.
                ply_act_go(app, app.ply_act_num);
                return 1;
            }
            result = ply_act_go(app, num);
        }
        else if (LeaderIsWalking(app, num)) return WalkLeader(app, num, list);

        // Must come before the clearing below: with NoArrival set, the flags, the step back and
        // the move list all stay untouched.
        if ((app.gchr_flg[num] & ChrFlag.NoArrival) != 0) return result;
        app.gchr_flg[num] &= ~ChrFlag.ClearedOnArrival;
        if ((app.gchr_flg[num] & ChrFlag.Carried) != 0)
        {
            StepBack(app, num);
            result = 1;
        }
        else if (app.gchr_out_cnt[num] != 0 && app.gchr_out_cnt[num] % 4 == 0)
        {
            // A quarter turn at counts 4, 8, 12 and so on; & 3 wraps facing 3 to 0. Zero is
            // excluded above because 0 % 4 is 0 too.
            app.gchr_muki[num] = (sbyte)((app.gchr_muki[num] + 1) & 3);
            app.gchr_move_muki[num] = (sbyte)((app.gchr_move_muki[num] + 1) & 3);
        }

        // The result stays as it is even if this entry sets a new target; the walk shows in the
        // next call, through LeaderIsWalking.
        if (list != -1) LeaderMoveStep(app, num, list);
        else if (tnk_act_chk(app, num)) muki_chg_chk(app, num);
        return result;
    }

    /// <summary>Out of sight a leader without orders stands still, and one with orders may think only in every second step.</summary>
    bool ThinksNow(GameLib app, int num, int list)
    {
        if (!gchr_chk_life(app, num)) return false;
        if (chk_scr_area(app, num, app.gchr_x[num], app.gchr_y[num], 120, 0)) return true;
        var fullRate = app.gchr_move_type[num] == MoveKind.Big || (app.gchr_flg[num] & ChrFlag.FullRate) != 0 || app.gchr_atr_type[num] == 1;
        // Leaders of even and odd number take turns: number 0 passes when sysTim is odd, number 1
        // when it is even.
        if (!fullRate && ((app.sysTim ^ num) & 1) == 0) return false;
        return list != -1 || app.gchr_move_type[num] == MoveKind.Floor;
    }

    /// <summary>
    /// ply_fmov holds 16 fraction bits, the target whole pixels, hence the shift. A leader on his
    /// target still counts as walking while hops, shakes or a spin remain, so list entries wait for
    /// these too.
    /// </summary>
    static bool LeaderIsWalking(GameLib app, int num) =>
        app.ply_fmov_x[num] != app.gchr_object_x[num] << 16 || app.ply_fmov_y[num] != app.gchr_object_y[num] << 16 ||
        app.gchr_old_z[num] != 0 || app.gchr_add_pru_cnt[num] != 0 || app.gchr_rot_add[num] != 0;

    int WalkLeader(GameLib app, int num, int list)
    {
        // The result comes from the movement alone; the effects below do not change it.
        var result = gctrl_gchr_move_add(app, num, 1, list);
        app.gchr_stp_cnt[num] = 0;
        CarryOnHead(app, num);
        ShakeAside(app, num);
        SpinLeader(app, num);
        HopLeader(app, num);
        return result;
    }

    /// <summary>A shake moves the picture 3 pixels aside in every second step.</summary>
    static void ShakeAside(GameLib app, int num)
    {
        if (app.gchr_add_pru_cnt[num] == 0) return;
        // StartLeaderEffects begins with 3 and the full count. A count of 2 gives 0, 3, 0, 0 in
        // the following calls, so the picture ends up straight.
        if (app.gchr_add_pru[num] != 0) app.gchr_add_pru[num] = 0;
        else app.gchr_add_pru[num] = (short)(--app.gchr_add_pru_cnt[num] > 0 ? 3 : 0);
    }

    /// <summary>Spin codes up to 19 turn clockwise; the last digit is the number of steps between two turns.</summary>
    static void SpinLeader(GameLib app, int num)
    {
        int spin = app.gchr_rot_add[num];
        if (spin == 0) return;
        // Code 12 waits two calls and turns in the third, so a full round takes 12 calls.
        if (app.gchr_rot_cnt[num] < spin % 10)
        {
            app.gchr_rot_cnt[num]++;
            return;
        }
        app.gchr_muki[num] = (sbyte)((app.gchr_muki[num] + (spin <= 19 ? -1 : 1)) & 3);
        // The start facing is compared only after a turn, so the spin ends after a whole round,
        // not at once.
        if (app.gchr_muki[num] == app.gchr_rot_muki[num]) app.gchr_rot_add[num] = 0;
        app.gchr_rot_cnt[num] = 0;
    }

    static void HopLeader(GameLib app, int num)
    {
        if (app.gchr_old_z[num] == 0) return;
        if (app.gchr_bef_z[num] != 0) app.gchr_muki[num] = (sbyte)((app.gchr_muki[num] + (app.gchr_bef_z[num] == 1 ? -1 : 1)) & 3);
        // Speed falls before it is added. From 576 the heights are 320, 384, 192, then below zero,
        // which is set to 0: four calls a hop, and with a turning hop four quarter turns, back to
        // the first facing.
        app.gchr_object_z[num] -= 256;
        app.gchr_z[num] += app.gchr_object_z[num];
        if (app.gchr_z[num] > 0) return;
        app.gchr_z[num] = 0;
        if (--app.gchr_old_z[num] != 0) app.gchr_object_z[num] = app.gchr_make_z[num];
    }

    /// <summary>Takes the leader one step backwards, into whatever lies there.</summary>
    void StepBack(GameLib app, int num)
    {
        app.gchr_flg[num] |= ChrFlag.Frozen | ChrFlag.FixedFacing;
        gctrl_gchr_move(app, num, (app.gchr_muki[num] + 2) & 3, StepUnit, 1, StepUnit);
        var ground = talk_chk(app, num, app.gchr_x[num], app.gchr_y[num], app.gchr_muki[num], 3);
        // Ground codes are ordered: 0 up to LastPit are pits, those above it up to LastSlippery
        // are slippery. A limit below 1 switches its range off.
        if (ground >= 0 && app.atrWlk[Terrain.LastPit] >= 1 && ground <= app.atrWlk[Terrain.LastPit]) ply_act_init(app, num, LeaderAct.Fall);
        else if (ground >= 0 && app.atrWlk[Terrain.LastSlippery] >= 1 && ground <= app.atrWlk[Terrain.LastSlippery])
        {
            app.ply_srp_flg = 1;
            app.ply_srp_cnt = 8;
        }
        var chased = ground < 0 && (app.gchr_flg[num] & ChrFlag.Chasing) != 0;
        // Returning here keeps Carried set, so the next arrival steps back again until
        // gchr_stp_cnt reaches 1; WalkLeader resets that counter.
        if (chased && app.gchr_stp_cnt[num] < 1) return;
        app.gchr_flg[num] &= ~(ChrFlag.Frozen | ChrFlag.FixedFacing | ChrFlag.Carried | ChrFlag.Chasing);
        if (chased) return;
        // In a slide the direction of movement is left alone, otherwise it follows the facing
        // again.
        if (app.ply_srp_flg == 0) app.gchr_move_muki[num] = app.gchr_muki[num];
        app.gchr_dam_cnt[num] = Math.Min(app.gchr_dam_cnt[num], (sbyte)6);
    }

    /// <summary>The next step of the leader's own scripted move list.</summary>
    void LeaderMoveStep(GameLib app, int num, int m)
    {
        // A wait of 3 uses up three calls, and the entry is read in the fourth.
        if (app.move_wait_time[m] - 1 >= 0)
        {
            app.move_wait_time[m]--;
            return;
        }
        var k = app.move_pos_idx[m];
        if (k >= app.move_pos_cnt[m])
        {
            // Starting over costs one call, since the first entry is read only in the next one.
            if (app.move_lop_flg[m] != 0) app.move_pos_idx[m] = 0;
            else move_chr_kill(app, num);
            return;
        }
        (app.gchr_object_x[num], app.gchr_object_y[num]) = (app.move_pos_x[m][k], app.move_pos_y[m][k]);
        if (app.move_jmp[m][k] == 2)
        {
            (app.gchr_x[num], app.gchr_y[num]) = (app.gchr_object_x[num], app.gchr_object_y[num]);
            // LeaderIsWalking compares ply_fmov with the target, so the fine position has to match
            // after the jump.
            SetFinePosition(app, num);
        }
        else if (app.move_jmp[m][k] != 0) WarpWithinMap(app, num);
        app.gchr_spd[num] = app.move_spd[m][k];
        if ((app.gchr_flg[num] & ChrFlag.FixedFacing) == 0 || (app.gchr_flg2[num] & 8) != 0) TurnLeader(app, num, app.move_muki[m][k]);
        app.move_wait_time[m] = app.move_wait[m][k];
        // Clearing comes last: a flag named in both masks ends up cleared.
        app.gchr_flg[num] = (app.gchr_flg[num] | app.move_flg_set[m][k]) & ~app.move_flg_clr[m][k];
        // Has to follow TurnLeader, because a spin takes the facing of this moment as its end.
        StartLeaderEffects(app, num, m, k);
        if (app.move_cmd_para[m][k][0][0] == 86) vib_time_set(app, app.move_cmd_para[m][k][0][1]);
        app.move_pos_idx[m]++;
        // Ends the list in this same call if the last entry left nothing to wait for or walk;
        // otherwise a later call finds the index past the end.
        if (app.move_lop_flg[m] == 0 && app.move_wait_time[m] == 0 && app.move_pos_idx[m] >= app.move_pos_cnt[m] && !LeaderIsWalking(app, num))
            move_chr_kill(app, num);
    }

    static void WarpWithinMap(GameLib app, int num)
    {
        app.player_walk_end_flg_bk = app.player_walk_end_flg;
        (app.worpPosX, app.worpPosY, app.worpMap, app.worpMuki) = (app.gchr_object_x[num], app.gchr_object_y[num], app.mapNum, app.gchr_muki[num]);
        app.local_map_jmp = 2;
        app.scr_hensu[SV_TRANSFER_REQ] = TransferWarp;
        if (app.scr_hensu[SV_SAVE_LOCK] == 0) app.q_save_flg = 1;
    }

    void TurnLeader(GameLib app, int num, int facing)
    {
        if (facing == 127)
        {
            if (Rests(app, num)) return;
            // Needs the target that LeaderMoveStep has already stored for this entry.
            facing = FacingToward(app, num, app.gchr_object_x[num], app.gchr_object_y[num]);
            app.gchr_talk_flg[num] = -1;
        }
        else if (app.gchr_talk_id != -1)
        {
            app.gchr_talk_flg[app.gchr_talk_id] = -1;
            app.gchr_talk_id = -1;
        }
        app.gchr_muki[num] = app.gchr_move_muki[num] = app.ply_fmov_muki[num] = (sbyte)facing;
        // WarpWithinMap ran earlier in the same entry with the old facing; this replaces it.
        app.worpMuki = (sbyte)facing;
    }

    /// <summary>
    /// Rounds to the nearest quarter: 44 gives 0, 45 gives 1, and 315 gives 4, which &amp; 3 turns
    /// into 0.
    /// </summary>
    int FacingToward(GameLib app, int num, int x, int y) => (sub_deg_get(app, app.gchr_x[num], app.gchr_y[num], x, y) + 45) / 90 & 3;

    static void StartLeaderEffects(GameLib app, int num, int m, int k)
    {
        // Hops and spins exclude each other, as move_pyon_rot is the turning direction of a hop
        // but a spin code without one. A shake can join either.
        if (app.move_pyon_cnt[m][k] != 0)
        {
            app.gchr_old_z[num] = app.move_pyon_cnt[m][k];
            app.gchr_make_z[num] = app.gchr_object_z[num] = 576;
            app.gchr_bef_z[num] = app.move_pyon_rot[m][k];
        }
        else if ((byte)app.move_pyon_rot[m][k] is > 0 and var spin)
        {
            // Codes 1 to 9 become 10 to 90: their last digit is 0, so they turn in every call.
            app.gchr_rot_add[num] = (sbyte)(spin <= 9 ? spin * 10 : spin);
            app.gchr_rot_cnt[num] = 0;
            app.gchr_rot_muki[num] = app.gchr_muki[num];
        }
        if (app.move_pru_cnt[m][k] == 0) return;
        app.gchr_add_pru_cnt[num] = app.move_pru_cnt[m][k];
        app.gchr_add_pru[num] = 3;
    }

    /// <summary>Tests the leaders' state: 0 carries anything, 1 the partner, 2 an object, 3 apart, 4 the partner follows.</summary>
    public bool ply_status_chk(GameLib app, int flg)
    {
        int state = app.scr_hensu[SV_PLY_STATE];
        return flg switch
        {
            0 => (state & LeaderState.Carries) != 0,
            1 => (state & LeaderState.CarriesPartner) != 0,
            2 => (state & LeaderState.CarriesObject) != 0,
            3 => (state & LeaderState.Apart) != 0,
            4 => (state & LeaderState.Follows) != 0,
            _ => false,
        };
    }

    /// <summary>True while the leaders are apart and still walk together.</summary>
    static bool PartnerFollows(GameLib app)
    {
        const int both = LeaderState.Apart | LeaderState.Follows;
        return (app.scr_hensu[SV_PLY_STATE] & both) == both;
    }

    /// <summary>Counts down to a change of facing; true when it is due.</summary>
    public bool muki_chg_chk(GameLib app, int num)
    {
        // At zero it stays due and is not reloaded here. A count of 2 gives false twice, then
        // true; gctrl_gchr_think uses only the countdown.
        if (app.gchr_muki_chg[num] == 0) return true;
        app.gchr_muki_chg[num]--;
        return false;
    }
}
