using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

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

    public static bool IsMinimised(nint window) => Is(window, 0x40);

    public static bool IsMaximised(nint window) => Is(window, 0x80);

    static bool Is(nint window, uint flag) => flagsOfWindow != null && (flagsOfWindow(window) & flag) != 0;

    /// <summary>From now on the letter keys of other alphabets count as the Latin ones in their places.</summary>
    public static void ReadKeysAsLatin()
    {
        var watch = (delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int*, int>, nint, void>)Find("SDL_AddEventWatch");
        if (watch != null) watch(&MakeLatin, 0);
    }

    /// <summary>Sees each event before it is queued. That of a key has its kind first, its place fifth and its meaning sixth.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int MakeLatin(nint _, int* happened)
    {
        const int keyDown = 0x300, keyUp = 0x301, placeOfA = 4, firstGreek = 0x370;
        if (happened[0] is keyDown or keyUp && happened[4] - placeOfA is >= 0 and < 26 and var letter && happened[5] is >= firstGreek and <= char.MaxValue)
            happened[5] = 'a' + letter;
        return 0;
    }
}
