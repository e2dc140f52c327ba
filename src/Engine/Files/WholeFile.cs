namespace Velmoria.Engine;

/// <summary>
/// Files that are written whole or not at all: the new content goes to a file beside the old one, reaches the disk, and
/// takes its place in one move. Whenever the machine stops, the old or the new file is there, complete.
/// </summary>
public static class WholeFile
{
    const string Unfinished = ".new";

    /// <summary>Writes a file; throws when that fails, with the old one untouched.</summary>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        var beside = path + Unfinished;
        try
        {
            using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
        catch (IOException)
        {
            // On a full disk half a file would take the space that the next attempt needs.
            File.Delete(beside);
            throw;
        }
    }

    /// <summary>Reads a file of at most limit bytes; null when there is none.</summary>
    public static byte[]? Read(string path, int limit)
    {
        if (!File.Exists(path)) return null;
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        if (file.Length > limit) throw new IOException($"{path} has {file.Length} bytes, at most {limit} are expected");
        var content = new byte[file.Length];
        file.ReadExactly(content);
        return content;
    }

    /// <summary>Reads the beginning of a file into buffer; the number of bytes read.</summary>
    public static int ReadStart(string path, Span<byte> buffer)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        return file.ReadAtLeast(buffer, buffer.Length, throwOnEndOfStream: false);
    }
}
