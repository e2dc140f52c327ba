/*
 * Advances one character by one step, with gchr_think as the entry. It finds the move list that
 * drives the character, saves the old place and asks IsBusy; a busy character is moved by
 * gchr_move_add and animated by PlayEffects. Once nothing holds it, Arrived makes it wait, ends a
 * push or lets MoveStep load the next list step. MoveStep only fills in targets, speeds and
 * counters in the arrays of GameLib, and later calls use them up until IsBusy finds them at rest.
 * Arrays beginning with gchr_ go by character, those with move_ by list, and many of the latter by
 * step too.
 */
namespace Velmoria;

// What a character does by itself in a step: it walks to its step target, plays its little effects and
// takes the next step of its scripted move list. Nobody wanders without such a list.
public sealed partial class gameSystem
{
    /// <summary>The move list that drives a character, -1 none.</summary>
    public int move_chr_chk(GameLib app, int num) => app.move_chr_cnt == 0 ? -1 : Array.IndexOf(app.MoveChr, num);

    /// <summary>One part of the way to the step target: 255 on the way, 2 there.</summary>
    public int gchr_move_add(GameLib app, int num)
    {
        // A pushed thing first lets its counter run out: with 3 in it, three calls return 255
        // without moving and the fourth takes the first part of the way.
        if (num == app.pshChr && app.gchr_think_cnt[num] != 0)
        {
            app.gchr_think_cnt[num]--;
            return 255;
        }
        var arrived = StepWholePixels(app, num, app.gchr_spd[num]);
        gctrl_play_pos_set(app, num);
        if (!arrived) return 255;
        if (num == app.plyIdx) app.player_walk_end_flg |= 4;
        return 2;
    }

    /// <summary>One step of a character: 0 it was idle, 255 still on its way, 2 arrived or an event began.</summary>
    public int gchr_think(GameLib app, int num, int flg)
    {
        // Looked up once and handed down; -1 is allowed all the way, so whatever indexes a move_
        // array must test the list first.
        var list = move_chr_chk(app, num);
        (app.gchr_bef_x[num], app.gchr_bef_y[num]) = (app.gchr_x[num], app.gchr_y[num]);
        var result = 0;
        if (IsBusy(app, num, list))
        {
            if (!Rests(app, num)) StandUp(app, num);
            result = gchr_move_add(app, num);
            app.gchr_stp_cnt[num] = 0;
            if (num == app.plyIdx) StopAutoMove(app);
            // Effects still running end the call here. If they have just finished, control falls
            // through to Arrived, so the next move is loaded in the same step and no idle one lies
            // between.
            if (!PlayEffects(app, num, list)) return result;
        }
        return Arrived(app, num, list) ? 2 : result;
    }

    /// <summary>
    /// Standing on the target is not enough: a jump, spin, roll, change of height or fade also
    /// keeps a character busy, and its list may not go on meanwhile.
    /// </summary>
    bool IsBusy(GameLib app, int num, int list) =>
        !Rests(app, num) || app.gchr_old_z[num] != 0 || app.gchr_add_pru_cnt[num] != 0 || app.gchr_rot_add[num] != 0 ||
        app.gchr_ang_idx[num] != 0 || app.gchr_add_z[num] != 0 || move_char_exec_chk(app, list, num) != 0;

    /// <summary>
    /// The speeds double as the sign of a running fade, for Fade sets them to 0 at the goal. The
    /// test of the list comes first because -1 would fail as an index.
    /// </summary>
    static bool Fades(GameLib app, int list) => list >= 0 && (app.move_alpha_spd[list] != 0 || app.move_blend_add_spd[list] != 0);

    /// <summary>1 while an opacity or glow fade of a move list runs.</summary>
    public int move_char_exec_chk(GameLib app, int moveChrIdx, int num) => Fades(app, moveChrIdx) ? 1 : 0;

    void StopAutoMove(GameLib app)
    {
        if (app.sys_save[SYS_AUTO_MOVE] != 0 && app.sys_save[SYS_CONTROL] >= 2 && app.scr_msg_wait == 0 && (app.joyTrg & _KEY_DIR_SELECT) != 0
            && !Scr_lock_chk(app)) app.jidou_muki = -1;
    }

    /// <summary>Advances shake, spin, roll, fade, jump and height; true when the character is free for its next move.</summary>
    bool PlayEffects(GameLib app, int num, int list)
    {
        // Without a list only a pushed thing at rest is set free here. Others reach Arrived in a
        // later call, when IsBusy finds nothing left to do.
        var free = false;
        if (num == app.pshChr && Rests(app, num))
        {
            if (app.gchr_spc[num] is 5 or 6) sai_change_set(app, num);
            sp_chr_hensu_set(app, num);
            free = true;
        }
        ShakeAside(app, num);
        Spin(app, num);
        Roll(app, num);
        move_char_exec(app, list, num);
        // A jump goes before a change of height, which waits until it is over. As this is one
        // chain, the step that ends either does not free a listed character; a spin, roll or fade
        // that ended just above does.
        if (app.gchr_old_z[num] != 0) Jump(app, num);
        else if (app.gchr_add_z[num] != 0) Lift(app, num);
        else if (list >= 0 && Rests(app, num) && app.gchr_add_pru_cnt[num] == 0 && app.gchr_rot_add[num] == 0 && app.gchr_ang_idx[num] == 0)
        {
            var rider = mov_yuka_ctrl_idx_get(app, num);
            // MoveStep has already raised move_pos_idx, so it is the coming step whose target is
            // replaced by the present one while the floor moves. An index of 20 or more writes
            // nothing.
            if (rider >= 0 && (app.mov_yuka_x[rider] != 0 || app.mov_yuka_y[rider] != 0) && app.move_pos_idx[list] < 20)
            {
                app.move_pos_x[list][app.move_pos_idx[list]] = app.gchr_object_x[num];
                app.move_pos_y[list][app.move_pos_idx[list]] = app.gchr_object_y[num];
            }
            free |= !Fades(app, list);
        }
        // Only busy steps come here, so a leader who stands with nothing running is not checked
        // again and again.
        if (num == app.plyIdx && Rests(app, num) && mov_yuka_chk(app, num) == 0) encounter_chk(app);
        return free;
    }

    static void Face(GameLib app, int num, int facing)
    {
        // The mask wraps both ways: 4 becomes 0 and -1 becomes 3.
        app.gchr_muki[num] = (sbyte)(facing & 3);
        // Unless it is -1, the facing kept for talk follows along; otherwise the next spin, which
        // begins from it, would undo this turn.
        if (app.gchr_talk_flg[num] != -1) app.gchr_talk_flg[num] = app.gchr_muki[num];
    }

    static void Spin(GameLib app, int num)
    {
        if (app.gchr_rot_add[num] == 0) return;
        // Here 1 turns downward through the facings, and other values upward.
        var turn = app.gchr_rot_add[num] == 1 ? -1 : 1;
        // The frame is the number of steps for a quarter turn. With 3, and the counter begun at 3
        // by StartMotion, calls 1, 4, 7 and 10 turn, and the tenth ends the spin at the facing
        // where it began.
        if (app.gchr_rot_add_frame[num] != 0)
        {
            if (++app.gchr_rot_add_frame_add[num] < app.gchr_rot_add_frame[num]) turn = 0;
            else app.gchr_rot_add_frame_add[num] = 0;
        }
        Face(app, num, app.gchr_muki[num] + turn);
        if (app.gchr_muki[num] == app.gchr_rot_muki[num]) app.gchr_rot_add[num] = app.gchr_rot_add_frame[num] = 0;
    }

    static void Roll(GameLib app, int num)
    {
        if (app.gchr_ang_idx[num] == 0) return;
        app.gchr_ang[num] = (sbyte)((app.gchr_ang[num] + (app.gchr_ang_idx[num] == 1 ? 1 : -1)) & 3);
        // A turn counts when the angle is back at 0. With a count of 2 it runs 1, 2, 3, 0 twice,
        // and the eighth call ends the roll.
        if (app.gchr_ang[num] == 0 && --app.gchr_ang_cnt[num] <= 0) app.gchr_ang_idx[num] = 0;
    }

    void Jump(GameLib app, int num)
    {
        // The counter is tested before it is raised, so a jump acts on its first call: with a
        // frame of 3, on calls 1, 4 and 7.
        var tick = app.gchr_rot_add_frame_add[num];
        if (++app.gchr_rot_add_frame_add[num] >= app.gchr_rot_add_frame[num]) app.gchr_rot_add_frame_add[num] = 0;
        if (tick != 0) return;
        if (app.gchr_bef_z[num] != 0) app.gchr_muki[num] = (sbyte)((app.gchr_muki[num] + (app.gchr_bef_z[num] == 1 ? -1 : 1)) & 3);
        var code = app.gchr_old_z[num];
        // The fall is taken off the speed before the speed is added to the height. A row of 4 and
        // 1, for example, would give heights 3, 5, 6, 6, 5, 3, 0 and land on the seventh move.
        app.gchr_object_z[num] -= HopRow(code)[1];
        app.gchr_z[num] += app.gchr_object_z[num];
        if (app.gchr_z[num] > 0) return;
        app.gchr_z[num] = 0;
        // The last digit counts hops and the rest picks the row: 23 hops three times with row 2,
        // going to 22 and 21 before it is cleared. A last digit of 0 hops once, like 1.
        if (code % 10 >= 2)
        {
            app.gchr_object_z[num] = app.gchr_make_z[num];
            app.gchr_old_z[num]--;
        }
        else app.gchr_old_z[num] = app.gchr_rot_add_frame_add[num] = 0;
    }

    /// <summary>
    /// Codes below 10 use row 0, and codes beyond the table use its last row.
    /// </summary>
    int[] HopRow(int code) => pyon_spd_tbl[Math.Clamp(code / 10, 0, pyon_spd_tbl.Length - 1)];

    static void Lift(GameLib app, int num)
    {
        // With 10 to go and a speed of 4, the height changes by 4, 4 and 2. A speed whose sign
        // does not match the distance also finishes at once, so the height cannot run away from
        // its goal.
        var (left, step) = (app.gchr_add_z[num], app.gchr_add_zspd[num]);
        // Without a speed, or with the last bit to go, the rest is done at once.
        if (step == 0 || (step > 0 ? left < step : left > step)) step = left;
        app.gchr_z[num] += step;
        app.gchr_add_z[num] = left - step;
    }

    /// <summary>Advances a running fade: opacity first, then the glow.</summary>
    public void move_char_exec(GameLib app, int moveChrIdx, int num)
    {
        if (moveChrIdx < 0) return;
        ref var alpha = ref app.move_alpha_spd[moveChrIdx];
        ref var blend = ref app.move_blend_add_spd[moveChrIdx];
        // The glow stands still until the opacity has reached its goal, because only one of the
        // two advances in a call.
        if (alpha != 0) app.gchr_alpha[num] = (sbyte)Fade(ref app.move_alpha_now[moveChrIdx], app.move_alpha_obj[moveChrIdx], ref alpha);
        else if (blend != 0)
        {
            app.gchr_blend_add_cnt[num] = (sbyte)Fade(ref app.move_blend_add_cnt_now[moveChrIdx], app.move_blend_add_cnt_max[moveChrIdx], ref blend);
            app.gchr_blend_add_num[num] = app.move_blend_add_base[moveChrIdx];
        }

        static int Fade(ref int now, int goal, ref int speed)
        {
            now += speed;
            // The sign of the speed tells from which side the goal is reached; passing it snaps to
            // the exact value. Values are kept 4096 times larger, so slow fades do not lose their
            // fractions.
            if (speed > 0 ? now >= goal : now <= goal) (now, speed) = (goal, 0);
            return now / 4096;
        }
    }

    /// <summary>A pushed die shows its next face.</summary>
    public void sai_change_set(GameLib app, int num)
    {
        // The kind must be 5 or 6, which pick rows 0 and 1; callers test this first. An image
        // outside the row is treated as face 0.
        var faces = saikoro_ptn_chg_tbl[app.gchr_spc[num] - 5];
        var face = app.gchr_image_num[num] - 93;
        app.gchr_image_num[num] = faces[face >= 0 && face < faces.Length ? face : 0];
    }

    /// <summary>A standing character walks on, ends a push or takes its next scripted move; true when an event began.</summary>
    bool Arrived(GameLib app, int num, int list)
    {
        if ((app.gchr_flg[num] & ChrFlag.NoArrival) != 0) return false;
        // Asked before the stroller is sent on below, and only without a list, so that a scripted
        // walk is not held up.
        if (list < 0 && WaitForParty(app, num)) return false; // a scene may lead him away
        if (app.gchr_move_type[num] is >= MoveKind.RunsBack and <= MoveKind.Stops) gctrl_gchr_move(app, num, app.gchr_move_muki[num], 60, 1, app.gchr_spd[num]);
        if (num == app.pshChr && EndPush(app, num)) return true;
        app.gchr_flg[num] &= ~ChrFlag.ClearedOnArrival;
        if (list < 0 || mov_yuka_chk(app, num) != 0) return false;
        // A wait of 3 uses three calls, and the fourth takes the next step. Going back to the
        // start of a loop, or ending the list, also takes a call of its own.
        if (app.move_wait_time[list] >= 1) app.move_wait_time[list]--;
        else if (app.move_pos_idx[list] < app.move_pos_cnt[list]) MoveStep(app, num, list, app.move_pos_idx[list]);
        else if (app.move_lop_flg[list] != 0) app.move_pos_idx[list] = 0;
        else move_chr_kill(app, num);
        return false;
    }

    /// <summary>A pushed thing has come to rest; whoever is under it may start an event.</summary>
    bool EndPush(GameLib app, int num)
    {
        if (app.gchr_muki[num] == 1) app.gchr_muki[num] = 0;
        // Cleared before the search, so the push is over whichever way the method returns.
        app.pshChr = -1;
        var under = chr_idx_search(app, num, app.gchr_object_x[num], app.gchr_object_y[num], 0);
        if (!IsFieldCharacter(under)) return false;
        app.scr_flg[SF_LEADER_SLOT] = 2;
        // A die reports its image less 88, so image 95 gives 7; other things report 3. These
        // values must be set before the event is tried.
        app.scr_hensu[SV_CONTACT_KIND] = (short)(app.gchr_spc[num] is 5 or 6 ? app.gchr_image_num[num] - 88 : 3);
        app.scr_hensu[SV_BUMP_CHR] = (short)num;
        return Scr_event_go_chk_sub(app, under, 0);
    }

    /// <summary>Takes step k of a move list. A list ends at once when its last step changes nothing.</summary>
    void MoveStep(GameLib app, int num, int m, int k)
    {
        (app.gchr_object_x[num], app.gchr_object_y[num]) = (app.move_pos_x[m][k], app.move_pos_y[m][k]);
        if (num == app.plyIdx) (app.ply_old_x, app.ply_old_y) = (app.gchr_object_x[num], app.gchr_object_y[num]);
        // With a jump mark the character is put on the target at once; without one, later calls
        // walk it there.
        var changed = app.move_jmp[m][k] != 0 && Teleport(app, num);
        app.gchr_spd[num] = app.move_spd[m][k];
        app.gchr_ang[num] = (sbyte)(app.move_ang[m][k] & 3);
        if ((app.gchr_flg[num] & ChrFlag.FixedFacing) == 0 || (app.gchr_flg2[num] & 8) != 0) changed |= TurnByList(app, num, app.move_muki[m][k]);
        // The wait starts to count only after arrival, since Arrived is not reached while the
        // character is busy.
        app.move_wait_time[m] = app.move_wait[m][k];
        // Flags are set before others are cleared, so one named in both ends up cleared. Setting
        // counts as a change only for NotDrawn, clearing for any flag.
        if (app.move_flg_set[m][k] is not 0 and var set)
        {
            app.gchr_flg[num] |= set;
            changed |= (set & ChrFlag.NotDrawn) != 0;
        }
        if (app.move_flg_clr[m][k] is not 0 and var clear)
        {
            app.gchr_flg[num] &= ~clear;
            changed = true;
        }
        // The |= always calls its right side, so motions and fades are both started even if
        // something has changed already. With || they could be skipped.
        changed |= StartMotion(app, num, m, k);
        changed |= StartFades(app, num, m, k);
        RunListRequests(app, m, k);
        app.move_pos_idx[m]++;
        if (!changed && app.move_lop_flg[m] == 0 && app.move_wait_time[m] == 0 && app.move_pos_idx[m] >= app.move_pos_cnt[m] && Rests(app, num))
            move_chr_kill(app, num);
    }

    bool Teleport(GameLib app, int num)
    {
        (app.gchr_x[num], app.gchr_y[num]) = (app.gchr_object_x[num], app.gchr_object_y[num]);
        gctrl_play_pos_set(app, num);
        if (num == app.plyIdx && app.scr_hensu[SV_SAVE_LOCK] == 0) app.q_save_flg = 1;
        var view = v2_chr_view_chk(app, num);
        if (view < 0) return false;
        // The hold on the view is released only if the new place lies outside its limits, and
        // before the view is changed to the character.
        if (app.gchr_x[num] < app.v2_scr_min_x[view] || app.gchr_x[num] > app.v2_scr_max_x[view] ||
            app.gchr_y[num] < app.v2_scr_min_y[view] || app.gchr_y[num] > app.v2_scr_max_y[view]) app.scr_flg[SF_VIEW_HOLD] = 0;
        gctrl_char_view_change(app, num);
        return true;
    }

    bool TurnByList(GameLib app, int num, int facing)
    {
        // 127 stands for the direction of the step target; a character already at rest has no such
        // direction and keeps its facing.
        if (facing == 127)
        {
            if (Rests(app, num)) return false;
            facing = FacingToward(app, num, app.gchr_object_x[num], app.gchr_object_y[num]);
        }
        Face(app, num, facing);
        gctrl_play_muki_set(app, num);
        return true;
    }

    bool StartMotion(GameLib app, int num, int m, int k)
    {
        var changed = false;
        // A jump and a spin share the frame counter, so a step starts only one of them. If it has
        // a jump, its turn value is used up as the turning in the air.
        if (app.move_pyon_cnt[m][k] != 0)
        {
            app.gchr_old_z[num] = app.move_pyon_cnt[m][k];
            app.gchr_make_z[num] = app.gchr_object_z[num] = HopRow(app.move_pyon_cnt[m][k])[0];
            app.gchr_bef_z[num] = app.move_pyon_rot[m][k];
            app.gchr_rot_add_frame[num] = app.move_pyon_rot_frame[m][k] != 0 ? app.move_pyon_rot_frame[m][k] : (sbyte)1;
            app.gchr_rot_add_frame_add[num] = 0;
            changed = true;
        }
        else if (app.move_pyon_rot[m][k] != 0)
        {
            app.gchr_rot_add[num] = app.move_pyon_rot[m][k];
            if (app.gchr_talk_flg[num] != -1) app.gchr_muki[num] = app.gchr_talk_flg[num];
            app.gchr_rot_muki[num] = app.gchr_muki[num];
            // The counter begins full so that the first call of Spin turns. Begun at 0, a frame of
            // 2 or more would first wait with the facing unchanged, and Spin would take that for
            // the end.
            app.gchr_rot_add_frame[num] = app.gchr_rot_add_frame_add[num] = app.move_pyon_rot_frame[m][k];
            changed = true;
        }
        // Offsets are added to those already there, so they pile up over steps and loops until a
        // step takes them back.
        if (app.move_draw_ofx[m][k] != 0 || app.move_draw_ofy[m][k] != 0)
        {
            app.gchr_ofs_x[num] += app.move_draw_ofx[m][k];
            app.gchr_ofs_y[num] += app.move_draw_ofy[m][k];
            changed = true;
        }
        if (app.move_ang_cnt[m][k] != 0)
        {
            app.gchr_ang_cnt[num] = app.move_ang_cnt[m][k];
            app.gchr_ang_idx[num] = (sbyte)(app.move_ang[m][k] == 3 ? 2 : 1);
            // The roll starts from 0, whatever angle MoveStep has just set: onward as 1, 2, 3, 0,
            // or backward as 3, 2, 1, 0 if the step's angle is 3.
            app.gchr_ang[num] = 0;
            changed = true;
        }
        if (app.move_pru_cnt[m][k] != 0)
        {
            app.gchr_add_pru_cnt[num] = app.move_pru_cnt[m][k];
            app.gchr_add_pru[num] = 3;
            changed = true;
        }
        // This is a distance from the present height, not a height to reach; Lift counts it down
        // to 0.
        if (app.move_pos_z[m][k] != 0)
        {
            (app.gchr_add_z[num], app.gchr_add_zspd[num]) = (app.move_pos_z[m][k], app.move_zspd[m][k]);
            changed = true;
        }
        return changed;
    }

    static bool StartFades(GameLib app, int num, int m, int k)
    {
        var changed = false;
        int alpha = app.move_alpha[m][k], time = app.move_alpha_time[m][k];
        // -1 leaves the opacity alone, even a fade still running. Any other value stops that fade
        // first; without a time it is set at once and does not count as a change.
        if (alpha != -1)
        {
            app.move_alpha_spd[m] = 0;
            if (time <= 0) app.gchr_alpha[num] = (sbyte)alpha;
            else if (app.gchr_alpha[num] != alpha)
            {
                (app.move_alpha_obj[m], app.move_alpha_now[m]) = (alpha * 4096, app.gchr_alpha[num] * 4096);
                // The division drops fractions: from 0 to 100 in 30 steps the speed is 13653,
                // which after 30 calls is 10 short of 409600, so call 31 reaches the goal.
                app.move_alpha_spd[m] = (app.move_alpha_obj[m] - app.move_alpha_now[m]) / time;
                changed = true;
            }
        }
        int strength = app.move_blend_add[m][k], copies = app.move_blend_add_cnt[m][k];
        if (strength == -1) return changed;
        time = app.move_blend_add_time[m][k];
        app.move_blend_add_base[m] = (sbyte)strength;
        app.move_blend_add_cnt_max[m] = copies * 4096;
        app.move_blend_add_cnt_now[m] = app.move_blend_add_spd[m] = 0;
        if (time > 0)
        {
            // Starts from the number of copies shown now, so a new fade goes on from there without
            // a leap.
            app.move_blend_add_cnt_now[m] = app.gchr_blend_add_cnt[num] * 4096;
            app.move_blend_add_spd[m] = (app.move_blend_add_cnt_max[m] - app.move_blend_add_cnt_now[m]) / time;
            return true;
        }
        app.gchr_blend_add_cnt[num] = (sbyte)copies;
        app.gchr_blend_add_num[num] = (sbyte)strength;
        return changed;
    }

    /// <summary>Screen effect, sound, flag, variable and vibration of a list step.</summary>
    void RunListRequests(GameLib app, int m, int k)
    {
        // Each request has its own value for none: 0 for the effect, 99 for the sound, -1 for flag
        // and variable. Effect 17 packs three bytes into one number: 1, 2 and 3 in e[6], e[5] and
        // e[3] give 66051.
        var e = app.move_efe_para[m][k];
        if (e[0] != 0 && app.scr_flg[SF_MSG_SKIP] != 2)
            efe_set(app, (byte)e[0], (byte)e[1], (byte)e[2], e[0] == 17 ? (byte)e[6] << 16 | (byte)e[5] << 8 | (byte)e[3] : (byte)e[3], (byte)e[4]);
        if (app.move_snd_para[m][k][0] != 99) scr_snd_req(app, (byte)app.move_snd_para[m][k][0], (byte)app.move_snd_para[m][k][1]);
        if (app.move_fset_para[m][k][0] is var flag && flag[0] != -1) scr_flg_set(app, flag[0], flag[1]);
        if (app.move_hset_para[m][k][0] is var variable && variable[0] != -1) scr_hensu_set(app, variable[0], variable[1]);
        if (app.move_cmd_para[m][k][0][0] == 86) vib_time_set(app, app.move_cmd_para[m][k][0][1]);
    }
}
