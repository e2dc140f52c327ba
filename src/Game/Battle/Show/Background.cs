using System.Numerics;

namespace Velmoria;

// The place of the battle: layers of pictures behind and before the actors, some of them moving.
public sealed partial class GameLib
{
    /// <summary>Step of its movement that each moving layer has reached.</summary>
    public short[] btbg_act_koma = new short[20];
}

public sealed partial class SHARED_DATA
{
    /// <summary>Sideways shift of the battle's background, the shift it scrolls to, and points a step.</summary>
    public int btl_scr_ofs_x, btl_scr_ofs_x_sub, btl_scr_ofs_spd;

    /// <summary>The background shakes; 0 still.</summary>
    public int back_shake;
}

public sealed partial class gameSystem
{
    const int FirstStagePattern = 1191, FirstStageSheet = 50, LayerNumbers = 9;

    /// <summary>Where it is always evening, and what the light there leaves of a picture's red, green and blue.</summary>
    static readonly int[] eveningMaps = [3, 30];
    const int EveningLight = 0xE29AA6;

    /// <summary>The background of map 4 + map_num where the leader stands; parts of some maps have their own.</summary>
    public int btl_map_num_set(GameLib app, int map_num)
    {
        int usual = btl_btbg_tbl[map_num], x = app.gchr_x[app.plyIdx], y = app.gchr_y[app.plyIdx];
        var changes = btl_btbg_chg_tbl[map_num];
        for (var area = 0; area < app.scr_stop_cnt && changes[0] >= 0; area++)
        {
            var bounds = app.scr_stop[area];
            if (x < bounds[0] || x >= bounds[2] || y < bounds[1] || y >= bounds[3]) continue;
            for (int i = 1, background = changes[0]; i < changes.Length; i++)
                if (changes[i] == area) return background;
                else if (changes[i] == -1 && i + 1 < changes.Length) background = changes[++i];
            break;
        }
        return usual;
    }

    public void btl_map_png_set(GameLib app, int field_num)
    {
        const int secondCave = 16, cave = 5;
        var stage = field_num == secondCave ? cave : field_num;
        short[][] patterns =
        [
            btbg00_ptn, btbg01_ptn, btbg02_ptn, btbg03_ptn, btbg04_ptn, btbg05_ptn, btbg06_ptn, btbg07_ptn,
            btbg08_ptn, btbg09_ptn, btbg10_ptn, btbg11_ptn, btbg12_ptn, btbg13_ptn, btbg14_ptn, btbg15_ptn, btbg05_ptn, .. btbg_later_ptn,
        ];
        if ((uint)stage < (uint)patterns.Length)
            image_ptn_set_name_png(app, "set", BackgroundPicture, patterns[stage], FirstStagePattern, FirstStageSheet + stage, OwnPalette);
    }

    /// <summary>Draws the layers behind the actors (mode 0) or before them (1), ab_col percent bright.</summary>
    public void btl_map_draw(GameLib app, int ofs_x, int ab_col, int mode)
    {
        if (cam_shake_flg) ofs_x += (cam_shake_time / 2 % 4) switch { 0 => 5, 2 => -5, _ => 0 };
        var layers = bt_map_kousei_dat[app.btbg_kousei_tbl_idx];
        clip_enable_flg = false;
        for (var i = 0; i < layers[0]; i++)
        {
            var layer = layers.AsSpan(1 + LayerNumbers * i, LayerNumbers);
            int length = Math.Abs((int)layer[0]), step = app.btbg_act_koma[i];
            if (layer[0] < 0 == (mode == 1)) DrawStageLayer(app, layer, length, step, ofs_x, ab_col, mode == 1);
            if (mode == 1) app.btbg_act_koma[i] = (short)(step + 1 < length ? step + 1 : 0);
        }
        if (mode == 0) ShadeEdges();
        clip_enable_flg = true;
    }

    /// <summary>The light lies on the middle of the ground; towards the sides it fades.</summary>
    void ShadeEdges()
    {
        const int dark = 34, horizon = 236, high = 900, bands = 14, band = 8;
        // This layer has the view, the shade keeps to the screen.
        var half = screen_width / 2f / view_zoom;
        int left = (int)(480 + view_shift.X - half) - 1, right = (int)(480 + view_shift.X + half) + 2, wide = (int)(300 / view_zoom), top = horizon - screen_ofy;
        // It comes little by little: a line at the height of the horizon would cut through rocks and trees before it.
        for (var i = 1; i <= bands; i++)
        {
            int y = top + (i - 1) * band, shade = dark * i / bands, down = i < bands ? band : high;
            fillRectGradationRGB(left, y, wide, down, 0x101828, 0x101828, shade, 0, 1);
            fillRectGradationRGB(right - wide, y, wide, down, 0x101828, 0x101828, 0, shade, 1);
        }
    }

    void DrawStageLayer(GameLib app, ReadOnlySpan<short> layer, int length, int step, int ofs_x, int brightness, bool before)
    {
        int x = layer[4], y = layer[5], pattern = layer[1];
        if (step < length - 1)
        {
            x = layer[2] + (int)((float)(layer[4] - layer[2]) / length * step);
            y = layer[3] + (int)((float)(layer[5] - layer[3]) / length * step);
        }
        if (layer[8] != 0) pattern += layer[7] != 0 ? step / layer[8] % layer[7] : step / layer[8];
        if ((uint)pattern >= (uint)app.all_idx.Length) return;
        var cut = app.all_ptn.AsSpan(4 * pattern, 4);
        // What stands behind the actors lies in a layer that has the view; what stands before them is put into it here.
        var zoom = before ? view_zoom : 1;
        const int lastOutdoors = 4;
        var light = app.keep_btl_field <= lastOutdoors && eveningMaps.Contains(app.scr_hensu[SV_MAP_NO]) ? EveningLight : 0xFFFFFF;
        var colour = (light >> 16) * brightness / 100 << 16 | (light >> 8 & 0xFF) * brightness / 100 << 8 | (light & 0xFF) * brightness / 100;
        // Copies overlap a little, or an enlarged seam would show.
        var wider = layer[6] > 1 ? zoom * (cut[2] + 1) / cut[2] : zoom;
        for (var copy = 0; copy < layer[6]; copy++)
        {
            Vector2 place = new(ofs_x + x + shared_data.btl_scr_ofs_x + copy * cut[2], y - screen_ofy);
            if (before) place = InView(place.X, place.Y);
            SprReqSubRGB(shared_data.all_img[app.all_idx[pattern]], (int)place.X, (int)place.Y, cut[0], cut[1], cut[2], cut[3], 0, 0, wider, zoom, 0, 0, 0, 100, colour);
        }
    }
}
