using Velmoria.Content.Building;
using Velmoria.Content.Sound;
using Velmoria.Engine;

namespace Velmoria.Tests.Sounds;

public sealed class SoundContentTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmoria").FullName;
    readonly Problems problems = new();

    public SoundContentTests() => Directory.CreateDirectory(folder + "/content/sound");

    public void Dispose() => Directory.Delete(folder, true);

    string[] Build(string name, string text)
    {
        File.WriteAllText($"{folder}/content/sound/{name}", text);
        new Builder(new Source(folder), folder + "/out", folder + "/cache", problems, TextWriter.Null).Build([new SoundWorkshop()]);
        return [.. problems.Lines];
    }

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
    public void MusicGoesRoundWithoutASeam()
    {
        Assert.Empty(Build("bgm_01.music", Piece));
        var samples = Music("bgm_01");
        Assert.Equal(4 * 32000 * 2, samples.Length);
        // The step over the seam is one like all others, although both strings still sound there.
        var steps = Enumerable.Range(0, samples.Length).Select(i => Math.Abs(samples[(i + 2) % samples.Length] - samples[i])).ToArray();
        Assert.True(steps[^1] <= steps[..^2].Max() && steps[^2] <= steps[..^2].Max());
        Assert.True(samples[^200..].Max() > 300, "the last note has been cut off");
        Assert.InRange(samples.Max(v => Math.Abs((int)v)), 3000, 32000);
    }

    [Theory]
    [InlineData("harp ~ 1 2 3 4", "harp ~ 1 2 x 4", "bgm_01.music:8: harp: \"x\" can't be played")]
    [InlineData("chords C | G", "chords C | Gx", "bgm_01.music:6: \"Gx\" is no chord (bar 2)")]
    [InlineData("| b4 - - - d5 - - -", "", "bgm_01.music:7: tune has 1 bars, the chords have 2")]
    [InlineData("strings", "kazoo", "bgm_01.music:2: there is no instrument \"kazoo\"")]
    public void MistakesNameTheirLine(string right, string wrong, string problem) =>
        Assert.Contains(Build("bgm_01.music", Piece.Replace(right, wrong, StringComparison.Ordinal)), line => line.Contains(problem, StringComparison.Ordinal));
}
