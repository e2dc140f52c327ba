namespace Velmoria.Content.Maps;

/// <summary>A value for each point of an area, blurred over some cells.</summary>
sealed class SoftField
{
    /// <summary>Samples of a cell: what is soft needs few.</summary>
    const int Coarse = 4;

    readonly int width, height;
    readonly float[] values;
    const int Margin = 3;

    /// <param name="ofCell">value of a cell, or</param>
    /// <param name="ofPoint">of a point</param>
    /// <param name="reach">cells over which an edge is soft to each side</param>
    public SoftField(int wide, int high, Func<int, int, float>? ofCell, float reach, Func<float, float, float>? ofPoint = null)
    {
        (width, height) = ((wide + 2 * Margin) * Coarse, (high + 2 * Margin) * Coarse);
        values = new float[width * height];
        Parallel.For(0, high + 2 * Margin, row =>
        {
            for (var column = 0; column < wide + 2 * Margin; column++)
            {
                var value = ofCell?.Invoke(column - Margin, row - Margin) ?? 0;
                for (var k = 0; k < Coarse * Coarse; k++)
                    values[(row * Coarse + k / Coarse) * width + column * Coarse + k % Coarse] = ofPoint == null ? value
                        : ofPoint(column - Margin + (k % Coarse + 0.5f) / Coarse, row - Margin + (k / Coarse + 0.5f) / Coarse);
            }
        });
        // Two boxes after each other make a soft hat.
        var radius = Math.Max(1, (int)MathF.Round(reach * Coarse / 2));
        for (var pass = 0; pass < 2; pass++)
        {
            Parallel.For(0, height, y => Blur(values.AsSpan(y * width, width), 1, width, radius));
            Parallel.For(0, width, x => Blur(values.AsSpan(x), width, height, radius));
        }
    }

    static void Blur(Span<float> line, int stride, int count, int radius)
    {
        Span<float> sums = count < 2000 ? stackalloc float[count + 1] : new float[count + 1];
        for (var i = 0; i < count; i++) sums[i + 1] = sums[i] + line[i * stride];
        for (var i = 0; i < count; i++)
        {
            int from = Math.Max(0, i - radius), to = Math.Min(count, i + radius + 1);
            line[i * stride] = (sums[to] - sums[from]) / (to - from);
        }
    }

    /// <summary>The value at a point, in cells.</summary>
    public float At(float x, float y)
    {
        float u = (x + Margin) * Coarse - 0.5f, v = (y + Margin) * Coarse - 0.5f;
        int i = (int)u, j = (int)v, at = j * width + i;
        float s = u - i, t = v - j;
        return (values[at] * (1 - s) + values[at + 1] * s) * (1 - t) + (values[at + width] * (1 - s) + values[at + width + 1] * s) * t;
    }
}
