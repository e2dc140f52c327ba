/*
 * Checks the walking cycles and the sine table as the game holds them after loading. Cycles are
 * compared cell by cell for chosen sets, and every set must have sixteen frames.
 */
namespace Velmoria.Tests.Data;

public sealed class PatternTableTests(BuiltTables built) : IClassFixture<BuiltTables>
{
    readonly gameSystem game = built.NewGame();

    [Theory]
    [InlineData(0, 2, 3, 2, 3, 4, 5, 4, 5, 2, 3, 2, 3, 0, 1, 0, 1)]
    [InlineData(31, 188, 189, 188, 189, 190, 191, 190, 191, 188, 189, 188, 189, 186, 187, 186, 187)]
    [InlineData(44, 108, 109, 110, 109, 108, 109, 110, 109, 108, 109, 110, 109, 108, 109, 110, 109)]
    [InlineData(54, 14, 20, 15, 20, 16, 22, 17, 22, 14, 20, 15, 20, 12, 18, 13, 18)]
    [InlineData(75, 80, 81, 80, 81, 82, 83, 82, 83, 80, 81, 80, 81, 78, 79, 78, 79)]
    [InlineData(84, 188, 189, 188, 189, 190, 191, 190, 191, 188, 189, 188, 189, 186, 187, 186, 187)]
    public void Walking_cycles_name_the_cells_of_their_sheet(int set, params int[] cells) =>
        Assert.Equal(cells, game.chr_ptn_tbl[set].Select(c => (int)c));

    [Fact]
    public void Every_animation_set_has_sixteen_frames() =>
        Assert.All(game.chr_ptn_tbl, row => Assert.Equal(16, row.Length));

    [Fact]
    public void Sine_is_cut_not_rounded()
    {
        // The table holds sines times 65536 by degrees. One degree gives 1143.8 and is kept as
        // 1143; 30 degrees gives 32767 and not 32768, because the computed sine lies just below
        // one half.
        Assert.Equal([0, 1143, 2287, 3429], game.sin90_tbl[..4]);
        Assert.Equal(32767, game.sin90_tbl[30]);
        Assert.Equal(65536, game.sin90_tbl[90]);
    }
}
