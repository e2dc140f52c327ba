using System.Text;

namespace Velmoria.Content.Scripts;

/// <summary>
/// Collects the bytes of a script file. Labels cost one of the 200 ids that the common file and a map's file share;
/// marks are places without an id, for texts that jump by position.
/// </summary>
public sealed class Assembler
{
    public const int MaxLabels = 200;

    readonly List<byte> bytes = [];
    readonly Dictionary<string, int> labels;
    readonly HashSet<string> defined = [];
    readonly Dictionary<string, int> marks = [];
    readonly List<(int At, string Mark, bool Text, Line? Line)> openPositions = [];
    readonly List<(int At, string Place)> lines = [];
    readonly Action<Line?, string> report;
    int nextId;

    /// <summary>Position of the first byte in memory: 0 for the common file, its length for a map's file.</summary>
    public int Origin { get; }
    public int Length => bytes.Count;

    public Assembler(Action<Line?, string> report, Assembler? common = null)
    {
        this.report = report;
        labels = common == null ? [] : new(common.labels);
        nextId = common?.nextId ?? 0;
        Origin = common == null ? 0 : common.Length;
    }

    public void Byte(int value) => bytes.Add((byte)value);

    public void Bytes(ReadOnlySpan<byte> values)
    {
        foreach (var value in values) bytes.Add(value);
    }

    /// <summary>Notes the source of what follows, for messages about a running script.</summary>
    public void At(Line line)
    {
        var place = $"{line.File}:{line.Number}";
        if (lines.Count == 0 || lines[^1].Place != place) lines.Add((Length, place));
    }

    public int IdOf(string label, Line? line = null)
    {
        if (labels.TryGetValue(label, out var id)) return id;
        if (nextId >= MaxLabels) report(line, $"more than {MaxLabels} labels; no room for {label}");
        return labels[label] = Math.Min(nextId++, MaxLabels - 1);
    }

    /// <summary>Gives a label a number of its own.</summary>
    public void Assign(string label, int id)
    {
        labels[label] = id;
        nextId = Math.Max(nextId, id + 1);
    }

    public void Label(string label, Line? line = null)
    {
        if (!defined.Add(label)) report(line, $"{label} is defined twice");
        Bytes([0xFF, 0xFC, (byte)IdOf(label, line)]);
    }

    public void Reference(string label, Line? line = null) => Bytes([0xFC, (byte)IdOf(label, line)]);

    /// <summary>A number as an operand. Some low bytes would read as a label.</summary>
    public void Number(int value, Line? line = null)
    {
        if ((value & 0xFF) is >= 252 and <= 254) report(line, $"{value} can't stand here; keep it in a cell");
        Bytes([(byte)value, (byte)(value >> 8)]);
    }

    public void Mark(string mark) => marks[mark] = Length;

    /// <summary>The position of a mark as text, five hexadecimal digits.</summary>
    public void PositionText(string mark, Line? line = null)
    {
        openPositions.Add((Length, mark, true, line));
        Bytes("00000"u8);
    }

    public bool Knows(string label) => labels.ContainsKey(label);

    public byte[] Finish()
    {
        // A label in the last bytes would not be seen, and a search must meet a label behind the last text.
        Label("end of file " + Origin);
        Bytes([31, 0, 0, 0]);
        return ToBytes();
    }

    /// <summary>The bytes as they stand, with all positions filled in.</summary>
    public byte[] ToBytes()
    {
        foreach (var (at, mark, _, line) in openPositions)
        {
            if (!marks.TryGetValue(mark, out var position)) report(line, $"{mark} is not defined");
            var text = Encoding.ASCII.GetBytes((Origin + position).ToString("X5"));
            for (var i = 0; i < 5; i++) bytes[at + i] = text[i];
        }
        return [.. bytes];
    }

    public byte[] Lines() => Encoding.UTF8.GetBytes(string.Concat(lines.GroupBy(l => l.At).Select(l => $"{l.Key} {l.Last().Place}\n")));

    public IEnumerable<string> Undefined(Assembler? common) =>
        labels.Keys.Where(l => !defined.Contains(l) && common?.defined.Contains(l) != true);
}
