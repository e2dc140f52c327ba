using System.Buffers.Binary;

namespace Velmoria.Content.Sound;

/// <summary>
/// Puts notes together into a stereo piece. A loop is longer than its round: what sounds over its end dies away over the
/// beginning of the next one, and only then it goes back. So nobody finds the seam, nor hears an end before the first beginning.
/// </summary>
sealed class Mixer(int length, int round)
{
    const int Rate = Instrument.Rate;

    /// <summary>Where a loop goes on after its end.</summary>
    public int Again => length - round;

    readonly float[] left = new float[length], right = new float[length], roomLeft = new float[length], roomRight = new float[length];

    /// <summary>Adds a note. "colour" makes it a little brighter (above 0) or darker than it was played.</summary>
    public void Add(Tone tone, double seconds, double gain, double pan, double room, double colour)
    {
        var start = (int)(seconds * Rate);
        // Equal power from side to side.
        var angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
        var (l, r, far, tint) = ((float)(gain * Math.Cos(angle)), (float)(gain * Math.Sin(angle)), (float)room, (float)colour);
        float dullLeft = 0, dullRight = 0;
        for (var i = 0; i < tone.Left.Length; i++)
        {
            float a = tone.Left[i] * l, b = tone.Right[i] * r;
            dullLeft += (a - dullLeft) * 0.2f;
            dullRight += (b - dullRight) * 0.2f;
            a += (a - dullLeft) * tint;
            b += (b - dullRight) * tint;
            for (var at = start + i; at < length; at += round)
            {
                left[at] += a;
                right[at] += b;
                roomLeft[at] += a * far;
                roomRight[at] += b * far;
            }
        }
    }

    /// <summary>Adds the room.</summary>
    public float[][] Sound(double hall)
    {
        new Room(hall).Fill(roomLeft, roomRight, left, right);
        Polish(left);
        Polish(right);
        return [left, right];
    }

    /// <summary>Adds the room and brings the piece to a loudness.</summary>
    public float[][] Finish(double hall, double loudness)
    {
        Sound(hall);
        var gain = Math.Pow(10, (loudness - Loudness.Measure(left, right)) / 20);
        float[][] sides = [Limited(left, gain), Limited(right, gain)];
        if (Again == 0) return WithoutSilence(sides);
        // What still sounds then is lost within a second.
        foreach (var side in sides)
            for (var i = 0; i < Rate; i++) side[length - Rate + i] += (side[Again - Rate + i] - side[length - Rate + i]) * i / Rate;
        return sides;
    }

    /// <summary>Cuts what nobody hears any more: the music waits for exactly the length of a jingle.</summary>
    static float[][] WithoutSilence(float[][] sides)
    {
        const float heard = 0.006f;
        const int fade = Rate / 12;
        var end = sides.Max(side => Array.FindLastIndex(side, v => Math.Abs(v) > heard)) + 1;
        var kept = Math.Min(end + fade, sides[0].Length);
        foreach (var side in sides)
            for (var i = 0; i < fade; i++) side[kept - 1 - i] *= (float)i / fade;
        return [.. sides.Select(side => side[..kept])];
    }

    /// <summary>Takes away the rumble below all tones, and gives the highs some air.</summary>
    void Polish(float[] side)
    {
        const float air = 0.7f;
        float rumble = (float)Math.Exp(-2 * Math.PI * 28 / Rate), body = (float)Math.Exp(-2 * Math.PI * 3200 / Rate);
        float low = 0, dull = 0;
        for (var i = 0; i < side.Length; i++)
        {
            low = side[i] + (low - side[i]) * rumble;
            dull = side[i] + (dull - side[i]) * body;
            side[i] += (side[i] - dull) * air - low;
        }
    }

    /// <summary>Only the highest peaks are bent, softly; everything below stays as it is.</summary>
    public static float[] Limited(float[] side, double gain)
    {
        const double knee = 0.7, top = 0.96;
        var limited = new float[side.Length];
        for (var i = 0; i < side.Length; i++)
        {
            var value = side[i] * gain;
            var size = Math.Abs(value);
            if (size > knee) value = Math.Sign(value) * (knee + (top - knee) * Math.Tanh((size - knee) / (top - knee)));
            limited[i] = (float)value;
        }
        return limited;
    }

    public static byte[] WaveOf(float[][] sides)
    {
        var channels = sides.Length;
        var bytes = sides[0].Length * 2 * channels;
        var file = new byte[44 + bytes];
        "RIFF"u8.CopyTo(file);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        "data"u8.CopyTo(file.AsSpan(36));
        foreach (var (at, value) in (ReadOnlySpan<(int, int)>)[(4, 36 + bytes), (16, 16), (20, channels << 16 | 1), (24, Rate), (28, Rate * 2 * channels), (32, 16 << 16 | 2 * channels), (40, bytes)])
            BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
        for (var i = 0; i < sides[0].Length; i++)
            for (var side = 0; side < channels; side++)
                BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(44 + 2 * (i * channels + side)), (short)Math.Clamp(Math.Round(sides[side][i] * 32767), -32767, 32767));
        return file;
    }
}

/// <summary>
/// A hall. The first reflections come from walls, floor and stage, each side hearing its own; then the sound is scattered
/// by four rough surfaces and runs round between eight walls, each time a little duller, until nobody can tell one echo
/// from the next.
/// </summary>
sealed class Room(double seconds)
{
    const int Rate = Instrument.Rate, Ring = 4096;

    static readonly int[] walls = [691, 797, 919, 1031, 1181, 1327, 1489, 1693];
    static readonly int[][] rough = [[113, 163, 241, 353], [127, 173, 229, 379]];

    /// <summary>The first reflections of a side: milliseconds, strength, and whether they come from the other side.</summary>
    static readonly (double Time, float Level, bool Crosses)[][] first =
    [
        [(6.1, 0.42f, false), (8.7, -0.3f, true), (11.3, 0.36f, false), (13.9, 0.24f, true), (17.2, -0.3f, false), (20.3, 0.24f, false), (23.1, -0.22f, true),
            (27.7, 0.22f, false), (31.9, 0.18f, true), (36.7, -0.18f, false), (42.1, 0.15f, false), (47.9, -0.13f, true), (55.3, 0.11f, false)],
        [(6.7, 0.4f, false), (9.5, -0.32f, true), (10.4, 0.34f, false), (14.8, 0.25f, true), (16.1, -0.3f, false), (19.4, 0.23f, false), (24.7, -0.23f, true),
            (26.2, 0.22f, false), (33.1, 0.17f, true), (38.3, -0.18f, false), (40.7, 0.15f, false), (49.6, -0.13f, true), (53.9, 0.11f, false)],
    ];

    public void Fill(float[] heardLeft, float[] heardRight, float[] left, float[] right)
    {
        const float early = 0.62f, late = 0.3f, scatter = 0.62f;
        var lines = walls.Select(w => new float[w]).ToArray();
        var keep = walls.Select(w => (float)Math.Pow(10, -3.0 * w / (seconds * Rate))).ToArray();
        var at = new int[walls.Length];
        var dull = new float[walls.Length];
        var came = new float[walls.Length];
        var surfaces = rough.Select(side => side.Select(length => new float[length]).ToArray()).ToArray();
        var places = new int[2, 4];
        var taps = first.Select(side => side.Select(f => ((int)(f.Time * Rate / 1000), f.Level * early, f.Crosses)).ToArray()).ToArray();
        float[][] past = [new float[Ring], new float[Ring]];
        var into = new float[2];
        var soft = new float[2];
        for (var i = 0; i < heardLeft.Length; i++)
        {
            var now = i & Ring - 1;
            past[0][now] = heardLeft[i];
            past[1][now] = heardRight[i];
            for (var side = 0; side < 2; side++)
            {
                float sum = 0;
                foreach (var (delay, level, crosses) in taps[side]) sum += past[crosses ? 1 - side : side][now - delay & Ring - 1] * level;
                soft[side] += (sum - soft[side]) * 0.7f;
                var value = past[side][now - 320 & Ring - 1];
                for (var s = 0; s < 4; s++)
                {
                    var surface = surfaces[side][s];
                    ref var place = ref places[side, s];
                    var back = surface[place];
                    var inner = value + back * scatter;
                    surface[place] = inner;
                    value = back - inner * scatter;
                    if (++place == surface.Length) place = 0;
                }
                into[side] = value * late;
            }
            float all = 0;
            for (var w = 0; w < 8; w++)
            {
                var back = lines[w][at[w]];
                dull[w] = back + (dull[w] - back) * 0.32f;
                came[w] = dull[w] * keep[w];
                all += came[w];
            }
            all *= 0.25f;
            for (var w = 0; w < 8; w++)
            {
                lines[w][at[w]] = into[w & 1] + came[w] - all;
                if (++at[w] == lines[w].Length) at[w] = 0;
            }
            left[i] += soft[0] + came[0] - came[2] + came[4] - came[6];
            right[i] += soft[1] + came[1] - came[3] + came[5] - came[7];
        }
    }
}

/// <summary>Loudness as ears judge it, in dB below full scale: low tones count less, high ones more, and pauses not at all.</summary>
static class Loudness
{
    const int Block = Instrument.Rate * 2 / 5, Hop = Block / 4;

    /// <summary>Of a piece as a whole: softer moments hardly count.</summary>
    public static double Measure(params float[][] sides)
    {
        var sounding = Blocks(sides).Where(b => Decibel(b) > -70).ToList();
        if (sounding.Count == 0) return -70;
        var gate = Decibel(sounding.Average()) - 10;
        return Decibel(sounding.Where(b => Decibel(b) > gate).Average());
    }

    /// <summary>Of the loudest 0.4 seconds: what counts for a short sound beside music.</summary>
    public static double Loudest(float[] sound)
    {
        var padded = new float[sound.Length + 2 * Block];
        sound.CopyTo(padded, Block);
        return Decibel(Blocks([padded]).Max());
    }

    static List<double> Blocks(float[][] sides)
    {
        var heard = sides.Select(Weigh).ToArray();
        var blocks = new List<double>();
        for (var start = 0; start == 0 || start + Block <= heard[0].Length; start += Hop)
        {
            double energy = 0;
            var end = Math.Min(start + Block, heard[0].Length);
            foreach (var side in heard)
                for (var i = start; i < end; i++) energy += side[i] * side[i];
            blocks.Add(energy / (end - start));
        }
        return blocks;
    }

    static double Decibel(double energy) => -0.691 + 10 * Math.Log10(energy + 1e-12);

    static double[] Weigh(float[] side)
    {
        var values = side.Select(v => (double)v).ToArray();
        // The head lifts the highs, and deep tones are hardly heard.
        double k = Math.Tan(Math.PI * 1681.97 / Instrument.Rate), q = 0.7071752, vh = Math.Pow(10, 3.99984 / 20), vb = Math.Pow(vh, 0.4996667);
        var a0 = 1 + k / q + k * k;
        Filter(values, (vh + vb * k / q + k * k) / a0, 2 * (k * k - vh) / a0, (vh - vb * k / q + k * k) / a0, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
        (k, q) = (Math.Tan(Math.PI * 38.1355 / Instrument.Rate), 0.5003270);
        a0 = 1 + k / q + k * k;
        Filter(values, 1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
        return values;
    }

    static void Filter(double[] values, double b0, double b1, double b2, double a1, double a2)
    {
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        for (var i = 0; i < values.Length; i++)
        {
            var x = values[i];
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            values[i] = y;
        }
    }
}
