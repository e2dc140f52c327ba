/*
 * Turns the composed cells of a map into the binary layer files under data/. Write asks the sheets
 * for the tiles of each cell once, then hands small lookups to Layer and Heights, which pack them
 * row by row, while StopAreas and Warps serialize the areas and the ways between spots. The map
 * number picks the file names and decides whether warps and encounters are written. Numbers of two
 * bytes are stored low byte first, and the casts keep only the low bits, so values must fit their
 * fields.
 */
using Velmoria.Content.Building;

namespace Velmoria.Content.Maps;

/// <summary>Writes the layer files of a map in the form that the game reads.</summary>
public static class MapFileWriter
{
    /// <summary>First part of a map's file names, by map number.</summary>
    public static readonly string[] Stems =
    [
        "w_map", "w_map01", "w_map02", "w_map03", "m_map00", "m_map01", "m2_map00", "m2_map01", "m_map02", "m_map03", "m2_map02",
        "m_map04", "m_map05", "m_map06", "m_map07", "m_map08", "s_map00", "s2_map00", "s2_map01", "s_map01", "s_map02", "s_map03",
        "s_map04", "s_map05", "d_map00", "d_map01", "d2_map00", "d_map02", "d_map03", "d2_map01", "d_map04", "d_map05", "d_map06",
        "j_map00", "j_map01", "j_map02", "j2_map00", "l_map00", "l_map01", "l2_map00", "k_map00",
    ];

    public static void Write(Bench bench, MapSource map, MapCell[,] cells, TileSheets sheets)
    {
        // The number indexes Stems directly, so it must lie between 0 and 40.
        var stem = "data/" + Stems[map.Number];
        int width = map.Width, height = map.Height;
        var tiles = new (int Base, int Overlay, int Upper)[width, height];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++) tiles[x, y] = sheets.Tiles(cells[x, y]);

        bench.Write(stem + "_mp.bin", Layer(width, height, 2, (x, y) => tiles[x, y].Base));
        bench.Write(stem + "_1_mp.bin", Layer(width, height, 1, (x, y) => tiles[x, y].Overlay));
        bench.Write(stem + "_2_mp.bin", Layer(width, height, 1, (x, y) => tiles[x, y].Upper));
        bench.Write(stem + "(HIGH)_st_mp.bin", StopAreas(map));
        bench.Write(stem + "(HIGH)_1_mp.bin", Heights(width, height, (x, y) => cells[x, y].Level));
        if (map.Number > 3) bench.Write(stem + "(HIGH)_wp_mp.bin", Warps(map, cells));
        if (HasEncounters(map.Number)) bench.Write(stem + "(MON)_ms_mp.bin", Layer(width, height, 1, (x, y) => cells[x, y].Encounters));
    }

    /// <summary>
    /// "and" binds tighter than "or", so 24 to 29 and 31 to 36 are ranges, while 30, 37 and 40 have
    /// no encounters.
    /// </summary>
    public static bool HasEncounters(int map) => map is < 4 or >= 24 and <= 29 or >= 31 and <= 36 or 38 or 39;

    /// <summary>Width and height as 16-bit numbers, then the cells row by row.</summary>
    public static byte[] Layer(int width, int height, int bytes, Func<int, int, int> value)
    {
        var data = new byte[4 + width * height * bytes];
        (data[0], data[1], data[2], data[3]) = ((byte)width, (byte)(width >> 8), (byte)height, (byte)(height >> 8));
        var at = 4;
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var v = value(x, y);
                data[at++] = (byte)v;
                // With two bytes a cell, 300 becomes 44, 1.
                if (bytes == 2) data[at++] = (byte)(v >> 8);
            }
        return data;
    }

    /// <summary>One 4-bit number a cell, the first in the high half of a byte; rows run on without a gap.</summary>
    public static byte[] Heights(int width, int height, Func<int, int, int> level)
    {
        // Rounds up for an odd number of cells: 3 by 3 takes 2 + 5 bytes, and the last low half
        // stays 0.
        var data = new byte[2 + (width * height + 1) / 2];
        (data[0], data[1]) = ((byte)width, (byte)height);
        // n counts on across rows, so levels 1 and 2 in the first two cells share the byte 0x12.
        for (int y = 0, n = 0; y < height; y++)
            for (var x = 0; x < width; x++, n++) data[2 + n / 2] |= (byte)((level(x, y) & 15) << (n % 2 == 0 ? 4 : 0));
        return data;
    }

    static byte[] StopAreas(MapSource map)
    {
        // Right and bottom are exclusive: an area at 2,3 of 10 by 5 cells gives 2, 3, 12, 8.
        var data = new List<byte> { (byte)map.Areas.Count };
        foreach (var area in map.Areas)
            foreach (var v in (int[])[area.X, area.Y, area.X + area.Width, area.Y + area.Height])
            {
                data.Add((byte)v);
                data.Add((byte)(v >> 8));
            }
        return [.. data];
    }

    static byte[] Warps(MapSource map, MapCell[,] cells)
    {
        var records = new List<byte[]>();
        foreach (var warp in map.Warps)
        {
            // A warp with an unknown spot is left out, and the leading count is taken from the
            // records, so both still agree.
            if (!map.Spots.TryGetValue(warp.From, out var from) || !map.Spots.TryGetValue(warp.To, out var to)) continue;
            records.Add(Record(from, to, cells));
            if (warp.Back) records.Add(Record(to, from, cells));
        }
        return [(byte)records.Count, .. records.SelectMany(r => r)];
    }

    /// <summary>
    /// Eleven bytes for one direction; the level is that of the cell at the corner of the spot one
    /// leaves by, which must lie on the map.
    /// </summary>
    static byte[] Record(Spot from, Spot to, MapCell[,] cells) =>
    [
        (byte)from.X, (byte)from.Y, (byte)from.Facing, (byte)from.Width, (byte)from.Height, (byte)cells[from.X, from.Y].Level,
        (byte)to.X, (byte)to.Y, 0, (byte)to.Width, (byte)to.Height,
    ];
}
