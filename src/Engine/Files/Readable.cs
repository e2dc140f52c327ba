namespace Velmoria.Engine;

/// <summary>The bytes of a file, read in parts when they are needed, or bytes that are in memory anyway.</summary>
public sealed class Readable
{
    readonly byte[]? held;
    readonly string path = "";
    readonly DateTime written;

    public Readable(byte[] bytes) => (held, Length) = (bytes, bytes.Length);

    /// <summary>Throws when the file can't be opened.</summary>
    public Readable(string path)
    {
        this.path = path;
        using var file = File.OpenHandle(path);
        Length = (int)Math.Min(RandomAccess.GetLength(file), int.MaxValue);
        written = File.GetLastWriteTimeUtc(file);
    }

    public int Length { get; }

    /// <summary>Fills into from a place on. What lies behind the end is 0, and so is all of a file that has been replaced or lost since.</summary>
    public void Read(int at, Span<byte> into)
    {
        into.Clear();
        if (at < 0 || at >= Length) return;
        if (held != null)
        {
            held.AsSpan(at, Math.Min(into.Length, Length - at)).CopyTo(into);
            return;
        }
        try
        {
            using var file = File.OpenHandle(path);
            if (File.GetLastWriteTimeUtc(file) != written) return;
            for (int count; into.Length > 0 && (count = RandomAccess.Read(file, into, at)) > 0; at += count) into = into[count..];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It was there a moment ago: the rest stays 0.
        }
    }
}
