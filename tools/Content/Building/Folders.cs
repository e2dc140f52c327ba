namespace Velmoria.Content.Building;

/// <summary>Where a program that runs inside the repository finds things.</summary>
public static class Folders
{
    /// <summary>The folder above the running program that holds the solution; else the current one.</summary>
    public static string Repository { get; } = FindRepository();

    /// <summary>The content as the game reads it.</summary>
    public static string BuiltContent => Path.Combine(Repository, "artifacts", "content");

    /// <summary>Results of earlier builds. Several checkouts may share the folder that VELMORIA_CONTENT_CACHE names.</summary>
    public static string CacheOf(string repository) => Environment.GetEnvironmentVariable("VELMORIA_CONTENT_CACHE") ?? Path.Combine(repository, "artifacts", "cache");

    static string FindRepository()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !File.Exists(Path.Combine(folder.FullName, "Velmoria.slnx"))) folder = folder.Parent;
        return folder?.FullName ?? Directory.GetCurrentDirectory();
    }
}
