using Velmoria.Engine;

namespace Velmoria;

// The air of a place: snow in cold lands, fireflies where it is always evening.
public sealed partial class gameSystem
{
    enum Air { Clear, Snow, Fireflies, Moonflies }

    const int Flakes = 64, Flies = 16, AirMargin = 40;

    /// <summary>Strength of a soft point at the corners of its four by four parts.</summary>
    static readonly float[,] softPoint = SoftPoint();

    static float[,] SoftPoint()
    {
        var strength = new float[5, 5];
        for (var i = 0; i < 5; i++)
            for (var j = 0; j < 5; j++)
            {
                float x = (i - 2) / 2f, y = (j - 2) / 2f, near = Math.Max(0, 1 - x * x - y * y);
                strength[i, j] = near * near;
            }
        return strength;
    }

    /// <summary>What is in the air where the player stands: only under the open sky, which in towns is the first area.</summary>
    Air AirHere(GameLib app)
    {
        int map = app.scr_hensu[SV_MAP_NO], area = PlayerArea(app);
        return map switch
        {
            1 or 29 => Air.Snow,
            6 or 7 or 10 when area == 0 => Air.Snow,
            11 when area <= 1 => Air.Fireflies,
            30 => Air.Fireflies,
            13 when area == 0 => Air.Moonflies,
            37 => Air.Moonflies,
            _ => Air.Clear,
        };
    }

    /// <summary>As with falling leaves, every place follows from a number and the time.</summary>
    public void air_draw(GameLib app)
    {
        if (LeavesFallHere(app)) return;
        var air = AirHere(app);
        if (air == Air.Clear) return;
        int width = screen_width + 2 * AirMargin, height = screen_height + 2 * AirMargin, time = app.sysTim;
        for (var i = 0; i < (air == Air.Snow ? Flakes : Flies); i++)
        {
            float near = i * 7 % 10 / 9f, swing = MathF.Sin(MathF.Tau * (time + i * 37) / (150 + i * 13 % 90));
            if (air == Air.Snow)
            {
                // Larger ones are nearer and come down faster.
                Point(i * 397 + 14 * swing - time * (0.2f + 0.3f * near), i * 211 + time * (0.7f + 0.8f * near), 3 + 3.2f * near, new Colour(1, 1, 1, 0.95f), 2, 0);
                continue;
            }
            // They glow and fade as slowly as one breathes.
            var glow = 0.6f + 0.4f * MathF.Sin(MathF.Tau * (time + i * 61) / (170 + i * 17 % 70));
            float x = i * 397 + 46 * swing + 20 * MathF.Sin(time * 0.011f + i), y = i * 211 + 30 * MathF.Sin(time * 0.017f + i * 2.3f);
            Fly(x, y, 12 + 6 * near, air == Air.Fireflies ? new Colour(1, 0.82f, 0.35f, glow) : new Colour(0.8f, 0.88f, 1, 0.9f * glow));
        }

        void Fly(float x, float y, float reach, Colour colour)
        {
            Point(x, y, reach, colour with { a = 0.55f * colour.a }, 1, Adding);
            Point(x, y, 3.4f, new Colour(1, 0.5f + 0.5f * colour.g, 0.3f + 0.7f * colour.b, colour.a), 2, 0);
        }

        void Point(float x, float y, float reach, Colour colour, int step, int blend)
        {
            x = Around(x - app.scr_x, width) - screen_ofx + shared_data.sys_2d_ofs_x;
            y = Around(y - app.scr_y, height) - screen_ofy + shared_data.sys_2d_ofs_y;
            var part = reach * step / 2;
            for (var i = 0; i < 4; i += step)
                for (var j = 0; j < 4; j += step)
                    fillRect(x - reach + i / step * part, y - reach + j / step * part, part, part, blend,
                        At(i, j), At(i + step, j), At(i + step, j + step), At(i, j + step));

            Colour At(int i, int j) => colour with { a = colour.a * softPoint[i, j] };
        }

        static float Around(float at, int size) => (at % size + size) % size - AirMargin;
    }
}
