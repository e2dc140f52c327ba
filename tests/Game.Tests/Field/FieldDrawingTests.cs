/*
 * Checks places, mirroring, number and opacity of pictures by reading the draw requests instead of
 * comparing images. Drawn prepares a desk where all picture numbers lead to one dummy texture,
 * runs the given drawing code and turns the queued requests into positions. A test sets up just
 * the state its drawing method reads, calls that method inside the callback and compares the list.
 * The view is scrolled to (100, 50), so expected positions are map positions less that amount.
 */
using Velmoria.Tests.Render;

namespace Velmoria.Tests;

/// <summary>Where things that few maps have are drawn, in a narrow and a wide window.</summary>
public sealed class FieldDrawingTests
{
    /// <summary>
    /// The expected positions are the same for both widths, which shows that a wider window does
    /// not shift things against the screen's left edge.
    /// </summary>
    static readonly int[] Widths = [960, 1136];

    /// <summary>Left, top and whether it is mirrored, of everything drawn, in points of the screen from its left edge.</summary>
    static List<(int X, int Y, bool Mirrored)> Drawn(int width, Action<gameSystem, GameLib> draw)
    {
        using var desk = new DrawingDesk(width);
        var (s, app) = (desk.Game, desk.App);
        desk.Picture("any", 512, 512);
        s.makeTexture_png(3, "any", 1);
        Array.Fill(s.shared_data.all_img, 3);
        Array.Fill(app.img_type_tbl, (sbyte)1);
        // Gives every pattern a size of 40 by 40, since the tests load no real pattern data.
        for (var pattern = 0; pattern < 400; pattern++)
        {
            app.all_idx[pattern] = 52;
            app.all_ptn[4 * pattern + 2] = app.all_ptn[4 * pattern + 3] = 40;
        }
        (app.scr_x, app.scr_y) = (100, 50);
        draw(s, app);
        // Takes the smallest corner of a request as its left and top. A picture is mirrored when
        // the texture coordinate of its first corner lies to the right of its second.
        return [.. Enumerable.Range(0, s.req_cnt).Select(i =>
            ((int)(s.req_vert[i].Min(v => v.X) - s.draw_ofx) + s.screen_ofx, (int)s.req_vert[i].Min(v => v.Y), s.req_uv[i][0].X > s.req_uv[i][1].X))];
    }

    [Fact]
    public void A_web_lies_on_its_cells_and_shrinks_towards_their_feet()
    {
        // The web starts at 180 - 100 = 80 and 120 - 50 = 70. Its second cell is at 50 percent: 30
        // of 60 pixels remain, so it moves 15 in to stay centred and 30 down to keep its foot. The
        // third has pattern -1 and draws nothing, and the timer of the fourth shifts it by 2.
        foreach (var width in Widths)
            Assert.Equal([(80, 70, false), (80 + 60 + 15, 70 + 30, false), (80 + 180 + 2, 70, false)], Drawn(width, (s, app) =>
            {
                (app.scr_max_x, app.scr_max_y, app.sysTim) = (2000, 2000, 1);
                s.cobweb_ctrl_work[s.cobweb_ctrl_cnt++] = new()
                {
                    tcb = [new() { act = 1, ptn = 3 }, new() { act = 2, ptn = 4, par = 50 }, new() { act = 1, ptn = -1 }, new() { act = 1, ptn = 5, timer = 4 }],
                    posX = 180, posY = 120, sizX = 240, sizY = 60, mapX = 3, mapY = 2, cntX = 4, cntY = 1,
                };
                s.cobweb_draw(app);
            }));
    }

    [Fact]
    public void A_spark_has_its_middle_on_its_place()
    {
        // The spark's place is 400 - 100 = 300 and 250 - 50 = 200. How far its corner lies from
        // there depends on the count left: with 4 it is drawn at (236, 137), with 3 at (220, 81).
        foreach (var width in Widths)
            foreach (var (left, x, y) in ((sbyte, int, int)[])[(4, 64, 63), (3, 80, 119)])
                Assert.Equal([(300 - x, 200 - y, false)], Drawn(width, (s, app) =>
                {
                    (app.brk_hit_atr[0], app.gchr_dam_atb[0], app.brk_hit_cnt[0], app.brk_chr_x[0], app.brk_chr_y[0]) = (1, 1, left, 400, 250);
                    s.DrawSparks(app);
                }));
    }

    [Fact]
    public void Pictures_of_roaming_monsters_stand_on_their_places_and_may_be_mirrored()
    {
        foreach (var width in Widths)
            Assert.Equal([(140, 130, false), (200, 130, true)], Drawn(width, (s, app) =>
            {
                // Slots 2 and 3 stand at x 240 and 300, which the scroll turns into 140 and 200.
                // The second value of map_mon_put_dat is 0 for the first and 1 for the other,
                // which mirrors it without moving its left edge.
                for (var slot = 2; slot < 4; slot++)
                {
                    (app.gchr_flg[slot], app.gchr_x[slot], app.gchr_y[slot], app.gchr_image_num[slot]) = (ChrFlag.InUse, (short)(120 + 60 * slot), 180, (sbyte)(50 + slot));
                    (app.map_mon_put_dat[slot - 2][0], app.map_mon_put_dat[slot - 2][1]) = (15, (short)(slot - 2));
                }
                app.map_mon_pat_tbl[1] = [0, 0, 50, 60, 0, 0];
                for (var slot = 2; slot < 4; slot++) s.gchr_disp(app, slot);
            }));
    }

    [Fact]
    public void Whoever_holds_something_up_has_no_mark_above_him()
    {
        const sbyte none = -1, heldUp = 100;
        Assert.Equal(2, Above(none)); // a balloon and its sign
        Assert.Equal(1, Above(heldUp));

        // Counts the requests for a character in slot 2, one cell below the leader. The count of 3
        // in eveChrCnt is needed for slot 2 to be looked at, and its flags are set after the loop
        // because the loop writes them too.
        static int Above(sbyte balloon) => Drawn(960, (s, app) =>
        {
            Array.Fill(app.gchr_fuk, none);
            (app.eveChrCnt, app.scr_msg_idx, app.v2_scr_max_x[0], app.v2_scr_max_y[0]) = (3, -1, 2000, 2000);
            (app.v2_scr_put_dot_size_x[0], app.v2_scr_put_dot_size_y[0]) = (960, 640);
            foreach (var slot in (int[])[0, 2]) (app.gchr_flg[slot], app.gchr_x[slot], app.gchr_y[slot]) = (ChrFlag.InUse, 240, (short)(180 + 30 * slot));
            (app.gchr_flg[2], app.gchr_image_num[2], app.gchr_fuk[2], app.gchr_fuk_move_cnt[2]) = (ChrFlag.InUse | ChrFlag.NearMark, 20, balloon, -1);
            s.fukidasi_draw(app);
        }).Count;
    }

    [Fact]
    public void Whoever_leads_and_sits_there_for_a_scene_is_seen_once()
    {
        const short izayoi = 53, kazane = 55;
        // Makes sure the two leaders can be told apart; if they looked alike, the equalities below
        // would prove nothing.
        Assert.NotEqual(Leader(izayoi, 0), Leader(kazane, 0));
        // While she sits in the scene, he is drawn in front in her place, so both leaders must
        // give the same list. Being told of him has the same effect without her being in the
        // scene.
        Assert.Equal(Leader(izayoi, ChrFlag.InUse), Leader(kazane, ChrFlag.InUse));
        Assert.Equal(Leader(izayoi, 0), Leader(kazane, 0, true));
        // Once she has left the scene, she walks in front again.
        Assert.Equal(Leader(kazane, 0), Leader(kazane, ChrFlag.InUse | ChrFlag.Hidden));
        Assert.Equal(Leader(kazane, 0), Leader(kazane, ChrFlag.InUse | ChrFlag.NotDrawn));

        static List<(int X, int Y, bool Mirrored)> Leader(short leads, int scene, bool tellsOfIzayoi = false) =>
            Drawn(960, (s, app) => DrawLeader(s, app, leads, scene, tellsOfIzayoi));
    }

    [Fact]
    public void Izayoi_fades_and_nobody_who_leads_instead_of_him()
    {
        const short izayoi = 53, kazane = 55;
        Assert.True(Opacity(izayoi) < Opacity(kazane));
        Assert.Equal(Opacity(izayoi), Opacity(kazane, tellsOfIzayoi: true));

        // Behind the shadow comes the body; his outline, which stays as clear as ever, lies over it.
        static float Opacity(short leads, bool tellsOfIzayoi = false)
        {
            const int body = 1;
            var opacity = 0f;
            Drawn(960, (s, app) =>
            {
                app.scr_flg[gameSystem.SF_PLAYER_SEMI] = 1;
                app.gchr_alpha[0] = 100;
                DrawLeader(s, app, leads, 0, tellsOfIzayoi);
                opacity = s.req_col[body][0].a;
                // With him there are three requests: shadow, body and outline. With her there are
                // two, so the last one, which must be fully opaque, is her body itself.
                Assert.Equal(leads == izayoi || tellsOfIzayoi ? body + 2 : body + 1, s.req_cnt);
                Assert.Equal(1, s.req_col[s.req_cnt - 1][0].a);
            });
            return opacity;
        }
    }

    /// <summary>
    /// Draws slot 0 as the leader, with slot 2 as the woman who may take part in a scene. Image 1
    /// stands for whoever leads, while 2 and 4 stay fixed to the two characters, so changing the
    /// leader does not change who sits in the scene.
    /// </summary>
    static void DrawLeader(gameSystem s, GameLib app, short leads, int scene, bool tellsOfIzayoi)
    {
        const short izayoi = 53, kazane = 55;
        for (var step = 24; step < 36; step++) s.chr_ptn[6 * step + 4] = 7; // her pictures lie elsewhere
        (app.image_ptn[1], app.image_ptn[2], app.image_ptn[4], app.eveChrCnt, app.scr_put_dot_size_x) = (leads, izayoi, kazane, 3, 960);
        (app.gchr_flg[0], app.gchr_x[0], app.gchr_y[0], app.gchr_image_num[0]) = (ChrFlag.InUse, 240, 180, 1);
        (app.gchr_flg[2], app.gchr_image_num[2], app.izayoi_is_told_of) = (scene, 4, tellsOfIzayoi);
        s.gchr_disp(app, 0);
    }
}
