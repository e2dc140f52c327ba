namespace Velmoria;

// The question of the back key: leave the game from the title, else go back to the title.
public sealed partial class GameLib
{
    /// <summary>0 no question, 1 asked for, 2 the game was dimmed, 3 open, 4 closed, 5 fading out to the title.</summary>
    public int game_end_flg;

    /// <summary>The button under the cursor: 0 yes, 1 no.</summary>
    public int end_idx;
}

public sealed partial class gameSystem
{
    static bool OnTitle(GameLib app) => app.gamPha is GAMPHA_TITLE_SETUP or GAMPHA_TITLE_INIT or GAMPHA_TITLE;

    public void draw_end_dialog()
    {
        var app = gameLibWork;
        if (app.game_end_flg == 2)
        {
            news_window_release();
            app.end_idx = 1;
            shared_data.selNum = -1;
            app.walkGoesOn = app.joy & DEF_KEY_MOVE; // a hand that still walks answers nothing
        }
        app.sysTim++;
        app.curTim = app.sysTim % 3;
        if (app.game_end_flg == 2)
        {
            app.game_end_flg = 3;
            return;
        }
        set_font_type2(24);
        FillScreen(0);
        window_draw(app, 8, 205, 944, 230, 8, 5, 100);
        if (shared_data.selNum == -1) PutExitCursor(app, app.end_idx);
        app.end_idx = shared_data.selNum;
        DrawExitQuestion(app);
        DrawExitButtons(app);
        if (app.game_end_flg == 5) FadeToTitle(app);
        else AnswerExitQuestion(app);
    }

    /// <summary>The window closes. False while the leader is in mid-step, or a fight is won: only from the end of either the game can go on.</summary>
    internal bool KeepJourney()
    {
        var app = gameLibWork;
        if (FightIsOver(app))
        {
            if (app.gamPha == GAMPHA_BTL) backKeyTrg |= _KEY_DIR_SELECT; // reads on to the field, where what was won is kept
            return false;
        }
        // Behind a door and after a fight it is still dark.
        if ((app.efe_wait_pha != 0 || app.worpWalk != 0 || TransitionRuns(app)) && game_q_save_flg != 0 && !MayLeave(app)) return false;
        if (app.gamPha != GAMPHA_FIELD || game_q_save_flg == 0 && app.mnuFlg == 0) return true;
        var trades = app.scr_hensu[SV_SHOP_KIND] != 0 || app.scr_hensu[SV_EVENT_CODE] == EventShop;
        if (app.game_end_flg == 0 && MayLeave(app)) AskWhetherToLeave(app); // which keeps a walk
        else if ((trades || app.mnuFlg != 0 && !Scr_lock_chk(app)) && !TransitionRuns(app) && keeps_journey(app))
        {
            CorrectClockAfterPause(app);
            if (gift_runs(app)) gift_end(app); // the gift has left the bags already
            kill_menu_ret_all(app); // what a screen has told is done once one goes back from it
            app.scr_hensu[SV_SHOP_KIND] = 0; // the shop closes, too, and what its keeper sold before he asked is kept
            game_save(app, now_get_game_time(), QuickSlot);
        }
        return app.game_end_flg != 1;
    }

    /// <summary>A fight is won, or left behind, and the field has not come back yet.</summary>
    static bool FightIsOver(GameLib app) => app.gamPha is GAMPHA_BTL_END_INI or GAMPHA_BTL_END or GAMPHA_BTL_RETURN || app.gamPha == GAMPHA_BTL && app.btl_end_flg;

    void PutExitCursor(GameLib app, int button)
    {
        shared_data.selNum = app.end_idx = button;
        check_dim_key_csr_num = button;
        check_dim_key_csr_num_chg_wait = -1;
    }

    void DrawExitQuestion(GameLib app)
    {
        setColor(0xFFFFFF);
        if (OnTitle(app))
        {
            drawString_sub(app, Say("exit.end-game"), 480, 227, 9);
            return;
        }
        drawString_sub(app, Say("common.return-to-title"), 480, 227, 9);
        setColor(0xFFD88A);
        var lines = SayLines("exit.journey-is-kept");
        for (var i = 0; i < lines.Length; i++) drawString_sub(app, lines[i], 480, 450 + 28 * i, 9);
    }

    /// <summary>No stands left and Yes right; Yes is button 0.</summary>
    void DrawExitButtons(GameLib app)
    {
        var labels = japan ? ask_str : e_ask_str;
        int first = sel_btn_pos_tbl[0, 0], width = sel_btn_pos_tbl[0, 1], step = sel_btn_pos_tbl[0, 2];
        for (var i = 0; i < 2; i++)
        {
            var place = 1 - i;
            var x = first + step * place + 8;
            var chosen = app.end_idx == i && focus_shown(app);
            answerUnlit |= app.end_idx == i && !chosen;
            window_draw(app, x, 328, width, 70, chosen ? 0x4008 : 8, chosen ? 4 : 0, 100);
            setColor(chosen ? Golden : White);
            drawString_sub(app, labels[place], x + width / 2, 352, 9);
            sys_key_req_num_tag(i, 1);
            sys_key_req(KEY_DIR_0 + i, x, 328, width, 70, 1, 2);
        }
    }

    void FadeToTitle(GameLib app)
    {
        if (!disp_efe_ctrl(app))
        {
            efe_draw(app);
            return;
        }
        FillScreen(0);
        if (app.mnuFlg != 0) menu_work_init();
        app.gamPha = GAMPHA_TITLE_SETUP;
        app.game_end_flg = 4;
        app.efe_draw_flg = 0;
        GSYS.TitleRequestShowAds();
    }

    void AnswerExitQuestion(GameLib app)
    {
        if ((app.joyTrg & (_KEY_DIR_0 | _KEY_DIR_1)) == 0) return;
        var button = get_sc_key_idx(app.joyTrg);
        if (button != app.end_idx)
        {
            PutExitCursor(app, button);
            if (touch_mode == 0 || !IsClick())
            {
                sound(app, SoundCursor);
                return;
            }
        }
        sound(app, SoundConfirm);
        if (button == 1)
        {
            app.game_end_flg = 4;
            if (app.gamPha != GAMPHA_TITLE) return;
            sys_key_work_init();
            check_dim_key_csr_num = app.selNum;
        }
        else if (OnTitle(app)) Wk.platform.QuitRequested = true;
        else
        {
            StartFade(app, 14, 10);
            app.game_end_flg = 5;
        }
    }
}
