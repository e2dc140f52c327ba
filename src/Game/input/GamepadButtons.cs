namespace Velmoria;

// Twelve buttons that stand for every gamepad, controller and keyboard: 0 up, 1 right, 2 down, 3 left, 4 to 11 actions.
public sealed partial class gameSystem
{
    /// <summary>Which buttons are held.</summary>
    public bool[] keypad_button_selected = new bool[12];

    /// <summary>False until the first step; no button counts before.</summary>
    public bool keypad_active;

    /// <summary>Writes the usual assignment of the action buttons into the system record.</summary>
    public void keypad_btn_data_init()
    {
        ReadOnlySpan<sbyte> usual = [9, 11, 4, 8, 10, 7, 5];
        usual.CopyTo(gameLibWork.sys_save.AsSpan(102));
    }

    /// <summary>True when the assignment in the system record is incomplete.</summary>
    public bool keypad_btn_data_init_chk() => gameLibWork.sys_save.AsSpan(102, 7).Contains((sbyte)0);

    /// <summary>Derives the meaning of each button from the assignment.</summary>
    public void keypad_joy_data_work_set()
    {
        // TODO(build): roles of the buttons
    }

    /// <summary>Says which of its two meanings the button in byte idx (102 to 108) of the system record has in this step.</summary>
    public void keypad_joy_act_req(int idx, int type)
    {
        // TODO(build): remember the meaning
    }

    public void keypad_joy_act_req_set(int idx, int type)
    {
        // TODO(build): the same by button number
    }

    /// <summary>True while a direction button is held.</summary>
    public bool keypad_move_key_on() => keypad_button_selected.AsSpan(0, 4).Contains(true);

    public void keypad_init()
    {
        // TODO(build): release all buttons
    }

    /// <summary>Notes in the system record whether a gamepad or keyboard is in use.</summary>
    public void extpad_ctrl()
    {
        // TODO(build): mirror the activity
    }
}
