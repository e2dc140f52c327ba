using System.Numerics;

namespace Velmoria.Content.Figures;

/// <summary>How a figure is looked at: parallel rays, so that size does not change with depth.</summary>
public sealed record View
{
    public int Width { get; init; } = 120;
    public int Height { get; init; } = 156;

    /// <summary>Pixels for one unit of the figure.</summary>
    public float Scale { get; init; } = 40;

    /// <summary>Where the figure's origin (its feet) falls in the picture; the middle when not given.</summary>
    public float FootX { get; init; } = float.NaN;
    public float FootY { get; init; } = float.NaN;

    /// <summary>Degrees: yaw turns the figure to the viewer's left (90 shows a person walking left), pitch looks down on it.</summary>
    public float Yaw { get; init; }
    public float Pitch { get; init; } = 18;
    public float Roll { get; init; }

    /// <summary>Rays a pixel along each side.</summary>
    public int Samples { get; init; } = 2;

    /// <summary>Width of the dark outline in pixels; 0 leaves it out.</summary>
    public float Outline { get; init; } = 1.6f;

    /// <summary>Strength of the shadow that the figure throws on flat ground; 0 leaves it out.</summary>
    public float Ground { get; init; }

    /// <summary>Lit like a portrait: clearer skin in shade, a warm light from behind, and cloth with a weave.</summary>
    public bool Portrait { get; init; }

    /// <summary>Direction to the light as the viewer sees it: right, up, towards the viewer.</summary>
    public Vector3 Light { get; init; } = new(-0.5f, 0.72f, 0.62f);

    /// <summary>The parts to show; all when empty. Hidden parts throw no shadow.</summary>
    public IReadOnlyCollection<string> Only { get; init; } = [];

    /// <summary>The turn that brings a figure in front of the viewer.</summary>
    internal Quaternion Turn
    {
        get
        {
            const float degree = MathF.PI / 180;
            return Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Roll * degree)
                * Quaternion.CreateFromAxisAngle(Vector3.UnitX, Pitch * degree)
                * Quaternion.CreateFromAxisAngle(Vector3.UnitY, -Yaw * degree);
        }
    }

    /// <summary>The same view, moved so that a point of the figure falls on a place in the picture.</summary>
    public View With(Vector3 point, float x, float y)
    {
        var seen = Vector3.Transform(point, Turn) * Scale;
        return this with { FootX = x - seen.X, FootY = y + seen.Y };
    }
}
