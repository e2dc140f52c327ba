namespace Velmoria;

// Who needs what: the questions that the tactics ask.
public sealed partial class gameSystem
{
    // TODO(build): hurt members
    public int hp_down_chr_get(GameLib app, int percent, int dat) => -1;

    // TODO(build): members short of MP
    public int sp_down_chr_get(GameLib app, int percent, int dat) => -1;

    // TODO(build): healing skill to cast
    public int best_heel_skill_get(GameLib app, int chr_idx, int mode, int chr_idx2) => -1;

    // TODO(build): healing item to use
    public int best_heel_item_get(GameLib app, int chr_idx, int mode) => -1;

    // TODO(build): member to cure
    public int stat_abnormal_chr_get(GameLib app, int mode) => -1;

    // TODO(build): member to support
    public int skill_all_up_kouka_tag_chk(GameLib app, int mode) => -1;

    // TODO(build): sorts the actors by a statistic
    public void param_chr_sort_set(GameLib app, int mode) { }

    // TODO(build): not 0 when the skill may be used now
    public int koudou_ply_chk(GameLib app, int koudou, int tag, int chr_idx) => 0;

    // TODO(build): 0 when the skill's status is worth using
    public int skill_kouka_tag_chk(GameLib app, int skl_idx, int tag, int chr_idx) => 0;

    // TODO(build): counts actors with a status
    public int stat_ijyou_chr_num_chk(GameLib app, int stat, int mode, int con_flg, int tag, int chr_idx) => 0;

    // TODO(build): skills of the list by type
    public void have_skill_list_data_get(GameLib app, int type_min, int type_max) { }

    // TODO(build): sorts the found skills by power
    public void bh_item_list_sort(GameLib app, int chr_idx) { }

    // TODO(build): MP cost of a skill
    public int btl_skl_sp_get(GameLib app, int skl_no) => 0;

    // TODO(build): appends items by effect
    public void btl_item_list_set(GameLib app, int no_max, int efe_min, int efe_max) { }
}
