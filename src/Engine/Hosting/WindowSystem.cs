using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Velmoria.Engine;

/// <summary>What MonoGame doesn't pass on of SDL, which makes its windows. Only for use once a window exists.</summary>
internal static unsafe class WindowSystem
{
    /// <summary>The one that MonoGame has loaded; where that isn't found, nothing is known and nothing done.</summary>
    static readonly nint library = NativeLibrary.TryLoad(
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0",
        typeof(WindowSystem).Assembly, null, out var loaded) ? loaded : 0;

    static readonly delegate* unmanaged[Cdecl]<nint, uint> flagsOfWindow = (delegate* unmanaged[Cdecl]<nint, uint>)Find("SDL_GetWindowFlags");

    /// <summary>A function of SDL; null where it isn't found.</summary>
    internal static nint Find(string function) => library == 0 ? 0 : NativeLibrary.GetExport(library, function);

    /// <summary>Where no display answers, SDL goes on with windows that nobody sees.</summary>
    public static bool HasNoDisplay()
    {
        var driver = (delegate* unmanaged[Cdecl]<nint>)Find("SDL_GetCurrentVideoDriver");
        return driver != null && Marshal.PtrToStringUTF8(driver()) is null or "offscreen" or "dummy" or "evdev";
    }

    /// <summary>A box with a message, also where no picture can be drawn. Returns when it has been read.</summary>
    public static void ShowMessage(string title, string message)
    {
        const uint error = 0x10;
        var show = (delegate* unmanaged[Cdecl]<uint, byte*, byte*, nint, int>)Find("SDL_ShowSimpleMessageBox");
        fixed (byte* head = Encoding.UTF8.GetBytes(title + '\0'), text = Encoding.UTF8.GetBytes(message + '\0'))
            if (show != null) _ = show(error, head, text, 0);
    }

    public static bool IsMinimised(nint window) => Is(window, 0x40);

    public static bool IsMaximised(nint window) => Is(window, 0x80);

    static bool Is(nint window, uint flag) => flagsOfWindow != null && (flagsOfWindow(window) & flag) != 0;

    /// <summary>What the player has done and nobody has read yet, in order. Some systems report from a thread of their own.</summary>
    static readonly ConcurrentQueue<WindowEvent> happened = [];

    /// <summary>From now on keys, mouse, fingers and gamepads can be read with <see cref="NextInput"/>.</summary>
    public static void WatchInput()
    {
        var watch = (delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, WindowEvent*, int>, nint, void>)Find("SDL_AddEventWatch");
        if (watch == null) throw new DllNotFoundException("SDL isn't found where MonoGame has it: the game would answer to nothing.");
        watch(&Note, 0);
    }

    static bool? writes;

    /// <summary>Whether keys write a text. While they do, an input method such as that for Japanese keeps the letters for itself.</summary>
    public static void LetKeysWrite(bool write)
    {
        if (writes == write) return;
        writes = write;
        var change = (delegate* unmanaged[Cdecl]<void>)Find(write ? "SDL_StartTextInput" : "SDL_StopTextInput");
        if (change != null) change();
    }

    public static bool NextInput(out WindowEvent input) => happened.TryDequeue(out input);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Note(nint _, WindowEvent* input)
    {
        if (Enum.IsDefined(input->Kind)) happened.Enqueue(*input);
        return 0;
    }

    /// <summary>Touchpads may report their fingers, too, though they move a mouse.</summary>
    public static bool IsTouchScreen(long device)
    {
        const int direct = 0;
        var kind = (delegate* unmanaged[Cdecl]<long, int>)Find("SDL_GetTouchDeviceType");
        return kind != null && kind(device) == direct;
    }

    public static void Rumble(int pad, double strength, int milliseconds)
    {
        var open = (delegate* unmanaged[Cdecl]<int, nint>)Find("SDL_GameControllerFromInstanceID");
        var rumble = (delegate* unmanaged[Cdecl]<nint, ushort, ushort, uint, int>)Find("SDL_GameControllerRumble");
        if (open == null || rumble == null || open(pad) is not (not 0 and var controller)) return;
        var force = (ushort)(strength * ushort.MaxValue);
        rumble(controller, force, force, (uint)milliseconds);
    }
}
