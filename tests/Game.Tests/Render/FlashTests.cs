using System.Diagnostics;
using Velmoria.Content.Building;

namespace Velmoria.Tests.Render;

/// <summary>More than three flashes within a second can cause seizures: nothing that a player meets shows more.</summary>
public sealed class FlashTests
{
    /// <summary>A program of another folder of tests, on the same display.</summary>
    static Process Start(string program, params string[] words)
    {
        var built = AppContext.BaseDirectory.Replace("/Game.Tests/", $"/{program}/");
        return Process.Start(new ProcessStartInfo("dotnet", [$"{built}Velmoria.{program}.dll", "--flashes", .. words])
            { Environment = { ["ALSOFT_DRIVERS"] = "null" }, RedirectStandardOutput = true })!;
    }

    static void AllEndWell(IEnumerable<Process> started)
    {
        var said = "";
        foreach (var program in started.ToArray()) // all at once
        {
            using var ended = program;
            var (code, words) = program.End(program.StandardOutput);
            said += words + (code == 0 ? "" : $"exit code {code}\n");
        }
        Assert.Equal("", said);
    }

    [WindowFact]
    public void The_way_into_a_battle_and_over_embers() =>
        AllEndWell(((string[])["encounters", "embers"]).Select(play => Start("Player", Path.Combine(Folders.Repository, "tests", "plays", play + ".play"))));

    /// <summary>Every skill against six, and plain blows.</summary>
    [WindowFact]
    public void Moves_of_a_battle()
    {
        const int sixGuards = 199, skills = 404, programs = 8;
        var moves = Enumerable.Range(0, skills).Select(skill => $"{skill}").Concat(["attack0", "attack4", "critical0", "critical1", "critical2", "critical3"]).ToArray();
        AllEndWell(Enumerable.Range(0, programs).Select(program => Start("Filming", [$"--group={sixGuards}", .. moves.Where((_, i) => i % programs == program)])));
    }
}
