/*
 * Builds small pieces of music, effects and script words in a temporary folder and checks both the
 * results and the problems that are told. Build writes one text and runs the Builder over the
 * folder; Music then reads the packed result back as samples. Tests of real content lay a second
 * folder over the repository's, so that one changed text is read with the rest. The problems of a
 * test gather in one list, so a test that expects none has to ask before it builds something
 * wrong.
 */
using Velmoria.Content.Building;
using Velmoria.Content.Effects;
using Velmoria.Content.Scripts;
using Velmoria.Content.Sound;
using Velmoria.Engine;

namespace Velmoria.Tests.Sounds;

public sealed class SoundContentTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmoria").FullName;
    /// <summary>
    /// Builds within one test add to this same list; xUnit makes a new instance, and so an empty
    /// list, for each test case.
    /// </summary>
    readonly Problems problems = new();

    public SoundContentTests() => Directory.CreateDirectory(folder + "/content/sound");

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// Returns what has gathered in the list so far, including the problems of earlier builds in
    /// the same test.
    /// </summary>
    string[] Build(string name, string text)
    {
        File.WriteAllText($"{folder}/content/sound/{name}", text);
        new Builder(new Source(folder), folder + "/out", folder + "/cache", problems, TextWriter.Null).Build([new SoundWorkshop()]);
        return [.. problems.Lines];
    }

    /// <summary>
    /// Unpacks the whole piece as interleaved stereo, two samples to a frame. Read may give fewer
    /// frames than there is room for, so the loop goes on from the count it returns and relies on
    /// at least one frame each time.
    /// </summary>
    short[] Music(string name)
    {
        var piece = PackedWave.Parse(File.ReadAllBytes($"{folder}/out/sounds/{name}.packed"))!;
        var samples = new short[piece.Frames * 2];
        for (var at = 0; at < piece.Frames;) at += piece.Read(at, samples.AsSpan(at * 2));
        return samples;
    }

    const string Piece = """
        tempo 120
        part tune strings volume 80 room 40
        part harp harp volume 60 room 40 from c3
        form A
        section A
        chords C | G
        tune c5 - e5 - g5 - - - | b4 - - - d5 - - -
        harp ~ 1 2 3 4
        """;

    [Fact]
    public void Music_goes_round_without_a_seam()
    {
        Assert.Empty(Build("bgm_01.music", Piece));
        var samples = Music("bgm_01");
        // It goes on into its second round, over which the last notes die away, and from there back into the first, which begins in silence.
        const int round = 4 * 32000 * 2, again = 3 * 32000 * 2;
        // 4 s and 3 s make 224,000 frames. The end lies 3 s into the second round, so playing goes
        // on at 3 s of the first, which is frame 96,000.
        Assert.Equal(round + again, samples.Length);
        Assert.Equal(again / 2, PackedWave.Parse(File.ReadAllBytes($"{folder}/out/sounds/bgm_01.packed"))!.Again);
        Assert.InRange(samples[..100].Max(), 0, 10);
        Assert.True(samples[round..(round + 100)].Max() > 300, "the last note has been cut off");
        // Strings and hall sound at the seam, and nothing there bends more sharply than around it.
        int At(int i) => samples[i < 0 ? samples.Length + i : again + i];
        // A third difference over four neighbouring samples of one channel, hence the steps of
        // two. It stays small on a smooth wave and jumps at a click. Index 2000 stands for the
        // first sample after the seam.
        var bends = Enumerable.Range(-2000, 4000).Select(i => Math.Abs(At(i + 6) - 3 * At(i + 4) + 3 * At(i + 2) - At(i))).ToArray();
        // The windows that reach across the seam begin at 1994 to 1999, which the range 1990 to
        // 2001 covers; those below 1990 end before it.
        Assert.True(bends[1990..2002].Max() <= bends[..1990].Max(), $"{bends[1990..2002].Max()} at the seam, {bends[..1990].Max()} before it");
        // The cast matters: Math.Abs of a short throws for -32768.
        Assert.InRange(samples.Max(v => Math.Abs((int)v)), 3000, 32000);
    }

    [Fact]
    public void Packed_music_can_begin_anywhere_and_damaged_music_hurts_nobody()
    {
        Assert.Empty(Build("bgm_01.music", Piece));
        var whole = Music("bgm_01");
        var file = File.ReadAllBytes(folder + "/out/sounds/bgm_01.packed");
        Assert.True(file.Length < whole.Length);
        var piece = PackedWave.Parse(file)!;
        var some = new short[200];
        // The frames are out of order, so a read can't lean on where the one before it ended.
        foreach (var frame in (int[])[100_000, 4095, 127_999, 0])
        {
            var count = piece.Read(frame, some);
            Assert.InRange(count, 1, 100);
            Assert.Equal(whole[(2 * frame)..(2 * (frame + count))], some[..(2 * count)]);
        }
        // The fixed seed gives the same damage in every run.
        var chance = new Random(5);
        for (var i = 0; i < 300; i++)
        {
            var damaged = file[..chance.Next(file.Length)];
            // The first four changes fall into the first 60 bytes and the others anywhere, so the
            // head of the data is hit more often than its long remainder.
            for (var n = 0; n < 9 && damaged.Length > 0; n++) damaged[chance.Next(Math.Min(damaged.Length, n < 4 ? 60 : int.MaxValue))] = (byte)chance.Next(256);
            // Parse may refuse with null, but what it accepts has to be readable from any frame
            // without an exception. Next also throws on a negative limit, so Frames mustn't be
            // negative.
            if (PackedWave.Parse(damaged) is { } read) read.Read(chance.Next(read.Frames), some);
        }
    }

    [Fact]
    public void An_arrangement_plays_its_piece_in_its_own_way()
    {
        // The arrangement names this piece in its first line, so it has to lie in the folder
        // before the build.
        File.WriteAllText(folder + "/content/sound/bgm_01.music", Piece);
        const string arrangement = """
            like bgm_01
            for map 3 4
            tempo 240
            key 12
            minor c
            part tune flute
            without harp
            """;
        Assert.Empty(Build("bgm_01-dusk.music", arrangement));
        Assert.Equal("bgm_01 map3 bgm_01-dusk\nbgm_01 map4 bgm_01-dusk\n", File.ReadAllText(folder + "/out/sounds/arrangements.txt"));
        var score = Score.Read(new Source(folder), "sound/bgm_01-dusk.music", problems);
        // Key 12 lifts the tune by an octave, from 72 to 84 for c5. Minor c lowers e5, so 76 + 12
        // becomes 87 and not 88, while the b stays at 83. Without the harp these five notes are
        // the whole score.
        Assert.Equal([84, 87, 91, 83, 86], score.Notes.Select(n => n.Pitch));
        // The same 8 beats at tempo 240 last 2 s instead of 4.
        Assert.Equal(2, score.Seconds(score.LengthInBeats));
        Assert.Contains(Build("bgm_01-dusk.music", arrangement.Replace("bgm_01", "bgm_07", StringComparison.Ordinal)), line => line.Contains("there is no piece bgm_07", StringComparison.Ordinal));
    }

    [Fact]
    public void Two_voices_half_a_tone_apart_may_pass_but_not_stay()
    {
        var second = Piece.Replace("part harp", "part horn horn\npart harp", StringComparison.Ordinal);
        // The horn's b4 lasts one slot, half a beat, and passes.
        Assert.Empty(Build("bgm_01.music", second + "\nhorn . . . b4 g4 - - - | . . . . . . . ."));
        // Here a#4 lies under the tune's b4 for two slots, a whole beat. Bar 2 begins after 4
        // beats, which are 2 s.
        Assert.Contains("content/sound/bgm_01.music: tune and horn rub half a tone for a beat or longer (section A, bar 2, after 2 s)",
            Build("bgm_01.music", second + "\nhorn . . . . . . . . | a#4 - . . . . . ."));
    }

    [Fact]
    public void A_skill_that_one_only_sees_is_a_mistake()
    {
        Directory.CreateDirectory(folder + "/other/effects");
        var lines = File.ReadAllLines(Folders.Repository + "/content/effects/scenes.effects").ToList();
        var at = lines.FindIndex(line => line.StartsWith("effect 385 ", StringComparison.Ordinal));
        // The effect's block has to end in an empty line. Without one this is -1, and the filter
        // below would drop nothing.
        var end = lines.FindIndex(at, line => line == "");
        File.WriteAllLines(folder + "/other/effects/scenes.effects", lines.Where((line, i) => i < at || i > end || !line.Contains("sound", StringComparison.Ordinal)));
        new Builder(new Source(Folders.Repository, folder + "/other"), folder + "/out", folder + "/cache", problems, TextWriter.Null).Build([new EffectWorkshop(), new SilentSkills()], "sounds of skills");
        // Lines are dropped only behind the effect's first line, so its number still holds; the 1
        // is added because the index counts from 0.
        Assert.Equal([$"content/effects/scenes.effects:{at + 1}: Curtain Call (skill 167) makes no sound: it shows effect 385"], problems.Lines);
    }

    /// <summary>
    /// Replace changes every match, so the text on the left has to occur just once in the piece.
    /// </summary>
    [Theory]
    [InlineData("harp ~ 1 2 3 4", "harp ~ 1 2 x 4", "bgm_01.music:8: harp: \"x\" can't be played")]
    [InlineData("chords C | G", "chords C | Gx", "bgm_01.music:6: \"Gx\" is no chord (bar 2)")]
    [InlineData("| b4 - - - d5 - - -", "", "bgm_01.music:7: tune has 1 bars, the chords have 2")]
    [InlineData("strings", "kazoo", "bgm_01.music:2: there is no instrument \"kazoo\"")]
    public void Mistakes_name_their_line(string right, string wrong, string problem) =>
        Assert.Contains(Build("bgm_01.music", Piece.Replace(right, wrong, StringComparison.Ordinal)), line => line.Contains(problem, StringComparison.Ordinal));

    [Fact]
    public void Scripts_call_no_jingle_music_and_no_voice_a_sound()
    {
        Directory.CreateDirectory(folder + "/other/scripts");
        File.WriteAllText(folder + "/other/scripts/words-9.txt", "music still 9\nmusic calm 8\nsound laugh 41\nsound fanfare 12\nsound strikes 140\n");
        _ = new Words(new Source(Folders.Repository, folder + "/other"), problems);
        // The constructor does the checking, so the object itself isn't needed. The name before
        // the first colon is cut off, which leaves line and message: 8, 12 and 140 pass, 9 and 41
        // don't.
        Assert.Equal(["1: 9 is no music", "3: 41 is neither a jingle nor an effect"], problems.Lines.Select(line => line[(line.IndexOf(':') + 1)..]));
    }
}
