using System.Globalization;

namespace Velmoria;

/// <summary>
/// The rectangles that the content builder chose when it packed the sheets. A table starts with its fixed rows;
/// <see cref="Fill"/> lays the packed rows over it. Without built content the fixed rows stand alone.
/// </summary>
public static class SheetRectangles
{
    static readonly Dictionary<string, Dictionary<string, List<(int Start, short[] Values)>>> read = [];

    public static short[] Fill(string table, short[] values)
    {
        foreach (var (start, row) in Packed(table))
            row.AsSpan(0, Math.Clamp(values.Length - start, 0, row.Length)).CopyTo(values.AsSpan(Math.Min(start, values.Length)));
        return values;
    }

    /// <summary>A table whose length the builder decides too.</summary>
    public static short[] Whole(string table, short[] otherwise) => Packed(table) is [var (_, values), ..] ? [.. values] : otherwise;

    static List<(int Start, short[] Values)> Packed(string table)
    {
        if (Wk.platform == null) return [];
        Dictionary<string, List<(int Start, short[] Values)>> rows;
        lock (read)
            if (!read.TryGetValue(Wk.platform.ContentFolder, out rows!))
                rows = read[Wk.platform.ContentFolder] = Read(Wk.platform.ContentFolder + "tables/sheets.txt");
        return rows.GetValueOrDefault(table) ?? [];
    }

    /// <summary>A line names a table, the element at which the row starts, and the values.</summary>
    static Dictionary<string, List<(int, short[])>> Read(string file)
    {
        var rows = new Dictionary<string, List<(int, short[])>>();
        if (!File.Exists(file))
        {
            Wk.platform.Log.Once($"no sheet rectangles: {file}");
            return rows;
        }
        foreach (var line in File.ReadLines(file))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 3) continue;
            if (!rows.TryGetValue(words[0], out var list)) rows[words[0]] = list = [];
            list.Add((int.Parse(words[1], CultureInfo.InvariantCulture), [.. words.Skip(2).Select(w => short.Parse(w, CultureInfo.InvariantCulture))]));
        }
        return rows;
    }
}
