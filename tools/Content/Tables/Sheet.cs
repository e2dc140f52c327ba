using System.Globalization;
using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>
/// A readable table: # comments, a first line that names the columns, then one row a line, cells parted by |.
/// Every mistake is noted with file and line; reading goes on, so that a writer sees all of them.
/// </summary>
public sealed class Sheet
{
    readonly Problems problems;
    public string File { get; }
    public List<Row> Rows { get; } = [];

    /// <summary>The line that names the columns.</summary>
    public int Head { get; }

    public Sheet(Source source, Problems problems, string file)
    {
        this.problems = problems;
        File = file;
        string[]? columns = null;
        var lines = source.Lines(file);
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i].Length == 0 || lines[i].StartsWith('#')) continue;
            var cells = lines[i].Split('|').Select(c => c.Trim(' ')).ToArray();
            if (columns == null)
            {
                columns = cells;
                Head = i + 1;
                continue;
            }
            if (cells.Length != columns.Length)
            {
                problems.Add(file, i + 1, $"the row has {cells.Length} cells, the first line names {columns.Length} columns");
                continue;
            }
            Rows.Add(new Row(this, i + 1, columns, cells));
        }
    }

    public void Error(int line, string text) => problems.Add(File, line, text);

    /// <summary>Rows by their number in the column "no", which must run from first to last, and without a gap unless some may be free.</summary>
    public Row[] Numbered(int first, int last, bool someFree = false)
    {
        var found = new Row?[last - first + 1];
        foreach (var row in Rows)
        {
            var no = row.Int("no");
            if (no < first || no > last) row.Error($"the numbers here are {first} to {last}, not {no}: something new takes over the row of what nobody would miss");
            else if (found[no - first] != null) row.Error($"number {no} stands twice, first in line {found[no - first]!.Line}");
            else found[no - first] = row;
        }
        if (someFree) return [.. found.OfType<Row>()];
        for (var i = 0; i < found.Length; i++)
            if (found[i] == null) Error(0, $"number {first + i} is missing");
        return found.All(r => r != null) ? [.. found.OfType<Row>()] : [];
    }
}

public sealed class Row(Sheet sheet, int line, string[] columns, string[] cells)
{
    public Sheet Sheet { get; } = sheet;
    public int Line { get; } = line;

    public string this[string column]
    {
        get
        {
            var at = Array.IndexOf(columns, column);
            return at >= 0 ? cells[at] : throw new Mistake(Sheet.File, Sheet.Head, $"names no column \"{column}\"; this first line must name them all");
        }
        set => cells[Array.IndexOf(columns, column)] = value;
    }

    public void Error(string text) => Sheet.Error(Line, text);

    /// <summary>A whole number, also as 0x...; an empty cell gives <paramref name="empty"/>, "-" gives -1.</summary>
    public int Int(string column, int empty = 0) => Number(this[column], column, empty);

    /// <summary>Whole numbers parted by blanks.</summary>
    public int[] Ints(string column) => [.. this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(n => Number(n, column, 0))];

    int Number(string text, string column, int empty)
    {
        if (text == "") return empty;
        if (text == "-") return -1;
        if (text.StartsWith("0x", StringComparison.Ordinal) && int.TryParse(text.AsSpan(2), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var hex)) return hex;
        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)) return number;
        Error($"{column}: \"{text}\" is no whole number");
        return empty;
    }

    /// <summary>The lines of a text cell, parted by //, filled up with empty ones to <paramref name="count"/>.</summary>
    public string[] Lines(string column, int count)
    {
        var lines = this[column].Split("//").Select(l => l.Trim(' ')).ToArray();
        if (lines.Length > count) Error($"{column} has {lines.Length} lines, {count} fit");
        return [.. lines.Concat(Enumerable.Repeat("", count)).Take(count)];
    }

    /// <summary>A number that a word of a list stands for.</summary>
    public int Word(string column, IReadOnlyDictionary<string, int> words) => Word(column, this[column], words);

    public int Word(string column, string word, IReadOnlyDictionary<string, int> words)
    {
        if (words.TryGetValue(word, out var value)) return value;
        Error($"{column}: \"{word}\" is none of {string.Join(", ", words.Keys.Where(k => k != ""))}");
        return 0;
    }
}
