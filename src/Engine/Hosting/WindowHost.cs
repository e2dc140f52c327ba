using System.Diagnostics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;

namespace Velmoria.Engine;

/// <summary>
/// Runs a game in a window: 30 frames a second by the machine's clock whatever the display does, or step by step
/// for tests, with time that moves by exactly one frame a step.
/// </summary>
public sealed class WindowHost : IDisposable
{
    readonly Platform platform;
    readonly Window window;

    /// <summary>Ends a program that was asked to and doesn't answer.</summary>
    Timer? stuck;

    /// <summary>All is saved, and the window gone.</summary>
    readonly TaskCompletionSource closed = new();

    public WindowHost(Platform platform, IGame game, string title, int width = 1280, int height = 720)
    {
        this.platform = platform;
        window = new Window(platform, game, title, width, height);
    }

    /// <summary>
    /// What goes on in the window when the running game throws: the log has the trace then, and the game is not called again.
    /// Without it the exception reaches whoever called <see cref="Run"/>.
    /// </summary>
    public Func<Exception, IGame>? AfterFault
    {
        get => window.AfterFault;
        set => window.AfterFault = value;
    }

    /// <summary>False when the display that was named doesn't answer: the game would run unseen.</summary>
    public bool CanBeSeen => !WindowSystem.HasNoDisplay();

    /// <summary>True when a window failed because the machine has no driver that could draw in it.</summary>
    public static bool LacksGraphics(Exception fault) => fault is NoSuitableGraphicsDeviceException;

    /// <summary>Runs until the game or the player ends it. Only the first window of a process can do this.</summary>
    public void Run()
    {
        // Whoever logs out, shuts down, closes the terminal or presses Ctrl+C there closes the window, too.
        using var loggedOut = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var terminalClosed = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        window.RealTime = true;
        try
        {
            window.Run();
        }
        finally
        {
            closed.TrySetResult();
        }
    }

    void Close(PosixSignalContext asked)
    {
        asked.Cancel = platform.QuitRequested = true;
        stuck ??= EndAfter(10);
        closed.Task.Wait(); // Windows ends a program whose terminal is closed as soon as this returns
    }

    static Timer EndAfter(int seconds) => new(_ => Process.GetCurrentProcess().Kill(), null, TimeSpan.FromSeconds(seconds), Timeout.InfiniteTimeSpan);

    /// <summary>One frame of the game at once; showing it can be left out to save time.</summary>
    public void Step(bool present = true)
    {
        window.Presents = present;
        window.RunOneFrame();
    }

    /// <summary>What happens when the player minimises the window, or shows it again.</summary>
    public void Minimise(bool minimised) => window.Minimise(minimised);

    /// <summary>The picture as it is shown, at the window's size: four bytes a pixel, from the top left.</summary>
    public byte[] Picture() => window.Picture();

    /// <summary>Saves that picture as a PNG.</summary>
    public void Shot(string file)
    {
        var size = new SKImageInfo(window.PictureWidth, window.PictureHeight, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var image = SKImage.FromPixelCopy(size, Picture());
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    /// <summary>Frames of the game since the start.</summary>
    public int Frames => window.Frames;

    /// <summary>How long the last frame's logic and its presentation took.</summary>
    public TimeSpan LogicTime => window.LogicTime;
    public TimeSpan PresentTime => window.PresentTime;

    /// <summary>Memory that the last frame's logic took from the heap.</summary>
    public long LogicBytes => window.LogicBytes;

    /// <summary>A display driver that draws with the processor now and then waits for ever for its own threads. All is done and saved by then: the program ends in any case.</summary>
    public void Dispose()
    {
        using var waiting = EndAfter(5);
        window.Dispose();
    }

    sealed class Window : Game
    {
        const double StepSeconds = 1.0 / HeadlessHost.Rate;

        /// <summary>After a longer hold-up the game goes on from there instead of catching up.</summary>
        const double MostCaughtUp = 4 * StepSeconds;

        /// <summary>Only a machine that has slept holds it up for longer: for the game that time never was.</summary>
        const double Sleeps = 2;

        /// <summary>Milliseconds for which a minimised window looks at nothing: it gets no clicks that could be lost.</summary>
        const int UnseenNap = 100;

        readonly Platform platform;
        IGame game;
        readonly GraphicsDeviceManager graphics;
        readonly System.Diagnostics.Stopwatch running = System.Diagnostics.Stopwatch.StartNew();
        Presenter? presenter;
        WindowInput? input;
        FullScreen? screen;
        Canvas? canvas;
        double due, slept;
        TimeSpan drawStarted;
        bool shown, minimised;

        public Window(Platform platform, IGame game, string title, int width, int height)
        {
            this.platform = platform;
            this.game = game;
            graphics = new GraphicsDeviceManager(this)
            {
                PreferredBackBufferWidth = width,
                PreferredBackBufferHeight = height,
                GraphicsProfile = GraphicsProfile.HiDef,
                PreferredDepthStencilFormat = DepthFormat.None,
            };
            Window.Title = title;
            Window.AllowUserResizing = true;
            IsMouseVisible = true;
            IsFixedTimeStep = false;
            // The game pauses itself when it loses the focus; the window must not slow down on top of that.
            InactiveSleepTime = TimeSpan.Zero;
        }

        public bool RealTime { get; set; }
        public Func<Exception, IGame>? AfterFault { get; set; }
        public bool Presents { get; set; } = true;
        public int Frames { get; private set; }
        public TimeSpan LogicTime { get; private set; }
        public TimeSpan PresentTime { get; private set; }
        public long LogicBytes { get; private set; }

        double Now => running.Elapsed.TotalSeconds - slept;

        /// <summary>A window larger than a small display would hide its buttons at the edges.</summary>
        void FitDisplay()
        {
            var display = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode;
            var fit = Math.Min(1, Math.Min((double)display.Width / graphics.PreferredBackBufferWidth, (double)display.Height / graphics.PreferredBackBufferHeight));
            graphics.PreferredBackBufferWidth = (int)(graphics.PreferredBackBufferWidth * fit);
            graphics.PreferredBackBufferHeight = (int)(graphics.PreferredBackBufferHeight * fit);
        }

        protected override void Initialize()
        {
            // Tests run as fast as they can.
            graphics.SynchronizeWithVerticalRetrace = RealTime;
            if (RealTime) FitDisplay();
            graphics.ApplyChanges();
            base.Initialize();
            presenter = new Presenter(GraphicsDevice);
            platform.Stage.Textures.Eager = true;
            UpdateSize();
            if (RealTime)
            {
                screen = new FullScreen(Window.Handle);
                screen.Set(platform.FullScreen);
                // The game takes its shape from the picture, and the window tells its new size only once it runs.
                var display = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode;
                if (screen.Fills) (platform.Width, platform.Height) = FullScreen.Picture(display.Width, display.Height);
                input = new WindowInput(platform.Input, Window) { ScreenKey = () => platform.FullScreen = !platform.FullScreen };
                (platform.Clock.Seconds, platform.Clock.Wall) = (Now, DateTime.Now);
            }
            Guarded(game.Boot);
            due = Now;
        }

        protected override void Update(GameTime time)
        {
            if (!RealTime)
            {
                UpdateSize();
                var started = running.Elapsed;
                var bytes = GC.GetAllocatedBytesForCurrentThread();
                HeadlessHost.MoveTime(platform, ++Frames);
                game.Frame();
                LogicTime = running.Elapsed - started;
                LogicBytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
                if (!Presents) SuppressDraw();
                return;
            }
            var now = Now;
            input!.Read(IsActive);
            screen!.Set(platform.FullScreen);
            var unseen = shown && WindowSystem.IsMinimised(Window.Handle);
            if (unseen != minimised) Minimise(unseen);
            if (unseen) SuppressDraw();
            if (now < due)
            {
                // The first step comes without a picture: that is shown at once, not after the next step.
                if (!shown) return;
                SuppressDraw();
                Thread.Sleep(unseen ? UnseenNap : 1);
                return;
            }
            // A slow picture must not slow the game: late steps are made up for before the next picture.
            if (now - due > Sleeps) (slept, now) = (slept + now - due, due);
            else if (now - due > MostCaughtUp) due = now;
            for (; due <= now && !platform.QuitRequested; due += StepSeconds) Step();
            if (platform.QuitRequested) Exit();
        }

        public void Minimise(bool unseen)
        {
            minimised = unseen;
            Guarded(() => game.PauseChanged(unseen));
            if (unseen)
            {
                presenter!.Release(platform.Stage, platform.Width, platform.Height);
                // Graphics memory is only given back while pictures follow, and there would be none.
                for (var i = 0; i < 3; i++)
                {
                    presenter.Present(platform.Stage, platform.Width, platform.Height);
                    GraphicsDevice.Present();
                }
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, true, true);
                return;
            }
            presenter!.Restore(platform.Stage.Textures);
            // Shown again, it may still lie behind another window.
            if (RealTime && !IsActive) Guarded(() => game.FocusChanged(false));
        }

        void Step()
        {
            UpdateSize();
            Frames++;
            platform.Clock.Seconds = Now;
            platform.Clock.Wall = DateTime.Now;
            input!.BeginStep();
            Guarded(Frame);
        }

        void Frame()
        {
            platform.Stage.Advance((float)StepSeconds);
            game.Frame();
        }

        protected override void Draw(GameTime time)
        {
            drawStarted = running.Elapsed;
            shown = true;
            Guarded(Present);
        }

        void Present()
        {
            var stretched = platform.Width < WindowWidth;
            if (stretched) (canvas ??= new(GraphicsDevice)).Begin(platform.Width, platform.Height);
            presenter!.Present(platform.Stage, platform.Width, platform.Height);
            if (stretched)
            {
                canvas!.End();
                canvas.Show(WindowWidth, WindowHeight);
            }
            // Not sooner: it would hold up the first picture.
            platform.Stage.Fonts.Prepare();
        }

        void Guarded(Action act)
        {
            try
            {
                act();
            }
            catch (Exception e) when (AfterFault != null)
            {
                platform.Log.Write(e.ToString());
                var next = AfterFault(e);
                // A fault of the message itself has nobody left to tell it.
                AfterFault = null;
                game = next;
                game.Boot();
            }
        }

        protected override void EndDraw()
        {
            base.EndDraw();
            PresentTime = running.Elapsed - drawStarted;
        }

        protected override void OnActivated(object sender, EventArgs args)
        {
            base.OnActivated(sender, args);
            if (input != null) Guarded(() => game.FocusChanged(true));
        }

        protected override void OnDeactivated(object sender, EventArgs args)
        {
            base.OnDeactivated(sender, args);
            if (input == null) return;
            input.ReleaseAll();
            Guarded(() => game.FocusChanged(false));
        }

        protected override void OnExiting(object sender, ExitingEventArgs args)
        {
            Guarded(game.Closing);
            base.OnExiting(sender, args);
        }

        int WindowWidth => Math.Max(GraphicsDevice.PresentationParameters.BackBufferWidth, 1);
        int WindowHeight => Math.Max(GraphicsDevice.PresentationParameters.BackBufferHeight, 1);

        void UpdateSize()
        {
            (platform.Width, platform.Height) = screen is { Fills: true } ? FullScreen.Picture(WindowWidth, WindowHeight) : (WindowWidth, WindowHeight);
            if (input != null) input.Scale = (float)platform.Width / WindowWidth;
        }

        public int PictureWidth => platform.Width;
        public int PictureHeight => platform.Height;

        public byte[] Picture()
        {
            using var target = new RenderTarget2D(GraphicsDevice, PictureWidth, PictureHeight);
            GraphicsDevice.SetRenderTarget(target);
            presenter!.Present(platform.Stage, PictureWidth, PictureHeight);
            GraphicsDevice.SetRenderTarget(null);
            var pixels = new byte[PictureWidth * PictureHeight * 4];
            target.GetData(pixels);
            return pixels;
        }

        protected override void Dispose(bool disposing)
        {
            if (disposing && presenter != null)
            {
                // A display driver that draws with the processor may wait for ever when it is closed over an unfinished picture.
                GraphicsDevice.GetBackBufferData(new Rectangle(0, 0, 1, 1), new Color[1], 0, 1);
                presenter.Dispose();
                canvas?.Dispose();
            }
            graphics.Dispose();
            base.Dispose(disposing);
        }
    }
}
