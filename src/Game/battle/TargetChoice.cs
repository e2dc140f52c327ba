namespace Velmoria;

// The player points at a target.
public sealed partial class gameSystem
{
    // TODO(build): choice of a target on either side
    public void RunTargetChoice(GameLib app) { }
}
