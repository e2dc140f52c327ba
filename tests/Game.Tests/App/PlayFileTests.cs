/*
 * Runs long journeys through the whole game and judges them by their result and their written
 * report. PlayFile follows the lines of a play file, Wanderer presses and taps from a fixed seed,
 * and Journey plays by the hints. Most tests hand the collected output to the assertion as its
 * message, so a failure shows what the player wrote. The saved game is passed from one run to the
 * next through a temporary folder.
 */
using Velmoria.Player;

namespace Velmoria.Tests;

/// <summary>Whole journeys through the game, written down in tests/plays.</summary>
public sealed class PlayFileTests
{
    static string Folder => Path.GetFullPath(Path.Combine(Game.Content, "../../tests/plays"));

    /// <summary>
    /// Only the file names become test data, so the names of the tests don't depend on where the
    /// repository lies; sorting keeps their order the same on every machine.
    /// </summary>
    public static TheoryData<string> Files() => [.. Directory.GetFiles(Folder, "*.play").Select(f => Path.GetFileName(f)!).Order()];

    [Theory]
    [MemberData(nameof(Files))]
    public void Is_played_to_its_end(string file)
    {
        var output = new StringWriter();
        Assert.True(PlayFile.Run(Path.Combine(Folder, file), File.ReadLines(Path.Combine(Folder, file)), output), output.ToString());
    }

    /// <summary>The scenes of both languages have the same pages, so that one file serves both.</summary>
    [Fact]
    public void The_first_chapter_is_played_in_japanese_too()
    {
        var output = new StringWriter();
        var file = Path.Combine(Folder, "chapter-1-mouse.play");
        // Replacing the heading instead of adding a line keeps the line numbers in error messages
        // true to the file. The language has to come before the first step.
        Assert.True(PlayFile.Run(file, File.ReadLines(file).Skip(1).Prepend("lang ja"), output), output.ToString()); // in place of its heading
    }

    /// <summary>An hour of it: tests/play --wander.</summary>
    [Theory]
    [InlineData(Wanderer.NewGame)]
    [InlineData(4)]
    [InlineData(24)]
    public void Somebody_who_presses_and_taps_anything_breaks_nothing(int map)
    {
        var output = new StringWriter();
        Assert.True(new Wanderer(seed: 1, map, output).Play(6000), output.ToString());
    }

    [Fact]
    public void Nor_from_a_saved_game_with_a_guest_and_a_game_that_had_to_be_mended_is_noticed()
    {
        var output = new StringWriter();
        var folder = Directory.CreateTempSubdirectory("velmoria-saved-").FullName;
        try
        {
            // Makes the saved game that both wanderers below start from, so a failure here must
            // end the test first.
            Assert.True(PlayFile.Run("", [$"data {folder}", "begin", "read", "at 4 start", "read", "rule game_save 0 3"], output), output.ToString());
            Assert.True(new Wanderer(seed: 1, Wanderer.NewGame, output) { Saved = folder, Guest = 7 }.Play(3000), output.ToString());

            var record = File.ReadAllBytes(folder + "/savedata5");
            // The script variables are words of two bytes that begin at byte 2000 of the record.
            // Four bytes clear SV_QSAVE_X and the word after it, which puts the saved position at
            // 0,0.
            Array.Clear(record, 2000 + 2 * gameSystem.SV_QSAVE_X, 4); // in the wall of the corner
            File.WriteAllBytes(folder + "/savedata5", record);
            // Failure is the wanted result here: a wanderer that accepted the damaged position
            // would also overlook a real one. The report has to name the place.
            Assert.False(new Wanderer(seed: 1, Wanderer.NewGame, output) { Saved = folder }.Play(3000));
            Assert.Contains(" from 0,0 of map 4", output.ToString());
        }
        finally
        {
            // Runs after a failed assertion too, so no saved games pile up in the temporary
            // folder.
            Directory.Delete(folder, true);
        }
    }

    [Fact]
    public void Whoever_follows_the_hints_finds_the_intruder()
    {
        var output = new StringWriter();
        Assert.True(new Journey(1, output).Play(14 * 60 * 30, timed: false), output.ToString());
        Assert.Contains("| 20:10 ", output.ToString());
    }

    [Fact]
    public void A_fair_party_gets_through_the_first_chapter()
    {
        var output = new StringWriter();
        var ledger = PlayFile.RunFairly(1, difficulty: 1, [Path.Combine(Folder, "chapter-1.play")], output);
        // RunFairly returns a ledger and not a verdict; an empty output is the sign that nothing
        // went wrong on the way.
        Assert.Equal("", output.ToString());
        var chapter = Assert.Single(ledger.Chapters);
        // The ranges are wide, as they judge the balance and not exact numbers. The lower limits
        // count as well: if even the longest fight took fewer than 5 turns, the chapter would be
        // too easy.
        Assert.InRange(chapter.LostToBosses + chapter.LostToOthers, 0, 5);
        Assert.InRange(chapter.Ahead.Average(), -3, 4);
        Assert.InRange(chapter.Longest.Turns, 5, 150);
        Assert.InRange(ledger.Bosses.Max(boss => boss.Turns), 20, 200);
    }
}
