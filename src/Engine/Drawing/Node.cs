using System.Numerics;

namespace Velmoria.Engine;

/// <summary>
/// A thing in the 3D view, or a named part of one. Parts move with their parent. A model is a tree of nodes
/// of which some carry a flat picture and the root carries the clips.
/// </summary>
public sealed class Node(string name)
{
    readonly List<Node> children = [];

    public string Name { get; set; } = name;
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => children;

    /// <summary>A part that isn't active is not drawn, nor is anything below it.</summary>
    public bool Active { get; set; } = true;

    /// <summary>The camera layer that shows it; no camera shows layer 20.</summary>
    public int Layer { get; set; } = HiddenLayer;
    public const int HiddenLayer = 20;

    /// <summary>Painted in rising order within a layer; of equal ones the farther thing first.</summary>
    public int Queue { get; set; } = LateQueue;

    /// <summary>For things that nobody has put into an order: over those that are.</summary>
    public const int LateQueue = 3000;

    /// <summary>Relative to the parent.</summary>
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;

    /// <summary>Relative to the parent; a negative x mirrors.</summary>
    public Vector3 Scale { get; set; } = Vector3.One;

    /// <summary>What is drawn at this node; none for a mere joint.</summary>
    public Sheet? Sheet { get; set; }

    /// <summary>Only on the root of a model.</summary>
    public ClipPlayer? Clips { get; internal set; }

    /// <summary>Shows the sheet many times, as particles.</summary>
    public Particles? Particles { get; set; }

    /// <summary>Shows the sheet as a band behind the node.</summary>
    public Trail? Trail { get; set; }

    /// <summary>What the node does by itself; null when it only stands there.</summary>
    public List<Behaviour>? Behaviours { get; private set; }

    public T Add<T>(T behaviour) where T : Behaviour
    {
        behaviour.Owner = this;
        (Behaviours ??= []).Add(behaviour);
        return behaviour;
    }

    /// <summary>The first behaviour of this kind on this very node.</summary>
    public T? Get<T>() where T : Behaviour
    {
        for (var i = 0; i < Behaviours?.Count; i++)
            if (Behaviours[i] is T found) return found;
        return null;
    }

    public Vector3 WorldPosition
    {
        get => Vector3.Transform(Vector3.Zero, World);
        set => Position = Parent != null && Matrix4x4.Invert(Parent.World, out var back) ? Vector3.Transform(value, back) : value;
    }

    /// <summary>From this node's space into the world.</summary>
    public Matrix4x4 World
    {
        get
        {
            var own = Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);
            return Parent == null ? own : own * Parent.World;
        }
    }

    /// <summary>Turns about the three axes in degrees, in the order z, x, y.</summary>
    public static Quaternion Euler(float x, float y, float z)
    {
        const float radians = MathF.PI / 180;
        return Quaternion.CreateFromYawPitchRoll(y * radians, x * radians, z * radians);
    }

    public void Attach(Node child)
    {
        child.Detach();
        child.Parent = this;
        children.Add(child);
    }

    /// <summary>Moves clips, particles and behaviours of itself and all below it on.</summary>
    public void Advance(float seconds)
    {
        Clips?.Advance(seconds);
        Particles?.Advance(seconds);
        for (var i = 0; i < Behaviours?.Count; i++) Behaviours[i].Advance(seconds);
        Trail?.Advance(WorldPosition, seconds);
        for (var i = 0; i < children.Count; i++) children[i].Advance(seconds);
        for (var i = 0; i < Behaviours?.Count; i++) Behaviours[i].Close(seconds);
    }

    public void Detach()
    {
        Parent?.children.Remove(this);
        Parent = null;
    }

    /// <summary>The first node of this name: itself, then its descendants in order; null when there is none.</summary>
    public Node? Find(string name)
    {
        if (Name == name) return this;
        foreach (var child in children)
            if (child.Find(name) is { } found) return found;
        return null;
    }

    /// <summary>True for the node itself and everything that hangs on it.</summary>
    public bool IsBelow(Node node)
    {
        for (var at = this; at != null; at = at.Parent)
            if (at == node) return true;
        return false;
    }

    /// <summary>Calls for itself and all descendants, in order.</summary>
    public void ForAll<T>(T with, Action<Node, T> act)
    {
        act(this, with);
        for (var i = 0; i < children.Count; i++) children[i].ForAll(with, act);
    }
}

/// <summary>A flat picture at a node: a rectangle in its x-y plane that shows a cut of a texture from both sides.</summary>
public sealed class Sheet
{
    public Texture? Texture
    {
        get => texture;
        set
        {
            texture = value;
            if (value != null) value.Shrinks = true;
        }
    }

    Texture? texture;

    /// <summary>Left, bottom, width and height in units of the node.</summary>
    public Box Shape { get; set; }

    /// <summary>The cut in pixels of the texture, from its top left.</summary>
    public Box Cut { get; set; }

    /// <summary>Multiplied with the texture.</summary>
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>Opacity that the playing clip asks for, on top of the colour's own.</summary>
    public float Fade { get; set; } = 1;

    public bool Additive { get; set; }

    /// <summary>How much of its own light is put on top, 0 to 1: the picture shines.</summary>
    public float Glow { get; set; }

    /// <summary>Within one object, lower orders are painted first.</summary>
    public int Order { get; set; }
}
