namespace Velmoria;

// The key words that every screen reads: held, pressed, triggered, repeated. Built once a step.
public sealed partial class GameLib
{
    /// <summary>joyAdd of the step before.</summary>
    public long joyAddOld;

    /// <summary>Steps for which the same keys have been held, for the repeat.</summary>
    public sbyte joyCnt_cnt;

    /// <summary>Directions that are held on from before the screen opened: until they are let go, the walk goes on there and moves no cursor.</summary>
    public long walkGoesOn;
}

public sealed partial class gameSystem
{
    /// <summary>1 in a step whose back trigger came from the back key.</summary>
    public static byte backKeyOnFlg;

    /// <summary>Builds the key words of the step from touches, pad and back key.</summary>
    public void key_ctrl()
    {
        var app = gameLibWork;
        FlagSoftKeys(app);
        sys_key_buff_idx_chg();
        if (!chk_key_req_ana()) shared_data.analog_key_dir_flg = 0;
        var held = sys_key_ctrl(0, out var up_key);
        if (held == -1) held = shared_data.analog_key_dir_flg = up_key = 0;
        _key_set(app, shared_data.analog_key_dir_flg | held, up_key);
        _key_make(app);
        if ((app.joy & DEF_KEY_MOVE) != 0) old_key = 0;
    }

    /// <summary>Tells which soft keys mean "back" and "end", so that the back key can press them.</summary>
    static void FlagSoftKeys(GameLib app)
    {
        for (var key = 0; key < 2; key++)
        {
            var label = app.soft_label[key];
            app.menu_return[key] = (sbyte)(label is "戻る" or "Return" or "BACK" || (key == 0 && label is "やめる" or "Leave") ? 1 : 0);
            app.menu_end[key] = (sbyte)(label is "終了" or "End" ? 1 : 0);
        }
    }

    public void _key_set(GameLib app, long now_key, long up_key)
    {
        app.joyOffTrg = up_key;
        app.joy = now_key;
    }

    /// <summary>Finds what went down and what was triggered; a touched key triggers when the finger is lifted over it.</summary>
    public void _key_make(GameLib app)
    {
        var held = app.joy;
        app.joyNowTrg = held & ~app.joyOld | menuKeyTrg & DEF_KEY_MOVE;
        app.joyAdd = held | app.joyOld;
        app.joyAddTrg = app.joyAdd & ~app.joyAddOld;
        backKeyOnFlg = (byte)(backKeyTrg != 0 && backKeyPadFlg != 0 ? 1 : 0);
        backKeyPadFlg = 0;
        app.joyTrg = backKeyTrg | (held & app.joyOffTrg) | menuKeyTrg | PageKeys();
        backKeyTrg = menuKeyTrg = 0;
        if (app.not_flip_cnt != 0 || app.not_flip_cnt_w != 0)
        {
            Blank(app);
            app.joy_wait = 2;
        }
        else if (app.joy_wait > 0 && --app.joy_wait > 0)
        {
            app.next_key_trg |= app.joyTrg & KeptKeys; // the field hears them afterwards
            Blank(app);
        }
        app.joyOld = held;
        app.joyAddOld = app.joyAdd;
    }

    /// <summary>The shoulder buttons turn pages wherever arrows stand that do.</summary>
    static long PageKeys()
    {
        var input = Wk.platform.Input;
        return IsRegistered(KEY_DIR_SC_UP) && input.WentDown(Engine.Button.LB) ? _KEY_DIR_SC_UP
            : IsRegistered(KEY_DIR_SC_DN) && input.WentDown(Engine.Button.RB) ? _KEY_DIR_SC_DN : 0;
    }

    static void Blank(GameLib app) => app.joy = app.joyTrg = app.joyNowTrg = app.joyAdd = app.joyAddTrg = 0;

    /// <summary>Auto-repeat, before the running screen reads the keys.</summary>
    public void key_proc(GameLib app)
    {
        app.joyCnt = app.joyNowTrg;
        if (app.joy != 0 && app.joy == app.joy_mem)
        {
            var (last, back) = (app.joy & _KEY_DIR_SELECT) != 0 ? (32, 30) : (LastOfPress, LastOfPress - 3);
            if (++app.joyCnt_cnt > last)
            {
                app.joyCnt_cnt = (sbyte)back;
                app.joyCnt = app.joy;
            }
        }
        else if (app.not_flip_cnt == 0 && app.joy_wait == 0)
        {
            app.joy_mem = app.joy;
            app.joyCnt_cnt = 0;
        }
        if ((app.joyTrg & ~DEF_KEY_MOVE) != 0) app.walkGoesOn = app.joy & DEF_KEY_MOVE;
        app.walkGoesOn &= app.joy;
        app.joyCnt &= ~app.walkGoesOn;
        // A drag never confirms. A key does: it takes what rolls in.
        if ((app.joy & _KEY_DIR_SELECT) != 0 && Wk.platform.Input.ByPointer && (drag_button_stat_chk(0) | drag_button_stat_chk(1)) != 0)
        {
            app.joyCnt &= ~_KEY_DIR_SELECT;
            app.joy &= ~_KEY_DIR_SELECT;
            app.joyTrg &= ~_KEY_DIR_SELECT;
            app.joyNowTrg &= ~_KEY_DIR_SELECT;
        }
        if (!InterstitialShows) return;
        if ((adnet1_show_interstitial_flg == 9999 || adnet2_show_interstitial_flg == 9999) && (app.joyTrg & ~DEF_KEY_MOVE) != 0)
            show_interstitial_end_flg = 1;
        app.joyNowTrg = app.joy_mem = app.joyCnt = app.joy = app.joyTrg = app.joyOld = 0;
        app.joy_wait = 0;
    }

    /// <summary>A screen opens by itself: the direction in which somebody still walks means nothing there until it is pressed anew.</summary>
    static void HoldBackDirections(GameLib app)
    {
        app.walkGoesOn = app.joy & ~app.joyNowTrg & DEF_KEY_MOVE;
        app.joyCnt &= ~app.walkGoesOn;
    }

    /// <summary>Forgets every press and every registered key.</summary>
    public void key_buf_clear()
    {
        shared_data.analog_key_dir_flg = 0;
        sys_key_old_cnt = sys_key_old_cnt_w = 0;
        touch_ctrl_init();
        ClearKeyTable();
        foreach (var points in (ReadOnlySpan<int[]>)[old_mv_x, old_mv_y, old_mv_x2, old_mv_y2]) Array.Fill(points, -1);
    }

    /// <summary>Sets the label of soft key 1 (mode 0) or 2, and the number by which the controls know it.</summary>
    public void _setSoftLabel(GameLib app, int mode, string msg)
    {
        var labels = japan ? sftKeyTbl : e_sftKeyTbl;
        var key = mode == 0 ? 0 : 1;
        app.soft_label[key] = msg;
        var number = Array.IndexOf(labels, msg);
        if (number >= 0) app.c_menu_return[key] = (sbyte)number;
    }

    /// <summary>True while both soft keys are about to change.</summary>
    public bool soft_all_chg_chk(GameLib app) =>
        app.sftKeyChg != -1 && app.sftKeyChg != app.sftKeyNum && app.sftKeyChg2 != -1 && app.sftKeyChg2 != app.sftKeyNum2;

    /// <summary>The lowest numbered button (0 to 31) in key, -1 for none.</summary>
    public int get_sc_key_idx(long key)
    {
        for (var i = 0; i < sc_key_tbl.Length; i++)
            if ((key & sc_key_tbl[i]) != 0) return i;
        return -1;
    }

    /// <summary>The button that was tapped in this step, -1 for none: keys that move or confirm come first.</summary>
    int tapped_button(GameLib app) => (app.joyCnt & KeysHeld) == 0 ? get_sc_key_idx(app.joyTrg) : -1;
}
