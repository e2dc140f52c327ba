using System.Numerics;
using System.Runtime.Intrinsics;

namespace Velmoria.Content.Figures;

/// <summary>
/// The balls around all shapes, seen along some direction. PERF: neighbouring rays first ask here which shapes they can meet at all:
/// 5 to 10 instead of 150.
/// </summary>
sealed class Balls
{
    readonly float[] x, y, z, radius;

    /// <param name="balls">centre and radius of each; a radius below 0 is never met</param>
    /// <param name="along">the direction that becomes z</param>
    public Balls(Vector4[] balls, Vector3 along)
    {
        Along = along;
        Across = Vector3.Normalize(Vector3.Cross(MathF.Abs(along.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, along));
        Up = Vector3.Cross(along, Across);
        var room = (balls.Length + Points.Count - 1) / Points.Count * Points.Count;
        (x, y, z, radius) = (new float[room], new float[room], new float[room], new float[room]);
        Array.Fill(radius, -1e6f);
        for (var i = 0; i < balls.Length; i++)
        {
            var center = new Vector3(balls[i].X, balls[i].Y, balls[i].Z);
            (x[i], y[i], z[i], radius[i]) = (Vector3.Dot(center, Across), Vector3.Dot(center, Up), Vector3.Dot(center, along), balls[i].W);
        }
    }

    public Vector3 Along { get; }
    public Vector3 Across { get; }
    public Vector3 Up { get; }

    /// <summary>Where the last of these balls ends.</summary>
    public float End(ReadOnlySpan<int> some)
    {
        var end = float.MinValue;
        foreach (var i in some) end = MathF.Max(end, z[i] + radius[i]);
        return end;
    }

    /// <summary>Those that come as near as "margin" to a box; in order.</summary>
    public int Near(Vector3 low, Vector3 high, float margin, Span<int> found)
    {
        Vector3 middle = (low + high) / 2, half = (high - low) / 2;
        Vector256<float> mx = Vector256.Create(middle.X), my = Vector256.Create(middle.Y), mz = Vector256.Create(middle.Z),
            hx = Vector256.Create(half.X), hy = Vector256.Create(half.Y), hz = Vector256.Create(half.Z), more = Vector256.Create(margin);
        var count = 0;
        for (var i = 0; i < x.Length; i += Points.Count)
        {
            var dx = Eight.Max(Vector256.Abs(Vector256.LoadUnsafe(ref x[i]) - mx) - hx, Eight.Zero);
            var dy = Eight.Max(Vector256.Abs(Vector256.LoadUnsafe(ref y[i]) - my) - hy, Eight.Zero);
            var dz = Eight.Max(Vector256.Abs(Vector256.LoadUnsafe(ref z[i]) - mz) - hz, Eight.Zero);
            var r = Vector256.LoadUnsafe(ref radius[i]) + more;
            var met = (Vector256.LessThan(dx * dx + dy * dy + dz * dz, r * r) & Vector256.GreaterThan(r, Eight.Zero)).ExtractMostSignificantBits();
            for (; met != 0; met &= met - 1) found[count++] = i + BitOperations.TrailingZeroCount(met);
        }
        return count;
    }
}
