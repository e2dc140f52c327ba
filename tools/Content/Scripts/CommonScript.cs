using Velmoria.Content.Building;

namespace Velmoria.Content.Scripts;

/// <summary>
/// Compiles the script that all maps share: plain instructions in "code", and conversations in "messages LABEL" with
/// "message NUMBER". It opens the file, so its first label is where every map's script begins.
/// </summary>
public sealed class CommonScript(Source source, Words words, Action<Line?, string> report, IReadOnlyDictionary<string, Line> macros)
{
    public void Compile(List<Line> lines, Assembler code, bool japanese)
    {
        var machine = new Machine(code, report);
        var stage = new StageDirections(source, -1, new Dictionary<string, int>(), report);
        var fit = new TextFit(report);
        foreach (var line in lines)
            switch (line.Words[0])
            {
                case "code":
                    machine.Run(line.Children);
                    break;
                case "messages":
                    code.Label(line.Words[1], line);
                    foreach (var message in line.Children)
                        if (message.Words is ["message", var number] && int.TryParse(number, out var n))
                            new Scene(code, words, japanese, fit, report, stage, macros).Write(n, message.Children);
                        else report(message, "is written \"message NUMBER\"");
                    break;
                case "macro":
                    break;
                default:
                    report(line, $"not understood: {line.Text}");
                    break;
            }
    }
}
