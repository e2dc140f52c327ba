using System.Numerics;
using Velmoria.Engine;

namespace Velmoria;

// Twelve buttons that stand for every gamepad, controller and keyboard: 0 up, 1 right, 2 down, 3 left, 4 to 11 actions.
// Which action button does what stands in bytes 102 to 108 of the system record.
public sealed partial class gameSystem
{
    /// <summary>Which buttons are held.</summary>
    public bool[] keypad_button_selected = new bool[12];

    /// <summary>Through what each is held: bit 0 letters of a controller, bit 1 gamepad or keyboard.</summary>
    public short[] keypad_button_type = new short[12];

    /// <summary>Source of the event being handled, -1 none.</summary>
    public short keypad_button_type_now = -1;

    /// <summary>Row of keypad_joy_tbl that each button has.</summary>
    public sbyte[] keypad_joy_data_idx = new sbyte[12];

    /// <summary>1 where the meaning depends on the screen, and the meaning chosen for this step (0 none, 1 + column).</summary>
    public sbyte[] keypad_joy_act_chk = new sbyte[12], keypad_joy_act = new sbyte[12];

    /// <summary>False until the first step; no button counts before.</summary>
    public bool keypad_active;

    /// <summary>Steps in which all held action buttons read as released.</summary>
    public static int sys_key_clr_time;

    /// <summary>Raised by held back and menu buttons.</summary>
    public int code_escape_on, code_menu_on;

    // Direction bits of stick and cross: now, before, and newly set.
    public long real_ana_key, real_ana_key_old, chk_real_ana_key, chk_real_ana_key_old, chk_real_ana_key_trg;

    const long BackCode = -2, MenuCode = -3;

    /// <summary>What a button does, by role: key bits, or back and menu. The second column is for another kind of screen.</summary>
    public long[][] keypad_joy_tbl =
    [
        [_KEY_DIR_UP, 0], [_KEY_DIR_RIGHT, 0], [_KEY_DIR_DOWN, 0], [_KEY_DIR_LEFT, 0],
        [_KEY_DIR_SELECT, 0], [BackCode, 0], [MenuCode, 0], [_KEY_DIR_SOFT2, _KEY_DIR_SOFT2],
        [_KEY_DIR_2, _KEY_DIR_13], [_KEY_DIR_0, _KEY_DIR_13], [_KEY_DIR_1, 0],
    ];

    const int Slots = 7;

    /// <summary>Writes the usual assignment of the action buttons into the system record.</summary>
    public void keypad_btn_data_init()
    {
        usualButtons.CopyTo(gameLibWork.sys_save.AsSpan(SYS_BUTTONS));
    }

    /// <summary>True when the assignment in the system record is incomplete.</summary>
    public bool keypad_btn_data_init_chk() => gameLibWork.sys_save.AsSpan(SYS_BUTTONS, Slots).Contains((sbyte)0);

    /// <summary>Derives the meaning of each button from the assignment.</summary>
    public void keypad_joy_data_work_set()
    {
        TellPadRoles(gameLibWork);
        for (var button = 0; button < 4; button++) keypad_joy_data_idx[button] = (sbyte)button;
        for (var button = 4; button < 12; button++)
        {
            var slot = gameLibWork.sys_save.AsSpan(SYS_BUTTONS, Slots).IndexOf((sbyte)button);
            if (slot < 0) continue;
            keypad_joy_data_idx[button] = (sbyte)(slot + 4);
            keypad_joy_act_chk[button] = (sbyte)(slot >= 3 ? 1 : 0);
        }
        keypad_joy_act_clr();
    }

    /// <summary>Says which of its two meanings the button in byte idx (102 to 108) of the system record has in this step.</summary>
    public void keypad_joy_act_req(int idx, int type) => keypad_joy_act_req_set(gameLibWork.sys_save[idx], type);

    public void keypad_joy_act_req_set(int idx, int type)
    {
        if (idx is >= 4 and < 12 && keypad_joy_act_chk[idx] != 0) keypad_joy_act[idx] = (sbyte)(type + 1);
    }

    public void keypad_joy_act_clr() => Array.Clear(keypad_joy_act);

    /// <summary>What button idx means in this step: key bits, or the code of back or menu.</summary>
    public long keypad_joy_act_get(int idx)
    {
        var role = keypad_joy_tbl[keypad_joy_data_idx[idx]];
        if (keypad_joy_act_chk[idx] == 0) return role[0];
        return keypad_joy_act[idx] == 0 ? 0 : role[keypad_joy_act[idx] - 1];
    }

    /// <summary>Key bits of a held button, or of all of them from 12 on; notes held back and menu buttons.</summary>
    public long keypad_joy_data_get(int btnNum)
    {
        code_escape_on = code_menu_on = 0;
        long keys = 0;
        for (var button = btnNum < 12 ? btnNum : 0; button < (btnNum < 12 ? btnNum + 1 : 12); button++)
        {
            if (!keypad_button_selected[button]) continue;
            switch (keypad_joy_act_get(button))
            {
                case BackCode: code_escape_on = 1; break;
                case MenuCode: code_menu_on = 1; break;
                case var bits: keys |= bits; break;
            }
        }
        return keys;
    }

    /// <summary>True while a direction button is held.</summary>
    public bool keypad_move_key_on() => keypad_button_selected.AsSpan(0, 4).Contains(true);

    public void keypad_init()
    {
        Array.Clear(keypad_button_selected);
        Array.Clear(keypad_button_type);
        keypad_button_type_now = -1;
        keypad_btn_on_cnt = 0;
        missedPresses = 0;
        ResetCursorButtons();
    }

    /// <summary>Notes in the system record whether a gamepad or keyboard is in use.</summary>
    public void extpad_ctrl()
    {
        var used = (sbyte)(keypad_btn_on_cnt >= 1 ? 1 : 0);
        if (gameLibWork.sys_save[SYS_GAMEPAD] != used) gameLibWork.sys_save[SYS_GAMEPAD] = used;
    }

    /// <summary>Gamepad button no (0 up, 1 down, 2 right, 3 left, 4 A, 5 B, 6 X, 7 Y, 8 RB, 9 LB) is held.</summary>
    public bool Input_GetButton(int no) => sys_key_clr_time < 1 && Wk.platform.Input.Held((Button)no);

    public bool Input_GetButtonDown(int no) => Wk.platform.Input.WentDown((Button)no);

    public bool Input_GetButtonUp(int no) => sys_key_clr_time >= 1 || Wk.platform.Input.WentUp((Button)no);

    public float get_ana_key_x() => Wk.platform.Input.StickX;

    public float get_ana_key_y() => Wk.platform.Input.StickY;

    /// <summary>Reads stick and cross into the direction word.</summary>
    void ReadDirections()
    {
        chk_real_ana_key_old = real_ana_key_old = real_ana_key;
        int x = (int)(get_ana_key_x() * 1000), y = (int)(get_ana_key_y() * 1000);
        if (Math.Abs(x) >= 100 || Math.Abs(y) >= 100)
            real_ana_key = DirectionOf(E_DIR_4DIR / 2 - search_deg4096(100, 100, (x + 1000) / 10, (y + 1000) / 10));
        else
        {
            real_ana_key = 0;
            // Confirm lets go of every button but these: a direction still held would count once more on the next screen.
            var input = Wk.platform.Input;
            if (input.Held(Button.Up)) real_ana_key |= _KEY_DIR_UP;
            if (input.Held(Button.Down)) real_ana_key |= _KEY_DIR_DOWN;
            if (input.Held(Button.Right)) real_ana_key |= _KEY_DIR_RIGHT;
            if (input.Held(Button.Left)) real_ana_key |= _KEY_DIR_LEFT;
        }
        chk_real_ana_key = real_ana_key;
        chk_real_ana_key_trg = real_ana_key & ~real_ana_key_old;
    }

    // Event codes: 4 to 11 letters that press a button, 16 to 23 letters that release it, 24 to 27 directions, 28 to 33 buttons.
    const string PressLetters = "yhujikol", ReleaseLetters = "trfnmpgv";
    static readonly long[] directionCodes = [_KEY_DIR_UP, _KEY_DIR_RIGHT, _KEY_DIR_DOWN, _KEY_DIR_LEFT];
    static readonly int[] buttonCodes = [4, 6, 7, 5, 9, 8];

    /// <summary>The letter of an event code; letters only count while a controller that types them is switched on.</summary>
    Button? LetterOf(int code)
    {
        if (gameLibWork.sys_save[SYS_CONTROLLER] == 0) return null;
        var letter = code switch { >= 4 and < 12 => PressLetters[code - 4], >= 16 and < 24 => ReleaseLetters[code - 16], _ => ' ' };
        return letter == ' ' ? null : Button.LetterA + (letter - 'a');
    }

    public bool key_code_event_down_chk(int code) => code switch
    {
        >= 24 and < 28 => (chk_real_ana_key_trg & directionCodes[code - 24]) != 0,
        >= 28 and < 34 => Input_GetButtonDown(buttonCodes[code - 28]),
        _ => LetterOf(code) is { } letter && Wk.platform.Input.WentDown(letter),
    };

    public bool key_code_event_up_chk(int code) => code switch
    {
        >= 24 and < 28 => (chk_real_ana_key_old & ~chk_real_ana_key & directionCodes[code - 24]) != 0,
        >= 28 and < 34 => Input_GetButtonUp(buttonCodes[code - 28]),
        _ => LetterOf(code) is { } letter && Wk.platform.Input.WentUp(letter),
    };

    public bool key_code_event_now_chk(int code) => code switch
    {
        >= 24 and < 28 => (chk_real_ana_key & directionCodes[code - 24]) != 0,
        >= 28 and < 34 => Input_GetButton(buttonCodes[code - 28]),
        _ => LetterOf(code) is { } letter && Wk.platform.Input.Held(letter),
    };

    /// <summary>The first event of the table that has happened in this step, -1 for none.</summary>
    int keypad_key_idx_get()
    {
        for (var row = 0; keypad_key_code_tbl[row][0] != -1; row++)
        {
            var entry = keypad_key_code_tbl[row];
            // A button that is not held has nothing to release; its row must not hide the press of another.
            if (entry[1] != 0 && !ButtonHeld(keypad_key_code_idx_get(row))) continue;
            if (entry[3] == 0 ? key_code_event_down_chk(entry[0]) : key_code_event_up_chk(entry[0])) return row;
        }
        return -1;
    }

    /// <summary>The button of a row, which may be an assignment of the player.</summary>
    int keypad_key_code_idx_get(int row)
    {
        var button = keypad_key_code_tbl[row][2];
        return (button & Assigned) == 0 ? button : gameLibWork.sys_save[button & 0xFFF];
    }

    bool ButtonHeld(int button) => button is >= 0 and < 12 && keypad_button_selected[button];

    /// <summary>Finds and applies one button event a step.</summary>
    public void keypad_key_event_chk()
    {
        var row = keypad_key_idx_get();
        if (row >= 0)
        {
            for (var later = row + 1; keypad_key_code_tbl[later][0] != -1; later++)
            {
                var entry = keypad_key_code_tbl[later];
                if (entry[1] == 0 && entry[3] == 0 && keypad_key_code_idx_get(later) is >= 4 and var button
                    && button != keypad_key_code_idx_get(row) && key_code_event_down_chk(entry[0])) missedPresses |= 1L << later;
            }
            Apply(row);
        }
        else
        {
            keypad_key_err_release_chk();
            if (missedPresses == 0) PressMissedDirection();
            else
            {
                Apply(BitOperations.TrailingZeroCount(missedPresses));
                missedPresses &= missedPresses - 1;
            }
        }
        keypad_active = true;

        void Apply(int row)
        {
            keypad_button_type_now = keypad_key_code_tbl[row][4];
            SetButton(keypad_key_code_idx_get(row), keypad_key_code_tbl[row][1] == 0);
        }
    }

    /// <summary>Action buttons that went down in the same step as another event, a bit for each row; each counts in the next free step.</summary>
    long missedPresses;

    /// <summary>Releases buttons whose release nobody told.</summary>
    public void keypad_key_err_release_chk()
    {
        for (var row = 0; keypad_key_code_tbl[row][0] != -1; row++)
        {
            var entry = keypad_key_code_tbl[row];
            if (entry[1] != 1 || entry[3] != 1) continue;
            var button = keypad_key_code_idx_get(row);
            if (!ButtonHeld(button) || (keypad_button_type[button] & (1 << entry[4])) == 0 || HeldByAnyCode(button)) continue;
            keypad_button_type_now = entry[4];
            SetButton(button, false);
        }
    }

    /// <summary>A stick pushed askew sets two directions at once, of which only one event is applied; the other follows here.</summary>
    void PressMissedDirection()
    {
        for (var direction = 0; direction < 4; direction++)
        {
            if (keypad_button_selected[direction] || (chk_real_ana_key & directionCodes[direction]) == 0) continue;
            keypad_button_type_now = 1;
            SetButton(direction, true);
            return;
        }
    }

    bool HeldByAnyCode(int button)
    {
        for (var row = 0; keypad_key_code_tbl[row][0] != -1; row++)
            if (keypad_key_code_tbl[row][3] == 1 && keypad_key_code_idx_get(row) == button && key_code_event_now_chk(keypad_key_code_tbl[row][0])) return true;
        return false;
    }

    void SetButton(int button, bool down)
    {
        if (button is >= 0 and < 12) keypad_setState(down, 1 << button);
    }

    public void keypad_buttonDown(int button) => keypad_setState(true, button);

    public void keypad_buttonUp(int button) => keypad_setState(false, button);

    /// <summary>Presses or releases the button whose single bit is set, and tells the cursor.</summary>
    public void keypad_setState(bool state, int button)
    {
        if (!keypad_active || button is < 1 or > 2048 || !int.IsPow2(button)) return;
        var number = int.Log2(button);
        if (state) keypad_button_type[number] |= (short)(1 << Math.Max((int)keypad_button_type_now, 0));
        else keypad_button_type[number] = 0;
        if (keypad_button_selected[number] == state) return;
        keypad_button_selected[number] = state;
        TellCursor(number, state);
    }
}
