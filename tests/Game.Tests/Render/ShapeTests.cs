/*
 * Checks the shapes that are drawn without a picture, along with the sine table, the waiting
 * dialog and the clip rectangle. Each test draws on a fresh DrawingDesk and reads the queued
 * requests back, mostly without ending the queue. Place gives a request's left, top, right and
 * bottom in game coordinates, whereas the x values in req_vert lie 88 further right, which the
 * tests subtract.
 */
namespace Velmoria.Tests.Render;

public sealed class ShapeTests : IDisposable
{
    readonly DrawingDesk desk = new();
    gameSystem Game => desk.Game;

    public void Dispose() => desk.Dispose();

    [Fact]
    public void Only_the_full_game_area_is_widened_to_the_screen()
    {
        // The second rectangle is one row short of the full area and the third goes through
        // fillRect; neither is widened by 88 on each side.
        Game._fillRect(0, 0, 960, 640);
        Game._fillRect(0, 0, 960, 639);
        Game.fillRect(0, 0, 960, 640);
        Game.fillRectRGB(0, 0, 960, 640, unchecked((int)0x80000000));
        Assert.Equal((-88, 0, 1048, 640), desk.Place(0));
        Assert.Equal((0, 0, 960, 639), desk.Place(1));
        Assert.Equal((0, 0, 960, 640), desk.Place(2));
        Assert.Equal((-88, 0, 1048, 640), desk.Place(3));
        Assert.Equal(128 / 255f, Game.req_col[3][0].a);
    }

    [Fact]
    public void Alphas_are_percent_or_bytes_by_call()
    {
        // The last argument picks the direction. Vertices run clockwise from the top left, so red
        // on 0 and 1 is a fade downwards, red on 0 and 3 one to the right.
        Game.fill_gradation(0, 0, 9, 9, 0xff0000, 0x0000ff, 50, 100, 0, 0);
        Game.fill_gradation(0, 0, 9, 9, 0xff0000, 0x0000ff, 50, 100, Def.SPR_BLEND_ADD, 1);
        Game.fillRect_halfRGB(0, 0, 9, 9, 0, 51, 0);
        Assert.Equal([1f, 1, 0, 0], Game.req_col[0].Select(c => c.r));
        Assert.Equal([1f, 0, 0, 1], Game.req_col[1].Select(c => c.r));
        Assert.Equal(0.5f, Game.req_col[0][0].a);
        Assert.Equal(16, Game.req_flg[1]);
        // Here the alpha is a byte, 51 / 255 = 0.2, while the 50 above is a percentage.
        Assert.Equal(0.2f, Game.req_col[2][0].a);
    }

    /// <summary>
    /// One is 65536. Angles wrap both ways, so 450 equals 90, and 30 degrees gives 32767, one below
    /// the half.
    /// </summary>
    [Theory]
    [InlineData(-90, -65536), InlineData(270, -65536), InlineData(30, 32767), InlineData(450, 65536), InlineData(0, 0), InlineData(180, 0)]
    public void Sines_come_from_whole_degrees(int angle, int sine) => Assert.Equal(sine, Game.sin_get(angle));

    [Fact]
    public void A_long_wait_at_the_start_shows_how_far_it_has_come()
    {
        (desk.App.gamPha, desk.App.draw_gage_flg, desk.App.draw_gage_len) = (gameSystem.GAMPHA_BOOT, 1, 25);
        Game.dialog(desk.App, "Wait");
        Game.dialog(desk.App, "rewrite");
        var places = Enumerable.Range(0, Game.req_cnt).Select(desk.Place).ToList();
        // The frame is 400 wide; a length of 25 percent fills 100 of it, up to x 380.
        Assert.Contains((280, 400, 680, 418), places);
        Assert.Contains((280, 400, 380, 418), places);
    }

    [Fact]
    public void Round_shapes_have_the_given_number_of_parts()
    {
        Game.drawCirclePoly(50, 50, 100, 100, 0, 0xffffff, 0, 360);
        Assert.Equal(21, Game.req_cnt);
        Game.fillCirclePoly2(50, 50, 100, 100, 0, 0xff0000, 0x00ff00, 30, 30, 0);
        // An arc from 30 to 30 is empty and adds no request.
        Assert.Equal(21, Game.req_cnt);
        Game.fillCirclePoly2(50, 50, 100, 100, 0, 0xff0000, 0x00ff00, 0, 90, 0);
        // It starts at the top and goes clockwise.
        Assert.Equal((100, 50), (Game.req_vert[21][0].X - 88, Game.req_vert[21][0].Y));
        Assert.InRange(Game.req_vert[22][0].X - 88, 101, 110);
    }

    [Fact]
    public void A_line_is_a_little_longer_than_its_points()
    {
        Game.drawLine(0, 0, 10, 0);
        var (left, top, right, bottom) = desk.Place(0);
        Assert.Equal((0, 0, 1), (left, top, bottom));
        Assert.Equal(11.4f, right, 3);
    }

    [Fact]
    public void Clip_rectangles_stay_on_the_screen_and_come_back()
    {
        using var narrow = new DrawingDesk(960, 640);
        narrow.Game.setClip(-200, 0, 2000, 640);
        Assert.Equal((0, 0, 960, 640), (narrow.Game.clip_x, narrow.Game.clip_y, narrow.Game.clip_w, narrow.Game.clip_h));

        narrow.Game.setClip(10, 20, 300, 400);
        // All twelve pushes store the same rectangle, and one pop more than that must neither fail
        // nor change it.
        for (var depth = 0; depth < 12; depth++) narrow.Game.setClipPush();
        narrow.Game.setClip(15, 25, 30, 40);
        for (var depth = 0; depth < 13; depth++) narrow.Game.setClipPop();
        Assert.Equal((10, 20, 300, 400), (narrow.Game.clip_x, narrow.Game.clip_y, narrow.Game.clip_w, narrow.Game.clip_h));
    }
}
