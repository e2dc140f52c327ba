/*
 * Carries out the codes in a message text that start sounds, voices, vibration and effects, set
 * the speaker and portraits, and put up top messages. Each handler returns the position behind its
 * code whether or not it acts, so reading can go on from there. Nothing is started unless t.Runs
 * is set. Many requests also set a flag on GameLib that bars the same request while it stands.
 */
namespace Velmoria;

// Text codes for the eye and the ear: effects, sounds, speakers, portraits, top messages.
public sealed partial class gameSystem
{
    int RequestSound(GameLib app, TextPass t)
    {
        int track = t.Digit(), next = t.At + 5;
        // Track 0 is tested against one flag and every other track against the other, so neither
        // kind bars the other.
        ref var done = ref track != 0 ? ref app.scr_snd_req_flg : ref app.scr_bgm_req_flg;
        if (!t.Runs || done != 0) return next;
        done = 1;
        scr_snd_req(app, track, t.Fixed(3, 2));
        return next;
    }

    int PlayVoice(GameLib app, TextPass t)
    {
        if (!ReadList(app, t, 2, out var next) || !t.Runs || app.scr_voice_req_flg != 0) return next;
        app.scr_voice_req_flg = 1;
        voice_req_trans("evoi", t.Numbers[0]);
        return next;
    }

    int Vibrate(GameLib app, TextPass t)
    {
        if (t.Runs && app.mes_vib_flg == 0)
        {
            app.mes_vib_flg = 1;
            vib_time_set(app, t.Fixed(2, 2));
        }
        return t.At + 4;
    }

    int StartEffect(GameLib app, TextPass t)
    {
        var list = ReadList(app, t, 2, out var next);
        // Without a list the numbers stand in fixed columns; the last takes two characters from
        // offset 9, so the code ends at 11.
        if (!list) next = t.At + 11;
        t.Result = 1;
        if (!t.Runs) return next;
        // A running effect bars a new one: the code then only calls disp_efe_ctrl or, with bit
        // 0x80 set, turns a pending key wait into 2.
        if (app.efe_draw_flg != 0)
        {
            if ((app.efe_draw_flg & 0x80) == 0) disp_efe_ctrl(app);
            else if (app.efe_draw_key_wait != 0) app.efe_draw_key_wait = 2;
            return next;
        }
        if (list) efe_set(app, t.Numbers[0], t.Numbers[1], t.Numbers[2], t.Numbers[3], t.Numbers[4]);
        else efe_set(app, t.Digit(), t.Fixed(3, 2), t.Fixed(5, 2), t.Fixed(7, 2), t.Fixed(9, 2));
        if (app.efe_draw_next_bg == 9) app.efe_draw_next_bg = app.scr_hensu[SV_MAP_DEFAULT];
        else if (app.efe_draw_next_bg == 99) app.efe_draw_next_bg = 0;
        return next;
    }

    /// <summary>Keeps the effect started last in a place, or ends the one kept there.</summary>
    int LockEffect(GameLib app, TextPass t)
    {
        var list = ReadList(app, t, 2, out var next);
        t.Result = 1;
        var place = t.Numbers[4] - 1;
        // Places count from 1 in the text. Place 0 gives -1, which the cast to uint makes huge, so
        // one comparison rejects both ends.
        if (!list || !t.Runs || !ActsNow(ref app.tefe_set_cnt, ref app.tefe_set_flg) || (uint)place >= (uint)app.tefe_lock_tbl.Length) return next;
        if (t.Numbers[0] != 9999)
        {
            app.tefe_lock_tbl[place] = app.battle_efe_idx;
            app.tefe_lock_cnt++;
            return next;
        }
        if (app.tefe_lock_tbl[place] != -1) efe_kill(app.tefe_lock_tbl[place]);
        shared_data.back_shake = 0;
        app.tefe_lock_tbl[place] = -1;
        app.tefe_lock_cnt--;
        return next;
    }

    int NameSpeaker(GameLib app, TextPass t)
    {
        var speaker = t.Fixed(2, 3);
        if (!t.Runs || speaker == app.name_win_cod) return t.At + 5;
        app.name_win_cod = (short)speaker;
        // Without a name, name_win_idx keeps the last named speaker.
        if (speaker != NoName) app.name_win_idx = (short)speaker;
        return t.At + 5;
    }

    int ShowPortrait(GameLib app, TextPass t)
    {
        int place = t.Digit(), portrait = t.Fixed(3, 2);
        if (!t.Runs) return t.At + 5;
        if (place == 3 && !ClearAllFaces(app, false)) return t.At + 5;
        // Codes from 4 on name a place and a mark: 5 gives (5 - 4) % 3 = place 1. The mark is set
        // after ClearFace, which would wipe it.
        if (place >= 4)
        {
            place = (place - 4) % 3;
            ClearFace(app, place, false);
            app.tere_type[place] = 1;
        }
        else if (place < 3) ClearFace(app, place, false);
        SetPortrait(app, place, portrait);
        return t.At + 5;
    }

    int ShowPortraitWithFace(GameLib app, TextPass t)
    {
        int code = t.Digit(), portrait = t.Fixed(3, 2), eyes = t.Fixed(5, 2), mouth = t.Fixed(7, 2);
        if (!t.Runs) return t.At + 9;
        if (code == 3)
        {
            if (ClearAllFaces(app, true)) SetPortrait(app, 3, portrait);
            return t.At + 9;
        }
        var place = code < 3 ? code : (code - 4) % 3;
        ClearFace(app, place, true);
        if (code >= 4) app.tere_type[place] = (sbyte)(code >= 7 ? 2 : 1);
        // From 7 on the tens hold the sub type and the units the type: eyes 42 is stored as 4 and
        // 2. Below 7 the sub types stay 0 from ClearFace.
        if (code >= 7)
        {
            app.face_sub_type[place] = (sbyte)(eyes / 10);
            app.mouth_sub_type[place] = (sbyte)(mouth / 10);
            eyes %= 10;
            mouth %= 10;
        }
        app.face_type[place] = (sbyte)eyes;
        app.mouth_type[place] = (sbyte)mouth;
        SetPortrait(app, place, portrait);
        return t.At + 9;
    }

    /// <summary>Clears the faces of all places, once a page.</summary>
    static bool ClearAllFaces(GameLib app, bool subTypes)
    {
        if (app.bup_all_clr_flg != 0) return false;
        app.bup_all_clr_flg = 1;
        for (var i = 0; i < 3; i++) ClearFace(app, i, subTypes);
        return true;
    }

    static void ClearFace(GameLib app, int place, bool subTypes)
    {
        app.face_type[place] = app.mouth_type[place] = app.tere_type[place] = 0;
        if (subTypes) app.face_sub_type[place] = app.mouth_sub_type[place] = 0;
    }

    void SetPortrait(GameLib app, int place, int portrait)
    {
        // A portrait already in its place is only marked for redrawing. Portrait 0 and place 3 go
        // to bup_set each time; testing for place 3 first also keeps it from indexing bupOldNum.
        if (place != 3 && app.bupOldNum[place] == portrait && portrait != 0)
        {
            app.cptDrw |= LayerMap | LayerPortraits;
            if (portrait >= 1 && !IsPicture(portrait)) app.bup_active_pos = (short)place;
        }
        else bup_set(app, portrait, place);
    }

    /// <summary>Shows the text of a finished top message at its place.</summary>
    int ShowTopMessage(GameLib app, TextPass t)
    {
        var list = ReadList(app, t, 2, out var next);
        t.Result = 1;
        if (!list || !t.Runs || !ActsNow(ref app.top_msg_set_cnt, ref app.top_msg_set_flg)) return next;
        var row = get_top_msg_idx(app);
        if (row < 0) return next;
        var n = t.Numbers;
        app.top_msg_tbl[row][0] = (short)n[0];
        app.top_msg_tbl[row][1] = (short)n[1];
        // Column 2 holds the row's own number, by which DrawTopMessage finds the text. Columns 6
        // and 7 start equal, so the steps already shown, their difference, start at 0.
        app.top_msg_tbl[row][2] = (short)row;
        for (var i = 3; i <= 6; i++) app.top_msg_tbl[row][i] = (short)n[i];
        app.top_msg_tbl[row][7] = (short)n[6];
        app.top_msg_tbl_cnt++;
        app.key_zero_cnt_time = 0;
        app.not_key_zero_cnt_time = 200;
        return next;
    }
}
