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

    public void Add(Problems others)
    {
        foreach (var (file, line, text) in others.found.Keys) Add(file, line, text);
    }

    /// <summary>Linux and Windows each have their own numbers for a disk, or one's share of it, without room.</summary>
    public static bool IsFullDisk(IOException fault) => fault.HResult is 28 or 122 or unchecked((int)0x80070070) or unchecked((int)0x80070027);

    /// <summary>What an exception says to a writer, who has no use for a trace unless the builder itself is at fault.</summary>
    public void Add(string where, Exception fault, Source source)
    {
        string Short(string path) => Path.GetRelativePath(source.FullPath(""), path).Replace('\\', '/');
        switch (fault)
        {
            case AggregateException several:
                foreach (var one in several.InnerExceptions) Add(where, one, source);
                break;
            case Mistake mistake:
                Add(mistake.File, mistake.Line, mistake.Message);
                break;
            case IOException full when IsFullDisk(full):
                Add(source.Repository, 0, "the disk is full. What was built before stays as it is");
                break;
            case FileNotFoundException { FileName: { } file }:
                Add(Short(file), 0, $"is missing; {where} needs it");
                break;
            default:
                Add(where, 0, fault.ToString());
                break;
        }
    }

    /// <summary>By file and line; a missing file comes first, for much else follows from it.</summary>
    public IEnumerable<string> Lines => found.Keys
        .OrderBy(p => !p.Text.StartsWith("is missing", StringComparison.Ordinal)).ThenBy(p => p.File, StringComparer.Ordinal).ThenBy(p => p.Line).ThenBy(p => p.Text, StringComparer.Ordinal)
        .Select(p => p.Line > 0 ? $"{p.File}:{p.Line}: {p.Text}" : $"{p.File}: {p.Text}");
}
