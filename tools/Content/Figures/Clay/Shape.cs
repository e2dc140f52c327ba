using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using static Velmoria.Content.Figures.Eight;

namespace Velmoria.Content.Figures;

enum Form : byte { Ball, Stick, Box, Drum, Ring, Wedge, Lock }

/// <summary>Add builds volume, Cut takes it away from its body, Stain only colours what lies inside.</summary>
enum Role : byte { Add, Cut, Stain }

/// <summary>
/// One signed-distance shape. Points are brought into its own frame (Center, Axes, Squash) and measured there.
/// Shapes of one body melt into each other over the width Join; different bodies only touch.
/// </summary>
struct Shape
{
    public Form Form;
    public Role Role;
    public short Body;
    public short Clay;
    public short Part;
    public Vector3 Center;
    public Vector3 X, Y, Z;
    public Vector3 Squash;

    /// <summary>Half sizes; for sticks and drums: length, start radius, end radius along Y from the centre.</summary>
    public Vector3 Size;
    public float Round;

    /// <summary>For locks, in the shape's own frame: control point, tip, and the point against which the blade lies.</summary>
    public Vector3 Bend, Tip, About;
    public float Join;
    public float Rough, RoughScale;
    public Bound Bound;

    /// <summary>The smallest of Squash: what is measured in the squashed frame is at least so much shorter outside.</summary>
    float least;

    /// <summary>Makes a shape that is turned as the viewer sees it ready to be measured.</summary>
    public void Prepare()
    {
        Bound = Around();
        (X, Y, Z) = (X / Squash.X, Y / Squash.Y, Z / Squash.Z);
        least = MathF.Min(Squash.X, MathF.Min(Squash.Y, Squash.Z));
    }

    Bound Around()
    {
        var widest = MathF.Max(Squash.X, MathF.Max(Squash.Y, Squash.Z));
        var more = Join + Rough * 1.6f;
        return Form switch
        {
            Form.Stick or Form.Drum => new(Center, Y * (Size.X * Squash.Y), MathF.Max(Size.Y, Size.Z) * widest + more),
            Form.Ball => new(Center, default, MathF.Max(Size.X, MathF.Max(Size.Y, Size.Z)) * widest + more),
            // Its curve leaves the straight line by half the way to the point that bends it.
            Form.Lock => new(Center, X * Tip.X + Y * Tip.Y + Z * Tip.Z, (Bend - Tip * 0.5f).Length() * 0.5f + MathF.Max(Size.X, Size.Y) * 1.05f + more),
            Form.Ring => new(Center, default, (Size.X + Size.Y) * widest + more),
            _ => new(Center, default, Size.Length() * widest + more),
        };
    }

    /// <summary>A point in the shape's own frame.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    readonly Points Own(in Points point)
    {
        var q = point - Points.All(Center);
        return new Points(q.Dot(X), q.Dot(Y), q.Dot(Z));
    }

    public readonly Vector256<float> Distance(in Points point)
    {
        var p = Own(point);
        var d = Form switch
        {
            Form.Ball => Ball(p, Size),
            Form.Stick => Stick(p, Size),
            Form.Box => Box(p, Size, Round),
            Form.Drum => Drum(p, Size, Round),
            Form.Ring => Ring(p, Size),
            Form.Lock => Lock(p),
            _ => Wedge(p, Size, Round),
        };
        d *= least;
        return Rough > 0 && Any(Vector256.LessThan(d, Vector256.Create(Rough * 4))) ? Lumpy(d, p) : d;
    }

    readonly Vector256<float> Lumpy(Vector256<float> d, in Points p) =>
        Choose(Vector256.LessThan(d, Vector256.Create(Rough * 4)), d + Rough * Bumps(p * Vector256.Create(RoughScale) + Points.All(Size * 7)), d);

    static Vector256<float> Ball(in Points p, Vector3 r)
    {
        if (r.X == r.Y && r.Y == r.Z) return p.Length() - Vector256.Create(r.X);
        var one = Vector3.One / r;
        var k = new Points(p.X * one.X, p.Y * one.Y, p.Z * one.Z);
        var k0 = k.Length();
        var k1 = new Points(k.X * one.X, k.Y * one.Y, k.Z * one.Z).Length();
        return Choose(Vector256.LessThan(k1, Vector256.Create(1e-6f)), Vector256.Create(-MathF.Min(r.X, MathF.Min(r.Y, r.Z))), k0 * (k0 - One) / k1);
    }

    /// <summary>Two balls of different size with the straight skin between them.</summary>
    static Vector256<float> Stick(in Points p, Vector3 size)
    {
        float h = size.X, r1 = size.Y, r2 = size.Z;
        if (h <= MathF.Abs(r1 - r2) + 1e-5f) return r1 >= r2 ? p.Length() - Vector256.Create(r1) : (p - Points.All(new(0, h, 0))).Length() - Vector256.Create(r2);
        var b = (r1 - r2) / h;
        var a = MathF.Sqrt(1 - b * b);
        var wide = p.X * p.X + p.Z * p.Z;
        var x = Vector256.Sqrt(wide);
        var k = p.Y * a - x * b;
        var low = Vector256.LessThan(k, Zero);
        var high = Vector256.GreaterThan(k, Vector256.Create(a * h));
        var y = Choose(low, p.Y, p.Y - Vector256.Create(h));
        var ends = Vector256.Sqrt(wide + y * y) - Choose(low, Vector256.Create(r1), Vector256.Create(r2));
        return Choose(low | high, ends, x * a + p.Y * b - Vector256.Create(r1));
    }

    static Vector256<float> Box(in Points p, Vector3 half, float round)
    {
        Vector256<float> x = Vector256.Abs(p.X) - Vector256.Create(half.X - round), y = Vector256.Abs(p.Y) - Vector256.Create(half.Y - round),
            z = Vector256.Abs(p.Z) - Vector256.Create(half.Z - round);
        return new Points(Max(x, Zero), Max(y, Zero), Max(z, Zero)).Length() + Min(Max(x, Max(y, z)), Zero) - Vector256.Create(round);
    }

    /// <summary>A cut cone from y 0 to its height, with rounded edges.</summary>
    static Vector256<float> Drum(in Points p, Vector3 size, float round)
    {
        float h = size.X / 2 - round, r1 = size.Y - round, r2 = size.Z - round;
        Vector256<float> x = Vector256.Sqrt(p.X * p.X + p.Z * p.Z), y = p.Y - Vector256.Create(size.X / 2);
        var k2 = new Vector2(r2 - r1, 2 * h);
        var ax = x - Min(x, Choose(Vector256.LessThan(y, Zero), Vector256.Create(r1), Vector256.Create(r2)));
        var ay = Vector256.Abs(y) - Vector256.Create(h);
        Vector256<float> tx = Vector256.Create(r2) - x, ty = Vector256.Create(h) - y;
        var along = Share((tx * k2.X + ty * k2.Y) * (1 / k2.LengthSquared()));
        Vector256<float> bx = along * k2.X - tx, by = along * k2.Y - ty;
        var d = Vector256.Sqrt(Min(ax * ax + ay * ay, bx * bx + by * by));
        return Choose(Vector256.LessThan(bx, Zero) & Vector256.LessThan(ay, Zero), -d, d) - Vector256.Create(round);
    }

    /// <summary>A blade along a curve from the origin over Bend to Tip: full in the middle, pointed at the end.</summary>
    readonly Vector256<float> Lock(in Points p)
    {
        // Curve = 2 t (1 - t) Bend + t t Tip = t (b + t c)
        Vector3 b = Bend * 2, c = Tip - b;
        // The nearest place on the straight line to the tip is a good guess; the middle serves strongly bent locks.
        var t = Share(p.Dot(Tip) * (1 / Tip.LengthSquared()));
        var wideC = Points.All(c);
        var wideB = Points.All(b);
        var off = (wideB + wideC * t) * t - p;
        var guess = off.Dot(off);
        foreach (var u in (ReadOnlySpan<float>)[0.3f, 0.7f])
        {
            var other = Points.All((b + c * u) * u) - p;
            var far = other.Dot(other);
            var closer = Vector256.LessThan(far, guess);
            guess = Choose(closer, far, guess);
            t = Choose(closer, Vector256.Create(u), t);
        }
        for (var i = 0; i < 3; i++)
        {
            off = (wideB + wideC * t) * t - p;
            var slope = wideB + wideC * (t + t);
            var steep = slope.Dot(slope);
            t = Share(t - off.Dot(slope) / Max(steep + 2 * off.Dot(c), steep * 0.5f + Vector256.Create(1e-6f)));
        }
        var on = (wideB + wideC * t) * t;
        var along = wideB + wideC * (t + t);
        var outward = on - Points.All(About);
        outward -= along * (outward.Dot(along) / along.Dot(along));
        var v = p - on;
        var w = v.Dot(outward) / outward.Length();
        var side = Max(Zero, v.Dot(v) - w * w);
        // Size.Z: 0 stays full until the tip, 1 is a leaf, 2 a thorn, 3 a strand that is cut to a point.
        var full = Size.Z switch
        {
            1 => Sin(MathF.PI * Vector256.Exp(0.8f * Vector256.Log(Max(t, Vector256.Create(1e-6f))))),
            2 => One - t,
            3 => One - t * t * t,
            _ => Vector256.Sqrt(Max(Zero, One - t * t * t)),
        };
        var r = Vector256.Create(Size.Y) + (Size.X - Size.Y) * full;
        // As for a ball, with the radii r and r * Round.
        var flat = 1 / (Round * Round);
        var k0 = Vector256.Sqrt(side + w * w * flat);
        var k1 = Vector256.Sqrt(side + w * w * (flat * flat));
        return Choose(Vector256.LessThanOrEqual(k1, Vector256.Create(1e-5f) * r * r), r * -Round, k0 * (k0 - r) / Max(k1, Vector256.Create(1e-12f)) * 0.9f);
    }

    static Vector256<float> Ring(in Points p, Vector3 size)
    {
        var q = Vector256.Sqrt(p.X * p.X + p.Z * p.Z) - Vector256.Create(size.X);
        return Vector256.Sqrt(q * q + p.Y * p.Y) - Vector256.Create(size.Y);
    }

    /// <summary>A gable: as wide as X at the bottom, nothing at the top, Y high, 2 Z long.</summary>
    static Vector256<float> Wedge(in Points p, Vector3 size, float round)
    {
        var half = size.Y / 2;
        var slope = Vector2.Normalize(new Vector2(size.Y, size.X));
        var side = Vector256.Abs(p.X) * slope.X + (p.Y - Vector256.Create(half)) * slope.Y;
        Vector256<float> x = Max(side, -p.Y - Vector256.Create(half)) + Vector256.Create(round), y = Vector256.Abs(p.Z) - Vector256.Create(size.Z - round);
        Vector256<float> outX = Max(x, Zero), outY = Max(y, Zero);
        return Vector256.Sqrt(outX * outX + outY * outY) + Min(Max(x, y), Zero) - Vector256.Create(round);
    }

    /// <summary>Soft lumps between -1 and 1, the same for every build.</summary>
    static Vector256<float> Bumps(in Points p)
    {
        var a = Sin(p.X * 1.7f + Sin(p.Y * 1.3f + p.Z * 0.7f) * 1.1f);
        var b = Sin(p.Y * 1.9f + Sin(p.Z * 1.1f - p.X * 0.9f) * 1.2f);
        var c = Sin(p.Z * 1.6f + Sin(p.X * 1.5f + p.Y * 0.8f) * 1.0f);
        return a * b * 0.6f + c * 0.4f;
    }
}
