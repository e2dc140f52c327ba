using System.Reflection;
using System.Runtime.Loader;
using Velmoria.Content.Building;
using Velmoria.Engine;

namespace Velmoria.Player;

/// <summary>
/// One start of the game, from boot to quit. The game keeps state in statics, so every start loads its assembly afresh:
/// a restart forgets exactly what a real one would.
/// </summary>
public sealed class Session : IDisposable
{
    readonly FreshAssemblies assemblies = new();
    readonly Fields fields;
    readonly IGame game;
    readonly HeadlessHost? headless;
    readonly WindowHost? window;
    readonly Heard? heard;

    public Session(string privateFolder, bool japanese, int width, int height, bool withWindow, string? content = null)
    {
        var clock = new Clock();
        heard = Heard.Wanted(clock);
        Platform = new Platform
        {
            Clock = clock,
            OpeningSound = heard == null ? null : Task.FromResult<SoundOutput>(new SilentOutput(clock, heard.Tell)),
            PrivateFolder = privateFolder.TrimEnd('/', '\\') + "/",
            ContentFolder = (content ?? BuiltContent()) + "/",
            Japanese = japanese,
            Log = new Log(Path.Combine(privateFolder, "log.txt")),
            Width = width,
            Height = height,
        };
        var assembly = assemblies.LoadFromAssemblyPath(Path.Combine(AppContext.BaseDirectory, "Velmoria.Game.dll"));
        game = (IGame)Activator.CreateInstance(assembly.GetType("Velmoria.GSYS", true)!, Platform)!;
        fields = new Fields(assembly);
        if (withWindow) window = new WindowHost(Platform, game, "Velmoria", width, height);
        else headless = new HeadlessHost(Platform, game);
    }

    public Platform Platform { get; }

    /// <summary>The game's state. It exists from the first step on, so a first look takes that step.</summary>
    public Fields Fields
    {
        get
        {
            if (Steps == 0) Step(1);
            return fields;
        }
    }

    /// <summary>The player turns to another window, or comes back.</summary>
    public void Focus(bool focused)
    {
        if (!focused) Platform.Input.ReleaseAll();
        game.FocusChanged(focused);
    }

    /// <summary>The player minimises the window for some steps, and waits until the game goes on.</summary>
    public void Minimise(int steps)
    {
        Focus(false);
        Minimise(true);
        Step(steps);
        Minimise(false);
        Focus(true);
        // Each with its picture: while they are shown, the others come back.
        var waited = System.Diagnostics.Stopwatch.StartNew();
        do StepShown();
        while (Platform.Stage.Rests && waited.Elapsed.TotalMinutes < 2);
        if (Platform.Stage.Rests) throw new PlayError("the game doesn't go on after the pause");
    }

    public void Minimise(bool minimised)
    {
        if (window != null) window.Minimise(minimised);
        else game.PauseChanged(minimised);
    }

    /// <summary>Frames since the start.</summary>
    public int Steps { get; private set; }

    /// <summary>Is told how long each step took without a window.</summary>
    public Action<TimeSpan>? Took { get; set; }

    /// <summary>Looks at the game after each step.</summary>
    public Action? Looks { get; set; }

    public void Step(int count)
    {
        for (var i = 0; i < count; i++)
        {
            if (Platform.QuitRequested) throw new PlayError("the game has ended itself");
            var before = (Clock: System.Diagnostics.Stopwatch.GetTimestamp(), Work: Took == null ? default : Environment.CpuUsage.TotalTime);
            headless?.Step();
            if (Took != null)
            {
                // Other programs may have had the machine in between.
                var (clock, work) = (System.Diagnostics.Stopwatch.GetElapsedTime(before.Clock), Environment.CpuUsage.TotalTime - before.Work);
                Took(clock < work ? clock : work);
            }
            // Enough to follow the run; pictures are drawn anew when they are saved.
            window?.Step(Steps % 15 == 0);
            Steps++;
            heard?.Look(fields);
            Looks?.Invoke();
        }
    }

    void StepShown()
    {
        if (window == null)
        {
            Step(1);
            return;
        }
        window.Step();
        Steps++;
    }

    /// <summary>Runs steps as a player sees them, each with its picture; tells how long the slowest took and which it was.</summary>
    public (double Milliseconds, int Step) Slowest(int count)
    {
        var slowest = (Milliseconds: 0.0, Step: 0);
        for (var i = 0; i < count; i++)
        {
            var before = System.Diagnostics.Stopwatch.GetTimestamp();
            StepShown();
            var took = System.Diagnostics.Stopwatch.GetElapsedTime(before).TotalMilliseconds;
            if (took > slowest.Milliseconds) slowest = (took, Steps);
        }
        return slowest;
    }

    /// <summary>Pixel of the window at a point of the 960 x 640 picture; side areas have x below 0 and above 960.</summary>
    public (float X, float Y) Pixel(float x, float y)
    {
        float wide = float.Parse(Fields.Read("screen_width")), high = float.Parse(Fields.Read("screen_height"));
        float left = float.Parse(Fields.Read("screen_ofx")), top = float.Parse(Fields.Read("screen_ofy"));
        var scale = Math.Min(Platform.Width / wide, Platform.Height / high);
        return ((Platform.Width - wide * scale) / 2 + (x + left) * scale, (Platform.Height - high * scale) / 2 + (y + top) * scale);
    }

    /// <summary>The picture as shown, RGBA; only in a window.</summary>
    public byte[] Picture() => window!.Picture();

    /// <summary>False without a window.</summary>
    public bool Shot(string file)
    {
        if (window == null) return false;
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        window.Shot(file);
        return true;
    }

    /// <summary>The player closes the window.</summary>
    public void Close()
    {
        game.Closing();
        Dispose();
    }

    public void Dispose()
    {
        window?.Dispose();
        if (assemblies.IsCollectible) assemblies.Unload();
    }

    /// <summary>The built content of the repository, or of the folder named by VELMORIA_CONTENT.</summary>
    internal static string BuiltContent() =>
        Environment.GetEnvironmentVariable("VELMORIA_CONTENT") is { Length: > 0 } named ? named.TrimEnd('/') : Folders.BuiltContent;

    /// <summary>
    /// Takes everything but the game itself from the running program. What can be unloaded again is compiled two or three times as slowly:
    /// so the first starts stay in memory, each with some 12 MB.
    /// </summary>
    sealed class FreshAssemblies() : AssemblyLoadContext("game", isCollectible: starts++ >= StartsThatStay)
    {
        const int StartsThatStay = 100;
        static int starts;

        protected override Assembly? Load(AssemblyName name) => null;
    }
}
