/*
 * Finishes an action once its effects, numbers and movements are over. RunAftermath returns early
 * while something is still to be seen, so it is meant to be called again each step, and does its
 * work in the step that gets past the waits. It then applies the skill's effect on its user,
 * settles whether a limit break chain starts, goes on or ends, and lets enemies with gifts leave.
 * Only after that does it call btl_act_end, which reads the chain state to decide whether waiting
 * damage is applied or held.
 */
using System.Numerics;

namespace Velmoria;

// After an action has been seen: what a skill does to its user, swoons, broken targets, enemies that leave with a gift;
// then all waiting damage is applied and the turn ends.
public sealed partial class gameSystem
{
    const int MostWait = 301;

    /// <summary>What a skill does to its user; its second effect.</summary>
    const int AfterRecoverAll = 125, AfterSwoon = 137, AfterRaiseAll = 155, AfterHpToOne = 183, AfterShrink = 209, AfterSleep = 210,
        AfterPairAgility = 215, AfterAgility = 217, AfterPower = 249;

    void RunAftermath(GameLib app)
    {
        // An effect that doesn't end can't stop the battle: after 301 steps of waiting it is
        // dropped and the method goes on.
        if (EffectRuns(app) || app.efe_req_wait_chk)
        {
            if (app.efe_chk_cnt < MostWait)
            {
                app.efe_chk_cnt++;
                return;
            }
            DropEffect(app);
        }
        // This wait has no limit of its own. The counter stops at 127 because it would not fit a
        // signed byte beyond that.
        if (app.draw_dam_num_chk || app.chr_move_flg || app.moji_time != 0)
        {
            if (app.mov_chk_cnt < sbyte.MaxValue) app.mov_chk_cnt++;
            return;
        }
        int actor = app.btl_act_que_tbl[0];
        // Read before TestLimitBreak, which may put the opening skill of the chain into
        // skillIdxSta; the tests below still need the skill just used.
        var row = skill_data_tbl[app.skillIdxSta];
        var chainGoesOn = app.bcombo_ply_flg && app.bcombo_num_idx < app.bcombo_num_max;
        if (app.blvup_efe_req_flg != 0)
        {
            // Whoever has struck may still stand before the enemy.
            efe_pos_set(app, actor, 2);
            // efe_pos is in hundredths, so 250 becomes 2.5 in the scene.
            var place = new Vector3(app.efe_pos[0], app.efe_pos[1], app.efe_pos[2]) / 100;
            app.battle_efe_idx = (short)effect_request(483, app.efe_pos[0], app.efe_pos[1], app.efe_pos[2], actor + 1, 0, 1f, place, place);
            app.blvup_efe_req_flg = 0;
        }
        // Comes before the effects below, or their messages would be wiped as soon as they were
        // logged. In the middle of a chain the log stays.
        if (!chainGoesOn && !app.btl_auto_flg && app.sys_save[SYS_BATTLE_EFFECTS] != 0) btl_msg_log_clear(app);
        if ((app.other_flg & (NoAction | CommandFailed)) == 0)
        {
            ApplyAfterEffect(app, actor, row);
            if (app.death_set_flg || row[SkillEffect2] == AfterSwoon)
            {
                btl_death_set(app, actor, 0);
                app.death_set_flg = app.hoshoku_flg = false;
                if (row[SkillEffect2] == AfterSwoon) btl_msg_log_set2(app, Say("battle.swoon-after-using-skill"), 45);
            }
        }
        // Must come before btl_act_end, which looks at bcombo_ply_flg: a chain that starts here
        // holds the damage back, one that ends here releases it.
        TestLimitBreak(app, actor);
        // Also before btl_act_end, since a waiting hit would erase the wish. Whoever leaves has 0
        // HP, so HP rows for it are skipped.
        for (var enemy = 0; enemy < app.btl_emy_max; enemy++)
            if (IsAlive(app, app.btl_ply_max + enemy) && (app.btl_chr_flg3[app.btl_ply_max + enemy] & GiftReceived) != 0) LeaveWithGift(app, enemy);

        btl_act_end(app, 0);
        // After the rows, so that healing or damage among them can't change the 1 again.
        if (row[SkillEffect2] == AfterHpToOne) WoundItself(app, actor);
        app.efe_chk_cnt = 0;
        app.mov_chk_cnt = 0;
        ShowCombo(app, actor);
    }

    void ApplyAfterEffect(GameLib app, int actor, short[] row)
    {
        // The partner in a joint skill, or -1 when the actor is alone; the cases below test it
        // before using it as an index.
        int partner = app.brave_target_idx[actor];
        switch (row[SkillEffect2])
        {
            case AfterShrink:
                btl_chr_scale_req_set(app, actor, (int)(app.btl_chr_scale_kp[actor, 0] * 30), 30, 0);
                stat_counter_set(app, actor, StateCounter.Shrinking, 5, 8);
                btl_chr_flg_set2(app, actor, ShrunkActor);
                btl_msg_log_set(app, "", Say("battle.shrunk-after-skill"), 30);
                break;
            case AfterSleep:
                Sleep(actor);
                if (partner >= 0) Sleep(partner);
                btl_msg_log_set(app, "", Say("battle.became-sleepy-due-to"), 30);
                break;
            case AfterPairAgility:
                Raise(actor, 25, 0, 0);
                if (partner >= 0) Raise(partner, 25, 0, 0);
                break;
            case AfterAgility:
                Raise(actor, row[SkillValue2], 0, 0);
                break;
            case AfterRaiseAll:
                // The waits are 0, 6, 12 and 18, so the four changes show one after the other.
                for (var statistic = 0; statistic < 4; statistic++) Raise(actor, 25, statistic, 6 * statistic);
                for (var statistic = 0; statistic < 4 && partner >= 0; statistic++) Raise(partner, 25, statistic, 6 * statistic);
                break;
            case AfterRecoverAll:
                for (var idx = 0; idx < app.btl_ply_max; idx++)
                    if (app.btl_chr_hp_write[idx] >= 1) RecoverFully(app, idx);
                btl_msg_log_set2(app, Say("battle.hp-mp-bp-abnormal"), 45);
                break;
            default:
                // Power may stand in either effect of the skill, but the first counts only if the
                // second isn't one of the cases above.
                if (row[SkillEffect2] == AfterPower || row[SkillEffect] == AfterPower) ShareBattlePower(app, actor, partner, row);
                break;
        }

        void Sleep(int idx)
        {
            app.btl_chr_stat[idx] |= 1 << StatusSleep;
            stat_counter_set(app, idx, StateCounter.Sleep, 5, 8);
        }

        void Raise(int idx, int amount, int statistic, int wait) => para_chg_dat_set(app, idx, amount, wait, statistic, 5, 8, 11 + statistic, 50, 1);
    }

    /// <summary>
    /// Battle values and saved values are both written, since the saved ones outlast the battle
    /// arrays' next change only if they agree.
    /// </summary>
    void RecoverFully(GameLib app, int idx)
    {
        var character = CharacterOf(app, idx);
        app.btl_chr_hp[idx] = app.btl_chr_hp_write[idx] = app.btl_chr_hp_max[idx];
        app.btl_chr_sp[idx] = app.btl_chr_sp_write[idx] = app.btl_chr_sp_max[idx];
        SetCurrentHp(app, character, app.btl_chr_hp[idx]);
        app.scr_hensu[SV_CHR_MP + character] = (short)app.btl_chr_sp[idx];
        // Gaining the whole maximum is enough to fill the gauge from any level.
        GainPower(app, idx, app.scr_hensu[SV_CHR_BP_MAX + character]);
        bad_stat_del(app, idx);
        btl_statu_reset(app, idx, CurableStatuses);
        // The countdown has a bit and a counter of its own, so both are ended here beside the
        // curable statuses.
        app.btl_chr_flg[idx] &= ~CountdownBit;
        stat_counter_set(app, idx, StateCounter.Countdown, 0, 0);
        EndShrinking(app, idx);
        // The effect of each member starts 3 later than the one before: 0, 3, 6.
        RequestEffectAt(app, idx, 4, 3 * idx);
    }

    /// <summary>Raises a member's battle gauge and the saved one.</summary>
    void GainPower(GameLib app, int idx, int amount)
    {
        if (!IsParty(app, idx)) return;
        bpw_gauge_add(app, idx, amount);
        chr_bskill_gauge_add(app, CharacterOf(app, idx), amount);
    }

    void ShareBattlePower(GameLib app, int actor, int partner, short[] row)
    {
        const int allWithLuck = 97, userOnly = 98, all = 99;
        if (row[SkillValue3] is allWithLuck or all)
            for (var idx = 0; idx < app.btl_ply_max; idx++)
            {
                if (!IsAlive(app, idx)) continue;
                // Each living member is rolled for separately, and a failed roll of 50 doubles the
                // share: 20 becomes 40. For the other kind the && stops before rolling.
                var doubled = row[SkillValue3] == allWithLuck && !Rolls(app, 50);
                GainPower(app, idx, row[SkillValue2] * (doubled ? 2 : 1));
                RequestEffectAt(app, idx, 4, 3 * idx);
            }
        else
        {
            GainPower(app, actor, row[SkillValue2]);
            RequestEffectAt(app, actor, 4, 0);
            // Any value but userOnly gives the partner the same amount, not a divided one.
            if (row[SkillValue3] != userOnly && partner >= 0)
            {
                GainPower(app, partner, row[SkillValue2]);
                RequestEffectAt(app, partner, 4, 0);
            }
        }
        btl_msg_log_set2(app, Say("battle.bp-slightly-restored"), 45);
    }

    void TestLimitBreak(GameLib app, int actor)
    {
        // 0 means no further link. A chain that was running then ends, and the opening skill is
        // put back for what follows.
        if (skl_stan_chk_sub(app) == 0)
        {
            if (app.bcombo_ply_flg && (app.other_flg & NoAction) == 0)
            {
                // The whole chain costs the time of the skill that opened it.
                app.other_flg |= SkillWasUsed;
                app.skillIdxSta = app.keep_skl_no;
            }
            app.bcombo_ply_flg = false;
            return;
        }
        // Only the first link stores keep_skl_no and resets the count; later links must leave both
        // alone, or the chain would forget what opened it.
        if (!app.bcombo_ply_flg)
        {
            app.keep_skl_no = app.skillIdxSta;
            app.stan_moji_draw_flg = true;
            btl_skl_motion_reset(app);
            if (app.skl_effect_on) app.ambient_light_chg_tim = 10;
            app.skl_effect_on = false;
            app.bcombo_num_idx = 0;
            // A chain started by a member takes automatic battle off, including the kept setting,
            // so it doesn't come back by itself.
            if (IsParty(app, actor)) app.btl_auto_flg = app.btl_auto_flg_keep = false;
        }
        app.bcombo_ply_flg = true;
    }

    /// <summary>An enemy that got what it wished for goes away and leaves something behind.</summary>
    void LeaveWithGift(GameLib app, int enemy)
    {
        var idx = app.btl_ply_max + enemy;
        if (GSYS.cobj_data_obj[COBJ_EMY_TOP + enemy] is { } model)
        {
            if (app.btl_chr_vector[idx] == 0) TurnAway(app, idx);
            // Walks off along X in the opposite direction to an enemy in StageFlight.
            btl_chr_trans_req_set(app, idx, model.WorldPosition - new Vector3(15, 0, 0), field_of_view, 15, 0);
        }
        // Unlike in RemoveRunner, the others get nothing when the leader goes this way.
        if ((app.btl_chr_flg2[idx] & LeadingActor) != 0) app.leader_kouka = -1;
        LeaveForGood(app, idx);

        int wish = app.emy_req_use_item[enemy];
        // The enemy is gone by now in any case. Without a valid wish, or with no room left in
        // steal_msg, no item is given, so what is received always has its message.
        if (wish < 0 || wish >= choudai_get_item_tbl.Length || app.steal_msg_idx >= app.steal_msg.Length) return;
        var gift = choudai_get_item_tbl[wish];
        app.steal_item_no[app.steal_msg_idx] = gift;
        var name = emy_name_get(app, idx);
        app.steal_msg[app.steal_msg_idx++] = Say("battle.left-behind", name, ItemName(gift));
        Receive(app, gift, 1);
    }

    void WoundItself(GameLib app, int actor)
    {
        // Both battle values are set, and for a member the saved HP as well, so that no later copy
        // brings the old number back.
        app.btl_chr_hp[actor] = app.btl_chr_hp_write[actor] = 1;
        if (IsParty(app, actor)) SetCurrentHp(app, CharacterOf(app, actor), 1);
        btl_msg_log_set(app, "", Say("battle.hp-is-1-after-skill"), 30);
    }

    void ShowCombo(GameLib app, int actor)
    {
        var lastLink = app.bcombo_num_idx >= app.bcombo_num_max;
        // The count is shown only when the chain is over or there was none. The best one is raised
        // by members alone, and only by a higher count: after 7, another 7 changes nothing.
        if (!app.bcombo_ply_flg || lastLink)
        {
            app.skl_combo_draw_num = app.skl_combo_draw_num_sub = app.skl_combo_num;
            if (IsParty(app, actor) && app.skl_combo_num > app.skl_combo_draw_num_max)
            {
                app.skl_combo_draw_num_max = app.skl_combo_num;
                Update_Counter(app, SV_CNT_COMBO, app.skl_combo_num);
            }
        }
        // More links are to come, so the limit break text is asked for again.
        if (app.bcombo_ply_flg && !lastLink) app.stan_moji_draw_flg = true;
    }
}
