namespace Velmoria.Content.Sound;

/// <summary>What one note sends to both sides, from its beginning until it has died away; a single player sends the same.</summary>
readonly record struct Tone(float[] Left, float[] Right)
{
    public Tone(float[] both) : this(both, both)
    {
    }
}

/// <summary>Makes the sound of one note. "take" tells one playing of it from another.</summary>
abstract class Instrument
{
    public const int Rate = 32000;

    /// <summary>Loudness beside the other instruments at the same volume.</summary>
    public double Gain { get; init; } = 1;

    /// <summary>How far the instrument reaches to both sides with its lowest and highest notes: 1 is the whole stage.</summary>
    public double Width { get; init; }

    public abstract Tone Play(double hertz, double seconds, double strength, int take);
}

/// <summary>All instruments by name. One orchestra plays one piece, and remembers its notes only that long.</summary>
sealed class Orchestra
{
    const string Kit = "kit";

    static readonly Dictionary<string, Instrument> players = new()
    {
        ["flute"] = new Blown(Blown.Flute) { Attack = 0.05, Release = 0.09, Vibrato = 14, Breath = 0.02, Gain = 0.95 },
        ["clarinet"] = new Blown(Blown.Clarinet) { Attack = 0.035, Release = 0.07, Vibrato = 5, Breath = 0.006, Gain = 0.8 },
        ["oboe"] = new Blown(Blown.Oboe) { Attack = 0.03, Release = 0.07, Vibrato = 16, Gain = 0.62 },
        ["accordion"] = new Blown(Blown.Reeds) { Attack = 0.03, Release = 0.06, Voices = 2, Spread = 7, Gain = 0.8 },
        ["horn"] = new Blown(Blown.Horn) { Attack = 0.05, Release = 0.12, Vibrato = 5, Swell = 0.5, Gain = 0.7 },
        ["trumpet"] = new Blown(Blown.Trumpet) { Attack = 0.022, Release = 0.08, Vibrato = 9, Swell = 0.6, Gain = 0.75 },
        ["strings"] = new Blown(Blown.Strings) { Attack = 0.11, Release = 0.28, Vibrato = 9, Voices = 4, Spread = 9, Gain = 0.55 },
        ["spiccato"] = new Blown(Blown.Strings) { Attack = 0.012, Release = 0.1, Fade = 0.16, Voices = 3, Spread = 8, Swell = -0.4, Gain = 1.9 },
        ["violin"] = new Blown(Blown.Strings) { Attack = 0.045, Release = 0.12, Vibrato = 24, Gain = 0.85 },
        ["choir"] = new Blown(Blown.Ah) { Attack = 0.16, Release = 0.35, Vibrato = 14, Voices = 5, Spread = 13, Breath = 0.01, Gain = 0.75 },
        ["hum"] = new Blown(Blown.Oo) { Attack = 0.2, Release = 0.4, Vibrato = 12, Voices = 4, Spread = 11, Breath = 0.01, Gain = 0.9 },
        ["organ"] = new Blown(Blown.Pipes) { Attack = 0.02, Release = 0.12, Voices = 2, Spread = 3, Gain = 0.55 },
        ["harp"] = new Plucked { Ring = 2.6, Place = 0.3, Softness = 0.5, Width = 0.3, Gain = 1.15 },
        ["guitar"] = new Plucked { Ring = 2.8, After = 0.5, Place = 0.17, Softness = 0.3, Gain = 0.9 },
        ["koto"] = new Plucked { Ring = 3, After = 0.9, Place = 0.09, Softness = 0.1, Gain = 0.66 },
        ["pizzicato"] = new Plucked { Ring = 0.34, Place = 0.22, Softness = 0.45, Gain = 2.4 },
        ["bass"] = new Plucked { Ring = 1.6, Place = 0.25, Softness = 0.75, Gain = 1.25 },
        ["piano"] = new Struck(Struck.Piano) { Damped = true, Width = 0.35, Gain = 0.9 },
        ["celesta"] = new Struck(Struck.Celesta) { Width = 0.25, Gain = 1.7 },
        ["musicbox"] = new Struck(Struck.Comb) { Width = 0.25, Gain = 1.3 },
        ["glockenspiel"] = new Struck(Struck.Bars) { Width = 0.3, Gain = 1.0 },
        ["marimba"] = new Struck(Struck.Wood) { Width = 0.35, Gain = 2.4 },
        ["bell"] = new Struck(Struck.Bell) { Gain = 1.3 },
        ["timpani"] = new Struck(Struck.Kettle) { Gain = 2.2 },
    };

    /// <summary>Notes come again and again; so many playings of each take turns, and the mixer colours every one anew.</summary>
    const int Takes = 4;

    readonly Dictionary<(string, int, int, int, int), Tone> known = [];
    readonly Dictionary<(string, int), int> turns = [];

    public static IEnumerable<string> Names => players.Keys.Append(Kit);

    public static bool Has(string name) => name == Kit || players.ContainsKey(name);

    public static bool IsKit(string name) => name == Kit;

    /// <summary>Where a note lies on the instrument, -1 to 1 from the left: low strings of a harp, high keys of a piano.</summary>
    public static double Place(string name, int pitch) => IsKit(name) ? Drums.Place((char)pitch) : players[name].Width * Math.Clamp((pitch - 67) / 30.0, -1, 1);

    public (Tone Tone, double Gain) Play(string name, int pitch, double seconds, double strength)
    {
        var take = turns.GetValueOrDefault((name, pitch));
        turns[(name, pitch)] = (take + 1) % Takes;
        if (IsKit(name)) return (new Tone(Drums.Play((char)pitch, take)), Drums.Gain * strength);
        var player = players[name];
        // Steps of 1/64 second and an eighth of the strength can't be told apart by ear.
        var (length, force) = ((int)Math.Ceiling(seconds * 64), Math.Clamp((int)Math.Round(strength * 8), 1, 8));
        if (!known.TryGetValue((name, pitch, length, force, take), out var sound))
            known[(name, pitch, length, force, take)] = sound = player.Play(Pitch.Hertz(pitch), length / 64.0, force / 8.0, take);
        return (sound, player.Gain);
    }
}

/// <summary>Chance that is the same in every build.</summary>
struct Noise(uint seed)
{
    uint state = seed * 2654435761 + 1;

    /// <summary>-1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state / 2147483648f;
    }
}
