/*
 * Checks the tables of content/tables after the builder has turned them into files and gameSystem
 * has loaded them. BuiltTables builds them once for a test class into a temporary folder and gives
 * out new games that read from there. WorldTableTests compares rows with fixed numbers, holds
 * tables against each other and against the repository's maps, and reads monster records straight
 * from the built file. The last test breaks a copy of the sources and expects the build to refuse
 * it. NewGame replaces the static Wk.platform, so whoever reads that sees the platform of the
 * latest game.
 */
using System.Buffers.Binary;
using Velmoria.Content.Building;
using Velmoria.Content.DeadEnds;
using Velmoria.Content.Maps;
using Velmoria.Content.Scripts;
using Velmoria.Content.Tables;
using Velmoria.Engine;

namespace Velmoria.Tests.Data;

/// <summary>The tables of content/tables, built into a folder of their own and loaded as the game loads them.</summary>
public sealed class BuiltTables : IDisposable
{
    /// <summary>
    /// Ends with a slash, because paths are made from it by plain joining of strings.
    /// </summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("velmoria-tables-").FullName + "/";

    public BuiltTables()
    {
        var problems = new Problems();
        var builder = new Builder(new Source(Folders.Repository), Folder + "content", Folder + "cache", problems, TextWriter.Null);
        // If the tables themselves are broken, the fixture fails here and shows every problem,
        // before any test compares numbers.
        Assert.True(builder.Build([new TableWorkshop()], ""), string.Join("\n", problems.Lines));
    }

    /// <summary>One for each test, which leaves nothing to the next.</summary>
    public gameSystem NewGame()
    {
        // The platform has to be in place before the game is made, since it tells where the
        // content lies.
        Wk.platform = new Platform { PrivateFolder = Folder, ContentFolder = Folder + "content/" };
        return new gameSystem();
    }

    public void Dispose() => Directory.Delete(Folder, true);
}

public class WorldTableTests(BuiltTables built) : IClassFixture<BuiltTables>
{
    readonly gameSystem game = built.NewGame();

    [Fact]
    public void Everything_is_there_and_loads_from_the_tables_alone()
    {
        Assert.Equal("", string.Join("\n", Wk.platform.Log.Lines.Where(l => l.Contains("tables are missing"))));
        // Only the tables are copied, without the rest of the content, so the load can't lean on
        // other files. NotSame shows that the table was really read again, and Equal that it holds
        // the same values.
        var fresh = Path.Combine(built.Folder, "again");
        Directory.CreateDirectory(fresh + "/tables");
        foreach (var file in Directory.GetFiles(built.Folder + "content/tables")) File.Copy(file, Path.Combine(fresh, "tables", Path.GetFileName(file)));
        var loaded = game.item_dat_tbl;
        Assert.True(game.load_master_tables(fresh));
        Assert.NotSame(loaded, game.item_dat_tbl);
        Assert.Equal(loaded, game.item_dat_tbl);
    }

    [Fact]
    public void Items_keep_their_fixed_numbers()
    {
        // Each entry is a set of bits, one for each shop that sells the item. 0x7 means shops 0 to
        // 2, 0x1C shops 2 to 4, 0xF80 shops 7 to 11, 0x800 shop 11 alone, 0xFFFFF shops 0 to 19,
        // and 0 none.
        Assert.Equal((0x7, 0x1C, 0xF80, 0x800, 0xFFFFF, 0),
            (game.item_shop_tbl[0], game.item_shop_tbl[1], game.item_shop_tbl[3], game.item_shop_tbl[13], game.item_shop_tbl[15],
            game.item_shop_tbl[12]));
        // Shop 0 sells the first weapon of each kind and the first four clothes.
        Assert.Equal([60, 90, 120, 150, 180, 181, 182, 183], Enumerable.Range(60, 240).Where(i => (game.item_shop_tbl[i] & 1) != 0));
        Assert.Equal([218, 219, 220, 221], Enumerable.Range(180, 60).Where(i => (game.item_shop_tbl[i] >> 10 & 1) != 0));
        Assert.Equal([254, 255, 256, 257, 260, .. Enumerable.Range(264, 10), 287], Enumerable.Range(248, 52).Where(i => game.item_dat_tbl[i][2] == 1));
        int[] series = [1, 14, 14, 63];
        // Items 180 to 207 repeat the series of four. The 32 behind them follow no such pattern
        // and are listed one by one.
        Assert.Equal(
            [.. Enumerable.Range(0, 28).Select(i => series[i % 4]), 1, 14, 14, 1, 14, 14, 63, 63, 63, 14, 1, 14, 14, 63, 63, 63, 63, 14, 63, 1, 14, 14, 1, 14, 14, 63, 63, 14, 63, 14, 63, 63],
            Enumerable.Range(180, 60).Select(i => game.item_dat_tbl[i][3]));
        // Attack by rank, the same for every kind of weapon except ranks 11 to 16.
        int[] shop = [20, 40, 60, 80, 100, 120, 140, 160, 180, 200, 260], special = [70, 170, 230, 300, 50, 56, 70, 90, 176, 182, 350, 500, 900];
        for (var type = 0; type < 4; type++)
        {
            // Each of the four kinds has 30 ranks in a row. Ranks 0 to 10 and 17 to 29 are
            // compared for every kind; the slice 101 to 106 below is ranks 11 to 16 of the last
            // kind, which begins at 90.
            var attack = game.wep_str_tbl[(30 * type)..(30 * type + 30)].Select(a => (int)a).ToArray();
            Assert.Equal(shop, attack[..11]);
            Assert.Equal(special, attack[17..]);
        }
        Assert.Equal([48, 106, 128, 152, 184, 276], game.wep_str_tbl[101..107].Select(a => (int)a));
        // The index lists the ranks of the first kind by rising attack, and equal attacks by rank:
        // 70 stands at ranks 17 and 23, so 17 comes first.
        Assert.Equal(game.wep_atk_upper_idx, Enumerable.Range(0, 30).OrderBy(rank => game.wep_str_tbl[rank]).ThenBy(rank => rank));
        Assert.Equal(950 + 600 + 0, game.amr_def_tbl[58] + game.amr_def_tbl[57] + game.amr_def_tbl[59]);
        // This table begins with item 60, the first weapon, so item 223 is row 163.
        Assert.Equal([0, 0, 30, 0, 30, 20, 0, 0], game.equ_up_stat_tbl[223 - 60].Select(p => (int)p));
    }

    /// <summary>Rules know equipment by number. Whoever moves a piece in the tables moves its rule to another one.</summary>
    [Fact]
    public void Each_rule_of_equipment_belongs_to_the_piece_that_it_names()
    {
        // Brings a field's name and an item's name to the same form: only letters, all capitals.
        // Greek letters and the number 30 are spelled out first, since the filter would drop them.
        static string Plain(string name) => string.Concat(name.Replace("β", "Beta").Replace("α", "Alpha").Replace("30", "Thirty").Replace("Arkstone", "Stone")
            .Where(char.IsAsciiLetter)).ToUpperInvariant();
        // Each constant's value is an item number. The type is looked up by its name, and true
        // makes a wrong name throw instead of leaving nothing to check.
        var pieces = typeof(gameSystem).Assembly.GetType("Velmoria.Gear", true)!.GetFields();
        Assert.All(pieces, piece => Assert.Equal(Plain(piece.Name), Plain(gameSystem.e_item_nam_tbl[(int)piece.GetRawConstantValue()!])));
    }

    [Fact]
    public void Skills_follow_their_patterns()
    {
        var rows = game.skill_data_tbl;
        // The slice has exactly three values, so a row ends after column 13.
        Assert.Equal([2, 33, 0], rows[32][11..].Select(v => (int)v));
        // Column 4 is the charge. The check over skills 0 to 213 below ties it to the text: a
        // value above 10 must come with "Takes time to prepare.", and any other value without it.
        Assert.Equal((25, 21, 17), (rows[45][4], rows[46][4], rows[47][4]));
        Assert.Equal((74, 5, 2, 1, 50), (rows[38][8], rows[38][3], rows[38][11], rows[38][12], rows[38][13]));
        Assert.All((int[])[40, 41, 103, 104], skill => Assert.Equal(217, rows[skill][9]));
        Assert.Equal((125, 4, 215), (rows[151][9], rows[153][12], rows[179][9]));
        Assert.All((int[])[294, 388, 389], skill => Assert.Equal(137, rows[skill][9]));
        Assert.Equal((47, 47, 45, 47), (rows[290][8], rows[291][8], rows[292][8], rows[390][8]));
        Assert.Equal((0, 2, 0, 2), (rows[290][7], rows[291][7], rows[292][7], rows[390][7]));
        Assert.All((int[])[317, 318, 319, 323, 329], skill => Assert.Equal(243, rows[skill][8]));
        // Skills whose hits are timed one by one must strike more than once.
        Assert.All(game.ran_dam_draw_wait, wait => Assert.True(rows[wait[0]][2] is 1 or 2 || rows[wait[0]][3] is 11 or 13, $"skill {wait[0]}"));
        // What the rules never expect.
        Assert.All(rows, r => Assert.True(r[3] is not (3 or 9) && r[9] is not (155 or 183 or 209 or 210 or 249) && r[8] is not (239 or 244 or 249)));
        // "and" binds before "or" in a pattern, so this allows everything below 659 and, beyond
        // that, only 805.
        Assert.All(rows, r => Assert.True(Math.Abs(r[10]) is < 510 or 805 or >= 510 and < 659));
        Assert.Equal("先頭列単体に対し、#50#％の確率で", gameSystem.skill_setumei_tbl[72]);
        Assert.Equal(("威力：%75%ｘ２回　追加効果：時々睡眠", "Strength: %75%ｘ2 times. Occasionally, sleep."), (gameSystem.skill_setumei_tbl[63], gameSystem.e_skill_setumei_tbl[63]));
        Assert.Equal("自分以外の味方全体に対し、*4*ターン魔法を反射する効果を付与する。", gameSystem.skill_setumei_tbl[156]);
        Assert.Equal(("発動は少し後。闇属性の相手に効果的。追加効果：ＤＥＦを１段階ダウンさせる。", "Takes time to prepare. Effective against Shadow. Lowers DEF by one rank."), (gameSystem.skill_setumei_tbl[11], gameSystem.e_skill_setumei_tbl[11]));
        // Magic, weapon skills and unisons alike.
        Assert.All(Enumerable.Range(0, 214), skill => Assert.Equal(rows[skill][4] > 10, gameSystem.e_skill_setumei_tbl[2 * skill + 1].StartsWith("Takes time to prepare.", StringComparison.Ordinal)));
        Assert.Equal("", gameSystem.e_skill_setumei_tbl[41]); // void
        // These ten skills bear the names of others: 360 that of 60, 361 that of 90, and so on to
        // 369 with 16. The pattern with var always matches and only gives the list a name.
        for (var skill = 360; skill < 370; skill++)
            Assert.Equal(gameSystem.skill_name_tbl[(int[])[60, 90, 93, 102, 5, 22, 23, 14, 13, 16] is var twins ? twins[skill - 360] : 0], gameSystem.skill_name_tbl[skill]);
    }

    [Fact]
    public void Help_pages_have_their_rows_and_closed_codes()
    {
        // Nine pages have equally many rows in both languages; only the last differs, 189 against
        // 190.
        int[] rows = [62, 38, 64, 71, 77, 98, 41, 53, 38];
        Assert.Equal([.. rows, 189], gameSystem.help.Select(p => p.Length));
        Assert.Equal([.. rows, 190], gameSystem.e_help.Select(p => p.Length));
        foreach (var page in gameSystem.help.Concat(gameSystem.e_help))
        {
            // Codes may open a line only in this order: strip, number between two $, @ with a
            // digit, star. Then a character must follow that begins no code, so an unclosed "$5"
            // or a line of codes alone fails.
            Assert.All(page, line => Assert.Matches(@"^(#0[0-5]\d)?(\$-?\d+\$)?(@[0-3])?\*?[^#$@*]", line));
            // An illustration is ten strips in rising order, one a row.
            var strips = page.Where(line => line.StartsWith('#')).Select(line => int.Parse(line[1..4])).ToArray();
            // A block may begin at any number but must rise by one for ten rows. A last block with
            // fewer than ten strips fails as well, because the range always has ten.
            Assert.All(strips.Chunk(10), block => Assert.Equal(Enumerable.Range(block[0], 10), block));
        }
    }

    [Fact]
    public void The_monster_guide_is_sorted_with_its_headings_in_place()
    {
        // These are the places of the headings in the sorted lists, where a heading is a negative
        // entry. Places 0 and 2 here belong to the -2 and -3 in the first six entries below.
        Assert.Equal([0, 2, 61, 119, 159, 209, 227, 293, 336, 343, 360], game.mon_zukan_atama_tbl.Select(p => (int)p));
        Assert.Equal([0, 29, 55, 78, 104, 110, 126, 153, 168, 178, 184, 188, 205, 251, 257, 269, 285, 287, 306, 345, 360, 364, 368, 384, 387], game.e_mon_zukan_atama_tbl.Select(p => (int)p));
        Assert.Equal((367, 389), (game.mon_zukan_narabi_tbl.Length, game.e_mon_zukan_narabi_tbl.Length));
        Assert.Equal([-2, 81, -3, 268, 118, 292], game.mon_zukan_narabi_tbl[..6].Select(m => (int)m));
        Assert.Equal([-2, 342, 174, 161, 4, 344], game.e_mon_zukan_narabi_tbl[..6].Select(m => (int)m));
    }

    /// <summary>The guide draws a circle around a monster's home: not 17 cells from it, that monster is met.</summary>
    [Fact]
    public void The_monster_guide_sends_nobody_to_the_wrong_place()
    {
        // Cells of each area, as points of the pictures of the worlds.
        var met = new HashSet<(float X, float Y, int World)>[63];
        for (var area = 0; area < met.Length; area++) met[area] = [];
        // One cell is 60 * 0.0578 = 3.468 points wide and 3.294 high in the picture, which begins
        // 10 cells into the map. A cell at x = 110 thus lies at 346.8.
        const float wide = 60 * 0.0578f, high = 60 * 0.0549f, margin = 10;
        var source = new Source(Folders.Repository);
        // sea_monster_group_get takes this state along with the cell, so the map number is set in
        // it before the cells of a map are walked.
        var sailor = new GameLib();
        foreach (var map in MapSource.Files(source).Select(file => MapSource.Read(source, file, new Problems())))
            if (map.Number < 4)
            {
                var ground = new BuiltGround(source, Game.Content, map.Number);
                // The file has four bytes in front and then one byte a cell, row by row.
                var monsters = File.ReadAllBytes(Path.Combine(Game.Content, "data", MapFileWriter.Stems[map.Number] + "(MON)_ms_mp.bin"))[4..];
                sailor.scr_hensu[gameSystem.SV_MAP_NO] = (short)map.Number;
                for (var cell = 0; cell < monsters.Length; cell++)
                {
                    var (x, y) = (cell % ground.Width, cell / ground.Width);
                    // Cells of class 3 get their group by the rule for the sea, walkable ones by
                    // the byte in the file. Others count as -1, so a number that stands under
                    // impassable ground puts no monster there.
                    var area = ground.ClassAt(x, y) == 3 ? game.sea_monster_group_get(sailor, x, y) : Reach.Walkable(ground.ClassAt(x, y)) ? monsters[cell] : -1;
                    if (area is >= 0 and < 63) met[area].Add(((x - margin) * wide, (y - margin) * high, map.Number));
                }
            }
            else
            {
                // A place has no cells on a world map, so its monsters are put at its entrances.
                // Points with a negative x are left out; entry 4 is the number of the world.
                var at = Enumerable.Range(0, 39).Where(p => game.point_place_tbl[p] == map.Number).Select(p => game.world_point_tbl[p]).Where(point => point[0] >= 0).ToList();
                // Encounters come from the areas of the map and from its keys, and both can name
                // the same one, hence Distinct. Numbers outside 0 to 62 have no set in met.
                foreach (var area in map.Areas.Select(a => a.Encounters).Concat(map.Keys.Values.Select(k => k.Encounters)).Distinct().Where(a => a is >= 0 and < 63))
                    foreach (var p in at) met[area].Add((p[0], p[1], p[4]));
            }

        var lost = new List<string>();
        foreach (var monster in Enumerable.Range(30, 330))
        {
            // From the monster to its groups, from these to the areas that use them, and from
            // there to all points gathered above. The first four entries of a group are its
            // members.
            var points = Enumerable.Range(0, met.Length).Where(area => game.map_monster_group_tbl[area].Any(group => game.monster_group_tbl[group][..4].Contains((short)monster))).SelectMany(area => met[area]).ToList();
            // Below the Forgotten Ruins and behind the tree no picture shows a place: there any home will do.
            if (points.Count == 0) continue;
            // This must stay behind the check for no points: some monsters, such as 211 to 216,
            // have -1 as their home, which would be no row of seisoku_point_tbl.
            var home = game.monster_dat_tbl2[monster][5];
            int homeX = game.seisoku_point_tbl[home, 0], homeY = game.seisoku_point_tbl[home, 1], world = game.seisoku_point_tbl[home, 2];
            // One point is enough, in the same world and at most 17 cells away in each direction,
            // that is about 59 points across and 56 down.
            if (!points.Any(p => p.World == world && Math.Abs(p.X - homeX) <= 17 * wide && Math.Abs(p.Y - homeY) <= 17 * high))
                lost.Add($"{gameSystem.e_monster_name_tbl[monster]}: {game.e_seisoku_point_name[home]}");
        }
        // The names are gathered and compared as a list, so that a failure shows all strays at
        // once.
        Assert.Equal([], lost);
    }

    /// <summary>A scene that leads into a place puts the party's mark on the map of the world there: between its entrances, where it has two.</summary>
    [Fact]
    public void Each_place_is_marked_where_its_entrances_are()
    {
        var astray = new List<string>();
        // map_pos_tbl begins with place 4, because 0 to 3 are the maps of the worlds.
        for (var place = 4; place < 4 + game.map_pos_tbl.Length; place++)
        {
            var doors = Enumerable.Range(0, 39).Where(p => game.point_place_tbl[p] == place).Select(p => game.world_point_tbl[p]).Where(point => point[0] >= 0 && point[4] >= 0).ToList();
            if (doors.Count == 0 || game.map_pos_tbl[place - 4] is not [> 0 and var x, var y]) continue;
            // 9.5 instead of the margin of 10 puts the mark in the middle of its cell. It may lie
            // 30 points from the average of the entrances, a little under 9 cells across and a
            // little over 9 down.
            if (Math.Abs((x - 9.5) * 60 * 0.0578 - doors.Average(d => d[0])) > 30 || Math.Abs((y - 9.5) * 60 * 0.0549 - doors.Average(d => d[1])) > 30) astray.Add($"{place}: {x},{y}");
        }
        Assert.Equal([], astray);
    }

    [Fact]
    public void Monsters_tempers_and_groups_keep_their_fixed_rows()
    {
        var heads = game.monster_dat_tbl2;
        // The five counts add up to 368, so every monster has one of these kinds.
        Assert.Equal([(0, 206), (1, 122), (2, 10), (4, 22), (8, 8)], heads.GroupBy(h => (int)h[1]).Select(g => (g.Key, g.Count())).Order());
        Assert.Equal([.. Enumerable.Range(11, 5), .. Enumerable.Range(211, 6), .. Enumerable.Range(218, 6), .. Enumerable.Range(225, 6), 337,
            .. Enumerable.Range(362, 6)], Enumerable.Range(0, 368).Where(m => heads[m][5] == -1));

        Assert.All((int[])[55, 56, 60, 61, 62, 78, 79, 80], row => Assert.Contains((short)112, game.btl_mon_thk_tbl[row]));
    }

    /// <summary>The builder's own idea of the action lists is that of the battle.</summary>
    [Fact]
    public void Every_skill_of_a_monster_stands_where_its_temper_looks()
    {
        var file = File.ReadAllBytes(built.Folder + "content/data/set1_022.bin");
        for (var monster = 0; monster < game.monster_skill_tbl.Length; monster++)
        {
            // Field 13 of the record names the temper. Behind its first entry the rules follow,
            // six numbers each; the shorter rest with the closing mark is dropped by the check of
            // the length.
            var rules = game.btl_mon_thk_tbl[BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(4 + 64 * monster + 4 * 13))][1..].Chunk(6).Where(rule => rule.Length == 6).ToArray();
            var actions = rules.Where(rule => rule[2] < 101).SelectMany(rule => game.btl_mon_act_tbl[rule[2]].Where((_, i) => i % 2 == 1)).ToHashSet();
            // Turns actions into places of the monster's skill list: 3 to 7 mean places 0 to 4 one
            // by one, 8 any of the five, 9 the first four and 10 the last two. Other actions use
            // no place.
            int[] places = [.. actions.SelectMany(action => action switch { >= 3 and <= 7 => [action - 3], 8 => [0, 1, 2, 3, 4], 9 => [0, 1, 2, 3], 10 => [3, 4], _ => (int[])[] })];
            var set = game.monster_skill_tbl[monster];
            // Rules with 107 name their skill directly in entry 4, so such a skill counts as seen
            // without any place that leads to it.
            var seen = places.Select(place => set[place]).Concat(rules.Where(rule => rule[2] == 107).Select(rule => rule[4])).ToHashSet();
            Assert.All(set.Where(skill => skill > 0), skill => Assert.True(seen.Contains(skill), $"{gameSystem.e_monster_name_tbl[monster]}: {gameSystem.e_skill_name_tbl[skill]}"));
        }
    }

    [Fact]
    public void Monster_records_can_fight()
    {
        var file = File.ReadAllBytes(built.Folder + "content/data/set1_022.bin");
        // 4 bytes in front and 368 records of 16 fields with 4 bytes each: 4 + 368 * 64 = 23556.
        // The number 16 itself stands at offset 2.
        Assert.Equal(23556, file.Length);
        Assert.Equal(16, BinaryPrimitives.ReadUInt16LittleEndian(file.AsSpan(2)));
        int field(int monster, int i) => BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(4 + 64 * monster + 4 * i));
        for (var monster = 0; monster < 368; monster++)
        {
            var loot = monster is >= 211 and <= 216 or >= 225 and <= 230;
            Assert.Equal(loot, field(monster, 3) == -1);
            Assert.Equal(loot || monster is >= 218 and <= 223, (field(monster, 15) & 0x100) != 0);
            // The records 211 to 216 and 225 to 230 don't have to meet the limits for fighters, so
            // the loop leaves them here.
            if (loot) continue;
            // On easy 60 percent are left, and a skill costs ten: nobody may start dead or speechless.
            var unit = monster < 30 ? 100 : 1;
            // Records below 30 hold their first two fields in hundreds. For the others the
            // division cuts: 17 gives 10 and just passes, 16 gives 9 and fails.
            Assert.True(field(monster, 0) * unit * 60 / 100 > 0 && field(monster, 1) * unit * 60 / 100 >= 10, $"monster {monster}");
            for (var i = 2; i < 7; i++) Assert.InRange(field(monster, i), 1, 16000);
            // The upper bounds are the last rows that fields 13 and 14 may name; field 13 is the
            // index into btl_mon_thk_tbl used in the test above.
            Assert.InRange(field(monster, 13), 0, 89);
            Assert.InRange(field(monster, 14), 0, 364);
        }
        // A call for any monster must find one.
        Assert.Contains(Enumerable.Range(0, 361), m => game.monster_dat_tbl2[m][1] is not (2 or 8) && m is < 211 or > 230 && !game.non_syutugen_mon_no.Contains(m));
    }

    [Fact]
    public void Places_persons_and_quests_bear_their_fixed_names()
    {
        Assert.Equal(("ギルド　ホリー支部", "Guild - Yaupon Branch", "ホリー支部", "Yaupon Branch"), (gameSystem.map_str[5], gameSystem.e_map_str[5], gameSystem.mini_map_str[1], gameSystem.e_mini_map_str[1]));
        Assert.Equal(("ヴェレの洞窟南口", "Velle Cave - South Entrance", "Kanar Passage - East Entrance"), (gameSystem.mini_map_str[22], gameSystem.e_mini_map_str[22], gameSystem.e_mini_map_str[27]));
        Assert.Equal(("リーフの森近辺", "Folia Woods Vicinity", "リヴリアめぐり（ＬＶ７５）ラマ山", "Fount Area (Level 75) Mount Ramah"),
            (game.seisoku_point_name[0], game.e_seisoku_point_name[0], game.seisoku_point_name[30], game.e_seisoku_point_name[30]));
        // The four heroes' names, in both languages, may only use letters of the table that names
        // are entered with.
        Assert.All(gameSystem.chr_name_tbl[..4].Concat(gameSystem.e_chr_name_tbl[..4]), name => Assert.All(name, letter => Assert.Contains(letter, game.name_str_tbl)));
        Assert.Equal(["Susan", "Gemini Town"], game.e_quest_setumei_tbl[123][..2]);
        // Two persons also appear as monsters, so their names are kept twice and must be changed
        // together.
        Assert.Equal((gameSystem.e_chr_name_tbl[8], gameSystem.e_chr_name_tbl[10]), (gameSystem.e_monster_name_tbl[355], gameSystem.e_monster_name_tbl[356]));
    }

    /// <summary>Without its scripts the world would keep much to itself. What the game's own tables hold, the builder knows as they have it.</summary>
    [Fact]
    public void The_builder_knows_where_things_come_from()
    {
        var missing = ItemSources.Missing(new Source(Folders.Repository), []).ToArray();
        Assert.Contains("180 Traveller's Coat", missing);
        Assert.DoesNotContain("0 Heal Gummy", missing); // Slimes have them
        // The builder's list must be sorted and without repeats. Items stand in second place in
        // the guild shop's pairs, but in first place, before their weight, in the two treasure
        // tables.
        Assert.Equal(ItemSources.Others, game.item_guild_shop_tbl.Where((_, i) => i % 2 == 1)
            .Concat(game.takara_tbl.Concat(game.iwa_tbl).SelectMany(row => row.Where((_, i) => i % 2 == 0))).Distinct().Order().Select(item => (int)item));
    }

    /// <summary>
    /// Each row names a table, a piece of its text, what replaces it, and a part of the message
    /// that must follow. The count "3-2", for example, fails because its lower end is above its
    /// upper one.
    /// </summary>
    [Theory]
    [InlineData("groups.txt", "\n0 | Odd Glove |", "\n0 | Old Sock |", "groups.txt:7: often: there is no monster \"Old Sock\"")]
    [InlineData("groups.txt", "| 1-2 | Impatient Sprout = 1", "| 3-2 | Impatient Sprout = 1", "groups.txt:7: count:")]
    [InlineData("monsters.txt", "| Bump;", "| Bumpf;", "skills: there is no monsters' skill \"Bumpf\"")]
    [InlineData("monsters.txt", "#292", "Call for Help", "skills: several are called Call for Help; write #291 or #292")]
    [InlineData("enemy-skills.txt", "|  | as 60 |", "| light | as 60 |", "does: \"as\" names a skill of the party")]
    [InlineData("monsters.txt", "| coward | Rolling Start; Curl Up |", "| fair | Rolling Start; Curl Up |", "skills: nobody ever sees Curl Up, place 2: fair never comes to it")]
    [InlineData("behaviour.txt", "| procrastinator | ", "| procrastinator | always: 17, ", "procrastinator never comes to it")]
    [InlineData("monsters.txt", "#291", "Grow", "no monster has Call for Help, and no temper calls it")]
    [InlineData("enemy-skills.txt", "attack all 230 c22 r5", "attack all 230", "Fire Breath takes a hero 40 % of his life without a warning")]
    [InlineData("behaviour.txt", "hp 50: use 317 x1, hp 50: use 257 x1", "hp 50: use 257 x1", "\"use 257\" strikes without a warning")]
    [InlineData("weapons.txt", "VIT+20", "VOT+20", "bonus: \"VOT+20\" is not like STR+10")]
    [InlineData("groups.txt", "| Ajar Umbrella | Grumpy Glove |", "| Busy Bee | Grumpy Glove |", "number 1 is fixed: the game expects 138 325 161 41")]
    [InlineData("habitats.txt", "| 94 95", "| 95", "home: no group of habitats.txt has this monster")]
    [InlineData("monsters.txt", "| Kerbstone Golem |", "| Roadside Golem |", "en: begin it with K, as this row always did")]
    [InlineData("monsters.txt", "| はりばこハリィ |", "| ちくちくハリィ |", "reading: begin it with one of はひふへほ")]
    [InlineData("quest-steps.txt", "| story 93 |", "| storey 93 |", "from: a flag, or a counter")]
    [InlineData("quests.txt", "\n129 |", "\n113 |", "quest 113 isn't free")]
    [InlineData("quests.txt", "Luck Ring x1", "Lucky Ring x1", "the reward \"Lucky Ring x1\"")]
    public void A_broken_reference_names_file_row_and_rule(string file, string right, string wrong, string message)
    {
        var folder = Directory.CreateTempSubdirectory("velmoria-broken-").FullName;
        try
        {
            // The tables are copied together with the lists of words from the scripts, so the
            // break is made in a copy and the repository stays as it is.
            foreach (var (part, files) in ((string, string)[])[("tables", "*"), ("scripts", "words*.txt")])
            {
                Directory.CreateDirectory($"{folder}/content/{part}");
                foreach (var source in Directory.GetFiles(Path.Combine(Folders.Repository, "content", part), files)) File.Copy(source, $"{folder}/content/{part}/{Path.GetFileName(source)}");
            }
            var path = $"{folder}/content/tables/{file}";
            var text = File.ReadAllText(path);
            // Replace does nothing when the text isn't found. Without this check a row gone stale
            // after an edit of the tables would look like a rule that no longer works.
            Assert.Contains(right, text);
            File.WriteAllText(path, text.Replace(right, wrong));
            var problems = new Problems();
            Assert.False(new Builder(new Source(folder), folder + "/out", folder + "/cache", problems, TextWriter.Null).Build([new TableWorkshop()]));
            // One broken entry can upset several rules, so the wanted message only has to be among
            // the problems.
            Assert.Contains(problems.Lines, line => line.Contains(message));
        }
        finally
        {
            // Stands in finally, so the copy goes even when one of the checks above fails.
            Directory.Delete(folder, true);
        }
    }
}
