namespace Velmoria;

// The rules of a battle: one state per step.
public sealed partial class gameSystem
{
    // TODO(build): the rules step
    public void btl_main(GameLib app) { }
}
