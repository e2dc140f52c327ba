/*
 * Draws the name entry as selGrp asks: the choice of a member, or the keypad, over which a
 * question or a notice may lie. name_input_draw orders the layers and sets the font; the keypad
 * and the list of kanji both put up their buttons through name_key_draw. That method also requests
 * the keys, so what is drawn here decides which buttons can be pressed. The name and the cursor
 * are read here, not changed.
 */
namespace Velmoria;

// The look of the name entry.
public sealed partial class gameSystem
{
    static readonly int[] name_column_tbl = [24, 240, 402, 564, 769];

    public void name_input_draw(GameLib app)
    {
        app.shadow_col = 0;
        menu_backdrop_draw(app);
        if (app.selGrp == NameMember)
        {
            party_stat_draw(app, -1, -1, 0, 0, 0);
            int[] guests = [.. Enumerable.Range(0, app.player_max).Select(slot => keeps_name(app, slot) ? 1 : 0)];
            menu_question_draw(app, AskNameWhose, app.player_max, app.show_chr, KEY_DIR_0, closed: guests);
            return;
        }
        set_font_type2(48);
        for (var button = 0; button < 25; button++) name_button_draw(app, button);
        // Comes after the buttons, which its fill darkens, and before the header, which stays
        // bright.
        if (app.selOptSta != 0) kanji_draw(app);
        set_font_type2(24);
        name_header_draw(app);
        // A keyboard writes Latin letters only, and then the cursor waits at OK.
        if (app.itemIdx == NameConfirm && app.name_is_typed) text(app, Say("name.enter-confirms"), 107, 566, White, CentredShadow);
        else if (!japan && !Wk.platform.Input.ByPad) text(app, Say("name.or-type"), 107, 566, White, CentredShadow);
        if (app.selGrp == NameKeypad) return;

        fillRectRGB(0, 0, 960, 640, Dim);
        if (app.selGrp != NameFull)
        {
            // The questions lie in the order of their selGrp values: NameAskStore gives
            // AskNameStore, the next value AskNameStore + 1.
            menu_question_draw(app, AskNameStore + app.selGrp - NameAskStore, 2, app.selAsk, KEY_DIR_0);
            set_font_type2(32);
            text(app, app.selGrp == NameAskStore ? entered_name(app) : app.ply_name_tbl[shown_chr(app)], 480, 267, Golden, CentredShadow);
            set_font_type2(24);
            return;
        }
        notice_draw(app, Say("name.no-more-letters-can"), 860);
    }

    /// <summary>
    /// Buttons count row by row, five to a row: 17 is row 3, column 2.
    /// </summary>
    void name_button_draw(GameLib app, int button)
    {
        int row = button / 5, column = button % 5;
        if (row == 4 && column is 0 or 4 || column == 4 && row < 3 && !japan) return;
        var keys = app.selOptSta == 0;
        // Behind the list of kanji only the buttons that it leaves free are seen.
        if (!keys && !(column == 0 && row < 3 || column == 4 && row == 0)) return;
        if (!KeyIsThere(app, row, column)) return;
        // The middle columns hold three entries to a row: row 2, column 3 reads entry 3 * 2 + 3 -
        // 1 = 8 of the current mode.
        var str = column switch
        {
            0 => row == 3 ? Say("name.delete") : (japan ? name_input_str_tbl : e_name_input_str_tbl)[row],
            4 => (japan ? name_input_str2_tbl : e_name_input_str2_tbl)[row],
            _ => name_input_btn_str_tbl[app.name_input_mode][3 * row + column - 1],
        };
        // Under the list of kanji the key is -1, because the list's own buttons count from 0 too.
        name_key_draw(app, str, column, 94 + 110 * row, keys ? button : -1, keys && button == app.itemIdx,
            button == NameConfirm && app.name_input_end_chk == 0);
    }

    void name_key_draw(GameLib app, string str, int column, int y, int key, bool cursor, bool greyed = false)
    {
        int x = name_column_tbl[column], width = column is 0 or 4 ? 167 : 155;
        var lit = cursor && app.selGrp == NameKeypad && focus_shown(app);
        window_draw(app, x, y, width, 86, lit ? WindowButton | WindowPulse : WindowButton, lit ? 4 : 0, 100);
        text(app, str, x + width / 2, y + 20, greyed ? Grey : lit ? Golden : White, CentredShadow); // large enough as they are
        // A question over the keypad also numbers its choices from KEY_DIR_0, so the keypad
        // requests nothing meanwhile.
        if (key >= 0 && app.selGrp == NameKeypad) sys_key_req(KEY_DIR_0 + key, x, y, width, 86, KEY_DRAW_PROC, KEY_ON_PROC);
    }

    void kanji_draw(GameLib app)
    {
        fillRectRGB(0, 0, 960, 640, unchecked((int)0x99000000));
        // Delete lies at 424 = 94 + 110 * 3, row 3 on the left; the right column starts at 204,
        // row 1. name_button_draw leaves these places free.
        for (var button = 0; button < 4; button++)
            name_key_draw(app, name_input_str3_tbl[button], button == KanjiDelete ? 0 : 4, button == KanjiDelete ? 424 : 204 + 110 * button, button,
                app.genFlg != OnKanji && button == app.selUse);
        // Cells take the keys from 4 on, after the four buttons; selSys is the table index of the
        // first cell shown.
        for (var cell = 0; cell < KanjiOnPage; cell++)
            name_key_draw(app, name_input_btn_str_tbl[PageKanji][app.selSys + cell], 1 + cell % 3, 94 + 110 * (cell / 3), 4 + cell,
                app.genFlg == OnKanji && cell == app.itemIdx);
    }

    /// <summary>The name so far, with a blinking block where the next letter goes.</summary>
    void name_header_draw(GameLib app)
    {
        window_draw(app, 6, 8, 948, 74, WindowBand, 1, 100);
        text(app, Say("name.please-enter-a-name"), 480, 16, White, CentredShadow);
        var x = 420;
        // One pass more than there are units lets the block stand behind a full name.
        for (var unit = 0; unit <= NameUnits; unit++)
        {
            var code = unit < NameUnits ? app.input_name[unit] : -1;
            var blinks = unit == app.name_input_idx && app.sysTim / 10 % 2 == 0;
            if (code < 0)
            {
                if (blinks) text(app, "■", x, 46, White);
                continue;
            }
            var letter = name_str_tbl[code].ToString();
            // Behind a letter that may still change, the block is as wide as the letter.
            if (blinks) fillRectRGB(x, 45, str_getWidth(letter), 26, unchecked((int)0xFFFFFFFF));
            text(app, letter, x, 46, blinks ? 0 : White, blinks ? 0 : Shadow);
            x += str_getWidth(letter);
            // A letter above LastHalfWidthCode takes two units, so the second is skipped and not
            // read as a letter.
            if (code > LastHalfWidthCode) unit++;
        }
    }
}
