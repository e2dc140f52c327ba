namespace Velmoria;

/// <summary>Finds room for names on a map, so that none lies over another or over a place.</summary>
public sealed class NamePlates
{
    /// <summary>Plates keep away from the edges of the screen.</summary>
    const int Left = 80, Right = 880, Top = 52, Bottom = 626;

    readonly (int X, int Y, int Width, int Height)[] taken = new (int, int, int, int)[96];
    int count;

    public void Clear() => count = 0;

    public void Keep(int x, int y, int width, int height)
    {
        if (count < taken.Length) taken[count++] = (x, y, width, height);
    }

    /// <summary>The corner of a plate for a place at (x, y); it is kept.</summary>
    public (int X, int Y) Place(int x, int y, int offX, int offY, int width, int height)
    {
        const int beside = 12;
        int below = y + beside, above = y - beside - height, level = y - height / 2;
        ReadOnlySpan<(int X, int Y)> tries =
        [
            (x + offX - width / 2, offY < 0 ? above : below), (x - width / 2, offY < 0 ? above : below), (x - width / 2, offY < 0 ? below : above),
            (x + beside, level), (x - beside - width, level), (x + beside, above), (x + beside, below), (x - beside - width, above), (x - beside - width, below),
            (x - width / 2, above - height), (x - width / 2, below + height), (x + beside, above - height), (x - beside - width, below + height),
        ];
        var best = tries[0];
        var least = int.MaxValue;
        foreach (var (left, top) in tries)
        {
            var corner = Inside(left, top, width, height);
            var hidden = Hidden(corner.X, corner.Y, width, height);
            if (hidden >= least) continue;
            (best, least) = (corner, hidden);
            if (hidden == 0) break;
        }
        // In a crowd it moves away step by step.
        for (var away = 8; least > 0 && away <= 120; away += 8)
            for (var side = 0; side < 6 && least > 0; side++)
            {
                var left = (side / 2) switch { 0 => x - width / 2, 1 => x + beside, _ => x - beside - width };
                var corner = Inside(left, side % 2 == 0 ? above - away : below + away, width, height);
                var hidden = Hidden(corner.X, corner.Y, width, height);
                if (hidden < least) (best, least) = (corner, hidden);
            }
        Keep(best.X, best.Y, width, height);
        return best;
    }

    static (int X, int Y) Inside(int x, int y, int width, int height) =>
        (Math.Clamp(x, Left, Math.Max(Right - width, Left)), Math.Clamp(y, Top, Bottom - height));

    /// <summary>Points of a rectangle that lie over what is kept.</summary>
    int Hidden(int x, int y, int width, int height)
    {
        var sum = 0;
        for (var i = 0; i < count; i++)
        {
            var other = taken[i];
            int across = Math.Min(x + width, other.X + other.Width) - Math.Max(x, other.X), down = Math.Min(y + height, other.Y + other.Height) - Math.Max(y, other.Y);
            if (across > 0 && down > 0) sum += across * down;
        }
        return sum;
    }
}
