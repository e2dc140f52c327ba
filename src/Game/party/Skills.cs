namespace Velmoria;

// Skills, elements and mastery.
public sealed partial class gameSystem
{
    // TODO(build): skills, elements and mastery
    public void use_zoku_set(GameLib app, int chr, int mode) { }
    // TODO(build): skills, elements and mastery
    public void use_skill_list_set(GameLib app, int zoku, int chr, int mode) { }
    // TODO(build): skills, elements and mastery
    public int skill_zoku_get(int skill_no) => default;
    // TODO(build): skills, elements and mastery
    public void bskill_exp_add(GameLib app, int idx, int skl_idx) { }
    // TODO(build): skills, elements and mastery
    public void bskill_master_chk(GameLib app, int idx, int mode) { }
    // TODO(build): skills, elements and mastery
    public void skl_point_dat_set(GameLib app, int i, int num) { }
    // TODO(build): skills, elements and mastery
    public int magic_lv_up_chk(GameLib app, int chr, int h_zoku, int cnt, int mode) => default;
    // TODO(build): skills, elements and mastery
    public bool lv_up_cap_chk(GameLib app, int chr, int lv, int mode) => default;
    // TODO(build): skills, elements and mastery
    public void magic_master_chk(GameLib app, int idx, int h_zoku) { }
    // TODO(build): skills, elements and mastery
    public int ace_shouhi_sp_get(GameLib app, int idx, int sp, int skill_no) => default;
}
