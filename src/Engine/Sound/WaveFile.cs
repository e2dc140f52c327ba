using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Velmoria.Engine;

/// <summary>Samples of a WAV file: 16 bit, one or two channels.</summary>
public sealed class WaveFile : ISamples
{
    public required int Rate { get; init; }

    public required int Channels { get; init; }

    /// <summary>Samples as they stand in the file, low byte first, channels interleaved.</summary>
    public required byte[] Samples { get; init; }

    public int Frames => Samples.Length / (2 * Channels);

    public int Read(int frame, Span<short> into)
    {
        var count = Math.Min(Frames - frame, into.Length / Channels);
        MemoryMarshal.Cast<byte, short>(Samples).Slice(frame * Channels, count * Channels).CopyTo(into);
        return count;
    }

    public static WaveFile? Parse(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8)) return null;
        int rate = 0, channels = 0;
        for (var at = 12; at + 8 <= file.Length;)
        {
            var size = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]);
            var body = file[(at + 8)..];
            if (size < 0 || size > body.Length) return null;
            if (file.Slice(at, 4).SequenceEqual("fmt "u8))
            {
                if (size < 16 || BinaryPrimitives.ReadInt16LittleEndian(body) != 1) return null;
                channels = BinaryPrimitives.ReadInt16LittleEndian(body[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(body[4..]);
                if (BinaryPrimitives.ReadInt16LittleEndian(body[14..]) != 16) return null;
            }
            else if (file.Slice(at, 4).SequenceEqual("data"u8))
            {
                if (channels is < 1 or > 2 || rate is < 8000 or > 48000) return null;
                var whole = size - size % (2 * channels);
                return whole == 0 ? null : new WaveFile { Rate = rate, Channels = channels, Samples = body[..whole].ToArray() };
            }
            at += 8 + size + size % 2;
        }
        return null;
    }
}
