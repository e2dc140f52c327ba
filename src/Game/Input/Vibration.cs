namespace Velmoria;

// A short shake of the gamepad. Requests do not add up.
public sealed partial class GameLib
{
    /// <summary>Shakes that are still to come.</summary>
    public int vib_cnt;
}

public sealed partial class gameSystem
{
    /// <summary>Asks for one shake, unless the player has switched it off or time is 99.</summary>
    public void vib_time_set(GameLib app, int time)
    {
        if (app.sys_save[SYS_VIBRATION] != 0 && time != 99) app.vib_cnt = 1;
    }

    /// <summary>Once a step.</summary>
    public void vib_ctrl()
    {
        if (gameLibWork.vib_cnt <= 0) return;
        Wk.platform.Input.Rumble?.Invoke();
        gameLibWork.vib_cnt--;
    }
}
