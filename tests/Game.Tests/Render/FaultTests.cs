/*
 * Checks what happens when a game throws while its window is open. The test starts this assembly
 * again with play-faulty; there Faulty throws in its fifth frame, and the host goes on with the
 * screen that AfterFault returns. Reader lets that screen run, presses a key, and Run returns,
 * after which "closed" is logged. The test then judges the exit code and the log file.
 */
using System.Diagnostics;
using Velmoria.Engine;

namespace Velmoria.Tests.Render;

/// <summary>A game that throws does not vanish: its window says so until a key closes it, and the log has the trace.</summary>
public sealed class FaultTests
{
    /// <summary>
    /// Reads is the frame in which the key is pressed; Most is in milliseconds, so five minutes.
    /// </summary>
    const int Reads = 30, Most = 300_000;

    /// <summary>The program: only the first window of a process can run by the clock.</summary>
    internal static void PlayFaulty(string folder, string? picture)
    {
        var log = Log.Begin(folder + "log.txt");
        var platform = new Platform { PrivateFolder = folder, ContentFolder = folder, Log = log };
        using var host = new WindowHost(platform, new Faulty(), "Faulty");
        host.AfterFault = e => new Reader(platform, new MessageScreen(platform, "Something went wrong: 問題が発生しました。", e.Message), () =>
        {
            if (picture != null) host.Shot(picture);
        });
        host.Run();
        log.Write("closed");
    }

    sealed class Faulty : IGame
    {
        int frames;

        public void Boot()
        {
        }

        public void Frame()
        {
            // The count goes up before the throw, so a host that called the broken game once more
            // would get to the exit with code 3, and the test would fail on it.
            if (++frames == 5) throw new InvalidOperationException("the fifth frame");
            if (frames > 5) Environment.Exit(3);
        }

        public void FocusChanged(bool focused)
        {
        }
    }

    /// <summary>Presses a key after a second.</summary>
    sealed class Reader(Platform platform, MessageScreen message, Action look) : IGame
    {
        int frames;

        public void Boot() => message.Boot();

        public void Frame()
        {
            if (++frames == Reads)
            {
                // The picture must be taken before the key is pressed, as message.Frame below
                // answers the key by closing.
                look();
                platform.Input.Press(Button.A);
            }
            message.Frame();
        }

        public void FocusChanged(bool focused)
        {
        }
    }

    [WindowFact]
    public void AFaultIsToldAndLogged()
    {
        var folder = Directory.CreateTempSubdirectory("velmoria").FullName + "/";
        using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(FaultTests).Assembly.Location, "play-faulty", folder]))!;
        if (!game.WaitForExit(Most)) game.Kill();
        var log = File.ReadAllLines(folder + "log.txt");
        Assert.Equal(0, game.ExitCode);
        Assert.Contains(log, line => line.Contains("the fifth frame", StringComparison.Ordinal));
        Assert.Contains(log, line => line.Contains("Faulty.Frame", StringComparison.Ordinal));
        // "closed" as the last line proves that Run came back by itself and wasn't killed. The
        // folder is deleted only after all checks, so a failure leaves the log to read.
        Assert.Equal("closed", log[^1]);
        Directory.Delete(folder, true);
    }
}
