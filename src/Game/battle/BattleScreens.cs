namespace Velmoria;

// What the overlays draw of a battle.
public sealed partial class gameSystem
{
    // TODO(build): shows all actors at their places after a battle menu
    public void btl_alpha_pos_reset(GameLib app) { }
}
