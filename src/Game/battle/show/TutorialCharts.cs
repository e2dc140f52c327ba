namespace Velmoria;

// Pictures that explain a part of battles when it first comes up. Each is shown once in a saved game and waits for a tap.
public sealed partial class gameSystem
{
    const int ChartImage = 30, ChartSteps = 5;

    /// <summary>1 when chart chk_no opens now; the battle then waits until it is closed.</summary>
    public int btl_chart_draw_chk(GameLib app, int chk_no)
    {
        const int noPalette = 120;
        var chart = chart_chk_tbl[chk_no];
        if (app.scr_flg[chart[0]] != chart[1]) return 0;
        _setSoftLabel(app, 0, "");
        app.c_menu_return[0] = 0;
        app.kepp_btl_pha = app.btl_pha;
        app.btl_pha = BTLPHA_CHART;
        app.btl_chart_draw_cnt = ChartSteps;
        app.scr_flg[chart[0]] = 1;
        image_ptn_set_name_png(app, "set1", ChartImage, null, -1, chart[2], noPalette);
        return 1;
    }

    /// <summary>Draws the open chart and closes it on a tap.</summary>
    public void btl_chart_draw(GameLib app)
    {
        const int width = 1024, height = 512, prompt = 281, tapKey = 14;
        const long tapped = 0x4000;
        var zoom = 100 - 20 * app.btl_chart_draw_cnt;
        if (zoom > 0) SprReq(image_texture(ChartImage), 480 - zoom * width / 200, 320 - zoom * height / 200, -1, 0, 0, 0, 0, 0, zoom, zoom);
        if (app.btl_chart_draw_cnt > 0)
        {
            app.btl_chart_draw_cnt--;
            return;
        }
        sys_key_req(tapKey, -screen_ofx, -screen_ofy, screen_width, screen_height, KEY_DRAW_PROC, KEY_ON_PROC);
        draw_ptn_sub(app, prompt, 904, 506 + app.sysTim / 4 - app.sysTim / 20 * 5, 100, 100, 0);
        if ((app.joyTrg & (KeyConfirm | tapped)) == 0) return;
        app.sftKeyChg = app.sftKeyNum;
        app.sftKeyNum = 0;
        image_delete(app, ChartImage);
        app.not_flip_cnt = 1;
        app.btl_pha = app.kepp_btl_pha;
    }
}
