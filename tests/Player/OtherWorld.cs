using Velmoria.Content.Building;
using Velmoria.Content.Maps;
using Velmoria.Content.Scripts;

namespace Velmoria.Player;

/// <summary>The built game with other maps in it: links to everything that stays, and what the maps of a folder of tests make.</summary>
sealed class OtherWorld : IDisposable
{
    /// <param name="content">the built content of the game</param>
    /// <param name="sources">a folder with maps, scripts and tiles of its own</param>
    public OtherWorld(string repository, string content, string sources)
    {
        if (!Directory.Exists(sources)) throw new PlayError($"there is no {sources}");
        Sources = new Source(repository, sources);
        root = Directory.CreateTempSubdirectory("velmoria-world-").FullName;
        Folder = Path.Combine(root, "content");
        foreach (var part in Directory.GetDirectories(content))
        {
            var copy = Path.Combine(Folder, Path.GetFileName(part));
            Directory.CreateDirectory(copy);
            foreach (var file in Directory.GetFileSystemEntries(part)) File.CreateSymbolicLink(Path.Combine(copy, Path.GetFileName(file)), file);
        }
        foreach (var file in Directory.GetFiles(content)) File.CreateSymbolicLink(Path.Combine(Folder, Path.GetFileName(file)), file);

        var problems = new Problems();
        var cache = Folders.CacheOf(repository);
        foreach (var map in Directory.GetFiles(Path.Combine(sources, "maps"), "*.map"))
            if (!new Builder(Sources, Folder, cache, problems, TextWriter.Null).Build([new MapWorkshop(), new ScriptWorkshop()], $"/{Path.GetFileName(map)[..4]}"))
                throw new PlayError(string.Join("; ", problems.Lines));
    }

    readonly string root;

    /// <summary>Where the places of this world stand.</summary>
    public Source Sources { get; }

    public string Folder { get; }

    public void Dispose() => Directory.Delete(root, true);
}
