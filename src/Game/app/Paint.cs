namespace Velmoria;

// The drawing half of a step.
public sealed partial class gameSystem
{
    /// <summary>Steps that still show only black.</summary>
    public byte back_draw_cnt;

    // TODO(build): the running phase
    public void paint() { }

    // TODO(build): the splash
    public void init_start_draw() { }
}
