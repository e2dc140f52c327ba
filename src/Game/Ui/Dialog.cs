namespace Velmoria;

// The one modal message box of the game. Openers write the further lines and, for dimming, dialogFlg
// before they call; the game-phase machine draws the open dialog and closes it.
public sealed partial class GameLib
{
    /// <summary>0 closed; 1 open; 2 open over the field menu, 3 over a shop: both dim what lies above the bottom strip.</summary>
    public int dialogFlg;

    /// <summary>Colour of the third and fourth line: 0 gold, -1 as it is, else white.</summary>
    public int dia_sub_str_col_num;

    /// <summary>True when the dialog tells rather than warns: its text is white. Set after opening it.</summary>
    public bool diaCalm;

    /// <summary>The dialog's own step counter.</summary>
    public int diaTim;
}

public sealed partial class gameSystem
{
    /// <summary>Opens the dialog with a text, or draws the open one when the text is "rewrite".</summary>
    public void dialog(GameLib app, string bstr)
    {
        if (app.dialogFlg == 0) app.dialogFlg = 1;
        _setSoftLabel(app, 0, "");
        _setSoftLabel(app, 1, "");
        if (bstr != "rewrite")
        {
            app.diaStr = bstr;
            if (bstr.IndexOf('\n') is >= 0 and var end) (app.diaStr, app.diaSubStr) = (bstr[..end], bstr[(end + 1)..].Trim());
            app.diaCalm = false;
            app.joy_wait = 5;
            app.diaTim = app.sysTim;
            Appears();
            return;
        }
        var shift = app.diaSubStr == "" ? 0 : app.dia_sub_str[0] != "" ? -32 : -16;
        if (app.gamPha == GAMPHA_FIELD) gctrl_v2_ctrl_draw(app);
        else if (app.gamPha == GAMPHA_TITLE) draw_title(app);
        if (app.gamPha != GAMPHA_BOOT)
        {
            dialog_window(app);
            dialog_lines(app, 480, shift, CentredShadow);
        }
        else
        {
            __setColor(app, 0);
            _fillRect(0, 0, 960, 640);
            if (app.draw_gage_flg != 0) draw_gage(app.draw_gage_len);
            __setColor(app, White);
            dialog_lines(app, (960 - Math.Max(str_getWidth(app.diaStr), str_getWidth(app.diaSubStr))) / 2, shift, 0);
        }
        set_font_type2(24);
    }

    void dialog_window(GameLib app)
    {
        if (app.mnuFlg != 0) app.cptDrw |= app.mnuFlg;
        if (app.scr_hensu[SV_SHOP_KIND] != 0) select_shop_item(app, 0);
        cock_disp(app);
        if (app.dialogFlg != 1)
            dim_above(app.dialogFlg is 2 or 3 ? StripTop : 640); // below lie the party, or the gold
        window_draw(app, 8, 205, 944, 230, WindowPattern, 5, 100);
        page_cursor(app, 860, 355, app.diaTim);
        app.shadow_col = 0;
        app.dia_sub_str_col_num = -1;
        key_whole_screen(KEY_DIR_1);
        app.diaTim++;
        __setColor(app, app.diaCalm ? White : Red);
    }

    void dialog_lines(GameLib app, int x, int shift, int style)
    {
        set_font_type2(32);
        drawString_sub(app, app.diaStr, x, 300 + shift, style);
        if (app.diaSubStr != "") drawString_sub(app, app.diaSubStr, x, 336 + shift, style);
        if (app.dia_sub_str_col_num != -1) __setColor(app, app.dia_sub_str_col_num == 0 ? 0xFFD622 : White);
        if (app.dia_sub_str[0] != "") drawString_sub(app, app.dia_sub_str[0], x, 372 + shift, style);
        if (app.dia_sub_str[1] != "") drawString_sub(app, app.dia_sub_str[1], x, 408 + shift, style);
    }
}
