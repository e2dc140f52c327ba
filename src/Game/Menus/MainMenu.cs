namespace Velmoria;

// The look of the field menu: its two blocks of icons, the description, the gold and the party strip.
public sealed partial class gameSystem
{
    /// <summary>Question of the menu table that asks for a member, by grid position; -1 none.</summary>
    static readonly int[] member_question_tbl = [AskWhoseStatus, -1, -1, AskWhoseMagic, -1, -1, AskWhoseEquipment, AskUpgradeWhose, -1, -1, -1, AskWhoseUnisons];

    /// <summary>Layers that take the place of the grid: a screen, the skill panel, the equipment question.</summary>
    const int MenuCovered = MenuScreen | MenuSkillTarget | MenuEquipmentQuestion;

    /// <summary>A question window from the table of menu questions; an answer that isn't 0 in closed is greyed.</summary>
    void menu_question_draw(GameLib app, int question, int buttons, int cursor, int key_start, int key_add = 0, int[]? closed = null) =>
        sel_window_draw_sub(app, 8, 205, (japan ? menu_sel_str_tbl : e_menu_sel_str_tbl)[question], menu_answers(question), closed, buttons, cursor, key_start, key_add);

    string[] menu_answers(int question) => (japan ? menu_sel_ans_str_tbl : e_menu_sel_ans_str_tbl)[question];

    /// <summary>The two tabs below a screen, named by the answers of a menu question; a frame marks the open one. The arrow above them needs room.</summary>
    void screen_tabs_draw(GameLib app, int question, int open, int firstKey, bool room = true)
    {
        for (var tab = 0; tab < 2; tab++)
        {
            var x = 135 + 380 * tab;
            var lit = tab == app.selOpt && app.selOptSta == 0 && focus_shown(app);
            window_draw(app, x, 556, 310, 70, lit ? WindowButton | WindowPulse : WindowButton, lit ? 4 : 0, 100);
            text(app, menu_answers(question)[tab], x + 155, 580, lit ? Golden : White, CentredShadow | Strong);
            if (tab == open) window_draw(app, x - 6, 550, 322, 82, WindowFrameOnly, SchemeFrameOnly, 100);
            if (lit && room) into_list_draw(app, x + 155, 506, ArrowUp);
            sys_key_req(firstKey + tab, x, 556, 310, 70, KEY_DRAW_PROC, KEY_ON_PROC);
        }
    }

    const string ArrowUp = "▲", ArrowDown = "▼";

    /// <summary>While the keys choose a tab, an arrow beside it shows the way into what it opened; on a page, the way to its tabs.</summary>
    void into_list_draw(GameLib app, int x, int y, string arrow)
    {
        if (!focus_shown(app)) return;
        set_font_type2(48);
        text(app, arrow, x, y + app.sysTim / 4 % 4 * (arrow == ArrowUp ? -2 : 2), Golden, CentredShadow);
        set_font_type2(24);
    }

    /// <summary>A dark panel over the whole screen, behind screens that replace the menu.</summary>
    void menu_backdrop_draw(GameLib app) =>
        window_draw(app, -screen_ofx, -screen_ofy, screen_width, screen_height, WindowDark, SchemeFrameOnly, 100);

    public void menu_main_draw(GameLib app, int mode, int flg)
    {
        var stripOffset = 0;
        var onSystem = app.selMnu == EntrySystem;
        if ((flg & MenuCovered) != 0)
        {
            if ((flg & MenuScreen) != 0 && !onSystem) menu_backdrop_draw(app);
        }
        else if (app.show_chr_sel != 0)
        {
            menu_backdrop_draw(app);
            var question = app.selMnu is >= 0 and < 12 ? member_question_tbl[app.selMnu] : -1;
            if (question >= 0) menu_question_draw(app, question, app.player_max, app.show_chr, app.dialogFlg != 0 ? -1 : KEY_DIR_0);
        }
        else stripOffset = menu_grid_draw(app);

        // While a member is chosen for magic or unisons, that member is framed instead of lit.
        int cursor = -1, framed = -1;
        if (app.show_chr_sel != 0)
        {
            cursor = app.show_chr;
            if (app.selMnu is EntryUnison or EntrySkills)
            {
                framed = app.show_chr;
                if (!focus_shown(app) || (app.selMnu == EntryUnison ? app.selOptSta == 0 : app.selSys != 2)) cursor = -1;
            }
        }
        if (mode != 0 || app.sub_cock_draw_cancel_flg != 0) return;

        if ((flg & MenuScreen) == 0 && app.show_chr_sel == 0 || onSystem)
        {
            draw_ptn_sub(app, 243, screen_ofx + 960 - get_ptn_width(app, 243) * 180 / 100, 8, 180, 200, 0);
            time_gold_draw(app, screen_ofx + 840, 14);
        }
        if ((flg & MenuScreen) == 0) party_stat_draw(app, cursor, framed, 0, 0, stripOffset);
        else if ((app.mnuFlg & (MenuItemTarget | MenuSkillTarget)) == 0 || app.dialogFlg != 0)
            party_stat_draw(app, cursor, framed, 0, app.selMnu is EntryUnison or EntrySkills && app.dialogFlg == 0 ? 1 : 0, 0);
    }

    /// <summary>Draws the icons and the description; returns how far the party strip lies below its place.</summary>
    int menu_grid_draw(GameLib app)
    {
        var time = app.menu_act_time;
        var move = app.menu_move_time;
        int left = 12, right = 736, strip = 0;
        if (time > 0) (left, right, strip) = (-8 - move[0], move[0] + 756, screen_ofy + 110);
        if (time != 0)
        {
            left += menu_slide_step(move, 1, move[0], screen_ofx / 5 + 70);
            right += menu_slide_step(move, 3, move[0], screen_ofx / 5 + 70);
            strip += menu_slide_step(move, 5, screen_ofy + 90, screen_ofy / 5 + 30);
        }
        window_draw(app, left, 142, 220, 312, WindowBlock, 3, 100);
        window_draw(app, right, 142, 220, 312, WindowBlock, 3, 100);
        var alpha = time < 0 ? (12800 + 2560 * time) / 100 : time > 0 ? 2560 * time / 100 : 128;
        fillRectRGB(262, 171, 435, 244, alpha << 24);
        if (time == 0) menu_description_draw(app, app.selMnu);
        if (time == 0 && app.selMnu == EntryUnison && !unison_open(app))
            text(app, app.scr_hensu[SV_STORY_STEP] < UnisonsBegin ? Say("main-menu.unison-unlearned") : Say("main-menu.unison-alone"), 480, 250 + 36 * 3, Golden, CentredShadow);

        for (var k = 0; k < 12; k++)
        {
            if (k == EntryNone) continue;
            menu_entry_draw(app, k, (k / 2 % 2 == 0 ? left : right) + k % 2 * 110 + 17, k / 4 * 104 + 154, time != 0 || app.dialogFlg != 0 ? 0 : KEY_DIR_0 + k,
                time == 0 && k == app.selMnu, k == EntryUnison && !unison_open(app));
        }
        return strip;
    }

    /// <summary>One icon of the field menu or of the system menu. The chosen one shines in a frame.</summary>
    void menu_entry_draw(GameLib app, int entry, int x, int y, int key, bool chosen, bool greyed)
    {
        const int margin = 7;
        int icon = fld_menu_idx_tbl[entry], brightness = chosen ? glow_get() : 100;
        if (chosen) window_draw(app, x - margin, y - margin, get_ptn_width(app, icon) + 2 * margin, get_ptn_height(app, icon) + 2 * margin, WindowPattern, 0, 100);
        draw_menu_icon_button(app, icon, x, y, 100, key, 100, greyed ? brightness / 2 : brightness, 0, 0, 0, 0);
    }

    string menu_name(int entry) => (japan ? menu_setumei_tbl : e_menu_setumei_tbl)[entry * 3];

    /// <summary>What a screen is about, where there is room above its pages.</summary>
    void screen_name_draw(GameLib app, string name, int y)
    {
        set_font_type2(36);
        text(app, name, 24, y, Golden);
        set_font_type2(24);
    }

    /// <summary>The name of a menu button, and two lines that tell what it does.</summary>
    void menu_description_draw(GameLib app, int entry)
    {
        const int left = 262, top = 171, width = 435, height = 244, goldenLine = 257;
        soft_ground_draw(left + width / 2, top, width / 2, height, 75); // people and furniture shine through
        draw_ptn_sub(app, goldenLine, left, top, stretch(width, 948), 100, 0);
        draw_ptn_sub(app, goldenLine, left, top + height - 4, stretch(width, 948), 100, 0);
        app.huti_col = 0;
        var lines = japan ? menu_setumei_tbl : e_menu_setumei_tbl;
        set_font_type2(32);
        text(app, lines[entry * 3], 480, 240, Golden, Centred | Outline);
        set_font_type2(24);
        for (var line = 1; line < 3; line++) text(app, lines[entry * 3 + line], 480, 250 + 36 * line, White, Centred | Outline);
    }

    /// <summary>Moves one sliding block; move[at] is its offset, the next word its direction. Returns the distance from its base.</summary>
    static int menu_slide_step(int[] move, int at, int distance, int limit)
    {
        var direction = move[at + 1];
        if (direction == 0) return 0;
        int target = distance * direction, rest = target - move[at];
        move[at] += Math.Clamp(rest * 85 / 100, -limit, limit);
        if (rest * direction > 9) return move[at] - target;
        move[at] = move[at + 1] = 0;
        return 0;
    }

    /// <summary>The gold held, right-aligned at x.</summary>
    public void time_gold_draw(GameLib app, int x, int y)
    {
        __setColor(app, White);
        app.shadow_col = 0;
        draw_kazu_str_sub(app, sint_get(app.scr_hensu, SV_GOLD), 1, x, y, 1, Shadow, 19);
        text(app, Say("main-menu.gold"), x + 24, y - 1, Muted);
    }

    /// <summary>The strip of party panels at the bottom: cur lights a slot (99 all), lock frames one, key_req makes them keys.</summary>
    public void party_stat_draw(GameLib app, int cur, int @lock, int mode, int key_req, int ofs_y)
    {
        // Status and equipment draw panels of their own.
        if (app.show_chr_sel == 0 && (app.mnuFlg & MenuCovered) != 0 && app.selMnu is EntryStatus or EntryEquipment) return;
        var y = 544 + ofs_y;
        if (app.battle_flg && app.mnuFlg == 0) y += screen_ofy;
        else if ((app.mnuFlg & MenuScreen) != 0 && app.selMnu == EntryFormationOpen) y -= 100;
        var x = 480 - 100 * Math.Min(player_num_get(app), 4);
        for (var slot = 0; slot < 4; slot++)
        {
            if (app.scr_hensu[SV_PARTY + slot] < 0) continue;
            var lit = slot == @lock ? cur == slot : cur == slot || cur == 99;
            draw_ptn_sub(app, 251, x, y, 2112, 100, 0);
            ply_stat_one_draw(app, x, y, slot, 5, lit ? 1 : 0);
            if (slot == @lock) portrait_frame_draw(app, x, y);
            if (key_req != 0) sys_key_req(KEY_DIR_13 + slot, x, y, 190, 90, KEY_DRAW_PROC, KEY_ON_PROC);
            x += 200;
        }
    }
}
