/*
 * Checks how a battle is filled, against the built tables: which monsters come, their records and
 * names, loot, won weapons, skill texts and the letters of names. Each test gets a new app, on
 * which the game's methods work by leaving results in its tables, so a test sets a few fields,
 * calls one or two methods and reads the tables. Much of it is drawn by chance; such tests repeat
 * the draw and allow a range. Battle places count the party first, while tables of enemies start
 * at 0.
 */
using Velmoria.Engine;
using Velmoria.Tests.Data;
using static Velmoria.gameSystem;

namespace Velmoria.Tests.Battle;

/// <summary>Who comes to a battle, what it carries, and how it is called, with the tables of the game.</summary>
public class EncounterTests : IClassFixture<BuiltTables>
{
    readonly gameSystem game;
    readonly GameLib app = new();

    public EncounterTests(BuiltTables built)
    {
        game = built.NewGame();
        // With -1 in all six places nobody is in the party; a test that needs a member writes one.
        Array.Fill(app.scr_hensu, (short)-1, SV_PARTY, 6);
        japan = false;
    }

    /// <summary>
    /// Hands out the app's own table, not a copy, so a result should be read before the next roll.
    /// </summary>
    short[] Roll(int group)
    {
        game.now_monster_set(app, group);
        return app.now_monster_group_tbl;
    }

    [Fact]
    public void Groups_send_what_their_rows_allow()
    {
        // Filled everywhere, so it doesn't matter where on the map the game looks.
        Array.ForEach(app.map_emy_data, column => Array.Fill(column, (sbyte)53)); // five crates may join here
        app.map_size_x = app.map_size_y = 1;
        int crates = 0, tenants = 0;
        for (var i = 0; i < 2000; i++)
        {
            var line = Roll(146);
            Assert.InRange(line.Count(m => m == 366), 0, 2);
            Assert.InRange(line.Count(m => m is >= 364 and <= 366), 3, 6);
            // Besides empty places and the group's own monsters, 211 to 216 and 218 to 223 may
            // come, but never 217.
            Assert.All(line, m => Assert.True(m is -1 or (>= 364 and <= 366) or (>= 211 and <= 216) or (>= 218 and <= 223)));
            crates += line.Count(m => m is >= 211 and <= 223);
            tenants += line.Count(m => m is >= 218 and <= 223);
        }
        // Has to hold before the next line, which divides by the crates.
        Assert.InRange(crates, 500, 2000);
        // Whole-number percentage, cut off: 30.9 still counts as 30. About a quarter of those who
        // join are from the second range.
        Assert.InRange(100 * tenants / crates, 20, 30);
        Assert.Equal([103, -1, 103, -1, -1, 112], Roll(155));
        Assert.Equal(new short[6], app.mst_no_keep_tbl);
    }

    [Fact]
    public void Who_walks_alone_meets_one_or_two()
    {
        // One member; the other five places keep the -1 of the constructor.
        app.scr_hensu[SV_PARTY] = 0;
        var counts = new int[7];
        for (var i = 0; i < 200; i++) counts[Roll(3).Count(m => m >= 0)]++;
        // Together they make all 200 rolls, so neither an empty field nor three monsters ever
        // came.
        Assert.Equal(200, counts[1] + counts[2]);
        Assert.True(counts[1] > 50 && counts[2] > 50);
    }

    [Fact]
    public void A_group_with_nobody_left_sends_a_slime()
    {
        var kept = game.monster_group_tbl[146];
        // No monster in the first four entries, so nothing can be chosen from the row.
        game.monster_group_tbl[146] = [-1, -1, -1, -1, 2, 2, -1, -1];
        var line = Roll(146)[0];
        // Put back before the check, so that a wrong number does not leave the changed row in the
        // table.
        game.monster_group_tbl[146] = kept;
        Assert.Equal(30, line);
    }

    [Fact]
    public void Records_and_names_follow_each_other_without_gaps()
    {
        // Gaps on purpose: 5 stands in place 1 and 200 in place 3, yet their records, levels and
        // names must land in 0 and 1.
        new short[] { -1, 5, -1, 200, -1, -1 }.CopyTo(app.now_monster_group_tbl, 0);
        game.monster_set(app);
        game.btl_mon_name_get(app, 0);
        game.shoukan_mon_set(app, 200);
        // The record loaded alone for 200 must equal the one loaded with its group, whatever its
        // place there.
        Assert.Equal(app.monster_dat_tbl_uni, app.monster_dat_tbl[1]);
        Assert.Equal([1553, 4, 100, 32, 11, 49], app.monster_dat_tbl[1][..6]);
        Assert.Equal((999, 32), (app.btl_emy_lv[0], app.btl_emy_lv[1]));
        Assert.True(app.monster_dat_tbl[1][6] > 100);
        Assert.Equal([e_monster_name_tbl[5], e_monster_name_tbl[200]], app.btl_mon_name[..2]);
    }

    [Fact]
    public void Without_the_monster_file_enemies_can_be_beaten()
    {
        var platform = Wk.platform;
        // Leftovers from an earlier read. If the missing file went unnoticed, these 77s would turn
        // up in the record.
        Array.Fill(app.any_buff, (sbyte)77);
        Wk.platform = new Platform { PrivateFolder = "nowhere/", ContentFolder = "nowhere/" };
        game.shoukan_mon_set(app, 200);
        // Read before the platform is put back, as the log belongs to the temporary one.
        // Wk.platform is static and has to be restored before a check can fail.
        var told = Wk.platform.Log.Lines.Any(line => line.Contains("no statistics"));
        Wk.platform = platform;
        // The first six numbers are the same as with the file. The seventh is 1 here, where the
        // file gives more than 100.
        Assert.Equal([1553, 4, 100, 32, 11, 49, 1, 0], app.monster_dat_tbl_uni[..8]);
        Assert.True(told);
    }

    [Fact]
    public void Battle_names_show_size_metal_level_and_leader()
    {
        // With one member, battle place 1 is enemy 0: the flags are set at 1, number and name at
        // 0.
        app.btl_ply_max = 1;
        app.btl_emy_no[0] = 219;
        app.btl_mon_name[0] = "Barrelfish";
        app.btl_chr_flg2[1] = 1 << 22 | 1 << 26 | 1 << 27;
        // While the crate is shut, neither the name nor size and metal are told; only the leader
        // shows.
        Assert.Equal("Unlikely Barrel Leader", game.emy_name_get(app, 1));
        app.btl_esc_flg = app.kibako_open_chr_flg[0] = true;
        Assert.Equal("Titan Metal Barrelfish Leader", game.emy_name_get(app, 1));
        app.scr_hensu[SV_EVENT_ARG] = 216;
        app.btl_chr_flg2[1] = 0;
        // The counter starts at 0 and the shown level at 1, so 11 reads as 12, in full-width
        // digits.
        app.btl_toppa_klv = 11;
        Assert.Equal("Barrelfish Ｌｖ１２", game.emy_name_get(app, 1));
        Assert.Equal("", game.emy_name_get(app, 0));
    }

    [Fact]
    public void Loot_follows_the_weights_and_stays_for_a_second_try()
    {
        // Each pair of neighbours lies on the edge of a weight: the first entry covers rolls 0 to
        // 199, and 200 is already the next. 999 must still find an entry.
        Assert.Equal([1, 6, 249], new[] { 199, 200, 999 }.Select(roll => LootAt(game.takara_tbl[0], roll)));
        Assert.Equal([34, 35], new[] { 349, 350 }.Select(roll => LootAt(game.iwa_tbl[0], roll)));

        app.btl_emy_no[2] = 211;
        var weapons = 0;
        for (var i = 0; i < 1000; i++)
        {
            app.btl_retry_flg = 0;
            game.get_kibako_item_set(app, 2);
            var found = (app.takara_item_idx[2], app.takara_kara_flg[2]);
            // With the flag set, the same call must leave item and empty mark as they were instead
            // of drawing again.
            app.btl_retry_flg = 1;
            game.get_kibako_item_set(app, 2);
            Assert.Equal(found, (app.takara_item_idx[2], app.takara_kara_flg[2]));
            // Weapons are the items from 60 to 179, in four runs of 30. The remainder is the place
            // within a run: 65, 95, 125 and 155 all give 5.
            if (found.Item1 is < 60 or >= 180) continue;
            weapons++;
            Assert.Contains((found.Item1 - 60) % 30, game.wep_atk_upper_idx[..5]);
        }
        Assert.InRange(weapons, 60, 140);
    }

    [Fact]
    public void Won_weapons_have_different_effects_and_rare_ones_more()
    {
        var counts = new int[5];
        for (var i = 0; i < 2000; i++)
        {
            game.wep_work_init(app);
            // The first thousand are common, the second of rarity 3; the counts at the end are
            // taken from the common ones alone.
            var rare = i < 1000 ? 0 : 3;
            var at = game.btl_wep_get(app, 60, 80, rare);
            Assert.Equal(0, at);
            var types = app.slot_param_mode.Where(type => type != 0).ToArray();
            Assert.Equal(types.Length, types.Distinct().Count());
            if (rare == 0) counts[types.Length]++;
            else Assert.True(types.Length >= 3 && game.get_wep_param(app, 1, 1) >= 15);
            // Types are listed without the zeros, so using one index for both relies on filled
            // slots standing in front. Type 22 has its own range; others reach 50, or 4 * 3 + 50 =
            // 62 when rare.
            for (var slot = 0; slot < types.Length; slot++) Assert.InRange(app.slot_param_lv[slot], types[slot] == 22 ? 2 : 11, types[slot] == 22 ? 25 : 4 * rare + 50);
        }
        // Of 1000 common weapons about half have no effect and about 400 have one.
        Assert.InRange(counts[0], 430, 570);
        Assert.InRange(counts[1], 330, 470);
    }

    /// <summary>
    /// The expected numbers fit 75 and 3.75 more per level, cut to whole: 98 gives 442.5. While a
    /// level-up still waits to be shown, 20 counts as 19: 146.25 instead of 150.
    /// </summary>
    [Theory]
    [InlineData(0, false, "Strength: ７５ｘ2 times.")]
    [InlineData(98, false, "Strength: ４４２ｘ2 times.")]
    [InlineData(20, true, "Strength: １４６ｘ2 times.")]
    public void Skill_texts_grow_with_practice(int level, bool levelUpWaits, string line)
    {
        app.scr_hensu[SV_BSKILL_LV] = (short)level;
        (app.battle_flg, app.blvup_efe_req_flg) = (levelUpWaits, 1);
        Assert.Equal(line, game.skl_setumei_chk(app, e_skill_setumei_tbl[61], 30));
        // Numbers between marks lose the marks and become full-width; the unmarked 5 stays as it
        // is.
        Assert.Equal("５０％ to ４, 5", game.skl_setumei_chk(app, "#50#％ to *4*, 5", 0));
    }

    /// <summary>
    /// A name is stored and read back. Letters that can't be stored fall out without leaving a gap,
    /// and the eleventh letter is cut off.
    /// </summary>
    [Theory]
    [InlineData("Velmoria12", "Velmoria12")]
    [InlineData("アルー!漢字王", "アルー漢王")]
    [InlineData("aあいうえお", "aあいうえお")]
    [InlineData("abcdefghijk", "abcdefghij")]
    public void Names_survive_being_saved(string typed, string shown)
    {
        game.name_data_set(app, typed, 2);
        game.name_str_set(app, 2);
        Assert.Equal(shown, app.ply_name_tbl[2]);
    }

    /// <summary>
    /// The page comes back as the result and the key through the out parameter; -1 means that the
    /// letter's page has no such key for it.
    /// </summary>
    [Theory]
    [InlineData('Q', 0, 5)]
    [InlineData('ω', 1, 14)]
    [InlineData('7', 2, -1)]
    [InlineData('ー', 3, 9)]
    [InlineData('ヴ', 4, 0)]
    [InlineData('王', 5, -1)]
    public void Each_letter_knows_its_key(char letter, int page, int key)
    {
        Assert.Equal(page, game.get_input_info(app, game.name_str_tbl.IndexOf(letter), out var at));
        Assert.Equal(key, at);
    }
}
