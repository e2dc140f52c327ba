using Velmoria.Engine;

namespace Velmoria;

// Light that springs from a touched point: a widening ring and six sparks. For the eye only.
public sealed partial class gameSystem
{
    const int SparkleSteps = 12;

    readonly (int X, int Y, int Age)[] sparkles = new (int, int, int)[24];
    int nextSparkle;

    void ShowTouch(int finger)
    {
        if (gameLibWork.sys_save[46] == 0 || InterstitialShows) return;
        make_particle(key_newx[finger] - screen_ofx, key_newy[finger] - screen_ofy);
    }

    /// <summary>Starts a sparkle at a point of the picture.</summary>
    public void make_particle(int x, int y)
    {
        // A resting finger asks in every step; a ring every few steps reads as one light, not as a white blot.
        ref var newest = ref sparkles[(nextSparkle + sparkles.Length - 1) % sparkles.Length];
        if (newest.Age > SparkleSteps - 5 && Math.Abs(newest.X - x) < 12 && Math.Abs(newest.Y - y) < 12) return;
        sparkles[nextSparkle] = (x, y, SparkleSteps);
        nextSparkle = (nextSparkle + 1) % sparkles.Length;
    }

    /// <summary>Draws the sparkles over everything else of the step.</summary>
    public void draw_touch_sparkles()
    {
        for (var i = 0; i < sparkles.Length; i++)
        {
            ref var sparkle = ref sparkles[i];
            if (sparkle.Age == 0) continue;
            var age = SparkleSteps - sparkle.Age--;
            var radius = 6 + age * 3 / 2;
            var strength = sparkle.Age / (float)SparkleSteps;
            var light = Colour.Rgb(0xFFF0BE, strength);
            var at = (sparkle.X, sparkle.Y);
            for (var turn = 15; turn < 360; turn += 60) Spark(turn, radius * 1.4f, 2 + sparkle.Age / 3f);
            for (var turn = 0; turn < 360; turn += 30)
                drawLine(sparkle.X + cos_get(turn) * radius / 65536f, sparkle.Y + sin_get(turn) * radius / 65536f,
                    sparkle.X + cos_get(turn + 30) * radius / 65536f, sparkle.Y + sin_get(turn + 30) * radius / 65536f, light, 2, 16);

            // A slender splinter that flies outward.
            void Spark(int turn, float way, float size)
            {
                float dx = cos_get(turn) / 65536f, dy = sin_get(turn) / 65536f;
                float x = at.X + dx * way, y = at.Y + dy * way, across = size * 0.35f;
                fillTriangle(x - dy * across, y + dx * across, x + dy * across, y - dx * across, x + dx * size * 2, y + dy * size * 2, 16, light, light, light);
                fillTriangle(x - dy * across, y + dx * across, x + dy * across, y - dx * across, x - dx * size, y - dy * size, 16, light, light, light);
            }
        }
    }
}
