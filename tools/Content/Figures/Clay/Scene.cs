using System.Numerics;
using System.Runtime.CompilerServices;

namespace Velmoria.Content.Figures;

/// <summary>A figure turned towards the viewer: x right, y up, z away from the viewer. Knows distances and surfaces.</summary>
sealed class Scene
{
    readonly Shape[] shapes;

    /// <summary>Centre and radius of the ball around each shape: all that most measurements need to read.</summary>
    readonly Vector4[] balls;
    readonly BeamGrid eye, sun;
    readonly Vector3 light;

    readonly Vector3 groundNormal;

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
            s.SetBounds();
            return s;
        })];
        balls = [.. shapes.Select(s => new Vector4(s.BoundCenter, s.Role == Role.Stain ? -1e6f : s.BoundRadius))];
        light = Vector3.Normalize(Flip(view.Light));
        eye = new BeamGrid(shapes, Vector3.UnitZ, 64, 0.02f);
        sun = new BeamGrid(shapes, light, 64, 0.12f);
    }

    /// <summary>The pictures that a figure wears, as this view sees them.</summary>
    public static Decal[] Decals(Figure figure, View view)
    {
        var decals = figure.Decals.Select(d => d.Turned(view.Turn)).ToArray();
        foreach (var d in decals) (d.Center, d.X, d.Y, d.Z) = (Flip(d.Center), Flip(d.X), Flip(d.Y), Flip(d.Z));
        return decals;
    }

    static Vector3 Flip(Vector3 v) => v with { Z = -v.Z };

    /// <summary>Distance to the nearest surface among some shapes; they are sorted by body.</summary>
    float Distance(Vector3 point, int[] near, float reach = 0.03f)
    {
        var nearest = float.MaxValue;
        var body = -1;
        var within = float.MaxValue;
        foreach (var i in near)
        {
            // PERF: further than "reach" from its ball a shape need not be measured exactly.
            var ball = balls[i];
            var far = (point - new Vector3(ball.X, ball.Y, ball.Z)).Length() - ball.W;
            if (far > reach)
            {
                nearest = MathF.Min(nearest, far);
                continue;
            }
            ref readonly var s = ref shapes[i];
            if (s.Role == Role.Stain) continue;
            if (s.Form == Form.Lock && (far = s.AtLeast(point)) > reach)
            {
                nearest = MathF.Min(nearest, far);
                continue;
            }
            if (s.Body != body)
            {
                nearest = MathF.Min(nearest, within);
                within = float.MaxValue;
                body = s.Body;
            }
            within = Merge(within, s.Distance(point), s);
        }
        return MathF.Min(nearest, within);
    }

    static float Merge(float within, float d, in Shape s)
    {
        if (s.Role == Role.Cut) return within == float.MaxValue ? within : -Melt(-within, d, s.Join);
        return within == float.MaxValue ? d : Melt(within, d, s.Join);
    }

    static float Melt(float a, float b, float width)
    {
        if (width <= 0) return MathF.Min(a, b);
        var h = MathF.Max(width - MathF.Abs(a - b), 0) / width;
        return MathF.Min(a, b) - h * h * width * 0.25f;
    }

    /// <summary>
    /// Follows the ray through x, y into the picture; true when it meets a surface.
    /// PERF: only shapes whose balls the ray crosses are measured, and only while it is inside them. Before that, a
    /// step was as short as the way to the nearest ball beside the ray; this is four times as fast.
    /// </summary>
    [SkipLocalsInit]
    public bool Meet(float x, float y, float precision, out Vector3 point, out int[] near)
    {
        point = new Vector3(x, y, 0);
        near = eye.Near(point, out _, out _);
        if (near.Length == 0) return false;
        Span<int> crossed = stackalloc int[near.Length];
        Span<float> enter = stackalloc float[near.Length], leave = stackalloc float[near.Length];
        var count = 0;
        var z = float.MaxValue;
        foreach (var i in near)
        {
            var ball = balls[i];
            if (ball.W < 0) continue;
            float dx = ball.X - x, dy = ball.Y - y, half = ball.W * ball.W - dx * dx - dy * dy;
            if (half <= 0) continue;
            half = MathF.Sqrt(half);
            (crossed[count], enter[count], leave[count]) = (i, ball.Z - half, ball.Z + half);
            z = MathF.Min(z, enter[count]);
            count++;
        }
        for (var step = 0; step < 160 && z < float.MaxValue; step++)
        {
            point.Z = z;
            float nearest = float.MaxValue, within = float.MaxValue, next = float.MaxValue;
            var body = -1;
            for (var k = 0; k < count; k++)
            {
                if (z > leave[k]) continue;
                if (z < enter[k])
                {
                    next = MathF.Min(next, enter[k]);
                    continue;
                }
                ref readonly var s = ref shapes[crossed[k]];
                if (s.Body != body)
                {
                    nearest = MathF.Min(nearest, within);
                    within = float.MaxValue;
                    body = s.Body;
                }
                if (s.Form == Form.Lock && s.Role == Role.Add && s.AtLeast(point) is var far && far > 0.03f) nearest = MathF.Min(nearest, far);
                else within = Merge(within, s.Distance(point), s);
            }
            nearest = MathF.Min(nearest, within);
            // Rays that graze a surface need many steps; they may end a little before it.
            if (nearest < precision * MathF.Min(1 + step * 0.1f, 2.5f)) return true;
            z = nearest == float.MaxValue ? next : MathF.Min(z + nearest * 0.97f, next);
        }
        return false;
    }

    public Vector3 Normal(Vector3 p, int[] near, float e)
    {
        Vector3 a = new(e, -e, -e), b = new(-e, -e, e), c = new(-e, e, -e), d = new(e, e, e);
        var n = a * Distance(p + a, near) + b * Distance(p + b, near) + c * Distance(p + c, near) + d * Distance(p + d, near);
        var length = n.Length();
        return length < 1e-12f ? new Vector3(0, 0, -1) : n / length;
    }

    /// <summary>The body (from 1), part and clay of a surface point.</summary>
    public (short Body, short Part, short Clay) Surface(Vector3 point, int[] near)
    {
        int body = 0, clay = 0, part = 0;
        var best = float.MaxValue;
        // The body is the one whose merged surface lies here; within it the nearest shape gives the colour.
        var at = 0;
        while (at < near.Length)
        {
            int first = at, present = shapes[near[at]].Body, nearest = -1;
            var within = float.MaxValue;
            var closest = float.MaxValue;
            for (; at < near.Length && shapes[near[at]].Body == present; at++)
            {
                ref readonly var s = ref shapes[near[at]];
                var ball = balls[near[at]];
                if (s.Role == Role.Stain || (point - new Vector3(ball.X, ball.Y, ball.Z)).Length() > ball.W + 0.03f) continue;
                var d = s.Distance(point);
                within = Merge(within, d, s);
                if (s.Role == Role.Cut) d = MathF.Abs(d);
                if (d < closest) (closest, nearest) = (d, near[at]);
            }
            if (nearest < 0 || within >= best) continue;
            best = within;
            (body, clay, part) = (present, shapes[nearest].Clay, shapes[nearest].Part);
            for (var i = first; i < at; i++)
            {
                ref readonly var s = ref shapes[near[i]];
                if (s.Role == Role.Stain && s.Distance(point) < 0) clay = s.Clay;
            }
        }
        return ((short)(body + 1), (short)part, (short)clay);
    }

    /// <summary>How dark the shadow is that falls on flat ground at the figure's feet, where the eye sees it.</summary>
    public float GroundShade(float x, float y)
    {
        var n = groundNormal;
        return MathF.Abs(n.Z) < 0.05f ? 0 : 1 - Lit(new Vector3(x, y, -(n.X * x + n.Y * y) / n.Z), n, 9);
    }

    /// <summary>How much of the light reaches a point, 0 to 1, with a soft edge. Surfaces turned away further than "dark" have none.</summary>
    public float Lit(Vector3 point, Vector3 normal, float softness, float dark = -0.26f)
    {
        if (Vector3.Dot(normal, light) < dark) return 0;
        point += normal * 0.02f;
        var near = sun.Near(point, out _, out var end);
        if (near.Length == 0) return 1;
        var far = end - sun.Depth(point);
        var open = 1f;
        var t = 0.03f;
        for (var step = 0; step < 40 && t < far; step++)
        {
            var d = Distance(point + light * t, near, t / softness + 0.02f);
            if (d < 0.002f) return 0;
            open = MathF.Min(open, softness * d / t);
            t += MathF.Max(d, 0.01f + t * 0.05f);
        }
        open = Math.Clamp(open, 0, 1);
        return open * open * (3 - 2 * open);
    }

    /// <summary>How freely a point sees its surroundings, 0 to 1.</summary>
    public float Open(Vector3 point, Vector3 normal, int[] near)
    {
        var hidden = 0f;
        for (var i = 1; i <= 3; i++)
        {
            var reach = 0.07f * i;
            hidden += MathF.Max(0, reach - Distance(point + normal * reach, near, reach)) / (i * i * 0.07f);
        }
        return Math.Clamp(1 - hidden * 0.45f, 0, 1);
    }
}
