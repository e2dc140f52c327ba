/*
 * Turns a voices sheet into layered effects, one for each call that a speaker utters, which
 * SoundWorkshop then renders and writes as wav files. A call line holds the shape of a sound, a
 * speaker line a base pitch, a size, a first number and the names of calls; Speak joins the two
 * into voice, breath and consonant. Calls are looked up while the lines are read, so a call has to
 * stand above the speakers that use it.
 */
using System.Globalization;
using Velmoria.Content.Building;

namespace Velmoria.Content.Sound;

/// <summary>Calls that every speaker makes with a throat of their own.</summary>
static class VoiceSheet
{
    /// <summary>Calls are softer than blows, and never as loud as the music.</summary>
    const double Loudness = -2;

    /// <summary>
    /// Pitch is a factor on the speaker's own: a speaker at 200 with a call of 1.2&gt;0.9 glides
    /// from 240 to 180.
    /// </summary>
    sealed record Call((double From, double To) Mouth, double Length, (double From, double To) Pitch, double Breath, string Consonant);

    /// <summary>What tongue and lips do before the voice comes: seconds, volume, and the band in which it hisses.</summary>
    static readonly Dictionary<string, (double Length, double Volume, double From, double To)> consonants = new()
    {
        ["h"] = (0.07, 45, 1300, 6000), ["k"] = (0.03, 110, 1700, 4800), ["t"] = (0.024, 120, 3200, 9000), ["s"] = (0.08, 55, 4200, 11000), ["none"] = (0.01, 0, 1000, 2000),
    };

    public static List<EffectSheet.Effect> Read(Source source, string file, Problems problems)
    {
        var calls = new Dictionary<string, Call>();
        var made = new List<EffectSheet.Effect>();
        var lines = source.Lines(file);
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try
            {
                if (words[0] == "call") calls[words[1]] = new Call(Glide(words, "mouth"), Glide(words, "for").From, Glide(words, "pitch"), Glide(words, "breath").From, Word(words, "begins"));
                else if (words[0] == "speaker") Speak(words, i + 1);
                else problems.Add("content/" + file, i + 1, $"\"{words[0]}\" is neither a call nor a speaker");
            }
            catch (Exception e) when (e is FormatException or KeyNotFoundException or IndexOutOfRangeException or ArgumentException)
            {
                // An unknown call or consonant arrives here as KeyNotFoundException, reported at
                // the speaker's line. Reading goes on, so one run shows the faults of all lines.
                problems.Add("content/" + file, i + 1, e.Message);
            }
        }
        return made;

        void Speak(string[] words, int line)
        {
            double pitch = Glide(words, "pitch").From, size = Glide(words, "size").From;
            var number = (int)Glide(words, "from").From;
            // Skips "from" and its number; the rest are names of calls. "from 7 a b" makes voi_007
            // out of a and voi_008 out of b.
            foreach (var name in words.SkipWhile(w => w != "from").Skip(2))
            {
                var call = calls[name];
                var (length, volume, from, to) = consonants[call.Consonant];
                // The voice does not wait until the tongue is back.
                var begin = length * 0.6;
                var voice = new EffectSheet.Layer(line, "voice", new()
                {
                    ["at"] = (begin, begin), ["mouth"] = call.Mouth, ["for"] = (call.Length, call.Length), ["size"] = (size, size), ["breath"] = (call.Breath, call.Breath),
                    ["pitch"] = (pitch * call.Pitch.From, pitch * call.Pitch.To), ["attack"] = (0.018, 0.018), ["fade"] = (call.Length * 1.1, 0),
                });
                // Air rushes past the teeth as long as the call lasts.
                var air = new EffectSheet.Layer(line + 1000, "noise", new()
                {
                    ["at"] = (begin, begin), ["for"] = (call.Length, call.Length), ["volume"] = (call.Breath * 0.5, call.Breath * 0.2), ["attack"] = (0.03, 0.03), ["fade"] = (call.Length * 0.9, 0),
                    ["high"] = (2000 / size * 100, 2000 / size * 100), ["low"] = (7500, 5000),
                });
                // This layer has no "at", unlike the other two, which start after 0.6 of the
                // consonant: after 0.048 seconds for "s".
                var consonant = new EffectSheet.Layer(line + 2000, "noise", new()
                {
                    ["for"] = (length, length), ["volume"] = (volume, volume), ["attack"] = (0.002, 0.002), ["fade"] = (length, length), ["high"] = (from, from), ["low"] = (to, to),
                });
                made.Add(new EffectSheet.Effect(line, $"voi_{number++:D3}", Loudness, 0.1, [voice, air, consonant]));
            }
        }
    }

    static string Word(string[] words, string name) => Array.IndexOf(words, name) is >= 0 and var at && at + 1 < words.Length ? words[at + 1] : "none";

    /// <summary>
    /// "2&gt;3" gives (2, 3) and "2" gives (2, 2), because the first and the last piece are then
    /// the same. A missing name throws, and Read reports it with the line.
    /// </summary>
    static (double From, double To) Glide(string[] words, string name)
    {
        var at = Array.IndexOf(words, name);
        if (at < 0 || at + 1 >= words.Length) throw new FormatException($"\"{name}\" is missing");
        var ends = words[at + 1].Split('>');
        return (double.Parse(ends[0], CultureInfo.InvariantCulture), double.Parse(ends[^1], CultureInfo.InvariantCulture));
    }
}
