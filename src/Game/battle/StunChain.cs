namespace Velmoria;

// Stunned enemies open a chain of limit breaks.
public sealed partial class gameSystem
{
    // TODO(build): 1 when a stun starts or continues a chain
    public int skl_stan_chk_sub(GameLib app) => 0;

    // TODO(build): 1 when damage stuns an actor
    public int skl_stan_chk(GameLib app, int skl, int tag_idx, int dam) => 0;

    // TODO(build): offers two skills
    public void stan_skill_set(GameLib app, int chr_idx) { }

    // TODO(build): rebuilds the skill list of a member
    public void chr_btl_skill_list_set(GameLib app, int chr_idx, int mode) { }
}
