/*
 * Compares tables of gameSystem with numbers known beforehand: statistics, unisons, letters for
 * names, map files, events and lists of fixed length. BuiltTables builds the content once for the
 * class, and each test gets its own game from it. The checks look at single rows, often the last,
 * and at rules for a whole table, such as weights that add up to a fixed sum.
 */
using Velmoria;

namespace Velmoria.Tests.Data;

/// <summary>Known numbers of the tables that code builds by rule; a slip in a rule shows in the last row.</summary>
public class ConstantTableTests(BuiltTables built) : IClassFixture<BuiltTables>
{
    readonly gameSystem game = built.NewGame();

    [Fact]
    public void Statistics_grow_by_their_steps()
    {
        Assert.Equal(99, game.stat_tbl.Length);
        Assert.Equal([10781, 999, 407, 304, 407, 304], game.stat_tbl[98].Select(v => (int)v));
        // A statistic is the character's own base plus the common growth of the level, taken at
        // the percentage that the character's rank for this statistic names. It multiplies before
        // it divides, in whole numbers, so fractions are lost only once, at the end.
        int at(int character, int level, int stat) =>
            game.chr_stat_hosei[character][stat] + game.stat_tbl[level][stat] * game.lvup_par_tbl[game.chr_up_rank[character][stat]] / 100;
        // The first entry of a character's starting data is used directly as a row of stat_tbl, so
        // it counts levels from 0.
        int[] start(int character) => [.. Enumerable.Range(0, 6).Select(s => at(character, game.ini_ply_data[character][0], s))];
        Assert.Equal([106, 46, 21, 14, 16, 19], start(0));
        Assert.Equal([95, 52, 23, 17, 23, 14], start(1));
        Assert.Equal([158, 71, 45, 20, 34, 25], start(2));
        Assert.Equal([208, 107, 41, 29, 46, 42], start(3));
        Assert.All(game.ini_ply_data, row => Assert.Equal(14, row.Length));
        Assert.Equal(99, game.ply_next_lv.Length);
        Assert.Equal(99, game.ply_next_skill_lv.Length);
        Assert.Equal([60, 66, 69], game.ply_next_skill_lv[7..10].Select(v => (int)v));
        Assert.Equal(333, game.ply_next_skill_lv[97]);
    }

    /// <summary>
    /// The order of the two spells doesn't matter: 3 with 13 and 13 with 3 both give skill 167. A
    /// pair that makes nothing holds -1.
    /// </summary>
    [Theory]
    [InlineData(3, 13, 167)]
    [InlineData(13, 3, 167)]
    [InlineData(3, 14, -1)]
    [InlineData(0, 0, 154)]
    [InlineData(18, 28, 202)]
    [InlineData(29, 29, 213)]
    public void Magic_unites(int first, int second, int result) => Assert.Equal(result, game.magic_gousei_tbl[first, second]);

    [Theory]
    [InlineData(0, 11, 134)]
    [InlineData(22, 11, 167)]
    [InlineData(43, 32, 199)]
    [InlineData(0, 1, -1)]
    [InlineData(0, 12, -1)]
    public void Weapon_skills_unite(int first, int second, int result) => Assert.Equal(result, game.skill_gousei_tbl[first, second]);

    [Fact]
    public void Names_are_spelled_from_the_alphabet()
    {
        Assert.Equal(337, game.name_str_tbl.Length);
        Assert.Equal((147, 148, 229, 253, 277), (game.name_str_tbl.IndexOf('ー'), game.name_str_tbl.IndexOf('ア'), game.name_str_tbl.IndexOf('Α'),
            game.name_str_tbl.IndexOf('α'), game.name_str_tbl.IndexOf('愛')));
        // Keys hold places in name_str_tbl, not letters: 147 is the place of 'ー' found above, and
        // it is the only code from the fourth on.
        Assert.Equal([147], game.name_input_btn_tbl[3][9][3..]);
        Assert.Equal((327, "２"), (game.name_input_btn_tbl[5][50][0], game.name_input_btn_str_tbl[5][50]));
        // A negative code is no place in the alphabet; it is also what IndexOf gives for a letter
        // that isn't there.
        Assert.DoesNotContain(game.name_input_btn_tbl.SelectMany(p => p).SelectMany(k => k), code => code < 0);
        Assert.Equal("ぱ行", game.name_input_btn_str_tbl[3][14]);
    }

    [Fact]
    public void Every_map_has_its_files_events_and_treasures()
    {
        Assert.Equal(("l_map_cel_mp", "l2_map_png", "l2_map_k_png", "l2_map00_mini"),
            (game.map_atr_file_table[39][0], game.map_atr_file_table[39][1], game.map_atr_file_table[39][2], game.map_atr_file_table[39][3]));
        Assert.Equal("", game.map_ptn_file_tbl[3][4]);
        Assert.Equal([0, 1, 2, 3, 24, 25, 26, 27, 28, 29, 31, 32, 33, 34, 35, 36, 38, 39], Enumerable.Range(0, 41).Where(m => game.map_ptn_file_tbl[m][5] != ""));
        Assert.Equal(369, game.map_item_max_tbl.Sum(row => row[0]));
        // Entries with a negative number are left out. The rest, with repeats removed, must be 0
        // to 89 without a gap.
        Assert.Equal(Enumerable.Range(0, 90), game.eve_field_map_tbl.SelectMany(m => m).Select(e => (int)e[0]).Where(e => e >= 0).Distinct().Order());
        Assert.Equal([84, 0x41B, 10], game.eve_field_map_tbl[0][0].Select(v => (int)v));
        Assert.Equal(41, game.encount_hosuu_tbl.Length);
        Assert.Equal((63, 63), (game.map_monster_group_tbl.Length, game.map_monster_lv_tbl.Length));
        Assert.All(game.encount_hosuu_tbl, row => Assert.True(row[1] < row[0]));
    }

    /// <summary>Behind the fifteenth letter lie the buttons of the status screen.</summary>
    [Fact]
    public void Limit_breaks_are_told_in_lines_that_end_before_the_buttons() => Assert.All(game.trust_skl_str, line => Assert.InRange(line.TrimEnd('。').Length, 0, 15));

    [Fact]
    public void Lists_have_their_fixed_lengths()
    {
        Assert.Equal(109, game.chr_ptn_idx_tbl.Length);
        // 0x80FB is 33019 and too large for a short, so it is stored as -32517; without unchecked
        // the constant would not compile.
        Assert.Equal([unchecked((short)0x80FB), 11], game.chr_ptn_idx_tbl[104]);
        Assert.Equal([52, 11], game.chr_ptn_idx_tbl[108]);
        Assert.Equal(Enumerable.Range(0, 134), game.quest_narabi_tbl.Select(q => (int)q).Order());
        Assert.Equal((60, 60, 56), (game.btl_mon_model_size.Length, game.mon_icon_tbl.Length, game.ran_dam_draw_wait.Length));
        Assert.Equal(25, game.ran_dam_draw_wait.Count(r => r[1] == -1));
        Assert.Equal(138, game.item_guild_shop_tbl.Length);
        // The list holds pairs with the item in second place, so this is the item of pair 52,
        // counted from 0.
        Assert.Equal(299, game.item_guild_shop_tbl[2 * 52 + 1]);
        Assert.Equal((41, 37, 35, 44), (game.map_kabuse_start_tbl.Length, game.map_bgm_tbl.Length, game.top_half_area_tbl.Length, game.top_obj_make_area_tbl.Length));
        // Rows alternate between an item and its weight. The weights, at the odd places, must add
        // up to 1000 here and to 500 in iwa_tbl.
        Assert.All(game.takara_tbl, row => Assert.Equal(1000, row.Where((_, i) => i % 2 == 1).Sum(w => w)));
        Assert.All(game.iwa_tbl, row => Assert.Equal(500, row.Where((_, i) => i % 2 == 1).Sum(w => w)));
    }
}
