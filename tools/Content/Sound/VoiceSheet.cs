using System.Globalization;
using Velmoria.Content.Building;

namespace Velmoria.Content.Sound;

/// <summary>Calls that every speaker makes with a throat of their own.</summary>
static class VoiceSheet
{
    /// <summary>Calls are softer than blows, and never as loud as the music.</summary>
    const double Loudness = -2;

    sealed record Call((double From, double To) Mouth, double Length, (double From, double To) Pitch, double Breath);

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
                if (words[0] == "call") calls[words[1]] = new Call(Glide(words, "mouth"), Glide(words, "for").From, Glide(words, "pitch"), Glide(words, "breath").From);
                else if (words[0] == "speaker") Speak(words, i + 1);
                else problems.Add("content/" + file, i + 1, $"\"{words[0]}\" is neither a call nor a speaker");
            }
            catch (Exception e) when (e is FormatException or KeyNotFoundException or IndexOutOfRangeException or ArgumentException)
            {
                problems.Add("content/" + file, i + 1, e.Message);
            }
        }
        return made;

        void Speak(string[] words, int line)
        {
            double pitch = Glide(words, "pitch").From, size = Glide(words, "size").From;
            var number = (int)Glide(words, "from").From;
            foreach (var name in words.SkipWhile(w => w != "from").Skip(2))
            {
                var call = calls[name];
                var layer = new EffectSheet.Layer(line, "voice", new()
                {
                    ["mouth"] = call.Mouth, ["for"] = (call.Length, call.Length), ["size"] = (size, size), ["breath"] = (call.Breath, call.Breath),
                    ["pitch"] = (pitch * call.Pitch.From, pitch * call.Pitch.To), ["attack"] = (0.018, 0.018), ["fade"] = (call.Length * 1.1, 0),
                });
                made.Add(new EffectSheet.Effect(line, $"voi_{number++:D3}", Loudness, 0.1, [layer]));
            }
        }
    }

    static (double From, double To) Glide(string[] words, string name)
    {
        var at = Array.IndexOf(words, name);
        if (at < 0 || at + 1 >= words.Length) throw new FormatException($"\"{name}\" is missing");
        var ends = words[at + 1].Split('>');
        return (double.Parse(ends[0], CultureInfo.InvariantCulture), double.Parse(ends[^1], CultureInfo.InvariantCulture));
    }
}
