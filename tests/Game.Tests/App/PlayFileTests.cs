using Velmoria.Player;

namespace Velmoria.Tests;

/// <summary>Whole journeys through the game, written down in tests/plays.</summary>
public sealed class PlayFileTests
{
    static string Folder => Path.GetFullPath(Path.Combine(Game.Content, "../../tests/plays"));

    public static TheoryData<string> Files() => [.. Directory.GetFiles(Folder, "*.play").Select(f => Path.GetFileName(f)!).Order()];

    [Theory]
    [MemberData(nameof(Files))]
    public void IsPlayedToItsEnd(string file)
    {
        var output = new StringWriter();
        Assert.True(PlayFile.Run(Path.Combine(Folder, file), File.ReadLines(Path.Combine(Folder, file)), output), output.ToString());
    }

    /// <summary>An hour of it: tests/play --wander.</summary>
    [Theory]
    [InlineData(Wanderer.NewGame)]
    [InlineData(4)]
    [InlineData(24)]
    public void SomebodyWhoPressesAndTapsAnythingBreaksNothing(int map)
    {
        var output = new StringWriter();
        Assert.True(new Wanderer(seed: 1, map, output).Play(6000), output.ToString());
    }
}
