using System.Collections.Concurrent;

namespace Velmoria.Content.Building;

/// <summary>
/// Gathers every mistake in the sources, so that a writer sees all of them at once.
/// A build with problems fails and leaves the files of the last good build alone.
/// </summary>
public sealed class Problems
{
    readonly ConcurrentDictionary<(string File, int Line, string Text), byte> found = new();

    public int Count => found.Count;

    public void Add(string file, int line, string text) => found.TryAdd((file, line, text), 0);

    public IEnumerable<string> Lines => found.Keys
        .OrderBy(p => p.File, StringComparer.Ordinal).ThenBy(p => p.Line).ThenBy(p => p.Text, StringComparer.Ordinal)
        .Select(p => p.Line > 0 ? $"{p.File}:{p.Line}: {p.Text}" : $"{p.File}: {p.Text}");
}
