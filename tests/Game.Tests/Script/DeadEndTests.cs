using Velmoria.Content.Building;
using Velmoria.Content.DeadEnds;

namespace Velmoria.Tests.Script;

/// <summary>The whole story, played in every order by the builder's search for places from which it can't go on.</summary>
public sealed class DeadEndTests
{
    static List<string> Find(Source source, bool continuingMovesReturn = false)
    {
        var problems = new Problems();
        var check = new DeadEndCheck(source, Game.Content) { ContinuingMovesReturn = continuingMovesReturn };
        check.Run(problems);
        Assert.InRange(check.Steps, 130, 1000); // it has come to the end of the story
        Assert.True(check.Situations > 100_000, $"only {check.Situations} situations with stones, pits and halves"); // and over the rift of Velle Cave
        return [.. problems.Lines];
    }

    [Fact]
    public void From_everywhere_and_at_every_step_the_story_can_go_on() => Assert.Empty(Find(new Source(Folders.Repository)));

    /// <summary>What once locked saved games for good, or would: what stands in the script now, what stood there, and what is told.</summary>
    static readonly (string File, string Now, string Then, string Told)[] faults =
    [
        ("017-rime", "at 17,52 still look 41", "at drift still look 41", "In the way: person ice as drift"),
        ("001-niveria", "opens 24 when story >= 124", "opens 24 when story >= 126", "In the way: door velle.north"),
        ("026-velle", "not turned and story < 124", "not turned", "In the way: person moomie as north"),
        ("021-dusk", "-fits and not two-fit", "-fits", "In the way: person shadow-door"),
    ];

    /// <summary>A wheel that rusts as soon as it has chosen the first constellation, and a whale that waits for nobody: more follows from these than one line.</summary>
    static readonly (string File, string Now, string Then, string Told)[] others =
    [
        ("022-stargazer", "    narrator: A wheel of brass.", "    if lens = 1\n        end\n    narrator: A wheel of brass.", "No way leads back. The party came there so:"),
        ("002-solmarea", "    set story-4 = 173", "    battle 172\n    set story-4 = 175\n    warp 28 mouth.beach", "who loses this fight can't grow stronger:"),
    ];

    /// <summary>Plates that remember who has left them, until the game is left and continued. The lines stand for the two plates of the gallery.</summary>
    const string ForgetfulPlates = """
        enter when held-a and not party-apart or held-b and not party-apart
            clear held-a
            clear held-b
        step at hold.a when not held-a
            set held-a
        step at 2,55 when held-a
            clear held-a
        step at hold.b when not held-b
            set held-b
        step at 2,49 when held-b
            clear held-b

        """;

    [Fact]
    public void Conditions_that_lock_a_game_for_good_are_told()
    {
        var folder = Directory.CreateTempSubdirectory("velmoria-dead-ends-").FullName;
        try
        {
            var source = new Source(Folders.Repository, folder);
            Directory.CreateDirectory(folder + "/scripts");
            foreach (var (file, now, then, _) in faults.Concat(others))
            {
                var text = File.ReadAllText(source.FullPath($"scripts/{file}.script"));
                Assert.Contains(now, text);
                File.WriteAllText($"{folder}/scripts/{file}.script", text.Replace(now, then));
            }
            var ruins = File.ReadAllText(source.FullPath("scripts/034-forgotten.script"));
            var plates = ruins.IndexOf("plate held-a", StringComparison.Ordinal);
            var gates = ruins.IndexOf("thing at gate.a", StringComparison.Ordinal);
            File.WriteAllText($"{folder}/scripts/034-forgotten.script", ruins[..plates] + ForgetfulPlates + ruins[gates..]);
            // Whoever continued a game came back there when he fell.
            var found = Find(source, continuingMovesReturn: true);
            foreach (var closed in (string[])["Stargazer Chapel", "Forgotten Ruins"])
                Assert.True(found.RemoveAll(line => line.Contains($"nobody gets out of {closed}", StringComparison.Ordinal)) == 1, $"{closed} is not told:\n{string.Join('\n', found)}");
            foreach (var (_, _, _, told) in others)
                Assert.True(found.RemoveAll(line => line.Contains(told, StringComparison.Ordinal)) > 0, $"{told} is missing:\n{string.Join('\n', found)}");
            foreach (var (file, _, _, told) in faults)
                Assert.True(found.Exists(line => line.Contains($"{file}.", StringComparison.Ordinal) && line.Contains(told, StringComparison.Ordinal)), $"{file}, {told} is not told:\n{string.Join('\n', found)}");
            Assert.True(faults.Length == found.Count, string.Join('\n', found));
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
