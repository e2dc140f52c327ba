/*
 * Checks where letters are placed and how they are clipped, styled and sized in Japanese and
 * English. Drawing a string queues one request per letter and notes its pen, colour and text in
 * font_str_req_dict under the request's number, which Letter looks up. These notes can be read at
 * once, but the tests that need vertices call End first.
 */
namespace Velmoria.Tests.Render;

public sealed class TextTests : IDisposable
{
    readonly DrawingDesk desk = new();
    gameSystem Game => desk.Game;

    public void Dispose() => desk.Dispose();

    FontStrReqPos Letter(int request) => Game.font_str_req_dict[request];

    [Fact]
    public void Letters_stand_in_half_and_whole_cells_on_one_baseline()
    {
        Game.set_font_type2(20);
        Game.drawString("Ａ　Ａab", 100, 100);
        // Size 20 puts the baseline 18 below the given y. Wide characters, the wide space
        // included, advance by 20 and narrow ones by 10, so the width is 3 * 20 + 2 * 10 = 80.
        Assert.Equal(118, Letter(0).pen_y);
        Assert.Equal([100f, 120, 140, 160, 170], Enumerable.Range(0, 5).Select(i => Letter(i).pen_x));
        Assert.Equal(80, Game.str_getWidth("Ａ　Ａab"));
        Assert.Equal(0, Game.str_getWidth(null));
    }

    [Fact]
    public void Centred_text_starts_half_its_width_to_the_left()
    {
        Game.font_size = 101;
        Game.drawStringCenter("あ", 480, 0);
        // Half of 101 is rounded down to 50.
        Assert.Equal(430, Letter(0).pen_x);
    }

    [Fact]
    public void Text_keeps_the_clip_rectangle_of_its_call()
    {
        Game.set_font_type2(32);
        Game.setClip(0, 116, 900, 400);
        Game.drawString("国", 100, 100);
        Game.drawString("国", 100, 60);
        // The clip changes before End, so the letters must have kept the one of their own call.
        Game.setClip(0, 0, 900, 600);
        desk.End();
        Assert.Equal(116, Game.req_vert[0][0].Y);
        Assert.InRange(Game.req_vert[0][2].Y, 120, 140);
        Assert.True(Game.req_uv[0][0].Y > Game.req_uv[0][2].Y);
        // Wholly outside: not a mirrored letter, and nothing left over from an earlier step.
        Assert.Equal(0, Game.req_vcnt[1]);
    }

    [Fact]
    public void Styles_draw_behind_the_text()
    {
        desk.App.huti_col = 0xff0000;
        desk.App.shadow_col = 0x0000ff;
        Game.__setColor(0x00ff00);
        (int Type, int Letters, float[] Pens)[] styles =
            [(0, 1, [50]), (2, 2, [50, 51]), (4, 5, [48, 50, 52, 50, 50]), (8, 2, [51, 50]), (14, 2, [50, 51])];
        foreach (var (type, letters, pens) in styles)
        {
            var first = Game.req_cnt;
            Game.drawString_sub(desk.App, "x", 50, 10, type);
            Assert.Equal(letters, Game.req_cnt - first);
            Assert.Equal(pens, Enumerable.Range(first, letters).Select(i => Letter(i).pen_x));
            Assert.Equal(1, Letter(Game.req_cnt - 1).col.g);
        }
    }

    [Fact]
    public void Text_keeps_its_place_among_the_sprites()
    {
        Game.fillRect(0, 0, 5, 5);
        Game.drawString("a", 0, 0);
        Game.fillRect(0, 0, 5, 5);
        var mesh = Game.gobj2d!;
        desk.End();
        Assert.Equal(3, mesh.Runs);
        Assert.Equal((198, 4), (Game.req_tno[1], Game.req_vcnt[1]));
    }

    [Fact]
    public void Sizes_and_numbers_follow_the_language()
    {
        Game.set_font_type2(24);
        Assert.Equal(24, Game.font_size);
        Assert.Equal("－０５", Game.get_str_large_num(desk.App, -5, 2));
        // The magnitude of int.MinValue does not fit an int, so a plain negation would overflow.
        Assert.Equal("２１４７４８３６４８", Game.get_str_large_num(desk.App, int.MinValue, 0)[1..]);
        using var english = new DrawingDesk(japanese: false);
        english.Game.set_font_type2(24);
        Assert.Equal(22, english.Game.font_size);
        english.Game.set_font_type(1);
        Assert.Equal(13, english.Game.font_size);
        Assert.Equal("-０５", english.Game.get_str_large_num(english.App, -5, 2));
    }
}
