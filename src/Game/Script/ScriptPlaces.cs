using System.Text;

namespace Velmoria;

/// <summary>Tells which line of the script sources a position in memory comes from. Read only when something went wrong.</summary>
static class ScriptPlaces
{
    public static string Describe(GameLib app, int position)
    {
        sysFile.fread_buff(gameSystem.ScriptName(0), out var common, gameSystem.japan);
        var inMap = position >= common;
        var name = gameSystem.ScriptName(inMap ? app.scr_hensu[gameSystem.SV_MAP_NO] + 1 : 0);
        if (inMap) position -= common;
        var bytes = sysFile.fread_buff(name + "_lines", out var length, gameSystem.japan);
        var best = $"{name}, byte {position}";
        foreach (var line in Encoding.UTF8.GetString(bytes, 0, length).Split('\n'))
        {
            var space = line.IndexOf(' ');
            if (space < 0 || !int.TryParse(line.AsSpan(0, space), out var start) || start > position) break;
            best = line[(space + 1)..];
        }
        return best;
    }
}
