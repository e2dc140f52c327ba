/*
 * Runs the phases of a battle and the screen of a defeat. RunBattlePhase picks one handler by
 * gamPha for each call, and these handlers move on by writing gamPha, so the next phase begins
 * with a later call. ReturnFromBattle counts genCnt down before it puts the field back, while
 * OpenGameOver sets it to 0 for RunGameOver to count up.
 */
namespace Velmoria;

// The way into a battle and back, and the screen of a defeat.
public sealed partial class GameLib
{
    /// <summary>Layer zoom of the field while a battle runs, 0 none.</summary>
    public float bk_layer_zoom;

    /// <summary>A battle runs.</summary>
    public bool battle_flg;

    /// <summary>The question after a defeat: open, its second page, and the chosen answer.</summary>
    public short q_active, q_active2;
    public sbyte q_selAsk;

    /// <summary>Number of party models loaded at the start.</summary>
    public int def_chr_obj_num;
}

public sealed partial class gameSystem
{
    void RunBattlePhase(GameLib app)
    {
        switch (app.gamPha)
        {
            case GAMPHA_BTL_INI: pha_btl_ini(app); break;
            case GAMPHA_BTL_RETRY_INI: pha_btl_retry_ini(app); break;
            case GAMPHA_BTL_INI_MAP: pha_btl_ini_map(app); break;
            case GAMPHA_BTL_INI_MAP2: pha_btl_ini_map2(app); break;
            case GAMPHA_BTL_LOADING: RunBattleLoading(app); break;
            case GAMPHA_BTL_INI2: pha_btl_ini2(app); break;
            case GAMPHA_BTL_INI3: pha_btl_ini3(app); break;
            case GAMPHA_BTL: pha_btl(app); break;
            case GAMPHA_BTL_END_INI: pha_btl_end_ini(app); break;
            case GAMPHA_BTL_END: pha_btl_end(app); break;
            case GAMPHA_BTL_RETURN:
                ReturnFromBattle(app);
                break;
            case GAMPHA_GAMEOVER_INIT:
                OpenGameOver(app);
                break;
            case GAMPHA_GAMEOVER:
                RunGameOver(app);
                break;
        }
    }

    void ReturnFromBattle(GameLib app)
    {
        // With a count of 2, two calls only show the loading screen; the third finds 0 and
        // restores the field in one go.
        if (app.genCnt > 0)
        {
            FillScreen(0);
            draw_now_loading(app, app.sysTim, keypad_col_par_get());
            app.genCnt--;
            return;
        }
        map_chr_img_set(app, app.scr_hensu[SV_MAP_NO]);
        if (app.map_op_del_flg != 0)
        {
            char_font_set(app, app.scr_hensu[SV_MAP_NO] > 3 ? 64 : 32);
            app.map_op_del_flg = 0;
        }
        // Only a lock of 2 is released here, with a fade; another value stays as it is.
        if (app.scr_hensu[SV_SAVE_LOCK] == 2)
        {
            app.scr_hensu[SV_SAVE_LOCK] = 0;
            StartFade(app, 13, 10);
        }
        app.selMnu = 0;
        app.map_rewrite_flg = 1;
        app.mnuFlg = 0;
        app.gamPha = app.bk_gamPha = GAMPHA_FIELD;
        shared_data.key_spr_not_draw = 0;
        shared_data.sys_window_flg &= ~32;
        // 0 means that no zoom was kept. Clearing it in the same step keeps a later return from
        // applying an old zoom.
        if (app.bk_layer_zoom != 0) (layer_zoom[1], app.bk_layer_zoom) = (app.bk_layer_zoom, 0);
        key_buf_clear();
        Appears(byItself: true);
        ComeBackToField(app);
        FillScreen(0);
    }

    void OpenGameOver(GameLib app)
    {
        app.genCnt = 0;
        var labels = japan ? sftKeyTbl : e_sftKeyTbl;
        _setSoftLabel(app, 0, labels[0]);
        _setSoftLabel(app, 1, labels[0]);
        app.gamPha = GAMPHA_GAMEOVER;
        app.q_active = app.q_active2 = 0;
        shared_data.sys_window_flg = 16;
    }

    void RunGameOver(GameLib app)
    {
        // The count rises before the test, so from 0 the question opens on the sixth call. A
        // q_active other than 0 then keeps later calls from resetting the answer.
        if (++app.genCnt >= 6 && app.q_active == 0)
        {
            app.q_active = 1;
            Appears(byItself: true);
            app.selAsk = 0;
            app.q_selAsk = 0;
        }
        FillScreen(0);
        req_flush(1);
        g2d_req_init(1f);
        setColor(0xFFFFFF);
        set_font_type2(32);
        drawStringCenter(Say("battle-phases.game-over"), 480, app.fonty + 188);
        set_font_type2(24);
        if (app.q_active == 1) q_select(app);
        cock_waku_draw(app, 1);
        // The transition is handled last, so it lies over text and question; once it is through,
        // black covers both.
        if (TransitionRuns(app))
        {
            if (disp_efe_ctrl(app)) FillScreen(0);
            else efe_draw(app);
        }
        else if (app.gamPha != GAMPHA_GAMEOVER)
        {
            // The phase was left during this call without a transition: black hides what was drawn
            // above.
            FillScreen(0);
            app.scr_flg[SF_SCREEN_FILL] = 0;
        }
    }
}
