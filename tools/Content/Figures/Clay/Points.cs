/*
 * Carries vector arithmetic for eight samples side by side, one sample to a lane. Points keeps x,
 * y and z in separate vectors, so lane i of all three together is one point, and its operators
 * never mix lanes. Since lanes cannot branch apart, callers compare them into masks, pick results
 * with Eight.Choose and leave a loop or skip work once Eight.Any finds no lane set.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Velmoria.Content.Figures;

/// <summary>
/// Eight points or directions at once. PERF: the processor works out eight distances in the time of one, and neighbouring
/// rays meet the same shapes.
/// </summary>
readonly struct Points(Vector256<float> x, Vector256<float> y, Vector256<float> z)
{
    /// <summary>
    /// Equals the float lanes of a Vector256; Photograph also lays its first rays out as two rows
    /// of four by it.
    /// </summary>
    public const int Count = 8;

    public readonly Vector256<float> X = x, Y = y, Z = z;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Points All(Vector3 v) => new(Vector256.Create(v.X), Vector256.Create(v.Y), Vector256.Create(v.Z));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Points operator +(in Points a, in Points b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Points operator -(in Points a, in Points b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

    /// <summary>
    /// Lane i of b scales only point i, so each ray can advance by its own distance.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Points operator *(in Points a, Vector256<float> b) => new(a.X * b, a.Y * b, a.Z * b);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector256<float> Dot(in Points b) => X * b.X + Y * b.Y + Z * b.Z;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector256<float> Dot(Vector3 b) => X * b.X + Y * b.Y + Z * b.Z;

    /// <summary>
    /// A zero vector gives 0, so whoever divides by this must mask such lanes, as Scene.Normal
    /// does.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector256<float> Length() => Vector256.Sqrt(X * X + Y * Y + Z * Z);

    public Vector3 this[int i] => new(X[i], Y[i], Z[i]);
}

/// <summary>Sums that the shapes need for eight numbers at once.</summary>
static class Eight
{
    public static Vector256<float> Zero => Vector256<float>.Zero;
    public static Vector256<float> One => Vector256.Create(1f);

    /// <summary>Farther than anything: infinity would spoil differences.</summary>
    public static Vector256<float> Far => Vector256.Create(1e9f);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Min(Vector256<float> a, Vector256<float> b) => Vector256.MinNative(a, b);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Max(Vector256<float> a, Vector256<float> b) => Vector256.MaxNative(a, b);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Share(Vector256<float> a) => Min(Max(a, Zero), One);

    /// <summary>
    /// Selects bit by bit, so each lane of the mask must be all ones or all zeros, as comparisons
    /// leave it.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Choose(Vector256<float> when, Vector256<float> yes, Vector256<float> no) => Vector256.ConditionalSelect(when, yes, no);

    /// <summary>
    /// Reads only the sign bit of each lane, which a comparison sets where it holds.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool Any(Vector256<float> mask) => mask.ExtractMostSignificantBits() != 0;

    /// <summary>Within a thousandth of the sine, for numbers of a few hundred at most.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<float> Sin(Vector256<float> x)
    {
        // Takes off the nearest whole number of half turns, leaving r within about a quarter turn
        // of zero, where the short polynomial holds.
        var turns = Vector256.Round(x * (1 / MathF.PI));
        var r = x - turns * MathF.PI;
        // 1 for odd counts, negative ones too, else 0; each half turn flips the sign. For x = 4,
        // turns is 1 and r about 0.858, giving about -0.757.
        var odd = turns - 2 * Vector256.Floor(turns * 0.5f);
        var square = r * r;
        return r * (One - 2 * odd) * (One + square * (Vector256.Create(-0.16665f) + square * (Vector256.Create(0.0083143f) - square * 0.000185f)));
    }
}
