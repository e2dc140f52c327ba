namespace Velmoria;

// The cursor with which a gamepad or keyboard walks over the on-screen keys and presses them.
// A screen opts in by numbering its keys; selNum is the number under the cursor.
public sealed partial class SHARED_DATA
{
    /// <summary>Number of the key under the cursor; -1 for the one that the screen begins with.</summary>
    public int selNum;
}

public sealed partial class gameSystem
{
    /// <summary>Number and tag for the next registered key; -1 and 0 for none.</summary>
    public int sys_key_req_num = -1, sys_key_req_tag;

    /// <summary>1 when the screen registered keys for the cursor (tag 1).</summary>
    public int dim_key_flg;

    /// <summary>A question is open whose chosen answer isn't lit, because the mouse or a finger was used last: Confirm only lights it.</summary>
    bool answerUnlit;

    /// <summary>Bit t is set when the screen registered a key with tag t.</summary>
    public long tag_typ_flg;

    /// <summary>The numbered keys in reading order: cell [column][row] holds a key, -1 none.</summary>
    public int[][] check_key_dim_tbl = new int[10][];

    /// <summary>Columns and rows in use.</summary>
    public int check_key_dim_x_max, check_key_dim_y_max;

    /// <summary>Cell of the cursor in the grid of keys.</summary>
    public int check_dim_key_csr_x, check_dim_key_csr_y;

    /// <summary>Key number on which the cursor shall be put, -1 for none, and the steps until then (-1 at once).</summary>
    public int check_dim_key_csr_num = -1, check_dim_key_csr_num_chg_wait;

    /// <summary>0 idle, 1 a button went down, 2 held, 3 released.</summary>
    public int sys_key_flg;

    /// <summary>The button that went down.</summary>
    public int keypad_btn_num;

    public int sys_key_wait;

    /// <summary>Pressing the key under the cursor: 0 nothing, 1 wanted, 2 pressed, -1 release wanted; and which key that was.</summary>
    public int sys_menu_csr_select, sys_menu_csr_select_idx = -1;

    /// <summary>The move that the button asks for, and the same for its repeats.</summary>
    public int sys_menu_csr_add_x, sys_menu_csr_add_y, sys_menu_csr_add_x_old, sys_menu_csr_add_y_old;

    /// <summary>Steps since the move began.</summary>
    public int sys_move_key_timer;

    /// <summary>Steps in which back and menu buttons are ignored.</summary>
    public int menu_ok_wait;

    /// <summary>Key bits that buttons made in this step.</summary>
    public long keypad_joy_mem;

    /// <summary>99999 while buttons are in use; counts down to 0 after a touch.</summary>
    public int keypad_btn_on_cnt;

    /// <summary>Button pressed over a cell of the controller screen, -1 none, and that cell's number.</summary>
    public int keypad_opt_chg_btn = -1, keypad_opt_chg_num;

    const int GridSize = 10;

    // Tags of keys.
    const int TagCursor = 1, TagTop = 5, TagUp = 7, TagAssign = 12, TagPageRight = 13, TagPageLeft = 14, TagNoDown = 15, TagNoUp = 16;

    bool HasTag(int tag) => (tag_typ_flg & (1L << tag)) != 0;

    public void dim_key_work_init()
    {
        for (var column = 0; column < GridSize; column++)
        {
            check_key_dim_tbl[column] ??= new int[GridSize];
            Array.Fill(check_key_dim_tbl[column], -1);
        }
        check_key_dim_x_max = check_key_dim_y_max = 0;
        ResetCursor();
    }

    void ResetCursor()
    {
        check_dim_key_csr_x = check_dim_key_csr_y = 0;
        check_dim_key_csr_num = -1;
        check_dim_key_csr_num_chg_wait = 0;
        dim_key_flg = 0;
        tag_typ_flg = 0;
        keypad_joy_mem = 0;
        ResetCursorButtons();
    }

    void ResetCursorButtons()
    {
        sys_key_flg = sys_key_wait = sys_menu_csr_select = sys_move_key_timer = menu_ok_wait = 0;
        sys_menu_csr_select_idx = -1;
        StopMove();
        sys_menu_csr_add_x_old = sys_menu_csr_add_y_old = 0;
    }

    void StopMove() => sys_menu_csr_add_x = sys_menu_csr_add_y = 0;

    /// <summary>A button went down or up: the cursor acts on it in its next step.</summary>
    void TellCursor(int button, bool down)
    {
        if (down)
        {
            // Fingers roll from one button to the next: what is still held keeps no other from being pressed.
            sys_key_flg = 1;
            sys_key_wait = 8;
            keypad_btn_num = button;
            (sys_menu_csr_add_x, sys_menu_csr_add_y) = button < 4 ? MoveOf(button) : (0, 0);
            if (button == gameLibWork.sys_save[SYS_BUTTONS]) sys_menu_csr_select = 1;
            return;
        }
        if (sys_key_flg != 0 && button == keypad_btn_num) GoOnWithHeldDirection();
        if (button >= 4) sys_menu_csr_select = sys_menu_csr_select == 2 ? -1 : 0;
    }

    /// <summary>The button that counted is let go; a direction held since before repeats from here on.</summary>
    void GoOnWithHeldDirection()
    {
        sys_key_flg = 3;
        var held = Array.IndexOf(keypad_button_selected, true, 0, 4);
        if (held < 0) return;
        (sys_key_flg, keypad_btn_num, sys_move_key_timer) = (2, held, 1);
        (sys_menu_csr_add_x_old, sys_menu_csr_add_y_old) = MoveOf(held);
    }

    static (int X, int Y) MoveOf(int direction) => direction switch { 0 => (0, -1), 1 => (1, 0), 2 => (0, 1), _ => (-1, 0) };

    /// <summary>Sorts the numbered keys into the grid, and puts the cursor where a screen wants it.</summary>
    public void check_dim_key_get()
    {
        foreach (var column in check_key_dim_tbl) Array.Fill(column, -1);
        int x = 0, y = 0, last = -1;
        check_key_dim_x_max = check_key_dim_y_max = 0;
        for (var key = chk_dim_near_idx(-1); key >= 0; key = chk_dim_near_idx(key))
        {
            if (last >= 0 && sys_button_key[key, 1] / 4 > sys_button_key[last, 1] / 4) (x, y) = (0, y + 1);
            last = key;
            // Keys beyond ten rows or columns can still be touched.
            if (y >= GridSize) break;
            if (x < GridSize) check_key_dim_tbl[x][y] = key;
            x++;
            check_key_dim_x_max = Math.Max(check_key_dim_x_max, Math.Min(x, GridSize));
            check_key_dim_y_max = y + 1;
        }
        PlaceCursor();
    }

    void PlaceCursor()
    {
        if (check_dim_key_csr_num == -1) return;
        if (check_dim_key_csr_num_chg_wait > 0)
        {
            check_dim_key_csr_num_chg_wait--;
            return;
        }
        var empty = check_key_dim_tbl[0][0] == -1;
        if (check_dim_key_csr_num_chg_wait == -1 && empty) return;
        check_dim_key_csr_num_chg_wait = 0;
        (check_dim_key_csr_x, check_dim_key_csr_y) = CellOf(check_dim_key_csr_num);
        check_dim_key_csr_num = -1;
    }

    (int X, int Y) CellOf(int number)
    {
        for (var y = 0; y < check_key_dim_y_max; y++)
            for (var x = 0; x < GridSize; x++)
                if (keypad_pos_num_get(x, y) == number) return (x, y);
        return (0, 0);
    }

    static long ReadingOrder(int key) => sys_button_key[key, 1] / 4 * 1024 + sys_button_key[key, 0] / 4;

    /// <summary>The numbered key that follows key idx in reading order; -1 asks for the first and answers "none".</summary>
    public int chk_dim_near_idx(int idx)
    {
        var after = idx < 0 ? -1 : ReadingOrder(idx);
        var best = -1;
        for (var key = KEY_DIR_SELECT; key <= KEY_DIR_30; key++)
        {
            if (key is > KEY_DIR_SELECT and < KEY_DIR_0 || !IsRegistered(key) || sys_button_key[key, 12] == -1) continue;
            var order = ReadingOrder(key);
            if (order > after && (best < 0 || order < ReadingOrder(best))) best = key;
        }
        return best;
    }

    /// <summary>Number of the key in cell (x, y) of the grid, -1 when it is empty.</summary>
    public int keypad_pos_num_get(int x, int y)
    {
        if (x is < 0 or >= GridSize || y is < 0 or >= GridSize) return -1;
        var key = check_key_dim_tbl[x][y];
        return key < 0 ? -1 : (int)sys_button_key[key, 12];
    }

    /// <summary>Selects the key in cell (x, y), with the cursor sound if snd is set.</summary>
    public void keypad_csr_move_num_set(int x, int y, bool snd)
    {
        gameLibWork.selNum = shared_data.selNum = keypad_pos_num_get(x, y);
        if (snd) snd_req_sub(gameLibWork, 21, 1);
    }

    /// <summary>Moves the cursor by one cell; at the end of a row it comes round, or turns the page.</summary>
    public void dim_key_csr_move(int addx, int addy)
    {
        if (check_key_dim_y_max == 0 || (addx | addy) == 0) return;
        int x = check_dim_key_csr_x + addx, y = check_dim_key_csr_y + addy;
        if (y < 0) y = check_key_dim_y_max - 1;
        else if (y >= check_key_dim_y_max) y = 0;
        if (x < 0) x = GridSize - 1;
        bool wrappedRight = false, movedLeft = false;
        while (x >= GridSize || check_key_dim_tbl[x][y] == -1)
        {
            if (addx > 0)
            {
                x = 0;
                wrappedRight = true;
                break;
            }
            if (--x < 0)
            {
                x = 0;
                break;
            }
            movedLeft = true;
        }
        long page = 0;
        if (wrappedRight && HasTag(TagPageRight)) page = _KEY_DIR_RIGHT;
        else if (movedLeft && HasTag(TagPageLeft)) page = _KEY_DIR_LEFT;
        Trigger(page);
        if (x == check_dim_key_csr_x && y == check_dim_key_csr_y) return;
        (check_dim_key_csr_x, check_dim_key_csr_y) = (x, y);
        if (dim_key_flg != 0) keypad_csr_move_num_set(x, y, page == 0);
    }

    void Trigger(long keys)
    {
        gameLibWork.joyTrg |= keys;
        gameLibWork.joyAddTrg |= keys;
        gameLibWork.joyNowTrg |= keys;
    }

    void Hold(long keys)
    {
        gameLibWork.joy |= keys;
        gameLibWork.joyAdd |= keys;
        keypad_joy_mem |= keys;
    }

    /// <summary>Presses the keys at a point as a touch would; action 2 is the release and presses nothing.</summary>
    public void sys_key_chk(int x, int y, int action)
    {
        sys_key_resize();
        if (action != 1) return;
        var pressed = false;
        for (var key = 0; key < KEY_ALL_WORK_IDX; key++)
        {
            if (!IsRegistered(key) || sys_button_key[key, 12] == -1 || !HoldsPoint(key, x, y)) continue;
            if (sys_button_key[key, 13] == TagCursor) gameLibWork.selNum = shared_data.selNum = (int)sys_button_key[key, 12];
            if (pressed && sys_button_key[key, 13] == TagTop) break;
            var bits = BitsOf(key);
            keypad_joy_mem |= bits;
            gameLibWork.joy |= bits;
            gameLibWork.joyAdd |= bits;
            Trigger(bits);
            shared_data.menu_select_flg = 1;
            pressed = true;
        }
    }

    static bool HoldsPoint(int key, int x, int y) =>
        x >= sys_button_key[key, 0] && x < sys_button_key[key, 0] + sys_button_key[key, 2]
        && y >= sys_button_key[key, 1] && y < sys_button_key[key, 1] + sys_button_key[key, 3];

    /// <summary>Lets the numbered keys grow by up to 15 points on each side into the gaps between them.</summary>
    public void sys_key_resize()
    {
        Span<int> keys = stackalloc int[KEY_ALL_WORK_IDX];
        var count = 0;
        for (var key = 0; key < KEY_ALL_WORK_IDX; key++)
        {
            if (!IsRegistered(key) || sys_button_key[key, 12] == -1) continue;
            for (var column = 0; column < 4; column++) sys_button_key[key, column] = sys_button_key[key, column + 4];
            keys[count++] = key;
        }
        for (var pass = 0; pass < 15; pass++)
            foreach (var key in keys[..count])
            {
                Grow(key, -1, 0, 1, 0, keys[..count]);
                Grow(key, 0, -1, 0, 1, keys[..count]);
                Grow(key, 0, 0, 1, 0, keys[..count]);
                Grow(key, 0, 0, 0, 1, keys[..count]);
            }
    }

    static void Grow(int key, int dx, int dy, int dw, int dh, ReadOnlySpan<int> keys)
    {
        long x = sys_button_key[key, 0] + dx, y = sys_button_key[key, 1] + dy;
        long right = x + sys_button_key[key, 2] + dw, bottom = y + sys_button_key[key, 3] + dh;
        foreach (var other in keys)
        {
            if (other == key || sys_button_key[other, 13] == TagTop) continue;
            long left = sys_button_key[other, 0], top = sys_button_key[other, 1];
            if (top < bottom && left < right && x < left + sys_button_key[other, 2] && y < top + sys_button_key[other, 3]) return;
        }
        sys_button_key[key, 0] = x;
        sys_button_key[key, 1] = y;
        sys_button_key[key, 2] = right - x;
        sys_button_key[key, 3] = bottom - y;
    }

    /// <summary>The first numbered key whose column typ holds dat, -1 for none.</summary>
    public int sys_button_key_idx_get(int typ, int dat)
    {
        for (var key = 0; key < KEY_ALL_WORK_IDX; key++)
            if (IsRegistered(key) && sys_button_key[key, 12] != -1 && sys_button_key[key, typ] == dat) return key;
        return -1;
    }

    /// <summary>Bits of the first key with that tag, 0 for none.</summary>
    public long dim_key_tag_joy_get(int tag)
    {
        var key = tag == 0 ? -1 : sys_button_key_idx_get(13, tag);
        return key < 0 ? 0 : BitsOf(key);
    }

    /// <summary>Bits of the keys that a screen has bound to direction buttons that are held.</summary>
    public long dim_key_tag_dir_btn_get(long tagFlg)
    {
        long keys = 0;
        for (var direction = 0; direction < 4; direction++)
            if ((tagFlg & (1L << (TagUp + direction))) != 0 && keypad_button_selected[direction]) keys |= dim_key_tag_joy_get(TagUp + direction);
        return keys;
    }

    /// <summary>Triggers the key that the screen has bound to the direction of the current move.</summary>
    public void btntrg_tag_typ_set()
    {
        var direction = (sys_menu_csr_add_x, sys_menu_csr_add_y) switch { (0, -1) => 0, (1, 0) => 1, (0, 1) => 2, (-1, 0) => 3, _ => -1 };
        if (direction < 0 || !HasTag(TagUp + direction) || !keypad_button_selected[direction]) return;
        var keys = dim_key_tag_joy_get(TagUp + direction);
        Trigger(keys);
        keypad_joy_mem |= keys;
    }

    /// <summary>Direction bits that the screen keeps out of the key words, because it binds them otherwise.</summary>
    long KeptOut() => (HasTag(TagPageRight) ? _KEY_DIR_RIGHT : 0) | (HasTag(TagPageLeft) ? _KEY_DIR_LEFT : 0)
        | (HasTag(TagNoDown) ? _KEY_DIR_DOWN : 0) | (HasTag(TagNoUp) ? _KEY_DIR_UP : 0);

    /// <summary>Applies the buttons of this step: presses, held keys and moves of the cursor.</summary>
    public void dim_key_move_ctrl()
    {
        keypad_joy_mem = 0;
        if (menu_ok_wait > 0) menu_ok_wait--;
        if (sys_key_clr_time > 0) sys_key_clr_time--;
        ReadDirections();
        AssignButton();
        if (sys_menu_csr_select == 1) PressUnderCursor();
        else if (sys_menu_csr_select == -1) sys_menu_csr_select = 0;
        if (sys_key_flg == 1) ButtonWentDown();
        Hold((keypad_joy_data_get(12) | dim_key_tag_dir_btn_get(tag_typ_flg)) & ~KeptOut());
        RepeatMove();
        answerUnlit = false;
        dim_key_flg = 0;
        tag_typ_flg = 0;
        keypad_joy_act_clr();
        if (keypad_joy_mem != 0) ButtonsAreUsed();
        else if (keypad_btn_on_cnt is > 0 and < 99999) keypad_btn_on_cnt--;
    }

    /// <summary>What they choose is lit until something is touched.</summary>
    void ButtonsAreUsed() => keypad_btn_on_cnt = 99999;

    /// <summary>On the controller screen an action button over an assignment is the assignment, not a press.</summary>
    void AssignButton()
    {
        if (!HasTag(TagAssign) || sys_key_flg != 1 || keypad_btn_num < 4) return;
        var key = KeyUnderCursor();
        if (key < 0 || sys_button_key[key, 13] != TagAssign) return;
        keypad_opt_chg_btn = keypad_btn_num;
        keypad_opt_chg_num = (int)sys_button_key[key, 12];
        sys_key_flg = sys_menu_csr_select = 0;
    }

    int KeyUnderCursor() => check_key_dim_tbl[check_dim_key_csr_x][check_dim_key_csr_y];

    void PressUnderCursor()
    {
        sys_key_clr_time = 2;
        sys_key_flg = 0;
        sys_menu_csr_select = 2;
        StopMove();
        if (answerUnlit) return;
        if (dim_key_flg != 0)
        {
            var key = sys_menu_csr_select_idx = KeyUnderCursor();
            if (key >= 0) sys_key_chk((int)sys_button_key[key, 0], (int)sys_button_key[key, 1], 1);
        }
        else
        {
            var keys = keypad_joy_data_get(keypad_btn_num);
            keypad_joy_mem |= keys;
            gameLibWork.joyTrg |= keys;
            gameLibWork.joyNowTrg |= keys;
        }
    }

    void ButtonWentDown()
    {
        sys_move_key_timer = 0;
        sys_key_flg = 2;
        var keys = keypad_joy_data_get(keypad_btn_num) & ~KeptOut();
        var (back, menu) = (code_escape_on != 0, code_menu_on != 0);
        Trigger(keys);
        keypad_joy_mem |= keys;
        btntrg_tag_typ_set();
        if (menu_ok_wait != 0 || !(back || menu)) return;
        if (back) onKeyEventBack(1);
        else onKeyEventMenu();
        menu_ok_wait = 2;
    }

    /// <summary>A held direction moves the cursor at once, after 8 steps or however long this hand takes, and then every 4.</summary>
    void RepeatMove()
    {
        if (sys_key_flg != 0)
        {
            if (sys_move_key_timer == 0)
            {
                (sys_menu_csr_add_x_old, sys_menu_csr_add_y_old) = (sys_menu_csr_add_x, sys_menu_csr_add_y);
                dim_key_csr_move(sys_menu_csr_add_x, sys_menu_csr_add_y);
            }
            else if (sys_move_key_timer > LastOfPress && !(keypad_btn_num < 4 && (gameLibWork.walkGoesOn & directionCodes[keypad_btn_num]) != 0))
            {
                sys_move_key_timer = LastOfPress - 3;
                (sys_menu_csr_add_x, sys_menu_csr_add_y) = (sys_menu_csr_add_x_old, sys_menu_csr_add_y_old);
                dim_key_csr_move(sys_menu_csr_add_x, sys_menu_csr_add_y);
                btntrg_tag_typ_set();
            }
            if (sys_key_flg == 3)
            {
                sys_key_flg = 0;
                StopMove();
            }
        }
        else if (sys_key_wait > 0) sys_key_wait--;
        sys_move_key_timer++;
    }
}
