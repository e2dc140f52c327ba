namespace Velmoria;

// Ailments and changed parameters.
public sealed partial class gameSystem
{
    // TODO(build): chance of a status in percent
    public int btl_status_rnd_get(GameLib app, int idx, int status_idx, int rnd) => rnd;

    // TODO(build): rolls for a status
    public void btl_status_set(GameLib app, int idx, int status_idx, int rnd) { }

    // TODO(build): inflicts an effect
    public void kyoutuu_stat_set(GameLib app, int tag, int flg, int num, int rnd, int wait, int miss_flg) { }

    // TODO(build): changes a parameter
    public void para_chg_dat_set(GameLib app, int idx, int chg_num, int wait, int mode, int s_tim, int e_tim, int d_flg, int max, int miss_flg) { }

    // TODO(build): cures status bits
    public void btl_statu_reset(GameLib app, int idx, int flg) { }

    // TODO(build): sets bits of btl_chr_flg2
    public void btl_chr_flg_set2(GameLib app, int idx, int flg) { }
}
