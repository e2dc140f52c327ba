/*
 * Turns finished message pages into rows of text and scrolls through them in an overlay.
 * msg_rireki_set cleans the page in save_now_scr_msg and appends it; text and mark share one
 * index. rireki_init sets the overlay up, then rireki_draw runs once a step: it counts genFlg down
 * for the fade, and after that draws before it reads input, so a scroll shows one step later. The
 * scroll position is in pixels, itemIdxSta plus the unfinished drag in itemIdx, while genCnt holds
 * the speed of a flick.
 */
namespace Velmoria;

// The last 50 lines that were said, and the screen that shows them.
public sealed partial class GameLib
{
    /// <summary>Logged lines, oldest first; a name's mark is 1, that of what somebody says -1, the narrator's -2.</summary>
    public string[] scr_keep_msg = Rows.Texts(50);
    public short[] scr_keep_name_idx = new short[50];
    /// <summary>
    /// Number of rows in use and also the index of the next free one; it runs from 0 to 50.
    /// </summary>
    public short scr_keep_msg_idx;

    /// <summary>Name logged last; and whether the shown page has none.</summary>
    public string keep_scr_name = "";
    public bool nobody_speaks;

    /// <summary>What was drawn of the page: the name and three lines; and what goes to the log.</summary>
    public string[] now_scr_msg = Rows.Texts(4);
    public string[] save_now_scr_msg = Rows.Texts(4);

    /// <summary>1 while the log is open.</summary>
    public byte rireki_disp_flg;
}

public sealed partial class gameSystem
{
    const int LogLines = 50, LogLineHeight = 32, LogHeight = 544;

    /// <summary>Dark enough to read old lines over the page that is shown.</summary>
    const int LogShade = 88;

    /// <summary>Adds the finished page to the log: the speaker's name, then the lines.</summary>
    public void msg_rireki_set(GameLib app)
    {
        const string wide = "  "; // room for a picture, which the log leaves out
        // Whoever goes on after the narrator is named again.
        if (app.nobody_speaks) app.keep_scr_name = "";
        for (var i = 0; i < 4; i++)
        {
            // Runs of spaces shrink until single ones are left: four become two, then one. A line
            // of nothing but blanks thus ends as "" or " " and takes no row.
            var line = app.save_now_scr_msg[i].Replace("　　", "", StringComparison.Ordinal);
            while (line.Contains(wide, StringComparison.Ordinal)) line = line.Replace(wide, " ", StringComparison.Ordinal);
            if (line is not ("" or " "))
            {
                // A full log drops its oldest row: rows 1 to 49 move to 0 to 48 and the new one
                // goes to 49. Texts and marks must move together.
                if (app.scr_keep_msg_idx >= LogLines)
                {
                    Array.Copy(app.scr_keep_msg, 1, app.scr_keep_msg, 0, LogLines - 1);
                    Array.Copy(app.scr_keep_name_idx, 1, app.scr_keep_name_idx, 0, LogLines - 1);
                    app.scr_keep_msg_idx = LogLines - 1;
                }
                app.scr_keep_msg[app.scr_keep_msg_idx] = line;
                app.scr_keep_name_idx[app.scr_keep_msg_idx] = (short)(i == 0 ? 1 : app.nobody_speaks ? -2 : -1);
                // scr_name_draw compares with this name and leaves the name out of the next page
                // while the same speaker goes on.
                if (i == 0) app.keep_scr_name = line;
                app.save_now_scr_msg[i] = "";
                app.scr_keep_msg_idx++;
            }
            app.now_scr_msg[i] = "";
            app.key_zero_cnt_time = 0;
        }
    }

    public void msg_rireki_init(GameLib app)
    {
        Array.Fill(app.scr_keep_msg, "");
        Array.Fill(app.scr_keep_name_idx, (short)-1);
        app.keep_scr_name = "";
        app.scr_keep_msg_idx = 0;
    }

    /// <summary>Opens the log at its newest lines.</summary>
    public void rireki_init(GameLib app)
    {
        app.itemIdx = 0;
        app.sftKeyChg2 = app.sftKeyChg = 0;
        app.genCnt = 0;
        app.rireki_disp_flg = 1;
        // 17 rows of 32 pixels fill the 544 of the view. With 20 lines the start is 32 * 3 = 96,
        // the same end that ScrollLog works out as 640 - 544.
        app.itemIdxSta = app.scr_keep_msg_idx < 18 ? 0 : LogLineHeight * (app.scr_keep_msg_idx - 17);
        app.genFlg = 10;
        app.menu_title = Say("message-log.history");
    }

    /// <summary>Draws the open log and handles its input for one step.</summary>
    public void rireki_draw(GameLib app)
    {
        HoldKeysForOverlay(app);
        // The & binds before the |, so bit 1 goes out, 0x20 comes on and the other bits stay.
        shared_data.sys_window_flg = shared_data.sys_window_flg & ~1 | 0x20;
        if (app.genFlg >= 1) FadeLogIn(app);
        else
        {
            fillRectRGB(-screen_ofx, -screen_ofy, screen_width, screen_height, ShadeOf(LogShade), 0, 0);
            DrawLogLines(app);
            app.sftKeyChg = 3;
            if ((app.joyTrg & _KEY_DIR_SOFT1) != 0) CloseLog(app);
            else ScrollLog(app);
        }
        cock_waku_draw(app, 0);
    }

    /// <summary>
    /// Puts the percentage into the top byte: 88 gives 224, thus 0xE0000000, which is negative as
    /// an int.
    /// </summary>
    static int ShadeOf(int percent) => percent * 255 / 100 << 24;

    static void HoldKeysForOverlay(GameLib app)
    {
        app.key_zero_cnt_time = 0;
        app.not_key_zero_cnt_time = 3;
        app.scr_msg_draw_cnt = app.scr_msg_draw_cnt_old = 0;
    }

    void FadeLogIn(GameLib app)
    {
        // genFlg runs from 10 down to 1, so the shade grows from 8 percent to the full 88, and the
        // open log follows without a jump.
        fillRectRGB(-screen_ofx, -screen_ofy, screen_width, screen_height, ShadeOf(LogShade * (11 - app.genFlg) / 10), 0, 0);
        if (--app.genFlg == 0) double_touch_init(false);
    }

    void CloseLog(GameLib app)
    {
        sound(app, SoundConfirm);
        app.rireki_disp_flg = 0;
        Appears();
        // On this way out sftKeyChg keeps the 3 that rireki_draw has just set.
        if (!Scr_lock_chk(app)) return;
        app.sftKeyChg = 0;
        app.sftKeyChg2 = 41;
    }

    void DrawLogLines(GameLib app)
    {
        // Position 100 gives first row 3 with its upper 4 pixels cut off; an 18th row then fills
        // the gap at the bottom.
        int position = app.itemIdxSta + app.itemIdx, first = position / LogLineHeight, offset = position - LogLineHeight * first;
        var rows = offset != 0 ? 18 : 17;
        setClipPush();
        setClip(120, 28, 800, 552);
        for (var i = 0; i < rows && i < app.scr_keep_msg_idx; i++)
        {
            // As uint a negative row becomes huge, so one test covers both ends; a flick can leave
            // the position outside for a step.
            if ((uint)(first + i) >= LogLines) continue;
            setColor_2(app.scr_keep_name_idx[first + i] switch { 1 => Golden, -2 => 0xB8C8E8, _ => White });
            drawString_sub(app, app.scr_keep_msg[first + i], 124, 28 - offset + LogLineHeight * i, 0);
        }
        setClipPop();
        if (app.scr_keep_msg_idx < 17) return;
        var height = LogLineHeight * app.scr_keep_msg_idx;
        draw_item_bar_analog(app, 892, 92, 382, height, LogHeight, position);
        drag_area_set_sub(0, -screen_ofx, -screen_ofy, screen_ofx + 860, screen_height, -screen_ofx, -screen_ofy, screen_ofx + 860, screen_height,
            0, 0, 0, 0, 0, 0, 0, 0);
    }

    void ScrollLog(GameLib app)
    {
        // Greatest scroll position, 1600 - 544 = 1056 for a full log, and 0 when all rows fit.
        var last = LogLineHeight * app.scr_keep_msg_idx - LogHeight;
        if (last < 0) last = 0;
        var gesture = drag_ctrl(0, out _, out var dy, out _, out _, out _, true, 7);
        if (app.genCnt != 0) CoastLog(app, last);
        else if (dy != 0) DragLog(app, gesture, dy, last);
        else if ((app.joy & _KEY_DIR_ANA_ALL3) != 0) app.itemIdxSta = scroll_bar_held(app, last);
        else if (app.scr_keep_msg_idx >= 18 && (app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            var up = (app.joyCnt & _KEY_DIR_UP) != 0;
            // Keys move one row and stop at the ends. A further press there may go round: last -
            // position turns 0 into last and last into 0.
            if (app.itemIdxSta != (up ? 0 : last)) app.itemIdxSta = Math.Clamp(app.itemIdxSta + (up ? -LogLineHeight : LogLineHeight), 0, last);
            else if (GoesRound(app)) app.itemIdxSta = last - app.itemIdxSta;
            app.itemIdx = 0;
        }
    }

    void CoastLog(GameLib app, int last)
    {
        if (drag_start_y[0] == -1)
        {
            // genCnt counts 65535ths of a pixel per step, and a positive speed leads to older
            // lines.
            app.itemIdxSta += -app.genCnt / 65535;
            // Each step keeps 85 percent of the speed; below 462600, about 7 pixels, the coasting
            // ends.
            app.genCnt = Math.Abs((long)app.genCnt * 85) <= 39_320_999 ? 0 : (int)((long)app.genCnt * 85 / 100);
        }
        else app.genCnt = 0;
        if (StopAtEnds(app, last, 0)) app.genCnt = 0;
    }

    void DragLog(GameLib app, int gesture, int dy, int last)
    {
        // Gesture 1 leaves the shift here, apart from the start; gesture 0 adds it to the start
        // and clears it, so the view doesn't move.
        app.itemIdx = -dy;
        switch (gesture)
        {
            case 1:
                StopAtEnds(app, last, -dy);
                break;
            case 0:
                app.itemIdxSta = Math.Clamp(app.itemIdxSta - dy, 0, last);
                app.itemIdx = 0;
                break;
            case >= 6 and <= 9:
                // Gestures 6 to 9 give -20 to -50 pixels a step, towards newer lines; 14 to 17
                // below give 20 to 50 towards older ones.
                FlickLog(app, dy, 2_621_400 - 655_350 * gesture);
                break;
            case >= 14 and <= 17:
                FlickLog(app, dy, 655_350 * gesture - 7_864_200);
                break;
        }
    }

    static void FlickLog(GameLib app, int dy, int speed)
    {
        app.genCnt = speed;
        // This may leave the range; CoastLog brings it back in the next step through StopAtEnds.
        app.itemIdxSta -= dy;
        app.itemIdx = 0;
    }

    /// <summary>Holds the log at its first and last line; true when it stood beyond.</summary>
    bool StopAtEnds(GameLib app, int last, int offset)
    {
        var position = app.itemIdxSta + offset;
        if (position >= 0 && position <= last) return false;
        app.itemIdxSta = position < 0 ? 0 : last;
        app.itemIdx = 0;
        drag_ctrl_start_pos_set(0, 0, 0);
        return true;
    }
}
