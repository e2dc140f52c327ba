/*
 * Runs the choice after a lost battle, one step per call of q_select. While no transition is under
 * way, input is read into selAsk; a confirmed choice starts a fade, and only when that fade
 * reports its end does LeaveDefeat act on selAsk. The two rows are drawn in every step, whichever
 * branch ran.
 */
namespace Velmoria;

// After a defeat: the same battle again, or back to the title.
public sealed partial class gameSystem
{
    public void q_select(GameLib app)
    {
        if (!TransitionRuns(app) && app.efe_draw_flg == 0) AnswerDefeat(app);
        else if ((app.efe_draw_flg & TransitionEnded) != 0) LeaveDefeat(app);
        DrawDefeatChoices(app);
    }

    void AnswerDefeat(GameLib app)
    {
        var chosen = (app.joyTrg & _KEY_DIR_SELECT) != 0;
        var touched = -1;
        if ((app.joyCnt & KeysHeld) == 0)
            for (var choice = 0; choice < 2; choice++)
                if (Touched(app, choice + 1)) touched = choice;
        if (touched >= 0)
        {
            // With touch_mode 0, a touch on the other row only moves the mark: selAsk 0 and row 1
            // touched gives selAsk 1, and a touch there in a later step confirms.
            if (touched == app.selAsk || touch_mode != 0) chosen = true;
            else snd_req_sub(app, 21, 1);
            app.selAsk = (sbyte)touched;
        }
        if (chosen)
        {
            snd_req_sub(app, 22, 1);
            StartFade(app, 14, 10);
        }
        else if ((app.joyCnt & (_KEY_DIR_UP | _KEY_DIR_DOWN)) != 0)
        {
            app.selAsk ^= 1;
            snd_req_sub(app, 21, 1);
        }
    }

    void LeaveDefeat(GameLib app)
    {
        if (app.selAsk == 0)
        {
            btl_end_fbx_mov_reset(app);
            btl_retry(app);
        }
        else
        {
            app.gamPha = GAMPHA_TITLE_SETUP;
            app.fade_cnt = 5;
        }
        // These fields lie outside the arrays that btl_retry restores, so they are cleared by
        // hand; a leftover get_item_cnt would let TakeLoot hand out loot of the lost fight.
        app.skl_combo_num = app.skl_combo_draw_num = app.skl_combo_draw_num_sub = 0;
        app.btl_get_exp = app.btl_get_exp_bonus = app.btl_get_gold = app.btl_get_gold_bonus = app.btl_get_skill_point_bonus = 0;
        app.get_item_cnt = 0;
        EndKeptEffects(app.btl_efe_obj_id_emy);
        efe_all_reset(app);
        // Otherwise the ended mark would stand, and the next q_select would leave again.
        app.efe_draw_flg = 0;
    }

    void DrawDefeatChoices(GameLib app)
    {
        var texts = japan ? retry_str : e_retry_str;
        set_font_type2(26);
        for (var choice = 0; choice < 2; choice++)
        {
            var y = 314 + 62 * choice;
            var lit = app.selAsk == choice;
            window_draw3(app, 82, y - 8, 800, 42, lit ? WindowBox | WindowPulse : WindowDark);
            sys_key_req(KEY_DIR_1 + choice, 80, y - 11, 800, 49, 1, 2);
            setColor(lit ? Golden : White);
            drawString_sub(app, texts[choice], 480, y, lit ? Centred | Outline : Centred);
        }
        set_font_type2(24);
        setColor(0xFFD88A);
        var advice = SayLines("battle.advice");
        for (var line = 0; line < advice.Length; line++) drawString_sub(app, advice[line], 480, 452 + 30 * line, Centred | Outline);
    }
}
