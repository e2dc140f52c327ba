namespace Velmoria;

// Shared drains, and what keeps a skill away.
public sealed partial class gameSystem
{
    // TODO(build): gives a drained target's loss to the drainers
    public void stat_chg_draw(GameLib app, int idx, int damage, int dm_wait) { }

    // TODO(build): 1 when the actor reflects the command
    public int reflect_chk(GameLib app, int idx) => 0;

    // TODO(build): 1 when the actor nullifies the command
    public int ace_shade_chk(GameLib app, int idx) => 0;

    // TODO(build): 1 when the actor cannot fall
    public int non_death_chk(GameLib app, int idx) => 0;
}
