namespace Velmoria;

// The field menu: its opening and closing, the grid of entries, and the stack of screens behind them.
// The field opens it by setting mnuFlg; every screen may write its own bit there.
public sealed partial class GameLib
{
    /// <summary>State bits of the field menu, 0 closed. The same values ask the overlays to draw.</summary>
    public int mnuFlg;

    /// <summary>Below 0 while the menu opens, above 0 while it closes, in steps.</summary>
    public sbyte menu_act_time;

    /// <summary>Position in the main grid, 0 to 11.</summary>
    public int selMnu;

    /// <summary>1 while the menu asks for a party member.</summary>
    public sbyte show_chr_sel;

    /// <summary>The party slot chosen there.</summary>
    public sbyte show_chr;

    public sbyte show_stat_sel;

    /// <summary>Party members when the menu opened.</summary>
    public sbyte player_max;

    /// <summary>1 when the save screen was opened straight from the field.</summary>
    public sbyte scut_save_flg;
}

public sealed partial class gameSystem
{
    // State bits of mnuFlg, which are also the layers that they ask for.
    public const int MenuScreen = 0x10, MenuMain = 0x20, MenuChoice = 0x40, MenuItemTarget = 0x80, MenuSkillTarget = 0x2000, MenuEquipmentQuestion = 0x80000,
        MenuWarp = 0x100000, MenuDiscard = 0x8000000, MenuGiftTarget = 0x10000000;

    // Positions in the main grid.
    public const int EntryStatus = 0, EntryFormation = 1, EntryItems = 2, EntrySkills = 3, EntryMemo = 4, EntryHelp = 5,
        EntryEquipment = 6, EntryCustomise = 7, EntryBestiary = 8, EntryNone = 9, EntrySystem = 10, EntryUnison = 11;

    /// <summary>Stands in selMnu while the formation and tactics screen is open.</summary>
    public const int EntryFormationOpen = 17;

    /// <summary>Set by a screen to go one step back.</summary>
    public int menu_ret_req_flg;

    /// <summary>One step of the field menu.</summary>
    public void menu_ctrl(GameLib app)
    {
        if ((app.mnuFlg & MenuWarp) == 0)
            app.sftKeyChg = app.selMnu == EntrySystem && app.efe_draw_flg != 0 ? 0 : 3;
        if (app.menu_stat_img_set_flg != 0) menu_stat_img_step(app);

        if (app.menu_act_time != 0) menu_animate(app);
        else if ((app.mnuFlg & (MenuItemTarget | MenuGiftTarget)) != 0) item_target_ctrl(app);
        else if ((app.mnuFlg & MenuSkillTarget) != 0) skill_target_ctrl(app);
        else if ((app.mnuFlg & MenuScreen) != 0) menu_screen_ctrl(app);
        else menu_grid_ctrl(app);
        app.cptDrw |= app.mnuFlg;
    }

    void menu_animate(GameLib app)
    {
        app.sftKeyChg = 0;
        if (app.menu_act_time < 0)
        {
            app.menu_act_time++;
            return;
        }
        if (--app.menu_act_time > 0) return;
        app.map_rewrite_flg = 1;
        app.mnuFlg = 0;
        shared_data.key_spr_not_draw = 0;
        app.cptDrw &= ~MenuMain;
        app.scr_hensu[SV_MENU_OPEN] = 0;
        app.sftKeyChg = 2;
        app.joyTrg &= ~_KEY_DIR_SOFT1;
        if (app.gamPha != GAMPHA_FIELD) return;
        kill_menu_ret_all(app);
        app.sftKeyChg = 2;
        app.sftKeyChg2 = world_flg_ride_map_get(app, 0) != 0 ? 5 : 0;
        app.walk.TurnAway(); // the talk before is over
        Appears();
        game_q_save_flg = Math.Max(game_q_save_flg, 1);
    }

    void menu_screen_ctrl(GameLib app)
    {
        app.cptDrw |= LayerParty;
        if ((app.joyTrg & _KEY_DIR_SOFT1) == 0 && menu_ret_req_flg == 0 || menu_ret_cancel_flg != 0 || app.menu_pos_spd_x != 0)
        {
            menu_exec(app, 0);
            return;
        }
        menu_ret_req_flg = 0;
        menu_exec(app, 2);
        if (menu_ret_snd_cancel_flg != 0) menu_ret_snd_cancel_flg = 0;
        else sound(app, SoundConfirm);
        if (delegate_idx != 0) return;
        if (app.scut_save_flg != 0)
        {
            app.scut_save_flg = 0;
            app.menu_act_time = 1;
            app.not_flip_cnt = 1;
            return;
        }
        app.map_rewrite_flg = 1;
        app.sftKeyChg2 = 0;
        app.mnuFlg &= ~MenuScreen;
    }

    /// <summary>The grid of entries or, in its place, the choice of a member.</summary>
    void menu_grid_ctrl(GameLib app)
    {
        var button = get_sc_key_idx(app.joyTrg);
        if (app.show_chr_sel == 0) button = tapped_or_pointed(button, app.selMnu, 0, 12);
        if ((app.joyTrg & _KEY_DIR_SOFT1) != 0) menu_grid_back(app);
        else if ((app.joyTrg & _KEY_DIR_SELECT) != 0) menu_open(app);
        else if (button is >= 0 and < 16)
        {
            if (app.show_chr_sel != 0) menu_member_tapped(app, button);
            else if (button == app.selMnu) menu_open(app);
            else if (button < 12)
            {
                app.selMnu = button;
                menu_grid_cursor(app);
                sound(app, SoundCursor);
            }
        }
        else if (app.show_chr_sel == 0)
        {
            app.selMnu = sel_ctrl(app);
            // One place is empty: the cursor steps over it.
            if (app.selMnu == EntryNone) app.selMnu = sel_ctrl(app);
        }
        else if ((app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0) app.show_chr = (sbyte)sel_ctrl(app);
    }

    void menu_grid_back(GameLib app)
    {
        sound(app, SoundConfirm);
        if (app.show_chr_sel != 0)
        {
            app.show_chr_sel = 0;
            app.sftKeyChg2 = 0;
            menu_grid_cursor(app);
            return;
        }
        app.menu_act_time = 5;
        ReadOnlySpan<int> outwards = [0, -1, 0, 1, 0, 1];
        outwards.CopyTo(app.menu_move_time.AsSpan(1));
    }

    void menu_member_tapped(GameLib app, int button)
    {
        if (button < 6)
        {
            var chosen = button == app.show_chr || touch_mode != 0;
            if (button != app.show_chr) app.show_chr = (sbyte)button;
            if (chosen) menu_open(app);
            else sound(app, SoundCursor);
            return;
        }
        app.selMnu = button - 6;
        app.show_chr_sel = 0;
        menu_grid_cursor(app);
        if (touch_mode != 0) menu_open(app);
        else sound(app, SoundCursor);
    }

    /// <summary>Gives the cursor back to the main grid.</summary>
    void menu_grid_cursor(GameLib app) => sel_ctrl_sub_init(app, 2, app.selMnu, 12, 4, 1);

    /// <summary>Unisons need a partner and the story's leave.</summary>
    bool unison_open(GameLib app) => player_num_get(app) > 1 && next_hero(app, 0, 1) >= 0 && app.scr_hensu[SV_STORY_STEP] >= UnisonsBegin;

    void menu_open(GameLib app)
    {
        if (app.show_chr_sel == 0)
        {
            if (app.selMnu == EntryNone || app.selMnu == EntryUnison && !unison_open(app)) return;
            app.itemIdx = app.itemIdxSta = 0;
            app.show_stat_sel = app.show_chr = 0;
            app.selCurPos = app.selCurSubPos = -1;
            app.item_use_mode = 0;
            app.use_item_num = app.use_item_chr = -1;
            app.selEqu = app.selUse = app.selSys = app.selSubMnu = app.selGrp = 0;
            app.sftKeyChg2 = 0;
            app.cptDrw &= ~LayerMessageWindow;
        }
        sound(app, SoundConfirm);
        app.mnuFlg |= MenuScreen;
        menu_open_entry(app, app.selMnu);
        if (delegate_idx == 0) app.mnuFlg &= ~MenuScreen;
    }

    void menu_open_entry(GameLib app, int entry)
    {
        switch (entry)
        {
            case EntryStatus: menu_stat_init(app); break;
            case EntryFormation: menu_senryaku_init(app); break;
            case EntryItems: menu_item_init(app); break;
            case EntrySkills: menu_skill_init(app); break;
            case EntryMemo: menu_memo_init(app); break;
            case EntryHelp: menu_help_init(app); break;
            case EntryEquipment: menu_soubi_init(app); break;
            case EntryCustomise: menu_custom_init(app); break;
            case EntryBestiary: menu_zukan_init(app); break;
            case EntrySystem: menu_sys_init(app); break;
            case EntryUnison: menu_brave_init(app); break;
        }
    }
}
