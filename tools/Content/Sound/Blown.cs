using System.Collections.Concurrent;

namespace Velmoria.Content.Sound;

/// <summary>
/// Instruments that sound as long as someone blows, bows or sings: waves made of overtones, a dark and a bright one,
/// between which the strength and the course of the note choose.
/// </summary>
sealed class Blown(Func<int, double, double, double> overtone) : Instrument
{
    const int Table = 2048;

    public double Attack { get; init; } = 0.05;
    public double Release { get; init; } = 0.1;

    /// <summary>Time after which a held note has faded to a third; 0 for none.</summary>
    public double Fade { get; init; }

    /// <summary>Depth of the vibrato, in hundredths of a half tone.</summary>
    public double Vibrato { get; init; }

    /// <summary>Players who play together, and how far apart they are tuned, in hundredths of a half tone.</summary>
    public int Voices { get; init; } = 1;
    public double Spread { get; init; }

    /// <summary>Nobody meets a note exactly: hundredths of a half tone.</summary>
    const double Unsure = 3;

    public double Breath { get; init; }

    /// <summary>Above 0 the note grows brighter after its beginning, below 0 darker.</summary>
    public double Swell { get; init; }

    readonly ConcurrentDictionary<(int, bool), float[]> waves = new();

    // Overtones: number, frequency in hertz, brightness 0 or 1.

    public static double Flute(int n, double hz, double bright) => n switch { 1 => 1, 2 => 0.12 + 0.3 * bright, 3 => 0.05 + 0.14 * bright, _ => (0.02 + 0.08 * bright) / (n - 2) };

    public static double Clarinet(int n, double hz, double bright) => (n % 2 == 1 ? 1.0 : 0.06 + 0.1 * bright) / Math.Pow(n, 1.5 - 0.45 * bright) * Peak(hz, 1500, 900, 0.5);

    public static double Oboe(int n, double hz, double bright) => Math.Pow(n, -1.0 + 0.3 * bright) * (0.25 + Peak(hz, 1250, 420, 1.6) + Peak(hz, 3000, 600, 0.6));

    public static double Reeds(int n, double hz, double bright) => Math.Pow(n, -0.95 + 0.2 * bright) * (n % 2 == 0 ? 0.6 : 1) / (1 + Math.Pow(hz / 4200, 4));

    public static double Horn(int n, double hz, double bright) => Math.Pow(n, -1.9 + 0.8 * bright) * (0.5 + Peak(hz, 420, 300, 1.0));

    public static double Trumpet(int n, double hz, double bright) => Math.Pow(n, -1.3 + 0.65 * bright) * (0.35 + Peak(hz, 1300, 700, 1.2)) / (1 + Math.Pow(hz / 6500, 4));

    public static double Strings(int n, double hz, double bright) =>
        Math.Pow(n, -1.25 + 0.35 * bright) * (0.6 + Peak(hz, 300, 120, 0.5) + Peak(hz, 900, 350, 0.4) + Peak(hz, 2600, 900, 0.5)) / (1 + Math.Pow(hz / 6000, 3));

    public static double Ah(int n, double hz, double bright) => Math.Pow(n, -0.9) * (0.05 + Peak(hz, 730, 160, 1.2) + Peak(hz, 1120, 200, 0.8) + Peak(hz, 2700, 350, 0.25 + 0.2 * bright));

    public static double Oo(int n, double hz, double bright) => Math.Pow(n, -1.1) * (0.06 + Peak(hz, 380, 140, 1.2) + Peak(hz, 850, 180, 0.3) + Peak(hz, 2500, 300, 0.06 * bright));

    public static double Pipes(int n, double hz, double bright) => n switch { 1 => 1, 2 => 0.7, 3 => 0.3, 4 => 0.42, 6 => 0.16, 8 => 0.2 + 0.1 * bright, 12 => 0.06, 16 => 0.05, _ => 0.01 };

    /// <summary>What a body or a throat does to the tones around one of its own.</summary>
    static double Peak(double hz, double centre, double width, double height) => height / (1 + Math.Pow((hz - centre) / width, 2));

    float[] Wave(double hertz, bool bright)
    {
        var tone = (int)Math.Round(12 * Math.Log2(hertz / 440));
        return waves.GetOrAdd((tone, bright), _ => MakeWave(hertz, bright ? 1 : 0));
    }

    float[] MakeWave(double hertz, double bright)
    {
        var wave = new double[Table];
        var energy = 0.0;
        for (var n = 1; n * hertz < Rate * 0.45 && n < 60; n++)
        {
            var level = overtone(n, n * hertz, bright);
            energy += level * level;
            // Different beginnings keep the overtones from all peaking at once.
            var phase = n * n * 0.7;
            for (var i = 0; i < Table; i++) wave[i] += level * Math.Sin(2 * Math.PI * n * i / Table + phase);
        }
        var scale = 0.5 / Math.Sqrt(energy / 2 + 1e-9);
        return [.. wave.Select(v => (float)(v * scale))];
    }

    public override Tone Play(double hertz, double seconds, double strength, int take)
    {
        var held = (int)(seconds * Rate);
        var length = held + (int)(Release * 3 * Rate);
        var left = new float[length];
        // A group sits side by side, and everybody in it has a place.
        var right = Voices > 1 ? new float[length] : left;
        var chance = new Noise((uint)(hertz * 8 + 100000 * take));
        float[] dark = Wave(hertz, false), light = Wave(hertz, true);
        for (var voice = 0; voice < Voices; voice++)
        {
            var detune = Voices == 1 ? 0 : Spread * (2.0 * voice / (Voices - 1) - 1);
            detune += Unsure * chance.Next();
            var place = Voices == 1 ? 0 : 0.85 * (2.0 * ((voice * 2 + take) % Voices) / (Voices - 1) - 1);
            var angle = (place + 1) * Math.PI / 4;
            var share = Math.Sqrt(2.0 / Voices);
            var sides = Voices == 1 ? (1f, 0f) : ((float)(share * Math.Cos(angle)), (float)(share * Math.Sin(angle)));
            AddVoice(left, right, sides, dark, light, hertz * Math.Pow(2, detune / 1200), strength, chance.Next());
        }
        var attack = Attack * (1 + 0.2 * chance.Next());
        Shape(left, held, strength, attack, (uint)(held + take));
        if (right != left) Shape(right, held, strength, attack, (uint)(held + take + 7));
        return new Tone(left, right);
    }

    void AddVoice(float[] left, float[] right, (float Left, float Right) sides, float[] dark, float[] light, double hertz, double strength, float chance)
    {
        var phase = (chance + 1) * 0.499 * Table;
        var speed = 5.4 + 0.9 * chance;
        var step = 0.0;
        float mix = 0;
        for (var i = 0; i < left.Length; i++)
        {
            if (i % 32 == 0)
            {
                var time = (double)i / Rate;
                var deep = Vibrato * Math.Clamp((time - 0.18) / 0.35, 0.1, 1);
                step = Table * hertz / Rate * Math.Pow(2, deep * Math.Sin(2 * Math.PI * speed * time + 9 * chance) / 1200);
                mix = (float)Math.Clamp(strength * 0.8 + Swell * (Math.Min(time / 0.25, 1) - 0.5), 0, 1);
            }
            var at = (int)phase;
            var part = (float)(phase - at);
            var next = (at + 1) & (Table - 1);
            var low = dark[at] + (dark[next] - dark[at]) * part;
            var high = light[at] + (light[next] - light[at]) * part;
            var value = low + (high - low) * mix;
            left[i] += value * sides.Left;
            if (sides.Right != 0) right[i] += value * sides.Right;
            phase += step;
            if (phase >= Table) phase -= Table;
        }
    }

    void Shape(float[] sound, int held, double strength, double attack, uint seed)
    {
        var noise = new Noise(seed);
        float air = 0, level = 0;
        var rise = 1 - Math.Exp(-3.0 / (attack * (1.3 - 0.5 * strength) * Rate));
        var fall = Math.Exp(-2.3 / (Release * Rate));
        var fade = Fade > 0 ? Math.Exp(-1.1 / (Fade * Rate)) : 1;
        var top = 1.0;
        for (var i = 0; i < sound.Length; i++)
        {
            if (i < held)
            {
                top *= fade;
                level += (float)((top - level) * rise);
            }
            else level *= (float)fall;
            if (Breath > 0)
            {
                air += (noise.Next() - air) * 0.35f;
                sound[i] += air * (float)Breath * 3;
            }
            sound[i] *= level * (float)strength;
        }
        // The last moment goes to nothing, so that no note ends with a click.
        var end = Math.Min(400, sound.Length);
        for (var i = 0; i < end; i++) sound[^(i + 1)] *= i / (float)end;
    }
}
