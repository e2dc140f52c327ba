using SkiaSharp;
using Velmoria.Content.Building;
using Velmoria.Content.Maps;

namespace Velmoria.Tests.Field.Map;

/// <summary>Flat pictures on the ground: where they may lie, and where not.</summary>
public sealed class GroundPictureTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmoria-ground-").FullName;
    readonly Problems problems = new();

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>The plan again: a # for each cell that shows a part of a picture, a dot for the others.</summary>
    string[] Covered(string plan, string lay, string rules = "", string area = "")
    {
        Directory.CreateDirectory(Path.Combine(folder, "content", "maps"));
        Directory.CreateDirectory(Path.Combine(folder, "content", "tiles"));
        File.WriteAllText(Path.Combine(folder, "content", "tiles", "t.tiles"), $"""
            maps 14
            ground grass meadow rank=1 #86C665 #74B957 #66AB4D #4E9140 #F7F2B0 #F3A8C0 #4C8A3E
            ground road cobble rank=3 #DDC08A #CBA970 #A98250
            ground top plain reach=1 #000000 #000000
            wall stone masonry top=top #C2B4A4 #A8998A #7A6C62 #D5C8B8
            thing pillar pillar
            key # stone
            key , road
            key P pillar
            {rules}
            """);
        File.WriteAllText(Path.Combine(folder, "content", "maps", "014-test.map"), $"map 14 Test\nkey S spot start down\narea one grass{area}\n{plan}\nend\n{lay}\n");
        var built = BuiltTileSet.Build(new Source(folder), "tiles/t.tiles", ["maps/014-test.map"], problems, (thing, _) =>
        {
            using var picture = ThingPainter.Paint(ThingPainter.Make(thing.Recipe, thing.Traits), 1);
            return picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        });
        if (built == null) return [];
        var (map, cells) = built.Maps[0];
        var pictures = new GroundPictures(built, map, cells, problems);
        return [.. Enumerable.Range(0, map.Height).Select(y => string.Concat(Enumerable.Range(0, map.Width).Select(x => pictures.Numbers[x, y] < 0 ? '.' : '#')))];
    }

    [Fact]
    public void A_sign_lies_where_it_was_laid_and_ends_at_walls()
    {
        const string road = ",,,,,,,,,,,,";
        var covered = Covered($"{road}\n{road}\n,,,,,S,,,,,,\n{road}\n{road}\n############\n############\n############", "lay sunflower start 2,2.5 radius=1");
        Assert.Empty(problems.Lines);
        Assert.Equal(["............", "............", "............", "............", "......###...", "............", "............", "............"], covered);
    }

    /// <summary>Half a whale in the open sea would look like a fault of the world.</summary>
    [Fact]
    public void On_a_round_world_a_picture_goes_on_beyond_the_seam()
    {
        const int round = 64;
        var covered = Covered("........\n........\n........\n........", "put S 63,24\nlay sunflower start 0.5,0", area: " scale=8 round");
        Assert.Empty(problems.Lines);
        Assert.Contains(covered, row => row[round - 1] == '#' && row[0] == '#' && row[round] == '#');
    }

    /// <summary>Else the edge of the way runs on below the stone.</summary>
    [Theory]
    [InlineData(',', false)]
    [InlineData('.', true)]
    public void Stone_across_the_edge_of_a_way_has_a_paving_around_it(char beside, bool isPaved)
    {
        var row = new string(',', 7) + new string(beside, 7);
        var covered = Covered(string.Join('\n', Enumerable.Repeat(row, 8).Prepend(",,,,,,S" + row[7..])), "lay sunflower start 0,4 radius=1");
        Assert.Empty(problems.Lines);
        Assert.Equal(isPaved ? 5 : 3, covered[4].Count(c => c == '#'));
    }

    /// <summary>A puddle across the rim of a road would hang in the air, and one below somebody's feet would look like his fault.</summary>
    [Fact]
    public void What_lies_about_keeps_to_its_ground_and_away_from_people()
    {
        const string road = ",,,,,,,,,,,,,,,,,,,,,,,,";
        var covered = Covered($"........................\n........................\n{road}\n{road}\n{road}\n{road}\n,,,,,,,,,,,,S,,,,,,,,,,,\n{road}\n{road}\n{road}\n........................", "", "strew puddle road 12");
        Assert.Empty(problems.Lines);
        Assert.Contains(covered, row => row.Contains('#'));
        Assert.All([covered[0], covered[1], covered[10]], row => Assert.DoesNotContain('#', row));
        Assert.Equal('.', covered[6][12]);
    }

    /// <summary>A sign let into stone would hide which way a belt runs, and lie on a carpet like a stain; one in the sky would bar the floor.</summary>
    [Fact]
    public void What_is_let_into_stone_leaves_belts_and_carpets_free_and_what_lies_beyond_leaves_the_floor()
    {
        const string rules = "ground belt belt-right reach=1 #808080 #707070 #606060 #505050\nground rug carpet reach=1 #FF0000 #FFFF00 #800000\nkey b belt\nkey r rug", plan = "............\n......b.....\n.....Srr....\n......b.....\n............";
        var covered = Covered(plan, "lay sunflower start 1,0 radius=1.9", rules, area: " sky=room");
        Assert.Empty(problems.Lines);
        Assert.Equal(["............", "....##.##...", "....##..#...", "....##.##...", "............"], covered);
        covered = Covered("######......\n######......\n######......\n######S.....\n######......\n######......\n######......", "lay cappedmoon start -2,0 radius=1.6", rules);
        Assert.Empty(problems.Lines);
        Assert.Contains(covered, row => row.Contains('#'));
        Assert.All(covered, row => Assert.DoesNotContain('#', row[6..]));
    }

    /// <summary>Moss that hangs in the air beside a bough, or ends at a wall as if cut with a knife, is worse than none.</summary>
    [Fact]
    public void Moss_fills_its_ground_and_stays_away_from_pits_and_walls()
    {
        var covered = Covered("............\n..mmmmmmoo..\n..mmmmmmoo..\nS.mmmmmmoo..\n..mmmmmmoo..\n############\n############\n############", "",
            "ground moss meadow rank=1 #86C665 #74B957 #66AB4D #4E9140 #F7F2B0 #F3A8C0 #4C8A3E\nground hole plain class=22 reach=1 #000000 #606060\nkey m moss\nkey o hole\nspread mosscushions moss");
        Assert.Empty(problems.Lines);
        Assert.All([covered[2], covered[3]], row => Assert.Contains("#####", row));
        Assert.All(covered, row => Assert.DoesNotContain('#', row[8..]));
        Assert.All(covered[5..], row => Assert.DoesNotContain('#', row));
    }

    /// <summary>One who stands on the grass has come there from the road.</summary>
    [Fact]
    public void A_worn_way_leads_from_the_road_to_who_stands_beside_it()
    {
        var covered = Covered(",,..........\n,,..........\n,,.......S..\n,,..........\n,,..........", "", "walked grass");
        Assert.Empty(problems.Lines);
        Assert.All(Enumerable.Range(2, 8), x => Assert.Equal('#', covered[2][x]));
        Assert.DoesNotContain('#', covered[0] + covered[4]);
    }

    [Theory]
    [InlineData("lay sunflower nowhere 0,0", "nowhere")]
    [InlineData("lay sunflour start 0,0", "sunflour")]
    [InlineData("lay sunflower start left", "left")]
    public void Misspelt_pictures_and_places_are_told(string lay, string named)
    {
        Covered("............\n.....S......\n............", lay);
        Assert.Contains(problems.Lines, line => line.Contains(named));
    }
}
