/*
 * Compares what a click means to the running game with the pictures of houses painted from their
 * sources. For each door of a map it puts the leader near, paints the parts that belong to the
 * door, and clicks on a grid of points over them. A point well inside the picture must mean the
 * door or somebody standing before it, and points well outside are counted when they still mean
 * it.
 */
using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Maps;

namespace Velmoria.Tests.Field;

public sealed class HouseTests
{
    /// <summary>Roof, walls and chimney of all houses in towns, and whole places on the maps of the worlds, but not the ground that one sees beside them.</summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6), InlineData(7), InlineData(8), InlineData(9)]
    [InlineData(10), InlineData(11), InlineData(12), InlineData(13), InlineData(15), InlineData(39), InlineData(40)]
    public void A_click_on_any_part_of_a_house_means_its_door(int map)
    {
        // near has to stay below margin: the first point is at 15, so its neighbours reach -5,
        // which only the widened picture still covers.
        const int margin = 30, near = 20;
        using var game = new Game();
        game.ToField(map);
        var (source, app) = (new Source(Folders.Repository), game.App);
        var plan = MapSource.Read(source, MapSource.FileOf(source, map)!, new Problems());
        var things = TileSetSource.Read(source, TileSetSource.FileOf(source, map)!, new Problems()).Things;
        var (parts, beside) = (0, 0);
        for (var way = 0; way < app.worp_chr_cnt; way++)
        {
            var (x, y) = (app.worp_x[way] / 60, app.worp_y[way] / 60);
            // Passes over ways that are switched off, and those without a spot facing up at their
            // cell or without a key in the plan.
            if (app.worp_flg[way] == 0 || plan.Spots.Values.FirstOrDefault(s => (s.X, s.Y, s.Facing) == (x, y, 1)) is not { } spot || !plan.Keys.TryGetValue(spot.Key, out var key)) continue;
            game.System.gctrl_chara_worp(app, 0, 60 * x, 60 * y + 120, 3);
            game.Step(5);
            // Names in the key that the tile set does not know give null, which OfType drops.
            foreach (var thing in key.Parts.Select(things.GetValueOrDefault).OfType<ThingSource>().Select(t => ThingPainter.Make(t.Recipe, t.Traits)))
            {
                var (left, top) = ThingPainter.Anchor(thing);
                var view = ThingPainter.ViewOf(thing);
                var shape = new Photograph(thing.Figure, view with
                {
                    Width = view.Width + 2 * margin, Height = view.Height + 2 * margin, FootX = view.FootX + margin, FootY = view.FootY + margin, Samples = 1, Outline = 0,
                }, shapeOnly: true);
                // Nobody who comes from the side is stopped on open ground.
                var (first, last) = (thing.Cells[^1].IndexOf('#', StringComparison.Ordinal), thing.Cells[^1].LastIndexOf('#'));
                // Looks 20 pixels inside both ends of what the lowest row blocks. With "#" in
                // cells 1 to 2 that is 80 and 160, and the picture must show at some height there.
                foreach (var edge in map <= 3 && first >= 0 ? (int[])[60 * first + near, 60 * last + 60 - near] : [])
                    Assert.True(Enumerable.Range(0, view.Height).Any(py => shape.Shows(margin + edge, margin + py)), $"{spot.Key} at {x},{y} is narrower than what it blocks");
                for (var px = 15; px < view.Width; px += 30)
                    for (var py = 15; py < view.Height; py += 30)
                    {
                        // Tries the point and its eight neighbours 20 pixels away. Nine hits are
                        // well inside, none is well outside, and anything between is the rim,
                        // where no answer is asked for.
                        var seen = Enumerable.Range(0, 9).Count(i => shape.Shows(margin + px + (i % 3 - 1) * near, margin + py + (i / 3 - 1) * near));
                        // The anchor is the picture's cell that lies on the door, so taking it
                        // from the door's cell gives the map cell where the picture begins.
                        var meant = game.System.Clicked(app, 60 * (x - left) + px, 60 * (y - top) + py);
                        if (seen == 0 && map > 3 && meant == (-1, way) && thing.Cells[py / 60][px / 60] is 'o' or 'O') beside++;
                        if (seen < 9) continue;
                        if (meant.Somebody >= 0)
                        {
                            // Who stands before it means himself, but a mere picture on its wall is a part of it.
                            Assert.True(game.System.Scr_event_go_chk_sub(app, meant.Somebody, 1), $"{app.gchr_x[meant.Somebody] / 60},{app.gchr_y[meant.Somebody] / 60} hides a house and says nothing");
                            // Nor does anybody see what grows behind it.
                            Assert.True(app.gchr_image_num[meant.Somebody] != 0 || app.gchr_y[meant.Somebody] >= 60 * (y - 1), $"{app.gchr_x[meant.Somebody] / 60},{app.gchr_y[meant.Somebody] / 60} is hidden by a house");
                            continue;
                        }
                        Assert.Equal((-1, way), meant);
                        parts++;
                    }
            }
        }
        // Without a part found the loops would have proved nothing, so an empty run fails too.
        Assert.True(parts > 0 && beside <= 1, $"{parts} parts, {beside} beside"); // a spoon's handle is thinner than these points lie apart
    }
}
