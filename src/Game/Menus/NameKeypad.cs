namespace Velmoria;

// Entering a hero's name as on an old telephone: a key pressed again soon gives its next letter.
// Wide letters take two of the ten cells.
public sealed partial class GameLib
{
    /// <summary>The name so far, as codes of the alphabet; -1 free.</summary>
    public short[] input_name = new short[10];

    /// <summary>Cell where the next letter goes, or where one waits that its key can still change.</summary>
    public int name_input_idx;

    /// <summary>Page of the keypad: capitals, small letters, digits, hiragana, katakana, kanji.</summary>
    public int name_input_mode;

    /// <summary>Place of the waiting letter among those of its key.</summary>
    public int name_input_cnt;

    /// <summary>1 when there is a name to confirm.</summary>
    public int name_input_end_chk;

    /// <summary>True while each letter of a keyboard is written; who moves the cursor means the letters of the page.</summary>
    public bool name_is_typed;

    /// <summary>True until the player does anything on the page: a key then goes to OK.</summary>
    public bool name_is_offered;

    /// <summary>True as long as no letter has changed: a typed one then begins another name.</summary>
    public bool name_is_untouched;

    /// <summary>Party slot whose name was asked for, -1 when the player chooses.</summary>
    public int input_chr_no;
}

public sealed partial class gameSystem
{
    // Steps (selGrp).
    const int NameMember = 0, NameKeypad = 1, NameAskStore = 2, NameAskKeep = 3, NameFull = 4;

    const int PageHiragana = 3, PageKatakana = 4, PageKanji = 5;

    /// <summary>Steps in which a key still changes the letter it gave. Whoever clicks looks up at the name in between.</summary>
    const int LetterWaits = 20, LetterWaitsForClick = 35;

    /// <summary>The button in the keypad's last column that ends the entry.</summary>
    const int NameConfirm = 19;

    const int KanjiOnPage = 15, KanjiOffered = 45;

    public void name_input_init(GameLib app, int party_idx)
    {
        app.selGrp = NameMember;
        app.selOptSta = app.selSys = 0;
        app.genCnt = 0;
        app.genFlg = 0;
        app.selUse = 0;
        app.itemIdx = app.itemIdxSta = 0;
        app.show_chr = 0;
        app.name_input_cnt = app.name_input_end_chk = 0;
        app.input_chr_no = party_idx;
        app.player_max = (sbyte)player_num_get(app);
        app.sftKeyChg = 3;
        shared_data.key_spr_not_draw = 1;
        sel_ctrl_init(app, 1, 0, app.player_max);
        if (party_idx >= 0) name_open(app, party_idx);
    }

    /// <summary>A guest keeps the name that he brings; only the four heroes can have another one.</summary>
    static bool keeps_name(GameLib app, int slot) => app.scr_hensu[SV_PARTY + slot] is < 0 or > 3;

    void name_open(GameLib app, int slot)
    {
        if (keeps_name(app, slot)) return;
        int chr = app.scr_hensu[SV_PARTY + slot];
        app.show_chr = (sbyte)slot;
        app.selGrp = NameKeypad;
        app.itemIdx = 0; // far from OK: who presses on through a talk accepts no name unseen
        app.name_is_typed = false;
        app.name_is_offered = app.name_is_untouched = true;
        app.name_input_mode = japan ? PageHiragana : 0;
        app.name_input_end_chk = 1;
        app.name_input_idx = 0;
        Array.Fill(app.input_name, (short)-1);
        for (var unit = 0; unit < NameUnits; unit++)
        {
            var code = get_s_data_buff(app.scr_flg, SF_NAME + 2 * (NameUnits * chr + unit));
            if (code < 0 || code >= name_str_tbl.Length) continue;
            app.input_name[unit] = code;
            if (code > LastHalfWidthCode) unit++;
            app.name_input_idx = unit + 1;
        }
    }

    public void name_input_ctrl(GameLib app)
    {
        app.cptDrw |= LayerNameEntry;
        var tapped = tapped_button(app);
        var confirmed = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        var back = (app.joyTrg & _KEY_DIR_SOFT1) != 0;
        var before = (app.selGrp, app.selOptSta);
        switch (app.selGrp)
        {
            case NameMember: name_member_ctrl(app, tapped, confirmed, back); break;
            case NameKeypad: name_keypad_ctrl(app, tapped, confirmed, back); break;
            case NameFull:
                if (!confirmed && !back && tapped != 0) break;
                sound(app, SoundConfirm);
                name_go_on(app);
                break;
            default:
                if (!back && !question_ctrl(app, tapped, confirmed)) break;
                sound(app, SoundConfirm);
                if (back || app.selAsk == 0) name_go_on(app);
                else name_answered(app);
                break;
        }
        // Who types quickly presses on: what is asked or told then comes by itself.
        if ((app.selGrp, app.selOptSta) != before) Appears(byItself: app.selGrp >= NameAskStore);
    }

    static void name_go_on(GameLib app)
    {
        app.selGrp = NameKeypad;
        app.name_input_end_chk = app.name_input_idx > 0 ? 1 : 0;
    }

    string entered_name(GameLib app) => string.Concat(app.input_name.Where(code => code >= 0).Select(code => name_str_tbl[code]));

    void name_answered(GameLib app)
    {
        if (app.selGrp == NameAskStore)
        {
            int chr = app.scr_hensu[SV_PARTY + app.show_chr];
            name_data_set(app, entered_name(app), chr);
            name_str_set(app, chr);
        }
        if (app.input_chr_no == -1) name_input_init(app, -1);
        else name_input_end(app);
    }

    void name_input_end(GameLib app)
    {
        app.scr_hensu[SV_FACILITY_PHASE] = FacilityEnded;
        app.scr_hensu[SV_FACILITY_KIND] = 0;
        app.not_flip_cnt = 1;
        shared_data.key_spr_not_draw = 0;
    }

    void name_member_ctrl(GameLib app, int tapped, bool confirmed, bool back)
    {
        if (back)
        {
            sound(app, SoundConfirm);
            name_input_end(app);
            return;
        }
        if (tapped >= 0 && tapped < app.player_max)
        {
            confirmed = tapped == app.show_chr || touch_mode != 0;
            app.show_chr = (sbyte)tapped;
            sel_ctrl_init(app, 1, tapped, app.player_max);
            if (!confirmed) sound(app, SoundCursor);
        }
        if (confirmed)
        {
            if (keeps_name(app, app.show_chr)) return;
            sound(app, SoundConfirm);
            name_open(app, app.show_chr);
        }
        else if (tapped == -1 && app.player_max > 1) app.show_chr = (sbyte)sel_ctrl(app);
    }

    void name_keypad_ctrl(GameLib app, int tapped, bool confirmed, bool back)
    {
        if (app.genCnt > 0 && --app.genCnt == 0) name_letter_fix(app);
        var input = Wk.platform.Input;
        (input.Typing, input.WritesAll) = (true, app.name_is_typed);
        foreach (var letter in input.Typed) name_type(app, letter);
        input.WritesAll = app.name_is_typed;
        if (app.selGrp != NameKeypad) return;
        var offered = app.name_is_offered;
        app.name_is_offered &= tapped == -1 && !confirmed && !back;
        if (offered && confirmed && tapped == -1 && app.itemIdx == 0)
        {
            app.itemIdx = NameConfirm;
            sound(app, SoundCursor);
        }
        else if (back)
        {
            sound(app, SoundConfirm);
            if (app.selOptSta != 0) kanji_close(app);
            else name_ask(app, NameAskKeep);
        }
        else if (app.selOptSta != 0) kanji_ctrl(app, tapped, confirmed);
        else
        {
            if (tapped is >= 0 and < 25)
            {
                confirmed = tapped == app.itemIdx || touch_mode != 0;
                app.itemIdx = tapped;
                app.name_is_typed = true;
                if (!confirmed) sound(app, SoundCursor);
            }
            if (confirmed) name_button(app, app.itemIdx / 5, app.itemIdx % 5);
            else if (tapped == -1) name_cursor(app);
        }
    }

    /// <summary>A letter from a keyboard stands at once; the cursor waits at OK, so that Enter ends the entry.</summary>
    void name_type(GameLib app, char letter)
    {
        var code = name_str_tbl.AsSpan(0, LastHalfWidthCode + 1).IndexOf(letter);
        if (letter != '\b' && code < 0 || app.selGrp != NameKeypad) return;
        if (app.selOptSta != 0) kanji_close(app);
        if (app.name_is_untouched && letter != '\b')
        {
            Array.Fill(app.input_name, (short)-1);
            app.name_input_idx = 0;
        }
        app.name_is_offered = false;
        if (letter == '\b')
        {
            app.name_is_typed |= app.itemIdx is 0 or NameConfirm; // who chooses letters of the page goes on there
            name_delete(app);
            return;
        }
        (app.itemIdx, app.name_is_typed) = (NameConfirm, true);
        if (app.genCnt > 0) name_letter_fix(app);
        if (app.name_input_idx >= NameUnits)
        {
            name_full(app);
            return;
        }
        name_letter_put(app, (short)code);
        app.genCnt = 0;
        name_letter_fix(app);
    }

    void name_letter_fix(GameLib app)
    {
        app.name_input_cnt = 0;
        if (app.name_input_idx < NameUnits) app.name_input_idx += app.input_name[app.name_input_idx] > LastHalfWidthCode ? 2 : 1;
        if (app.selOptSta == 0) app.name_input_end_chk = 1;
    }

    void name_ask(GameLib app, int question)
    {
        app.selGrp = question;
        app.selAsk = 1;
        if (question == NameAskKeep) app.name_input_end_chk = 0;
    }

    /// <summary>English names need no Greek letters: their keys are left out there.</summary>
    bool KeyIsThere(GameLib app, int row, int column) =>
        japan || app.name_input_mode >= PageHiragana || column is 0 or 4 || name_input_btn_tbl[app.name_input_mode][3 * row + column - 1][0] <= LastHalfWidthCode;

    void name_button(GameLib app, int row, int column)
    {
        if (!KeyIsThere(app, row, column)) return;
        if (column is > 0 and < 4)
        {
            name_letter(app, 3 * row + column - 1);
            return;
        }
        if (row > 3 || column == 4 && row < 3 && !japan) return;
        if (row == 3)
        {
            if (column == 0) name_delete(app);
            else if (app.name_input_end_chk != 0)
            {
                // A letter that waits for its key's next one stays as it is.
                if (app.genCnt > 0) name_letter_fix(app);
                app.genCnt = 0;
                sound(app, SoundConfirm);
                name_ask(app, NameAskStore);
            }
            return;
        }
        sound(app, SoundConfirm);
        if (column == 4 && row == 2)
        {
            if (app.genCnt > 0) name_letter_fix(app);
            app.genCnt = 0;
            app.menu_csr = app.itemIdx;
            app.menu_idx_start = app.name_input_mode;
            app.name_input_mode = PageKanji;
            app.itemIdx = 0;
            app.selOptSta = 1;
            app.name_input_end_chk = 0;
        }
        else app.name_input_mode = column == 0 ? row : PageHiragana + row;
    }

    /// <summary>Left column and right column end a row earlier; in English the right one is a single button.</summary>
    void name_cursor(GameLib app)
    {
        int row = app.itemIdx / 5, column = app.itemIdx % 5, rows = column is 0 or 4 ? 4 : 5;
        var alone = column == 4 && !japan;
        if ((app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0 && !alone)
        {
            var step = (app.joyCnt & _KEY_DIR_UP) != 0 ? rows - 1 : 1;
            do row = (row + step) % rows;
            while (!KeyIsThere(app, row, column));
        }
        else if ((app.joyCnt & (_KEY_DIR_LEFT | _KEY_DIR_RIGHT)) != 0)
        {
            var way = (app.joyCnt & _KEY_DIR_LEFT) != 0 ? -1 : 1;
            do column = row == 4 ? 1 + (column - 1 + way + 3) % 3 : (column + way + 5) % 5;
            while (!KeyIsThere(app, row, column));
            if (column == 4 && !japan) row = NameConfirm / 5;
        }
        if (row * 5 + column == app.itemIdx) return;
        app.itemIdx = row * 5 + column;
        app.name_is_typed = app.name_is_offered = false;
        sound(app, SoundCursor);
    }

    void name_full(GameLib app)
    {
        sound(app, SoundConfirm);
        app.selGrp = NameFull;
        app.name_input_end_chk = 0;
    }

    /// <summary>A letter key: the next letter of the same key while one waits, else a new letter.</summary>
    void name_letter(GameLib app, int key)
    {
        var page = app.name_input_mode;
        var letters = name_input_btn_tbl[page][key];
        var wide = letters[0] > LastHalfWidthCode;
        if (app.name_input_idx >= NameUnits)
        {
            name_full(app);
            return;
        }
        int waiting = app.input_name[app.name_input_idx], place = 0;
        if (waiting >= 0)
        {
            var cycles = page != 2 && Array.IndexOf(letters, (short)waiting) >= 0;
            if (cycles) place = (Array.IndexOf(letters, (short)waiting) + 1) % letters.Length;
            else
            {
                var next = app.name_input_idx + (waiting > LastHalfWidthCode ? 2 : 1);
                if (next + (wide ? 2 : 1) > NameUnits)
                {
                    name_full(app);
                    return;
                }
                app.name_input_idx = next;
            }
        }
        else if (wide && app.name_input_idx + 2 > NameUnits)
        {
            name_full(app);
            return;
        }
        app.name_input_cnt = place;
        name_letter_put(app, letters[place]);
        if (IsClick() && (app.joyTrg & _KEY_DIR_SELECT) == 0) app.genCnt = LetterWaitsForClick;
    }

    void name_letter_put(GameLib app, short code)
    {
        app.name_is_untouched = false;
        app.input_name[app.name_input_idx] = code;
        if (code > LastHalfWidthCode) app.input_name[app.name_input_idx + 1] = -1;
        app.genCnt = LetterWaits;
        if (app.selOptSta == 0) app.name_input_end_chk = 1;
        sound(app, SoundConfirm);
    }

    void name_delete(GameLib app)
    {
        app.name_is_untouched = false;
        if (app.genCnt > 0) app.genCnt = 0;
        else if (app.name_input_idx == 0) return;
        else
        {
            app.name_input_idx--;
            if (app.name_input_idx > 0 && app.input_name[app.name_input_idx - 1] > LastHalfWidthCode) app.name_input_idx--;
        }
        app.input_name[app.name_input_idx] = -1;
        app.name_input_end_chk = app.name_input_idx > 0 && app.selOptSta == 0 ? 1 : 0;
        sound(app, SoundConfirm);
    }

    /// <summary>Back to the keypad; the list keeps its page.</summary>
    static void kanji_close(GameLib app)
    {
        app.genFlg = 0;
        app.selOptSta = 0;
        app.itemIdx = app.menu_csr;
        app.name_input_mode = app.menu_idx_start;
        if (app.name_input_idx > 0) app.name_input_end_chk = 1;
    }

    // Where the cursor of the kanji list is (genFlg): the letters, the button to their left, the buttons to their right.
    const int OnKanji = 0, OnDelete = 1, OnPageButtons = 2;

    // Its buttons (selUse).
    const int KanjiBack = 0, KanjiOn = 1, KanjiClose = 2, KanjiDelete = 3;

    void kanji_ctrl(GameLib app, int tapped, bool confirmed)
    {
        if (tapped is >= 0 and < 4)
        {
            app.selUse = tapped;
            app.genFlg = tapped == KanjiDelete ? (sbyte)OnDelete : (sbyte)OnPageButtons;
            confirmed = true;
        }
        else if (tapped is >= 4 and < 4 + KanjiOnPage)
        {
            app.itemIdx = tapped - 4;
            app.genFlg = OnKanji;
            confirmed = true;
        }
        if (!confirmed) kanji_cursor(app);
        else if (app.genFlg != OnKanji) kanji_button(app);
        else if (app.name_input_idx + 2 > NameUnits) name_full(app);
        else
        {
            // Its key holds no other letter to wait for.
            name_letter_put(app, name_input_btn_tbl[PageKanji][app.selSys + app.itemIdx][0]);
            app.genCnt = 0;
            name_letter_fix(app);
        }
    }

    void kanji_button(GameLib app)
    {
        if (app.selUse == KanjiDelete)
        {
            name_delete(app);
            return;
        }
        sound(app, SoundConfirm);
        if (app.selUse != KanjiClose) app.selSys = (app.selSys + (app.selUse == KanjiOn ? KanjiOnPage : KanjiOffered - KanjiOnPage)) % KanjiOffered;
        else
        {
            kanji_close(app);
            app.selSys = 0;
        }
    }

    void kanji_cursor(GameLib app)
    {
        bool up = (app.joyCnt & _KEY_DIR_UP) != 0, left = (app.joyCnt & _KEY_DIR_LEFT) != 0;
        var upright = up || (app.joyCnt & _KEY_DIR_DOWN) != 0;
        if (!upright && !left && (app.joyCnt & _KEY_DIR_RIGHT) == 0 || upright && app.genFlg == OnDelete) return;
        sound(app, SoundCursor);
        int row = app.itemIdx / 3, column = app.itemIdx % 3;
        switch (app.genFlg)
        {
            case OnDelete when left: Button(OnPageButtons, KanjiClose); break;
            case OnDelete: Letter(3, 0); break;
            case OnPageButtons when upright: app.selUse = (app.selUse + (up ? 2 : 1)) % 3; break;
            case OnPageButtons when left: Letter(app.selUse + 1, 2); break;
            case OnPageButtons when app.selUse == KanjiClose: Button(OnDelete, KanjiDelete); break;
            case OnPageButtons: Letter(app.selUse + 1, 0); break;
            default:
                if (upright) Letter((row + (up ? 4 : 1)) % 5, column);
                else if (left && column == 0) Button(OnDelete, KanjiDelete);
                else if (!left && column == 2) Button(OnPageButtons, Math.Clamp(row - 1, 0, 2));
                else app.itemIdx += left ? -1 : 1;
                break;
        }

        void Button(int part, int button)
        {
            app.genFlg = (sbyte)part;
            app.selUse = button;
        }

        void Letter(int toRow, int toColumn)
        {
            app.genFlg = OnKanji;
            app.itemIdx = 3 * toRow + toColumn;
        }
    }
}
