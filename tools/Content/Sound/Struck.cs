namespace Velmoria.Content.Sound;

/// <summary>Bars, bells, kettles and piano strings: a handful of tones that each die away in their own time.</summary>
sealed class Struck(Func<double, IEnumerable<Struck.Mode>> modes) : Instrument
{
    /// <summary>A tone as a multiple of the note's, its level, and the seconds until it has fallen by 60 dB.</summary>
    public readonly record struct Mode(double Ratio, double Level, double Ring);

    /// <summary>True when the sound stops with the written end of the note.</summary>
    public bool Damped { get; init; }

    public static IEnumerable<Mode> Piano(double hertz)
    {
        var ring = 9 * Math.Pow(220 / hertz, 0.55);
        for (var n = 1; n <= 16 && n * hertz < 11000; n++)
        {
            var ratio = n * Math.Sqrt(1 + 0.00035 * n * n);
            var level = Math.Pow(n, -1.15) * Math.Abs(Math.Sin(Math.PI * n / 8.3) + 0.25) / (1 + Math.Pow(n * hertz / 3800, 2));
            // Two strings, a hair apart, give the note its slow life.
            yield return new Mode(ratio * 0.99965, level * 0.55, ring / (1 + 0.35 * n));
            yield return new Mode(ratio * 1.00035, level * 0.45, ring * 0.7 / (1 + 0.35 * n));
        }
    }

    public static IEnumerable<Mode> Celesta(double hertz) => [new(1, 1, 2.2), new(2.01, 0.1, 1.2), new(4.02, 0.28, 0.5), new(6.9, 0.07, 0.18)];

    public static IEnumerable<Mode> Comb(double hertz) => [new(1, 1, 2.6), new(2, 0.22, 1.5), new(3.01, 0.12, 0.9), new(6.27, 0.2, 0.22), new(9.4, 0.06, 0.1)];

    public static IEnumerable<Mode> Bars(double hertz) => [new(1, 1, 2.4), new(2.76, 0.35, 1.1), new(5.4, 0.2, 0.5), new(8.93, 0.07, 0.25)];

    public static IEnumerable<Mode> Wood(double hertz) => [new(1, 1, 0.65 * Math.Pow(220 / hertz, 0.4)), new(3.93, 0.3, 0.14), new(9.2, 0.1, 0.05)];

    public static IEnumerable<Mode> Bell(double hertz) =>
        [new(0.5, 0.45, 5.5), new(1, 0.8, 4.2), new(1.19, 0.5, 3.2), new(1.5, 0.25, 2.4), new(2, 0.7, 2.6), new(2.51, 0.2, 1.4), new(2.66, 0.18, 1.2), new(3.01, 0.2, 1.0), new(4.1, 0.16, 0.7)];

    public static IEnumerable<Mode> Kettle(double hertz) => [new(1, 1, 3.2), new(1.504, 0.6, 2.4), new(1.99, 0.4, 1.6), new(2.44, 0.25, 1), new(0.63, 0.3, 0.3)];

    public override Tone Play(double hertz, double seconds, double strength, int take)
    {
        var tones = modes(hertz).Where(m => m.Ratio * hertz < Rate * 0.45).ToArray();
        var longest = tones.Max(m => m.Ring);
        var held = (int)(seconds * Rate);
        var length = Math.Min((int)(longest * Rate), (int)(6.5 * Rate));
        if (Damped) length = Math.Min(length, held + Rate / 2);
        var sound = new float[length];
        var total = Math.Sqrt(tones.Sum(m => m.Level * m.Level));
        var chance = new Noise((uint)(hertz + 10000 * take));
        foreach (var tone in tones)
        {
            // A soft stroke wakes fewer high tones.
            var level = tone.Level / total * 0.6 * strength * Math.Pow(strength, 0.35 * Math.Log2(Math.Max(tone.Ratio, 1))) * (1 + 0.15 * chance.Next());
            AddMode(sound, tone.Ratio * hertz, level, tone.Ring);
        }
        for (var i = 0; i < Math.Min(48, length); i++) sound[i] *= i / 48f;
        var damp = (float)Math.Exp(-6.9 / (0.22 * Rate));
        float kept = 1;
        for (var i = held; Damped && i < length; i++) sound[i] *= kept *= damp;
        var end = Math.Min(800, length);
        for (var i = 0; i < end; i++) sound[^(i + 1)] *= i / (float)end;
        return new Tone(sound);
    }

    static void AddMode(float[] sound, double hertz, double level, double ring)
    {
        // A point that turns and shrinks; its height is the tone.
        var shrink = Math.Pow(10, -3 / (ring * Rate));
        var turn = 2 * Math.PI * hertz / Rate;
        double cos = Math.Cos(turn) * shrink, sin = Math.Sin(turn) * shrink, x = level, y = 0;
        var length = Math.Min(sound.Length, (int)(ring * 1.2 * Rate));
        for (var i = 0; i < length; i++)
        {
            sound[i] += (float)y;
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
        }
    }
}
