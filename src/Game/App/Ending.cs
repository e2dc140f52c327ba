using Velmoria.Engine;

namespace Velmoria;

// What scripts and warps ask of the top level, the ending, and the words after it.
public sealed partial class GameLib
{
    /// <summary>Part of the ending: 0 start, 5 the picture fades in, 6 text, 7 it fades out.</summary>
    public int proPha;

    /// <summary>First line shown of the ending's text; starts above the first.</summary>
    public short pro_str_idx;
}

public sealed partial class gameSystem
{
    /// <summary>Values of SV_TRANSFER_REQ.</summary>
    const int TransferTitle = 1, TransferMap = 2, TransferHeld = 3, TransferWarp = 6, TransferClear = 7, TransferHold = 8, TransferEnding = 10;

    /// <summary>Acts on the request that scripts and field code left; called after the field was drawn.</summary>
    public void game_end_chk()
    {
        var app = gameLibWork;
        if (app.efe_wait_pha == 1) return;
        var request = app.scr_hensu[SV_TRANSFER_REQ];
        if (request == 0) return;
        if (request == TransferHold)
        {
            app.scr_hensu[SV_TRANSFER_REQ] = TransferHeld;
            return;
        }
        app.sftKeyChg = app.sftKeyChg2 = -1;
        app.sftKeyNum = app.sftKeyNum2 = 0;
        for (var key = 0; key < 2; key++) _setSoftLabel(app, key, "");
        var onField = app.gamPha == GAMPHA_FIELD;
        if (request != TransferWarp && !(request == TransferEnding && onField)) snd_stop(app, 0);
        FillScreen(app.scr_flg[SF_WHITE_START] == 2 ? 0xFFFFFF : 0);
        ctl_img_free(app);
        if (onField && request != TransferWarp)
        {
            app.fldNum = app.plaNum = -1;
            app.scr_flg[SF_NO_SAVE] = 0;
        }
        switch (request)
        {
            case TransferTitle:
                app.gamPha = GAMPHA_TITLE_SETUP;
                break;
            case TransferMap:
                WalksIn(app);
                app.gamPha = GAMPHA_MAP_CHANGE;
                break;
            case TransferWarp:
                Warp(app);
                break;
            case TransferClear:
                app.gamPha = GAMPHA_GAME_CLEAR;
                app.sftKeyChg = 18;
                app.sftKeyChg2 = 0;
                app.proPha = 0;
                shared_data.sys_window_flg |= 32;
                break;
            case TransferEnding:
                app.gamPha = GAMPHA_ENDING;
                app.scr_flg[SF_MSG_SKIP] = 0; // what comes after it is another scene
                app.proPha = 0;
                shared_data.key_spr_not_draw = 1;
                image_set_png(app, app.scr_hensu[SV_CLEAR] == 0 ? "set1_027" : "set1_027_later", 1);
                break;
            default:
                app.not_flip_cnt = 0;
                break;
        }
    }

    /// <summary>The first steps on a new map are not the player's. The key that led there doesn't lead back as long as it is held; another one does.</summary>
    static void WalksIn(GameLib app) => (app.worpWalk, app.led_in) = (4, app.led_in | (uint)app.mov_joy_old & DEF_KEY_MOVE);

    /// <summary>Whoever fell, or is led by a scene, stands before no way back: every key that he holds leads on.</summary>
    static void NeedNotWalkIn(GameLib app) => (app.worpWalk, app.led_in) = (0, 0);

    void Warp(GameLib app)
    {
        var v = app.scr_hensu;
        worp_char_make_set(app);
        int map = (app.worpMap >> 2) & 0x3F, place = app.worpMap & 3;
        if (map != v[SV_MAP_NO] || place != v[SV_PLACE_NO] || app.map_reload_flg != 0)
        {
            if (v[SV_MAP_NO] > 3) set_map_pos(app, map); // out of a world it stands at the door that it took
            app.scr_flg[SF_NO_SAVE] = 0;
            v[SV_MAP_NO] = (short)map;
            v[SV_PLACE_NO] = (short)place;
            app.gamPha = GAMPHA_MAP_CHANGE;
            app.map_reload_flg = 0;
            EnterPlace(app, app.worp_name_bk != -1 ? app.worp_name_bk : map);
            if (app.worp_bit_bk > 0)
            {
                v[SV_LAST_WARP_BIT] = app.worp_bit_bk;
                sint_bit_set(v, SV_WARP_BITS, 3, app.worp_bit_bk, 1);
            }
        }
        else
        {
            app.gamPha = GAMPHA_MAP_LOADING;
            app.niku_reset_cancel_flg = 1;
            task_make_flg = 2;
        }
        app.worp_name_bk = -1;
        app.worp_bit_bk = 0;
        app.scr_flg[SF_SCREEN_FILL] = app.scr_flg[SF_TINT] = 0;
        WalksIn(app);
        if (GSYS.MapWarpRequestShowAds()) setRecord(app, 0, app.sys_save, 256);
    }

    /// <summary>It goes on below the last page and into the last scene, until something else is heard.</summary>
    const int MusicOfEnding = 8;

    /// <summary>The ending: a picture fades in, text rolls over it, and it fades out. Holding confirm hurries it.</summary>
    void RunEnding(GameLib app)
    {
        FillScreen(0x0C063A);
        sys_key_req(KEY_DIR_SELECT, -screen_ofx, -screen_ofy, screen_width, screen_height, 1, 2);
        app.genCnt += (app.joy & _KEY_DIR_SELECT) != 0 || Wk.platform.Input.Held(Button.A) ? 8 : 1;
        var lines = app.scr_hensu[SV_CLEAR] == 0 ? japan ? prologue2_str : e_prologue2_str : japan ? later_ending_str : e_later_ending_str;
        switch (app.proPha)
        {
            case 0:
                PlayOutsideMusic(app, MusicOfEnding);
                KeepVictory(app);
                app.proPha = 5;
                StartFade(app, 13, 20);
                break;
            case 5:
                DrawEndingPicture(app, lines.Length);
                if (!disp_efe_ctrl(app)) efe_draw(app);
                else (app.genCnt, app.pro_str_idx, app.proPha) = (-EyeTravels, -9, 6);
                break;
            case 6:
                DrawEndingPicture(app, lines.Length);
                RollText(app, lines);
                if (app.genCnt <= TextRolls(lines.Length) + EyeTravels + LastLook) break;
                app.proPha = 7;
                StartFade(app, 14, 20);
                break;
            case 7:
                DrawEndingPicture(app, lines.Length);
                if (!disp_efe_ctrl(app)) efe_draw(app);
                else CloseEnding(app);
                break;
        }
    }

    /// <summary>Many leave the game while the credits roll, or choose no file after them: Continue leads to what comes next.</summary>
    void KeepVictory(GameLib app)
    {
        var first = app.scr_hensu[SV_CLEAR] == 0;
        if (first)
        {
            app.clr_save_flg = 1;
            clear_save_make(app);
        }
        app.scr_flg[SF_NEW_GAME_PLUS] = 1; // the map behind them stays dark until its scene begins
        game_save(app, now_get_game_time(), QuickSlot);
        if (first) app.scr_hensu[SV_CLEAR] = 0; // until they are over
    }

    /// <summary>
    /// Five stand before the tree; in the first ending the last of them is missing. The eye rises to the stars before the
    /// text comes, which has the sky for itself above the crown, and returns to them once the last words are gone.
    /// </summary>
    void DrawEndingPicture(GameLib app, int lines)
    {
        const int height = 1200, top = 704 - height;
        var lifted = app.proPha == 6 ? Ease((app.genCnt + EyeTravels) / (float)EyeTravels) * Ease((TextRolls(lines) + EyeTravels - app.genCnt) / (float)EyeTravels) : 0;
        var sky = Math.Min(BelowText - top - CrownOfEnding, -64 - top);
        DrawStretched(shared_data.all_img[1], -88, top + (int)(sky * lifted), 1136, height);
    }

    /// <summary>Steps in which the eye goes from the friends to the sky, or back; and how long it rests on them at the end.</summary>
    const int EyeTravels = 130, LastLook = 100;

    /// <summary>Where the highest leaves are in the picture of the ending, and how high they may reach while text rolls above them.</summary>
    const int CrownOfEnding = 588, BelowText = 528;

    /// <summary>Steps until the last of so many lines is gone.</summary>
    static int TextRolls(int lines) => 26 * lines + 238;

    static float Ease(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>Lines come and go softly at the upper and lower edge.</summary>
    void RollText(GameLib app, string[][] lines)
    {
        while (app.genCnt >= app.pro_str_idx * 26 + 260) app.pro_str_idx++;
        for (var i = 0; i < 9; i++)
        {
            var line = app.pro_str_idx + i;
            if (line < 0 || line >= lines.Length) continue;
            var y = 128 + 52 * i - 2 * (app.genCnt % 26);
            var seen = Math.Clamp(Math.Min(y - 96, 520 - y) / 60f, 0, 1);
            if (seen == 0) continue;
            var text = lines[line][1];
            // Names stand in capitals here, also those that the player has given.
            if (text.StartsWith("%P", StringComparison.Ordinal)) text = get_pname_chg(app, text).ToUpperInvariant();
            req_col2 = Colour.Rgb(0x1A1430, seen);
            drawString_sub(app, text, 482, y + 2, 1);
            req_col2 = Colour.Rgb(col_tbl[int.Parse(lines[line][0])], seen);
            drawString_sub(app, text, 480, y, 1);
        }
    }

    void CloseEnding(GameLib app)
    {
        FillScreen(0);
        if (app.scr_hensu[SV_CLEAR] != 0) image_delete(app, 1);
        if (app.scr_hensu[SV_CLEAR] == 0)
        {
            app.gamPha = GAMPHA_GAME_CLEAR;
            app.genCnt = 0;
            app.sftKeyChg2 = 0;
            Appears(byItself: true);
        }
        else
        {
            app.gamPha = GAMPHA_MAP_CHANGE;
            app.scr_hensu[SV_MAP_BGM] = MusicOfEnding;
            app.map_name_cancel = 1;
        }
        app.efe_draw_flg = 0;
        app.sftKeyChg = 0;
    }

    void RunGameClear(GameLib app)
    {
        FillScreen(0);
        // After the credits the stars stay for the last page.
        if (app.proPha == 7) DrawStretched(shared_data.all_img[1], -88, 0, 1136, 1200);
        msg_window_draw(app, -screen_ofx, screen_ofy + 480, 0);
        set_font_type2(32);
        setColor(0xFFFFFF);
        var lines = SayLines("ending.clear-data");
        for (var i = 0; i < lines.Length; i++) drawString_sub(app, lines[i], 480, screen_ofy + 506 + 42 * i, 9);
        set_font_type2(24);
        draw_ptn_sub(app, 281, screen_ofx + 894, screen_ofy + 572 + app.sysTim / 4 % 5, 100, 100, 0);
        // A hand that has hurried the credits lets go first, and reads.
        if (app.genCnt == 0 && Wk.platform.Input.Pointers.Count > 0) return;
        app.genCnt = 1;
        sys_key_req(KEY_DIR_SELECT, -screen_ofx, -screen_ofy, screen_width, screen_height, 1, 2);
        if ((app.joyTrg & _KEY_DIR_SELECT) == 0) return;
        sound(app, SoundConfirm);
        if (app.proPha == 7) image_delete(app, 1);
        app.proPha = 0;
        app.gamPha = GAMPHA_SAVE;
        app.clr_save_flg = app.title_jump = 1;
        clear_save_make(app);
        app.sys_save[SYS_CLEARED] = 1;
        setRecord(app, 0, app.sys_save, 256);
        app.sftKeyChg = 9;
    }
}
