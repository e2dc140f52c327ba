namespace Velmoria;

// Models of party and enemies.
public sealed partial class gameSystem
{
    // TODO(build): restores the models after a pause
    public void btl_chr_fbx_road(GameLib app, int mode) { }

    // TODO(build): loads and places an enemy
    public void btl_mon_fbx_road(GameLib app, int img_no, int col, int no, int pos) { }

    // TODO(build): the same without a guard
    public void btl_mon_fbx_road_sub(GameLib app, int img_no, int col, int no, int pos) { }

    // TODO(build): one number of an enemy's place
    public float emy_pos_get(GameLib app, int emy_idx, int area, int pos) => 0f;

    // TODO(build): the same for a size
    public float emy_pos_get_sub(GameLib app, int emy_idx, int area, int pos, int size) => 0f;

    // TODO(build): places a party model
    public void btl_chr_pos_reset(GameLib app, int idx, int mode, float ofsx, float sx, float sy, float sz) { }

    // TODO(build): moves the models out of view
    public void btl_end_fbx_mov(GameLib app) { }

    // TODO(build): moves them back
    public void btl_end_fbx_mov_reset(GameLib app) { }

    // TODO(build): takes a floating actor down
    public void btl_fuyuu_pos_reset(GameLib app, int chr_idx) { }

    // TODO(build): reserves a picture slot
    public short btl_chr_img_set(GameLib app, int img_no, int pal_flg, int idx) => -1;

    // TODO(build): frees the pictures and models of a battle
    public void btl_chr_img_init(GameLib app) { }

    // TODO(build): frees models during a pause
    public void btl_fbx_tex_release(GameLib app) { }

    // TODO(build): loads them again
    public void btl_fbx_tex_reset(GameLib app) { }

    // TODO(build): hides the party models
    public void btl_chr_obj_layer_reset() { }

    // TODO(build): clears the anchors of all actors
    public void btl_chr_work_init() { }

    /// <summary>Materials come with the models.</summary>
    public void btl_chr_material_load() { }

    /// <summary>Materials come with the models.</summary>
    public void btl_chr_material_set(int obj_idx) { }

    /// <summary>Nothing to do.</summary>
    public void cha_btl_trans_obj_set(GameLib app, int cha, int mode) { }

    /// <summary>Nothing to do.</summary>
    public void cha_btl_trans_obj_reset(GameLib app, int chr) { }

    /// <summary>Sizes are set with the place.</summary>
    public void obj_size_set(GameLib app) { }
}
