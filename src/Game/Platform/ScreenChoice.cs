using System.Runtime.InteropServices;
using Velmoria.Engine;

namespace Velmoria;

// Window or full screen: the host changes it when the player asks, and the settings keep the choice.
public sealed partial class gameSystem
{
    /// <summary>The choice of the last run, read before there is a game: a window that only then filled the screen would be seen to jump.</summary>
    internal static bool ChoseFullScreen(string privateFolder)
    {
        var settings = new sbyte[SettingsSize];
        try
        {
            WholeFile.ReadStart(privateFolder + "savedata0", MemoryMarshal.AsBytes(settings.AsSpan()));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // On the first start there are none. Others are read again, and that time it is told.
        }
        return settings[SYS_FULL_SCREEN] == 1;
    }

    void KeepScreenChoice(GameLib app)
    {
        var chosen = (sbyte)(Wk.platform.FullScreen ? 1 : 0);
        if (app.gamPha == GAMPHA_BOOT || app.sys_save[SYS_FULL_SCREEN] == chosen) return;
        app.sys_save[SYS_FULL_SCREEN] = chosen;
        setRecord(app, 0, app.sys_save, SettingsSize);
    }
}
