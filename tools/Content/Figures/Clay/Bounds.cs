using System.Numerics;
using System.Runtime.Intrinsics;

namespace Velmoria.Content.Figures;

/// <summary>What surely holds a whole shape: all that lies within a radius of a line. Round shapes have a line without length.</summary>
readonly record struct Bound(Vector3 From, Vector3 Along, float Radius)
{
    /// <summary>At most the distance from the points to the shape.</summary>
    public Vector256<float> Away(in Points points)
    {
        var q = points - Points.All(From);
        var long2 = Along.LengthSquared();
        if (long2 > 0) q -= Points.All(Along) * Eight.Share(q.Dot(Along) * (1 / long2));
        return q.Length() - Vector256.Create(Radius);
    }

    /// <summary>Where rays along z through x, y are inside: from the first to the second, or nowhere.</summary>
    public (Vector256<float> Enter, Vector256<float> Leave) Crossing(Vector256<float> x, Vector256<float> y)
    {
        Vector256<float> dx = x - Vector256.Create(From.X), dy = y - Vector256.Create(From.Y), first = Vector256.Create(From.Z), last = first, half;
        var long2 = Along.X * Along.X + Along.Y * Along.Y;
        if (long2 < 1e-8f)
        {
            half = Vector256.Create(Radius * Radius) - dx * dx - dy * dy;
            last += Vector256.Create(Along.Z);
        }
        else
        {
            var t = (dx * Along.X + dy * Along.Y) * (1 / long2);
            Vector256<float> ox = dx - t * Along.X, oy = dy - t * Along.Y;
            half = Vector256.Create(Radius * Radius) - ox * ox - oy * oy;
            // The part of the line that is near enough.
            var reach = Vector256.Sqrt(Eight.Max(half, Eight.Zero)) * (1 / MathF.Sqrt(long2));
            half = Eight.Choose(Vector256.LessThan(t + reach, Eight.Zero) | Vector256.GreaterThan(t - reach, Eight.One), -Eight.One, half);
            last = first + Eight.Share(t + reach) * Along.Z;
            first += Eight.Share(t - reach) * Along.Z;
        }
        var met = Vector256.GreaterThan(half, Eight.Zero);
        half = Vector256.Sqrt(Eight.Max(half, Eight.Zero));
        return (Eight.Choose(met, Eight.Min(first, last) - half, Eight.Far), Eight.Choose(met, Eight.Max(first, last) + half, -Eight.Far));
    }
}

/// <summary>
/// The bounds of all shapes, seen along some direction. PERF: neighbouring rays first ask here which shapes they can meet at all:
/// 5 to 10 instead of 150.
/// </summary>
sealed class Bounds
{
    readonly float[] x, y, z, alongX, alongY, alongZ, radius, last;

    /// <param name="shapes">the bound of each; with a radius below 0 it is never met</param>
    /// <param name="along">the direction that becomes z</param>
    public Bounds(Bound[] shapes, Vector3 along)
    {
        var across = Vector3.Normalize(Vector3.Cross(MathF.Abs(along.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, along));
        (Across, Up, Along) = (across, Vector3.Cross(along, across), along);
        float[] room() => new float[(shapes.Length + Points.Count - 1) / Points.Count * Points.Count];
        (x, y, z, alongX, alongY, alongZ, radius, last) = (room(), room(), room(), room(), room(), room(), room(), room());
        Array.Fill(radius, -1e6f);
        for (var i = 0; i < shapes.Length; i++)
        {
            Vector3 from = Turned(shapes[i].From), way = Turned(shapes[i].Along);
            (x[i], y[i], z[i], alongX[i], alongY[i], alongZ[i], radius[i]) = (from.X, from.Y, from.Z, way.X, way.Y, way.Z, shapes[i].Radius);
            last[i] = MathF.Max(from.Z, from.Z + way.Z) + radius[i];
        }
    }

    public Vector3 Across { get; }
    public Vector3 Up { get; }
    public Vector3 Along { get; }

    public Vector3 Turned(Vector3 v) => new(Vector3.Dot(v, Across), Vector3.Dot(v, Up), Vector3.Dot(v, Along));

    /// <summary>Where the last of these shapes ends.</summary>
    public float End(ReadOnlySpan<int> some)
    {
        var end = float.MinValue;
        foreach (var i in some) end = MathF.Max(end, last[i]);
        return end;
    }

    /// <summary>Those that come as near as "reach" to a point, or to the ray that begins there; in order.</summary>
    public int Near(Vector3 point, float reach, bool ray, Span<int> found)
    {
        Vector256<float> px = Vector256.Create(point.X), py = Vector256.Create(point.Y), pz = Vector256.Create(point.Z), more = Vector256.Create(reach);
        // Along a ray, depth is no distance.
        var depth = Vector256.Create(ray ? 0f : 1);
        var count = 0;
        for (var i = 0; i < x.Length; i += Points.Count)
        {
            Vector256<float> qx = px - Vector256.LoadUnsafe(ref x[i]), qy = py - Vector256.LoadUnsafe(ref y[i]), qz = (pz - Vector256.LoadUnsafe(ref z[i])) * depth,
                ax = Vector256.LoadUnsafe(ref alongX[i]), ay = Vector256.LoadUnsafe(ref alongY[i]), az = Vector256.LoadUnsafe(ref alongZ[i]) * depth;
            var t = Eight.Share((qx * ax + qy * ay + qz * az) / Eight.Max(ax * ax + ay * ay + az * az, Vector256.Create(1e-9f)));
            (qx, qy, qz) = (qx - t * ax, qy - t * ay, qz - t * az);
            var r = Vector256.LoadUnsafe(ref radius[i]) + more;
            var near = Vector256.LessThan(qx * qx + qy * qy + qz * qz, r * r) & Vector256.GreaterThan(r, Eight.Zero);
            if (ray) near &= Vector256.GreaterThan(Vector256.LoadUnsafe(ref last[i]) + more, pz);
            for (var met = near.ExtractMostSignificantBits(); met != 0; met &= met - 1) found[count++] = i + BitOperations.TrailingZeroCount(met);
        }
        return count;
    }
}
