/*
 * Carries out the commands that RunCommand finds in a text: views, balloons, scripted moves,
 * random values, vehicles, shop pages, the tint and the save copy. SetRandom and TintScreen read
 * msg_num and msg_num_cnt themselves, so they must run before the next item is parsed; the other
 * methods get what they need as arguments or from the game state. Results go into the flags
 * (scr_flg), the variables (scr_hensu) and the character arrays. LockView, FollowCharacter and
 * TintScreen first compare the wanted state with the present one, so that a repeated request need
 * not start over.
 */
namespace Velmoria;

// Commands of texts for people, views, vehicles, the tint of the screen and prepared saves.
public sealed partial class gameSystem
{
    static void LockView(GameLib app, int locked)
    {
        ref var hold = ref app.scr_flg[SF_VIEW_HOLD];
        if (hold == locked) return;
        // The new value comes from the old one, not from locked: 0 becomes 1, anything else
        // becomes 0.
        hold = (sbyte)(hold != 0 ? 0 : 1);
        if (hold == 0) return;
        app.view_x = app.view_object_x = (short)app.scr_x;
        app.view_y = app.view_object_y = (short)app.scr_y;
    }

    void FollowCharacter(GameLib app, int c, int view)
    {
        if (!IsFieldCharacter(c) || app.scr_hensu[SV_VIEW_CHR + view] == c) return;
        // Both calls work on the shared scroll fields for c's place, so they must come before
        // those fields are copied into the view's own.
        map_stop_set(app, app.gchr_x[c], app.gchr_y[c]);
        scroll_base_pos_get(app, app.gchr_x[c], app.gchr_y[c]);
        app.v2_scr_x[view] = app.scr_x;
        app.v2_scr_y[view] = app.scr_y;
        app.scr_hensu[SV_VIEW_CHR + view] = (short)c;
        v2_scr_stop_set(app, view, app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y);
    }

    static void KeepPlace(GameLib app)
    {
        // Three variables in a row take x, y and facing; ReturnToKeptPlace reads them back in the
        // same order.
        var player = app.plyIdx;
        app.scr_hensu[SV_RETURN_X] = app.gchr_x[player];
        app.scr_hensu[SV_RETURN_X + 1] = app.gchr_y[player];
        app.scr_hensu[SV_RETURN_X + 2] = app.gchr_muki[player];
    }

    void ShowBalloon(GameLib app, int c, int kind, int life, int item)
    {
        // ActsNow is asked first, so it gets its counter and bits even when the character number
        // is then refused.
        if (!ActsNow(ref app.mes_fuki_cnt, ref app.mes_fuki_bit) || !IsFieldCharacter(c)) return;
        // For these three kinds character 0 means the one the player leads; for other kinds it
        // stays character 0.
        if (kind is HeldUp or Stuck or Carried) (c, app.held_up_item) = (c == 0 ? app.plyIdx : c, item);
        app.gchr_fuk[c] = (sbyte)kind;
        app.gchr_fuk_mode[c] = (sbyte)life;
        app.gchr_fuk_move_cnt[c] = 12;
    }

    void EndScriptedMove(GameLib app, int c)
    {
        if (!IsFieldCharacter(c) || app.move_chr_cnt == 0 || move_chr_chk(app, c) < 0) return;
        // An event that waits for this character's move is released before the move is removed.
        if (app.move_aft_eve == c) app.move_aft_eve = -1;
        move_chr_kill(app, c);
        // The target becomes the present place, or the character would still have somewhere to go.
        app.gchr_object_x[c] = app.gchr_x[c];
        app.gchr_object_y[c] = app.gchr_y[c];
        // Only a character with a kept height goes on: its height returns to 0 and its target
        // height to the one in gchr_make_z.
        if (app.gchr_old_z[c] == 0) return;
        app.gchr_old_z[c] = app.gchr_z[c] = 0;
        app.gchr_object_z[c] = app.gchr_make_z[c];
    }

    void SetRandom(GameLib app, int kind)
    {
        if (!ActsNow(ref app.mes_flg_hen_rnd_cnt, ref app.mes_flg_hen_rnd_bit)) return;
        // The numbers are index, range and excluded value: 40,6,-2 draws 0 to 5 for index 40, but
        // not the value it holds now.
        flg_hen_rnd_set(app, kind, app.msg_num[0], app.msg_num[1], app.msg_num[2]);
        if (app.msg_num_cnt > 3 && app.msg_num[3] != 0) app.chrMakChk = true;
    }

    /// <summary>The vehicle stays where it is, and the party goes on by foot.</summary>
    void LeaveVehicle(GameLib app)
    {
        var v = app.scr_hensu;
        var player = app.plyIdx;
        short x = app.gchr_x[player], y = app.gchr_y[player];
        var facing = app.gchr_muki[player];
        // The vehicle's place is stored before SF_VEHICLE is cleared below, since that flag
        // decides which one is parked.
        switch (app.scr_flg[SF_VEHICLE])
        {
            case 0:
                return;
            case 1:
                app.scr_flg[SF_SHIP_PARKED] = 1;
                app.scr_flg[SF_SHIP_DIR] = facing;
                (app.gchr_x[1], app.gchr_y[1], v[SV_SHIP_X], v[SV_SHIP_Y]) = (x, y, x, y);
                // The parked flag was written directly and not through scr_flg_set, so the world
                // has to be told here. This call numbers the ship 1 and the glider 2, while
                // world_ride_pos_set numbers them 0 and 1.
                world_flg_ride_map_set(app, 1, 1);
                world_ride_pos_set(app, 0, 0, x);
                world_ride_pos_set(app, 0, 1, y);
                world_ride_pos_set(app, 0, 2, facing);
                break;
            case 2:
                app.air_ship_ofy = 0;
                app.scr_flg[SF_AIRSHIP_PARKED] = 1;
                app.scr_flg[SF_AIRSHIP_DIR] = facing;
                (app.gchr_x[2], app.gchr_y[2], v[SV_AIRSHIP_X], v[SV_AIRSHIP_Y]) = (x, y, x, y);
                break;
            default:
                app.scr_flg[SF_GLIDER_PARKED] = 1;
                // The glider is parked facing 2 whatever way the player looks, as scr_flg_set does
                // too.
                app.scr_flg[SF_GLIDER_DIR] = 2;
                (v[SV_VEHICLE5_X], v[SV_VEHICLE5_Y]) = (x, y);
                world_flg_ride_map_set(app, 2, 1);
                world_ride_pos_set(app, 1, 0, x);
                world_ride_pos_set(app, 1, 1, y);
                world_ride_pos_set(app, 1, 2, 2);
                break;
        }
        app.scr_flg[SF_VEHICLE] = 0;
        // The picture follows the first place of the party, as CSET does for numbers from 8 on.
        app.image_ptn[1] = (short)(53 + v[SV_PARTY]);
        app.chrMakChk = true;
    }

    static void ShowShopPage(GameLib app, int kind)
    {
        if (kind != 0)
        {
            // The whole page appears at once instead of being typed.
            app.scr_msg_put_cnt = app.scr_msg_cnt_max;
            // Only a change of page may move the cursor; a repeat of the same kind leaves the
            // player's choice alone.
            if (app.scr_msg_shop_msg_flg != kind)
            {
                app.not_flip_cnt = 2;
                // Who comes back from a list finds the cursor on the answer that led there, unless the question says where it starts.
                if (kind == 1 && app.scr_hensu[SV_SHOP_KIND] != 0) app.sel_idx = app.scr_flg[SF_SHOP_LAST_SELL];
            }
        }
        app.scr_msg_shop_msg_flg = (sbyte)kind;
    }

    /// <summary>Tints the screen: on, colour, opacity, and a second opacity to fade to in some steps.</summary>
    static void TintScreen(GameLib app)
    {
        int[] n = app.msg_num;
        int count = app.msg_num_cnt, on = n[0];
        ref var strength = ref app.scr_flg[SF_TINT_ALPHA];
        // With the tint on, a lone first number never counts as unchanged; colour is compared from
        // two numbers on, opacity from three.
        if (app.scr_flg[SF_TINT] == on
            && (on == 0 || count >= 2 && sint_get(app.scr_hensu, SV_SCREEN_TINT) == n[1] && (count < 3 || strength == n[2]))) return;
        // Ends a fade that is still running before new values are set.
        app.data_FlgHalfDrawAlphaWait = 0;
        app.scr_flg[SF_TINT] = (sbyte)on;
        if (on == 0)
        {
            // Without a step count the tint goes off at once.
            if (count < 2 || n[1] < 1) return;
            app.data_FlgHalfDrawAlphaObj = 0;
            // Fades count in 4096ths of a percent. From opacity 50 in 10 steps, the work value
            // starts at 204800 and each step adds -20480.
            app.data_FlgHalfDrawAlphaWork = strength * 4096;
            app.data_FlgHalfDrawAlphaAdd = -(app.data_FlgHalfDrawAlphaWork / n[1]);
            app.data_FlgHalfDrawAlphaWait = (short)n[1];
            // The tint has to stay on while it fades out.
            app.scr_flg[SF_TINT] = 1;
            return;
        }
        sint_set(app.scr_hensu, SV_SCREEN_TINT, count >= 2 ? n[1] : 0);
        // Without a given opacity, mode 1 takes 50 and other modes 100.
        strength = (sbyte)(count < 3 ? on == 1 ? 50 : 100 : Math.Clamp(n[2], 0, 100));
        if (count < 3) return;
        app.data_FlgHalfDrawAlphaObj = strength;
        if (count < 5 || n[4] < 1) return;
        app.data_FlgHalfDrawAlphaWork = strength * 4096;
        app.data_FlgHalfDrawAlphaObj = Math.Clamp(n[3], 0, 100);
        // From 20 to 80 in 30 steps this gives (327680 - 81920) / 30 = 8192 a step. The division
        // drops any remainder, and the exact target stays in data_FlgHalfDrawAlphaObj.
        app.data_FlgHalfDrawAlphaAdd = (app.data_FlgHalfDrawAlphaObj * 4096 - app.data_FlgHalfDrawAlphaWork) / n[4];
        app.data_FlgHalfDrawAlphaWait = (short)n[4];
    }

    /// <summary>Prepares the copy that the next save writes: a fixed place, no event, and after the end a rested party.</summary>
    static void PrepareSave(GameLib app, bool cleared, int x, int y, int facing)
    {
        // Once prepared, the copy is not overwritten until the flag is cleared.
        if (app.mes_clear_save_flg != 0) return;
        app.mes_clear_save_flg = 1;
        Array.Copy(app.scr_flg, app.mem_flg, app.scr_flg.Length);
        Array.Copy(app.scr_hensu, app.mem_hensu, app.scr_hensu.Length);
        // From here on all changes go to the copy, so the running game keeps its own state.
        var v = app.mem_hensu;
        for (var c = 0; cleared && c < 4; c++)
        {
            // Full HP is the base plus two bonuses, each put together from a low and a high
            // variable.
            var hp = sint_get2(v, SV_CHR_HP_BASE + c, SV_CHR_HP_BASE_HIGH + c) + sint_get2(v, SV_CHR_BONUS + c, SV_CHR_BONUS_HIGH + c)
                + sint_get2(v, SV_CHR_BONUS2 + c, SV_CHR_BONUS2_HIGH + c);
            sint_set2(v, SV_CHR_HP + c, SV_CHR_HP_HIGH + c, hp);
            v[SV_CHR_MP + c] = FullMp(v, c);
            v[SV_CHR_STATUS + c] = 0;
        }
        // The copy must not hold a running event, or loading it would resume the scene that asked
        // for the save.
        v[SV_EVENT_REQ] = v[SV_MAKE_EVE_NEXT] = v[SV_EVENT_CODE] = 0;
        app.mem_flg[SF_EVENT_RUN] = app.mem_flg[SF_MSG_SKIP] = 0;
        v[SV_EVENT_CHR] = v[SV_TALK_CHR] = GameLib.NoCharacter;
        v[SV_MSG_STYLE] = 1;
        (v[SV_QSAVE_X], v[SV_QSAVE_Y], v[SV_QSAVE_DIR]) = ((short)x, (short)y, (short)facing);
        if (cleared) v[SV_CLEAR] = 1;
    }
}
