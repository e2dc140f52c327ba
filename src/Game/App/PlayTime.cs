namespace Velmoria;

// The clock of play time: it stands still on the title and while the window is in the background.
public sealed partial class GameLib
{
    /// <summary>When this stretch of play began and when the window lost its focus, in milliseconds of the clock; 0 for not.</summary>
    public long startGameTime, suspendTime;
}

public sealed partial class gameSystem
{
    /// <summary>999 hours, 59 minutes and 59 seconds.</summary>
    public const long LongestPlayTime = 3_599_999_000;

    /// <summary>Milliseconds since the start of the program, in whole seconds.</summary>
    public long currentTimeMillis() => (long)Wk.platform.Clock.Seconds * 1000;

    /// <summary>Play time of the last save, in milliseconds.</summary>
    public long get_game_time() => sint_get2(gameLibWork.scr_hensu, SV_PLAY_TIME, SV_PLAY_TIME + 1, SV_PLAY_TIME + 2, SV_PLAY_TIME + 3);

    public long now_get_game_time() =>
        Math.Min(get_game_time() + currentTimeMillis() - gameLibWork.startGameTime, LongestPlayTime);
}
