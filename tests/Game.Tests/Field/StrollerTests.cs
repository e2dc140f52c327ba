/*
 * Checks on real maps that those who walk to and fro have a clear way and do not draw clicks away
 * from a house. Both tests load a map with ToField and then call gchr_think for a single walker,
 * so its whole path can be followed without stepping the game. The first compares that path with
 * the places named in the map's script, the second with what Clicked reports.
 */
using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Tests.Field;

/// <summary>People, cats and carts that walk to and fro.</summary>
public sealed class StrollerTests
{
    /// <summary>They stop for nobody but the party, so that nobody may ever stand in their way, at whatever point of the story.</summary>
    [Theory]
    [InlineData(4), InlineData(5), InlineData(6), InlineData(7), InlineData(8), InlineData(9), InlineData(10), InlineData(11), InlineData(12), InlineData(13), InlineData(15)]
    public void Every_town_has_somebody_who_walks_a_free_way(int map)
    {
        using var game = new Game();
        game.ToField(map, () => game.App.scr_hensu[22] = 200); // later than the sleep of Ipomea
        var app = game.App;
        var walkers = Enumerable.Range(2, app.eveChrCnt - 2).Where(slot => app.gchr_move_type[slot] == MoveKind.TurnsBack && (app.gchr_flg[slot] & ChrFlag.InUse) != 0).ToList();
        // Without this, a town without walkers would pass, as the loop below would have nothing to
        // check.
        Assert.NotEmpty(walkers);

        var source = new Source(Folders.Repository);
        var places = MapPlaces.Of(source, map);
        // Keeps persons and those things that have a look, but drops whoever walks. The word after
        // "at" is either a named place or a cell such as "12,7", which is split at the comma.
        var standing = source.Lines(source.Find("scripts", $"{map:D3}-*.script").Single()).Where(l => l.StartsWith("person ") || l.StartsWith("thing ") && l.Contains(" look ")).Where(l => !l.Contains(" walks"))
            .Select(l => l.Split(' ')).Select(w => (Line: string.Join(' ', w), Spot: w[Array.IndexOf(w, "at") + 1]))
            .Select(p => (p.Line, Cell: places.TryGetValue(p.Spot, out var spot) ? (spot.X, spot.Y) : (int.Parse(p.Spot.Split(',')[0]), int.Parse(p.Spot.Split(',')[1])))).ToList();
        app.gchr_x[0] = -600; // they wait beside the party
        foreach (var slot in walkers)
        {
            var cells = new HashSet<(int, int)>();
            for (var step = 0; step < 900; step++)
            {
                game.System.gchr_think(app, slot, 0);
                // Between two cells a walker touches both: at x 90 the left edge gives 90 / 60 = 1
                // and the right edge 149 / 60 = 2. At x 60 both give 1.
                cells.Add((app.gchr_x[slot] / 60, app.gchr_y[slot] / 60));
                cells.Add(((app.gchr_x[slot] + 59) / 60, (app.gchr_y[slot] + 59) / 60));
            }
            Assert.True(cells.Count >= 6, $"{slot} comes no further than {cells.Count} cells around {cells.First()}");
            Assert.Empty(standing.Where(p => cells.Contains(p.Cell)).Select(p => $"in the way of {cells.Min()}-{cells.Max()}: {p.Line}"));
        }
    }

    /// <summary>Klaver's cat passes behind the windmill, where nobody sees it.</summary>
    [Fact]
    public void A_click_on_a_house_means_its_door_also_while_somebody_strolls_behind_it()
    {
        using var game = new Game();
        game.ToField(4);
        var app = game.App;
        var mill = MapPlaces.Of(new Source(Folders.Repository), 4)["mill"];
        var way = Enumerable.Range(0, app.worp_chr_cnt).Single(i => (app.worp_x[i], app.worp_y[i]) == (60 * mill.X, 60 * mill.Y));
        // The cat's row is two above the door, which is where the mill's picture hides it.
        var cat = Enumerable.Range(2, app.eveChrCnt - 2).First(i => app.gchr_move_type[i] == MoveKind.TurnsBack && app.gchr_y[i] / 60 == mill.Y - 2);
        var passed = 0;
        for (var step = 0; step < 900; step++)
        {
            game.System.gchr_think(app, cat, 0);
            // Only while the cat is within 45 pixels of the door's column would the click below
            // touch it.
            if (Math.Abs(app.gchr_x[cat] - 60 * mill.X) > 45) continue;
            // The press is on the cat's row, yet the answer must be nobody, -1, together with the
            // index of the door's warp.
            Assert.Equal((-1, way), game.System.Clicked(app, 60 * mill.X + 30, app.gchr_y[cat] + 30));
            passed++;
        }
        // Makes sure that the cat came by at least once and the check above really ran.
        Assert.True(passed > 0);
    }
}
