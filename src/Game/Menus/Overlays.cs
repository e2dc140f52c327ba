namespace Velmoria;

// Everything that lies over the field or the battle is drawn here in one pass, as asked for by the bits of cptDrw.
// Any subject sets its own bit each step; the caller puts back the bits that the pass did not use up.
public sealed partial class GameLib
{
    /// <summary>The layers asked for in this step.</summary>
    public int cptDrw;

    /// <summary>Further bits that a layer reports as drawn during the pass.</summary>
    public int clrDrw;

    /// <summary>Steps until the mini-map shows.</summary>
    public sbyte mini_map_wait;

    // The fade of the screen tint: target in percent, current value and step times 4096, steps left.
    public int data_FlgHalfDrawAlphaObj;
    public int data_FlgHalfDrawAlphaWork;
    public int data_FlgHalfDrawAlphaAdd;
    public int data_FlgHalfDrawAlphaWait;
}

public sealed partial class gameSystem
{
    // Layers beside those of the field menu.
    public const int LayerMap = 0x1, LayerParty = 0x2, LayerBattleMenu = 0x4, LayerMessageWindow = 0x8, LayerPortraits = 0x200, LayerMessage = 0x400,
        LayerBattleResult = 0x800, LayerShop = 0x1000, LayerTextLines = 0x8000, LayerNameEntry = 0x10000, LayerArena = 0x40000;

    /// <summary>Asked for while a turn runs; the battle draws its orders itself.</summary>
    public const int LayerBattleOrders = 0x4000;

    const int LayerFieldUse = MenuItemTarget | MenuSkillTarget | MenuGiftTarget;

    /// <summary>Draws the layers whose bits are set in flg and returns the bits used up.</summary>
    public int cock_wrt(GameLib app, int flg)
    {
        app.clrDrw = 0;
        var done = flg & 1;
        if (Asked(LayerParty))
        {
            battle_party_draw(app);
            if (Asked(MenuScreen)) Drop(LayerMessageWindow);
        }
        if (Asked(LayerMessage))
        {
            done |= LayerMessage;
            scr_msg_code_set(app);
            if (!app.mov_next_flg && (app.efe_draw_flg & 0x7F) is 1 or 2 or 3 or 13 or 14 or 15 or 16) flg &= ~LayerMessageWindow;
        }
        if (app.gamPha is GAMPHA_FIELD or GAMPHA_WORLD_MAP_INIT)
        {
            if (app.scr_flg[SF_TINT] != 0) tint_draw(app);
            screen_fill_draw(app);
        }

        if ((flg & MenuMain) != 0)
        {
            menu_main_draw(app, 0, flg);
            if ((flg & MenuScreen) == 0) done |= MenuMain;
        }
        if (Asked(MenuScreen)) menu_exec(app, 1);
        if (Asked(LayerFieldUse)) target_strip_draw(app);
        if (Asked(LayerBattleResult)) btl_draw_result(app);
        if (Asked(LayerBattleMenu)) btl_skill_item_menu(app);
        var facility = (flg & (LayerArena | LayerNameEntry)) != 0;
        if (Asked(LayerArena)) tougijyou_draw(app);
        if (Asked(LayerNameEntry)) name_input_draw(app);
        if (Asked(LayerShop)) shop_draw(app);
        if ((flg & LayerPortraits) != 0) message_portraits_draw(app);
        if (!facility)
        {
            if (Asked(LayerMessageWindow) || app.scr_msg_win_put_flg != 0 || GroundEnds(app)) message_frame_draw(app);
            if ((flg & LayerMessage) != 0)
            {
                scr_msg_draw(app);
                scr_name_draw(app);
            }
        }
        if (Asked(LayerTextLines) || (app.cptDrw & LayerTextLines) != 0) text_lines_draw(app);
        if (app.mini_map_wait >= 1) app.mini_map_wait--;
        done |= app.clrDrw;
        app.clrDrw = 0;
        return done;

        bool Asked(int bits)
        {
            done |= flg & bits;
            return (flg & bits) != 0;
        }

        void Drop(int bit)
        {
            done |= flg & bit;
            flg &= ~bit;
        }
    }

    void battle_party_draw(GameLib app)
    {
        if (app.gamPha != GAMPHA_BTL || app.btl_result_flg || app.btl_end_flg || app.btl_jump == 1) return;
        if (app.btl_pha is BTLPHA_ITEM_MENU or BTLPHA_SKILL_MENU) menu_backdrop_draw(app);
        ply_stat_one_draw_sub(app, 480 - 100 * app.btl_ply_max, -screen_ofy - 70 * app.command_ini_wait_time, 1);
        if (app.draw_stat_str_chg_tim > 0) app.draw_stat_str_chg_tim--;
    }

    void tint_draw(GameLib app)
    {
        ref var strength = ref app.scr_flg[SF_TINT_ALPHA];
        shared_data.alpha_mode = app.scr_flg[SF_TINT] - 1;
        var colour = sint_get(app.scr_hensu, SV_SCREEN_TINT) & 0xFFFFFF;
        if (!DrawNight(app, colour, strength)) fillRectRGB(0, 0, 960, 640, strength * 255 / 100 << 24 | colour);
        shared_data.alpha_mode = 0;
        if (app.data_FlgHalfDrawAlphaWait == 1)
        {
            strength = (sbyte)app.data_FlgHalfDrawAlphaObj;
            if (strength == 0) app.scr_flg[SF_TINT] = 0;
        }
        else if (app.data_FlgHalfDrawAlphaWait > 1)
        {
            app.data_FlgHalfDrawAlphaWork += app.data_FlgHalfDrawAlphaAdd;
            strength = (sbyte)(app.data_FlgHalfDrawAlphaWork / 4096);
        }
        if (app.data_FlgHalfDrawAlphaWait > 0) app.data_FlgHalfDrawAlphaWait--;

        // The mini-map stays readable above the tint.
        if (app.mnuFlg == 0 && !Scr_lock_chk(app) && app.scr_msg_wait == 0 && app.scr_hensu[SV_SHOP_KIND] == 0) mini_map_draw(app);
    }

    void screen_fill_draw(GameLib app)
    {
        if (app.scr_flg[SF_SCREEN_FILL] is not (2 or 4) || app.mnuFlg != 0) return;
        __setColor(app, app.scr_flg[SF_SCREEN_FILL] == 2 ? 0 : White);
        _fillRect(0, 0, 960, 640);
    }

    /// <summary>Draws all portraits, the middle one in front.</summary>
    void message_portraits_draw(GameLib app)
    {
        for (var k = 2; k >= 0; k--)
        {
            if (app.bupNum[k] == 0) continue;
            if (IsPicture(app.bupImg[k]))
            {
                java__drawImageNum(4, app.bupPosX[k], app.bupPosY[k]);
                continue;
            }
            var x = app.bupPosX[k] + k switch { 1 => -screen_ofx, 2 => screen_ofx, _ => 0 };
            shared_data.sprite_hanten_flg = k == 1 ? 1 : 0;
            msg_bup_draw(app, x, app.bupPosY[k], app.bupChr[k], app.bupNum[k], app.face_type[k], app.mouth_type[k], app.tere_type[k], 0,
                k == app.bup_active_pos ? 100 : 50);
            shared_data.sprite_hanten_flg = 0;
        }
    }

    void message_frame_draw(GameLib app)
    {
        // What was found stands in a window of its own only when its text is placed there.
        if (app.scr_tbox_msg_flg == 0 || app.scr_msg_user_x < 0) msg_window_draw(app, -screen_ofx, screen_ofy + 480, 0);
        else if (app.scr_msg_wait != Page.Asks) window_draw(app, 80, 160, 800, 242, WindowPattern, 5, 100);
    }

    void text_lines_draw(GameLib app)
    {
        for (var i = 0; i < 4; i++) _code_drawString(app, app.any_str[i], 0, 0xFFFF, 64, 186 + i * app.fontHeight, 0, 0xFFFF);
        if (app.efe_draw_flg == 0 || (app.efe_draw_flg & 0x80) != 0) page_cursor(app, screen_ofx + 894, screen_ofy + 584, app.sysTim);
    }
}
