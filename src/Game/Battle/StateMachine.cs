/*
 * Runs one step of a battle: btl_main gives the step to the handler of the state in btl_pha, and a
 * handler moves the battle on by writing another state there. A cycle opens with BeginCycle, which
 * clears what the last one left, and WaitForActor then holds it until an actor is ready and the
 * event rules can be asked. The player's choices here act for the actor at the head of
 * btl_act_que_tbl. PushState and PopState share a small stack through which cancelled menus find
 * their way back, and each new cycle empties it.
 */
using System.Numerics;

namespace Velmoria;

// The states of a battle, one a step. Some only wait: the time queue or the running action (BattleStep.cs) writes the next.
public sealed partial class gameSystem
{
    /// <summary>On-screen button 0 to 5 among the pressed keys.</summary>
    static bool Touched(GameLib app, int button) => (app.joyTrg & _KEY_DIR_0 << button) != 0;

    public void btl_main(GameLib app)
    {
        if (app.btl_retry_flg != 0)
        {
            app.ply_stat_draw_flg = 1;
            app.btl_retry_flg = 0;
        }
        // An open menu takes the whole step: no state runs, and auto_chg_wait stands still until
        // mnuFlg is 0 again.
        if (app.mnuFlg != 0)
        {
            if (app.mnuFlg == MenuMain) app.map_rewrite_flg = 1;
            menu_ctrl(app);
            return;
        }
        // The press is read before the lock counts down, so a lock of 1 still blocks it in this
        // step.
        SwitchAutoOff(app);
        if (app.auto_chg_wait >= 1) app.auto_chg_wait--;
        switch (app.btl_pha)
        {
            case BTLPHA_START: BeginCycle(app); break;
            case BTLPHA_WAIT: WaitForActor(app); break;
            case BTLPHA_ACT: RunActState(app); break;
            case BTLPHA_RUN: app.cptDrw |= LayerBattleOrders; break;
            case BTLPHA_TURN_END: RunTurnEnd(app); break;
            case BTLPHA_ALLY_TARGET or BTLPHA_ENEMY_TARGET: RunTargetChoice(app); break;
            case BTLPHA_ITEM_MENU or BTLPHA_SKILL_MENU: RunBattleMenus(app); break;
            case BTLPHA_FLEE: btl_escape_set(app); break;
            case BTLPHA_LEAVE: BeginLeaving(app); break;
            case BTLPHA_LEAVE_WAIT: RunLeaving(app); break;
            case BTLPHA_RESULT_INI:
                btl_pha_result_ini_set(app);
                RunResult(app);
                break;
            case BTLPHA_RESULT: RunResult(app); break;
            case BTLPHA_TURN_START: RunTurnStart(app); break;
            case BTLPHA_VICTORY: RunVictory(app); break;
            case BTLPHA_DEFEAT: RunDefeat(app); break;
            case BTLPHA_EVENT_RULES: RunEventRules(app); break;
            case BTLPHA_EVENT_ACTION: RunEventAction(app); break;
            case BTLPHA_AFTERMATH: RunAftermath(app); break;
            case BTLPHA_STUN_CHOICE: ChooseLimitBreak(app); break;
            case BTLPHA_FLEE_ASK: AskToFlee(app); break;
            case BTLPHA_UNISON_START: RunUnisonStart(app); break;
        }
    }

    /// <summary>Remembers the present state for a cancel, before a menu opens the next one.</summary>
    public void PushState(GameLib app)
    {
        // Five states fit. A sixth isn't stored, and the next cancel then returns to the fifth.
        if (app.ret_btl_pha_idx < app.ret_btl_pha.Length) app.ret_btl_pha[app.ret_btl_pha_idx++] = app.btl_pha;
        Appears();
    }

    /// <summary>Goes back to the state that was remembered last.</summary>
    public void PopState(GameLib app)
    {
        // With nothing remembered, a cancel leads to BTLPHA_ACT.
        app.btl_pha = app.ret_btl_pha_idx > 0 ? app.ret_btl_pha[--app.ret_btl_pha_idx] : BTLPHA_ACT;
        Appears();
    }

    /// <summary>Confirm ends automatic battle; the running action still finishes by itself.</summary>
    void SwitchAutoOff(GameLib app)
    {
        if (app.scr_btl_sakusen_lock != 0)
        {
            app.btl_auto_flg = app.btl_auto_flg_keep = false;
            return;
        }
        if (app.btl_pha is BTLPHA_ITEM_MENU or BTLPHA_SKILL_MENU || (app.btl_moji_flg & QueuedMessageShows) != 0 || app.auto_chg_wait > 0) return;
        var messagesDone = app.steal_msg_draw_idx == app.steal_msg_idx && !app.kibako_set_flg;
        if (!app.battle_flg || app.battle_end_flg || !app.btl_auto_flg || !app.btl_auto_flg_keep) return;
        if ((app.joyTrg & _KEY_DIR_SELECT) == 0 && !Touched(app, 4)) return;
        // At the end of a turn the press is ignored while a message still runs and stolen things
        // or a crate remain to be shown.
        if (app.btl_pha == BTLPHA_TURN_END && app.moji_time != 0 && !messagesDone) return;
        snd_req_sub(app, 22, 1);
        app.btl_auto_flg_chg_chk_flg = true;
        // Only the flag for the next turn falls. As the test above wants both flags, a second
        // press does nothing more.
        app.btl_auto_flg_keep = false;
        app.ply_stat_draw_flg = 1;
        Hint(app, Say("battle.auto-ends"));
    }

    void BeginCycle(GameLib app)
    {
        app.btl_pha = BTLPHA_WAIT;
        app.ret_btl_pha_idx = 0;
        sel_ctrl_sub_init(app, 2, app.selBtl, 8, 4, 1);
        app.btlaniTime = 0;
        app.tag_set_idx_max = 0;
        app.btl_moji_flg = app.btl_com_dat = 0;
        app.kakure_end_flg = false;
        // Parks the count of waiting damage rows until WaitForActor puts it back. The copy must
        // come before the zero, or the rows would be lost: 3 rows become 3 parked and 0 active.
        app.dam_req_idx_max_kp = app.dam_req_idx_max;
        app.dam_req_idx_max = 0;
        if (app.btl_esc_flg)
            for (var enemy = 0; enemy < Enemies; enemy++) app.btl_mst_skl_tbl_no[enemy] = (sbyte)(srnd(app) % 3);
        app.ply_stat_draw_flg = 1;
    }

    void WaitForActor(GameLib app)
    {
        if (!app.act_chr_flg || app.kakure_end_flg || app.moji_time != 0 || app.chr_move_flg)
        {
            // The entrance delay also counts down while no actor is ready, unless the boss flag is
            // set, so part of it may be spent before the turn can begin.
            if (!app.btl_in_boss_voi_flg && app.btl_start_mov_wait > 0) app.btl_start_mov_wait--;
            return;
        }
        if (shared_data.btl_scr_ofs_x != shared_data.btl_scr_ofs_x_sub) return;
        if (app.btl_start_mov)
        {
            // What is left of the delay runs out here, even with an actor ready. Only then is the
            // entrance closed, so the camera is reset once and not in every cycle.
            if (app.btl_start_mov_wait > 0)
            {
                app.btl_start_mov_wait--;
                return;
            }
            app.btl_start_mov_time = 0;
            app.btl_start_mov = false;
            // Effects return to the battle's own view, wherever an entrance has led the camera.
            app.def_cam_pos = new(btl_cam_dat[0, 0], btl_cam_dat[0, 1], btl_cam_dat[0, 2]);
            app.def_cam_rot = _rot;
        }
        app.btl_pha = BTLPHA_EVENT_RULES;
        btl_data_ini(app);
        // The parked count returns after btl_data_ini has run. Zero means that nothing was parked,
        // and the present count stays.
        if (app.dam_req_idx_max_kp != 0)
        {
            app.dam_req_idx_max = app.dam_req_idx_max_kp;
            app.dam_req_idx_max_kp = 0;
        }
        chr_ani_chg_chk(app);
    }

    /// <summary>The member picks one of two skills before the ring closes, or strikes plainly.</summary>
    void ChooseLimitBreak(GameLib app)
    {
        app.cptDrw |= LayerBattleMenu;
        int actor = app.btl_act_que_tbl[0];
        var chosen = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        // Buttons are numbered 1 and 2 but the skills 0 and 1: button 2 gives stan_skill_idx 1 and
        // so stan_skill_no[1]. A tap chooses at once, while the result of tapped_or_pointed only
        // moves the index.
        if ((app.joyCnt & KeysHeld) == 0)
        {
            var button = tapped_button(app);
            chosen |= button is 1 or 2 || button == StageKey - KEY_DIR_0;
            button = tapped_or_pointed(button, app.stan_skill_idx + 1, 1, 2);
            if (button is 1 or 2) app.stan_skill_idx = (sbyte)(button - 1);
        }
        if (chosen)
        {
            snd_req_sub(app, 22, 1);
            app.btl_pha = BTLPHA_ACT;
            app.btl_chr_flg[actor] |= PreparedActor;
            // Saved before the next line overwrites it; in the other order the backup would hold
            // the limit break itself.
            app.btl_skill_idx_bak = app.btl_chr_skill[actor];
            app.btl_chr_skill[actor] = app.stan_skill_no[app.stan_skill_idx];
        }
        else if (app.stan_button_draw_time <= 0)
        {
            // Time is up, and a choice made in this same step would have won, as it is tested
            // first. The target is taken from the member's skill and passed through
            // nor_atk_tag_set. Setting the links done to the links allowed leaves no further link
            // in the chain.
            btl_chr_keypad_reset(app);
            btl_attack_dat_set(app);
            btl_target_reset(app);
            app.Attack_Target = app.btl_chr_skill_tag[actor];
            app.Attack_Target = (short)nor_atk_tag_set(app, actor, app.Attack_Target);
            app.cptDrw &= ~LayerBattleMenu;
            app.bcombo_num_idx = app.bcombo_num_max;
        }
        else if ((app.joyCnt & DEF_KEY_MOVE) != 0)
        {
            app.stan_skill_idx ^= 1;
            snd_req_sub(app, 21, 1);
        }
    }

    /// <summary>Stay (0) or flee (1): keys point first, a touch decides at once.</summary>
    void AskToFlee(GameLib app)
    {
        const int stayButton = 4;
        var chosen = -1;
        if ((app.joyCnt & KeysHeld) == 0)
            for (var choice = 0; choice < 2; choice++)
            {
                if (!Touched(app, stayButton + choice)) continue;
                // The comparison must come before genFlg is written, or the first press on the
                // other answer would already count as its confirmation. With genFlg 0 and
                // touch_mode 0, button 5 first moves to 1, and pressing it again flees.
                if (choice == app.genFlg || touch_mode != 0) chosen = choice;
                else snd_req_sub(app, 21, 1);
                app.genFlg = (sbyte)choice;
                break;
            }
        if ((app.joyTrg & _KEY_DIR_SELECT) != 0) chosen = app.genFlg;
        // Either soft key means stay. As this is tested first, it also wins over a flight chosen
        // in the same step.
        if (chosen == 0 || (app.joyTrg & (_KEY_DIR_SOFT1 | _KEY_DIR_SOFT2)) != 0)
        {
            snd_req_sub(app, 22, 1);
            app.selSys = 0;
            PopState(app);
            // Whoever stays wants to fight: the next press doesn't ask again, with the way out under the cursor.
            app.btl_com_pha = 0;
            app.selBtl = app.selBtlBk = OrderAttack;
            order_cursor(app, OrderAttack);
            app.sftKeyChg = app.sftKeyChg2 = 0;
            app.ply_stat_draw_flg = 1;
            app.not_flip_cnt = 2;
        }
        else if (chosen == 1)
        {
            snd_req_sub(app, 22, 1);
            app.btl_pha = BTLPHA_FLEE;
            // Stores the order under selBtl as this member's last command, which the repeating
            // button uses.
            semi_auto_dat_set(app, app.btl_act_que_tbl[0], app.selBtl, 0);
        }
        else if ((app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0)
        {
            app.genFlg ^= 1;
            snd_req_sub(app, 21, 1);
        }
    }

    void RunUnisonStart(GameLib app)
    {
        // The release waits until no model moves. RunActState then runs in this same step instead
        // of waiting for the next call of btl_main.
        if (app.chr_move_flg) return;
        int leader = app.btl_act_que_tbl[0];
        btl_animation_req(CharacterOf(app, leader), ClipRelease, 0, 0);
        // A negative index means that there is no partner to animate.
        if (app.brave_target_idx[leader] is >= 0 and var partner) btl_animation_req(CharacterOf(app, partner), ClipRelease, 0, 0);
        app.btl_pha = BTLPHA_ACT;
        RunActState(app);
    }
}
