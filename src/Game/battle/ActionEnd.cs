namespace Velmoria;

// The end of an action: waiting damage is applied, counter-attacks start.
public sealed partial class gameSystem
{
    // TODO(build): applies the waiting damage and ends the action
    public void btl_act_end(GameLib app, int mode) { }

    // TODO(build): starts a counter-attack or a pursuit
    public void btl_tuigeki_chk(GameLib app, int idx) { }

    // TODO(build): clears the hits of normal attacks
    public void nor_atk_flg_reset(GameLib app) { }

    // TODO(build): 1 when both are on the same side
    public int chr_grp_chk(GameLib app, int idx, int idx2) => 0;
}
