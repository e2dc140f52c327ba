using System.Globalization;
using System.Runtime.InteropServices;

namespace Velmoria.Engine;

/// <summary>What the machine says about itself and its user.</summary>
public static partial class Device
{
    /// <summary>True when the user's language is Japanese.</summary>
    public static bool SpeaksJapanese()
    {
        const int japanese = 0x11;
        if (OperatingSystem.IsWindows()) return (GetUserDefaultUILanguage() & 0x3ff) == japanese;
        // In the order in which programs look at them.
        foreach (var name in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } language)
                return language.StartsWith("ja", StringComparison.OrdinalIgnoreCase);
        return CultureInfo.CurrentUICulture.TwoLetterISOLanguageName == "ja";
    }

    /// <summary>False where no window could be seen, as on a server.</summary>
    public static bool HasDisplay() =>
        !OperatingSystem.IsLinux() || !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY") + Environment.GetEnvironmentVariable("WAYLAND_DISPLAY"));

    /// <summary>False where a box would wait for ever for a click: a test or a script may have a display that nobody sees.</summary>
    static bool HasDesktop() =>
        OperatingSystem.IsLinux() ? !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_CURRENT_DESKTOP")) : Environment.UserInteractive;

    /// <summary>Says why a program can't run: in the terminal, or in a box for whoever has started it by a double click.</summary>
    public static void Complain(string program, string message)
    {
        new Log(null) { Echo = true }.Write(message);
        const uint error = 0x10;
        if (!Console.IsErrorRedirected || !HasDesktop()) return;
        if (OperatingSystem.IsWindows()) _ = MessageBoxW(0, message, program, error);
        else WindowSystem.ShowMessage(program, message);
    }

    /// <summary>The user's own folder for the data of a program, made if need be; ends in "/".</summary>
    public static string PrivateFolder(string program)
    {
        var users = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        if (users == "") users = Path.Combine(AppContext.BaseDirectory, "data");
        return OpenFolder(Path.Combine(users, program));
    }

    /// <summary>Makes the folder if need be; its full path, ending in "/".</summary>
    public static string OpenFolder(string folder)
    {
        var full = Path.GetFullPath(folder);
        Directory.CreateDirectory(full);
        return full.TrimEnd('/', '\\') + "/";
    }

    /// <summary>
    /// Makes free memory go back to the system. The C library of Linux would keep the room of every large picture
    /// that has been there once, on a graphics card without memory of its own that of all textures.
    /// </summary>
    public static void ReturnFreeMemory()
    {
        const int mapThreshold = -3, bytes = 256 << 10;
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = mallopt(mapThreshold, bytes);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries don't know it, nor need it.
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int what, int value);

    [LibraryImport("user32.dll", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);

    [LibraryImport("kernel32.dll")]
    private static partial ushort GetUserDefaultUILanguage();
}
