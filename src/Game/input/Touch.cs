namespace Velmoria;

// Fingers and the mouse: where they are in this step, and the events that the on-screen keys replay.
// Screens may read the positions and clear a tap that they have used; only this file sets them.
public sealed partial class gameSystem
{
    /// <summary>Not 0: the answer of a question is taken at the first tap.</summary>
    public byte touch_mode = 1;

    /// <summary>Position of each finger in the steps in which it goes down, rests or is seen moving; else -1.</summary>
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
    public float pinch_dist, pinch_old_dist;

    /// <summary>Key bits that the back key and the menu key trigger in the next key evaluation.</summary>
    public static long backKeyTrg, menuKeyTrg;

    /// <summary>1 when the back key itself raised backKeyTrg.</summary>
    public static byte backKeyPadFlg;

    /// <summary>Reads the fingers, the wheel and the buttons of this step.</summary>
    public void onTouchEvent()
    {
        // TODO(build): read pointers, back and menu key, gamepad events
    }

    public void touch_pos_clr()
    {
        // TODO(build): forget the positions of this step
    }

    public void key_old_posi_work_init()
    {
        // TODO(build): free all finger slots
    }

    public void touch_ctrl_init()
    {
        // TODO(build): forget flicks, double taps and pending keys
    }

    /// <summary>The back key (mode 0) or a gamepad's back button (mode 1): goes back, or asks whether to leave.</summary>
    public void onKeyEventBack(int mode)
    {
        // TODO(build): raise the back trigger or open the exit question
    }

    public void onKeyEventMenu()
    {
        // TODO(build): raise the menu trigger
    }
}
