using System.Runtime.InteropServices;

namespace Velmoria.Engine;

/// <summary>
/// The device behind MonoGame's sounds. Headphones are pulled out, a sound server starts anew: MonoGame knows nothing of it, and would
/// play into nothing for good.
/// </summary>
internal static unsafe class SoundDevice
{
    /// <summary>The one that MonoGame has loaded; where that isn't found, the device counts as there.</summary>
    static readonly nint library = NativeLibrary.TryLoad(
        OperatingSystem.IsWindows() ? "openal.dll" : OperatingSystem.IsMacOS() ? "libopenal.dylib" : "libopenal.so",
        typeof(SoundDevice).Assembly, null, out var loaded) ? loaded : 0;

    static readonly delegate* unmanaged[Cdecl]<nint> context = (delegate* unmanaged[Cdecl]<nint>)Find("alcGetCurrentContext");
    static readonly delegate* unmanaged[Cdecl]<nint, nint> deviceOf = (delegate* unmanaged[Cdecl]<nint, nint>)Find("alcGetContextsDevice");
    static readonly delegate* unmanaged[Cdecl]<nint, int, int, int*, void> ask = (delegate* unmanaged[Cdecl]<nint, int, int, int*, void>)Find("alcGetIntegerv");
    static readonly delegate* unmanaged[Cdecl]<nint, byte*, int*, byte> reopen = (delegate* unmanaged[Cdecl]<nint, byte*, int*, byte>)Extension("alcReopenDeviceSOFT"u8);

    static nint Find(string function) => library == 0 ? 0 : NativeLibrary.GetExport(library, function);

    static nint Extension(ReadOnlySpan<byte> function)
    {
        var find = (delegate* unmanaged[Cdecl]<nint, byte*, nint>)Find("alcGetProcAddress");
        fixed (byte* name = function) return find == null ? 0 : find(0, name);
    }

    static Task? search;

    /// <summary>False while there is none. Meanwhile it looks once a second for whatever device the system has then.</summary>
    public static bool IsThere()
    {
        const int connected = 0x313;
        if (search is { IsCompleted: false }) return false;
        if (reopen == null || context() is not (not 0 and var now)) return true;
        var device = deviceOf(now);
        var there = 1;
        ask(device, connected, 1, &there);
        if (there == 0) search = Task.Delay(1000).ContinueWith(_ => reopen(device, null, null), TaskScheduler.Default);
        return there != 0;
    }
}
