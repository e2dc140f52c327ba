/*
 * Stamps each frame of a running window with the clock's seconds until 301 stamps are there, then
 * judges the total time and prints the spread of the gaps.
 */
using Velmoria.Engine;

namespace Velmoria.Bench;

/// <summary>Lets a window run by the machine's clock and tells how long 300 steps take; they should take 10 seconds.</summary>
sealed class Pace(Platform platform) : IGame
{
    const int Steps = 300;

    /// <summary>
    /// 300 gaps lie between 301 stamps.
    /// </summary>
    readonly double[] times = new double[Steps + 1];
    int step;

    public static int Measure(Platform platform)
    {
        var pace = new Pace(platform);
        using var host = new WindowHost(platform, pace, "pace", 640, 360);
        host.Run();
        var whole = pace.times[Steps] - pace.times[0];
        var gaps = Enumerable.Range(0, Steps).Select(i => pace.times[i + 1] - pace.times[i]).Order().ToArray();
        // The gaps are sorted, so this leaves out the three shortest and the three longest, and a
        // single hiccup does not show.
        Console.WriteLine($"{Steps} steps in {whole:0.000} s; from step to step {gaps[3] * 1000:0.0} to {gaps[^4] * 1000:0.0} ms");
        return Math.Abs(whole - 10) <= 0.1 ? 0 : 1;
    }

    public void Boot() { }

    public void Frame()
    {
        times[step++] = platform.Clock.Seconds;
        platform.QuitRequested = step > Steps;
    }

    public void FocusChanged(bool focused) { }
}
