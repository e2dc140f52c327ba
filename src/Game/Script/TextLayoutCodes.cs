/*
 * Changes how the pass draws the text that follows: its place, colour, style and size, the marks
 * of answers, and inserted names and numbers. Each method takes the code at t.At and returns the
 * index behind it. Text not yet drawn waits in t.Run, so style and colour codes draw it before
 * they change anything. The width in cur_msg_len centres a line and is reset once used.
 */
namespace Velmoria;

// Text codes that shape the drawing: colour, style, size, answers, inserted names and numbers.
public sealed partial class gameSystem
{
    /// <summary>One of the two marks around an answer: keeps its place, and highlights the answer under the cursor.</summary>
    int MarkAnswer(GameLib app, TextPass t)
    {
        if (!t.Draws) return t.At + 2;
        // Even marks open an answer and odd ones close it: mark 3 closes answer 1 and fills
        // entries 2 and 3 of its row.
        int mark = app.uin_cnt, answer = mark / 2;
        if (answer < app.uin_posi.Length)
        {
            // Text waiting in the run is not yet part of t.X, so its width is added.
            app.uin_posi[answer][mark % 2 * 2] = (short)(t.X + (t.RunLength == 0 ? 0 : str_getWidth(TextOf(t.Run.AsSpan(0, t.RunLength)))));
            app.uin_posi[answer][mark % 2 * 2 + 1] = (short)t.Y;
        }
        if (mark % 2 == 0 && app.sel_idx == answer) t.Style = 2;
        app.uin_cnt++;
        if (t.Types)
        {
            // Answers appear at once and are not typed.
            app.scr_msg_put_cnt = app.scr_msg_cnt_max;
            t.Mode = 1980;
        }
        return t.At + 2;
    }

    int ChangeStyle(GameLib app, TextPass t)
    {
        // The waiting run still belongs to the old style and has to be drawn first.
        if (!t.Flush && t.Draws) DrawRun(app, t, t.Centred);
        t.Flush = true;
        t.Style = t.Digit();
        return t.At + 3;
    }

    int ChangeColour(GameLib app, TextPass t)
    {
        if (!t.Flush && t.Draws && t.RunLength > 0)
        {
            if (t.Centred) t.X = CentredX(app);
            DrawRun(app, t, false);
        }
        else if (t.Centred)
        {
            var layout = app.uin_cnt_max - 2;
            if (app.scr_msg_disp_up_flg == 0 && app.scr_msg_wait == Page.Asks && layout >= 0 && layout < sel_btn_pos_tbl.GetLength(0))
            {
                // Centres the text on its answer's button: the row gives the first x, the width
                // and the step from one button to the next.
                t.X = sel_btn_pos_tbl[layout, 0] + sel_btn_pos_tbl[layout, 2] * (app.uin_cnt / 2) + sel_btn_pos_tbl[layout, 1] / 2 - 2 * (app.cur_msg_len / 2);
                app.cur_msg_len = 0;
            }
            else t.X = CentredX(app);
        }
        t.Colour = t.Digit();
        // 7 is no colour of its own but stands for that of the item named last.
        if (t.Colour == 7)
        {
            t.Colour = app.item_col_idx;
            // In treasure messages InsertName draws the icon, so it is left out here.
            if (t.Draws && app.scr_hensu[SV_TREASURE_COUNT] == 0 && app.item_col_idx2 != -1)
            {
                draw_ptn_sub(app, app.item_col_idx2, t.X - (japan ? 45 : 8), t.Y - 8, japan ? 60 : 65, japan ? 60 : 65, 0);
                if (!japan) t.X += 43;
            }
        }
        t.Flush = true;
        t.Centred = false;
        return t.At + 3;
    }

    static int CentredX(GameLib app)
    {
        var x = 480 - app.cur_msg_len / 2;
        app.cur_msg_len = 0;
        return x;
    }

    static int CentreLine(GameLib app, TextPass t)
    {
        t.Centred = true;
        app.cur_center_flg = 1;
        t.X = 480;
        t.Flush = false;
        // Digit 0 shows the message at once; other digits leave the typing as it is.
        if (t.Types && t.Digit() == 0) app.scr_msg_put_cnt = app.scr_msg_cnt_max;
        return t.At + 3;
    }

    int ChangeFontSize(GameLib app, TextPass t)
    {
        if (!ReadList(app, t, 2, out var next) || !t.Draws) return next;
        var size = t.Numbers[0];
        // 999 keeps the size set last. Negative sizes add up, since the result becomes the new
        // base: 30, then -4 and -4, gives 22.
        if (size == 999) size = old_font_size;
        else if (size < 0) size += old_font_size;
        old_font_size = size;
        set_font_type2(size);
        return next;
    }

    int InsertNumber(GameLib app, TextPass t)
    {
        t.Append(NumKeta(app, app.code_put_work[t.Digit()], 0));
        return t.At + 3;
    }

    int InsertName(GameLib app, TextPass t)
    {
        var digit = t.Digit();
        // Digits 0 and 1 centre the text around t.X; from 2 on the same names, counted from 0
        // again, start at t.X.
        t.Append(StrKeta(app, app.code_put_work_str[digit >= 2 ? digit - 2 : digit], 0));
        if (digit < 2 && t.RunLength > 0) t.X -= str_getWidth(TextOf(t.Run.AsSpan(0, t.RunLength))) / 2;
        if (!t.Draws || app.scr_hensu[SV_TREASURE_COUNT] == 0) return t.At + 3;
        // The blanks before the name are room for the icon.
        if (app.item_col_idx2 == -1) t.X -= str_getWidth(japan ? "　　" : "     ");
        else
        {
            draw_ptn_sub(app, app.item_col_idx2, t.X - (japan ? 45 : 57), t.Y - (japan ? 14 : 15), japan ? 60 : 65, japan ? 60 : 65, 0);
            if (!japan) t.X -= 14;
        }
        t.Colour = app.item_col_idx;
        if (app.tbox_wep_idx < 1) return t.At + 3;
        // The index counts from 1, hence the -1. The upper byte is the weapon's record, and the
        // unsigned cast keeps records from 128 on positive.
        var record = (ushort)app.scr_hensu[SV_HAVE_WEP_LIST - 1 + app.tbox_wep_idx] >> 8;
        var slots = get_wep_slot_num(app, record);
        // Starts further left for each slot, so the row ends at the same place: two slots start at
        // 420.
        if (slots > 0) wep_option_draw(app, 540 - 60 * slots, 316, record, 3);
        return t.At + 3;
    }

    int PlaceText(GameLib app, TextPass t)
    {
        if (!ReadList(app, t, 2, out var next) || !t.Runs) return next;
        // The place is kept as written, while t.Y gets the screen's offset added.
        app.scr_msg_user_x = t.Numbers[0];
        app.scr_msg_user_y = t.Numbers[1];
        t.X = t.Numbers[0];
        t.Y = t.Numbers[1] + screen_ofy + 480;
        return next;
    }
}
