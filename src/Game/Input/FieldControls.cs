namespace Velmoria;

// The touch controls over the map: pad, buttons, the skip hint and the quick heal. They fade while the player walks.
public sealed partial class GameLib
{
    /// <summary>Steps since the player's last move, counted to 40.</summary>
    public sbyte cock_half_wait;

    /// <summary>How visible the controls are, 40 to 100 percent.</summary>
    public sbyte cock_draw_alpha = 100;

    /// <summary>1 while the button that switches between tapping and the pad is shown.</summary>
    public short key_pad_chg_draw;

    /// <summary>Steps for which that button still shows that it is busy.</summary>
    public short pad_chg_wait;

    /// <summary>1 hides the return button.</summary>
    public byte soft_key_ret_hide;
}

public sealed partial class gameSystem
{
    // What the controls show, by soft-key label.
    const int LabelMenu = 2, LabelReturn = 3, LabelLeave = 4, LabelMap = 5, LabelAuto = 6, LabelClearReturn = 9,
        LabelStop = 16, LabelSkip = 17, LabelHistory = 41;

    // The controls themselves, as menu_ckpt_item_draw numbers them.
    const int ItemReturn = 0, ItemMenu = 1, ItemSave = 2, ItemClearReturn = 3, ItemHistory = 5, ItemAuto = 7, ItemMap = 35;

    /// <summary>Draws and registers the controls; mode 1 is the short set for battles and some menus.</summary>
    public void cock_waku_draw(GameLib app, int mode)
    {
        if (PictureTurnsBlack(app)) return;
        var onField = app.gamPha == GAMPHA_FIELD;
        var stepsBack = onField && (app.gchr_flg[app.plyIdx] & ChrFlag.Carried) != 0;
        var live = app.efe_wait_pha == 0 && app.efe_draw_flg is not (11 or 12) && !stepsBack;
        var flying = app.air_ship_addy != 0 || app.air_ship_obj_x != 0 || app.air_ship_obj_y != 0;
        var held = onField && (Scr_lock_chk(app) || app.scr_msg_wait != 0);
        var waiting = app.scr_hensu[SV_EVENT_CODE];
        var drawn = !onField || !(held || flying) || waiting is 14 or 15 || app.efe_wait_pha != 0;
        // Their keys would be those of the rows of a shop.
        var trading = onField && (app.scr_hensu[SV_SHOP_KIND] != 0 || app.scr_hensu[SV_FACILITY_PHASE] is FacilityAsked or FacilityRuns);
        if (drawn && !trading && shared_data.key_spr_not_draw == 0 && (!stepsBack || app.efe_wait_pha != 0))
        {
            if (app.heal_auto_pha != 0) DrawQuickHeal(app);
            else if (!WindowOverControls()) DrawTouchControls(app, live);
        }
        if (!live || flying || (held && waiting is EventBoardShip or EventLeaveShip)) return;
        if (mode == 0) DrawSoftKeys(app);
        else if (app.c_menu_return[0] == LabelReturn)
            menu_ckpt_item_draw(app, ItemReturn, screen_ofx + 879, screen_ofy + 559, 2, 0, KEY_DIR_SOFT1);
    }

    /// <summary>A picture that closes or opens leaves nothing standing over its black.</summary>
    static bool PictureTurnsBlack(GameLib app) => TransitionRuns(app) && (Opens(app.efe_draw_flg) || Closes(app.efe_draw_flg));

    bool WindowOverControls()
    {
        var windows = shared_data.sys_window_flg;
        return shared_data.syswindow_key_on_wait == 0
            && ((windows & 0x101) != 0 || ((windows & 0x30) != 0x10 && (windows & 0x2F) != 0));
    }

    void DrawTouchControls(GameLib app, bool live)
    {
        var moving = app.cock_half_wait < 40;
        app.cock_draw_alpha = (sbyte)(moving ? Math.Max(app.cock_draw_alpha - 10, 40) : Math.Min(app.cock_draw_alpha + 10, 100));
        var alpha = ControlAlpha(app);
        var select = select_btn_typ_get(app);
        if (select != 0) select_btn_draw(app, select, disp_size_ofs + 746, screen_ofy + 468, alpha);
        if (app.sys_save[SYS_CONTROL] > 1 && app.sys_save[SYS_GAMEPAD] == 0) DrawPad(app, alpha);
        if (!live) return;
        if (PartyIsApart(app) && !ply_status_chk(app, 0))
        {
            // The face of whoever takes over, beside the button that lifts and throws: clear of the menu's button and of all names.
            int x = disp_size_ofs + 620, y = screen_ofy + 484;
            NameControl(app, ControlName.Change, 380, x, y, alpha);
            DrawControl(app, app.plyIdx == 0 ? 381 : 380, x, y, KEY_DIR_15, 100, alpha);
            RegisterPattern(app, 380, x, y, KEY_DIR_15);
        }
        if (app.sys_save[SYS_SAVE_BUTTON] != 0 && app.scr_flg[SF_NO_SAVE] == 0 && app.scr_hensu[SV_SAVE_LOCK] == 0 && app.btl_jump == 0)
        {
            menu_ckpt_item_draw(app, ItemSave, screen_ofx + 875, 15 - screen_ofy, 3, 0, KEY_DIR_2);
            keypad_joy_act_req(106, 0);
        }
        if (app.sys_save[SYS_HEAL_BUTTON] != 0) DrawOverMap(app, ControlName.Heal, 116, screen_ofx + 885, 225 - screen_ofy, KEY_DIR_3, alpha);
        pad_chg_draw(app, alpha);
    }

    static int ControlAlpha(GameLib app) => app.cock_draw_alpha * app.sys_save[SYS_CONTROL_ALPHA] / 100;

    void DrawPad(GameLib app, int alpha)
    {
        var picture = shared_data.key_deg == -1 ? 2 : shared_data.analog_key_dir_flg switch
        {
            _KEY_DIR_RIGHT => 3,
            _KEY_DIR_UP => 4,
            _KEY_DIR_LEFT => 5,
            _KEY_DIR_DOWN => 6,
            _KEY_DIR_UP | _KEY_DIR_RIGHT => 7,
            _KEY_DIR_UP | _KEY_DIR_LEFT => 8,
            _KEY_DIR_DOWN | _KEY_DIR_LEFT => 9,
            _KEY_DIR_DOWN | _KEY_DIR_RIGHT => 10,
            _ => 2,
        };
        var moved = shared_data.key_disp_ofs[0];
        DrawSystemTexture(picture, moved.ofsX - disp_size_ofs + 44, moved.ofsY + screen_ofy + 340, app.sys_save[SYS_CONTROL] == 3 ? 120 : 100, alpha);
    }

    void DrawSystemTexture(int index, int x, int y, int zoom, int alpha)
    {
        var texture = shared_data.sys_tex_font[index];
        if (texture < 0) return;
        SprReqSub(texture, x, y, 0, 0, tex_getWidth(texture), tex_getHeight(texture), 0, 0, zoom, zoom, 0, 0, 0, alpha, 100);
    }

    /// <summary>Draws a control; while its key is held it is a fifth larger about its centre.</summary>
    void DrawControl(GameLib app, int pattern, int x, int y, int key, int zoom, int alpha, int brightness = 100)
    {
        if (key >= 0 && (app.joy & BitsOf(key)) != 0)
        {
            var larger = zoom * 120 / 100;
            x -= get_ptn_width(app, pattern) * (larger - zoom) / 200;
            y -= get_ptn_height(app, pattern) * (larger - zoom) / 200;
            zoom = larger;
        }
        draw_ptn_sub2(app, pattern, x, y, zoom, zoom, 0, alpha, brightness, 0, 0, 0, 0, 0);
    }

    /// <summary>The quick heal asks, and then tells what has happened.</summary>
    void DrawQuickHeal(GameLib app)
    {
        __setColor(app, 0xFFFFFF);
        if (app.heal_auto_pha == 1)
        {
            menu_question_draw(app, AskHealing, 2, 1 - app.selAsk, KEY_DIR_5, 1);
            return;
        }
        window_draw(app, 8, 205, 944, 230, 8, 5, 100);
        var text = app.heal_auto_pha switch
        {
            2 => Say("field-controls.hp-restored"),
            3 => Say("field-controls.the-partys-hp-is"),
            _ when SomebodyKnowsHealing(app) => Say("field-controls.nobody-can-now"),
            _ => Say("field-controls.there-is-no-one"),
        };
        List<string> lines = [text];
        if (app.heal_auto_pha > 3 && HasHealingFood(app)) lines.Add(Say("field-controls.food-heals"));
        if (RemedyFor(AilmentsLeft(app)) is { } remedy) lines.Add(Say("field-controls.still-ailing", ItemName(remedy)));
        // The mark that waits for a press lies below the longest of them.
        for (var i = 0; i < lines.Count; i++) drawString_sub(app, lines[i], 480, 325 - 18 * lines.Count + 36 * i, 9);
        draw_ptn_sub(app, 281, 860, (lines.Count > 1 ? 388 : 355) + app.sysTim / 4 % 5, 100, 100, 0);
        sys_key_req(KEY_DIR_4, -screen_ofx, -screen_ofy, screen_width, screen_height, KEY_DRAW_PROC, KEY_ON_PROC);
    }

    /// <summary>For how many steps a scene has run.</summary>
    int sceneSteps;

    void DrawSoftKeys(GameLib app)
    {
        int first = app.c_menu_return[0], second = app.c_menu_return[1];
        var dark = app.gamPha == GAMPHA_FIELD && app.scr_flg[SF_SCREEN_FILL] is 1 or 3 && app.mnuFlg == 0 && app.top_msg_tbl_cnt == 0;
        // There is nothing to skip or to read yet in the moment in which a map looks whether it has a scene.
        const int aMoment = 8;
        sceneSteps = first == LabelSkip || second == LabelHistory ? sceneSteps + 1 : 0;
        var nothingYet = dark || sceneSteps is > 0 and < aMoment;
        // A tap from before a scene must not be the first of two that skip it.
        if (first != LabelSkip && double_touch_chk_flg) double_touch_init(false);
        if (!app.battle_flg || app.mnuFlg != 0)
        {
            switch (first)
            {
                case LabelMenu when app.share_req_stat == 0:
                    menu_ckpt_item_draw(app, ItemMenu, screen_ofx + 885, 325 - screen_ofy, 2, 0, KEY_DIR_SOFT1); // in line with the three above
                    break;
                case LabelReturn or LabelLeave:
                    menu_ckpt_item_draw(app, ItemReturn, 872, 546, first == LabelReturn ? 2 : 0, 0, KEY_DIR_SOFT1);
                    break;
                case LabelClearReturn:
                    menu_ckpt_item_draw(app, ItemClearReturn, 872, 546, 2, 0, KEY_DIR_SOFT1);
                    break;
                case LabelSkip:
                    if (!double_touch_chk_flg) double_touch_init(true);
                    if (app.scr_msg_wait == Page.Asks) break; // that can't be skipped
                    if (nothingYet) return;
                    // Over any ground and any head of hair, so on a plate.
                    const int skipMiddle = 760, letters = 22;
                    var once = SkipsWithNextPress();
                    // The second time it takes what the first time took: a single click only turns the page.
                    var byMouse = app.sys_save[SYS_GAMEPAD] == 0;
                    DrawOnPlate(app, once && byMouse ? Say("field-controls.double-click-again")
                        : once ? Say("field-controls.press-once-more-to-skip")
                        : byMouse ? Say("field-controls.double-click-to-skip")
                        : Say("field-controls.press-twice-to-skip", KeyName(app, RoleBack)), skipMiddle, 2, letters, once ? Golden : White);
                    break;
            }
        }
        else if (first == LabelMenu) menu_ckpt_item_draw(app, ItemMenu, 10 - screen_ofx, 4 - screen_ofy, 2, 0, KEY_DIR_SOFT1);
        else if (first is LabelReturn or LabelLeave) menu_ckpt_item_draw(app, ItemReturn, 14 - disp_size_ofs, 6 - screen_ofy, 2, 0, KEY_DIR_SOFT1);

        switch (second)
        {
            case LabelMap when app.sys_save[SYS_MAP_BUTTON] != 0:
                menu_ckpt_item_draw(app, ItemMap, screen_ofx + 875, 115 - screen_ofy, 3, 0, KEY_DIR_SOFT2);
                keypad_joy_act_req(105, 0);
                break;
            case LabelAuto:
                menu_ckpt_item_draw(app, ItemAuto, 685, 18, 3, 0, KEY_DIR_SOFT2);
                break;
            case LabelStop:
                menu_ckpt_item_draw(app, ItemReturn, 685, 18, 3, 0, KEY_DIR_SOFT2);
                break;
            case LabelHistory when !nothingYet:
                menu_ckpt_item_draw(app, ItemHistory, 15 - screen_ofx, 15 - screen_ofy, 3, 0, KEY_DIR_SOFT2);
                // Who reads by keys has no mouse at hand to find out what the picture is.
                if (PlaysByKeys(app)) DrawOnPlate(app, Say("field-controls.log-key", Wk.platform.Input.ByPad ? MarkOf(Engine.Button.LeftShift) : "Shift"), 140 - screen_ofx, 15 - screen_ofy, 22);
                break;
        }
    }

    /// <summary>Draws control menu_item and registers it as key key_req (0 for none).</summary>
    public void menu_ckpt_item_draw(GameLib app, int menu_item, int x, int y, int menu_item_type, int menu_item_sel, int key_req)
    {
        var alpha = ControlAlpha(app);
        var key = key_req == 0 ? -1 : key_req;
        switch (menu_item)
        {
            case ItemReturn or ItemClearReturn:
                if (app.soft_key_ret_hide != 0) return;
                DrawControl(app, 117, x, y, key, 100, 100, glow_get());
                RegisterPattern(app, 117, x, y, key);
                break;
            case ItemMenu:
                DrawOverMap(app, ControlName.Menu, 97, x, y, KEY_DIR_SOFT1, alpha);
                break;
            case ItemSave:
                DrawOverMap(app, ControlName.Save, 111, x + 10, y + 10, key, alpha);
                break;
            case ItemMap:
                DrawOverMap(app, ControlName.Map, 146, x + 10, y + 10, key, alpha);
                break;
            case ItemHistory:
                DrawControl(app, 156, x, y, key, 100, Math.Max(alpha, (int)app.sys_save[SYS_CONTROL_ALPHA])); // nobody walks now, though somebody just did
                RegisterPattern(app, 156, x, y, key, overMap: true);
                break;
            case 8 or 9:
                var toggle = menu_item == 8 ? 150 : 118;
                DrawControl(app, toggle, x, y, -1, 100, alpha);
                RegisterPattern(app, toggle, x, y, key);
                break;
            case 6:
                DrawControl(app, 146, x, y, key, 100, alpha);
                RegisterPattern(app, 146, x, y, key);
                break;
            default:
                // No picture: only a gamepad can press it.
                RegisterPattern(app, -1, x, y, key);
                break;
        }
    }

    /// <summary>A control that has something of the map below it: it says its name, and leaves what is below in view and within reach.</summary>
    void DrawOverMap(GameLib app, ControlName name, int pattern, int x, int y, int key, int alpha)
    {
        alpha = SeeThrough(app, x, y, get_ptn_width(app, pattern), get_ptn_height(app, pattern), alpha);
        NameControl(app, name, pattern, x, y, alpha);
        DrawControl(app, pattern, x, y, key, 100, alpha);
        RegisterPattern(app, pattern, x, y, key, overMap: true);
    }

    /// <summary>A control over the map lets somebody, a chest or a way out shine through. Shelves and tables don't: it would be lost among them.</summary>
    int SeeThrough(GameLib app, int x, int y, int width, int height, int alpha) =>
        app.gamPha == GAMPHA_FIELD && InFront(app, new(app.scr_x + x + screen_ofx, app.scr_y + y + screen_ofy, width, height)) is var (somebody, way)
        && (way >= 0 || somebody >= 0 && app.gchr_image_num[somebody] != 0) ? Math.Min(alpha, 65) : alpha;

    void RegisterPattern(GameLib app, int pattern, int x, int y, int key, bool overMap = false)
    {
        if (key < 0) return;
        var (width, height) = pattern < 0 ? (0, 0) : (get_ptn_width(app, pattern), get_ptn_height(app, pattern));
        if (!overMap || !MeansBelow(app, x, y, width, height)) sys_key_req(key, x, y, width, height, KEY_DRAW_PROC, KEY_ON_PROC);
    }

    /// <summary>Somebody, a chest or a way out below a control answers at the picture's rim, unless arrows are on the screen: no click leads anywhere then.</summary>
    bool MeansBelow(GameLib app, int x, int y, int width, int height)
    {
        var rim = width / 5;
        return app.sys_save[SYS_CONTROL] <= 1 && app.gamPha == GAMPHA_FIELD && app.mnuFlg == 0 && app.scr_msg_wait == 0 && !Scr_lock_chk(app)
            && IsPointed(x, y, width, height) && !IsPointed(x + rim, y + rim, width - 2 * rim, height - 2 * rim)
            && InFront(app, new(app.scr_x + MouseNow.X, app.scr_y + MouseNow.Y, 1, 1)) != Ground;
    }

    const int ThrowButton = 8;

    /// <summary>0 no select button, 1 the plain one, 8 lifts and throws, others show a vehicle.</summary>
    public int select_btn_typ_get(GameLib app)
    {
        if (app.gamPha == GAMPHA_FIELD && (ply_status_chk(app, 0) || PartnerIsNear(app))) return ThrowButton;
        var plain = app.sys_save[SYS_CONTROL] > 1 && app.sys_save[SYS_GAMEPAD] == 0 ? 1 : 0;
        return app.scr_flg[SF_VEHICLE] switch
        {
            1 or 5 => app.ship_btn_ctrl_typ == 1 ? 7 : plain,
            2 => app.ship_btn_ctrl_typ == 1 ? 5 : plain,
            _ => app.ship_btn_ctrl_typ switch { 2 => 2, 3 => 6, _ => plain },
        };
    }

    public void select_btn_draw(GameLib app, int btnTyp, int wx, int wy, int alpha)
    {
        var pressed = (app.joy & _KEY_DIR_SELECT) != 0 && app.not_flip_cnt == 0 && app.not_flip_cnt_w == 0;
        if (btnTyp == 1) DrawSystemTexture(pressed ? 1 : 0, wx, wy, 100, alpha);
        else DrawControl(app, btnTyp switch { 2 or 6 => 375, ThrowButton => 379, _ => 377 }, wx, wy, -1, 100, alpha);
    }

    /// <summary>Starts the fade anew: dim while the player moves, full after a while without a step.</summary>
    public void cock_half_wait_init(GameLib app)
    {
        if (shared_data.key_deg != -1 || keypad_move_key_on()) app.cock_half_wait = 0;
        else (app.cock_half_wait, app.cock_draw_alpha) = (40, 100);
    }

    /// <summary>The button that switches between tapping and the pad.</summary>
    public void pad_chg_draw(GameLib app, int alpha)
    {
        if (app.key_pad_chg_draw == 0) return;
        int x = screen_ofx + 890, y = 435 - screen_ofy;
        if (app.pad_chg_wait > 0)
        {
            DrawControl(app, 225, x, y, -1, 50, alpha);
            return;
        }
        NameControl(app, ControlName.Pad, 224, x, y, alpha, 50);
        var (width, height) = (get_ptn_width(app, 224) / 2, get_ptn_height(app, 224) / 2);
        DrawControl(app, 224, x, y, KEY_DIR_21, 50, SeeThrough(app, x, y, width, height, alpha));
        if (!MeansBelow(app, x, y, width, height)) sys_key_req(KEY_DIR_21, x, y, width, height, KEY_DRAW_PROC, KEY_ON_PROC);
    }

    /// <summary>Acts on that button; asked once a step.</summary>
    public void pad_chg_chk(GameLib app)
    {
        if (app.key_pad_chg_draw == 0 || (app.joyTrg & _KEY_DIR_21) == 0 || app.pad_chg_wait != 0) return;
        sound(app, SoundConfirm);
        app.sys_save[SYS_CONTROL] = (sbyte)(app.sys_save[SYS_CONTROL] < 2 ? app.sys_save[SYS_LAST_PAD] + 2 : app.sys_save[SYS_LAST_TAP]);
        app.pad_chg_wait = 5;
        if (app.sys_save[SYS_CONTROL] > 1) NameWayBackToClicks(app);
    }

    /// <summary>Moves the on-screen pad; 9999 keeps a coordinate.</summary>
    public void key_pos_chg(int ofx, int ofy)
    {
        var pad = shared_data.key_disp_ofs[0];
        if (ofx != 9999) pad.ofsX = (short)ofx;
        if (ofy != 9999) pad.ofsY = (short)ofy;
    }

    /// <summary>Stores the place of the pad in the system record.</summary>
    public void key_pos_save(GameLib app, int x, int y)
    {
        app.sys_save[SYS_PAD_X] = (sbyte)x;
        app.sys_save[SYS_PAD_X + 1] = (sbyte)(x >> 8);
        app.sys_save[SYS_PAD_Y] = (sbyte)y;
        app.sys_save[SYS_PAD_Y + 1] = (sbyte)(y >> 8);
        setRecord(app, 0, app.sys_save, 256);
    }
}
