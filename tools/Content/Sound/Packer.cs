using System.Buffers.Binary;
using System.Runtime.Intrinsics;

namespace Velmoria.Content.Sound;

/// <summary>Packs music as the game unpacks it: the format is described there, at PackedWave.</summary>
static class Packer
{
    const int Block = 4096, Order = 16, Limit = 20, PlainBits = 18;

    /// <summary>The step as a share of the softest moment of a block: what it leaves out lies 60 dB below the music.</summary>
    const double Fineness = 0.003;

    public static byte[] Pack(float[][] sides, int again)
    {
        int frames = sides[0].Length, blocks = (frames + Block - 1) / Block;
        var file = new List<byte>(frames) { (byte)'V', (byte)'S', (byte)'N', (byte)'D' };
        Span<byte> number = stackalloc byte[4];
        foreach (var value in (int[])[Instrument.Rate, sides.Length, frames, Block, again])
        {
            BinaryPrimitives.WriteInt32LittleEndian(number, value);
            file.AddRange(number);
        }
        var table = file.Count;
        file.AddRange(new byte[4 * blocks]);
        var starts = new int[blocks];
        for (var block = 0; block < blocks; block++)
        {
            starts[block] = file.Count;
            var bits = new Bits(file);
            var samples = Channels(sides, block * Block, Math.Min(Block, frames - block * Block));
            var step = Math.Clamp((int)(Softest(samples) * Fineness), 1, 255);
            foreach (var channel in samples) Pack(channel, step, bits);
            bits.Finish();
        }
        var packed = file.ToArray();
        for (var block = 0; block < blocks; block++) BinaryPrimitives.WriteInt32LittleEndian(packed.AsSpan(table + 4 * block), starts[block]);
        return packed;
    }

    /// <summary>The middle, and half the difference of the sides.</summary>
    static int[][] Channels(float[][] sides, int from, int count)
    {
        var first = sides[0].AsSpan(from, count).ToArray();
        if (sides.Length == 1) return [[.. first.Select(v => (int)Math.Round(v * 32767))]];
        var second = sides[1].AsSpan(from, count).ToArray();
        return [[.. first.Zip(second, (l, r) => (int)Math.Round((l + r) * 16383.5))], [.. first.Zip(second, (l, r) => (int)Math.Round((l - r) * 16383.5))]];
    }

    static double Softest(int[][] channels) =>
        Enumerable.Range(0, Math.Max(channels[0].Length / 512, 1)).Min(part => Math.Sqrt(channels.Sum(c => c.Skip(part * 512).Take(512).Sum(v => (double)v * v)) / 512));

    static void Pack(int[] samples, int step, Bits bits)
    {
        var weights = Weights(samples);
        var rests = new int[samples.Length];
        // What is stored goes into the next foretelling, as it will when it is unpacked: errors don't add up.
        // Silence comes before. PERF: doubles hold these sums exactly, and several of them are worked out at once.
        var heard = new double[Order + samples.Length];
        var last = new double[Order];
        for (var i = 0; i < weights.Length; i++) last[Order - 1 - i] = weights[i];
        for (var at = 0; at < samples.Length; at++)
        {
            var foretold = (long)Dot(last, heard.AsSpan(at, Order)) + 2048 >> 12;
            var rest = Math.Clamp((int)Math.Round((samples[at] - foretold) / (double)step), -(1 << PlainBits - 1), (1 << PlainBits - 1) - 1);
            heard[Order + at] = Math.Clamp(foretold + rest * step, short.MinValue, short.MaxValue);
            rests[at] = rest << 1 ^ rest >> 31;
        }
        // About as many plain bits as the middle rest has; one less or more may be shorter.
        var usual = (int)Math.Log2(rests.Average() + 1);
        var plain = Enumerable.Range(Math.Max(usual - 1, 0), 3).MinBy(p => rests.Sum(r => r >> p >= Limit ? Limit + PlainBits : (long)(r >> p) + 1 + p));
        bits.Put(step, 8);
        bits.Put(weights.Length, 5);
        foreach (var weight in weights) bits.Put(weight & 0xFFFF, 16);
        bits.Put(plain, 5);
        foreach (var rest in rests)
        {
            var high = Math.Min(rest >> plain, Limit);
            bits.Put((1 << high) - 1, high);
            if (high == Limit) bits.Put(rest, PlainBits);
            else bits.Put(rest & (1 << plain) - 1, plain + 1);
        }
    }

    static double Dot(ReadOnlySpan<double> a, ReadOnlySpan<double> b)
    {
        var sum = Vector256<double>.Zero;
        var i = 0;
        for (; i <= a.Length - 4; i += 4) sum += Vector256.Create(a.Slice(i, 4)) * Vector256.Create(b.Slice(i, 4));
        var all = Vector256.Sum(sum);
        for (; i < a.Length; i++) all += a[i] * b[i];
        return all;
    }

    /// <summary>Fades a block in and out, so that its ends do not count as sound.</summary>
    static readonly double[] window = [.. Enumerable.Range(0, Block).Select(i => Math.Sin(Math.PI * (i + 0.5) / Block))];

    /// <summary>Weights of the samples before that foretell the next one best (Levinson and Durbin).</summary>
    static int[] Weights(int[] samples)
    {
        var alike = new double[Order + 1];
        var shaped = new double[samples.Length];
        for (var i = 0; i < shaped.Length; i++) shaped[i] = samples[i] * (shaped.Length == Block ? window[i] : Math.Sin(Math.PI * (i + 0.5) / shaped.Length));
        for (var lag = 0; lag <= Order && lag < shaped.Length; lag++) alike[lag] = Dot(shaped.AsSpan(lag), shaped.AsSpan(0, shaped.Length - lag));
        if (alike[0] < 1000) return [];
        var error = alike[0] *= 1 + 1e-7;
        var weights = new double[Order];
        double[] best = [];
        for (var n = 0; n < Order; n++)
        {
            var sum = alike[n + 1];
            for (var i = 0; i < n; i++) sum -= weights[i] * alike[n - i];
            var share = sum / error;
            var before = weights[..n];
            for (var i = 0; i < n; i++) weights[i] -= share * before[n - 1 - i];
            weights[n] = share;
            error *= 1 - share * share;
            // Larger ones don't fit into the file.
            if (weights.All(w => Math.Abs(w) < 7.99)) best = weights[..(n + 1)];
        }
        return [.. best.Select(w => (int)Math.Round(w * 4096))];
    }

    sealed class Bits(List<byte> file)
    {
        ulong held;
        int count;

        public void Put(int value, int number)
        {
            held = held << number | (uint)value;
            count += number;
            while (count >= 8) file.Add((byte)(held >> (count -= 8)));
        }

        public void Finish()
        {
            if (count > 0) Put(0, 8 - count);
        }
    }
}
