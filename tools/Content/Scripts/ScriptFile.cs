using Velmoria.Content.Building;

namespace Velmoria.Content.Scripts;

/// <summary>One line of a script source with the lines that are indented below it.</summary>
public sealed record Line(string File, int Number, string Text, List<Line> Children)
{
    public string[] Words => Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public bool IsJapanese => Text.Any(c => c >= '\u3000' || c is '…' or '―');
}

/// <summary>Reads script sources: lines ordered by indentation, without remarks and empty lines.</summary>
public static class ScriptFile
{
    public static List<Line> Read(Source source, string file, Problems problems) => Read(file, source.Lines(file), problems);

    public static List<Line> Read(string file, string[] lines, Problems problems)
    {
        var root = new List<Line>();
        var open = new Stack<(int Indent, List<Line> Children)>();
        open.Push((-1, root));
        for (var i = 0; i < lines.Length; i++)
        {
            var text = lines[i].TrimEnd().Replace("\t", "    ");
            var indent = text.Length - text.TrimStart(' ').Length;
            text = text.TrimStart(' ');
            var remark = text.IndexOf("  #", StringComparison.Ordinal);
            if (remark >= 0) text = text[..remark].TrimEnd();
            if (text.Length == 0 || text[0] == '#') continue;
            while (open.Peek().Indent >= indent) open.Pop();
            var line = new Line(file, i + 1, text, []);
            open.Peek().Children.Add(line);
            open.Push((indent, line.Children));
        }
        if (root.Count == 0) problems.Add(file, 0, "is empty");
        return [.. root.SelectMany(Switches)];
    }

    /// <summary>
    /// "switch FLAG at SPOT": a plate in the floor with two pictures. Each step onto it sets the flag or clears it again; the lines
    /// below happen both times.
    /// </summary>
    static IEnumerable<Line> Switches(Line line)
    {
        if (line.Words is not ["switch", var flag, "at", var spot])
        {
            yield return line;
            yield break;
        }
        const int up = 60, pressed = 61;
        Line Below(string text) => new(line.File, line.Number, text, []);
        yield return new Line(line.File, line.Number, $"step at {spot} look {up} when not {flag}", [Below("sound switch"), Below($"set {flag}"), .. line.Children]);
        yield return new Line(line.File, line.Number, $"step at {spot} look {pressed} when {flag}", [Below("sound switch"), Below($"clear {flag}"), .. line.Children]);
    }
}
