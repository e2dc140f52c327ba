namespace Velmoria;

// The damage of one hit.
public sealed partial class gameSystem
{
    // TODO(build): damage of one hit
    public int btl_damage_get(GameLib app, int use_idx, int target_idx, int mode) => 1;

    // TODO(build): multipliers of a normal attack
    public int nor_atk_dam_chk_chk(GameLib app, int idx, int tag, int damage) => damage;

    // TODO(build): hits of the members who join an attack
    public int renkei_dam_set(GameLib app, int tag) => 0;
}
