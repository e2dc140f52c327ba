namespace Velmoria;

// The state that begins anew with every turn.
public sealed partial class gameSystem
{
    // TODO(build): resets the state of a turn
    public void btl_data_ini(GameLib app) { }

    // TODO(build): number of skills a member has learned
    public int now_get_skill_max(GameLib app, int idx) => 0;

    // TODO(build): 0 while the character lives in this battle
    public int chr_death_get(GameLib app, int chr) => 0;

    // TODO(build): damage within 1 to 999,999
    public long long_damage_counter_stop(GameLib app, long damage) => 0;

    // TODO(build): chance of a double attack
    public int datk_rand_get(GameLib app, int idx) => 0;

    // TODO(build): sets bits of btl_chr_flg3 and ends an action that only sets flags
    public void btl_chr_flg_set3(GameLib app, int idx, int flg) { }

    /// <summary>Enemies keep their places.</summary>
    public void btl_emy_pos_chg_chk(GameLib app) { }
}
