/*
 * Runs one step of a battle and draws it. pha_btl lets btl_main advance the rules, then queues
 * moves, stages the running action and draws the scene with DrawBattle and what lies over it with
 * DrawBattleOverlays. They share the state in GameLib, so the order of the calls is part of the
 * behaviour. The brightness and the shown combo number move on while drawing, so a step must draw
 * just once.
 */
namespace Velmoria;

// One step of a battle. First the rules: the present state (StateMachine.cs), the time queue, and the running action, which
// meets its targets one after the other (ActionStaging.cs). Then everything that is seen of it, back to front. Two rules follow their
// pictures: gauges move once the number has shown (ShownDamage.cs), levels rise once their banner has arrived (ResultNews.cs).
public sealed partial class gameSystem
{
    const int FirstStrikeCaptions = PartyStrikesFirst | EnemiesStrikeFirst;

    void pha_btl(GameLib app)
    {
        app.cptDrw |= LayerParty;
        // The rules stand still while a first strike caption is up, unless this is a retry; the
        // drawing below does not wait.
        if ((app.btl_moji_flg & FirstStrikeCaptions) == 0 || app.btl_retry_flg != 0)
        {
            srnd(app);
            btl_main(app);
        }
        if (app.game_load_flg != 0)
        {
            app.game_load_flg = 0;
            return;
        }
        if (app.gamPha != GAMPHA_BTL_END_INI)
        {
            if (QueueMoves(app)) que_tbl_move_chk(app);
            StageAction(app);
            DrawBattle(app);
        }
        DrawBattleOverlays(app);
        if (app.btl_pha == BTLPHA_RESULT) CountResultNews(app);
        if (app.gamPha == GAMPHA_BTL_END_INI)
        {
            FillScreen(0);
            btl_eve_work_init(app);
        }
        else
        {
            btl_chr_ptn_chg_chk(app);
            snd_req_chk(app);
            keep_act_tbl_chk(app, 1);
        }
        game_end_chk();
        // The flag is set by the first step that gets this far, so the opening voice is asked for
        // once at most; a negative index asks for none.
        if (app.btl_in_voi_req_flg) return;
        if (app.btl_in_voi_idx >= 0) voice_req(app.btl_in_voi_idx);
        app.btl_in_voi_req_flg = true;
    }

    /// <summary>Time stands still while somebody chooses, and when all is over.</summary>
    bool QueueMoves(GameLib app) => !app.result_start_flg && !app.btl_end_flg && app.btl_short_cut_num < OutclassedFrom
        && shared_data.btl_scr_ofs_x == 0 && (app.ply_stat_draw_flg != 0 || app.btl_pha != BTLPHA_ACT);

    void DrawBattle(GameLib app)
    {
        ran_critical_flash_chk(app);
        var brightness = BattleBrightness(app);
        // The flash keeps its bit until atk_btl_wait is 0. The bit is then cleared even when
        // MayFlash refuses, and the stage is drawn as usual.
        var flash = (app.other_flg & FlashBit) != 0 && app.atk_btl_wait == 0;
        if (flash) app.other_flg &= ~FlashBit;
        if (flash && MayFlash())
        {
            setColor(0xFFFFFF);
            fillRect_half(-screen_ofx, -screen_ofy, screen_width, screen_height, 70);
        }
        else
        {
            FindView(app);
            ViewStage();
            btl_map_draw(app, 0, brightness, 0);
        }

        req_flush(1);
        g3d_req_init(0, 0, 960, 640, -50, 1000);
        draw3d_camera2(_cam, _rot, _up, field_of_view);
        ViewActors();
        app.chr_move_flg = false;
        btl_chr_color_req_chk(app);
        btl_chr_alpha_req_chk(app);
        btl_chr_trans_req_chk(app);
        btl_chr_rotate_req_chk(app);
        btl_chr_scale_req_chk(app);
        obj_ani_end_set_chk(app);
        btl_obj_animation_chk(app);
        btl_char_disp(app);

        efe_control();
        // This pass reuses the brightness from above: another call of BattleBrightness would count
        // the fade down twice in one step.
        btl_map_draw(app, 0, brightness, 1);
        DrawActionSums(app);
        dam_draw(app);
        CountShownDamage(app);
        // Climbs by 2 a step up to skl_combo_draw_num_sub and does not fall: from 5 towards 8 it
        // goes to 7, then 8.
        app.skl_combo_draw_num = Math.Min(app.skl_combo_draw_num + 2, Math.Max(app.skl_combo_draw_num, app.skl_combo_draw_num_sub));
        if (IsCold(app)) TintBlue();
        if (!app.result_start_flg && !app.btl_end_flg && app.btl_short_cut_num < OutclassedFrom) que_tbl_move_draw(app);
        if (app.btl_jump != 1) btl_cock_draw(app);
    }

    /// <summary>Skills darken the place over ten steps.</summary>
    static int BattleBrightness(GameLib app)
    {
        if (!app.skl_effect_on && app.ambient_light_chg_tim == 0) return 100;
        // With the effect on, a countdown from 10 to 0 leads from 100 down to 30; with it off,
        // from 30 up to 93 at 1, and at 0 the line above gives 100.
        var steps = 10 - app.ambient_light_chg_tim;
        if (app.ambient_light_chg_tim > 0) app.ambient_light_chg_tim--;
        return app.skl_effect_on ? 100 - 7 * steps : 30 + 7 * steps;
    }

    void TintBlue()
    {
        setColor(0x00589C);
        fillRect_half(-screen_ofx, -screen_ofy, screen_width, screen_height, 25);
    }

    void DrawBattleOverlays(GameLib app)
    {
        // On defeat the captions are drawn first and lie under the other overlays, otherwise last
        // and on top.
        var defeated = app.btl_pha == BTLPHA_DEFEAT;
        if (defeated && app.btl_retry_flg == 0) btl_moji_disp(app);
        cock_disp(app);
        cock_waku_draw(app, 1);
        if (app.btl_pha == BTLPHA_CHART) btl_chart_draw(app);
        obj_ani_end_chk(app);
        if (app.btl_pha == BTLPHA_VICTORY) DrawVictory(app);
        if (!defeated && app.btl_retry_flg == 0) btl_moji_disp(app);
    }
}
