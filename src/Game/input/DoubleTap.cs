namespace Velmoria;

// Two quick taps of one finger; scenes can be skipped by them.
public sealed partial class gameSystem
{
    /// <summary>Switches the recognition on or off and forgets earlier taps.</summary>
    public void double_touch_init(bool mode)
    {
        // TODO(build): reset
    }

    public void double_touch_ctrl()
    {
        // TODO(build): watch the fingers
    }

    /// <summary>True in the step of the second tap of finger tid; -1 asks for any finger.</summary>
    public bool double_touch_chk(int tid)
    {
        // TODO(build): answer
        return false;
    }
}
