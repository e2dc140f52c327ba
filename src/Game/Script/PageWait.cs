namespace Velmoria;

// What a fed page does: it types, waits for a key, closes. Offers the skip and the log.
public sealed partial class gameSystem
{
    bool EffectsPending(GameLib app) => shared_data.effect_req_cnt > app.tefe_lock_cnt;

    static bool SomebodyWalks(GameLib app) => app.move_chr_cnt > 1 || app.move_chr_cnt == 1 && app.move_aft_eve == -1;

    void StepPage(GameLib app, bool fed)
    {
        if (app.scr_msg_wait != Page.FacilityRuns) app.sftKeyChg = app.sftKeyChg2 = 0;
        app.cptDrw |= (ushort)app.msgFlg;
        if (!app.mov_next_flg && ((app.efe_draw_flg & 0x7F) is >= 1 and <= 3 || EffectsPending(app) && app.gamPha != 56))
            app.cptDrw &= ~(LayerMap | LayerMessageWindow | LayerPortraits);
        app.map_rewrite_flg = 1;
        if (OfferSkip(app) || OfferLog(app)) return;
        switch (app.scr_msg_wait)
        {
            case 2: StepChoice(app); break;
            case 3: StepClosing(app); break;
            case 4: RunCodesOfSilentPage(app); break;
            case 5: AwaitFacility(app); break;
            default: StepTyping(app, fed); break;
        }
    }

    /// <summary>A story event may be skipped: true when its page ends at once. Else it runs on in the dark.</summary>
    bool OfferSkip(GameLib app)
    {
        if (app.scr_flg[SF_SKIP_LOCK] != 0 || app.scr_hensu[SV_EVENT_CODE] is not (EventMap or EventTalk) || app.rireki_disp_flg != 0
            || app.mes_worp_flg != 0 || app.scr_hensu[SV_FACILITY_PHASE] != 0 || app.scr_flg[SF_MSG_SKIP] != 0) return false;
        app.sftKeyChg = 17;
        // At a question the back key declines, or does nothing.
        if (!(double_touch_chk(-1) && AskToSkip()) && ((app.joyTrg & _KEY_DIR_SOFT1) == 0 || app.scr_msg_wait == Page.Asks)) return false;
        sound(app, SoundConfirm);
        app.scr_flg[SF_MSG_SKIP] = 2;
        double_touch_init(false);
        if (app.scr_flg[SF_SKIP_RUNS_ON] != 0) return false;
        app.scr_msg_wait = Page.WaitsForKey;
        app.old_scr_msg_wait = 0;
        app.scr_msg_idx = -1;
        app.move_chr_cnt = app.move_act_flg = 0;
        next_msg_set(app, 1);
        for (var i = 0; i < app.top_msg_tbl.Length; i++)
        {
            var row = app.top_msg_tbl[i];
            if (row[6] >= 3) row[6] = 2;
            if (row[5] < 1) continue;
            row[0] = FreeRow;
            app.top_msg[i] = "";
        }
        return true;
    }

    /// <summary>Step in which the player last asked to skip the scene.</summary>
    int skipAsked = -100;

    bool SkipsWithNextPress() => StepsSince(skipAsked) <= 45;

    /// <summary>A double click or the back key skips the second time: many hurry a text by them, and a scene comes only once.</summary>
    bool AskToSkip()
    {
        if (SkipsWithNextPress()) return true;
        skipAsked = gameLibWork.sysTim;
        return false;
    }

    /// <summary>The log can be opened during ordinary talk: true in the step in which it opens.</summary>
    bool OfferLog(GameLib app)
    {
        int facility = app.scr_hensu[SV_FACILITY_KIND];
        if (app.scr_flg[SF_LOG_LOCK] != 0 || app.scr_flg[SF_TELLS_FOUND] != 0 || app.scr_flg[SF_MSG_SKIP] == 2 || app.rireki_disp_flg != 0 || PictureTurnsBlack(app) || app.yad_plate_flg != 0
            || facility is 4 or 5 or 8 or 9 || app.scr_hensu[SV_SHOP_KIND] != 0 || app.scr_msg_shop_msg_flg != 0
            || app.scr_hensu[SV_FACILITY_PHASE] != 0 && facility is 0 or 2) return false;
        app.sftKeyChg2 = 41;
        if ((app.joyTrg & _KEY_DIR_SOFT2) == 0 && !Wk.platform.Input.WentDown(Engine.Button.LeftShift)) return false;
        sound(app, SoundConfirm);
        rireki_init(app);
        MakeWayForLog(app);
        return true;
    }

    static void MakeWayForLog(GameLib app)
    {
        if (app.scr_msg_wait is Page.Closes or Page.OnlyCodes) HideMessage(app, app.bup_not_clr);
        else if (app.scr_msg_wait == Page.Asks && app.uin_cnt != 0) (app.uin_cnt_copy, app.uin_cnt) = (app.uin_cnt, 0);
    }

    static void HideMessage(GameLib app, bool keepPortraits)
    {
        app.cptDrw &= ~(int)app.msgFlg;
        if (keepPortraits) app.cptDrw |= LayerPortraits;
    }

    /// <summary>The message has ended and waits for people that still walk, and for effects.</summary>
    void StepClosing(GameLib app)
    {
        var keepPortraits = app.bup_not_clr;
        if (app.efe_draw_flg != 0) StepScreenEffect(app);
        else if (!EffectsPending(app) && (!SomebodyWalks(app) || app.mov_next_chk))
        {
            if (app.mov_next_chk)
            {
                app.mov_next_chk = false;
                app.mov_next_flg = true;
            }
            next_msg_set(app, 0);
        }
        HideMessage(app, keepPortraits);
        shared_data.sys_window_flg |= 1;
    }

    void RunCodesOfSilentPage(GameLib app)
    {
        scr_msg_code_set(app);
        HideMessage(app, app.bup_not_clr);
        app.old_scr_msg_wait = 1;
        scr_msg_clr(app);
        app.scr_msg_wait = Page.Closes;
        mes_chr_make_chk(app);
        shared_data.sys_window_flg |= 1;
    }

    void AwaitFacility(GameLib app)
    {
        if (app.scr_hensu[SV_FACILITY_PHASE] != 1) return;
        app.scr_hensu[SV_FACILITY_PHASE] = 0;
        next_msg_set(app, 0);
        bup_init(app);
        app.sel_idx = app.uin_cnt = app.uin_cnt_max = app.uin_sindo = app.uin_cnt_copy = 0;
        app.map_rewrite_flg = 1;
        app.cptDrw &= ~LayerMessageWindow;
    }

    void StepTyping(GameLib app, bool fed)
    {
        var effectEnded = (app.efe_draw_flg & 0x80) != 0;
        if (fed || app.efe_draw_flg != 0 && !effectEnded || EffectsPending(app) && app.gamPha != 56)
        {
            TypeOn(app);
            if (app.mov_next_flg) StepScreenEffect(app);
            return;
        }
        var pressed = app.msg_null_flg == 0 && !app.mov_next_flg && (Hurries(app) || ((app.joyCnt | app.joyCntPad) & _KEY_DIR_SELECT) != 0);
        var walked = app.mov_next_flg && !SomebodyWalks(app);
        var shown = app.msg_null_flg == 1 && effectEnded && app.efe_draw_key_wait == 0;
        if (pressed || walked || shown) TurnPage(app, effectEnded);
        else TypeOn(app);
    }

    /// <summary>A skipped event runs on in the dark, eight steps at a time: nothing that it gives or decides is lost, and everybody ends where he would.</summary>
    static bool Hurries(GameLib app) => app.scr_flg[SF_EVENT_RUN] != 0 && app.scr_flg[SF_SKIP_RUNS_ON] != 0 && app.scr_flg[SF_MSG_SKIP] == 2;

    /// <summary>Something has been said in this event. Many a place has one that nobody notices.</summary>
    bool hasTalked;

    void TypeOn(GameLib app)
    {
        hasTalked |= app.scr_msg_cnt_max > 0;
        if (app.not_flip_cnt == 0) app.scr_msg_put_cnt += app.scr_msg_cnt_add;
        if (app.scr_msg_put_cnt >= app.scr_msg_cnt_max || app.sys_save[SYS_TEXT_SPEED] == 2) app.scr_msg_put_cnt = app.scr_msg_cnt_max;
    }

    /// <summary>The first press shows the whole page, the second one ends it.</summary>
    void TurnPage(GameLib app, bool effectEnded)
    {
        if (app.joyCntPad == 0) app.joyCntPadCnt = 10;
        if (effectEnded && app.efe_draw_key_wait == 0) app.scr_msg_put_cnt = app.scr_msg_cnt_max;
        app.mov_next_flg = false;
        if (app.scr_msg_draw_chk > 0) return;
        if (app.scr_msg_put_cnt < app.scr_msg_cnt_max)
        {
            app.scr_msg_put_cnt = app.scr_msg_cnt_max;
            app.joy_wait = 3;
            return;
        }
        if (!SndDrv.JinglePlays) snd_stop(app, 1); // a jingle sounds on while one reads
        next_msg_set(app, 1);
    }

    /// <summary>Ends the page that is shown, and closes the message when its text has ended.</summary>
    public void next_msg_set(GameLib app, int snd_flg)
    {
        app.scr_voice_req_flg = app.scr_snd_req_flg = app.scr_bgm_req_flg = app.mes_clear_save_flg = 0;
        app.bup_not_clr = false;
        app.mes_vib_flg = app.mes_gold_flg = app.mes_medal_flg = 0;
        if (snd_flg == 1 && app.efe_draw_flg == 0) voi_stop(app);
        // Each arrival looks whether it has a scene: the picture that opens behind a door goes on opening.
        if (!app.mov_next_flg && app.efe_wait_pha != 3) app.efe_draw_flg = app.efe_draw_key_wait = 0;
        app.msg_null_flg = 1;
        if (app.scr_msg_wait == 0) return;

        if (app.gamPha == GAMPHA_FIELD) app.joy_wait = 3;
        else app.not_flip_cnt = 2;
        ClearDoneMarks(app);
        app.old_scr_msg_wait = 1;
        scr_msg_clr(app);
        if (app.scr_msg_idx == -1) CloseMessage(app);
        mes_worp_chk(app);
        msg_jmp_chk(app);
        app.scr_now_chk_msg = -1;
        app.tbox_wep_idx = 0;
    }

    void CloseMessage(GameLib app)
    {
        app.mov_next_flg = false; // it is for a next page, and without one would keep the player from walking
        app.cptDrw &= ~LayerMessageWindow;
        if (app.scr_hensu[SV_MSG_STYLE] == 0) app.map_rewrite_flg = 1;
        app.name_win_cod = NoName;
        bup_set(app, 0, 3);
        app.scr_hensu[SV_SPARE_286] = 0;
        app.yad_plate_flg = app.scr_msg_disp_up_flg = app.scr_msg_win_put_flg = 0;
        fukidasi_ctrl(app, 253);
        app.scr_hensu[SV_SPARE_84] = -1;
        app.scr_msg_fuki_cancel_flg = 0;
        app.scr_msg_fuki_pos_x = 0;
        TurnBackToOwnFacing(app, app.eve_chr_num);
        FreePictures(app);
        if (SomebodyWalks(app)) app.scr_msg_wait = Page.Closes;
        else app.scr_flg[SF_VIEW_HOLD] = 0;
        app.scr_unprotect_flg = 0;
        shared_data.sys_window_flg &= ~0x20;
        if (hasTalked) AppearsAfterPresses();
        hasTalked = false;
        game_q_save_flg = Math.Max(game_q_save_flg, 1); // kept with the next free step
        app.scr_hensu[SV_TREASURE_COUNT] = 0;
        if (sp_chr_save_chk(app) != 0 && app.scr_hensu[SV_SAVE_LOCK] == 0)
        {
            game_q_save_flg = 0;
            game_save(app, now_get_game_time(), QuickSlot);
        }
        app.player_walk_end_flg = app.player_walk_end_flg_bk = 0;
        var player = app.plyIdx;
        app.bk_talk_id = talk_chk(app, player, app.gchr_x[player], app.gchr_y[player], app.gchr_move_muki[player], 0);
        app.scr_voice_req_flg = 0;
        app.scr_tbox_msg_flg = 0;
    }

    static void TurnBackToOwnFacing(GameLib app, int chr)
    {
        if (chr != app.plyIdx && (app.gchr_flg[chr] & (ChrFlag.Frozen | ChrFlag.FixedFacing)) == 0 && app.gchr_image_num[chr] <= 37)
            app.gchr_muki[chr] = app.gchr_make_muki[chr];
    }

    void FreePictures(GameLib app)
    {
        if (app.gamPha == GAMPHA_FIELD)
        {
            ctl_img_free(app);
            if (shared_data.all_img[34] != -1) image_delete(app, 34);
            if (shared_data.all_img[8] != -1) image_delete(app, 8);
        }
        else if (app.gamPha == 10)
        {
            app.not_flip_cnt = 3;
            image_delete(app, 4);
        }
    }
}
