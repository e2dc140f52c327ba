/*
 * Runs the end of a turn as a state that is entered again each step until its waits are over.
 * RunTurnEnd first gives steal messages, mists, a chain and crates their time, then fades dying
 * enemies, arms and carries out revivals, and only then judges the battle. Defeat is asked before
 * victory; if neither holds, SetTurnCost closes the turn. Progress between steps is kept in
 * GameLib, in flags and in counters such as moji_time, btldeathTime and efe_chk_cnt, so the order
 * of the checks decides what is shown first.
 */
namespace Velmoria;

// The end of a turn. Messages, chains, crates and the dying take their steps one after the other; only then is the battle
// lost, won, or goes on. Each rule that waits answers true, and the state runs again in the next step.
public sealed partial class gameSystem
{
    const int FinalFight = 180, BodyOfFinalFight = 2, DamageChallenge = 189, EndlessFight = 216, EndlessTrial = 999;

    const int ReviveSkill = 147;

    void RunTurnEnd(GameLib app)
    {
        int actor = app.btl_act_que_tbl[0];
        // A kept skill index, if there is one, is put back before SetTurnCost reads skillIdxSta to
        // charge recovery.
        if (app.btl_skill_idx_bak >= 0) app.skillIdxSta = app.btl_skill_idx_bak;
        if (app.death_voi_wait >= 1) app.death_voi_wait--;
        app.btl_effect = -1;
        btl_target_reset(app);
        tag_req_wait_reset(app);

        // The first rule that waits keeps the later ones from running in this step, so a chain
        // does not go on before the steals and mists have been read.
        var isRead = ShowsSteals(app) || ShowsMists(app) || ContinuesChain(app, actor);
        if (!isRead)
        {
            for (var idx = 0; idx < app.btl_ply_max; idx++)
                if (!IsAlive(app, idx)) btl_animation_req(CharacterOf(app, idx), ClipDeath, 0, 0);
            isRead = OpensCrates(app);
        }
        // Who has fallen doesn't stand there while one reads what was taken.
        if (EnemiesFade(app) || isRead) return;
        // Marks a fallen member for revival and starts the effect; WaitsForEffect then holds the
        // battle, and Revive acts on the mark. All this has to precede the count of the fallen, or
        // a member about to rise would still be among them.
        LetPartyRest(app);
        if (WaitsForEffect(app)) return;
        Revive(app);
        if (keep_act_tbl_chk(app, 0) == 1 || CaptionShows(app) || CrateOpens(app)) return;
        if (!app.non_pos_reset_flg) btl_cam_alpha_tra_reset(app, 2);

        if (FallenMembers(app, -1) == app.btl_ply_max || app.llboss_death_flg) BeginDefeat(app);
        else if (IsWon(app, actor))
        {
            // IsWon has judged by counts that may be out of date. When the recount changes them
            // and a real enemy still lives, victory is put off and the next step judges again.
            if (emy_zenmetu_chk(app) == 0) BeginVictory(app);
        }
        else
        {
            app.atc_end_idx = 0;
            app.moji_time = 0;
            app.btl_menu_flg = app.skill_eisyou_flg = false;
            app.btl_pha = BTLPHA_WAIT;
            btl_emy_pos_chg_chk(app);
            SetTurnCost(app);
        }
    }

    bool ShowsSteals(GameLib app)
    {
        if (app.steal_msg_draw_idx != app.steal_msg_idx)
        {
            // A key counts once moji_time is below 50, or below 20 in automatic battle; before
            // that the line stays.
            if (app.moji_time != 0 && app.moji_time < (app.btl_auto_flg ? 20 : 50) && (app.joyTrg & (_KEY_DIR_SELECT | _KEY_DIR_4)) != 0)
            {
                app.moji_time = 0;
                snd_req_sub(app, 22, 1);
            }
            if (app.moji_time != 0) return true;
            if (app.steal_msg_flg)
            {
                btl_msg_log_clear(app);
                if (app.steal_msg_idx > 1) ShowHaul(app);
                else btl_msg_log_set2(app, app.steal_msg[app.steal_msg_draw_idx++], app.btl_auto_flg ? 30 : 60);
                app.btl_moji_flg |= QueuedMessageShows;
            }
            // Lines and pauses alternate: with the flag set a line comes up, with it clear a step
            // passes that just sets it for the next line.
            app.steal_msg_flg = !app.steal_msg_flg;
            return true;
        }
        // With no queued line, a mist line may still be showing and is waited for here. ShowsMists
        // clears kiri_msg_draw_flg as it starts, so it must not be reached before that line has
        // gone.
        if ((app.btl_moji_flg & QueuedMessageShows) == 0) return app.moji_time != 0 && app.kiri_msg_draw_flg;
        if (app.moji_time != 0) return true;
        app.btl_moji_flg &= ~QueuedMessageShows;
        if (app.btl_auto_flg) app.auto_chg_wait = 30;
        return false;
    }

    /// <summary>Whoever steals from everybody reads a list: what was taken, as much of it at a time as the lines hold.</summary>
    void ShowHaul(GameLib app)
    {
        const int room = 940, lineTime = 25, longer = 38;
        var queue = app.steal_msg.AsSpan(0, app.steal_msg_idx);
        // When at least one entry has an item, those with -1 are left out of the list; when none
        // has, they are shown.
        var anything = app.steal_item_no.AsSpan(0, app.steal_msg_idx).ContainsAnyExcept((short)-1);
        string first = "", second = "";
        set_font_type2(20);
        for (; app.steal_msg_draw_idx < app.steal_msg_idx; app.steal_msg_draw_idx++)
        {
            int at = app.steal_msg_draw_idx;
            var message = queue[at];
            // A message is listed at its first place and skipped at later ones: A, B, A gives "A
            // x2" and then B. The count covers the whole queue, not just what fits on the lines.
            if (anything && app.steal_item_no[at] == -1 || queue.IndexOf(message) < at) continue;
            if (queue.Count(message) is > 1 and var times) message += " x" + times;
            // An empty first line takes a message of any width, so the loop gets on. Once the
            // second line has text, the first takes no more, which keeps the order. Automatic
            // battle fills one line; the index stays at what did not fit, for the next call.
            if (first == "" || second == "" && text_width(first + "  " + message) <= room) first += first == "" ? message : "  " + message;
            else if (!app.btl_auto_flg && (second == "" || text_width(second + "  " + message) <= room)) second += second == "" ? message : "  " + message;
            else break;
        }
        btl_msg_log_set(app, first, "", second == "" ? lineTime : longer);
        if (second != "") btl_msg_log_set2(app, second, longer);
    }

    bool ShowsMists(GameLib app)
    {
        app.kiri_msg_draw_flg = false;
        if (app.llboss_death_flg) app.eizoku_doku_msg_flg = app.eizoku_virus_msg_flg = app.eizoku_taida_msg_flg = app.eizoku_hirou_msg_flg = false;
        // The chain of || stops at the first pending mist, so one line is shown at a time and the
        // others keep their flags for later steps.
        return Shows(ref app.eizoku_doku_msg_flg, Say("battle.mist-of-poison"))
            || Shows(ref app.eizoku_virus_msg_flg, Say("battle.mist-of-virus"))
            || Shows(ref app.eizoku_taida_msg_flg, Say("battle.mist-of-idleness"))
            || Shows(ref app.eizoku_hirou_msg_flg, Say("battle.mist-of-fatigue"));

        bool Shows(ref bool pending, string line)
        {
            if (!pending) return false;
            pending = false;
            btl_msg_log_set2(app, line, 30);
            return app.kiri_msg_draw_flg = true;
        }
    }

    /// <summary>A broken target opens a chain: an enemy acts again at once, a member chooses between two skills.</summary>
    bool ContinuesChain(GameLib app, int actor)
    {
        const int choiceSteps = 100;
        var party = IsParty(app, actor);
        if (app.bcombo_ply_flg && app.bcombo_num_idx == 0 && party && btl_chart_draw_chk(app, 1) != 0) return true;
        if (app.moji_time != 0 && app.btl_code_msg_draw_flg && !app.stan_moji_draw_flg && !app.bcombo_ply_flg) return true;
        if (app.stan_moji_draw_flg)
        {
            btl_msg_log_set(app, party ? Say("battle.limit-break") : Say("battle.limit-broken"), "", 30);
            app.moji_time = 30;
            app.stan_moji_draw_flg = false;
            app.stan_button_draw_flg = true;
        }
        if (!app.bcombo_ply_flg || app.bcombo_num_idx >= app.bcombo_num_max) return false;
        if (app.moji_time != 0) return true;

        app.skl_combo_num_flg = true;
        app.btl_chr_flg[actor] |= PreparedActor;
        if (!party)
        {
            btl_data_ini(app);
            // Leaving for another phase means that SetTurnCost is not reached, so nothing is
            // charged here and the actor keeps the head of the queue for its next action.
            app.btl_pha = BTLPHA_ACT;
            return true;
        }
        if (app.btl_skill_idx_bak >= 0) app.btl_chr_skill[actor] = app.btl_skill_idx_bak;
        var magic = app.skillIdxSta < 30;
        btl_data_ini(app);
        btl_msg_log_clear(app); // the first skill on offer is described where the line stands
        app.btl_pha = BTLPHA_STUN_CHOICE;
        Appears(byItself: true);
        app.item_show_mode = 4;
        app.stan_button_draw_time = choiceSteps;
        chr_btl_skill_list_set(app, actor, magic ? 2 : 1);
        stan_skill_set(app, actor);
        return true;
    }

    bool OpensCrates(GameLib app)
    {
        if (app.kibako_set_flg)
        {
            if (app.moji_time >= 10) return true;
            if ((app.joyTrg & _KEY_DIR_SELECT) != 0)
            {
                app.moji_time = 0;
                app.kaiwa_flg = false;
                snd_req_sub(app, 22, 1);
            }
            if (app.moji_time != 0) return true;
            CloseCrate(app);
        }
        else if (app.kibako_open_flg)
        {
            // Goes from the last enemy down and opens one crate at a time. kibako_idx counts from
            // the first enemy, so btl_ply_max is added to get the actor's index.
            for (var enemy = Enemies - 1; enemy >= 0; enemy--)
                if (app.kibako_open_chr_flg[enemy] && !IsBarrel(app.btl_emy_no[enemy]))
                {
                    app.kibako_idx = (sbyte)enemy;
                    get_takara_set(app, app.btl_ply_max + enemy, 1);
                    app.kibako_set_flg = true;
                    app.turuhasi_flg = false;
                    return true;
                }
            app.kibako_open_flg = false;
        }
        return false;
    }

    static bool IsBarrel(int monster) => monster is >= FirstBarrel and <= LastBarrel;

    void CloseCrate(GameLib app)
    {
        var crate = app.btl_ply_max + app.kibako_idx;
        if ((app.btl_chr_flg[crate] & BlownOff) != 0) btl_death_set(app, crate, 0);
        btl_msg_log_clear(app);
        app.kibako_set_flg = app.kaiwa_flg = false;
        // Cleared before the loop below, which would otherwise find this crate again and leave
        // kibako_open_flg set.
        app.kibako_open_chr_flg[app.kibako_idx] = false;
        // Whoever has come out of a barrel stays awake.
        for (var enemy = 0; enemy < Enemies; enemy++)
            if (app.kibako_open_chr_flg[enemy] && !IsBarrel(app.btl_emy_no[enemy])) return;
        app.kibako_open_flg = false;
    }

    /// <summary>The dying grow thin and tall; the last bosses take twice as long.</summary>
    bool EnemiesFade(GameLib app)
    {
        // btldeathTime runs on below 0 after the enemies have vanished: -49 still waits, -50 lets
        // the battle go on.
        const int afterFade = -49;
        var any = false;
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
        {
            if ((app.btl_chr_flg[idx] & DyingActor) == 0) continue;
            any = true;
            if (non_jaaku_mon_chk(app, idx) != 0) continue;
            // Falls from 1 to 0. With btldeathTime at 10 and 40 fade steps it is 0.25, which gives
            // a quarter of the width and 1.75 times the height.
            var left = Math.Clamp(app.btldeathTime / (float)FadeSteps(app, idx), 0, 1);
            g3d_col_set_chr(app, idx, app.btl_chr_col[idx, 0], app.btl_chr_col[idx, 1], app.btl_chr_col[idx, 2], left, 0);
            ShowSize(app, idx, left * app.btl_chr_scale[idx, 0], (2 - left) * app.btl_chr_scale[idx, 1]);
        }
        if (!any) return false;
        app.btldeathTime -= (short)(app.btl_auto_flg ? 4 : 1);
        return app.btldeathTime >= afterFade;
    }

    void LetPartyRest(GameLib app)
    {
        const int others = PreparedActor | HiddenActor | FrozenActor;
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            var character = CharacterOf(app, idx);
            if (IsAlive(app, idx) && (app.btl_chr_flg[idx] & others) == 0)
            {
                btl_obj_animation_req_clear(app, character);
                chr_btl_animation_all_stop(app, character, -1);
                if ((app.btl_chr_flg[idx] & GuardingActor) != 0) btl_animation_req(character, ClipGuard, 0, 0);
                else RestingClip(app, idx);
            }
            // Already marked in an earlier step; going on could spend a second mark on the same
            // death.
            if (RevivalIsArmed(app, idx)) continue;
            app.btl_chr_hp_write[idx] = app.btl_chr_hp[idx];
            // ArmRevival stands last because it changes flags: it must not run for the living, the
            // hidden or the frozen.
            if (IsAlive(app, idx) || (app.btl_chr_flg[idx] & (HiddenActor | FrozenActor)) != 0 || !ArmRevival(app, idx)) continue;
            RequestEffectAt(app, idx, 11, 30);
            // Gives the new effect the full patience of WaitsForEffect, whose counter stays at its
            // limit once it has got there.
            app.efe_chk_cnt = 0;
        }
    }

    static bool RevivalIsArmed(GameLib app, int idx) =>
        (app.btl_chr_flg2[idx] & (RevivalComes | FullRevivalComes)) != 0 || (app.btl_chr_flg3[idx] & (LateRevivalComes | HalfRevivalComes)) != 0;

    /// <summary>Turns the first mark that survived the death into a revival.</summary>
    static bool ArmRevival(GameLib app, int idx)
    {
        ref var flags3 = ref app.btl_chr_flg3[idx];
        // One death spends one mark, in the order of the branches. NoRevival blocks RevivesOnce
        // and the half revival, does not touch the full one, and is what the late one requires. An
        // actor with both RevivesOnce and FullRevivalMark uses the first and keeps the second,
        // unless NoRevival is set.
        var may = (flags3 & NoRevival) == 0;
        if ((app.btl_chr_flg[idx] & RevivesOnce) != 0 && may)
        {
            app.btl_chr_flg[idx] &= ~RevivesOnce;
            app.btl_chr_flg2[idx] |= RevivalComes;
        }
        else if ((flags3 & FullRevivalMark) != 0)
        {
            flags3 &= ~FullRevivalMark;
            app.btl_chr_flg2[idx] |= FullRevivalComes;
        }
        else if ((flags3 & HalfRevivalMark) != 0 && may) flags3 = flags3 & ~HalfRevivalMark | HalfRevivalComes;
        else if ((flags3 & LateRevivalMark) != 0 && !may) flags3 = flags3 & ~LateRevivalMark | LateRevivalComes;
        else return false;
        return true;
    }

    bool WaitsForEffect(GameLib app)
    {
        // From a count of 0, the 201st waiting step drops the effect and clears the message time.
        // That step still answers true, so the battle goes on in the next one at the earliest.
        const int patience = 201;
        if (!EffectRuns(app) && app.moji_time == 0) return false;
        if (app.efe_chk_cnt < patience) app.efe_chk_cnt++;
        if (app.efe_chk_cnt < patience) return true;
        DropEffect(app);
        app.moji_time = 0;
        return true;
    }

    /// <summary>Stops waiting for the effect started last.</summary>
    public void DropEffect(GameLib app)
    {
        efe_kill(app.battle_efe_idx);
        app.battle_efe_idx = -1;
    }

    void Revive(GameLib app)
    {
        for (var idx = 0; idx < app.btl_chr_max; idx++)
        {
            if (IsAlive(app, idx) || (app.btl_chr_flg[idx] & (HiddenActor | FrozenActor)) != 0 || !RevivalIsArmed(app, idx)) continue;
            if ((app.btl_chr_flg2[idx] & RevivalComes) != 0) revival_set(app, idx, bskill_pw_get(app, ReviveSkill, skill_data_tbl[ReviveSkill][SkillValue1], 1));
            else if ((app.btl_chr_flg2[idx] & FullRevivalComes) != 0) ReviveFully(app, idx);
            else revival_set(app, idx, 50);
            app.ply_stat_draw_flg = 1;
        }
    }

    void ReviveFully(GameLib app, int idx)
    {
        revival_set(app, idx, 100);
        app.btl_chr_sp[idx] = app.btl_chr_sp_write[idx] = app.btl_chr_sp_max[idx];
        // At 0 the actor counts as ready for the clock.
        app.btl_act_que_time_cnt[idx] = 0;
        if (!IsParty(app, idx)) return;
        var v = app.scr_hensu;
        var character = CharacterOf(app, idx);
        v[SV_CHR_MP + character] = (short)app.btl_chr_sp_max[idx];
        app.btl_chr_bp_write[idx] = v[SV_CHR_BP + character] = v[SV_CHR_BP_MAX + character];
        app.death_dam_req_flg[idx] = false;
    }

    static bool CaptionShows(GameLib app)
    {
        if ((app.btl_moji_flg & (CaptionParalysis | CaptionSleep)) == 0) return false;
        app.non_act_flg = true;
        app.btlaniTime--;
        return true;
    }

    static bool CrateOpens(GameLib app)
    {
        if (!app.takara_op_end && app.takara_op_ani_wait != 0)
        {
            // With 3 left, two steps wait and the third marks the opening as finished; a death
            // voice may still hold the battle after that.
            if (--app.takara_op_ani_wait != 0) return true;
            app.takara_op_end = true;
        }
        return app.death_voi_wait >= 1;
    }

    void BeginDefeat(GameLib app)
    {
        const int defeatMusic = 8;
        app.bcombo_ply_flg = app.btl_end_flg = false;
        app.other_flg = 0;
        if (app.llboss_death_flg) bgm_stop(app);
        else bgm_req(app, defeatMusic);
        app.btl_pha = BTLPHA_DEFEAT;
        // The last enemy falls like a party does, but it is the party that has won.
        var mayBeLost = app.llboss_death_flg || app.btl_esc_flg || app.scr_hensu[SV_FACILITY_PHASE] != 0 && app.scr_hensu[SV_FACILITY_KIND] == 2;
        if (mayBeLost) app.scr_flg[SF_BATTLE_LOST] = (sbyte)(app.llboss_death_flg ? 0 : 1);
        else
        {
            app.btl_auto_flg = app.btl_auto_flg_keep = false;
            app.btl_moji_flg = DefeatCaption;
        }
        app.btlaniTime = 0;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.battle_end_flg = true;
        app.battle_flg = false;

        int battle = app.scr_hensu[SV_EVENT_ARG];
        if (battle is not (EndlessTrial or EndlessFight))
            btl_msg_log_set(app, "", app.llboss_death_flg
                ? Say("battle.nemesis-a-aaah")
                : Say("battle.the-party-was-defeated"), 200);
        else
        {
            btl_msg_log_set(app, "", Say("battle.thats-enough"), 200);
            var called = app.btl_toppa_klv > 0; // before the first call there are no ten levels to lose
            // A level of 25 becomes 15 in EndlessFight when the check for Gear.DoNotDisturb
            // succeeds, otherwise 24. This must precede KeepEndlessBest, which records what is
            // left.
            app.btl_toppa_klv -= (short)(called && battle == EndlessFight && all_chr_soubi_chk(app, Gear.DoNotDisturb, 1) != 0 ? 10 : 1);
            KeepEndlessBest(app);
        }
        if (!mayBeLost) app.moji_time = 150;
    }

    void KeepEndlessBest(GameLib app)
    {
        // A reference into scr_hensu, so assigning best stores the record. This method only raises
        // it, and the counter gets one more than the record: 15 is passed on as 16.
        ref var best = ref app.scr_hensu[SV_ENDLESS_BEST];
        if (app.scr_hensu[SV_EVENT_ARG] != EndlessFight || best >= app.btl_toppa_klv) return;
        best = app.btl_toppa_klv;
        Update_Counter(app, SV_CNT_ENDLESS_BEST, best + 1);
    }

    bool IsWon(GameLib app, int actor)
    {
        int battle = app.scr_hensu[SV_EVENT_ARG];
        // btl_mst_max counts crates and rocks among the living enemies, so equality with
        // takara_num means that nothing else is left; two zeros win as well. The damage challenge
        // ends from turn 20 on, but a skill the actor has just prepared puts that off, unless
        // NoAction is set.
        return app.takara_num >= app.btl_mst_max || app.battle_kyousei_end_flg || SleepersAreLeftBehind(app)
            || battle == FinalFight && living_chr_get(app, 1) == 1
            || battle == DamageChallenge && app.btl_all_trun >= 20 && ((app.btl_chr_flg[actor] & PreparedActor) == 0 || (app.other_flg & NoAction) != 0);
    }

    void BeginVictory(GameLib app)
    {
        int battle = app.scr_hensu[SV_EVENT_ARG];
        var fought = app.btl_short_cut_num < OutclassedFrom;
        // Who outlasts even the one who calls has reached that level, too.
        KeepEndlessBest(app);
        app.btl_high_total_dam2 = Math.Max(app.btl_high_total_dam2, app.btl_total_dam2);
        app.btl_total_dam2 = 0;
        app.skl_combo_num = app.skl_combo_draw_num_sub = 0;
        app.bcombo_ply_flg = app.btl_auto_flg = app.btl_auto_flg_keep = false;
        app.btl_end_flg = true;
        app.other_flg = 0;
        // The last blow may have paralysed somebody who is no more.
        for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++) state_words[idx].Clear();
        if (fought)
        {
            app.btlaniTime = 100;
            app.moji_time = 100;
            for (var idx = (int)app.btl_ply_max; idx < app.btl_chr_max; idx++)
                g3d_col_set_chr(app, idx, app.btl_chr_col[idx, 0], app.btl_chr_col[idx, 1], app.btl_chr_col[idx, 2], 0, 0);
        }
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            // These masks keep one mark each and drop the rest, so guards, preparations and unison
            // marks end with the battle.
            app.btl_chr_flg[idx] &= HiddenActor;
            app.btl_chr_flg2[idx] &= FloatingActor;
            app.btl_chr_flg3[idx] &= NoRevival;
            var character = CharacterOf(app, idx);
            if (IsAlive(app, idx) && battle != EndlessTrial && !app.battle_kyousei_end_flg) btl_animation_req(character, ClipVictory, 0, 0);
            if (!fought) continue;
            EndKeptEffect(ref app.btl_efe_obj_id[character]);
            EndKeptEffect(ref app.btl_efe_obj_id_ijou[idx]);
        }
        // CelebrateVictory takes the head of the queue for the winner. The loop runs down without
        // stopping, so the living member with the lowest index ends up there.
        if (!IsParty(app, app.btl_act_que_tbl[0]))
            for (var idx = app.btl_ply_max - 1; idx >= 0; idx--)
                if (IsAlive(app, idx)) app.btl_act_que_tbl[0] = (short)idx;
        app.scr_flg[SF_BATTLE_LOST] = 0;
        CelebrateVictory(app, battle);
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.battle_end_flg = true;
        app.battle_flg = false;
        app.btl_pha = BTLPHA_VICTORY;
        RunVictory(app);
    }

    void CelebrateVictory(GameLib app, int battle)
    {
        const int jingle = 12;
        if (battle is 174 or 175 or FinalFight or EndlessTrial) return;
        // Asked before battle_kyousei_end_flg, so the boss may speak even after a forced end. The
        // return also skips bgm_stop and the jingle below.
        if (battle == DamageChallenge)
        {
            int boss = app.btl_voi_boss_idx;
            if (boss != -1 && VoicesOf(VoiceVictory, boss) != 0) voice_req(FirstVoiceOf(VoiceVictory, boss));
            return;
        }
        if (app.battle_kyousei_end_flg) return;
        bgm_stop(app);
        voi_stop(app);
        snd_req_sub(app, jingle, 3);
        int winner = app.btl_act_que_tbl[0];
        if (IsParty(app, winner)) MemberSpeaks(app, winner, VoiceVictory);
    }
}
