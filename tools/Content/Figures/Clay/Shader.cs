using System.Numerics;

namespace Velmoria.Content.Figures;

/// <summary>How each finish takes the light.</summary>
static class Shader
{
    static readonly Vector2 hairShine = Vector2.Normalize(new Vector2(0.62f, -0.78f));
    static readonly Vector3 warm = new(1.06f, 1.02f, 0.95f);

    /// <summary>How far a surface may turn from the light before it lies in shade altogether.</summary>
    public static float Dark(Finish finish) => finish switch { Finish.Skin => -0.25f, Finish.Leaf => -0.1f, _ => -0.02f };

    public static Vector3 Color(Vector3 normal, (float Lit, float Open) light, Finish finish, Vector3 color, float painted, View view, float own = 0)
    {
        if (finish == Finish.Glow) return color;
        var sun = Vector3.Normalize(view.Light with { Z = -view.Light.Z });
        var facing = Vector3.Dot(normal, sun);
        // Skin turns softly, everything else in two clear tones.
        var (from, to) = (Dark(finish), finish switch { Finish.Skin => 0.35f, Finish.Leaf => 0.45f, _ => 0.26f });
        var open = light.Open;
        var lit = Smooth(from, to, facing) * light.Lit * (0.55f + 0.45f * open);

        var shadeTint = finish == Finish.Skin ? view.Portrait ? new Vector3(0.93f, 0.77f, 0.8f) : new Vector3(0.86f, 0.66f, 0.74f) : view.Portrait ? new Vector3(0.64f, 0.55f, 0.78f) : new Vector3(0.56f, 0.47f, 0.74f);
        var shade = color * shadeTint * (0.78f + 0.22f * open);
        if (view.Portrait && finish != Finish.Skin)
        {
            // Yellow turns golden in shade; violet would make it brown.
            var yellow = Math.Clamp((MathF.Min(color.X, color.Y) - color.Z) * 1.7f, 0, 1);
            shade = Vector3.Lerp(shade, color * new Vector3(0.86f, 0.64f, 0.56f), yellow);
        }
        var bright = color * warm * (0.94f + 0.1f * Smooth(0.3f, 1, facing));
        var result = Vector3.Lerp(shade, bright, lit);

        // Painted eyes and mouths keep their own colours, except in deep shade.
        if (painted > 0) result = Vector3.Lerp(result, color * (0.82f + 0.18f * lit), painted * 0.85f);

        var half = Vector3.Normalize(sun + new Vector3(0, 0, -1));
        var gleam = MathF.Max(0, Vector3.Dot(normal, half));
        switch (finish)
        {
            case Finish.Metal:
                result += (new Vector3(0.95f, 0.95f, 1) - result * 0.4f) * (0.55f * Smooth(0.86f, 0.95f, gleam) + 0.16f * Smooth(-0.5f, -0.2f, normal.Y) * lit);
                break;
            case Finish.Glass:
                result += new Vector3(0.7f) * Smooth(0.93f, 0.97f, gleam) + color * 0.2f;
                break;
            case Finish.Hair:
                // A level band of light across the locks, as on combed hair: only the slope up and down counts.
                var slope = Vector2.Normalize(new Vector2(normal.Y, normal.Z - 0.001f));
                // In portraits every lock takes it a little higher or lower, which makes its edge jagged.
                if (view.Portrait) slope = Vector2.Normalize(slope + new Vector2(0, own * 0.34f));
                var band = Smooth(0.972f, 0.99f, Vector2.Dot(slope, hairShine)) * Smooth(0.85f, 0.5f, MathF.Abs(normal.X + 0.1f));
                result += (color * 0.55f + new Vector3(0.13f)) * band * lit * 0.75f;
                break;
            case Finish.Leather:
                result += new Vector3(0.3f, 0.26f, 0.24f) * Smooth(0.9f, 0.97f, gleam) * lit;
                break;
            case Finish.Silk:
                result += (color * 0.2f + new Vector3(0.1f)) * Smooth(0.86f, 0.98f, gleam) * lit;
                break;
            case Finish.Cloth:
                result += color * 0.1f * Smooth(0.9f, 1, gleam) * lit;
                break;
        }
        var rim = MathF.Pow(Math.Clamp(1 + normal.Z, 0, 1), 3);
        result += (color * 0.5f + new Vector3(0.14f, 0.13f, 0.17f)) * rim * Smooth(-0.2f, 0.6f, normal.Y) * 0.5f;
        if (view.Portrait)
        {
            // The sun stands behind: a warm seam along the side that the key light leaves out.
            var behind = Smooth(0.5f, 0.86f, normal.X) * Smooth(-0.62f, -0.3f, normal.Z) * (0.35f + 0.65f * open);
            result += (color * 0.55f + new Vector3(0.2f, 0.12f, 0.03f)) * new Vector3(1, 0.78f, 0.5f) * behind * 0.8f;
        }
        return result;
    }

    static float Smooth(float from, float to, float x)
    {
        var t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
