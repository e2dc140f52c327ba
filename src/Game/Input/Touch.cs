using Velmoria.Engine;

namespace Velmoria;

// Fingers and the mouse: where they are in this step, and the events that the on-screen keys replay.
// Screens may read the positions and clear a tap that they have used; only this file sets them.
public sealed partial class gameSystem
{
    /// <summary>Not 0: a tap on a choice that is not the current one selects and confirms it at once.</summary>
    public byte touch_mode = 1;

    /// <summary>Position of each finger in this step, -1 without one. Touch points run from 0 to the width of the screen.</summary>
    public int[] touch_pos_x = new int[3], touch_pos_y = new int[3];

    /// <summary>Where a finger was lifted in this step, else -1.</summary>
    public int[] last_touch_pos_x = new int[3], last_touch_pos_y = new int[3];

    /// <summary>Where a finger went down in this step, else -1.</summary>
    public int[] first_touch_pos_x = new int[3], first_touch_pos_y = new int[3];

    /// <summary>Last point told to the on-screen keys for each finger; -1 while the slot is free.</summary>
    public int[] old_mv_x = new int[3], old_mv_y = new int[3], old_mv_x2 = new int[3], old_mv_y2 = new int[3];

    /// <summary>Where a flick on the map began, -1 for none, and how long it has lasted in steps.</summary>
    public int[] flick_start_x = new int[4], flick_start_y = new int[4], flick_time = new int[4];

    /// <summary>1 in the step in which a flick ended.</summary>
    public short flick_end_flg;

    /// <summary>Two fingers: 0 none, 1 pinching and steady, 2 closing, 3 spreading.</summary>
    public int pinch_flg;

    /// <summary>Distance of the two fingers in pixels of the window; 9999 without one.</summary>
    public float pinch_dist, pinch_old_dist = NoPinch;

    /// <summary>Key bits that the back key, the menu key and a press that ended the slide of a page trigger in the next key evaluation.</summary>
    public static long backKeyTrg, menuKeyTrg;

    /// <summary>1 when the back key itself raised backKeyTrg.</summary>
    public static byte backKeyPadFlg;

    /// <summary>1 once the title allows the question whether to leave.</summary>
    public int back_enable_flg;

    /// <summary>Point and slot of each finger of this step.</summary>
    public static int[] key_newx = new int[3], key_newy = new int[3], key_newidx = new int[3];

    /// <summary>Slots that are to be released.</summary>
    public static int[] key_flgp = new int[3];

    /// <summary>Fingers counted down, and the same one step earlier.</summary>
    public static long sys_key_old_cnt, sys_key_old_cnt_w;

    /// <summary>Two halves of events {kind, x, y}: 0 down, 1 move, 2 up. One half is filled while the other is replayed.</summary>
    public static int[,,] sys_touch_on_buff = new int[2, SYS_TOUCH_MAX, 3];
    public static int[] sys_touch_on_cnt = new int[2];
    public int sys_touch_swap, sys_touch_now_idx;

    const float NoPinch = 9999;
    const int Down = 0, Up = 1, Move = 2;

    /// <summary>Reads the fingers and the buttons of this step. The game calls it first, so that nothing sees old input.</summary>
    public void onTouchEvent()
    {
        touch_pos_clr();
        flick_end_flg = 0;
        var input = Wk.platform.Input;
        input.LettersOnly = gameLibWork.sys_save[SYS_CONTROLLER] != 0;
        input.Advance();
        TimePresses(input);
        DropUnseenPresses(input);
        input.Typing = false; // a screen that wants text says so in each step
        if (input.WentDown(Button.Escape)) onKeyEventBack(0);
        else if (input.WentDown(Button.Menu)) onKeyEventMenu();
        keypad_key_event_chk();

        var count = input.Pointers.Count;
        for (var i = 0; i < count; i++) FindPointAndSlot(i, input.Pointers[i]);
        for (var i = 0; i < count; i++) FollowFinger(i, count);
        // Without a finger nothing can be held, whatever the count went through when the keys were reset under a finger.
        if (count == 0 && sys_key_old_cnt > 0) sys_key_old_cnt = 0;
        FollowPinch(input.Pointers);
    }

    void FindPointAndSlot(int i, Pointer finger)
    {
        var (x, y) = screen_rotate == 0 ? (finger.X, finger.Y) : (Wk.platform.Width - finger.X, Wk.platform.Height - finger.Y);
        key_newx[i] = (int)((x - view_x) / view_scale);
        key_newy[i] = (int)((y - view_y) / view_scale);
        if (gameLibWork.sys_save[SYS_NEAREST_FINGER] == 0) key_newidx[i] = finger.Id;
        else
        {
            var moved = finger.Phase == PointerPhase.Moved;
            key_newidx[i] = getPointerId(key_newx[i], key_newy[i], moved ? 0 : 26, moved ? 80 : 26);
        }
    }

    void FollowFinger(int i, int count)
    {
        var pointers = Wk.platform.Input.Pointers;
        var phase = pointers[i].Phase;
        var slot = key_newidx[i];
        if (slot < 0) return;
        switch (phase)
        {
            case PointerPhase.Ended or PointerPhase.Canceled:
                LiftFinger(slot, count);
                set_last_touch_pos(slot, key_newx[i], key_newy[i]);
                break;
            case PointerPhase.Began or PointerPhase.Resting:
                if (sys_key_old_cnt < 0) sys_key_old_cnt = 0;
                for (var j = 0; j < count; j++)
                {
                    var other = key_newidx[j];
                    // A finger that is being lifted in this very step must not go down again.
                    if (other < 0 || old_mv_x[other] != -1 || Ends(pointers[j].Phase)) continue;
                    onTouchEventSub(other, key_newx[j], key_newy[j], Down);
                    sys_key_old_cnt++;
                }
                if (i > 1) break;
                ShowTouch(i);
                set_touch_pos(slot, key_newx[i], key_newy[i]);
                if (phase == PointerPhase.Began) set_first_touch_pos(slot, key_newx[i], key_newy[i]);
                break;
        }
        for (var j = 0; j < count; j++)
        {
            var other = key_newidx[j];
            if (other < 0 || old_mv_x[other] == -1) continue;
            var moving = phase == PointerPhase.Moved;
            if (j == i && !moving) continue;
            if (!moving && key_newx[j] == old_mv_x[other] && key_newy[j] == old_mv_y[other]) continue;
            onTouchEventSub(other, key_newx[j], key_newy[j], Move);
            if (j > 1) continue;
            ShowTouch(j);
            set_touch_pos(other, key_newx[j], key_newy[j]);
        }
    }

    static bool Ends(PointerPhase phase) => phase is PointerPhase.Ended or PointerPhase.Canceled;

    /// <summary>Releases this finger, and every slot whose finger has vanished.</summary>
    void LiftFinger(int slot, int count)
    {
        if (sys_key_old_cnt < count)
        {
            if (old_mv_x[slot] != -1) onTouchEventSub(slot, old_mv_x[slot], old_mv_y[slot], Up);
            sys_key_old_cnt = count;
            return;
        }
        Array.Fill(key_flgp, 1);
        for (var i = 0; i < count; i++)
            if (key_newidx[i] >= 0) key_flgp[key_newidx[i]] = 0;
        key_flgp[slot] = 1;
        var lifted = 0;
        for (var s = 0; s < TOUCH_CTRL_MAX; s++)
        {
            if (key_flgp[s] == 0 || old_mv_x[s] == -1) continue;
            onTouchEventSub(s, old_mv_x[s], old_mv_y[s], Up);
            lifted++;
        }
        sys_key_old_cnt = count - lifted;
    }

    /// <summary>Two fingers pinch, or the two beside the one that walks on the pad.</summary>
    void FollowPinch(Pointers pointers)
    {
        Span<int> free = stackalloc int[Pointers.Max];
        var count = 0;
        for (var i = 0; i < pointers.Count; i++)
            if (!IsOn(KEY_DIR_MOVE, key_newx[i], key_newy[i])) free[count++] = i;
        if (count < 2)
        {
            if (pinch_flg != 0) touch_pos_clr();
            pinch_flg = 0;
            pinch_old_dist = NoPinch;
            return;
        }
        var (a, b) = (pointers[free[0]], pointers[free[1]]);
        pinch_dist = MathF.Sqrt((a.X - b.X) * (a.X - b.X) + (a.Y - b.Y) * (a.Y - b.Y));
        var known = pinch_old_dist != NoPinch;
        if (known)
        {
            var change = pinch_dist - pinch_old_dist;
            if (pinch_flg != 0) pinch_flg = change > 3 ? 3 : change < -3 ? 2 : 1;
            else if (Math.Abs(change) > 50)
            {
                pinch_flg = 1;
                touch_pos_clr();
            }
        }
        // Until a pinch begins, the distance counts from the moment in which the second finger arrived.
        if (!known || pinch_flg != 0) pinch_old_dist = pinch_dist;
    }

    /// <summary>Finds the slot whose last point is nearest; a free one when none is near enough.</summary>
    public int getPointerId(int x, int y, int ofs, int ofs_add)
    {
        if (x == 0 && y == 0) return -1;
        var limit = ofs + ofs_add;
        int free = -1, nearest = -1, least = 9999;
        for (var slot = 0; slot < TOUCH_CTRL_MAX; slot++)
        {
            if (old_mv_x[slot] == -1)
            {
                if (free < 0) free = slot;
                continue;
            }
            int dx = Math.Abs(x - old_mv_x[slot]), dy = Math.Abs(y - old_mv_y[slot]);
            if (dx <= limit && dy <= limit) return slot;
            if (dx + dy >= least) continue;
            least = dx + dy;
            nearest = slot;
        }
        return ofs != 0 && free >= 0 ? free : nearest;
    }

    /// <summary>Queues an event of a slot for the on-screen keys: ev 0 down, 1 up, 2 move.</summary>
    public void onTouchEventSub(int idx, int x, int y, int ev)
    {
        if (ev == Move && Math.Abs(x - old_mv_x[idx]) < 3 && Math.Abs(y - old_mv_y[idx]) < 3) return;
        old_mv_x[idx] = old_mv_x2[idx] = x;
        old_mv_y[idx] = old_mv_y2[idx] = y;
        var half = sys_touch_swap;
        var at = sys_touch_on_cnt[half];
        sys_touch_on_buff[half, at, 0] = ev switch { Down => 0, Up => 2, _ => 1 };
        sys_touch_on_buff[half, at, 1] = x;
        sys_touch_on_buff[half, at, 2] = y;
        sys_touch_on_cnt[half] = (at + 1) % SYS_TOUCH_MAX;
        if (ev == Up) old_mv_x[idx] = old_mv_y[idx] = old_mv_x2[idx] = old_mv_y2[idx] = -1;
    }

    public void set_touch_pos(int idx, int x, int y) => SetPosition(touch_pos_x, touch_pos_y, idx, x, y);

    public void set_first_touch_pos(int idx, int x, int y) => SetPosition(first_touch_pos_x, first_touch_pos_y, idx, x, y);

    public void set_last_touch_pos(int idx, int x, int y) => SetPosition(last_touch_pos_x, last_touch_pos_y, idx, x, y);

    void SetPosition(int[] xs, int[] ys, int idx, int x, int y)
    {
        xs[idx] = Math.Clamp(x, 0, disp_width);
        ys[idx] = Math.Clamp(y, 0, disp_height);
    }

    /// <summary>Forgets the positions of this step.</summary>
    public void touch_pos_clr()
    {
        foreach (var positions in (ReadOnlySpan<int[]>)[touch_pos_x, touch_pos_y, first_touch_pos_x, first_touch_pos_y, last_touch_pos_x, last_touch_pos_y])
            Array.Fill(positions, -1);
    }

    public void key_old_posi_work_init()
    {
        Array.Fill(old_mv_x, -1);
        Array.Fill(old_mv_y, -1);
        sys_key_old_cnt = -1;
    }

    /// <summary>Forgets flicks, double taps and the keys that wait to be replayed.</summary>
    public void touch_ctrl_init()
    {
        end_off_key = 0;
        gameLibWork.next_key_trg = 0;
        Array.Fill(flick_start_x, -1);
        Array.Fill(flick_start_y, -1);
        Array.Clear(flick_time);
        double_touch_init(false);
    }

    /// <summary>
    /// The back key (mode 0) or a gamepad's back button (mode 1): presses a soft key that goes back, answers a dialog,
    /// or asks whether to leave the game. On the field only the back key asks: the others would too often be one press too many.
    /// </summary>
    public void onKeyEventBack(int mode)
    {
        var app = gameLibWork;
        ButtonsAreUsed();
        if (app.game_end_flg >= 2) AskWhetherToLeave(app);
        else if (app.gamPha == GAMPHA_FIELD && app.scr_msg_wait == Page.Asks && app.menu_return[0] != 1) backKeyTrg |= _KEY_DIR_SOFT1;
        else if (app.c_menu_return[0] == LabelSkip) backKeyTrg |= AskToSkip() ? _KEY_DIR_SOFT1 : 0;
        else if (app.menu_return[0] == 1) backKeyTrg |= _KEY_DIR_SOFT1;
        else if (app.menu_return[1] == 1) backKeyTrg |= _KEY_DIR_SOFT2;
        else if (app.dialogFlg != 0 || app.ret_sel_flg != 0) backKeyTrg |= _KEY_DIR_SELECT;
        // From the orders there is nothing to go back to but the way out.
        else if (app.gamPha == GAMPHA_BTL && app.btl_pha == BTLPHA_ACT && app.btl_menu_flg && !app.btl_auto_flg) Hint(app, app.btl_esc_flg ? Say("battle.flee-by-key") : Say("battle.no-way-out"));
        else if (mode == 0 || OnTitle(app))
        {
            if (InterstitialShows || app.share_req_stat != 0) backKeyTrg |= _KEY_DIR_SOFT1;
            else if (MayLeave(app)) AskWhetherToLeave(app);
        }
        backKeyPadFlg = 1;
    }

    /// <summary>Only the title and the free field ask whether to leave: in a talk, a scene or a battle many press the back key to get on.</summary>
    bool MayLeave(GameLib app) =>
        OnTitle(app) || app.gamPha == GAMPHA_FIELD && !FieldIsHeld(app) && app.npc_eve_req == -1;

    void AskWhetherToLeave(GameLib app)
    {
        switch (app.game_end_flg)
        {
            case 0 when back_enable_flg != 0:
                app.game_end_flg = 1;
                app.joy_wait = 3;
                break;
            case 0 or 1 or 2 or 5:
                break;
            default:
                app.game_end_flg = 4;
                if (app.gamPha != GAMPHA_TITLE) break;
                sys_key_work_init();
                check_dim_key_csr_num = app.selNum;
                check_dim_key_csr_num_chg_wait = -1;
                break;
        }
    }

    public void onKeyEventMenu()
    {
        ButtonsAreUsed();
        menuKeyTrg |= shared_data.menuKeyChk;
    }
}

public sealed partial class GameLib
{
    /// <summary>Non-zero while a question waits that the back key may answer.</summary>
    public int ret_sel_flg;

    /// <summary>Non-zero while something is being shared with another program.</summary>
    public int share_req_stat;
}
