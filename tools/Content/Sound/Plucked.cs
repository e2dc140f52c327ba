namespace Velmoria.Content.Sound;

/// <summary>A plucked string: the shape into which a finger pulls it runs round and loses its overtones first.</summary>
sealed class Plucked : Instrument
{
    /// <summary>Seconds until a middle string has died away.</summary>
    public double Ring { get; init; } = 1.5;

    /// <summary>Where the finger pulls, as a share of the string.</summary>
    public double Place { get; init; } = 0.2;

    /// <summary>0 a nail, 1 a soft thumb.</summary>
    public double Softness { get; init; } = 0.4;

    /// <summary>Seconds after the written end at which a hand stops the string.</summary>
    public double After { get; init; } = 0.12;

    public override Tone Play(double hertz, double seconds, double strength, int take)
    {
        var ring = Ring * Math.Pow(220 / hertz, 0.35);
        var held = (int)((seconds + After) * Rate);
        var sound = new float[Math.Min((int)(ring * 1.1 * Rate), held + Rate / 4)];
        var loss = 0.5 * Math.Clamp(0.35 + 0.4 * Softness, 0, 1);
        var period = Rate / hertz - loss;
        var whole = (int)(period - 0.2);
        var between = period - whole;
        // An all-pass between two samples tunes the string exactly.
        var tune = (float)((1 - between) / (1 + between));
        var keep = (float)Math.Pow(10, -3 / (hertz * ring));
        var text = Pull(whole, strength, take);
        float last = 0, before = 0, passed = 0;
        var damp = (float)Math.Exp(-5.0 / (0.07 * Rate));
        float level = 1;
        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            var now = text[at];
            var soft = now + (last - now) * (float)loss;
            last = now;
            var tuned = tune * soft + before - tune * passed;
            (before, passed) = (soft, tuned);
            text[at] = tuned * keep;
            if (++at == whole) at = 0;
            if (i > held) level *= damp;
            sound[i] = now * level * Math.Min(i / 40f, 1);
        }
        var end = Math.Min(300, sound.Length);
        for (var i = 0; i < end; i++) sound[^(i + 1)] *= i / (float)end;
        return new Tone(sound);
    }

    float[] Pull(int length, double strength, int take)
    {
        var shape = new float[length];
        var noise = new Noise((uint)(length + 10000 * take));
        var pulled = Math.Max((int)(length * Place * (1 + 0.12 * noise.Next())), 1);
        for (var i = 0; i < length; i++)
            shape[i] = (i < pulled ? 1f - (float)pulled / length : -(float)pulled / length) + noise.Next() * 0.06f;
        var soft = (float)Math.Clamp(Softness + 0.35 * (1 - strength), 0, 0.94);
        // Round the corners; going round twice leaves no jump at the seam.
        float value = 0;
        for (var round = 0; round < 2; round++)
            for (var i = 0; i < length; i++)
            {
                value = shape[i] + (value - shape[i]) * soft;
                if (round == 1) shape[i] = value;
            }
        var mean = shape.Average();
        var energy = Math.Sqrt(shape.Sum(v => (v - mean) * (v - mean)) / length) + 1e-6;
        for (var i = 0; i < length; i++) shape[i] = (float)((shape[i] - mean) / energy * 0.42 * strength);
        return shape;
    }
}
