namespace Velmoria;

// On-screen keys. A screen registers a rectangle for each of its controls in every step; touches are matched against the
// rectangles of the step before, and a key that is not registered again is released by itself.
public sealed partial class gameSystem
{
    /// <summary>
    /// One row per key: 0-3 rectangle that touches hit (x -1: not registered), 4-7 rectangle as registered, 8-9 what was cut off
    /// at the left and top edge, 11 number given, 12 cursor number (-1 none), 13 tag, 14 mark of a registration.
    /// </summary>
    public static long[,] sys_button_key = new long[KEY_ALL_WORK_IDX, 15];

    /// <summary>1: released at the end of the step unless a screen registers the key again.</summary>
    public static long[] sys_req_release_req = new long[KEY_ALL_WORK_IDX];

    /// <summary>-1 free, 256 pressed, 768 held and moved over.</summary>
    public static int[] sys_button_set_idx = new int[KEY_ALL_WORK_IDX];

    /// <summary>Per key the points of the press, of the release and of the finger now.</summary>
    public static int[,,] sys_button_set_move = new int[KEY_ALL_WORK_IDX, 3, 2];

    /// <summary>Last x, y and held key (-1 none) of a finger on the pad (row 0) and of any other (row 1).</summary>
    public static int[,] sys_buton_old_posi = new int[KEY_ALL_WORK_IDX, 3];

    /// <summary>Procedure of each key, and its drawing number.</summary>
    public static int[] sys_key_proc = new int[KEY_ALL_WORK_IDX], sys_key_draw_proc = new int[KEY_ALL_WORK_IDX];

    // Bits of held, released, last pressed and tapped keys. Held and released have two halves; readers take both.
    public static long[] sys_on_key_buff = new long[2], sys_off_key_buff = new long[2];
    public static long[] last_sys_key_buff = new long[2], up_sys_key_buff = new long[2];

    /// <summary>The half that is being filled.</summary>
    public int sys_key_buff_idx;

    /// <summary>Held keys that were released in this step.</summary>
    public long end_off_key;

    /// <summary>Direction that the pad showed last; bridges the dead zone in its middle for one step.</summary>
    public static long old_key;

    /// <summary>Registers on-screen key key_dir with this rectangle for this step; keeps sides at 64 points or more.</summary>
    public void sys_key_req(int key_dir, int x, int y, int szx, int szy, int draw_prog, int proc_prog)
    {
        if (gameLibWork.sys_key_req_hosei_flg != 0)
        {
            (x, szx) = Widen(x, szx);
            (y, szy) = Widen(y, szy);
        }
        switch (key_dir)
        {
            case -2:
                Array.Fill(sys_req_release_req, 1, 0, KEY_DIR_MAX);
                return;
            case -3:
                for (var key = 0; key < KEY_DIR_MAX; key++)
                    if (sys_req_release_req[key] != 0) sys_key_req(key, -1, -1, -1, -1, 0, 0);
                return;
            case >= KEY_ALL_WORK_IDX:
                // Only the waiting number and tag are dropped.
                break;
            case < 0:
                for (var key = 0; key < KEY_DIR_MAX; key++) Register(key, key_dir, x, y, szx, szy, draw_prog, proc_prog);
                break;
            default:
                if ((x & y & szx & szy) != -1) (x, y) = (x + (int)draw_ofx, y + (int)draw_ofy);
                Register(key_dir, key_dir, x, y, szx, szy, draw_prog, proc_prog);
                break;
        }
        sys_key_req_num = -1;
        sys_key_req_tag = 0;
    }

    static (int Start, int Size) Widen(int start, int size) => size is > 0 and < 64 ? (start - (64 - size) / 2, 64) : (start, size);

    void Register(int key, int asked, int x, int y, int width, int height, int draw, int procedure)
    {
        sys_req_release_req[key] = 0;
        var wasRegistered = IsRegistered(key);
        if ((x & y & width & height) == -1)
        {
            Unregister(key);
            SetRectangle(key, -1, -1, -1, -1, 0, 0);
        }
        else
        {
            int cutX = Math.Max(-screen_ofx - x, 0), cutY = Math.Max(-screen_ofy - y, 0);
            SetRectangle(key, x + cutX, y + cutY, width - cutX, height - cutY, cutX, cutY);
        }
        if (!wasRegistered) sys_button_set_idx[key] = SYS_KEY_BUTTON_RELEASE;
        sys_key_proc[key] = procedure;
        sys_key_draw_proc[key] = draw;
        sys_button_key[key, 11] = asked;
        sys_button_key[key, 12] = sys_key_req_num;
        sys_button_key[key, 13] = sys_key_req_tag;
        sys_button_key[key, 14] = 2;
    }

    void Unregister(int key)
    {
        if (key is >= KEY_DIR_ANA_ALL and <= KEY_DIR_ANA_ALL4)
        {
            shared_data.analog_gage_x_w[key - KEY_DIR_ANA_ALL] = shared_data.analog_gage_y_w[key - KEY_DIR_ANA_ALL] = 0;
            SetPoint(key, 2, -1, -1);
        }
        if (key == KEY_DIR_MOVE) shared_data.analog_key_dir_flg = 0;
        var bits = BitsOf(key);
        for (var half = 0; half < 2; half++)
        {
            sys_off_key_buff[half] |= bits;
            sys_on_key_buff[half] &= ~bits;
        }
    }

    static void SetRectangle(int key, int x, int y, int width, int height, int cutX, int cutY)
    {
        for (var copy = 0; copy <= 4; copy += 4)
        {
            sys_button_key[key, copy] = x;
            sys_button_key[key, copy + 1] = y;
            sys_button_key[key, copy + 2] = width;
            sys_button_key[key, copy + 3] = height;
        }
        sys_button_key[key, 8] = cutX;
        sys_button_key[key, 9] = cutY;
    }

    static void SetPoint(int key, int point, int x, int y)
    {
        sys_button_set_move[key, point, 0] = x;
        sys_button_set_move[key, point, 1] = y;
    }

    static bool IsRegistered(int key) => sys_button_key[key, 0] != -1;

    static long BitsOf(int key) => key < key_idx_flg_tbl.Length ? key_idx_flg_tbl[key] : 0;

    /// <summary>Gives the next registration its cursor number and tag.</summary>
    public void sys_key_req_num_tag(int num, int tag)
    {
        sys_key_req_num = num;
        sys_key_req_tag = tag;
        if (tag == 0) return;
        tag_typ_flg |= 1L << tag;
        if (tag == 1) dim_key_flg = 1;
    }

    public void sys_key_init(int width, int height)
    {
        dim_key_work_init();
        keypad_init();
        touch_ctrl_init();
        sys_key_work_init();
        drag_area_init();
    }

    public void sys_key_req_init()
    {
        touch_ctrl_init();
        for (var key = 0; key < KEY_ALL_WORK_IDX; key++)
            if (IsRegistered(key)) RunProcedure(key, SYS_KEY_BUTTON_OFF);
        ClearKeySets();
        shared_data.sys_key_req_wait = 0;
    }

    /// <summary>Empties the key table and resets the cursor.</summary>
    public void sys_key_work_init()
    {
        touch_ctrl_init();
        ClearKeyTable();
        sys_key_req_num = -1;
        sys_key_req_tag = 0;
        ResetCursor();
    }

    void ClearKeyTable()
    {
        ClearKeySets();
        sys_key_buff_idx = 0;
        for (var key = 0; key < KEY_ALL_WORK_IDX; key++)
        {
            for (var column = 0; column < 8; column++) sys_button_key[key, column] = -1;
            sys_button_key[key, 12] = -1;
            for (var point = 0; point < 3; point++) SetPoint(key, point, -1, -1);
            sys_key_proc[key] = sys_key_draw_proc[key] = 0;
            sys_button_set_idx[key] = SYS_KEY_BUTTON_RELEASE;
        }
        sys_buton_old_posi[0, 2] = sys_buton_old_posi[1, 2] = -1;
    }

    static void ClearKeySets()
    {
        Array.Clear(sys_on_key_buff);
        Array.Clear(last_sys_key_buff);
        Array.Clear(up_sys_key_buff);
        Array.Fill(sys_off_key_buff, -1);
    }

    /// <summary>Replays the touches of this step onto the keys.</summary>
    public void sys_touch_ctrl()
    {
        var half = sys_touch_now_idx = sys_touch_swap;
        sys_touch_swap ^= 1;
        sys_touch_on_cnt[sys_touch_swap] = 0;
        for (var i = 0; i < sys_touch_on_cnt[half]; i++)
        {
            int x = sys_touch_on_buff[half, i, 1], y = sys_touch_on_buff[half, i, 2];
            switch (sys_touch_on_buff[half, i, 0])
            {
                case 0: sys_key_button_on(x, y, 1); break;
                case 1: sys_key_button_move(x, y, 1); break;
                default: sys_key_button_off(x, y, 1); break;
            }
        }
        if (chk_key_req_ana() && shared_data.analog_key_dir_flg != 0 && !FingerOn(KEY_DIR_MOVE)) ReleasePad();
    }

    bool FingerOn(int key)
    {
        for (var slot = 0; slot < TOUCH_CTRL_MAX; slot++)
            if (old_mv_x[slot] != -1 && IsOn(key, old_mv_x2[slot], old_mv_y2[slot])) return true;
        return false;
    }

    static bool IsOn(int key, int x, int y)
    {
        long left = sys_button_key[key, 4], top = sys_button_key[key, 5];
        return x >= left && x < left + sys_button_key[key, 6] && y >= top && y < top + sys_button_key[key, 7];
    }

    void ReleasePad()
    {
        shared_data.analog_key_dir_flg = 0;
        Array.Clear(sys_on_key_buff);
    }

    /// <summary>True while the on-screen pad is registered.</summary>
    public bool chk_key_req_ana() => IsRegistered(KEY_DIR_MOVE);

    /// <summary>The lowest key whose rectangle holds the point, -1 for none.</summary>
    public int touch_posi_key_chk(int x, int y)
    {
        for (var key = 0; key < KEY_ALL_WORK_IDX; key++)
        {
            long left = sys_button_key[key, 0], top = sys_button_key[key, 1];
            if (left != -1 && x >= left && x <= left + sys_button_key[key, 2] && y >= top && y <= top + sys_button_key[key, 3]) return key;
        }
        return -1;
    }

    /// <summary>A finger goes down.</summary>
    public void sys_key_button_on(int x, int y, int mode)
    {
        if (shared_data.sys_key_req_wait != 0) return;
        var key = touch_posi_key_chk(x, y);
        var group = GroupOf(key);
        RememberFinger(group, x, y, key);
        if (keypad_btn_on_cnt > 2) keypad_btn_on_cnt = 2;
        if (key < 0) return;
        SetPoint(key, 0, x, y);
        SetPoint(key, 1, -1, -1);
        if (sys_button_set_idx[key] == SYS_KEY_BUTTON_RELEASE) SetPoint(key, 2, x, y);
        RunProcedure(key, SYS_KEY_BUTTON_ON);
        var bits = BitsOf(key);
        sys_off_key_buff[0] &= ~bits;
        sys_off_key_buff[1] &= ~bits;
        sys_on_key_buff[sys_key_buff_idx] |= bits;
        last_sys_key_buff[group] = bits;
        sys_button_set_idx[key] = SYS_KEY_BUTTON_ON;
    }

    /// <summary>A finger moves.</summary>
    public void sys_key_button_move(int x, int y, int mode)
    {
        if (shared_data.sys_key_req_wait != 0) return;
        var key = touch_posi_key_chk(x, y);
        var group = GroupOf(key);
        if (key < 0)
            for (var near = 0; near < KEY_ALL_WORK_IDX; near++)
                if (IsRegistered(near) && DistanceX(near, x) <= 319 && DistanceY(near, y) <= 319) ReleaseKey(near, group, x, y);
        RememberFinger(group, x, y, -1);
        if (key < 0) return;
        if (sys_button_set_idx[key] == SYS_KEY_BUTTON_RELEASE)
        {
            // Only the pad takes hold of a finger that slides onto it.
            if (key == KEY_DIR_MOVE) sys_key_button_on(x, y, mode);
            return;
        }
        var bits = BitsOf(key);
        sys_on_key_buff[sys_key_buff_idx] |= bits;
        last_sys_key_buff[group] = bits;
        sys_button_set_idx[key] = SYS_KEY_BUTTON_MOVE;
        SetPoint(key, 2, x, y);
        RunProcedure(key, SYS_KEY_BUTTON_MOVE);
        sys_buton_old_posi[group, 2] = key;
    }

    /// <summary>A finger is lifted.</summary>
    public void sys_key_button_off(int x, int y, int mode)
    {
        if (shared_data.sys_key_req_wait != 0) return;
        var under = touch_posi_key_chk(x, y);
        var group = GroupOf(under);
        var key = under >= 0 ? under : sys_buton_old_posi[group, 2];
        sys_buton_old_posi[group, 0] = x;
        sys_buton_old_posi[group, 1] = y;
        if (key >= 0)
        {
            ReleaseKey(key, group, x, y);
            if (under >= 0) up_sys_key_buff[group] |= BitsOf(key);
            return;
        }
        for (var near = 0; near < KEY_ALL_WORK_IDX; near++)
            if (IsRegistered(near) && DistanceX(near, x) is > 0 and <= 159 && DistanceY(near, y) is > 0 and <= 159) ReleaseKey(near, group, x, y);
    }

    /// <summary>Fingers on the pad are followed apart from all others, so that one can walk and press at once.</summary>
    static int GroupOf(int key) => key == KEY_DIR_MOVE ? 0 : 1;

    static void RememberFinger(int group, int x, int y, int key)
    {
        sys_buton_old_posi[group, 0] = x;
        sys_buton_old_posi[group, 1] = y;
        sys_buton_old_posi[group, 2] = key;
    }

    static long DistanceX(int key, int x) => Distance(x, sys_button_key[key, 0], sys_button_key[key, 2]);

    static long DistanceY(int key, int y) => Distance(y, sys_button_key[key, 1], sys_button_key[key, 3]);

    static long Distance(int at, long start, long size) => at < start ? start - at : at > start + size ? at - start - size : 0;

    /// <summary>Lets go of a key and of the one that was pressed last, unless another finger lies on it.</summary>
    void ReleaseKey(int key, int group, int x, int y)
    {
        if (FingerOn(key)) return;
        SetPoint(key, 1, x, y);
        SetPoint(key, 2, x, y);
        RunProcedure(key, SYS_KEY_BUTTON_OFF);
        sys_off_key_buff[sys_key_buff_idx] |= BitsOf(key) | (IsHeld(last_sys_key_buff[group]) ? 0 : last_sys_key_buff[group]);
        last_sys_key_buff[group] = 0;
        sys_button_set_idx[key] = SYS_KEY_BUTTON_RELEASE;
        sys_buton_old_posi[group, 2] = -1;
    }

    /// <summary>Does a finger lie on the key with these bits?</summary>
    bool IsHeld(long bits)
    {
        for (var key = 0; bits != 0 && key < KEY_DIR_MAX; key++)
            if (BitsOf(key) == bits && IsRegistered(key) && FingerOn(key)) return true;
        return false;
    }

    /// <summary>Held keys of this step, and in up_key those that were tapped; -1 while touches are ignored.</summary>
    public long sys_key_ctrl(int idx, out long up_key)
    {
        if (sys_key_old_cnt == 0 && sys_key_old_cnt_w == 0) ReleasePad();
        sys_key_old_cnt_w = sys_key_old_cnt;
        var held = sys_on_key_buff[0] | sys_on_key_buff[1];
        end_off_key = held & (sys_off_key_buff[0] | sys_off_key_buff[1]);
        up_key = held & (up_sys_key_buff[0] | up_sys_key_buff[1]);
        Array.Clear(sys_off_key_buff);
        Array.Clear(up_sys_key_buff);
        if (shared_data.sys_key_req_wait < 1) return held;
        shared_data.sys_key_req_wait--;
        return -1;
    }

    /// <summary>Ends the step: keys released in it are no longer held.</summary>
    public void sys_key_ctrl_end()
    {
        sys_on_key_buff[0] &= ~end_off_key;
        sys_on_key_buff[1] &= ~end_off_key;
    }

    public void sys_key_buff_idx_chg() => sys_key_buff_idx ^= 1;

    void RunProcedure(int key, int mode)
    {
        if (sys_key_proc[key] == KEY_ON_PROC) key_on_proc(key, mode);
        else if (sys_key_proc[key] == KEY_ON_PROC_ANA) key_on_proc_ana(key, mode);
    }

    public void key_on_proc_menu(int key_idx, int key_mode)
    {
    }

    /// <summary>Scroll bars follow the finger.</summary>
    public void key_on_proc(int key_idx, int key_mode)
    {
        if (key_idx is < KEY_DIR_ANA_ALL or > KEY_DIR_ANA_ALL4 || key_mode is not (SYS_KEY_BUTTON_ON or SYS_KEY_BUTTON_MOVE)) return;
        shared_data.analog_gage_x_w[key_idx - KEY_DIR_ANA_ALL] = sys_button_set_move[key_idx, 2, 0];
        shared_data.analog_gage_y_w[key_idx - KEY_DIR_ANA_ALL] = sys_button_set_move[key_idx, 2, 1];
    }

    /// <summary>The pad turns the finger's place into a direction.</summary>
    public void key_on_proc_ana(int key_idx, int key_mode)
    {
        if (key_mode is SYS_KEY_BUTTON_OFF or SYS_KEY_BUTTON_MOVE_END) shared_data.analog_key_dir_flg = 0;
        if (key_mode is not (SYS_KEY_BUTTON_ON or SYS_KEY_BUTTON_MOVE)) return;
        var point = key_mode == SYS_KEY_BUTTON_ON ? 0 : 2;
        int x = sys_button_set_move[key_idx, point, 0], y = sys_button_set_move[key_idx, point, 1];
        var centreX = (int)(sys_button_key[key_idx, 4] + (sys_button_key[key_idx, 6] + sys_button_key[key_idx, 8]) / 2 - sys_button_key[key_idx, 8]);
        var centreY = (int)(sys_button_key[key_idx, 5] + (sys_button_key[key_idx, 7] + sys_button_key[key_idx, 9]) / 2 - sys_button_key[key_idx, 9]);
        var distance = (int)MathF.Sqrt((float)(x - centreX) * (x - centreX) + (float)(y - centreY) * (y - centreY));
        if (distance > sys_button_key[key_idx, 6])
        {
            shared_data.analog_key_dir_flg = old_key = 0;
            return;
        }
        if (distance <= (japan ? 19 : 21))
        {
            shared_data.analog_key_dir_flg = old_key;
            old_key = 0;
            return;
        }
        shared_data.key_deg = search_deg4096(centreX, centreY, x, y);
        shared_data.analog_key_dir_flg = old_key = DirectionOf(shared_data.key_deg + E_DIR_4DIR / 2);
    }

    /// <summary>Direction bits of an angle that has been turned so that the right sector begins at 0.</summary>
    static long DirectionOf(int angle) => (angle & 4095) switch
    {
        < E_DIR_4DIR => _KEY_DIR_RIGHT,
        < E_DIR_4DIR + E_DIR_8DIR => _KEY_DIR_DOWN | _KEY_DIR_RIGHT,
        < 2 * E_DIR_4DIR + E_DIR_8DIR => _KEY_DIR_DOWN,
        < 2 * (E_DIR_4DIR + E_DIR_8DIR) => _KEY_DIR_DOWN | _KEY_DIR_LEFT,
        < 3 * E_DIR_4DIR + 2 * E_DIR_8DIR => _KEY_DIR_LEFT,
        < 3 * (E_DIR_4DIR + E_DIR_8DIR) => _KEY_DIR_UP | _KEY_DIR_LEFT,
        < 4 * E_DIR_4DIR + 3 * E_DIR_8DIR => _KEY_DIR_UP,
        _ => _KEY_DIR_UP | _KEY_DIR_RIGHT,
    };
}
