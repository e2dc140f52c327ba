using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Velmoria.Engine;

/// <summary>Samples of a WAV file: 16 bit, one or two channels. They stay in the file until somebody wants to hear them.</summary>
public sealed class WaveFile : ISamples
{
    readonly Readable file;
    readonly int start;

    WaveFile(Readable file, int start, int rate, int channels, int frames) =>
        (this.file, this.start, Rate, Channels, Frames) = (file, start, rate, channels, frames);

    public int Rate { get; }

    public int Channels { get; }

    public int Frames { get; }

    public int Read(int frame, Span<short> into)
    {
        var count = Math.Min(Frames - frame, into.Length / Channels);
        file.Read(start + frame * Channels * 2, MemoryMarshal.AsBytes(into[..(count * Channels)]));
        return count;
    }

    public static WaveFile? Parse(ReadOnlySpan<byte> file) => Parse(new Readable(file.ToArray()));

    /// <summary>Null when this is no such file, or not a whole one.</summary>
    public static WaveFile? Parse(Readable file)
    {
        Span<byte> head = stackalloc byte[24];
        file.Read(0, head);
        if (file.Length < 12 || !head[..4].SequenceEqual("RIFF"u8) || !head[8..12].SequenceEqual("WAVE"u8)) return null;
        int rate = 0, channels = 0;
        for (var at = 12; at + 8 <= file.Length;)
        {
            // The name and the size of a part, then its beginning.
            file.Read(at, head);
            var size = BinaryPrimitives.ReadInt32LittleEndian(head[4..]);
            if (size < 0 || size > file.Length - at - 8) return null;
            if (head[..4].SequenceEqual("fmt "u8))
            {
                if (size < 16 || BinaryPrimitives.ReadInt16LittleEndian(head[8..]) != 1) return null;
                channels = BinaryPrimitives.ReadInt16LittleEndian(head[10..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(head[12..]);
                if (BinaryPrimitives.ReadInt16LittleEndian(head[22..]) != 16) return null;
            }
            else if (head[..4].SequenceEqual("data"u8))
            {
                if (channels is < 1 or > 2 || rate is < 8000 or > 48000) return null;
                var frames = size / (2 * channels);
                return frames == 0 ? null : new WaveFile(file, at + 8, rate, channels, frames);
            }
            at += 8 + size + size % 2;
        }
        return null;
    }
}
