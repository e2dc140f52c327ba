/*
 * Carries a finished battle to its exit, one step per call. RunVictory counts the word of victory
 * down and hands over to BeginLeaving and RunLeaving, where ShowsResult parts the ways: either the
 * result phase opens, or a fade runs and the battle ends there. RunResult moves result_phase
 * through counting, skills and loot until CloseResult fades out; RunDefeat has its own fade. These
 * ways meet in EndBattle. btlaniTime is shared as the clock of caption, loot list and defeat, and
 * efe_draw_flg tells when a fade has ended.
 */
namespace Velmoria;

// The ways out of a battle: the word of victory, the result screen, the fade back to the field, and defeat.
public sealed partial class gameSystem
{
    /// <summary>
    /// result_phase is assigned whole, so one bit stands at a time, and 0 is the counting of
    /// experience. With skill points the way is 0, Ranks, Skills, Loot, Closes, where Skills and
    /// Loot drop out if there is nothing to show; without skill points Ranks is passed over too.
    /// </summary>
    const int ResultRanks = 0x1, ResultLoot = 0x2, ResultSkills = 0x4, ResultCloses = 0x20;

    /// <summary>No result is shown after flights, forced ends, arena bouts and some battles of the story.</summary>
    static bool ShowsResult(GameLib app) =>
        (app.btl_chr_flg[app.btl_act_que_tbl[0]] & FledActor) == 0 && !app.battle_kyousei_end_flg && app.scr_flg[SF_ARENA_BATTLE] == 0
        && app.scr_hensu[SV_EVENT_ARG] is not (174 or 175 or FinalFight or DamageChallenge or EndlessFight or EndlessTrial);

    void RunVictory(GameLib app)
    {
        var forced = app.scr_hensu[SV_EVENT_ARG] == EndlessTrial || app.battle_kyousei_end_flg;
        if (forced && TransitionRuns(app) && !disp_efe_ctrl(app)) return;
        // Where no page of results follows, the word stands until the fanfare has ended or somebody presses.
        const int last = 2;
        // At 2 the clock stops while the jingle plays and no result page follows. A press sets it
        // to 1, past the stop, and the next step reaches 0 and leaves.
        if (app.btlaniTime != last || ShowsResult(app) || !SndDrv.JinglePlays) app.btlaniTime--;
        if (!app.btl_end_flg || app.btlaniTime == 0)
        {
            app.btl_pha = BTLPHA_LEAVE;
            BeginLeaving(app);
            return;
        }
        app.btl_moji_flg = VictoryCaption;
        btl_msg_log_clear(app);
        if (!forced && app.scr_hensu[SV_EVENT_ARG] == DamageChallenge) btl_msg_log_set(app, "", VictoryLine(app), 1);
        // ReadsOn stands first so that its touch area is asked for even while a press does not
        // count yet. With a clock that begins at 99, that is until 10 steps have gone, at 89.
        if (ReadsOn(app) && (app.btlaniTime <= 89 || SkipsFight(app)))
        {
            app.btlaniTime = 1;
            app.moji_time = 1;
        }
    }

    /// <summary>Who has read a line that goes by itself confirms, or clicks anywhere. Asked in every step in which it stands.</summary>
    bool ReadsOn(GameLib app)
    {
        key_whole_screen(KEY_DIR_15);
        return (app.joyTrg & (_KEY_DIR_SELECT | _KEY_DIR_15)) != 0;
    }

    /// <summary>Steps since the word of victory came. After a skipped fight the clock begins at 0 and runs once round.</summary>
    static int VictorySteps(GameLib app) => (byte)((SkipsFight(app) ? -1 : 99) - app.btlaniTime);

    /// <summary>
    /// Such a fight starts the caption clock at 0: the first step makes it -1, which VictorySteps
    /// turns into 0, and -4 becomes 3. Past -128 the signed byte wraps to 127, and the cast to byte
    /// carries the count on at 128.
    /// </summary>
    static bool SkipsFight(GameLib app) => app.btl_short_cut_num >= OutclassedFrom;

    /// <summary>The word of victory falls large into the middle of the place, on a band of light.</summary>
    void DrawVictory(GameLib app)
    {
        if (app.scr_hensu[SV_EVENT_ARG] is EndlessTrial or DamageChallenge || app.battle_kyousei_end_flg) return;
        const int falls = 6, middle = 148, high = 110, size = 64;
        var step = Math.Min(VictorySteps(app), falls);
        // Each step brings the word 12 lower and opens the band further: at step 3 the word is 36
        // above its place and the band 110 * 3 / 6 = 55 high. The product comes first, since step
        // / falls alone would be 0 until the last step.
        int y = middle - screen_ofy - 12 * (falls - step), opening = high * step / falls;
        var colour = shared_data.now_col;
        setColor(0x20124A);
        fillRect_half(-screen_ofx, middle - screen_ofy - opening / 2, screen_width, opening, 60);
        setColor(0xFFD850);
        fillRect_half(-screen_ofx, middle - screen_ofy - opening / 2, screen_width, 3, 100);
        fillRect_half(-screen_ofx, middle - screen_ofy + opening / 2 - 3, screen_width, 3, 100);
        set_font_type2(size);
        __setColor(app, 0xFFE890);
        drawString_sub(app, VictoryLine(app), 480, y - size / 2, Centred | Outline);
        set_font_type2(24);
        // Who ran away last has ended the battle, and nobody has seen a blow.
        __setColor(app, White);
        if (app.btl_lingers.Length > 0) drawString_sub(app, app.btl_lingers, 480, middle - screen_ofy + high / 2 + 10, Centred | Outline);
        setColor(colour);
    }

    static string VictoryLine(GameLib app) => app.scr_hensu[SV_EVENT_ARG] == DamageChallenge
        ? Say("battle.zidodoz-vodar-okay-i")
        : app.btl_short_cut_num >= 16 ? Say("battle.great-victory") : Say("battle.victory");

    void BeginLeaving(GameLib app)
    {
        app.battle_flg = false;
        if (!ShowsResult(app)) efe_set(app, 14, 5, 0, 0, 0);
        app.btl_pha = BTLPHA_LEAVE_WAIT;
        RunLeaving(app);
    }

    void RunLeaving(GameLib app)
    {
        // The fade advances only once the message log has run out, so the news of a flight or of
        // lost gold can be read first.
        if (TransitionRuns(app) && app.btl_msg_log_time == 0) disp_efe_ctrl(app);
        efe_all_reset(app);
        if (ShowsResult(app))
        {
            app.btl_pha = BTLPHA_RESULT_INI;
            app.scr_flg[SF_SCREEN_FILL] = 0;
            app.result_start_flg = true;
            app.efe_draw_flg = 0;
            return;
        }
        if ((app.efe_draw_flg & TransitionEnded) == 0) return;
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            app.btl_chr_flg2[idx] &= FloatingActor;
            KeepAilments(app, idx);
        }
        EndBattle(app);
        app.result_start_flg = true;
        app.btl_pha = BTLPHA_START;
        // Last of all, since ShowsResult reads this mark in each step of the wait; taken off
        // sooner, it could open a result page after a flight.
        app.btl_chr_flg[app.btl_act_que_tbl[0]] &= ~FledActor;
    }

    void EndBattle(GameLib app)
    {
        app.efe_draw_flg = 0;
        app.scr_flg[SF_SCREEN_FILL] = 0;
        app.gamPha = GAMPHA_BTL_END_INI;
        btl_end_fbx_mov(app);
    }

    /// <summary>Poison, paralysis, Virus and floating outlast the battle, with their turns.</summary>
    void KeepAilments(GameLib app, int idx)
    {
        var v = app.scr_hensu;
        var character = CharacterOf(app, idx);
        var status = app.btl_chr_stat[idx] & LastingStatuses;
        // The whole status word is replaced, so ailments that do not last are dropped. A count is
        // written only where its bit is set; otherwise the old number stays in its word.
        v[SV_CHR_STATUS + character] = (short)status;
        Keep(StatusPoison, 1, SV_CHR_KEEP_POISON);
        Keep(StatusParalysis, 2, SV_CHR_BTL_KEEP);
        Keep(StatusFloat, 31, SV_CHR_KEEP_FLOAT);
        Keep(StatusVirus, 32, SV_CHR_KEEP_VIRUS);

        void Keep(int bit, int counter, int word)
        {
            if ((status & 1 << bit) != 0) v[word + character] = app.btl_chr_stat_counter[idx][counter];
        }
    }

    /// <summary>Counts the rewards into the party, then shows learned skills and loot.</summary>
    void RunResult(GameLib app)
    {
        app.cptDrw |= LayerBattleResult;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        var skip = (app.joyTrg & _KEY_DIR_SELECT) != 0 || Touched(app, 0);
        if ((app.result_phase & ResultCloses) != 0)
        {
            CloseResult(app);
            return;
        }
        // A press that ends the counting shows what came of it, and the next one goes on.
        var counts = app.btl_get_exp >= 1 || app.btl_get_skill_point >= 1;
        CountRewards(app, skip);
        skip &= !counts;
        if (ShowsResultPages(app, skip)) return;
        // get_item_wait falls only in steps that get this far, so once the loot list has opened,
        // six steps pass in which a press does nothing.
        if (skip && app.get_item_wait == 0 && !EffectRuns(app))
        {
            if (app.btl_esc_flg && GSYS.BattleResultRequestShowAds()) setRecord(app, 0, app.sys_save, app.sys_save.Length);
            app.result_phase = ResultCloses;
        }
        if (app.get_item_wait > 0) app.get_item_wait--;
    }

    void CloseResult(GameLib app)
    {
        if (TransitionRuns(app)) disp_efe_ctrl(app);
        if (EffectRuns(app)) return;
        if (app.btlaniTime2 > 0)
        {
            app.btlaniTime2--;
            return;
        }
        if (app.efe_draw_flg == 0) efe_set(app, 14, 5, 0, 0, 0);
        else if ((app.efe_draw_flg & TransitionEnded) != 0)
        {
            app.result_phase = 0;
            EndBattle(app);
            efe_all_reset(app);
        }
    }

    void CountRewards(GameLib app, bool skip)
    {
        // result_wait climbs to 5 by itself, stays there until a press, and at 6 the counting
        // runs.
        const int delay = 5, counts = 6;
        int exp = app.btl_get_exp, expBonus = app.btl_get_exp_bonus, points = app.btl_get_skill_point, pointBonus = app.btl_get_skill_point_bonus;
        if (exp < 1 && points < 1) return;
        if (app.result_wait < delay) app.result_wait++;
        else if (app.result_wait == delay)
        {
            if (skip) app.result_wait = counts;
        }
        else if (exp >= 1)
        {
            // The bonus goes first, for this branch lives on exp being at least 1. With 100 and a
            // bonus of 30, loop_exp_point is 6: five steps clear the bonus and 17 the rest, the
            // last paying 4.
            if (skip) app.btl_get_exp = app.btl_get_exp_bonus = 0;
            else if (expBonus >= 1) app.btl_get_exp_bonus = Math.Max(0, expBonus - app.loop_exp_point);
            else app.btl_get_exp = Math.Max(0, exp - app.loop_exp_point);
        }
        else if ((app.result_phase & ResultRanks) != 0)
        {
            if (skip) app.btl_get_skill_point = app.btl_get_skill_point_bonus = 0;
            else if (pointBonus >= 1) app.btl_get_skill_point_bonus--;
            else app.btl_get_skill_point--;
        }
        else if (party_lvup_ani_end_chk(app, -1) == 0) app.result_phase = ResultRanks;

        // What left the sums in this step is paid here, the whole amount for each member and not a
        // share. A skipped count thus pays the same total at once.
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            if (expBonus > app.btl_get_exp_bonus) exp_dat_set(app, idx, expBonus - app.btl_get_exp_bonus);
            if (exp > app.btl_get_exp) exp_dat_set(app, idx, exp - app.btl_get_exp);
            if (pointBonus > app.btl_get_skill_point_bonus) skl_point_dat_set(app, idx, pointBonus - app.btl_get_skill_point_bonus);
            if (points > app.btl_get_skill_point) skl_point_dat_set(app, idx, points - app.btl_get_skill_point);
        }
    }

    /// <summary>Does the page go on only with a press? Before it counts, with each learned skill, and when all has been shown.</summary>
    bool ResultAwaitsPress(GameLib app)
    {
        const int delay = 5;
        if ((app.result_phase & ResultCloses) != 0) return false;
        if ((app.result_phase & ResultLoot) != 0) return app.btlaniTime == LootSteps;
        if ((app.result_phase & ResultSkills) != 0) return party_lvup_ani_end_chk(app, BannerSteps) != 0;
        if (app.btl_get_exp >= 1 || app.btl_get_skill_point >= 1) return app.result_wait == delay;
        return party_lvup_ani_end_chk(app, -1) == 0;
    }

    /// <summary>True while a page has more to show.</summary>
    bool ShowsResultPages(GameLib app, bool skip)
    {
        // OpenLoot sets this clock to 0 and CountResultNews counts it up to LootSteps, which the 4
        // must match.
        if ((app.result_phase & ResultLoot) != 0) return app.btlaniTime != 4;
        if ((app.result_phase & ResultSkills) != 0)
        {
            if (skip) NextLearnedSkill(app);
            if (party_skill_get_chk(app, 1) != app.btl_ply_max) return true;
            app.not_flip_cnt = 0;
            if (app.get_item_cnt > 0) OpenLoot(app);
            else
            {
                app.result_phase = ResultCloses;
                app.btlaniTime2 = 3;
            }
            return true;
        }
        if (app.btl_get_exp != 0 || app.btl_get_skill_point != 0 || party_lvup_ani_end_chk(app, -1) != 0) return true;
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if (CurrentHp(app, CharacterOf(app, idx)) >= 1 && (app.btl_chr_flg[idx] & HiddenActor) == 0) bskill_master_chk(app, idx, 0);
        if (party_skill_get_chk(app, 0) != 0)
        {
            app.result_phase = ResultSkills;
            return true;
        }
        if (app.get_item_cnt <= 0) return false;
        OpenLoot(app);
        return true;
    }

    void OpenLoot(GameLib app)
    {
        for (var i = 0; i < app.get_item_cnt; i++) loot_lines[i] = LootLine(app, i);
        app.btlaniTime = 0;
        app.result_phase = ResultLoot;
        app.get_item_wait = 6;
    }

    void NextLearnedSkill(GameLib app)
    {
        const int shown = 8;
        // The fallen show nothing, and nobody waits for them.
        for (var idx = 0; idx < app.btl_ply_max; idx++)
            if (!IsAlive(app, idx)) app.get_skill_tbl_idx[idx] = (sbyte)now_get_skill_max(app, idx);
        // A press is passed over until a banner has arrived at step 8, the same number as
        // BannerSteps.
        if (party_skill_get_chk(app, 0) == 0 || party_lvup_ani_end_chk(app, shown) == 0) return;
        for (var idx = 0; idx < app.btl_ply_max; idx++)
        {
            if (app.lvup_ani[0][idx] != shown) continue;
            // The cap holds the index at the number learned, the value by which
            // party_skill_get_chk knows a member as done.
            app.get_skill_tbl_idx[idx] = (sbyte)Math.Min(app.get_skill_tbl_idx[idx] + 1, now_get_skill_max(app, idx));
            app.lvup_ani[0][idx] = 0;
        }
    }

    void RunDefeat(GameLib app)
    {
        // The fade starts by itself when the clock passes 120; a press can start it from 11 on.
        var pressed = ReadsOn(app);
        if (TransitionRuns(app)) disp_efe_ctrl(app);
        else if (app.efe_draw_flg == 0 && app.btlaniTime >= 11 && (app.btlaniTime > 120 || pressed)) efe_set(app, 6, 15, 2, 0, 0);
        if ((app.efe_draw_flg & TransitionEnded) != 0)
        {
            var story = app.scr_hensu[SV_FACILITY_PHASE] != 0;
            var over = !app.llboss_death_flg && (app.btl_esc_flg || story && app.scr_hensu[SV_FACILITY_KIND] != 2);
            // EndBattle sets gamPha for the ordinary way out, so the game-over phase must be set
            // after it.
            EndBattle(app);
            app.not_flip_cnt = 2;
            if (over) app.gamPha = GAMPHA_GAMEOVER_INIT;
        }
        // Stops at 127, for a wrap to -128 would put the clock below 11 and hold back the fade.
        if (app.btlaniTime < sbyte.MaxValue) app.btlaniTime++;
    }
}
