/*
 * Shows the help topics and, once one is opened, its page. sys_menu_pha says which is up: 0 the
 * topics, 1 a page; control, drawing and the way back all branch on it. menu_help_init must run
 * first and enters either from the title, where title_jump is set, or as a menu with its own
 * control, draw and return methods. A page is an array of lines, and help_idx_sta, in pixels from
 * 0 to the end of the page, is the one place that keys, scroll bar, drag and flick change and that
 * help_page_draw reads.
 */
namespace Velmoria;

// Ten help topics and their pages: text of 30 pixels a line that follows the finger, with codes for pictures and colours.
public sealed partial class GameLib
{
    /// <summary>Topic under the cursor.</summary>
    public sbyte help_sub_idx;
    public sbyte help_idx;

    /// <summary>Pixels by which the page is scrolled, and the same when the drag began.</summary>
    public short help_idx_sta, help_idx_sta_bk;

    /// <summary>0 while a drag is followed, else -1.</summary>
    public short help_idx_ana_y = -1;

    /// <summary>Speed after a flick, in 1/65535 pixel a step.</summary>
    public int help_idx_ana_spd;
}

public sealed partial class gameSystem
{
    /// <summary>
    /// HelpView holds 15 lines of HelpLine. HelpSlot is the image slot filled when a page opens and
    /// emptied when it closes.
    /// </summary>
    const int HelpTopics = 10, HelpLine = 30, HelpView = 450, HelpSlot = 40;

    /// <summary>Keeps the text clear of the picture beside it.</summary>
    const int HelpGap = 12;

    /// <summary>The title of a section keeps away from the heading below it.</summary>
    const int HelpTitleRise = 12;

    /// <summary>
    /// Picture sheet for each topic, so it needs HelpTopics entries in their order.
    /// </summary>
    static readonly int[] help_sheet_tbl = [4, 4, 4, 12, 12, 13, 13, 13, 14, 14];
    static readonly int[] help_col_tbl = [Golden, 0xB08A5A, 0xC4E8A4, 0x94CCFF, 0xA8E4F4, 0xA8E4F4];

    static string[] help_page(GameLib app) => (japan ? help : e_help)[app.help_sub_idx];

    /// <summary>Rows of the page up to its last word or picture: there the scroll bar ends.</summary>
    static int help_rows(GameLib app) => Array.FindLastIndex(help_page(app), line => !string.IsNullOrWhiteSpace(line)) + 1;

    public void menu_help_init(GameLib app)
    {
        app.sftKeyChg2 = 0;
        app.sftKeyChg = 3;
        app.help_idx = app.help_sub_idx = 0;
        app.help_idx_sta = 0;
        app.selGrp = 3;
        GSYS.res_unload_req_flg = 1;
        // Coming from the title there is no entry on the menu stack, so menu_help_ctrl itself
        // handles the way out; otherwise menu_help_ret does.
        if (app.title_jump != 0)
        {
            app.sftKeyChg2 = 31;
            app.gamPha = GAMPHA_HELP_RUN;
        }
        else
        {
            add_menu(menu_help_ctrl, menu_help_draw, menu_help_ret);
            app.sub_cock_draw_cancel_flg = 1;
        }
        sel_ctrl_sub_init(app, 2, 0, HelpTopics, 2, 1);
        app.sys_menu_pha = 0;
        app.help_idx_ana_spd = 0;
        app.help_idx_ana_y = -1;
        app.genCnt = 0;
    }

    public void menu_help_ctrl(GameLib app)
    {
        // In the menu, the selGrp of 3 from menu_help_init lets input through; from the title
        // selGrp does not matter.
        if (app.menu_act_time == 0 && app.title_menu_end_flg == 0 && (app.selGrp != 0 || app.title_jump != 0))
        {
            if (app.sys_menu_pha == 0) help_topics_ctrl(app);
            else help_page_ctrl(app);
        }
        if (app.title_jump == 0 || app.menu_act_time != 0) return;
        // Leaving takes two calls: the key below only raises this flag, which also stops the input
        // above, and a later call with menu_act_time at 0 ends the screen.
        if (app.title_menu_end_flg != 0)
        {
            title_screen_end(app);
            title_list_cursor(app);
            app.not_flip_cnt = 1;
            app.sys_menu_pha = 0;
            GSYS.res_unload_req_flg = 1;
        }
        else if ((app.joyTrg & _KEY_DIR_SOFT1) != 0)
        {
            sound(app, SoundConfirm);
            // With a page open, the key goes back to the topics and the screen stays.
            if (help_page_close(app)) return;
            app.title_menu_end_flg = 1;
            app.sftKeyChg = 0;
        }
    }

    void help_topics_ctrl(GameLib app)
    {
        var tapped = tapped_or_pointed(tapped_button(app), app.help_sub_idx, 0, HelpTopics);
        // A tap on another topic only moves the cursor; a tap on the one under the cursor opens
        // it.
        if (tapped is >= 0 and < HelpTopics && tapped != app.help_sub_idx)
        {
            sound(app, SoundCursor);
            app.help_sub_idx = (sbyte)tapped;
            // sel_ctrl has to start from the tapped topic, because the last branch writes its
            // result over help_sub_idx.
            sel_ctrl_sub_init(app, 2, tapped, HelpTopics, 2, 1);
        }
        else if (tapped == app.help_sub_idx || (app.joyTrg & _KEY_DIR_SELECT) != 0)
        {
            sound(app, SoundConfirm);
            app.sys_menu_pha = 1;
            app.help_idx = 0;
            app.help_idx_sta = 0;
            // The patterns start at 1221, the same base as in help_ptn_tbl; change both together
            // or the picture codes miss their strips.
            image_ptn_set_name_png(app, "set", HelpSlot, help_ptn, 1221, help_sheet_tbl[app.help_sub_idx], 120);
        }
        else app.help_sub_idx = (sbyte)sel_ctrl(app);
    }

    /// <summary>Goes back from a page to the topics; false when there is none to close.</summary>
    bool help_page_close(GameLib app)
    {
        if (app.sys_menu_pha == 0) return false;
        image_delete(app, HelpSlot);
        app.sys_menu_pha = 0;
        // Opening a page resets its place but not the speed, so a flick still running has to end
        // here.
        app.help_idx_ana_spd = 0;
        return true;
    }

    void help_page_ctrl(GameLib app)
    {
        // Furthest scroll: 40 rows give 1200 - 450 = 750, while 12 rows give 0 and the page stays
        // put.
        var end = Math.Max(HelpLine * help_rows(app) - HelpView, 0);
        var gesture = drag_ctrl(0, out _, out var moved, out _, out _, out _, true, 7);
        // While a drag moves or a flick runs, the keys and the scroll bar are not read.
        if (moved != 0 || app.help_idx_ana_spd != 0)
        {
            help_follow_finger(app, gesture, moved, end);
            return;
        }
        // The next drag then takes its start from wherever the page stands by that time.
        app.help_idx_ana_y = -1;
        var quiet = (app.joyCnt & KeysHeld) == 0;
        if ((app.joy & _KEY_DIR_ANA_ALL3) != 0) app.help_idx_sta = (short)scroll_bar_held(app, end);
        else if ((app.joyCnt & _KEY_DIR_UP) != 0 || quiet && (app.joyCnt & _KEY_DIR_SC_UP) != 0) help_scroll(app, -1, end);
        else if ((app.joyCnt & _KEY_DIR_DOWN) != 0 || quiet && (app.joyCnt & _KEY_DIR_SC_DN) != 0) help_scroll(app, 1, end);
        else if ((app.joyCnt & _KEY_DIR_LEFT) != 0 || quiet && (app.joyTrg & _KEY_DIR_4) != 0) help_jump(app, -210, end);
        else if ((app.joyCnt & _KEY_DIR_RIGHT) != 0 || quiet && (app.joyTrg & _KEY_DIR_5) != 0) help_jump(app, 210, end);
        // Letting go of up and down restarts the acceleration. An SC step without those keys is
        // reset at once, so it moves 12 pixels each time.
        if ((app.joy & (_KEY_DIR_UP | _KEY_DIR_DOWN)) == 0) app.genCnt = 0;
    }

    void help_scroll(GameLib app, int direction, int end)
    {
        // A held key speeds up: 12 pixels, then 24, 36 and so on to 168.
        app.genCnt = Math.Min(app.genCnt + 2, 28);
        help_jump(app, direction * app.genCnt * 6, end);
    }

    /// <summary>Moves the page, and at its end to the other one.</summary>
    static void help_jump(GameLib app, int way, int end)
    {
        // A move first stops at the end, and only the next one goes round: with end 750, 210 from
        // 700 gives 750, then 0 if GoesRound allows it.
        var atEdge = way < 0 ? app.help_idx_sta < 1 : app.help_idx_sta >= end;
        if (!atEdge) app.help_idx_sta = (short)Math.Clamp(app.help_idx_sta + way, 0, end);
        else if (GoesRound(app)) app.help_idx_sta = (short)(way < 0 ? end : 0);
    }

    void help_follow_finger(GameLib app, int gesture, int moved, int end)
    {
        int at = app.help_idx_sta;
        if (app.help_idx_ana_spd != 0)
        {
            // A finger put down during a flick stops the page and begins a new drag from there.
            if (drag_start_x[0] != -1)
            {
                app.help_idx_ana_y = 0;
                app.help_idx_ana_spd = 0;
                app.help_idx_sta_bk = app.help_idx_sta;
            }
            else
            {
                // Each step keeps 85 percent of the speed, and below 6 pixels it ends. A flick of
                // 20 moves 20, 17, 14, 12, 10, 8, 7 and 6 pixels, 94 in all.
                at -= app.help_idx_ana_spd / 65535;
                var speed = app.help_idx_ana_spd * 85 / 100;
                app.help_idx_ana_spd = Math.Abs(speed) >= 6 * 65535 ? speed : 0;
            }
        }
        else if (app.help_idx_ana_y == -1)
        {
            app.help_idx_ana_y = 0;
            app.help_idx_sta_bk = app.help_idx_sta;
        }
        else
        {
            // Counted from the start of the drag, not from the last step: start 300 and moved -40
            // give 340.
            at = app.help_idx_sta_bk - moved;
            // Gestures 6 to 9 send the page on by 20, 35, 50 or 65 pixels a step, and 14 to 17
            // send it back by as much; the speed is subtracted, hence the signs.
            if (gesture is >= 6 and <= 9) app.help_idx_ana_spd = -(20 + 15 * (gesture - 6)) * 65535;
            if (gesture is >= 14 and <= 17) app.help_idx_ana_spd = (20 + 15 * (gesture - 14)) * 65535;
        }
        app.help_idx_sta = (short)Math.Clamp(at, 0, end);
        if (at >= 0 && at <= end) return;
        // Past either end the drag starts afresh from the clamped place, and a flick stops.
        app.help_idx_sta_bk = app.help_idx_sta;
        app.help_idx_ana_spd = 0;
        drag_ctrl_start_pos_set(0, 0, 0);
    }

    public void menu_help_ret(GameLib app)
    {
        // The first return closes an open page, and only the next one leaves the menu.
        if (help_page_close(app)) return;
        menu_grid_cursor(app);
        app.sub_cock_draw_cancel_flg = 0;
        app.genCnt = 0;
        kill_menu();
    }

    public void menu_help_draw(GameLib app)
    {
        app.shadow_col = 0;
        if (app.sys_menu_pha != 0)
        {
            help_page_draw(app);
            return;
        }
        for (var topic = 0; topic < HelpTopics; topic++)
        {
            int x = topic % 2 == 0 ? 40 : 468, y = 126 + topic / 2 * 105;
            var lit = topic == app.help_sub_idx;
            draw_win_cur_area(app, x, y, 400, 70, lit ? WindowPattern | WindowPulse : WindowPattern, lit ? 4 : 0, 100, KEY_DIR_0 + topic);
            text(app, (japan ? help_head : e_help_head)[topic], x + 200, y + 23, lit ? Golden : White, CentredShadow | Strong);
        }
        window_draw(app, 6, 8, 948, 74, WindowBand, 1, 100);
        for (var line = 0; line < 2; line++)
            text(app, (japan ? help_head_setumei : e_help_head_setumei)[app.help_sub_idx * 2 + line], 480, 16 + 30 * line, Soft, CentredShadow);
    }

    void help_page_draw(GameLib app)
    {
        var lines = help_page(app);
        window_draw(app, 6, 8, 948, 74, WindowBand, 1, 100);
        text(app, (japan ? help_head : e_help_head)[app.help_sub_idx], 480, 32, Golden, CentredShadow);
        drag_area_set_sub(0, 4, 120, 863, 516, 4, 120, 863, 516, 0, 0, 0, 0, 0, 0, 0, 0);
        setClipPush();
        // The clip begins 12 pixels above the text, so that a title raised by HelpTitleRise in the
        // first row is not cut off.
        setClip(0, 134 - HelpTitleRise, 960, HelpView + HelpTitleRise);
        // At 75 pixels, first is 2 and part 15: row 2 starts at y 119, and a 16th row fills the
        // gap at the bottom.
        int first = app.help_idx_sta / HelpLine, part = app.help_idx_sta % HelpLine;
        for (var i = 0; i < HelpView / HelpLine + (part != 0 ? 1 : 0) && first + i < lines.Length; i++)
            if (lines[first + i] != "") help_line_draw(app, lines[first + i], 134 + HelpLine * i - part);
        setClipPop();
        draw_item_bar_analog(app, 910, 130, 382, HelpLine * help_rows(app), HelpView, app.help_idx_sta);
    }

    /// <summary>Codes before the text: #NNN a strip of a picture, $n$ the text starts n further right, @c a colour, * centred.</summary>
    void help_line_draw(GameLib app, string line, int y)
    {
        int at = 0, x = 463, colour = White;
        for (; at + 3 < line.Length && line[at] == '#' && int.TryParse(line.AsSpan(at + 1, 3), out var strip); at += 4)
            if (strip < help_ptn_tbl.Length) draw_ptn_sub(app, help_ptn_tbl[strip][0], help_ptn_tbl[strip][1] - HelpGap, y + help_ptn_tbl[strip][2], 100, 100, 0);
        // Without a closing $ the line is left as it is and the sign shows as text.
        if (at < line.Length && line[at] == '$' && line.IndexOf('$', at + 1) is var end and > 0)
        {
            if (int.TryParse(line.AsSpan(at + 1, end - at - 1), out var indent)) x += indent;
            at = end + 1;
        }
        if (at + 1 < line.Length && line[at] == '@')
        {
            if (line[at + 1] == '0') y -= HelpTitleRise;
            // A digit above 5 takes the last colour.
            colour = help_col_tbl[Math.Clamp(line[at + 1] - '0', 0, help_col_tbl.Length - 1)];
            at += 2;
        }
        __setColor(app, colour);
        if (at < line.Length && line[at] == '*') drawString_sub(app, line[(at + 1)..], 479, y, Centred);
        else if (at < line.Length) drawString(get_quest_setumei_chg(app, line[at..]), x, y);
    }
}
