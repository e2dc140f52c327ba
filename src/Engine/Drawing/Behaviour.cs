namespace Velmoria.Engine;

/// <summary>Something that a node does by itself, frame by frame, whatever the game's steps do meanwhile.</summary>
public abstract class Behaviour
{
    bool started;

    public Node Owner { get; internal set; } = null!;

    /// <summary>One that is switched off does nothing, and begins when it is switched on.</summary>
    public bool Enabled { get; set; } = true;

    internal void Advance(float seconds)
    {
        if (!Enabled) return;
        if (!started)
        {
            started = true;
            Start();
        }
        Frame(seconds);
    }

    internal void Close(float seconds)
    {
        if (Enabled && started) AfterFrame(seconds);
    }

    /// <summary>Once, before its first frame.</summary>
    protected virtual void Start() { }

    protected virtual void Frame(float seconds) { }

    /// <summary>After the parts of the node have had their frame too.</summary>
    protected virtual void AfterFrame(float seconds) { }
}
