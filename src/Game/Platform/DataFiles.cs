namespace Velmoria;

/// <summary>Reads the built data files by name. A missing or damaged one has length 0; each is logged once.</summary>
public static class sysFile
{
    /// <summary>The file read last; valid until the next read.</summary>
    public static byte[] buff = new byte[409600];

    /// <summary>Reads data file name into the shared buffer; in English a file of its own name goes first.</summary>
    public static byte[] fread_buff(string name, out int len, bool japan)
    {
        len = 0;
        if (!japan && name.Contains("set1", StringComparison.Ordinal)) len = Read("e" + name, false);
        if (len == 0) len = Read(name, true);
        return buff;
    }

    static int Read(string name, bool needed)
    {
        var dot = name.IndexOf('.', StringComparison.Ordinal);
        if (dot >= 0) name = name[..dot];
        var platform = Wk.platform;
        // Scripts choose names too: one that leads out of the folder names no data file.
        if (name.Length == 0 || name.AsSpan().IndexOfAny("/\\:\0") >= 0)
        {
            platform.Log.Once($"data {name}: no such name");
            return 0;
        }
        try
        {
            var path = Path.Combine(platform.ContentFolder, "data", name + ".bin");
            if (!File.Exists(path))
            {
                if (needed) platform.Log.Once($"data {name}: not found");
                return 0;
            }
            using var file = File.OpenRead(path);
            if (file.Length > buff.Length)
            {
                platform.Log.Once($"data {name}: {file.Length} bytes are too many");
                return 0;
            }
            var length = (int)file.Length;
            file.ReadExactly(buff, 0, length);
            return length;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            platform.Log.Once($"data {name}: {e.Message}");
            return 0;
        }
    }
}

public sealed partial class gameSystem
{
    /// <summary>Packed files of voices, which may lie in the private folder: battles use number 3.</summary>
    string BundlePath(int number) => mem_path + BundleName("data", number);

    public string get_bvoice_bundle_name() => BundlePath(3);

    public string get_bgm_bundle_name() => BundlePath(0);

    /// <summary>Reads data file fname into data from sta_idx on; the number of bytes, or -1 when it is missing.</summary>
    public int file_read(string fname, sbyte[] data, int sta_idx, int data_size)
    {
        var bytes = sysFile.fread_buff(fname, out var len, japan);
        if (len == 0) return -1;
        // Two files can share one array: the second gets what is left of it.
        var count = Math.Min(Math.Min(len, data_size), data.Length - sta_idx);
        if (count <= 0) return 0;
        Buffer.BlockCopy(bytes, 0, data, sta_idx, count);
        return count;
    }
}
