using Velmoria.Engine;

namespace Velmoria;

// When a story makes it dark, fires and lamps keep their surroundings light.
public sealed partial class gameSystem
{
    /// <summary>Cells of the map that something lights.</summary>
    readonly List<(int X, int Y)> lamps = [];

    readonly List<(float X, float Y, float Reach)> nightLights = [];

    /// <summary>The dark at the corners of the row of parts that is being drawn, and of the row above.</summary>
    Colour[] nightBelow = [], nightAbove = [];

    /// <summary>Pictures of people's slots that burn: torches, lamp posts, candles, braziers, campfires and lights that drift.</summary>
    static bool Burns(int image) => image is >= 64 and <= 69 or 73 or 74 or 80 or 105 or 108;

    /// <summary>Lays a dark colour over the screen, thinner around all that burns. False when there is nothing of the kind, or no darkness.</summary>
    /// <param name="strength">in percent</param>
    bool DrawNight(GameLib app, int colour, int strength)
    {
        const int darkest = 0x58, lamp = 230, fire = 400, part = 24;
        var light = ((colour >> 16 & 255) * 30 + (colour >> 8 & 255) * 59 + (colour & 255) * 11) / 100;
        if (shared_data.alpha_mode != 0 || light > darkest || app.gamPha != GAMPHA_FIELD) return false;
        nightLights.Clear();
        int left = -screen_ofx, top = -screen_ofy, width = screen_width, height = screen_height;
        foreach (var (x, y) in lamps)
            if (x * 60 >= app.scr_min_x && x * 60 < app.scr_max_x && y * 60 >= app.scr_min_y && y * 60 < app.scr_max_y) Add(x * 60, y * 60, lamp);
        for (var i = 0; i < app.eveChrCnt; i++)
            if (Burns(app.gchr_image_num[i]) && app.gchr_alpha[i] != 0 && (app.gchr_flg[i] & ChrFlag.NotDrawn) == 0 && gchr_chk_life(app, i)) Add(app.gchr_x[i], app.gchr_y[i], fire);
        if (nightLights.Count == 0) return false;

        int columns = (width + part - 1) / part, rows = (height + part - 1) / part;
        if (nightBelow.Length <= columns) (nightBelow, nightAbove) = (new Colour[columns + 1], new Colour[columns + 1]);
        for (var row = 0; row <= rows; row++)
        {
            (nightAbove, nightBelow) = (nightBelow, nightAbove);
            for (var column = 0; column <= columns; column++) nightBelow[column] = At(left + column * part, top + row * part);
            for (var column = 0; column < columns && row > 0; column++)
                fillRect(left + column * part + shared_data.sys_2d_ofs_x, top + (row - 1) * part + shared_data.sys_2d_ofs_y, part, part, 0,
                    nightAbove[column], nightAbove[column + 1], nightBelow[column + 1], nightBelow[column]);
        }
        return true;

        void Add(int x, int y, float reach)
        {
            float sx = x + 30 - app.scr_x + app.map_write_ofx + app.map_stop_err_ofx - screen_ofx, sy = y + 30 - app.scr_y + app.map_write_ofy - screen_ofy;
            // Flames are never quite still.
            reach *= 1 + 0.02f * MathF.Sin(app.sysTim * 0.4f + x);
            if (sx > left - reach && sx < left + width + reach && sy > top - reach && sy < top + height + reach) nightLights.Add((sx, sy, reach));
        }

        Colour At(int x, int y)
        {
            var dark = 1f;
            foreach (var (lx, ly, reach) in nightLights)
            {
                // Seen from above at a slant, a round pool of light is flat.
                float dx = (x - lx) / reach, dy = (y - ly) / (reach * 0.75f), near = Math.Max(0, 1 - MathF.Sqrt(dx * dx + dy * dy));
                dark *= 1 - 0.92f * near * near * (3 - 2 * near);
            }
            // Where the dark is thin it is warm.
            var warm = 1 - dark;
            return new Colour((colour >> 16 & 255) / 255f * dark + warm, (colour >> 8 & 255) / 255f * dark + 0.62f * warm, (colour & 255) / 255f * dark + 0.2f * warm,
                strength / 100f * (dark + 0.28f * warm));
        }
    }
}
