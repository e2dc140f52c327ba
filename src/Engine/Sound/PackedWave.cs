using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Velmoria.Engine;

/// <summary>
/// Music, packed to a quarter of its size and unpacked while it plays. Blocks of samples stand for themselves, so it can
/// begin anywhere. In a block each sample is foretold from those before it, and only the rest is stored, in steps so
/// small that they stay far below the music. A stereo block holds the middle, then the difference of the sides.
/// </summary>
/// <remarks>
/// File: "VSND", rate, channels, frames, frames in a block, the frame after the last one, then where each block begins. A block
/// holds for each channel the step, the weights of the foretelling (a count, then in 1/4096) and the number of plain bits of a rest, then the rests.
/// </remarks>
public sealed class PackedWave : ISamples
{
    public const int MostFrames = 1 << 16, Limit = 20, PlainBits = 18;
    const int Head = 24;

    /// <summary>No block takes more, however wild its sound.</summary>
    const int MostBytes = MostFrames * 2 * (Limit + PlainBits + 7) / 8;

    readonly Readable file;
    readonly int blockFrames;
    readonly int[] starts;
    readonly short[] block;
    readonly int[] samples;
    int blockHeld = -1;

    /// <summary>The packed block that was read last.</summary>
    byte[] packed = [];

    PackedWave(Readable file, ReadOnlySpan<byte> head, int blockFrames, int[] starts)
    {
        (this.file, this.blockFrames, this.starts) = (file, blockFrames, starts);
        Rate = Int(head, 4);
        Channels = Int(head, 8);
        Frames = Int(head, 12);
        Again = Int(head, 20);
        block = new short[blockFrames * Channels];
        samples = new int[blockFrames];
    }

    public int Rate { get; }

    public int Channels { get; }

    public int Frames { get; }

    public int Again { get; }

    static int Int(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadInt32LittleEndian(bytes[at..]);

    public static PackedWave? Parse(byte[] file) => Parse(new Readable(file));

    /// <summary>Null when this is no such file, or not a whole one.</summary>
    public static PackedWave? Parse(Readable file)
    {
        Span<byte> head = stackalloc byte[Head];
        file.Read(0, head);
        if (file.Length < Head || !head[..4].SequenceEqual("VSND"u8)) return null;
        int frames = Int(head, 12), blockFrames = Int(head, 16);
        if (Int(head, 4) is < 8000 or > 48000 || Int(head, 8) is not (1 or 2) || frames < 1 || blockFrames is < 1 or > MostFrames || (uint)Int(head, 20) >= frames) return null;
        var blocks = ((long)frames + blockFrames - 1) / blockFrames;
        if (Head + 4 * blocks > file.Length) return null;
        var starts = new int[blocks];
        file.Read(Head, MemoryMarshal.AsBytes(starts.AsSpan()));
        foreach (var start in starts)
            if (start < Head || start >= file.Length) return null;
        return new PackedWave(file, head, blockFrames, starts);
    }

    public int Read(int frame, Span<short> into)
    {
        var number = frame / blockFrames;
        if (blockHeld != number) Unpack(number);
        var from = frame - number * blockFrames;
        var count = Math.Min(Math.Min(blockFrames - from, Frames - frame), into.Length / Channels);
        block.AsSpan(from * Channels, count * Channels).CopyTo(into);
        return count;
    }

    void Unpack(int number)
    {
        blockHeld = number;
        var end = number + 1 < starts.Length && starts[number + 1] > starts[number] ? starts[number + 1] : file.Length;
        var length = Math.Min(end - starts[number], MostBytes);
        if (packed.Length < length) packed = new byte[length];
        var bytes = packed.AsSpan(0, length);
        file.Read(starts[number], bytes);
        var bits = new Bits(bytes);
        var count = Math.Min(blockFrames, Frames - number * blockFrames);
        for (var channel = 0; channel < Channels; channel++)
        {
            var step = bits.Take(8);
            var weights = new int[bits.Take(5)];
            for (var i = 0; i < weights.Length; i++) weights[i] = (short)bits.Take(16);
            var plain = bits.Take(5);
            for (var i = 0; i < count; i++)
            {
                samples[i] = Next(samples, i, weights, step * bits.Rest(plain));
                if (channel == 0) block[i * Channels] = (short)samples[i];
                else
                {
                    int middle = block[2 * i], side = samples[i];
                    block[2 * i] = (short)Math.Clamp(middle + side, short.MinValue, short.MaxValue);
                    block[2 * i + 1] = (short)Math.Clamp(middle - side, short.MinValue, short.MaxValue);
                }
            }
        }
    }

    /// <summary>What the samples before foretell for the one at a place, and the rest.</summary>
    static int Next(int[] samples, int at, int[] weights, int rest)
    {
        long sum = 0;
        for (var i = 0; i < weights.Length && i < at; i++) sum += (long)weights[i] * samples[at - 1 - i];
        return (int)Math.Clamp((sum + 2048 >> 12) + rest, short.MinValue, short.MaxValue);
    }

    /// <summary>Bits from the highest on; behind the end all are 0.</summary>
    ref struct Bits(ReadOnlySpan<byte> bytes)
    {
        readonly ReadOnlySpan<byte> bytes = bytes;
        int at;
        ulong held;
        int count;

        public int Take(int number)
        {
            while (count < number)
            {
                held = held << 8 | (at < bytes.Length ? bytes[at] : (byte)0);
                at++;
                count += 8;
            }
            count -= number;
            return (int)(held >> count & (1ul << number) - 1);
        }

        /// <summary>A number around 0: its high part in ones up to a zero, then its plain bits; a rare large one in full.</summary>
        public int Rest(int plain)
        {
            var high = 0;
            while (high < Limit && Take(1) == 1) high++;
            var value = high == Limit ? Take(PlainBits) : high << plain | Take(plain);
            return value >> 1 ^ -(value & 1);
        }
    }
}
