/*
 * Drives the fetch of a voice bundle and the check of its hash through real frames, while a
 * loopback server answers on another thread. A test sets the task number, steps the game until the
 * end flag is no longer zero, and then compares the flag, the progress and the files in the game's
 * folder. The server holds back the second half of the bundle until goesOn is set, which lets a
 * test look at a download that is half done.
 */
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Velmoria.Tests.Saving;

/// <summary>Both tasks, started and stepped by the game's frames, against a small server on this machine.</summary>
public sealed class DownloadTests : IDisposable
{
    const int Fetch = 3, Check = 4;
    const string Hash = "data03_hs.bin", Bundle = "data03.bin";

    /// <summary>
    /// A period of 251 doesn't divide the usual buffer sizes, so a block that is lost or written
    /// twice changes the content.
    /// </summary>
    static readonly byte[] voices = [.. Enumerable.Range(0, 300_000).Select(i => (byte)(i % 251))], hash = MD5.HashData(voices);

    /// <summary>
    /// Port 0 lets the system choose a free one; the constructor reads it back from LocalEndpoint,
    /// so the listener must be started first.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Dictionary<string, byte[]> served = new() { ["voice03_hs.bin"] = hash, ["voice03.bin"] = voices };
    readonly Game game;

    /// <summary>The server sends half of the bundle and waits for this; false: it hangs up there.</summary>
    readonly TaskCompletionSource<bool> goesOn = new();

    public DownloadTests()
    {
        HttpClient.DefaultProxy = new WebProxy(); // none, whatever the machine says
        listener.Start();
        _ = Task.Run(Serve);
        game = new Game(server: $"http://{listener.LocalEndpoint}");
        System.dl_fname = "voice";
        System.data_download_tbl[3] = System.data_download_idx = 3;
    }

    gameSystem System => game.System;

    public void Dispose()
    {
        // Frees a server that still waits in the middle of a bundle; Try, because a test may have
        // set the result already.
        goesOn.TrySetResult(false);
        listener.Dispose();
        game.Dispose();
    }

    /// <summary>
    /// Answers one connection after the other. Nobody awaits this task: it ends with the exception
    /// that accepting throws once the listener is closed.
    /// </summary>
    async Task Serve()
    {
        while (true)
        {
            using var client = await listener.AcceptTcpClientAsync();
            var stream = client.GetStream();
            var reader = new StreamReader(stream);
            var path = (await reader.ReadLineAsync())!.Split(' ')[1];
            // Reads the request headers up to the empty line that ends them.
            while (await reader.ReadLineAsync() is { Length: > 0 })
            {
            }
            var file = served.FirstOrDefault(f => path == "/apk_files/velmoria/" + f.Key).Value;
            // An unknown path gets 16 bytes, just as long as an MD5 hash, so only the status 404
            // tells that it is none.
            var body = file ?? "sixteen letters."u8.ToArray();
            await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {(file == null ? "404 Not Found" : "200 OK")}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"));
            await stream.WriteAsync(body.AsMemory(0, body.Length / 2));
            // Compares references, so only the bundle waits. After false the connection closes at
            // 150,000 of the 300,000 promised bytes.
            if (body != voices || await goesOn.Task) await stream.WriteAsync(body.AsMemory(body.Length / 2));
        }
    }

    static void Start(Game game, int task)
    {
        game.System.task_make_flg = (sbyte)task;
        game.Step();
    }

    /// <summary>
    /// Each look waits up to 5 ms, which gives the network real time between the frames.
    /// </summary>
    static void StepUntil(Game game, Func<bool> reached) => game.Until(() => SpinWait.SpinUntil(reached, 5), 12_000);

    int Run(int task)
    {
        Start(game, task);
        StepUntil(game, () => System.data_download_end_flg != 0);
        return System.data_download_end_flg;
    }

    string PathOf(string name) => Path.Combine(game.Folder, name);

    /// <summary>
    /// Sorted by character code, where the dot comes before the underscore: the bundle stands
    /// before its hash.
    /// </summary>
    string[] Stored() => [.. Directory.GetFiles(game.Folder, "data*").Select(f => Path.GetFileName(f)).Order(StringComparer.Ordinal)];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_bundle_comes_while_the_game_goes_on_and_is_kept_whole_or_not_at_all(bool arrives)
    {
        // An older bundle, which must survive a download that breaks off.
        File.WriteAllBytes(PathOf(Bundle), [1, 2, 3]);
        Start(game, Fetch);
        // Half of the bytes have come and the hash is already stored, yet the task is not at its
        // end.
        StepUntil(game, () => File.Exists(PathOf(Hash)) && System.data_download_progress_add == 50);
        Assert.Equal(0, System.data_download_end_flg);
        goesOn.SetResult(arrives);
        StepUntil(game, () => System.data_download_end_flg != 0);
        Assert.Equal(arrives ? (1, 100) : (2, 0), ((int)System.data_download_end_flg, (int)System.data_download_progress_add));
        Assert.Equal([Bundle, Hash], Stored());
        Assert.Equal(arrives ? voices : [1, 2, 3], File.ReadAllBytes(System.get_bvoice_bundle_name()));
        // After a broken download the new hash lies beside the old bundle, and the two don't
        // match.
        Assert.Equal(arrives, System.chk_md5(PathOf(Bundle), PathOf(Hash)));
    }

    [Theory]
    [InlineData(Fetch)]
    [InlineData(Check)]
    public void Without_an_answer_nothing_is_written(int task)
    {
        served.Clear();
        Assert.Equal(2, Run(task));
        // First the server answered 404; now nobody listens at all. Below, a game without any
        // server must come to the same result.
        listener.Stop();
        Assert.Equal(2, Run(task));
        Assert.Empty(Stored());

        using var alone = new Game();
        Start(alone, task);
        alone.Step();
        Assert.Equal(2, alone.System.data_download_end_flg);
    }

    [Theory]
    [InlineData(Fetch)]
    [InlineData(Check)]
    public void A_folder_that_cannot_be_written_is_told(int task)
    {
        // Rights don't hold back every user; a file in the folder's place does.
        File.WriteAllText(PathOf("file"), "");
        System.mem_path = PathOf("file/");
        Assert.Equal(3, Run(task));
    }

    [Theory]
    [InlineData(16, -1, 1, true)]
    [InlineData(16, 16, 1, false)]
    [InlineData(16, 8, 1, true)]
    [InlineData(16, 0, 1, true)]
    [InlineData(16, 17, 1, true)]
    [InlineData(15, 8, 2, false)]
    [InlineData(17, 8, 2, false)]
    public void The_check_keeps_a_whole_hash_that_is_new(int replied, int stored, int result, bool written)
    {
        // One byte more than a hash, so that replies and stored files of 15, 16 and 17 bytes can
        // be cut from it.
        byte[] bytes = [.. hash, 0];
        var longAgo = new DateTime(2001, 1, 1);
        served["voice03_hs.bin"] = bytes[..replied];
        if (stored >= 0)
        {
            File.WriteAllBytes(PathOf(Hash), bytes[..stored]);
            File.SetLastWriteTime(PathOf(Hash), longAgo);
        }
        Assert.Equal(result, Run(Check));
        Assert.Equal([Hash], Stored());
        Assert.Equal(written ? hash : bytes[..stored], File.ReadAllBytes(PathOf(Hash)));
        // The old date shows whether the file was written again, even where its content would be
        // the same.
        Assert.Equal(written, File.GetLastWriteTime(PathOf(Hash)) != longAgo);
    }
}
