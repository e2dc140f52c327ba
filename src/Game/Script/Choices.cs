namespace Velmoria;

// Questions: up to three answers, one a line, picked by keys or by a tap.
public sealed partial class GameLib
{
    /// <summary>Choice marks fed on this page, two an answer, and the lines that hold them.</summary>
    public int sel_cnt, rnd_line_sta = 10, rnd_line_end;

    /// <summary>Answer under the cursor.</summary>
    public short sel_idx;

    /// <summary>Answer of the cancel key, -1 for none.</summary>
    public int can_idx = -1;

    /// <summary>Marks laid out by the last drawing, and their copy for the next one.</summary>
    public short uin_cnt, uin_cnt_copy;

    /// <summary>Place of each answer: x, y of its first mark and of its second.</summary>
    public short[][] uin_posi = Rows.Of<short>(4, 4);

    /// <summary>Layout number of the answers.</summary>
    public short uin_cnt_max;

    /// <summary>Number of the set of answers, plus 1.</summary>
    public short uin_sindo;

    /// <summary>Row of the shuffle table in use, -1 when the lines stand in order.</summary>
    public int rnd_idx = -1;
    public string[] rnd_msg_tmp = Rows.Texts(4);

    /// <summary>Steps for which the picture is held when a question of a shop begins; 0 takes the usual one.</summary>
    public short shop_sel_wait;

    /// <summary>Steps until a confirmed answer is taken.</summary>
    public short scr_msg_sel_wait;
}

public sealed partial class gameSystem
{
    /// <summary>Steps after which a question that is in a hurry takes the answer under the cursor.</summary>
    const int TimeToAnswer = 270;

    const long KeysOfRows = _KEY_DIR_0 | _KEY_DIR_1 | _KEY_DIR_2;

    static void ShuffleLines(GameLib app, int first, int count, int[] order)
    {
        for (var i = 0; i < count; i++) app.rnd_msg_tmp[i] = app.scr_msg[first + i];
        for (var i = 0; i < count; i++) app.scr_msg[first + i] = app.rnd_msg_tmp[order[i]];
    }

    void ShuffleAnswers(GameLib app)
    {
        var count = app.rnd_line_end - app.rnd_line_sta + 1;
        var number = srnd(app);
        app.rnd_idx = count == 2 ? number & 1 : number & 7;
        if (count >= 1) ShuffleLines(app, app.rnd_line_sta, count, rnd_sel_tbl[app.rnd_idx]);
    }

    /// <summary>One step of the question: moves the cursor, takes the answer.</summary>
    void StepChoice(GameLib app)
    {
        if (app.uin_cnt >= 1)
        {
            app.walk.TurnAway();
            AwaitAnswer(app);
        }
        app.uin_cnt_copy = app.uin_cnt;
        app.uin_cnt = 0;
    }

    void AwaitAnswer(GameLib app)
    {
        // A question is for the player: there the hurry of a skipped event ends.
        if (Hurries(app)) app.scr_flg[SF_MSG_SKIP] = 0;
        var delayed = false;
        if (app.scr_msg_sel_wait != 0)
        {
            if (--app.scr_msg_sel_wait > 0) return;
            delayed = true;
        }
        var cancelled = CancelAnswer(app);
        if (app.scr_msg_draw_chk != 0)
        {
            // Nobody has read the answers while they are being written. But what to sell is asked each time, and after a choice.
            (unseenFor, answersWritten) = (app.scr_msg_shop_msg_flg == 2 ? Unnoticed : Unseen, gameLibWork.sysTim);
            return;
        }
        if (delayed)
        {
            TakeAnswer(app, false);
            return;
        }
        var tapped = !cancelled && (TapAnswer(app) || Declines(app));
        var timeIsUp = app.kaiwa_sel_flg != 0 && ++app.kaiwa_time >= TimeToAnswer;
        var pressed = timeIsUp || (app.joyTrg & _KEY_DIR_SELECT) != 0;
        if (cancelled || tapped || pressed)
        {
            sound(app, SoundConfirm);
            if (cancelled || app.yad_plate_flg > 2) TakeAnswer(app, cancelled);
            else if (tapped || pressed) app.scr_msg_sel_wait = 15;
            return;
        }
        MoveCursor(app);
    }

    static bool IsCancelled(GameLib app, int answer)
    {
        if ((app.joyTrg & _KEY_DIR_SOFT1) == 0) return false;
        app.sel_idx = (short)answer;
        return true;
    }

    /// <summary>Some questions can be backed out of: those of menus, shops and inns.</summary>
    static bool CancelAnswer(GameLib app)
    {
        if ((app.mnuFlg & MenuScreen) != 0)
        {
            app.sftKeyChg = 3;
            return IsCancelled(app, app.can_idx != -1 ? app.can_idx : app.sel_cnt >= 4 ? app.sel_cnt / 2 - 1 : 0);
        }
        switch (app.scr_hensu[SV_EVENT_CODE])
        {
            case 23 or 24 or 25 or 30 or 31 or 32 or 36:
                app.sftKeyChg = 4;
                return IsCancelled(app, app.scr_hensu[SV_EVENT_CODE] == 30 ? 9 : 2);
            case EventTalk when app.scr_flg[SF_TALK_MAY_END] != 0:
                app.sftKeyChg = 3;
                return IsCancelled(app, 9);
            default:
                return false;
        }
    }

    /// <summary>Steps after which somebody has read the answers, and no longer clicks on through the talk.</summary>
    const int TimeToRead = 60;

    /// <summary>Step in which the last answer was written.</summary>
    int answersWritten;

    /// <summary>A tap on an answer chooses it. One that has just come to lie under a resting hand is only marked first, to be seen and heard.</summary>
    bool TapAnswer(GameLib app)
    {
        if ((app.joyCnt & KeysHeld) != 0 || (app.joyTrg & KeysOfRows) == 0) return false;
        var row = get_sc_key_idx(app.joyTrg & KeysOfRows);
        if (row < 0) return false;
        var marked = row == app.sel_idx;
        app.sel_idx = (short)row;
        if (marked || !HandRests() || StepsSince(answersWritten) > TimeToRead) return true;
        sound(app, SoundCursor);
        return false;
    }

    /// <summary>The back key gives only an answer that the text names: it also skips scenes, and so is pressed unread. Answers in random order have none.</summary>
    static bool Declines(GameLib app)
    {
        if ((app.joyTrg & _KEY_DIR_SOFT1) == 0 || app.rnd_idx != -1 || app.can_idx == -1) return false;
        app.sel_idx = (short)Math.Min(app.can_idx, app.uin_cnt / 2 - 1);
        return true;
    }

    void MoveCursor(GameLib app)
    {
        var answers = app.uin_cnt / 2;
        if (answers < 1) return;
        var step = (app.joyCnt & _KEY_DIR_DOWN) != 0 ? 1 : (app.joyCnt & _KEY_DIR_UP) != 0 ? answers - 1 : 0;
        if (step == 0 && (app.joyCnt & (_KEY_DIR_DOWN | _KEY_DIR_UP)) == 0) return;
        app.sel_idx = (short)((app.sel_idx + step) % answers);
        sound(app, SoundCursor);
    }

    void TakeAnswer(GameLib app, bool cancelled)
    {
        app.scr_msg_wait = 0;
        hasTalked = true; // a shop's question isn't typed
        if (!cancelled && app.rnd_idx != -1) app.sel_idx = (short)rnd_sel_tbl[app.rnd_idx][app.sel_idx];
        app.scr_hensu[SV_CHOICE] = app.sel_idx;
        app.scr_msg_idx = chk_scr_msg(app, app.scr_msg_idx, 3990 + 10 * app.uin_sindo + app.sel_idx);
        scr_msg_clr(app);
        app.scr_snd_req_flg = app.scr_bgm_req_flg = 0;
        app.mes_vib_flg = app.mes_gold_flg = app.mes_medal_flg = 0;
        ClearDoneMarks(app);
        app.cptDrw &= ~LayerMessageWindow;
        if (app.scr_hensu[SV_MSG_STYLE] == 0) app.map_rewrite_flg = 1;
        bup_set(app, 0, 3);
        app.not_flip_cnt = (short)(app.scr_hensu[SV_EVENT_CODE] switch { 23 or 24 => 4, EventEscape => 0, _ => 3 });
        if ((app.mnuFlg & MenuChoice) == 0) return;
        app.mnuFlg &= ~MenuChoice;
        app.cur_col = app.last_cur_col;
        app.cptDrw &= ~MenuChoice;
        app.map_rewrite_flg = 1;
    }
}
