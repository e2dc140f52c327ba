namespace Velmoria.Engine;

/// <summary>
/// Everything that can be seen: the game changes it during a step, the window shows it afterwards. It is the same
/// with and without a window.
/// </summary>
public sealed class Stage
{
    internal Stage(string contentFolder, Log log)
    {
        Textures = new(Path.Combine(contentFolder, "textures"), log);
        Fonts = new(log);
        Models = new(Path.Combine(contentFolder, "models"), Textures, log);
    }

    public Textures Textures { get; }
    public Models Models { get; }
    public Fonts Fonts { get; }
    public List<Camera> Cameras { get; } = [];
    public List<Mesh> Meshes { get; } = [];

    /// <summary>The things of the 3D view that stand on their own; their parts hang below them.</summary>
    public List<Node> Nodes { get; } = [];

    /// <summary>The game's steps stand still, and everything that moves by itself with them. The game sets it in each frame.</summary>
    public bool Rests { get; set; }

    int held;

    /// <summary>The picture stands still in this frame.</summary>
    public bool Holds { get; private set; }

    /// <summary>Lets the picture stand still for some frames, which gives a blow its weight.</summary>
    public void Hold(int frames) => held = Math.Max(held, frames);

    /// <summary>Moves clips and particles on; the host calls it once before each frame of the game.</summary>
    public void Advance(float seconds)
    {
        if (Rests) return;
        Holds = held > 0;
        if (Holds)
        {
            held--;
            return;
        }
        for (var i = 0; i < Nodes.Count;)
        {
            var node = Nodes[i];
            node.Advance(seconds);
            // It may have taken itself out.
            if (i < Nodes.Count && Nodes[i] == node) i++;
        }
    }

    public void Clear()
    {
        Rests = false;
        Cameras.Clear();
        Meshes.Clear();
        Nodes.Clear();
    }

    /// <summary>Takes a thing with all its parts out of the view for good.</summary>
    public void Remove(Node node)
    {
        Nodes.Remove(node);
        node.Detach();
    }
}
