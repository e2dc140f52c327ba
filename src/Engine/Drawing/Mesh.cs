using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Velmoria.Engine;

/// <summary>
/// The quads and triangles of one 2D layer, in the order in which they are drawn. Things of the same texture and blending
/// that follow each other are drawn at once: a run.
/// </summary>
public sealed class Mesh(string name)
{
    internal struct Run
    {
        public Texture? Texture;
        public bool Additive, Hidden;
        public int FirstIndex, IndexCount;
    }

    internal VertexPositionColorTexture[] Vertices = new VertexPositionColorTexture[1024];
    internal int[] Indices = new int[1536];
    internal Run[] RunList = new Run[64];
    internal int IndexCount;

    public string Name { get; } = name;
    public bool Active { get; set; }

    /// <summary>The camera layer that shows it.</summary>
    public int Layer { get; set; }

    public int VertexCount { get; private set; }
    public int Runs { get; private set; }

    public void Clear() => VertexCount = IndexCount = Runs = 0;

    /// <summary>What follows is drawn with this material, as it is now; with none it isn't seen.</summary>
    public void BeginRun(Material? material) =>
        BeginRun(material?.Texture, material?.Additive ?? false, material == null || material is { Textured: true, Texture: null });

    internal void BeginRun(Texture? texture, bool additive, bool hidden = false)
    {
        if (Runs == RunList.Length) Array.Resize(ref RunList, Runs * 2);
        RunList[Runs++] = new Run { Texture = texture, Additive = additive, Hidden = hidden, FirstIndex = IndexCount };
    }

    /// <summary>Three or four corners in turn; texture coordinates count from 0 to 1, from the bottom left.</summary>
    public void Add(ReadOnlySpan<Vector3> corners, ReadOnlySpan<Vector2> texture, ReadOnlySpan<Colour> colours, int count)
    {
        if (VertexCount + 4 > Vertices.Length) Array.Resize(ref Vertices, Vertices.Length * 2);
        if (IndexCount + 6 > Indices.Length) Array.Resize(ref Indices, Indices.Length * 2);
        var first = VertexCount;
        for (var i = 0; i < count; i++)
        {
            ref var vertex = ref Vertices[first + i];
            vertex.Position.X = corners[i].X;
            vertex.Position.Y = corners[i].Y;
            vertex.Position.Z = 0;
            vertex.TextureCoordinate.X = texture[i].X;
            vertex.TextureCoordinate.Y = 1 - texture[i].Y;
            vertex.Color = Premultiplied(colours[i]);
        }
        VertexCount += count;
        Indices[IndexCount++] = first;
        Indices[IndexCount++] = first + 1;
        Indices[IndexCount++] = first + 2;
        if (count == 4)
        {
            Indices[IndexCount++] = first + 2;
            Indices[IndexCount++] = first + 3;
            Indices[IndexCount++] = first;
        }
        RunList[Runs - 1].IndexCount = IndexCount - RunList[Runs - 1].FirstIndex;
    }

    /// <summary>Colours are multiplied with alpha here once, so that soft edges of scaled pictures have no dark fringe.</summary>
    internal static Xna.Color Premultiplied(in Colour c)
    {
        var a = Math.Clamp(c.a, 0, 1);
        var scale = a * 255;
        return new Xna.Color(
            (byte)(Math.Clamp(c.r, 0, 1) * scale + 0.5f), (byte)(Math.Clamp(c.g, 0, 1) * scale + 0.5f),
            (byte)(Math.Clamp(c.b, 0, 1) * scale + 0.5f), (byte)(scale + 0.5f));
    }
}
