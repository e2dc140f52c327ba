/*
 * Plays one scripted walk in two processes, of which one minimises its window before each picture,
 * and demands that both take identical pictures. The test starts its own assembly with the word
 * look, a folder and no or yes, the last two matching the parameters of Look. Look rewrites the
 * walk for that player and plays it in a window, so each process fills its own folder with PNG
 * files. Only after both have ended with code 0 does the test compare the folders.
 */
using System.Diagnostics;
using SkiaSharp;
using Velmoria.Player;

namespace Velmoria.Tests.Render;

/// <summary>A minimised window gives its pictures and models back, and shows them again as if nothing had happened.</summary>
public sealed class PauseTests
{
    /// <summary>
    /// A walk past one screen of each kind; "look" is where two players compare what they see. None of them goes by the clock, which
    /// runs on in a pause: on the status screen the hero changes his face.
    /// </summary>
    const string Walk = """
        size 568 320
        until gamPha == 79 100
        step 95
        tap 480 320
        until gamPha == 7 200
        press confirm
        step 5
        look title
        quit
        begin
        step 40
        look opening
        read
        level 40
        set scr_hensu[270] 1
        look field
        press menu
        step 10
        look menu
        press right
        press confirm
        step 30
        look formation
        press back
        step 10
        press back
        step 10
        press back
        step 10
        at 4 inn.exit
        click innkeeper 0 0
        step 40
        look talk
        read 2
        at 4 start
        go shop
        step 30
        tap 452 300
        until scr_msg_put_cnt > 0 120
        step 10
        tap 480 560
        step 10
        tap 480 560
        step 10
        tap 480 560
        until scr_msg_wait == 2 60
        step 10
        tap 480 200
        step 40
        look shop
        press back
        step 20
        press back
        step 20
        read 3
        set scr_hensu[317] 0
        set gamPha 32
        until gamPha == 34 100
        press confirm until btl_pha == 2 900
        step 30
        look command
        press confirm
        step 5
        press confirm
        step 20
        look blow
        set btl_chr_hp[2] 1
        press confirm until btl_pha == 19 900
        step 30
        look result
        press confirm until gamPha == 13 900
        set gamPha 43
        step 300
        look ending
        """;

    /// <summary>The program: each player has a window of their own.</summary>
    internal static int Look(string folder, string pauses)
    {
        // A look line becomes two commands and other lines pass unchanged. For "look title" the
        // player with "no" gets "step 1", the one with "yes" gets "minimise 20", and both then get
        // "shot <folder>/title.png".
        var lines = Walk.Split('\n').SelectMany(line =>
            line.Split(' ') is ["look", var scene] ? [pauses == "yes" ? "minimise 20" : "step 1", $"shot {folder}/{scene}.png"] : new[] { line });
        return PlayFile.Run("walk", lines, Console.Out, window: true) ? 0 : 1;
    }

    [WindowFact]
    public void After_a_pause_every_screen_is_the_same_to_the_pixel()
    {
        var folders = new[] { "no", "yes" }.ToDictionary(pauses => pauses, _ => Directory.CreateTempSubdirectory("velmoria-look-").FullName);
        // ToList starts both players at once. Without it the loop below would start the second
        // only after the first had ended.
        var players = folders.Select(player => Process.Start(new ProcessStartInfo("dotnet", [typeof(PauseTests).Assembly.Location, "look", player.Value, player.Key])
            { RedirectStandardOutput = true })!).ToList();
        foreach (var player in players)
        {
            var (code, said) = player.End(player.StandardOutput);
            Assert.True(code == 0, said);
        }
        var scenes = Directory.GetFiles(folders["no"]).Select(file => Path.GetFileName(file)!).ToList();
        // A scene's name is its file name, so every look in the walk needs a name of its own: a
        // repeated one overwrites a picture and the count falls short.
        Assert.Equal(Walk.Split("look ").Length - 1, scenes.Count);
        foreach (var scene in scenes)
        {
            var pixels = Pixels(folders["no"], scene);
            // Two equally blank pictures would also match, hence the demand for more than 50
            // colours.
            Assert.True(pixels.Distinct().Count() > 50, $"{scene} is empty");
            Assert.True(pixels.SequenceEqual(Pixels(folders["yes"], scene)), $"{scene} looks different after a pause");
        }
        foreach (var folder in folders.Values) Directory.Delete(folder, true);

        static SKColor[] Pixels(string folder, string scene)
        {
            using var picture = SKBitmap.Decode(Path.Combine(folder, scene));
            return picture.Pixels;
        }
    }
}
