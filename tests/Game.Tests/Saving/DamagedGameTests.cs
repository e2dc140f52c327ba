/*
 * Saves one new game, spoils a copy of its record for each seed, and plays the copy through
 * loading, a short walk and one menu entry. Beyond the load nothing is asserted about the outcome:
 * it is enough that the steps run without an exception. The seed alone decides both damage and
 * menu entry, so a failing round can be repeated by itself.
 */
using Velmoria.Engine;

namespace Velmoria.Tests.Saving;

/// <summary>A damaged record that can still be loaded is played: no wrong number in it may lead anything astray.</summary>
public sealed class DamagedGameTests
{
    const int Games = 48, MenuEntries = 12;

    static readonly byte[] settings = [1, .. new byte[255]];

    [Fact]
    public void A_damaged_game_goes_on()
    {
        var sound = SaveNewGame();
        for (var seed = 0; seed < Games; seed++)
        {
            using var game = new Game(prepare: folder =>
            {
                File.WriteAllBytes(folder + "/savedata0", settings);
                // Slot 3 of the game lies in savedata5.
                File.WriteAllBytes(folder + "/savedata5", Damage(sound, new Random(seed)));
            });
            game.Until(() => game.App.gamPha == gameSystem.GAMPHA_TITLE, 400);
            Assert.True(game.System.game_load(game.App, 3));
            game.Until(() => game.App.gamPha == gameSystem.GAMPHA_FIELD, 200);
            game.Step(20);
            Press(game, Button.Right, 15);
            Press(game, Button.Menu, 3);
            // Moves the cursor straight to an entry; 48 seeds over 12 entries visit each one with
            // four different damages.
            game.App.selMnu = seed % MenuEntries;
            foreach (var button in (Button[])[Button.A, Button.A, Button.Right, Button.A, Button.Down, Button.A, Button.B, Button.B]) Press(game, button, 3);
        }
    }

    static void Press(Game game, Button button, int steps)
    {
        game.Platform.Input.Press(button);
        game.Step(steps);
        game.Platform.Input.Release(button);
        // Steps with the button up keep two presses of the same button apart.
        game.Step(14);
    }

    static byte[] SaveNewGame()
    {
        using var game = new Game(prepare: folder => File.WriteAllBytes(folder + "/savedata0", settings));
        game.Until(() => game.App.gamPha == gameSystem.GAMPHA_TITLE, 400);
        game.System.game_data_init(game.App);
        (game.App.gchr_object_x[0], game.App.gchr_object_y[0]) = (480, 480);
        Assert.Equal(10000, game.System.game_save(game.App, 0, 3));
        return File.ReadAllBytes(game.Folder + "/savedata5");
    }

    /// <summary>Spoils anything but the numbers without which a record is refused: difficulty, party, place.</summary>
    static byte[] Damage(byte[] sound, Random chance)
    {
        // Byte offset of a 16-bit number: 2000 flags of one byte come first, so number 10 lies at
        // 2020.
        static int Word(int number) => 2000 + 2 * number;
        (int First, int Length)[] needed =
        [
            (gameSystem.SF_DIFFICULTY, 1), (Word(gameSystem.SV_PARTY), 12), (Word(gameSystem.SV_QSAVE_X), 4),
            (Word(gameSystem.SV_MAP_NO), 4), (Word(gameSystem.SV_QSAVE_DIR), 2),
        ];
        var damaged = (byte[])sound.Clone();
        // From 1 to 799 tries; one that hits a needed byte is dropped, so fewer bytes may change.
        for (var i = chance.Next(1, 800); i > 0; i--)
        {
            var at = chance.Next(damaged.Length);
            if (!needed.Any(n => at >= n.First && at < n.First + n.Length)) damaged[at] = (byte)chance.Next(256);
        }
        return damaged;
    }
}
