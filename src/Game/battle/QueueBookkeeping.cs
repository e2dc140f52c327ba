namespace Velmoria;

// Places in the time queue and counters of statuses.
public sealed partial class gameSystem
{
    // TODO(build): sets bits of btl_chr_flg and ends an action that only sets flags
    public void btl_chr_flg_set(GameLib app, int idx, int flg) { }

    // TODO(build): sets the window of a status counter
    public void stat_counter_set(GameLib app, int idx, int cnt_idx, int chk_start_time, int chk_end_time) { }

    // TODO(build): starts a countdown on an actor
    public void dcount_dat_set(GameLib app, int idx, int num, int wait) { }

    // TODO(build): counts the living enemies again; 1 when the counts changed and one lives
    public int emy_zenmetu_chk(GameLib app) => 0;

    // TODO(build): actor in the first or last reachable area of a side, -1 none
    public int get_fast_chr_idx(GameLib app, int idx_mode, int chk_mode) => 0;
}
