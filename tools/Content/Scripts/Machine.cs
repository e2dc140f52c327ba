/*
 * Turns lines of plain instructions into bytes, labels and references in an Assembler. The public
 * Run goes over a block twice: it assigns the fixed ids, then writes each line followed by its
 * children. Number resolves words through a table of names that lasts as long as the Machine, so a
 * let in one block still holds in the next one run. Mistakes go to report, and writing continues.
 */
namespace Velmoria.Content.Scripts;

/// <summary>
/// The plain instructions below the story language, one a line: "label NAME [id]", "cell NAME [value [id]]", "bytes ...",
/// "let NAME number", or an opcode with its operands. An operand is a number, a name given by let, or a label.
/// </summary>
public sealed class Machine(Assembler code, Action<Line?, string> report)
{
    /// <summary>Opcodes by name, with the number of their operands.</summary>
    public static readonly Dictionary<string, (int Code, int Operands)> Opcodes = new()
    {
        ["yield"] = (0, 0), ["goto"] = (1, 1), ["msg"] = (2, 1), ["set-nonzero"] = (3, 2), ["goto-table"] = (4, 2), ["nop"] = (5, 0),
        ["make-characters"] = (6, 1), ["make-event"] = (7, 1), ["make-message"] = (8, 1),
        ["jump="] = (9, 3), ["jump!="] = (10, 3), ["jump<"] = (11, 3), ["jump>"] = (12, 3), ["jump<="] = (13, 3), ["jump>="] = (14, 3),
        ["add"] = (15, 2), ["sub"] = (16, 2), ["mul"] = (17, 2), ["div"] = (18, 2), ["mod"] = (19, 2), ["nop2"] = (20, 0), ["mov"] = (21, 2),
        ["msg-number"] = (22, 2), ["set-flag"] = (23, 2), ["set-variable"] = (24, 2), ["jump-flag"] = (25, 3), ["jump-variable"] = (26, 4),
        ["get-flag"] = (27, 2), ["get-variable"] = (28, 2), ["call"] = (29, 1), ["call-at"] = (30, 1), ["return"] = (31, 0), ["address"] = (32, 2),
        ["warp"] = (33, 1), ["move"] = (34, 1), ["call-table"] = (35, 2), ["item"] = (36, 3), ["msg-number-at"] = (37, 2), ["event-key"] = (38, 1),
        ["treasure"] = (39, 1), ["get-table"] = (40, 3), ["get-parameter"] = (41, 2), ["effect"] = (42, 5), ["music"] = (43, 1), ["skip"] = (44, 1),
        ["sound"] = (45, 1),
    };

    /// <summary>
    /// Comparison signs share this table with the names from let, so they can stand as operands and
    /// come out as numbers.
    /// </summary>
    readonly Dictionary<string, int> names = new() { ["!="] = 246, ["="] = 247, ["<"] = 248, [">"] = 249, ["<="] = 250, [">="] = 251 };

    /// <summary>
    /// Replaces an earlier value; call it before running lines that use the name.
    /// </summary>
    public void Name(string name, int value) => names[name] = value;

    /// <summary>
    /// An id given as a name must be known before the block starts, since let takes effect only in
    /// the second pass. Children get their own two passes when their parent is reached.
    /// </summary>
    public void Run(IReadOnlyList<Line> lines)
    {
        foreach (var line in lines)
        {
            // Fixed ids first: a label may be used before it stands.
            if (line.Words is ["label", var label, var id]) code.Assign(label, Number(id, line));
            else if (line.Words is ["cell", var cell, _, var cellId]) code.Assign(cell, Number(cellId, line));
        }
        foreach (var line in lines)
        {
            code.At(line);
            Run(line);
            Run(line.Children);
        }
    }

    void Run(Line line)
    {
        var w = line.Words;
        switch (w[0])
        {
            case "label":
                code.Label(w[1], line);
                return;
            case "cell":
                code.Label(w[1], line);
                var value = w.Length > 2 ? Number(w[2], line) : 0;
                // The low byte comes first: 300 is written as 44, 1. Bits above the lower sixteen
                // are dropped.
                code.Bytes([(byte)value, (byte)(value >> 8)]);
                return;
            case "bytes":
                foreach (var word in w[1..]) code.Byte(Number(word, line));
                return;
            // Here each word is a reference, even one that a let has named.
            case "refer":
                foreach (var word in w[1..]) code.Reference(word, line);
                return;
            // With any other number of words, let falls through to the opcodes and is reported as
            // no instruction.
            case "let" when w.Length == 3:
                names[w[1]] = Number(w[2], line);
                return;
        }
        if (!Opcodes.TryGetValue(w[0], out var op))
        {
            report(line, $"{w[0]} is no instruction");
            return;
        }
        // A wrong count is only reported; the opcode and all operands given are still written.
        if (w.Length - 1 != op.Operands) report(line, $"{w[0]} takes {op.Operands} operands");
        code.Byte(op.Code);
        foreach (var word in w[1..])
        {
            // A word that neither begins with a digit nor is a known name counts as a label, so a
            // let has to stand before its first use. A name from let hides a label spelled the
            // same.
            if (char.IsAsciiDigit(word[0]) || names.ContainsKey(word)) code.Number(Number(word, line), line);
            else code.Reference(word, line);
        }
    }

    /// <summary>
    /// Tries names first, then decimal, then hexadecimal after "0x": 0x1F gives 31. A word that is
    /// none of these is reported and counts as 0.
    /// </summary>
    int Number(string word, Line line)
    {
        if (names.TryGetValue(word, out var value) || int.TryParse(word, out value)) return value;
        if (word.StartsWith("0x") && int.TryParse(word.AsSpan(2), System.Globalization.NumberStyles.HexNumber, null, out value)) return value;
        report(line, $"{word} is no number");
        return 0;
    }
}
