namespace Velmoria;

// Ranges of skills and weapons.
public sealed partial class gameSystem
{
    // TODO(build): fills the target list for a range code
    public void skl_target_set(GameLib app, int idx, int tag) { }

    // TODO(build): 1 for a valid target
    public int zen_tag_chk(GameLib app, int idx) => 0;

    // TODO(build): how a weapon widens the attack
    public int atk_hani_chg_soubi_chk(GameLib app, int idx, int mode) => 0;

    // TODO(build): enemy in the first area
    public int fast_area_tag_get(GameLib app, int mode, int hp_chk_mode, int forward_chk_flg) => app.btl_ply_max;

    // TODO(build): 1 when the cursor may change side
    public int tag_emy_chr_chg_chk(GameLib app) => 0;

    // TODO(build): 1 when the actor is aimed at
    public int tag_sel_chk(GameLib app, int tag) => 0;

    // TODO(build): next living enemy in a lane or row
    public int emy_pos_sel_get(GameLib app, int mode, int add) => 0;
}
