namespace Velmoria.Content.Scripts;

/// <summary>"use NAME value..." stands for the lines of "macro NAME parameter...".</summary>
public static class Macro
{
    /// <summary>The lines of a macro with the values of one use in place.</summary>
    public static List<Line> Spread(Line macro, string[] use)
    {
        var values = macro.Words[2..].Zip(use[2..]).ToDictionary(p => p.First, p => p.Second);
        Line Fill(Line l) => l with { Text = values.Aggregate(l.Text, (t, v) => t.Replace($"<{v.Key}>", v.Value)), Children = [.. l.Children.Select(Fill)] };
        return [.. macro.Children.Select(Fill)];
    }
}
