/*
 * Drives the running action by one step for each call of StageAction. The phase and btl_effect
 * choose the stage: drains, strikes, flight, charge or skill; then CountActionTimers counts down
 * the times those stages wait for. Targets come from btl_tag_set_tbl, where -1 is an empty place,
 * and a stage that finds none left to hand over moves the phase on. The actor is the first in
 * btl_act_que_tbl. Flight also takes enemies out of the battle through LeaveForGood.
 */
using System.Numerics;

namespace Velmoria;

// While an action runs, its targets are handed to the rules one by one, step after step, until the rules end it.
public sealed partial class gameSystem
{
    void StageAction(GameLib app)
    {
        // Who has fallen doesn't stand there while somebody strikes back or goes on to the next.
        if (app.btl_pha is BTLPHA_RUN or BTLPHA_AFTERMATH && (app.other_flg & (CounterRuns | PursuitRuns)) != 0) EnemiesFade(app);
        if (app.btl_pha == BTLPHA_SKILL_FOLLOW) StageDrains(app);
        else if (app.btl_pha == BTLPHA_RUN)
            switch (app.btl_effect)
            {
                case ShowsMemberAttack or ShowsItem or ShowsEnemyAttack: StageStrikes(app); break;
                case ShowsFlight: StageFlight(app); break;
                case ShowsCharge:
                    // CountActionTimers may take another step off the same time afterwards, so a
                    // charge can run at double pace.
                    if (app.btlaniTime != 0 && --app.btlaniTime > 0) break;
                    app.btl_pha = app.btl_ranaway_flg ? BTLPHA_ACT : BTLPHA_TURN_END;
                    break;
                default: StageSkill(app); break;
            }
        CountActionTimers(app);
    }

    void StageDrains(GameLib app)
    {
        app.damage_wait = 0;
        var handed = 0;
        for (var i = 0; i < app.tag_set_idx_max; i++)
        {
            var target = app.btl_tag_set_tbl[i];
            // Each number shown starts 5 later than the one before: 0, 5, 10. A target that
            // ace_shade_chk holds back uses up no place in that row.
            if (target != -1 && ace_shade_chk(app, target) == 0) stat_chg_draw(app, target, app.btl_chr_drain_damage[target], 5 * handed++);
        }
        // While anybody was handed over the phase stays, and the next step looks at the table
        // again.
        if (handed == 0) app.btl_pha = BTLPHA_AFTERMATH;
    }

    void StageStrikes(GameLib app)
    {
        if (app.btl_acm_mov_wait != 0)
        {
            // The step that brings the wait to 0 still returns, so strikes begin one step later.
            if (--app.btl_acm_mov_wait == 0) app.not_flip_cnt = 2;
            return;
        }
        // Here, not for each target: the next one would put out the flash of the last.
        if (app.btl_effect != ShowsItem) app.other_flg &= ~FlashBit;
        var counter = (app.other_flg & CounterRuns) != 0;
        var handed = 0;
        for (var i = 0; i < app.tag_set_idx_max; i++)
        {
            var target = app.btl_tag_set_tbl[i];
            // Of all who were hit, one strikes back.
            if (target == -1 || counter && target != app.btl_counter_use_idx) continue;
            app.Attack_Target = target;
            // In a counter the roles turn round: the target strikes, and the actor at the head of
            // the queue is struck.
            if (counter) StrikeBack(app, target, app.btl_act_que_tbl[0]);
            else btl_efe_draw(app, target);
            handed++;
        }
        if (handed > 0) app.atk_hit_draw_flg = app.atk_hit_draw_flg2 = false;
        else
        {
            // Nobody is left to strike.
            app.btl_pha = BTLPHA_AFTERMATH;
            app.atk_hit_draw_flg = app.atk_hit_draw_flg2 = false;
        }
        if (app.btl_effect == ShowsItem && app.btl_pha == BTLPHA_AFTERMATH && (app.other_flg & NoAction) == 0 && IsParty(app, app.btl_act_que_tbl[0]))
            RestingClip(app, app.btl_act_que_tbl[0]);
    }

    /// <summary>A counter-attack reaches as far as the weapon does: everybody, a lane, or a row.</summary>
    void StrikeBack(GameLib app, short striker, short struck)
    {
        // The widest reach wins: everybody before lane, lane before row. Without any of them it is
        // one ordinary strike through btl_efe_draw.
        bool all = atk_hani_chg_soubi_chk(app, striker, 1) != 0, lane = atk_hani_chg_soubi_chk(app, striker, 0) != 0, row = atk_hani_chg_soubi_chk(app, striker, 2) != 0;
        if (!all && !lane && !row)
        {
            btl_efe_draw(app, striker);
            return;
        }
        // Runs over the enemy side only, measuring lane and row from the one who attacked.
        for (var enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
        {
            var reached = all ? zen_tag_chk(app, enemy) == 1
                : lane ? LaneOf(app.btl_chr_area[struck]) == LaneOf(app.btl_chr_area[enemy])
                : app.btl_chr_pos[enemy] == app.btl_chr_pos[struck];
            if (!reached) continue;
            ResolveAttack(app, enemy, striker);
            app.Attack_Target = striker;
        }
    }

    void StageFlight(GameLib app)
    {
        const int everybodyLeaves = 204;
        // Kept in a local, since removing the runner also takes it out of the queue, whose head
        // may then be somebody else.
        int runner = app.btl_act_que_tbl[0];
        if (app.btlaniTime != 0)
        {
            if (GSYS.cobj_data_obj[ModelSlot(app, runner)] is not { } model) return;
            // Fades from 24 steps left to 12: 24 gives 1, 18 gives 0.5, 12 gives 0, and below that
            // it stays 0.
            var alpha = Math.Max(0, 1 - (48 - 2 * app.btlaniTime) / 24f);
            g3d_col_set_chr(app, runner, app.btl_chr_col[runner, 0], app.btl_chr_col[runner, 1], app.btl_chr_col[runner, 2], alpha, 0);
            app.btl_chr_flg[runner] |= FledActor;
            if (app.btl_chr_vector[runner] == 0) TurnAway(app, runner);
            btl_chr_trans_req_set(app, runner, model.WorldPosition + new Vector3(15, 0, 0), field_of_view, 15, 0);
            return;
        }
        var all = skill_data_tbl[app.skillIdxSta][SkillEffect] == everybodyLeaves;
        // Beside the runner, only living enemies marked to leave with others go, and only if the
        // skill sends everybody away.
        for (int idx = app.btl_ply_max; idx < app.btl_chr_max; idx++)
            if (IsAlive(app, idx) && (idx == runner || all && (app.btl_chr_flg2[idx] & LeavesWithOthers) != 0)) RemoveRunner(app, idx);
        // Must follow the removal, because LeaveForGood lowers btl_mst_max. NoAction then tells
        // the end of the turn that no ordinary action took place.
        if (SleepersAreLeftBehind(app) || app.btl_mst_max == app.takara_num && emy_zenmetu_chk(app) == 0)
        {
            app.btl_pha = BTLPHA_TURN_END;
            app.other_flg |= NoAction;
            return;
        }
        app.btl_pha = all ? BTLPHA_TURN_END : BTLPHA_WAIT;
        if (!all) app.act_chr_flg = false;
    }

    void RemoveRunner(GameLib app, int idx)
    {
        const int sorryLeader = 18;
        if ((app.btl_chr_flg2[idx] & LeadingActor) != 0)
        {
            // When this leader goes, each enemy still standing gets 50 on four statistics, with
            // waits of 10, 16, 22 and 28. For another leader the loop ends at once, and the effect
            // is dropped either way.
            for (int other = app.btl_ply_max; other < app.btl_chr_max && app.leader_kouka == sorryLeader; other++)
            {
                if (other == idx || app.btl_chr_hp_write[other] <= 0) continue;
                for (var statistic = 0; statistic < 4; statistic++) para_chg_dat_set(app, other, 50, 10 + 6 * statistic, statistic, 5, 8, 11 + statistic, 50, 1);
                btl_msg_log_set2(app, Say("battle.bad-leader-left"), 60);
            }
            app.leader_kouka = -1;
        }
        LeaveForGood(app, idx);
    }

    /// <summary>An enemy is gone without having fallen: nobody revives it.</summary>
    void LeaveForGood(GameLib app, int idx)
    {
        // Takes enemies only: idx - btl_ply_max would be negative for a member.
        area_data_del(app, idx);
        EndKeptEffect(ref app.btl_efe_obj_id_emy[idx - app.btl_ply_max]);
        app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = app.btl_chr_flg[idx] = app.btl_chr_stat[idx] = 0;
        app.btl_chr_flg2[idx] &= LastingTraits;
        // Without this mark the enemy can't be taken for one that still has to leave with a gift.
        app.btl_chr_flg3[idx] &= ~GiftReceived;
        app.btl_chr_death_turn[idx - app.btl_ply_max] = sbyte.MinValue;
        app.btl_chr_alpha[idx] = 0;
        g3d_col_set_chr(app, idx, app.btl_chr_col[idx, 0], app.btl_chr_col[idx, 1], app.btl_chr_col[idx, 2], 0, 0);
        btl_que_chr_del(app, idx);
        // Both counts change together, and StageFlight compares the first with takara_num to see
        // whether the battle is over.
        app.btl_mst_max--;
        app.btl_chr_death++;
    }

    void StageSkill(GameLib app)
    {
        var handed = 0;
        if ((app.btl_moji_flg & (NobodyCame | SomebodyCame)) == 0)
            for (var i = 0; i < app.tag_set_idx_max; i++)
            {
                var target = app.btl_tag_set_tbl[i];
                if (target == -1) continue;
                app.Attack_Target = target;
                skill_effect_draw_end(app, target);
                handed++;
            }
        // Handing over may be finished before the picture is, so the phase also waits for the
        // effect.
        if (handed == 0 && !EffectRuns(app)) app.btl_pha = BTLPHA_AFTERMATH;
    }

    void CountActionTimers(GameLib app)
    {
        if (app.btl_pha is not (BTLPHA_RUN or BTLPHA_EVENT_ACTION)) return;
        // A charging enemy holds the times still while btlemyTime runs, except in automatic
        // battle.
        if (app.btlemyTime != 0 && !IsParty(app, app.btl_act_que_tbl[0]) && app.btl_effect == ShowsCharge && !app.btl_auto_flg) return;
        // Who has read the line need not watch to the end.
        var pressed = (app.btl_pha == BTLPHA_EVENT_ACTION || app.kaiwa_flg) && ReadsOn(app);
        if (pressed) app.btl_said = "";
        // This wait goes first and the animation time stands still meanwhile. In an event action a
        // key press ends both at once.
        if (app.atk_btl_wait != 0)
        {
            app.atk_btl_wait--;
            if (app.btl_pha == BTLPHA_EVENT_ACTION && pressed) app.atk_btl_wait = app.btlaniTime = 0;
            return;
        }
        if (app.btlaniTime >= 1)
        {
            // Talk in automatic battle runs at double pace; 1 - 2 gives -1, which the Math.Max
            // below turns into 0.
            var left = app.btlaniTime - (app.kaiwa_flg && app.btl_auto_flg ? 2 : 1);
            // A line can be skipped only after 10 steps: from 60, a press works at 50 left but not
            // at 51.
            var skipped = app.kaiwa_flg && app.startbtlaniTime - left >= 10 && pressed;
            app.btlaniTime = (sbyte)(skipped ? 0 : Math.Max(left, 0));
        }
        // Stops at -1, not at 0, so -1 means that the time has run out.
        if (app.btlaniTime2 >= 0) app.btlaniTime2--;
    }
}
