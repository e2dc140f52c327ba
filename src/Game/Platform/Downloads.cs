using System.Security.Cryptography;
using Velmoria.Engine;

namespace Velmoria;

// Fetching packed files and their hashes from a server into the private folder. Nothing in the game starts these tasks;
// GSYS runs them, a step a frame, when task_make_flg asks. Without a server they end with "no answer".
public sealed partial class gameSystem
{
    const short DownloadUnderWay = 0, DownloadDone = 1, DownloadNoAnswer = 2, DownloadNotWritten = 3;
    const int HashBytes = 16;

    /// <summary>How the names of the files begin on the server; here they begin with "data".</summary>
    public string dl_fname = "";

    /// <summary>The download's place in data_download_tbl; for the check, the number of the bundle itself.</summary>
    public short data_download_idx;

    /// <summary>Bundles that wait in data_download_tbl.</summary>
    public short data_download_max;

    /// <summary>0 under way, 1 done, 2 no server, no answer or a bad one, 3 could not be written.</summary>
    public short data_download_end_flg;

    /// <summary>Progress of the present transfer in percent.</summary>
    public short data_download_progress_add;

    /// <summary>Not 0: chk_md5 believes every bundle that has a hash beside it.</summary>
    public short data_download_hash_chk_flg;

    public int get_all_data_download_max() => data_download_max;

    public int get_all_data_download_idx(int mode) => data_download_idx;

    /// <summary>Fetches the hash of a bundle, then the bundle. Each MoveNext is the step of one frame.</summary>
    public IEnumerator<int> data_download_task(GameLib app)
    {
        int number = data_download_tbl[data_download_idx];
        var hash = Request(HashName(dl_fname, number));
        while (Transfers(hash)) yield return 0;
        if (hash?.Content is { } bytes) down_file_write(HashPath(number), bytes);
        else EndWithoutAnswer();
        if (data_download_end_flg != DownloadDone)
        {
            data_download_progress_add = 0;
            yield break;
        }
        foreach (var step in FetchLast(BundleName(dl_fname, number), bundle => down_file_write(BundlePath(number), bundle))) yield return step;
    }

    /// <summary>Fetches only the hash of a bundle, and keeps it when it is new.</summary>
    public IEnumerator<int> data_chk_task(GameLib app)
    {
        int number = data_download_idx;
        return FetchLast(HashName(dl_fname, number), hash =>
        {
            if (hash.Length == HashBytes) ver_file_write(HashPath(number), hash);
            else EndWithoutAnswer();
        }).GetEnumerator();
    }

    /// <summary>The transfer with which a task ends: its 100 % stand for a frame before the file is kept.</summary>
    IEnumerable<int> FetchLast(string name, Action<byte[]> keep)
    {
        var download = Request(name);
        while (Transfers(download)) yield return 0;
        if (download?.Content is not { } bytes)
        {
            EndWithoutAnswer();
            yield break;
        }
        data_download_progress_add = 100;
        yield return 0;
        keep(bytes);
    }

    string HashPath(int number) => mem_path + HashName("data", number);

    static string HashName(string prefix, int number) => $"{prefix}{number:D2}_hs.bin";

    /// <summary>The last extension of the table serves all higher numbers.</summary>
    string BundleName(string prefix, int number) => $"{prefix}{number:D2}.{download_file_ext_tbl[Math.Clamp(number, 0, download_file_ext_tbl.Length - 1)]}";

    /// <summary>Null without a server.</summary>
    Download? Request(string name)
    {
        data_download_end_flg = DownloadUnderWay;
        var server = Wk.platform.DownloadServer;
        return server == "" ? null : new Download($"{server.TrimEnd('/')}/apk_files/velmoria/{name}", Wk.platform.Log);
    }

    bool Transfers(Download? download)
    {
        if (download == null) return false;
        data_download_progress_add = (short)(download.Progress * 100);
        return !download.Ended;
    }

    void EndWithoutAnswer() => (data_download_end_flg, data_download_progress_add) = (DownloadNoAnswer, 0);

    /// <summary>Writes a file whole or not at all, and tells which in data_download_end_flg.</summary>
    public void down_file_write(string path, byte[] data)
    {
        try
        {
            WholeFile.Write(path, data);
            data_download_end_flg = DownloadDone;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Wk.platform.Log.Write($"download: {e.Message}");
            data_download_end_flg = DownloadNotWritten;
        }
    }

    /// <summary>The same for a hash, unless that very one is there already.</summary>
    public void ver_file_write(string path, byte[] data)
    {
        if (StoredHash(path, HashBytes + 1).SequenceEqual(data)) data_download_end_flg = DownloadDone;
        else down_file_write(path, data);
    }

    /// <summary>Whether a file has the hash with which another one begins.</summary>
    public bool chk_md5(string fname, string fname_hs)
    {
        if (!File.Exists(fname) || !File.Exists(fname_hs)) return false;
        if (data_download_hash_chk_flg != 0) return true;
        try
        {
            using var file = File.OpenRead(fname);
            return StoredHash(fname_hs, HashBytes).SequenceEqual(MD5.HashData(file));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>The first bytes of a file; none when it can't be read.</summary>
    static ReadOnlySpan<byte> StoredHash(string path, int most)
    {
        try
        {
            var start = new byte[most];
            return start.AsSpan(0, WholeFile.ReadStart(path, start));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }
}
