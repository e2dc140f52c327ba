/*
 * Builds small maps from text and probes the light picture and the per-cell darkness that come
 * out. Light writes a tile file and a map file into a temporary folder, runs the real builder over
 * them and hands the built map to MapLight; At and Redness then read single pixels of the result.
 * Positions are given in cells, so 3.5 is the middle of the fourth column, and the assertions
 * compare two spots or demand a margin instead of exact colours.
 */
using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Tests.Field.Map;

/// <summary>The light that the builder lays on a map's ground, and what the game makes of it.</summary>
public sealed class MapLightTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmoria-light-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// The plan is pasted between two fixed keys (S and X) and the end mark, so it has to bring its
    /// own area line and any further keys before that line. A second call in one test overwrites
    /// the same two files.
    /// </summary>
    MapLight Light(string plan)
    {
        Directory.CreateDirectory(Path.Combine(folder, "content", "maps"));
        Directory.CreateDirectory(Path.Combine(folder, "content", "tiles"));
        File.WriteAllText(Path.Combine(folder, "content", "tiles", "t.tiles"), """
            maps 14
            ground grass meadow #86C665 #74B957 #66AB4D #4E9140 #F7F2B0 #F3A8C0 #4C8A3E
            ground boards boards reach=1 wobble=0 shades=1 #C99A66 #B98857 #8A5F3C
            ground top plain reach=1 #000000 #000000
            ground slabs slabs reach=1 wobble=0 shades=1 #808080 #707070 #606060
            ground secret plain hidden=1 reach=1 wobble=0 shades=1 #000000 #000000
            inlay sun slabs #FF0000 #FF0000
            wall stone masonry top=top #C2B4A4 #A8998A #7A6C62 #D5C8B8
            thing pillar pillar
            thing lamp lamp pool=#FFC050
            key # stone
            key P pillar
            key L lamp
            key h secret
            """);
        File.WriteAllText(Path.Combine(folder, "content", "maps", "014-test.map"), $"map 14 Test\nkey S spot start down\nkey X pillar, shines\n{plan}\nend\n");
        var problems = new Problems();
        var built = BuiltTileSet.Build(new Source(folder), "tiles/t.tiles", ["maps/014-test.map"], problems, (thing, _) =>
        {
            using var picture = ThingPainter.Paint(ThingPainter.Make(thing.Recipe, thing.Traits), 1);
            return picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        });
        // Comes before the null-forgiving reads below, so that a bad plan fails with the builder's
        // own messages instead of a null reference.
        Assert.Empty(problems.Lines);
        return new MapLight(built!, built!.Maps[0].Map, built.Maps[0].Cells, thing => ThingShade.Read(ThingShade.Paint(ThingPainter.Make(thing.Recipe, thing.Traits))));
    }

    /// <summary>
    /// Fine is the number of picture pixels along one cell; the cast cuts off the fraction.
    /// </summary>
    static SKColor At(MapLight light, float x, float y) => light.Picture.GetPixel((int)(x * light.Fine), (int)(y * light.Fine));

    [Fact]
    public void Shadows_fall_to_the_lower_right_and_landmarks_shine()
    {
        // The pillar stands in column 2 of row 3 and the shining X in column 9, so 3.2, 3.8 is to
        // the pillar's lower right and 1.8, 3.8 to its lower left.
        var light = Light("area one grass\n............\n............\n............\n..P......X..\n............\n.....S......\n............");
        Assert.True(At(light, 3.2f, 3.8f).Alpha > At(light, 1.8f, 3.8f).Alpha + 30, "no shadow behind the pillar");
        Assert.True(light.OnPeople[3, 3] > light.OnPeople[5, 1], "nobody would be darker behind it");
        Assert.True(At(light, 9.5f, 4.6f).Red > At(light, 5.5f, 1.5f).Red + 60, "the landmark's ground isn't warm");
    }

    [Fact]
    public void Light_of_a_room_ends_at_its_walls()
    {
        var light = Light("area one boards\n########\n########\n#.....L#\n#.S....#\n########\n########");
        Assert.True(At(light, 6.2f, 3.2f).Alpha > 0);
        // Column 7 is the wall beside the lamp. The lamp's pool colour is full of red, so a red of
        // 0 shows that none of it got through.
        for (var x = 7.1f; x < 8; x += 0.2f) Assert.Equal(0, At(light, x, 2.8f).Red); // only the dark lies there
    }

    [Fact]
    public void Floors_bear_a_figure_where_nothing_is_to_be_found_and_give_no_secret_away()
    {
        // The floor covers columns 1 to 7 and rows 2 to 8, which puts its centre at 4.5, 5.5 in
        // the first cell of middle; beside fills columns 8 to 11 of rows 3 to 6.
        string room(string middle, string beside) =>
            $"area one slabs\n#############\n#############\n#.......#####\n#.......{beside}#\n#.......{beside}#\n#...{middle}..{beside}#\n#.......{beside}#\n#.......#####\n#.S.....#####\n#############\n#############";
        MapLight closed = Light(room("..", "####")), plate = Light("key Q spot plate\n" + room("Q.", "####")), secret = Light(room("..", "hhhh"));
        Assert.True(At(closed, 4.5f, 5.5f).Red > At(plate, 4.5f, 5.5f).Red + 60, "the middle has no figure, or a plate lies on one");
        // Column 7 is the last one before the wall. A frieze that stopped at the hidden cells
        // would show the player where they are, hence only 10 levels of tolerance.
        for (var y = 4; y < 7; y++) Assert.True(Redness(secret, 7.5f, y) > Redness(closed, 7.5f, y) - 10, "the frieze along the wall breaks off where a floor is hidden");
    }

    static int Redness(MapLight light, float x, float y) => At(light, x, y).Red - At(light, x, y).Green;
}
