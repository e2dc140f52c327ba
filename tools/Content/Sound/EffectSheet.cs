/*
 * Reads a text sheet of short effects and computes their samples. EffectSheet.Read turns each
 * "sound" line into an Effect and hangs the wave lines after it on that effect as layers,
 * reporting mistakes to Problems with their line. EffectMaker.Make then adds up every repetition
 * of every layer in one channel: WaveOf supplies the raw wave, Filters cut it, and Add gives it
 * pitch, level and place in time. Waves, filters and throats remember earlier samples, so each
 * repetition builds its own and runs through it in order.
 */
using System.Globalization;
using Velmoria.Content.Building;

namespace Velmoria.Content.Sound;

/// <summary>
/// Short sounds, each made of layers. A value such as "900>300" glides from one to the other over the layer.
/// The guide is content/sound/README.md.
/// </summary>
sealed class EffectSheet
{
    public sealed record Layer(int Line, string Wave, Dictionary<string, (double From, double To)> Values)
    {
        public (double From, double To) Glide(string name, double usual) => Values.TryGetValue(name, out var value) ? value : (usual, usual);

        /// <summary>
        /// For settings that don't glide: of "900&gt;300" it takes the 900 and ignores the rest.
        /// </summary>
        public double Value(string name, double usual) => Glide(name, usual).From;
    }

    /// <summary>
    /// Room is a share, not a percentage: "room 30" in the sheet arrives here as 0.3, while
    /// Loudness keeps the number as written.
    /// </summary>
    public sealed record Effect(int Line, string Name, double Loudness, double Room, List<Layer> Layers);

    /// <summary>
    /// A name added here also needs a case in EffectMaker.WaveOf, or it passes the reader and
    /// sounds as a celesta.
    /// </summary>
    public static readonly string[] Waves = ["sine", "triangle", "square", "saw", "noise", "ring", "pluck", "bell", "wood", "glass", "voice"];

    static readonly HashSet<string> values = ["at", "for", "pitch", "volume", "attack", "fade", "low", "high", "wobble", "speed", "times", "every", "shift", "mouth", "size", "breath"];

    public static List<Effect> Read(Source source, string file, Problems problems)
    {
        var effects = new List<Effect>();
        var lines = source.Lines(file);
        for (var i = 0; i < lines.Length; i++)
        {
            var text = lines[i].Split('#')[0].Trim();
            if (text.Length == 0) continue;
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            void Fail(string what) => problems.Add("content/" + file, i + 1, what);
            if (words[0] == "sound")
            {
                // With its name and pairs of word and number, a right line has an even count:
                // "sound door loud 3" has four words.
                if (words.Length < 2 || words.Length % 2 != 0) Fail("sound NAME, then loud and room if wanted");
                double loud = 0, room = 0;
                for (var w = 2; w + 1 < words.Length; w += 2)
                {
                    if (!double.TryParse(words[w + 1], CultureInfo.InvariantCulture, out var value)) Fail($"\"{words[w + 1]}\" is no number");
                    if (words[w] == "loud") loud = value;
                    else if (words[w] == "room") room = value / 100;
                    else Fail($"\"{words[w]}\" says nothing about a sound");
                }
                effects.Add(new Effect(i + 1, words[1], loud, room, []));
                continue;
            }
            // A layer before the first "sound" line ends up here too, since there is no effect to
            // take it.
            if (!Waves.Contains(words[0]) || effects.Count == 0)
            {
                Fail($"\"{words[0]}\" is no wave; there are {string.Join(", ", Waves)}");
                continue;
            }
            var layer = new Dictionary<string, (double, double)>();
            for (var w = 1; w + 1 < words.Length; w += 2)
            {
                // A plain "900" splits into one piece, which is then both first and last, so it
                // becomes a glide from 900 to 900.
                var ends = words[w + 1].Split('>');
                if (!values.Contains(words[w])) Fail($"\"{words[w]}\" says nothing about a layer");
                else if (double.TryParse(ends[0], CultureInfo.InvariantCulture, out var from) && double.TryParse(ends[^1], CultureInfo.InvariantCulture, out var to)) layer[words[w]] = (from, to);
                else Fail($"\"{words[w + 1]}\" is no number and no glide");
            }
            effects[^1].Layers.Add(new Layer(i + 1, words[0], layer));
        }
        // This can be checked only after the last line, when no more layers can follow. Make
        // relies on it, because Max throws on an empty list.
        foreach (var effect in effects.Where(e => e.Layers.Count == 0)) problems.Add("content/" + file, effect.Line, $"{effect.Name} has no layer");
        return effects;
    }
}

/// <summary>Makes the layers of an effect.</summary>
static class EffectMaker
{
    const int Rate = Instrument.Rate;

    public static float[] Make(EffectSheet.Effect effect)
    {
        // The end of the layer that finishes last, counting its repetitions: at 0.1, times 3,
        // every 0.2, for 0.3 gives 0.1 + 2 * 0.2 + 0.3 = 0.8 s. The room gets half a second more
        // to die away.
        var length = effect.Layers.Max(l => l.Value("at", 0) + (l.Value("times", 1) - 1) * l.Value("every", 0.1) + l.Value("for", 0.2));
        var sound = new float[(int)((length + (effect.Room > 0 ? 0.5 : 0.01)) * Rate)];
        foreach (var layer in effect.Layers)
            for (var time = 0; time < layer.Value("times", 1); time++)
                Add(sound, layer, time);
        if (effect.Room > 0)
        {
            // The room hears a weakened copy, the same on both sides, and adds its echoes to the
            // sound itself. What it makes for the right side is dropped, as an effect has one
            // channel.
            var heard = sound.Select(v => v * (float)effect.Room).ToArray();
            var other = new float[sound.Length];
            new Room(0.7).Fill(heard, heard, sound, other);
        }
        var end = Math.Min(640, sound.Length);
        for (var i = 0; i < end; i++) sound[^(i + 1)] *= i / (float)end;
        return sound;
    }

    /// <summary>
    /// Adds one repetition, counted from 0, onto what is already there, so layers and repetitions
    /// may overlap.
    /// </summary>
    static void Add(float[] sound, EffectSheet.Layer layer, int time)
    {
        var seconds = layer.Value("for", 0.2);
        var count = (int)(seconds * Rate);
        var start = (int)((layer.Value("at", 0) + time * layer.Value("every", 0.1)) * Rate);
        var pitch = layer.Glide("pitch", 440);
        // Each repetition may lie some half tones higher.
        var shift = Math.Pow(2, time * layer.Value("shift", 0) / 12);
        var volume = layer.Glide("volume", 100);
        double attack = layer.Value("attack", 0.003), fade = layer.Value("fade", seconds * 0.8);
        var (wobble, speed) = (layer.Value("wobble", 0), layer.Value("speed", 7));
        var wave = WaveOf(layer, seconds, pitch.From * shift);
        Filters filters = new(layer.Glide("low", 0), layer.Glide("high", 0));
        double phase = 0;
        for (var i = 0; i < count && start + i < sound.Length; i++)
        {
            var part = (double)i / count;
            var now = i / (double)Rate;
            // The glide moves by equal ratios, as ears hear pitch: halfway from 900 to 300 it is
            // at about 520, not 600. The starting pitch is a divisor and must not be 0. Wobble is
            // a depth in half tones, speed its swings per second.
            var hertz = pitch.From * Math.Pow(pitch.To / pitch.From, part) * shift * Math.Pow(2, wobble * Math.Sin(2 * Math.PI * speed * now) / 12);
            // Summing up the phase keeps the wave whole while the pitch moves; multiplying the
            // current hertz by the time would make it jump.
            phase += hertz / Rate;
            // Three factors: a straight rise over the attack, a fall to e^-5, under a hundredth,
            // within "fade" seconds after it, and a straight run down over the last 4 ms against a
            // click.
            var level = Math.Min(now / attack, 1) * Math.Exp(-Math.Max(now - attack, 0) * 5 / fade) * Math.Min((count - i) / (0.004 * Rate), 1);
            sound[start + i] += (float)(filters.Pass(wave(phase, hertz, i), part) * level * (volume.From + (volume.To - volume.From) * part) / 100);
        }
    }

    static Func<double, double, int, double> WaveOf(EffectSheet.Layer layer, double seconds, double hertz)
    {
        // The seed is the layer's line in the sheet: all its repetitions start from the same one,
        // and moving the layer to another line changes it.
        var noise = new Noise((uint)layer.Line);
        switch (layer.Wave)
        {
            case "sine": return (phase, _, _) => Math.Sin(2 * Math.PI * phase);
            // The arcsine unfolds the sine into straight slopes between -π/2 and π/2, which the
            // factor brings to -1 and 1.
            case "triangle": return (phase, _, _) => Math.Asin(Math.Sin(2 * Math.PI * phase)) * 2 / Math.PI;
            // Few overtones instead of sharp corners, which would ring in tones of their own.
            case "square": return (phase, hz, _) => Overtones(phase, hz, 2);
            case "saw": return (phase, hz, _) => Overtones(phase, hz, 1);
            case "noise": return (_, _, _) => noise.Next();
            // Metal: tones that don't belong together.
            case "ring": return (phase, _, _) => 0.5 * Math.Sin(2 * Math.PI * phase) + 0.3 * Math.Sin(2 * Math.PI * phase * 2.76)
                + 0.2 * Math.Sin(2 * Math.PI * phase * 5.18) + 0.12 * Math.Sin(2 * Math.PI * phase * 7.3);
            case "voice": return new Throat(layer, seconds).Sing;
        }
        // These waves are notes played by an instrument, and "glass" is the one left for the
        // celesta.
        var player = layer.Wave switch { "pluck" => "harp", "bell" => "bell", "wood" => "marimba", _ => "celesta" };
        // The pitch is rounded to the nearest half tone, with 440 Hz as 69: 660 Hz gives 76.02 and
        // so 76. The note is made once at the starting pitch, and reading it by sample number
        // means that glides and wobble don't reach it.
        var (sound, _) = new Orchestra().Play(player, (int)Math.Round(69 + 12 * Math.Log2(hertz / 440)), seconds, 1);
        return (_, _, i) => i < sound.Left.Length ? sound.Left[i] * 2 : 0;
    }

    /// <summary>
    /// Step 1 takes all overtones, step 2 the odd ones. Stopping at 0.42 of the rate keeps them
    /// below half of it, where they would fold back as false tones; high notes therefore get fewer.
    /// </summary>
    static double Overtones(double phase, double hertz, int step)
    {
        double sum = 0;
        for (var n = 1; n < 24 && n * hertz < Rate * 0.42; n += step) sum += Math.Sin(2 * Math.PI * phase * n) / n;
        return sum * 0.7;
    }

    /// <summary>Cuts what lies above "low" and below "high".</summary>
    sealed class Filters((double From, double To) low, (double From, double To) high)
    {
        double low1, low2, high1, high2;

        public double Pass(double value, double part)
        {
            // A cut that starts at 0 is off, which also keeps Share from dividing by 0.
            if (low.From > 0)
            {
                var share = Share(low, part);
                low1 += (value - low1) * share;
                value = low2 += (low1 - low2) * share;
            }
            if (high.From > 0)
            {
                var share = Share(high, part);
                high1 += (value - high1) * share;
                // Each of the two stages takes away its own low-passed part, so the second cuts
                // again what the first let through.
                value -= high1;
                high2 += (value - high2) * share;
                value -= high2;
            }
            return value;
        }

        static double Share((double From, double To) cut, double part) =>
            1 - Math.Exp(-2 * Math.PI * cut.From * Math.Pow(cut.To / cut.From, part) / Rate);
    }

    /// <summary>A voice: pulses of the throat through a mouth that changes from one vowel to another.</summary>
    sealed class Throat(EffectSheet.Layer layer, double seconds)
    {
        // Vowels a, e, i, o, u by number: the two tones of the mouth, and the third that all share.
        static readonly (double Low, double High)[] vowels = [(760, 1250), (480, 1850), (300, 2250), (480, 880), (340, 720)];

        readonly (double From, double To) mouth = layer.Glide("mouth", 0);
        /// <summary>
        /// The tones of the mouth are divided by this: size 200 gives 2 and lowers 760 Hz to 380,
        /// like a larger head.
        /// </summary>
        readonly double size = layer.Value("size", 100) / 100;
        readonly double airy = layer.Value("breath", 5) / 100;
        readonly Resonance low = new(), high = new(), third = new();
        Noise breath = new((uint)layer.Line + 77);
        double smooth, rest;

        public double Sing(double phase, double hertz, int i)
        {
            // The second vowel is reached after 1 / 1.3, about 77 % of the layer, and then held.
            var part = Math.Min(i / (seconds * Rate) * 1.3, 1);
            var (a, b) = (vowels[(int)mouth.From % 5], vowels[(int)mouth.To % 5]);
            var cycle = phase - Math.Floor(phase);
            // The throat opens slowly and closes at once.
            var pulse = cycle < 0.6 ? Math.Sin(Math.PI * cycle / 0.6) * cycle : 0;
            // Air comes with every pulse, and most of it in a whisper.
            var air = breath.Next() * (0.4 + pulse);
            // Breath trades pulse for air: the usual 5 gives the pulse 1.52 and the air 0.0575.
            // The 0.6 smooths the sharp closing a little.
            smooth += (pulse * (1 - airy) * 1.6 + air * (0.03 + airy * 0.55) - smooth) * 0.6;
            // What reaches the air is only the change of the pressure.
            rest += (smooth - rest) * 0.05;
            var source = smooth - rest;
            return low.Pass(source, (a.Low + (b.Low - a.Low) * part) / size, 90) + 0.6 * high.Pass(source, (a.High + (b.High - a.High) * part) / size, 130)
                + 0.25 * third.Pass(source, 2800 / size, 220);
        }

        sealed class Resonance
        {
            /// <summary>
            /// The last two results, from which the next one is made. Each tone of the mouth needs
            /// its own pair.
            /// </summary>
            double one, two;

            public double Pass(double value, double hertz, double width)
            {
                // A narrower width brings this closer to 1, and the tone rings longer; any width
                // above 0 keeps it below 1, so the ringing dies away.
                var keep = Math.Exp(-Math.PI * width / Rate);
                var now = value * (1 - keep) * 6 + 2 * keep * Math.Cos(2 * Math.PI * hertz / Rate) * one - keep * keep * two;
                (two, one) = (one, now);
                return now;
            }
        }
    }
}
