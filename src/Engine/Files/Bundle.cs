using System.IO.Compression;

namespace Velmoria.Engine;

/// <summary>Files packed together: a ZIP archive under any name. What it lacks or spoils is simply not there.</summary>
public static class Bundle
{
    const int Largest = 64 << 20;

    /// <summary>A file out of a bundle; null when the bundle or the file is missing or damaged.</summary>
    public static byte[]? Read(string path, string name, Log log)
    {
        try
        {
            using var archive = ZipFile.OpenRead(path);
            var entry = archive.GetEntry(name);
            if (entry == null || entry.Length > Largest) return null;
            var content = new byte[entry.Length];
            using var stream = entry.Open();
            stream.ReadExactly(content);
            return content;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            log.Once($"{Path.GetFileName(path)}: {e.Message}");
            return null;
        }
    }
}
