/*
 * Checks how sprites, shapes and layers are queued and how few runs they are drawn in. A
 * DrawingDesk supplies the game object, its pictures and a platform whose window size can be set.
 * A test draws right away, since the desk starts with an open queue, then calls End to build the
 * runs and Begin before another round. Positions, colours and texture coordinates are read back
 * from the req_ arrays, by the number of the request.
 */
using System.Numerics;
using Velmoria.Engine;

namespace Velmoria.Tests.Render;

public sealed class QueueTests : IDisposable
{
    readonly DrawingDesk desk = new();
    gameSystem Game => desk.Game;

    public QueueTests()
    {
        desk.Picture("a", 100, 50);
        desk.Picture("b", 100, 50);
        // Slots 3 and 4 hold different pictures of equal size, so a change between them can only
        // matter through the texture.
        Game.makeTexture_png(3, "a", 1);
        Game.makeTexture_png(4, "b", 1);
    }

    public void Dispose() => desk.Dispose();

    /// <summary>
    /// Requests 20 x 10 texels from (10, 0) of the picture, unscaled, at (x, 0).
    /// </summary>
    void Sprite(int texture, int flag = 0, int turn = 0, int x = 0) => Game.SprReqSub(texture, x, 0, 10, 0, 20, 10, 0, 0, 100, 100, turn, 0, flag, 100, 100);

    [Fact]
    public void Neighbours_of_equal_look_are_drawn_at_once()
    {
        // Only direct neighbours join: a rectangle between two equal sprites makes three runs,
        // while a sprite from an empty slot leaves no trace and lets them join.
        var mesh = Game.gobj2d!;
        (Action Draw, int Runs)[] cases =
        [
            (() => { }, 0),
            (() => { Sprite(3); Sprite(3); }, 1),
            (() => { Sprite(3); Game.fillRect(0, 0, 9, 9); Sprite(3); }, 3),
            (() => { Sprite(3); Sprite(4); }, 2),
            (() => { Sprite(3); Sprite(3, 8192); }, 2),
            (() => { Sprite(3); Sprite(7); Sprite(3); }, 1), // slot 7 is empty
        ];
        foreach (var (draw, runs) in cases)
        {
            desk.Begin();
            draw();
            desk.End();
            Assert.Equal(runs, mesh.Runs);
        }
    }

    [Fact]
    public void A_darkened_sprite_shares_its_material_with_a_plain_one()
    {
        // The darkening sits in the vertex colours, so one material serves both sprites, although
        // the flag still parts them into two runs.
        Sprite(3);
        Sprite(3, 8192);
        Assert.Equal(0.3f, Game.req_col[1][0].r);
        desk.End();
        Assert.Equal(1, Game.mtl_idx);
        Assert.Equal("db0bi1co0", Game.mtl_tbl[0]!.Name);
        Assert.Equal("a", Game.mtl_tbl[0]!.Texture!.Name);
    }

    [Fact]
    public void Layers_follow_each_other_and_an_empty_one_is_used_again()
    {
        desk.End();
        // Ending an empty layer leaves cam_layer at 1; the two filled ones below take it to 3.
        Assert.Equal((1, 1), (Game.cam_layer, Game.end_cam_layer));
        desk.Begin();
        Game.fillRect(0, 0, 1, 1);
        Game.req_flush(1);
        Game.g2d_req_init(1);
        Game.fillRect(0, 0, 1, 1);
        desk.End();
        Assert.Equal((3, 2), (Game.cam_layer, Game.end_cam_layer));
    }

    [Fact]
    public void More_than_fits_is_dropped()
    {
        // Each turn makes five requests, one of each kind, so the limit is passed early and every
        // kind also meets a full queue.
        for (var i = 0; i < gameSystem.RequestLimit + 10; i++)
        {
            Game.fillRect(i % 900, 0, 1, 1);
            Game.fillTrianglePoly(0, 0, 9, 0, 0, 9, 0, 0, 0);
            Game.drawLine(0, 0, 5, 5);
            Game.drawString("x", 0, 0);
            Sprite(3);
        }
        Assert.Equal(gameSystem.RequestLimit, Game.req_cnt);
        desk.End();

        desk.Begin();
        var mesh = Game.gobj2d!;
        // Alternating textures keep neighbours from joining, so 400 runs are wanted and the
        // surplus is dropped.
        for (var i = 0; i < 400; i++) Sprite(3 + i % 2);
        desk.End();
        Assert.Equal(gameSystem.RunLimit, mesh.Runs);

        desk.Begin();
        // Nine layers are filled but only six are kept, and the surplus must not spill into them:
        // each still has one run.
        for (var layer = 1; layer <= 9; layer++)
        {
            Game.g2d_req_init(Game.layer_zoom[Game.cam_layer]);
            Game.fillRect(0, 0, layer, 1);
            Game.req_flush(1);
        }
        Game.req_end();
        Assert.Equal(6, Game.end_cam_layer);
        Assert.All(Game.gobj2d_tbl.Skip(1), layer => Assert.Equal(1, layer!.Runs));
    }

    [Fact]
    public void A_sprite_is_cut_where_the_clip_rectangle_ends()
    {
        Game.setClip(5, 0, 10, 640);
        Sprite(3);
        // The clip spans x 5 to 15. The sprite loses 5 pixels on either side, so texels 15 to 25
        // of 100 remain.
        Assert.Equal((5, 0, 15, 10), desk.Place(0));
        Assert.Equal((0.15f, 0.25f), (Game.req_uv[0][0].X, Game.req_uv[0][1].X));

        Game.shared_data.sprite_hanten_flg = 1;
        Sprite(3);
        // Mirrored: the left edge of the screen shows the right end of the cut.
        Assert.Equal((0.25f, 0.15f), (Game.req_uv[1][0].X, Game.req_uv[1][1].X));
        Game.shared_data.sprite_hanten_flg = 0;

        // Turned about its centre (10, 5), the sprite spans x 5 to 15 and y -5 to 15. Cut before
        // the turn, it would end at y 10.
        Sprite(3, turn: 90);
        Assert.Equal(15f, Game.req_vert[2].Max(v => v.X) - Game.draw_ofx, 3);
        Assert.Equal(5f, Game.req_vert[2].Min(v => v.X) - Game.draw_ofx, 3);
        Assert.Equal(15f, Game.req_vert[2].Max(v => v.Y), 3);

        // This one only touches the clip's right edge and makes no request.
        Sprite(3, x: 15);
        Assert.Equal(3, Game.req_cnt);
    }

    [Fact]
    public void A_turn_is_clockwise()
    {
        // The top left corner, vertex 0, moves to the top right.
        Game.SprReqSub(3, 0, 0, 0, 0, 20, 20, 0, 0, 100, 100, 90, 0, 0, 100, 100);
        Assert.Equal(20, Game.req_vert[0][0].X - Game.draw_ofx, 3);
        Assert.Equal(0, Game.req_vert[0][0].Y, 3);
    }

    [Fact]
    public void A_stretched_sprite_shows_nothing_of_its_neighbours()
    {
        // Ten times as wide, 20 texels cover 200 pixels. Without an inset the first pixel would
        // sample at 10 + 20 * 0.5 / 200 = 10.05 and blend in texel 9.
        Game.SprReqSub(3, 0, 0, 10, 0, 20, 10, 0, 0, 1000, 100, 0, 0, 0, 100, 100);
        // The middle of the outermost of 200 pixels must lie on the middle of the first texel or behind it.
        var (left, right) = (Game.req_uv[0][0].X * 100, Game.req_uv[0][1].X * 100);
        var first = left + (right - left) * 0.5f / 200;
        Assert.InRange(first, 10.49f, 10.6f);
        Assert.Equal(0, Game.req_uv[0][3].Y - (1 - 10f / 50), 5);
    }

    [Fact]
    public void Pictures_fill_a_window_of_any_shape()
    {
        (int Width, int Height, Box View)[] windows =
            [(1136, 640, new(0, 0, 1136, 640)), (2272, 1280, new(0, 0, 2272, 1280)), (1136, 840, new(0, 100, 1136, 640)), (1336, 640, new(100, 0, 1136, 640))];
        foreach (var (width, height, view) in windows)
        {
            (desk.Platform.Width, desk.Platform.Height) = (width, height);
            desk.Begin();
            Assert.Equal(view, Game.gcam!.View);
            // Logical (0, 0) lies 88 points from the left edge.
            var place = Game.gcam.WorldToViewport(new Vector3(88, 0, 0));
            Assert.Equal(88f / 1136, place.X, 4);
            Assert.Equal(1, place.Y, 4);
        }
        Game.g2d_req_init(1, 100, 50, 200, 100, 100, 50);
        Assert.Equal(0, Game.gcam!.WorldToViewport(Vector3.Zero).X, 4);
    }
}
