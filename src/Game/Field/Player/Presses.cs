namespace Velmoria;

// What is pressed on the field waits here until the leader is free, and is forgotten as soon as something takes the field's place.
public sealed partial class GameLib
{
    /// <summary>Keys that wait for the leader: they count in its next acting step.</summary>
    public long next_key_trg;

    /// <summary>1: confirm was pressed while the leader was still walking.</summary>
    public sbyte magTrg;

    /// <summary>
    /// Where the finger or the button was pressed last or moved to, and for how many steps it has been held there; -1 once it is up. Less: what is pressed
    /// means nothing, for who has just read or gone through a door clicks once too often.
    /// </summary>
    public int press_x, press_y, press_cnt = -1;
}

public sealed partial class gameSystem
{
    /// <summary>The point of the map that was clicked, -1 none: the leader goes there once he is free, and an enlarged picture has its own size again.</summary>
    public int zoom_tx = -1, zoom_ty = -1;
    Hand clickedBy;

    /// <summary>Steps since a clicked walk has ended, and with it the scrolling of the picture.</summary>
    int stoodFor;

    const int Lifted = -1;

    /// <summary>Buttons that wait. The one that changes the controls has acted already.</summary>
    const long KeptKeys = _KEY_DIR_SOFT1 | _KEY_DIR_SOFT2 | _KEY_DIR_2 | _KEY_DIR_3 | _KEY_DIR_15;

    /// <summary>In each step of the field, whether the leader is free or not.</summary>
    void KeepPresses(GameLib app)
    {
        TriggerFieldKeys(app);
        app.next_key_trg |= app.joyTrg & KeptKeys;
        // Whoever presses a button no longer wants to go where he has clicked. But Confirm itself may have sent the leader through a door or aboard.
        if (((app.joyNowTrg | app.joy | app.joyTrg | app.next_key_trg) & ~(_KEY_DIR_SELECT | DEF_KEY_MOVE)) != 0) app.walk.Stop();
        // With these abilities a confirm during a step is not kept for its end.
        var dropsConfirm = chk_ply_spc(app, app.plyIdx, 0) != 0 || chk_ply_spc(app, app.plyIdx, 4) != 0;
        if (!dropsConfirm && LeaderIsWalking(app, app.plyIdx)) app.next_key_trg |= app.joyTrg & _KEY_DIR_SELECT;
        if (app.sys_save[SYS_CONTROL] <= 1 && ((app.joy | app.joyAdd) & ~DEF_KEY_MOVE) == 0) KeepClick(app);
    }

    /// <summary>The leader is free, and hears what has waited for him; but not in a gate.</summary>
    static void TakePresses(GameLib app)
    {
        if (app.worpWalk != 0) return;
        app.joy |= app.next_key_trg;
        app.joyTrg |= app.next_key_trg;
        if ((app.next_key_trg & _KEY_DIR_SELECT) != 0) app.magTrg = 1;
        app.next_key_trg = 0;
    }

    /// <summary>A talk, a menu or a door takes the field's place: what was pressed before is past.</summary>
    void ForgetPresses(GameLib app)
    {
        app.walk.Stop();
        app.next_key_trg = app.magTrg = 0;
        zoom_tx = zoom_ty = -1;
        smallMap.Pressed = null;
        app.press_cnt = Lifted - Unnoticed;
    }

    /// <summary>After a fight or the map of the world: whoever has pressed as the picture came back and holds on is led on.</summary>
    void ComeBackToField(GameLib app)
    {
        ForgetPresses(app);
        (app.press_x, app.press_y, app.press_cnt) = (touch_pos_x[0], touch_pos_y[0], 0);
    }

    /// <summary>Left Shift and the left shoulder have no role outside the field; here they press the buttons for healing and for changing leaders.</summary>
    void TriggerFieldKeys(GameLib app)
    {
        if (not_render_flg != 0 || Wk.platform is not { Input: var input }) return;
        if (app.sys_save[SYS_HEAL_BUTTON] != 0 && input.WentDown(Engine.Button.LeftShift)) app.joyTrg |= _KEY_DIR_3;
        if (PartyIsApart(app) && input.WentDown(Engine.Button.LB)) app.joyTrg |= _KEY_DIR_15;
    }

    /// <summary>Notes where the hand sends the leader.</summary>
    void KeepClick(GameLib app)
    {
        const int click = 15, slack = 24;
        stoodFor = app.walk.IsOn ? 0 : stoodFor + 1;
        if (touch_pos_x[0] == -1)
        {
            app.press_cnt = Math.Min(app.press_cnt + 1, Lifted);
            return;
        }
        // Just after a talk a click on the small map still means the chest that was seen there meanwhile.
        if (app.press_cnt < 0) smallMap.Pressed = smallMap.BackFor > Unseen ? OnSmallMap(app, touch_pos_x[0], touch_pos_y[0]) : null;
        if (app.press_cnt < Lifted)
        {
            // A click that comes too early is the only one, and whoever holds it on is led there.
            if (first_touch_pos_x[0] != -1) (app.press_x, app.press_y, app.press_cnt) = (touch_pos_x[0], touch_pos_y[0], 0);
            return;
        }
        var stays = Math.Abs(touch_pos_x[0] - app.press_x) < slack && Math.Abs(touch_pos_y[0] - app.press_y) < slack;
        // Once the picture has stood still for a while, one sees what has come to lie below a hand at rest, and means it.
        var hand = app.press_cnt >= 0 ? stays ? Hand.Holds : Hand.Drags : stays && HandRests() && stoodFor <= Unseen ? Hand.ClicksOn : Hand.Clicks;
        if (hand == Hand.Holds) app.press_cnt++;
        else (app.press_x, app.press_y, app.press_cnt) = (touch_pos_x[0], touch_pos_y[0], 0);
        // Under a slow click the picture scrolls on: it means what lay there at first.
        if (hand == Hand.Holds && app.press_cnt <= click) return;
        // A hand at rest leads on, but not away from whom, what gate, shore or vehicle it has come to ...
        if (hand <= Hand.ClicksOn && app.walk.IsMeant && app.walk.By > hand) return;
        // ... nor from a gate that lies straight ahead.
        if (hand == Hand.Holds && app.walk.WayOut is >= 0 and var gate && LiesAhead(app, gate)) return;
        if (hand == Hand.Drags && smallMap.Pressed != null) smallMap.Pressed = OnSmallMap(app, touch_pos_x[0], touch_pos_y[0]);
        (zoom_tx, zoom_ty) = smallMap.Pressed ?? OnMap(app, touch_pos_x[0], touch_pos_y[0]);
        clickedBy = hand;
    }
}
