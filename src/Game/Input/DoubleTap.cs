using Velmoria.Engine;

namespace Velmoria;

// Two quick taps of one finger; scenes can be skipped by them.
public sealed partial class gameSystem
{
    /// <summary>True while double taps are watched for.</summary>
    public bool double_touch_chk_flg;

    /// <summary>Per finger: 0 nothing, 1 tapped once, 2 tapped twice in this step.</summary>
    public byte[] double_touch_stat = new byte[3];

    /// <summary>When the first tap began, in seconds since the start.</summary>
    public float[] double_touch_chk_time = new float[3];

    /// <summary>Switches the recognition on or off and forgets earlier taps.</summary>
    public void double_touch_init(bool mode)
    {
        double_touch_chk_flg = mode;
        skipAsked = -100;
        Array.Clear(double_touch_stat);
        Array.Clear(double_touch_chk_time);
    }

    public void double_touch_ctrl()
    {
        if (!double_touch_chk_flg) return;
        for (var finger = 0; finger < 3; finger++)
            if (double_touch_stat[finger] == 2) double_touch_stat[finger] = 0;
        var now = (float)Wk.platform.Clock.Seconds;
        var pointers = Wk.platform.Input.Pointers;
        for (var i = 0; i < pointers.Count; i++)
        {
            var finger = pointers[i].Id;
            var begins = pointers[i].Phase == PointerPhase.Began;
            if (double_touch_stat[finger] == 1 && now - double_touch_chk_time[finger] >= 0.3f) double_touch_stat[finger] = 0;
            if (double_touch_stat[finger] == 1)
            {
                if (begins) double_touch_stat[finger] = 2;
            }
            else if (begins)
            {
                double_touch_stat[finger] = 1;
                double_touch_chk_time[finger] = now;
            }
        }
    }

    /// <summary>True in the step of the second tap of finger tid; -1 asks for any finger.</summary>
    public bool double_touch_chk(int tid)
    {
        if (!double_touch_chk_flg) return false;
        return tid is >= 0 and < 3 ? double_touch_stat[tid] == 2 : double_touch_stat.AsSpan().Contains((byte)2);
    }
}
