using Velmoria.Content.Building;

namespace Velmoria.Content.Sound;

/// <summary>Plays the notes of content/sound into the files that the game loads by name.</summary>
public sealed class SoundWorkshop : IWorkshop
{
    const int Rate = Instrument.Rate;

    /// <summary>Loudness of all music, and of the loudest moment of an effect unless it says otherwise.</summary>
    const double Music = -19, Jingle = -17, Effect = -20;

    static readonly string[] code = ["Sound"];

    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        var music = source.Find("sound", "*.music");
        yield return new Step("arrangements", music, code, bench => ListArrangements(bench, music));
        foreach (var file in music)
        {
            var name = Path.GetFileNameWithoutExtension(file);
            yield return new Step("music " + name, [.. Models(source, file)], code, bench => MakeMusic(bench, file, name, loop: name.StartsWith("bgm", StringComparison.Ordinal)));
        }
        foreach (var file in source.Find("sound", "*.sounds"))
            yield return new Step("sounds " + Path.GetFileNameWithoutExtension(file), [file], code, bench => MakeSounds(bench, EffectSheet.Read(bench.Source, file, bench.Problems)));
        foreach (var file in source.Find("sound", "*.voices"))
            yield return new Step("voices " + Path.GetFileNameWithoutExtension(file), [file], code, bench => MakeSounds(bench, VoiceSheet.Read(bench.Source, file, bench.Problems)));
    }

    static IEnumerable<string[]> Words(Source source, string file, string first) =>
        source.Lines(file).Select(line => line.Split(" #")[0].Split(' ', StringSplitOptions.RemoveEmptyEntries)).Where(words => words.Length > 1 && words[0] == first);

    /// <summary>A piece, and those of which it is an arrangement.</summary>
    static IEnumerable<string> Models(Source source, string file)
    {
        for (var i = 0; i < 4 && file != ""; i++)
        {
            yield return file;
            file = File.Exists(source.FullPath(file)) && Words(source, file, "like").FirstOrDefault() is { } words ? $"sound/{words[1]}.music" : "";
        }
    }

    /// <summary>Tells the game which piece stands in for which track, and where.</summary>
    static void ListArrangements(Bench bench, string[] music)
    {
        var list = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var file in music)
            foreach (var words in Words(bench.Source, file, "for"))
            {
                var piece = Path.GetFileNameWithoutExtension(file);
                if (words[1] is not ("map" or "battle") || (words[1] == "map" && words.Length < 3))
                    bench.Problems.Add("content/" + file, 0, "\"for\" is followed by map and numbers, or battle and groups if not all");
                foreach (var number in words.Length == 2 ? [""] : words[2..])
                    if (!list.TryAdd($"{piece.Split('-')[0]} {words[1]}{number}", piece))
                        bench.Problems.Add("content/" + file, 0, $"{words[1]} {number} has two arrangements of {piece.Split('-')[0]}");
            }
        bench.Write("sounds/arrangements.txt", System.Text.Encoding.UTF8.GetBytes(string.Concat(list.Select(row => $"{row.Key} {row.Value}\n"))));
    }

    static void MakeMusic(Bench bench, string file, string name, bool loop)
    {
        var score = Score.Read(bench.Source, file, bench.Problems);
        if (bench.Problems.Count > 0) return;
        var mixer = Perform(score, loop);
        var sides = mixer.Finish(score.Hall, (loop ? Music : Jingle) + score.Level);
        if (loop) bench.Write($"sounds/{name}.packed", Packer.Pack(sides, mixer.Again));
        else bench.Write($"sounds/{name}.wav", Mixer.WaveOf(sides));
    }

    /// <summary>Everybody plays, or one part alone.</summary>
    internal static Mixer Perform(Score score, bool loop, string? only = null)
    {
        var seconds = score.Seconds(score.LengthInBeats);
        // A jingle ends when its last note has died away; until then a loop goes on with its second round.
        var all = (int)((seconds + (loop ? 3 : 1.1)) * Rate);
        var mixer = new Mixer(all, loop ? (int)(seconds * Rate) : all);
        var orchestra = new Orchestra();
        var middles = score.Notes.GroupBy(n => n.Part).ToDictionary(g => g.Key, g => g.Average(n => n.Pitch));
        foreach (var note in score.Notes)
        {
            if (only != null && note.Part.Name != only) continue;
            var start = score.Seconds(note.Start);
            var length = score.Seconds(note.Start + note.Length) - start;
            // Players are never quite together, nor twice equally loud.
            var chance = new Noise((uint)HashCode(note));
            var late = 0.006 * (chance.Next() + 1);
            var part = note.Part;
            // A melody swells a little as it climbs.
            var climb = Orchestra.IsKit(part.Instrument) ? 0 : Math.Clamp((note.Pitch - middles[part]) * 0.012, -0.12, 0.12);
            var strength = Math.Clamp(note.Strength * (1 + 0.06 * chance.Next() + climb), 0.05, 1);
            var (sound, gain) = orchestra.Play(part.Instrument, note.Pitch, length * 0.97, strength);
            var pan = part.Pan + Orchestra.Place(part.Instrument, note.Pitch);
            var colour = 0.3 * chance.Next();
            mixer.Add(sound, start + late, gain * part.Volume, pan, part.Room, colour);
            if (part.Echo <= 0) continue;
            // The echo answers from the other side, three quarters of a beat later.
            mixer.Add(sound, start + late + 45 / score.Tempo, gain * part.Volume * part.Echo, -pan * 0.8, part.Room * 1.4, colour);
        }
        return mixer;
    }

    /// <summary>The same for the same note in every build.</summary>
    static int HashCode(Note note) => (int)(note.Start * 960) * 7919 + note.Pitch * 104729 + note.Part.Name.Sum(c => c) * 31;

    static void MakeSounds(Bench bench, List<EffectSheet.Effect> effects)
    {
        if (bench.Problems.Count > 0) return;
        foreach (var effect in effects)
        {
            var sound = EffectMaker.Make(effect);
            var gain = Math.Pow(10, (Effect + effect.Loudness - Loudness.Loudest(sound)) / 20);
            // Hardly anything may be bent: a sound that is all peak stays a little softer.
            gain = Math.Min(gain, 1.4 / sound.Max(Math.Abs));
            bench.Write($"sounds/{effect.Name}.wav", Mixer.WaveOf([Mixer.Limited(sound, gain)]));
        }
    }
}
