namespace Velmoria;

// Whether a strike connects, stealing, and strikes of several hits.
public sealed partial class gameSystem
{
    // TODO(build): rolls a strike
    public void atk_hit_chk(GameLib app, int idx, int target, int mode) { }

    // TODO(build): steals from an enemy
    public void skill_steal_set(GameLib app, int idx, int mode) { }

    // TODO(build): shares damage among several hits
    public void plu_hit_dam_set(GameLib app, int idx, int dam, int wait, int max, int mode, int use_idx, int flg) { }

    /// <summary>The acting actor.</summary>
    public int btl_skl_act_cha_get(GameLib app) => app.btl_act_que_tbl[0];
}
