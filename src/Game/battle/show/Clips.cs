namespace Velmoria;

// Clips of the models.
public sealed partial class gameSystem
{
    // TODO(build): starts a clip now
    public void btl_obj_animation_req(int obj_idx, string ani_name, float fade_time, int mode) { }

    // TODO(build): starts a clip later
    public void btl_obj_animation_req2(GameLib app, int obj_idx, string ani_name, float fade_time, int mode, int wait) { }

    // TODO(build): starts the clips that are due
    public void btl_obj_animation_chk(GameLib app) { }

    // TODO(build): forgets the waiting clips of a model
    public void btl_obj_animation_req_clear(GameLib app, int obj_idx) { }

    // TODO(build): starts a party clip now
    public void btl_animation_req(int chr, int ani_idx, float fade_time, int mode) { }

    // TODO(build): starts a party clip later
    public void btl_animation_req2(GameLib app, int chr, int ani_idx, float fade_time, int mode, int wait) { }

    // TODO(build): starts an enemy clip now
    public void btl_emy_animation_req(int chr, int ani_idx, float fade_time, int mode) { }

    // TODO(build): stops a clip now
    public void obj_ani_end_set(GameLib app, int obj_idx, string ani_name) { }

    // TODO(build): stops a clip later
    public void obj_ani_end_set2(GameLib app, int obj_idx, string ani_name, int wait) { }

    // TODO(build): stops the clips that are due, by name
    public void obj_ani_end_set_chk(GameLib app) { }

    // TODO(build): stops a clip by number later
    public void obj_ani_end_set(GameLib app, int no, int obj_idx, int wait) { }

    // TODO(build): stops the clips that are due, by number
    public void obj_ani_end_chk(GameLib app) { }

    // TODO(build): stops all clips but one
    public void chr_btl_animation_all_stop(GameLib app, int chr, int non_ani_idx) { }

    // TODO(build): puts the party back on looping clips
    public void chr_ani_chg_chk(GameLib app) { }

    // TODO(build): returns the actor to its idle clip
    public void btl_skl_motion_reset(GameLib app) { }

    // TODO(build): idle clip of a member
    public void btl_chr_ani_ctrl(GameLib app, int cha, int mode) { }

    // TODO(build): idle clip of an enemy
    public void btl_emy_ani_ctrl(GameLib app, int emy_idx, int type) { }

    /// <summary>Clip to use.</summary>
    public int btl_emy_ani_idx_chk(GameLib app, int eidx, int eani_idx) => eani_idx;

    // TODO(build): time of a clip in seconds
    public float obj_ani_time_get(int obj_idx, string ani_name) => 0f;

    // TODO(build): number of a party clip
    public int btl_chr_ani_name_idx_get(string ani_name) => 0;

    // TODO(build): finds the children that clips show
    public void btl_animation_gobj_set(int chr_idx) { }

    // TODO(build): forgets them
    public void btl_animation_gobj_clear(int chr_idx) { }

    // TODO(build): shows the child of a clip
    public void btl_animation_obj_chg(int obj_idx, int anime_idx) { }

    // TODO(build): the same by name
    public void btl_animation_obj_chg_sub(int obj_idx, string anime_name) { }

    /// <summary>Clip to use.</summary>
    public int motion_chg_chk(GameLib app, int idx, int mmode) => mmode;
}
