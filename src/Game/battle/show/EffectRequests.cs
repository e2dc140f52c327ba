using System.Numerics;

namespace Velmoria;

// Effects asked for by number.
public sealed partial class gameSystem
{
    // TODO(build): asks for an effect; its slot
    public int effect_request(int efe_no, int x, int y, int z, int mode, int wait, float size, Vector3 tag, Vector3 tag2) => -1;

    // TODO(build): asks for an effect; its slot
    public int effect_request_sub(int efe_no, int x, int y, int z, int mode, int wait, float size, int act_mode, Vector3 tag, Vector3 tag2) => -1;

    // TODO(build): asks for a chain
    public int ani_link_req(int ani_no, int x, int y, int z, int mode, int wait, float size, Vector3 tag, Vector3 tag2) => -1;

    // TODO(build): asks for a chain
    public int ani_link_req2(int ani_no, int x, int y, int z, int mode, int wait, float size, Vector3 tag, Vector3 tag2) => -1;

    // TODO(build): moves the origin of some effects
    public void pos_mov_efe_chk(int efe_idx, int tag, int[] epos) { }

    // TODO(build): writes an actor's origin into efe_pos
    public void efe_pos_set(GameLib app, int idx, int mode) { }

    // TODO(build): an actor's origin
    public Vector3 tag_pos_vec_get(GameLib app, int idx) => default;

    // TODO(build): effect of a normal attack
    public int btl_nor_atk_efe_set(GameLib app, int use_idx, int tag_idx, int wait_ofs) => -1;

    // TODO(build): attack effect of a weapon type
    public int get_btl_atk_efe_no(GameLib app, int ply) => 3;

    // TODO(build): effect of one hit of a skill
    public void skl_ran_efe_req(GameLib app, int wait, int tag, int atk_num, int max_atk_num) { }

    // TODO(build): chant effect of a member
    public int get_eishou_efe(GameLib app, int chr_idx) => -1;

    /// <summary>Healing effect of a drain.</summary>
    public int drain_heal_efe_get(int skl_idx) => 4;
}
