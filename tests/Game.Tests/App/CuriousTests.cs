/*
 * Lets the Curious player loose on a small made-up isle and checks that it tells a lock from a way
 * out. The test writes map, script and tiles into a folder of its own and has one round played
 * there. It runs once with the bridge left in place and once with a script that clears it on
 * entering, and compares both the result and the printed text.
 */
using Velmoria.Player;

namespace Velmoria.Tests;

/// <summary>Somebody who plays about has to find a lock that nobody meets on the straight way.</summary>
public sealed class CuriousTests
{
    /// <summary>A wheel lays a bridge to an isle.</summary>
    const string Map = """
        map 35 Isle
        key I sign, spot sign
        key a hole, spot bridge.1
        key b hole, spot bridge.2
        key O hole
        key W altar, spot wheel
        key S spot world down
        area isle slabs
        ##############
        ##############
        ##############
        #............#
        #.....I......#
        #............#
        #OOOOOOaOOOOO#
        #OOOOOObOOOOO#
        #............#
        #....W.......#
        #............#
        ######SS######
        end
        """;

    /// <summary>
    /// The holes cut the isle in two, with the wheel and the way out below and the sign above. Both
    /// bridge pieces hang on gallery-right, so whoever is above when it is cleared cannot return.
    /// </summary>
    const string Script = """
        map 35 Isle
        start world
        door world to 3 physalis
        thing at wheel
            set gallery-right
        thing at bridge.1 look 87 floats when gallery-right
        thing at bridge.2 look 87 floats when gallery-right
        thing at sign
            gold 1
        """;

    [Theory]
    [InlineData("", true)]
    [InlineData("\nenter\n    clear gallery-right\n", false)] // whoever leaves the game on the isle has no bridge afterwards
    public void Who_plays_about_on_the_isle_gets_away_again(string enter, bool away)
    {
        var folder = Directory.CreateTempSubdirectory("velmoria-isle-").FullName;
        try
        {
            foreach (var (file, text) in ((string, string)[])[("maps/035-isle.map", Map), ("scripts/035-isle.script", Script + enter), ("tiles/035-isle.tiles", "like j.tiles\n")])
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, file))!);
                File.WriteAllText(Path.Combine(folder, file), text);
            }
            var output = new StringWriter();
            var player = new Curious(6, output) { World = folder, Dungeon = 35, Rounds = 1 };
            var foundNothing = player.Play();
            // Removed before the checks, since a failing one throws and would leave it behind.
            if (Directory.Exists(player.Folder)) Directory.Delete(player.Folder, true);
            Assert.True(foundNothing == away, output.ToString());
            // Finding just anything is not enough: the text has to name this lock, and must not
            // name it when the bridge stays.
            Assert.Equal(!away, output.ToString().Contains("SHUT IN", StringComparison.Ordinal));
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
