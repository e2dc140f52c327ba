namespace Velmoria;

// Angles in 1/4096 turns, in whole numbers, so that every machine finds the same.
public sealed partial class gameSystem
{
    /// <summary>A right angle in 4096ths of a radian.</summary>
    const int RightAngle = 6433;

    /// <summary>Pi in 1/4096 units.</summary>
    public int search_fixpi = 12867;

    /// <summary>x times y, in 1/4096 units.</summary>
    public static int fix_mul(long x, long y) => (int)(x * y / BFIXED);

    /// <summary>Direction from the first point to the second, 0 to 4095: 0 right, growing clockwise on the screen.</summary>
    public int search_deg4096(int x1, int y1, int x2, int y2)
    {
        var angle = _atan2((y2 - y1) * 10, (x2 - x1) * 10);
        if (angle < 0) angle += 2 * search_fixpi;
        var unit = search_fixpi * 100 / 2048;
        return Math.Min((angle * 100 + search_fixpi * 100 / 4096) / unit, 4095);
    }

    int _atan2(int y, int x)
    {
        if (x == 0) return Math.Sign(y) * RightAngle;
        if (x < 0 && y == 0) return search_fixpi;
        var slope = (int)(y * BFIXED / x);
        if (y > 0) return x > 0 ? _atan(slope) : _atan(slope) + search_fixpi;
        return y < 0 && x < 0 ? -_atan(-slope) - search_fixpi : -_atan(-slope);
    }

    /// <summary>Arc tangent as a continued fraction of three terms.</summary>
    static int _atan(int tangent)
    {
        long x = tangent;
        var steep = x > BFIXED ? 1 : x < -BFIXED ? -1 : 0;
        if (steep != 0) x = BFIXED * BFIXED / x;
        long rest = 0;
        for (var n = 3 * BFIXED; n >= BFIXED; n -= BFIXED)
        {
            var below = 2 * n + BFIXED + rest;
            rest = below == 0 ? 0 : fix_mul(fix_mul(fix_mul(n, n), x), x) * BFIXED / below;
        }
        var angle = rest + BFIXED == 0 ? 0 : (int)(x * BFIXED / (rest + BFIXED));
        return steep switch { 1 => RightAngle - angle, -1 => -angle - RightAngle, _ => angle };
    }
}
