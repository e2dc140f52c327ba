namespace Velmoria;

// Save, load, records, options and the way back to the title, as a grid of two columns in the right block of the menu.
public sealed partial class gameSystem
{
    const int SystemSave = 0, SystemLoad = 1, SystemRecords = 2, SystemOptions = 3, SystemTitle = 4;

    /// <summary>The first system button in the tables of icons and descriptions.</summary>
    const int SystemButtons = 12;

    public void menu_sys_init(GameLib app)
    {
        app.sftKeyChg = 3;
        app.selGrp = app.selOpt = app.selEqu = 0;
        app.genCnt = 0;
        app.bk_gamPha = app.gamPha;
        app.bk_bgm = shared_data.bgm_no;
        files_look(app);
        system_cursor(app, SystemSave);
        add_menu(menu_sys_ctrl, menu_sys_draw, menu_sys_ret);
    }

    /// <summary>Reads the files' summaries and notes whether there is anything to load, if only a damaged one.</summary>
    void files_look(GameLib app)
    {
        save_item_make(app);
        app.ttlDsp = 0;
        foreach (var file in app.sav_tmp_dat)
            if (file[FileHoldsGame] != 0 || file[FileDamaged] != 0) app.ttlDsp = 1;
    }

    void system_cursor(GameLib app, int entry)
    {
        app.selSys = entry;
        sel_ctrl_sub_init(app, 2, entry, 5, 2, 1);
    }

    static bool system_refused(GameLib app, int entry) =>
        entry == SystemSave && app.scr_hensu[SV_SAVE_LOCK] != 0 || entry == SystemLoad && app.ttlDsp == 0;

    public void menu_sys_ctrl(GameLib app)
    {
        if (app.efe_draw_flg != 0)
        {
            system_fade_ctrl(app);
            return;
        }
        var tapped = (app.joy & KeysHeld) == 0 ? get_sc_key_idx(app.joyTrg) : -1;
        var chosen = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if (app.genCnt != 0)
        {
            if (question_ctrl(app, tapped, chosen)) title_question_answered(app);
            return;
        }
        tapped = tapped_or_pointed(tapped, app.selSys, 0, 5);
        if (tapped is >= 0 and < 5)
        {
            chosen = tapped == app.selSys;
            if (!chosen)
            {
                system_cursor(app, tapped);
                sound(app, SoundCursor);
            }
        }
        else if (!chosen) app.selSys = sel_ctrl(app);
        if (chosen && !system_refused(app, app.selSys)) system_open(app);
    }

    /// <summary>A question with two answers on the keys from 14: selAsk is the one under the cursor; true when it is taken.</summary>
    bool question_ctrl(GameLib app, int tapped, bool confirmed)
    {
        if (tapped is 0 or 1)
        {
            var taken = tapped == app.selAsk || touch_mode != 0;
            app.selAsk = tapped;
            if (taken) Appears(); // what lies below the question
            else sound(app, SoundCursor);
            return taken;
        }
        if (!confirmed && (app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0)
        {
            app.selAsk ^= 1;
            sound(app, SoundCursor);
        }
        return confirmed;
    }

    /// <summary>A menu asks; the cursor begins at an answer.</summary>
    void question_open(GameLib app, int answer = 0)
    {
        app.selAsk = answer;
        Appears();
    }

    /// <summary>A question of two answers, of which a tap takes one at once; true when it is answered.</summary>
    bool answer_ctrl(GameLib app)
    {
        var tapped = tapped_button(app);
        if (tapped is 0 or 1) app.selAsk = tapped; // so that the tap takes it
        return question_ctrl(app, tapped, (app.joyTrg & _KEY_DIR_SELECT) != 0);
    }

    void system_open(GameLib app)
    {
        sound(app, SoundConfirm);
        if (app.selSys == SystemTitle)
        {
            question_open(app);
            app.genCnt = 1;
            return;
        }
        app.not_flip_cnt = 1;
        var entry = app.selSys;
        app.selMnu = SystemButtons + entry;
        var depth = delegate_idx;
        switch (entry)
        {
            case SystemSave: menu_save_init(app); break;
            case SystemLoad: menu_load_init(app); break;
            case SystemRecords: menu_rireki_init(app); break;
            case SystemOptions: menu_option_init(app); break;
        }
        if (delegate_idx == depth) app.selMnu = EntrySystem;
    }

    /// <summary>Continue goes on from right here. A battle goes on from the steps before it.</summary>
    static bool keeps_journey(GameLib app) => app.btl_jump == 0 && app.scr_hensu[SV_SAVE_LOCK] == 0;

    void title_question_answered(GameLib app)
    {
        sound(app, SoundConfirm);
        if (app.selAsk == 0)
        {
            app.genCnt = 0;
            return;
        }
        // What was changed in the menu is kept, too.
        if (keeps_journey(app)) game_save(app, now_get_game_time(), QuickSlot);
        StartFade(app, 14, 20);
    }

    /// <summary>The screen darkens, then the title follows.</summary>
    void system_fade_ctrl(GameLib app)
    {
        disp_efe_ctrl(app);
        if ((app.efe_draw_flg & 0x80) == 0) return;
        app.efe_draw_flg = 0;
        if (app.selEqu == 1)
        {
            app.selEqu = 0;
            return;
        }
        app.genCnt = 0;
        kill_menu_ret_all(app);
        app.gamPha = GAMPHA_TITLE_SETUP;
        GSYS.TitleRequestShowAds();
    }

    public void menu_sys_draw(GameLib app)
    {
        if (app.genCnt != 0) menu_question_draw(app, AskTitle, 2, app.selAsk, KEY_DIR_0);
        else
        {
            window_draw(app, 736, 142, 220, 312, WindowBlock, 3, 100);
            fillRectRGB(262, 171, 435, 244, unchecked((int)0x80000000));
            menu_description_draw(app, SystemButtons + app.selSys);
            for (var entry = 0; entry < 5; entry++)
                menu_entry_draw(app, SystemButtons + entry, entry % 2 == 0 ? 753 : 863, 154 + 104 * (entry / 2), app.dialogFlg != 0 ? 0 : KEY_DIR_0 + entry,
                    entry == app.selSys, system_refused(app, entry));
        }
        if (app.efe_draw_flg != 0) efe_draw(app);
    }

    public void menu_sys_ret(GameLib app)
    {
        if (return_is_taken(app)) return;
        if (app.btl_jump != 0) battle_menu_return(app);
        else
        {
            app.sftKeyChg2 = 0;
            app.selSys = app.selGrp = app.selOpt = 0;
            menu_grid_cursor(app);
        }
        app.menu_title = "Menu";
        kill_menu();
    }

    /// <summary>A running effect refuses the way back; what lies open over the screen closes in its place.</summary>
    bool return_is_taken(GameLib app)
    {
        if (app.efe_draw_flg != 0)
        {
            menu_ret_snd_cancel_flg = 1;
            return true;
        }
        if (app.genCnt == 0) return false;
        app.genCnt = 0;
        return true;
    }

    /// <summary>Gives the battle's command menu its cursor back.</summary>
    void battle_menu_return(GameLib app)
    {
        app.btl_jump = 0;
        app.sftKeyChg2 = 6;
        app.sftKeyChg = 0;
        sel_ctrl_sub_init(app, 2, app.selBtlBk, 8, 4, 1);
        app.sync_time = 80;
        app.ply_stat_draw_flg = 2;
        shared_data.key_spr_not_draw = 1;
        shared_data.sys_window_flg |= 0x20;
    }
}
