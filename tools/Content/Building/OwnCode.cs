using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Velmoria.Content.Building;

/// <summary>
/// The code that this very builder was compiled from, by path below tools/Content. The files on disk may be newer: if they counted,
/// a builder that was not compiled again would pass off its old results as those of the new code.
/// </summary>
public static class OwnCode
{
    static readonly string[] files = [.. typeof(OwnCode).Assembly.GetManifestResourceNames().Order(StringComparer.Ordinal)];
    static readonly ConcurrentDictionary<string, string> hashes = new();

    /// <summary>A file itself, or all files of a folder.</summary>
    public static IEnumerable<string> Below(string path) => files.Where(file => file == path || file.StartsWith(path + "/", StringComparison.Ordinal));

    public static string HashOf(string file) => hashes.GetOrAdd(file, f =>
    {
        using var text = typeof(OwnCode).Assembly.GetManifestResourceStream(f)!;
        return Convert.ToHexStringLower(SHA256.HashData(text));
    });
}
