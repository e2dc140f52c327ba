namespace Velmoria.Engine;

/// <summary>
/// Lets a window fill its display and come back to its place and size. Through SDL, which remembers both: MonoGame would bring
/// it back in the middle, as large as it was at the start.
/// </summary>
public sealed unsafe class FullScreen
{
    /// <summary>A picture with a longer side is drawn smaller and stretched: it would cost more than it shows.</summary>
    const int LongestSide = 2299;

    static readonly delegate* unmanaged[Cdecl]<nint, uint, int> fill = (delegate* unmanaged[Cdecl]<nint, uint, int>)WindowSystem.Find("SDL_SetWindowFullscreen");
    static readonly delegate* unmanaged[Cdecl]<nint, int*, int*, int*, int*, int> frame =
        (delegate* unmanaged[Cdecl]<nint, int*, int*, int*, int*, int>)WindowSystem.Find("SDL_GetWindowBordersSize");
    static readonly delegate* unmanaged[Cdecl]<nint, int> displayOf = (delegate* unmanaged[Cdecl]<nint, int>)WindowSystem.Find("SDL_GetWindowDisplayIndex");
    static readonly delegate* unmanaged[Cdecl]<int, Area*, int> areaOf = (delegate* unmanaged[Cdecl]<int, Area*, int>)WindowSystem.Find("SDL_GetDisplayBounds");
    static readonly delegate* unmanaged[Cdecl]<nint, int*, int*, void> placeOf = Pair("SDL_GetWindowPosition"), sizeOf = Pair("SDL_GetWindowSize");
    static readonly delegate* unmanaged[Cdecl]<nint, int, int, void> put = Setter("SDL_SetWindowPosition"), resize = Setter("SDL_SetWindowSize");

    static readonly delegate* unmanaged[Cdecl]<nint, void> maximise = (delegate* unmanaged[Cdecl]<nint, void>)WindowSystem.Find("SDL_MaximizeWindow");

    static delegate* unmanaged[Cdecl]<nint, int*, int*, void> Pair(string name) => (delegate* unmanaged[Cdecl]<nint, int*, int*, void>)WindowSystem.Find(name);
    static delegate* unmanaged[Cdecl]<nint, int, int, void> Setter(string name) => (delegate* unmanaged[Cdecl]<nint, int, int, void>)WindowSystem.Find(name);

    struct Area
    {
        public int X, Y, Width, Height;
    }

    readonly nint window;
    Area? left;
    bool wasMaximised;

    internal FullScreen(nint window) => this.window = window;

    internal bool Fills { get; private set; }

    internal void Set(bool full)
    {
        if (full == Fills || fill == null) return;
        Fills = full;
        if (full)
        {
            wasMaximised = WindowSystem.IsMaximised(window);
            // Without a window manager nobody would obey the wish, nor remember where the window was. It has no frame there.
            if (!wasMaximised && !HasFrame()) Cover();
        }
        const uint asTheDisplayIs = 0x1001;
        fill(window, full ? asTheDisplayIs : 0);
        if (full) return;
        if (wasMaximised) maximise(window);
        if (left is { } area) Put(area);
        left = null;
    }

    bool HasFrame()
    {
        int top, left, bottom, right;
        return frame(window, &top, &left, &bottom, &right) == 0 && top + left + bottom + right > 0;
    }

    void Cover()
    {
        Area now, display;
        placeOf(window, &now.X, &now.Y);
        sizeOf(window, &now.Width, &now.Height);
        if (areaOf(displayOf(window), &display) != 0) return;
        left = now;
        Put(display);
    }

    void Put(Area area)
    {
        resize(window, area.Width, area.Height);
        put(window, area.X, area.Y);
    }

    /// <summary>Size of the picture on a display of that size.</summary>
    public static (int Width, int Height) Picture(int width, int height) =>
        Math.Max(width, height) > LongestSide ? ((width * 7 + 9) / 10, (height * 7 + 9) / 10) : (width, height);
}
