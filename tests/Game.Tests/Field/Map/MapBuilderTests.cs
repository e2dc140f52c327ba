/*
 * Tests the map builder from its file formats up to whole maps. The first tests hold its files,
 * names and reserved tile numbers against the game's own tables, and the painters are checked
 * pixel by pixel where two pictures touch. For the rules on whole maps, Problems writes a plan and
 * a tile set into the test's folder, builds them and returns the complaints. Played and the test
 * of the ground under one's feet call Problems for the files it leaves behind and read them again,
 * so that call has to come first.
 */
using System.Numerics;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;
using Velmoria.Content.Scripts;

namespace Velmoria.Tests.Field.Map;

/// <summary>The map builder: file formats, tiles without seams, and mistakes that it must find.</summary>
public sealed class MapBuilderTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new object for each test case, so each has a folder of its own and no plan can
    /// mix with that of another case.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("velmoria-maps-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Layers_and_heights_are_written_as_the_game_reads_them()
    {
        // Width, height and cells are 16 bits each with the low byte first: 2, 1, 5, 0xFFFF.
        Assert.Equal(Convert.FromHexString("020001000500FFFF"), MapFileWriter.Layer(2, 1, 2, (x, _) => x == 0 ? 5 : 0xFFFF));
        // Width and height take a byte each, then two cells share a byte, the first in the upper
        // half: heights 1 to 6 become 12 34 56.
        Assert.Equal(Convert.FromHexString("0302123456"), MapFileWriter.Heights(3, 2, (x, y) => y * 3 + x + 1));
    }

    /// <summary>Of two recipes with one name only the first would ever be drawn.</summary>
    [Fact]
    public void Each_recipe_for_a_thing_has_a_name_of_its_own()
    {
        // Reflection shows a static class as abstract and sealed. A public method there that takes
        // just Traits and returns a Thing counts as a recipe. Names are compared in lower case, so
        // two that differ only in capitals clash as well.
        var names = typeof(Thing).Assembly.GetTypes().Where(t => t.Namespace == typeof(Thing).Namespace && t.IsAbstract && t.IsSealed)
            .SelectMany(t => t.GetMethods()).Where(m => m.ReturnType == typeof(Thing) && m.GetParameters() is [{ ParameterType: var given }] && given == typeof(Traits))
            .Select(m => m.Name.ToLowerInvariant()).ToArray();
        // Guards the search itself: if it found no recipes, the check for doubles below would pass
        // without testing anything.
        Assert.Contains("lighthouse", names);
        Assert.Empty(names.GroupBy(name => name).Where(same => same.Count() > 1).Select(same => same.Key));
    }

    [Fact]
    public void The_file_names_are_those_that_the_game_asks_for()
    {
        using var game = new Game();
        for (var map = 0; map <= 40; map++)
        {
            Assert.Equal(MapFileWriter.Stems[map] + "_mp", game.System.map_ptn_file_tbl[map][0]);
            Assert.Equal(MapFileWriter.HasEncounters(map), game.System.map_ptn_file_tbl[map][5].Length > 0);
            var row = game.System.map_escape_tbl[map];
            // A row that starts with 9999 points into the second table: 9999, 3, 2 means its
            // entries 3 and 4. A row that starts with the map's own number is the one escape
            // itself, and any other means none. In both tables the place stands in columns 1 and
            // 2.
            var escapes = row[0] == 9999 ? game.System.map_escape_ex_tbl.Skip(row[1]).Take(row[2]) : row[0] == map ? [row] : [];
            Assert.Equal(escapes.Select(e => ((int)e[1], (int)e[2])), MapChecks.Escapes.GetValueOrDefault(map, []));
            // A negative number exempts the map from the comparison.
            Assert.True(MapChecks.Chests[map] < 0 || MapChecks.Chests[map] == game.System.map_item_max_tbl[map][0], $"chests of map {map}");
        }
    }

    /// <summary>No picture gets a number by which the game animates, hides or moves a tile, unless the set says so.</summary>
    [Fact]
    public void Numbers_with_a_meaning_are_kept_free()
    {
        using var game = new Game();
        var repository = Path.GetFullPath(Path.Combine(Game.Content, "..", ".."));
        var source = new Source(repository);
        var sets = 0;
        for (var index = 0; index < game.System.map_png_name_tbl.Length; index++)
        {
            var name = game.System.map_png_name_tbl[index][0].Replace("_map_png", "");
            var set = TileSetSource.Read(source, $"tiles/{name}.tiles", new Problems());
            var animations = game.System.map_ani_ofs_tbl[index];
            // Negative entries are empty places in the tables and drop out. The first animation
            // list and the kakusi_yuka_tbl entry concern the base layer, the third list the
            // overlay, and each is held against the exceptions of its own layer.
            var ground = animations[0].Where(a => a[0] >= 0).Select(a => (int)a[0]).Append(game.System.kakusi_yuka_tbl[index][0]).Where(n => n >= 0);
            var above = animations[2].Where(a => a[0] >= 0).Select(a => (int)a[0]);
            var pinned = set.Things.Values.SelectMany(t => t.Pins).ToHashSet();
            // A number with a meaning must be either avoided or given out on purpose: by FixedBase
            // in the base layer, by the pin of a thing in the overlay.
            Assert.Equal([], ground.Where(n => !set.AvoidBase.Contains(n) && !set.FixedBase.ContainsKey(n)));
            Assert.Equal([], above.Where(n => !set.AvoidOverlay.Contains(n) && !pinned.Contains(n)));
            sets++;
        }
        // Keeps the loop from passing on a table that is empty or has lost a row. A new tile set
        // needs this number raised.
        Assert.Equal(10, sets);
    }

    static readonly Vector3 light = new(0.5f, 0.8f, 0.4f), middle = new(0.4f, 0.7f, 0.3f), dark = new(0.3f, 0.6f, 0.25f), rim = new(0.6f, 0.5f, 0.3f);

    [Fact]
    public void Tiles_that_agree_in_their_corners_join_without_a_seam()
    {
        var painter = new GroundPainter([new Ground("grass", "meadow", 1, 0, [light, middle, dark, dark, light, light, rim], 10, 0.7f, 3),
            new Ground("road", "earth", 2, 0, [light, middle, rim], 10, 0.7f, 1), new Ground("sky", "clouds", 0, 22, [light, Vector3.One, Vector3.One, Vector3.One], 10, 0.7f, 1)]);
        // Each look has two groups of four numbers, one number per corner. The tiles lie side by
        // side, so the second and fourth of each group on the left must equal the first and third
        // on the right. In the second pair 0, 0, 0, 1 meets 0, 0, 1, 1: 0 on 0 and 1 on 1. A new
        // pair has to keep to this, or a seam would be no mistake of the painter.
        foreach (var (left, right) in ((GroundLook, GroundLook)[])
        [
            (new(0, 0, 0, 0, 0, 1, 2, 1), new(0, 0, 0, 0, 1, 2, 1, 0)),
            (new(0, 0, 0, 1, 0, 2, 0, 2), new(0, 0, 1, 1, 2, 0, 2, 0)),
            (new(0, 1, 0, 2, 0, 2, 0, 2), new(1, 1, 2, 2, 2, 0, 2, 0)),
            (new(0, 1, 2, 2, 0, 2, 0, 2), new(1, 0, 2, 0, 2, 0, 2, 0)),
        ])
        {
            using var a = painter.Paint(left);
            using var b = painter.Paint(right);
            // Compares the last column of the left tile with the first of the right one. Some rows
            // may differ, since even neighbouring pixels within one tile are not all alike; up to
            // 11 of 60 pass.
            var different = Enumerable.Range(0, 60).Count(y => Far(a.GetPixel(59, y), b.GetPixel(0, y)));
            Assert.True(different < 12, $"{different} of 60 pixels jump");
        }
        // Sums the differences of the three channels: 20 in each makes 60 and is still near, 61 is
        // far.
        static bool Far(SkiaSharp.SKColor p, SkiaSharp.SKColor q) => Math.Abs(p.Red - q.Red) + Math.Abs(p.Green - q.Green) + Math.Abs(p.Blue - q.Blue) > 60;
    }

    [Fact]
    public void A_cliff_that_steps_down_a_cell_slants_without_a_break()
    {
        var wall = new Wall("cliff", "cliff", "top", 2, [light, middle, dark, Vector3.Zero]);
        var top = new Ground("top", "meadow", 30, 22, [light, middle, dark, dark, light, light, rim], 9, 0.86f, 2);
        // The column at the right has its foot a cell lower: what it shows beside a cell is its next row.
        for (var row = -1; row <= 1; row++)
        {
            using var left = WallPaints.Front(wall, top, new FrontLook("cliff", row, 0, 1, 0));
            using var right = WallPaints.Front(wall, top, new FrontLook("cliff", row + 1, -1, 0, 1));
            // Only alpha is compared, because the outline of the slant has to meet here, whatever
            // the colours do.
            var different = Enumerable.Range(0, 60).Count(y => Math.Abs(left.GetPixel(59, y).Alpha - right.GetPixel(0, y).Alpha) > 60);
            Assert.True(different < 5, $"row {row}: {different} of 60 pixels jump");
        }
    }

    /// <summary>
    /// Builds map 35 from the plan and gives back the complaints, empty for a sound map. S, A and B
    /// are spots in each plan, # is stone and ~ is water; extra adds lines to the map file and
    /// things adds lines to the tile set. A second call in one test overwrites both files.
    /// </summary>
    List<string> Problems(string plan, string extra = "", string things = "")
    {
        Directory.CreateDirectory(Path.Combine(folder, "content", "maps"));
        Directory.CreateDirectory(Path.Combine(folder, "content", "tiles"));
        File.WriteAllText(Path.Combine(folder, "content", "tiles", "t.tiles"), $"""
            maps 35
            ground grass meadow #86C665 #74B957 #66AB4D #4E9140 #F7F2B0 #F3A8C0 #4C8A3E
            ground top plain reach=1 #000000 #000000
            ground goleft plain reach=1 #000000 #000000
            ground water water rank=4 class=22 #5AC0D8 #44A6C6 #3C8FC0 #E8FBFF #D9CDB4
            wall stone masonry top=top height=2 #C2B4A4 #A8998A #7A6C62 #D5C8B8
            key # stone
            key ~ water
            {things}
            """);
        File.WriteAllText(Path.Combine(folder, "content", "maps", "035-test.map"), $"map 35 Test\nkey S spot start down\nkey A spot a up\nkey B spot b down\n{extra}\narea one grass\n{plan}\nend\n");
        var problems = new Problems();
        // Things are painted by their real recipes, since some complaints, such as a thing cut off
        // straight, depend on the picture. The built set is dropped; only the problems count.
        BuiltTileSet.Build(new Source(folder), "tiles/t.tiles", ["maps/035-test.map"], problems, (thing, _) =>
        {
            using var picture = ThingPainter.Paint(ThingPainter.Make(thing.Recipe, thing.Traits), 1);
            return picture.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray();
        });
        // Cuts off all up to the first colon and space, so that the cases can name the bare
        // message.
        return [.. problems.Lines.Select(line => line[(line.IndexOf(": ", StringComparison.Ordinal) + 2)..])];
    }

    /// <summary>
    /// Cells are counted from 0, column first. In S.C.B the chest at 2,0 fills the only row, so b
    /// at 4,0 is out of reach. In the case with goleft the whole middle row carries to the left
    /// only, and nobody gets down to b at 0,2.
    /// </summary>
    [Theory]
    [InlineData("S..A\n....\n...B", "warp A B", "no spot A")]
    [InlineData("#A##\n#..S\n####\n#B##", "warp a b", "who goes through a arrives in a wall at b")]
    [InlineData("S.#.\n..#B\n..#.", "", "nobody can reach b at 3,1")]
    [InlineData("S.C.B", "key C chest", "nobody can reach b at 4,0")]
    [InlineData("S..\n<<<\nB..", "key < goleft", "nobody can reach b at 0,2")]
    [InlineData("S?..", "", "'?' has no meaning")]
    [InlineData("....", "", "has no spot start or world: nobody can enter")]
    [InlineData("S.A.\n...A", "", "A (a) is no rectangle in area one")]
    [InlineData("#####\n#####\n#.A.#\n#S.B#", "warp a b one-way", "a at 2,2 leads into a bare wall, where nobody looks for a way; it wants a passage")]
    [InlineData("######\n#S...#\n#.B..#\n######", "warp b start one-way", "b at 2,2 leads into a bare wall, where nobody looks for a way; it wants a niche or a path")]
    public void Traps_for_the_player_are_found(string plan, string extra, string problem) => Assert.Contains(problem, Problems(plan, extra));

    /// <summary>
    /// Shared by the two peak cases: a wall two cells high, the ground on its top, and the key that
    /// sets it.
    /// </summary>
    const string Rock = "ground height meadow rank=30 class=22 #5D6E5A #566753 #4E5F4D #3E4D40 #F2C46A #F2A05A #3B4A3E\nwall rock cliff top=height height=2 #AEBBD0 #919FB8 #76849F #434E68\nkey ^ rock";

    /// <summary>What a player would call wrong in a picture. The second of each pair is how it is meant.</summary>
    [Theory]
    // A shell wider than its cell; a fence, whose pieces go on in each other.
    [InlineData("S....\n..x..\n.....", "thing shell shell size=1.25\nkey x shell", "shell at 2,1 is cut off straight")]
    [InlineData("S....\n.xxx.\n.....", "thing rail fence\nkey x rail", "")]
    // A bough that grows out of nothing, and one that grows from beyond the edge of the view.
    [InlineData("S.........\n..........\n..........\n....x.....", "thing bough farbough\nkey x bough", "bough at 4,3 is cut off straight at its left")]
    [InlineData("S.........\n..........\n..........\n...x......", "thing bough farbough\nkey x bough", "")]
    // Light on a pit and beside it.
    [InlineData("S.......\n........\n........\n........\n....l...\n........", "ground pit plain class=3 reach=1 #000000 #000000\nthing ray shaft\nkey l pit, ray", "the light of ray at 4,4 falls on nothing")]
    [InlineData("S.......\n........\n........\n........\n...pl...\n........", "ground pit plain class=3 reach=1 #000000 #000000\nthing ray shaft\nkey l ray\nkey p pit", "")]
    // A box in a crown, and one beside the tree.
    [InlineData("S....\n..C..\n..x..\n.....", "thing apple tree\nkey x apple", "chest.1 at 2,1 is hidden behind apple")]
    [InlineData("S....\n.C...\n..x..\n.....", "thing apple tree\nkey x apple", "")]
    // A picture above its wall, one behind a hearth, and one between them.
    [InlineData("##x##\n#####\n#####\n#S..#", "thing likeness painting\nkey x stone, likeness", "likeness at 2,0 hangs above its wall")]
    [InlineData("##x##\n##y##\n#...#\n#S..#", "thing likeness painting\nthing hearth hearth\nkey x stone, likeness\nkey y stone, hearth", "likeness at 2,0 hangs behind hearth")]
    [InlineData("#x####\n###y##\n#....#\n#S...#", "thing likeness painting\nthing hearth hearth\nkey x stone, likeness\nkey y stone, hearth", "")]
    // Stairs that begin in a pond, and some that begin before it.
    [InlineData("S~~~.\n.~~~.\n..x..", "thing stairs stairs\nkey x stairs", "stairs at 2,2 stands in the water")]
    [InlineData("S~~~.\n.~~~.\n.....\n..x..", "thing stairs stairs\nkey x stairs", "")]
    // A brook of one cell bars the way under grass.
    [InlineData("S....\n.~~~.\n.....", "", "water at 1,1 is too narrow to be seen")]
    // A peak of rock that is one cell wide, and one that is two.
    [InlineData("S......\n.......\n...^...\n.^^^^^.\n^^^^^^^", Rock, "rock at 3,2 is too narrow to be seen")]
    [InlineData("S......\n.......\n...^^..\n.^^^^^.\n^^^^^^^", Rock, "")]
    public void Pictures_that_cannot_be_are_found(string plan, string things, string problem)
    {
        // The chest key is given to each case, used or not.
        var found = Problems(plan, "key C chest", things);
        // An empty text asks for no complaint at all. Otherwise one complaint has to begin with
        // the text, and others may stand beside it.
        if (problem.Length == 0) Assert.Empty(found);
        else Assert.Contains(found, p => p.StartsWith(problem, StringComparison.Ordinal));
    }

    [Fact]
    public void A_coast_shows_where_the_sea_is()
    {
        // The water in column 3 goes two rows deep and ends at land, while column 6 runs through
        // all three rows and joins the seas above and below. Only column 3 may be drained.
        string[] sea = ["~~~~~~~~~", "~~~~~~~~~"];
        var world = new Area("world", "grass", 0, 0, [.. sea, "...~..~..", "...~..~..", "......~..", .. sea], 1, 0);
        // A narrow bay becomes land; a strait goes on parting two isles.
        Assert.Equal([.. sea, "......~..", "......~..", "......~..", .. sea], WorldPlan.Drain(world, '~').Plan);
    }

    /// <summary>Land may lie above what one cannot walk on or below it, and still reaches under everybody's feet.</summary>
    [Theory]
    [InlineData("S^^^\n.^^^\n.++^\n^+^^")]
    [InlineData("S~~~\n.~~~\n.++~\n~+~~")]
    public void Ground_is_drawn_wherever_one_can_stand(string plan)
    {
        // Called for the files it writes; its complaints are not looked at. Grass has to get on
        // with sky of rank -1 in the one plan and with water of rank 4 in the other, and the quay
        // of rank 5 lies above both.
        Problems(plan, "", "ground sky clouds rank=-1 class=22 #A8D8F4 #D4ECFA #FFFFFF #E8F6FF\nground quay cobble rank=5 #CFC8BA #B5AD9F #8B8278\nkey ^ sky\nkey + quay");
        var source = new Source(folder);
        var (map, set) = (MapSource.Read(source, "maps/035-test.map", new Problems()), TileSetSource.Read(source, "tiles/t.tiles", new Problems()));
        var composer = new MapComposer(map, set, new Dictionary<string, string[]>(), new Problems());
        composer.Compose();
        var free = composer.Cells.Cast<MapCell>().Where(cell => cell is { Empty: false, Class: 0 }).ToList();
        // Both plans have 6 cells to stand on. Without this count the next check would also pass
        // if no cell were found.
        Assert.Equal(plan.Count(c => c is 'S' or '.' or '+'), free.Count);
        // A cell is drawn from the grounds at its four corners, so each of them has to be one that
        // carries, not just the cell's own.
        Assert.All(free, cell => Assert.All((int[])[cell.Ground.A, cell.Ground.B, cell.Ground.C, cell.Ground.D], corner => Assert.True(set.Grounds[corner].Carries)));
    }

    /// <summary>A map with a script for it.</summary>
    (MapSource Map, List<Line> Script) Played(string plan, string extra, string script)
    {
        // Problems is called only to write the map file, which is then read afresh. The script
        // never touches the disk; it is split into lines and parsed directly.
        Problems(plan, extra);
        return (MapSource.Read(new Source(folder), "maps/035-test.map", new Problems()), ScriptFile.Read("test.script", script.Split('\n'), new Problems()));
    }

    /// <summary>A cook behind a table, a mouse in a doorway: who stands still bars the way, who comes and goes or walks about doesn't.</summary>
    [Theory]
    [InlineData("S.a.b", "person mouse at a.place\n    mouse: Squeak.\nperson cook at b.place\n    cook: Soup!", "b.place")]
    [InlineData("S.a.b", "person mouse at a.place walks\n    mouse: Squeak.\nperson cook at b.place\n    cook: Soup!", "")]
    [InlineData("S.a.b", "person mouse at a.place when story = 3\n    mouse: Squeak.\nperson cook at b.place\n    cook: Soup!", "")]
    [InlineData("S.#b", "person cook at b.place\n    cook: Soup!", "b.place")]
    [InlineData("S.#b", "person cook at b.place behind counter\n    cook: Soup!", "")]
    public void People_whom_nobody_can_reach_are_found(string plan, string script, string missed)
    {
        var (map, lines) = Played(plan, "key a spot a.place\nkey b spot b.place", script);
        // The function gives the class of a cell: 22 for a wall, 0 for open ground. In S.a.b the
        // mouse at 2,0 stands in the only row, so the cook at 4,0 is missed unless the mouse walks
        // or is there only at times. Behind a counter the cook can be spoken to across the wall.
        Assert.Equal(missed, string.Join(' ', WhoCanBeReached.Missed(map, (x, y) => map.Areas[0].At(x, y) == '#' ? 22 : 0, lines, []).Select(m => m.Spot)));
    }

    /// <summary>A cook stands before the only way to the chairs; outside, nobody minds. A chair below a picture leaves nowhere to stand before it.</summary>
    [Theory]
    [InlineData("###\nS.a.tt", "chair")]
    [InlineData("###\nS.tt.a", "")]
    [InlineData("S.a.tt", "")]
    [InlineData("p##\n###\nt..\nS..", "landscape")]
    [InlineData("#p#\n###\nt..\nS..", "")]
    public void Furniture_of_a_room_that_nobody_can_reach_is_found(string plan, string missed)
    {
        var (map, script) = Played(plan, "key a spot a.place\nkey t chair\nkey # room\nkey p room, landscape", "person cook at a.place\n    cook: Soup!");
        // Walls, chairs and pictures are all solid here, so a piece counts as reached from a free
        // cell near it. Two t side by side are told as one chair. The plan without a # row stands
        // for outdoors, where the same cook is no fault.
        var found = WhoCanBeReached.MissedFurniture(map, (x, y) => map.Areas[0].At(x, y) is '#' or 't' or 'p' ? 22 : 0, script, ["chair", "landscape"], piece => piece);
        Assert.Equal(missed, string.Join(' ', found.Select(f => f.Kind)));
    }

    /// <summary>A chair that answers is as solid as a cook. A corner behind it is no loss.</summary>
    [Theory]
    [InlineData("S.t.........", "person cook at a.place", "3,0")]
    [InlineData("S.t........", "person cook at a.place", "")]
    [InlineData("S.a.........", "person cook at a.place", "3,0")]
    [InlineData("S.a.........", "person cook at a.place when story = 3", "")]
    public void Open_ground_that_is_shut_off_is_found(string plan, string script, string shut)
    {
        var (map, lines) = Played(plan, "key a spot a.place\nkey t chair", script);
        // All ground is open by class, so only the chair or the person can shut it off. A region
        // is told once, by its first cell 3,0; with one cell less behind the chair nothing is
        // told. A person with a condition does not shut the way.
        Assert.Equal(shut, string.Join(' ', WhoCanBeReached.ShutGround(map, (_, _) => 0, lines, ["chair"]).Select(cell => $"{cell.X},{cell.Y}")));
    }

    /// <summary>A click opens one way; doors that take turns are one.</summary>
    [Theory]
    [InlineData("a b", "door a to 4 world when story = 3", "a")]
    [InlineData("a b", "door b to 4 world", "b")]
    [InlineData("a b one-way", "door b to 4 world", "")]
    [InlineData("a c", "door b to 4 world when story < 3\ndoor b to 5 world when story >= 3", "")]
    [InlineData("a c", "door b to 4 world\ndoor b to 5 world when story >= 3", "b")]
    public void A_second_door_on_the_same_cells_is_refused(string warp, string script, string refused)
    {
        var (map, lines) = Played("S.a.b.c", $"key a spot a up\nkey b spot b up\nkey c spot c up\nwarp {warp}", script);
        // Word 1 of a door line is its spot. The warp a b takes the cells at both ends, a b
        // one-way only those of a. Two script doors on b pass if their conditions exclude each
        // other, but one without a condition collides with any other.
        Assert.Equal(refused, string.Join(' ', WhoCanBeReached.SecondDoors(map, lines).Select(d => d.Line.Words[1])));
    }

    /// <summary>
    /// The way at c leads through stone, as in the case of the bare wall above, but the mouth marks
    /// it as a passage, and so no complaint may come.
    /// </summary>
    [Fact]
    public void A_sound_map_builds_without_a_word() => Assert.Empty(Problems("####\n#C.#\n#..#\n#S.#\n#.B#\n####", "key C stone, mouth, spot c up\nwarp c b one-way", "thing mouth mouth"));
}
