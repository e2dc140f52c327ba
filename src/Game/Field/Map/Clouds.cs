namespace Velmoria;

// Clouds above the people, and the colour that a story lays over an area.
public sealed partial class GameLib
{
    /// <summary>Kind of each cloud: -1 free, 0 sliding cloud, 2 pulsing bank.</summary>
    public sbyte[] map_top_obj_use = new sbyte[400];
    /// <summary>Position and speed a step, in 1/65535 map pixels.</summary>
    public int[] map_top_obj_x = new int[400], map_top_obj_y = new int[400];
    public int[] map_top_obj_spdx = new int[400], map_top_obj_spdy = new int[400];
    /// <summary>Pattern number; of banks with the pulse variant in bits 24 to 26.</summary>
    public int[] map_top_obj_ptn = new int[400];
    /// <summary>Steps since it was made; opacity in percent.</summary>
    public int[] map_top_obj_time = new int[400];
    public short[] map_top_obj_alpha = new short[400];
    /// <summary>1 while clouds show where the player stands.</summary>
    public sbyte map_top_obj_on;
    /// <summary>Kind that the area makes; steps since the map began.</summary>
    public short map_top_obj_type, map_top_obj_make_time;
    /// <summary>Non-zero: clouds rest. Cleared with every map.</summary>
    public int kumo_stop;
}

public sealed partial class gameSystem
{
    /// <summary>What drifts over open land is a cloud's shadow: broad and faint, or it would look like a stain. In percent.</summary>
    const int ShadowSize = 340, ShadowStrength = 55;

    const int SlidingCloud = 0, CloudBank = 2, DriftUnit = 65535, StepsBetweenClouds = 600;

    /// <summary>The first scroll area that holds a point; 0 also when none does.</summary>
    public int map_stop_area_chk(GameLib app, int x, int y) => Math.Max(0, FindStopArea(app, x, y));

    int PlayerArea(GameLib app) => map_stop_area_chk(app, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);

    public void map_top_obj_init(GameLib app)
    {
        Array.Fill(app.map_top_obj_use, (sbyte)-1);
        Array.Fill(app.map_top_obj_ptn, -1);
        Array.Clear(app.map_top_obj_x);
        Array.Clear(app.map_top_obj_y);
        app.map_top_obj_on = 0;
        app.map_top_obj_make_time = 0;
        map_top_obj_chk(app);
    }

    /// <summary>Decides whether and which clouds show where the player stands.</summary>
    public void map_top_obj_chk(GameLib app)
    {
        int map = app.scr_hensu[SV_MAP_NO];
        if (map < 4)
        {
            app.map_top_obj_on = (sbyte)(map == 1 ? 0 : 1);
            app.map_top_obj_type = SlidingCloud;
            return;
        }
        app.map_top_obj_on = 0;
        var areas = top_obj_make_area_tbl[map - 4];
        var here = PlayerArea(app);
        for (var i = 1; i < areas.Length; i++)
            if (areas[i] == here)
            {
                app.map_top_obj_type = areas[0];
                app.map_top_obj_on = 1;
                return;
            }
    }

    public int map_top_obj_make(GameLib app, int type, int x, int y, int ptn, int spdx, int spdy)
    {
        var slot = Array.IndexOf(app.map_top_obj_use, (sbyte)-1);
        if (slot < 0) return -1;
        app.map_top_obj_use[slot] = (sbyte)type;
        app.map_top_obj_x[slot] = x * DriftUnit;
        app.map_top_obj_y[slot] = y * DriftUnit;
        app.map_top_obj_ptn[slot] = ptn;
        app.map_top_obj_spdx[slot] = spdx;
        app.map_top_obj_spdy[slot] = spdy;
        app.map_top_obj_time[slot] = 0;
        app.map_top_obj_alpha[slot] = 100;
        return slot;
    }

    /// <summary>One step of all clouds: new ones come, all drift, and those below the screen go.</summary>
    public void map_top_obj_draw(GameLib app)
    {
        if (app.map_top_obj_on == 0 || app.scr_flg[SF_MAP_ANIM_STOP] != 0) return;
        var logOpen = app.rireki_disp_flg != 0;
        if (!logOpen && ++app.map_top_obj_make_time % StepsBetweenClouds == 0) MakeCloud(app);
        clip_enable_flg = false;
        for (var i = 0; i < app.map_top_obj_use.Length; i++)
        {
            var type = app.map_top_obj_use[i];
            if (type < 0) continue;
            if (type == SlidingCloud || !logOpen)
            {
                app.map_top_obj_x[i] += app.map_top_obj_spdx[i];
                app.map_top_obj_y[i] += app.map_top_obj_spdy[i];
            }
            if (!logOpen) app.map_top_obj_time[i]++;
            int x = app.map_top_obj_x[i] / DriftUnit - app.scr_x, y = app.map_top_obj_y[i] / DriftUnit - app.scr_y;
            if (y >= screen_height + screen_height / 2 || app.map_top_obj_alpha[i] == 0) app.map_top_obj_use[i] = -1;
            else if (app.map_top_obj_ptn[i] < 0) continue;
            else if (type == SlidingCloud)
                draw_ptn_sub2(app, app.map_top_obj_ptn[i], x, y, ShadowSize, ShadowSize, 0, app.map_top_obj_alpha[i] * ShadowStrength / 100, 100, 0, 0, 0, 0, 0);
            else DrawCloudBank(app, i, x, y);
        }
        clip_enable_flg = true;
    }

    void MakeCloud(GameLib app)
    {
        var type = app.map_top_obj_type;
        if (type is not (SlidingCloud or CloudBank)) return;
        var row = (srnd(app) & 7) + (type == CloudBank ? 8 : 0);
        int ptn = top_obj_make_tbl[row, 1], look = ptn;
        if (type == CloudBank) look |= (srnd(app) & 7) << 24;
        else look = ptn += srnd(app) % 3;
        var above = get_ptn_height(app, ptn) * (type == CloudBank ? 100 : ShadowSize) / 100;
        int x = app.scr_x + top_obj_make_tbl[row, 0], y = app.scr_y - above;
        if (FieldIsZoomed)
        {
            x += top_obj_make_tbl[row, 0] - screen_width / 2;
            y -= 320;
        }
        x += srnd(app) % 120;
        map_top_obj_make(app, type, x - 60, y, look, top_obj_make_tbl[row, 2], top_obj_make_tbl[row, 3]);
    }

    void DrawCloudBank(GameLib app, int slot, int x, int y)
    {
        int ptn = app.map_top_obj_ptn[slot] & 0xFFFFFF, variant = app.map_top_obj_ptn[slot] >> 24 & 7, time = app.map_top_obj_time[slot];
        int opacity = Pulse(variant, 0, time), zoomY = Pulse(variant, 1, time), zoomX = Pulse(variant, 2, time);
        int width = app.all_ptn[4 * ptn + 2], height = app.all_ptn[4 * ptn + 3];
        // Mist gives light: if they covered the ground, its dark colours would look like soot.
        SprReqSubRGB(shared_data.all_img[app.all_idx[ptn]], x - zoomX * width / 200, y - zoomY * height / 200,
            app.all_ptn[4 * ptn], app.all_ptn[4 * ptn + 1], width, height, 0, 0, zoomX / 100f, zoomY / 100f, 0, 0, Adding, opacity,
            kumo2_col_tbl[app.scr_hensu[SV_MAP_NO] - 4]);
    }

    /// <summary>A value that goes from one end to the other and back within its period.</summary>
    int Pulse(int variant, int channel, int time)
    {
        int from = kumo2_ctrl_tbl[variant, channel, 0], to = kumo2_ctrl_tbl[variant, channel, 1], period = kumo2_ctrl_tbl[variant, channel, 2];
        int half = period / 2, at = time % period;
        return at < half ? from + (to - from) * at / half : to + (from - to) * (at - half) / half;
    }

    /// <summary>Takes the clouds along when a looping world puts the player on its other side.</summary>
    public void map_top_obj_ofs_add(GameLib app, int ofx, int ofy)
    {
        if (app.scr_hensu[SV_MAP_NO] >= 4 || app.map_top_obj_on != 1 || app.scr_flg[SF_MAP_ANIM_STOP] != 0) return;
        for (var i = 0; i < app.map_top_obj_use.Length; i++)
        {
            if (app.map_top_obj_use[i] != SlidingCloud) continue;
            app.map_top_obj_x[i] += ofx * DriftUnit;
            app.map_top_obj_y[i] += ofy * DriftUnit;
        }
    }

    /// <summary>Lays the colour of the first matching area tint over the screen.</summary>
    public void top_half_draw(GameLib app)
    {
        var here = PlayerArea(app);
        foreach (var tint in top_half_area_tbl)
        {
            if (tint[1] != app.scr_hensu[SV_MAP_NO] || (tint[0] >= 0 && app.scr_flg[tint[0]] == 0)) continue;
            if (Array.IndexOf(tint, here, 7) < 0) continue;
            shared_data.alpha_mode = (sbyte)tint[6];
            var colour = tint[2] << 16 | tint[3] << 8 | tint[4];
            fillRectRGB(-screen_ofx, -screen_ofy, screen_width, screen_height, colour | tint[5] * 255 / 100 << 24, 0, 0);
            shared_data.alpha_mode = 0;
            return;
        }
    }
}
