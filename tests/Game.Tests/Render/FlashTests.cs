using System.Diagnostics;
using Velmoria.Content.Building;

namespace Velmoria.Tests.Render;

/// <summary>More than three flashes within a second can cause seizures: nothing that a player meets shows more.</summary>
public sealed class FlashTests
{
    /// <summary>Runs a program of another folder of tests, on the same display.</summary>
    static void EndsWell(string program, params string[] words)
    {
        var built = AppContext.BaseDirectory.Replace("/Game.Tests/", $"/{program}/");
        using var started = Process.Start(new ProcessStartInfo("dotnet", [$"{built}Velmoria.{program}.dll", "--flashes", .. words])
            { Environment = { ["ALSOFT_DRIVERS"] = "null" }, RedirectStandardOutput = true })!;
        Assert.Equal((0, ""), started.End(started.StandardOutput));
    }

    [WindowTheory]
    [InlineData("encounters")]
    [InlineData("embers")]
    public void The_way_into_a_battle_and_over_embers(string play) => EndsWell("Player", Path.Combine(Folders.Repository, "tests", "plays", play + ".play"));

    /// <summary>Every skill against six, and plain blows, in parts of which each takes a while.</summary>
    [WindowTheory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    public void Moves_of_a_battle(int part)
    {
        const int sixGuards = 199, skills = 404, parts = 8;
        var moves = Enumerable.Range(0, skills).Select(skill => $"{skill}").Concat(["attack0", "attack4", "critical0", "critical1", "critical2", "critical3"]);
        EndsWell("Filming", [$"--group={sixGuards}", .. moves.Where((_, i) => i % parts == part)]);
    }
}
