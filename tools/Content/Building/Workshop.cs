namespace Velmoria.Content.Building;

/// <summary>One kind of content (tables, sheets, maps, scripts, sound): it plans the steps that make its files.</summary>
public interface IWorkshop
{
    IEnumerable<Step> Plan(Source source, Problems problems);
}

/// <summary>The readable sources below content/, by path relative to it, with forward slashes.</summary>
/// <param name="instead">a folder like content/: its maps, scripts and tiles replace those that begin with the same number</param>
public sealed class Source(string repository, string? instead = null)
{
    public string Repository { get; } = Path.GetFullPath(repository);

    public string FullPath(string file) => instead != null && file != "" && Path.Combine(instead, file) is var other && File.Exists(other) ? other : Path.Combine(Repository, "content", file);

    public string[] Lines(string file) => File.ReadAllLines(FullPath(file));

    /// <summary>Files of a folder below content/ by pattern, sorted, with forward slashes.</summary>
    public string[] Find(string folder, string pattern)
    {
        var files = In(FullPath(""), folder, pattern);
        if (instead == null) return files;
        var others = In(instead, folder, pattern);
        return [.. files.Where(f => !others.Any(o => Numbered(o) == Numbered(f))).Concat(others).Order(StringComparer.Ordinal)];
    }

    static string Numbered(string file) => Path.GetFileName(file).Split('-')[0];

    static string[] In(string root, string folder, string pattern)
    {
        var full = Path.Combine(root, folder);
        return !Directory.Exists(full) ? [] : [.. Directory.EnumerateFiles(full, pattern, SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(root, f).Replace('\\', '/')).Order(StringComparer.Ordinal)];
    }
}

/// <summary>
/// Makes one or more output files from sources. A step runs again only when its sources, the builder code
/// named in <paramref name="Code"/> or a step before it changed.
/// </summary>
/// <param name="Name">unique, shown while building</param>
/// <param name="Inputs">source files relative to content/</param>
/// <param name="Code">folders or files below tools/Content whose code decides the result</param>
/// <param name="Run">writes the outputs through the bench</param>
public sealed record Step(string Name, string[] Inputs, string[] Code, Action<Bench> Run)
{
    /// <summary>Names of steps whose outputs this one reads.</summary>
    public string[] After { get; init; } = [];

    /// <summary>Steps behind this one run again only when its result is another one, not whenever its sources changed.</summary>
    public bool CountsByResult { get; init; }

    /// <summary>Those of the inputs by which the dear parts of the result look as they do: what the step remembers holds until one of them, or its code, changes.</summary>
    public string[] Remembers { get; init; } = [];

    /// <summary>Any other text that decides the result.</summary>
    public string Recipe { get; init; } = "";
}

/// <summary>What a running step works with.</summary>
public sealed class Bench(Source source, Problems problems, string folder, IReadOnlyDictionary<string, string> earlier)
{
    public Source Source { get; } = source;
    public Problems Problems { get; } = problems;

    /// <summary>
    /// Writes an output, named as the game asks for it: "textures/set_006.png", "data/sjis.bin",
    /// "models/mon/mon01.model", "sounds/bgm_01.wav", "tables/world.tables". Names below "work/" stay inside the builder;
    /// pictures below "look/" show people what was made, and land in artifacts/look.
    /// </summary>
    public void Write(string output, ReadOnlySpan<byte> bytes)
    {
        var path = Path.Combine(folder, output);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
    }

    /// <summary>Folder in which the step may keep what it would make again next time; null for steps that remember nothing.</summary>
    public string? Memory { get; init; }

    /// <summary>Reads an output of a step named in <see cref="Step.After"/>.</summary>
    public byte[] Read(string step, string output) => File.ReadAllBytes(Path.Combine(earlier[step], output));
}
