using System.Globalization;

namespace Velmoria;

// Doors that one hears. The builder lists where one is drawn; other ways lead on in silence.
public sealed partial class gameSystem
{
    const int SoundDoor = 24;

    /// <summary>Map, column and row of each.</summary>
    HashSet<(int Map, int X, int Y)> Doors => doors ??= ReadDoors();
    HashSet<(int Map, int X, int Y)>? doors;

    static HashSet<(int Map, int X, int Y)> ReadDoors()
    {
        var file = Path.Combine(Wk.platform.ContentFolder, "sounds", "doors.txt");
        if (!File.Exists(file)) return [];
        return [.. File.ReadLines(file).Select(line => line.Split(' ').Select(n => int.Parse(n, CultureInfo.InvariantCulture)).ToArray()).Select(n => (n[0], n[1], n[2]))];
    }

    /// <summary>The leader goes through a warp: into a house, or out of one, whose door is then behind the place of arrival.</summary>
    void SoundOfDoor(GameLib app)
    {
        int map = app.scr_hensu[SV_MAP_NO], warp = app.worp_hit_idx;
        var p = app.makParDat;
        var (dx, dy) = Toward[p[2] & 3];
        var behind = (app.makParCnt > 3 ? (byte)p[3] / 4 : map, p[0] / 60 - dx, p[1] / 60 - dy);
        if (Doors.Contains((map, app.worp_x[warp] / 60, app.worp_y[warp] / 60)) || Doors.Contains(behind)) snd_req_sub(app, SoundDoor, 1);
    }
}
