namespace Velmoria.Engine;

/// <summary>
/// Everything that a game gets from outside: time, language, folders, devices. A window fills it from the machine;
/// a run without a window fills it with values that the caller moves, so that it can be repeated exactly.
/// </summary>
public sealed class Platform
{
    /// <summary>Time since the start and the date on the wall.</summary>
    public Clock Clock { get; init; } = new();

    public Log Log { get; init; } = new(null);

    /// <summary>True when the device speaks Japanese and can show it. Settled before the game is made.</summary>
    public bool Japanese { get; set; }

    /// <summary>Address of a server from which packed files can be fetched; empty when there is none.</summary>
    public string DownloadServer { get; init; } = "";

    /// <summary>The user's own folder for saved games and the log, ending in "/".</summary>
    public required string PrivateFolder { get; init; }

    /// <summary>The built content, ending in "/".</summary>
    public required string ContentFolder { get; init; }

    /// <summary>Pointers, keys and gamepad. A window or a script reports to it; the game reads it once a step.</summary>
    public InputDevices Input { get; } = new();

    /// <summary>The sound device; silent unless a program sets one.</summary>
    public SoundOutput Sound => sound ??= OpeningSound?.GetAwaiter().GetResult() ?? new SilentOutput(Clock);

    SoundOutput? sound;

    /// <summary>The sound device opens beside the window: each of them takes a while.</summary>
    public Task<SoundOutput>? OpeningSound { get; init; }

    /// <summary>What can be seen.</summary>
    public Stage Stage => stage ??= new(ContentFolder, Log);

    Stage? stage;

    /// <summary>Size of the picture in pixels, up to date at every step.</summary>
    public int Width { get; set; } = 1136;
    public int Height { get; set; } = 640;

    /// <summary>The picture fills the display. A program may wish it before the window opens, and the player changes it at any time.</summary>
    public bool FullScreen { get; set; }

    /// <summary>Set by the game when it wants to end; the host closes after the running frame.</summary>
    public bool QuitRequested { get; set; }
}

/// <summary>What a host runs.</summary>
public interface IGame
{
    /// <summary>Called once, when all of the platform is ready.</summary>
    void Boot();

    /// <summary>
    /// One frame at 30 a second: reads the input, runs one logic step (several when steps are skipped)
    /// and leaves the lists to present. The host presents them afterwards and changes nothing.
    /// </summary>
    void Frame();

    void FocusChanged(bool focused);

    /// <summary>The window was minimised, or is shown again. Nobody sees the game meanwhile: it gives back what it can load again.</summary>
    void PauseChanged(bool paused) { }

    /// <summary>The window closes: the last moment to keep something.</summary>
    void Closing() { }
}

/// <summary>Time as the game sees it. A host moves it; nobody else reads the machine's clock.</summary>
public sealed class Clock
{
    /// <summary>Time since the start, in seconds; while the machine sleeps it stands still.</summary>
    public double Seconds { get; set; }

    /// <summary>Date and time on the wall.</summary>
    public DateTime Wall { get; set; } = new(2026, 1, 1, 12, 0, 0);
}

/// <summary>Writes lines to a file and, while someone looks, to the error stream.</summary>
public sealed class Log(string? file)
{
    readonly HashSet<string> said = [];
    readonly object gate = new();

    /// <summary>Where it is kept, if anywhere.</summary>
    public string? File => file;

    public bool Echo { get; set; }

    /// <summary>A log in a file of its own; the log of the run before is kept beside it.</summary>
    public static Log Begin(string file)
    {
        try
        {
            if (System.IO.File.Exists(file)) System.IO.File.Move(file, file + ".old", true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Then this run's lines follow the old ones.
        }
        return new Log(file);
    }

    /// <summary>All lines of this run, newest last; the oldest are dropped past 1,000.</summary>
    public List<string> Lines { get; } = [];

    public void Write(string line)
    {
        lock (gate)
        {
            if (Lines.Count >= 1000) Lines.RemoveAt(0);
            Lines.Add(line);
            if (file != null) Attempt(() => System.IO.File.AppendAllText(file, line + "\n"));
            // Nobody may look any more: the terminal is closed, or the desktop keeps these lines on a disk that is full.
            if (Echo) Attempt(() => Console.Error.WriteLine(line));
        }
    }

    /// <summary>A game without a log is still a game.</summary>
    static void Attempt(Action write)
    {
        try
        {
            write();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
        }
    }

    /// <summary>Writes a line the first time only: a missing file is asked for at every step.</summary>
    public void Once(string line)
    {
        lock (gate)
            if (!said.Add(line)) return;
        Write(line);
    }
}
