/*
 * Takes the game through one step at a time. paint calls paint_sub, which passes a row of gates
 * (splash, black steps, dialog, staged loading), each ending the step early, before RunPhase picks
 * the handler for gamPha. A phase number written by a handler is therefore acted on in the next
 * step that gets past the gates. Handlers ask for soft key labels through sftKeyChg and
 * sftKeyChg2, which ApplySoftKeys uses up at the end of the step; CloseDialog uses the same two
 * fields to bring labels back.
 */
namespace Velmoria;

// The top-level state machine. Each step does what every screen shares (dialog, loading, counters), runs the current
// phase, and applies the labels of the soft keys. Any code may change the screen by writing gamPha.
public sealed partial class gameSystem
{
    /// <summary>
    /// Numbers without a case in RunPhase go to RunBattlePhase, so a new phase outside battle needs
    /// its own case there.
    /// </summary>
    public const int GAMPHA_BOOT = 0, GAMPHA_LOGO_INIT = 2, GAMPHA_LOGO_LOAD = 3, GAMPHA_LOGO = 4,
        GAMPHA_TITLE_SETUP = 5, GAMPHA_TITLE_INIT = 6, GAMPHA_TITLE = 7, GAMPHA_FONT_LOAD = 9,
        GAMPHA_MAP_CHANGE = 11, GAMPHA_MAP_LOADING = 12, GAMPHA_FIELD = 13,
        GAMPHA_HELP = 14, GAMPHA_OPTION = 17, GAMPHA_HELP_RUN = 18, GAMPHA_OPTION_RUN = 19,
        GAMPHA_LOAD = 20, GAMPHA_LOAD_RUN = 21, GAMPHA_SAVE = 24, GAMPHA_SAVE_RUN = 25,
        GAMPHA_BTL_INI = 32, GAMPHA_BTL_INI_MAP = 33, GAMPHA_BTL = 34, GAMPHA_BTL_END = 37,
        GAMPHA_GAMEOVER_INIT = 38, GAMPHA_GAMEOVER = 39, GAMPHA_WORLD_MAP_INIT = 40, GAMPHA_WORLD_MAP = 41,
        GAMPHA_ENDING = 43, GAMPHA_GAME_CLEAR = 44, GAMPHA_BTL_END_INI = 47, GAMPHA_BTL_RETRY_INI = 49,
        GAMPHA_BTL_INI_MAP2 = 52, GAMPHA_NEW_GAME = 57,
        GAMPHA_PAD_CONFIG_INIT = 58, GAMPHA_PAD_CONFIG = 59, GAMPHA_BTL_RETURN = 71, GAMPHA_BTL_LOADING = 75,
        GAMPHA_BTL_INI2 = 76, GAMPHA_BTL_INI3 = 77, GAMPHA_NOTICE_INIT = 78, GAMPHA_NOTICE = 79,
        GAMPHA_SUPPORT_NEWS = 106, GAMPHA_SUPPORT = 107;

    /// <summary>
    /// Stage codes in the lists of get_res_mode_tbl. A code without a case in LoadStaged just takes
    /// up one step; LoadEnd must close a list, because only there can the loading finish.
    /// </summary>
    const int LoadClock = 1, LoadSheets = 3, LoadWaitForMap = 8, LoadEnd = 4;

    public void paint_sub()
    {
        var app = gameLibWork;
        if (msg_show_flg >= 1) msg_show_flg--;
        else msg_skip_wait = 5;
        if (app.init_flg == 0)
        {
            app.init_flg = 1;
            init_start_draw();
            return;
        }
        // With a count of 2, two steps show black only; keys are not read and sysTim does not
        // advance.
        if (back_draw_cnt != 0)
        {
            FillScreen(0);
            back_draw_cnt--;
            return;
        }
        set_font_type2(24);
        key_proc(app);
        if (app.keep_data_chk_start != 0) chr_soubi_keep(app);
        zoom_normal_flg = 0;
        // Keys are read above, so the dialog answers presses of this very step; returning here
        // keeps sysTim and the phase still.
        if (app.dialogFlg != 0)
        {
            dialog(app, "rewrite");
            if ((app.joyTrg & (_KEY_DIR_SELECT | _KEY_DIR_1)) != 0) CloseDialog(app);
            return;
        }
        if (app.get_res_mode != 0)
        {
            LoadStaged(app);
            return;
        }
        app.key_pad_chg_draw = 0;
        app.sysTim++;
        app.curTim = app.sysTim / 2 % 3;
        app.curTim2 = app.sysTim / 4 % 3;
        if (app.pad_chg_wait != 0)
        {
            touch_pos_clr();
            app.pad_chg_wait--;
        }
        RunPhase(app);
        pad_chg_chk(app);
        // A handler that has just asked for black steps has its picture covered at once, not first
        // in the next step.
        if (back_draw_cnt != 0) FillScreen(0);
        if (app.efe_end_next_pha == -1) app.efe_end_next_pha = 0;
        ApplySoftKeys(app);
        if (app.keep_data_chk_start != 0) ijyou_soubi_chk(app);
    }

    void RunPhase(GameLib app)
    {
        switch (app.gamPha)
        {
            case GAMPHA_BOOT: RunBoot(app); break;
            case GAMPHA_NOTICE_INIT: OpenNotice(app); RunNotice(app); break;
            case GAMPHA_NOTICE: RunNotice(app); break;
            case GAMPHA_FONT_LOAD: RunFontLoad(app); break;
            case GAMPHA_LOGO_INIT: InitLogo(app); LoadLogo(app); break;
            case GAMPHA_LOGO_LOAD: LoadLogo(app); break;
            case GAMPHA_LOGO: RunLogo(app); break;
            case GAMPHA_TITLE_SETUP: SetUpTitle(app); InitTitleList(app); RunTitle(app); break;
            case GAMPHA_TITLE_INIT: InitTitleList(app); RunTitle(app); break;
            case GAMPHA_TITLE: RunTitle(app); break;
            case GAMPHA_SUPPORT_NEWS: OpenSupport(app, true); break;
            case GAMPHA_SUPPORT: OpenSupport(app, false); break;
            // goto case jumps by constant, not by gamPha, so the run half follows in the same step
            // whatever the opening call wrote to gamPha.
            case GAMPHA_HELP: menu_help_init(app); goto case GAMPHA_HELP_RUN;
            case GAMPHA_HELP_RUN: RunTitleScreen(app, GAMPHA_HELP_RUN); break;
            case GAMPHA_OPTION: menu_option_init(app); goto case GAMPHA_OPTION_RUN;
            case GAMPHA_OPTION_RUN: RunTitleScreen(app, GAMPHA_OPTION_RUN); break;
            case GAMPHA_LOAD: menu_load_init(app); goto case GAMPHA_LOAD_RUN;
            case GAMPHA_LOAD_RUN: RunTitleScreen(app, GAMPHA_LOAD_RUN); break;
            case GAMPHA_SAVE: menu_save_init(app); goto case GAMPHA_SAVE_RUN;
            case GAMPHA_SAVE_RUN: RunTitleScreen(app, GAMPHA_SAVE_RUN); break;
            case GAMPHA_NEW_GAME: RunDifficultyChoice(app); break;
            case GAMPHA_PAD_CONFIG_INIT: keypad_config_init(app); goto case GAMPHA_PAD_CONFIG;
            case GAMPHA_PAD_CONFIG: keypad_config_ctrl(app); break;
            case GAMPHA_MAP_CHANGE: BeginMapChange(app); break;
            case GAMPHA_MAP_LOADING: WaitForMap(app); break;
            case GAMPHA_FIELD: RunField(app); break;
            case GAMPHA_WORLD_MAP_INIT: OpenWorldMap(app); break;
            case GAMPHA_WORLD_MAP: RunWorldMap(app); break;
            case GAMPHA_ENDING: RunEnding(app); break;
            case GAMPHA_GAME_CLEAR: RunGameClear(app); break;
            default: RunBattlePhase(app); break;
        }
    }

    /// <summary>A confirmed dialog gives the keys back, and keeps an item or skill in hand while it can be used again.</summary>
    void CloseDialog(GameLib app)
    {
        if (app.gamPha is GAMPHA_FIELD or 10) app.not_flip_cnt = 2;
        app.diaSubStr = "";
        app.dia_sub_str[0] = app.dia_sub_str[1] = "";
        app.dia_sub_str_col_num = 0;
        app.dialogFlg = 0;
        app.map_rewrite_flg = 1;
        app.joy_wait = 5;
        app.sysTim = app.diaTim;
        Appears();
        // Clearing the current number makes the restored label look new: with label 7, sftKeyChg
        // is 7 and sftKeyNum 0, so ApplySoftKeys writes it again.
        app.sftKeyChg = app.sftKeyNum;
        app.sftKeyNum = 0;
        if ((app.mnuFlg & MenuEquipmentQuestion) != 0)
        {
            app.sftKeyChg2 = app.sftKeyNum2 = 21;
            ChooseTargetAgain(app, 2, app.player_max);
            drag_wait[0] = 5;
            return;
        }
        app.sftKeyChg2 = app.sftKeyNum2;
        app.sftKeyNum2 = 0;
        drag_wait[0] = 5;
        if (app.item_use_mode == 0) return;
        sound(app, SoundConfirm);
        // The item or skill stays in hand, with the cursor back on the last target if it fits;
        // otherwise the state of its use is reset below.
        if (CanUseAgain(app))
        {
            Appears(unseen: Unnoticed); // whom he clicked at lies there again
            ChooseTargetAgain(app, 1, app.item_use_mode is 2 or 6 ? 2 : app.player_max);
            return;
        }
        if (app.item_use_mode is 1 or 2 or 7) AppearsAfterPresses(); // another item lies in its place
        app.mnuFlg &= ~(MenuItemTarget | MenuSkillTarget);
        app.use_item_num = app.use_item_chr = -1;
        app.item_use_mode = 0;
        app.use_item_wait_cnt = 0;
        if (app.have_item_list_max == 0) item_tabs_focus(app);
        app.sub_cock_draw_cancel_flg = 0;
    }

    /// <summary>
    /// The cursor returns to selUse if that still fits: with a count of 2, selUse 1 stays 1 and
    /// selUse 3 becomes 0.
    /// </summary>
    static void ChooseTargetAgain(GameLib app, int direction, int count)
    {
        app.selXlen = 1;
        app.selVec = direction;
        app.selMax = count;
        app.selNum = app.selUse < count ? app.selUse : 0;
        app.selLoopMode = 0;
    }

    /// <summary>
    /// Modes 1, 2 and 7 need at least one of the item in stock; 5 and 6 need a caster who is
    /// present, has parameter 6 at 1 or more, is free of CastingAilments and has enough MP, where a
    /// cost equal to his MP will do. show_chr is a place in the party and caster the character
    /// standing there, so the two must not be swapped in the calls below.
    /// </summary>
    bool CanUseAgain(GameLib app)
    {
        if (app.item_use_mode is 1 or 2 or 7) return get_have_item_num(app, app.use_item_num) > 0;
        if (app.item_use_mode is not (5 or 6)) return false;
        var caster = app.scr_hensu[SV_PARTY + app.show_chr];
        if (caster < 0 || chr_para_get(app, caster, 6) < 1 || (app.scr_hensu[SV_CHR_STATUS + caster] & CastingAilments) != 0) return false;
        return ace_shouhi_sp_get(app, app.show_chr, skill_data_tbl[app.use_item_num][SkillCost], app.use_item_num) <= app.scr_hensu[SV_CHR_MP + caster];
    }

    /// <summary>
    /// Loading ends on a whole turn of the eight-step loading picture; game time stands still and then jumps to its clock.
    /// </summary>
    void LoadStaged(GameLib app)
    {
        shared_data.sys_window_flg = 32;
        var step = get_res_mode_tbl[app.get_res_mode - 1][app.get_res_mode_idx];
        switch (step)
        {
            case LoadClock:
                // From here curTim counts the loading steps on from sysTim, which stands still
                // until the end.
                app.curTim = app.sysTim;
                break;
            case LoadSheets:
                char_font_set(app, 1);
                char_font_set(app, 2);
                app.datIni = 1;
                break;
            case LoadWaitForMap when task_pha == 1:
                // Cancels the step forward below, so this stage repeats for as long as task_pha is
                // 1.
                app.get_res_mode_idx--;
                break;
        }
        if (step != LoadEnd) app.get_res_mode_idx++;
        if (app.get_res_mode == 1) init_start_draw();
        else DrawMapLoading(app, app.curTim);
        // With sysTim at 21 and curTim at 25, four more steps pass until curTim is 29, since both
        // then leave 5 when divided by 8; sysTim goes on from 29.
        if (step == LoadEnd && app.sysTim % 8 == app.curTim % 8)
        {
            app.get_res_mode = app.get_res_mode_idx = 0;
            shared_data.sys_window_flg &= ~32;
            app.sysTim = app.curTim;
        }
        app.curTim++;
    }

    void DrawMapLoading(GameLib app, int clock)
    {
        // SF_WHITE_START 2 gives plain white, 0 gives black with the loading mark, and other
        // values plain black.
        FillScreen(app.scr_flg[SF_WHITE_START] == 2 ? 0xFFFFFF : 0);
        if (app.scr_flg[SF_WHITE_START] == 0) draw_now_loading(app, clock, keypad_col_par_get_sub(1, clock));
    }

    /// <summary>
    /// A request of -1 means no change. A label is written only if its number differs from the
    /// current one, and both requests fall back to -1, so that each is used up in one step.
    /// </summary>
    void ApplySoftKeys(GameLib app)
    {
        var labels = japan ? sftKeyTbl : e_sftKeyTbl;
        if (soft_all_chg_chk(app))
        {
            _setSoftLabel(app, 0, labels[0]);
            _setSoftLabel(app, 1, labels[0]);
        }
        if (app.sftKeyChg != -1 && app.sftKeyChg != app.sftKeyNum)
        {
            _setSoftLabel(app, 0, labels[app.sftKeyChg]);
            app.sftKeyNum = app.sftKeyChg;
        }
        app.sftKeyChg = -1;
        // The tutorial of battles is fought by hand.
        if (app.sftKeyChg2 == 6 && app.btl_tut_flg != 0) app.sftKeyChg2 = 0;
        if (app.sftKeyChg2 != -1 && app.sftKeyChg2 != app.sftKeyNum2)
        {
            _setSoftLabel(app, 1, labels[app.sftKeyChg2]);
            app.sftKeyNum2 = app.sftKeyChg2;
        }
        app.sftKeyChg2 = -1;
    }
}
