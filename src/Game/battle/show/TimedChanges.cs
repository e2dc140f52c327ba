using System.Numerics;

namespace Velmoria;

// Colours, places and sizes that change over time.
public sealed partial class gameSystem
{
    // TODO(build): tints an actor
    public void btl_chr_color_req_set(GameLib app, int idx, int r, int g, int b, int time, int wait) { }

    // TODO(build): fades an actor
    public void btl_chr_alpha_req_set(GameLib app, int idx, int alpha, int time, int wait) { }

    // TODO(build): moves an actor
    public void btl_chr_trans_req_set(GameLib app, int idx, Vector3 vec, float fov, int time, int wait) { }

    // TODO(build): turns an actor
    public void btl_chr_rotate_req_set(GameLib app, int idx, Vector3 vec, int time, int wait) { }

    // TODO(build): turns an actor
    public void btl_chr_rotate_req_set2(GameLib app, int idx, Quaternion qua, int time, int wait) { }

    // TODO(build): scales an actor
    public void btl_chr_scale_req_set(GameLib app, int idx, int scale, int time, int wait) { }

    // TODO(build): steps the tints
    public void btl_chr_color_req_chk(GameLib app) { }

    // TODO(build): steps the fades
    public void btl_chr_alpha_req_chk(GameLib app) { }

    // TODO(build): steps the moves
    public void btl_chr_trans_req_chk(GameLib app) { }

    // TODO(build): steps the turns
    public void btl_chr_rotate_req_chk(GameLib app) { }

    // TODO(build): steps the sizes
    public void btl_chr_scale_req_chk(GameLib app) { }

    // TODO(build): forgets moves and turns
    public void mov_rol_req_reset(GameLib app) { }

    // TODO(build): tints an actor now
    public void g3d_col_set_chr(GameLib app, int chr_idx, float r, float g, float b, float a, int max_ofs) { }

    // TODO(build): tints a part of an actor now
    public void g3d_col_set_chr_sub(GameLib app, int chr_idx, float r, float g, float b, float a, int max_ofs, int hako_idx, string ren_name) { }
}
