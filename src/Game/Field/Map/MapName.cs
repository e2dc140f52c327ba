namespace Velmoria;

// The name of a place, shown between two bars on arrival.
public sealed partial class GameLib
{
    /// <summary>Place name shown last; 0 idle, 1 opening, 2 holding, 3 closing; steps left.</summary>
    public int map_name_idx;
    public sbyte map_name_pha, map_name_cnt;
    /// <summary>Present and full length of the bars, and the height of the upper one, in pixels.</summary>
    public short map_name_x, map_name_pos_x, map_name_pos_x2, map_name_y;
    /// <summary>Opacity of the bars in percent; colour of the letters; their brightness and spread, 0 to 15.</summary>
    public sbyte map_name_alpha;
    public int map_disp_col;
    public short map_disp_col_time;
    /// <summary>1 keeps the next map change from showing a name.</summary>
    public sbyte map_name_cancel;
}

public sealed partial class gameSystem
{
    const int NameOpening = 1, NameHolding = 2, NameClosing = 3;

    /// <summary>Starts the name of a place, unless it is shown already or belongs to a whole world.</summary>
    public void map_name_chk(GameLib app, int idx)
    {
        var known = idx == app.map_name_idx || app.map_name_cancel != 0;
        app.map_name_idx = idx;
        app.map_name_pha = 0;
        if (known) app.map_name_cancel = 0;
        if (known || idx < 4) return;
        app.map_name_pha = NameOpening;
        app.map_name_cnt = 48;
        app.map_name_x = 79;
        app.map_name_y = 226;
        app.map_name_pos_x = 480;
        app.map_name_pos_x2 = 0;
        app.map_disp_col = 0;
        app.map_disp_col_time = 0;
        app.map_name_alpha = 0;
    }

    /// <summary>One step of the banner.</summary>
    public void map_name_ctrl(GameLib app)
    {
        // It goes with the picture: a fight can begin while it is still there.
        if (TransitionRuns(app) && Closes(app.efe_draw_flg)) app.map_name_pha = 0;
        if (app.map_name_pha == 0 || app.eveChrCnt < 1 || Hurries(app)) return;
        if (app.scr_flg[SF_MAP_NAME_DELAY] >= 1)
        {
            app.scr_flg[SF_MAP_NAME_DELAY]--;
            return;
        }
        switch (app.map_name_pha)
        {
            case NameOpening when app.map_name_cnt > 33:
                app.map_name_x = Math.Min(app.map_name_pos_x, (short)(app.map_name_x + 30));
                app.map_name_cnt--;
                app.map_disp_col = app.map_disp_col_time++ * 0x121212;
                app.map_name_alpha = (sbyte)Math.Min(app.map_name_alpha + 10, 100);
                break;
            case NameOpening:
                app.map_name_pha = NameHolding;
                app.map_name_x = app.map_name_pos_x;
                app.map_disp_col = 0xFFFFFF;
                app.map_disp_col_time = 14;
                app.map_name_alpha = 100;
                break;
            case NameHolding when app.map_name_cnt > 13:
                app.map_name_cnt--;
                break;
            case NameHolding:
                app.map_name_pha = NameClosing;
                break;
            case NameClosing when app.map_name_cnt < 0:
                app.map_name_pha = 0;
                app.map_disp_col = 0;
                return;
            case NameClosing:
                app.map_name_x -= 30;
                app.map_name_cnt--;
                app.map_disp_col = app.map_disp_col_time-- * 0x121212;
                if (app.map_name_cnt <= 9) app.map_name_alpha = (sbyte)Math.Max(app.map_name_alpha - 10, 0);
                break;
        }
        map_name_draw(app, app.map_name_idx, app.map_name_x, 0, app.map_name_y);
        app.map_rewrite_flg = 1;
    }

    public void map_name_draw(GameLib app, int idx, int x, int x2, int y)
    {
        var half = x >> 1;
        var alpha = app.map_name_alpha * 255 / 100 << 24;
        soft_ground_draw(480, y, half, 40, app.map_name_alpha * 85 / 100); // thin letters are lost on sand and snow
        for (var bar = 0; bar < 4; bar++)
        {
            var colour = (bar & 1) == 0 ? 0xFFFFFF : 0;
            var top = y + bar / 2 * 36 + (bar & 1) * 2;
            fillRectRGB(480 - half, top, half, 2, alpha | colour, 0, 0);
            fillRectRGB(480, top, half, 2, alpha | colour, 0, 0);
        }
        if (app.map_name_cnt > 0) DrawSpreadName(app, japan ? map_str[idx] : e_map_str[idx]);
        set_font_type2(old_font_size = 32);
    }

    /// <summary>Draws the letters one by one, further apart the brighter they are.</summary>
    void DrawSpreadName(GameLib app, string name)
    {
        // While the banner opens and closes, they would lie on each other, black in black.
        const int apart = 9;
        if (app.map_name_cnt is < 14 or > 33 && app.map_disp_col_time < apart) return;
        if (!japan) set_font_type2(28);
        __setColor(app, app.map_disp_col);
        app.huti_col = 0;
        int spread = Math.Min((int)app.map_disp_col_time, 13), last = name.Length - 1;
        for (var i = 0; i <= last; i++)
            drawString_sub(app, LetterOf(name, i), 480 + spread * (24 * i - 12 * last) / 14, japan ? 230 : 232, Centred | Outline | Strong);
    }

    /// <summary>On the maps of the worlds, towns and caves in the picture say their names: a journal that sends somebody there is read without a map, too.</summary>
    void NamePlaces(GameLib app)
    {
        const int letters = 22;
        if (app.scr_hensu[SV_MAP_NO] > 3 || app.gamPha != GAMPHA_FIELD || app.mnuFlg != 0 || app.scr_msg_wait != 0 || Scr_lock_chk(app)) return;
        for (var way = 0; way < app.worp_chr_cnt; way++)
        {
            if (app.worp_flg[way] == 0 || app.worp_map_name[way] - 1 is not (>= 4 and var place)) continue;
            int x = app.worp_x[way] + app.worp_atr_size_x[way] / 2, y = app.worp_y[way];
            if (x < app.scr_x || x > app.scr_x + screen_width || y < app.scr_y || y > app.scr_y + screen_height + 60) continue;
            if (app.journal_news_time > 0 && y - app.scr_y < 156) continue; // a new quest is named there
            var name = japan ? map_str[place] : e_map_str[place];
            DrawOnPlate(app, name, x - app.scr_x - screen_ofx, y - app.scr_y - screen_ofy - 108, letters);
        }
    }

    string[] letters = [];
    string lettersOf = "";

    /// <summary>One letter as a text of its own; the letters of the last name are kept, so that a step makes none.</summary>
    string LetterOf(string name, int index)
    {
        if (!ReferenceEquals(lettersOf, name))
        {
            lettersOf = name;
            letters = [.. name.Select(c => c.ToString())];
        }
        return letters[index];
    }
}
