namespace Velmoria;

// Setting up a command and its list of targets.
public sealed partial class gameSystem
{
    // TODO(build): empties the target list
    public void btl_target_reset(GameLib app) { }

    // TODO(build): appends a target; the actor that is hit instead when reflected
    public int btl_target_set(GameLib app, int idx) => 0;

    // TODO(build): a living actor of the same side that can be aimed at
    public short target_reset(GameLib app, int idx, int mode) => (short)idx;

    // TODO(build): sets up a normal attack
    public void btl_attack_dat_set(GameLib app) { }

    // TODO(build): targets and hit rolls of a normal attack
    public int nor_atk_tag_set(GameLib app, int act_chr_idx, int tag_idx) => tag_idx;

    // TODO(build): sets up a skill of the list
    public void btl_skill_use_dat_set(GameLib app, int s_idx, int tag) { }

    // TODO(build): sets up an item of the list
    public void btl_item_use_dat_set(GameLib app, int i_idx, int mode, int tag) { }

    // TODO(build): number of hits of a skill
    public int skl_atk_num_get(GameLib app, int skl_no, int hp, int sp, int mode) => 1;
}
