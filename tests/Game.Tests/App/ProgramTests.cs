using System.Diagnostics;
using Velmoria.Engine;
using Velmoria.Player;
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

    void Start(string display, string within = "", params string[] more)
    {
        var built = AppContext.BaseDirectory.Replace("/tests/Game.Tests/bin/", "/src/Desktop/bin/");
        program = Process.Start(new ProcessStartInfo("dotnet", [built + "Velmoria.dll", "--data", folder, .. more])
        {
            Environment = { ["DISPLAY"] = display, ["WAYLAND_DISPLAY"] = "none", ["XDG_CURRENT_DESKTOP"] = "", ["LC_ALL"] = "C", ["ALSOFT_DRIVERS"] = "null", ["DOTNET_STARTUP_HOOKS"] = within },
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

    /// <summary>None are while the game waits: its picture is dimmed by half.</summary>
    static int Bright(int[] picture) => picture.Count(pixel => (pixel & 0x808080) != 0);

    /// <summary>Bytes that are the program's own, without what it shares with others.</summary>
    long Memory() => long.Parse(File.ReadLines($"/proc/{program!.Id}/status").First(line => line.StartsWith("RssAnon", StringComparison.Ordinal)).Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries)[1]) << 10;

    void Open(Display display, string within = "")
    {
        Start(display.Name, within);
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

    double PlayedSeconds() => BitConverter.ToInt64(File.ReadAllBytes(Record), 2000 + 2 * SV_PLAY_TIME) / 1000.0;

    void Signal(string name) => Process.Start("kill", [$"-{name}", $"{program!.Id}"]).WaitForExit();

    [LinuxFact]
    public void A_new_game_is_played_by_keys_closed_and_continued()
    {
        using var display = new Display();
        Open(display);
        // Enter leads through the title, and the back key skips the opening. Whoever was asked for the hero's name meanwhile leaves that with a third press and Enter.
        Until(() => File.Exists(Record), () => Array.ForEach([Display.Enter, Display.Enter, Display.Enter, Display.X, Display.X, Display.X], key =>
        {
            display.Press(key);
            Thread.Sleep(800); // a second press at once would choose no difficulty
        }), "field");
        var start = SavedPlace();
        var (kept, played) = (File.GetLastWriteTimeUtc(Record), PlayedSeconds());
        Signal("STOP"); // a machine falls asleep, and nobody plays meanwhile
        Thread.Sleep(5000);
        Signal("CONT");
        Until(() => SavedPlace() != start, () =>
        {
            display.Press(Display.X);
            display.Press(Display.Down, 200);
        }, "step");
        Assert.InRange(PlayedSeconds() - played, 0, (File.GetLastWriteTimeUtc(Record) - kept).TotalSeconds - 3);
        var field = display.Picture();
        Assert.InRange(field.Distinct().Count(), 5000, int.MaxValue);

        // Minimised, it gives back most of the pictures that it holds, and has them again when it is looked at.
        var (window, held) = (display.Window, Memory());
        display.Hide(window, true);
        Until(() => Memory() < held - (40 << 20), () => Thread.Sleep(100), "memory given back");
        display.Hide(window, false);
        display.Focus();
        Until(() => Bright(display.Picture()) > Bright(field) / 2, () => Thread.Sleep(100), "field after the pause");

        // Closed in mid-walk, it keeps the way up to there.
        var stopped = SavedPlace();
        display.Hold(Display.Down, true, 400);
        Close(display);
        display.Hold(Display.Down, false);
        var (left, written) = (SavedPlace(), File.GetLastWriteTimeUtc(Record));
        Assert.Equal((5, start.X, true), (left.Map, left.X, left.Y > stopped.Y));

        // Where Z is, this keyboard has a letter of its own. A continued game is saved again as soon as it stands on the field.
        display.UseLayout("ru");
        Open(display);
        Until(() => File.GetLastWriteTimeUtc(Record) != written, () => display.Press(Display.Z), "continued game");
        Assert.Equal(left, SavedPlace());

        // Whoever logs out in mid-walk keeps the way, too.
        display.Hold(Display.Up, true, 400);
        Signal("TERM");
        Assert.Equal(0, End().Code);
        display.Hold(Display.Up, false);
        Assert.True(SavedPlace().Y < left.Y);
    }

    [LinuxFact]
    public void The_picture_fills_the_display_or_lies_in_a_window_as_the_player_chose()
    {
        const int width = 2304, height = 720; // so wide that the picture is drawn smaller
        Assert.Equal([(2299, 1293), (1610, 906), (1792, 1008), (840, 1610)],
            [FullScreen.Picture(2299, 1293), FullScreen.Picture(2300, 1294), FullScreen.Picture(2560, 1440), FullScreen.Picture(1200, 2300)]);
        var path = Path.Combine(folder, "savedata0");
        var settings = new byte[256];
        settings[SYS_STARTED] = settings[SYS_FULL_SCREEN] = 1;
        File.WriteAllBytes(path, settings);
        using var display = new Display(width, height);
        Open(display);
        Assert.Equal((0, 0, width, height), display.Place);

        // The title is colourful, its question whether to leave is not. Enter alone would take the answer under the cursor: no.
        Until(() => display.Picture().Distinct().Count() > 50_000, () => Thread.Sleep(50), "title");
        Until(() => display.Picture().Distinct().Count() < 5000, () =>
        {
            display.Press(Display.Escape);
            Thread.Sleep(1500); // a second one would take the question back
        }, "question");
        display.Hold(Display.Alt, true);
        display.Press(Display.Enter);
        display.Hold(Display.Alt, false);
        Until(() => File.ReadAllBytes(path)[SYS_FULL_SCREEN] == 0, () => Thread.Sleep(50), "window");
        Assert.Equal(((width - 1280) / 2, 0, 1280, height), display.Place);
        display.Press(Display.F11);
        Until(() => File.ReadAllBytes(path)[SYS_FULL_SCREEN] == 1, () => Thread.Sleep(50), "full screen");
        Assert.Equal((0, 0, width, height), display.Place);
        // "Yes": 670, 360 of 960 x 640 points in the middle.
        for (var clicks = 0; clicks < 20 && !program!.WaitForExit(1000); clicks++) display.Click(width / 2 + (670 - 480) * height / 640, 360 * height / 640);
        Assert.Equal(0, End().Code);
    }

    [LinuxFact]
    public void A_gamepad_walks_talks_opens_the_menu_and_fights()
    {
        var output = new StringWriter();
        var saved = Directory.CreateTempSubdirectory("velmoria-saved-");
        string[] beforeGuard = [$"data {saved.FullName}", "begin", "read", $"set scr_hensu[{SV_STORY_STEP}] 5", "level 12", "at 4 14,29", "hold up 6", "rule game_save 0 3"];
        Assert.True(PlayFile.Run("", beforeGuard, output), output.ToString());
        foreach (var file in saved.GetFiles("savedata*")) file.MoveTo(Path.Combine(folder, file.Name));
        saved.Delete(true);
        using var display = new Display();
        Open(display, within: typeof(Gamepad).Assembly.Location);
        var (code, said) = End();
        Assert.True(code == 0, said);
    }

    [LinuxFact]
    public void A_display_that_does_not_answer_is_told()
    {
        Start(":4711");
        var (code, said) = End();
        Assert.Equal(1, code);
        Assert.Contains("can't reach the display", said);
    }

    [LinuxFact]
    public void A_start_that_fails_waits_for_no_click_on_a_display_that_nobody_sees()
    {
        using var display = new Display();
        Start(display.Name, more: ["--content", "nowhere"]);
        var (code, said) = End();
        Assert.Equal(1, code);
        Assert.Contains("content is missing", said);
    }

    [LinuxFact]
    public void Lines_that_nobody_can_keep_stop_nothing()
    {
        var (path, errors) = (Path.Combine(folder, "log.txt"), Console.Error);
        Console.SetError(new StreamWriter(new FileStream("/dev/full", FileMode.Open, FileAccess.Write, FileShare.ReadWrite, 0)) { AutoFlush = true });
        new Log(path) { Echo = true }.Write("silent");
        Console.SetError(errors);
        Assert.Equal("silent\n", File.ReadAllText(path));
    }
}
