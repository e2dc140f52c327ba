/*
 * Reads the text description of a sheet and decides where each of its pictures lies. Read turns
 * the lines into entries, of which those with "at" are pinned to a place; Pack then finds places
 * for the others. Read has to come first, because Pack needs the sheet's size from the head line.
 * Mistakes in the text are gathered in Problems with their line, so that one run can show several.
 */
using System.Globalization;
using Velmoria.Content.Building;

namespace Velmoria.Content.Sheets;

/// <summary>One picture on a sheet. Index counts within its line, so that "0-9" paints ten digits.</summary>
public sealed record Entry(int Line, int Pattern, int Index, int Width, int Height, string Picture, string[] Words)
{
    /// <summary>
    /// X and Y are -1 until a place is known, and remain so for pictures that Pack could not seat.
    /// </summary>
    public int X { get; set; } = -1;
    public int Y { get; set; } = -1;
    public bool Pinned { get; init; }

    /// <summary>
    /// Counts from the first word after the picture's kind: in "12 32x32 button sword #A03020" word
    /// 0 is "sword" and word 1 the colour.
    /// </summary>
    public string Word(int i, string otherwise = "") => i < Words.Length ? Words[i] : otherwise;
}

/// <summary>A sheet source: "sheet TABLE first FIRST size WxH", then one line for each picture or row of pictures.</summary>
public sealed class Manifest
{
    public string File { get; init; } = "";
    public string Name { get; init; } = "";
    public string Table { get; private set; } = "";
    public int First { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    public List<Entry> Entries { get; } = [];

    public static Manifest Read(Source source, string file, Problems problems)
    {
        var manifest = new Manifest { File = file, Name = Path.GetFileNameWithoutExtension(file) };
        var number = 0;
        foreach (var raw in source.Lines(file))
        {
            // Counted before blank lines are skipped, so that reported numbers match the text.
            number++;
            var words = Uncommented(raw).Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try
            {
                if (words[0] == "sheet") manifest.ReadHead(words);
                else manifest.ReadEntry(words, number);
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException)
            {
                // Bad numbers and missing words end here. The line adds no entries and reading
                // goes on with the next.
                problems.Add(file, number, "expected: NUMBER[-NUMBER] WIDTHxHEIGHT PICTURE [words] [at X,Y [step DX,DY]]");
            }
        }
        var seen = new HashSet<int>();
        // The later line is the one reported; both entries stay in the list.
        foreach (var entry in manifest.Entries)
            if (!seen.Add(entry.Pattern)) problems.Add(file, entry.Line, $"pattern {entry.Pattern} stands twice");
        return manifest;
    }

    /// <summary>A comment starts with "# ": colours start with "#" too.</summary>
    static string Uncommented(string line)
    {
        // The space decides: "#A03020" remains a word, and so does a lone "#" at the end of a
        // line.
        var comment = line.IndexOf("# ", StringComparison.Ordinal);
        return comment < 0 ? line : line[..comment];
    }

    void ReadHead(string[] words)
    {
        // Goes by position alone; the words "first" and "size" are skipped unchecked.
        Table = words[1];
        First = Number(words[3]);
        (Width, Height) = Pair(words[5], 'x');
    }

    void ReadEntry(string[] words, int line)
    {
        // "10-12 16x24 icon sword at 4,8 step 18,0" gives patterns 10, 11 and 12 at x 4, 22 and
        // 40, all at y 8. A single number is its own end, and a range that runs backwards gives no
        // entries.
        var range = words[0].Split('-');
        int from = Number(range[0]), to = Number(range[^1]);
        var (width, height) = Pair(words[1], 'x');
        // The first "at" ends the picture's own words, so none of them may be "at".
        var at = Array.IndexOf(words, "at");
        var pinned = at > 0;
        int x = -1, y = -1, stepX = 0, stepY = 0;
        if (pinned)
        {
            (x, y) = Pair(words[at + 1], ',');
            if (words.Length > at + 3) (stepX, stepY) = Pair(words[at + 3], ',');
        }
        var end = pinned ? at : words.Length;
        for (var i = 0; i <= to - from; i++)
            Entries.Add(new Entry(line, from + i, i, width, height, words[2], words[3..end])
            {
                Pinned = pinned, X = pinned ? x + i * stepX : -1, Y = pinned ? y + i * stepY : -1,
            });
    }

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    static (int, int) Pair(string word, char between)
    {
        var parts = word.Split(between);
        return (Number(parts[0]), Number(parts[1]));
    }

    /// <summary>Places the free pictures in rows around the pinned ones, tall ones first, two pixels apart.</summary>
    public void Pack(Problems problems)
    {
        const int gap = 2;
        var taken = Entries.Where(e => e.Pinned).ToList();
        foreach (var a in taken)
        {
            if (a.X < 0 || a.Y < 0 || a.X + a.Width > Width || a.Y + a.Height > Height) problems.Add(File, a.Line, $"pattern {a.Pattern} lies outside the sheet");
            // Comparing patterns takes each pair once and no picture with itself. With gap 0,
            // pinned pictures may touch.
            foreach (var b in taken)
                if (a.Pattern < b.Pattern && Meets(a, b.X, b.Y, b.Width, b.Height, 0)) problems.Add(File, a.Line, $"patterns {a.Pattern} and {b.Pattern} overlap");
        }
        int x = gap, y = gap, row = 0;
        // Tallest first keeps rows tight, as whatever follows in a row is no higher than its first
        // picture. The pattern settles ties, so the same sheet is always laid out alike.
        foreach (var entry in Entries.Where(e => !e.Pinned).OrderByDescending(e => e.Height).ThenBy(e => e.Pattern))
        {
            while (true)
            {
                if (x + entry.Width + gap > Width)
                {
                    x = gap;
                    // A row where pinned pictures left no space has height 0; the least step of 1
                    // + 2 pixels still moves down, so the search comes to an end.
                    y += Math.Max(row, 1) + gap;
                    row = 0;
                    if (x + entry.Width + gap > Width || y + entry.Height > Height) break;
                }
                var block = taken.FirstOrDefault(t => t.Pinned && Meets(t, x, y, entry.Width, entry.Height, gap));
                if (block == null) break;
                // Jumps just past the pinned picture and tries again, since the new place may meet
                // another one or cross the right edge.
                x = block.X + block.Width + gap;
            }
            if (y + entry.Height > Height || x + entry.Width > Width)
            {
                // Ends the packing at the first picture that doesn't fit; those after it get no
                // place, even if smaller.
                problems.Add(File, entry.Line, $"no room left for pattern {entry.Pattern}");
                return;
            }
            (entry.X, entry.Y) = (x, y);
            x += entry.Width + gap;
            row = Math.Max(row, entry.Height);
        }
    }

    /// <summary>
    /// Exactly gap pixels apart is no meeting: beside a picture at x 10, 16 wide, with gap 2, x 28
    /// is free and 27 is not.
    /// </summary>
    static bool Meets(Entry e, int x, int y, int width, int height, int gap) =>
        x < e.X + e.Width + gap && e.X < x + width + gap && y < e.Y + e.Height + gap && e.Y < y + height + gap;
}
