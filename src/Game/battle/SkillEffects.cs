namespace Velmoria;

// A skill reaches its target.
public sealed partial class gameSystem
{
    // TODO(build): resolves the skill on a target
    public int skill_effect_draw_end(GameLib app, int idx) => 0;
}
