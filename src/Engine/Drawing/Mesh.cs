namespace Velmoria.Engine;

/// <summary>The quads and triangles of one 2D layer, in the order in which they are drawn.</summary>
public sealed class Mesh(string name)
{
    public string Name { get; } = name;
    public bool Active { get; set; }
    public int Layer { get; set; }
}
