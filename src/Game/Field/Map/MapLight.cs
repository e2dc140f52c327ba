using Velmoria.Engine;

namespace Velmoria;

// The light on the ground: a small picture of the whole map, stretched over its base layer, below all that stands on it.
// Whoever stands in the shade is a little darker, too.
public sealed partial class GameLib
{
    /// <summary>Percent of light that the ground of a cell lacks.</summary>
    public sbyte[][] map_shade = Rows.Of<sbyte>(256, 256);
}

public sealed partial class gameSystem
{
    const int LightSheet = 150;

    void LoadLight(GameLib app, int row) => image_set_png(app, mapStems[row] + "_light", LightSheet);

    internal void ReadShade(GameLib app, int row)
    {
        var length = file_read(mapStems[row] + "_sh_mp", app.any_buff, 0, app.any_buff.Length);
        var known = length == 4 + app.map_size_x * app.map_size_y;
        foreach (var column in app.map_shade) Array.Clear(column);
        lamps.Clear();
        if (!known) return;
        var at = 4;
        for (var y = 0; y < app.map_size_y; y++)
            for (var x = 0; x < app.map_size_x; x++, at++)
            {
                app.map_shade[x][y] = (sbyte)(app.any_buff[at] & 127);
                if ((app.any_buff[at] & 128) != 0) lamps.Add((x, y));
            }
    }

    /// <summary>Lays the light over the base layer of the current view; all in pixels, as for the tiles.</summary>
    /// <param name="goesOn">width in pixels of the strips that are repeated beyond the right edge</param>
    void DrawLight(GameLib app, int x, int y, int mapX, int mapY, int width, int height, int goesOn)
    {
        if (shared_data.all_img[LightSheet] == -1) return;
        int left = Math.Max(mapX, app.scr_min_x), top = Math.Max(mapY, app.scr_min_y);
        int right = Math.Min(mapX + width, app.scr_max_x), bottom = Math.Min(mapY + height, app.scr_max_y);
        Lay(left, right, left, false);
        for (int strip = 0, from = app.scr_max_x; from < mapX + width && strip * goesOn < BeyondEdge && goesOn > 0; strip++, from += goesOn)
        {
            var to = Math.Min(mapX + width, from + goesOn);
            Lay(from, to, app.scr_max_x - (IsMirrored(strip) ? to - from : goesOn), IsMirrored(strip));
        }

        void Lay(int from, int to, int lit, bool mirrored)
        {
            if (to <= from || bottom <= top) return;
            var texel = 60f * app.map_size_x / tex_getWidth(shared_data.all_img[LightSheet]);
            draw_stretched(shared_data.all_img[LightSheet], x + from - mapX + shared_data.sys_2d_ofs_x + shared_data.offwidth,
                y + top - mapY + shared_data.sys_2d_ofs_y + shared_data.offheight, lit / texel, top / texel, (to - from) / texel, (bottom - top) / texel, texel, mirrored);
        }
    }

    const int PoolPart = 15, PoolWide = 10, PoolHigh = 7;

    /// <summary>The pool of light around a lantern, in the corners of squares: so many to each side of its middle.</summary>
    static readonly Colour[,] lanternPool = LanternPool();

    static Colour[,] LanternPool()
    {
        var pool = new Colour[2 * PoolWide + 1, 2 * PoolHigh + 1];
        for (var i = -PoolWide; i <= PoolWide; i++)
            for (var j = -PoolHigh; j <= PoolHigh; j++)
            {
                var near = Math.Max(0, 1 - MathF.Sqrt(i * i / (float)(PoolWide * PoolWide) + j * j / (float)(PoolHigh * PoolHigh)));
                pool[i + PoolWide, j + PoolHigh] = new Colour(0.85f, 0.6f, 0, 0.34f * near * near * (3 - 2 * near));
            }
        return pool;
    }

    /// <summary>The light of a map knows only lamps that always burn: one that somebody has lit throws its own pool around the foot of its post.</summary>
    void DrawLitLanterns(GameLib app, int x, int y, int mapX, int mapY, int width, int height)
    {
        const int foot = 100;
        int originX = shared_data.sys_2d_ofs_x + shared_data.offwidth, originY = shared_data.sys_2d_ofs_y + shared_data.offheight;
        for (var lamp = 2; lamp < app.eveChrCnt; lamp++)
        {
            if (app.gchr_image_num[lamp] != ChrImage.LanternLights || app.gchr_alpha[lamp] == 0 || (app.gchr_flg[lamp] & ChrFlag.NotDrawn) != 0 || !gchr_chk_life(app, lamp)) continue;
            int left = x - mapX + app.gchr_x[lamp] + 30 - PoolWide * PoolPart, top = y - mapY + app.gchr_y[lamp] + foot - PoolHigh * PoolPart;
            for (var i = 0; i < 2 * PoolWide; i++)
                for (var j = 0; j < 2 * PoolHigh; j++)
                {
                    int px = left + i * PoolPart, py = top + j * PoolPart;
                    if (px < x || px + PoolPart > x + width || py < y || py + PoolPart > y + height) continue;
                    fillRect(px + originX, py + originY, PoolPart, PoolPart, Adding, lanternPool[i, j], lanternPool[i + 1, j], lanternPool[i + 1, j + 1], lanternPool[i, j + 1]);
                }
        }
    }

    /// <summary>Brightness in percent of somebody. What hangs overhead or lies on something is above the shade on the ground.</summary>
    static int LightOn(GameLib app, int num) => app.gchr_spc[num] == SpecialKind.Hanging ? 100 : LightOn(app, app.gchr_x[num], app.gchr_y[num]);

    /// <summary>The same for whoever has his place at a point of the map.</summary>
    static int LightOn(GameLib app, int x, int y)
    {
        const int felt = 60; // percent of the ground's shade: faces stay bright
        // Between the middles of four cells, so that nobody blinks on his way.
        int cx = x / 60, cy = (y + 15) / 60, u = x % 60, v = (y + 15) % 60;
        if (x < 0 || y < 0 || cx >= MapCells - 1 || cy >= MapCells - 1) return 100;
        var shade = (app.map_shade[cx][cy] * (60 - u) + app.map_shade[cx + 1][cy] * u) * (60 - v)
            + (app.map_shade[cx][cy + 1] * (60 - u) + app.map_shade[cx + 1][cy + 1] * u) * v;
        return 100 - shade * felt / (100 * 60 * 60);
    }
}
