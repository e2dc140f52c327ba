/*
 * Checks how picture sheets are loaded into slots, cut into numbered patterns and drawn, and how
 * numbers are set from them or from letters. The desk is English unless a test builds its own. A
 * loader takes a name, a slot, the rows of the cut, the first pattern and the number of the sheet;
 * its picture must already be on the desk. The outcome shows in all_img, all_idx and all_ptn,
 * where a slot without a picture holds -1.
 */
namespace Velmoria.Tests.Render;

public sealed class SheetTests : IDisposable
{
    readonly DrawingDesk desk = new(japanese: false);
    gameSystem Game => desk.Game;
    GameLib App => desk.App;

    public void Dispose() => desk.Dispose();

    [Fact]
    public void A_sheet_registers_its_patterns()
    {
        desk.Picture("set_006", 512, 256);
        // Nine rows of four numbers: x, y, width and height. They become patterns 100 to 108, and
        // pattern 108 starts at 108 * 4 = 432 in all_ptn.
        short[] rows = [.. Enumerable.Range(0, 36).Select(i => (short)i)];
        Game.image_ptn_set_name_png(App, "set", 52, rows, 100, 6, 120);
        Assert.Equal(52, App.all_idx[108]);
        Assert.Equal([32, 33, 34, 35], App.all_ptn[432..436]);
        Assert.Equal((2, 3), (Game.get_ptn_width(App, 100), Game.get_ptn_height(App, 100)));

        Game.draw_ptn_sub(App, 101, 0, 0, 100, 100, 0);
        Assert.Equal(1, Game.req_cnt);
        // A pattern whose slot has been emptied draws nothing and measures 0 instead of failing.
        Game.image_delete(App, 52);
        Game.draw_ptn_sub(App, 101, 0, 0, 100, 100, 0);
        Game.draw_ptn_sub2(App, 101, 0, 0, 100, 100, 0, 100, 100, 0, 0, 0, 0, 0);
        Assert.Equal((1, 0), (Game.req_cnt, Game.get_ptn_width(App, 100)));
    }

    [Fact]
    public void Rows_with_centres_keep_them_halved()
    {
        desk.Picture("set1_001", 8, 8);
        App.cut_cen_data_flg = 1;
        // With the flag set a row has six numbers, the last two being the centre. Halving rounds
        // towards zero, so -7 gives -3 and 11 gives 5. The centres are stored from index 0, not by
        // pattern number.
        Game.image_ptn_set_name_png(App, "set1", 5, [1, 2, 3, 4, -7, 9, 5, 6, 7, 8, 10, 11], 20, 1, 120);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8], App.all_ptn[80..88]);
        Assert.Equal([-3, 4, 5, 5], Game.shared_data.efe_tex_center[..4]);
    }

    [Fact]
    public void English_sheets_go_first_but_only_the_logo_must_have_one()
    {
        desk.Picture("set_006", 10, 10);
        desk.Picture("set_005", 10, 10);
        desk.Picture("eset_005", 20, 20);
        desk.Picture("set_000", 10, 10);
        // Without rows and with -1 as first pattern only the picture is loaded. Sheet 5 has an
        // English version and takes it; sheet 6 silently falls back; sheet 0 stays empty and is
        // logged, though set_000 exists.
        Game.image_ptn_set_name_png(App, "set", 5, null, -1, 5, 120);
        Game.image_ptn_set_name_png(App, "set", 6, null, -1, 6, 120);
        Game.image_ptn_set_name_png(App, "set", 1, null, -1, 0, 120);
        Assert.Equal((20, 10, -1), (Game.tex_getWidth(5), Game.tex_getWidth(6), Game.shared_data.all_img[1]));
        Assert.Equal(["texture eset_000: is missing"], desk.Platform.Log.Lines.Where(l => l.StartsWith("texture", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_palette_is_laid_over_the_bytes_of_its_picture()
    {
        desk.Data("set1_10013", DrawingDesk.Png(30, 40));
        desk.Data("set_10004", [1, 2, 3]);
        // Palette 5 belongs to set_10004 and palette 6 to set_10005. Three bytes leave the PNG
        // readable, but a hundred zeros ruin it, and the slot must then drop its earlier picture.
        Game.image_ptn_set_name(App, "set1", 42, null, -1, 10013, 5);
        Assert.Equal((42, 30), (Game.shared_data.all_img[42], Game.tex_getWidth(42)));
        desk.Data("set_10005", new byte[100]);
        Game.image_ptn_set_name(App, "set1", 42, null, -1, 10013, 6);
        Assert.Equal(-1, Game.shared_data.all_img[42]);
        Game.image_ptn_set_name(App, "nothing", 42, null, -1, 1, 120);
        Assert.Equal(-1, Game.shared_data.all_img[42]);
    }

    [Fact]
    public void Numbers_run_from_right_to_left()
    {
        desk.Picture("set_006", 512, 256);
        // Digit i lies at x = i * 10 on the sheet, so the texture coordinate tells which digit was
        // drawn.
        short[] digits = [.. Enumerable.Range(0, 10).SelectMany(i => (short[])[(short)(i * 10), 0, 10, 10])];
        Game.image_ptn_set_name_png(App, "set", 52, digits, 0, 6, 120);
        // The units come first, at 500, and each further digit stands 20 to the left; 7 in three
        // places is padded with zeros.
        Game.draw_kazu_img_sub(App, 7, 3, 500, 0, 100, 100, 0, 0, 20);
        Assert.Equal([500f, 480, 460], Enumerable.Range(0, 3).Select(i => Game.req_vert[i][0].X - 88));
        Assert.Equal([70f, 0, 0], Enumerable.Range(0, 3).Select(i => MathF.Round(Game.req_uv[i][0].X * 512)));
    }

    /// <summary>English sets its digits close, whatever pitch the Japanese ones have.</summary>
    [Theory]
    [InlineData(true, -1, "５４－", 500, 480, 460)]
    [InlineData(true, 16, "５４－", 500, 484, 468)]
    [InlineData(false, -1, "54-", 505, 495, 485)]
    [InlineData(false, 16, "54-", 505, 495, 485)]
    public void Numbers_suit_the_language(bool japanese, int pitch, string letters, float first, float second, float third)
    {
        using var own = new DrawingDesk(japanese: japanese);
        own.Game.font_size = 20;
        // The sign is drawn last. A pitch of -1 means the font size, 20, in Japanese; English
        // ignores the pitch and uses half the font size, starting 5 further right.
        own.Game.draw_kazu_str_sub(own.App, -45, 0, 500, 0, 1, 0, pitch);
        var drawn = Enumerable.Range(0, 3).Select(i => own.Game.font_str_req_dict[i]).ToList();
        Assert.Equal(letters, string.Concat(drawn.Select(l => l.str)));
        Assert.Equal([first, second, third], drawn.Select(l => l.pen_x));
    }

    [Fact]
    public void A_pattern_can_be_mirrored_and_turned()
    {
        desk.Picture("set_006", 100, 100);
        Game.image_ptn_set_name_png(App, "set", 52, [0, 0, 10, 10], 0, 6, 120);
        App.trans_mode = 5;
        Game.draw_ptn_sub(App, 0, 0, 0, 100, 100, 0);
        Assert.True(Game.req_uv[0][0].X > Game.req_uv[0][1].X);
        Assert.Equal(10, Game.req_vert[0][0].X - 88, 3);
        // The mirror flag is shared by all sprites, so it must be back at 0 or the next ones would
        // be mirrored too.
        Assert.Equal(0, Game.shared_data.sprite_hanten_flg);
    }
}
