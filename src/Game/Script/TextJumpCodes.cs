/*
 * Handles codes that lead elsewhere: jumps to other messages, the title, one or two views, and
 * warps. Jumps and warps are only noted in GameLib fields (msg_jmp_ and worp), and the first
 * request stands while its flag is set. Each code returns the index where the text goes on, and
 * AskJump and AskWarp read their list even when the pass does not run it. A warp passes from
 * AskWarp to RequestWarp, which may replace the place by a dungeon exit or the kept place.
 */
namespace Velmoria;

// Text codes that go somewhere: other messages, other places, other views.
public sealed partial class gameSystem
{
    int AskJump(GameLib app, TextPass t, int kind)
    {
        // The apostrophe has to be looked up in the raw text; it makes the jump kind 3, whether
        // the code was J or R.
        var isPosition = t.Char(3) == '\'';
        if (!ReadList(app, t, 2, out var next) || !t.Runs || app.msg_jmp_flg != 0) return next;
        var n = t.Numbers;
        // Five numbers are map, x, y, facing and msg_jmp_lavel. With fewer, the first is
        // msg_jmp_lavel on the present map, and -1 stands for no given place.
        if (t.NumberCount >= 5)
            (app.msg_jmp_map, app.msg_jmp_x, app.msg_jmp_y, app.msg_jmp_muki, app.msg_jmp_lavel) = (n[0], n[1], n[2], n[3], n[4]);
        else
            (app.msg_jmp_map, app.msg_jmp_x, app.msg_jmp_y, app.msg_jmp_muki, app.msg_jmp_lavel) = (app.scr_hensu[SV_MAP_NO], -1, -1, -1, n[0]);
        app.msg_jmp_flg = (sbyte)(isPosition ? 3 : kind);
        return next;
    }

    int BackToTitle(GameLib app, TextPass t)
    {
        app.gamPha = GAMPHA_TITLE_SETUP;
        return t.At + 3;
    }

    /// <summary>One view that follows a character, or two views side by side.</summary>
    int ChangeViews(GameLib app, TextPass t)
    {
        var single = t.Digit() != 0;
        var list = ReadList(app, t, 3, out var next);
        // The list may be missing; the code is then three characters long and the second view
        // follows character 1.
        if (!list) next = t.At + 3;
        int a = t.Numbers[0], b = list ? t.Numbers[1] : 1;
        // Rounded up to whole cells, so that a partly visible one is drawn too: 1000 pixels give
        // 17.
        int width = (screen_width + 59) / 60, height = (screen_height + 59) / 60;
        ref var split = ref app.scr_hensu[SV_SPLIT_VIEW];
        if (single)
        {
            // Nothing is rebuilt when this view is already shown, so the code may be met again and
            // again.
            if (split == 0 && app.scr_hensu[SV_VIEW_CHR] == a) return next;
            v2_scr_cnt_set(app, 0);
            v2_scr_data_set(app, 0, a, 0, 0, width, height);
            SetFrame(app, 0, 0, 0, width, height, screen_width, screen_height); // whole cells reach beyond the window
            gctrl_char_view_change(app, a);
            app.map_rewrite_flg = 1;
            return next;
        }
        if (split != 0 && app.scr_hensu[SV_VIEW_CHR] == a && app.scr_hensu[SV_VIEW_CHR + 1] == b) return next;
        v2_scr_cnt_set(app, 1);
        // Half of an odd number of cells is rounded up: 17 become 9 for each side.
        v2_scr_data_set(app, 0, a, 0, 0, (width + 1) / 2, height);
        v2_scr_data_set(app, 1, b, screen_width / 2, 0, (width + 1) / 2, height);
        for (var view = 0; view < 2; view++) SetFrame(app, view, view * (screen_width / 2), 0, (width + 1) / 2, height, screen_width / 2, screen_height);
        gctrl_char_view_change(app, a);
        gctrl_char_view_change(app, b);
        // A held view would keep the two halves from following their characters.
        app.scr_flg[SF_VIEW_HOLD] = 0;
        app.map_rewrite_flg = 1;
        return next;
    }

    /// <summary>Asks for a warp at the end of the message: to a map's key and a cell, from here where nothing else is said.</summary>
    int AskWarp(GameLib app, TextPass t)
    {
        if (t.Char(2) != '(') return t.At + 3;
        var player = app.plyIdx;
        // The player's place is cut down to the corner of its cell: 1234 becomes 1200.
        int map = HereMapKey, x = app.gchr_x[player] / 60 * 60, y = app.gchr_y[player] / 60 * 60, facing = app.gchr_muki[player];
        var i = t.At + 3;
        while (i < t.Text.Length && t.Text[i] != ')')
        {
            var c = t.Text[i];
            // A map key has to begin with 0, which is read as part of the number; X and Y stand
            // before theirs.
            if (c is '0' or 'X' or 'Y')
            {
                var number = str_num_get(app, t.Text, c == '0' ? i : i + 1, ",)");
                if (app.str_end_cod == '\0') return t.Text.Length; // the list never closes
                if (c == '0') map = number;
                else if (c == 'X') x = number * 60 + FractionOfCell(app);
                else y = number * 60 + FractionOfCell(app);
                i = app.str_num_idx;
                // str_num_idx lies behind the closing bracket; one step back lets the loop see it
                // and end.
                if (app.str_end_cod == ')') i--;
                continue;
            }
            // The position in "RULD" is the facing, 0 to 3.
            var direction = "RULD".IndexOf(c);
            if (direction >= 0) facing = direction;
            i++;
        }
        if (t.Runs && app.mes_worp_flg == 0) RequestWarp(app, map, x, y, facing);
        return Math.Min(i + 1, t.Text.Length);
    }

    void RequestWarp(GameLib app, int map, int x, int y, int facing)
    {
        (app.worpMap, app.worpPosX, app.worpPosY, app.worpMuki) = (map, x, y, (short)facing);
        app.worpFlg = 2;
        app.mes_worp_flg = 1;
        // Only one of the three cases applies, in this order. Each overwrites the place set above,
        // but the facing stays after an escape and the map stays after a return.
        if (app.scr_flg[SF_ESCAPE] == 1)
        {
            FindEscape(app);
            app.scr_flg[SF_ESCAPE] = 2;
        }
        else if (app.scr_flg[SF_AIRSHIP_CALL] != 0)
        {
            ReturnToKeptPlace(app);
            app.scr_flg[SF_ESCAPE] = 3;
        }
        else if (app.scr_flg[SF_RETURN_PLACE] != 0)
        {
            ReturnToKeptPlace(app);
            // The kept place serves for one return only.
            app.scr_flg[SF_RETURN_PLACE] = 0;
        }
        // Leaving by warp marks the map's event as done, unless flg_eve_sys_set_chk keeps it
        // available.
        if (app.scr_hensu[SV_MAP_EVENT] != NoEvent) flg_eve_sys_set(app, app.scr_hensu[SV_MAP_EVENT]);
    }

    static void ReturnToKeptPlace(GameLib app)
    {
        app.worpPosX = app.scr_hensu[SV_RETURN_X];
        app.worpPosY = app.scr_hensu[SV_RETURN_X + 1];
        app.worpMuki = app.scr_hensu[SV_RETURN_X + 2];
    }

    /// <summary>
    /// Where the party comes out of the present dungeon. Of several exits it takes the one it came in by, and the first when
    /// the post or a scene has brought it.
    /// </summary>
    void FindEscape(GameLib app)
    {
        var row = map_escape_tbl[Math.Clamp((int)app.scr_hensu[SV_MAP_NAME_IDX], 0, map_escape_tbl.Length - 1)];
        // 9999 marks a dungeon with several exits: the next two values are the first row and the
        // number of rows in map_escape_ex_tbl.
        if (row[0] == 9999)
        {
            int first = row[1], count = row[2];
            // Stays in force when no exit matches. SV_LAST_WARP_BIT counts from 1 and the index
            // table from 0.
            row = map_escape_ex_tbl[first];
            for (var k = first; k < first + count; k++)
                if (map_escape_ex_idx_tbl[k] == app.scr_hensu[SV_LAST_WARP_BIT] - 1) row = map_escape_ex_tbl[k];
        }
        (app.worpMap, app.worpPosX, app.worpPosY) = (row[0] * 4, row[1] * 60, row[2] * 60);
        if (row[3] >= 0) EnterPlace(app, row[3]);
    }
}
