/*
 * Shows one party member and takes keys, taps and flicks to change the member, the page or the
 * button. selOptSta decides who gets the keys: zero means the portraits, another value the buttons
 * and pages. show_chr is the member, selGrp the page and selSys the button; when the member
 * changes, menu_stat_ctrl fits the other two to what the new one has. Confirming a button opens
 * the skill lists as a further menu, which reuses selGrp and gives it back on return.
 */
namespace Velmoria;

// One member with a large portrait: three pages (statistics, profile, limit-break skill) and the way to the skill lists.
public sealed partial class gameSystem
{
    const int StatusTabsY = 18;

    /// <summary>Guests have neither a profile nor a limit break, and magic is all their skill.</summary>
    static int status_pages(GameLib app) => IsHero(app.scr_hensu[SV_PARTY + app.show_chr]) ? 3 : 1;
    static int status_buttons(GameLib app) => status_pages(app);

    static int clock_digit() => Wk.platform.Clock.Wall.Second % 10;

    public void menu_stat_init(GameLib app)
    {
        open_on_members(app);
        app.selGrp = app.selOpt = 0;
        app.selOptSta = 1;
        app.genFlg = 0;
        // Nine on is one back on a dial of ten: at digit 4 this notes 3, which the clock reaches
        // nine seconds later.
        app.genCnt = (clock_digit() + 9) % 10;
        status_buttons_cursor(app, 0);
        app.sub_cock_draw_cancel_flg = 1;
        menu_stat_img_req(app, shown_chr(app));
        slide_init(app);
        add_menu(menu_stat_ctrl, menu_stat_draw, menu_stat_ret);
    }

    /// <summary>Magic, weapon skills, unisons.</summary>
    void status_buttons_cursor(GameLib app, int button)
    {
        app.selSys = button;
        sel_ctrl_init(app, 0, button, status_buttons(app));
    }

    public void menu_stat_ctrl(GameLib app)
    {
        if (app.scr_hensu[SV_STATUS_LOCK] == 1) return;
        var old = app.show_chr;
        var tapped = tapped_button(app);
        var confirmed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if (tapped is >= 8 and < 11)
        {
            status_buttons_cursor(app, tapped - 8);
            app.selOptSta = 1;
            confirmed = true;
        }
        else if (tapped is >= 3 and < 7 && tapped - 3 < app.player_max)
        {
            app.show_chr = (sbyte)(tapped - 3);
            app.selOptSta = 1;
        }
        if (app.show_chr == old)
        {
            // A click turns the pages, wherever the keys are.
            if (app.selOptSta == 0 && page_turn_ctrl(app, app.selGrp, 1, status_pages(app))) app.selOptSta = 1;
            if (app.selOptSta != 0) status_pages_ctrl(app, confirmed);
            else
            {
                portraits_ctrl(app, 0, 0);
                // The portraits have just given up the cursor: up enters the buttons from below,
                // at the last one, another way out at the first.
                if (app.selOptSta != 0) status_buttons_cursor(app, (app.joyTrg & _KEY_DIR_UP) != 0 ? status_buttons(app) - 1 : 0);
            }
        }
        else sound(app, SoundCursor);
        if (app.show_chr == old) return;
        app.selOpt = 0;
        // Someone with fewer pages may follow: from a hero's page 2 a guest gets page 0, and the
        // button is limited likewise.
        app.selGrp = Math.Min(app.selGrp, status_pages(app) - 1);
        status_buttons_cursor(app, Math.Min(app.selSys, status_buttons(app) - 1));
        menu_stat_img_req(app, shown_chr(app));
        slide_init(app);
    }

    void status_pages_ctrl(GameLib app, bool confirmed)
    {
        if (!page_turn_ctrl(app, app.selGrp, 1, status_pages(app)))
        {
            // The button before sel_ctrl moves it decides whether an arrow leaves the row; by the
            // new value, stepping onto the last button would leave at once. A guest's one button
            // is first and last, so up and down both lead to the portraits.
            var old = app.selSys;
            if (confirmed)
            {
                sound(app, SoundConfirm);
                menu_stat_skill_init(app);
                return;
            }
            app.selSys = sel_ctrl(app);
            // Past the end of the buttons lie the portraits.
            if (old == status_buttons(app) - 1 && (app.joyTrg & _KEY_DIR_DOWN) != 0 || old == 0 && (app.joyTrg & _KEY_DIR_UP) != 0) app.selOptSta = 0;
            else if (app.selSys == old) status_page_keys(app);
        }
        // A target in menu_flick_jump_idx becomes the page once menu_flick_ctrl returns non-zero.
        // It must then go back to -1, or menu_stat_draw would keep marking that target's tab.
        if (menu_flick_ctrl(app, ref app.selGrp, 1) == 0 || app.menu_flick_jump_idx < 0) return;
        app.selGrp = app.menu_flick_jump_idx;
        app.menu_flick_jump_idx = -1;
    }

    void status_page_keys(GameLib app)
    {
        var back = (app.joyCnt & _KEY_DIR_LEFT) != 0 || (app.joyTrg & _KEY_DIR_SC_UP) != 0;
        if (status_pages(app) == 1) return;
        if (!back && (app.joyCnt & _KEY_DIR_RIGHT) == 0 && (app.joyTrg & _KEY_DIR_SC_DN) == 0) return;
        sound(app, SoundCursor);
        // At either end the page at the other end is passed as target, elsewhere -1: of three
        // pages, back from 0 names 2 and forward from 2 names 0.
        if (back) slide_start(app, 1, app.selGrp == 0 ? status_pages(app) - 1 : -1);
        else slide_start(app, -1, app.selGrp == status_pages(app) - 1 ? 0 : -1);
    }

    public void menu_stat_ret(GameLib app) => member_screen_end(app);

    public void menu_stat_draw(GameLib app)
    {
        var chr = shown_chr(app);
        int jump = app.menu_flick_jump_idx, offset = app.menu_pos_add_x;
        app.shadow_col = 0;
        if (status_pages(app) > 1) page_window_draw(app, 480, StatusTabsY, TabWidth, TabStep, status_pages(app), jump >= 0 ? jump : app.selGrp, jump >= 0 ? 0 : offset, SlideDistance);
        status_portrait_draw(app, chr);
        drag_area_whole_screen();
        set_font_type2(30);
        text(app, get_chr_name(app, chr), 623, 22, Golden, CentredShadow);

        setClipPush();
        // Clipped while sliding, so that neither page runs over the portrait on the left or the
        // buttons on the right.
        if (offset != 0) setClip(450, 0, 400, 640);
        status_page_draw(app, chr, app.selGrp, offset);
        if (offset != 0)
        {
            // Without a target the neighbour follows from the direction: a positive offset moves
            // the page right, so the previous one comes in SlideDistance to its left.
            var other = jump >= 0 ? jump : offset > 0 ? app.selGrp - 1 : app.selGrp + 1;
            status_page_draw(app, chr, other, offset + (offset > 0 ? -SlideDistance : SlideDistance));
        }
        setClipPop();
        set_font_type2(24);

        for (var button = 0; button < status_buttons(app); button++) status_button_draw(app, button);
        // The row stays centred on 655: four portraits begin at 455, a single one at 605.
        for (var slot = 0; slot < app.player_max; slot++) portrait_draw(app, slot, 655 - 50 * app.player_max + 100 * slot, 540, 17 + slot);
        if (app.selOptSta != 0 && status_pages(app) > 1) page_arrows_draw(app);
    }

    void status_portrait_draw(GameLib app, int chr)
    {
        // The face changes every nine seconds.
        if (clock_digit() == app.genCnt)
        {
            app.genFlg = (sbyte)((app.genFlg + 1) % 4);
            // The next digit is set at once; otherwise the face would change again with each draw
            // during the same second.
            app.genCnt = (clock_digit() + 9) % 10;
        }
        if (app.menu_stat_img_set_flg != 0)
        {
            text(app, Say("common.now-loading"), 240, 300, White, CentredShadow);
            return;
        }
        if (chr > 7) return;
        int body = bup_num_tbl[chr][0], centre = 222;
        // The picture is centred on 222 and stands on 634 whatever its size. For characters 1 to 3
        // a gauge of 85 or more passes 1, while 84 still passes 0.
        menu_bup_draw(app, centre - get_ptn_width(app, body) / 2, 634 - get_ptn_height(app, body), chr, app.genFlg,
            chr is >= 1 and <= 3 && app.scr_hensu[SV_GIFT_GAUGE + chr] > 84 ? 1 : 0, 100);
    }

    static readonly int[] status_button_tbl = [99, 100, 115];

    void status_button_draw(GameLib app, int button)
    {
        int ptn = status_button_tbl[button], x = 868, y = 302 + 70 * button, width = get_ptn_width(app, ptn), height = get_ptn_height(app, ptn);
        var held = (app.joy & key_idx_flg_tbl[22 + button]) != 0;
        var lit = button == app.selSys && app.selOptSta != 0 && focus_shown(app);
        var zoom = held ? 120 : 100;
        const int margin = 6;
        if (lit) window_draw(app, x - margin, y - margin, width + 2 * margin, height + 2 * margin, WindowPattern, 0, 100);
        // A held button grows to 120 percent and moves back by a tenth of its size, so it grows
        // about its centre: a width of 50 becomes 60 and starts 5 further left.
        draw_ptn_sub2(app, ptn, held ? x - width / 10 : x, held ? y - height / 10 : y, zoom, zoom, 0, 100, lit ? glow_get() : 100, 0, 0, 0, 0, 0);
        sys_key_req(KEY_DIR_8 + button, x, y, width, height, KEY_DRAW_PROC, KEY_ON_PROC);
    }
}
