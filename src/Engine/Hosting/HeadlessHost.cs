namespace Velmoria.Engine;

/// <summary>Runs a game without a window, as fast as the caller steps. Time moves by exactly one frame a step.</summary>
public sealed class HeadlessHost(Platform platform, IGame game)
{
    /// <summary>Frames a second.</summary>
    public const int Rate = 30;

    bool booted;

    public Platform Platform => platform;

    /// <summary>Frames since the start.</summary>
    public int Frames { get; private set; }

    public void Step()
    {
        if (!booted)
        {
            booted = true;
            game.Boot();
        }
        MoveTime(platform, ++Frames);
        game.Frame();
    }

    internal static void MoveTime(Platform platform, int frames)
    {
        // From the count, not by adding up: a long run must not drift.
        platform.Clock.Wall = platform.Clock.Wall.AddSeconds(frames / (double)Rate - platform.Clock.Seconds);
        platform.Clock.Seconds = frames / (double)Rate;
        platform.Stage.Advance(1f / Rate);
    }
}
