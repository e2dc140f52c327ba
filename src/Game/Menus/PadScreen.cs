/*
 * Lets the player move the on-screen pad on a working copy of its offset, held in selEqu (across)
 * and genCnt (down), while selAsk is the chosen button and selItm is 1 as long as the arrows move
 * the pad. menu_setting_init loads the copy, menu_setting_ctrl changes it through pad_input, and
 * pad_take applies and saves it before pad_screen_end clears it. With title_jump at 0 the screen
 * is a menu of its own, closed by menu_setting_ret; otherwise sub_menu_flg marks it as open and
 * menu_setting_ctrl closes it.
 */
namespace Velmoria;

// Placing the on-screen pad in its area at the lower left, and choosing how transparent the controls are.
// The new place counts only when it is confirmed.
public sealed partial class GameLib
{
    /// <summary>1 while this screen covers the options called from the title.</summary>
    public short sub_menu_flg;
}

public sealed partial class gameSystem
{
    // Where the pad lies without an offset, and the edges of its area.
    const int PadX = 44, PadY = 340, PadLeft = 30, PadRight = 470, PadTop = 170, PadBottom = 610;

    const int PadConfirm = 0, PadRedo = 1, PadOpacity = 2;

    static bool pad_large(GameLib app) => app.sys_save[SYS_CONTROL] == 3 || app.sys_save[SYS_LAST_PAD] == 1;

    /// <summary>
    /// The large pad is a fifth bigger, in whole numbers: 200 gives 240. menu_setting_draw scales
    /// the picture by the same 120, so the two must change together.
    /// </summary>
    int pad_size(bool large) => large ? image_file_size[4] * 120 / 100 : image_file_size[4];

    /// <summary>A pad that has grown is moved back into its area.</summary>
    void pad_keep_inside(GameLib app)
    {
        var size = pad_size(true);
        // The pad grows right and down from its upper left corner, so just those two edges are
        // checked: at size 240 the offsets are at most 470 - 44 - 240 = 186 across and 610 - 340 -
        // 240 = 30 down.
        int x = Math.Min(shared_data.key_disp_ofs[0].ofsX, PadRight - PadX - size), y = Math.Min(shared_data.key_disp_ofs[0].ofsY, PadBottom - PadY - size);
        key_pos_chg(x, y);
        key_pos_save(app, x, y);
    }

    public void menu_setting_init(GameLib app)
    {
        app.selAsk = PadConfirm;
        app.genFlg = 0;
        (app.selEqu, app.genCnt) = (shared_data.key_disp_ofs[0].ofsX, shared_data.key_disp_ofs[0].ofsY);
        app.selItm = app.selUse = 0;
        if (app.title_jump == 0) add_menu(menu_setting_ctrl, menu_setting_draw, menu_setting_ret);
        else app.sub_menu_flg = 1;
        Appears();
    }

    public void menu_setting_ctrl(GameLib app)
    {
        if (app.menu_act_time == 0 && app.title_menu_end_flg == 0 && (app.selGrp != 0 || app.title_jump != 0)) pad_input(app);
        // As a menu the screen is left through menu_setting_ret; the rest serves the call from the
        // title.
        if (app.title_jump == 0 || app.menu_act_time != 0) return;
        if (app.title_menu_end_flg != 0)
        {
            pad_screen_end(app);
            menu_option_ctrl(app);
        }
        else if ((app.joyTrg & _KEY_DIR_SOFT1) != 0)
        {
            sound(app, SoundConfirm);
            // The first press ends the moving by arrows, the next closes the screen without
            // pad_take, so the old place stays.
            if (app.selItm != 0) app.selItm = 0;
            else pad_screen_end(app);
        }
    }

    void pad_screen_end(GameLib app)
    {
        Appears();
        app.sub_menu_flg = 0;
        app.genFlg = 0;
        app.genCnt = app.selEqu = 0;
    }

    void pad_input(GameLib app)
    {
        var button = tapped_button(app);
        var tapped = button is >= 0 and <= 2;
        if (tapped) app.selAsk = button;
        if ((app.joy & _KEY_DIR_ANA_ALL2) != 0)
        {
            var half = pad_size(pad_large(app)) / 2;
            // The touched point becomes the middle of the pad: at size 200 and without a screen
            // offset, 244 gives 244 - 100 - 44 = 100, and the pad then spans 144 to 344.
            app.selEqu = shared_data.analog_gage_x_w[1] - screen_ofx - half - PadX;
            app.genCnt = shared_data.analog_gage_y_w[1] - screen_ofy - half - PadY;
            pad_clamp(app);
        }
        else if (app.selItm != 0 && !tapped) pad_move_by_keys(app);
        else if (tapped || (app.joyTrg & _KEY_DIR_SELECT) != 0) pad_button(app);
        else if ((app.joyCnt & _KEY_DIR_LEFT) != 0)
        {
            app.selItm = 1;
            sound(app, SoundCursor);
        }
        else if ((app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            // Up adds 2, which modulo 3 is one step back: from 0 to 2.
            app.selAsk = (app.selAsk + ((app.joyCnt & _KEY_DIR_DOWN) != 0 ? 1 : 2)) % 3;
            sound(app, SoundCursor);
        }
    }

    /// <summary>The longer a key is held, the further the pad moves in a step.</summary>
    void pad_move_by_keys(GameLib app)
    {
        if ((app.joy & DEF_KEY_MOVE) == 0)
        {
            app.selUse = 0;
            return;
        }
        if ((app.joy & _KEY_DIR_UP) != 0) app.genCnt -= Way();
        if ((app.joy & _KEY_DIR_DOWN) != 0) app.genCnt += Way();
        if ((app.joy & _KEY_DIR_LEFT) != 0) app.selEqu -= Way();
        if ((app.joy & _KEY_DIR_RIGHT) != 0) app.selEqu += Way();
        pad_clamp(app);

        int Way()
        {
            // A held arrow moves the pad by 10, then 11, and so on up to 20 from the eleventh
            // call. On a diagonal both axes call this, so the speed grows twice as fast.
            var way = app.selUse + 10;
            app.selUse = Math.Min(app.selUse + 1, 10);
            return way;
        }
    }

    void pad_clamp(GameLib app)
    {
        // At size 200 the offset runs from -14 to 226 across and from -170 to 70 down. A size
        // above 440, the side of the area, would put the lower bound above the upper one, and
        // Math.Clamp would throw.
        var size = pad_size(pad_large(app));
        app.selEqu = Math.Clamp(app.selEqu, PadLeft - PadX, PadRight - PadX - size);
        app.genCnt = Math.Clamp(app.genCnt, PadTop - PadY, PadBottom - PadY - size);
    }

    void pad_button(GameLib app)
    {
        sound(app, SoundConfirm);
        switch (app.selAsk)
        {
            case PadRedo:
                app.selEqu = 0;
                // The large pad goes back with its lower edge on that of the area. Nothing is
                // saved until the place is confirmed.
                app.genCnt = pad_large(app) ? PadBottom - PadY - pad_size(true) : 0;
                break;
            case PadOpacity:
                // Runs in tens up to 100, then starts again at 10. It is written at once, so it
                // stays even if the place is not confirmed.
                app.sys_save[SYS_CONTROL_ALPHA] = (sbyte)(app.sys_save[SYS_CONTROL_ALPHA] >= 100 ? 10 : app.sys_save[SYS_CONTROL_ALPHA] + 10);
                system_record_write(app);
                break;
            case PadConfirm when app.title_jump != 0:
                // Has to come before pad_screen_end, which sets both offsets to 0.
                pad_take(app);
                app.selItm = app.selUse = 0;
                pad_screen_end(app);
                break;
            case PadConfirm:
                app.genFlg = 1;
                // With selItm still set, menu_setting_ret would merely end the moving and neither
                // save nor close.
                app.selItm = app.selUse = 0;
                menu_setting_ret(app);
                break;
        }
    }

    void pad_take(GameLib app)
    {
        key_pos_chg(app.selEqu, app.genCnt);
        key_pos_save(app, app.selEqu, app.genCnt);
    }

    public void menu_setting_ret(GameLib app)
    {
        if (app.selItm != 0)
        {
            app.selItm = 0;
            return;
        }
        if (app.genFlg != 0) pad_take(app);
        pad_screen_end(app);
        kill_menu();
    }

    public void menu_setting_draw(GameLib app)
    {
        app.shadow_col = 0;
        window_draw(app, 6, 8, 948, 74, WindowBand, 1, 100);
        var large = pad_large(app);
        fillRectRGB(PadLeft, PadTop, PadRight - PadLeft, PadBottom - PadTop, unchecked((int)0xCCFF22FF));
        sys_key_req(KEY_DIR_ANA_ALL2, PadLeft, PadTop, PadRight - PadLeft, PadBottom - PadTop, KEY_DRAW_PROC, KEY_ON_PROC);
        // Drawn from the working copy, so the preview moves while the pad in use keeps its place
        // until pad_take.
        SprReqSub(shared_data.sys_tex_font[2], app.selEqu + PadX, app.genCnt + PadY, -1, 0, 0, 0, 0, 0, large ? 120 : 100, large ? 120 : 100, 0, 0, 0,
            app.sys_save[SYS_CONTROL_ALPHA], 100);
        text(app, Say("pad.opacity"), 710, 128, White, CentredShadow);
        text(app, Say("pad.this-can-be-adjusted"),
            480, 16, White, CentredShadow);
        text(app, Say("pad.anywhere-in-the-specified"), 480, 46, White, CentredShadow);
        Button(PadOpacity, 614, 163, 208, get_str_large_num(app, app.sys_save[SYS_CONTROL_ALPHA], 1) + "%", WindowButton);
        Button(PadConfirm, 564, 343, 310, Say("common.confirm"), WindowPattern);
        Button(PadRedo, 564, 453, 310, Say("pad.redo"), WindowPattern);

        void Button(int button, int x, int y, int width, string label, int mode)
        {
            var lit = button == app.selAsk && app.selItm == 0 && focus_shown(app);
            // The key number carries the button's constant, and pad_input compares the tapped
            // number with the same 0 to 2.
            draw_win_cur_area(app, x, y, width, 70, lit ? mode | WindowPulse : mode, lit ? 4 : 0, 100, KEY_DIR_0 + button);
            text(app, label, x + width / 2, y + 23, lit ? Golden : White, CentredShadow | Strong);
        }
    }
}
