using System.Text;

namespace Velmoria.Content.Scripts;

/// <summary>Turns texts into the bytes of messages, and breaks them into lines that fit the window.</summary>
public sealed class TextFit(Action<Line?, string> report)
{
    /// <summary>Half-width cells that a line of the window holds: a full-width character takes two.</summary>
    public const int JapaneseCells = 60, EnglishCells = 66;

    /// <summary>The same for the larger letters of lines in the picture.</summary>
    public const int PictureCells = 58;
    public const int LinesOfPage = 3;
    const int ShortTail = 4;

    static readonly Encoding shiftJis = CodePagesEncodingProvider.Instance.GetEncoding(932, new EncoderExceptionFallback(), new DecoderReplacementFallback())!;

    /// <summary>Characters that don't begin a Japanese line.</summary>
    const string NoStart = "、。，．！？」』）】…―ーぁぃぅぇぉっゃゅょァィゥェォッャュョ・：；～♪";
    const string NoEnd = "「『（【";

    public static int Cells(char c) => c < 0x80 || c is >= '\uFF61' and <= '\uFF9F' ? 1 : 2;

    /// <summary>Lines of a page. "//" breaks a line where the writer wants it. Codes between % and % take no room.</summary>
    public List<string> Break(string text, bool japanese, Line line)
    {
        var result = new List<string>();
        // Wide blanks at the beginning are room for an icon.
        foreach (var part in text.Split("//")) Wrap(part.TrimStart(' ').TrimEnd(), japanese ? JapaneseCells : EnglishCells, japanese, result);
        if (result.Count > LinesOfPage)
            report(line, $"the {(japanese ? "Japanese" : "English")} page takes {result.Count} lines, {LinesOfPage} fit; begin a new page with \":\"");
        return result;
    }

    /// <summary>Reports a text of one line that is too wide for its window.</summary>
    public string OneLine(string text, bool japanese, Line line, int room)
    {
        var lines = new List<string>();
        Wrap(text, room, japanese, lines);
        if (lines.Count > 1) report(line, $"the {(japanese ? "Japanese" : "English")} text is too wide: {room / (japanese ? 2 : 1)} letters fit");
        return text;
    }

    static void Wrap(string text, int room, bool japanese, List<string> lines)
    {
        int width = 0, start = 0, lastBreak = 0;
        var inCode = false;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '%')
            {
                inCode = !inCode;
                if (!inCode) width += CodeCells(text, i);
                continue;
            }
            if (inCode) continue;
            if (japanese ? i > start && !NoStart.Contains(text[i]) && !NoEnd.Contains(text[i - 1]) && !(text[i] < 0x80 && text[i - 1] < 0x80) : i > start && text[i - 1] == ' ')
                lastBreak = i;
            width += Cells(text[i]);
            if (width <= room || lastBreak <= start || text[i] == ' ') continue;
            if (japanese && text.Length - lastBreak <= ShortTail) lastBreak = PhraseEnd(text, start, lastBreak);
            lines.Add(text[start..lastBreak].TrimEnd(' '));
            start = i = lastBreak;
            i--;
            width = 0;
        }
        lines.Add(text[start..]);
    }

    /// <summary>A break behind the last phrase of a line, so that the next line does not hold two letters alone.</summary>
    static int PhraseEnd(string text, int start, int end)
    {
        for (var i = end - 2; i > start + ShortTail; i--)
            if ("、。！？　".Contains(text[i - 1]) && !NoStart.Contains(text[i])) return i;
        return end;
    }

    /// <summary>Cells of an inserted name: ten letters at most.</summary>
    static int CodeCells(string text, int end)
    {
        var start = text.LastIndexOf('%', end - 1);
        return text[start + 1] == 'n' ? 10 : 0;
    }

    /// <summary>Bytes of a text. Typographic signs that the script files don't know become plain ones.</summary>
    public byte[] Encode(string text, Line line)
    {
        text = text.Replace('’', '\'').Replace('‘', '\'').Replace('“', '"').Replace('”', '"').Replace("–", "-").Replace('〜', '～').Replace('−', '－').Replace('—', '―');
        byte[] bytes;
        try
        {
            bytes = shiftJis.GetBytes(text);
        }
        catch (EncoderFallbackException e)
        {
            report(line, $"the character {(e.CharUnknown == 0 ? "?" : e.CharUnknown)} can't be shown");
            return [];
        }
        for (var i = 0; i < bytes.Length; i++)
        {
            if (bytes[i] >= 0xFC) report(line, "has a character that scripts can't hold"); // such a first byte reads as a label
            if (bytes[i] is >= 0x80 and < 0xA0 or > 0xDF) i++;
        }
        return bytes;
    }

    /// <summary>The table by which the game turns script bytes into characters: "code TAB character", hexadecimal.</summary>
    public static byte[] ConversionTable()
    {
        var text = new StringBuilder();
        void Add(params byte[] code)
        {
            var s = shiftJis.GetString(code);
            if (s.Length == 1 && s[0] != '\uFFFD' && s[0] is < '\uE000' or > '\uF8FF')
                text.Append(Convert.ToHexString(code)).Append('\t').Append(((int)s[0]).ToString("X4")).Append('\n');
        }
        for (var b = 0x20; b < 0x7F; b++) Add((byte)b);
        for (var b = 0xA1; b <= 0xDF; b++) Add((byte)b);
        for (var lead = 0x81; lead <= 0xFB; lead++)
            if (lead is < 0xA0 or > 0xDF)
                for (var trail = 0x40; trail <= 0xFC; trail++)
                    if (trail != 0x7F) Add((byte)lead, (byte)trail);
        return Encoding.ASCII.GetBytes(text.ToString());
    }
}
