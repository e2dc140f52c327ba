namespace Velmoria.Engine;

/// <summary>A picture that can be drawn. Its size is known at once, also where nothing can be shown.</summary>
public sealed class Texture
{
    public required string Name { get; init; }
    public int Width { get; internal set; }
    public int Height { get; internal set; }

    /// <summary>Blends between pixels when scaled; otherwise shows the nearest one.</summary>
    public bool Smooth { get; init; } = true;
}
