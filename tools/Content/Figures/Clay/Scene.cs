using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using static Velmoria.Content.Figures.Eight;

namespace Velmoria.Content.Figures;

/// <summary>
/// A figure turned towards the viewer: x right, y up, z away from the viewer. Follows eight rays at once, and knows the surfaces
/// that they meet. One scene serves one thread.
/// </summary>
sealed class Scene
{
    readonly Shape[] shapes;

    /// <summary>All that most measurements need to read.</summary>
    readonly Bound[] bounds;
    readonly Bounds seen, lit;
    readonly Vector3 light, groundNormal;

    /// <summary>The shapes that the present rays can meet, and those near the points under work; sorted by body.</summary>
    readonly int[] ahead, near, towardsLight;
    int nearCount;

    public Scene(Figure figure, View view)
    {
        // The figure's z points at the viewer; here it points away.
        var turn = view.Turn;
        groundNormal = Flip(Vector3.Transform(Vector3.UnitY, turn));
        var shown = view.Only.Count == 0 ? null : view.Only.Select(name => (short)figure.Parts.IndexOf(name)).ToHashSet();
        shapes = [.. figure.Shapes.Where(s => shown?.Contains(s.Part) ?? true).Select(s =>
        {
            s.Center = Flip(Vector3.Transform(s.Center, turn));
            s.X = Flip(Vector3.Transform(s.X, turn));
            s.Y = Flip(Vector3.Transform(s.Y, turn));
            s.Z = Flip(Vector3.Transform(s.Z, turn));
            s.Prepare();
            return s;
        })];
        bounds = [.. shapes.Select(s => s.Bound)];
        light = Vector3.Normalize(Flip(view.Light));
        seen = new Bounds(bounds, Vector3.UnitZ);
        lit = new Bounds([.. shapes.Select(s => s.Role == Role.Stain ? s.Bound with { Radius = -1e6f } : s.Bound)], light);
        var room = shapes.Length + Points.Count;
        (ahead, near, towardsLight) = (new int[room], new int[room], new int[room]);
    }

    /// <summary>The pictures that a figure wears, as this view sees them.</summary>
    public static Decal[] Decals(Figure figure, View view)
    {
        var decals = figure.Decals.Select(d => d.Turned(view.Turn)).ToArray();
        foreach (var d in decals) (d.Center, d.X, d.Y, d.Z) = (Flip(d.Center), Flip(d.X), Flip(d.Y), Flip(d.Z));
        return decals;
    }

    static Vector3 Flip(Vector3 v) => v with { Z = -v.Z };

    /// <summary>Distance to the nearest surface among some shapes.</summary>
    /// <param name="reach">further than this it need not be exact</param>
    Vector256<float> Distance(in Points points, ReadOnlySpan<int> some, Vector256<float> reach)
    {
        Vector256<float> nearest = Far, within = Far;
        var body = -1;
        foreach (var i in some)
        {
            ref readonly var s = ref shapes[i];
            if (s.Role == Role.Stain) continue;
            var far = bounds[i].Away(points);
            if (!Any(Vector256.LessThanOrEqual(far, reach)))
            {
                if (s.Role == Role.Add) nearest = Min(nearest, far);
                continue;
            }
            if (s.Body != body)
            {
                nearest = Min(nearest, within);
                within = Far;
                body = s.Body;
            }
            within = Merge(within, s.Distance(points), s);
        }
        return Min(nearest, within);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<float> Merge(Vector256<float> within, Vector256<float> d, in Shape s) => s.Role == Role.Cut ? -Melt(-within, d, s.Join) : Melt(within, d, s.Join);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector256<float> Melt(Vector256<float> a, Vector256<float> b, float width)
    {
        if (width <= 0) return Min(a, b);
        var h = Max(Vector256.Create(width) - Vector256.Abs(a - b), Zero);
        return Min(a, b) - h * h * (0.25f / width);
    }

    /// <summary>
    /// Follows the rays through x, y into the picture; says which of them meet a surface, and where.
    /// PERF: a shape is measured only while a ray is inside its ball. Before that, a step was as short as the way to the
    /// nearest shape beside the ray.
    /// </summary>
    [SkipLocalsInit]
    public Vector256<float> Meet(Vector256<float> x, Vector256<float> y, float precision, out Points points)
    {
        points = new Points(x, y, Zero);
        var (middle, wide) = Around(points, Vector256<float>.AllBitsSet);
        var some = ahead.AsSpan(0, seen.Near(seen.Turned(middle with { Z = -1e4f }), wide, true, ahead));
        var met = Zero;
        if (some.Length == 0) return met;
        Span<Vector256<float>> enter = stackalloc Vector256<float>[some.Length], leave = stackalloc Vector256<float>[some.Length];
        var z = Far;
        var count = 0;
        foreach (var i in some)
        {
            if (shapes[i].Role == Role.Stain) continue;
            ahead[count] = i;
            (enter[count], leave[count]) = bounds[i].Crossing(x, y);
            z = Min(z, enter[count]);
            count++;
        }
        // Beyond this a ray has nothing left to meet.
        var lost = Vector256.Create(1e8f);
        for (var step = 0; step < 160; step++)
        {
            var under = Vector256.LessThan(z, lost) & ~met;
            if (!Any(under)) break;
            points = new Points(x, y, z);
            Vector256<float> nearest = Far, within = Far, next = Far;
            var body = -1;
            for (var k = 0; k < count; k++)
            {
                var before = Vector256.LessThan(z, enter[k]);
                next = Min(next, Choose(before, enter[k], Far));
                var inside = under & Vector256.LessThanOrEqual(z, leave[k]) & ~before;
                if (!Any(inside)) continue;
                ref readonly var s = ref shapes[ahead[k]];
                if (s.Form == Form.Lock && s.Role == Role.Add && bounds[ahead[k]].Away(points) is var far && !Any(inside & Vector256.LessThanOrEqual(far, Vector256.Create(0.03f))))
                {
                    nearest = Min(nearest, Choose(inside, far, Far));
                    continue;
                }
                if (s.Body != body)
                {
                    nearest = Min(nearest, within);
                    within = Far;
                    body = s.Body;
                }
                within = Merge(within, Choose(inside, s.Distance(points), Far), s);
            }
            nearest = Min(nearest, within);
            // Rays that graze a surface need many steps; they may end a little before it.
            met |= under & Vector256.LessThan(nearest, Vector256.Create(precision * MathF.Min(1 + step * 0.1f, 2.5f)));
            z = Choose(met | ~under, z, Min(z + nearest * 0.97f, next));
        }
        points = new Points(x, y, z);
        return met;
    }

    /// <summary>The middle of those points that count, and how far the others lie from it at most.</summary>
    static (Vector3 Middle, float Wide) Around(in Points points, Vector256<float> which)
    {
        static float Least(Vector256<float> v)
        {
            var half = Vector128.Min(v.GetLower(), v.GetUpper());
            half = Vector128.Min(half, Vector128.Shuffle(half, Vector128.Create(2, 3, 0, 1)));
            return MathF.Min(half[0], half[1]);
        }
        var low = new Vector3(Least(Choose(which, points.X, Far)), Least(Choose(which, points.Y, Far)), Least(Choose(which, points.Z, Far)));
        var high = -new Vector3(Least(Choose(which, -points.X, Far)), Least(Choose(which, -points.Y, Far)), Least(Choose(which, -points.Z, Far)));
        return ((low + high) / 2, (high - low).Length() / 2);
    }

    /// <summary>From here on, surfaces are looked for around these points.</summary>
    public void Approach(in Points points, Vector256<float> which, float margin)
    {
        var (middle, wide) = Around(points, which);
        nearCount = seen.Near(seen.Turned(middle), wide + margin, false, near);
    }

    public Points Normal(in Points p, float e)
    {
        Vector3 a = new(e, -e, -e), b = new(-e, -e, e), c = new(-e, e, -e), d = new(e, e, e);
        var reach = Vector256.Create(0.03f);
        Points Toward(in Points at, Vector3 way) => Points.All(way) * Distance(at + Points.All(way), near.AsSpan(0, nearCount), reach);
        var n = Toward(p, a) + Toward(p, b) + Toward(p, c) + Toward(p, d);
        var length = n.Length();
        var flat = Vector256.LessThan(length, Vector256.Create(1e-12f));
        return new Points(Choose(flat, Zero, n.X / length), Choose(flat, Zero, n.Y / length), Choose(flat, -One, n.Z / length));
    }

    /// <summary>At each point the number of the shape that gives the body and part, and that of the one that gives the clay.</summary>
    public (Vector256<int> Shape, Vector256<int> Clay) Surface(in Points points)
    {
        Vector256<int> shape = default, clay = default;
        var best = Far;
        // The body is the one whose merged surface lies here; within it the nearest shape gives the colour.
        var at = 0;
        while (at < nearCount)
        {
            int first = at, present = shapes[near[at]].Body;
            Vector256<float> within = Far, closest = Far;
            Vector256<int> nearest = default;
            for (; at < nearCount && shapes[near[at]].Body == present; at++)
            {
                ref readonly var s = ref shapes[near[at]];
                if (s.Role == Role.Stain) continue;
                var d = s.Distance(points);
                within = Merge(within, d, s);
                if (s.Role == Role.Cut) d = Vector256.Abs(d);
                var closer = Vector256.LessThan(d, closest);
                closest = Choose(closer, d, closest);
                nearest = Vector256.ConditionalSelect(closer.AsInt32(), Vector256.Create(near[at]), nearest);
            }
            var mine = Vector256.LessThan(within, best);
            if (!Any(mine)) continue;
            best = Choose(mine, within, best);
            shape = Vector256.ConditionalSelect(mine.AsInt32(), nearest, shape);
            clay = Vector256.ConditionalSelect(mine.AsInt32(), nearest, clay);
            for (var i = first; i < at; i++)
                if (shapes[near[i]].Role == Role.Stain)
                    clay = Vector256.ConditionalSelect((mine & Vector256.LessThan(shapes[near[i]].Distance(points), Zero)).AsInt32(), Vector256.Create(near[i]), clay);
        }
        return (shape, clay);
    }

    public ref readonly Shape this[int shape] => ref shapes[shape];

    /// <summary>How dark the shadow is that falls on flat ground at the figure's feet, where the eye sees it.</summary>
    public Vector256<float> GroundShade(Vector256<float> x, Vector256<float> y)
    {
        var n = groundNormal;
        if (MathF.Abs(n.Z) < 0.05f) return Zero;
        return One - Lit(new Points(x, y, (x * n.X + y * n.Y) * (-1 / n.Z)), Points.All(n), Vector256.Create(9f), Vector256.Create(-0.26f), Vector256<float>.AllBitsSet);
    }

    /// <summary>How much of the light reaches the points, 0 to 1, with a soft edge. Surfaces turned away further than "dark" have none.</summary>
    public Vector256<float> Lit(in Points surface, in Points normal, Vector256<float> softness, Vector256<float> dark, Vector256<float> which)
    {
        var open = Choose(Vector256.LessThan(normal.Dot(light), dark), Zero, One);
        var under = which & Vector256.GreaterThan(open, Zero);
        if (!Any(under)) return open;
        var points = surface + normal * Vector256.Create(0.02f);
        var (middle, wide) = Around(points, under);
        var some = towardsLight.AsSpan(0, lit.Near(lit.Turned(middle), wide + 0.12f, true, towardsLight));
        if (some.Length == 0) return open;
        var end = Vector256.Create(lit.End(some) + 0.12f) - points.Dot(light);
        var t = Vector256.Create(0.03f);
        for (var step = 0; step < 40; step++)
        {
            under &= Vector256.LessThan(t, end);
            if (!Any(under)) break;
            // Rays that are done must not have shapes measured for them.
            var reach = Choose(under, t / softness + Vector256.Create(0.02f), -Far);
            var d = Distance(points + Points.All(light) * t, some, reach);
            var shut = Vector256.LessThan(d, Vector256.Create(0.002f));
            open = Choose(under, Choose(shut, Zero, Min(open, softness * d / t)), open);
            under &= ~shut;
            t += Max(d, Vector256.Create(0.01f) + t * 0.05f);
        }
        open = Share(open);
        return open * open * (Vector256.Create(3f) - 2 * open);
    }

    /// <summary>How freely points see their surroundings, 0 to 1. Wants them approached with a margin of 0.42.</summary>
    public Vector256<float> Open(in Points points, in Points normal)
    {
        var hidden = Zero;
        for (var i = 1; i <= 3; i++)
        {
            var reach = Vector256.Create(0.07f * i);
            hidden += Max(Zero, reach - Distance(points + normal * reach, near.AsSpan(0, nearCount), reach)) * (1 / (i * i * 0.07f));
        }
        return Share(One - hidden * 0.45f);
    }
}
