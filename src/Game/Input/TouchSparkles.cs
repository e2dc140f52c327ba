/*
 * Plays a short light at touched points. FollowFinger calls ShowTouch, which hands the point to
 * make_particle; that writes it into a ring of slots which draw_touch_sparkles reads. Drawing is
 * also the clock: a call ages the running sparkles by one, so it belongs once in a step, and
 * without it they stand still.
 */
using Velmoria.Engine;

namespace Velmoria;

// Light that springs from a touched point: a widening ring and six sparks. For the eye only.
public sealed partial class gameSystem
{
    const int SparkleSteps = 12;

    /// <summary>
    /// Age counts down from SparkleSteps, and 0 marks a slot with nothing to draw. When the ring is
    /// full, the next start overwrites the oldest.
    /// </summary>
    readonly (int X, int Y, int Age)[] sparkles = new (int, int, int)[24];
    int nextSparkle;

    /// <summary>
    /// Takes the index in this step's list of pointers, not a slot; FindPointAndSlot must have
    /// filled key_newx and key_newy before.
    /// </summary>
    void ShowTouch(int finger)
    {
        if (gameLibWork.sys_save[SYS_TAP_EFFECTS] == 0 || InterstitialShows) return;
        make_particle(key_newx[finger] - screen_ofx, key_newy[finger] - screen_ofy);
    }

    /// <summary>Starts a sparkle at a point of the picture.</summary>
    public void make_particle(int x, int y)
    {
        // A resting finger asks in every step; a ring every few steps reads as one light, not as a white blot.
        ref var newest = ref sparkles[(nextSparkle + sparkles.Length - 1) % sparkles.Length];
        // Age 12 to 8 blocks a close neighbour, so a finger resting alone gets its next ring after
        // five draws, at Age 7.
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
            // Age is read before it is lowered: 12 gives 0, and 1 gives 11/12.
            var age = (SparkleSteps - sparkle.Age--) / (float)SparkleSteps;
            DrawSparkle(sparkle.X, sparkle.Y, age);
        }
    }

    void DrawSparkle(float x, float y, float age)
    {
        const int parts = 20, sparks = 6;
        var strength = 1 - age;
        Colour gold = Colour.Rgb(0xFFD66B, strength), clear = Colour.Rgb(0xFFE9A8, 0), glow = Colour.Rgb(0xFFF6D8, 0.55f * strength * strength);
        // The root makes the ring spring open and then slow down: 7 at age 0, 16.5 at 0.25, about
        // 25 at the last draw.
        var radius = 7 + 19 * MathF.Sqrt(age);
        for (var part = 0; part < parts; part++)
        {
            var (ax, ay) = OnCircle(part * 360 / parts);
            var (bx, by) = OnCircle((part + 1) * 360 / parts);
            fillTriangle(x, y, x + ax * radius, y + ay * radius, x + bx * radius, y + by * radius, 0, glow, clear, clear);
            RingPart(x, y, ax, ay, bx, by, radius, radius - 4, gold, clear);
            RingPart(x, y, ax, ay, bx, by, radius, radius + 3, gold, clear);
        }
        for (var spark = 0; spark < sparks; spark++)
        {
            var (dx, dy) = OnCircle(spark * 360 / sparks + 20);
            var away = 10 + 24 * MathF.Sqrt(age);
            Star(x + dx * away, y + dy * away, 6 * strength + 1, Colour.Rgb(0xFFFBEB, strength), clear);
        }
    }

    (float X, float Y) OnCircle(int degrees) => (cos_get(degrees) / 65536f, sin_get(degrees) / 65536f);

    void RingPart(float x, float y, float ax, float ay, float bx, float by, float bright, float dark, Colour gold, Colour clear)
    {
        // The two triangles share the edge from b bright to a dark, which closes the strip without
        // a gap.
        fillTriangle(x + ax * bright, y + ay * bright, x + bx * bright, y + by * bright, x + ax * dark, y + ay * dark, 0, gold, gold, clear);
        fillTriangle(x + bx * bright, y + by * bright, x + bx * dark, y + by * dark, x + ax * dark, y + ay * dark, 0, gold, clear, clear);
    }

    /// <summary>Four thin rays that end in nothing.</summary>
    void Star(float x, float y, float size, Colour light, Colour clear)
    {
        var waist = size * 0.28f;
        for (var ray = 0; ray < 4; ray++)
        {
            var (dx, dy) = ray switch { 0 => (1f, 0f), 1 => (0f, 1f), 2 => (-1f, 0f), _ => (0f, -1f) };
            // The base lies across the ray, through the centre.
            fillTriangle(x - dy * waist, y + dx * waist, x + dx * size, y + dy * size, x + dy * waist, y - dx * waist, 0, light, clear, light);
        }
    }
}
