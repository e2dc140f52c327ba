/*
 * Checks on the real maps that the ship and the airship end up where the player can reach them.
 * Fly works the menu like a player to travel to a town, after which slot 1 holds the ship and slot
 * 2 the parked airship. AssertMoored is the shared rule for the ship, used after flights and for
 * the moorings named in the scene scripts. The game runs in steps, so the tests wait for a state
 * with Until or let a few steps pass before they read positions.
 */
using System.Text.RegularExpressions;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;
using Velmoria.Engine;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Field;

/// <summary>Where vehicles wait after a feather or a scene, on the real maps of the worlds.</summary>
public sealed class FeatherTests
{
    const int FlightFeather = 31;

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void At_every_town_the_airship_stands_in_sight_and_a_click_boards_it(int world)
    {
        using var game = new Game();
        var (system, app) = (game.System, game.App);
        game.ToField(world, () =>
        {
            app.scr_flg[SF_AIRSHIP_PARKED] = 1;
            // With -1 all bits are set, so no town is missing from the feather's list and its rows
            // match those of mini_map_town_point.
            app.scr_hensu.AsSpan(SV_WARP_BITS, 2).Fill(-1);
        });
        Assert.Equal("set1_021", system.tex_tbl[11]?.Name); // the sheet with the airship
        system.world_flg_ride_map_set(app, 1, 1);
        system.world_flg_ride_map_set(app, 2, 1);
        for (var row = 0; row < system.mini_map_town_point[world].Length; row++)
        {
            Fly(game, row);
            var town = system.map_jump_pos_tbl[system.mini_map_town_point[world][row]];
            Assert.Equal((60 * town[0], 60 * town[1], 0), (app.gchr_x[0], app.gchr_y[0], app.scr_flg[SF_VEHICLE]));
            var parked = (X: app.gchr_x[2], Y: app.gchr_y[2]);
            // In sight means at most five cells to either side and three up or down, at 60 pixels
            // a cell.
            Assert.InRange(parked.X - app.gchr_x[0], -300, 300);
            Assert.InRange(parked.Y - app.gchr_y[0], -180, 180);
            if (world != 1) AssertMoored(game, app.gchr_x[1] / 60, app.gchr_y[1] / 60);

            // Adding 30 taps the middle of the airship's cell rather than its corner.
            game.TapMap(parked.X + 30, parked.Y + 30);
            game.Until(() => app.air_ship_ofy == 18, 150);
            game.Step(10);
            game.Press(Button.A);
            game.Until(() => app.scr_flg[SF_VEHICLE] == 0, 90);
            game.Step(20);
            // The airship rose and came down without being steered, so it must stand where it was
            // before boarding.
            Assert.Equal(parked, (app.gchr_x[2], app.gchr_y[2]));
            Assert.True(app.gchr_x[0] % 60 == 0 && system.map_data_get(app, app.gchr_x[0] / 60, app.gchr_y[0] / 60) < app.atrWlk[1], "stepped off into something");
        }
        // Looks at the log once for the flights to all towns, as they share one game.
        Assert.DoesNotContain(game.Platform.Log.Lines, line => line.Contains("can't stay"));
    }

    [Theory]
    [InlineData(1, false), InlineData(2, true)]
    public void Rings_are_seen_from_the_air_and_not_from_the_ship_of_who_has_no_airship(int vehicle, bool seen)
    {
        const int landingPoint = 104;
        using var game = new Game();
        var app = game.App;
        game.ToField(2);
        (app.scr_flg[SF_VEHICLE], app.chrMakChk) = ((sbyte)vehicle, true);
        game.System.mes_chr_make_chk(app);
        Assert.Equal(seen, Enumerable.Range(0, app.eveChrCnt).Any(i => app.gchr_image_num[i] == landingPoint && game.System.gchr_chk_life(app, i)));
    }

    [Fact]
    public void Scenes_leave_the_ship_where_one_can_board_it()
    {
        var source = new Source(Folders.Repository);
        var moorings = source.Find("scripts", "*.script").SelectMany(source.Lines).Select(line => Regex.Match(line, @"^\s+ship (\d) (\S+)")).Where(m => m.Success)
            .ToLookup(m => int.Parse(m.Groups[1].Value), m => m.Groups[2].Value);
        // Without this, a pattern that no longer fits the scripts would find no moorings and the
        // test would pass without checking any.
        Assert.NotEmpty(moorings);
        foreach (var world in moorings)
        {
            using var game = new Game();
            game.ToField(world.Key);
            // A place is looked up as a name on that world's map first and otherwise read as a
            // cell such as 12,34; anything else makes the parsing throw.
            foreach (var place in world)
                if (MapPlaces.Of(source, world.Key).TryGetValue(place, out var spot)) AssertMoored(game, spot.X, spot.Y);
                else AssertMoored(game, int.Parse(place.Split(',')[0]), int.Parse(place.Split(',')[1]));
        }
    }

    /// <summary>
    /// A mooring must not be land itself but needs land on at least one neighbouring cell, from
    /// which one can board. It takes cells, which isLand turns into pixels.
    /// </summary>
    static void AssertMoored(Game game, int x, int y)
    {
        bool isLand(int mx, int my) => game.System.nul_floor_chk(game.App, 60 * mx, 60 * my);
        Assert.True(!isLand(x, y) && MapChecks.Steps.Any(step => isLand(x + step.X, y + step.Y)), $"{x},{y} is no water at a shore");
    }

    /// <summary>Uses a feather in the menu, for a row of its list of towns.</summary>
    static void Fly(Game game, int row)
    {
        game.System.item_chk(game.App, FlightFeather, 1);
        game.Press(Button.Menu);
        game.Step(20);
        game.Tap(778, 190);
        // For row 2 the keys are A, A, Down, Down, A, Right, A. The 20 steps before each press
        // give the menu time to take the one before.
        foreach (var button in (Button[])[Button.A, Button.A, .. Enumerable.Repeat(Button.Down, row), Button.A, Button.Right, Button.A])
        {
            game.Step(20);
            game.Press(button);
        }
        // Waits for the field to be left before waiting for its return; otherwise the second wait
        // would end at once, as the field is still on when the last key is pressed.
        game.Until(() => game.App.gamPha != GAMPHA_FIELD, 90);
        game.Until(() => game.App.gamPha == GAMPHA_FIELD, 300);
        game.Step(60);
    }
}
