using System.Numerics;

namespace Velmoria.Engine;

/// <summary>
/// One layer of the picture: shows the meshes and nodes that are on its layer, in a rectangle of the window.
/// Always orthographic. Space is left-handed: a camera without rotation looks along +z with +x to the right.
/// </summary>
public sealed class Camera(string name)
{
    public string Name { get; } = name;
    public bool Active { get; set; }

    /// <summary>Cameras are shown in rising order of depth.</summary>
    public int Depth { get; set; }

    /// <summary>The layer whose things it shows, 1 to 31.</summary>
    public int Layer { get; set; }

    /// <summary>The rectangle of the window that it fills, in pixels from the top left.</summary>
    public Box View { get; set; }

    /// <summary>Half the height of what it shows, in world units.</summary>
    public float Size { get; set; } = 1;

    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;

    /// <summary>Kept for those who ask; an orthographic picture doesn't depend on it.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>Where a point of the world stands in the view: 0 to 1, origin bottom left, z = distance from the camera.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point - Position, Quaternion.Conjugate(Rotation));
        var halfWidth = Size * View.Width / Math.Max(View.Height, 1);
        return new(seen.X / halfWidth * 0.5f + 0.5f, seen.Y / Size * 0.5f + 0.5f, seen.Z);
    }
}
