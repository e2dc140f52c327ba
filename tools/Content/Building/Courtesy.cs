using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Velmoria.Content.Building;

/// <summary>
/// Somebody waits for a short build. A long one takes all cores for a while: then whoever works on the machine goes first.
/// </summary>
static partial class Courtesy
{
    const int OneThread = 0, Polite = 10;

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int which, int who, int priority);

    public static IDisposable After(TimeSpan time) => new Timer(_ => StepBack(), null, time, Timeout.InfiniteTimeSpan);

    static void StepBack()
    {
        try
        {
            using var self = Process.GetCurrentProcess();
            self.PriorityClass = ProcessPriorityClass.BelowNormal;
            // On Linux that is only the first thread; those to come do as the one that makes them.
            if (OperatingSystem.IsLinux())
                foreach (var thread in Directory.GetDirectories("/proc/self/task")) _ = SetPriority(OneThread, int.Parse(Path.GetFileName(thread), CultureInfo.InvariantCulture), Polite);
        }
        catch (Exception problem) when (problem is Win32Exception or IOException)
        {
            // Then it runs like everything else.
        }
    }
}
