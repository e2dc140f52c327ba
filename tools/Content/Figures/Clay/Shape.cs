using System.Numerics;
using System.Runtime.CompilerServices;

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
    public Vector3 BoundCenter;
    public float BoundRadius;

    public void SetBounds()
    {
        var widest = MathF.Max(Squash.X, MathF.Max(Squash.Y, Squash.Z));
        BoundCenter = Center;
        switch (Form)
        {
            case Form.Stick:
                BoundCenter = Center + Y * (Size.X * 0.5f * Squash.Y);
                BoundRadius = (Size.X * 0.5f + MathF.Max(Size.Y, Size.Z)) * widest;
                break;
            case Form.Drum:
                BoundCenter = Center + Y * (Size.X * 0.5f * Squash.Y);
                BoundRadius = new Vector2(Size.X * 0.5f, MathF.Max(Size.Y, Size.Z)).Length() * widest;
                break;
            case Form.Ball:
                BoundRadius = MathF.Max(Size.X, MathF.Max(Size.Y, Size.Z)) * widest;
                break;
            case Form.Lock:
                var middle = (Bend * 2 + Tip) / 4;
                BoundCenter = Center + X * middle.X + Y * middle.Y + Z * middle.Z;
                BoundRadius = MathF.Max(middle.Length(), (Tip - middle).Length()) + MathF.Max(Size.X, Size.Y) * 1.05f;
                break;
            case Form.Ring:
                BoundRadius = (Size.X + Size.Y) * widest;
                break;
            default:
                BoundRadius = Size.Length() * widest;
                break;
        }
        BoundRadius += Join + Rough * 1.6f;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public readonly float Distance(Vector3 point)
    {
        var q = point - Center;
        var p = new Vector3(Vector3.Dot(q, X), Vector3.Dot(q, Y), Vector3.Dot(q, Z)) / Squash;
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
        d *= MathF.Min(Squash.X, MathF.Min(Squash.Y, Squash.Z));
        if (Rough > 0 && d < Rough * 4) d += Rough * Bumps(p * RoughScale + Size * 7);
        return d;
    }

    static float Ball(Vector3 p, Vector3 r)
    {
        var k0 = (p / r).Length();
        var k1 = (p / (r * r)).Length();
        return k1 < 1e-6f ? -MathF.Min(r.X, MathF.Min(r.Y, r.Z)) : k0 * (k0 - 1) / k1;
    }

    /// <summary>Two balls of different size with the straight skin between them.</summary>
    static float Stick(Vector3 p, Vector3 size)
    {
        float h = size.X, r1 = size.Y, r2 = size.Z;
        var x = MathF.Sqrt(p.X * p.X + p.Z * p.Z);
        if (h <= MathF.Abs(r1 - r2) + 1e-5f) return r1 >= r2 ? p.Length() - r1 : (p - new Vector3(0, h, 0)).Length() - r2;
        var b = (r1 - r2) / h;
        var a = MathF.Sqrt(1 - b * b);
        var k = x * -b + p.Y * a;
        if (k < 0) return MathF.Sqrt(x * x + p.Y * p.Y) - r1;
        if (k > a * h) return MathF.Sqrt(x * x + (p.Y - h) * (p.Y - h)) - r2;
        return x * a + p.Y * b - r1;
    }

    static float Box(Vector3 p, Vector3 half, float round)
    {
        var q = Vector3.Abs(p) - half + new Vector3(round);
        return Vector3.Max(q, Vector3.Zero).Length() + MathF.Min(MathF.Max(q.X, MathF.Max(q.Y, q.Z)), 0) - round;
    }

    /// <summary>A cut cone from y 0 to its height, with rounded edges.</summary>
    static float Drum(Vector3 p, Vector3 size, float round)
    {
        float h = size.X / 2 - round, r1 = size.Y - round, r2 = size.Z - round;
        var q = new Vector2(MathF.Sqrt(p.X * p.X + p.Z * p.Z), p.Y - size.X / 2);
        var k2 = new Vector2(r2 - r1, 2 * h);
        var ca = new Vector2(q.X - MathF.Min(q.X, q.Y < 0 ? r1 : r2), MathF.Abs(q.Y) - h);
        var toTop = new Vector2(r2, h) - q;
        var cb = q - new Vector2(r2, h) + k2 * Math.Clamp(Vector2.Dot(toTop, k2) / Vector2.Dot(k2, k2), 0, 1);
        var sign = cb.X < 0 && ca.Y < 0 ? -1 : 1;
        return sign * MathF.Sqrt(MathF.Min(ca.LengthSquared(), cb.LengthSquared())) - round;
    }

    /// <summary>At most the distance to a lock: that to the straight line from root to tip, less the room its curve takes.</summary>
    public readonly float AtLeast(Vector3 point)
    {
        var q = point - Center;
        var p = new Vector3(Vector3.Dot(q, X), Vector3.Dot(q, Y), Vector3.Dot(q, Z));
        var t = Math.Clamp(Vector3.Dot(p, Tip) / Tip.LengthSquared(), 0, 1);
        return (p - Tip * t).Length() - (Bend - Tip * 0.5f).Length() * 0.5f - MathF.Max(Size.X, Size.Y) - Join;
    }

    /// <summary>A blade along a curve from the origin over Bend to Tip: full in the middle, pointed at the end.</summary>
    readonly float Lock(Vector3 p)
    {
        // Curve = 2 t (1 - t) Bend + t t Tip = t (b + t c)
        Vector3 b = Bend * 2, c = Tip - b;
        // The nearest place on the straight line to the tip is a good guess; the middle serves strongly bent locks.
        var t = Math.Clamp(Vector3.Dot(p, Tip) / Tip.LengthSquared(), 0, 1);
        var guess = (p - (b + c * t) * t).LengthSquared();
        foreach (var u in (ReadOnlySpan<float>)[0.3f, 0.7f])
        {
            var far = (p - (b + c * u) * u).LengthSquared();
            if (far < guess) (guess, t) = (far, u);
        }
        for (var i = 0; i < 3; i++)
        {
            Vector3 off = (b + c * t) * t - p, slope = b + c * (2 * t);
            var bend = Vector3.Dot(slope, slope) + 2 * Vector3.Dot(off, c);
            t = Math.Clamp(t - Vector3.Dot(off, slope) / MathF.Max(bend, Vector3.Dot(slope, slope) * 0.5f + 1e-6f), 0, 1);
        }
        var on = (b + c * t) * t;
        var along = Vector3.Normalize(b + c * (2 * t));
        var outward = on - About;
        outward = Vector3.Normalize(outward - along * Vector3.Dot(outward, along));
        var v = p - on;
        var w = Vector3.Dot(v, outward);
        var q = new Vector2(MathF.Sqrt(MathF.Max(0, v.LengthSquared() - w * w)), w);
        // Size.Z: 0 stays full until the tip, 1 is a leaf, 2 a thorn.
        var full = Size.Z switch { 1 => MathF.Sin(MathF.PI * MathF.Pow(t, 0.8f)), 2 => 1 - t, _ => MathF.Sqrt(MathF.Max(0, 1 - t * t * t)) };
        var r = Size.Y + (Size.X - Size.Y) * full;
        var radii = new Vector2(r, r * Round);
        var k0 = (q / radii).Length();
        var k1 = (q / (radii * radii)).Length();
        return k1 < 1e-5f ? -r * Round : k0 * (k0 - 1) / k1 * 0.9f;
    }

    static float Ring(Vector3 p, Vector3 size)
    {
        var q = MathF.Sqrt(p.X * p.X + p.Z * p.Z) - size.X;
        return MathF.Sqrt(q * q + p.Y * p.Y) - size.Y;
    }

    /// <summary>A gable: as wide as X at the bottom, nothing at the top, Y high, 2 Z long.</summary>
    static float Wedge(Vector3 p, Vector3 size, float round)
    {
        var half = size.Y / 2;
        var slope = Vector2.Normalize(new Vector2(size.Y, size.X));
        var side = Vector2.Dot(new Vector2(MathF.Abs(p.X), p.Y - half), slope);
        var q = new Vector3(MathF.Max(side, -p.Y - half), MathF.Abs(p.Z) - size.Z, 0) + new Vector3(round);
        q.Z = 0;
        return Vector3.Max(q, Vector3.Zero).Length() + MathF.Min(MathF.Max(q.X, q.Y), 0) - round;
    }

    /// <summary>Soft lumps between -1 and 1, the same for every build.</summary>
    static float Bumps(Vector3 p)
    {
        var a = MathF.Sin(p.X * 1.7f + MathF.Sin(p.Y * 1.3f + p.Z * 0.7f) * 1.1f);
        var b = MathF.Sin(p.Y * 1.9f + MathF.Sin(p.Z * 1.1f - p.X * 0.9f) * 1.2f);
        var c = MathF.Sin(p.Z * 1.6f + MathF.Sin(p.X * 1.5f + p.Y * 0.8f) * 1.0f);
        return a * b * 0.6f + c * 0.4f;
    }
}
