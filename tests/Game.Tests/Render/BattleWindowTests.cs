/*
 * Fights a whole battle in a real window and checks that particles reach the picture and that
 * effects sound. The test starts its own assembly again with the word fight-in-window, which leads
 * to Fight in a process of its own. A failed check there ends that process with an error code, and
 * its error output becomes the message of the test.
 */
using System.Diagnostics;
using Velmoria.Engine;
using Velmoria.Tests.Battle;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Render;

/// <summary>A real battle in a window, on a sound device that plays into nothing.</summary>
public sealed class BattleWindowTests
{
    /// <summary>The program: a window takes the sound device with it when it closes.</summary>
    internal static void Fight()
    {
        using var game = FightTests.OnTheField(new Game(window: true), members: 4, level: 20);
        var (app, platform, window) = (game.App, game.Platform, game.Window!);
        Assert.IsType<DeviceOutput>(platform.Sound);
        FightTests.Begin(game, group: 14);
        var (sparks, heard) = (0, false);
        // Every tenth step presses A to get through the menus; the limit of 6000 steps turns a
        // battle that is stuck into a failure.
        for (var step = 0; app.btl_pha != BTLPHA_RESULT; step++)
        {
            Assert.True(step < 6000, $"the battle has no end: state {app.btl_pha}");
            if (step % 10 == 9) game.Press(Button.A);
            else game.Step();
            // Only sprays older than 0.1 seconds that have particles count, since a younger one
            // may have nothing to show yet.
            var sprays = new List<Particles>();
            foreach (var node in platform.Stage.Nodes)
                node.ForAll(sprays, static (part, all) => { if (part.Particles is { Alive: true, Time: > 0.1f, Spray.Count: > 0 } spray) all.Add(spray); });
            // Effects are silenced while no spray is up, so a sound heard during one can't be left
            // over from before.
            if (sprays.Count == 0) platform.Sound.Effects.Stop();
            else heard |= platform.Sound.Effects.Playing;
            if (sprays.Count > 0 && sparks < 300) sparks = PixelsOf(sprays, window);
        }
        Assert.True(sparks >= 300, $"particles show in {sparks} pixels");
        Assert.True(heard, "no effect had a sound");
        Assert.Empty(platform.Log.Lines);
    }

    /// <summary>How many pixels of the picture are others without these particles.</summary>
    static int PixelsOf(List<Particles> sprays, WindowHost window)
    {
        // Four bytes make a pixel. The first picture must be taken before the sizes are set to 0,
        // which stays so for these sprays.
        var with = window.Picture().Chunk(4);
        foreach (var spray in sprays) spray.StartSize = 0;
        return with.Zip(window.Picture().Chunk(4)).Count(pair => !pair.First.SequenceEqual(pair.Second));
    }

    [WindowFact]
    public void Particles_are_seen_and_blows_heard()
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(BattleWindowTests).Assembly.Location, "fight-in-window"])
            { Environment = { ["ALSOFT_DRIVERS"] = "null" }, RedirectStandardError = true })!;
        var (code, said) = game.End(game.StandardError);
        Assert.True(code == 0, said);
    }
}
