using Velmoria.Engine;

namespace Velmoria;

// Which button of a gamepad or controller confirms and which one goes back: choose the row, and the next button has its role.
// The button that had the role before takes over the one that the pressed button leaves.
public sealed partial class gameSystem
{
    /// <summary>Rows lie as far apart as a key is high at least: a press on one must not count for its neighbour.</summary>
    const int ButtonRowTop = 112, ButtonRowHeight = 64;

    /// <summary>The screen behind which this one was opened.</summary>
    int buttonScreenCaller;

    /// <summary>The role that the next button gets, -1 while no row waits for one.</summary>
    int awaitedRole;

    const int FirstRoleCell = 2;

    /// <summary>The roles of bytes 102 to 108 of the system record, as the buttons that a gamepad presses for them.</summary>
    static readonly Button[] padRoles = [Button.A, Button.B, Button.Y, Button.X, Button.RB, Button.Menu, Button.LB];

    /// <summary>The numbers of the usual assignment, in the order of the roles.</summary>
    static readonly sbyte[] usualButtons = [9, 11, 4, 8, 10, 7, 5];

    public void keypad_config_init(GameLib app)
    {
        app.gamPha = GAMPHA_PAD_CONFIG;
        keypad_opt_chg_btn = awaitedRole = -1;
        app.joyTrg = 0;
        PutButtonCursor(FirstRoleCell);
    }

    void PutButtonCursor(int cell)
    {
        shared_data.selNum = cell;
        (check_dim_key_csr_num, check_dim_key_csr_num_chg_wait) = (cell, -1);
    }

    public void keypad_config_ctrl(GameLib app)
    {
        app.sftKeyChg = 3;
        if (keypad_opt_chg_btn != -1)
        {
            // The keys of a keyboard keep their roles.
            if (HoldsPad(app)) AssignRole(app, keypad_opt_chg_num - FirstRoleCell, (sbyte)keypad_opt_chg_btn);
            keypad_opt_chg_btn = awaitedRole = -1;
        }
        else if ((app.joyTrg & (_KEY_DIR_2 | _KEY_DIR_3)) != 0)
        {
            sound(app, SoundConfirm);
            awaitedRole = (app.joyTrg & _KEY_DIR_2) != 0 ? 0 : 1;
            PutButtonCursor(FirstRoleCell + awaitedRole);
        }
        else if (awaitedRole >= 0 && ((app.joyTrg & _KEY_DIR_SOFT1) != 0 || (app.joyNowTrg & DEF_KEY_MOVE) != 0 || shared_data.selNum != FirstRoleCell + awaitedRole)) awaitedRole = -1;
        else if ((app.joyTrg & (_KEY_DIR_0 | _KEY_DIR_1)) != 0)
        {
            sound(app, SoundConfirm);
            app.sys_save[keypad_opt_syssave_idx[0]] = (sbyte)((app.joyTrg & _KEY_DIR_1) != 0 ? 1 : 0);
            system_record_write(app);
        }
        else if ((app.joyTrg & _KEY_DIR_SOFT1) != 0)
        {
            sound(app, SoundConfirm);
            app.gamPha = buttonScreenCaller;
            app.joy_wait = 5;
            return;
        }
        DrawButtonScreen(app);
    }

    /// <summary>Is it a gamepad, or a controller that types letters, that has buttons to give roles to?</summary>
    static bool HoldsPad(GameLib app) => Wk.platform.Input.ByPad || app.sys_save[SYS_CONTROLLER] != 0;

    void AssignRole(GameLib app, int role, sbyte button)
    {
        var slots = app.sys_save.AsSpan(SYS_BUTTONS, Slots);
        if (slots.IndexOf(button) is >= 0 and var other) slots[other] = slots[role];
        slots[role] = button;
        sound(app, SoundConfirm);
        keypad_joy_data_work_set();
        system_record_write(app);
    }

    /// <summary>Tells the input which role each button of a gamepad has. Keys of the keyboard keep theirs.</summary>
    void TellPadRoles(GameLib app)
    {
        for (var slot = 0; slot < Slots; slot++)
        {
            var role = app.sys_save.AsSpan(SYS_BUTTONS, Slots).IndexOf(usualButtons[slot]);
            Wk.platform.Input.PadMeaning[(int)padRoles[slot]] = padRoles[role < 0 ? slot : role];
        }
    }

    /// <summary>A controller's buttons have letters of their own; those of a gamepad are called as they are marked.</summary>
    string ButtonName(GameLib app, int button)
    {
        if (button is < 4 or > 11) return "";
        if (app.sys_save[SYS_CONTROLLER] != 0 && !Wk.platform.Input.ByPad) return (japan ? keypad_opt_btn_str : e_keypad_opt_btn_str)[button - 4];
        return Mark(padRoles[Math.Max(Array.IndexOf(usualButtons, (sbyte)button), 0)]);
    }

    /// <summary>How a gamepad marks its buttons.</summary>
    static string Mark(Button marked) => marked switch { Button.Menu => "START", Button.LeftShift => "BACK", _ => marked.ToString() };

    /// <summary>The mark of the gamepad's button that does this now.</summary>
    static string MarkOf(Button role) => Mark((Button)Math.Max(Array.IndexOf(Wk.platform.Input.PadMeaning, role), 0));

    /// <summary>What the two shoulder buttons are called on what the player holds.</summary>
    static (string Left, string Right) ShoulderKeys => Wk.platform.Input.ByPad ? (MarkOf(Button.LB), MarkOf(Button.RB)) : ("Q", "E");

    const int RoleConfirm = 0, RoleBack = 1;

    /// <summary>What confirms or goes back is called on what the player holds.</summary>
    string KeyName(GameLib app, int role)
    {
        var input = Wk.platform.Input;
        if (input.ByPad || input.ByController) return ButtonName(app, app.sys_save[SYS_BUTTONS + role]);
        // While a controller types letters, a keyboard's don't go back.
        return role == RoleConfirm ? "Enter" : input.LettersOnly ? "Backspace" : "X";
    }

    void DrawButtonScreen(GameLib app)
    {
        FillScreen(0x0C063A);
        menu_backdrop_draw(app);
        app.shadow_col = 0;
        text(app, Say("button.keypad-setting"), 480, 24, Golden, CentredShadow);
        for (var row = 0; row < keypad_opt_typ_tbl.Length; row++)
        {
            var y = ButtonRowTop + ButtonRowHeight * row;
            text(app, (japan ? keypad_opt_str : e_keypad_opt_str)[row], 208, y, Muted);
            int value = app.sys_save[keypad_opt_syssave_idx[row]];
            if (keypad_opt_typ_tbl[row] == 0)
            {
                Cell(0, "OFF", 558, y, value == 0, TagCursor);
                Cell(1, "ON", 686, y, value != 0, TagCursor);
            }
            else if (awaitedRole == row - 1) Cell(row + 1, Say("button.press-one"), 622, y, true, TagAssign);
            else Cell(row + 1, ButtonName(app, value), 622, y, true, TagCursor);
        }
        text(app, awaitedRole >= 0 ? Say("button.or-leave-it") : Say("button.choose-a-row-then"), 480, 360, White, CentredShadow);
        menu_ckpt_item_draw(app, ItemReturn, 872, 546, 2, 0, KEY_DIR_SOFT1);

        void Cell(int number, string label, int x, int y, bool chosen, int tag)
        {
            var cursor = focus_shown(app) && shared_data.selNum == number;
            if (cursor)
            {
                var half = Math.Max(60, str_getWidth(label) / 2 + 16);
                window_draw(app, x - half, y - 16, 2 * half, 56, WindowFrameOnly, SchemeFrameOnly, 100);
            }
            text(app, label, x, y, cursor && app.sysTim / 8 % 2 == 0 ? Golden : chosen ? White : 0x808080, CentredShadow);
            sys_key_req_num_tag(number, tag);
            sys_key_req(KEY_DIR_0 + number, x - 60, y - 16, 120, 56, KEY_DRAW_PROC, KEY_ON_PROC);
        }
    }
}
