namespace Velmoria.Engine;

/// <summary>One file on its way from a server. It is fetched beside the game, which looks at it once a frame.</summary>
public sealed class Download
{
    const int MostBytes = 256 << 20;

    /// <summary>A server that says nothing for so long is given up; a large file may take as long as it needs.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    static readonly HttpClient client = new() { Timeout = Timeout.InfiniteTimeSpan };

    readonly Task<byte[]?> fetching;
    volatile float progress;

    public Download(string address, Log log) => fetching = Task.Run(() => Fetch(address, log));

    /// <summary>From 0 to 1; it stays 0 until the end where the server doesn't tell the size.</summary>
    public float Progress => progress;

    public bool Ended => fetching.IsCompleted;

    /// <summary>Once it has ended: the whole file, or null when that did not come. The log says why.</summary>
    public byte[]? Content => fetching.GetAwaiter().GetResult();

    async Task<byte[]?> Fetch(string address, Log log)
    {
        try
        {
            using var silence = new CancellationTokenSource(Patience);
            using var reply = await client.GetAsync(new Uri(address), HttpCompletionOption.ResponseHeadersRead, silence.Token);
            reply.EnsureSuccessStatusCode();
            await using var body = await reply.Content.ReadAsStreamAsync(silence.Token);
            using var content = new MemoryStream();
            var part = new byte[1 << 16];
            while (await body.ReadAsync(part, silence.Token) is > 0 and var count)
            {
                silence.CancelAfter(Patience);
                if (content.Length + count > MostBytes) throw new IOException($"it has more than {MostBytes} bytes");
                content.Write(part, 0, count);
                if (reply.Content.Headers.ContentLength is > 0 and var size) progress = (float)content.Length / size;
            }
            progress = 1;
            return content.ToArray();
        }
        catch (Exception e) when (e is HttpRequestException or IOException or OperationCanceledException or UriFormatException or NotSupportedException)
        {
            log.Write($"download of {address[(address.LastIndexOf('/') + 1)..]}: {e.Message}");
            return null;
        }
    }
}
