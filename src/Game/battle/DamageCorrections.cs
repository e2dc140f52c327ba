namespace Velmoria;

// Equipment, statuses and elements change the damage.
public sealed partial class gameSystem
{
    // TODO(build): corrected damage
    public int add_para_hosei_dam_get(GameLib app, int use_idx, int target_idx, int dam, int mode) => dam;

    // TODO(build): element bonus
    public int zoku_hosei_chk(GameLib app, int use_idx, int target_idx, int damage) => damage;

    // TODO(build): members that join an attack
    public int renkei_set(GameLib app, int tag) => 0;
}
