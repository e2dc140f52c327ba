using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Velmoria.Tests.App;

/// <summary>A virtual display of the test's own, with a keyboard: what is pressed here reaches nobody else's windows.</summary>
public sealed class Display : IDisposable
{
    const string X11 = "libX11.so.6";

    /// <summary>Keys by their places, as they are called on an English keyboard.</summary>
    public const uint Escape = 9, Enter = 36, Z = 52, X = 53, Alt = 64, F11 = 95, Up = 111, Down = 116;

    /// <summary>By itself the library ends the whole program for an error.</summary>
    delegate int WhenWrong(nint display, nint error);
    static readonly WhenWrong windowIsGone = (_, _) => 0;

    readonly string folder = Directory.CreateTempSubdirectory("velmoria-display-").FullName;
    readonly Process server;
    readonly nint display;
    readonly int width, height;

    public Display(int width = 1280, int height = 720)
    {
        (this.width, this.height) = (width, height);
        server = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-fbdir", folder, "-screen", "0", $"{width}x{height}x24"])
            { RedirectStandardOutput = true, RedirectStandardError = true })!;
        server.BeginErrorReadLine();
        Name = ":" + server.StandardOutput.ReadLine();
        display = XOpenDisplay(Name);
        XSetErrorHandler(windowIsGone);
        Assert.NotEqual(0, display);
    }

    public string Name { get; }

    /// <summary>All pixels of the screen: the server keeps them at the end of a file.</summary>
    public int[] Picture() => MemoryMarshal.Cast<byte, int>(File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0")).AsSpan(^(width * height * 4))).ToArray();

    /// <summary>The window in the middle of the screen, which has the keys; 0 while there is none.</summary>
    public nint Window
    {
        get
        {
            var root = XDefaultRootWindow(display);
            XTranslateCoordinates(display, root, root, width / 2, height / 2, out _, out _, out var window);
            return window;
        }
    }

    /// <summary>Where the window lies and how large it is, without its frame.</summary>
    public (int X, int Y, int Width, int Height) Place
    {
        get
        {
            XGetGeometry(display, Window, out _, out var x, out var y, out var across, out var down, out _, out _);
            return (x, y, across, down);
        }
    }

    public void Press(uint key, int milliseconds = 70)
    {
        Hold(key, true, milliseconds);
        Hold(key, false, 100);
    }

    public void Hold(uint key, bool down, int milliseconds = 20)
    {
        XTestFakeKeyEvent(display, key, down, 0);
        XSync(display, false);
        Thread.Sleep(milliseconds);
    }

    /// <summary>As a touchpad does when one taps it: the button is up again at once.</summary>
    public void Click(int x, int y)
    {
        XTestFakeMotionEvent(display, -1, x, y, 0);
        XTestFakeButtonEvent(display, 1, true, 0);
        XTestFakeButtonEvent(display, 1, false, 0);
        XSync(display, false);
    }

    /// <summary>What a desktop does with a minimised window.</summary>
    public void Hide(nint window, bool hidden)
    {
        if (hidden) XUnmapWindow(display, window);
        else XMapWindow(display, window);
        XSync(display, false);
    }

    /// <summary>The program may still exchange its first window for another.</summary>
    public void Focus()
    {
        nint window, focused;
        var tried = Stopwatch.StartNew();
        do
        {
            Assert.True(tried.Elapsed < TimeSpan.FromMinutes(1), "no window takes the keys");
            window = Window;
            XSetInputFocus(display, window, 0, 0);
            XGetInputFocus(display, out focused, out _);
        }
        while (window == 0 || focused != window || Window != window);
    }

    public void UseLayout(string layout)
    {
        using var change = Process.Start("setxkbmap", ["-display", Name, layout]);
        change.WaitForExit();
        Assert.Equal(0, change.ExitCode);
    }

    /// <summary>What the button in a window's frame does.</summary>
    public void Close()
    {
        const int clientMessage = 33;
        var message = new nint[24];
        (message[0], message[4], message[5], message[6], message[7]) =
            (clientMessage, Window, XInternAtom(display, "WM_PROTOCOLS", false), 32, XInternAtom(display, "WM_DELETE_WINDOW", false));
        XSendEvent(display, Window, false, 0, message);
        XSync(display, false);
    }

    public void Dispose()
    {
        XCloseDisplay(display);
        // Asked to end, it takes its socket with it.
        const int terminate = 15;
        kill(server.Id, terminate);
        server.WaitForExit();
        server.Dispose();
        Directory.Delete(folder, true);
    }

    [DllImport(X11)] static extern nint XOpenDisplay(string name);
    [DllImport(X11)] static extern void XCloseDisplay(nint display);
    [DllImport(X11)] static extern nint XDefaultRootWindow(nint display);
    [DllImport(X11)] static extern void XTranslateCoordinates(nint display, nint from, nint to, int x, int y, out int toX, out int toY, out nint child);
    [DllImport(X11)] static extern void XSetInputFocus(nint display, nint window, int revert, nint time);
    [DllImport(X11)] static extern void XGetInputFocus(nint display, out nint window, out int revert);
    [DllImport(X11)] static extern nint XSetErrorHandler(WhenWrong handler);
    [DllImport(X11)] static extern nint XInternAtom(nint display, string name, bool onlyKnown);
    [DllImport(X11)] static extern void XSendEvent(nint display, nint window, bool propagate, nint mask, nint[] message);
    [DllImport(X11)] static extern void XUnmapWindow(nint display, nint window);
    [DllImport(X11)] static extern void XMapWindow(nint display, nint window);
    [DllImport(X11)] static extern void XSync(nint display, bool discard);
    [DllImport(X11)] static extern void XGetGeometry(nint display, nint window, out nint root, out int x, out int y, out int width, out int height, out int border, out int depth);
    [DllImport("libXtst.so.6")] static extern void XTestFakeKeyEvent(nint display, uint key, bool down, nint delay);
    [DllImport("libXtst.so.6")] static extern void XTestFakeMotionEvent(nint display, int screen, int x, int y, nint delay);
    [DllImport("libXtst.so.6")] static extern void XTestFakeButtonEvent(nint display, uint button, bool down, nint delay);
    [DllImport("libc")] static extern void kill(int process, int signal);
}
