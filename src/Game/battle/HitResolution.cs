namespace Velmoria;

// A normal attack or an item reaches its target.
public sealed partial class gameSystem
{
    // TODO(build): resolves the attack or item on a target
    public void btl_efe_draw(GameLib app, int idx) { }
}
