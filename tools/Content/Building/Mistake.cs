namespace Velmoria.Content.Building;

/// <summary>A mistake in a source after which its reader can't go on; the builder reports it like all others.</summary>
public sealed class Mistake(string file, int line, string text) : Exception(text)
{
    public string File { get; } = file;
    public int Line { get; } = line;
}
