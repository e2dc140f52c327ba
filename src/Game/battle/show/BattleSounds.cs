namespace Velmoria;

// Voices, the flash of criticals, and the charts that explain the battle.
public sealed partial class gameSystem
{
    // TODO(build): a sound to be played later
    public void snd_req_set(GameLib app, int no, int wait) { }

    // TODO(build): plays it
    public void snd_req_chk(GameLib app) { }

    // TODO(build): chooses the opening voice
    public void btl_voi_data_set(GameLib app, int btl_no) { }

    // TODO(build): voices of a boss
    public int boss_voi_tbl_idx_get(int boss_idx) => -1;

    // TODO(build): a flash to come
    public void ran_critical_flash_req(GameLib app, int wait) { }

    // TODO(build): draws it
    public void ran_critical_flash_chk(GameLib app) { }

    // TODO(build): delayed changes of pose
    public void btl_chr_ptn_chg_chk(GameLib app) { }

    // TODO(build): 1 when a chart starts
    public int btl_chart_draw_chk(GameLib app, int chk_no) => 0;

    // TODO(build): draws the chart
    public void btl_chart_draw(GameLib app) { }

    /// <summary>Size of effects.</summary>
    public float btl_efe_size_get(GameLib app, int idx) => 1f;
}
