using System.Diagnostics;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.App;

public sealed class LinuxFactAttribute : FactAttribute
{
    public LinuxFactAttribute()
    {
        if (!OperatingSystem.IsLinux()) Skip = "needs a virtual display";
    }
}

/// <summary>The program as players start it: a process of its own, a window, keys that the display sends.</summary>
public sealed class ProgramTests : IDisposable
{
    /// <summary>Only so that a fault ends the test: nothing here needs a tenth of it.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(4);

    readonly string folder = Directory.CreateTempSubdirectory("velmoria program ").FullName;
    Process? program;

    string Record => Path.Combine(folder, "savedata5");

    public void Dispose()
    {
        program?.Kill();
        program?.WaitForExit();
        Directory.Delete(folder, true);
    }

    void Start(string display)
    {
        var built = AppContext.BaseDirectory.Replace("/tests/Game.Tests/bin/", "/src/Desktop/bin/");
        program = Process.Start(new ProcessStartInfo("dotnet", [built + "Velmoria.dll", "--data", folder])
        {
            Environment = { ["DISPLAY"] = display, ["WAYLAND_DISPLAY"] = "none", ["LC_ALL"] = "C", ["ALSOFT_DRIVERS"] = "null" },
            RedirectStandardError = true,
        });
    }

    (int Code, string Said) End()
    {
        Assert.True(program!.WaitForExit(Patience), "the program goes on");
        return (program.ExitCode, program.StandardError.ReadToEnd());
    }

    void Until(Func<bool> reached, Action act, string what)
    {
        for (var watch = Stopwatch.StartNew(); !reached(); act())
        {
            if (program!.HasExited) Assert.Fail($"the program has ended before {what}: {End()}");
            Assert.True(watch.Elapsed < Patience, $"no {what}");
        }
    }

    void Open(Display display)
    {
        Start(display.Name);
        Until(() => display.Window != 0 && display.Picture().Distinct().Count() > 1, () => Thread.Sleep(50), "first picture");
        display.Focus();
    }

    void Close(Display display)
    {
        display.Close();
        var (code, said) = End();
        Assert.True(code == 0, said);
        Assert.False(File.Exists(Path.Combine(folder, "log.txt")), said);
    }

    (int Map, int X, int Y) SavedPlace()
    {
        const int flags = 2000;
        var record = File.ReadAllBytes(Record);
        int Variable(int number) => BitConverter.ToInt16(record, flags + 2 * number);
        return (Variable(SV_MAP_NO), Variable(SV_QSAVE_X), Variable(SV_QSAVE_Y));
    }

    [LinuxFact]
    public void A_new_game_is_played_by_keys_closed_and_continued()
    {
        using var display = new Display();
        Open(display);
        // Enter leads through the title, and the back key skips the opening.
        Until(() => File.Exists(Record), () => Array.ForEach([Display.Enter, Display.Enter, Display.Enter, Display.X], key => display.Press(key)), "field");
        var start = SavedPlace();
        Until(() => SavedPlace() != start, () =>
        {
            display.Press(Display.X);
            display.Press(Display.Down, 200);
        }, "step");
        var field = display.Picture();
        Assert.InRange(field.Distinct().Count(), 5000, int.MaxValue);
        Close(display);
        var (left, written) = (SavedPlace(), File.GetLastWriteTimeUtc(Record));
        Assert.Equal((5, start.X, true), (left.Map, left.X, left.Y > start.Y));

        // Where Z is, this keyboard has a letter of its own. A continued game is saved again as soon as it stands on the field.
        display.UseLayout("ru");
        Open(display);
        Until(() => File.GetLastWriteTimeUtc(Record) != written, () => display.Press(Display.Z), "continued game");
        Assert.Equal(left, SavedPlace());
        Close(display);
    }

    [LinuxFact]
    public void A_display_that_does_not_answer_is_told()
    {
        Start(":4711");
        var (code, said) = End();
        Assert.Equal(1, code);
        Assert.Contains("can't reach the display", said);
    }
}
