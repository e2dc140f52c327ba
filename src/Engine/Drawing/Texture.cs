using System.Runtime.InteropServices;
using SkiaSharp;

namespace Velmoria.Engine;

/// <summary>
/// A picture that can be drawn. Its size is known at once, also where nothing can be shown. The pixels are decoded
/// in the background when they are first asked for, and again when the graphics memory has let go of them.
/// </summary>
public sealed class Texture
{
    readonly Func<Stream>? open;
    readonly Log? log;
    Task<Pixels?>? decoding;
    bool damaged;

    internal Texture(string name, int width, int height, Func<Stream>? open, Log? log = null)
    {
        this.log = log;
        Name = name;
        Width = width;
        Height = height;
        this.open = open;
    }

    public string Name { get; }
    public int Width { get; internal set; }
    public int Height { get; internal set; }

    /// <summary>Blends between pixels when scaled; otherwise shows the nearest one.</summary>
    public bool Smooth { get; init; } = true;

    /// <summary>
    /// It is painted larger than it is shown, as parts of figures are: it gets smaller versions too, or it would flicker
    /// while it moves. On sheets those would mix neighbours.
    /// </summary>
    internal bool Shrinks { get; set; }

    /// <summary>False for those that are written on, such as glyphs, and once the file turned out to be damaged.</summary>
    internal bool HasSource => open != null && !damaged;

    /// <summary>What the presenter made of it.</summary>
    internal object? Loaded { get; set; }

    /// <summary>Starts decoding, so that the picture is ready when it is first drawn.</summary>
    internal void Prepare()
    {
        if (open != null && Loaded == null && !damaged) decoding ??= Task.Run(Decode);
    }

    internal bool IsDecoded => decoding is { IsCompleted: true };

    /// <summary>The pixels, waiting for them if need be; null when the file turned out to be damaged.</summary>
    internal Pixels? TakePixels()
    {
        Prepare();
        var pixels = decoding?.Result;
        decoding = null;
        if (pixels == null && !damaged)
        {
            damaged = true;
            log?.Once($"texture {(Name == "" ? "from bytes" : Name)}: is damaged");
        }
        return pixels;
    }

    Pixels? Decode()
    {
        try
        {
            using var file = open!();
            if (PngFile.Read(file) is { } pixels) return pixels;
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            // The library may still find some of it.
        }
        return DecodeAny();
    }

    /// <summary>Other kinds of PNG, and damaged ones as far as they go.</summary>
    Pixels? DecodeAny()
    {
        try
        {
            using var file = open!();
            using var codec = SKCodec.Create(file);
            if (codec == null) return null;
            var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            var pixels = new Pixels(info.Width, info.Height);
            if (codec.GetPixels(info, pixels.Start) is SKCodecResult.Success or SKCodecResult.IncompleteInput) return pixels;
            pixels.Dispose();
            return null;
        }
        catch (IOException)
        {
            return null;
        }
    }
}

/// <summary>
/// Rows from the top, four bytes a pixel, colours multiplied with alpha. They lie outside the managed heap: it would keep the
/// room of the largest pictures long after they have gone to the graphics card.
/// </summary>
internal sealed unsafe class Pixels(int width, int height) : IDisposable
{
    uint* start = (uint*)NativeMemory.Alloc((nuint)width * (nuint)height, 4);

    public int Width => width;
    public int Height => height;
    public IntPtr Start => (IntPtr)start;

    public Span<uint> Row(int y) => new(start + y * width, width);

    public ReadOnlySpan<byte> Rows(int top, int count) => new(start + top * width, count * width * 4);

    /// <summary>Half as wide and high, each pixel the mean of four.</summary>
    public Pixels Half()
    {
        const uint twoChannels = 0xff00ff, half = 0x020002;
        var small = new Pixels(Math.Max(width / 2, 1), Math.Max(height / 2, 1));
        int right = width > 1 ? 1 : 0, below = height > 1 ? width : 0;
        var to = small.start;
        for (var y = 0; y < small.Height; y++)
        {
            var from = start + y * 2 * width;
            for (var x = 0; x < small.Width; x++, from += 2)
            {
                uint a = from[0], b = from[right], c = from[below], d = from[below + right];
                var even = (a & twoChannels) + (b & twoChannels) + (c & twoChannels) + (d & twoChannels) + half;
                var odd = (a >> 8 & twoChannels) + (b >> 8 & twoChannels) + (c >> 8 & twoChannels) + (d >> 8 & twoChannels) + half;
                *to++ = even >> 2 & twoChannels | (odd >> 2 & twoChannels) << 8;
            }
        }
        return small;
    }

    public void Dispose()
    {
        NativeMemory.Free(start);
        start = null;
        GC.SuppressFinalize(this);
    }

    ~Pixels() => NativeMemory.Free(start);
}

/// <summary>Finds pictures by name among the built content, or reads them from bytes.</summary>
public sealed class Textures(string folder, Log log)
{
    readonly Dictionary<string, WeakReference<Texture>> loaded = [];
    readonly HashSet<string> missing = [];

    /// <summary>Set where pictures are shown: decoding then starts at the request.</summary>
    internal bool Eager { get; set; }

    /// <summary>The picture of that name, shared by all who ask for it; null when there is none, which the log tells once.</summary>
    public Texture? Load(string name, bool optional = false)
    {
        if (loaded.TryGetValue(name, out var known) && known.TryGetTarget(out var texture))
        {
            if (Eager) texture.Prepare();
            return texture;
        }
        if (missing.Contains(name)) return null;
        var path = Path.Combine(folder, name + ".png");
        if (!ReadSize(() => File.OpenRead(path), out var width, out var height))
        {
            missing.Add(name);
            if (!optional) log.Once($"texture {name}: {(File.Exists(path) ? "is damaged" : "is missing")}");
            return null;
        }
        texture = new Texture(name, width, height, () => File.OpenRead(path), log);
        loaded[name] = new(texture);
        if (Eager) texture.Prepare();
        return texture;
    }

    readonly List<Texture> expected = [];

    /// <summary>Some expected pictures are still on their way.</summary>
    public bool Awaited => expected.Count > 0;

    /// <summary>
    /// A picture that will be drawn soon. Those that are ready go to the graphics card in small portions, while a map is still
    /// being loaded: all in the first picture of the map would hold it up.
    /// </summary>
    /// <param name="shrinks">It will be painted by things of the 3D view.</param>
    public void Expect(Texture texture, bool shrinks = false)
    {
        texture.Shrinks |= shrinks;
        if (!Eager || !texture.HasSource || texture.Loaded != null || expected.Contains(texture)) return;
        texture.Prepare();
        expected.Add(texture);
    }

    internal Texture? NextExpected()
    {
        expected.RemoveAll(static texture => texture.Loaded != null || !texture.HasSource);
        // One that was drawn before its turn, and let go of in a pause, has to be decoded anew: the game waits for it.
        expected.ForEach(static texture => texture.Prepare());
        // A large one that is still being decoded doesn't hold up the others.
        var ready = expected.FindIndex(static texture => texture.IsDecoded);
        if (ready < 0) return null;
        var next = expected[ready];
        expected.RemoveAt(ready);
        return next;
    }

    /// <summary>A picture from the bytes of a PNG; null when they are none.</summary>
    public Texture? FromPng(byte[] png, bool smooth)
    {
        if (!ReadSize(() => new MemoryStream(png), out var width, out var height)) return null;
        var texture = new Texture("", width, height, () => new MemoryStream(png), log) { Smooth = smooth };
        if (Eager) texture.Prepare();
        return texture;
    }

    /// <summary>Reads only the head of the file: the size stands in its first 24 bytes.</summary>
    static bool ReadSize(Func<Stream> open, out int width, out int height)
    {
        width = height = 0;
        Span<byte> head = stackalloc byte[24];
        try
        {
            using var stream = open();
            if (stream.ReadAtLeast(head, 24, false) < 24) return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            return false;
        }
        if (!head[..8].SequenceEqual((ReadOnlySpan<byte>)[0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10])) return false;
        width = System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(head[16..]);
        height = System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(head[20..]);
        return width is > 0 and <= 8192 && height is > 0 and <= 8192;
    }
}
