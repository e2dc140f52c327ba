/*
 * Reads one text file for each language into ten pages of coded rows and writes both to the table
 * file. Read walks through the lines with two pieces of state: the running topic, and the next
 * strip of an illustration, or -1 when text has the full width. Code turns a single line into its
 * codes. At the end short pages are filled up to the number of rows that their heading names. A
 * broken heading, text before the first page or a missing topic gives up the whole language and
 * returns an empty table.
 */
using System.Globalization;
using Velmoria.Content.Building;

namespace Velmoria.Content.Tables;

/// <summary>Help pages: plain text becomes lines with the codes of the help screen (picture strip, indent, colour, centre).</summary>
public sealed class HelpPages
{
    const int Topics = 10, Strips = 10, Beside = 10, Wide = -340;
    readonly string[][] japanese, english;

    public HelpPages(Source source, Problems problems)
    {
        english = Read(source, problems, "tables/help-en.txt", 37, 65);
        // Japanese letters are wider, so about half as many fit: 17 beside an illustration and 31
        // without one.
        japanese = Read(source, problems, "tables/help-ja.txt", 17, 31);
    }

    static string[][] Read(Source source, Problems problems, string file, int narrow, int wide)
    {
        var pages = new List<string>[Topics];
        var lengths = new int[Topics];
        var topic = -1;
        var strip = -1; // next strip of the running illustration
        var lines = source.Lines(file);
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[i];
            void error(string text) => problems.Add(file, i + 1, text);
            if (line.StartsWith('#')) continue;
            if (line.StartsWith("== ", StringComparison.Ordinal))
            {
                var numbers = line[3..].Split(' ');
                // The range is tested before pages[topic] is touched, and a page that exists
                // already means that the topic came twice.
                if (numbers.Length != 2 || !int.TryParse(numbers[0], out topic) || topic is < 0 or >= Topics || pages[topic] != null || !int.TryParse(numbers[1], out lengths[topic]))
                {
                    error("a page begins with == topic rows, each topic once");
                    return [];
                }
                pages[topic] = [];
                strip = -1;
                continue;
            }
            if (topic < 0)
            {
                error("text before the first page");
                return [];
            }
            if (line.StartsWith('['))
            {
                // Just the digits after the bracket count: "[20]" sets strip to 20, and the next
                // ten rows take strips 20 to 29.
                var number = new string([.. line.Skip(1).TakeWhile(char.IsAsciiDigit)]);
                if (!int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out strip) || strip % Strips != 0 || strip >= 60) error("an illustration is 0, 10, 20, 30, 40 or 50");
                continue;
            }
            var text = line.Length > 2 && line[..2] is "= " or "+ " or "> " or "* " ? line[2..] : line;
            var beside = strip >= 0;
            // Rules, titles and centred lines carry no strip and would tear a hole into the
            // picture. At strip 23 seven more rows are needed.
            if (beside && (line == "--" || line is ['=' or '*', ' ', ..])) error($"the illustration above needs {Strips - strip % Strips} more rows beside it");
            if (line != "--" && text.Length > (beside ? narrow : wide)) error($"{text.Length} letters, {(beside ? narrow : wide)} fit: {text}");
            // Its title would stand in the illustration above.
            if (line.StartsWith("= ", StringComparison.Ordinal) && pages[topic] is [.., ['#', ..]]) pages[topic].Add(" ");
            pages[topic].Add(Code(line, text, beside ? strip : -1));
            // After strip 29 the counter reaches 30, a multiple of ten: the picture is complete
            // and text has the full width again.
            if (beside && ++strip % Strips == 0) strip = -1;
        }
        for (var page = 0; page < Topics; page++)
        {
            if (pages[page] == null)
            {
                problems.Add(file, 0, $"topic {page} is missing");
                return [];
            }
            // Too many rows are reported but not cut off; missing ones are filled with a blank,
            // because a row must not be empty.
            if (pages[page].Count > lengths[page]) problems.Add(file, 0, $"topic {page} has {pages[page].Count} rows, {lengths[page]} fit");
            while (pages[page].Count < lengths[page]) pages[page].Add(" ");
        }
        return [.. pages.Select(p => p.ToArray())];
    }

    /// <summary>The codes stand in the order strip, indent, colour, centre; a letter always follows them.</summary>
    static string Code(string line, string text, int strip)
    {
        var picture = strip >= 0 ? $"#{strip:000}" : "";
        if (line == "--") return "@1*" + new string('-', 58);
        if (line.StartsWith("= ", StringComparison.Ordinal)) return $"@0*■■■ {text} ■■■";
        if (line.StartsWith("* ", StringComparison.Ordinal)) return "@2*" + text;
        // An empty line beside an illustration still carries its strip, for example "#020 ".
        if (text == "") return picture + " ";
        var indent = strip >= 0 ? 0 : Wide;
        if (line.StartsWith("+ ", StringComparison.Ordinal)) return $"{picture}${indent}$@3{text}";
        if (line.StartsWith("> ", StringComparison.Ordinal)) return $"{picture}${indent}$@2▼{text}";
        return $"{picture}${(strip >= 0 ? Beside : Wide + 20)}${text}";
    }

    public void Write(TableFile file)
    {
        file.Add("help", japanese);
        file.Add("e_help", english);
    }
}
