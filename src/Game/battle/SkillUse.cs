namespace Velmoria;

// Whether a skill can be used, at what cost and on whom.
public sealed partial class gameSystem
{
    // TODO(build): total power of a skill
    public int skl_pw_data_get(GameLib app, int skl_no, int chr_idx, int mode) => 0;

    // TODO(build): rating of a skill, 1 to 11
    public int skl_star_num_get(GameLib app, int skl_no, int pow_mode) => 0;

    // TODO(build): sets the usual target and the target list
    public void fast_tag_set(GameLib app, int mode) { }

    // TODO(build): 1 when the actor is in the target list
    public int target_set_chk(GameLib app, int idx) => 0;

    // TODO(build): 1 when the current command reaches the actor
    public int btl_atk_chk(GameLib app, int tag) => 0;
}
