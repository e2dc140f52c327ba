using System.Numerics;

namespace Velmoria.Player;

/// <summary>
/// Counts flashes: changes of relative luminance by a tenth or more and back, over more than a quarter of any 341 x 256 part of the
/// game's picture. More than three within a second can cause seizures.
/// </summary>
public sealed class LightMeter
{
    /// <summary>The size of the pictures that it wants: each of their points is eight of the game's wide.</summary>
    public const int Width = 142, Height = 80;
    public const float Harmless = 3;

    const int Across = 43, Down = 32, Second = 30;
    const float Much = 0.1f, Bright = 0.8f;

    /// <summary>What changes within three steps changes together.</summary>
    const int Together = 3;

    static readonly float[] linear = [.. Enumerable.Range(0, 256).Select(i => i / 255f is var v && v <= 0.04045f ? v / 12.92f : MathF.Pow((v + 0.055f) / 1.055f, 2.4f))];

    /// <summary>A point's last extreme, whether it rose (1) or fell (-1) to that, and since when.</summary>
    readonly (float Light, int Way, int Since)[] points = new (float, int, int)[Width * Height];

    /// <summary>Sums of all points above and to the left: 1 for each that has just grown bright, -1 for dark.</summary>
    readonly int[] sums = new int[(Width + 1) * (Height + 1)];

    /// <summary>Each part of the picture: how it changed last, and in which steps of the last second.</summary>
    readonly (int Way, uint Changes)[] parts = new (int, uint)[(Width - Across + 1) * (Height - Down + 1)];

    int steps;

    /// <summary>Looks at the picture of the next step, RGBA; tells how often the worst part of it flashed within the last second.</summary>
    public float Look(byte[] picture)
    {
        steps++;
        for (var y = 0; y < Height; y++)
            for (int x = 0, row = 0; x < Width; x++)
            {
                row += Change(ref points[y * Width + x], picture.AsSpan(4 * (y * Width + x)));
                sums[(y + 1) * (Width + 1) + x + 1] = sums[y * (Width + 1) + x + 1] + row;
            }
        var most = 0;
        for (int y = 0, i = 0; y + Down <= Height; y++)
            for (var x = 0; x + Across <= Width; x++, i++)
            {
                ref var part = ref parts[i];
                part.Changes = part.Changes << 1 & (1u << Second) - 1;
                int top = y * (Width + 1) + x, bottom = top + Down * (Width + 1);
                var changed = sums[bottom + Across] - sums[bottom] - sums[top + Across] + sums[top];
                if (4 * Math.Abs(changed) > Across * Down && Math.Sign(changed) != part.Way)
                {
                    part.Way = Math.Sign(changed);
                    part.Changes |= 1;
                }
                most = Math.Max(most, BitOperations.PopCount(part.Changes));
            }
        return most / 2f;
    }

    int Change(ref (float Light, int Way, int Since) point, ReadOnlySpan<byte> colour)
    {
        var now = 0.2126f * linear[colour[0]] + 0.7152f * linear[colour[1]] + 0.0722f * linear[colour[2]];
        if (steps == 1) point = (now, 0, -Together);
        var way = Math.Sign(now - point.Light);
        if (way == point.Way) point.Light = now;
        else if (Math.Abs(now - point.Light) >= Much) point = (now, way, Math.Min(now, point.Light) < Bright ? steps : -Together);
        return steps - point.Since < Together ? point.Way : 0;
    }
}
